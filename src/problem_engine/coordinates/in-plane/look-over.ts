/** The last look at a plane figure. */
import { compileFigureCode } from "../../../figure/compile";
import { completeInPlane } from "./complete";
import { isFalse, judgeInPlane } from "./judge";

/** Its code, with points that only a question brings in; nothing when a sentence of the statement doesn't hold. */
export function lookOver(statement: string, code: string): string | undefined {
  const verdict = judgeInPlane(statement, compileFigureCode(code));
  if (isFalse(verdict)) return undefined;
  return (verdict.lacksPoints ? completeInPlane(statement, code, true) : undefined) ?? code;
}
