import { formatPartialTodo } from "../../problem_engine/plane_figure/messages";
import { pointNamesIn } from "./phrases";

/** What a fallback solver answers. The view angles of plane figures are the dialog's own. */
export type FallbackResult =
  | {
      readonly ok: true;
      readonly mode: "oxyz" | "3d" | "2d";
      readonly mode3: boolean;
      readonly th?: number;
      readonly ph?: number;
      readonly code: string;
      readonly provider: string;
      readonly partial?: { readonly message: string };
    }
  | { readonly ok: false; readonly message: string };

/** Tells the user which points of the text the figure lacks, and which `parts` of the text it does not show. */
export function partialNote(
  fig: { has(name: string): boolean },
  text: string,
  parts: readonly string[] = [],
): { partial?: { message: string } } {
  const missingNamed = pointNamesIn(text).filter((name) => !fig.has(name));
  if (missingNamed.length + parts.length === 0) return {};
  const uncovered = parts.map((part) => ({ text: part }));
  return { partial: { message: formatPartialTodo({ uncovered, missingNamed, pruned: [] }) } };
}

/** A figure that lacks more of its points lacks what the statement is about. */
const MOST_MISSING = 1 / 4;

export const lacksItsPoints = (
  { visible }: { readonly visible: readonly string[] },
  missing: number,
): boolean => missing > MOST_MISSING * (missing + visible.length);
