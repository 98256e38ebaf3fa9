/**
 * Moves the points and lines of free space until they are as far apart, and meet at such angles, as the statement tells. The search
 * for places has found before where everything lies without its measures; planes and circles stay there.
 */
import { minimizeSquares } from "../../../calc/least-squares";
import { cross, dot, length, sub, type Vec3, vec3 } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import { definedPlace } from "./candidates";
import { CIRCLE_RADIUS, mirrored, type Placed } from "./places";
import { FreeSpace, type Told } from "./state";
import type { Relation } from "./things";

type Numbers = readonly number[];
const STEPS = 40;
/** At first nothing moves farther than it must. */
const PULL = 0.002;

const isPoint = ({ thing }: Placed): boolean => thing.kind === "point";
const isLine = ({ thing }: Placed): boolean => thing.kind === "line";
const isFlat = ({ thing }: Placed): boolean => thing.kind === "plane" || thing.kind === "circle";
const numbersOf = ({ x, y, z }: Vec3): number[] => [x, y, z];

// What is 0 when a relation holds

function missOfPoint(p: Vec3, { thing, place: { at, axis } }: Placed): number[] {
  // A plane or circle keeps its normal in `axis`, a line its direction. The cross product is zero
  // when `way` runs along the line, the dot product when the point is level with the plane. A
  // circle needs two numbers: height over its plane, and distance from its axis less the radius.
  const way = sub(p, at);
  switch (thing.kind) {
    case "point":
      return numbersOf(way);
    case "line":
      return numbersOf(cross(way, axis));
    case "plane":
      return [dot(way, axis)];
    case "circle":
      return [dot(way, axis), length(cross(way, axis)) - CIRCLE_RADIUS];
  }
}

/**
 * Opposite directions count as parallel too, since the cross product vanishes for both.
 */
const missOfWays = (u: Vec3, v: Vec3, areAlong: boolean): number[] =>
  areAlong ? numbersOf(cross(u, v)) : [dot(u, v)];

/** Of what can move; the rest shows when the settled figure is held against the statement. */
function missOf({ kind, degrees = 0 }: Relation, a: Placed, b: Placed, third: Placed | undefined): number[] {
  const [u, v] = [a.place.axis, b.place.axis];
  // With one flat thing and one line the tests swap: a line is parallel to a plane when its
  // direction is perpendicular to the normal.
  const areAlike = isFlat(a) === isFlat(b);
  const angle = (degrees * Math.PI) / 180;
  switch (kind) {
    case "on":
      return [...missOfPoint(a.place.at, b), ...(isPoint(a) ? [] : missOfWays(u, v, areAlike))];
    case "origin":
      return numbersOf(sub(a.place.at, b.place.at));
    case "parallel":
      return missOfWays(u, v, areAlike);
    case "perpendicular":
      return missOfWays(u, v, !areAlike);
    case "angle":
      // The absolute values make 60° and 120° the same. At 60°, two lines need a dot product of
      // 0.5, but a line and a plane need sin 60° ≈ 0.866, as the normal stands in for the plane.
      // Without a told size there is nothing to aim at.
      return degrees ? [Math.abs(dot(u, v)) - Math.abs(areAlike ? Math.cos(angle) : Math.sin(angle))] : [];
    case "corner":
      // Here the sign stays, so a corner of 120° needs -0.5 and is not mistaken for 60°.
      return [dot(u, v) - Math.cos(angle)];
    case "meeting":
    case "concurrent":
      // The triple product is zero when both lines lie in one plane, which holds for parallel
      // lines too.
      return isLine(a) && isLine(b) ? [dot(cross(u, v), sub(b.place.at, a.place.at))] : [];
    case "mirror":
      return third ? numbersOf(sub(mirrored(a.place.at, third), b.place.at)) : [];
    default:
      return [];
  }
}

// ---------------------------------------------------------------------------------------------------------------

/** Undefined when the measures can't be had near the places that were found. */
export function settle(found: FreeSpace, told: Told): FreeSpace | undefined {
  const groups = new Set(
    [...told.lengths.values(), ...told.distances.map(({ measure }) => measure)].map(({ group }) => group),
  );
  // Groups whose size is not told become unknowns of their own, solved along with the places.
  const open = [...groups].filter((group) => !told.sizes.has(group));
  const isDefined = ({ thing }: Placed) =>
    told.relations.some(({ kind, one }) => kind === "defined" && one.name === thing.name);
  const moves = (placed: Placed) => !isFlat(placed) && !isDefined(placed);

  const spaceAt = (x: Numbers): FreeSpace => {
    // The numbers are used up in order: one for each open group, then three for each moving place
    // and three more for a line's direction. `start` must be laid out the same way.
    const left = x.values();
    const take = (): Vec3 =>
      vec3(...([0, 1, 2].map(() => left.next().value ?? 0) as [number, number, number]));
    // The unknown is the logarithm of the size, so the size stays positive whatever the solver
    // tries; 0 stands for size 1.
    const sizes = open.map((group) => [group, Math.exp(left.next().value ?? 0)] as const);
    const space = new FreeSpace({ ...told, sizes: new Map([...told.sizes, ...sizes]) });
    for (const placed of found.placed) {
      const { thing, place } = placed;
      // A defined point is worked out anew from the space filled so far, so it follows the points
      // it depends on.
      const at = isDefined(placed)
        ? (definedPlace(space, thing.name) ?? place.at)
        : moves(placed)
          ? take()
          : place.at;
      space.placed.push({ thing, place: { at, axis: isLine(placed) ? unit(take()) : place.axis } });
    }
    return space;
  };
  const misses = (x: Numbers): number[] => {
    const space = spaceAt(x);
    const related = told.relations.flatMap((relation) => {
      const [a, b] = [space.at(relation.one), space.at(relation.other)];
      return a && b ? missOf(relation, a, b, relation.of && space.at(relation.of)) : [];
    });
    // A measure that has no drawn length yet counts as met.
    const measured = space.measures().map(({ drawn, measure }) => drawn - (space.drawn(measure) ?? drawn));
    return [...related, ...measured, ...space.shapeMisses()];
  };

  const start = [
    ...open.map(() => 0),
    ...found.placed
      .filter(moves)
      .flatMap((placed) => [
        ...numbersOf(placed.place.at),
        ...(isLine(placed) ? numbersOf(placed.place.axis) : []),
      ]),
  ];
  const near = minimizeSquares(misses, start, { steps: STEPS, pull: PULL });
  // The second run starts where the first ended and drops the pull, which would otherwise hold the
  // measures slightly off.
  const settled = spaceAt(minimizeSquares(misses, near, { steps: STEPS }));
  // Least squares gives the nearest figure even when the misses can't all reach zero, so the
  // result is checked before it is handed on.
  return settled.isAsTold() ? settled : undefined;
}
