/**
 * The figures of the first lessons: lines, rays and angles without a polygon around them. What they are is read in files of their
 * own; here stands which clauses tell them.
 */
import { drawUprights, TELLS_SIDE } from "../plane_phrases/half-planes";
import { BARE_LINE } from "../plane_phrases/line-names";
import type { PlaneRule } from "../rules/rule";
import { NAME_END } from "../text/labels";
import { cap, opt, phrase } from "../text/phrase";
import { drawBend } from "./bent-lines";
import { drawLineFamily } from "./line-families";
import { drawRayFigure } from "./ray-figures";
import { parseAngleXOy, parseLinesAtPoint } from "./ray-openings";
import { ANGLE } from "./rays";
import { drawScaledPoints } from "./scaled-points";

const LINES_AT_POINT = phrase`đường~thẳng|hai tia|tia đối|đối nhau|^(?:${cap("cho")}|${cap("vẽ")}) ${opt("một")}tia [A-Z][a-z]$|góc kề|góc (?:(?:nhọn|tù|vuông|bẹt) )?[A-Z]{3}`;
/** "Cho a // b", "a cắt b tại O" */
const SHORT_RELATION = phrase`(?<!\p{L})(?:${BARE_LINE}|[A-Z][A-Zt-z]~(?://|∥|⊥)~[A-Za-z])`;
const TAKEN_ON_RAYS = phrase`${cap("trên")} ${opt("các")}tia`;
const UPRIGHT = phrase`(?:${["cho", "vẽ"].map(cap).join("|")}) ${opt("tia|đoạn(?: thẳng)?")}[A-Z]{2}~(?:⊥|vuông~góc)|các tia`;
const PERSPECTIVE = phrase`phối cảnh`;

export const basicLinesAngles: PlaneRule = {
  example: "Cho hai đường thẳng xx' và yy' cắt nhau tại O",
  patterns: [LINES_AT_POINT, SHORT_RELATION, TAKEN_ON_RAYS, PERSPECTIVE, TELLS_SIDE, UPRIGHT],
  match(context) {
    const angle = parseLinesAtPoint(context.problem);
    const bent = drawBend(context);
    return [
      ...drawLineFamily(context),
      ...bent,
      ...(angle ? drawRayFigure(context, angle, (text) => LINES_AT_POINT.test(text)) : []),
      // The rays of an angle are turned the way that it opens.
      ...(angle || bent.length > 0 ? [] : drawUprights(context)),
      ...drawScaledPoints(context),
    ];
  },
};

// ---------------------------------------------------------------------------------------------------------------
// Angles that are named by their rays: "Cho góc xOy", "Vẽ góc nhọn xOy = 50°".

const BETWEEN = phrase`giữa hai tia`;
const GIVEN_ANGLE = phrase`(?:^~|(?<!sao~)(?:${cap("cho")}|${cap("vẽ")}) (?:một )?)[Gg]óc ${opt("nhọn|tù|vuông|bẹt")}[a-z][A-Z][a-z]${NAME_END}`;

export const gocXOy: PlaneRule = {
  example: "Cho góc nhọn xOy. Vẽ tia phân giác Ot của góc xOy",
  patterns: [ANGLE, BETWEEN],
  match(context) {
    // "Cho hai đường thẳng xx' và yy' cắt nhau tại O sao cho góc xOy = 60°" has four rays.
    const angle = parseLinesAtPoint(context.problem) ? undefined : parseAngleXOy(context.problem);
    return angle ? drawRayFigure(context, angle, (text) => GIVEN_ANGLE.test(text) || BETWEEN.test(text)) : [];
  },
};
