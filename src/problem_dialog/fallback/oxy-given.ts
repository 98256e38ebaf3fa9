/**
 * What a statement about the coordinate plane gives: points, circles, conics and lines, by coordinates and equations
 * or in words.
 */
import { add, distance, length, midpoint, type Point3, scale } from "../../figure/vector";
import { parseCoordinateNumber } from "../../problem_engine/plane_model/figure-text";
import { parseLinearTerms } from "../../problem_engine/space_scene/oxyz-reader";
import { all, first, named, phrase } from "../../problem_engine/text/phrase";
import { at, circumcenter2D, type FigureRecord } from "./figure";
import {
  type Circle,
  type Curve,
  circleAt,
  cut,
  distanceTo,
  type Line,
  lineAlong,
  readCircles,
  readLines,
} from "./oxy-equations";
import { END, hasPtToken, LABEL, number, pair, pt, START, said, say } from "./phrases";

export interface OxyProblem {
  readonly text: string;
  /** The text without the coordinates behind the names, so that a phrase runs through "M(1; 2)". */
  readonly prose: string;
  readonly fig: FigureRecord;
  readonly circles: { readonly name: string; readonly circle: Circle }[];
  readonly lines: Line[];
  /** The ellipse and the parabola. */
  readonly conics: Curve[];
}

// ---------------------------------------------------------------------------------------------------------------
// Points

const VALUE = "[-\\d.,/]+";
// "A(1; 2)", "B = (-1, 3/2)"
const GIVEN_POINT = phrase`${START}${named("name", LABEL)}~=?~\(~${named("x", VALUE)}~[;,]~${named("y", VALUE)}~\)`;

export const withoutCoordinates = (text: string): string =>
  all(GIVEN_POINT, text).reduceRight(
    (prose, { at, end, name }) => prose.slice(0, at) + name + prose.slice(end),
    text,
  );

export function placeGivenPoints({ text, fig }: OxyProblem): void {
  for (const { name, x, y } of all(GIVEN_POINT, text)) {
    fig.ensurePt(name, at(parseCoordinateNumber(x), parseCoordinateNumber(y)));
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Circles

const CENTER = say`tâm (?:là )?${pt("I")}`;

/** The centres are called I, I2, I3, … A name that the text gives to another place gets a digit. */
export function addCircles(problem: OxyProblem): void {
  const told = first(CENTER, problem.prose)?.I ?? "I";
  for (const [i, circle] of readCircles(problem.text).entries()) {
    addCircle(problem, circle, i === 0 ? [told, "I", "I1"] : [`I${i + 1}`]);
  }
}

function addCircle({ fig, circles }: OxyProblem, circle: Circle, names: readonly string[]): void {
  const name = names.find((candidate) => {
    const [known] = fig.at(candidate) ?? [];
    return !known || distance(known, circle.center) < 1e-6;
  });
  if (!name) return;
  fig.ensurePt(name, circle.center);
  fig.draw("tron", [name], [circle.r]);
  circles.push({ name, circle });
}

// "tâm I bán kính R = 3", "tâm I và đi qua A", "tâm I tiếp xúc với đường thẳng d", "đường tròn (I; 3)"
const CENTER_AND_RADIUS = say`tâm ${pt("I")} ?,? (?:và )?(?:có )?bán kính (?:là |bằng )?(?:R = )?${number("r")}`;
const NAMED_BY_RADIUS = say`đường tròn \(${pt("I")}[;,] (?:R = )?${number("r")} (?:cm )?\)`;
const CENTER_AND_POINT = say`tâm ${pt("I")} ?,? (?:và )?(?:đi )?qua (?:điểm |gốc (?:tọa|toạ) độ )?${pt("A")}`;
const CENTER_AND_TANGENT = say`tâm ${pt("I")} ?,? (?:và )?tiếp xúc (?:với )?`;
// "đường tròn đường kính AB", "đường tròn ngoại tiếp tam giác ABC"
const ON_DIAMETER = say`đường tròn (?:\([A-Z]\) )?(?:có |nhận )?(?:đường kính )${pair("A", "B")}`;
const AROUND_TRIANGLE = say`(?:ngoại tiếp tam giác |đường tròn (?:\([A-Z]\) )?(?:đi )?qua (?:ba |3 )?điểm )${named("A", LABEL)}(?:, |)${named("B", LABEL)}(?:,? và |, |)${pt("C")}`;

/** The circle of a statement that describes it without an equation. */
export function addDescribedCircle(problem: OxyProblem): void {
  const circle = problem.circles.length === 0 ? describedCircle(problem) : undefined;
  if (!circle || !(circle.r > 0)) return;
  const here = [...problem.fig.pts].flatMap(([name, p]) => (distance(p, circle.center) < 1e-6 ? [name] : []));
  addCircle(problem, circle, [...here, first(CENTER, problem.prose)?.I ?? "I", "I", "I1"]);
}

function describedCircle({ prose, fig, lines }: OxyProblem): Circle | undefined {
  const radius = first(CENTER_AND_RADIUS, prose) ?? first(NAMED_BY_RADIUS, prose);
  const [center] = fig.at(radius?.I ?? "") ?? [];
  if (radius && center) return circleAt(center, parseCoordinateNumber(radius.r));
  const { I = "", A = "" } = first(CENTER_AND_POINT, prose) ?? {};
  const spoke = fig.at(I, A);
  if (spoke) return circleAt(spoke[0], distance(...spoke));
  const [touching] = fig.at(first(CENTER_AND_TANGENT, prose)?.I ?? "") ?? [];
  if (touching && lines[0]) return circleAt(touching, distanceTo(touching, lines[0]));
  const diameter = first(ON_DIAMETER, prose);
  const ends = diameter && fig.at(diameter.A, diameter.B);
  if (ends) return circleAt(midpoint(...ends), distance(...ends) / 2);
  const triangle = first(AROUND_TRIANGLE, prose);
  const corners = triangle && fig.at(triangle.A, triangle.B, triangle.C);
  const middle = corners && circumcenter2D(...corners);
  return middle && circleAt(middle, distance(middle, corners[0]));
}

// ---------------------------------------------------------------------------------------------------------------
// Conics

const NUMBER = "\\d+(?:[.,]\\d+)?";
// "x^2/9 + y^2/4 = 1", "x^2/4 + y^2 = 1"
const ELLIPSE = say`(?<![\p{L}\d.,/])x \^ 2 (?:/ ${named("p", NUMBER)})? \+ y \^ 2 (?:/ ${named("q", NUMBER)})? = 1(?![.,]?\d|/)`;
// "4x^2 + 9y^2 = 36"
const ELLIPSE_WHOLE = say`(?<![\p{L}\d.,/])${named("m", "\\d*")}x \^ 2 \+ ${named("n", "\\d*")}y \^ 2 = ${named("v", "\\d+")}(?![.,]?\d|/)`;

export function addEllipse(problem: OxyProblem): void {
  const { text, fig, conics } = problem;
  const [p, q] = ellipseSquares(text);
  if (!(p > 0 && q > 0) || p === q) return;
  const [a, b] = [Math.sqrt(p), Math.sqrt(q)];
  const c = Math.sqrt(Math.max(0.01, Math.abs(p - q)));
  const focus = a > b ? at(c, 0) : at(0, c);
  fig.draw("elip", ["O"], [a, b], "xanh");
  const ends: [string, Point3][] = [
    ["A1", at(-a, 0)],
    ["A2", at(a, 0)],
    ["B1", at(0, -b)],
    ["B2", at(0, b)],
    ["F1", scale(focus, -1)],
    ["F2", focus],
  ];
  for (const [name, place] of ends) fig.placeNew(name, place);
  conics.push({ x2: 1 / p, y2: 1 / q, x: 0, y: 0, c: -1 });
  for (const name of placeByAbscissa(problem)) {
    fig.addSeg(name, "F1", "do");
    fig.addSeg(name, "F2", "do");
  }
}

function ellipseSquares(text: string): [number, number] {
  const normal = first(ELLIPSE, text);
  if (normal) return [parseCoordinateNumber(normal.p || "1"), parseCoordinateNumber(normal.q || "1")];
  const { m = "", n = "", v = "0" } = first(ELLIPSE_WHOLE, text) ?? {};
  return [Number(v) / Number(m || "1"), Number(v) / Number(n || "1")];
}

// "điểm M thuộc (E) có hoành độ bằng 3"
const BY_ABSCISSA = say`${START}${pt("X")} (?:thuộc|nằm trên|trên|∈)[^.;]{0,60}?hoành độ (?:bằng |là )?(?:x = )?${named("x", `-?${NUMBER}(?:/\\d+)?`)}`;
const BELOW = say`tung độ (?:âm|nhỏ hơn 0)`;

/** Points of the last conic that are told by their x; above the axis unless the text says otherwise. */
function placeByAbscissa({ prose, fig, conics }: OxyProblem): string[] {
  const curve = conics.at(-1);
  return all(BY_ABSCISSA, prose).flatMap(({ X, x }) => {
    const places = curve ? cut(lineAlong(at(parseCoordinateNumber(x), 0), at(0, 1)), curve) : [];
    return fig.placeNew(X, BELOW.test(prose) ? places[0] : places.at(-1)) ? [X] : [];
  });
}

const Q_TERM = `(?:(?:${NUMBER}(?:~/~\\d+)?~)?x(?:~\\^~2)?(?:~/~\\d+)?|${NUMBER}(?:/\\d+)?)`;
const CURVE_END = "(?!\\s?[+*/^√=-]|[.,]?\\d|[\\p{L}(])";
// "y = x^2 - 4x + 3"
const UPRIGHT = phrase`(?<![\p{L}\d])y~=~${named("side", `[+-]?~${Q_TERM}(?:~[+-]~${Q_TERM}){0,4}`)}${CURVE_END}`;
// "y^2 = 4x"
const LYING = phrase`(?<![\p{L}\d.,])y~\^~2~=~${named("k", `-?~(?:${NUMBER}(?:/\\d+)?)?`)}~x${CURVE_END}`;

export function addParabola(problem: OxyProblem): void {
  const lying = first(LYING, problem.text);
  if (lying) {
    const k = parseCoordinateNumber(/\d/.test(lying.k) ? lying.k : `${lying.k}1`);
    if (k) addLyingParabola(problem, k);
    return;
  }
  for (const { side } of all(UPRIGHT, problem.text)) {
    // The square takes the place of z in a sum of x, z and numbers.
    const terms = parseLinearTerms(side.replace(/x\s*\^\s*2/g, "z"));
    if (!terms?.z) continue;
    addUprightParabola(problem, terms.z, terms.x, terms.c);
    return;
  }
}

const ON_CURVE = say`${START}M (?:là (?:một )?điểm )?(?:thuộc|nằm trên|trên|∈)|trên \(?P\)? (?:lấy |có )?(?:một )?(?:điểm )?M${END}`;
const FOCAL_CHORD = say`vuông góc với trục (?:đối xứng|hoành|Ox)|cắt \(P\) tại (?:hai |2 )?(?:điểm )?(?:phân biệt )?${pt("A")} (?:,|và) ${pt("B")}`;

function addLyingParabola(problem: OxyProblem, k: number): void {
  const { text, prose, fig, conics } = problem;
  const focus = at(k / 4, 0);
  conics.push({ x2: 0, y2: 1, x: -k, y: 0, c: 0 });
  fig.placeNew("F", focus);
  fig.draw("parabol", ["O"], [1 / k], "ngang", "xanh");
  placeByAbscissa(problem);
  if (ON_CURVE.test(prose)) fig.placeNew("M", at(Math.sign(k), Math.sqrt(Math.abs(k))));
  fig.ensureHidden("_d1", at(-k / 4, -5));
  fig.ensureHidden("_d2", at(-k / 4, 5));
  fig.draw("duong", ["_d1", "_d2"], [], "cam");
  fig.addSeg("M", "F", "do");
  const chord = readLines(text).length === 0 && first(FOCAL_CHORD, prose);
  if (!chord) return;
  const [a, b] = [chord.A || "A", chord.B || "B"];
  const half = Math.abs(k) / 2;
  if (fig.placeNew(a, add(focus, at(0, half))) && fig.placeNew(b, add(focus, at(0, -half))))
    fig.addSeg(a, b, "do");
}

const X_AXIS = say`trục (?:hoành|Ox)`;
const Y_AXIS = say`trục (?:tung|Oy)`;

/** y = ax² + bx + c */
function addUprightParabola(problem: OxyProblem, a: number, b: number, c: number): void {
  const { text, fig, conics } = problem;
  const top = at(-b / (2 * a), c - (b * b) / (4 * a));
  conics.push({ x2: a, y2: 0, x: b, y: -1, c });
  const vertex = length(top) < 1e-9 ? "O" : fig.has("I") ? "V" : "I";
  fig.ensurePt(vertex, top);
  fig.draw("parabol", [vertex], [a], "doc", "xanh");
  placeByAbscissa(problem);
  const square = b * b - 4 * a * c;
  if (square > 0 && X_AXIS.test(text) && !fig.has("A") && !fig.has("B")) {
    const half = Math.sqrt(square) / Math.abs(2 * a);
    fig.ensurePt("A", at(top[0] - half, 0));
    fig.ensurePt("B", at(top[0] + half, 0));
    fig.addLoop([vertex, "A", "B"], "do");
  }
  if (Y_AXIS.test(text) && hasPtToken(text, "C")) fig.placeNew("C", at(0, c));
}

// ---------------------------------------------------------------------------------------------------------------
// Lines

/** A line as a phrase names it: "d1", "(Δ)", "BC", "trục Ox". */
export const lineName = <Name extends string>(name: Name) =>
  `(?:đường~thẳng~|cạnh~|trục~)?\\(?(?<${name}>[dΔ∆δ]\\d?'?|[a-ce-wz]\\d?'?|(?:[A-Z]\\d?){2}|Ox|Oy|hoành|tung)${END}\\)?` as const;

const AXES = new Map([
  ["Ox", lineAlong(at(0, 0), at(1, 0))],
  ["hoành", lineAlong(at(0, 0), at(1, 0))],
  ["Oy", lineAlong(at(0, 0), at(0, 1))],
  ["tung", lineAlong(at(0, 0), at(0, 1))],
]);

/** The line that a phrase names, or the only one there is. */
export function lineCalled({ fig, lines }: OxyProblem, name: string): Line | undefined {
  const wanted = name.replace("∆", "Δ");
  const known = AXES.get(wanted) ?? lines.find(({ label }) => label !== "" && label === wanted);
  if (known) return known;
  const ends = fig.at(wanted.slice(0, 1), wanted.slice(1));
  if (ends && wanted.length > 1) return distance(...ends) > 1e-9 ? lineThrough(ends, wanted) : undefined;
  const isOnly = lines.length === 1 && (lines[0]?.label === "" || wanted === "");
  return isOnly || wanted === "" ? lines[0] : undefined;
}

const lineThrough = ([a, b]: readonly [Point3, Point3], label: string): Line =>
  lineAlong(a, at(b[0] - a[0], b[1] - a[1]), label);

// "đi qua A và song song với d", "đi qua A và vuông góc với BC"
const BESIDE = say`qua (?:điểm )?${pt("X")} ?,? (?:và )?${said("how", "song song|vuông góc|//|⊥")} (?:với )?(?:${lineName("line")})?`;
// "đường thẳng AB", "đường thẳng đi qua hai điểm A và B"
const THROUGH_TWO = say`đường thẳng (?:${lineName("label")} )?(?:đi )?qua (?:hai |2 )?(?:điểm )?${pt("X")} (?:,|và) (?:điểm )?${pt("Y")}|đường thẳng ${pair("X", "Y")}`;

export function addLines(problem: OxyProblem): void {
  const { prose, fig, lines } = problem;
  lines.push(...readLines(problem.text));
  for (const { X, how, line } of all(BESIDE, prose)) {
    const [through] = fig.at(X) ?? [];
    const given = lineCalled(problem, line);
    if (!through || !given) continue;
    const [x, y] = given.dir;
    const isParallel = /song|\/\//i.test(how);
    lines.push(lineAlong(through, isParallel ? given.dir : at(-y, x)));
  }
  for (const { X, Y, label } of all(THROUGH_TWO, prose)) {
    const ends = fig.at(X, Y);
    const isKnown = lines.some((line) => [X + Y, Y + X].includes(line.label));
    if (ends && !isKnown && distance(...ends) > 1e-9) lines.push(lineThrough(ends, label || X + Y));
  }
}

const REACH = 6;

export function drawLines({ fig, lines }: OxyProblem): void {
  for (const [i, { base, dir }] of lines.entries()) {
    fig.ensureHidden(`_l${i}a`, add(base, scale(dir, -REACH)));
    fig.ensureHidden(`_l${i}b`, add(base, scale(dir, REACH)));
    fig.draw("duong", [`_l${i}a`, `_l${i}b`], [], i === 0 ? "xanh" : "tim");
  }
}
