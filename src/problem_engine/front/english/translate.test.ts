/*
 * Pins down how English problem statements are read, at two depths. One table compares the
 * Vietnamese text from translateEnglish word for word, and a few direct checks cover isEnglish.
 * Two more tables send whole statements through generateFromProblem: one lists what must be
 * refused in whichever mode it is asked for, the other what must be drawn in full. The last table
 * sets a time limit on long, repetitive sentences. The cases share no state, so a row can be added
 * or taken out without touching the others.
 */
import { expect, it } from "vitest";
import { generateFromProblem } from "../../generate";
import { isEnglish, translateEnglish } from "./language";

// Each row is an English statement and the exact Vietnamese expected for it. The expected text
// puts figures and points first and conditions with “Biết” last, whatever the English order: “Side
// BA of a triangle ABC with AB = AC is produced to D” names AB = AC early, yet “Biết AB = AC”
// closes the translation. A claim to be proved leaves no sentence behind, though a line or point
// named in it is still drawn.
it.each([
  // A figure opens its sentence, and is told more exactly later on
  [
    "M and N are the mid-points of the sides AB and AC of an isosceles triangle ABC. The triangle is right-angled at A.",
    "Cho tam giác ABC vuông cân tại A. Gọi M là trung điểm của AB. Gọi N là trung điểm của AC.",
  ],
  ["Let ABC be a right-angled (isosceles) triangle at A.", "Cho tam giác ABC vuông cân tại A."],
  ["In a right triangle ABC, ∠C = 90° and AB = 5.", "Cho tam giác ABC vuông tại C. Biết AB = 5."],
  [
    "Let K be the midpoint of the hypotenuse AB of a right triangle ABC.",
    "Cho tam giác ABC vuông tại C. Gọi K là trung điểm của AB.",
  ],
  // Lists share out what follows them, with "respectively" or without
  [
    "D and E are points on the sides AB and AC of triangle ABC respectively, such that DE is parallel to BC.",
    "Cho tam giác ABC. Lấy điểm D thuộc đoạn thẳng AB. Lấy điểm E thuộc đoạn thẳng AC. Biết DE song song với BC.",
  ],
  [
    "ABCD is a square. The perpendiculars to CD at C and D meet AB at M and N.",
    "Cho hình vuông ABCD. Đường thẳng qua C vuông góc với CD cắt AB tại M. Đường thẳng qua D vuông góc với CD cắt AB tại N.",
  ],
  // What is spoken of again
  [
    "ABC is a triangle. The line through C parallel to AB meets the bisector of angle A at D. It cuts the circumcircle again at E.",
    "Cho tam giác ABC. Đường thẳng qua C song song với AB cắt tia phân giác của góc A tại D. Đường thẳng qua C song song với AB cắt đường tròn ngoại tiếp tam giác ABC tại điểm thứ hai là E.",
  ],
  [
    "BD is an altitude of triangle ABC and CE is a median. They meet at F.",
    "Cho tam giác ABC. Vẽ đường cao BD. Vẽ đường trung tuyến CE. BD cắt CE tại F.",
  ],
  // A circle gets the centre that is told later on, or one that is free
  [
    "AB is a diameter of a circle. O lies on AB.",
    "Cho đường tròn (I). Vẽ đường kính AB của đường tròn (I). Lấy điểm O thuộc đoạn thẳng AB.",
  ],
  [
    "Two circles intersect at A and B. Let P and Q be the centres of these two circles.",
    "Cho đường tròn (P). Cho đường tròn (Q). Cho hai đường tròn (P) và đường tròn (Q) cắt nhau tại A và B.",
  ],
  [
    "A circle with centre O touches the sides AB, BC, CD and DA of a quadrilateral ABCD at P, Q, R and S respectively.",
    "Cho tứ giác ABCD ngoại tiếp đường tròn (O). Cho đường tròn (O). Đường tròn (O) tiếp xúc với AB tại P. Đường tròn (O) tiếp xúc với BC tại Q. Đường tròn (O) tiếp xúc với CD tại R. Đường tròn (O) tiếp xúc với DA tại S.",
  ],
  [
    "Two circles (O) and (I) touch externally at A.",
    "Cho đường tròn (O). Cho đường tròn (I). Cho hai đường tròn (O) và đường tròn (I) tiếp xúc ngoài tại A.",
  ],
  [
    "Circle (I) is inscribed in triangle ABC.",
    "Cho tam giác ABC ngoại tiếp đường tròn (I). Cho đường tròn (I).",
  ],
  // Figures and places come first, in whatever order English has them
  [
    "D is the reflection of A over BC, where ABC is a triangle.",
    "Cho tam giác ABC. Gọi D là điểm đối xứng của A qua BC.",
  ],
  [
    "The diagonals of the trapezium ABCD, in which AB ∥ CD, meet at O.",
    "Cho hình thang ABCD. AC cắt BD tại O. Biết AB song song với CD.",
  ],
  [
    "DE is parallel to BC, with D on AB and E on AC. Join BE.",
    "Cho tam giác ABC. Lấy điểm D thuộc đoạn thẳng AB. Lấy điểm E thuộc đoạn thẳng AC. Nối BE. Biết DE song song với BC.",
  ],
  [
    "X lies inside a circle with centre O. The chord CD through X is perpendicular to the chord AB.",
    "Cho đường tròn (O). Lấy điểm X nằm trong đường tròn (O). Vẽ dây CD của đường tròn (O). Vẽ dây AB của đường tròn (O). Biết CD đi qua X. Biết CD vuông góc với AB.",
  ],
  // Points that nothing else places
  [
    "AEB and CED are straight lines.",
    "Cho hai đường thẳng AB và CD cắt nhau tại E. Biết E thuộc đoạn thẳng AB. Biết E thuộc đoạn thẳng CD.",
  ],
  [
    "O is the midpoint of AB, and ABC is a straight line.",
    "Cho đoạn thẳng AC. Gọi O là trung điểm của AB. Lấy điểm B thuộc đoạn thẳng AC.",
  ],
  [
    "AB is parallel to CD. The line EF cuts AB at G and CD at H.",
    "Cho hai đường thẳng AB và CD song song với nhau. Lấy điểm G thuộc đoạn thẳng AB. Lấy điểm H thuộc đoạn thẳng CD. Trên tia đối của tia GH lấy điểm E. Trên tia đối của tia HG lấy điểm F.",
  ],
  [
    "ABC is a triangle. The line DE is parallel to BC and meets AB at D and AC at E.",
    "Cho tam giác ABC. Lấy điểm D thuộc đoạn thẳng AB. Lấy điểm E thuộc đoạn thẳng AC. Biết đường thẳng DE song song với BC.",
  ],
  ["Draw AH perpendicular to BC in triangle ABC.", "Cho tam giác ABC. Nối AH. Vẽ AH vuông góc với BC tại H."],
  // … and one that stays missing: a place of its own would make the figure a wrong one
  ["In triangle ABC, BD = 2 cm.", "Cho tam giác ABC. Biết BD = 2 cm."],
  // Lines are spoken of once, and told several things of
  [
    "Side BA of a triangle ABC with AB = AC is produced to D. AE is the external bisector of angle A.",
    "Cho tam giác ABC. Trên tia đối của tia AB lấy điểm D. Vẽ đường phân giác ngoài AE. Biết AB = AC.",
  ],
  [
    "The median AM of triangle ABC is 5 cm long and meets the altitude BH at K.",
    "Cho tam giác ABC. Vẽ đường trung tuyến AM. Vẽ đường cao BH. AM cắt BH tại K. Biết AM = 5 cm.",
  ],
  // What is asked for is drawn, too, and what is asked of known points adds nothing
  [
    "In triangle ABC, AB = 9 cm. Find the length of the altitude AH. Prove that AH < AB.",
    "Cho tam giác ABC. Vẽ đường cao AH. Biết AB = 9 cm.",
  ],
  [
    "ABCD is a square. Prove that A, C and the midpoint R of BD are collinear.",
    "Cho hình vuông ABCD. Gọi R là trung điểm của BD.",
  ],
  [
    "Prove that the medians AM and BN of a triangle ABC with CA = CB are equal.",
    "Cho tam giác ABC. Vẽ đường trung tuyến AM. Vẽ đường trung tuyến BN. Biết CA = CB.",
  ],
  // One clause that nobody can read takes no other with it
  [
    "The altitudes of triangle ABC meet at H outside the triangle.",
    "Cho tam giác ABC. Đường cao vẽ từ A cắt đường cao vẽ từ B tại H. The ‹altitudes› ‹of› ‹triangle› ABC ‹meet› ‹at› H ‹outside› ‹the› ‹triangle›.",
  ],
  [
    "Let ABC be a triangle, and let D wobble on BC. M is the midpoint of AB.",
    "Cho tam giác ABC. D ‹wobble› ‹on› BC. Gọi M là trung điểm của AB.",
  ],
  [
    "Let ABC be an equilateral triangle. Draw the bisector of angle ABC.",
    "Cho tam giác đều ABC. Vẽ tia phân giác của góc ABC.",
  ],
  [
    "Let (O; R) be a circle with diameter AB. C is a point on (O).",
    "Cho đường tròn (O; R) đường kính AB. Lấy điểm C thuộc đường tròn (O).",
  ],
])("translates %j", (english, vietnamese) => {
  // The whole string has to match, so sentence order, spaces and full stops count as much as the
  // words. Words left in ‹ › are part of the expected result: they show which clause stayed unread
  // while its neighbours were still translated.
  expect(translateEnglish(english)).toBe(vietnamese);
});

// Covers statements where signs, mixed languages or missing accents could mislead a count of
// words.
it("tells the language by the words as typed, whatever the signs", () => {
  // Mostly signs and point names, with few plain words. Neither ∠, △ nor ° may count as a sign of
  // Vietnamese.
  expect(isEnglish("AB = AC and ∠A = 36° in △ABC. Calculate ∠B.")).toBe(true);
  // English words within a Vietnamese statement, here “is the midpoint”, must not turn the whole
  // of it into English.
  expect(isEnglish("Cho tam giác ABC. M is the midpoint của BC.")).toBe(false);
  // Vietnamese typed without accents. Its “the” is spelled like the English article, so that one
  // word must not decide the language.
  expect(isEnglish("Cho hinh thang ABCD. Tinh the tich.")).toBe(false);
});

// Every statement here also holds a word of plane geometry, such as “triangle”, “radius” or
// “line”. That word must not be enough to let it through when a sphere, a plane, a rotation,
// coordinates or an equation stands beside it.
it.each([
  "A sphere with centre O and radius 5 cm is cut by a plane (P).",
  "Let ABC be a triangle. SA is perpendicular to the plane ABC.",
  "Triangle ABC, right-angled at A, is rotated about the side AB.",
  "Triangle ABC has vertices A(1, 2), B(4, 6) and C(5, 1).",
  "Given the line d: x + y = 3. Find a point of it.",
])("refuses %j, which isn't about a plane figure alone", (statement) => {
  // Asking for “2d” or “3d” outright must not get round the refusal, so each statement is tried
  // without a mode and with both. toMatchObject looks at these two fields alone; the result may
  // carry others, such as a message, without failing the test.
  for (const mode of [undefined, "2d", "3d"])
    expect(generateFromProblem(statement, { mode })).toMatchObject({ ok: false, isFinal: true });
});

// Statements that have to give a complete drawing. They vary the wording for the same things, for
// instance “circumscribes” and “inscribed in”, “foot of the perpendicular” and “altitude”, and the
// notations △PQR, m∠P and LaTeX between dollar signs.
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
])("draws %j", (statement) => {
  // A partial drawing counts as a failure here, even with ok set. Testing ok first matters, as
  // partial is only looked at on a successful result. The Vietnamese in between isn't compared, so
  // a change of wording passes as long as the figure is still drawn whole.
  const result = generateFromProblem(statement);
  expect(result.ok && !result.partial).toBe(true);
});

// Each piece invites the reader to go on: one more item, bracket, equation or relative clause.
// Repeated many times, such pieces could multiply the ways to split a sentence.
it.each([
  "A and ",
  "the line through A and ",
  "AB = ",
  "( ",
  "which is a square ",
  "the bisector of angle A and ",
])("gives up a sentence of many %j soon", (piece) => {
  const began = performance.now();
  // Each sentence gets about 480 characters of its piece, however short that is. “A and ” has 6
  // characters and comes 80 times; “the line through A and ” has 23, and repeat cuts 20.87 down to
  // 20.
  translateEnglish(`The circle ${piece.repeat(480 / piece.length)}.`);
  // Only the time is checked, not what the sentence becomes. The limit is wall-clock time in
  // milliseconds, so a heavily loaded machine counts against it.
  expect(performance.now() - began).toBeLessThan(2000);
});
