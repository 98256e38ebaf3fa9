/*
 * Checks the steps `excenter` yields for circles that touch triangle ABC from outside. The helpers
 * spell out the expected steps in the order the rule gives them: centre, circle, then touching
 * points.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { excenter } from "./excircles";

const centre = (E: string, vertex: string) => `${E} excenter of=A,B,C opposite=${vertex}`;
const both = (E: string, vertex: string) => [
  centre(E, vertex),
  `circle ${E}_c excircle triangle=A,B,C opposite=${vertex}`,
];
/** The excircle at A touches the sides from A beyond their ends. */
const touch = (E: string, points: string, sides: readonly string[]) =>
  [...points].flatMap((point, i) => [
    `${point} tangencyPoint circle=${E}_c onLine=${sides[i]}`,
    ...(sides[i]!.includes("A") ? [`segment ${sides[i]!.replace("A", "")}-${point}`] : []),
  ]);

// "tâm đường tròn" asks for the centre alone, while "có tâm J" still draws the circle. BAC counts
// as its middle letter, A. Touching points follow the sides as written: CA with E adds segment
// C-E, BC adds none. M is a corner of neither triangle, so nothing is drawn.
it.each([
  ["Gọi I là tâm đường tròn bàng tiếp góc A của tam giác ABC", [centre("I", "A")]],
  ["Cho tam giác ABC. Vẽ đường tròn (J) bàng tiếp trong góc BAC", both("J", "A")],
  ["Cho tam giác ABC. Đường tròn bàng tiếp góc A của tam giác ABC có tâm J", both("J", "A")],
  [
    "Cho tam giác ABC. Đường tròn (J) bàng tiếp góc A tiếp xúc với BC, CA, AB lần lượt tại D, E, F",
    [...both("J", "A"), ...touch("J", "DEF", ["BC", "CA", "AB"])],
  ],
  [
    "Cho tam giác ABC. Đường tròn (J) bàng tiếp góc A tiếp xúc với BC tại D và phần kéo dài của các cạnh AB, AC tại E, F",
    [...both("J", "A"), ...touch("J", "DEF", ["BC", "AB", "AC"])],
  ],
  [
    "(I), (J) lần lượt là đường tròn bàng tiếp góc A, góc B của tam giác ABC",
    [...both("I", "A"), ...both("J", "B")],
  ],
  ["Cho tam giác ABC và tam giác DEF. Vẽ đường tròn bàng tiếp góc M", []],
])("%s", (statement, steps) => {
  expect(stepsOf(excenter, statement)).toEqual(steps);
});
