/** Parallels and perpendiculars through given points, and where they meet other lines and one another. */
import { makeAddPointIntent } from "../plane_model/intents";
import { nameToldLines, placeCuts } from "../plane_phrases/described-lines";
import {
  drawThroughLine,
  findThroughLines,
  nameThroughLine,
  type ThroughLine,
} from "../plane_phrases/directed-lines";
import { LINE_NAME, pointsInName } from "../plane_phrases/line-names";
import { isNamedBefore, placeOf } from "../plane_phrases/named-before";
import { type Cut, type Cuts, readCuts } from "../plane_phrases/read-cuts";
import { DIRECTION } from "../plane_phrases/words";
import { eachClause, type PlaneRule } from "../rules/rule";
import type { Clause } from "../text/clause";
import { NAME_END, PRIMED, sortedLetters, splitPointList } from "../text/labels";
import { first, listOf, named, next, opt, phrase } from "../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// What they meet

/** "… vuông góc với BC tại H, cắt …" */
const AT_FOOT = phrase` tại ${PRIMED()}${NAME_END}`;
/** ", hai đường thẳng này cắt …", ", chúng cắt …", and a line by its own name: "đường thẳng này" is put as "parA" */
const THEY = phrase`~,?~(?:chúng|nó|(?:hai |các )?đường(?:~thẳng)? (?:này|đó|ấy)|${named("name", LINE_NAME)})(?= )`;

/** What the lines of one phrase meet. */
function cutsOf(lines: readonly ThroughLine[], text: string, problem: string): Cuts {
  const end = lines[0]?.end ?? 0;
  const names = lines.map((line) => nameThroughLine(line, problem));
  const they = next(THEY, text, end);
  const goesOn = they && (!they.name || names.includes(they.name)) ? they : next(AT_FOOT, text, end);
  return readCuts(names, text, goesOn?.end ?? end, problem);
}

/** The lines of each phrase with the points where they meet others. */
function* drawLines(clause: Clause, problem: string) {
  const named = nameToldLines(clause.text, problem, placeOf(clause, problem));
  const { text } = named;
  const all = findThroughLines(text);
  for (const at of new Set(all.map((line) => line.at))) {
    const lines = all.filter((line) => line.at === at);
    const { cuts, circles } = cutsOf(lines, text, problem);
    const isNew = ({ line, point }: Cut): boolean =>
      !pointsInName(line).includes(point) && lines.every(({ through }) => through !== point);
    const points = placeCuts(cuts.filter(isNew), named);
    const drawn = lines.flatMap((line) => [
      ...(named.drawn.get(line.to) ?? []),
      drawThroughLine(line, problem),
    ]);
    yield { lines, steps: [...drawn, ...points], circles };
  }
}

const GATE = phrase`${DIRECTION}`;

export const parallelPerp: PlaneRule = {
  example: "Cho tam giác ABC. Qua A vẽ đường thẳng song song với BC",
  patterns: [GATE],
  match: eachClause(function* (clause, { problem }) {
    const earlier = problem.slice(0, placeOf(clause, problem));
    for (const { lines, steps, circles } of drawLines(clause, problem)) {
      const isAtFoot = lines[0]?.told === "at";
      // "Đường thẳng vuông góc với AB tại H": H may be new, anywhere on AB.
      const feet = lines
        .filter(({ through, to }) => isAtFoot && !to.includes(through) && !isNamedBefore(earlier, through))
        .map(({ through, to }) => makeAddPointIntent(through, { kind: "onSegment", of: to }));
      // The rules for circles draw a line that only cuts a circle in two points.
      const cutsOnlyCircle = steps.length === lines.length && circles.some(({ points }) => points.length > 1);
      if (isAtFoot || !cutsOnlyCircle) yield [...feet, ...steps];
    }
  }),
};

// ---------------------------------------------------------------------------------------------------------------
// Where two of them meet

const AT_POINT = `tại ${named("points", listOf(`[A-Z]${NAME_END}`, 1))}` as const;
/** "…, hai đường thẳng này cắt nhau tại D", "…, chúng đôi một cắt nhau tại D, E, F" */
const MEET = phrase`${named("these", opt("đường~thẳng (?:này|đó|ấy|trên)"))}(?:cắt|giao) nhau ${AT_POINT}`;

interface Meeting {
  readonly lines: readonly [ThroughLine, ThroughLine];
  readonly point: string;
}

/** The two lines of a clause, or the two that "hai đường thẳng này" speaks of, with their point, or three lines with all theirs. */
function findMeetings(clause: Clause, problem: string): Meeting[] {
  const { text } = clause;
  const lines = findThroughLines(text);
  const meet = first(MEET, text);
  const spokenOf =
    meet?.these && lines.length < 2
      ? findThroughLines(problem.slice(0, placeOf(clause, problem) + meet.at)).slice(-2)
      : lines;
  const [one, two, three] = spokenOf;
  if (!one || !two || spokenOf.length > 3) return [];
  const points = splitPointList(meet?.points ?? "");
  // In the triangle DEF of three lines D stands across from the first of them.
  const pairs: Meeting["lines"][] = three
    ? [
        [two, three],
        [three, one],
        [one, two],
      ]
    : [[one, two]];
  const isNew = (point: string): boolean =>
    spokenOf.every(({ through, to }) => !(through + to).includes(point));
  const areMeeting = pairs.every(
    ([first, second]) =>
      first.through !== second.through &&
      (first.isParallel !== second.isParallel || sortedLetters(first.to) !== sortedLetters(second.to)),
  );
  return points.length === pairs.length && points.every(isNew) && areMeeting
    ? pairs.map((pair, i) => ({ lines: pair, point: points[i]! }))
    : [];
}

export const twoThroughLinesMeet: PlaneRule = {
  example:
    "Cho tam giác ABC. Đường thẳng qua B song song với AC và đường thẳng qua C song song với AB cắt nhau tại D",
  patterns: [GATE],
  match: eachClause(function* (clause, { problem }) {
    for (const { lines, point } of findMeetings(clause, problem))
      yield [
        ...lines.map((line) => drawThroughLine(line, problem)),
        makeAddPointIntent(point, {
          kind: "intersection",
          of: [nameThroughLine(lines[0], problem), nameThroughLine(lines[1], problem)],
        }),
      ];
  }),
};
