/** A box with text: an organism, or a part of a diagram. */
import { fillAndStroke, label, runsOf, type Surface, typeset } from "../canvas";
import type { Box } from "../model";

export const BOX_COLOR = "#16a34a";
const LETTERS = { size: 17, italic: false };
const LINE = 20;
/** Between the text and either side. */
const MARGIN = 6;

export const boxSize = ({ w, h }: Box): { w: number; h: number } => ({ w: w || 130, h: h || 54 });

/** Lines as the user broke them with \\n, broken again where one would be too long. */
function linesOf(written: string, fits: (line: string) => boolean): string[] {
  return written.split("\\n").flatMap((typed) => {
    const lines: string[] = [];
    for (const word of typed.trim().split(/\s+/)) {
      const longer = `${lines.at(-1)} ${word}`;
      if (lines.length && fits(longer)) lines[lines.length - 1] = longer;
      else lines.push(word);
    }
    return lines;
  });
}

export function drawBox(surface: Surface, box: Box): void {
  const { p, text: written = "", color } = box;
  const { w, h } = boxSize(box);
  const ink = color || BOX_COLOR;
  surface.strokeStyle = ink;
  surface.lineWidth = 2;
  surface.beginPath();
  surface.roundRect(p.x - w / 2, p.y - h / 2, w, h, 12);
  fillAndStroke(surface, `${ink}22`);

  const room = w - 2 * MARGIN;
  const widthOf = (line: string): number => typeset(surface, runsOf(line), LETTERS).width;
  const lines = linesOf(written, (line) => widthOf(line) <= room);
  // One long word has to be smaller.
  const fit = Math.min(1, room / Math.max(...lines.map(widthOf)));
  lines.forEach((line, i) => {
    const y = p.y + (i - (lines.length - 1) / 2) * LINE;
    label(surface, line, p.x, y, { ...LETTERS, size: fit * LETTERS.size });
  });
}
