/** Feet of perpendiculars, from all the phrases that tell them. */
import type { Intent2d } from "../plane_model/intents";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { LINE_NOUN, LINE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, NAME_END } from "../text/labels";
import { cap, named, next, phrase } from "../text/phrase";
import { dropFeet, readFeet } from "./foot-phrases";

export const perpFoot: PlaneRule = {
  example: "Cho tứ giác ABCD. Gọi E, F lần lượt là hình chiếu của A trên BC, BD",
  patterns: [phrase`${cap("hình")}~chiếu|${cap("chân")} |${LINE_WORD}~cao|⊥|vuông~góc`],
  match: eachClause(function* (clause, { problem }) {
    yield* readFeet(clause.text, problem, placeOf(clause, problem));
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Clauses that are nothing but perpendiculars

const ITEM = phrase`~${CAPITAL("from")}${CAPITAL("foot")}~(?:⊥|vuông~góc với)~${LINE_NOUN}${named("line", "[A-Z]{2}")}${NAME_END}`;
const SEPARATOR = phrase`~(?:,|và|;)`;
const REMARK = phrase`^~(?:\([^()]*\))?~$`;

/** "AH ⊥ BC (H ∈ BC)": H is the only new letter. */
export const barePerpFoot: PlaneRule = {
  example: "Cho tam giác ABC. AH ⊥ BC",
  patterns: [phrase`⊥|vuông~góc với`],
  match: eachClause(function* ({ text }, { problem }) {
    const earlier = problem.slice(0, Math.max(0, problem.indexOf(text)));
    const steps: Intent2d[] = [];
    let end = 0;
    for (let item = next(ITEM, text, 0); item; item = next(ITEM, text, end)) {
      const { from, foot, line } = item;
      const isFoot =
        [from, ...line].every((name) => isNamedBefore(earlier, name)) && !isNamedBefore(earlier, foot);
      const drop = dropFeet({ feet: [foot], from: [from], lines: [line], withSegments: true });
      if (!isFoot || drop.length === 0) return;
      steps.push(...drop);
      end = item.end;
      const separator = next(SEPARATOR, text, end);
      if (!separator) break;
      end = separator.end;
    }
    if (steps.length > 0 && REMARK.test(text.slice(end))) yield steps;
  }),
};
