/**
 * Points on edges that other points tie down: "N thuộc SC sao cho MN // (ABCD)", "M, N, P, Q đồng phẳng".
 *
 * Of the open points that such words speak of, the first ones stay where they were put. The others are constructed from them.
 */
import type { Reading } from "../rules/space-rule";
import type { EdgePoint } from "../solids/edge-points";
import { type Intent3d, makeAddPoint3dIntent } from "../space_model/intents3d";
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, either, named, phrase } from "../text/phrase";
import { makeLinesIntersectionSteps } from "./centres";
import { EACH_TARGET, PARALLEL_TO, planeThrough, TARGET } from "./lines-and-planes";
import { drawParallel } from "./parallels";
import type { Sketch } from "./sketch";
import { SEGMENT, SEPARATOR } from "./words";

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

const listed = (more: number) => named("points", `${POINT()}(?:${SEPARATOR}${POINT()}){${more}}`);
const LED_THROUGH = `(?:đi )?qua (?:điểm )?${POINT()}${NAME_END}`;
/** Three points on one line, or four in one plane. */
const TOGETHER = phrase`${NAME_START}${either(
  `(?:ba điểm )?${listed(2)} thẳng hàng`,
  `(?:bốn điểm )?${listed(3)} (?:đồng phẳng|cùng (?:thuộc|nằm trên|nằm trong) một mặt phẳng)`,
  `${named("points", `(?:${POINT()}){4,6}`)} là thiết diện`,
  `${named("points", `${SEGMENT}~(?:cắt|∩)~${SEGMENT}`)}${NAME_END}`,
  `(?:đường thẳng |mặt phẳng )?${named("points", `(?:${SEGMENT}|\\((?:${POINT()}){3}\\)) ${LED_THROUGH}`)}`,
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
    const labels = splitPointLabels(found.points);
    const [target] = all(EACH_TARGET, found.target);
    const from = labels.includes(name) ? labels.find(isEarlier) : undefined;
    // Two points on edges with a parallel line between them divide their edges alike.
    if (!from || !target || ends.includes(from) || (target.line && points.all.has(from))) continue;
    const steps = drawParallel(from, target, cut, undefined, sketch);
    if (steps) return { span: found.text, steps };
  }
  for (const found of all(TOGETHER, told)) {
    const labels = splitPointLabels(found.points);
    const others = labels.filter((label) => label !== name);
    const isLast = others.length === labels.length - 1 && others.every(isEarlier);
    const steps = isLast ? meetOthers(point, others, sketch) : null;
    if (steps) return { span: found.text, steps };
  }
  return null;
}

/** Where the edge meets the line or plane of the others; null when it lies there anyway, or leads through one of them. */
function meetOthers(
  { name, ends, on }: EdgePoint,
  others: readonly string[],
  sketch: Sketch,
): Intent3d[] | null {
  if (others.some((label) => !sketch.place(label) || sketch.isOnLine(label, ends))) return null;
  const [p = "", q = "", third] = others;
  if (!third) return makeLinesIntersectionSteps(name, [p, q], ends);
  const plane = planeThrough(others, sketch);
  if (!plane?.points || ends.every((end) => sketch.isInPlane(end, plane.points!))) return null;
  const [a, b] = ends;
  const place = { kind: "intersectionLinePlane", a, b, plane: plane.name, isInside: on === "edge" } as const;
  return [...plane.steps, makeAddPoint3dIntent(name, place)];
}
