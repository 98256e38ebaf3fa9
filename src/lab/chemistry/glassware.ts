/**
 * Laboratory glassware with its stand and burner. Every item is drawn upwards from the middle of
 * its base, and then scaled and turned over as a whole.
 */
import { fillAndStroke, label, line, type Surface } from "../canvas";
import { chemify } from "../formula";
import { along } from "../geometry";
import type { Glassware, Point } from "../model";

interface Ware {
  name: string;
  w: number;
  h: number;
  /** The outline of the glass, open at the mouth. */
  glass?(surface: Surface): void;
  /** How high above the base the liquid stands at 0 and at 100 %. */
  liquid?: readonly [low: number, full: number];
  /** Fill level of a new one. */
  level?: number;
  /** Where a clamp takes it, as a part of its height. */
  grip?: number;
  /** Half the width of a mouth that takes a stopper. */
  neck?: number;
  /** What is not glass. `pen` sets the width of a line whatever the scale. */
  draw?(surface: Surface, item: Glassware, pen: Pen): void;
}

type Pen = (width: number) => void;
type Corner = readonly [x: number, y: number, radius?: number];

const GLASS = "rgba(239, 246, 255, 0.6)";
const WATER = "rgba(96, 165, 250, 0.45)";
const LEVEL = 0.35;
/** Height of a stand's clamp. */
const CLAMP = 160;

// Outlines

/** Walls from the left rim down to the base and up to the right rim. The left one mirrors the right one. */
function walls(surface: Surface, right: readonly Corner[], leftRim?: Corner): void {
  const left = right.map(([x, y, radius]): Corner => [-x, y, radius]);
  if (leftRim) left[0] = leftRim;
  const corners = [...left, ...right.toReversed()];
  corners.forEach(([x, y, radius], i) => {
    const [nextX, nextY] = corners[i + 1] ?? [x, y];
    if (radius) surface.arcTo(x, y, nextX, nextY, radius);
    else surface.lineTo(x, y);
  });
}

const vessel =
  (...right: Corner[]) =>
  (surface: Surface): void =>
    walls(surface, right);

/** Half the opening of a round flask's bulb, seen from its centre. */
const BULB_OPENING = 0.22;

function roundFlask(surface: Surface): void {
  const up = -Math.PI / 2;
  surface.moveTo(-13, -140);
  surface.lineTo(-10, -136);
  surface.arc(0, -46, 46, up - BULB_OPENING, up + BULB_OPENING, true);
  surface.lineTo(10, -136);
  surface.lineTo(13, -140);
}

/** Open at both ends. */
function funnel(surface: Surface): void {
  for (const side of [-1, 1]) {
    surface.moveTo(42 * side, -100);
    surface.lineTo(4 * side, -52);
    surface.lineTo(4 * side, 0);
  }
}

// What is not glass

function box(surface: Surface, x: number, y: number, w: number, h: number, fill: string): void {
  surface.beginPath();
  surface.rect(x, y, w, h);
  fillAndStroke(surface, fill);
}

/** Every fifth mark is longer. */
function marks(surface: Surface, x: number, lowest: number, count: number, pen: Pen): void {
  pen(1);
  for (let i = 0; i < count; i++) {
    const y = lowest - 10 * i;
    line(surface, { x, y }, { x: x + (i % 5 ? 5 : 9), y });
  }
}

/** Middle of the clamp of a stand. */
export const jawOf = ({ p, s, ch, flip }: Glassware): Point =>
  along(p, { x: 30, y: (flip ? 1 : -1) * (ch || CLAMP) }, s || 1);

/** Just above the flame of a burner. */
export const flameOf = ({ p, s }: Glassware): Point => ({ x: p.x, y: p.y - 100 * (s || 1) });

function drawStand(surface: Surface, { ch }: Glassware): void {
  const high = ch || CLAMP;
  box(surface, -75, -10, 150, 10, "#e5e7eb");
  box(surface, -52, -260, 6, 250, "#9ca3af");
  box(surface, -46, -high - 3, 62, 6, "#9ca3af");
  box(surface, -57, -high - 8, 16, 16, "#6b7280");
  box(surface, 13, -high - 7, 34, 14, "#6b7280");
}

function drop(surface: Surface, top: number, wide: number, bottom: number, fill: string): void {
  surface.beginPath();
  surface.moveTo(0, top);
  surface.bezierCurveTo(0.8 * wide, top + 12, wide, bottom - 6, 0, bottom);
  surface.bezierCurveTo(-wide, bottom - 6, -0.8 * wide, top + 12, 0, top);
  surface.fillStyle = fill;
  surface.fill();
}

function drawBurner(surface: Surface, { flame }: Glassware, pen: Pen): void {
  const body = (): void => {
    surface.beginPath();
    surface.moveTo(-38, 0);
    surface.lineTo(-30, -46);
    surface.quadraticCurveTo(0, -60, 30, -46);
    surface.lineTo(38, 0);
    surface.closePath();
  };
  body();
  surface.fillStyle = "#eff6ff";
  surface.fill();
  fillBand(surface, body, -22, 0, "rgba(147, 197, 253, 0.6)");
  body();
  surface.stroke();
  pen(2);
  line(surface, { x: 0, y: -62 }, { x: 0, y: -70 });
  pen(1.8);
  box(surface, -8, -62, 16, 10, "#d1d5db");
  if (flame === false) return;
  drop(surface, -96, 12, -66, "#fb923c");
  drop(surface, -86, 6, -68, "#fde047");
}

/** Starts the path of something closed. */
type Outline = () => void;

/** Fills the part of an outline between two heights. */
function fillBand(surface: Surface, outline: Outline, y1: number, y2: number, fill: string): void {
  surface.save();
  outline();
  surface.clip();
  surface.fillStyle = fill;
  surface.fillRect(-130, y1, 260, y2 - y1);
  surface.restore();
}

/** In the order in which they are offered. */
export const LAB: ReadonlyMap<string, Ware> = new Map(
  Object.entries<Ware>({
    tube: {
      name: "Ống nghiệm",
      w: 26,
      h: 120,
      glass: vessel([15, -120], [13, -116], [13, 0, 13]),
      liquid: [0, 116],
      neck: 13,
    },
    beaker: {
      name: "Cốc thuỷ tinh",
      w: 96,
      h: 104,
      // With a lip for pouring.
      glass: (surface) =>
        walls(
          surface,
          [
            [50, -104],
            [46, -99],
            [46, 0, 7],
          ],
          [-54, -105],
        ),
      liquid: [0, 98],
    },
    flask: {
      name: "Bình tam giác",
      w: 104,
      h: 124,
      glass: vessel([14, -124], [11, -120], [11, -86], [53, 0, 7]),
      liquid: [0, 86],
      neck: 11,
    },
    roundflask: { name: "Bình cầu", w: 96, h: 140, glass: roundFlask, liquid: [0, 92], neck: 10 },
    cylinder: {
      name: "Ống đong",
      w: 62,
      h: 150,
      glass: vessel([18, -150], [15, -146], [15, -10]),
      liquid: [10, 136],
      draw(surface, _, pen) {
        box(surface, -30, -10, 60, 10, "#e5e7eb");
        marks(surface, -15, -20, 12, pen);
      },
    },
    burette: {
      name: "Buret",
      w: 30,
      h: 240,
      glass: vessel([8, -240], [8, -44], [3, -37], [3, -12], [1.2, 0]),
      liquid: [40, 240],
      draw(surface, _, pen) {
        marks(surface, -8, -50, 19, pen);
        pen(1.8);
        box(surface, -14, -34, 28, 7, "#374151");
      },
    },
    funnel: { name: "Phễu", w: 84, h: 100, glass: funnel, grip: 0.56 },
    burner: { name: "Đèn cồn", w: 76, h: 96, draw: drawBurner },
    stand: { name: "Giá đỡ", w: 150, h: 260, draw: drawStand },
    basin: {
      name: "Chậu nước",
      w: 230,
      h: 74,
      glass: vessel([118, -74], [107, 0, 10]),
      liquid: [0, 70],
      level: 0.75,
    },
  }),
);

export const levelOf = ({ kind, liquid }: Glassware): number => liquid ?? LAB.get(kind)?.level ?? LEVEL;

/** Where a clamp takes an item, from its lower end to its upper end. */
export const gripOf = ({ kind }: Glassware): number => LAB.get(kind)?.grip ?? 0.72;

/** Its size at its own scale. */
export function sizeOf({ kind, s }: Glassware): { w: number; h: number } {
  const { w, h } = LAB.get(kind) ?? { w: 60, h: 100 };
  return { w: w * (s || 1), h: h * (s || 1) };
}

function fillLiquid(surface: Surface, outline: Outline, item: Glassware, { h, liquid }: Ware): void {
  const level = levelOf(item);
  if (!liquid || level <= 0) return;
  const [low, full] = liquid;
  // In an item that is turned over the liquid stands at the mouth, and gas above it.
  const [top, bottom] = item.flip ? [(level - 1) * h, -h] : [-low - level * (full - low), 0];
  const color = item.lcolor || WATER;
  fillBand(surface, outline, top, bottom, color);
  // Its surface is a little darker.
  fillBand(surface, outline, top, top + Math.sign(bottom - top) * 1.5, color);
}

export function drawLab(surface: Surface, item: Glassware): void {
  const { p, s, flip, label: name } = item;
  const scale = s || 1;
  const ware = LAB.get(item.kind);
  surface.save();
  surface.translate(p.x, p.y);
  surface.scale(scale, flip ? -scale : scale);
  const pen: Pen = (width) => {
    surface.lineWidth = width / scale;
  };
  pen(1.8);
  if (ware?.glass) {
    const outline = (): void => {
      surface.beginPath();
      ware.glass?.(surface);
    };
    if (ware.liquid) {
      outline();
      surface.fillStyle = GLASS;
      surface.fill();
      fillLiquid(surface, outline, item, ware);
    }
    outline();
    surface.stroke();
  }
  ware?.draw?.(surface, item, pen);
  surface.restore();
  const { w, h } = sizeOf(item);
  const y = flip ? p.y + 0.5 * h : p.y - 0.55 * h;
  label(surface, chemify(name ?? ""), p.x + w / 2 + 8, y, { italic: false, align: "left" });
}
