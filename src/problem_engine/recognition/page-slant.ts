/** Photos of a page are seldom straight. Turns them until the lines of text lie level. */
import { toRadians } from "../../common/number";
import type { GrayImage } from "./figure-mask";

/** In degrees. More than this is no careless photo but a page that lies on its side. */
const MOST_SLANTED = 8;
/** Recognition reads what is less slanted as it is. */
const LEAST_SLANTED = 0.5;
const STEPS = [1, 0.25];
const INK = 150;
/** So many dots of ink tell the slant. */
const DOTS = 30_000;
const FEWEST_DOTS = 400;
/** Rows are laid together until so many are left. */
const ROWS = 700;

export function straighten(image: GrayImage): GrayImage {
  const slant = measureSlant(image);
  return Math.abs(slant) < LEAST_SLANTED ? image : turnBack(image, slant);
}

/** How far the lines of text go down to the right, in degrees. */
function measureSlant({ width, height, data }: GrayImage): number {
  const ink: number[] = [];
  const every = Math.max(1, Math.floor((0.06 * data.length) / DOTS));
  let seen = 0;
  for (let i = 0; i < data.length; i += 1) if (data[i]! < INK && (seen += 1) % every === 0) ink.push(i);
  if (ink.length < FEWEST_DOTS) return 0;

  const row = Math.max(1, height / ROWS);
  const reach = Math.ceil((height + width) / row);
  /** Level lines fill some rows and leave the others empty. */
  const score = (degrees: number): number => {
    const rows = new Uint32Array(2 * reach);
    const slope = Math.tan(toRadians(degrees));
    for (const i of ink) {
      const x = i % width;
      rows[reach + Math.floor(((i - x) / width - slope * x) / row)]! += 1;
    }
    return rows.reduce((sum, count) => sum + count * count, 0);
  };
  let best = 0;
  let reachNow = MOST_SLANTED;
  for (const step of STEPS) {
    const around = best;
    for (let degrees = around - reachNow; degrees <= around + reachNow; degrees += step) {
      if (score(degrees) > score(best)) best = degrees;
    }
    reachNow = step;
  }
  return best;
}

/** Between the pixels. */
export function shadeAt({ width, data }: GrayImage, x: number, y: number): number {
  const at = Math.floor(y) * width + Math.floor(x);
  const [along, down] = [x % 1, y % 1];
  const rowFrom = (i: number): number => (data[i] ?? 0) * (1 - along) + (data[i + 1] ?? 0) * along;
  return rowFrom(at) * (1 - down) + rowFrom(at + width) * down;
}

function turnBack(image: GrayImage, degrees: number): GrayImage {
  const { width, height } = image;
  const [sin, cos] = [Math.sin(toRadians(degrees)), Math.cos(toRadians(degrees))];
  const newWidth = Math.round(width * cos + height * Math.abs(sin));
  const newHeight = Math.round(height * cos + width * Math.abs(sin));
  const turned = new Uint8Array(newWidth * newHeight).fill(255);
  for (let v = 0; v < newHeight; v += 1) {
    for (let u = 0; u < newWidth; u += 1) {
      const [dx, dy] = [u - newWidth / 2, v - newHeight / 2];
      const x = width / 2 + dx * cos - dy * sin;
      const y = height / 2 + dx * sin + dy * cos;
      if (x < 0 || y < 0 || x >= width - 1 || y >= height - 1) continue;
      turned[v * newWidth + u] = shadeAt(image, x, y);
    }
  }
  return { width: newWidth, height: newHeight, data: turned };
}
