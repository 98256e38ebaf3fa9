/** A solid stays what it is when a hand leads a corner elsewhere: what stands over its base goes along, and its code says how. */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { updateFreePointInSource } from "../../figure/drag";
import { dot, length, type Point3, sub } from "../../figure/vector";
import { generateFromProblem } from "../generate";

type At = (name: string) => Point3;
/**
 * Lengths are compared as ratios, so a miss doesn't depend on how large the figure is drawn. In
 * the box, BM is half of AD, so G cuts BD as 1 to 2 and BG / BD - 1 / 3 is zero.
 */
const size = (at: At, [from = "", to = ""]: readonly string[]) => length(sub(at(to), at(from)));
/**
 * Zero means a right angle, whichever way round the two points of a pair are named.
 */
const cosine = (at: At, one: readonly string[], other: readonly string[]) => {
  const [u, v] = [one, other].map(([from = "", to = ""]) => sub(at(to), at(from))) as [Point3, Point3];
  // Two points that fall together make this NaN, which toBeCloseTo rejects, so a collapsed figure
  // can't pass.
  return dot(u, v) / (length(u) * length(v));
};

// biome-ignore format: one line each
it.each<[statement: string, corners: string, miss: (at: At) => number]>([
  ["Cho hình chóp S.ABCD có đáy ABCD là hình vuông, SA vuông góc với đáy. Gọi H là hình chiếu của A trên SB.", "AB", (at) => cosine(at, ["A", "H"], ["S", "B"]) + cosine(at, ["S", "A"], ["A", "C"])],
  ["Cho hình chóp S.ABC có SA vuông góc với đáy. Gọi I là tâm mặt cầu ngoại tiếp hình chóp.", "SABC", (at) => size(at, ["I", "S"]) / size(at, ["I", "B"]) - 1],
  ["Cho hình hộp ABCD.A'B'C'D'. Gọi M là trung điểm của BC, AM cắt BD tại G.", "ABC", (at) => size(at, ["B", "G"]) / size(at, ["B", "D"]) - 1 / 3],
  ["Cho tứ diện ABCD. Mặt phẳng qua trung điểm M của AB và song song với BC, AD cắt AC, CD, BD lần lượt tại N, P, Q.", "ABCD", (at) => size(at, ["M", "N"]) / size(at, ["Q", "P"]) - 1],
  ["Cho hình nón đỉnh S, đáy là đường tròn tâm O. M là điểm thuộc đường tròn đáy, N là điểm đối xứng với M qua O.", "OA", (at) => size(at, ["S", "M"]) / size(at, ["S", "N"]) - 1],
  ["Cho mặt cầu tâm O và điểm A nằm ngoài mặt cầu. Kẻ tiếp tuyến AB với mặt cầu, B là tiếp điểm.", "A", (at) => cosine(at, ["O", "B"], ["A", "B"])],
  ["Cho tam giác ABC vuông tại A. Quay tam giác quanh cạnh AB.", "AC", (at) => cosine(at, ["A", "B"], ["A", "C"])],
])("%s", (statement, corners, miss) => {
  const result = generateFromProblem(statement, { mode: "3d" });
  const code = result.ok ? result.code : "";
  const figure = compileFigureCode(code);
  // The string is spread into single characters, so a corner's name here must be one letter.
  // Corners that the code defines by other points are dropped without a failure.
  const led = [...corners].filter((corner) => figure.free.has(corner) || figure.raised.has(corner));
  // Without this, a figure with no corner to lead would skip the loop and pass unchecked.
  expect(led).not.toEqual([]);
  for (const corner of led) {
    const [x, y, z] = figure.pts.get(corner)!;
    // Each move starts from the first code, so moves don't add up. A corner at (1, 2, 0) that
    // isn't raised goes to (1.5, 1.75, 0); a raised one at (1, 2, 3) goes to (1.5, 1.75, 4).
    const moved = compileFigureCode(updateFreePointInSource(code, figure, corner, [x + 0.5, y - 0.25, figure.raised.has(corner) ? z + 1 : z]));
    // Two digits allow a miss below 0.005, which leaves room for the rounded numbers in the code.
    expect(miss((name) => moved.pts.get(name)!), corner).toBeCloseTo(0, 2);
  }
});

// biome-ignore format: one line each
it.each([
  ["Cho hình lập phương ABCD.A'B'C'D'.", "D = songsong(A, B, C)", "B' = songsong(A', A, B)"],
  ["Cho hình chóp S.ABC có SA vuông góc với đáy. M thuộc SB sao cho SM = 2MB.", "S = A + (0, 0, ", "M = chia(S, B, 0.6667)"],
  ["Cho hình chóp S.ABCD có đáy là hình bình hành. Mặt phẳng qua A và trung điểm M của SC cắt SB, SD tại E, F.", "M = trungdiem(S, C)", "F = giaomp(S, D, A, M, E)"],
])("%s: %s", (statement, ...definitions) => {
  const result = generateFromProblem(statement, { mode: "3d" });
  const lines = result.ok ? result.code.split("\n") : [];
  // Only the beginning of a line has to match, so the height in "S = A + (0, 0, " may be any
  // number. The joined lines are the failure message and show the whole code.
  expect(definitions.filter((told) => !lines.some((line) => line.startsWith(told))), lines.join("\n")).toEqual([]);
});
