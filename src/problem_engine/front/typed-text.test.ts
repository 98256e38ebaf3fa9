import { expect, it } from "vitest";
import { exampleOf } from "../text/repair";
import { PASTED_SIGNS } from "./marks/pasted-signs";
import { OF_STATEMENTS, readTyped, sayUsually, WORDINGS } from "./typed";
import { LINKS } from "./wordings/chains";

it.each([...PASTED_SIGNS, ...WORDINGS, ...LINKS, ...OF_STATEMENTS].map((row) => [row.example, row] as const))(
  "reads %s",
  (_, row) => {
    const { before, after } = exampleOf(row);
    expect(row.apply(before)).toBe(after);
  },
);

it.each([
  "the circle with center O ",
  "A, B and C ",
  " ",
  "ABC is a ",
  "cho tam giac ABC, duong cao AH. ",
  "CM: ",
])("comes to an end on %j again and again", (piece) => {
  expect(readTyped(`triangle ${piece.repeat(3000)}XYZ`)).toContain("XYZ");
});

it.each([
  ["Cho hình thang cân có hai đáy 4 và 10, cạnh bên 5", "Cho hình thang cân ABCD có AB = 4, CD = 10, AD = 5"],
  ["Cho tam giác có ba cạnh 3, 4, 5", "Cho tam giác ABC có AB = 3, AC = 4, BC = 5"],
  ["Cho tam giác cân có cạnh đáy 6, chiều cao 4", "Cho tam giác ABC cân tại A có BC = 6, đường cao AH = 4"],
])("names the figure of %j", (text, told) => {
  expect(readTyped(text)).toBe(told);
});

it.each(["Cho đường thẳng CM cắt AB tại N. CM = 5 cm", "Cho tam giác ABC. CM là đường cao", "CM ⊥ AB"])(
  "leaves %j as it is",
  (text) => {
    expect(sayUsually(text)).toBe(text);
  },
);
