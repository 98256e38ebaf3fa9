/**
 * Lines with names of their own that only stand to one another: "Cho hai đường thẳng song song a và b", "đường thẳng c vuông góc
 * với a", "c cắt a tại A, góc tạo bởi c và a bằng 60°".
 *
 * The first of them lies level; every other one has its angle with a line that is there already.
 */
import { type Coord, type Intent2d, makeAddPointIntent, makeDrawLineIntent } from "../plane_model/intents";
import { readCutPoints, readCuts } from "../plane_phrases/read-cuts";
import { readTakenPoints } from "../plane_phrases/taken-points";
import { POINT_WORD, RELATION } from "../plane_phrases/words";
import { eachClause } from "../rules/rule";
import { perProblem } from "../text/clause";
import { CAPITAL, NAME_END, NAME_START } from "../text/labels";
import { DEGREE_MARK, degToRad, parseDecimal } from "../text/lengths";
import { about, all, cap, first, named, next, opt, phrase } from "../text/phrase";
import { parseLinesAtPoint } from "./ray-openings";

/** "a", "d1", "d'", "xx'", "xy" */
const NAME = "(?:[a-z]{2}['′]|[t-z]{2}|[a-z][\\d'′]?)";
const LINE_WORD = opt("đường~thẳng");
const line = <Name extends string>(name: Name) =>
  `${LINE_WORD}${NAME_START}${named(name, NAME)}${NAME_END}` as const;

const FOOT = `(?: tại ${opt("điểm")}${CAPITAL("foot")}${NAME_END})?` as const;
/** " lần lượt tại A và B" */
const FEET =
  `(?: ${opt("lần~lượt|theo thứ tự")}tại ${opt("(?:các |hai )?điểm")}${CAPITAL("foot")}~(?:,|và)~${CAPITAL("other")}${NAME_END})?` as const;
const SIZE = named("size", "\\d{1,3}");
const TWO = `${line("a")}~(?:,|và)~${line("b")}` as const;
const FORMS = [
  // "hai đường thẳng song song a và b"
  phrase`đường~thẳng ${RELATION} ${TWO}`,
  // "a và b song song với nhau", "a, b cùng vuông góc với c", but not "a // b, c ⊥ a"
  phrase`(?<!(?:⊥|//|∥|với|cắt)~)${TWO} ${opt("cùng")}${RELATION}(?: với (?:nhau|${line("c")}))?${FEET}`,
  // "đường thẳng d song song với a", "c ⊥ a tại A"
  phrase`${line("a")}~${RELATION}~${opt("với")}${line("b")}${FOOT}`,
  // "góc tạo bởi c và a bằng 60°"
  phrase`${cap("góc")} ${opt("nhọn|tù")}(?:tạo bởi|giữa) ${opt("hai")}${TWO}~(?:=|bằng|là)~${SIZE}~${DEGREE_MARK}`,
  // "c tạo với a một góc 60°"
  phrase`${line("a")}(?: cắt [^.;]{1,60}? và)? tạo với ${line("b")} ${opt("một")}góc ${opt("bằng")}${SIZE}~${DEGREE_MARK}`,
  // "Cho hai đường thẳng a và b", "Cho ba đường thẳng phân biệt a, b, c", of which no more is told
  phrase`${named("cut", "hai|ba")} đường~thẳng ${opt("phân biệt")}${TWO}(?:~(?:,|và)~${line("c")})?(?: phân biệt)?~(?:[.;]|$)`,
  // "c cắt a", "a và b cắt nhau tại O"
  phrase`${line("a")} (?:lần~lượt )?${named("cut", "cắt")} ${opt("(?:hai|các)(?: đường~thẳng song~song)?")}${line("b")}(?:~(?:,|và)~${line("c")})?`,
  phrase`${TWO} ${named("cut", "cắt nhau")}${FOOT}(?:~,?~${opt("và")}tạo ${opt("thành|với nhau")}${opt("một")}góc ${opt("bằng")}${SIZE}~${DEGREE_MARK})?`,
];
type Field = "a" | "b" | "c" | "relation" | "foot" | "other" | "size" | "cut";

interface Tie {
  readonly one: string;
  readonly other: string;
  /** Radians; unknown where the lines only cut each other. */
  readonly angle?: number;
  /** What is drawn for an unknown angle. */
  readonly usual?: number;
  readonly foot: string;
}

const QUARTER = Math.PI / 2;
const USUAL_ANGLE = degToRad(60);
/** Of two lines that a third one may cut. */
const APART_ANGLES = [-20, 25].map(degToRad);

const readTies = (text: string): Tie[] =>
  FORMS.flatMap((form) => all<Field>(form, text)).flatMap(
    ({ a, b, c, relation, foot, other, size, cut }): Tie[] => {
      const [one, two, three] = [a, b, c].map((name) => name ?? "");
      const angle = size ? degToRad(parseDecimal(size)) : /vuông|⊥/.test(relation) ? QUARTER : 0;
      const tie = (from = "", to = "", at = foot, usual?: number): Tie => ({
        one: from,
        other: to,
        foot: at ?? "",
        ...(cut && !size ? {} : { angle }),
        ...(usual ? { usual } : {}),
      });
      if (cut && !cut.startsWith("cắt"))
        return [two, three].flatMap((name, i) => (name ? tie(one, name, "", APART_ANGLES[i]) : []));
      if (!three) return [tie(one, two)];
      return cut ? [tie(one, two), tie(one, three)] : [tie(one, three), tie(two, three, other)];
    },
  );

/** Polygons and circles bring lines of their own. */
const FIGURE = phrase`tam~giác|tứ~giác|(?<!là )[Hh]ình (?:vuông|chữ nhật|bình hành|thoi|thang)|đường~tròn|[a-z][A-Z][a-z]`;
/** "Qua M vẽ đường thẳng d", "d đi qua M" */
const GOES_THROUGH = about`(?:${cap("qua")}|${cap("từ")}) ${POINT_WORD}[A-Z][^.;]{0,30}?đường~thẳng $1${NAME_END}|${NAME_START}$1 (?:đi )?qua ${POINT_WORD}[A-Z]`;

/** Heights of level lines, and where upright and slanting ones cross the middle. */
const HEIGHTS = [2, -1, -3.2, 4];
/** Of the only one: far from where points are taken on the lines that cross it. */
const ALONE = -1;
const ACROSS = [0, 3, -3, 5];
const REACH = 4;

interface Family {
  /** By the names of the lines. */
  readonly steps: ReadonlyMap<string, readonly Intent2d[]>;
  readonly ties: readonly Tie[];
}

const isLevel = (direction: number): boolean => Math.abs(Math.sin(direction)) < 1e-6;

function placeLine(name: string, direction: number, count: number, isAlone: boolean): Intent2d[] {
  const [x, y] = isLevel(direction)
    ? [0, isAlone ? ALONE : (HEIGHTS[count] ?? 0)]
    : [ACROSS[count] ?? 0, 0.5];
  const ends = [-REACH, REACH].map(
    (way): Coord => [x + way * Math.cos(direction), y + way * Math.sin(direction)],
  );
  const points = ends.map((at, i) => makeAddPointIntent(`${name}_p${i + 1}`, { kind: "free", at }));
  return [...points, makeDrawLineIntent(name, "lineThrough", { points: points.map((point) => point.name) })];
}

/** "góc xAB = 55°" tells how steep AB crosses xy; of two level lines the first lies higher. */
const CROSSED_AT = phrase`${cap("góc")} (?:${named("ray", "[a-z]['′]?")}${CAPITAL("A")}[A-Z]|[A-Z]${CAPITAL("A")}${named("ray", "[a-z]['′]?")})~(?:=|bằng)~${SIZE}~${DEGREE_MARK}`;
function readSlope(problem: string, highest = ""): number {
  const { ray = "", A, size = "" } = first(CROSSED_AT, problem) ?? {};
  const host = readCutPoints(problem, problem).find(({ name }) => name === A)?.host ?? "";
  if (!ray || host.length < 2 || !host.includes(ray)) return USUAL_ANGLE;
  const angle = degToRad(parseDecimal(size));
  return host.startsWith(ray) === (host === highest) ? angle : Math.PI - angle;
}

/** The lines that have no other place than by one another. */
export const findLineFamily = perProblem((problem): Family => {
  const isTaken = FIGURE.test(problem) || parseLinesAtPoint(problem) !== undefined;
  const told = isTaken ? [] : readTies(problem);
  const ties = told.filter(
    ({ one, other }) => one !== other && ![one, other].some((name) => GOES_THROUGH(name).test(problem)),
  );
  const directions = new Map<string, number>();
  const firm = ties.filter(({ angle }) => angle !== undefined);
  const slope = readSlope(problem, ties[0]?.one);
  const place = ({ one, other, usual = slope, angle = usual }: Tie): boolean => {
    const [known, open] = directions.has(one) ? [one, other] : [other, one];
    if (!directions.has(known) || directions.has(open)) return false;
    directions.set(open, (directions.get(known) ?? 0) + angle);
    return true;
  };
  for (const start of ties) {
    // The line that others refer to lies level.
    if (!directions.has(start.one) && !directions.has(start.other)) directions.set(start.other, 0);
    while (firm.some(place));
    place(start);
    while (firm.some(place));
  }
  const isAlone = [...directions.values()].filter(isLevel).length === 1;
  const counts = [0, 0];
  const steps = new Map<string, readonly Intent2d[]>();
  for (const name of ties.flatMap(({ one, other }) => [one, other])) {
    const direction = directions.get(name);
    if (direction === undefined || steps.has(name)) continue;
    const kind = isLevel(direction) ? 0 : 1;
    steps.set(name, placeLine(name, direction, counts[kind]!, isAlone));
    counts[kind] = (counts[kind] ?? 0) + 1;
  }
  return { steps, ties };
});

/** "Hai tia phân giác của một cặp góc trong cùng phía", "… của hai góc so le trong" */
const PAIR_OF_ANGLES = phrase`phân~giác (?:${named("ray", "[A-Z][a-z]")}~(?:,|và)~${named("another", "[A-Z][a-z]")} )?${opt("của")}${opt("một|hai|các")}${opt("cặp")}${opt("hai")}góc ${named("kind", "trong cùng phía|so le trong")}(?! [A-Z]{3})`;
/** "… tại A và B cắt nhau tại K" */
const THEY_MEET = phrase`(?: (?:tại|ở|đỉnh) [A-Z]~(?:,|và)~[A-Z])?~,?~${opt("đó|này|chúng")}cắt nhau tại ${CAPITAL("K")}${NAME_END}`;

function* bisectPair(text: string, problem: string, { steps, ties }: Family): Generator<Intent2d[]> {
  const found = first(PAIR_OF_ANGLES, text);
  const pair = found && ties.find(({ angle }) => angle === 0);
  if (!pair) return;
  const points = [...readTakenPoints(problem), ...readCutPoints(problem, problem)];
  const [A, B] = [pair.one, pair.other].map((host) => points.find((point) => point.host === host)?.name);
  if (!A || !B || !steps.has(pair.one) || !steps.has(pair.other)) return;
  const isAcross = found.kind.startsWith("so");
  const names = [found.ray, found.another];
  const [one, other] = [A, B].map((start) => names.find((name) => name.startsWith(start)) ?? `bis${start}`);
  if (!one || !other) return;
  const K = next(THEY_MEET, text, found.end)?.K;
  yield [
    makeDrawLineIntent(one, "angleBisector", { p1: `${pair.one}_p2`, vertex: A, p2: B }),
    makeDrawLineIntent(other, "angleBisector", {
      p1: `${pair.other}_p${isAcross ? 1 : 2}`,
      vertex: B,
      p2: A,
    }),
    ...(K && !isAcross ? [makeAddPointIntent(K, { kind: "intersection", of: [one, other] })] : []),
  ];
}

/** "Tia phân giác của một góc tạo bởi c và a" */
const ANGLE_OF_LINES = phrase`phân~giác (?:của )?${opt("một(?: trong (?:các|những|bốn|hai))?")}góc (?:(?:được )?(?:tạo (?:bởi|thành bởi)|hợp bởi|tạo thành (?:bởi|giữa))|giữa) ${opt("hai")}${opt("đường~thẳng")}${named("one", "[a-z]")} và ${opt("đường~thẳng")}${named("other", "[a-z]")}${NAME_END}`;

/** Where c crosses a in A and b in B, the angle at A that B lies on. */
function* bisectCrossing(text: string, problem: string, { steps }: Family): Generator<Intent2d[]> {
  const found = first(ANGLE_OF_LINES, text);
  if (!found || !steps.has(found.one) || !steps.has(found.other)) return;
  const points = readCutPoints(problem, problem).filter(({ host }) => steps.has(host));
  const met = points.find(({ host }) => host === found.one || host === found.other);
  const beyond = points.find(({ host }) => host !== found.one && host !== found.other);
  if (!met || !beyond) return;
  const bisector = `bis${met.name}`;
  const { cuts } = readCuts([bisector], text, found.end, problem);
  yield [
    makeDrawLineIntent(bisector, "angleBisector", {
      p1: `${met.host}_p2`,
      vertex: met.name,
      p2: beyond.name,
    }),
    ...cuts.map(({ line, point }) =>
      makeAddPointIntent(point, { kind: "intersection", of: [bisector, line] }),
    ),
  ];
}

export const drawLineFamily = eachClause<Intent2d>(function* ({ text }, { problem }) {
  const family = findLineFamily(problem);
  const { steps, ties } = family;
  yield* bisectPair(text, problem, family);
  yield* bisectCrossing(text, problem, family);
  for (const { one, other, foot } of readTies(text)) {
    if (!ties.some((tie) => tie.one === one && tie.other === other)) continue;
    const meet = foot ? [makeAddPointIntent(foot, { kind: "intersection", of: [one, other] })] : [];
    yield [...(steps.get(other) ?? []), ...(steps.get(one) ?? []), ...meet];
  }
});
