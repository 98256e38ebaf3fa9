/** Three rays from one point: a tetrahedron on the points that are taken on them, with the rays going on beyond it. */

import { clamp } from "../../common/number";
import { vec3 } from "../../common/vec3";
import type { SpaceRule } from "../rules/space-rule";
import { edgeRatio, extractEdgeLengths } from "../solids/edge-lengths";
import { parseTrihedralRays } from "../solids/trihedral-rays";
import { makeAddPoint3dIntent, makeLineIntent, makeSolidIntent } from "../space_model/intents3d";
import { sortedPairKey } from "../text/labels";
import { anyCase, phrase } from "../text/phrase";

const DEFAULT_LENGTHS = [2.2, 2.4, 2.1] as const;
const MEAN_LENGTH = 2.2;
/** Between rays that only share no plane. */
const FREE_ANGLE = 72;
const CUTTING_PLANE = phrase`\([PQRαβγ]\) cắt `;
/** Where the drawn ray is led through, beyond its point. */
const RAY_END = 1.45;
/** Where further points stand on the rays when nothing is told of it: not in a plane that is parallel to the first one. */
const NEXT_POINTS = [1.6, 1.9, 1.4] as const;

/** The distances of the points from the origin, as far as the statement compares them. */
function trihedralRayLengths(text: string, origin: string, points: readonly string[]): readonly number[] {
  const table = extractEdgeLengths(text, [origin, ...points]);
  const [nearest = "", ...others] = points.map((point) => sortedPairKey(origin, point));
  const ratios = [1, ...others.map((edge) => edgeRatio(table, edge, nearest))];
  if (!ratios.every((ratio) => ratio !== undefined)) return DEFAULT_LENGTHS;
  const mean = ratios.reduce((sum, ratio) => sum + ratio, 0) / ratios.length;
  return ratios.map((ratio) => clamp((MEAN_LENGTH * ratio) / mean, 1.1, 3.8));
}

export const orthogonalRays3d: SpaceRule = {
  example: "Cho ba tia Ox, Oy, Oz đôi một vuông góc. Trên Ox, Oy, Oz lần lượt lấy các điểm A, B, C",
  patterns: [anyCase`(?:tia|đường thẳng)[^.;]{0,40}?,`],
  match({ problem }) {
    const told = parseTrihedralRays(problem);
    // With a plane through their points the rays are drawn word by word.
    if (!told || CUTTING_PLANE.test(problem)) return [];
    const { origin, points, others, rays, angle } = told;
    const [a, b, c] = points;
    const [toA = 0, toB = 0, toC = 0] = trihedralRayLengths(problem, origin, points);
    // The third ray makes the same angle with both others.
    const [cosine, sine] = [Math.cos, Math.sin].map((of) => of(((angle ?? FREE_ANGLE) * Math.PI) / 180)) as [
      number,
      number,
    ];
    const across = (cosine - cosine ** 2) / sine;
    const up = Math.sqrt(Math.max(1e-4, 1 - cosine ** 2 - across ** 2));
    const solid = makeSolidIntent({
      flavor: "tetrahedron",
      baseLabels: [origin, a, b],
      apex: c,
      refine: {
        solvedCoords: {
          [origin]: vec3(0, 0, 0),
          [a]: vec3(toA, 0, 0),
          [b]: vec3(toB * cosine, toB * sine, 0),
          [c]: vec3(toC * cosine, toC * across, toC * up),
        },
      },
    });
    const lines = points.flatMap((point, i) => {
      const end = `auxRay_${origin}${rays[i]}`;
      const constraint = {
        kind: "translated",
        base: origin,
        dirA: origin,
        dirB: point,
        scale: RAY_END,
      } as const;
      return [
        makeAddPoint3dIntent(end, constraint, false),
        makeLineIntent({
          ...(point === rays[i] ? {} : { name: origin + rays[i] }),
          kind: "ray",
          p1: origin,
          p2: end,
        }),
      ];
    });
    const lengths = extractEdgeLengths(problem, [origin, ...points, ...others.map(({ name }) => name)]);
    const further = others.map(({ name, first }, i) => {
      const told = edgeRatio(lengths, sortedPairKey(origin, name), sortedPairKey(origin, first));
      const t = told ?? NEXT_POINTS[i % 3]!;
      return makeAddPoint3dIntent(name, { kind: "onSegmentEdge", a: origin, b: first, t });
    });
    return [{ clauseIds: [], intents: [solid, ...lines, ...further] }];
  },
};
