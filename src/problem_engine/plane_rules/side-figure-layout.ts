/**
 * Squares and triangles that are built outward or inward on the sides of a polygon, or on one side of a line of points.
 *
 * Each new corner is the weighted sum of the side's ends plus a quarter turn of the side. On a polygon it is turned
 * away from the rest of the polygon; on a line all figures stand to the left of the points' order.
 */
import {
  type ConstraintOf,
  type Intent2d,
  makeAddPointIntent,
  makeMarkShapeIntent,
} from "../plane_model/intents";
import { readStatedAngles } from "../plane_phrases/angle-facts";
import { findFirstPolygon } from "../plane_phrases/which-figure";
import { AT, SEGMENT_WORD, TRIANGLE } from "../plane_phrases/words";
import { perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_END, NAME_START, sortedLetters } from "../text/labels";
import { all, cap, first, gap, listOf, named, next, opt, phrase } from "../text/phrase";

interface SideFigure {
  readonly name: string;
  readonly intents: readonly Intent2d[];
}

/** "nửa mặt phẳng bờ AB", "cùng phía đối với AB", "về một phía của AB" */
const BESIDE_LINE = `(?:nửa mặt~phẳng (?:có )?bờ (?:là )?|(?:cùng|khác|một) phía (?:nhau )?${opt("đối với|so với|của|với")})(?:đường~thẳng |đoạn(?: thẳng)? )?[A-Z]{2}${CAPITALS_END}`;
/** "ra phía ngoài", "về bên ngoài", "trên nửa mặt phẳng bờ AB" */
const OUTWARD = phrase`(?:ra|về|[Pp]hía|[Bb]ên|miền) (?:(?:phía|bên) )?ngoài|nửa mặt~phẳng (?:có )?bờ|${BESIDE_LINE}`;
/** "về phía trong", "E nằm trong hình vuông", "trên nửa mặt phẳng bờ BC chứa A" */
const INWARD = phrase`(?:${NAME_START}${CAPITAL("point")} (?:là (?:một )?điểm )?(?:nằm |ở )*)?(?:vào|[Pp]hía|[Bb]ên|miền|nằm|ở) trong|bờ [A-Z]{2},? (?:có )?chứa`;
export const SIDE_PHRASES = [OUTWARD, INWARD];
const OUTSIDE = phrase`ngoài|không chứa`;

/** Whether the sentence of one of the figures turns it inward. It tells their sides all before their names, or all after. */
function isTurnedInward(name: string, names: readonly string[], text: string): boolean {
  if (all(INWARD, text).some(({ point }) => point && name.includes(point))) return true;
  const sentence = text.split(".").find((piece) => piece.includes(name)) ?? "";
  const words = [
    ...all(INWARD, sentence).flatMap(({ at, point }) => (name.includes(point) ? { at, isInward: true } : [])),
    ...all(OUTSIDE, sentence).map(({ at }) => ({ at, isInward: false })),
  ].sort((a, b) => a.at - b.at);
  const place = sentence.indexOf(name);
  const comeAfter = names.some((other) => sentence.slice(0, words[0]?.at).includes(other));
  return (
    (comeAfter ? words.find(({ at }) => at > place) : words.findLast(({ at }) => at < place))?.isInward ??
    false
  );
}

/** The figure with its corners turned away from a hidden point just beyond the side instead. */
function turnInward({ name, intents }: SideFigure): SideFigure {
  const beyond = `${name}_s`;
  return {
    name,
    intents: intents.flatMap((intent) => {
      if (intent.op !== "add-point" || intent.constraint.kind !== "affine") return intent;
      const {
        points: [end = ""],
        awayFrom,
      } = intent.constraint;
      if (!awayFrom) return intent;
      return [
        makeAddPointIntent(beyond, { kind: "affine", points: [end, awayFrom], weights: [1.05, -0.05] }),
        makeAddPointIntent(intent.name, { ...intent.constraint, awayFrom: beyond }),
      ];
    }),
  };
}

/** "khác phía đối với AB": one figure stands on the other side of the line. */
const APART = phrase`(?:khác|hai) (?:phía|nửa mặt~phẳng)`;

const turnAcross = ({ name, intents }: SideFigure): SideFigure => ({
  name,
  intents: intents.map((intent) => {
    if (intent.op !== "add-point" || intent.constraint.kind !== "affine") return intent;
    const { rot: [a = 0, b = 0] = [] } = intent.constraint;
    return makeAddPointIntent(intent.name, { ...intent.constraint, rot: [-a, -b] });
  }),
});

/** What the figures stand on, and where the text about them begins. */
interface Base {
  readonly labels: readonly string[];
  readonly isLine: boolean;
  readonly end: number;
}

const SOME_LINE = phrase`${BESIDE_LINE}`;
const COLLINEAR = phrase`(?:(?:${cap("các")}|${cap("cho")}) )?(?:(?:\d{1,3}|hai|ba|bốn|năm|sáu) )?điểm ${named("points", listOf("[A-Z]", 3))}${CAPITALS_END}${gap(30, ".;")}(?:thẳng~hàng|trên ${opt("cùng")}một đường~thẳng)(?: và ${CAPITAL("middle")} nằm giữa (?:hai điểm )?${CAPITAL("left")}~(?:,|và)~${CAPITAL("right")})?`;

/** "Cho ba điểm A, B, C thẳng hàng và B nằm giữa A và C": the points in their order on the line. */
function parseCollinearPoints(problem: string): { idx: number; pts: string[] } | undefined {
  const found = first(COLLINEAR, problem);
  if (!found) return undefined;
  const points = found.points.match(/[A-Z]/g) ?? [];
  if (new Set(points).size !== points.length) return undefined;
  const ordered = [found.left, found.middle, found.right];
  const tellsOrder = points.length === 3 && ordered.every((point) => points.includes(point));
  return { idx: found.at, pts: tellsOrder ? ordered : points };
}

/** "Cho điểm C nằm giữa hai điểm A và B", "M là trung điểm của AB" */
const BETWEEN = phrase`${CAPITAL("middle")} (?:là (?:một )?điểm )?nằm giữa (?:hai điểm )?${CAPITAL("left")}~(?:,|và)~${CAPITAL("right")}${CAPITALS_END}|${CAPITAL("middle")} là trung~điểm ${opt("của")}${SEGMENT_WORD}${CAPITAL("left")}${CAPITAL("right")}${CAPITALS_END}`;

/** "điểm M thuộc đoạn AB", "Trên đoạn AB lấy điểm M" */
const SEGMENT = `${SEGMENT_WORD}${CAPITAL("left")}${CAPITAL("right")}${CAPITALS_END}` as const;
const ON_SEGMENT = phrase`(?:điểm|,) ${CAPITAL("middle")} [^.A-Z]{0,16}(?:thuộc|trên) (?:${SEGMENT}|${CAPITAL("left")}${CAPITAL("right")}${CAPITALS_END})|${cap("trên")} ${SEGMENT} lấy ${opt("một")}${opt("điểm")}${CAPITAL("middle")}${CAPITALS_END}`;

function findLineOfPoints(problem: string): { idx: number; pts: string[] } | undefined {
  const between = first(BETWEEN, problem) ?? first(ON_SEGMENT, problem);
  return (
    parseCollinearPoints(problem) ??
    (between && { idx: between.at, pts: [between.left, between.middle, between.right] })
  );
}

function findBase(problem: string): Base | undefined {
  const polygon = findFirstPolygon(problem);
  const line = findLineOfPoints(problem);
  if (line && SOME_LINE.test(problem) && (!polygon || line.idx < polygon.at))
    return { labels: line.pts, isLine: true, end: line.idx };
  return polygon && { labels: polygon.labels, isLine: false, end: polygon.end };
}

/** Two corners that a figure can stand on: of a quadrilateral, neighbours only. */
function isSide({ labels, isLine }: Base, p: string, q: string): boolean {
  const [i, j] = [labels.indexOf(p), labels.indexOf(q)];
  if (i < 0 || j < 0 || i === j) return false;
  return isLine || labels.length === 3 || Math.abs(i - j) !== 2;
}

/** The corner over the side p q that `weights` and a quarter turn of the side give. */
function corner(
  { labels, isLine }: Base,
  points: readonly [string, string],
  weights: readonly [number, number],
  rot: readonly [number, number],
): ConstraintOf<"affine"> {
  const constraint = { kind: "affine", points, weights, rot } as const;
  const away = isLine ? undefined : labels.find((label) => !points.includes(label));
  return away ? { ...constraint, awayFrom: away } : constraint;
}

// ---------------------------------------------------------------------------------------------------------------

/** "các hình vuông ABDE và ACFG" */
const SQUARES = phrase`${cap("hình")} vuông ${named("names", listOf("[A-Z]{4}", 1))}${CAPITALS_END}`;

function squareOnSide(base: Base, name: string): SideFigure | undefined {
  const [p = "", q = "", r = "", s = ""] = name;
  if (!isSide(base, p, q) || base.labels.includes(r) || base.labels.includes(s) || r === s) return undefined;
  // A name that runs against the line must not put its square on the other side of it.
  const turn = base.isLine && base.labels.indexOf(p) > base.labels.indexOf(q) ? 1 : -1;
  return {
    name,
    intents: [
      makeAddPointIntent(r, corner(base, [p, q], [0, 1], [turn, -turn])),
      makeAddPointIntent(s, corner(base, [p, q], [1, 0], [turn, -turn])),
      makeMarkShapeIntent("quadrilateral", [p, q, r, s]),
    ],
  };
}

const AT_APEXES =
  `(?:lần~lượt )?(?:tại|ở|đỉnh) ${opt("đỉnh")}${named("apexes", listOf("[A-Z]", 1))}${CAPITALS_END}` as const;
const RIGHT_AT = `vuông cân ${AT_APEXES}` as const;
const NAMES = named("names", `[A-Z]{3}(?:~(?:,|và)~(?:${TRIANGLE} )?[A-Z]{3})*`);
/**
 * "các tam giác đều ABM, ACN", "các tam giác ABM, ACN vuông cân lần lượt tại A, C", "các tam giác vuông cân tại A là ABM và
 * ACN"
 */
const TRIANGLES = phrase`${TRIANGLE} (?:${RIGHT_AT} ${opt("là")})?${named("before", opt("đều"))}${NAMES}${CAPITALS_END}(?: (?:lần~lượt )?(?:${named("after", "đều")}|${RIGHT_AT}))?`;
/** "các tam giác vuông cân ABM và ACN tại A" */
const APEXES_BEHIND = phrase`${TRIANGLE} vuông cân ${NAMES} ${opt("vuông(?: cân)?")}${AT_APEXES}`;
/** "các tam giác vuông cân ABD và ACE với góc BAD = góc CAE = 90°" */
const APEXES_TOLD = phrase`${TRIANGLE} vuông cân ${NAMES}${CAPITALS_END}(?! (?:vuông|${AT}))`;
/** "…, BCN đều", "… và tam giác BCN vuông cân tại B" */
const NEXT_TRIANGLE = phrase`~(?:,|và)~(?:${TRIANGLE} )?${named("names", "[A-Z]{3}")} (?:${named("after", "đều")}|${RIGHT_AT})`;

interface SideTriangle {
  readonly name: string;
  /** Where the right angle is; none in an equilateral triangle. */
  readonly apex?: string;
}

function findSideTriangles(text: string): SideTriangle[] {
  const triangles: SideTriangle[] = [];
  const add = (names: string, apexes: string) => {
    const each = names.match(/[A-Z]{3}/g) ?? [];
    const tops = apexes.match(/[A-Z]/g) ?? [];
    for (const [i, name] of each.entries()) {
      triangles.push({ name, apex: tops.length === each.length ? tops[i] : tops[0] });
    }
  };
  for (const { names, before, after, apexes, end } of all(TRIANGLES, text)) {
    if (!before && !after && !apexes) continue;
    add(names, apexes);
    let more = next(NEXT_TRIANGLE, text, end);
    while (more) {
      add(more.names, more.apexes);
      more = next(NEXT_TRIANGLE, text, more.end);
    }
  }
  for (const { names, apexes } of all(APEXES_BEHIND, text)) add(names, apexes);
  const rightAngles = readStatedAngles(text).filter(({ size }) => size === 90);
  for (const { names } of all(APEXES_TOLD, text))
    for (const name of names.match(/[A-Z]{3}/g) ?? []) {
      const angle = rightAngles.find((other) => sortedLetters(other.name) === sortedLetters(name));
      if (angle) triangles.push({ name, apex: angle.name.charAt(1) });
    }
  return triangles.filter(({ name }, i) => triangles.findIndex((other) => other.name === name) === i);
}

const HALF_SQRT3 = Math.sqrt(3) / 2;

function triangleOnSide(base: Base, { name, apex }: SideTriangle): SideFigure | undefined {
  const [top = "", another] = [...name].filter((letter) => !base.labels.includes(letter));
  const ends = base.isLine ? base.labels.filter((label) => name.includes(label)) : [...name.replace(top, "")];
  const [u = "", v = ""] = ends;
  if (!top || another || !isSide(base, u, v)) return undefined;
  const places = new Map<string | undefined, ConstraintOf<"affine">>([
    [undefined, corner(base, [u, v], [0.5, 0.5], [-HALF_SQRT3, HALF_SQRT3])],
    [u, corner(base, [u, v], [1, 0], [-1, 1])],
    [v, corner(base, [v, u], [1, 0], [1, -1])],
    [top, corner(base, [u, v], [0.5, 0.5], [-0.5, 0.5])],
  ]);
  const place = places.get(apex);
  return (
    place && { name, intents: [makeAddPointIntent(top, place), makeMarkShapeIntent("triangle", [...name])] }
  );
}

export const buildFiguresOnSides = perProblem((problem): SideFigure[] => {
  const base = SIDE_PHRASES.some((form) => form.test(problem)) ? findBase(problem) : undefined;
  if (!base) return [];
  const text = problem.slice(base.end);
  const squares = new Set(all(SQUARES, text).flatMap(({ names }) => names.match(/[A-Z]{4}/g) ?? []));
  const figures = [
    ...[...squares].map((name) => squareOnSide(base, name)),
    ...findSideTriangles(text).map((triangle) => triangleOnSide(base, triangle)),
  ].filter((figure) => figure !== undefined);
  const names = figures.map(({ name }) => name);
  if (base.isLine && figures.length === 2 && APART.test(text)) {
    const [one, other] = figures.toSorted((a, b) => text.indexOf(a.name) - text.indexOf(b.name));
    return [one!, turnAcross(other!)];
  }
  return figures.flatMap((figure) => {
    if (isTurnedInward(figure.name, names, problem)) return turnInward(figure);
    return OUTWARD.test(problem) ? figure : [];
  });
});

/** The figures that the rule `figuresOnSides` draws; other rules leave them to it. */
export const collectSideFigureNames = perProblem(
  (problem): ReadonlySet<string> => new Set(buildFiguresOnSides(problem).map(({ name }) => name)),
);
