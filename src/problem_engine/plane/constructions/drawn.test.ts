/** How figures are drawn: which lines go on, which circles are half, what is marked and what is hidden. */
import { expect, it } from "vitest";
import { generateFromProblem } from "../../generate";

const T = "Cho tam giác ABC.";

it.each([
  // As far as the points go, beyond a side where its foot lies there
  ["Cho tam giác ABC có góc B = 120°, đường cao AH", ["doan A H", "doan B H dut", "vuong A H C"]],
  [`${T} Tia phân giác của góc B cắt AC tại D`, ["doan B D"]],
  [`${T} Gọi M là trung điểm của AC. Nối B với M`, ["M = trungdiem(A, C)", "dagiac A B C", "doan B M"]],
  ["Cho đoạn thẳng AB. Vẽ tia Ax vuông góc với AB. Lấy M trên tia Ax", ["tia A x", "vuong M A B"]],
  // What runs through no point
  [`${T} Vẽ đường trung trực của AB`, ["duong _tt1 _tt2 dut"]],
  [`${T} Vẽ đường thẳng Euler của tam giác ABC`, ["doan H O"]],
  [
    "Cho hai đường tròn (O; 3 cm) và (I; 2 cm) ngoài nhau. Vẽ trục đẳng phương của chúng",
    ["duong aux2 aux3"],
  ],
  [
    "Cho hai đường tròn (O; 3 cm) và (I; 2 cm) ngoài nhau. Vẽ hai tiếp tuyến chung ngoài",
    ["duong aux2 aux3", "duong aux4 aux5"],
  ],
  // Circles and halves of them
  [`${T} Vẽ đường tròn đường kính BC`, ["tron O B", "an O"]],
  ["Cho nửa đường tròn tâm O đường kính AB = 2R", ["cung _c1 B A", "an _c1"]],
  ["Cho nửa đường tròn (O; R) đường kính AB", ["cung _c1 B A", "an _c1"]],
  ["Cho nửa đường tròn (O), AB là đường kính", ["cung _c1 B A", "an _c1"]],
  [
    "Vẽ các nửa đường tròn đường kính AB, AC và CB với C nằm giữa A và B",
    ["cung _c1 B A", "cung _c2 B C", "cung _c3 C A"],
  ],
  ["Cho đường tròn (O) đường kính AB", ["tron O A"]],
])("%s", (statement, lines) => {
  const result = generateFromProblem(statement, { mode: "2d" });
  expect(result.ok && !result.partial && result.code.split("\n")).toEqual(expect.arrayContaining(lines));
});

it("draws each side once", () => {
  const result = generateFromProblem(`${T} Nối A với B`, { mode: "2d" });
  expect(result.ok && result.code).not.toContain("doan");
});
