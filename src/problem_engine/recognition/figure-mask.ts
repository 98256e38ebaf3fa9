/**
 * Paints the figures of a photographed problem white, and a frame around the page. Connected spots of ink are sorted
 * by their size: as high as a letter is text, much larger is a figure.
 */
import type { Vec2 } from "../../common/vec2";

export interface GrayImage {
  readonly width: number;
  readonly height: number;
  /** One byte a pixel, rows from the top, 0 black to 255 white. */
  readonly data: Uint8Array;
}

/** Pixel bounds, both ends included. */
export interface Bounds {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

interface DarkComponent extends Bounds {
  /** Number of pixels. */
  area: number;
}

const INK = 170;
/** So many letters beside a figure are a line of text. */
const LINE_OF_TEXT = 7;

export function maskFiguresAndBorder(
  image: GrayImage,
  lineHeight: number,
): { maskedFigureRegions: number; removedBorder: boolean } {
  const { labels, components } = labelDarkComponents(image);
  const frames = new Set<number>();
  const figures: Bounds[] = [];
  const glyphs: DarkComponent[] = [];
  components.forEach((component, i) => {
    const [width, height] = [component.x1 - component.x0 + 1, component.y1 - component.y0 + 1];
    const isLarge = width > 0.65 * image.width && height > 0.45 * image.height;
    if (isLarge && component.area < 0.16 * width * height) {
      frames.add(i + 1);
    } else if (
      height >= Math.max(Math.round(2.7 * lineHeight), 62) &&
      width >= Math.max(Math.round(2.4 * lineHeight), 56)
    ) {
      figures.push({ ...component });
    } else if (
      height >= Math.max(5, Math.round(0.25 * lineHeight)) &&
      height <= 1.9 * lineHeight &&
      component.area >= 6
    ) {
      glyphs.push(component);
    }
  });
  if (frames.size) {
    for (let i = 0; i < labels.length; i += 1) if (frames.has(labels[i]!)) image.data[i] = 255;
  }
  const regions = mergeNear(figures, Math.max(12, Math.round(0.85 * lineHeight))).filter(
    (region) => !isParagraph(region, glyphs, image.width, lineHeight),
  );
  const margin = Math.max(12, Math.round(1.8 * lineHeight));
  for (const region of regions) paintWhite(image, growAround(region, margin, glyphs, image));
  return { maskedFigureRegions: regions.length, removedBorder: frames.size > 0 };
}

/** Numbers the spots of connected ink from 1; 0 is paper. */
function labelDarkComponents({ width, height, data }: GrayImage): {
  labels: Int32Array;
  components: DarkComponent[];
} {
  const labels = new Int32Array(width * height);
  const queue = new Int32Array(width * height);
  const components: DarkComponent[] = [];
  for (let start = 0; start < labels.length; start += 1) {
    if (data[start]! >= INK || labels[start]) continue;
    const component = { x0: width, y0: height, x1: 0, y1: 0, area: 0 };
    const label = components.push(component);
    labels[start] = label;
    queue[0] = start;
    for (let next = 0, end = 1; next < end; next += 1) {
      const at = queue[next]!;
      const [x, y] = [at % width, Math.floor(at / width)];
      component.x0 = Math.min(component.x0, x);
      component.x1 = Math.max(component.x1, x);
      component.y0 = Math.min(component.y0, y);
      component.y1 = Math.max(y, component.y1);
      component.area += 1;
      for (let v = Math.max(0, y - 1); v <= Math.min(height - 1, y + 1); v += 1) {
        for (let u = Math.max(0, x - 1); u <= Math.min(width - 1, x + 1); u += 1) {
          const neighbour = v * width + u;
          if (data[neighbour]! >= INK || labels[neighbour]) continue;
          labels[neighbour] = label;
          queue[end] = neighbour;
          end += 1;
        }
      }
    }
  }
  return { labels, components };
}

/** Joins the boxes that come within `gap` of each other, until none do. */
function mergeNear(boxes: Bounds[], gap: number): Bounds[] {
  const merged = [...boxes];
  for (let i = 0; i < merged.length; ) {
    const box = merged[i]!;
    const near = merged.findIndex(
      (other, j) =>
        j > i &&
        box.x1 + gap >= other.x0 &&
        other.x1 + gap >= box.x0 &&
        box.y1 + gap >= other.y0 &&
        other.y1 + gap >= box.y0,
    );
    if (near < 0) {
      i += 1;
      continue;
    }
    const [other] = merged.splice(near, 1);
    merged[i] = union(box, other!);
    // The larger box may now reach one that was passed before.
    i = 0;
  }
  return merged;
}

export const union = (a: Bounds, b: Bounds): Bounds => ({
  x0: Math.min(a.x0, b.x0),
  y0: Math.min(a.y0, b.y0),
  x1: Math.max(a.x1, b.x1),
  y1: Math.max(a.y1, b.y1),
});

const centre = ({ x0, y0, x1, y1 }: Bounds): Vec2 => ({ x: (x0 + x1) / 2, y: (y0 + y1) / 2 });

const isInside = ({ x, y }: Vec2, { x0, y0, x1, y1 }: Bounds): boolean =>
  x >= x0 && x <= x1 && y >= y0 && y <= y1;

/** Dense text whose letters touch looks as large as a figure. */
function isParagraph(
  region: Bounds,
  glyphs: readonly DarkComponent[],
  pageWidth: number,
  lineHeight: number,
): boolean {
  const inside = glyphs.filter((glyph) => isInside(centre(glyph), region));
  if (inside.length <= 45) return false;
  const span = Math.max(...inside.map(({ x1 }) => x1)) - Math.min(...inside.map(({ x0 }) => x0));
  return span > 0.65 * pageWidth && region.y1 - region.y0 + 1 < 3.5 * lineHeight;
}

/** A figure takes the labels around it with it, but never a line of text, nor its end. */
function growAround(region: Bounds, margin: number, letters: readonly Bounds[], page: GrayImage): Bounds {
  const grown = {
    x0: Math.max(0, region.x0 - margin),
    y0: Math.max(0, region.y0 - margin),
    x1: Math.min(page.width - 1, region.x1 + margin),
    y1: Math.min(page.height - 1, region.y1 + margin),
  };
  const holdsText = (band: Partial<Bounds>): boolean =>
    letters.filter((letter) => isInside(centre(letter), { ...grown, ...band })).length >= LINE_OF_TEXT;
  if (holdsText({ y1: region.y0 })) grown.y0 = Math.max(0, region.y0 - 2);
  if (holdsText({ y0: region.y1 })) grown.y1 = Math.min(page.height - 1, region.y1 + 2);

  const isInLine = (letter: Bounds): boolean => {
    const { x, y } = centre(letter);
    const [reach, slant] = [5 * margin, margin / 4];
    return holdsText({ x0: x - reach, x1: x + reach, y0: y - slant, y1: y + slant });
  };
  for (const letter of letters) {
    if (!isInside(centre(letter), grown) || isInside(centre(letter), region) || !isInLine(letter)) continue;
    if (letter.x1 < region.x0) grown.x0 = Math.max(grown.x0, letter.x1 + 1);
    if (letter.x0 > region.x1) grown.x1 = Math.min(grown.x1, letter.x0 - 1);
  }
  return grown;
}

function paintWhite({ width, data }: GrayImage, { x0, y0, x1, y1 }: Bounds): void {
  for (let y = y0; y <= y1; y += 1) data.fill(255, y * width + x0, y * width + x1 + 1);
}
