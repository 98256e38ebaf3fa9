/** What the = key makes of the input line, and the history of the lines that had an answer. */
import { toDegrees } from "../../../common/number";
import { baseEval } from "../../basen";
import { type Evaluator, makeEval } from "../../evaluate";
import { C, carg, cosDeg, cosRad, fail, realOf, sinDeg, sinRad, wholeOf } from "../../number";
import { type CalcNode, parse, VARS } from "../../parse";
import { formatValue } from "../../write";
import {
  attempt,
  checkAny,
  checkReal,
  env,
  openInput,
  setAns,
  setResult,
  showResult,
  state,
  variables,
} from "../state";

const MAX_HISTORY = 30;
export const STO_HINT = "STO → A B C D E F x y M";

export function doEquals(): void {
  if (state.tokens.length === 0) return;
  const done = attempt("input", () => {
    if (state.mode === "base") {
      baseEquals();
      return;
    }
    const tree = parse(state.tokens);
    const pair = pairOf(tree);
    if (pair) {
      showPair(pair);
      return;
    }
    setResult(assign(tree) ?? checkAny(makeEval(env())(expressionOf(tree), variables())));
    remember();
    state.history = state.history.slice(-MAX_HISTORY);
    state.histIdx = -1;
    if (state.pendingSto) state.toast = STO_HINT;
  });
  if (!done) state.pendingSto = false;
}

/** Only SOLVE reads an equation; here a line with "=" must be an assignment. */
const expressionOf = (tree: CalcNode): CalcNode => (tree.k === "eq" ? fail("Syntax") : tree);

/** The variable that a line like Y=3×4 stores into, and its right side. */
export function assignment(tree: CalcNode): { name: string; right: CalcNode } | undefined {
  if (tree.k !== "eq" || tree.a.k !== "var") return undefined;
  const { n: name } = tree.a;
  return VARS.some((variable) => variable === name) ? { name, right: tree.b } : undefined;
}

/** Carries out an assignment and gives its value. */
export function assign(tree: CalcNode) {
  const target = assignment(tree);
  if (!target) return undefined;
  const value = checkReal(makeEval(env())(target.right, variables()));
  state.vars[target.name] = value;
  return value;
}

function remember(): void {
  state.history.push({ tokens: [...state.tokens] });
}

function baseEquals(): void {
  state.baseAns = baseEval(state.tokens, state.base, state.baseAns);
  showResult({ z: C(state.baseAns), showDec: false, base: true });
  remember();
}

interface Pair {
  labels: [string, string];
  values: [number, number];
  /** Pol and Rec also store their values in X and Y. */
  stores: boolean;
}

/** The two answers of a line that is wholly ÷R, Pol or Rec. */
function pairOf(tree: CalcNode): Pair | undefined {
  const ev: Evaluator = makeEval(env());
  const operands = (...nodes: CalcNode[]) => nodes.map((node) => realOf(ev(node, variables())));
  if (tree.k === "divr") {
    const [x, y] = operands(tree.a, tree.b).map(wholeOf);
    if (y === 0) return fail("Math");
    const quotient = Math.trunc(x! / y!);
    return { labels: ["Q=", "R="], values: [quotient, x! - quotient * y!], stores: false };
  }
  if (tree.k !== "f" || (tree.f !== "Pol(" && tree.f !== "Rec(")) return undefined;
  const [a = 0, b = 0] = operands(...tree.a);
  const inDegrees = state.setup.angle === "deg";
  if (tree.f === "Pol(") {
    const angle = carg(C(a, b));
    const values: [number, number] = [Math.hypot(a, b), inDegrees ? toDegrees(angle) : angle];
    return { labels: ["r=", "θ="], values, stores: true };
  }
  const [cos, sin] = inDegrees ? [cosDeg(b), sinDeg(b)] : [cosRad(b), sinRad(b)];
  return { labels: ["x=", "y="], values: [a * cos, a * sin], stores: true };
}

function showPair({ labels, values, stores }: Pair): void {
  const showDec = !state.setup.exact;
  const written = values.map((x, i) => {
    const { html, text } = formatValue(C(x), state.setup, showDec, { surd: true });
    return { html: `<div>${labels[i]}${html}</div>`, text: labels[i] + text };
  });
  const [first, second] = values;
  if (stores) Object.assign(state.vars, { X: C(first), Y: C(second) });
  setAns(C(first));
  showResult({
    z: C(first),
    showDec,
    pair: { html: written.map((w) => w.html).join(""), text: written.map((w) => w.text).join(", ") },
  });
  remember();
}

/** ▲ brings an older line (+1), ▼ a newer one (-1). */
export function historyStep(dir: 1 | -1): void {
  const count = state.history.length;
  if (count === 0) return;
  const position = Math.max(0, Math.min(count - 1, state.histIdx + dir));
  openInput(state.history[count - 1 - position]!.tokens);
  state.histIdx = position;
}
