/**
 * The part of a statement that the problem engine understands, where it refuses the whole. Of solids, what it names as unread is left
 * out, and so is what builds on that, until there is a figure; in the plane the engine does so itself.
 */

import { normalizeProblemText3d } from "../../problem_engine/front/space";
import { readTyped } from "../../problem_engine/front/typed";
import { generateFromProblem } from "../../problem_engine/generate";
import type { GeneratedFigure } from "../../problem_engine/result";
import { readAlone } from "../../problem_engine/solids/draw-alone";
import { pointNamesIn } from "./phrases";

/** Each leaves out what was built on the one before. */
const MOST_ROUNDS = 4;

export function drawUnderstood(
  problem: string,
  mode: "2d" | "3d",
): { readonly figure: GeneratedFigure; readonly left: readonly string[] } | undefined {
  const left: string[] = [];
  let text = readTyped(problem);
  for (let round = 0; round < MOST_ROUNDS; round += 1) {
    const figure = generateFromProblem(text, { mode });
    if (figure.ok && !figure.partial) return { figure, left };
    if (mode === "2d" || (!figure.ok && figure.isFinal)) return undefined;
    text = normalizeProblemText3d(text);
    const unread = findUnread(text, pointNamesIn(left.join(" ")));
    if (unread.length === 0) return undefined;
    for (const part of unread) text = text.replace(part, " ");
    left.push(...unread);
  }
  return undefined;
}

/** As it stands in the text. `lost`: points of what was left out. */
function findUnread(text: string, lost: readonly string[]): string[] {
  const { unread } = readAlone(text);
  if (unread.length > 0) return unread.map(({ clause }) => clause).filter((clause) => text.includes(clause));
  const [opening = "", ...parts] = partsOf(text);
  const known = pointNamesIn(opening);
  const isOpen = (name: string): boolean => lost.includes(name) && !known.includes(name);
  return parts.filter((part) => pointNamesIn(part).some(isOpen));
}

/** "Cho tứ diện ABCD", "và trọng tâm G của nó": the first tells the figure. */
const partsOf = (text: string): string[] =>
  text.split(/(?<=[.;,])\s+|\s+(?=(?:và|có|với|sao cho)\s)/u).map((part) => part.replace(/[.;,]$/, ""));
