/**
 * New points that a direction fixes: "vẽ ME // AC (E thuộc AB)", "M thuộc AB sao cho OM // BC", "một đường thẳng song song
 * với BC cắt AB, AC tại M, N".
 */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDirectedLineIntent,
} from "../plane_model/intents";
import { readDirections } from "../plane_phrases/angle-facts";
import { nameToldLines } from "../plane_phrases/described-lines";
import { findThroughLines } from "../plane_phrases/directed-lines";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { readCutPoints, readCuts } from "../plane_phrases/read-cuts";
import { readSources, readTakenPoints } from "../plane_phrases/taken-points";
import { DIRECTION, RELATION, SEGMENT_WORD, tellsParallel } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, sortedLetters } from "../text/labels";
import { about, all, cap, first, named, opt, phrase, rewrite } from "../text/phrase";
import { fixOnSides } from "./side-positions";

/** "Vẽ ME // AC E AB": text recognition loses the sign of "E ∈ AB". */
const LOST_SIGN = phrase`(?<=(?://|∥|song~song(?: với)?)~[A-Z]{2}) ${CAPITAL("point")} ${PAIR("line")}${CAPITALS_END}`;

/** "Lấy C trên AB và vẽ CH vuông góc với AD tại H": that says where H is, and nothing of C. */
const DROPPED = phrase`[A-Z]{2}~(?:vuông~góc với|⊥)~[A-Z][A-Za-z] tại `;

const DRAWS_SEGMENT = about`(?:${cap("vẽ")}|,|và)~${opt("đoạn(?: thẳng)?|đường~thẳng")}[A-Z]$1~(?://|∥|⊥|song~song|vuông~góc)`;

/** "MN // AB, AM = 2, MD = 3, BN = 4": more than places the points tells of the whole figure. */
const SIZE = phrase`~,~[A-Z]{2}~=~\d[\d,]*(?:~[cdm]?m)?(?=~(?:[.,;]|$))`;

/** "Vẽ ME // AC, MF // AB (E thuộc AB, F thuộc AC)" */
function* pointsOfSides(written: string, problem: string): Generator<readonly Intent2d[]> {
  const told = rewrite(written, DROPPED, () => "");
  const text = rewrite(told, LOST_SIGN, ({ point, line }) => ` (${point} ∈ ${line})`);
  const sources = readSources(text);
  // "Vẽ MN // BC cắt AC tại N": where a segment is cut in its own end, that end lies on the other line.
  const ends = readDirections(text).map(({ line }) => line.charAt(1));
  const cut = readCutPoints(text).filter(({ name }) => ends.includes(name) && DRAWS_SEGMENT(name).test(text));
  const taken = [...readTakenPoints(text), ...cut].filter(({ name }) => !sources.includes(name));
  const fixed =
    fixOnSides(taken, text, problem) ??
    fixOnSides(
      taken,
      rewrite(text, SIZE, () => ""),
      problem,
    );
  if (fixed?.by === "direction") yield fixed.steps;
}

/** "Đường thẳng song song với BC", through no point that is told */
const FREE_LINE = phrase`${cap("đường")}(?:~thẳng)? ${RELATION}~${opt("với")}${opt("đường~thẳng|tia")}${SEGMENT_WORD}${named("to", "[A-Z]{2}|[A-Z]?[t-z]{1,2}|t[A-Z]|[a-d]\\d?")}${NAME_END}`;
/** Where it meets the first of its lines. */
const FREE_PLACE = 0.38;

function* pointsOfFreeLines(clause: Clause, problem: string): Generator<Intent2d[]> {
  const { text, drawn } = nameToldLines(clause.text, problem, placeOf(clause, problem));
  const told = findThroughLines(text);
  for (const { relation, to, at, end } of all(FREE_LINE, text)) {
    if (told.some((line) => line.at < end && at < line.end)) continue;
    const [first, ...others] = readCuts([""], text, end, problem).cuts;
    const isNew = [first, ...others].every((cut) => cut && !(cut.line + to).includes(cut.point));
    if (!first || others.length === 0 || !isNew || sortedLetters(first.line) === sortedLetters(to)) continue;
    const isParallel = tellsParallel(relation);
    const name = `${isParallel ? "par" : "prp"}${first.point}${to}`;
    yield [
      ...(drawn.get(to) ?? []),
      makeAddPointIntent(first.point, { kind: "onSegment", of: first.line, t: FREE_PLACE }),
      makeDirectedLineIntent(name, isParallel, { through: first.point, to }),
      ...others.map(({ point, line }) =>
        makeAddPointIntent(point, { kind: "intersection", of: [name, line] }),
      ),
    ];
  }
}

/** "Vẽ AD // BC", "Vẽ MD, ME lần lượt song song với AB, AC" */
const DRAWS = phrase`${cap("vẽ")} ${opt("đoạn(?: thẳng)?|tia")}[A-Z]{2}${CAPITALS_END}`;
const FREE_LENGTH = 0.7;
/** What else would have to hold for its end. */
const CONDITION = phrase`cắt|[∈=]|thuộc|${cap("trên")}`;

function* freeSegments(clause: Clause, problem: string): Generator<Intent2d[]> {
  const draws = CONDITION.test(clause.text) ? undefined : first(DRAWS, clause.text);
  const earlier = problem.slice(0, placeOf(clause, problem) + (draws?.at ?? 0));
  for (const { line, to, isParallel } of draws ? readDirections(clause.text) : []) {
    const [[from = "", tip = ""], [Z = "", W = ""]] = [line, to];
    if (!isParallel) continue;
    const areKnown = [from, Z, W].every((name) => isNamedBefore(earlier, name));
    if (!areKnown || isNamedBefore(earlier, tip) || to.includes(from)) continue;
    const place = { points: [from, W, Z], weights: [1, FREE_LENGTH, -FREE_LENGTH] };
    yield [makeAddPointIntent(tip, { kind: "affine", ...place }), makeConnectIntent(from, tip)];
  }
}

const GATE = phrase`${DIRECTION}`;

export const parallelsThroughCut: PlaneRule = {
  example: "Cho tam giác ABC, M là trung điểm của BC. Vẽ ME // AC (E thuộc AB)",
  patterns: [GATE],
  match: eachClause(function* (clause, { problem }) {
    yield* pointsOfSides(clause.text, problem);
    yield* pointsOfFreeLines(clause, problem);
    yield* freeSegments(clause, problem);
  }),
};
