/**
 * Holds a finished figure against what its statement says in signs: "AB = 2CD", "MN // BC", "góc ABC = 60°".
 *
 * Rules read phrases, and one of them may have read only half of a clause. Whatever a figure shows must be true, so a
 * figure that breaks a fact between its own points is no answer.
 */
import { cross, distance, dot, length, sub, type Vec2 } from "../../common/vec2";
import { readDirections, readStatedAngles } from "../plane_rules/angle-facts";
import { isPart, readLengthConditions } from "../plane_rules/length-equations";
import { degToRad } from "../text/lengths";
import { phrase, WORD_START } from "../text/phrase";
import type { ConstructionSpec } from "./entities";
import { Resolver2d } from "./resolver";

const TOLERANCE = 5e-3;
/** Statements round their lengths. */
const ROUNDING = 0.03;

/** From here on a clause speaks of another case, or asks. */
const SUPPOSES = phrase`${WORD_START}(?:để|nếu|khi|trường hợp|tìm|[Cc]hứng~minh|tính|if|when|prove|find)(?!\p{L})`;

/** The facts that the figure breaks, as texts for the log. */
export function findBrokenFacts(givens: string, spec: ConstructionSpec): string[] {
  const resolver = new Resolver2d(spec);
  const points = (names: string): Vec2[] | undefined => {
    const places = [...names].flatMap((name) => resolver.point(name) ?? []);
    return places.length === names.length ? places : undefined;
  };
  const lengthOf = (segment: string): number | undefined => {
    const [a, b] = (/^[A-Z]{2}$/.test(segment) && points(segment)) || [];
    return a && b && distance(a, b);
  };

  const clauses = givens.split(".").map((clause) => clause.split(SUPPOSES, 1)[0] ?? "");
  const directions = clauses.flatMap(readDirections).flatMap(({ line, to, isParallel }) => {
    const [a, b, c, d] = points(line + to) ?? [];
    if (!a || !b || !c || !d) return [];
    const [u, v] = [sub(b, a), sub(d, c)];
    const off = isParallel ? cross(u, v) : dot(u, v);
    return Math.abs(off) <= TOLERANCE * length(u) * length(v)
      ? []
      : `${line} ${isParallel ? "//" : "⊥"} ${to}`;
  });

  const equations = clauses.flatMap((clause) => readLengthConditions(clause).equations);
  const proportions = equations.flatMap(({ left, right }) => {
    const [one, two] = [lengthOf(left.segment), isPart(right) ? lengthOf(right.segment) : undefined];
    if (!isPart(right) || one === undefined || two === undefined) return [];
    const isEqual = Math.abs(one * left.times - two * right.times) <= TOLERANCE * one * left.times;
    return isEqual ? [] : `${left.segment} : ${right.segment}`;
  });
  const scales = equations.flatMap(({ left, right }) => {
    const drawn = lengthOf(left.segment);
    return isPart(right) || drawn === undefined
      ? []
      : [{ name: left.segment, unit: right.unit, scale: (drawn * left.times) / right.value }];
  });
  const lengths = scales.flatMap(({ name, unit, scale }) => {
    const reference = scales.find((other) => other.unit === unit)?.scale ?? scale;
    return Math.abs(scale - reference) <= ROUNDING * reference ? [] : `length of ${name}`;
  });

  const angles = readStatedAngles(clauses.join(".")).flatMap(({ name, size }) => {
    const [a, vertex, b] = (name.length === 3 && points(name)) || [];
    if (!a || !vertex || !b) return [];
    const [u, v] = [sub(a, vertex), sub(b, vertex)];
    const drawn = Math.abs(Math.atan2(cross(u, v), dot(u, v)));
    return Math.abs(drawn - degToRad(size)) <= ROUNDING ? [] : `angle ${name}`;
  });
  return [...directions, ...proportions, ...lengths, ...angles];
}
