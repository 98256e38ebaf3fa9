/** Planes, lines, circles and points in free space, and what a statement can tell of them. */
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../../text/labels";
import { LINE_NAME_PATTERN, normalizeLabel } from "../words";

export interface Thing {
  readonly kind: "plane" | "line" | "circle" | "point";
  /** "P", "d", "AB", "Ax"; things without a name have a number. */
  readonly name: string;
  /** Those in its name: the ends of a segment, the origin of a ray, three or more of a plane. Of a circle the centre. */
  readonly points?: readonly string[];
  /** "2a", of a circle. */
  readonly radius?: string;
  /** "đoạn AB": no farther than its ends. */
  readonly isBounded?: boolean;
}

export type RelationKind =
  | "parallel"
  | "perpendicular"
  | "meeting"
  | "skew"
  /** Told not to be parallel, not to be perpendicular, not to meet. */
  | "unparallel"
  | "oblique"
  | "apart"
  /** The first lies in the second. */
  | "on"
  | "off"
  /** Of a point and the circle about it or the ray from it. */
  | "origin"
  /** The first follows from other points: "O là trung điểm của AC". */
  | "defined"
  /** Of a line and the circle about it. */
  | "axis"
  /** Of two points or rays, seen from a plane. */
  | "sameSide"
  | "otherSide"
  /** Of a point and two planes. */
  | "between"
  /** Of three lines: through one point, not so, in no plane. */
  | "concurrent"
  | "scattered"
  | "spread"
  /** Of a line, its projection on a plane and that plane. */
  | "shadow"
  /** Of two points and the line or plane between them. */
  | "mirror"
  | "angle"
  /** Of two segments from one point. */
  | "corner"
  | "distance";

export interface Relation {
  readonly kind: RelationKind;
  readonly one: Thing;
  readonly other: Thing;
  /** The plane between two points, or the third line. */
  readonly of?: Thing;
  readonly degrees?: number;
  /** "2a", how far they are apart. */
  readonly size?: string;
}

/** "tam giác ABC vuông tại B" */
export interface ToldPolygon {
  readonly labels: readonly string[];
  readonly centre?: string;
  /** None where other relations fix its corners. */
  readonly words: string | null;
}

export interface ToldCircle {
  readonly letter: string;
  readonly centre: string;
  readonly diameter: readonly string[];
  readonly radius: string;
}

export interface Saying {
  /** In the order of their mention. */
  readonly things: readonly Thing[];
  readonly relations: readonly Relation[];
  readonly polygons: readonly ToldPolygon[];
}

export const isSame = (a: Thing, b: Thing): boolean => a.kind === b.kind && a.name === b.name;
/** "AB": wherever A and B are. */
export const isSegment = ({ kind, points }: Thing): boolean => kind === "line" && points?.length === 2;
/** "Ax": it starts at A. */
export const isRay = ({ kind, points }: Thing): boolean => kind === "line" && points?.length === 1;
export const pointOf = (name: string): Thing => ({ kind: "point", name });
export const segmentOf = (...points: readonly string[]): Thing => ({
  kind: "line",
  name: points.join(""),
  points,
});
export const on = (one: Thing, other: Thing): Relation => ({ kind: "on", one, other });

// ---------------------------------------------------------------------------------------------------------------
// How statements name things in free space, and which things the names stand for.

export const LABEL = DOUBLE_PRIMED();
export const PLANE_LETTER = "[A-Zαβγδφπ](?:['′]|\\d)?";
export const RAY = `${LABEL}[t-z](?:['′]|\\d)?${NAME_END}`;
export const SEGMENT = `${LABEL}${LABEL}${NAME_END}`;
export const LINE = `(?:${LINE_NAME_PATTERN}|${LABEL}(?:${LABEL}|[t-z]))`;

export const namesOf = (text: string): string[] => splitPointLabels(text).map(normalizeLabel);
export const letterOf = (text: string): string => normalizeLabel(text.replace(/[()\s]/g, ""));
export const lineOf = (text: string): Thing => {
  const points = namesOf(text);
  return { kind: "line", name: letterOf(text), ...(points.length > 0 ? { points } : {}) };
};
export const planeOf = (text: string): Thing => ({ kind: "plane", name: letterOf(text) });
