/*
 * Builds synthetic pages out of plain rectangles, sends them through the preparation for text
 * recognition and checks the reported meta data and the ink that is left. Letters are solid blocks
 * of known size, so the expected dark pixels can be counted exactly: one of 8 by 30 gives 240.
 * Most cases run the whole chain from RGBA pixels; the last one calls the masking step directly on
 * a gray page, which is changed in place.
 */
import { expect, it } from "vitest";
import { maskFiguresAndBorder } from "./figure-mask";
import { preprocessRgbaForOcr } from "./ocr-pixels";

type Rectangle = [x: number, y: number, w: number, h: number];

/** A page in one shade with rectangles in another. */
function page(width: number, height: number, marks: Rectangle[], ink = 0, paper = 255) {
  const data = new Uint8ClampedArray(4 * width * height).fill(paper);
  // The fill above also wrote the paper's shade into alpha. It has to be opaque again, or a dark
  // page would be blended over white and look light.
  for (let i = 3; i < data.length; i += 4) data[i] = 255;
  for (const [x, y, w, h] of marks) {
    for (let v = y; v < y + h; v += 1) {
      for (let u = x; u < x + w; u += 1) data.fill(ink, 4 * (v * width + u), 4 * (v * width + u) + 3);
    }
  }
  return { width, height, data };
}

/** Letters as blocks with gaps, in rows `step` apart. */
function letters(count: number, rows: number[], height: number): Rectangle[] {
  // Blocks are 8 wide with gaps of 6, so 30 of them reach from x = 20 to 433 and none touch.
  return rows.flatMap((y) => Array.from({ length: count }, (_, i): Rectangle => [20 + i * 14, y, 8, height]));
}

const frame = (x: number, y: number, w: number, h: number, line = 2): Rectangle[] => [
  [x, y, w, line],
  [x, y + h - line, w, line],
  [x, y, line, h],
  [x + w - line, y, line, h],
];

/** Dark pixels in a part of the result; places are those of the page. */
function inkIn({ image, meta }: ReturnType<typeof preprocessRgbaForOcr>, [x, y, w, h]: Rectangle): number {
  let ink = 0;
  for (let v = y; v < y + h; v += 1) {
    for (let u = x; u < x + w; u += 1) {
      // Shifting by the padding maps page places to the result, which holds only while the picture
      // isn't enlarged. Red alone is read, as the result is gray.
      if (image.data[4 * ((v + meta.paddingPx) * image.width + u + meta.paddingPx)]! < 128) ink += 1;
    }
  }
  return ink;
}

it("leaves a clear page as it is, with a margin", () => {
  const result = preprocessRgbaForOcr(page(600, 400, letters(30, [40, 100, 160], 30)));
  expect(result.meta).toEqual({
    invertedDarkMode: false,
    upscaledFactor: 1,
    maskedFigureRegions: 0,
    removedBorder: false,
    estimatedLineHeight: 30,
    paddingPx: 24,
  });
  expect(result.image).toMatchObject({ width: 648, height: 448 });
});

it("enlarges small text", () => {
  const { meta, image } = preprocessRgbaForOcr(page(1000, 800, letters(60, [40, 100, 160], 15)));
  // The wanted factor is 34 / 15 ≈ 2.267, below both the limit of 2.6 and the cap of (2400 - 48) /
  // 1000 = 2.352; the meta data rounds it to 2.27.
  expect(meta).toMatchObject({ upscaledFactor: 2.27, estimatedLineHeight: 34 });
  expect(image.width).toBe(Math.round((1000 * 34) / 15) + 48);
});

it("turns light text on dark around", () => {
  const result = preprocessRgbaForOcr(page(600, 400, letters(30, [40, 100], 30), 240, 20));
  expect(result.meta.invertedDarkMode).toBe(true);
  expect(inkIn(result, [20, 40, 8, 30])).toBe(240);
  expect(inkIn(result, [0, 200, 600, 100])).toBe(0);
});

/** Darkens a part to this share of its light. */
function shade({ width, data }: ReturnType<typeof page>, [x, y, w, h]: Rectangle, share: number): void {
  for (let v = y; v < y + h; v += 1) {
    for (let i = 4 * (v * width + x); i < 4 * (v * width + x + w); i += 1) {
      // Every fourth byte is alpha and stays, so the part gets darker but not transparent.
      if (i % 4 < 3) data[i] = data[i]! * share;
    }
  }
}

// Parts are darkened in turn and overlaps multiply: a streak on the desk falls from 240 to 72 and
// then to about 22, nearly as dark as the ink of 20.
it.each<[seen: string, dark: [Rectangle, number][]]>([
  ["the hard shadow of a hand over its text", [[[200, 0, 400, 400], 0.5]]],
  [
    "a streaky desk around it",
    [
      [[0, 0, 600, 32], 0.3],
      [[0, 260, 600, 140], 0.3],
      ...[3, 17, 270, 290, 310, 340, 380].map((y): [Rectangle, number] => [[0, y, 600, 6], 0.3]),
    ],
  ],
])("reads a page with %s", (_seen, dark) => {
  const photo = page(600, 400, letters(30, [60, 110, 160], 30), 20, 240);
  for (const [part, share] of dark) shade(photo, part, share);
  const result = preprocessRgbaForOcr(photo);
  expect(result.meta.maskedFigureRegions).toBe(0);
  expect(inkIn(result, [0, 60, 600, 130])).toBeGreaterThan(0.9 * 90 * 240);
  // The 90 letters hold 21600 pixels, so shadow and desk may leave about 1080 more on the whole
  // page.
  expect(inkIn(result, [0, 0, 600, 400])).toBeLessThan(1.05 * 90 * 240);
});

it("lays slanted lines of text level", () => {
  // The shift grows from 2 to 43 pixels along a line, so the end of one line reaches the rows
  // where the next begins. Unless they are laid level, the four lines form a single band.
  const slanted = letters(30, [40, 100, 160, 220], 20).map(
    ([x, y, w, h]): Rectangle => [x, y + Math.round(0.1 * x), w, h],
  );
  const { image } = preprocessRgbaForOcr(page(600, 400, slanted), { paddingPx: 0 });
  const isInked = (row: number): boolean =>
    image.data.subarray(4 * row * image.width, 4 * (row + 1) * image.width).includes(0);
  const rows = Array.from({ length: image.height }, (_, row) => isInked(row));
  // Counts where bands of ink begin, not where they lie, because text of this height is also
  // enlarged.
  expect(rows.filter((inked, row) => inked && !rows[row - 1])).toHaveLength(4);
});

it("paints figures and the page's frame white, but no line of text", () => {
  const text = letters(30, [30], 30);
  const figure = frame(100, 75, 150, 150);
  const marks = [...text, ...figure, ...frame(2, 2, 596, 396, 1)];
  const result = preprocessRgbaForOcr(page(600, 400, marks));
  expect(result.meta).toMatchObject({ maskedFigureRegions: 1, removedBorder: true });
  // The band starts below the text, whose last row is 59, and takes in the figure and the sides of
  // the page's frame.
  expect(inkIn(result, [0, 62, 600, 330])).toBe(0);
  expect(inkIn(result, [20, 30, 420, 30])).toBe(30 * 240);
  expect(
    inkIn(preprocessRgbaForOcr(page(600, 400, marks), { maskFigures: false }), [90, 70, 20, 20]),
  ).toBeGreaterThan(0);
});

it("keeps the ends of lines beside a figure, and takes its labels", () => {
  // The label stands between the line ends, at x = 223, and the figure at 245. The margin of 54
  // reaches both, but only the letters have enough neighbours at their height to count as a line,
  // so painting starts at 224.
  const label: Rectangle = [232, 170, 8, 30];
  const marks = [...letters(15, [60, 110], 30), label, ...frame(245, 50, 200, 200)];
  const { width, height, data } = page(600, 400, marks);
  const gray = { width, height, data: Uint8Array.from(data.filter((_, i) => i % 4 === 0)) };
  expect(maskFiguresAndBorder(gray, 30).maskedFigureRegions).toBe(1);
  // Exactly the two lines of 15 letters remain; label and figure are gone.
  expect(gray.data.filter((light) => light === 0)).toHaveLength(2 * 15 * 240);
});
