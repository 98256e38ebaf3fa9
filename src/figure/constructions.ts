/**
 * What the pointer tools of the studio write: the figure and what was picked come in, lines
 * of code and a message for the user go out. A construction without lines is a refusal.
 * `color` is the active colour word, empty for black.
 */
import { statement } from "./code-text";
import { codeNumber } from "./numbers";
import { pointsOf } from "./scene";
import type { CompiledFigure, FillRegion, StudioSnap } from "./types";
import {
  along,
  distance,
  dot,
  footOnPlane,
  footParameter,
  length,
  lerp,
  lineMeeting,
  normalOf,
  type Point3,
  sub,
} from "./vector";

export interface Construction {
  /** Lines of the code, by number, whose place it takes. */
  replaced?: readonly number[];
  definitions?: readonly string[];
  commands?: readonly string[];
  message?: string;
}

type EdgeNames = readonly [a: string, b: string];

/** The colour word of a fill: a black one would hide the figure. */
const fillColor = (color: string): string => color || "cam";

// New points

/** The first free name of the list, then its first name with a number. */
export function nextAvailablePointName(
  { pts }: CompiledFigure,
  preferred: readonly string[],
  alsoTaken: readonly string[] = [],
): string {
  const isFree = (name: string): boolean => !pts.has(name) && !alsoTaken.includes(name);
  const numbered = Array.from({ length: 30 }, (_, i) => `${preferred[0]}${i + 1}`);
  const name = [...preferred, ...numbered, "P_m"].find(isFree);
  if (name !== undefined) return name;
  let number = 1;
  while (!isFree(`P_m${number}`)) number++;
  return `P_m${number}`;
}

/** A picked place as a point: its name, and its definition when it is new. */
interface MaterializedPoint {
  name: string;
  defLine: string | null;
}

const USUAL_NAMES: Record<StudioSnap["kind"], readonly string[]> = {
  existing_point: [],
  intersection: ["O", "I", "K", "E", "F"],
  edge_point: ["M", "N", "P", "Q", "E", "F"],
  circle_point: ["M", "N", "E", "F", "P", "Q"],
  free_space: ["E", "F", "P", "Q", "M", "N"],
};

export function materializeSnapPoint(
  figure: CompiledFigure,
  snap: StudioSnap,
  mode3: boolean,
  preferred: readonly string[] = USUAL_NAMES[snap.kind],
  alsoTaken: readonly string[] = [],
): MaterializedPoint {
  if (snap.kind === "existing_point") return { name: snap.name, defLine: null };
  const name = nextAvailablePointName(figure, preferred, alsoTaken);
  return { name, defLine: `${name} = ${placeCode(snap, mode3)}` };
}

function placeCode(snap: Exclude<StudioSnap, { kind: "existing_point" }>, mode3: boolean): string {
  switch (snap.kind) {
    case "intersection":
      return `giaodiem(${[...snap.seg1, ...snap.seg2].join(", ")})`;
    case "edge_point":
      return snap.ratioExpr === "mid"
        ? `trungdiem(${snap.a}, ${snap.b})`
        : `chia(${snap.a}, ${snap.b}, ${snap.ratioExpr})`;
    case "circle_point":
      return `diemtron(${snap.o}, ${snap.rp ?? codeNumber(snap.r, 3)}, ${snap.deg})`;
    case "free_space": {
      const numbers = snap.world.slice(0, mode3 ? 3 : 2).map((value) => codeNumber(value, 2));
      return `(${numbers.join(", ")})`;
    }
  }
}

/** The visible point at a place: a hidden one would end a construction in nothing. */
const visiblePointAt = (
  { order, pts, hidden }: CompiledFigure,
  place: Point3,
  reach: number,
  except?: string,
): string | undefined =>
  order.find((name) => name !== except && !hidden.has(name) && distance(pts.get(name)!, place) < reach);

// Segments

/** The segment from one picked place to another; two picks of one place make a point. */
export function joinSnaps(
  figure: CompiledFigure,
  start: StudioSnap,
  end: StudioSnap,
  mode3: boolean,
  color: string,
): Construction {
  const first = materializeSnapPoint(figure, start, mode3, ["M", "N", "P", "E"]);
  const second = materializeSnapPoint(figure, end, mode3, ["N", "M", "Q", "F", "I"], [first.name]);
  const isOnePlace = start.scrX === end.scrX && start.scrY === end.scrY;
  if (isOnePlace || first.name === second.name) return { definitions: newLines(first) };
  return {
    definitions: newLines(first, second),
    commands: [statement("doan", first.name, second.name, color)],
  };
}

export const newLines = (...points: readonly MaterializedPoint[]): string[] =>
  points.map(({ defLine }) => defLine).filter((line) => line !== null);

// Perpendiculars

/** From a point to the line of an edge; null when the point is on that line. */
export function dropPerpendicular(
  figure: CompiledFigure,
  origin: string,
  [a, b]: EdgeNames,
  color: string,
): Construction | null {
  const places = pointsOf({ figure }, origin, a, b);
  const t = (places && footParameter(...places)) ?? 0.5;
  if (places) {
    const [o, start, end] = places;
    if (distance(o, lerp(start, end, t)) < 1e-6 * (1 + distance(start, end))) return null;
  }
  const [corner, other] = Math.abs(t) < 1e-6 ? [a, b] : [b, a];
  if (Math.abs(t) < 1e-6 || Math.abs(t - 1) < 1e-6) {
    return {
      commands: [statement("doan", origin, corner, color), `vuong ${origin} ${corner} ${other}`],
      message: `⊥ Đã hạ ${origin}${corner} ⊥ ${a}${b}`,
    };
  }
  const foot = nextAvailablePointName(figure, ["H", "K", "E", "F"]);
  const isBeyond = t < 0 || t > 1;
  return {
    definitions: [`${foot} = hinhchieu(${origin}, ${a}, ${b})`],
    commands: [
      statement("doan", origin, foot, color),
      ...(isBeyond ? [`doan ${t < 0 ? a : b} ${foot} dut`] : []),
      `vuong ${origin} ${foot} ${t > 0.5 ? a : b}`,
    ],
    message: `⊥ Đã hạ ${origin}${foot} ⊥ ${a}${b}${isBeyond ? " (chân nằm trên phần kéo dài, đã kẻ nét đứt)" : ""}`,
  };
}

/** From the first point to the plane of the other three. */
export function dropToPlane(
  figure: CompiledFigure,
  [origin, a, b, c]: readonly [string, string, string, string],
  color: string,
): Construction {
  const [o, ...plane] = [origin, a, b, c].map((name): Point3 => figure.pts.get(name) ?? [0, 0, 0]) as [
    Point3,
    Point3,
    Point3,
    Point3,
  ];
  const normal = normalOf(...plane);
  const place = dot(normal, normal) < 1e-10 ? null : footOnPlane(o, ...plane);
  if (!place) {
    return {
      message: `⚠ Ba điểm ${a}, ${b}, ${c} thẳng hàng nên không tạo thành mặt phẳng. Hãy chọn lại.`,
    };
  }
  const reach = 1e-6 * Math.max(1, distance(plane[0], plane[1]), distance(plane[0], plane[2]));
  if (distance(o, place) < reach) {
    return {
      message: `⚠ Điểm ${origin} đã nằm trên mặt phẳng (${a}${b}${c}) nên không hạ vuông góc được.`,
    };
  }
  const existing = visiblePointAt(figure, place, reach, origin);
  const foot = existing ?? nextAvailablePointName(figure, ["H", "K", "I", "E"]);
  const arm = [a, b, c].find((name, i) => name !== foot && distance(plane[i]!, place) > reach) ?? a;
  if (existing) {
    return {
      commands: [`vuong ${origin} ${foot} ${arm}`],
      message: `⊥ Hình chiếu của ${origin} lên mặt phẳng (${a}${b}${c}) chính là điểm ${foot}: đã gắn dấu góc vuông.`,
    };
  }
  return {
    definitions: [`${foot} = chieump(${origin}, ${a}, ${b}, ${c})`],
    commands: [statement("doan", origin, foot, color), `vuong ${origin} ${foot} ${arm}`],
    message: `⊥ Đã dựng ${foot} là hình chiếu của ${origin} lên mặt phẳng (${a}${b}${c}), ${origin}${foot} ⊥ (${a}${b}${c}).`,
  };
}

// Intersections

/** An edge, or one point of a line or plane that is still to be completed. */
export type IntersectionPick = { line: EdgeNames } | { pt: string };

/** The first line of the picks, whether it was given by two points, and the picks after it. */
export function interFirstLine(
  items: readonly IntersectionPick[],
): { line: EdgeNames; byPoints: boolean; rest: readonly IntersectionPick[] } | null {
  const [first, second] = items;
  if (first && "line" in first) return { line: first.line, byPoints: false, rest: items.slice(1) };
  if (first && second && "pt" in second) {
    return { line: [first.pt, second.pt], byPoints: true, rest: items.slice(2) };
  }
  return null;
}

/** What the picks come to; `waiting` ones stay for a third point of the plane, null asks for more. */
export function intersectPicks(
  figure: CompiledFigure,
  items: readonly IntersectionPick[],
  mode3: boolean,
  color: string,
): (Construction & { waiting?: true }) | null {
  const first = interFirstLine(items);
  if (!first) return null;
  const [next] = first.rest;
  if (next && "line" in next) return meetLines(figure, first, { line: next.line, byPoints: false }, color);
  const [c, d, e] = first.rest.flatMap((item) => ("pt" in item ? [item.pt] : []));
  if (!c || !d) return null;
  if (e) return meetPlane(figure, first, [c, d, e], color);
  const ends = pointsOf({ figure }, ...first.line, c, d);
  if (!mode3 || (ends && typeof lineMeeting(...ends) !== "string")) {
    return meetLines(figure, first, { line: [c, d], byPoints: true }, color);
  }
  return { message: `✕ Nhấp thêm 1 điểm để tạo mặt phẳng (${c}${d}…)`, waiting: true };
}

interface PickedLine {
  line: EdgeNames;
  byPoints: boolean;
}

const MEETING_NAMES = ["I", "K", "J", "E", "F", "M", "N"];

function meetLines(
  figure: CompiledFigure,
  first: PickedLine,
  second: PickedLine,
  color: string,
): Construction {
  const [ab, cd] = [first.line.join(""), second.line.join("")];
  const ends = pointsOf({ figure }, ...first.line, ...second.line);
  const place = ends ? lineMeeting(...ends) : "parallel";
  if (place === "skew") return { message: `⚠ ${ab} và ${cd} chéo nhau trong không gian, không cắt nhau.` };
  if (!ends || typeof place === "string")
    return { message: `⚠ ${ab} và ${cd} song song (hoặc trùng nhau) nên không có giao điểm.` };
  const existing = visiblePointAt(figure, place, 1e-6 * (1 + distance(ends[0], ends[1])));
  if (existing) return { message: `✕ ${ab} ∩ ${cd} chính là điểm ${existing}` };
  const name = nextAvailablePointName(figure, MEETING_NAMES);
  return {
    definitions: [`${name} = giaodiem(${[...first.line, ...second.line].join(", ")})`],
    commands: [
      ...pickedSegment(first, color),
      ...pickedSegment(second, color),
      ...extension(figure, first.line, name, place, color),
      ...extension(figure, second.line, name, place, color),
    ],
    message: `✕ Đã dựng ${name} = ${ab} ∩ ${cd}`,
  };
}

function meetPlane(
  figure: CompiledFigure,
  first: PickedLine,
  plane: readonly [string, string, string],
  color: string,
): Construction {
  const [ab, pqr] = [first.line.join(""), plane.join("")];
  const places = pointsOf({ figure }, ...first.line, ...plane);
  const normal: Point3 = places ? normalOf(places[2], places[3], places[4]) : [0, 0, 0];
  if (!places || dot(normal, normal) < 1e-12)
    return { message: "⚠ 3 điểm thẳng hàng nên không tạo thành mặt phẳng." };
  const [a, b, p] = places;
  const u = sub(b, a);
  const slope = dot(normal, u);
  if (Math.abs(slope) < 1e-10 * length(normal) * length(u) || slope === 0)
    return { message: `⚠ ${ab} song song (hoặc nằm trong) mặt phẳng (${pqr}).` };
  const place = along(a, u, dot(normal, sub(p, a)) / slope);
  const existing = visiblePointAt(figure, place, 1e-6 * (1 + length(u)));
  if (existing) return { message: `✕ ${ab} ∩ (${pqr}) chính là điểm ${existing}` };
  const name = nextAvailablePointName(figure, MEETING_NAMES);
  return {
    definitions: [`${name} = giaomp(${[...first.line, ...plane].join(", ")})`],
    commands: [...pickedSegment(first, color), ...extension(figure, first.line, name, place, color)],
    message: `✕ Đã dựng ${name} = ${ab} ∩ (${pqr})`,
  };
}

/** A line given by two points is not drawn yet. */
const pickedSegment = ({ line, byPoints }: PickedLine, color: string): string[] =>
  byPoints ? [statement("doan", ...line, color)] : [];

/** The dashed way from a segment to a point on its line beyond it. */
function extension(
  figure: CompiledFigure,
  [a, b]: EdgeNames,
  name: string,
  place: Point3,
  color: string,
): string[] {
  const ends = pointsOf({ figure }, a, b);
  const t = (ends && footParameter(place, ...ends)) ?? 0.5;
  if (t < -1e-6) return [statement("doan", name, a, "dut", color)];
  return t > 1 + 1e-6 ? [statement("doan", b, name, "dut", color)] : [];
}

// Marks and fills

/** A right angle or an arc at the middle point; none when both arms are one. */
export function markAngle(
  tool: "rmark" | "amark",
  [a, b, c]: readonly [string, string, string],
  color: string,
): Construction | null {
  if (a === c) return null;
  return tool === "rmark"
    ? { commands: [`vuong ${a} ${b} ${c}`], message: `✓ Đã đánh dấu góc vuông tại ${b}` }
    : { commands: [statement("goc", a, b, c, color)], message: `✓ Đã đánh dấu góc ${a}${b}${c}` };
}

/** Fills a polygon, or the circle around a single point. The last fill of a region counts. */
function fill({ fills }: CompiledFigure, names: readonly string[], color: string) {
  const region = (corners: readonly string[]): string => corners.toSorted().join(" ");
  return {
    replaced: fills.filter((other) => region(other.names) === region(names)).map(({ line }) => line),
    commands: [statement("to", ...names, fillColor(color))],
  };
}

/** The polygon of picked points, with its outline. */
export function fillCorners(figure: CompiledFigure, names: readonly string[], color: string): Construction {
  const { replaced, commands } = fill(figure, names, color);
  return { replaced, commands: [statement("dagiac", ...names, fillColor(color)), ...commands] };
}

export const fillRegion = (figure: CompiledFigure, region: FillRegion, color: string): Construction =>
  fill(figure, "circle" in region ? [region.circle] : region.names, color);

/** Two points named in an answer such as "O A" or "O, A", joined by a segment or a vector. */
export function promptLink2(
  figure: CompiledFigure | null,
  answer: string,
  keyword: "doan" | "vecto",
  question: string,
  color: string,
): Construction {
  const [a, b] = answer.split(/[\s,]+/).filter(Boolean);
  if (!a || !b) return { message: question };
  const missing = [a, b].find((name) => !figure?.pts.has(name));
  if (missing !== undefined) return { message: `⚠ Chưa có điểm ${missing}` };
  return {
    commands: [statement(keyword, a, b, color)],
    ...(keyword === "vecto" && { message: `✓ Đã vẽ vectơ ${a}${b}` }),
  };
}
