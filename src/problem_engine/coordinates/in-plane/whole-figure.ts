/** Plane figures of which the rules know too little are drawn from what was read word by word, where nothing of the statement breaks. */
import { findFaults } from "../../plane_figure/last-checks";
import { normalizeStatement, recognizeProblemText2d } from "../../plane_figure/recognise";
import { readTold } from "../../plane_figure/told";
import { buildWorded, type Worded } from "./draw";
import { readPlane } from "./read";

export function drawWorded(problem: string): Worded | undefined {
  const { whole } = readPlane(normalizeStatement(problem));
  const worded = whole && buildWorded(whole);
  if (!worded) return undefined;
  const { dsl } = worded;
  const { givens, known } = recognizeProblemText2d(problem);
  const told = readTold(`${givens}. ${known}`, "", dsl);
  return findFaults({ read: [], intents: [], dsl, told, givens, known }).length === 0 ? worded : undefined;
}
