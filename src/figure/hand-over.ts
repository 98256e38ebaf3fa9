/** The records with which the board and the studio hand figures to each other. */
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
