/** Facts that a question tells, each as a sentence of its own: "M là trung điểm của BC" → "Gọi M là trung điểm của BC". */
import { NAME_END, PAIR, POINT } from "../../text/labels";
import { first, listOf, named, opt, type Phrase, phrase } from "../../text/phrase";
import { isNew, raised } from "./named-things";
import { CORNERS, FIGURE, IN_TURN, ROUND } from "./words";

/**
 * A bare point label, or one letter in brackets such as (O) or (α), with at most a prime or a
 * digit behind the letter. The brackets mark their own end, so NAME_END is needed on the bare
 * label alone.
 */
const LETTER = `(?:${POINT()}${NAME_END}|\\([A-Zα-ω]['\\d]?\\))`;
/**
 * The 1 lets a single name count as a list, so that "M là trung điểm của BC" fits the same form as
 * a list of midpoints.
 */
const LISTED = named("names", listOf(LETTER, 1));
const LINES = named("names", listOf(`${PAIR()}${NAME_END}`, 1));
/**
 * May be empty, and runs across line breaks. The forms that use it are anchored with $, so a tail
 * that they don't understand is carried along instead of being cut off.
 */
const REST = named("rest", "[^]*");

/**
 * Each form has to capture "names", since tellFact reads it whichever form matched. The other two
 * are there only where the pattern has them, so a teller may use just the groups of its own
 * pattern.
 */
type Part = "names" | "what" | "rest";
/** How sentences open that bring in new names. */
const FORMS: readonly [Phrase<Part>, (found: Record<Part, string>) => string][] = [
  [
    phrase`^${named("names", CORNERS)} là ${opt("một")}${named("what", FIGURE)}(?!\p{L})${REST}$`,
    ({ names, what, rest }) => `Cho ${what} ${names}${rest}`,
  ],
  [
    phrase`^${named("names", listOf(CORNERS))} là (?:hai|ba|các) ${named("what", FIGURE)}(?!\p{L})${REST}$`,
    ({ names, what, rest }) =>
      /^ (?:được )?(?:vẽ|ra|về|ở|nằm (?:ngoài|phía)) /u.test(rest)
        ? `Vẽ${rest.replace(/ (?:được )?vẽ(?! từ)/u, "")} các ${what} ${names}`
        : `Cho các ${what} ${names}${rest}`,
  ],
  [
    phrase`^(?=${FIGURE} ${named("names", CORNERS)}|${ROUND} [^]{0,12}?${POINT("names")})${REST}$`,
    ({ rest }) => `Cho ${rest}`,
  ],
  [
    phrase`
      ^${LINES} là ${named(
        "what",
        `
        (?:(?:hai|ba|các) )?(?:
            đường (?:cao|trung tuyến|phân giác|kính|trung bình)
            |tiếp tuyến
            |trung tuyến
            |(?:tia )?phân giác
          )(?: (?:trong|ngoài))?(?! (?:trong|ngoài|và (?:đường|tia|phân|trung)))`,
      )}
        (?!\p{L})${REST}$
    `,
    ({ names, what, rest }) => `Vẽ ${what} ${names}${rest}`,
  ],
  [
    phrase`^${opt("(?:(?:hai|ba|các) )?điểm")}${LISTED}~(?=${IN_TURN}(?:là|đối xứng) |=[^]*∩)${REST}$`,
    ({ names, rest }) => `Gọi ${names} ${rest}`,
  ],
  [
    phrase`^${opt("(?:(?:hai|ba|các) )?điểm")}${LISTED} (?=${IN_TURN}(?:thuộc|nằm|trên) )${REST}$`,
    ({ names, rest }) => `Lấy ${names.length > 2 ? "các " : ""}điểm ${names} ${rest}`,
  ],
  [
    phrase`^(?=${PAIR()}~(?:⊥|vuông góc với)~[^.;=]{1,30} tại ${opt("điểm")}${LISTED})${REST}$`,
    ({ rest }) => `Vẽ ${rest}`,
  ],
  // "giao điểm của AC và BD là O"
  [
    phrase`
      ^${named("what", "(?:(?:trung|giao) điểm|tr(?:ọng|ực) tâm|hình chiếu)(?!\\p{L}| (?:đó|ấy|này) )[^]*?")} ${IN_TURN}là ${opt("điểm")}
        ${LISTED}$
    `,
    ({ names, what }) => `Gọi ${names} ${names.length > 2 ? "lần lượt " : ""}là ${what}`,
  ],
  [
    phrase`
      ^(?=
          [^=]* (?:cắt|giao(?! tuyến)) [^]* tại (?:(?:các |hai )?điểm (?:thứ hai )?(?:là )?)?${LISTED}
          |trên [^=]* lấy ${opt("(?:các )?điểm")}${LISTED}
        )${REST}$
    `,
    ({ rest }) => raised(rest),
  ],
];

/** In front of what is known already. */
export function tellFact(fact: string, known: string): string {
  // The first form that both matches and brings new names wins, so the order of FORMS counts.
  // "S.ABCD là hình chóp có đáy là hình vuông" fits the first: names is S.ABCD, what is "hình
  // chóp", and the result is "Cho hình chóp S.ABCD có đáy là hình vuông".
  for (const [form, tell] of FORMS) {
    const found = first(form, fact);
    // A match whose names are known already is passed over, or the statement would bring the same
    // point in twice; later forms still get their try.
    if (found && isNew(found.names, known)) return tell(found);
  }
  // No fact is lost: "AB = 3" fits no form and becomes "Biết AB = 3".
  return `Biết ${fact}`;
}
