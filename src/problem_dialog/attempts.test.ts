import { expect, it } from "vitest";
import { compileFigureCode } from "../figure/compile";
import { TavProblemFigureEngine as engine } from "../problem_engine";
import { drawProblem, type GenerationResult, type Generators } from "./attempts";
import { UniversalFigureEnhancer } from "./fallback";
import { type DialogMode, SAMPLE_PROBLEMS } from "./texts";

const figure = (code: string) =>
  ({ ok: true, mode: "2d", mode3: false, th: 0, ph: 0, provider: "", code }) as const;
/**
 * Has no `isFinal`, so drawProblem goes on to the next generator after it.
 */
const refusal = { ok: false, mode: "2d", reason: "no-match", message: "no" } as const;
const DRAWN = "A = (0, 0)";
/**
 * An answer that is ok but whose code has compile errors, so it must lose to a fallback that
 * draws.
 */
const BROKEN = "doan A B";

/** Which generators are asked, in order, and whose answer counts. */
function run(
  mode: DialogMode,
  hasCoordinates: boolean,
  answers: { engine?: string; prism?: string; fallback?: string },
): string {
  const asked: string[] = [];
  const answer = (name: string, code?: string) => {
    // Noted before the throw, so that a generator that breaks still shows up in the order.
    asked.push(name);
    if (code === "throws") throw new Error(name);
    return code ? figure(code) : refusal;
  };
  const generators: Generators = {
    engine: { generateFromProblem: () => answer("engine", answers.engine) },
    obliquePrism: () => answer("prism", answers.prism),
    fallback: () => answer("fallback", answers.fallback),
  };
  const result: GenerationResult = drawProblem(generators, "", mode, hasCoordinates);
  return `${asked.join(" ")}: ${result.ok ? result.code : result.message}`;
}

// A name missing from the answers means a refusal. In the second row prism and fallback could both
// draw, yet coordinates end the search after the engine.
it.each<[DialogMode, boolean, Parameters<typeof run>[2], string]>([
  ["auto", false, { engine: DRAWN }, `engine: ${DRAWN}`],
  ["auto", true, { prism: DRAWN, fallback: DRAWN }, "engine: no"],
  ["auto", false, { prism: DRAWN }, `engine prism: ${DRAWN}`],
  ["3d", false, { prism: "throws", fallback: DRAWN }, `engine prism fallback: ${DRAWN}`],
  ["2d", false, { engine: BROKEN, fallback: DRAWN }, `engine fallback: ${DRAWN}`],
  // The engine's figure stays the answer, so that the user is told that it did not come out
  ["2d", false, { engine: BROKEN }, `engine fallback: ${BROKEN}`],
  ["oxyz", true, { fallback: DRAWN }, "engine: no"],
])("in mode %s, coordinates %s, %j", (mode, hasCoordinates, answers, expected) => {
  expect(run(mode, hasCoordinates, answers)).toBe(expected);
});

const fallback: Generators["fallback"] = (text, kind) =>
  UniversalFigureEnhancer.generate(engine, { compileFigureCode }, text, { mode: kind, fallbackOnly: true });

it.each(SAMPLE_PROBLEMS)("draws the whole sample $label", ({ problem, mode }) => {
  const result = drawProblem({ engine, fallback }, problem, "auto", false);
  expect(result).toMatchObject({ ok: true, mode });
  // Even a `partial` of null would fail here: the key itself must be absent.
  expect(result).not.toHaveProperty("partial");
});

it("draws no plane figure for a round solid that the engine refuses", () => {
  for (const problem of [
    "Cho khối nón đỉnh S có đáy là đường tròn tâm O. Lấy A thuộc đường tròn đáy. Gọi X là điểm lạ của nón.",
    "Cho khối cầu tâm O. Gọi X là điểm lạ của tam giác ABC nội tiếp đường tròn (O).",
    "Cho tam giác ABC vuông tại A. Quay tam giác ABC quanh AB. Gọi X là điểm lạ của tam giác ABC.",
  ]) {
    const result = drawProblem({ engine, fallback }, problem, "auto", false);
    // A refusal passes as "3d"; only a figure drawn in another mode fails. The problem is the
    // message, to tell which one of the loop it was.
    expect(result.ok ? result.mode : "3d", problem).toBe("3d");
  }
});

it("asks nobody else for a figure that the statement itself rules out", () => {
  // The edges of a regular tetrahedron meet at 60°, so OA, OB and OC can't be perpendicular to
  // each other.
  const problem = "Cho tứ diện đều OABC có OA, OB, OC đôi một vuông góc.";
  expect(drawProblem({ engine, fallback }, problem, "auto", false).ok).toBe(false);
});

it("draws no bare line for graphs that it does not know", () => {
  const problem = "Cho hàm số y = 2^x và đường thẳng d: y = 3 - x.";
  // With coordinates the fallback is never asked, so the refusal has to come from the engine.
  expect(drawProblem({ engine, fallback }, problem, "auto", true).ok).toBe(false);
});

it.each([
  [
    "Cho hình chóp S.ABCD có đáy là hình vuông, SA = 5AB. Gọi X là điểm lạ của tam giác SBC.",
    "Gọi X là điểm lạ",
  ],
  ["Cho hình hộp ABCD.A'B'C'D'. Một mặt cầu lạ đi qua A. Gọi X là điểm lạ.", "Gọi X là điểm lạ"],
  ["Cho hình nón đỉnh S có đáy tâm O, đường kính AB. Gọi X là điểm lạ của tam giác SAB.", "X"],
  ["Cho tứ diện ABCD. Gọi X là điểm lạ của nó, M là trung điểm của AX, N là trung điểm của CD.", "M (bạn"],
])("draws what is understood of %s", (problem, unread) => {
  const result = drawProblem({ engine, fallback }, problem, "auto", false);
  // A refusal gives false here, which fails too. In the last row M hangs on the unknown X, so the
  // message must name M as well.
  expect(result.ok && result.partial?.message).toContain(unread);
});
