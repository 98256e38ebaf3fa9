/**
 * Names of points, sides and lines in a statement: the pieces of pattern that read them, and the functions that
 * take lists of them apart.
 *
 * A label is one capital A to Z with at most a mark: A, A', H1, B₂. A label keeps its mark. The primes ′ and ’ are
 * the same sign as ', which is how labels are written here.
 *
 * Each piece is used with a name or without: `POINT("M")` gives the match a field M, `POINT()` only reads.
 */
import { about, all, opt, phrase } from "./phrase";

const PRIME = "['′’]";

function piece<Body extends string>(body: Body) {
  function fragment(): `(?:${Body})`;
  function fragment<Name extends string>(name: Name): `(?<${Name}>${Body})`;
  function fragment(name?: string): string {
    return name ? `(?<${name}>${body})` : `(?:${body})`;
  }
  return fragment;
}

/** A single capital: "A". */
export const CAPITAL = piece("[A-Z]");
/** A capital with an optional prime: "A", "A'". */
export const PRIMED = piece(`[A-Z]${PRIME}?`);
/** A capital with an optional prime or digit: "A", "A'", "H1". */
export const POINT = piece(`[A-Z](?:${PRIME}|\\d)?`);
/** As POINT, also with a subscript digit: "B₂". */
export const INDEXED = piece(`[A-Z](?:${PRIME}|[\\d₀-₉])?`);

/** The angle at a vertex: "Â", "Ĉ", and "B̂", which has no sign of its own. */
export const HATTED = piece("[ÂĈÊĜĤÎĴÔŜÛŴŶẐ]|[A-Z]\\u0302");

/** Two capitals: a side, a segment or the line through them. */
export const PAIR = piece("[A-Z]{2}");
export const TRIPLE = piece("[A-Z]{3}");
export const QUADRUPLE = piece("[A-Z]{4}");
/** As PAIR, also with the end of a ray as the second point: "Ox". */
export const LINE_PAIR = piece("[A-Z](?:[A-Z](?![A-Z])|[a-z](?!\\p{L}))");
/** Two labels with their marks written together: "AB'", "A1B1". */
export const MARKED_PAIR = piece(`[A-Z](?:${PRIME}|\\d)?[A-Z](?:${PRIME}|\\d)?`);

/** No capital touches the name: AB is not read out of ABC. */
export const CAPITALS_START = "(?<![A-Z])";
export const CAPITALS_END = "(?![A-Z])";
/** Nothing at all continues the name: no letter, digit or prime. */
export const NAME_END = `(?![\\p{L}\\d₀-₉'′’])`;
export const NAME_START = `(?<![\\p{L}\\d'′’°])`;
/** A point that no other follows. */
export const LONE_POINT = `${POINT()}${NAME_END}`;
/** Two points that no third follows. */
export const SEGMENT = `${POINT()}${POINT()}${NAME_END}`;
/** A name that the statement gives, where it is no part of a longer one. */
export const STANDS_ALONE = about`${NAME_START}$1${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------

/** The vertex of an angle written with a hat: "Ĉ" gives C. */
export const letterUnderHat = (hatted: string): string => hatted.normalize("NFD").charAt(0);

/** A, B' and C₁ of any text or run of labels, in order; up to two primes or one digit each. */
export const splitPointLabels = (text: string): string[] =>
  text.match(/[A-Z](?:['′]{1,2}|[₀-₉]|\d)?/gu) ?? [];

/**
 * The labels that a sentence speaks of, repeats kept. A capital that begins a word ("Cho") is none, and a label
 * that would be followed by a prime gives up its mark.
 */
export const listPointLabels = (text: string): string[] =>
  text.match(/[A-Z](?:''|'|\d)?(?!\p{Ll}|')/gu) ?? [];

const MENTION = about`(?<!\p{Ll})$1(?!\p{Ll})`;

/** Whether a text uses the name: A counts in "ABC", not in "Am". */
export const isMentioned = (text: string, name: string): boolean => MENTION(name).test(text);

const LIST_SEPARATOR = /,|và|\band\b/u;

/** "A, điểm B và C′" and "A, B and C′" give A, B, C'. */
export const splitPointList = (text: string): string[] =>
  text
    .replaceAll("điểm", "")
    .split(LIST_SEPARATOR)
    .flatMap((item) => /^[A-Z](?:['′’]|\d)?/.exec(item.trim())?.[0].replace(/[′’]/, "'") ?? []);

/** The pairs of "AB, BC và CA". */
export const splitPairList = (text: string): string[] => all(SOME_PAIR, text).map((pair) => pair.text);
const SOME_PAIR = phrase`${CAPITALS_START}${PAIR()}${CAPITALS_END}`;

/** As `splitPairList`, with rays: "AB, Ox". */
export const splitLinePairs = (text: string): string[] => all(SOME_LINE_PAIR, text).map((pair) => pair.text);
const SOME_LINE_PAIR = phrase`(?<!\p{L})${LINE_PAIR()}`;

/** "AB" gives A and B; a text that is not exactly two capitals gives nothing. */
export function splitTwoCapitals(text: string): [string, string] | [] {
  const pair = /^\s*([A-Z])([A-Z])\s*$/.exec(text);
  return pair ? [pair[1]!, pair[2]!] : [];
}

/** A side written either way has one key: "BA" gives "AB". */
export const sortedPairKey = (a: string, b: string): string => (a < b ? a + b : b + a);
export const sortedLetters = (text: string): string => [...text].sort().join("");

/** The side of a triangle that faces a vertex, letters in the triangle's order: B of ABC gives "AC". */
export function oppositeSideOf(vertex: string, triangle: string | readonly string[]): string | undefined {
  const others = [...triangle].filter((label) => label !== vertex);
  return others.length === triangle.length - 1 && others.length === 2 ? others.join("") : undefined;
}

export const sameLabelSet = (a: readonly string[], b: readonly string[]): boolean =>
  a.length === b.length && a.every((label) => b.includes(label));

/** "(M gần A hơn)", "trong đó M nằm gần điểm A" */
export const NEARER =
  `${CAPITAL("near")} ${opt("là điểm")}(?:(?:nằm|ở|về|phía) ){0,3}gần ${opt("điểm|đầu|đỉnh")}${CAPITAL("to")}` as const;
const IS_NEARER = phrase`${NEARER}`;

/** Whether the first of the points that part AB lies next to B, as is told soon after. */
export function beginsAtEnd(points: readonly string[], side: string, told: string): boolean {
  const { near = "", to } = all(IS_NEARER, told.slice(0, 200)).find((one) => points.includes(one.near)) ?? {};
  const isFirst = 2 * points.indexOf(near) < points.length - 1;
  return near !== "" && isFirst === (to === side.charAt(1)) && side.includes(to!);
}

/** "góc A①" is the first angle at A. */
export const ANGLE_NUMBERS = "①②③④";
