/** Feet of perpendiculars, from all the phrases that tell them. */
import type { Intent2d } from "../plane_model/intents";
import { LINES, readLines } from "../plane_phrases/line-names";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { IN_ORDER, LINE_NOUN, LINE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, NAME_END } from "../text/labels";
import { all, cap, gap, listOf, named, next, opt, phrase } from "../text/phrase";
import { DRAW, dropFeet, IS_PERPENDICULAR, readFeet, SOME_SEGMENT } from "./foot-phrases";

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

/** "Từ B và C vẽ BE, CF lần lượt vuông góc với AC, AB" */
const FROM_TWO = phrase`${cap("từ")} ${opt("(?:hai )?điểm")}${CAPITAL("U")}~(?:,|và)~${CAPITAL("V")}~,?~${DRAW}${opt("các|hai")}${opt("đường")}${named("segments", listOf("[A-Z]{2}"))} (?:${IN_ORDER} )?${IS_PERPENDICULAR}${opt("các|hai")}${named("lines", LINES)}`;

export const perpFeetFromTwo: PlaneRule = {
  example: "Cho tam giác ABC. Từ B và C vẽ BE, CF lần lượt vuông góc với AC, AB",
  patterns: [phrase`${cap("từ")} ${gap(20)}(?:,|và)~[A-Z]~,?~${DRAW}`],
  match: eachClause(function* ({ text }, { problem }) {
    for (const { U, V, segments, lines } of all(FROM_TWO, text)) {
      const pairs = all(SOME_SEGMENT, segments);
      const from = pairs.map((pair) => pair.from);
      const feet = pairs.map((pair) => pair.foot);
      const steps = dropFeet({ feet, from, lines: readLines(lines, problem), withSegments: true });
      if (from.join() === `${U},${V}` && steps.length > 0) yield steps;
    }
  }),
};
