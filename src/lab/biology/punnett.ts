/** The Punnett square: the mother's gametes on the left, the father's on top, what comes of them between. */
import { fillAndStroke, label, line, type Run, type Surface, typeset } from "../canvas";
import type { Point, Punnett } from "../model";
import { gametesOf, genesOf, genotype } from "./cross";

const SIZE = 19;

const FRAME = "#334155";
const [CORNER, HEADER, INSIDE] = ["#f1f5f9", "#e0f2fe", "#ffffff"];

/** What follows the sign keeps it a letter where there are pictures of it. */
const [FEMALE, MALE] = ["♀\uFE0E", "♂\uFE0E"];

const squareOf = ({ c }: Punnett): number => c || 62;

/** The size of the whole grid, headers included. */
export const gridSize = (grid: Punnett): { w: number; h: number } => ({
  w: (gametesOf(grid.cols).length + 1) * squareOf(grid),
  h: (gametesOf(grid.rows).length + 1) * squareOf(grid),
});

/** Writes genes about a point, as large as there is room. A ^ raises the next letter. */
function writeGenes(surface: Surface, genes: string, { x, y }: Point, room: number): void {
  const runs = genes
    .split(/(\^.)/u)
    .filter(Boolean)
    .map((run): Run => (run.startsWith("^") ? { text: run.slice(1), off: "up" } : { text: run }));
  const { width } = typeset(surface, runs, { size: SIZE });
  label(surface, runs, x, y, { size: SIZE * Math.min(1, room / width) });
}

export function drawPunnett(surface: Surface, grid: Punnett): void {
  const c = squareOf(grid);
  surface.strokeStyle = FRAME;
  surface.lineWidth = 1.4;
  ["", ...gametesOf(grid.rows)].forEach((egg, row) => {
    ["", ...gametesOf(grid.cols)].forEach((sperm, col) => {
      const [x, y] = [grid.p.x + col * c, grid.p.y + row * c];
      surface.beginPath();
      surface.rect(x, y, c, c);
      fillAndStroke(surface, egg && sperm ? INSIDE : egg || sperm ? HEADER : CORNER);
      const genes = egg && sperm ? genotype(egg, sperm) : genesOf(egg || sperm).join("");
      writeGenes(surface, genes, { x: x + c / 2, y: y + c / 2 }, c - 8);
    });
  });
  const corner = (x: number, y: number): Point => ({ x: grid.p.x + x * c, y: grid.p.y + y * c });
  line(surface, corner(0, 0), corner(1, 1));
  for (const [sign, { x, y }] of [
    [FEMALE, corner(0.28, 0.7)],
    [MALE, corner(0.72, 0.3)],
  ] as const)
    label(surface, sign, x, y, { size: 18, italic: false });
}
