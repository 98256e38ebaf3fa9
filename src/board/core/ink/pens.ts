/**
 * The board's pens, a row each: its name, how it draws a whole stroke, how it sounds on the
 * paper, and whose width it remembers.
 */
import { NATIVE } from "../setting";
import type { WidthBucket } from "../state";
import {
  airbrush,
  charcoal,
  dots,
  flatBrush,
  gel,
  glitter,
  gradient,
  hollow,
  inkBrush,
  neon,
  oilBrush,
  quill,
  rainbow,
  sketch,
  watercolour,
} from "./effect-nibs";
import {
  ballPen,
  broadNib,
  brush,
  CHALK,
  CRAYON,
  dryNib,
  feltPen,
  fromTwoPoints,
  highlighter,
  type NibRenderer,
  PENCIL,
} from "./nibs";

interface Tone {
  /** Middle of the band that passes, in hertz, and how narrow it is. */
  readonly frequency: number;
  readonly q: number;
  /** How much the sound flutters, from 0 to 1. */
  readonly rough: number;
  readonly volume: number;
}

interface Pen {
  readonly name: string;
  /** The name on its tag, for pens with a button of their own. */
  readonly short?: string;
  readonly draw: NibRenderer;
  readonly sound: Tone;
  readonly width: WidthBucket;
  /** The ink in which the pen grid shows it; without one, its own. */
  readonly sample?: string;
}

const tone = (frequency: number, q: number, rough: number, volume: number): Tone => ({
  frequency,
  q,
  rough,
  volume,
});
const BALL_PEN = tone(5200, 1.2, 0.25, 0.6);

const WRITING_PENS = {
  pen_smooth: { name: "Bút bi mượt", short: "Bút bi", draw: ballPen, sound: BALL_PEN, width: "pen_smooth" },
  pen_fineliner: {
    name: "Bút kim (nét đều)",
    draw: feltPen((lw) => Math.max(0.8, 0.6 * lw), 1),
    sound: tone(6200, 1.6, 0.2, 0.55),
    width: "pen_smooth",
  },
  pen_fountain: {
    name: "Bút máy thanh đậm",
    short: "Bút máy",
    draw: fromTwoPoints(broadNib(false)),
    sound: tone(4300, 1.1, 0.3, 0.6),
    width: "pen_fountain",
  },
  pen_calligraphy: {
    name: "Bút thư pháp",
    draw: fromTwoPoints(broadNib(true)),
    sound: tone(3900, 1, 0.35, 0.7),
    width: "pen_fountain",
  },
  pen_brush: {
    name: "Bút lông mềm",
    draw: fromTwoPoints(brush),
    sound: tone(1500, 0.6, 0.1, 0.45),
    width: "pen_smooth",
  },
  pen_pencil: {
    name: "Bút chì",
    draw: fromTwoPoints(dryNib(PENCIL)),
    sound: tone(3800, 0.9, 0.7, 1),
    width: "pen_smooth",
  },
  pen_crayon: {
    name: "Bút sáp màu",
    draw: fromTwoPoints(dryNib(CRAYON)),
    sound: tone(2200, 0.8, 0.8, 1),
    width: "pen_smooth",
  },
  pen_marker: {
    name: "Bút dạ (marker)",
    draw: feltPen((lw) => 2.4 * lw, 0.9),
    sound: tone(2600, 0.8, 0.2, 0.8),
    width: "pen_smooth",
  },
  pen_chalk: {
    name: "Phấn bảng",
    short: "Phấn / Lông",
    draw: dryNib(CHALK),
    sound: tone(4800, 1.4, 1, 1.2),
    width: "pen_chalk",
  },
  pen_highlighter: {
    name: "Bút dạ quang",
    short: "Dạ quang",
    draw: highlighter,
    sound: tone(2400, 0.8, 0.2, 0.7),
    width: "pen_highlighter",
  },
} satisfies Record<string, Pen>;

/** Brushes and effects, which only the apps offer. */
const EFFECT_PENS: Readonly<Record<string, Omit<Pen, "width">>> = {
  pen_gel: { name: "Bút gel bóng", draw: gel, sound: tone(5600, 1.3, 0.15, 0.5), sample: "#1d4ed8" },
  pen_ink: { name: "Bút lông mực tàu", draw: inkBrush, sound: tone(1500, 0.6, 0.15, 0.5) },
  pen_quill: { name: "Bút lông vũ", draw: quill, sound: tone(5000, 1.3, 0.5, 0.75) },
  pen_flat: { name: "Cọ dẹt", draw: flatBrush, sound: tone(1400, 0.5, 0.2, 0.5), sample: "#be123c" },
  pen_oil: { name: "Cọ sơn dầu", draw: oilBrush, sound: tone(1300, 0.5, 0.3, 0.55), sample: "#b45309" },
  pen_watercolor: {
    name: "Màu nước",
    draw: watercolour,
    sound: tone(1100, 0.5, 0.1, 0.4),
    sample: "#2563eb",
  },
  pen_airbrush: { name: "Bình xịt", draw: airbrush, sound: tone(7000, 0.4, 0.05, 0.6), sample: "#0f766e" },
  pen_charcoal: { name: "Than vẽ", draw: charcoal, sound: tone(2600, 0.7, 0.9, 1.1) },
  pen_sketch: { name: "Bút phác thảo", draw: sketch, sound: tone(3600, 0.9, 0.6, 0.9) },
  pen_dots: { name: "Bút chấm bi", draw: dots, sound: BALL_PEN },
  pen_double: { name: "Bút viền rỗng", draw: hollow, sound: BALL_PEN },
  pen_neon: { name: "Bút neon phát sáng", draw: neon, sound: BALL_PEN, sample: "#db2777" },
  pen_glitter: { name: "Bút kim tuyến", draw: glitter, sound: BALL_PEN, sample: "#7c3aed" },
  pen_rainbow: { name: "Bút cầu vồng", draw: rainbow, sound: BALL_PEN },
  pen_gradient: { name: "Bút chuyển màu", draw: gradient, sound: BALL_PEN, sample: "#7c3aed" },
};

export type PenRow = readonly [tool: string, name: string];
const rowsOf = (pens: Readonly<Record<string, Pick<Pen, "name">>>): readonly PenRow[] =>
  Object.entries(pens).map(([tool, { name }]) => [tool, name]);

/** The pens as the pen grid groups them. Strokes of pens that are not on offer are drawn all the same. */
export const PEN_SECTIONS: readonly (readonly [title: string, pens: readonly PenRow[]])[] = [
  ["Bút viết", rowsOf(WRITING_PENS)],
  ["Cọ và bút nghệ thuật", NATIVE ? rowsOf(EFFECT_PENS) : []],
];

export const PEN_LIST: readonly PenRow[] = PEN_SECTIONS.flatMap(([, pens]) => pens);

const PENS: ReadonlyMap<string, Omit<Pen, "width"> & Partial<Pick<Pen, "width">>> = new Map(
  Object.entries({ ...WRITING_PENS, ...EFFECT_PENS }),
);

export const isPen = (tool: string): boolean => tool.startsWith("pen_");
export const isMainPen = (tool: string): boolean => PENS.get(tool)?.short !== undefined;
export const penLabel = (tool: string): string | undefined => PENS.get(tool)?.name;

/** What a stroke is drawn and sounds with; of a pen that nobody knows, a ball pen's. */
export const penOf = (tool: string): Pick<Pen, "draw" | "sound" | "sample"> =>
  PENS.get(tool) ?? WRITING_PENS.pen_smooth;

interface PenTag {
  label: string;
  /** A press on it opens the pen grid. */
  clickable: boolean;
}

export function getPenTagInfo(nib: string): PenTag {
  const pen = PENS.get(nib);
  return pen?.short
    ? { label: pen.short, clickable: false }
    : { label: `${pen?.name ?? "Bút vẽ"} ▾`, clickable: true };
}

export const widthBucket = (tool: string): WidthBucket =>
  tool === "line_tool" ? tool : (PENS.get(tool)?.width ?? "pen_smooth");

// What other scripts of the page know of the effect pens.

export const TavExtraPens: Readonly<Record<string, NibRenderer>> = Object.fromEntries(
  Object.entries(EFFECT_PENS).map(([tool, { draw }]) => [tool, draw]),
);
export const TavExtraPenList = rowsOf(EFFECT_PENS);
export const TavExtraPenThumbColor: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(EFFECT_PENS).flatMap(([tool, { sample }]) => (sample ? [[tool, sample]] : [])),
);

declare global {
  interface Window {
    TavExtraPens?: typeof TavExtraPens;
    TavExtraPenList?: typeof TavExtraPenList;
    TavExtraPenThumbColor?: typeof TavExtraPenThumbColor;
  }
}
