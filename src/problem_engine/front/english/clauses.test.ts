/*
 * Runs English geometry sentences through readSentences and compares the Vietnamese text it
 * returns, character for character. The first table pairs an English text with its full expected
 * reading, mostly sentences in which a second verb, a relative clause or an insertion has to be
 * told apart from the main statement. The second table builds long runs of a repeated fragment
 * that never become a proper sentence, and measures how long the reader takes to return. Both go
 * through the same small helper, so they use the same settings.
 */
import { expect, it } from "vitest";
import { readSentences } from "./sentences";

/**
 * Both flags stay false throughout, so a case here shows nothing about how the reader behaves with
 * either of them set.
 */
const read = (text: string): string => readSentences(text, false, false);

// A row is the English text, then the whole expected reading. Sentences after the first may begin
// in lower case in both columns, as in "đường thẳng PA vuông góc", so capitals are not put right
// at this stage.
it.each([
  // Two verbs share a subject
  [
    "S.ABC is a pyramid. the lateral edge SA is perpendicular to the plane of the base and has length 5.",
    "Cho hình chóp S.ABC có SA vuông góc với đáy, SA = 5.",
  ],
  // A relative clause speaks of the noun before it
  [
    "a cone with apex P stands on a circular base whose center is O and whose radius is 6 cm.",
    "Cho hình nón đỉnh P, tâm đáy O, bán kính đáy bằng 6 cm.",
  ],
  [
    "the side faces of a pyramid S.ABC make an angle of 60° with its base, which is an equilateral triangle of side 6.",
    "Cho hình chóp S.ABC có các mặt bên tạo với đáy góc 60°, đáy là tam giác đều cạnh 6.",
  ],
  // A part is told before its solid, and something is inserted
  [
    "the edges of a cube ABCD.EFGH are 10 cm long.",
    "Cho hình lập phương ABCD.EFGH có tất cả các cạnh bằng 10 cm.",
  ],
  [
    "ABCD is a square. the line PA, of length 10 cm, is perpendicular to the plane ABCD.",
    "Cho hình vuông ABCD. đường thẳng PA vuông góc với (ABCD). Biết PA = 10 cm.",
  ],
  // Each line has its own length
  [
    "the tetrahedron VABC has VA, VB and VC mutually perpendicular. VA, VB and VC have lengths 3, 4 and 12.",
    "Cho tứ diện VABC có VA, VB, VC đôi một vuông góc, VA = 3, VB = 4, VC = 12.",
  ],
  [
    "a pyramid S.ABC has its faces SAB and SAC perpendicular to the base, the base is an equilateral triangle with side a, and SC = 2a.",
    "Cho hình chóp S.ABC có (SAB) vuông góc với đáy, (SAC) vuông góc với đáy, đáy là tam giác đều cạnh a, SC = 2a.",
  ],
  // One plane, not two
  [
    "a cone has vertex V and base center O. A is a point on the base circle. a plane parallel to the base meets VO at P, and it meets VA at B.",
    "Cho hình nón đỉnh V, tâm đáy O. Lấy điểm A thuộc đường tròn đáy. mặt phẳng song song với đáy cắt VO tại P. mặt phẳng qua P và song song với đáy cắt VA tại B.",
  ],
  // Frustums of pyramids, with the parts of both bases
  [
    "ABCD.EFGH is a frustum of a regular square pyramid. the larger base ABCD has side 10 cm, and the height OP is 4 cm, where O and P are the centers of the two bases.",
    "Cho hình chóp cụt tứ giác đều ABCD.EFGH có AB = 10 cm, OP = 4 cm. Gọi O, P lần lượt là tâm của các mặt ABCD và EFGH.",
  ],
  [
    "a pyramid V.ABCDEF has a regular hexagonal base ABCDEF with side 4 cm and center O. the vertex V is directly above O.",
    "Cho hình chóp V.ABCDEF có đáy ABCDEF là lục giác đều cạnh 4 cm. Gọi O là tâm của đáy. VO vuông góc với đáy.",
  ],
  // What is asked for can be spoken of later
  [
    "ABCD is a tetrahedron. find the line of intersection of the planes (IJE) and (ACD). this line meets AC at F.",
    "Cho tứ diện ABCD. Tìm giao tuyến của (IJE) và (ACD). giao tuyến của (IJE) và (ACD) cắt AC tại F.",
  ],
  [
    "two spheres with centers P and Q have radii 15 cm and 13 cm. they intersect in a circle with center C.",
    "Cho mặt cầu tâm P, bán kính 15 cm. Cho mặt cầu tâm Q, bán kính 13 cm. Mặt cầu tâm P và mặt cầu tâm Q cắt nhau theo đường tròn tâm C.",
  ],
  // Points told behind their use
  [
    "ABCD.EFGH is a cube. a corner is cut off by a plane through the points P, Q and R, which are the midpoints of GF, GH and GC.",
    "Cho hình lập phương ABCD.EFGH. Gọi P, Q, R lần lượt là trung điểm của GF, GH, GC.",
  ],
  [
    "ABCD is a rectangle. it is folded along the diagonal AC so that the plane ABC is perpendicular to the plane ACD.",
    "Cho hình chữ nhật ABCD. Gấp hình chữ nhật ABCD theo đường chéo AC sao cho (ABC) vuông góc với (ACD).",
  ],
  [
    "the point P is 12 cm from the plane of the rectangle ABCD.",
    "Cho hình chữ nhật ABCD. Khoảng cách từ P đến (ABCD) bằng 12 cm.",
  ],
])("reads %j", (english, vietnamese) => {
  // Word order, spacing and full stops count too, so a change in how facts are ordered or joined
  // breaks these rows even where the meaning stays the same.
  expect(read(english)).toBe(vietnamese);
});

// The fragments open a clause that the next repetition interrupts, so the number of ways to split
// the text can grow with its length.
it.each(["a cone whose base ", "A is a point and has ", "the plane, of length 3, is ", "which is a square "])(
  "gives up a sentence of many %j soon",
  (piece) => {
    const began = performance.now();
    // repeat drops the fraction: 480 / 18 gives 26 copies of "a cone whose base ", 468 characters
    // in all. The reading itself is thrown away, as just the time matters.
    read(`${piece.repeat(480 / piece.length)}.`);
    // The limit is in milliseconds of real time and is checked after the call has returned, so a
    // reading that never ends would hang here instead of failing.
    expect(performance.now() - began).toBeLessThan(2000);
  },
);
