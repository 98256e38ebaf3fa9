/** The figures of the first lessons: lines through a point, parallels that a line cuts, angles without a polygon. */
import type { PlaneRule } from "../rules/rule";
import { phrase } from "../text/phrase";
import { drawArcMeets } from "./compass-arcs";
import { drawUprights, TELLS_SIDE } from "./half-planes";
import { drawLineFamily } from "./line-families";
import { drawRayFigure } from "./ray-figures";
import { parseLinesAtPoint } from "./ray-openings";

const LINES_AT_POINT = phrase`đường~thẳng|góc kề|góc (?:(?:nhọn|tù|vuông) )?[A-Z]{3}`;

/** "Cho a // b" */
const SHORT_RELATION = phrase`(?<!\p{L})[a-z]['′]?~(?://|∥|⊥)~[a-z]`;

export const basicLinesAngles: PlaneRule = {
  id: "basicLinesAngles",
  example: "Cho hai đường thẳng xx' và yy' cắt nhau tại O",
  patterns: [phrase`cung~tròn`, LINES_AT_POINT, TELLS_SIDE, SHORT_RELATION],
  match(context) {
    const angle = parseLinesAtPoint(context.problem);
    const rays = angle ? drawRayFigure(context, angle, (text) => LINES_AT_POINT.test(text)) : [];
    return [...drawArcMeets(context), ...rays, ...drawLineFamily(context), ...drawUprights(context)];
  },
};
