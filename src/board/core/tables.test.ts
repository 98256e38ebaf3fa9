/*
 * Checks how tables are normalised, repaired, searched by point and resized, on plain objects
 * without a canvas. Column widths are read back through the geometry, because a table stores only
 * fractions of its box.
 */
import { expect, test } from "vitest";
import type { TableObject } from "./model";
import { state } from "./state";
import { normFractions, repairTable, resizeTable, tableCellAt, tableGeometry } from "./tables";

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
  // Text that is no number counts as 0 and is raised to the floor of 0.01, so both parts weigh the
  // same.
  expect(normFractions(["?", 0.01], 2)).toEqual([0.5, 0.5]);
});

test("a stored table gets what it lacks", () => {
  const wrong = table({ rows: 2, colF: [1], cells: [["a"]] });
  repairTable(wrong);
  expect(wrong).toMatchObject({ colF: [0.5, 0.5], rowF: [0.5, 0.5] });
  expect(wrong.cells).toEqual([
    ["a", ""],
    ["", ""],
  ]);
});

test("a point finds its cell, on a line the one before it", () => {
  // The inner line is at 0.25 * 400 = 100, and 401 is past the right edge, where there is no cell.
  const cells = [0, 100, 101, 400, 401].map((x) => tableCellAt(table(), { x, y: 20 })?.c);
  expect(cells).toEqual([0, 0, 1, 1, undefined]);
});

test("a new column is as wide as the average, and the others keep their width", () => {
  const grown = table();
  expect(resizeTable(grown, 0, 1)).toBe(true);
  // The new column gets 400 / 2 = 200, so the box grows to 600.
  expect(tableGeometry(grown).xs.map(Math.round)).toEqual([0, 100, 400, 600]);
  expect(grown.cells).toEqual([["a", "b", ""]]);
  resizeTable(grown, 0, -1);
  expect(grown).toEqual(table());
});

test("columns that don't fit on the paper make all narrower", () => {
  state.pageRot = { 1: 90 };
  // On its side the page has more room.
  for (const [place, widths] of [
    [{ x1: 300, x2: 700, y1: 100, y2: 150 }, [100, 300, 200].map((w) => (w * 586) / 600)],
    [{ x1: 100, x2: 150, y1: 1900, y2: 2300, trot: 270 }, [100, 300, 200]],
  ] as const) {
    // The columns want 600. From x 300 the paper leaves 586 after its 14 px edge, so all shrink by
    // 586 / 600; with trot 270 the room runs up to the page's top and 600 fits.
    const wide = table(place);
    resizeTable(wide, 0, 1);
    const { xs } = tableGeometry(wide);
    expect(xs.slice(1).map((x, i) => x - (xs[i] ?? 0))).toEqual(widths.map((w) => expect.closeTo(w)));
  }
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
