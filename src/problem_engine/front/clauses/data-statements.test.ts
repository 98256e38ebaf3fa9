import { expect, it } from "vitest";
import { getPolyhedronDataPatterns } from "./polyhedron-data";
import { getRoundSolidDataPatterns } from "./round-data";

const REGULAR = getPolyhedronDataPatterns("hình chóp tứ giác đều");
const ROUND = getRoundSolidDataPatterns();
const PLAIN = getPolyhedronDataPatterns("Hình vuông ABCD");

it.each([...new Set([...REGULAR, ...ROUND])].map((form) => [form.example, form] as const))(
  "%s",
  (example, form) => {
    expect(form.test(example)).toBe(true);
  },
);

it.each([
  [PLAIN, "tất cả các cạnh bằng a", false],
  [PLAIN, "SA ⊥ (ABC)", false],
  [PLAIN, "góc giữa SC và đáy bằng 60", false],
  [PLAIN, "M là trung điểm của SA", false],
  [PLAIN, "SA vuông góc với đáy", false],
  [ROUND, "thiết diện qua trục là tam giác đều cạnh 2a", false],
  [ROUND, "chiều cao bằng hai lần bán kính", false],
  [ROUND, "gọi M là trung điểm của SA", false],
] as const)("%# %s", (forms, fact, isData) => {
  expect(forms.some((form) => form.test(fact))).toBe(isData);
});

it("comes to an end on facts that go on and on", () => {
  const pieces = ["a ", "2, ", "SA = ", "a và ", "x", "(", "cạnh ", "góc SA "];
  for (const form of [...REGULAR, ...ROUND]) {
    for (const piece of pieces) form.test(`${form.example} ${piece.repeat(3000)}!`);
  }
});
