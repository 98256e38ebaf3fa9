import { expect, it } from "vitest";
import { matchSpaceRule, spaceStepsOf } from "../catalogue/short-space-steps";
import type { SpaceRule } from "../rules/space-rule";
import { centroid3d, midpoint3d, pointList3d } from "./middles";

it.each<[SpaceRule, string, string[]]>([
  [midpoint3d, "Gọi M là trung điểm của cạnh SC", ["M midpoint p1=S p2=C"]],
  [midpoint3d, "Mặt phẳng qua trung điểm I của SA", ["I midpoint p1=S p2=A"]],
  [midpoint3d, "Gọi trung điểm của SA là I", ["I midpoint p1=S p2=A"]],
  [midpoint3d, "Trên cạnh SB lấy trung điểm N", ["N midpoint p1=S p2=B"]],
  [
    midpoint3d,
    "Gọi M, N lần lượt là trung điểm của AB và CD",
    ["M midpoint p1=A p2=B", "N midpoint p1=C p2=D"],
  ],
  [
    midpoint3d,
    "Gọi M là trung điểm của đường cao AH của tam giác ABC",
    ["H perpFootLine from=A a=B b=C", "segment A-H", "M midpoint p1=A p2=H"],
  ],
  [midpoint3d, "Lấy điểm N sao cho M là trung điểm của AN", []],
  [midpoint3d, "Điểm M là trung điểm AB, CD", []],
  [midpoint3d, "Điểm M là trung điểm AB, CD = 2a", ["M midpoint p1=A p2=B"]],
  [midpoint3d, "Gọi M, N, P lần lượt là trung điểm của AB, BC, CA", []],
  [
    pointList3d,
    "Gọi M, N, P lần lượt là trung điểm của các cạnh AB, BC, CA",
    ["M midpoint p1=A p2=B", "N midpoint p1=B p2=C", "P midpoint p1=C p2=A"],
  ],
  [pointList3d, "Gọi M, N, P lần lượt là trung điểm của AB, BC", []],
  [
    pointList3d,
    "Cho tứ diện ABCD. Gọi M, N, P, Q, R, S lần lượt là trung điểm của AB, AC, AD, BC, BD",
    [
      "M midpoint p1=A p2=B",
      "N midpoint p1=A p2=C",
      "P midpoint p1=A p2=D",
      "Q midpoint p1=B p2=C",
      "R midpoint p1=B p2=D",
      "S midpoint p1=C p2=D",
    ],
  ],
  [
    pointList3d,
    "Gọi G, K lần lượt là trọng tâm của các tam giác ABC và SCD",
    ["G centroid vertices=A,B,C", "K centroid vertices=S,C,D"],
  ],
  [
    pointList3d,
    "Gọi O, I lần lượt là tâm của hình vuông ABCD và hình chữ nhật ABB'A'",
    ["O centroid vertices=A,B,C,D", "I centroid vertices=A,B,B',A'"],
  ],
  [
    pointList3d,
    "Gọi M, N lần lượt là trung điểm của SA và điểm thuộc cạnh SB",
    ["M midpoint p1=S p2=A", "N onSegmentEdge a=S b=B t=0.37"],
  ],
  [
    pointList3d,
    "Gọi M, N, P, Q, R, S là tâm các mặt của hình lập phương ABCD.A'B'C'D'",
    [
      "M centroid vertices=A,B,C,D",
      "N centroid vertices=A',B',C',D'",
      "P centroid vertices=A,B,B',A'",
      "Q centroid vertices=B,C,C',B'",
      "R centroid vertices=C,D,D',C'",
      "S centroid vertices=D,A,A',D'",
    ],
  ],
  [centroid3d, "Gọi G là trọng tâm của tam giác SBC", ["G centroid vertices=S,B,C"]],
  [centroid3d, "Tứ diện ABCD có trọng tâm G", ["G centroid vertices=A,B,C,D"]],
  [
    centroid3d,
    "Gọi G, K lần lượt là trọng tâm các tam giác SAB và SCD",
    ["G centroid vertices=S,A,B", "K centroid vertices=S,C,D"],
  ],
  [
    centroid3d,
    "Đường thẳng SG đi qua trọng tâm G của tam giác ABC",
    ["segment S-G", "G centroid vertices=A,B,C"],
  ],
  [centroid3d, "Gọi O là tâm đường tròn ngoại tiếp tam giác ABC", ["O faceCircumcenter vertices=A,B,C"]],
  [centroid3d, "Cho hình chóp S.ABCD. Gọi G là trọng tâm của đáy", ["G centroid vertices=A,B,C,D"]],
])("$id reads %s", (rule, statement, steps) => {
  expect(spaceStepsOf(rule, statement)).toEqual(steps);
});

it("explains a clause only when all of its geometry is read", () => {
  const explained = (clause: string) =>
    matchSpaceRule(midpoint3d, clause).flatMap((match) => match.clauseIds);
  expect(explained("Gọi M là trung điểm của cạnh SC")).toEqual([0]);
  expect(explained("Gọi M là trung điểm của cạnh SC và N là giao điểm của AM với (SBD)")).toEqual([]);
});
