/** Table mode: f(x) and g(x), their range, and the table of values. */
import { clamp } from "../../../common/number";
import { makeEval } from "../../evaluate";
import { tokensHtml } from "../../line";
import { C, realOf } from "../../number";
import { type CalcToken, parse } from "../../parse";
import { tableSteps } from "../../solve";
import { decimalOut } from "../../write";
import { gridHtml, hint, inputHtml, row, typedHtml } from "../draw";
import {
  attempt,
  editFresh,
  env,
  evalReal,
  genericEdit,
  MODE_START,
  SCREEN,
  type ScreenName,
  scrollBy,
  setLine,
  state,
  variables,
} from "../state";

const FAILED = "LỖI";
const VISIBLE_ROWS = 4;

function openFunction(screen: "tblF" | "tblG"): void {
  // The line gets a copy, so the stored function changes only when `store` succeeds.
  setLine(screen === "tblF" ? state.tbl.f : state.tbl.g);
  state.screen = screen;
}

MODE_START.table = () => openFunction("tblF");

/** Takes the typed function, which must parse. */
function store(field: "f" | "g", screen: ScreenName): boolean {
  return attempt(screen, () => {
    // The tree is thrown away, since this call only checks the syntax. An empty f fails here,
    // while an empty g is let through and means that there is no second function.
    if (field === "f" || state.tokens.length > 0) parse(state.tokens);
    state.tbl[field] = [...state.tokens];
  });
}

function openRange(): void {
  state.tbl.field = 0;
  state.screen = "tblRange";
  loadRangeField();
}

SCREEN.tblF = {
  keys(id, shift, alpha) {
    if (id === "ac") setLine();
    else if (id === "eq") {
      if (!store("f", "tblF")) return;
      if (state.setup.tableG) openFunction("tblG");
      else {
        // `buildTable` decides on the g(x) column by whether `g` has tokens, so a function left
        // from earlier must go when the setup has g switched off.
        state.tbl.g = [];
        openRange();
      }
    } else if (id !== "calc") genericEdit(id, shift, alpha);
  },
  body: () => row("lcd-input", `f(<i>x</i>) = ${inputHtml(state.tokens, state.cur)}`),
};

SCREEN.tblG = {
  keys(id, shift, alpha) {
    if (id === "ac") setLine();
    else if (id === "up") openFunction("tblF");
    else if (id === "eq") {
      if (store("g", "tblG")) openRange();
    } else genericEdit(id, shift, alpha);
  },
  body: () => row("lcd-input", `g(<i>x</i>) = ${inputHtml(state.tokens, state.cur)}`),
};

// The range

const FIELDS = ["start", "end", "step"] as const;
/**
 * Same order as `FIELDS`, because both are read with the same index.
 */
const FIELD_NAMES = ["Start", "End", "Step"];

function loadRangeField(): void {
  setLine(state.tbl[FIELDS[state.tbl.field]!]);
  // Must follow the loading of the line: it makes the next token replace the old value, while a
  // cursor key or delete edits it.
  state.tbl.fresh = true;
}

SCREEN.tblRange = {
  keys(id, shift, alpha) {
    const { tbl } = state;
    if (id === "eq" || id === "down" || id === "up") {
      // Stored as typed, without evaluating. A bad value shows up only when `buildTable` evaluates
      // all three fields.
      tbl[FIELDS[tbl.field]!] = [...state.tokens];
      if (id === "eq" && tbl.field === 2) {
        buildTable();
        return;
      }
      // Down on the last field and up on the first stay where they are and load the field again.
      tbl.field = clamp(tbl.field + (id === "up" ? -1 : 1), 0, 2);
      loadRangeField();
    } else if (id === "ac") {
      setLine();
      tbl.fresh = false;
    } else editFresh(tbl, id, shift, alpha);
  },
  body() {
    const fields = FIELDS.map((field, i) => {
      const isCurrent = i === state.tbl.field;
      // The current field is drawn from the line being typed, since its stored tokens are older
      // until a key leaves the field.
      const value = isCurrent ? typedHtml() : tokensHtml(state.tbl[field], -1);
      return row(isCurrent ? "lcd-field selected" : "lcd-field", `${FIELD_NAMES[i]}: ${value}`);
    });
    return row("lcd-title", "Table Range") + fields.join("") + hint("[=] ở dòng Bước để lập bảng");
  },
};

/** The values of a function; a cell that fails says so without stopping the table. */
function valuesOf(tokens: readonly CalcToken[], xs: readonly number[]): { html: string; text: string }[] {
  // Parsing stands outside the `try` below, so a syntax error ends the whole table, whereas a
  // failure at one x, such as 1÷X at 0, marks only that cell.
  const [ev, tree, vars] = [makeEval(env()), parse(tokens), variables()];
  return xs.map((x) => {
    try {
      // The spread puts the row's x over the stored variable X for this evaluation only;
      // `state.vars` is not changed.
      return decimalOut(realOf(ev(tree, { ...vars, X: C(x) })), state.setup);
    } catch {
      return { html: FAILED, text: FAILED };
    }
  });
}

function buildTable(): void {
  const { tbl } = state;
  attempt("tblRange", () => {
    // An error in any of the three opens the error screen, which leads back to the range, and the
    // old rows remain.
    const [start, end, step] = FIELDS.map((field) => evalReal(tbl[field]));
    // Kept in the state so that the view draws the same columns as were built here. It must be set
    // before the steps are computed, as it also selects their last argument.
    tbl.useG = tbl.g.length > 0;
    const xs = tableSteps(start!, end!, step!, tbl.useG ? 30 : 45);
    const f = valuesOf(tbl.f, xs);
    const g = tbl.useG ? valuesOf(tbl.g, xs) : [];
    // Each entry holds two or three texts: without g the array is empty, `g[i]` is undefined and
    // the spread adds nothing.
    const written = xs.map((x, i) => [decimalOut(x, state.setup), f[i]!, ...(g[i] ? [g[i]] : [])]);
    tbl.rows = written.map(([x, fx, gx]) => ({ x: x!.html, f: fx!.html, g: gx?.html ?? "" }));
    const head = ["x", "f(x)", ...(tbl.useG ? ["g(x)"] : [])];
    // The plain text form of the same table, one line for each row with the cells joined by " | ",
    // under a head such as "x | f(x) | g(x)".
    state.insertText = [head, ...written.map((cells) => cells.map((cell) => cell.text))]
      .map((cells) => cells.join(" | "))
      .join("\n");
    state.scroll = 0;
    state.screen = "tblView";
  });
}

SCREEN.tblView = {
  keys(id) {
    if (id === "ac" || id === "eq") openFunction("tblF");
    else scrollBy(id, state.tbl.rows.length);
  },
  body() {
    const { rows, useG } = state.tbl;
    // Drawing has a side effect here: it marks the text that `buildTable` left in `insertText` as
    // available to the page.
    state.canInsert = true;
    // Keeps the selected row second where possible. With 10 rows, scroll 5 gives min(4, 6) = 4,
    // and scroll 9 gives min(8, 6) = 6, so the last four rows fill the view.
    const first = Math.max(0, Math.min(state.scroll - 1, rows.length - VISIBLE_ROWS));
    const shown = rows.slice(first, first + VISIBLE_ROWS).map(({ x, f, g }, i) => ({
      label: String(first + i + 1),
      cells: useG ? [x, f, g] : [x, f],
    }));
    const head = ["<i>x</i>", "f(<i>x</i>)", ...(useG ? ["g(<i>x</i>)"] : [])];
    // Only a row is selected in this view, so the column is -1, which matches no index.
    return gridHtml(head, shown, [state.scroll - first, -1]);
  },
};
