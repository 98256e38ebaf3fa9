/** Perpendiculars, shadows of lines and lines in which planes meet, as books draw them in a figure that stands already. */
import { distance, dot, scale, type Vec3 } from "../../common/vec3";
import { computeConvexHull } from "../../figure/hull";
import { pairsOf } from "../grammar/words";
import { UNNAMED_POINT } from "../space_model/intent-names";
import {
  crossing,
  edgeOf,
  footOf,
  lineThrough,
  moved,
  nearestPoints,
  planeThrough,
  vectorBetween,
} from "../story/formulas";
import { angleBetween, placeOf } from "../story/relations";
import type { Story } from "../story/story";
import {
  isKind,
  isPoint,
  isStraight,
  type Kind,
  type Lookup,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";

export type Ends = readonly [Point, Point];
type Flat = Thing<"line" | "plane">;

/** In sizes of the figure: no farther apart, two places are one. */
const NEAR = 1e-5;
const ORDER: readonly Kind[] = ["point", "line", "plane"];
const isSquare = (angle: number) => Math.abs(angle - Math.PI / 2) < NEAR;

export class Shown {
  readonly points: Point[] = [];
  readonly lines: Ends[] = [];
  private readonly size: number;

  constructor(
    private readonly story: Story,
    private readonly named: readonly Point[],
    private readonly at: Lookup,
  ) {
    const [from, ...others] = named.map(at);
    this.size = Math.max(...others.map((place) => distance(from!, place)), 0) || 1;
  }

  private isKnown = (thing: Thing): boolean => Object.values(placeOf(thing, this.at)).every(Number.isFinite);
  private areOne = (one: Point, other: Point): boolean =>
    distance(this.at(one), this.at(other)) < NEAR * this.size;
  private isIn = (point: Point, holder: Flat): boolean => this.areOne(point, footOf(point, holder));
  private isBetween(point: Point, ...ends: Ends): boolean {
    const [at, from, to] = [point, ...ends].map(this.at) as [Vec3, Vec3, Vec3];
    return distance(from, at) + distance(at, to) - distance(from, to) < NEAR * this.size;
  }
  private heldBy(thing: Flat): readonly Point[] {
    const own = pointsIn(sourceOf(thing)).flatMap((end) => this.named.find((one) => one === end) ?? []);
    return own.length > 1 ? own : this.named.filter((point) => this.isIn(point, thing));
  }

  /** The point that is there already, or else this one by its new name. */
  private call(point: Point, name: string): Point {
    const all = [...this.named, ...this.points];
    const known = all.find((one) => this.areOne(one, point));
    if (known) return known;
    const isFree = !name.startsWith("aux") && all.every((one) => one.name !== name);
    point.name = isFree ? name : `aux${this.points.length}_${name.replace("aux", "")}`;
    this.points.push(point);
    return point;
  }

  private join(from: Point, to: Point): void {
    if (from !== to) this.lines.push([from, to]);
  }

  // -- Distances and angles

  measure(what: "gap" | "angle", ...pair: readonly [Thing, Thing]): void {
    if (!pair.every(this.isKnown)) return;
    // "khoảng cách giữa (SBC) và A"
    const [from, onto] = pair.toSorted(
      (one, other) => ORDER.indexOf(one.kind) - ORDER.indexOf(other.kind),
    ) as [Thing, Thing];
    if (what === "angle") this.angle(from, onto);
    else if (isPoint(from) && isPoint(onto)) this.join(from, onto);
    else if (isPoint(from) && isStraight(onto)) this.drop(from, onto);
    else if (isStraight(from) && isStraight(onto)) this.gap(from, onto);
  }

  /** Straight down to a line or plane. */
  private drop(from: Point, onto: Flat): Point {
    const foot = this.call(footOf(from, onto), `H${from.name.replace(/['′]/gu, "")}`);
    this.join(from, foot);
    if (isKind(onto, "line")) this.reach(foot, onto);
    if (isKind(onto, "plane") && this.points.includes(foot)) this.carry(foot, from, onto);
    return foot;
  }

  /** A line is led on to what lies beyond its ends. */
  private reach(end: Point, line: Thing<"line">): void {
    const ends = this.heldBy(line);
    if (pairsOf(ends).some((pair) => this.isBetween(end, ...pair))) return;
    const gapTo = (one: Point) => distance(this.at(one), this.at(end));
    const [near] = ends.toSorted((one, other) => gapTo(one) - gapTo(other));
    if (near) this.join(near, end);
  }

  private gapOf = ({ tip, end }: { readonly tip: Point; readonly end: Point }): number =>
    distance(this.at(tip), this.at(end));

  /** A foot within a face would hang in the air: a line through it shows where it lies, and that its angle is right. */
  private carry(foot: Point, from: Point, plane: Thing<"plane">): void {
    const held = this.named.filter((one) => this.isIn(one, plane));
    const pair = pairsOf(held).find((ends) => this.isBetween(foot, ...ends));
    for (const end of pair ?? []) this.join(foot, end);
    if (pair) return;
    const solid = this.story.shapes.find(({ isSolid }) => isSolid)?.corners ?? [];
    const face = solid.filter((corner) => held.includes(corner));
    const corners = face.length > 2 ? face : this.heldBy(plane).slice(0, 3);
    const ways = corners.flatMap((tip) =>
      pairsOf(corners.filter((one) => one !== tip)).flatMap((side) => {
        const [way, across] = [lineThrough(tip, foot), lineThrough(...side)];
        const end = crossing(way, across);
        const isAcross = this.isBetween(end, ...side) && this.isBetween(foot, tip, end);
        return isAcross ? [{ tip, end, isRight: isSquare(angleBetween(way, across, this.at)) }] : [];
      }),
    );
    const [way] = ways.toSorted(
      (one, other) => Number(other.isRight) - Number(one.isRight) || this.gapOf(other) - this.gapOf(one),
    );
    if (corners[0]) this.join(way?.tip ?? corners[0], foot);
    if (!way) return;
    const end = this.call(way.end, `aux${foot.name}`);
    this.join(foot, end);
    // "AH vuông góc với SK" within the triangle SAK
    if (way.isRight) this.join(from, end);
  }

  private gap(one: Flat, other: Flat): void {
    if (angleBetween(one, other, this.at) < NEAR) {
      const held = this.heldBy(one);
      const hasFoot = (point: Point) => this.named.some((foot) => this.areOne(foot, footOf(point, other)));
      const from = held.find(hasFoot) ?? held[0];
      if (from) this.drop(from, other);
    } else if (isKind(one, "line") && isKind(other, "line")) this.bridge(one, other);
  }

  /** The common perpendicular */
  private bridge(one: Thing<"line">, other: Thing<"line">): void {
    const ends = nearestPoints(one, other).map((end) => this.call(end, "auxNear")) as [Point, Point];
    this.join(...ends);
    for (const [i, line] of [one, other].entries()) this.reach(ends[i]!, line);
  }

  private angle(line: Thing, plane: Thing): void {
    if (!isKind(plane, "plane")) return;
    if (isKind(line, "plane")) this.slope(line, plane);
    if (!isKind(line, "line")) return;
    const ends = this.heldBy(line);
    const low = ends.find((end) => this.isIn(end, plane));
    for (const top of ends.filter((end) => end !== low).slice(0, low ? 1 : 2)) {
      const foot = this.drop(top, plane);
      if (low) this.join(foot, low);
    }
  }

  /** Of two planes: between two lines that stand in one point of their edge. */
  private slope(one: Thing<"plane">, other: Thing<"plane">): void {
    const edge = edgeOf(one, other);
    if (!this.isKnown(edge)) return;
    const [tops, lows] = [one, other].map((plane) =>
      this.named.filter((point) => this.isIn(point, plane) && !this.isIn(point, edge)),
    );
    const pair = tops!
      .flatMap((top) => lows!.map((low) => [top, low] as const))
      .find((pair) => this.areOne(...(pair.map((end) => footOf(end, edge)) as [Point, Point])));
    if (!pair) return;
    const foot = this.call(footOf(pair[0], edge), "aux");
    for (const end of pair) this.join(end, foot);
  }

  // -- Points and lines without a name

  /** "Tìm giao điểm của SC với (AMN)", "Xác định hình chiếu của A trên (SBC)" */
  spot(point: Point): void {
    const { how, parts: [from, onto] = [] } = point.formula ?? {};
    if (!this.isKnown(point)) return;
    if (how === "foot" && isPoint(from) && isStraight(onto)) this.drop(from, onto);
    if (how !== "crossing" && how !== "projected") return;
    const place = this.call(point, `${UNNAMED_POINT}${this.points.length}`);
    if (isKind(from, "line")) this.reach(place, from);
    if (isPoint(from)) this.join(from, place);
  }

  line(line: Thing<"line">): void {
    const { how, parts: [one, other] = [] } = line.formula ?? {};
    const [from, to] = how === "common" ? (one!.formula?.parts ?? []) : [];
    if (isKind(from, "line") && isKind(to, "line")) this.bridge(from, to);
    if (isKind(one, "plane") && isKind(other, "plane") && this.isKnown(line)) this.meeting(line);
  }

  /** It ends where it leaves the solid, or in points beyond; where it only touches the solid it goes on to both sides. */
  private meeting(line: Thing<"line">): void {
    const { along } = this.at(line);
    const share = (point: Point) => dot(this.at(point), along);
    const stops = [...this.named.filter((point) => this.isIn(point, line)), ...this.leaving(line)].toSorted(
      (p, q) => share(p) - share(q),
    );
    const [first, last] = [stops[0], stops.at(-1)];
    if (first && last && !this.areOne(first, last))
      this.join(...([first, last].map((end) => this.call(end, "auxEdge")) as [Point, Point]));
    else if (first) this.lead(first, line);
  }

  private lead(from: Point, line: Thing<"line">): void {
    const beside = pairsOf(this.named).filter(
      (ends) => angleBetween(lineThrough(...ends), line, this.at) < NEAR,
    );
    const [ends] = beside.toSorted(
      (p, q) => distance(this.at(p[0]), this.at(p[1])) - distance(this.at(q[0]), this.at(q[1])),
    );
    const way = ends
      ? vectorBetween(...ends)
      : Thing.from("vector", [line], (at) => scale(at(line).along, this.size / 2));
    const back = Thing.from("vector", [way], (at) => scale(at(way), -1));
    this.join(...([way, back].map((step) => this.call(moved(from, step), "auxLed")) as [Point, Point]));
  }

  /** Where a line through the solid goes in and out */
  private leaving(line: Thing<"line">): readonly Point[] {
    const corners = this.story.shapes.find(({ isSolid }) => isSolid)?.corners ?? [];
    const hull = computeConvexHull(
      corners.map((corner) => Object.values(this.at(corner)) as [number, number, number]),
    );
    const isWithin = (point: Point) =>
      hull!.planes.every(({ n: [x, y, z], d }) => dot({ x, y, z }, this.at(point)) - d < NEAR * this.size);
    return (hull?.planes ?? []).flatMap(({ on }) => {
      const [a, b, c] = on.map((i) => corners[i]!);
      const face = planeThrough(a!, b!, c!);
      const end = crossing(line, face);
      return this.isKnown(end) && isWithin(end) ? [end] : [];
    });
  }
}
