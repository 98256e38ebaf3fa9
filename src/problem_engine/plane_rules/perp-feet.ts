/*
 * Turns phrases about projections, altitudes and perpendiculars into steps for their feet: clause
 * by clause, readFeet gets the text, the whole problem and the clause's place in it.
 */
import { placeOf } from "../plane_phrases/named-before";
import { LINE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { cap, phrase } from "../text/phrase";
import { readFeet } from "./foot-phrases";

export const perpFoot: PlaneRule = {
  example: "Cho tứ giác ABCD. Gọi E, F lần lượt là hình chiếu của A trên BC, BD",
  patterns: [phrase`${cap("hình")}~chiếu|${cap("chân")} |${LINE_WORD}~cao|⊥|vuông~góc`],
  match: eachClause(function* (clause, { problem }) {
    yield* readFeet(clause.text, problem, placeOf(clause, problem));
  }),
};
