/** Plane figures of which the rules know too little are drawn from what was read word by word, where nothing of the statement breaks. */
import { findFaults } from "../../plane_figure/last-checks";
import { normalizeStatement, recognizeProblemText2d } from "../../plane_figure/recognise";
import { readTold } from "../../plane_figure/told";
import type { ConstructionSpec } from "../../plane_model/entities";
import { buildWorded } from "./draw";
import { readPlane } from "./read";

export function drawWorded(problem: string): ConstructionSpec | undefined {
  const { whole } = readPlane(normalizeStatement(problem));
  const dsl = whole && buildWorded(whole);
  if (!dsl) return undefined;
  const { givens, known } = recognizeProblemText2d(problem);
  const told = readTold(`${givens}. ${known}`, "", dsl);
  return findFaults({ read: [], intents: [], dsl, told, givens, known }).length === 0 ? dsl : undefined;
}
