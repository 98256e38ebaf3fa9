/** Chords that a statement names: "Cho đường tròn (O) và dây AB", "Vẽ dây AC = R", "hai dây AB, CD vuông góc tại I". */
import {
  type AddPointIntent,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawLineIntent,
} from "../plane_model/intents";
import { circleNameOf, onCircleNameFor, tangentCircleName } from "../plane_phrases/circle-names";
import { makeSecondIntersectionIntent, pointsKnownOnCircleBefore } from "../plane_phrases/circle-points";
import { centreOf } from "../plane_phrases/circle-text";
import { type Chord, readChords, SIZED_ARC } from "../plane_phrases/described-chords";
import { placeOf } from "../plane_phrases/named-before";
import { eachClause, type PlaneRule } from "../rules/rule";
import { about, phrase } from "../text/phrase";
import { type CircleSoFar, tieToOthers } from "./chord-conditions";

/** Radians; every further chord is turned on by the step. */
const THETAS = [Math.PI - 0.7, 0.7] as const;
const STEP = 0.9;
const THROUGH_THETA = 1.15;

/** "điểm A trên cung lớn BC": then the chord lies below the centre, and A above it. */
const HAS_MAJOR_ARC = about`cung lớn (?:$1$2|$2$1)`;

/** Where the ends of a chord start: its size it gets when the figure is placed. */
function usualThetas([a = "", b = ""]: string, problem: string, turn: number): number[] {
  const isLow = turn === 0 && HAS_MAJOR_ARC(a, b).test(problem);
  return THETAS.map((theta) => (isLow ? -theta : theta + STEP * turn));
}

const onCircle = (point: string, circle: string, theta: number | undefined): AddPointIntent =>
  makeAddPointIntent(point, { kind: "onCircle", circle, theta });

/** The line that a chord lies on, when the text tells one. */
function drawOwnLine({ through, across }: Chord): { line: string; step: Intent2d } | undefined {
  if (!through || !across) return undefined;
  const line = `prp${through}_${across}`;
  return { line, step: makeDrawLineIntent(line, "perpThrough", { through, to: across, visible: false }) };
}

function placeBothEnds(chord: Chord, so: CircleSoFar, turn: number): Intent2d[] {
  const { circle, problem } = so;
  const { ends, thetas, through, conditions, facing = "" } = chord;
  const [a = "", b = ""] = ends;
  const centre = centreOf(circle);
  const [c = "", d = ""] = facing;
  if (centre.length === 1 && so.points.has(c) && so.points.has(d))
    return [
      makeAddPointIntent(a, { kind: "reflectPoint", of: c, through: centre }),
      makeAddPointIntent(b, { kind: "reflectPoint", of: d, through: centre }),
    ];
  const own = drawOwnLine(chord);
  if (own) {
    const meet = (point: string, branch: 0 | 1) =>
      makeAddPointIntent(point, { kind: "intersection", of: [own.line, circle], branch });
    return [own.step, meet(a, 0), meet(b, 1)];
  }
  if (through) {
    const start = onCircle(a, circle, THROUGH_THETA + 2 * STEP * turn);
    return [start, makeSecondIntersectionIntent(b, a + through, circle, a)];
  }
  const [one, two] = thetas ?? usualThetas(ends, problem, turn);
  if (!thetas && chord.cuts && [...chord.cuts].every((end) => so.points.has(end)))
    return [onCircle(a, circle, one), ...placeOtherEnd(chord, b, so, turn, 0)];
  const withStart = { ...so, points: new Set([...so.points, a]) };
  const tied = thetas ? undefined : tieToOthers(b, conditions, withStart);
  return [onCircle(a, circle, one), ...(tied ?? [onCircle(b, circle, two)])];
}

/** The far end of a chord whose start stands on the upper half, as most points do: two such chords cross. */
const ACROSS = 3.7;
/** A diameter lies level, and chords from its ends go up. */
const ENDS_DIAMETER = about`kính (?:$1[A-Z]|[A-Z]$1)`;

/** Chords from one point run to different sides: by how far the other end is turned on, in radians. */
const ASIDE = [THETAS[0] - THETAS[1], -0.8, 2.6, -2.6];

/** The second chord from one point goes to the other side. */
const turnBack = (step: Intent2d): Intent2d =>
  step.op === "add-point" && step.constraint.kind === "onCircle" && step.constraint.from
    ? makeAddPointIntent(step.name, { ...step.constraint, theta: -(step.constraint.theta ?? 0) })
    : step;

/** The chord starts in a point of the circle, as `shared` earlier ones do. */
function placeOtherEnd(chord: Chord, end: string, so: CircleSoFar, turn: number, shared: number): Intent2d[] {
  const { circle, points, problem } = so;
  const { ends, through, cuts = "", conditions } = chord;
  const start = ends.replace(end, "");
  if (through) return [makeSecondIntersectionIntent(end, start + through, circle, start)];
  const [from = "", to = ""] = cuts;
  if (!cuts.includes(start) && points.has(from) && points.has(to)) {
    // The second of two chords from one point goes past the first.
    const beyond = { mode: "notContaining", ref: start, t: shared > 0 ? 0.7 : 0.35 } as const;
    return [makeAddPointIntent(end, { kind: "onArc", circle, a: from, b: to, ...beyond })];
  }
  const tied = tieToOthers(end, conditions, so);
  if (tied) return shared > 0 ? tied.map(turnBack) : tied;
  const aside = { kind: "onCircle", circle, theta: ASIDE[(shared - 1) % ASIDE.length], from: start } as const;
  const usual = (ENDS_DIAMETER(start).test(problem) ? 1.1 : ACROSS) + STEP * turn;
  return [shared > 0 ? makeAddPointIntent(end, aside) : onCircle(end, circle, usual)];
}

/** Puts the ends on the circle that aren't there yet. `earlier` are the ends of the chords so far, each as often as told. */
function placeEnds(chord: Chord, so: CircleSoFar, earlier: readonly string[], turn: number): Intent2d[] {
  const [end, another] = [...chord.ends].filter((point) => !so.points.has(point));
  if (!end) return [];
  if (another) return placeBothEnds(chord, so, turn);
  const shared = earlier.filter((point) => chord.ends.includes(point)).length;
  return placeOtherEnd(chord, end, so, turn, shared);
}

export const chord: PlaneRule = {
  example: "Cho đường tròn (O) và dây AB",
  patterns: [phrase`[Dd]ây`, SIZED_ARC],
  match(context) {
    const placed: string[] = [];
    let turn = 0;
    const read = eachClause<Intent2d>(function* (clause, { problem }) {
      const place = placeOf(clause, problem);
      for (const told of readChords(clause.text, problem, place)) {
        const { ends, O, crossing } = told;
        const circle = O
          ? circleNameOf(problem, O)
          : (tangentCircleName(problem) ?? onCircleNameFor(problem));
        if (!circle || ends.includes(circle.charAt(0))) continue;
        const position = place + told.at;
        const points = new Set([
          ...placed,
          // The circle on the diameter AB is "kAB".
          ...(circle.startsWith("k") ? circle.slice(1) : ""),
          ...pointsKnownOnCircleBefore(problem, position, circle),
        ]);
        const so: CircleSoFar = { circle, problem, position, points };
        yield [
          ...placeEnds(told, so, placed, turn),
          makeConnectIntent(ends.charAt(0), ends.charAt(1)),
          ...(crossing
            ? [makeAddPointIntent(crossing.point, { kind: "intersection", of: [crossing.other, ends] })]
            : []),
        ];
        placed.push(...ends);
        turn += 1;
      }
    });
    return read(context);
  },
};
