/*
 * Reads Vietnamese problem statements about solids, lets `drawWorded` place their points, and
 * measures one number on the finished figure. A row of the table pairs a statement with a
 * measuring function and the value that follows from the statement by school geometry. The
 * function gets a lookup from label to place, and measures either a quotient of two lengths or the
 * angle between two planes. Neither depends on the scale or the position of the drawing, so an
 * edge that is only called "a" can be tested too. The rows share no state and can stand in any
 * order.
 */
import { expect, it } from "vitest";
import { cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { drawWorded } from "../../testing/worded-solids";

/**
 * Takes a whole label, so "D'" or "O'" is one name here, although it has two characters. The type
 * promises a place for any name, but the lookup handed in at the bottom rests on a non-null
 * assertion: a label the figure lacks gives undefined at run time.
 */
type At = (name: string) => Vec3;
/**
 * The string is taken apart character by character, the first two naming the upper length and the
 * last two the lower: "SAAB" is SA / AB. Letters may repeat. A label with a prime would fall into
 * two names here, which is why rows about A' or O' call `distance` themselves. A quotient is used
 * since "cạnh a" fixes no number: with AB = a and SB = 2a, the right angle at A gives SA = √(4 −
 * 1)·a, so the row expects √3 whatever a was drawn as.
 */
const ratio = (at: At, [a, b, c, d]: string): number => distance(at(a!), at(b!)) / distance(at(c!), at(d!));
/** In degrees, between the planes through the first and the last three. */
function tilt(at: At, [a, b, c, d, e, f]: Iterable<string>): number {
  // Two edges that start in p span the plane, and their cross product stands square on it. Its
  // length is twice the area of the triangle, so it isn't a unit vector and has to be divided out
  // below. Three points on one line give a zero vector; the quotient is then 0 / 0, and NaN is
  // close to no expected value, so such a figure fails its row.
  const normal = (p: string, q: string, r: string) => cross(sub(at(q), at(p)), sub(at(r), at(p)));
  // The six names are two threes that are used apart from each other, so they may share points:
  // "ABCDBC" compares the planes ABC and DBC along their common edge BC. The parameter is an
  // iterable and not just a string because one row needs D', which only an array such as ["A",
  // "D", "D'", "A", "B", "C"] can hold as one name.
  const [u, v] = [normal(a!, b!, c!), normal(d!, e!, f!)];
  // The sign of a normal depends on the order in which the three points are named, so the absolute
  // value is needed to make "SBC" and "SCB" tell the same. The result therefore lies between 0°
  // and 90°, and an obtuse dihedral angle of 120° would be measured as 60°. Rows should expect the
  // acute one. The angles asked for in the table are 45°, 60° and 90°, where the cosine is at most
  // about 0.71 and rounding can't push it past 1.
  return (Math.acos(Math.abs(dot(u, v)) / (length(u) * length(v))) * 180) / Math.PI;
}

// A row holds its title, the statement, the measure and the expected value, which should be worked
// out by hand and not copied from a drawing. For the prism on an isosceles triangle, AH = 2 and
// half of BC is 1.5, so AB = 2.5 and AB / AH = 1.25. For the foot H in the right triangle with
// legs 3 and 4, BH = 3·4 / 5 = 2.4 and BH / AB = 0.8. With SM = 2MA in the parallelogram, Menelaus
// in triangle SAO gives 2 · 2 · OI / IS = 1, hence SI / IO = 4.
it.each<[string, string, (at: At) => number, number]>([
  [
    "two faces that stand upright",
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a. Hai mặt phẳng (SAB) và (SAD) cùng vuông góc với đáy. SB = 2a",
    (at) => ratio(at, "SAAB"),
    Math.sqrt(3),
  ],
  [
    "one centroid, where the next words tell of that triangle again",
    "Cho tứ diện ABCD có đường cao AH = 4, H là trọng tâm tam giác BCD, tam giác BCD đều cạnh 6",
    (at) => ratio(at, "ACAB"),
    1,
  ],
  [
    "the foot of a height that is told without its base",
    "Cho hình chóp S.ABC có đáy là tam giác đều cạnh a, H là hình chiếu của đỉnh S, AH = BH = CH, SH = a",
    (at) => tilt(at, "SHAABC"),
    90,
  ],
  [
    "the height of a prism that leans",
    "Cho lăng trụ ABC.DEF có chiều cao DH = 6, AD = 8, tam giác ABC đều cạnh 5. Gọi M là trung điểm của DH",
    (at) => tilt(at, "ADHABC"),
    90,
  ],
  [
    "the height of the triangle below a prism",
    "Cho lăng trụ đứng ABC.DEF có đáy là tam giác cân tại A, chiều cao AH = 2, BC = 3, AD = 4",
    (at) => ratio(at, "ABAH"),
    1.25,
  ],
  [
    "right angles in a corner, in a list of lengths",
    "Cho hình chóp S.ABC có SA = 2, SB = 2, SC = 3, còn ba góc phẳng ở đỉnh S đều bằng 90°",
    (at) => ratio(at, "ABSA"),
    Math.SQRT2,
  ],
  [
    "three times KG, which is no weight",
    "Cho tứ diện ABCD, G là trọng tâm tam giác BCD. K nằm trên đoạn AG sao cho AK = 3KG",
    (at) => ratio(at, "AKKG"),
    3,
  ],
  [
    "the usual bases of a trapezoid in a circle",
    "Cho hình chóp S.ABCD có SA = SB = SC = SD, đáy là hình thang cân ABCD nội tiếp đường tròn tâm O",
    (at) => ratio(at, "ADBC"),
    1,
  ],
  [
    "lines that meet in the plane of the base",
    "Cho hình chóp S.ABCD. Trong mặt phẳng (ABCD), AB và CD không song song, chúng cắt nhau tại I. M là trung điểm của SI",
    (at) => ratio(at, "SIMI"),
    2,
  ],
  [
    "the edge of the base, told in a sentence of its own",
    "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = 2a. Đáy ABC là tam giác đều. Cạnh bằng a",
    (at) => ratio(at, "SABC"),
    2,
  ],
  [
    "two triangles in planes that stand square",
    "Cho tứ diện ABCD có ABC và BCD là hai tam giác đều cạnh a, nằm trong hai mặt phẳng vuông góc với nhau",
    (at) => tilt(at, "ABCDBC"),
    90,
  ],
  [
    "a plane with a name that cuts, not the line it is parallel to",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của BC. Mặt phẳng (P) qua M song song với SA, AC cắt SB tại N",
    (at) => ratio(at, "SBNB"),
    2,
  ],
  [
    "a face as a triangle",
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, mặt bên SAB là tam giác đều và nằm trong mặt phẳng vuông góc với đáy",
    (at) => ratio(at, "SCAB"),
    Math.SQRT2,
  ],
  [
    "side faces without names",
    "Cho hình chóp tứ giác đều S.ABCD có cạnh đáy bằng 2a, góc giữa mặt bên và mặt đáy bằng 60°",
    (at) => tilt(at, "SCDABC"),
    60,
  ],
  [
    "all side edges at one angle",
    "Cho hình chóp S.ABC có AB = 3, AC = 4, BC = 5, các cạnh bên bằng nhau và bằng 5",
    (at) => ratio(at, "SASC"),
    1,
  ],
  [
    "a height that tells its foot",
    "Cho hình chóp tứ giác đều S.ABCD với chiều cao SO = 3 và cạnh đáy 4",
    (at) => ratio(at, "OAOB"),
    1,
  ],
  [
    "several planes at their own angles",
    "Cho khối hộp ABCD.A'B'C'D' có đáy là hình chữ nhật, AB = √3, AD = √7, hai mặt bên (ABB'A') và (ADD'A') lần lượt tạo với đáy các góc 45° và 60°, cạnh bên bằng 1",
    (at) => tilt(at, ["A", "D", "D'", "A", "B", "C"]),
    60,
  ],
  [
    "a foot on a side that is told last",
    "Cho hình chóp S.ABC có đáy là tam giác vuông tại B, AB = 3, BC = 4, SA ⊥ (ABC), SA = 5. Gọi M là trung điểm của SB. Gọi H là chân đường cao vẽ từ B của tam giác ABC",
    (at) => ratio(at, "BHAB"),
    0.8,
  ],
  [
    "a height in a triangle, and edges of any length",
    "Cho tứ diện OABC có OA, OB, OC đôi một vuông góc, OA = a, OB = b, OC = c. Trong tam giác OAB vẽ đường cao OK. Góc giữa OA và AB bằng 60°",
    (at) => ratio(at, "OKOA"),
    Math.sin(Math.PI / 3),
  ],
  [
    "two triangles at once",
    "Cho tứ diện ABCD có ABC và DBC là hai tam giác đều cạnh a, AD = a√3/2",
    (at) => tilt(at, "ABCDBC"),
    60,
  ],
  [
    "all angles at a corner",
    "Cho hình hộp ABCD.A'B'C'D' có tất cả các cạnh bằng a và các góc phẳng ở đỉnh A đều bằng 60°",
    (at) => ratio(at, "BDAB"),
    1,
  ],
  [
    "sides that meet only when they are made longer",
    "Cho hình chóp S.ABCD có đáy là tứ giác lồi ABCD, hai cạnh AB và CD cắt nhau tại E. Gọi M là trung điểm của AE, N là trung điểm của SA",
    (at) => ratio(at, "AEAM"),
    2,
  ],
  [
    "a quadrilateral in a plane, and a point outside of it",
    "Trong mặt phẳng (α) cho hình bình hành ABCD. S là một điểm nằm ngoài (α). Trên đoạn SA lấy điểm M sao cho SM = 2MA. Gọi I là giao điểm của CM và SO, O là giao điểm của AC và BD",
    (at) => ratio(at, "SIIO"),
    4,
  ],
  [
    "the mirror images of one point, each over its own",
    "Cho tứ diện ABCD. Lấy điểm E đối xứng với B qua C, điểm F đối xứng với B qua D",
    (at) => ratio(at, "EFCD"),
    2,
  ],
  [
    "where the line and the plane meet of which a proof speaks",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SD, N là điểm thuộc cạnh SB sao cho SN = 2NB. Chứng minh đường thẳng MN cắt mặt phẳng (ABCD). Xác định giao điểm I của chúng",
    (at) => ratio(at, "IDIB"),
    2,
  ],
  [
    "a dihedral angle",
    "Cho hình chóp S.ABC có đáy là tam giác đều cạnh a, SA ⊥ (ABC). Góc nhị diện [S, BC, A] có số đo bằng 45°",
    (at) => tilt(at, "SBCABC"),
    45,
  ],
  [
    "the bases of a truncated pyramid",
    "Cho hình chóp cụt tứ giác đều ABCD.A'B'C'D' có AB = 4, A'B' = 2, chiều cao OO' = 3. O, O' là tâm của hai đáy. M là trung điểm của OO'",
    (at) => distance(at("O"), at("O'")) / distance(at("A"), at("B")),
    0.75,
  ],
  [
    "a pyramid on a regular hexagon",
    "Cho hình chóp lục giác đều S.ABCDEF có cạnh đáy bằng a, cạnh bên bằng 2a. O là tâm của đáy",
    (at) => ratio(at, "SOAB"),
    Math.sqrt(3),
  ],
  [
    "points that an item tells of",
    "Cho tứ diện ABCD có AB = 3, AC = 4, AD = 5. Gọi M là trung điểm của AB. a) Mặt phẳng qua M song song với BC cắt AC tại N",
    (at) => ratio(at, "BCMN"),
    2,
  ],
  [
    "a common perpendicular with a name of its own",
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD), SA = a. Vẽ đoạn vuông góc chung MN của hai đường thẳng BD và SC",
    (at) => ratio(at, "MNAB"),
    1 / Math.sqrt(6),
  ],
  [
    "a common perpendicular that is named last",
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD), SA = a. Gọi đường vuông góc chung của AB và SC là MN",
    (at) => ratio(at, "MNAB"),
    Math.SQRT1_2,
  ],
  [
    "an angle of a diagonal, and not of its face",
    "Cho lăng trụ đứng ABC.A'B'C' có đáy ABC là tam giác vuông tại A, AC = 1, góc ACB = 60°. Đường chéo BC' của mặt bên (BB'C'C) tạo với mặt phẳng (AA'C'C) một góc 30°",
    (at) => distance(at("A"), at("A'")) / distance(at("A"), at("C")),
    2 * Math.SQRT2,
  ],
  [
    "two planes with an edge of its own name",
    "Cho hai mặt phẳng vuông góc (P) và (Q) có giao tuyến là đường thẳng d. Trên d lấy hai điểm A, B với AB = a. Trong (P) lấy điểm C, trong (Q) lấy điểm D sao cho AC và BD cùng vuông góc với d và AC = BD = AB",
    (at) => ratio(at, "CDAB"),
    Math.sqrt(3),
  ],
  [
    "where a middle line in a face ends",
    "Cho hình chóp S.ABC có SA = SB = SC = a√3, đáy ABC là tam giác vuông tại A, AB = a, AC = a√3. Gọi H là trung điểm của BC. Đường trung trực của SB trong mặt phẳng (SBC) cắt SH tại I",
    (at) => ratio(at, "SISH"),
    0.75,
  ],
  [
    "the foot of the height of a pyramid",
    "Cho hình chóp S.ABC có đáy ABC là tam giác vuông tại C, AC = 3a, BC = 4a, các mặt bên cùng tạo với đáy góc 60°. Chân đường cao H của hình chóp nằm trong tam giác ABC",
    (at) => ratio(at, "SHAC"),
    1 / Math.sqrt(3),
  ],
  [
    "a height told as what a line is, and an angle by its edge",
    "Cho hình chóp S.ABC có SA là đường cao, đáy là tam giác ABC vuông tại B. Biết góc phẳng nhị diện cạnh BC bằng 45°, AB = BC = a",
    (at) => ratio(at, "SAAB"),
    1,
  ],
  [
    "points on two rays, on one side of a plane",
    "Cho tam giác ABC đều cạnh a. Trên hai tia Bx và Cy cùng vuông góc với mặt phẳng (ABC) và nằm cùng phía đối với mặt phẳng (ABC), lấy lần lượt các điểm D và E sao cho BD = a/2, CE = a",
    (at) => ratio(at, "DEBC"),
    Math.sqrt(1.25),
  ],
  [
    "several feet at once",
    "Cho hình chóp S.ABC có SA vuông góc với đáy, SA = 2, AB = 3, AC = 4, BC = 5. Lấy điểm H là trung điểm của BC. Vẽ HE, HF lần lượt vuông góc với AB, AC",
    (at) => ratio(at, "EFBC"),
    0.5,
  ],
  [
    "an angle between parts of the prism",
    "Cho hình lăng trụ ABC.A'B'C' có tam giác ABC đều cạnh a. Góc giữa cạnh bên và mặt đáy của lăng trụ bằng 60°. Hình chiếu vuông góc của A' lên (ABC) là trung điểm H của BC",
    (at) => distance(at("A'"), at("H")) / distance(at("A"), at("B")),
    1.5,
  ],
  [
    "a line that another point draws, not the one before it",
    "Cho lăng trụ đứng ABC.A'B'C' có đáy ABC là tam giác vuông tại C, CA = 3, CB = 4 và ABB'A' là hình vuông. Từ C vẽ CH ⊥ AB' (H ∈ AB'), từ H vẽ HK // A'B (K ∈ AA')",
    // AB'BA' is a square, so AHK is half of one.
    (at) => ratio(at, "HKHA"),
    1,
  ],
  [
    "a line that stands up on another, where both planes meet",
    "Cho hai mặt phẳng (P) và (Q) vuông góc với nhau, cắt nhau theo giao tuyến d. Trên d lấy hai điểm A, B sao cho AB = 8. Trong (P) vẽ đoạn AC vuông góc với d, AC = 6. Trong (Q) vẽ đoạn BD vuông góc với d, BD = 24",
    (at) => ratio(at, "CDAB"),
    26 / 8,
  ],
  [
    "that plane, not the base that tells how it lies",
    "Cho hình chóp S.ABCD có đáy là hình bình hành. Gọi M là trung điểm của SA. Vẽ mặt phẳng qua M song song với đáy. Gọi N là giao điểm của mặt phẳng đó với SD",
    (at) => ratio(at, "SNSD"),
    0.5,
  ],
  [
    "middles whose names come last",
    "Cho hình hộp ABCD.EFGH có tâm của hai mặt ABCD và EFGH lần lượt là O và I",
    (at) => ratio(at, "OIAE"),
    1,
  ],
  [
    "two squares on edges of one length, in planes that stand square",
    "Cho hai hình vuông ABCD và ABEF cùng cạnh a, nằm trong hai mặt phẳng vuông góc với nhau",
    (at) => ratio(at, "DFAB"),
    Math.SQRT2,
  ],
  [
    "the faces that are left, not the one before them",
    "Cho hình chóp S.ABC có đáy ABC là tam giác vuông cân tại A, AB = 2. Mặt bên (SBC) vuông góc với đáy, hai mặt bên còn lại đều tạo với mặt đáy các góc 45°",
    (at) => ratio(at, "SAAB"),
    Math.sqrt(3) / 2,
  ],
  [
    "a corner of the base, told without the triangle",
    "Cho hình chóp S.ABC có SA ⊥ (ABC), đáy vuông tại B, AB = 3, BC = 4, SA = 5",
    (at) => ratio(at, "ACAB"),
    5 / 3,
  ],
  [
    "the edges that begin in one corner",
    "Tứ diện OABC có ba cạnh xuất phát từ O đôi một vuông góc, lần lượt dài 3, 4, 5",
    (at) => ratio(at, "ABOA"),
    5 / 3,
  ],
  [
    "that point, spoken of again",
    "Cho hình chóp S.ABC có đáy là tam giác đều cạnh 3. Trên AB lấy H sao cho HA = 2HB; đó chính là hình chiếu của S trên (ABC). SH = 2",
    (at) => ratio(at, "SBAB"),
    Math.sqrt(5) / 3,
  ],
  [
    "a plane that is told by its triangle",
    "Cho hình chóp S.ABC có SA vuông góc với tam giác ABC, tam giác này vuông tại B, SA = AB = BC = 1",
    (at) => ratio(at, "SCAB"),
    Math.sqrt(3),
  ],
  [
    "a solid whose name has lost its dot",
    "Cho hình hộp chữ nhật ABCD EFGH có AB = 2, AD = 3, AE = 4",
    (at) => ratio(at, "AGAB"),
    Math.sqrt(29) / 2,
  ],
  [
    "a distance that is told of again",
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh 6. Đỉnh S cách đều bốn đỉnh của đáy. Khoảng cách đó cũng bằng 5",
    (at) => ratio(at, "SAAB"),
    5 / 6,
  ],
  [
    "the corners of a cut whose names come last",
    "Cho tứ diện ABCD. Mặt phẳng đi qua trung điểm M của AB, song song với AC và BD, cắt tứ diện theo một tứ giác. Các đỉnh còn lại của tứ giác đó nằm trên BC, CD, DA, lần lượt gọi là N, P, Q",
    (at) => ratio(at, "MPNQ") * ratio(at, "NQMP"),
    1,
  ],
  [
    "the foot of a height in a face that isn't that of the solid",
    "Cho hình chóp S.ABC có đáy là tam giác đều cạnh 4, SA vuông góc với đáy. Trong tam giác SBC vẽ đường cao xuất phát từ S. Gọi M là chân đường cao",
    (at) => ratio(at, "MBMC"),
    1,
  ],
  [
    "the planes of two squares, told as that of this and that of the other",
    "Hai hình vuông ABCD và ABEF có chung cạnh AB, mặt phẳng chứa hình vuông này vuông góc với mặt phẳng chứa hình vuông kia. Gọi O là tâm của ABCD",
    (at) => ratio(at, "DFAD"),
    Math.SQRT2,
  ],
  [
    "one edge that is twice as long as each of two others",
    "Cho hình chóp S.ABCD có đáy là hình thang vuông tại A và D, AB gấp đôi AD và CD, SA ⊥ đáy, SA = 2",
    (at) => ratio(at, "ABCD") + ratio(at, "ABAD"),
    4,
  ],
  [
    "the face across from another one",
    "Cho hình lập phương ABCD.EFGH. Gọi I là tâm của mặt ABFE, J là tâm của mặt đối diện",
    (at) => ratio(at, "IJBC"),
    1,
  ],
  [
    "how long a prism is",
    "Cho hình lăng trụ đứng ABC.DEF có đáy là tam giác đều cạnh 2 m. Chiều dài của lăng trụ là 5 m",
    (at) => ratio(at, "ADAB"),
    2.5,
  ],
  [
    "halves of a sheet that was folded",
    "Cho hình vuông ABCD cạnh 2. Gấp hình vuông theo đường chéo BD sao cho hai nửa của nó vuông góc với nhau",
    (at) => ratio(at, "ACAB"),
    1,
  ],
  [
    "a point on the line that is drawn from another one",
    "Tam giác ABC đều cạnh 4 nằm trong mặt phẳng (P). Trên đường vuông góc với (P) vẽ từ trọng tâm G của tam giác, lấy điểm S với SG = 3",
    (at) => ratio(at, "SASB"),
    1,
  ],
])("places %s", (_, told, size, expected) => {
  // The words go in just as the row has them, with no hint about which points matter; the measure
  // then picks its labels out of the result. So a row also fails when the statement was drawn but
  // a point it measures was given no place.
  const drawn = drawWorded(told);
  // The guard keeps `size` from running when nothing was drawn. The falsy value then reaches the
  // assertion itself, and as the expected numbers are all well above zero, such a row fails and
  // can't slip through. Three digits mean a difference below 0.0005, and that holds for lengths
  // and for degrees alike: a quotient of 1.25 may be off by 0.0005, and an angle of 60° by no more
  // than 0.0005°. A placement that is only roughly right isn't enough for either.
  expect(drawn && size((name) => drawn.places.get(name)!)).toBeCloseTo(expected, 3);
});
