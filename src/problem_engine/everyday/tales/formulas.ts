/** Formulas in a story are geometry already: they are taken out of it, and what stood before their sign stays. */
import { first, named, phrase, rewrite } from "../../text/phrase";
import { namesIn } from "../../text/say";
import { metresOf, NUMBER, UNIT } from "./words";

const NAMES = "(?:[A-Z]['′]?\\d?){2,3}(?!\\p{L})";
const VALUE = `(?:\\d+(?:[.,]\\d+)?(?:√\\d+)?(?:/\\d+)?~(?:°|${UNIT}(?!\\p{L}))?)`;
const TERM = `(?:\\d+(?:[.,]\\d+)?~[·.]?~)?(?:(?:góc|∠)~)?${NAMES}`;
const SIDE = `(?:${TERM}|${VALUE})(?:~[+:/·-]~(?:${TERM}|${VALUE}))*`;
const FORMULA = phrase`
  (?<!\p{L})góc (?:[A-Z]['′]?\d?){3} (?:bằng|=) góc (?:[A-Z]['′]?\d?){3}(?!\p{L})
  |(?<!\p{L})góc [t-z][A-Z][t-z](?: (?:=|bằng|là))+ (?:${NUMBER})~(?:°|độ)
  |(?<![\p{L}\d])[A-Z] (?:thuộc|∈) (?:\([A-Z]['′]?\)|[a-z](?!\p{L}))
  |(?<!\p{L})(?:hai )?góc (?:[A-Z]['′]?\d?){3} và (?:góc )?(?:[A-Z]['′]?\d?){3} bằng nhau(?!\p{L})
  |(?<![\p{L}\d'])${named("first", `(?:góc |∠)?(?:${NAMES})`)}(?:~[+:/·]~${TERM})*(?:~=~${SIDE})+
  |(?<!\p{L})góc (?:[A-Z]['′]?\d?){3}(?!\p{L})(?: có số đo)? (?:(?:là|bằng) )+(?:${NUMBER})~(?:°|độ)
  |(?<!\p{L})góc nhị diện~\[[A-Z,;\s]{5,12}\](?: có số đo)?~(?:(?:là|bằng|=)~)+(?:${NUMBER})~(?:°|độ)
  |(?<!\p{L})góc (?:[A-Z]['′]?\d?){3}(?!\p{L}) (?:(?:là|bằng) )*(?:góc )?vuông
`;

/** What stands before "AH = 300 m" may be waiting for a name: "cách bờ sông là AH", but not "tam giác có AB = 5 cm". */
const STANDS_ALONE = phrase`
  (?:^|[,;:(]|(?<!\p{L})(?:có|với|biết|nếu|khi|được|cho|và|trong đó|thì|mà|nhau|còn|dài|rộng|chéo|cạnh|đáy|bên))~$
`;
/** "OH = 0,5 m và vuông góc với mặt đất" */
const SAID_MORE = /^(?: và)? (?:(?:cùng|đều|dựng) )*(?:vuông góc|song song|nằm|thẳng đứng|tạo)(?!\p{L})/u;
const EACH = /(?<![\p{L}\d])(?:[A-Z]['′]?\d?){2}(?!\p{L})/gu;
const SEVERAL = /(?:hai|ba|bốn|các|mỗi)(?: \p{Ll}+){1,2} $/u;
const GOES_ON = phrase`^~(?:,|và|, và)~$`;
const SHORTEST = phrase`
  (?:(?:tổng|độ|dài|chiều|đường|ống|quãng|đoạn|dây|khoảng|cách|hai) )*${named("sum", `${NAMES}(?:~[+]~${NAMES})+`)}
    (?: (?:là|có|độ|dài|giá|trị))* ${named("most", "(?:ngắn|nhỏ|bé|dài|lớn) nhất")}
`;

const FACE = "(?:[A-Z]['′]?\\d?){3,6}(?!\\p{L})";
/** "mảnh đất hình tam giác ABC vuông tại A", "hai hình chữ nhật bằng nhau ABCD và ABEF" */
const FIGURE = phrase`
  (?:hình )?
    ${named(
      "kind",
      `
      (?:
          tam giác(?: đều| vuông cân| vuông| cân| nhọn)?
          |tứ giác
          |(?:ngũ|lục|bát) giác(?: đều)?
          |hình (?:vuông|chữ nhật|thang cân|thang vuông|thang|thoi|bình hành)
          |(?<=hình )(?:vuông|chữ nhật|thang cân|thang vuông|thang|thoi|bình hành)
        )`,
    )}(?: ${named("alike", "bằng nhau")})? ${named("names", FACE)}${named("others", `(?:(?:, | và )${FACE})*`)}(?: ${named("alike", "bằng nhau")})?
    ${named(
      "more",
      `
      (?: (?:vuông cân|vuông(?! góc)|cân|đều|nhọn)(?: (?:tại|ở) (?:đỉnh )?[A-Z](?!\\p{L}))?(?: và [A-Z](?!\\p{L}))?)?
        (?: (?:tại|ở) (?:đỉnh )?[A-Z](?!\\p{L}))?
        (?: (?:có )?tâm [A-Z](?![\\p{L}'\\d]))?
        (?: \\((?:[A-Z]{2} (?:∥|song song với) [A-Z]{2})\\))?
        (?:,? (?:có )?cạnh (?:bằng |dài )?\\d[\\d,]*~(?:km|m|dm|cm|mm)(?!\\p{L}))?
        (?:,? (?:có )?(?:chiều )?dài (?:là |bằng )?\\d[\\d,]*~(?:km|m|dm|cm)(?:,| và|, và) (?:chiều )?rộng (?:là |bằng )?\\d[\\d,]*~(?:km|m|dm|cm)(?!\\p{L}))?`,
    )}
`;

/** "phía trên là nửa hình tròn đường kính CD" */
const HALF = phrase`
  (?:,|và|với|~)*${named("above", "(?:ph(?:ía|ần) trên(?: là)? )?")}(?:một )?nửa (?:hình|đường) tròn (?:tâm ${named("centre", "[A-Z]")},? )?
    (?:có )?đường kính (?:là )?${named("line", "[A-Z]{2}")}(?!\p{L})
`;

const ARCH = phrase`
  (?:hình |một )*nửa (?:hình|đường) tròn (?:tâm ${named("centre", "[A-Z]")},? )?(?:có )?đường kính (?:là )?${named("line", "[A-Z]{2}")}(?!\p{L})
`;

const GATE = /(?<!\p{L})(?:cổng|cửa|hầm)(?: \p{Ll}+){0,4} $/u;

export function cutFigures(
  text: string,
  isAsked: boolean,
  /** "hình chữ nhật ABCD", which was told before */
  known = "",
): { readonly text: string; readonly figures: readonly string[] } {
  const figures: string[] = [];
  const { names: corners = "", kind: shape = "" } = first(FIGURE, text) ?? first(FIGURE, known) ?? {};
  const open = rewrite(text, HALF, ({ above, centre, line, text: told }) => {
    const letters = namesIn(corners);
    const at = letters.indexOf(line[0]!);
    if (isAsked || at < 0 || !corners.includes(line[1]!)) return told;
    const around = `${centre && `tâm ${centre} `}đường kính ${line}`;
    figures.push(
      `Vẽ nửa đường tròn ${around} nằm ngoài ${/^(?:vuông|chữ|thang|thoi|bình)/u.test(shape) ? "hình " : ""}${shape} ${corners}`,
    );
    // "phần trên là nửa hình tròn đường kính AB"
    const below = [letters[(at + 1) % 4], letters.at(at - 1)].find((name) => name !== line[1]);
    if (above && letters.length === 4)
      figures.push(`${line[0]}${below} thẳng đứng. ${line[0]} nằm phía trên ${below}`);
    return "";
  });
  const arched = rewrite(open, ARCH, ({ centre, line, at }) => {
    figures.push(`Cho nửa đường tròn ${centre ? `tâm ${centre} ` : ""}đường kính ${line}`);
    // No gate is called by its width.
    return GATE.test(open.slice(0, at)) ? `, ${line}` : line;
  });
  const plain = rewrite(arched, FIGURE, ({ kind, alike, names, others, more }) => {
    const name = /^(?:vuông|chữ|thang|thoi|bình)/u.test(kind) ? `hình ${kind}` : kind;
    figures.push(
      `Cho ${isAsked ? name.replace(/ (?:đều|vuông|cân|nhọn|vuông cân)$/u, (own) => (name.startsWith("tam") ? "" : own)) : name} ${names}${isAsked ? "" : more}`,
    );
    const each = [names, ...(others.match(/(?:[A-Z]['′]?\d?){3,6}/gu) ?? [])];
    figures.push(
      ...each.slice(1).map((other) => `Cho ${name} ${other}`),
      ...(alike ? sidesAlike(each.map(namesIn)) : []),
    );
    return "";
  });
  return { text: plain, figures };
}

/** Corners are told in the same order. */
export function sidesAlike([one = [], ...more]: readonly (readonly string[])[]): readonly string[] {
  // Opposite sides are equal anyway.
  const sides = one.length === 4 ? one.slice(0, 2) : one;
  return sides.flatMap((_, i) => {
    const each = [one, ...more].map((corners) => `${corners[i]}${corners[(i + 1) % corners.length]}`);
    return new Set(each).size > 1 ? each.join(" = ") : [];
  });
}

/** "góc chiếu QPR" */
const SAID_ANGLE =
  /(?<=(?<!\p{L})góc )(?:chiếu|nhìn|ngắm|quan sát|nâng|hạ|nghiêng) (?=(?:[A-Z]['′]?\d?){3}(?!\p{L}))/gu;

/** "góc CAB = 35° và CBA = 55°" */
const ANGLES = /(?<=góc (?:[A-Z]['′]?\d?){3} = [\d,]+°(?: và|,) )(?=(?:[A-Z]['′]?\d?){3} = [\d,]+°)/gu;

/** "góc AIM và góc BIN đều bằng 40°" */
const LIKE_ANGLES =
  /(?:hai )?góc ((?:[A-Z]['′]?\d?){3}) và (?:góc )?((?:[A-Z]['′]?\d?){3}) (?:cùng|đều) (?:bằng|là|=) (\d[\d,]*) ?°/gu;

export function cutFormulas(typed: string): { readonly text: string; readonly formulas: readonly string[] } {
  const text = typed
    .replace(SAID_ANGLE, "")
    .replace(LIKE_ANGLES, "góc $1 = $3° và góc $2 = $3°")
    .replace(/^Góc(?= [A-Z]{3} )/u, "góc")
    .replace(ANGLES, "góc ");
  const formulas: string[] = [];
  let [isKept, end] = [false, 0];
  const plain = rewrite(text, FORMULA, (found) => {
    formulas.push(found.text);
    const before = text.slice(0, found.at);
    isKept = GOES_ON.test(text.slice(end, found.at)) ? isKept : !STANDS_ALONE.test(before);
    end = found.end;
    const goesOn = SAID_MORE.test(text.slice(found.end));
    // "Khi xe ở M với BM = 4 m thì …"
    if (!(isKept || goesOn) || /^(?:góc|∠)/u.test(found.first || "góc"))
      return / với $/u.test(before) ? "," : "";
    // "hai chân SA = SB = 2 m"
    const all = found.text.match(EACH) ?? [];
    const isEach = SEVERAL.test(before) || /^ và (?:cùng|đều) /u.test(text.slice(found.end));
    return isEach && all.length > 1 ? all.join(" và ") : found.first;
  });
  const least = rewrite(plain, SHORTEST, ({ sum, most }) => {
    formulas.push(`${sum} ${/ngắn|nhỏ|bé/u.test(most) ? "nhỏ" : "lớn"} nhất`);
    return "";
  });
  return { text: least, formulas };
}

const LENGTH = phrase`(?<![\d.,])${named("size", NUMBER)}~${named("unit", UNIT)}(?![\p{L}²³/])`;
const PLAIN = new Map([
  ["ki-lô-mét", "km"],
  ["mét", "m"],
  ["xăng-ti-mét", "cm"],
]);

const STEPS = /(\d+) bước(?: chân)?/gu;

/** All lengths in the unit of the first */
export function inUnitOf(text: string): string {
  const unit = first(LENGTH, text)?.unit;
  if (!unit) return text;
  // Nobody but the story counts in steps.
  if (unit === "bước") return text.replace(STEPS, (_, count: string) => `${count} m`);
  const own = PLAIN.get(unit) ?? (/^(?:km|m|dm|cm|mm)$/.test(unit) ? unit : /^hải/u.test(unit) ? "km" : "cm");
  return rewrite(text, LENGTH, ({ size, unit: given }) =>
    (PLAIN.get(given) ?? given) === own
      ? `${size} ${own}`
      : `${said(metresOf(size, given) / metresOf("1", own))} ${own}`,
  );
}
export const said = (size: number): string => String(Math.round(size * 1e5) / 1e5).replace(".", ",");
/** What a metre is in the unit of the story */
export function unitIn(text: string, other = "m"): { readonly name: string; readonly perMetre: number } {
  const unit = first(LENGTH, text)?.unit ?? other;
  // Nobody but the story counts in steps.
  return { name: unit === "bước" ? "m" : unit, perMetre: 1 / metresOf("1", unit) };
}
