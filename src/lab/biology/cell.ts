/** An animal or a plant cell with its organelles. They keep their places in a cell of any shape. */
import { fillAndStroke, type Surface, spot } from "../canvas";
import type { Cell } from "../model";

/** Where an organelle lies, as parts of the cell's half width and height, and how it is turned. */
type Place = readonly [x: number, y: number, turn?: number];

/**
 * A half width or height of 0 counts as missing and takes the default.
 */
export const cellSize = ({ rx, ry }: Cell): { rx: number; ry: number } => ({ rx: rx || 200, ry: ry || 140 });

/**
 * Without `fill` the shape is a bare line, as the bars of a chloroplast are.
 */
interface Look {
  line: string;
  width: number;
  fill?: string;
}

/** Fills and outlines a shape. */
function shape(surface: Surface, { line, width, fill }: Look, trace: () => void): void {
  // The path is begun here, so `trace` only has to add to it. The line style stays set afterwards.
  surface.strokeStyle = line;
  surface.lineWidth = width;
  surface.beginPath();
  trace();
  fillAndStroke(surface, fill);
}

const ellipse = (surface: Surface, look: Look, x: number, y: number, rx: number, ry = rx): void =>
  shape(surface, look, () => surface.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI));

/** Organelles shrink in a cell that would be too small for them. */
function scaleOf(cell: Cell): number {
  // The limits lie just under the default size, so a default cell has scale 1 and a larger one
  // does not enlarge its organelles. With rx 95 and ry 140 the scale is min(1, 0.5, 1.08) = 0.5.
  const { rx, ry } = cellSize(cell);
  return Math.min(1, rx / 190, ry / 130);
}

/** Draws the same organelle in several places, each about its own middle. */
function scatter(surface: Surface, cell: Cell, places: readonly Place[], draw: () => void): void {
  // Moving comes before scaling, so places follow the cell's real size while only the drawing
  // shrinks: [-0.7, 0.45] in a cell of 200 by 140 lies at (-140, 63). Restoring after each place
  // brings the origin back to the middle of the cell.
  const { rx, ry } = cellSize(cell);
  const scale = scaleOf(cell);
  for (const [x, y, turn = 0] of places) {
    surface.save();
    surface.translate(x * rx, y * ry);
    surface.rotate(turn);
    surface.scale(scale, scale);
    draw();
    surface.restore();
  }
}

/** Unlike the others it always takes the same part of the cell. */
const nucleusRadius = (cell: Cell, part: number): number => {
  // Dividing by the scale cancels the one that `scatter` applies. For part 0.3, rx 95 and ry 140
  // this gives 28.5 / 0.5 = 57, which is drawn as 28.5.
  const { rx, ry } = cellSize(cell);
  return (part * Math.min(rx, ry)) / scaleOf(cell);
};

/**
 * Here the place and `size` of the nucleolus are parts of the nucleus radius, not of the cell, and
 * a turn would have no effect.
 */
function drawNucleus(surface: Surface, radius: number, nucleolus: Place, size: number): void {
  ellipse(surface, { line: "#6d28d9", width: 1.8, fill: "#ddd6fe" }, 0, 0, radius);
  surface.fillStyle = "#7c3aed";
  spot(surface, { x: nucleolus[0] * radius, y: nucleolus[1] * radius }, size * radius);
}

// Plants

const CHLOROPLASTS: Place[] = [
  [-0.7, 0.45, 0.4],
  [-0.45, 0.75, -0.3],
  [0.82, -0.55, 0.8],
  [0.82, 0.5, -0.6],
  [-0.15, -0.78, 0.1],
];

function drawChloroplast(surface: Surface): void {
  ellipse(surface, { line: "#15803d", width: 1.3, fill: "#4ade80" }, 0, 0, 22, 11);
  shape(surface, { line: "#15803d", width: 0.9 }, () => {
    for (const x of [-12, -6, 0, 6, 12]) {
      surface.moveTo(x, -6);
      surface.lineTo(x, 6);
    }
  });
}

function drawPlantCell(surface: Surface, cell: Cell): void {
  // Later shapes cover earlier ones, so the order runs from the outer layer inwards. The nucleus
  // ends at -0.38 rx or further left, clear of the blue box that starts at -0.35 rx.
  const { rx, ry } = cellSize(cell);
  const layer = (look: Look, inset: number, radius: number): void =>
    shape(surface, look, () =>
      surface.roundRect(inset - rx, inset - ry, 2 * (rx - inset), 2 * (ry - inset), radius),
    );
  layer({ line: "#15803d", width: 5, fill: "#dcfce7" }, 0, 22);
  layer({ line: "#166534", width: 1.6, fill: "#f0fdf4" }, 8, 16);
  shape(surface, { line: "#1d4ed8", width: 1.4, fill: "rgba(147, 197, 253, 0.45)" }, () =>
    surface.roundRect(-0.35 * rx, -0.62 * ry, 1.05 * rx, 1.25 * ry, 30),
  );
  scatter(surface, cell, [[-0.62, -0.35]], () =>
    drawNucleus(surface, nucleusRadius(cell, 0.24), [0.2, 0], 0.3),
  );
  scatter(surface, cell, CHLOROPLASTS, () => drawChloroplast(surface));
}

// Animals

const MITOCHONDRIA: Place[] = [
  [-0.55, 0.35, 0.5],
  [-0.3, -0.6, -0.4],
  [0.6, 0.45, 0.2],
  [0.62, -0.4, -0.9],
];

/** Three in each place. */
const RIBOSOMES: Place[] = [
  [-0.2, 0.55],
  [0.3, 0.7],
  [-0.7, -0.1],
  [0.75, 0.05],
  [0.05, -0.75],
  [-0.05, 0.4],
];

function drawMitochondrion(surface: Surface): void {
  ellipse(surface, { line: "#b91c1c", width: 1.4, fill: "#fca5a5" }, 0, 0, 24, 11);
  shape(surface, { line: "#b91c1c", width: 1 }, () => {
    surface.moveTo(-17, 0);
    // Even steps go up to -6 and odd ones down to 6, which makes a zigzag that stays inside the
    // ellipse.
    [-15, -9, -3, 3, 9, 15].forEach((x, i) => {
      surface.lineTo(x, i % 2 ? 6 : -6);
    });
  });
}

function drawAnimalCell(surface: Surface, cell: Cell): void {
  const { rx, ry } = cellSize(cell);
  // The arcs below need this radius too, in the same units before scaling, so that their gaps
  // shrink along with the nucleus.
  const nucleus = nucleusRadius(cell, 0.3);
  ellipse(surface, { line: "#b45309", width: 2.6, fill: "#fef3c7" }, 0, 0, rx, ry);
  scatter(surface, cell, [[0.12, -0.05]], () => {
    drawNucleus(surface, nucleus, [0.25, -0.15], 0.32);
    // The endoplasmic reticulum lies around it.
    for (const apart of [12, 20, 28, 36])
      shape(surface, { line: "#0e7490", width: 1.4 }, () =>
        surface.arc(0, 0, nucleus + apart, 0.55 * Math.PI, 1.15 * Math.PI),
      );
  });
  scatter(surface, cell, MITOCHONDRIA, () => drawMitochondrion(surface));
  // Set once for all the spots: the save and restore in `scatter` keep it from place to place.
  surface.fillStyle = "#1f2937";
  scatter(surface, cell, RIBOSOMES, () => {
    spot(surface, { x: 0, y: 0 }, 2.6);
    spot(surface, { x: 8, y: 4 }, 2.6);
    spot(surface, { x: 1, y: 9 }, 2.6);
  });
}

/**
 * The origin moves to the middle of the cell, which all the drawing here counts from, and is still
 * there on return. Any kind but "plant" is drawn as an animal cell.
 */
export function cellDraw(surface: Surface, cell: Cell): void {
  surface.translate(cell.p.x, cell.p.y);
  if (cell.kind === "plant") drawPlantCell(surface, cell);
  else drawAnimalCell(surface, cell);
}
