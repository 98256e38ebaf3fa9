/**
 * A construction while its steps are added: the points and shapes so far, their
 * names, the segment between any two points, and places for new free points.
 */
import { distanceToSegment, vec2 } from "../../common/vec2";
import type { EntityOf, PointEntity, ShapeEntity } from "../plane_model/entities";
import type { Coord, Intent2d } from "../plane_model/intents";
import { Resolver2d } from "../plane_model/resolver";
import {
  DEFAULT_LINE_PARAMS,
  DEFAULT_SEGMENT_PARAMS,
  FREE_POINT_RING,
  SIDESTEP,
} from "../plane_model/templates";
import { listPlaces } from "./retold";

/** A step that can't be built, with the reason. */
export class IntentBuilderError extends Error {
  override readonly name = "IntentBuilderError";
  constructor(
    message: string,
    readonly intent: Intent2d,
  ) {
    super(message);
  }
}

// AB, A1B1, A'B', A-B: the first name as long as it can be
const TWO_NAMES = /^(?<first>[A-Za-z][A-Za-z0-9'_]*)-?(?<second>[A-Za-z][A-Za-z0-9'_]*)$/;

/** The two points that a line name is made of, whether they exist or not. */
export function splitLineName(name: string): readonly [string, string] | null {
  if (name.length === 2) return [name.charAt(0), name.charAt(1)];
  const { first, second } = TWO_NAMES.exec(name)?.groups ?? {};
  return first && second ? [first, second] : null;
}

const SAME_PLACE = 1e-9;

export class SpecBuilder {
  readonly points: PointEntity[] = [];
  readonly shapes: ShapeEntity[] = [];
  readonly retold: PointEntity[] = [];
  private readonly pointNames = new Set<string>();
  private readonly shapeNames = new Set<string>();
  /** By both ends in the order in which the segment was made: "A-B". */
  private readonly segmentByEnds = new Map<string, string>();

  /** `intents` are all steps of the figure: some places depend on what is still to come. */
  constructor(readonly intents: readonly Intent2d[]) {}

  hasPoint = (name: string): boolean => this.pointNames.has(name);
  hasShape = (name: string): boolean => this.shapeNames.has(name);
  shape = (name: string): ShapeEntity | undefined => this.shapes.find((shape) => shape.name === name);

  /** The first definition of a point stands, but a constructed one takes the place of a free one. */
  addPoint(point: PointEntity): void {
    if (!this.pointNames.has(point.name)) {
      this.pointNames.add(point.name);
      this.points.push(point);
      return;
    }
    const at = this.points.findIndex((known) => known.name === point.name);
    if (point.kind === "free") return;
    if (this.points[at]?.kind === "free") this.points[at] = point;
    else this.retold.push(...listPlaces(point, this.retold.length));
  }

  /** The first shape of a name stands. */
  addShape(shape: ShapeEntity): void {
    if (this.shapeNames.has(shape.name)) return;
    this.shapeNames.add(shape.name);
    this.shapes.push(shape);
  }

  uniqueShapeName = (base: string): string => uniqueName(base, this.shapeNames);
  uniquePointName = (base: string): string => uniqueName(base, this.pointNames);

  addPolygon(vertices: readonly string[]): void {
    this.addShape({
      name: this.uniqueShapeName(vertices.join("")),
      kind: "polygon",
      vertices: [...vertices],
    });
  }

  /** The name of the segment between two points, which is made when there is none. */
  ensureSegment(a: string, b: string): string {
    const known = this.segmentByEnds.get(`${a}-${b}`) ?? this.segmentByEnds.get(`${b}-${a}`);
    if (known !== undefined) return known;
    const name = this.uniqueShapeName(a + b);
    this.addShape({ name, kind: "segment", p1: a, p2: b });
    this.segmentByEnds.set(`${a}-${b}`, name);
    return name;
  }

  /** A drawn line keeps its name, two points become their segment; else a later step may define it. */
  resolveLineToSegment(ref: string): string {
    if (this.shapeNames.has(ref)) return ref;
    if (/^[A-Z]{2}$/.test(ref)) return this.ensureSegment(ref.charAt(0), ref.charAt(1));
    const ends = this.knownEnds(ref);
    return ends ? this.ensureSegment(...ends) : ref;
  }

  private knownEnds(ref: string): readonly [string, string] | null {
    const split = splitLineName(ref);
    if (split?.every(this.hasPoint)) return split;
    for (let cut = ref.length - 1; cut > 0; cut--) {
      const ends = [ref.slice(0, cut), ref.slice(cut)] as const;
      if (ends.every(this.hasPoint)) return ends;
    }
    return null;
  }

  /** Here a lone point stands for the line that joins it with `through`. */
  resolveTargetLine(to: string, through: string): string {
    const isJoin =
      to !== through && [to, through].every((end) => /^[A-Za-z]$/.test(end) && this.hasPoint(end));
    if (!isJoin) return this.resolveLineToSegment(to);
    return to < through ? this.ensureSegment(to, through) : this.ensureSegment(through, to);
  }

  private freePoints = (): EntityOf<"free">[] => this.points.filter((point) => point.kind === "free");

  isOccupied = ([x, y]: Coord): boolean =>
    this.freePoints().some((p) => Math.abs(p.x - x) <= SAME_PLACE && Math.abs(p.y - y) <= SAME_PLACE);

  /** From its turn in the ring on, the first place that is neither a point nor on a side. */
  nextFreePointPosition(): Coord {
    const turn = this.freePoints().length % FREE_POINT_RING.length;
    const ring = [...FREE_POINT_RING.slice(turn), ...FREE_POINT_RING.slice(0, turn)];
    const open = ring.find((place) => !this.isOccupied(place) && !this.isOnSide(place));
    return open ?? this.sidestep(ring[0] ?? [0, 0]);
  }

  /** The place itself, or the nearest one in steps away from it that no free point has. */
  sidestep([x, y]: Coord): Coord {
    let place: Coord = [x, y];
    while (this.isOccupied(place)) place = [place[0] + SIDESTEP[0], place[1] + SIDESTEP[1]];
    return place;
  }

  private isOnSide([x, y]: Coord): boolean {
    const places = new Map(this.freePoints().map((point) => [point.name, point]));
    return this.shapes.some((shape) => {
      if (shape.kind !== "polygon") return false;
      return shape.vertices.some((vertex, i) => {
        const a = places.get(vertex);
        const b = places.get(shape.vertices[(i + 1) % shape.vertices.length] ?? "");
        return a && b && distanceToSegment(vec2(x, y), a, b) <= SAME_PLACE;
      });
    });
  }

  /** A parameter for one more point on a segment: the turn goes round over all segments. */
  nextSegmentParam(segmentId: string): number {
    const on = this.points.filter((point) => point.kind === "onSegment");
    const used = on.filter((point) => point.segmentId === segmentId).map((point) => point.t);
    return openParam(DEFAULT_SEGMENT_PARAMS, on.length, used);
  }

  nextLineParam(lineId: string): number {
    const used = this.points.flatMap((one) => (one.kind === "onLine" && one.lineId === lineId ? one.t : []));
    // A tangent is measured in radii, which would crowd its points at the circle. They go up from there.
    const isTangent = this.shapes.some(({ name, kind }) => name === lineId && kind === "tangent");
    const [from, to] = new Resolver2d(this).line(lineId) ?? [];
    const size = isTangent ? (from && to && to.y < from.y - 1e-6 ? -2 : 2) : 1;
    const params = DEFAULT_LINE_PARAMS.map((t) => size * t);
    return openParam(params, used.length, used);
  }
}

function uniqueName(base: string, taken: ReadonlySet<string>): string {
  let name = base;
  for (let count = 2; taken.has(name); count++) name = base + count;
  return name;
}

/** The parameter whose turn it is, or the next that no point has; else the middle of the widest gap. */
function openParam(params: readonly number[], count: number, used: readonly number[]): number {
  const turn = count % params.length;
  const isOpen = (t: number): boolean => used.every((other) => Math.abs(other - t) > SAME_PLACE);
  const open = [...params.slice(turn), ...params.slice(0, turn)].find(isOpen);
  if (open !== undefined) return open;
  const marks = [0, 1, ...used.filter((t) => t > 0 && t < 1)].sort((a, b) => a - b);
  const gaps = marks.slice(1).map((end, i) => ({ end, width: end - (marks[i] ?? 0) }));
  const widest = gaps.reduce((best, gap) => (gap.width > best.width + SAME_PLACE ? gap : best));
  return widest.end - widest.width / 2;
}
