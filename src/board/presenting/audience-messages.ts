/** What the main window and the audience window say to each other. Both run this same program. */
import { openWindowChannel, type WindowChannel } from "../../platform/window-channel";
import type { LaserTrail } from "../core/gesture";
import type { BoardObject, StrokeObject, StrokePoint } from "../core/model";
import type { BoardState } from "../core/state";
import type { SavedPages } from "../saving/board-content";
import type { ListPart } from "../saving/list-parts";

/** The stroke under the pen: what was added to it, or changed at its end, since the last message. */
export interface StrokeIncrement {
  id: string;
  /** The points before this one stay. */
  from: number;
  pts: StrokePoint[];
  /** The stroke without its points, when it is told from its beginning. */
  meta: StrokeObject | null;
}

interface LaserLight extends Omit<LaserTrail, "points"> {
  /** Ages in milliseconds: the windows have clocks of their own. */
  points: { x: number; y: number; age: number }[];
}

/** What of the notebook the main window shows, and what is not in it yet. */
export interface AudienceView
  extends Pick<BoardState, "zoom" | "scrollY" | "panXOffset" | "curPage" | "slideX" | "scrollDir"> {
  /** Size of the main window's board, in its pixels. */
  w: number;
  h: number;
  dinc: StrokeIncrement | null;
  /** A line or shape that is being drawn out. */
  draft: BoardObject | null;
  laser: LaserLight[];
  black: boolean;
}

/** An open calculator. */
export interface AudienceCalcItem {
  kind: "calcPanel" | "basicCalc";
  cls: string;
  html: string;
  /** Its corner, as parts of the main window's width and height. */
  x: number;
  y: number;
  /** Pixels, before the panel is scaled. */
  w: number;
  h: number;
}

/**
 * The messages about the board are numbered by `n`, and a change is told against a board of `old`
 * objects: who has another one asks for the whole.
 */
export type AudienceMessage =
  | { t: "hello" }
  | { t: "board"; n: number; json: string }
  | { t: "change"; n: number; old: number; pages: SavedPages; objects: ListPart<BoardObject>[] }
  | ({ t: "view" } & AudienceView)
  | { t: "calc"; items: AudienceCalcItem[]; vw: number; vh: number }
  | { t: "close" };

export type MessageOf<Kind extends AudienceMessage["t"]> = Extract<AudienceMessage, { t: Kind }>;

export const openAudienceChannel = (
  hear: (message: AudienceMessage) => void,
): WindowChannel<AudienceMessage> => openWindowChannel("zv-audience", hear);
