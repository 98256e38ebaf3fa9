/** A finished figure with all that its statement speaks of, whoever has drawn it. */
import { readMarks, readTyped } from "../front/typed";
import { GOALS } from "../front/wordings/small-words";
import { splitPointLabels } from "../text/labels";
import { applyRepairs } from "../text/repair";
import { drawArcs } from "./arcs";
import { writeSpokenCircles } from "./circles";
import { Drawing } from "./drawing";
import { listSpokenArrows, listSpokenLines } from "./lines";

/** What the statement calls by name: in its own words or, where those are short, in the usual ones. */
export function drawSpoken<Figure extends { readonly code: string }>(
  result: Figure,
  problem: string,
  usual = readTyped(problem),
): Figure {
  const code = nameFeet(result.code, problem);
  const drawing = new Drawing(code);
  const spoken = `${usual}\n${applyRepairs(readMarks(problem), GOALS)}`;
  for (const name of listSpokenArrows(spoken)) drawing.drawVector(splitPointLabels(name));
  for (const ends of listSpokenLines(spoken, drawing)) drawing.join(ends);
  drawing.closeSolid();
  drawing.finishMarks();
  drawing.joinUnsaid(spoken);
  drawing.settleDashes();
  drawing.dropCovered();
  const whole = [...drawing.code, ...writeSpokenCircles(code, usual)].join("\n");
  return { ...result, code: drawArcs(whole, usual) };
}

/** "HO", the foot under O that nobody has named, is H where no other point is. */
const nameFeet = (code: string, problem: string): string =>
  (code.match(/^H[A-Z]\d?(?= = )/gmu) ?? []).reduce((named, foot) => {
    const taken = `${problem}\n${named.replaceAll(foot, "")}`;
    const name = [..."HKIJ"].find((one) => !new RegExp(`${one}(?!\\p{Ll})`, "u").test(taken));
    return named.replaceAll(new RegExp(`\\b${foot}\\b`, "gu"), name ?? foot);
  }, code);
