/*
 * Checks which facts are read from a Vietnamese problem statement by testing them against a
 * drawing that contradicts them. Each sentence goes through `readFacts`, then `findBrokenFacts`
 * compares the result with the one shared construction, and the texts of the broken facts are
 * matched with the expected list. A fact that happened to hold in the drawing would drop out of
 * the result, so the coordinates matter as much as the sentences.
 */
import { expect, it } from "vitest";
import type { ConstructionSpec, PointEntity } from "../plane_model/entities";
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
 * Every point is free, so no construction rule makes a stated fact come true. Before moving one,
 * check the rows that use it: MA = MB fails now because the squared distances are 90 and 80.
 */
const points = Object.entries(PLACES).map(([name, [x, y]]): PointEntity => ({ name, kind: "free", x, y }));
/**
 * The radii differ so that "(O) = (I)" is broken. Line d runs through A and M, and its direction
 * (3, 9) against AB's (7, 1) gives the product 30, not 0, so "d ⊥ AB" is broken too.
 */
const SCATTERED: ConstructionSpec = {
  version: 1,
  points,
  shapes: [
    { name: "O_c", kind: "circleCR", center: "O", radius: 2.5 },
    { name: "I", kind: "circleCR", center: "I", radius: 1.7 },
    { name: "d", kind: "line", p1: "A", p2: "M" },
  ],
};

// The second entry lists the expected facts, separated by " | ", in any order. A fact too many
// fails a row just as a missing one does, so rows also guard against reading too much: a line
// through the midpoint of CD must not put that midpoint's facts on another point.
it.each([
  ["M là trung điểm của AB", "M ∈ AB | AM = MB"],
  ["M là trung điểm AB và CD là đường cao", "M ∈ AB | AM = MB"],
  ["AB đi qua trung điểm của CD", "AB qua giữa CD"],
  [
    "Cho đường tròn (I), đường kính AB cắt dây CD tại M",
    "A ∈ (I) | B ∈ (I) | C ∈ (I) | D ∈ (I) | I ∈ AB | M ∈ AB | M ∈ CD",
  ],
  ["AB cắt cạnh CD tại trung điểm của MN", "AB qua giữa MN | CD qua giữa MN"],
  ["Đường thẳng song song với AB cắt CD tại trung điểm của MN", "CD qua giữa MN"],
  ["AB đi qua trọng tâm M và song song với CD", "AB // CD | M ∈ AB"],
  ["Hai dây AB và CD có độ dài 4 cm, IM = 9 cm", "AB : CD | IM : AB | IM : CD"],
  ["AB vuông góc với dây CD tại M", "AB ⊥ CD | M ∈ AB | M ∈ CD"],
  ["AC và BD cắt nhau tại M", "M ∈ AC | M ∈ BD"],
  ["Đường trung trực của AB cắt AC tại M", "M ∈ AC | MA = MB"],
  ["M là giao điểm của AC và trung trực của AB", "M ∈ AC"],
  ["Qua điểm M vẽ đường thẳng song song với AB cắt AC tại N", "N ∈ AC | MN // AB"],
  ["hình thoi ABCD tâm O", "O ∈ AC | AO = OC | O ∈ BD | BO = OD | ABCD thoi"],
  ["tam giác ABC vuông cân", "ABC vuông | ABC cân"],
  ["trực tâm M của tam giác ABC", "M trực tâm ABC"],
  ["I là tâm đường tròn nội tiếp tam giác ABC", "I nội tiếp ABC"],
  ["điểm M thuộc đường tròn (O)", "M ∈ (O)"],
  ["Vẽ đường kính AB của (O)", "O ∈ AB | AO = OB | A ∈ (O) | B ∈ (O)"],
  ["Vẽ đường cao xuống CD, AB là đường kính của (O)", "O ∈ AB | AO = OB"],
  ["MA là tiếp tuyến của (O)", "MA × (O)"],
  ["hai đường tròn (O) và (I) bằng nhau", "(O) = (I)"],
  ["tứ giác ABCD nội tiếp", "ABCD nội tiếp"],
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
  // Facts with the same text count once.
  const broken = new Set(findBrokenFacts(readFacts(text), SCATTERED).map((fact) => fact.text));
  // Both sides are sorted the same way, so the order in which facts are read doesn't matter.
  expect([...broken].sort()).toEqual(told.split(" | ").sort());
});
