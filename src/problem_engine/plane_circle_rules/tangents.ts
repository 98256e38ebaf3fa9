/** Tangents at points of a circle: "tiếp tuyến tại A của (O)". Where they meet others is read with all lines. */
import { eachClause, type PlaneRule } from "../rules/rule";
import { phrase, WORD_END } from "../text/phrase";
import { nameTangents, readTouchPoints } from "./tangent-lines";

/** "tia Ax là tiếp tuyến tại A", "đường thẳng d là tiếp tuyến …": the line has a name of its own. */
const NAMED_OTHERWISE = phrase`(?:tia [A-Z][xyzt]|đường~thẳng [a-z]{1,2}\d?)${WORD_END} là tiếp~tuyến`;

export const tangentAt: PlaneRule = {
  id: "tangent-at",
  example: "Cho đường tròn (O). Tiếp tuyến tại B và C của (O) cắt nhau tại M",
  patterns: [phrase`[Tt]iếp~tuyến`],
  match: eachClause(function* ({ text }, { problem }) {
    if (NAMED_OTHERWISE.test(text)) return;
    const steps = [...nameTangents(text, problem).drawn.values(), readTouchPoints(text, problem)].flat();
    if (steps.length > 0) yield steps;
  }),
};
