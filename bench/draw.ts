/** What each step of the problem engine makes of a statement, for whoever mends a wording. */
import { compileFigureCode } from "../src/figure/compile";
import { findMissed } from "../src/problem_engine/checks/as-typed/relations";
import { findUnseenSizes } from "../src/problem_engine/checks/as-typed/sizes";
import { listFacts } from "../src/problem_engine/checks/as-typed/telling";
import { readFacts } from "../src/problem_engine/checks/plane-facts/stated-facts";
import { normalizeStatement } from "../src/problem_engine/checks/plane-figure/statement";
import { findStrangeWords } from "../src/problem_engine/checks/strange-words";
import { findUnseenLines } from "../src/problem_engine/checks/told-lines";
import { detectModeSmart } from "../src/problem_engine/detect-frame";
import { namesInGoals, namesSpokenOf } from "../src/problem_engine/front/clauses/goal-names";
import { withPlainSigns } from "../src/problem_engine/front/marks/plain-signs";
import { normalizeProblemText3d } from "../src/problem_engine/front/space";
import { withoutSurroundings } from "../src/problem_engine/front/talk/surroundings";
import {
  readMarks,
  readTyped,
  readWhole,
  tellInOrder,
  tellInPieces,
} from "../src/problem_engine/front/typed";
import { inOneUnit } from "../src/problem_engine/front/wordings/plane-sizes";
import { nameSolid } from "../src/problem_engine/front/wordings/unnamed-solids";
import { tellPlainly } from "../src/problem_engine/generate";
import { proseOf, readStory } from "../src/problem_engine/grammar/reader";
import { generateFromProblem } from "../src/problem_engine/index";
import { readPlane } from "../src/problem_engine/plane/read";
import { readAlone } from "../src/problem_engine/solids/draw-alone";
import type { Unread } from "../src/problem_engine/solids/whole-story";
import { readData } from "../src/problem_engine/story/data";

/**
 * A clause with the unknown words «foo» and «bar» becomes one line, «unread: foo; bar in «…»»,
 * indented so that it stands under the bullet of its telling.
 */
const tellUnread = (unread: readonly Unread[]): string[] =>
  unread.map(
    ({ clause, unknown }) => `    unread: ${unknown.map(({ words }) => words).join("; ")} in «${clause}»`,
  );

/** Each telling of a plane statement, with the words that nobody knows. */
function tellPlane(statement: string): string[] {
  // Normalizing comes before the Set, so a statement whose telling in pieces differs only in what
  // that evens out is read and printed once.
  const tellings = new Set([tellInPieces(statement), statement].map(normalizeStatement));
  return [...tellings].flatMap((told) => {
    // The unread words are listed whether or not there is a whole reading; the facts need one, and
    // say "none" when the list is empty.
    const { whole, unread } = readPlane(told);
    return [
      `• ${told}`,
      ...tellUnread(unread),
      ...(whole
        ? [
            `    facts: ${
              readFacts(told)
                .map(({ text }) => text)
                .join("; ") || "none"
            }`,
          ]
        : []),
    ];
  });
}

/** The same for solids, which are read in pieces where the other telling gives no figure. */
const tellSpace = (statement: string, typed: string): string[] =>
  [...new Set([statement, tellInPieces(typed)].map((told) => nameSolid(inOneUnit(told))))].flatMap((told) => {
    // The reader gets the text as nameSolid left it, while the bullet shows it after
    // normalizeProblemText3d, so the printed line can differ from what was read.
    const { whole, unread } = readAlone(told);
    return [
      `• ${normalizeProblemText3d(told)}`,
      ...tellUnread(unread),
      ...(whole ? [`    conditions: ${whole.story.conditions.length}`] : []),
    ];
  });

/**
 * For the two coordinate frames, which have a single telling and so no bullets. Things without a
 * name are left out of the list, so it can be shorter than what the reader found.
 */
const tellStory = (statement: string, isFlat: boolean): string[] => {
  const data = readData(statement, isFlat);
  const { things, conditions, skipped } = readStory(data, isFlat);
  const named = things.filter(({ name }) => name);
  return [
    `as it is read: ${proseOf(data, isFlat)}`,
    `things: ${named.map(({ kind, name }) => `${kind} ${name}`).join(", ") || "none"}`,
    `conditions: ${conditions.length}`,
    `passed over: ${skipped.join(" ") || "nothing"}`,
  ];
};

/**
 * Keyed by what chooseRoad returns. A road without an entry, such as "3d", falls to tellSpace, so
 * a new frame needs a line here unless it is to be told as a solid. The first argument is the text
 * that tell() calls typed, the second its whole reading.
 */
const TELLERS: Readonly<Record<string, (statement: string, typed: string) => string[]>> = {
  oxy: (statement) => tellStory(statement, true),
  oxyz: (statement) => tellStory(statement, false),
  "2d": tellPlane,
};

/**
 * A requested mode wins, unless the detected frame begins with it and so says the same or more.
 * With mode "3d", a detected "2d" gives "3d"; without a mode the detected frame stands.
 */
function chooseRoad(typed: string, mode?: string): string {
  const frame = detectModeSmart(withPlainSigns(typed));
  return mode === undefined || frame.startsWith(mode) ? frame : mode;
}

/** Which check has found each gap of a figure that is shown as a part. */
function tellGaps(statement: string, code: string): string[] {
  // The checks compare wordings of the statement with the figure compiled from the code, so the
  // code must be the one generated for this very statement.
  const [typed, whole, figure] = [readTyped(statement), readWhole(statement), compileFigureCode(code)];
  const isSeen = (name: string): boolean => figure.pts.has(name);
  const told = listFacts(readMarks(statement));
  // The keys are printed as they stand and tell the reader which check to open. The goal names
  // come as a full list and are filtered here by the points of the figure; strange-words looks at
  // the text alone.
  const gaps = {
    "front/clauses/goal-names": [...namesInGoals(whole), ...namesSpokenOf(whole)].filter(
      (name) => !isSeen(name),
    ),
    "told-lines": findUnseenLines(typed, whole, figure),
    "as-typed/sizes": findUnseenSizes(told, figure),
    "as-typed/relations": findMissed(told, figure),
    "strange-words": findStrangeWords(readMarks(statement)),
  };
  // A check that found nothing gives an empty array, which flatMap drops, so it prints no line. If
  // K is both asked for and spoken of but not drawn, the Set leaves one K.
  return Object.entries(gaps).flatMap(([check, found]) =>
    found.length > 0 ? `gap, by ${check}: ${[...new Set(found)].join("; ")}` : [],
  );
}

/** Who changed, read, drew or refused it. It is read more than once, so the same is told once. */
function tellNotes(notes: string[]): string[] {
  // splice empties the caller's array in place; draw.mjs hands the same one over for the next
  // statement.
  return [...new Set(notes.splice(0))].map((line) => `  ${line}`);
}

/**
 * Gives one block of text for one statement: who worked on it, the road, what was read, the gaps
 * if the figure is partial, then the code or the refusal. The order of the calls matters, because
 * the notes gather in a shared array.
 */
export function tell(problem: string, notes: string[], mode?: string): string {
  const statement = tellPlainly(withoutSurroundings(problem), mode);
  const typed = tellInOrder(readWhole(statement));
  const road = chooseRoad(typed, mode);
  // Drops whatever the readings above, or those for an earlier statement, have left, so that the
  // notes come from the generation alone.
  notes.length = 0;
  // The engine gets the problem as it was given, not the prepared statement, and so does its own
  // preparing.
  const result = generateFromProblem(problem, { mode });
  // Must be taken before the tellers below run, since they read the statement again.
  const who = tellNotes(notes);
  return [
    ...who,
    `mode: ${road}`,
    ...(TELLERS[road] ?? tellSpace)(typed, readWhole(statement)),
    ...(result.ok && result.partial ? tellGaps(statement, result.code) : []),
    result.ok
      ? `${result.partial ? `partial: ${result.partial.message}\n` : ""}${result.provider}\n${result.code}`
      : `refused: ${result.reason}: ${result.message}`,
  ].join("\n");
}
