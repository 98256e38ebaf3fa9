/**
 * What the board asks of the two dialogs that make figures, the studio and the one that reads problems, and the records
 * with which they hand figures to each other.
 */
import type { Box } from "./types";

/** The frame in which a new figure lands on the page. */
export const NEW_FIGURE_BOX: Box = { x: 0, y: 0, w: 400, h: 360 };

/** A saved figure. The board fits it into the object's box and applies `figZoom` to that fit. */
export interface FigureSavePayload {
  /** The figure object of the page that is updated; null asks for a new one. */
  targetId: string | null;
  code: string;
  mode3: boolean;
  th: number;
  ph: number;
  figZoom: number;
}

/** Code that the studio opens with, or goes on with. */
export interface StudioCodeRequest {
  code: string;
  /** Only an explicit false gives a plane view. */
  mode3?: boolean;
  th?: number;
  ph?: number;
  targetId?: string | null;
  /** Shown as the tip once the figure is there. */
  notice?: string | null;
}

/** What the studio reads of a figure object. */
export interface EditableFigure {
  id: string;
  code?: string;
  mode3?: boolean;
  th?: number | null;
  ph?: number | null;
  figZoom?: number;
}

export interface FigureStudio {
  initStudioDOM(): void;
  onSaveFigure(callback: (payload: FigureSavePayload) => void): void;
  /** Starts on the first template of a group. */
  openNew(group?: string): void;
  openForEdit(figure: EditableFigure): void;
  openWithCode(request: StudioCodeRequest): void;
  /** Goes on with other code in the open studio. */
  applyGeneratedCode(request: StudioCodeRequest): void;
  isOpen(): boolean;
  closeStudio(): void;
}

/** The corners of a picture on the page. */
export interface PictureOnPage {
  x1: number;
  y1: number;
  x2: number;
  y2: number;
}

/** A figure that was built from a problem's text or picture. */
export interface ProblemFigurePayload {
  code: string;
  mode3?: boolean;
  th?: number;
  ph?: number;
  /** Present when only a part of the figure could be built. */
  partial?: { message?: string } | null;
  /** The dialog was opened from the studio. */
  targetStudio?: boolean;
  /** Place the problem's picture above the figure. */
  includeImage?: boolean;
  imageDataUrl?: string | null;
  /** The picture on the page that the problem was read from. */
  sourceImageObj?: PictureOnPage | null;
}

export interface ProblemRequest {
  /** The studio asks for the figure. */
  targetStudio?: boolean;
  mode?: "2d" | "3d" | "oxyz" | "auto";
  /** With a concrete mode: no other is offered. */
  lockMode?: boolean;
  /** Start with an empty dialog. */
  reset?: boolean;
  problem?: string;
  /** A picture to read at once. */
  imageDataUrl?: string;
  imageFile?: File;
  /** The picture on the page that `imageDataUrl` comes from. */
  sourceImageObj?: PictureOnPage | null;
  /** Draw at once. */
  autoRun?: boolean;
}

export interface ProblemDialog {
  init(): void;
  onInsertFigure(callback: (payload: ProblemFigurePayload) => void): void;
  onOpenInStudio(callback: (payload: ProblemFigurePayload) => void): void;
  open(request?: ProblemRequest): void;
  isOpen(): boolean;
  close(): void;
  /** Takes what is valid of a host page's settings for text recognition. */
  configureOcr(config: unknown): void;
}
