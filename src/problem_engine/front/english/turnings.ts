/** A figure that turns: "Triangle PQR, right-angled at Q, is rotated about the side PQ to form a cone." */
import { cap, first, named, phrase } from "../../text/phrase";
import type { Grammar } from "./grammar";
import type { Talk } from "./talk";

const FULLY =
  "(?: (?:once|completely|fully|(?:through )?(?:(?:an angle of |an? |one )?(?:full |complete )?(?:360~°|360 degrees|turn|revolution|rotation))))?";
/**
 * The axis is taken as short as possible, up to a word such as “to” or “forming”, or a punctuation
 * mark. An “and” before a capital doesn't end it, so “the midpoints M of AB and N of CD” stays
 * together. The rest of the sentence is matched too, and thereby dropped.
 */
const ABOUT =
  `${FULLY} (?:about|around|round) ${named("axis", "[^.;,?]{2,80}?")}(?= (?:to|and(?! [A-Z]|the line)|forming|producing|generating|giving|gives|so|through (?:\\d|an?|one)|once|is|a solid)(?!\\p{L})|[.;,?]|$)[^.?]{0,160}` as const;
const LEAD = "(?:[^.?]{0,120}?(?:formed|generated|obtained|produced|swept out|made)(?: when| if| by| as)? )?";
/** After it, the figure is told, with all its facts, up to the verb. */
const IS_TURNED = phrase`(?<=^|[.?!;]\s{1,3}|\n)(?:${LEAD}(?:${cap("when")} |${cap("if")} )?)${named("figure", "[^.?]{2,200}?")},? (?:is|are) (?:then |now )?(?:rotated|revolved|turned|spun)${ABOUT}`;
const TURNING = phrase`(?<=^|[.?!;]\s{1,3}|\n)[^.?]{0,160}?(?:rotating|revolving|spinning|turning|rotation of|revolution of) ${named("figure", "[^.?]{2,200}?")},?${ABOUT}`;

/** The figure and its turning become sentences of their own. */
export function setTurningApart(text: string): string {
  // “Triangle PQR, right-angled at Q, is rotated about the side PQ to form a cone.” becomes “given
  // Triangle PQR, right-angled at Q. It turns about PQ.”
  const found = first(IS_TURNED, text) ?? first(TURNING, text);
  if (!found) return text;
  const { figure, axis, at, end } = found;
  const isAll = ALL_OF_IT.test(figure);
  // “It” or “the whole figure” has been described before, so no new “given” sentence is made.
  const told = isAll || IT.test(figure) ? "" : `given ${figure}. `;
  // An axis without a two-letter name at its end is kept in full, for the row on midpoints below.
  const line = first(NAMED_LINE, axis)?.name ?? axis;
  return `${text.slice(0, at)}${told}${isAll ? "All" : "It"} turns about ${line}${text.slice(end)}`;
}
const IT = phrase`^(?:[Ii]t|[Tt]his|[Tt]hat)(?!\p{L})`;
const ALL_OF_IT = phrase`^[Tt](?:he|his) (?:(?:whole|entire|complete) )?(?:figure|shape|region|diagram)(?!\p{L})`;
/** "its hypotenuse BC" */
const NAMED_LINE = phrase`(?:hypotenuse|leg|side|edge|line|axis|segment|base|diagonal|diameter) ${named("name", "[A-Z]{2}")}$`;

const turnedIn = ({ figure }: Talk): string => (figure ? `${figure.noun} ${figure.name}` : "hình vẽ");

/**
 * These rows read the sentences that setTurningApart writes, so a change of wording there has to
 * be made here as well.
 */
export const TURNINGS = {
  TURNFACT: [
    [
      "all turns about LINE",
      ({ LINE }, talk) => {
        talk.tell(`Quay hình vẽ quanh ${LINE}`);
        return "";
      },
    ],
    [
      "it turns about LINE",
      ({ LINE }, talk) => {
        talk.tell(`Quay ${turnedIn(talk)} quanh ${LINE}`);
        return "";
      },
    ],
    [
      "it turns about the line (through | joining | that joins) the? midpoints NAME1 of LINE1 and NAME2 of LINE2",
      ({ NAME1, NAME2, LINE1, LINE2 }, talk) => {
        // The midpoints must be introduced before the axis is named after them: M and N give
        // “quanh MN”.
        talk.tell(`Gọi ${NAME1} là trung điểm của ${LINE1}, ${NAME2} là trung điểm của ${LINE2}`);
        talk.tell(`Quay ${turnedIn(talk)} quanh ${NAME1}${NAME2}`);
        return "";
      },
    ],
  ],
} satisfies Grammar;
