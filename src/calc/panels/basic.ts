/**
 * The panel of the basic calculator: a screen of two lines over the keys, floating
 * at the right of the window. It is built at its first opening and then only shown
 * and hidden, so the calculation survives.
 */
import { insertCalcText } from "../../board/text/text-editor";
import "./basic.css";
import { el } from "../../common/el";
import { BasicMachine } from "../basic-machine";
import { updateCalcButton } from "./calc-button";
import { dragByHandle } from "./floating-panel";

type KeyStyle = "fn" | "op" | "eq" | "plain";

/**
 * Pairs each label with one style, so keys("op", "÷") gives [["÷", "op"]]. The style ends up in
 * the button's class, here bc-op.
 */
const keys = (style: KeyStyle, ...labels: string[]): [string, KeyStyle][] =>
  labels.map((label) => [label, style]);

/** Four to a row. */
const KEYS: readonly [label: string, style: KeyStyle][] = [
  ...keys("fn", "C", "(", ")", "⌫"),
  ...keys("fn", "a/b", "⇄", "^", "Ans"),
  ...keys("fn", "√", "x²", "π"),
  ...keys("op", "÷"),
  ...keys("plain", "7", "8", "9"),
  ...keys("op", "×"),
  ...keys("plain", "4", "5", "6"),
  ...keys("op", "−"),
  ...keys("plain", "1", "2", "3"),
  ...keys("op", "+"),
  ...keys("fn", "%"),
  ...keys("plain", "0", ","),
  ...keys("eq", "="),
];

/** What the signs on the keys are called. */
const KEY_NAMES = new Map([
  ["C", "Xoá hết"],
  ["⌫", "Xoá lùi"],
  ["a/b", "Phân số"],
  ["⇄", "Đổi phân số và số thập phân"],
  ["^", "Luỹ thừa"],
  ["√", "Căn bậc hai"],
  ["x²", "Bình phương"],
]);

/** Keys of the keyboard whose name differs from the panel's key. */
const TYPED_KEYS = new Map([
  ["*", "×"],
  ["/", "÷"],
  ["-", "−"],
  ["Enter", "="],
  ["Backspace", "⌫"],
  ["Delete", "⌫"],
  ["Escape", "C"],
  ["c", "C"],
  [".", ","],
]);
/**
 * Characters that are themselves key labels. Labels of several characters, such as Ans or a/b,
 * can't be typed and need their button.
 */
const SAME_KEYS = new Set([..."0123456789()+%^√π=C,"]);

const machine = new BasicMachine();
const expressionLine = el("div", { class: "bc-expr" });
const resultLine = el("div", { class: "bc-out", attrs: { "aria-live": "polite" } }, "0");

/**
 * Null until the first opening; from then on the same element is reused.
 */
let panel: HTMLElement | null = null;

function show(): void {
  const { look, text, fraction } = machine.result;
  expressionLine.textContent = machine.expressionLine;
  // Set after the text, because scrollWidth depends on it. The browser clamps the value, which
  // leaves the end of a long expression in view.
  expressionLine.scrollLeft = expressionLine.scrollWidth;
  resultLine.className = `bc-out bc-${look}`;
  resultLine.replaceChildren(fraction ? stacked(fraction) : text);
}

/**
 * The sign stands once before the fraction, not in the numerator: n = −3, d = 4 is drawn as − and
 * then 3 over 4.
 */
function stacked({ n, d }: { n: number; d: number }): HTMLElement {
  const parts = el(
    "span",
    { class: "bc-frac" },
    el("span", {}, String(Math.abs(n))),
    el("span", {}, String(d)),
  );
  return el("span", { class: "bc-value" }, n < 0 && "−", parts);
}

function press(key: string): void {
  machine.press(key);
  show();
}

const focusPanel = (): void => panel?.focus({ preventScroll: true });

/**
 * An empty text from the machine inserts nothing.
 */
function insert(): void {
  const text = machine.insertText();
  if (text) insertCalcText(text);
}

function onKeyDown(event: KeyboardEvent): void {
  // Shortcuts and unfinished input-method text leave here, before propagation is stopped, so
  // handlers further up still receive them.
  if (event.isComposing || event.ctrlKey || event.metaKey || event.altKey) return;
  event.stopPropagation();
  // Reached with the Tab key, a button is pressed as everywhere.
  if (event.target instanceof HTMLButtonElement && (event.key === "Enter" || event.key === " ")) return;
  // The translation comes first: * becomes ×, 7 stays 7, and a letter such as x gives undefined
  // and presses nothing.
  const key = TYPED_KEYS.get(event.key) ?? (SAME_KEYS.has(event.key) ? event.key : undefined);
  // The space bar has no key here, but by default it would scroll the page.
  if (key || event.key === " ") event.preventDefault();
  if (key) press(key);
}

function build(): HTMLElement {
  const head = el(
    "header",
    { class: "bc-head" },
    el("span", { class: "bc-grip" }, "⠿ Máy tính"),
    el(
      "button",
      {
        class: "bc-insert",
        title: "Chèn phép tính và kết quả vào vở",
        onclick: insert,
      },
      "↘ Vào vở",
    ),
    el("button", { class: "bc-close", title: "Đóng", ariaLabel: "Đóng", onclick: closeBasic }, "×"),
  );
  const buttons = KEYS.map(([label, style]) =>
    el(
      "button",
      {
        class: `bc-key bc-${style}`,
        attrs: { "aria-label": KEY_NAMES.get(label) ?? label },
        // Focus goes back to the panel, so after a button was reached with Tab, the next Enter
        // means = and doesn't press that button again.
        onclick: () => {
          press(label);
          focusPanel();
        },
      },
      label,
    ),
  );
  // A tabIndex of −1 lets scripts focus the panel without making it a Tab stop; it needs focus to
  // receive typed keys.
  const element = el(
    "div",
    {
      id: "basicCalc",
      class: "basic-calc",
      tabIndex: -1,
      attrs: { role: "dialog", "aria-label": "Máy tính thường" },
      onkeydown: onKeyDown,
      onpointerdown: focusPanel,
      // A pressed button would take the focus, and the keyboard with it.
      onmousedown: (event) => event.preventDefault(),
    },
    head,
    el("div", { class: "bc-screen" }, expressionLine, resultLine),
    el("div", { class: "bc-keys" }, ...buttons),
  );
  dragByHandle(element, head, { minTop: 48 });
  document.body.append(element);
  return element;
}

/**
 * The class is set before show, which measures the expression line, and before updateCalcButton,
 * which reads that class from the document.
 */
function openBasic(): void {
  panel ??= build();
  panel.classList.add("open");
  show();
  focusPanel();
  // Focus is set again on the next frame in case the event that opened the panel moves it
  // afterwards, unless the panel was closed meanwhile.
  requestAnimationFrame(() => {
    if (isBasicOpen()) focusPanel();
  });
  updateCalcButton();
}

function closeBasic(): void {
  const { activeElement } = document;
  // Otherwise a focused element in the closed panel could go on sending keys to the calculator.
  if (activeElement instanceof HTMLElement && panel?.contains(activeElement)) activeElement.blur();
  panel?.classList.remove("open");
  updateCalcButton();
}

/**
 * Before the first opening the optional chain gives undefined, which the comparison turns into
 * false.
 */
const isBasicOpen = (): boolean => panel?.classList.contains("open") === true;

export const TavBasicCalc = { open: openBasic, close: closeBasic, isOpen: isBasicOpen };

declare global {
  interface Window {
    /**
     * Optional because startBasicCalc assigns it only when isApp() holds.
     */
    TavBasicCalc?: typeof TavBasicCalc;
  }
}
