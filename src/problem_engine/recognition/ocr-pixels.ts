/**
 * Makes a photo of a problem easy to read for text recognition: dark text of a good size on white, evenly lit, with
 * the figures painted over so that their labels don't mix with the statement.
 *
 * Works on plain arrays of pixels, rows from the top. A gray picture has one byte a pixel, 0 black to 255 white.
 */
import { clamp } from "../../common/number";
import { type GrayImage, maskFiguresAndBorder } from "./figure-mask";
import { wipeDesk } from "./page-desk";
import { shadeAt, straighten } from "./page-slant";
import { evenLight } from "./paper-light";

/** Four bytes a pixel: red, green, blue, alpha. */
interface RgbaImage {
  readonly width: number;
  readonly height: number;
  readonly data: ArrayLike<number>;
}

export interface OcrPrepareOptions {
  /** The longer side never grows beyond this, margin included. */
  readonly maxEdgePx?: number;
  /** The height of lines that recognition reads best. */
  readonly targetLineHeightPx?: number;
  /** White margin on every side. */
  readonly paddingPx?: number;
  readonly maskFigures?: boolean;
}

export interface OcrImageMeta {
  readonly invertedDarkMode: boolean;
  readonly upscaledFactor: number;
  readonly maskedFigureRegions: number;
  readonly removedBorder: boolean;
  /** In the prepared picture. */
  readonly estimatedLineHeight: number;
  readonly paddingPx: number;
}

/** Text of this height needs no enlargement. */
const GOOD_LINE_HEIGHT = 27;
const MOST_ENLARGED = 2.6;
const LEAST_ENLARGED = 1.15;
const SMALLEST_MASKED = 80;

export function preprocessRgbaForOcr(
  image: RgbaImage,
  options: OcrPrepareOptions = {},
): { image: { width: number; height: number; data: Uint8ClampedArray<ArrayBuffer> }; meta: OcrImageMeta } {
  const { maxEdgePx = 2400, targetLineHeightPx = 34, paddingPx = 24, maskFigures = true } = options;
  const invertedDarkMode = isDarkMode(image);
  let gray = straighten(toContrastGray(image, invertedDarkMode));
  const lineHeight = estimateLineHeight(gray);

  let factor = 1;
  if (lineHeight < GOOD_LINE_HEIGHT) {
    const longer = Math.max(gray.width, gray.height);
    const cap = longer > 0 ? Math.max(1, (maxEdgePx - 2 * paddingPx) / longer) : 1;
    const wanted = Math.min(cap, MOST_ENLARGED, targetLineHeightPx / lineHeight);
    if (wanted > LEAST_ENLARGED) {
      gray = upscaleGray(gray, wanted);
      factor = Math.round(wanted * 100) / 100;
    }
  }

  const estimatedLineHeight = Math.round(lineHeight * factor);
  const isLarge = gray.width >= SMALLEST_MASKED && gray.height >= SMALLEST_MASKED;
  const masked =
    maskFigures && isLarge
      ? maskFiguresAndBorder(gray, estimatedLineHeight)
      : { maskedFigureRegions: 0, removedBorder: false };
  return {
    image: onWhite(gray, paddingPx),
    meta: { invertedDarkMode, upscaledFactor: factor, ...masked, estimatedLineHeight, paddingPx },
  };
}

// ---------------------------------------------------------------------------------------------------------------
// Light

/** Brightness of the pixel at `at`, laid over white. */
function luma({ data }: RgbaImage, at: number): number {
  const alpha = (data[at + 3] ?? 0) / 255;
  const colour = 0.299 * (data[at] ?? 0) + 0.587 * (data[at + 1] ?? 0) + 0.114 * (data[at + 2] ?? 0);
  return 255 * (1 - alpha) + colour * alpha;
}

const toByte = (value: number): number => clamp(Math.round(value), 0, 255);

class Histogram {
  private readonly counts = new Uint32Array(256);
  private total = 0;

  add(value: number): void {
    this.counts[value] = (this.counts[value] ?? 0) + 1;
    this.total += 1;
  }

  /** The smallest value that this share of all values does not exceed. */
  quantile(share: number): number {
    let sum = 0;
    const found = this.counts.findIndex((count) => (sum += count) >= this.total * share);
    return found < 0 ? 255 : found;
  }

  /** The share of values from `least` up. */
  shareFrom(least: number): number {
    if (!this.total) return 0;
    return this.counts.subarray(Math.ceil(least)).reduce((sum, count) => sum + count, 0) / this.total;
  }
}

/** What fills more of a dark picture is a page that lies on a desk. */
const MOST_LIGHT_TEXT = 0.25;

/** Light text on dark, judged from a grid of samples and the rim. */
function isDarkMode(image: RgbaImage): boolean {
  const { width, height } = image;
  const at = (x: number, y: number): number => toByte(luma(image, 4 * (y * width + x)));
  const step = (size: number, samples: number): number => Math.max(1, Math.floor(size / samples));

  const grid = new Histogram();
  for (let y = 0; y < height; y += step(height, 160)) {
    for (let x = 0; x < width; x += step(width, 160)) grid.add(at(x, y));
  }
  const border: number[] = [];
  if (width && height) {
    for (let x = 0; x < width; x += step(width, 80)) border.push(at(x, 0), at(x, height - 1));
    for (let y = 0; y < height; y += step(height, 80)) border.push(at(0, y), at(width - 1, y));
  }
  border.sort((a, b) => a - b);
  const borderLuma = border[Math.floor(border.length / 2)] ?? 255;

  const middle = grid.quantile(0.5);
  const light = grid.shareFrom(Math.min(245, borderLuma + 45));
  const hasLightText = (grid.quantile(0.99) - middle >= 25 || light >= 0.003) && light < MOST_LIGHT_TEXT;
  return middle < 115 && borderLuma < 125 && hasLightText;
}

/** Paper becomes white and ink black; what lies between keeps a little of its shade. */
function toContrastGray(image: RgbaImage, isInverted = false): GrayImage {
  const { width, height } = image;
  const data = new Uint8Array(width * height);
  for (let i = 0; i < data.length; i += 1) {
    const light = luma(image, 4 * i);
    data[i] = toByte(isInverted ? 255 - light : light);
  }
  wipeDesk({ width, height, data });
  evenLight({ width, height, data });
  const histogram = new Histogram();
  for (const value of data) histogram.add(value);
  const black = Math.min(histogram.quantile(0.025), 110);
  const paper = Math.max(histogram.quantile(0.75), black + 40);
  const white = paper >= 238 ? 204 : Math.max(black + 35, Math.round(0.87 * paper));
  const span = Math.max(24, white - black);
  const shades = Uint8Array.from({ length: 256 }, (_, value) => {
    if (value >= white) return 255;
    if (value <= black) return 0;
    const part = (value - black) / span;
    return toByte(255 * (part < 0.55 ? 0.78 * part : 0.429 + ((part - 0.55) / 0.45) * 0.571));
  });
  for (let i = 0; i < data.length; i += 1) data[i] = shades[data[i] ?? 0] ?? 0;
  return { width, height, data };
}

// ---------------------------------------------------------------------------------------------------------------
// Size

/** The median height of the runs of rows that hold ink. */
function estimateLineHeight({ width, height, data }: GrayImage): number {
  const leastInk = Math.max(4, Math.floor(0.008 * width));
  const lines: number[] = [];
  let run = 0;
  for (let y = 0; y <= height; y += 1) {
    let ink = 0;
    for (let i = y * width; i < (y + 1) * width && y < height; i += 1) if ((data[i] ?? 255) < 165) ink += 1;
    if (ink >= leastInk) {
      run += 1;
    } else {
      if (run >= 7 && run <= 65) lines.push(run);
      run = 0;
    }
  }
  lines.sort((a, b) => a - b);
  return lines[Math.floor(lines.length / 2)] ?? (height < 180 ? 15 : 22);
}

/** Enlarges smoothly and sharpens a little, so that the strokes of small letters stay apart. */
function upscaleGray(image: GrayImage, factor: number): GrayImage {
  const width = Math.max(1, Math.round(image.width * factor));
  const height = Math.max(1, Math.round(image.height * factor));
  const smooth = interpolate(image, width, height);
  const data = smooth.slice();
  for (let y = 1; y < height - 1; y += 1) {
    for (let i = y * width + 1; i < (y + 1) * width - 1; i += 1) {
      const centre = smooth[i]!;
      const around = smooth[i - width]! + smooth[i + width]! + smooth[i - 1]! + smooth[i + 1]!;
      data[i] = toByte(centre + 0.35 * (centre - (around + 2 * centre) / 6));
    }
  }
  return { width, height, data };
}

function interpolate(image: GrayImage, width: number, height: number): Uint8Array {
  const result = new Uint8Array(width * height);
  for (let y = 0; y < height; y += 1) {
    const sourceY = Math.max(0, Math.min(image.height - 1.001, (y * image.height) / height));
    for (let x = 0; x < width; x += 1) {
      const sourceX = Math.max(0, Math.min(image.width - 1.001, (x * image.width) / width));
      result[y * width + x] = toByte(shadeAt(image, sourceX, sourceY));
    }
  }
  return result;
}

function onWhite(gray: GrayImage, padding: number) {
  const width = gray.width + 2 * padding;
  const height = gray.height + 2 * padding;
  const data = new Uint8ClampedArray(4 * width * height).fill(255);
  for (let y = 0; y < gray.height; y += 1) {
    let at = 4 * ((y + padding) * width + padding);
    for (let x = 0; x < gray.width; x += 1, at += 4) {
      data[at] = data[at + 1] = data[at + 2] = gray.data[y * gray.width + x] ?? 255;
    }
  }
  return { width, height, data };
}
