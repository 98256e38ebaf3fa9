/*
 * Sends Vietnamese problem statements through the generator in 3D mode, compiles the code it
 * returns and measures the view that comes with it. Most tests project named points into one fixed
 * box and compare angles or distances there; the one about lying prisms compares the view angle
 * with the figure's own coordinates. The bounds are loose, so the chosen direction may shift a
 * little as long as the points stay apart.
 */
import { expect, test } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { makeProjector } from "../../figure/view";
import { generateFromProblem } from "../generate";

/**
 * The bounds of 20, 35 and 0.2 of the width below are in units of this box, so resizing it changes
 * what they demand.
 */
const BOX = { x: 0, y: 0, w: 400, h: 360 };

/** Where the points of a figure are seen, y up. */
function seen(problem: string): (name: string) => readonly [number, number] {
  const result = generateFromProblem(problem, { mode: "3d" });
  if (!result.ok) throw new Error(result.message);
  const figure = compileFigureCode(result.code);
  const { scr } = makeProjector(figure, { mode3: true, th: result.th!, ph: result.ph!, zoom: 1 }, BOX);
  return (name) => {
    const [x, y] = scr(figure.pts.get(name)!);
    // With the sign turned, a greater second coordinate means higher, which the comparison of S
    // with the base corners needs.
    return [x, -y];
  };
}

/** In degrees */
function angleAt(vertex: readonly number[], a: readonly number[], b: readonly number[]): number {
  const [toA, toB] = [a, b].map((end) => Math.atan2(end[1]! - vertex[1]!, end[0]! - vertex[0]!));
  const turn = (Math.abs(toA! - toB!) * 180) / Math.PI;
  // Directions of 170° and -170° differ by 340 as numbers, but the angle between them is 20.
  return Math.min(turn, 360 - turn);
}

test.each([
  "Cho góc tam diện Oxyz. Trên Ox, Oy, Oz lấy A, B, C với OA = 1, OB = 2, OC = 3.",
  "Cho góc tam diện Oxyz có ba góc phẳng đều bằng 60°. Trên Ox, Oy, Oz lấy A, B, C với OA = 1, OB = 2, OC = 3.",
])("looks into a trihedral angle: %s", (problem) => {
  const [o, a, b, c] = ["O", "A", "B", "C"].map(seen(problem));
  const turns = [angleAt(o!, a!, b!), angleAt(o!, b!, c!), angleAt(o!, c!, a!)];
  expect(Math.min(...turns)).toBeGreaterThan(45);
});

test("sees the tip of a flat pyramid above all corners of its base", () => {
  const at = seen(
    "Cho hình chóp S.ABC có đáy là tam giác vuông tại A, AB = 3a, AC = 4a, ba mặt bên đều hợp với đáy một góc 60°.",
  );
  const heights = ["A", "B", "C"].map((name) => at(name)[1]);
  expect(at("S")[1] - Math.max(...heights)).toBeGreaterThan(20);
});

test.each([
  "Một chiếc lều có dạng hình lăng trụ đứng ABC.A'B'C', mặt trước là tam giác ABC cân tại A với BC = 2,4 m, đường cao AH = 1,6 m; chiều dài của lều là BB' = 3 m.",
  "Một đoạn đê thẳng dài 200 m có mặt cắt ngang là hình thang cân với đáy lớn 12 m (chân đê), đáy nhỏ 4 m (mặt đê) và chiều cao 5 m.",
])("stands before the first end of a prism that lies: %s", (problem) => {
  const result = generateFromProblem(problem, { mode: "3d" });
  if (!result.ok) throw new Error(result.message);
  const { pts } = compileFigureCode(result.code);
  const [near, far] = ["A", "A'"].map((name) => pts.get(name)!);
  const way = Math.atan2(near![1] - far![1], near![0] - far![0]);
  // Undoes the figure's convention for `th`, so that the azimuth is counted like `way`, from the x
  // axis.
  const azimuth = -Math.PI / 2 - result.th!;
  // A cosine ignores full turns; 0.7 allows about 45° to either side of the line from A' to A.
  expect(Math.cos(azimuth - way)).toBeGreaterThan(0.7);
});

test("turns a pyramid on a rhombus until its heights come apart", () => {
  const at = seen(
    "Cho hình chóp S.ABCD có đáy ABCD là hình thoi tâm O, cạnh a, ∠BAD = 60°. Biết SO ⊥ (ABCD) và SO = 3a/4. Tính khoảng cách từ O đến mặt phẳng (SBC).",
  );
  // The statement never names H, so the generated figure must add it under that name.
  expect(Math.abs(at("H")[0] - at("O")[0])).toBeGreaterThan(35);
});

test("fills the only plane with what stands on it", () => {
  const at = seen(
    "Từ điểm S nằm ngoài mặt phẳng (P), kẻ SH vuông góc với (P) tại H và đường xiên SA (A ∈ (P)). Cho SH = 6 cm, SA = 12 cm.",
  );
  expect(Math.hypot(at("A")[0] - at("H")[0], at("A")[1] - at("H")[1])).toBeGreaterThan(0.2 * BOX.w);
});
