/** Lines that cut circles and that nothing else fixes: "Qua M vẽ đường thẳng cắt (O) tại A, B", "cát tuyến MAB". */

import { comesFirst } from "../plane_facts/side-order";
import { type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { onCircleNameFor } from "../plane_phrases/circle-names";
import { findTwoCentres } from "../plane_phrases/circle-pairs";
import { circlesNamedThrough } from "../plane_phrases/circle-points";
import { bracketed } from "../plane_phrases/circle-text";
import { pointsOnCircle } from "../plane_phrases/described-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { type Cuts, readCuts } from "../plane_phrases/read-cuts";
import { placeOnSecant } from "../plane_phrases/secant-places";
import { ANY, IN_ORDER, POINT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITALS_END, PAIR, PRIMED } from "../text/labels";
import { all, cap, gap, listOf, named, next, opt, phrase } from "../text/phrase";
import { placeOnLine } from "./meets";
import { nameFigures } from "./named-figures";
import { OUTSIDE_POINT } from "./outside-points";

const MANNER = `(?:,? (?:${ANY}|thay đổi|di~động|nào đó|khác|(?:và |nhưng )?không (?:đi )?qua (?:tâm(?: [A-Z])?|[A-Z])))*`;
const FREE_LINE = `(?:${cap("đường")}~thẳng|${cap("cát")}~tuyến)${MANNER}`;
const P = `${POINT_WORD}${PRIMED("P")}(?![\\p{L}\\d])` as const;
const CUTS = `${MANNER}(?=~,?~${opt(IN_ORDER)}cắt )`;
const OUTSIDE = "(?: (?:(?:nằm|ở|bên|phía) )*ngoài (?:đường~tròn~)?(?:\\([^()]{1,12}\\))?)?";
/** "Qua M vẽ đường thẳng …", "Từ M nằm ngoài (O) vẽ cát tuyến …", "Một cát tuyến bất kì đi qua M …" */
const THROUGH_POINT = phrase`(?:(?:${cap("từ")}|${cap("qua")}) ${P}${OUTSIDE}~,?~vẽ ${opt("một")}${FREE_LINE}|${FREE_LINE},? (?:(?:luôn )?(?:(?:đi|vẽ) ){0,2}qua|quay quanh) ${P})${CUTS}`;
/** "Một đường thẳng cắt …" */
const THROUGH_NOTHING = phrase`(?<!(?:các|hai)\s)${FREE_LINE}${CUTS}`;
const GOES_THROUGH = phrase`(?<!không (?:đi )?)(?:${cap("qua")}|${cap("từ")}) ${POINT_WORD}[A-Z]`;

/** "vẽ cát tuyến MAB với đường tròn (O)", "hai cát tuyến ABC và ADE", but not "cát tuyến MAB đi qua O" */
const BY_LETTERS = phrase`${cap("cát")}~tuyến ${named("names", listOf(`[A-Z]{3}${CAPITALS_END}`, 1))}(?!~,?~(?:đi )?qua )|(?<![A-Z])${named("names", listOf(`[A-Z]{3}${CAPITALS_END}`, 1))} là ${opt("một|hai|các")}cát~tuyến`;
/** "Qua A vẽ cát tuyến CD", "cát tuyến AB quay quanh M" */
const BY_ENDS = phrase`${cap("qua")} ${P}~,?~vẽ ${opt("một")}cát~tuyến ${PAIR("ends")}${CAPITALS_END}|${cap("cát")}~tuyến ${PAIR("ends")}${MANNER} (?:(?:luôn )?(?:đi )?qua|quay quanh) ${P}`;
const WITH_CIRCLE = phrase`${gap(40, ".;A-Z(")}${bracketed("O")}`;

interface Secant {
  /** The point that the line goes through, if one is told. */
  readonly from?: string;
  readonly met: Cuts;
}

/** A secant by its own points: in each of two circles that `from` lies on, or both on one. */
function secantThrough(from: string, points: readonly string[], circle: string, problem: string): Secant {
  const both = findTwoCentres(problem)?.filter((O) => pointsOnCircle(O, problem).has(from)) ?? [];
  const isOn = (i: number, point = "") => circlesNamedThrough(problem, point).join() === both[i];
  const ordered = isOn(1, points[0]) || isOn(0, points[1]) ? [...points].reverse() : points;
  const circles =
    both.length === 2
      ? both.map((O, i) => ({ circle: O, points: ordered.slice(i, i + 1) }))
      : [{ circle, points }];
  return { from, met: { cuts: [], circles: circles.map((met) => ({ ...met, subject: "" })) } };
}

function readLettered(text: string, problem: string, earlier: string): Secant[] {
  const circleAt = (end: number) => next(WITH_CIRCLE, text, end)?.O ?? onCircleNameFor(problem);
  const byThree = all(BY_LETTERS, text).flatMap(({ names, end }) => {
    const circle = circleAt(end);
    return (names.match(/[A-Z]{3}/g) ?? []).flatMap(([P = "", X = "", Y = ""]) => {
      // "Qua A vẽ cát tuyến CAD"
      const [from, near] =
        isNamedBefore(earlier, X) && !isNamedBefore(earlier + text.split(names)[0], P) ? [X, P] : [P, X];
      return circle && new Set([P, X, Y]).size === 3 ? secantThrough(from, [near, Y], circle, problem) : [];
    });
  });
  const byTwo = all(BY_ENDS, text).flatMap(({ P, ends, end }) => {
    const circle = circleAt(end);
    const isNew = ![...ends].some((point) => point === P || isNamedBefore(earlier, point));
    return circle && isNew ? secantThrough(P, [...ends], circle, problem) : [];
  });
  return [...byThree, ...byTwo];
}

function readSecants(text: string, problem: string, earlier: string): Secant[] {
  const through = all(THROUGH_POINT, text).map(({ P, end }) => ({ from: P, end }));
  const free = GOES_THROUGH.test(text)
    ? []
    : all(THROUGH_NOTHING, text).map(({ text: line, at, end }) => {
        // "Cho điểm A ở ngoài đường tròn. Vẽ một cát tuyến cắt đường tròn tại D và E"
        const outside = /^cát/iu.test(line)
          ? all(OUTSIDE_POINT, earlier + text.slice(0, at)).at(-1)?.P
          : undefined;
        return { end, ...(outside?.length === 1 ? { from: outside } : {}) };
      });
  const cutting = [...through, ...free].map(
    ({ end, ...line }): Secant => ({ ...line, met: readCuts([""], text, end, problem) }),
  );
  return [...readLettered(text, problem, earlier), ...cutting].filter(({ met }) => met.circles.length > 0);
}

function drawSecant({ from, met }: Secant, clause: Clause, problem: string, turn: number): Intent2d[] {
  const earlier = problem.slice(0, placeOf(clause, problem));
  const [cut] = met.cuts;
  const [chord, ...others] = met.circles;
  const [X = "", Y] = (chord?.points ?? []).filter((point) => point !== from);
  const points = [from, X, Y].flatMap((point) => point ?? []);
  if (!chord || !X || new Set([...points, chord.circle]).size <= points.length) return [];

  const place = (point: string, on: () => Parameters<typeof makeAddPointIntent>[1]): Intent2d[] =>
    isNamedBefore(earlier, point) ? [] : [makeAddPointIntent(point, on())];
  if (!from) {
    if (!Y) return [];
    const ends = [X, Y].flatMap((point, i) =>
      place(point, () => placeOnSecant(undefined, chord.circle, problem, i)),
    );
    const more = others.flatMap((meeting) => placeOnLine(X + Y, meeting.circle, meeting, problem));
    return [...ends, ...more, makeConnectIntent(X, Y)];
  }
  // "Qua M vẽ đường thẳng cắt (O) tại hai điểm B và C", where C is there already
  const [known, another] = [X, Y].filter((point) => point && isNamedBefore(earlier, point));
  if (Y && known && !another && !cut)
    return [
      ...placeOnLine(from + known, chord.circle, { points: [X, Y] }, problem),
      makeConnectIntent(from, known),
    ];
  // A side that the line cuts decides more than a circle does.
  const isReversed = Y !== undefined && comesFirst(problem, Y, X, from);
  const near = cut?.point ?? (isReversed ? Y : X);
  const far = isReversed ? X : (Y ?? X);
  const line = from + near;
  const first = cut
    ? place(near, () => ({ kind: "onSegment", of: cut.line }))
    : place(near, () => placeOnSecant(from, chord.circle, problem, turn));
  const rest = cut ? met.circles : others;
  const second =
    Y && !cut
      ? [makeAddPointIntent(far, { kind: "secondIntersection", line, circle: chord.circle, other: near })]
      : [];
  return [
    ...first,
    ...second,
    ...rest.flatMap((meeting) => placeOnLine(line, meeting.circle, meeting, problem)),
    ...(cut ? [makeConnectIntent(from, near)] : []),
    // Through a common point of two circles the line runs from one to the other.
    makeConnectIntent(others.length > 0 ? near : from, others.at(-1)?.points[0] ?? far),
  ];
}

export const secant: PlaneRule = {
  example: "Cho đường tròn (O) và điểm M nằm ngoài (O). Qua M vẽ đường thẳng cắt (O) tại A và B",
  patterns: [phrase`${cap("cát")}~tuyến|${cap("đường")}~thẳng`],
  match(context) {
    let turn = 0;
    return eachClause<Intent2d>(function* (clause, { problem }) {
      const { text, drawn } = nameFigures(clause.text, problem);
      for (const secant of readSecants(text, problem, problem.slice(0, placeOf(clause, problem)))) {
        const steps = drawSecant(secant, clause, problem, turn);
        if (steps.length === 0) continue;
        turn += 1;
        const { circles, cuts } = secant.met;
        const met = [...circles.map(({ circle }) => circle), ...cuts.map(({ line }) => line)];
        yield [...met.flatMap((name) => drawn.get(name) ?? []), ...steps];
      }
    })(context);
  },
};
