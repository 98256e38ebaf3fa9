/** Circles about and in triangles. */
import { placeOf } from "../plane_phrases/named-before";
import { drawTriangleCircle, scanTriangleCircles } from "../plane_phrases/triangle-circles";
import type { PlaneRule } from "../rules/rule";
import { phrase } from "../text/phrase";

/** Each circle is drawn once; what tells it again is explained by it. */
export const circleTriangle: PlaneRule = {
  example: "Cho tam giác ABC nội tiếp đường tròn (O)",
  patterns: [phrase`(?:nội|ngoại)~tiếp`],
  // The sets last for the whole problem, so a circle told again in a later clause gives an entry
  // for that clause with no steps.
  match({ problem, clauses }) {
    const drawn = new Set<string>();
    const names = new Set<string>();
    return clauses.flatMap((clause) =>
      scanTriangleCircles(clause.text).map((told) => {
        // Only the text before the phrase is passed on, with the names used so far.
        const circle = drawTriangleCircle(told, problem.slice(0, placeOf(clause, problem) + told.at), names);
        // Kind and triangle together: circles about and in ABC stay apart.
        const key = `${told.spec}:${told.triangle}`;
        const intents = drawn.has(key) ? [] : [circle];
        drawn.add(key);
        names.add(circle.name);
        return { clauseIds: [clause.id], intents };
      }),
    );
  },
};
