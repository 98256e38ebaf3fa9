/*
 * Draws each statement and measures the points that come out, to show that the figure has the
 * shape the words ask for. A row pairs a problem with a short list of facts; each fact names a
 * test in a lookup table and the points to hand to it, in order. The points of a row come from one
 * drawing, so its facts have to hold together. The measures are distances and sides of a line,
 * with small tolerances for rounding. Two closing statements go straight to the generator and must
 * not come back as whole figures.
 */
import { expect, it } from "vitest";
import { cross, distance, sub, type Vec2 } from "../../../common/vec2";
import { drawPlaces } from "../../../testing/places";
import { generateFromProblem } from "../../generate";

/**
 * Signed, and not divided by the length of ab, so it is twice the area of the triangle and not a
 * true distance. The callers need nothing but its sign, which tells the side of the line through a
 * and b. With a = (0, 0), b = (4, 0) and p = (1, 3) it is 4 × 3 - 0 × 1 = 12; for a point at (2,
 * -1) it is -4. A point on the line gives 0. Swapping a and b flips the sign, so two heights can
 * be compared just when both use the same order.
 */
const height = (p: Vec2, a: Vec2, b: Vec2) => cross(sub(b, a), sub(p, a));
/**
 * The tolerance is a thousandth of the second number, which keeps the test independent of the
 * drawing's scale: against 5, a difference below 0.005 passes. The second number should be a
 * positive length. If it is 0, the strict comparison can't succeed, so two lengths that have both
 * collapsed to nothing don't count as equal.
 */
const isNear = (x: number, y: number) => Math.abs(x - y) < 1e-3 * y;

/** By the points that follow the word: "between M AB", "apart P Q AB". */
const FACTS: Record<string, (...points: Vec2[]) => boolean> = {
  // Compares just one pair of lengths, so a chain such as IA = IB = IC takes two facts in a row.
  // Shared ends are written out again: "equal CD CM" hands over C, D, C, M. The second length is
  // the yardstick for the tolerance, and a second length of 0 makes the fact fail.
  equal: (a, b, c, d) => isNear(distance(a, b), distance(c, d)),
  // The two parts add up to the whole just when p lies on the segment; anywhere else the way over
  // p is longer. For a segment of 5 with p at 2, the parts are 2 and 3; moved 0.2 off the line
  // they add up to about 5.017, beyond the limit of 5.005. The product comes first because p on
  // top of a or b would pass the sum as well, with one part 0. That bound is in the drawing's own
  // units squared, not relative to the segment.
  between: (p, a, b) =>
    distance(a, p) * distance(p, b) > 1e-3 && isNear(distance(a, p) + distance(p, b), distance(a, b)),
  // The right angle is at the middle point b, so "right OAM" has its corner at A. It works by the
  // converse of Pythagoras: legs of 3 and 4 ask for 5 between a and c. The tolerance is on that
  // length, which for these legs lets the angle stray by little more than a tenth of a degree.
  // Swapping a and c changes nothing, while moving b to another place asks for a different angle.
  right: (a, b, c) => isNear(Math.hypot(distance(a, b), distance(b, c)), distance(a, c)),
  // Heights with opposite signs have a negative product, so p and q lie on different sides of the
  // line through a and b. The line is endless here: the points need not face the segment itself. A
  // point on the line makes the product 0 and fails. Rows use this for arcs too: the minor arc AB
  // and the centre O lie on opposite sides of the chord, so "apart M O AB" puts M, a point of the
  // circle, on the minor arc.
  apart: (p, q, a, b) => height(p, a, b) * height(q, a, b) < 0,
  // The counterpart for one shared side, and just as strict: a point on the line is neither beside
  // nor apart, so the two are not each other's negation. For a point of a circle, "beside C O AB"
  // means the major arc AB, the one on the centre's side. In a half circle, a point known to lie
  // on it stands in for the centre, as in "beside I M AB", because O is on the diameter and has
  // height 0.
  beside: (p, q, a, b) => height(p, a, b) * height(q, a, b) > 0,
  /** The first two have room for their names in a figure as wide as the last two. */
  clear: (p, q, a, b) => distance(p, q) > 0.12 * distance(a, b),
};

/**
 * Being acute puts O inside the triangle, so the arc BC without A is the minor one and rows can
 * test it as "apart D A BC". The unequal sides matter as well: with AB = AC the bisector from A
 * would run through O, and the foot of the altitude from A would fall on the midpoint of BC,
 * leaving rows about both with points on top of each other. The sentence is complete, so rows add
 * a space and go on.
 */
const TRIANGLE = "Cho tam giác nhọn ABC (AB < AC) nội tiếp (O).";
/**
 * E is the foot on AC and F the foot on AB, both inside their sides because the triangle is acute.
 * The line EF therefore leaves the triangle through AB and AC and meets the circle once beyond
 * each of them. Two rows below give the name M first to one of these points and then to the other
 * and expect the facts to swap. EF also meets the line BC, at K in one row, since it would be
 * parallel to BC just for AB = AC.
 */
const ALTITUDES = `${TRIANGLE} Vẽ các đường cao BE, CF.`;
/**
 * M outside the circle is what makes two tangents and a secant with both of its points on one side
 * of M possible. R is a letter and not a length, so a row that tells AB = R is checked against a
 * radius in the drawing, with "equal AB OA". The circle, its centre and M are named here, so the
 * rows must give other names to the points they add, apart from O and M where they refer back to
 * them.
 */
const OUTSIDE = "Cho đường tròn (O; R) và điểm M nằm ngoài đường tròn.";
/**
 * M does more than lie on the arc: a half circle has just one side, and M shows which. Rows check
 * the points they add against it, such as the end of a radius perpendicular to AB, a touch point
 * or the points of a secant, with facts like "beside C M AB". Since AB is a diameter, a point E of
 * the circle away from A and B sees it under a right angle, which is why one row can expect "right
 * AEB" without being told so.
 */
const HALF = "Cho nửa đường tròn tâm O đường kính AB và điểm M thuộc nửa đường tròn.";
/**
 * Nothing here tells which of the two meeting points is A, so a row has to say it where it
 * matters. The row with the common tangent near B does: the line AB then reaches the tangent past
 * B, and "between B AK" holds. A line through A or B meets each circle once more, and those rows
 * put the shared point between the two new ones. Equal radii show which circle each new point is
 * on, as in "equal IC IA, equal OD OA".
 */
const TWO = "Cho hai đường tròn (O) và (I) cắt nhau tại A và B.";

// Each row holds a statement and its facts, with a comma and a space between facts. Points may be
// written together or apart, "right MCO" or "right O E M", since just the capitals are read.
// "right" and "between" take three points, the others four. Told lengths often show up as a shape:
// radii 20 and 15 with a common chord of 24 leave 16 and 9 along the line of centres, which is 25,
// and 20² + 15² = 25² makes OAI a right angle.
it.each([
  [
    `${TWO} Lấy M trên tia đối của tia AB, vẽ các tiếp tuyến MC, MD lần lượt với (O), (I) (C, D là các tiếp điểm).`,
    "right MCO, right MDI",
  ],
  ["Cho điểm M trong (O; 5 cm), OM = 3 cm. Dây ngắn nhất đi qua M là AB.", "right OMA, between M AB"],
  [
    "Vẽ đường tròn (C; 2 cm) và (D; 2 cm) đi qua tâm của nhau, cắt nhau tại M và N.",
    "equal CD CM, equal CD DN",
  ],
  [
    "Cho nửa đường tròn (O) đường kính AB. Bán kính OC vuông góc với AB. M là trung điểm của OC.",
    "right AOC",
  ],
  ["Bán kính OC của đường tròn (O) đi qua trung điểm H của dây AB, CH = 2 cm, AB = 8 cm.", "between H OC"],
  [
    "Cho tam giác ABC vuông tại A, đường cao AH. BD và CE là các tiếp tuyến vẽ từ B và C đến đường tròn tâm A bán kính AH, với D, E là các tiếp điểm.",
    "right ADB, right AEC",
  ],
  ["Vẽ tiếp tuyến tại A của (O; 3 cm), trên đó lấy B sao cho AB = 4 cm. OB cắt (O) tại C.", "between C OB"],
  [
    "Dây AB vuông góc với đường kính CD của đường tròn (O) tại H nằm giữa O và D. Biết CD = 10 cm, HD = 2 cm.",
    "between H AB, between H OD",
  ],
  ["Cho đường tròn (O), hai tiếp tuyến tại A và B vuông góc với nhau tại M.", "right AMB"],
  ["Tính bán kính của (O) biết tiếp tuyến vẽ từ M có độ dài MA = 12 cm, OM = 13 cm.", "right MAO"],
  [
    "Cho (O) và đường tròn (I) nằm trong (O), hai đường tròn tiếp xúc nhau tại T. Dây TA của (O) cắt (I) tại B.",
    "between I OT, equal IB IT",
  ],
  [
    "Đường tròn (O) có bán kính OA vuông góc với bán kính OB. Tiếp tuyến tại A và tiếp tuyến tại B cắt nhau tại C. Tứ giác OACB là hình gì?",
    "right ACB, equal CA OA",
  ],
  // Where a chord goes
  ["Dây AB dài 24 cm cách O 5 cm. Tính bán kính của đường tròn (O).", "equal OA OB"],
  ["Cho (O; 6 cm), điểm A trên đường tròn. Qua trung điểm của OA vẽ dây MN vuông góc với OA.", "equal MA MO"],
  ["Cho (O), bán kính OA = 11 cm. M thuộc bán kính OA và cách O là 7 cm. Vẽ dây CD qua M.", "between M OA"],
  ["Cho nửa đường tròn đường kính MN = 10 cm. A là điểm trên nửa đường tròn cách M 6 cm.", "right MAN"],
  [
    "Nội tiếp đường tròn (O) là hình thang cân MNPQ có đáy lớn MN là đường kính, mỗi cạnh bên NP, QM bằng bán kính.",
    "equal ON OM, equal NP OM",
  ],
  [
    "Chứng minh rằng đường kính đi qua trung điểm của một dây thì vuông góc với dây ấy. (Đường tròn tâm O, đường kính CD, dây AB.)",
    "equal CA CB",
  ],
  [
    "Hai dây AC và BD của (O) cắt nhau tại E. Biết cung nhỏ BC có số đo 70°, cung nhỏ AD có số đo 50°.",
    "between E AC, between E BD",
  ],
  ["Cho (O; R), bán kính OA. Dây BC vuông góc với OA ở trung điểm M của OA.", "between M BC, between M OA"],
  ["Cho (O) đường kính AB. Vẽ dây cung CD vuông góc với AB (H ∈ AB).", "between H CD, between H AB"],
  ["Qua điểm M thuộc đường kính AB của đường tròn (O), vẽ dây CD vuông góc với AB.", "between M CD"],
  ["Trên (O) cho cung nhỏ AB có số đo 80°. Trên cung AB lớn lấy điểm C.", "beside C O AB"],
  // On which side of a line
  [
    "Cho đoạn thẳng AB. Vẽ hai tia Ax, By cùng vuông góc với AB và nằm về hai phía của AB. Lấy C trên Ax, D trên By.",
    "apart C D AB",
  ],
  [
    `${OUTSIDE} Vẽ các tiếp tuyến MC, MD và cát tuyến MAB (MB < MA). Tia MO nằm giữa hai tia MD và MA.`,
    "apart D A MO, between B MA",
  ],
  // Which of two points is meant
  [`${ALTITUDES} EF cắt (O) tại M và N (M thuộc cung nhỏ AB).`, "apart M O AB, apart N O AC"],
  [`${ALTITUDES} EF cắt (O) tại M và N (M thuộc cung nhỏ AC).`, "apart M O AC, apart N O AB"],
  [`${ALTITUDES} EF cắt BC tại K và cắt (O) tại P, Q (Q nằm giữa K và P).`, "between Q KP"],
  [
    `${TRIANGLE} Trung trực của BC cắt cung nhỏ BC tại D, cắt cung lớn BC tại E.`,
    "apart D A BC, between O DE",
  ],
  [`${TRIANGLE} Lấy M trên cung nhỏ BC sao cho OM vuông góc với BC.`, "apart M A BC, equal MB MC"],
  [
    `${OUTSIDE} Vẽ tiếp tuyến MA, MB. Vẽ tia Mx nằm giữa hai tia MA và MO cắt (O) tại C và D.`,
    "beside C A MO, between C MD",
  ],
  [`${OUTSIDE} Vẽ tia Mx cắt (O) tại C và D.`, "between C MD"],
  [`${OUTSIDE} Đoạn MO cắt (O) tại I, tia MO cắt (O) tại điểm thứ hai K.`, "between I MO, between O MK"],
  [
    "Cho (O) và dây AB. Trên tia đối của tia AB lấy S. Vẽ tiếp tuyến SC, SD (C thuộc cung nhỏ AB).",
    "apart C O AB",
  ],
  [`${ALTITUDES} EF cắt cung AC tại M.`, "apart M B AC"],
  [`${HALF} Vẽ bán kính OI vuông góc với BA.`, "beside I M AB"],
  [`${HALF} Trên tia đối của tia AB lấy E. Vẽ tiếp tuyến EC với nửa đường tròn.`, "beside C M AB"],
  [`${HALF} Trên tia đối của tia BA lấy E. Qua E vẽ cát tuyến ECD.`, "beside C M AB, between C ED"],
  // Which points are there already
  [
    "Cho (O; R) và (I; r) với R > r tiếp xúc trong tại A. Vẽ dây AB của (O) cắt (I) tại C.",
    "between C AB, equal IA IC",
  ],
  [
    "Cho hai tia Ax, By là tiếp tuyến của nửa đường tròn (O) đường kính AB. Lấy M trên Ax.",
    "right M A B, equal OA OB",
  ],
  ["Cho (O) đường kính AB, bán kính OC song song với dây AD.", "equal OC OD, beside D C AB"],
  [
    "Cho đường tròn (O) và điểm M nằm ngoài. Gọi A, B là tiếp điểm của các tiếp tuyến vẽ từ M đến (O).",
    "right M A O, right M B O",
  ],
  ["Từ điểm M nằm ngoài (O) vẽ cát tuyến qua O cắt (O) tại A, B.", "between A MO, between O AB"],
  [
    "Cho (O; 5 cm), hai dây AB // CD, AB = 8 cm, CD = 6 cm, tâm O nằm giữa hai dây.",
    "beside O C AB, beside O A CD",
  ],
  ["Cho (O) đường kính AB. Vẽ cung tròn tâm A bán kính AO cắt (O) tại C và D.", "equal AC AO, apart C D AB"],
  // Figures that need other places than the usual ones
  [
    "Cho tứ giác ABCD nội tiếp (O). Các tia AB và DC cắt nhau tại E, các tia AD và BC cắt nhau tại F.",
    "between B AE, between D AF",
  ],
  [
    `${TRIANGLE} Tiếp tuyến tại B và C cắt nhau tại M. Đường thẳng qua M song song với AB cắt (O) tại D và E (D thuộc cung nhỏ BC).`,
    "apart D O BC",
  ],
  [`${TRIANGLE} Gọi H là trực tâm. AO cắt (ABH) tại P.`, "clear A P BC"],
  // Circles by their centres
  [
    "Cho tam giác nhọn ABC. Gọi O là tâm đường tròn ngoại tiếp tam giác ABC. AO cắt (O) tại D.",
    "equal OB OA, between O AD, equal OD OB",
  ],
  [
    "Cho tam giác ABC. Gọi I là tâm đường tròn nội tiếp. Gọi D là tiếp điểm của (I) với BC, AD cắt (I) tại E.",
    "right IDB, equal IE ID, between E AD",
  ],
  ["Cho tứ giác ABCD. Gọi O là tâm đường tròn ngoại tiếp tứ giác ABCD.", "equal OD OA, equal OB OC"],
  [
    "Cho tam giác ABC. Gọi J là giao điểm của hai đường phân giác ngoài tại B và C. (J) tiếp xúc với BC, CA, AB lần lượt tại D, E, F.",
    "apart J A BC, between C AE, equal JD JF",
  ],
  // Polygons in and about circles
  ["Cho đường tròn (I) và tam giác ABC nội tiếp đường tròn.", "equal IA IB, equal IB IC"],
  ["Cho tứ giác ABCD có bốn đỉnh cùng thuộc đường tròn (O).", "equal OA OB, equal OB OC, equal OC OD"],
  [
    "Cho hình vuông ABCD. Vẽ đường tròn (I) đi qua bốn đỉnh của hình vuông ABCD.",
    "between I AC, equal IA IB",
  ],
  [
    "Cho hình thoi ABCD. Đường tròn (I) tiếp xúc với bốn cạnh của hình thoi ABCD.",
    "between I AC, between I BD",
  ],
  ["Cho đường tròn (O). Vẽ lục giác đều ABCDEF nội tiếp đường tròn đó.", "between O AD, equal OB AB"],
  // Circles by what they go through and touch
  [
    "Cho tam giác ABC. Gọi (I) là đường tròn đi qua A, B và trung điểm M của BC.",
    "equal IA IB, equal IM IB, between M BC",
  ],
  [
    "Cho hình vuông ABCD, M là trung điểm của CD. Đường tròn (O) đi qua A, B và tiếp xúc với CD.",
    "equal OA OM",
  ],
  [
    "Cho tam giác ABC. Vẽ đường tròn (O) có tâm nằm trên cạnh BC và tiếp xúc với AB, AC lần lượt tại E, F.",
    "between O BC, right OEA, equal OE OF",
  ],
  [
    "Cho đường tròn (O), dây AB và điểm P thuộc dây AB. Đường tròn (I) đi qua P và tiếp xúc với (O) tại A.",
    "between I OA, equal IA IP",
  ],
  [
    "Cho (O) và (I) tiếp xúc ngoài tại A. Gọi CD là tiếp tuyến chung ngoài, C ∈ (O), D ∈ (I). Vẽ các đường kính CE và DF.",
    "between A CF, between A DE",
  ],
  [
    "Cho ba đường tròn (A), (B), (C) đôi một tiếp xúc ngoài. (A) và (B) tiếp xúc nhau tại D, (B) và (C) tại E, (C) và (A) tại F.",
    "between D AB, between E BC, equal CE CF",
  ],
  [
    "Cho đường tròn (O), dây AB. Đường tròn (I) tiếp xúc trong với (O) tại M và tiếp xúc với dây AB của (O) tại N.",
    "between I OM, between N AB, equal IM IN",
  ],
  [
    "Tiếp tuyến của đường tròn nội tiếp (I) của tam giác ABC song song với BC cắt AB, AC lần lượt tại M, N.",
    "between M AB, between N AC",
  ],
  // Lengths beside a told radius
  [
    "Cho đường tròn (O; 6 cm), đường kính AB. Trên đoạn OB lấy điểm M sao cho OM = 2 cm. Trên tia đối của tia BA lấy điểm N sao cho BN = 4 cm.",
    "between M OB, equal MB BN, between B MN",
  ],
  ["Cho đường tròn (O; 3 cm) tiếp xúc với đường thẳng d tại H. Lấy A trên d sao cho OA = 5 cm.", "right OHA"],
  ["Cho điểm A nằm ngoài đường thẳng d. Đường tròn (O) qua A và tiếp xúc với d tại H.", "equal OA OH"],
  [
    "Cho tứ giác ABCD. Đường tròn (O) tiếp xúc với AB, BC, CD, DA lần lượt tại M, N, P, Q.",
    "equal OM ON, equal OP OQ, equal OM OP, between Q DA",
  ],
  ["Cho góc nhọn xOy. Đường tròn (K) tiếp xúc với Ox tại A, Oy tại B.", "equal OA OB, right OAK"],
  [
    "Cho hình thang vuông ABCD có góc A và góc D vuông. Đường tròn đường kính BC tiếp xúc với AD tại E.",
    "right BEC, between E AD",
  ],
  // Two circles, and points beside one
  [
    "Cho hai đường tròn đồng tâm O. Một đường thẳng cắt hai đường tròn lần lượt tại A, B, C, D.",
    "between B AC, between C BD, equal OA OD, equal OB OC",
  ],
  [
    "Cho hai đường tròn (O) và (I) cắt nhau tại A và B, mỗi đường tròn đi qua tâm của đường tròn kia.",
    "equal OA OI, equal IB OI",
  ],
  [
    "Cho đường tròn (O). Điểm A nằm trên đường tròn, điểm C nằm ngoài đường tròn. Đoạn thẳng OC cắt đường tròn tại D.",
    "between D OC, equal OA OD",
  ],
  // What only a question draws
  ["Biết góc AOB = 90°. Tính diện tích hình quạt OAB của đường tròn (O; 6 cm).", "right AOB, equal OA OB"],
  ["Biết OM = 5 cm. Tính độ dài tiếp tuyến MA của đường tròn (O; 3 cm).", "right OAM"],
  // Circles by what they touch, and their sizes
  [
    "Cho tam giác ABC ngoại tiếp đường tròn (I). Tiếp tuyến của (I) song song với BC cắt AB, AC lần lượt tại M, N.",
    "between M AB, between N AC",
  ],
  [
    "Cho hai đường tròn (O) và (I) ngoài nhau. Tiếp tuyến chung trong cắt đoạn nối tâm OI tại M.",
    "between M OI",
  ],
  [
    `${OUTSIDE} Vẽ tiếp tuyến MA, MB. Trên cung nhỏ AB của (O; R) lấy điểm K bất kì.`,
    "equal OK OA, apart K O AB",
  ],
  [
    "Cho tam giác ABC. Các cạnh BC, CA, AB tiếp xúc với (I) tại D, E, F. AD cắt (I) tại K.",
    "equal IK ID, equal AE AF",
  ],
  [
    "Cho tam giác ABC. Gọi O là tâm đường tròn ngoại tiếp và I là tâm đường tròn nội tiếp tam giác ABC. Đường tròn (I) tiếp xúc với AB, AC tại M, N.",
    "right AMI, right ANI, equal IM IN",
  ],
  ["Cho góc xAy. Đường tròn (O) tiếp xúc với hai cạnh Ax, Ay lần lượt tại B và C.", "right ABO, right ACO"],
  ["Cho tam giác ABC. Đường tròn (O) đi qua B, C có tâm O thuộc AB.", "equal OB OC, between O AB"],
  ["Cho hai đường tròn (O; 20cm) và (I; 15cm) cắt nhau tại A và B, biết AB = 24cm.", "right OAI"],
  [`${OUTSIDE} Vẽ cát tuyến MAB sao cho AB = R.`, "equal AB OA"],
  [
    "Cho đoạn thẳng AB = 5cm. Vẽ đường tròn (A; 3cm) và đường tròn (B; 4cm), chúng cắt nhau tại C và D.",
    "right ACB",
  ],
  [
    "Cho tam giác ABC. Đường tròn (I) nội tiếp tam giác tiếp xúc với BC tại D. Đường tròn bàng tiếp góc A tiếp xúc với BC tại E.",
    "equal BD CE, clear D E BC",
  ],
  // Chords and secants
  ["Cho A, B trên đường tròn (O). Từ A và B vẽ hai dây AC, BD cắt nhau tại I.", "between I AC, between I BD"],
  [
    "Cho hai điểm A, B thuộc (O). Lấy C, D trên cung lớn AB sao cho AC cắt BD tại I nằm trong đường tròn.",
    "between I AC, between I BD",
  ],
  [
    "Cho (O) có hai dây MN và PQ bằng nhau. Kéo dài MN về phía N và PQ về phía Q, chúng cắt nhau tại S.",
    "between N MS, equal MN PQ",
  ],
  [
    "Cho (O) và điểm I nằm trong (O). Qua I vẽ dây AB sao cho I là trung điểm của AB.",
    "equal IA IB, right OIA",
  ],
  [`${HALF} Gọi I là trung điểm của BM, E là giao điểm của AI với đường tròn.`, "right AEB"],
  [`${OUTSIDE} Vẽ một cát tuyến cắt đường tròn lần lượt tại D và E (MD < ME).`, "between D ME"],
  [`${OUTSIDE} Từ M vẽ tiếp tuyến MA và một cát tuyến cắt (O) tại C, D.`, "right MAO, between C MD"],
  [`${TWO} Tiếp tuyến chung MN (M ∈ (O), N ∈ (I)) gần B hơn A. AB cắt MN tại K.`, "between B AK"],
  [`${TWO} Qua A vẽ cát tuyến CAD (C thuộc (I); D thuộc (O)).`, "between A CD, equal IC IA, equal OD OA"],
  [`${TWO} Qua B vẽ cát tuyến EF (E thuộc (O), F thuộc (I)).`, "between B EF"],
  [
    "Cho (O), dây AB và điểm I thuộc dây AB. Vẽ dây CD đi qua I và vuông góc với AB.",
    "right CIA, between I CD",
  ],
  ["Cho (O) đường kính AB, dây CD cắt đường kính AB tại I.", "between I AB"],
  ["Cho (O), hai dây AB và CD (AB < CD) cắt nhau tại M nằm ngoài đường tròn.", "between B AM, between D CM"],
  ["Cho (O) có hai đường kính AB ⊥ CD. Lấy E trên cung nhỏ AD. Vẽ đường kính EF.", "right AOC, between O EF"],
  [
    "Cho nửa đường tròn đường kính AB. Lấy C trên nửa đường tròn. Gọi M là trung điểm OC.",
    "between O AB, equal OA OC",
  ],
  [
    "Cho tam giác nhọn ABC. Ở phía ngoài tam giác vẽ hai nửa đường tròn đường kính AB, AC. Đường thẳng qua A cắt hai nửa đường tròn trên lần lượt tại M, N.",
    "between A MN, apart M C AB, apart N B AC",
  ],
  [
    "Cho đoạn thẳng AB. Vẽ đường tròn đường kính CD, trong đó C, D thuộc đoạn AB.",
    "between C AB, between D AB",
  ],
  [
    `${TRIANGLE} Lấy P trên cung BC không chứa A và điểm Q trên cung AC không chứa B.`,
    "apart P A BC, apart Q B AC",
  ],
  [
    `${TRIANGLE} Vẽ phân giác AD. Đường tròn (I) đi qua A, D và tiếp xúc với (O) tại A.`,
    "between I AO, equal IA ID, clear B C AO",
  ],
  [
    `${ALTITUDES} Vẽ đường cao AD. Gọi H là trực tâm, M là trung điểm của BC.`,
    "clear H A BC, clear H E BC, clear H F BC, clear E A BC, clear D M BC",
  ],
  [
    "Cho đường tròn (O) đường kính AB và điểm C thuộc đường tròn (AC < BC). Vẽ CH vuông góc với AB tại H.",
    "clear H O AB",
  ],
  // What is told of sizes shapes the figure
  ["Dây AB chia đường tròn (O; R) thành hai cung, số đo cung lớn gấp ba lần số đo cung nhỏ.", "right AOB"],
  [
    "Cho nửa đường tròn (O) đường kính AB. Trên nửa đường tròn lấy C, D sao cho các cung AC, CD, DB bằng nhau.",
    "equal AC CD, equal CD OA",
  ],
  ["Cho (O), tiếp tuyến AT (A là tiếp điểm) và dây AB sao cho góc TAB = 45°.", "right TAO, right AOB"],
  ["Biết góc AOB = 90°. Tính độ dài dây AB của đường tròn (O; 5 cm).", "right AOB"],
  ["Cho (O) và (I) tiếp xúc trong tại A, điểm O nằm trên đường tròn (I).", "between I OA, equal IO IA"],
  [
    "Ba đường tròn (A), (B), (C) có cùng bán kính, đôi một tiếp xúc ngoài tại D, E, F.",
    "equal AB BC, between D AB, equal AD AF",
  ],
  // Wordings of which no rule knows
  ["Cho (O) và điểm A. Dây CD là đường trung trực của OA.", "equal CO CA, equal DO DA, equal OC OD"],
  [
    "Cho (O) và M nằm ngoài (O). Lấy A, B trên (O). Tiếp tuyến vẽ từ M cắt các tiếp tuyến tại A và B lần lượt tại C và D. Gọi E là tiếp điểm của tiếp tuyến vẽ từ M.",
    "right O E M, right O A C, right O B D",
  ],
  [
    "Cho đường tròn (O) và dây AB. Qua A và B vẽ hai tiếp tuyến với (O), chúng cắt nhau tại M.",
    "right O A M, right O B M",
  ],
  [
    "Cho đường tròn (O), đường kính AB. Qua A và B vẽ hai tiếp tuyến của đường tròn. Tiếp tuyến tại M cắt hai tiếp tuyến trên tại C và D.",
    "right O A C, right O B D, between M CD",
  ],
  ["Cho (O) và dây AB. Tiếp tuyến của (O) tại B là Bx. Lấy C thuộc Bx.", "right O B C"],
  [
    "Cho (O) và điểm A thuộc (O). Tiếp tuyến tại B và tại C của (O) cắt nhau tại M. Gọi P, Q lần lượt là hình chiếu của A trên hai tiếp tuyến đó.",
    "right A P B, right A Q C, right O B M",
  ],
  [
    "Cho đoạn thẳng AB. Trên hai nửa mặt phẳng đối nhau bờ AB vẽ hai tia Ax và By song song với nhau. Lấy C trên Ax, D trên By.",
    "apart C D AB",
  ],
  ["Cho nửa đường tròn (O) đường kính AB, C là điểm chính giữa.", "equal CA CB, right A C B"],
  ["Cho tam giác ABC. Vẽ đường tròn nội tiếp (I).", "beside I A BC, beside I B AC"],
  ["Cho (O; R) đường kính AB cố định và đường kính CD thay đổi.", "equal OC OD, between O CD"],
  [
    "Cho (O), A thuộc (O) và (I), A thuộc (I). Vẽ các đường kính AC của (O) và AD của (I).",
    "between O AC, between I AD",
  ],
  ["Cho (O) và dây BC. Bán kính OA vuông góc với BC tại H.", "right O H B, equal HB HC"],
  [
    "Cho tam giác ABC. D, E, F là tiếp điểm của đường tròn bàng tiếp góc A với BC, CA, AB.",
    "between D BC, equal AE AF",
  ],
  [
    "Cho tam giác ABC nội tiếp đường tròn (O). Đường thẳng d đi qua A và song song với BC cắt (O) tại D.",
    "equal AB CD, equal OA OD",
  ],
  ["Trên đường tròn (O) lấy ba điểm A, B, C sao cho AB = AC.", "equal AB AC, equal OA OB"],
  [
    "Trên đường tròn (O) lấy ba điểm A, B, C sao cho tam giác ABC đều.",
    "equal AB AC, equal OA OB, equal AB BC",
  ],
  [
    "Vẽ tiếp tuyến chung trong của hai đường tròn (O; 3 cm) và (I; 2 cm), các tiếp điểm là M trên (O) và N trên (I). OI = 13 cm.",
    "right O M N, right I N M",
  ],
  [
    "Cho (O) và dây AB. Qua trung điểm I của AB vẽ hai dây CD và EF, C và E cùng thuộc một cung AB.",
    "beside C E AB",
  ],
  [
    "Cho (O) và hai tiếp tuyến song song tại A và B. Một tiếp tuyến thứ ba tiếp xúc với đường tròn tại M và cắt hai tiếp tuyến kia ở C và D.",
    "between O AB, right O A C, right O B D, right O M D",
  ],
  [
    "Cho đường tròn đường kính AB, C là một điểm trên đó. Vẽ ra ngoài tam giác ABC hình vuông BCDE.",
    "right A C B",
  ],
  [
    "Cho đường tròn (O; 5 cm) và điểm M cách O một khoảng 3 cm. Tính độ dài dây AB ngắn nhất đi qua M.",
    "between M AB, right O M A",
  ],
  [
    "Từ một điểm A trên đường tròn (O), đặt liên tiếp các dây AB = BC = CD = R. Chứng minh AD là đường kính.",
    "between O AD, equal AB BC",
  ],
  // Circles without a centre of their own
  [
    "Hai đường tròn ω₁ và ω₂ cắt nhau tại A và B. Một đường thẳng qua A cắt ω₁ tại C và cắt ω₂ tại D.",
    "between A CD",
  ],
  ["Từ điểm P ngoài một đường tròn vẽ cát tuyến PAB và tiếp tuyến PT.", "between A PB"],
  [
    "Cho ba đường tròn tâm A, B, C có bán kính lần lượt là 1 cm, 2 cm, 3 cm đôi một tiếp xúc ngoài. Gọi D, E, F là các tiếp điểm của (B) và (C), (C) và (A), (A) và (B).",
    "right B A C, between D BC, between E CA, between F AB",
  ],
  [
    "Cho (O) và dây BC, A trên cung lớn BC. BD là phân giác góc B cắt (O) tại D, CE là phân giác góc C cắt (O) tại E, hai phân giác cắt nhau tại I.",
    "equal DA DC, equal EA EB, equal DI DA",
  ],
  [
    "Cho tam giác nhọn ABC, các đường cao BE, CF. Tứ giác BFEC có nội tiếp được không? Xác định tâm I của đường tròn ngoại tiếp tứ giác đó.",
    "between I BC, equal IB IE",
  ],
  // A second tangent touches elsewhere.
  [
    "Cho tam giác nhọn ABC, đường cao AH. Vẽ tiếp tuyến BD với đường tròn (A; AH), D khác H.",
    "right BDA, equal AD AH, clear D H A B",
  ],
  [
    "Cho (O) đường kính CD, vẽ tiếp tuyến Cx. Trên tia Cx lấy điểm P, vẽ tiếp tuyến PE với đường tròn.",
    "right PEO, equal PE PC, clear E C P C",
  ],
  // Another circle than the one that meets it
  [
    "Vẽ đường tròn đường kính OA, với OA = 8 cm. Đường tròn (O; 4 cm) gặp đường tròn vừa vẽ tại hai điểm, một trong hai điểm đó là B.",
    "right O B A",
  ],
  [
    "Chứng minh IM // JN, biết: (I; 2 cm) và (J; 3 cm) tiếp xúc ngoài với nhau tại T; một đường thẳng qua T cắt (I) ở M, cắt (J) ở N.",
    "between T I J, between T M N, equal I T I M, equal J T J N",
  ],
  [
    "Vẽ đường tròn tâm K có đường kính là đường cao AH của tam giác ABC vuông tại A, cắt AB ở D và cắt AC ở E.",
    "between K A H, right A H B, right A D H, right A E H",
  ],
  [
    "Tam giác DEF nội tiếp đường tròn (O). Tia phân giác góc D gặp đường tròn lần nữa ở một điểm mang tên K.",
    "equal K E K F, equal O K O D",
  ],
  [
    "Cho đường tròn (O; 3 cm), OA = 5 cm. Tia AO cắt đường tròn ở hai điểm: điểm gần A hơn là C, điểm xa hơn là D.",
    "between C A O, between O C D",
  ],
  [
    "Cho (O) và điểm A nằm trên đường tròn, lấy điểm B trên tiếp tuyến tại A. Kéo dài AO qua O đến C sao cho OC = OA.",
    "right O A B, between O A C",
  ],
  [
    "Cho điểm M nằm trên nửa đường tròn đường kính AB, vẽ MH vuông góc với AB. Vẽ hai nửa đường tròn đường kính AH, HB nằm trong nửa đường tròn đã cho, chúng cắt MA, MB lần lượt tại P, Q.",
    "right A P H, right H Q B, equal P Q M H",
  ],
  [
    "Cho tam giác ABC. Đường tròn (I) tiếp xúc với cả ba cạnh của tam giác, với BC tại D, với CA tại E và với AB tại F.",
    "right I D B, right I E C, right I F A",
  ],
  [
    "Cho tam giác ABC ngoại tiếp đường tròn (I), các tiếp điểm D, E, F lần lượt thuộc BC, CA, AB.",
    "right I D B, right I E C, right I F A",
  ],
  [
    "Một đường tròn tiếp xúc với cạnh BC của tam giác ABC tại D và tiếp xúc với phần kéo dài của hai cạnh AB, AC lần lượt tại E và F.",
    "between B A E, between C A F, equal B D B E",
  ],
  [
    "Đường tròn tâm I tiếp xúc với ba cạnh của tam giác ABC vuông tại A ở các điểm D, E, F (D trên AB, E trên AC, F trên BC).",
    "right I D B, right I E C, right I F B",
  ],
  [
    "Cho hai đường tròn (O) và (I) tiếp xúc ngoài tại A. Đường thẳng BC tiếp xúc với cả hai đường tròn (B thuộc (O), C thuộc (I)).",
    "right O B C, right I C B, between A O I",
  ],
  [
    "Cho điểm M nằm trong đường tròn (O; 10 cm), OM = 6 cm. Dây AB vuông góc với OM tại M, dây CD bất kì khác cũng đi qua M.",
    "between M A B, between M C D, equal O C O D",
  ],
  [
    "Cho đường tròn (O), hai dây AB và CD có điểm chung I nằm trong đường tròn.",
    "between I A B, between I C D",
  ],
  [
    "Cho tam giác ABC. Đường tròn (O) tiếp xúc với hai cạnh AB, AC lần lượt tại M, N.",
    "between M A B, between N A C, right O M A, right O N A",
  ],
  [
    "Cho tam giác ABC. Đường tròn (O) tiếp xúc với cạnh AB tại M và cạnh AC tại N.",
    "between M A B, between N A C, right O M A, right O N A",
  ],
  [
    "Một hình vuông cạnh 4 cm có các đỉnh M, N, P, Q theo thứ tự nằm trên đường tròn tâm O. Tiếp tuyến tại M và N cắt nhau ở S.",
    "equal M N N P, between O M P, right O M S, right O N S",
  ],
  [
    "Cho nửa đường tròn đường kính AB = 2R, bán kính OC vuông góc với AB. M là một điểm trên cung BC, AM cắt OC tại N.",
    "equal O A O B, equal O M O A, between N A M",
  ],
  [
    "Cho đường tròn (O; 17 cm) và (I; 10 cm) cắt nhau tại M, N với MN = 16 cm; hai tâm nằm cùng phía đối với MN.",
    "beside O I M N",
  ],
  [
    "Cho tứ giác ABCD có bốn cạnh tiếp xúc với đường tròn (O) lần lượt tại M, N, P, Q.",
    "right O M A, right O N B, right O P C, right O Q D",
  ],
  [
    "Cho tam giác ABC. Đường tròn bàng tiếp góc A có tâm J tiếp xúc với BC tại D, với phần kéo dài của AB, AC lần lượt tại E, F.",
    "between B A E, between C A F, right J E A",
  ],
  [
    "Một đường thẳng đi qua tâm O của hình vuông ABCD cắt AB ở M và CD ở N. Đường tròn ngoại tiếp hình vuông cắt MN kéo dài ở E, F.",
    "between O A C, between O E F, equal O E O A",
  ],
  [
    "Cho (O) và (I) tiếp xúc ngoài tại A. Đường nối tâm cắt (O) ở B và (I) ở C. Dây DE của (O) vuông góc với BC tại trung điểm K của BC. Biết bán kính của (O) lớn hơn bán kính của (I).",
    "between O B A, between I A C, between K D E",
  ],
  [
    "Cho đường tròn (O) và bốn điểm A, B, C, D trên đó. P là giao điểm nằm ngoài đường tròn (O) của AB và CD.",
    "equal O A O B, between B A P, between D C P",
  ],
  [
    "Cho đường tròn (O), dây AB vuông góc với đường kính CD, cắt CD tại trung điểm E của OC.",
    "between E A B, right A E C, equal O E E C",
  ],
  [
    "Cho đường tròn (O) đường kính AB, dây CD đi qua trung điểm H của OA và vuông góc với OA.",
    "between H C D, right A H C, equal O H H A",
  ],
  [
    "Đoạn nối tâm của hai đường tròn (I; 4 cm) và (J; 3 cm) dài 5 cm; chúng cắt nhau ở P và Q.",
    "right I P J, right I Q J",
  ],
  [
    "Từ điểm P nằm ngoài đường tròn (O; R) với OP = 2R, vẽ tiếp tuyến PA và cát tuyến PBC đi qua tâm.",
    "right P A O, between O B C, equal P B A O",
  ],
  [
    "Đường trung trực của bán kính OA của một đường tròn cắt đường tròn đó tại hai điểm, gọi hai điểm này là B và C.",
    "equal O A O B, equal O B A B, equal O C A C",
  ],
  [
    "Một vòng đu quay có tâm O, bán kính 20 m, điểm thấp nhất là A. Một ca-bin đi từ A đến vị trí B với góc AOB bằng 60°.",
    "equal O A O B, equal O B A B",
  ],
  [
    "AB và CD là hai dây song song của đường tròn (O; 25 cm), nằm về hai phía của tâm. Dây thứ nhất dài 40 cm, dây thứ hai dài 48 cm. Gọi trung điểm của chúng lần lượt là M và N.",
    "between M A B, between N C D, between O M N",
  ],
  [
    "C là một điểm trên nửa đường tròn đường kính AB, hình chiếu của nó trên AB là H. Qua C vẽ tiếp tuyến, nó cắt tiếp tuyến tại A ở P.",
    "right C H A, right P A B, equal P A P C",
  ],
  // What touches the sides of a triangle, which each faces its corner
  [
    "Cho tam giác MNP. Gọi A, B, C là các tiếp điểm của đường tròn bàng tiếp góc M với ba cạnh (hoặc phần kéo dài).",
    "between A N P, between P M B, between N M C, equal M B M C",
  ],
  [
    "Đường tròn (J) tiếp xúc với ba cạnh của tam giác MNP tại A, B, C.",
    "right J A N, right J B P, right J C M",
  ],
  [
    "Cho tứ giác ABCD ngoại tiếp đường tròn (O), M, N, P, Q là các tiếp điểm.",
    "right O M A, right O N B, right O P C, right O Q D",
  ],
  // Arcs
  ["Cho tam giác MNP. K là điểm chính giữa cung NP.", "equal K N K P, apart K M N P"],
  ["Tam giác MNP nội tiếp đường tròn (O). Lấy K thuộc cung lớn NP.", "beside K M N P, equal O K O M"],
  // Tangents told before
  [
    "Cho đường tròn (O), điểm P ở ngoài (O). Tiếp tuyến vẽ từ P cắt đường thẳng d tại H. K là tiếp điểm của tiếp tuyến vẽ từ P.",
    "right O K P, right O K H",
  ],
  [
    "Cho (O; 2 cm) và (O; 4 cm). Từ điểm P ở ngoài (O; 4 cm) vẽ hai tiếp tuyến đến (O; 2 cm). Tiếp tuyến thứ nhất cắt (O; 4 cm) tại E và F.",
    "equal O E O F, between E P F",
  ],
  [
    "Tam giác MNP ngoại tiếp đường tròn (J). Tiếp tuyến của (J) song song với MN bị các cạnh PM, PN cắt thành đoạn EF.",
    "between E P M, between F P N",
  ],
  // Where circles and lines meet
  [
    "Cho đường tròn (O) đường kính MN. Đường tròn (K) tiếp xúc với (O) tại E và với MN tại F.",
    "between K O E",
  ],
  ["Từ điểm P ở ngoài (O) vẽ cát tuyến PCD. Biết PD < PC.", "between D P C"],
  [
    "Ba dây PA, PB, PC của (O). Ba đường tròn đường kính PA, PB, PC đôi một cắt nhau tại D, E, F.",
    "right P D A, right P D B, right P E C, right P F B",
  ],
  [
    "Tam giác MNP nội tiếp (O), D là trung điểm của NP. Đoạn thẳng MD cắt (O) tại điểm thứ hai là E.",
    "between D M E",
  ],
  // Several diameters, tangents and circles told at once
  ["Vẽ (O; 3 cm) đường kính PQ, MN vuông góc với nhau.", "right M O P, between O M N, between O P Q"],
  [
    "Cho tam giác nhọn MNP. Đường tròn đường kính MN và MP cắt nhau tại điểm thứ hai K.",
    "right M K N, between K N P",
  ],
  [
    "Cho (O) và dây PQ. Gọi S là giao điểm của các tiếp tuyến với (O) tại P và Q.",
    "right O P S, right O Q S",
  ],
  [
    "Cho (O) đường kính MN và H thuộc đoạn OM. Qua H vẽ đường thẳng PQ vuông góc với MN (P, Q thuộc (O)).",
    "right M H P, between H P Q, equal O P O M",
  ],
  [
    "Cho tam giác nhọn MNP, D thuộc cạnh NP. Đường tròn (MND) cắt MP tại E. Đường tròn (O) ngoại tiếp tam giác MNP. MD cắt đường tròn tại K.",
    "between D M K, equal O K O M",
  ],
  // Feet and half planes
  ["Gọi D, E là chân các đường cao của tam giác nhọn MNP vẽ từ M và N.", "right M D N, right N E M"],
  [
    "Trên đường thẳng xy lấy điểm O. Trên nửa mặt phẳng bờ xy vẽ tia OM sao cho góc xOM = 50°. Trên nửa mặt phẳng không chứa tia OM vẽ tia ON sao cho góc xON = 40°.",
    "right M O N",
  ],
  [
    "Hai cạnh AB và AD của tứ giác lồi ABCD cùng dài 13 cm, hai cạnh kia cùng dài 15 cm, BD = 24 cm.",
    "equal A B A D, equal C B C D",
  ],
])("%s", (statement, facts) => {
  // Drawn once per row, before the loop, so that the facts are measured on the same figure. What
  // comes back is a lookup from a point's name to its place.
  const at = drawPlaces(statement);
  // The facts are checked in the order written, and the first that fails ends the row, so later
  // ones go unreported until it is mended. The separator is a comma with a space, unlike the
  // semicolons in the sibling tables that use findBroken.
  for (const fact of facts.split(", ")) {
    // Each capital letter is taken as one point, which is why spaces make no difference and the
    // fact's word has to be in lower case. "between M AB" gives M, A, B in that order. Names with
    // a prime or an index can't be told apart here, so the rows keep to single letters. The match
    // is null when there are no capitals, and the empty list stands in for it. Note that map also
    // hands the index to the lookup as a second argument.
    const points = (fact.match(/[A-Z]/g) ?? []).map(at);
    // The word before the first space picks the test, and the points are spread into it in written
    // order. An unknown word yields undefined through the optional call; as that isn't true, a
    // misspelt fact fails and isn't skipped. The fact is passed as the message, so a failed row
    // names the one that broke, where the bare check would say no more than that false isn't true.
    expect(FACTS[fact.split(" ")[0]!]?.(...points), fact).toBe(true);
  }
});

// In the first row, touching AB and AC puts the centre on the bisector at A but leaves the size
// open, and touching (O) from inside is a third condition; a drawing that keeps just the first two
// must not count as whole. In the second row, the bisector at A meets the circle at the middle of
// the arc BC away from A, so D can't be on the minor arc AB as told.
it.each([
  // A circle that doesn't touch the one that it is told to touch, a point that can't lie on its arc
  "Cho tam giác ABC. Đường tròn (I) tiếp xúc với hai cạnh AB, AC và tiếp xúc trong với đường tròn (O) ngoại tiếp tam giác ABC.",
  `${TRIANGLE} Tia phân giác của góc A cắt (O) tại D (D thuộc cung nhỏ AB).`,
])("never shows as whole what can't be: %s", (statement) => {
  // Asks the generator directly, since the outcome matters here and not where the points are.
  const result = generateFromProblem(statement, { mode: "2d" });
  // Passes in two cases: the statement is refused, or a figure comes back marked as partial. The
  // expression is true for one outcome alone, an ok result without a partial mark, and that is
  // what these statements must not reach. Which of the two cases occurs is left open, so a change
  // that turns a refusal into a part of a figure keeps this test passing.
  expect(result.ok && !result.partial).toBe(false);
});
