/** The popover that shows every pen with a stroke drawn by it. */
import { byId, el } from "../../common/el";
import { PEN_LIST, PEN_SECTIONS, type PenRow, TavExtraPenThumbColor } from "../core/ink/pens";
import { renderStrokeObject } from "../core/ink/stroke-draw";
import type { StrokePoint } from "../core/model";
import { state } from "../core/state";
import { isDarkPaper } from "../core/style";
import { showToast } from "../core/toast";
import { closeAllPopovers, placeBelow, togglePopover } from "../input/popovers";
import { setActiveTool } from "../input/tools";

/**
 * Size of a thumbnail in drawing units. The canvas holds SCALE times as many pixels each way, 260
 * by 70, so that the strokes stay sharp on dense screens.
 */
const WIDTH = 130;
const HEIGHT = 35;
const SCALE = 2;

const INK = "#111827";

/** A wave that begins and ends thin, so that every nib shows what it does with pressure. */
const WAVE: readonly StrokePoint[] = Array.from({ length: 41 }, (_, i) => {
  // t runs from 0 to 1 over the 41 points, so x goes from 8 to 122 and leaves 8 units free at
  // either side of the 130.
  const t = i / 40;
  const phase = 2.2 * Math.PI * t;
  return { x: 8 + 114 * t, y: 18 + 9 * Math.sin(phase) + 2 * t, p: 0.35 + 0.55 * Math.abs(Math.cos(phase)) };
});

/** By pen and paper: ink that shows on dark paper can't be seen on light paper. */
const thumbs = new Map<string, string>();

/** A picture of one stroke of the pen, as a data URL. */
function penThumb(nib: string): string {
  // The paper is part of the key, so a change between light and dark paper draws a second picture
  // and keeps the first for the way back.
  const key = `${nib}|${isDarkPaper()}`;
  const known = thumbs.get(key);
  if (known) return known;
  const canvas = el("canvas", { width: WIDTH * SCALE, height: HEIGHT * SCALE });
  const ctx = canvas.getContext("2d");
  // Nothing is stored here, so the next opening of the grid tries again.
  if (!ctx) return "";
  ctx.scale(SCALE, SCALE);
  renderStrokeObject(ctx, {
    id: `thumb_${nib}`,
    type: "stroke",
    nib,
    color: TavExtraPenThumbColor[nib] ?? INK,
    lineWidth: 2.5,
    dashStyle: "solid",
    points: WAVE.map((point) => ({ ...point })),
  });
  const url = canvas.toDataURL("image/png");
  thumbs.set(key, url);
  return url;
}

function choosePen([tool, label]: PenRow): void {
  setActiveTool(tool);
  closeAllPopovers();
  showToast(`Đã chọn: ${label}`);
}

const penCard = (row: PenRow): HTMLElement =>
  el(
    "button",
    {
      class: row[0] === state.tool ? "pen-card active" : "pen-card",
      dataset: { nib: row[0] },
      attrs: { "aria-pressed": String(row[0] === state.tool) },
      onclick: () => choosePen(row),
    },
    el("img", { src: penThumb(row[0]), alt: "" }),
    el("span", {}, row[1]),
  );

const section = (title: string, rows: readonly PenRow[]): HTMLElement[] => [
  el("h3", { class: "pen-section" }, title),
  ...rows.map(penCard),
];

function renderPenGrid(): void {
  // Sections without pens are dropped first. Headings are worth their room only when at least two
  // sections are left; otherwise the grid is the plain PEN_LIST.
  const sections = PEN_SECTIONS.filter(([, pens]) => pens.length > 0);
  const many = sections.length > 1;
  byId("popoverPen").classList.toggle("wide", many);
  byId("popoverPen").classList.toggle("on-dark-paper", isDarkPaper());
  // The cards are built anew each time, which is what keeps the active mark in step with
  // state.tool. The pictures come from the thumbs map, so this stays cheap.
  byId("penGrid").replaceChildren(
    ...(many ? sections.flatMap(([title, pens]) => section(title, pens)) : PEN_LIST.map(penCard)),
  );
}

export function togglePenGrid(): void {
  const popover = byId("popoverPen");
  // An element that isn't displayed measures 0 wide, so offsetWidth is read only after the toggle
  // has reported true.
  if (togglePopover("popoverPen", renderPenGrid)) {
    placeBelow(popover, byId("btnPenExtra"), popover.offsetWidth / 2);
  }
}

export function startPenGrid(): void {
  byId("btnPenExtra").addEventListener("click", togglePenGrid);
}
