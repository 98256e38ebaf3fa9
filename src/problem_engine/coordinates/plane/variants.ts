/**
 * Several solutions of one condition are all drawn: the two tangents from a point, the two points M of a line with MA = 5, as
 * M₁ and M₂. Where more named points go with it, the first figure stands alone.
 */
import { distance, type Vec2 } from "../../../common/vec2";
import type { ConstructionSpec, PointEntity, ShapeEntity } from "../../plane_model/entities";
import { Resolver2d } from "../../plane_model/resolver";
import { Figure } from "./figure";
import type { Told } from "./told";

/**
 * Counts the first figure's own place, so at most three copies are added, and each number stays a
 * single digit as subscript needs.
 */
const MOST = 4;
/** The ends of a chord go with its line; a triangle with other corners is another figure. */
const MOST_ALONG = 2;
const SAME = 1e-3;
const subscript = (number: number): string => String.fromCharCode(0x2080 + number);

interface Variants {
  readonly spec: ConstructionSpec;
  /** The texts of points and lines that stand there more than once. */
  readonly texts: ReadonlyMap<string, string>;
}

/**
 * The first spec is the base and must exist. It is kept as it is, and places that differ in the
 * other specs are appended as free points, lines and circles with fixed coordinates or radii.
 */
export function joinVariants(
  specs: readonly ConstructionSpec[],
  named: readonly string[],
  told: Told,
): Variants {
  const [first, ...others] = specs as [ConstructionSpec, ...ConstructionSpec[]];
  const figures = specs.map((spec) => new Figure(new Resolver2d(spec), told.conics));
  const placesOf = (name: string): Vec2[] =>
    distinct(
      figures.map((figure) => figure.point(name)),
      isSamePlace,
    );
  const moving = named.filter((name) => placesOf(name).length > 1);
  const free = new Set(first.points.flatMap(({ name, kind }) => (kind === "free" ? name : [])));
  const [point] = moving;
  const alone = { spec: first, texts: new Map<string, string>() };
  // With two moving points the lines and circles below still get copies, but the points themselves
  // get none.
  if (others.length === 0 || moving.length > MOST_ALONG) return alone;
  const isAlone = moving.length === 1 && point !== undefined && free.has(point);

  const points: PointEntity[] = [];
  const shapes: ShapeEntity[] = [];
  const texts = new Map<string, string>();
  // The first keeps its plain name as key: for M with count 2, "M" maps to "₁" and "M2" to "₂".
  const number = (name: string, count: number): void => {
    for (let i = 0; i < count; i++) texts.set(i === 0 ? name : `${name}${i + 1}`, subscript(i + 1));
  };
  const addPoint = (name: string, { x, y }: Vec2): void => void points.push({ name, kind: "free", x, y });

  if (isAlone) {
    const places = placesOf(point).slice(0, MOST);
    for (const [i, place] of places.slice(1).entries()) addPoint(`${point}${i + 2}`, place);
    number(point, places.length);
  }
  for (const shape of first.shapes) {
    // Only lines that stand on their own two points, as openLine in Told makes them, are repeated.
    // Their ends may slide along the line from one spec to another, so whole lines are compared,
    // not ends.
    if (shape.kind === "lineThrough" && shape.points[0] === `${shape.name}_p1`) {
      const lines = distinct(
        specs.map((spec) => shape.points.map((end) => new Resolver2d(spec).point(end)!)),
        ([a, b], [c, d]) => isOnLine(a!, c!, d!) && isOnLine(b!, c!, d!),
      ).slice(0, MOST);
      for (const [i, ends] of lines.slice(1).entries()) {
        const name = `${shape.name}${i + 2}`;
        for (const [k, end] of ends.entries()) addPoint(`${name}_p${k + 1}`, end);
        shapes.push({ ...shape, name, points: [`${name}_p1`, `${name}_p2`] });
      }
      if (lines.length > 1) number(shape.name, lines.length);
    }
    if (shape.kind === "circleCP" || shape.kind === "circleCR") {
      const rounds = distinct(
        figures.map((figure) => figure.circle(shape.name)),
        (one, other) => isSamePlace(one.center, other.center) && Math.abs(one.radius - other.radius) < SAME,
      ).slice(0, MOST);
      for (const [i, { center, radius }] of rounds.slice(1).entries()) {
        // A centre other than the lone moving point has no copy yet, so it gets a free point such
        // as I_2. The radius is stored as a number, so no rim point is needed.
        const own = isAlone && shape.center === point ? `${point}${i + 2}` : `${shape.center}_${i + 2}`;
        if (!isAlone || shape.center !== point) addPoint(own, center);
        shapes.push({ name: `${shape.name}_c${i + 2}`, kind: "circleCR", center: own, radius });
      }
    }
  }
  return {
    spec: { ...first, points: [...first.points, ...points], shapes: [...first.shapes, ...shapes] },
    texts,
  };
}

const isSamePlace = (a: Vec2, b: Vec2): boolean => distance(a, b) < SAME;
/**
 * The cross product is the distance from the line times the length of ab, hence the scaled bound.
 * For a (0, 0), b (3, 4), p (3, 4.001) it is 0.003 < 0.005, so p counts as on the line. If a
 * equals b, 0 < 0 fails.
 */
const isOnLine = (p: Vec2, a: Vec2, b: Vec2): boolean => {
  const [x, y] = [b.x - a.x, b.y - a.y];
  return Math.abs((p.x - a.x) * y - (p.y - a.y) * x) < SAME * Math.hypot(x, y);
};

/**
 * Keeps the first of each group in order, so item 0 comes from the first spec; callers rely on
 * this when slice(1) leaves out what is drawn already.
 */
function distinct<T>(items: readonly T[], isSame: (a: T, b: T) => boolean): T[] {
  const found: T[] = [];
  for (const item of items) if (!found.some((known) => isSame(known, item))) found.push(item);
  return found;
}
