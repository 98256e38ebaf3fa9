/** Pieces of the display that several screens draw: lines, grids of cells, lists of answers. */
import { mathHtml, tokensHtml } from "../line";
import type { CalcToken } from "../parse";
import { CELL_SETUP, decimalOut } from "../write";
import { type CalcLine, isMathLayout, state } from "./state";

/** An input line in the layout of the setup; -1 draws no cursor. */
export const inputHtml = (tokens: readonly CalcToken[], cur = -1): string =>
  isMathLayout() ? mathHtml(tokens, cur) : tokensHtml(tokens, cur);

/** The line being typed, flat, with its cursor. */
export const typedHtml = (): string => tokensHtml(state.tokens, state.cur);

export const row = (className: string, ...parts: string[]): string =>
  `<div class="${className}">${parts.join("")}</div>`;

export const hint = (text: string): string => row("lcd-hint", text);

/** A number in a grid: ten digits whatever the Fix setting. */
export const cellText = (x: number): string => decimalOut(x, CELL_SETUP).html;

/** In a narrow cell digits may be cut, but never the power of ten. */
const keepPower = (number: string): string =>
  number.replace(/^(.+)(×10<sup>.+)$/, '<span class="lcd-power"><span>$1</span><span>$2</span></span>');

interface GridRow {
  label: string;
  cells: string[];
}

/** A head row over labelled rows; `selected` is the row's place in `rows` and the column. */
export function gridHtml(
  head: readonly string[],
  rows: readonly GridRow[],
  selected: [number, number],
): string {
  const cells = rows.flatMap((line, r) => [
    `<b>${line.label}</b>`,
    ...line.cells.map((cell, c) => {
      const isSelected = r === selected[0] && (c === selected[1] || selected[1] < 0);
      return `<span${isSelected ? ' class="selected"' : ""}>${keepPower(cell)}</span>`;
    }),
  ]);
  const heads = ["", ...head].map((text) => `<b>${text}</b>`);
  return `<div class="lcd-grid" style="--columns:${head.length}">${heads.join("")}${cells.join("")}</div>`;
}

const VISIBLE_LINES = 4;

/** Four answers from the scroll position on, and how many there are. */
function answersHtml(lines: readonly CalcLine[], scroll: number): string {
  const shown = lines
    .slice(scroll, scroll + VISIBLE_LINES)
    .map(({ label, val }) => row("lcd-answer", `<span>${label}</span>`, `<span>${val.html}</span>`));
  const last = Math.min(lines.length, scroll + VISIBLE_LINES);
  const more = lines.length > VISIBLE_LINES ? hint(`▼ ${last}/${lines.length}`) : "";
  return shown.join("") + more;
}

/** The answers as text for the page, with English labels. */
const answersText = (lines: readonly CalcLine[]): string =>
  lines.map(({ label, plain, val }) => `${plain ?? label} ${val.text}`.trim()).join("\n");

/** Draws a list of answers and offers it to the page. */
export function answersBody(): string {
  const lines = state.lines ?? [];
  state.canInsert = lines.length > 0;
  state.insertText = answersText(lines);
  return answersHtml(lines, state.scroll);
}
