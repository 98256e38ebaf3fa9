/** Where the whole engine puts the points of a plane statement, whoever of its readers draws it. */
import type { Vec2 } from "../common/vec2";
import { compileFigureCode } from "../figure/compile";
import { generateFromProblem } from "../problem_engine/generate";

export function drawPlaces(statement: string): (name: string) => Vec2 {
  const result = generateFromProblem(statement, { mode: "2d" });
  if (!result.ok || result.partial)
    throw new Error(result.ok ? `a part: ${result.partial?.message}` : result.message);
  const { pts } = compileFigureCode(result.code);
  return (name) => {
    const [x, y] = pts.get(name) ?? [Number.NaN, Number.NaN];
    return { x, y };
  };
}
