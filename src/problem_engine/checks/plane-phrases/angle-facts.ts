/** Angles and directions that a statement tells, by the names it uses. Whose they are is for the reader to say. */
import { perProblem } from "../../text/clause";
import {
  CAPITALS_END,
  CAPITALS_START,
  HATTED,
  LINE_PAIR,
  letterUnderHat,
  PAIR,
  splitLinePairs,
  splitPairList,
} from "../../text/labels";
import { DEGREE_MARK, NUMBER, parseDecimal } from "../../text/lengths";
import { all, either, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { AT, DIRECTION, IN_ORDER, LESS_OR_MORE, SEGMENT_WORD, tellsLess } from "./words";

interface StatedAngle {
  /** One label, or three with the vertex in the middle. */
  readonly name: string;
  readonly size: number;
}

const listOfEqual = (angle: string): string => `${angle}(?:~=~${angle}){0,7}`;
const SIGN = `(?:${WORD_START}[Gg]óc |∠~)`;
/** "ABC", "xOy'", "xAB", "ABx", "A" */
export const ANGLE_NAME = "(?:[A-Z]{3}|[a-z]['′]?[A-Z][A-Za-z]['′]?|[A-Z]{2}[a-z]|[A-Z]\\d?)";
const ANGLE = `(?:${SIGN}${ANGLE_NAME}(?![A-Z\\d'′\\p{Ll}])|${WORD_START}${HATTED()})`;
/** Pasting loses the hat: "BAC = 60°". */
const BARE_ANGLE = "(?<=(?:[,;(=]|có|iết|và|với|cho)\\s?)(?:[A-Z]{3}|[A-Z])(?=~=)";
/** What stands before the last term of "góc B + góc C = 100°" and "góc A = 2 góc B = 80°". */
const NO_TERM =
  "(?<!(?:[-+−–·*/]|=\\s?\\d|trừ|cộng)\\s?|(?:óc\\s|∠)[A-Z]{1,3}\\s?:\\s?|(?:hơn|kém)\\s|(?:[Tt]ổng|[Hh]iệu)[^.,=°]{1,24}và\\s)";
/** "góc AOB của đường tròn (O) bằng 100°" */
const OF_FIGURE = "(?: (?:của|trong) (?:(?:đường~tròn|tam~giác|tứ~giác|hình) |\\()[^.,;=°]{0,30}?)?";
/** "góc DAB = góc C = 120°", "∠BAC bằng 60 độ", "B̂ = 50°", "góc BMC vuông" */
const ANGLES = phrase`
  ${NO_TERM}${named("angles", listOfEqual(either(ANGLE, BARE_ANGLE)))}${OF_FIGURE}~
    (?:=|bằng|là|có số đo(?: bằng| là)?)~${named("size", NUMBER)}~(?:${DEGREE_MARK}|o(?!\p{L}))
    (?:~${named("minutes", "\\d{1,2}")}['′])?(?!~[-+−–]~(?:\d*~[a-zα-ω](?!\p{L})|góc |∠))
  |${named("angles", `${SIGN}(?:[A-Z]{3}|[A-Z])`)} ${opt("là góc")}vuông(?! góc)${WORD_END}
`;
const FACTOR = `(?:${named("times", NUMBER)}~[·.×*]?~)?` as const;
const ONE_ANGLE = phrase`${FACTOR}(?:${HATTED("hatted")}|${SIGN}?${named("name", ANGLE_NAME)}(?!\p{Ll}))`;

/** An angle with an index ("góc A1") belongs to a picture that nobody has: it is left out. */
export const readStatedAngles = perProblem((problem): StatedAngle[] =>
  all(ANGLES, problem)
    .flatMap(({ angles, size, minutes }) =>
      all(ONE_ANGLE, angles).map(({ name, hatted }) => ({
        name: name || letterUnderHat(hatted),
        size: size ? parseDecimal(size) + Number(minutes) / 60 : 90,
      })),
    )
    .filter(({ name }) => name.length !== 2),
);

/** "góc ABD = góc ACB", "góc B = 2 góc C" */
const PROPORTIONS = phrase`${named("angles", `${ANGLE}(?:~(?:=|bằng)~${FACTOR}${ANGLE})+`)}(?!~[-+−–]~(?:\d|góc |∠))`;

/** One angle is so many times the other. */
interface AngleProportion {
  readonly one: string;
  readonly other: string;
  readonly times: number;
}

export const readAngleProportions = (text: string): AngleProportion[] => [
  ...readMultiples(text),
  ...readShares(text),
];

const readMultiples = (text: string): AngleProportion[] =>
  all(PROPORTIONS, text).flatMap(({ angles }) => {
    const [first, ...more] = all(ONE_ANGLE, angles).map(({ name, hatted, times }) => ({
      name: name || letterUnderHat(hatted),
      times: times ? parseDecimal(times) : 1,
    }));
    return more.map(({ name, times }) => ({ one: first?.name ?? "", other: name, times }));
  });

/** "góc A : góc B : góc C = 1 : 2 : 3" */
const SHARES = phrase`${named("angles", `${ANGLE}(?:~:~${ANGLE}){1,3}`)}~=~${named("shares", `${NUMBER}(?:~:~${NUMBER}){1,3}`)}`;

const readShares = (text: string): AngleProportion[] =>
  all(SHARES, text).flatMap(({ angles, shares }) => {
    const [one = "", ...others] = angles.split(":").map(nameOf);
    const [share = 1, ...rest] = shares.split(":").map(parseDecimal);
    return rest.length === others.length
      ? others.map((other, i) => ({ one, other, times: share / rest[i]! }))
      : [];
  });

/** "góc B + góc D = 180°", "góc B − góc C = 20°", "góc B = góc C + 20°" */
const SUM = phrase`
  ${NO_TERM}${named("one", ANGLE)}~(?:
      ${named("sign", "[-+−–]|trừ|cộng")}~${named("other", ANGLE)}~(?:=|bằng)~${named("size", NUMBER)}
      |(?:=|bằng)~${named("other", ANGLE)}~${named("more", "[-+−–]")}~${named("size", NUMBER)}
    )~${DEGREE_MARK}
`;

/** one + times × other = size */
export const readAngleSums = (text: string): (AngleProportion & { readonly size: number })[] =>
  all(SUM, text).map(({ one, sign, other, more, size }) => ({
    one: nameOf(one),
    other: nameOf(other),
    times: sign === "+" || sign === "cộng" ? 1 : -1,
    size: (more && more !== "+" ? -1 : 1) * parseDecimal(size),
  }));

const SIZE_OR_ANGLE = `(?:${NUMBER}~${DEGREE_MARK}|${ANGLE})`;
/** "góc B > góc C", "góc A < 90°", each link of "60° < góc A < 90°" */
const ORDER = phrase`
  ${NO_TERM}${named("one", SIZE_OR_ANGLE)}~${named("sign", LESS_OR_MORE)}
    (?=~${named("other", SIZE_OR_ANGLE)}(?!~[-+−·*:/]))
`;
/** "góc A tù", "góc BAC là góc nhọn", "góc tù A", "tam giác ABC tù tại B" */
const KIND = phrase`
  ${named("one", ANGLE)} ${opt("là (?:một )?góc")}${named("kind", "nhọn|tù")}(?!\p{L})
  |(?:góc ${named("kind", "nhọn|tù")}|${named("kind", "tù")} ${AT})${named("one", "[A-Z]{3}|[A-Z]")}(?![\p{L}\d'′])
`;

function nameOf(angle: string): string {
  const { name = "", hatted = "" } = first(ONE_ANGLE, angle) ?? {};
  return name || letterUnderHat(hatted);
}

const readSizeOrAngle = (text: string): string | number =>
  nameOf(text) || Number.parseFloat(text.replace(",", "."));

/** Each an angle by its name, or degrees. */
export const readAngleOrders = (text: string) =>
  [
    ...all(ORDER, text).map(({ one, sign, other }) => (tellsLess(sign) ? [one, other] : [other, one])),
    ...all(KIND, text).map(({ one, kind }) => (kind === "nhọn" ? [one, "90°"] : ["90°", one])),
  ].map(([less = "", more = ""]) => ({ less: readSizeOrAngle(less), more: readSizeOrAngle(more) }));

/** "AC và BD vuông góc với nhau", "AB và CD là hai đường kính vuông góc", but not "ME ⊥ AB, MF vuông góc AC" */
export const PERPENDICULAR_TOGETHER = phrase`
  ${CAPITALS_START}${PAIR("a")}~(?:,|và)~${SEGMENT_WORD}${PAIR("b")} ${opt("là hai (?:dây|bán~kính|đường~(?:kính|chéo))")}vuông~góc
    (?! (?:với (?!nhau)|và bằng|[A-Z]|cạnh|đoạn|đường|dây|tia|xuống|đến|tới|lên))
`;

interface Direction {
  readonly line: string;
  readonly to: string;
  readonly isParallel: boolean;
}

const SEGMENTS = listOf(`[A-Z]{2}${CAPITALS_END}`, 1);
const TARGET = `${opt("tia|đường")}(?:${SEGMENT_WORD}|${opt("trung~tuyến|phân~giác|cao")})${LINE_PAIR()}`;
const MORE = `(?:~(?:,|và)~${TARGET}(?!~(?:${DIRECTION}|[=:/])))*`;
/** "ME // AC", "ME, MF lần lượt song song với AC, AB", "MD // NE // BC" */
const DIRECTIONS = phrase`
  (?<![A-Z]|[=<>]\s?\d{0,2}|trung~điểm (?:[A-Z] )?của (?:cạnh |đoạn )?)${named("lines", SEGMENTS)}~
    ${named("order", opt(IN_ORDER))}${named("relation", DIRECTION)}~${opt("với")}
    ${named("targets", `${TARGET}${MORE}`)}(?:~(?://|∥)~${PAIR("last")}${CAPITALS_END})?
`;

/** Which segments run in the direction of which others. */
export const readDirections = (text: string): Direction[] =>
  all(DIRECTIONS, text).flatMap(({ lines: written, order, relation, targets: others, last }) => {
    const lines = splitPairList(written);
    const targets = last ? [last] : splitLinePairs(others);
    const isParallel = !/⊥|vuông/u.test(relation);
    if (last) lines.push(others);
    // Without an order "D thuộc AB, ME // AC" is no list: only the segments next to the sign are meant.
    const meant = order || last || lines.length === targets.length ? lines : lines.slice(-1);
    return meant.flatMap((line, i) => {
      const to = targets[i] ?? (targets.length === 1 ? targets[0] : undefined);
      return to ? { line, to, isParallel } : [];
    });
  });
