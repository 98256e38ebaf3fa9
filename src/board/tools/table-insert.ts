/** New tables on the page: the ready-made ones of the table popover, or any size. */

import { offerTables } from "../bars/tool-popovers";
import { nextId } from "../core/changes";
import { newPlace } from "../core/free-place";
import type { TableObject } from "../core/model";
import { coverWithPages } from "../core/page-edits";
import { PAGE_W } from "../core/paper/page-size";
import { state } from "../core/state";
import {
  DEFAULT_TABLE_WIDTH,
  fillCells,
  lineCount,
  MAX_COLS,
  MAX_ROWS,
  normFractions,
  resizeTable,
} from "../core/tables";
import { showToast } from "../core/toast";
import { viewYToWorld } from "../core/view";
import { editBoard } from "../input/edit";
import { insertSelected } from "../selection/insert";

interface TableSpec {
  rows: number;
  cols: number;
  style?: TableObject["style"];
  rowF?: number[];
  colF?: number[];
  w?: number;
  h?: number;
  cells?: string[][];
}

/** Tables of school calculus: a narrow column of names, then the columns of values. */
const CALCULUS: Pick<TableSpec, "cols" | "style" | "colF" | "w"> = {
  cols: 5,
  style: "bbt",
  colF: [1, 1.5, 1.5, 1.5, 1.5],
  w: 620,
};
const X_ROW = ["x", "-∞", "", "", "+∞"];

/** By the names on the popover's buttons. */
const TABLE_PRESETS: ReadonlyMap<string, TableSpec> = new Map([
  ["bbt", { ...CALCULUS, rows: 3, rowF: [1, 1, 2.2], h: 210, cells: [X_ROW, ["f'(x)"], ["f(x)"]] }],
  ["xetdau", { ...CALCULUS, rows: 2, h: 96, cells: [X_ROW, ["f'(x)"]] }],
  ["t22", { rows: 2, cols: 2 }],
  ["t33", { rows: 3, cols: 3 }],
]);

const COLUMN = 120;
const ROW = 46;
const WIDEST = PAGE_W - 200;

/** Puts a table in the middle of the page, a little above the middle of the view, and selects it. */
function insertTable(spec: TableSpec): void {
  const rows = lineCount(spec.rows, MAX_ROWS);
  const cols = lineCount(spec.cols, MAX_COLS);
  const w = spec.w ?? Math.min(WIDEST, COLUMN * cols);
  const h = spec.h ?? ROW * rows;
  const x = (PAGE_W - w) / 2;
  const y = viewYToWorld(0.38) - h / 2;
  const box = newPlace({ x1: x, y1: y, x2: x + w, y2: y + h });
  const table: TableObject = {
    id: nextId(),
    type: "table",
    style: spec.style ?? "grid",
    rows,
    cols,
    colF: normFractions(spec.colF, cols),
    rowF: normFractions(spec.rowF, rows),
    cells: fillCells(spec.cells, rows, cols),
    color: state.color,
    lineWidth: DEFAULT_TABLE_WIDTH,
    ...box,
  };
  const inserted = editBoard(() => insertSelected(table));
  if (!inserted) return;
  showToast(
    "Đã chèn bảng! Nhấp đúp vào ô để gõ chữ, kéo góc để phóng to / thu nhỏ, kéo đường kẻ để chỉnh cột / dòng.",
  );
}

offerTables({
  insertPreset: (name) => {
    const preset = TABLE_PRESETS.get(name);
    if (preset) insertTable(preset);
  },
  insert: (rows, cols) => insertTable({ rows, cols }),
  resize: (table, rows, cols) => {
    const isChanged = resizeTable(table, rows, cols);
    // Rows below the last page would be seen nowhere.
    if (isChanged && !table.trot) coverWithPages(table.y2);
    return isChanged;
  },
});
