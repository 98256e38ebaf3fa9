/** Two touching circles inside a third one that touch it too, and tangents of which only the direction is told. */
import {
  type Coord,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { circleNameOf, onCircleNameFor } from "../plane_phrases/circle-names";
import { findConcentricCircles } from "../plane_phrases/circle-pairs";
import { bracketed, centreOf, someCircle, theCircle } from "../plane_phrases/circle-text";
import { pointsOnCircle } from "../plane_phrases/described-circles";
import { readCuts } from "../plane_phrases/read-cuts";
import { IN_ORDER, SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, NAME_END, normalizePrimeMarks, PAIR } from "../text/labels";
import { all, cap, first, next, opt, phrase } from "../text/phrase";
import { TOUCHING_CHORDS, TouchingChords } from "./touching-chords";

// ---------------------------------------------------------------------------------------------------------------
// Circles inside another one

const AND = "~(?:,|và)~";
const TWO = `${bracketed("one")}${AND}${theCircle("two")}` as const;
const EACH_OTHER = phrase`${TWO} tiếp~xúc ngoài ${opt("(?:với )?nhau")}tại ${CAPITAL("T")}${NAME_END}`;
/** "Hai đường tròn này nằm trong (O) và tiếp xúc trong với (O) lần lượt tại A và B" */
const INSIDE = phrase`nằm trong ${theCircle("O")}[^.;A-Z(]{0,20}tiếp~xúc ${opt("trong")}${opt("với")}(?:${theCircle("O")}|đường~tròn (?:này|đó)|nó) ${opt(IN_ORDER)}tại ${CAPITAL("A")}${AND}${CAPITAL("B")}${NAME_END}`;

/** Each touches the others: the centres are as far apart as the radii want it. */
const RADII = { outer: 5, inner: [2, 1.5] } as const;
const CENTRES: readonly Coord[] = [
  [-3, 0],
  [-1.5, Math.sqrt(10)],
];

function* drawInside(text: string, problem: string): Generator<Intent2d[]> {
  const inside = first(INSIDE, problem);
  const pair = first(EACH_OTHER, problem);
  if (!inside || !pair) return;
  const O = normalizePrimeMarks(inside.O);
  const inner = [pair.one, pair.two].map(normalizePrimeMarks);
  const { A, B } = inside;
  if (new Set([O, ...inner, pair.T, A, B]).size < 6) return;
  // Both clauses tell one figure.
  if (!EACH_OTHER.test(text)) {
    if (INSIDE.test(text)) yield [];
    return;
  }
  const [r, s] = RADII.inner;
  yield [
    makeAddPointIntent(O, { kind: "free", at: [0, 0] }),
    ...inner.map((centre, i) => makeAddPointIntent(centre, { kind: "free", at: CENTRES[i] })),
    ...inner.map((centre, i) =>
      makeDrawCircleIntent(centre, "centerRadius", { center: centre, radius: RADII.inner[i] ?? r }),
    ),
    makeDrawCircleIntent(O, "centerRadius", { center: O, radius: RADII.outer }),
    ...[A, B].map((touch, i) =>
      makeAddPointIntent(touch, {
        kind: "pointAtDistance",
        from: O,
        through: inner[i] ?? "",
        distance: { kind: "literal", value: RADII.outer },
        origin: "from",
      }),
    ),
    makeAddPointIntent(pair.T, { kind: "affine", points: inner, weights: [s / (r + s), r / (r + s)] }),
  ];
}

// ---------------------------------------------------------------------------------------------------------------
// Tangents along a side or a chord

const ALONG = phrase`${cap("tiếp")}~tuyến (?:(?:của|với) ${someCircle("I")}(?: nội~tiếp [^.;,]{3,26}?)?~,?~(?:và )?)?(?:song~song(?: với)?|//|∥)~${SEGMENT_WORD}${PAIR("side")}${CAPITALS_END}`;
/** " bị các cạnh AB, AC cắt thành đoạn thẳng MN" */
const CUT_INTO = phrase` bị ${opt("các|hai")}${SEGMENT_WORD}${PAIR("one")}${AND}${SEGMENT_WORD}${PAIR("two")} cắt thành ${SEGMENT_WORD}${CAPITAL("M")}${CAPITAL("N")}${CAPITALS_END}`;

/** Along a chord a tangent touches the circle in the middle of the arc; along a side that is one itself, it lies across. */
function placeAlong(point: string, circle: string, [a = "", b = ""]: string, problem: string): Intent2d[] {
  const [centre, on] = [centreOf(circle), pointsOnCircle(circle, problem)];
  if (on.has(a) && on.has(b))
    return [makeAddPointIntent(point, { kind: "arcMidpoint", circle, a, b, notContaining: centre })];
  const touch = `tp${a}${b}`;
  return [
    makeAddPointIntent(touch, { kind: "tangencyPoint", circle, onLine: a + b }),
    makeAddPointIntent(point, { kind: "reflectPoint", of: touch, through: centre }),
  ];
}

function* drawAlong(text: string, problem: string): Generator<Intent2d[]> {
  for (const { I, side, end } of all(ALONG, text)) {
    const circle = I ? circleNameOf(problem, I) : onCircleNameFor(problem);
    if (!circle) continue;
    const [across, line] = [`qt${side}`, `tan_${side}`];
    const into = next(CUT_INTO, text, end);
    const cuts = into
      ? [
          { point: into.M, line: into.one },
          { point: into.N, line: into.two },
        ]
      : readCuts([line], text, end, problem).cuts;
    const [M, N] = cuts.map(({ point }) => point);
    if (cuts.some((cut) => (cut.line + side).includes(cut.point)) || (M && M === N)) continue;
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
  patterns: [ALONG, INSIDE, TOUCHING_CHORDS],
  match(context) {
    const chords = new TouchingChords();
    const isConcentric = findConcentricCircles(context.problem) !== undefined;
    return eachClause<Intent2d>(function* (clause, { problem }) {
      const { text } = clause;
      yield* drawInside(text, problem);
      yield* drawAlong(text, problem);
      if (!isConcentric) yield* chords.read(text, onCircleNameFor(problem));
    })(context);
  },
};
