/** A quadrilateral that is named before it is called one: "ABCD là tứ giác có hai đường chéo AC và BD cắt nhau tại O". */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawShapeIntent,
} from "../plane_model/intents";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_START, NAME_END, PAIR, QUADRUPLE, sortedLetters } from "../text/labels";
import { first, gap, opt, phrase } from "../text/phrase";

/**
 * A "tứ giác" followed by "nội tiếp" or "ngoại tiếp", with or without "lồi", must not match: its
 * corners depend on a circle, which a plain quadrilateral would ignore.
 */
const QUAD = phrase`${CAPITALS_START}${QUADRUPLE("corners")} là ${opt("một")}tứ~giác(?! ${opt("lồi")}(?:nội|ngoại)~tiếp)`;
const DIAGONALS_MEET = phrase`đường~chéo ${PAIR("one")}~(?:,|và)~${PAIR("two")}${NAME_END}${gap(40)}cắt nhau (?:tại|ở) ${opt("điểm")}${CAPITAL("O")}${NAME_END}`;

export const quadDiagonals: PlaneRule = {
  id: "quad-diagonals",
  example: "Cho ABCD là tứ giác có hai đường chéo AC và BD cắt nhau tại O",
  patterns: [QUAD],
  match: eachClause(function* ({ text }) {
    // Four different letters are needed: "ABCA" has only three, so the clause yields nothing.
    const corners = first(QUAD, text)?.corners;
    if (!corners || new Set(corners).size < 4) return;
    const steps: Intent2d[] = [makeDrawShapeIntent("quadrilateral", [...corners])];
    const { one = "", two = "", O = "" } = first(DIAGONALS_MEET, text) ?? {};
    // O must be a new point, and the two pairs together must use each corner once: AC and BD sort
    // to ABCD, AC and AB don't. Otherwise the quadrilateral is still drawn, without diagonals.
    if (O && !corners.includes(O) && sortedLetters(one + two) === sortedLetters(corners))
      steps.push(
        ...[one, two].map((line) => makeConnectIntent(line.charAt(0), line.charAt(1))),
        makeAddPointIntent(O, { kind: "intersection", of: [one, two] }),
      );
    yield steps;
  }),
};
