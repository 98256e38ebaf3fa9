/**
 * The one open pointer gesture: what a press has started and the release will end.
 * Screen positions are window pixels, all others world points; times come from the
 * clock of the events.
 */
import type { Vec2 } from "../../common/vec2";
import type {
  BoardObject,
  FigureObject,
  ObjectBounds,
  PlaneShapeObject,
  ShapeObject,
  SolidShapeObject,
  StrokePoint,
  TableObject,
} from "./model";
import type { UndoSnapshot } from "./state";

/** A page in world coordinates, with its index. */
export interface PageRect extends ObjectBounds {
  i: number;
}

/** The lock of one stroke to an edge of the ruler, in the ruler's own frame. */
export interface RulerEdgeSnap {
  side: "top" | "bottom";
  edgeY: number;
  startLocalX: number;
}

export interface LaserTrail {
  /** The pointer is still down. */
  drawing: boolean;
  color: string;
  size: number;
  points: { x: number; y: number; time: number }[];
}

export type CornerKey = "nw" | "ne" | "se" | "sw";
export type CropHandle = CornerKey | "n" | "s" | "w" | "e" | "move";

interface EraseGesture {
  mode: "erase";
  erasedAny: boolean;
  /** A display point. */
  last: Vec2;
  /** Started by the stylus' barrel button or eraser tip. */
  barrelErase?: boolean;
  isBarrelClick?: boolean;
  startClientX?: number;
  startClientY?: number;
  startT?: number;
  moved?: boolean;
}

interface PanGesture {
  mode: "pan-scroll";
  pointerType: string;
  startedAt: number;
  startClientX: number;
  startClientY: number;
  lastClientX: number;
  lastClientY: number;
  lastMoveT: number;
  /** Screen pixels per millisecond. */
  vx: number;
  vy: number;
  origScrollY: number;
  origPanXOffset: number;
}

/** Objects that are dragged over the pages. */
export interface CarryGesture {
  /** The press. */
  start: Vec2;
  /** Where the middle of the objects lies now; the pointer itself while no page is turned. */
  at: Vec2;
  /** From the pointer to there, as it is seen. */
  grip: Vec2;
  moved: boolean;
  /** Alt was down at the press and no copy has been made yet. */
  altClone: boolean;
  undoStep: UndoSnapshot;
}

interface MoveGesture extends CarryGesture {
  mode: "move-obj";
  obj: BoardObject;
}

interface LassoMoveGesture extends CarryGesture {
  mode: "lasso-move";
  /** Object under the press, when the select tool started the drag. */
  clickTarget?: BoardObject | null;
}

interface LassoScaleGesture {
  mode: "lasso-scale";
  /** The fixed corner. */
  ax: number;
  ay: number;
  /** Distance of the press from it: back at the press everything has its old size, also beside the corner's middle. */
  d0: number;
  moved: boolean;
  /** The members as they were at the press: each move scales them from there. */
  members: readonly { object: BoardObject; before: BoardObject }[];
}

type Gesture =
  | EraseGesture
  | PanGesture
  | { mode: "laser"; trail: LaserTrail }
  | { mode: "draw-pen"; rulerSnap: RulerEdgeSnap | null; page: PageRect }
  | { mode: "draw-line"; page: PageRect }
  | { mode: "ruler-move" | "prot-move"; offsetX: number; offsetY: number }
  | { mode: "ruler-rotate" | "prot-rotate"; startMouseAngle: number; origAngle: number }
  | { mode: "prot-ray" }
  | MoveGesture
  | { mode: "resize-corner"; obj: BoardObject; corner: CornerKey; origBounds: ObjectBounds }
  | {
      mode: "rotate-2d";
      obj: PlaneShapeObject | SolidShapeObject;
      center: Vec2;
      startAngle: number;
      origRotation: number;
    }
  | {
      mode: "orbit-3d";
      obj: SolidShapeObject | FigureObject;
      startClientX: number;
      startClientY: number;
      origYaw: number;
      origPitch: number;
    }
  | { mode: "drag-vertex"; obj: ShapeObject; idx: number; key: string; lastWorld: Vec2 }
  | { mode: "table-line"; obj: TableObject; kind: "table_col" | "table_row"; idx: number }
  | { mode: "select-marquee"; start: Vec2; cur: Vec2; additive: boolean; baseIds: string[] }
  | { mode: "lasso-draw"; pts: Vec2[]; start: Vec2 }
  | LassoMoveGesture
  | LassoScaleGesture
  | { mode: "crop-drag"; h: CropHandle; last: Vec2 }
  | { mode: "draw-dyn-segment" }
  | { mode: "draw-shape"; startX: number; startY: number; lastX: number; lastY: number }
  | { mode: "draw-sshape"; page: PageRect; sx: number; sy: number };

export type GestureMode = Gesture["mode"];

export type PointerInteraction = Gesture & {
  /** The pointer that began it; others can neither move nor end it. */
  pointerId?: number;
  /** Taken at the press by gestures that edit what is there; dropped again when nothing changed. */
  undoStep?: UndoSnapshot;
};

/** The open gesture, when it is of this mode. */
export type GestureOf<M extends GestureMode> = Extract<Gesture, { mode: M }> &
  Pick<PointerInteraction, "pointerId" | "undoStep">;

export type PredictedPoint = Pick<StrokePoint, "x" | "y">;
