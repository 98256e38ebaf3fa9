/**
 * What can be printed on a paper. Patterns get the box of the sheet; all their lengths are
 * page units from its left and top edges, and each is one path, drawn once.
 */
import { toRadians } from "../../../common/number";
import { requestFont } from "../fonts";
import type { ObjectBounds } from "../model";

/**
 * Draws what is printed on a sheet, on top of its already filled colour. Most patterns come from
 * `lines` or `dots`, which set the style, open a path, let a callback add to it and paint it once,
 * so translucent lines don't darken where they cross. Composed patterns call these helpers
 * directly and add text through `write`. Measurements are bound when a pattern is made; the
 * sheet's box arrives only when it is drawn. Patterns leave their styles on the context, so the
 * caller has to save and restore it.
 */
export type Pattern = (ctx: CanvasRenderingContext2D, sheet: ObjectBounds) => void;

/** Adds straight lines to the current path. */
type Line = (x1: number, y1: number, x2: number, y2: number) => void;

const lines =
  (color: string, width: number, add: (line: Line, sheet: ObjectBounds) => void): Pattern =>
  (ctx, sheet) => {
    ctx.strokeStyle = color;
    ctx.lineWidth = width;
    ctx.beginPath();
    add((x1, y1, x2, y2) => {
      ctx.moveTo(x1, y1);
      ctx.lineTo(x2, y2);
    }, sheet);
    ctx.stroke();
  };

const dots =
  (color: string, add: (dot: (x: number, y: number) => void, sheet: ObjectBounds) => void): Pattern =>
  (ctx, sheet) => {
    ctx.fillStyle = color;
    ctx.beginPath();
    add((x, y) => {
      // Starts at the point where the arc begins. Without this, `arc` would draw a connecting edge
      // from the previous dot and the fill would cover areas between rows.
      ctx.moveTo(x + 1.3, y);
      ctx.arc(x, y, 1.3, 0, 2 * Math.PI);
    }, sheet);
    ctx.fill();
  };

interface Label {
  font: string;
  color: string;
  baseline: CanvasTextBaseline;
}

function write(
  ctx: CanvasRenderingContext2D,
  { font, color, baseline }: Label,
  text: string,
  x: number,
  y: number,
) {
  // Text is drawn at once with whatever face is available. Kept sheets have `fontLoadGen` in their
  // key, so a new value there leads to a new drawing.
  requestFont(font);
  ctx.font = font;
  ctx.fillStyle = color;
  ctx.textAlign = "left";
  ctx.textBaseline = baseline;
  ctx.fillText(text, x, y);
}

export const RULE = "#dce5f0";

/** Writing lines; the last one keeps `foot` from the bottom edge. */
export const ruled = (start: number, step: number, color = RULE, width = 1.05, foot = 36): Pattern =>
  lines(color, width, (line, { x, y, w, h }) => {
    // On a page 1260 high, start 82, step 36 and foot 36 give 32 lines, the last at 1198, because
    // 1234 would pass the limit of 1224.
    for (let at = y + start; at <= y + h - foot; at += step) line(x + 24, at, x + w - 24, at);
  });

/** Upright lines near the left edge. */
export const margin = (color: string, width: number, ...offsets: number[]): Pattern =>
  lines(color, width, (line, { x, y, h }) => {
    for (const offset of offsets) line(x + offset, y + 20, x + offset, y + h - 20);
  });

export const squares = (inset: number, step: number, color: string, width: number): Pattern =>
  lines(color, width, (line, { x, y, w, h }) => {
    for (let at = x + inset; at <= x + w - inset; at += step) line(at, y + inset, at, y + h - inset);
    for (let at = y + inset; at <= y + h - inset; at += step) line(x + inset, at, x + w - inset, at);
  });

/** Squares that leave room for the page number. */
export const grid = (step: number, color: string, width: number): Pattern =>
  lines(color, width, (line, { x, y, w, h }) => {
    const right = x + w - 18;
    const bottom = y + h - 34;
    // The extra 0.1 keeps a last line that falls on the edge despite rounding in the repeated
    // additions: with step 16 on a width of 900, 18 + 54 * 16 is exactly the right edge, 882.
    for (let at = x + 18; at <= right + 0.1; at += step) line(at, y + 18, at, bottom);
    for (let at = y + 18; at <= bottom + 0.1; at += step) line(x + 18, at, right, at);
  });

export const boardGrid = lines("rgba(226, 232, 240, 0.09)", 1, (line, { x, y, w, h }) => {
  for (let at = x + 40; at <= x + w - 40; at += 40) line(at, y + 30, at, y + h - 30);
  for (let at = y + 40; at <= y + h - 40; at += 40) line(x + 30, at, x + w - 30, at);
});

const RED_RULE = "rgba(214, 92, 92, 0.55)";
/**
 * With the bottom baseline the text stands above its y, so labels written at 58 clear the rule at
 * 62.
 */
const COLUMN_LABEL: Label = {
  font: "bold 15px Inter, sans-serif",
  color: "rgba(214, 92, 92, 0.75)",
  baseline: "bottom",
};
const HEADING: Label = {
  font: "bold 22px Nunito, Inter, sans-serif",
  color: "#17624f",
  baseline: "alphabetic",
};

export const twoColumns: Pattern = (ctx, sheet) => {
  const { x, y, w, h } = sheet;
  const middle = x + w / 2;
  lines(RED_RULE, 1.3, (line) => {
    line(middle, y + 46, middle, y + h - 36);
    line(x + 24, y + 62, x + w - 24, y + 62);
  })(ctx, sheet);
  write(ctx, COLUMN_LABEL, "ĐỀ BÀI", x + 34, y + 58);
  write(ctx, COLUMN_LABEL, "LỜI GIẢI", middle + 12, y + 58);
};

/**
 * Goes over ruled paper whose foot is 230, so that writing lines end above the summary rule, which
 * lies 216 from the bottom. Change these distances together.
 */
export const cornell: Pattern = (ctx, sheet) => {
  const { x, y, w, h } = sheet;
  lines(RED_RULE, 1.3, (line) => {
    line(x + 250, y + 46, x + 250, y + h - 230);
    line(x + 24, y + h - 216, x + w - 24, y + h - 216);
    line(x + 24, y + 62, x + w - 24, y + 62);
  })(ctx, sheet);
  write(ctx, COLUMN_LABEL, "Ý CHÍNH", x + 34, y + 58);
  write(ctx, COLUMN_LABEL, "GHI CHÉP", x + 262, y + 58);
  write(ctx, COLUMN_LABEL, "TÓM TẮT", x + 34, y + h - 190);
};

/** A coordinate plane on the upper part of the page, on lines of its grid of 30. */
export const axes: Pattern = (ctx, sheet) => {
  const { x, y, w } = sheet;
  // Rounds to a whole number of cells so that the axis covers a line of the grid that starts at
  // 18: for a width of 900, 864 / 60 = 14.4 becomes 14, and the axis stands at 438. The other
  // axis, at 318, is ten cells down.
  const ox = x + 18 + 30 * Math.round((w - 36) / 60);
  const oy = y + 318;
  const color = "rgba(30, 41, 59, 0.55)";
  lines(color, 1.4, (line) => {
    // Both axes end inside their arrowheads, 8 short of the tip, so the stroke doesn't blunt the
    // point.
    line(x + 30, oy, x + w - 34, oy);
    line(ox, y + 618, ox, y + 34);
  })(ctx, sheet);
  ctx.fillStyle = color;
  ctx.beginPath();
  ctx.moveTo(x + w - 26, oy);
  ctx.lineTo(x + w - 38, oy - 5);
  ctx.lineTo(x + w - 38, oy + 5);
  ctx.closePath();
  ctx.moveTo(ox, y + 26);
  ctx.lineTo(ox - 5, y + 38);
  ctx.lineTo(ox + 5, y + 38);
  ctx.closePath();
  ctx.fill();
  const label: Label = { font: 'italic 17px "Times New Roman", serif', color, baseline: "top" };
  write(ctx, label, "x", x + w - 40, oy + 6);
  write(ctx, label, "y", ox + 8, y + 28);
  write(ctx, label, "O", ox - 16, oy + 4);
  lines("rgba(100, 116, 139, 0.35)", 1.4, (line) => line(x + 24, y + 648, x + w - 24, y + 648))(ctx, sheet);
};

/** Every `nth` line of a millimetre grid of cells of 8. */
export const millimetres = (nth: number, color: string, width: number): Pattern =>
  lines(color, width, (line, { x, y, w, h }) => {
    // Only whole cells count, whatever `nth` is, so layers with different `nth` share their edges
    // and lie exactly on each other. A page of 900 by 1260 has 106 columns and 148 rows.
    const columns = Math.floor((w - 52) / 8);
    const rows = Math.floor((h - 70) / 8);
    const left = x + 26;
    const top = y + 26;
    for (let i = 0; i <= columns; i += nth) line(left + 8 * i, top, left + 8 * i, top + 8 * rows);
    for (let i = 0; i <= rows; i += nth) line(left, top + 8 * i, left + 8 * columns, top + 8 * i);
  });

/** One line of each group of four of the copybook. */
export const copybookLine = (offsets: number[], color: string, width: number): Pattern =>
  lines(color, width, (line, { x, y, w, h }) => {
    // Doesn't depend on `offsets`, so separate calls for differently coloured lines stay aligned.
    // A group needs 54 units or is left out whole: on a height of 1260 the 14th and last starts at
    // 1146.
    for (let top = y + 80; top + 54 <= y + h - 40; top += 82) {
      for (const offset of offsets) line(x + 24, top + offset, x + w - 24, top + offset);
    }
  });

const HEXAGON_RADIUS = 22;

export const hexagons = lines("rgba(100, 116, 139, 0.28)", 0.9, (line, { x, y, w, h }) => {
  // The width of a hexagon that stands on a corner, about 38.1. Rows are 33 apart, which is 1.5
  // times the radius, and odd rows shift by half a pitch; a new radius needs a new row distance
  // too.
  const pitch = HEXAGON_RADIUS * Math.sqrt(3);
  // The seventh corner repeats the first to close the outline. Sides shared by neighbours are
  // added twice but painted once, as they are in one path.
  const corners = [30, 90, 150, 210, 270, 330, 390].map((degrees) => ({
    dx: HEXAGON_RADIUS * Math.cos(toRadians(degrees)),
    dy: HEXAGON_RADIUS * Math.sin(toRadians(degrees)),
  }));
  let row = 0;
  for (let cy = y + 34; cy < y + h - 40; cy += 33, row++) {
    for (let cx = x + 30 + (row % 2 ? pitch / 2 : 0); cx < x + w - 24; cx += pitch) {
      corners.forEach((to, i) => {
        const from = corners[i - 1];
        if (from) line(cx + from.dx, cy + from.dy, cx + to.dx, cy + to.dy);
      });
    }
  }
});

export const staves = lines("#9aa8b8", 1, (line, { x, y, w, h }) => {
  // A staff is 40 high and must fit whole; on a height of 1260 there are 12, the last from 1146 to
  // 1186.
  for (let top = y + 90; top + 40 <= y + h - 40; top += 96) {
    for (let i = 0; i < 5; i++) line(x + 50, top + 10 * i, x + w - 50, top + 10 * i);
  }
});

export const todoList: Pattern = (ctx, sheet) => {
  const { x, y, w, h } = sheet;
  write(ctx, HEADING, "Việc cần làm", x + 40, y + 62);
  lines(RULE, 1, (line) => {
    for (let row = y + 110; row <= y + h - 50; row += 44) line(x + 80, row, x + w - 36, row);
  })(ctx, sheet);
  ctx.strokeStyle = "#94a3b8";
  ctx.lineWidth = 1.4;
  ctx.beginPath();
  // Must run over the same rows as the loop for the lines, so that each box stands 6 above its own
  // line.
  for (let row = y + 110; row <= y + h - 50; row += 44) ctx.rect(x + 44, row - 24, 18, 18);
  ctx.stroke();
};

const DAYS = ["Thứ Hai", "Thứ Ba", "Thứ Tư", "Thứ Năm", "Thứ Sáu", "Thứ Bảy", "Chủ Nhật"];

export const weekPlan: Pattern = (ctx, sheet) => {
  const { x, y, w, h } = sheet;
  const height = (h - 130) / DAYS.length;
  const day: Label = { font: "bold 14px Nunito, Inter, sans-serif", color: "#17624f", baseline: "top" };
  write(ctx, HEADING, "Kế hoạch tuần", x + 36, y + 56);
  DAYS.forEach((name, i) => {
    const top = y + 80 + i * height;
    // Set anew for each day, because `write` changes the fill colour.
    ctx.fillStyle = `rgba(23, 98, 79, ${i % 2 ? 0.035 : 0.07})`;
    ctx.fillRect(x + 24, top, w - 48, height - 6);
    write(ctx, day, name, x + 36, top + 10);
  });
  lines("rgba(23, 98, 79, 0.12)", 1, (line) => {
    for (let i = 0; i < DAYS.length; i++) {
      const top = y + 80 + i * height;
      // Starts below the day's name and stops before the band ends. On a height of 1260 a day
      // takes about 161.4, which leaves room for four lines.
      for (let at = top + 44; at < top + height - 10; at += 32) line(x + 140, at, x + w - 40, at);
    }
  })(ctx, sheet);
};

export const vintageFrame: Pattern = (ctx, { x, y, w, h }) => {
  ctx.strokeStyle = "rgba(150, 110, 60, 0.35)";
  ctx.lineWidth = 1.05;
  ctx.strokeRect(x + 14, y + 14, w - 28, h - 28);
};

export const dotGrid = dots("rgba(100, 116, 139, 0.34)", (dot, { x, y, w, h }) => {
  for (let dy = 32; dy <= h - 32; dy += 32) {
    for (let dx = 32; dx <= w - 32; dx += 32) dot(x + dx, y + dy);
  }
});

/** Every other row lies half a step to the side. */
export const isometricDots = dots("rgba(100, 116, 139, 0.42)", (dot, { x, y, w, h }) => {
  // The height of an equilateral triangle with sides of 30, about 26. Together with the half step
  // this puts neighbouring dots 30 apart in all three directions.
  const step = (30 * Math.sqrt(3)) / 2;
  for (let row = 0; 30 + row * step <= h - 30; row++) {
    for (let dx = row % 2 ? 45 : 30; dx <= w - 30; dx += 30) dot(x + dx, y + 30 + row * step);
  }
});
