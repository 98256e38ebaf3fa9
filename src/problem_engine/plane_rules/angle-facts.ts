/** Angles and directions that a statement tells, by the names it uses. Whose they are is for the reader to say. */
import { perProblem } from "../rules/rule";
import {
  CAPITALS_END,
  CAPITALS_START,
  HATTED,
  LINE_PAIR,
  letterUnderHat,
  PAIR,
  splitLinePairs,
  splitPairList,
} from "../text/labels";
import { DEGREE_MARK, NUMBER, parseDecimal } from "../text/lengths";
import { all, listOf, named, opt, phrase, rewrite, WORD_START } from "../text/phrase";
import { IN_ORDER, SEGMENT_WORD } from "./words";

export interface StatedAngle {
  /** One label, or three with the vertex in the middle. */
  readonly name: string;
  readonly size: number;
}

const SIGN = `(?:${WORD_START}(?:[Gg]óc|[Aa]ngle) |∠~)`;
const ANGLE = `(?:${SIGN}(?:[A-Z]{3}|[A-Z]\\d?)(?![A-Z\\d'′\\p{Ll}])|${WORD_START}${HATTED()})`;
/** "góc DAB = góc C = 120°", "∠BAC bằng 60 độ", "B̂ = 50°" */
const ANGLES = phrase`${named("angles", `${ANGLE}(?:~=~${ANGLE})*`)}~(?:=|bằng)~${named("size", NUMBER)}~(?:${DEGREE_MARK}|o(?!\p{L}))`;
const FACTOR = `(?:${named("times", NUMBER)}~[·.×*]?~)?` as const;
const ONE_ANGLE = phrase`${FACTOR}(?:${SIGN}${named("name", "[A-Z]{3}|[A-Z]\\d?")}|${HATTED("hatted")})`;

/** An angle with an index ("góc A1") belongs to a picture that nobody has: it is left out. */
export const readStatedAngles = perProblem((problem): StatedAngle[] =>
  all(ANGLES, problem)
    .flatMap(({ angles, size }) =>
      all(ONE_ANGLE, angles).map(({ name, hatted }) => ({
        name: name || letterUnderHat(hatted),
        size: parseDecimal(size),
      })),
    )
    .filter(({ name }) => name.length !== 2),
);

/** "góc ABD = góc ACB", "góc B = 2 góc C" */
const PROPORTIONS = phrase`${named("angles", `${ANGLE}(?:~(?:=|bằng)~${FACTOR}${ANGLE})+`)}`;

/** One angle is so many times the other. */
export interface AngleProportion {
  readonly one: string;
  readonly other: string;
  readonly times: number;
}

export const readAngleProportions = (text: string): AngleProportion[] =>
  all(PROPORTIONS, text).flatMap(({ angles }) => {
    const [first, ...more] = all(ONE_ANGLE, angles).map(({ name, hatted, times }) => ({
      name: name || letterUnderHat(hatted),
      times: times ? parseDecimal(times) : 1,
    }));
    return more.map(({ name, times }) => ({ one: first?.name ?? "", other: name, times }));
  });

const OTHER =
  `${opt("cạnh(?: (?:bên|đáy|huyền))?|đáy(?: (?:lớn|nhỏ|bé))?|đoạn(?: thẳng)?|đường~(?:chéo|thẳng)")}${PAIR("b")}${CAPITALS_END}` as const;
/** "AB // CD", "AB song song với cạnh CD" */
export const PARALLEL = phrase`${CAPITALS_START}${PAIR("a")}~(?://|∥|song~song(?: với)?)~${OTHER}`;
/** "AC ⊥ BD", "AC vuông góc với BD" */
export const PERPENDICULAR = phrase`${CAPITALS_START}${PAIR("a")}~(?:⊥|vuông~góc(?: với)?)~${OTHER}`;
/** "AC và BD vuông góc với nhau", but not "ME ⊥ AB, MF vuông góc AC" */
export const PERPENDICULAR_TOGETHER = phrase`${CAPITALS_START}${PAIR("a")}~(?:,|và)~${PAIR("b")} vuông~góc(?! (?:với (?!nhau)|và bằng|[A-Z]|cạnh|đoạn|đường|dây|tia))`;

export interface Direction {
  readonly line: string;
  readonly to: string;
  readonly isParallel: boolean;
}

const RELATION = "(?://|∥|song~song|⊥|vuông~góc)";
const SEGMENTS = listOf(`[A-Z]{2}${CAPITALS_END}`, 1);
const TARGET = `${opt("tia")}${SEGMENT_WORD}${LINE_PAIR()}`;
const MORE = `(?:~(?:,|và)~${TARGET}(?!~(?:${RELATION}|=)))*`;
/** "ME // AC", "ME, MF lần lượt song song với AC, AB", "MD // NE // BC" */
const DIRECTIONS = phrase`${CAPITALS_START}${named("lines", SEGMENTS)}~${named("order", opt(IN_ORDER))}${named("relation", RELATION)}~${opt("với")}${named("targets", `${TARGET}${MORE}`)}(?:~(?://|∥)~${PAIR("last")}${CAPITALS_END})?`;

/** Which segments run in the direction of which others. */
export const readDirections = (text: string): Direction[] =>
  all(DIRECTIONS, text).flatMap(({ lines: written, order, relation, targets: others, last }) => {
    const lines = splitPairList(written);
    const targets = last ? [last] : splitLinePairs(others);
    const isParallel = !/⊥|vuông/u.test(relation);
    if (last) lines.push(others);
    // Without an order "D thuộc AB, ME // AC" is no list: only the segments next to the sign are meant.
    const meant = order || last ? lines : lines.slice(-1);
    return meant.flatMap((line, i) => {
      const to = targets[i] ?? (targets.length === 1 ? targets[0] : undefined);
      return to ? { line, to, isParallel } : [];
    });
  });

/** The text without the angles and directions that are read here. */
export const omitAngleFacts = (text: string): string =>
  [ANGLES, PROPORTIONS, DIRECTIONS].reduce((rest, form) => rewrite(rest, form, () => ","), text);
