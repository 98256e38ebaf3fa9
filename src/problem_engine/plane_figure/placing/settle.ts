/**
 * Default places can contradict a statement that they know nothing of: lines that must meet are parallel by chance, or
 * "D on the side BC, BD = BA" falls beyond C. Then points move, as far as their construction lets them, until the figure is
 * as told.
 */

import { dot, sub } from "../../../common/vec2";
import { bringOver, findMisplaced } from "../../plane_facts/same-side";
import { type Between, readBetween, readOnRays } from "../../plane_facts/side-order";
import { findBrokenFacts, readFacts } from "../../plane_facts/stated-facts";
import { type ConstructionSpec, collectEntityRefs } from "../../plane_model/entities";
import type { Coord, DrawShapeIntent, Intent2d } from "../../plane_model/intents";
import { EXACT, type Fact, level, parallel, type Relation, sizeOf } from "../../plane_model/relax";
import { Resolver2d } from "../../plane_model/resolver";
import { readPlaces, readUsualPlaces } from "../../plane_phrases/arc-places";
import { readApart, type Sides } from "../../plane_phrases/half-planes";
import { findOverlaps, unresolvedVisiblePoints } from "../figure-checks";
import { findMisshapen, relationsOfShape } from "../figure-forms";
import { countOnOtherHalves, listHalfCircles } from "../half-circles";
import { chooseBranches } from "./branches";
import { fitPlaces } from "./fit-places";
import { makeRoom } from "./make-room";
import { centreCircles, rearrange, spreadOnLines, turnChords } from "./rearrange";

/** At least this part of the way from either end: nearer, the two names would lie on each other. */
const CLEAR = 0.02;
/** So far from the ends a point is moved that has to stand between them. */
const INSIDE = 0.15;
/** No statement tells more; fitting a figure to pasted nonsense would hold up the page. */
const MOST_FACTS = 120;
const MOST_TURNS = 3;
/** What a point counts that only stands elsewhere than usual, beside one that is wrong. */
const UNUSUAL = 0.1;

/** The points that don't stand between their ends; a point that has no place yet is no fault of this kind. */
export function findOutside(facts: readonly Between[], spec: ConstructionSpec): string[] {
  const resolver = new Resolver2d(spec);
  return facts.flatMap(({ name, ends, isRay }) => {
    const [point, a, b] = [name, ...ends].map((label) => resolver.point(label));
    if (!point || !a || !b) return [];
    const way = sub(b, a);
    const share = dot(sub(point, a), way) / dot(way, way);
    return share > CLEAR && (isRay || share < 1 - CLEAR) ? [] : name;
  });
}

/** What the statement tells of the places of its points. */
export interface Told {
  readonly between: readonly Between[];
  readonly sides: readonly Sides[];
  /** Arcs that points lie on, and rays between others. */
  readonly places: readonly Fact[];
  /** What is meant where it can be: the arc that a bare "cung BC" stands for. */
  readonly usual: readonly Fact[];
  readonly facts: readonly Fact[];
}
/** `asTyped` may tell what is lost in `givens`, the statement in words that the rules know. */
export const readTold = (givens: string, asTyped = "", more: readonly Fact[] = []): Told => ({
  between: [...readBetween(givens), ...readOnRays(givens)],
  sides: readApart(givens),
  places: readPlaces(givens),
  usual: readUsualPlaces(givens),
  // Most statements have no other words than those that the rules know.
  facts: [givens.includes(asTyped.replace(/\.$/u, "")) ? [] : readFacts(asTyped), more].reduce(
    joinFacts,
    readFacts(givens),
  ),
});

function joinFacts(facts: readonly Fact[], more: readonly Fact[]): readonly Fact[] {
  const known = new Set(facts.map(({ text }) => text));
  return [...facts, ...more.filter(({ text }) => !known.has(text))];
}

/** The construction as it is told, if its points can be moved so; `read` are the steps with all forms of shapes. */
export function settle(
  intents: readonly Intent2d[],
  built: ConstructionSpec,
  read: readonly Intent2d[],
  { between, sides, places, usual, facts }: Told,
  /** Without it, points only change to other usual places. */
  maySearch = true,
): ConstructionSpec {
  const countAstray = (moved: ConstructionSpec): number =>
    unresolvedVisiblePoints(moved).length +
    findOutside(between, moved).length +
    findMisplaced(sides, moved).length +
    findBrokenFacts(places, moved).length;
  const isInPlace = (moved: ConstructionSpec): boolean =>
    countAstray(moved) === 0 && findOverlaps(moved).length === 0;
  const hasForms = (moved: ConstructionSpec): boolean => findMisshapen(read, moved).length === 0;
  const countUnusual = (moved: ConstructionSpec): number =>
    findBrokenFacts(usual, moved).length + countOnOtherHalves(intents, moved);
  const halves = listHalfCircles(intents).map(({ name }) => name);
  const choose = (moved: ConstructionSpec): ConstructionSpec =>
    chooseBranches(
      moved,
      (other) => countAstray(other) + findBrokenFacts(facts, other).length + UNUSUAL * countUnusual(other),
      halves,
    );
  const sizes = facts.filter(({ isOrder }) => !isOrder);
  const isSized = sizes.some(({ isSizeless }) => !isSizeless);
  const mayChoose = (moved: ConstructionSpec): boolean =>
    places.length + between.length > 0 && unresolvedVisiblePoints(moved).length === 0;
  const passes = (moved: ConstructionSpec): boolean =>
    isInPlace(mayChoose(moved) ? choose(moved) : moved) && hasForms(moved);

  const spec = bringOver(choose(built), sides);
  const search = (placed: ConstructionSpec, wishes: readonly (readonly Fact[])[]) =>
    fitToFacts(placed, read, wishes, isInPlace);
  const maySolve = maySearch && facts.length <= MOST_FACTS;
  const arranged = isInPlace(spec) ? spec : rearrange(intents, spec, passes, isSized);
  const clearly = [[...facts, ...between.flatMap(standsInside)]];
  if (!arranged) return (maySolve && search(spec, clearly)) || spec;
  const placed = arranged === spec ? spec : choose(arranged);
  const isAsGood = (moved: ConstructionSpec): boolean =>
    isInPlace(moved) &&
    hasForms(moved) &&
    keepsFacts(facts, placed, moved) &&
    countUnusual(moved) <= countUnusual(placed);
  const isHeld = hasForms(placed) && findBrokenFacts(facts, placed).length === 0;
  // A round number may contradict another a little. Where it doesn't, the figure shows it as it is.
  const exact = facts.map((fact) => (fact.isOrder ? fact : { ...fact, tolerance: EXACT }));
  const asPlaced = () => (isHeld ? makeRoom(intents, placed, isAsGood, isSized) : placed);
  const isExact = isHeld && findBrokenFacts(exact, placed).length === 0;
  if (isExact || !maySolve) return asPlaced();
  // The sizes may leave no room for a clear difference where only an order is told.
  const wishes = sizes.length < facts.length ? [facts, sizes] : [facts];
  return search(placed, wishes) ?? (between.length > 0 ? search(placed, clearly) : undefined) ?? asPlaced();
}

/** A foot that is told to lie on a side moves the corners of the figure. */
const standsInside = ({ name, ends: [a, b], isRay }: Between): Fact[] => {
  const shareAt = (at: (label: string) => Coord): number => {
    const [[x, y], [endX, endY], [px, py]] = [at(a), at(b), at(name)];
    return ((px - x) * (endX - x) + (py - y) * (endY - y)) / ((endX - x) ** 2 + (endY - y) ** 2);
  };
  const text = `${name} ∈ [${a}${b}]`;
  const from: Relation = (at) => Math.max(0, INSIDE - shareAt(at));
  const to: Relation = (at) => Math.max(0, shareAt(at) - 1 + INSIDE);
  return (isRay ? [from] : [from, to]).map((off) => ({ text, off, tolerance: INSIDE / 2, isOrder: true }));
};

/** The first way of moving points that makes all of one of the wishes true. */
function fitToFacts(
  placed: ConstructionSpec,
  read: readonly Intent2d[],
  wishes: readonly (readonly Fact[])[],
  isInPlace: (moved: ConstructionSpec) => boolean,
): ConstructionSpec | undefined {
  const shapes = read.filter((intent) => intent.op === "draw-shape");
  const { coord } = new Resolver2d(placed);
  const corners = new Set(placed.points.flatMap(({ kind, name }) => (kind === "free" ? name : [])));
  const forms = [
    ...shapes.flatMap(relationsOfShape),
    ...keepLevel(shapes, coord),
    ...keepRayLengths(read, corners, coord),
  ];
  const hasRadii = placed.shapes.some(({ kind }) => kind === "circleCR");
  // "AE = 4, EB = 6, CE = 3": the search may need the shorter part of a chord where the longer one is.
  const turned = [
    ...centreCircles(placed),
    ...turnChords(placed.points),
    ...spreadOnLines(placed.points),
  ].map((move) => ({
    ...placed,
    points: placed.points.map(move),
  }));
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
  ].map((held) => [...new Set([...held, ...firm])].sort());
  const waysToHold = [...new Map(holds.map((held) => [`${held}`, new Set(held)])).values()];
  for (const start of [placed, ...turned.slice(0, MOST_TURNS)]) {
    for (const wanted of wishes) {
      const relations = [...wanted.map(({ off }) => off), ...forms].filter((off) =>
        Number.isFinite(off(coord)),
      );
      for (const mayResize of hasRadii ? [false, true] : [false])
        for (const held of waysToHold) {
          const fitted = fitPlaces(start, relations, held, mayResize);
          if (fitted && isInPlace(fitted) && !shapes.some((shape) => isFlat(shape, fitted))) return fitted;
        }
    }
  }
  return undefined;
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

/** The first figure stays on its base, and so does each one that stands apart from the others. */
function keepLevel(shapes: readonly DrawShapeIntent[], coord: (label: string) => Coord): Relation[] {
  return shapes.flatMap(({ labels }, i) => {
    if (shapes.slice(0, i).some((other) => other.labels.some((label) => labels.includes(label)))) return [];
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

/** The sine of the smallest corner that still reads as one. */
const FLAT = 0.05;

function isFlat({ labels }: DrawShapeIntent, spec: ConstructionSpec): boolean {
  const { coord } = new Resolver2d(spec);
  return labels.some((corner, i) => {
    const [before = "", after = ""] = [labels.at(i - 1), labels[(i + 1) % labels.length]];
    return Math.abs(parallel([corner, before], [corner, after])(coord)) < FLAT;
  });
}
