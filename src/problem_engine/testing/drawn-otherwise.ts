/** Whether two wordings of a plane statement give the same figure: not the same places, but the same relations. */

import { LruMap } from "../../common/lru-map";
import { drawWorded } from "../coordinates/in-plane/whole-figure";
import { withoutSurroundings } from "../front/marks/surroundings";
import { readTyped, readWhole, tellInPieces } from "../front/typed";
import { type Figure2d, generateFigure2d } from "../plane_figure/pipeline";
import { normalizeStatement, recognizeIntents2d } from "../plane_figure/recognise";
import { readTold } from "../plane_figure/told";
import type { ConstructionSpec } from "../plane_model/entities";
import { isHelperPointName } from "../plane_model/figure-names";
import type { Coord } from "../plane_model/intents";
import { lengthRatio, parallel, perpendicular, type Relation } from "../plane_model/relax";
import { Resolver2d } from "../plane_model/resolver";

const HOLDS = 1e-4;

/** What the engine has read; by this nine in ten wordings are known to be the same without being drawn. */
const readings = new LruMap<string, string>(4);
const readingOf = (text: string): string => readings.getOr(text, () => read(text));

function read(text: string): string {
  const { intents, coverage, givens, known } = recognizeIntents2d(normalizeStatement(text));
  const { places, facts } = readTold(`${givens}. ${known}`);
  const told = [...places, ...facts].map((fact) => fact.text);
  return JSON.stringify([intents, coverage.complete, [...new Set(told)].sort()]);
}

/** Corners of a triangle of which nothing is told stand somewhere else: what holds then was no chance. */
function shake({ dsl, intents }: Figure2d): ConstructionSpec {
  const loose = intents.flatMap((step) =>
    step.op === "draw-shape" && step.variant === "any" && !step.explicitCoords ? step.labels : [],
  );
  const points = dsl.points.map((point, i) =>
    point.kind === "free" && loose.includes(point.name)
      ? { ...point, x: point.x + 0.13 * (i + 1), y: point.y - 0.07 * (i + 1) }
      : point,
  );
  return { ...dsl, points };
}

/** The relations between the named points, each as a text. */
function relationsOf(dsl: ConstructionSpec): Set<string> {
  const { coord } = new Resolver2d(dsl);
  const names = dsl.points.flatMap(({ name }) => (isHelperPointName(name) ? [] : name)).sort();
  const holds = (relation: Relation): boolean => Math.abs(relation((name): Coord => coord(name))) < HOLDS;
  const sides = names.flatMap((one, i) => names.slice(i + 1).map((two) => [one, two]));
  const relations = sides.flatMap((one, i) =>
    sides
      .slice(i + 1)
      .flatMap((two) => [
        ...(holds(lengthRatio(one, two, 1)) ? [`${one.join("")} = ${two.join("")}`] : []),
        ...(holds(parallel(one, two)) ? [`${one.join("")} // ${two.join("")}`] : []),
        ...(holds(perpendicular(one, two)) ? [`${one.join("")} ⊥ ${two.join("")}`] : []),
      ]),
  );
  return new Set([...names, ...relations]);
}

/** What the figure of the other wording lacks, and what a plain statement lacks that makes no whole figure itself. */
export function findLost(plain: string, typed: string): string | undefined {
  const other = withoutSurroundings(typed);
  const [one, two] = [plain, other].map(readTyped) as [string, string];
  if (one === two || readingOf(one) === readingOf(two)) return undefined;
  const [before, after] = [generateFigure2d(one), generateFigure2d(two)];
  if (!before.ok) return undefined;
  const otherwise = after.ok ? after.figure.dsl : drawWorded([tellInPieces(readWhole(other)), two])?.dsl;
  if (!otherwise) return after.ok ? undefined : `${after.reason} ${after.detail ?? ""}`;
  const [shaken, kept] = [relationsOf(shake(before.figure)), relationsOf(otherwise)];
  const lost = [...relationsOf(before.figure.dsl)].filter((told) => shaken.has(told) && !kept.has(told));
  return lost.length > 0 ? `without ${lost.slice(0, 6).join(", ")}` : undefined;
}
