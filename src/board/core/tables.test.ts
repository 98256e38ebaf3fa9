import { expect, test } from "vitest";
import type { TableObject } from "./model";
import { normFractions, resizeTable, tableCellAt, tableGeometry } from "./tables";

const table = (fields: Partial<TableObject> = {}): TableObject => ({
  id: "t",
  type: "table",
  style: "grid",
  rows: 1,
  cols: 2,
  colF: [0.25, 0.75],
  rowF: [1],
  cells: [["a", "b"]],
  color: "",
  x1: 0,
  y1: 0,
  x2: 400,
  y2: 50,
  ...fields,
});

test("fractions that don't fit their table become equal", () => {
  expect(normFractions([1, 1, 2], 3)).toEqual([0.25, 0.25, 0.5]);
  expect(normFractions(["?", 0.01], 2)).toEqual([0.5, 0.5]);
  const wrong = table({ colF: [1] });
  expect(tableGeometry(wrong).xs).toEqual([0, 200, 400]);
  expect(wrong.colF).toEqual([0.5, 0.5]);
});

test("a point finds its cell, on a line the one before it", () => {
  const cells = [0, 100, 101, 400, 401].map((x) => tableCellAt(table(), { x, y: 20 })?.c);
  expect(cells).toEqual([0, 0, 1, 1, undefined]);
});

test("a new column is as wide as the average, and the others keep their width", () => {
  const grown = table();
  expect(resizeTable(grown, 0, 1)).toBe(true);
  expect(tableGeometry(grown).xs.map(Math.round)).toEqual([0, 100, 400, 600]);
  expect(grown.cells).toEqual([["a", "b", ""]]);
  resizeTable(grown, 0, -1);
  expect(grown).toEqual(table());
});

test("a table keeps its only row and takes no more than its limits", () => {
  for (const [rows, change] of [
    [1, -1],
    [20, 1],
  ] as const) {
    const full = table({ rows, rowF: normFractions([], rows) });
    expect(resizeTable(full, change, 0)).toBe(false);
    expect(full.rows).toBe(rows);
  }
});
