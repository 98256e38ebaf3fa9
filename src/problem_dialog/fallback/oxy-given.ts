/**
 * What a statement about the coordinate plane gives: points, lines, circles and conics, by coordinates and equations
 * or in words. A phrase names them with `locus`, and `locusCalled` finds them.
 */
import { add, distance, length, midpoint, type Point3, scale, sub } from "../../figure/vector";
import { readNumber } from "../../problem_engine/coordinates/polynomial";
import { about, all, first, named, phrase } from "../../problem_engine/text/phrase";
import {
  CENTER_WORD,
  END,
  hasPtToken,
  LABEL,
  pair,
  pt,
  START,
  said,
  say,
  VALUE,
  words,
} from "../../problem_engine/text/say";
import { at, circumcenter2D, type FigureRecord, quarterTurn } from "./figure";
import {
  type Circle,
  type Curve,
  circleAt,
  crossing,
  distanceTo,
  type Line,
  lineAlong,
  type PlaneFormulas,
  valueAt,
} from "./oxy-curves";

export interface OxyProblem {
  readonly text: string;
  /** The text without its coordinates and equations. */
  readonly prose: string;
  readonly fig: FigureRecord;
  /** `name` is the centre's. */
  readonly circles: { readonly name: string; readonly circle: Circle }[];
  readonly lines: Line[];
  /** Ellipses and parabolas. */
  readonly conics: readonly Curve[];
  /** Lines that the prose describes, by the place where the description ends. */
  readonly described: Map<number, Line>;
}

// ---------------------------------------------------------------------------------------------------------------
// Points

// "A(1; 2)", "B = (-1, 3/2)"
const GIVEN_POINT = phrase`${START}${named("name", LABEL)}~=?~\(~${named("x", VALUE)}~[;,]~${named("y", VALUE)}~\)`;

export function placeGivenPoints({ fig, text }: OxyProblem): void {
  for (const { name, x, y } of all(GIVEN_POINT, text)) fig.ensurePt(name, at(readNumber(x), readNumber(y)));
}

const CIRCLE_CENTER = words("tâm(?! (?:của )?(?:hình|đối xứng|đường tròn (?:nội|bàng)))");
const DEFINED = about(
  (name) =>
    say`${START}${name} (?:,|và)?[^.;]{0,12}là(?! (?:${CIRCLE_CENTER}|đỉnh))|(?:trung|giao|tiếp) điểm ${name}${END}|hình chiếu ${name}${END}|tại (?:điểm )?${name}${END}`,
);

/** The text uses the name for a point that it defines, so that no other may have it. */
export const isDefined = ({ prose }: OxyProblem, name: string): boolean => DEFINED(name).test(prose);

// ---------------------------------------------------------------------------------------------------------------
// Names of lines and curves

const LOCUS_WORD = words(
  "đường thẳng|đường tròn|parabol|elip|đồ thị(?: (?:của )?hàm số)?|trục|cạnh|tia|đoạn(?: thẳng)?|đường (?:cao|trung tuyến|phân giác)",
);
const SMALL_NAME = "[dΔ∆δ]\\d?'?|[a-ce-wz]\\d?'?";

/** "đường thẳng d1", "(Δ)", "(C)", "BC", "trục Ox", "parabol": gives the word and the name. */
export const locus = <Name extends string>(name: Name) =>
  `(?:(?:(?<${name}Word>${LOCUS_WORD})~)?(?:\\(~(?<${name}>${SMALL_NAME}|[A-Z]\\d?'?)~\\)|(?<${name}>${SMALL_NAME}|(?:${LABEL}){2}|Ox|Oy|hoành|tung)${END})|(?<${name}Word>${LOCUS_WORD}))` as const;

const [X_AXIS, Y_AXIS] = [lineAlong(at(0, 0), at(1, 0)), lineAlong(at(0, 0), at(0, 1))];
const AXES = new Map([
  ["Ox", X_AXIS],
  ["hoành", X_AXIS],
  ["Oy", Y_AXIS],
  ["tung", Y_AXIS],
]);

export type Locus = Line | Curve;
export const isLine = (found: Locus | undefined): found is Line => found !== undefined && "dir" in found;
export const isParabola = ({ x2, y2 }: Curve): boolean => (x2 === 0) !== (y2 === 0);

/** A label stands for the only one of its kind that has none. */
const KINDS: readonly (readonly [RegExp, (problem: OxyProblem) => readonly Locus[]])[] = [
  [/tròn|^C/i, ({ circles }) => circles.map(({ circle }) => circle)],
  [/parabol|^P$/i, ({ conics }) => conics.filter(isParabola)],
  [/elip|^E$/i, ({ conics }) => conics.filter((conic) => !isParabola(conic))],
  [/thị/i, ({ lines, conics }) => [...conics, ...lines]],
  [/thẳng|^$|^[a-zΔδ]/i, ({ lines }) => lines],
];

export function locusCalled(problem: OxyProblem, word: string, name: string): Locus | undefined {
  const { fig, lines, circles, conics } = problem;
  const wanted = name.replace("∆", "Δ");
  const curves = [...circles.map(({ circle }) => circle), ...conics];
  const known =
    AXES.get(wanted) ?? [...lines, ...curves].find(({ label }) => label !== "" && label === wanted);
  if (known) return known;
  const ends = wanted.match(new RegExp(LABEL, "g")) ?? [];
  if (ends.length === 2) return lineBetween(fig, ends[0] ?? "", ends[1] ?? "");
  const [, ofKind] = KINDS.find(([kind]) => kind.test(wanted || word)) ?? [];
  const others = ofKind?.(problem).filter(({ label }) => wanted === "" || label === "") ?? [];
  return others.length === 1 ? others[0] : undefined;
}

/** The line that a phrase names; without a name, the first of the text. */
export function lineCalled(problem: OxyProblem, word: string, name: string): Line | undefined {
  const found = word || name ? locusCalled(problem, word, name) : problem.lines[0];
  return isLine(found) ? found : undefined;
}

function lineBetween(fig: FigureRecord, a: string, b: string): Line | undefined {
  const [from, to] = fig.at(a, b) ?? [];
  return from && to && distance(from, to) > 1e-9 ? lineAlong(from, sub(to, from), a + b) : undefined;
}

// "Tìm M trên trục Ox", but not "hình chiếu của điểm M trên Ox"
const LIES_ON = say`(?<!của )(?:tìm|lấy|điểm) ${pt("X")} (?:thuộc|(?:nằm )?trên|∈) ${locus("place")}`;
// "A có hoành độ dương"
const HAS_SIGN = say`${START}${pt("X")} có ${said("axis", "hoành|tung")} độ ${said("sign", "dương|âm")}`;

/** A phrase such as "AM = 2MB" has a usual place for its point, which the rest of the text may deny. */
export function mayStandAt(problem: OxyProblem, name: string, place: Point3): boolean {
  const isOn = (found: Locus | undefined) =>
    !found || Math.abs(isLine(found) ? distanceTo(place, found) : valueAt(place, found)) < 1e-6;
  const loci = all(LIES_ON, problem.prose).filter(({ X }) => X === name);
  const signs = all(HAS_SIGN, problem.prose).filter(({ X }) => X === name);
  return (
    loci.every((told) => isOn(locusCalled(problem, told.placeWord, told.place))) &&
    signs.every(({ axis, sign }) => place[/tung/i.test(axis) ? 1 : 0] * (/âm/i.test(sign) ? -1 : 1) > 0)
  );
}

// ---------------------------------------------------------------------------------------------------------------
// Circles

const CENTER = say`${CENTER_WORD} (?:(?:của )?đường tròn (?:ngoại tiếp )?)?(?:là )?${pt("I")}|${START}${pt("I")} là ${CIRCLE_CENTER}`;

/** The centres are called I, I2, I3, … A name that the text gives to another place gets a digit. */
export function addCircles(problem: OxyProblem, { circles }: PlaneFormulas): void {
  for (const [i, circle] of circles.entries()) {
    addCircle(problem, circle, i === 0 ? centerNames(problem, circle.center) : [`I${i + 1}`]);
  }
}

function centerNames(problem: OxyProblem, center: Point3): string[] {
  const { prose, fig } = problem;
  const told = first(CENTER, prose)?.I ?? (hasPtToken(prose, "I") ? "I" : "");
  const usual = isDefined(problem, "I") ? "" : "I";
  return [told && told !== "I" ? told : "", told && usual, fig.nameAt(center) ?? "", usual, "I1"];
}

function addCircle({ fig, circles }: OxyProblem, circle: Circle, names: readonly string[]): void {
  const name = fig.placeAs(circle.center, ...names);
  if (!name) return;
  fig.draw("tron", [name], [circle.r]);
  circles.push({ name, circle });
}

const RADIUS = `(?:[Rr]~=~)?${named("r", VALUE)}` as const;
const WITH_RADIUS = say`tâm ${pt("I")} ?,? (?:và )?(?:có )?bán kính (?:là |bằng )?${RADIUS}|đường tròn (?:tâm )?\(${pt("I")}[;,] ${RADIUS} (?:cm )?\)`;
const THROUGH_POINT = say`tâm ${pt("I")} ?,? (?:và )?(?:đi )?qua (?:điểm |gốc (?:tọa|toạ) độ )?${pt("A")}`;
const TOUCHING = say`tâm ${pt("I")} ?,? (?:và )?tiếp xúc (?:với )?${locus("line")}`;
const ON_DIAMETER = say`đường tròn (?:\([A-Z]\) )?(?:có |nhận )?đường kính (?:là )?${pair("A", "B")}`;
const AROUND = say`(?:ngoại tiếp (?:[A-Z] )?(?:của )?tam giác |tam giác (?=[A-Z]{3}[^]{0,120}?đường tròn ngoại tiếp(?! (?:[A-Z] )?(?:của )?t(?:am|ứ) giác [A-Z]))|đường tròn (?:\([A-Z]\) )?(?:đi )?qua (?:ba |3 )?điểm )${named("A", LABEL)} ?,? ${named("B", LABEL)} ?,? (?:và )?${pt("C")}`;

/** The circle of a statement that describes it without an equation. */
export function addDescribedCircle(problem: OxyProblem): void {
  const circle = problem.circles.length === 0 ? describedCircle(problem) : undefined;
  if (circle && circle.r > 0) addCircle(problem, circle, centerNames(problem, circle.center));
}

function describedCircle(problem: OxyProblem): Circle | undefined {
  const { prose, fig } = problem;
  const radius = first(WITH_RADIUS, prose);
  const [center] = fig.at(radius?.I ?? "") ?? [];
  if (radius && center) return circleAt(center, readNumber(radius.r));
  const spoke = first(THROUGH_POINT, prose);
  const ends = spoke && fig.at(spoke.I, spoke.A);
  if (ends) return circleAt(ends[0], distance(...ends));
  const touching = first(TOUCHING, prose);
  const tangent = touching && lineCalled(problem, touching.lineWord, touching.line);
  const [middle] = fig.at(touching?.I ?? "") ?? [];
  if (tangent && middle) return circleAt(middle, distanceTo(middle, tangent));
  const diameter = first(ON_DIAMETER, prose);
  const diametral = diameter && fig.at(diameter.A, diameter.B);
  if (diametral) return circleAt(midpoint(...diametral), distance(...diametral) / 2);
  const triangle = first(AROUND, prose);
  const corners = triangle && fig.at(triangle.A, triangle.B, triangle.C);
  const around = corners && circumcenter2D(...corners);
  return around && circleAt(around, distance(around, corners[0]));
}

// ---------------------------------------------------------------------------------------------------------------
// Lines

// "đường thẳng Δ đi qua A và song song với d", "qua A kẻ đường thẳng d vuông góc với OA"
const BESIDE = say`(?:đường thẳng \(?${named("label", SMALL_NAME)}\)? )?(?:đi )?qua (?:điểm )?${pt("X")} ?,? (?:và )?(?:(?:kẻ |vẽ )?đường thẳng (?:\(?${named("label", SMALL_NAME)}\)? )?)?${said("how", "song song|vuông góc|//|⊥")} (?:với )?${locus("line")}`;
// "đi qua A và có vectơ pháp tuyến n = (3; 4)"
const WITH_VECTOR = say`qua (?:điểm )?${pt("X")} ?,? (?:và )?(?:có |nhận )?(?:một )?(?:vectơ |vec |vtcp |vtpt )?${said("how", "chỉ phương|pháp tuyến")} (?:là )?(?:vectơ |vec )?(?:\p{Ll} )?=? \(${named("x", VALUE)} [;,] ${named("y", VALUE)} \)`;
// "đi qua A và có hệ số góc k = 3"
const WITH_SLOPE = say`qua (?:điểm )?${pt("X")} ?,? (?:và )?(?:có |với )?hệ số góc (?:là |bằng )?(?:[kam] = )?${named("slope", VALUE)}`;
// "đường thẳng AB", "đường thẳng d đi qua hai điểm A và B"
const THROUGH_TWO = say`đường thẳng (?:\(?${named("label", SMALL_NAME)}\)? )?(?:đi )?qua (?:hai |2 )?(?:điểm )?${pt("X")} (?:,|và) (?:điểm )?${pt("Y")}|đường thẳng ${pair("X", "Y")}`;

// "đường trung trực của đoạn thẳng AB"
const PERPENDICULAR_BISECTOR = say`đường trung trực (?:\(?${named("label", SMALL_NAME)}\)? )?(?:của )?(?:đoạn (?:thẳng )?|cạnh )?${pair("X", "Y")}`;

/** The lines that the text describes by what is known so far. */
export function addDescribedLines(problem: OxyProblem): void {
  const { prose, fig } = problem;
  for (const { end, X, how, label, lineWord, line } of all(BESIDE, prose)) {
    const [through] = fig.at(X) ?? [];
    const given = lineCalled(problem, lineWord, line);
    const isParallel = /song|\//i.test(how);
    if (through && given)
      addLine(problem, end, lineAlong(through, isParallel ? given.dir : quarterTurn(given.dir), label));
  }
  for (const { end, X, how, x, y } of all(WITH_VECTOR, prose)) {
    const [through] = fig.at(X) ?? [];
    const vector = at(readNumber(x), readNumber(y));
    if (through && length(vector) > 0)
      addLine(problem, end, lineAlong(through, /chỉ/i.test(how) ? vector : quarterTurn(vector)));
  }
  for (const { end, X, slope } of all(WITH_SLOPE, prose)) {
    const [through] = fig.at(X) ?? [];
    if (through) addLine(problem, end, lineAlong(through, at(1, readNumber(slope))));
  }
  for (const { end, X, Y, label } of all(THROUGH_TWO, prose)) {
    const line = lineBetween(fig, X, Y);
    if (line) addLine(problem, end, { ...line, label: label || line.label });
  }
  for (const { end, X, Y, label } of all(PERPENDICULAR_BISECTOR, prose)) {
    const ends = fig.at(X, Y);
    const line = lineBetween(fig, X, Y);
    if (ends && line) addLine(problem, end, lineAlong(midpoint(...ends), quarterTurn(line.dir), label));
  }
}

function addLine({ lines, described }: OxyProblem, end: number, line: Line): void {
  const isSame = (known: Line) =>
    (line.label !== "" && known.label === line.label) ||
    (distanceTo(line.base, known) < 1e-6 && distanceTo(add(line.base, line.dir), known) < 1e-6);
  described.set(end, lines.find(isSame) ?? line);
  if (!lines.some(isSame)) lines.push(line);
}

/** The sides AB and AC, given by equations, meet at A. */
export function placeCorners({ fig, lines }: OxyProblem): void {
  for (const [i, first] of lines.entries()) {
    for (const second of lines.slice(i + 1)) {
      const shared = (first.label.match(/[A-Z]['\d]?/g) ?? []).find((name) => second.label.includes(name));
      if (shared) fig.placeNew(shared, crossing(first, second));
    }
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
