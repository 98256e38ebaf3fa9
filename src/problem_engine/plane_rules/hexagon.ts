/** Polygons of five and more corners: a corner on top, with their centre and the circle that touches their sides. */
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
import { all, before, first, named, next, opt, phrase } from "../text/phrase";

const RADIUS = 5;
/** How far out the corners of a polygon stand that need not be regular. */
const UNEVEN = [1, 0.86, 1.06, 0.92, 1.02, 0.84, 1, 0.9];
const inScale = (part: number): number => Number((RADIUS * part).toFixed(4));

function placeOfCorner(corner: number, count: number, isRegular: boolean): Coord {
  const angle = degToRad(90 - (360 / count) * corner);
  const out = isRegular ? 1 : (UNEVEN[corner] ?? 1);
  return [inScale(out * Math.cos(angle)), inScale(out * Math.sin(angle))];
}

/** Numbers of corners by their names. */
const COUNTS = new Map([
  ["ngũ", 5],
  ["lục", 6],
  ["thất", 7],
  ["bát", 8],
]);
const COUNT = "[Nn]gũ|[Ll]ục|[Tt]hất|[Bb]át";
const POLYGON = phrase`${named("count", COUNT)} giác ${opt("lồi")}${named("regular", opt("đều"))}${named("corners", "[A-Z]{5,8}")}${CAPITALS_END}`;

const CIRCLE = `(?:đường~tròn )?(?:\\(~${CAPITAL("O")}~(?:[;,][^()]{0,20})?\\)|tâm ${CAPITAL("O")})` as const;
const SIDE = "(?:~,?~(?:có )?cạnh (?:bằng )?[\\da√/,]{1,8}(?:~cm)?)?";
/** " nội tiếp đường tròn (O; R)" */
const IN_CIRCLE = phrase`${SIDE}[\s,]*nội~tiếp ${opt("trong")}${CIRCLE}`;
/** " có tâm O" */
const ITS_CENTRE = phrase`${SIDE}~,?~${opt("có")}tâm ${opt("là")}${CAPITAL("O")}${NAME_END}`;
const CENTRE_OF = phrase`${CAPITALS_START}${CAPITAL("O")} là tâm ${opt("của")}${opt("hình")}$`;

const centreOf = (labels: readonly string[], name: string): Intent2d =>
  makeAddPointIntent(name, {
    kind: "circumcenter",
    of: [0, 2, 4].flatMap((corner) => labels[corner] ?? []),
  });

export const hexagon: PlaneRule = {
  example: "Cho lục giác đều ABCDEF có tâm O",
  patterns: [phrase`(?:${COUNT}) giác`],
  match: eachClause(function* ({ text }) {
    for (const { count, regular, corners, at, end } of all(POLYGON, text)) {
      const labels = [...corners];
      if (COUNTS.get(count.toLowerCase()) !== labels.length) continue;
      const lead = before(text, at);
      const about = next(IN_CIRCLE, text, end)?.O;
      // A hexagon is always drawn regular, and so is whatever has a circle.
      const isRegular = regular !== "" || labels.length === 6 || !!about;
      const centre = about ?? (next(ITS_CENTRE, text, end) ?? first(CENTRE_OF, lead))?.O;
      const steps: Intent2d[] = labels.map((label, corner) =>
        makeAddPointIntent(label, { kind: "free", at: placeOfCorner(corner, labels.length, isRegular) }),
      );
      if (centre && !labels.includes(centre)) {
        steps.push(centreOf(labels, centre));
      }
      if (about) {
        const through = labels[0] ?? "";
        steps.push(makeDrawCircleIntent(about, "centerThrough", { center: about, through }));
      }
      yield [...steps, makeMarkShapeIntent("polygon", labels)];
    }
  }),
};
