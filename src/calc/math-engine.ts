/** The function-expression engine as other scripts of the page reach it. */
import { analyzeFunctionFeatures, sampleFunctionSegments } from "./curve";
import { compileFunction, normalizeExpression } from "./function";

export const TavMathEngine = {
  normalizeExpression,
  compileFunction,
  sampleFunctionSegments,
  analyzeFunctionFeatures,
};

declare global {
  interface Window {
    TavMathEngine?: typeof TavMathEngine;
  }
}
