/** Finds the places that a construction leaves open, and holds the figure against all that was told. */
import { distance, type Vec2, vec2 } from "../../../common/vec2";
import { findMisplaced } from "../../plane_facts/same-side";
import { findBrokenFacts } from "../../plane_facts/stated-facts";
import { unresolvedVisiblePoints, verifyGeometry } from "../../plane_figure/figure-checks";
import { type Told as Facts, findOutside } from "../../plane_figure/placing/settle";
import type { ConstructionSpec } from "../../plane_model/entities";
import { Resolver2d } from "../../plane_model/resolver";
import { findExtremes } from "../extremes";
import { findSolutions, type Solution } from "../solve";
import type { Construction } from "./construct";
import { footOn } from "./curves";
import { Figure } from "./figure";
import type { Givens } from "./givens";
import type { Told } from "./told";

/**
 * One way of placing the open points. `spec` already carries their coordinates, so a caller can
 * draw it as it stands.
 */
export interface Settled {
  readonly spec: ConstructionSpec;
  /** Open points that nothing fixes. */
  readonly loose: ReadonlySet<string>;
}

/** Relations of more points than these lengths apart would be seen as nothing. */
const LEAST_REACH = 4;

/** No statement tells more; fitting a figure to pasted nonsense would hold up the page. */
const MOST_CONDITIONS = 120;

/** Of two places that a step may mean, the rules take the first: "A là tiếp điểm có tung độ lớn hơn B" may mean the other. */
export function settle({ spec, open }: Construction, told: Told, facts: Facts): readonly Settled[] {
  // The spread runs the whole search at once. The other places are tried only when the spec as
  // written gives no figure, and an empty list means that nothing could be placed.
  const found = [...settleAs(spec, open, told, facts)];
  const turned = found.length > 0 ? spec : takeOtherPlaces(spec);
  return turned === spec ? found : [...settleAs(turned, open, told, facts)];
}

/**
 * Flips all such points together, so mixed choices are not tried: two points at 0 and 1 become 1
 * and 0. With nothing to flip it must return the very same object, since `settle` compares with
 * ===.
 */
function takeOtherPlaces(spec: ConstructionSpec): ConstructionSpec {
  const turn = (which: 0 | 1): 0 | 1 => (which === 0 ? 1 : 0);
  const points = spec.points.map((point) =>
    point.kind === "tangentPointExt" || point.kind === "circleIntersection"
      ? { ...point, which: turn(point.which) }
      : point,
  );
  return points.every((point, i) => point === spec.points[i]) ? spec : { ...spec, points };
}

function* settleAs(
  spec: ConstructionSpec,
  open: readonly string[],
  told: Told,
  facts: Facts,
): Generator<Settled> {
  // Two numbers for each open point, x before y: with open points A and M, M takes values[2] and
  // values[3]. `startAt` and `looseIn` keep to the same layout.
  const at = new Map(open.map((name, i) => [name, 2 * i]));
  const build = (values: readonly number[]): ConstructionSpec => ({
    ...spec,
    points: spec.points.map((point) => {
      const i = at.get(point.name);
      return i === undefined || point.kind !== "free"
        ? point
        : { ...point, x: values[i]!, y: values[i + 1]! };
    }),
  });
  const figureAt = (values: readonly number[]): Figure =>
    new Figure(new Resolver2d(build(values)), told.conics);
  // Orders stay out of the residuals; `isSound` still holds them, with the other facts, against
  // the finished figure.
  const relations = facts.facts.filter(({ isOrder }) => !isOrder);
  if (told.conditions.length + relations.length > MOST_CONDITIONS) return;
  const residualsAt = (values: readonly number[]): number[] => {
    const figure = figureAt(values);
    return [
      ...told.conditions.flatMap(({ off }) => off(figure)),
      ...relations.map(({ off }) => off(figure.coord)),
    ];
  };
  const { middle, reach } = extentOf(told.givens);
  // Judges a candidate by what the residuals do not carry: the demands, and the places, sides and
  // orders among the facts.
  const isMeant = (values: readonly number[]): boolean => {
    const [figure, built] = [figureAt(values), build(values)];
    return told.demands.every(({ holds }) => holds(figure)) && isSound(built, facts);
  };
  const startAt = (_: number, random: () => number): number[] =>
    open.flatMap(() => [middle.x + reach * random(), middle.y + reach * random()]);
  const problem = { residualsAt, startAt, isMeant };
  // The sizes of several aims are added into one number, so they are sought together and not one
  // after another.
  const sizeAt = (values: readonly number[]): number => {
    const figure = figureAt(values);
    return told.aims.reduce((sum, { sizeOf }) => sum + sizeOf(figure), 0);
  };
  const extremes = told.aims.length > 0 ? findExtremes(problem, sizeAt) : [];
  for (const values of extremes) yield { spec: build(values), loose: new Set() };
  // An ordinary solution meets the conditions without being the extreme, so none may follow one.
  // If no extreme was found, the search below may still give a figure.
  if (extremes.length > 0) return;
  for (const solution of findSolutions(problem))
    yield { spec: build(solution.values), loose: looseIn(solution, open) };
}

/**
 * One undetermined coordinate is enough: index 3 makes the second open point loose.
 */
const looseIn = ({ undetermined }: Solution, open: readonly string[]): ReadonlySet<string> =>
  new Set(open.filter((_, i) => undetermined.has(2 * i) || undetermined.has(2 * i + 1)));

function isSound(spec: ConstructionSpec, { between, sides, places, facts }: Facts): boolean {
  return (
    unresolvedVisiblePoints(spec).length === 0 &&
    verifyGeometry(spec).length === 0 &&
    findOutside(between, spec).length === 0 &&
    findMisplaced(sides, spec).length === 0 &&
    findBrokenFacts([...places, ...facts], spec).length === 0
  );
}

/** Where the data are: the search begins around them. */
function extentOf({ points, lines, sides, circles }: Givens): { middle: Vec2; reach: number } {
  const origin = vec2(0, 0);
  // The origin is counted too, so the list is never empty and the means below never divide by
  // zero.
  const places = [
    origin,
    ...points.values(),
    ...[...lines.values(), ...sides.map(({ line }) => line)].map((line) => footOn(line, origin)),
  ];
  const middle = vec2(
    places.reduce((sum, { x }) => sum + x, 0) / places.length,
    places.reduce((sum, { y }) => sum + y, 0) / places.length,
  );
  const radii = [...circles.values()].map(({ r }) => r);
  // With one given point (6; 0) the middle is (3; 0), both places lie 3 away and the reach is 4.5;
  // with no data it stays at 4. Circles add only their radius.
  return {
    middle,
    reach: Math.max(LEAST_REACH, ...radii, ...places.map((place) => 1.5 * distance(place, middle))),
  };
}
