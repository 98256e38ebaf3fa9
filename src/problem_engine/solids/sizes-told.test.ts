/*
 * Statements that give sizes in many wordings are turned into figures and compared with a short
 * description: the solids by their corners, a semicolon, then ratios of lengths. The description
 * is passed to figureAs together with the statement, and what comes back must be the same string,
 * so the order of names, the ratios chosen and their rounding all count. Ratios let sizes in a, in
 * centimetres or without a unit be checked alike. The tables go from values dealt out in lists,
 * through edges, bases and frustums, to areas, volumes, impossible solids and lengths told
 * indirectly.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

/** Lengths, areas and volumes of solids with edges, however they are told. */
const drawsTo = (statement: string, figure: string) => expect(figureAs(figure, statement)).toBe(figure);

/**
 * With AB = 3, BC = 4 and CA = 5 the ratios are 4/3 and 5/3. The three lengths differ, so a value
 * given to the wrong edge changes the string. SA has no length in these statements, which is why
 * no ratio mentions it.
 */
const IN_TURN = "khoi A B C S; BC/AB = 1.333, CA/AB = 1.667";
// The same triangle is told by plain numbers, multiples of a, centimetres and two kinds of
// proportion. One expected string serves them all, because a common factor drops out of the
// ratios.
it.each([
  "AB, BC, CA lần lượt bằng 3, 4, 5",
  "AB, BC, CA có độ dài tương ứng là 3a; 4a và 5a",
  "các cạnh đáy AB, BC, CA theo thứ tự dài 3 cm, 4 cm, 5 cm",
  "AB : BC : CA = 3 : 4 : 5",
  "độ dài AB, BC, CA tỉ lệ với 3; 4; 5",
])("knows whose sizes are told: %s", (sizes) =>
  drawsTo(`Cho hình chóp S.ABC có SA vuông góc với đáy, ${sizes}.`, IN_TURN),
);

// Some rows need the values solved together, not just handed out in order. Box faces of 6, 8 and
// 12 multiply to 576, whose root 24 is the volume; dividing it by the faces gives edges 4, 3 and
// 2, hence 1.5 and 2. For the tetrahedron with areas 6, 10 and 15/2, the doubled areas 12, 20 and
// 15 give edges 3, 4 and 5 in the same way. In the box with AG = 14, the proportion 2 : 3 : 6 has
// diagonal 7, so the unit is 2.
it.each([
  [
    "Cho tứ diện ABCD có AB, AC, AD đôi một vuông góc và AB, AC, AD lần lượt bằng 3; 4; 5.",
    "khoi A B C D; AC/AB = 1.333, AD/AB = 1.667",
  ],
  [
    "Cho tứ diện ABCD có ba cạnh AB, AC, AD đôi một vuông góc, độ dài lần lượt là a, 2a, 3a.",
    "khoi A B C D; AC/AB = 2, AD/AB = 3",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình thoi, SA vuông góc với đáy, SA, AC, BD lần lượt bằng 3, 4, 5.",
    "khoi A B C D S; AC/SA = 1.333, BD/SA = 1.667",
  ],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có ba kích thước lần lượt là 3, 4, 5.",
    "khoi A B C D A' B' C' D'; AD/AB = 1.333, AA'/AB = 1.667",
  ],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có kích thước 3x4x5.",
    "khoi A B C D A' B' C' D'; AD/AB = 1.333, AA'/AB = 1.667",
  ],
  [
    "Một hình hộp chữ nhật có ba kích thước lần lượt là 3 cm, 4 cm, 5 cm. Tính độ dài đường chéo.",
    "khoi A B C D A' B' C' D'; AD/AB = 1.333, AA'/AB = 1.667",
  ],
  [
    "Cho tứ diện có ba cạnh đôi một vuông góc và có độ dài lần lượt là a, 2a, 3a. Tính thể tích khối tứ diện.",
    "khoi O A B C; OB/OA = 2, OC/OA = 3",
  ],
  [
    "Cho hình chóp S.ABC có SA, AB, AC tỉ lệ với 2, 3, 4, SA vuông góc với đáy, góc BAC vuông.",
    "khoi A B C S; AB/SA = 1.5, AC/SA = 2",
  ],
  [
    "Ba kích thước AB, AD, AE của một hình hộp chữ nhật ABCD.EFGH tỉ lệ với 2; 3; 6 và đường chéo AG dài 14 cm.",
    "khoi A B C D E F G H; AD/AB = 1.5, AE/AB = 3",
  ],
  [
    "Cho hình hộp đứng ABCD.A'B'C'D' có đáy là hình thoi. Hai mặt chéo ACC'A' và BDD'B' có diện tích lần lượt bằng 8a² và 6a², AA' = 2a.",
    "khoi A B C D A' B' C' D'; AC/AA' = 2, BD/AA' = 1.5",
  ],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có diện tích ba mặt chung một đỉnh lần lượt là 6, 8, 12.",
    "khoi A B C D A' B' C' D'; BC/AB = 1.5, AA'/AB = 2",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình thang với hai đáy AB, CD có độ dài lần lượt là 6 và 2.",
    "khoi A B C D S; CD/AB = 0.333",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình thoi, hai đường chéo AC, BD dài lần lượt 6 và 8, SO ⊥ (ABCD), SO = 5, O là giao điểm của AC và BD.",
    "khoi A B C D S; BD/AC = 1.333, SO/AC = 0.833, AB/AC = 0.833",
  ],
  [
    "Khối hộp chữ nhật MNPQ.EFGH có chiều dài, chiều rộng, chiều cao lần lượt là 6, 4, 3.",
    "khoi M N P Q E F G H; NP/MN = 0.667, ME/MN = 0.5",
  ],
  [
    "Cho tứ diện ABCD có AB ⊥ (BCD), AB = 3, tam giác BCD vuông tại C, BC và CD lần lượt là 4 và 12.",
    "khoi A B C D; BC/AB = 1.333, CD/AB = 4, AD/AB = 4.333",
  ],
  [
    "Cho hình chóp S.ABC có đáy là tam giác có ba cạnh lần lượt là 3, 4, 5, SA vuông góc với đáy, SA = 2.",
    "khoi A B C S; BC/AB = 1.333, CA/AB = 1.667, SA/AB = 0.667",
  ],
  [
    "Tứ diện ABCD có AB, AC, AD đôi một vuông góc. Diện tích các tam giác ABC, ACD, ADB lần lượt là 6, 10, 15/2.",
    "khoi A B C D; AC/AB = 1.333, AD/AB = 1.667",
  ],
  [
    "Trong không gian cho tứ diện ABCD có AD ⊥ (ABC), AB = 3 cm, BC = 5 cm, AC = AD = 4 cm.",
    "khoi A B C D; BC/AB = 1.667, AC/AB = 1.333, AD/AB = 1.333",
  ],
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a, SA vuông góc với AC và BD, SA = a.",
    "khoi A B C D S; SA/AB = 1, SC/AB = 1.732",
  ],
  [
    "Cho hình chóp S.ABC có ba cạnh SA, SB, SC bằng a và đôi một vuông góc.",
    "khoi A B C S; SB/SA = 1, SC/SA = 1",
  ],
  [
    "Cho hình hộp chữ nhật có chiều dài gấp đôi chiều rộng, chiều cao bằng tổng chiều dài và chiều rộng.",
    "khoi A B C D A' B' C' D'; AB/BC = 2, AA'/BC = 3",
  ],
  ["Thể tích của một hình chóp tứ giác đều bằng 48, cạnh đáy bằng 6.", "khoi A B C D S; SA/AB = 0.972"],
  ["Cho hình trụ có r = 5, h = 7.", "tru O I; tru.h/tru.r = 1.4"],
])("deals values out to the things that they are told of: %s", drawsTo);

// Sizes are told here by what a part is, such as a side edge, a height or an apothem, and must
// reach the right edges. With a base edge of 6 and an apothem of 2, SA is √(2² + 3²) = √13, and
// √13 / 6 rounds to 0.601. Two pyramids on one square with all edges equal have heights of AB/√2
// on either side, so ST/AB is √2. Where AB = x is left to be found, the expected string leaves AB
// out and compares the other edges.
it.each([
  [
    "Cho hình chóp tứ giác đều S.ABCD có cạnh đáy bằng 2a, chiều cao h = 3a. Gọi O là tâm của đáy.",
    "khoi A B C D S; SO/AB = 1.5",
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD có cạnh đáy bằng 2a, d(S; (ABCD)) = 3a. Gọi O là tâm của đáy.",
    "khoi A B C D S; SO/AB = 1.5",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình chữ nhật, AB = a, AD = 2a, các cạnh bên bằng nhau, SA = 2a. Gọi O là giao điểm của AC và BD.",
    "khoi A B C D S; AD/AB = 2, SA/AB = 2, SC/AB = 2",
  ],
  ["Cho hình chóp đều S.ABCD, các cạnh của hình chóp có độ dài bằng 2a.", "khoi A B C D S; SA/AB = 1"],
  [
    "Cho tứ diện ABCD có AB = x, các cạnh còn lại bằng 2√3. Tìm x để thể tích khối tứ diện lớn nhất.",
    "khoi A B C D; AD/AC = 1, CD/AC = 1, BD/AC = 1",
  ],
  ["Cho hình chóp tứ giác đều S.ABCD có cạnh bên gấp √2 lần cạnh đáy.", "khoi A B C D S; SA/AB = 1.414"],
  ["Cho hình chóp tứ giác đều S.ABCD có cạnh đáy và cạnh bên đều bằng a.", "khoi A B C D S; SA/AB = 1"],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD), SA bằng nửa đường chéo của đáy.",
    "khoi A B C D S; SA/AB = 0.707",
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD có tỉ số giữa cạnh bên và cạnh đáy bằng 3/2.",
    "khoi A B C D S; SA/AB = 1.5",
  ],
  [
    "Cho hình chóp O.ABC có ba cạnh bên đôi một vuông góc và bằng nhau.",
    "khoi A B C O; OB/OA = 1, BC/OA = 1.414",
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD có mặt chéo là tam giác đều.",
    "khoi A B C D S; AC/SA = 1, AB/SA = 0.707",
  ],
  [
    "Một hộp bánh hình chóp tam giác đều có độ dài cạnh đáy 6 cm, trung đoạn 2 cm.",
    "khoi A B C S; SA/AB = 0.601",
  ],
  [
    "Cho hình chóp tam giác đều S.ABC có cạnh bên hơn cạnh đáy 2 cm, cạnh đáy dài 3 cm.",
    "khoi A B C S; AB/SA = 0.6",
  ],
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình chữ nhật, AB = a, AD = 2a. Cả hai mặt phẳng (SAC) và (SBD) cùng vuông góc với đáy, SA = 2a.",
    "khoi A B C D S; AD/AB = 2, SA/AB = 2, SC/AB = 2",
  ],
  ["Cho hình chóp tứ giác đều S.MNPQ có tất cả các cạnh bằng 4.", "khoi M N P Q S; SM/MN = 1"],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD), SA = AB.√2. Tính góc giữa SB và đáy.",
    "khoi A B C D S; SA/AB = 1.414",
  ],
  [
    "Úp đáy hai hình chóp tứ giác đều S.ABCD và T.ABCD vào nhau, S với T ở hai phía của đáy chung. Tất cả các cạnh đều dài 6 cm.",
    "khoi A B C D S, khoi A B C D T; SA/AB = 1, ST/AB = 1.414",
  ],
  ["Cho tứ diện ABCD. M nằm trên AB, tỉ lệ AM : AB là 1 : 4.", "khoi A B C D; AB/AM = 4"],
])("measures edges, heights and faces without names: %s", drawsTo);

// A size after the word for the base may belong to the base or to the solid. In the isosceles row
// "cạnh bên bằng 5" is a leg of the triangle, not an edge of the prism, whose AA' is 8; so AB/AA'
// is 5/8. A square has no height of its own, so "chiều cao 2a" after it goes to the pyramid. When
// two legs are 3 and 4 without names, only the hypotenuse is checked, 5/6, since the text doesn't
// say which leg is which.
it.each([
  [
    "Cho lăng trụ đứng ABC.A'B'C' có đáy là tam giác vuông có hai cạnh góc vuông là 3 và 4, chiều cao bằng 6.",
    "khoi A B C A' B' C'; BC/AA' = 0.833",
  ],
  [
    "Cho lăng trụ đứng ABC.A'B'C' có đáy là tam giác cân có cạnh đáy bằng 6, cạnh bên bằng 5, AA' = 8.",
    "khoi A B C A' B' C'; AB/AA' = 0.625, BC/AA' = 0.75",
  ],
  [
    "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = a, đáy là tam giác đều có đường cao bằng a√3.",
    "khoi A B C S; AB/SA = 2",
  ],
  [
    "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = a, đáy là tam giác cân tại A, BC = 2a, đường cao AH = 3a.",
    "khoi A B C S; AH/SA = 3, BH/SA = 1",
  ],
  [
    "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = a, đáy là tam giác cân, góc BAC = 120°, BC = a√3.",
    "khoi A B C S; AB/SA = 1, AC/SA = 1",
  ],
  [
    "Cho hình chóp S.ABCD có SA ⊥ (ABCD), đáy là hình vuông cạnh a có chiều cao 2a.",
    "khoi A B C D S; SA/AB = 2",
  ],
  [
    "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = a, đáy là tam giác vuông với hai cạnh góc vuông là BA và BC, AB = 3a, BC = 4a.",
    "khoi A B C S; AC/SA = 5",
  ],
  [
    "Cho hình chóp S.ABC có SA ⊥ (ABC), tam giác ABC nội tiếp đường tròn đường kính AC = 5, AB = 3.",
    "khoi A B C S; BC/AB = 1.333",
  ],
  [
    "Cho hình hộp đứng có đáy là hình thoi cạnh a, góc nhọn bằng 60° và cạnh bên bằng 2a. Tính thể tích khối hộp.",
    "khoi A B C D A' B' C' D'; AD/AB = 1, AA'/AB = 2",
  ],
  [
    "Cho hình chóp S.ABCD có SD ⊥ (ABCD), SD = 2a, đáy là hình thang có hai đáy AB, CD và cạnh bên AD vuông góc với hai đáy, AB = 2a, AD = CD = a.",
    "khoi A B C D S; AB/SD = 1, AD/SD = 0.5, CD/SD = 0.5, BC/SD = 0.707",
  ],
  [
    "Cho hình chóp S.ABC có SA ⊥ (ABC), SA = 2a, đáy là tam giác vuông cân ABC (BA = BC = a).",
    "khoi A B C S; BC/AB = 1, SA/AB = 2, AC/AB = 1.414",
  ],
  [
    "Cho hình chóp S.ABCD có đáy ABCD dài 4, rộng 3, SA vuông góc với đáy, SA = 10.",
    "khoi A B C D S; BC/AB = 0.75, SA/AB = 2.5",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình chữ nhật kích thước 3 × 4, SA vuông góc với đáy, SA = 12.",
    "khoi A B C D S; AC/SA = 0.417, SC/SA = 1.083",
  ],
  [
    "Cho hình chóp tam giác S.ABC có đáy ABC là tam giác vuông cân tại B, cạnh huyền bằng 3√2, SA vuông góc với đáy, SB = 5.",
    "khoi A B C S; SB/AB = 1.667, SA/AB = 1.333",
  ],
  [
    "Cho tứ diện gần đều ABCD có AB = 4, AC = 5, AD = 6.",
    "khoi A B C D; CD/AB = 1, BD/AB = 1.25, BC/AB = 1.5",
  ],
])("gives bases their own sizes: %s", drawsTo);

// The unprimed base is the larger one, even where the smaller size is told first, so A'B'/AB stays
// below 1. For triangles of side 4 and 2 at height 3, corners lie 4/√3 and 2/√3 from the axis; the
// side edge is √(3² + (2/√3)²), about 3.215, and divided by 4 gives 0.804.
it.each([
  [
    "Cho hình chóp cụt lục giác đều có cạnh đáy lớn bằng 2a, cạnh đáy nhỏ bằng a và chiều cao bằng a. Tính thể tích khối chóp cụt.",
    "khoi A B C D E F A' B' C' D' E' F'; A'B'/AB = 0.5",
  ],
  [
    "Cho hình chóp cụt tam giác đều ABC.A'B'C' có AB = 4cm, A'B' = 2cm, AA' = 3cm.",
    "khoi A B C A' B' C'; A'B'/AB = 0.5, CC'/AB = 0.75",
  ],
  [
    "Cho hình chóp cụt tam giác đều ABC.A'B'C' có các cạnh đáy bằng a và 2a, chiều cao a.",
    "khoi A B C A' B' C'; A'B'/AB = 0.5, AA'/AB = 0.577",
  ],
  [
    "Hình chóp cụt đều ABC.A'B'C' có hai đáy là hai tam giác đều cạnh 4 cm và 2 cm, chiều cao 3 cm.",
    "khoi A B C A' B' C'; A'B'/AB = 0.5, AA'/AB = 0.804",
  ],
  [
    "Cho hình chóp cụt ABC.A'B'C' có đáy nhỏ là tam giác đều cạnh a, đáy lớn là tam giác đều cạnh 3a, AA' = 2a.",
    "khoi A B C A' B' C'; A'B'/AB = 0.333, AA'/AB = 0.667",
  ],
  [
    "Cho hình chóp cụt tứ giác đều có cạnh đáy lớn, cạnh đáy nhỏ và chiều cao lần lượt là 4, 2, 3.",
    "khoi A B C D A' B' C' D'; A'B'/AB = 0.5",
  ],
  [
    "Cho hình chóp cụt tứ giác đều ABCD.A'B'C'D' có cạnh hai đáy là 6 và 2, chiều cao 4.",
    "khoi A B C D A' B' C' D'; A'B'/AB = 0.333",
  ],
  [
    "Cho hình chóp cụt tam giác đều có cạnh đáy lớn gấp đôi cạnh đáy nhỏ, cạnh bên bằng cạnh đáy nhỏ.",
    "khoi A B C A' B' C'; A'B'/AB = 0.5",
  ],
])("builds frustums on two bases: %s", drawsTo);

// A comma or "và" before "chiều cao" changes whose height it is. Directly after "hình thang cân
// có" it belongs to the side face: the face narrows by 10 at either end, so AE = √(26² + 10²), or
// 0.696 of AB. Set apart, it is the height of the frustum: corners move in by 10√2, and AE = √(30²
// + 200) gives 0.829. Read as a height of the face, the same 30 would give 0.791. A diagonal of 41
// spans 30 along the base, which leaves a face height of √781 and an edge of 0.742.
it.each([
  ["mỗi mặt bên là hình thang cân có chiều cao 26 cm", 0.696],
  ["các mặt bên là hình thang cân với đường cao bằng 26 cm", 0.696],
  ["mỗi mặt bên có chiều cao 26 cm", 0.696],
  ["mỗi mặt bên là hình thang cân có cạnh bên 26 cm", 0.65],
  ["các mặt bên là hình thang cân có đường chéo 41 cm", 0.742],
  ["các mặt bên là hình thang cân, chiều cao 30 cm", 0.829],
  ["các mặt bên là hình thang cân và chiều cao bằng 30 cm", 0.829],
])("tells sizes of side faces from those of the frustum: %s", (told, edge) =>
  drawsTo(
    `Cho hình chóp cụt tứ giác đều ABCD.EFGH có AB = 40 cm, EF = 20 cm, ${told}.`,
    `khoi A B C D E F G H; EF/AB = 0.5, AE/AB = ${edge}`,
  ),
);

// "Ba cạnh đáy" introduces the sides of the triangle and must not disturb the angle told of the
// side edges, whichever comes first. Equal angles put the foot of the height at the circumcentre;
// for the sides 3, 4 and 5 that is 2.5 from the corners, so SA = 2.5 / cos 60° = 5, and 5/3 rounds
// to 1.667.
it.each([
  "Các cạnh bên cùng tạo với mặt đáy góc 60°, ba cạnh đáy là AB = 3 cm, AC = 4 cm, BC = 5 cm",
  "Ba cạnh đáy là AB = 3 cm, AC = 4 cm, BC = 5 cm, các cạnh bên cùng tạo với đáy góc 60°",
])("counts the sides of a base: %s", (told) =>
  drawsTo(`Cho hình chóp S.ABC. ${told}.`, "khoi A B C S; AC/AB = 1.333, BC/AB = 1.667, SA/AB = 1.667"),
);

// The missing height has to be found back from an area or a volume. A lateral area twice the base
// makes the apothem equal to the base edge, so SA/AB = √(1 + 1/4), about 1.118. SBCD stands on
// half of the square, so a volume of a³/2 needs SA = 3a; that solid is also listed beside the
// pyramid. The milk box mixes units: 250 ml is 250 cm³, and over a base of 25 cm² this makes AA' =
// 10, twice AB.
it.each([
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh 2, SA vuông góc với đáy, S_{SAB} = 3.",
    "khoi A B C D S; SA/AB = 1.5",
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD có diện tích xung quanh gấp đôi diện tích đáy.",
    "khoi A B C D S; SA/AB = 1.118",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD), thể tích bằng 2a³/3.",
    "khoi A B C D S; SA/AB = 2",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD), thể tích khối tứ diện SBCD bằng a³/2.",
    "khoi A B C D S, khoi S B C D; SA/AB = 3",
  ],
  [
    "Một hộp sữa hình lăng trụ tứ giác đều ABCD.A'B'C'D' có cạnh đáy AB = 5 cm và dung tích 250 ml. Tính AA'.",
    "khoi A B C D A' B' C' D'; AA'/AB = 2",
  ],
  [
    "Cho lăng trụ đứng ABC.A'B'C' có đáy là tam giác vuông cân tại A, AB = a, diện tích mặt bên BCC'B' bằng 2a².",
    "khoi A B C A' B' C'; BC/AB = 1.414, AA'/AB = 1.414",
  ],
  [
    "Cho hình chóp S.ABCD có đáy ABCD là hình vuông cạnh a, SA ⊥ (ABCD), tam giác SBC có diện tích bằng a²√5/2.",
    "khoi A B C D S; SA/AB = 2",
  ],
  [
    "Cho lăng trụ đứng ABC.A'B'C' có AB = 3, AC = 4, BC = 5, thể tích khối lăng trụ bằng 36.",
    "khoi A B C A' B' C'; AC/AB = 1.333, AA'/AB = 2",
  ],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có chu vi đáy bằng 14, AB = 4, AA' = 5.",
    "khoi A B C D A' B' C' D'; AD/AB = 0.75, AA'/AB = 1.25",
  ],
  ["Hình chóp tứ giác đều có cạnh đáy là 4, diện tích xung quanh là 32.", "khoi A B C D S; SA/AB = 1.118"],
  [
    "Cho lăng trụ tứ giác đều ABCD.A'B'C'D' có diện tích đáy 16, diện tích toàn phần 80.",
    "khoi A B C D A' B' C' D'; AA'/AB = 0.75",
  ],
])("fills areas and volumes: %s", drawsTo);

// Contradictory sizes must give an empty description, not a figure that is nearly right. The
// square has side a and 2a at once. The frustum needs a side edge longer than (8 − 2)/√3, about
// 3.46, but is given 1. In the last row the base is a right triangle with circumradius 5, so edges
// of 5 leave S in the plane of the base, with no height.
it.each([
  "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA ⊥ (ABCD), AB = 2a.",
  "Cho hình chóp cụt tam giác đều ABC.A'B'C' có cạnh đáy lớn bằng 8 cm, cạnh đáy nhỏ bằng 2 cm, cạnh bên bằng 1 cm.",
  "Cho hình chóp S.ABC có SA = SB = SC = 5, AB = 6, BC = 8, CA = 10.",
])("draws nothing that can't be: %s", (statement) => drawsTo(statement, ""));

// One phrase here sets several edges at once, or gives a length that no named segment has. The
// distance from the tip to the base is 3a and M lies a from the centre, so SM = a√10, and over 2a
// that is 1.581. A side face of the prism with diagonal a√5 on an edge a has height 2a. The three
// legs on a floor are drawn as a solid although the text never calls them one.
it.each([
  [
    "Cho tứ diện ABCD có AB và CD bằng 6, AC và BD bằng 5, AD và BC bằng 4.",
    "khoi A B C D; CD/AB = 1, AC/AB = 0.833, BC/AB = 0.667",
  ],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có chiều dài, chiều rộng và chiều cao lần lượt là 4, 3, 5.",
    "khoi A B C D A' B' C' D'; AD/AB = 0.75, AA'/AB = 1.25",
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD có cạnh đáy bằng 2a, khoảng cách từ đỉnh tới đáy bằng 3a, M là trung điểm CD.",
    "khoi A B C D S; SM/AB = 1.581",
  ],
  [
    "Cho lăng trụ tam giác đều ABC.A'B'C' có cạnh đáy bằng a, đường chéo mỗi mặt bên bằng a√5.",
    "khoi A B C A' B' C'; AA'/AB = 2",
  ],
  [
    "Ba chân TA, TB, TC của một giá đỡ đều dài 130 cm, đặt trên sàn phẳng sao cho ABC là tam giác đều cạnh 80 cm.",
    "khoi A B C T; TA/AB = 1.625, TB/AB = 1.625, AC/AB = 1",
  ],
])("knows the sizes of parts without names: %s", drawsTo);

/**
 * Both openings leave the length of SA untold and end without a full stop, so that a row can
 * finish the sentence in its own way.
 */
const ON_EQUAL = "Cho hình chóp S.ABC có đáy ABC là tam giác đều, SA vuông góc với đáy";
/**
 * With the right angle at A and AB = 1, the hypotenuse is √2 and the height AH is half of it,
 * 0.707. The two expected ratios for SA therefore tell the hypotenuse from the height.
 */
const ON_RIGHT = "Cho hình chóp S.ABC có đáy ABC là tam giác vuông cân tại A, SA vuông góc với đáy";
// A height and a median of an equilateral triangle are equal, so three wordings share 0.866. The
// last row mixes a with plain numbers: a² + 4a² + 2² = 3² gives a = 1, and only then can AA' = 2
// be compared with AB.
it.each([
  [`${ON_EQUAL}, SA bằng đường cao của tam giác ABC.`, "khoi A B C S; SA/AB = 0.866"],
  [`${ON_EQUAL}, độ dài SA bằng chiều cao tam giác đáy.`, "khoi A B C S; SA/AB = 0.866"],
  [`${ON_EQUAL}, SA bằng trung tuyến của đáy.`, "khoi A B C S; SA/AB = 0.866"],
  [`${ON_RIGHT}, SA bằng cạnh huyền của đáy.`, "khoi A B C S; SA/AB = 1.414"],
  [`${ON_RIGHT} và bằng đường cao AH của tam giác ABC.`, "khoi A B C S; SA/AB = 0.707"],
  [`${ON_RIGHT}. Độ dài các cạnh SA, AB bằng 2.`, "khoi A B C S; SA/AB = 1"],
  [
    "Cho hình hộp chữ nhật ABCD.A'B'C'D' có AB = a, AD = 2a và đường chéo AC' = 3. Biết AA' = 2. Tính a.",
    "khoi A B C D A' B' C' D'; AD/AB = 2, AA'/AB = 2",
  ],
])("knows the length of a line across a face, or in the unit: %s", drawsTo);

// Equal wording must stay with the right triangle: SH is a height of the side face SAB, while BH
// lies in the base. The wooden tub gives sizes for its mouth, its bottom and its depth in one
// breath; corners move in by 10√2 over a depth of 30, so AM is √1100, and over 60 that is 0.553.
// The awning's description has nothing before the semicolon, as no solid is expected there, just
// lengths: CE/AB = 2.5/4.
it.each([
  [
    "Cho hình chóp S.ABC có tam giác SAB cân tại S, nằm trong mặt phẳng vuông góc với đáy, đường cao SH của tam giác SAB bằng AB.",
    "khoi A B C S; SH/AB = 1",
  ],
  [
    "Cho hình chóp S.ABC có tam giác ABC vuông cân tại B, đường cao BH, SA vuông góc với đáy và SA = BH.",
    "khoi A B C S; BH/AB = 0.707, SA/AB = 0.707",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông cạnh a, SA vuông góc với đáy, SA bằng đường chéo của hình vuông ABCD.",
    "khoi A B C D S; SA/AB = 1.414",
  ],
  [
    "Một chậu gỗ (hình chóp cụt tứ giác đều ABCD.MNPQ; miệng ABCD cạnh 60 cm, đáy MNPQ cạnh 40 cm, sâu 30 cm) chứa được bao nhiêu lít đất?",
    "khoi A B C D M N P Q; AB/MN = 1.5, AM/AB = 0.553",
  ],
  [
    "Một mái hiên là hình chữ nhật ABCD, AB = 4 m, BC = 2 m, hai cột CE và DF cao 2,5 m thẳng đứng trên mặt đất, A và B ở độ cao 3 m.",
    "; BC/AB = 0.5, CE/AB = 0.625",
  ],
])("keeps apart what stands side by side: %s", drawsTo);
