/**
 * Whole figures for plane problems that start from no triangle, quadrilateral or single circle: angles on a line, rays
 * from one point, parallel lines, the perpendicular bisector, two circles, the regular hexagon.
 */
import { add, along, distance, dot, midpoint, type Point3, sub, unit } from "../../figure/vector";
import { readNumber } from "../../problem_engine/coordinates/polynomial";
import { about, all, first, named } from "../../problem_engine/text/phrase";
import { hasPtToken, inSentence, number, pair, pt, START, say, triple } from "../../problem_engine/text/say";
import { at, type FigureRecord, lineCircle2D, lineInter, onCircle, quarterTurn, rad } from "./figure";
import { sizeWord } from "./phrases";

/**
 * A pair of a test and a drawing routine. `fits` looks at the text alone, and `lay` may assume
 * that `fits` was true for the same text.
 */
interface WholeLayout {
  readonly fits: (text: string) => boolean;
  readonly lay: (fig: FigureRecord, text: string) => void;
}

/** Draws the whole figure when the text is of one of these kinds. */
export function layWhole(fig: FigureRecord, text: string): boolean {
  // The first layout that fits is the one drawn, so the order of LAYOUTS decides between texts
  // that fit several. The result tells that a layout was chosen, even if it then marked the figure
  // as torn.
  const layout = LAYOUTS.find(({ fits }) => fits(text));
  layout?.lay(fig, text);
  return layout !== undefined;
}

const ORIGIN = at(0, 0);
const RAY = say`tia (?:[A-Z][a-z]|[A-Z]{2}|[a-z]{2})(?!\p{L})`;
/**
 * Keeps texts about rays such as Ox out of the layout for angles on a line. They go to layRays,
 * which handles adjacent angles as well.
 */
const RAY_OF_O = say`tia O[a-z](?!\p{L})`;

/** At this distance from the origin, under an angle in degrees. */
const under = (degrees: number, away: number): Point3 => onCircle(ORIGIN, away, rad(degrees));

// ---------------------------------------------------------------------------------------------------------------
// Angles on a line

const ADJACENT = say`kề bù`;
const SEGMENT_AND_MIDDLE = say`đoạn thẳng ${pair("X", "Y")}[^.]{0,60}?trung điểm ${pt("P")}`;
const HALF_PLANE = say`nửa mặt phẳng`;
const OTHER_FIGURE = say`tam giác|tứ giác|đường tròn|tòa tháp|góc nâng|hình (?:thang|thoi|vuông|bình hành|chữ nhật)`;
const ANGLE = say`góc ${triple("U", "V", "W")} = ${number("size")}`;

function layAnglesOnLine(fig: FigureRecord, text: string): void {
  const segment = first(SEGMENT_AND_MIDDLE, text);
  if (segment) layAnglesAtMiddle(fig, text, segment);
  else layAdjacentAngles(fig, text);
}

/**
 * Puts the midpoint at the origin with X on the left and Y on the right. Each told angle then adds
 * one arm above that line.
 */
function layAnglesAtMiddle(fig: FigureRecord, text: string, told: { P: string; X: string; Y: string }): void {
  const { P, X, Y } = told;
  fig.ensurePt(P, ORIGIN);
  fig.ensurePt(X, at(-3, 0));
  fig.ensurePt(Y, at(3, 0));
  fig.addSeg(X, Y);
  for (const { U, V, W, size } of all(ANGLE, text)) {
    const letters = [U, V, W];
    // The letter that is not on the line names the new arm. An angle made of P, X and Y alone has
    // none and is skipped.
    const target = letters.find((name) => ![P, X, Y].includes(name));
    const arm = letters.includes(X) ? X : Y;
    const degrees = Math.floor(readNumber(size));
    if (!target) continue;
    // X lies in the direction of 180 degrees, so an angle from X is taken off 180. With 50 degrees
    // between PX and PZ, Z stands at 130 degrees; measured from Y it would stand at 50.
    fig.ensurePt(target, under(arm === X ? 180 - degrees : degrees, 2.4));
    fig.addSeg(P, target, "xanh");
    fig.draw("goc", [arm, P, target], [], "so");
  }
}

/**
 * Finds the angle under either order of its arms, so AOB also matches BOA. The size is rounded
 * down to whole degrees.
 */
const sizeOf = (text: string, angle: string): number | undefined => {
  const told = [...all(ANGLE, text)].find(({ U, V, W }) => [U + V + W, W + V + U].includes(angle));
  return told && Math.floor(readNumber(told.size));
};

/** AOB and BOC with A, O, C on a line. */
function layAdjacentAngles(fig: FigureRecord, text: string): void {
  fig.ensurePt("O", ORIGIN);
  fig.ensurePt("A", at(-3, 0));
  fig.ensurePt("C", at(3, 0));
  fig.addSeg("A", "C");
  const other = sizeOf(text, "BOC");
  // B is turned from OA, which points left. AOB = 130 puts it at 50 degrees. If only BOC = 50 is
  // told, AOB becomes 180 - 50 = 130 with the same result, and without either size AOB is 65.
  fig.ensurePt("B", under(180 - (sizeOf(text, "AOB") ?? (other ? 180 - other : 65)), 2.8));
  fig.addSeg("O", "B", "xanh");
  fig.draw("goc", ["A", "O", "B"], [], "so");
  // The angle COM is measured from OC, which points right, so its size is the direction of M as it
  // stands.
  const inner = sizeOf(text, "COM");
  if (inner === undefined) return;
  fig.ensurePt("M", under(inner, 2.6));
  fig.addSeg("O", "M", "do");
  fig.draw("goc", ["C", "O", "M"], [], "so");
}

// ---------------------------------------------------------------------------------------------------------------
// Rays from one point

const NO_RAYS = say`nửa đường tròn|tiếp tuyến|tam giác|tứ giác|song song|cát tuyến`;
const FIRST_RAY = say`tia ${named("O", "[A-Z]")}[a-z](?!\p{L})`;
const OPPOSITE = say`tia đối[^.;]{0,60}?(?:tên|lấy) (?:một )?(?:điểm )?${pt("P")}`;
const OPPOSITE_RAY = say`tia đối`;
const RAY_OY = say`(?<![\p{L}\d])Oy(?!\p{L})`;
const RAY_OZ = say`tia Oz(?!\p{L})`;
const ON_BISECTOR = say`OM là (?:tia |đường )?phân giác|phân giác OM|M (?:thuộc|trên|nằm trên) tia phân giác`;
const MIDDLE = say`${START}${pt("P")} (?:là )?trung điểm (?:của )?(?:đoạn (?:thẳng )?|cạnh )?${pair("X", "Y")}`;
const RAY_ANGLE = say`góc ${named("letters", "[A-Z]{2,3}|[A-Za-z]{3}")} = ${number("size")}`;

// "OA = 3"
const DISTANCE_FROM = about((o) => say`(?<![\p{L}\d])${o}${pt("X")} = ${number("size")}`);

/**
 * Lays the first ray along the positive x axis, with the told distances marked on it. The text
 * then decides between a flat drawing of points on the line and a drawing with angles.
 */
function layRays(fig: FigureRecord, text: string): void {
  const o = first(FIRST_RAY, text)?.O ?? "O";
  fig.ensurePt(o, ORIGIN);
  const points = [...all(DISTANCE_FROM(o), text)].map(({ X, size }) => ({ name: X, away: readNumber(size) }));
  const farthest = Math.max(4, ...points.map(({ away }) => away));
  // Keeps the farthest point within 4.2 of the vertex. Both branches agree at 6, since 6 · 0.7 =
  // 4.2. OA = 3 is drawn at 2.1, and OA = 12 at 4.2 with the scale 0.35.
  const scale = farthest > 6 ? 4.2 / farthest : 0.7;
  const opposite = first(OPPOSITE, text)?.P;
  // The point that the text takes on the opposite ray goes to the negative side, at its own scaled
  // distance.
  for (const { name, away } of points)
    fig.ensurePt(name, at(name === opposite ? -away * scale : away * scale, 0));
  // Covers an opposite point for which no distance is told.
  if (OPPOSITE_RAY.test(text)) fig.placeNew(opposite ?? (hasPtToken(text, "P") ? "P" : ""), at(-2.5, 0));

  const angles = [...all(RAY_ANGLE, text)].map(({ letters, size }) => ({
    letters,
    degrees: readNumber(size),
  }));
  const hasAngle = RAY_OY.test(text) || ADJACENT.test(text) || angles.length > 0;
  // Without angles the ray ends 1 beyond the scaled farthest distance, so that no point lies at
  // its tip.
  addRay(fig, o, "_X", at(hasAngle ? 4.2 : farthest * scale + 1, 0), "x");
  if (!hasAngle) layPointsOnRay(fig, text, o);
  else {
    if (hasPtToken(text, "A")) fig.placeNew("A", at(2.2, 0));
    if (angles.length > 1) layManyAngles(fig, o, angles);
    else layOneAngle(fig, text, o, angles[0]?.degrees ?? 60);
  }
}

/**
 * A name with a leading underscore is a hidden end that just carries the ray, and its label shows
 * the letter of the ray in its place.
 */
function addRay(fig: FigureRecord, o: string, name: string, place: Point3, label = ""): void {
  if (name.startsWith("_")) fig.ensureHidden(name, place);
  else fig.ensurePt(name, place);
  fig.draw("tia", [o, name]);
  if (label) fig.draw("nhan", [name], [], label);
}

function layManyAngles(
  fig: FigureRecord,
  o: string,
  angles: readonly { letters: string; degrees: number }[],
): void {
  const arm = fig.has("A") ? "A" : "_X";
  for (const { letters, degrees } of angles) {
    // Removing the vertex and the names on the first ray leaves the other arm. "xOy" leaves y,
    // while "yOz" leaves both y and z, an angle that does not start from the first ray.
    const [end = "", another] = [...letters].filter((letter) => ![o, "A", "x"].includes(letter));
    const isRay = /[a-z]/.test(end);
    // Only angles from the first ray are laid out; those between points are held against the figure later.
    fig.isTorn ||= isRay && another !== undefined;
    if (!end) continue;
    // A small letter stands for a ray and gets a hidden end such as _Y, a capital is a visible
    // point.
    const name = isRay ? `_${end.toUpperCase()}` : end;
    addRay(fig, o, name, under(degrees, 3), isRay ? end : "");
    if (!isRay) fig.addSeg(o, name, "xanh");
    // A right angle gets the square mark instead of an arc with its size.
    if (Math.abs(degrees - 90) < 1e-6) fig.draw("vuong", [arm, o, name]);
    else fig.draw("goc", [arm, o, name], [], "so");
  }
  fig.addSeg(o, "A");
}

function layOneAngle(fig: FigureRecord, text: string, o: string, degrees: number): void {
  addRay(fig, o, "_Y", under(degrees, 3.5), RAY_OY.test(text) ? "y" : "");
  if (hasPtToken(text, "B")) fig.placeNew("B", under(degrees, 2.4));
  // Half the angle from the first ray, so M stands at 30 degrees when the angle is 60.
  if (ON_BISECTOR.test(text)) addRay(fig, o, "M", under(degrees / 2, 3));
  // The ray to the left extends the first one to a straight line, which makes the angle beside 60
  // degrees equal to 120.
  if (ADJACENT.test(text) || RAY_OZ.test(text) || OPPOSITE_RAY.test(text)) {
    addRay(fig, o, "_Z", at(-3.8, 0));
    if (hasPtToken(text, "C")) fig.placeNew("C", at(-2.2, 0));
  }
  // Named points are preferred as arms of the marked angle, and the hidden ends of the rays take
  // over where a point is absent.
  fig.draw("goc", [fig.has("A") ? "A" : "_X", o, fig.has("B") ? "B" : "_Y"], [], "so");
}

function layPointsOnRay(fig: FigureRecord, text: string, o: string): void {
  if (OPPOSITE_RAY.test(text)) addRay(fig, o, "_Xp", at(-3.8, 0));
  // The midpoints are placed in one pass in the order of the text, so a midpoint that depends on
  // another has to come after it.
  for (const { P, X, Y } of all(MIDDLE, text)) {
    const ends = fig.at(X, Y);
    if (ends) fig.placeNew(P, midpoint(...ends));
  }
  // Sorted from left to right, the first and last visible points span all the others, and one
  // segment covers the whole row. The sorted list is a copy, so the figure's own order stays as it
  // is.
  const along = fig.visible.toSorted((a, b) => (fig.at(a)?.[0][0] ?? 0) - (fig.at(b)?.[0][0] ?? 0));
  fig.addSeg(along[0] ?? "", along.at(-1) ?? "");
}

// ---------------------------------------------------------------------------------------------------------------
// Parallel lines

const TWO_PARALLELS = say`hai đường thẳng song song|đường thẳng [A-Za-z]{1,2} song song (?:với )?(?:đường thẳng )?[A-Za-z]{1,2}(?!\p{L})`;
const OTHER_PARALLELS = say`tứ giác|hình thang|hình bình hành|tam giác`;
const NAMED_PARALLELS = say`đường thẳng ${pair("X", "Y")} song song (?:với )?(?:đường thẳng )?${pair("Z", "W")}`;
const BISECTOR_MK = say`phân giác MK`;

function layParallels(fig: FigureRecord, text: string): void {
  const told = first(NAMED_PARALLELS, text);
  if (told) layNamedParallels(fig, text, told);
  else layTwoLines(fig, text);
}

function layNamedParallels(
  fig: FigureRecord,
  text: string,
  { X, Y, Z, W }: Readonly<Record<"X" | "Y" | "Z" | "W", string>>,
): void {
  // The third line crosses the upper line at m and the lower one at n.
  const [m, n] = [at(0, 1.4), at(1.4, -1.4)];
  // The points where the third line crosses may be ends of the given ones.
  const [first = "M", second = "N"] = ["M", "N", "P", "Q", "E", "F"].filter(
    (name) => ![X, Y, Z, W].includes(name),
  );
  for (const [name, place] of [
    [X, at(-3, 1.4)],
    [first, m],
    [Y, at(3, 1.4)],
    [Z, at(-3, -1.4)],
    [second, n],
    [W, at(3.4, -1.4)],
  ] as const)
    fig.ensurePt(name, place);
  fig.draw("duong", [X, Y], [], "xanh");
  fig.draw("duong", [Z, W], [], "xanh");
  fig.addSeg(first, second, "do");
  fig.draw("goc", [X, first, second], [], sizeWord(text));
  // The construction of K belongs to a crossing point called M. If M is an end of a given line,
  // the crossing has another name and this part is left out.
  if (!BISECTOR_MK.test(text) || first !== "M") return;
  // The sum of two unit vectors, one towards Y and one towards n, points along the bisector of
  // their angle.
  const half = add(at(1, 0), unit(sub(n, m)));
  // The factor is chosen so that the step goes down by 2.8, from height 1.4 to the lower line at
  // -1.4. The bisector is about (1.45, -0.89), so the factor is about 3.13 and K lands near x =
  // 4.5.
  fig.ensurePt("K", along(m, half, -2.8 / half[1]));
  fig.addSeg("M", "K", "cam");
  fig.draw("goc", [Y, "M", "K"], [], sizeWord(text));
  fig.draw("goc", ["K", "M", second], [], sizeWord(text));
}

function layTwoLines(fig: FigureRecord, text: string): void {
  for (const [line, y] of [
    ["a", 1.4],
    ["b", -1.4],
  ] as const) {
    // The lines carry no named ends in the text, so hidden points hold them and their labels.
    fig.ensureHidden(`_${line}1`, at(-3.6, y));
    fig.ensureHidden(`_${line}2`, at(3.6, y));
    fig.draw("duong", [`_${line}1`, `_${line}2`], [], "xanh");
    fig.draw("nhan", [`_${line}2`], [], line);
  }
  fig.ensurePt("A", at(-0.7, 1.4));
  fig.ensurePt("B", at(0.7, -1.4));
  fig.draw("duong", ["A", "B"], [], "do");
  if (hasPtToken(text, "M")) fig.ensurePt("M", at(1.8, 1.4));
  if (hasPtToken(text, "N")) fig.ensurePt("N", at(-1.8, -1.4));
  // This angle and the next lie on opposite sides of AB between the parallels, so they are
  // alternate angles and equal.
  fig.draw("goc", ["_a2", "A", "B"], [], sizeWord(text));
  fig.draw("goc", ["A", "B", "_b1"], [], sizeWord(text));
}

// ---------------------------------------------------------------------------------------------------------------
// The perpendicular bisector

const PERPENDICULAR_BISECTOR = say`đường trung trực`;
const OF_OTHER_FIGURE = say`^cho tam giác|tam giác [A-Z]{3} (?:vuông|cân|đều|có|nội)|tứ giác|đường tròn`;

/**
 * M and N stand on the vertical line through the middle I, which makes each of them equally far
 * from A and B.
 */
function layPerpendicularBisector(fig: FigureRecord): void {
  for (const [name, x, y] of [
    ["A", -2.4, 0],
    ["B", 2.4, 0],
    ["I", 0, 0],
    ["M", 0, 2.2],
    ["N", 0, -2.2],
  ] as const)
    fig.ensurePt(name, at(x, y));
  fig.addSeg("A", "B");
  fig.addSeg("M", "N", "xanh");
  for (const [from, to] of ["MA", "MB", "NA", "NB"]) fig.addSeg(from ?? "", to ?? "", "cam");
  fig.draw("vuong", ["M", "I", "B"]);
}

// ---------------------------------------------------------------------------------------------------------------
// Two circles

const TWO_CIRCLES = say`\(O(?:[;,][^()]{0,12})?\) và (?:đường tròn )?\(O'(?:[;,][^()]{0,12})?\)|hai đường tròn \(O`;
const TOUCHING = say`tiếp xúc ngoài`;
const NOT_CROSSING = say`tiếp xúc trong|ngoài nhau|đựng nhau|đồng tâm|không (?:cắt|giao) nhau`;
/**
 * The circles keep these radii whatever the text says. The positions of the centres below are
 * chosen to suit them.
 */
const [R, SMALL_R] = [2.4, 1.4];

function layTwoCircles(fig: FigureRecord, text: string): void {
  // Outer contact is tested first. Other positions without two common points have no layout here,
  // so the figure is marked as torn.
  if (TOUCHING.test(text)) layTouching(fig, text);
  else if (NOT_CROSSING.test(text)) fig.isTorn = true;
  else layCrossing(fig, text);
  // The circles come after the layouts, because those place the centres.
  fig.draw("tron", ["O"], [R]);
  fig.draw("tron", ["O'"], [SMALL_R]);
}

/** The ends M and N of the common tangent above the level line through the centres. */
function layCommonTangent(fig: FigureRecord, o: Point3, other: Point3): [Point3, Point3] {
  // Both radii to a common outer tangent are parallel, and their direction leans by the difference
  // of the radii over the distance of the centres. For touching circles that is 1 / 3.8, about
  // 0.26. The centres must be level, with the larger circle on the left.
  const sine = (R - SMALL_R) / distance(o, other);
  const up = at(sine, Math.sqrt(Math.max(0, 1 - sine * sine)));
  const [m, n] = [along(o, up, R), along(other, up, SMALL_R)];
  fig.ensurePt("M", m);
  fig.ensurePt("N", n);
  return [m, n];
}

function drawCommonTangent(fig: FigureRecord): void {
  fig.addSeg("M", "N", "do");
  fig.addSeg("O", "M", "dut");
  fig.addSeg("O'", "N", "dut");
  fig.draw("vuong", ["O", "M", "N"]);
  fig.draw("vuong", ["O'", "N", "M"]);
}

function layTouching(fig: FigureRecord, text: string): void {
  // The contact point A is the origin, so the centres are 2.4 + 1.4 = 3.8 apart.
  const [o, other, a] = [at(-R, 0), at(SMALL_R, 0), ORIGIN];
  fig.ensurePt("O", o);
  fig.ensurePt("O'", other);
  fig.ensurePt("A", a);
  const [m, n] = layCommonTangent(fig, o, other);
  // The vertical line through A is the inner common tangent. It meets MN at I, and the tangent
  // lengths IA, IM and IN are equal.
  const i = lineInter(a, at(0, 1), m, n) ?? midpoint(m, n);
  fig.ensurePt("I", i);
  fig.addSeg("O", "O'");
  drawCommonTangent(fig);
  fig.addSeg("I", "A", "xanh");
  for (const [from, to] of [
    ["O", "I"],
    ["O'", "I"],
    ["A", "M"],
    ["A", "N"],
  ] as const)
    fig.addSeg(from, to);
  // E is where OI crosses AM, and F where O'I crosses AN.
  if (hasPtToken(text, "E")) fig.ensurePt("E", lineInter(o, i, a, m));
  if (hasPtToken(text, "F")) fig.ensurePt("F", lineInter(other, i, a, n));
  if (!fig.has("E", "F")) return;
  fig.addSeg("E", "F", "cam");
  // Since IA = IM = IN, the angle MAN is right. E and F lie on its arms, so the mark at A holds
  // for them too.
  fig.draw("vuong", ["E", "A", "F"]);
}

const OUTER_TANGENT = say`tiếp tuyến chung ngoài MN`;
const BESIDE_MN = say`song song với MN`;
const SECANT_CAD = say`cát tuyến CAD`;
const [TANGENT, AT_A] = [say`tiếp tuyến`, say`tại A(?!\p{L})`];

// "cắt nhau tại hai điểm E và F"
const COMMON_POINTS = say`cắt nhau tại (?:hai điểm )?(?:phân biệt )?${pt("A")} (?:và|,) ${pt("B")}`;

function layCrossing(fig: FigureRecord, text: string): void {
  // The text may call the common points otherwise, for instance E and F. Their names are then used
  // for the points and the common chord.
  const { A, B } = first(COMMON_POINTS, text) ?? { A: "A", B: "B" };
  const [o, other] = [at(-1.2, 0), at(1.7, 0)];
  const apart = distance(o, other);
  // The distance from O to the common chord. With 2.9 between the centres it is (8.41 - 1.96 +
  // 5.76) / 5.8, about 2.11, and half the chord is about 1.15. H is the foot of the chord on OO'.
  const across = (apart ** 2 - SMALL_R ** 2 + R ** 2) / (2 * apart);
  const half = Math.sqrt(Math.max(0.2, R ** 2 - across ** 2));
  const [a, b, h] = [half, -half, 0].map((y) => at(o[0] + across, y)) as [Point3, Point3, Point3];
  fig.ensurePt("O", o);
  fig.ensurePt("O'", other);
  fig.ensurePt(A, a);
  fig.ensurePt(B, b);
  fig.ensurePt("H", h);
  fig.addSeg("O", "O'");
  fig.addSeg(A, B);
  fig.draw("vuong", ["O", "H", A]);
  /** Where a line through a common point meets a circle again. */
  const again = (from: Point3, dir: Point3, center: Point3, r: number): Point3 | undefined =>
    lineCircle2D(from, dir, center, r)?.find((place) => distance(place, from) > 0.2);

  if (OUTER_TANGENT.test(text)) {
    const [m, n] = layCommonTangent(fig, o, other);
    // The common chord, extended, cuts the common tangent in its middle, so midpoint gives the
    // same point if the lines yield no crossing.
    fig.ensurePt("I", lineInter(a, b, m, n) ?? midpoint(m, n));
    drawCommonTangent(fig);
    fig.addSeg(A, "I", "dut");
    if (BESIDE_MN.test(text)) {
      // The line through A meets the circle at A itself and once more. `again` passes over the hit
      // within 0.2 of the start and keeps the other.
      fig.ensurePt("C", again(a, sub(n, m), o, R));
      fig.ensurePt("D", again(a, sub(n, m), other, SMALL_R));
      fig.addSeg("C", "D", "xanh");
    }
  } else if (SECANT_CAD.test(text)) {
    // The secant CAD is level with A, so C is the mirror image of A in the vertical line through
    // O, at about x = -3.31. D is found likewise from O', at about x = 2.49.
    const c = at(o[0] - Math.sqrt(Math.max(0.1, R ** 2 - half ** 2)), half);
    const d = at(other[0] + Math.sqrt(Math.max(0.1, SMALL_R ** 2 - half ** 2)), half);
    fig.ensurePt("C", c);
    fig.ensurePt("D", d);
    fig.addSeg("C", "D", "xanh");
    // A second secant through A, slightly falling, gives E and F on the two circles.
    fig.ensurePt("E", again(a, at(1, -0.35), o, R));
    fig.ensurePt("F", again(a, at(1, -0.35), other, SMALL_R));
    fig.addSeg("E", "F", "cam");
    // M is the second meeting of line CB with the small circle, and N that of line DB with the
    // large one.
    fig.ensurePt("M", again(b, sub(b, c), other, SMALL_R));
    fig.ensurePt("N", again(b, sub(b, d), o, R));
    fig.addSeg("C", "M");
    fig.addSeg("D", "N");
  }
  // layTangentsAtA uses the fixed names A and B, so it runs only if the common points are called
  // that.
  if (A === "A" && B === "B" && inSentence(text, [TANGENT], AT_A)) layTangentsAtA(fig, text, o, other, a);
}

/** The tangent to each circle at A ends on the other one. */
function layTangentsAtA(fig: FigureRecord, text: string, o: Point3, other: Point3, a: Point3): void {
  const end = (own: Point3, far: Point3) => {
    const dir = unit(quarterTurn(sub(a, own)));
    // The foot of the perpendicular from the other centre halves the chord, hence the factor 2.
    // The product carries a sign, so it does not matter which way quarterTurn points.
    return along(a, dir, 2 * dot(sub(far, a), dir));
  };
  // C lies on the tangent to the circle around O and on the circle around O'. For D the two
  // circles change places.
  const [c, d] = [end(o, other), end(other, o)];
  fig.ensurePt("C", c);
  fig.ensurePt("D", d);
  fig.addSeg("A", "C", "do");
  fig.addSeg("A", "D", "do");
  fig.draw("vuong", ["O", "A", "C"]);
  const [b = a] = fig.at("B") ?? [];
  if (hasPtToken(text, "M")) fig.placeNew("M", midpoint(b, c));
  if (hasPtToken(text, "N")) fig.placeNew("N", midpoint(b, d));
  if (hasPtToken(text, "I")) fig.ensurePt("I", midpoint(c, d));
}

// ---------------------------------------------------------------------------------------------------------------
// The regular hexagon

const HEXAGON = say`lục giác đều ABCDEF`;

function layHexagon(fig: FigureRecord, text: string): void {
  const corners = [..."ABCDEF"];
  fig.ensurePt("O", ORIGIN);
  fig.draw("tron", ["O"], [2.6]);
  // Runs clockwise from A on the left: A at 180 degrees, B at 120, C at 60 and D at 0. The sides
  // are as long as the radius, 2.6.
  for (const [i, name] of corners.entries()) fig.ensurePt(name, under(180 - 60 * i, 2.6));
  fig.addLoop(corners);
  fig.addSeg("A", "D");
  fig.addSeg("B", "F");
  const [a, b, c, d, e, f] = fig.at("A", "B", "C", "D", "E", "F") ?? [];
  if (!a || !b || !c || !d || !e || !f) return;
  if (hasPtToken(text, "M")) fig.ensurePt("M", midpoint(b, c));
  if (hasPtToken(text, "N")) fig.ensurePt("N", midpoint(d, e));
  if (fig.has("M", "N")) {
    fig.addSeg("M", "N", "cam");
    fig.addSeg("O", "M");
    fig.addSeg("O", "N");
  }
  // The diagonal AD is level and BF upright, so they cross at (-1.3, 0), halfway between A and O.
  if (hasPtToken(text, "I")) fig.ensurePt("I", lineInter(a, d, b, f));
}

/** In the order in which they are tried. */
const LAYOUTS: readonly WholeLayout[] = [
  {
    // Texts that also speak of a triangle, a circle or another listed figure are refused, so that
    // two angles mentioned in passing do not replace that figure.
    fits: (text) =>
      (ADJACENT.test(text) || (SEGMENT_AND_MIDDLE.test(text) && HALF_PLANE.test(text))) &&
      !OTHER_FIGURE.test(text) &&
      !RAY_OF_O.test(text),
    lay: layAnglesOnLine,
  },
  { fits: (text) => RAY.test(text) && !NO_RAYS.test(text), lay: layRays },
  { fits: (text) => TWO_PARALLELS.test(text) && !OTHER_PARALLELS.test(text), lay: layParallels },
  {
    fits: (text) => PERPENDICULAR_BISECTOR.test(text) && !OF_OTHER_FIGURE.test(text),
    lay: layPerpendicularBisector,
  },
  { fits: (text) => TWO_CIRCLES.test(text), lay: layTwoCircles },
  { fits: (text) => HEXAGON.test(text), lay: layHexagon },
];
