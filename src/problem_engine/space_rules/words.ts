/**
 * How statements about space write points, lists, planes and lines, as pieces for `phrase`: the words that several
 * space rules share.
 *
 * Planes are named by one letter in brackets, "(P)", or by three or four of their points, "(SBD)".
 */
import { type Intent3d, makeAddPoint3dIntent } from "../space_model/intents3d";
import { DOUBLE_PRIMED, listPointLabels, NAME_END, splitPointLabels } from "../text/labels";
import { cap, named, opt, phrase } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Names

export const SEPARATOR = "~(?:[,;]|và)~";
export const NEXT_ITEM = phrase`${SEPARATOR}`;

export const PLANE_LETTER_PATTERN = "[PQRαβγδφπ]";
/** What stands in the brackets of "(P)", "(α)", "(Q')", "(P1)". */
export const PLANE_SYMBOL_PATTERN = "[αβγδφπωΩE-IK-RT-V](?:['′]|\\d)?";
export const PLANE_NOUN_PATTERN = "(?:[Mm]ặt~[Pp]hẳng|[Mm]p)";
/** "mặt phẳng " before a plane's name, or nothing. */
export const PLANE_WORD_PATTERN = `(?:${PLANE_NOUN_PATTERN}~)?`;

/** "d", "a'", "Δ1" */
export const LINE_NAME_PATTERN = "[a-zΔℓ](?:['′]|\\d)?";
/** The same, or "Sx" after a point on the line. */
export const LINE_OR_RAY_PATTERN = `(?<!\\p{L})(?:${LINE_NAME_PATTERN}|[A-Z][xyzt])`;

/** Runs of capitals that name no points. */
const ABBREVIATIONS: ReadonlySet<string> = new Set(
  (
    "VNĐ VND USD EUR SGK SBT NXB BTC THPT THCS HCM HSG BGD HCN HBH GTLN GTNN CMR DPCM ĐPCM " +
    "ML KM DM CM MM MAX MIN COS SIN TAN COT"
  ).split(" "),
);
const EXTENDED_ABBREVIATIONS: ReadonlySet<string> = new Set([
  ...ABBREVIATIONS,
  ..."VDC SGD ĐHQG TLN MCQ NB TH QG ĐS".split(" "),
]);

/** "(HCN)" is a plane where H, C and N are points, which the statement then speaks of elsewhere too. */
export function isAbbreviation(run: string, problem: string): boolean {
  if (!EXTENDED_ABBREVIATIONS.has(run)) return false;
  const others = new Set(listPointLabels(problem.replaceAll(run, " ")));
  return !splitPointLabels(run).every((label) => others.has(label));
}

// ---------------------------------------------------------------------------------------------------------------
// Phrases

const RESPECTIVELY = "(?:lần lượt|theo thứ tự|thứ tự|tương ứng)";
export const RESPECTIVELY_PATTERN = opt(RESPECTIVELY);

const PAIR = `(?:${DOUBLE_PRIMED()}){2}`;

/** What a point lies on: "cạnh bên SA", "mặt phẳng (SBC)", "AB" */
const CARRIER_PATTERN = `(?:(?:cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?|đường(?: (?:thẳng|chéo))?) ${PAIR}|${PLANE_WORD_PATTERN}\\((?:${DOUBLE_PRIMED()}){3,4}\\)|${PAIR})`;

const PLACED = `(?:(?:nằm )?(?:trên|thuộc)|∈)~${CARRIER_PATTERN}`;
/** After a point, where it lies: "M (thuộc cạnh SA)", "M, trên SB" */
export const ON_CARRIER_SUFFIX_PATTERN = `(?:~(?:,~)?(?:\\(~(?:${DOUBLE_PRIMED()}~)?${PLACED}~\\)|${PLACED}))?`;

/** "hình chóp tứ giác đều S.ABCD", "khối hộp đó" */
export const SOLID_PATTERN = `(?:(?:${cap("hình")}|${cap("khối")}) )?(?:chóp|${cap("tứ")} diện|${cap("lăng")} trụ|hộp|lập phương)(?: (?:cụt|gần đều|đều|vuông|đứng|xiên|chữ nhật|thoi|(?:tam|tứ|ngũ|lục) giác)){0,3}(?: [A-Z'′\\d.]{3,20}${NAME_END})?(?: (?:đó|này|đã cho)(?!\\p{L}))?`;
export const OF_SOLID_PATTERN = `(?: của ${SOLID_PATTERN})?`;

/** Where points on edges go that the statement gives no ratio, in turn: fractions from the first end. */
export const DEFAULT_EDGE_PARAMS: readonly number[] = [0.34, 0.58, 0.41, 0.67, 0.27];

// ---------------------------------------------------------------------------------------------------------------
// How statements speak of points that follow from others: "trung điểm của cạnh SC", "trọng tâm tam giác ABC".

/** No letter or prime touches the name on its left. */
export const LABEL_START = "(?<![\\p{L}'′])";

export const LABEL = DOUBLE_PRIMED();
/** Two points written together. */
export const SEGMENT = `(?:${LABEL}){2}`;

const COUNT = opt("một|hai|ba|bốn|các");
const DIAGONAL = "đường chéo(?: (?:của )?(?:mặt bên|đáy))?";
/** "cạnh bên ", "các đoạn thẳng " */
export const SEGMENT_WORD = `${COUNT}(?:cạnh(?: (?:bên|đáy|đối|chéo|huyền|góc vuông))?|đáy (?:lớn|nhỏ)|đoạn(?: thẳng)?|dây|trục|bán kính|đường cao|${DIAGONAL}|đường sinh|đường kính) `;

/** "của cạnh SC" */
export const ofSegment = <Name extends string>(name: Name) =>
  `(?:của ){0,3}(?:${SEGMENT_WORD})?${named(name, SEGMENT)}` as const;

export const TRIANGLE_WORD = "tam giác(?: (?:đều|vuông cân|vuông|cân))?";

// ---------------------------------------------------------------------------------------------------------------

export const midpointStep = (name: string, [p1 = "", p2 = ""]: readonly string[]): Intent3d =>
  makeAddPoint3dIntent(name, { kind: "midpoint", p1, p2 });

export const edgeStep = (name: string, a: string, b: string, t: number, visible?: boolean): Intent3d =>
  makeAddPoint3dIntent(name, { kind: "onSegmentEdge", a, b, t }, visible);

/** The centre of a face, or of a tetrahedron. */
export const centreStep = (
  kind: "centroid" | "orthocenter" | "incenter" | "faceCircumcenter",
  name: string,
  vertices: readonly string[],
): Intent3d => makeAddPoint3dIntent(name, { kind, vertices });

export const allDiffer = (labels: readonly string[]): boolean => new Set(labels).size === labels.length;
