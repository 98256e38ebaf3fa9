import { formatPartialTodo } from "../../problem_engine/checks/plane-figure/messages";
import { pointNamesIn } from "./phrases";

/** What the fallback answers. The view angles of plane figures are the dialog's own. */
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

/** Tells the user which points of the text the figure lacks, and which `parts` of the text it doesn't show. */
export function partialNote(
  fig: { has(name: string): boolean },
  text: string,
  parts: readonly string[] = [],
): { partial?: { message: string } } {
  const missingNamed = pointNamesIn(text).filter((name) => !fig.has(name));
  if (missingNamed.length + parts.length === 0) return {};
  const uncovered = parts.map((part) => ({ text: part }));
  return { partial: { message: formatPartialTodo({ uncovered, missingNamed }) } };
}
