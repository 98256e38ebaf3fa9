/** Whether two wordings of a plane statement give the same figure: not the same places, but the same relations. */

import { LruMap } from "../common/lru-map";
import { compileFigureCode } from "../figure/compile";
import { readTyped } from "../problem_engine/front/typed";
import { generateFromProblem } from "../problem_engine/generate";
import { isHelperPointName } from "../problem_engine/plane_model/figure-names";
import type { Coord } from "../problem_engine/plane_model/geometry";
import { lengthRatio, parallel, perpendicular, type Relation } from "../problem_engine/plane_model/relax";

/** Ratios are written with four digits. */
const HOLDS = 3e-3;

/** The relations between the named points, each as a text; a message where there is no whole figure. */
function drawRelations(statement: string): Set<string> | string {
  const result = generateFromProblem(statement, { mode: "2d" });
  if (!result.ok) return result.reason;
  if (result.partial) return "only a part";
  const { pts } = compileFigureCode(result.code);
  const coord = (name: string): Coord => {
    const [x = Number.NaN, y = Number.NaN] = pts.get(name) ?? [];
    return [x, y];
  };
  const names = [...pts.keys()].filter((name) => !isHelperPointName(name)).sort();
  const holds = (relation: Relation): boolean => Math.abs(relation(coord)) < HOLDS;
  const sides = names.flatMap((one, i) => names.slice(i + 1).map((two) => [one, two]));
  const relations = sides.flatMap((one, i) =>
    sides
      .slice(i + 1)
      .flatMap((two) => [
        ...(holds(lengthRatio(one, two, 1)) ? [`${one.join("")} = ${two.join("")}`] : []),
        ...(holds(parallel(one, two)) ? [`${one.join("")} // ${two.join("")}`] : []),
        ...(holds(perpendicular(one, two)) ? [`${one.join("")} ⊥ ${two.join("")}`] : []),
      ]),
  );
  return new Set([...names, ...relations]);
}

/** The plain statement is asked for with each of its other wordings. */
const drawn = new LruMap<string, Set<string> | string>(4);

/** What the figure of the other wording lacks, or why there is no whole figure. */
export function findLost(plain: string, other: string): string | undefined {
  const before = drawn.getOr(plain, () => drawRelations(plain));
  if (typeof before === "string") return before;
  if (other !== plain && readTyped(other) === readTyped(plain)) return undefined;
  const after = drawRelations(other);
  if (typeof after === "string") return after;
  const lost = [...before].filter((told) => !after.has(told));
  return lost.length > 0 ? `without ${lost.slice(0, 6).join(", ")}` : undefined;
}
