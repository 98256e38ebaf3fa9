/**
 * What lines and circles meet and where, read on from the words that named them: "… cắt AB tại D và cắt (O) tại E".
 *
 * A circle is written "(O)" wherever a list may hold lines and circles.
 */
import { PRIMED, splitPointLabels } from "../../text/labels";
import { all, named, next, opt, phrase, WORD_END } from "../../text/phrase";
import { LINE, LINE_KIND, LINE_NAME, readLines } from "./line-names";
import type { TakenPoint, Whereabouts } from "./taken-points";
import { IN_ORDER, QUAD, QUADRILATERAL, TRIANGLE } from "./words";

interface Cuts {
  readonly cuts: readonly Cut[];
  readonly circles: readonly CircleCut[];
}
interface Cut {
  /** What the text speaks of, one of those given. */
  readonly subject: string;
  /** The line that it meets; beyond B it is "AB". */
  readonly line: string;
  readonly point: string;
  readonly on: Whereabouts;
}
/** One or both points in which something meets a circle. */
interface CircleCut {
  readonly subject: string;
  readonly circle: string;
  readonly points: readonly string[];
}

const POINT = "[A-Z](?:['′’]|\\d)?(?![\\p{L}\\d'′’])";
/** "tại D, E là trung điểm …": E begins something else. */
const POINTS = `${POINT}(?:~(?:,~và|,|và)~(?:(?:tại|ở|điểm) )?${POINT}(?! (?:là|thuộc|nằm) ))*`;
const GOES_ON = `(?:~(?:,~(?:và|rồi|sau đó)?|;|và|rồi)~${opt("kéo dài")}${opt(IN_ORDER)}${opt("cắt")}| ${opt("kéo dài")}${opt(IN_ORDER)}(?:cắt|giao) )${opt("lại")}`;
const AT = `${opt("kéo dài")}(?:${opt(IN_ORDER)}tại ${opt("(?:các |hai |2 )?(?:giao~)?điểm(?: phân biệt| tương ứng)?")}
  ${opt("thứ (?:hai|2)")}${opt(IN_ORDER)}${opt("là")}|${IN_ORDER} ${opt("tương ứng")}là )`;
/** " của đường tròn (O)", " của tam giác ABC", " của góc xOy" */
const OF = `(?: của (?:[^.,;()A-Z]{0,24}(?:\\([^()]{1,12}\\)|[A-Z]{1,4}[a-z]?)|(?:${TRIANGLE}|${QUADRILATERAL}|${QUAD})(?: (?:đó|này))?))?`;
/** " (D khác A)" */
const BRACKET = "~\\([^()]{0,60}\\)";
/** What tells no point of a line: a bracket, " cắt BD" in "AM cắt BD, cắt CD tại F", "cắt đường tròn tại E" */
const ASIDE = phrase`
  ${BRACKET}
  | cắt ${LINE}(?=,~cắt )
  | cắt ${opt("lại")}(?:nửa )?đường~tròn ${AT}${POINTS}(?=~(?:,|và|,~và)~cắt )
`;
const REMARK = `(?:${BRACKET}|~,?~khác ${opt("điểm")}[A-Z]${WORD_END})?`;

const NAME = "(?:[A-Z](?:['′’]|\\d)?(?:_c)?|[kw][A-Z]{2,4})";
/** Not "trọng tâm" */
const CENTRE = "(?<!(?:trọng|trực)~)tâm";
/** "(O; R)", "đường tròn tâm O", and the names that rules make up: "(wABC)", "(kAB)" */
const CIRCLE = `(?:(?:nửa )?[Đđ]ường~tròn~)?(?:(?:tâm )?\\(~${NAME}~(?:[;,][^()]{1,12})?\\)|${CENTRE} ${PRIMED()}${WORD_END})`;
/** One of several, unless a direction follows: only AB in "IM ⊥ AB, IN ⊥ AC" */
const ITEM = `(?:${CIRCLE}|${LINE}(?!~(?:⊥|//|∥|vuông~góc|song~song)))`;
/** Lines and circles: "AB, AC", "CD và (O)", "CD và cắt lại (O)" */
const FIGURES = `(?:${CIRCLE}|${LINE})(?:~(?:,~và|và|,)~(?:cắt (?:lại )?)?${ITEM})*`;

/** "cắt AB tại D", "cắt các cạnh AB, AC lần lượt tại D và E", ", AC tại E", "cắt (O) tại điểm thứ hai là M" */
const CUTS = phrase`
  ${GOES_ON}${opt("các|hai|ba")}${named("figures", FIGURES)}${OF} ${AT}${named("points", POINTS)}${WORD_END}${REMARK}
`;
const SOME_POINT = phrase`${POINT}`;

const readPoints = (text: string): string[] => all(SOME_POINT, text).map((point) => point.text);

const SOME_FIGURE = phrase`
  \(~${named("circle", NAME)}[^()]*\)
  |${CENTRE} ${PRIMED("circle")}${WORD_END}
  |(?<![\p{L}\d])${named("kind", LINE_KIND)}${named("name", LINE_NAME)}
`;
const SIDE = phrase`^(?:cạnh|đáy|đoạn|dây)`;

interface Met {
  readonly figure: string;
  readonly on: Whereabouts;
}
const isCircle = (figure: string): boolean => figure.startsWith("(");
const nameOfCircle = (figure: string): string => figure.slice(1, -1);

/** "cạnh AB, AC": both are sides. Nothing when the problem doesn't know one of the lines. */
function readMet(text: string, problem: string): Met[] {
  const names = readLines(text, problem);
  let on: Whereabouts = "line";
  const found = all(SOME_FIGURE, text);
  if (names.length < found.filter(({ name }) => name).length) return [];
  return found.map(({ circle, kind, name }) => {
    if (circle) return { figure: `(${circle})`, on: "line" };
    if (kind)
      on = kind.startsWith("tia đối")
        ? "beyond"
        : kind === "tia "
          ? "ray"
          : SIDE.test(kind)
            ? "side"
            : "line";
    const [a, b] = on === "beyond" ? splitPointLabels(name) : [];
    return { figure: a && b ? b + a : name, on };
  });
}

interface Group {
  readonly met: readonly Met[];
  readonly points: readonly string[];
}
type Pairing = Met & Omit<CircleCut, "circle">;

/** Who meets whom: one several others, several one other, or each its own. */
function pairUp(subjects: readonly string[], { met, points }: Group): Pairing[] {
  const [only, another] = met;
  // "Vẽ các tiếp tuyến Ax, By và tiếp tuyến tại M cắt Ax, By": no line cuts itself.
  const others = subjects.filter((subject) => !met.some(({ figure }) => figure === subject));
  if (others.length > 0 && others.length < subjects.length) return pairUp(others, { met, points });
  // "cắt (O) tại M, N": two points belong to one circle.
  const isRound = [only?.figure ?? "", subjects.at(-1) ?? ""].some(isCircle);
  if (only && !another && isRound && (subjects.length < 2 || points.length < 2))
    return [{ ...only, subject: subjects.at(-1) ?? "", points: points.slice(0, 2) }];
  const count = met.length > 1 ? met.length : Math.min(subjects.length, points.length);
  // "cắt (O) và (O') tại C, D, E": nobody can tell whose they are.
  if (met.length > 1 && points.length > count) return [];
  // "M là trung điểm của AB, CM cắt DE tại K": only CM is meant.
  const meant = subjects.slice(-count);
  if (!only || points.length < count || (meant.length > 1 && meant.length < count)) return [];
  return points.slice(0, count).map((point, i) => ({
    ...(met[i] ?? only),
    subject: meant[i] ?? meant[0] ?? "",
    points: [point],
  }));
}

/** "Các đường thẳng qua M song song với AB, AC cắt AC tại E và cắt AB tại F": each line has a cut of its own. */
const shareOut = (
  groups: readonly (readonly Pairing[])[],
  subjects: readonly string[],
): readonly Pairing[] =>
  groups.length === subjects.length && groups.some((group) => group.length < subjects.length)
    ? groups.flatMap((group, i) => group.map((cut) => ({ ...cut, subject: subjects[i] ?? cut.subject })))
    : groups.flat();

const IN_TURN = phrase`${IN_ORDER} tại `;

/** The cuts that are told one after another from `from` on. */
function readCuts(subjects: readonly string[], text: string, from: number, problem: string): Cuts {
  const groups: Pairing[][] = [];
  // "đường thẳng qua H vuông góc với MH (M là trung điểm của BC) cắt …"
  let end = next(ASIDE, text, from)?.end ?? from;
  for (let found = next(CUTS, text, end); found; found = next(CUTS, text, end)) {
    const points = readPoints(found.points);
    const met = readMet(found.figures, problem);
    // "cắt tiếp tuyến tại A và cắt AB lần lượt tại M và N": whoever sees only AB can't tell what M lies on.
    const isPart = met.length === 1 && subjects.length < 2 && points.length > 1 && IN_TURN.test(found.text);
    if (isPart && !isCircle(met[0]?.figure ?? "")) break;
    const group = pairUp(subjects, { met, points });
    groups.push(group);
    end = found.end;
    // "cắt AC tại D, E là …": E belongs to what follows.
    if (group.flatMap((pairing) => pairing.points).length < points.length) break;
  }
  const pairings = shareOut(groups, subjects);
  return {
    cuts: pairings.flatMap(({ figure, on, points, subject }) =>
      isCircle(figure) ? [] : points.map((point) => ({ subject, line: figure, point, on })),
    ),
    circles: pairings.flatMap(({ figure, points, subject }) =>
      isCircle(figure) ? { subject, circle: nameOfCircle(figure), points } : [],
    ),
  };
}

const CUT_WORD = phrase` ${opt(IN_ORDER)}(?:cắt|giao) `;

/**
 * Points that lines cut out of others, whatever lines they are: each as if it were taken on the other line. Lines called by small
 * letters are read when the `problem` knows them.
 */
export const readCutPoints = (text: string, problem = ""): TakenPoint[] =>
  all(CUT_WORD, text).flatMap(({ at }) =>
    readCuts([""], text, at, problem).cuts.map(({ point, line, on }) => ({ name: point, host: line, on })),
  );
