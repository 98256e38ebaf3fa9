/**
 * Tables: a grid of cells with typed text, laid over the page like a picture. Columns and
 * rows are fractions of the box, so fitting the box scales them all. The tables of school
 * calculus ("bbt") rule every row but only the line after their first column.
 */
import { LruMap } from "../../common/lru-map";
import { clamp } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import { invalidateObjectCaches } from "./changes";
import { fontLoadGen, normVN, requestFont, TIMES } from "./fonts";
import type { ObjectBounds, TableObject } from "./model";
import { boxHolds } from "./object-geometry";
import { resolveInkColor } from "./style";
import { breakLines, roomForText } from "./text-layout";
import { fromUpright, storedBox, toUpright, uprightBox } from "./upright";

type Surface = CanvasRenderingContext2D;

export const MAX_ROWS = 20;
export const MAX_COLS = 12;

/** A whole number of rows or columns that a table may have. */
export const lineCount = (count: unknown, most: number): number =>
  clamp(Math.trunc(Number(count)) || 1, 1, most);

interface TableGrid extends ObjectBounds {
  /** The vertical lines from left to right, the edges included. */
  xs: number[];
  /** The horizontal lines from top to bottom. */
  ys: number[];
}

/** Fractions that add up to 1; a list of another length gives equal ones. */
export function normFractions(list: readonly unknown[] | null | undefined, n: number): number[] {
  const parts =
    Array.isArray(list) && list.length === n
      ? list.map((part) => Math.max(0.01, Number(part) || 0))
      : Array<number>(n).fill(1);
  const sum = parts.reduce((total, part) => total + part, 0);
  return parts.map((part) => part / sum);
}

/** Positions of the lines of fractions that fill a length. */
function linesOf(fractions: readonly number[], start: number, length: number): number[] {
  let at = start;
  return [start, ...fractions.map((part) => (at += part * length))];
}

/** Puts right what is wrong in a table that was stored: afterwards each cell has its text and its size. */
export function repairTable(table: TableObject): void {
  const rows = lineCount(table.rows, MAX_ROWS);
  const cols = lineCount(table.cols, MAX_COLS);
  const [rowF, colF] = [normFractions(table.rowF, rows), normFractions(table.colF, cols)];
  Object.assign(table, { rows, cols, rowF, colF, cells: fillCells(table.cells, rows, cols) });
}

/** Where the lines of a table are when it stands upright. */
export function tableGeometry(table: TableObject): TableGrid {
  const box = uprightBox(table);
  return { ...box, xs: linesOf(table.colF, box.x, box.w), ys: linesOf(table.rowF, box.y, box.h) };
}

/** The cell under a point; one on an inner line belongs to the cell before the line. */
export function tableCellAt(table: TableObject, point: Vec2): { r: number; c: number } | null {
  const { xs, ys, ...box } = tableGeometry(table);
  const at = toUpright(table, point);
  if (!boxHolds(box, at)) return null;
  const before = (lines: readonly number[], place: number): number => {
    const next = lines.findIndex((line, i) => i > 0 && line >= place);
    return (next < 0 ? lines.length - 1 : next) - 1;
  };
  return { r: before(ys, at.y), c: before(xs, at.x) };
}

const sizesOf = (lines: readonly number[]): number[] =>
  lines.slice(1).map((line, i) => line - (lines[i] ?? 0));

/** Adds a size of average length, or takes the last one. */
const changeSizes = (sizes: readonly number[], added: boolean, total: number): number[] =>
  added ? [...sizes, total / sizes.length] : sizes.slice(0, -1);

const sumOf = (sizes: readonly number[]): number => sizes.reduce((sum, size) => sum + size, 0);

/**
 * Adds (1) or removes (-1) the last row and the last column. The others keep their size, unless
 * the table would leave the paper: then all columns get narrower. Returns whether it changed: it
 * never loses its only row nor grows past its limits.
 */
export function resizeTable(table: TableObject, dRows: number, dCols: number): boolean {
  const { x, y, w, h, xs, ys } = tableGeometry(table);
  const rows = ys.length - 1 + dRows;
  const cols = xs.length - 1 + dCols;
  if (rows < 1 || rows > MAX_ROWS || cols < 1 || cols > MAX_COLS) return false;
  const heights = dRows ? changeSizes(sizesOf(ys), dRows > 0, h) : sizesOf(ys);
  const widths = dCols ? changeSizes(sizesOf(xs), dCols > 0, w) : sizesOf(xs);
  const room = roomForText({ ...fromUpright(table, { x, y }), trot: table.trot });
  Object.assign(table, {
    rows,
    cols,
    rowF: normFractions(heights, rows),
    colF: normFractions(widths, cols),
    cells: fillCells(table.cells, rows, cols),
    ...storedBox(table, { x, y, w: Math.min(sumOf(widths), Math.max(w, room)), h: sumOf(heights) }),
  });
  invalidateObjectCaches(table);
  return true;
}

/** Texts for every cell; missing ones are empty. */
export const fillCells = (cells: readonly string[][] | undefined, rows: number, cols: number): string[][] =>
  Array.from({ length: rows }, (_, r) => Array.from({ length: cols }, (_, c) => normVN(cells?.[r]?.[c])));

export const DEFAULT_TABLE_WIDTH = 1.8;

export function renderTableObject(ctx: Surface, table: TableObject): void {
  const grid = tableGeometry(table);
  const { x, y, w, h, xs, ys } = grid;
  const width = table.lineWidth || DEFAULT_TABLE_WIDTH;
  const ink = resolveInkColor(table.color);
  ctx.save();
  ctx.strokeStyle = ink;
  ctx.lineCap = "square";
  ctx.lineWidth = 1.25 * width;
  ctx.strokeRect(x, y, w, h);
  ctx.lineWidth = width;
  ctx.beginPath();
  for (const line of ys.slice(1, -1)) {
    ctx.moveTo(x, line);
    ctx.lineTo(x + w, line);
  }
  const columns = xs.slice(1, -1);
  for (const line of table.style === "bbt" ? columns.slice(0, 1) : columns) {
    ctx.moveTo(line, y);
    ctx.lineTo(line, y + h);
  }
  ctx.stroke();
  ctx.fillStyle = ink;
  drawCells(ctx, table, grid);
  ctx.restore();
}

/** Lines that a selected "bbt" table has but doesn't rule, so that each cell can be seen. */
export function drawTableGuides(ctx: Surface, table: TableObject): void {
  if (table.style !== "bbt") return;
  const { y, h, xs } = tableGeometry(table);
  ctx.save();
  ctx.strokeStyle = "rgba(2, 132, 199, 0.45)";
  ctx.lineWidth = 1;
  ctx.setLineDash([4, 5]);
  ctx.beginPath();
  for (const line of xs.slice(2, -1)) {
    ctx.moveTo(line, y);
    ctx.lineTo(line, y + h);
  }
  ctx.stroke();
  ctx.restore();
}

const cellFont = (size: number): string => `${size}px ${TIMES}`;

function drawCells(ctx: Surface, table: TableObject, { xs, ys }: TableGrid): void {
  requestFont(cellFont(20));
  ctx.textAlign = "center";
  ctx.textBaseline = "middle";
  const widths = sizesOf(xs);
  const heights = sizesOf(ys);
  heights.forEach((height, r) => {
    widths.forEach((width, c) => {
      const text = normVN(table.cells?.[r]?.[c]);
      if (!text) return;
      const center = { x: (xs[c] ?? 0) + width / 2, y: (ys[r] ?? 0) + height / 2 };
      drawCellText(ctx, text, center, width, height);
    });
  });
}

const [MIN_SIZE, MAX_SIZE] = [10, 22];
/** Rather than get smaller than this, a sentence breaks at its blanks. */
const SMALL = 14;
/** Between a text and the lines beside it. */
const RIM = 4;

interface CellLines {
  size: number;
  lines: string[];
}

/** A sentence is measured many times until it fits, and tables are drawn with each frame. */
const laidCells = new LruMap<string, CellLines>(1000);

/** The lines of a cell's text and their size, which is as large as the cell allows. */
function layCell(ctx: Surface, text: string, room: number, height: number): CellLines {
  ctx.font = cellFont(MAX_SIZE);
  const widthAt = (size: number) => (part: string) => (ctx.measureText(part).width * size) / MAX_SIZE;
  const lines = text.split(/\r?\n/);
  const wanted = clamp((0.62 * height) / lines.length, MIN_SIZE + 1, MAX_SIZE);
  const narrowed = (wanted * room) / Math.max(room, ...lines.map(widthAt(wanted)));
  if (narrowed >= Math.min(wanted, SMALL)) return { size: narrowed, lines };
  for (let size = wanted; ; size = Math.max(MIN_SIZE, size - 1)) {
    const widthOf = widthAt(size);
    const broken = breakLines(text, room, widthOf);
    const isIn =
      broken.length * size <= 0.75 * height && text.split(/\s/).every((word) => widthOf(word) <= room);
    if (isIn || size === MIN_SIZE) return { size, lines: broken };
  }
}

/** What is too long for its cell runs over the upper and lower edge, and never over the cells beside it. */
function drawCellText(ctx: Surface, text: string, center: Vec2, width: number, height: number): void {
  const key = [fontLoadGen, width, height, text].join("|");
  const { size, lines } = laidCells.getOr(key, () => layCell(ctx, text, width - 2 * RIM, height));
  ctx.font = cellFont(size);
  lines.forEach((line, k) => {
    ctx.fillText(line, center.x, center.y + (k - (lines.length - 1) / 2) * size * 1.2);
  });
}
