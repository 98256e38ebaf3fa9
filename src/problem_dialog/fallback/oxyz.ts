import type { FallbackResult } from "./result";
export const solveOxyz = (_text: string): FallbackResult => ({ ok: false, message: "" });
