/** Sentences about cones, cylinders and spheres in the words of `coordinates/space`. */
import { all, first, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say } from "../../text/say";

const ROUND = say`(?<!\p{L})(?:hình|khối|mặt|quả|viên|nửa) (?:nón|trụ|cầu)${END}|đường tròn${END}|hình tròn${END}|quả bóng${END}|viên bi${END}`;
export const tellsRound = (told: readonly string[]): boolean => told.some((clause) => ROUND.test(clause));

const DIAMETER_OF =
  "(?: (?:của )?(?=(?:(?:đường|hình) tròn |mặt )?(?:đáy|\\())| của (?=mặt cầu|đường tròn|hình tròn))?";
const ROUND_WORDS: readonly Repair[] = [
  repair(
    "mặt cầu S(O; R) → mặt cầu tâm O bán kính R",
    say`(?<=(?:mặt|hình|khối) cầu )[A-Z]?\(${named("centre", LABEL)} ?[;,] ?(?=[\dRra])${named("radius", "[^()]{1,8}")}\)`,
    ({ centre, radius }) => `tâm ${centre} bán kính ${radius}`,
  ),
  repair(
    "đường tròn (O; R) → đường tròn (O) bán kính R",
    say`\(${named("centre", LABEL)} ?[;,] ?${named("radius", "[^()]{1,8}")}\)`,
    ({ centre, radius }) => `(${centre}) bán kính ${radius}`,
  ),
  repair("hình tròn → đường tròn", say`hình tròn${END}`, "đường tròn"),
  repair("bán kính R = 5 → bán kính 5", say`(?<=(?:kính|cao|sinh|đáy) )[rRhld] ?=`, "="),
  repair("chiều cao h → ", say`(?:,|và)? ?(?:chiều cao|đường sinh) [hl]${END}(?! ?=)`, ""),
  repair(
    "tại điểm thứ hai D → tại D",
    say`(?<=tại |ở )(?:một )?điểm (?:thứ hai )?(?:là )?(?=${LABEL}${END})`,
    "",
  ),
  repair("trong đó A thuộc OM → A thuộc OM", say`trong đó${END}(?: có)?,?`, ""),
  repair("và tính độ dài HB → ", say`(?:,|và|rồi|;)? ?(?:tính|chứng minh|tìm)${END}[^.;]{0,200}`, ""),
  repair(
    "quả bóng rổ hình cầu → hình cầu",
    say`(?:quả|trái|viên) (?:bóng|bi|cầu)(?: (?!hình)\p{Ll}{1,6}){0,3} (?=hình cầu)`,
    "",
  ),
  repair("mặt quả bóng → mặt cầu", say`mặt (?:của )?(?:quả|trái|viên) (?:bóng|bi|cầu)${END}`, "mặt cầu"),
  repair(
    "nằm trên mặt bàn và tiếp xúc với → tiếp xúc với",
    say`(?:nằm|đặt|để) (?:yên )?trên (?:mặt )?(?:bàn|sàn|đất|nền|sân)(?: (?:nhà|phẳng))?(?: và|,) (?=(?:tiếp xúc|chạm))`,
    "",
  ),
  repair(
    "đường kính AB = 4a → đường kính AB, AB = 4a",
    say`(?<=đường kính )${run("line", 2)} ?(?:=|bằng) ?(?=\d|[aR])`,
    ({ line }) => `${line}, ${line} = `,
  ),
  repair(
    "AD và BC là hai đường sinh → sườn AD, sườn BC",
    say`(?:gọi )?${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?là (?:hai |các )đường sinh${END}`,
    ({ one, other }) => `sườn ${one}, sườn ${other}`,
  ),
  repair(
    "CC' là một đường sinh → sườn CC'",
    say`(?:gọi )?${run("one", 2)} là (?:một )?đường sinh${END}`,
    ({ one }) => `sườn ${one}`,
  ),
  repair(
    "hai đường sinh SA, SB → sườn SA, sườn SB",
    say`(?:hai |các )đường sinh ${run("one", 2)}(?:,| và) ${run("other", 2)}`,
    ({ one, other }) => `sườn ${one}, sườn ${other}`,
  ),
  repair(
    "cắt đường tròn (O) theo dây cung AB → cắt đường tròn (O) tại A, B",
    say`theo (?:một )?dây(?: cung)? ${named("one", LABEL)}${named("other", LABEL)}${END}`,
    ({ one, other }) => `tại ${one}, ${other}`,
  ),
  repair(
    "dây cung AB của đường tròn (O) → A, B thuộc đường tròn (O), AB",
    say`(?:một |các |hai )?dây(?: cung)? ${named("one", LABEL)}${named("other", LABEL)}${END}${named("of", "(?: (?:của|thuộc) (?:đường tròn|hình tròn|mặt cầu)(?: đáy)?(?: \\([A-Z]'?\\))?)?")}`,
    ({ one, other, of }) =>
      `${one}, ${other} thuộc ${of.replace(/^ (?:của|thuộc) /u, "") || "đường tròn đáy"}, ${one}${other}`,
  ),
  repair(
    "tiếp xúc với đáy và các đường sinh → nội tiếp",
    say`tiếp xúc (?:với )?(?:(?:hai|mặt|cả) ){0,2}đáy(?: (?:của )?(?:hình|khối) (?:nón|trụ))?(?: và|,)(?: (?:tiếp xúc )?(?:với )?)(?:(?:tất cả|mọi|các|mặt) ){1,3}(?:đường sinh|xung quanh)${END}(?: (?:của )?(?:hình|khối) (?:nón|trụ))?`,
    "nội tiếp nó",
  ),
  repair("đường sinh → sườn", say`đường sinh${END}`, "sườn"),
  repair(
    "AB là đường kính của đáy → đường kính AB của đáy",
    say`${run("line", 2)} là (?:một )?đường kính${END}${named("of", DIAMETER_OF)}`,
    ({ line, of }) => `đường kính ${line}${of.trim() ? " của " : ""}`,
  ),
  repair(
    "OA là bán kính đáy → bán kính đáy OA",
    say`${run("line", 2)} là (?:một )?bán kính(?: (?:của )?(?:(?:mặt|đường tròn) )?đáy)?${END}`,
    ({ line }) => `bán kính đáy ${line}`,
  ),
  repair(
    "của hình nón → ",
    say` (?:của|trên) (?:hình|khối) (?:nón|trụ)${END}(?: (?:này|đó|ấy|trên))?(?! (?:có|đỉnh|\())`,
    "",
  ),
];

/** Lengths by a letter: "OA = 2R" */
const LETTER = phrase`(?<![\p{L}'])${named("times", "\\d*")}${named("letter", "[Rr]")}(?![\p{L}\d'])`;
const VALUE = phrase`(?<![\p{L}'])[Rr]~=~${named("value", "\\d+(?:[.,]\\d+)?")}`;

/** "AB = 6" */
const PLAIN = phrase`(?:=|bằng|kính|cao|cạnh)~\d+(?:[.,]\d+)?(?![\d.,]*~?[a°√/])`;

interface RoundText {
  readonly clauses: readonly string[];
  /** What the letter a stands for; null when other lengths decide it. */
  readonly unit: number | null;
}

/** Null when two letters stand for two lengths. */
export function sayRound(told: readonly string[]): RoundText | null {
  const whole = told.join(". ");
  const letters = new Set(all(LETTER, whole).map(({ letter }) => letter));
  const hasUnit = /(?<![\p{L}'])\d*a(?![\p{L}\d'])/u.test(whole);
  if (letters.size > 1 || (hasUnit && letters.size > 0 && !/[Rr]~?=/u.test(whole))) return null;
  const value = first(VALUE, whole)?.value;
  const text = applyRepairs(whole, ROUND_WORDS);
  const plain = text.replace(new RegExp(LETTER.source, "gu"), (_, times: string) => `${times}a`);
  return {
    clauses: plain.split(/[.;]\s+/u),
    unit: value ? Number(value.replace(",", ".")) : PLAIN.test(plain) ? null : 1,
  };
}
