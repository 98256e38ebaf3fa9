/** CALC and SOLVE: both ask for the values of the line's variables, one after the other. */
import { makeEval } from "../../evaluate";
import { tokensHtml } from "../../line";
import { C, type Complex, fail, realOf } from "../../number";
import { solveNumeric } from "../../numeric";
import { parse, tokText, usedVars } from "../../parse";
import { row, typedHtml } from "../draw";
import {
  attempt,
  type CalcPrompt,
  checkReal,
  env,
  evalTokens,
  genericEdit,
  openInput,
  SCREEN,
  setLine,
  setResult,
  state,
  variables,
  writeAny,
} from "../state";
import { assign, assignment, doEquals } from "./equals";

/** PreAns can be asked for like a variable. */
const currentValue = (name: string): Complex => variables()[name] ?? C(0);
/**
 * PreAns has a field of its own in the state, so storing it among the variables would leave the
 * real one unchanged.
 */
function setValue(name: string, value: Complex): void {
  if (name === "PreAns") state.preAns = value;
  else state.vars[name] = value;
}

export function startCalc(): void {
  if (state.tokens.length === 0) return;
  attempt("input", () => {
    const ast = parse(state.tokens);
    // In an assignment only the right side is asked for, since the left side is what receives the
    // value: A=B+C asks for B and C.
    const list = usedVars(assignment(ast)?.right ?? ast);
    // With no variables to ask for, CALC works like =. The prompt keeps a copy of the tokens
    // because the line is reused for typing each value.
    if (list.length === 0) doEquals();
    else openPrompt({ kind: "calc", list, idx: 0, ast, exprTokens: [...state.tokens] });
  });
}

export function startSolve(): void {
  if (state.tokens.length === 0) return;
  attempt("input", () => {
    const ast = parse(state.tokens);
    const names = usedVars(ast);
    // X is solved for whenever it occurs, otherwise the first variable found; a line without
    // variables cannot be solved.
    const target = names.includes("X") ? "X" : (names[0] ?? fail("Can't Solve"));
    // The target is asked for last: A, X, B becomes A, B, X. The value given for it is where the
    // search starts.
    const list = [...names.filter((name) => name !== target), target];
    openPrompt({ kind: "solve", list, idx: 0, ast, target, exprTokens: [...state.tokens] });
  });
}

function openPrompt(prompt: CalcPrompt): void {
  state.prompt = prompt;
  beginPromptVar();
}

function beginPromptVar(): void {
  state.screen = state.prompt?.kind === "solve" ? "solvePrompt" : "calcPrompt";
  // Each value is typed on an empty line; the expression is safe in the prompt's exprTokens.
  setLine();
}

function promptKey(id: string, shift: boolean, alpha: boolean): void {
  const { prompt } = state;
  if (!prompt) return;
  if (id === "ac") closePrompt(prompt);
  else if (id !== "eq") genericEdit(id, shift, alpha);
  else if (attempt(state.screen, () => takeValue(prompt))) {
    // Runs only when the value was accepted. After a failure idx is unchanged, so the same
    // variable is still being asked for.
    if (++prompt.idx < prompt.list.length) beginPromptVar();
    else finish(prompt);
  }
}

function closePrompt(prompt: CalcPrompt): void {
  state.prompt = null;
  openInput(prompt.exprTokens);
}

function takeValue(prompt: CalcPrompt): void {
  // An empty entry keeps the value the variable already has.
  if (state.tokens.length > 0) setValue(prompt.list[prompt.idx]!, checkReal(evalTokens(state.tokens)));
}

function finish(prompt: CalcPrompt): void {
  // Closed before anything is evaluated, so that the original line is back in place even if the
  // calculation fails.
  closePrompt(prompt);
  attempt("input", () => {
    // For CALC, assign handles an assignment; when it returns nothing, the line is evaluated as a
    // plain expression.
    if (prompt.kind === "solve") solveFor(prompt);
    else setResult(assign(prompt.ast) ?? checkReal(makeEval(env())(prompt.ast, variables())));
  });
}

function solveFor({ ast, target: name = "X" }: CalcPrompt): void {
  const ev = makeEval({ ...env(), complex: false });
  // Taken once, before the search. Each trial overrides the target in a fresh object, so the
  // stored variables do not change while the solver runs.
  const known = variables();
  const f = (x: number): number => realOf(ev(ast, { ...known, [name]: C(x) }));
  // Starts from the target's current value, which the last prompt may just have set.
  const root = solveNumeric(f, currentValue(name).re);
  let rest = Number.NaN;
  // The difference at the root is tried separately: if it fails, rest stays NaN and the root is
  // still reported. The screen set at the end replaces whatever this attempt left behind.
  attempt("input", () => {
    rest = f(root);
  });
  // The root is kept both in the solved variable and in Ans, so later lines can use either.
  setValue(name, C(root));
  state.ans = C(root);
  state.solveOut = { name, x: root, lr: rest };
  state.result = { z: C(root), showDec: !state.setup.exact };
  state.screen = "solveResult";
}

function promptBody(): string {
  const { prompt } = state;
  if (!prompt) return "";
  const name = prompt.list[prompt.idx]!;
  const shown = tokText(name);
  const isTarget = prompt.kind === "solve" && name === prompt.target;
  // The present value is shown only until something is typed, as a reminder of what an empty entry
  // keeps.
  const old = `<span class="lcd-old">${writeAny(currentValue(name), true).html}</span>`;
  return (
    row("lcd-strip", tokensHtml(prompt.exprTokens, -1)) +
    (isTarget ? row("lcd-hint", `Solve for ${shown}`) : "") +
    row("lcd-input", `${shown} = `, state.tokens.length > 0 ? "" : old, typedHtml())
  );
}

// Both screens share their handlers; prompt.kind tells them apart where it matters.
SCREEN.calcPrompt = SCREEN.solvePrompt = { keys: promptKey, body: promptBody };
