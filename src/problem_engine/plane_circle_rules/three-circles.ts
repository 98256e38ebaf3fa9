/** Three circles about the corners of a triangle that touch each other where the circle in the triangle touches its sides. */
import { makeAddPointIntent, makeCircleAbout, makeDrawShapeIntent } from "../plane_model/intents";
import { readThreeCircles } from "../plane_phrases/three-circles";
import { eachClause, type PlaneRule } from "../rules/rule";
import { phrase } from "../text/phrase";

export const threeCircles: PlaneRule = {
  example: "Ba đường tròn (A), (B), (C) đôi một tiếp xúc ngoài tại D, E, F",
  patterns: [phrase`(?:[Bb]a|3) đường~tròn`],
  match: eachClause(function* ({ text }, { problem }) {
    // The clause only decides whether the rule fires. The names are read again from the whole
    // problem, so they come from its first match there.
    const [told] = readThreeCircles(text);
    const [three] = told ? readThreeCircles(problem) : [];
    if (!three) return;
    const [A, B, C] = three.centres;
    const middle = `${A}${B}${C}_i`;
    // A touch point that has no name borrows one from the centre at the same index, such as "B_t"
    // for the second.
    const touches = three.touches.map((touch, i) => touch || `${three.centres[i]}_t`);
    // Sides and touches share their index: for A, B, C the feet lie on AB, BC, CA. Each circle is
    // drawn through the foot on the side that starts at its centre, and it meets the other side
    // there too, since both tangents from a corner to the incircle are equally long.
    const sides = [A + B, B + C, C + A];
    yield [
      makeDrawShapeIntent("triangle", three.centres),
      makeAddPointIntent(middle, { kind: "incenter", of: three.centres }),
      ...touches.map((touch, i) =>
        makeAddPointIntent(touch, { kind: "perpFoot", from: middle, onLine: sides[i]! }),
      ),
      ...three.centres.map((centre, i) => makeCircleAbout(centre, touches[i]!)),
    ];
  }),
};
