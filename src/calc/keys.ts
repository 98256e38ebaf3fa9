/**
 * The keys: what stands on them and which token each gives plainly, after SHIFT
 * and after ALPHA. A label without a token is an action of the screens.
 *
 * Labels are markup, made of the constants of this file only.
 */
import { type CalcToken, VAR_E, VARS } from "./parse";

type Legend = readonly [label?: string, token?: CalcToken];

export interface CalcKey {
  id: string;
  /** "fn" dark function keys, "num" large light ones, "del" DEL and AC. */
  kind: "fn" | "num" | "del";
  main: Legend;
  shift: Legend;
  alpha: Legend;
  /** What a screen reader says where the label is a drawing. */
  name?: string;
}

const SLOT = '<span class="calc-slot"></span>';
const X = "<i>x</i>";
const up = (label: string): string => `<sup>${label}</sup>`;
const down = (label: string): string => `<sub>${label}</sub>`;
const stacked = (top: string, bottom: string): string =>
  `<span class="calc-stack"><span>${top}</span><span>${bottom}</span></span>`;

const key =
  (kind: CalcKey["kind"]) =>
  (id: string, main: Legend, shift: Legend = [], alpha: Legend = [], name?: string): CalcKey => ({
    id,
    kind,
    main,
    shift,
    alpha,
    name,
  });
const fn = key("fn");
const num = key("num");
const del = key("del");

export const TOP_L: readonly CalcKey[] = [fn("optn", ["OPTN"]), fn("calc", ["CALC"], ["SOLVE"], ["=", "="])];

export const TOP_R: readonly CalcKey[] = [
  fn("integ", [`∫${SLOT}`, "∫("], [`${stacked("d", `d${X}`)}${SLOT}`, "d/dx("], [":", ":"], "Tích phân"),
  fn("xvar", [X, "X"], [`Σ${SLOT}`, "Σ("], [`∏${SLOT}`, "Π("]),
];

export const KEY_ROWS: readonly (readonly CalcKey[])[] = [
  [
    fn("frac", [stacked(SLOT, SLOT), "⌟"], [SLOT + stacked(SLOT, SLOT), "MF("], ["÷R", "÷R"], "Phân số"),
    fn("sqrt", [`√${SLOT}`, "√("], [`∛${SLOT}`, "∛("], [], "Căn bậc hai"),
    fn("sq", [X + up("2"), "²"], [X + up("3"), "³"], [], "Bình phương"),
    fn("pow", [X + up(SLOT), "^("], [`ⁿ√${SLOT}`, "ⁿ√("], [], "Lũy thừa"),
    fn(
      "logab",
      [`log${down(SLOT)}${SLOT}`, "logab("],
      [`10${up(SLOT)}`, "10^("],
      [],
      "Lôgarit cơ số tùy chọn",
    ),
    fn("ln", ["ln", "ln("], [`e${up(SLOT)}`, "e^("]),
  ],
  [
    fn("neg", ["(-)", "-"], ["log", "log("], ["A", "A"], "Dấu âm"),
    fn("deg", ["°′″", "°"], ["FACT"], ["B", "B"], "Độ"),
    fn("inv", [X + up("-1"), "⁻¹"], [`${X}!`, "!"], ["C", "C"], "Nghịch đảo"),
    fn("sin", ["sin", "sin("], [`sin${up("-1")}`, "sin⁻¹("], ["D", "D"]),
    fn("cos", ["cos", "cos("], [`cos${up("-1")}`, "cos⁻¹("], ["E", VAR_E]),
    fn("tan", ["tan", "tan("], [`tan${up("-1")}`, "tan⁻¹("], ["F", "F"]),
  ],
  [
    fn("sto", ["STO"], ["RECALL"]),
    fn("eng", ["ENG"], ["∠ ←"], ["<i>i</i>"]),
    fn("lp", ["(", "("], ["Abs", "Abs("], [X, "X"]),
    fn("rp", [")", ")"], [",", ","], ["<i>y</i>", "Y"]),
    fn(
      "sd",
      ["S⇔D"],
      [`${SLOT}${stacked("b", "c")}⇔${stacked("d", "c")}`],
      ["<i>z</i>", "Z"],
      "Đổi phân số và số thập phân",
    ),
    fn("mplus", ["M+"], ["M-"], ["M", "M"]),
  ],
];

const digit = (d: string, shift?: string): CalcKey => num(d, [d, d], [shift]);

export const NUM_ROWS: readonly (readonly CalcKey[])[] = [
  [
    digit("7", "CONST"),
    digit("8", "CONV"),
    digit("9", "RESET"),
    del("del", ["DEL"], ["INS"], ["UNDO"]),
    del("ac", ["AC"], ["OFF"]),
  ],
  [
    digit("4"),
    digit("5"),
    digit("6"),
    num("mul", ["×", "×"], ["<i>n</i>P<i>r</i>", "nPr"], ["GCD", "GCD("]),
    num("div", ["÷", "÷"], ["<i>n</i>C<i>r</i>", "nCr"], ["LCM", "LCM("]),
  ],
  [
    digit("1"),
    digit("2"),
    digit("3"),
    num("add", ["+", "+"], ["Pol", "Pol("], ["Int", "Int("]),
    num("sub", ["−", "-"], ["Rec", "Rec("], ["Intg", "Intg("]),
  ],
  [
    num("0", ["0", "0"], ["Rnd", "Rnd("]),
    num("dot", [".", "."], ["Ran#", "Ran#"], ["RanInt", "RanInt("]),
    num("exp", [`×10${up(X)}`, "E"], ["π", "π"], ["e", "e"], "Nhân lũy thừa của 10"),
    num("ans", ["Ans", "Ans"], ["%", "%"], ["PreAns", "PreAns"]),
    num("eq", ["="], ["≈"]),
  ],
];

const KEYS = new Map(
  [TOP_L, TOP_R, ...KEY_ROWS, ...NUM_ROWS].flat().map((entry): [string, CalcKey] => [entry.id, entry]),
);

/** Keys whose ALPHA label is a variable, and that variable. */
export const ALPHA_VAR: ReadonlyMap<string, string> = new Map(
  [...KEYS.values()].flatMap(({ id, alpha: [, token] }): [string, string][] => {
    const name = token === VAR_E ? "E" : token;
    return name && VARS.some((variable) => variable === name) ? [[id, name]] : [];
  }),
);

/** The hexadecimal digits of the Base-N mode. */
export const HEX_KEY: ReadonlyMap<string, CalcToken> = new Map([
  ["neg", "A"],
  ["deg", "B"],
  ["inv", "C"],
  ["sin", "D"],
  ["cos", VAR_E],
  ["tan", "F"],
]);

/** The token that a key types, if any. ENG types only in the Complex mode. */
export function keyToToken(
  id: string,
  shift: boolean,
  alpha: boolean,
  complex: boolean,
): CalcToken | undefined {
  if (id === "eng") return complex ? (shift && !alpha ? "∠" : "i") : undefined;
  const entry = KEYS.get(id);
  return (alpha ? entry?.alpha : shift ? entry?.shift : entry?.main)?.[1];
}
