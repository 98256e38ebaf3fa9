/**
 * Diameters that are drawn into a circle: "Vẽ đường kính AD của (O)", "đường kính EF vuông góc với dây PQ tại I".
 *
 * One end is the other's image in the centre. Diameters that give a circle belong to `diameters.ts`.
 */

import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { circleNameOf, onCircleNameFor } from "../plane_phrases/circle-names";
import { circlesNamedThrough, pointsKnownOnCircleBefore } from "../plane_phrases/circle-points";
import { centreOf, theCircle } from "../plane_phrases/circle-text";
import { chordDrawnThrough } from "../plane_phrases/described-chords";
import { CROSSING_DIAMETERS, readDiameters } from "../plane_phrases/diameter-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { CHANGING, DIAMETER_WORD, IN_ORDER, SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, PRIMED } from "../text/labels";
import { about, all, first, gap, listOf, named, next, opt, phrase } from "../text/phrase";

const SOME_DIAMETER = phrase`${DIAMETER_WORD}`;
/** "đường kính AK, AD là đường cao": AD is something else. */
const ENDS = `${PRIMED()}${PRIMED()}${NAME_END}(?! là ${opt("một|các|hai")}(?:đường~(?:cao|trung|phân)|trung|phân|tia|dây))`;
const OF = `(?: (?:của )?${theCircle("O")})?` as const;
/** "các đường tròn đường kính AB, AC" are circles of their own. */
const NO_CIRCLE = "(?<!tròn (?:có )?)";
/** "đường kính AD", "các đường kính AD, BE của (O)", "CD là đường kính" */
const DIAMETERS = [
  phrase`${NO_CIRCLE}${DIAMETER_WORD} ${opt(`là|phân biệt|${CHANGING}`)}${named("ends", listOf(ENDS, 1))}${OF}`,
  phrase`(?<!\p{L}|kính )${named("ends", listOf(ENDS, 1))} ${opt(IN_ORDER)}là ${opt("một|hai|các")}${DIAMETER_WORD}(?: (?:đi )?qua ${opt("điểm")}[A-Z])?(?: của ${opt("hai")}${theCircle("O")})?`,
];
/** "các đường kính AM, AN của (O) và (O')": one in each */
const NEXT_CIRCLE = phrase`~(?:,|và)~${theCircle("O")}`;
const SOME_ENDS = phrase`${PRIMED("a")}${PRIMED("b")}`;

/** "… vuông góc với dây PQ tại I" */
const ACROSS = phrase`~(?:vuông~góc(?: với)?|⊥)~${SEGMENT_WORD}${PAIR("chord")}${CAPITALS_END}(?: tại ${opt("(?:trung~)?điểm")}${CAPITAL("H")}${NAME_END})?`;
/** "(D thuộc cung nhỏ AB)" */
const ON_ARC = about`(?<![A-Z])$1(?![A-Z])${gap(30, ".;()")}cung ${named("size", "nhỏ|lớn")}`;

/** Radians, for diameters that nothing else directs. */
const THETAS = [Math.PI, 2.1, 0.9];

interface Diameter {
  readonly ends: readonly [string, string];
  readonly circle: string;
  /** Where it stands in the problem. */
  readonly at: number;
}

function readDrawn(text: string, problem: string, start: number): (Diameter & { end: number })[] {
  const given = readDiameters(problem);
  const told = DIAMETERS.flatMap((form) => all(form, text));
  const isGiven = (at: number, end: number): boolean =>
    given.some((circle) => circle.at < start + end && start + at < circle.end);
  return told.flatMap(({ ends, O, at, end }) => {
    const circle = O ? circleNameOf(problem, O) : onCircleNameFor(problem);
    if (isGiven(at, end) || !circle || /^k/.test(circle)) return [];
    const another = O ? next(NEXT_CIRCLE, text, end)?.O : undefined;
    const pairs = all(SOME_ENDS, ends);
    return pairs.map(({ a, b }, i) => {
      // "C ∈ (O), D ∈ (O'). Vẽ các đường kính CE và DF": each of the circle that its end lies on, or of one of both
      const own = O ? [] : [...new Set([a, b].flatMap((end) => circlesNamedThrough(problem, end)))];
      const around = own.length === pairs.length ? own[i] : own.length === 1 && own[0];
      const other = i === 1 && another ? another : around;
      return {
        ends: [a, b] as const,
        circle: other ? circleNameOf(problem, other) : circle,
        at: start + at,
        end,
      };
    });
  });
}

/** The end beyond the chord first, then the other. */
function drawAcross(
  { ends, circle, at }: Diameter,
  chord: string,
  text: string,
  problem: string,
): Intent2d[] {
  const centre = centreOf(circle);
  const [a = "", b = ""] = chord;
  const isSecondNear =
    first(ON_ARC(ends[0]), text)?.size === "lớn" || first(ON_ARC(ends[1]), text)?.size === "nhỏ";
  const [X, Y] = isSecondNear ? [ends[1], ends[0]] : ends;
  const known = pointsKnownOnCircleBefore(problem, at, circle);
  const line = `prp${centre}_${chord}`;
  const isChord = known.has(a) && known.has(b);
  return [
    ...(isChord
      ? [makeAddPointIntent(X, { kind: "arcMidpoint", circle, a, b, notContaining: centre })]
      : [
          makeDrawLineIntent(line, "perpThrough", { through: centre, to: chord, visible: false }),
          makeAddPointIntent(X, { kind: "intersection", of: [line, circle], branch: 0 }),
        ]),
    makeAddPointIntent(Y, { kind: "reflectPoint", of: X, through: centre }),
  ];
}

export const diameterEndpoint: PlaneRule = {
  example: "Cho tam giác ABC nội tiếp đường tròn (O). Vẽ đường kính AD",
  patterns: [SOME_DIAMETER],
  match(context) {
    const placed = new Set<string>();
    const { one = "", two = "" } = first(CROSSING_DIAMETERS, context.problem) ?? {};
    const crossing = one + two;
    return eachClause<Intent2d>(function* (clause, { problem }) {
      for (const diameter of readDrawn(clause.text, problem, placeOf(clause, problem))) {
        const { ends, circle, at, end } = diameter;
        const centre = centreOf(circle);
        if (new Set([...ends, centre]).size < 3 || ends.every((X) => crossing.includes(X))) continue;
        const earlier = problem.slice(0, at);
        const [known, another] = ends.filter((X) => placed.has(X) || isNamedBefore(earlier, X));
        const across = next(ACROSS, clause.text, end);
        const foot = across?.H
          ? [makeAddPointIntent(across.H, { kind: "perpFoot", from: centre, onLine: across.chord })]
          : [];
        const through = chordDrawnThrough(clause.text, at - placeOf(clause, problem));
        if (another) {
          if (!across) yield [];
          continue;
        }
        const [X, Y] = known === ends[1] ? [ends[1], ends[0]] : ends;
        const place =
          through && ![centre, ...ends].includes(through)
            ? ({ kind: "secondIntersection", line: centre + through, circle, other: centre } as const)
            : ({ kind: "onCircle", circle, theta: THETAS[(placed.size / 2) % THETAS.length] } as const);
        const steps =
          across && !known
            ? drawAcross(diameter, across.chord, clause.text, problem)
            : [
                ...(known ? [] : [makeAddPointIntent(X, place)]),
                makeAddPointIntent(Y, { kind: "reflectPoint", of: X, through: centre }),
              ];
        for (const X of ends) placed.add(X);
        yield [...steps, makeConnectIntent(...ends), ...foot];
      }
    })(context);
  },
};
