/** What a finished plane figure is held against: what its statement tells, and what everybody takes for granted. */

import type { ConstructionSpec } from "../../plane_model/entities";
import { turnsOneWay } from "../../plane_model/forms";
import type { Fact } from "../../plane_model/relax";
import { Resolver2d } from "../../plane_model/resolver";
import { standsBeside } from "../plane-facts/same-side";
import { type Between, readBetween, readOnRays } from "../plane-facts/side-order";
import { readFacts } from "../plane-facts/stated-facts";
import { readPlaces } from "../plane-phrases/arc-places";
import { readApart } from "../plane-phrases/half-planes";

export interface Told {
  /** Where points stand, without a size: on an arc, between two others. No polygon is crossed. */
  readonly places: readonly Fact[];
  readonly facts: readonly Fact[];
}

export function readTold(givens: string, built: ConstructionSpec): Told {
  const facts = readFacts(givens);
  const polygons = built.shapes.flatMap((shape) => (shape.kind === "polygon" ? [shape.vertices] : []));
  const onSides = listOnSides(built, polygons);
  const isSure = onSides.length > 0 ? findPartsIn(facts) : () => false;
  return {
    places: [
      ...readPlaces(givens),
      ...[...readBetween(givens), ...readOnRays(givens)].map((place) => ({
        ...standsBetween(place),
        // Eyes 1,5 m above the ground, before a tower of 100 m
        tolerance: INSIDE - (facts.some(({ isSizeless }) => !isSizeless) ? NEAR : CLEAR),
      })),
      ...onSides.filter(isSure).map((place) => ({ ...standsBetween(place), tolerance: INSIDE - NEAR })),
      ...readApart(givens).map(standsBeside),
      ...polygons.map(turnsOneWay),
    ],
    facts,
  };
}

/** Whether both parts of a side are told and nothing else is of its ends: "AH = 2 cm, BH = 1 cm, CH = 9 cm", but not beside "góc B = 120°". */
function findPartsIn(facts: readonly Fact[]): (point: Between) => boolean {
  const told = facts.flatMap((fact) =>
    fact.isSizeless ? [] : { names: namesIn(fact), isOrder: fact.isOrder },
  );
  return ({ name, ends }) =>
    ends.every((end) => told.some(({ names }) => names.has(name) && names.has(end))) &&
    told.every(({ names, isOrder }) => (names.has(name) && !isOrder) || !ends.some((end) => names.has(end)));
}

function namesIn({ off }: Fact): ReadonlySet<string> {
  const names = new Set<string>();
  off((label) => [names.add(label).size, names.size ** 2]);
  return names;
}

/** Angles that are told to be right, each with its corner in the middle: so much holds however long their arms are. */
export const rightsInFacts = (facts: readonly Fact[]): string[][] =>
  facts.flatMap((fact) => {
    const names = [...namesIn(fact)];
    if (names.length !== 3 || fact.isOrder || fact.isSizeless) return [];
    const turned = names.map((_, i) => [...names.slice(i), ...names.slice(0, i)]);
    return turned.filter(([p, corner]) =>
      [1, 2].every((arm) => {
        const off = fact.off((label) => (label === corner ? [0, 0] : label === p ? [arm, 0] : [0, 1.5]));
        return Math.abs(off) <= fact.tolerance;
      }),
    );
  });

/** Nearer to the ends than this part of the way, the names of two points would lie on each other. */
const CLEAR = 0.02;
/** Sizes may put them so near. */
const NEAR = 1e-3;
/** So far from the ends a point is moved that has to stand between them. */
const INSIDE = 0.15;

const standsBetween = ({ name, ends: [a, b], isRay }: Between): Fact => ({
  text: `${name} ∈ [${a}${b}]`,
  off: (at) => {
    const [[x, y], [endX, endY], [px, py]] = [at(a), at(b), at(name)];
    const share = ((px - x) * (endX - x) + (py - y) * (endY - y)) / ((endX - x) ** 2 + (endY - y) ** 2);
    return Math.max(0, INSIDE - share, isRay ? 0 : share - 1 + INSIDE);
  },
  tolerance: INSIDE - CLEAR,
});

/** Feet of altitudes stand on their sides. Segments that meet at first, before any size is heeded, are meant to meet. */
function listOnSides(built: ConstructionSpec, polygons: readonly (readonly string[])[]): Between[] {
  const { coord } = new Resolver2d(built);
  const endsOf = (...lines: readonly string[]): Between["ends"][] =>
    built.shapes.flatMap((shape) =>
      shape.kind === "segment" && lines.includes(shape.name) ? [[shape.p1, shape.p2]] : [],
    );
  return built.points.flatMap((point) => {
    const { name } = point;
    if (point.kind === "intersection") {
      const meeting = endsOf(point.ref1, point.ref2).map((ends) => ({ name, ends }));
      const isAt = ({ off, tolerance }: Fact): boolean => off(coord) <= tolerance;
      return meeting.map(standsBetween).every(isAt) ? meeting : [];
    }
    if (point.kind !== "perpFoot") return [];
    const isOwn = (ends: Between["ends"]): boolean =>
      polygons.some((corners) => [point.from, ...ends].every((corner) => corners.includes(corner)));
    return endsOf(point.onLine)
      .filter(isOwn)
      .map((ends) => ({ name, ends }));
  });
}
