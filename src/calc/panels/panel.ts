/**
 * The scientific calculator's panel: a floating device with a display and keys.
 * Built at the first opening and then only shown and hidden, so that the
 * calculator keeps all it knows for as long as the page lives.
 */
import { TavBrand } from "../../board/core/brand";
import { followPointer } from "../../common/drags";
import { el } from "../../common/el";
import { clamp } from "../../common/number";
import { readNumber, writeText } from "../../common/storage";
import { isApp } from "../../platform/shell";
import { makeEval } from "../evaluate";
import { type CalcKey, KEY_ROWS, NUM_ROWS, TOP_L, TOP_R } from "../keys";
import { C, type CalcValue } from "../number";
import { parse, tokenize, VARS } from "../parse";
import { type EqnAnswer, type Sign, solveIneq, solvePoly } from "../solve";
import { type CalcText, exactReal } from "../write";
import { updateCalcButton } from "./calc-button";
import { anchorTopLeft, dragByHandle, isAnchored } from "./floating-panel";
import { attachDisplay, press, render } from "./lcd";
import { type CalcState, state } from "./state";
import "./calculator.css";
import "./lcd.css";

const ZOOM = { min: 0.55, max: 1.15, step: 0.08 };
/**
 * The class "pressed" stays on a key for this long. The click handler in build also reads it, so a
 * click with detail 0 that comes within this time of a pointer press does not enter the key twice.
 */
const PRESSED_MS = 120;
/** Between the panel and the edges of the window, when it opens. */
const WINDOW_MARGIN = 4;

/**
 * A brand with more characters than this is set in a smaller font.
 */
const LONG_BRAND = 12;

/**
 * Undefined until the first opening, so code that can run earlier checks for it. After that the
 * same element stays for good.
 */
let panel: HTMLElement | undefined;
/**
 * Until the page sets a handler, the insert button does nothing.
 */
let insertHandler: ((text: string) => void) | undefined;
/** Small windows start a little larger. */
let scale = readNumber(
  "zvCalcScale",
  (n) => n >= ZOOM.min && n <= ZOOM.max,
  window.innerWidth < 700 ? 0.9 : 0.8,
);

/**
 * Before the first opening there is no panel, and that counts as closed.
 */
const isOpen = (): boolean => panel?.classList.contains("open") ?? false;
/**
 * The panel has tabIndex -1: a script can focus it, but the Tab key does not stop there. Without
 * preventScroll the page could jump to it.
 */
const focusPanel = (): void => panel?.focus({ preventScroll: true });

/**
 * The class "open" is set before keepKeysInSight, so that the panel is measured in its open state.
 */
function open(): void {
  panel ??= build();
  syncCalcBrand();
  panel.classList.add("open");
  keepKeysInSight(panel);
  render();
  focusPanel();
  // The click that opened the panel may still move the focus away.
  requestAnimationFrame(() => {
    // The panel may have been closed again before this frame, and then must not take the focus.
    if (isOpen()) focusPanel();
  });
  updateCalcButton();
}

function close(): void {
  // Focus left inside a closed panel would keep sending typed keys to pressFromKeyboard, so it is
  // given up first.
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && panel?.contains(focused)) focused.blur();
  panel?.classList.remove("open");
  updateCalcButton();
}

// Building

/** Labels are constants of the key table, and may hold markup. */
function legend(className: string, markup = ""): HTMLElement {
  const element = el("span", { class: className });
  element.innerHTML = markup;
  return element;
}

/**
 * Makes a spoken name from a label by dropping its tags: "x<sup>2</sup>" gives "x2".
 */
const plainLabel = (markup: string): string => markup.replace(/<[^>]*>/g, "");

/**
 * The id goes into data-key, from which both the pointer and the click handler take what they give
 * to press. Only the first entry of main, shift and alpha is drawn.
 */
function keyButton({ id, kind, main: [label = ""], shift, alpha, name }: CalcKey): HTMLElement {
  return el(
    "button",
    {
      class: `calc-key calc-${kind}`,
      dataset: { key: id },
      attrs: { "aria-label": name ?? plainLabel(label) },
    },
    el("span", { class: "calc-legends" }, legend("calc-shift", shift[0]), legend("calc-alpha", alpha[0])),
    legend("calc-cap", label),
  );
}

function roundKey(id: string, label: string, below = ""): HTMLElement {
  return el(
    "button",
    { class: "calc-round", dataset: { key: id } },
    el("span", { class: "calc-round-label" }, label, below && el("span", { class: "calc-shift" }, below)),
    el("span", { class: "calc-round-cap" }),
  );
}

/**
 * Each entry holds the key id, the sign on the button and its spoken name. The id also completes
 * the class, as in calc-up.
 */
const ARROWS = [
  ["up", "▲", "Lên"],
  ["left", "◀", "Trái"],
  ["right", "▶", "Phải"],
  ["down", "▼", "Xuống"],
] as const;

function directionPad(): HTMLElement {
  const parts = ARROWS.map(([id, sign, name]) =>
    el(
      "button",
      {
        class: `calc-arrow calc-${id}`,
        dataset: { key: id },
        attrs: { "aria-label": name },
      },
      sign,
    ),
  );
  return el("div", { class: "calc-pad" }, ...parts);
}

/** A single sign is named by its tooltip. */
const gripButton = (className: string, text: string, title: string): HTMLButtonElement =>
  el("button", { class: className, title, ariaLabel: text.length > 1 ? null : title }, text);

/**
 * Runs once, from open. It attaches the display and all listeners itself, so a second run would
 * put a second panel into the page.
 */
function build(): HTMLElement {
  const lcd = el("div", { class: "lcd", attrs: { role: "status" } });
  const insert = gripButton("calc-insert", "↘ Vào vở", "Chèn biểu thức và kết quả vào trang vở");
  const zoomOut = gripButton("calc-zoom", "－", "Thu nhỏ máy tính");
  const zoomIn = gripButton("calc-zoom", "＋", "Phóng to máy tính");
  const closer = gripButton("calc-close", "×", "Đóng máy tính");
  const grip = el(
    "div",
    { class: "calc-grip" },
    el("span", {}, "⠿", el("span", { class: "calc-grip-words" }, " Kéo để di chuyển")),
    zoomOut,
    zoomIn,
    insert,
    closer,
  );
  const resizer = el("div", { class: "calc-resize", title: "Kéo để phóng to / thu nhỏ máy tính" });
  const [shift, alpha] = [roundKey("shift", "SHIFT"), roundKey("alpha", "ALPHA")];
  const keyRow = (className: string, keys: readonly CalcKey[]) =>
    el("div", { class: className }, ...keys.map(keyButton));

  const element = el(
    "section",
    { id: "calcPanel", class: "calc-panel", tabIndex: -1, attrs: { "aria-label": "Máy tính khoa học" } },
    grip,
    el(
      "div",
      { class: "calc-brand-row" },
      el("span", { class: "calc-brand" }),
      // The apps show no model.
      !isApp() && el("span", { class: "calc-model" }),
      el("span", { class: "calc-solar" }),
    ),
    el("div", { class: "calc-screen" }, lcd),
    el(
      "div",
      { class: "calc-top" },
      el("div", { class: "calc-side" }, shift, alpha, ...TOP_L.map(keyButton)),
      directionPad(),
      el(
        "div",
        { class: "calc-side" },
        roundKey("menu", "MENU", "SETUP"),
        roundKey("on", "ON"),
        ...TOP_R.map(keyButton),
      ),
    ),
    ...KEY_ROWS.map((keys) => keyRow("calc-row calc-row-fn", keys)),
    ...NUM_ROWS.map((keys) => keyRow("calc-row calc-row-num", keys)),
    resizer,
  );
  document.body.append(element);
  // The caller assigns the result only after the return, but applyScale at the end of this
  // function already needs the variable to set the transform.
  panel = element;
  attachDisplay({ lcd, insert, shift, alpha });

  // Keys act when the pointer goes down, not at the click. The click listener below only adds
  // presses that no pointer made.
  element.addEventListener("pointerdown", pressAtPointer);
  element.addEventListener("click", (event) => {
    const button = event.target instanceof Element ? event.target.closest("button") : null;
    // A click on the close button reaches its own listener first and then bubbles up to here. By
    // then the panel is closed, and this test keeps it from taking the focus back.
    if (!button || !isOpen()) return;
    // A detail above 0 counts pointer clicks. The key was then already entered at pointerdown, so
    // only the focus is left to set.
    if (event.detail > 0) focusPanel();
    // A click that no pointer began comes from the keyboard or from assistive technology.
    else if (button.dataset.key && !button.classList.contains("pressed")) press(button.dataset.key);
  });
  element.addEventListener("keydown", pressFromKeyboard);
  closer.addEventListener("click", close);
  insert.addEventListener("click", () => {
    if (state.insertText) insertHandler?.(state.insertText);
  });
  zoomOut.addEventListener("click", () => zoomBy(-ZOOM.step));
  zoomIn.addEventListener("click", () => zoomBy(ZOOM.step));
  dragByHandle(element, grip, { onStart: focusPanel });
  resizer.addEventListener("pointerdown", startResize);
  window.addEventListener("zv:brand-change", syncCalcBrand);
  // Puts the stored or default scale on the new element.
  applyScale(scale);
  return element;
}

// Keys

function pressAtPointer(event: PointerEvent): void {
  const target = event.target instanceof Element ? event.target : undefined;
  // The pointer mostly hits a span inside the key, so the key is looked for among the ancestors.
  const key = target?.closest<HTMLElement>("[data-key]");
  if (key?.dataset.key) {
    event.preventDefault();
    // Only the main button enters a key; a touch also reports button 0.
    if (event.button !== 0) return;
    key.classList.add("pressed");
    setTimeout(() => key.classList.remove("pressed"), PRESSED_MS);
    press(key.dataset.key);
    // With the focus on the panel, the next typed characters arrive at pressFromKeyboard. Buttons
    // without data-key, such as zoom, are left to their click listeners.
    focusPanel();
  } else if (!target?.closest("button")) focusPanel();
}

/**
 * From the browser's key names to the calculator's key ids. Digits are missing because their ids
 * are the digits themselves.
 */
const KEYBOARD = new Map([
  ["Enter", "eq"],
  ["=", "eq"],
  ["Backspace", "del"],
  ["Delete", "del"],
  ["Escape", "ac"],
  ["ArrowUp", "up"],
  ["ArrowDown", "down"],
  ["ArrowLeft", "left"],
  ["ArrowRight", "right"],
  ["+", "add"],
  ["-", "sub"],
  ["*", "mul"],
  ["/", "div"],
  ["(", "lp"],
  [")", "rp"],
  [".", "dot"],
  ["^", "pow"],
  ["x", "xvar"],
  ["X", "xvar"],
]);

/** No key that is typed into the panel reaches the notebook's shortcuts. */
function pressFromKeyboard(event: KeyboardEvent): void {
  // Input being composed and combinations with Ctrl, Meta or Alt leave before stopPropagation, so
  // they still reach the page and the browser. Shift is not tested, since many layouts need it for
  // signs such as + and (.
  if (event.isComposing || event.ctrlKey || event.metaKey || event.altKey) return;
  event.stopPropagation();
  // Reached with the Tab key, a button is pressed as everywhere: so MENU too needs no mouse.
  if (event.target instanceof HTMLButtonElement && (event.key === "Enter" || event.key === " ")) return;
  const id = /^\d$/.test(event.key) ? event.key : KEYBOARD.get(event.key);
  // Space enters nothing, but its default is cancelled too, as it would scroll the page.
  if (id || event.key === " " || event.key === ",") event.preventDefault();
  if (event.key === ",") {
    // A comma goes in as SHIFT followed by the ) key.
    state.shift = true;
    press("rp");
  } else if (id) press(id);
}

// Size

function showScale(factor: number): void {
  // Each change of size passes through here, so the scale stays within ZOOM. This function does
  // not store it; applyScale does.
  scale = clamp(factor, ZOOM.min, ZOOM.max);
  if (panel) panel.style.transform = `scale(${scale})`;
}

function applyScale(factor: number): void {
  showScale(factor);
  writeText("zvCalcScale", String(scale));
}

/** In a small window the panel opens smaller, with all its keys on the screen, unless it was moved. */
function keepKeysInSight(element: HTMLElement): void {
  // An anchored panel keeps its place and size.
  if (isAnchored(element)) return;
  const { top, right } = element.getBoundingClientRect();
  // The room is taken from the panel's top downwards, and below from its right edge to the left.
  const high = window.innerHeight - top - WINDOW_MARGIN;
  // offsetHeight and offsetWidth ignore the transform, so room divided by them is the scale that
  // just fits: 536 px of room for a height of 800 gives 0.67. The current scale is in the minimum,
  // so opening never enlarges the panel. The result is not saved.
  showScale(Math.min(scale, high / element.offsetHeight, (right - WINDOW_MARGIN) / element.offsetWidth));
}

function zoomBy(step: number): void {
  if (panel) anchorTopLeft(panel);
  // Rounding to two decimals keeps floating-point tails from adding up over many steps. Near the
  // end the clamp cuts the step: 1.12 + 0.08 gives 1.15, not 1.2.
  applyScale(Math.round((scale + step) * 100) / 100);
}

function startResize(down: PointerEvent): void {
  if (!panel) return;
  // Keeps the event from the panel's own pointerdown listener; the focus is therefore set here.
  down.stopPropagation();
  down.preventDefault();
  focusPanel();
  anchorTopLeft(panel);
  // The layout width without the scale, against which the wanted width is measured.
  const { offsetWidth } = panel;
  const { width } = panel.getBoundingClientRect();
  // Only the horizontal way counts. With a layout width of 400 shown at 320, a move of 40 to the
  // right gives 360 / 400 = 0.9. Each move also saves the scale.
  followPointer(down, (move) => applyScale((width + move.clientX - down.clientX) / offsetWidth));
}

// Brand

function syncCalcBrand(): void {
  if (!panel) return;
  const brand = TavBrand.get();
  const brandLabel = panel.querySelector<HTMLElement>(".calc-brand");
  if (brandLabel) {
    brandLabel.textContent = brand;
    brandLabel.classList.toggle("calc-logo", TavBrand.isDefault());
    // An empty string removes the inline size, so a short brand gets the size of the stylesheet
    // again.
    brandLabel.style.fontSize = brand.length > LONG_BRAND ? "12.5px" : "";
  }
  const modelLabel = panel.querySelector(".calc-model");
  // The label is absent in the apps, where build leaves it out.
  if (modelLabel) modelLabel.textContent = TavBrand.getCalcModel();
}

// What the page and its tests reach

interface EvalOptions extends Partial<Record<(typeof VARS)[number], number>> {
  angle?: string;
  complex?: boolean;
}

function evaluateText(text: string, options: EvalOptions = {}): CalcValue {
  // Every variable gets a value, and one that the options leave out counts as 0.
  const variables = Object.fromEntries(VARS.map((name) => [name, C(options[name] ?? 0)]));
  // The angle unit and complex mode come from the options alone, not from the calculator's setup,
  // so the result does not depend on what the user has chosen.
  const ev = makeEval({ angle: options.angle ?? "deg", complex: options.complex ?? false });
  return ev(parse(tokenize(text)), { ...variables, Ans: C(0) });
}

interface CalcModule {
  open(): void;
  close(): void;
  toggle(): void;
  isOpen(): boolean;
  setInsertHandler(handler: (text: string) => void): void;
  _eval(text: string, options?: EvalOptions): CalcValue;
  _solvePoly(coefs: number[]): EqnAnswer;
  _ineq(coefs: number[], sign: Sign): EqnAnswer;
  _exact(x: number): CalcText | undefined;
  _press(id: string): void;
  /**
   * This is the live state and not a copy: a change made through it changes the calculator.
   */
  readonly _state: CalcState;
}

export const TavCalc: CalcModule = {
  open,
  close,
  toggle: () => (isOpen() ? close() : open()),
  isOpen,
  // There is room for one handler; a later one replaces it.
  setInsertHandler(handler) {
    insertHandler = handler;
  },
  _eval: evaluateText,
  _solvePoly: solvePoly,
  // Unlike _eval, this follows the setup that is current at the call.
  _ineq: (coefs, sign) => solveIneq(coefs, sign, state.setup),
  _exact: (x) => exactReal(x, { surd: true }),
  _press: press,
  _state: state,
};

declare global {
  interface Window {
    TavCalc?: CalcModule;
  }
}
