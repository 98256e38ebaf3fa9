/**
 * Altitudes, medians and bisectors of the triangles of a solid. Each gets its triangle when only the solid tells which one it
 * is, and a sentence of its own when it is spoken of within another: "MN cắt trung tuyến AE tại F". So the readers of such lines
 * need not know the phrases that they may stand in.
 */
import { uncapitalized } from "../text/first-letter";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { about, all, before, first, listOf, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const TRIPLE = `(?:${POINT()}){3}`;
const PAIR = `${POINT()}${POINT()}`;
const LINE = `${POINT("from")}${POINT("to")}${NAME_END}` as const;
const KIND = "(?:(?:đường )?(?:trung tuyến|phân giác(?: trong)?)|đường cao)";
const TRIANGLE = `(?:tam giác|mặt(?: bên)?|[Δ∆])~\\(?${TRIPLE}(?![\\p{L}'])\\)?`;
const OF_TRIANGLE = ` (?:(?:của|trong|thuộc) )?${TRIANGLE}` as const;

// ---------------------------------------------------------------------------------------------------------------
// Which triangle

const PYRAMID = phrase`(?:chóp|[Tt]ứ diện)[^.;]{0,60}? ${POINT("apex")}\.${named("base", TRIPLE)}${NAME_END}`;
const PRISM = phrase`(?<![A-Z'])${named("base", TRIPLE)}\.${named("top", TRIPLE)}${NAME_END}`;
const baseOf = (text: string): string => first(PYRAMID, text)?.base ?? first(PRISM, text)?.base ?? "";

const NAMED_TRIANGLE = phrase`(?:[Tt]am giác(?: \p{Ll}{3,5}){0,2}|[Mm]ặt bên|[Δ∆])~\(?${named("corners", TRIPLE)}(?![\p{L}'])`;

/** The last triangle that the text names with this corner, or the base of the solid. */
function triangleOf(from: string, to: string, earlier: string, whole: string): string | undefined {
  const isOwn = (corners: string) => {
    const labels = splitPointLabels(corners);
    return labels.includes(from) && !labels.includes(to);
  };
  const told = all(NAMED_TRIANGLE, earlier).map(({ corners }) => corners);
  return told.filter(isOwn).at(-1) ?? [baseOf(whole)].find(isOwn);
}

/** "Tam giác SAB có đường cao AH", "Trong tam giác SAB, kẻ đường cao AH" */
const HAS_ALTITUDE = phrase`(?:[Tt]am giác|[Mm]ặt bên|[Δ∆])~\(?${TRIPLE}\)?~(?:có|,?~(?:ta )?(?:kẻ|vẽ|dựng)) $`;

const OWNERS: readonly Repair[] = [
  repair(
    "Hai trung tuyến AM, BN của tam giác ABC cắt nhau tại G → trung tuyến AM của tam giác ABC và trung tuyến BN của tam giác ABC cắt nhau tại G",
    phrase`(?:(?:[Hh]ai|[Cc]ác|[Bb]a) )?${named("kind", `(?:đường )?(?:trung tuyến|phân giác(?: trong)?|cao)`)} ${named("lines", listOf(`(?:${KIND} )?${PAIR}${NAME_END}`))}${named("of", `(?:${OF_TRIANGLE}| (?:của|trong) (?:mặt )?đáy(?! [A-Z]))?`)}(?= (?:cắt nhau|đồng quy))`,
    ({ kind, lines, of, at }, whole) =>
      all(EACH_PAIR, lines)
        .map(({ text }) => {
          const [from = "", to = ""] = splitPointLabels(text);
          const triangle = of ? undefined : triangleOf(from, to, whole.slice(0, at), whole);
          const owner = triangle ? ` của tam giác ${triangle}` : of;
          return `${kind === "cao" ? "đường cao" : kind} ${text}${owner}`;
        })
        .join(" và "),
  ),
  repair(
    "Cho hình chóp S.ABC. Kẻ trung tuyến AM → Cho hình chóp S.ABC. Kẻ trung tuyến AM của tam giác ABC",
    phrase`${named("kind", `(?<![\\p{L}])(?:[Đđ]ường (?:cao|trung tuyến|phân giác(?: trong)?)|[Tt]rung tuyến|[Pp]hân giác(?: trong)?)`)} ${LINE}(?: (?:của|trong) (?:mặt )?đáy(?: ${TRIPLE}${NAME_END})?)?(?!~(?:(?:của|trong|thuộc|ứng với|kẻ|hạ) )?(?:tam giác|mặt|hình|đáy|từ|góc|cạnh|[Δ∆(]))`,
    ({ kind, from, to, text, at }, whole) => {
      if (kind.endsWith("cao") && HAS_ALTITUDE.test(before(whole, at))) return text;
      const triangle = triangleOf(from, to, whole.slice(0, at), whole);
      return triangle ? `${kind} ${from}${to} của tam giác ${triangle}` : text;
    },
  ),
  repair(
    "đường cao AH của tam giác ABC bằng 3 cm → đường cao AH của tam giác ABC, AH bằng 3 cm",
    phrase`(?:(?:[Đđ]ường|[Cc]hiều) cao|[Tt]rung tuyến|[Pp]hân giác(?: trong)?) ${named("line", PAIR)}${OF_TRIANGLE}(?=~=| bằng (?!nhau)| (?:là|dài) \d)`,
    ({ line, text }) => `${text}, ${line}`,
  ),
];
const EACH_PAIR = phrase`${PAIR}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Sentences of their own

const WHOLE_LINE = phrase`${named("kind", "(?:[Đđ]ường )?(?:[Tt]rung tuyến|[Pp]hân giác(?: trong)?|cao)")} ${named("line", PAIR)}${NAME_END}${named("of", OF_TRIANGLE)}`;
const SPEAKS_OF = about((point) => phrase`(?<![\p{L}\d'])(?:[A-Z]'?)?${point}${NAME_END}`);
/** Two lines that meet, or a point that is taken on one. */
const MEETS = phrase`cắt|giao điểm|[Tt]rên [^.;,]{1,60} lấy`;
const DRAWS_IT = phrase`^(?:[a-f]\) )?(?:[Kk]ẻ|[Vv]ẽ|[Dd]ựng|[Gg]ọi ${PAIR}) `;
const SIGN = /([.;,\n]\s*)/u;
const LONGEST = 300;

/** The part of a sentence with its lines named alone, and before it the sentences that draw them. */
function partLines(part: string, earlier: string): string {
  if (part.length > LONGEST || !MEETS.test(part) || DRAWS_IT.test(part)) return part;
  const lines = all(WHOLE_LINE, part);
  const drawn = lines
    .filter(({ line }) => !SPEAKS_OF(splitPointLabels(line)[1] ?? "").test(earlier))
    .map(({ kind, line, of }) => `Kẻ ${uncapitalized(kind)} ${line}${of}. `);
  return drawn.join("") + lines.reduce((left, { text, line }) => left.replace(text, line), part);
}

const PARTED: Repair = {
  example:
    "MN cắt trung tuyến AE của tam giác ABC tại F → Kẻ trung tuyến AE của tam giác ABC. MN cắt AE tại F",
  apply(text) {
    let told = "";
    for (const part of text.split(SIGN)) {
      const parted = partLines(part, told);
      told = (parted === part ? told : told.replace(/,(?=\s*$)/, ".")) + parted;
    }
    return told;
  },
};

export const FACE_LINES: readonly Repair[] = [...OWNERS, PARTED];
