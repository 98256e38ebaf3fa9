/**
 * Figures of round solids as short lines for the tables of the tests: the solids and circles, then distances by each other.
 *
 *     figureAs("non S O; SA/AB = 1", "Cho hình nón đỉnh S … thiết diện qua trục là tam giác đều SAB") → "non S O; SA/AB = 1"
 *
 * Beside points stand the height and the radius of the first solid of a kind: "non.h/tru.r = 2".
 */
import { distance, vec3 } from "../common/vec3";
import { compileFigureCode } from "../figure/compile";
import { generateFromProblem } from "../problem_engine/generate";
import { all, named, phrase, rewrite } from "../problem_engine/text/phrase";

const SHAPE = /^(?:non|noncut|tru|cau|bancau|tron|khoi)(?: |$)/;
const NAME = /^[A-Z]['\d]?$/;
const LABEL = "[A-Z]['\\d]?";
const LENGTH = `(?:${LABEL}${LABEL}|(?:non|tru|cau|tron)\\.[hr])`;
const RATIO = phrase`${named("one", LENGTH)}/${named("other", LENGTH)} = ${named("value", "[\\d.]+")}`;
const EACH_LABEL = phrase`${LABEL}`;

/** The line that is wanted, with the numbers that the figure has. Without a figure it is empty. */
export function figureAs(wanted: string, statement: string, mode?: string): string {
  const figure = generateFromProblem(statement, mode ? { mode } : undefined);
  if (!figure.ok) return "";
  const compiled = compileFigureCode(figure.code);
  const { errs, pts } = compiled;
  if (errs.length > 0) throw new Error(`${JSON.stringify(errs)} in ${figure.code}`);
  const between = (from: string, to: string): number => {
    const [p, q] = [from, to].map((name) => {
      const [x, y, z] = pts.get(name) ?? [Number.NaN, Number.NaN, 0];
      return vec3(x, y, z ?? 0);
    });
    return distance(p!, q!);
  };
  const sizeOf = (length: string): number => {
    const [from = "", to = ""] = all(EACH_LABEL, length).map(({ text }) => text);
    if (from) return between(from, to);
    const [cone, cylinder, ball, circle] = [
      compiled.cones[0],
      compiled.cylinders[0],
      compiled.spheres[0],
      compiled.circles[0],
    ];
    const sizes: Record<string, number | undefined> = {
      "non.h": cone && between(cone.o, cone.s),
      "non.r": cone?.r,
      "tru.h": cylinder && between(cylinder.o1, cylinder.o2),
      "tru.r": cylinder?.r,
      "cau.r": ball?.r,
      "tron.r": circle?.r,
    };
    return sizes[length] ?? Number.NaN;
  };
  const [told = "", relations] = wanted.split("; ");
  const measured = rewrite(relations ?? "", RATIO, ({ one, other, value }) => {
    const ratio = sizeOf(one) / sizeOf(other);
    const isNear = Math.abs(ratio - Number(value)) < NEAR;
    return `${one}/${other} = ${isNear ? value : Math.round(ratio * 1000) / 1000}`;
  });
  const solids = solidsIn(figure.code);
  const isTold = solidsIn(told.replaceAll(", ", "\n")) === solids;
  return [isTold ? told : solids, ...(relations ? [measured] : [])].join("; ");
}
/** Figures round their numbers, and their tests three digits of these. */
const NEAR = 1.5e-3;

/** The names that a round solid has before its rim, which a point tells or a number. A circle is told by its size alone. */
const AXES = new Map([
  ["non", 2],
  ["tru", 2],
  ["cau", 1],
  ["bancau", 1],
  ["tron", 0],
]);
/** Rims and hidden points are left out. */
const solidsIn = (code: string): string =>
  code
    .split("\n")
    .filter((line) => SHAPE.test(line))
    .map((line) => {
      const [word = "", ...names] = line.split(" ");
      return [word, ...names.slice(0, AXES.get(word)).filter((name) => NAME.test(name))].join(" ");
    })
    .join(", ");
