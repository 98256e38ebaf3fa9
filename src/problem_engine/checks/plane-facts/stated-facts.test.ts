/*
 * Feeds Vietnamese geometry statements to `readFacts` and measures the result with
 * `findBrokenFacts` against one fixed figure. As that figure is meant to break them, the labels
 * that come back show what was read from each statement, so a missed phrase or an extra broken
 * fact fails its row.
 */
import { expect, it } from "vitest";
import type { ConstructionSpec, PointEntity } from "../../plane_model/entities";
import { findBrokenFacts, readFacts } from "./stated-facts";

/** Points without any order between them, and two circles: whatever is told of them is false. */
const PLACES = {
  A: [0, 0],
  B: [7, 1],
  C: [5, 6],
  D: [-1, 4],
  M: [3, 9],
  N: [9, 5],
  O: [2, 3],
  I: [8, 8],
} as const;
/**
 * Moving a point may make a fact hold by chance, and its label then drops out of the result.
 */
const points = Object.entries(PLACES).map(([name, [x, y]]): PointEntity => ({ name, kind: "free", x, y }));
const SCATTERED: ConstructionSpec = {
  points,
  shapes: [
    { name: "O_c", kind: "circleCR", center: "O", radius: 2.5 },
    { name: "I", kind: "circleCR", center: "I", radius: 1.7 },
    { name: "d", kind: "line", p1: "A", p2: "M" },
  ],
};

// Labels are joined by " | " in any order. For "góc BAC … bằng 100°" the figure has about 50.2° −
// 8.1° = 42° at A, far beyond the tolerance of 0.03 radians, so "∠BAC" is listed.
it.each([
  ["M là trung điểm của AB", "M ∈ AB | AM = MB"],
  ["M là trung điểm AB và CD là đường cao", "M ∈ AB | AM = MB"],
  ["Hai dây AB và CD có độ dài 4 cm, IM = 9 cm", "AB : CD | IM : AB | IM : CD"],
  ["tam giác ABC vuông cân", "ABC vuông | ABC cân"],
  ["điểm M thuộc đường tròn (O)", "M ∈ (O)"],
  ["M thuộc nửa đường tròn đường kính AB", "MA ⊥ MB"],
  ["(O; 5 cm), O cách d 3 cm", "R(O) : O, d"],
  ["Tiếp tuyến tại A của (O) song song với BC", "Tiếp tuyến tại A của (O) song song với BC"],
  ["phân giác góc BAC vuông góc với BC", "phân giác góc BAC vuông góc với BC"],
  ["Qua C vẽ đường thẳng vuông góc với phân giác góc BAC cắt AB tại M", "M ∈ AB"],
  ["trung trực của AB đi qua D", "trung trực của AB đi qua D"],
  ["góc BAC của tam giác ABC bằng 100°", "∠BAC"],
  ["hai dây AB và CD song song, cùng phía đối với O", "AB, CD song song | AB, CD cùng phía O"],
  ["Đường thẳng d vuông góc với AB tại M", "d ⊥ AB"],
  [
    "hình vuông ABCD có cạnh dài 5 cm",
    "AB : BC | AB : CD | AB : DA | ABCD vuông | BC : CD | BC : DA | CD : DA",
  ],
  ["AB song song và bằng CD", "AB // CD | AB : CD"],
  ["Cho tam giác ABC, tia AM chia góc A thành hai góc bằng nhau", "∠BAM : ∠MAC"],
  ["Cho tam giác ABC có góc B và góc C phụ nhau", "∠B ± ∠C"],
  ["Cho tứ giác ABCD có một góc vuông", "∠DAB"],
])("reads what can be false in %j", (text, told) => {
  // Several facts may share one label; the set keeps it once, so one broken fact among them is
  // enough.
  const broken = new Set(findBrokenFacts(readFacts(text), SCATTERED).map((fact) => fact.text));
  expect([...broken].sort()).toEqual(told.split(" | ").sort());
});
