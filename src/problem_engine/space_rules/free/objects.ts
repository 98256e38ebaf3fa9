/** How things in free space are drawn: planes and lines with their letters, segments and polygons between their points. */
import { dot, sub, type Vec3 } from "../../../common/vec3";
import { toIdentifierPart } from "../../solids/patterns";
import type { Pair } from "../../solids/relations";
import { PLANE_HALF_WIDTH } from "../../space_model/drawing";
import { along, unit } from "../../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeCircleIntent,
  makeConeIntent,
  makeConnect3dIntent,
  makeLineIntent,
  makePlaneIntent,
  type PointConstraint3d,
} from "../../space_model/intents3d";
import {
  CIRCLE_RADIUS,
  CLOSE,
  frameOf,
  gapBetween,
  gapFromLine,
  HALF,
  inPlane,
  isAlong,
  type Placed,
} from "./places";
import { isRay, isSame, isSegment, pointOf, type Saying, type Thing } from "./things";

export interface FreeObjects {
  /** By their letters. */
  readonly planes: ReadonlyMap<
    string,
    { readonly name: string; readonly points: readonly [string, string, string] }
  >;
  readonly lines: ReadonlyMap<string, Pair>;
  /** Of all points, those that hold planes and lines among them. */
  readonly places: ReadonlyMap<string, Vec3>;
  readonly steps: readonly Intent3d[];
  /** The words that are read. */
  readonly spans: readonly string[];
  /** Whether all that they tell of the points holds where these stand in the end. */
  agreesWith(placeOf: (label: string) => Vec3 | undefined): boolean;
}

const isUnnamed = ({ name }: Thing): boolean => name.startsWith("?");
const pointNamed = (label: string): string => nameOf(pointOf(label));
const nameOf = (thing: Thing): string =>
  isUnnamed(thing) ? `auxPt_${toIdentifierPart(thing.name)}` : thing.name;

/** How far a line goes on beyond its points. */
const MARGIN = 0.7;
/** The edge of two planes reaches out of them, so that its letter stands free. */
const LONG = 2.5;
/** Around the middle of the plane, so that it is drawn about it. */
const CORNERS = [
  [-1, -0.8],
  [1, -0.8],
  [0, 1.6],
] as const;

/** How far from the middle of such a plane points may lie. */
const ROOM = 1.65;

export function objectsOf(
  placed: readonly Placed[],
  told: Saying,
): Omit<FreeObjects, "spans" | "agreesWith"> {
  const { planes, lines, places, steps } = new Drawing(placed, told);
  return { planes, lines, places, steps };
}

class Drawing {
  readonly planes = new Map<string, { name: string; points: [string, string, string] }>();
  readonly lines = new Map<string, Pair>();
  readonly places = new Map<string, Vec3>();
  readonly steps: Intent3d[] = [];
  private readonly points: readonly Placed[];

  constructor(
    private readonly placed: readonly Placed[],
    private readonly told: Saying,
  ) {
    this.points = this.of("point");
    for (const plane of this.of("plane")) this.drawPlane(plane);
    for (const line of this.of("line")) this.drawLine(line);
    for (const { thing, place } of this.points)
      this.put(nameOf(thing), place.at, isUnnamed(thing) ? false : undefined, this.constraintOf(thing));
    for (const circle of this.of("circle")) this.drawCircle(circle);
    for (const { labels } of told.polygons)
      for (const [i, label] of labels.entries())
        this.steps.push(makeConnect3dIntent(label, labels[(i + 1) % labels.length]!));
    for (const { points = [] } of told.things.filter(isSegment)) this.drawSegment(points.map(pointNamed));
  }

  private of = (kind: Thing["kind"]): Placed[] => this.placed.filter(({ thing }) => thing.kind === kind);

  private put(name: string, at: Vec3, visible?: boolean, constraint?: PointConstraint3d): string {
    this.places.set(name, at);
    this.steps.push(makeAddPoint3dIntent(name, constraint ?? { kind: "free", ...at }, visible));
    return name;
  }

  /** The points that lie on a line, with the way along it. */
  private heldBy(line: Placed): { readonly label: string; readonly way: number }[] {
    const { at, axis } = line.place;
    return this.points
      .filter((point) => gapBetween(point, line) < CLOSE)
      .map(({ thing, place }) => ({ label: nameOf(thing), way: dot(sub(place.at, at), axis) }))
      .toSorted((a, b) => a.way - b.way);
  }

  /** The foot of a told perpendicular is built as one, and gets the mark of its right angle. */
  private constraintOf(point: Thing): PointConstraint3d | undefined {
    const { relations } = this.told;
    const isOn = (thing: Thing) =>
      relations.some(({ kind, one, other }) => kind === "on" && isSame(one, point) && isSame(other, thing));
    for (const { kind, one: line, other } of relations) {
      const plane = this.planes.get(other.name);
      if (kind !== "perpendicular" || other.kind !== "plane" || !plane || !isOn(other)) continue;
      const ends = isSegment(line)
        ? (line.points ?? [])
        : isOn(line)
          ? (this.lines.get(line.name) ?? [])
          : [];
      const from = ends.findLast((end) => end !== point.name);
      const isFoot = line.kind === "line" && (!isSegment(line) || ends.includes(point.name));
      if (from && isFoot) return { kind: "perpFootPlane", from, plane: plane.name };
    }
    return undefined;
  }

  private drawPlane({ thing, place }: Placed): void {
    // The polygon shows where "(ABC)" is.
    if (thing.points) return;
    const id = toIdentifierPart(thing.name);
    const size = this.sizeOf(place.axis);
    const [p1 = "", p2 = "", p3 = ""] = CORNERS.map(([x, y], i) =>
      this.put(`auxBs_${id}${i}`, inPlane(place, x * size, y * size), false),
    );
    this.planes.set(thing.name, { name: `mp_${id}`, points: [p1, p2, p3] });
    const plane = makePlaneIntent(`mp_${id}`, { kind: "threePoints", p1, p2, p3 });
    this.steps.push(thing.name.length > 2 || isUnnamed(thing) ? plane : { ...plane, symbol: thing.name });
  }

  /** Planes grow to hold their points, and parallel ones grow alike. */
  private sizeOf(normal: Vec3): number {
    const { u, v } = frameOf(normal);
    const reaches = this.of("plane")
      .filter(({ place }) => isAlong(place.axis, normal))
      .flatMap((plane) =>
        this.points
          .filter((point) => gapBetween(point, plane) < CLOSE)
          .flatMap(({ place }) => [u, v].map((way) => Math.abs(dot(sub(place.at, plane.place.at), way)))),
      );
    return Math.max(ROOM, ...reaches) / ROOM;
  }

  private drawLine(line: Placed): void {
    const { thing, place } = line;
    const id = toIdentifierPart(thing.name);
    const held = this.heldBy(line);
    const [from, to] = [held[0], held.at(-1)];
    const isEdge = this.of("plane").filter((plane) => gapBetween(line, plane) < CLOSE).length > 1;
    if (isUnnamed(thing) && !isEdge && from && to && from !== to) {
      this.steps.push(makeConnect3dIntent(from.label, to.label));
      return;
    }
    const half = isEdge ? (isUnnamed(thing) ? PLANE_HALF_WIDTH : LONG) : HALF;
    const end = Math.max(isRay(thing) ? 2 * HALF : half, (to?.way ?? 0) + MARGIN);
    const start = isRay(thing) ? 0 : Math.min(-half, (from?.way ?? 0) - MARGIN);
    const [p1 = "", p2 = ""] = [start, end].map((way, i) =>
      this.put(`auxLn_${id}${i}`, along(place.at, place.axis, way), false),
    );
    this.lines.set(thing.name, [p1, p2]);
    if (isUnnamed(thing) && isEdge) {
      this.steps.push(makeConnect3dIntent(p1, p2));
      return;
    }
    // "x" stands at the end of "Ax".
    const letter = thing.name.slice(thing.points?.[0]?.length ?? 0);
    const name = /^[a-z]/.test(letter) ? letter : toIdentifierPart(letter);
    this.steps.push(makeLineIntent({ ...(isUnnamed(thing) ? {} : { name }), kind: "line", p1, p2 }));
  }

  /** With all points on it: "AB cắt (P) tại C". */
  private drawSegment([a = "", b = ""]: readonly string[]): void {
    const [from, to] = [this.places.get(a), this.places.get(b)];
    if (!from || !to) return;
    const place = { at: from, axis: unit(sub(to, from)) };
    const held = this.heldBy({ thing: { kind: "line", name: "" }, place });
    this.steps.push(makeConnect3dIntent(held[0]?.label ?? a, held.at(-1)?.label ?? b));
  }

  /** When nothing else is told, a point over the middle makes it a cone. */
  private drawCircle({ thing, place }: Placed): void {
    const center = pointNamed(thing.points?.[0] ?? "");
    const [apex, ...others] = this.points.filter((point) => nameOf(point.thing) !== center);
    const isOver =
      apex && gapFromLine(place, apex.place.at) < CLOSE && dot(sub(apex.place.at, place.at), place.axis) > 0;
    const isCone = isOver && others.length === 0 && this.lines.size === 0;
    const radius = CIRCLE_RADIUS;
    this.steps.push(
      isCone
        ? makeConeIntent({ baseCenter: center, apex: apex.thing.name, radius })
        : makeCircleIntent({ center, radius }),
    );
    // From the ends of its diameter the other points of a circle are seen at right angles.
    const { relations } = this.told;
    const held = relations.filter(({ kind, other }) => kind === "on" && isSame(other, thing));
    const rim = held.map(({ one }) => one.name);
    const { points: ends = [] } =
      relations.find(({ one, other }) => one.name === thing.points?.[0] && isSegment(other))?.other ?? {};
    if (!ends.every((end) => rim.includes(end))) return;
    for (const label of rim.filter((one) => !ends.includes(one)))
      this.steps.push(...ends.map((end) => makeConnect3dIntent(end, label)));
  }
}
