/**
 * The way of a ray of light through a scene. Nothing of it is stored: every drawing traces it
 * anew, so whatever moves takes the light along.
 */
import { add, dot, scale, sub } from "../../common/vec2";
import { along, inPoly, norm, normal, segHit } from "../geometry";
import type { Glass, LabElement, Lens, Mirror, Point, Scene, Screen } from "../model";

interface RaySegment {
  a: Point;
  b: Point;
  /** The ray leaves the scene here. */
  open?: boolean;
}

/** Where a ray met a mirror, a lens or a face of glass. */
interface RayHit {
  p: Point;
  /** Points against the ray that comes in. */
  nrm: Point;
  e: Optic;
  din: Point;
}

/** Segments in the order of travel. */
export interface RayTrace {
  segs: RaySegment[];
  hits: RayHit[];
}

type Optic = Mirror | Screen | Lens | Glass;

interface Face {
  a: Point;
  b: Point;
  e: Optic;
}

const MAX_HITS = 24;
const MAX_LENGTH = 2400;

/** What light meets of an element; other kinds it passes. */
function facesOf(e: LabElement): Face[] {
  switch (e.type) {
    case "mirror":
    case "screen":
      return [{ a: e.a, b: e.b, e }];
    case "lens":
      return [{ a: { x: e.x, y: e.y - e.h }, b: { x: e.x, y: e.y + e.h }, e }];
    case "glass":
      return e.pts.map((a, i) => ({ a, b: e.pts[(i + 1) % e.pts.length]!, e }));
    default:
      return [];
  }
}

interface Met extends Face {
  /** How far the ray has come, and where it is. */
  t: number;
  q: Point;
}

const isWall = ({ e }: Face): boolean => e.type === "mirror" || e.type === "screen";

/**
 * At one distance a mirror or screen comes before the glass that it stands against, whose light it has to stop. Of
 * lenses in one plane each has the light that falls next to its centre, as the halves of a split lens.
 */
function isCloser(a: Met, b: Met): boolean {
  if (Math.abs(a.t - b.t) > 1e-6) return a.t < b.t;
  if (isWall(a) || isWall(b)) return !isWall(b);
  return a.e.type === "lens" && b.e.type === "lens" && Math.abs(a.q.y - a.e.y) < Math.abs(b.q.y - b.e.y);
}

/** The face that a ray meets first; of two equal ones the one that comes first in the scene. */
function firstMet(faces: readonly Face[], p: Point, d: Point): Met | null {
  let first: Met | null = null;
  for (const face of faces) {
    const t = segHit(p, d, face.a, face.b)?.t;
    const met = t === undefined ? null : { ...face, t, q: along(p, d, t) };
    if (met && (!first || isCloser(met, first))) first = met;
  }
  return first;
}

export function traceRay(scene: Scene, start: Point, towards: Point, maxLen = MAX_LENGTH): RayTrace {
  const faces = scene.flatMap(facesOf);
  const trace: RayTrace = { segs: [], hits: [] };
  let [p, d] = [start, norm(towards)];
  for (let i = 0; i < MAX_HITS; i++) {
    const met = firstMet(faces, p, d);
    if (!met || met.t > maxLen) {
      trace.segs.push({ a: p, b: along(p, d, maxLen), open: true });
      break;
    }
    const { a, b, e, t, q } = met;
    trace.segs.push({ a: p, b: q });
    if (e.type === "screen") break;
    const across = normal(norm(sub(b, a)));
    const nrm = dot(across, d) > 0 ? scale(across, -1) : across;
    trace.hits.push({ p: q, nrm, e, din: d });
    if (e.type === "mirror") d = reflect(d, nrm);
    else if (e.type === "lens") d = throughLens(e, q, d);
    else {
      const step = Math.min(0.01, t / 2);
      d = refract(d, nrm, indexAt(scene, along(q, d, -step)) / indexAt(scene, along(q, d, step)));
    }
    p = q;
  }
  return trace;
}

/** The refractive index at a place: of glass that lies in glass the one drawn last counts, as for an air bubble. */
const indexAt = (scene: Scene, p: Point): number =>
  scene.findLast((e): e is Glass => e.type === "glass" && inPoly(p, e.pts))?.n ?? 1;

const reflect = (d: Point, n: Point): Point => norm(along(d, n, -2 * dot(d, n)));

/** A thin lens: the slope changes by the height over the focal length, on the way of the light. */
function throughLens({ y, f }: Lens, q: Point, d: Point): Point {
  const way = d.x >= 0 ? 1 : -1;
  const slope = d.y / (d.x || 1e-9) - (way * (q.y - y)) / f;
  return norm({ x: way, y: way * slope });
}

/** `ratio` is the index on this side over the one behind the face. */
function refract(d: Point, n: Point, ratio: number): Point {
  const cos = -dot(n, d);
  const sin2 = ratio * ratio * (1 - cos * cos);
  if (sin2 > 1) return reflect(d, n);
  return norm(add(scale(d, ratio), scale(n, ratio * cos - Math.sqrt(1 - sin2))));
}
