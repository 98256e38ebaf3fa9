import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { TavProblemFigureEngine as engine } from "../../problem_engine";
import { UniversalFigureEnhancer } from ".";
import { drawingOf } from "./testing";

const draw = (text: string) =>
  UniversalFigureEnhancer.generate(engine, { compileFigureCode }, text, { mode: "2d", fallbackOnly: true });

it.each([
  [
    "Hai người đứng tại A và B cùng phía với tòa tháp CD, cách nhau 20 m, nhìn đỉnh D dưới các góc nâng 30° và 60°.",
    "C 0 0, D 0 4.43, A -7.68 0, B -2.56 0",
  ],
  [
    "Hai người ở hai phía của tháp CD, tại A và B, nhìn đỉnh D dưới các góc nâng lần lượt là 45° và 45°.",
    "C 0 0, D 0 3.84, A -3.84 0, B 3.84 0",
  ],
  [
    "Người ta dùng giác kế đo góc nâng từ A lên đỉnh cây C bằng 45°, chân cây B cách A 20 m.",
    "B 0 0, C 0 5, A -5 0",
  ],
  ["Từ đỉnh M của ngọn hải đăng MN cao 38 m nhìn thấy thuyền P với góc hạ 45°.", "N 0 0, M 0 5, P -5 0"],
  ["Dùng giác kế đo được góc nâng lên ngọn một cái cây là 45°.", "B 0 0, C 0 5, A -5 0"],
  [
    "Hai lực 30 N và 40 N cùng đặt tại O, vuông góc với nhau. Vẽ tổng hợp lực.",
    "O 0 0, A 1.95 0, B 0 2.6, C 1.95 2.6",
  ],
  [
    "Cho hai lực F1 = MP, F2 = MQ đều bằng 50 N, góc PMQ = 90°. Vẽ tổng hợp lực MR.",
    "M 0 0, P 2.6 0, Q 0 2.6, R 2.6 2.6",
  ],
])("draws %s", (text, places) => {
  const result = draw(text);
  const { at, names } = drawingOf(result);
  expect(names.map((name) => `${name} ${at(name)}`).join(", ")).toBe(places);
  expect(result).not.toHaveProperty("partial");
});

it.each([
  // Seen from above the ground, or from beside the line through the foot
  "Từ vị trí A cao 7 m nhìn thấy đỉnh B và chân C của cột ăng-ten dưới góc 50° và 40°.",
  "Trên mặt đất lấy A, B sao cho tam giác ABD vuông tại A, chân D của tháp CD. Từ A và B nhìn đỉnh C dưới góc nâng 60° và 45°.",
  "Từ nóc nhà cao 50 m nhìn thấy chân và đỉnh một cột ăng-ten với góc hạ và góc nâng lần lượt là 62° và 34°.",
  "Hai lực F1 và F2 ngược chiều, cùng đặt tại O, có độ lớn 3 N và 5 N. Vẽ tổng hợp lực.",
  "Ba lực F1, F2, F3 cùng tác động vào vật tại O và vật đứng yên.",
])("refuses %s", (text) => {
  expect(draw(text).ok).toBe(false);
});

it("names the sizes that its picture doesn't show", () => {
  const result = draw(
    "Đứng cách tòa nhà 25 m nhìn nóc dưới góc nâng 36°. Tính chiều cao, biết mắt cách mặt đất 1,6 m.",
  );
  expect(result.ok && result.partial?.message).toContain("1,6 m");
});
