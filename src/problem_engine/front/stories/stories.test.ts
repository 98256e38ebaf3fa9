/*
 * Checks that geometry problems told as everyday stories end up as figures with the right
 * proportions. A story goes through the problem generator and the figure compiler, and the points
 * that come out are looked up by name. Two lengths are then compared as a ratio, so the scale of
 * the drawing doesn't matter.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { generateFromProblem } from "../../generate";

/** Where the points of the story have come to stand. */
function draw(story: string): (name: string) => readonly number[] {
  const result = generateFromProblem(story, { mode: "2d" });
  // A partial result fails as well, and the error carries the story.
  if (!result.ok || result.partial) throw new Error(`not whole: ${story}`);
  const { pts } = compileFigureCode(result.code);
  return (name) => pts.get(name) ?? expect.fail(`no ${name}`);
}
type Draw = ReturnType<typeof draw>;
/**
 * The pair is split into characters, so "AB" measures from A to B and point names here must be
 * single letters.
 */
const length = (at: Draw, [a = "", b = ""]: string) =>
  Math.hypot(...at(a).map((x, i) => x - (at(b)[i] ?? 0)));

// The ratios are worked out by hand: the ladder has AB = 5 and AC = 3, so CD = 3 + 1 = 4 while DE
// stays 5, giving 5/4.
it.each<[story: string, one: string, other: string, ratio: number]>([
  [
    "Một chiếc thang AB dài 5 m dựa vào tường, chân thang A cách chân tường C 3 m. Chân thang trượt từ A ra xa tường đến điểm D với AD = 1 m, khi đó đầu thang trượt từ B xuống điểm E. Tính BE.",
    ...(["DE", "CD", 5 / 4] as const),
  ],
  [
    "Một cây tre thẳng đứng cao 8 m bị gãy tại C, ngọn cây B chạm đất cách gốc A 4 m. Hỏi C cách gốc bao nhiêu mét?",
    ...(["AC", "AB", 3 / 4] as const),
  ],
  [
    "Trên nóc một tòa nhà BC có một cột cờ AB thẳng đứng (B là nóc nhà, C là chân tòa nhà). Từ điểm D trên mặt đất cách C 20 m, người ta nhìn thấy đỉnh A và chân B của cột cờ với góc nâng lần lượt là 60° và 45°.",
    ...(["AC", "BC", Math.sqrt(3)] as const),
  ],
  [
    "Một người đứng tại điểm C cách chân tháp B một khoảng BC = 30 m, nhìn thấy đỉnh tháp A dưới góc 45° so với phương nằm ngang. Người đó lùi ra xa tháp đến điểm D thì nhìn thấy đỉnh tháp dưới góc 30°.",
    ...(["BD", "BC", Math.sqrt(3)] as const),
  ],
  [
    "Ba xã A, B, C có khoảng cách AB = 3 km, BC = 4 km, CA = 5 km. Người ta dựng một trạm phát sóng tại điểm O cách đều ba xã. Tính OB.",
    ...(["OB", "AC", 1 / 2] as const),
  ],
  [
    "Để tính khoảng cách AB giữa hai bờ hồ, người ta chọn điểm C ngoài hồ, rồi lấy D, E lần lượt là trung điểm của CA và CB. Biết DE = 45 m.",
    ...(["DE", "AB", 1 / 2] as const),
  ],
  [
    "Một chiếc cầu vòm có dạng cung tròn AB của đường tròn tâm O. Chiều rộng AB = 24 m, điểm cao nhất M của vòm cách AB một khoảng MH = 8 m, H là trung điểm của AB.",
    ...(["OA", "AB", 13 / 24] as const),
  ],
  [
    "Một chiếc đu quay hình tròn tâm O bán kính 20 m. Hai cabin A và B gắn trên vành đu quay sao cho góc AOB = 90°.",
    ...(["AB", "OA", Math.SQRT2] as const),
  ],
])("draws %j", (story, one, other, ratio) => {
  const at = draw(story);
  // Two digits allow a difference below 0.005.
  expect(length(at, one) / length(at, other)).toBeCloseTo(ratio, 2);
});
