/*
 * Runs one-clause Vietnamese statements through the three rules of ./middles and compares the
 * steps they give, written as short strings. The rules share one way of reading and differ only in
 * which readings they keep: midpoints alone, centres alone, or everything else. Each table
 * therefore covers one rule, and an empty list means that this rule must give no step.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import { centroid3d, midpoint3d, pointList3d } from "./middles";

// The empty results guard against wrong guesses: N is introduced before "sao cho", so M doesn't
// get placed from it, and one name can't take both AB and CD. With "= 2a" behind it, CD opens a
// new fact and only AB counts. Six names with five edges of ABCD told leave just one edge, so S
// goes on DC.
it.each<[string, string[]]>([
  ["Gọi M là trung điểm của cạnh SC", ["M midpoint p1=S p2=C"]],
  ["Mặt phẳng qua trung điểm I của SA", ["I midpoint p1=S p2=A"]],
  ["Gọi trung điểm của SA là I", ["I midpoint p1=S p2=A"]],
  ["I là trung điểm của đoạn thẳng nối S và A", ["I midpoint p1=S p2=A"]],
  ["Gọi M, N lần lượt là trung điểm của AB và CD", ["M midpoint p1=A p2=B", "N midpoint p1=C p2=D"]],
  ["Các cạnh AB, CD có trung điểm lần lượt là M, N", ["M midpoint p1=A p2=B", "N midpoint p1=C p2=D"]],
  ["SC cắt (P) tại K, M là trung điểm của AB", ["M midpoint p1=A p2=B"]],
  ["Lấy điểm N sao cho M là trung điểm của AN", []],
  ["Điểm M là trung điểm AB, CD", []],
  ["Điểm M là trung điểm AB, CD = 2a", ["M midpoint p1=A p2=B"]],
  ["Gọi M, N, P lần lượt là trung điểm của AB, BC", []],
  [
    "Cho tứ diện ABCD. Gọi M, N, P, Q, R, S lần lượt là trung điểm của AB, AC, AD, BC, BD",
    [
      "M midpoint p1=A p2=B",
      "N midpoint p1=A p2=C",
      "P midpoint p1=A p2=D",
      "Q midpoint p1=B p2=C",
      "R midpoint p1=B p2=D",
      "S midpoint p1=D p2=C",
    ],
  ],
])("reads midpoints: %s", (statement, steps) => {
  // Order counts here: steps must come in the order of the names, and an extra step fails as well.
  expect(spaceStepsOf(midpoint3d, statement)).toEqual(steps);
});

// A bare "đáy" takes its corners from the solid's base. A line led through the centre adds its
// segment before the centre itself. "tâm mặt cầu" gives nothing, because only "đường tròn" may
// stand between "tâm" and "ngoại tiếp".
it.each<[string, string[]]>([
  ["Gọi G là trọng tâm của tam giác SBC", ["G centroid vertices=S,B,C"]],
  ["Tứ diện ABCD có trọng tâm G", ["G centroid vertices=A,B,C,D"]],
  ["Cho hình chóp S.ABCD. Gọi G là trọng tâm của đáy", ["G centroid vertices=A,B,C,D"]],
  [
    "Gọi G, K lần lượt là trọng tâm của các tam giác ABC và SCD",
    ["G centroid vertices=A,B,C", "K centroid vertices=S,C,D"],
  ],
  [
    "Các tam giác ABC, ABD có trọng tâm lần lượt là G và K",
    ["G centroid vertices=A,B,C", "K centroid vertices=A,B,D"],
  ],
  ["Đường thẳng SG đi qua trọng tâm G của tam giác ABC", ["segment S-G", "G centroid vertices=A,B,C"]],
  ["Gọi H là trực tâm của tam giác ABC", ["H orthocenter vertices=A,B,C"]],
  ["Các đường cao của tam giác ABC cắt nhau tại H", ["H orthocenter vertices=A,B,C"]],
  ["Ba đường phân giác của tam giác SBC đồng quy tại I", ["I incenter vertices=S,B,C"]],
  ["Gọi I là tâm đường tròn nội tiếp tam giác SBC", ["I incenter vertices=S,B,C"]],
  ["Gọi O là tâm đường tròn ngoại tiếp tam giác ABC", ["O faceCircumcenter vertices=A,B,C"]],
  ["Tam giác ABC có tâm đường tròn ngoại tiếp là O", ["O faceCircumcenter vertices=A,B,C"]],
  ["Cho hình chóp S.ABC. Gọi O là tâm đường tròn ngoại tiếp đáy", ["O faceCircumcenter vertices=A,B,C"]],
  ["Cho hình chóp S.ABC. Gọi O là tâm mặt cầu ngoại tiếp hình chóp", []],
])("reads centres: %s", (statement, steps) => {
  expect(spaceStepsOf(centroid3d, statement)).toEqual(steps);
});

// "tâm" and "điểm thuộc" are read here only as part of a list, never for a single point. Six names
// for "các mặt" go with the cube's six faces in the sketch's order: bottom, top, then the sides.
it.each<[string, string[]]>([
  [
    "Gọi M, G lần lượt là trung điểm của SA và trọng tâm của tam giác SBC",
    ["M midpoint p1=S p2=A", "G centroid vertices=S,B,C"],
  ],
  [
    "Gọi M, N lần lượt là trung điểm của SA và điểm thuộc cạnh SB",
    ["M midpoint p1=S p2=A", "N onSegmentEdge a=S b=B t=0.34 isFree=true"],
  ],
  [
    "Gọi O, I lần lượt là tâm của các mặt SAB và SBC",
    ["O centroid vertices=S,A,B", "I centroid vertices=S,B,C"],
  ],
  [
    "Cho hình lập phương ABCD.A'B'C'D'. Gọi M, N, P, Q, R, S là tâm các mặt của hình lập phương",
    [
      "M centroid vertices=A,B,C,D",
      "N centroid vertices=A',B',C',D'",
      "P centroid vertices=A,B,B',A'",
      "Q centroid vertices=B,C,C',B'",
      "R centroid vertices=C,D,D',C'",
      "S centroid vertices=D,A,A',D'",
    ],
  ],
])("reads lists of several kinds: %s", (statement, steps) => {
  expect(spaceStepsOf(pointList3d, statement)).toEqual(steps);
});
