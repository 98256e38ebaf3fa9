import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { circleRadius, circleTriangle } from "./circles";

const radius = (size: number, name = "O") => `circle ${name} centerRadius center=${name} radius=${size}`;

it.each([
  ["Cho đường tròn (O; R)", [radius(3)]],
  ["Cho đường tròn (O; 2,5cm)", [radius(2.5)]],
  ["Cho đường tròn (O; 0)", []],
  ["Cho đường tròn tâm O đi qua A", ["A free", "circle O centerThrough center=O through=A"]],
  ["Cho đường tròn tâm O đi qua A và B", []],
  // Left to the rules that know what fixes them
  ["Cho đường tròn (O; R) đi qua hai điểm A, B", []],
  ["Cho đường tròn (O) đường kính AB", []],
  ["Cho hai đường tròn (O; R) và (O'; r) cắt nhau tại A và B", []],
  ["Cho tam giác ABC nội tiếp đường tròn (O; R)", []],
])("circleRadius: %s", (statement, steps) => {
  expect([...new Set(stepsOf(circleRadius, statement))]).toEqual(steps);
});

const about = (name: string) => `circle ${name} through3 points=A,B,C`;
const inside = (name: string) => `circle ${name} inscribedIn triangle=A,B,C`;

it.each([
  ["Cho tam giác ABC nội tiếp đường tròn (O)", [about("O")]],
  ["Cho đường tròn (O; R). Tam giác ABC nội tiếp đường tròn (O; R)", [about("O")]],
  ["Cho tam giác ABC nội tiếp đường tròn", [about("O")]],
  ["Cho tam giác ABC. Vẽ đường tròn (I; r) ngoại tiếp tam giác ABC", [about("I")]],
  ["Cho tam giác ABC ngoại tiếp đường tròn (I)", [inside("I")]],
  ["Cho tam giác ABC. (I) là đường tròn nội tiếp tam giác ABC", [inside("I")]],
  ["Cho tam giác ABC. Vẽ đường tròn nội tiếp (I)", [inside("I")]],
  ["Cho tam giác ABC. Gọi O là tâm đường tròn ngoại tiếp tam giác ABC", []],
  ["Cho tam giác ABC và tứ giác AEHF nội tiếp đường tròn (K)", []],
  ["Cho tam giác ABC. Vẽ đường tròn ngoại tiếp tứ giác BCDE", ["circle wBCD through3 points=B,C,D"]],
])("circleTriangle: %s", (statement, steps) => {
  expect(stepsOf(circleTriangle, statement)).toEqual(steps);
});
