/**
 * Points that a statement takes on a circle or an arc: "Trên (O) lấy các điểm A, B, C", "M thuộc cung nhỏ BC",
 * "Lấy điểm C trên nửa đường tròn sao cho AC = R".
 *
 * A point that nothing else ties down stands at an angle of its own, so that no two of them fall together.
 */
import { type Intent2d, makeAddPointIntent, makeDrawCircleIntent } from "../plane_model/intents";
import { circleNameOf, onCircleNameFor } from "../plane_phrases/circle-names";
import { pointsKnownOnCircleBefore } from "../plane_phrases/circle-points";
import {
  centreOf,
  isHalfCircleProblem,
  isTangencyPointName,
  someCircle,
  theCircle,
} from "../plane_phrases/circle-text";
import { endsOfDiameter } from "../plane_phrases/diameter-circles";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { diameterCircleName, onArcOrCirclePoint } from "../plane_phrases/point-on-circle";
import { ANOTHER_MATTER, hostFirst, namesTaken, pointsFirst } from "../plane_phrases/taken-points";
import { CIRCLE_WORD } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_END, NAME_END, PAIR, TRIPLE } from "../text/labels";
import { about, all, before, first, gap, opt, phrase, rewrite } from "../text/phrase";
import { type CircleSoFar, tieToOthers } from "./chord-conditions";

// ---------------------------------------------------------------------------------------------------------------
// Who is taken where

const ARC = `cung ${opt("nhỏ|lớn")}${PAIR()}${CAPITALS_END}(?: của \\([^()]{1,12}\\))?`;
const HOST = `(?:(?:${CIRCLE_WORD}~)?\\(${TRIPLE("corners")}\\)|${someCircle("O")}|${ARC})` as const;
const HOST_FIRST = hostFirst(HOST);
const POINTS_FIRST = pointsFirst(HOST);

interface Taken {
  readonly names: readonly string[];
  /** The circle that is named here, or "". */
  readonly O: string;
  /** "(ABC)": the circle through three points */
  readonly corners: string;
  readonly at: number;
  /** The words from here to the next taken points. */
  readonly text: string;
}

const OF_CIRCLE = phrase`của ${theCircle("O")}`;
/** "cung BC chứa A" puts A on no arc. */
const IS_CONTAINED = phrase`chứa ${opt("điểm")}$`;

function readTaken(clause: string): Taken[] {
  const seen = new Set<string>();
  const found = [...all(HOST_FIRST, clause), ...all(POINTS_FIRST, clause)]
    .filter(({ at }) => [ANOTHER_MATTER, IS_CONTAINED].every((form) => !form.test(before(clause, at))))
    .sort((a, b) => a.at - b.at)
    .flatMap((taken) => {
      // "lấy hai điểm C, D sao cho C thuộc cung AD" takes C once.
      const names = namesTaken(taken, clause).filter((name) => !seen.has(name));
      for (const name of names) seen.add(name);
      return names.length > 0 ? { ...taken, names } : [];
    });
  return found.map(({ names, O, corners, at }, i) => {
    const text = clause.slice(at, found[i + 1]?.at);
    return { names, O: O || (first(OF_CIRCLE, text)?.O ?? ""), corners, at, text };
  });
}

/** "AB cắt (O) tại D (D thuộc cung nhỏ AC)": the bracket only tells which of two points D is. */
const IN_REMARK = about`cắt${gap(70, ".;")} tại [^()]{0,40}?(?<![A-Z])$1${CAPITALS_END}[^()]{0,40}\([^()]*$1 ${opt("nằm")}(?:thuộc|trên) cung`;

// ---------------------------------------------------------------------------------------------------------------
// Places

/** Radians, for two to four points that are taken together. */
const ON_CIRCLE_FULL_THETAS = [0.35, 1.75, 3.05, 4.7];
const ON_CIRCLE_HALF_THETAS = [0.45, 1.15, 1.95, 2.65];
const ARC_ENDS = [2.6, 0.5];

function spread(count: number, isHalf: boolean): number[] {
  const known = isHalf ? ON_CIRCLE_HALF_THETAS : ON_CIRCLE_FULL_THETAS;
  if (count <= known.length) return known.slice(0, count);
  const step = isHalf ? 2.45 / (count - 1) : (2 * Math.PI) / count;
  return Array.from({ length: count }, (_, k) => 0.35 + k * step + (!isHalf && k % 2 === 1 ? 0.12 : 0));
}

const TANGENTS = phrase`(?:hai|2) tiếp~tuyến|tiếp~tuyến [A-Z]{2}~(?:,|và)~[A-Z]{2}`;
const OUTSIDE = phrase`ngoài`;
/** "C nằm giữa A và D", "C thuộc cung AD" */
const BETWEEN = phrase`${CAPITAL("M")}${NAME_END} (?:(?:nằm|ở) )?(?:giữa ${CAPITAL("a")} và ${CAPITAL("b")}|(?:thuộc|trên) cung ${CAPITAL("a")}${CAPITAL("b")})${CAPITALS_END}`;

const ON_ARC = phrase`cung ${opt("nhỏ|lớn")}${PAIR("ends")}${CAPITALS_END}`;

/** Hands out the places on the circles of one problem. */
class Places {
  private readonly start = 1.2;
  private theta = this.start;
  private readonly isHalf: boolean;

  constructor(private readonly problem: string) {
    this.isHalf = isHalfCircleProblem(problem);
    // There the tangents from outside leave the upper left free.
    if (TANGENTS.test(problem) && OUTSIDE.test(problem)) this.theta = 2.35;
  }

  /** One point after another takes its turn; several at once are spread. */
  place(names: readonly string[], circle: string, text: string): Intent2d[] {
    const { theta, problem } = this;
    if (names.length === 1) {
      this.theta += 0.8;
      return names.map((name) => onArcOrCirclePoint(name, circle, text, theta, problem));
    }
    // "sao cho C thuộc cung AD" only tells the order of C and D.
    const taken = rewrite(text, BETWEEN, (fact) =>
      [fact.a, fact.b].some((end) => names.includes(end)) ? "" : fact.text,
    );
    const arc = first(ON_ARC, taken)?.ends;
    const diameter = endsOfDiameter(circle, problem);
    // A diameter AB is drawn with A on the left, where the angles end.
    const fromRight = diameter && !arc ? names.toReversed() : names;
    if (names.length === 2) {
      this.theta += 1.6;
      const angles = theta === this.start ? [0.7, 1.9] : [theta, theta + 0.8];
      return fromRight.map((name, i) =>
        onArcOrCirclePoint(name, circle, taken, angles[i]!, problem, [0.3, 0.7][i]),
      );
    }
    this.theta += 2.2;
    const angles = spread(names.length, this.isHalf);
    return fromRight.map((name, i) =>
      makeAddPointIntent(name, { kind: "onCircle", circle, theta: angles[i]! }),
    );
  }
}

// ---------------------------------------------------------------------------------------------------------------

const CENTRE_OF = about`\(~$1~[;,)]`;
/** "Cho (O) và (O'), O' nằm trên (O)": that circle is there, and moves until its centre lies on the other one. */
const isCentreBefore = (problem: string, position: number, name: string): boolean =>
  CENTRE_OF(name).test(problem.slice(0, position));

/** Whether no other rule puts the point on the circle. */
const isTakenHere = (name: string, circle: string, problem: string, position: number): boolean =>
  name !== centreOf(circle) &&
  !isCentreBefore(problem, position, name) &&
  !isTangencyPointName(problem, name) &&
  !IN_REMARK(name).test(problem);

const MOVES = phrase`di~chuyển|di~động|chuyển~động|thay đổi`;

export const onCirclePoint: PlaneRule = {
  example: "Cho đường tròn (O). Lấy điểm M trên (O)",
  patterns: [phrase`nằm|thuộc|∈|[Tt]rên`],
  match(context) {
    const places = new Places(context.problem);
    const placed = new Set<string>();
    const read = eachClause<Intent2d>(function* (clause, { problem }) {
      const start = placeOf(clause, problem);
      for (const { names, O, corners, at, text } of readTaken(clause.text)) {
        const circle = corners
          ? `w${corners}`
          : (diameterCircleName(text, problem) ?? (O ? circleNameOf(problem, O) : onCircleNameFor(problem)));
        if (!circle) continue;
        const position = start + at;
        const there = new Set([...pointsKnownOnCircleBefore(problem, position, circle)]);
        const fresh = names.filter(
          (name) =>
            !there.has(name) && !corners.includes(name) && isTakenHere(name, circle, problem, position),
        );
        if (fresh.length === 0) {
          if (MOVES.test(text) || names.some((name) => isCentreBefore(problem, position, name))) yield [];
          continue;
        }
        const so: CircleSoFar = { circle, problem, position, points: new Set([...there, ...placed]) };
        for (const name of fresh) placed.add(name);
        const tied = fresh.map((name, i) =>
          tieToOthers(name, text, {
            ...so,
            points: new Set([...so.points, ...fresh.slice(0, i)]),
          }),
        );
        const free = fresh.filter((_, i) => !tied[i]);
        // "Trên cung nhỏ AB của (O) lấy điểm M", where nothing has told of A and B before
        const ends = [...(first(ON_ARC, text)?.ends ?? "")].filter(
          (end) => !there.has(end) && !placed.has(end) && !isNamedBefore(problem.slice(0, position), end),
        );
        const arc = ends.length === 2 ? ends : [];
        for (const end of arc) placed.add(end);
        const about = corners ? [makeDrawCircleIntent(circle, "through3", { points: [...corners] })] : [];
        yield [
          ...about,
          ...arc.map((end, i) => makeAddPointIntent(end, { kind: "onCircle", circle, theta: ARC_ENDS[i] })),
          ...tied.flatMap((steps) => steps ?? []),
          ...(free.length > 0 ? places.place(free, circle, text) : []),
        ];
      }
    });
    return read(context);
  },
};
