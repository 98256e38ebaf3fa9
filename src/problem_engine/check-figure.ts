/** Whoever has drawn a figure, it is whole only if it has all that was typed. Lines that are called by name are added afterwards (`spoken`). */

import { compileFigureCode } from "../figure/compile";
import type { CompiledFigure } from "../figure/types";
import { findMissed } from "./checks/as-typed/relations";
import { findUnseenSizes, findUnseenSlopes } from "./checks/as-typed/sizes";
import { listFacts, listNamedPoints } from "./checks/as-typed/telling";
import { formatPartialTodo, TANGLED, withStrangeWords } from "./checks/plane-figure/messages";
import { findStrangeWords } from "./checks/strange-words";
import { findUnseenLines, findUnseenVectors } from "./checks/told-lines";
import type { Level } from "./everyday/levels";
import { withoutClaims } from "./everyday/tales/claims";
import { namesInGoals, namesSpokenOf } from "./front/clauses/goal-names";
import { normalizeProblemText3d } from "./front/space";
import { readMarks } from "./front/typed";
import type { GeneratedFigure, GenerationResult } from "./result";
import { bodiesInFigure, findMissingBody } from "./space_figure/told-bodies";

/** What a figure is held against */
export interface TypedStatement {
  /** In the words of all readers, with its questions and claims. */
  readonly whole: string;
  /** All that it tells, in its own words. */
  readonly told: readonly string[];
  /** Questions that may tell sizes as well */
  readonly asked: readonly string[];
  readonly level?: Level | undefined;
}

/** Code that doesn't compile shows nothing, or half of a figure: it is refused. What a figure lacks it tells. */
export function checkFigure(
  result: GenerationResult | undefined,
  problem: string,
  statement: TypedStatement,
): GenerationResult | undefined {
  if (!result?.ok) return result;
  const figure = compileFigureCode(result.code);
  if (figure.errs.length > 0)
    return { ok: false, mode: result.mode, reason: "broken-code", message: TANGLED };
  if (result.partial) return result;
  const missingNamed = [
    ...findMissingPoints(statement, figure),
    ...(isSolid(figure) ? findUnseenLines(problem, statement.whole, figure) : []),
    ...findUnseenVectors(statement.whole, figure),
    ...findMissingShapes(problem, statement, figure),
  ];
  const unseen = findMissingSizes(statement, figure);
  const unread = findMissed(statement.told, figure);
  if (missingNamed.length + unseen.length + unread.length === 0) return result;
  return { ...result, partial: { message: formatPartialTodo({ missingNamed, unseen, unread }) } };
}

/** Whether things without names lack a solid that was told, or a relation of theirs */
export function contradicts(code: string, typed: string): boolean {
  const figure = compileFigureCode(code);
  return (
    findMissingBody(typed, bodiesInFigure(figure), figure.arcs.length > 1) !== undefined ||
    findMissed(listFacts(typed), figure).length > 0
  );
}

const isSolid = ({ is3d, axes }: CompiledFigure): boolean => is3d && !axes;

/** "bóng đèn Đ treo giữa trần": no figure has a point of this name. "Ghi Đ hoặc S" names none. */
const LONE_LETTER =
  /(?<=(?<!\p{L})(?!(?:ghi|điền|chọn|viết|chữ|dấu|là) )\p{Ll}{1,9} )Đ(?= (?!hoặc|hay|và|vào|nếu)\p{Ll}|[.,;])/u;

/** Those of which only questions and claims speak are missed, too. */
function findMissingPoints({ whole, told }: TypedStatement, figure: CompiledFigure): string[] {
  const spoken = [
    ...namesInGoals(whole),
    ...namesSpokenOf(isSolid(figure) ? normalizeProblemText3d(whole) : whole),
    ...listNamedPoints(told),
    ...(LONE_LETTER.exec(whole) ?? []),
  ];
  return [...new Set(spoken)].filter((name) => !figure.pts.has(name));
}

/** Solids and curves, in the user's words */
function findMissingShapes(problem: string, { whole }: TypedStatement, figure: CompiledFigure): string[] {
  if (figure.axes) return [];
  const body = findMissingBody(whole, bodiesInFigure(figure));
  // "Cổng hình parabol … hai chân A và B": the ground alone is no gate.
  const hasCurve = figure.parabolas.length + figure.hyperbolas.length + figure.ellipses.length > 0;
  const curve = figure.is3d || hasCurve ? undefined : problem.match(/parabol|hypebol|(?<!\p{L})elip/iu)?.[0];
  return [body, curve].flatMap((name) => name?.toLowerCase() || []);
}

function findMissingSizes({ whole, told, asked }: TypedStatement, figure: CompiledFigure): string[] {
  if (figure.axes) return [];
  const sizes = findUnseenSizes([...told, ...asked], figure);
  // "Thuyền cách chân tháp bao xa, khi người trên đỉnh ngắm nó với góc 25°?"
  return sizes.length > 0 ? sizes : findUnseenSlopes([withoutClaims(whole)], figure);
}

/** Nobody has read them: the figure may lack what they tell. */
export function tellStrangeWords(figure: GeneratedFigure, typed: string): GeneratedFigure {
  const words = findStrangeWords(readMarks(typed));
  const message = figure.partial?.message;
  const untold = words.filter((word) => !message?.includes(word));
  return untold.length > 0 ? { ...figure, partial: { message: withStrangeWords(message, untold) } } : figure;
}
