/** What the problem engine offers to the rest of the app. */
import { detectMode } from "./detect-mode";
import { repairOcrSymbols } from "./front/marks/misread";
import { generateFromProblem } from "./generate";
import { takeProblem } from "./recognition/main-question";
import { preprocessRgbaForOcr } from "./recognition/ocr-pixels";
import {
  cropDataUrl,
  preprocessDataUrl,
  preprocessDataUrlForOcr,
  preprocessImageFile,
  preprocessImageFileForOcr,
} from "./recognition/pictures";
import { postProcessOcrText } from "./recognition/recognised-text";

export { detectMode, type ProblemMode } from "./detect-mode";
export { repairOcrSymbols } from "./front/marks/misread";
export { type GenerateOptions, generateFromProblem } from "./generate";
export type { OcrImageMeta } from "./recognition/ocr-pixels";
export type { CropRectangle, EncodedImage, OcrImagePair } from "./recognition/pictures";
export type { RecognitionBlock } from "./recognition/recognition-layout";
export type { GeneratedFigure, GenerationFailure, GenerationResult } from "./result";

/**
 * Gathers the engine's entry points into one object, so that a script which doesn't import this
 * module can reach the same functions through the window. Three of them can also be imported from
 * here by name; the picture and recognition functions are offered here through the object alone.
 */
export const TavProblemFigureEngine = {
  detectMode,
  generateFromProblem,
  postProcessOcrText,
  repairOcrSymbols,
  takeProblem,
  preprocessImageFile,
  preprocessDataUrl,
  preprocessImageFileForOcr,
  preprocessDataUrlForOcr,
  preprocessRgbaForOcr,
  cropDataUrl,
};

declare global {
  interface Window {
    /**
     * Optional, because the property is absent until this module has run.
     */
    TavProblemFigureEngine?: typeof TavProblemFigureEngine;
  }
}

// Asking with typeof doesn't throw where no window exists, so the module can be imported outside a
// browser too.
if (typeof window !== "undefined") window.TavProblemFigureEngine = TavProblemFigureEngine;
