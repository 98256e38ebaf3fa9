/**
 * What lines meet and where, read on from the words that named the lines: "… cắt AB tại D và cắt AC tại E".
 */
import { normalizePrimeMarks, PRIMED, splitPointLabels } from "../text/labels";
import { all, listOf, named, next, opt, phrase, WORD_END } from "../text/phrase";
import { LINE_KIND, LINE_NAME, LINES, readLines } from "./line-names";
import type { TakenPoint, Whereabouts } from "./taken-points";
import { IN_ORDER } from "./words";

export interface Cuts {
  readonly cuts: readonly Cut[];
  readonly circles: readonly CircleCut[];
}
/** One or both points where the line meets a circle, and what a bracket tells of them. */
export interface CircleCut {
  readonly circle: string;
  readonly points: readonly string[];
  readonly remark: string;
}
export interface Cut {
  /** The line that the text speaks of, one of those given. */
  readonly subject: string;
  /** The line that it meets; beyond B it is "AB". */
  readonly line: string;
  readonly point: string;
  readonly on: Whereabouts;
}

const POINT = "[A-Z](?:['′’]|\\d)?(?![\\p{L}\\d'′’])";
const POINTS = listOf(POINT, 1);
const GOES_ON = `(?:~(?:,|;|và)~${opt(IN_ORDER)}${opt("cắt")}| ${opt(IN_ORDER)}(?:cắt|giao) )${opt("lại")}`;
const AT = `${opt("kéo dài")}${opt(IN_ORDER)}(?:tại|ở) ${opt("(?:các |hai )?(?:giao~)?điểm")}`;
/** " của đường tròn (O)", " của tam giác ABC" */
const OF = "(?: của [^.,;()A-Z]{0,24}(?:\\([^()]{1,12}\\)|[A-Z]{3,4}))?";
/** " (D khác A)" */
const BRACKET = "~\\([^()]{0,60}\\)";
const ASIDE = phrase`${BRACKET}`;
const REMARK = `(?:${BRACKET})?`;
/** "cắt AB tại D", "cắt các cạnh AB, AC lần lượt tại D và E", ", AC tại E" */
const CUTS = phrase`${GOES_ON}${opt("các|hai|ba")}${named("lines", LINES)}${OF} ${AT}${named("points", POINTS)}${WORD_END}${REMARK}`;
/** "cắt đường tròn (O) tại điểm thứ hai là M", "cắt (O) tại hai điểm P, Q (Q thuộc cung nhỏ AB)" */
const CUTS_CIRCLE = phrase`${GOES_ON}(?:(?:nửa )?đường~tròn~)?${opt("tâm")}(?:\(~${PRIMED("circle")}~(?:[;,][^()]{1,12})?\)|${PRIMED("circle")}${WORD_END}) ${AT}${opt("thứ (?:hai|2)")}${opt("là")}${named("points", POINTS)}${WORD_END}${named("remark", REMARK)}`;
const SOME_POINT = phrase`${POINT}`;

const readPoints = (text: string): string[] =>
  all(SOME_POINT, text).map((point) => normalizePrimeMarks(point.text));

type Met = Pick<Cut, "line" | "on">;

const SOME_LINE = phrase`(?<![\p{L}\d])${named("kind", LINE_KIND)}${named("name", LINE_NAME)}`;
const SIDE = phrase`^(?:cạnh|đáy|đoạn|dây)`;

/** "cạnh AB, AC": both are sides. */
function readMetLines(text: string, problem: string): Met[] {
  const names = readLines(text, problem);
  let on: Whereabouts = "line";
  return all(SOME_LINE, text).flatMap(({ kind }, i) => {
    if (kind)
      on = kind.startsWith("tia đối")
        ? "beyond"
        : kind === "tia "
          ? "ray"
          : SIDE.test(kind)
            ? "side"
            : "line";
    const line = names[i];
    if (!line) return [];
    const [a, b] = on === "beyond" ? splitPointLabels(line) : [];
    return { line: a && b ? b + a : line, on };
  });
}

/** Who meets whom: one line several others, several lines one other, or each its own. */
function pairUp(subjects: readonly string[], lines: readonly Met[], points: readonly string[]): Cut[] {
  const count = lines.length > 1 ? lines.length : Math.min(subjects.length, points.length);
  // "M là trung điểm của AB, CM cắt DE tại K": only CM is meant.
  const meant = subjects.slice(-count);
  if (lines.length === 0 || points.length < count || (meant.length > 1 && meant.length < count)) return [];
  return points.slice(0, count).flatMap((point, i) => {
    const met = lines[i] ?? lines[0];
    return met ? { subject: meant[i] ?? meant[0] ?? "", ...met, point } : [];
  });
}

/** "Các đường thẳng qua M song song với AB, AC cắt AC tại E và cắt AB tại F": each line has a cut of its own. */
const shareOut = (groups: readonly (readonly Cut[])[], subjects: readonly string[]): Cut[] =>
  groups.length === subjects.length
    ? groups.flatMap((group, i) => group.map((cut) => ({ ...cut, subject: subjects[i] ?? cut.subject })))
    : groups.flat();

/** The cuts that are told one after another from `from` on. */
export function readCuts(subjects: readonly string[], text: string, from: number, problem: string): Cuts {
  const groups: Cut[][] = [];
  const circles: CircleCut[] = [];
  // "đường thẳng qua H vuông góc với MH (M là trung điểm của BC) cắt …"
  for (let end = next(ASIDE, text, from)?.end ?? from; ; ) {
    const onLine = next(CUTS, text, end);
    const onCircle = onLine ? undefined : next(CUTS_CIRCLE, text, end);
    if (onLine) {
      const points = readPoints(onLine.points);
      const group = pairUp(subjects, readMetLines(onLine.lines, problem), points);
      groups.push(group);
      // "cắt AC tại D, E là …": E belongs to what follows.
      if (group.length < points.length) return { cuts: shareOut(groups, subjects), circles };
    } else if (onCircle) {
      const { circle, points, remark } = onCircle;
      circles.push({ circle: normalizePrimeMarks(circle), points: readPoints(points), remark });
    } else return { cuts: shareOut(groups, subjects), circles };
    end = (onLine ?? onCircle)?.end ?? end;
  }
}

const CUT_WORD = phrase` ${opt(IN_ORDER)}(?:cắt|giao) `;

/** Points that lines cut out of others, whatever lines they are: each as if it were taken on the other line. */
export const readCutPoints = (text: string): TakenPoint[] =>
  all(CUT_WORD, text).flatMap(({ at }) =>
    readCuts([""], text, at, "").cuts.map(({ point, line, on }) => ({ name: point, host: line, on })),
  );
