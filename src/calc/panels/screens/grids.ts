/**
 * Data entry: the grid for coefficients, matrices and vectors, the memories of
 * these, forms with named fields, and the scrolling list of answers.
 */
import { copyArr } from "../../array";
import { tokensHtml } from "../../line";
import { isMat } from "../../number";
import type { CalcToken } from "../../parse";
import type { Sign } from "../../solve";
import { answersBody, cellText, gridHtml, hint, row, typedHtml } from "../draw";
import {
  ARROW_STEPS,
  attempt,
  type CalcForm,
  type CalcGrid,
  type CalcLine,
  editFresh,
  evalReal,
  genericEdit,
  insertTok,
  listScreen,
  MODE_START,
  openInput,
  openList,
  resetToMode,
  SCREEN,
  type ScreenName,
  scrollBy,
  setLine,
  showError,
  state,
  tokenOf,
} from "../state";

const POLYNOMIALS = ["ax²+bx+c", "ax³+bx²+cx+d", "ax⁴+bx³+cx²+dx+e"];
/**
 * Degree 2 is entry 0; a degree outside the table gives an empty label.
 */
export const polyLabel = (degree: number): string => POLYNOMIALS[degree - 2] ?? "";

/**
 * Each row is an array of its own. One row shared by all would show an edit in every row.
 */
const zeros = (rows: number, cols: number): number[][] =>
  Array.from({ length: rows }, () => Array<number>(cols).fill(0));

/**
 * Starts at the top left cell with nothing being typed. The vals array is used as it is, not
 * copied, so edits write into the caller's array.
 */
function openGrid(grid: Omit<CalcGrid, "r" | "c" | "editing">): void {
  state.eqn = { ...grid, r: 0, c: 0, editing: false };
  setLine();
  state.screen = "eqnCoef";
}

interface Coefficients {
  kind: "sys" | "poly" | "ineq";
  /** Unknowns or degree. */
  n: number;
  /**
   * Only inequalities have one; gridTitle shows "=" without it.
   */
  sign?: Sign;
  onSolve(): void;
}

/** A grid of the same kind and size opens with the values typed before. */
export function startCoefEditor({ kind, n, sign, onSolve }: Coefficients): void {
  // A system has a row for each unknown and one more column for the right sides: 3 unknowns make
  // 3×4. A polynomial of degree 2 is one row of 3 coefficients.
  const [rows, cols] = [kind === "sys" ? n : 1, n + 1];
  const old = state.eqn;
  const keeps = old?.kind === kind && old.rows === rows && old.cols === cols;
  const vals = keeps ? old.vals : zeros(rows, cols);
  openGrid({ kind, n, rows, cols, labels: [..."abcde"].slice(0, cols), vals, sign, onSolve });
}

function gridTitle(grid: CalcGrid): string {
  if (grid.kind === "mv") return `${grid.name} (${grid.rows}×${grid.cols})`;
  if (grid.kind === "sys") return `Simul Equation · ${grid.n} Unknowns`;
  // The title becomes markup, so < and > are escaped.
  const sign = (grid.sign ?? "=").replace("<", "&lt;").replace(">", "&gt;");
  return `${polyLabel(grid.n ?? 2)} ${sign} 0`;
}

function gridBody(): string {
  const grid = state.eqn;
  if (!grid) return "";
  const rows = grid.vals.map((values, r) => ({
    label: grid.rows > 1 ? String(r + 1) : "",
    cells: values.map(cellText),
  }));
  // Narrow columns cut long numbers; the selected one stands in full below.
  const value = cellText(grid.vals[grid.r]![grid.c]!);
  // Shown only while no value is being typed; during typing the entry takes this place.
  const action = row("lcd-hint", grid.kind === "mv" ? "[AC] : Store" : "[=] : Solve", `<b>${value}</b>`);
  return (
    row("lcd-title", gridTitle(grid)) +
    gridHtml(grid.labels, rows, [grid.r, grid.c]) +
    (grid.editing ? row("lcd-entry", typedHtml()) : action)
  );
}

/** Takes the typed value into its cell; a failure leaves the entry open. */
function commitCell(grid: CalcGrid): boolean {
  // With nothing typed there is nothing to take in, and the caller may move on.
  if (!grid.editing) return true;
  return attempt("eqnCoef", () => {
    // Evaluated before anything changes: if this fails, the cell keeps its old number and editing
    // stays true.
    grid.vals[grid.r]![grid.c] = evalReal(state.tokens);
    grid.editing = false;
    setLine();
  });
}

function moveCell(grid: CalcGrid, rows: number, cols: number): void {
  const column = grid.c + cols;
  // Leaving a row sideways carries into the next or previous row. In a 2×3 grid, a step right from
  // row 0, column 2 gives column 3, which becomes column 0 of row 1.
  const overflow = column < 0 ? -1 : column >= grid.cols ? 1 : 0;
  grid.c = (column + grid.cols) % grid.cols;
  // Adding the number of rows keeps the remainder from being negative, so the step left from the
  // first cell ends in the last one.
  grid.r = (grid.r + rows + overflow + grid.rows) % grid.rows;
}

function coefKey(id: string, shift: boolean, alpha: boolean): void {
  const grid = state.eqn;
  if (!grid) return;
  const step = ARROW_STEPS.get(id);
  // While a value is typed, AC drops it, = takes it in and moves right, and ▲ ▼ take it in and
  // change the row. ◀ and ▶ go to genericEdit with the other keys, as they belong to the entry.
  if (grid.editing) {
    if (id === "ac") {
      grid.editing = false;
      setLine();
    } else if (id === "eq") {
      // The selection moves only after a successful commit, so a faulty entry stays with its cell.
      if (commitCell(grid)) moveCell(grid, 0, 1);
    } else if (step && step[1] === 0) {
      if (commitCell(grid)) moveCell(grid, step[0], 0);
    } else genericEdit(id, shift, alpha);
  } else if (step) moveCell(grid, ...step);
  else if (id === "eq") grid.onSolve();
  else if (id === "ac") {
    // A matrix or vector is stored by AC as well as by =. The other grids go back to the start of
    // their mode.
    if (grid.kind === "mv") grid.onSolve();
    else resetToMode(state.mode);
  } else {
    const token = tokenOf(id, shift, alpha);
    // A key that stands for no token starts no entry.
    if (!token) return;
    // Typing replaces the cell's number, so the entry begins with an empty line.
    setLine();
    insertTok(token);
    grid.editing = true;
  }
}

SCREEN.eqnCoef = { keys: coefKey, body: gridBody };

// Matrix and vector memories

const NAMES = ["A", "B", "C", "D"];

/**
 * The kind and action are kept in the state for pickMemory, which receives only the index of the
 * chosen letter.
 */
export function openMv(kind: "Mat" | "Vct", action: "define" | "edit"): void {
  state.mvKind = kind;
  state.mvAction = action;
  const items = NAMES.map((letter) => {
    const name = kind + letter;
    const stored = state.store[name];
    if (!stored) return name;
    // A stored memory also shows its size, as in "MatA  (2×3)" or "VctB  (3D)".
    const size = isMat(stored) ? `${stored.mat.length}×${stored.mat[0]?.length}` : `${stored.vec.length}D`;
    return `${name}  (${size})`;
  });
  const title = `${action === "define" ? "Define" : "Edit"} ${kind === "Mat" ? "Matrix" : "Vector"}`;
  openList("mvPick", title, items);
}

/**
 * Without given values the grid starts with zeros. A vector is a grid with one row.
 */
function startMvEditor(name: string, rows: number, cols: number, vals = zeros(rows, cols)): void {
  const isMatrix = name.startsWith("Mat");
  const labels = isMatrix ? ["1", "2", "3", "4"] : ["x", "y", "z"];
  openGrid({ kind: "mv", name, rows, cols, labels: labels.slice(0, cols), vals, onSolve: saveMv });
}

function saveMv(): void {
  const { name = "", vals } = state.eqn!;
  // The store gets a copy, so the grid's arrays are not shared with it.
  state.store[name] = copyArr(name.startsWith("Mat") ? { mat: vals } : { vec: vals[0]! });
  openInput();
  state.toast = `${name} stored · [OPTN] to use`;
}

function pickMemory(index: number): void {
  const name = state.mvKind + NAMES[index];
  if (state.mvAction === "edit") {
    const stored = state.store[name];
    // Only a defined memory can be edited; defining works on both empty and filled ones.
    if (!stored) {
      showError("Variable ERROR");
      return;
    }
    // The grid writes straight into its arrays. Editing a copy leaves the stored value alone until
    // saveMv runs.
    const copy = copyArr(stored);
    const vals = isMat(copy) ? copy.mat : [copy.vec];
    startMvEditor(name, vals.length, vals[0]!.length, vals);
    return;
  }
  // The size lists that follow need the name for their titles and for the editor.
  state.mvName = name;
  if (state.mvKind === "Mat") openList("mvRows", `${name} · Number of Rows?`, ["1", "2", "3", "4"]);
  else openList("mvDim", `${name} · Dimension?`, ["2", "3"]);
}

MODE_START.matrix = () => openMv("Mat", "define");
MODE_START.vector = () => openMv("Vct", "define");

const defineAgain = (): void => openMv(state.mvKind, "define");

SCREEN.mvPick = listScreen(pickMemory, () => {
  state.screen = "input";
});
SCREEN.mvRows = listScreen((index) => {
  // Held until the number of columns is chosen too, as the editor needs both.
  state.mvR = index + 1;
  openList("mvCols", `${state.mvName} · Number of Columns?`, ["1", "2", "3", "4"]);
}, defineAgain);
SCREEN.mvCols = listScreen((index) => startMvEditor(state.mvName, state.mvR, index + 1), defineAgain);
// The first choice is dimension 2, hence index + 2.
SCREEN.mvDim = listScreen((index) => startMvEditor(state.mvName, 1, index + 2), defineAgain);

// Forms

/** The input tokens of a value: "1e-7" is typed as 1 ×10 − 7. */
export function toToks(value: number | string): CalcToken[] {
  const text = String(value);
  // Matches only numbers in exponent form. A plus is dropped: "1e+21" becomes 1, E, 2, 1.
  const number = /^(-?[\d.]+)e([+-]?)(\d+)$/.exec(text);
  // Other text becomes one token for each character, except that Ans stays whole: "2.5" gives
  // three tokens.
  if (!number) return text.match(/Ans|[\s\S]/gu) ?? [];
  const [, mantissa = "", sign, exponent = ""] = number;
  return [...mantissa, "E", ...(sign === "-" ? ["-"] : []), ...exponent];
}

interface FormSpec {
  title: string;
  fields: readonly (readonly [label: string, value: number | string])[];
  /**
   * Receives the values in the order of the fields.
   */
  onDone(values: number[]): void;
  back(): void;
}

export function openForm({ title, fields, onDone, back }: FormSpec): void {
  state.form = {
    title,
    labels: fields.map(([label]) => label),
    toks: fields.map(([, value]) => toToks(value)),
    idx: 0,
    onDone,
    back,
    fresh: true,
  };
  state.screen = "form";
  loadFormField();
}

function loadFormField(): void {
  const { form } = state;
  if (!form) return;
  setLine(form.toks[form.idx]);
  // Tells editFresh that nothing has been typed in this field since it was loaded.
  form.fresh = true;
}

function moveField(form: CalcForm, step: number): void {
  // Wraps at both ends, so ▲ on the first field leads to the last.
  form.idx = (form.idx + step + form.toks.length) % form.toks.length;
  loadFormField();
}

function formKey(id: string, shift: boolean, alpha: boolean): void {
  const { form } = state;
  if (!form) return;
  const leaves = ["ac", "up", "down", "eq"].includes(id);
  // The line being typed lives in state.tokens. It must be put back into its field before any of
  // these keys acts, because the evaluation below reads form.toks.
  if (leaves) form.toks[form.idx] = [...state.tokens];
  if (id === "ac") form.back();
  else if (id === "up") moveField(form, -1);
  else if (id === "down" || (id === "eq" && form.idx < form.toks.length - 1)) moveField(form, 1);
  else if (id === "eq") attempt("form", () => form.onDone(form.toks.map(evalReal)));
  else editFresh(form, id, shift, alpha);
}

const VISIBLE_FIELDS = 4;

function formBody(): string {
  const { form } = state;
  if (!form) return "";
  // Keeps the selected field third where it can. With 6 fields and index 4, the lesser of 2 and 2
  // is 2, so fields 2 to 5 show. With fewer than 4 fields the negative limit is raised to 0.
  const first = Math.max(0, Math.min(form.idx - 2, form.labels.length - VISIBLE_FIELDS));
  const fields = form.labels.slice(first, first + VISIBLE_FIELDS).map((label, i) => {
    const isCurrent = first + i === form.idx;
    // The selected field is drawn from the line being typed, since form.toks does not have the
    // latest keys yet.
    const value = isCurrent ? typedHtml() : tokensHtml(form.toks[first + i]!, -1);
    return row(isCurrent ? "lcd-field selected" : "lcd-field", `${label} = ${value}`);
  });
  return row("lcd-title", form.title) + fields.join("") + hint("[=] : Execute");
}

SCREEN.form = { keys: formKey, body: formBody };

// Lists of answers

export function showOut(lines: CalcLine[], back: ScreenName): void {
  // The screen named by back is the one to which AC and = return.
  Object.assign(state, { lines, scroll: 0, outBack: back, screen: "outList" });
}

SCREEN.outList = {
  keys(id) {
    if (id !== "ac" && id !== "eq") {
      scrollBy(id, state.lines?.length ?? 0);
      return;
    }
    state.screen = state.outBack ?? "input";
    // The form is still in the state, but its selected field has to be loaded into the input line
    // again.
    if (state.screen === "form") loadFormField();
  },
  body: answersBody,
};
