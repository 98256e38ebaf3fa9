/** How far a layout is from meeting the metric facts of a statement: numbers that are 0 when a fact holds. */
import { add, cross, distance, dot, length, lerp, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import {
  centroid3D,
  faceCircumcenter,
  footOnLine,
  incenter3d,
  nearestParameters,
  normalOf,
  orthocenter3d,
  unit,
} from "../space_model/geometry";
import type { PointExpr } from "../space_model/solid-types";
import {
  dimensionOf,
  type FactPlane,
  isSize,
  type Line,
  type Measure,
  type MetricCondition,
  type SolidFacts,
} from "./metric-facts";

/**
 * One candidate shape of a solid. Sizes are measured in its own units and reach those of the
 * statement through the scale, raised to the dimension of the size.
 */
export interface SolidLayout {
  /**
   * The order of insertion counts: the first label outside the base gives the height, and in a
   * solid that isn't pyramidal the first ones, as many as the base has corners, are its top in
   * order around. The height is read from z alone, so the base has to lie at z = 0.
   */
  readonly places: ReadonlyMap<string, Vec3>;
  /** In order around the base. */
  readonly base: readonly string[];
  /** Where points lie on their edges, from 0 at the first end to 1. */
  readonly edgeParams: ReadonlyMap<string, number>;
  /** Of the statement's unit in the layout: lengths of the layout are multiplied by it. */
  readonly scale: number;
  /**
   * Makes the top count as area 0 in the volume.
   */
  readonly isPyramidal: boolean;
}

// ---------------------------------------------------------------------------------------------------------------
// Points

/** Null when a point has no place. */
export function evalPointExpr3D(
  expr: PointExpr,
  layout: Pick<SolidLayout, "places" | "edgeParams">,
): Vec3 | null {
  if (typeof expr === "string") return layout.places.get(expr) ?? null;
  if ("freeEdge" in expr) {
    const [name, from, to] = expr.freeEdge;
    const [a, b, t] = [layout.places.get(from), layout.places.get(to), layout.edgeParams.get(name)];
    // The parameter is compared with undefined because 0, the first end of the edge, is a valid
    // value.
    return a && b && t !== undefined ? lerp(a, b, t) : null;
  }
  const at = (point: PointExpr | undefined) => (point === undefined ? null : evalPointExpr3D(point, layout));
  // One point without a place makes the whole list null, which is why the builders below may
  // assert that their points exist.
  const all = (points: readonly PointExpr[]): Vec3[] | null => {
    const found = points.map(at);
    return found.every((point) => point !== null) ? found : null;
  };
  if ("cen" in expr) return mapPoints(all(expr.cen), centroid3D);
  if ("circ" in expr) return mapPoints(all(expr.circ), faceCircumcenter);
  if ("incenter" in expr) return mapPoints(all(expr.incenter), incentre);
  if ("mid" in expr) return mapPoints(all(expr.mid), ([a, b]) => lerp(a!, b!, 0.5));
  if ("at" in expr) return mapPoints(all([expr.at[0], expr.at[1]]), ([a, b]) => lerp(a!, b!, expr.at[2]));
  // The mirror image of p through c is 2c - p: with p at x = 1 and c at x = 3 it lies at x = 5.
  if ("sym" in expr) return mapPoints(all(expr.sym), ([p, c]) => sub(scale(c!, 2), p!));
  if ("proj" in expr) return mapPoints(all(expr.proj), ([p, a, b]) => footOnLine(p!, a!, b!));
  if ("ortho" in expr) return mapPoints(all(expr.ortho), ([a, b, c]) => orthocenter3d(a!, b!, c!));
  // The place is taken on the line through a and b, so it stays on that line even while the layout
  // lets the two lines pass each other.
  return mapPoints(all(expr.meet), ([a, b, c, d]) => {
    const nearest = nearestParameters(a!, b!, c!, d!);
    return nearest && lerp(a!, b!, nearest.s);
  });
}

const mapPoints = (points: Vec3[] | null, build: (points: Vec3[]) => Vec3 | null): Vec3 | null =>
  points && build(points);

/** Of a triangle, or of four points of which two neighbouring bisectors meet there. */
function incentre([a, b, c, d]: readonly Vec3[]): Vec3 | null {
  if (!a || !b || !c) return null;
  if (!d) return incenter3d(a, b, c);
  // A second point of the bisector at a corner. Both sides are cut to length 1 first, since the
  // sum of unequal vectors would lean towards the longer one.
  const bisector = (last: Vec3, at: Vec3, next: Vec3) =>
    add(at, add(unit(sub(last, at)), unit(sub(next, at))));
  // The bisectors at a and b are enough, but the four corners have to come in order around.
  const nearest = nearestParameters(a, bisector(d, a, b), b, bisector(a, b, c));
  return nearest && lerp(a, bisector(d, a, b), nearest.s);
}

// ---------------------------------------------------------------------------------------------------------------
// Facts

/** Of a fact whose points have no place or no direction. */
export const UNRESOLVED = 10;
/**
 * Anything shorter has no usable direction, and dividing by it would blow up.
 */
const NO_SIZE = 1e-8;

/** Every residual of one fact. */
export function residualsOf(fact: MetricCondition, layout: SolidLayout): number[] {
  if (isSize(fact)) {
    // Relative for values above 1, absolute below, so that small values don't inflate the miss. A
    // size of dimension 1 that measures 6 at scale 1.5, against a value of 10, gives (9 - 10) / 10
    // = -0.1.
    const miss =
      (sizeOf(fact, layout) * layout.scale ** dimensionOf(fact) - fact.value) / Math.max(1, fact.value);
    return [Number.isNaN(miss) ? UNRESOLVED : miss];
  }
  const at = (point: PointExpr) => evalPointExpr3D(point, layout);
  const vector = ([from, to]: Line): Vec3 | null => {
    const [a, b] = [at(from), at(to)];
    return a && b && sub(b, a);
  };
  /** Of length 1. */
  const direction = (line: Line): Vec3 | null => {
    const found = vector(line);
    return found && length(found) > NO_SIZE ? unit(found) : null;
  };
  const normal = ([a, b, c]: FactPlane): Vec3 | null => {
    const [p, q, r] = [at(a), at(b), at(c)];
    const found = p && q && r && normalOf(p, q, r);
    return found && length(found) > NO_SIZE ? unit(found) : null;
  };
  // Two points give the direction of a line, three the normal of a plane. This lets facts about
  // lines and about planes share their cases below.
  const way = (points: Line | FactPlane) => (points.length === 2 ? direction(points) : normal(points));
  const one = (value: number | null): number[] => [value ?? UNRESOLVED];
  // Three entries even without a vector, so that the number of residuals doesn't depend on whether
  // the points have places.
  const each = (off: Vec3 | null): number[] =>
    off ? [off.x, off.y, off.z] : [UNRESOLVED, UNRESOLVED, UNRESOLVED];
  // The corner is the middle point. The sign is kept, so 60° and 120° differ here, unlike between
  // lines or planes.
  const cosineAt = ([u, v, w]: FactPlane): number | null => {
    const [to, other] = [direction([v, u]), direction([v, w])];
    return to && other && dot(to, other);
  };
  // Checked against null, since a cosine of 0 is a real value.
  const difference = (value: number | null, other: number | null) =>
    value === null || other === null ? null : value - other;
  /** How far all others are from the first. */
  const unlike = ([first = null, ...others]: readonly (number | null)[]): number[] =>
    others.flatMap((other) => one(difference(other, first)));
  /** For lines and planes that are the same turned round. */
  const cosineMiss = (u: Vec3 | null, v: Vec3 | null, cosine: number) =>
    u && v && dot(u, v) ** 2 - cosine ** 2;

  switch (fact.kind) {
    case "lengthEq": {
      const [line, other] = [vector(fact.line), vector(fact.other)];
      if (!line || !other) return [UNRESOLVED];
      const [left, right] = [length(line), fact.ratio * length(other)];
      // Both sides are in layout units, so no scale is needed: lengths 3 and 2 at ratio 1 give
      // 1/5. The floor of 0.25 keeps the quotient from dividing by 0 when both lengths shrink
      // away.
      return [(left - right) / Math.max(0.25, left + right)];
    }
    case "sizeEq": {
      const [left, right] = [sizeOf(fact.one, layout), fact.ratio * sizeOf(fact.other, layout)];
      // A missing point makes the sum NaN, which fails this comparison too and ends as UNRESOLVED.
      return [left + right > NO_SIZE ? (left - right) / (left + right) : UNRESOLVED];
    }
    case "anyOf": {
      const cases = fact.cases.map((conditions) => conditions.flatMap((one) => residualsOf(one, layout)));
      const misses = cases.map((residuals) => Math.hypot(...residuals));
      // The case that is nearest to holding speaks for the fact, so the choice may change as the
      // layout moves. With no cases indexOf gives -1 and the fallback applies.
      return cases[misses.indexOf(Math.min(...misses))] ?? [UNRESOLVED];
    }
    case "ratioEq": {
      const shares = fact.ratios.map(([part, whole]) => {
        const [above, below] = [vector(part), vector(whole)];
        return above && below && length(above) / length(below);
      });
      // One residual fewer than there are ratios: shares of 1/2 and 1/3 give the single miss 1/3 -
      // 1/2.
      return unlike(shares);
    }
    case "parallelLines":
    case "linePerpPlane": {
      // The cross product vanishes when both run the same or opposite ways. A line is
      // perpendicular to a plane when it is parallel to the normal, so both kinds fit.
      const [u, v] = [way(fact.line), way("plane" in fact ? fact.plane : fact.other)];
      return each(u && v && cross(u, v));
    }
    case "perpLines":
    case "planePerpPlane": {
      const [u, v] = [way("plane" in fact ? fact.plane : fact.line), way(fact.other)];
      return one(u && v && dot(u, v));
    }
    case "lineLineAngle":
    case "planePlaneAngle":
      return one(cosineMiss(way("plane" in fact ? fact.plane : fact.line), way(fact.other), fact.cosine));
    case "linePlaneAngle":
      // The product with the normal is the sine of the angle to the plane itself: a line at 30° to
      // the plane gives 0.5.
      return one(cosineMiss(way(fact.line), way(fact.plane), fact.sine));
    case "vertexAngle":
      return one(difference(cosineAt(fact.points), fact.cosine));
    case "sameAngle":
      return one(difference(cosineAt(fact.points), cosineAt(fact.other)));
    case "dihedral": {
      const [from, along] = [at(fact.edge[0]), direction(fact.edge)];
      const [p, q] = fact.sides.map((side) => {
        const place = at(side);
        const out = place && from && along && sub(place, from);
        // What is left after taking away the part along the edge points straight out from it
        // within the face. The angle between two such vectors is the dihedral angle, and its sign
        // tells 60° from 120°.
        return out && along && unit(sub(out, scale(along, dot(out, along))));
      });
      return one(p && q ? dot(p, q) - fact.cosine : null);
    }
    case "equalBaseDihedrals": {
      const [a = "", b = "", c = ""] = fact.base;
      const ground = normal([a, b, c]);
      // Each side face is spanned by the apex and two neighbouring corners, the last corner
      // pairing with the first. Squaring makes the way a normal points irrelevant.
      const slopes = fact.base.map((corner, i) => {
        const face = normal([fact.apex, corner, fact.base[(i + 1) % fact.base.length]!]);
        return face && ground && dot(face, ground) ** 2;
      });
      return unlike(slopes);
    }
    case "holdsSphere": {
      const height = sizeOf({ kind: "prismHeight" }, layout);
      const volume = sizeOf({ kind: "volume" }, layout);
      const places = layout.base.flatMap((label) => at(label) ?? []);
      const sides = places.map((place, i) => distance(place, places[(i + 1) % places.length]!));
      // Volume over height is the base area, and four times the area over the perimeter is the
      // diameter of the inscribed circle. A base with sides 3, 4, 5 and height 2 has volume 12, so
      // the width is 4 · 12 / 2 / 12 = 2 and the sphere fits.
      const width = (4 * volume) / height / sides.reduce((sum, side) => sum + side, 0);
      // Only a quadrilateral whose opposite sides have one sum has such a circle.
      const [a = 0, b = 0, c = 0, d] = sides;
      return [(height - width) / Math.max(0.25, height + width), d === undefined ? 0 : a + c - b - d];
    }
    case "projFoot": {
      const [point, foot, upright, origin] = [
        at(fact.point),
        at(fact.foot),
        normal(fact.plane),
        at(fact.plane[0]),
      ];
      if (!point || !foot || !upright || !origin) return [...each(null), UNRESOLVED];
      // The first three are 0 when the point stands over the foot along the normal, the last when
      // the foot lies in the plane. Without the last, any point of that perpendicular would pass.
      return [...each(cross(sub(point, foot), upright)), dot(sub(foot, origin), upright)];
    }
  }
}

export const allResiduals = (facts: SolidFacts, layout: SolidLayout): number[] =>
  facts.constraints.flatMap((fact) => residualsOf(fact, layout));

/** The largest miss of all facts. */
export const worstResidual = (facts: readonly MetricCondition[], layout: SolidLayout): number =>
  facts.reduce((worst, fact) => {
    // A miss that isn't finite, as from a ratio over a line of length 0, becomes a huge number; a
    // NaN would otherwise spread through Math.max.
    const misses = residualsOf(fact, layout).map((miss) => (Number.isFinite(miss) ? Math.abs(miss) : 1e6));
    return Math.max(worst, ...misses);
  }, 0);

// ---------------------------------------------------------------------------------------------------------------
// Sizes

/** In the units of the layout; NaN when a point has no place. */
function sizeOf(measure: Measure, layout: SolidLayout): number {
  const from = (points: readonly PointExpr[], size: (...places: Vec3[]) => number): number => {
    const places = points.map((point) => evalPointExpr3D(point, layout));
    return places.every((place) => place !== null) ? size(...places) : Number.NaN;
  };
  switch (measure.kind) {
    case "length":
      return from(measure.line, distance);
    case "square":
      return from(measure.line, distance) ** 2;
    case "distance": {
      const count = measure.from.length;
      // Both groups are resolved in one list, so a missing point in either gives NaN, and are then
      // split again by the count.
      return from([...measure.from, ...measure.to], (...all) =>
        gapBetween(all.slice(0, count), all.slice(count)),
      );
    }
    case "faceArea":
      return from(measure.face, (...corners) => areaOf(corners));
    case "cornerVolume":
      return from(
        [measure.apex, ...measure.face],
        (p, a, b, c) => Math.abs(dot(sub(p, a), normalOf(a, b, c))) / 6,
      );
    case "total":
      return measure.parts.reduce((sum, part) => sum + sizeOf(part, layout), 0);
    default: {
      const { base, places, isPyramidal } = layout;
      const above = [...places].flatMap(([label, place]) => (base.includes(label) ? [] : [place]));
      const height = Math.abs(above[0]?.z ?? Number.NaN);
      if (measure.kind === "prismHeight") return height;
      // Pyramids and prisms are frustums too.
      const below = from(base, (...corners) => areaOf(corners));
      const top = isPyramidal ? 0 : areaOf(above.slice(0, base.length));
      // With equal areas of 6 and height 2 this is 2 · 18 / 3 = 12, a prism; with a top of 0 it is
      // a third of height times base.
      return (height * (below + top + Math.sqrt(below * top))) / 3;
    }
  }
}

/**
 * Half the length of the summed cross products of neighbouring corners. They must come in order
 * around, but the polygon may lie anywhere in space, since the origin cancels out.
 */
const areaOf = (corners: readonly Vec3[]): number =>
  length(
    corners.reduce((sum, p, i) => add(sum, cross(p, corners[(i + 1) % corners.length]!)), vec3(0, 0, 0)),
  ) / 2;

/** Between points, lines and planes: what is left of the way between them is perpendicular to both. */
function gapBetween([from, ...along]: readonly Vec3[], [to, ...across]: readonly Vec3[]): number {
  if (!from || !to) return Number.NaN;
  const way = sub(to, from);
  // Two points give no vector, a point and a line one, two lines one each. A plane as the second
  // group supplies both by itself.
  const [u, v] = [...across.map((point) => sub(point, to)), ...along.map((point) => sub(point, from))];
  const upright = u && v && cross(u, v);
  // Two parallel lines are as far apart as any point of one from the other.
  if (upright && length(upright) > 1e-4 * length(u) * length(v)) return Math.abs(dot(way, unit(upright)));
  // With one direction, or two parallel ones, the part of the way across it is the distance; with
  // none it is the plain distance of two points.
  return u ? length(cross(way, unit(u))) : length(way);
}

/** The unit of the statement in a layout: the median of what the sizes tell. */
export function estimateScale({ constraints }: SolidFacts, layout: SolidLayout): number {
  // The scale already in the layout isn't read. A size of dimension 2 that measures 4 against a
  // value of 36 tells (36 / 4) ** (1/2) = 3. Sizes near 0 or NaN tell nothing and are left out.
  const ratios = constraints.filter(isSize).flatMap((fact) => {
    const size = sizeOf(fact, layout);
    return size > 1e-6 ? [(fact.value / size) ** (1 / dimensionOf(fact))] : [];
  });
  // The median keeps one badly fitting size from pulling the scale away. An even count takes the
  // upper of the two middle ratios, and without sizes the scale is 1.
  return ratios.sort((a, b) => a - b)[Math.floor(ratios.length / 2)] ?? 1;
}
