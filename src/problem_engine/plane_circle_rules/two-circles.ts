/** Two circles that a statement gives together. Their centres lie level, the first on the left. */

import {
  type Intent2d,
  makeAddPointIntent,
  makeCircleAbout,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import {
  type CirclePair,
  centresOf,
  findSeparateCircles,
  MEETING_CIRCLES,
  radiiOf,
  readTouchingPairs,
  round,
} from "../plane_phrases/circle-pairs";
import { isInOrCircumscribedCircle } from "../plane_phrases/circle-text";
import { isCircleGivenByDiameter } from "../plane_phrases/diameter-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END } from "../text/labels";
import { first, named, opt, phrase } from "../text/phrase";

/** Both circles with their centres so far apart; one that a triangle or a diameter gives is there already. */
function drawApart(
  pair: CirclePair,
  radii: readonly [number, number],
  apart: number,
  problem: string,
): Intent2d[] {
  const half = apart / 2;
  // The side is fixed by the index before the filter runs, so a second circle that is left alone
  // still stands on the right, as if the first had been drawn.
  const own = centresOf(pair)
    .map((centre, i) => ({ centre, radius: radii[i]!, x: i === 0 ? -half : half }))
    .filter(
      ({ centre }) =>
        !isCircleGivenByDiameter(problem, centre) && !isInOrCircumscribedCircle(problem, centre),
    );
  // Centres are placed before the circles that refer to them.
  return [
    ...own.map(({ centre, x }) => makeAddPointIntent(centre, { kind: "free", at: [x, 0] })),
    ...own.map(({ centre, radius }) =>
      makeDrawCircleIntent(centre, "centerRadius", { center: centre, radius }),
    ),
  ];
}

/** One of the two points may be there already, as a corner of a triangle. */
function meetIn([A, B]: readonly [string, string], [c1, c2]: [string, string], earlier: string): Intent2d[] {
  const exclude = [A, B].find((point) => isNamedBefore(earlier, point));
  // The known point is excluded, so the new one has to be the other crossing. With A as a corner
  // and "cắt nhau tại A và D", only D is added.
  if (exclude) {
    const point = exclude === A ? B : A;
    return [makeAddPointIntent(point, { kind: "circleSecondIntersection", c1, c2, exclude })];
  }
  return [
    makeAddPointIntent(A, { kind: "circleIntersection", c1, c2, which: 0 }),
    makeAddPointIntent(B, { kind: "circleIntersection", c1, c2, which: 1 }),
  ];
}

const MEETING_RADII = [3.2, 2.4] as const;
const TOUCHING_RADII = { ngoài: [3, 2], trong: [3, 1.8] } as const;
/** "sao cho OA vuông góc với O'A": the radii to a common point */
const RIGHT_ANGLE = phrase`${named("O", "[A-Z]['′]?")}${CAPITAL("A")}~(?:⊥|vuông~góc với)~(?!\k<O>[A-Z])[A-Z]['′]?\k<A>${CAPITALS_END}`;
const ON_EACH_OTHER = phrase`O['′] (?:nằm trên|thuộc) ${opt("đường~tròn")}\(O\)`;
/** Between circles that have nothing in common. */
const GAP = 2;

export const twoCirclesMeet: PlaneRule = {
  example: "Cho hai đường tròn (O) và (O') cắt nhau tại A và B",
  patterns: [phrase`cắt nhau|ngoài nhau|không (?:cắt|giao|có điểm chung)|[Tt]iếp~tuyến chung|cùng tiếp~xúc`],
  match: eachClause(function* (clause, { problem }) {
    // Only the text ahead of this clause counts. Otherwise the clause's own mention of A and B
    // would make them look as if they were there already.
    const earlier = problem.slice(0, placeOf(clause, problem));
    const meet = first(MEETING_CIRCLES, clause.text);
    if (meet) {
      const [centres, points] = [centresOf(meet), [meet.A, meet.B]] as const;
      const [A = "", B = ""] = points;
      // Centres and meeting points need four different names; a repeated one ends the clause
      // without steps.
      if (new Set([...centres, A, B]).size < 4) return;
      const radii = radiiOf(meet, problem, MEETING_RADII);
      const isRight = RIGHT_ANGLE.test(clause.text);
      // A right angle between the radii to A makes the distance a hypotenuse: 3.2 and 2.4 give 4.
      // Otherwise the larger radius plus 0.42 of the smaller lies between their difference and
      // their sum, so the circles do cut: about 4.21, between 0.8 and 5.6.
      const usual = round(isRight ? Math.hypot(...radii) : Math.max(...radii) + 0.42 * Math.min(...radii));
      // A centre that lies on the other circle fixes the distance as a radius, and this overrides
      // the right angle as well.
      const apart = ON_EACH_OTHER.test(problem) ? radii[0] : usual;
      yield [...drawApart(meet, radii, apart, problem), ...meetIn([A, B], centres, earlier)];
      return;
    }
    const apart = findSeparateCircles(clause.text, problem);
    if (!apart || apart.O === apart.I) return;
    const radii = radiiOf(apart, problem, TOUCHING_RADII.ngoài);
    // The gap is added to both radii, so the circles can't meet: 3 + 2 + 2 puts the centres 7
    // apart.
    yield drawApart(apart, radii, radii[0] + radii[1] + GAP, problem);
  }),
};

/** "(I) nằm trong (O) và tiếp xúc với (O) tại A": the large circle is there first. */
const LIES_INSIDE = phrase`nằm trong (?:đường~tròn~)?\([^()]*\)[^.;]{0,30}?tiếp~xúc`;

export const twoCirclesTangent: PlaneRule = {
  example: "Cho hai đường tròn (O) và (O') tiếp xúc ngoài tại A",
  patterns: [phrase`tiếp~xúc`],
  match: eachClause(function* ({ text }, { problem }) {
    // The test looks at the whole problem, so this wording anywhere in it silences the rule for
    // every clause. Otherwise only the first touching pair of a clause is drawn.
    const touch = LIES_INSIDE.test(problem) ? undefined : readTouchingPairs(text)[0];
    if (!touch) return;
    const centres = centresOf(touch);
    const { T } = touch;
    if (new Set([...centres, T]).size < 3) return;
    // Whatever doesn't start with "trong", including no word at all, counts as touching from
    // outside.
    const way = touch.way.startsWith("trong") ? "trong" : "ngoài";
    const [one, two] = radiiOf(touch, problem, TOUCHING_RADII[way]);
    // The touch point is the origin, so each centre lies its own radius away from it. Radii 3 and
    // 2 give -3 and 2 outside; 3 and 1.8 give -3 and -1.8 inside, with the centres 1.2 apart.
    const places = [-one, way === "trong" ? -two : two];
    // The touch point comes first because both circles are drawn through it; their sizes follow
    // from the places of the centres.
    yield [
      makeAddPointIntent(T, { kind: "free", at: [0, 0] }),
      ...centres.map((centre, i) => makeAddPointIntent(centre, { kind: "free", at: [places[i]!, 0] })),
      ...centres.map((centre) => makeCircleAbout(centre, T)),
    ];
  }),
};
