/** The tab in which one makes a sticker of one's own. It is kept as long as the page lives. */
import { el, setPressed } from "../../common/el";
import { drawSticker, type StickerItem, type StickerPicture } from "./sticker-drawing";

const KINDS = [
  ["label", "Nhãn"],
  ["ribbon", "Băng rôn"],
  ["badge", "Huy hiệu"],
  ["note", "Giấy ghi chú"],
  ["bubble", "Bong bóng"],
  ["math", "Tròn"],
] as const;

const COLORS = [
  "#17624f",
  "#dc2626",
  "#ea580c",
  "#f59e0b",
  "#16a34a",
  "#0ea5e9",
  "#2563eb",
  "#7c3aed",
  "#db2777",
  "#334155",
  "#fef08a",
  "#fbcfe8",
];

type Kind = (typeof KINDS)[number][0];

const own: { kind: Kind; text: string; color: string } = {
  kind: "label",
  text: "Ghi nhớ",
  color: "#17624f",
};

/** So much of a text fits into a round sticker. */
const ROUND_LENGTH = 5;

/**
 * Turns the state in `own` into an item for `drawSticker`. Text of nothing but spaces becomes a
 * single space, so the item's text is never empty.
 */
function customItem(): StickerItem {
  const { kind, color } = own;
  const text = own.text.trim() || " ";
  if (kind === "bubble") return { kind, type: "speech", text, color };
  // Spreading splits by code points, so a character made of two UTF-16 units is not cut in half.
  // "Ghi nhớ" becomes "Ghi n" here, while `own.text` keeps all of it for the other kinds.
  return { kind, color, text: kind === "math" ? [...text].slice(0, ROUND_LENGTH).join("") : text };
}

/**
 * Every control changes `own` through here, so the pressed buttons and the preview follow it at
 * once.
 */
function change(part: Partial<typeof own>): void {
  Object.assign(own, part);
  syncMaker();
}

/**
 * In the order of `KINDS`, because `syncMaker` finds the button to press by its index there.
 */
const kindButtons = KINDS.map(([kind, label]) =>
  el("button", { class: "seg-btn", onclick: () => change({ kind }) }, label),
);

const field: HTMLInputElement = el("input", {
  type: "text",
  class: "field",
  value: own.text,
  maxLength: 28,
  placeholder: "Chữ trên nhãn dán",
  autocomplete: "off",
  oninput: () => change({ text: field.value }),
  attrs: { "aria-label": "Chữ trên nhãn dán" },
});

const swatches = COLORS.map((color) => {
  const button = el("button", {
    class: "color-swatch",
    title: color,
    onclick: () => change({ color }),
  });
  button.style.setProperty("--swatch", color);
  return button;
});

const picker: HTMLInputElement = el("input", {
  type: "color",
  value: own.color,
  oninput: () => change({ color: picker.value }),
  attrs: { "aria-label": "Màu khác" },
});

const preview = el("img", { class: "sm-preview", alt: "" });

function mark(buttons: readonly HTMLElement[], chosen: number): void {
  buttons.forEach((button, i) => {
    setPressed(button, i === chosen);
  });
}

export function syncMaker(): void {
  mark(
    kindButtons,
    KINDS.findIndex(([kind]) => kind === own.kind),
  );
  // A colour from the picker that is not in `COLORS` gives -1, which matches no index and leaves
  // all swatches unpressed.
  mark(swatches, COLORS.indexOf(own.color));
  preview.src = drawSticker(customItem()).url;
}

/**
 * Places the same module-level nodes on each call, so typed text and listeners outlast a change of
 * tab, but only one copy can be on the page. The button draws from `own` when clicked.
 */
export function buildMaker(insert: (picture: StickerPicture) => void): HTMLElement {
  syncMaker();
  return el(
    "div",
    { class: "sticker-maker" },
    el("div", { class: "chip-list" }, ...kindButtons),
    field,
    el(
      "div",
      { class: "chip-list" },
      ...swatches,
      el("label", { class: "color-swatch custom-color", title: "Màu khác" }, picker),
    ),
    el(
      "div",
      { class: "sm-result" },
      preview,
      el(
        "button",
        { class: "btn btn-primary", onclick: () => insert(drawSticker(customItem())) },
        "Dán nhãn này",
      ),
    ),
  );
}

export const focusMaker = (): void => field.focus({ preventScroll: true });
