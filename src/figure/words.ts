/**
 * The words of the figure language: what a point may be called, and which words mean
 * a command, a colour, a style or an option. All but point names ignore letter case.
 */
import { FN } from "./point-functions";

const NAME_START = "A-Za-z_\\u00c0-\\u1ef9";
const NAME_PART = `${NAME_START}0-9'`;
/** The pattern of a point name: letters of all accents, then digits and apostrophes too. */
export const POINT_NAME = `[${NAME_START}][${NAME_PART}]*`;

const WHOLE_NAME = new RegExp(`^${POINT_NAME}$`);

/** Finds a name where it stands alone, not inside a longer name. Global: for `replace` and `matchAll`. */
export function wholeName(name: string): RegExp {
  const literal = name.replace(/[\\^$.*+?()[\]{}|]/g, "\\$&");
  return new RegExp(`(?<![${NAME_PART}])${literal}(?![${NAME_PART}])`, "g");
}

const COLORS: readonly [color: string | null, ...words: string[]][] = [
  ["#dc2626", "do", "red"],
  ["#1d4ed8", "xanh", "blue"],
  ["#15803d", "xanhla", "green"],
  ["#ea580c", "cam", "orange"],
  ["#7e22ce", "tim", "purple"],
  ["#ca8a04", "vang"],
  ["#db2777", "hong"],
  // Black is the ink of the drawing, which is light on a dark page.
  [null, "den"],
];

export const COLOR_WORDS: ReadonlyMap<string, string | null> = new Map(
  COLORS.flatMap(([color, ...words]) => words.map((word) => [word, color] as const)),
);

/** The colour of fills that name none. */
export const FILL_COLOR = "#ea580c";

type StyleWord = "dashed" | "solid" | "thick";

export const STYLE_WORDS: ReadonlyMap<string, StyleWord> = new Map([
  ["dut", "dashed"],
  ["net_dut", "dashed"],
  ["dashed", "dashed"],
  ["lien", "solid"],
  ["net_lien", "solid"],
  ["solid", "solid"],
  ["dam", "thick"],
  ["thick", "thick"],
]);

/** Each command with its keywords, the first of which is its name inside the compiler. */
const KEYWORDS = [
  ["doan", "seg"],
  ["duong", "line"],
  ["tia", "ray"],
  ["dagiac", "poly"],
  ["to", "fill"],
  ["khoi", "solid"],
  ["tron", "circle"],
  ["vuong", "right"],
  ["goc", "angle"],
  ["non", "cone"],
  ["tru", "cylinder"],
  ["noncut", "frustum"],
  ["cau", "sphere"],
  ["bancau", "hemisphere"],
  ["an", "hide"],
  ["truc", "axes"],
  ["truc2d", "axes2d", "trucoxy"],
  ["elip", "ellipse"],
  ["parabol", "parabola"],
  ["hypebol", "hyperbola"],
  ["giong", "guide"],
  ["toado", "coord"],
  ["vecto", "vector"],
  ["cung", "arc"],
  ["quat", "sector"],
  ["dodai"],
  ["dientich"],
  ["khongten"],
] as const;

export type CommandName = (typeof KEYWORDS)[number][0];

export const COMMANDS: ReadonlyMap<string, CommandName> = new Map(
  KEYWORDS.flatMap(([name, ...others]) => [name, ...others].map((word) => [word, name] as const)),
);

/** Only these commands read numbers; in all others "3" would be the name of a point. */
export const TAKES_NUMBERS: ReadonlySet<CommandName> = new Set<CommandName>([
  "tron",
  "non",
  "tru",
  "noncut",
  "cau",
  "bancau",
  "truc",
  "truc2d",
  "elip",
  "parabol",
  "hypebol",
]);

export type OptionWord = "so" | "grid" | "nogrid" | "doc" | "ngang";

const ORIENTATIONS: readonly (readonly [string, OptionWord])[] = [
  ["doc", "doc"],
  ["ngang", "ngang"],
];

const GRID_OPTIONS: readonly (readonly [string, OptionWord])[] = [
  ["luoi", "grid"],
  ["grid", "grid"],
  ["khongluoi", "nogrid"],
  ["nogrid", "nogrid"],
];

/** Words that one command reads in a way of its own. */
export const OPTION_WORDS: ReadonlyMap<CommandName, ReadonlyMap<string, OptionWord>> = new Map([
  ["goc", new Map<string, OptionWord>([["so", "so"]])],
  ["truc2d", new Map(GRID_OPTIONS)],
  ["parabol", new Map(ORIENTATIONS)],
  ["hypebol", new Map(ORIENTATIONS)],
]);

/**
 * Whether a point of this name can be used everywhere: the name follows the rule,
 * and nothing in the code is read as a command, a function, a colour, a style or an option.
 */
export function isUsablePointName(name: string): boolean {
  const word = name.toLowerCase();
  const isTaken =
    COLOR_WORDS.has(word) ||
    STYLE_WORDS.has(word) ||
    COMMANDS.has(word) ||
    FN.has(word) ||
    word === "nhan" ||
    [...OPTION_WORDS.values()].some((options) => options.has(word));
  return WHOLE_NAME.test(name) && !isTaken;
}
