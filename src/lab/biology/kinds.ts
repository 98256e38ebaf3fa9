/** Cells, crosses, what genes are made of, and the boxes of food chains. */
import { distanceToSegment } from "../../common/vec2";
import { choice, color, number, text } from "../fields";
import { handle, type LabKinds, nearPoint, pointHandles } from "../kind";
import { BOX_COLOR, boxSize, drawBox } from "./box";
import { cellDraw, cellSize } from "./cell";
import { ampOf, drawChromosome, drawDna, TURNS } from "./dna";
import { drawPunnett, gridSize } from "./punnett";

/**
 * `satisfies` checks the table against LabKinds and still keeps the exact type of each entry. The
 * keys under `create` equal the first strings of the palette entries in modules.ts, so rename them
 * together.
 */
export const BIOLOGY = {
  cell: {
    name: "Tế bào",
    points: ["p"],
    draw: cellDraw,
    hit(cell, at) {
      const { rx, ry } = cellSize(cell);
      // The sum is 1 on the ellipse itself, so 1.05 reaches about 2.5 % past it. With radii 200
      // and 140, a point 204 to the right of the centre hits and one at 206 misses.
      return ((at.x - cell.p.x) / rx) ** 2 + ((at.y - cell.p.y) / ry) ** 2 < 1.05;
    },
    fields: [
      choice("kind", "Loại tế bào", [
        ["animal", "Động vật"],
        ["plant", "Thực vật"],
      ]),
    ],
    create: { cell: (p) => ({ p, rx: 200, ry: 140, kind: "animal" }) },
    handles: (cell) => [
      ...pointHandles(cell, "p"),
      handle(
        "r",
        () => {
          const { rx, ry } = cellSize(cell);
          return { x: cell.p.x + rx, y: cell.p.y + ry };
        },
        ({ x, y }) => {
          // The absolute values keep both radii positive when the handle is pulled across the
          // centre. Pulled to (-90, 30) from there, it gives rx 90 and ry 50, the lower limit.
          cell.rx = Math.max(60, Math.abs(x - cell.p.x));
          cell.ry = Math.max(50, Math.abs(y - cell.p.y));
        },
      ),
    ],
  },

  box: {
    name: "Ô chữ",
    points: ["p"],
    draw: drawBox,
    hit(box, at) {
      const { w, h } = boxSize(box);
      return Math.abs(at.x - box.p.x) < w / 2 && Math.abs(at.y - box.p.y) < h / 2;
    },
    fields: [text("text", "Nội dung (xuống dòng: gõ \\n)"), color("color", BOX_COLOR)],
    create: { box: (p) => ({ p, w: 130, h: 54, text: "Sinh vật", color: BOX_COLOR }) },
    hint: "Bấm vào ô để gõ tên. Thêm Mũi tên để nối các ô",
    handles: (box) => [
      ...pointHandles(box, "p"),
      handle(
        "s",
        () => {
          const { w, h } = boxSize(box);
          return { x: box.p.x + w / 2, y: box.p.y + h / 2 };
        },
        ({ x, y }) => {
          // Twice the distance, because p is the middle of the box. A corner pulled 80 right and
          // 10 down gives w 160 and h 24, as 20 is below the limit.
          box.w = Math.max(40, 2 * Math.abs(x - box.p.x));
          box.h = Math.max(24, 2 * Math.abs(y - box.p.y));
        },
      ),
    ],
  },

  punnett: {
    name: "Bảng lai (Punnett)",
    points: ["p"],
    draw: drawPunnett,
    // Here p is the top left corner, not the middle as in a box, so the grid grows right and down
    // as gametes are added.
    hit(grid, { x, y }) {
      const { w, h } = gridSize(grid);
      return x > grid.p.x && x < grid.p.x + w && y > grid.p.y && y < grid.p.y + h;
    },
    fields: [text("rows", "Giao tử mẹ ♀ (A,a hoặc AB,Ab,aB,ab)"), text("cols", "Giao tử bố ♂")],
    create: { punnett: ({ x, y }) => ({ p: { x: x - 90, y: y - 90 }, rows: "A,a", cols: "A,a" }) },
  },

  dna: {
    name: "Chuỗi xoắn ADN",
    points: ["a", "b"],
    draw: drawDna,
    hit: (dna, at) => distanceToSegment(at, dna.a, dna.b) < ampOf(dna) + 4,
    fields: [number("turns", "Số vòng xoắn", { empty: TURNS.usual, min: TURNS.min, max: TURNS.max })],
    create: { dna: ({ x, y }) => ({ a: { x: x - 220, y }, b: { x: x + 220, y }, turns: TURNS.usual }) },
  },

  chrom: {
    name: "Nhiễm sắc thể",
    points: ["p"],
    draw: drawChromosome,
    // The reach depends on the item, so the test is built anew for each call. A height of 0 or
    // none counts as 90, which gives 45.
    hit: (chromosome, at) => nearPoint((chromosome.h || 90) / 2)(chromosome, at),
    fields: [text("label", "Tên"), color("color", "#2563eb")],
    create: { chrom: (p) => ({ p, h: 90, color: "#2563eb", label: "" }) },
  },
} satisfies LabKinds;
