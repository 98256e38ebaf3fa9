/** Distances and angles of a figure that stands already, as perpendiculars, shadows of lines and slopes of planes. */
import { pairsOf } from "../grammar/words";
import { crossing, edgeOf, footOf, lineThrough, midpoint, nearestPoints } from "../story/formulas";
import { angleBetween } from "../story/relations";
import { isKind, isPoint, isStraight, type Kind, type Point, type Thing } from "../story/things";
import { type Ends, NEAR } from "./in-figure";
import { type Flat, HIDDEN, Sketch } from "./sketch";

const ORDER: readonly Kind[] = ["point", "line", "plane"];

export class AskedSizes extends Sketch {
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
  protected drop(point: Point, onto: Flat, over = point, low?: Point): Point {
    const from = point.name ? point : this.call(point);
    const name = over.name && !over.name.startsWith(HIDDEN) ? `H${over.name.replace(/['′]/gu, "")}` : HIDDEN;
    const foot = this.call(footOf(from, onto), name);
    this.join(from, foot);
    if (isKind(onto, "line")) this.reach(foot, onto);
    if (isKind(onto, "plane") && this.added.includes(foot)) this.carry(foot, from, onto, low);
    return foot;
  }

  /** A foot within a face would hang in the air: a line through it shows where it lies, and that its angle is right. */
  private carry(foot: Point, from: Point, plane: Thing<"plane">, low?: Point): void {
    if (this.joinBetween(foot, plane)) return;
    const held = this.points.filter((one) => this.isIn(one, plane));
    const corners = this.corners.filter((corner) => held.includes(corner));
    // In a ball the foot is the middle of a circle.
    const isInBall = this.corners.length === 0 && this.story.things.some((one) => isKind(one, "sphere"));
    const face = corners.length > 2 ? corners : this.heldBy(plane).slice(0, isInBall ? 1 : 3);
    const way = this.wayThrough(foot, face, low && [low]);
    if (low) {
      // "Góc giữa SC và (ABCD)": the shadow of SC is enough.
      this.join(low, way ? this.call(way.end) : foot);
      return;
    }
    if (!way) {
      this.ledOn.push(...this.besideFace(foot, face).map((end) => [end, foot] as const));
      return;
    }
    const end = this.call(way.end);
    this.join(way.tip, foot);
    this.join(foot, end);
    // "AH vuông góc với SK" within the triangle SAK
    if (way.isRight && this.isTop(way.tip)) this.join(from, end);
  }

  /** To two points of a plane between which it lies; false where there are none */
  protected joinBetween(point: Point, plane: Thing<"plane">): boolean {
    const held = this.points.filter((one) => one !== point && this.isIn(one, plane));
    const ends = pairsOf(held).find((pair) => this.isBetween(point, pair));
    for (const end of ends ?? []) this.join(point, end);
    return ends !== undefined;
  }

  /** The ends of the side beyond which a point lies */
  private besideFace(foot: Point, face: readonly Point[]): readonly Point[] {
    const detour = ([a, b]: Ends) => this.gapOf(a, foot) + this.gapOf(foot, b) - this.gapOf(a, b);
    return pairsOf(face).toSorted((one, other) => detour(one) - detour(other))[0] ?? face;
  }

  private isAcross = (one: Thing<"line">, other: Thing<"line">): boolean =>
    Math.abs(angleBetween(one, other, this.at) - Math.PI / 2) < NEAR;

  /** From a corner to the other side of its face, square to that where it can be, and down from the tip */
  protected wayThrough(foot: Point, face: readonly Point[], tips = face) {
    const ways = tips.flatMap((tip) =>
      pairsOf(face.filter((one) => one !== tip)).flatMap((side) => {
        const [way, across] = [lineThrough(tip, foot), lineThrough(...side)];
        const end = crossing(way, across);
        const isThere = this.isBetween(end, side) && this.isBetween(foot, [tip, end]);
        return isThere ? [{ tip, end, isRight: this.isAcross(way, across) }] : [];
      }),
    );
    return ways.toSorted(
      (p, q) =>
        Number(q.isRight) - Number(p.isRight) ||
        Number(this.isTop(q.tip)) - Number(this.isTop(p.tip)) ||
        this.gapOf(q.tip, q.end) - this.gapOf(p.tip, p.end),
    )[0];
  }

  private isTop = (corner: Point): boolean =>
    this.story.shapes.some(
      ({ isSolid, corners, base = corners.slice(-3) }) =>
        isSolid && corners.includes(corner) && !base.includes(corner),
    );

  private gap(one: Flat, other: Flat): void {
    const areLines = isKind(one, "line") && isKind(other, "line");
    if (angleBetween(one, other, this.at) < NEAR) this.cross(one, other);
    else if (areLines) this.bridge(one, other);
  }

  /** From one of two that are parallel to the other: where a foot is there already, or else lies within */
  protected cross(one: Flat, other: Flat): void {
    const [held, next] = [this.heldBy(one), this.heldBy(other)];
    const [a, b] = held;
    // "khoảng cách giữa hai dây AB và CD": between their middles
    const areChords = isKind(one, "line") && this.story.things.some((thing) => isKind(thing, "circle"));
    if (areChords && a && b) {
      this.drop(this.call(midpoint(a, b), `H${a.name}`), other, next[0]);
      return;
    }
    // Beside a line not every point of a plane is as near as the line is to that plane.
    const back = one.kind === other.kind ? next : [];
    const ways = [...held.map((from) => [from, other] as const), ...back.map((from) => [from, one] as const)];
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
  protected bridge(one: Thing<"line">, other: Thing<"line">): void {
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
      const foot = this.drop(top, plane, top, low);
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
    const { all } = this;
    const known = slopes.find(({ foot }) => all.some((point) => this.areThere(point, foot)));
    const { foot, ends } = known ?? slopes[0] ?? {};
    for (const end of ends ?? []) this.join(end, this.call(foot!));
    if (!ends && !isAnyFace) this.rise(one, other);
  }

  /** From a point of one plane to its feet on the other and on their edge */
  private rise(...planes: readonly [Thing<"plane">, Thing<"plane">]): void {
    const edge = this.edgeIn(...planes);
    const ways = planes.flatMap((plane, i) =>
      this.heldBy(plane).map((top) => ({ top, onto: planes[1 - i]!, end: edge && footOf(top, edge.line) })),
    );
    const way = ways.find(
      ({ top, end }) =>
        end && !this.areThere(top, end) && pairsOf(edge!.held).some((pair) => this.isBetween(end, pair)),
    );
    if (!way) return;
    const [low, end] = [this.drop(way.top, way.onto), this.call(way.end!)];
    for (const from of [way.top, low]) this.join(from, end);
  }

  /** Where two planes meet, with the points that lie there */
  private edgeIn(...planes: readonly [Thing<"plane">, Thing<"plane">]) {
    const common = edgeOf(...planes);
    const held = this.isKnown(common) ? this.points.filter((point) => this.isIn(point, common)) : [];
    const [from, to] = held;
    return from && to ? { held, line: lineThrough(from, to) } : undefined;
  }

  private slopeIn(...planes: readonly [Thing<"plane">, Thing<"plane">]) {
    const { held, line: edge } = this.edgeIn(...planes) ?? {};
    if (!held || !edge) return undefined;
    const [tops, lows] = planes.map((plane) =>
      this.points.filter((point) => this.isIn(point, plane) && !this.isIn(point, edge)),
    );
    const pairs = tops!.flatMap((top) => lows!.map((low) => [top, low] as const));
    const ends = pairs.find(([top, low]) => this.areThere(footOf(top, edge), footOf(low, edge)));
    const foot = ends && footOf(ends[0], edge);
    return foot && pairsOf(held).some((pair) => this.isBetween(foot, pair)) ? { foot, ends } : undefined;
  }
}
