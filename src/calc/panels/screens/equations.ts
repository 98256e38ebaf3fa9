/** Equation/Func and Inequality modes: their lists, and the roots on show. */
import type { ModeId } from "../../data";
import { C } from "../../number";
import { type EqnAnswer, joined, type Sign, solveIneq, solvePoly, solveSystem } from "../../solve";
import { type CalcText, formatValue, plain } from "../../write";
import { answersBody } from "../draw";
import {
  attempt,
  type CalcLine,
  listScreen,
  MODE_START,
  openList,
  resetToMode,
  SCREEN,
  scrollBy,
  state,
} from "../state";
import { polyLabel, startCoefEditor } from "./grids";

/**
 * The first entry has degree 2, so the handlers below add 2 to the chosen index.
 */
const DEGREES = ["ax² + bx + c", "ax³ + bx² + cx + d", "ax⁴ + bx³ + cx² + dx + e"];
/**
 * In the same order as the signs listed by SCREEN.ineqType, since the index chosen there picks
 * from here.
 */
const SIGNS: readonly Sign[] = [">", "<", "≥", "≤"];

/** Solves the grid and shows the answer; a failure leads back to the grid. */
const solveWith = (solver: (vals: number[][]) => EqnAnswer) => (): void => {
  attempt("eqnCoef", () => {
    // Each new solution starts in the form that the setup asks for, whatever the exact/decimal key
    // did to the last one.
    state.eqnDec = !state.setup.exact;
    state.eqnOut = solver(state.eqn!.vals);
    buildEqnLines();
    state.scroll = 0;
    state.screen = "eqnResult";
  });
};

const UNKNOWNS = ["x", "y", "z", "t"];

/** The answer as lines, in the form that the exact/decimal key asks for. */
function buildEqnLines(): void {
  // Reads the stored answer, so the lines can be rebuilt in the other form without solving again.
  const { msg, allExcept, sys = [], roots = [], extra = [], ineq = [] } = state.eqnOut ?? {};
  const write = (re: number, im = 0): CalcText =>
    formatValue(C(re, im), state.setup, state.eqnDec, { surd: true });
  const alone = (val: CalcText): CalcLine => ({ label: "", val });
  // Parts that the answer lacks add no lines. A root shows its exact form only if it has one and
  // decimals are off; otherwise its number is formatted.
  state.lines = [
    ...(msg ? [alone(plain(msg))] : []),
    ...(allExcept ? [alone(joined([plain("All Real Numbers ≠ "), joined(allExcept, "; ")]))] : []),
    ...sys.map((x, i) => ({ label: `${UNKNOWNS[i]} =`, val: write(x) })),
    ...roots.map(({ z, ex }, i) => ({
      label: `x<sub>${i + 1}</sub> =`,
      plain: `x${i + 1} =`,
      val: ex && !state.eqnDec ? ex : write(z.re, z.im),
    })),
    ...extra.map(({ label, z }) => ({ label: `${label} =`, val: write(z) })),
    ...ineq.map(alone),
  ];
}

/**
 * Gives a function, so the mode restarts when that is called and not while the screens are being
 * set up.
 */
const restart = (mode: ModeId) => (): void => resetToMode(mode);

MODE_START.eqn = () => openList("eqnType", "Equation/Func", ["Simul Equation", "Polynomial"]);
MODE_START.ineq = () => openList("ineqType", "Inequality · Degree?", DEGREES);

SCREEN.eqnType = listScreen((index) => {
  // Kept because the next list serves both kinds and must know which one its index belongs to.
  state.eqnKind = index === 0 ? "sys" : "poly";
  if (index === 0) openList("eqnSub", "Number of Unknowns?", ["2", "3", "4"]);
  else openList("eqnSub", "Degree?", DEGREES);
});

SCREEN.eqnSub = listScreen((index) => {
  const kind = state.eqnKind;
  // A polynomial's grid has a single row, while a system needs all rows.
  const solver = kind === "sys" ? solveSystem : (vals: number[][]) => solvePoly(vals[0]!);
  // The third choice, index 2, means 4 unknowns or degree 4.
  startCoefEditor({ kind, n: index + 2, onSolve: solveWith(solver) });
}, restart("eqn"));

SCREEN.ineqType = listScreen((index) => {
  state.ineqDeg = index + 2;
  // The signs > and < are written as entities, ready for markup.
  const escaped = ["&gt;", "&lt;", "≥", "≤"];
  openList(
    "ineqSign",
    "Inequality Type",
    escaped.map((sign) => `${polyLabel(state.ineqDeg)} ${sign} 0`),
  );
});

SCREEN.ineqSign = listScreen((index) => {
  const sign = SIGNS[index]!;
  // The sign is fixed here, but the setup is read only when the grid is solved.
  const onSolve = solveWith((vals) => solveIneq(vals[0]!, sign, state.setup));
  startCoefEditor({ kind: "ineq", n: state.ineqDeg, sign, onSolve });
}, restart("ineq"));

SCREEN.eqnResult = {
  keys(id, shift, alpha) {
    if (id === "sd" && !shift && !alpha) {
      state.eqnDec = !state.eqnDec;
      // The lines hold finished text, so switching the form means writing them anew.
      buildEqnLines();
    } else if (id === "eq" || id === "ac") state.screen = "eqnCoef";
    else scrollBy(id, state.lines?.length ?? 0);
  },
  body: answersBody,
};
