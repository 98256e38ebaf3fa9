/** Under which name the circle is drawn that a statement speaks of, also when it doesn't repeat that name. */

import { NAME_END } from "../../text/labels";
import { first, named, phrase } from "../../text/phrase";
import { bracketed, CIRCLE_NAME } from "./circle-text";
import { isCircleGivenByDiameter } from "./diameter-circles";

const MAIN_CIRCLE = [
  phrase`ường~tròn (?:tâm )?${bracketed("O")}|ường~tròn tâm ${named("O", CIRCLE_NAME)}${NAME_END}`,
  phrase`${bracketed("O")}`,
  phrase`ường~tròn ${named("O", CIRCLE_NAME)}${NAME_END}(?!~(?:≠|khác|thuộc|nằm|là|trên|và|[,)]))`,
];

/** A circle that a diameter gives has its centre for a point of the figure, so it is called "O_c". */
const circleNameOf = (problem: string, O: string): string =>
  isCircleGivenByDiameter(problem, O) ? `${O}_c` : O;

/** The circle that tangents are drawn to. */
export function tangentCircleName(problem: string): string | undefined {
  const [named, inBrackets, alone] = MAIN_CIRCLE.map((form) => first(form, problem));
  const isFirst = inBrackets && inBrackets.at < (named?.at ?? problem.length);
  const found = (isFirst ? inBrackets : named) ?? alone;
  return found && circleNameOf(problem, found.O);
}
