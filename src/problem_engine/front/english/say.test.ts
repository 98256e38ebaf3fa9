/*
 * Checks how English geometry statements are read, from three sides: the exact Vietnamese wording
 * they are turned into, the test that tells the language, and whether a figure comes out of them.
 * Tables of statements drive most blocks, and their rows share no state, so a row can be added or
 * moved without touching its neighbours. The first table compares whole strings, while the figure
 * tests look just at the flags of the result. Refused statements come before those that must be
 * drawn in full, so the two tables together mark the border between them. The last block limits
 * the time the wording may take on long repetitive sentences.
 */
import { expect, it } from "vitest";
import { generateFromProblem } from "../../generate";
import { isEnglish } from "./language";
import { sayInVietnamese } from "./say";

// Each inner pair is spread into the two arguments of the callback, and %j puts the English one,
// in quotes, into the test's title. Where sizes are unknown, the expected text holds solved
// numbers, so check them by hand before changing a row. Angles x°, 2x° and (3x + 6)° add up to 6x
// + 6 = 180, so x = 29, which gives 29° and 58°, and the third angle, 93°, is left untold. A
// supplement four times the complement means 180 − a = 4(90 − a), so a = 60. Exterior and interior
// angles as 1 : 3 give 45°, hence eight corners.
it.each([
  // Nouns come before their kinds and names, whatever the order of the kinds
  ["Let ABC be a right-angled (isosceles) triangle at A.", "Cho tam giác vuông cân ABC tại A."],
  // A point is no article
  ["D is the reflection of A about the BC.", "D là điểm đối xứng của A qua BC."],
  // What is done comes first
  ["Through P a line is drawn to meet the circle at A.", "Qua P vẽ một đường thẳng cắt đường tròn tại A."],
  ["AC and BD meet at E, and the point F is taken.", "AC và BD cắt nhau tại E. Lấy điểm F."],
  // Sides are produced beyond the letter told last
  [
    "ABCD is a cyclic quadrilateral. AB and DC are produced to meet at E.",
    "Cho tứ giác nội tiếp ABCD. Tia đối của tia BA và tia đối của tia CD cắt nhau tại E.",
  ],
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
  ["Prove that AB = CD. [Hint: look at the triangles ABE and CDE.]", "Chứng minh AB = CD."],
  ["Give your answer, and let AB = 5.", "‹give› ‹your› câu trả lời, và gọi AB = 5."],
  // People and towns are no points, but whatever has a letter is one
  [
    "Ravi walks 3 km from his hut H to a peak P on a bearing of S40°E.",
    "Bạn Ravi đi từ trạm H 3 km đến điểm P theo hướng S40°E.",
  ],
  // Who has a letter is called by it, and what things are like tells nothing
  [
    "Benton (B) is 6 km due north of Ashby (A). A red tug T is 4 km from Benton. The tug is due east of Ashby.",
    "Thị trấn B cách thị trấn A 6 km về phía bắc. Con tàu T cách B 4 km. Con tàu T nằm về phía đông của A.",
  ],
  // Unknown sizes are x, whatever letter they have, and clocks and hints are as in Vietnamese
  ["∠LKM = 2a° and ∠KMN = 5a°.", "Góc LKM = 2x và góc KMN = 5x."],
  [
    "Find BC. (Hint: through C draw a line parallel to AB.)",
    "Tính BC. Qua C vẽ một đường thẳng song song với AB.",
  ],
  ["What is the angle at twenty past four?", "Tính góc lúc 4 giờ 20?"],
  // With what it is to be done
  ["Construct, using a ruler and compasses only, an angle of 60° without a protractor.", "Vẽ góc ABC = 60°."],
  // What has a verb of its own is told apart
  ["The point P is 13 cm from O and A is the point of contact.", "Điểm P cách O 13 cm. A là tiếp điểm."],
  // "The line" is the one that was drawn.
  [
    "Draw the perpendicular bisector of AB. The perpendicular bisector meets BC at D.",
    "Vẽ đường trung trực của AB. Đường trung trực này cắt BC tại D.",
  ],
  // Lines are called by their ends, whoever names more of their points
  [
    "AFB and CGD are parallel lines. EF cuts CGD at G.",
    "AB và CD là các đường thẳng song song. F thuộc đoạn thẳng AB. G thuộc đoạn thẳng CD. EF cắt CD tại G.",
  ],
  // Several perpendiculars, each with its own side
  [
    "The perpendiculars MX and MY, drawn from M to AB and AC respectively, are equal in length.",
    "MX vuông góc với AB tại X, MY vuông góc với AC tại Y. MX và MY bằng nhau.",
  ],
  // A letter that joins two points tells nothing, a sum of such letters does
  [
    "→OA = 2a and →OB = b. →OC = a + 3b. Find →AC in terms of a and b.",
    "Vectơ OC = 0.5 vectơ OA + 3 vectơ OB. Xét AC. Xét OA và OB.",
  ],
  // What a thing is like, and by which law it is proved
  [
    "Two overlapping squares are shown. Prove that △ABD ≅ △ACD by SAS.",
    "Hai hình vuông ‹shown›. Chứng minh tam giác ABD = tam giác ACD.",
  ],
  // How two are compared, and on which side they are
  ["AB is three times as long as CD.", "AB gấp ba lần CD."],
  ["D is on the opposite side of BC from A.", "D nằm khác phía với A đối với BC."],
  // What has a size of its own, and what is drawn with compasses
  ["Rhombus ABCD has a 60° angle at A.", "Hình thoi ABCD có góc A = 60°."],
  ["With centre A and radius 4 cm, draw a circle.", "Vẽ một đường tròn tâm A bán kính 4 cm."],
  // Marks of questions name no lines
  ["Calculate (i) the arc AB, (ii) the chord AB.", "Tính cung AB, dây AB."],
  // What stands beside a thing belongs to it
  ["One diagonal, PR, is 5 cm long.", "Đường chéo PR dài 5 cm."],
  // Lines without a name get one where more is told of them
  [
    "The length of a tangent from a point P to a circle is 24 cm.",
    "Từ điểm P đến một đường tròn vẽ tiếp tuyến PT đến đường tròn, PT = 24 cm.",
  ],
  // How it may be done is drawn where it draws anything, and else left out
  ["By joining AC, or otherwise, find angle ADC.", "Nối AC. Tính góc ADC."],
  ["By using similar figures, or otherwise, find AB.", "Tính AB."],
  // Lines that cross, and those that are drawn on until they do
  ["AC and BD cross at an angle of 70°.", "AC và BD tạo với nhau một góc 70°."],
  ["AB produced and DC produced meet at E.", "Tia đối của tia BA và tia đối của tia CD cắt nhau tại E."],
  [
    "AD and CF are cut by two transversals ABC and DEF.",
    "AD và CF. Nối AC và DF. B thuộc đoạn thẳng AC. E thuộc đoạn thẳng DF.",
  ],
  // Whatever order tells how a figure is moved, and where its image stands
  [
    "Triangle PQR is rotated clockwise about P through 90° to give triangle PST.",
    "Cho tam giác PQR. Phép quay tâm P góc 90° theo chiều kim đồng hồ biến tam giác PQR thành tam giác PST.",
  ],
  [
    "D and E are the images of B and C under an enlargement with scale factor 2 and centre A.",
    "Phép vị tự tâm A tỉ số 2 biến B thành D và biến C thành E.",
  ],
  [
    "Triangle ABC is reflected in the line BC. The image of A is D.",
    "Cho tam giác ABC. D đối xứng với A qua đường thẳng BC.",
  ],
  // Regions are drawn by their edges
  [
    "Shade the region of points that are less than 4 cm from A and closer to B than to A.",
    "Vẽ đường tròn tâm A bán kính 4 cm và đường trung trực của BA.",
  ],
  // Each angle has its own size
  [
    "The angles A, B and C of a triangle ABC are x°, 2x° and (3x + 6)°.",
    "Cho tam giác ABC. Góc A = 29°, góc B = 58°.",
  ],
  // Nearer is where one has walked to
  [
    "From a point B, 40 m nearer to the tower, the angle of elevation is 46°.",
    "Đi 40 m về phía tòa tháp đến điểm B, góc nâng bằng 46°.",
  ],
  // Angles without a letter are worked out, and get one
  [
    "One angle of a quadrilateral is 108° and the remaining three angles are equal. Find them.",
    "Cho tứ giác ABCD. Góc A = 108°, góc B = 84°, góc C = 84°.",
  ],
  ["The supplement of an angle is four times its complement.", "Cho góc bẹt AOB và tia OC. Góc AOC = 60°."],
  [
    "The largest angle of a triangle is three times the smallest, and the third angle is 40°.",
    "Cho tam giác ABC. Góc A = 35°, góc B = 40°.",
  ],
  [
    "Two parallel lines are cut by a transversal. Two alternate angles are (3x + 5)° and (5x − 25)°.",
    "AB ∥ CD. Đường thẳng EF cắt AB tại G và cắt CD tại H. Góc AGH = 50°, góc GHD = 50°.",
  ],
  [
    "In parallelogram PQRS, angle P is 30° less than twice angle Q. Find all four angles.",
    "Cho hình bình hành PQRS, góc P = 110°.",
  ],
  [
    "The interior and exterior angles of a regular polygon are in the ratio 3 : 1.",
    "Cho đa giác đều ABCDEFGH.",
  ],
  [
    "Find the value of x if the three angles round a point are x°, 2x° and 2x°.",
    "Cho các tia OA, OB, OC. Góc AOB = 72°, góc BOC = 144°, góc COA = 144°.",
  ],
  // The figure that only the book's picture shows
  [
    "Given: ∠B ≅ ∠D, and AC bisects ∠BAD.",
    "Cho tứ giác ABCD. Góc B = góc D, và AC là đường phân giác của góc BAD.",
  ],
  // All corners of a regular polygon are drawn
  ["A, B and X are consecutive vertices of a regular pentagon.", "Cho đa giác đều ABXCD."],
  // Who draws tells nothing, nor does what is said beside
  [
    "Sarah draws a triangle ABC (not a right-angled one). She then joins A to the midpoint M of BC.",
    "Vẽ tam giác ABC. Nối A đến trung điểm M của BC.",
  ],
  // What is told within a sentence follows it
  ["CO, O being the centre, is produced to D.", "Kéo dài CO đến D. O là tâm."],
  [
    "The diagonals DF = 24 cm and EG = 10 cm cross at H.",
    "Các đường chéo DF và EG cắt nhau tại H, DF = 24 cm, EG = 10 cm.",
  ],
  // "It" is the line that was told of
  [
    "QR is the longest side. A point S is marked on it so that QS = QP.",
    "QR là cạnh lớn nhất. Lấy điểm S trên QR sao cho QS = QP.",
  ],
  // What a claim speaks of is told before it
  [
    "Prove that a parallelogram PQRS which is inscribed in a circle must be a rectangle.",
    "Cho hình bình hành PQRS. PQRS nội tiếp một đường tròn. Chứng minh PQRS là một hình chữ nhật.",
  ],
  // Unknown words are no names
  ["Let D wobble on BC.", "Gọi D ‹wobble› trên BC."],
])("says %j", (english, vietnamese) => {
  // The comparison is by the whole string, so order, commas, full stops and spaces count as much
  // as the words. A change to one shared phrase can therefore break several rows at once, and each
  // has to be looked at. Words in ‹ › are part of the expected text too: "wobble" has to come
  // through marked and in its place, neither dropped nor taken for a name. Sizes are pinned the
  // same way: P = 2Q − 30 with P + Q = 180 gives Q = 70 and P = 110, so "góc P = 110°" is the sole
  // angle expected there.
  expect(sayInVietnamese(english)).toBe(vietnamese);
});

// Three short statements hold the border between the languages, one on the English side and two on
// the other. They are given to isEnglish just as a user would type them, with signs, point names
// and missing accents left in. The three belong together: a rule loosened to let the first one
// pass can easily let the mixed or the unaccented one through as well. As they share a single
// test, the first one that fails stops it, and those below it aren't tried in that run.
it("tells the language by the words as typed, whatever the signs", () => {
  // Most of this statement is signs, numbers and point names, which look the same in both
  // languages. What is left to judge by is "and", "in" and "Calculate", so a few plain words must
  // be enough. The signs ∠, ° and △ may count neither for nor against English. If they were first
  // replaced by words of one language, those words would tip the answer, though nobody typed them.
  expect(isEnglish("AB = AC and ∠A = 36° in △ABC. Calculate ∠B.")).toBe(true);
  // An English clause inside a Vietnamese statement doesn't make the whole English. Here "is the
  // midpoint" stands between "Cho tam giác" and "của", so three English words in a row are not
  // enough while Vietnamese ones stand around them. A rule that answers true as soon as it meets
  // some English words would pass the line above and fail here.
  expect(isEnglish("Cho tam giác ABC. M is the midpoint của BC.")).toBe(false);
  // Vietnamese typed without accents has nothing but plain Latin letters, so accents can't be the
  // sole mark of the language. The catch is "the": in "the tich", which is "thể tích" (volume)
  // without its marks, it looks exactly like the English article. One such word must not turn the
  // statement into English, and neither may the lack of accents. Whoever adds short words to a
  // list of English ones should keep this line in view, since such words are the likeliest to be
  // Vietnamese syllables too.
  expect(isEnglish("Cho hinh thang ABCD. Tinh the tich.")).toBe(false);
});

// These rows are flat strings, so the callback gets the whole statement as its one argument. Each
// looks close to something that is drawn further down, and differs in one thing: a sphere or a
// plane, a turn about a side instead of a point, coordinates, or the equation of a line. "Rotated
// about the side AB" sweeps out a solid and is refused, while "rotate the triangle about B through
// 90°" stays in the plane and must be drawn. A new rule for turning, or for lines named by a small
// letter, should be tried against both tables.
it.each([
  "A sphere with centre O and radius 5 cm is cut by a plane (P).",
  "Let ABC be a triangle. SA is perpendicular to the plane ABC.",
  "Triangle ABC, right-angled at A, is rotated about the side AB.",
  "Triangle ABC has vertices A(1, 2), B(4, 6) and C(5, 1).",
  "Given the line d: x + y = 3. Find a point of it.",
])("refuses %j, which isn't about a plane figure alone", (statement) => {
  // The refusal may not depend on what the caller asks for: leaving the mode undefined, asking for
  // "2d" and asking for "3d" must end alike, even for the sphere. Matching by part of the object
  // lets the result carry further fields, but both ok: false and isFinal: true have to be there,
  // so a refusal without the second flag fails too. The loop stops at the first mode that doesn't
  // match, and the title names just the statement, so try the modes one at a time to find which it
  // was.
  for (const mode of [undefined, "2d", "3d"])
    expect(generateFromProblem(statement, { mode })).toMatchObject({ ok: false, isFinal: true });
});

// Every row has to give a finished figure, however little it says. "AEB and CED are straight
// lines." has no size at all, so missing measures are no excuse for a partial result. Others need
// sums first: boats at 8 and 5 km/h from noon to 2 p.m. have gone 16 and 10 km, and bearings of
// 050° and 110° put 60° between them. The exterior angles of the pentagon add up to 9x + 18 = 360,
// so x = 38. In the row with dollar signs the doubled backslashes stand for single ones, so the
// statement really holds LaTeX commands.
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
  "AOB and COD are two straight lines crossing at O, and OE bisects angle BOD. If angle AOC = 76°, find angle BOE.",
  "A point E between two parallel lines AB and CD is joined to B and D so that angle ABE = 35° and angle CDE = 48°.",
  "A, B, C and D are four consecutive vertices of a regular ten-sided polygon with centre O.",
  "Two boats, P and Q, leave a harbour H at noon. P sails on a bearing of 050° at 8 km/h and Q sails on a bearing of 110° at 5 km/h. How far apart are they at 2 p.m.?",
  "Two vertical posts AB and CD, 3 m and 6 m high, stand on level ground with their feet at A and C. Wires are stretched from B to C and from D to A, and they cross at E. Find the height of E above the ground.",
  "Draw a triangle ABC and mark a point O outside it. Using O as the centre, enlarge the triangle with scale factor 2 and label the image A'B'C'.",
  "A rectangular sheet ABCD with AB = 8 cm and BC = 6 cm is folded so that A falls on C. The crease EF meets AB at E and CD at F. Find EF.",
  "Draw a line AB 8 cm long. Find the two points P and Q which are 5 cm from A and 6 cm from B.",
  "A point O inside triangle ABC is joined to the three corners. Angle BOC = 100°.",
  "Triangle ABC has AB = 3 cm, BC = 4 cm and CA = 5 cm. Rotate the triangle about B through 90° clockwise.",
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
  // The text leaves open on which sides D and E are; the book's picture doesn't.
  "In the figure, AC = AE, AB = AD and ∠BAD = ∠EAC. Show that BC = DE.",
  // Each row of `order.ts`
  "AD and BE are altitudes of triangle ABC which meet at H. Prove that AH × HD = BH × HE.",
  "ABCD is a parallelogram in which AB = 10 cm and the distance between AB and DC is 6 cm.",
  "The circle with centre P touches the sides of angle ABC at D and E. Angle ABC = 70°.",
  "BD bisects angle ABC of triangle ABC and DE is drawn parallel to BC to meet AB at E. Prove that triangle BED is isosceles.",
  "The lengths of the two shorter sides of a right-angled triangle are 6 cm and 8 cm.",
  "Secants PAB and PCD are drawn to a circle from an external point P. PA = 3, AB = 5 and PC = 4. Find CD.",
  "A, B, C, D are four points on a circle. AB and DC are produced to meet at E. Prove that triangles EBC and EDA are similar.",
  "Two concentric circles have centre O and radii 3 cm and 5 cm. AB is a chord of the larger circle that is a tangent to the smaller one.",
  "In the diagram PA is the tangent to the circle at A, and chord AB makes an angle of 40° with the tangent. C is a point on the major arc AB. Find angle ACB.",
  "The tangent to the circle at P meets the chord QR produced at T.",
  "A point P is taken on the side AB of square ABCD. The perpendicular to PD at P meets BC at Q.",
  "In triangle ABC, angle A = x°, angle B = 2x° and angle C = (x + 20)°. Work out the value of x.",
  "The point T is 10 cm from the centre of a circle of radius 6 cm. TP is a tangent to the circle.",
  "ABCD is a cyclic quadrilateral. Side AB is extended to E. If angle CBE = 75°, what is angle ADC?",
  "In quadrilateral ABCD, the diagonals AC and BD bisect each other at right angles. What type of quadrilateral is ABCD?",
  "The angle subtended by the chord AB at the centre O is 80°. Find the angle subtended by AB at a point C on the major arc.",
  "The two circles with centres O and P have the same radius and each passes through the centre of the other. They meet at A and B. Find angle AOB.",
  "Two sides AB and AC of a triangle are produced to E and F respectively. The bisectors of the exterior angles CBE and BCF meet at O. Prove that angle BOC = 90° - ½ angle A.",
  "AB is a line segment. AX and BY are two equal line segments drawn on opposite sides of the line AB such that AX ∥ BY. If AB and XY intersect at M, prove that M is the midpoint of AB.",
  "PQ and RS are two parallel lines cut by a transversal at A and B respectively. The bisectors of the interior angles on the same side of the transversal meet at C. Show that ∠ACB = 90°.",
  "AB and DC, when extended, meet at P.",
  "△ABC ≅ △DEF, ∠A = 50°, ∠E = 60°. Find ∠C.",
  "Using a protractor, draw an angle PQR of 75°.",
  "A' is the reflection of A in the midpoint of BC.",
  "In cyclic quadrilateral PQRS, angle P = 2 × angle R.",
  "BA and CD are extended until they meet at the point E.",
  "Angle BAD is bisected by AC in the quadrilateral ABCD.",
  "The excircle opposite A of triangle ABC touches BC at D.",
  "Triangle ABC is isosceles with vertex A. Angle A = 100°.",
  "AB is the common chord of two circles with centres O and P.",
  "An exterior angle of triangle ABC at C is 110°, and AB = AC.",
  "One angle of a parallelogram ABCD is 70°. Find the remaining angles.",
  "Can you draw a triangle ABC with AB = 3 cm, BC = 4 cm and CA = 5 cm?",
  "M and N are the points of trisection of the side BC of triangle ABC.",
  "In kite ABCD, AB = AD and BC = CD. Angle B = 110° and angle A = 80°.",
  "ABC is an isosceles right triangle with right angle at B and AB = 4 cm.",
  "In a parallelogram ABCD, angle A exceeds angle B by 40°. Find the angles.",
  "Ray OC stands on line AB at O. Angle AOC = 65°. Ray OD bisects angle BOC.",
  "Segments AB and CD bisect each other at M. Prove that AC is parallel to BD.",
  "The tangent at A to the circumcircle of triangle ABC meets BC produced at T.",
  "AB ∥ CD, ∠ABE = 120°, ∠DCE = 100°. Find ∠BEC, where E lies between the lines.",
  "The lines AB and CD intersect at O. OE is perpendicular to AB. Angle COE = 55°.",
  "Draw line AB and mark a point P above it. Construct the perpendicular from P to AB.",
  "Lines AB and CD are both perpendicular to line EF. Prove that AB is parallel to CD.",
  "The diagonals of quadrilateral ABCD meet at right angles. AB = 7, BC = 8 and CD = 5.",
  "Circles with centres A and B and radii 3 cm and 4 cm intersect at P and Q. AB = 5 cm.",
  "In trapezium ABCD the parallel sides are AB = 12 cm and CD = 7 cm. The height is 5 cm.",
  "In triangle ABC, angle B is 20° more than angle A and angle C is 40° more than angle A.",
  "From P, 13 cm away from the centre O of a circle, a tangent PA of length 12 cm is drawn.",
  "OAB is a sector of a circle with radius 6 cm and angle AOB = 120°. The chord AB is drawn.",
  "In the diagram, BCDE is a straight line and triangle ACD is equilateral with BC = CD = DE.",
  "From a point O inside triangle ABC perpendiculars OD, OE and OF are drawn to BC, CA and AB.",
  "Two circles intersect at A and B. AC and AD are diameters. Prove that C, B and D are collinear.",
  "Each of the equal sides of an isosceles triangle is 13 cm and the base is 10 cm. Find its height.",
  "AB and AC are tangents to a circle with centre O and BC is joined. Angle BAC = 50°. Find angle OBC.",
  "G is the point where the medians of triangle ABC meet. AG = 6 cm. Find the length of the median AD.",
  "Draw any triangle ABC. Draw the three altitudes AD, BE and CF. Label their point of intersection H.",
  "Through O, any point inside triangle ABC, a line is drawn parallel to BC meeting AB at P and AC at Q.",
  "A chord AB of the larger of two concentric circles touches the smaller circle at M. Prove that AM = MB.",
  "In triangle ABC, E is the midpoint of the median AD. BE produced meets AC in F. Prove that AF = 1/3 AC.",
  "Squares ABPQ and ACRS are drawn externally on the sides AB and AC of a triangle ABC. Prove that BS = CQ.",
  "X and Y are the midpoints of the equal sides PQ and PR of an isosceles triangle PQR. Prove that QY = RX.",
  "In trapezoid ABCD, bases AB and CD measure 14 and 8. M and N are the midpoints of legs AD and BC. Find MN.",
  "Two circles of radii 8 cm and 3 cm have their centres 13 cm apart. Find the length of their common tangent.",
  "In the triangle ABC, D divides BC in the ratio 1 : 2. Find the ratio of the areas of triangles ABD and ADC.",
  "In the circle with centre O, the angle at the centre AOB is 120° and C is on the major arc AB. Find angle ACB.",
  "In a circle with centre O, chord AB is equal in length to the radius. C is a point on the major arc. Find ∠ACB.",
  "Angle POQ = 90°. OR and OS are rays inside this angle such that angles POR, ROS and SOQ are equal. Find angle ROS.",
  "O is the centre of a circle and AB is a chord. The radius OC bisects AB at M. Prove that OC is perpendicular to AB.",
  "ABC is a triangle. The side BC is trisected at the points D and E. Compare the areas of triangles ABD, ADE and AEC.",
  "Two straight lines AOB and COD intersect at O. Angle AOC = (2x + 15)° and angle BOD = (4x − 25)°. Find the value of x.",
  "The circumference of a circle passes through the points A, B and C. The centre is O. If angle OBC = 20°, find angle BAC.",
  "The point O is the intersection of the perpendicular bisectors of the sides of triangle ABC. Angle A = 65°. Find angle BOC.",
  "The triangles ABC and ADE have a common angle at A, with D on AB and E on AC, and angle ADE = angle ACB. AD = 3, AE = 4 and AC = 9.",
  "A, B and C are points on the circumference of a circle, centre O. AC is a diameter. Angle BAC = 37°. Work out the size of angle BCA.",
  "ABC is an isosceles triangle with base BC. The bisectors of the base angles meet at O. Show that OB = OC and that AO bisects angle A.",
  "In triangle XYZ, M and N are points on XY and XZ with XM = 4, MY = 6, XN = 6 and NZ = 9. Is MN parallel to YZ? Give a reason for your answer.",
  "Let ABCD be a square of side 8 cm. Points E and F are taken on sides BC and CD such that BE = CF = 2 cm. Show that AE is perpendicular to BF.",
  "The bisectors of the opposite angles A and C of a cyclic quadrilateral ABCD meet the circle at P and Q. Prove that PQ is a diameter of the circle.",
  "Triangle ABC is inscribed in a circle, with AB as a diameter. The tangent at A meets BC extended at T. Prove that triangles ABC and TAC are similar.",
  "Let ABC be an acute triangle with orthocentre H. Let D be the foot of the altitude from A, and let AD meet the circumcircle again at K. Show that HD = DK.",
  "The diagram shows a circle with centre O. A and B are points on the circumference. AT is a tangent to the circle. Angle BAT = 58°. Work out the size of angle AOB.",
  "ABC is a triangle with AB = 5 cm, BC = 6 cm and CA = 7 cm. Find angle A, correct to 1 decimal place. (3 marks) The diagram is not drawn to scale.",
  "In triangle ABC, AD is the perpendicular from A to BC.",
  "ABC is a triangle. P is a point on BC. PE and PF are the perpendiculars from P to AB and AC.",
  "M is the midpoint of BC in triangle ABC. BE and CF are perpendiculars to the line AM.",
  "In triangle ABC a perpendicular is drawn from B to AC, meeting AC at K.",
  "Three circles with centres P, Q and R have radii 1 cm, 2 cm and 3 cm, and each touches the other two externally.",
  "Circle C1 has centre A and radius 3 cm.",
  "In triangle ABC, AB = AC and the bisectors of the base angles meet at I.",
  "A, B and C are points on a circle with centre O. AOC is a diameter.",
  "PQRS is a kite with PQ = QR and angle PQR = 70°.",
  "Let ABC be a triangle that is not isosceles, and denote by M the midpoint of BC.",
  "Triangle ABC has AH as an altitude and G as the centroid.",
  "The circles on AB and AC as diameters, where ABC is a triangle, meet again at D.",
  "Two tangents to a circle from the point P touch the circle at A and B.",
  "P lies on the side BC of triangle ABC with BP : PC = 2 : 3.",
  "Take a point P of the side AB of triangle ABC.",
  "Let E and F be the points where the bisectors of angles B and C of triangle ABC meet AC and AB.",
  "Points A, B and C lie, in this order, on a line. AB = 2BC.",
  "The point K divides side BC of triangle ABC so that BK : KC = 1 : 2.",
  "In triangle ABC, angle A = (80 − x)°, angle B = 2x° and angle C = (x + 20)°.",
  "In triangle ABC, AB is longer than AC by 2 cm, BC = 6 cm and AC = 5 cm.",
  "OB lies inside the angle AOC, which measures 100°, and angle AOB = 30°.",
  "AB is a chord of a circle with centre O and radius 5 cm, and its distance from O is 3 cm.",
  "The distance of a point P from the centre O of a circle of radius 3 cm is 5 cm. PT is a tangent.",
  "In a circle with centre O and radius 5 cm draw a chord AB that is 3 cm from O.",
  "The chord PQ of a circle with centre O subtends an angle of 80° at O.",
  "ABCD is a quadrilateral with AB = CD and AD = BC. What can you say about ABCD?",
  "ABCD is a rectangle with AB = 3 cm and BC = 4 cm. How long is AC? How far is B from AC?",
  "ABC is a triangle and M is the midpoint of BC. AM is joined and produced to meet the circumcircle at K.",
  "ABCD is a quadrilateral. AC and BD are joined.",
  "ABC is a triangle. D is the image of A under reflection in BC. B is reflected in AC to E.",
  "AB and CD are equal chords of a circle. When produced beyond B and D, they meet at P.",
  "ABC is a triangle. Produce AC beyond C and take a point D with CD = CB.",
  "ABC is a triangle with M on AB. Through M a line parallel to BC meets AC at N.",
  "The line m is parallel to BC in triangle ABC. AB meets m at D.",
  "P is a point on the hypotenuse AB of a right triangle ABC. The lines through P perpendicular to AC and BC meet them at E and F.",
  "Circles (O) and (I) touch internally at A.",
  "Circle (O) touches circle (I) externally at A.",
  "The chord AB of a circle with centre O is bisected by CD at M.",
  "If two sides of a triangle are equal, the angles opposite to them are equal. Let ABC be a triangle with AB = AC.",
  "The altitude to the hypotenuse of right triangle KLM meets KL at H.",
  "Let ABC be a triangle, and let BD be drawn perpendicular to AC, meeting it in D.",
  "Triangle ABC is inscribed in a semicircle with diameter AB. The circles on AC and BC as diameters meet at H.",
  "Two intersecting circles have centres A and B. The radii are 5 cm and 4 cm, and AB = 6 cm.",
  "ABCD is a trapezium with parallel sides of 4 cm and 10 cm and sloping sides of 5 cm.",
  "Two trees of heights 4 m and 9 m stand 12 m apart.",
  "A boat sails 3 km due west from P to Q and then 4 km due south to R.",
  "From a point P on the ground, 30 m from Q, the angle of elevation of T is 40°. QT is a vertical pole.",
  "In triangle ABC the sides AB and AC are bisected at M and N. BC is bisected at P.",
  "ABC is a triangle in which AC is longer than AB. From AC cut off AD equal to AB.",
  "OD bisects angle AOB and angle AOB = 70°.",
  "Square PQRS is folded along MN so that P falls on the midpoint of RS, where M is on PS and N is on QR.",
  "Quadrilateral KLMN has right angles at K and M.",
  "The segment AB is divided at C so that AC = 3CB. Squares ACDE and CBFG are drawn on AC and CB on the same side of AB.",
  "In triangle ABC, the line joining the midpoints M of AB and N of AC meets the bisector of angle B at P.",
  "The bearing of C from A is 050° and the bearing of C from B is 110°. B is 80 m due north of A.",
  "From a point A on level ground, the angle of elevation of the top T of a vertical tower is 30°. After walking 40 m towards the foot F of the tower to a point B, the angle of elevation becomes 60°.",
  "Priya is 1.5 m tall and casts a shadow 2 m long. At the same time a tree casts a shadow 12 m long. How tall is the tree?",
  "Two ships leave the same harbour at noon. One sails due north at 15 km/h and the other due west at 20 km/h. How far apart are they at 2 p.m.?",
  "A 20-foot ladder leans against a vertical wall. The foot of the ladder is 12 feet from the base of the wall.",
  "The perimeter of an isosceles triangle is 32 cm and its base is 12 cm. Find its height.",
  "The exterior angles of a pentagon are x°, 2x°, 2x°, (x + 30)° and (3x − 12)°. Form an equation in x and solve it.",
  "Diagonal BD of quadrilateral ABCD bisects both ∠B and ∠D. Prove that AB = CB.",
  "The base BC of an isosceles triangle ABC is produced to D so that CD = CA. Angle ABC = 70°.",
  "The diagonals of a trapezium ABCD with AB parallel to DC intersect each other at O. AB = 2CD.",
  "The interior angle of a regular polygon is 140°. How many sides does the polygon have?",
  "In the diagram, O is the centre of the circle and ∠AOB = 110°. Find ∠ACB.",
  "In the figure, three straight lines AB, CD and EF pass through O. Angle AOC = 40° and angle BOE = 75°.",
  "The ratio of two complementary angles is 2 : 7. Find the angles.",
  "Prove that the diagonals of a parallelogram bisect each other.",
  "Rays OA, OB, OC and OD are drawn around a point O. Angle AOB = x°, angle BOC = 2x°, angle COD = (2x + 20)° and angle DOA = 90°.",
  "A street lamp L is fixed at the top of a vertical post LP. Grace, shown by the line GH with her feet at H, is 1.5 m tall and stands 6 m from the post. Her shadow HS is 3 m long.",
  "AB is a tower. From a point C on the ground the angle of elevation of A is 45°. On walking 20 m towards the tower to D the angle becomes 60°.",
  "A 5-metre ladder leans against a wall. Its foot is 1.4 m from the wall. If the foot is pulled out a further 1.6 m, how far does the top slide down?",
  "A ramp rises 0.6 m over a horizontal distance of 7.2 m. Find the angle it makes with the ground.",
  "A boat heads from a jetty J directly across a canal to a point K on the far bank, but because of the current it lands at L, 15 m downstream from K. If the canal is 36 m wide, find JL.",
  "Two circles intersect at A and B. The tangent to the first circle at A meets the second circle again at C, and the tangent to the second circle at A meets the first again at D.",
  "A semicircular flower bed has a diameter of 7 m. How many plants 20 cm apart go round it?",
  "Point A is reflected in line l to A', and point B is reflected in the same line to B'. Show that AB = A'B'.",
  "Draw the triangle LMN with LM = 6 cm, MN = 7 cm and LN = 8 cm. Construct the locus of points inside the triangle which are equidistant from LM and LN.",
  // How far each has come by then, and which of two heights is told
  "Two planes leave an airport at the same time. One flies due north at 1000 km/h and the other due west at 1200 km/h. How far apart are they after 1½ hours?",
  "A flagpole stands on the top of a building 20 m high. From a point on the ground the angles of elevation of the top and the bottom of the flagpole are 60° and 45°. Find the height of the flagpole.",
  // Squares without a letter, and things that are no more than their names
  "Squares are drawn outwards on the sides of triangle ABC. Prove that the sum of the angles between neighbouring squares is 360°.",
  "The legs AD and BC of a folding stool cross at the pivot E. AB is parallel to CD. AE = 30 cm, ED = 20 cm and AB = 45 cm. Find CD.",
  "Four angles at a point are 80°, 95°, x and 2x − 10°. Find x.",
  "Equilateral triangles are drawn on the sides AB and AC of triangle ABC, outside it, with vertices P and Q. Prove that PC = BQ.",
  // What the midpoints of sides form, towns without a letter, and figures that are told amid a sentence
  "Prove that the quadrilateral formed by joining the midpoints of the sides of a rhombus is a rectangle.",
  "Ashton is 14 km due north of Burley. Corby is 20 km due east of Burley. Find the distance and the bearing of Corby from Ashton.",
  "The medians BE and CF of an isosceles triangle ABC in which AB = AC intersect at G.",
  "From a point 17 cm from the centre of a circle of radius 8 cm a tangent is drawn. How long is it?",
  "ABC is a triangle and D is the midpoint of BC. Lines through D and C parallel to AB meet AC at P and DE at R respectively.",
  // Shapes without a name of which only sides or corners have one, and masts with their wires
  "A parallelogram has AB = 5 cm, BC = 8 cm and ∠ABC = 60°. Find AC.",
  "A regular hexagon and a square have a common side. Find the angle between them.",
  "A vertical mast AB is supported by two wires AC and AD. B, C and D lie on the ground with B between C and D. AC = 13 m, AB = 12 m and AD = 15 m.",
  // A place that is seen from two others, one that is equally far from three, and where loci cross
  "Town B is 20 km due east of town A. The bearing of a mill W from A is 060°, and its bearing from B is 330°.",
  "Three villages, Ashby (A), Burley (B) and Crane (C), are linked by straight roads: AB = 6 km, BC = 8 km and CA = 10 km. A mast M is to be put up at equal distances from the three villages.",
  "AB = 7 cm. Draw the locus of points 5 cm from A and the locus of points 4 cm from B. Label as C and D the points where the two loci cross.",
  // Only one of the figures told is as the claim says.
  "AD and BC are equal perpendiculars to a line segment AB. Show that CD bisects AB.",
  "AB = AC = AD and AD is parallel to BC. Prove that BD bisects angle ABC.",
])("draws %j", (statement) => {
  // The statement goes in as it is, in English and without options, so this covers the default way
  // of calling, unlike the refusals above, which also try the modes. Nothing is translated here
  // beforehand: finding out the language is left to the call. Many rows end with a question, a
  // claim to prove, marks for the answer or a remark on scale. Such endings go in with the rest,
  // and they must not keep the figure from being finished. The result is kept in a variable
  // because two of its fields are needed below.
  const result = generateFromProblem(statement);
  // Both flags are folded into one boolean. ok is looked at first, so partial is read only from a
  // success, and a partial that is missing counts the same as false. A failing row therefore
  // reports no more than false instead of true: print the result to see whether the statement was
  // refused or drawn in part. What a pass proves is that the figure was finished, not where its
  // points lie, so a change to the way points are placed needs its own check of lengths and
  // angles.
  expect(result.ok && !result.partial).toBe(true);
});

it("calls a story a part where somebody does what nobody has read", () => {
  // The story mixes what could be drawn with what happens. A radius of 30 cm and a height of 10 cm
  // are ordinary measures, and a circle could be made from the first of them alone. How the wheel
  // and the kerb stand to each other is told by "rolls up against", and a figure without that
  // would not be the one asked about. If the wording is ever taught this phrase, the test needs
  // another story with a deed that is still unread, rather than a changed expectation.
  const result = generateFromProblem(
    "A wheel of radius 30 cm rolls up against a kerb of height 10 cm. How far from the kerb does the wheel touch the ground?",
  );
  // The same expression as in the table, but expected to be false. Two outcomes satisfy it: a
  // success marked as partial, and a plain refusal, for which the expression is false before
  // partial is looked at. It fails in one case, when the result is ok and carries no mark of being
  // partial. So the test guards against claiming too much, and leaves open how much of the story
  // is drawn.
  expect(result.ok && !result.partial).toBe(false);
});

// Each piece can follow itself without end, and each strains the reading in its own way: lists
// joined by "and", chains of equals signs, brackets that open and never close, and clauses hung on
// clauses. Where every "and" may join either names or whole phrases, trying all the ways doubles
// the work with each repetition, and 80 of them would never finish. The space at the end of each
// piece matters, as it keeps the last word of one copy apart from the first word of the next. The
// quotes from %j make it visible in the title.
it.each([
  "A and ",
  "the line through A and ",
  "AB = ",
  "( ",
  "which is a square ",
  "the bisector of angle A and ",
])("gives up a sentence of many %j soon", (piece) => {
  // The clock is read right before the call, so that loading the modules and the rows that ran
  // earlier don't count. performance.now() gives milliseconds and never runs backwards, whereas
  // the time of day can be set anew in the middle of a run and make the difference too large or
  // even negative.
  const began = performance.now();
  // Dividing by the length makes all sentences about 480 characters long, whatever the piece, so
  // that one limit fits them all. "A and " has 6 characters and comes 80 times, "( " comes 240
  // times. The quotient needn't be whole, since repeat cuts off the fraction: 480 / 23 is about
  // 20.9 and gives 20 copies of "the line through A and ". An empty piece would divide by zero,
  // and repeat throws on infinity. The text returned is dropped on purpose, as such a sentence has
  // no right wording; the call just has to come back without throwing.
  sayInVietnamese(`The circle ${piece.repeat(480 / piece.length)}.`);
  // Two seconds is a ceiling and not a target: it's there to tell steady growth from growth that
  // explodes, so a slower machine should still pass. The call is synchronous, so this line is
  // reached only after it has returned. A reading that never ends isn't cut short here, nor by the
  // runner's own timeout, which can't interrupt running code; it shows as a test run that hangs.
  // If that happens, take fewer repetitions of the piece and watch how the time grows from one
  // length to the next.
  expect(performance.now() - began).toBeLessThan(2000);
});
