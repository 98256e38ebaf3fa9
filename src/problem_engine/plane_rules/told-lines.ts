/**
 * Lines that a clause tells by what they are: "tiếp tuyến đó", "các tiếp tuyến tại B và C", "phân giác tại B và C".
 *
 * They are put into the clause under the names by which steps refer to them: "tB" for the tangent at B, "bisB" for the
 * bisector at B. A rule then reads them like any other line.
 */

import { tangentCircleName } from "../plane_circle_rules/circle-text";
import { type Intent2d, makeDrawLineIntent } from "../plane_model/intents";
import { CAPITAL, CAPITALS_END, NAME_END, normalizePrimeMarks, PAIR } from "../text/labels";
import { all, cap, named, opt, phrase, rewrite, WORD_END } from "../text/phrase";
import { findTriangleOfVertices } from "./which-figure";

const CIRCLE =
  `(?:(?:nửa )?đường~tròn~)?(?:tâm )?(?:\\(~${CAPITAL("O")}['\\d]?~(?:[;,][^()]*)?\\)|${CAPITAL("O")}${NAME_END})` as const;

// ---------------------------------------------------------------------------------------------------------------
// Tangents told before

const THAT_TANGENT = phrase`tiếp~tuyến (?:đó|này|trên|ấy)${WORD_END}`;
/** "tiếp tuyến của (O) tại A", "tiếp tuyến d" */
const TANGENT = phrase`${cap("tiếp")}~tuyến (?:(?:(?:của|với) ${CIRCLE} )?tại ${opt("điểm")}${CAPITAL("touch")}(?![A-Z'′])|${named("name", "[a-z]{1,2}\\d?['′]?")}${NAME_END})`;

/** "cắt tiếp tuyến đó" as "cắt tB"; `place` is where the clause stands in the problem. */
export function nameThatTangent(text: string, problem: string, place: number): string {
  return rewrite(text, THAT_TANGENT, ({ at, text: written }) => {
    const meant = all(TANGENT, problem.slice(0, place + at)).at(-1);
    if (!meant) return written;
    return meant.touch ? `t${meant.touch}` : normalizePrimeMarks(meant.name);
  });
}

// ---------------------------------------------------------------------------------------------------------------
// Two lines of a kind

const TWO = `${CAPITAL("U")}~(?:,|và)~${opt("góc")}${CAPITAL("V")}${CAPITALS_END}` as const;
const COUNT = "(?:(?:các|hai|2) )?";
/** "các tiếp tuyến tại B và C của (O)" */
const TANGENTS_AT = phrase`${COUNT}tiếp~tuyến tại ${opt("hai điểm")}${TWO}(?: (?:của|với) ${CIRCLE})?`;
/** "các đường phân giác tại B và C", "hai phân giác của góc B và góc C" */
const BISECTORS_AT = phrase`${COUNT}(?:đường~|tia )?phân~giác ${opt("trong")}${opt("của")}${opt("góc trong")}${opt("tại|ở|của")}${opt("(?:hai |các )?(?:đỉnh|góc)")}${TWO}`;
/** "hai tiếp tuyến đó", "các tiếp tuyến vừa kẻ" */
const THOSE_TANGENTS = phrase`(?:các|hai|2) tiếp~tuyến (?:đó|này|trên|vừa kẻ)${WORD_END}`;
/** "Tiếp tuyến tại B và tại C cắt nhau tại M", "Kẻ hai tiếp tuyến MB, MC" */
const TANGENTS_DRAWN = phrase`${cap("tiếp")}~tuyến tại ${opt("điểm")}${CAPITAL("B")}${CAPITALS_END}[^.;]{0,35}? và ${opt("tiếp~tuyến")}${opt("tại")}${opt("điểm")}${CAPITAL("C")}${CAPITALS_END}[^.;]{0,35}?cắt nhau (?:tại|ở) ${opt("điểm")}${CAPITAL("M")}${CAPITALS_END}|(?:${["kẻ", "vẽ", "dựng"].map(cap).join("|")}) ${COUNT}tiếp~tuyến ${opt("chung")}${PAIR("one")}~(?:,|và)~${PAIR("two")}${CAPITALS_END}`;

export interface ToldLines {
  readonly text: string;
  /** Draw the lines that the text now names. */
  readonly steps: readonly Intent2d[];
}

/** The two lines on which a clause drops perpendiculars. */
export function nameLinesOfTwo(clause: string, problem: string, place: number): ToldLines {
  const steps: Intent2d[] = [];
  const atTangents = rewrite(clause, TANGENTS_AT, ({ U, V, O, text: written }) => {
    const circle = O || tangentCircleName(problem);
    if (!circle || U === V) return written;
    steps.push(
      ...[U, V].map((through) => makeDrawLineIntent(`t${through}`, "tangentAt", { through, circle })),
    );
    return `t${U}, t${V}`;
  });
  const atBisectors = rewrite(atTangents, BISECTORS_AT, ({ U, V, text: written }) => {
    const W = findTriangleOfVertices(problem, [U, V], place)?.find((corner) => corner !== U && corner !== V);
    if (!W || U === V) return written;
    steps.push(
      makeDrawLineIntent(`bis${U}`, "angleBisector", { p1: W, vertex: U, p2: V }),
      makeDrawLineIntent(`bis${V}`, "angleBisector", { p1: W, vertex: V, p2: U }),
    );
    return `bis${U}, bis${V}`;
  });
  const text = rewrite(atBisectors, THOSE_TANGENTS, (those) => {
    const drawn = all(TANGENTS_DRAWN, problem.slice(0, place)).at(-1);
    if (!drawn) return those.text;
    const { M, B, C, one, two } = drawn;
    return M ? `${M}${B}, ${M}${C}` : `${one}, ${two}`;
  });
  return { text, steps };
}
