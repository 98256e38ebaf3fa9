/**
 * The drawings on the palette's buttons, 24 by 24. Each is made of a few kinds of parts, and
 * all parts are paths: { line: "M3 12h18", solid: "M12 4l4 8H8Z" }.
 */
import { lineDrawing } from "../common/icon";

const PARTS = {
  /** A light wash of the text's colour. */
  area: 'fill="currentColor" fill-opacity="0.14" stroke="none"',
  line: "",
  thin: 'stroke-width="1.1"',
  thick: 'stroke-width="3"',
  dashed: 'stroke-dasharray="2.4 2.4"',
  /** A path without length is a dot. */
  dots: 'stroke-width="4"',
  solid: 'fill="currentColor"',
  red: 'stroke="#dc2626"',
  redFill: 'fill="#dc2626" stroke="none"',
  blueFill: 'fill="#2563eb" stroke="none"',
} as const;

export type IconDrawing = Partial<Record<keyof typeof PARTS, string>>;

export const iconSvg = (drawing: IconDrawing): string =>
  lineDrawing(
    Object.entries(PARTS).flatMap(([part, look]) => {
      const path = drawing[part as keyof typeof PARTS];
      return path ? [[look, path]] : [];
    }),
  );

/** Drawings that the palettes of several modules use. */
export const ICONS = {
  force: { line: "M5 19 18 6M10.5 6H18v7.5" },
  arrow: { line: "M3 12h17M14 6l6 6-6 6" },
  segment: { line: "M3 12h18" },
  dot: { dots: "M12 12h0", thick: "M12 12h0" },
  dim: { line: "M4 7v10M20 7v10M4 12h16M7.5 9 4 12l3.5 3M16.5 9l3.5 3-3.5 3" },
  angle: { line: "M20 19H4L16 5", thin: "M12 19a8.5 8.5 0 0 0-2.7-6.2" },
  text: { line: "M5 7V5h14v2M12 5v14M9 19h6" },
  axes: { line: "M5 21V3M3 19h18M3 5.5 5 3l2 2.5M18.5 17l2.5 2-2.5 2" },
  charge: { line: "M20 12a8 8 0 1 1-16 0 8 8 0 0 1 16 0ZM12 8.5v7M8.5 12h7" },
  spring: { line: "M2 12h3l1.5-4 3 8 3-8 3 8 3-8 1.5 4h2" },
  ground: { line: "M3 9h18", thin: "M6 9l-3 5M11 9l-3 5M16 9l-3 5M21 9l-3 5" },
  block: { line: "M4 7h16v11H4Z" },
  fieldLines: { line: "M3 12C7 3 17 3 21 12M3 12c4 9 14 9 18 0" },
  callout: { line: "M6 19 18 6", dots: "M6 19h0" },
} satisfies Record<string, IconDrawing>;
