/** Sentences about spheres that are cut, touched and turned, in the words of `coordinates/space`. */
import { first, gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, say, words } from "../../text/say";

const BALL = words("(?:(?:mặt|hình|khối|quả) cầu|quả bóng)");
/**
 * The bracketed name is optional, and the group takes in the gap before it. That is why sayCut
 * trims it, while the row about the foot H writes it straight after "mặt phẳng" without a space of
 * its own.
 */
const PLANE = `${words("mặt phẳng")}${named("plane", "(?:~\\([A-Zα-ω]['\\d]?\\))?")}` as const;
/**
 * Stands in for a plane that the text leaves unnamed, so that two sentences can speak of the same
 * one. The letter lies within α-ω, so PLANE recognises it when it meets rewritten text.
 */
const NAMELESS = "(χ)";
/** What comes before the circle in which a plane cuts a ball. */
const AS = words(
  "(?:,|và)? ?(?:(?:theo|thì|ta|người ta|thu|sẽ|được|tạo thành|có) ?)+(?:giao tuyến|thiết diện|mặt cắt)?(?: là)?(?: một)?|(?:,|và)? ?(?:giao tuyến|thiết diện|mặt cắt)(?: thu được| tạo thành)? là(?: một)?",
);
/**
 * Used by the cut rows in a lookahead only: the word for the circle stays in the text after the
 * match.
 */
const CIRCLE = words("(?:đường|hình) tròn");

/**
 * "Mặt phẳng (P) cách O 3 cm. Mặt phẳng (P) cắt mặt cầu theo đường tròn". Also where no circle is told, "đường tròn giao tuyến" is
 * this one.
 */
function sayCut({ plane, more, as }: { plane: string; more: string; as: string }): string {
  const name = `mặt phẳng ${plane.trim() || NAMELESS}`;
  // Drops a comma or space in front and a comma, space or "và" at the end, so that " cách O 3 cm
  // và" becomes "cách O 3 cm" and can close a sentence.
  const told = more.replace(/^,?\s*|[\s,]*(?:và)?$/gu, "");
  // With nothing told of the plane there is no first sentence. When `as` was matched, the text
  // goes on with its own "đường tròn", so adding the word would double it; otherwise it has to be
  // supplied here.
  return `${told ? `${name} ${told}. ` : ""}${name} cắt mặt cầu theo ${as ? "" : "đường tròn"}`;
}

/**
 * The centre must follow the ball within 20 characters and in the same sentence, so the centre of
 * a circle told later is not taken for it.
 */
const LAST_CENTRE = say`${BALL}[^.;]{0,20} tâm ${named("centre", LABEL)}${END}`;
/**
 * The caller passes only the text before the place being rewritten, so a ball told further on does
 * not count. Without a named centre the answer is "O".
 */
const centreIn = (text: string): string => first(LAST_CENTRE, text)?.centre ?? "O";

/**
 * Both rows about a cut end in sayCut. The passive one starts its result with ". " because it
 * breaks off a sentence about the ball, and "(?! song)" makes it leave parallel planes alone.
 * "Trong mặt cầu nội tiếp một hình nón" has the cone inside the ball, so there the ball becomes
 * "ngoại tiếp". A tangent ray touches at its first letter: "Ax, By" gives contact at A and at B.
 */
export const SPHERE_WORDS: readonly Repair[] = [
  repair(
    "Biết tâm I nằm phía trên miệng cốc → ",
    say`(?:biết(?: rằng)? )?(?:tâm )?${LABEL} (?:nằm )?(?:ở )?phía trên (?:miệng|đáy|đường tròn đáy)(?: (?:cốc|lọ|ly))?(?=[.,;)]|$)`,
    "",
  ),
  repair(
    "Trong mặt cầu tâm I nội tiếp một hình nón → mặt cầu tâm I ngoại tiếp một hình nón",
    say`trong (?:một )?${named("ball", `${BALL}${gap(30, ".;,")}`)} (?:có )?nội tiếp (?=(?:một )?(?:hình|khối) (?:nón|trụ))`,
    ({ ball }) => `${ball} ngoại tiếp `,
  ),
  repair(
    "cắt mặt ngoài của bồn tại M và N → cắt hai nửa mặt cầu tại M và N",
    say`(?<=cắt )(?:mặt ngoài|vỏ) (?:của )?(?:bồn|bình|thùng|khối)${END}(?= tại)`,
    "hai nửa mặt cầu",
  ),
  repair(
    "Mặt cầu tâm O bị cắt bởi một mặt phẳng cách O 3 cm theo một đường tròn → Mặt cầu tâm O. mặt phẳng (χ) cách O 3 cm. mặt phẳng (χ) cắt mặt cầu theo đường tròn",
    say`(?:,|và)? ?(?:bị|được) cắt (?:bởi|bằng) (?:một )?${PLANE}(?! song)${named("more", gap(70, ".;"))}(?:${named("as", AS)} (?=${CIRCLE})|(?=[.;]|$))`,
    (found) => `. ${sayCut(found)}`,
  ),
  repair(
    "Một mặt phẳng cách O 3 cm cắt mặt cầu theo giao tuyến là một đường tròn → mặt phẳng (χ) cách O 3 cm. mặt phẳng (χ) cắt mặt cầu theo đường tròn",
    say`(?:một )?${PLANE}${named("more", gap(90, ".;"))} cắt ${BALL}${named("ball", "(?: \\([A-Z]\\))?")}${named("as", AS)} (?=${CIRCLE})`,
    (found) => sayCut(found),
  ),
  repair(
    "mặt phẳng (P) cách tâm O một khoảng OH = 6cm (H là chân đường vuông góc) → H là hình chiếu của O trên mặt phẳng (P), OH = 6cm",
    say`${PLANE} (?:có khoảng cách (?:đến|tới)|cách) (?:tâm )?(?:${LABEL}${END} )?(?:một )?(?:khoảng|đoạn)?(?: (?:là|bằng))? ?${named("from", LABEL)}${named("foot", LABEL)}${END} ?=${named("size", "[^.;()]{1,12}?")}(?: \([^()]{4,80}\)|(?=[.;,]| (?:và|cắt))|$)`,
    ({ plane, from, foot, size }) =>
      `${foot} là hình chiếu của ${from} trên mặt phẳng${plane}, ${from}${foot} =${size}`,
  ),
  repair(
    "mặt phẳng cách tâm 8 cm → mặt phẳng cách O 8 cm",
    say`(?<=(?:cách|đến|tới|qua) )tâm (?:(?:của )?${BALL} )?(?=\d|một|là|bằng)`,
    ({ at }, whole) => `${centreIn(whole.slice(0, at))} `,
  ),
  repair(
    "đường tròn mặt cắt → đường tròn giao tuyến",
    say`(?:đường|hình) tròn (?:đó|này|ấy|mặt cắt|thiết diện|nói trên|vừa nêu)${END}`,
    "đường tròn giao tuyến",
  ),
  repair(
    "tâm của mặt cắt → tâm của đường tròn giao tuyến",
    say`(?<=(?:tâm|kính) )(?:của )?(?:mặt cắt|thiết diện|giao tuyến)${END}`,
    "của đường tròn giao tuyến",
  ),
  repair(
    "tiếp xúc với ba cạnh của tam giác ABC → tiếp xúc với các cạnh AB, BC, CA",
    say`(?<=(?:với|vào) )(?:cả )?(?:ba|các) cạnh (?:của )?tam giác ${run("corners", 3)}`,
    ({ corners }) => {
      const [a, b, c] = namesIn(corners);
      // Goes round the triangle, so ABC gives AB, BC, CA and each side is named once.
      return `các cạnh ${a}${b}, ${b}${c}, ${c}${a}`;
    },
  ),
  repair(
    "Qua A và B kẻ hai tiếp tuyến Ax, By của mặt cầu → Ax tiếp xúc với mặt cầu tại A, By tiếp xúc với mặt cầu tại B",
    say`(?:(?:qua|từ|tại) (?:các |hai )?(?:điểm )?${LABEL}${END}(?: (?:và|,) ${LABEL}${END})?,? )?(?:ta )?(?:kẻ|vẽ|dựng) (?:các |hai |một )?(?:tia )?tiếp tuyến ${named("rays", "[A-Z][t-z](?![\\p{L}\\d])(?:(?:,~| và )[A-Z][t-z](?![\\p{L}\\d]))?")}(?: (?:của|với|đến|tới) ${BALL}(?: \([A-Z]\))?)?`,
    ({ rays }) =>
      (rays.match(/[A-Z][t-z]/g) ?? []).map((ray) => `${ray} tiếp xúc với mặt cầu tại ${ray[0]}`).join(", "),
  ),
];
