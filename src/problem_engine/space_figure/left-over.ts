/**
 * Statements of which the rules have read all but a few sentences. What they have understood is built, and whoever can read the
 * rest learns where everything stands and tells where the missing points are.
 */

import type { Vec3 } from "../../common/vec3";
import type { NamedSpaceMatch } from "../catalogue/run-space";
import { splitClauses3d } from "../front/space-clauses";
import type { SceneState } from "../plane_model/scene";
import { normalizeLabel } from "../space_model/intent-names";
import { type Intent3d, makeAddPoint3dIntent, makeConnect3dIntent } from "../space_model/intents3d";
import { listPointLabels } from "../text/labels";
import { findMissingPoints, scaleOf } from "./audit";
import { settleFreePoints } from "./free-points";
import { mergeIntents3d } from "./merge";

interface LeftClause {
  readonly text: string;
  /** The rules have read it, but it speaks of a missing point. */
  readonly isExplained: boolean;
}
export interface LeftOver {
  readonly clauses: readonly LeftClause[];
  readonly missing: readonly string[];
  readonly scene: SceneState<"3d">;
  /** How long the statement calls what is drawn as 1. */
  readonly scale: number;
}
export interface Placed {
  readonly places: ReadonlyMap<string, Vec3>;
  readonly lines: readonly (readonly [string, string])[];
}
export type PlaceLeftOver = (leftOver: LeftOver) => Placed | null;

interface Completed {
  readonly intents: Intent3d[];
  /** The sentences that were read whole. */
  readonly fulfilled: readonly string[];
}

/** Steps that only wait for a missing point are taken up again when it stands. */
const MOST_MISSING = 8;

export function completeWith(
  place: PlaceLeftOver,
  text: string,
  matches: readonly NamedSpaceMatch[],
  uncovered: readonly string[],
): Completed | null {
  const merged = mergeIntents3d(matches);
  const built = buildWhatStands(merged);
  if (!built) return null;
  const { scene, intents } = built;
  const clauses = splitClauses3d(text)
    .filter(({ hasGeometry }) => hasGeometry)
    .map((clause) => clause.text);
  const drawn = new Set(
    [...scene.objects.values()]
      .filter(({ kind }) => kind === "point3d")
      .map(({ label }) => normalizeLabel(label)),
  );
  const missing = [
    ...new Set([
      ...findMissingPoints(text, scene),
      ...uncovered
        .flatMap((clause) => listPointLabels(clause).map(normalizeLabel))
        .filter((label) => !drawn.has(label)),
    ]),
  ];
  if (missing.length === 0 || missing.length > MOST_MISSING) return null;
  const speaksOfMissing = (clause: string) =>
    listPointLabels(clause).some((label) => missing.includes(normalizeLabel(label)));
  const open = clauses
    .filter((clause) => uncovered.includes(clause) || speaksOfMissing(clause))
    .map((text) => ({ text, isExplained: !uncovered.includes(text) }));
  const found = place({ clauses: open, missing, scene, scale: scaleOf(text, scene) });
  if (!found) return null;
  const waiting = merged.filter((step) => !built.taken.includes(step));
  return {
    intents: [
      ...intents,
      ...[...found.places].map(([name, at]) => makeAddPoint3dIntent(name, { kind: "free", ...at })),
      ...waiting.filter((step) => step.op !== "add-point-3d" || !found.places.has(normalizeLabel(step.name))),
      ...found.lines.map(([from, to]) => makeConnect3dIntent(from, to)),
    ],
    fulfilled: open.map((clause) => clause.text),
  };
}

const UNKNOWN = /không tồn tại: (\S+)/;

/** Without the steps that refer to points which nobody has placed. */
function buildWhatStands(all: readonly Intent3d[]) {
  let taken = all;
  for (let i = 0; i <= MOST_MISSING; i += 1) {
    try {
      const { intents, scene } = settleFreePoints(taken);
      return { taken, scene, intents: intents.map(fix) };
    } catch (fault) {
      const name = UNKNOWN.exec(fault instanceof Error ? fault.message : "")?.[1];
      const left = name ? taken.filter((step) => !JSON.stringify(step).includes(`"${name}"`)) : taken;
      if (left.length === taken.length) return null;
      taken = left;
    }
  }
  return null;
}

/** Where it has come to stand it stays. */
const fix = (step: Intent3d): Intent3d =>
  step.op === "add-point-3d" && step.constraint.kind === "onSegmentEdge"
    ? { ...step, constraint: { ...step.constraint, isFree: false } }
    : step;
