/*
 * Generates figure code from statements written in shorthand and compiles it, so that the checks
 * look at the finished figure and not at the code. The first table asks for points and named
 * lines, the second for a notice of what the figure lacks, the third for one angle measured from
 * the coordinates. Tests that expect a whole figure also demand that `partial` is undefined, while
 * the others look for the missing words in its message.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../figure/compile";
import { dot, length, sub } from "../figure/vector";
import { generateFromProblem } from "./generate";

/** What a teacher quickly types, the points of its figure, and the lines that stand there with their letters. */
it.each([
  ["a // b, c cắt a tại A, cắt b tại B", "A B", "a b c"],
  ["(O;R), hai đường kính AB và CD vuông góc, M thuộc cung nhỏ BC", "O A B C D M", ""],
  ["Cho góc nhọn xAy, B thuộc Ax, C thuộc Ay, BD ⊥ Ay, CE ⊥ Ax", "A B C D E", ""],
  ["M nằm ngoài (O), vẽ 2 tiếp tuyến MA, MB (A, B là tiếp điểm), MO cắt AB tại H", "O M A B H", ""],
  ["hình tròn tâm O, đường kính AB, C trên hình tròn", "O A B C", ""],
  ["góc AOB và góc BOC kề bù, góc AOB = 130°", "O A B C", ""],
  // A sign stands for the verb, or none does
  ["ABCD hình thoi; AC∩BD=O; OH⊥AB tại H; M tđ CD => OM // BC", "A B C D O H M", ""],
  ["(O), đường kính AB, M∈(O), tiếp tuyến tại M ∩ tiếp tuyến tại A = C; OC∩AM=H", "A B O M C H", ""],
  ["Cho (O), 2 dây AB=CD, AB∩CD=I (I nằm trong (O)). OH⊥AB, OK⊥CD", "O A B C D I H K", ""],
  ["ΔABC; D∈AB; E∈AC; DE//BC; H: trực tâm; AM: trung tuyến", "A B C D E H M", ""],
])("draws %j whole", (statement, points, lines) => {
  const result = generateFromProblem(statement);
  if (!result.ok) throw new Error(result.message);
  // Success and completeness are told apart: a result can be ok and still carry `partial`, so both
  // are checked.
  expect(result.partial).toBeUndefined();
  const { pts, tags, is3d } = compileFigureCode(result.code);
  expect(is3d).toBe(false);
  // Extra points may stand in the figure, but none of the listed ones may be missing.
  expect([...pts.keys()]).toEqual(expect.arrayContaining(points.split(" ").filter(Boolean)));
  // Names of lines must match exactly, so a row with an empty last column allows no tag. Splitting
  // "" gives one empty string, which the filter drops. Only the compiled tags are sorted, so a row
  // has to list its names in sorted order.
  expect(tags.map(({ text }) => text).sort()).toEqual(lines.split(" ").filter(Boolean));
});

it.each([
  ["Cho hình thoi ABCD có trục đối xứng d.", "• d "],
  ["Cho hình bình hành ABCD. Vẽ vectơ u = vectơ AB + vectơ AD.", "• vectơ u "],
  ["Trong mặt phẳng Oxy cho vectơ u = (1; 2). Vẽ vectơ u.", "• vectơ u "],
])("tells which line its figure lacks: %s", (statement, line) => {
  const result = generateFromProblem(statement, { mode: "2d" });
  // The space after the name in `line` makes sure that "• d " is not found in a longer name that
  // starts with d.
  expect(result).toMatchObject({ partial: { message: expect.stringContaining(line) } });
});

/** Three points, and the angle between them at the second one. */
it.each([
  ["tam giác ABC cân ở B, góc ở đáy 50°", "BAC", 50],
  ["góc ở đỉnh 40°, tam giác cân ABC, AB = AC", "BAC", 40],
  ["isosceles triangle ABC, AB = AC, apex angle of 40°", "BAC", 40],
  ["MA, MB là 2 tiếp tuyến của (O) tại A và B, góc AMB = 60°, MO cắt AB tại H", "OAM", 90],
  ["circle center O, chord AB equal to the radius, tangent at A meets line OB at C", "AOB", 60],
  ["hình chóp S.ABC, đáy ABC đều, SA ⊥ (ABC)", "ABC", 60],
  ["SABCD: đáy hình vuông; SA⊥đáy; SA=AB=a; H = hình chiếu của A / SB", "AHS", 90],
  ["S.ABCD đều, AB=a, SA=a√3. O tâm đáy. M tđ CD\ngóc [(SCD);(ABCD)]=?", "ABC", 90],
  ["ABC.A'B'C' lăng trụ tam giác đều; AB = a; AA' = 2a. M: trung điểm CC'", "ACB", 60],
  [
    "Mặt cầu (S) tâm I(1; 2; 3), bán kính 5 đi qua A(5; 2; 0). Mặt phẳng (Oxy) cắt (S) theo một đường tròn tâm H. Tính IH",
    "IHA",
    90,
  ],
  ["giup minh voi\ncho tam giac abc can o a, goc a = 40 do. ke bh vuong goc voi ac tai h", "ABC", 70],
])("keeps to what %j tells", (statement, [from, vertex, to], degrees) => {
  const result = generateFromProblem(statement);
  if (!result.ok) throw new Error(result.message);
  const { pts } = compileFigureCode(result.code);
  // Destructuring takes "BAC" apart by characters, so each name in that column must be a single
  // letter. Both vectors start at the middle one.
  const [one, other] = [from, to].map((end) => sub(pts.get(end!)!, pts.get(vertex!)!));
  // Rounding can push the cosine of a straight angle just below -1, where `acos` gives NaN.
  const angle = Math.acos(Math.max(-1, dot(one!, other!) / length(one!) / length(other!)));
  expect(result.partial).toBeUndefined();
  // One decimal place means within 0.05°. In the last row, 40° at the apex A leaves (180 - 40) / 2
  // = 70° at B.
  expect((angle * 180) / Math.PI).toBeCloseTo(degrees, 1);
});

// 73° is told of no particular corner, so the message has to quote the phrase back.
it("shows no triangle as whole without the angle that is told of it", () => {
  const result = generateFromProblem("tam giác ABC, một góc nào đó của nó bằng 73°", { mode: "2d" });
  expect(result).toMatchObject({
    partial: { message: expect.stringContaining("một góc nào đó của nó bằng 73°") },
  });
});
