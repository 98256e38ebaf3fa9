import { expect, it } from "vitest";
import { spaceStepsOf } from "../../testing/short-space-steps";
import { pointOnEdge } from "./points-on-edges";

const PYRAMID = "Cho hình chóp S.ABCD. ";

it.each<[string, string[]]>([
  // Without a ratio
  ["Gọi M là điểm thuộc cạnh SA", ["M onSegmentEdge a=S b=A t=0.5 isFree=true"]],
  ["M di động trên cạnh SA", ["M onSegmentEdge a=S b=A t=0.34 isFree=true"]],
  [
    "Lấy M nằm giữa S và A. Lấy N trên cạnh SB",
    ["M onSegmentEdge a=S b=A t=0.34 isFree=true", "N onSegmentEdge a=S b=B t=0.58 isFree=true"],
  ],
  [
    "Trên cạnh AB lấy hai điểm M, N",
    ["M onSegmentEdge a=A b=B t=0.34 isFree=true", "N onSegmentEdge a=A b=B t=0.67 isFree=true"],
  ],
  [
    "Trên các cạnh bên của hình chóp lần lượt lấy các điểm M, N, P, Q",
    [
      "M onSegmentEdge a=S b=A t=0.34 isFree=true",
      "N onSegmentEdge a=S b=B t=0.58 isFree=true",
      "P onSegmentEdge a=S b=C t=0.41 isFree=true",
      "Q onSegmentEdge a=S b=D t=0.67 isFree=true",
    ],
  ],
  ["Trên cạnh AB lấy điểm M sao cho AM = x", ["M onSegmentEdge a=A b=B t=0.37"]],
  // Ratios
  ["Trên cạnh SA lấy điểm M. Biết SM = 3MA", ["M onSegmentEdge a=S b=A t=0.75"]],
  [
    "M, N lần lượt thuộc các cạnh SA, SB sao cho SM/SA = SN/SB = 1/4",
    ["M onSegmentEdge a=S b=A t=0.25", "N onSegmentEdge a=S b=B t=0.25"],
  ],
  ["Gọi M là điểm chia đoạn SA theo tỉ số -3", ["M onSegmentEdge a=S b=A t=0.75"]],
  ["Gọi điểm M thỏa mãn AM = 1/4 AB", ["M onSegmentEdge a=A b=B t=0.25"]],
  // Directions
  [
    "Lấy M thuộc AB, N thuộc CD sao cho MN // AD",
    ["M onSegmentEdge a=A b=B t=0.42", "N onSegmentEdge a=C b=D t=0.58"],
  ],
  ["Trên cạnh SC lấy điểm K sao cho AK ⊥ SC", ["K perpFootLine from=A a=S b=C", "segment A-K"]],
  // Beyond the ends
  [
    "Trên tia đối của tia AB lấy điểm M sao cho AM = 2AB",
    ["M translated base=A dirA=B dirB=A scale=2", "segment A-M"],
  ],
  ["Kéo dài AB về phía B một đoạn BE = AB", ["E translated base=B dirA=A dirB=B scale=1", "segment B-E"]],
  [
    "M thuộc đường thẳng AB, nằm ngoài đoạn AB sao cho MA = 2MB",
    ["M onSegmentEdge a=A b=B t=2", "segment B-M"],
  ],
  // Vectors
  [
    "Gọi G thỏa mãn vectơ GA + vectơ GB + vectơ GC = vectơ 0",
    ["auxBar_G onSegmentEdge a=B b=C t=0.5 hidden", "G onSegmentEdge a=A b=auxBar_G t=0.67"],
  ],
  ["Gọi E thỏa mãn vectơ AE = vectơ BC", ["E translated base=A dirA=B dirB=C scale=1", "segment A-E"]],
  // None of these takes a point
  ["Gọi H là hình chiếu của S trên AB", []],
  ["Biết C nằm giữa B và D", []],
])("places the points of: %s", (statement, steps) => {
  const rounded = spaceStepsOf(pointOnEdge, PYRAMID + statement).map((step) =>
    step.replace(/\d\.\d{3,}/g, (number) => String(Number(Number(number).toFixed(2)))),
  );
  expect(rounded).toEqual(steps);
});
