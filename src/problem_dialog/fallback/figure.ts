/**
 * The figure that a fallback solver builds up: named points, and commands of the figure language on them.
 *
 * Plane points are space points with z = 0. A solver adds things in any order and writes them in the order of its
 * own list of commands. A command whose points were never placed is left out, so that one misread name does not cost
 * the whole figure.
 */
import { statement } from "../../figure/code-text";
import { codeNumber } from "../../figure/numbers";
import {
  along,
  cross,
  distance,
  dot,
  footOnLine,
  isFinitePoint,
  length,
  lineMeeting,
  mean,
  normalOf,
  type Point3,
  sub,
  unit,
} from "../../figure/vector";

export type Command =
  | "tron"
  | "cung"
  | "elip"
  | "parabol"
  | "duong"
  | "tia"
  | "to"
  | "doan"
  | "vecto"
  | "vuong"
  | "goc"
  | "khoi"
  | "non"
  | "tru"
  | "cau"
  | "giong"
  | "toado"
  | "nhan";

interface Drawn {
  readonly names: readonly string[];
  readonly lengths: readonly number[];
  readonly words: readonly string[];
}

/** Points for a list of names. */
type PointsOf<Names extends readonly string[]> = { [I in keyof Names]: Point3 };

const SAME_PLACE = 1e-6;
const FAR: Point3 = [Number.POSITIVE_INFINITY, 0, 0];

export class FigureRecord {
  /** In the order of first placement: a point that moves keeps its place. */
  readonly pts = new Map<string, Point3>();
  private readonly hidden = new Set<string>();
  private readonly drawn = new Map<Command, Drawn[]>();

  has(...names: readonly string[]): boolean {
    return names.every((name) => this.pts.has(name));
  }

  /** The places of all these points; nothing when one is missing. */
  at<const Names extends readonly string[]>(...names: Names): PointsOf<Names> | undefined {
    const places = names.map((name) => this.pts.get(name));
    return places.every(Boolean) ? (places as PointsOf<Names>) : undefined;
  }

  /** Places a point or moves it. A place that does not exist changes nothing. */
  ensurePt(name: string, place: Point3 | null | undefined): boolean {
    if (!name || !place || !isFinitePoint(place)) return false;
    this.pts.set(name, place);
    return true;
  }

  /** Places a point that has no place yet. */
  placeNew(name: string, place: Point3 | null | undefined): boolean {
    return !this.pts.has(name) && this.ensurePt(name, place);
  }

  /** Places a point under the first of these names that no point elsewhere has, and tells which. */
  placeAs(place: Point3 | null | undefined, ...names: readonly string[]): string | undefined {
    const isFree = (name: string) => {
      const known = this.pts.get(name);
      return name !== "" && place && (!known || distance(known, place) < SAME_PLACE);
    };
    const name = names.find(isFree);
    return name !== undefined && this.ensurePt(name, place) ? name : undefined;
  }

  /**
   * Places a point where the text defines it, and tells whether it is there. When it has another place already, by a
   * fixed layout, the figure says two things at once.
   */
  define(place: Point3 | null | undefined, name: string): boolean {
    const isThere = this.placeAs(place, name) !== undefined;
    this.isTorn ||= !isThere && place !== undefined && place !== null && this.pts.has(name);
    return isThere;
  }
  isTorn = false;

  /** The visible point that stands here. */
  nameAt(place: Point3): string | undefined {
    return this.visible.find((name) => distance(this.pts.get(name) ?? place, place) < SAME_PLACE);
  }

  /** A helper point without dot and name. */
  ensureHidden(name: string, place: Point3 | null | undefined): void {
    if (this.ensurePt(name, place)) this.hidden.add(name);
  }

  hide(name: string): void {
    this.hidden.add(name);
  }

  /** A helper point with a name of its own, or the one that stands here already. */
  placeHidden(prefix: string, place: Point3): string {
    const known = [...this.hidden].find((name) => distance(this.pts.get(name) ?? FAR, place) < SAME_PLACE);
    const name = known ?? `${prefix}${this.hidden.size}`;
    this.ensureHidden(name, place);
    return name;
  }

  get visible(): string[] {
    return [...this.pts.keys()].filter((name) => !this.hidden.has(name));
  }

  /** The same thing is drawn once, as it was drawn first. */
  draw(
    command: Command,
    names: readonly string[],
    lengths: readonly number[] = [],
    ...words: readonly string[]
  ): void {
    const items = this.drawn.get(command) ?? [];
    const same = (item: Drawn) =>
      String(item.names) === String(names) && String(item.lengths) === String(lengths);
    if (!items.some(same)) this.drawn.set(command, [...items, { names, lengths, words }]);
  }

  /** One segment for two points: its first words stay. */
  addSeg(a: string, b: string, ...words: readonly string[]): void {
    const known = this.listed("doan").some(
      ({ names: [c, d] }) => (a === c && b === d) || (a === d && b === c),
    );
    if (a && b && a !== b && !known) this.draw("doan", [a, b], [], ...words);
  }

  /** The closed chain through the points. */
  addLoop(names: readonly string[], ...words: readonly string[]): void {
    names.forEach((name, i) => {
      this.addSeg(name, names[(i + 1) % names.length] ?? name, ...words);
    });
  }

  addRight(arm: string, vertex: string, other: string): void {
    const known = this.listed("vuong").some(
      ({ names: [a = "", v, b = ""] }) =>
        v === vertex && [a, b].includes(arm) && [a, b].includes(other) && arm !== other,
    );
    if (!known) this.draw("vuong", [arm, vertex, other]);
  }

  listed(command: Command): readonly Drawn[] {
    return this.drawn.get(command) ?? [];
  }

  /** The figure code. `axes` stands behind the points; all lengths are multiplied by `scale`. */
  write(order: readonly Command[], { dims, axes = "", scale = 1 }: WriteOptions): string {
    const size = (value: number) => codeNumber(value * scale, 4);
    const points = [...this.pts].map(([name, p]) => `${name} = (${p.slice(0, dims).map(size).join(", ")})`);
    const commands = order.flatMap((command) =>
      this.listed(command)
        .filter(({ names }) => this.has(...names))
        .map(({ names, lengths, words }) => statement(command, ...names, ...lengths.map(size), ...words)),
    );
    const hidden = [...this.hidden].filter((name) => this.has(name));
    const labels = commands.filter((line) => line.startsWith("nhan "));
    const others = commands.filter((line) => !line.startsWith("nhan "));
    const an = hidden.length > 0 ? [statement("an", ...hidden)] : [];
    return [...points, ...(axes ? [axes] : []), ...others, ...an, ...labels].join("\n");
  }
}

interface WriteOptions {
  readonly dims: 2 | 3;
  readonly axes?: string;
  readonly scale?: number;
}

// ---------------------------------------------------------------------------------------------------------------
// Geometry

export const at = (x: number, y: number, z = 0): Point3 => [x, y, z];
/** At an angle in radians on a circle in the plane. */
export const onCircle = (center: Point3, radius: number, angle: number): Point3 =>
  along(center, [Math.cos(angle), Math.sin(angle), 0], radius);
export const rad = (degrees: number): number => (degrees * Math.PI) / 180;
/** A plane vector turned by 90°, counter-clockwise. */
export const quarterTurn = (v: Point3): Point3 => [-v[1], v[0], 0];

/** The foot of p on the line uv; u when there is no line. */
export const projLine = (p: Point3, u: Point3, v: Point3): Point3 => footOnLine(p, u, v) ?? u;

/** Where the unbounded lines ab and cd meet. */
export function lineInter(a: Point3, b: Point3, c: Point3, d: Point3): Point3 | undefined {
  const meeting = lineMeeting(a, b, c, d);
  return typeof meeting === "string" ? undefined : meeting;
}

/** Both meeting points in their order along the direction; a tangent gives its point twice. */
export function lineCircle2D(
  p: Point3,
  direction: Point3,
  center: Point3,
  r: number,
): [Point3, Point3] | undefined {
  const u = unit(direction);
  const out = sub(p, center);
  const b = dot(out, u);
  const rest = b * b - (dot(out, out) - r * r);
  if (!(rest >= 0)) return undefined;
  return [along(p, u, -b - Math.sqrt(rest)), along(p, u, -b + Math.sqrt(rest))];
}

export function circumcenter2D(a: Point3, b: Point3, c: Point3): Point3 | undefined {
  const d = 2 * (a[0] * (b[1] - c[1]) + b[0] * (c[1] - a[1]) + c[0] * (a[1] - b[1]));
  if (Math.abs(d) <= 1e-6) return undefined;
  const [aa, bb, cc] = [dot(a, a), dot(b, b), dot(c, c)];
  return at(
    (aa * (b[1] - c[1]) + bb * (c[1] - a[1]) + cc * (a[1] - b[1])) / d,
    (aa * (c[0] - b[0]) + bb * (a[0] - c[0]) + cc * (b[0] - a[0])) / d,
  );
}

export function orthocenter2D(a: Point3, b: Point3, c: Point3): Point3 | undefined {
  const q = circumcenter2D(a, b, c);
  return q && at(a[0] + b[0] + c[0] - 2 * q[0], a[1] + b[1] + c[1] - 2 * q[1]);
}

/** n · p + d = 0 */
export interface Plane {
  readonly n: Point3;
  readonly d: number;
}

export const planeThrough = (p: Point3, n: Point3): Plane => ({ n, d: -dot(n, p) });

export function planeFrom3Pts(p: Point3, q: Point3, r: Point3): Plane | undefined {
  const n = normalOf(p, q, r);
  return length(n) < 1e-8 ? undefined : planeThrough(p, n);
}

/** Two unit vectors in the plane with normal n, at right angles to each other. */
export function planeFrame(n: Point3): [Point3, Point3] {
  const normal = unit(n);
  const u = unit(cross(normal, Math.abs(normal[0]) < 0.8 ? [1, 0, 0] : [0, 1, 0]));
  return [u, cross(normal, u)];
}

interface Sphere {
  readonly center: Point3;
  readonly r: number;
}

/** The sphere through four points; for points of one plane, one around their mean that holds them all. */
export function circumsphere3D(p: Point3, ...others: readonly [Point3, Point3, Point3]): Sphere {
  const [u, v, w] = others.map((q) => sub(q, p)) as [Point3, Point3, Point3];
  const volume = dot(u, cross(v, w));
  if (Math.abs(volume) < 1e-9) {
    const center = mean([p, ...others]);
    return { center, r: Math.max(...[p, ...others].map((q) => distance(center, q))) };
  }
  // The centre c, seen from p, has c·u = u·u/2 and the same for v and w.
  const weighted = [
    [cross(v, w), dot(u, u)],
    [cross(w, u), dot(v, v)],
    [cross(u, v), dot(w, w)],
  ] as const;
  const center = weighted.reduce<Point3>((sum, [side, size]) => along(sum, side, size / (2 * volume)), p);
  return { center, r: distance(center, p) };
}
