/**
 * The lines that a statement speaks of, drawn in the finished figure, whoever has made it. "AC = 8 cm", "chứng minh MN // BC", the sides
 * of "tam giác MDE" and the arms of "góc AOB" are all seen in a book: one figure serves the data and every question.
 */
import { compileFigureCode } from "../figure/compile";
import type { CompiledFigure } from "../figure/types";
import { cross, distance, dot, length, type Point3, sub } from "../figure/vector";
import { isEnglish } from "./front/english/translate";
import { readMarks, readTyped } from "./front/typed";
import { segmentKey } from "./plane_model/figure-names";
import { writeSpokenCircles } from "./spoken-circles";
import {
  NAME_END,
  normalizePrimeMarks,
  POINT,
  QUADRUPLE,
  splitPointLabels,
  splitPointList,
} from "./text/labels";
import { all, first, listOf, named, phrase, rewrite, WORD_START } from "./text/phrase";

type Ends = readonly [string, string];

const RUN = `(?:${POINT()}){2,8}`;
const RUNS = `${RUN}(?:~(?:,|=|và|and)~${RUN}(?![\\p{L}\\d'])){0,5}`;

/** "hai cung nhỏ AB và CD", "vectơ AB" */
const NO_LINES = phrase`${WORD_START}(?:[Cc]ung(?: (?:nhỏ|lớn|tròn))?|[Aa]rcs?|[Vv]ectơ) ${RUNS}`;
/** "góc AOB", "các góc BCD và CDA", "góc ABC = ACB", "angles ABC and ACB" */
const ANGLES = phrase`(?:${WORD_START}(?:[Gg]óc(?: (?:nhọn|tù|vuông|bẹt|ở tâm|nội tiếp))?|[Aa]ngles?)|∠)~${RUNS}`;
const ANGLE = phrase`(?<![\p{L}\d'])${named("arms", `(?:${POINT()}){3}`)}(?![\p{L}\d'])`;
/** "Chứng minh ba điểm H, I, K thẳng hàng" */
const ALIGNED = phrase`${named("points", listOf(`${POINT()}${NAME_END}`, 3))} thẳng hàng`;
const CENTRAL = "hình (?:bình hành|chữ nhật|vuông|thoi)";
/** In the centre the diagonals meet: "hình chữ nhật ABCD có tâm I", "Tìm tâm I của hình bình hành đó". */
const CENTRED = phrase`tâm (?:${POINT()} )?(?:của )?${CENTRAL}(?! [A-Z])|${CENTRAL} ${QUADRUPLE()}(?:~,)?(?: có)? tâm`;
const QUADRILATERAL = phrase`${CENTRAL} ${QUADRUPLE("corners")}${NAME_END}`;
/** "góc nhị diện [A', BD, A]" */
const DIHEDRAL = phrase`\[~${named("points", `${POINT()}~[,;]~(?:${POINT()}){2}~[,;]~${POINT()}`)}~\]`;
/** "AB", "BFEC", "S.AMN"; in "AE.AF" these are two lines. */
const NAMED = phrase`${named("solid", "(?:tứ~diện (?:đều )?)?")}(?<![\p{L}'])${named("apex", `(?:${POINT()}\\.(?=[A-Z]['\\d]?[A-Z]))?`)}${named("run", RUN)}(?![\p{L}\d'])`;

/** The lines that a text speaks of, between points that can be seen. */
export function listSpokenLines(text: string, isSeen: (name: string) => boolean): Ends[] {
  const spoken = new Map<string, Ends>();
  const labelsOf = (run: string) => {
    const labels = splitPointLabels(normalizePrimeMarks(run));
    // The area of ABC is called SABC.
    const isArea = labels.length > 3 && /^[SV]/.test(run) && !isSeen(labels[0]!);
    return isArea ? labels.slice(1) : labels;
  };
  const addPath = (labels: readonly string[]) => {
    if (!labels.every(isSeen)) return;
    for (const [i, label] of labels.slice(1).entries())
      spoken.set(segmentKey(labels[i]!, label), [labels[i]!, label]);
  };
  for (const { points } of all(ALIGNED, text)) addPath(splitPointList(points));
  const [a = "", b = "", c = "", d = ""] = (CENTRED.test(text) && first(QUADRILATERAL, text)?.corners) || "";
  for (const ends of [
    [a, c],
    [b, d],
  ])
    addPath(ends);
  for (const { points } of all(DIHEDRAL, text)) {
    const [one = "", from = "", to = "", other = ""] = splitPointLabels(points);
    addPath([one, from, other, to, one]);
  }
  const plain = rewrite(
    rewrite(text, NO_LINES, () => " "),
    ANGLES,
    ({ text: angles }) => {
      for (const { arms } of all(ANGLE, angles)) addPath(labelsOf(arms));
      return " ";
    },
  );
  for (const { solid, apex, run } of all(NAMED, plain)) {
    const labels = labelsOf(run);
    const [a = "", b = "", c = "", d = ""] = solid && labels;
    if (d) addPath([a, c, d, b]);
    const [top] = splitPointLabels(apex);
    addPath(labels.length > 2 ? [...labels, labels[0]!] : labels);
    for (const label of top && labels.every(isSeen) ? labels : []) addPath([top!, label]);
  }
  return [...spoken.values()];
}

/** How far a point may lie off a line, in parts of it. */
const FLAT = 2e-3;
/** Shorter pieces are none. */
const SHORT = 1e-2;

function isAlong(p: Point3, [a, b]: readonly [Point3, Point3]): boolean {
  const [way, arm] = [sub(b, a), sub(p, a)];
  return length(cross(way, arm)) <= FLAT * length(way) * Math.max(length(way), length(arm));
}

interface Stop {
  readonly name: string;
  /** How far along the way between the two points it lies. */
  readonly share: number;
}

/** What isn't drawn yet between two points, as the ends of each piece. */
function findGaps([from, to]: Ends, drawn: readonly Drawn[], { pts }: CompiledFigure): Ends[] {
  const [a, b] = [pts.get(from)!, pts.get(to)!];
  const way = sub(b, a);
  const size = length(way);
  if (size < 1e-6) return [];
  const spans = drawn.flatMap(({ ends, isEndless }): (readonly Stop[])[] => {
    const places = ends.map((name) => pts.get(name)!);
    if (!places.every((place) => isAlong(place, [a, b]))) return [];
    const stops = places.map((place, i) => ({ name: ends[i]!, share: dot(sub(place, a), way) / size ** 2 }));
    return [
      isEndless
        ? [
            { name: from, share: 0 },
            { name: to, share: 1 },
          ]
        : stops.sort((p, q) => p.share - q.share),
    ];
  });
  const gaps: Ends[] = [];
  let reached: Stop = { name: from, share: 0 };
  const last = { name: to, share: 1 };
  for (const [start = last, end = last] of [...spans.sort(([p], [q]) => p!.share - q!.share), [last, last]]) {
    const next = start.share < 1 ? start : last;
    if (next.share > reached.share + SHORT) gaps.push([reached.name, next.name]);
    if (end.share > reached.share) reached = end;
  }
  return gaps;
}

/** In space axes begin in the origin. */
function isOnAxis(ends: Ends, { axes, pts }: CompiledFigure): boolean {
  const places = ends.map((name) => pts.get(name)!);
  return [0, 1, 2].some((axis) =>
    places.every(
      (place) =>
        axes &&
        place.every((part, i) => i === axis || Math.abs(part) < 1e-6) &&
        (axes.dim === 2 || place[axis]! > -1e-6),
    ),
  );
}

interface Drawn {
  readonly ends: Ends;
  readonly isEndless?: boolean;
}

/** The figure with all lines that its statement speaks of: in its own words or, where those are short, in the usual ones. */
export function drawSpokenLines<Figure extends { readonly code: string }>(
  result: Figure,
  problem: string,
): Figure {
  const usual = readTyped(problem);
  const figure = compileFigureCode(result.code);
  const { pts, hidden, is3d, rights } = figure;
  const code = result.code.split("\n");
  // Sides are prolonged in dashes, until the statement speaks of that part, too.
  const prolonged = is3d ? [] : figure.segs.filter(({ st }) => st.dash);
  const dashed = new Map(prolonged.map(({ a, b, line }) => [segmentKey(a, b), line]));
  const goOn = prolonged.filter((part) =>
    figure.segs.some(
      ({ a, b, st, line }) =>
        !st.dash &&
        code[line]!.startsWith("doan") &&
        [part.a, part.b].some((end) => end === a || end === b) &&
        [part.a, part.b].every((end) => isAlong(pts.get(end)!, [pts.get(a)!, pts.get(b)!])),
    ),
  );
  const drawn: Drawn[] = [
    ...[...figure.segs, ...figure.vecs].map(({ a, b }) => ({ ends: [a, b] as const })),
    ...[...figure.lines, ...figure.rays].map(({ a, b }) => ({ ends: [a, b] as const, isEndless: true })),
  ].filter(({ ends }) => !dashed.has(segmentKey(...ends)));
  /** Without a solid nothing but a ball hides a line. */
  const lookOf = (ends: Ends): string => {
    if (!is3d || figure.segs.some(({ fromSolid }) => fromSolid)) return "";
    const isInside = figure.spheres.some(({ o, r }) =>
      ends.every((end) => distance(pts.get(end)!, pts.get(o)!) < 1.001 * r),
    );
    return isInside ? " dut" : " lien";
  };
  const isSeen = (name: string) => pts.has(name) && !hidden.has(name);
  const arms = rights.flatMap(({ names: [a, foot, b] }): Ends[] => [
    [a, foot],
    [foot, b],
  ]);
  const spoken = listSpokenLines(`${usual}\n${readMarks(problem)}`, isSeen);
  for (const ends of [...spoken, ...arms, ...goOn.map(({ a, b }): Ends => [a, b])]) {
    if (!ends.every(isSeen) || isOnAxis(ends, figure)) continue;
    for (const gap of findGaps(ends, drawn, figure)) {
      drawn.push({ ends: gap });
      const line = dashed.get(segmentKey(...gap));
      if (line === undefined) code.push(`doan ${gap.join(" ")}${lookOf(gap)}`);
      else code[line] = code[line]!.replace(" dut", "");
    }
  }
  // An English "incenter" speaks of no circle.
  if (!isEnglish(problem)) code.push(...writeSpokenCircles(result.code, usual));
  return { ...result, code: code.join("\n") };
}
