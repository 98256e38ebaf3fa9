/*
 * Checks how plane statements are cut into clauses and which of them are marked as holding
 * geometry. A small helper writes both results into one list of strings, so a wrong cut and a
 * wrong mark show up in the same comparison.
 */
import { expect, it } from "vitest";
import { behindNonsense } from "../../../testing/nonsense";
import { splitClauses2d } from "./plane";

/** Geometry clauses bare, others in brackets. */
const clausesOf = (statement: string) =>
  splitClauses2d(statement).map(({ text, hasGeometry }) => (hasGeometry ? text : `[${text}]`));

// A comma ends a clause before "Gọi" but not before "gọi". Semicolons between listed points turn
// into commas. A full stop is dropped from the clause, a question mark stays. The mark can depend
// on what follows: "Xác định tâm O" is geometry when a later clause draws in (O), and a bare
// request when it stands last.
it.each([
  [
    "Cho tam giác ABC. Gọi M là trung điểm BC. Chứng minh AM ⊥ BC.",
    ["Cho tam giác ABC", "Gọi M là trung điểm BC", "[Chứng minh AM ⊥ BC]"],
  ],
  ["Cho tam giác ABC, Gọi M là trung điểm BC", ["Cho tam giác ABC", "Gọi M là trung điểm BC"]],
  ["Cho tam giác ABC, gọi M là trung điểm BC", ["Cho tam giác ABC, gọi M là trung điểm BC"]],
  ["Cho đường tròn (O; R). Lấy A thuộc (O)", ["Cho đường tròn (O; R)", "Lấy A thuộc (O)"]],
  ["Cho ba điểm A; B; C.", ["Cho ba điểm A, B, C"]],
  ["Cho các điểm A; B; C thẳng hàng", ["Cho các điểm A, B", "C thẳng hàng"]],
  ["Tứ giác ABCD là hình gì? Vẽ AH ⊥ BC", ["[Tứ giác ABCD là hình gì?]", "Vẽ AH ⊥ BC"]],
  ["Chứng minh AB = AC. AH là đường cao.", ["[Chứng minh AB = AC]", "AH là đường cao"]],
  ["Chứng minh AB = AC. Kẻ đường cao AH.", ["[Chứng minh AB = AC]", "Kẻ đường cao AH"]],
  ["Tính BC. Các đường cao BD và CE cắt nhau tại H", ["[Tính BC]", "Các đường cao BD và CE cắt nhau tại H"]],
  [
    "Xác định tâm O của đường tròn ngoại tiếp tam giác ABC. Vẽ dây AB của (O)",
    ["Xác định tâm O của đường tròn ngoại tiếp tam giác ABC", "Vẽ dây AB của (O)"],
  ],
  [
    "Xác định tâm O của đường tròn ngoại tiếp tam giác ABC",
    ["[Xác định tâm O của đường tròn ngoại tiếp tam giác ABC]"],
  ],
  ["Cho tam giác ABC. Biết AB = 5 cm.", ["Cho tam giác ABC", "[Biết AB = 5 cm]"]],
  ["đương tròn tâm O", ["đương tròn tâm O"]],
  ["Khi M di chuyển trên (O)", ["[Khi M di chuyển trên (O)]"]],
  [
    "Cho đường tròn (O). Điểm M di động trên đường tròn (O).",
    ["Cho đường tròn (O)", "Điểm M di động trên đường tròn (O)"],
  ],
  [
    "Cho đường tròn (O) và điểm M. Điểm M di động trên đường tròn (O).",
    ["Cho đường tròn (O) và điểm M", "Điểm M di động trên đường tròn (O)"],
  ],
  [
    "Cho tứ giác ABCD. AB giao CD tại E. Điểm E ở đâu",
    ["Cho tứ giác ABCD", "AB giao CD tại E", "[Điểm E ở đâu]"],
  ],
  ["Nối MB, MC. Nối tiếp AB", ["Nối MB, MC", "[Nối tiếp AB]"]],
  ["M thuộc Ax. M trên d. AB là dây", ["M thuộc Ax", "M trên d", "AB là dây"]],
])("%s", (statement, clauses) => {
  // Compares the whole list, so an extra, lost or reordered clause fails as well.
  expect(clausesOf(statement)).toEqual(clauses);
});

it("comes to an end on long nonsense", () => {
  // An ordinary statement with a request and a given angle, so that clauses of different kinds
  // have to be split along with the nonsense.
  const statement =
    "Cho tam giác ABC. Gọi M là trung điểm của AB. a) Chứng minh MN // BC. b) Biết A = 60°, tính BC.";
  // The result is dropped on purpose: what counts is that the call returns, not how the nonsense
  // is cut.
  splitClauses2d(behindNonsense(statement, "điểm A", "cắt ", "Biết A = ", "A; "));
});
