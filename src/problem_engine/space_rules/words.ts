/**
 * How statements about space write points, lists, planes and lines, as pieces for `phrase`: the words that several
 * space rules share.
 *
 * Planes are named by one letter in brackets, "(P)", or by three or four of their points, "(SBD)".
 */
import { parsePrismHeader } from "../solids/header";
import { HEADER_QUALIFIER_PATTERN, SUBSCRIPT_LABEL_RUN_PATTERN } from "../solids/patterns";
import { normalizeLabel } from "../space_scene/intent-names";
import { DOUBLE_PRIMED, NAME_END, splitPointLabels } from "../text/labels";
import { cap, either, first, gap, named, opt, phrase, rewrite } from "../text/phrase";

export { normalizePrimeMarks as normalizePrimes } from "../text/labels";
export { normalizeLabel };

// ---------------------------------------------------------------------------------------------------------------
// Names

export const LIST_SEPARATOR_PATTERN = "~(?:[,;]|và)~";

/** Two or more points: "A, B' và C1". */
export const labelList = <Name extends string>(name: Name) =>
  named(name, `${DOUBLE_PRIMED()}(?:${LIST_SEPARATOR_PATTERN}${DOUBLE_PRIMED()})+`);

export const PLANE_LETTER_PATTERN = "[PQRαβγδφπ]";
export const GREEK_PLANE_LETTER_PATTERN = "[αβγδφπ]";
/** What stands in the brackets of "(P)", "(α)", "(Q')", "(P1)". */
export const PLANE_SYMBOL_PATTERN = "[αβγδφπωΩE-IK-RT-V](?:['′]|\\d)?";
export const PLANE_NOUN_PATTERN = "(?:[Mm]ặt~[Pp]hẳng|[Mm]p)";
/** "mặt phẳng " before a plane's name, or nothing. */
export const PLANE_WORD_PATTERN = `(?:${PLANE_NOUN_PATTERN}~)?`;
/** "mặt phẳng (P)", with the letter under a name. */
export const planeSymbol = <Name extends string>(name: Name) =>
  `${PLANE_WORD_PATTERN}\\(${named(name, PLANE_SYMBOL_PATTERN)}\\)` as const;

/** "d", "a'", "Δ1" */
export const LINE_NAME_PATTERN = "[a-zΔℓ](?:['′]|\\d)?";
export const POINT_OR_GREEK_LABEL_PATTERN = "[A-Zαβγδφπ](?:['′]|\\d)?";

/** Runs of capitals that name no points. */
export const ABBREVIATIONS: ReadonlySet<string> = new Set(
  (
    "VNĐ VND USD EUR SGK SBT NXB BTC THPT THCS HCM HSG BGD HCN HBH GTLN GTNN CMR DPCM ĐPCM " +
    "ML KM DM CM MM MAX MIN COS SIN TAN COT"
  ).split(" "),
);
export const EXTENDED_ABBREVIATIONS: ReadonlySet<string> = new Set([
  ...ABBREVIATIONS,
  ..."VDC SGD ĐHQG TLN MCQ NB TH QG ĐS".split(" "),
]);

// ---------------------------------------------------------------------------------------------------------------
// Phrases

export const RESPECTIVELY = "(?:lần lượt|theo thứ tự|thứ tự|tương ứng)";
export const RESPECTIVELY_PATTERN = opt(RESPECTIVELY);

const PAIR = `(?:${DOUBLE_PRIMED()}){2}`;

/** What a point lies on: "cạnh bên SA", "mặt phẳng (SBC)", "AB" */
export const CARRIER_PATTERN = `(?:(?:cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?|đường(?: (?:thẳng|chéo))?) ${PAIR}|${PLANE_WORD_PATTERN}\\((?:${DOUBLE_PRIMED()}){3,4}\\)|${PAIR})`;

const PLACED = `(?:(?:nằm )?(?:trên|thuộc)|∈)~${CARRIER_PATTERN}`;
/** After a point, where it lies: "M (thuộc cạnh SA)", "M, trên SB" */
export const ON_CARRIER_SUFFIX_PATTERN = `(?:~(?:,~)?(?:\\(~(?:${DOUBLE_PRIMED()}~)?${PLACED}~\\)|${PLACED}))?`;

export const PRISM_LABEL_RUN_PATTERN = SUBSCRIPT_LABEL_RUN_PATTERN;

/** "tất cả các cạnh bên của hình chóp S.ABCD" */
export const LATERAL_EDGES_PATTERN =
  "(?:tất cả )?(?:các )?cạnh bên(?: còn lại)?(?: của (?:(?:hình|khối) )?(?:chóp|tứ diện|lăng trụ|hộp|lập phương)(?: [A-Z'′\\d.]{1,20})?)?";

/** "lần lượt tại các điểm " before the names of the points */
export const CUT_AT_PATTERN = `(?:${RESPECTIVELY_PATTERN}tại (?:(?:các )?điểm )?|(?:lần lượt|theo thứ tự|tương ứng) (?:tại )?)`;

/** "mặt phẳng (α) song song với AB, cắt các cạnh bên SA, … lần lượt tại M, N, P" */
export const PLANE_CUTS_LATERAL_EDGES_RE = phrase`${planeSymbol("plane")}~(?:đó )?(?:song song[^,.;]{0,40},~)?${RESPECTIVELY_PATTERN}cắt ${LATERAL_EDGES_PATTERN} ${CUT_AT_PATTERN}${labelList("points")}${NAME_END}`;

/** "cắt các cạnh bên lần lượt tại M, N, P, Q" */
export const CUTS_LATERAL_EDGES_RE = phrase`(?:${PLANE_NOUN_PATTERN} (?:đó )?)?${RESPECTIVELY_PATTERN}cắt ${LATERAL_EDGES_PATTERN} ${CUT_AT_PATTERN}${labelList("points")}${NAME_END}`;

/** "Gọi M, N, P lần lượt là giao điểm của (α) với các cạnh bên" */
export const LATERAL_EDGE_MEETS_RE = phrase`(?:(?:${cap("gọi")}|${cap("xác")} định|${cap("tìm")}) )?(?:${labelList("points")} ${RESPECTIVELY_PATTERN}là )?(?:các )?giao điểm (?:${labelList("points")} ${RESPECTIVELY_PATTERN})?của ${planeSymbol("plane")} (?:và|với) ${LATERAL_EDGES_PATTERN}(?: ${RESPECTIVELY_PATTERN}là (?:các )?(?:điểm )?${labelList("points")})?${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Planes by a bare letter

const BARE_SYMBOL = phrase`${named("word", `${PLANE_NOUN_PATTERN} `)}${named("letter", `${PLANE_LETTER_PATTERN}(?:['′]|\\d)?`)}(?![\p{L}'′\d)])`;
const BRACKETED_SYMBOL = phrase`${named("word", `${PLANE_NOUN_PATTERN}~`)}\(${named("letter", `${PLANE_LETTER_PATTERN}(?:['′]|\\d)?`)}\)`;

/** "mặt phẳng P" → "mặt phẳng (P)", so that rules need to know one form only. */
export const parenthesizePlaneSymbols = (text: string): string =>
  rewrite(text, BARE_SYMBOL, ({ word, letter }) => `${word}(${letter})`);

/** A span read in such a text as it stands in the source. */
export function restorePlaneSymbolText(sourceText: string, span: string): string {
  if (sourceText.includes(span)) return span;
  return rewrite(span, BRACKETED_SYMBOL, ({ text, word, letter }) =>
    sourceText.includes(text) ? text : word + letter,
  );
}

// ---------------------------------------------------------------------------------------------------------------
// Prisms and boxes

const QUALIFIED_BODY = either(
  `${opt("[HhKk](?:ình|hối)")}(?:hộp(?: (?:chữ nhật|đứng|xiên|thoi|đều))?|lập phương|chóp cụt(?: (?:tam|tứ|ngũ|lục) giác(?: lồi)?)?(?: đều)?)`,
  "[Ll]ăng~trụ(?: (?:đứng|đều|xiên|(?:tam|tứ|ngũ|lục) giác)){0,6}",
);
const BASE = named("base", PRISM_LABEL_RUN_PATTERN);
const TOP = named("top", PRISM_LABEL_RUN_PATTERN);

/** "hình hộp chữ nhật ABCD.A'B'C'D'" */
export const LABELLED_PRISM_HEADER_RE = phrase`${QUALIFIED_BODY} ${HEADER_QUALIFIER_PATTERN}${BASE}\.~${TOP}${NAME_END}`;
/** "lăng trụ có hai đáy là ABC và A'B'C'" */
export const TWO_BASES_RE = phrase`(?:[Ll]ăng~trụ|(?:[Hh]ình )?[Hh]ộp|[Ll]ập phương)${gap(55, ".;")}hai (?:mặt )?đáy (?:là )?${BASE} và ${TOP}${NAME_END}`;

export interface PrismBaseTop {
  readonly base: readonly string[];
  /** Each above the base label of its place. */
  readonly top: readonly string[];
}

export function findPrismBaseTop(text: string): PrismBaseTop | undefined {
  const header = parsePrismHeader(text);
  if (header && header.base.length >= 3 && header.base.length === header.top.length)
    return { base: header.base.map(normalizeLabel), top: header.top.map(normalizeLabel) };
  const found = first(LABELLED_PRISM_HEADER_RE, text) ?? first(TWO_BASES_RE, text);
  if (!found) return undefined;
  const [base, top] = [found.base, found.top].map((run) => splitPointLabels(run).map(normalizeLabel));
  const fits = base && top && base.length >= 3 && base.length === top.length;
  return fits && !top.some((label) => base.includes(label)) ? { base, top } : undefined;
}

/** Where points on edges go that the statement gives no ratio, in turn: fractions from the first end. */
export const DEFAULT_EDGE_PARAMS: readonly number[] = [0.34, 0.58, 0.41, 0.67, 0.27];
