import { readTyped } from "../../front/typed";
import { readAlone } from "./draw-alone";
import { drawWhole } from "./from-nothing";

/** What is drawn of a statement that the rules don't know; nothing unless every word of it was understood. */
export function drawWorded(statement: string): ReturnType<typeof drawWhole> {
  const { whole } = readAlone(readTyped(statement));
  return whole && drawWhole(whole);
}
