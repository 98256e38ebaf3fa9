import type { FallbackResult } from "./result";
export const solve3D = (_text: string): FallbackResult => ({ ok: false, message: "" });
