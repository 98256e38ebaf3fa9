/** Tangents at points of a circle, and the two from a point outside. Where they meet others is read with all lines. */
import { type Intent2d, makeDrawLineIntent, makePointOutside } from "../plane_model/intents";
import { theCircle } from "../plane_phrases/circle-text";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { nameTangents, readTouchPoints } from "../plane_phrases/tangent-lines";
import { eachClause, type PlaneRule } from "../rules/rule";
import { PRIMED } from "../text/labels";
import { cap, first, gap, opt, phrase, WORD_END, WORD_START } from "../text/phrase";

/** "tia Ax là tiếp tuyến tại A": the line has a name of its own. */
const IS_RAY = phrase`tia [A-Z][xyzt]${WORD_END} là tiếp~tuyến`;

export const tangentAt: PlaneRule = {
  example: "Cho đường tròn (O). Tiếp tuyến tại B và C của (O) cắt nhau tại M",
  patterns: [phrase`[Tt]iếp~tuyến|tiếp~xúc`],
  match: eachClause(function* ({ text }, { problem }) {
    if (IS_RAY.test(text)) return;
    const steps = [
      ...[...nameTangents(text, problem).drawn.values()].flat(),
      ...readTouchPoints(text, problem),
    ];
    if (steps.length > 0) yield steps;
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// From a point outside, without touch points: "Từ A vẽ hai tiếp tuyến đến (O)"

const DRAW = `${cap("vẽ")} ${opt("một|hai|các|2")}tiếp~tuyến`;
const TO = `(?:đến|tới|với) ${theCircle("O")}` as const;
const FROM = `${opt("điểm")}${PRIMED("A")}${WORD_END}` as const;
const UNNAMED = [
  // "Vẽ hai tiếp tuyến từ A đến (O)"
  phrase`${DRAW} từ ${FROM} ${TO}`,
  // "Từ A nằm ngoài đường tròn vẽ hai tiếp tuyến đến (O)"
  phrase`${WORD_START}${cap("từ")} ${FROM}${gap(40)}${DRAW} ${TO}`,
];

const TELLS_PLACE = phrase`ngoài|trên|thuộc`;

/** Without touch points the tangents have no end. */
const drawTangents = (from: string, circle: string): Intent2d =>
  makeDrawLineIntent("t", "tangentFromExt", { from, circle });

export const tangentFromExt: PlaneRule = {
  example: "Cho đường tròn (O) và điểm A nằm ngoài (O). Từ A vẽ hai tiếp tuyến đến (O)",
  patterns: [phrase`tiếp~tuyến`],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    const pair = UNNAMED.map((form) => first(form, text)).find((found) => found);
    if (!pair) return;
    const { A, O: circle } = pair;
    // A point of which nothing else is told stands where it has two tangents.
    const isNew = !isNamedBefore(problem.slice(0, placeOf(clause, problem) + pair.at), A);
    yield [
      ...(isNew && !TELLS_PLACE.test(pair.text) ? [makePointOutside(A, circle)] : []),
      drawTangents(A, circle),
    ];
  }),
};
