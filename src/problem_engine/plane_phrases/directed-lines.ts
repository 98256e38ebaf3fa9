/**
 * Lines through a point that are parallel or perpendicular to another line: "qua A vẽ đường thẳng song song với BC",
 * "đường thẳng vuông góc với AB tại H".
 *
 * The first such line through A is called "parA" or "prpA" in the whole problem, a later one with another direction
 * "parA_DE". Rules that speak of the same line thereby give it the same name.
 */
import { type Intent2d, makeDirectedLineIntent } from "../plane_model/intents";
import { perProblem } from "../text/clause";
import {
  LINE_PAIR,
  MARKED_PAIR,
  NAME_END,
  PAIR,
  PRIMED,
  sortedLetters,
  splitPointList,
} from "../text/labels";
import { all, before, cap, listOf, named, next, opt, phrase, rewrite, WORD_START } from "../text/phrase";
import { LINE_KIND, pointsInName } from "./line-names";
import { IN_ORDER, POINT_WORD, RELATION, tellsParallel } from "./words";

export interface ThroughLine {
  readonly through: string;
  readonly isParallel: boolean;
  /** The line that gives the direction. */
  readonly to: string;
  /** How its point is told: "qua A" or "tại A". */
  readonly told: "through" | "at";
  /** Where its phrase stands. Lines of one phrase stand at the same place. */
  readonly at: number;
  readonly end: number;
}

/** "A và B", "tại D và tại E" */
const AGAIN = "(?:tại|ở|qua|từ) ";
const POINT = `${PRIMED()}(?![\\p{L}\\d])`;
const POINTS = named("points", `${POINT}(?:~(?:,|và)~(?:${AGAIN})?${POINT}){0,15}`);
const SOME_AGAIN = phrase`${AGAIN}`;
/** "BC", "Ox", "d", "xy", and bisectors and tangents once they are named */
const TARGET_NAME = `(?:${MARKED_PAIR()}|${LINE_PAIR()}|(?:bis|ex)[A-Za-z]{3}|t[A-Z]|[t-z]{2}|[a-z][\\d']?)${NAME_END}`;
const SOME_TARGET = phrase`${WORD_START}${TARGET_NAME}`;
const TARGET = `${LINE_KIND}${TARGET_NAME}`;
const TARGETS =
  `~${named("to", opt("với"))}${opt("các|hai")}${opt("đường~thẳng")}${named("targets", listOf(TARGET, 1))}` as const;
/** "qua A vẽ đường thẳng song song với BC", "Từ B, C vẽ các đường thẳng lần lượt vuông góc với AC, AB" */
const THROUGH = phrase`(?<!không ${opt("đi")})(?:${cap("qua")}|${cap("từ")}) ${POINT_WORD}${POINTS}${named("way", "(?:(?!qua |từ |và (?:đường|tia))[^.;]){0,40}?")}${RELATION}${TARGETS}`;
/** "đường thẳng vuông góc với AB tại H", "Các đường thẳng vuông góc với AB, AC lần lượt tại B, C" */
const AT = phrase`${cap("đường")}(?:~thẳng)? ${opt(IN_ORDER)}${RELATION}${TARGETS} ${opt(IN_ORDER)}tại ${POINT_WORD}${POINTS}`;
/** "Các đường thẳng vuông góc vẽ từ A và E với CD" */
const DRAWN_FROM = phrase`(?<![Cc]hân (?:của )?(?:các |hai )?)${cap("đường")}(?:~thẳng)? ${RELATION} vẽ (?:từ|qua) ${POINT_WORD}${POINTS} ${named("to", "(?:với|đến|xuống) ")}${opt("đường~thẳng")}${named("targets", TARGET)}`;
const DRAWS = "vẽ";
/** "đường thẳng song song với BC và đi qua G", "đường thẳng vuông góc với MN vẽ từ A" */
const DIRECTION_FIRST = phrase`${cap("đường")}(?:~thẳng)? ${opt(IN_ORDER)}${RELATION}${TARGETS}~(?:,|và)?~(?:${opt("đi|vẽ")}qua|${DRAWS} từ) ${POINT_WORD}${POINTS}(?! ${DRAWS})`;
/** "đường thẳng vuông góc với AB tại B và vuông góc với AC tại C" */
const AND_AT = phrase`~(?:,|và)~${RELATION}${TARGETS} tại ${POINT_WORD}${POINTS}`;
/** "… và đường thẳng song song với DF cắt DE tại Q": through the same point as the line before */
const ANOTHER = phrase`(?:,|;|và)~${opt("vẽ")}${opt("một")}đường(?:~thẳng)? ${RELATION}${TARGETS}(?=~(?:,|và)?~cắt )`;

/** "H thuộc tia Ot" */
const LIES_ON = phrase`(?:thuộc|trên) ${opt("tia|đường~thẳng")}[A-Za-z]{1,2}${NAME_END}`;
/** "vẽ đường thẳng d", "vẽ tia Ax": lines with names of their own. A tangent doesn't go through its point freely. */
const NAMED_OR_OTHER = phrase`(?:đường~thẳng|tia|cát~tuyến) (?:[a-z]{1,2}\d?['′]?|[A-Z][a-z]\d?) |tiếp~tuyến| [A-Z][a-z] `;
const LETTERS = "(?<!\\p{L})[a-z]{1,2}\\d?['′]?";
/** "đường thẳng d ", "Gọi d là đường thẳng đi ", "tam giác ABC, d " */
const NAMED_BEFORE = phrase`(?:(?:${cap("đường")}~thẳng |(?:^|[.,;])~)${LETTERS}|${LETTERS} là ${opt("một")}(?:đường~thẳng)?)~${opt("đi")}$`;
const SOME_SEGMENT = phrase`${PAIR("segment")}${NAME_END}`;
/** Several lines are drawn, not one to a list of lines. */
const EACH = phrase`${IN_ORDER}|(?:${cap("các")}|${cap("hai")}) đường`;
const SEVERAL_BEFORE = phrase`(?:${cap("các")}|${cap("hai")}) đường ${opt("thẳng")}${opt("đi|vẽ")}$`;

interface Told {
  readonly text: string;
  readonly points: string;
  readonly relation: string;
  readonly to: string;
  readonly targets: string;
  readonly at: number;
  readonly end: number;
}

/** Each point with its direction; one of either may serve them all. */
function linesOf(found: Told, told: ThroughLine["told"], areSeveral = false): ThroughLine[] {
  const points = splitPointList(rewrite(found.points, SOME_AGAIN, () => ""));
  const isParallel = tellsParallel(found.relation);
  const written = all(SOME_TARGET, found.targets);
  const targets = written.map(({ text }) => text);
  // "c cắt hai đường thẳng song song a và b tại A và B": they are parallel to one another.
  if (isParallel && !found.to && /^[a-z]/.test(found.targets)) return [];
  const isList = areSeveral || points.length > 1 || EACH.test(found.text);
  const directions = isList ? targets : targets.slice(0, 1);
  const count = Math.max(points.length, directions.length);
  if ([points, directions].some(({ length }) => length !== 1 && length !== count)) return [];
  // "song song với BC, AC cắt …": AC begins something else.
  const end =
    isList || !found.text.endsWith(found.targets)
      ? found.end
      : found.end - found.targets.length + (written[0]?.end ?? 0);
  const lines = Array.from({ length: count }, (_, i) => ({
    through: points[i] ?? points[0] ?? "",
    isParallel,
    to: directions[i] ?? directions[0] ?? "",
    told,
    at: found.at,
    end,
  }));
  // Without "với" or a sign the pair is the perpendicular itself: "từ A vẽ đường vuông góc AH".
  return lines.every(
    ({ through, to }) =>
      !pointsInName(to).includes(through) || (!isParallel && (found.to !== "" || found.relation === "⊥")),
  )
    ? lines
    : [];
}

export function findThroughLines(text: string): ThroughLine[] {
  const isUnnamed = ({ at }: { at: number }): boolean => !NAMED_BEFORE.test(before(text, at, 30));
  const through = all(THROUGH, text).filter((found) => {
    // "vẽ AH", "vẽ ME": segments end in points of their own.
    const isSegment = all(SOME_SEGMENT, found.way).some(({ segment }) =>
      found.points.includes(segment.charAt(0)),
    );
    return !isSegment && !NAMED_OR_OTHER.test(rewrite(found.way, LIES_ON, () => "")) && isUnnamed(found);
  });
  const isFree = ({ at }: { at: number }): boolean =>
    !through.some((other) => at > other.at && at < other.end);
  const atPoints = all(AT, text)
    .filter((found) => isFree(found) && isUnnamed(found))
    .flatMap((found) => [found, next(AND_AT, text, found.end) ?? []].flat());
  const lines = [
    ...through.flatMap((found) => linesOf(found, "through", SEVERAL_BEFORE.test(before(text, found.at, 30)))),
    ...atPoints.flatMap((found) => linesOf(found, "at")),
    ...[...all(DRAWN_FROM, text), ...all(DIRECTION_FIRST, text)].flatMap((found) =>
      linesOf(found, "through"),
    ),
  ].sort((a, b) => a.at - b.at);
  const others = all(ANOTHER, text).flatMap((found) => {
    const earlier = lines.findLast(({ at, end }) => at < found.at && end <= found.at);
    return earlier && isFree(found) ? linesOf({ ...found, points: earlier.through }, earlier.told) : [];
  });
  return [...lines, ...others];
}

const baseName = ({ isParallel, through }: ThroughLine): string => (isParallel ? "par" : "prp") + through;

const findFirstDirections = perProblem((problem) => {
  const directions = new Map<string, string>();
  for (const line of findThroughLines(problem)) {
    const base = baseName(line);
    if (!directions.has(base)) directions.set(base, sortedLetters(line.to));
  }
  return directions;
});

export function nameThroughLine(line: ThroughLine, problem: string): string {
  const base = baseName(line);
  const first = findFirstDirections(problem).get(base);
  // Bisectors have their names only in the clause that tells them.
  const isFirst = first ? first === sortedLetters(line.to) : line.to.length <= 2;
  return isFirst ? base : `${base}_${line.to}`;
}

export const drawThroughLine = (line: ThroughLine, problem: string): Intent2d =>
  makeDirectedLineIntent(nameThroughLine(line, problem), line.isParallel, {
    through: line.through,
    to: line.to,
  });
