/**
 * The graph drawer: the panel in which a function graph is made or changed. It
 * creates a graph object on the visible page, or updates the one it was opened on,
 * as one undoable step.
 *
 * `startGraphDrawer` builds the panel, which is open while it carries the class
 * "open". All fields keep their values between two uses.
 */

import { newPlace } from "../../board/core/free-place";
import { offerCommands } from "../../board/input/upper-commands";
import { closeButton } from "../../common/icon";
import "./graph-drawer.css";
import { invalidateObjectCaches, nextId } from "../../board/core/changes";
import type { GraphObject } from "../../board/core/model";
import { boardReplaced, settleText, state } from "../../board/core/state";
import { showToast } from "../../board/core/toast";
import { viewYToWorld } from "../../board/core/view";
import { editBoard } from "../../board/input/edit";
import { closeAllPopovers } from "../../board/input/popovers";
import { insertSelected } from "../../board/selection/insert";
import { selectedObject } from "../../board/selection/selected";
import { byId, el, findId, setPressed } from "../../common/el";
import { parseCustomPointsInput, writePoints } from "../graph-points";
import type { GraphIntegral, GraphSpec } from "../graph-types";
import { addFunctionRow, clearRows, hasRows, readFunctions, rowList, usePreset } from "./graph-rows";

/**
 * Pairs of a button label and an expression. The label is only shown, while the expression goes
 * through usePreset into a row and is checked there like typed text, so it has to be in the syntax
 * that the rows accept.
 */
const PRESETS = [
  ["Bậc 1: 2x+1", "2x + 1"],
  ["Parabol: x²-2x-3", "x^2 - 2x - 3"],
  ["Bậc 3: x³-3x+1", "x^3 - 3x + 1"],
  ["Trùng phương", "x^4 - 2x^2 - 1"],
  ["Phân thức (2x-1)/(x-1)", "(2x - 1)/(x - 1)"],
  ["Tiệm cận xiên", "(x^2 - x + 1)/(x - 1)"],
  ["sin(x)", "sin(x)"],
] as const;

const RANGES = [
  { id: "inpXMin", label: "x min", key: "xMin", start: -5 },
  { id: "inpXMax", label: "x max", key: "xMax", start: 5 },
  { id: "inpYMin", label: "y min", key: "yMin", start: -5 },
  { id: "inpYMax", label: "y max", key: "yMax", start: 5 },
] as const;

/**
 * `key` is the property of the graph that a switch shows. Building and filling go through this
 * table, but readSpec names each id itself, so a new switch needs a line there too.
 */
const SWITCHES = [
  { id: "chkGraphGrid", label: "Hiện ô lưới tọa độ", key: "showGrid" },
  { id: "chkGraphExtrema", label: "Tự chấm Cực trị & kẻ đường gióng nét đứt", key: "showExtrema" },
  {
    id: "chkGraphAsymptotes",
    label: "Tự vẽ đường Tiệm cận đứng / ngang / xiên",
    key: "showAsymptotes",
  },
  { id: "chkGraphLegend", label: "Hiện tên hàm số trên đồ thị", key: "showLegend" },
] as const;

/**
 * "none" exists only in the drawer. In a graph the same choice is stored as a null integral.
 */
type IntegMode = "none" | GraphIntegral["mode"];

const INTEG_MODES: readonly { mode: IntegMode; label: string; letter: string; hint: string }[] = [
  { mode: "none", label: "Không", letter: "S", hint: "" },
  {
    mode: "area",
    label: "🟦 Tô diện tích",
    letter: "S",
    hint: "Tô phần nằm giữa đồ thị hàm thứ nhất và trục Ox (hoặc hàm thứ 2) từ x = a đến x = b. S = ∫|f(x) − g(x)|dx.",
  },
  {
    mode: "solid",
    label: "🔄 Xoay quanh Ox",
    letter: "V",
    hint: "Quay phần đó quanh trục Ox thành khối tròn xoay. V = π∫|f²(x) − g²(x)|dx. Trục Oy tự đối xứng để thấy cả khối.",
  },
];

/**
 * The one choice of the panel that no form field holds. Change it through setIntegMode only, or
 * the pressed button, the visible fields and the saved integral no longer agree.
 */
let integMode: IntegMode = "none";

const input = (id: string): HTMLInputElement => byId<HTMLInputElement>(id);
const boundary = (): HTMLSelectElement => byId<HTMLSelectElement>("selIntWith");
/**
 * May be null, unlike the lookups above, so closing or asking whether the drawer is open does no
 * harm before the panel is in the page.
 */
const panel = (): HTMLElement | null => findId("graphModal");

/** A field that holds no number counts as `fallback`; 0 is a number. */
function readNumber(id: string, fallback: number): number {
  // Number("") is 0, so a blank field has to be told apart by its text. With a fallback of -5, a
  // blank field gives -5 and "0" gives 0.
  const { value } = input(id);
  const number = Number(value);
  return value.trim() !== "" && Number.isFinite(number) ? number : fallback;
}

function setIntegMode(mode: IntegMode): void {
  integMode = mode;
  for (const button of byId("integModes").querySelectorAll("button"))
    setPressed(button, button.dataset.mode === mode);
  // The fields are hidden, not emptied: the bounds are still there when a mode is chosen again.
  byId("integFields").hidden = mode === "none";
  const row = INTEG_MODES.find((candidate) => candidate.mode === mode);
  byId("integLetter").textContent = row?.letter ?? "";
  byId("integHint").textContent = row?.hint ?? "";
}

const isGraphDrawerOpen = (): boolean => panel()?.classList.contains("open") === true;
const closeGraphDrawer = (): void => panel()?.classList.remove("open");

/**
 * The class is set before the focus is moved, because an element that is not displayed cannot take
 * the focus. The panel itself can take it through its tabIndex of -1.
 */
function showPanel(title: string, action: string): void {
  byId("graphModalTitle").textContent = title;
  byId("btnApplyGraph").textContent = action;
  panel()?.classList.add("open");
  panel()?.focus();
}

/**
 * Resets only the integral's mode, its result switch and the graph id. Functions, ranges, display
 * switches and points stay as last used, even when they came from a graph that was opened for
 * editing.
 */
function openGraphDrawerNew(): void {
  settleText.send();
  setIntegMode("none");
  input("chkIntValue").checked = false;
  closeAllPopovers();
  // With no id, applyGraphDrawer inserts a new graph instead of updating one.
  state.editingGraphId = null;
  // Only an empty list gets the sample. Removing rows by hand never takes the last one, so
  // functions from an earlier use stay.
  if (!hasRows()) addFunctionRow("x^3 - 3x + 1", "#0284c7");
  showPanel("📈 Chèn Đồ Thị Hàm Số Oxy", "Chèn Đồ Thị Vào Vở");
}

function openGraphDrawerForEdit(graph: GraphObject): void {
  settleText.send();
  closeAllPopovers();
  state.editingGraphId = graph.id;
  // The rows of the last use must go first, since addFunctionRow only appends.
  clearRows();
  for (const { expr, color, dashStyle } of graph.functions ?? []) addFunctionRow(expr, color, dashStyle);
  if (!hasRows()) addFunctionRow("x^2 - 2x - 3", "#0284c7");
  // `??` keeps a stored 0: an xMin of 0 is shown as 0 and not as -5.
  for (const { id, key, start } of RANGES) input(id).value = String(graph[key] ?? start);
  // A graph that lacks the key counts as switched on, which is also how the switches start.
  for (const { id, key } of SWITCHES) input(id).checked = graph[key] !== false;
  input("inpCustomPoints").value = writePoints(graph.customPoints ?? []);
  showIntegral(graph.integral);
  showPanel("✎ Chỉnh Sửa Đồ Thị", "Cập Nhật Đồ Thị");
}

/**
 * Without an integral only the mode is reset. The hidden bounds keep their values, which does not
 * matter for saving because readIntegral returns null in that mode.
 */
function showIntegral(integral: GraphIntegral | null | undefined): void {
  setIntegMode(integral?.mode ?? "none");
  if (!integral) return;
  input("inpIntA").value = String(integral.a);
  input("inpIntB").value = String(integral.b);
  boundary().value = integral.with || "ox";
  input("chkIntValue").checked = integral.showValue === true;
}

/** What the panel describes, or the message that says why it is no graph. */
function readSpec(): GraphSpec | string {
  // Null means that a row is wrong and now marked. If all rows are blank the list is empty but not
  // null, and reading goes on.
  const functions = readFunctions();
  if (!functions) return "Kiểm tra lại cú pháp hàm tô đỏ!";
  // The zeros satisfy the type checker only: RANGES has four entries, so each name gets a value.
  const [xMin = 0, xMax = 0, yMin = 0, yMax = 0] = RANGES.map(({ id, start }) => readNumber(id, start));
  // Equal limits are refused as well, since an axis from 3 to 3 would have no length.
  if (xMax <= xMin || yMax <= yMin) return "Giá trị max phải lớn hơn min!";
  const spec: GraphSpec = {
    ...{ xMin, xMax, yMin, yMax },
    showGrid: input("chkGraphGrid").checked,
    showExtrema: input("chkGraphExtrema").checked,
    showAsymptotes: input("chkGraphAsymptotes").checked,
    showLegend: input("chkGraphLegend").checked,
    functions,
    customPoints: parseCustomPointsInput(input("inpCustomPoints").value),
    integral: readIntegral(),
  };
  if (spec.integral?.mode !== "solid") return spec;
  // A solid reaches as far below the axis as above it.
  const reach = Math.max(Math.abs(yMin), Math.abs(yMax));
  // A range from -2 to 5 becomes -5 to 5. The new limits must follow the spread to replace the old
  // ones. They are saved with the graph, so the fields show -5 and 5 when it is next edited.
  return { ...spec, yMin: -reach, yMax: reach };
}

/**
 * Blank bounds count as 0, also the upper one, whose field starts at 2. The bounds are passed on
 * in the order in which they were typed.
 */
function readIntegral(): GraphIntegral | null {
  if (integMode === "none") return null;
  return {
    mode: integMode,
    a: readNumber("inpIntA", 0),
    b: readNumber("inpIntB", 0),
    with: boundary().value === "g" ? "g" : "ox",
    showValue: input("chkIntValue").checked,
  };
}

function applyGraphDrawer(): void {
  const spec = readSpec();
  // A string is the message of a failed reading. The drawer stays open so that the entry can be
  // corrected, and the board is not touched.
  if (typeof spec === "string") {
    showToast(spec);
    return;
  }
  // Both the update and the insertion run inside editBoard, which makes them one undoable step.
  // The drawer closes only if the edit was applied.
  const isApplied = editBoard(() => {
    if (state.editingGraphId) updateGraph(state.editingGraphId, spec);
    else insertGraph(spec);
  });
  if (isApplied) closeGraphDrawer();
}

/**
 * The graph is looked up by its id at the time of saving, because it may have left the page while
 * the drawer was open. In that case nothing is changed.
 */
function updateGraph(id: string, spec: GraphSpec): void {
  const graph = state.objects.find((object) => object.id === id);
  if (graph?.type !== "graph") return;
  // Overwrites the described properties in place, while id and position stay. This is why a
  // missing integral is null and not left out: an absent key would leave the old integral on the
  // graph.
  Object.assign(graph, spec);
  // Has to follow the change, as the object stays the same one and anything cached for it
  // describes the old graph.
  invalidateObjectCaches(graph);
}

function insertGraph(spec: GraphSpec): void {
  const middle = viewYToWorld(0.45);
  // The wanted box is 380 wide and 370 high around `middle`: for 400 it runs from 215 to 585. The
  // graph takes the box that newPlace returns.
  const box = newPlace({ x1: 110, y1: middle - 185, x2: 490, y2: middle + 185 });
  const graph: GraphObject = { id: nextId(), type: "graph", ...box, ...spec };
  insertSelected(graph);
}

const section = (title: string, ...content: Node[]): HTMLElement =>
  el("section", { class: "gd-section" }, el("h3", {}, title), ...content);

const numberField = (id: string, label: string, start: number, step: string): HTMLElement =>
  el(
    "label",
    { class: "gd-number" },
    el("span", {}, label),
    el("input", { id, type: "number", step, value: String(start), class: "field" }),
  );

/**
 * The label takes nodes as well as text, so that the integral's switch can hold the span whose
 * letter setIntegMode changes.
 */
const switchField = (id: string, isOn: boolean, ...label: (Node | string)[]): HTMLElement =>
  el(
    "label",
    { class: "check" },
    el("input", { id, type: "checkbox", checked: isOn }),
    el("span", {}, ...label),
  );

function presetButtons(): HTMLElement {
  const buttons = PRESETS.map(([label, expr]) =>
    el("button", { class: "chip preset-btn", onclick: () => usePreset(expr) }, label),
  );
  return el("div", { class: "gd-presets" }, ...buttons);
}

/**
 * Built without a chosen mode. The `mode` in each button's dataset is what setIntegMode compares,
 * and that function also fills the letter and the hint.
 */
function integralFields(): HTMLElement[] {
  const modes = INTEG_MODES.map(({ mode, label }) =>
    el("button", { dataset: { mode }, onclick: () => setIntegMode(mode) }, label),
  );
  // The values must stay "ox" and "g", the two that readIntegral and showIntegral work with.
  const choice = el(
    "select",
    { id: "selIntWith", class: "field" },
    el("option", { value: "ox" }, "Trục Ox"),
    el("option", { value: "g" }, "Hàm thứ 2"),
  );
  return [
    el("div", { id: "integModes", class: "tabs", attrs: { role: "group" } }, ...modes),
    el(
      "div",
      { id: "integFields", class: "gd-integral" },
      el(
        "div",
        { class: "gd-bounds" },
        numberField("inpIntA", "Từ x =", 0, "0.5"),
        numberField("inpIntB", "đến x =", 2, "0.5"),
        el("label", { class: "gd-number" }, el("span", {}, "Giới hạn bởi"), choice),
      ),
      switchField(
        "chkIntValue",
        false,
        "Hiện kết quả ",
        el("span", { id: "integLetter" }),
        " trên hình (để thầy cô kiểm tra đáp án)",
      ),
      el("p", { id: "integHint", class: "gd-hint" }),
    ),
  ];
}

/**
 * The title and the apply button are left without text here, since showPanel writes both at each
 * opening.
 */
function buildPanel(): HTMLElement {
  const button = (id: string, className: string, text: string, onclick: () => void): HTMLElement =>
    el("button", { id, class: className, onclick }, text);
  const close = closeButton({ id: "btnCloseGraphModal", onclick: closeGraphDrawer });
  return el(
    "aside",
    {
      id: "graphModal",
      class: "graph-drawer",
      tabIndex: -1,
      attrs: { role: "dialog", "aria-labelledby": "graphModalTitle" },
    },
    el("header", {}, el("h2", { id: "graphModalTitle" }), close),
    el(
      "div",
      { class: "gd-body" },
      section("Chèn nhanh hàm mẫu thường dạy", presetButtons()),
      section(
        "Danh sách hàm số trên cùng hệ trục",
        rowList,
        button("btnAddFnRow", "btn gd-add", "+ Thêm hàm giao cắt thứ 2, 3...", () => {
          addFunctionRow();
          // addFunctionRow appends, so the last element is the new row.
          rowList.lastElementChild?.querySelector<HTMLElement>(".fn-expr-input")?.focus();
        }),
      ),
      section(
        "Miền hệ trục tọa độ",
        el(
          "div",
          { class: "gd-ranges" },
          ...RANGES.map(({ id, label, start }) => numberField(id, label, start, "1")),
        ),
      ),
      section("∫ Tích phân: tô diện tích / khối tròn xoay", ...integralFields()),
      section(
        "Hiển thị sư phạm trên đồ thị",
        ...SWITCHES.map(({ id, label }) => switchField(id, true, label)),
      ),
      section(
        "Điểm gióng tọa độ tùy chọn (VD: M(1, -1); A(2, 3))",
        el("input", {
          id: "inpCustomPoints",
          type: "text",
          class: "field",
          placeholder: "Ví dụ: M(1, -1); A(0, 1)",
          autocomplete: "off",
          attrs: { "aria-label": "Điểm gióng tọa độ" },
        }),
      ),
    ),
    el(
      "footer",
      {},
      button("btnCancelGraph", "btn", "Đóng", closeGraphDrawer),
      button("btnApplyGraph", "btn btn-primary", "", applyGraphDrawer),
    ),
  );
}

/** Builds the closed panel and connects the side bar's and the selection's button to it. */
export function startGraphDrawer(): void {
  offerCommands({ graphs: { openForEdit: openGraphDrawerForEdit, close: closeGraphDrawer } });
  // The graph that it was opened on stays in its notebook.
  boardReplaced.connect(closeGraphDrawer);
  // The panel goes into the page before setIntegMode runs, which looks up its elements by id.
  document.body.append(buildPanel());
  setIntegMode("none");
  connect("btnOpenGraphModal", () => (isGraphDrawerOpen() ? closeGraphDrawer() : openGraphDrawerNew()));
  connect("btnEditGraphObj", () => {
    // The selection is read at the click, so the button follows whatever is selected then. Other
    // kinds of object are ignored.
    const object = selectedObject();
    if (object?.type === "graph") openGraphDrawerForEdit(object);
  });
}

/** The board's buttons stay hidden until there is something behind them. */
function connect(id: string, onClick: () => void): void {
  const button = findId(id);
  // A page without this button is accepted, and simply gets no way to open the drawer from there.
  if (!button) return;
  button.hidden = false;
  button.addEventListener("click", onClick);
}
