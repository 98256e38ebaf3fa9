import { expect, it } from "vitest";
import { generateFromProblem } from "../../generate";
import { isEnglish } from "./language";
import { sayInVietnamese } from "./say";

it.each([
  // Nouns come before their kinds and names, whatever the order of the kinds
  ["Let ABC be a right-angled (isosceles) triangle at A.", "Cho tam giác vuông cân ABC tại A."],
  // What is done comes first
  ["Through P a line is drawn to meet the circle at A.", "Qua P vẽ một đường thẳng cắt đường tròn tại A."],
  ["AC and BD meet at E, and the point F is taken.", "AC và BD cắt nhau tại E. Lấy điểm F."],
  // Each with its own
  ["D and E are the midpoints of AB and AC.", "D và E lần lượt là các trung điểm của AB và AC."],
  // A figure opens its sentence, but stays a claim where it is to be proved
  [
    "ABCD is a kite. Prove that AECF is a rhombus.",
    "Cho tứ giác ABCD (AB = AD, CB = CD). Chứng minh AECF là một hình thoi.",
  ],
  // Of a question that can't be drawn only the things are told, and what exam papers say beside it isn't
  [
    "What fraction of triangle ABC is triangle BMN? Give reasons for your answer.",
    "Xét tam giác ABC và tam giác BMN.",
  ],
  ["Give your answer, and let AB = 5.", "‹give› ‹your› câu trả lời, và gọi AB = 5."],
  // Unknown words are no names
  ["Let D wobble on BC.", "Gọi D ‹wobble› trên BC."],
])("says %j", (english, vietnamese) => {
  expect(sayInVietnamese(english)).toBe(vietnamese);
});

it("tells the language by the words as typed, whatever the signs", () => {
  expect(isEnglish("AB = AC and ∠A = 36° in △ABC. Calculate ∠B.")).toBe(true);
  expect(isEnglish("Cho tam giác ABC. M is the midpoint của BC.")).toBe(false);
  expect(isEnglish("Cho hinh thang ABCD. Tinh the tich.")).toBe(false);
});

it.each([
  "A sphere with centre O and radius 5 cm is cut by a plane (P).",
  "Let ABC be a triangle. SA is perpendicular to the plane ABC.",
  "Triangle ABC, right-angled at A, is rotated about the side AB.",
  "Triangle ABC has vertices A(1, 2), B(4, 6) and C(5, 1).",
  "Given the line d: x + y = 3. Find a point of it.",
])("refuses %j, which isn't about a plane figure alone", (statement) => {
  for (const mode of [undefined, "2d", "3d"])
    expect(generateFromProblem(statement, { mode })).toMatchObject({ ok: false, isFinal: true });
});

it.each([
  "Let ABC be an equilateral triangle inscribed in circle (O). Let M be a point on the minor arc BC.",
  "Triangle ABC is inscribed in circle (O). Let K be the midpoint of the arc BC not containing A. AK meets BC at D.",
  "Given a circle (I) and a point A outside it. Draw the two tangents AB and AC to the circle.",
  "Circle (O; R) and a point A outside. Draw two tangent lines from A to the circle (O).",
  "Circle (O) circumscribes triangle ABC with altitude AH. Line AH meets (O) again at D.",
  "Let ABC be a triangle isosceles at A. Let M and N be the midpoints of sides BC and CA, respectively. Join M and N.",
  "Triangle ABC has a right angle at B. Let H be the foot of the perpendicular from B to AC.",
  "Given triangle ABC with the altitudes AD and BE. Let AM be the median and O the circumcenter of triangle ABC.",
  "Let ABCD be a square with centre O. Lines AM and BC meet at E, where M is the midpoint of CD.",
  "AB is a chord of length 16 cm in a circle with radius 10 cm and centre O. M is the midpoint of AB, and OM produced meets the circle at N.",
  "The points A, B and C lie on a circle. The line PAQ is the tangent to the circle at A. Angle PAB = 52° and angle QAC = 64°.",
  "In triangle ABC, AB = AC and ∠A = 36°. Calculate ∠B.",
  "In △PQR, m∠P = 70° and m∠R = 50°.",
  "Let $ABC$ be a triangle with $AB = AC$ and $\\angle BAC = 100^\\circ$.",
  "Let ABC be a triangle. Extend side AB beyond B to D so that BD = AB. The perpendicular bisector of BC meets AC at E.",
  "M and N are the mid-points of the sides AB and AC of an isosceles triangle ABC. The triangle is right-angled at A.",
  "Let ABC be a right-angled (isosceles) triangle at A.",
  "In a right triangle ABC, ∠C = 90° and AB = 5.",
  "Let K be the midpoint of the hypotenuse AB of a right triangle ABC.",
  "D and E are points on the sides AB and AC of triangle ABC respectively, such that DE is parallel to BC.",
  "BD is an altitude of triangle ABC and CE is a median. They meet at F.",
  "AB is a diameter of a circle. O lies on AB.",
  "Two circles intersect at A and B. Let P and Q be the centres of these two circles.",
  "A circle with centre O touches the sides AB, BC, CD and DA of a quadrilateral ABCD at P, Q, R and S respectively.",
  "Two circles (O) and (I) touch externally at A.",
  "Circle (I) is inscribed in triangle ABC.",
  "D is the reflection of A over BC, where ABC is a triangle.",
  "The diagonals of the trapezium ABCD, in which AB ∥ CD, meet at O.",
  "DE is parallel to BC, with D on AB and E on AC. Join BE.",
  "X lies inside a circle with centre O. The chord CD through X is perpendicular to the chord AB.",
  "AEB and CED are straight lines.",
  "O is the midpoint of AB, and ABC is a straight line.",
  "AB is parallel to CD. The line EF cuts AB at G and CD at H.",
  "ABC is a triangle. The line DE is parallel to BC and meets AB at D and AC at E.",
  "Draw AH perpendicular to BC in triangle ABC.",
  "The median AM of triangle ABC is 5 cm long and meets the altitude BH at K.",
  "ABCD is a square. Prove that A, C and the midpoint R of BD are collinear.",
  "The altitudes of triangle ABC meet at H outside the triangle.",
  "Let ABC be an equilateral triangle. Draw the bisector of angle ABC.",
  "Let (O; R) be a circle with diameter AB. C is a point on (O).",
])("draws %j", (statement) => {
  const result = generateFromProblem(statement);
  expect(result.ok && !result.partial).toBe(true);
});

it.each([
  "A and ",
  "the line through A and ",
  "AB = ",
  "( ",
  "which is a square ",
  "the bisector of angle A and ",
])("gives up a sentence of many %j soon", (piece) => {
  const began = performance.now();
  sayInVietnamese(`The circle ${piece.repeat(480 / piece.length)}.`);
  expect(performance.now() - began).toBeLessThan(2000);
});
