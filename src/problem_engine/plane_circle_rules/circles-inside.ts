/** Tangents of which only the direction is told: along a side or a chord. */
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { circleNameOf, onCircleNameFor } from "../plane_phrases/circle-names";
import { centreOf, someCircle } from "../plane_phrases/circle-text";
import { pointsOnCircle } from "../plane_phrases/described-circles";
import { readCuts } from "../plane_phrases/read-cuts";
import { SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITALS_END, PAIR } from "../text/labels";
import { all, cap, phrase } from "../text/phrase";

const ALONG = phrase`${cap("tiếp")}~tuyến (?:(?:của|với) ${someCircle("I")}(?: nội~tiếp [^.;,]{3,26}?)?~,?~(?:và )?)?(?:song~song(?: với)?|//|∥)~${SEGMENT_WORD}${PAIR("side")}${CAPITALS_END}`;

/** Along a chord a tangent touches the circle in the middle of the arc; along a side that is one itself, it lies across. */
function placeAlong(point: string, circle: string, [a = "", b = ""]: string, problem: string): Intent2d[] {
  const [centre, on] = [centreOf(circle), pointsOnCircle(circle, problem)];
  // The radius to the middle of an arc is perpendicular to the chord, so the tangent there runs
  // parallel to it. The arc without the centre is the one taken.
  if (on.has(a) && on.has(b))
    return [makeAddPointIntent(point, { kind: "arcMidpoint", circle, a, b, notContaining: centre })];
  // The reflection of the touch point is the other end of a diameter, and the tangent there is
  // parallel to the side.
  const touch = `tp${a}${b}`;
  return [
    makeAddPointIntent(touch, { kind: "tangencyPoint", circle, onLine: a + b }),
    makeAddPointIntent(point, { kind: "reflectPoint", of: touch, through: centre }),
  ];
}

function* drawAlong(text: string, problem: string): Generator<Intent2d[]> {
  for (const { I, side, end } of all(ALONG, text)) {
    // If the text names no circle, the one that the problem implies is used; without any, the
    // phrase is skipped.
    const circle = I ? circleNameOf(problem, I) : onCircleNameFor(problem);
    if (!circle) continue;
    const [across, line] = [`qt${side}`, `tan_${side}`];
    // Only the text after the phrase is searched for what the tangent cuts.
    const { cuts } = readCuts([line], text, end, problem);
    const [M, N] = cuts.map(({ point }) => point);
    // A cut point that is a letter of its own line or of the side, or the same point told for both
    // cuts, drops the whole tangent and not just that cut.
    if (cuts.some((cut) => (cut.line + side).includes(cut.point)) || (M && M === N)) continue;
    // No step states the tangency: it follows from where the point across was placed. M and N are
    // joined only when two cuts were read.
    yield [
      ...placeAlong(across, circle, side, problem),
      makeDrawLineIntent(line, "parallelThrough", { through: across, to: side }),
      ...cuts.map((cut) => makeAddPointIntent(cut.point, { kind: "intersection", of: [line, cut.line] })),
      ...(M && N ? [makeConnectIntent(M, N)] : []),
    ];
  }
}

export const curvilinearCircle: PlaneRule = {
  example:
    "Cho tam giác ABC ngoại tiếp (I). Tiếp tuyến của (I) song song với BC cắt AB, AC lần lượt tại M, N",
  patterns: [ALONG],
  match: eachClause(({ text }, { problem }) => drawAlong(text, problem)),
};
