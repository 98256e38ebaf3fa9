import { expect, it } from "vitest";
import { generateFigure2d } from "./pipeline";

it.each([
  // Numbers and number words
  ["Cho tam giác ABC có AB = 2AC = 6 cm, góc A gấp đôi góc C. Tính 5AB", []],
  ["Cho (O; 3 cm), dây AB = 4 cm, đường kính CD = 2R", []],
  ["Cho hình thoi ABCD cạnh a, AC = a. Câu 3", []],
  ["Cho tam giác ABC có AB so với AC là 2/3", ["Cho tam giác ABC có AB so với AC là 2/3"]],
  [
    "Cho tam giác ABC, cạnh lớn nhất gấp đôi cạnh nhỏ nhất, đường cao AH",
    ["cạnh lớn nhất gấp đôi cạnh nhỏ nhất"],
  ],
  // Relations between things that are named, and words that tell something alone
  ["Cho đường tròn (O; 5 cm) đường kính AB, dây CD vuông góc với AB tại trung điểm của OA", []],
  [
    "Cho đường tròn (O; 5 cm). Vẽ các dây AB, AC cùng nghiêng đều nhau so với OA",
    ["Vẽ các dây AB, AC cùng nghiêng đều nhau so với OA"],
  ],
  [
    "Cho hai đường tròn (O) và (I) cắt nhau tại A, B, đường tròn này nằm đối xứng với đường tròn kia",
    ["đường tròn này nằm đối xứng với đường tròn kia"],
  ],
  // What is to be proved holds in every figure that is as told
  ["Cho tam giác ABC, M là trung điểm của BC. Chứng minh MB = MC", []],
  ["Cho tam giác ABC, M là trung điểm của BC. Chứng minh AM ⊥ BC", ["Chứng minh AM ⊥ BC"]],
])("%s", (statement, unread) => {
  const result = generateFigure2d(statement);
  expect(result.ok && (result.todo?.unread ?? [])).toEqual(unread);
});
