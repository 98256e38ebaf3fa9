/**
 * A line meets a circle twice, and so do two circles; a point has two tangents. Which one a name stands for often shows only in
 * the finished figure: "(M thuộc cung nhỏ AB)", "(P nằm giữa K và Q)".
 */

import type { ConstructionSpec, PointEntity } from "../../plane_model/entities";
import { isHelperPointName } from "../../plane_model/figure-names";
import { Resolver2d, resolveAllPoints2d } from "../../plane_model/resolver";

/** No statement has more; each one is a figure to be measured. */
const MOST_CHOICES = 16;

/** The construction with the other solution wherever that leaves fewer faults. Points of `halves` may go to the other half. */
export function chooseBranches(
  built: ConstructionSpec,
  countFaults: (spec: ConstructionSpec) => number,
  halves: readonly string[],
  more: readonly Choice[] = [],
): ConstructionSpec {
  // The other solution may be a point that has a name already.
  const count = (spec: ConstructionSpec): number => countFaults(spec) + countDoubles(spec);
  let [spec, faults] = [built, count(built)];
  for (const choice of faults > 0
    ? [...listMirrorings(built, halves), ...more, ...listChoices(built)].slice(0, MOST_CHOICES)
    : []) {
    const other = { ...spec, points: spec.points.map(choice) };
    const left = count(other);
    if (left < faults) [spec, faults] = [other, left];
    if (faults === 0) break;
  }
  return spec;
}

type Choice = (point: PointEntity) => PointEntity;

const opposite = (which: 0 | 1 = 0): 0 | 1 => (which === 0 ? 1 : 0);

/** The point as the other solution, and what it is a solution of: the two of a pair change places together. */
export function turnOver(point: PointEntity): { of: string; other: PointEntity } | undefined {
  switch (point.kind) {
    case "tangentPointExt":
      return { of: `${point.from} ${point.circle}`, other: { ...point, which: opposite(point.which) } };
    case "circleIntersection":
      return { of: `${point.c1} ${point.c2}`, other: { ...point, which: opposite(point.which) } };
    case "commonTangentPoint":
      return { of: `${point.circles}`, other: { ...point, side: opposite(point.side) } };
    case "intersection":
      return point.branch === undefined
        ? undefined
        : { of: `${point.ref1} ${point.ref2}`, other: { ...point, branch: opposite(point.branch) } };
    default:
      return undefined;
  }
}

/** Angles count from the level diameter, or from another point. */
function mirror(point: PointEntity, halves: readonly string[]): PointEntity | undefined {
  if (point.kind === "onCircle" && halves.includes(point.circleId)) return { ...point, theta: -point.theta };
  if (point.kind === "arcMidpoint" && halves.includes(point.circle))
    return { ...point, a: point.b, b: point.a };
  const isOnHalf = point.kind === "onArc" && point.mode === "minor" && halves.includes(point.circle);
  return isOnHalf ? { ...point, mode: "major" } : undefined;
}

const listMirrorings = ({ points }: ConstructionSpec, halves: readonly string[]): Choice[] =>
  points.flatMap((one): Choice[] => {
    const other = mirror(one, halves);
    return other ? [(point) => (point.name === one.name ? other : point)] : [];
  });

function listChoices(spec: ConstructionSpec): Choice[] {
  const pairs = [...new Set(spec.points.flatMap((point) => turnOver(point)?.of ?? []))].map(
    (of): Choice =>
      (point) => {
        const turned = turnOver(point);
        return turned?.of === of ? turned.other : point;
      },
  );
  const singles = spec.points.flatMap((one): Choice[] =>
    turnOver(one) ? [(point) => (point.name === one.name && turnOver(point)?.other) || point] : [],
  );
  const resolver = new Resolver2d(spec);
  // From a point off the circle a line is followed to its first meeting only.
  const firstMeetings = spec.points.flatMap((meeting) => {
    if (meeting.kind !== "secondIntersection") return [];
    const { name, line, circle, other } = meeting;
    const [from, round] = [resolver.point(other), resolver.circle(circle)];
    if (!from || !round || resolver.isOnCircle(from, round)) return [];
    return ([0, 1] as const).map(
      (branch): Choice =>
        (point) =>
          point.name === name ? { name, kind: "intersection", ref1: line, ref2: circle, branch } : point,
    );
  });
  return [...pairs, ...firstMeetings, ...singles];
}

/** Points that stand where another one does. */
function countDoubles(spec: ConstructionSpec): number {
  const places = [...resolveAllPoints2d(spec).coords].flatMap(([name, { x, y }]) =>
    isHelperPointName(name) ? [] : `${Math.round(x * 1e4)} ${Math.round(y * 1e4)}`,
  );
  return places.length - new Set(places).size;
}
