/**
 * The ruler and the protractor: two instruments that lie on the screen, never on a page.
 * Their positions are display coordinates, their sizes page units. Each has a frame of its
 * own: the origin at its centre, x along its length, y downwards.
 */
import { clamp, toDegrees, toRadians } from "../../common/number";
import type { Vec2 } from "../../common/vec2";
import type { RulerEdgeSnap } from "./gesture";

export interface RulerMeasure {
  startX: number;
  endX: number;
  edgeY: number;
  side: "top" | "bottom";
}

export interface RulerState {
  visible: boolean;
  /** Its centre, in display coordinates. */
  x: number;
  y: number;
  length: number;
  height: number;
  /** Radians, clockwise on screen. */
  angle: number;
  /** What the stroke along an edge measures so far. */
  activeSnapMeasure: RulerMeasure | null;
}

export interface ProtractorState {
  visible: boolean;
  /** The middle of its base line. */
  x: number;
  y: number;
  radius: number;
  angle: number;
  /** The measuring ray, counter-clockwise from the base line's right end. */
  measureRayAngle: number;
}

export const createRulerState = (cx?: number, cy?: number): RulerState => ({
  visible: false,
  x: cx || 540,
  y: cy || 380,
  length: 640,
  height: 68,
  angle: 0,
  activeSnapMeasure: null,
});

export const createProtractorState = (cx?: number, cy?: number): ProtractorState => ({
  visible: false,
  x: cx || 620,
  y: cy || 430,
  radius: 210,
  angle: 0,
  measureRayAngle: Math.PI / 3,
});

/** 40 page units make a centimetre: a large square of the school papers. */
export const PX_PER_CM = 40;

/** An angle in degrees, above -180 and up to 180. */
export function degreesOf(radians: number): number {
  const rest = toDegrees(radians) % 360;
  if (rest > 180) return rest - 360;
  return rest <= -180 ? rest + 360 : rest;
}

const SNAP_STEP = 15;
const SNAP_REACH = 1.4;

/** Pulls an angle onto a multiple of 15 degrees that is near. */
export function snapAngleRad(radians: number, disableSnap = false): number {
  const angle = degreesOf(radians);
  const target = Math.round(angle / SNAP_STEP) * SNAP_STEP;
  const snaps = !disableSnap && Math.abs(angle - target) <= SNAP_REACH;
  return snaps ? toRadians(target) : radians;
}

/** The point in a frame whose origin is the centre and whose x axis is turned by the angle. */
export function worldToLocal({ x, y }: Vec2, cx: number, cy: number, angle: number): Vec2 {
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  return { x: (x - cx) * cos + (y - cy) * sin, y: (y - cy) * cos - (x - cx) * sin };
}

export function localToWorld(lx: number, ly: number, cx: number, cy: number, angle: number): Vec2 {
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  return { x: cx + lx * cos - ly * sin, y: cy + lx * sin + ly * cos };
}

const localTo = (instrument: { x: number; y: number; angle: number }, point: Vec2): Vec2 =>
  worldToLocal(point, instrument.x, instrument.y, instrument.angle);

/** The middle of the ruler's turn knobs lies this far from its ends. */
export const RULER_KNOB = 28;
const GRIP = 18;

type RulerPart = "rotate-left" | "rotate-right" | "center-badge" | "body";

export function hitTestRuler(ruler: RulerState, point: Vec2): RulerPart | null {
  if (!ruler.visible) return null;
  const { x, y } = localTo(ruler, point);
  const half = ruler.length / 2;
  if (Math.abs(x) > half + GRIP || Math.abs(y) > ruler.height / 2) return null;
  if (Math.hypot(x + half - RULER_KNOB, y) <= GRIP) return "rotate-left";
  if (Math.hypot(x - half + RULER_KNOB, y) <= GRIP) return "rotate-right";
  return Math.hypot(x, y) <= 24 ? "center-badge" : "body";
}

/** How far from an edge, to both sides, a stroke is caught; and how far past the ends. */
const EDGE_REACH = 26;
const EDGE_OVERHANG = 20;
const STROKE_OVERHANG = 24;

/** The edge that a stroke takes when it begins at the point; its ink lies just outside the ruler. */
export function detectRulerEdgeSnap(
  ruler: RulerState,
  point: Vec2,
  strokeRadius = 1.5,
): RulerEdgeSnap | null {
  if (!ruler.visible) return null;
  const { x, y } = localTo(ruler, point);
  const half = ruler.height / 2;
  if (Math.abs(x) > ruler.length / 2 + EDGE_OVERHANG) return null;
  const snap = (side: RulerEdgeSnap["side"], edgeY: number) => ({ side, edgeY, startLocalX: x });
  if (Math.abs(y + half) <= EDGE_REACH) return snap("top", -half - strokeRadius);
  return Math.abs(y - half) <= EDGE_REACH ? snap("bottom", half + strokeRadius) : null;
}

/** Where the stroke goes when the pointer is at the point; the ruler shows how long it is. */
export function projectPointAlongRuler(ruler: RulerState, snap: RulerEdgeSnap, point: Vec2): Vec2 {
  const reach = ruler.length / 2 + STROKE_OVERHANG;
  const endX = clamp(localTo(ruler, point).x, -reach, reach);
  const { side, edgeY, startLocalX: startX } = snap;
  ruler.activeSnapMeasure = { startX, endX, edgeY, side };
  return localToWorld(endX, edgeY, ruler.x, ruler.y, ruler.angle);
}

const QUICK_ANGLES = [0, 30, 45, 60, 90];

/** The next of the angles that the ruler's badge offers, in radians. */
export function nextQuickAngle(radians: number): number {
  const now = ((Math.round(toDegrees(radians)) % 180) + 180) % 180;
  const next = QUICK_ANGLES.find((angle) => angle > now + 2) ?? 0;
  return toRadians(next);
}

/** The tip of the measuring ray stands out of the protractor by this. */
export const RAY_TIP = 14;
/** The protractor's turn knob, from the right end of its base line. */
export const PROTRACTOR_KNOB = { inset: 24, y: 6 };

type ProtractorPart = "measure-ray" | "rotate" | "body";

export function hitTestProtractor(protractor: ProtractorState, point: Vec2): ProtractorPart | null {
  if (!protractor.visible) return null;
  const { radius, measureRayAngle: ray } = protractor;
  const { x, y } = localTo(protractor, point);
  const tip = { x: (radius + RAY_TIP) * Math.cos(ray), y: -(radius + RAY_TIP) * Math.sin(ray) };
  if (Math.hypot(x - tip.x, y - tip.y) <= GRIP) return "measure-ray";
  if (Math.hypot(x - radius + PROTRACTOR_KNOB.inset, y - PROTRACTOR_KNOB.y) <= GRIP) return "rotate";
  return y >= -radius && y <= 18 && Math.hypot(x, y) <= radius ? "body" : null;
}

/** The angle of the measuring ray that points at a place; below the base line it is 0. */
export function rayAngleTo(protractor: ProtractorState, point: Vec2): number {
  const { x, y } = localTo(protractor, point);
  // On the base line -y must not be -0: its left end is at 180 degrees.
  return clamp(Math.atan2(0 - y, x), 0, Math.PI);
}
