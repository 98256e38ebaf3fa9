/** What makes a point the centre that the statement calls it: "trực tâm H", "I là tâm đường tròn nội tiếp tam giác ABC". */

import {
  distanceFrom,
  type Fact,
  lengthRatio,
  perpendicular,
  type Relation,
  sizeless,
  sizeOf,
} from "../plane_model/relax";
import { scanTriangleCircles } from "../plane_phrases/triangle-circles";
import { findOnlyNamedTriangle } from "../plane_phrases/which-figure";
import { TRIANGLE } from "../plane_phrases/words";
import { CAPITAL, CAPITALS_END, NAME_END, normalizePrimeMarks, TRIPLE } from "../text/labels";
import { all, named, opt, phrase } from "../text/phrase";

type Centre = (X: string, a: string, b: string, c: string) => Relation[];

const circumcentre: Centre = (O, a, b, c) => [lengthRatio([O, a], [O, b], 1), lengthRatio([O, a], [O, c], 1)];
const incentre: Centre = (I, a, b, c) => {
  const [one, two, three] = [a + b, b + c, c + a].map((side) => distanceFrom(I, side));
  const alike =
    (first: Relation, second: Relation): Relation =>
    (at) =>
      Math.log(first(at) / second(at));
  return [alike(one!, two!), alike(one!, three!)];
};
const CENTRES = new Map<string, Centre>([
  ["trực tâm", (H, a, b, c) => [perpendicular([H, a], b + c), perpendicular([H, b], a + c)]],
  [
    "trọng tâm",
    (G, a, b, c) => [
      (at) => {
        const off = ([0, 1] as const).map((i) => at(a)[i] + at(b)[i] + at(c)[i] - 3 * at(G)[i]);
        return Math.hypot(...off) / sizeOf(a + b)(at);
      },
    ],
  ],
  ["ngoại tiếp", circumcentre],
  ["nội tiếp", incentre],
]);

const KIND = `${named("kind", "trực tâm|trọng tâm")}` as const;
const CIRCLE = `tâm ${opt("của")}đường~tròn ${named("kind", "ngoại tiếp|nội tiếp")}` as const;
/** Without a name the only triangle is meant, but not where another figure follows. */
const OF =
  `(?: (?:của )?${TRIANGLE} ${TRIPLE("name")}${CAPITALS_END}|(?= (?:của )?${TRIANGLE}(?:~[.,;]|$))|(?=~(?:[.,;]|$)))` as const;
/** "H là trực tâm của tam giác ABC", "trọng tâm G", "I là tâm đường tròn nội tiếp tam giác ABC" */
const CALLED = phrase`(?<![A-Z])${CAPITAL("X")} là (?:${KIND}|${CIRCLE})${OF}|${KIND} ${CAPITAL("X")}${NAME_END}`;

export function readCentreFacts(text: string): Fact[] {
  const only = findOnlyNamedTriangle(text)?.join("") ?? "";
  const called = all(CALLED, text).map(({ X, kind, name }) => ({ X, kind, corners: name || only }));
  const circles = scanTriangleCircles(text).flatMap(({ spec, centre, triangle }) =>
    centre
      ? {
          X: normalizePrimeMarks(centre),
          kind: spec === "through3" ? "ngoại tiếp" : "nội tiếp",
          corners: triangle,
        }
      : [],
  );
  return [...called, ...circles].flatMap(({ X, kind, corners: [a, b, c] }) =>
    a && b && c && ![a, b, c].includes(X)
      ? (CENTRES.get(kind)?.(X, a, b, c) ?? []).map((off) => sizeless(`${X} ${kind} ${a}${b}${c}`, off))
      : [],
  );
}
