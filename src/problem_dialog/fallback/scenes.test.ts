/*
 * Sends force problems through UniversalFigureEnhancer.generate with the engine and the figure
 * compiler, then checks the points of the drawing or that there is none.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { TavProblemFigureEngine as engine } from "../../problem_engine";
import { UniversalFigureEnhancer } from ".";
import { drawingOf } from "./testing";

const draw = (text: string) =>
  UniversalFigureEnhancer.generate(engine, { compileFigureCode }, text, { mode: "2d", fallbackOnly: true });

// The longer force is drawn 2.6 long, so 30 N beside 40 N becomes 30 * 2.6 / 40 = 1.95. In the
// third row the angle is derived: 50² - 30² - 40² = 0, hence 90°.
it.each([
  [
    "Hai lực 30 N và 40 N cùng đặt tại O, vuông góc với nhau. Vẽ tổng hợp lực.",
    "O 0 0, A 1.95 0, B 0 2.6, C 1.95 2.6",
  ],
  [
    "Cho hai lực F1 = MP, F2 = MQ đều bằng 50 N, góc PMQ = 90°. Vẽ tổng hợp lực MR.",
    "M 0 0, P 2.6 0, Q 0 2.6, R 2.6 2.6",
  ],
  [
    "Hai lực F1 và F2 có hợp lực F = 50 N, biết F1 = 30 N và F2 = 40 N.",
    "O 0 0, A 1.95 0, B 0 2.6, C 1.95 2.6",
  ],
  ["Hai lực 5 N và 5√3 N vuông góc với nhau. Vẽ tổng hợp lực.", "O 0 0, A 1.5 0, B 0 2.6, C 1.5 2.6"],
])("draws %s", (text, places) => {
  const result = draw(text);
  const { at, names } = drawingOf(result);
  // Joins all the names in order, so an extra point fails too.
  expect(names.map((name) => `${name} ${at(name)}`).join(", ")).toBe(places);
  expect(result).not.toHaveProperty("partial");
});

it.each([
  "Hai lực F1 và F2 ngược chiều, cùng đặt tại O, có độ lớn 3 N và 5 N. Vẽ tổng hợp lực.",
  "Ba lực F1, F2, F3 cùng tác động vào vật tại O và vật đứng yên.",
  "Cho hai lực F1, F2 đặt tại O. Hợp lực F có độ lớn 100 N và hợp với F1 một góc 30°.",
  "Cho hai lực F1 = 2F2, góc giữa hai lực là 90°. Vẽ hợp lực.",
])("refuses %s", (text) => {
  expect(draw(text).ok).toBe(false);
});
