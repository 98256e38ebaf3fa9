/** Tubes that lead gas away. Where one ends in the mouth of a flask or a test tube, a stopper holds it. */
import { line, polygon, type Surface } from "../canvas";
import { elementsOf, type Glassware, type Pipe, type Point, type Scene } from "../model";
import { LAB, sizeOf } from "./glassware";

interface Mouth {
  p: Point;
  /** Half its width. */
  half: number;
}

function mouthOf(item: Glassware): Mouth | null {
  const { neck } = LAB.get(item.kind) ?? {};
  // Gas is led into one that is turned over: it stays open.
  if (!neck || item.flip) return null;
  return { p: { x: item.p.x, y: item.p.y - sizeOf(item).h }, half: neck * (item.s || 1) };
}

const isIn = ({ p, half }: Mouth, end: Point): boolean =>
  Math.abs(end.x - p.x) < half && end.y > p.y - 12 && end.y < p.y + 4 * half;

function drawStopper(surface: Surface, { p, half }: Mouth): void {
  const corner = (x: number, y: number): Point => ({ x: p.x + x, y: p.y + y });
  polygon(
    surface,
    [corner(-half - 3, -7), corner(half + 3, -7), corner(half, 12), corner(-half, 12)],
    "#d9b38c",
  );
}

export function drawPipe(surface: Surface, { pts }: Pipe, scene: Scene): void {
  const mouths = elementsOf(scene, "lab").flatMap((item) => mouthOf(item) ?? []);
  for (const mouth of mouths)
    if ([pts[0]!, pts.at(-1)!].some((end) => isIn(mouth, end))) drawStopper(surface, mouth);
  surface.lineCap = "butt";
  surface.lineWidth = 8;
  line(surface, ...pts);
  surface.strokeStyle = "#f8fafc";
  surface.lineWidth = 5;
  line(surface, ...pts);
}
