/**
 * The floating bar of the simple shapes: which shape, how thick, filled or not, and its
 * colour. It shows while such shapes are drawn or one is selected.
 */
import { el, setPressed } from "../../common/el";
import { icon } from "../../common/icon";
import { onPressElsewhere } from "../../common/presses";
import { AUDIENCE } from "../core/setting";
import { mayEdit, selectionChanged, settingsChanged, state } from "../core/state";
import { setActiveTool } from "../input/tools";
import { isFieldDragged } from "../selection/style-edits";
import { closeColorPanel, colorPanel, drawPanel, isColorPanelOpen, openColorPanel } from "./color-panel";
import { applyShapeStyle, readRecentColors, readShapeStyle, selectedShape, shapeStyle } from "./shape-style";
import "./shape-bar.css";

declare global {
  interface Window {
    __zvPlaceShapeBar?: typeof placeBar;
  }
}

const drawing = (inside: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-width="1.8" stroke-linejoin="round">${inside}</svg>`;

/**
 * The paths are drawn in the 24 by 24 box of drawing(). An id is what chooseKind stores as the
 * kind of the style, and syncBar compares the two to find the pressed button.
 */
const KINDS = [
  { id: "rect", title: "Hình chữ nhật / vuông", path: "M3.5 5.5h17v13h-17z" },
  {
    id: "rrect",
    title: "Chữ nhật bo góc",
    path: "M7.5 5.5h9a4 4 0 0 1 4 4v5a4 4 0 0 1-4 4h-9a4 4 0 0 1-4-4v-5a4 4 0 0 1 4-4z",
  },
  { id: "ellipse", title: "Hình tròn / elip", path: "M12 4a8 8 0 0 1 0 16a8 8 0 0 1 0-16z" },
  { id: "triangle", title: "Tam giác", path: "M12 4.5L20.5 19h-17z" },
  { id: "rtriangle", title: "Tam giác vuông", path: "M4.5 4.5L20 19H4.5z" },
  { id: "diamond", title: "Hình thoi", path: "M12 3.5L20.5 12L12 20.5L3.5 12z" },
  { id: "pentagon", title: "Ngũ giác", path: "M12 3.5L20.6 9.7L17.3 19.8H6.7L3.4 9.7z" },
  { id: "hexagon", title: "Lục giác", path: "M3 12L7.5 4.2h9L21 12l-4.5 7.8h-9z" },
  {
    id: "star",
    title: "Ngôi sao",
    path: "M12 3.2L14.3 9.2L20.7 9.5L15.7 13.5L17.4 19.7L12 16.2L6.6 19.7L8.3 13.5L3.3 9.5L9.7 9.2z",
  },
] as const;

/**
 * Each width serves twice: as the line width that is applied and as the height in pixels of the
 * sample line in its button.
 */
const WIDTHS = [
  { width: 1.5, title: "Nét mảnh" },
  { width: 3, title: "Nét vừa" },
  { width: 5.5, title: "Nét đậm" },
] as const;

const FILL = drawing(
  '<path d="M12 3.5L20.5 12L12 20.5L3.5 12z" /><path d="M3.5 12h17L12 20.5z" fill="currentColor" fill-opacity=".45" stroke="none" />',
);

const barButton = (title: string, press: () => void, ...content: (Node | string)[]): HTMLButtonElement =>
  el("button", { class: "icon-btn", title, attrs: { "aria-label": title }, onclick: press }, ...content);

function chooseKind(kind: string): void {
  applyShapeStyle({ kind });
  // With a shape selected, the press has just changed that shape, and switching tools would take
  // the user away from it. Only without one does the press mean that a new shape is to be drawn.
  if (state.tool !== "sshape" && !selectedShape()) setActiveTool("sshape");
}

const kindButtons = new Map<string, HTMLElement>(
  KINDS.map(({ id, title, path }) => [
    id,
    barButton(title, () => chooseKind(id), icon(drawing(`<path d="${path}" />`))),
  ]),
);

const widthButtons = new Map<number, HTMLElement>(
  WIDTHS.map(({ width, title }) => [
    width,
    barButton(
      title,
      () => applyShapeStyle({ width }),
      el("span", { class: "sb-line", style: { height: `${width}px` } }),
    ),
  ]),
);

/**
 * The fill is read at the moment of the press through shapeStyle(), so it is the selected shape's
 * own fill that is flipped, and the remembered one only when no shape is selected.
 */
const fillButton = barButton(
  "Tô màu bên trong",
  () => applyShapeStyle({ fill: !shapeStyle().fill }),
  icon(FILL),
);

const swatch = el("span", { class: "sb-swatch" });
const colorButton = barButton(
  "Màu sắc",
  () => (isColorPanelOpen() ? closeColorPanel() : openColorPanel(colorButton)),
  swatch,
);
colorButton.classList.add("sb-color");

const separator = (): HTMLElement => el("span", { class: "dock-sep" });

/**
 * Built hidden when the module loads. startShapeBar puts it on the page, and placeBar alone
 * decides when it shows.
 */
const bar = el(
  "div",
  { id: "shapeBar", class: "shape-bar", hidden: true, attrs: { role: "toolbar", "aria-label": "Vẽ hình" } },
  ...kindButtons.values(),
  separator(),
  ...widthButtons.values(),
  separator(),
  fillButton,
  colorButton,
);

function syncBar(): void {
  const { kind, width, fill, color } = shapeStyle();
  for (const [id, button] of kindButtons) setPressed(button, id === kind);
  // Only an exact match is pressed: a shape with a width of 2.5 leaves all three buttons up.
  for (const [value, button] of widthButtons) setPressed(button, value === width);
  setPressed(fillButton, fill);
  swatch.style.backgroundColor = color;
  // A field that is dragged must stay.
  if (isColorPanelOpen() && !isFieldDragged()) drawPanel();
}

const TOP_BAR = 52;

/** Shows the bar below the tools when it has something to say. */
function placeBar(): void {
  bar.hidden = AUDIENCE || !mayEdit() || !(state.tool === "sshape" || selectedShape());
  if (bar.hidden) {
    // The colour panel belongs to a button of this bar and would otherwise be left open without
    // it.
    closeColorPanel();
    return;
  }
  // The fallback also covers a top bar that is there but measures 0, as a hidden one does; hence
  // || and not ??.
  const topBar = document.querySelector(".topbar")?.getBoundingClientRect().bottom || TOP_BAR;
  const dock = document.querySelector(".pen-dock")?.getBoundingClientRect();
  // On a phone the tools are at the bottom.
  const isAbove = dock !== undefined && dock.bottom >= 10 && dock.width >= 10 && dock.bottom <= topBar;
  // Centred under the tools when they are at the top, else in the middle of the window.
  const middle = isAbove ? dock.left + dock.width / 2 : window.innerWidth / 2;
  // The bar's width can be measured only because hidden was cleared above; a hidden bar would give
  // 0.
  const last = window.innerWidth - bar.offsetWidth - 12;
  // The lower limit is applied last, so in a window too narrow for the bar its left end stays in
  // view. With a window of 360, a bar of 400 and no tools above, last is -52 and the centred place
  // -20; the smaller is -52, and the limit makes it 8.
  const left = Math.max(isAbove ? 56 : 8, Math.min(last, middle - bar.offsetWidth / 2));
  bar.style.setProperty("--left", `${left}px`);
  bar.style.top = `${(isAbove ? dock.bottom : topBar) + 8}px`;
  syncBar();
}

/**
 * The stored style is read before the signals are connected, so the first placeBar already shows
 * it. The bar is not placed here: it stays hidden until a signal or a resize calls placeBar.
 */
export function startShapeBar(): void {
  readRecentColors();
  state.sshape = readShapeStyle();
  document.body.append(bar, colorPanel);
  selectionChanged.connect(placeBar);
  settingsChanged.connect(placeBar);
  window.addEventListener("resize", placeBar);
  // The colour button is left out because its own click closes the panel. If the press had closed
  // it already, that click would find it closed and open it again.
  onPressElsewhere("#colorPanel, .sb-color", closeColorPanel);
  window.__zvPlaceShapeBar = placeBar;
}
