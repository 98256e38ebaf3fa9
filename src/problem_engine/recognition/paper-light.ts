/** Takes shadows and dark corners out of a photo of a page: what is left is ink on paper of one brightness. */
import { clamp } from "../../common/number";
import type { GrayImage } from "./figure-mask";
import { shadeAt } from "./page-slant";

/** The paper's brightness is measured in cells of so many pixels. */
const CELL = 4;
/** What is no wider than this many cells, on either side, is ink and not shadow. */
const STROKE = 3;
const DARKEST_PAPER = 40;
const EVEN_PAPER = 245;

/** Changes the picture in place. */
export function evenLight({ width, height, data }: GrayImage): void {
  const cells = withoutInk(brightestDots({ width, height, data }));
  const across = Array.from({ length: width }, (_, x) => cellAt(x, cells.width));
  for (let y = 0, i = 0; y < height; y += 1) {
    const down = cellAt(y, cells.height);
    for (let x = 0; x < width; x += 1, i += 1) {
      const paper = Math.max(DARKEST_PAPER, shadeAt(cells, across[x]!, down));
      data[i] = Math.min(255, (data[i]! * EVEN_PAPER) / paper);
    }
  }
}

/** Where a pixel lies between the middles of the cells. */
const cellAt = (pixel: number, count: number): number => clamp((pixel + 0.5) / CELL - 0.5, 0, count - 1);

/** The cells as pixels of a smaller picture. */
function brightestDots({ width, height, data }: GrayImage): GrayImage {
  const [columns, rows] = [Math.ceil(width / CELL), Math.ceil(height / CELL)];
  const light = new Uint8Array(columns * rows);
  for (let y = 0, i = 0; y < height; y += 1) {
    const row = Math.floor(y / CELL) * columns;
    for (let x = 0; x < width; x += 1, i += 1) {
      const cell = row + Math.floor(x / CELL);
      if (data[i]! > light[cell]!) light[cell] = data[i]!;
    }
  }
  return { width: columns, height: rows, data: light };
}

/** Lets the paper grow over the strokes, and shrink back where it met something wider: the edge of a shadow stays. */
function withoutInk({ width: columns, height: rows, data }: GrayImage): GrayImage {
  const spread = (light: Uint8Array, reach: number, pick: typeof Math.max): Uint8Array => {
    const along = mapRuns(light, rows, columns, columns, 1, reach, pick);
    return mapRuns(along, columns, rows, 1, columns, reach, pick);
  };
  // One cell further: paper on the bright side of an edge may turn whiter than white, the dark side must not stay gray.
  const light = spread(spread(data, STROKE, Math.max), STROKE + 1, Math.min);
  return { width: columns, height: rows, data: light };
}

/** Each cell becomes the largest or smallest of those within reach along its row or column. */
function mapRuns(
  light: Uint8Array,
  runs: number,
  length: number,
  toNextRun: number,
  toNext: number,
  reach: number,
  pick: typeof Math.max,
): Uint8Array {
  const result = new Uint8Array(light.length);
  for (let run = 0; run < runs; run += 1) {
    for (let i = 0; i < length; i += 1) {
      const start = run * toNextRun;
      let value = light[start + i * toNext]!;
      for (let j = Math.max(0, i - reach); j <= Math.min(length - 1, i + reach); j += 1) {
        value = pick(value, light[start + j * toNext]!);
      }
      result[start + i * toNext] = value;
    }
  }
  return result;
}
