/**
 * Squares with their corners on the sides of a triangle, two of them on one side: "hình vuông MNPQ có M ∈ AB, N ∈ AC và
 * P, Q ∈ BC".
 *
 * From A, the square on BC that lies across is seen just as the small one: lines to its far corners meet BC in P and Q.
 */
import {
  type Intent2d,
  makeAddPointIntent,
  makeDrawLineIntent,
  makeMarkShapeIntent,
} from "../plane_model/intents";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_END, CAPITALS_START, PAIR, QUADRUPLE, sortedLetters } from "../text/labels";
import { all, cap, phrase } from "../text/phrase";

const SQUARE = phrase`${cap("hình")}~vuông ${QUADRUPLE("name")}${CAPITALS_END}|${CAPITALS_START}${QUADRUPLE("name")} là hình~vuông`;
/** "có cạnh PQ nằm trên BC" */
const SIDE_ON = phrase`${CAPITALS_START}${PAIR("side")} (?:nằm )?(?:trên|thuộc) ${SEGMENT_WORD}${PAIR("host")}${CAPITALS_END}`;

/** "P và Q thuộc BC": a square has both of them. */
const BOTH_ON = phrase`${CAPITALS_START}${CAPITAL("p")}~(?:,|và)~${CAPITAL("q")}(?:~∈~| (?:cùng )?(?:nằm )?(?:trên|thuộc) )${SEGMENT_WORD}${PAIR("host")}${CAPITALS_END}`;

/** The side of the triangle on which each point lies. */
const findHosts = perProblem(
  (problem): ReadonlyMap<string, string> =>
    new Map([
      ...all(BOTH_ON, problem).flatMap(({ p, q, host }) => [p, q].map((end) => [end, host] as const)),
      ...all(SIDE_ON, problem).flatMap(({ side, host }) => [...side].map((end) => [end, host] as const)),
      ...readTakenPoints(problem).map(({ name, host }) => [name, host] as const),
    ]),
);

function placeOnSide(corners: readonly string[], hosts: ReadonlyMap<string, string>): Intent2d[] {
  const hostOf = (corner: string): string => sortedLetters(hosts.get(corner) ?? "");
  const base = corners.map(hostOf).find((host, i, all) => host !== "" && all.indexOf(host) !== i) ?? "";
  const upper = corners.filter((corner) => hostOf(corner) !== base);
  const [one = "", two = ""] = upper.map(hostOf);
  const apex = [...one].find((end) => two.includes(end) && !base.includes(end));
  const isOnTriangle =
    base !== "" && upper.length === 2 && one.length === 2 && new Set(base + one + two).size === 3;
  if (!apex || !isOnTriangle || one === two) return [];
  const [b = "", c = ""] = base;
  // Half way to the corners of the large square, so that nothing hidden makes the figure small.
  const across = { kind: "affine", points: [b, c, apex], rot: [-0.5, 0.5, 0], awayFrom: apex } as const;
  const far = (end: string): string => `${end}_sq`;
  return [
    makeAddPointIntent(far(b), { ...across, weights: [0.5, 0, 0.5] }),
    makeAddPointIntent(far(c), { ...across, weights: [0, 0.5, 0.5] }),
    ...upper.flatMap((corner) => {
      const i = corners.indexOf(corner);
      const below = [corners[(i + 1) % 4]!, corners.at(i - 1)!].find((next) => !upper.includes(next)) ?? "";
      const end = hostOf(corner).replace(apex, "");
      const [sight, up] = [`${apex}_${below}`, `up_${below}`];
      return [
        makeDrawLineIntent(sight, "lineThrough", { points: [apex, far(end)], visible: false }),
        makeAddPointIntent(below, { kind: "intersection", of: [sight, base] }),
        makeDrawLineIntent(up, "perpThrough", { through: below, to: base, visible: false }),
        makeAddPointIntent(corner, { kind: "intersection", of: [up, hostOf(corner)] }),
      ];
    }),
    makeMarkShapeIntent("quadrilateral", corners),
  ];
}

export const inscribedSquare: PlaneRule = {
  example: "Cho tam giác ABC vuông tại A. Hình vuông MNPQ có M ∈ AB, N ∈ AC và P, Q ∈ BC",
  patterns: [SQUARE],
  match: eachClause(function* ({ text }, { problem }) {
    for (const { name } of all(SQUARE, text)) {
      const corners = [...name];
      const steps = placeOnSide(corners, findHosts(problem));
      if (steps.length > 0 && new Set(corners).size === 4) yield steps;
    }
  }),
};
