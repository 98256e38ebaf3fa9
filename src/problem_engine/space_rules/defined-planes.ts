/**
 * The planes that a statement defines by what they go through, stand on or cut, each put together from all its sentences.
 *
 * Three things fix a plane: points on it and directions in it, or one point with a parallel plane or a perpendicular line.
 * Where the statement tells less, the plane may still turn or slide. Then the first points in which it cuts the solid are
 * put on their edges and hold it; without such points hidden ones do.
 */

import { lerp, type Vec3 } from "../../common/vec3";
import { splitClauses3d } from "../front/clauses/space";
import type { SpaceContext } from "../rules/space-rule";
import { placeOfEdgePoint } from "../solids/edge-places";
import { type EdgePoint, edgePointPhrases } from "../solids/edge-points";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeCrossSectionIntent,
  makePlaneIntent,
  makeSectionPointsIntent,
} from "../space_model/intents3d";
import type { Clause } from "../text/clause";
import { anyCase, first, phrase } from "../text/phrase";
import { type Cut, readCuts } from "./cuts";
import {
  drawLineTo,
  IS_LAST_PLANE,
  LAST_PLANE,
  type NamedPlanes,
  type SpacePlane,
  type SpannedLine,
  spanLine,
} from "./lines-and-planes";
import { readMeetings } from "./meetings";
import { HOLDS, Hold, specOf, standOf } from "./plane-stand";
import { cutsAt, joinConditions, type PlaneStatement, planeStatements } from "./plane-statements";
import { putOnEdge, type ToldPoint } from "./point-phrases";
import { type Sketch, sketchOf } from "./sketch";
import { PLANE_SYMBOL_PATTERN, SOLID_PATTERN } from "./words";

export interface PlaneDefinition extends SpacePlane {
  readonly symbol?: string;
  /** Named by its points: "(MNP) cắt SA tại Q". */
  readonly isFace: boolean;
  /** It is told to be perpendicular to something. */
  readonly isUpright: boolean;
  /** Where it is told. */
  readonly clauseIds: readonly number[];
}

// ---------------------------------------------------------------------------------------------------------------
// All that is told of one plane

interface ToldPlane {
  readonly symbol?: string;
  readonly isFace: boolean;
  readonly statements: (Pick<PlaneStatement, "conditions" | "cuts"> & Partial<PlaneStatement>)[];
  readonly clauseIds: number[];
}

const IS_SYMBOL = phrase`^${PLANE_SYMBOL_PATTERN}$`;
const ASKS_SECTION = anyCase`thiết diện|(?<!bề )mặt cắt`;

/** "Tính diện tích thiết diện cắt bởi mặt phẳng qua K và song song với (BCD)" tells of a plane, though it is a question. */
const clausesOnPlanes = ({ problem, clauses }: SpaceContext): readonly Clause[] =>
  ASKS_SECTION.test(problem)
    ? splitClauses3d(problem).filter(
        ({ id, text }) => ASKS_SECTION.test(text) || clauses.some((one) => one.id === id),
      )
    : clauses;

function toldPlanes(context: SpaceContext, sketch: Sketch): ToldPlane[] {
  const clauses = clausesOnPlanes(context);
  const planes: ToldPlane[] = [];
  const known = new Map<string, ToldPlane>();
  let last: ToldPlane | undefined;
  const add = (key: string, symbol = "", isFace = false): ToldPlane => {
    const plane: ToldPlane = { ...(symbol ? { symbol } : {}), isFace, statements: [], clauseIds: [] };
    planes.push(plane);
    if (key) known.set(key, plane);
    return plane;
  };
  for (const [i, clause] of clauses.entries()) {
    const statements = planeStatements(clause.text, sketch);
    // "cắt SA tại M; cắt SC tại K": the second clause goes on with the plane of the first.
    const goesOn = statements.length === 0 && last?.clauseIds.at(-1) === clauses[i - 1]?.id;
    const more = goesOn ? readCuts(clause.text, 0, sketch) : undefined;
    if (last && more && more.end > 0) {
      last.statements.push({ ...more, conditions: joinConditions([]) });
      last.clauseIds.push(clause.id);
    }
    for (const statement of statements) {
      const { symbol, isFace, isSameAsBefore, conditions } = statement;
      const key = symbol ?? (isFace ? conditions.through.toSorted().join() : "");
      const plane = isSameAsBefore ? last : (known.get(key) ?? add(key, symbol, isFace));
      if (!plane) continue;
      plane.statements.push(statement);
      plane.clauseIds.push(clause.id);
      last = plane;
    }
    // "E, F là giao điểm của (P) với SC, SD" may hold a plane as well as "(P) cắt SC, SD tại E, F".
    const read = statements.map(({ at, end }) => [at, end] as const);
    for (const { meetings } of readMeetings(clause.text, sketch, read)) {
      for (const { name, of } of meetings) {
        const [{ line }, { plane = "" }] = of[0].plane ? [of[1], of[0]] : of;
        if (!name || !line) continue;
        // "M, N, P là giao điểm của (α) với SA, SB, SC" may be all that is told of (α).
        const isNew = meetings.length > 1 && IS_SYMBOL.test(plane);
        const met = IS_LAST_PLANE.test(plane)
          ? last
          : (known.get(plane) ?? (isNew ? add(plane, plane) : null));
        const cuts = [{ line, point: { label: name, steps: [], end: 0 }, isInside: false }];
        met?.statements.push({ cuts, conditions: joinConditions([]) });
        if (isNew) met?.clauseIds.push(clause.id);
      }
    }
  }
  return planes;
}

// ---------------------------------------------------------------------------------------------------------------
// What it cuts

interface EdgeCut extends SpannedLine {
  readonly point: ToldPoint;
  readonly isInside: boolean;
}

/** "cắt đoạn AC", and no more. */
const unnamedOn = (ends: Pair): ToldPoint => ({
  label: `auxCm_${toIdentifierPart(ends.join(""))}`,
  steps: [],
  end: 0,
});

const CUTS_SOLID = anyCase`thiết diện|cắt (?:bỏ )?(?:phần )?${SOLID_PATTERN}`;
/** "Cắt hình chóp bởi mặt phẳng qua M và song song với đáy … N ∈ SB, P ∈ SC": what stands open on the edges are the corners. */
function openCorners(known: readonly string[], { problem }: Sketch): readonly Cut[] {
  const told = problem.slice(first(CUTS_SOLID, problem)?.at ?? problem.length);
  const isOpen = (one: EdgePoint) => (one.share ?? placeOfEdgePoint(problem, one)) === undefined;
  const taken = edgePointPhrases(told).flatMap(({ points }) => points);
  const open = taken.flatMap((one) => (one.on === "edge" && isOpen(one) ? one.name : []));
  const corners = open.filter((name) => !known.includes(name));
  return known.length < 2 && corners.length + known.length > 2 ? cutsAt(corners, problem) : [];
}

/** Null when some line or point is unknown. */
function edgeCuts(told: ToldPlane, known: readonly string[], sketch: Sketch): EdgeCut[] | null {
  const cuts: EdgeCut[] = [];
  const named = told.statements.flatMap((statement) => statement.cuts);
  for (const { line, point, isInside } of named.length > 0 || told.isFace
    ? named
    : openCorners(known, sketch)) {
    if (!line) continue;
    const spanned = spanLine(line, sketch.problem);
    if (!spanned) return null;
    cuts.push({ ...spanned, point: point ?? unnamedOn(spanned.ends), isInside });
  }
  const byPoint = new Map(cuts.toReversed().map((cut) => [cut.point.label, cut]));
  return [...byPoint.values()].reverse().filter(({ point }) => !known.includes(point.label));
}

// ---------------------------------------------------------------------------------------------------------------
// Putting it together

/** The steps of a point in which the plane cuts an edge and which holds it there. */
function holdAt({ ends, steps, point }: EdgeCut, i: number, sketch: Sketch): readonly Intent3d[] {
  if (isTold(point, sketch)) return point.steps;
  return [...steps, putOnEdge(point.label, ends, HOLDS[i % HOLDS.length]!, sketch)];
}

function placeOfHold({ ends, point }: EdgeCut, i: number, sketch: Sketch): Vec3 | null {
  const [from, to] = ends.map((label) => sketch.place(label));
  const share = placeOfEdgePoint(sketch.problem, { name: point.label, ends, on: "edge" });
  return sketch.place(point.label) ?? (from && to ? lerp(from, to, share ?? HOLDS[i % HOLDS.length]!) : null);
}

const isTold = ({ label, steps }: ToldPoint, sketch: Sketch): boolean =>
  steps.length > 0 || sketch.isDefined(label);

/** The point, and the line on which it lies as far as that is no edge of the solid. */
function meetEdge(cut: EdgeCut, plane: string): readonly Intent3d[] {
  const { ends, point, isInside } = cut;
  if (point.steps.length > 0) return point.steps;
  const [a, b] = ends;
  const place = { kind: "intersectionLinePlane", a, b, plane, ...(isInside ? { isInside } : {}) } as const;
  return [makeAddPoint3dIntent(point.label, place), ...(isInside ? cut.steps : drawLineTo(point.label, cut))];
}

/** Points without a name of the statement are not shown. */
const hideHelper = (step: Intent3d): Intent3d =>
  step.op === "add-point-3d" && step.name.startsWith("aux") ? { ...step, visible: false } : step;

function buildPlane(told: ToldPlane, i: number, sketch: Sketch, planes: NamedPlanes): PlaneDefinition | null {
  const { symbol, isFace, clauseIds } = told;
  const conditions = joinConditions(told.statements.map((statement) => statement.conditions));
  const cuts = edgeCuts(told, conditions.through, sketch);
  const stand = standOf(conditions, sketch, planes);
  if (!cuts || !stand) return null;
  const id = symbol ? toIdentifierPart(symbol) : `sec${i}`;

  // An edge through a point of the plane is cut there and nowhere else. Points with a place of their own come first.
  const hasPlace = ({ point, ends }: EdgeCut) =>
    isTold(point, sketch) ||
    placeOfEdgePoint(sketch.problem, { name: point.label, ends, on: "edge" }) !== undefined;
  const hold = new Hold(stand, sketch);
  const canHold = cuts
    .filter(({ ends }) => !stand.points.some((label) => sketch.isOnLine(label, ends)))
    .filter((cut) => !hold.hasEqualSides || hasPlace(cut))
    .sort((one, other) => Number(hasPlace(other)) - Number(hasPlace(one)));
  const holds = hold.choose(canHold, (cut, k) => placeOfHold(cut, k, sketch));
  const held = [...stand.points, ...holds.map(({ point }) => point.label)];
  const hidden = hold.addHidden(id);
  const points = [...held, ...hidden.flatMap((step) => (step.op === "add-point-3d" ? [step.name] : []))];
  const spec = specOf(stand, points, sketch);
  if (!spec) return null;

  const names = told.statements.flatMap(({ corners = [] }) => corners);
  const name = `mp_${isFace ? toIdentifierPart(points.slice(0, 3).join("")) : id}`;
  const steps = [
    ...stand.steps,
    ...holds.flatMap((cut, k) => holdAt(cut, k, sketch)),
    ...hidden,
    makePlaneIntent(name, spec, isFace ? false : undefined),
    ...cuts.filter((cut) => !holds.includes(cut)).flatMap((cut) => meetEdge(cut, name)),
    ...(sketch.faces.length > 0 ? [makeCrossSectionIntent({ plane: name })] : []),
    ...(names.length > 2 ? [makeSectionPointsIntent({ plane: name, names })] : []),
  ].map(hideHelper);
  const isUpright = conditions.across.length + conditions.uprightOn.length > 0;
  return { name, steps, ...(symbol ? { symbol } : {}), isFace, isUpright, clauseIds };
}

const DEFINED = new WeakMap<SpaceContext, readonly PlaneDefinition[]>();

/** In the order of the statement. A plane may rest on another that is defined later. */
export function collectPlaneDefinitions(context: SpaceContext): readonly PlaneDefinition[] {
  const known = DEFINED.get(context);
  if (known) return known;
  const sketch = sketchOf(context);
  const told = toldPlanes(context, sketch);
  const built = new Map<ToldPlane, PlaneDefinition>();
  const named = new Map<string, SpacePlane>();
  for (let before = -1; built.size > before; ) {
    before = built.size;
    for (const [i, one] of told.entries()) {
      const plane = built.has(one) ? null : buildPlane(one, i, sketch, named);
      if (!plane) continue;
      built.set(one, plane);
      if (plane.symbol) named.set(plane.symbol, plane);
    }
  }
  const planes = told.flatMap((one) => built.get(one) ?? []);
  DEFINED.set(context, planes);
  return planes;
}

/** The planes that the statement names by letters. */
export function namedPlaneRegistry(context: SpaceContext): NamedPlanes {
  const defined = collectPlaneDefinitions(context).filter(({ isFace }) => !isFace);
  const byName = defined.flatMap((plane) =>
    [plane.symbol ?? LAST_PLANE, LAST_PLANE].map((name) => [name, plane] as const),
  );
  return new Map(byName);
}
