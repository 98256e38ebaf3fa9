/*
 * Runs Vietnamese word problems from raw text to figure and checks the outcome at three depths.
 * The first table compares the facts that were read, the second compiles the drawn code and
 * measures heights in space, and the third looks only at how the lines of the code begin. A story
 * that is refused fails in each of them.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import { figureAs } from "../../testing/round-figures";
import { generateFromProblem } from "../generate";

/** The sentences about ants, corners of rooms, poles and tiles reach the grammar in their own words. */
it.each([
  [
    "khoi A B C D E F G H; AG/AB = 1.732",
    "Con kiến bò trên mặt ngoài của một hộp hình lập phương ABCD.EFGH cạnh 10 cm từ A đến G. Tính AG.",
  ],
  [
    "khoi A B C D E F G H; AD/AB = 0.5, AE/AB = 2",
    "Chiếc tủ hình hộp chữ nhật ABCD.EFGH đặt sát vào góc phòng. AB = 1 m, AD = 0,5 m, AE = 2 m. Tính AG.",
  ],
  [
    "khoi A B C D S, khoi A B C D T; SA/AB = 1.25, TA/AB = 1.25",
    "Một khối gồm hai hình chóp tứ giác đều S.ABCD và T.ABCD được úp đáy vào nhau. AB = 4 cm, SA = TA = 5 cm. Tính ST.",
  ],
  [
    "khoi A B C D S; SA/AB = 0.939",
    "Kim tự tháp hình chóp tứ giác đều S.ABCD có cạnh đáy 34 m. Chiều cao của nó xấp xỉ 21 m. Tính SA.",
  ],
  [
    "; TA/TH = 1.25",
    "Cột TH vuông góc với mặt đất tại H. Biết cột cao 16 m. Điểm A trên mặt đất cách H 12 m. Tính TA.",
  ],
  [
    "cau O; MT/OM = 0.923",
    "Điểm M ở ngoài mặt cầu tâm O bán kính 5 cm, cách O 13 cm. Kẻ tiếp tuyến MT. Tính MT.",
  ],
  [
    "; MN/BC = 0.5",
    "Mảnh đất hình tam giác ABC có BC = 40 m. Bác Ba đóng hai cọc M, N lần lượt tại trung điểm của AB và AC. Tính MN.",
  ],
  ["; AD/AB = 2", "Bác thợ lát nền sân bằng những viên gạch lục giác đều ABCDEF cạnh 20 cm. Tính AD."],
  [
    "; AC/AB = 1.667",
    "Con kiến bò từ đỉnh A của viên gạch hình chữ nhật ABCD theo đường thẳng đến C. AB = 30 cm, BC = 40 cm. Tính quãng đường.",
  ],
])("%s: %s", (facts, statement) => {
  expect(figureAs(facts, statement)).toBe(facts);
  // Matching facts are not enough: a result that carries a partial property fails even when the
  // line above passes.
  expect(generateFromProblem(statement)).not.toHaveProperty("partial");
});

// The first column names the points that must share one level, separated by spaces, since the test
// splits them apart again.
it.each([
  [
    "M N P",
    "Một sân khấu ngoài trời có mái che là hình tam giác ABC được căng bởi ba cột AM = 5 m, BN = 4 m, CP = 4 m vuông góc với mặt sân tại M, N, P. Biết MNP là tam giác đều cạnh 6 m.",
  ],
  [
    "A' B' C' D'",
    "Mái che bến xe buýt là hình chữ nhật ABCD được đỡ bởi bốn cột thẳng đứng AA', BB', CC', DD' với AA' = BB' = 2,5 m, CC' = DD' = 3 m. Biết A'B' = 4 m, A'D' = 2 m. Tính AD.",
  ],
  [
    "A' B' C' D'",
    "Một chiếc bàn có mặt bàn hình vuông ABCD cạnh 80 cm, bốn chân AA', BB', CC', DD' vuông góc với mặt bàn và dài 70 cm. Tính khoảng cách từ A đến C'.",
  ],
])("stands on level ground at %s: %s", (feet, story) => {
  const drawn = generateFromProblem(story, { mode: "3d" });
  const { pts } = compileFigureCode(drawn.ok ? drawn.code : "");
  // The first foot sets the level for the rest. A foot that the figure lacks throws here, because
  // the exclamation mark checks nothing at run time.
  const [ground, ...others] = feet.split(" ").map((foot) => pts.get(foot)![2]);
  for (const other of others) expect(other).toBeCloseTo(ground!);
  // Level feet alone would also pass in a figure that hangs upside down, so a corner of the roof
  // or table top has to be higher.
  expect(pts.get("A")![2]).toBeGreaterThan(ground!);
});

// After the title come the start of a line that must be drawn, the start of one that must not, and
// the story.
it.each([
  [
    "the sheet whose corners are told",
    "to A B C",
    "duong",
    "Người ta căng một tấm bạt phẳng hình tam giác để che nắng. Chọn hệ toạ độ Oxyz với (Oxy) là mặt đất, đơn vị là mét, thì ba góc bạt được buộc tại A(0; 0; 3), B(4; 0; 3) và C(0; 3; 5).",
  ],
  [
    "no straight wall around a round hall",
    "tron O",
    "duong",
    "Một khán phòng có mặt bằng là hình tròn tâm O bán kính 12 m, mép sân khấu là dây cung PQ dài 12 m. Hai khán giả ngồi sát tường ở các vị trí A và B trên cung lớn PQ. Tính góc PAQ.",
  ],
  [
    "no diagonals across two sheets",
    "to A B",
    "doan D B",
    "Mái nhà gồm hai tấm tôn hình chữ nhật ABCD và ABMN có chung nóc AB = 12 m. Biết AD = AN = 4 m và DN = 6 m. Tính góc nhị diện [D, AB, N].",
  ],
])("draws %s", (_, seen, unseen, story) => {
  const drawn = generateFromProblem(story);
  expect(drawn).not.toHaveProperty("partial");
  const lines = drawn.ok ? drawn.code.split("\n") : [];
  // The added space ends the last word, so "to A B" matches "to A B M N" but not "to A BC".
  const has = (start: string) => lines.some((line) => line.startsWith(`${start} `));
  expect([has(seen), has(unseen)]).toEqual([true, false]);
});
