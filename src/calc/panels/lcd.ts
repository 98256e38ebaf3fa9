/**
 * One key in, one drawing out: `press` hands a key to the screen on show, and
 * `render` draws the whole display again from the state.
 */
import type { BaseName } from "../basen";
import { MODES } from "../data";
import { HEX_KEY } from "../keys";
import { toVietnamese } from "../vietnamese";
import { row } from "./draw";
import { keyLabel, openMenu, openSetup, SHIFT_LISTS } from "./screens/lists";
import { insertTok, openInput, resetToMode, SCREEN, setLine, state } from "./state";
import "./screens/equations";
import "./screens/forms";
import "./screens/input";
import "./screens/result";
import "./screens/sheet";
import "./screens/statistics";
import "./screens/tables";

const MAX_UNDO = 40;

export function press(id: string): void {
  const { shift, alpha } = state;
  state.shift = false;
  state.alpha = false;
  handle(id, shift, alpha);
  render();
}

const BASE_KEY = new Map<string, BaseName>([
  ["sq", "DEC"],
  ["pow", "HEX"],
  ["logab", "BIN"],
  ["ln", "OCT"],
]);

function handle(id: string, shift: boolean, alpha: boolean): void {
  if (id === "shift") state.shift = !shift;
  else if (id === "alpha") state.alpha = !alpha;
  else if (id === "on") {
    state.off = false;
    resetToMode(state.mode);
  } else if (state.off) return;
  else if (id === "ac" && shift) state.off = true;
  else if (!((isLineScreen() && handleOnLine(id, shift, alpha)) || handleMenu(id, shift))) {
    SCREEN[state.screen]?.keys(id, shift, alpha);
  }
}

const isLineScreen = (): boolean => state.screen === "input" || state.screen === "result";

function handleMenu(id: string, shift: boolean): boolean {
  if (id !== "menu") return false;
  if (shift) openSetup();
  else openMenu();
  return true;
}

/** What the input and the result screen have in common; false when the key is left to them. */
function handleOnLine(id: string, shift: boolean, alpha: boolean): boolean {
  const list = shift ? SHIFT_LISTS[id] : undefined;
  if (list) {
    state.listBack = state.screen;
    list();
    return true;
  }
  if (id === "del" && (shift || alpha)) {
    if (alpha) undo();
    else toggleOverwrite();
    return true;
  }
  if (state.screen === "input" && !["up", "down", "left", "right", "eq"].includes(id)) {
    state.undo = [...state.undo, { t: [...state.tokens], c: state.cur }].slice(-MAX_UNDO);
  }
  return state.mode === "base" && !shift && !alpha && handleBase(id);
}

function undo(): void {
  const last = state.undo.pop();
  if (!last) return;
  openInput();
  setLine(last.t, last.c);
}

function toggleOverwrite(): void {
  if (state.setup.mathio) {
    state.toast = "Insert (MathI)";
    return;
  }
  state.overwrite = !state.overwrite;
  state.toast = state.overwrite ? "Overwrite" : "Insert";
}

/** In the Base-N mode some function keys pick the base, others type the digits A to F. */
function handleBase(id: string): boolean {
  const base = BASE_KEY.get(id);
  const letter = HEX_KEY.get(id);
  if (base) state.base = base;
  else if (letter) {
    if (state.screen === "result") openInput();
    insertTok(letter);
  }
  return base !== undefined || letter !== undefined;
}

// Drawing

interface Display {
  lcd: HTMLElement;
  insert: HTMLButtonElement;
  shift: HTMLElement;
  alpha: HTMLElement;
}

let display: Display | undefined;

/** The elements to draw on, once the panel exists. */
export function attachDisplay(elements: Display): void {
  display = elements;
}

export function render(): void {
  if (!display) return;
  const { lcd, insert, shift, alpha } = display;
  state.canInsert = false;
  if (state.off) lcd.replaceChildren();
  else {
    const body = SCREEN[state.screen]?.body?.() ?? listHtml();
    const toast = state.toast ? row("lcd-toast", state.toast) : "";
    lcd.innerHTML = indicatorsHtml() + row("lcd-body", body) + toast;
    if (state.setup.lang === "vi") translateLcd(lcd);
    rewriteTexts(lcd, (text) => text.replace(MINUS, "−"));
    fitDisplay(lcd);
    state.toast = "";
  }
  insert.disabled = !state.canInsert;
  shift.classList.toggle("lit", state.shift);
  alpha.classList.toggle("lit", state.alpha);
}

function indicatorsHtml(): string {
  const { setup, mode, base } = state;
  const tag = mode === "base" ? base : MODES.find(({ id }) => id === mode)?.tag;
  const marks: [text: string | undefined, isLit: boolean][] = [
    ["S", state.shift],
    ["A", state.alpha],
    [mode === "base" ? undefined : setup.angle === "deg" ? "D" : "R", true],
    [tag, true],
    [setup.fix === null ? undefined : "FIX", true],
    [setup.mathio ? "Math▲" : undefined, true],
  ];
  const shown = marks
    .filter(([text]) => text)
    .map(([text, isLit]) => `<span${isLit ? ' class="lit"' : ""}>${text}</span>`);
  return row("lcd-marks", ...shown);
}

const VISIBLE_ITEMS = 5;

function listHtml(): string {
  const { menuTitle, menuItems, listSel } = state;
  const count = menuItems.length;
  const first = Math.max(0, Math.min(listSel - 2, count - VISIBLE_ITEMS));
  const marks = `${first > 0 ? "▲" : ""}${first + VISIBLE_ITEMS < count ? "▼" : ""}`;
  const position = count > VISIBLE_ITEMS ? `<small> ${marks} ${listSel + 1}/${count}</small>` : "";
  const items = menuItems.slice(first, first + VISIBLE_ITEMS).map((text, i) => {
    const index = first + i;
    const key = keyLabel(index);
    return row(index === listSel ? "lcd-item selected" : "lcd-item", key ? `${key}: ${text}` : text);
  });
  return row("lcd-title", menuTitle + position) + items.join("");
}

/** Every piece of text of the drawn display, in Vietnamese where it has one. */
const translateLcd = (element: HTMLElement): void => rewriteTexts(element, toVietnamese);

/** A hyphen is a minus sign unless it joins words: -3 and 2-x, but x-Value. */
const MINUS = /(?<![\p{L}\d])-|-(?!\p{L})/gu;

function rewriteTexts(element: HTMLElement, rewrite: (text: string) => string): void {
  const walker = document.createTreeWalker(element, NodeFilter.SHOW_TEXT);
  for (let node = walker.nextNode(); node; node = walker.nextNode()) {
    node.nodeValue = rewrite(node.nodeValue ?? "");
  }
}

/** How far the answer and the body, and the cells of grids, are shrunk at most. */
const SMALLEST = 0.45;
const SMALLEST_CELL = 0.72;

function shrink(element: HTMLElement, scale: number, smallest = SMALLEST): void {
  if (scale >= 1) return;
  const size = Number.parseFloat(getComputedStyle(element).fontSize);
  element.style.fontSize = `${size * Math.max(smallest, scale)}px`;
}

/** Measures all cells before it changes one, so that the page is laid out once. */
function fitCells(lcd: HTMLElement): void {
  const cells = [...lcd.querySelectorAll<HTMLElement>(".lcd-grid > span, .lcd-variables > span")];
  const scales = cells.map((cell) => cell.clientWidth / cell.scrollWidth);
  cells.forEach((cell, i) => {
    shrink(cell, scales[i]!, SMALLEST_CELL);
  });
}

/** Shrinks what is too wide or too tall, and keeps the answer and the cursor in sight. */
function fitDisplay(lcd: HTMLElement): void {
  fitCells(lcd);
  const answer = lcd.querySelector<HTMLElement>(".lcd-result");
  if (answer) shrink(answer, answer.clientWidth / answer.scrollWidth);
  const body = lcd.querySelector<HTMLElement>(".lcd-body");
  if (body) shrink(body, body.clientHeight / body.scrollHeight);
  const toast = lcd.querySelector<HTMLElement>(".lcd-toast");
  if (answer && body && toast && toast.getBoundingClientRect().right > answer.getBoundingClientRect().left) {
    body.style.paddingBottom = `${toast.offsetHeight}px`;
  }
  const cursor = lcd.querySelector<HTMLElement>(".lcd-cursor");
  const line = cursor?.closest<HTMLElement>(".lcd-input, .lcd-entry, .lcd-field");
  if (!cursor || !line) return;
  const [at, view] = [cursor.getBoundingClientRect(), line.getBoundingClientRect()];
  const scale = view.width / line.offsetWidth || 1;
  const beyond = (at.right - view.right) / scale;
  if (beyond > 0) line.scrollLeft = beyond + line.clientWidth / 4;
}
