/*
 * Feeds geometry statements, nearly all of them Vietnamese, to generateFromProblem, compiles the
 * code that comes back and measures the resulting figure. The checks look at what a reader would
 * see, such as segments, dashes, right-angle marks, vectors, circles, arcs and solids, and rarely
 * at the code itself. Points that the generator adds on its own have names beginning with an
 * underscore, so expectations find them by that prefix, by exact name or by their place. No test
 * hands a figure on to another, so each builds its own from the statement.
 */
import { describe, expect, test } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { distance, footOnPlane } from "../../figure/vector";
import { generateFromProblem } from "../generate";

/** The segments of a figure, each in the order of the alphabet. */
function segmentsOf(problem: string): Set<string> {
  const result = generateFromProblem(problem);
  // Throwing here narrows the result to the successful kind, so that its code can be read below,
  // and a refused statement fails with the generator's own message instead of a list of absent
  // lines.
  if (!result.ok) throw new Error(result.message);
  const { segs, errs } = compileFigureCode(result.code);
  // Since this stands in the helper, each row of the table that uses it also demands code that
  // compiles without errors, even where the expected lines would be found.
  expect(errs).toEqual([]);
  // Each pair of ends is put into code unit order before it is joined, so OM becomes MO, and a
  // helper end comes after capitals: H and _HA give H_HA. Tables must spell lines the same way. A
  // forbidden line written as CA instead of AC would match nothing, and its row would check less
  // than it seems to.
  return new Set(segs.map(({ a, b }) => [a, b].sort().join("")));
}

describe("a figure shows the lines that its statement speaks of", () => {
  // A row holds its title, the statement, the lines that must be drawn and the lines that must
  // not, both lists parted by blanks. Other lines are left open. With "AH = 2OM" the segments AH
  // and MO have to appear while HM, which the statement never speaks of, must stay away.
  test.each([
    ["data", "Cho tứ giác ABCD có AC = 8 cm, BD = 6 cm.", "AC BD", ""],
    ["vectors", "Cho hình hộp ABCD.A'B'C'D'. Phân tích vectơ AC' theo ba vectơ AB, AD, AA'.", "AC'", "A'C"],
    [
      "a multiple",
      "Cho tam giác nhọn ABC nội tiếp đường tròn (O), trực tâm H, M là trung điểm của BC. Chứng minh AH = 2OM.",
      "AH MO",
      "HM",
    ],
    [
      "arms, not the third side",
      "Cho đường tròn (O). Lấy A, B trên (O) sao cho góc AOB = 110°.",
      "AO BO",
      "AB",
    ],
    [
      "sides of a polygon in a question",
      "Cho tam giác ABC, các đường cao BE, CF cắt nhau tại H. Chứng minh tứ giác BFEC nội tiếp.",
      "EF",
      "AH",
    ],
    [
      "points on a line",
      "Cho tam giác ABC, M là trung điểm BC, N đối xứng với A qua M, P là trung điểm AB, Q là trung điểm CN. Chứng minh P, M, Q thẳng hàng.",
      "MP MQ",
      "",
    ],
    [
      "no arcs",
      "Cho đường tròn (O). Lấy ba điểm A, B, C trên (O), M là điểm chính giữa cung nhỏ BC.",
      "",
      "BC",
    ],
    [
      "no answers to choose from",
      "Cho tam giác ABC có M là trung điểm của BC, N là trung điểm của AC. Khẳng định nào sau đây đúng? A. AM = MN. B. MN = 2AB. C. BN = AM. D. MN // AB.",
      "",
      "AM BN MN",
    ],
    [
      "the whole median through a centroid",
      "Cho tam giác ABC có N là trung điểm của AC và trọng tâm G. Chứng minh GA + GB + GC = 0.",
      "BG GN",
      "",
    ],
    [
      "what is to be proved square, up to where it meets the other line",
      "Cho tam giác nhọn ABC. Đường tròn đường kính BC cắt AB, AC tại E, F. BF cắt CE tại H. Chứng minh AH vuông góc với BC.",
      "AH H_HA",
      "",
    ],
    [
      "both diagonals where a height stands",
      "Cho hình chóp tứ giác đều S.ABCD, góc giữa cạnh bên và mặt đáy bằng 60°. Tính thể tích khối chóp.",
      "AC BD HS",
      "",
    ],
    [
      "the edges to a point on a line with a name",
      "Cho tam giác ABC đều. Trên đường thẳng d vuông góc với (ABC) tại A lấy điểm S. Gọi M là trung điểm của BC. Tính SM.",
      "BS CS MS",
      "",
    ],
    [
      "a part of a solid",
      "Cho hình chóp S.ABC có SA vuông góc với đáy. Gọi M, N là trung điểm SB, SC. Tính thể tích khối chóp S.AMN.",
      "AM AN MN",
      "BN",
    ],
    [
      "a dihedral angle",
      "Cho hình lập phương ABCD.A'B'C'D'. Tính góc nhị diện [A', BD, A].",
      "BD A'D A'B",
      "AC",
    ],
    [
      "on to where lines meet",
      "Cho hình chóp S.ABCD có đáy ABCD là hình thang, AB // CD, AB = 2CD. Các đường thẳng AD và BC cắt nhau tại E. Gọi M là trung điểm của SB, SM = 3, EM = 5.",
      "CE DE",
      "AC",
    ],
    ["coordinates", "Trong mặt phẳng Oxy, cho A(1; 2), B(4; 3). Tính độ dài AB.", "AB", ""],
    [
      "diagonals through a centre",
      "Trong mặt phẳng Oxy cho hình bình hành ABCD có A(1; 1), B(5; 2), C(6; 5). Tìm tọa độ D và tâm I của hình bình hành.",
      "AC BD",
      "",
    ],
    [
      "radii to where lines touch",
      "Từ điểm M nằm ngoài đường tròn (O), kẻ hai tiếp tuyến MA, MB với đường tròn (A, B là các tiếp điểm).",
      "AO BO",
      "AB MO",
    ],
    ["a median with its centroid", "Cho tam giác ABC có trọng tâm G, M là trung điểm của BC.", "AM", ""],
    [
      "the line of centres",
      "Cho hai đường tròn (O) và (I) tiếp xúc ngoài tại A. Kẻ tiếp tuyến chung ngoài BC, B thuộc (O), C thuộc (I).",
      "AO AI",
      "",
    ],
    ["diagonals without a name", "Cho hình thoi ABCD, hai đường chéo cắt nhau tại O.", "AC BD", ""],
    [
      "a bisector of which only the foot is told",
      "Cho tam giác ABC, D là chân đường phân giác góc A.",
      "AD",
      "",
    ],
    [
      "a height on to its circle",
      "Cho tam giác nhọn ABC nội tiếp đường tròn (O), trực tâm H. Gọi E là giao điểm thứ hai của BH với (O).",
      "BE",
      "",
    ],
    [
      "the triangle of an altitude in coordinates",
      "Trong mặt phẳng Oxy cho A(1; 2), B(-2; 3), C(4; -1). Viết phương trình đường trung tuyến AM.",
      "AB AC BC",
      "",
    ],
    [
      "where a height stands",
      "Cho hình chóp S.ABC có đáy là tam giác đều, hình chiếu của S trên (ABC) là trọng tâm H của tam giác ABC.",
      "HS A_p1",
      "",
    ],
    [
      "no triangle across a section",
      "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SC. Mặt phẳng (ABM) cắt SD tại N.",
      "MN AN",
      "AM",
    ],
    [
      "a side of a section on to a line that its plane meets",
      "Cho tứ diện ABCD có M, N là trung điểm của AB, BC, P thuộc CD sao cho PC = 3PD. Mặt phẳng (MNP) cắt đường thẳng BD tại E.",
      "EP",
      "MP",
    ],
    [
      "English",
      "In triangle ABC, M and N are the midpoints of AB and AC. Prove that MN is parallel to BC.",
      "MN",
      "BN",
    ],
    ["no accents", "cho tam giac abc vuong tai a, m la trung diem bc. chung minh am = 1/2 bc", "AM", ""],
  ])("%s", (_, problem, drawn, missing) => {
    const segments = segmentsOf(problem);
    // Comparing the leftovers with an empty list makes a failure name the lines that are absent.
    // Splitting a list without entries still yields one empty word, which the first half of the
    // condition drops; the check below needs no such guard, because no segment has an empty name.
    expect(drawn.split(" ").filter((line) => line && !segments.has(line))).toEqual([]);
    expect(missing.split(" ").filter((line) => segments.has(line))).toEqual([]);
  });
});

// The last cell names two planes by three corners each. The line where they meet is looked for by
// its place, because it may end in a point that the statement gives no name, as with (SAB) and
// (SCD), whose common line only passes through S.
test.each([
  ["to be proved", "Chứng minh giao tuyến của (SAB) và (SCD) song song với AB.", "SAB SCD"],
  [
    "told",
    "Gọi M là trung điểm của SB. Mặt phẳng (ADM) cắt (SBC) theo giao tuyến song song với AD.",
    "ADM SBC",
  ],
  ["between two points", "Gọi O là giao điểm của AC và BD. Tìm giao tuyến của (SAC) và (SBD).", "SAC SBD"],
])("a figure shows the line in which two planes meet: %s", (_, sentence, planes) => {
  const result = generateFromProblem(`Cho hình chóp S.ABCD có đáy ABCD là hình bình hành. ${sentence}`);
  if (!result.ok) throw new Error(result.message);
  const { pts, segs } = compileFigureCode(result.code);
  // A point counts as lying in a plane when it is less than 1e-3 from its own foot on it. That is
  // an absolute length in units of the figure, and the three corners must not lie on one line, or
  // they would span no plane.
  const isIn = (name: string, [a, b, c]: readonly string[]) =>
    distance(pts.get(name)!, footOnPlane(pts.get(name)!, pts.get(a!)!, pts.get(b!)!, pts.get(c!)!)!) < 1e-3;
  // Both ends have to lie in both planes, which puts the whole segment on their common line. For
  // SAC and SBD, S and O pass all four checks, so SO is kept, while SA fails because A is not in
  // SBD. Spreading a plane's word into letters works only for corners named by a single letter.
  const lines = segs.filter((line) =>
    [line.a, line.b].every((end) => planes.split(" ").every((plane) => isIn(end, [...plane]))),
  );
  expect(lines).not.toEqual([]);
});

test("the height of a leaning prism has its right angle at the foot", () => {
  const result = generateFromProblem(
    "Cho hình lăng trụ ABC.A'B'C' có đáy là tam giác đều cạnh a. Hình chiếu vuông góc của A' trên (ABC) là trung điểm H của BC, AA' = 2a.",
  );
  const { rights } = compileFigureCode(result.ok ? result.code : "");
  // The names of a right angle run arm, vertex, arm, so index 1 is where the angle sits. Marks
  // that do not touch H are ignored; among the others there must be exactly one, with H as its
  // vertex and not as the end of an arm.
  expect(rights.filter(({ names }) => names.includes("H")).map(({ names }) => names[1])).toEqual(["H"]);
});

// With an angle of 120° at B the foot H falls beyond B, so BH prolongs the side CB and is dashed,
// until the statement asks for BH itself. In the last row IK is a chord led on to S in full, and
// then the prolonged side ES may not stay dashed beside it.
test.each([
  [
    "a chord",
    "Cho tam giác ABC nội tiếp đường tròn (O), M là trung điểm của BC, AM cắt (O) tại điểm thứ hai N.",
    "MN",
    null,
  ],
  ["a side", "Cho tam giác ABC có góc B = 120°, đường cao AH.", "BH", true],
  ["a side that is spoken of", "Cho tam giác ABC có góc B = 120°, đường cao AH. Tính BH.", "BH", null],
  [
    "a side beside a chord that is prolonged in full",
    "Cho tam giác nhọn DEF, các đường cao EI và FK, hai đường thẳng IK và EF cắt nhau tại S.",
    "ES",
    null,
  ],
])("%s is prolonged as in print", (_, problem, part, isDashed) => {
  const result = generateFromProblem(problem);
  const segs = result.ok ? compileFigureCode(result.code).segs : [];
  // The expected value tells three cases apart: true is a dashed part, null one that is drawn
  // without a dash setting, and a part that is not found gives undefined, which equals neither. A
  // row with null therefore also proves that the segment exists.
  expect(segs.find(({ a, b }) => [a, b].sort().join("") === part)?.st.dash).toBe(isDashed);
});

// The last cell lists the vertices of all marks, not just some. A rectangle alone shows its four
// corners, but as soon as the statement draws a perpendicular AH, only the angles at A and H are
// expected.
test.each([
  ["told of an angle", "Cho tam giác ABC có góc A = 90°, đường cao AH.", "A H"],
  ["of a rectangle among others", "Cho hình chữ nhật ABCD, kẻ AH vuông góc với BD tại H.", "A H"],
  ["of a rectangle alone", "Cho hình chữ nhật ABCD.", "A B C D"],
  ["of tangents", "Cho tam giác ABC cân tại A nội tiếp (O). Tiếp tuyến tại B và C cắt nhau tại D.", "B C"],
  [
    "of no tangent that is to be proved",
    "Cho (O) đường kính AB, C thuộc (O), AD ⊥ BD. Chứng minh CD là tiếp tuyến của (O).",
    "D",
  ],
  [
    "of a base, beside the foot of a perpendicular",
    "Cho hình chóp S.ABC có SA vuông góc với đáy, đáy là tam giác vuông tại B. Kẻ AH vuông góc với SB tại H.",
    "A B H",
  ],
])("a right angle has its mark: %s", (_, problem, corners) => {
  const result = generateFromProblem(problem);
  const { rights } = compileFigureCode(result.ok ? result.code : "");
  // Sorting frees the check from the order in which the marks are written. Duplicates are kept, so
  // a second mark at the same vertex would make "A H" into "A H H" and fail.
  expect(
    rights
      .map(({ names }) => names[1])
      .sort()
      .join(" "),
  ).toBe(corners);
});

// An orthocentre that is merely named gets two altitudes, enough to fix it, each with a mark at
// its foot. In the triangle with an obtuse angle at A none are added, since two of the feet would
// lie outside the sides. Where AD and BE are told, they already run through H and no third
// altitude joins them.
test.each([
  ["Cho tam giác ABC nhọn, trực tâm H, M là trung điểm của BC.", 2],
  ["Cho tam giác ABC tù tại A, trực tâm H.", 0],
  ["Cho tam giác ABC nhọn, các đường cao AD, BE cắt nhau tại H.", 2],
  ["Cho tam giác đều ABC, M là trung điểm của BC. Tính khoảng cách từ M đến AB và AC.", 2],
  ["Cho tam giác đều ABC, M là trung điểm của BC. Tính khoảng cách từ M đến AB và từ M đến AC.", 2],
])("altitudes that nobody names and distances that are asked for have marks: %s", (problem, count) => {
  const result = generateFromProblem(problem);
  const { rights } = compileFigureCode(result.ok ? result.code : "");
  expect(rights).toHaveLength(count);
});

test("diagonals that are told square have a mark where they cross, though no point is named there", () => {
  const result = generateFromProblem("Cho tứ giác ABCD có hai đường chéo AC và BD vuông góc với nhau.");
  const { rights, hidden } = compileFigureCode(result.ok ? result.code : "");
  // One comparison covers two demands: the list has a single entry, so there is just one mark, and
  // that entry is true, so its vertex is a hidden helper point and no new letter appears in the
  // figure.
  expect(rights.map(({ names }) => hidden.has(names[1]))).toEqual([true]);
});

test.each([
  ["Cho tam giác ABC, M là trung điểm của BC. Vẽ các vectơ AB, AC và vectơ AM.", "AB AC AM"],
  ["Cho hình vuông ABCD. Tính độ dài vectơ AC.", ""],
  ["Trong mặt phẳng Oxy cho A(1; 2), B(3; 5). Vẽ vectơ BA.", "BA"],
])("a figure shows the vectors that are to be drawn: %s", (problem, drawn) => {
  const result = generateFromProblem(problem);
  const { vecs } = compileFigureCode(result.ok ? result.code : "");
  // Nothing is sorted here, unlike with segments: a vector has a direction, so BA must not come
  // out as AB, and the vectors have to follow the order in which the statement lists them.
  expect(vecs.map(({ a, b }) => a + b).join(" ")).toBe(drawn);
});

/** What is round in the figure, each with its centre and a point on it. */
describe("a figure shows the circles and balls of which only the centre is told", () => {
  // The second cell gives the centre and a point on the rim. In the last row the claim cannot
  // hold: M is the middle of BC and is itself named as a corner. A circle through A, B and C has M
  // inside it, so nothing round may be drawn.
  test.each([
    ["Cho tam giác ABC có O là tâm đường tròn ngoại tiếp tam giác ABC.", "O A"],
    [
      "Cho tam giác ABC nhọn, các đường cao BE, CF. Gọi M là trung điểm BC. Chứng minh M là tâm đường tròn ngoại tiếp tứ giác BFEC.",
      "M E",
    ],
    [
      "Cho tam giác ABC, đường cao BD, CE. Chứng minh B, C, D, E cùng thuộc một đường tròn. Gọi O là tâm của đường tròn đó.",
      "O D",
    ],
    [
      "Cho tam giác ABC cân tại A, đường cao AH. Gọi O là trung điểm của AH. Chứng minh BC là tiếp tuyến của đường tròn đường kính AH.",
      "O H",
    ],
    [
      "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD). Gọi I là trung điểm SC. Chứng minh I là tâm mặt cầu ngoại tiếp hình chóp S.ABCD.",
      "I B",
    ],
    [
      "Cho tam giác DEF có DE = 6 cm, EF = 10 cm, FD = 8 cm. Chứng minh FD là tiếp tuyến của đường tròn (E; ED).",
      "E D",
    ],
    [
      "Cho tam giác ABC cân tại A, đường cao AH. Chứng minh BC tiếp xúc với đường tròn tâm A đi qua H.",
      "A H",
    ],
    [
      "Cho tam giác ABC nhọn. Gọi M là trung điểm BC. Chứng minh M là tâm đường tròn ngoại tiếp tứ giác ABCM.",
      "",
    ],
  ])("%s", (problem, told) => {
    const result = generateFromProblem(problem);
    if (!result.ok) throw new Error(result.message);
    const { pts, circles, spheres, errs } = compileFigureCode(result.code);
    // Circles keep their centre under c and spheres under o. Bringing both to one shape lets the
    // same loop measure the ball of the pyramid row and the plane circles of the others.
    const round = [...circles.map(({ c, r }) => ({ c, r })), ...spheres.map(({ o, r }) => ({ c: o, r }))];
    const [centre, rim] = told.split(" ").map((name) => pts.get(name)!);
    expect(errs).toEqual([]);
    // This has to come before the loop. It makes sure that nothing round is left when a row names
    // no centre, so centre and rim, undefined in that case, are never measured. It also catches a
    // circle that is drawn twice in the same place.
    expect(round).toHaveLength(told ? 1 : 0);
    for (const { c, r } of round) {
      // The centre is compared by place and not by name, because a circle may hang on a hidden
      // helper point that coincides with the named one. Three digits mean a difference below
      // 0.0005.
      expect(distance(pts.get(c)!, centre!)).toBeCloseTo(0, 3);
      expect(distance(centre!, rim!)).toBeCloseTo(r, 3);
    }
  });
});

test.each([
  "Cho tam giác đều BCD cạnh a, G là trọng tâm. Trên đường thẳng vuông góc với (BCD) tại G lấy A sao cho GA = a. Tính thể tích khối tứ diện ABCD.",
  "Trong mặt phẳng (P) cho tam giác ABC vuông cân tại A. Trên đường thẳng vuông góc với (P) tại B lấy S sao cho SB = AB. Tính số đo góc nhị diện [S, AC, B].",
])("a solid that nobody has called one hides what lies behind it: %s", (problem) => {
  const result = generateFromProblem(problem);
  const { solids, segs } = compileFigureCode(result.ok ? result.code : "");
  expect(solids).toHaveLength(1);
  // A segment whose dash is set to false is forced to be solid, and would show through the faces
  // in front of it. Once the figure has a solid, no uncoloured segment may keep that setting;
  // coloured ones are exempt.
  expect(segs.filter(({ st }) => st.dash === false && !st.color)).toEqual([]);
});

test.each([
  "Cho tam giác ABC. Ba đường cao cắt nhau tại H.",
  "Cho tam giác ABC. Các đường trung tuyến cắt nhau tại G.",
  "Cho tam giác ABC. Vẽ các đường phân giác cắt nhau tại I.",
])("three lines that meet are drawn, and no circle: %s", (problem) => {
  const result = generateFromProblem(problem);
  const { segs, circles } = compileFigureCode(result.ok ? result.code : "");
  // The statements name no feet, so each line ends in a helper point, recognised by its
  // underscore.
  const ways = segs.filter(({ a, b }) => [a, b].some((end) => end.startsWith("_")));
  expect([new Set(ways.map(({ a, b }) => (a.startsWith("_") ? b : a))).size, circles.length]).toEqual([3, 0]);
});

test("a statement that is typed again gives the same figure", () => {
  const [one, again] = [1, 2].map(() =>
    generateFromProblem("Cho tam giác ABC có trọng tâm G. Tính GA + GB."),
  );
  // The whole results are compared, helper names included, so numbering of helper points must
  // start afresh with each call and may not run on from the statement before.
  expect(again).toEqual(one);
  expect(compileFigureCode(again?.ok ? again.code : "").errs).toEqual([]);
});

test.each([
  ["Cho hình vuông ABCD. Vẽ cung tròn tâm A bán kính AB. Lấy điểm M trên cung BD.", "A from B to D"],
  ["Cho hình vuông ABCD. Vẽ đường tròn tâm A bán kính AB. Lấy điểm M trên cung nhỏ BD.", ""],
  [
    "Từ điểm A nằm ngoài đường tròn (O; R) kẻ hai tiếp tuyến AB, AC với đường tròn (B, C là các tiếp điểm).",
    "",
  ],
])("one arc or one whole circle: %s", (problem, told) => {
  const result = generateFromProblem(problem);
  const { arcs, circles } = compileFigureCode(result.ok ? result.code : "");
  expect(arcs.map(({ o, a, b }) => `${o} from ${a} to ${b}`).join()).toBe(told);
  // The sum rules out an arc lying on top of a full circle with the same centre. A quarter drawn
  // as an arc leaves no circle, and a circle on which a minor arc is merely spoken of leaves no
  // arc.
  expect(arcs.length + circles.length).toBe(1);
});

// These patterns are held against the code itself, with the m flag so that each must match one
// whole line. In a "vuong" line the middle name is the vertex, so the mark sits at _tt1 with one
// arm towards the named end of the segment.
test.each([
  [
    "the middle of a segment that is halved",
    "Vẽ đoạn thẳng MN dài 7 cm. Vẽ đường trung trực của đoạn đó.",
    /^vuong M _tt1 _tt2$/m,
  ],
  [
    "the middle of a segment, whose line has a name",
    "Cho đoạn thẳng BC và trung trực d của nó. A thuộc d.",
    /^vuong B _tt1 _tt2$/m,
  ],
  [
    "lines through planes by their own names",
    "Cho ba mặt phẳng song song (P), (Q), (R). Hai đường thẳng d và d' cắt ba mặt phẳng đó lần lượt tại A, B, C và A', B', C'.",
    /^nhan \S+ d'$/m,
  ],
])("a figure marks %s", (_, problem, mark) => {
  const result = generateFromProblem(problem);
  // A refused statement turns the value into false, which matches none of the patterns, so the row
  // fails without a separate check.
  expect(result.ok && result.code).toMatch(mark);
});

test("three lines meet in one point that are told each by its sort", () => {
  // In most triangles these three lines do not meet, so the shape has to be chosen for them. By
  // Ceva, with AF = FB and BD/DC = AB/AC, they meet when CE/EA = AC/AB; an equilateral triangle,
  // where both ratios are 1, is one that fits.
  const result = generateFromProblem(
    "Cho tam giác nhọn ABC có phân giác AD, đường cao BE, trung tuyến CF đồng quy tại I.",
  );
  const { pts } = compileFigureCode(result.ok ? result.code : "");
  const [a, d, i] = ["A", "D", "I"].map((name) => pts.get(name)!);
  const [[x, y], [u, v]] = [d!, i!].map((end) => [end[0] - a![0], end[1] - a![1]]) as [number[], number[]];
  expect(x! * v! - y! * u!).toBeCloseTo(0, 2);
});
