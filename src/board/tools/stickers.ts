/** The popover with the stickers. Each is drawn when its tab is first shown. */

import { byId, el } from "../../common/el";
import { fitInto } from "../../common/number";
import { VN_FONT_SAMPLE } from "../core/fonts";
import { insertImageDataUrl } from "../documents/picture-insertion";
import { closeAllPopovers, popoverHead, togglePopover } from "../input/popovers";
import { MAKER_TAB, STICKER_GROUPS, type StickerGroup } from "./sticker-catalogue";
import { drawSticker, STICKER_FONTS, type StickerItem, type StickerPicture } from "./sticker-drawing";
import { buildMaker, focusMaker, syncMaker } from "./sticker-maker";
import "./stickers.css";

const tabs = el("div", { id: "stickerTabs", class: "chip-list", attrs: { role: "tablist" } });
const grid = el("div", { id: "stickerGrid" });
const popover = el("div", { id: "popoverSticker", class: "popover" }, popoverHead("Nhãn dán"), tabs, grid);

/**
 * Id of the group on show. `drawPopover` reads it, so it has to be set before that call.
 */
let current = "label";

/**
 * Keyed by the item object itself, not by its contents: two equal items would be drawn and kept
 * separately.
 */
const pictures = new Map<StickerItem, StickerPicture>();

function pictureOf(item: StickerItem): StickerPicture {
  const picture = pictures.get(item) ?? drawSticker(item);
  pictures.set(item, picture);
  return picture;
}

const insert = ({ url, w }: StickerPicture): void =>
  void insertImageDataUrl(url, { width: w, sticker: true });

/** A narrow window has no room for both the stickers and the page. */
const NARROW = 760;

function sticker(item: StickerItem): HTMLElement {
  const name = item.kind === "emoji" ? item.ch : "text" in item ? item.text : "";
  return el(
    "button",
    {
      class: "sticker",
      title: "Dán nhãn",
      // The picture is looked up at the click, so one redrawn after the fonts came is used rather
      // than an older one.
      onclick: () => {
        insert(pictureOf(item));
        if (window.innerWidth < NARROW) closeAllPopovers();
      },
    },
    el("img", { src: pictureOf(item).url, alt: name }),
  );
}

const tab = ({ id, name }: StickerGroup): HTMLElement =>
  el(
    "button",
    {
      class: id === current ? "seg-btn active" : "seg-btn",
      attrs: { role: "tab", "aria-selected": String(id === current) },
      onclick: () => {
        current = id;
        drawPopover();
        // Comes after `drawPopover`, since a field can take the focus only once it is in the
        // document.
        if (id === MAKER_TAB) focusMaker();
      },
    },
    name,
  );

/**
 * Rebuilds the tabs and the grid from `current`. An id that no group has leaves the grid empty.
 */
function drawPopover(): void {
  const items = STICKER_GROUPS.find(({ id }) => id === current)?.items ?? [];
  tabs.replaceChildren(...STICKER_GROUPS.map(tab));
  grid.dataset.tab = current;
  grid.replaceChildren(...(current === MAKER_TAB ? [buildMaker(insert)] : items.map(sticker)));
  grid.scrollTop = 0;
  tabs.querySelector(".active")?.scrollIntoView({ block: "nearest", inline: "center" });
}

let hasFonts = false;

/** What was drawn before its font had come is drawn again. */
async function loadFonts(): Promise<void> {
  if (hasFonts) return;
  // Set before the wait, so a second click during loading does not start it again. It stays set
  // even if a font fails, so there is no second try.
  hasFonts = true;
  const sample = `${VN_FONT_SAMPLE} Ghi nhớ Tốt Giỏi 10`;
  // Waits until each font has either loaded or failed; with `Promise.all` one failure would skip
  // the redrawing below.
  await Promise.allSettled(STICKER_FONTS.map((font) => document.fonts.load(font, sample)));
  pictures.clear();
  // In the maker only the preview is out of date. Building the tab again would move the text field
  // and take the focus from someone typing.
  if (current === MAKER_TAB) syncMaker();
  else drawPopover();
}

/** Beside its button, with room in the window for the highest of its tabs. */
function place(button: HTMLElement): void {
  const { right, top } = button.getBoundingClientRect();
  // Taken from the style's maximum, since the present height changes with the tab.
  const height = Number.parseFloat(getComputedStyle(popover).maxHeight);
  popover.style.left = `${right + 10}px`;
  popover.style.top = `${fitInto(window.innerHeight, height, top - 120, 56)}px`;
}

/**
 * Clicks the real button, so toggling, placing and font loading run just as for a user; it needs
 * the listener from `startStickers`.
 */
export const TavStickers = { open: (): void => byId("btnStickers").click() };

declare global {
  interface Window {
    TavStickers?: typeof TavStickers;
  }
}

export function startStickers(): void {
  document.body.append(popover);
  const button = byId("btnStickers");
  button.hidden = false;
  button.addEventListener("click", () => {
    if (!togglePopover("popoverSticker", drawPopover)) return;
    place(button);
    void loadFonts();
  });
}
