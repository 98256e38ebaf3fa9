/**
 * Writes a construction as figure code: points first, each built from those
 * before it, then what is drawn through them, then marks, and last the names
 * that stay hidden.
 */
import { type ConstructionSpec, collectEntityRefs, type PointEntity, type ShapeEntity } from "./entities";
import { FigureDraft } from "./figure-draft";
import { isHelperPointName } from "./figure-names";
import { orderByDependency } from "./order";
import { type Note, writeExtensions, writeLineNames, writeNotes, writeRightAngles } from "./write-marks";
import { pointExpression } from "./write-points";
import { writeShape } from "./write-shapes";

interface WritingOptions {
  /** Right angles that get marks, each with its corner in the middle; else those of the drawn polygons do. */
  readonly rights?: readonly (readonly string[])[];
  /** Circles of which no more than half is drawn, counterclockwise from one point to the other. */
  readonly halves?: readonly (readonly [circle: string, ends: readonly string[]])[];
  readonly notes?: readonly Note[];
  /** Points that the statement has no name for, besides the helpers of the construction. */
  readonly hidden?: ReadonlySet<string>;
  /** Whether the letters of lines stand in the figure; who writes more beside them does it himself. */
  readonly namesLines?: boolean;
}

/** The empty text when nothing of the construction has a place. */
export function writeFigureCode2d(
  spec: ConstructionSpec,
  { rights, halves = [], notes = [], hidden = new Set(), namesLines = true }: WritingOptions = {},
): string {
  const draft = new FigureDraft(spec, new Map(halves));
  for (const point of spec.points) registerPoint(draft, point, hidden);

  for (const { point, shape } of inTurn(spec)) {
    if (point) writePoint(draft, point);
    if (shape) writeShape(draft, shape);
  }

  const extensions = writeExtensions(draft, spec);
  const marks = writeRightAngles(draft, spec, rights);
  const names = [...(namesLines ? writeLineNames(draft) : []), ...writeNotes(draft, notes)];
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

interface Piece {
  readonly point?: PointEntity;
  readonly shape?: ShapeEntity;
}

/** Each after all that it refers to; a shape that shares its name with a point comes last. */
function inTurn({ points, shapes }: ConstructionSpec): Piece[] {
  const pieces = new Map<string, Piece>(points.map((point) => [point.name, { point }]));
  const nameless: Piece[] = [];
  for (const shape of shapes)
    if (pieces.has(shape.name)) nameless.push({ shape });
    else pieces.set(shape.name, { shape });
  const ordered = orderByDependency([...pieces.keys()], (name) => {
    const { point, shape } = pieces.get(name)!;
    return collectEntityRefs(point ?? shape!).filter((ref) => pieces.has(ref));
  });
  return [...ordered.map((name) => pieces.get(name)!), ...nameless];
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
