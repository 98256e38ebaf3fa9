/*
 * Sends whole statements through `recognizeProblemText2d`, so that it covers how the rules share
 * one line instead of how each behaves alone. The result is cut down to point and line steps and
 * joined into one string, which makes the order part of the expectation.
 */
import { expect, it } from "vitest";
import { shortStep } from "../catalogue/short-steps";
import { recognizeProblemText2d } from "../plane_figure/recognise";

/** What all rules together make of a line through a point: its points and helpers, without triangle and segments. */
const linesOf = (statement: string): string =>
  recognizeProblemText2d(`Cho tam giác ABC. ${statement}`)
    .intents.filter(({ op }) => op === "add-point" || op === "draw-line")
    .map((step) => shortStep(step).replace(/ (?:intersection of|lineThrough points)/, ""))
    .join("; ");

/**
 * The helper line is named after the point it runs through, and the later cuts refer to it by that
 * name.
 */
const PAR_M = "line parM parallelThrough through=M to=BC";

// Where a perpendicular meets its base at a named H, H becomes a foot, and the line is still drawn
// because K is cut from it. "KM ⊥ AB" with M on AB needs only the foot. A parallel to AB through A
// would be AB itself, so that case expects nothing.
it.each([
  ["Qua M vẽ đường thẳng song song với BC cắt AB, AC lần lượt tại E, F", `${PAR_M}; E=parM,AB; F=parM,AC`],
  ["Qua M vẽ đường thẳng song song với BC, cắt AB tại E và cắt AC tại F", `${PAR_M}; E=parM,AB; F=parM,AC`],
  [
    "Qua M vẽ đường thẳng vuông góc với BC tại H, cắt AB tại K",
    "H perpFoot from=M onLine=BC; line prpM perpThrough through=M to=BC; K=prpM,AB",
  ],
  ["Qua M vẽ đường thẳng song song với BC. Đường thẳng này cắt AB tại N", `${PAR_M}; N=parM,AB`],
  [
    "Qua M vẽ đường thẳng song song với BC cắt AC tại E và đường thẳng vuông góc với AB cắt BC tại F",
    `${PAR_M}; E=parM,AC; line prpM perpThrough through=M to=AB; F=prpM,BC`,
  ],
  ["Vẽ tia Ax song song với BC, cắt CD tại E", "line Ax parallelThrough through=A to=BC; E=Ax,CD"],
  ["Đường thẳng vuông góc với AB tại A cắt BC tại D", "line prpA perpThrough through=A to=AB; D=prpA,BC"],
  [
    "AC cắt đường thẳng vẽ từ B song song với DE tại F",
    "line parB parallelThrough through=B to=DE; F=AC,parB",
  ],
  [
    "Qua M vẽ đường thẳng song song với BC cắt tia phân giác của góc BAC tại N",
    `${PAR_M}; line bisBAC angleBisector p1=B vertex=A p2=C; N=parM,bisBAC`,
  ],
  [
    "Cho (O). Qua M vẽ đường thẳng song song với BC cắt tiếp tuyến tại B của (O) tại E",
    `line tB tangentAt through=B circle=O; ${PAR_M}; E=parM,tB`,
  ],
  [
    "Lấy M, N lần lượt trên AB, AC sao cho KM ⊥ AB, KN ⊥ AC",
    "M perpFoot from=K onLine=AB; N perpFoot from=K onLine=AC",
  ],
  ["Qua A vẽ đường thẳng song song với AB cắt CD tại E", ""],
])("%s", (statement, lines) => {
  expect(linesOf(statement)).toBe(lines);
});
