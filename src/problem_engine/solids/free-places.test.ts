/*
 * Generates whole figures from statements about planes, lines and points that mostly name no
 * solid, and checks them through the figure code. `draw` turns a statement into code and compiled
 * points; `axisOf` then finds what a letter names by reading that code, since planes and lines
 * have no entry of their own among the points. The tables compare angles, corners and lengths, and
 * one of them lists statements that must give no figure. The single tests at the end look at how a
 * figure is laid out where the statement leaves a choice.
 */
import { expect, it } from "vitest";
import { cross, distance, dot, length, sub, type Vec3, vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";
import { normalOf, unit } from "../space_model/geometry";

/** The code of a whole figure, and its points. */
function draw(problem: string) {
  // The mode is given outright, so a statement with nothing but lines and a plane isn't left to be
  // judged flat or spatial.
  const result = generateFromProblem(problem, { mode: "3d" });
  // A partial figure counts as none. Both a failure and a half-read statement end as the empty
  // string, which is what the `leaves` table compares with.
  const code = result.ok && !result.partial ? result.code : "";
  // This runs for the empty string as well, so the compiler has to take code without any line in
  // it.
  const { pts } = compileFigureCode(code);
  return {
    code,
    // A point that wasn't drawn gets NaN coordinates. They spread through every later sum, and a
    // comparison with NaN fails, so a missing point shows up as a failed expectation.
    at: (name: string): Vec3 => vec3(...((pts.get(name) ?? [NaN, NaN, NaN]) as [number, number, number])),
  };
}

/** Directions of lines, normals of planes: their letter stands behind what it names. */
function axisOf(name: string, { code, at }: ReturnType<typeof draw>): Vec3 {
  // Keeps the code that stands before the label line of this name, as what it names is drawn above
  // it. The pattern is bound to the whole line, so "P" doesn't match a longer label. Without such
  // a line `split` gives back the whole code.
  const [before] = code.split(new RegExp(`^nhan \\S+ ${name}$`, "m"));
  // Capital letters look among the `to` lines, small ones among the `doan` lines that have a `do`
  // part. The last one before the label is taken, so the order in which the code is written
  // matters: another such line between a shape and its label would give the wrong direction.
  const drawn = before?.match(/^[A-Z]/.test(name) ? /^to .*$/gm : /^doan .* do .*$/gm)?.at(-1);
  // A name of two characters is itself the two points, as "AB" or "OH", and the search above goes
  // unused. Otherwise the words after the command word are the points.
  const points = name.length === 2 ? [...name] : (drawn?.split(" ").slice(1) ?? []);
  // More words may follow, such as further corners or the `do` part; the first three are enough
  // for a plane and the first two for a line.
  const [a, b, c] = points.map(at);
  // The test here is for one capital alone, so "AB" is a line although it begins with a capital.
  // Planes answer with their normal, which turns the angle between a line and a plane into its
  // complement.
  return unit(/^[A-Z]$/.test(name) ? normalOf(a!, b!, c!) : sub(b!, a!));
}

// The number is the angle between the two axes, folded into 0° to 90°. A dihedral angle of 120° is
// therefore listed as 60, and a line square to a plane as 0, because it runs along the normal. In
// the row with M, H and K, MH is square to (Q) and MK to d, so the angle at K in triangle MHK is
// the dihedral angle itself, 60°.
it.each<[string, string, string, number]>([
  ["Cho hai mặt phẳng (P) và (Q) cắt nhau theo giao tuyến c và tạo với nhau một góc 45°.", "P", "Q", 45],
  ["Cho góc nhị diện [P, d, Q] bằng 120°.", "P", "Q", 60],
  [
    "Cho góc nhị diện cạnh d có số đo 60°. Trên d lấy A, B. Trong hai mặt vẽ AC, BD cùng vuông góc với d.",
    "P",
    "Q",
    60,
  ],
  ["Cho (P) và (Q) cắt nhau theo giao tuyến d, góc giữa chúng bằng 50°.", "P", "Q", 50],
  [
    "Cho (P) và (Q) vuông góc theo giao tuyến d. Trong (P) lấy điểm A không thuộc d, vẽ AH vuông góc với d tại H. Trong (Q) lấy B sao cho BH vuông góc với d.",
    "HA",
    "HB",
    90,
  ],
  ["Hình chiếu song song của tam giác ABC lên mặt phẳng (P) là tam giác DEF.", "AD", "BE", 0],
  [
    "Cho đường thẳng a cắt mặt phẳng (P) tại O. Gọi b là hình chiếu của a trên (P). Lấy A thuộc a, H là hình chiếu của A trên (P).",
    "b",
    "OH",
    0,
  ],
  ["Mặt phẳng (R) cắt hai mặt phẳng song song (P) và (Q) theo hai giao tuyến a và b.", "a", "b", 0],
  ["Cho hai mặt phẳng (P) và (Q) vuông góc với nhau theo giao tuyến d.", "P", "Q", 90],
  ["Cho hai điểm A, B lần lượt nằm trên hai mặt phẳng song song (P), (Q).", "P", "Q", 0],
  [
    "Cho tam giác ABC nằm trong mặt phẳng (P), tam giác DEF nằm trong mặt phẳng (Q) song song với (P).",
    "P",
    "Q",
    0,
  ],
  [
    "Cho hai đường tròn (C1) tâm E bán kính 1 và (C2) tâm F bán kính 2 lần lượt nằm trên hai mặt phẳng song song (P), (Q) sao cho EF vuông góc với (P) và EF = 3.",
    "EF",
    "Q",
    0,
  ],
  ["Cho hai đường thẳng a, b cùng vuông góc với mặt phẳng (P) lần lượt tại A và B.", "a", "b", 0],
  ["Cho hai mặt phẳng song song (P) và (Q). Mặt phẳng (R) cắt (P), (Q) theo giao tuyến a, b.", "a", "b", 0],
  // The angle to a plane is that to its normal turned round.
  ["Cho đường thẳng d cắt mặt phẳng (P) tại A và tạo với (P) góc 60°.", "d", "P", 30],
  ["Đoạn thẳng AB tạo với mặt phẳng (P) góc 30°. Biết A thuộc (P).", "AB", "P", 60],
  ["Cho đường thẳng a cắt (P) tại O, b là đường thẳng nằm trong (P) và không đi qua O.", "b", "P", 90],
  ["Cho mặt phẳng (P) và điểm A thuộc (P). Trên đường thẳng vuông góc với (P) tại A lấy S.", "AS", "P", 0],
  ["Hình chiếu vuông góc của tam giác ABC lên mặt phẳng (P) là tam giác DEF.", "BE", "P", 0],
  ["Cho hình vuông ABCD. Qua A, C vẽ các tia Ax, Cy song song và không nằm trong (ABCD).", "AB", "BC", 90],
  ["Trong mặt phẳng (P) cho đường tròn (O) đường kính AB. Lấy điểm C thuộc (O).", "AC", "BC", 90],
  [
    "Cho hình vuông ABCD nằm trong (P), tâm O. Đường thẳng d đi qua O và vuông góc với (P). Lấy S thuộc d.",
    "SO",
    "AO",
    90,
  ],
  ["Đoạn thẳng AB tạo với mặt phẳng (P) góc 30°.", "AB", "AH", 30],
  ["Trong mặt phẳng (P) cho hình vuông ABCD nội tiếp đường tròn (O).", "OA", "OB", 90],
  [
    "Cho tam giác ABC. Đường thẳng d đi qua trọng tâm G của tam giác và vuông góc với (ABC). Lấy S thuộc d.",
    "SG",
    "AB",
    90,
  ],
  [
    "Cho (P) và (Q) vuông góc theo giao tuyến d. Lấy A, B thuộc d. Trong (P) vẽ AC vuông góc với d, trong (Q) vẽ BD vuông góc với d.",
    "AC",
    "BD",
    90,
  ],
  [
    "Cho hình bình hành ABCD. Qua A, B, C, D vẽ các tia Ax, By, Cz, Dt song song và không nằm trong (ABCD). Mặt phẳng (Q) cắt Ax, By, Cz, Dt lần lượt tại E, F, G, H.",
    "EF",
    "GH",
    0,
  ],
  [
    "Cho tam giác ABC vuông tại A có cạnh huyền BC nằm trong mặt phẳng (P). Gọi H là hình chiếu của A lên (P).",
    "AB",
    "AC",
    90,
  ],
  [
    "Cho hai đường thẳng a và b chéo nhau. Gọi AB là đoạn vuông góc chung của chúng (A thuộc a, B thuộc b).",
    "AB",
    "b",
    90,
  ],
  [
    "Cho góc nhị diện cạnh d có hai mặt là (P) và (Q), số đo bằng 60°. Lấy M thuộc (P). Gọi H, K lần lượt là hình chiếu của M lên (Q) và d.",
    "HK",
    "MK",
    60,
  ],
  [
    "Cho ba điểm A, B, C nằm trên (P) và điểm S nằm ngoài (P). Gọi D, E, F lần lượt là trung điểm của SA, SB, SC. Đường thẳng d đi qua S cắt (DEF) tại K.",
    "DE",
    "AB",
    0,
  ],
  [
    "Cho (P) song song với (Q). Trong (P) cho tam giác ABC. Qua các đỉnh A, B, C vẽ ba đường thẳng đôi một song song, lần lượt cắt (Q) tại D, E, F.",
    "AD",
    "BE",
    0,
  ],
  [
    "Trong (P) cho đường tròn đường kính AB. Lấy điểm S trên đường thẳng qua A vuông góc với (P).",
    "SA",
    "AB",
    90,
  ],
  ["Cho góc xOy nằm trong (P) và điểm M ngoài (P). Vẽ MH ⊥ (P), MA ⊥ Ox, MB ⊥ Oy.", "HB", "OB", 90],
  [
    "Cho mặt phẳng (P) và đường thẳng a không nằm trong (P). Biết a song song với đường thẳng b nằm trong (P).",
    "a",
    "b",
    0,
  ],
  [
    "Cho (P) và (Q) cắt nhau theo giao tuyến d. Qua điểm M không thuộc (P) và (Q) vẽ đường thẳng a song song với cả (P) và (Q).",
    "a",
    "d",
    0,
  ],
  ["Cho hai đường thẳng song song a, b và mặt phẳng (P) cắt a tại A.", "a", "b", 0],
  ["Cho hai đường thẳng a, b vuông góc cùng nằm trong mặt phẳng (P).", "a", "b", 90],
  ["Đường thẳng a vuông góc với đường thẳng b nằm trong (P).", "b", "P", 90],
  ["Góc nhị diện cạnh d, hai mặt là hai nửa mặt phẳng (P) và (Q), bằng 60°.", "P", "Q", 60],
  [
    "Cho hình vuông ABCD tâm O. Qua O vẽ đường thẳng vuông góc với (ABCD), lấy S sao cho SO = AB.",
    "SO",
    "AC",
    90,
  ],
  // The same in other words
  ["Mặt phẳng (R) cắt hai mặt phẳng (P) và (Q) song song theo hai giao tuyến a và b.", "a", "b", 0],
  ["Hai nửa mặt phẳng (P) và (Q) có chung bờ d và tạo với nhau góc 120°.", "P", "Q", 60],
  ["Hai nửa mặt phẳng (P), (Q) vuông góc với nhau, có chung bờ d. Trên d lấy A, B.", "AB", "d", 0],
  [
    "Cho hai đường thẳng chéo nhau a, b. Gọi (P) là mặt phẳng chứa a và song song với b. Gọi (Q) là mặt phẳng chứa b và song song với a.",
    "P",
    "Q",
    0,
  ],
  ["Cho (P) chứa hai đường thẳng a, b cắt nhau. Biết a // (Q) và b // (Q).", "P", "Q", 0],
  [
    "Cho (P) và (Q) vuông góc với nhau theo giao tuyến m. Trên m lấy AB = 8. Trong (P) lấy C sao cho AC vuông góc với m.",
    "AB",
    "m",
    0,
  ],
  ["Phép chiếu vuông góc lên (P) biến hình vuông ABCD thành hình chữ nhật EFGH.", "AE", "P", 0],
  [
    "Cho (P) song song với (Q). Đoạn thẳng AB có A thuộc (P), B thuộc (Q) và tạo với (P) góc 60°.",
    "AB",
    "P",
    30,
  ],
  [
    "Hai đường thẳng chéo nhau a và b có đoạn vuông góc chung AB = 4 (A thuộc a, B thuộc b) và tạo với nhau góc 60°.",
    "a",
    "b",
    60,
  ],
  ["Chiếu vuông góc tam giác ABC lên mặt phẳng (Q) được tam giác DEF.", "AD", "Q", 0],
  ["Hai điểm A, B cùng phía với mặt phẳng (P), H và K là hình chiếu của chúng lên (P).", "AH", "BK", 0],
  ["Cho tam giác ABC. Gọi D, E, F là hình chiếu của A, B, C lên (P) theo phương d.", "AD", "d", 0],
  ["Đường thẳng d song song với mặt phẳng (P). Mặt phẳng (Q) chứa d cắt (P) theo giao tuyến b.", "b", "d", 0],
  ["Từ các điểm A, B của (P) vẽ về cùng một phía của (P) hai đoạn thẳng song song AC, BD.", "AC", "BD", 0],
])("places: %s", (statement, one, other, degrees) => {
  // One figure serves both names: directions from two separate drawings would say nothing about
  // each other.
  const figure = draw(statement);
  const [u, v] = [axisOf(one, figure), axisOf(other, figure)];
  // The cross product has the sine as its length and the dot product is the cosine. With `atan2`
  // the angle stays exact near 0° and 90°, where many rows lie, and rounding can't leave the range
  // as with `acos`. For 120° the pair is 0.866 and |−0.5|, which gives 60°. Zero digits allow a
  // difference below 0.5°.
  expect((Math.atan2(length(cross(u, v)), Math.abs(dot(u, v))) * 180) / Math.PI).toBeCloseTo(degrees, 0);
});

// Points that are no corners, such as the midpoint M or G on SA, must stay out of the list, and
// the plane (P) must not keep the solid from being found.
it.each<[string, string]>([
  [
    "Cho tứ giác ABCD nằm trong mặt phẳng (P) và điểm S nằm ngoài (P). Gọi M là trung điểm của SC.",
    "S A B C D",
  ],
  ["Trong (P) cho ngũ giác ABCDE. Lấy S không thuộc (P). Tìm giao tuyến của (SAB) và (SCD).", "S A B C D E"],
  ["Cho tam giác ABC nằm trong (P). Điểm S ngoài (P). Trên SA lấy điểm G.", "S A B C"],
  [
    "Trong (P) cho hình vuông ABCD và tam giác đều SAB nằm trong mặt phẳng vuông góc với (ABCD).",
    "S A B C D",
  ],
  [
    "Cho hình bình hành ABCD. Qua A, B, C, D vẽ các tia song song cùng phía với (ABCD). Mặt phẳng (P) cắt chúng lần lượt tại A', B', C', D'.",
    "A B C D A' B' C' D'",
  ],
])("draws the solid that nobody calls one: %s", (statement, corners) => {
  // Both sides are sorted because the order of the corners is left open here. Splitting at blanks
  // keeps A' whole. Without a `khoi` line the left side is undefined, which equals no array.
  expect(
    draw(statement)
      .code.match(/^khoi (.*)$/m)?.[1]
      ?.split(" ")
      .sort(),
  ).toEqual(corners.split(" ").sort());
});

// The same fact in two word orders: first the lines and then their plane, or the plane first.
it.each([
  "Cho hai đường thẳng a và b nằm trong mặt phẳng (P) và cắt nhau tại O.",
  "Trong mặt phẳng (P) cho hai đường thẳng a, b cắt nhau tại O.",
])("draws two lines where two meet: %s", (statement) => {
  const figure = draw(statement);
  // Both axes are unit vectors, so the length is the sine of their angle, and 0.2 asks for more
  // than about 11.5°. Were both letters read from one segment, it would be 0.
  expect(length(cross(axisOf("a", figure), axisOf("b", figure)))).toBeGreaterThan(0.2);
});

// Quotients again, as the drawing may have any scale. From OH = 6 and OB = 10 follows HB = 8 = HA,
// and with 120° at H, AB = 8√3, so AB / HA = √3. The last row tells 120° from 60°, which the
// folded angles above can't: with OA = OB the quotient is √3 for the one and 1 for the other.
it.each<[string, string, string, number]>([
  [
    "Cho điểm A không thuộc (P). Gọi H là hình chiếu của A trên (P). Lấy B thuộc (P). Biết AH = 3, AB = 5.",
    "AB",
    "AH",
    5 / 3,
  ],
  [
    "Cho đường tròn (O; R) nằm trong mặt phẳng (P). Gọi d là trục của đường tròn. Lấy S thuộc d sao cho SO = 2R. Lấy A thuộc (O).",
    "SO",
    "AO",
    2,
  ],
  [
    "Cho tam giác ABC đều cạnh a. Qua B và C vẽ các đường thẳng vuông góc với (ABC), trên đó lần lượt lấy D và E nằm cùng phía đối với (ABC) sao cho BD = a, CE = 2a.",
    "CE",
    "AB",
    2,
  ],
  [
    "Từ O vẽ OH vuông góc với (P) tại H và hai đường xiên OA, OB. Biết OH = 6, HA = 8, góc AHB = 120° và OB = 10.",
    "AB",
    "HA",
    Math.sqrt(3),
  ],
  [
    "Cho tam giác ABC vuông tại C có CA = 3, CB = 4. Từ trung điểm M của AB vẽ đường thẳng vuông góc với (ABC), trên đó lấy điểm S sao cho SM = 6.",
    "SM",
    "CA",
    2,
  ],
  [
    "Điểm A cách mặt phẳng (P) 12 cm. Đường xiên AB dài 13 cm. Gọi H là hình chiếu của A trên (P).",
    "AH",
    "BH",
    12 / 5,
  ],
  [
    "Điểm M cách (P) 5 cm và cách (Q) 12 cm, (P) vuông góc với (Q). Gọi A, B lần lượt là hình chiếu của M lên (P) và (Q).",
    "MB",
    "MA",
    12 / 5,
  ],
  [
    "Điểm M nằm trong góc nhị diện tạo bởi hai mặt phẳng vuông góc (P) và (Q). Gọi A, B lần lượt là hình chiếu của M lên (P) và (Q). Biết MA = 3, MB = 4.",
    "MB",
    "MA",
    4 / 3,
  ],
  [
    "Cho (P) song song với (Q). Hai đường thẳng qua O cắt (P) tại A, B và cắt (Q) tại C, D. Biết OA = 3, OC = 5, AB = 6.",
    "CD",
    "AB",
    5 / 3,
  ],
  [
    "Cho (P), (Q), (R) đôi một vuông góc và có điểm chung O. Điểm M có khoảng cách đến (P), (Q), (R) lần lượt là 1, 2, 2. Gọi H là hình chiếu của M lên (P).",
    "OM",
    "MH",
    3,
  ],
  [
    "Hai điểm A, B nằm cùng phía đối với (P). Gọi C, D lần lượt là hình chiếu của A, B trên (P). Biết AC = 3, BD = 5, CD = 4.",
    "CD",
    "AC",
    4 / 3,
  ],
  [
    "Cho ba mặt phẳng (P), (Q), (R) đôi một song song. Hai đường thẳng a và b cắt ba mặt phẳng lần lượt tại A, B, C và D, E, F. Cho AB = 2, BC = 4 và DE = 3.",
    "EF",
    "AB",
    3,
  ],
  [
    "Cho hình vuông ABCD cạnh a. Trên các tia Bx, Dy vuông góc với (ABCD) lần lượt lấy M, N sao cho BM = a, DN = 2a.",
    "DN",
    "AB",
    2,
  ],
  [
    "Trong mặt phẳng (P) cho đường tròn (O; 5) và dây AB = 8. Trên đường thẳng vuông góc với (P) tại O lấy S sao cho SO = 4.",
    "OA",
    "SO",
    5 / 4,
  ],
  [
    "Cho góc nhị diện [P, d, Q] bằng 120°. Lấy O thuộc d. Trong (P) vẽ OA vuông góc với d, trong (Q) vẽ OB vuông góc với d, OA = OB.",
    "AB",
    "OA",
    1.732,
  ],
])("keeps lengths: %s", (statement, one, other, ratio) => {
  const { at } = draw(statement);
  // The names are taken apart by character, so only labels of one letter fit. In each row the
  // first segment is the longer one.
  const [long, short] = [one, other].map(([a, b]) => distance(at(a!), at(b!)));
  expect(long! / short!).toBeCloseTo(ratio, 2);
});

// The first four contradict themselves: lines can't be parallel and skew, nor can a segment cross
// a plane that has both its ends on one side. A figure for them would have to break one of the
// stated facts.
it.each([
  "Cho hai đường thẳng a, b song song và chéo nhau.",
  "Cho mặt phẳng (P) và điểm A thuộc (P). Điểm A không thuộc (P).",
  "Cho hai mặt phẳng song song (P), (Q). Đường thẳng d nằm trong (P) và cắt (Q) tại A.",
  "Cho mặt phẳng (P) và hai điểm A, B cùng phía đối với (P). Đoạn thẳng AB cắt (P) tại M.",
  // What nobody reads is not left out in silence
  "Cho mặt phẳng (P) và điểm A. Hiển nhiên A thuộc (P).",
])("leaves: %s", (statement) => {
  expect(draw(statement).code).toBe("");
});

it("takes one point on each of several planes", () => {
  const { at } = draw("Trong hai mặt phẳng song song (P) và (Q) lần lượt lấy hai điểm A, B.");
  // Both planes are expected to lie level, one above the other, so the heights tell them apart.
  // Which of them is on top is left open.
  expect(Math.abs(at("A").z - at("B").z)).toBeGreaterThan(1);
});

it("spreads lines that no plane holds", () => {
  const { at } = draw(
    "Cho ba đường thẳng a, b, c đôi một song song và không đồng phẳng. Mặt phẳng (P) cắt a, b, c lần lượt tại A, B, C.",
  );
  // The lines meet (P) in A, B and C, so they share a plane just when these three stand in a row.
  // Two edges from A are enough to tell.
  const [ab, ac] = [sub(at("B"), at("A")), sub(at("C"), at("A"))];
  // The sine of the angle at A has to pass 0.3, which is about 17.5°, so a nearly flat triangle
  // fails as well.
  expect(length(cross(unit(ab), unit(ac)))).toBeGreaterThan(0.3);
});

it("three rays from one point stand as axes do", () => {
  const { at } = draw(
    "Cho ba tia Sx, Sy, Sz đôi một vuông góc. Trên Sx, Sy, Sz lần lượt lấy các điểm D, E, F.",
  );
  // Made unit vectors, since the statement doesn't tell how far out on the rays the points lie.
  const ways = ["D", "E", "F"].map((end) => unit(sub(at(end), at("S"))));
  // No absolute value here: D, E and F must lie on the positive side of the x, y and z axis in
  // this order. A product above 0.99 allows a turn of about 8°.
  for (const [i, axis] of [vec3(1, 0, 0), vec3(0, 1, 0), vec3(0, 0, 1)].entries())
    expect(dot(ways[i]!, axis)).toBeGreaterThan(0.99);
});

it("keeps a plane with its letter under the pyramid that stands on it", () => {
  const { code } = draw("Trong mặt phẳng (P) cho tam giác ABC. Điểm S không thuộc (P).");
  // Here the order of the corners counts, with the base first and the apex last.
  expect(code).toMatch(/^khoi A B C S$/m);
  // The plane's letter hangs on a helper point whose name ends in a digit, and must survive
  // although the triangle in it has become the base of a solid.
  expect(code).toMatch(/^nhan _pl\d P$/m);
});
