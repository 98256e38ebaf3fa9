/**
 * What the board of this window knows. `state` is the board itself, `session` what
 * is going on right now. There is one of each; everybody reads and writes their
 * fields, nobody keeps a copy.
 *
 * The signals carry calls upwards: this file knows no listener.
 */
import { Signal } from "../../common/signal";
import { readChoice, readNumber, readSwitch, readText } from "../../common/storage";
import type { LaserTrail, PointerInteraction, PredictedPoint } from "./gesture";
import { createProtractorState, createRulerState } from "./instruments";
import type {
  AnglePoint,
  BoardObject,
  DashStyle,
  LineArrow,
  MagneticSnap,
  ObjectBounds,
  PageRotations,
  TextObject,
} from "./model";

/** A copy of the objects and pages as they stood before a change. */
export interface UndoSnapshot {
  objects: readonly BoardObject[];
  pageCount: number;
  bookmarks: readonly number[];
  pageRot: Readonly<PageRotations>;
  /** The steps that could be redone before the change. They come back if it never comes. */
  endedRedo?: UndoSnapshot[];
}

export interface MultiSelection {
  ids: string[];
  /** Union of the members' bounds; null until the next refresh. */
  box: ObjectBounds | null;
}

export interface CropState {
  id: string;
  /** What will be kept of the picture. */
  r: ObjectBounds;
}

export interface SimpleShapeStyle {
  kind: string;
  color: string;
  fill: boolean;
  alpha: number;
  width: number;
}

/** The pens whose widths are remembered; every other pen uses one of them. */
export type WidthBucket = "pen_smooth" | "pen_fountain" | "pen_chalk" | "pen_highlighter" | "line_tool";

const nonEmpty = (key: string, fallback: string): string => readText(key) || fallback;

function createBoardState() {
  return {
    // The document: what is saved with the notebook.
    paperTemplate: "ruled_margin",
    pageCount: 3,
    objects: [] as BoardObject[],
    /** Page indexes, ascending. */
    bookmarks: [] as number[],
    pageRot: {} as PageRotations,

    // The view. Display units are world units after rotated pages are laid out.
    /** Display y at the top edge of the view. */
    scrollY: 0,
    /** Shift of the page from the centred position, in screen pixels. */
    panXOffset: 0,
    /** Screen pixels per page unit. */
    zoom: 1,
    scrollDir: "vertical" as "vertical" | "horizontal",
    /** The page shown, and its offset while it is being flipped, in page-flip mode. */
    curPage: 0,
    slideX: 0,

    undoStack: [] as UndoSnapshot[],
    redoStack: [] as UndoSnapshot[],

    // Either one object or several are selected, never both.
    selectedId: null as string | null,
    multi: null as MultiSelection | null,
    crop: null as CropState | null,

    // Tools and their settings.
    tool: "pen_smooth",
    currentShapeSubtype: "pyramid_quad_sa",
    auto2DLabels: true,
    auto3DLabels: true,
    color: "#111827",
    penColor: "#111827",
    highlighterColor: "#eab308",
    highlighterAlpha: readNumber("zvHlAlpha", (n) => n >= 0.1 && n <= 0.8, 0.32),
    dashStyle: "solid" as DashStyle,
    lineWidth: 2.5,
    toolWidths: {
      pen_smooth: 2.5,
      pen_fountain: 2.5,
      pen_chalk: 4,
      pen_highlighter: 5,
      line_tool: 2.5,
    } as Record<WidthBucket, number>,
    /** Radius on screen. */
    eraserSize: readNumber("zvEraserSize", (n) => n !== 0, 14),
    eraserWhole: false,
    lineArrow: readChoice<LineArrow>("zvLineArrow", ["none", "end", "both"], "none"),
    sshape: {
      kind: "rect",
      color: "#1f2937",
      fill: false,
      alpha: 0.3,
      width: 2.5,
    } as SimpleShapeStyle,
    lassoMode: "free" as "free" | "rect",
    textFont: nonEmpty("zvTextFont", "times"),
    textBold: false,
    textItalic: false,
    textSize: readNumber("zvTextSize", (n) => n >= 12 && n <= 64, 20),
    currentPointName: "M",

    // Input preferences and modes.
    penOnly: readSwitch("zvPenOnly", false),
    touchGestures: readSwitch("zvTouchGestures", true),
    stylusBarrelEraser: readSwitch("zvStylusBarrel", true),
    stylusDynamics: readSwitch("zvStylusDynamics", true),
    showQuickPens: readSwitch("zvQuickPens", true),
    focusMode: false,
    readingMode: false,

    // Overlays, never saved.
    ruler: createRulerState(450, 360),
    protractor: createProtractorState(460, 420),
    laserColor: nonEmpty("zvLaserColor", "#ff1e56"),
    laserSize: readNumber("zvLaserSize", (n) => n > 0, 1),
    laserTrails: [] as LaserTrail[],
    /** Points clicked so far with the angle tool. */
    angleBuildSteps: [] as AnglePoint[],
    hoverSnap: null as MagneticSnap | null,
    /** The graph open in the graph drawer. */
    editingGraphId: null as string | null,
  };
}

export type BoardState = ReturnType<typeof createBoardState>;

export const state: BoardState = createBoardState();

export const session = {
  /** The open pointer gesture. */
  interaction: null as PointerInteraction | null,
  /** The object being drawn; it joins `state.objects` at the release. */
  draft: null as BoardObject | null,
  /** Points expected after the draft's last one; drawn, never kept. */
  predicted: [] as PredictedPoint[],
  /** The host page allows no editing. */
  embedReadOnly: false,
  isSpaceDown: false,
  /** A text that is off the page because it is being edited again. */
  pendingTextRestore: null as TextObject | null,
};

/** Asks the open text box to become an object (or to vanish when it is empty). */
export const settleText = new Signal();
/** Another object, or none, is selected, or the selected one changed its style. */
export const selectionChanged = new Signal();
/** The tool or one of its settings changed. */
export const settingsChanged = new Signal();
/**
 * The content changed. Listeners must be connected in this order: audience window,
 * saving, page panel, host page.
 */
export const contentChanged = new Signal();
/** Only the view or an overlay changed. */
export const viewChanged = new Signal();
/** Pages were added, removed, turned or marked. */
export const pagesChanged = new Signal();
/** Another notebook lies on the board. */
export const boardReplaced = new Signal();

/** Whether the board may be changed: a host page may forbid it, and in reading mode nothing can be hit by mistake. */
export const mayEdit = (): boolean => !session.embedReadOnly && !state.readingMode;
