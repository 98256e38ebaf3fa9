/*
 * Pins the steps that the incircle rule yields for whole Vietnamese statements. Each case runs
 * through stepsOf, and its short step texts must equal the expected list, order included. The
 * helpers spell those texts, so a case only lists points, sides and the circle's name.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { incircleTangency } from "./touch-points";

const touch = (point: string, side: string, circle = "I") =>
  `${point} tangencyPoint circle=${circle} onLine=${side}`;
const inside = (circle: string) => `circle ${circle} inscribedIn triangle=A,B,C`;
/**
 * The circle comes before its touch points because each of them refers to it by name.
 */
const DEF = [inside("I"), touch("D", "BC"), touch("E", "CA"), touch("F", "AB")];

// The first four wordings must all give the same steps. An empty list means that the rule stays
// silent: no triangle is named, three sides stand against two points, or the circle is an
// excircle.
it.each([
  ["Đường tròn (I) nội tiếp tam giác ABC tiếp xúc với các cạnh BC, CA, AB lần lượt tại D, E, F", DEF],
  ["Cho tam giác ABC. Gọi D, E, F là các tiếp điểm của (I) với các cạnh BC, CA, AB", DEF],
  ["Cho tam giác ABC. Các cạnh BC, CA, AB tiếp xúc với đường tròn (I) tại D, E, F", DEF],
  ["Cho tam giác ABC ngoại tiếp (I). Gọi tiếp điểm của (I) với BC, CA, AB lần lượt là D, E, F", DEF],
  [
    "Cho tam giác ABC. Đường tròn nội tiếp tam giác ABC tiếp xúc với BC tại D",
    [inside("O"), touch("D", "BC", "O")],
  ],
  // (O) is another circle.
  [
    "Cho tam giác ABC nội tiếp (O). Đường tròn nội tiếp tam giác ABC tiếp xúc với BC tại D",
    [inside("iABC"), touch("D", "BC", "iABC")],
  ],
  [
    "Cho tam giác ABC ngoại tiếp (O). Đường tròn (O) tiếp xúc với AB tại M, AC tại N",
    [touch("M", "AB", "O"), touch("N", "AC", "O")],
  ],
  ["Đường tròn (O) tiếp xúc với AB tại M, AC tại N", []],
  ["Cho tam giác ABC. Đường tròn (I) tiếp xúc với BC, CA, AB tại D, E", []],
  ["Cho tam giác ABC. Đường tròn bàng tiếp góc A tiếp xúc với BC tại D", []],
])("%s", (statement, steps) => {
  expect(stepsOf(incircleTangency, statement)).toEqual(steps);
});
