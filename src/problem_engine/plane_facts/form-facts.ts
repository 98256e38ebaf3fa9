/**
 * What a statement tells by a name alone: the forms of its figures, "hình vuông ABCD", "tam giác ABC vuông cân", and what makes a
 * point a centre, "trực tâm H", "I là tâm đường tròn nội tiếp tam giác ABC".
 */

import { QUAD_FORMS } from "../plane_model/forms";
import type { Shape } from "../plane_model/intents";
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
import { CAPITAL, CAPITALS_END, NAME_END, QUADRUPLE, TRIPLE } from "../text/labels";
import { all, listOf, named, opt, phrase } from "../text/phrase";
import { sidesOf } from "./triangle-facts";

const QUADS = new Map<string, Shape>([
  ["vuông", "square"],
  ["chữ nhật", "rectangle"],
  ["thoi", "rhombus"],
  ["bình hành", "parallelogram"],
  ["thang", "trapezoid"],
]);
const KIND = `[Hh]ình ${named("kind", [...QUADS.keys()].join("|"))}` as const;
/** "các hình vuông ABDE và ACFG", "tứ giác ABCD là hình thoi" */
const NAMED_QUADS = phrase`${KIND} ${opt("cân|vuông")}${named("names", listOf(`[A-Z]{4}${CAPITALS_END}`, 1))}|(?<![A-Z])${named("names", `[A-Z]{4}${CAPITALS_END}`)} là ${KIND}(?! gì)`;
const SOME_QUAD = phrase`${QUADRUPLE("name")}`;

const readQuads = (text: string): Fact[] =>
  all(NAMED_QUADS, text).flatMap(({ kind, names }) =>
    all(SOME_QUAD, names).flatMap(({ name }) => {
      const [a = "", b = "", c = "", d = ""] = name;
      const form = QUAD_FORMS[QUADS.get(kind) ?? "quadrilateral"];
      return (form?.(a, b, c, d) ?? []).map((off) => sizeless(`${name} ${kind}`, off));
    }),
  );

/** The sides of a triangle from the shortest to the longest. */
const sorted =
  (name: string, tell: (short: number, middle: number, long: number) => number): Relation =>
  (at) => {
    const [short = 0, middle = 0, long = 0] = sidesOf(name)
      .map((side) => sizeOf(side)(at))
      .sort((a, b) => a - b);
    return tell(short, middle, long);
  };
/** At whatever corner the statement has the right angle, or the apex. */
const TRIANGLES = new Map<string, (name: string) => Relation>([
  ["vuông", (name) => sorted(name, (a, b, c) => (a * a + b * b - c * c) / (2 * a * b))],
  ["cân", (name) => sorted(name, (a, b, c) => Math.min(Math.log(b / a), Math.log(c / b)))],
  ["đều", (name) => sorted(name, (a, _, c) => Math.log(c / a))],
]);
const KINDS = `${named("kinds", "vuông cân|vuông|cân|đều")}(?!\\p{L}|~góc)` as const;
/** "tam giác vuông cân ABC", "tam giác ABC vuông cân tại A" */
const NAMED_TRIANGLES = phrase`${TRIANGLE} ${KINDS} ${named("names", listOf(`[A-Z]{3}${CAPITALS_END}`, 1))}|${TRIANGLE} ${named("names", "[A-Z]{3}")} ${opt("là tam~giác")}${KINDS}(?! không)`;

const SOME_TRIANGLE = phrase`${TRIPLE("name")}`;

const readTriangles = (text: string): Fact[] =>
  all(NAMED_TRIANGLES, text).flatMap(({ names, kinds }) =>
    all(SOME_TRIANGLE, names).flatMap(({ name }) =>
      kinds.split(" ").flatMap((kind) => {
        const off = TRIANGLES.get(kind)?.(name);
        return off ? sizeless(`${name} ${kind}`, off) : [];
      }),
    ),
  );

export const readForms = (text: string): Fact[] => [...readQuads(text), ...readTriangles(text)];

// ---------------------------------------------------------------------------------------------------------------
// Centres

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

const CENTRE_KIND = `${named("kind", "trực tâm|trọng tâm")}` as const;
const CIRCLE = `tâm ${opt("của")}đường~tròn ${named("kind", "ngoại tiếp|nội tiếp")}` as const;
/** Without a name the only triangle is meant, but not where another figure follows. */
const OF =
  `(?: (?:của )?${TRIANGLE} ${TRIPLE("name")}${CAPITALS_END}|(?= (?:của )?${TRIANGLE}(?:~[.,;]|$))|(?=~(?:[.,;]|$)))` as const;
/** "H là trực tâm của tam giác ABC", "trọng tâm G", "I là tâm đường tròn nội tiếp tam giác ABC" */
const CALLED = phrase`(?<![A-Z])${CAPITAL("X")} là (?:${CENTRE_KIND}|${CIRCLE})${OF}|${CENTRE_KIND} ${CAPITAL("X")}${NAME_END}`;

export function readCentreFacts(text: string): Fact[] {
  const only = findOnlyNamedTriangle(text)?.join("") ?? "";
  const called = all(CALLED, text).map(({ X, kind, name }) => ({ X, kind, corners: name || only }));
  const circles = scanTriangleCircles(text).flatMap(({ spec, centre, triangle }) =>
    centre
      ? {
          X: centre,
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
