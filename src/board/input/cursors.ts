/**
 * The mouse cursors for writing: small pens whose nib tip is the writing point. The pictures
 * are 40 pixels wide and drawn when they are first needed.
 */
import { el } from "../../common/el";
import { readText, writeText } from "../../common/storage";

const SIZE = 40;
const SETTING = "zvPenCursor";

type Hotspot = readonly [x: number, y: number];

/**
 * Callers know a cursor by its `id`, which is also what the storage keeps. Its `url` is called
 * through `pictureOf`, so a picture is made once and not at every change of cursor.
 */
export interface PenCursor {
  id: string;
  name: string;
  /** The picture as a data URL; the system's own cursor has none. */
  url(): string | undefined;
  /** The writing point, in pixels of the picture. */
  hot: Hotspot;
}

/**
 * The encoding is needed: a bare "#" of a colour would end the data as a URL fragment, and a bare
 * double quote would close the `url("...")` that `css` puts around it.
 */
const svgUrl = (inside: string): string =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}">${inside}</svg>`,
  )}`;

const shape = (path: string, fill: string): string => `<path d="${path}" fill="${fill}"/>`;
/**
 * The opacity of 1 is written out because a line inside the group of `pen` would otherwise inherit
 * its 0.35 and look washed out.
 */
const line = (path: string, color: string, width: number): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${width}" stroke-opacity="1"/>`;

/**
 * Each of the four nibs starts its path at (3, 3), the point that `TIP` names. A nib that starts
 * elsewhere would write beside its own tip.
 */
const BALL = `${shape("M3 3L12.5 6.5L6.5 12.5z", "#c9ced6")}<circle cx="3.6" cy="3.6" r="1.4" fill="#1f2937"/>`;
const LEAD = shape("M3 3L12.5 7.5L7.5 12.5z", "#f2c79b") + shape("M3 3L6.2 4.6L4.6 6.2z", "#333333");
const GOLD_NIB = shape("M3 3L13 6.5L11 11L6.5 13z", "#d4a017") + line("M3 3L9.5 9.5", "#1f2937", 0.9);
const TUFT = shape("M3 3C6 5 10 7 12.5 9.5L9.5 12.5C7 10 5 6 3 3z", "#111827");

interface PenLook {
  nib: string;
  body: string;
  cap: string;
  band: string;
  /** Drawn on top, without the thin outline of the pen. */
  extra?: string;
}

/** A pen that lies at 45° with its tip at (3, 3). */
function pen({ nib, body, cap, band, extra = "" }: PenLook): () => string {
  // SVG paints in this order, so the band and the cap cover the body where they overlap it.
  const parts =
    nib +
    shape("M11.5 6.5L34 29L29 34L6.5 11.5z", body) +
    line("M11 15L15 11", band, 2.6) +
    shape("M29 24L38 33Q39 37 35 38L24 29z", cap);
  // The group hands its thin dark outline to the shapes, which set no stroke themselves. `extra`
  // stands outside the group and gets none. Only the encoding waits until the picture is asked
  // for.
  return () => svgUrl(`<g stroke="#000000" stroke-opacity="0.35" stroke-width="0.6">${parts}</g>${extra}`);
}

/**
 * A star with four points. Each curve has the centre as its control point, which bends the sides
 * inwards. For (30, 8) with r = 5 the points are (30, 3), (35, 8), (30, 13) and (25, 8).
 */
const sparkle = (x: number, y: number, r: number, color: string): string =>
  shape(
    `M${x} ${y - r}Q${x} ${y} ${x + r} ${y}Q${x} ${y} ${x} ${y + r}Q${x} ${y} ${x - r} ${y}Q${x} ${y} ${x} ${y - r}z`,
    color,
  );

const SPARKLES =
  sparkle(30, 8, 5, "#f6c344") + sparkle(36, 18, 3.5, "#f6c344") + sparkle(20, 4, 3.5, "#c084fc");

/**
 * The arrow's corner at (3, 3) is the writing point. The small golden nib is only decoration: it
 * is drawn upright around its own origin, then turned 45° to the left and moved to (22, 22).
 */
const arrow = (): string =>
  svgUrl(
    '<path d="M3 3V26L9 20L13 29L17 27L13 18H21z" fill="#ffffff" stroke="#1f2937" stroke-width="1.6" stroke-linejoin="round"/>' +
      '<g transform="translate(22 22) rotate(-45)">' +
      shape("M-2 5H2V12H-2z", "#17624f") +
      '<path d="M0 -9L4 0L2 9H-2L-4 0z" fill="#f6c344" stroke="#7a5b12"/>' +
      `${line("M0 -9V0", "#7a5b12", 0.8)}<circle r="1.2" fill="#7a5b12"/></g>`,
  );

/** The writing hand as this system's emoji font has it. */
function hand(): string | undefined {
  const canvas = el("canvas", { width: SIZE, height: SIZE });
  const ctx = canvas.getContext("2d");
  // Without a 2D context there is no picture, and `css` falls back to the crosshair.
  if (!ctx) return undefined;
  ctx.font = `${SIZE - 6}px "Apple Color Emoji", "Segoe UI Emoji", "Noto Color Emoji", sans-serif`;
  ctx.textAlign = "center";
  ctx.textBaseline = "middle";
  ctx.fillText("✍️", 20, 22);
  return canvas.toDataURL("image/png");
}

const TIP: Hotspot = [3, 3];

/**
 * Has a name of its own because it serves twice outside the list: as the choice when nothing is
 * stored, and in `css` when the current id is not in the list.
 */
const EMERALD: PenCursor = {
  id: "emerald",
  name: "Bút ngọc lục bảo",
  url: pen({ nib: GOLD_NIB, body: "#047857", cap: "#064e3b", band: "#f6c344" }),
  hot: TIP,
};

const LIST: readonly PenCursor[] = [
  { id: "hand", name: "Bàn tay cầm bút", url: hand, hot: [6, 33] },
  {
    id: "ballpen",
    name: "Bút bi xanh",
    url: pen({ nib: BALL, body: "#1d4ed8", cap: "#1e3a8a", band: "#f6c344" }),
    hot: TIP,
  },
  {
    id: "pencil",
    name: "Bút chì",
    url: pen({ nib: LEAD, body: "#facc15", cap: "#f472b6", band: "#9ca3af" }),
    hot: TIP,
  },
  {
    id: "brush",
    name: "Bút lông",
    url: pen({ nib: TUFT, body: "#92400e", cap: "#451a03", band: "#d1d5db" }),
    hot: TIP,
  },
  { id: "arrow", name: "Mũi tên ngòi bút", url: arrow, hot: TIP },
  {
    id: "magic",
    name: "Bút phép thuật",
    url: pen({ nib: BALL, body: "#7c3aed", cap: "#4c1d95", band: "#f6c344", extra: SPARKLES }),
    hot: TIP,
  },
  EMERALD,
  { id: "system", name: "Mặc định của máy", url: () => undefined, hot: [0, 0] },
];

/**
 * Read once, when the module loads. The id is not checked here; `css` deals with an unknown one.
 */
let current = readText(SETTING) ?? EMERALD.id;

const pictures = new Map<string, string | undefined>();

function pictureOf({ id, url }: PenCursor): string | undefined {
  // Asks `has` and not for the value: `undefined` is a valid result, and a cursor without a
  // picture would otherwise be tried anew each time.
  if (!pictures.has(id)) pictures.set(id, url());
  return pictures.get(id);
}

export const TavCursors = {
  LIST,
  get: (): string => current,
  /** The cursor as a style value; the crosshair stands in for a missing picture. */
  css(): string {
    const cursor = LIST.find(({ id }) => id === current) ?? EMERALD;
    const picture = pictureOf(cursor);
    // For a pen this gives `url("data:...") 3 3, crosshair`. CSS demands a keyword after the
    // picture, and the browser uses it when it can't show the picture.
    return picture ? `url("${picture}") ${cursor.hot.join(" ")}, crosshair` : "crosshair";
  },
  // Leaves the current choice alone. An unknown id gives `undefined`, as does a cursor without a
  // picture.
  preview(id: string): string | undefined {
    const cursor = LIST.find((other) => other.id === id);
    return cursor && pictureOf(cursor);
  },
  // Sends no signal: the new choice shows once someone reads `css` again.
  set(id: string): void {
    current = id;
    writeText(SETTING, id);
  },
};

declare global {
  interface Window {
    TavCursors?: typeof TavCursors;
  }
}
