/**
 * A constructed point as an expression of the figure language, so that it still
 * follows when a free point is dragged. Where the language has no word for the
 * construction, or a part of it isn't written, the result is null and the point
 * keeps its coordinates as numbers.
 */
import { cross, distance, dot, sub, type Vec2 } from "../../common/vec2";
import type { EntityOf, PointEntity } from "./entities";
import { call, type Ends, type FigureDraft, type WrittenCircle } from "./figure-draft";
import { formatFigureNumber } from "./figure-names";
import { EPSILON_2D, isCollinear2d, lineCircleIntersections, projectPointOnLine2D } from "./geometry";
import { all } from "./resolver";

const CENTRE_WORDS = {
  circumcenter: "tamngoai",
  incenter: "tamnoi",
  centroid: "trongtam",
  orthocenter: "tructam",
} as const;

export function pointExpression(draft: FigureDraft, point: PointEntity, place: Vec2): string | null {
  const name = (of: string): string | null => draft.nameOf(of);
  const ends = (line: string): Ends | undefined => draft.ends.get(line);
  const circle = (of: string): WrittenCircle | undefined => draft.circles.get(of);

  switch (point.kind) {
    case "midpoint":
      return all([name(point.p1), name(point.p2)], (a, b) => call("trungdiem", a, b));
    case "onLine":
      return all([ends(point.lineId)], (line) => divisionOf(draft, line, place));
    case "onCircle":
      return all([circle(point.circleId)], (c) => call("tren_tron", c.center, c.radiusExpr, point.theta));
    case "perpFoot":
      return all([name(point.from), ends(point.onLine)], (p, [a, b]) => call("hinhchieu", p, a, b));
    case "reflectPoint":
      return all([name(point.of), name(point.through)], (p, center) => call("doixung", p, center));
    case "reflectLine":
      return all([name(point.of), ends(point.through)], (p, [a, b]) => call("doixung_duong", p, a, b));
    case "circumcenter":
    case "incenter":
    case "centroid":
    case "orthocenter":
      if (point.kind !== "centroid" && isFlat(draft, point.vertices)) return null;
      return all([draft.namesOf(point.vertices)], (names) => call(CENTRE_WORDS[point.kind], ...names));
    case "intersection":
      return intersectionExpression(draft, point, place);
    case "secondIntersection":
      return secondIntersectionExpression(draft, point, place);
    case "circleIntersection":
      return all([circle(point.c1), circle(point.c2)], (c1, c2) =>
        call("giao_2_tron", c1.center, c1.radiusExpr, c2.center, c2.radiusExpr, point.which),
      );
    case "circleSecondIntersection":
      return all([circle(point.c1), circle(point.c2), name(point.exclude)], (c1, c2, known) =>
        call("giao_2_tron2", c1.center, c1.radiusExpr, c2.center, c2.radiusExpr, known),
      );
    case "tangentPointExt":
      // The language counts the two touch points the other way round.
      return all([name(point.from), circle(point.circle)], (p, c) =>
        call("tieptuyen", p, c.center, c.radiusExpr, 1 - point.which),
      );
    case "affine":
      return formatWeightedSum(draft, point.points, point.weights);
    default:
      return null;
  }
}

function isFlat(draft: FigureDraft, vertices: readonly string[]): boolean {
  const triangle = draft.resolver.triangle(vertices);
  return !triangle || isCollinear2d(...triangle);
}

/** The part of the way between the line's two names at which the place lies, when it lies on it. */
function divisionOf(draft: FigureDraft, line: Ends, place: Vec2): string | null {
  return all([draft.endPlaces(line)], ([a, b]) => {
    const way = sub(b, a);
    const foot = projectPointOnLine2D(place, a, b);
    if (!foot || distance(foot, place) > 0.001 * Math.max(1, distance(a, b))) return null;
    return call("chia", ...line, dot(sub(place, a), way) / dot(way, way));
  });
}

function intersectionExpression(
  draft: FigureDraft,
  { ref1, ref2, branch = 0 }: EntityOf<"intersection">,
  place: Vec2,
): string | null {
  const [first, second] = [ref1, ref2].map((ref) => draft.ends.get(ref)).filter((ends) => ends !== undefined);
  const [c1, c2] = [ref1, ref2].map((ref) => draft.circles.get(ref)).filter((circle) => circle !== undefined);
  if (first && second) return canMeet(draft, first, second) ? call("giaodiem", ...first, ...second) : null;
  if (first && c1) {
    const ref = draft.circles.has(ref1) ? ref1 : ref2;
    return all([nearestMeet(draft, first, ref, place)], (index) =>
      call("giao_dt_tron", ...first, c1.center, c1.radiusExpr, index),
    );
  }
  return c1 && c2 ? call("giao_2_tron", c1.center, c1.radiusExpr, c2.center, c2.radiusExpr, branch) : null;
}

/** Lines too near to parallel have no safe meeting point in the language. */
function canMeet(draft: FigureDraft, first: Ends, second: Ends): boolean {
  const [p, q] = [draft.endPlaces(first), draft.endPlaces(second)];
  if (!p || !q) return false;
  const [u, v] = [sub(p[1], p[0]), sub(q[1], q[0])];
  const size = dot(u, u) * dot(v, v);
  return Math.min(dot(u, u), dot(v, v)) > 1e-12 && cross(u, v) ** 2 > 1e-9 * size;
}

/** Which of the line's two meets with the circle the place is. */
function nearestMeet(draft: FigureDraft, line: Ends, circleName: string, place: Vec2): number | null {
  const circle = draft.resolver.circle(circleName);
  const places = draft.endPlaces(line);
  const meets = circle && places && lineCircleIntersections(...places, circle.center, circle.radius);
  return meets && (distance(meets[0], place) <= distance(meets[1], place) ? 0 : 1);
}

/** Away from a point of the line that lies on the circle, so that it stays the other one when the figure is dragged. */
function secondIntersectionExpression(
  draft: FigureDraft,
  { line, circle, other }: EntityOf<"secondIntersection">,
  place: Vec2,
): string | null {
  const { resolver } = draft;
  return all(
    [draft.ends.get(line), draft.circles.get(circle), draft.nameOf(other), resolver.circle(circle)],
    (ends, { center, radiusExpr }, start, round) => {
      const known = [start, ...ends].find((name) => {
        const at = draft.placeOf(name);
        return at && resolver.isOnCircle(at, round) && (name === start || distance(at, place) > EPSILON_2D);
      });
      if (known) return call("giao_dt_tron2", ...ends, center, radiusExpr, known);
      return all([nearestMeet(draft, ends, circle, place)], (index) =>
        call("giao_dt_tron", ...ends, center, radiusExpr, index),
      );
    },
  );
}

/** "A + 0.5 * B - C" */
function formatWeightedSum(
  draft: FigureDraft,
  points: readonly string[],
  weights: readonly number[],
): string | null {
  const names = draft.namesOf(points);
  if (!names || names.length !== weights.length) return null;
  const terms = names.flatMap((name, i) => {
    const weight = weights[i] ?? 0;
    const size = Math.abs(weight);
    if (size < EPSILON_2D) return [];
    const term = Math.abs(size - 1) <= EPSILON_2D ? name : `${formatFigureNumber(size)} * ${name}`;
    return { sign: weight < 0 ? "-" : "+", term };
  });
  const sum = terms.map(({ sign, term }) => `${sign} ${term}`).join(" ");
  return sum === "" ? null : sum.replace(/^\+ /, "").replace(/^- /, "-");
}
