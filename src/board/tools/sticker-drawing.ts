/**
 * Stickers drawn as pictures, two to three times as large as they lie on the page. All
 * places and sizes are pixels of the picture.
 */
import { el } from "../../common/el";
import { normVN } from "../core/fonts";
import { brightness, isLight } from "../core/style";

/**
 * These names are the keys of the drawing tables below. As the tables are full Records, a new name
 * does not compile until it has its drawing.
 */
export type MarkType = "check" | "cross" | "star" | "arrow" | "circle" | "heart" | "zv";
export type WashiPattern = "stripe" | "dots" | "grid" | "heart" | "star" | "zigzag" | "plain";
export type BubbleType = "speech" | "think" | "shout";

interface Written {
  text: string;
  color: string;
}

/**
 * The kind decides which other fields exist; drawSticker narrows by it.
 */
export type StickerItem =
  | { kind: "emoji"; ch: string }
  | ({ kind: "label" | "math" | "grade" | "ribbon" | "badge" | "note" } & Written)
  | ({ kind: "bubble"; type: BubbleType } & Written)
  | { kind: "mark"; type: MarkType; color: string }
  | { kind: "washi"; pat: WashiPattern; color: string };

export interface StickerPicture {
  /** A PNG data URL. */
  url: string;
  /** Width on the page, in page units. */
  w: number;
}

/**
 * Short names for the canvas context and for a place given as a pair.
 */
type Surface = CanvasRenderingContext2D;
type Point = readonly [x: number, y: number];

const EMOJI = '"Apple Color Emoji", "Segoe UI Emoji", "Noto Color Emoji", sans-serif';
const LABEL = 'Nunito, "Segoe UI", Arial, sans-serif';
const SCRIPT = '"Dancing Script", Lora, "Times New Roman", serif';
const SERIF = '"Times New Roman", serif';

/**
 * Used both for measuring and for writing. The two must agree, or the text would not fit the
 * picture sized for it.
 */
const LABEL_FONT = `bold 52px ${LABEL}`;
const BUBBLE_FONT = `800 44px ${LABEL}`;
const RIBBON_FONT = `800 46px ${LABEL}`;

/** The fonts that must be there before a sticker looks as it should. */
export const STICKER_FONTS = ["bold 52px Nunito", "900 44px Nunito", 'bold 80px "Dancing Script"'];

const DARK = "#1f2937";
const WHITE = "#ffffff";
/** Own stickers come in every colour, and must be readable in all of them. */
const inkOn = (color: string): string => (isLight(color) ? DARK : WHITE);
/**
 * For text on a white ground: a colour brighter than 200 would hardly show there and gives way to
 * the dark ink.
 */
const inkOnWhite = (color: string): string => (brightness(color) > 200 ? DARK : color);

const white = (alpha: number): string => `rgba(255, 255, 255, ${alpha})`;
const black = (alpha: number): string => `rgba(0, 0, 0, ${alpha})`;

/**
 * Makes one fresh canvas per sticker, so a drawing may leave clips, turns and styles behind. The
 * width and height are pixels, w is the width on the page: 240 px for 84 units is nearly three
 * pixels per unit. Text is centred on its place unless a drawing changes that.
 */
function paint(width: number, height: number, w: number, draw: (ctx: Surface) => void): StickerPicture {
  const canvas = el("canvas", { width, height });
  const ctx = canvas.getContext("2d");
  if (!ctx) throw new Error("no 2D drawing surface");
  ctx.textAlign = "center";
  ctx.textBaseline = "middle";
  ctx.lineJoin = "round";
  draw(ctx);
  return { url: canvas.toDataURL("image/png"), w };
}

/**
 * Measures on a canvas of its own, because the size of the picture must be known before its canvas
 * is made. Without a context it gives 0, and paint then throws.
 */
function textWidth(font: string, text: string): number {
  const ctx = el("canvas", { width: 1, height: 1 }).getContext("2d");
  if (!ctx) return 0;
  ctx.font = font;
  return ctx.measureText(text).width;
}

/** Writes a text around a place; one that is wider than its room is written smaller. */
function write(
  ctx: Surface,
  text: string,
  [x, y]: Point,
  look: { font: string; color: string; room?: number },
): void {
  ctx.save();
  ctx.font = look.font;
  ctx.fillStyle = look.color;
  // Moving the origin to the place first makes the scaling shrink the text around that place, so
  // it stays centred there.
  ctx.translate(x, y);
  // Text 200 px wide in a room of 150 gets a factor of 0.75; text of 100 px stays at 1, as nothing
  // is enlarged. Without a room the factor is 1.
  const k = Math.min(1, (look.room ?? Number.POSITIVE_INFINITY) / (ctx.measureText(text).width || 1));
  ctx.scale(k, k);
  ctx.fillText(text, 0, 0);
  ctx.restore();
}

/** The first shape of a sticker throws a soft shadow. */
function withShadow(ctx: Surface, alpha: number, blur: number, offset: number, draw: () => void): void {
  ctx.save();
  ctx.shadowColor = black(alpha);
  ctx.shadowBlur = blur;
  ctx.shadowOffsetY = offset;
  draw();
  // Ends the shadow together with the saved state, so that the shapes painted next throw none.
  ctx.restore();
}

function polygon(points: readonly Point[]): Path2D {
  const path = new Path2D();
  // On an empty path the first lineTo only sets the starting point, so no moveTo is needed.
  for (const [x, y] of points) path.lineTo(x, y);
  path.closePath();
  return path;
}

/**
 * An open line in the width, colour and dashes that the context has at the moment; the caller sets
 * them first.
 */
function polyline(ctx: Surface, points: readonly Point[]): void {
  ctx.beginPath();
  for (const [x, y] of points) ctx.lineTo(x, y);
  ctx.stroke();
}

/**
 * With one radius it is a circle.
 */
function ellipse(x: number, y: number, rx: number, ry = rx): Path2D {
  const path = new Path2D();
  path.ellipse(x, y, rx, ry, 0, 0, 2 * Math.PI);
  return path;
}

function roundRect(x: number, y: number, w: number, h: number, r: number): Path2D {
  const path = new Path2D();
  path.roundRect(x, y, w, h, r);
  return path;
}

/**
 * The colour stays set on the context afterwards, so later code must not count on an earlier
 * fillStyle.
 */
function fill(ctx: Surface, path: Path2D, color: string): void {
  ctx.fillStyle = color;
  ctx.fill(path);
}

function outline(ctx: Surface, path: Path2D, color: string, width: number): void {
  ctx.strokeStyle = color;
  ctx.lineWidth = width;
  ctx.stroke(path);
}

/** Points around a centre from an angle on; every second one lies nearer to it. */
function rays(
  [cx, cy]: Point,
  count: number,
  [rx, ry]: readonly [number, number],
  inner: number,
  from = 0,
): Point[] {
  // Angle 0 points right and the points run clockwise, as y grows downwards. The count must be
  // even for long and short points to alternate all the way round: 10 points make a star with five
  // tips. The odd ones are pulled in by the factor inner on both axes.
  return Array.from({ length: count }, (_, i) => {
    const angle = from + (2 * Math.PI * i) / count;
    const k = i % 2 ? inner : 1;
    return [cx + Math.cos(angle) * rx * k, cy + Math.sin(angle) * ry * k];
  });
}

const drawEmoji = (ch: string): StickerPicture =>
  paint(240, 240, 84, (ctx) => write(ctx, ch, [120, 132], { font: `190px ${EMOJI}`, color: DARK }));

function drawLabel({ text, color }: Written): StickerPicture {
  // 46 px are left on either side of the text. A text of 200 px gives a picture of 292 px and, at
  // 2.4 px per unit, about 122 units on the page. The fixed ratio keeps the letters of short and
  // long labels equally large.
  const width = Math.ceil(textWidth(LABEL_FONT, text) + 92);
  return paint(width, 112, width / 2.4, (ctx) => {
    withShadow(ctx, 0.22, 10, 4, () => fill(ctx, roundRect(8, 8, width - 16, 90, 22), color));
    // The dashes stay on for the rest of this picture, which does no harm to the text, as it is
    // filled and not stroked.
    ctx.setLineDash([9, 7]);
    outline(ctx, roundRect(17, 17, width - 34, 72, 16), white(0.55), 3);
    write(ctx, text, [width / 2, 55], { font: LABEL_FONT, color: inkOn(color) });
  });
}

/** By the number of characters. */
const coinTextSize = (text: string): number => [112, 112, 88, 66, 52][[...text].length] ?? 36;

/**
 * What distinguishes a maths coin from a grade: the colours of disc, ring and ink, and the font
 * families without a size.
 */
interface CoinLook {
  disc: string;
  ring: string;
  ringWidth: number;
  ink: string;
  face: string;
}

/**
 * The size is first chosen by the number of characters, then the room shrinks what is still too
 * wide. The ring has radius 80, so with the widest line of 9 px its inner sides are 151 px apart,
 * just more than the room of 150.
 */
function drawCoin(text: string, { disc, ring, ringWidth, ink, face }: CoinLook): StickerPicture {
  return paint(220, 220, 78, (ctx) => {
    withShadow(ctx, 0.22, 12, 5, () => fill(ctx, ellipse(110, 106, 92), disc));
    outline(ctx, ellipse(110, 106, 80), ring, ringWidth);
    const font = `bold ${coinTextSize(text)}px ${face}`;
    write(ctx, text, [110, 112], { font, color: ink, room: 150 });
  });
}

const drawMaths = ({ text, color }: Written): StickerPicture =>
  drawCoin(text, { disc: color, ring: white(0.7), ringWidth: 5, ink: inkOn(color), face: SERIF });

/**
 * The reverse of the maths coin: white disc, coloured ring and text.
 */
const drawGrade = ({ text, color }: Written): StickerPicture =>
  drawCoin(text, { disc: WHITE, ring: color, ringWidth: 9, ink: color, face: SCRIPT });

/**
 * The patterns paint in the half-transparent white that drawWashi has set, and may run past the
 * edges because the strip is already the clip.
 */
const WASHI_PATTERNS: Record<WashiPattern, (ctx: Surface) => void> = {
  stripe(ctx) {
    ctx.lineWidth = 8;
    // Each stripe leans 110 px to the right over the full height, so the row must start well left
    // of the picture to fill its lower left corner too.
    for (let x = -120; x < 460; x += 34)
      polyline(ctx, [
        [x, 110],
        [x + 110, 0],
      ]);
  },
  dots(ctx) {
    [20, 50, 80].forEach((y, row) => {
      // Rows start at 35, 20 and 35: the middle one is shifted by 15, half the distance between
      // dots.
      for (let x = row % 2 ? 20 : 35; x < 440; x += 30) ctx.fill(ellipse(x, y, 6));
    });
  },
  grid(ctx) {
    ctx.lineWidth = 3;
    // One counter serves both directions; horizontal lines below 110 fall outside the picture.
    for (let at = 0; at < 440; at += 22) {
      polyline(ctx, [
        [at, 0],
        [at, 110],
      ]);
      polyline(ctx, [
        [0, at],
        [440, at],
      ]);
    }
  },
  heart: (ctx) => scatter(ctx, "♥"),
  star: (ctx) => scatter(ctx, "★"),
  zigzag(ctx) {
    ctx.lineWidth = 6;
    polyline(
      ctx,
      Array.from({ length: 21 }, (_, i) => [22 * i, i % 2 ? 40 : 70]),
    );
  },
  plain() {},
};

/**
 * Signs alternate between heights 39 and 71. The alpha multiplies with the half-transparent white,
 * and is not put back because nothing is painted after the pattern.
 */
function scatter(ctx: Surface, sign: string): void {
  ctx.globalAlpha = 0.85;
  for (let x = 40, side = -1; x < 440; x += 62, side = -side)
    write(ctx, sign, [x, 55 + 16 * side], { font: `34px ${EMOJI}`, color: white(0.5) });
}

/** A torn end: up or down along the strip, in teeth of 9 px. */
const tear = (from: number, step: number, [first, second]: Point): Point[] =>
  Array.from({ length: 11 }, (_, i) => [i % 2 ? second : first, from + step * i]);

function drawWashi(pattern: WashiPattern, color: string): StickerPicture {
  // Goes round the strip clockwise from the upper edge's point (14, 8): no, see the tears.
  const strip = polygon([[14, 8], ...tear(8, 9, [6, 16]), [426, 102], ...tear(102, -9, [434, 424])]);
  return paint(440, 110, 170, (ctx) => {
    // Only the strip itself lets the page shine through at 0.88; the alpha is back at 1 before the
    // pattern, which brings its own transparency.
    ctx.globalAlpha = 0.88;
    fill(ctx, strip, color);
    ctx.globalAlpha = 1;
    // Must come after the strip is filled and before the pattern, which would otherwise paint
    // beyond the torn ends.
    ctx.clip(strip);
    ctx.fillStyle = white(0.5);
    ctx.strokeStyle = white(0.5);
    WASHI_PATTERNS[pattern](ctx);
  });
}

function drawNote({ text, color }: Written): StickerPicture {
  return paint(260, 260, 120, (ctx) => {
    // With the origin in the middle the sheet turns about its own centre, by 0.04 radians or a
    // good two degrees anticlockwise. All places below count from that centre, so the edges lie at
    // -108 and 108.
    ctx.translate(130, 130);
    ctx.rotate(-0.04);
    const sheet = polygon([
      [-108, -108],
      [108, -108],
      [108, 80],
      [80, 108],
      [-108, 108],
    ]);
    // The sheet lacks its lower right corner; this triangle lies on the inner side of the cut and
    // is darkened to look folded over.
    const fold = polygon([
      [108, 80],
      [80, 80],
      [80, 108],
    ]);
    withShadow(ctx, 0.25, 16, 8, () => fill(ctx, sheet, color));
    fill(ctx, fold, black(0.1));
    ctx.fillStyle = white(0.55);
    // A pale strip from -122 to -96, across the upper edge at -108, so part of it sticks out above
    // the sheet.
    ctx.fillRect(-36, -122, 72, 26);
    ctx.strokeStyle = black(0.08);
    ctx.lineWidth = 2;
    for (const y of [-40, -10, 20, 50, 80])
      polyline(ctx, [
        [-92, y],
        [92, y],
      ]);
    // The heading stands on its baseline 22 px above the first ruled line. Its room of 196 px
    // leaves 10 px on either side of the 216 px sheet.
    ctx.textBaseline = "alphabetic";
    write(ctx, text, [0, -62], {
      font: `bold 40px ${SCRIPT}`,
      color: isLight(color) ? "#334155" : WHITE,
      room: 196,
    });
  });
}

/** The parts of a bubble from the back to the front, for its width. */
const BUBBLES: Record<BubbleType, (width: number) => Path2D[]> = {
  // The tail begins at 150 and the body ends at 156, so the two overlap and leave no gap.
  speech: (width) => [
    roundRect(8, 8, width - 16, 148, 40),
    polygon([
      [0.28 * width, 150],
      [0.2 * width, 200],
      [0.42 * width, 152],
    ]),
  ],
  think: (width) => [
    ellipse(width / 2, 84, width / 2 - 12, 70),
    ellipse(0.3 * width, 168, 15),
    ellipse(0.22 * width, 192, 9),
  ],
  // 18 points make nine spikes; the valleys lie at 0.78 of the radius.
  shout: (width) => [polygon(rays([width / 2, 90], 18, [width / 2 - 8, 78], 0.78))],
};

function drawBubble(type: BubbleType, { text, color }: Written): StickerPicture {
  // Texts narrower than 120 px count as 120, so no bubble is narrower than 240 px: a text of 80 px
  // gives 240, one of 200 px gives 320.
  const width = Math.ceil(Math.max(120, textWidth(BUBBLE_FONT, text)) + 120);
  return paint(width, 210, width / 2.6, (ctx) => {
    // Each part is filled and outlined before the next, so a later part covers the outline of an
    // earlier one where they overlap.
    for (const part of BUBBLES[type](width)) {
      fill(ctx, part, color);
      outline(ctx, part, DARK, 6);
    }
    // The tail opens into the bubble.
    if (type === "speech") {
      // The tail's filling has already covered the body's outline; this patch removes the tail's
      // own upper edge, which runs from 150 to 152. It reaches a little past both ends of that
      // edge, from 0.27 to 0.43 of the width.
      ctx.fillStyle = color;
      ctx.fillRect(0.27 * width, 146, 0.16 * width, 10);
    }
    write(ctx, text, [width / 2, type === "speech" ? 84 : 88], { font: BUBBLE_FONT, color: inkOn(color) });
  });
}

function drawRibbon({ text, color }: Written): StickerPicture {
  // The front band is 88 px narrower than the picture, so of the 170 px added to the text 41
  // remain on either side of it within the band.
  const width = Math.ceil(textWidth(RIBBON_FONT, text) + 170);
  const tail: readonly Point[] = [
    [0, 30],
    [70, 30],
    [70, 100],
    [0, 100],
    [26, 65],
  ];
  return paint(width, 130, width / 2.6, (ctx) => {
    // The right end is the left one mirrored in the picture's width. Both come before the band,
    // which covers their inner parts from 44 to 70 px.
    for (const end of [tail, tail.map(([x, y]): Point => [width - x, y])]) {
      fill(ctx, polygon(end), color);
      // A second coat of thin black darkens the ends against the band, whatever the sticker's
      // colour.
      fill(ctx, polygon(end), black(0.28));
    }
    withShadow(ctx, 0.25, 8, 3, () => {
      ctx.fillStyle = color;
      ctx.fillRect(44, 12, width - 88, 84);
    });
    write(ctx, text, [width / 2, 56], { font: RIBBON_FONT, color: inkOn(color) });
  });
}

/**
 * Counts code points, so a sign outside the basic plane counts once. "100%" has four and gets 44
 * px, "Top 1" five and 34 px, "Siêu sao" more than six and 27 px.
 */
function badgeTextSize(text: string): number {
  const { length } = [...text];
  if (length <= 4) return 44;
  return length <= 6 ? 34 : 27;
}

function drawBadge({ text, color }: Written): StickerPicture {
  const tail: readonly Point[] = [
    [70, 150],
    [40, 270],
    [80, 245],
    [110, 275],
    [120, 160],
  ];
  // Painted from the back to the front: the two tails, the rosette over their upper ends, the
  // white disc, the ring and the writing.
  return paint(240, 280, 80, (ctx) => {
    ctx.globalAlpha = 0.85;
    fill(ctx, polygon(tail), color);
    fill(ctx, polygon(tail.map(([x, y]): Point => [240 - x, y])), color);
    ctx.globalAlpha = 1;
    // 24 points give twelve teeth, with tips 104 px and valleys 92 px from the centre. The white
    // disc of radius 74 stays well inside the valleys.
    const rosette = polygon(rays([120, 112], 24, [104, 104], 92 / 104));
    withShadow(ctx, 0.25, 12, 5, () => fill(ctx, rosette, color));
    fill(ctx, ellipse(120, 112, 74), WHITE);
    outline(ctx, ellipse(120, 112, 64), color, 5);
    write(ctx, text, [120, 118], {
      font: `900 ${badgeTextSize(text)}px ${LABEL}`,
      color: inkOnWhite(color),
      room: 116,
    });
    write(ctx, "★", [120, 74], { font: `28px ${EMOJI}`, color });
  });
}

/**
 * Each drawing starts with the round, 22 px wide stroke in the mark's colour that drawMark has
 * set. Those that only stroke need no colour of their own; the filled ones take it as an argument
 * or bring fixed colours.
 */
const MARKS: Record<MarkType, (ctx: Surface, color: string) => void> = {
  check(ctx) {
    polyline(ctx, [
      [40, 116],
      [92, 168],
      [184, 56],
    ]);
  },
  cross(ctx) {
    ctx.stroke(new Path2D("M52 52L168 168M168 52L52 168"));
  },
  circle(ctx) {
    ctx.lineWidth = 10;
    ctx.beginPath();
    // Tilted slightly and stopped about 0.04 radians short of a full turn. The gap is smaller than
    // the 10 px line is wide.
    ctx.ellipse(110, 110, 92, 70, -0.15, 0.2, 2.05 * Math.PI);
    ctx.stroke();
  },
  arrow(ctx) {
    ctx.stroke(new Path2D("M30 150Q80 60 178 70M140 34L190 70L146 112"));
  },
  star(ctx, color) {
    // Starting at -π/2 puts the first tip straight up, at (110, 18). The valleys lie 42 px from
    // the centre and the tips 98.
    const star = polygon(rays([110, 116], 10, [98, 98], 42 / 98, -Math.PI / 2));
    fill(ctx, star, color);
    outline(ctx, star, "#b45309", 6);
  },
  heart(ctx, color) {
    fill(ctx, new Path2D("M110 186C10 120 30 26 110 70C190 26 210 120 110 186z"), color);
  },
  zv(ctx) {
    fill(ctx, roundRect(10, 10, 200, 200, 44), "#f6c344");
    // The two letters are placed by their left edges, unlike other texts here, which are centred.
    ctx.textAlign = "left";
    const face = '"Segoe UI", Arial, sans-serif';
    write(ctx, "Z", [34, 112], { font: `800 120px ${face}`, color: "#10302a" });
    write(ctx, "v", [128, 128], { font: `800 70px ${face}`, color: "#18624f" });
  },
};

const drawMark = (type: MarkType, color: string): StickerPicture =>
  paint(220, 220, 70, (ctx) => {
    // Set before the drawing is chosen, since the drawings rely on it.
    ctx.lineCap = "round";
    ctx.lineWidth = 22;
    ctx.strokeStyle = color;
    MARKS[type](ctx, color);
  });

/**
 * The kinds without a text go first. After them the compiler knows that the item has a text, and
 * the switch must return for each kind left.
 */
export function drawSticker(item: StickerItem): StickerPicture {
  if (item.kind === "emoji") return drawEmoji(item.ch);
  if (item.kind === "mark") return drawMark(item.type, item.color);
  if (item.kind === "washi") return drawWashi(item.pat, item.color);
  // The text is normalised once, before any measuring or counting, so the picture's size, the
  // letter size and the writing all go by the same characters.
  const written: Written = { text: normVN(item.text), color: item.color };
  switch (item.kind) {
    case "label":
      return drawLabel(written);
    case "math":
      return drawMaths(written);
    case "grade":
      return drawGrade(written);
    case "note":
      return drawNote(written);
    case "bubble":
      return drawBubble(item.type, written);
    case "ribbon":
      return drawRibbon(written);
    case "badge":
      return drawBadge(written);
  }
}
