/**
 * The bar at the bottom follows what the user is doing. Its elements stand in the page;
 * this file shows the sections of the current model, marks their values and passes
 * presses on. It keeps nothing: every refresh reads the state again.
 */
import { byId, findId, setPressed } from "../../common/el";
import type { BoardObject, DashStyle, LineArrow } from "../core/model";
import { NATIVE } from "../core/setting";
import { selectionChanged, settingsChanged, state } from "../core/state";
import { updateCanvasCursor } from "../input/cursor";
import { multiObjects, selectedObject } from "../selection/selected";
import {
  applyArrow,
  applyColor,
  applyDash,
  applyHighlighterAlpha,
  applyWidth,
  onFieldDrag,
  setEraserSize,
  setEraserWhole,
  setLaser,
} from "../selection/style-edits";
import { type BarModel, barModel } from "./bar-model";
import { togglePenGrid } from "./pen-grid";

/** The text editor tells what is being typed and fills its own section. */
interface TextSection {
  /** Gives an open text box the focus back. */
  refocus(): void;
  /** The open text box over the page; null when it is closed or belongs to a table cell. */
  open(): { color?: string } | null;
  fill(object: BoardObject | null): void;
}

let textSection: TextSection | undefined;

export function setTextSection(section: TextSection): void {
  textSection = section;
}

/** The buttons of a section with the value that each stands for. */
const choices = (attribute: string): HTMLElement[] => [
  ...byId("bottomBar").querySelectorAll<HTMLElement>(`[data-${attribute}]`),
];

const choiceOf = (button: HTMLElement, attribute: string): string =>
  button.getAttribute(`data-${attribute}`) ?? "";

/** Marks the button whose value fits. */
function mark(attribute: string, fits: (value: string) => boolean): void {
  for (const button of choices(attribute)) {
    setPressed(button, fits(choiceOf(button, attribute)));
  }
}

const nearly =
  (wanted: number, tolerance: number) =>
  (value: string): boolean =>
    Math.abs(Number(value) - wanted) < tolerance;

/** Marks the swatch of a colour; another colour goes into the picker. */
function syncSwatchUI(color: string): void {
  const wanted = color.toLowerCase();
  mark("color", (value) => value.toLowerCase() === wanted);
  const isSwatch = choices("color").some((button) => choiceOf(button, "color").toLowerCase() === wanted);
  const picker = byId<HTMLInputElement>("customColorPicker");
  if (!isSwatch && /^#[0-9a-f]{6}$/.test(wanted)) picker.value = wanted;
  picker.parentElement?.classList.toggle("active", !isSwatch);
  picker.parentElement?.style.setProperty("--picked", picker.value);
}

const syncDashUI = (dash?: DashStyle): void => mark("dash", (value) => value === (dash || "solid"));

function syncWidthUI(width: number, label = "Nét:"): void {
  byId("widthLabel").textContent = label;
  byId<HTMLInputElement>("strokeWidthSlider").value = String(width);
  byId("strokeWidthVal").textContent = String(width);
}

function syncEraserFields(): void {
  mark("size", (value) => Number(value) === state.eraserSize);
  setPressed(byId("btnEraserPart"), !state.eraserWhole);
  setPressed(byId("btnEraserWhole"), state.eraserWhole);
  if (state.tool === "eraser") updateCanvasCursor();
}

function syncLaser(): void {
  mark("lcol", (value) => value.toLowerCase() === state.laserColor.toLowerCase());
  mark("lsize", nearly(state.laserSize, 0.05));
}

interface Section {
  id: string;
  /** Shown while the model has this value. */
  of: keyof BarModel;
  fill?(model: BarModel): void;
}

/** In the order of the page. */
const SECTIONS: readonly Section[] = [
  { id: "barToolTag", of: "tag" },
  { id: "colorPalette", of: "color", fill: ({ color = "" }) => syncSwatchUI(color) },
  { id: "lineArrowControl", of: "arrow", fill: ({ arrow }) => mark("arrow", (value) => value === arrow) },
  { id: "dashGroup", of: "dash", fill: ({ dash }) => syncDashUI(dash) },
  { id: "highlighterControl", of: "alpha", fill: ({ alpha = 0 }) => mark("hl-alpha", nearly(alpha, 0.03)) },
  { id: "eraserControl", of: "eraser", fill: syncEraserFields },
  { id: "textControl", of: "text", fill: ({ selection = null }) => textSection?.fill(selection) },
  { id: "laserControl", of: "laser", fill: syncLaser },
  { id: "lassoControl", of: "lasso", fill: showLassoPart },
  { id: "widthControl", of: "width", fill: ({ width }) => width && syncWidthUI(width.value, width.label) },
  { id: "selectionActions", of: "selection", fill: showActions },
];

function showLassoPart({ lasso: part }: BarModel): void {
  byId("lassoModeLabel").hidden = part !== "modes";
  for (const button of choices("lasso-bar")) button.hidden = part !== "modes";
  byId("lassoMultiActions").hidden = part !== "actions";
  mark("lasso-bar", (value) => value === state.lassoMode);
}

const isPolygon = (object: BoardObject): boolean =>
  object.type === "shape" &&
  object.category === "2d" &&
  !["circle", "ellipse", "line", "arrow"].includes(object.subtype);

/** Which objects each action is for; the other buttons fit every object. */
const ACTIONS: ReadonlyMap<string, (object: BoardObject) => boolean> = new Map([
  ["btnEditFigureStudio", ({ type }) => type === "figure"],
  ["btnImageToFigure", ({ type }) => type === "image"],
  ["btnFigBookView", (object) => object.type === "figure" && object.mode3 !== false],
  ["btnToggleAngles", isPolygon],
  ["btnToggleObjLabels", ({ type }) => type === "shape"],
  ["btnResetShapePose", ({ type }) => type === "shape"],
  ["btnEditGraphObj", ({ type }) => type === "graph"],
  ["btnEditOptics", (object) => NATIVE && object.type === "image" && object.optics !== undefined],
  ["btnCropImg", ({ type }) => NATIVE && type === "image"],
]);

function showActions({ selection: object }: BarModel): void {
  if (!object) return;
  for (const button of byId("selectionActions").querySelectorAll<HTMLElement>("button")) {
    const fits = button.classList.contains("tbl-act")
      ? object.type === "table"
      : (ACTIONS.get(button.id)?.(object) ?? true);
    button.style.display = fits ? "inline-flex" : "none";
  }
}

/** The button of the current tool shows the ink it will leave. */
function showInk(color?: string): void {
  const dock = document.querySelector<HTMLElement>(".pen-dock");
  const isMainInk = choices("color")[0]?.getAttribute("data-color") === color?.toLowerCase();
  dock?.style.setProperty("--ink", isMainInk ? "var(--text)" : (color ?? "transparent"));
}

export function syncBottomBar(): void {
  const bar = findId("bottomBar");
  if (!bar) return;
  const selecting = state.tool === "select";
  const model = barModel(state, {
    selected: selecting ? selectedObject() : null,
    multi: selecting || state.tool === "lasso" ? multiObjects() : [],
    openText: textSection?.open(),
  });
  showInk(model?.selection || model?.lasso ? undefined : model?.color);
  bar.classList.toggle("bar-hidden", model === null);
  // A phone shows the bar only on request, or while it holds one of these.
  byId("selectionActions").classList.toggle("visible", model?.selection !== undefined);
  byId("lassoMultiActions").classList.toggle("visible", model?.lasso === "actions");
  if (!model) return;
  const tag = byId("barToolTag");
  tag.textContent = model.tag;
  tag.classList.toggle("clickable", model.clickable === true);
  tag.title = model.clickable ? "Bấm để đổi kiểu bút khác" : "";
  let first = true;
  for (const { id, of, fill } of SECTIONS) {
    const section = byId(id);
    const shown = model[of] !== undefined;
    if (shown) fill?.(model);
    section.style.display = !shown ? "none" : id === "barToolTag" ? "inline-flex" : "flex";
    section.classList.toggle("bar-sep-before", shown && !first);
    if (shown) first = false;
  }
  const parts = Array.from(bar.querySelectorAll<HTMLElement>("*"), ({ style }) => style.display);
  const look = [model.tag, model.width?.label, ...parts].join();
  if (look !== fittedLook) fitNames();
  fittedLook = look;
}

/** What the bar showed when its names were fitted: measuring costs more than all the rest. */
let fittedLook = "";

/** Names give way until the bar keeps to one row: first those of its parts, then its own. */
function fitNames(): void {
  const bar = byId("bottomBar");
  for (const names of ["all", "own", "none"]) {
    bar.dataset.names = names;
    if (bar.scrollWidth <= bar.clientWidth) break;
  }
}

/** Calls `choose` with the value of the pressed button. */
function onChoice(attribute: string, choose: (value: string) => void): void {
  for (const button of choices(attribute)) {
    button.addEventListener("click", () => choose(choiceOf(button, attribute)));
  }
}

/** The choice stays marked also when it went to several objects, for which the bar shows the tool's colour. */
function chooseColor(color: string): void {
  applyColor(color);
  syncSwatchUI(color);
}

export function startBottomBar(): void {
  onChoice("color", chooseColor);
  onChoice("dash", (dash) => applyDash(dash as DashStyle));
  onChoice("arrow", (arrow) => applyArrow(arrow as LineArrow));
  onChoice("hl-alpha", (alpha) => applyHighlighterAlpha(Number(alpha)));
  onChoice("size", (size) => setEraserSize(Number(size)));
  onChoice("lcol", (color) => setLaser({ color }));
  onChoice("lsize", (size) => setLaser({ size: Number(size) || 1 }));
  byId("btnEraserPart").addEventListener("click", () => setEraserWhole(false));
  byId("btnEraserWhole").addEventListener("click", () => setEraserWhole(true));
  byId("barToolTag").addEventListener("click", () => {
    if (byId("barToolTag").classList.contains("clickable")) togglePenGrid();
  });
  const picker = byId<HTMLInputElement>("customColorPicker");
  onFieldDrag(picker, chooseColor);
  picker.addEventListener("change", () => textSection?.refocus());
  onFieldDrag(byId("strokeWidthSlider"), (width) => {
    applyWidth(Number(width));
    byId("strokeWidthVal").textContent = width;
  });
  // An open text box keeps the focus while a colour is chosen.
  for (const event of ["pointerdown", "mousedown"] as const) {
    byId("colorPalette").addEventListener(event, (press) => {
      if (press.target instanceof Element && press.target.closest("[data-color]")) press.preventDefault();
    });
  }
  // Also when it is shown again: what was selected meanwhile could not be measured.
  const room = new ResizeObserver(() => {
    fittedLook = "";
    syncBottomBar();
  });
  room.observe(byId("bottomBar").parentElement ?? document.body);
  selectionChanged.connect(syncBottomBar);
  settingsChanged.connect(syncBottomBar);
}
