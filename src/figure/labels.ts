/**
 * Where the texts of a figure stand. A layer never writes one: it tells what the text belongs
 * to and where it may stand, and when all lines are drawn, each text takes the place that
 * costs least among lines, dots and the other texts.
 *
 * Places are those of the middle of the ink, in px.
 */
import { clamp } from "../common/number";
import type { Scene } from "./scene";
import { type Notes, type Piece, type TextStyle, textWidth, writeText } from "./surface";
import type { Box, CompiledFigure, ScreenPoint } from "./types";

interface Spot {
  readonly at: ScreenPoint;
  /** How much worse it is than the best one, before anything lies in the way. */
  readonly cost: number;
}

/** Half the width and height of a text's ink. */
type HalfSize = readonly [width: number, height: number];

/** Groups of places, the likeliest first; later ones are only asked for when the earlier are taken. */
export type Spots = (half: HalfSize) => Iterable<readonly Spot[]>;

export interface Label {
  readonly text: string;
  /** Where all of it finds no room, this will do. */
  readonly short?: string;
  readonly style: TextStyle;
  /** The dot or line end that it belongs to. */
  readonly at: ScreenPoint;
  readonly spots: Spots;
  /** Left out where it would lie on something. */
  readonly optional?: boolean;
}

/** By keys that are the same in the next drawing; what is told twice is written once. */
export type Labels = Map<string, Label>;

/** Capitals and digits reach from 0.40 em above the middle of their line to 0.26 em below. */
const INK_HEIGHT = 0.66;
const INK_ABOVE_MIDDLE = 0.07;
const sizeOf = ({ font }: TextStyle): number => Number(/([\d.]+)px/.exec(font)?.[1] ?? 12);

const COST = {
  onLine: 70,
  nearLine: 9,
  cutsLine: 42,
  behindLine: 35,
  onDot: 200,
  nearerToOther: 30,
  onText: 260,
  nearText: 12,
  outside: 300,
  moved: 30,
};
/** A text over dashes costs so much of that. */
const OVER_DASHES = 0.6;
/** So near to the middle of a line the halo of a text cuts it. */
const HALO = 3;
const THIN_HALO = 1;
const NEAR = { line: 3.5, text: 3 };
/** A place that costs no more is as good as free. */
const FREE = 8;
/** From here on an optional text would lie on something. */
const TAKEN = 0.4 * COST.onLine;
const ROUNDS = 4;

/** Among more texts or lines nobody reads them, and looking for room would take long. */
const MOST_LABELS = 120;
const MOST_PIECES = 6000;

// Where a text may stand

const DIRECTIONS = Array.from({ length: 24 }, (_, i): ScreenPoint => {
  const angle = (i * Math.PI) / 12;
  return [Math.cos(angle), Math.sin(angle)];
});
/** From a dot to the ink, with what each distance costs. */
const RINGS = [
  [7, 0],
  [9.5, 4],
  [12, 9],
  [14.5, 15],
  [17.5, 23],
  [21, 32],
] as const;
/** Texts may go farther, for want of room. */
const FAR_RINGS = [
  [24, 45],
  [33, 65],
  [44, 90],
  [58, 110],
] as const;
const WIDE = 16;
const COST_OF_TURNING = 6;

/** How far from the dot the middle of a text lies in a direction, so that its ink keeps `gap`. */
function reachOf([dx, dy]: ScreenPoint, [w, h]: HalfSize, gap: number): number {
  const [x, y] = [Math.abs(dx), Math.abs(dy)];
  // Beyond an upright or level edge of the box, else round its corner.
  if (x > 0 && ((w + gap) * y) / x <= h) return (w + gap) / x;
  if (y > 0 && ((h + gap) * x) / y <= w) return (h + gap) / y;
  const b = x * w + y * h;
  return b + Math.sqrt(Math.max(0, b * b - w * w - h * h + gap * gap));
}

/** Around a dot, at best towards `wish`. `clear` is what the dot needs more than its own size. */
export const around = ([x, y]: ScreenPoint, wish: ScreenPoint, clear = 0): Spots =>
  function* (half) {
    const [wx, wy] = wish;
    const size = Math.hypot(wx, wy) || 1;
    const spotAt = (direction: ScreenPoint, gap: number, cost: number): Spot => {
      const reach = reachOf(direction, half, gap + clear);
      const turn = Math.acos(clamp((direction[0] * wx + direction[1] * wy) / size, -1, 1));
      return {
        at: [x + reach * direction[0], y + reach * direction[1]],
        cost: cost + COST_OF_TURNING * turn,
      };
    };
    yield [spotAt([wx / size, wy / size], RINGS[0][0], 1)];
    for (const [gap, cost] of half[0] > WIDE ? [...RINGS, ...FAR_RINGS] : RINGS)
      yield DIRECTIONS.map((direction) => spotAt(direction, gap, cost));
  };

/** At one place, or as near to it as there is room. */
export const nudged = ([x, y]: ScreenPoint, steps: readonly number[] = [4, 8, 12, 17, 24]): Spots =>
  function* () {
    yield [{ at: [x, y], cost: 0 }];
    for (const step of steps)
      yield DIRECTIONS.flatMap(([dx, dy], i) =>
        i % 3 === 0 ? { at: [x + step * dx, y + step * dy] as const, cost: 1.5 * step } : [],
      );
  };

/** At one place, else at another one that will do, or near the first. */
export const eitherOf = (first: ScreenPoint, second: ScreenPoint): Spots =>
  function* (half) {
    yield [
      { at: first, cost: 0 },
      { at: second, cost: 6 },
    ];
    yield* nudged(first)(half);
  };

/** Where along a line a text stands beside it, the middle first. */
const SHARES = [0.5, 0.42, 0.58, 0.34, 0.66, 0.26, 0.74];
const LINE_GAP = 4.5;

/** Beside a line, at best on the side to which `better` points from it. */
export const beside = (a: ScreenPoint, b: ScreenPoint, better: ScreenPoint): Spots =>
  function* ([w, h]) {
    const [dx, dy] = [b[0] - a[0], b[1] - a[1]];
    const size = Math.hypot(dx, dy) || 1;
    const side = -dy * better[0] + dx * better[1] < 0 ? -1 : 1;
    const [nx, ny] = [(-side * dy) / size, (side * dx) / size];
    const reach = Math.abs(nx) * w + Math.abs(ny) * h + LINE_GAP;
    for (const [gap, cost] of [
      [0, 0],
      [6, 12],
      [14, 26],
    ] as const)
      yield SHARES.flatMap((share, i) =>
        [1, -1].map((turn): Spot => {
          const out = turn * (reach + gap);
          const at: ScreenPoint = [a[0] + share * dx + out * nx, a[1] + share * dy + out * ny];
          return { at, cost: cost + 2.5 * i + (turn < 0 ? 6 : 0) };
        }),
      );
  };

const BEYOND_CORNER = { gap: 8, cost: 30 };
/** On a ray, from `nearest` px on: the letter of an angle stays between its arms, unless these leave it no room at all. */
export const outward = ([x, y]: ScreenPoint, [dx, dy]: ScreenPoint, nearest: number): Spots =>
  function* (half) {
    const spotAt = (reach: number): Spot => ({
      at: [x + reach * dx, y + reach * dy],
      cost: 0.35 * (reach - nearest),
    });
    const first = Math.max(nearest, reachOf([dx, dy], half, 0));
    yield [spotAt(first)];
    yield Array.from({ length: 22 }, (_, i) => spotAt(first + 4 * (i + 1)));
    yield DIRECTIONS.map((direction) => {
      const reach = reachOf(direction, half, BEYOND_CORNER.gap);
      return { at: [x + reach * direction[0], y + reach * direction[1]], cost: BEYOND_CORNER.cost };
    });
  };

// Which place each text takes

type Rect = readonly [left: number, top: number, right: number, bottom: number];

const rectAround = ([x, y]: ScreenPoint, [w, h]: HalfSize, air = 0): Rect => [
  x - w - air,
  y - h - air,
  x + w + air,
  y + h + air,
];
const overlap = (a: Rect, b: Rect): boolean => a[0] < b[2] && b[0] < a[2] && a[1] < b[3] && b[1] < a[3];
const gapTo = ([x1, y1, x2, y2]: Rect, [x, y]: ScreenPoint): number =>
  Math.hypot(Math.max(x1 - x, 0, x - x2), Math.max(y1 - y, 0, y - y2));

/** How much of a piece lies inside a rectangle, in px; nothing for one that only passes by. */
function covered([x1, y1, x2, y2]: Piece, [left, top, right, bottom]: Rect): number {
  if ((x1 < left && x2 < left) || (x1 > right && x2 > right)) return 0;
  if ((y1 < top && y2 < top) || (y1 > bottom && y2 > bottom)) return 0;
  const [dx, dy] = [x2 - x1, y2 - y1];
  let [from, to] = [0, 1];
  const cut = (d: number, room: number): void => {
    if (d < 0) from = Math.max(from, room / d);
    else if (d > 0) to = Math.min(to, room / d);
    else if (room < 0) to = -1;
  };
  cut(-dx, x1 - left);
  cut(dx, right - x1);
  cut(-dy, y1 - top);
  cut(dy, bottom - y1);
  return from < to ? (to - from) * Math.hypot(dx, dy) : 0;
}

function cross([ax, ay]: ScreenPoint, [bx, by]: ScreenPoint, [cx, cy, dx, dy]: Piece): boolean {
  const side = (px: number, py: number, qx: number, qy: number, x: number, y: number): number =>
    (qx - px) * (y - py) - (qy - py) * (x - px);
  return (
    side(ax, ay, bx, by, cx, cy) * side(ax, ay, bx, by, dx, dy) < 0 &&
    side(cx, cy, dx, dy, ax, ay) * side(cx, cy, dx, dy, bx, by) < 0
  );
}

/** What a place costs for the lines, dots and edges there. */
function costAmong(
  { pieces, dashes, dots }: Notes,
  box: Box,
  label: Label,
  half: HalfSize,
  at: ScreenPoint,
): number {
  const ink = rectAround(at, half);
  let cost = 0;
  if (ink[0] < box.x + 1 || ink[1] < box.y + 1 || ink[2] > box.x + box.w - 1 || ink[3] > box.y + box.h - 1)
    cost += COST.outside;
  const own = gapTo(ink, label.at);
  for (const dot of dots) {
    const gap = gapTo(ink, dot.at);
    if (gap < dot.radius) cost += COST.onDot;
    else if (gap < own - 1 && Math.hypot(dot.at[0] - label.at[0], dot.at[1] - label.at[1]) > 2)
      cost += COST.nearerToOther;
  }
  const onto = (lines: readonly Piece[]) => costOnLines(lines, label, half, at);
  return cost + Math.max(onto(pieces), OVER_DASHES * onto(dashes));
}

function costOnLines(pieces: readonly Piece[], label: Label, half: HalfSize, at: ScreenPoint): number {
  if (pieces.length === 0) return 0;
  const ink = rectAround(at, half);
  const air = rectAround(at, half, NEAR.line);
  const halo = rectAround(at, half, HALO);
  const nearest: ScreenPoint = [clamp(label.at[0], ink[0], ink[2]), clamp(label.at[1], ink[1], ink[3])];
  const start: ScreenPoint = [(label.at[0] + nearest[0]) / 2, (label.at[1] + nearest[1]) / 2];
  let under = 0;
  let [isNear, isCut] = [false, false];
  let isBehind = false;
  const [left, top, right, bottom] = [
    Math.min(air[0], start[0]),
    Math.min(air[1], start[1]),
    Math.max(air[2], start[0]),
    Math.max(air[3], start[1]),
  ];
  for (const piece of pieces) {
    const [x1, y1, x2, y2] = piece;
    // Most lines are far away.
    if ((x1 < left && x2 < left) || (x1 > right && x2 > right)) continue;
    if ((y1 < top && y2 < top) || (y1 > bottom && y2 > bottom)) continue;
    under += covered(piece, ink);
    isNear ||= covered(piece, air) > 0;
    isCut ||= isNear && covered(piece, halo) > 0;
    isBehind ||= cross(start, nearest, piece);
  }
  const behind = isBehind ? COST.behindLine : 0;
  if (under > 0) return behind + COST.onLine * Math.min(1, 0.7 + under / 12);
  return behind + (isCut ? COST.cutsLine : isNear ? COST.nearLine : 0);
}

/** What lies so near to a text that any of its places could touch it. */
function notesNear({ pieces, dashes, dots }: Notes, [x, y]: ScreenPoint, [w, h]: HalfSize): Notes {
  const [reachX, reachY] = [2 * w + 70, 2 * h + 70];
  const isNear = ([x1, y1, x2, y2]: Piece) =>
    Math.min(x1, x2) < x + reachX &&
    Math.max(x1, x2) > x - reachX &&
    Math.min(y1, y2) < y + reachY &&
    Math.max(y1, y2) > y - reachY;
  return {
    pieces: pieces.filter(isNear),
    dashes: dashes.filter(isNear),
    dots: dots.filter(({ at }) => Math.abs(at[0] - x) < reachX && Math.abs(at[1] - y) < reachY),
  };
}

/** With what it costs for the lines there. */
interface Seat extends Spot {
  readonly among: number;
}

interface Choice {
  readonly label: Label;
  readonly half: HalfSize;
  readonly spots: readonly Seat[];
  place: Seat | null;
  /** What its place costs for the lines and other texts there. */
  unease: number;
}

function choiceOf(scene: Scene, notes: Notes, key: string, label: Label): Choice {
  const size = sizeOf(label.style);
  const half: HalfSize = [textWidth(scene.pen, label.text, label.style.font) / 2, (INK_HEIGHT / 2) * size];
  const near = notesNear(notes, label.at, half);
  const before = scene.overlays.names?.get(key);
  const spots: Seat[] = [];
  let least = Number.POSITIVE_INFINITY;
  for (const group of label.spots(half)) {
    for (const { at, cost } of group) {
      const away = before ? Math.hypot(at[0] - label.at[0] - before[0], at[1] - label.at[1] - before[1]) : 0;
      const among = costAmong(near, scene.box, label, half, at);
      spots.push({ at, among, cost: cost + among + COST.moved * Math.min(1, away / 12) });
      least = Math.min(least, among);
    }
    if (group.length > 1 && (least <= FREE || label.optional)) break;
  }
  return { label, half, spots, place: null, unease: 0 };
}

/** The cheapest place beside the texts that stand already. */
function settle(choice: Choice, others: readonly Choice[]): boolean {
  const taken = others.flatMap(({ place, half }) => (place ? [{ at: place.at, half }] : []));
  let best: Seat | null = null;
  let least = Number.POSITIVE_INFINITY;
  for (const spot of choice.spots) {
    let { cost } = spot;
    if (cost >= least) continue;
    const ink = rectAround(spot.at, choice.half);
    for (const { at, half } of taken) {
      if (overlap(ink, rectAround(at, half))) cost += COST.onText;
      else if (overlap(ink, rectAround(at, half, NEAR.text))) cost += COST.nearText;
      if (cost >= least) break;
    }
    if (cost < least) [best, least] = [spot, cost];
  }
  const place = choice.label.optional && least >= TAKEN ? null : best;
  const hasMoved = place !== choice.place;
  choice.place = place;
  choice.unease = place ? least - place.cost + place.among : 0;
  return hasMoved;
}

// A page draws its figures with every frame, mostly the same way

interface Placement {
  readonly frame: string;
  /** From what a text belongs to; null for those left out. */
  readonly offsets: Map<string, ScreenPoint | null>;
  /** Texts that lie on no line: a halo would only cut those beside them, and the tint of a face. */
  readonly bare: ReadonlySet<string>;
  readonly manner: Manner;
}
const placements = new WeakMap<CompiledFigure, Placement>();

/** Everything on which places depend but the figure itself. */
function frameOf({ pen, view, box, overlays }: Scene): string {
  const { scale, center, th, ph, mode3, figPan } = view;
  const font = textWidth(pen, "Mα8", "italic 600 20px serif");
  const studio = overlays.drawStudioGrid === true;
  return [box.w, box.h, scale, ...center, th, ph, mode3, ...figPan, studio, font].join(" ");
}

/** Whether the texts of this drawing stand where they stood in the last one. */
export const isPlaced = (scene: Scene): boolean =>
  !scene.overlays.names && placements.get(scene.figure)?.frame === frameOf(scene);

type Places = Omit<Placement, "frame">;

/** In which part of their size names are written, and whether those that can be are written short */
interface Manner {
  readonly size: number;
  readonly isShort: boolean;
  readonly cost: number;
}
const USUAL: Manner = { size: 1, isShort: false, cost: 0 };
/** In a crowded figure all names are written smaller or shorter, where that is worth it. */
const MANNERS: readonly Manner[] = [
  { size: 0.86, isShort: false, cost: 9 },
  { size: 0.74, isShort: false, cost: 26 },
  { size: 1, isShort: true, cost: 30 },
  { size: 0.86, isShort: true, cost: 36 },
];
/** Numbers are small already. */
const SMALL_PRINT = 16;

function inManner(whole: Label, { size, isShort }: Manner): Label {
  const label = isShort && whole.short ? { ...whole, text: whole.short } : whole;
  const { font } = label.style;
  if (size === 1 || sizeOf(label.style) < SMALL_PRINT) return label;
  const smaller = font.replace(/[\d.]+(?=px)/, (px) => String(size * Number(px)));
  return { ...label, style: { ...label.style, font: smaller } };
}

const offsetTo = ({ at }: Label, place: ScreenPoint): ScreenPoint => [place[0] - at[0], place[1] - at[1]];

function choosePlaces(scene: Scene, notes: Notes): Places {
  const entries = [...scene.labels];
  if (entries.length > MOST_LABELS || notes.pieces.length + notes.dashes.length > MOST_PIECES)
    return {
      offsets: new Map(entries.map(([key, label]) => [key, firstPlace(label)])),
      bare: new Set(),
      manner: USUAL,
    };
  // While a figure is turned its names keep their size.
  const known = scene.overlays.names && placements.get(scene.figure)?.manner;
  if (known) return placeAll(scene, notes, known);
  let best = placeAll(scene, notes, USUAL);
  for (const manner of MANNERS) {
    const isOther = !manner.isShort || entries.some(([, { short }]) => short);
    if (!isOther || best.cost <= manner.cost) continue;
    const places = placeAll(scene, notes, manner);
    if (places.cost < best.cost) best = places;
  }
  return best;
}

function firstPlace(label: Label): ScreenPoint | null {
  const half: HalfSize = [4 * label.text.length, (INK_HEIGHT / 2) * sizeOf(label.style)];
  for (const [spot] of label.spots(half)) if (spot) return offsetTo(label, spot.at);
  return null;
}

/** Where all texts stand that are written in one manner, and how uneasy they are there. */
function placeAll(scene: Scene, notes: Notes, manner: Manner): Places & { readonly cost: number } {
  const keys = [...scene.labels.keys()];
  const choices = [...scene.labels].map(([key, label]) =>
    choiceOf(scene, notes, key, inManner(label, manner)),
  );
  const inOrder = choices.toSorted((a, b) => Number(!!a.label.optional) - Number(!!b.label.optional));
  for (let round = 0; round < ROUNDS; round++) {
    const moved = inOrder.filter((choice) =>
      settle(
        choice,
        inOrder.filter((other) => other !== choice),
      ),
    );
    if (moved.length === 0) break;
  }
  const offsets = choices.map(
    ({ label, place }, i) => [keys[i]!, place && offsetTo(label, place.at)] as const,
  );
  // Beside a line they stand well enough.
  const cost = choices.reduce((sum, { unease }) => sum + Math.max(0, unease - COST.nearLine), manner.cost);
  const bare = choices.flatMap(({ half, place }, i) =>
    place && !isOnLine(notes, half, place.at) ? keys[i]! : [],
  );
  return { offsets: new Map(offsets), bare: new Set(bare), manner, cost };
}

/** Whether a text lies on a line */
function isOnLine({ pieces, dashes }: Notes, half: HalfSize, at: ScreenPoint): boolean {
  const ink = rectAround(at, half);
  return [pieces, dashes].some((lines) => lines.some((piece) => covered(piece, ink) > 0));
}

/** Writes all texts that the layers have asked for. */
export function writeLabels(scene: Scene): void {
  const { pen, labels, overlays, figure } = scene;
  const places = pen.notes ? choosePlaces(scene, pen.notes) : placements.get(figure);
  if (pen.notes && places && !overlays.names) placements.set(figure, { frame: frameOf(scene), ...places });
  pen.notes = null;
  overlays.names?.clear();
  for (const [key, label] of labels) {
    const offset = places?.offsets.get(key);
    if (!offset) continue;
    const { text, style, at } = inManner(label, places!.manner);
    const halo = places!.bare.has(key) && style.halo ? { ...style.halo, width: THIN_HALO } : style.halo;
    const [x, y] = [at[0] + offset[0], at[1] + offset[1]];
    writeText(pen, text, [x, y + INK_ABOVE_MIDDLE * sizeOf(style)], { ...style, halo, align: "center" });
    overlays.names?.set(key, offset);
  }
}
