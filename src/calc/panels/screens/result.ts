/** The screens with an answer: how it is shown, and where each key leads from it. */
import { baseShow } from "../../basen";
import { ALPHA_VAR } from "../../keys";
import { tokensText } from "../../line";
import { asWhole, isArr, isMat } from "../../number";
import { type CalcToken, tokText } from "../../parse";
import { arrOut, type CalcText, decimalOut, engOut, formatValue, plain } from "../../write";
import { inputHtml, row } from "../draw";
import {
  type CalcResult,
  conversionLabel,
  insertTok,
  openInput,
  SCREEN,
  showError,
  state,
  tokenOf,
} from "../state";
import { doEquals, historyStep, STO_HINT } from "./equals";
import { addToMemory, showRcl, storeResult } from "./memory";
import { openOptn } from "./optn";
import { startCalc, startSolve } from "./prompts";

/** Tokens that continue with the answer on show. */
const CONTINUES: readonly CalcToken[] = "+ - × ÷ ² ³ ⁻¹ ^( ! % ⌟ nPr nCr".split(" ");

/**
 * Matrix and vector answers have tokens of their own, so a continued line must name the right one.
 */
function ansToken(result: CalcResult | null): CalcToken {
  if (!result || !isArr(result.z)) return "Ans";
  return isMat(result.z) ? "MatAns" : "VctAns";
}

/** After a result an operator continues with it; anything else starts a new line. */
function startNewInputIfResult(token: CalcToken): void {
  if (state.screen !== "result" && state.screen !== "solveResult") return;
  // After a result, + opens the line with Ans and the sign follows it, while 7 opens an empty line
  // and stands there alone.
  openInput(CONTINUES.includes(token) ? [ansToken(state.result)] : []);
}

/** Back to the typed line. */
function editLine(cur = state.cur): void {
  // The default for cur is read when the function is called, before openInput runs; setting it
  // again afterwards restores the position.
  openInput(state.tokens);
  state.cur = cur;
}

function factorise(result: CalcResult): void {
  const v = isArr(result.z) ? undefined : asWhole(result.z.re);
  // Numbers below 2 have no prime factors. The limit of 1e10 keeps trial division to divisors of
  // at most 100000.
  if (v === undefined || Math.abs(v) < 2 || Math.abs(v) > 1e10) {
    state.toast = "FACT: cần số nguyên";
    return;
  }
  const factors: [prime: number, count: number][] = [];
  let rest = Math.abs(v);
  // For 360, p = 2 divides three times and leaves 45, p = 3 twice and leaves 5; then 3 * 3 is
  // followed by 4 * 4 > 5, which ends the loop. Because each factor is divided out completely, a
  // composite p never divides the rest.
  for (let p = 2; p * p <= rest; p++) {
    let count = 0;
    for (; rest % p === 0; rest /= p) count++;
    if (count > 0) factors.push([p, count]);
  }
  // What is left has no divisor up to its square root, so it is a prime itself: the 5 in
  // 2^3×3^2×5.
  if (rest > 1) factors.push([rest, 1]);
  // Only the way of writing a power differs between the page and plain text; sign and order are
  // shared. For -12 the text is -2^2×3.
  const written = (power: (count: number) => string): string =>
    (v < 0 ? "-" : "") + factors.map(([p, count]) => p + (count > 1 ? power(count) : "")).join("×");
  result.fact = { html: written((n) => `<sup>${n}</sup>`), text: written((n) => `^${n}`) };
}

/** ENG shows the value times a power of 1000, one step further at each press. */
function engineering(result: CalcResult, isUp: boolean): void {
  // Zero has no logarithm to take a power from, and arrays and base results are not written this
  // way.
  if (isArr(result.z) || result.base || result.z.re === 0 || state.mode === "cmplx") return;
  // Rounds the exponent down to a multiple of 3: 12345 gives 3, shown as 12.345 times 10^3, and
  // 0.05 gives -3, shown as 50 times 10^-3.
  const first = 3 * Math.floor(Math.log10(Math.abs(result.z.re)) / 3);
  // The first press shows that exponent in either direction; later ones add or subtract 3, up to
  // 15 away from it.
  const next = result.engE === undefined ? first : result.engE + (isUp ? 3 : -3);
  // Further on the mantissa would need an exponent of its own.
  if (Math.abs(next - first) <= 15) result.engE = next;
}

type KeyAction = (result: CalcResult, shift: boolean) => void;

const ACTIONS: Readonly<Record<string, KeyAction>> = {
  ac: () => openInput(),
  sto(_, shift) {
    // Plain STO stores nothing yet: it arms pendingSto, and the next key goes through the check in
    // resultKey.
    if (shift) showRcl();
    else Object.assign(state, { pendingSto: true, toast: STO_HINT });
  },
  // The plain key also clears the factors and the ENG exponent, because answerOf prefers both and
  // would hide the switch between forms.
  sd(result, shift) {
    if (shift) Object.assign(result, { mixed: !result.mixed, showDec: false });
    else Object.assign(result, { showDec: !result.showDec, fact: undefined, engE: undefined });
  },
  eq(result, shift) {
    if (shift) Object.assign(result, { showDec: true, mixed: false });
    else doEquals();
  },
  eng: engineering,
  // Left and DEL continue at the end of the line, right at its start.
  left: () => editLine(state.tokens.length),
  del: () => editLine(state.tokens.length),
  right: () => editLine(0),
  up() {
    // The line is reopened first, so that the history step starts from the input screen.
    editLine();
    historyStep(1);
  },
  calc(_, shift) {
    editLine();
    if (shift) startSolve();
    else startCalc();
  },
  mplus: (_, shift) => addToMemory(shift),
  optn() {
    editLine();
    openOptn();
  },
};

/** ALPHA turns these keys into letters and signs. */
const TYPES_WITH_ALPHA = ["sd", "mplus", "eng"];

function resultKey(id: string, shift: boolean, alpha: boolean): void {
  const { result } = state;
  if (!result) return;
  // The request lasts for one key. A variable's key stores with or without ALPHA; another key
  // pressed with ALPHA is swallowed, and without ALPHA it does its usual work.
  if (state.pendingSto) {
    state.pendingSto = false;
    const name = ALPHA_VAR.get(id);
    if (name) storeResult(name);
    if (name || alpha) return;
  }
  // The sign goes into the line that was typed, not a new one, so an expression just calculated
  // can be turned into an equation.
  if (id === "calc" && alpha) {
    editLine();
    insertTok("=");
    return;
  }
  if (id === "deg" && shift) {
    factorise(result);
    return;
  }
  // These keys type a token instead of acting. ENG does so in cmplx mode even without ALPHA.
  const types = (alpha && TYPES_WITH_ALPHA.includes(id)) || (id === "eng" && state.mode === "cmplx");
  const action = types ? undefined : ACTIONS[id];
  if (action) {
    action(result, shift);
    return;
  }
  const token = tokenOf(id, shift, alpha);
  // A key without a token changes nothing, so the answer stays on show.
  if (!token) return;
  startNewInputIfResult(token);
  insertTok(token);
}

function answerOf(result: CalcResult): CalcText {
  const { z } = result;
  // The order decides what wins: base and array results first, then ENG, then factors, then a
  // pair, and the ordinary number format last.
  if (result.base && !isArr(z)) return plain(baseShow(z.re, state.base));
  if (isArr(z)) return arrOut(z, state.setup);
  if (result.engE !== undefined) return engOut(z.re, result.engE);
  return (
    result.fact ??
    result.pair ??
    formatValue(z, state.setup, result.showDec, { surd: true, mixed: result.mixed })
  );
}

/** The line as the page gets it; a conversion names its units. */
function lineText({ conversion }: CalcResult): string {
  const typed = tokensText(state.tokens);
  if (!conversion) return typed;
  // When Ans was converted the line is empty, so the saved source value stands in for it.
  return `${typed || conversion.from} (${conversionLabel(conversion.index, "en")})`;
}

function resultBody(): string {
  const { result } = state;
  if (!result) return "";
  let answer: CalcText;
  // Writing the answer can fail while the screen is being drawn. showError changes the state, but
  // this drawing still needs content, so the error screen's body is returned directly.
  try {
    answer = answerOf(result);
  } catch (error) {
    showError(error);
    return SCREEN.error?.body?.() ?? "";
  }
  state.canInsert = true;
  state.insertText = `${lineText(result)} = ${answer.text}`;
  // Arrays, base results and pairs get the strip row for the typed line in place of the input row.
  const isTall = isArr(result.z) || result.base || result.pair;
  const { conversion } = result;
  const units = conversion ? ` <small>${conversionLabel(conversion.index, state.setup.lang)}</small>` : "";
  const line = (conversion?.from ?? "") + inputHtml(state.tokens) + units;
  return row(isTall ? "lcd-strip" : "lcd-input", line) + row("lcd-result", answer.html);
}

SCREEN.result = { keys: resultKey, body: resultBody };

SCREEN.solveResult = {
  // = and SHIFT CALC ask for the values again and solve anew. The arrows and DEL return to the
  // line with the cursor where it was, unlike on the result screen.
  keys(id, shift, alpha) {
    if (id === "eq" || (id === "calc" && shift)) {
      editLine();
      startSolve();
    } else if (id === "left" || id === "right" || id === "del") editLine();
    else resultKey(id, shift, alpha);
  },
  body() {
    const { result, solveOut } = state;
    if (!result || !solveOut || isArr(result.z)) return "";
    const root = answerOf(result);
    const name = tokText(solveOut.name);
    state.canInsert = true;
    state.insertText = `${tokensText(state.tokens)}  ⇒  ${name} = ${root.text}`;
    const { lr } = solveOut;
    // Differences below 1e-12 count as rounding and show as 0. The question mark stands for a
    // value that is not finite, such as the NaN solveFor leaves when the check fails.
    const rest = Number.isFinite(lr) ? decimalOut(Math.abs(lr) < 1e-12 ? 0 : lr, state.setup).html : "?";
    return (
      row("lcd-input", inputHtml(state.tokens)) +
      row("lcd-result", `${name} = <b>${root.html}</b>`) +
      row("lcd-hint", `L-R = ${rest}`)
    );
  },
};
