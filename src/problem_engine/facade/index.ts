/** What the problem engine offers to the rest of the app. */
export { detectMode, type ProblemMode } from "./detect-mode";
export { type GenerateOptions, generateFromProblem } from "./generate";
export type { GeneratedFigure, GenerationFailure, GenerationResult } from "./result";
