/**
 * Plane figures that a statement never names: "Cho tam giác vuông có hai cạnh góc vuông 6 và 8" → "Cho tam giác ABC vuông tại A, AB = 6,
 * AC = 8". They get the usual letters, and so do circles with what lies in them; the user sees the names. What the lengths are lengths of is
 * told later (`roles.ts`).
 */
import { anyCase, first, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/** But "đường tròn bán kính R" */
const HAS_NAMES = phrase`(?<!\p{L})(?!R(?![\p{L}'(]))[A-Z](?!\p{Ll})`;
/** Its circles have names of their own. */
const ROUND_SOLID = anyCase`(?:hình|khối|mặt|quả) (?:nón|trụ|cầu)(?!\p{L})`;
const SIZE = "\\d{1,4}(?:[.,]\\d{1,3})?(?: ?[cdm]?m)?(?![\\p{L}\\d])";

// ---------------------------------------------------------------------------------------------------------------
// Triangles and quadrilaterals

const FIGURE =
  `${named("noun", "[Tt]am giác|[Ll]ục giác|[Hh]ình (?:chữ nhật|vuông|thoi|bình hành|thang)")}${named("kind", "(?: (?:vuông cân|vuông|cân|đều|nhọn|tù)(?!\\p{L}))?")}` as const;
const OPENS = phrase`
  ^~(?:Cho|Vẽ|Một)?~(?:(?:[Mm]ột|1) )?${FIGURE}
    (?= (?:rồi|và|có|cạnh|với|biết|chiều|dài|kích thước|(?:nội|ngoại) tiếp|\d)|~[,.]|~$)
`;
/** "Đường chéo của một hình vuông dài 8 cm", "Chứng minh trong một tam giác cân, …" */
const OWNS = phrase`
  (?<=(?<!\p{L})(?:của|[Tt]rong) )(?:một )?${FIGURE}
    (?= (?:dài|bằng|là|thì|cắt|vuông góc|song song)(?!\p{L})|~[,.]|~$)
`;
/** "3cm x 5cm" */
const BY = new RegExp(`(?:(?:có )?kích thước )?(${SIZE}) ?[x×*] ?(${SIZE})`, "gu");
const HEIGHT = /(?:độ dài )?(?:đường|chiều) cao(?: (?:là|bằng|dài)| ?=)? ?(?=\d)/gu;

/** What is claimed of its lines is seen there. */
const LINES: readonly Repair[] = [
  repair("hai đường chéo → hai đường chéo AC và BD", phrase`(?<=hai đường chéo)(?! [A-Z])`, " AC và BD"),
  repair(
    "hai đường trung tuyến ứng với hai cạnh bên → hai đường trung tuyến BM và CN",
    phrase`(?<=hai (?:đường )?trung tuyến)(?: (?:ứng với|thuộc|đến) hai cạnh bên| vẽ từ hai đỉnh ở đáy)?(?! [A-Z])`,
    " BM và CN",
  ),
  repair(
    "hai đường cao ứng với hai cạnh bên → hai đường cao BH và CK",
    phrase`(?<=hai đường cao)(?: (?:ứng với|thuộc|đến) hai cạnh bên| vẽ từ hai đỉnh ở đáy)?(?! [A-Z])`,
    " BH và CK",
  ),
];

function nameFigure(text: string): string {
  const opening = first(OPENS, text);
  const figure = opening ?? first(OWNS, text);
  if (!figure) return text;
  const noun = figure.noun.toLowerCase();
  const isTriangle = noun === "tam giác";
  const { kind } = figure;
  const apex = isTriangle && kind && kind !== " đều" ? " tại A" : "";
  const corners = noun === "lục giác" ? "ABCDEF" : "ABCD";
  const name = isTriangle ? `${noun} ABC${kind}${apex}` : `${noun}${kind} ${corners}`;
  if (!opening) {
    const told = `${text.slice(0, figure.at)}${name}${text.slice(figure.end)}`;
    return text.startsWith("Chứng") ? applyRepairs(told, LINES) : told;
  }
  const rest = text
    .slice(figure.end)
    .replace(BY, "có kích thước $1, $2")
    .replace(HEIGHT, "đường cao AH = ")
    .replace(
      /(?:độ dài )?ba cạnh(?: (?:lần lượt )?(?:là|bằng|dài))? (?=\d)/u,
      "ba cạnh AB, AC, BC lần lượt là ",
    )
    .replace(
      /hai cạnh(?: (?:là|bằng|dài))? (?=\d[^.;]{3,30} góc (?:xen )?giữa)/u,
      "hai cạnh AB, AC lần lượt là ",
    )
    .replace(/góc (?:xen )?giữa(?: (?:hai cạnh (?:đó|ấy|này)|chúng))?(?= )/u, "góc A")
    .replace(/(?<=^ |[,;] |(?:có|và|với) )(?=(?:dài|rộng) \d)/gu, "chiều ")
    .replace(/^ (?=hai |ba |chiều |đường |đáy |góc )/u, " có ");
  return `Cho ${name}${rest}`;
}

// ---------------------------------------------------------------------------------------------------------------
// Circles, their chords and sectors

const isFirst = (text: string, at: number): boolean => !/(?:đường|hình) tròn/u.test(text.slice(0, at));

const CIRCLES: readonly Repair[] = [
  repair(
    "Hai đường tròn bán kính 4 cm và 9 cm, hai đường tròn cắt nhau → Hai đường tròn (O) và (O') bán kính lần lượt là 4 cm và 9 cm, hai đường tròn cắt nhau",
    phrase`(?<=[Hh]ai đường tròn)(?! đồng)${named("radii", `(?: (?:có )?bán kính (?:(?:lần lượt )?(?:là|bằng) )?(?=${SIZE} và \\d))?`)}`,
    ({ radii, at, text }, whole) =>
      isFirst(whole, at - 10) ? ` (O) và (O')${radii && " bán kính lần lượt là "}` : text,
  ),
  repair("hai đường tròn đồng tâm → hai đường tròn đồng tâm O", phrase`(?<=đồng tâm)(?! [A-Z])`, " O"),
  repair(
    "Cho đường tròn bán kính 10 cm, tâm đường tròn → Cho đường tròn (O) bán kính 10 cm, tâm đường tròn",
    phrase`(?:một )?(?<!hai )(?:đường|hình) tròn(?! (?:này|đó|ấy|ngoại|nội|bàng|đồng|lớn))`,
    ({ at, text }, whole) => (isFirst(whole, at) ? "đường tròn (O)" : text),
  ),
  repair(
    "cắt nhau, dây cung chung dài 6 cm → cắt nhau tại A và B, dây AB dài 6 cm",
    phrase`cắt nhau(?! tại)(?=[^]*dây(?: cung)? chung)|dây(?: cung)? chung`,
    ({ text }) => (text.startsWith("cắt") ? "cắt nhau tại A và B" : "dây AB"),
  ),
  repair(
    "khoảng cách đến một dây cung dài 16 cm → khoảng cách đến dây AB, biết AB = 16 cm",
    phrase`(?:một )?dây(?: cung)?(?! (?:này|đó|ấy|[A-Z]))${named("size", `(?: (?:có độ )?dài ${SIZE})?`)}`,
    ({ size, at, text }, whole) =>
      /(?<!\p{L})dây/u.test(whole.slice(0, at))
        ? text
        : size && /(?:đến|tới) $/u.test(whole.slice(0, at))
          ? `dây AB, biết AB = ${size.replace(/^.*dài /u, "")}`
          : `dây AB${size}`,
  ),
  repair(
    "hình quạt tròn có bán kính 6 cm → hình quạt tròn AOB có bán kính 6 cm",
    phrase`(?<=hình quạt(?: tròn)?)(?= (?:có |bán kính |với |góc ))`,
    " AOB",
  ),
  repair(
    "đường kính vuông góc với dây AB → đường kính CD vuông góc với dây AB",
    phrase`(?<=đường kính)(?= (?:vuông góc|đi qua))`,
    " CD",
  ),
];

export const UNNAMED_FIGURES: Repair = {
  example:
    "Cho tam giác vuông có hai cạnh góc vuông 6 và 8 → Cho tam giác ABC vuông tại A có hai cạnh góc vuông 6 và 8",
  apply(text) {
    if (HAS_NAMES.test(text)) return text;
    const figure = nameFigure(text);
    return figure === text && !ROUND_SOLID.test(text) ? applyRepairs(text, CIRCLES) : figure;
  },
};

/** For the tests */
export const USUAL_NAMES: readonly Repair[] = [...LINES, ...CIRCLES];
