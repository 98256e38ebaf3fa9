/** The frame around what a crop keeps of a picture: where it is grabbed and how it is dragged. World units. */
import { clamp } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import type { CropHandle } from "../core/gesture";
import type { ObjectBounds } from "../core/model";

/** A frame can't be dragged smaller, except by the picture itself. */
const MIN_SIDE = 20;

/** The part of the frame within `reach` of a point; "move" inside it. */
export function cropHit({ x, y, w, h }: ObjectBounds, point: Vec2, reach: number): CropHandle | null {
  const isNear = (a: number, b: number): boolean => Math.abs(a - b) < reach;
  const isAcross = point.x > x - reach && point.x < x + w + reach;
  const isAlong = point.y > y - reach && point.y < y + h + reach;
  const edgeY = isAcross ? (isNear(point.y, y) ? "n" : isNear(point.y, y + h) ? "s" : "") : "";
  const edgeX = isAlong ? (isNear(point.x, x) ? "w" : isNear(point.x, x + w) ? "e" : "") : "";
  const isInside = point.x > x && point.x < x + w && point.y > y && point.y < y + h;
  return (`${edgeY}${edgeX}` as CropHandle | "") || (isInside ? "move" : null);
}

/** The frame shifted into the picture, and cut where it is larger. */
export function holdInside(frame: ObjectBounds, picture: ObjectBounds): ObjectBounds {
  const w = Math.min(frame.w, picture.w);
  const h = Math.min(frame.h, picture.h);
  return {
    x: clamp(frame.x, picture.x, picture.x + picture.w - w),
    y: clamp(frame.y, picture.y, picture.y + picture.h - h),
    w,
    h,
  };
}

/** The frame after its grabbed part was dragged: edges follow the pointer, the whole frame its movement. */
export function dragFrame(
  frame: ObjectBounds,
  picture: ObjectBounds,
  part: CropHandle,
  from: Vec2,
  to: Vec2,
): ObjectBounds {
  if (part === "move")
    return holdInside({ ...frame, x: frame.x + to.x - from.x, y: frame.y + to.y - from.y }, picture);
  let { x: left, y: top } = frame;
  let right = left + frame.w;
  let bottom = top + frame.h;
  if (part.includes("w")) left = Math.max(picture.x, Math.min(to.x, right - MIN_SIDE));
  if (part.includes("e")) right = Math.min(picture.x + picture.w, Math.max(to.x, left + MIN_SIDE));
  if (part.includes("n")) top = Math.max(picture.y, Math.min(to.y, bottom - MIN_SIDE));
  if (part.includes("s")) bottom = Math.min(picture.y + picture.h, Math.max(to.y, top + MIN_SIDE));
  return { x: left, y: top, w: right - left, h: bottom - top };
}
