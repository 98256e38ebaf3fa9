/**
 * Editing a line of tokens. In the math layout some functions are templates:
 * typing one also puts in its separators and its close, so that its empty slots
 * exist before anything is typed, and the cursor walks from slot to slot.
 */
import { type CalcToken, isVarToken } from "./parse";

export interface EditLine {
  tokens: CalcToken[];
  /** The index before which the next token goes. */
  cur: number;
}

interface EditOptions {
  /** Templates are inserted whole. */
  math: boolean;
  /** In the line layout a token may replace the one at the cursor. */
  overwrite: boolean;
}

/** What follows each opener: its separators and its close. */
export const TEMPLATES: ReadonlyMap<CalcToken, readonly CalcToken[]> = new Map([
  ["F(", ["⌟", ")"]],
  ["MF(", [",", "⌟", ")"]],
  ["√(", [")"]],
  ["∛(", [")"]],
  ["ⁿ√(", [",", ")"]],
  ["^(", [")"]],
  ["logab(", [",", ")"]],
  ["e^(", [")"]],
  ["10^(", [")"]],
  ["Abs(", [")"]],
  ["∫(", [",", ",", ")"]],
  ["d/dx(", [",", ")"]],
  ["Σ(", [",", ",", ")"]],
  ["Π(", [",", ",", ")"]],
]);

const isOpener = (t: CalcToken): boolean => t.endsWith("(");

interface EnclosingFrame {
  /** Index and token of the opener. */
  open: number;
  tok: CalcToken;
  /** Indices of the separators at the frame's own depth. */
  seps: number[];
  /** Index of the closing bracket, or the length of the line. */
  close: number;
  /** The number of the slot that holds the cursor, from 0. */
  seg: number;
}

/** The innermost bracket or template around the cursor. */
export function enclosing(tokens: readonly CalcToken[], cur: number): EnclosingFrame | undefined {
  let open = cur - 1;
  for (let depth = 0; open >= 0; open--) {
    const t = tokens[open]!;
    if (t === ")") depth++;
    else if (isOpener(t) && depth-- === 0) break;
  }
  if (open < 0) return undefined;
  const seps: number[] = [];
  let close = open + 1;
  for (let depth = 0; close < tokens.length; close++) {
    const t = tokens[close]!;
    if (isOpener(t)) depth++;
    else if (t === ")" && depth-- === 0) break;
    else if (depth === 0 && (t === "," || t === "⌟")) seps.push(close);
  }
  return { open, tok: tokens[open]!, seps, close, seg: seps.filter((i) => i < cur).length };
}

function splice(line: EditLine, at: number, removed: number, ...added: CalcToken[]): void {
  line.tokens = [...line.tokens.slice(0, at), ...added, ...line.tokens.slice(at + removed)];
}

export function insertTok(line: EditLine, typed: CalcToken, options: EditOptions): void {
  const t = options.math && typed === "⌟" ? "F(" : typed;
  const rest = options.math ? TEMPLATES.get(t) : undefined;
  if (t === "F(" && rest) {
    insertFraction(line);
    return;
  }
  const replaces = options.overwrite && !options.math && line.cur < line.tokens.length;
  splice(line, line.cur, replaces ? 1 : 0, t, ...(rest ?? []));
  line.cur++;
}

/** The number or the single value before the cursor becomes the numerator. */
function insertFraction(line: EditLine): void {
  const { tokens, cur } = line;
  let start = cur;
  while (start > 0 && /^[\d.]$/.test(tokens[start - 1]!)) start--;
  const before = tokens[cur - 1];
  if (start === cur && before && (isVarToken(before) || ["Ans", "π", "e"].includes(before))) start--;
  const top = tokens.slice(start, cur);
  splice(line, start, top.length, "F(", ...top, "⌟", ")");
  line.cur = start + 1 + top.length + (top.length > 0 ? 1 : 0);
}

/** Between numerator and denominator: +1 down, -1 up. Tells whether the cursor moved. */
export function templateNav(line: EditLine, dir: 1 | -1): boolean {
  const frame = enclosing(line.tokens, line.cur);
  if (frame?.tok !== "F(" && frame?.tok !== "MF(") return false;
  const numerator = frame.tok === "MF(" ? 1 : 0;
  const bar = frame.seps[numerator];
  if (bar === undefined || frame.seg !== (dir > 0 ? numerator : numerator + 1)) return false;
  line.cur = dir > 0 ? bar + 1 : bar;
  return true;
}

export function deleteBack(line: EditLine, math: boolean): void {
  const { tokens, cur } = line;
  if (cur === 0) return;
  const t = tokens[cur - 1]!;
  if (TEMPLATES.has(t)) {
    const frame = enclosing(tokens, cur);
    const parts = frame ? [frame.open, ...frame.seps, frame.close] : [cur - 1];
    line.tokens = tokens.filter((_, i) => !parts.includes(i));
  } else if (!(math && belongsToTemplate(tokens, cur - 1))) {
    splice(line, cur - 1, 1);
  }
  line.cur--;
}

/** A separator or close that a template brought along; a comma too many can be deleted. */
function belongsToTemplate(tokens: readonly CalcToken[], at: number): boolean {
  if (![")", ",", "⌟"].includes(tokens[at]!)) return false;
  const frame = enclosing(tokens, at);
  const own = frame && TEMPLATES.get(frame.tok);
  if (!own) return false;
  return frame.close === at || frame.seps.length < own.length;
}

/** One place to the side, with wrap-around. */
export function moveCursor(line: EditLine, step: 1 | -1): void {
  const places = line.tokens.length + 1;
  line.cur = (line.cur + step + places) % places;
}
