import type { ProblemMode } from "./detect-mode";

/** What every figure generator of the engine returns. */
export type GenerationResult = GeneratedFigure | GenerationFailure;

export interface GeneratedFigure {
  readonly ok: true;
  /** The generator that made the figure, which may be another than the one asked for. */
  readonly mode: ProblemMode;
  /** Figure code. */
  readonly code: string;
  /** A view in space. */
  readonly mode3: boolean;
  /** Yaw and pitch of that view, in radians. */
  readonly th: number;
  readonly ph: number;
  readonly provider: string;
  /** What a partial figure still lacks, in words for the user. */
  readonly partial?: { readonly message: string };
}

export interface GenerationFailure {
  readonly ok: false;
  readonly mode: ProblemMode;
  readonly reason: string;
  /** For the user, who sees it with its line breaks. It may quote the statement. */
  readonly message: string;
  /** Nobody else can draw it: all was understood and no figure is as it tells, or it is no single problem. */
  readonly isFinal?: boolean;
}

/** How plane figures are turned when the studio shows them in space. */
export const PLANE_VIEW = { mode3: false, th: -0.45, ph: 0.32 };
