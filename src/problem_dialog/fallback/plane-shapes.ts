/**
 * The shape that a plane problem starts from: a circle with its usual points, a quadrilateral, or the triangle ABC.
 *
 * Exactly one is placed, chosen from the premise, so that a question about another figure changes nothing. All of them
 * stand at fixed places that look like the usual drawing in a book.
 */
import { add, midpoint, type Point3, sub } from "../../figure/vector";
import { degToRad } from "../../problem_engine/text/lengths";
import { first, type Phrase } from "../../problem_engine/text/phrase";
import {
  hasPtToken,
  inSentence,
  LABEL,
  namesIn,
  pair,
  pt,
  run,
  START,
  said,
  say,
  triple,
  words,
} from "../../problem_engine/text/say";
import { at, type FigureRecord, lineCircle2D, lineInter, onCircle, projLine } from "./figure";
import { pointNamesIn, sizeWord } from "./phrases";
import { layTriangle, OUTER_RADIUS } from "./plane-triangle";

/**
 * The wording that selects a shape is mostly sought in the premise, while the text is searched for
 * extras such as a named midpoint. The circle flag is worked out once in layBaseShape and then
 * shared by the shapes and the triangle.
 */
interface Premise {
  readonly text: string;
  readonly premise: string;
  readonly hasCircle: boolean;
}

/**
 * A shape's lay may rely on its own fits having just succeeded for the same problem, and laySight
 * does. Only a yes or no is handed over, so a lay that needs the names matches its pattern again.
 */
interface Shape {
  readonly fits: (problem: Premise) => boolean;
  readonly lay: (fig: FigureRecord, problem: Premise) => void;
}

const ORIGIN = at(0, 0);

function place(fig: FigureRecord, points: Readonly<Record<string, readonly [number, number]>>): void {
  for (const [name, [x, y]] of Object.entries(points)) fig.ensurePt(name, at(x, y));
}

const circleO = (fig: FigureRecord, radius: number): void => {
  fig.ensurePt("O", ORIGIN);
  fig.draw("tron", ["O"], [radius]);
};

// ---------------------------------------------------------------------------------------------------------------
// Words of the premise

const O = "\\(O(?:~[;,][^()]{0,12})?\\)";
/**
 * Kept broad on purpose of coverage: "nội tiếp" alone already implies a circle, even where none is
 * named.
 */
const A_CIRCLE = say`${O}|đường tròn|nội tiếp`;
const SEMICIRCLE = say`nửa đường tròn`;
const THE_CIRCLE = words("đường tròn ") + O;

export const isSemicircle = (premise: string): boolean => SEMICIRCLE.test(premise);

/**
 * Gate for the triangle. Two sides count as a sign of it only when at most 60 characters lie
 * between them and no full stop or semicolon does.
 */
const OF_ABC = say`tam giác|ABC|AB[^.;]{0,60}?AC|AB[^.;]{0,60}?BC`;

/** False when the text speaks of none of the shapes. */
export function layBaseShape(fig: FigureRecord, premise: string, text: string): boolean {
  const problem = { text, premise, hasCircle: A_CIRCLE.test(premise) };
  // The first fit wins, so a premise with both a semicircle and a rhombus gets the semicircle. The
  // list stands at the end of the module because building it already calls says and reads the
  // patterns above it.
  const shape = SHAPES.find(({ fits }) => fits(problem));
  // The refusal comes before any drawing, so a false result leaves the figure as it was.
  if (!shape && !OF_ABC.test(text)) return false;
  if (shape) shape.lay(fig, problem);
  else layTriangle(fig, premise, text, problem.hasCircle);
  return true;
}

/**
 * Builds a test that reads the premise alone, so a shape that turns up only in the rest of the
 * text does not get chosen by it.
 */
const says =
  <Names extends string>(pattern: Phrase<Names>): Shape["fits"] =>
  ({ premise }) =>
    pattern.test(premise);

// ---------------------------------------------------------------------------------------------------------------
// Circles

const SEMI_RADIUS = 2.6;
const TANGENT_AX = say`tiếp tuyến Ax`;
/**
 * The two halves are kept apart so that inSentence can look for them separately. The lookahead
 * keeps "tại MN" from passing as the point M.
 */
const [TANGENT, AT_M] = [say`tiếp tuyến`, say`tại (?:điểm )?M(?!\p{L})`];
const CUTS_AX = say`cắt (?:tia )?Ax tại E`;

/**
 * Draws the bare half circle first and goes on to M, the two end tangents and their crossings only
 * if the premise speaks of a tangent at M or of Ax.
 */
function laySemicircle(fig: FigureRecord, { premise, text }: Premise): void {
  const r = SEMI_RADIUS;
  fig.ensurePt("O", ORIGIN);
  place(fig, { A: [-r, 0], B: [r, 0] });
  fig.draw("cung", ["O", "B", "A"]);
  fig.addSeg("A", "B");
  const hasTangentAtM = inSentence(premise, [TANGENT], AT_M) !== undefined;
  if (!hasTangentAtM && !TANGENT_AX.test(premise)) return;
  // An angle of 2.05 radians, about 117°, puts M left of the top. The sloping tangent then meets
  // the two upright ones at clearly different heights, and y is not zero in the divisions below.
  const m = onCircle(ORIGIN, r, 2.05);
  const [x, y] = m;
  fig.ensurePt("M", m);
  // The tangent at M(x, y) is the line xX + yY = r². Setting X to -r gives the height of C, and X
  // = r that of D. With r = 2.6, M is about (-1.20, 2.31), so C stands 1.58 high and D 4.28.
  place(fig, { C: [-r, (r * r + r * x) / y], D: [r, (r * r - r * x) / y] });
  fig.addSeg("A", "C", "xanh");
  fig.addSeg("B", "D", "xanh");
  fig.addSeg("O", "M");
  fig.addSeg("M", "A");
  fig.addSeg("M", "B");
  fig.draw("vuong", ["B", "A", "C"]);
  fig.draw("vuong", ["A", "B", "D"]);
  fig.draw("vuong", ["A", "M", "B"]);
  // C and D are placed in either case, but the line CD is shown as a tangent only when the premise
  // really gives one at M.
  if (hasTangentAtM) {
    fig.addSeg("C", "D", "do");
    fig.draw("vuong", ["O", "M", "D"]);
  }
  const [a, b, c, d] = fig.at("A", "B", "C", "D") ?? [];
  if (!a || !b || !c || !d) return;
  // E and F have two readings. If a line cuts Ax at E, they are where BM and AM meet the end
  // tangents, which puts E twice as high as C. Otherwise they are the midpoints of AC and BD, each
  // placed only if the text uses its letter.
  if (CUTS_AX.test(text)) {
    if (fig.ensurePt("E", lineInter(b, m, a, c))) fig.addSeg("B", "E", "do");
    if (fig.ensurePt("F", lineInter(a, m, b, d))) fig.addSeg("A", "F", "do");
  } else {
    if (hasPtToken(text, "E")) fig.ensurePt("E", midpoint(a, c));
    if (hasPtToken(text, "F")) fig.ensurePt("F", midpoint(b, d));
  }
}

/**
 * Order matters: the triangle has to be stated before the circle, because the second pattern is
 * searched for from where the first one ended.
 */
const ON_BC = [say`tam giác ABC`, say`đường tròn (?:tâm O )?đường kính BC[^.;]{0,40}?cắt`] as const;

/**
 * O is the middle of BC and the radius 2.3 is half of its length 4.6; change one and the other
 * must follow. A lies outside the circle and the triangle is acute, so both feet fall inside the
 * sides.
 */
function layCircleOnSide(fig: FigureRecord): void {
  place(fig, { A: [-0.65, 2.35], B: [-2.3, -1.2], C: [2.3, -1.2], O: [0, -1.2] });
  fig.draw("tron", ["O"], [2.3]);
  const corners = fig.at("A", "B", "C");
  if (!corners) return;
  const [a, b, c] = corners;
  // No circle crossing is computed. The foot of the height from C sees BC under a right angle, so
  // it lies on the circle with diameter BC, just where that circle cuts AB. The same holds for F
  // on AC.
  fig.ensurePt("E", projLine(c, a, b));
  fig.ensurePt("F", projLine(b, a, c));
  fig.addLoop(["A", "B", "C"]);
  fig.addSeg("B", "F", "xanh");
  fig.addSeg("C", "E", "xanh");
  fig.addSeg("E", "F", "cam");
  fig.draw("vuong", ["B", "E", "C"]);
  fig.draw("vuong", ["B", "F", "C"]);
}

const TWO_DIAMETERS = say`hai đường kính ${pair("X", "Y")} và ${pair("Z", "W")} (?:vuông góc|⊥)`;

function layTwoDiameters(fig: FigureRecord, { premise }: Premise): void {
  // The diameters keep the names that the premise gives them. The first pair becomes the level one
  // and the second the upright one, whichever letters they carry.
  const { X = "A", Y = "B", Z = "C", W = "D" } = first(TWO_DIAMETERS, premise) ?? {};
  const r = OUTER_RADIUS;
  circleO(fig, r);
  place(fig, { [X]: [-r, 0], [Y]: [r, 0], [Z]: [0, r], [W]: [0, -r] });
  fig.addSeg(X, Y);
  fig.addSeg(Z, W);
  fig.draw("vuong", [Z, "O", Y]);
}

/**
 * The lookahead after A rejects a longer word or name that merely begins with that letter.
 */
const DIAMETER_BC = say`${THE_CIRCLE} ?,? đường kính BC[^.;]{0,80}?điểm A(?!\p{L})`;

/**
 * BC is a diameter, so any other place for A on the circle would keep the angle BAC right; the
 * mark depends on A staying on it.
 */
function layDiameterAndPoint(fig: FigureRecord): void {
  circleO(fig, OUTER_RADIUS);
  place(fig, { B: [-OUTER_RADIUS, 0], C: [OUTER_RADIUS, 0] });
  fig.ensurePt("A", onCircle(ORIGIN, OUTER_RADIUS, 2.05));
  fig.addLoop(["A", "B", "C"]);
  fig.draw("vuong", ["B", "A", "C"]);
}

/**
 * Unlike its neighbours this pattern may run across the end of a sentence, since the radius and
 * the chord are often told in separate ones.
 */
const CHORD_BC = say`${THE_CIRCLE} ?,? bán kính R[^]{0,120}?dây (?:cung )?BC`;

function layChord(fig: FigureRecord): void {
  circleO(fig, OUTER_RADIUS);
  // B at -150° and C at -30° make BC level, half a radius below O. The arc under it is 120°, so A,
  // on the large arc, sees the chord under 60°.
  fig.ensurePt("B", onCircle(ORIGIN, OUTER_RADIUS, (-5 * Math.PI) / 6));
  fig.ensurePt("C", onCircle(ORIGIN, OUTER_RADIUS, -Math.PI / 6));
  fig.ensurePt("A", onCircle(ORIGIN, OUTER_RADIUS, 1.9));
  fig.addLoop(["A", "B", "C"]);
}

// "kẻ hai tiếp tuyến MA, MB"
const TWO_TANGENTS = say`tiếp tuyến ${pair("X", "Y")} ?(?:,|và) ${pair("Z", "W")}`;
const SECANT = say`cát tuyến ${triple("P", "Q", "R")}`;
/**
 * Two word orders for the same fact, "H là trung điểm của CD" and "trung điểm H của CD", fill the
 * same names P, X and Y.
 */
const CHORD_MIDDLE = say`${START}${pt("P")} (?:là )?trung điểm (?:của )?(?:dây (?:cung )?)?${pair("X", "Y")}|trung điểm ${pt("P")} (?:của )?(?:dây (?:cung )?)?${pair("X", "Y")}`;
const MEETS = say`cắt (?:${LABEL}){2} tại E(?!\p{L})|E là giao điểm`;

function layTwoTangents(fig: FigureRecord, { premise, text }: Premise): void {
  const told = first(TWO_TANGENTS, premise);
  const [one, two] = told
    ? [
        [told.X, told.Y],
        [told.Z, told.W],
      ]
    : [[], []];
  // The point outside is the letter that both tangents share. "MA, MB" gives M, with A and B as
  // the touching points, and "AM, BM" gives the same. If no letter is shared, M is taken.
  const from = one.find((name) => two.includes(name)) ?? "M";
  const a = one.find((name) => name !== from) ?? "A";
  const b = two.find((name) => name !== from) ?? "B";
  const r = 2.1;
  // A told distance of 2R is drawn true to scale, 4.2 for the radius 2.1, which makes the angle
  // between the tangents 60°. Otherwise 4.4 is used.
  const away = new RegExp(`O${from}\\s*=\\s*2\\s*R`).test(text) ? 2 * r : 4.4;
  // The triangle from O over the touching point to the outer point has its right angle at the
  // touching point, so r / away is the cosine of the angle at O. For 4.4 that is about 0.48 and
  // places the touching points near (-1.00, ±1.85).
  const cosine = r / away;
  const sine = Math.sqrt(Math.max(0.01, 1 - cosine * cosine));
  circleO(fig, r);
  place(fig, { [from]: [-away, 0], [a]: [-r * cosine, r * sine], [b]: [-r * cosine, -r * sine] });
  fig.addSeg(from, a, "do");
  fig.addSeg(from, b, "do");
  fig.addSeg("O", a);
  fig.addSeg("O", b);
  fig.addSeg(a, b);
  fig.addSeg("O", from);
  // Both touching points have the same x and the outer point is level with O, so the chord crosses
  // that line exactly here.
  if (hasPtToken(text, "H")) place(fig, { H: [-r * cosine, 0] });
  fig.draw("vuong", [from, a, "O"]);
  fig.draw("vuong", [from, b, "O"]);
  fig.draw("vuong", [a, "H", "O"]);
  // Comes last because the secant looks up the outer point and both touching points in the figure.
  laySecant(fig, text, from, a, b);
}

function laySecant(fig: FigureRecord, text: string, from: string, a: string, b: string): void {
  const secant = first(SECANT, text);
  const [start, upper, lower] = fig.at(from, a, b) ?? [];
  // The radius 2.1 repeats the one in layTwoTangents; the two must be changed together, or the
  // secant's points leave the circle.
  const meetings = secant && start && lineCircle2D(start, at(1, 0.27), ORIGIN, 2.1);
  if (!meetings || !upper || !lower) return;
  const [near, far] = meetings;
  fig.ensurePt(secant.Q, near);
  fig.ensurePt(secant.R, far);
  fig.addSeg(from, secant.R, "xanh");
  // Needs the secant's points in the figure already, since the chord named here is usually the one
  // they bound. The line from O to the middle of a chord is perpendicular to it, which justifies
  // the right angle.
  const middle = first(CHORD_MIDDLE, text);
  const ends = middle && fig.at(middle.X, middle.Y);
  if (ends && fig.ensurePt(middle.P, midpoint(...ends))) {
    fig.addSeg("O", middle.P);
    fig.draw("vuong", ["O", middle.P, middle.Y]);
  }
  // E is the crossing of the secant with the line through the two touching points.
  if (!MEETS.test(text) || !fig.placeNew("E", lineInter(upper, lower, near, far))) return;
  fig.addSeg(a, "E", "dut");
  fig.addSeg(secant.Q, "E", "dut");
}

const ACROSS_AB = say`dây (?:cung )?${said("chord", "CD|MN")} (?:vuông góc|⊥) (?:với )?(?:đường kính )?AB`;
const BEYOND_O = say`giữa O và B`;
const CROSSES_AT = say`(?:vuông góc|⊥)[^.;]{0,30}? tại (?:điểm )?${pt("H")}`;
const ON_SMALL_ARC = say`cung nhỏ B`;

/**
 * Lays the chord CD or MN upright across the level diameter AB, then adds one of two known
 * continuations, told apart by the chord's name and the other points in the premise.
 */
function layChordAcross(fig: FigureRecord, { premise }: Premise): void {
  const r = OUTER_RADIUS;
  circleO(fig, r);
  place(fig, { A: [-r, 0], B: [r, 0] });
  const x = BEYOND_O.test(premise) ? 0.9 : -0.9;
  // Half the chord by Pythagoras: with radius 2.4 and distance 0.9 from O it is √4.95, about 2.22.
  // The chord is therefore cut in half by AB on either side of O.
  const half = Math.sqrt(r * r - x * x);
  const [c = "C", d = "D"] = namesIn(first(ACROSS_AB, premise)?.chord ?? "");
  const h = first(CROSSES_AT, premise)?.H ?? "H";
  place(fig, { [h]: [x, 0], [c]: [x, half], [d]: [x, -half] });
  fig.addSeg("A", "B");
  fig.addSeg(c, d);
  fig.draw("vuong", [c, h, "B"]);

  const names = (...points: readonly string[]) => points.every((name) => hasPtToken(premise, name));
  const [start, end, upper, lower] = fig.at("A", "B", c, d) ?? [];
  if (!start || !end || !upper || !lower) return;
  // Here P lies on the arc between A and M. Q is where PA meets the chord, and K where BP,
  // extended, meets the tangent at A.
  if (c === "M" && names("P", "Q")) {
    const p = onCircle(ORIGIN, r, 2.15);
    fig.ensurePt("P", p);
    fig.ensurePt("Q", lineInter(p, start, upper, lower));
    const hasK = tangentMeeting(fig, "K", [p, end], "A", start);
    fig.addSeg("P", "A");
    fig.addSeg("P", hasK ? "K" : "B");
    fig.addSeg("M", "P");
  } else if (c === "C" && names("M", "E", "F") && ON_SMALL_ARC.test(premise)) {
    // At 0.75 radians, about 43°, M lies between B and C whether the chord stands left or right of
    // O, so it is on the small arc that the premise asks for.
    const m = onCircle(ORIGIN, r, 0.75);
    fig.ensurePt("M", m);
    fig.ensurePt("E", lineInter(start, m, upper, lower));
    const hasF = tangentMeeting(fig, "F", [start, m], "B", end);
    fig.addSeg("A", hasF ? "F" : "M");
    fig.addSeg("B", "M");
    fig.addSeg("C", "M");
  }
}

/** Where a line meets the upright tangent at an end of the level diameter. */
function tangentMeeting(
  fig: FigureRecord,
  name: string,
  line: readonly [Point3, Point3],
  touch: string,
  place: Point3,
): boolean {
  // The second point straight above the end fixes the upright line. Inside this function "place"
  // is that end point and hides the helper of the same name. Without a crossing nothing is drawn
  // and the caller falls back to the shorter segment.
  if (!fig.ensurePt(name, lineInter(...line, place, add(place, at(0, 1))))) return false;
  fig.addSeg(touch, name, "do");
  fig.draw("vuong", ["O", touch, name]);
  return true;
}

/**
 * A letter, digit, underscore or apostrophe on either side rules the name out, so "ABCDE" does not
 * count as a quadrilateral.
 */
const ABCD = say`(?<![\p{L}\d_'])ABCD(?![\p{L}\d_'])`;

function layCyclicQuadrilateral(fig: FigureRecord): void {
  circleO(fig, OUTER_RADIUS);
  // The angles fall steadily, so the corners follow one another clockwise and the outline does not
  // cross itself.
  for (const [i, angle] of [1.95, 0.5, -0.35, -2.75].entries())
    fig.ensurePt("ABCD".charAt(i), onCircle(ORIGIN, OUTER_RADIUS, angle));
  fig.addLoop(["A", "B", "C", "D"]);
  fig.addSeg("A", "C");
  fig.addSeg("B", "D");
}

// ---------------------------------------------------------------------------------------------------------------
// Quadrilaterals

const SIDES = ["A", "B", "C", "D"] as const;

/**
 * The figure is its own mirror image about the upright axis. H and K share their x with A and B,
 * so moving a top corner means moving its foot too.
 */
function layIsoscelesTrapezoid(fig: FigureRecord, { text }: Premise): void {
  place(fig, {
    A: [-1.2, 1.4],
    B: [1.2, 1.4],
    C: [2.6, -1.4],
    D: [-2.6, -1.4],
    H: [-1.2, -1.4],
    K: [1.2, -1.4],
  });
  fig.addLoop(SIDES);
  fig.addSeg("A", "H", "xanh");
  fig.addSeg("B", "K", "xanh");
  fig.draw("vuong", ["A", "H", "D"]);
  fig.draw("vuong", ["B", "K", "C"]);
  fig.draw("goc", ["A", "D", "C"], [], sizeWord(text));
}

function layRightTrapezoid(fig: FigureRecord, { text }: Premise): void {
  place(fig, { A: [-2, 1.4], B: [0.4, 1.4], C: [2.2, -1.4], D: [-2, -1.4] });
  fig.addLoop(SIDES);
  fig.draw("vuong", ["B", "A", "D"]);
  fig.draw("vuong", ["A", "D", "C"]);
  if (hasPtToken(text, "H")) {
    place(fig, { H: [0.4, -1.4] });
    fig.addSeg("B", "H", "xanh");
    fig.draw("vuong", ["B", "H", "C"]);
  }
  const [a, b, c] = fig.at("A", "B", "C") ?? [];
  if (a && b && hasPtToken(text, "I")) fig.ensurePt("I", midpoint(a, b));
  if (b && c && hasPtToken(text, "M")) fig.ensurePt("M", midpoint(b, c));
  fig.draw("goc", ["B", "C", "D"], [], sizeWord(text));
}

function layRhombus(fig: FigureRecord, { text }: Premise): void {
  // Half the long diagonal for a side of 2.6. With 1.3 as the other half the angle at A is 60°,
  // and the diagonal BD is as long as a side.
  const reach = 2.6 * Math.cos(Math.PI / 6);
  place(fig, { A: [-reach, 0], B: [0, 1.3], C: [reach, 0], D: [0, -1.3], O: [0, 0] });
  fig.addLoop(SIDES);
  fig.addSeg("A", "C");
  fig.addSeg("B", "D");
  fig.draw("vuong", ["B", "O", "C"]);
  fig.draw("goc", ["B", "A", "D"], [], sizeWord(text, 60, 120));
  fig.draw("to", SIDES, [], "xanh");
}

const PARALLELOGRAM = say`hình bình hành ${run("corners", 4)}`;
const AN_ANGLE = say`(?:góc|∠) [A-Z]{3}`;

function layParallelogram(fig: FigureRecord, { premise, text }: Premise): void {
  const corners = namesIn(first(PARALLELOGRAM, premise)?.corners ?? "");
  const [w = "", x = "", y = "", z = ""] = corners;
  // The names come from the premise, in order around the figure, so the fourth corner sits below
  // on the left and the third on the right. The places are mirrored through the origin, which is
  // why the centre O can be put there.
  place(fig, { [w]: [-2.4, 1.3], [x]: [1.4, 1.3], [z]: [-1.4, -1.3], [y]: [2.4, -1.3] });
  if (hasPtToken(text, "O")) fig.ensurePt("O", ORIGIN);
  fig.addLoop(corners);
  fig.addSeg(w, y);
  fig.addSeg(x, z);
  if (AN_ANGLE.test(text)) fig.draw("goc", [x, w, z]);
}

function layRectangle(fig: FigureRecord): void {
  place(fig, { A: [-2.4, 1.4], B: [2.4, 1.4], C: [2.4, -1.4], D: [-2.4, -1.4] });
  fig.addLoop(SIDES);
  fig.draw("vuong", ["B", "A", "D"]);
}

const DIAGONALS = say`đường chéo`;

function laySquare(fig: FigureRecord, { text }: Premise): void {
  place(fig, { A: [-1.8, 1.8], B: [1.8, 1.8], C: [1.8, -1.8], D: [-1.8, -1.8] });
  fig.addLoop(SIDES);
  // The diagonals are left out unless the text speaks of them.
  if (DIAGONALS.test(text)) {
    fig.addSeg("A", "C");
    fig.addSeg("B", "D");
  }
  fig.draw("vuong", ["B", "A", "D"]);
}

// ---------------------------------------------------------------------------------------------------------------
// Word problems

/** A tower CD, seen under 60° from B and under 30° from A. */
function layTower(fig: FigureRecord, { text }: Premise): void {
  // Scale of the drawing. B is 20 units from the foot, A is 60, and the height is 20√3, so the
  // slopes are √3 at B and 1/√3 at A: exactly 60° and 30°.
  const unit = 0.08 * 1.6;
  const foot = at(2.5, -1.3);
  fig.ensurePt("C", foot);
  fig.ensurePt("B", sub(foot, at(20 * unit, 0)));
  fig.ensurePt("A", sub(foot, at(60 * unit, 0)));
  fig.ensurePt("D", add(foot, at(0, 20 * unit * Math.sqrt(3))));
  fig.addSeg("A", "C");
  fig.addSeg("C", "D", "do");
  fig.addSeg("A", "D");
  fig.addSeg("B", "D");
  fig.draw("vuong", ["A", "C", "D"]);
  fig.draw("goc", ["C", "A", "D"], [], sizeWord(text, 30, 60));
  fig.draw("goc", ["C", "B", "D"], [], sizeWord(text, 30, 60));
}

function laySurvey(fig: FigureRecord, { text }: Premise): void {
  // A rise of 2.55 over 4.4 gives an angle at A of about 30°.
  place(fig, { A: [-2.2, -1.2], B: [2.2, -1.2], C: [2.2, 1.35] });
  fig.addSeg("A", "B");
  fig.addSeg("B", "C", "do");
  fig.addSeg("A", "C");
  fig.draw("vuong", ["A", "B", "C"]);
  fig.draw("goc", ["B", "A", "C"], [], sizeWord(text, 30));
}

/**
 * A and B are only the keys under which the names are read back; the text may use other letters
 * for the top and the foot.
 */
const [TOP, FOOT] = [say`đỉnh ${pt("A")}`, say`chân ${pt("B")}`];
const SIGHT = say`góc (?:hạ|nâng) (?:bằng |là |khoảng )?${said("size", "\\d{1,2}(?:[.,]\\d+)?")}\s?°`;

/** "Từ đỉnh A của tháp AB nhìn thấy thuyền ở C với góc hạ 30°": of three points one is the top, one the foot. */
function findSight(text: string) {
  const [top, foot, size] = [first(TOP, text)?.A, first(FOOT, text)?.B, first(SIGHT, text)?.size];
  if (!top || !foot || top === foot || !size) return undefined;
  // Exactly one further point may remain, since with two there would be no telling which of them
  // is the place of sight.
  const [from, ...more] = pointNamesIn(text).filter((name) => name !== top && name !== foot);
  return from && more.length === 0
    ? { top, foot, from, angle: degToRad(Number(size.replace(",", "."))) }
    : undefined;
}

function laySight(fig: FigureRecord, { text }: Premise): void {
  // The assertion holds because this shape's fits has just found the same sight in the same text.
  // Called without that check, the line would throw.
  const { top, foot, from, angle } = findSight(text)!;
  // The line of sight is 5 long, so 30° puts the observer 4.33 from the foot and the top 2.5 high.
  // An angle of depression at the top equals the angle of elevation at the observer, so both
  // wordings share one drawing.
  place(fig, { [foot]: [0, 0], [from]: [-5 * Math.cos(angle), 0], [top]: [0, 5 * Math.sin(angle)] });
  fig.addLoop([top, foot, from]);
  fig.draw("vuong", [top, foot, from]);
  fig.draw("goc", [foot, from, top], [], "so");
}

/** In the order in which they are tried. */
const SHAPES: readonly Shape[] = [
  { fits: says(SEMICIRCLE), lay: laySemicircle },
  {
    fits: ({ premise }) => {
      const triangle = first(ON_BC[0], premise);
      return triangle !== undefined && first(ON_BC[1], premise, triangle.end) !== undefined;
    },
    lay: layCircleOnSide,
  },
  { fits: says(TWO_DIAMETERS), lay: layTwoDiameters },
  { fits: says(DIAMETER_BC), lay: layDiameterAndPoint },
  { fits: says(CHORD_BC), lay: layChord },
  { fits: says(TWO_TANGENTS), lay: layTwoTangents },
  { fits: ({ premise, hasCircle }) => hasCircle && ACROSS_AB.test(premise), lay: layChordAcross },
  { fits: says(say`hình thang cân`), lay: layIsoscelesTrapezoid },
  { fits: says(say`hình thang vuông`), lay: layRightTrapezoid },
  { fits: says(say`hình thoi`), lay: layRhombus },
  { fits: says(PARALLELOGRAM), lay: layParallelogram },
  { fits: says(say`hình chữ nhật`), lay: layRectangle },
  { fits: says(say`hình vuông`), lay: laySquare },
  { fits: ({ premise, hasCircle }) => hasCircle && ABCD.test(premise), lay: layCyclicQuadrilateral },
  { fits: ({ text }) => findSight(text) !== undefined, lay: laySight },
  { fits: says(say`chiều cao[^.;]{0,60}?tòa tháp|góc nâng`), lay: layTower },
  { fits: says(say`giác kế|cùng độ cao[^.;]{0,80}?vuông tại [A-Z]`), lay: laySurvey },
];
