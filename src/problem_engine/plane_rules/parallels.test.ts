import { describe, expect, it } from "vitest";
import { stepsOf } from "../rules/short-steps";
import { parallelPerp, twoThroughLinesMeet } from "./parallels";
import { reflection } from "./reflections";

const ABC = "Cho tam giác ABC.";

describe("parallelPerp", () => {
  const PAR_A = "line parA parallelThrough through=A to=BC";
  it.each([
    ["Qua A kẻ đường thẳng song song với BC. Vẽ đường thẳng qua A song song với BC", [PAR_A, PAR_A]],
    [
      "Qua A kẻ đường thẳng song song với BC. Qua A kẻ đường thẳng song song với DE, vuông góc với BD",
      [PAR_A, "line parA_DE parallelThrough through=A to=DE"],
    ],
    ["Qua A kẻ đường thẳng song song với AB", []],
    ["Qua A kẻ đường thẳng vuông góc với AB", ["line prpA perpThrough through=A to=AB"]],
    [
      "Đường thẳng qua M song song với BC cắt AB, AC lần lượt tại D và E",
      ["line parM parallelThrough through=M to=BC", "D intersection of=parM,AB", "E intersection of=parM,AC"],
    ],
    [
      "Gọi N là giao điểm của AC và đường thẳng qua M song song với BC",
      ["line parM parallelThrough through=M to=BC", "N intersection of=parM,AC"],
    ],
    ["Từ A kẻ AH vuông góc với BC", []],
    ["Vẽ đường thẳng d qua A song song với BC", []],
    ["Qua A kẻ đường thẳng song song với BC cắt đường tròn (O) tại hai điểm D, E", []],
  ])("%s", (statement, steps) => {
    expect(stepsOf(parallelPerp, `${ABC} ${statement}`)).toEqual(steps);
  });
});

it.each([
  [
    "Qua B kẻ đường thẳng song song với AC, qua C kẻ đường thẳng vuông góc với AC, hai đường thẳng này cắt nhau tại D",
    [
      "line parB parallelThrough through=B to=AC",
      "line prpC perpThrough through=C to=AC",
      "D intersection of=parB,prpC",
    ],
  ],
  ["Đường thẳng qua M song song với BC và đường thẳng qua N song song với CB cắt nhau tại D", []],
])("twoThroughLinesMeet: %s", (statement, steps) => {
  expect(stepsOf(twoThroughLinesMeet, `${ABC} ${statement}`)).toEqual(steps);
});

describe("reflection", () => {
  it.each([
    [
      "Gọi M, N lần lượt là điểm đối xứng của H qua AB, AC",
      "M reflectLine of=H through=AB; N reflectLine of=H through=AC",
    ],
    [
      "Gọi D, E là điểm đối xứng với B và C qua A",
      "D reflectPoint of=B through=A; E reflectPoint of=C through=A",
    ],
    ["Vẽ E đối xứng với A′ qua trung điểm M1", "E reflectPoint of=A' through=M1"],
    ["Gọi D là điểm đối xứng của A qua trung điểm của BC", "D affine points=B,C,A weights=1,1,-1"],
    ["Điểm đối xứng của A qua đường thẳng d là E", "E reflectLine of=A through=d"],
    ["Gọi D là điểm đối xứng của A qua D", ""],
    ["Let D be the reflection of A over BC", "D reflectLine of=A through=BC"],
  ])("%s", (statement, steps) => {
    expect(stepsOf(reflection, statement).join("; ")).toBe(steps);
  });
});
