/**
 * Two fingers on the view: the place of the page that was under them stays under them
 * while they pan and pinch. Positions are pixels from the corner of the board's surface.
 */
import { clamp } from "../../common/number";
import { distance, lerp, type Vec2 } from "../../common/vec2";
import { PAGE_W } from "../core/paper/page-size";
import { getMaxPanXShift } from "../core/view";

/** Fingers may zoom closer than the buttons and the wheel. */
const MIN_ZOOM = 0.3;
const MAX_ZOOM = 3.5;
/** Fingers never lie quite still. */
const DEAD_ZONE_PX = 6;

/** Two fingers: the middle between them and how far they are apart. */
export interface FingerPair {
  middle: Vec2;
  distance: number;
}

export const fingerPair = (a: Vec2, b: Vec2): FingerPair => ({
  middle: lerp(a, b, 0.5),
  distance: distance(a, b) || 1,
});

interface View {
  zoom: number;
  scrollY: number;
  panXOffset: number;
}

export interface Pinch {
  start: FingerPair;
  zoom: number;
  /** The display point between the fingers. */
  held: Vec2;
  moved: boolean;
}

export const startPinch = (start: FingerPair, zoom: number, pan: { panX: number; panY: number }): Pinch => ({
  start,
  zoom,
  held: { x: (start.middle.x - pan.panX) / zoom, y: (start.middle.y - pan.panY) / zoom },
  moved: false,
});

export const leavesDeadZone = ({ start }: Pinch, now: FingerPair): boolean =>
  Math.abs(now.distance - start.distance) >= DEAD_ZONE_PX ||
  distance(now.middle, start.middle) >= DEAD_ZONE_PX;

/** The view that keeps the held point between the fingers; `slideX` is the slide of a page in page-flip mode. */
export function pinchedView(
  { start, zoom: zoom0, held }: Pinch,
  now: FingerPair,
  viewW: number,
  slideX = 0,
): View {
  const zoom = clamp((zoom0 * now.distance) / start.distance, MIN_ZOOM, MAX_ZOOM);
  const pageW = PAGE_W * zoom;
  const shift = getMaxPanXShift(pageW, viewW);
  const panX = now.middle.x - held.x * zoom - slideX - (viewW - pageW) / 2;
  return {
    zoom,
    scrollY: held.y - now.middle.y / zoom,
    panXOffset: shift ? clamp(panX, -shift, shift) : 0,
  };
}
