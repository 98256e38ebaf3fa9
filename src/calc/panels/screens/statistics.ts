/** Statistics mode: the list of kinds, the data editor and the results. */
import { clamp } from "../../../common/number";
import { STAT_KINDS } from "../../data";
import { statistics } from "../../statistics";
import { decimalOut } from "../../write";
import { answersBody, cellText, gridHtml, row, typedHtml } from "../draw";
import {
  ARROW_STEPS,
  attempt,
  evalReal,
  genericEdit,
  insertTok,
  listScreen,
  MODE_START,
  openList,
  openOptnList,
  SCREEN,
  scrollBy,
  setLine,
  state,
  tokenOf,
} from "../state";

const VISIBLE_ROWS = 4;

/**
 * A column's position here is also its index in each data pair, so column 1 is y for a regression
 * and the frequency for one variable.
 */
function statCols(): string[] {
  if (state.stat.kind !== "1var") return ["x", "y"];
  return state.stat.useFreq ? ["x", "FREQ"] : ["x"];
}

MODE_START.stat = () =>
  openList(
    "statType",
    "Statistics",
    STAT_KINDS.map((kind) => kind.label),
  );

SCREEN.statType = listScreen((index) => {
  // The data pairs are kept when the kind changes; only the selection goes back to the first cell.
  Object.assign(state.stat, { kind: STAT_KINDS[index]!.id, row: 0, col: 0, editing: false });
  setLine();
  state.screen = "statEdit";
});

/** Takes the typed value; rows up to the selected one come into being. */
function commit(): boolean {
  const { stat } = state;
  if (!stat.editing) return true;
  // The value is worked out before the data is touched. If that fails, the row list is unchanged,
  // `editing` stays true and the typed line is still there after the error screen.
  return attempt("statEdit", () => {
    const value = evalReal(state.tokens);
    // A new row starts with frequency 1 for one variable and y = 0 otherwise, so a row where only
    // x was typed counts once.
    while (stat.data.length <= stat.row) stat.data.push([0, stat.kind === "1var" ? 1 : 0]);
    stat.data[stat.row]![stat.col] = value;
    stat.editing = false;
    setLine();
  });
}

function move(rows: number, cols: number): void {
  const { stat } = state;
  // The upper bound is the length itself, not the last index: the blank row after the data can be
  // selected, and typing there adds a row.
  stat.row = clamp(stat.row + rows, 0, stat.data.length);
  stat.col = clamp(stat.col + cols, 0, statCols().length - 1);
}

function deleteRow(): void {
  const { stat } = state;
  // On the blank last row the index equals the length, so nothing is removed.
  stat.data.splice(stat.row, 1);
  stat.row = Math.min(stat.row, stat.data.length);
}

function statCompute(): void {
  const { stat } = state;
  attempt("statEdit", () => {
    const results = statistics(stat.kind, stat.data, stat.useFreq);
    // Reached only if the calculation did not throw, so a failure leaves the earlier `lines` as
    // they were.
    state.lines = results.map(([label, value]) => ({ label, val: decimalOut(value, state.setup) }));
    state.scroll = 0;
    state.screen = "statResult";
  });
}

function openOptn(): void {
  const { stat } = state;
  const frequency = {
    name: stat.useFreq ? "Frequency: Off" : "Frequency: On",
    run() {
      stat.useFreq = !stat.useFreq;
      // Switching off leaves a single column, where a selection in column 1 would point at
      // nothing. The frequencies themselves stay in the data.
      stat.col = 0;
    },
  };
  openOptnList([
    { name: "1-Variable / Regression Calc", run: statCompute },
    ...(stat.kind === "1var" ? [frequency] : []),
    { name: "Delete All", run: () => Object.assign(stat, { data: [], row: 0, col: 0 }) },
    { name: "Delete Row", run: deleteRow },
  ]);
}

function statKey(id: string, shift: boolean, alpha: boolean): void {
  const { stat } = state;
  const step = ARROW_STEPS.get(id);
  if (step) {
    // A value that fails to evaluate has already opened the error screen, so the selection must
    // stay on its cell.
    if (commit()) move(...step);
  } else if (id === "optn") {
    if (commit()) openOptn();
  } else if (id === "ac") {
    stat.editing = false;
    setLine();
  } else if (id === "eq") {
    // The same key has two meanings: with nothing being typed it computes, otherwise it stores the
    // value and goes one row down.
    if (!stat.editing) statCompute();
    else if (commit()) move(1, 0);
  } else if (stat.editing) genericEdit(id, shift, alpha);
  else if (id === "del") deleteRow();
  else {
    const token = tokenOf(id, shift, alpha);
    if (!token) return;
    // The first token starts an empty line, so typing replaces the cell's value instead of
    // extending it.
    setLine();
    insertTok(token);
    stat.editing = true;
  }
}

function statBody(): string {
  const { stat } = state;
  const heads = statCols();
  const count = stat.data.length + 1;
  // Keeps the selected row third where possible. With 7 data rows `count` is 8: row 5 gives min(3,
  // 4) = 3, showing rows 3 to 6; row 7 gives min(5, 4) = 4, which ends on the blank row.
  const first = Math.max(0, Math.min(stat.row - 2, count - VISIBLE_ROWS));
  const rows = Array.from({ length: Math.min(VISIBLE_ROWS, count - first) }, (_, i) => {
    const values = stat.data[first + i];
    return {
      label: String(first + i + 1),
      cells: heads.map((_, c) => (values ? cellText(values[c]!) : "")),
    };
  });
  const entry = stat.editing ? row("lcd-entry", typedHtml()) : "";
  return gridHtml(heads, rows, [stat.row - first, stat.col]) + entry;
}

SCREEN.statEdit = { keys: statKey, body: statBody };

SCREEN.statResult = {
  keys(id) {
    if (id === "ac" || id === "eq") state.screen = "statEdit";
    else scrollBy(id, state.lines?.length ?? 0);
  },
  body: answersBody,
};
