/*
 * Checks which segments and feet the skew-line rule draws for told common perpendiculars and for
 * distances. Each statement joins one fixed premise, and its steps must match in order. Named ends
 * stay visible, while a distance without named ends gets hidden helpers.
 */
import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import { skewDistance3d } from "./line-distances";

/**
 * Spreads each two-letter line into its end labels, so "SA" gives a=S, b=A; longer labels would
 * not fit. `m` is the foot on the first line and `n` on the second, whatever order the statement
 * names them in: with N ∈ SA the call passes "N" first.
 */
const perpendicular = (m: string, n: string, [a, b]: string, [c, d]: string, hidden = "") => [
  `segment ${a}-${b}`,
  `segment ${c}-${d}`,
  `${m} commonPerpFoot a1=${a} b1=${b} a2=${c} b2=${d}${hidden}`,
  `${n} commonPerpFoot a1=${c} b1=${d} a2=${a} b2=${b}${hidden}`,
  `segment ${m}-${n}`,
  `segment ${a}-${m}`,
  `segment ${c}-${n}`,
];
const named = perpendicular("M", "N", "SA", "BC");

it.each<[string, string[]]>([
  ["Gọi MN là đoạn vuông góc chung của SA và BC", named],
  ["Gọi đoạn vuông góc chung MN của hai đường thẳng SA và BC", named],
  ["Gọi MN là đoạn vuông góc chung của SA và BC (M ∈ BC, N ∈ SA)", perpendicular("N", "M", "SA", "BC")],
  ["Gọi M ∈ SA, N ∈ BC sao cho MN là đoạn vuông góc chung", named],
  ["Đường vuông góc chung của SA và BC cắt BC, SA lần lượt tại N, M", named],
  // An end that has its place keeps it
  [
    "Gọi HA là đoạn vuông góc chung của AD và SB",
    ["segment A-D", "segment S-B", "H commonPerpFoot a1=S b1=B a2=A b2=D", "segment A-H", "segment S-H"],
  ],
  // Lines that meet have none
  ["Gọi MN là đoạn vuông góc chung của AC và BD", ["segment A-C", "segment B-D"]],
  // Distances
  ["Biết khoảng cách giữa SA và BC bằng a", perpendicular("auxSk1_1", "auxSk2_1", "SA", "BC", " hidden")],
  // Asked for, and drawn where all points are known
  ["Tính khoảng cách giữa SA và BC", perpendicular("auxSk1_1", "auxSk2_1", "SA", "BC", " hidden")],
  ["Tính khoảng cách giữa SA và MN", []],
  ["Tìm x để khoảng cách giữa SA và BC lớn nhất", []],
  ["Biết khoảng cách giữa AC và BD bằng 0", ["segment A-C", "segment B-D"]],
  [
    "Biết khoảng cách giữa hai đường thẳng AB và CD bằng a",
    [
      "segment A-B",
      "segment C-D",
      "auxSk1_1 midpoint p1=A p2=B hidden",
      "auxSk2_1 perpFootLine from=auxSk1_1 a=C b=D hidden",
      "segment auxSk1_1-auxSk2_1",
      "segment C-auxSk2_1",
    ],
  ],
  ["Biết khoảng cách giữa AB và AC bằng a", []],
])("reads: %s", (statement, steps) => {
  // The premise decides the relation: SA and BC are skew, AC and BD meet, AB and CD are parallel.
  // AB and AC share A, so not even their segments are drawn.
  expect(
    spaceStepsOf(skewDistance3d, `Cho hình chóp S.ABCD có đáy là hình vuông, SA ⊥ (ABCD). ${statement}`),
  ).toEqual(steps);
});
