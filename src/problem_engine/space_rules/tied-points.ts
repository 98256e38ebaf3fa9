/**
 * Points on edges that other points tie down: "N thuộc SC sao cho MN // (ABCD)", "M, N, P, Q đồng phẳng".
 *
 * Of the open points that such words speak of, the first ones stay where they were put. The others are constructed from them.
 */
import { distance, type Vec3 } from "../../common/vec3";
import type { Reading } from "../rules/space-rule";
import type { EdgePoint } from "../solids/edge-points";
import { toIdentifierPart } from "../solids/patterns";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makePlaneIntent,
} from "../space_model/intents3d";
import { NAME_END, NAME_START, POINT } from "../text/labels";
import { about, all, either, named, phrase } from "../text/phrase";
import { makeLinesIntersectionSteps } from "./centres";
import { EACH_TARGET, labelsOf, PARALLEL_TO, planeThrough, TARGET } from "./lines-and-planes";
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

/** "sao cho SC song song với (MBD)" */
const LINE_TO_PLANE = phrase`(?<!không |với )${NAME_START}${named("line", SEGMENT)}${NAME_END}~${PARALLEL_TO}(?:(?:mặt phẳng|mp)~)?\(${named("plane", `(?:${POINT()}){3}`)}\)`;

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

const EQUAL = phrase`${NAME_START}${named("one", SEGMENT)}~=~${named("other", SEGMENT)}${NAME_END}(?!~[=/])`;
const AS_FAR = about`${NAME_START}$1${NAME_END}[^.;]{0,60}? cách đều (?:(?:hai )?(?:điểm|đỉnh) )?${named("pair", `${POINT()} và ${POINT()}`)}${NAME_END}`;

/** "I thuộc SO sao cho IS = IA": where the plane in the middle between both cuts the edge. */
export function middlingPoint({ name, ends, on }: EdgePoint, told: string, sketch: Sketch): Reading | null {
  const equal = all(EQUAL, told)
    .map(({ one, other, text }) => ({ pairs: [labelsOf(one), labelsOf(other)], text }))
    .filter(({ pairs }) => pairs.every((pair) => pair.includes(name)))
    .map(({ pairs, text }) => ({ pair: pairs.flat().filter((label) => label !== name), text }));
  const apart = all(AS_FAR(name), told).map(({ pair, text }) => ({ pair: labelsOf(pair), text }));
  const [a, b] = ends;
  for (const { pair, text: span } of [...equal, ...apart]) {
    const [p1 = "", p2] = pair;
    if (!p2 || pair.length !== 2 || pair.every((label) => sketch.isOnLine(label, ends))) continue;
    const [p, q, from, to] = [p1, p2, a, b].map((label) => sketch.place(label));
    const isNearer = (end: Vec3) => p && q && Math.abs(distance(end, p) - distance(end, q)) > 1e-6;
    // The whole edge may be as far from the one as from the other.
    const isSpread = from && to ? ![from, to].some(isNearer) : !pair.some((label) => ends.includes(label));
    if (isSpread) continue;
    const id = toIdentifierPart(name);
    const place = { kind: "intersectionLinePlane", a, b, plane: `auxTie_${id}` } as const;
    const steps = [
      makeAddPoint3dIntent(`auxTm_${id}`, { kind: "midpoint", p1, p2 }, false),
      makePlaneIntent(place.plane, { kind: "perpToLine", point: `auxTm_${id}`, lineA: p1, lineB: p2 }, false),
      makeAddPoint3dIntent(name, { ...place, isInside: on === "edge" }),
      ...pair
        .filter((label) => !sketch.isOnLine(label, ends))
        .map((label) => makeConnect3dIntent(name, label)),
    ];
    return { span, steps };
  }
  return null;
}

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
  for (const { line, plane, text: span } of all(LINE_TO_PLANE, told)) {
    const others = labelsOf(plane).filter((label) => label !== name);
    const steps = others.length === 2 ? cutAlong(point, others, labelsOf(line), sketch) : null;
    if (steps) return { span, steps };
  }
  for (const found of all(TOGETHER, told)) {
    const labels = labelsOf(found.points);
    const others = labels.filter((label) => label !== name);
    const isLast = others.length === labels.length - 1 && others.every(isEarlier);
    const steps = isLast ? meetOthers(point, others, sketch) : null;
    if (steps) return { span: found.text, steps };
  }
  return null;
}

/** "SC song song với (MBD)": M lies where the plane through BD along SC cuts its edge. */
function cutAlong(
  { name, ends: [a, b], on }: EdgePoint,
  [p = "", q = ""]: readonly string[],
  [dirA = "", dirB = ""]: readonly string[],
  sketch: Sketch,
): Intent3d[] | null {
  if (![p, q, dirA, dirB].every((label) => sketch.place(label)) || sketch.isOnLine(p, [a, b])) return null;
  const plane = `auxTie_${toIdentifierPart(name)}`;
  const spec = {
    kind: "parallelToTwoLines",
    point: p,
    dir1A: p,
    dir1B: q,
    dir2A: dirA,
    dir2B: dirB,
  } as const;
  const place = { kind: "intersectionLinePlane", a, b, plane, isInside: on === "edge" } as const;
  return [makePlaneIntent(plane, spec, false), makeAddPoint3dIntent(name, place)];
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
