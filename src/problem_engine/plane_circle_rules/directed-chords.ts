/**
 * Chords with a direction: "Vẽ dây CD vuông góc với AB tại H", "Qua I vẽ dây MN vuông góc với OA", "Vẽ dây AE // BC".
 *
 * Where one end is on the circle, the chord starts there; else it goes through the point that the statement gives it.
 */

import { readBetween } from "../plane_facts/side-order";
import { parseSideInequalities } from "../plane_facts/triangle-facts";
import {
  type AddPointIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDirectedLineIntent,
} from "../plane_model/intents";
import { circleNameOf, onCircleNameFor } from "../plane_phrases/circle-names";
import { centreOf, someCircle } from "../plane_phrases/circle-text";
import { chordDrawnThrough } from "../plane_phrases/described-chords";
import { pointsOnCircle } from "../plane_phrases/described-circles";
import { readDiameters } from "../plane_phrases/diameter-circles";
import { nameThroughLine } from "../plane_phrases/directed-lines";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { DIRECTION, SEGMENT_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END, PAIR } from "../text/labels";
import { all, cap, named, opt, phrase, WORD_START } from "../text/phrase";

/** "không đi qua O," "(không là đường kính)" */
const NO_DIAMETER =
  "(?:~(?:,|\\()?~(?:không|khác) (?:phải )?(?:là )?(?:đường~kính|(?:đi )?qua (?:tâm(?: [A-Z])?|[A-Z]))(?:,|\\)| và)?)?";
/** "dây CD", "CD là một dây" */
const CHORD =
  `(?:${WORD_START}${cap("dây")} ${PAIR("chord")}${CAPITALS_END}|${CAPITALS_START}${PAIR("chord")} là ${opt("một")}dây)${NO_DIAMETER}` as const;
const OF = `(?: (?:của )?${someCircle("O")})?` as const;
const RELATION = named("relation", `${DIRECTION}(?: với)?`);
/** "tại H", "tại trung điểm M", "tại trung điểm M của OB" */
const AT =
  `(?: tại ${named("middle", opt("trung~điểm"))}(?:${opt("điểm")}${CAPITAL("H")}${NAME_END}|(?<=trung~điểm ))(?:~của ${SEGMENT_WORD}${PAIR("half")}${CAPITALS_END})?)?` as const;
const TO = `(?:${SEGMENT_WORD}|đường~(?:kính|thẳng) |bán~kính |tia )${PAIR("to")}${CAPITALS_END}` as const;
const FORMS = [
  // "dây CD của (O) vuông góc với AB tại H", "dây CD đi qua H và vuông góc với AB"
  phrase`${CHORD}${OF}(?: (?:đi )?qua ${opt("điểm")}${CAPITAL("H")}(?:,| và)?)?~(?:,?~sao cho (?:[A-Z]{2} )?)?${RELATION}~${TO}${AT}`,
  // "đường kính AB vuông góc với dây CD tại H"
  phrase`${CAPITALS_START}${PAIR("to")}${CAPITALS_END}${OF}~${RELATION}~${CHORD}${AT}`,
  // "đường kính AB và dây CD vuông góc với nhau tại H"
  phrase`đường~kính ${PAIR("to")}~(?:,|và)~${CHORD}${OF} ${RELATION} nhau${AT}`,
];

interface DirectedChord {
  readonly ends: readonly [string, string];
  readonly to: string;
  readonly isParallel: boolean;
  readonly circle: string;
  /** The point of the other line that it goes through. */
  readonly foot?: string;
  /** The segment that the foot halves. */
  readonly halves?: string;
  readonly at: number;
}

function readChords(text: string, problem: string): DirectedChord[] {
  return FORMS.flatMap((form) =>
    all<"chord" | "to" | "relation" | "O" | "H" | "middle" | "half">(form, text),
  ).flatMap(({ chord, to, relation, O, H, middle, half, at }) => {
    const circle = O ? circleNameOf(problem, O) : onCircleNameFor(problem);
    const foot = H || (middle && half ? `m${half}` : chordDrawnThrough(text, at));
    const names = [...chord, ...(foot ? [foot] : [])];
    if (!circle || new Set(names).size < names.length) return [];
    return {
      ends: [chord.charAt(0), chord.charAt(1)],
      to,
      isParallel: /song|\/|∥/.test(relation),
      circle,
      ...(foot ? { foot } : {}),
      ...(middle ? { halves: half || to } : {}),
      at,
    };
  });
}

/** Near the middle of a diameter what goes through the ends of the chord would meet far away. */
const OFF_CENTRE = 0.28;
/** A new foot stands where the statement has it on the other line, or anywhere. */
function placeFoot(
  foot: string,
  { ends, to, halves }: DirectedChord,
  text: string,
  problem: string,
): AddPointIntent {
  if (halves) return makeAddPointIntent(foot, { kind: "midpoint", of: halves });
  const between = readBetween(problem)
    .find((told) => told.name === foot && !told.ends.some((end) => ends.includes(end)))
    ?.ends.join("");
  if (between) return makeAddPointIntent(foot, { kind: "onSegment", of: between });
  // "HB < HA"
  const [shorter] = parseSideInequalities(text, [foot, ...to])[0] ?? [];
  const t = shorter?.includes(to.charAt(1)) ? 1 - OFF_CENTRE : OFF_CENTRE;
  return makeAddPointIntent(foot, { kind: "onSegment", of: to, t });
}

/** Where a chord starts that nothing places: above the centre, as the first one lies. */
const THETA = 1.9;
/** "O nằm giữa hai dây AB và CD", "nằm về hai phía đối với O" */
const ABOUT_CENTRE = phrase`giữa hai dây|(?:khác|hai) phía (?:của|đối với|so với|với) (?:tâm|O)(?!\p{L})`;

function drawChord(chord: DirectedChord, clause: Clause, problem: string): Intent2d[] {
  const { ends, to, isParallel, circle, foot } = chord;
  const earlier = problem.slice(0, placeOf(clause, problem) + chord.at);
  const isKnown = (point: string): boolean => isNamedBefore(earlier, point);
  const [P, Q] = isKnown(ends[1]) && !isKnown(ends[0]) ? [ends[1], ends[0]] : ends;
  // Other rules draw these.
  const isDiameter =
    clause.text.includes(`đường kính ${to}`) ||
    readDiameters(problem).some((diameter) => diameter.ends.join("") === to);
  const isRadius = clause.text.includes(`bán kính ${to}`) && to.includes(centreOf(circle));
  // Both lines new, or both there already: another rule's chord.
  if (isKnown(Q) || !([...to].every(isKnown) || isDiameter || isRadius)) return [];

  const through = isKnown(P) || !foot || (isParallel && !isKnown(foot)) ? P : foot;
  const line = { through, to, isParallel, told: "through", at: 0, end: 0 } as const;
  const name = nameThroughLine(line, problem);
  const direction = makeDirectedLineIntent(name, isParallel, {
    through,
    to,
    visible: false,
  });
  const segment = makeConnectIntent(...ends);
  if (through === foot) {
    const place = isKnown(foot) ? [] : [placeFoot(foot, chord, clause.text, problem)];
    const both = ends.map((end, i) =>
      makeAddPointIntent(end, { kind: "intersection", of: [name, circle], branch: i === 0 ? 0 : 1 }),
    );
    return [...place, direction, ...both, segment];
  }
  if (to.includes(P) && isParallel) return [];
  const theta = isParallel && ABOUT_CENTRE.test(problem) ? -THETA : THETA;
  const start =
    isKnown(P) || pointsOnCircle(circle, earlier).has(P)
      ? []
      : [makeAddPointIntent(P, { kind: "onCircle", circle, theta })];
  const meet = foot ? [makeAddPointIntent(foot, { kind: "intersection", of: [name, to] })] : [];
  return [
    ...start,
    direction,
    makeAddPointIntent(Q, { kind: "secondIntersection", line: name, circle, other: P }),
    segment,
    ...meet,
  ];
}

export const directedChords: PlaneRule = {
  example: "Cho đường tròn (O) đường kính AB. Vẽ dây CD vuông góc với AB tại H",
  patterns: [phrase`${cap("dây")}|${cap("bán")}~kính`],
  match: eachClause(function* (clause, { problem }) {
    for (const chord of readChords(clause.text, problem)) {
      const steps = drawChord(chord, clause, problem);
      if (steps.length > 0) yield steps;
    }
  }),
};
