/**
 * Figures of round solids as short lines for the tables of the tests: the solids and circles, then distances by each other.
 *
 *     figureAs("non S O; SA/AB = 1", "Cho hình nón đỉnh S … thiết diện qua trục là tam giác đều SAB") → "non S O; SA/AB = 1"
 */
import { distance, vec3 } from "../../common/vec3";
import { compileFigureCode } from "../../figure/compile";
import { generateFromProblem } from "../generate";
import { named, phrase, rewrite } from "../text/phrase";

const SHAPE = /^(?:non|noncut|tru|cau|bancau|tron|khoi) /;
const NAME = /^[A-Z]['\d]?$/;
const LABEL = "[A-Z]['\\d]?";
const RATIO = phrase`${named("a", LABEL)}${named("b", LABEL)}/${named("c", LABEL)}${named("d", LABEL)} = ${named("value", "[\\d.]+")}`;

/** The line that is wanted, with the numbers that the figure has. Without a figure it is empty. */
export function figureAs(wanted: string, statement: string): string {
  const figure = generateFromProblem(statement);
  if (!figure.ok) return "";
  const { errs, pts } = compileFigureCode(figure.code);
  if (errs.length > 0) throw new Error(`${JSON.stringify(errs)} in ${figure.code}`);
  const between = (from: string, to: string): number => {
    const [p, q] = [from, to].map((name) => {
      const [x, y, z] = pts.get(name) ?? [Number.NaN, Number.NaN, 0];
      return vec3(x, y, z ?? 0);
    });
    return distance(p!, q!);
  };
  const [, relations] = wanted.split("; ");
  const measured = rewrite(relations ?? "", RATIO, ({ a, b, c, d }) => {
    const ratio = Math.round((between(a, b) / between(c, d)) * 1000) / 1000;
    return `${a}${b}/${c}${d} = ${ratio}`;
  });
  return [solidsIn(figure.code), ...(relations ? [measured] : [])].join("; ");
}

/** Numbers and hidden points are left out. */
const solidsIn = (code: string): string =>
  code
    .split("\n")
    .filter((line) => SHAPE.test(line))
    .map((line) => {
      const [word, ...names] = line.split(" ");
      return [word, ...names.filter((name) => NAME.test(name))].join(" ");
    })
    .join(", ");
