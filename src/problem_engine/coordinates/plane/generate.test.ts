/*
 * Checks the way from a Vietnamese statement to a figure at two levels: single rewriting rules
 * against the examples they carry, and whole statements against the geometry that comes out. For
 * the latter the generated code is compiled, and the resulting points, curves and lines are
 * compared with short items such as "circle 1 -3 5", rounded to two decimals. That leaves the
 * wording of the code and the names of helper points free to change. Further cases cover long
 * input, partial figures and refusals.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../../figure/compile";
import { exampleOf } from "../../text/repair";
import { REQUESTS, tidy } from "../asked";
import { generatePlane } from "./generate";
import { readPlane } from "./read";
import { FRAME } from "./statement";
import { WORDINGS } from "./wordings";

/**
 * Two decimals, halves upwards: √7 becomes 2.65 and 1/8 becomes 0.13. Adding 0 turns −0 into 0.
 */
const round = (value: number): number => Math.round(value * 100) / 100 + 0;

/** Whether the code shows "A 1 2", "circle 1 2 3", "line 0 1 2 3" (through two places) or "ellipse 0 0 5 3". */
function shows(code: string): (item: string) => boolean {
  const { pts, errs, circles, ellipses, parabolas, lines, segs } = compileFigureCode(code);
  // Stands in the helper so that code which doesn't compile fails with its errors, and not with a
  // list of missing items.
  expect(errs).toEqual([]);
  // A name without a point gives no numbers, so its item can't match.
  const at = (name = ""): readonly number[] => pts.get(name)?.slice(0, 2).map(round) ?? [];
  // Curves refer to their centre or vertex by name; the items hold its place instead, so a hidden
  // centre may have any name.
  const rounds = [
    ...circles.map(({ c, r }) => `circle ${at(c).join(" ")} ${round(r)}`),
    ...ellipses.map(({ c, a, b }) => `ellipse ${at(c).join(" ")} ${round(a)} ${round(b)}`),
    ...parabolas.map(({ v, a }) => `parabola ${at(v).join(" ")} ${round(a)}`),
  ];
  // The cross product is the distance from the line times the length of ab, so this allows a
  // distance under 0.01 without dividing. If a and b coincide, both sides are 0 and nothing counts
  // as on the line.
  const isOn = (x: number, y: number, a: string, b: string): boolean => {
    const [[p = 0, q = 0], [s = 0, t = 0]] = [pts.get(a) ?? [], pts.get(b) ?? []];
    return Math.abs((x - p) * (t - q) - (y - q) * (s - p)) < 0.01 * Math.hypot(s - p, t - q);
  };
  return (item) => {
    const [kind = "", ...numbers] = item.split(" ");
    const [x = 0, y = 0, z = 0, w = 0] = numbers.map(Number);
    // Both places must be on the same line. A segment counts as the whole line through its ends,
    // so the places needn't lie between them.
    if (kind === "line") return [...lines, ...segs].some(({ a, b }) => isOn(x, y, a, b) && isOn(z, w, a, b));
    // The first word is either the kind of a curve or the name of a point; text is compared, so
    // expected numbers must be rounded as above.
    return rounds.includes(item) || `${kind} ${at(kind).join(" ")}` === item;
  };
}

// Each rule brings its own example, so a new rule in these lists is tested without a change here.
// The example is put first to fill the title.
it.each([...FRAME, ...REQUESTS, ...WORDINGS].map((row) => [row.example, row] as const))(
  "reads %s",
  (_, row) => {
    const { before, after } = exampleOf(row);
    expect(tidy(row.apply(before))).toBe(tidy(after));
  },
);

// Has no expectation besides readPlane returning: patterns that backtrack too much would stall on
// 2000 repeats of a piece that starts like something readable.
it("comes to an end on long nonsense", () => {
  const statement = "Cho A(1; 2), (C): x² + y² = 4. Viết phương trình tiếp tuyến của (C) đi qua A.";
  for (const piece of ["đường thẳng d đi qua ", "A(1; 2), ", "x + y = ", "(C) ", "trọng tâm G của ", "MA + "])
    readPlane(piece.repeat(2000) + statement);
});

// Pairs of a statement and its items, separated by a comma and a space. For x²/16 + y²/7 = 1 the
// half axes are 4 and √7 ≈ 2.65, and the foci lie at ±√(16 − 7) = ±3.
it.each([
  // The rules find what the statement asks for
  [
    "Cho tam giác ABC có A(1; 4), B(-2; -2), C(4; 2). Tìm toạ độ trọng tâm G và trực tâm H.",
    "G 1 1.33, H 1.5 3.25",
  ],
  [
    "Cho A(2; 5) và d: x + 2y - 2 = 0. Tìm hình chiếu H của A trên d và điểm A' đối xứng với A qua d.",
    "H 0 1, A' -2 -3",
  ],
  ["Hình bình hành ABCD có A(-1; -2), B(3; 2), C(4; -1). Tìm đỉnh D.", "D 0 -5"],
  // What is given finds what defines it
  [
    "Cho tam giác ABC có A(1; 2), trung tuyến BM: 2x + y + 1 = 0 và phân giác trong CD: x + y - 1 = 0.",
    "B 0.5 -2, C -7 8",
  ],
  [
    "Tam giác ABC có AB: x - y + 2 = 0, BC: 2x + y - 8 = 0, CA: x + 5y + 2 = 0.",
    "A -2 0, B 2 4, C 4.67 -1.33",
  ],
  [
    "Tam giác ABC có M(2; 0) là trung điểm của AB. Đường trung tuyến và đường cao qua đỉnh A lần lượt có phương trình là 7x - 2y - 3 = 0 và 6x - y - 4 = 0.",
    "A 1 2, B 3 -2, C -3 -1",
  ],
  [
    "Hình vuông ABCD có tâm I(1; 1) và A(3; 2). Tìm B, C, D biết B có tung độ dương.",
    "B 0 3, C -1 0, D 2 -1",
  ],
  // Lines and circles in words
  ["Viết phương trình đường thẳng đi qua A(2; 1) và vuông góc với d: x - y = 0.", "line 2 1 3 0"],
  [
    "Cho (C): (x + 1)² + (y - 2)² = 4 và M(1; 4). Viết phương trình tiếp tuyến kẻ từ M đến (C).",
    "line 1 0 1 1, line 0 4 1 4",
  ],
  [
    "Viết phương trình đường thẳng song song với d: 3x + 4y - 2 = 0 và cách A(1; 1) một khoảng bằng 2.",
    "line 1 -1.5 -3 1.5, line 3 2 -1 5",
  ],
  [
    "Viết phương trình đường tròn có tâm thuộc d: 2x - y - 5 = 0 và đi qua A(1; 2), B(4; 1).",
    "circle 1 -3 5",
  ],
  [
    "Viết phương trình đường tròn nội tiếp tam giác ABC với A(0; 3), B(-4; 0), C(4; 0).",
    "circle 0 1.33 1.33",
  ],
  // Conics
  [
    "Cho elip (E): x²/16 + y²/7 = 1 có hai tiêu điểm F1, F2. M thuộc (E) có hoành độ bằng 2 và tung độ dương.",
    "ellipse 0 0 4 2.65, F1 -3 0, F2 3 0, M 2 2.29",
  ],
  [
    "Lập phương trình chính tắc của elip (E) biết (E) có độ dài trục lớn bằng 10 và tiêu cự bằng 6.",
    "ellipse 0 0 5 4",
  ],
  [
    "Cho parabol (P): y² = 8x. Tìm tiêu điểm F và viết phương trình đường chuẩn Δ của (P).",
    "parabola 0 0 0.13, F 2 0, line -2 0 -2 1",
  ],
  ["(P): y = x² và d: y = 2x + 3 cắt nhau tại A và B, trong đó A có hoành độ âm.", "A -1 1, B 3 9"],
  // Conditions
  ["Cho A(1; 1), B(4; 3). Tìm điểm M thuộc trục Ox sao cho MA + MB nhỏ nhất.", "M 1.75 0"],
  ["Cho A(-2; 1), B(4; 5) và d: x - 2y + 3 = 0. Tìm M trên d sao cho MA = MB.", "M 1.5 2.25"],
  // Both of two solutions
  ["Cho A(-1; 2). Tìm điểm M trên trục hoành sao cho MA = 2√2.", "M -3 0, M2 1 0"],
  // What a claim defines is where the definition puts it, and not where the claim says
  [
    "Cho A(-1; 2), B(3; 0). Xét tính đúng sai của các khẳng định sau: a) Trung điểm của AB là M(5; 5). b) Điểm C(7; 7) thuộc AB. c) AB: x = 9.",
    "A -1 2, B 3 0, M 1 1, C 7 7",
  ],
])("draws the whole of %s", (statement, expected) => {
  const figure = generatePlane(statement);
  expect(figure).toMatchObject({ ok: true });
  // `partial` is present only when a clause or a name was left over, so its absence means that all
  // was understood.
  expect(figure).not.toHaveProperty("partial");
  // The check of `ok` is for the type; a refusal has already failed above.
  const isShown = shows(figure.ok ? figure.code : "");
  // Filtering for what is missing makes a failure list those items. Anything drawn besides them is
  // accepted.
  expect(expected.split(", ").filter((item) => !isShown(item))).toEqual([]);
});

// M follows from A and B, and the centre of (C) from its equation, so neither may be listed.
it("writes coordinates only at the points that the statement gives", () => {
  const figure = generatePlane("Cho A(1; 3), B(3; 1) và (C): x² + y² = 4. Gọi M là trung điểm của AB.");
  expect(figure.ok && figure.code.split("\n").filter((line) => line.startsWith("toado"))).toEqual([
    "toado A B",
  ]);
});

// The figure is still drawn, and the message has to use the name from the statement, "(H)", not
// the letter that replaced it in the prose.
it.each([
  ["Cho hypebol (H): x²/9 - y²/16 = 1 và A(1; 2).", "hypebol (H)"],
  ["Cho A(1; 2), B(3; 4). Gọi X là điểm lạ của đoạn thẳng AB.", "• X "],
])("names what is missing of %s", (statement, missing) => {
  const figure = generatePlane(statement);
  expect(figure.ok && figure.partial?.message).toContain(missing);
});

// A cubic is none of the known curves, which is settled before any solving. In the second case the
// vertices put the centroid at (1/3, 1/3), which contradicts the given G.
it.each([
  ["Vẽ đồ thị hàm số y = x³ - 3x.", "unknown-curve"],
  // No triangle has its centroid on a vertex
  ["Tam giác ABC có A(0; 0), B(1; 0), C(0; 1) và trọng tâm G(0; 0).", "no-solution"],
])("refuses %s", (statement, reason) => {
  // Compares the whole result, so a refusal may not carry code as well.
  expect(generatePlane(statement)).toEqual({ ok: false, reason });
});
