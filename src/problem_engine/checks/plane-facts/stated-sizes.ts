/** Sizes that are no single side or angle: a perimeter, an area, a sine; and sizes that can't be at all. */
import { angleSize, type Fact, lengthRatio, type Relation } from "../../plane_model/relax";
import { CAPITAL, NAME_END, sortedLetters } from "../../text/labels";
import { LENGTH, LENGTH_UNIT, NUMBER, parseDecimal, parseLength } from "../../text/lengths";
import { all, gap, named, opt, phrase, WORD_START } from "../../text/phrase";
import { readRadius } from "../plane-phrases/circle-sizes";
import { angleAt } from "../plane-phrases/which-figure";
import { namedPolygon } from "../plane-phrases/words";
import { readStatedLengths } from "./triangle-facts";

/** Statements round their numbers. */
export const ROUNDED = 0.03;

export const readSizes = (text: string): Fact[] => [
  ...readAreas(text),
  ...readFunctions(text),
  ...findImpossible(text).map((fact) => ({ text: fact, off: () => 1, tolerance: 0 })),
];

const WHAT = `(?<!nửa\\s)${named("what", "chu vi|diện tích")} ` as const;
/** "tam giác ABC có chu vi 20 cm", "… có diện tích bằng 24 cm²", "chu vi của tam giác ABC là 20 cm" */
const EXTENT = phrase`
  (?:${namedPolygon("name")}(?:(?!giác|hình)[^.]){0,60}?${WHAT}|${WHAT}${opt("của")}${namedPolygon("name")} )
    ${opt("là|bằng|=")}${named("size", NUMBER)}(?!,?\d|~[√a/%]| lần)~${named("unit", `${LENGTH_UNIT}?`)}
`;

export const readPerimeters = (text: string) =>
  all(EXTENT, text).flatMap(({ name, what, size }) =>
    what === "chu vi" ? { name, value: parseDecimal(size) } : [],
  );

/** They tell something of the shape only beside a length. */
function readAreas(text: string): Fact[] {
  const known = readStatedLengths(text).find(({ length }) => !length.unit);
  if (!known) return [];
  return all(EXTENT, text).flatMap(({ name, what, size, unit }) => {
    // Areas keep the unit that they were written in.
    if (what === "chu vi" || (unit && !phrase`\d~${unit}(?![\p{L}\d²^])`.test(text))) return [];
    const lengthOf =
      (side: string): Relation =>
      (at) =>
        known.length.value * Math.exp(lengthRatio(side, known.side, 1)(at));
    const fan = name.length === 3 ? [name] : [name.slice(0, 3), name.slice(2) + name.charAt(0)];
    const area: Relation = (at) =>
      fan.reduce((sum, corners) => {
        const legs = lengthOf(corners.slice(0, 2))(at) * lengthOf(corners.slice(1))(at);
        return sum + (legs * Math.sin(angleSize(corners, 0)(at))) / 2;
      }, 0);
    const off: Relation = (at) => Math.log(area(at) / parseDecimal(size));
    return { text: `${what} ${name}`, off, tolerance: ROUNDED };
  });
}

/** How far an angle is from having that value, without a pole on the way. */
const FUNCTIONS = new Map<string, (angle: number, value: number) => number>([
  ["sin", (angle, value) => Math.sin(angle) - value],
  ["cos", (angle, value) => Math.cos(angle) - value],
  ["tan", (angle, value) => Math.sin(angle - Math.atan(value))],
  ["cot", (angle, value) => Math.cos(angle + Math.atan(value))],
]);
/** "cos A = 3/5", "tan góc ABC = -2" */
const FUNCTION = phrase`
  (?<![-+−·*/\d]\s?)${WORD_START}${named("kind", [...FUNCTIONS.keys()].join("|"))}~${opt("góc")}
    ${named("angle", "[A-Z]{3}|[A-Z]")}~=~${named("minus", "[-−]?")}${LENGTH}(?!~[-+−·*/(]|~(?:sin|cos|tan|cot))
`;

const readFunctions = (text: string): Fact[] =>
  all(FUNCTION, text).flatMap(({ kind, angle, minus, ...parts }) => {
    const [length, missOf] = [parseLength(parts), FUNCTIONS.get(kind)];
    const corners = angle.length === 3 ? angle : angleAt(angle, text);
    if (!length || length.unit || !missOf || !corners) return [];
    const off: Relation = (at) => missOf(angleSize(corners, 0)(at), minus ? -length.value : length.value);
    return { text: `${kind} ${corners}`, off, tolerance: ROUNDED };
  });

/** "A nằm ngoài đường tròn (O)" */
const BESIDE_CIRCLE = phrase`
  (?<![A-Z])${CAPITAL("A")} (?:nằm|ở) ${opt("bên")}${named("where", "ngoài|trong")}${gap(12, ".,A-Z")}\(
    ${CAPITAL("O")}${NAME_END}
`;

/** No figure shows two lengths of one side, or a point outside a circle that is nearer than its radius. */
function findImpossible(text: string): string[] {
  const lengths = readStatedLengths(text);
  const misplaced = all(BESIDE_CIRCLE, text).flatMap(({ A, where, O }) => {
    const away = lengths.find(({ side }) => sortedLetters(side) === sortedLetters(O + A))?.length;
    const beyond = (away && !away.unit ? away.value : Number.NaN) - (readRadius(O, text) ?? Number.NaN);
    return (where === "ngoài" ? beyond <= 0 : beyond >= 0) ? O + A : [];
  });
  // Another clause, or another half of one, may tell of another case.
  const doubled = text.split(/\.|hoặc|[a-h]\)/u).flatMap((clause) => {
    const values = new Map<string, number>();
    return readStatedLengths(clause).flatMap(({ side, length: { value, unit } }) => {
      const key = sortedLetters(side) + unit;
      const earlier = values.get(key) ?? value;
      values.set(key, value);
      return Math.abs(Math.log(earlier / value)) > ROUNDED ? side : [];
    });
  });
  return [...new Set([...misplaced, ...doubled])];
}
