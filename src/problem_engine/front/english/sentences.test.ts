/*
 * Checks the path from English statements to the Vietnamese sentences the rest of the program
 * reads, by running whole texts through `readSentences` and comparing whole outputs. A first table
 * holds pairs of an English text and the exact Vietnamese wanted, so a change in wording, in order
 * or in what is left English makes a case fail. A second table feeds in long runs of one repeated
 * piece and looks only at the time taken. Both go through the same small helper, which fixes the
 * two flags, so what a case needs to be known about coordinates or space has to come from its own
 * text.
 */
import { expect, it } from "vitest";
import { readSentences } from "./sentences";

/**
 * Both flags are off: the caller claims neither coordinates nor space. Coordinates can still be
 * switched on by the text, because `readSentences` also tests it against FORMULA, so a case with
 * "y = 2x" would be read as one with coordinates. Cases about spheres, cones or prisms have to be
 * recognised as solids without help from the caller. A new Talk is made at each call, so points
 * and figures told in one case have to be told again in the next.
 */
const read = (text: string): string => readSentences(text, false, false);

// Each pair is the text typed and the full answer. The answer is joined with ". " and closed by
// one full stop, whatever ended the English sentences. What can't be read is expected in English
// at its own place: "D wobbles on BC." splits off as a second sentence, neither the whole nor its
// clauses can be told, and `talk.leave` keeps it while "ABC is a triangle" is still translated.
// Conditions are read before the task: from "Find the centroid G of triangle ABC if AB = 3", "AB =
// 3" is told first and cut off, so the length stands in the sentence of the triangle, ahead of G.
it.each([
  // A figure can be told more exactly later on
  ["quadrilateral ABCD is a parallelogram.", "Cho hình bình hành ABCD."],
  [
    "a sphere with center O is cut by two parallel planes on opposite sides of O. The sections are circles with centers P and Q and radii 8 cm and 15 cm. A is a point on the first circle.",
    "Cho mặt cầu tâm O. Hai mặt phẳng song song nằm về hai phía của O cắt mặt cầu theo hai đường tròn tâm P và Q, bán kính lần lượt là 8 cm và 15 cm. Lấy điểm A thuộc đường tròn (P).",
  ],
  // Lists share out what follows them, with "respectively" or without
  [
    "a sphere with centre O and radius 5 cm is cut by a plane (P). M is a point on the circle of intersection.",
    "Cho mặt cầu tâm O, bán kính bằng 5 cm. Mặt phẳng (P) cắt mặt cầu theo một đường tròn. Lấy điểm M thuộc đường tròn giao tuyến.",
  ],
  [
    "ABCD is a regular tetrahedron with edge 6 cm. H is the midpoint of BC. The point I lies on AH and is equidistant from the four vertices.",
    "Cho tứ diện đều ABCD có cạnh bằng 6 cm. Gọi H là trung điểm của BC. Lấy điểm I thuộc đoạn thẳng AH sao cho I cách đều A, B, C, D.",
  ],
  [
    "D and E are points on the sides AB and AC of triangle ABC respectively. DE is parallel to BC.",
    "Cho tam giác ABC. Lấy các điểm D, E lần lượt thuộc các cạnh AB, AC. DE song song với BC.",
  ],
  [
    "The perpendiculars to CD at C and D meet AB at M and N.",
    "Đường thẳng qua C vuông góc với CD cắt AB tại M. Đường thẳng qua D vuông góc với CD cắt AB tại N.",
  ],
  // Solids made of two share a base
  [
    "a toy consists of a cone with apex V mounted on a hemisphere. The common base has center O and radius 3 cm. T is the lowest point of the hemisphere.",
    "Cho hình nón đỉnh V, tâm đáy O. Cho nửa mặt cầu. Nửa mặt cầu có chung đáy với hình nón. Bán kính đáy bằng 3 cm. Gọi T là điểm thấp nhất của nửa mặt cầu.",
  ],
  [
    "a solid is made from a cube ABCDEFGH of side 8 cm with a pyramid VEFGH on top. The height of the pyramid is 3 cm.",
    "Cho hình lập phương ABCD.EFGH có cạnh bằng 8 cm. Lấy điểm V sao cho VE = VF = VG = VH. V và A nằm khác phía đối với (EFGH). Khoảng cách từ V đến (EFGH) bằng 3 cm.",
  ],
  [
    "a sphere with center O is cut by a plane in a circle with center H and radius 3 cm.",
    "Cho mặt cầu tâm O. Mặt phẳng cắt mặt cầu theo đường tròn tâm H, bán kính 3 cm.",
  ],
  // What cuts round solids, and what stands on one base
  [
    "a sphere with center O and radius 13 cm is cut by two parallel planes on opposite sides of O. The first section is a circle with center P and radius PA = 5 cm, the second a circle with center Q and radius QB = 12 cm.",
    "Cho mặt cầu tâm O, bán kính bằng 13 cm. Hai mặt phẳng song song nằm về hai phía của O cắt mặt cầu theo hai đường tròn tâm P và Q, bán kính lần lượt là 5 cm và 12 cm. Lấy điểm A thuộc đường tròn (P). Lấy điểm B thuộc đường tròn (Q).",
  ],
  [
    "a sphere with center O and radius 5 cm is cut by two parallel planes on opposite sides of O. A and B lie on the same side of OH.",
    "Cho mặt cầu tâm O, bán kính bằng 5 cm. Hai mặt phẳng song song nằm về hai phía của O cắt mặt cầu. Lấy các điểm A, B nằm cùng phía đối với OH.",
  ],
  [
    "ABCD.EFGH is a cube with side 4 cm. An ant crawls from A to the midpoint M of CG on the surface.",
    "Cho hình lập phương ABCD.EFGH có cạnh bằng 4 cm. Gọi M là trung điểm của CG.",
  ],
  [
    "a regular pyramid S.ABCD has volume 48 cm3 and base side 6 cm.",
    "Cho hình chóp đều S.ABCD có thể tích bằng 48 cm³, cạnh đáy bằng 6 cm.",
  ],
  [
    "two spheres of radii 3 cm and 5 cm have centers A and B and touch each other externally at the point C.",
    "Cho mặt cầu tâm A, bán kính 3 cm. Cho mặt cầu tâm B, bán kính 5 cm. Mặt cầu tâm A và mặt cầu tâm B tiếp xúc ngoài tại C.",
  ],
  [
    "a cone has apex S and a circular base with center O. The cone is cut by a plane parallel to the base through the midpoint M of SO, and this plane meets SA at C.",
    "Cho hình nón đỉnh S, tâm đáy O. Gọi M là trung điểm của SO. Mặt phẳng qua M và song song với đáy cắt SA tại C.",
  ],
  [
    "a cone has apex S and base center O. It is cut by a plane parallel to the base. The plane passes through the midpoint M of SO and meets SA at C.",
    "Cho hình nón đỉnh S, tâm đáy O. Gọi M là trung điểm của SO. Mặt phẳng qua M và song song với đáy cắt SA tại C.",
  ],
  [
    "two cones have a common base with center O and radius 6 cm. Their vertices P and Q are on opposite sides of the base.",
    "Cho hai hình nón có chung đáy là hình tròn tâm O bán kính 6 cm và có các đỉnh P, Q nằm về hai phía của mặt phẳng đáy.",
  ],
  [
    "the rectangle ABCD and the square ABEF lie in perpendicular planes.",
    "Cho hình chữ nhật ABCD. Cho hình vuông ABEF. Hai mặt phẳng (ABCD) và (ABEF) vuông góc với nhau.",
  ],
  [
    "a frustum of a cone has an upper rim of radius 15 cm with center O and a lower base of radius 10 cm with center P.",
    "Cho hình nón cụt tâm hai đáy là O và P, bán kính hai đáy lần lượt là 15 cm và 10 cm.",
  ],
  [
    "the bases of a right prism ABC.DEF are right triangles with angle ABC = 90°.",
    "Cho hình lăng trụ đứng ABC.DEF có đáy là tam giác vuông, góc ABC = 90°.",
  ],
  // Relations belong to the figure or the point before them
  [
    "PQRS is a trapezium in which PQ is parallel to SR, and T is a point on PQ such that PT = 2TQ.",
    "Cho hình thang PQRS có PQ song song với SR. Lấy điểm T thuộc đoạn thẳng PQ sao cho PT = 2TQ.",
  ],
  [
    "ABC.A'B'C' is a prism. M is the midpoint of BC. Find the point of intersection of the line A'M with the plane (AB'C'). Call it I.",
    "Cho hình lăng trụ ABC.A'B'C'. Gọi M là trung điểm của BC. Gọi I là giao điểm của đường thẳng A'M và (AB'C').",
  ],
  // What is spoken of again
  [
    "Triangle ABC has a right angle at C. M is the midpoint of the hypotenuse. The perpendicular from M to BC meets it at N.",
    "Cho tam giác ABC vuông tại C. Gọi M là trung điểm của AB. Đường thẳng qua M vuông góc với BC cắt BC tại N.",
  ],
  // A circle without a name gets a centre that is free
  [
    "AB is a chord of a circle. O lies on AB.",
    "Cho đường tròn (I). AB là dây của đường tròn (I). Lấy điểm O thuộc đoạn thẳng AB.",
  ],
  [
    "ABCD is a cyclic quadrilateral. AB and DC are produced to meet at E.",
    "Cho tứ giác ABCD nội tiếp đường tròn (O). Tia AB cắt tia DC tại E.",
  ],
  [
    "VABCD is a right pyramid with a square base ABCD of side 8 cm.",
    "Cho hình chóp V.ABCD có các cạnh bên bằng nhau, đáy ABCD là hình vuông cạnh 8 cm.",
  ],
  // A chord is told with its length, and the circle is still known after a question about it
  [
    "a circle with center O has a chord PQ of length 16 cm. Calculate the radius of the circle. RS is a diameter of the circle. T is diametrically opposite to P.",
    "Cho đường tròn (O). PQ là dây của đường tròn (O). PQ = 16 cm. Calculate the radius of the circle. Kẻ đường kính RS của đường tròn (O). Gọi T là điểm đối xứng của P qua O.",
  ],
  [
    "ABC is a triangle and P a point inside it. The perpendiculars from P to AB and AC have feet D and E.",
    "Cho tam giác ABC. Lấy điểm P nằm trong tam giác ABC. Gọi D là hình chiếu của P trên AB. Gọi E là hình chiếu của P trên AC.",
  ],
  // Which corners of a solid form its base is told around its name
  [
    "The diagram shows a pyramid ABCDE with E vertically above the center of the square ABCD.",
    "Cho hình chóp E.ABCD có các cạnh bên bằng nhau.",
  ],
  [
    "The wedge ABCDEF has a horizontal rectangular base ABCD, where E is vertically above B and F is vertically above C.",
    "Cho hình lăng trụ đứng ABE.DCF có góc ABE = 90°.",
  ],
  // A list ends before the next sentence begins
  [
    "VABC is a pyramid. M and N are the midpoints of VA and VB, and AN meets BM at P.",
    "Cho hình chóp V.ABC. Gọi M, N lần lượt là trung điểm của VA, VB. AN cắt BM tại P.",
  ],
  // The parts of round solids, by what the things are called whose shape they have
  [
    "a bucket has the shape of a frustum of a cone. O and P are the centers of its bottom and its rim. A is a point on the rim of the bucket.",
    "Cho hình nón cụt. Gọi O, P lần lượt là tâm của hai đáy. Lấy điểm A thuộc đường tròn đáy trên.",
  ],
  [
    "a sphere with center O fits inside a closed cylinder. It touches the lower end at P and the upper end at Q.",
    "Cho mặt cầu tâm O. Cho hình trụ tâm hai đáy là P và Q. Mặt cầu tâm O nội tiếp hình trụ.",
  ],
  [
    "a solid consists of a cylinder with a cone on top. A is the center of the floor and B is the center of the common face.",
    "Cho hình trụ tâm hai đáy là A và B. Cho hình nón. Hình nón có chung đáy tâm B với hình trụ.",
  ],
  [
    "Three equal balls of radius 3 cm lie on a table so that each touches the other two. Their centers are A, B and C.",
    "Cho mặt cầu tâm A, bán kính 3 cm. Cho mặt cầu tâm B, bán kính 3 cm. Cho mặt cầu tâm C, bán kính 3 cm. Ba mặt cầu đôi một tiếp xúc ngoài.",
  ],
  // A line keeps what it is called by, beside its length
  [
    "a frustum of a cone has bases with centers O and P. The slant height AB is 5 cm.",
    "Cho hình nón cụt tâm hai đáy là O và P, đường sinh AB = 5 cm.",
  ],
  [
    "A pyramid S.ABCD has a square base. The vertical edge SA is 5 cm long.",
    "Cho hình chóp S.ABCD có đáy là hình vuông. SA vuông góc với đáy. Biết SA = 5 cm.",
  ],
  [
    "a sphere has center O. The chord AB is 8 cm long.",
    "Cho mặt cầu tâm O. AB là dây của mặt cầu. AB = 8 cm.",
  ],
  // What is asked for is drawn, and conditions come first
  [
    "ABC is a triangle. Find the centroid G of triangle ABC if AB = 3.",
    "Cho tam giác ABC có AB = 3. Gọi G là trọng tâm của tam giác ABC. Tìm G.",
  ],
  [
    "Two circles with centers P and Q and radii 5 cm and 3 cm touch externally at T.",
    "Cho hai đường tròn (P; 5 cm) và đường tròn (Q; 3 cm) tiếp xúc ngoài tại T.",
  ],
  [
    "Triangle ABC is inscribed in a circle with center O. Let K be the point such that AK is a diameter of the circle. The perpendicular from B to AC has foot E.",
    "Cho tam giác ABC nội tiếp đường tròn (O). Kẻ đường kính AK của đường tròn (O). Gọi E là hình chiếu của B trên AC.",
  ],
  // One word that has no row leaves the whole sentence as it is
  ["ABC is a triangle. D wobbles on BC.", "Cho tam giác ABC. D wobbles on BC."],
])("reads %j", (english, vietnamese) => {
  // Only the answer gets its capitals here, at the very start and after each ". ", so "cho tam
  // giác ABC. gọi M" would become "Cho tam giác ABC. Gọi M". The expected text must therefore be
  // typed with capitals, and a case can't show whether the reader itself wrote them. The space in
  // the lookbehind keeps names such as S.ABCD out of it. Everything else counts in `toBe`: spaces,
  // order of sentences, units and the final full stop.
  expect(read(english).replace(/(?<=^|\. )./g, (letter) => letter.toUpperCase())).toBe(vietnamese);
});

// Each piece looks like the beginning of something longer, a list, a line, an equation, a bracket
// or a base, so many readings are tried before the sentence is given up. The only full stop comes
// at the end, which keeps it one sentence. 480 stays below LONGEST (500): a longer text would be
// turned down by its length before the grammar saw it, and the case would measure nothing.
// `repeat` drops the fraction: "A and " has 6 characters and comes 80 times, "the line through A
// and " has 23 and comes 20 times, which makes 460.
it.each(["A and ", "the line through A and ", "AB = ", "( ", "a square base "])(
  "gives up a sentence of many %j soon",
  (piece) => {
    // Only the time is checked, and what `read` returns is ignored. The limits in `tellApart`
    // matter here: six starts at each of six levels could alone give 6^6 = 46,656 ways, but rests
    // that failed are remembered and the search stops once more than 36 of them are known. Raising
    // MOST_CLAUSES or MOST_STARTS loosens both limits at once. The call is synchronous, so the
    // comparison with 2000 ms comes after it has returned and doesn't interrupt a slow reading.
    const began = performance.now();
    read(`${piece.repeat(480 / piece.length)}.`);
    expect(performance.now() - began).toBeLessThan(2000);
  },
);
