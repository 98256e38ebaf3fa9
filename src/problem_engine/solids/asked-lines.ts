/** Perpendiculars, shadows of lines and lines in which planes meet, as books draw them into a figure that stands already. */
import { distance, dot, scale } from "../../common/vec3";
import { computeConvexHull } from "../../figure/hull";
import { pairsOf } from "../grammar/words";
import { UNNAMED_POINT } from "../space_model/intent-names";
import {
  crossing,
  edgeOf,
  footOf,
  lineThrough,
  midpoint,
  moved,
  nearestPoints,
  planeThrough,
  vectorBetween,
} from "../story/formulas";
import { isKnown } from "../story/places";
import { angleBetween, heightOver } from "../story/relations";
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
import { type Ends, InFigure, NEAR } from "./in-figure";

type Flat = Thing<"line" | "plane">;

const ORDER: readonly Kind[] = ["point", "line", "plane"];
/** In sizes of the figure: what meets farther off is shown as if it were parallel. */
const FAR = 1.6;
const HALF = 0.5;
/** How names begin that nobody sees. */
const HIDDEN = "auxAsked";

export class AskedLines extends InFigure {
  readonly added: Point[] = [];
  readonly lines: Ends[] = [];

  constructor(
    story: Story,
    points: readonly Point[],
    at: Lookup,
    /** Of the solid */
    private readonly corners: readonly Point[],
  ) {
    super(story, points, at);
  }

  private isKnown = (thing: Thing): boolean => isKnown(thing, this.at);
  private areThere = (one: Point, other: Point): boolean => this.areOne(this.at(one), this.at(other));
  private isIn = (point: Point, holder: Flat): boolean => this.areThere(point, footOf(point, holder));
  private gapOf = (one: Point, other: Point): number => distance(this.at(one), this.at(other));
  private isAcross = (one: Thing<"line">, other: Thing<"line">): boolean =>
    Math.abs(angleBetween(one, other, this.at) - Math.PI / 2) < NEAR;

  /** Those by which it is told, or else all that lie in it. */
  private heldBy(thing: Flat): readonly Point[] {
    const own = pointsIn(sourceOf(thing)).flatMap((end) => this.points.find((one) => one === end) ?? []);
    return own.length > 1 ? own : this.points.filter((point) => this.isIn(point, thing));
  }

  /** The point that is there already, or else this one by its new name. */
  private call(point: Point, name = HIDDEN): Point {
    const all = [...this.points, ...this.added];
    const known = all.find((one) => this.areThere(one, point));
    if (known) return known;
    const isFree = name !== HIDDEN && all.every((one) => one.name !== name);
    point.name = isFree ? name : `${HIDDEN}${this.added.length}`;
    this.added.push(point);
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

  /** Straight down to a line or plane: under A stands HA, unless somebody has named that point. */
  private drop(point: Point, onto: Flat, over = point): Point {
    const from = point.name ? point : this.call(point);
    const name = over.name && !over.name.startsWith(HIDDEN) ? `H${over.name.replace(/['′]/gu, "")}` : HIDDEN;
    const foot = this.call(footOf(from, onto), name);
    this.join(from, foot);
    if (isKind(onto, "line")) this.reach(foot, onto);
    if (isKind(onto, "plane") && this.added.includes(foot)) this.carry(foot, from, onto);
    return foot;
  }

  /** A line is led on to what lies beyond its ends. */
  private reach(end: Point, line: Thing<"line">): void {
    const ends = this.heldBy(line);
    if (pairsOf(ends).some((pair) => this.isBetween(end, pair))) return;
    const [near] = ends.toSorted((one, other) => this.gapOf(one, end) - this.gapOf(other, end));
    if (near) this.join(near, end);
  }

  /** A foot within a face would hang in the air: a line through it shows where it lies, and that its angle is right. */
  private carry(foot: Point, from: Point, plane: Thing<"plane">): void {
    const held = this.points.filter((one) => this.isIn(one, plane));
    const pair = pairsOf(held).find((ends) => this.isBetween(foot, ends));
    for (const end of pair ?? []) this.join(foot, end);
    if (pair) return;
    const corners = this.corners.filter((corner) => held.includes(corner));
    // In a ball the foot is the middle of a circle.
    const isInBall = this.corners.length === 0 && this.story.things.some((one) => isKind(one, "sphere"));
    const face = corners.length > 2 ? corners : this.heldBy(plane).slice(0, isInBall ? 1 : 3);
    const way = this.wayThrough(foot, face);
    if (!way) {
      for (const end of this.besideFace(foot, face)) this.join(end, foot);
      return;
    }
    const end = this.call(way.end);
    this.join(way.tip, foot);
    this.join(foot, end);
    // "AH vuông góc với SK" within the triangle SAK
    if (way.isRight) this.join(from, end);
  }

  /** The ends of the side beyond which a point lies */
  private besideFace(foot: Point, face: readonly Point[]): readonly Point[] {
    const detour = ([a, b]: Ends) => this.gapOf(a, foot) + this.gapOf(foot, b) - this.gapOf(a, b);
    return pairsOf(face).toSorted((one, other) => detour(one) - detour(other))[0] ?? face;
  }

  /** From a corner to the other side of its face, square to that where it can be */
  private wayThrough(foot: Point, face: readonly Point[]) {
    const ways = face.flatMap((tip) =>
      pairsOf(face.filter((one) => one !== tip)).flatMap((side) => {
        const [way, across] = [lineThrough(tip, foot), lineThrough(...side)];
        const end = crossing(way, across);
        const isThere = this.isBetween(end, side) && this.isBetween(foot, [tip, end]);
        return isThere ? [{ tip, end, isRight: this.isAcross(way, across) }] : [];
      }),
    );
    return ways.toSorted(
      (p, q) => Number(q.isRight) - Number(p.isRight) || this.gapOf(q.tip, q.end) - this.gapOf(p.tip, p.end),
    )[0];
  }

  private gap(one: Flat, other: Flat): void {
    const areLines = isKind(one, "line") && isKind(other, "line");
    if (angleBetween(one, other, this.at) < NEAR) this.cross(one, other);
    else if (areLines) this.bridge(one, other);
  }

  /** From one of two that are parallel to the other: where a foot is there already, or else lies within */
  private cross(one: Flat, other: Flat): void {
    const [held, next] = [this.heldBy(one), this.heldBy(other)];
    const [a, b] = held;
    // "khoảng cách giữa hai dây AB và CD": between their middles
    const areChords = isKind(one, "line") && this.story.things.some((thing) => isKind(thing, "circle"));
    if (areChords && a && b) {
      this.drop(this.call(midpoint(a, b), `H${a.name}`), other, next[0]);
      return;
    }
    const ways = [...held.map((from) => [from, other] as const), ...next.map((from) => [from, one] as const)];
    const feet = ways.map((way) => footOf(...way));
    const best = [
      feet.findIndex((foot) => this.named(this.at(foot))),
      feet.findIndex((foot, i) => this.holds(ways[i]![1], foot)),
      0,
    ].find((i) => i >= 0)!;
    if (ways[best]) this.drop(...ways[best]);
  }

  /** Whether a point lies between those by which a line or a plane is told */
  private holds(thing: Flat, point: Point): boolean {
    const ends = this.heldBy(thing);
    return (
      pairsOf(ends).some((pair) => this.isBetween(point, pair)) || this.wayThrough(point, ends) !== undefined
    );
  }

  /** The common perpendicular */
  private bridge(one: Thing<"line">, other: Thing<"line">): void {
    const [from, to] = nearestPoints(one, other).map((end) => this.call(end));
    this.join(from!, to!);
    this.reach(from!, one);
    this.reach(to!, other);
  }

  private readonly leaning: (readonly [Thing<"line">, Thing<"plane">])[] = [];

  private angle(one: Thing, plane: Thing): void {
    if (!isKind(plane, "plane")) return;
    if (isKind(one, "plane")) this.slope(one, plane);
    if (!isKind(one, "line")) return;
    // "Các cạnh bên của lăng trụ tạo với đáy góc 60°": one of them is enough.
    const isAlong = (thing: Flat, other: Flat) => angleBetween(thing, other, this.at) < NEAR;
    if (this.leaning.some(([line, onto]) => isAlong(line, one) && isAlong(onto, plane))) return;
    this.leaning.push([one, plane]);
    const ends = this.heldBy(one);
    const low = ends.find((end) => this.isIn(end, plane));
    for (const top of ends.filter((end) => end !== low).slice(0, low ? 1 : 2)) {
      const foot = this.drop(top, plane);
      if (low) this.join(foot, low);
    }
  }

  /** Of two planes: between two lines that stand in one point of their edge. */
  private slope(one: Thing<"plane">, other: Thing<"plane">): void {
    const angle = angleBetween(one, other, this.at);
    // "Các mặt bên tạo với đáy góc 60°": of faces that lean alike one is enough.
    const isAnyFace = one.name === "" && one.formula?.how === "through";
    const alike = isAnyFace
      ? this.faces.filter((face) => Math.abs(angleBetween(face, other, this.at) - angle) < NEAR)
      : [one];
    const slopes = alike.flatMap((face) => this.slopeIn(face, other) ?? []);
    const all = [...this.points, ...this.added];
    const known = slopes.find(({ foot }) => all.some((point) => this.areThere(point, foot)));
    const { foot, ends } = known ?? slopes[0] ?? {};
    for (const end of ends ?? []) this.join(end, this.call(foot!));
  }

  private slopeIn(...planes: readonly [Thing<"plane">, Thing<"plane">]) {
    const common = edgeOf(...planes);
    const held = this.isKnown(common) ? this.points.filter((point) => this.isIn(point, common)) : [];
    const [from, to] = held;
    if (!from || !to) return undefined;
    const edge = lineThrough(from, to);
    const [tops, lows] = planes.map((plane) =>
      this.points.filter((point) => this.isIn(point, plane) && !this.isIn(point, edge)),
    );
    const pairs = tops!.flatMap((top) => lows!.map((low) => [top, low] as const));
    const ends = pairs.find(([top, low]) => this.areThere(footOf(top, edge), footOf(low, edge)));
    const foot = ends && footOf(ends[0], edge);
    return foot && pairsOf(held).some((pair) => this.isBetween(foot, pair)) ? { foot, ends } : undefined;
  }

  // -- Points and lines without a name

  /** "Tìm giao điểm của SC với (AMN)", "Xác định hình chiếu của A trên (SBC)" */
  spot(point: Point): void {
    const { how, parts: [from, onto] = [] } = point.formula ?? {};
    if (!this.isKnown(point)) return;
    if (how === "foot" && isPoint(from) && isStraight(onto)) this.drop(from, onto);
    if (how !== "crossing" && how !== "projected") return;
    const place = this.call(point, `${UNNAMED_POINT}${this.added.length}`);
    if (isKind(from, "line")) this.reach(place, from);
    if (isPoint(from)) this.join(from, place);
    if (isKind(onto, "plane")) this.edge(place, onto);
  }

  /** On a face of the solid a plane leads from one of its points to the next: so a book finds where SC meets (AMN). */
  edge(point: Point, plane: Thing<"plane">): void {
    const held = [...this.points, ...this.added].filter((one) => one !== point && this.isIn(one, plane));
    for (const face of this.faces)
      if (this.isIn(point, face))
        for (const other of held) if (this.isIn(other, face)) this.join(point, other);
  }

  /** "Vẽ đoạn vuông góc chung của AB và CD", "Tìm giao tuyến của (SAC) và (SBD)", "Tính độ dài đường cao vẽ từ A" */
  line(line: Thing<"line">): void {
    const { how, parts: [one, other] = [] } = line.formula ?? {};
    if (how === "drawn" && isPoint(one) && isPoint(other)) this.ceva(one, other);
    const [from, to] = (how === "common" && one?.formula?.parts) || [];
    if (isKind(from, "line") && isKind(to, "line")) this.bridge(from, to);
    if (isKind(one, "plane") && isKind(other, "plane") && this.isKnown(line)) this.meeting(line);
  }

  /** Those that were told by the corners of their figure, or else that of a box */
  diagonals(lines: readonly Thing<"line">[]): void {
    const ends = lines.map((line) => pointsIn(line)).filter(({ length }) => length === 2);
    const { 0: from, 6: to, length } = this.corners;
    if (ends.length === 0 && length === 8) this.join(from!, to!);
    for (const [a, b] of ends) if (this.points.includes(a!) && this.points.includes(b!)) this.join(a!, b!);
  }

  /** Lines through one point are led on to it. */
  meet(lines: readonly Thing<"line">[]): void {
    const [one, other] = lines.filter(this.isKnown);
    const met = one && other && crossing(one, other);
    if (!met || !this.isKnown(met) || this.gapOf(met, this.points[0]!) > FAR * this.size) return;
    const end = this.call(met);
    for (const line of lines) this.reach(end, line);
  }

  /** An altitude ends in a foot with a name, a median or a bisector in none. */
  private ceva(from: Point, end: Point): void {
    const { how, parts: [, onto] = [] } = end.formula ?? {};
    if (how === "foot" && isStraight(onto)) this.drop(from, onto);
    else this.join(from, this.call(end));
  }

  /** It ends where it leaves the solid, or in points beyond; where it only touches the solid it goes on to both sides. */
  private meeting(line: Thing<"line">): void {
    const shareOf = (point: Point) => dot(this.at(point), this.at(line).along);
    const stops = [...this.points.filter((point) => this.isIn(point, line)), ...this.leaving(line)].toSorted(
      (one, other) => shareOf(one) - shareOf(other),
    );
    const [first, last] = [stops[0], stops.at(-1)];
    if (!first || !last) this.beyond(line);
    else if (this.areThere(first, last)) this.lead(first, line);
    else this.join(this.call(first), this.call(last));
  }

  /** "Tìm giao tuyến của (MNP) và (BCD)": outside the solid it runs through the places where MN and NP meet the other plane. */
  private beyond(line: Thing<"line">): void {
    const planes = line.formula!.parts as readonly Thing<"plane">[];
    const [ends = []] = planes
      .map((plane, i) =>
        pairsOf(this.heldBy(plane)).flatMap((pair) => {
          const end = crossing(lineThrough(...pair), planes[1 - i]!);
          return this.isKnown(end) && this.gapOf(end, pair[0]) < FAR * this.size ? end : [];
        }),
      )
      .filter(({ length }) => length > 1);
    const spots = ends.map((end) => this.call(end, `${UNNAMED_POINT}${this.added.length}`));
    for (const side of planes.flatMap((plane) =>
      pairsOf(this.heldBy(plane)).map((pair) => lineThrough(...pair)),
    ))
      for (const spot of spots) if (this.isIn(spot, side)) this.reach(spot, side);
    if (spots[0] && spots[1]) this.join(spots[0], spots[1]);
  }

  /** To where the sides below meet, "AB cắt CD tại E", or beside them where they are parallel */
  private lead(from: Point, line: Thing<"line">): void {
    const planes = line.formula!.parts as readonly Thing<"plane">[];
    const [one, other] = planes.flatMap((plane) => {
      const [a, b] = this.heldBy(plane).filter((point) => point !== from);
      return a && b ? lineThrough(a, b) : [];
    });
    const met = one && other && crossing(one, other);
    if (met && this.isKnown(met) && this.gapOf(from, met) < FAR * this.size) {
      this.join(from, this.call(met, `${UNNAMED_POINT}${this.added.length}`));
      for (const side of [one, other]) this.reach(met, side);
      return;
    }
    const beside = [one, other].find((side) => side && angleBetween(side, line, this.at) < NEAR);
    const [a, b] = beside ? pointsIn(beside) : [];
    const way = (share: number) =>
      Thing.from("vector", [line], (at) => scale(at(line).along, share * this.size));
    const ends = a && b ? [vectorBetween(a, b), vectorBetween(b, a)] : [way(HALF), way(-HALF)];
    const [there, back] = ends.map((end) => this.call(moved(from, end)));
    this.join(there!, back!);
  }

  private get faces(): readonly Thing<"plane">[] {
    const { corners } = this;
    const places = corners.map(this.at);
    const { planes = [] } = computeConvexHull(places.map(({ x, y, z }) => [x, y, z])) ?? {};
    return planes.map(({ on: [a, b, c] }) => planeThrough(corners[a!]!, corners[b!]!, corners[c!]!));
  }

  /** Where a line through the solid goes in and out */
  private leaving(line: Thing<"line">): readonly Point[] {
    const { corners, faces } = this;
    const heightIn = (face: Thing<"plane">, point: Point) => heightOver(this.at(face), this.at(point));
    // All corners lie on one side of a face.
    const isWithin = (point: Point) =>
      faces.every((face) => {
        const inward = Math.sign(corners.reduce((sum, corner) => sum + heightIn(face, corner), 0));
        return inward * heightIn(face, point) > -NEAR * this.size;
      });
    const planes = line.formula!.parts as readonly Thing<"plane">[];
    // Where AC meets (SBD): so it stays there when a corner is moved.
    const endIn = (face: Thing<"plane">): Point => {
      const sides = planes.map((plane) =>
        this.points.filter((point) => this.isIn(point, plane) && this.isIn(point, face)),
      );
      const i = sides.findIndex(({ length }) => length > 1);
      const [a, b] = sides[i] ?? [];
      return a && b ? crossing(lineThrough(a, b), planes[1 - i]!) : crossing(line, face);
    };
    return faces.map(endIn).filter((end) => this.isKnown(end) && isWithin(end));
  }
}
