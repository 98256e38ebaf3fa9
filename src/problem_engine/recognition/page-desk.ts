/** Paints the desk white that a photographed page lies on, together with the page's edge. */
import type { GrayImage } from "./figure-mask";

/** The photo is looked at in squares: so many along its longer side, none smaller than a line of text. */
const SQUARES = 40;
const SMALLEST_SQUARE = 24;
/** From one square to the next a shadow never darkens the paper to less than this; a desk does. */
const SAME_SHEET = 0.45;
/** The parts of a sheet have at least this share of the light of its brightest one. */
const ONE_SHEET = 0.8;
/** A sheet fills at least this part of its photo. */
const SMALLEST_SHEET = 0.2;
/** Beside the sheet, what is darker than this part of the paper belongs to the desk. */
const DESK = 0.72;
/** The sheet's edge is blurred over this part of a square. */
const SOFT_EDGE = 12;

interface Square {
  /** The brightness of its paper, if there is any. */
  readonly paper: number;
  /** Of paper or desk, whichever there is more of. */
  readonly middle: number;
  /** Half paper, half desk. */
  readonly isMixed: boolean;
  readonly beside: readonly number[];
  /** Itself and the eight around it. */
  readonly around: readonly number[];
  isDesk: boolean;
}

/** Changes the picture in place. */
export function wipeDesk(image: GrayImage): void {
  const { width, height, data } = image;
  if (Math.min(width, height) < 2 * SMALLEST_SQUARE) return;
  const size = Math.max(SMALLEST_SQUARE, Math.round(Math.max(width, height) / SQUARES));
  const columns = Math.ceil(width / size);
  const squares = measureSquares(image, size, columns);
  markDesk(squares);

  const isOuter = ({ isDesk, beside }: Square): boolean => isDesk || beside.length < 4;
  const rim = new Set(squares.filter(isOuter).flatMap(({ around }) => around));
  const isWiped = new Uint8Array(data.length);
  const open: number[] = [];
  const reach = (i: number): void => {
    const at = Math.floor(i / width / size) * columns + Math.floor((i % width) / size);
    const { isDesk, paper } = squares[at]!;
    if (isWiped[i] || !(isDesk || (rim.has(at) && data[i]! <= DESK * paper))) return;
    isWiped[i] = 1;
    open.push(i);
  };
  for (let x = 0; x < width; x += 1) [x, data.length - 1 - x].forEach(reach);
  for (let i = 0; i < data.length; i += width) [i, i + width - 1].forEach(reach);
  for (let i = open.pop(); i !== undefined; i = open.pop()) {
    const x = i % width;
    if (x > 0) reach(i - 1);
    if (x < width - 1) reach(i + 1);
    if (i >= width) reach(i - width);
    if (i < data.length - width) reach(i + width);
  }
  const blur = Math.max(1, Math.round(size / SOFT_EDGE));
  for (let i = 0; i < data.length; i += 1) {
    if (!isWiped[i]) continue;
    data.fill(255, Math.max(0, i - blur), i + blur + 1);
    for (let j = Math.max(i % width, i - blur * width); j <= i + blur * width && j < data.length; j += width)
      data[j] = 255;
  }
}

function measureSquares({ width, height, data }: GrayImage, size: number, columns: number): Square[] {
  const rows = Math.ceil(height / size);
  const counts = new Uint32Array(256);
  return Array.from({ length: columns * rows }, (_, at) => {
    const [column, row] = [at % columns, Math.floor(at / columns)];
    // The last ones are whole too, and reach into those before them.
    const [left, top] = [Math.min(column * size, width - size), Math.min(row * size, height - size)];
    counts.fill(0);
    for (let y = top; y < top + size; y += 1) {
      for (let i = y * width + left; i < y * width + left + size; i += 1) counts[data[i]!]! += 1;
    }
    /** The brightness that this share of the pixels does not exceed. */
    const quantile = (share: number): number => {
      let left = size * size * share;
      return counts.findIndex((count) => (left -= count) <= 0);
    };
    const around = [-1, 0, 1].flatMap((down) =>
      [-1, 0, 1]
        .filter(
          (right) => column + right >= 0 && column + right < columns && row + down >= 0 && row + down < rows,
        )
        .map((right) => at + down * columns + right),
    );
    return {
      paper: quantile(0.9),
      middle: quantile(0.5),
      isMixed: quantile(0.35) < 0.8 * quantile(0.65),
      beside: around.filter((other) => [1, columns].includes(Math.abs(other - at))),
      around,
      isDesk: false,
    };
  });
}

/** What lies between the sheet and the photo's edge is the desk. */
function markDesk(squares: readonly Square[]): void {
  const sheet = findSheet(squares);
  if (!sheet) return;
  const parts = new Set(sheet.squares);
  // A dark square within the sheet, such as a filled figure, is no desk.
  const desk = squares.filter(({ beside }) => beside.length < 4);
  for (const square of desk) {
    const hasPaper = square.isMixed && square.paper >= DESK * sheet.light;
    if (square.isDesk || hasPaper || parts.has(square)) continue;
    square.isDesk = true;
    desk.push(...square.beside.map((at) => squares[at]!));
  }
}

interface Area {
  readonly squares: readonly Square[];
  readonly light: number;
}

/** The brightest of the large even areas. Rows of bold text may cut it into several. */
function findSheet(squares: readonly Square[]): Area | undefined {
  const areas = evenAreas(squares).sort((a, b) => b.light - a.light);
  for (const { light } of areas) {
    const parts = areas.filter((area) => area.light >= ONE_SHEET * light).flatMap((area) => area.squares);
    if (parts.length >= SMALLEST_SHEET * squares.length) return { squares: parts, light };
  }
  return undefined;
}

function evenAreas(squares: readonly Square[]): Area[] {
  const seen = new Set<Square>();
  const areas: Area[] = [];
  for (const start of squares) {
    if (start.isMixed || seen.has(start)) continue;
    const area = [start];
    seen.add(start);
    for (const { middle, beside } of area) {
      for (const next of beside.map((at) => squares[at]!)) {
        if (next.isMixed || seen.has(next)) continue;
        if (Math.min(middle, next.middle) < SAME_SHEET * Math.max(middle, next.middle)) continue;
        seen.add(next);
        area.push(next);
      }
    }
    areas.push({ squares: area, light: area.reduce((sum, { middle }) => sum + middle, 0) / area.length });
  }
  return areas;
}
