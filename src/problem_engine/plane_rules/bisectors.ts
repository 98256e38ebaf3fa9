/** The bisector lines of named angles, and the feet of a triangle's bisectors. */
import { makeAddPointIntent, makeDrawLineIntent } from "../plane_model/intents";
import { eachClause, type PlaneRule } from "../rules/rule";
import {
  CAPITAL,
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  oppositeSideOf,
  PAIR,
  PRIMED,
  splitPointList,
  TRIPLE,
} from "../text/labels";
import { all, before, cap, listOf, named, opt, phrase, WORD_END } from "../text/phrase";
import { placeOf } from "./named-before";
import { angleAt, findTriangleOfVertices } from "./which-figure";
import { IN_ORDER, LINE_NOUN } from "./words";

// ---------------------------------------------------------------------------------------------------------------
// Lines

const ANGLE = "(?:góc |∠~)";
const ANGLE_EN = "(?:the )?(?:[Aa]ngle |∠~)";
const FORMS = [
  // "phân giác của góc ABC", "phân giác góc A"
  phrase`${cap("phân")}~giác ${opt("trong")}${opt("của|cho")}${ANGLE}(?:${TRIPLE("angle")}${CAPITALS_END}|${CAPITAL("vertex")}${WORD_END})`,
  // "bisector of angle ABC", "angle bisector of ABC"
  phrase`[Bb]isector of ${ANGLE_EN}(?:${TRIPLE("angle")}${CAPITALS_END}|${CAPITAL("vertex")}${WORD_END})`,
  phrase`[Aa]ngle bisector of ${TRIPLE("angle")}${CAPITALS_END}`,
];
/** "chân đường phân giác của góc A" speaks of a point. */
const FOOT_OF = phrase`chân ${opt("của")}${opt("đường|tia")}$`;

export const angleBisectorAngle: PlaneRule = {
  id: "angleBisectorAngle",
  example: "Cho tam giác ABC. Vẽ tia phân giác của góc ABC",
  patterns: [phrase`${cap("phân")}~giác`, phrase`[Bb]isector`],
  match: eachClause(function* ({ text }, { problem }) {
    for (const found of FORMS.flatMap((form) => all<"angle" | "vertex">(form, text))) {
      const angle = found.angle || angleAt(found.vertex, problem);
      if (!angle || FOOT_OF.test(before(text, found.at))) continue;
      const [p1 = "", vertex = "", p2 = ""] = angle;
      yield [makeDrawLineIntent(`bis${angle}`, "angleBisector", { p1, vertex, p2 })];
    }
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Feet

const VERTEX = `[A-Z]${CAPITALS_END}`;
/** "D là chân đường phân giác ngoài kẻ từ A xuống BC", "D là chân đường phân giác của góc BAC" */
const FOOT = phrase`${CAPITALS_START}${named("feet", listOf(PRIMED(), 1))} ${opt(IN_ORDER)}là ${opt("các")}chân ${opt("của")}${opt("các")}${opt("đường|tia")}phân~giác ${named("kind", opt("trong|ngoài"))}${opt("hạ|kẻ|vẽ|dựng")}(?:từ |của góc |góc |tại |của |(?=đỉnh ))${opt("các")}${opt("đỉnh|góc")}(?:${TRIPLE("angle")}${NAME_END}|${named("vertices", listOf(VERTEX, 1))}(?: (?:đến|tới|xuống|trên|ra) ${LINE_NOUN}${PAIR("side")}${CAPITALS_END})?)`;

export const angleBisectorFoot: PlaneRule = {
  id: "angleBisectorFoot",
  example: "Cho tam giác ABC. Gọi D là chân đường phân giác của góc A",
  patterns: [phrase`chân ${opt("của")}${opt("các")}${opt("đường|tia")}phân~giác`],
  match: eachClause(function* (clause, { problem }) {
    for (const { feet, kind, vertices, angle, side, at } of all(FOOT, clause.text)) {
      const names = splitPointList(feet);
      const corners = angle ? [angle.charAt(1)] : splitPointList(vertices);
      const triangle = findTriangleOfVertices(problem, corners, placeOf(clause, problem) + at) ?? [];
      if (names.length !== corners.length) continue;
      const points = names.flatMap((name, i) => {
        const from = corners[i] ?? "";
        const onLine = angle ? angle.charAt(0) + angle.charAt(2) : side || oppositeSideOf(from, triangle);
        const isNew = onLine && !onLine.includes(name) && name !== from;
        const foot = kind.startsWith("ngoài") ? "externalAngleBisectorFoot" : "angleBisectorFoot";
        return isNew ? [makeAddPointIntent(name, { kind: foot, from, onLine })] : [];
      });
      if (points.length === names.length) yield points;
    }
  }),
};
