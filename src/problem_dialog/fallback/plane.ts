import type { FallbackResult } from "./result";
export const solveEuclidean2D = (_text: string): FallbackResult => ({ ok: false, message: "" });
