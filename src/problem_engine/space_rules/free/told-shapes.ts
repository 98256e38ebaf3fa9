/** Planes by their points, polygons, circles, and points that follow from others, as a clause names them. */

import type { RelationReader } from "./relation-reader";
import {
  on,
  pointOf,
  type Relation,
  segmentOf,
  type Thing,
  type ToldCircle,
  type ToldPolygon,
} from "./things";

/** "(ABC)": the plane in which the points are known to lie, or a new one. */
export function namePlaneOf(reader: RelationReader, points: readonly string[]): void {
  const holds = (plane: Thing) => points.every((label) => reader.isOn(label, plane));
  reader.name(reader.allOf("plane").find(holds) ?? { kind: "plane", name: points.join(""), points });
}

/** "(M, a)", "(a, b)" */
export function namePlaneWith(reader: RelationReader, parts: readonly Thing[]): void {
  const plane: Thing = { kind: "plane", name: parts.map(({ name }) => name).join() };
  for (const part of parts) {
    reader.meet(part);
    reader.tell([on(part, plane), ...(part.points ?? []).map((label) => on(pointOf(label), plane))]);
  }
  reader.name(plane);
}

/** `side` is how long its sides are. */
export function namePolygon(reader: RelationReader, polygon: ToldPolygon, side: string): void {
  reader.polygons.push(polygon);
  const { labels, centre } = polygon;
  const corners = labels.map(pointOf);
  for (const [i, one] of side ? corners.entries() : [])
    reader.tell([{ kind: "distance", one, other: corners[(i + 1) % corners.length]!, size: side }]);
  reader.name(...[...labels, ...(centre ? [centre] : [])].map(pointOf));
}

/** "tam giác ABC nội tiếp": its corners lie on what follows. */
export function inscribePolygon(reader: RelationReader): void {
  reader.restart((reader.polygons.at(-1)?.labels ?? []).map(pointOf));
  reader.relate("on");
}

/** "tại tâm O": that of the polygon told last. */
export function nameCentre(reader: RelationReader, centre: string): void {
  setCentre(reader, centre);
  reader.name(pointOf(centre));
}

function setCentre(reader: RelationReader, centre: string): void {
  const last = reader.lastPolygon();
  if (!last || last.centre) reader.isLost = true;
  else reader.polygons.push({ ...last, centre });
}

/**
 * "trung điểm O của AC", and without a name "là trung điểm của AC": the point before it. Nothing in `from` is the polygon told
 * last.
 */
export function definePoint(reader: RelationReader, name: string, from: readonly string[]): void {
  const point = name ? pointOf(name) : reader.latest().at(-1);
  for (const label of from) reader.meet(pointOf(label));
  if (point?.kind !== "point") reader.isLost = true;
  else if (from[0]) reader.tell([{ kind: "defined", one: point, other: pointOf(from[0]) }]);
  else setCentre(reader, point.name);
  if (point && name) reader.name(point);
}

/** Of the points before it each from its own line. */
export function defineEach(reader: RelationReader, lines: readonly (readonly string[])[]): void {
  const points = reader.latest().slice(-lines.length);
  reader.isLost ||= points.length !== lines.length || points.some(({ kind }) => kind !== "point");
  for (const [i, line] of lines.entries()) {
    for (const label of line) reader.meet(pointOf(label));
    const one = points[i];
    if (one) reader.tell([{ kind: "defined", one, other: pointOf(line[0] ?? "") }]);
  }
}

/** The last one that was told, when no letter is given. */
export function nameCircle(reader: RelationReader, { letter, centre, diameter, radius }: ToldCircle): void {
  const known = reader.allOf("circle");
  const name = letter || centre;
  const middle = centre || (letter === "C" ? "" : letter) || reader.number();
  const circle = (name ? known.find((each) => each.name === name) : known.at(-1)) ?? {
    kind: "circle",
    name: name || middle,
    points: [middle],
    ...(radius ? { radius } : {}),
  };
  reader.meet(circle);
  if (diameter.length === 2) {
    const chord = segmentOf(...diameter);
    reader.meet(chord);
    const [own = ""] = circle.points ?? [];
    reader.tell([...diameter.map((label) => on(pointOf(label), circle)), on(pointOf(own), chord)]);
  }
  reader.name(circle);
}

/** With its ends on the circle told last; what is told next is told of it alone. */
export function nameChord(reader: RelationReader, chord: Thing): void {
  const circle = reader.allOf("circle").at(-1);
  reader.meet(chord);
  reader.tell(circle ? (chord.points ?? []).map((label) => on(pointOf(label), circle)) : null);
  reader.nameAnew(chord);
}

/** The point before it, over the middle of a diameter. */
export function halveArc(reader: RelationReader, diameter: Thing): void {
  const point = reader.latest().at(-1);
  const circle = reader.allOf("circle").at(-1);
  const [centre = ""] = circle?.points ?? [];
  if (!circle || point?.kind !== "point" || !reader.isOn(centre, diameter)) {
    reader.isLost = true;
    return;
  }
  const radius = segmentOf(centre, point.name);
  reader.meet(radius);
  reader.tell([on(point, circle), square(radius, diameter)]);
}

// ---------------------------------------------------------------------------------------------------------------
// Segments told to stand at a right angle to lines and planes: common perpendiculars, feet, slanting lines.

const square = (one: Thing, other: Thing): Relation => ({ kind: "perpendicular", one, other });

/** "…, đoạn vuông góc chung là AB": each end on its line. */
export function bridge(reader: RelationReader, segment: Thing, lines: readonly Thing[]): void {
  reader.restart([segment]);
  for (const thing of [...lines, segment]) reader.meet(thing);
  reader.isLost ||= lines.length !== 2;
  const ends = (segment.points ?? []).map(pointOf);
  for (const [i, line] of lines.entries()) reader.tell([on(ends[i]!, line), square(segment, line)]);
}

/** "Trong (P) vẽ AC vuông góc với d": C is free when A lies on the line, and otherwise others' business. */
export function erect(reader: RelationReader, plane: Thing, segment: Thing, line: Thing): void {
  reader.restart([segment]);
  const [foot = "", end = ""] = segment.points ?? [];
  reader.isLost ||= !line.points?.includes(foot) && !reader.isOn(foot, line);
  reader.meet(segment);
  reader.tell([on(pointOf(end), plane), square(segment, line)]);
}

/** "S …, có hình chiếu trên (P) là H" */
export function drop(reader: RelationReader, foot: string, plane: Thing): void {
  const from = reader.subjects.findLast(({ kind }) => kind === "point");
  reader.finish();
  reader.meet(plane);
  const segment = segmentOf(from?.name ?? "", foot);
  if (from) reader.meet(segment);
  reader.tell(from ? [on(pointOf(foot), plane), square(segment, plane)] : null);
}

/** "đường xiên AB": down to the plane told last, at a right angle when it is told so. */
export function slant(reader: RelationReader, segment: Thing, isUpright: boolean): void {
  const plane = reader.allOf("plane").at(-1);
  const foot = segment.points?.[1];
  reader.restart([segment]);
  reader.meet(segment);
  if (plane && foot) reader.tell([on(pointOf(foot), plane), ...(isUpright ? [square(segment, plane)] : [])]);
  else reader.isLost = true;
}
