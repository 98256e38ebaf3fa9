/** Names beside lines and symbols: clear of them whatever way they run and however long the text is. */
import { add, scale, sub } from "../common/vec2";
import { INK, type LabelOptions, label, letterFont, type Surface } from "./canvas";
import { along, middle, norm, normal } from "./geometry";
import type { Point } from "./model";

const SIZE = 19;
/** Of the letters' height over their size. */
const CAPITALS = 0.7;

/** Names of quantities that books print with an index: "Fms", "Rb", "Ic", "F12". */
const INDEXED = /^(\p{L})(\d{1,2}|[a-zđ]|ms|đh|hd|ht|qt|hl)$/u;
const INDEX_SIZE = 0.68;

interface Letters {
  base: string;
  index: string;
  /** Of both together, and of the base alone. */
  width: number;
  baseWidth: number;
}

function measure(surface: Surface, name: string, { size = SIZE, italic }: LabelOptions): Letters {
  const [, base = name, index = ""] = INDEXED.exec(name) ?? [];
  const widthOf = (text: string, high: number): number => {
    surface.font = letterFont(high, italic);
    return surface.measureText(text).width;
  };
  const { font } = surface;
  const baseWidth = widthOf(base, size);
  const width = baseWidth + (index ? widthOf(index, INDEX_SIZE * size) : 0);
  surface.font = font;
  return { base, index, width, baseWidth };
}

export type NameOptions = Omit<LabelOptions, "align"> & {
  /** An arrow over it, as a vector has. */
  vector?: boolean;
};

/** Writes the name of a quantity about a point. No name writes nothing. */
export function drawName(
  surface: Surface,
  name: string | undefined,
  at: Point,
  options: NameOptions = {},
): void {
  if (!name) return;
  const { size = SIZE, color = INK, vector } = options;
  const { base, index, width, baseWidth } = measure(surface, name, options);
  const left = at.x - width / 2;
  label(surface, base, left, at.y, { ...options, align: "left" });
  label(surface, index, left + baseWidth, at.y + 0.3 * size, {
    ...options,
    size: INDEX_SIZE * size,
    align: "left",
  });
  if (!vector) return;
  const [y, end] = [at.y - 0.62 * size, at.x + width / 2 + 3];
  surface.save();
  surface.strokeStyle = color;
  surface.lineWidth = 1.2;
  surface.beginPath();
  surface.moveTo(left, y);
  surface.lineTo(end, y);
  surface.moveTo(end - 4, y - 2.6);
  surface.lineTo(end, y);
  surface.lineTo(end - 4, y + 2.6);
  surface.stroke();
  surface.restore();
}

/** Writes a name so that all of it lies on one side of a point, at least `gap` away from it. */
export function nameBeside(
  surface: Surface,
  name: string | undefined,
  from: Point,
  /** Where the name goes from there. */
  towards: Point,
  gap: number,
  options: NameOptions = {},
): void {
  if (!name) return;
  const way = norm(towards);
  const { width } = measure(surface, name, options);
  const high = (options.size ?? SIZE) * (CAPITALS + (options.vector ? 0.3 : 0));
  const reach = gap + (Math.abs(way.x) * width + Math.abs(way.y) * high) / 2;
  const place = along(from, way, reach);
  // The arrow over a vector's name counts as a part of it.
  drawName(surface, name, options.vector ? add(place, { x: 0, y: 2 }) : place, options);
}

/** The normal of a line that points up or, for an upright line, to the right. */
export function upward(a: Point, b: Point): Point {
  const across = normal(norm(sub(b, a)));
  const isDown = Math.abs(across.y) > 0.01 ? across.y > 0 : across.x < 0;
  return isDown ? scale(across, -1) : across;
}

/** Writes a name over the middle of a line, or to the right of an upright one. */
export const nameOver = (
  surface: Surface,
  name: string | undefined,
  a: Point,
  b: Point,
  gap = 6,
  options: NameOptions = {},
): void => nameBeside(surface, name, middle(a, b), upward(a, b), gap, options);
