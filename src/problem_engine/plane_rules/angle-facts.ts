/** Angles and directions that a statement tells, by the names it uses. Whose they are is for the reader to say. */
import { perProblem } from "../rules/rule";
import { CAPITALS_END, CAPITALS_START, HATTED, letterUnderHat, PAIR } from "../text/labels";
import { DEGREE_MARK, NUMBER, parseDecimal } from "../text/lengths";
import { all, named, phrase, WORD_START } from "../text/phrase";

export interface StatedAngle {
  /** One label, or three with the vertex in the middle. */
  readonly name: string;
  readonly size: number;
}

const SIGN = `(?:${WORD_START}[Gg]óc |∠~)`;
const ANGLE = `(?:${SIGN}(?:[A-Z]{3}|[A-Z]\\d?)(?![A-Z\\d'′\\p{Ll}])|${WORD_START}${HATTED()})`;
/** "góc DAB = góc C = 120°", "∠BAC bằng 60 độ", "B̂ = 50°" */
const ANGLES = phrase`${named("angles", `${ANGLE}(?:~=~${ANGLE})*`)}~(?:=|bằng)~${named("size", NUMBER)}~(?:${DEGREE_MARK}|o(?!\p{L}))`;
const ONE_ANGLE = phrase`${SIGN}${named("name", "[A-Z]{3}|[A-Z]\\d?")}|${HATTED("hatted")}`;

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

/** "AB // CD", "AB song song với CD" */
export const PARALLEL = phrase`${CAPITALS_START}${PAIR("a")}~(?://|∥|song~song(?: với)?)~${PAIR("b")}${CAPITALS_END}`;
/** "AC ⊥ BD", "AC vuông góc với BD" */
export const PERPENDICULAR = phrase`${CAPITALS_START}${PAIR("a")}~(?:⊥|vuông~góc(?: với)?)~${PAIR("b")}${CAPITALS_END}`;
/** "AC và BD vuông góc với nhau" */
export const PERPENDICULAR_TOGETHER = phrase`${CAPITALS_START}${PAIR("a")}~(?:,|và)~${PAIR("b")} vuông~góc`;
