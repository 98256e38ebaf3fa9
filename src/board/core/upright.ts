/**
 * Figures, graphs, tables and plain outlines stand upright as they are seen, also on a page that
 * lies on its side: `trot` turns them back about the middle of their box. Their upright box is the
 * one in which they are drawn and read. Texts are turned about their beginning.
 */
import { toRadians } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import type { Box, ObjectBounds } from "./model";
import { pageIdxAtY, rotOf } from "./pages";
import { rotatePointAround } from "./shapes/catalogue";
import { normalBox } from "./simple-shapes";

export interface Turned extends Box {
  /** Degrees. */
  readonly trot?: number;
}

/** What stands upright on a page, in degrees; nothing on a page that isn't turned. */
export const uprightOn = (page: number): number | undefined => (360 - rotOf(page)) % 360 || undefined;

const isSideways = ({ trot = 0 }: Pick<Turned, "trot">): boolean => trot % 180 !== 0;

function swapped({ x, y, w, h }: ObjectBounds): ObjectBounds {
  return { x: x + (w - h) / 2, y: y + (h - w) / 2, w: h, h: w };
}

export const uprightBox = (object: Turned): ObjectBounds =>
  isSideways(object) ? swapped(normalBox(object)) : normalBox(object);

const middleOf = (object: Turned): Vec2 => {
  const { x, y, w, h } = normalBox(object);
  return { x: x + w / 2, y: y + h / 2 };
};

/** The object as it is drawn and read. */
export const asUpright = <O extends Turned>(object: O): O =>
  object.trot ? { ...object, ...boxOf(uprightBox(object)), trot: undefined } : object;

/** A place on the page as the upright object sees it, and back. */
export const toUpright = (object: Turned, point: Vec2): Vec2 =>
  object.trot ? rotatePointAround(point, middleOf(object), -toRadians(object.trot)) : point;
export const fromUpright = (object: Turned, point: Vec2): Vec2 =>
  object.trot ? rotatePointAround(point, middleOf(object), toRadians(object.trot)) : point;

export const boxOf = ({ x, y, w, h }: ObjectBounds): Box => ({ x1: x, y1: y, x2: x + w, y2: y + h });

/** The stored box of an object whose upright box becomes another one. */
export function storedBox(object: Turned, upright: ObjectBounds): Box {
  const { x, y } = fromUpright(object, { x: upright.x + upright.w / 2, y: upright.y + upright.h / 2 });
  const { w, h } = isSideways(object) ? { w: upright.h, h: upright.w } : upright;
  return boxOf({ x: x - w / 2, y: y - h / 2, w, h });
}

/** A new object's box, told as it is to be seen, on the page in which its middle lies. */
export function standUpright({ x1, y1, x2, y2 }: Box): Turned {
  const trot = uprightOn(Math.max(0, pageIdxAtY((y1 + y2) / 2)));
  const box = { x: x1, y: y1, w: x2 - x1, h: y2 - y1 };
  return { ...boxOf(isSideways({ trot }) ? swapped(box) : box), ...(trot && { trot }) };
}

type Surface = CanvasRenderingContext2D;

/** Turns the surface and draws the object in its upright box. */
export function drawUpright<O extends Turned>(
  ctx: Surface,
  object: O,
  draw: (ctx: Surface, upright: O) => void,
): void {
  if (!object.trot) {
    draw(ctx, object);
    return;
  }
  const { x, y, w, h } = uprightBox(object);
  ctx.save();
  ctx.translate(x + w / 2, y + h / 2);
  ctx.rotate(toRadians(object.trot));
  ctx.translate(-x - w / 2, -y - h / 2);
  draw(ctx, asUpright(object));
  ctx.restore();
}
