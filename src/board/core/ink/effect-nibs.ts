/**
 * The nibs of the brushes and effect pens. Each draws a whole stroke anew from its points.
 * What looks random is a fixed function of the sample's place in the stroke, so that a stroke
 * looks the same in every frame, export and window.
 */
import { type Rgb, readHex } from "../../../common/color";
import { clamp } from "../../../common/number";
import { cross, lerp, scale, sub, type Vec2 } from "../../../common/vec2";
import { deviceScale } from "../marks";
import type { StrokePoint } from "../model";
import type { NibContext, NibRenderer } from "./nibs";
import { followCurve } from "./stroke-paths";

type Surface = CanvasRenderingContext2D;

interface Sample extends Vec2 {
  p?: number;
}

/** From 0 up to 1, always the same for the same sample and channel. */
function rnd(i: number, channel = 0): number {
  const value = Math.sin(12.9898 * i + 78.233 * channel) * 43758.5453;
  return value - Math.floor(value);
}

/** A shift to either side, by up to half of `size`. */
const jitter = (size: number, i: number, channel: number): number => (rnd(i, channel) - 0.5) * size;

const UNREADABLE: Rgb = [17, 24, 39];

export function hexRgb(color: string): Rgb {
  const known = readHex(color.trim());
  if (known) return known;
  const [r, g, b] = /^\s*rgba?\(/i.test(color) ? (color.match(/\d+(?:\.\d+)?/g) ?? []).map(Number) : [];
  return r === undefined || g === undefined || b === undefined ? UNREADABLE : [r, g, b];
}

const rgba = (color: string, alpha: number): string => `rgba(${hexRgb(color).join(", ")}, ${alpha})`;
const rgb = (channels: readonly number[]): string => `rgb(${channels.map(Math.round).join(", ")})`;
const lighten = (color: string, k: number): string => rgb(hexRgb(color).map((v) => v + (255 - v) * k));

/** Points farther apart than this many samples come from a damaged file. */
const MAX_SAMPLES = 4000;

/** The stroke with samples at most `step` apart. */
function dense(points: readonly StrokePoint[], step: number): Sample[] {
  const samples: Sample[] = points.slice(0, 1);
  for (let i = 1; i < points.length; i++) {
    const a = points[i - 1] as StrokePoint;
    const b = points[i] as StrokePoint;
    const count = clamp(Math.ceil(Math.hypot(b.x - a.x, b.y - a.y) / step), 1, MAX_SAMPLES);
    const [pa, pb] = [a.p ?? 0.55, b.p ?? 0.55];
    for (let k = 1; k <= count; k++) {
      const t = k / count;
      samples.push({ ...lerp(a, b, t), p: pa + (pb - pa) * t });
    }
  }
  return samples;
}

/** Samples of a line that shows its corners: they follow the smooth curve. */
const alongCurve = (points: readonly StrokePoint[], step: number): Sample[] =>
  dense(followCurve(points), step);

/** The length along the samples up to each of them. */
function lengths(samples: readonly Vec2[]): number[] {
  let sum = 0;
  return samples.map(({ x, y }, i) => {
    const before = samples[i - 1];
    if (before) sum += Math.hypot(x - before.x, y - before.y);
    return sum;
  });
}

/** Rises from 0 at the first sample to 1 and falls again towards the last. */
const taper = (i: number, count: number, share: number): number =>
  Math.min(1, i / count / share, (1 - i / count) / share);

/** The samples moved by a distance to the side, as seen along the stroke. */
const beside = (samples: readonly Vec2[], shift: number): Vec2[] =>
  samples.map((at, i) => {
    const from = samples[i - 1] ?? at;
    const to = samples[i + 1] ?? at;
    const [dx, dy] = [to.x - from.x, to.y - from.y];
    const length = Math.hypot(dx, dy) || 1;
    return { x: at.x - (dy / length) * shift, y: at.y + (dx / length) * shift };
  });

function setRound(ctx: Surface): void {
  ctx.lineCap = "round";
  ctx.lineJoin = "round";
}

/** Strokes the smooth line through the points. */
function smooth(
  ctx: Surface,
  { trace }: NibContext,
  points: readonly StrokePoint[],
  color: string,
  width: number,
): void {
  setRound(ctx);
  ctx.strokeStyle = color;
  ctx.lineWidth = width;
  trace(ctx, points);
  ctx.stroke();
}

function shifted(ctx: Surface, dx: number, dy: number, draw: () => void): void {
  ctx.save();
  ctx.translate(dx, dy);
  draw();
  ctx.restore();
}

function tracePolyline(ctx: Surface, points: readonly Vec2[]): void {
  ctx.beginPath();
  for (const { x, y } of points) ctx.lineTo(x, y);
}

/** Draws each piece between two samples by itself; `dress` sets its look. */
function pieces(ctx: Surface, samples: readonly Sample[], dress: (i: number, to: Sample) => void): void {
  ctx.lineCap = "round";
  for (let i = 1; i < samples.length; i++) {
    const to = samples[i] as Sample;
    dress(i, to);
    tracePolyline(ctx, [samples[i - 1] as Sample, to]);
    ctx.stroke();
  }
}

/** Fills the area that an edge sweeps; `edge` gives its end as seen from its middle. */
function sweep(ctx: Surface, samples: readonly Sample[], edge: (i: number, at: Sample) => Vec2): void {
  ctx.beginPath();
  for (let i = 1; i < samples.length; i++) {
    const [a, b] = [samples[i - 1] as Sample, samples[i] as Sample];
    // All quads wind the same way: their one fill has neither seams nor holes.
    const side = Math.sign(cross(edge(i, b), sub(b, a)));
    const [ea, eb] = [scale(edge(i - 1, a), side), scale(edge(i, b), side)];
    ctx.moveTo(a.x - ea.x, a.y - ea.y);
    ctx.lineTo(a.x + ea.x, a.y + ea.y);
    ctx.lineTo(b.x + eb.x, b.y + eb.y);
    ctx.lineTo(b.x - eb.x, b.y - eb.y);
  }
  ctx.fill();
}

const WHITE = "#ffffff";

export const gel: NibRenderer = (ctx, { points }, ink) => {
  const { color, lw } = ink;
  smooth(ctx, ink, points, color, 1.25 * lw);
  shifted(ctx, -0.2 * lw, -0.2 * lw, () =>
    smooth(ctx, ink, points, rgba(WHITE, 0.55), Math.max(0.5, 0.3 * lw)),
  );
};

export const inkBrush: NibRenderer = (ctx, { points }, { color, lw }) => {
  const samples = alongCurve(points, 1.6);
  ctx.strokeStyle = color;
  pieces(ctx, samples, (i, { p = 0.55 }) => {
    const width = lw * (0.4 + 2.6 * p) * (0.25 + 0.75 * taper(i, samples.length, 0.12));
    ctx.lineWidth = Math.max(0.3, width);
  });
};

const QUILL_EDGE: Vec2 = { x: Math.cos(-Math.PI / 6), y: Math.sin(-Math.PI / 6) };

export const quill: NibRenderer = (ctx, { points }, ink) => {
  const { color, lw } = ink;
  const samples = alongCurve(points, 1.6);
  ctx.fillStyle = color;
  sweep(ctx, samples, (i, { p = 0.5 }) => {
    const half = 0.9 * lw * taper(i, samples.length, 0.2) * (0.6 + p);
    return { x: QUILL_EDGE.x * half, y: QUILL_EDGE.y * half };
  });
  smooth(ctx, ink, points, color, 0.5);
};

/** Broad when moved sideways, thin when moved up or down. */
export const flatBrush: NibRenderer = (ctx, { points }, { color, lw }) => {
  ctx.fillStyle = color;
  ctx.globalAlpha = 0.92;
  sweep(ctx, alongCurve(points, 2), () => ({ x: 0, y: 2.2 * lw }));
};

export const oilBrush: NibRenderer = (ctx, { points }, { color, lw }) => {
  const samples = alongCurve(points, 2.5);
  if (samples.length < 2) return;
  ctx.lineWidth = 0.7 * lw;
  for (let bristle = 0; bristle < 7; bristle++) {
    ctx.strokeStyle = bristle % 2 ? color : lighten(color, 0.18);
    ctx.globalAlpha = 0.55 + 0.4 * rnd(bristle, 15);
    tracePolyline(ctx, beside(samples, (bristle / 6 - 0.5) * 3 * lw));
    ctx.stroke();
  }
};

export const watercolour: NibRenderer = (ctx, { points }, ink) => {
  const { color, lw } = ink;
  for (let wash = 0; wash < 4; wash++) {
    shifted(ctx, jitter(1.2 * lw, wash, 1), jitter(1.2 * lw, wash, 2), () =>
      smooth(ctx, ink, points, rgba(color, 0.13), (3.4 + 0.9 * wash) * lw),
    );
  }
  smooth(ctx, ink, points, rgba(color, 0.22), 2 * lw);
};

export const airbrush: NibRenderer = (ctx, { points }, { color, lw }) => {
  ctx.fillStyle = color;
  dense(points, 2).forEach(({ x, y, p = 0.5 }, i) => {
    for (let speck = 0; speck < 9; speck++) {
      const direction = 2 * Math.PI * rnd(i, speck);
      const distance = Math.sqrt(rnd(i, speck + 20)) * 4 * lw * (0.6 + 0.6 * p);
      ctx.globalAlpha = 0.18 + 0.3 * rnd(i, speck + 40);
      ctx.fillRect(x + Math.cos(direction) * distance, y + Math.sin(direction) * distance, 1.1, 1.1);
    }
  });
};

export const charcoal: NibRenderer = (ctx, { points }, ink) => {
  const { color, lw } = ink;
  for (let pass = 0; pass < 6; pass++) {
    ctx.globalAlpha = 0.18 + 0.22 * rnd(pass, 11);
    ctx.setLineDash([lw * (1 + 3 * rnd(pass, 13)), lw * (0.3 + rnd(pass, 14))]);
    shifted(ctx, jitter(1.6 * lw, pass, 9), jitter(1.6 * lw, pass, 10), () =>
      smooth(ctx, ink, points, color, lw * (0.6 + 0.9 * rnd(pass, 12))),
    );
  }
};

export const sketch: NibRenderer = (ctx, { points }, ink) => {
  const { color, lw } = ink;
  ctx.globalAlpha = 0.45;
  for (let pass = 0; pass < 4; pass++) {
    const moved = points.map((point, i) => ({
      ...point,
      x: point.x + jitter(1.3 * lw, i, 3 * pass + 30),
      y: point.y + jitter(1.3 * lw, i, 3 * pass + 31),
    }));
    smooth(ctx, ink, moved, color, Math.max(0.6, 0.4 * lw));
  }
};

/** Places along the stroke, `step` apart however close together its points were recorded. */
function spaced(points: readonly Vec2[], step: number): Vec2[] {
  const along = lengths(points);
  const places = points.slice(0, 1);
  for (let i = 1; i < points.length; i++) {
    const [from, to] = [along[i - 1] ?? 0, along[i] ?? 0];
    for (let at = places.length * step; at <= to && places.length < MAX_SAMPLES; at += step)
      places.push(lerp(points[i - 1] as Vec2, points[i] as Vec2, (at - from) / (to - from)));
  }
  return places;
}

export const dots: NibRenderer = (ctx, { points }, { color, lw }) => {
  ctx.fillStyle = color;
  for (const { x, y } of spaced(points, 2.8 * lw)) {
    ctx.beginPath();
    ctx.arc(x, y, 0.75 * lw, 0, 2 * Math.PI);
    ctx.fill();
  }
};

/** An outline around the stroke; what lies inside it shows through. */
export const hollow: NibRenderer = (ctx, { points }, { color, lw }) => {
  const samples = alongCurve(points, 2);
  const ends = [
    [samples[0], samples[1]],
    [samples.at(-1), samples.at(-2)],
  ] as const;
  const radius = 1.1 * lw;
  setRound(ctx);
  ctx.strokeStyle = color;
  ctx.lineWidth = Math.max(0.8, 0.45 * lw);
  for (const [end, neighbour] of ends) {
    if (!end || !neighbour) return;
    const out = Math.atan2(end.y - neighbour.y, end.x - neighbour.x);
    ctx.beginPath();
    ctx.arc(end.x, end.y, radius, out - Math.PI / 2, out + Math.PI / 2);
    ctx.stroke();
  }
  for (const side of [-radius, radius]) {
    tracePolyline(ctx, beside(samples, side));
    ctx.stroke();
  }
};

export const neon: NibRenderer = (ctx, { points }, ink) => {
  const { color, lw } = ink;
  ctx.shadowColor = color;
  ctx.shadowBlur = 5 * lw * deviceScale(ctx);
  smooth(ctx, ink, points, color, 1.6 * lw);
  ctx.stroke();
  ctx.shadowColor = "transparent";
  smooth(ctx, ink, points, rgba(WHITE, 0.85), Math.max(0.8, 0.55 * lw));
};

export const glitter: NibRenderer = (ctx, { points }, ink) => {
  const { color, lw } = ink;
  smooth(ctx, ink, points, color, 1.5 * lw);
  ctx.globalAlpha = 0.95;
  dense(points, 3).forEach((at, i) => {
    if (rnd(i, 3) < 0.55) return;
    const size = 0.8 + 1.8 * rnd(i, 4);
    const x = at.x + jitter(2.2 * lw, i, 5);
    const y = at.y + jitter(2.2 * lw, i, 6);
    ctx.fillStyle = rnd(i, 7) < 0.5 ? "#fff7c2" : rnd(i, 8) < 0.5 ? WHITE : lighten(color, 0.5);
    tracePolyline(ctx, [
      { x, y: y - 1.8 * size },
      { x: x + 0.5 * size, y },
      { x, y: y + 1.8 * size },
      { x: x - 0.5 * size, y },
    ]);
    ctx.fill();
  });
};

/** One turn of the colour wheel every 225 units, whatever the ink. */
export const rainbow: NibRenderer = (ctx, { points }, { lw }) => {
  const samples = alongCurve(points, 2.5);
  const along = lengths(samples);
  ctx.lineWidth = 1.4 * lw;
  pieces(ctx, samples, (i) => {
    ctx.strokeStyle = `hsl(${(1.6 * (along[i] ?? 0)) % 360}, 90%, 52%)`;
  });
};

export const gradient: NibRenderer = (ctx, { points }, { color, lw }) => {
  const samples = alongCurve(points, 2.5);
  const along = lengths(samples);
  const total = Math.max(1, along.at(-1) ?? 0);
  const start = hexRgb(color);
  const [r, g, b] = start;
  const end: Rgb = [255 - 0.3 * r, Math.min(255, 0.4 * g + 120), Math.min(255, 0.3 * b + 200)];
  ctx.lineWidth = 1.5 * lw;
  pieces(ctx, samples, (i) => {
    const t = (along[i] ?? 0) / total;
    ctx.strokeStyle = rgb(start.map((from, channel) => from + ((end[channel] ?? 0) - from) * t));
  });
};
