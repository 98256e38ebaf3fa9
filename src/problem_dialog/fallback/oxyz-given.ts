/** What a statement about coordinate space gives: points, planes, lines and spheres, by their equations or in words. */
import { add, distance, length, type Point3, scale, sub } from "../../figure/vector";
import {
  differenceOf,
  type Equation,
  parametersFrom,
  readEquations,
} from "../../problem_engine/coordinates/equations";
import { type Polynomial, readNumber } from "../../problem_engine/coordinates/polynomial";
import { parseCoordinateTriple } from "../../problem_engine/plane_model/figure-text";
import { all, first, named, phrase } from "../../problem_engine/text/phrase";
import {
  CENTER_WORD,
  END,
  inSentence,
  LABEL,
  namesIn,
  pt,
  run,
  START,
  say,
  VALUE,
  WITHIN,
} from "../../problem_engine/text/say";
import { type FigureRecord, type Plane, planeFrom3Pts, planeThrough } from "./figure";
import { completeParallelogram } from "./named-points";

/**
 * With the `n` and `d` that planeOf fills in, the plane is the set of points where n·(x, y, z) + d
 * = 0. So "x = 2" is held as n = (1, 0, 0), d = -2.
 */
export interface NamedPlane extends Plane {
  /** With its brackets: "(P)". */
  readonly name: string;
}

/**
 * The points base + t·dir for any number t. A line that the text gives in words has an empty
 * label.
 */
export interface SpaceLine {
  readonly label: string;
  readonly base: Point3;
  /** Of any length. */
  readonly dir: Point3;
}

/**
 * The state that the functions below share: they read `text` and `prose` and fill the figure, the
 * lists and the two sets in place. Order matters. The functions that read planes, lines and
 * spheres from words do nothing once their list has an entry, so addFormulas has to run before
 * them for an equation to win over a description.
 */
export interface OxyzProblem {
  readonly text: string;
  /** The text without its coordinates and equations. */
  readonly prose: string;
  readonly fig: FigureRecord;
  readonly planes: NamedPlane[];
  readonly lines: SpaceLine[];
  /** `name` is the centre's. */
  readonly spheres: { readonly name: string; readonly center: Point3; readonly r: number }[];
  /** Points with guide lines to the axes. */
  readonly guided: Set<string>;
  /** Points whose names show their coordinates. */
  readonly labelled: Set<string>;
}

// ---------------------------------------------------------------------------------------------------------------
// Points and equations

const TRIPLE = "[-\\d.,/√]+~[;,]~[-\\d.,/√]+~[;,]~[-\\d.,/√]+";
// "A(1; 2; 3)", "A = (1, 2, 3)"
const GIVEN_POINT = phrase`${START}${named("name", LABEL)}~=?~\(~${named("place", TRIPLE)}~\)`;

/**
 * A point is skipped when its triple cannot be parsed or the figure does not take it. A point at
 * the origin, such as B(0;0;0), is still placed but gets neither guide lines nor a coordinate
 * label.
 */
export function placeGivenPoints({ text, fig, guided, labelled }: OxyzProblem): void {
  for (const { name, place } of all(GIVEN_POINT, text)) {
    const coordinates = parseCoordinateTriple(place);
    if (!coordinates || !fig.ensurePt(name, coordinates)) continue;
    if (name === "O" || length(coordinates) < 1e-6) continue;
    guided.add(name);
    labelled.add(name);
  }
}

/**
 * Tries each equation as a line first, then as a sphere, then as a plane. The last two exclude
 * each other, because a sphere needs squares and planeOf refuses any term but x, y, z and the
 * constant.
 */
export function addFormulas(problem: OxyzProblem): void {
  const { planes, lines } = problem;
  const equations = readEquations(problem.text);
  // Planes without a label wait here and count only if no labelled plane turns up. They need all
  // three letters, so that "z = 3" inside the parametric form of a line does not become a plane of
  // its own.
  const unnamed: NamedPlane[] = [];
  for (const [i, equation] of equations.entries()) {
    // A parametric line spans several equations, so it is looked for from the place of its first
    // one. The loop still visits its other equations afterwards.
    const line = canonicalLine(equation) ?? parametricLine(equations, i);
    if (line) lines.push(line);
    const sum = line ? undefined : differenceOf(equation);
    if (!sum) continue;
    const ball = sphereOf(sum);
    if (ball) addSphere(problem, ball.center, ball.r);
    const plane = planeOf(sum, equation);
    if (plane && equation.label) planes.push({ ...plane, name: `(${equation.label})` });
    else if (plane?.n.every((factor) => factor !== 0)) unnamed.push({ ...plane, name: "(P)" });
  }
  if (planes.length === 0) planes.push(...unnamed);
}

const LETTERS = ["x", "y", "z"] as const;
/**
 * A term that the sum lacks counts as 0, so the result has one number for each key, in the order
 * of the keys.
 */
const factorsOf = (sum: Polynomial, keys: readonly string[]) => keys.map((key) => sum.get(key) ?? 0);
/**
 * True when nothing but a constant and the given keys is left. Terms with factor 0 are ignored,
 * and a factor that is not finite refuses the whole sum.
 */
const holdsOnly = (sum: Polynomial, keys: readonly string[]) =>
  [...sum].every(
    ([key, factor]) => Number.isFinite(factor) && (factor === 0 || key === "" || keys.includes(key)),
  );

/** "(x-1)/2 = (y+1)/(-1) = z/3" */
function canonicalLine({ label, sides }: Equation): SpaceLine | undefined {
  const coordinates = LETTERS.flatMap((letter, i) => {
    const side = sides[i];
    const slope = side?.get(letter) ?? 0;
    // A side that lacks its letter, or holds another one, gives no entry. The entries after it
    // then move up, lineOf finds no third one, and the equation is not a line.
    if (!side || slope === 0 || !holdsOnly(side, [letter])) return [];
    // Solves slope·x + c = t for the letter. For "(y+1)/(-1)" the slope and the constant are both
    // -1, which gives start -1 and step -1, that is y = -1 - t.
    return [{ start: -(side.get("") ?? 0) / slope, step: 1 / slope }];
  });
  return sides.length === 3 ? lineOf(coordinates, label) : undefined;
}

/** "x = 1 + 2t; y = 2 - t; z = 3" */
const parametricLine = (equations: readonly Equation[], from: number): SpaceLine | undefined =>
  lineOf(parametersFrom(equations, from, "xyz") ?? [], equations[from]?.label ?? "");

/**
 * Takes the start and step of x, y and z in this order. A missing coordinate, or a direction of no
 * length, means that there is no line.
 */
function lineOf([x, y, z]: readonly { start: number; step: number }[], label: string): SpaceLine | undefined {
  if (!x || !y || !z) return undefined;
  const dir: Point3 = [x.step, y.step, z.step];
  return length(dir) > 1e-9 ? { label, base: [x.start, y.start, z.start], dir } : undefined;
}

/**
 * Two or three letters always make a plane. A single letter needs the bare form "x = 2", with one
 * term on each side and the factor 1.
 */
function planeOf(sum: Polynomial, { sides: [left, right] }: Equation): Plane | undefined {
  if (!holdsOnly(sum, LETTERS)) return undefined;
  const n = factorsOf(sum, LETTERS) as [number, number, number];
  const letters = n.filter((factor) => factor !== 0).length;
  // "2x = 4" is an equation to solve, "x = 2" a plane.
  const isCoordinate = left?.size === 1 && right?.size === 1 && right.has("") && n.includes(1);
  return letters > 1 || (letters === 1 && isCoordinate) ? { n, d: sum.get("") ?? 0 } : undefined;
}

/** No sphere is drawn smaller than this. */
const SMALLEST_RADIUS = 0.5;

/**
 * Divides by the common factor of the squares, so "2x^2 + 2y^2 + 2z^2 = 8" works too. With x^2 +
 * y^2 + z^2 - 2x + 4y - 6z - 2 = 0 the centre is (1, -2, 3), the squared radius 14 + 2 = 16 and r
 * = 4.
 */
function sphereOf(sum: Polynomial): { center: Point3; r: number } | undefined {
  const [xx = 0, yy, zz] = factorsOf(sum, ["xx", "yy", "zz"]);
  // The three squares need equal factors, and a mixed term such as xy is refused by holdsOnly.
  const isRound = xx !== 0 && xx === yy && xx === zz && holdsOnly(sum, [...LETTERS, "xx", "yy", "zz"]);
  if (!isRound) return undefined;
  const center = scale(factorsOf(sum, LETTERS) as [number, number, number], -0.5 / xx);
  // A negative value, for an equation that no point fulfils, is raised to 0 below and so ends at
  // the smallest radius.
  const square = length(center) ** 2 - (sum.get("") ?? 0) / xx;
  return { center, r: Math.max(SMALLEST_RADIUS, Math.sqrt(Math.max(0, square))) };
}

/** The centres are called I, I2, I3, …; a first one beside a given I is I1. */
function addSphere({ fig, spheres, labelled }: OxyzProblem, center: Point3, r: number, as = ""): void {
  const name = fig.placeAs(center, as, spheres.length === 0 ? "I" : "", `I${spheres.length + 1}`);
  // Without a name the sphere is left out of the list as well as the drawing, so the length of the
  // list stays right for numbering the next one.
  if (!name) return;
  spheres.push({ name, center, r });
  fig.draw("cau", [name], [r], "dut");
  labelled.add(name);
}

const CENTER = say`${CENTER_WORD} (?:tại )?(?:điểm )?${pt("I")}`;
const RADIUS = say`bán kính (?:là |bằng )?(?:[Rr] = )?${named("r", VALUE)}`;
const SPHERE = say`mặt cầu|vùng phủ sóng|vùng cấm`;
const ON_SPHERE = say`tâm ${LABEL} ?,? (?:và )?(?:đi )?qua (?:điểm )?${pt("X")}`;
/**
 * Stands in when the text gives neither a radius nor a point on the sphere.
 */
const USUAL_RADIUS = 3;

/** "mặt cầu tâm I bán kính 3" */
export function addDescribedSphere(problem: OxyzProblem): void {
  const { prose, fig, spheres } = problem;
  const name = first(CENTER, prose)?.I ?? "";
  const [center] = fig.at(name) ?? [];
  // A sphere from an equation wins, and the centre must already have a place in the figure.
  if (spheres.length > 0 || !center || !SPHERE.test(prose)) return;
  const radius = first(RADIUS, prose);
  const [through] = fig.at(first(ON_SPHERE, prose)?.X ?? "") ?? [];
  // A stated radius goes before a point that the sphere passes through. "bán kính R = 2" gives 2,
  // and a radius that is zero or unreadable fails the test below.
  const r = radius ? readNumber(radius.r) : through ? distance(center, through) : USUAL_RADIUS;
  if (r > 0) addSphere(problem, center, r, name);
}

// ---------------------------------------------------------------------------------------------------------------
// Solids on the axes

const ON_AXES = say`(?:gắn|chọn)[^.;]{0,20}? hệ (?:trục|tọa độ|toạ độ)`;
/**
 * The guards on both sides keep longer names such as S.ABCDE or S.ABCD' from matching.
 */
const S_ABCD = phrase`(?<![\p{L}\d])S\.ABCD(?![\p{L}\d'])`;
/** The apex does not stand above A. */
const OTHER_APEX = say`chóp (?:tứ giác )?đều|S[B-O] (?:vuông góc|⊥) (?:với )?(?:mặt phẳng |mp )?(?:đáy|\()`;

/** "Cho hình chóp S.ABCD … chọn hệ trục tọa độ": SA upright on a square. */
export function attachPyramid({ prose, fig }: OxyzProblem): void {
  // The sample pyramid must not replace a given S, and its apex above A would contradict a text
  // that calls the pyramid regular or sets another edge upright.
  if (fig.has("S") || !ON_AXES.test(prose) || !S_ABCD.test(prose) || OTHER_APEX.test(prose)) return;
  const corners: readonly [string, Point3][] = [
    ["A", [0, 0, 0]],
    ["B", [3, 0, 0]],
    ["D", [0, 3, 0]],
    ["C", [3, 3, 0]],
    ["S", [0, 0, 3.2]],
  ];
  for (const [name, place] of corners) fig.ensurePt(name, place);
  fig.addLoop(["A", "B", "C", "D"]);
  for (const corner of "ABCD") fig.addSeg("S", corner);
  // Each pair is split into its two letters, which gives the right angles SAB, SAD and BAD at A,
  // where the three edges along the axes meet.
  for (const [a, b] of ["SB", "SD", "BD"]) fig.addRight(a ?? "", "A", b ?? "");
}

const BOX = say`(?:hình hộp|lập phương)${WITHIN}OABC`;
const BOX_CENTER = say`${CENTER_WORD} ${pt("I")}`;

/** OABC.O'A'B'C' with its corner O at the origin. */
export function completeBox({ prose, fig }: OxyzProblem): void {
  const [a] = fig.at("A") ?? [];
  if (!a || fig.has("B") || !BOX.test(prose)) return;
  // The length of OA sets the scale for corners that the text does not place. With A at the origin
  // that length is 0, and 2 is taken.
  const side = length(a) || 2;
  const [c] = fig.at("C") ?? [[0, side, 0] as const];
  const [top] = fig.at("O'") ?? [[0, 0, side] as const];
  // O is the zero vector, so the opposite corner of the base is the plain sum. From A(2; 0; 0)
  // alone follow C(0, 2, 0), O'(0, 0, 2), B(2, 2, 0) and B'(2, 2, 2).
  const b = add(a, c);
  fig.placeNew("C", c);
  fig.placeNew("B", b);
  fig.placeNew("O'", top);
  for (const [name, place] of [
    ["A'", a],
    ["B'", b],
    ["C'", c],
  ] as const)
    fig.placeNew(name, add(place, top));
  fig.addLoop(["O", "A", "B", "C"]);
  fig.addLoop(["O'", "A'", "B'", "C'"]);
  for (const corner of "OABC") fig.addSeg(corner, `${corner}'`);
  const center = first(BOX_CENTER, prose)?.I;
  // The centre is the middle of the diagonal OB', here (1, 1, 1). The diagonal is drawn when the
  // text names the centre and the figure takes it.
  if (center && fig.placeAs(scale(add(b, top), 0.5), center)) fig.addSeg("O", "B'", "do", "dut");
}

const PARALLELOGRAM = say`${run("corners", 4)} (?:là )?hình bình hành|hình bình hành ${run("corners", 4)}`;

export function drawParallelogram({ prose, fig }: OxyzProblem): void {
  const corners = namesIn(first(PARALLELOGRAM, prose)?.corners ?? "");
  completeParallelogram(fig, corners);
  // Checked after the completion, which may have supplied a missing corner.
  if (fig.has(...corners)) fig.addLoop(corners);
}

const SOLID = phrase`(?<![\p{L}\d])${named("apex", "[A-Z]")}\.${run("base", 3, 4)}`;
const PYRAMID = say`chóp`;
const TRIANGLE = say`tam giác ABC|tứ diện|mặt phẳng \(P\) đi qua A|cắt Ox`;
/**
 * Matched against `text`, because `prose` has lost the coordinates that this pattern looks for.
 */
const THREE_GIVEN = phrase`A~=?~\([^.]{0,80}?B~=?~\([^.]{0,80}?C~=?~\(`;
const WITH_ORIGIN = say`tứ diện OABC`;

/** The edges of the solid or triangle that the text speaks of. */
export function drawOutline({ text, prose, fig }: OxyzProblem): void {
  // Three cases in order: a solid named like "S.ABC" whose corners all have places, then a pyramid
  // on the points S, A, B, C and D, then the triangle ABC.
  const { apex = "", base = "" } = first(SOLID, prose) ?? {};
  const corners = namesIn(base);
  if (apex && fig.has(apex, ...corners)) drawPyramid(fig, apex, corners);
  else if (fig.has("S", "A", "B", "C", "D") && PYRAMID.test(prose)) {
    drawPyramid(fig, "S", ["A", "B", "C", "D"]);
    fig.addSeg("S", "I", "dut");
  } else if (fig.has("A", "B", "C") && (TRIANGLE.test(prose) || THREE_GIVEN.test(text))) {
    fig.addLoop(["A", "B", "C"]);
    // With the loop ABC these three edges complete the six of the tetrahedron.
    if (WITH_ORIGIN.test(prose)) for (const corner of "ABC") fig.addSeg("O", corner);
  }
}

function drawPyramid(fig: FigureRecord, apex: string, base: readonly string[]): void {
  for (const corner of base) fig.addSeg(apex, corner);
  fig.addLoop(base);
}

// ---------------------------------------------------------------------------------------------------------------
// Planes and lines in words

// "có vectơ chỉ phương u = (1; 2; 3)"
const DIRECTION = say`chỉ phương (?:là )?(?:vectơ |vec )?(?:\p{L}\d? )?=? \(${named("dir", TRIPLE)}\)`;
const THROUGH = say`(?:đi )?(?:qua|từ) (?:điểm )?${pt("X")}`;

/** "đi qua A và có vectơ chỉ phương u = (1; 2; 3)" */
export function addDescribedLine({ prose, fig, lines }: OxyzProblem): void {
  const dir = parseCoordinateTriple(first(DIRECTION, prose)?.dir ?? "");
  // The starting point is looked up only if a direction was read.
  const base = dir && startOf(fig, prose);
  if (lines.length === 0 && base && length(dir) > 0) lines.push({ label: "", base, dir });
}

/** The point that the text goes through, else A. */
function startOf(fig: FigureRecord, prose: string): Point3 | undefined {
  // Names without a place are passed over, so the first one that the figure knows is taken.
  const told = [...all(THROUGH, prose)].find(({ X }) => fig.has(X))?.X;
  return fig.at(told ?? "A")?.[0];
}

const [CUTS, OX, OY, OZ] = [say`cắt`, phrase`Ox`, phrase`Oy`, phrase`Oz`];
const AT_THREE = say`tại (?:các |ba |3 )?(?:điểm )?${pt("X")} ?[,;] ${pt("Y")} ?(?:,|;|và) ${pt("Z")}`;

/** Where a plane meets the axes x, y and z; nothing where it runs beside them. */
function intercepts({ n, d }: Plane): (Point3 | undefined)[] {
  // On an axis the other two coordinates are 0, which leaves factor·x + d = 0. For x + y + z - 3 =
  // 0 each value is 3, and 2x + 3y - 6 = 0 gives 3, 2 and nothing for z.
  return n.map((factor, axis) => {
    const place: [number, number, number] = [0, 0, 0];
    // For a factor of 0 this is not a finite number, but the check below then drops the place.
    place[axis] = -d / factor;
    return Math.abs(factor) > 1e-6 ? place : undefined;
  });
}

/** "(P) cắt Ox, Oy, Oz lần lượt tại A, B, C" */
export function placeIntercepts({ prose, fig, planes: [plane] }: OxyzProblem): void {
  if (!plane || !inSentence(prose, [CUTS, OX, OY], OZ)) return;
  // The names belong to the axes x, y and z in this order, and A, B, C serve when the text names
  // none.
  const { X = "A", Y = "B", Z = "C" } = first(AT_THREE, prose) ?? {};
  for (const [i, place] of intercepts(plane).entries()) fig.placeNew([X, Y, Z][i] ?? "", place);
}

// "(P) cắt trục Ox tại M", "giao điểm M của (P) với trục Oz"
const ON_AXIS = say`cắt (?:trục )?${named("axis", "O[xyz]")} tại (?:điểm )?${pt("X")}|giao điểm ${pt("X")} (?:của )?(?:mặt phẳng )?(?:\([^()]{1,3}\) )?(?:với|và) (?:trục )?${named("axis", "O[xyz]")}`;

export function placeOnAxis({ prose, fig, planes: [plane] }: OxyzProblem): void {
  if (!plane) return;
  // The second letter of "Ox", "Oy" or "Oz" gives the index of the intercept. As above, the first
  // plane of the list is the one meant.
  for (const { X, axis } of all(ON_AXIS, prose))
    fig.placeNew(X, intercepts(plane)["xyz".indexOf(axis.charAt(1))]);
}

const THREE_POINTS = say`mặt phẳng${WITHIN}(?:đi )?qua (?:ba |3 |các )?(?:điểm )?${pt("X")} ?, ${pt("Y")} ?(?:,|và) ${pt("Z")}`;
const PLANE_NAME = phrase`\(${named("name", "[A-Zα-ω]")}\)~(?:đi )?qua`;

/** "mặt phẳng (Q) đi qua A, B, C" */
export function addPlaneThroughPoints({ prose, fig, planes }: OxyzProblem): void {
  const told = planes.length === 0 ? first(THREE_POINTS, prose) : undefined;
  // Nothing is added unless all three points have places.
  const corners = told && fig.at(told.X, told.Y, told.Z);
  const plane = corners && planeFrom3Pts(...corners);
  if (plane) planes.push({ ...plane, name: `(${first(PLANE_NAME, prose)?.name ?? "P"})` });
}

const PLANE_WORD = say`mặt phẳng|mp`;
const ACROSS_LINE = say`(?:vuông góc|⊥) (?:với )?(?:đường thẳng |\(?d\d?'?\)?${END}|\(?Δ\)?${END})`;

/** "mặt phẳng (P) đi qua A và vuông góc với d" */
export function addPlaneAcrossLine({ prose, fig, planes, lines: [line] }: OxyzProblem): void {
  const isTold = inSentence(prose, [PLANE_WORD], ACROSS_LINE);
  const through = startOf(fig, prose);
  // The direction of the first line serves as the normal of the plane.
  if (planes.length === 0 && line && isTold && through)
    planes.push({ ...planeThrough(through, line.dir), name: "(P)" });
}

const TOUCHES = say`tiếp xúc|tiếp diện`;
const TOUCH_POINT = say`tại (?:tiếp điểm |điểm )?${pt("T")}`;

/** "mặt phẳng (P) tiếp xúc với (S) tại T" */
export function addTangentPlane({ prose, fig, planes, spheres: [ball] }: OxyzProblem): void {
  const told = inSentence(prose, [TOUCHES], TOUCH_POINT)?.T;
  // If the point named in the text has no place, M is tried instead. A sentence that names no
  // touching point gives no plane.
  const touch = told && fig.has(told) ? told : "M";
  const [place] = fig.at(touch) ?? [];
  if (planes.length > 0 || !ball || !told || !place) return;
  // Only a point of the sphere has a tangent plane.
  if (Math.abs(distance(place, ball.center) - ball.r) > 0.02 * ball.r) return;
  // The radius to the touching point is the normal of the tangent plane.
  planes.push({ ...planeThrough(place, sub(place, ball.center)), name: "(P)" });
  fig.addSeg(ball.name, touch, "do");
  // P_3 is not placed here. It is the name that a corner of the plane (P) has in the drawings, so
  // it goes with the name given to the plane above.
  fig.addRight(ball.name, touch, "P_3");
}
