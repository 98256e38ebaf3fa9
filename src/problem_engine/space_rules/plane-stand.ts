/**
 * How a plane stands that a statement tells of: the points and directions that lie in it, or what it is parallel or
 * perpendicular to, and the points on edges that hold it where it could still move.
 */
import { cross, dot, length, lerp, sub, type Vec3 } from "../../common/vec3";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import { unit } from "../space_model/geometry";
import { type Intent3d, makeAddPoint3dIntent, type PlaneSpec3d } from "../space_model/intents3d";
import { POINT } from "../text/labels";
import { LENGTH_UNIT, MILLIMETRES, NUMBER, parseDecimal } from "../text/lengths";
import { all, anyCase, named, phrase } from "../text/phrase";
import { findPlane, type NamedPlanes, planeSpecOf } from "./lines-and-planes";
import type { PlaneConditions } from "./plane-statements";
import type { Sketch } from "./sketch";

interface Stand {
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

/** "cắt tứ diện theo thiết diện là hình thoi" */
const EQUAL_SIDES = anyCase`thiết diện(?: (?:thu )?được)? là (?:một )?hình (?:thoi|vuông)`;

const SIZE = `${named("size", NUMBER)}~${named("unit", LENGTH_UNIT)}(?![\\p{L}²³])` as const;
/** Water in a box: "song song với đáy cách đáy 30 cm" */
const LEVEL = phrase`song song với đáy cách đáy${named("top", "(?: trên)?")} ${SIZE}`;
const HEIGHT = phrase`(?:(?<!song [^.;]{0,30})cao|lập phương[^;,]{0,30} cạnh|${named("side", `${POINT()}${POINT()}`)})(?:~=| là| bằng)?~${SIZE}`;

/** How many points fix the plane. */
const pointsNeeded = ({ directions, facing }: Stand): number => (facing ? 1 : 3 - directions.length);

const TINY = 1e-6;
const onEdge = ([a, b]: Pair, t: number, sketch: Sketch): Vec3 | null => {
  const [from, to] = [sketch.place(a), sketch.place(b)];
  return from && to && lerp(from, to, t);
};

/**
 * What is known of a plane while points are put into it. An edge holds it only where the plane could still cut it anywhere: with
 * M on AB and the direction of BC it cuts AC in one point.
 */
export class Hold {
  private readonly points: Vec3[];
  private readonly directions: Vec3[];
  private missing: number;

  constructor(
    private readonly stand: Stand,
    private readonly sketch: Sketch,
  ) {
    this.points = stand.points.flatMap((label) => sketch.place(label) ?? []);
    this.directions = stand.directions.flatMap((line) => vectorOf(line, sketch) ?? []);
    this.missing = pointsNeeded(stand) - stand.points.length;
  }

  /** As many of the edges as hold the plane, each with its point. */
  choose<Edge extends { readonly ends: Pair }>(
    edges: readonly Edge[],
    placeOn: (edge: Edge, i: number) => Vec3 | null,
  ): Edge[] {
    const chosen: Edge[] = [];
    for (const edge of edges) {
      if (this.missing <= 0) break;
      if (!this.isOpen(edge.ends)) continue;
      this.add(placeOn(edge, chosen.length));
      chosen.push(edge);
    }
    return chosen;
  }

  /** Hidden points on edges of the solid for all that the plane still lacks. The last one makes it cut the solid clearly. */
  addHidden(id: string): Intent3d[] {
    const chosen: Pair[] = [];
    while (this.missing > 0) {
      const t = HOLDS[chosen.length]!;
      const open = this.sketch.edges.filter((edge) => !chosen.includes(edge) && this.isOpen(edge));
      const scores = open.map((edge) =>
        this.missing === 1 ? this.clearness(onEdge(edge, t, this.sketch)) : 0,
      );
      const edge = open[scores.indexOf(Math.max(...scores))];
      if (!edge) break;
      this.add(onEdge(edge, t, this.sketch));
      chosen.push(edge);
    }
    return chosen.map((edge, i) => {
      const [a, b] = edge;
      const t = this.hasEqualSides ? this.shareForEqualSides(edge) : (this.shareAtLevel(edge) ?? HOLDS[i]!);
      return makeAddPoint3dIntent(`auxSlc_${id}_${i}`, { kind: "onSegmentEdge", a, b, t }, false);
    });
  }

  /** The section is a rhombus between two edges of a tetrahedron. */
  get hasEqualSides(): boolean {
    const { vertices, problem } = this.sketch;
    return this.directions.length === 2 && vertices.length === 4 && EQUAL_SIDES.test(problem);
  }

  /** The longer one of those edges is nearer. */
  private shareForEqualSides([a]: Pair): number {
    const [one = 0, other = 0] = this.directions.map(length);
    return (this.stand.directions[0]?.includes(a) ? one : other) / (one + other);
  }

  /** Of the box's height, where the told sizes tell it. */
  private shareAtLevel(edge: Pair): number | undefined {
    const { problem, sideEdges } = this.sketch;
    const [level] = this.stand.facing && sideEdges.includes(edge) ? all(LEVEL, problem) : [];
    const sides = ["", ...sideEdges.flatMap(([a, b]) => [a + b, b + a])];
    const height = level && all(HEIGHT, problem).find(({ side }) => sides.includes(side));
    const [at, top] = [level, height].map((it) => it && parseDecimal(it.size) * MILLIMETRES.get(it.unit)!);
    return at && top && (level?.top ? top - at : at) / top;
  }

  private add(point: Vec3 | null): void {
    if (point) this.points.push(point);
    this.missing -= 1;
  }

  /** The normal once the plane goes through one more point, as far as that is known. */
  private normalWith(point: Vec3): Vec3 | null {
    const { facing } = this.stand;
    if (facing) return facing.normal;
    const [origin, ...others] = [...this.points, point];
    const [u, v] = [...this.directions, ...others.map((other) => sub(other, origin!))];
    return u && v ? cross(u, v) : null;
  }

  private isOpen(edge: Pair): boolean {
    const [from, along] = [this.sketch.place(edge[0]), vectorOf(edge, this.sketch)];
    const isTurning = this.directions.length < 2 && !this.stand.facing && this.points.length === 0;
    const normal = from && !isTurning ? this.normalWith(from) : null;
    if (along && normal) return Math.abs(dot(unit(normal), unit(along))) > TINY;
    const [direction] = this.directions;
    return !along || !direction || length(cross(unit(along), unit(direction))) > TINY;
  }

  /** How clearly the plane would cut the solid: how far its section keeps from the vertices, as a part of the edges. */
  private clearness(origin: Vec3 | null): number {
    const { sketch } = this;
    const normal = origin && this.normalWith(origin);
    if (!normal || length(normal) < TINY) return 0;
    const heightOf = (label: string) => dot(sub(sketch.place(label)!, origin), unit(normal));
    // "song song với SA": not through it.
    const holdsLine = this.stand.directions.some((line) =>
      line.every((label) => sketch.place(label) && Math.abs(heightOf(label)) < TINY),
    );
    const shares = sketch.edges.flatMap(([a, b]) => {
      const share = heightOf(a) / (heightOf(a) - heightOf(b));
      return share > TINY && share < 1 - TINY ? [Math.min(share, 1 - share)] : [];
    });
    const corners =
      shares.length + sketch.vertices.filter((label) => Math.abs(heightOf(label)) < TINY).length;
    return holdsLine || shares.length === 0 || corners < 3 ? 0 : Math.min(...shares);
  }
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
