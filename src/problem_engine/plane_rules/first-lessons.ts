/** The figures of the first lessons, each read in a file of its own: lines, rays and angles without a polygon around them. */

import { drawUprights, TELLS_SIDE } from "../plane_phrases/half-planes";
import { BARE_LINE } from "../plane_phrases/line-names";
import type { PlaneRule } from "../rules/rule";
import { cap, opt, phrase } from "../text/phrase";
import { drawBend } from "./bent-lines";
import { drawArcMeets } from "./compass-arcs";
import { drawLineFamily } from "./line-families";
import { drawRayFigure } from "./ray-figures";
import { parseLinesAtPoint } from "./ray-openings";
import { drawScaledPoints } from "./scaled-points";

const LINES_AT_POINT = phrase`đường~thẳng|hai tia|tia đối|đối nhau|^(?:${cap("cho")}|${cap("vẽ")}) ${opt("một")}tia [A-Z][a-z]$|góc kề|góc (?:(?:nhọn|tù|vuông|bẹt) )?[A-Z]{3}`;
/** "Cho a // b", "a cắt b tại O" */
const SHORT_RELATION = phrase`(?<!\p{L})(?:${BARE_LINE}|[A-Z][A-Zt-z]~(?://|∥|⊥)~[A-Za-z])`;
const TAKEN_ON_RAYS = phrase`${cap("trên")} ${opt("các")}tia`;
const UPRIGHT = phrase`(?:${["cho", "kẻ", "vẽ", "dựng"].map(cap).join("|")}) ${opt("tia|đoạn(?: thẳng)?")}[A-Z]{2}~(?:⊥|vuông~góc)|các tia`;
const COMPASS_OR_PERSPECTIVE = phrase`cung~tròn|phối cảnh`;

export const basicLinesAngles: PlaneRule = {
  id: "basicLinesAngles",
  example: "Cho hai đường thẳng xx' và yy' cắt nhau tại O",
  patterns: [LINES_AT_POINT, SHORT_RELATION, TAKEN_ON_RAYS, COMPASS_OR_PERSPECTIVE, TELLS_SIDE, UPRIGHT],
  match(context) {
    const angle = parseLinesAtPoint(context.problem);
    const bent = drawBend(context);
    return [
      ...drawLineFamily(context),
      ...bent,
      ...(angle ? drawRayFigure(context, angle, (text) => LINES_AT_POINT.test(text)) : []),
      // The rays of an angle are turned the way that it opens.
      ...(angle || bent.length > 0 ? [] : drawUprights(context)),
      ...drawArcMeets(context),
      ...drawScaledPoints(context),
    ];
  },
};
