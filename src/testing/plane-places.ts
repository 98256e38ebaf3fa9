/** What the tests measure in plane figures that were read word by word. */
import { distance, type Vec2 } from "../common/vec2";
import { readTyped, readWhole, tellInPieces } from "../problem_engine/front/typed";
import { drawWorded } from "../problem_engine/plane/whole-figure";
import { Resolver2d } from "../problem_engine/plane_model/resolver";

export type At = (name: string) => Vec2;
/**
 * Takes the string apart by single characters: "ABCD" with AB = 6 and CD = 3 gives 2, and a primed
 * name doesn't fit.
 */
export const ratio = (at: At, [a, b, c, d]: string): number =>
  distance(at(a!), at(b!)) / distance(at(c!), at(d!));

/**
 * Hands drawWorded two readings of the statement and throws if no figure comes back, so a test
 * can't measure nothing.
 */
export function placesOf(statement: string): At {
  const figure = drawWorded([tellInPieces(readWhole(statement)), readTyped(statement)]);
  if (!figure.ok) throw new Error("not drawn");
  const { coord } = new Resolver2d(figure.dsl);
  return (name) => ({ x: coord(name)[0], y: coord(name)[1] });
}
