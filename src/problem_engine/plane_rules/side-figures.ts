/** Figures on the sides of another one: squares and triangles built outward or inward. */
import { namesFigure } from "../plane_phrases/named-before";
import { eachClause, type PlaneRule } from "../rules/rule";
import { buildFiguresOnSides, SIDE_PHRASES } from "./side-figure-layout";

/** "Vẽ ra phía ngoài tam giác ABC các hình vuông ABDE, ACFG" */
export const figuresOnSides: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ ra phía ngoài tam giác các hình vuông ABDE, ACFG",
  patterns: SIDE_PHRASES,
  match: eachClause(function* ({ text }, { problem }) {
    for (const { name, intents } of buildFiguresOnSides(problem)) if (namesFigure(text, name)) yield intents;
  }),
};
