/*
 * Checks which circles about or in a triangle are drawn, and under which name: one told twice
 * comes out once, and one told without a name is called O here.
 */
import { expect, it } from "vitest";
import { stepsOf } from "../catalogue/short-steps";
import { circleTriangle } from "./circles";

const about = (name: string) => `circle ${name} through3 points=A,B,C`;
const inside = (name: string) => `circle ${name} inscribedIn triangle=A,B,C`;

// The empty rows tell of a centre alone, or of a quadrilateral's circle beside a triangle.
it.each([
  ["Cho tam giác ABC nội tiếp đường tròn (O)", [about("O")]],
  ["Cho đường tròn (O; R). Tam giác ABC nội tiếp đường tròn (O; R)", [about("O")]],
  ["Cho tam giác ABC nội tiếp đường tròn", [about("O")]],
  ["Cho tam giác ABC. Vẽ đường tròn (I; r) ngoại tiếp tam giác ABC", [about("I")]],
  ["Cho tam giác ABC ngoại tiếp đường tròn (I)", [inside("I")]],
  ["Cho tam giác ABC. Gọi O là tâm đường tròn ngoại tiếp tam giác ABC", []],
  ["Cho tam giác ABC và tứ giác AEHF nội tiếp đường tròn (K)", []],
])("circleTriangle: %s", (statement, steps) => {
  expect(stepsOf(circleTriangle, statement)).toEqual(steps);
});
