/** Solids that a statement names, counted in the finished figure: none is whole without its cone, its ball or its cube. */
import type { CompiledFigure } from "../../figure/types";
import { anyCase, first } from "../text/phrase";

const EDGED = "chóp|lăng trụ|hộp chữ nhật|lập phương|tứ diện|bát diện";
/** Each kind with how many of it the figure has. A cylinder may be part of what is told as one; a truncated cone is built like it. */
const KINDS: readonly (readonly [says: string, count: (figure: CompiledFigure) => number])[] = [
  ["(?:hình|khối|mặt) nón(?! cụt)", ({ cones }) => cones.length],
  ["(?:hình|khối) nón cụt", ({ cones, cylinders }) => cones.length + cylinders.length],
  ["(?:hình|khối|mặt) trụ(?!\\p{L})", ({ cylinders }) => cylinders.length],
  ["(?:hình|khối|mặt|quả) cầu", ({ spheres }) => spheres.length],
  [`(?:${EDGED})(?!\\p{L})`, ({ solids }) => solids.length],
];
const BODIES = KINDS.map(([says, count]) => ({
  one: anyCase`${says}`,
  two: anyCase`hai (?:${says})`,
  count,
}));

/** The words for a solid that the statement names and the figure lacks. */
export const findUnseenBodies = (told: readonly string[], figure: CompiledFigure): string[] =>
  BODIES.flatMap(({ one, two, count }) => {
    const form = [one, two][count(figure)];
    const found = form && told.map((sentence) => first(form, sentence)).find(Boolean);
    return found ? found.text : [];
  });
