/** Where the circle in a triangle touches the sides: "(I) tiếp xúc với BC, CA, AB lần lượt tại D, E, F". */
import { type DrawCircleIntent, makeAddPointIntent } from "../plane_model/intents";
import { isInOrCircumscribedCircle, theCircle } from "../plane_phrases/circle-text";
import { placeOf } from "../plane_phrases/named-before";
import {
  AT,
  COUNT,
  POINTS,
  pairTouches,
  readTouchLists,
  SIDES,
  type Touch,
} from "../plane_phrases/touch-lists";
import { CIRCLE_IN_QUAD, drawTriangleCircle, scanTriangleCircles } from "../plane_phrases/triangle-circles";
import { findTriangleOfVertices } from "../plane_phrases/which-figure";
import { CIRCLE_WORD, IN_ORDER, namedTriangle } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { NAME_START, sameLabelSet } from "../text/labels";
import { about, all, before, cap, first, named, opt, type Phrase, phrase, WORD_END } from "../text/phrase";

/** The circle by its name, or as the one in the triangle. */
const CIRCLE =
  `(?:${theCircle("O")}(?: nội~tiếp(?: ${namedTriangle("triangle")}| tam~giác)?)?|${CIRCLE_WORD} nội~tiếp(?: (?:${namedTriangle("triangle")}|\\(~${named("O", "[A-Z]")}~\\)))?|${CIRCLE_WORD}${WORD_END})` as const;
const SOME_CIRCLE = phrase`${CIRCLE}`;

const FORMS: readonly Phrase<"sides" | "points" | "O" | "triangle">[] = [
  // "D, E, F lần lượt là tiếp điểm của đường tròn nội tiếp với các cạnh BC, CA, AB"
  phrase`${NAME_START}${POINTS} ${opt(IN_ORDER)}là ${COUNT}${opt("điểm")}tiếp~điểm ${opt("của")}${CIRCLE} (?:với|trên) ${SIDES}`,
  // "D, E là các tiếp điểm trên AB, AC"
  phrase`${NAME_START}${POINTS} ${opt(IN_ORDER)}là ${COUNT}tiếp~điểm trên ${SIDES}(?! (?:với|của) (?:đường|\())`,
  // "tiếp điểm của (I) với BC, CA, AB lần lượt là D, E, F", "Các tiếp điểm trên BC, CA, AB lần lượt là D, E, F"
  phrase`${cap("tiếp")}~điểm (?:${opt("của")}${CIRCLE} )?(?:với|trên) ${SIDES} ${opt(IN_ORDER)}là ${POINTS}`,
  phrase`${cap("tiếp")}~điểm (?:của|trên) ${SIDES} (?:với|của) ${CIRCLE} ${opt(IN_ORDER)}là ${POINTS}`,
  // "Các cạnh BC, CA, AB của tam giác tiếp xúc với (I) lần lượt tại D, E, F"
  phrase`(?<!\p{L})${SIDES} (?:của tam~giác ${opt("[A-Z]{3}")})?${opt(IN_ORDER)}tiếp~xúc ${opt("với")}${CIRCLE} ${AT}${POINTS}`,
];
/** Rules of their own read these: "(J) bàng tiếp góc A tiếp xúc", "(I) tiếp xúc trong với" */
const OTHER_CIRCLES = phrase`bàng~tiếp|tiếp~xúc (?:trong|ngoài)`;
/** "(I) tiếp xúc với (O) và tiếp xúc với BC": (O) is no subject. */
const IS_TOUCHED = phrase`tiếp~xúc ${opt("trong|ngoài")}${opt("với")}$`;
const TOUCHES = "tiếp xúc trong".length;
const INSIDE = phrase`nội~tiếp`;

interface Touching {
  readonly touches: readonly Touch[];
  /** The circle as the text calls it. */
  readonly circle: { readonly O: string; readonly triangle: string; readonly text: string };
  /** "D là tiếp điểm của (I) với BC": whatever circle it is, it touches BC in the foot of its centre. */
  readonly isThere?: boolean;
}

const readTouching = (text: string): Touching[] => [
  ...FORMS.flatMap((form) => all(form, text)).map((found) => ({
    touches: pairTouches(found),
    circle: { ...found, O: found.O ?? "" },
    isThere: /tiếp\s?điểm/u.test(found.text),
  })),
  ...readTouchLists(text).flatMap(({ touches, at }) => {
    const circle = all(SOME_CIRCLE, text.slice(0, at)).findLast(
      (found) => !IS_TOUCHED.test(before(text, found.at)),
    );
    const isOther = circle && OTHER_CIRCLES.test(text.slice(circle.at, at + TOUCHES));
    return circle && !isOther ? { touches, circle } : [];
  }),
];

/** "Đường tròn tiếp xúc với BC tại E": the one that stands in the figure. */
const findInnerCircle = (problem: string): string =>
  first(CIRCLE_IN_QUAD, problem)?.O ??
  scanTriangleCircles(problem).find(({ spec }) => spec === "inscribedIn")?.centre ??
  "";

/** "J là giao điểm của hai phân giác ngoài": that centre is placed, and the circle may touch the triangle from outside. */
const IS_PLACED = about`(?<![\p{L}(])$1 (?:lần~lượt )?là (?!tâm)`;

/** The triangle around the circle: the one that is named with it, else the one of three sides. */
function triangleOf({ touches, circle }: Touching, problem: string, place: number): string[] | undefined {
  if (circle.triangle) return [...circle.triangle];
  const letters = [...new Set(touches.flatMap(({ side }) => [...side]))];
  const isWhole =
    touches.length === 3 && letters.length === 3 && !IS_PLACED(circle.O).test(problem.slice(0, place));
  const isTheOne = !circle.O && scanTriangleCircles(problem).some(({ spec }) => spec === "inscribedIn");
  return isWhole || isTheOne || INSIDE.test(circle.text)
    ? findTriangleOfVertices(problem, letters, place)
    : undefined;
}

/** The circle in the triangle, under the name that the statement gives to it anywhere. */
function drawIncircle(
  triangle: readonly string[],
  O: string,
  problem: string,
  place: number,
): DrawCircleIntent {
  const told = scanTriangleCircles(problem).find(
    (circle) => circle.spec === "inscribedIn" && sameLabelSet([...circle.triangle], triangle),
  );
  return told && (!O || O === told.centre)
    ? drawTriangleCircle(told, problem.slice(0, told.at))
    : drawTriangleCircle(
        { spec: "inscribedIn", triangle: triangle.join(""), centre: O },
        problem.slice(0, place),
      );
}

export const incircleTangency: PlaneRule = {
  example:
    "Cho tam giác ABC ngoại tiếp đường tròn (I). Đường tròn (I) tiếp xúc với BC, CA, AB lần lượt tại D, E, F",
  patterns: [phrase`tiếp~xúc|${cap("tiếp")}~điểm`],
  match: eachClause(function* (clause, { problem }) {
    const place = placeOf(clause, problem);
    const placed = new Set<string>();
    for (const touching of readTouching(clause.text)) {
      const touches = touching.touches.filter(
        ({ point, side }) => !placed.has(point) && !side.includes(point),
      );
      for (const { point } of touches) placed.add(point);
      const O = touching.circle.O || findInnerCircle(problem);
      const triangle = triangleOf(touching, problem, place);
      const incircle = triangle && drawIncircle(triangle, O, problem, place);
      const circle = incircle?.name ?? O;
      // A circle that only touches some lines is drawn by that.
      const isThere = incircle || touching.isThere || isInOrCircumscribedCircle(problem, O);
      if (!circle || !isThere || touches.length === 0) continue;
      yield [
        ...(incircle ? [incircle] : []),
        ...touches.map(({ side, point }) =>
          makeAddPointIntent(point, { kind: "tangencyPoint", circle, onLine: side }),
        ),
      ];
    }
  }),
};
