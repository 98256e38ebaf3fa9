/*
 * Checks how a statement gets from raw text to a drawn figure. Tables first pin the steps that
 * `generate` relies on: repair of signs, choice of frame, the test for geometry, names of points.
 * `run` then plays the engine with a stub and reports who drew, while the real figure compiler
 * judges each figure. The last test feeds long repetitive texts to the solver of every frame.
 */
import { expect, it } from "vitest";
import { compileFigureCode } from "../../figure/compile";
import type { GenerationResult } from "../../problem_engine";
import { UniversalFigureEnhancer } from ".";
import { hasGeoSignal } from "./kinds";
import { extractNamedPointsRaw } from "./phrases";

const { generate, repairGeoTextPlus, detectModeSmart } = UniversalFigureEnhancer;
const figures = { compileFigureCode };

it.each([
  ["Trong 0 xyz cho a²  −  b", "Trong Oxyz cho a^2 - b"],
  ["hình chóp S.ABCO, AB′ và C’", "hình chóp S.ABCD, AB' và C'"],
  ["Cho tam gia\u0301c\nABC ", "Cho tam giác ABC"],
])("writes %j with plain signs", (text, expected) => {
  expect(repairGeoTextPlus(text)).toBe(expected);
  // Repair must leave repaired text alone, since `detectModeSmart` repairs again whatever its
  // caller may have repaired before.
  expect(repairGeoTextPlus(expected)).toBe(expected);
});

// Near misses are what matter here: "A(0,5; 1,5)" has two coordinates with decimal commas, not
// four, and a tetrahedron given by a plane's equation is "oxyz", not "3d".
it.each([
  ["ba tia Ox, Oy, Oz đôi một vuông góc", "3d"],
  ["Cho A(1; 2; 3)", "oxyz"],
  ["(P): 2x - y + 2z - 3 = 0", "oxyz"],
  ["Cho A(1; 2)", "oxy"],
  ["Cho A(0,5; 1,5)", "oxy"],
  ["Trong hệ trục Oxy, quả cầu lông bay theo đường y = 4x - x²", "oxy"],
  ["parabol (P)", "oxy"],
  ["f(x) = 3 - x", "oxy"],
  ["d: x = 1 + 2t; y = 3 - t", "oxy"],
  ["đồ thị hàm số y = x²", "oxy"],
  ["đường thẳng d: x/3 + y/4 = 1", "oxy"],
  ["Lập phương trình đường thẳng qua A(1; 2)", "oxy"],
  ["hình chóp S.ABCD", "3d"],
  ["Mặt phẳng x/2 + y/3 + z/4 = 1 cắt Ox tại A. Thể tích khối tứ diện OABC", "oxyz"],
  ["Tam giác ABC có AB = 2,5", "2d"],
])("classes %s as %s", (text, kind) => {
  expect(detectModeSmart(text)).toBe(kind);
});

// "Cho A và B" holds no geometric word and passes by its two point names alone.
it.each([
  ["Tính 12 + 35 : 7", false],
  ["Cho A và B", true],
  ["AB = 3", true],
  ["góc nhọn", true],
])("finds geometry in %s: %s", (text, expected) => {
  expect(hasGeoSignal(text)).toBe(expected);
});

it("reads the names of points", () => {
  const text = "Cho hình chóp S.ABCD có SA vuông góc với đáy. Gọi M là trung điểm SC.";
  // S, A and C occur again in "SA" and "SC", yet each name is listed once, in the order of first
  // appearance.
  expect(extractNamedPointsRaw(text)).toEqual(["S", "A", "B", "C", "D", "M"]);
});

const TRIANGLE = "Cho tam giác ABC vuông tại A.";
const engineFigure = (code: string): GenerationResult => ({
  ok: true,
  mode: "2d",
  code,
  mode3: false,
  th: 0,
  ph: 0,
  provider: "engine",
});

/** Who drew the figure, and whether the engine was asked. */
function run(text: string, options: Parameters<typeof generate>[3], code = "") {
  const asked: string[] = [];
  const engine = {
    generateFromProblem: (_problem: string, { mode }: { mode: string }) => {
      asked.push(mode);
      // Empty `code` plays an engine that throws, which `generate` must survive.
      if (!code) throw new Error("engine");
      return engineFigure(code);
    },
  };
  const result = generate(engine, figures, text, options);
  // Nothing before the colon means that the engine was not asked.
  return `${asked.join(" ")}: ${result.ok ? result.provider : result.message.slice(0, 20)}`;
}

// "doan A B" joins points that were never placed, so it does not compile. In "2d" the fallback
// replaces it; in "3d" the fallback has no figure to offer, and the engine's result comes back as
// it was.
it.each<[string, Parameters<typeof generate>[3], string, string]>([
  [TRIANGLE, undefined, "A = (0, 0)", "2d: engine"],
  [TRIANGLE, undefined, "doan A B", "2d: universal-2d"],
  [TRIANGLE, undefined, "", "2d: universal-2d"],
  [TRIANGLE, { fallbackOnly: true }, "A = (0, 0)", ": universal-2d"],
  [TRIANGLE, { mode: "3d" }, "doan A B", "3d: engine"],
  ["Cho A(1; 2; 3)", { mode: "auto", fallbackOnly: true }, "", ": universal-oxyz"],
  ["Cho A(1; 2)", { mode: "oxy" }, "A = (0, 0)", ": universal-oxy2d"],
  ["Tính 12 + 35 : 7", { fallbackOnly: true }, "", ": Úi, câu này hơi khó "],
])("draws %s with %j when the engine says %j", (text, options, code, expected) => {
  expect(run(text, options, code)).toBe(expected);
});

it("leaves what contradicts itself to the engine's refusal", () => {
  const refusal = { ok: false, mode: "3d", reason: "3d-miss", message: "no", isFinal: true } as const;
  // The fallback can draw this triangle, so only `isFinal` holds it back. `toBe` asks for the very
  // same object.
  expect(generate({ generateFromProblem: () => refusal }, figures, TRIANGLE)).toBe(refusal);
});

const UNITS =
  "A, |AB, |M là |x + |x^2 + y^2 + |((|d: x + y = 1 |A(1; 2) |cắt Ox |d cắt d tại A, |qua A |tiếp tuyến |tam giác ABC |" +
  "trung điểm |là giao điểm của AB và |hình chiếu của A |(ABC) |ABC.A'B'C' |vuông góc với |AB = CD |đường cao |y = |(1+|đáy |1,|'";

/** In characters. The engine refuses longer texts, and then nobody else is asked. */
const LONGEST = 3000;

it("comes to an end on long hostile texts", () => {
  for (const unit of UNITS.split("|")) {
    // `repeat` drops the fraction: 13 characters of "tam giác ABC " go 230 times into 3000. The
    // point in front gives every text a geometric signal, so the solvers are reached.
    const text = `Cho A(1; 2) ${unit.repeat(LONGEST / unit.length)}`;
    for (const mode of ["oxyz", "3d", "oxy", "2d"] as const)
      generate(null, figures, text, { mode, fallbackOnly: true });
  }
}, 200_000);
