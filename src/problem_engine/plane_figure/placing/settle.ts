/**
 * Default places can contradict a statement that they know nothing of: lines that must meet are parallel by chance, or
 * "D on the side BC, BD = BA" falls beyond C. Then points move, as far as their construction lets them, until the figure is
 * as told.
 */

import { listAcross, placeBeside } from "../../plane_facts/same-side";
import { findBrokenFacts } from "../../plane_facts/stated-facts";
import { type ConstructionSpec, collectEntityRefs, type PointEntity } from "../../plane_model/entities";
import { relationsOfShape } from "../../plane_model/forms";
import type { Coord, DrawShapeIntent, Intent2d } from "../../plane_model/intents";
import { EXACT, type Fact, level, perpendicular, type Relation, sizeOf } from "../../plane_model/relax";
import { Resolver2d } from "../../plane_model/resolver";
import { findOverlaps, unresolvedVisiblePoints } from "../figure-checks";
import { findMisshapen } from "../figure-forms";
import { countOnOtherHalves, listHalfCircles } from "../half-circles";
import type { Told } from "../told";
import { chooseBranches } from "./branches";
import { fitPlaces } from "./fit-places";
import { makeRoom } from "./make-room";
import { giveOwnSizes } from "./own-sizes";
import { rearrange, turnChords, turnOverQuads } from "./rearrange";

/** No statement tells more; fitting a figure to pasted nonsense would hold up the page. */
const MOST_FACTS = 120;
const MOST_TURNS = 3;
/** What a point counts that only stands elsewhere than usual, beside one that is wrong. */
const UNUSUAL = 0.1;

const shapesIn = (steps: readonly Intent2d[]): DrawShapeIntent[] =>
  steps.filter((step) => step.op === "draw-shape");
const tellsSize = ({ isOrder, isSizeless }: Fact): boolean => !isOrder && !isSizeless;

/** The construction as it is told, if its points can be moved so; `read` are the steps with all forms of shapes. */
export function settle(
  intents: readonly Intent2d[],
  built: ConstructionSpec,
  read: readonly Intent2d[],
  { sides, places, usual, facts }: Told,
): ConstructionSpec {
  const countAstray = (moved: ConstructionSpec): number =>
    unresolvedVisiblePoints(moved).length + findBrokenFacts(places, moved).length;
  const isInPlace = (moved: ConstructionSpec): boolean =>
    countAstray(moved) === 0 && findOverlaps(moved).length === 0;
  const hasForms = (moved: ConstructionSpec): boolean => findMisshapen(read, moved).length === 0;
  const countUnusual = (moved: ConstructionSpec): number =>
    findBrokenFacts(usual, moved).length + countOnOtherHalves(intents, moved);
  // Where points are told to be on sides of a line, a circle has two halves, too.
  const halves = (sides.length > 0 ? built.shapes : listHalfCircles(intents)).map(({ name }) => name);
  const choose = (moved: ConstructionSpec): ConstructionSpec =>
    chooseBranches(
      moved,
      (other) => countAstray(other) + findBrokenFacts(facts, other).length + UNUSUAL * countUnusual(other),
      halves,
      listAcross(moved, sides),
    );
  const sizes = facts.filter(({ isOrder }) => !isOrder);
  const isSized = facts.some(tellsSize);
  const mayChoose = (moved: ConstructionSpec): boolean =>
    places.length > 0 && unresolvedVisiblePoints(moved).length === 0;
  const passes = (moved: ConstructionSpec): boolean =>
    isInPlace(mayChoose(moved) ? choose(moved) : moved) && hasForms(moved);

  const spec = choose(placeBeside(giveOwnSizes(shapesIn(read), built, facts), sides));
  const bounds = [...places, ...facts.filter(({ isOrder }) => isOrder)];
  const seek = (placed: ConstructionSpec, wishes: readonly (readonly Fact[])[]) =>
    (usual.length > 0 ? fitToFacts(placed, read, wishes, isInPlace, [...bounds, ...usual]) : undefined) ??
    fitToFacts(placed, read, wishes, isInPlace, bounds);
  const search: typeof seek = (placed, wishes) => {
    const found = seek(placed, wishes);
    // From where it usually stands a quadrilateral with "AB = CD, AD = BC" becomes a rectangle, though nobody told one.
    const other = found && hasOnlyRightAngles(read, found) ? seek(leanOn(placed), wishes) : undefined;
    return other && !hasOnlyRightAngles(read, other) ? other : found;
  };
  const maySolve = facts.length <= MOST_FACTS;
  const arranged = isInPlace(spec) ? spec : rearrange(intents, spec, passes, isSized);
  if (!arranged) return (maySolve && search(spec, [facts])) || spec;
  const placed = arranged === spec ? spec : choose(arranged);
  const isAsGoodAs = (from: ConstructionSpec) => (moved: ConstructionSpec) =>
    isInPlace(moved) &&
    hasForms(moved) &&
    keepsFacts(facts, from, moved) &&
    countUnusual(moved) <= countUnusual(from);
  const spread = (from: ConstructionSpec) => makeRoom(intents, from, isAsGoodAs(from));
  const isHeld = hasForms(placed) && findBrokenFacts(facts, placed).length === 0;
  // A round number may contradict another a little. Where it doesn't, the figure shows it as it is.
  const exact = facts.map((fact) => (fact.isOrder ? fact : { ...fact, tolerance: EXACT }));
  const asPlaced = () => (isHeld ? spread(placed) : placed);
  const isExact = isHeld && findBrokenFacts(exact, placed).length === 0;
  if (isExact || !maySolve) return asPlaced();
  // The sizes may leave no room for a clear difference where only an order is told.
  const wishes = sizes.length < facts.length ? [facts, sizes] : [facts];
  const found = search(placed, wishes);
  return found ? spread(found) : asPlaced();
}

const hasOnlyRightAngles = (read: readonly Intent2d[], moved: ConstructionSpec): boolean =>
  shapesIn(read).some(({ shape, labels }) => {
    const { coord } = new Resolver2d(moved);
    const isRight = (corner: string, i: number): boolean =>
      Math.abs(perpendicular([corner, labels.at(i - 1)!], [corner, labels[(i + 1) % 4]!])(coord)) < EXACT;
    return shape === "quadrilateral" && labels.every(isRight);
  });

const leanOn = (placed: ConstructionSpec): ConstructionSpec => ({
  ...placed,
  points: placed.points.map((point) =>
    point.kind === "free" ? { ...point, x: point.x + 0.4 * point.y } : point,
  ),
});

/** The first way of moving points that makes all of one of the wishes true, in a figure that lies as usual. */
function fitToFacts(
  placed: ConstructionSpec,
  read: readonly Intent2d[],
  wishes: readonly (readonly Fact[])[],
  isInPlace: (moved: ConstructionSpec) => boolean,
  usual: readonly Fact[],
): ConstructionSpec | undefined {
  const shapes = shapesIn(read);
  const corners = new Set(placed.points.flatMap(({ kind, name }) => (kind === "free" ? name : [])));
  const hasRadii = placed.shapes.some(({ kind }) => kind === "circleCR");
  // A point on a side moves before the figure does, and so does one on which nothing is built.
  const put = collectPlaced(read);
  const firm = collectFirmSums(placed, read);
  const holds = [
    corners,
    collectBuiltOn(placed),
    withoutCentres(corners, read),
    ...withoutRayEnds(corners, read),
    put,
    withoutCentres(put, read),
    new Set<string>(),
  ].map((held) => [...new Set([...held, ...firm])].sort());
  const waysToHold = [...new Map(holds.map((held) => [`${held}`, new Set(held)])).values()];
  const isSized = wishes.some((facts) => facts.some(tellsSize));
  for (const { points, ways, isLast } of listTries(isSized ? shapes : [], placed, waysToHold)) {
    const start = { ...placed, points: [...points] };
    const { coord } = new Resolver2d(start);
    const forms = [
      ...shapes.flatMap(relationsOfShape),
      ...keepLevel(shapes.length > 0 ? shapes.map(({ labels }) => labels) : firstSegment(read), coord),
      ...keepRayLengths(read, corners, coord),
    ];
    for (const wanted of wishes) {
      const relations = [...wanted.map(({ off }) => off), ...forms].filter((off) =>
        Number.isFinite(off(coord)),
      );
      for (const mayResize of hasRadii && isLast ? [false, true] : [false])
        for (const held of ways) {
          const fitted = fitPlaces(start, relations, held, usual, mayResize);
          if (fitted && isInPlace(fitted) && findBrokenFacts(usual, fitted).length === 0) return fitted;
        }
    }
  }
  return undefined;
}

interface Try {
  readonly points: readonly PointEntity[];
  /** The points that stay, each set in its turn. */
  readonly ways: readonly ReadonlySet<string>[];
  /** Nothing else is left to move, so radii change, too. */
  readonly isLast?: boolean;
}

function* listTries(
  shapes: readonly DrawShapeIntent[],
  { points }: ConstructionSpec,
  ways: readonly ReadonlySet<string>[],
): Generator<Try> {
  yield { points, ways, isLast: true };
  // "AE = 4, EB = 6, CE = 3": the search may need the shorter part of a chord where the longer one is.
  for (const move of [...turnOverQuads(shapes, points), ...[...turnChords(points)].slice(0, MOST_TURNS)])
    yield { points: points.map(move), ways, isLast: true };
}

/** Of an order that the eye still sees, so much may be missing to a clear one. */
const SEEN = 0.09;

/** No fact breaks, and no order gets lost to the eye. */
function keepsFacts(facts: readonly Fact[], spec: ConstructionSpec, moved: ConstructionSpec): boolean {
  const [before, after] = [spec, moved].map((figure) => new Resolver2d(figure).coord);
  return facts.every(({ off, isOrder }) => {
    const allowed = Math.max(Math.abs(off(before!)) + 1e-6, isOrder ? SEEN : 0);
    return !(Math.abs(off(after!)) > allowed);
  });
}

/** A ray turns about its start: its end comes no nearer. */
const keepRayLengths = (
  intents: readonly Intent2d[],
  free: ReadonlySet<string>,
  coord: (label: string) => Coord,
): Relation[] =>
  intents.flatMap((intent) => {
    if (intent.op !== "connect" || intent.style !== "ray" || !free.has(intent.to)) return [];
    const length = sizeOf([intent.from, intent.to]);
    const start = length(coord);
    return start > 0 ? (at) => Math.max(0, Math.log(start / length(at))) : [];
  });

const firstSegment = (intents: readonly Intent2d[]): [string, string][] =>
  intents
    .flatMap((intent): [string, string][] =>
      intent.op === "connect" && intent.style !== "ray" ? [[intent.from, intent.to]] : [],
    )
    .slice(0, 1);

/** The first figure stays on its base, and so does each one that stands apart from the others. */
function keepLevel(figures: readonly (readonly string[])[], coord: (label: string) => Coord): Relation[] {
  return figures.flatMap((labels, i) => {
    if (figures.slice(0, i).some((other) => other.some((label) => labels.includes(label)))) return [];
    return (
      pairs(labels)
        .map(level)
        .find((off) => Math.abs(off(coord)) < 1e-6) ?? []
    );
  });
}

/** All points but the free ones that no other point or shape needs. */
function collectBuiltOn({ points, shapes }: ConstructionSpec): Set<string> {
  const used = new Set([...points, ...shapes].flatMap(collectEntityRefs));
  // A segment that only joins two points holds neither.
  const holding = shapes.filter(({ kind, name }) => kind !== "segment" || used.has(name));
  const needed = new Set([...points, ...holding].flatMap(collectEntityRefs));
  return new Set(points.flatMap(({ kind, name }) => (kind !== "free" || needed.has(name) ? name : [])));
}

/** The sums of points that aren't just any place between these. */
function collectFirmSums({ points }: ConstructionSpec, intents: readonly Intent2d[]): string[] {
  const inner = intents.flatMap((intent) =>
    intent.op === "add-point" && intent.constraint.kind === "affine" && intent.constraint.isLoose
      ? intent.name
      : [],
  );
  return points.flatMap(({ kind, name }) => (kind === "affine" && !inner.includes(name) ? name : []));
}

/** The points that a rule has put where they belong; the end of a ray may go as far as its points need. */
const collectPlaced = (intents: readonly Intent2d[]): Set<string> =>
  new Set(
    intents.flatMap((intent) =>
      intent.op === "add-point" &&
      intent.constraint.kind === "free" &&
      intent.constraint.at &&
      !isRayEnd(intent.name)
        ? intent.name
        : [],
    ),
  );

/** Centres stand where the usual radii want them, so they move last. */
const withoutCentres = (points: ReadonlySet<string>, intents: readonly Intent2d[]): Set<string> => {
  const centres = new Set(intents.flatMap((intent) => (intent.op === "draw-circle" && intent.center) || []));
  return new Set([...points].filter((point) => !centres.has(point)));
};

/** Rays turn until their angles are as told: first the last one, then all. */
const withoutRayEnds = (points: ReadonlySet<string>, intents: readonly Intent2d[]): Set<string>[] => {
  const ends = intents.flatMap((intent) =>
    intent.op === "connect" && intent.style === "ray" && points.has(intent.to) ? intent.to : [],
  );
  return [ends.slice(-1), ends].map(
    (turning) => new Set([...points].filter((point) => !turning.includes(point))),
  );
};

const isRayEnd = (name: string): boolean => /^[a-z]/.test(name);

const pairs = (labels: readonly string[]): [string, string][] =>
  labels.flatMap((one, i) => labels.slice(i + 1).map((two): [string, string] => [one, two]));
