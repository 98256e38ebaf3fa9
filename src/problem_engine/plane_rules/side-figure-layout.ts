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
import { findFirstPolygon } from "../plane_phrases/which-figure";
import { TRIANGLE } from "../plane_phrases/words";
import { perProblem } from "../text/clause";
import { CAPITAL, CAPITALS_END, NAME_START } from "../text/labels";
import { all, cap, listOf, named, opt, phrase } from "../text/phrase";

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

/** Of the polygon that the figures stand on. */
type Corners = readonly string[];

/** Two corners that a figure can stand on: of a quadrilateral, neighbours only. */
function isSide(labels: Corners, p: string, q: string): boolean {
  const [i, j] = [labels.indexOf(p), labels.indexOf(q)];
  if (i < 0 || j < 0 || i === j) return false;
  return labels.length === 3 || Math.abs(i - j) !== 2;
}

/** The corner over the side p q that `weights` and a quarter turn of the side give. */
function corner(
  labels: Corners,
  points: readonly [string, string],
  weights: readonly [number, number],
  rot: readonly [number, number],
): ConstraintOf<"affine"> {
  const constraint = { kind: "affine", points, weights, rot } as const;
  const away = labels.find((label) => !points.includes(label));
  return away ? { ...constraint, awayFrom: away } : constraint;
}

// ---------------------------------------------------------------------------------------------------------------

/** "các hình vuông ABDE và ACFG" */
const SQUARES = phrase`${cap("hình")} vuông ${named("names", listOf("[A-Z]{4}", 1))}${CAPITALS_END}`;

function squareOnSide(base: Corners, name: string): SideFigure | undefined {
  const [p = "", q = "", r = "", s = ""] = name;
  if (!isSide(base, p, q) || base.includes(r) || base.includes(s) || r === s) return undefined;
  return {
    name,
    intents: [
      makeAddPointIntent(r, corner(base, [p, q], [0, 1], [-1, 1])),
      makeAddPointIntent(s, corner(base, [p, q], [1, 0], [-1, 1])),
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
  for (const { names, before, after, apexes } of all(TRIANGLES, text)) {
    if (!before && !after && !apexes) continue;
    add(names, apexes);
  }
  for (const { names, apexes } of all(APEXES_BEHIND, text)) add(names, apexes);
  return triangles.filter(({ name }, i) => triangles.findIndex((other) => other.name === name) === i);
}

const HALF_SQRT3 = Math.sqrt(3) / 2;

function triangleOnSide(base: Corners, { name, apex }: SideTriangle): SideFigure | undefined {
  const [top = "", another] = [...name].filter((letter) => !base.includes(letter));
  const [u = "", v = ""] = name.replace(top, "");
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
  const base = SIDE_PHRASES.some((form) => form.test(problem)) ? findFirstPolygon(problem) : undefined;
  if (!base) return [];
  const text = problem.slice(base.end);
  const squares = new Set(all(SQUARES, text).flatMap(({ names }) => names.match(/[A-Z]{4}/g) ?? []));
  const figures = [
    ...[...squares].map((name) => squareOnSide(base.labels, name)),
    ...findSideTriangles(text).map((triangle) => triangleOnSide(base.labels, triangle)),
  ].filter((figure) => figure !== undefined);
  const names = figures.map(({ name }) => name);
  return figures.flatMap((figure) => {
    if (isTurnedInward(figure.name, names, problem)) return turnInward(figure);
    return OUTWARD.test(problem) ? figure : [];
  });
});

/** The figures that the rule `figuresOnSides` draws; other rules leave them to it. */
export const collectSideFigureNames = perProblem(
  (problem): ReadonlySet<string> => new Set(buildFiguresOnSides(problem).map(({ name }) => name)),
);
