/*
 * Rewords geometry statements so that a fact folded into a longer sentence can be read by itself,
 * or joins a size to the sentence it refers back to. Each repair in MORE_TOLD holds an example, a
 * pattern with named parts, and the replacement built from those parts. The side patterns serve
 * the last repair, which takes sizes out of a sentence and repeats them behind it after "Biết".
 * GOAL_BEFORE recognises text that breaks off inside a goal or condition, before any ".", ";" or
 * "?".
 */
import { NAME_END, PAIR, POINT } from "../../text/labels";
import { named, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const SIDE = `${PAIR()}${NAME_END}`;

/** What is to be proved or supposed stays one sentence. */
export const GOAL_BEFORE = phrase`(?:[Cc]hứng|[Tt]ính|[Tt]ìm|[Xx]ác|[Kk]hi|[Nn]ếu|CMR?)${WORD_END}[^.;?]*$`;

/**
 * Decimals may have a comma or a point, and the unit may be absent. One such size is enough for
 * the last repair.
 */
const SIZED = `${SIDE}~=~\\d+(?:[.,]\\d+)?(?:~[cdk]?m)?${NAME_END}`;
/**
 * Lengths in terms of a, such as "2a" or "a√3", are taken only in twos. The replacement strips
 * sizes with a pattern of its own, so a new shape here has to be added there as well.
 */
const LETTERED = `${SIDE}~=~\\d?a(?:√\\d)?${NAME_END}`;

/** A sentence that tells one more thing behind a comma, in statements of any kind. */
export const MORE_TOLD: readonly Repair[] = [
  repair(
    "PAQ là tiếp tuyến của đường tròn tại A → A thuộc đoạn thẳng PQ. PQ là tiếp tuyến của đường tròn tại A",
    phrase`
      (?<=(?:^|[.;]~)(?:[Cc]ho )?)(?:[Đđ]ường thẳng )?${POINT("P")}${POINT("A")}${POINT("Q")} là (?:một )?tiếp tuyến
        ${named("round", "(?: (?:của|với) [^.;,]{2,40}?)?")}(?: tại \k<A>)?(?=~(?:[.;,]|$|và ))
    `,
    ({ P, A, Q, round }) => `${A} thuộc đoạn thẳng ${P}${Q}. ${P}${Q} là tiếp tuyến${round} tại ${A}`,
  ),
  repair(
    "S cách đều bốn đỉnh của đáy. Khoảng cách đó bằng 5 → S cách đều bốn đỉnh của đáy, khoảng cách đó bằng 5",
    phrase`
      (?<=cách đều (?!nhau)[^.;]{1,60})~[.;] (?:[Kk]hoảng cách|[Đđ]ộ dài) (?:đó|này|ấy)
        (?= (?:(?:đều|cũng|cùng) )?(?:bằng|là) (?:\d|[a-z](?!\p{L})))
    `,
    ", khoảng cách đó",
  ),
  repair(
    "dây MN cách tâm một khoảng OK = 5 cm → dây MN vuông góc với OK tại K, OK = 5 cm",
    phrase`
      cách (?:tâm(?: ${POINT()})?|${POINT()}) (?:một )?(?:khoảng|đoạn) (?:là |bằng )?
        ${named("way", `${POINT()}${POINT("foot")}`)}(?=~=)
    `,
    ({ way, foot }) => `vuông góc với ${way} tại ${foot}, ${way}`,
  ),
  repair(
    "Hai trung tuyến BM = 4,5 cm và CN = 6 cm cắt nhau tại G → Hai trung tuyến BM và CN cắt nhau tại G. Biết BM = 4,5 cm và CN = 6 cm",
    phrase`
      (?<=\p{Ll} )(?<!khoảng |\) có |sao cho |tâm [A-Z]'? với )
        ${named("sizes", `(?:${SIZED}(?:~(?:,|và)~${SIZED})?|${LETTERED}~(?:,|và)~${LETTERED})`)}
        ${named(
          "rest",
          `(?: của [^.;,=]{2,40}?| \\([^()=]{3,20}\\))? (?:(?:và |cùng )?(?:vuông góc|song song|cắt
          |đi qua|tiếp xúc|tạo với|tại|dưới|lấy|là đường kính|có(?! (?:độ|chiều|cạnh|góc|diện|chu|đường)))(?!\\p{L})(?! =)(?:[^.;?]|\\.(?=\\d))*)`,
        )}
    `,
    ({ sizes, rest }) =>
      `${sizes.replace(/\s*=\s*(?:\d?a(?:√\d)?|[\d.,]*\d(?:\s*[cdk]?m(?!\p{L}))?)/gu, "")}${rest.replace(/^ và /u, " ")}. Biết ${sizes}`,
  ),
];
