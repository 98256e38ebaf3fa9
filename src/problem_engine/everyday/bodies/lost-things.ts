/** What a story tells on or in a solid, and a figure of the solid alone doesn't show: who walks on it, its handle, where it was sawn through. */
import { compileFigureCode } from "../../../figure/compile";
import type { CompiledFigure } from "../../../figure/types";
import { anyCase, type Phrase } from "../../text/phrase";
import { WALKS } from "./walks";

/** "bò một vòng quanh miệng cốc": that rim is drawn. */
const ON_RIM = anyCase`(?<!\p{L})quanh(?: theo)? (?:miệng|mép|vành|đáy)(?!\p{L})`;
const HANDLE = anyCase`(?<!\p{L})quai(?: \p{Ll}+){0,3} (?:là|dài|hình|cong)(?!\p{L})`;
const SAWN = anyCase`(?<!\p{L})(?:bị|được) (?:cưa|cắt|chặt|xẻ) ngang(?!\p{L})`;

/** More lines than the axes of what is round */
const hasLines = ({ segs, cones, cylinders }: CompiledFigure): boolean =>
  segs.filter(({ fromSolid }) => !fromSolid).length > cones.length + cylinders.length;
const hasSection = ({ fills, circles, cylinders, solids }: CompiledFigure): boolean =>
  fills.length + circles.length > 0 ||
  cylinders.length + solids.length > 1 ||
  cylinders.some(({ r2 }) => r2 !== undefined);

const THINGS: readonly (readonly [
  told: Phrase,
  isShown: (figure: CompiledFigure, typed: string) => boolean,
])[] = [
  [WALKS, (figure, typed) => ON_RIM.test(typed) || hasLines(figure)],
  [HANDLE, ({ arcs }) => arcs.length > 0],
  [SAWN, hasSection],
];

/** The sentences that tell of them */
export function lostThings(typed: string, code: string): readonly string[] {
  const told = THINGS.filter(([form]) => form.test(typed));
  const figure = told.length > 0 ? compileFigureCode(code) : undefined;
  const lost = told.filter(([, isShown]) => !isShown(figure!, typed));
  return typed.split(/(?<=[.?!;])\s+/u).filter((sentence) => lost.some(([form]) => form.test(sentence)));
}
