/** What a statement tells by a name alone: the forms of its figures, "hình vuông ABCD", "tam giác ABC vuông cân". */

import type { Shape } from "../../plane_model/forms";
import { QUAD_FORMS } from "../../plane_model/forms";
import { type Fact, type Relation, sizeless, sizeOf } from "../../plane_model/relax";
import { CAPITALS_END, QUADRUPLE, TRIPLE } from "../../text/labels";
import { all, listOf, named, opt, phrase } from "../../text/phrase";
import { TRIANGLE } from "../plane-phrases/words";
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
const NAMED_QUADS = phrase`
  ${KIND} ${opt("cân|vuông")}${named("names", listOf(`[A-Z]{4}${CAPITALS_END}`, 1))}
  |(?<![A-Z])${named("names", `[A-Z]{4}${CAPITALS_END}`)} là ${KIND}(?! gì)
`;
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
const KINDS = `${named("kinds", "vuông cân|vuông|cân|đều")}(?!\\p{L}|~góc| (?:bằng|dài))` as const;
/** "tam giác vuông cân ABC", "tam giác ABC vuông cân tại A" */
const NAMED_TRIANGLES = phrase`
  ${TRIANGLE} ${KINDS} ${named("names", listOf(`[A-Z]{3}${CAPITALS_END}`, 1))}
  |${TRIANGLE} ${named("names", "[A-Z]{3}")} ${opt("là tam~giác")}${KINDS}(?! không)
`;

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
