/**
 * Lines that a statement draws through a point, parallel to a line or to a plane, and where they meet others: "Qua M kẻ đường
 * thẳng song song với SA cắt AB tại N", "Qua A, B kẻ các đường thẳng song song với SC cắt (SBD), (SAD) tại E, F".
 *
 * Such a line goes through its point and through a hidden copy of it, moved along the direction.
 */
import { toIdentifierPart } from "../solids/patterns";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeLineIntent,
  makePlaneIntent,
} from "../space_scene/intents3d";
import { NAME_END } from "../text/labels";
import { all, anyCase, before, cap, first, named, next, phrase, WORD_START } from "../text/phrase";
import { type Cut, readCuts } from "./cuts";
import {
  EACH_TARGET,
  findLine,
  findPlane,
  labelsOf,
  type NamedPlanes,
  nameOfLine,
  PARALLEL_TO,
  TARGET,
} from "./lines-and-planes";
import type { Target } from "./meetings";
import { readPoint, type ToldPoint } from "./point-phrases";
import { SEGMENT, SEPARATOR } from "./point-words";
import type { Sketch } from "./sketch";
import { LINE_NAME_PATTERN } from "./words";

/** One line, or several that go together item by item. */
export interface ParallelStatement {
  /** "d" */
  readonly name?: string;
  readonly points: readonly ToldPoint[];
  readonly parallelTo: readonly Target[];
  readonly cuts: readonly Cut[];
  readonly at: number;
  readonly end: number;
  readonly text: string;
}

// ---------------------------------------------------------------------------------------------------------------
// Reading

const LETTER = `(?:\\(?${named("name", `(?<!\\p{L})${LINE_NAME_PATTERN}${NAME_END}`)}\\)?~(?:,~)?)?` as const;

/** "Qua M, N ", "Từ điểm M " */
const FROM = `(?:${cap("qua")}|${cap("từ")}) (?:(?:các|hai|ba) )?(?:điểm )?`;
const DRAWN = phrase`~(?:,~)?(?:(?:lần lượt|ta) )?(?:kẻ|vẽ|dựng) (?:(?:(?:các|một|hai|ba) )?(?:đường thẳng|đường|tia) )?${LETTER}(?:lần lượt )?`;
/** "Đường thẳng d ", "Gọi d là đường thẳng " */
const NOUN =
  `(?:(?:${["gọi", "kẻ", "vẽ", "dựng", "cho", "các"].map(cap).join("|")}) )?(?:${cap("đường")} thẳng ${LETTER}|${LETTER}là đường thẳng )` as const;
const START = phrase`${WORD_START}(?:${named("from", FROM)}|${NOUN})`;

const AND = phrase`~(?:[,;]~)?(?:và )?(?:lần lượt )?`;
const THROUGH = phrase`(?:(?:đi )?qua|(?:được )?(?:vẽ|kẻ|dựng) (?:từ|qua)) (?:(?:các|hai|ba) )?(?:điểm )?`;
const NEXT_ITEM = phrase`${SEPARATOR}`;
const PARALLEL = phrase`${PARALLEL_TO}${named("targets", `${TARGET}(?:${SEPARATOR}${TARGET}){0,5}`)}`;
/** "mặt phẳng (P) qua M" draws no line. */
const OF_PLANE = anyCase(phrase`(?:mặt~phẳng|mp|\([^()]{1,4}\))[^.,;]{0,20}$`);

interface Direction {
  readonly parallelTo: readonly Target[];
  readonly end: number;
}

function readDirection(text: string, at: number): Direction | null {
  const found = next(PARALLEL, text, next(AND, text, at)?.end ?? at);
  return found ? { parallelTo: all(EACH_TARGET, found.targets), end: found.end } : null;
}

export function parallelStatements(text: string, sketch: Sketch): ParallelStatement[] {
  const statements: ParallelStatement[] = [];
  for (let from = 0; ; ) {
    const start = first(START, text, from);
    if (!start) return statements;
    from = start.end;
    if (OF_PLANE.test(before(text, start.at))) continue;
    const add = (at: number, name: string, points: readonly ToldPoint[], direction: Direction): void => {
      const { cuts, end } = readCuts(text, direction.end, sketch);
      const { parallelTo } = direction;
      statements.push({
        ...(name ? { name } : {}),
        points,
        parallelTo,
        cuts,
        at,
        end,
        text: text.slice(at, end),
      });
      from = end;
    };

    // "Đường thẳng d qua M và song song với SA", or the other way round
    if (!start.from) {
      const early = readDirection(text, start.end);
      const through = next(THROUGH, text, next(AND, text, early?.end ?? start.end)?.end ?? start.end);
      const points = through ? readPoints(text, through.end, sketch) : [];
      const end = points.at(-1)?.end;
      const direction = end === undefined ? null : early ? { ...early, end } : readDirection(text, end);
      if (direction) add(start.at, start.name, points, direction);
      continue;
    }
    // "Từ M kẻ đường thẳng song song với …, kẻ đường thẳng song song với …"
    const points = readPoints(text, start.end, sketch);
    for (let at = start.at, end = points.at(-1)?.end; end !== undefined; ) {
      const drawn = next(DRAWN, text, end);
      const direction = drawn && readDirection(text, drawn.end);
      if (!direction) break;
      add(at, drawn.name, points, direction);
      at = from;
      end = from;
    }
  }
}

function readPoints(text: string, at: number, sketch: Sketch): ToldPoint[] {
  const points: ToldPoint[] = [];
  for (let from: number | undefined = at; from !== undefined; ) {
    const point = readPoint(text, from, sketch);
    if (!point) break;
    points.push(point);
    from = next(NEXT_ITEM, text, point.end)?.end;
  }
  return points;
}

// ---------------------------------------------------------------------------------------------------------------
// Drawing

/** The steps of the line and of its points, or null when something that it speaks of is unknown. */
export function stepsOfParallel(
  { name, points, parallelTo, cuts }: ParallelStatement,
  sketch: Sketch,
  planes?: NamedPlanes,
): Intent3d[] | null {
  const count = Math.max(cuts.length, points.length, 1);
  const itemOf = <T>(items: readonly T[], i: number) => (items.length === 1 ? items[0] : items[i]);
  const isPaired = [points, parallelTo, cuts].every(({ length }) => length <= 1 || length === count);
  if (!isPaired) return null;
  const steps = points.flatMap((point) => point.steps);
  for (let i = 0; i < count; i += 1) {
    const [point, target, cut] = [itemOf(points, i)?.label, itemOf(parallelTo, i), itemOf(cuts, i)];
    const drawn = point && target && drawParallel(point, target, cut, name, sketch, planes);
    if (!drawn) return null;
    steps.push(...drawn);
  }
  return steps;
}

function drawParallel(
  point: string,
  target: Target,
  cut: Cut | undefined,
  name: string | undefined,
  sketch: Sketch,
  planes?: NamedPlanes,
): Intent3d[] | null {
  const met = cut?.point?.label;
  if (met === point) return null;
  if (target.plane) {
    const edge = cut?.line ? findLine(cut.line, sketch.problem) : null;
    const plane = findPlane(target.plane, sketch, planes);
    if (!plane || !edge || !met) return null;
    const [a, b] = edge.direction;
    const beside = `mp_pe_${toIdentifierPart(point + met)}`;
    return [
      ...plane.steps,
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
    return plane && [...plane.steps, moved, meets, makeConnect3dIntent(point, end)];
  }
  const edge = findLine(cut.line ?? "", sketch.problem)?.direction;
  if (!edge || !met) return null;
  const [a2, b2] = edge;
  return [
    moved,
    makeAddPoint3dIntent(met, { kind: "intersectionLines", a1: point, b1: copy, a2, b2 }),
    makeConnect3dIntent(point, met),
    makeConnect3dIntent(a2, met),
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// By both ends

/** "Kẻ MN // AB (N ∈ CD)", "Qua M kẻ MN song song với SA, N thuộc AB" */
const BOTH_ENDS = phrase`(?:${["kẻ", "vẽ", "dựng"].map(cap).join("|")}) ${named("drawn", SEGMENT)}${NAME_END}~${PARALLEL_TO}${named("along", TARGET)}~(?:[(,]~)?(?:với )?${named("foot", `[A-Z](?:['′]|\\d)?${NAME_END}`)}~(?:∈|thuộc|nằm trên)~(?:(?:cạnh|đoạn(?: thẳng)?) )?${named("on", SEGMENT)}${NAME_END}~\)?`;

export function drawnParallels(text: string, sketch: Sketch): { span: string; steps: Intent3d[] }[] {
  return all(BOTH_ENDS, text).flatMap(({ drawn, along, foot, on, text: span }) => {
    const [met] = labelsOf(foot);
    const from = labelsOf(drawn).find((label) => label !== met);
    const [target] = all(EACH_TARGET, along);
    if (!met || !from || !target || !labelsOf(drawn).includes(met)) return [];
    const point = { label: met, steps: [], end: 0 };
    const steps = drawParallel(from, target, { line: on, point, isInside: true }, undefined, sketch);
    return steps ? [{ span, steps }] : [];
  });
}
