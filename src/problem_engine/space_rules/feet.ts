/**
 * Feet of perpendiculars: where a point falls on a line or a plane, with the segment down to it.
 *
 * A foot without a name in the statement may be a point of the figure all the same; then the segment goes there. Otherwise it
 * is called H and the name of the point above it: HS stands under S.
 */
import { dot, length, sub } from "../../common/vec3";
import { splitClauses3d } from "../front/clauses/space";
import type { Reading, SpaceContext, SpaceMatch } from "../rules/space-rule";
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import { shareAlong, unit } from "../space_model/geometry";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import type { Clause } from "../text/clause";
import { listPointLabels } from "../text/labels";
import { anyCase, WORD_END } from "../text/phrase";
import { findPlane, type NamedPlanes, type SpacePlane, spanLine } from "./lines-and-planes";
import type { Target } from "./meetings";
import { type Sketch, sketchOf } from "./sketch";

/** What a perpendicular stands on. */
export type Ground = { readonly steps: readonly Intent3d[] } & (
  | { readonly line: Pair; readonly plane?: undefined }
  | { readonly plane: SpacePlane; readonly line?: undefined }
);

export function findGround(told: Target, sketch: Sketch, planes: NamedPlanes): Ground | null {
  if (told.plane) {
    const plane = findPlane(told.plane, sketch, planes);
    return plane && { plane, steps: plane.steps };
  }
  const line = spanLine(told.line ?? "", sketch.problem);
  return line && { line: line.ends, steps: line.steps };
}

export const isOnGround = (label: string, { plane, line }: Ground, sketch: Sketch): boolean =>
  plane ? plane.points !== undefined && sketch.isInPlane(label, plane.points) : sketch.isOnLine(label, line);

function isUpright([from, foot]: Pair, { plane, line }: Ground, sketch: Sketch): boolean {
  if (plane) return plane.points !== undefined && sketch.isPerpendicular([from, foot], plane.points);
  const [p, q, a, b] = [from, foot, ...line].map((label) => sketch.place(label));
  return p && q && a && b && length(sub(q, p)) > EXACT
    ? Math.abs(dot(unit(sub(q, p)), unit(sub(b, a)))) < EXACT
    : false;
}
const EXACT = 1e-6;

const withoutPrimes = (label: string): string => label.replace(/['′]/g, "");

const keyOf = (from: string, { plane, line }: Ground): string =>
  `${from}>${plane ? plane.name : line.toSorted().join()}`;

/** All feet of one statement. */
export class Feet {
  private readonly sketch: Sketch;
  private readonly names = new Set<string>();
  /** The foot of each point on each line or plane. */
  private readonly placed = new Map<string, string>();
  private helpers = 0;

  /** Helpers of another rule must not have the same names. */
  constructor(
    private readonly context: SpaceContext,
    private readonly helperName = "auxH",
  ) {
    this.sketch = sketchOf(context);
  }

  /** The point of the figure that stands straight under another. */
  under(from: string, ground: Ground): string | undefined {
    const { sketch } = this;
    const isUnder = (label: string) =>
      label !== from && isOnGround(label, ground, sketch) && isUpright([from, label], ground, sketch);
    return (
      this.placed.get(keyOf(from, ground)) ??
      [...sketch.vertices, ...this.context.emittedPoints].find(isUnder)
    );
  }

  /** The steps of a foot; none for a point that lies on the ground itself. Null when the name contradicts that. */
  drop(from: string, ground: Ground, name?: string): Intent3d[] | null {
    const { sketch } = this;
    if (name === from) return null;
    if (isOnGround(from, ground, sketch)) return name ? null : [];
    const known = name ? sketch.vertices.find((label) => label === name) : this.under(from, ground);
    if (known) return [makeConnect3dIntent(from, known), ...showGround(from, known, ground, sketch)];

    const own = `H${withoutPrimes(from)}`;
    const isOwn =
      !name && !from.startsWith("aux") && !this.names.has(own) && !this.context.emittedPoints.has(own);
    if (!name && !isOwn) this.helpers += 1;
    const foot = name ?? (isOwn ? own : `${this.helperName}${this.helpers}_${toIdentifierPart(from)}`);
    this.names.add(foot);
    this.placed.set(keyOf(from, ground), foot);
    const visible = name || isOwn ? undefined : false;
    return [
      ...ground.steps,
      makeFoot(foot, from, ground, visible),
      makeConnect3dIntent(from, foot),
      ...showGround(from, foot, ground, sketch),
    ];
  }
}

/** A line of the ground up to a foot beyond its ends. */
function showGround(from: string, foot: string, ground: Ground, sketch: Sketch): Intent3d[] {
  if (ground.plane) return [];
  const [a, b] = ground.line;
  const [p, start, end] = [from, a, b].map((label) => sketch.place(label));
  if (!p || !start || !end) return [];
  const share = shareAlong(p, start, end);
  return share < 0 || share > 1 ? [makeConnect3dIntent(share < 0 ? a : b, foot)] : [];
}

export function makeFoot(name: string, from: string, { plane, line }: Ground, visible?: boolean): Intent3d {
  if (plane) return makeAddPoint3dIntent(name, { kind: "perpFootPlane", from, plane: plane.name }, visible);
  const [a, b] = line;
  return makeAddPoint3dIntent(name, { kind: "perpFootLine", from, a, b }, visible);
}

// ---------------------------------------------------------------------------------------------------------------
// Distances and angles that a statement only asks for: "Tính khoảng cách từ A đến (SBC)". They tell nothing of the figure,
// and so no clause of theirs is data; but what is to be measured is drawn where all its points have known places.

const MEASURE = "(?:khoảng~cách|đoạn vuông~góc chung|(?<!\\p{L})(?:d~\\(|góc|nhị diện))";
const ASKS = anyCase`(?:tính|tìm|xác định|hỏi)${WORD_END}[^.;]{0,80}?${MEASURE}|^~(?:[a-f\d]\)~)?${MEASURE}[^=]{1,120}? (?:bằng|là)(?: bao nhiêu)?~[:?.]?~$`;
/** "Tìm x để khoảng cách từ A đến (SBC) lớn nhất" */
const DEPENDS = anyCase`(?:lớn|nhỏ) nhất|(?<!\p{L})(?:để|nếu|khi|sao cho)${WORD_END}`;

/** `read` gives what a rule would draw for a clause. */
export function drawAsked(
  { problem }: SpaceContext,
  sketch: Sketch,
  read: (clause: Clause) => Iterable<Reading>,
): SpaceMatch[] {
  if (sketch.vertices.length === 0) return [];
  const isKnown = (label: string) => sketch.place(label) !== null;
  const steps = splitClauses3d(problem)
    .filter(({ text, hasGeometry }) => !hasGeometry && ASKS.test(text) && !DEPENDS.test(text))
    .flatMap((clause) => [...read(clause)])
    .filter(({ span }) => listPointLabels(span).every(isKnown))
    .flatMap((reading) => reading.steps);
  return steps.length > 0 ? [{ clauseIds: [], intents: steps }] : [];
}
