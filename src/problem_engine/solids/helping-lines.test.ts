/*
 * Runs whole statements through the generator in 3d mode, compiles the resulting code and inspects
 * the figure. One table asks for segments that join given points, the other for the number of
 * filled faces. Both go through the same helper, so a change anywhere between reading the
 * statement and compiling can break them.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "..";

const drawn = (statement: string) => {
  const result = generateFromProblem(statement, { mode: "3d" });
  // A failed or partial result is swapped for empty code, so a half-solved figure is never
  // measured.
  return compileFigureCode(result.ok && !result.partial ? result.code : "");
};

// The second column lists pairs of points that must be joined; further segments do not fail a row.
// Some letters, such as the H where only "chiều cao" is asked for, are not in the statement, so
// the names given to such points are part of what is tested.
it.each([
  ["Cho hình chóp đều S.ABCD, O là tâm của đáy.", "SO AC BD"],
  ["Cho hình chóp lục giác đều S.ABCDEF, O là tâm của đáy.", "SO"],
  ["Cho hình chóp S.ABCD có đáy là hình bình hành tâm O.", "SO"],
  ["Cho hình chóp S.ABC, hình chiếu của S lên (ABC) là trung điểm H của AB.", "SH"],
  ["Cho lăng trụ ABC.A'B'C', hình chiếu của A' lên (ABC) là trung điểm H của BC.", "A'H"],
  ["Cho lăng trụ ABC.A'B'C', hình chiếu của A trên (A'B'C') là trung điểm H của B'C'.", "AH"],
  // The foot has no name in the statement.
  ["Cho lăng trụ ABC.A'B'C', hình chiếu của A' lên (ABC) trùng với trọng tâm tam giác ABC.", "A'G"],
  ["Cho hình chóp S.ABCD đáy hình vuông, hình chiếu của S lên đáy là trung điểm cạnh AB.", "SH"],
  ["Cho hình chóp S.ABCD, hình chiếu của S lên đáy là điểm thuộc cạnh AB sao cho HA = 2HB.", "SH"],
  [
    "Trong mặt phẳng (P) cho hình vuông ABCD tâm O. Trên đường thẳng vuông góc với (P) tại O lấy điểm S sao cho các cạnh bên tạo với đáy góc 60°.",
    "SO SA SB SC SD",
  ],
  ["Cho hình chóp đều S.ABCD có cạnh bên 10, cạnh đáy 12. Tính SO.", "SO"],
  ["Cho hình lập phương ABCD.A'B'C'D' tâm O.", "AC' A'C"],
  ["Cho hình chóp S.ABCD có đáy là hình vuông, M là trung điểm của AC.", "AC"],
  // Only asked for, and yet seen
  ["Cho hình chóp đều S.ABC. Tính khoảng cách từ S đến mặt phẳng (ABC).", "SH"],
  ["Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD). Tính góc giữa SC và mặt phẳng (ABCD).", "AC"],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, tam giác SAB đều và nằm trong mặt phẳng vuông góc với đáy. Tính góc giữa SC và đáy.",
    "SH HC",
  ],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, mặt bên SAB là tam giác đều và vuông góc với đáy. Tính thể tích khối chóp.",
    "SH",
  ],
  ["Hình chóp tứ giác đều có cạnh đáy 6 cm, trung đoạn 5 cm. Tính chiều cao.", "SH"],
  ["Cho hình chóp đều S.ABCD. Tính bán kính mặt cầu ngoại tiếp hình chóp.", "SO AO"],
  ["Cho hình chóp S.ABC, M, N, P thuộc SA, BC, AB. Gọi Q là giao điểm của SC và (MNP).", "MQ NQ"],
  [
    "Cho tứ diện SABC có SA ⊥ (ABC), H và K là trực tâm của ABC và SBC. Chứng minh AH, SK, BC đồng quy.",
    "AH SK",
  ],
  ["Cho hình trụ có hai đáy tâm O và O'. Lấy A thuộc (O), B thuộc (O').", "OA O'B"],
  ["Cho hình nón đỉnh S, tâm đáy O, AB là đường kính đáy.", "SA SB"],
])("draws what a book draws: %s", (statement, lines) => {
  const { pts, segs } = drawn(statement);
  const isOn = (name: string, [from, to]: readonly string[]) => {
    const [at, a, b] = [name, from!, to!].map((each) => pts.get(each)!);
    const gap = (p: readonly number[], q: readonly number[]) => Math.hypot(...p.map((x, i) => x - q[i]!));
    // A point is on the segment when the detour through it adds no length. From (0,0) to (4,0),
    // the point (1,0) gives 1 + 3 - 4 = 0, while (2,1) gives about 0.47 and is off.
    return gap(a!, at!) + gap(at!, b!) - gap(a!, b!) < 1e-3;
  };
  for (const line of lines.split(" ")) {
    // The prime stays with its letter: "A'H" splits into A' and H.
    const ends = line.match(/[A-Z]'?/g)!;
    // One segment must hold both ends, but it may be longer than the pair: AO is found on a drawn
    // AC if O lies between A and C. The pts.has test has to come first, because isOn assumes that
    // the point exists.
    expect(
      segs.some(({ a, b }) => ends.every((end) => pts.has(end) && isOn(end, [a, b]))),
      line,
    ).toBe(true);
  }
});

// In the last row a line meets a plane and no section is made, so nothing may be filled.
// HelpingLines.faces returns nothing once the story has a solid shape, so it is the cone and
// cylinder rows that exercise it.
it.each([
  ["Cho hình nón đỉnh S, thiết diện qua trục là tam giác đều SAB.", 1],
  ["Cho hình trụ có thiết diện qua trục là hình vuông ABCD.", 1],
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD). H, K là hình chiếu của A trên SB, SD. (AHK) cắt SC tại I.",
    1,
  ],
  ["Cho hình chóp S.ABCD có đáy là hình bình hành, M là trung điểm của SC. AM cắt (SBD) tại I.", 0],
])("fills the face of a cut: %s", (statement, count) => {
  expect(drawn(statement).fills).toHaveLength(count);
});
