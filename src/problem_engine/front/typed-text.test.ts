import { expect, it } from "vitest";
import { exampleOf } from "../text/repair";
import { restoreLetterCase } from "./marks/letter-case";
import { PASTED_SIGNS } from "./marks/pasted-signs";
import { restoreUnmarkedText } from "./marks/unmarked-text";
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
  [
    "cho góc xoy = 60°. trên tia ox lấy a, qua a kẻ đường thẳng d a) kẻ ba điểm b, c trên d, ab = 2 cm, cm = ba",
    "Cho góc xOy = 60°. Trên tia Ox lấy A, qua A kẻ đường thẳng d a) Kẻ ba điểm B, C trên d, AB = 2 cm, CM = BA",
  ],
  [
    "Cho hình vuông abcd cạnh a. Gọi d là đường thẳng ac, (o; r)",
    "Cho hình vuông ABCD cạnh a. Gọi d là đường thẳng AC, (O; R)",
  ],
  [
    "CHO TAM GIÁC ABC VUÔNG TẠI A.\nGỌI M LÀ TRUNG ĐIỂM",
    "Cho tam giác ABC vuông tại A.\nGọi M là trung điểm",
  ],
  ["Cho tam giác ABC. Trên tia Ax", "Cho tam giác ABC. Trên tia Ax"],
  ["Cho hình trụ có chiều cao h = 10", "Cho hình trụ có chiều cao h = 10"],
  [
    "Tìm m để đường thẳng y = mx + 2 cắt đường tròn x² + y² = 9",
    "Tìm m để đường thẳng y = mx + 2 cắt đường tròn x² + y² = 9",
  ],
  [
    "Tính thể tích của que kem, làm tròn đến hàng phần trăm của m³",
    "Tính thể tích của que kem, làm tròn đến hàng phần trăm của m³",
  ],
  ["draw a triangle and its circle", "draw a triangle and its circle"],
])("restores the capitals of %j", (typed, restored) => {
  expect(restoreLetterCase(typed)).toBe(restored);
});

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

it.each([
  [
    "cho hinh chop S.ABCD day la hinh vuong, SA vuong goc voi day",
    "cho hình chóp S.ABCD đáy là hình vuông, SA vuông góc với đáy",
  ],
  [
    "Cho (O), day AB. Tam giac OAB can o O, goc AOB = 60 do. Tu do suy ra",
    "Cho (O), dây AB. Tam giác OAB cân ở O, góc AOB = 60 độ. Từ đó suy ra",
  ],
  ["Cho tam giac ABC, duong cao AH. Chung minh", "Cho tam giác ABC, đường cao AH. Chứng minh"],
  ["Let ABC be a triangle, can you find D?", "Let ABC be a triangle, can you find D?"],
  ["Cho tam giác ABC, tam O", "Cho tam giác ABC, tam O"],
])("restores the marks of %j", (typed, restored) => {
  expect(restoreUnmarkedText(typed)).toBe(restored);
});
