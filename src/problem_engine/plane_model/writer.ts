/**
 * Writes a construction as figure code: points first, each built from those
 * before it, then what is drawn through them, then marks, and last the names
 * that stay hidden.
 */
import { type ConstructionSpec, isPoint, type PointEntity } from "./entities";
import { FigureDraft } from "./figure-draft";
import { isHelperPointName } from "./figure-names";
import type { Intent2d } from "./intents";
import { buildSymbolTable, dependencyOrder } from "./spec-checks";
import { writeExtensions, writeLineNames, writeRightAngles } from "./write-marks";
import { pointExpression } from "./write-points";
import { writeShape } from "./write-shapes";

interface WritingOptions {
  /** The steps of the construction, whose right angles get marks. */
  readonly intents?: readonly Intent2d[];
  /** Or, where no steps tell of them, these: each with its corner in the middle. */
  readonly rights?: readonly (readonly string[])[];
  /** Circles of which no more than half is drawn, counterclockwise from one point to the other. */
  readonly halves?: readonly (readonly [circle: string, ends: readonly string[]])[];
  /** Points that the statement has no name for, besides the helpers of the construction. */
  readonly hidden?: ReadonlySet<string>;
  /** Whether the letters of lines stand in the figure; who writes more beside them does it himself. */
  readonly namesLines?: boolean;
}

/** The empty text when nothing of the construction has a place. */
export function writeFigureCode2d(
  spec: ConstructionSpec,
  { intents = [], rights, halves = [], hidden = new Set(), namesLines = true }: WritingOptions = {},
): string {
  const marked = intents.flatMap((intent) =>
    intent.op === "draw-circle" && intent.isHalf ? [[intent.name, []] as const] : [],
  );
  const draft = new FigureDraft(spec, new Map([...marked, ...halves]));
  for (const point of spec.points) registerPoint(draft, point, hidden);

  const { symbols } = buildSymbolTable(spec);
  const ordered = dependencyOrder(symbols).flatMap((name) => symbols.get(name) ?? []);
  // A shape that shares its name with a point is in the figure all the same.
  const nameless = spec.shapes.filter((shape) => symbols.get(shape.name) !== shape);
  for (const entity of [...ordered, ...nameless]) {
    if (isPoint(entity)) writePoint(draft, entity);
    else writeShape(draft, entity);
  }

  const extensions = writeExtensions(draft, spec);
  const marks = writeRightAngles(draft, spec, intents, rights);
  const names = namesLines ? writeLineNames(draft) : [];
  const unseen = [...draft.registry.hiddenSet].filter((name) => draft.isDefined(name));
  return [
    ...draft.pointStatements,
    ...draft.shapeStatements,
    ...extensions,
    ...marks,
    ...names,
    ...(unseen.length > 0 ? [`an ${unseen.join(" ")}`] : []),
  ].join("\n");
}

function registerPoint(draft: FigureDraft, point: PointEntity, hidden: ReadonlySet<string>): void {
  const name = draft.registry.registerPoint(point.name);
  const visible = "visible" in point ? point.visible : undefined;
  if (hidden.has(point.name) || visible === false || (visible !== true && isHelperPointName(point.name)))
    draft.registry.markHidden(name);
}

function writePoint(draft: FigureDraft, point: PointEntity): void {
  const place = draft.resolver.point(point.name);
  const name = draft.registry.get(point.name);
  if (place && name !== undefined) draft.definePoint(name, place, pointExpression(draft, point, place));
}
