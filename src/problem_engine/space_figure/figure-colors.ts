/** The colour words of the figure language for the colours that objects of a scene have. */

/** Of lines that are drawn like the edges of a solid. */
export const INK = "ink";

const COLOR_NAMES = new Map(
  [
    ["do", "red"],
    ["xanh", "blue"],
    ["xanhla", "green"],
    ["cam", "orange"],
    ["tim", "purple"],
    ["vang", "yellow"],
    ["hong", "pink"],
  ].flatMap(([word = "", english = ""]): [string, string][] => [
    [word, word],
    [english, word],
  ]),
);

type HueTest = (r: number, g: number, b: number) => boolean;
/** The first that holds names the colour. */
const HUES: readonly (readonly [word: string, test: HueTest])[] = [
  ["cam", (r, g, b) => r > 180 && g > 70 && g < 175 && b < 85],
  ["vang", (r, g, b) => r > 170 && g > 130 && b < 75],
  ["do", (r, g, b) => r > g + 35 && r > b + 35],
  ["xanhla", (r, g, b) => g > r + 20 && g >= b],
  ["xanh", (r, g, b) => b > r + 20 && b >= g],
  ["tim", (r, g, b) => r > 90 && b > 120 && g < 110],
  ["hong", (r, g, b) => r > 180 && b > 100 && g < 120],
];

/** The colour word of the figure language for a colour's name or hex code; dark greys have none. */
export function toFigureColorWord(text: string | undefined): string | null {
  const color = text?.trim().toLowerCase() ?? "";
  const known = COLOR_NAMES.get(color);
  if (known) return known;
  const hex = /^#?([\da-f]{2})([\da-f]{2})([\da-f]{2})$/.exec(color);
  if (!hex) return null;
  const [r = 0, g = 0, b = 0] = hex.slice(1).map((part) => Number.parseInt(part, 16));
  const brightest = Math.max(r, g, b);
  if (brightest - Math.min(r, g, b) < 28 && brightest < 150) return null;
  return HUES.find(([, test]) => test(r, g, b))?.[0] ?? null;
}
