/**
 * The spreadsheet: 45 rows of five columns, holding numbers and formulas.
 *
 * Formula values are worked out again at every drawing. A `Sheet` is one such
 * pass: it works out each cell at most once, so that long chains of references
 * cost one step per cell.
 */
import { clamp } from "../../../common/number";
import { makeEval } from "../../evaluate";
import { tokensHtml } from "../../line";
import { C, fail, realOf } from "../../number";
import { type CalcToken, type CellRef, parse } from "../../parse";
import { decimalOut } from "../../write";
import { cellText, gridHtml, row, typedHtml } from "../draw";
import {
  ARROW_STEPS,
  attempt,
  env,
  evalReal,
  genericEdit,
  insertTok,
  MODE_START,
  openOptnList,
  SCREEN,
  setLine,
  state,
  tokenOf,
  variables,
} from "../state";

const COLUMNS = "ABCDE";
/**
 * Rows and columns count from 0 inside, so 44 is the row labelled 45 and 4 is column E.
 */
const LAST_ROW = 44;
const LAST_COLUMN = 4;
const WINDOW = { rows: 4, cols: 3 };
const FAILED = "LỖI";

/**
 * Column 1 and row 4 give B5, the key under which the cell is stored.
 */
const cellKey = (c: number, r: number): string => `${COLUMNS[c]}${r + 1}`;

/**
 * Errors are kept like values, so a second reference to a failed cell throws the same error
 * without working it out again.
 */
type Outcome = { value: number } | { error: unknown };

/**
 * A pass remembers outcomes, so it holds only as long as the cells do not change; after a change a
 * new one is needed.
 */
class Sheet {
  private readonly done = new Map<string, Outcome>();
  /** Formulas that are being worked out: meeting one again is a circle. */
  private readonly open = new Set<string>();
  private readonly evaluate = makeEval({
    ...env(),
    complex: false,
    // References lead back into this same pass, which is how one formula pulls in the cells it
    // depends on.
    cell: (c, r) => C(this.sheetValue(c, r)),
    range: (a, b) => this.filled(a, b),
  });

  sheetValue(c: number, r: number): number {
    const key = cellKey(c, r);
    const cell = state.sheet.cells[key];
    // An empty cell counts as 0 when referred to by itself, whereas a range skips it.
    if (!cell) return 0;
    if ("v" in cell) return cell.v;
    const outcome = this.done.get(key) ?? this.workOut(key, cell.f);
    if ("error" in outcome) throw outcome.error;
    return outcome.value;
  }

  private workOut(key: string, formula: readonly CalcToken[]): Outcome {
    // With A1 = B1 and B1 = A1, A1 opens, then B1, and meeting A1 again fails here, outside the
    // try. B1's catch records the error, and reading B1 throws it on into A1, so both cells fail.
    if (this.open.has(key)) return fail("Circular ERROR");
    this.open.add(key);
    let outcome: Outcome;
    try {
      outcome = { value: realOf(this.evaluate(parse(formula, { sheet: true }), variables())) };
    } catch (error) {
      outcome = { error };
    }
    this.open.delete(key);
    this.done.set(key, outcome);
    return outcome;
  }

  private filled(a: CellRef, b: CellRef): number[] {
    const values: number[] = [];
    // The corners may come in any order: B3 to A1 covers the same cells as A1 to B3, column by
    // column.
    for (let c = Math.min(a.c, b.c); c <= Math.max(a.c, b.c); c++) {
      for (let r = Math.min(a.r, b.r); r <= Math.max(a.r, b.r); r++) {
        if (state.sheet.cells[cellKey(c, r)]) values.push(this.sheetValue(c, r));
      }
    }
    return values;
  }
}

MODE_START.sheet = () => {
  state.sheet.editing = false;
  state.screen = "sheet";
};

function commit(): boolean {
  const { sheet } = state;
  // With no entry open there is nothing to store, and true lets the caller move on.
  if (!sheet.editing) return true;
  const key = cellKey(sheet.c, sheet.r);
  return attempt("sheet", () => {
    // The first token decides: none deletes the cell, = makes a formula, stored without the sign,
    // and anything else is evaluated once and stored as a number.
    const [first, ...formula] = state.tokens;
    if (first === undefined) delete sheet.cells[key];
    else if (first === "=") {
      // Parsed before it is stored, so a formula with a syntax error leaves the old cell in place.
      parse(formula, { sheet: true });
      // Stored even when it fails now: the cells it needs may still come.
      sheet.cells[key] = { f: formula };
      // The value is not used; this run only brings an error to light while the entry is still
      // open.
      new Sheet().sheetValue(sheet.c, sheet.r);
    } else sheet.cells[key] = { v: evalReal(state.tokens) };
    // Not reached when something above throws, so editing then stays on and commit returns false,
    // which keeps the caller from moving away.
    endEntry();
  });
}

function endEntry(): void {
  state.sheet.editing = false;
  setLine();
}

function move(rows: number, cols: number): void {
  const { sheet } = state;
  sheet.r = clamp(sheet.r + rows, 0, LAST_ROW);
  sheet.c = clamp(sheet.c + cols, 0, LAST_COLUMN);
  // Scrolls just far enough to show the selected cell: from top 0, row 5 gives 5 - 4 + 1 = 2, so
  // rows 2 to 5 are visible. Going up to row 1 then gives top 1.
  sheet.top = Math.max(0, Math.min(sheet.r, sheet.top), sheet.r - WINDOW.rows + 1);
  sheet.left = Math.max(0, Math.min(sheet.c, sheet.left), sheet.c - WINDOW.cols + 1);
}

/** Opens an entry when none is open, and types the tokens. */
function type(...tokens: CalcToken[]): void {
  // The line is cleared only when an entry begins; clearing it later would lose what was typed.
  if (!state.sheet.editing) setLine();
  state.sheet.editing = true;
  for (const token of tokens) insertTok(token);
}

function openOptn(): void {
  const functions = ["Sum", "Mean", "Min", "Max"].map((name) => ({
    name,
    // Picked with no entry open, Sum starts the formula =Sum( by itself; within an entry only the
    // function is added. The check runs at the pick, not when the list opens.
    run: () => type(...(state.sheet.editing ? [] : ["="]), `${name}(`),
  }));
  const deleteAll = () => {
    state.sheet.cells = {};
    endEntry();
  };
  openOptnList([...functions, { name: "Delete All", run: deleteAll }]);
}

function sheetKey(id: string, shift: boolean, alpha: boolean): void {
  const { sheet } = state;
  const step = ARROW_STEPS.get(id);
  // While an entry is open only the vertical arrows leave the cell; left and right go on to
  // genericEdit. A failed commit blocks the move.
  if (step && (!sheet.editing || step[1] === 0)) {
    if (commit()) move(...step);
  } else if (id === "optn") openOptn();
  else if (id === "eq") {
    // Storing moves one row down, ready for the next entry in the column. With no entry open the
    // key does nothing.
    if (sheet.editing && commit()) move(1, 0);
  } else if (id === "ac") endEntry();
  else if (sheet.editing) genericEdit(id, shift, alpha);
  else if (id === "del") delete sheet.cells[cellKey(sheet.c, sheet.r)];
  else {
    const token = tokenOf(id, shift, alpha);
    // Typing on a cell opens an empty entry, and the old content is replaced only once that entry
    // is committed.
    if (token) type(token);
  }
}

/** What a pass gives for a cell, written by `write`. */
function written(pass: Sheet, c: number, r: number, write: (x: number) => string): string {
  // Errors are caught cell by cell, so one failing formula does not stop the rest of the sheet
  // from being drawn.
  try {
    return write(pass.sheetValue(c, r));
  } catch {
    return FAILED;
  }
}

function sheetBody(): string {
  const { sheet } = state;
  const { cells, top, left } = sheet;
  // One pass serves both the visible grid and the text for the page, so a formula needed by both
  // is worked out once.
  const pass = new Sheet();
  const columns = Array.from({ length: WINDOW.cols }, (_, i) => left + i);
  const rows = Array.from({ length: WINDOW.rows }, (_, i) => top + i).map((r) => ({
    label: r <= LAST_ROW ? String(r + 1) : "",
    cells: columns.map((c) => (cells[cellKey(c, r)] ? written(pass, c, r, cellText) : "")),
  }));
  const decimal = (x: number) => decimalOut(x, state.setup).text;
  const keys = Object.keys(cells).sort();
  state.canInsert = keys.length > 0;
  state.insertText = keys
    .map((key) => {
      // Splits the key back into its indices: B5 gives column 1 and row 4.
      const value = written(pass, COLUMNS.indexOf(key[0]!), Number(key.slice(1)) - 1, decimal);
      return `${key} = ${value}`;
    })
    .join("\n");
  return (
    gridHtml(
      columns.map((c) => COLUMNS[c] ?? ""),
      rows,
      [sheet.r - top, sheet.c - left],
    ) + row("lcd-entry", `<b>${cellKey(sheet.c, sheet.r)}</b> ${entryHtml()}`)
  );
}

function entryHtml(): string {
  const { sheet } = state;
  if (sheet.editing) return typedHtml();
  const cell = sheet.cells[cellKey(sheet.c, sheet.r)];
  if (!cell) return "";
  // The = is added back for display, since a stored formula does not contain it.
  return "f" in cell ? `=${tokensHtml(cell.f, -1)}` : decimalOut(cell.v, state.setup).html;
}

SCREEN.sheet = { keys: sheetKey, body: sheetBody };
