/*
 * Runs Vietnamese statements about solids fitted in or around one another through `figureAs` and
 * compares the result with a short text of the figure. That text names the solids with their
 * points, and after a semicolon may give ratios of lengths, which stay the same whatever unit or
 * letter the statement uses. An empty text stands for a statement that yields no figure. The table
 * covers single statements, while the last test changes one statement to see that a contradicting
 * size is noticed.
 */
import { expect, it } from "vitest";
import { figureAs } from "../../testing/round-figures";

/**
 * Lists the four corners of one base, then the four of the other in the same order, so A' belongs
 * to A. Rows share it for every solid with eight such corners, not just cubes: the prism in a
 * cylinder of radius 3 and height 10 uses it with AA'/tru.r = 10/3 = 3.333, and so does the
 * frustum with base edges 4 and 2.
 */
const CUBE = "khoi A B C D A' B' C' D'";

// Ratios follow from the geometry, rounded to three decimals. A cylinder of radius 2 in a cone of
// radius 6 and height 9 is 9 · (1 - 2/6) = 6 high, so OO'/OS = 6/9 = 0.667 and tru.r/OS = 2/9 =
// 0.222. A sphere in a cone of radius 3 and height 4 has radius 3 · 4 / (3 + 5) = 1.5, so OI/SO =
// 0.375. In the 60° cone, SI is twice the radius r of the first sphere and the second has radius
// r/3, hence SI/SK = 3 and IK/SK = (4r/3)/(2r/3) = 2.
it.each([
  [
    "Một hình trụ có thiết diện qua trục là hình vuông ngoại tiếp một mặt cầu tâm I bán kính 3. Gọi O và O' là tâm hai đáy hình trụ.",
    "tru O O', cau I; OO'/cau.r = 2, IO/cau.r = 1",
  ],
  [
    "Cho hình lập phương ABCD.A'B'C'D' cạnh 2. Gọi M, N, P, Q, R, S lần lượt là tâm của các mặt ABCD, A'B'C'D', ABB'A', BCC'B', CDD'C', DAA'D'. Chứng minh MPQRSN là hình bát diện đều.",
    "khoi A B C D A' B' C' D'; MP/PQ = 1, MN/AB = 1",
  ],
  [
    "Hai quả cầu tâm E và F bằng nhau nằm trong hình trụ có hai đáy tâm O và O', mỗi quả cầu đều tiếp xúc với hai đáy, tiếp xúc với nhau và với mặt xung quanh.",
    "tru O O', cau E, cau F; EF/cau.r = 2, tru.r/cau.r = 2, tru.h/cau.r = 2",
  ],
  [
    "Cho hình nón đỉnh S, tâm đáy O, góc ở đỉnh bằng 60°. Mặt cầu tâm I nội tiếp hình nón. Mặt cầu tâm K tiếp xúc với mặt cầu tâm I và với các đường sinh.",
    "non S O, cau I, cau K; SI/SK = 3, IK/SK = 2",
  ],
  // Round solids in and around polyhedra
  [
    "Cho hình chóp tứ giác đều S.ABCD. Hình nón đỉnh S có đáy là đường tròn nội tiếp hình vuông ABCD.",
    "khoi A B C D S, non S O",
  ],
  [
    "Cho hình chóp tứ giác đều S.ABCD với O là tâm đáy. Hình nón đỉnh S có đáy là hình tròn nội tiếp hình vuông ABCD. M là tiếp điểm trên BC.",
    "khoi A B C D S, non S O; MB/BC = 0.5, MC/BC = 0.5, OM/BC = 0.5",
  ],
  [
    "Cho hình trụ có bán kính đáy 4 cm, chiều cao 6 cm. Một hình nón có đáy trùng với một đáy của hình trụ và đỉnh là tâm đáy còn lại.",
    "non I O, tru O I",
  ],
  ["Cho khối cầu nội tiếp trong một hình lập phương cạnh 4 cm.", `${CUBE}, cau O; AB/cau.r = 2`],
  ["Cho hình lập phương ABCD.A'B'C'D' ngoại tiếp mặt cầu (O; 2).", `${CUBE}, cau O; AB/cau.r = 2`],
  ["Cho hình nón ngoại tiếp hình chóp tam giác đều S.ABC.", "khoi S A B C, non S O"],
  [
    "Nội tiếp hình trụ (trục OO') một lăng trụ tam giác đều ABC.A'B'C', trong đó tam giác ABC nằm trên đáy tâm O.",
    "khoi A B C A' B' C', tru O O'",
  ],
  [
    "Cho lăng trụ tam giác đều ABC.A'B'C'. Hình trụ ngoại tiếp lăng trụ có tâm hai đáy lần lượt là O và K.",
    "khoi A B C A' B' C', tru O K; OA/AB = 0.577",
  ],
  [
    "Cho hình lập phương ABCD.A'B'C'D'. Hình nón có đỉnh là tâm O của hình vuông ABCD và đáy là hình tròn nội tiếp hình vuông A'B'C'D'.",
    `${CUBE}, non O I; OA/OB = 1`,
  ],
  [
    "Cho tứ diện đều ABCD. Hình nón có đỉnh A, đáy là hình tròn nội tiếp tam giác BCD.",
    "khoi A B C D, non A O",
  ],
  [
    "Cho khối bát diện đều cạnh a. Tính thể tích hai khối nón có chung đáy là đường tròn ngoại tiếp hình vuông ABCD.",
    "khoi A B C D S S', non S O, non S' O; OA/AB = 0.707",
  ],
  ["Cho khối bát diện đều nội tiếp hình trụ.", "khoi A B C D S S', tru S' S"],
  // Each size is told once of each solid, in whatever words
  [
    "Cho hình nón đỉnh S, đáy là hình tròn tâm O bán kính 6 cm, chiều cao SO = 9 cm. Một hình trụ nội tiếp hình nón có bán kính đáy 2 cm.",
    "non S O, tru O O'; OO'/OS = 0.667, non.r/OS = 0.667, tru.r/OS = 0.222",
  ],
  [
    "Cho hình nón đỉnh S có đáy (O), chiều cao SO = 9 cm, bán kính đáy 6 cm. Một hình trụ nội tiếp hình nón có chiều cao 3 cm.",
    "non S O, tru O O'; OO'/OS = 0.333, non.r/OS = 0.667, tru.r/OS = 0.444",
  ],
  [
    "Một hình cầu tâm I nội tiếp một hình trụ: nó tiếp xúc với hai đáy tại các tâm O, O' và với mọi đường sinh. Gọi AB là một đường sinh của hình trụ.",
    "tru O O', cau I; AB/IO = 2",
  ],
  [
    "Một chiếc nón lá có dạng hình nón úp trên mặt bàn, đáy là đường tròn tâm O bán kính 20 cm, chóp nón cách mặt bàn 21 cm.",
    "non S O; non.r/OS = 0.952",
  ],
  [
    "Một chiếc nón lá dạng hình nón đỉnh S úp trên mặt bàn, bán kính đáy OA = 20 cm, đỉnh nón cách mặt bàn 21 cm.",
    "non S O; OA/OS = 0.952",
  ],
  ["Cho hình chóp S.ABC nội tiếp hình nón.", "khoi A B C S, non S O; SA/SB = 1, SB/SC = 1"],
  // The solid is as large as the one around it tells
  [
    "Cho hình trụ bán kính đáy 3, chiều cao 10. Lăng trụ tứ giác đều ABCD.A'B'C'D' nội tiếp hình trụ.",
    `${CUBE}, tru O I; AA'/tru.r = 3.333`,
  ],
  [
    "Cho hình nón đỉnh S có góc ở đỉnh bằng 60°. Hình chóp tứ giác đều S.ABCD nội tiếp hình nón.",
    "khoi A B C D S, non S O; SA/AC = 1",
  ],
  [
    "Cho hình nón có chiều cao 3a, bán kính đáy a. Hình lập phương nội tiếp hình nón.",
    `${CUBE}, non S O; non.h/non.r = 3`,
  ],
  [
    "Cho hình nón có chiều cao 6, bán kính đáy 4. Một khối lập phương nằm trong hình nón, có một mặt nằm trên đáy hình nón, các đỉnh của mặt kia nằm trên mặt xung quanh.",
    `${CUBE}, non S O; non.h/non.r = 1.5`,
  ],
  [
    "Cho hình chóp cụt tứ giác đều ABCD.A'B'C'D' có cạnh đáy 4 và 2, chiều cao 3. Hình nón cụt nội tiếp hình chóp cụt.",
    `${CUBE}, noncut O O'; OO'/AB = 0.75`,
  ],
  [
    "Cho hình trụ có hai đáy là (O) và (O'). Hình chóp tam giác đều O'.ABC có đáy ABC nội tiếp đường tròn (O).",
    "khoi A B C O', tru O O'; OA/AB = 0.577",
  ],
  // No cone fits around it
  ["Cho hình chóp S.ABCD có đáy là hình chữ nhật, SA vuông góc với đáy. Hình nón ngoại tiếp hình chóp.", ""],
  // Round solids in each other
  ["Cho hình trụ nội tiếp hình nón đỉnh S, đáy là đường tròn tâm O.", "non S O, tru O O'"],
  [
    "Cho hình trụ có hai đáy (O), (O'), bán kính đáy 3, OO' = 7. Hình chóp tứ giác đều O'.ABCD có đáy ABCD nội tiếp đường tròn (O).",
    "khoi A B C D O', tru O O'; OO'/OA = 2.333",
  ],
  ["Cho hình nón nội tiếp hình trụ có trục OO'.", "non O' O, tru O O'"],
  [
    "Cho hình nón đỉnh S, tâm đáy O, bán kính đáy 6, SO = 9. Một hình trụ nội tiếp hình nón có đáy trên tâm I, OI = 6. Gọi MN là một đường sinh của hình trụ, M thuộc đáy trên. Đường sinh SA của hình nón cắt đường tròn tâm I tại B.",
    "non S O, tru O I; IM/OI = 0.333 MN/OI = 1 ON/IM = 1 IB/IM = 1 SB/SA = 0.333",
  ],
  [
    "Một hình nón đỉnh S, tâm đáy O chứa hình trụ có trục OK, K thuộc SO. PQ là một đường sinh của hình trụ, Q thuộc mặt đáy của hình nón. Biết SO = 15, OK = 5, bán kính đáy hình nón bằng 9.",
    "non S O, tru O K; KP/SO = 0.4 OQ/KP = 1 PQ/OK = 1",
  ],
  [
    "Trong hình nón đỉnh S, tâm đáy O người ta đặt một hình trụ nội tiếp có trục OI. Trên đường tròn (I) lấy điểm B. Biết SO = 10, OI = 4, bán kính đáy hình nón bằng 5.",
    "non S O, tru O I; OI/SO = 0.4 IB/SO = 0.3",
  ],
  [
    "Cho hình nón đỉnh S, đáy tâm O. Một khối nón khác có đỉnh là O và có đáy là một thiết diện song song với đáy.",
    "non S O, non O I",
  ],
  [
    "Cho khối trụ có hai đáy tâm O và O'. Khối nón có đỉnh O' và đáy là hình tròn tâm O.",
    "non O' O, tru O O'",
  ],
  [
    "Cho hình trụ (T) và hình nón (N) có đáy là đáy của (T), đỉnh là tâm của đáy còn lại.",
    "non I O, tru O I; non.h/tru.h = 1",
  ],
  [
    "Cho hình nón đỉnh S và đường tròn đáy (O). Hình nón thứ hai có đỉnh O và đáy là đường tròn (I) nằm trên mặt xung quanh của hình nón thứ nhất, SI = 1/4 SO. Đường sinh SA cắt đường tròn (I) tại B.",
    "non S O, non O I; SI/SO = 0.25, IB/OA = 0.25",
  ],
  [
    "Cho hình trụ có bán kính đáy 5 cm, chiều cao 12 cm. Một hình nón có đỉnh là tâm S của một đáy hình trụ, đáy là đáy còn lại tâm O. A là điểm trên đường tròn (O).",
    "non S O, tru S O; SA/SO = 1.083",
  ],
  [
    "Từ một khối trụ có hai đáy tâm O và O', người ta khoét đi một khối nón có đỉnh là tâm O' của đáy trên và đáy là đáy dưới của khối trụ.",
    "non O' O, tru O O'",
  ],
  // A section as the base
  [
    "Cho mặt cầu tâm O bán kính 5 và mặt phẳng (P) cách O một khoảng bằng 3. Hình nón đỉnh O có đáy là thiết diện tâm H của mặt cầu với (P).",
    "non O H, cau O; non.h/non.r = 0.75, cau.r/non.r = 1.25",
  ],
  [
    "Cho hình nón (N1) đỉnh S, đáy tâm O, SO = 6. Hình nón (N2) có đỉnh O và đáy là thiết diện tâm I của (N1) với một mặt phẳng song song với đáy, SI = 2.",
    "non S O, non O I; SO/SI = 3",
  ],
  // With spheres
  [
    "Cho một hình nón có thiết diện qua trục là tam giác đều cạnh 2a. Một mặt cầu nội tiếp hình nón tâm I.",
    "non S O, cau I; IS/IO = 2",
  ],
  [
    "Cho ba tia Ox, Oy, Oz đôi một vuông góc. Trên đó lấy A, B, C sao cho OA = OB = OC = a. Gọi I là tâm mặt cầu ngoại tiếp tứ diện OABC.",
    "khoi O A B C, cau I; IO/OA = 0.866",
  ],
  [
    "Cho mặt cầu tâm I nội tiếp hình nón đỉnh S, đáy là đường tròn tâm O, bán kính đáy 3, chiều cao 4.",
    "non S O, cau I; OI/SO = 0.375",
  ],
  [
    "Cho hình trụ có hai đường tròn đáy tâm O và O' nằm trên mặt cầu tâm I bán kính 5, chiều cao hình trụ bằng 8. Lấy A thuộc đường tròn đáy tâm O.",
    "tru O O', cau I; IO/IA = 0.8",
  ],
  [
    "Một hình trụ có chiều cao bằng đường kính đáy. Một hình cầu đặt vừa khít trong hình trụ đó.",
    "tru O I, cau; cau.r/tru.r = 1",
  ],
  [
    "Cho hình nón đỉnh S, đáy là đường tròn tâm O bán kính 3, đường sinh bằng 5. Mặt cầu đi qua đỉnh S và đường tròn đáy của hình nón có tâm là I.",
    "non S O, cau I; SI/SO = 0.781",
  ],
  ["Cho hình lập phương cạnh a. Tính thể tích khối cầu nội tiếp hình lập phương.", `${CUBE}, cau O`],
  [
    "Từ điểm S nằm ngoài mặt cầu tâm O kẻ các tiếp tuyến với mặt cầu, các tiếp tuyến tạo thành mặt nón đỉnh S.",
    "non S I, cau O",
  ],
])("%s", (statement, figure) => {
  // The expected text is also the first argument, so a passing row means that the same string came
  // back, including its separators: some rows put commas between ratios and others only spaces. A
  // ratio that a row leaves out is not pinned by it. The one row with an empty text has SA
  // perpendicular to a rectangular base, which makes SC longer than SA, and a cone with apex S
  // through all four corners would need these edges equal.
  expect(figureAs(figure, statement)).toBe(figure);
});

// Guards the line between two solids in one statement: the cone has its radius and height told,
// the cylinder has no size at all. A radius told of the cone must stay with the cone, even when
// the sentence telling it comes right after the one that brings in the cylinder.
it("takes no other size of a cone for that of the cylinder in it", () => {
  const told =
    "Cho hình nón đỉnh S, đáy là hình tròn tâm O bán kính 6 cm, chiều cao SO = 9 cm. Một hình trụ nội tiếp hình nón.";
  // Without a size for the cylinder the figure must still come out, since any radius below 6 gives
  // a cylinder that fits. The expected text therefore holds only the two solids and no ratio, as
  // the statement does not settle OO' or tru.r.
  expect(figureAs("non S O, tru O O'", told)).toBe("non S O, tru O O'");
  // The added sentence gives the cone a base radius of 5 cm against the 6 cm told before, so no
  // figure can satisfy both and the result is empty. Taken for the cylinder's radius, 5 would fit
  // well, with a height of 9 · (1 - 5/6) = 1.5, and a wrong figure would come out in place of the
  // empty text. This is the case that the first assertion alone would not catch.
  expect(figureAs("non S O, tru O O'", `${told} Hình nón có bán kính đáy 5 cm.`)).toBe("");
});
