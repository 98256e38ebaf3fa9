/** The ruler and the protractor: two instruments that lie on the screen, never on a page. */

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
