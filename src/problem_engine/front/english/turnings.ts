/** A figure that turns: "Triangle PQR, right-angled at Q, is rotated about the side PQ to form a cone." */
import { cap, first, named, phrase } from "../../text/phrase";
import type { Grammar } from "./grammar";

const FULLY =
  "(?: (?:once|completely|fully|(?:through )?(?:(?:an angle of |an? |one )?(?:full |complete )?(?:360~°|360 degrees|turn|revolution|rotation))))?";
const ABOUT =
  `${FULLY} (?:about|around|round) ${named("axis", "[^.;,?]{2,80}?")}(?= (?:to|and|forming|producing|generating|giving|gives|so|through|once|is|a solid)(?!\\p{L})|[.;,?]|$)[^.?]{0,160}` as const;
const LEAD = "(?:[^.?]{0,120}?(?:formed|generated|obtained|produced|swept out|made)(?: when| if| by| as)? )?";
/** After it, the figure is told, with all its facts, up to the verb. */
const IS_TURNED = phrase`(?<=^|[.?!;]\s{1,3}|\n)(?:${LEAD}(?:${cap("when")} |${cap("if")} )?)${named("figure", "[^.?]{2,200}?")},? (?:is|are) (?:then |now )?(?:rotated|revolved|turned|spun)${ABOUT}`;
const TURNING = phrase`(?<=^|[.?!;]\s{1,3}|\n)[^.?]{0,160}?(?:rotating|revolving|spinning|turning|rotation of|revolution of) ${named("figure", "[^.?]{2,200}?")},?${ABOUT}`;

/** The figure and its turning become sentences of their own. */
export function setTurningApart(text: string): string {
  const found = first(IS_TURNED, text) ?? first(TURNING, text);
  if (!found) return text;
  const { figure, axis, at, end } = found;
  const told = /^(?:it|this|that|the (?:figure|shape|region))(?!\p{L})/iu.test(figure)
    ? ""
    : `given ${figure}. `;
  return `${text.slice(0, at)}${told}It turns about ${axis}${text.slice(end)}`;
}

export const TURNINGS = {
  TURNFACT: [
    [
      "it turns about LINE",
      ({ LINE }, talk) => {
        const figure = talk.figure ? `${talk.figure.noun} ${talk.figure.name}` : "hình vẽ";
        talk.tell(`Quay ${figure} quanh ${LINE}`);
        return "";
      },
    ],
  ],
} satisfies Grammar;
