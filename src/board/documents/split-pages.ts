/**
 * The pages in the split pane, one under the other. Only those near the visible part are
 * drawn, one after another and those in sight first; far away they give their drawing back.
 */
import { el } from "../../common/el";
import { clamp } from "../../common/number";
import type { PageSize, SplitDocument } from "./split-document";

interface PageView {
  root: HTMLElement;
  sheet: HTMLElement;
  size: PageSize;
  /** Width of the sheet, in CSS pixels. */
  width: number;
  /** The width that it was drawn for; 0 without a drawing. */
  drawnWidth: number;
  drawing: HTMLElement | null;
}

/** The scrolling list. */
export const pageList = el("div", { class: "sp-body" });

let shown: SplitDocument | null = null;
let views: PageView[] = [];
let scale = 1;

const SIDE_MARGIN = 14;
const LEAST_WIDTH = 120;

function buildPage(size: PageSize, page: number, count: number): PageView {
  const button = (action: string, title: string, text: string): HTMLElement =>
    el("button", { class: "seg-btn", title, dataset: { a: action, i: String(page) } }, text);
  const sheet = el("div", { class: "sp-sheet", dataset: { i: String(page) } });
  const root = el(
    "div",
    { class: "sp-page" },
    sheet,
    el(
      "div",
      { class: "sp-foot" },
      el("span", {}, `Trang ${page + 1} / ${count}`),
      button("snipPage", "Khoanh cắt 1 câu hỏi trên trang này thả sang vở", "✂ Cắt vùng"),
      button("ins", "Chèn cả trang này vào vở", "⤵ Chèn trang"),
    ),
  );
  return { root, sheet, size, width: 0, drawnWidth: 0, drawing: null };
}

/** Shows the pages of a document, or something else in their place. */
export function mountPages(document: SplitDocument | null, ...instead: (Node | string)[]): void {
  shown?.close();
  shown = document;
  views = document ? document.pages.map((size, i) => buildPage(size, i, document.pages.length)) : [];
  pageList.replaceChildren(...views.map(({ root }) => root), ...instead);
  pageList.scrollTop = 0;
  layoutPages();
}

/** Gives the sheets the width that the pane has for them. */
export function layoutPages(): void {
  const width = Math.max(LEAST_WIDTH, pageList.clientWidth - 2 * SIDE_MARGIN) * scale;
  for (const view of views) {
    view.width = width;
    view.sheet.style.width = `${width}px`;
    view.sheet.style.height = `${(width * view.size.height) / view.size.width}px`;
  }
  void renderVisible();
}

export function zoomPages(factor: number): void {
  scale = clamp(scale * factor, 0.5, 2.5);
  layoutPages();
}

export const scrollToPage = (page: number): void =>
  views[page]?.root.scrollIntoView({ block: "center", behavior: "smooth" });

// Drawing

/** Beyond the visible part, in CSS pixels: pages are drawn up to here, ... */
const AHEAD = 600;
/** ... and keep their drawing up to here. */
const KEPT = 3000;

function isWithin({ root }: PageView, distance: number): boolean {
  const top = root.offsetTop - pageList.scrollTop;
  return top + root.offsetHeight >= -distance && top <= pageList.clientHeight + distance;
}

const nextPage = (): number => {
  const isStale = (view: PageView): boolean => view.drawnWidth !== view.width;
  const inSight = views.findIndex((view) => isStale(view) && isWithin(view, 0));
  return inSight >= 0 ? inSight : views.findIndex((view) => isStale(view) && isWithin(view, AHEAD));
};

function replaceDrawing(view: PageView, drawing: HTMLElement | null): void {
  view.drawing?.remove();
  if (drawing) view.sheet.prepend(drawing);
  view.drawing = drawing;
}

function dropFarDrawings(): void {
  for (const view of views) {
    if (!view.drawing || isWithin(view, KEPT)) continue;
    replaceDrawing(view, null);
    view.drawnWidth = 0;
  }
}

let isDrawing = false;

async function renderVisible(): Promise<void> {
  dropFarDrawings();
  if (isDrawing) return;
  isDrawing = true;
  for (let page = nextPage(); page >= 0; page = nextPage()) await drawPage(page);
  isDrawing = false;
}

async function drawPage(page: number): Promise<void> {
  const view = views[page];
  if (!view || !shown) return;
  // Whatever becomes of it: a page that can't be drawn is not tried for ever.
  view.drawnWidth = view.width;
  const pixels = view.width * (window.devicePixelRatio || 1);
  const drawing = await shown
    .draw(page, pixels)
    .catch(() => el("p", { class: "sp-note" }, "Không vẽ được trang này"));
  // The document may have been closed meanwhile.
  if (views[page] === view) replaceDrawing(view, drawing);
}

let frame = 0;

pageList.addEventListener("scroll", () => {
  cancelAnimationFrame(frame);
  frame = requestAnimationFrame(() => void renderVisible());
});
