/**
 * How a plane stands that a statement tells of: the points and directions that lie in it, or what it is parallel or
 * perpendicular to, and the points on edges that hold it where it could still move.
 */
import { cross, dot, length, lerp, sub, type Vec3 } from "../../common/vec3";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import { unit } from "../space_model/geometry";
import { type Intent3d, makeAddPoint3dIntent, type PlaneSpec3d } from "../space_model/intents3d";
import { findPlane, type NamedPlanes, planeSpecOf } from "./lines-and-planes";
import type { PlaneConditions } from "./plane-statements";
import type { Sketch } from "./sketch";

export interface Stand {
  readonly points: readonly string[];
  /** They lie in the plane. */
  readonly directions: readonly Pair[];
  /** Set when the plane can only slide: its normal, as far as it is known, and the plane through a point. */
  readonly facing?: { readonly normal: Vec3 | null; through(point: string): PlaneSpec3d };
  readonly steps: readonly Intent3d[];
}

const vectorOf = ([a, b]: Pair, sketch: Sketch): Vec3 | null => {
  const [from, to] = [sketch.place(a), sketch.place(b)];
  return from && to && sub(to, from);
};

export function standOf(conditions: PlaneConditions, sketch: Sketch, planes: NamedPlanes): Stand | null {
  const { through, along, parallelTo, across, uprightOn, slopes } = conditions;
  const steps = [...conditions.steps];
  const [p, q] = through;
  const [reference] = parallelTo;
  // Two of these never agree, but for what the statement says twice.
  if (parallelTo.length + across.length > 1) return null;
  if (parallelTo.length + across.length > 0 && uprightOn.length + slopes.length > 0) return null;
  if (reference) {
    const plane = findPlane(reference, sketch, planes);
    if (!plane) return null;
    const normal = plane.points ? sketch.normalTo(plane.points) : null;
    const place = (point: string) => ({ kind: "parallelThrough", point, refPlane: plane.name }) as const;
    return {
      points: through,
      directions: along,
      facing: { normal, through: place },
      steps: [...steps, ...plane.steps],
    };
  }
  const [line] = across;
  if (line) {
    const [lineA, lineB] = line;
    const place = (point: string) => ({ kind: "perpToLine", point, lineA, lineB }) as const;
    return {
      points: through,
      directions: along,
      facing: { normal: vectorOf(line, sketch), through: place },
      steps,
    };
  }

  const points = [...through];
  const directions = [...along];
  for (const told of uprightOn) {
    const plane = findPlane(told, sketch, planes);
    const from = plane?.points && sketch.vertexOff(plane.points);
    if (!plane?.points || !from) return null;
    // Any plane through SA is perpendicular to the base that SA stands on.
    const lines = [...along, ...(p && q ? [[p, q] as const] : [])];
    if (lines.some((one) => sketch.isPerpendicular(one, plane.points!))) continue;
    const foot = `auxPF_${toIdentifierPart(from)}_${plane.name.slice(3)}`;
    const step = makeAddPoint3dIntent(foot, { kind: "perpFootPlane", from, plane: plane.name }, false);
    steps.push(...plane.steps, step);
    directions.push([foot, from]);
  }
  const [degrees] = slopes;
  if (degrees !== undefined) {
    const { base, vertices } = sketch;
    const upPt = vertices[base.length];
    if (!p || !q || !upPt || !base.includes(p) || !base.includes(q)) return null;
    const tanTheta = Math.tan((degrees * Math.PI) / 180);
    const lifted = `auxAng_${toIdentifierPart(p + q)}`;
    const place = {
      kind: "dihedralLift",
      edgeA: p,
      edgeB: q,
      base: base.slice(0, 3),
      upPt,
      tanTheta,
    } as const;
    steps.push(makeAddPoint3dIntent(lifted, place, false));
    points.push(lifted);
  }
  return { points, directions, steps };
}

// ---------------------------------------------------------------------------------------------------------------
// What holds it

/** Where points go that only have to hold a plane: fractions of their edges. */
export const HOLDS = [0.42, 0.58, 0.37] as const;

/** How many points fix the plane. */
export const pointsNeeded = ({ directions, facing }: Stand): number => (facing ? 1 : 3 - directions.length);

/** How clearly a plane cuts the solid: how far its section keeps from the vertices, as a part of the edges. */
function clearness(origin: Vec3, normal: Vec3, sketch: Sketch): number {
  const heightOf = (label: string) => dot(sub(sketch.place(label)!, origin), normal);
  const shares = sketch.edges.flatMap(([a, b]) => {
    const share = heightOf(a) / (heightOf(a) - heightOf(b));
    return share > 1e-6 && share < 1 - 1e-6 ? [Math.min(share, 1 - share)] : [];
  });
  const corners = shares.length + sketch.vertices.filter((label) => Math.abs(heightOf(label)) < 1e-6).length;
  return shares.length === 0 || corners < 3 ? 0 : Math.min(...shares);
}

/** Hidden points on edges of the solid for all that the plane lacks. The last one makes it cut the solid clearly. */
export function hiddenHolds(stand: Stand, points: readonly string[], id: string, sketch: Sketch): Intent3d[] {
  const missing = pointsNeeded(stand) - points.length;
  const free = sketch.edges.filter((edge) => !points.some((label) => sketch.isOnLine(label, edge)));
  const placeOn = ([a, b]: Pair, t: number) => lerp(sketch.place(a)!, sketch.place(b)!, t);
  const chosen = free.slice(0, Math.max(0, missing - 1));
  const spots = [
    ...points.flatMap((label) => sketch.place(label) ?? []),
    ...chosen.map((edge, i) => placeOn(edge, HOLDS[i]!)),
  ];
  const [origin, second] = spots;
  const [direction] = stand.directions;
  const ray = direction ? vectorOf(direction, sketch) : origin && second && sub(second, origin);
  const scoreOf = (edge: Pair): number => {
    const hold = placeOn(edge, HOLDS[chosen.length]!);
    const normal = stand.facing ? stand.facing.normal : ray && origin && cross(ray, sub(hold, origin));
    return normal && length(normal) > 1e-6 ? clearness(hold, unit(normal), sketch) : 0;
  };
  const others = free.slice(chosen.length);
  const scores = others.map(scoreOf);
  const last = others[scores.indexOf(Math.max(...scores))];
  return [...chosen, ...(last && missing > 0 ? [last] : [])].map(([a, b], i) =>
    makeAddPoint3dIntent(`auxSlc_${id}_${i}`, { kind: "onSegmentEdge", a, b, t: HOLDS[i]! }, false),
  );
}

// ---------------------------------------------------------------------------------------------------------------
// The plane

/** Null when the points do not span it, or when it misses something that the statement puts into it. */
export function specOf(stand: Stand, points: readonly string[], sketch: Sketch): PlaneSpec3d | null {
  const { directions, facing } = stand;
  const needed = pointsNeeded(stand);
  const core = needed === 3 ? sketch.spanning(points) : points.slice(0, needed);
  if (!core || core.length < needed || needed < 1) return null;
  const [p = "", ...others] = core;
  const rays = [...others.map((label) => [p, label] as const), ...directions];
  const [first, second] = rays.map((line) => vectorOf(line, sketch));
  const normal = facing ? facing.normal : first && second && cross(first, second);
  const lies = (line: Pair) => {
    const ray = vectorOf(line, sketch);
    return normal && ray && Math.abs(dot(normal, ray)) < 1e-6;
  };
  const extra = points.filter((label) => !core.includes(label)).map((label) => [p, label] as const);
  if (![...extra, ...(facing ? directions : [])].every(lies)) return null;
  return facing ? facing.through(p) : planeSpecOf(core, directions);
}
