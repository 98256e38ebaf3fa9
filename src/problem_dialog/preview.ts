/** The figure in the dialog: drawn like on paper, and turned by dragging when it is one in space. */
import { onDrag } from "../common/drags";
import { clamp } from "../common/number";
import { PAGE_SHARE, zoomToFill } from "../figure/fill";
import { renderCompiledFigure } from "../figure/render";
import type { FigurePalette } from "../figure/types";
import { state, ui } from "./view";

/** Paper stays light in the dark theme, as on the page. */
const PALETTE: FigurePalette = { ink: "#1d2731", mut: "#64748b", halo: "#ffffff", acc: "#17624f" };
/**
 * In CSS pixels. A canvas that isn't laid out measures 0 and is skipped too.
 */
const SMALLEST = 16;
/**
 * A drag of 100 px turns the figure by 1.2 radians, about 69 degrees.
 */
const RADIANS_PER_PX = 0.012;
/**
 * Both limits stay just inside a quarter turn (about 1.571), so the tilt never passes the
 * vertical.
 */
const LOWEST = -1.5;
const HIGHEST = 1.56;

export function renderPreview(): void {
  const { activeResult, previewView } = state;
  const canvas = ui.previewCanvas;
  const { clientWidth: w, clientHeight: h } = canvas;
  const surface = canvas.getContext("2d");
  if (!activeResult || !surface || w < SMALLEST || h < SMALLEST) return;
  // At most two device pixels per CSS pixel: a canvas 300 wide on a screen of ratio 3 gets 600,
  // not 900.
  const ratio = Math.min(2, window.devicePixelRatio || 1);
  const [width, height] = [Math.round(w * ratio), Math.round(h * ratio)];
  // Assigning a canvas size clears its bitmap even when the value is the same, so only a real
  // change is written.
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
  // Replaces the transform instead of multiplying it, so repeated drawings don't add up their
  // scales.
  surface.setTransform(ratio, 0, 0, ratio, 0, 0);
  const [figure, box] = [activeResult.compiled, { x: 0, y: 0, w, h }];
  // The zoom goes into a copy and is worked out anew for each drawing; the shared view keeps only
  // the angles.
  const view = { ...previewView, zoom: zoomToFill(figure, previewView, box, PAGE_SHARE) };
  renderCompiledFigure(surface, figure, view, box, PALETTE, { drawStudioGrid: true });
}

export function endPreviewDrag(): void {
  state.previewDrag = null;
}

export function bindPreview(): void {
  const canvas = ui.previewCanvas;
  onDrag(canvas, {
    press(event) {
      if (event.button !== 0 || !state.activeResult?.mode3) return;
      state.previewDrag = [event.offsetX, event.offsetY];
      canvas.setPointerCapture(event.pointerId);
    },
    move({ offsetX, offsetY }) {
      if (!state.previewDrag) return;
      const [x, y] = state.previewDrag;
      const view = state.previewView;
      view.th += RADIANS_PER_PX * (offsetX - x);
      view.ph = clamp(view.ph + RADIANS_PER_PX * (offsetY - y), LOWEST, HIGHEST);
      // The next move counts from here: going from 100 to 110 px adds 0.12 radians, not the whole
      // way since the press.
      state.previewDrag = [offsetX, offsetY];
      renderPreview();
    },
    release: endPreviewDrag,
  });
  // Going from hidden to shown counts as a resize, so a figure that was skipped for lack of room
  // is drawn then.
  new ResizeObserver(renderPreview).observe(canvas);
  // The first names are drawn before their font is there.
  document.fonts.addEventListener("loadingdone", renderPreview);
}
