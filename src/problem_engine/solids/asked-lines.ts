/** Points and lines of which only a question speaks: where lines and planes meet, altitudes, diagonals. */
import { dot, scale } from "../../common/vec3";
import { pairsOf } from "../grammar/words";
import { crossing, edgeOf, lineThrough, moved, vectorBetween } from "../story/formulas";
import { angleBetween, heightOver } from "../story/relations";
import { isKind, isPoint, isStraight, type Point, pointsIn, sourceOf, Thing } from "../story/things";
import { AskedSizes } from "./asked-sizes";
import { NEAR } from "./in-figure";
import { HIDDEN } from "./sketch";

/** In sizes of the figure: what meets farther off is shown as if it were parallel. */
const FAR = 1.6;
const HALF = 0.5;

/** Those that meet in it */
const planesOf = (line: Thing<"line">) => line.formula!.parts as readonly Thing<"plane">[];

export class AskedLines extends AskedSizes {
  /** Those without a name that are no part of another */
  show(things: readonly Thing[], hasSpots: boolean): void {
    const known = things.filter(this.isKnown);
    const made = known.flatMap(({ formula }) => (formula && formula.how !== "same" ? formula : []));
    const parts = new Set(made.flatMap((formula) => formula.parts));
    for (const one of known.filter((each) => !each.name && !parts.has(each)))
      if (isKind(one, "line")) this.line(one);
      else if (isPoint(one) && hasSpots) this.spot(one);
  }

  /** "Tìm giao điểm của SC với (AMN)", "Xác định hình chiếu của A trên (SBC)" */
  private spot(point: Point): void {
    const { how, parts: [from, onto] = [] } = point.formula ?? {};
    if (how === "foot" && isPoint(from) && isStraight(onto)) this.drop(from, onto);
    if (how !== "crossing" && how !== "projected") return;
    const place = this.mark(point);
    if (isKind(from, "line")) this.reach(place, from);
    if (isPoint(from)) this.join(from, place);
    if (isKind(onto, "plane")) this.edge(place, onto);
  }

  /** On each face of the solid a plane leads from one of its points to the next: so a book finds where SC meets (AMN). */
  private edge(point: Point, plane: Thing<"plane">): void {
    const { faces } = this;
    if (!faces.some((face) => this.isIn(point, face))) {
      // "I là giao điểm của A'M với (AB'C')", where M' lies on B'C': I on AM'
      const way = this.joinBetween(point, plane) ? undefined : this.wayThrough(point, this.heldBy(plane));
      if (way) this.join(way.tip, this.call(way.end));
      return;
    }
    const held = this.all.filter((one) => !one.name.startsWith(HIDDEN) && this.isIn(one, plane));
    for (const face of faces) {
      const line = edgeOf(face, plane);
      if (!this.isKnown(line)) continue;
      const row = this.inOrder(
        held.filter((one) => this.isIn(one, face)),
        line,
      );
      for (const [i, one] of row.slice(1).entries()) this.join(row[i]!, one);
    }
  }

  /** As they lie along a line */
  private inOrder(points: readonly Point[], line: Thing<"line">): readonly Point[] {
    const shareOf = (point: Point) => dot(this.at(point), this.at(line).along);
    return points.toSorted((one, other) => shareOf(one) - shareOf(other));
  }

  /** "Q là giao điểm của SC và (MNP)"; (P) shows where it cuts by itself. */
  edges(): void {
    for (const point of this.points) {
      const { how, parts: [, plane] = [] } = sourceOf(point).formula ?? {};
      if (how === "crossing" && isKind(plane, "plane") && plane.name.length !== 1) this.edge(point, plane);
    }
  }

  /** "Vẽ đoạn vuông góc chung của AB và CD", "Tìm giao tuyến của (SAC) và (SBD)", "Tính độ dài đường cao vẽ từ A" */
  private line(line: Thing<"line">): void {
    const { how, parts: [one, other] = [] } = line.formula ?? {};
    if (how === "drawn" && isPoint(one) && isPoint(other)) this.cevian(one, other);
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

  /** Of a triangle that from its first corner, of others one between two sides that are parallel */
  height(): void {
    const [a, b, c, d] = this.story.shapes[0]?.corners ?? [];
    if (!a || !b || !c) return;
    if (!d) this.drop(a, lineThrough(b, c));
    else if (angleBetween(lineThrough(a, b), lineThrough(c, d), this.at) < NEAR)
      this.cross(lineThrough(a, b), lineThrough(c, d));
    else this.cross(lineThrough(b, c), lineThrough(d, a));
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
  private cevian(from: Point, end: Point): void {
    const { how, parts: [, onto] = [] } = end.formula ?? {};
    if (how === "foot" && isStraight(onto)) this.drop(from, onto);
    else this.join(from, this.call(end));
  }

  /** It ends where it leaves the solid, or in points beyond; where it only touches the solid it goes on to both sides. */
  private meeting(line: Thing<"line">): void {
    const held = this.points.filter((point) => this.isIn(point, line));
    const stops = this.inOrder([...held, ...this.leaving(line)], line);
    const [first, last] = [stops[0], stops.at(-1)];
    if (!first || !last) this.beyond(line);
    else if (this.areThere(first, last)) this.lead(this.call(first), line);
    else this.join(this.call(first), this.call(last));
  }

  /** "Tìm giao tuyến của (MNP) và (BCD)": outside the solid it runs through the places where MN and NP meet the other plane. */
  private beyond(line: Thing<"line">): void {
    const planes = planesOf(line);
    const [ends = []] = planes
      .map((plane, i) =>
        pairsOf(this.heldBy(plane)).flatMap((pair) => {
          const end = crossing(lineThrough(...pair), planes[1 - i]!);
          return this.isKnown(end) && this.gapOf(end, pair[0]) < FAR * this.size ? end : [];
        }),
      )
      .filter(({ length }) => length > 1);
    const spots = ends.map((end) => this.call(end));
    for (const side of planes.flatMap((plane) =>
      pairsOf(this.heldBy(plane)).map((pair) => lineThrough(...pair)),
    ))
      for (const spot of spots) if (this.isIn(spot, side)) this.reach(spot, side);
    if (spots[0] && spots[1]) this.join(spots[0], spots[1]);
  }

  /** To where the sides below meet, "AB cắt CD tại E", or beside them where they are parallel */
  private lead(from: Point, line: Thing<"line">): void {
    const planes = planesOf(line);
    const [one, other] = planes.flatMap((plane) => {
      const [a, b] = this.heldBy(plane).filter((point) => point !== from);
      return a && b ? lineThrough(a, b) : [];
    });
    const met = one && other && crossing(one, other);
    if (met && this.isKnown(met) && this.gapOf(from, met) < FAR * this.size) {
      this.join(from, this.call(met));
      for (const side of [one, other]) this.reach(met, side);
      return;
    }
    const sides = [one, other].flatMap((side) =>
      side && angleBetween(side, line, this.at) < NEAR ? [pointsIn(side)] : [],
    );
    const [[a, b] = []] = sides.toSorted((p, q) => this.gapOf(p[0]!, p[1]!) - this.gapOf(q[0]!, q[1]!));
    const way = (share: number) =>
      Thing.from("vector", [line], (at) => scale(at(line).along, share * this.size));
    const ends = a && b ? [vectorBetween(a, b), vectorBetween(b, a)] : [way(HALF), way(-HALF)];
    const [there, back] = ends.map((end) => this.call(moved(from, end)));
    this.join(there!, back!);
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
    const planes = planesOf(line);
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
