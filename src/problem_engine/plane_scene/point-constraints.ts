/**
 * Where a point of a plane scene lies: one row for each kind of constraint. Points that can be dragged on something
 * are gliders there, others follow what they are built on.
 */
import { add, distance, scale, sub, type Vec2, vec2 } from "../../common/vec2";
import type { ArcMode } from "../plane_model/geometry";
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
import { type Attrs, all, type Test } from "../plane_model/scene-kind";
import { type LabelsOf, needs, way } from "./kind";
import { placeOf, type Sketch } from "./sketch";
import { createBoardTransforms, describeTransform, type PointTransform2d } from "./transforms";

/** `scale` × the base length + `offset`. */
type DistanceSpec = (
  | { kind: "circleRadius"; circle: string }
  | { kind: "segmentLength"; p1: string; p2: string }
  | { kind: "literal"; value: number }
) & { scale?: number; offset?: number };

/**
 * Ids of points, not places; a sketch turns them into places when they are needed.
 */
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
/**
 * Goes by the name of the kind alone, and a name that isn't in the set gives false. The set is
 * kept apart from the table of constraints below, so a new kind that can be dragged has to be
 * entered in both.
 */
export const isFreeLikeKind = (kind: string): boolean => FREE_LIKE_POINT_KINDS.has(kind);

// ---------------------------------------------------------------------------------------------------------------

const corners = ({ vertices }: Attrs): unknown[] => (Array.isArray(vertices) ? vertices : []);
/**
 * `corners` turns anything that isn't an array into an empty list, so a malformed `vertices` fails
 * here with a message instead of throwing.
 */
const HAS_THREE: Test = [(attrs) => corners(attrs).length === 3, "vertices phải là tuple 3 id"];
/**
 * An empty list passes this test, since `every` holds for no elements. It therefore has to stand
 * beside HAS_THREE.
 */
const HAS_ALL: Test = [(attrs) => corners(attrs).every(Boolean), "3 vertex id phải non-empty"];

/**
 * A string is handed to `way` as it is, while a function is wrapped so that it gets the three ids
 * directly. The title is put in at once; the braces that remain in the text are filled in by
 * `way`. Both tests go with every centre made here, so a drawing may count on three ids that
 * aren't empty.
 */
const triangleCentre = (
  title: string,
  drawing: string | ((corners: Corners, sketch: Sketch) => BoardElement),
) =>
  way<{ vertices: Corners }>(
    "vertices",
    `{label} = ${title} Δ{vertices}`,
    typeof drawing === "string" ? drawing : ({ vertices }, sketch) => drawing(vertices, sketch),
    HAS_THREE,
    HAS_ALL,
  );

/**
 * For constraints whose description gives no more than the label of the point.
 */
const JUST_NAMED = "Điểm {label}";

/** "0.5·A + 0.5·B" */
const terms = (weights: readonly number[], points: Corners, of: LabelsOf): string =>
  weights.map((weight, i) => `${Number(weight.toFixed(4))}·${of(points[i] ?? "")}`).join(" + ");

/** At the part `t` of the line between its defining points. */
function startOnLine(sketch: Sketch, lineId: string, t: number): Vec2 {
  // With ends (0, 0) and (4, 2), `t` = 0.25 gives (1, 0.5). Values below 0 or above 1 lie beyond
  // the ends. If the sketch knows no ends for the line, the start is (t, t), so a glider still has
  // somewhere to begin.
  const [a, b] = sketch.ends(lineId) ?? [];
  return a && b ? add(a, scale(sub(b, a), t)) : vec2(t, t);
}

/** A glider on the perpendicular to ab through `foot`, at the distance `t` to the left of a→b. */
function gliderAcross(sketch: Sketch, [a, b]: [string, string], foot: BoardElement | undefined, t: number) {
  // The perpendicular is built from the board elements themselves, so it turns with a and b and
  // moves with the foot. Only the glider is meant to be seen; the line and the perpendicular are
  // helpers.
  const perpendicular = sketch.hidden("perpendicular", [sketch.hidden("line", [a, b]), foot]);
  // For a = (0, 0), b = (4, 0), a foot at (1, 0) and `t` = 2, the normal is (0, 1) and the glider
  // starts at (1, 2).
  const normal = unit(quarterTurn(sub(sketch.at(b), sketch.at(a))));
  // `t` is used for the start alone; afterwards the place of the glider on the perpendicular is
  // its own.
  return sketch.makeGlider(add(placeOf(foot), scale(normal, t)), perpendicular);
}

/** Gives the distance as it is when asked. */
function distanceEvaluator(sketch: Sketch, spec: DistanceSpec): () => number {
  // Places and radii are looked up inside the function, not when it is made, so a length that
  // changes by dragging is seen at the next call.
  const base = () => {
    if (spec.kind === "literal") return spec.value;
    if (spec.kind === "segmentLength") return distance(sketch.at(spec.p1), sketch.at(spec.p2));
    return sketch.circle(spec.circle).radius;
  };
  // Twice a segment of length 3 with offset 1 gives 7. A missing scale counts as 1 and a missing
  // offset as 0; literals are scaled and shifted as well.
  return () => (spec.scale ?? 1) * base() + (spec.offset ?? 0);
}

function describeDistance(spec: DistanceSpec, of: LabelsOf): string {
  if (spec.kind === "literal") return String(spec.value);
  return spec.kind === "segmentLength" ? of(spec.p1, spec.p2) : `bán kính (${of(spec.circle)})`;
}

/**
 * The modes of an arc fall into two groups: these tell its size and are worded before its ends,
 * while those in ARC_SIDES are worded after them and need a `ref`. A mode in neither map is
 * described as a plain arc.
 */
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
  free: way("", JUST_NAMED, "point x y"),
  onAxis: way<{ axis: string; t: number }>(
    "",
    ({ axis }, label) => `${label} trên trục ${axis}`,
    ({ axis, t }, sketch) => sketch.make("point", axis === "x" ? [t, 0] : [0, t]),
  ),
  midpoint: way("p1 p2", "{label} = trung điểm {p1}{p2}", "midpoint p1 p2"),
  perpFoot: way(
    "from onLine",
    "{label} = chân ⟂ từ {from} xuống {onLine}",
    "perpendicularpoint onLine from",
    needs("from và onLine"),
  ),
  circumcenter: triangleCentre("tâm ngoại tiếp", "circumcenter vertices"),
  incenter: triangleCentre("tâm nội tiếp", "incenter vertices"),
  onLine: way<{ lineId: string; t: number; outsideCircle?: string }>(
    "lineId outsideCircle",
    "{label} trên đường {lineId}",
    ({ lineId, t, outsideCircle }, sketch) => {
      // The start is computed even when a circle has to be avoided, because `clearOfCircle` works
      // from it.
      const start = startOnLine(sketch, lineId, t);
      const ends = sketch.ends(lineId);
      // Without known ends there is no direction in which to move the start, so the circle is left
      // out of account.
      if (!ends || !outsideCircle) return sketch.makeGlider(start, lineId);
      const { center, radius } = sketch.circle(outsideCircle);
      // The circle matters for the starting place alone. The glider is bound to the line, and
      // nothing here ties it to the circle later on.
      return sketch.makeGlider(clearOfCircle(start, ends, center, radius), lineId);
    },
  ),
  onSegment: way<{ segmentId: string; t: number }>(
    "segmentId",
    "{label} trên đoạn {segmentId}",
    ({ segmentId, t }, sketch) => sketch.makeGlider(startOnLine(sketch, segmentId, t), segmentId),
  ),
  onCircle: way<{ circleId: string; theta: number }>(
    "circleId",
    "{label} trên đường tròn {circleId}",
    ({ circleId, theta }, sketch) =>
      sketch.makeGlider(pointOnCircle(sketch.circle(circleId).center, 1, theta), circleId),
  ),
  onPolygon: way<{ polygonId: string; u: number; v: number }>(
    "polygonId",
    "{label} trên đa giác {polygonId}",
    ({ polygonId, u, v }, sketch) => sketch.makeGlider(vec2(u, v), polygonId),
  ),
  centroid: triangleCentre("trọng tâm", (vertices, sketch) =>
    sketch.makePoint(() => affinePoint(sketch.triangle(vertices), [1 / 3, 1 / 3, 1 / 3])),
  ),
  arcMidpoint: way<{ circle: string; a: string; b: string; containing?: string; notContaining?: string }>(
    "circle a b notContaining containing",
    ({ a, b, containing, notContaining }, label, of) => {
      const arc = `${label} = trung điểm cung ${of(a, b)}`;
      if (containing) return `${arc} (chứa ${of(containing)})`;
      return notContaining ? `${arc} (không chứa ${of(notContaining)})` : arc;
    },
    ({ circle, a, b, containing, notContaining }, sketch) => {
      // The tests below refuse both fields at once, so at most one of them names the point. Which
      // one it was is passed on as the last argument of `arcMidpointPoint`.
      const ref = containing ?? notContaining;
      // Everything that can move is read inside this function, so the midpoint follows the circle,
      // both ends and the reference point.
      return sketch.makePoint(() => {
        const { center, radius } = sketch.circle(circle);
        const away = ref ? sketch.at(ref) : null;
        return arcMidpointPoint(center, radius, sketch.at(a), sketch.at(b), away, Boolean(containing));
      });
    },
    needs("circle, a, b"),
    [(own) => !all("notContaining", "containing")(own), "không thể vừa notContaining vừa containing"],
  ),
  onArc: way<{ circle: string; a: string; b: string; mode?: ArcMode; ref?: string; t: number }>(
    "circle a b ref",
    ({ a, b, mode = "", ref = "" }, label, of) => {
      // Mode "minor" is worded "thuộc cung nhỏ" before the ends. Mode "containing" gives a plain
      // "cung", the ends and then "chứa" with the label of `ref`.
      const side = ARC_SIDES.get(mode);
      const arc = `${label} thuộc ${ARC_SIZES.get(mode) ?? "cung"} ${of(a, b)}`;
      return side ? `${arc} ${side} ${of(ref)}` : arc;
    },
    ({ circle, a, b, mode = "notContaining", ref, t }, sketch) => {
      // A function and not a pair: the hidden ends below are built on it, and it can put the ends
      // in another order when points move.
      const ends = () => {
        const { center } = sketch.circle(circle);
        return orderArcEnds(center, sketch.at(a), sketch.at(b), mode, ref ? sketch.at(ref) : null);
      };
      // A board arc runs counter-clockwise from its first end to its second, so the order of the
      // ends decides which of the two arcs of the circle is drawn.
      const arc = sketch.hidden("arc", [sketch.centerOf(circle), ...sketch.hiddenEnds(ends)]);
      // `t` runs from a to b, whichever of them the arc begins at.
      const { center, radius } = sketch.circle(circle);
      // The first end is compared with a by place. If the arc begins at b, `t` = 0.25 becomes 0.75
      // of the way from b, which is still a quarter of the way from a.
      const part = distance(ends()[0], sketch.at(a)) === 0 ? t : 1 - t;
      // The start is computed from the same order of ends as the hidden arc, so it lies on the arc
      // the glider is bound to and not on the opposite one.
      return sketch.makeGlider(pointOnArc(center, radius, ...ends(), part), arc);
    },
    needs("circle, a, b"),
    [(own) => !ARC_SIDES.has(String(own.mode)) || Boolean(own.ref), "mode chứa/không chứa cần ref"],
  ),
  excenter: way<{ vertices: Corners; opposite: string }>(
    "vertices",
    "{label} = tâm bàng tiếp Δ{vertices} đối diện {opposite}",
    ({ vertices, opposite }, sketch) =>
      sketch.makePoint(() => excenterOf(sketch.triangle(vertices), Math.max(0, vertices.indexOf(opposite)))),
    HAS_THREE,
    needs("opposite"),
    HAS_ALL,
    [(own) => corners(own).includes(own.opposite), "opposite phải là một trong vertices"],
  ),
  mixtilinearPoint: way<{ vertices: Corners; which: "center" | "touch"; center?: string }>(
    "vertices center",
    ({ vertices, which }, label, of) =>
      which === "center"
        ? `${label} = tâm đường tròn mixtilinear Δ${of(...vertices)}`
        : `${label} = tiếp điểm mixtilinear Δ${of(...vertices)} với (O)`,
    ({ vertices, which, center }, sketch) =>
      sketch.makePoint(() =>
        mixtilinearPoint2d(...sketch.triangle(vertices), which, center ? sketch.at(center) : null),
      ),
    [(own) => HAS_THREE[0](own) && HAS_ALL[0](own), "vertices phải là tuple 3 id non-empty"],
    [({ which }) => which === "center" || which === "touch", "which phải 'center' | 'touch'"],
  ),
  pointAtDistance: way<{ from: string; through: string; distance: DistanceSpec; origin?: string }>(
    "from through distance.circle distance.p1 distance.p2",
    ({ from, through, distance, origin }, label, of) => {
      // Only the origin "from" measures from the first point. Any other value, or none, measures
      // from `through` and so describes a point on the extension beyond it.
      const [beyond, start] = origin === "from" ? ["", from] : [" kéo dài", through];
      const reach = `cách ${of(start)} khoảng ${describeDistance(distance, of)}`;
      return `${label} = trên tia ${of(from, through)}${beyond}, ${reach}`;
    },
    ({ from, through, distance, origin }, sketch) => {
      // Made once, but called inside the function below, so the reach is worked out anew each time
      // the point is placed.
      const reach = distanceEvaluator(sketch, distance);
      // Reduced to "from" or nothing, the same choice that the description makes.
      const start = origin === "from" ? "from" : undefined;
      return sketch.makePoint(() =>
        pointAtDistanceAlong(sketch.at(from), sketch.at(through), reach(), start),
      );
    },
  ),
  commonTangentPoint: way<{ circles: readonly string[]; on: 0 | 1; variant: string; side: 0 | 1 }>(
    "circles",
    ({ circles, on, variant }, label, of) => {
      const [c1 = "", c2 = ""] = circles;
      // Any variant but "internal" is worded as external, in step with the drawing below.
      const place = variant === "internal" ? "trong" : "ngoài";
      const touched = of(circles[on] ?? "");
      return `${label} = tiếp điểm tiếp tuyến chung ${place} ${of(c1)},${of(c2)} (trên ${touched})`;
    },
    ({ circles: [c1 = "", c2 = ""], on, variant, side }, sketch) =>
      sketch.makePoint(() => {
        // Both circles are read at each call, so the point of contact follows when either of them
        // moves or changes its radius.
        const [one, two] = [sketch.circle(c1), sketch.circle(c2)];
        const tangent = { on, variant: variant === "internal" ? variant : "external", side } as const;
        // `commonTangentPoint2d` can come back with nothing; the point is then put at the origin,
        // so that the function still returns a place.
        return commonTangentPoint2d(one.center, one.radius, two.center, two.radius, tangent) ?? vec2(0, 0);
      }),
  ),
  affine: way<{ points: Corners; weights: readonly number[]; rot?: readonly number[]; awayFrom?: string }>(
    "points awayFrom",
    ({ points, weights, rot }, label, of) =>
      `${label} = ${terms(weights, points, of)}${rot ? ` + J(${terms(rot, points, of)})` : ""}`,
    ({ points, weights, rot, awayFrom }, sketch) =>
      sketch.makePoint(() => {
        // The places stay in the order of `points`, because each weight belongs to the point at
        // the same index. `rot` is matched to them in the same way, as the description shows.
        const places = points.map((id) => sketch.at(id));
        return affinePoint(places, weights, rot, awayFrom ? sketch.at(awayFrom) : null);
      }),
  ),
  circleIntersection: way("c1 c2", JUST_NAMED, "intersection c1 c2 which"),
  circleSecondIntersection: way("c1 c2 exclude", JUST_NAMED, "otherintersection c1 c2 exclude"),
  /** From a point off the circle, the line meets the circle where the ray first does. */
  secondIntersection: way<{ line: string; circle: string; other: string }>(
    "line circle other",
    JUST_NAMED,
    ({ line, circle, other }, sketch) => {
      const { center, radius } = sketch.circle(circle);
      // How far `other` is from the circle itself, inside or outside. It is measured once, as the
      // point is drawn, and settles which of the two constructions below is used.
      const gap = Math.abs(distance(sketch.at(other), center) - radius);
      const { point1, point2 } = sketch.element(line) ?? {};
      // The ray needs a second point to aim at: the defining point of the line that isn't `other`.
      // If `other` is neither of the two, the first one serves.
      const goal = point1 === sketch.element(other) ? point2 : point1;
      // The tolerance grows with the circle but never falls below 1e-6: for radius 5 it is 5e-6,
      // for radius 0.1 it stays 1e-6.
      const isOff = gap > 1e-6 * Math.max(1, radius);
      // If `other` lies on the circle, it is itself one of the meeting points and the board can be
      // asked for the remaining one. The same way is taken when there is nothing to aim at.
      if (!isOff || !goal) return sketch.make("otherintersection", [circle, line, other]);
      return sketch.makePoint(() => {
        // The circle is read again here, since the values above belong to the moment of drawing
        // and would leave the point behind when the circle moves.
        const now = sketch.circle(circle);
        // A ray that misses the circle has no meeting point. Coordinates of NaN leave the point
        // undefined, so the board doesn't show it at a false place.
        return (
          rayCircleHit(now.center, now.radius, sketch.at(other), placeOf(goal)) ??
          vec2(Number.NaN, Number.NaN)
        );
      });
    },
  ),
  tangencyPoint: way<{ circle: string; onLine: string }>(
    "circle onLine",
    JUST_NAMED,
    ({ circle, onLine }, sketch) => sketch.make("perpendicularpoint", [onLine, sketch.centerOf(circle)]),
  ),
  transformed: way<{ source: string; transform: PointTransform2d }>(
    "source transform.center transform.line",
    ({ source, transform }, label, of) =>
      `${label} = ảnh của ${of(source)} (${describeTransform(transform, of)})`,
    ({ source, transform }, sketch) => {
      const transforms = createBoardTransforms(transform, sketch);
      // A single board transform is passed bare, and several go in together as a list.
      return sketch.make("point", [source, transforms.length === 1 ? transforms[0] : transforms]);
    },
  ),
  orthocenter: triangleCentre("trực tâm", ([a = "", b = "", c = ""], sketch) => {
    // The line through `side` and c, and the perpendicular to it from the remaining vertex. Both
    // are hidden helpers that follow the vertices.
    const altitude = (from: string, side: string) =>
      sketch.hidden("perpendicular", [sketch.hidden("line", [side, c]), from]);
    // Two altitudes are enough, since all three meet in one point. For a = (0, 0), b = (4, 0) and
    // c = (1, 3) they are y = x and x + 3y = 4, which meet at (1, 1), right below c.
    return sketch.make("intersection", [altitude(a, b), altitude(b, a), 0]);
  }),
  onPerpendicular: way<{ through: string; perpToA: string; perpToB: string; t: number }>(
    "through perpToA perpToB",
    JUST_NAMED,
    ({ through, perpToA, perpToB, t }, sketch) =>
      gliderAcross(sketch, [perpToA, perpToB], sketch.element(through), t),
  ),
  onPerpBisector: way<{ p1: string; p2: string; t: number }>("p1 p2", JUST_NAMED, ({ p1, p2, t }, sketch) =>
    gliderAcross(sketch, [p1, p2], sketch.hidden("midpoint", [p1, p2]), t),
  ),
  onCircleAroundPoint: way<{ center: string; radiusPoint: string; theta: number }>(
    "center radiusPoint",
    JUST_NAMED,
    ({ center, radiusPoint, theta }, sketch) => {
      const middle = sketch.at(center);
      // The radius is measured now, just to find the start. The hidden circle has `radiusPoint` as
      // a parent, so its size follows that point afterwards.
      const start = pointOnCircle(middle, distance(middle, sketch.at(radiusPoint)), theta);
      return sketch.makeGlider(start, sketch.hidden("circle", [center, radiusPoint]));
    },
  ),
  tangentPointExt: way<{ from: string; circle: string; which: 0 | 1 }>(
    "from circle",
    "{label} = tiếp điểm của ({circle}) với tiếp tuyến từ {from}",
    ({ from, circle, which }, sketch) =>
      sketch.make("intersection", [sketch.touchingCircle(from, circle), circle, which]),
  ),
};
