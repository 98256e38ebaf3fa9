/**
 * Reads a whole clause from its first word to its last, relation by relation: "C trên tia Ax, D trên tia By sao cho góc COD =
 * 90°". Rules know turns of phrase and pass over the rest; here every word must be understood, or the clause isn't.
 *
 * A point is built where the sentence builds it (where lines meet, a midpoint, a foot). One of which only relations are told
 * stands freely, and moves until they hold.
 */
import { readFacts } from "../plane_facts/stated-facts";
import {
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeMarkShapeIntent,
  type PointConstraint,
} from "../plane_model/intents";
import { type Fact, parallel, perpendicular, sizeless } from "../plane_model/relax";
import { endsOf } from "../plane_model/spots";
import { nameToldLines } from "../plane_phrases/described-lines";
import { drawThroughLine, findThroughLines, nameThroughLine } from "../plane_phrases/directed-lines";
import { readApart } from "../plane_phrases/half-planes";
import { LINE, readLines } from "../plane_phrases/line-names";
import { placeOf } from "../plane_phrases/named-before";
import { angleAt } from "../plane_phrases/which-figure";
import { ANGLE_KIND, IN_ORDER, namedPolygon, RELATION, tellsParallel } from "../plane_phrases/words";
import type { Clause } from "../text/clause";
import { NAME_END, normalizePrimeMarks, splitPairList, splitPointLabels } from "../text/labels";
import { DEGREE_MARK, LENGTH_UNIT, NUMBER } from "../text/lengths";
import {
  all,
  type Found,
  listOf,
  named,
  next,
  opt,
  type Phrase,
  phrase,
  rewrite,
  WORD_END,
} from "../text/phrase";

export interface Sentence {
  readonly steps: readonly Intent2d[];
  readonly facts: readonly Fact[];
}
export interface Reading extends Sentence {
  /** The clause with names for the lines that it describes: M of "đường thẳng qua M song song với BC" isn't introduced there. */
  readonly text: string;
  /** The text from the first word on that isn't understood. */
  readonly rest: string;
}

interface Context {
  readonly problem: string;
  /** The lines that the sentence spoke of last: "…, cắt BC tại D" goes on with them. */
  subjects: readonly string[];
}

interface Form {
  /** What the phrase tells; nothing when it is something else after all. */
  read(text: string, at: number, context: Context): (Sentence & { readonly end: number }) | undefined;
}

const form = <Names extends string>(
  pattern: Phrase<Names>,
  tell: (found: Found<Names>, context: Context) => Partial<Sentence> | undefined,
): Form => ({
  read(text, at, context) {
    const found = next(pattern, text, at);
    const told = found && tell(found, context);
    return told && { steps: [], facts: [], ...told, end: found.end };
  },
});

// ---------------------------------------------------------------------------------------------------------------
// Names

const POINT = `[A-Z](?:['′]|\\d)?${NAME_END}`;
const POINTS = listOf(`(?:(?:tại|điểm) )?${POINT}`, 1);
const COUNT = opt("các|hai|ba|bốn|2|3|một");
const LINES = listOf(COUNT + LINE, 1);
const ORDER = opt(`${IN_ORDER}|cùng|đều`);
const AT = `${ORDER}(?:tại|ở) ${COUNT}${opt("điểm")}`;

const pointsOf = (list: string): string[] => splitPointLabels(normalizePrimeMarks(list));

/** Each of one list with its own of the other, where a single one serves all. */
function pairUp<One, Two>(ones: readonly One[], twos: readonly Two[]): [One, Two][] {
  const count = Math.max(ones.length, twos.length);
  const fits = [ones, twos].every(({ length }) => length === 1 || length === count);
  return fits ? Array.from({ length: count }, (_, i) => [ones[i] ?? ones[0]!, twos[i] ?? twos[0]!]) : [];
}

// ---------------------------------------------------------------------------------------------------------------
// What sentences tell

const meet = (point: string, one: string, two: string): Intent2d =>
  makeAddPointIntent(point, { kind: "intersection", of: [one, two] });

/** Each new point with what builds it; nothing when the lists don't match. */
const place = <Item>(
  names: readonly string[],
  items: readonly Item[],
  build: (item: Item) => PointConstraint,
): Partial<Sentence> | undefined =>
  names.length > 0 && names.length === items.length
    ? { steps: names.map((name, i) => makeAddPointIntent(name, build(items[i]!))) }
    : undefined;

const NAMED = `${named("names", POINTS)} ${ORDER}là ${COUNT}` as const;
const LENGTH_PART = `(?:${NUMBER}(?:~/~\\d+)?~[·.×*]?~)?[A-Z]{2}(?:~/~(?:${NUMBER}|[A-Z]{2}))?${NAME_END}`;
const LENGTH_SIDE = `${LENGTH_PART}(?:~[-+−]~${LENGTH_PART})?`;
const ANGLE = `góc (?:[A-Z]{3}|[A-Z]|[a-z][A-Z][a-z])${NAME_END}`;
const SIZE = `${NUMBER}~(?:${DEGREE_MARK}|${LENGTH_UNIT})?`;
const KINDS = `(?:(?:${ANGLE_KIND}) ){1,2}` as const;
const POLYGON =
  `${namedPolygon("name")}(?: ${KINDS}${opt("tại|ở")}(?:đỉnh )?[A-Z]?${NAME_END}(?:~(?:,|và)~${KINDS}tại [A-Z])?)?` as const;

/** The end of a segment that begins in M and goes on beyond H: the point of "tia đối của tia HM" slides on it. */
function takeOn(name: string, { line, isBeyond }: Host): Intent2d[] {
  if (!isBeyond) return [makeAddPointIntent(name, { kind: "onSegment", of: line })];
  const [through = "", from = ""] = line;
  const end = `${name}_d`;
  return [
    makeAddPointIntent(end, {
      kind: "pointAtDistance",
      from,
      through,
      distance: { kind: "segmentLength", p1: from, p2: through, scale: 2 },
    }),
    makeAddPointIntent(name, { kind: "onSegment", of: `${through}-${end}` }),
  ];
}

interface Host {
  readonly line: string;
  readonly isBeyond: boolean;
}
function readHosts(lines: string, { problem }: Context): Host[] {
  const isBeyond = lines.startsWith("tia đối");
  return readLines(lines, problem).map((line) => ({ line, isBeyond }));
}
const takeEach = (names: string, lines: string, context: Context): Partial<Sentence> | undefined => {
  const pairs = pairUp(pointsOf(names), readHosts(lines, context));
  return pairs.length > 0 ? { steps: pairs.flatMap(([name, host]) => takeOn(name, host)) } : undefined;
};

const FROM_ON = `của ${opt("điểm")}${POINTS} (?:trên|lên|xuống) ${COUNT}${LINES}`;
const SOME_FROM_ON = phrase`của ${opt("điểm")}${named("from", POINTS)} (?:trên|lên|xuống) ${COUNT}${named("lines", LINES)}`;

const FORMS: readonly Form[] = [
  // "AB, CD cắt nhau tại E"
  form(phrase`~${named("lines", LINES)} cắt nhau ${AT}${named("E", POINT)}`, ({ lines, E }, context) => {
    const two = readLines(lines, context.problem);
    context.subjects = two;
    return two.length === 2 ? { steps: [meet(E, two[0]!, two[1]!)] } : undefined;
  }),
  // "d cắt AB, AC lần lượt tại M, N", and without a subject of its own: ", cắt BC tại D"
  form(
    phrase`~(?:${named("lines", LINES)} )?${opt("kéo dài")}${ORDER}cắt ${COUNT}${opt("cạnh đối(?: diện)?")}${named("others", LINES)} ${AT}${named("names", POINTS)}`,
    ({ lines, others, names }, context) => {
      const subjects = lines ? readLines(lines, context.problem) : context.subjects;
      const pairs = pairUp(subjects, readLines(others, context.problem));
      const points = pointsOf(names);
      context.subjects = subjects;
      return pairs.length === points.length
        ? { steps: pairs.map(([one, two], i) => meet(points[i]!, one, two)) }
        : undefined;
    },
  ),
  form(phrase`~${NAMED}trung~điểm ${opt("của")}${COUNT}${named("sides", LINES)}`, ({ names, sides }) =>
    place(pointsOf(names), splitPairList(sides), (of) => ({ kind: "midpoint", of })),
  ),
  form(
    phrase`~${NAMED}giao~điểm ${opt("của")}${COUNT}${named("one", LINE)} (?:và|với) ${named("two", LINES)}`,
    ({ names, one, two }, { problem }) => {
      const [first, others] = [readLines(one, problem), readLines(two, problem)];
      return place(pointsOf(names), others, (other) => ({
        kind: "intersection",
        of: [first[0] ?? "", other],
      }));
    },
  ),
  // "H, K lần lượt là hình chiếu của C trên Oy và của D trên Ox"
  form(
    phrase`~${NAMED}hình~chiếu ${opt("vuông~góc")}${named("told", `${FROM_ON}(?:~(?:,|và)~${FROM_ON}){0,3}`)}`,
    ({ names, told }, { problem }) => {
      const feet = all(SOME_FROM_ON, told).flatMap(({ from, lines }) =>
        pairUp(pointsOf(from), readLines(lines, problem)),
      );
      return place(pointsOf(names), feet, ([from, onLine]) => ({ kind: "perpFoot", from, onLine }));
    },
  ),
  // "C, D lần lượt thuộc Ax, By", "C trên tia Ax", "trên các cạnh AB, AC lấy D, E"
  form(
    phrase`~${named("names", POINTS)} ${opt("nằm")}${ORDER}(?:(?:thuộc|trên) |∈~)${COUNT}${named("lines", LINES)}`,
    ({ names, lines }, context) => takeEach(names, lines, context),
  ),
  form(
    phrase`~trên ${COUNT}${named("lines", LINES)}~,?~${ORDER}lấy ${ORDER}${COUNT}${opt("điểm")}${named("names", POINTS)}`,
    ({ names, lines }, context) => takeEach(names, lines, context),
  ),
  form(
    phrase`~${named("M", POINT)} ${opt("nằm|ở")}giữa ${opt("hai điểm")}${named("A", POINT)}~(?:,|và)~${named("B", POINT)}`,
    ({ M, A, B }) => ({ steps: [makeAddPointIntent(M, { kind: "onSegment", of: `${A}-${B}` })] }),
  ),
  // "M, N nằm cùng phía đối với d": the last check reads it as well.
  form(
    phrase`~${POINT}~(?:,|và)~${POINT} (?:(?:nằm|ở|về) ){0,2}(?:khác|hai|cùng) phía (?:(?:đối|so) )?(?:với|của) ${LINE}`,
    ({ text }) => (readApart(text).length > 0 ? {} : undefined),
  ),
  // "A, B, C thẳng hàng"
  form(phrase`~${named("names", listOf(POINT, 3))} thẳng hàng`, ({ names }) => {
    const [a = "", b = "", ...others] = pointsOf(names);
    return { facts: others.map((c) => sizeless(`${a}${b}${c} thẳng hàng`, parallel([a, b], [a, c]))) };
  }),
  form(phrase`~${listOf(POINT, 3)} không thẳng hàng`, () => ({})),
  // "Ox, Oy vuông góc với nhau", "AE và CD cùng vuông góc với BC"
  form(
    phrase`~${named("lines", LINES)} ${ORDER}${RELATION}~${opt("với")}(?:nhau|${COUNT}${named("others", LINES)})`,
    ({ lines, relation, others }, { problem }) => {
      const told = readLines(lines, problem);
      const pairs = others ? pairUp(told, readLines(others, problem)) : told.length === 2 ? [told] : [];
      const relate = tellsParallel(relation) ? parallel : perpendicular;
      return {
        facts: pairs.map(([one = "", two = ""]) =>
          sizeless(`${one} ${relation} ${two}`, relate(endsOf(one), endsOf(two))),
        ),
      };
    },
  ),
  // "AB = 2CD", "AM + CN = AD", "AB = 5 cm", "góc A = góc B = 60°"
  form(
    phrase`~(?:${LENGTH_SIDE}(?:~=~(?:${LENGTH_SIDE}|${SIZE}))+|${ANGLE}(?:~(?:=|bằng)~(?:${NUMBER}~)?${ANGLE})*(?:~(?:=|bằng)~${SIZE}| vuông))`,
    ({ text }, { problem }) => {
      const named = text.replace(/góc ([A-Z])(?![A-Za-z])/gu, (whole, corner: string) => {
        const angle = angleAt(corner, problem);
        return angle ? `góc ${angle}` : whole;
      });
      return { facts: readFacts(named) };
    },
  ),
  // "tam giác ABC vuông tại A"
  form(phrase`~${POLYGON}`, ({ text, name }) => ({
    steps: [makeMarkShapeIntent(name.length === 3 ? "triangle" : "quadrilateral", [...name])],
    facts: readFacts(text),
  })),
  // "kẻ đường thẳng d", "vẽ đoạn thẳng AB"
  form(
    phrase`~${named("lines", LINES)}(?=~(?:$|[.,;()]|(?:và|cắt|sao|có|với|là) ))`,
    ({ lines }, context) => {
      const told = readLines(lines, context.problem);
      context.subjects = told;
      const segments = told.filter((line) => /^[A-Z]{2}$/.test(line));
      return told.length > 0
        ? { steps: segments.map((line) => makeConnectIntent(line.charAt(0), line.charAt(1))) }
        : undefined;
    },
  ),
  form(phrase`~${POINTS}(?=~(?:$|[.,;()]|và |sao ))`, () => ({})),
];

const VERBS = "cho|gọi|lấy|vẽ|kẻ|dựng|hạ|nối|đặt|xét";
/** What stands before a relation or between two, and tells nothing itself. */
const FILLER = phrase`~(?:[,;()]|(?:${VERBS}|có|qua|từ|biết|và|rồi|sao~cho|với|thỏa~mãn|mà|trong đó|đồng thời|các|hai|ba|bốn|một|điểm|bất~k[iìyỳ]|phân biệt)${WORD_END})`;
const END = phrase`~\.?~$`;
/** The capital of a sentence, and not that of "Ax" */
const OPENING = phrase`^~\p{Lu}(?=\p{Ll}{2}|[^A-Za-z\d\s',.])`;

/** A line told by its direction stands in the text by its name, like all others. */
function nameLines(clause: Clause, problem: string): { text: string; steps: Intent2d[] } {
  const told = nameToldLines(clause.text, problem, placeOf(clause, problem));
  const steps = [...told.drawn.values()].flat();
  const lines = findThroughLines(told.text);
  let text = told.text;
  for (const at of new Set(lines.map((line) => line.at).toReversed())) {
    const together = lines.filter((line) => line.at === at);
    steps.push(...together.map((line) => drawThroughLine(line, problem)));
    const names = together.map((line) => nameThroughLine(line, problem)).join(" và ");
    text = text.slice(0, at) + names + text.slice(together[0]!.end);
  }
  return { text: rewrite(text, OPENING, (opening) => opening.text.toLowerCase()), steps };
}

function readRelation(text: string, at: number, context: Context): ReturnType<Form["read"]> {
  for (const { read } of FORMS) {
    const told = read(text, at, context);
    if (told) return told;
  }
  return undefined;
}

export function readSentence(clause: Clause, problem: string): Reading {
  const { text, steps: lines } = nameLines(clause, problem);
  const context: Context = { problem, subjects: [] };
  const steps: Intent2d[] = [...lines];
  const facts: Fact[] = [];
  let at = 0;
  while (!next(END, text, at)) {
    for (let filler = next(FILLER, text, at); filler; filler = next(FILLER, text, at)) at = filler.end;
    const told = readRelation(text, at, context);
    if (!told) break;
    steps.push(...told.steps);
    facts.push(...told.facts);
    at = told.end;
  }
  return { text, steps, facts, rest: text.slice(next(END, text, at)?.end ?? at) };
}
