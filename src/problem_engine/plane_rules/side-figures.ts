/** Figures on the sides of another one: squares and triangles built outward or inward, and the congruent triangle across. */
import { makeAddPointIntent, makeConnectIntent, makeDrawLineIntent } from "../plane_model/intents";
import { namesFigure } from "../plane_phrases/named-before";
import { TRIANGLE } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, sortedLetters, TRIPLE } from "../text/labels";
import { first, gap, opt, phrase } from "../text/phrase";
import { buildFiguresOnSides, SIDE_PHRASES } from "./side-figure-layout";

/** "Vẽ ra phía ngoài tam giác ABC các hình vuông ABDE, ACFG" */
export const figuresOnSides: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ ra phía ngoài tam giác các hình vuông ABDE, ACFG",
  patterns: SIDE_PHRASES,
  match: eachClause(function* ({ text }, { problem }) {
    for (const { name, intents } of buildFiguresOnSides(problem)) if (namesFigure(text, name)) yield intents;
  }),
};

/** "Trên nửa mặt phẳng bờ AB không chứa C vẽ tam giác ABD sao cho AD = BC, BD = AC" */
const CONGRUENT_ACROSS = phrase`nửa mặt phẳng bờ ${PAIR("edge")} không chứa ${opt("điểm")}${CAPITAL("C")}${NAME_END}${gap(20)}(?:vẽ|lấy) ${TRIANGLE} ${TRIPLE("name")}${CAPITALS_END}~(?:,~)?sao cho ${PAIR("a1")}~=~${PAIR("a2")}~(?:[;,]~)?(?:và )?${PAIR("b1")}~=~${PAIR("b2")}${NAME_END}`;
const GATE = phrase`không chứa${gap(40)}${TRIANGLE}${gap(20)}sao cho`;
const EQUAL_SIDES_ONLY = phrase`^~[A-Z]{2}~=~[A-Z]{2}~$`;

export const congruentTriangleOpposite: PlaneRule = {
  example: "Cho tam giác ABC. Trên nửa mặt phẳng bờ AB không chứa C vẽ tam giác ABD sao cho AD = BC, BD = AC",
  patterns: [GATE],
  match({ problem, clauses }) {
    const found = first(CONGRUENT_ACROSS, problem);
    if (!found) return [];
    const { C, name, text } = found;
    const [E = "", F = ""] = found.edge;
    const D = [...name].find((letter) => letter !== E && letter !== F) ?? "";
    const isTriangle = name.includes(E) && name.includes(F) && new Set([C, D, E, F]).size === 4;
    const equality = (a: string, b: string) => [a, b].map(sortedLetters).sort().join("=");
    const stated = [equality(found.a1, found.a2), equality(found.b1, found.b2)].sort();
    const needed = [equality(E + D, C + F), equality(F + D, E + C)].sort();
    const clause = clauses.find(
      (candidate) =>
        candidate.text.includes(`tam giác ${name}`) || candidate.text.includes(text.slice(0, 30)),
    );
    if (!isTriangle || !clause || stated.join() !== needed.join()) return [];

    const follower = clauses.find(({ id }) => id === clause.id + 1);
    const clauseIds =
      follower && EQUAL_SIDES_ONLY.test(follower.text) ? [clause.id, follower.id] : [clause.id];
    const [throughE, throughF] = [`pg${E}${D}`, `pg${F}${D}`];
    const intents = [
      makeDrawLineIntent(throughE, "parallelThrough", { through: E, to: C + F }),
      makeDrawLineIntent(throughF, "parallelThrough", { through: F, to: E + C }),
      makeAddPointIntent(D, { kind: "intersection", of: [throughE, throughF] }),
      makeConnectIntent(E, D),
      makeConnectIntent(F, D),
    ];
    return [{ clauseIds, intents }];
  },
};
