/** The double helix and the chromosomes that it is packed in. */
import { clamp } from "../../common/number";
import { distance, lerp, sub } from "../../common/vec2";
import { INK, label, line, type Surface, spot } from "../canvas";
import { along, norm, normal } from "../geometry";
import type { Chromosome, Dna, Point } from "../model";

const PAIRS_PER_TURN = 10;
export const TURNS = { usual: 3, min: 0.5, max: 40 };
const STRANDS = ["#1e3a8a", "#9a3412"];
/** Of A, T, G and X. Each stands beside the one that it pairs with. */
export const BASES = ["#ef4444", "#3b82f6", "#22c55e", "#eab308"];

export const ampOf = ({ amp }: Dna): number => amp || 34;

export function drawDna(surface: Surface, dna: Dna): void {
  const { a, b } = dna;
  const length = distance(a, b);
  if (length === 0) return;
  const way = norm(sub(b, a));
  const across = normal(way);
  const turns = clamp(dna.turns || TURNS.usual, TURNS.min, TURNS.max);
  const pitch = length / turns;
  const angle = (s: number, strand: number): number => 2 * Math.PI * (s / pitch + strand / 2);
  const at = (s: number, strand: number): Point =>
    along(along(a, way, s), across, ampOf(dna) * Math.sin(angle(s, strand)));

  const steps = Math.ceil(length / 3);
  /** The parts of both strands that lie behind the base pairs, or before them. */
  const drawStrands = (isFront: boolean): void => {
    STRANDS.forEach((color, strand) => {
      surface.strokeStyle = color;
      let run: Point[] = [];
      for (let i = 0; i <= steps; i++) {
        const s = (i * length) / steps;
        run.push(at(s, strand));
        // Where a strand turns it covers the ends of the pairs.
        if (Math.cos(angle(s, strand)) > -0.3 === isFront && i < steps) continue;
        if (run.length > 1) line(surface, ...run);
        run = [];
      }
    });
  };
  surface.lineWidth = 4;
  drawStrands(false);
  for (let i = 0; i + 0.5 < PAIRS_PER_TURN * turns; i++) {
    const s = ((i + 0.5) * pitch) / PAIRS_PER_TURN;
    const [p, q] = [at(s, 0), at(s, 1)];
    const middle = lerp(p, q, 0.5);
    surface.strokeStyle = BASES[i % 4]!;
    line(surface, p, middle);
    surface.strokeStyle = BASES[(i % 4) ^ 1]!;
    line(surface, middle, q);
  }
  drawStrands(true);
}

/** Two chromatids that only touch at the centromere. */
export function drawChromosome(surface: Surface, { p, h, color, label: name }: Chromosome): void {
  const half = (h || 90) / 2;
  const waist = p.y - 0.16 * half;
  for (const side of [-1, 1]) {
    const [x, out] = [p.x + 6 * side, p.x + 13 * side];
    const [top, bottom] = [p.y - half + 6, p.y + half - 6];
    for (const [ink, width] of [
      [INK, 13.5],
      [color || "#2563eb", 11],
    ] as const) {
      surface.strokeStyle = ink;
      surface.lineWidth = width;
      surface.beginPath();
      surface.moveTo(out, top);
      surface.bezierCurveTo(out, (top + waist) / 2, x, (top + waist) / 2, x, waist);
      surface.bezierCurveTo(x, (waist + bottom) / 2, out, (waist + bottom) / 2, out, bottom);
      surface.stroke();
    }
  }
  spot(surface, { x: p.x, y: waist }, 5);
  label(surface, name, p.x, p.y + half + 16);
}
