/** The panel of the simple-shape bar: colour, fill and its opacity. It is drawn anew at every change. */
import check from "lucide-static/icons/check.svg?raw";
import { el } from "../../common/el";
import { icon } from "../../common/icon";
import { fitInto } from "../../common/number";
import { isLight } from "../core/style";
import { onFieldDrag } from "../selection/style-edits";
import { applyShapeStyle, pushRecent, recentColors, shapeStyle } from "./shape-style";

/** Eight hues a row: red, orange, yellow, green, teal, blue, violet, pink. The last row has no hue. */
const PAL = [
  ["#fbd5d5", "#fde2cc", "#fdf2c4", "#e3f6d8", "#d4f6f1", "#e3ecfb", "#ece6fb", "#fbe3f2"],
  ["#e5534b", "#ee8a3c", "#eec643", "#6cc25e", "#5db5cf", "#5fa0f4", "#b089e8", "#e070ad"],
  ["#9b2c27", "#a3471e", "#8a5a17", "#2f6e2a", "#285f7c", "#2f55a8", "#6a3fa0", "#8a2f6b"],
  ["#ffffff", "#f1f1ef", "#a6a6a3", "#5b5b59", "#1f1f1f"],
].flat();

/**
 * Each body is a function and not a finished element, so drawPanel builds only the open tab and
 * reads the current style while doing so. The ids also form the type of `tab`, which keeps it from
 * naming a tab that is not listed here.
 */
const TABS = [
  { id: "pal", label: "Bảng màu", body: palette },
  { id: "custom", label: "Tùy chỉnh", body: customColor },
  { id: "hist", label: "Lịch sử", body: history },
] as const;

/**
 * Kept outside the panel's elements, which are replaced at each draw, so closing and reopening the
 * panel comes back to the same tab.
 */
let tab: (typeof TABS)[number]["id"] = "pal";

export const colorPanel = el("div", {
  id: "colorPanel",
  class: "color-panel",
  attrs: { role: "dialog", "aria-label": "Màu sắc" },
});

export const isColorPanelOpen = (): boolean => colorPanel.classList.contains("open");
export const closeColorPanel = (): void => colorPanel.classList.remove("open");

/**
 * The colour enters the recent list before it is applied, so a redraw that follows the style
 * change already finds it there.
 */
function choose(color: string): void {
  pushRecent(color);
  applyShapeStyle({ color });
}

function swatch(color: string): HTMLElement {
  // Both sides are lowered because the hex field passes on what was typed as it is: "#E5534B"
  // still marks the swatch "#e5534b".
  const isCurrent = color.toLowerCase() === shapeStyle().color.toLowerCase();
  return el(
    "button",
    {
      class: isLight(color) ? "cp-swatch light" : "cp-swatch",
      title: color,
      style: { backgroundColor: color },
      dataset: { key: color },
      attrs: { "aria-pressed": String(isCurrent) },
      onclick: () => choose(color),
    },
    isCurrent && icon(check),
  );
}

/** The system's picker; it tells its colour when the choice is final. */
function systemPicker(label: string): HTMLInputElement {
  const picker = el("input", { type: "color", value: shapeStyle().color, attrs: { "aria-label": label } });
  // Waits for "change" and not "input", since a choice made while the system's picker is still
  // open could redraw the panel and replace this element under it.
  picker.addEventListener("change", () => {
    choose(picker.value);
    picker.blur();
  });
  return picker;
}

function palette(): HTMLElement {
  const add = el("label", { class: "cp-swatch cp-add", title: "Thêm màu" }, "＋", systemPicker("Thêm màu"));
  return el("div", { class: "cp-grid" }, ...PAL.map(swatch), add);
}

function customColor(): HTMLElement {
  const field = el("input", {
    type: "text",
    class: "field cp-hex",
    value: shapeStyle().color,
    maxLength: 7,
    spellcheck: false,
    autocomplete: "off",
    dataset: { key: "hex" },
    attrs: { "aria-label": "Mã màu" },
  });
  field.addEventListener("change", () => {
    // Takes only a hash and six hex digits, in either case. Anything else, such as "#abc" or
    // "5fa0f4", changes nothing and stays in the field for correction.
    if (/^#[0-9a-f]{6}$/i.test(field.value)) choose(field.value);
  });
  return el("div", { class: "cp-custom" }, systemPicker("Chọn màu"), field);
}

function history(): HTMLElement {
  const colors = recentColors();
  return colors.length
    ? el("div", { class: "cp-grid" }, ...colors.map(swatch))
    : el("p", { class: "popover-hint" }, "Chưa có màu nào dùng gần đây");
}

function tabButton({ id, label }: (typeof TABS)[number]): HTMLElement {
  return el(
    "button",
    {
      class: id === tab ? "active" : "",
      dataset: { key: id },
      attrs: { role: "tab", "aria-selected": String(id === tab) },
      onclick: () => {
        // The tab must be set before drawing, because drawPanel reads it for the body and for the
        // marked button. The hex field is looked up afterwards, as drawing replaces the old one;
        // it exists only in the custom tab, so the other tabs leave the focus where drawPanel put
        // it.
        tab = id;
        drawPanel();
        const field = colorPanel.querySelector<HTMLInputElement>(".cp-hex");
        field?.focus({ preventScroll: true });
        field?.select();
      },
    },
    label,
  );
}

function fillRow(): HTMLElement {
  const { fill } = shapeStyle();
  const toggle = el("button", {
    class: "switch",
    dataset: { key: "fill" },
    attrs: { role: "switch", "aria-checked": String(fill), "aria-label": "Tô màu" },
    // Sends the opposite of the fill read when this row was drawn, so the row has to be drawn
    // again before another press can switch back.
    onclick: () => applyShapeStyle({ fill: !fill }),
  });
  return el("div", { class: "cp-row" }, el("span", {}, "Tô màu"), toggle);
}

/**
 * Rounded because the product can miss a whole number: 0.55 * 100 gives 55.00000000000001, which
 * would otherwise show up in the label.
 */
const percent = (alpha: number): number => Math.round(alpha * 100);

function alphaRows(): HTMLElement[] {
  const value = percent(shapeStyle().alpha);
  const label = el("output", {}, `${value}%`);
  const slider = el("input", {
    type: "range",
    min: "5",
    max: "100",
    step: "5",
    attrs: { "aria-label": "Mờ đục" },
  });
  slider.value = String(value);
  // The style holds a fraction and the slider whole percents: 40 on the slider is applied as 0.4.
  // The label is written here directly, so it follows the drag by itself.
  onFieldDrag(slider, (value) => {
    label.textContent = `${value}%`;
    applyShapeStyle({ alpha: Number(value) / 100 });
  });
  return [el("div", { class: "cp-row" }, el("span", {}, "Mờ đục"), label), slider];
}

export function drawPanel(): void {
  const { activeElement } = document;
  // The key of the focused element is read before the children are replaced, since removing that
  // element loses the focus. Without a key in hand nothing matches below, and the focus is left
  // alone.
  const held = colorPanel.contains(activeElement) ? (activeElement as HTMLElement).dataset.key : undefined;
  const body = TABS.find(({ id }) => id === tab)?.body();
  colorPanel.replaceChildren(
    el("h2", {}, "Màu sắc"),
    el("div", { class: "tabs", attrs: { role: "tablist" } }, ...TABS.map(tabButton)),
    body ?? "",
    fillRow(),
    ...alphaRows(),
  );
  const again = [...colorPanel.querySelectorAll<HTMLElement>("[data-key]")].find(
    ({ dataset }) => dataset.key === held,
  );
  again?.focus({ preventScroll: true });
}

/**
 * In pixels. The left edge is worked out from this number and not measured, so it has to agree
 * with the width the panel really has.
 */
const WIDTH = 322;

/** Draws the panel and opens it below its button, inside the window. */
export function openColorPanel(button: HTMLElement): void {
  drawPanel();
  const { right, bottom } = button.getBoundingClientRect();
  // Lines up the right edges, with the panel 2 pixels further out: a button ending at 800 asks for
  // a left edge of 480, and the panel then ends at 802.
  colorPanel.style.setProperty("--left", `${fitInto(window.innerWidth, WIDTH, right - WIDTH + 2)}px`);
  colorPanel.classList.add("open");
  // The height is measured only after the panel is filled and opened, because an element that is
  // not displayed measures 0.
  colorPanel.style.top = `${fitInto(window.innerHeight, colorPanel.offsetHeight, bottom + 8)}px`;
}
