import { perProblem } from "../../text/clause";
import { CAPITAL, CAPITALS_END, CAPITALS_START, PAIR, sortedPairKey, splitPairList } from "../../text/labels";
import { LENGTH, LENGTH_UNIT, type Length, NUMBER, parseDecimal, parseLength } from "../../text/lengths";
import { all, listOf, named, opt, phrase } from "../../text/phrase";
import { readTakenPoints } from "../plane-phrases/taken-points";
import { IN_ORDER, namedTriangle, TRIANGLE } from "../plane-phrases/words";

// ---------------------------------------------------------------------------------------------------------------
// Lengths

interface SideFact {
  readonly side: string;
  readonly length: Length;
}

/** "AB = AC = 5 cm", "AB = 2AC = 6 cm", but no part of "AB + AC = 7" or "AB = 3·AC" */
const EQUAL_LENGTHS = phrase`
  (?<![A-Z\d]|[\s∠][a-z]'?|[-+−·*:/]\s?)${named("sides", `(?:(?:${NUMBER}(?:/\\d+)?~)?[A-Z]{2}~=~)+`)}${LENGTH}
    (?!,\d|~(?:[-+−·*:]~[A-Z\d(]|/|(?:vec-?tơ )?[A-Z]{2}(?!\p{L})))
`;
const LISTED = `${NUMBER}(?:~${LENGTH_UNIT})?`;
const VALUES = `${named("values", `${LISTED}(?:(?:, |~;~| và )${LISTED})+`)}(?![\\d,]\\d)` as const;
/** "Khoảng cách từ O đến AB, AC lần lượt là 3 cm, 4 cm" tells of no side. */
const LEADS_TO = "(?:đến|tới|giữa) (?:(?:hai|ba|các) )?(?:(?:cạnh|dây|đường thẳng) )?";
/** "AB, BC, CA lần lượt là 3, 4, 5", "… bằng 3 cm, 4 cm và 5 cm" */
const LISTED_LENGTHS = phrase`
  (?<!${LEADS_TO})${CAPITALS_START}${named("sides", listOf("[A-Z]{2}"))}${CAPITALS_END} ${IN_ORDER} (?:là|bằng|(?:có độ )?dài(?: là| bằng)?) ${VALUES}
`;
/** "tam giác ABC có độ dài ba cạnh là 3, 4, 5": in the order of its name */
const THREE_LENGTHS = phrase`
  ${namedTriangle("name")} ${opt("vuông tại [A-Z]")}có ${opt("độ dài")}(?:ba|các) cạnh ${opt("lần~lượt")}(?:là|bằng) ${VALUES}
`;
const TIMES_SIDE = phrase`(?:${named("times", NUMBER)}(?:/${named("over", "\\d+")})?~)?${PAIR("side")}`;
const ABC = phrase`${TRIANGLE} (?:(?!có)\p{Ll}+ ){0,3}ABC${CAPITALS_END}`;
/** "a = 5" in a triangle ABC: the side opposite A */
const LETTER_LENGTH = phrase`(?<![\p{L}\d]|=\s?)${named("letter", "[abc]")}~=~${LENGTH}`;
const SIDE_OF_LETTER = new Map([
  ["a", "BC"],
  ["b", "AC"],
  ["c", "AB"],
]);

const equalLengths = perProblem((problem): SideFact[] =>
  all(EQUAL_LENGTHS, problem).flatMap((found) => {
    const length = parseLength(found);
    return all(TIMES_SIDE, found.sides).flatMap(({ times, over, side }) => {
      const factor = (times ? parseDecimal(times) : 1) / (over ? parseDecimal(over) : 1);
      return length ? { side, length: { ...length, value: length.value / factor } } : [];
    });
  }),
);

export const sidesOf = (name: string): string[] =>
  [...name].map((corner, i) => corner + name.charAt((i + 1) % name.length));

const numbersIn = (values: string): number[] => (values.match(/\d+(?:[.,]\d+)?/g) ?? []).map(parseDecimal);

const RIGHT_CORNER = phrase`vuông (?:cân )?tại ${CAPITAL("corner")}${CAPITALS_END}`;
/** The sides of a triangle in the order of its name; the longest length is that of the hypotenuse. */
function inTurn(name: string, values: string, problem: string): string[] {
  const sides = sidesOf(name);
  const right = all(RIGHT_CORNER, problem).find(({ corner }) => name.includes(corner));
  const across = sides.find((side) => right && !side.includes(right.corner));
  if (!across) return sides;
  const numbers = numbersIn(values);
  const legs = sides.filter((side) => side !== across);
  return legs.toSpliced(numbers.indexOf(Math.max(...numbers)), 0, across);
}

const listedLengths = perProblem((problem): SideFact[] =>
  [
    ...all(LISTED_LENGTHS, problem).map(({ sides, values }) => ({ names: splitPairList(sides), values })),
    ...all(THREE_LENGTHS, problem).map(({ name, values }) => ({
      names: inTurn(name, values, problem),
      values,
    })),
  ].flatMap(({ names, values }) => {
    const numbers = numbersIn(values);
    const isComplete = names.length === numbers.length && numbers.every((value) => value > 0);
    return isComplete ? names.map((side, i) => ({ side, length: { value: numbers[i]!, unit: "" } })) : [];
  }),
);

/** "tam giác đều ABC có cạnh 6 cm", "hình vuông ABCD cạnh a", "hình thoi ABCD có góc A = 60°, cạnh bằng 4 cm" */
const REGULAR = phrase`
  (?:
      (?:${TRIANGLE} đều|[Hh]ình (?:vuông|thoi)|[Ll]ục giác đều) ${named("name", "[A-Z]{3,6}")}${CAPITALS_END}
      |${TRIANGLE} ${named("name", "[A-Z]{3}")} đều
    )(?:(?!giác|hình|đáy|bên)[^.;]){0,40}?~,?~(?:(?:có )?(?:độ dài )?(?:mỗi )?cạnh )(?:(?:bằng|dài) )?${LENGTH}
`;

const sidesOfRegularFigures = (problem: string): SideFact[] =>
  all(REGULAR, problem).flatMap(({ name, ...found }) => {
    const length = parseLength(found);
    return length ? sidesOf(name).map((side) => ({ side, length })) : [];
  });

const lettersOfSides = (problem: string): SideFact[] =>
  all(LETTER_LENGTH, ABC.test(problem) ? problem : "").flatMap((found) => {
    const length = parseLength(found);
    const side = SIDE_OF_LETTER.get(found.letter);
    return length && side ? [{ side, length }] : [];
  });

/** AB is as long as its parts: "D thuộc cạnh AB, AD = 2 cm, DB = 3 cm" */
function sumOfParts(problem: string, stated: readonly SideFact[]): SideFact[] {
  const lengthOf = (side: string) => stated.find((fact) => keyOf(fact.side) === keyOf(side))?.length;
  return readTakenPoints(problem).flatMap(({ name, host, on }) => {
    const [one, two] = [...host].map((end) => lengthOf(end + name));
    const areParts = (on === "side" || on === "line") && /^[A-Z]{2}$/.test(host) && !lengthOf(host);
    return areParts && one && two && one.unit === two.unit
      ? [{ side: host, length: { value: one.value + two.value, unit: one.unit } }]
      : [];
  });
}

/** All lengths that the problem tells, side by side. */
export const readStatedLengths = perProblem((problem): SideFact[] => {
  const stated = [equalLengths, listedLengths, sidesOfRegularFigures, lettersOfSides].flatMap((read) =>
    read(problem),
  );
  return [...stated, ...sumOfParts(problem, stated)];
});

const keyOf = ([a = "", b = ""]: string): string => sortedPairKey(a, b);

// ---------------------------------------------------------------------------------------------------------------
// Relations between sides
