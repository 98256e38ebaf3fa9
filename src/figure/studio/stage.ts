/**
 * The studio's canvas: how large it is, how the figure on it is looked at, and its drawing.
 * The figure stays in its place while it is edited: only a fit moves its centre.
 */
import { clamp } from "../../common/number";
import { PAGE_SHARE, STUDIO_SHARE, zoomToFill } from "../fill";
import { NEW_FIGURE_BOX } from "../hand-over";
import { renderCompiledFigure } from "../render";
import type {
  Box,
  CompiledFigure,
  FigureOverlayOptions,
  FigurePalette,
  FigureViewState,
  ScreenPoint,
} from "../types";
import { isCoordinatePlane, makeProjector } from "../view";

type ViewAngles = readonly [th: number, ph: number];
export const BOOK_VIEW: ViewAngles = [-0.45, 0.32];
/** x towards the lower left, y to the right, z up. */
export const AXES_VIEW: ViewAngles = [-2, 0.35];

const PALETTE: FigurePalette = { ink: "#1d2731", mut: "#64748b", halo: "#ffffff", acc: "#0284c7" };

/** What is drawn: the figure, and what the tools show over it. */
interface Shown {
  readonly compiled: CompiledFigure | null;
  readonly overlays: FigureOverlayOptions;
}

export class Stage {
  readonly view: Required<FigureViewState> & { th: number; ph: number } = {
    mode3: true,
    th: BOOK_VIEW[0],
    ph: BOOK_VIEW[1],
    zoom: 1,
    pan: [0, 0],
    center: [0, 0, 0],
    baseScale: 60,
  };
  /** From the top left corner of the canvas, in px. */
  box: Box = { x: 0, y: 0, w: 0, h: 0 };

  private readonly surface: CanvasRenderingContext2D | null;
  private dpr = 1;
  /** Where names stood in the last drawing. */
  private readonly names = new Map<string, ScreenPoint>();
  /** The zoom that the last fit has given. */
  private fitZoom = 1;
  /** The zoom that the page has shown the figure with; no limit where its frame has cut it off. */
  private shownZoom = 0;
  private animTarget: ViewAngles | null = null;
  private animRunning = false;

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly shown: Shown,
  ) {
    this.surface = canvas.getContext("2d");
  }

  /** A closed dialog has no size: the last one stays. */
  private measure(): void {
    const { width: w, height: h } = this.canvas.getBoundingClientRect();
    if (w < 10 || h < 10) return;
    this.dpr = Math.min(2, window.devicePixelRatio || 1);
    this.box = { x: 0, y: 0, w, h };
    this.canvas.width = Math.round(w * this.dpr);
    this.canvas.height = Math.round(h * this.dpr);
  }

  /** The view in which the figure takes its share of the canvas. */
  private fit(figure: CompiledFigure): Pick<Stage["view"], "center" | "baseScale" | "zoom"> {
    const { view, box } = this;
    const { mode3, th, ph } = view;
    const { center, scale: baseScale } = makeProjector(figure, { mode3, th, ph }, box);
    return { center, baseScale, zoom: zoomToFill(figure, view, box, STUDIO_SHARE) };
  }

  /** Measures first: a bar may have just come or gone. */
  fitStudioView(): void {
    this.measure();
    const { compiled } = this.shown;
    if (!compiled || this.box.w === 0) return;
    Object.assign(this.view, this.fit(compiled), { pan: [0, 0] satisfies ScreenPoint });
    this.fitZoom = this.view.zoom;
    this.shownZoom = 0;
    this.names.clear();
    this.drawStudio();
  }

  /** The figure keeps its share of the canvas and its place there: a drawer that opens does not cut it off. */
  resizeStudioCanvas(): void {
    const { view, box: before } = this;
    const { compiled } = this.shown;
    const fitBefore = compiled && before.w > 0 && this.fit(compiled);
    this.measure();
    if (fitBefore) {
      const { baseScale, zoom } = this.fit(compiled);
      view.baseScale *= (baseScale * zoom) / (fitBefore.baseScale * fitBefore.zoom);
      view.pan = [(view.pan[0] * this.box.w) / before.w, (view.pan[1] * this.box.h) / before.h];
    }
    this.drawStudio();
  }

  drawStudio(): void {
    const { surface, dpr, view, box, names } = this;
    const { compiled, overlays } = this.shown;
    if (!surface || !compiled || this.canvas.clientWidth === 0) return;
    surface.save();
    surface.setTransform(dpr, 0, 0, dpr, 0, 0);
    renderCompiledFigure(surface, compiled, view, box, PALETTE, {
      ...overlays,
      names,
      drawStudioGrid: true,
    });
    surface.restore();
  }

  zoomBy(factor: number): void {
    this.view.zoom = clamp(this.view.zoom * factor, 0.3, 4.5);
    this.drawStudio();
  }

  /** Looks at the fitted figure as near as its frame on the page shows it. */
  showAsOnPage(zoom: number): void {
    const { compiled } = this.shown;
    const isCutOff = compiled !== null && zoom > zoomToFill(compiled, this.view, NEW_FIGURE_BOX, 1);
    this.shownZoom = isCutOff ? Number.POSITIVE_INFINITY : zoom;
    this.view.zoom = zoom;
    this.drawStudio();
  }

  /**
   * The page shows the figure as near as the studio, but whole: where nobody has zoomed in or out it fills its frame.
   * A coordinate plane goes on beyond any frame, and a figure may stay as near as it was, cut off or not.
   */
  zoomOnPage(figure: CompiledFigure): number {
    const { zoom, mode3 } = this.view;
    if (isCoordinatePlane(figure, mode3)) return zoom;
    const filling = zoomToFill(figure, this.view, NEW_FIGURE_BOX, PAGE_SHARE);
    return zoom === this.fitZoom ? filling : Math.min(zoom, Math.max(filling, this.shownZoom));
  }

  turnToBookView(): void {
    this.animTarget = this.shown.compiled?.axes?.dim === 3 ? AXES_VIEW : BOOK_VIEW;
    if (matchMedia("(prefers-reduced-motion: reduce)").matches) {
      [this.view.th, this.view.ph] = this.animTarget;
    }
    this.kickAnim();
  }

  stopTurning(): void {
    this.animTarget = null;
  }

  private kickAnim(): void {
    if (this.animRunning) return;
    this.animRunning = true;
    requestAnimationFrame(() => this.animLoop());
  }

  /** One frame of the way to the wanted view, a fifth of what is left. */
  private animLoop(): void {
    this.animRunning = false;
    if (!this.animTarget) return;
    const { view } = this;
    const [th, ph] = this.animTarget;
    const turn = Math.atan2(Math.sin(th - view.th), Math.cos(th - view.th));
    view.th += 0.2 * turn;
    view.ph += 0.2 * (ph - view.ph);
    if (Math.abs(turn) < 0.002 && Math.abs(ph - view.ph) < 0.002) {
      Object.assign(view, { th, ph });
      this.animTarget = null;
    }
    this.drawStudio();
    this.kickAnim();
  }
}
