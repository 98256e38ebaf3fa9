/** Angles that are named by their rays: "Cho góc xOy", "Vẽ góc nhọn xOy = 50°". */
import type { PlaneRule } from "../rules/rule";
import { NAME_END } from "../text/labels";
import { cap, opt, phrase } from "../text/phrase";
import { drawRayFigure } from "./ray-figures";
import { parseAngleXOy, parseLinesAtPoint } from "./ray-openings";
import { ANGLE } from "./rays";

const BETWEEN = phrase`giữa hai tia`;
const GIVEN_ANGLE = phrase`(?:^~|(?<!sao~)(?:${cap("cho")}|${cap("vẽ")}) (?:một )?)[Gg]óc ${opt("nhọn|tù|vuông|bẹt")}[a-z][A-Z][a-z]${NAME_END}`;

export const gocXOy: PlaneRule = {
  id: "gocXOy",
  example: "Cho góc nhọn xOy. Vẽ tia phân giác Ot của góc xOy",
  patterns: [ANGLE, BETWEEN],
  match(context) {
    // "Cho hai đường thẳng xx' và yy' cắt nhau tại O sao cho góc xOy = 60°" has four rays.
    const angle = parseLinesAtPoint(context.problem) ? undefined : parseAngleXOy(context.problem);
    return angle ? drawRayFigure(context, angle, (text) => GIVEN_ANGLE.test(text) || BETWEEN.test(text)) : [];
  },
};
