/** The bisector lines of named angles, and the feet of a triangle's bisectors. */
import { type Intent2d, makeAddPointIntent } from "../plane_model/intents";
import { drawBisector, nameBisectors } from "../plane_phrases/described-bisectors";
import { placeOf } from "../plane_phrases/named-before";
import { angleAt, findTriangleOfVertices } from "../plane_phrases/which-figure";
import { IN_ORDER, LINE_NOUN } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import {
  CAPITALS_END,
  CAPITALS_START,
  NAME_END,
  oppositeSideOf,
  PAIR,
  PRIMED,
  splitPointList,
  TRIPLE,
} from "../text/labels";
import { all, before, cap, listOf, named, opt, phrase, rewrite, WORD_END } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// Lines

const NAME = `(?:[A-Z]{3}${CAPITALS_END}|[A-Z]${WORD_END})`;
const ANGLES = named("angles", `(?:góc |∠~)${NAME}(?:~(?:,|và)~(?:góc |∠~)?${NAME})*`);
const FORMS = [
  // "phân giác của góc ABC", "phân giác góc B và góc C"
  phrase`${cap("phân")}~giác ${opt("trong")}${opt("của|cho")}${opt("các|hai")}${ANGLES}`,
  // "Vẽ phân giác BAC"
  phrase`(?:${cap("vẽ")}) ${opt("tia|đường")}phân~giác ${named("angles", `[A-Z]{3}${CAPITALS_END}`)}`,
];
const SOME_ANGLE = /[A-Z]{3}|[A-Z]/g;
/** "chân đường phân giác của góc A" speaks of a point. */
const FOOT_OF = phrase`chân ${opt("của")}${opt("đường|tia")}$`;

const RAY = named("ray", "[A-Z][a-z]");
/** "tia phân giác Ax của góc A" */
const NAME_INSIDE = phrase`phân~giác ${RAY} (?=của )`;
/** "Ax là tia phân giác của góc A", once its bisector is named */
const NAMED = phrase`(?<!\p{L})${RAY} là ${opt("tia|đường")}${named("line", "(?:bis|ex)(?:[A-Z]{2}[A-Za-z]|[a-z][A-Z]{2})")}`;

/** Bisectors of a figure's angles that have names of their own. */
function drawNamedBisectors(clause: string, problem: string): Intent2d[][] {
  const inOrder = rewrite(clause, NAME_INSIDE, ({ ray }) => `${ray} là phân giác `);
  const { text, drawn } = nameBisectors(inOrder, problem);
  return all(NAMED, text).map(({ ray, line }) =>
    (drawn.get(line) ?? []).map((step) =>
      step.op === "draw-line" && step.name === line ? { ...step, name: ray } : step,
    ),
  );
}

export const angleBisectorAngle: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ tia phân giác của góc ABC",
  patterns: [phrase`${cap("phân")}~giác`],
  match: eachClause(function* ({ text }, { problem }) {
    const named = drawNamedBisectors(text, problem);
    yield* named;
    if (named.length > 0) return;
    for (const { angles, at } of FORMS.flatMap((form) => all(form, text))) {
      if (FOOT_OF.test(before(text, at))) continue;
      for (const name of angles.match(SOME_ANGLE) ?? []) {
        const angle = name.length === 3 ? name : angleAt(name, problem);
        if (angle) yield drawBisector(angle);
      }
    }
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Feet

/** "của góc A, E là chân …": E begins something else. */
const VERTEX = `[A-Z]${CAPITALS_END}(?! là)`;
const FEET =
  `${CAPITALS_START}${named("feet", listOf(PRIMED(), 1))} ${opt(IN_ORDER)}là ${opt("các")}chân ${opt("của")}${opt("các")}` as const;
/** "đường phân giác trong và phân giác ngoài " */
const ITS_BISECTOR =
  `${opt("đường|tia")}phân~giác ${named("kind", opt("(?:trong|ngoài)(?:~(?:,|và)~(?:phân~giác )?(?:trong|ngoài))?"))}` as const;
/** "vẽ từ A xuống BC", "của góc BAC" */
const FROM_CORNER =
  `${opt("vẽ")}(?:từ |của góc |góc |tại |của |(?=đỉnh ))${opt("các")}${opt("đỉnh|góc")}(?:${TRIPLE("angle")}${NAME_END}|${named("vertices", listOf(VERTEX, 1))}(?: (?:đến|tới|xuống|trên|ra) ${LINE_NOUN}${PAIR("side")}${CAPITALS_END})?)` as const;
/** "D là chân đường phân giác ngoài vẽ từ A xuống BC" */
const FOOT = phrase`${FEET}${ITS_BISECTOR}${FROM_CORNER}`;

export const angleBisectorFoot: PlaneRule = {
  example: "Cho tam giác ABC. Gọi D là chân đường phân giác của góc A",
  patterns: [phrase`chân ${opt("của")}${opt("các")}${opt("đường|tia")}phân~giác`],
  match: eachClause(function* (clause, { problem }) {
    for (const { feet, kind, vertices, angle, side, at } of all(FOOT, clause.text)) {
      const names = splitPointList(feet);
      const kinds = kind.match(/trong|ngoài/gu) ?? ["trong"];
      const told = angle ? [angle.charAt(1)] : splitPointList(vertices);
      // "phân giác trong và ngoài của góc A": both from A
      const corners = kinds.length > told.length ? kinds.flatMap(() => told) : told;
      const triangle = findTriangleOfVertices(problem, corners, placeOf(clause, problem) + at) ?? [];
      if (names.length !== corners.length) continue;
      const points = names.flatMap((name, i) => {
        const from = corners[i] ?? "";
        const onLine = angle ? angle.charAt(0) + angle.charAt(2) : side || oppositeSideOf(from, triangle);
        const isNew = onLine && !onLine.includes(name) && name !== from;
        const isOutside = (kinds[i] ?? kinds[0]) === "ngoài";
        const foot = isOutside ? "externalAngleBisectorFoot" : "angleBisectorFoot";
        return isNew ? [makeAddPointIntent(name, { kind: foot, from, onLine })] : [];
      });
      if (points.length === names.length) yield points;
    }
  }),
};
