/**
 * Plane figures that a statement never names: "Cho tam giác vuông có hai cạnh góc vuông 6 và 8" → "Cho tam giác ABC vuông tại A, AB = 6,
 * AC = 8". They get the usual letters, and so do circles with what lies in them; the user sees the names. What the lengths are lengths of is
 * told later (`roles.ts`).
 */
import { cornersIn } from "../../text/counts";
import { uncapitalized } from "../../text/first-letter";
import { anyCase, first, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair } from "../../text/repair";
import { CIRCLES, CLAIMED_LINES, SIZE } from "./usual-names";

/** But "đường tròn bán kính R" */
const HAS_NAMES = phrase`(?<!\p{L})(?!R(?![\p{L}'(]))[A-Z](?!\p{Ll})`;
/** Its circles have names of their own. */
const ROUND_SOLID = anyCase`(?:hình|khối|mặt|quả) (?:nón|trụ|cầu)(?!\p{L})`;

// ---------------------------------------------------------------------------------------------------------------
// Triangles and quadrilaterals

const FIGURE =
  `${named("noun", "[Tt](?:am|ứ) giác|(?:[Nn]gũ|[Ll]ục|[Tt]hất|[Bb]át) giác|[Hh]ình (?:chữ nhật|vuông|thoi|bình hành|thang)")}${named("kind", "(?: (?:vuông cân|vuông|cân|đều|nhọn|tù)(?!\\p{L}))?")}` as const;
const OPENS = phrase`
  ^~(?:Cho|Vẽ|Một)?~(?:(?:[Mm]ột|1) )?${FIGURE}
    (?= (?:rồi|và|có|cạnh|với|biết|chiều|dài|kích thước|(?:nội|ngoại) tiếp|\d)|~[,.]|~$)
`;
/** "Đường chéo của một hình vuông dài 8 cm", "Chứng minh trong một tam giác cân, …" */
const OWNS = phrase`
  (?<=(?<!\p{L})(?:của|[Tt]rong|tiếp) )(?:một )?${FIGURE}
    (?= (?:dài|bằng|là|thì|cắt|vuông góc|song song|tỉ lệ|gấp|chia|(?:(?:lớn|nhỏ|dài|ngắn) )?hơn|kém|lần lượt|có độ dài)(?!\p{L})|~[,.]|~$)
`;
/** "Hai cạnh của một hình chữ nhật tỉ lệ với 3 và 4": of a figure that nobody has told yet */
const ITS_LINES = phrase`
  ^~(?:(?:Độ dài|Số đo) )?
    ${named("lines", "(?:(?:[Hh]ai|[Bb]a|[Cc]ác|[Mm]ỗi|[Mm]ột) )?(?:[Cc]ạnh|[Đđ]áy|[Đđ]ường|[Cc]hiều|[Gg]óc|[Bb]án kính)(?!\\p{L})[^.;,]{0,40}?")}(?: của|(?<=tiếp)) (?:một )?$
`;
/** "Tính cạnh của tam giác đều nội tiếp đường tròn (O; R)": all of the figure stands in the question. */
const ASKED = phrase`
  ^~${named("circle", "(?:Cho đường tròn \\([^()]*\\)\\. )?")}[Tt]ính (?:độ dài )?${named("what", "(?:các )?(?:cạnh|diện tích|chu vi|đường (?:cao|chéo))")} (?:của )?(?:một )?${FIGURE}
    ${named("round", " (?:nội|ngoại) tiếp (?:một )?đường tròn(?:[^.;A-Z]|R|\\([^()]*\\)){0,40}?")}~[.?]?~$
`;
/** "3cm x 5cm" */
const BY = new RegExp(`(?:(?:có )?kích thước )?(${SIZE}) ?[x×*] ?(${SIZE})`, "gu");
const HEIGHT = /(?:độ dài )?(?:đường|chiều) cao(?: (?:là|bằng|dài)| ?=)? ?(?=\d)/gu;

function nameFigure(text: string): string {
  const opening = first(OPENS, text);
  const figure = opening ?? first(OWNS, text);
  if (!figure) return text;
  const own = opening ? undefined : first(ITS_LINES, text.slice(0, figure.at));
  if (own)
    return nameFigure(
      `Cho ${figure.noun}${figure.kind} có ${uncapitalized(own.lines)}${text.slice(figure.end)}`,
    );
  const noun = figure.noun.toLowerCase();
  const isTriangle = noun === "tam giác";
  const { kind } = figure;
  const apex = isTriangle && kind && kind !== " đều" ? " tại A" : "";
  const corners = "ABCDEFGH".slice(0, cornersIn(noun));
  const isRightTrapezoid = noun.endsWith("thang") && kind === " vuông";
  const name = isTriangle
    ? `${noun} ABC${kind}${apex}`
    : isRightTrapezoid
      ? `${noun} ${corners} vuông tại A và D`
      : `${noun}${kind} ${corners}`;
  if (!opening) {
    const told = `${text.slice(0, figure.at)}${name}${text.slice(figure.end)}`;
    return text.startsWith("Chứng") ? applyRepairs(told, CLAIMED_LINES) : told;
  }
  const rest = text
    .slice(figure.end)
    .replace(BY, "có kích thước $1, $2")
    // Of a right trapezoid it is a side.
    .replace(HEIGHT, isRightTrapezoid ? "$&" : "đường cao AH = ")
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

export const UNNAMED_FIGURES: Repair = {
  example:
    "Cho tam giác vuông có hai cạnh góc vuông 6 và 8 → Cho tam giác ABC vuông tại A có hai cạnh góc vuông 6 và 8",
  apply(text) {
    const asked = first(ASKED, text);
    if (asked)
      return `${asked.circle}${nameFigure(`Cho ${uncapitalized(asked.noun)}${asked.kind}${asked.round}`)}. Tính ${asked.what}`;
    if (HAS_NAMES.test(text)) return text;
    const figure = nameFigure(text);
    return figure === text && !ROUND_SOLID.test(text) ? applyRepairs(text, CIRCLES) : figure;
  },
};
