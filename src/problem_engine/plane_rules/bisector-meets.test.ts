/*
 * Feeds short Vietnamese statements to the two bisector rules and compares the drawing steps they
 * give, order included.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { bisectorCutsLines, triangleBisectorsMeet } from "./bisector-meets";

const ABC = "Cho tam giác ABC.";
/**
 * Takes three letters with the vertex in the middle: "BAC" gives p1=B, vertex=A, p2=C.
 */
const bis = (angle: string) =>
  `line bis${angle} angleBisector p1=${angle[0]} vertex=${angle[1]} p2=${angle[2]}`;

// BC lies opposite A, so D needs no bisector line, whereas EF needs bisBAC drawn first. AB
// contains the vertex A, so that rule returns before yielding.
it.each([
  [
    triangleBisectorsMeet,
    `${ABC} Các đường phân giác của góc ABC và góc ACB cắt nhau tại I`,
    "I incenter of=A,B,C; segment B-I; segment C-I",
  ],
  [
    triangleBisectorsMeet,
    `${ABC} Hai đường phân giác góc ngoài tại đỉnh B và C cắt nhau tại K`,
    "K excenter of=A,B,C opposite=A; segment B-K; segment C-K",
  ],
  [bisectorCutsLines, `${ABC} Tia phân giác của góc A cắt BC tại D`, "D angleBisectorFoot from=A onLine=BC"],
  [
    bisectorCutsLines,
    `${ABC} Tia phân giác của góc A cắt BC tại D, cắt EF tại M`,
    `D angleBisectorFoot from=A onLine=BC; ${bis("BAC")}; M intersection of=bisBAC,EF`,
  ],
  [bisectorCutsLines, `${ABC} Tia phân giác của góc A cắt AB tại D`, ""],
])("$id: %s", (rule, statement, steps) => {
  expect(stepsOf(rule, statement).join("; ")).toBe(steps);
});
