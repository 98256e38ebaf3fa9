/** The last look at a plane figure. */
import { compileFigureCode } from "../../../figure/compile";
import { isMentioned } from "../../text/labels";
import { completeInPlane } from "./complete";
import { isFalse, judgeInPlane } from "./judge";
import { sentencesOf } from "./sentences";

/**
 * Its code, with points that only a question brings in. Where a sentence doesn't hold, the points that it introduces are placed
 * anew; nothing when that can't be done.
 */
export function lookOver(statement: string, code: string): string | undefined {
  const verdict = judgeInPlane(statement, compileFigureCode(code));
  if (verdict.given !== undefined) return placeAnew(statement, code, verdict.given);
  if (isFalse(verdict)) return undefined;
  return (verdict.lacksPoints ? completeInPlane(statement, code, true) : undefined) ?? code;
}

function placeAnew(statement: string, code: string, wrong: string): string | undefined {
  const clauses = sentencesOf(statement).map(({ text }) => text);
  const earlier = clauses.slice(0, clauses.indexOf(wrong)).join(". ");
  const doubted = [...compileFigureCode(code).pts.keys()].filter(
    (name) => /^[A-Z]/.test(name) && isMentioned(wrong, name) && !isMentioned(earlier, name),
  );
  return doubted.length > 0 ? completeInPlane(statement, withoutPoints(code, doubted)) : undefined;
}

const NAMES = /[\p{L}_][\p{L}\d_']*/gu;

/** Without them and all that is built on them. */
function withoutPoints(code: string, points: readonly string[]): string {
  const gone = new Set(points);
  const lines = code.split("\n").filter((line) => {
    const names = line.match(NAMES) ?? [];
    if (!names.some((name) => gone.has(name))) return true;
    if (line.includes("=")) gone.add(names[0]!);
    return false;
  });
  return lines.join("\n");
}
