/**
 * From a statement to the steps of its construction: the rules read it clause by
 * clause, and what they write side by side becomes one list. How much of the
 * statement is explained comes with it.
 */

import { runRules2d } from "../catalogue/run-plane";
import { hasGeometryKeyword, splitClauses2d, tellsFact } from "../front/clauses/plane";
import { holdsUnknownWord } from "../front/english/translate";
import { normalizeProblemText2d } from "../front/plane";
import { CIRCLE_WORDINGS } from "../front/wordings/circles";
import { setRemarksApart } from "../front/wordings/plane";
import {
  drawCirclesInUse,
  drawOnGivenDiameters,
  dropRepeats,
  dropRetoldCircles,
  dropSpareLines,
  dropUsualCircles,
  dropWeakerPointDefinitions,
} from "../plane_model/intent-cleanup";
import type { Intent2d } from "../plane_model/intents";
import { findInnerCircle } from "../plane_phrases/inner-circle";
import { type Coverage, computeCoverage } from "../rules/rule";
import { type Clause, perProblem } from "../text/clause";
import { cap, first, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs } from "../text/repair";
import { dropAskedCircles } from "./asked-circles";
import { centreTogether } from "./concentric";
import { markHalfCircles } from "./half-circles";
import { dropLooseReadings } from "./loose-steps";

interface Recognition {
  intents: readonly Intent2d[];
  coverage: Coverage;
  /** How many phrases were understood, with steps or without. */
  matchCount: number;
  /** What the statement gives, without its questions and goals. */
  givens: string;
  /** What it tells of the figure besides, with nothing to draw: "AD gặp (O) tại K", "Biết góc AMB = 60°" */
  known: string;
  /** The statement without what it asks. */
  told: string;
  /** Its clauses in which nothing is to be drawn: questions, and what is to be proved. */
  asked: readonly string[];
}

const repairText = perProblem((text) => normalizeProblemText2d(text));

/** The form in which all later steps read a statement. */
export const normalizeStatement = perProblem((text: string): string =>
  setRemarksApart(applyRepairs(repairText(text), CIRCLE_WORDINGS)),
);

/** What a statement tells before it asks, in its own words: nobody has turned them into others yet. */
export const tellAsTyped = (text: string): string => beforeQuestions(setRemarksApart(repairText(text)));

/** Up to the sentence that asks first. */
function beforeQuestions(text: string): string {
  const asked = first(ASKS, text)?.at ?? text.length;
  return asked < text.length ? text.slice(0, text.lastIndexOf(".", asked - 1) + 1) : text;
}

/** What makes one list of the steps that rules write side by side: each counts on what those before it have done. */
const CLEANUPS: readonly ((steps: readonly Intent2d[]) => readonly Intent2d[])[] = [
  dropRepeats,
  dropUsualCircles,
  dropSpareLines,
  drawOnGivenDiameters,
  dropRetoldCircles,
  drawCirclesInUse,
  dropWeakerPointDefinitions,
];

/** A statement that makes no whole figure is asked for again, for a part of one. */
export const recognizeIntents2d = perProblem((text): Recognition => {
  const clauses = splitClauses2d(text);
  const geometry = clauses.filter((clause) => clause.hasGeometry);
  const asked = clauses.findIndex((clause) => !clause.hasGeometry && ASKS.test(clause.text));
  const inner = findInnerCircle(text);
  const toRules = (part: string): string => inner?.rename(part) ?? part;
  const problem = blankGoals(text, clauses);
  const toRead = geometry.map((clause) => ({ ...clause, text: toRules(clause.text) }));
  const matches = dropLooseReadings(runRules2d({ problem: toRules(problem), clauses: toRead }), geometry);
  const read = dropAskedCircles(
    matches.flatMap((match) => match.intents),
    clauses,
  );
  const steps: readonly Intent2d[] = inner ? centreTogether(read, inner) : read;
  const intents = CLEANUPS.reduce((list, clean) => clean(list), steps);
  const explained = new Set(matches.flatMap((match) => match.clauseIds));
  return {
    intents: markHalfCircles(intents, text),
    coverage: computeCoverage(
      clauses,
      [...explained].filter((id) => !holdsUnknownWord(clauses[id]?.text ?? "")),
    ),
    matchCount: matches.length,
    givens: geometry.map((clause) => clause.text).join(". "),
    known: clauses
      .slice(0, asked < 0 ? clauses.length : asked)
      .concat(clauses.slice(asked).filter(({ text }) => asked >= 0 && tellsFact(text)))
      .flatMap(({ text, hasGeometry }) => (hasGeometry ? [] : text))
      .join(". "),
    told: blank(
      text,
      clauses,
      ({ id, text, hasGeometry }) => !hasGeometry && asked >= 0 && id >= asked && !tellsFact(text),
    ),
    asked: clauses.flatMap(({ text, hasGeometry }) => (hasGeometry ? [] : text)),
  };
});

export const recognizeProblemText2d = (text: string): Recognition =>
  recognizeIntents2d(normalizeStatement(text));

type MatchResult =
  | ({ ok: true } & Recognition)
  | { ok: false; reason: "no-match" | "incomplete-coverage"; coverage: Coverage };

/** The steps of a statement that is understood as a whole. */
export function matchIntents2d(text: string): MatchResult {
  const recognition = recognizeIntents2d(text);
  const { coverage, matchCount } = recognition;
  if (matchCount === 0) return { ok: false, reason: "no-match", coverage };
  return coverage.complete
    ? { ok: true, ...recognition }
    : { ok: false, reason: "incomplete-coverage", coverage };
}

/** From the first question on, what a statement says may be what is to be found. */
const ASKS = phrase`${WORD_START}(?:${cap("chứng")}~(?:minh|tỏ)|CMR|${cap("tính")}|${cap("tìm")}|${cap("hỏi")}|${cap("kể")} tên|[Ss]o sánh|[Xx]ác~định(?! (?:các |hai )?điểm [A-Z]))${WORD_END}|\?|^a~\)`;

// "3) ...", "2,5) ...", "R) ..." is the tail of a bracket that the cut went through; "3) Chứng minh" is a question
const BRACKET_TAIL = /^\s*(?:\d+(?:[.,]\d+)?|[Rr])\s*\)(?!\s*\p{Lu}\p{Ll})/u;

/** The text without the goals that speak of figures: what is to be proved must not be drawn as given. */
const blankGoals = (text: string, clauses: readonly Clause[]): string =>
  blank(
    text,
    clauses,
    (clause) => !clause.hasGeometry && !BRACKET_TAIL.test(clause.text) && hasGeometryKeyword(clause.text),
  );

function blank(text: string, clauses: readonly Clause[], isGoal: (clause: Clause) => boolean): string {
  let blanked = "";
  let done = 0;
  // A clause has commas for the semicolons of its lists.
  const plain = text.replaceAll(";", ",");
  for (const clause of clauses) {
    const at = plain.indexOf(clause.text.replaceAll(";", ","), done);
    if (at < 0) continue;
    const end = at + clause.text.length;
    blanked += text.slice(done, at) + (isGoal(clause) ? " " : clause.text);
    done = end;
  }
  return blanked + text.slice(done);
}
