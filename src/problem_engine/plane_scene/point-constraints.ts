/**
 * Where a point of a plane scene lies: one row for each kind of constraint. Points that can be dragged on something
 * are gliders there, others follow what they are built on.
 */
import { add, distance, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import {
  affinePoint,
  arcMidpointPoint,
  clearOfCircle,
  commonTangentPoint2d,
  excenterOf,
  mixtilinearPoint2d,
  orderArcEnds,
  pointAtDistanceAlong,
  pointOnArc,
  pointOnCircle,
  quarterTurn,
  rayCircleHit,
  unit,
} from "../plane_model/geometry";
import type { BoardElement } from "../plane_model/geometry-board";
import type { ArcMode, DistanceSpec } from "../plane_model/intents";
import { type Attrs, all, type Test } from "../plane_model/scene-kind";
import { type LabelsOf, type Way, way } from "./kind";
import { placeOf, type Sketch } from "./sketch";
import { createBoardTransforms, describeTransform, type PointTransform2d } from "./transforms";

type Corners = readonly string[];

/** Points of these kinds keep a free place, or a free parameter on an object. */
const FREE_LIKE_POINT_KINDS = new Set([
  "free",
  "onAxis",
  "onLine",
  "onSegment",
  "onCircle",
  "onPolygon",
  "onArc",
  "onPerpendicular",
  "onPerpBisector",
  "onCircleAroundPoint",
]);
export const isFreeLikeKind = (kind: string): boolean => FREE_LIKE_POINT_KINDS.has(kind);

// ---------------------------------------------------------------------------------------------------------------

const corners = ({ vertices }: Attrs): unknown[] => (Array.isArray(vertices) ? vertices : []);
const HAS_THREE: Test = [(attrs) => corners(attrs).length === 3, "vertices phải là tuple 3 id"];
const HAS_ALL: Test = [(attrs) => corners(attrs).every(Boolean), "3 vertex id phải non-empty"];

const triangleCentre = (title: string, draw: Way<{ vertices: Corners }>["draw"]) =>
  way<{ vertices: Corners }>({
    refs: ["vertices"],
    tests: [HAS_THREE, HAS_ALL],
    describe: ({ vertices }, label, of) => `${label} = ${title} Δ${of(...vertices)}`,
    draw,
  });

const justNamed = (_: unknown, label: string): string => `Điểm ${label}`;

/** "0.5·A + 0.5·B" */
const terms = (weights: readonly number[], points: Corners, of: LabelsOf): string =>
  weights.map((weight, i) => `${Number(weight.toFixed(4))}·${of(points[i] ?? "")}`).join(" + ");

/** At the part `t` of the line between its defining points. */
function startOnLine(sketch: Sketch, lineId: string, t: number): Vec2 {
  const [a, b] = sketch.ends(lineId) ?? [];
  return a && b ? add(a, scale(sub(b, a), t)) : vec2(t, t);
}

/** A glider on the perpendicular to ab through `foot`, at the distance `t` to the left of a→b. */
function gliderAcross(sketch: Sketch, [a, b]: [string, string], foot: BoardElement | undefined, t: number) {
  const perpendicular = sketch.hidden("perpendicular", [sketch.hidden("line", [a, b]), foot]);
  const normal = unit(quarterTurn(sub(sketch.at(b), sketch.at(a))));
  return sketch.makeGlider(add(placeOf(foot), scale(normal, t)), perpendicular);
}

/** Gives the distance as it is when asked. */
function distanceEvaluator(sketch: Sketch, spec: DistanceSpec): () => number {
  const base = () => {
    if (spec.kind === "literal") return spec.value;
    if (spec.kind === "segmentLength") return distance(sketch.at(spec.p1), sketch.at(spec.p2));
    return sketch.circle(spec.circle).radius;
  };
  return () => (spec.scale ?? 1) * base() + (spec.offset ?? 0);
}

function describeDistance(spec: DistanceSpec, of: LabelsOf): string {
  if (spec.kind === "literal") return String(spec.value);
  return spec.kind === "segmentLength" ? of(spec.p1, spec.p2) : `bán kính (${of(spec.circle)})`;
}

const ARC_SIZES = new Map([
  ["minor", "cung nhỏ"],
  ["major", "cung lớn"],
]);
/** What is told of the point `ref`. */
const ARC_SIDES = new Map([
  ["containing", "chứa"],
  ["notContaining", "không chứa"],
]);

// ---------------------------------------------------------------------------------------------------------------

export const POINT_CONSTRAINT_KINDS_2D = {
  free: way<{ x: number; y: number }>({
    refs: [],
    describe: justNamed,
    draw: ({ x, y }, sketch) => sketch.make("point", [x, y]),
  }),
  onAxis: way<{ axis: string; t: number }>({
    refs: [],
    describe: ({ axis }, label) => `${label} trên trục ${axis}`,
    draw: ({ axis, t }, sketch) => sketch.make("point", axis === "x" ? [t, 0] : [0, t]),
  }),
  midpoint: way<{ p1: string; p2: string }>({
    refs: ["p1", "p2"],
    describe: ({ p1, p2 }, label, of) => `${label} = trung điểm ${of(p1, p2)}`,
    draw: ({ p1, p2 }, sketch) => sketch.make("midpoint", [p1, p2]),
  }),
  perpFoot: way<{ from: string; onLine: string }>({
    refs: ["from", "onLine"],
    tests: [[all("from", "onLine"), "from và onLine bắt buộc"]],
    describe: ({ from, onLine }, label, of) => `${label} = chân ⟂ từ ${of(from)} xuống ${of(onLine)}`,
    draw: ({ from, onLine }, sketch) => sketch.make("perpendicularpoint", [onLine, from]),
  }),
  circumcenter: triangleCentre("tâm ngoại tiếp", ({ vertices }, sketch) =>
    sketch.make("circumcenter", vertices),
  ),
  incenter: triangleCentre("tâm nội tiếp", ({ vertices }, sketch) => sketch.make("incenter", vertices)),
  onLine: way<{ lineId: string; t: number; outsideCircle?: string }>({
    refs: ["lineId", "outsideCircle"],
    describe: ({ lineId }, label, of) => `${label} trên đường ${of(lineId)}`,
    draw({ lineId, t, outsideCircle }, sketch) {
      const start = startOnLine(sketch, lineId, t);
      const ends = sketch.ends(lineId);
      if (!ends || !outsideCircle) return sketch.makeGlider(start, lineId);
      const { center, radius } = sketch.circle(outsideCircle);
      return sketch.makeGlider(clearOfCircle(start, ends, center, radius), lineId);
    },
  }),
  onSegment: way<{ segmentId: string; t: number }>({
    refs: ["segmentId"],
    describe: ({ segmentId }, label, of) => `${label} trên đoạn ${of(segmentId)}`,
    draw: ({ segmentId, t }, sketch) => sketch.makeGlider(startOnLine(sketch, segmentId, t), segmentId),
  }),
  onCircle: way<{ circleId: string; theta: number }>({
    refs: ["circleId"],
    describe: ({ circleId }, label, of) => `${label} trên đường tròn ${of(circleId)}`,
    draw: ({ circleId, theta }, sketch) =>
      sketch.makeGlider(pointOnCircle(sketch.circle(circleId).center, 1, theta), circleId),
  }),
  onPolygon: way<{ polygonId: string; u: number; v: number }>({
    refs: ["polygonId"],
    describe: ({ polygonId }, label, of) => `${label} trên đa giác ${of(polygonId)}`,
    draw: ({ polygonId, u, v }, sketch) => sketch.makeGlider(vec2(u, v), polygonId),
  }),
  centroid: triangleCentre("trọng tâm", ({ vertices }, sketch) =>
    sketch.makePoint(() => affinePoint(sketch.triangle(vertices), [1 / 3, 1 / 3, 1 / 3])),
  ),
  arcMidpoint: way<{ circle: string; a: string; b: string; containing?: string; notContaining?: string }>({
    refs: ["circle", "a", "b", "notContaining", "containing"],
    tests: [
      [all("circle", "a", "b"), "circle, a, b bắt buộc"],
      [(own) => !all("notContaining", "containing")(own), "không thể vừa notContaining vừa containing"],
    ],
    describe({ a, b, containing, notContaining }, label, of) {
      const arc = `${label} = trung điểm cung ${of(a, b)}`;
      if (containing) return `${arc} (chứa ${of(containing)})`;
      return notContaining ? `${arc} (không chứa ${of(notContaining)})` : arc;
    },
    draw({ circle, a, b, containing, notContaining }, sketch) {
      const ref = containing ?? notContaining;
      return sketch.makePoint(() => {
        const { center, radius } = sketch.circle(circle);
        const away = ref ? sketch.at(ref) : null;
        return arcMidpointPoint(center, radius, sketch.at(a), sketch.at(b), away, Boolean(containing));
      });
    },
  }),
  onArc: way<{ circle: string; a: string; b: string; mode?: ArcMode; ref?: string; t: number }>({
    refs: ["circle", "a", "b", "ref"],
    tests: [
      [all("circle", "a", "b"), "circle, a, b bắt buộc"],
      [(own) => !ARC_SIDES.has(String(own.mode)) || Boolean(own.ref), "mode chứa/không chứa cần ref"],
    ],
    describe({ a, b, mode = "", ref = "" }, label, of) {
      const side = ARC_SIDES.get(mode);
      const arc = `${label} thuộc ${ARC_SIZES.get(mode) ?? "cung"} ${of(a, b)}`;
      return side ? `${arc} ${side} ${of(ref)}` : arc;
    },
    draw({ circle, a, b, mode = "notContaining", ref, t }, sketch) {
      const ends = () => {
        const { center } = sketch.circle(circle);
        return orderArcEnds(center, sketch.at(a), sketch.at(b), mode, ref ? sketch.at(ref) : null);
      };
      const arc = sketch.hidden("arc", [sketch.centerOf(circle), ...sketch.hiddenEnds(ends)]);
      // `t` runs from a to b, whichever of them the arc begins at.
      const { center, radius } = sketch.circle(circle);
      const part = distance(ends()[0], sketch.at(a)) === 0 ? t : 1 - t;
      return sketch.makeGlider(pointOnArc(center, radius, ...ends(), part), arc);
    },
  }),
  excenter: way<{ vertices: Corners; opposite: string }>({
    refs: ["vertices"],
    tests: [
      HAS_THREE,
      [all("opposite"), "opposite bắt buộc"],
      HAS_ALL,
      [(own) => corners(own).includes(own.opposite), "opposite phải là một trong vertices"],
    ],
    describe: ({ vertices, opposite }, label, of) =>
      `${label} = tâm bàng tiếp Δ${of(...vertices)} đối diện ${of(opposite)}`,
    draw: ({ vertices, opposite }, sketch) =>
      sketch.makePoint(() => excenterOf(sketch.triangle(vertices), Math.max(0, vertices.indexOf(opposite)))),
  }),
  mixtilinearPoint: way<{ vertices: Corners; which: "center" | "touch"; center?: string }>({
    refs: ["vertices", "center"],
    tests: [
      [(own) => HAS_THREE[0](own) && HAS_ALL[0](own), "vertices phải là tuple 3 id non-empty"],
      [({ which }) => which === "center" || which === "touch", "which phải 'center' | 'touch'"],
    ],
    describe: ({ vertices, which }, label, of) =>
      which === "center"
        ? `${label} = tâm đường tròn mixtilinear Δ${of(...vertices)}`
        : `${label} = tiếp điểm mixtilinear Δ${of(...vertices)} với (O)`,
    draw: ({ vertices, which, center }, sketch) =>
      sketch.makePoint(() =>
        mixtilinearPoint2d(...sketch.triangle(vertices), which, center ? sketch.at(center) : null),
      ),
  }),
  pointAtDistance: way<{ from: string; through: string; distance: DistanceSpec; origin?: string }>({
    refs: ["from", "through", "distance.circle", "distance.p1", "distance.p2"],
    describe({ from, through, distance, origin }, label, of) {
      const [beyond, start] = origin === "from" ? ["", from] : [" kéo dài", through];
      const reach = `cách ${of(start)} khoảng ${describeDistance(distance, of)}`;
      return `${label} = trên tia ${of(from, through)}${beyond}, ${reach}`;
    },
    draw({ from, through, distance, origin }, sketch) {
      const reach = distanceEvaluator(sketch, distance);
      const start = origin === "from" ? "from" : undefined;
      return sketch.makePoint(() =>
        pointAtDistanceAlong(sketch.at(from), sketch.at(through), reach(), start),
      );
    },
  }),
  commonTangentPoint: way<{ circles: readonly string[]; on: 0 | 1; variant: string; side: 0 | 1 }>({
    refs: ["circles"],
    describe({ circles, on, variant }, label, of) {
      const [c1 = "", c2 = ""] = circles;
      const place = variant === "internal" ? "trong" : "ngoài";
      const touched = of(circles[on] ?? "");
      return `${label} = tiếp điểm tiếp tuyến chung ${place} ${of(c1)},${of(c2)} (trên ${touched})`;
    },
    draw: ({ circles: [c1 = "", c2 = ""], on, variant, side }, sketch) =>
      sketch.makePoint(() => {
        const [one, two] = [sketch.circle(c1), sketch.circle(c2)];
        const tangent = { on, variant: variant === "internal" ? variant : "external", side } as const;
        return commonTangentPoint2d(one.center, one.radius, two.center, two.radius, tangent) ?? vec2(0, 0);
      }),
  }),
  affine: way<{
    points: readonly string[];
    weights: readonly number[];
    rot?: readonly number[];
    awayFrom?: string;
  }>({
    refs: ["points", "awayFrom"],
    describe: ({ points, weights, rot }, label, of) =>
      `${label} = ${terms(weights, points, of)}${rot ? ` + J(${terms(rot, points, of)})` : ""}`,
    draw: ({ points, weights, rot, awayFrom }, sketch) =>
      sketch.makePoint(() => {
        const places = points.map((id) => sketch.at(id));
        return affinePoint(places, weights, rot, awayFrom ? sketch.at(awayFrom) : null);
      }),
  }),
  circleIntersection: way<{ c1: string; c2: string; which: 0 | 1 }>({
    refs: ["c1", "c2"],
    describe: justNamed,
    draw: ({ c1, c2, which }, sketch) => sketch.make("intersection", [c1, c2, which]),
  }),
  circleSecondIntersection: way<{ c1: string; c2: string; exclude: string }>({
    refs: ["c1", "c2", "exclude"],
    describe: justNamed,
    draw: ({ c1, c2, exclude }, sketch) => sketch.make("otherintersection", [c1, c2, exclude]),
  }),
  /** From a point off the circle, the line meets the circle where the ray first does. */
  secondIntersection: way<{ line: string; circle: string; other: string }>({
    refs: ["line", "circle", "other"],
    describe: justNamed,
    draw({ line, circle, other }, sketch) {
      const { center, radius } = sketch.circle(circle);
      const gap = Math.abs(distance(sketch.at(other), center) - radius);
      const { point1, point2 } = sketch.element(line) ?? {};
      const goal = point1 === sketch.element(other) ? point2 : point1;
      const isOff = gap > 1e-6 * Math.max(1, radius);
      if (!isOff || !goal) return sketch.make("otherintersection", [circle, line, other]);
      return sketch.makePoint(() => {
        const now = sketch.circle(circle);
        return (
          rayCircleHit(now.center, now.radius, sketch.at(other), placeOf(goal)) ??
          vec2(Number.NaN, Number.NaN)
        );
      });
    },
  }),
  tangencyPoint: way<{ circle: string; onLine: string }>({
    refs: ["circle", "onLine"],
    describe: justNamed,
    draw: ({ circle, onLine }, sketch) =>
      sketch.make("perpendicularpoint", [onLine, sketch.centerOf(circle)]),
  }),
  transformed: way<{ source: string; transform: PointTransform2d }>({
    refs: ["source", "transform.center", "transform.line"],
    describe: ({ source, transform }, label, of) =>
      `${label} = ảnh của ${of(source)} (${describeTransform(transform, of)})`,
    draw({ source, transform }, sketch) {
      const transforms = createBoardTransforms(transform, sketch);
      return sketch.make("point", [source, transforms.length === 1 ? transforms[0] : transforms]);
    },
  }),
  orthocenter: triangleCentre("trực tâm", ({ vertices: [a = "", b = "", c = ""] }, sketch) => {
    const altitude = (from: string, side: string) =>
      sketch.hidden("perpendicular", [sketch.hidden("line", [side, c]), from]);
    return sketch.make("intersection", [altitude(a, b), altitude(b, a), 0]);
  }),
  onPerpendicular: way<{ through: string; perpToA: string; perpToB: string; t: number }>({
    refs: ["through", "perpToA", "perpToB"],
    describe: justNamed,
    draw: ({ through, perpToA, perpToB, t }, sketch) =>
      gliderAcross(sketch, [perpToA, perpToB], sketch.element(through), t),
  }),
  onPerpBisector: way<{ p1: string; p2: string; t: number }>({
    refs: ["p1", "p2"],
    describe: justNamed,
    draw: ({ p1, p2, t }, sketch) => gliderAcross(sketch, [p1, p2], sketch.hidden("midpoint", [p1, p2]), t),
  }),
  onCircleAroundPoint: way<{ center: string; radiusPoint: string; theta: number }>({
    refs: ["center", "radiusPoint"],
    describe: justNamed,
    draw({ center, radiusPoint, theta }, sketch) {
      const middle = sketch.at(center);
      const start = pointOnCircle(middle, distance(middle, sketch.at(radiusPoint)), theta);
      return sketch.makeGlider(start, sketch.hidden("circle", [center, radiusPoint]));
    },
  }),
  tangentPointExt: way<{ from: string; circle: string; which: 0 | 1 }>({
    refs: ["from", "circle"],
    describe: ({ from, circle }, label, of) =>
      `${label} = tiếp điểm của (${of(circle)}) với tiếp tuyến từ ${of(from)}`,
    draw: ({ from, circle, which }, sketch) =>
      sketch.make("intersection", [sketch.touchingCircle(from, circle), circle, which]),
  }),
};
