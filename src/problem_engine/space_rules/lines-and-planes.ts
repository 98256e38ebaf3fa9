/**
 * How statements write the lines and planes that something meets or is parallel to, and which they mean: "cạnh SA",
 * "đường thẳng d", "mặt phẳng (SBC)", "(M, BC)", "(P)", "đáy".
 *
 * A piece gives the match only the name itself, without brackets and the words before it.
 */
import { toIdentifierPart } from "../solids/patterns";
import type { Pair } from "../solids/relations";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makePlaneIntent,
  type PlaneSpec3d,
} from "../space_model/intents3d";
import { NAME_END, splitPointLabels } from "../text/labels";
import { about, either, first, gap, named, opt, type Phrase, phrase, WORD_END } from "../text/phrase";
import type { Sketch, Triple } from "./sketch";
import {
  isAbbreviation,
  LABEL,
  LINE_NAME_PATTERN,
  LINE_OR_RAY_PATTERN,
  PLANE_LETTER_PATTERN,
  PLANE_SYMBOL_PATTERN,
  PLANE_WORD_PATTERN,
  SEGMENT,
} from "./words";

export const PARALLEL_TO = "(?:song~song(?: với)?|//|∥)~";
export const PERPENDICULAR_TO = "(?:vuông~góc(?: với)?|⊥)~";

// ---------------------------------------------------------------------------------------------------------------
// Lines

const COUNT = opt("các|cả(?: hai)?|hai|ba|bốn|năm|[2-5]");
/** "các cạnh bên ", "đường thẳng " */
export const LINE_WORD = `${COUNT}${opt("[Đđ]ường(?: (?:thẳng(?: chéo nhau| phân biệt)?|chéo|cao|sinh|kính))?|[Tt]rục|[Dd]ây(?: cung)?|[Cc]ạnh(?: (?:bên|đáy|đối(?: diện)?))?|[Đđ]oạn(?: thẳng)?|[Tt]ia")}`;

/** "đường thẳng nối M và N", "đường thẳng đi qua hai điểm A, B" */
const JOINED = "[Đđ]ường thẳng (?:nối|(?:đi )?qua) (?:hai )?(?:(?:trung |trọng )?(?:điểm|tâm) )?";

export const line = <Name extends string>(name: Name) =>
  `(?:${JOINED}${named(name, `${LABEL}${NAME_END}~(?:,|và)~${LABEL}${NAME_END}`)}(?: của (?:hai )?(?:tam giác|cạnh|đoạn) [A-Z']{2,6} và [A-Z']{2,6})?|${LINE_WORD}\\(?${named(name, `(?:${SEGMENT}|${LINE_OR_RAY_PATTERN})${NAME_END}`)}\\)?)` as const;

/** A piece that only reads. */
const unnamed = (piece: string): string => piece.replace(/\(\?<\w+>/g, "(?:");

/** The name of a step for the line "d": letters and primes only. */
export const nameOfLine = (letter: string): string =>
  /^[A-Za-z]/.test(letter) ? letter : toIdentifierPart(letter);

/** A line by a point on it and the direction from one point to another. */
interface SpaceLine {
  readonly through?: string;
  readonly direction: Pair;
}

const pairOf = (text: string): Pair | null => {
  const [a, b, more] = splitPointLabels(text);
  return a && b && !more && a !== b ? [a, b] : null;
};

const POINT_WORD = "(?:(?:hai )?điểm )?";
const PARALLEL_LINE = `${PARALLEL_TO}${LINE_WORD}${named("along", SEGMENT)}${NAME_END}`;
const NAMED_LINES: readonly ((name: string) => Phrase<"through" | "along">)[] = [
  // "Qua M vẽ đường thẳng d song song với BC"
  about`(?:[Qq]ua|[Tt]ừ) ${POINT_WORD}${named("through", LABEL)}${gap(30, ".;")}(?<!\p{L})\(?$1${NAME_END}\)?${gap(25, ".;")}${PARALLEL_LINE}`,
  // "d là đường thẳng qua M và song song với BC"
  about`(?<!\p{L})\(?$1${NAME_END}\)? (?:là đường thẳng )?(?:đi )?qua ${POINT_WORD}${named("through", LABEL)}${NAME_END}~(?:,~)?(?:và )?${PARALLEL_LINE}`,
  // "đường thẳng d đi qua hai điểm A và B", "d là đường thẳng AB"
  about`(?<!\p{L})\(?$1${NAME_END}\)?(?: là đường thẳng)?(?: (?:đi )?qua|~=)?~${POINT_WORD}${named("along", `${LABEL}(?:~(?:,|và)~)?${LABEL}`)}${NAME_END}`,
  // "lấy hai điểm A, B thuộc d"
  about`lấy (?:hai|2) điểm ${named("along", `${LABEL}~(?:,|và)~${LABEL}`)} (?:trên|thuộc) (?:đường thẳng )?\(?$1${NAME_END}`,
  // "đường thẳng d cắt AB, CD lần lượt tại M, N"
  about`đường thẳng \(?$1\)? cắt ${gap(40, ".;")} tại ${POINT_WORD}${named("along", `${LABEL}~(?:,|và)~${LABEL}`)}${NAME_END}`,
  // "đường thẳng d song song với BC"
  about`(?<!\p{L})\(?$1${NAME_END}\)?${gap(30, ".;")}${PARALLEL_LINE}`,
];

/** "SA" as it stands, "d" as the statement defines it. */
export function findLine(told: string, problem: string): SpaceLine | null {
  const pair = pairOf(told);
  if (pair) return { through: pair[0], direction: pair };
  if (!LINE_LETTER.test(told)) return null;
  for (const form of NAMED_LINES) {
    const found = first(form(told), problem);
    const direction = found && pairOf(found.along);
    if (!direction) continue;
    if (found.through) return { through: found.through, direction };
    return TELLS_DIRECTION.test(found.text) ? { direction } : { through: direction[0], direction };
  }
  return null;
}
const TELLS_DIRECTION = phrase`${PARALLEL_TO}`;
const LINE_LETTER = phrase`^${LINE_OR_RAY_PATTERN}$`;

/** A line by two points on it. */
export interface SpannedLine {
  readonly ends: Pair;
  /** What defines those ends that are helpers. */
  readonly steps: readonly Intent3d[];
}

const PLANE_NOUN = "(?:[Mm]ặt~(?:[Pp]hẳng(?: đáy| bên)?|bên|đáy|chéo)|[Mm]ặt|[Mm]p|[Đđ]áy)";
/** Where two planes meet, or upright on one. */
const IS_CONSTRUCTED = about`(?<!\p{L})\(?$1\)?(?: là giao tuyến|~=~\([^()]{1,9}\)~∩| ${gap(45, ".;")}${PERPENDICULAR_TO}(?:${PLANE_NOUN}|\())|giao tuyến (?:là )?(?:đường thẳng )?\(?$1${NAME_END}`;

/** As `findLine`; hidden points hold a line of which the statement names fewer than two. */
export function spanLine(told: string, problem: string): SpannedLine | null {
  const { through, direction } = findLine(told, problem) ?? {};
  const helper = `auxLn_${toIdentifierPart(told)}`;
  if (through && direction) {
    if (direction.includes(through)) return { ends: direction, steps: [] };
    const [dirA, dirB] = direction;
    const moved = makeAddPoint3dIntent(helper, { kind: "translated", base: through, dirA, dirB }, false);
    return { ends: [through, helper], steps: [moved] };
  }
  if (!LINE_LETTER.test(told) || !IS_CONSTRUCTED(told).test(problem)) return null;
  const ends = [`${helper}_0`, `${helper}_1`] as const;
  const lineId = nameOfLine(told);
  return {
    ends,
    steps: ends.map((end, t) => makeAddPoint3dIntent(end, { kind: "onLine", lineId, t }, false)),
  };
}

/** The line as far as one of its points. */
export const drawLineTo = (name: string, { ends, steps }: SpannedLine): Intent3d[] => [
  ...steps,
  ...ends.filter((end) => !end.startsWith("aux")).map((end) => makeConnect3dIntent(end, name)),
];

export function linesMeetAt(name: string, one: SpannedLine, other: SpannedLine): Intent3d[] {
  const [[a1, b1], [a2, b2]] = [one.ends, other.ends];
  const point = makeAddPoint3dIntent(name, { kind: "intersectionLines", a1, b1, a2, b2 });
  return [point, ...drawLineTo(name, one), ...drawLineTo(name, other)];
}

// ---------------------------------------------------------------------------------------------------------------
// Planes

const RUN = `(?:${LABEL}){3,4}`;
const POINT_AND_LINE = `${LABEL}~[,;]~${LINE_WORD}(?:${SEGMENT}|${LINE_NAME_PATTERN})|${LINE_WORD}(?:${SEGMENT}|${LINE_NAME_PATTERN})~[,;]~${LABEL}`;
const BASE = "(?:[Mm]ặt (?:phẳng )?)?[Đđ]áy";
const THAT_PLANE = "[Mm]ặt (?:phẳng (?:đó|này|ấy|nói trên|vừa vẽ)|cắt)";
/** The name under which the plane that was defined last is known too: "mặt phẳng đó". */
export const LAST_PLANE = "đó";

/** What may stand in the brackets of a plane that is named by points. */
export const PLANE_NAME_PATTERN = `(?:${RUN}|${POINT_AND_LINE})`;

export const plane = <Name extends string>(name: Name) =>
  either(
    `(?:${COUNT}${PLANE_NOUN}~)?\\(~${named(name, `${PLANE_NAME_PATTERN}|${PLANE_SYMBOL_PATTERN}`)}~\\)`,
    `${PLANE_NOUN} ${named(name, `(?:${RUN}|${PLANE_LETTER_PATTERN}(?:['′]|\\d)?)${NAME_END}`)}`,
    named(name, `(?:${BASE}(?: dưới| trên(?! (?:cạnh|đoạn|[A-Z])))?|${THAT_PLANE})${WORD_END}`),
  );

/** The plane in "song song với (ABCD) cắt hình chóp" only tells how another one lies. */
export const NOT_REFERRED_TO = `(?<!(?:${PARALLEL_TO}|${PERPENDICULAR_TO})${PLANE_WORD_PATTERN})`;

export const LINE = unnamed(line("line"));
export const PLANE = unnamed(plane("plane"));
/** A plane or a line, to be read on from lists. */
export const EACH_TARGET = phrase`${either(plane("plane"), line("line"))}`;
export const EACH_PLANE = phrase`${plane("plane")}`;
export const TARGET = unnamed(either(plane("plane"), line("line")));

export interface SpacePlane {
  readonly name: string;
  /** What builds it. */
  readonly steps: readonly Intent3d[];
  /** Three points that span it, unless only its construction is known. */
  readonly points?: Triple;
}
/** By their letters, without brackets. */
export type NamedPlanes = ReadonlyMap<string, SpacePlane>;

/** The plane with these points and directions, three in all. */
export function planeSpecOf(points: readonly string[], directions: readonly Pair[]): PlaneSpec3d | null {
  const [p1, p2, p3] = points;
  if (p1 && p2 && p3) return { kind: "threePoints", p1, p2, p3 };
  const [first, second] = [...(p1 && p2 ? [[p1, p2] as const] : []), ...directions];
  if (!p1 || !first || !second) return null;
  const [[dir1A, dir1B], [dir2A, dir2B]] = [first, second];
  return { kind: "parallelToTwoLines", point: p1, dir1A, dir1B, dir2A, dir2B };
}

/** The hidden plane through the first three points that span one. */
export function planeThrough(labels: readonly string[], sketch: Sketch): SpacePlane | null {
  const points = sketch.spanning(labels);
  return points && { ...hiddenPlane(points.join(""), points, []), points };
}

const hiddenPlane = (name: string, points: readonly string[], directions: readonly Pair[]): SpacePlane => {
  const spec = planeSpecOf(points, directions);
  const full = `mp_${toIdentifierPart(name)}`;
  return { name: full, steps: spec ? [makePlaneIntent(full, spec, false)] : [] };
};

const IS_BASE = phrase`${BASE}`;
export const IS_LAST_PLANE = phrase`^${THAT_PLANE}`;

/** The plane of a name that `plane` has read. */
export function findPlane(told: string, sketch: Sketch, planes?: NamedPlanes): SpacePlane | null {
  if (IS_BASE.test(told)) return planeThrough(told.includes("trên") ? sketch.top : sketch.base, sketch);
  if (IS_LAST_PLANE.test(told)) return planes?.get(LAST_PLANE) ?? null;
  if (isAbbreviation(told, sketch.problem)) return null;
  const [point, ...others] = splitPointLabels(told);
  if (!point) return planes?.get(told) ?? null;
  if (others.length > 0) return planeThrough([point, ...others], sketch);
  const letter = told.split(/[,;]/).find((part) => LINE_LETTER.test(part.trim()));
  if (letter === undefined) return planes?.get(told) ?? null;
  // "(M, d)"
  const { through, direction } = findLine(letter.trim(), sketch.problem) ?? {};
  if (!through || !direction) return null;
  return direction.includes(through)
    ? planeThrough([point, ...direction], sketch)
    : hiddenPlane(`${point}_${letter.trim()}`, [point, through], [direction]);
}
