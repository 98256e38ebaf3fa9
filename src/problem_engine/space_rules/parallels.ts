/**
 * Lines that a statement draws through a point, parallel to a line or to a plane, and where they meet others: "Qua M vẽ đường
 * thẳng song song với SA cắt AB tại N", "Qua A, B vẽ các đường thẳng song song với SC cắt (SBD), (SAD) tại E, F".
 *
 * Such a line goes through its point and through a hidden copy of it, moved along the direction.
 */
import type { Reading } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeLineIntent,
  makePlaneIntent,
} from "../space_model/intents3d";
import { listPointLabels, NAME_END, splitPointLabels } from "../text/labels";
import { about, all, cap, named, phrase } from "../text/phrase";
import type { Cut } from "./cuts";
import { drawEach, type LineStatement, lineStatements } from "./line-statements";
import {
  drawLineTo,
  findLine,
  findPlane,
  linesMeetAt,
  type NamedPlanes,
  nameOfLine,
  PARALLEL_TO,
  spanLine,
} from "./lines-and-planes";
import { type Meeting, readMeetings, type Target } from "./meetings";
import { planeStatements } from "./plane-statements";
import type { Sketch } from "./sketch";
import { LINE_NAME_PATTERN, SEGMENT } from "./words";

/** The parallels of a clause and what else meets in it; those up to planes, or in planes, only where `planes` are given. */
export function* readMeetingPoints(
  text: string,
  sketch: Sketch,
  draw: (meeting: Meeting) => Intent3d[] | null,
  planes?: NamedPlanes,
): Generator<Reading> {
  const parallels = lineStatements(text, sketch, "parallel");
  for (const statement of parallels) {
    const cutsPlane = statement.cuts.some(({ plane }) => plane);
    const steps = cutsPlane === Boolean(planes) ? stepsOfParallel(statement, sketch, planes) : null;
    if (steps) yield { span: statement.text, steps };
  }
  const read = [...parallels, ...planeStatements(text, sketch)].map(({ at, end }) => [at, end] as const);
  for (const { meetings, text: span } of readMeetings(text, sketch, read)) {
    const points = meetings.map(draw);
    if (points.every((some) => some !== null)) yield { span, steps: points.flat() };
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Drawing

function stepsOfParallel(statement: LineStatement, sketch: Sketch, planes?: NamedPlanes): Intent3d[] | null {
  const { name, points, targets, cuts } = statement;
  // One line has one direction.
  if (targets.length > Math.max(points.length, cuts.length)) return null;
  return drawEach(statement, (point, target, cut) => drawParallel(point, target, cut, name, sketch, planes));
}

const timesNamed = (label: string, problem: string): number =>
  listPointLabels(problem).filter((one) => one === label).length;

/** A name that repeats the line's own point has lost its mark. */
function nameOfCut(from: string, { point }: Cut, problem: string): string | undefined {
  if (point?.label === from) return [`${from}1`, `${from}'`].find((name) => timesNamed(name, problem) === 0);
  return point?.label;
}

export function drawParallel(
  point: string,
  target: Target,
  cut: Cut | undefined,
  name: string | undefined,
  sketch: Sketch,
  planes?: NamedPlanes,
): Intent3d[] | null {
  const met = cut && nameOfCut(point, cut, sketch.problem);
  if (target.plane) {
    const edge = cut?.line ? spanLine(cut.line, sketch.problem) : null;
    const plane = findPlane(target.plane, sketch, planes);
    if (!plane || !edge || !met) return null;
    const [a, b] = edge.ends;
    const beside = `mp_pe_${toIdentifierPart(point + met)}`;
    return [
      ...plane.steps,
      ...drawLineTo(met, edge),
      makePlaneIntent(beside, { kind: "parallelThrough", point, refPlane: plane.name }, false),
      makeAddPoint3dIntent(met, { kind: "intersectionLinePlane", a, b, plane: beside }),
      makeConnect3dIntent(point, met),
    ];
  }
  const along = findLine(target.line ?? "", sketch.problem)?.direction;
  if (!along) return null;
  const [dirA, dirB] = along;
  const line = name
    ? [makeLineIntent({ name: nameOfLine(name), kind: "parallelThrough", point, dirA, dirB })]
    : [];
  if (!cut) return name ? line : null;
  const copy = `auxPar_${toIdentifierPart(point)}_${toIdentifierPart(met ?? dirA + dirB)}`;
  const moved = makeAddPoint3dIntent(copy, { kind: "translated", base: point, dirA, dirB }, false);
  if (cut.plane) {
    const plane = findPlane(cut.plane, sketch, planes);
    const end = met ?? `auxCut_${toIdentifierPart(point)}`;
    const place = { kind: "intersectionLinePlane", a: point, b: copy, plane: plane?.name ?? "" } as const;
    const meets = makeAddPoint3dIntent(end, place, met ? undefined : false);
    return plane && [...plane.steps, ...line, moved, meets, makeConnect3dIntent(point, end)];
  }
  const edge = spanLine(cut.line ?? "", sketch.problem);
  return edge && met ? [...line, ...linesMeetAt(met, { ends: [point, copy], steps: [moved] }, edge)] : null;
}

// ---------------------------------------------------------------------------------------------------------------
// Only a direction

const DIRECTION = phrase`${cap("đường")} thẳng ${named("name", LINE_NAME_PATTERN)} ${PARALLEL_TO}${named("along", SEGMENT)}(?=~(?:[.,;]|$))`;
const isProjectedAlong = about`theo phương $1${NAME_END}`;

/** "Cho đường thẳng d song song với SA", where points are then projected along d: it stands beside the solid. */
export function drawnDirections(text: string, sketch: Sketch): { span: string; steps: Intent3d[] }[] {
  return all(DIRECTION, text).flatMap(({ name, along, text: span }) => {
    const [[dirA, dirB], [, corner]] = [splitPointLabels(along), sketch.base];
    const opposite = sketch.base.at(-1);
    if (!dirA || !dirB || !corner || !opposite || !isProjectedAlong(name).test(sketch.problem)) return [];
    const point = `auxDir_${toIdentifierPart(name)}`;
    const beside = { kind: "translated", base: corner, dirA: opposite, dirB: corner, scale: 0.4 } as const;
    const line = { name: nameOfLine(name), kind: "parallelThrough", point, dirA, dirB } as const;
    return [{ span, steps: [makeAddPoint3dIntent(point, beside, false), makeLineIntent(line)] }];
  });
}
