/** What each step of the problem engine makes of a statement, for whoever mends a wording. */
import { compileFigureCode } from "../src/figure/compile";
import { findMissed } from "../src/problem_engine/as_typed/relations";
import { findUnseenSizes } from "../src/problem_engine/as_typed/sizes";
import { listFacts } from "../src/problem_engine/as_typed/telling";
import { runRules3d } from "../src/problem_engine/catalogue/run-space";
import { readData } from "../src/problem_engine/coordinates/data";
import { readPlane } from "../src/problem_engine/coordinates/in-plane/read";
import { findBroken } from "../src/problem_engine/coordinates/on-solids/agree";
import { readAlone } from "../src/problem_engine/coordinates/on-solids/draw-alone";
import { findUnread } from "../src/problem_engine/coordinates/on-solids/unread";
import { proseOf, readStory } from "../src/problem_engine/coordinates/reader";
import { detectModeSmart } from "../src/problem_engine/detect-frame";
import { namesInGoals, namesSpokenOf } from "../src/problem_engine/front/clauses/goal-names";
import { splitClauses3d } from "../src/problem_engine/front/clauses/space";
import { withPlainSigns } from "../src/problem_engine/front/marks/plain-signs";
import { withoutSurroundings } from "../src/problem_engine/front/marks/surroundings";
import { normalizeProblemText3d } from "../src/problem_engine/front/space";
import {
  readMarks,
  readTyped,
  readWhole,
  tellInOrder,
  tellInPieces,
} from "../src/problem_engine/front/typed";
import { tellPlainly } from "../src/problem_engine/generate";
import { drawPlane } from "../src/problem_engine/generators";
import { generateFromProblem } from "../src/problem_engine/index";
import { readFacts } from "../src/problem_engine/plane_facts/stated-facts";
import { normalizeStatement } from "../src/problem_engine/plane_figure/statement";
import { runPipeline3d } from "../src/problem_engine/space_figure/pipeline";
import { findStrangeWords } from "../src/problem_engine/strange-words";
import type { Clause } from "../src/problem_engine/text/clause";
import { findUnseenLines } from "../src/problem_engine/told-lines";
import { shortSpaceStep } from "../src/testing/short-space-steps";

interface Read {
  readonly ruleId: string;
  readonly clauseIds: readonly number[];
  readonly steps: readonly string[];
}

function tellClauses(clauses: readonly Clause[], matches: readonly Read[]): string[] {
  const tell = ({ ruleId, steps }: Read) => `    ${ruleId}: ${steps.join("; ") || "(no step)"}`;
  const ofAll = matches.filter(({ clauseIds }) => clauseIds.length === 0);
  return [
    ...clauses.flatMap(({ id, text, hasGeometry }) => [
      `${hasGeometry ? "•" : "◦"} ${text}`,
      ...matches.filter(({ clauseIds }) => clauseIds.includes(id)).map(tell),
    ]),
    ...(ofAll.length > 0 ? ["• of the whole statement", ...ofAll.map(tell)] : []),
  ];
}

/** Each telling of a plane statement, with the words that nobody knows. */
function tellPlane(statement: string): string[] {
  const tellings = new Set([tellInPieces(statement), statement].map(normalizeStatement));
  return [...tellings].flatMap((told) => {
    const { whole, unread } = readPlane(told);
    return [
      `• ${told}`,
      ...unread.map(
        ({ clause, unknown }) => `    unread: ${unknown.map(({ words }) => words).join("; ")} in «${clause}»`,
      ),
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

function tellSpace(statement: string): string[] {
  const problem = normalizeProblemText3d(statement);
  const clauses = splitClauses3d(problem);
  const geometry = clauses.filter(({ hasGeometry }) => hasGeometry);
  const matches = runRules3d({
    problem,
    typed: statement,
    clauses: geometry,
    drawPlane,
  });
  const told = matches.map((match) => ({ ...match, steps: match.intents.map(shortSpaceStep) }));
  const result = runPipeline3d(statement);
  return [
    ...tellClauses(clauses, told),
    `checks: ${result.ok ? "passed" : `${result.reason} ${result.detail ?? ""}`}`,
  ];
}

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

const TELLERS: Readonly<Record<string, (statement: string) => string[]>> = {
  oxy: (statement) => tellStory(statement, true),
  oxyz: (statement) => tellStory(statement, false),
  "2d": tellPlane,
};

function chooseRoad(typed: string, mode?: string): string {
  const frame = detectModeSmart(withPlainSigns(typed));
  return mode === undefined || frame.startsWith(mode) ? frame : mode;
}

function findSolidGaps(typed: string): Readonly<Record<string, readonly string[]>> {
  const ruled = runPipeline3d(typed);
  const { whole, unread } = readAlone(typed);
  return {
    "space_figure/pipeline": ruled.ok ? ruled.unheeded : [],
    "coordinates/on-solids/unread": ruled.ok ? findUnread(typed, ruled.state, unread) : [],
    "coordinates/on-solids/agree": ruled.ok && whole ? findBroken(whole, ruled.state) : [],
  };
}

/** Which check has found each gap of a figure that is shown as a part. */
function tellGaps(statement: string, code: string, road: string): string[] {
  const [typed, whole, figure] = [readTyped(statement), readWhole(statement), compileFigureCode(code)];
  const isSeen = (name: string): boolean => figure.pts.has(name);
  const told = listFacts(readMarks(statement));
  const gaps = {
    ...(road === "3d" ? findSolidGaps(typed) : {}),
    "front/clauses/goal-names": [...namesInGoals(whole), ...namesSpokenOf(whole)].filter(
      (name) => !isSeen(name),
    ),
    "told-lines": findUnseenLines(typed, whole, figure),
    "as_typed/sizes": findUnseenSizes(told, figure),
    "as_typed/relations": findMissed(told, figure),
    "strange-words": findStrangeWords(readMarks(statement)),
  };
  return Object.entries(gaps).flatMap(([check, found]) =>
    found.length > 0 ? `gap, by ${check}: ${[...new Set(found)].join("; ")}` : [],
  );
}

export function tell(problem: string, mode?: string): string {
  const statement = tellPlainly(withoutSurroundings(problem), mode);
  const typed = tellInOrder(readWhole(statement));
  const road = chooseRoad(typed, mode);
  const result = generateFromProblem(problem, { mode });
  return [
    `mode: ${road}`,
    ...(TELLERS[road] ?? tellSpace)(typed),
    ...(result.ok && result.partial ? tellGaps(statement, result.code, road) : []),
    result.ok
      ? `${result.partial ? `partial: ${result.partial.message}\n` : ""}${result.provider}\n${result.code}`
      : `refused: ${result.reason}: ${result.message}`,
  ].join("\n");
}
