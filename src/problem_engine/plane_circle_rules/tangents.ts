/** Tangents at points of a circle. Where they meet others is read with all lines. */
import { nameTangents, readTouchPoints } from "../plane_phrases/tangent-lines";
import { eachClause, type PlaneRule } from "../rules/rule";
import { phrase, WORD_END } from "../text/phrase";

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
