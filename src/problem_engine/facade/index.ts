/** What the problem engine offers to the rest of the app. */
import { detectMode } from "./detect-mode";
import { generateFromProblem } from "./generate";
import { preprocessRgbaForOcr } from "./ocr-pixels";
import {
  cropDataUrl,
  preprocessDataUrl,
  preprocessDataUrlForOcr,
  preprocessImageFile,
  preprocessImageFileForOcr,
} from "./pictures";
import { postProcessOcrText } from "./recognised-text";
import { repairOcrSymbols } from "./symbol-repair";

export { detectMode, type ProblemMode } from "./detect-mode";
export { type GenerateOptions, generateFromProblem } from "./generate";
export type { OcrImageMeta } from "./ocr-pixels";
export type { CropRectangle, EncodedImage, OcrImagePair } from "./pictures";
export type { RecognitionBlock } from "./recognition-layout";
export type { GeneratedFigure, GenerationFailure, GenerationResult } from "./result";
export { repairOcrSymbols } from "./symbol-repair";

/**
 * This object also carries functions that the named exports above leave out: postProcessOcrText,
 * cropDataUrl and the four preprocess functions for files and data URLs, as well as
 * preprocessRgbaForOcr.
 */
export const TavProblemFigureEngine = {
  detectMode,
  generateFromProblem,
  postProcessOcrText,
  repairOcrSymbols,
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
     * Optional, because the property exists only once this module has run in a place that has a
     * window, so readers must allow for undefined.
     */
    TavProblemFigureEngine?: typeof TavProblemFigureEngine;
  }
}

// The typeof test can ask about an undeclared name, where a bare mention of window would throw in
// Node or a worker.
if (typeof window !== "undefined") window.TavProblemFigureEngine = TavProblemFigureEngine;
