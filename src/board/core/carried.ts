/**
 * Many objects that are dragged along as they are. They are drawn once, with what lies a little
 * outside the view, and each move shows that picture in another place.
 */
import type { Vec2 } from "../../common/vec2";
import type { BoardObject } from "./model";
import type { SceneView } from "./paper/paper-sheets";
import { drawObjects, inWorld, onPaper, visibleBand } from "./scene";
import { drawLayer, surfaceFor } from "./surfaces";

type Surface = CanvasRenderingContext2D;

/** Fewer are drawn at each move, which is sharper. */
const MANY = 300;
/** The room around the view, in parts of its size. */
const ROOM = 0.25;

export interface Carried {
  ctx: Surface;
  objects: readonly BoardObject[];
  view: string;
  /** How far they had been moved when they were drawn. */
  shift: Vec2;
}

/**
 * Draws the objects after a move by `shift` in all. Returns their picture, which the next move gives
 * back; null when they are too few for this.
 */
export function drawCarried(
  ctx: Surface,
  view: SceneView & { dpr: number },
  page: number | null,
  objects: readonly BoardObject[],
  shift: Vec2,
  last: Carried | null,
): Carried | null {
  if (objects.length < MANY) return null;
  const { width, height, panX, panY, zoom, dpr } = view;
  const room = { x: Math.round(ROOM * width), y: Math.round(ROOM * height) };
  const key = [width, height, panX, panY, zoom, dpr, page].join(" ");
  const moved = (from: Vec2): Vec2 => ({
    x: (shift.x - from.x) * zoom,
    y: (shift.y - from.y) * zoom,
  });
  const isDrawn = (drawn: Carried): boolean => {
    const { x, y } = moved(drawn.shift);
    return drawn.objects === objects && drawn.view === key && Math.abs(x) <= room.x && Math.abs(y) <= room.y;
  };
  let carried = last;
  if (!carried || !isDrawn(carried)) {
    const wide = {
      ...view,
      width: width + 2 * room.x,
      height: height + 2 * room.y,
      panX: panX + room.x,
      panY: panY + room.y,
    };
    const surface = surfaceFor(wide, carried?.ctx, true);
    surface.clearRect(0, 0, wide.width, wide.height);
    inWorld(surface, wide, () => drawObjects(surface, objects, visibleBand(wide)));
    carried = { ctx: surface, objects, view: key, shift };
  }
  const { x, y } = moved(carried.shift);
  const { ctx: surface } = carried;
  inWorld(ctx, view, () => {
    onPaper(ctx, view, page);
    drawLayer(ctx, surface, dpr, x - room.x, y - room.y);
  });
  return carried;
}
