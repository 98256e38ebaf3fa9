/**
 * The list of functions in the graph drawer: one row each, with its colour, its
 * expression and its line style. A row whose expression cannot be read is marked
 * while it is being typed.
 */
import { el } from "../../common/el";
import { closeButton } from "../../common/icon";
import { compileFunction } from "../function";
import { DEFAULT_FN_COLORS, type GraphFunction } from "../graph-types";

const LINE_WIDTH = 2.5;

interface FunctionRow {
  element: HTMLElement;
  color: HTMLInputElement;
  expr: HTMLInputElement;
  dashStyle: HTMLSelectElement;
}

let rows: FunctionRow[] = [];

export const rowList = el("div", { id: "fnListContainer", class: "fn-list" });

export const hasRows = (): boolean => rows.length > 0;

export function addFunctionRow(expr = "", color = "", dashStyle = "solid"): void {
  const paletteColor = DEFAULT_FN_COLORS[rows.length % DEFAULT_FN_COLORS.length] ?? "";
  const row: FunctionRow = {
    element: el("div", { class: "fn-row" }),
    color: el("input", {
      type: "color",
      class: "fn-color",
      title: "Màu đồ thị",
      value: color || paletteColor,
    }),
    expr: el("input", {
      type: "text",
      class: "field fn-expr-input",
      placeholder: "VD: x^3 - 3x + 1",
      value: expr,
      autocomplete: "off",
      spellcheck: false,
      attrs: { "aria-label": "Biểu thức hàm số", autocapitalize: "off" },
      oninput: () => validate(row),
    }),
    dashStyle: el(
      "select",
      { class: "field fn-dash", attrs: { "aria-label": "Kiểu nét" } },
      el("option", { value: "solid" }, "Liền"),
      el("option", { value: "dashed" }, "Đứt"),
    ),
  };
  row.dashStyle.value = dashStyle === "dashed" ? "dashed" : "solid";
  const remove = closeButton({ title: "Xóa hàm", onclick: () => removeRow(row) });
  row.element.append(row.color, el("span", { class: "fn-y" }, "y ="), row.expr, row.dashStyle, remove);
  rowList.append(row.element);
  rows.push(row);
  validate(row);
}

/** The last row stays and is only emptied. */
function removeRow(row: FunctionRow): void {
  if (rows.length === 1) {
    setExpression(row, "");
    return;
  }
  row.element.remove();
  rows = rows.filter((other) => other !== row);
}

export function clearRows(): void {
  rows = [];
  rowList.replaceChildren();
}

function setExpression(row: FunctionRow, expr: string): void {
  row.expr.value = expr;
  validate(row);
}

/** An empty row is never wrong. */
function validate({ expr }: FunctionRow): boolean {
  const text = expr.value.trim();
  const isValid = text === "" || compileFunction(text).error === null;
  expr.classList.toggle("invalid", !isValid);
  expr.setAttribute("aria-invalid", String(!isValid));
  return isValid;
}

/** Puts a sample function into the first empty row, else over the only row, else into a new one. */
export function usePreset(expr: string): void {
  const free = rows.find((row) => row.expr.value.trim() === "") ?? (rows.length === 1 ? rows[0] : undefined);
  if (free) setExpression(free, expr);
  else addFunctionRow(expr);
}

/** The functions of all rows that hold one; nothing while a row is wrong, which is then marked. */
export function readFunctions(): GraphFunction[] | null {
  const areValid = rows.map(validate);
  if (areValid.includes(false)) return null;
  return rows
    .filter((row) => row.expr.value.trim() !== "")
    .map((row) => ({
      expr: row.expr.value.trim(),
      color: row.color.value,
      dashStyle: row.dashStyle.value === "dashed" ? "dashed" : "solid",
      lineWidth: LINE_WIDTH,
    }));
}
