/*
 * Runs calculator lines from typed text to written result: tokenize and parse build the tree,
 * makeEval evaluates it, and formatValue turns the number into the text that the tables compare.
 * Lines with matrices, vectors or the variable E come as ready token arrays and skip tokenize.
 * Every evaluation gets a new evaluator over one shared set of arrays, so steps counted in one
 * case do not carry into the next. Refusals are checked by the error name inside the thrown
 * message.
 */
import { describe, expect, it } from "vitest";
import { makeEval } from "./evaluate";
import type { CalcEnv, Variables } from "./functions";
import { C, type CalcValue } from "./number";
import { parse, tokenize, usedVars, VAR_E } from "./parse";
import { formatValue } from "./write";

/**
 * MatA has determinant -2 and can be inverted; the second row of MatB is twice the first, so its
 * determinant is 0. VctA and VctB are perpendicular, and VctC has a third component to provoke
 * dimension errors.
 */
const STORE = {
  MatA: {
    mat: [
      [1, 2],
      [3, 4],
    ],
  },
  MatB: {
    mat: [
      [1, 2],
      [2, 4],
    ],
  },
  VctA: { vec: [1, 0] },
  VctB: { vec: [0, 1] },
  VctC: { vec: [1, 2, 3] },
};

/**
 * The given env is spread last, so a case overrides only the settings it names and otherwise runs
 * in degrees without complex numbers.
 */
function value(line: string | string[], env: Partial<CalcEnv> = {}, vars: Variables = {}): CalcValue {
  const tokens = typeof line === "string" ? tokenize(line) : line;
  return makeEval({ angle: "deg", complex: false, store: STORE, ...env })(parse(tokens), vars);
}
/**
 * An array has no "re" and is written as "array", so an unexpected matrix shows up as a wrong
 * text.
 */
function written(line: string | string[], env?: Partial<CalcEnv>, vars?: Variables): string {
  const z = value(line, env, vars);
  return "re" in z
    ? formatValue(z, { exact: true, fix: null, norm: 2 }, false, { surd: true }).text
    : "array";
}

describe("school exercises with known answers", () => {
  // Some rows settle a reading: 2^(3)^(2) groups from the left, (2^3)^2 = 64; 200+10% adds a plain
  // hundredth, 200 + 0.1 = 2001/10; in ∫(∫(X,0,1),0,2) the inner integral is the constant 1/2, so
  // the outer one gives 1.
  it.each([
    ["2+3×4", "14"],
    ["-2²", "-4"],
    ["(-2)²", "4"],
    ["2^(3)^(2)", "64"],
    ["2⌟3²", "2/9"],
    ["F(1⌟2)+F(1⌟3)", "5/6"],
    ["MF(2,1⌟3)", "7/3"],
    ["MF(-2,1⌟3)", "-7/3"],
    ["E3", "1000"],
    ["2E-3", "1/500"],
    ["πE3", "1000π"],
    ["0.1+0.2-0.3", "0"],
    ["√(2)²-2", "0"],
    ["610.12-607.93-2.19", "0"],
    ["123456.7-123456.6", "1/10"],
    ["(100÷3-33)×3-1", "0"],
    ["(4+√(10))²-8(4+√(10))+6", "0"],
    ["1.1-1-0.1+1E-30", "1×10^-30"],
    ["(1E9+1-1E9)÷4-0.2499999", "0.0000001"],
    ["33333333²-33333332×33333334", "1"],
    ["Σ(sin(X),1,360)", "0"],
    ["sin⁻¹(2sin(30))", "90"],
    ["cos⁻¹(√(2)×√(2)÷2)", "0"],
    ["sin(3cos⁻¹(0.5))", "0"],
    ["log(tan(45))", "0"],
    ["6.626E-34×3E8÷500E-9", "3.9756×10^-19"],
    ["200+10%", "2001/10"],
    ["sin(30", "1/2"],
    ["sin(180)", "0"],
    ["cos(45)", "√2/2"],
    ["tan(45)", "1"],
    ["sin⁻¹(0.5)", "30"],
    ["log(1000)", "3"],
    ["logab(2,8)", "3"],
    ["logab(100", "2"],
    ["ⁿ√(3,1000)", "10"],
    ["ⁿ√(3,-8)", "-2"],
    ["(-8)^(1÷3)", "-2"],
    ["(-8)^(2÷3)", "4"],
    ["5nPr2", "20"],
    ["5nCr2", "10"],
    ["200nCr198", "19900"],
    ["60nCr30", "1.182645816×10^17"],
    ["1E15nCr1E15", "1"],
    ["100!÷98!", "9900"],
    ["(0.03÷0.01)!", "6"],
    ["Int(0.29×100)", "29"],
    ["Int(123456789.9999)", "123456789"],
    ["Int(-2.5)", "-2"],
    ["Intg(-2.5)", "-3"],
    ["GCD(0,0)", "1"],
    ["LCM(4,6)", "12"],
    ["Σ(X,1,100)", "5050"],
    ["Π(X,1,5)", "120"],
    ["∫(X²,0,3)", "9"],
    ["∫(X²,3,0)", "-9"],
    ["∫(√(X),0,1)", "2/3"],
    ["∫(√(4-X²),0,2)", "π"],
    ["∫(Abs(X²-3X+2),0,3)", "11/6"],
    ["∫(1÷√(X),0,1)", "2"],
    ["∫(Abs(X-0.001),0,1)", "0.499001"],
    ["∫(e^(-X),0,1E6)", "1"],
    ["∫(∫(X,0,1),0,2)", "1"],
    ["d/dx(X³,2)", "12"],
    ["d/dx(1÷X,1E6)", "-1×10^-12"],
    ["d/dx(ln(X),0.0005)", "2000"],
    ["d/dx(sin(X),0)", "0.01745329252"],
    ["d/dx(X³-3X²+1E8,2)", "0"],
    ["Σ(1÷X,1,1000)", "7.485470861"],
    ["det(Identity(3))", "1"],
  ])("%s = %s", (line, text) => {
    expect(written(line)).toBe(text);
  });

  // The degree mark converts here: 30°15°36° is 30 + 15/60 + 36/3600 = 30.26 degrees in radians,
  // and ×180÷π brings back 30.26 = 1513/50. The derivative of sin(100πX) at 40 is 100π, about
  // 314.16, which Int cuts to 314.
  it.each([
    ["sin(π)", "0"],
    ["cos(π÷2)", "0"],
    ["tan⁻¹(1)", "π/4"],
    ["∫(sin(X),0,π)", "2"],
    ["∫(Abs(sin(X)),0,100)", "63.86231887"],
    ["Int(d/dx(sin(100πX),40))", "314"],
    ["180°", "π"],
    ["30°15°36°×180÷π", "1513/50"],
  ])("%s = %s in radians", (line, text) => {
    expect(written(line, { angle: "rad" })).toBe(text);
  });

  // Angles stay in degrees, since only the complex flag changes: 1∠120 cubed is 1∠360 = 1, and
  // minus 1 leaves 0.
  it.each([
    ["√(-4)", "2i"],
    ["ln(-1)", "πi"],
    ["(3+4i)÷(1-2i)", "-1 + 2i"],
    ["(-8)^(0.5)", "2√2i"],
    ["2∠90", "2i"],
    ["(1∠120)^(3)-1", "0"],
    ["1.6E-19i", "1.6×10^-19i"],
    ["Arg(1+i)", "45"],
    ["Abs(3+4i)", "5"],
    ["e^(πi)", "-1"],
  ])("%s = %s in complex numbers", (line, text) => {
    expect(written(line, { complex: true })).toBe(text);
  });

  it("reads variables, E among them", () => {
    const vars = { X: C(4), E: C(7) };
    // Division and the unwritten product go from left to right: (1÷2)×4 = 2, not 1÷8.
    expect(written("1÷2X", {}, vars)).toBe("2");
    // The variable needs its own token because E in a typed line is the power of ten, as in 2E-3.
    expect(written(["2", VAR_E], {}, vars)).toBe("14");
    expect(written(["Rnd(", "1", "÷", "3", ")"], { fix: 2 })).toBe("33/100");
  });

  it("computes with matrices and vectors", () => {
    const array = (...tokens: string[]) => value(tokens);
    expect(array("MatA", "×", "MatA")).toEqual({
      mat: [
        [7, 10],
        [15, 22],
      ],
    });
    expect(array("MatA", "^(", "0", ")")).toEqual({
      mat: [
        [1, 0],
        [0, 1],
      ],
    });
    // Plane vectors multiply as if their third component were 0, so the product has three
    // components.
    expect(array("VctA", "×", "VctB")).toEqual({ vec: [0, 0, 1] });
    // On the left a vector acts as a row and picks the first row of MatA; on the right, in the
    // next check, it acts as a column and picks the first column.
    expect(array("VctA", "×", "MatA")).toEqual({ vec: [1, 2] });
    expect(array("MatA", "×", "VctA")).toEqual({ vec: [1, 3] });
    expect(array("Rref(", "MatB", ")")).toEqual({
      mat: [
        [1, 2],
        [0, 0],
      ],
    });
    expect(written(["det(", "MatA", ")"])).toBe("-2");
    // The determinant of the power is the power of the determinant: (-2)^(-2) = 1/4.
    expect(written(["det(", "MatA", "^(", "-", "2", ")", ")"])).toBe("1/4");
    expect(written(["Angle(", "VctA", ",", "VctB", ")"])).toBe("90");
    expect(written(["Angle(", "VctC", ",", "0", ".", "7", "VctC", ")"])).toBe("0");
  });
});

describe("errors", () => {
  // Each row packs its lines into one string, parted by " | ". Among them, tan(810) is tan(90)
  // after two full turns, and Σ(X,1,1000002) spans one step more than the sum allows.
  it.each([
    ["Syntax", "(2,3) | sin(30,2) | 2E | 2E+3 | 1.2.3 | . | 2+ | F(1,2) | 1=2= | Sum(1) | Pol(1,1)+1"],
    [
      "Math",
      "1÷0 | 171! | 2.5! | 2nCr5 | 1E15nCr5E14 | tan(90) | tan(810) | √(-4) | (-8)^(0.5) | ln(0) | logab(1,5) | GCD(2.5,5) | Σ(X,1,1000002) | ∫(1÷X,-1,1) | ∫(1÷(X-1),0,3) | ∫(1÷(X-1),0,8) | d/dx(1÷X,0) | d/dx(Int(X),2) | 0^(-1)",
    ],
  ])("%s: %s", (code, lines) => {
    // The line is also passed as the message, so a failure names the entry of the packed string
    // that caused it.
    for (const line of lines.split(" | ")) expect(() => value(line), line).toThrow(code);
  });

  it.each([
    ["Dim", ["MatA", "+", "2"]],
    ["Dim", ["VctA", "•", "VctC"]],
    ["Math", ["MatB", "⁻¹"]],
    ["Math", ["MatA", "÷", "0"]],
    ["Math", ["MatA", "^(", "5", "1", ")"]],
    ["Variable ERROR", ["MatD"]],
  ])("%s: %s", (code, tokens) => {
    expect(() => value(tokens)).toThrow(code);
  });

  it("ends nested sums that would freeze the page", () => {
    // Each sum alone is within its own limit of terms. The step count shared by both passes 4e6
    // during the fourth outer term, and that raises the error.
    expect(() => value("Σ(Σ(X,1,1000000),1,1000000)")).toThrow("Math");
  });
});

it("asks for variables in the order of the line, limits first", () => {
  // X is bound by the integral and not asked for, while the limit B comes before A from the body.
  // In the next line the second X is the point of the derivative, outside the binding, so it is
  // asked for.
  expect(usedVars(parse(tokenize("∫(AX,0,B)")))).toEqual(["B", "A"]);
  expect(usedVars(parse(tokenize("d/dx(X²,X)")))).toEqual(["X"]);
  expect(usedVars(parse(["PreAns", "+", "Ans"]))).toEqual(["PreAns"]);
});
