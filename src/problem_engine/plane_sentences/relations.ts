/**
 * The relations that sentences are made of: "AB cắt CD tại E", "M là trung điểm của BC", "góc COD = 90°". A new noun or verb of lines
 * and points is a row here. Circles have a file of their own.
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
import { readApart } from "../plane_phrases/half-planes";
import { LINE, readLines } from "../plane_phrases/line-names";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { angleAt, findTriangleOfVertices } from "../plane_phrases/which-figure";
import {
  ANGLE_KIND,
  IN_ORDER,
  namedPolygon,
  RELATION,
  SEGMENT_WORD,
  TRIANGLE,
  tellsParallel,
} from "../plane_phrases/words";
import {
  isMentioned,
  NAME_END,
  normalizePrimeMarks,
  oppositeSideOf,
  splitPairList,
  splitPointLabels,
} from "../text/labels";
import { DEGREE_MARK, LENGTH_UNIT, NUMBER } from "../text/lengths";
import { all, type Found, listOf, named, next, opt, type Phrase, phrase } from "../text/phrase";

export interface Sentence {
  readonly steps: readonly Intent2d[];
  readonly facts: readonly Fact[];
  /** Steps for points of which the sentence doesn't say so much: nothing is held against them. */
  readonly guesses: readonly Intent2d[];
}

export interface Context {
  readonly problem: string;
  /** What the problem has told before this relation. */
  earlier: string;
  /** The lines that the sentence spoke of last: "…, cắt BC tại D" goes on with them. */
  subjects: readonly string[];
  /** The triangle that the sentence has named last: "Trong tam giác ADC kẻ phân giác DF" */
  triangle?: string;
}

export interface Form {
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
    return told && { steps: [], facts: [], guesses: [], ...told, end: found.end };
  },
});

// ---------------------------------------------------------------------------------------------------------------
// Names

const POINT = `[A-Z](?:['′]|\\d)?${NAME_END}`;
const POINTS = listOf(`(?:(?:tại|điểm) )?${POINT}`, 1);
const COUNT = opt("các|hai|ba|bốn|2|3|một");
const LINES = listOf(COUNT + LINE, 1);
/** At the end of a phrase: in "BD ⊥ CM, BD cắt CA" the second BD begins something else. */
const LAST_LINES = `${LINE}(?:~(?:,~và|và|,)~${COUNT}${LINE}(?!~(?:⊥|//|∥|=|vuông~góc|song~song)| (?:lần~lượt )?(?:cắt|giao|là) ))*`;
const ORDER = opt(`${IN_ORDER}|cùng|đều`);
const AT = `${ORDER}(?:tại|ở) ${COUNT}${opt("điểm")}`;
const ANY = opt("bất~k[iìyỳ]|(?:tùy|tuỳ) ý|di~động|thay đổi|cố định");

const pointsOf = (list: string): string[] => splitPointLabels(normalizePrimeMarks(list));
const isNew = (name: string, { earlier }: Context): boolean => !isMentioned(earlier, name);

/** Each of one list with its own of the other, where a single one serves all. */
function pairUp<One, Two>(ones: readonly One[], twos: readonly Two[]): [One, Two][] {
  const count = Math.max(ones.length, twos.length);
  const fits = [ones, twos].every(({ length }) => length === 1 || length === count);
  return fits ? Array.from({ length: count }, (_, i) => [ones[i] ?? ones[0]!, twos[i] ?? twos[0]!]) : [];
}

// ---------------------------------------------------------------------------------------------------------------
// What they tell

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

const told = (text: string): Partial<Sentence> | undefined => {
  const facts = readFacts(text);
  return facts.length > 0 ? { facts } : undefined;
};

interface Host {
  readonly line: string;
  readonly isBeyond: boolean;
}
const readHosts = (lines: string, { problem }: Context): Host[] => {
  const isBeyond = lines.startsWith("tia đối");
  return readLines(lines, problem).map((line) => ({ line, isBeyond }));
};

/** The point of "tia đối của tia HM" slides on a segment that begins in H and leads away from M. */
function takeOn(name: string, { line, isBeyond }: Host): Intent2d[] {
  if (!isBeyond) return [makeAddPointIntent(name, { kind: "onSegment", of: line })];
  const [through = "", from = ""] = line;
  const end = `${name}_d`;
  const distance = { kind: "segmentLength", p1: from, p2: through, scale: 2 } as const;
  return [
    makeAddPointIntent(end, { kind: "pointAtDistance", from, through, distance }),
    makeAddPointIntent(name, { kind: "onSegment", of: `${through}-${end}` }),
  ];
}
const takeEach = (names: string, lines: string, context: Context): Partial<Sentence> | undefined => {
  const pairs = pairUp(pointsOf(names), readHosts(lines, context));
  return pairs.length > 0 ? { steps: pairs.flatMap(([name, host]) => takeOn(name, host)) } : undefined;
};

/** "đáy nhỏ AB, đường chéo BD vuông góc với BC": each with a noun of its own, only the last is meant. */
const OWN_NOUNS = phrase`^~${named("noun", "\\p{Ll}[^A-Z,]*")}[A-Z]{2}~,(?:[^]{0,300},)?~(?!\k<noun>)${named("last", "\\p{Ll}{2}[^A-Z,]*[A-Z]{2}")}~$`;
const omitOthers = (lines: string): string =>
  /(?<!\p{L})và(?!\p{L})/u.test(lines) ? lines : (all(OWN_NOUNS, lines)[0]?.last ?? lines);

function relate(
  [one, two]: readonly [string, string],
  relation: string,
  context: Context,
): Partial<Sentence> {
  const isParallel = tellsParallel(relation);
  const fact = sizeless(
    `${one} ${relation} ${two}`,
    (isParallel ? parallel : perpendicular)(endsOf(one), endsOf(two)),
  );
  // "Kẻ HE ⊥ AB": E is the foot, unless H lies on AB itself.
  const [from = "", foot = ""] = /^[A-Z]{2}$/.test(one) ? one : "";
  const isOn =
    two.includes(from) ||
    readTakenPoints(context.problem).some(({ name, host }) => name === from && host === two);
  const drops = foot && !isParallel && !two.includes(foot) && isNew(foot, context) && !isOn;
  return {
    facts: [fact],
    guesses: drops
      ? [makeAddPointIntent(foot, { kind: "perpFoot", from, onLine: two }), makeConnectIntent(from, foot)]
      : [],
  };
}

const join = (parts: readonly Partial<Sentence>[]): Sentence => ({
  steps: parts.flatMap(({ steps = [] }) => steps),
  facts: parts.flatMap(({ facts = [] }) => facts),
  guesses: parts.flatMap(({ guesses = [] }) => guesses),
});

/** "đường cao AH" and what it leads to on the side across */
const CEVIANS: Readonly<Record<string, (from: string, side: string) => PointConstraint>> = {
  cao: (from, onLine) => ({ kind: "perpFoot", from, onLine }),
  "trung tuyến": (_, of) => ({ kind: "midpoint", of }),
  "phân giác": (from, onLine) => ({ kind: "angleBisectorFoot", from, onLine }),
};

const NAMED = `${named("names", POINTS)} ${ORDER}là ${COUNT}` as const;
const LENGTH_PART = `(?:${NUMBER}(?:~/~\\d+)?~[·.×*]?~)?[A-Z]{2}(?:~/~(?:${NUMBER}|[A-Z]{2}))?${NAME_END}`;
const LENGTH_SIDE = `${SEGMENT_WORD}${LENGTH_PART}(?:~[-+−]~${LENGTH_PART})?`;
const ANGLE = `góc (?:[A-Z]{3}|[A-Z]|[a-z][A-Z][a-z])${NAME_END}`;
const SIZE = `${NUMBER}~(?:${DEGREE_MARK}|${LENGTH_UNIT})?`;
const MEASURED = phrase`^~${SEGMENT_WORD}[A-Z]{2}~=~${SIZE}~$`;
const KINDS = `(?:(?:${ANGLE_KIND}) ){1,2}` as const;
const POLYGON =
  `${namedPolygon("name")}(?: ${KINDS}${opt("tại|ở")}(?:đỉnh )?[A-Z]?${NAME_END}(?:~(?:,|và)~${KINDS}tại [A-Z])?)?` as const;
const FROM_ON = `của ${opt("điểm")}${POINTS} (?:trên|lên|xuống) ${COUNT}${LAST_LINES}`;
const SOME_FROM_ON = phrase`của ${opt("điểm")}${named("from", POINTS)} (?:trên|lên|xuống) ${COUNT}${named("lines", LAST_LINES)}`;

const MEETINGS: readonly Form[] = [
  // "AB, CD cắt nhau tại E"
  form(
    phrase`~${named("lines", LINES)} ${opt("kéo dài")}cắt nhau ${AT}${named("E", POINT)}`,
    ({ lines, E }, context) => {
      const [one, two, another] = readLines(lines, context.problem);
      context.subjects = [one ?? "", two ?? ""];
      return one && two && !another ? { steps: [meet(E, one, two)] } : undefined;
    },
  ),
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
];

const PLACES: readonly Form[] = [
  // "các đường cao AD, BE", "trung tuyến AM": new points on the sides across
  form(
    phrase`~${COUNT}${opt("đường")}${named("kind", "cao|trung~tuyến|phân~giác")} ${opt("trong")}${named("segments", listOf("[A-Z]{2}(?![\\p{L}\\d'′])", 1))}(?: (?:của|trong) (?:${TRIANGLE}|góc) ${named("owner", "[A-Z]{3}")}${NAME_END})?`,
    ({ kind, segments, owner }, context) => {
      const build = CEVIANS[kind.replace(/\s+/g, " ")];
      const drawn = splitPairList(segments);
      const corners = drawn.map((segment) => segment.charAt(0));
      const near = owner || context.triangle || "";
      const triangle = corners.every((corner) => near.includes(corner))
        ? near
        : (findTriangleOfVertices(context.problem, corners, context.earlier.length + 1) ?? []);
      context.subjects = drawn;
      const steps = drawn.flatMap(([from = "", end = ""]) => {
        const side = oppositeSideOf(from, triangle);
        if (!isNew(end, context)) return [makeConnectIntent(from, end)];
        return side && build
          ? [makeAddPointIntent(end, build(from, side)), makeConnectIntent(from, end)]
          : [];
      });
      return steps.length > 0 ? { steps } : undefined;
    },
  ),
  form(phrase`~${NAMED}trung~điểm ${opt("của")}${COUNT}${named("sides", LAST_LINES)}`, ({ names, sides }) =>
    place(pointsOf(names), splitPairList(sides), (of) => ({ kind: "midpoint", of })),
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
  form(
    phrase`~${NAMED}chân ${COUNT}đường vuông~góc ${opt("kẻ|hạ|vẽ")}từ ${named("from", POINTS)} (?:xuống|đến|tới) ${COUNT}${named("lines", LAST_LINES)}`,
    ({ names, from, lines }, { problem }) =>
      place(pointsOf(names), pairUp(pointsOf(from), readLines(lines, problem)), ([point, onLine]) => ({
        kind: "perpFoot",
        from: point,
        onLine,
      })),
  ),
  // "D đối xứng với A qua M", "D là điểm đối xứng của A qua BC"
  form(
    phrase`~${named("D", POINT)} ${opt("là điểm")}đối xứng (?:với|của) ${opt("điểm")}${named("A", POINT)} qua (?:${opt("điểm")}${named("M", POINT)}|${named("line", LINE)})`,
    ({ D, A, M, line }, { problem }) => {
      const through = M || readLines(line, problem)[0];
      if (!through) return undefined;
      return { steps: [makeAddPointIntent(D, { kind: M ? "reflectPoint" : "reflectLine", of: A, through })] };
    },
  ),
  form(
    phrase`~${NAMED}${named("kind", "trọng~tâm|trực~tâm")} ${opt("của")}${TRIANGLE} ${named("name", "[A-Z]{3}")}${NAME_END}`,
    ({ names, kind, name }) =>
      place(pointsOf(names), [name], (corners) => ({
        kind: kind.startsWith("trọng") ? "centroid" : "orthocenter",
        of: [...corners],
      })),
  ),
  // "C, D lần lượt thuộc Ax, By", "C là một điểm bất kì trên tia Ax", "trên các cạnh AB, AC lấy D, E"
  form(
    phrase`~${named("names", POINTS)} ${ORDER}${opt("là (?:(?:một|các|hai) )?điểm")}${ANY}${opt("nằm")}${ORDER}(?:(?:thuộc|trên) |∈~)${COUNT}${named("lines", LAST_LINES)}`,
    ({ names, lines }, context) => takeEach(names, lines, context),
  ),
  form(
    phrase`~trên ${COUNT}${named("lines", LINES)}(?: của ${POLYGON})?~,?~${ORDER}lấy ${ORDER}${COUNT}${opt("điểm")}${named("names", POINTS)}`,
    ({ names, lines }, context) => takeEach(names, lines, context),
  ),
  // "kéo dài AB lấy điểm D"
  form(
    phrase`~kéo dài ${SEGMENT_WORD}${named("a", "[A-Z]")}${named("b", "[A-Z]")}${NAME_END}(?: về phía (?:${named("towards", "[A-Z]")}))?~,?~lấy ${opt("điểm")}${named("D", POINT)}`,
    ({ a, b, towards, D }) => ({
      steps: takeOn(D, { line: towards === a ? a + b : b + a, isBeyond: true }),
    }),
  ),
  form(
    phrase`~${named("M", POINT)} ${opt("là (?:một )?điểm")}${ANY}${opt("nằm|ở")}giữa ${opt("hai điểm")}${named("A", POINT)}~(?:,|và)~${named("B", POINT)}`,
    ({ M, A, B }) => ({ steps: [makeAddPointIntent(M, { kind: "onSegment", of: `${A}-${B}` })] }),
  ),
];

const CONDITIONS: readonly Form[] = [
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
  // "Mx, My song song với AC, AB cắt AB và AC tại E và F": they go on to cut.
  form(
    phrase`~${named("lines", `${COUNT}${LINE}~(?:,|và)~${LINE}`)} ${ORDER}${RELATION}~${opt("với")}${named("others", `${LINE}~(?:,|và)~${LINE}`)}(?= ${ORDER}cắt )`,
    ({ lines, relation, others }, context) => {
      const [subjects, targets] = [readLines(lines, context.problem), readLines(others, context.problem)];
      if (subjects.length !== 2 || targets.length !== 2) return undefined;
      context.subjects = subjects;
      return join(pairUp(subjects, targets).map((pair) => relate(pair, relation, context)));
    },
  ),
  // "Ox, Oy vuông góc với nhau", "AE và CD cùng vuông góc với BC", ", vuông góc với BC"
  form(
    phrase`~(?:${named("lines", LINES)}~)?${ORDER}${RELATION}~${opt("với")}(?:nhau|${COUNT}${named("others", LAST_LINES)})`,
    ({ lines, relation, others }, context) => {
      const subjects = lines ? readLines(omitOthers(lines), context.problem) : context.subjects;
      const [one, two] = subjects;
      context.subjects = subjects;
      const pairs = others
        ? pairUp(subjects, readLines(others, context.problem))
        : one && two
          ? [[one, two] as [string, string]]
          : [];
      return pairs.length > 0 ? join(pairs.map((pair) => relate(pair, relation, context))) : undefined;
    },
  ),
  // "AB = 2CD", "AM + CN = AD", "AB = 5 cm", "AB < AC", "góc A = góc B = 60°"
  form(
    phrase`~(?:${LENGTH_SIDE}(?:~[=<>]~(?:${LENGTH_SIDE}|${SIZE}))+|${ANGLE}(?:~(?:=|bằng)~(?:${NUMBER}~)?${ANGLE})*(?:~(?:=|bằng|có số đo(?: bằng)?)~${SIZE}| vuông|(?<==~[^=]*)))`,
    ({ text }, { problem }) => {
      const named = text.replace(/góc ([A-Z])(?![A-Za-z])/gu, (whole, corner: string) => {
        const angle = angleAt(corner, problem);
        return angle ? `góc ${angle}` : whole;
      });
      // A single length in numbers tells nothing yet; whatever else isn't read is not understood.
      return MEASURED.test(named) ? {} : told(named);
    },
  ),
  // "AD là tia phân giác của góc BAC", "d là đường trung trực của AB"
  form(
    phrase`~${opt("tia|đường~thẳng")}(?:[A-Z]{2}|[A-Z]?[a-z]) là ${opt("tia|đường")}(?:phân~giác|trung~trực) ${opt("của")}${opt("đoạn(?: thẳng)?|cạnh")}(?:${ANGLE}|[A-Z]{2}${NAME_END})`,
    ({ text }) => told(text),
  ),
  // "tam giác ABC vuông tại A"
  form(phrase`~${opt("của|trong")}${POLYGON}`, ({ text, name }, context) => {
    if (name.length === 3) context.triangle = name;
    return {
      steps: [makeMarkShapeIntent(name.length === 3 ? "triangle" : "quadrilateral", [...name])],
      facts: readFacts(text),
    };
  }),
];

const MENTIONS: readonly Form[] = [
  // "kẻ đường thẳng d", "vẽ đoạn thẳng AB"
  form(
    phrase`~${named("lines", LINES)}(?=~(?:$|[.,;()]|(?:và|cắt|sao|có|với|là) ))`,
    ({ lines }, context) => {
      const drawn = readLines(lines, context.problem);
      context.subjects = drawn;
      const segments = drawn.filter((line) => /^[A-Z]{2}$/.test(line));
      return drawn.length > 0
        ? { steps: segments.map((line) => makeConnectIntent(line.charAt(0), line.charAt(1))) }
        : undefined;
    },
  ),
  form(phrase`~${POINTS}(?=~(?:$|[.,;()]|(?:và|sao|kẻ|vẽ|hạ|dựng) ))`, () => ({})),
];

/** The first that fits counts. */
export const RELATIONS: readonly Form[] = [...MEETINGS, ...PLACES, ...CONDITIONS, ...MENTIONS];
