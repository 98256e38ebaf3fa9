/**
 * Points on edges that other points tie down: "N thuộc SC sao cho MN // (ABCD)", "M, N, P, Q đồng phẳng".
 *
 * Of the open points that such words speak of, the first ones stay where they were put. The others are constructed from them.
 */
import type { EdgePoint } from "../solids/edge-points";
import { makeAddPoint3dIntent } from "../space_scene/intents3d";
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { all, either, named, phrase } from "../text/phrase";
import type { Reading } from "./claims";
import { EACH_TARGET, labelsOf, PARALLEL_TO, planeThrough, TARGET } from "./lines-and-planes";
import { drawParallel } from "./parallels";
import { SEGMENT, SEPARATOR } from "./point-words";
import type { Sketch } from "./sketch";

/** The points that the statement takes on edges, in its order. */
interface EdgePoints {
  readonly all: ReadonlySet<string>;
  /** Those whose place no ratio or measure tells. */
  readonly open: readonly string[];
}

const PARALLEL = phrase`(?<!không |với )${either(
  `${NAME_START}${named("points", SEGMENT)}${NAME_END}`,
  `\\(${named("points", `(?:${POINT()}){3,4}`)}\\)`,
)}~${PARALLEL_TO}${named("target", TARGET)}`;

const IN_ONE_PLANE = phrase`${NAME_START}${either(
  `(?:bốn điểm )?${named("points", `${POINT()}(?:${SEPARATOR}${POINT()}){3}`)} (?:đồng phẳng|cùng (?:thuộc|nằm trên|nằm trong) một mặt phẳng)`,
  `${named("points", `${SEGMENT}~(?:cắt|∩)~${SEGMENT}`)}${NAME_END}`,
)}`;

/** Null for a point that nothing ties. */
export function tiedPoint(
  point: EdgePoint,
  told: string,
  points: EdgePoints,
  sketch: Sketch,
): Reading | null {
  const { name, ends } = point;
  const isEarlier = (label: string) => points.open.indexOf(label) < points.open.indexOf(name);
  const cut = { line: ends.join(""), point: { label: name, steps: [], end: 0 }, isInside: true };
  for (const found of all(PARALLEL, told)) {
    const labels = labelsOf(found.points);
    const [target] = all(EACH_TARGET, found.target);
    const from = labels.includes(name) ? labels.find(isEarlier) : undefined;
    // Two points on edges with a parallel line between them divide their edges alike.
    if (!from || !target || ends.includes(from) || (target.line && points.all.has(from))) continue;
    const steps = drawParallel(from, target, cut, undefined, sketch);
    if (steps) return { span: found.text, steps };
  }
  for (const found of all(IN_ONE_PLANE, told)) {
    const others = labelsOf(found.points).filter((label) => label !== name);
    const isLast = others.length === 3 && others.every((label) => points.all.has(label) && isEarlier(label));
    const plane = isLast ? planeThrough(others, sketch) : null;
    // In a face they lie in one plane anyway.
    if (!plane?.points || ends.every((end) => sketch.isInPlane(end, plane.points!))) continue;
    const [a, b] = ends;
    const place = {
      kind: "intersectionLinePlane",
      a,
      b,
      plane: plane.name,
      isInside: point.on === "edge",
    } as const;
    return { span: found.text, steps: [...plane.steps, makeAddPoint3dIntent(name, place)] };
  }
  return null;
}
