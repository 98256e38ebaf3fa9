/** Hexagons: always regular, a corner on top, with their centre and the circle that touches their sides. */
import {
  type Coord,
  type Intent2d,
  makeAddPointIntent,
  makeDrawCircleIntent,
  makeMarkShapeIntent,
} from "../plane_model/intents";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END } from "../text/labels";
import { degToRad } from "../text/lengths";
import { all, before, cap, first, named, next, opt, phrase } from "../text/phrase";

const RADIUS = 5;
const inScale = (part: number): number => Number((RADIUS * part).toFixed(4));
function placeOfCorner(corner: number): Coord {
  const angle = degToRad(90 - 60 * corner);
  return [inScale(Math.cos(angle)), inScale(Math.sin(angle))];
}

const HEXAGON = phrase`${cap("lục")} giác ${opt("đều")}${named("corners", "[A-Z]{6}")}${CAPITALS_END}`;

const CIRCLE = `đường~tròn (?:\\(~${CAPITAL("O")}~\\)|tâm ${CAPITAL("O")})` as const;
/** ", ngoại tiếp đường tròn (O)" */
const AROUND_CIRCLE = phrase`[\s,]*ngoại~tiếp ${CIRCLE}`;
/** "đường tròn (O) nội tiếp lục giác …" */
const CIRCLE_INSIDE = phrase`${CIRCLE} nội~tiếp $`;
/** " có tâm O" */
const ITS_CENTRE = phrase`~,?~${opt("có")}tâm ${opt("là")}${CAPITAL("O")}${NAME_END}`;
/** "O là tâm của lục giác …" */
const CENTRE_OF = phrase`${CAPITALS_START}${CAPITAL("O")} là tâm ${opt("của")}${opt("hình")}$`;

export const hexagon: PlaneRule = {
  id: "hexagon",
  example: "Cho lục giác đều ABCDEF có tâm O",
  patterns: [phrase`${cap("lục")} giác`],
  match: eachClause(function* ({ text }) {
    for (const { corners, at, end } of all(HEXAGON, text)) {
      const labels = [...corners];
      const lead = before(text, at);
      const circle = (next(AROUND_CIRCLE, text, end) ?? first(CIRCLE_INSIDE, lead))?.O;
      const centre = circle ?? (next(ITS_CENTRE, text, end) ?? first(CENTRE_OF, lead))?.O;
      const steps: Intent2d[] = labels.map((label, corner) =>
        makeAddPointIntent(label, { kind: "free", at: placeOfCorner(corner) }),
      );
      if (centre && !labels.includes(centre)) {
        const of = labels.filter((_, corner) => corner % 2 === 0);
        steps.push(makeAddPointIntent(centre, { kind: "circumcenter", of }));
      }
      if (circle) {
        const radius = RADIUS * Math.cos(degToRad(30));
        steps.push(makeDrawCircleIntent(circle, "centerRadius", { center: circle, radius }));
      }
      yield [...steps, makeMarkShapeIntent("polygon", labels)];
    }
  }),
};
