import { readTyped } from "../problem_engine/front/typed";
import { readAlone } from "../problem_engine/solids/draw-alone";
import { drawWhole } from "../problem_engine/solids/from-nothing";

/** What is drawn of a statement about solids; nothing unless every word of it was understood. */
export function drawWorded(statement: string): ReturnType<typeof drawWhole> {
  const { whole } = readAlone(readTyped(statement));
  return whole && drawWhole(whole);
}
