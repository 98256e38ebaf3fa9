/**
 * Which samples of the pointer become points of the stroke being written, where they
 * lie, and what pressure, time and tilt they carry. World units throughout; what is
 * meant on the screen is divided by the zoom.
 */
import { clamp } from "../../common/number";
import { distance, lerp, type Vec2 } from "../../common/vec2";
import type { RulerEdgeSnap } from "../core/gesture";
import type { ObjectBounds, StrokePoint } from "../core/model";
import { clampToRect } from "../core/pages";

/** One sample of the pointer, at its world point. */
export interface PointerSample extends Vec2 {
  stylus: boolean;
  /** 0 when the device reports none. */
  pressure: number;
  /** Degrees. */
  tiltX: number;
  tiltY: number;
  /** Milliseconds on the clock of the events. */
  time: number;
}

export interface CaptureSettings {
  zoom: number;
  /** Pressure and tilt of a stylus count. */
  dynamics: boolean;
  /** The page on which the stroke began; its ink stays there. */
  page: ObjectBounds;
}

/** The ruler, when it lies on the page, leads strokes along its edges. */
export interface StrokeGuide {
  /** The edge that a stroke of this radius takes when it begins at the point. */
  grip(point: Vec2, radius: number): RulerEdgeSnap | null;
  along(edge: RulerEdgeSnap, point: Vec2): Vec2;
  release(): void;
}

/** Pressure of the points of straight strokes. */
export const LINE_PRESSURE = 0.6;
const DEFAULT_PRESSURE = 0.55;
/** Tilt at which the magnitude is 1, in degrees. */
const FULL_TILT = 70;
const MIN_TILT = 0.15;

const round2 = (value: number): number => Math.round(value * 100) / 100;
const stylusPressure = (value: number): number => clamp(value, 0.12, 1);

function tiltOf({ tiltX, tiltY }: PointerSample): Pick<StrokePoint, "tl" | "ta"> {
  const magnitude = Math.min(1, Math.hypot(tiltX, tiltY) / FULL_TILT);
  return magnitude > MIN_TILT ? { tl: round2(magnitude), ta: round2(Math.atan2(tiltY, tiltX)) } : {};
}

/** The point that a press leaves. */
export function firstPoint(sample: PointerSample, at: Vec2, dynamics: boolean): StrokePoint {
  const full = sample.stylus && dynamics;
  return {
    x: at.x,
    y: at.y,
    p: full && sample.pressure > 0 ? stylusPressure(sample.pressure) : DEFAULT_PRESSURE,
    t: sample.time,
    ...(full && tiltOf(sample)),
  };
}

/** Samples nearer than this to the last point are the same point: a fixed distance on the screen. */
export const minimumStep = (stylus: boolean, zoom: number): number => (stylus ? 0.75 : 1.1) / zoom;

/** Adds the sample to the stroke unless it is too near to its last point. */
export function appendStrokePoint(
  points: StrokePoint[],
  sample: PointerSample,
  minStep: number,
  { zoom, dynamics, page }: CaptureSettings,
): void {
  const last = points.at(-1);
  if (!last) return;
  const reach = distance(sample, last);
  if (reach < minStep) return;
  // A stylus trembles: its ink follows a little behind.
  const follow = !sample.stylus ? 1 : reach > 6 / zoom ? 0.92 : 0.78;
  const at = clampToRect(page, lerp(last, sample, follow));
  const step = distance(at, last);
  if (step < 0.7 * minStep) return;
  const elapsed = last.t === undefined ? 1 : Math.max(1, sample.time - last.t);
  points.push({
    ...at,
    p: pressureOf(sample, last.p, step / elapsed, dynamics),
    t: sample.time,
    ...(sample.stylus && dynamics && tiltOf(sample)),
  });
}

/** Without a measured pressure the speed tells it: a fast stroke is thin. Speed in units per millisecond. */
function pressureOf(sample: PointerSample, before: number, speed: number, dynamics: boolean): number {
  if (sample.stylus && dynamics) {
    const pressed = sample.pressure > 0 ? sample.pressure : DEFAULT_PRESSURE;
    return stylusPressure(0.35 * (before ?? DEFAULT_PRESSURE) + 0.65 * pressed);
  }
  if (sample.stylus && sample.pressure > 0) return sample.pressure;
  return Math.max(0.24, 0.85 - 0.17 * speed);
}

/** How much of a way along one axis stays between two limits, from 0 to 1. */
function partWithin(from: number, to: number, low: number, high: number): number {
  const limit = clamp(to, low, high);
  return limit === to ? 1 : clamp((limit - from) / (to - from), 0, 1);
}

/** Makes the stroke a straight line from its first point, as far as the page reaches. */
export function straighten(points: StrokePoint[], to: Vec2, { x, y, w, h }: ObjectBounds): void {
  const [from = to] = points;
  const part = Math.min(partWithin(from.x, to.x, x, x + w), partWithin(from.y, to.y, y, y + h));
  points.splice(1, points.length, { ...lerp(from, to, part), p: LINE_PRESSURE });
}

/** The expected points that are near enough to be believed. */
export function predictedTail(
  points: readonly StrokePoint[],
  expected: readonly Vec2[],
  settings: CaptureSettings,
): Vec2[] {
  const last = points.at(-1);
  if (!last) return [];
  return expected
    .slice(0, 2)
    .map((point) => clampToRect(settings.page, point))
    .filter((point) => distance(point, last) < 40 / settings.zoom);
}
