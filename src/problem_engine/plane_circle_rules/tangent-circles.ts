/**
 * Circles that lines and other circles fix by touching them: "Đường tròn (I) tiếp xúc với AB, AC lần lượt tại E, F và tiếp
 * xúc trong với (O) tại T". Where a circle touches a line, the centre stands over that point.
 */

import { type Intent2d, makeAddPointIntent, makeCircleAbout } from "../plane_model/intents";
import { circleNameOf } from "../plane_phrases/circle-names";
import { bracketed, CIRCLE_NAME, theCircle } from "../plane_phrases/circle-text";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { readTouchLists, type Touch } from "../plane_phrases/touch-lists";
import { findTouchingCircles } from "../plane_phrases/touching-circles";
import { CIRCLE_WORD, IN_ORDER, LINE_NOUN } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR } from "../text/labels";
import { all, first, named, opt, phrase } from "../text/phrase";

const MEETS = phrase`tiếp~xúc`;

export const tangentCircleAtPoint: PlaneRule = {
  example: "Cho tam giác ABC. Vẽ đường tròn (I) đi qua A và tiếp xúc với BC tại B",
  patterns: [MEETS],
  match: eachClause(function* (clause, { problem }) {
    const earlier = problem.slice(0, placeOf(clause, problem));
    const touching = findTouchingCircles(clause.text);
    for (const { steps, touched, take } of touching)
      yield isNamedBefore(earlier, touched) ? steps : [take, ...steps];
    const circle = touching.length > 0 ? undefined : readTangentCircle(clause, problem);
    if (circle && !circle.inner) yield drawByTouches(circle, clause, problem);
  }),
};

const CENTRE =
  `(?:${CIRCLE_WORD}~(?:${bracketed("I")}|tâm ${named("I", CIRCLE_NAME)}${NAME_END})|${bracketed("I")})` as const;
/** "Đường tròn (I) tiếp xúc …", "(I) đi qua A và tiếp xúc …" */
const SUBJECT = phrase`${CENTRE}~(?:,~)?(?:(?:đi )?qua [^.;a-z]{1,16}?(?:~,~và|~và|~,)~)?(?:(?:cũng|${IN_ORDER}) )?tiếp~xúc`;
/** "tiếp xúc trong với đường tròn (O) tại K" */
const INNER = phrase`tiếp~xúc ${opt("trong")}${opt("với")}${theCircle("O")}(?: tại ${CAPITAL("K")}${NAME_END})?`;
const OTHER_KIND = phrase`(?:nội|ngoại|bàng)~tiếp|tiếp~xúc ngoài`;
/** "tiếp xúc với BC", at a point without a name */
const BARE_TOUCH = phrase`tiếp~xúc ${opt("với")}${LINE_NOUN}${PAIR("line")}${CAPITALS_END}(?! (?:tại|lần))`;

interface TangentCircle {
  /** Where it is spoken of in its clause. */
  readonly at: number;
  readonly centre: string;
  readonly touches: readonly Touch[];
  /** The circle around it, and where the two touch. */
  readonly inner?: { readonly circle: string; readonly K: string };
}

function readTangentCircle({ text }: Clause, problem: string): TangentCircle | undefined {
  const subject = first(SUBJECT, text);
  if (!subject || OTHER_KIND.test(text)) return undefined;
  const rest = text.slice(subject.at);
  const around = all(INNER, rest).find(({ O }) => O !== subject.I);
  return {
    at: subject.at,
    centre: subject.I,
    touches: readTouchLists(rest).flatMap(({ touches }) => touches),
    ...(around ? { inner: { circle: circleNameOf(problem, around.O), K: around.K } } : {}),
  };
}

const footOf = (centre: string, { side, point }: Touch): Intent2d =>
  makeAddPointIntent(point, { kind: "perpFoot", from: centre, onLine: side });

/** The corner that two sides share, and their other ends. */
function cornerOf(one: string, two: string): [string, string, string] | undefined {
  const [corner, another] = [...one].filter((end) => two.includes(end));
  return corner && !another ? [corner, one.replace(corner, ""), two.replace(corner, "")] : undefined;
}

function drawByTouches({ centre, touches, at }: TangentCircle, clause: Clause, problem: string): Intent2d[] {
  const earlier = problem.slice(0, placeOf(clause, problem) + at);
  const isKnown = (point: string): boolean => isNamedBefore(earlier, point);
  const [one] = touches;
  const bare = first(BARE_TOUCH, clause.text)?.line;
  const [ray = "", other = ""] = touches.flatMap(({ side }) => (/[a-z]$/.test(side) ? side : []));
  const corner = isKnown(centre) ? undefined : cornerOf(ray, other);
  // Between the rays, which begin equally long
  const inside = corner
    ? [makeAddPointIntent(centre, { kind: "affine", points: corner, weights: [0.4, 0.3, 0.3] })]
    : [];
  if (one)
    return [
      ...inside,
      ...touches.flatMap((touch) => (isKnown(centre) || !isKnown(touch.point) ? footOf(centre, touch) : [])),
      makeCircleAbout(centre, one.point),
    ];
  const hidden = { side: bare ?? "", point: `${centre}_t` };
  return (corner || isKnown(centre)) && bare && !bare.includes(centre)
    ? [...inside, footOf(centre, hidden), makeCircleAbout(centre, hidden.point)]
    : [];
}
