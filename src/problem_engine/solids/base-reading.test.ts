/*
 * Checks how the Vietnamese words for a base become a shape, first in the single readers and then
 * through the whole chain. The tables call findBaseDescription, findRhombusAngle and
 * detectBaseShape directly with the vertex labels in order. The last test builds a LayoutWork,
 * lets readBaseShape put its result into the hints, and hands that hint to solverBaseModel.
 * Undefined is a wanted answer in the tables: it means that this reader leaves the question to the
 * readers or defaults after it.
 */
import { expect, it } from "vitest";
import { findBaseDescription, findRhombusAngle } from "./base-description";
import { detectBaseShape, solverBaseModel } from "./base-detection";
import { readBaseShape } from "./base-hints";
import { LayoutWork } from "./layout-work";

/**
 * The order of the labels matters: shapes name vertices by label, but edges and the solver's start
 * are found by place in this list, with the last label followed by the first.
 */
const ABC = [..."ABC"];
const ABCD = [..."ABCD"];

// The labels need not be written in the order of the base: ADCB goes round the same four vertices
// as ABCD and is accepted. In the plural "hai hình vuông ABCD và ABEF" the words before the first
// name count for it. MNPQ shares no vertex with the base, so its square says nothing here.
it.each([
  ["có đáy ABCD là hình vuông cạnh a, SA ⊥ (ABCD)", "hình vuông cạnh a"],
  ["đáy là tứ giác ABCD có AB = 2CD", "tứ giác ABCD có AB = 2CD"],
  ["Cho hai hình vuông ABCD và ABEF", "hình vuông"],
  ["ADCB là hình thoi và cạnh bên SA = a", "hình thoi"],
  ["Gọi MNPQ là hình vuông", undefined],
])("finds the words for the base in: %s", (text, inner) => {
  expect(findBaseDescription(text, ABCD)?.inner).toBe(inner);
});

// The angle wanted is the one at the first vertex, A, whichever angle the words name. Neighbouring
// angles of a rhombus add up to 180°, so ABC = 120° gives 180 - 120 = 60, and an unplaced 135° is
// read as the obtuse one and gives 45. The 60° in the last row lies between an edge and the base,
// so it must not be taken.
it.each([
  ["góc BAD = 60°", 60],
  ["góc ABC = 120°", 60],
  ["góc A bằng 45 độ", 45],
  ["hình thoi ABCD có góc tù bằng 120 độ", 60],
  ["hình thoi có một góc 135°", 45],
  ["hình thoi ABCD, cạnh bên SA tạo với đáy góc 60°", undefined],
])("finds the angle of a rhombus in: %s", (text, angle) => {
  const found = findRhombusAngle(text, ABCD)?.angle;
  // The angle may come out of floating-point arithmetic, so it is compared with closeTo, which by
  // default accepts a difference below 0.005. A missing angle has to be exactly undefined.
  expect(found).toEqual(angle === undefined ? undefined : expect.closeTo(angle));
});

// The special vertex may follow from an edge: the hypotenuse BC leaves A for the right angle, and
// the equal sides AB and AC meet in A. The word "đều" alone proves nothing, since in "các cạnh bên
// đều bằng a" it only says that the lateral edges are all equal.
it.each([
  ["đáy ABC là tam giác vuông cân tại B", { kind: "right-tri", at: "B", iso: true }],
  ["đáy là tam giác vuông, cạnh huyền BC = 2a", { kind: "right-tri", at: "A" }],
  ["đáy là tam giác cân, AB = AC = a", { kind: "iso-tri", at: "A" }],
  ["đáy là tam giác đều cạnh a", { kind: "equi-tri" }],
  ["đáy là tam giác, các cạnh bên đều bằng a", undefined],
  ["Cho hình chóp S.ABC có góc BAC = 90°", { kind: "right-tri", at: "A" }],
])("finds the kind of a triangle in: %s", (text, shape) => {
  expect(detectBaseShape(text, ABC)).toEqual(shape);
});

const trapezoid = (words: string) => `đáy ABCD là hình thang ${words}`;

// Edges are wanted in the cyclic order of the labels, so "A và D" becomes D, A: placeShape rejects
// a right-trap whose second vertex does not follow the first. A and C are no neighbours and give
// undefined. With AB // CD, a right angle at A forces one at D. If AB and CD meet, they are the
// legs, and the parallel sides must be BC and AD. A plain rhombus is undefined here because only
// its angle would add something at this step.
it.each([
  [trapezoid("vuông tại A và B"), { kind: "right-trap", at: ["A", "B"] }],
  [trapezoid("vuông tại A và D"), { kind: "right-trap", at: ["D", "A"] }],
  [trapezoid("vuông tại A và C"), undefined],
  [trapezoid("vuông tại A và B, AD = 2BC"), { kind: "right-trap", at: ["A", "B"], long: ["D", "A"] }],
  [trapezoid("vuông tại A, AB // CD"), { kind: "right-trap", at: ["D", "A"] }],
  [trapezoid("có góc ABC = góc BAD = 90°"), { kind: "right-trap", at: ["A", "B"] }],
  [trapezoid(", AD = 2BC"), { kind: "trap", long: ["D", "A"] }],
  [trapezoid("với đáy lớn AB"), { kind: "trap", long: ["A", "B"] }],
  [trapezoid("cân với AB = 2a, BC = CD = DA = a"), { kind: "half-hex", long: ["A", "B"] }],
  [trapezoid(". Gọi I là giao điểm của AB và CD"), { kind: "trap", long: ["B", "C"] }],
  ["đáy là nửa lục giác đều ABCD", { kind: "half-hex", long: ["D", "A"] }],
  ["đáy ABCD là nửa lục giác đều với đường kính AB = 2a", { kind: "half-hex", long: ["A", "B"] }],
  ["đáy ABCD là hình thoi, góc BAD = 60°", { kind: "rhombus", angleAt0: 60 }],
  ["đáy ABCD là hình thoi", undefined],
  ["đáy ABCD không phải là hình thang", { kind: "general-quad" }],
])("finds the kind of a quadrilateral in: %s", (text, shape) => {
  expect(detectBaseShape(text, ABCD)).toEqual(shape);
});

it("leaves to the solver what the statement leaves open", () => {
  // Runs the same two steps for each statement and returns the solver's view of the base. The
  // labels default to four vertices, so a triangle has to pass its own.
  const model = (text: string, labels = ABCD) => {
    // A fresh work for each statement is needed, since readBaseShape returns at once when the
    // hints already hold a shape.
    const work = new LayoutWork(text, { flavor: "pyramid", base: labels, apex: "S" });
    readBaseShape(work);
    return solverBaseModel(labels, work.hints.baseShape);
  };
  // The solver gets places instead of labels: B is at index 1 of ABC. toMatchObject lets the model
  // carry further fields that are not compared.
  expect(model("đáy ABC là tam giác vuông cân tại B", ABC)).toMatchObject({
    kind: "right-tri",
    start: 1,
    iso: true,
  });
  // The right angles are taken as D, A, so start is 3, the index of D. The words name no longer
  // side, yet long is filled in with 0.
  expect(model(trapezoid("vuông tại A và D"))).toMatchObject({ kind: "right-trap", start: 3, long: 0 });
  // detectBaseShape gives undefined for these words, as the table above shows; the rhombus comes
  // from describedShape, which finds "thoi" in the description of the base.
  expect(model("đáy ABCD là hình thoi")).toMatchObject({ kind: "rhombus" });
  expect(model("đáy ABCD là hình chữ nhật")).toMatchObject({ kind: "rectangle" });
  // Nothing is said of the base, so no reader sets a hint and solverBaseModel falls back on a
  // parallelogram.
  expect(model("hình chóp S.ABCD")).toMatchObject({ kind: "parallelogram" });
  // The statement never says "hình vuông"; the square rests on the regularity of the pyramid,
  // which readBaseShape passes to detectBaseShape as isRegular.
  expect(model("hình chóp đều S.ABCD có cạnh đáy a")).toMatchObject({ kind: "square" });
});
