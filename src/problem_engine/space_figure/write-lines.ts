/** Segments, rays and lines of a figure in space, with the names of lines. */
import {
  cross,
  distance,
  dot,
  isFinitePoint3D,
  length,
  lerp,
  normalize3D,
  sub,
  type Vec3,
} from "../../common/vec3";
import { segmentKey } from "../plane_model/figure-names";
import { type DrawLine, shown } from "../space_model/drawing-model";
import { along, shareAlong } from "../space_model/geometry";
import { INK, toFigureColorWord } from "./figure-colors";
import { type FigureSheet, SAME_PLACE } from "./figure-sheet";

/** How far a named line goes on beyond its points, in sizes of the figure. */
const NAMED_REACH = 0.3;

const BESIDE = 0.08;
const SHORTEST = 0.7;

type Side = Pick<DrawLine, "a" | "b" | "p1Id" | "p2Id">;

export class LineWriter {
  /** Segments that are drawn. */
  private readonly segments: DrawLine[] = [];

  constructor(private readonly sheet: FigureSheet) {}

  writeLine(line: DrawLine): void {
    if (line.kind === "line3d" && line.showLabel) {
      this.writeNamedLine(line);
      return;
    }
    if (line.kind === "segment3d" && this.isOnNamedLine(line)) return;
    const color = toFigureColorWord(line.color);
    const [a, b] = (line.kind !== "line3d" && !color ? this.beyondEdges(line) : this.endsOf(line)) ?? [];
    if (!a || !b || a === b) return;
    if (!color && this.sheet.isDrawn(segmentKey(a, b))) return;
    if (!color && this.sheet.isPartOfLonger(line)) {
      this.sheet.covered.add(segmentKey(a, b));
      return;
    }
    if (!color && line.kind === "segment3d") this.segments.push(line);
    const isDashed = line.strokeStyle === "dashed" || line.strokeStyle === "dotted";
    const usual = line.color === INK ? "" : line.kind === "segment3d" ? "xanh" : "do";
    if (isDashed) this.sheet.drawSegment(a, b, color ?? usual, "dut");
    else
      this.sheet.drawThroughSolids(
        a,
        b,
        [this.sheet.placeOf(a) ?? line.a, this.sheet.placeOf(b) ?? line.b],
        color ?? usual,
      );
    if (line.kind === "ray3d" && line.showLabel)
      this.sheet.writeLetter(line.label, lerp(line.a, line.b, 1.05));
  }

  private isOnNamedLine({ a, b }: DrawLine): boolean {
    const named = shown(this.sheet.model.lines).filter(
      ({ kind, showLabel }) => kind === "line3d" && showLabel,
    );
    return named.some((line) => {
      const side = sub(line.b, line.a);
      return [a, b].every((p) => length(cross(side, sub(p, line.a))) < SAME_PLACE * length(side));
    });
  }

  /** "d" reaches beyond the points that it goes through, and its name stands at its end. */
  private writeNamedLine({ label, a, b, p1Id = "", p2Id = "" }: DrawLine): void {
    const direction = isFinitePoint3D(a) && isFinitePoint3D(b) ? normalize3D(sub(b, a)) : null;
    if (!direction) return;
    const size = this.sheet.figureSize;
    const isAcross = distance(a, b) < size;
    // Two helpers are the ends that were wanted.
    const isWhole = [p1Id, p2Id].every((id) => this.sheet.model.pointById.get(id)?.visible === false);
    const reach = isWhole ? 0 : NAMED_REACH * size;
    const points = shown(this.sheet.model.points);
    const onLine = points.flatMap(({ world }) =>
      length(cross(direction, sub(world, a))) < SAME_PLACE ? [dot(direction, sub(world, a))] : [],
    );
    const from = Math.min(-reach, ...onLine.map((at) => at - reach / 2));
    const to = Math.max(
      (isAcross || isWhole ? distance(a, b) : 0) + reach,
      ...onLine.map((at) => at + reach / 2),
    );
    const [start, end] = [along(a, direction, from), along(a, direction, to)];
    this.sheet.drawThroughSolids(
      this.sheet.mintPoint("_ln", start),
      this.sheet.mintPoint("_ln", end),
      [start, end],
      "do",
    );
    // Its letter keeps away from points.
    const room = (at: Vec3) => Math.min(size / 2, ...points.map(({ world }) => distance(world, at)));
    const atStart = room(start) > (isWhole ? 1 : 2) * room(end);
    const letter = atStart ? along(start, direction, -0.04 * size) : along(end, direction, 0.04 * size);
    this.sheet.writeLetter(label, letter);
  }

  /** The part of a segment that no edge or other segment draws already: an edge may be lengthened to a point beyond it. */
  private beyondEdges(line: DrawLine): readonly string[] | null {
    const [from, to] = this.endsOf(line) ?? [];
    const edges: readonly Side[] = shown(this.sheet.model.polyhedra).flatMap((solid) => solid.edges);
    for (const edge of [...edges, ...this.segments]) {
      const side = sub(edge.b, edge.a);
      const isOnLine = (p: Vec3) => length(cross(side, sub(p, edge.a))) < SAME_PLACE;
      if (!from || !to || !isOnLine(line.a) || !isOnLine(line.b)) continue;
      const [start, end] = [line.a, line.b].map((p) => shareAlong(p, edge.a, edge.b));
      const isWithin = (share = 0) => share > -SAME_PLACE && share < 1 + SAME_PLACE;
      if (isWithin(start) && isWithin(end)) return null;
      const leaving = (share = 0) => this.sheet.nameOf.get((share > 1 ? edge.p2Id : edge.p1Id) ?? "") ?? "";
      if (isWithin(start)) return [leaving(end), to];
      if (isWithin(end)) return [from, leaving(start)];
    }
    return from && to ? [from, to] : null;
  }

  /** The names of two points to draw between; a line without named points gets hidden ones. */
  private endsOf({ kind, p1Id, p2Id, a, b }: DrawLine): readonly string[] | null {
    const names = this.sheet.namesOf([p1Id, p2Id]);
    if (names.length === 2) return names;
    const direction = isFinitePoint3D(a) && isFinitePoint3D(b) ? normalize3D(sub(b, a)) : null;
    if (!direction) return null;
    const [from, to] = kind === "line3d" ? this.stretchWithin(a, direction) : [0, distance(a, b)];
    return [from, to].map((way) => this.sheet.mintPoint("_ln", along(a, direction, way)));
  }

  /** From where to where a line runs that goes on beyond all points: just out of the box that holds them. */
  private stretchWithin(start: Vec3, direction: Vec3): readonly [number, number] {
    const { model, figureSize: size } = this.sheet;
    const places = shown(model.points).map(({ world }) => world);
    const spans = (["x", "y", "z"] as const).flatMap((axis) => {
      if (Math.abs(direction[axis]) < SAME_PLACE) return [];
      const sides = places.map((place) => place[axis]);
      const ways = [Math.min(...sides) - BESIDE * size, Math.max(...sides) + BESIDE * size].map(
        (side) => (side - start[axis]) / direction[axis],
      );
      return [[Math.min(...ways), Math.max(...ways)] as const];
    });
    const [from, to] = [Math.max(...spans.map(([one]) => one)), Math.min(...spans.map(([, other]) => other))];
    // Past a corner it would hardly be seen.
    const more = Math.max(0, SHORTEST * size - (to - from)) / 2;
    return [from - more, to + more];
  }
}
