/**
 * Names that are told behind what they belong to: "Hai dây của một đường tròn cắt nhau. (Gọi đường tròn là (O), hai dây là AB và CD, giao điểm
 * là I.)" Each goes where its thing is first spoken of, before anybody reads the statement.
 */
import { capitalized } from "../../text/first-letter";
import { isMentioned, NAME_END, POINT, STANDS_ALONE, splitPointLabels } from "../../text/labels";
import {
  about,
  all,
  before,
  cap,
  type Found,
  first,
  listOf,
  named,
  next,
  onOneLine,
  opt,
  type Phrase,
  phrase,
  WORD_END,
} from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const CORNER = POINT();
/** Names of one sort: "S.ABCD", "AB và CD", "M, N", "(O)" */
const SORTS = [
  `${CORNER}{1,6}\\.${CORNER}{3,6}`,
  `${CORNER}{3,6}`,
  `${CORNER}{2}`,
  CORNER,
  "\\([A-Z]['\\d]?\\)",
];
const NAMES = `(?:${SORTS.map((name) => listOf(`${name}${NAME_END}(?!\\.[A-Z])`, 1)).join("|")})`;
const IS =
  "(?:(?:được |có |mang )?(?:tên )?(?:(?:gọi|k[íý] hiệu|đặt(?: tên)?) )?(?:lần lượt |theo thứ tự )?là|mang tên)";
const THING = `${opt("các|hai|ba|bốn|chiếc|cái|một")}
    ${named("noun", "(?!có |khoảng cách|vuông |cân |qua |trên |lên )\\p{L}\\p{Ll}+(?: (?!song |vuông góc |cắt |qua |thuộc |có (?:đỉnh|tiêu) )\\p{Ll}+){0,5}?")}` as const;
/** "(AB // CD)" behind a trapezoid belongs to its name. */
const CALLED =
  `${named("names", NAMES)}${named("bases", "(?:~\\([A-Z]{2}~//~[A-Z]{2}(?:, [^()]{3,40})?~\\))?")}` as const;
const ENDS = "(?=~(?:[,;.?!)]|\\([A-Z]{1,2} |$)| và | còn (?!lại)| với | sao cho )";
const LEADS = ["với", "biết", "trong đó", "ở đó", "ở đây"].map(cap).join("|");
const CALLS = ["gọi", "kí hiệu", "ký hiệu", "đặt tên", "đặt"].map(cap).join("|");
/** "trung điểm của AB", "giao điểm ba đường cao" */
const DESCRIBED =
  "(?:trung điểm|giao điểm|chân|hình chiếu|tr(?:ọng|ực) tâm|điểm chính|tâm(?! đường tròn~(?:[.;,)]|$))) \\p{Ll}";
/** "S là đỉnh", "(S: đỉnh; O: tâm đáy)" */
const TURNED =
  `${CALLED}(?: ${opt("lần lượt|theo thứ tự")}là|~[:–—-]) (?!${DESCRIBED}|(?:một )?điểm sao cho )${THING}` as const;
/** What is known of the thing may follow: "khối chóp ấy là S.ABCD có đáy hình vuông" */
const TRAITS = `(?=${named("traits", " (?:có|vuông|cân|nội tiếp|ngoại tiếp) ")})` as const;
const FIRST = phrase`
  ${named("start", "(?:(?:^|[.;?!:,] |\\()~|(?<= (?:nếu|khi|vì|rằng) ))")}(?!\s)(?:(?:${LEADS}|và|để tiện,?) )?
    (?:[Tt]a )?${opt(`${CALLS}|${LEADS}`)}(?:
      ${THING}(?: ${IS}|~:) ${CALLED}(?:${ENDS}|${TRAITS})
      |(?<!(?:rằng|(?:[Mm]inh|tỏ|CMR?|[Cc]mr?|[Cc]/m)~:) )${TURNED}(?! với)${ENDS}
    )
`;
const MORE = phrase`
  ~(?:[,;]|(?:[,;]~)?(?:và|còn)(?= ))~${THING}(?:(?: ${IS}|~:) ${CALLED}| ${CALLED}(?!~(?:,|và)~\(?[A-Z](?!\p{Ll})))
    ${ENDS}
  |~(?:[,;]|(?:[,;]~)?(?:và|còn)(?= ))~${TURNED}(?! với)${ENDS}
`;
const JOINT = /^\s*(?:[.,;]\s*|(?:và|còn|với|sao cho|trong đó) )+/u;

const KIND =
  " (?:chóp|nón|lăng trụ|hộp|lập phương|chữ nhật|vuông(?! góc)|thoi|thang|bình hành|tam giác|tứ giác|lục giác|đều|đứng|cân|cụt|nhọn|tù|thường|lồi|bất k[ìỳ]|xiên)(?!\\p{L})";
export const KINDS = `(?:${KIND})*(?!${KIND})`;
export const NAMELESS = `${WORD_END}(?! (?:tâm )?\\(?[A-Z](?!\\p{Ll})| (?:đó|này|ấy|đã cho|nào|ngoại tiếp tam giác [A-Z]))`;
const figure = (nouns: string): Phrase => phrase`(?<!\p{L}|là |là một )(?:${nouns})${KINDS}${NAMELESS}`;
const SOLID = figure("[Hh]ình(?= (?:chóp|lăng|hộp|lập))|[Kk]hối|[Cc]hóp|[Ll]ăng trụ|[Hh]ộp(?= chữ)");
const FIGURES: readonly [RegExp, Phrase][] = [
  [/\./u, SOLID],
  [/^[A-Z]{3}$/u, figure("[Tt]am giác")],
  [/^[A-Z]{4}$/u, figure("[Tt]ứ diện|[Tt]ứ giác|[Hh]ình(?= (?:vuông|chữ|thoi|thang|bình))")],
];
const CIRCLE = phrase`(?<!\p{L}|tâm )[Đđ]ường tròn(?! đáy)${NAMELESS}`;
/** Among coordinates the letter in "(C)" names no centre. */
const EQUATION = /(?<!\p{L})\d*[xyz]²? ?[-–+=]|[A-Z]\([-–−]?\d[^()]*;|(?<!\p{L})Oxy/u;
const WITH_APEX = figure("[Hh]ình(?= (?:chóp|nón))|[Kk]hối(?= (?:chóp|nón))|[Nn]ón(?! cụt)");
const POINT_SO = about`(?<!\p{L})[Đđ]iểm(?= $1)`;
const IS_SOMEWHERE = about`$1 (?:\p{Ll}+ )?(?:ở|tại) (?:một )?vị trí${NAMELESS}`;
/** Which of several things it is */
const POINTS_BACK = / (?:đã cho|cần tìm|ấy|đó|này|nói trên|ở đây|(?<!(?:đáy|mặt|phía) )trên|đề cho)$/u;
/** "Gọi giao điểm ấy là K", "hai tiếp điểm là E và F" are understood as they stand. */
const POINTS = new RegExp(
  onOneLine(String.raw`
      ^(?:(?:các|hai|ba) )?(?:
          (?:(?:giao|trung|tiếp) điểm|hình chiếu|chân)
            (?: [\p{L} ]*(?:ấy|đó|này|kia|còn lại)| (?:nằm|ở|bên|phía|thuộc|có|gần|xa) [\p{L} ]+)?
          |(?:điểm|chỗ|nơi|vị trí)(?: [\p{L} ]+)? (?:ấy|đó|này)
        )$
    `),
  "iu",
);
const IS_CALLED = phrase`^(?:${CALLS})$`;
const MANY = phrase`(?<!\p{L})(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác|[Mm]ọi|[Mm]ỗi) $`;
/** BC is new behind ABC, but B isn't. */
const isNew = (names: string, said: string): boolean =>
  splitPointLabels(names).length === 1 ? !isMentioned(said, names) : !STANDS_ALONE(names).test(said);

/** The apex of "góc ở đỉnh" is that of the whole solid. */
const OWN_PART = about`(?<!(?:ở|tại) )(?<!\p{L})$1${NAMELESS}`;

type Item = Found<"noun" | "names" | "bases"> & { readonly traits?: string };
const SPOKEN = about`
  (?<!\p{L}|khác |(?:giao|trung|tiếp) )$1(?! đáy| (?:trong|ngoài) [A-Z])(?: (?:cung|tuyến|(?<=giác |diện |chóp |trụ )đều|cân)(?= ))?
    ${NAMELESS}
`;
/** The text with the names behind the thing that has none yet; undefined where nobody has spoken of it. */
function nameThing(
  { noun, names: told, bases }: Item,
  said: string,
  isAmongNumbers: boolean,
): string | undefined {
  // "Vẽ một đường kính của nó, gọi nó là MN" doesn't name the circle.
  if (noun === "nó" || POINTS.test(noun) || / (?:thứ (?:nhất|hai|ba)|kia|còn lại)$/u.test(noun))
    return undefined;
  const thing = noun.toLowerCase().replace(POINTS_BACK, "");
  // "lăng trụ ABC.DEF (AD, BE, CF là các cạnh bên)"
  if (thing === "cạnh bên" && /[A-Z]['′]?\.[A-Z]/u.test(said)) return undefined;
  const corners = /(?:^|các |ba |bốn )đỉnh$/u.test(thing) ? splitPointLabels(told) : [];
  const names = corners.length > 2 ? corners.join("") : told;
  const put = (found: Found | undefined, name = names) => {
    if (!found) return undefined;
    const rest = said.slice(found.end);
    const later =
      thing === "điểm" ? rest.replace(/(?<!\p{L})điểm (?:ấy|đó|này|đã cho)(?!\p{L})/gu, name) : rest;
    return `${said.slice(0, found.at).replace(/một $/u, "")}${found.text} ${name}${later}`;
  };
  const inBrackets = names.replace(/(?<!\()[A-Z]['\d]?/gu, "($&)");
  const [, shape] = FIGURES.find(([form]) => form.test(names.replace(/['′\d]/gu, ""))) ?? [];
  // "Tứ giác có các đỉnh là trung điểm các cạnh của một hình chữ nhật. Hình chữ nhật ấy là ABCD"
  const isSame = ({ text }: Found) => text.toLowerCase().startsWith(thing);
  if ((shape && !/^(?:đáy|mặt|thiết diện)/u.test(thing)) || IS_CALLED.test(thing))
    return shape && put(all(shape, said).find(isSame) ?? first(shape, said), names + bases);
  const circle = /^tâm(?: đường tròn| đặt)?$/u.test(thing) ? first(CIRCLE, said) : undefined;
  // "đường tròn (x - 3)² + (y - 1)² = 4"
  const equation = circle && /^ ?:? ?\(?x[^=.;]{2,40}= ?[\d/√]+/u.exec(said.slice(circle.end));
  // "Tiếp tuyến của đường tròn x² + y² = 4 tại M. Tâm của đường tròn là I"
  if (equation && !/^\s*(?:[.,;]|$|và )/u.test(said.slice(circle.end + equation[0].length))) return undefined;
  if (equation)
    return put(
      { ...circle, text: circle.text + equation[0], end: circle.end + equation[0].length },
      `có tâm ${names}`,
    );
  if (circle)
    return put(circle, isAmongNumbers ? `tâm ${names}` : inBrackets)?.replace(
      /(?<!\p{L})tâm (?:của )?đường tròn(?! (?:tâm |[\p{L}]{2,5} tiếp )?\(?[A-Z])/gu,
      names,
    );
  // "Từ một điểm nằm ngoài đường tròn …, M là điểm nằm ngoài"
  const place = /^điểm (\p{Ll}+ .+)/u.exec(thing)?.[1];
  if (place) return put(first(POINT_SO(place), said));
  // "Khinh khí cầu ở vị trí cách O 3 km. Gọi A là vị trí của khinh khí cầu"
  const placed = /^vị trí của (.+)/u.exec(thing)?.[1];
  if (placed) return put(first(IS_SOMEWHERE(placed), said) ?? first(SPOKEN(placed), said));
  // "Một hình nón có góc ở đỉnh 120°. Kí hiệu đỉnh là S"
  const part = /^(?:đỉnh|đáy(?! \p{Ll}))/u.exec(thing)?.[0];
  if (part && !OWN_PART(part).test(said))
    return put(first(part === "đáy" ? SOLID : WITH_APEX, said), `${part} ${names}`);
  // "Gọi (I) là đường tròn nội tiếp" names no escribed one.
  if (/^đường tròn \p{Ll}+ tiếp/u.test(thing) && !said.toLowerCase().includes(thing)) return undefined;
  // "Hai đỉnh đối diện là A và C. Hai đỉnh kia là B và D"
  if (/đỉnh (?:kia|còn lại)$/u.test(thing)) return undefined;
  // "Trọng tâm của mặt BCD là G, trọng tâm của cả tứ diện là K", "giao điểm với Ox là A, giao điểm với Oy là B"
  if (/^(?:tr(?:ọng|ực) tâm (?:của )?(?:cả |mặt|tam|tứ|hình|đáy|khối)|giao điểm với )/u.test(thing))
    return undefined;
  // "giao điểm hai đường chéo là O"
  const words = thing.replace(/^((?:giao|trung) điểm|tr(?:ọng|ực) tâm) .*/u, "$1").split(" ");
  for (let count = words.length; count > 0; count--) {
    const spoken = words.slice(0, count).join(" ");
    if (spoken.endsWith(" của")) continue;
    // "Gọi (P) là mặt phẳng chứa a. Gọi (Q) là mặt phẳng chứa b"
    if (count < words.length && BY_LINES.test(thing)) break;
    if (
      count < words.length &&
      /^(?:điểm|tiêu|đường|cạnh|hình|tam|tứ|mặt|hai|góc|chân|trung|tiếp|giao|trực|trọng|phân|đáy|tâm|thiết|bán|khối|quả|đầu|gốc|ngọn|nóc|mép|mắt|chạm|chiều|bóng|vị trí|một)$/u.test(
        spoken,
      )
    )
      break;
    const found = [SPOKEN(spoken), SPOKEN(capitalized(spoken))].map((one) => first(one, said)).find(Boolean);
    const isOneOfMany = MANY.test(before(said, found?.at ?? 0)) && !/,| và /u.test(names);
    // "E là trung điểm của AB, trung điểm của cạnh đối diện là F"
    const isNamed =
      (IS_NAMED.test(before(said, found?.at ?? 0)) &&
        (!said.includes(thing) || thing.startsWith("đường kính"))) ||
      // "chân của nó là H; …, chân của nó là K"
      (found && HAS_NAME.test(said.slice(found.end)));
    if (isOneOfMany || isNamed) return undefined;
    if (found) return put(found, spoken === "đường tròn" ? inBrackets : names);
  }
  // "Hai đường tròn x² + y² = 4 và …. Tâm của chúng lần lượt là O và I"
  return /^tâm/u.test(thing) && !isAmongNumbers ? put(first(CIRCLE, said), inBrackets) : undefined;
}

const BY_LINES = /^(?:mặt phẳng|đường thẳng) .*(?:chứa|qua|với) [a-zΔ]\d?(?!\p{L})/u;
const HAS_NAME = /^ (?:lần lượt )?là [A-Z](?!\p{L})/u;
const IS_NAMED = /(?<!\p{L})(?:[A-Z]['\d]?){1,2}(?: = [\d,]+ c?m)? là (?:một )?$/u;
const NAMES_MORE = phrase`^(?:${NAMES}|\p{Ll}[^.;,]{2,60}) (?:lần lượt |theo thứ tự )?là `;

/** What else the legend says is a sentence of its own. */
function goOn(said: string, rest: string, start: string, name: string): string {
  const told = said.trimEnd();
  const ended = /[.?!]$/u.test(told) ? told : told + (/[?!]/u.exec(start)?.[0] ?? ".");
  const more = (start.startsWith("(") ? rest.replace(")", "") : rest).replace(JOINT, "");
  const subject = /^(?:vuông|cân)(?: cân)? (?:tại|ở) /u.test(more) ? `Tam giác ${name} ` : "";
  return `${ended} ${NAMES_MORE.test(more) ? `Gọi ${more}` : subject + (subject ? more : capitalized(more))}`;
}

function tellNamesFirst(statement: string): string {
  let from = 0;
  for (let opening = first(FIRST, statement); opening; opening = first(FIRST, statement, from)) {
    const { at, start, traits } = opening;
    let said = statement.slice(0, at);
    let end = at;
    const left: string[] = [];
    for (let item: Item | undefined = opening; item; item = traits ? undefined : next(MORE, statement, end)) {
      end = item.end;
      const told = isNew(item.names, said) ? nameThing(item, said, EQUATION.test(statement)) : undefined;
      if (told) said = told;
      else left.push(item.text.slice(item === opening ? start.length : 0).replace(JOINT, ""));
    }
    from = end;
    const noun = opening.noun.replace(POINTS_BACK, "");
    if (said === statement.slice(0, at) && !(traits && noun !== opening.noun)) continue;
    const rest = statement.slice(end);
    from = said.length;
    statement = traits
      ? `${said}${start}${noun} ${opening.names}${rest}`
      : goOn(said, left.join(", ") + rest, start, opening.names);
  }
  return statement;
}

const OWNED = `${CORNER} \\(?(?:của|ở|trên) (?:(?:[^,;.()A-Z]{2,30} )?[A-Z'\\d]{2,8}${NAME_END}|đáy \\p{Ll}+)\\)?`;
const OWNED_POINT = phrase`${named("name", CORNER)} \(?(?:của|ở|trên) ${named("place", "[^,;()]{2,40}?")}(?=\)|~[,;]| và |$)`;

const BASE = `(?:${CORNER}){3,6}${NAME_END}`;
/** "lăng trụ có đáy là tam giác ABC …, đáy còn lại là DEF" */
const TWO_BASES = phrase`
  ${named("solid", `${cap("lăng")} trụ(?: (?:đứng|xiên|tam giác|tứ giác|đều))*`)}
    ${named("told", " (?:có|là|với) [^.;A-Z]{2,30} ")}${named("base", BASE)}
      ${named("rest", "[^]{0,120}?")}~[.,;] (?:còn )?[Đđ]áy (?:còn lại|kia|trên) (?:của (?:nó|lăng trụ) )?là (?:(?:tam|tứ|lục) giác |hình \p{Ll}+(?: \p{Ll}+)? )?
    ${named("top", BASE)}
`;

const TO_BE_CALLED =
  "(?:(?:có|được|mang|ta) )?(?:tên(?: gọi)?|gọi|k[íý] hiệu|đặt(?: tên)?)(?: (?:nó|đó))?(?: (?:là|bằng))?";
const ONE_THING =
  "(?:" +
  "đoạn(?: thẳng)?" +
  "|đường (?:thẳng|kính|cao)" +
  "|tia" +
  "|dây(?: cung)?" +
  "|điểm(?! chung)" +
  "|đường tròn" +
  "|(?:tam|tứ) giác(?: (?:vuông|cân|đều))*" +
  "|hình (?:vuông|thoi|chữ nhật|bình hành|thang(?: cân)?)" +
  ")";

/** What is told of a thing before its name, or between it and its name */
const NAMED_BEHIND: readonly Repair[] = [
  repair(
    "Đường tròn nội tiếp, tâm là I, của tam giác; giao điểm (gọi là O) của AC và BD → Đường tròn nội tiếp tâm I của tam giác; giao điểm O của AC và BD",
    phrase`
      (?:~,~|~\(~)(?:${named("centre", "tâm")}(?: của nó)?(?: là)?|${TO_BE_CALLED}) ${named("name", `${CORNER}{1,2}`)}
        ${NAME_END}~(?:\)|,(?<!\([^()]{1,30},))(?= (?:của|giữa|vẽ từ|kẻ từ|hạ từ|bán kính)(?!\p{L}))
    `,
    ({ centre, name }) => ` ${centre && "tâm "}${name}`,
  ),
  repair(
    "Các tiếp điểm (của (E) và (F), của (F) và (G)) gọi là M, N → Các tiếp điểm của (E) và (F), của (F) và (G) gọi là M, N",
    phrase`(?<=điểm|tâm|chân|tuyến|giác)~\(${named("owners", "(?:của|giữa) (?:[^()]|\\([^()]*\\)){2,150}")}\)`,
    ({ owners }) => ` ${owners}`,
  ),
  repair(
    "Có một đoạn thẳng dài 8 cm tên là PQ, lấy một điểm cách I 3 cm, gọi là K → Có đoạn thẳng PQ dài 8 cm, lấy điểm K cách I 3 cm",
    phrase`
      (?<!\p{L})một ${named("noun", ONE_THING)}
        ${named("traits", " (?![A-Z(]|k[ìỳ]|nào)(?:(?! một |, (?:gọi|lấy|vẽ) )[^.;:?]){2,70}?")},? ${TO_BE_CALLED} ${named("name", `(?:${CORNER}{1,4}|\\([A-Z]['\\d]?\\)|[a-z]['\\d]?)`)}
        (?=~(?:[.,;)]|$)| và )
    `,
    ({ noun, traits, name }) => `${noun} ${name}${traits}`,
  ),
];

const FLAT_FIGURE = named("noun", "(?:[Tt]am|[Tt]ứ) giác|[Hh]ình (?:vuông|thoi|chữ nhật|bình hành|thang)");
const UNNAMED_YET = phrase`
  (?<!(?:là|hai|ba|các|mỗi) (?:một )?)${FLAT_FIGURE}(?: (?:vuông cân|vuông|cân|đều|nhọn))?
    (?=,? (?:có|với|mà|biết|cạnh)(?!\p{L}))
`;
const NAMED_THERE = phrase`${FLAT_FIGURE}(?: (?:vuông cân|vuông|cân|đều|nhọn))? ${named("name", `${CORNER}{3,4}`)}${NAME_END}`;
const ANY_FIGURE = phrase`(?<![\p{L}\d])${CORNER}{3,4}${NAME_END}`;
/** "Cho hình thoi có hai đường chéo PR và QS, tính cạnh của hình thoi PQRS": it is that one. */
function nameFromLater(text: string): string {
  const figure = first(UNNAMED_YET, text);
  const named = figure && first(NAMED_THERE, text, figure.end);
  const isSame =
    named?.noun.toLowerCase() === figure?.noun.toLowerCase() &&
    (first(ANY_FIGURE, text)?.at ?? 0) > (named?.at ?? text.length);
  return named && isSame ? `${text.slice(0, figure.end)} ${named.name}${text.slice(figure.end)}` : text;
}

export const LEGENDS: readonly Repair[] = [
  ...NAMED_BEHIND,
  {
    example:
      "Cho hình thoi có PR = 8, tính cạnh hình thoi PQRS → Cho hình thoi PQRS có PR = 8, tính cạnh hình thoi PQRS",
    apply: nameFromLater,
  },
  repair(
    "Hình chóp tam giác đều, đỉnh là S, đáy là tam giác ABC cạnh 4 → Hình chóp tam giác đều S.ABC có đáy là tam giác ABC cạnh 4",
    phrase`
      (?<=chóp(?: (?:tam giác|tứ giác|lục giác|đều)){0,3}),? (?:có |với )?đỉnh (?:là )?${named("apex", CORNER)}
        (?:,|,? và) (?:có )?(?:mặt )?(?=đáy (?:là )?[^.;,A-Z]{0,25}${named("base", `(?:${CORNER}){3,6}`)}(?!\p{L}))
    `,
    ({ apex, base }) => ` ${apex}.${base} có `,
  ),
  repair(
    "Một lăng trụ đứng có đáy là tam giác ABC. Đáy còn lại là DEF, AD = 6 → Một lăng trụ đứng ABC.DEF có đáy là tam giác ABC, AD = 6",
    TWO_BASES,
    ({ solid, told, base, rest, top }) => `${solid} ${base}.${top}${told}${base}${rest}`,
  ),
  repair(
    "chung đáy tâm O, đỉnh lần lượt là S và T nằm khác phía → chung đáy tâm O, hai đỉnh S và T nằm khác phía",
    phrase`
      (?<=[,;.:]~)(?!\s)(?:có )?(?:hai )?${named("noun", "đỉnh|tâm|đầu")} (?:của (?:chúng|hai (?:hình|khối) \p{Ll}+) )?
        (?:lần lượt )?là (?=${CORNER}(?:,| và) ${CORNER} (?:nằm|ở|cùng|đều)${WORD_END})
    `,
    ({ noun }) => `hai ${noun} `,
  ),
  repair(
    "Vẽ dây đó, gọi là AB → Gọi dây là AB",
    phrase`
      (?<=(?:^|[.;?,]~))(?!\s)(?:${["vẽ", "dựng", "lấy", "đặt tên"].map(cap).join("|")}) (?:cho )?
        (?!(?:các |hai |ba |bốn )?(?:\p{Ll}+ )?điểm )${named("noun", "\\p{Ll}+(?: \\p{Ll}+){0,2}?")} (?:đó|ấy|này)
        (?:,| rồi| và)? (?:(?:gọi|đặt tên|k[íý] hiệu) )?(?:nó )?là (?=${CALLED})
    `,
    ({ noun }) => `Gọi ${noun} là `,
  ),
  repair(
    "Chứng minh rằng đường kính đi qua trung điểm của một dây thì vuông góc với dây ấy. (Đường tròn tâm O, " +
      "đường kính CD, dây AB.) → Cho đường tròn tâm O. " +
      "Chứng minh rằng nếu đường kính đi qua trung điểm của một dây thì vuông góc với dây ấy. " +
      "Gọi đường kính là CD, dây là AB",
    phrase`
      ^~Chứng minh (?:rằng )?${named("claim", "[^.;?()A-Z]{10,200} thì [^.;?()A-Z]{5,150}")}\.?~\(Đường tròn ${named("O", "(?:tâm [A-Z]|\\([A-Z]\\))")}
        ${named("names", `(?:,? (?:\\p{Ll}+ ){1,3}${CORNER}{2}${NAME_END})+`)}~\.?~\)
    `,
    ({ claim, O, names }) => {
      const ofArc = /(?<=dây )[A-Z]{2}/u.exec(names);
      const told = ofArc ? claim.replace("một cung", `cung ${ofArc[0]}`) : claim;
      return `Cho đường tròn ${O}. Chứng minh rằng nếu ${told}. Gọi${names.replace(/^,/u, "").replace(/(?<!và) (?=[A-Z])/gu, " là ")}`;
    },
  ),
  repair(
    "Góc AOB bằng bao nhiêu? (Hai dây ấy cắt nhau tại S.) → Góc AOB bằng bao nhiêu? Hai dây ấy cắt nhau tại S.",
    phrase`(?<=[.?]~)\(${named("sentence", "\\p{Lu}(?:[^()]|\\([^()]*\\)){8,300}?")}\.?~\)(?=~$)`,
    ({ sentence }) => `${sentence}.`,
  ),
  repair(
    "Cho hình chữ nhật có chiều dài 8, hình chữ nhật ABCD → Cho hình chữ nhật ABCD có chiều dài 8",
    phrase`
      (?<=^~(?:[Cc]ho )?(?:[Mm]ột )?)${named("noun", "tam giác|tứ giác|hình (?:chữ nhật|vuông|thoi|bình hành|thang)")}
        ${named("kind", "(?: (?:vuông|cân|đều)){0,2}")}${named("told", " (?:có|cạnh|với) [^.;A-Z]{0,80}")}[,.] (?:gọi (?:đó |nó )?là )?\k<noun>
        ${named("more", "(?: (?:vuông|cân|đều))?")} ${named("name", "[A-Z]{3,4}")}${NAME_END}
        ${named("corner", "(?: (?:vuông cân|vuông|cân) (?:tại|ở) [A-Z])?")}
    `,
    ({ noun, kind, told, more, name, corner }) => `${noun} ${name}${corner || more || kind}${told}`,
  ),
  repair(
    "Vẽ một tam giác cân có góc ở đỉnh 120°. Đỉnh đó là A, hai đỉnh còn lại là B và C → Vẽ tam giác ABC cân tại A có góc ở đỉnh 120°",
    phrase`
      (?:[Mm]ột )?${named("noun", "[Tt]am giác")}${named("kind", " (?:vuông cân|vuông|cân)")}
        ${named("told", "(?![\\p{L}\\d]| [A-Z])[^A-Z]{0,90}?")}~[.,;:(]~(?:(?:${CALLS}) )?${cap("đỉnh")}
        (?: (?:góc vuông|cân|đó|ấy|này|của (?:góc |tam giác )[^.,;A-Z]{2,16}))? là ${POINT("A")}(?:,| và|;) ${opt("hai|các")}
        (?:đỉnh|điểm|đầu(?: mút)?)(?: \p{Ll}+){1,3} là ${POINT("B")}(?:,| và) ${POINT("C")}${NAME_END}
    `,
    ({ noun, kind, told, A, B, C }) => `${noun} ${A}${B}${C}${kind} tại ${A}${told}`,
  ),
  repair(
    "Nối hai trọng tâm: G của tam giác ABC, K của tam giác DBC. → Gọi G là trọng tâm của tam giác ABC, K là trọng tâm của tam giác DBC. Nối G và K.",
    phrase`
      (?<=^|[.;?!]~)(?!\s)${named("lead", "(?:[^.;?!]|\\.(?=[A-Z])){0,150}?")}(?:[Hh]ai|[Bb]a|[Bb]ốn|[Cc]ác) ${named("noun", "trung điểm|tr(?:ọng|ực) tâm|tâm")}
        (?: đầu| của (?:hai|ba|các) \p{Ll}+(?: \p{Ll}+)?)?(?:~:~|~\(| (?:lần lượt )?là )
        ${named("points", listOf(OWNED))}(?:~\))?
    `,
    ({ lead, noun, points }) => {
      const told = all(OWNED_POINT, points);
      const places = told.map(({ name, place }) => `${name} là ${noun} của ${place}`).join(", ");
      return `Gọi ${places}. ${lead}${told.map(({ name }) => name).join(" và ")}`;
    },
  ),
  {
    example:
      "Hai dây bằng nhau của một đường tròn cắt nhau tại một điểm. Gọi đường tròn là (O), hai dây là AB và CD, " +
      "giao điểm là I, hình chiếu của O trên AB là H. " +
      "→ Hai dây AB và CD bằng nhau của đường tròn (O) cắt nhau tại một điểm. Gọi giao điểm là I, " +
      "hình chiếu của O trên AB là H.",
    apply: tellNamesFirst,
  },
];
