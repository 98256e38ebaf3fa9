/** Segments told to stand at a right angle to lines and planes: common perpendiculars, feet, slanting lines. */
import { on, pointOf, type Relation, segmentOf, type Thing } from "./free-things";
import type { RelationReader } from "./relation-reader";

const square = (one: Thing, other: Thing): Relation => ({ kind: "perpendicular", one, other });

/** "Ax, By nhận AB làm đoạn vuông góc chung" */
export function joinSquarely(reader: RelationReader, segment: Thing): void {
  reader.finish();
  reader.meet(segment);
  const lines = reader.subjects.filter(({ kind }) => kind === "line");
  reader.tell(lines.length === 2 ? lines.map((line) => square(segment, line)) : null);
}

/** "…, đoạn vuông góc chung là AB": of the two lines told last, each with its end. */
export function bridge(reader: RelationReader, segment: Thing, isTurned: boolean): void {
  reader.restart([segment]);
  const lines = reader.allLines().slice(-2);
  reader.meet(segment);
  const ends = (segment.points ?? []).map(pointOf);
  if (lines.length !== 2) reader.isLost = true;
  for (const [i, line] of (isTurned ? lines.toReversed() : lines).entries())
    reader.tell([on(ends[i]!, line), square(segment, line)]);
}

/** "Trong (P) kẻ AC vuông góc với d": C is free when A lies on the line, and otherwise others' business. */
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

/** "đường xiên AB": down to the plane told last. */
export function slant(reader: RelationReader, segment: Thing): void {
  const plane = reader.allOf("plane").at(-1);
  const foot = segment.points?.[1];
  reader.restart([segment]);
  reader.meet(segment);
  reader.tell(plane && foot ? [on(pointOf(foot), plane)] : null);
}
