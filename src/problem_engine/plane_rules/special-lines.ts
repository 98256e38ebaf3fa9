/** Lines that bear a name of their own: Euler's line, the radical axis of two circles, Simson's line of a point. */

import { makeAddPointIntent, makeDrawLineIntent } from "../plane_model/intents";
import { CIRCLE_REFERENCE } from "../plane_phrases/circle-text";
import { isNamedBefore } from "../plane_phrases/named-before";
import { findOnlyNamedTriangle } from "../plane_phrases/which-figure";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, NAME_END, oppositeSideOf } from "../text/labels";
import { all, first, opt, phrase, WORD_END, WORD_START } from "../text/phrase";

const EULER = phrase`đường ${opt("thẳng")}[Ee]uler${WORD_END}`;
/** Its centres all fall on one point. */
const EQUILATERAL = phrase`${WORD_START}đều${WORD_END}`;
/**
 * The word is what lets a statement use the letter beforehand: with "trực tâm H" the letter H
 * still names the orthocentre, with "H là trung điểm của BC" it doesn't.
 */
const CENTRES = [
  { name: "G", kind: "centroid", word: phrase`trọng~tâm` },
  { name: "H", kind: "orthocenter", word: phrase`trực~tâm|đường~cao` },
  { name: "O", kind: "circumcenter", word: phrase`(?:ngoại|nội)~tiếp|trung~trực` },
] as const;

/**
 * The triangle and its letters are sought in the whole problem, the line's name only in the
 * clause, so the steps come from the clause that asks for the line.
 */
export const eulerLine: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ đường thẳng Euler của tam giác ABC",
  patterns: [EULER],
  match: eachClause(function* ({ text }, { problem }) {
    const of = findOnlyNamedTriangle(problem);
    // A letter that the statement uses for something else can't name the centre.
    const isTaken = CENTRES.some(({ name, word }) => isNamedBefore(problem, name) && !word.test(problem));
    if (!of || isTaken || EQUILATERAL.test(problem) || !EULER.test(text)) return;
    // The centres come before the line, which refers to them by name. For ABC the line is
    // "eulerABC" through G, H and O.
    yield [
      ...CENTRES.map(({ name, kind }) => makeAddPointIntent(name, { kind, of })),
      makeDrawLineIntent(`euler${of.join("")}`, "lineThrough", { points: CENTRES.map(({ name }) => name) }),
    ];
  }),
};

const RADICAL_AXIS = phrase`đẳng~phương${WORD_END}`;

export const radicalAxis: PlaneRule = {
  example: "Cho hai đường tròn (O; 3cm) và (I; 2cm). Vẽ trục đẳng phương của hai đường tròn",
  patterns: [RADICAL_AXIS],
  match: eachClause(function* ({ text }, { problem }) {
    // The set counts a circle once however often the statement refers to it.
    const names = new Set(all(CIRCLE_REFERENCE, problem).map(({ O }) => O));
    const [circle1, circle2, another] = names;
    // With a third circle it is open which two are meant, so nothing is drawn.
    if (!circle1 || !circle2 || another || !RADICAL_AXIS.test(text)) return;
    yield [makeDrawLineIntent(`rad${circle1}${circle2}`, "radicalAxis", { circle1, circle2 })];
  }),
};

const SIMSON = phrase`(?<![A-Za-z])[Ss]imson${WORD_END}`;
const SIMSON_OF = phrase`[Ss]imson của ${opt("điểm")}${CAPITAL("P")}${NAME_END}`;
/**
 * Takes "(O)" as well as "(O; 3cm)".
 */
const SOME_CIRCLE = phrase`\(~${CAPITAL("O")}~(?:[;,][^()]*)?\)`;
/** Radians on the circle, where the point is free. */
const ANYWHERE = 0.7;

export const simson: PlaneRule = {
  example: "Cho tam giác ABC nội tiếp (O). Vẽ đường thẳng Simson của điểm P",
  patterns: [SIMSON],
  match: eachClause(function* ({ text }, { problem }) {
    const triangle = findOnlyNamedTriangle(problem);
    const circle = first(SOME_CIRCLE, problem)?.O;
    const P = first(SIMSON_OF, problem)?.P;
    // From a vertex, two of the three feet would fall on that vertex.
    if (!triangle || !circle || !P || triangle.includes(P) || !SIMSON.test(text)) return;
    // The number follows the vertex opposite the side: for ABC, SABC1 lies on BC, SABC2 on AC and
    // SABC3 on AB.
    const feet = triangle.map((vertex, i) => {
      const onLine = oppositeSideOf(vertex, triangle) ?? "";
      return makeAddPointIntent(`S${triangle.join("")}${i + 1}`, { kind: "perpFoot", from: P, onLine });
    });
    // The point has to come first, as the feet are dropped from it. The feet lie on one line only
    // because it is on the circumscribed circle.
    yield [
      makeAddPointIntent(P, { kind: "onCircle", circle, theta: ANYWHERE }),
      ...feet,
      makeDrawLineIntent(`simson${P}`, "lineThrough", { points: feet.map(({ name }) => name) }),
    ];
  }),
};
