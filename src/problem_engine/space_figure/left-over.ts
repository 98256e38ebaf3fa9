/**
 * Statements of which the rules have read all but a few sentences. What they have understood is built, and whoever can read the
 * rest learns where everything stands and tells where the missing points are.
 */

import type { Vec3 } from "../../common/vec3";
import type { NamedSpaceMatch } from "../catalogue/run-space";
import { namesOnSolid } from "../front/goal-names";
import { splitClauses3d } from "../front/space-clauses";
import type { SceneState } from "../plane_model/scene";
import { scenePointWorld } from "../space_model/constraints";
import { normalizeLabel } from "../space_model/intent-names";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeHullIntent,
} from "../space_model/intents3d";
import { spaceObjectsOf } from "../space_model/objects";
import { listPointLabels } from "../text/labels";
import { phrase } from "../text/phrase";
import { END, say } from "../text/say";
import { findMissingPoints, scaleOf } from "./audit";
import { IntentBuilder3DError } from "./build";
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
interface Placed {
  readonly places: ReadonlyMap<string, Vec3>;
  readonly lines: readonly (readonly [string, string])[];
}

/** A figure that stands without any rule. */
export interface Drawn extends Placed {
  /** By their corners. */
  readonly solids: readonly (readonly string[])[];
  /** For round solids and planes, after its points. */
  readonly steps: readonly Intent3d[];
}

/**
 * "size unread": a size that is told of a round solid was not understood, and the rules may have passed it over as well. "point missing": all of it
 * holds, but the figure lacks a point of which the statement tells where it is.
 */
type Verdict = boolean | "size unread" | "point missing" | undefined;

/** Reads sentences by itself, knowing nothing of what the rules have made of them. */
export interface WordReader {
  place(leftOver: LeftOver): Placed | null;
  /** All that these sentences tell, or null when a word of them is not understood. */
  draw(clauses: readonly string[]): Drawn | null;
  /** Whether all sentences together can hold with the points in these places; undefined when one isn't understood. */
  agrees(clauses: readonly string[], places: ReadonlyMap<string, Vec3>, scale: number): Verdict;
  /** How much of what is to be proved doesn't hold in the scene. */
  countFalseClaims(clauses: readonly string[], scene: SceneState<"3d">, scale: number): number;
  /** Whether each sentence holds in the scene; undefined where it isn't understood. */
  judge(clauses: readonly string[], scene: SceneState<"3d">, scale: number): (boolean | undefined)[];
}

/** Points that only questions speak of may be missing: the figure is drawn without them if nobody can place them. */
export function findUnplacedNames(text: string, scene: SceneState<"3d">): string[] {
  const drawn = new Set(spaceObjectsOf(scene, "point3d").map(({ label }) => normalizeLabel(label)));
  return namesOnSolid(text)
    .map(normalizeLabel)
    .filter((name) => !drawn.has(name));
}

/** The first sentence of the statement that the scene contradicts. */
export function findFalse(reader: WordReader, text: string, scene: SceneState<"3d">): string | undefined {
  const clauses = statedIn(text);
  return clauses[reader.judge(clauses, scene, scaleOf(text, scene)).indexOf(false)];
}

interface Completed {
  readonly intents: Intent3d[];
  /** The sentences that were read whole. */
  readonly fulfilled: readonly string[];
  /** Points that stand where the reader has put them, whatever the rules say. */
  readonly placed: ReadonlySet<string>;
}

const MOST_MISSING = 8;

const statedIn = (text: string): string[] =>
  splitClauses3d(text)
    .filter(({ hasGeometry }) => hasGeometry)
    .map((clause) => clause.text);

/** What is asked of a missing point need not be understood to place it. */
const ASKS = phrase`^(?:[a-h]\)~)?(?:Tính|Chứng minh|So sánh|Hỏi)(?!\p{L})`;

const labelsOf = (clause: string): string[] => listPointLabels(clause).map(normalizeLabel);

export function completeWith(
  reader: WordReader,
  text: string,
  matches: readonly NamedSpaceMatch[],
  uncovered: readonly string[],
): Completed | null {
  const merged = mergeIntents3d(matches);
  const built = buildWhatStands(merged);
  if (!built) return null;
  const drawn = new Set(spaceObjectsOf(built.scene, "point3d").map(({ label }) => normalizeLabel(label)));
  const missing = new Set([
    ...findMissingPoints(text, built.scene),
    ...findUnplacedNames(text, built.scene),
    ...uncovered.flatMap(labelsOf).filter((label) => !drawn.has(label)),
  ]);
  if (missing.size > 0) return placeMissing(reader, text, merged, built, { missing, uncovered });
  const verdicts = reader.judge(uncovered, built.scene, scaleOf(text, built.scene));
  if (uncovered.length > 0 && verdicts.every((holds) => holds === true))
    return { intents: merged, fulfilled: uncovered, placed: new Set() };
  // All points stand, but some of them stand wrongly.
  const wrong = findFalse(reader, text, built.scene);
  if (!wrong) return null;
  const clauses = statedIn(text);
  const earlier = new Set(clauses.slice(0, clauses.indexOf(wrong)).flatMap(labelsOf));
  const doubted = new Set(labelsOf(wrong).filter((label) => !earlier.has(label)));
  // What was laid out together with them may stand on the wrong place as well.
  const isSure = (step: Intent3d) =>
    step.op !== "add-point-3d" ||
    step.visible === false ||
    (!doubted.has(normalizeLabel(step.name)) &&
      (step.constraint.kind !== "free" || earlier.has(normalizeLabel(step.name))));
  const sure = buildWhatStands(merged.filter(isSure));
  const moved = merged.flatMap((step) =>
    step.op === "add-point-3d" && !isSure(step) ? [normalizeLabel(step.name)] : [],
  );
  return sure && placeMissing(reader, text, merged, sure, { missing: new Set(moved), uncovered: [wrong] });
}

function placeMissing(
  reader: WordReader,
  text: string,
  merged: readonly Intent3d[],
  { scene, intents, taken }: Standing,
  { missing, uncovered }: { readonly missing: ReadonlySet<string>; readonly uncovered: readonly string[] },
): Completed | null {
  if (missing.size === 0 || missing.size > MOST_MISSING) return null;
  const clauses = statedIn(text)
    .filter((clause) => uncovered.includes(clause) || labelsOf(clause).some((label) => missing.has(label)))
    .map((clause) => ({ text: clause, isExplained: !uncovered.includes(clause) || ASKS.test(clause) }));
  const found = reader.place({ clauses, missing: [...missing], scene, scale: scaleOf(text, scene) });
  if (!found) return null;
  const isPlaced = (step: Intent3d) =>
    step.op === "add-point-3d" && found.places.has(normalizeLabel(step.name));
  const completed = [
    ...intents,
    ...[...found.places].map(([name, at]) => makeAddPoint3dIntent(name, { kind: "free", ...at })),
    // What only waited for a missing point can be built now.
    ...merged.filter((step) => !taken.includes(step) && !isPlaced(step)),
    ...found.lines.map(([from, to]) => makeConnect3dIntent(from, to)),
  ];
  return {
    // Some steps still want a line that only the reader knows: "d cắt d' tại I".
    intents: [...(buildWhatStands(completed)?.taken ?? completed)],
    fulfilled: clauses.map((clause) => clause.text),
    placed: new Set(found.places.keys()),
  };
}

interface Standing {
  readonly taken: readonly Intent3d[];
  /** The same, with free points where they have come to stand. */
  readonly intents: readonly Intent3d[];
  readonly scene: SceneState<"3d">;
}

/** Without the steps that refer to points which nobody has placed. */
function buildWhatStands(all: readonly Intent3d[]): Standing | null {
  let taken = all;
  for (let i = 0; i <= MOST_MISSING; i += 1) {
    try {
      const { intents, scene } = settleFreePoints(taken);
      return { taken, scene, intents: intents.map(fix) };
    } catch (fault) {
      const name = fault instanceof IntentBuilder3DError ? fault.missing : undefined;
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

/** English words that nobody could say in Vietnamese may tell anything. */
const UNKNOWN = /‹/u;

/** "Biết diện tích xung quanh bằng 96π cm²" */
const SIZE = say`^(?:(?:cho|và) )?biết [^.;?]{0,30}(?:diện tích|thể tích|chu vi|bán kính|đường kính|chiều cao|đường sinh)${END}[^.;?]{0,40}(?:bằng|là|=) ?\d`;

const toldIn = (text: string): string[] =>
  splitClauses3d(text)
    .filter(
      ({ hasGeometry, text }) =>
        hasGeometry || UNKNOWN.test(text) || SIZE.test(text) || labelsOf(text).length > 0,
    )
    .map((clause) => clause.text);

/** Whether the statement, read as a whole, can hold in the scene; undefined when some of it isn't understood. */
export function holdsIn(reader: WordReader, text: string, scene: SceneState<"3d">): Verdict {
  const places = new Map(
    spaceObjectsOf(scene, "point3d").map(({ id, label }) => [
      normalizeLabel(label),
      scenePointWorld(id, scene),
    ]),
  );
  return reader.agrees(toldIn(text), places, scaleOf(text, scene));
}

export const countFalseClaims = (reader: WordReader, text: string, scene: SceneState<"3d">): number =>
  reader.countFalseClaims(
    splitClauses3d(text).map((clause) => clause.text),
    scene,
    scaleOf(text, scene),
  );

/** The steps of a figure of which the rules know nothing or too little. */
export function drawWithout(reader: WordReader, text: string): readonly Intent3d[] | null {
  const drawn = reader.draw(toldIn(text));
  return (
    drawn && [
      ...[...drawn.places].map(([name, at]) => makeAddPoint3dIntent(name, { kind: "free", ...at })),
      ...drawn.solids.map(makeHullIntent),
      ...drawn.steps,
      ...drawn.lines.map(([from, to]) => makeConnect3dIntent(from, to)),
    ]
  );
}
