/** The Punnett square: the mother's gametes on the left, the father's on top, what comes of them between. */
import { fillAndStroke, label, line, type Run, type Surface, typeset } from "../canvas";
import type { Point, Punnett } from "../model";
import { genesOf, genotype, punnettCells } from "./cross";

const SIZE = 19;

const FRAME = "#334155";
const [CORNER, HEADER, INSIDE] = ["#f1f5f9", "#e0f2fe", "#ffffff"];

/** What follows the sign keeps it a letter where there are pictures of it. */
const [FEMALE, MALE] = ["♀\uFE0E", "♂\uFE0E"];

const squareOf = ({ c }: Punnett): number => c || 62;

/** The size of the whole grid, headers included. */
export const gridSize = (grid: Punnett): { w: number; h: number } => ({
  w: (punnettCells(grid.cols).length + 1) * squareOf(grid),
  h: (punnettCells(grid.rows).length + 1) * squareOf(grid),
});

/** A ^ raises the next letter. */
const lettersOf = (genes: string): Run[] =>
  genes
    .split(/(\^.)/u)
    .filter(Boolean)
    .map((run) => (run.startsWith("^") ? { text: run.slice(1), off: "up" } : { text: run }));

export function drawPunnett(surface: Surface, grid: Punnett): void {
  const c = squareOf(grid);
  const squares = ["", ...punnettCells(grid.rows)].flatMap((egg, row) =>
    ["", ...punnettCells(grid.cols)].map((sperm, col) => ({
      x: grid.p.x + col * c,
      y: grid.p.y + row * c,
      fill: egg && sperm ? INSIDE : egg || sperm ? HEADER : CORNER,
      letters: lettersOf(egg && sperm ? genotype(egg, sperm) : genesOf(egg || sperm).join("")),
    })),
  );
  // All in one size, in which the longest fits.
  const widest = Math.max(...squares.map(({ letters }) => typeset(surface, letters, { size: SIZE }).width));
  const size = SIZE * Math.min(1, (c - 8) / widest);
  surface.strokeStyle = FRAME;
  surface.lineWidth = 1.4;
  for (const { x, y, fill, letters } of squares) {
    surface.beginPath();
    surface.rect(x, y, c, c);
    fillAndStroke(surface, fill);
    label(surface, letters, x + c / 2, y + c / 2, { size });
  }
  const corner = (x: number, y: number): Point => ({ x: grid.p.x + x * c, y: grid.p.y + y * c });
  line(surface, corner(0, 0), corner(1, 1));
  for (const [sign, { x, y }] of [
    [FEMALE, corner(0.28, 0.7)],
    [MALE, corner(0.72, 0.3)],
  ] as const)
    label(surface, sign, x, y, { size: 18, italic: false });
}
