/**
 * Places the points that the rules of plane figures have left over, by reading the statement word by word. What is drawn already
 * stays where it stands.
 */
import { compileFigureCode } from "../../../figure/compile";
import { isMentioned, listPointLabels } from "../../text/labels";
import { placeAll } from "../on-solids/free-places";
import { readOn } from "../space/reader";
import type { Story } from "../space/story";
import { openParts } from "../space/things";
import { drawFound } from "./drawing";
import { openFigure } from "./figure-story";
import { judgeInPlane, listMissing, nameCircles } from "./judge";
import { sentencesOf } from "./sentences";
import { isAsked, isEmpty, sayInPlane } from "./wordings";

const MOST_MISSING = 8;

/**
 * The code with all that is missing; nothing when a sentence isn't understood, or doesn't fit what stands. A whole figure has all
 * that is given, and lacks only points of questions.
 */
export function completeInPlane(statement: string, code: string, isWhole = false): string | undefined {
  const figure = compileFigureCode(code);
  const { story, places, scale: size } = openFigure(figure, statement);
  const missing = listPointLabels(statement).filter((name) => !figure.pts.has(name));
  const sentences = sentencesOf(statement).map((clause) => {
    // What is to be proved tells only of points that it names itself.
    story.claim(!clause.isGiven);
    const isRead = readOn(`${sayInPlane(clause.text, missing)}.`, story, clause.isGiven ? isEmpty : isAsked);
    return { ...clause, isRead };
  });
  story.claim(false);
  if (!isWhole && sentences.some(({ isGiven, isRead }) => isGiven && !isRead)) return undefined;
  nameCircles(story);
  story.finish();
  const wanted = listMissing(story);
  // What a sentence tells of a point that nobody has understood is unknown.
  const isSure = story.things.every(
    ({ kind, name, data }) =>
      kind !== "point" ||
      !name ||
      (isWhole && data !== null) ||
      (sentences.find(({ text }) => isMentioned(text, name))?.isRead ?? true),
  );
  if (wanted.length > MOST_MISSING || !isSure) return undefined;
  const open = openParts(wanted);
  const at = placeAll(wanted, withoutSettled(story), places);
  if (!at) return undefined;
  const whole = [code, ...drawFound(story, wanted, at, size)].join("\n");
  const { given, claim } = judgeInPlane(statement, compileFigureCode(whole));
  // What nothing holds may have been misread: a point, or the line that leads to it.
  const isFree = [...open].some(({ data }) => data !== null);
  return given !== undefined || (isFree && (isWhole || claim !== undefined)) ? undefined : whole;
}

/** What only speaks of things that stand is judged elsewhere. */
function withoutSettled(story: Story): Story {
  const open = [...story.conditions, ...story.claims].filter(({ things }) => openParts(things).size > 0);
  story.conditions.splice(0, story.conditions.length, ...open);
  return story;
}
