/** Altitudes of a figure that is not the problem's triangle: of trapezoids, and of triangles named with each altitude. */
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { placeOf } from "../plane_phrases/named-before";
import { LINE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITALS_END, QUADRUPLE, sortedLetters, splitPairList } from "../text/labels";
import { all, cap, first, listOf, named, opt, phrase } from "../text/phrase";
import { findLegs } from "./trapezoid-layout";

/**
 * The foot is added before the segment, which needs both its ends.
 */
const drawAltitude = (vertex: string, foot: string, onLine: string): Intent2d[] => [
  makeAddPointIntent(foot, { kind: "perpFoot", from: vertex, onLine }),
  makeConnectIntent(vertex, foot),
];

const ALTITUDE = `${LINE_WORD}~cao`;
const NAMES = named("names", listOf(`[A-Z]{2}${CAPITALS_END}`, 1));

// ---------------------------------------------------------------------------------------------------------------

const TRAPEZOID = phrase`hình thang ${opt("cân|vuông")}${QUADRUPLE("corners")}${CAPITALS_END}`;
const TRIANGLE_WORD = phrase`tam~giác`;
/** "đường cao AH, BK" */
const ALTITUDES = phrase`(?:${ALTITUDE}|${cap("chiều")}~cao) ${NAMES}`;

export const trapezoidAltitudes: PlaneRule = {
  example: "Cho hình thang ABCD có AB // CD. Vẽ các đường cao AH, BK",
  patterns: [TRAPEZOID],
  match: eachClause(function* (clause, { problem }) {
    const { text } = clause;
    // The corners are read from the whole problem, since the clause that draws the altitudes need
    // not name the trapezoid again.
    const [a = "", b = "", c = "", d = ""] = first(TRAPEZOID, problem)?.corners ?? "";
    // An altitude may be that of a triangle which is named by then.
    if (!a || TRIANGLE_WORD.test(problem.slice(0, placeOf(clause, problem) + text.length))) return;
    // Letters are sorted on both sides of the comparison, so a leg told as AD also rules out the
    // side spelled DA.
    const legs = findLegs(problem, [a, b, c, d]).map(sortedLetters);
    // With BC // AD in ABCD, the legs AB and CD drop out and BC and DA stay, spelled in the order
    // of going round.
    const bases = [a + b, b + c, c + d, d + a].filter((side) => !legs.includes(sortedLetters(side)));
    for (const { names } of all(ALTITUDES, text)) {
      for (const [vertex = "", foot = ""] of splitPairList(names)) {
        // The altitude must start in a corner on a base and end in a letter that is on neither, so
        // a pair such as AC gives nothing.
        const isOwn = bases.join("").includes(vertex) && !bases.join("").includes(foot);
        // For BH with the bases BC and DA, BC holds B, so H falls on DA.
        const base = bases.find((side) => !side.includes(vertex));
        if (isOwn && base) yield drawAltitude(vertex, foot, base);
      }
    }
  }),
};
