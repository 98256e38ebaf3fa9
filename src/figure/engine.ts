/** The figure language for everybody else on the page: `window.TavFigureEngine`. */
import { compileFigureCode } from "./compile";
import { dragFreeVertexSmart, updateFreePointInSource } from "./drag";
import { findFillRegion, findVisualStudioSnap, hitTestDeletableLine, pickPointOnScreen } from "./pick";
import { renderCompiledFigure } from "./render";
import { EXAMPLES, TEMPLATES } from "./templates";
import { computeAutoFitBounds, getDeduplicatedSegments } from "./view";

/**
 * The keys are the names that page scripts call through the window, so renaming a function in its
 * module must leave its key here unchanged.
 */
export const TavFigureEngine = {
  findFillRegion,
  TEMPLATES,
  EXAMPLES,
  compileFigureCode,
  computeAutoFitBounds,
  getDeduplicatedSegments,
  renderCompiledFigure,
  findVisualStudioSnap,
  dragFreeVertexSmart,
  hitTestDeletableLine,
  updateFreePointInSource,
  pickPointOnScreen,
};

declare global {
  interface Window {
    /**
     * Optional, so typed code has to check for the object before calling into it.
     */
    TavFigureEngine?: typeof TavFigureEngine;
  }
}
