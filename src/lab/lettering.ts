/** Names beside lines and symbols: clear of them whatever way they run and however long the text is. */
import { scale, sub } from "../common/vec2";
import { INK, type LabelOptions, runsOf, type Surface, typeset } from "./canvas";
import { along, middle, norm, normal } from "./geometry";
import type { Point } from "./model";

const SIZE = 19;
/** Height of the letters over their size. */
const CAPITALS = 0.7;
/** From the middle of the letters up to the arrow of a vector, over their size. */
const BAR = 0.62;

/** Names that books print with an index: "F12", "Fms", "vx", "Rb", "Ic". Products like "mg" have none. */
const INDEXED = /^(\p{L})(\d{1,2}|ms|đh|(?<=[FPNTva])[xy]|(?<=R)b|(?<=I)c)$/u;

type NameOptions = Omit<LabelOptions, "align"> & {
  /** An arrow over it, as a vector has. */
  vector?: boolean;
  /** Takes away what runs through the letters. */
  clear?: boolean;
};

function setName(surface: Surface, name: string, options: NameOptions) {
  const [, base = name, index] = INDEXED.exec(name) ?? [];
  const runs = runsOf(base);
  return typeset(surface, index ? [...runs, { text: index, off: "down" }] : runs, options);
}

/** Writes the name of a quantity about a point. No name writes nothing. */
export function drawName(
  surface: Surface,
  name: string | undefined,
  at: Point,
  options: NameOptions = {},
): void {
  if (!name) return;
  const { size = SIZE, color = INK, vector, clear } = options;
  const { pieces, width } = setName(surface, name, options);
  const left = at.x - width / 2;
  const write = (way: "strokeText" | "fillText"): void => {
    for (const { text, font, x, y } of pieces) {
      surface.font = font;
      surface[way](text, left + x, at.y + y);
    }
    if (vector) drawBar(surface, left, left + width + 3, at.y - BAR * size);
  };
  surface.save();
  surface.setLineDash([]);
  surface.textAlign = "left";
  surface.textBaseline = "middle";
  surface.strokeStyle = surface.fillStyle = color;
  if (clear) {
    surface.save();
    surface.globalCompositeOperation = "destination-out";
    surface.lineWidth = 6;
    write("strokeText");
    surface.restore();
  }
  surface.lineWidth = 1.2;
  write("fillText");
  surface.restore();
}

function drawBar(surface: Surface, from: number, to: number, y: number): void {
  surface.beginPath();
  surface.moveTo(from, y);
  surface.lineTo(to, y);
  surface.moveTo(to - 4, y - 2.6);
  surface.lineTo(to, y);
  surface.lineTo(to - 4, y + 2.6);
  surface.stroke();
}

/** Half of the room that a name takes to either side. */
export function halfSize(surface: Surface, name: string, options: NameOptions = {}): Point {
  const { size = SIZE, vector } = options;
  const { width } = setName(surface, name, options);
  return { x: width / 2, y: (size * (CAPITALS + (vector ? 0.3 : 0))) / 2 };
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
  const half = halfSize(surface, name, options);
  const { x, y } = along(from, way, gap + Math.abs(way.x) * half.x + Math.abs(way.y) * half.y);
  // The arrow over a vector's name counts as a part of it.
  drawName(surface, name, { x, y: options.vector ? y + 2 : y }, { clear: true, ...options });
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
