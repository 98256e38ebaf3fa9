/** The code of a finished figure while lines join it: what is drawn already stays as it is. */
import { compileFigureCode } from "../../figure/compile";
import { computeConvexHull } from "../../figure/hull";
import type { FigureSegment } from "../../figure/types";
import { cross, distance, dot, length, midpoint, type Point3, sub } from "../../figure/vector";
import { segmentKey } from "../plane_model/figure-names";
import { SEGMENT, splitPointLabels } from "../text/labels";
import { all, named, phrase } from "../text/phrase";
import type { Ends } from "./lines";
import { listUnsaid } from "./unsaid";

/** How far a point may lie off a line, in parts of it. */
const FLAT = 2e-3;
/** Shorter pieces are none. */
const SHORT = 1e-2;

function isAlong(p: Point3, a: Point3, b: Point3): boolean {
  const [way, arm] = [sub(b, a), sub(p, a)];
  return length(cross(way, arm)) <= FLAT * length(way) * Math.max(length(way), length(arm));
}

/** Among more a hull is looked for too long. */
const MOST_POINTS = 12;

/** What hides lines in another way, or shows that nothing does. */
const HIDES = /^(?:khoi|cau|non|tru|noncut|dagiac|truc) /u;

const CENTRE = /^(\S+) = (trongtam|tructam)\((\S+), (\S+), (\S+)\)$/u;

/** "Các đường trung tuyến cắt nhau tại G" */
const MEDIANS = phrase`(?:[Bb]a|[Cc]ác) (?:đường )?trung tuyến(?!\p{L})`;
const ALTITUDES = phrase`(?:[Bb]a|[Cc]ác) đường cao(?!\p{L})`;

/** "Hình thoi có hai đường chéo dài 10 cm và 24 cm": nobody names its corners. */
const NAMELESS_DIAGONALS = phrase`(?:hai|các|2) đường chéo(?!\p{L})`;

const SQUARES = phrase`
  (?<![\p{L}\d'])${named("one", SEGMENT)} (?:⊥|(?:cùng )?vuông góc với) ${named("other", SEGMENT)}
`;

interface Stop {
  readonly name: string;
  /** How far along the way between two points it lies. */
  readonly share: number;
}

export class Drawing {
  readonly code: string[];
  private readonly figure;
  /** Sides are prolonged in dashes, until the statement speaks of that part, too; each with its line of the code. */
  private readonly dashed = new Map<string, number>();
  private readonly segments: Ends[];

  constructor(code: string) {
    this.code = code.split("\n");
    // Lines that are led on get ends of their own, and whoever compiles this code again gets the same figure.
    const compiled = compileFigureCode(code);
    this.figure = { ...compiled, pts: new Map(compiled.pts) };
    const { segs, vecs, is3d } = this.figure;
    const prolonged = is3d ? [] : segs.filter(({ st }) => st.dash);
    for (const { a, b, line } of prolonged) this.dashed.set(segmentKey(a, b), line);
    this.segments = [...segs, ...vecs]
      .filter(({ a, b }) => !this.dashed.has(segmentKey(a, b)))
      .map(({ a, b }) => [a, b]);
    for (const part of prolonged.filter((one) => this.isOfChord(one))) {
      this.segments.push([part.a, part.b]);
      this.code[part.line] = this.code[part.line]!.replace(" dut", "");
    }
  }

  /** Of points that can be seen. */
  placeOf = (name: string): Point3 | undefined =>
    this.figure.hidden.has(name) ? undefined : this.figure.pts.get(name);

  get faces(): Point3[][] {
    const { fills, is3d } = this.figure;
    return is3d ? fills.filter(({ circle }) => !circle).map(({ names }) => names.map(this.at)) : [];
  }

  nextTo = (name: string): readonly string[] =>
    this.figure.is3d
      ? this.figure.segs.flatMap(({ a, b, fromSolid }) =>
          fromSolid ? [] : a === name ? [b] : b === name ? [a] : [],
        )
      : [];

  private at = (name: string): Point3 => this.figure.pts.get(name)!;

  /** Whether one line goes on where the other ends. */
  private prolongs([a, b]: Ends, line: Ends): boolean {
    const [start, end] = line.includes(a) ? [a, b] : [b, a];
    const [from, to, before] = [start, end, line.find((one) => one !== start)!].map(this.at) as [
      Point3,
      Point3,
      Point3,
    ];
    return line.includes(start) && isAlong(to, from, before) && dot(sub(to, from), sub(before, from)) < 0;
  }

  /** It prolongs a line that is no side. */
  private isOfChord({ a, b }: FigureSegment): boolean {
    const chords = this.figure.segs.filter(({ st, line }) => !st.dash && this.code[line]!.startsWith("doan"));
    return chords.some((chord) => this.prolongs([a, b], [chord.a, chord.b]));
  }

  /** A solid that is named late ("tính thể tích tứ diện ABCD") hides what lies behind it, too. */
  meetSolid = (corners: readonly string[]): void => {
    if (!this.figure.is3d || this.code.some((line) => HIDES.test(line))) return;
    this.code.forEach((line, i) => {
      this.code[i] = line.replace(/^(doan \S+ \S+) lien$/u, "$1");
    });
    this.code.push(`khoi ${corners.join(" ")}`);
  };

  /** "Trong (P) cho tam giác ABC, điểm S ngoài (P)": where SA, SB and SC are drawn, they are edges. */
  closeSolid(): void {
    const { is3d, order, fills } = this.figure;
    const seen = order.filter(this.placeOf);
    // Triangles in two planes show their own sides.
    if (!is3d || seen.length > MOST_POINTS || fills.some(({ names }) => names.every(this.placeOf))) return;
    const isInside = (name: string): boolean => {
      const hull = computeConvexHull(seen.filter((other) => other !== name).map(this.at));
      return hull?.planes.every(({ n, d }) => dot(n, this.at(name)) < d + FLAT) ?? false;
    };
    const corners = seen.filter((name) => !isInside(name));
    const { edges } = (corners.length > 3 && computeConvexHull(corners.map(this.at))) || { edges: [] };
    // An awning on its posts is only a frame.
    const hasTip = corners.some(
      (_, i) => edges.filter((edge) => edge.includes(i)).length === corners.length - 1,
    );
    if (hasTip && edges.every(([i, k]) => this.findGaps([corners[i]!, corners[k]!]).length === 0))
      this.meetSolid(corners);
  }

  /** Draws what is missing between two points. */
  join(ends: Ends, keepsDashes = false): void {
    if (!ends.every(this.placeOf) || this.isOnAxis(ends)) return;
    for (const gap of this.findGaps(ends)) {
      this.segments.push(gap);
      const line = this.dashed.get(segmentKey(...gap));
      if (line === undefined) this.code.push(`doan ${gap.join(" ")}${this.lookOf(gap)}`);
      else if (!keepsDashes) this.code[line] = this.code[line]!.replace(" dut", "");
    }
  }

  /** A vector that is drawn already stays as it is. */
  drawVector([from = "", to = ""]: readonly string[]): void {
    const isDrawn = this.figure.vecs.some(({ a, b }) => a === from && b === to);
    if (isDrawn || !this.placeOf(from) || !this.placeOf(to)) return;
    this.code.push(`vecto ${from} ${to} xanh`);
    this.segments.push([from, to]);
  }

  /** No right angle hangs in the air. */
  finishMarks(): void {
    for (const { names } of this.figure.rights) {
      const [a, foot, b] = names;
      this.join([a, foot], true);
      this.join([foot, b], true);
    }
  }

  /** What every book draws of a plane figure without coordinates. `text` may speak of more than one line through a centre. */
  joinUnsaid(text: string): void {
    const { is3d, axes } = this.figure;
    if (is3d || axes) return;
    const quadrilaterals = this.polygons.filter(({ length }) => length === 4);
    const [only, another] = quadrilaterals;
    if (only && !another && NAMELESS_DIAGONALS.test(text))
      for (const i of [0, 1]) this.join([only[i]!, only[i + 2]!]);
    for (const ends of listUnsaid(this.figure, this.segments, quadrilaterals)) this.join(ends);
    this.crossSquares(text);
    // The centre of a circle is shown by that.
    for (const [, centre = "", kind, ...corners] of this.code.flatMap((line) => [CENTRE.exec(line) ?? []]))
      if (this.placeOf(centre) && !this.figure.circles.some(({ c }) => c === centre)) {
        const isSquare = kind === "tructam";
        const isTold = (isSquare ? ALTITUDES : MEDIANS).test(text);
        if (!isSquare) this.finishMedians(centre, corners);
        this.showCentre(centre, corners, isSquare, isTold);
      }
  }

  /** "Vectơ GB", where N is the middle of AC: the median goes on to N. */
  private finishMedians(centre: string, corners: readonly string[]): void {
    const middles = [...this.figure.pts.keys()].filter((name) => name !== centre && this.placeOf(name));
    for (const corner of corners.filter((one) => this.isJoined(one, centre))) {
      const [a, b] = corners.filter((one) => one !== corner).map(this.at);
      const end = middles.find((name) => distance(this.at(name), midpoint(a!, b!)) < FLAT * distance(a!, b!));
      if (end) this.join([corner, end]);
    }
  }

  private isJoined = (one: string, other: string): boolean =>
    this.segments.some((ends) => ends.includes(one) && ends.includes(other));

  /** "Cho tam giác ABC có trực tâm H": where no altitude runs through H, nothing shows what it is. */
  private showCentre(centre: string, corners: readonly string[], isSquare: boolean, hasAll: boolean): void {
    const isLedOn = (corner: string): boolean => {
      const [from, to] = [this.at(corner), this.at(centre)];
      const shares = this.segments
        .filter((ends) => ends.every((end) => isAlong(this.at(end), from, to)))
        .map((ends) =>
          ends.map((end) => dot(sub(this.at(end), from), sub(to, from)) / distance(from, to) ** 2),
        );
      return shares.some((ends) => Math.min(...ends) < 1 + SHORT && Math.max(...ends) > 1 + SHORT);
    };
    const isWide = (corner: string) => {
      const [p, q] = corners.filter((one) => one !== corner).map((one) => sub(this.at(one), this.at(corner)));
      return dot(p!, q!) < SHORT;
    };
    if (corners.some(isLedOn) || (isSquare && corners.some(isWide))) return;
    const isJoined = (corner: string) => this.isJoined(corner, centre);
    const first = corners.toSorted((one, other) => Number(isJoined(other)) - Number(isJoined(one)));
    for (const corner of first.slice(0, hasAll ? 3 : isSquare ? 2 : 1)) {
      const [a, b] = corners.filter((one) => one !== corner) as [string, string];
      const foot = this.leadOn([corner, centre], [a, b]);
      if (foot && isSquare) this.code.push(`vuong ${corner} ${foot} ${a}`);
    }
  }

  /** A line goes on to where it meets another: that end has no name. */
  private leadOn([from, through]: Ends, line: Ends): string | undefined {
    const foot = `_${through}${from}`;
    if (this.code.some((line) => line.startsWith(`${foot} = `))) return undefined;
    const made = `${foot} = giaodiem(${[from, through, ...line].join(", ")})`;
    const place = compileFigureCode([...this.code, made].join("\n")).pts.get(foot);
    if (!place) return undefined;
    this.figure.pts.set(foot, place);
    if (this.findGaps([from, foot]).length === 0) return undefined;
    this.code.push(made, `an ${foot}`);
    this.join([from, foot]);
    return foot;
  }

  /** "Chứng minh AH ⊥ BC": AH is led on to BC, where it ends between B and C. */
  private crossSquares(text: string): void {
    for (const { one, other } of all(SQUARES, text)) {
      const [p = "", q = "", b = "", c = ""] = [one, other].flatMap(splitPointLabels);
      const areDrawn =
        [p, q, b, c].every(this.placeOf) && [...this.findGaps([p, q]), ...this.findGaps([b, c])].length === 0;
      if (!areDrawn) continue;
      const [start, way] = [this.at(b), sub(this.at(c), this.at(b))];
      const heightOf = (name: string) => cross(way, sub(this.at(name), start))[2] / dot(way, way);
      const shareOf = (name: string) => dot(way, sub(this.at(name), start)) / dot(way, way);
      const [from, end] = Math.abs(heightOf(p)) > Math.abs(heightOf(q)) ? [p, q] : [q, p];
      const isShort = heightOf(from) * heightOf(end) > SHORT ** 2;
      const isSquare = Math.abs(shareOf(from) - shareOf(end)) < FLAT;
      if (isShort && isSquare && shareOf(end) > SHORT && shareOf(end) < 1 - SHORT)
        this.leadOn([from, end], [b, c]);
    }
  }

  /** Where one line is prolonged in full, all are. */
  settleDashes(): void {
    if (this.dashed.size === 0) return;
    const isFull = (part: Ends): boolean =>
      !this.code[this.dashed.get(segmentKey(...part)) ?? -1]?.endsWith(" dut");
    const full = this.segments.filter(isFull);
    const sides = this.polygons.flatMap((corners) =>
      corners.map((corner, i): Ends => [corner, corners.at(i - 1)!]),
    );
    if (!full.some((part) => [...sides, ...full].some((line) => this.prolongs(part, line)))) return;
    for (const line of this.dashed.values()) this.code[line] = this.code[line]!.replace(" dut", "");
  }

  /** "Trên đường thẳng b lấy P": what b draws already would look bolder if it were drawn again. */
  dropCovered(): void {
    const { lines, rays, is3d } = compileFigureCode(this.code.join("\n"));
    if (is3d) return;
    const isOn = (name: string, { a, b }: Pick<FigureSegment, "a" | "b">, isRay: boolean) => {
      const [place, from, to] = [name, a, b].map(this.at);
      return isAlong(place!, from!, to!) && !(isRay && dot(sub(place!, from!), sub(to!, from!)) < -SHORT);
    };
    const isCovered = (ends: readonly string[]) =>
      lines.some((line) => ends.every((end) => isOn(end, line, false))) ||
      rays.some((ray) => ends.every((end) => isOn(end, ray, true)));
    for (const [i, line] of [...this.code.entries()].toReversed()) {
      const [, ...ends] = /^doan (\S+) (\S+)$/u.exec(line) ?? [];
      if (ends.length > 0 && isCovered(ends)) this.code.splice(i, 1);
    }
  }

  private get polygons(): string[][] {
    const { pts } = this.figure;
    return this.code.flatMap((line) =>
      line.startsWith("dagiac ") ? [line.split(" ").filter((word) => pts.has(word))] : [],
    );
  }

  /** Without a solid nothing but a ball hides a line. */
  private lookOf(ends: Ends): string {
    const { is3d, segs, spheres } = this.figure;
    if (!is3d || segs.some(({ fromSolid }) => fromSolid)) return "";
    const isInside = spheres.some(({ o, r }) =>
      ends.every((end) => distance(this.at(end), this.at(o)) < 1.001 * r),
    );
    return isInside ? " dut" : " lien";
  }

  /** In space axes begin in the origin. */
  private isOnAxis(ends: Ends): boolean {
    const { axes } = this.figure;
    const isOn = (place: Point3, axis: number) =>
      place.every((part, i) => i === axis || Math.abs(part) < 1e-6) &&
      (axes?.dim === 2 || place[axis]! > -1e-6);
    return axes !== null && [0, 1, 2].some((axis) => ends.every((end) => isOn(this.at(end), axis)));
  }

  private findGaps([from, to]: Ends): Ends[] {
    const [a, b] = [this.at(from), this.at(to)];
    const way = sub(b, a);
    if (length(way) < 1e-6) return [];
    const runsAlong = (ends: Ends) => ends.every((end) => isAlong(this.at(end), a, b));
    const { lines, rays } = this.figure;
    if ([...lines, ...rays].some((line) => runsAlong([line.a, line.b]))) return [];
    const stopAt = (name: string): Stop => ({ name, share: dot(sub(this.at(name), a), way) / dot(way, way) });
    const spans = this.segments
      .filter(runsAlong)
      .map((ends) => ends.map(stopAt).sort((p, q) => p.share - q.share) as [Stop, Stop])
      .sort(([p], [q]) => p.share - q.share);
    const gaps: Ends[] = [];
    const last = stopAt(to);
    let reached = stopAt(from);
    for (const [start, end] of [...spans, [last, last] as const]) {
      const next = start.share < 1 ? start : last;
      if (next.share > reached.share + SHORT) gaps.push([reached.name, next.name]);
      if (end.share > reached.share) reached = end;
    }
    return gaps;
  }
}
