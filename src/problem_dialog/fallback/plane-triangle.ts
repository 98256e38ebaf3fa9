/** The triangle ABC with the shape, sides and angles that its statement gives. */
import { add, distance, lerp, type Point3 } from "../../figure/vector";
import { readNumber } from "../../problem_engine/coordinates/polynomial";
import { all, first, named } from "../../problem_engine/text/phrase";
import { number, pt, START, said, say } from "../../problem_engine/text/say";
import { at, circumcenter2D, type FigureRecord, lineInter, onCircle, rad } from "./figure";

/**
 * The order is relied on: place takes its points in it, and layMeasured unpacks sides and angles
 * by it.
 */
const CORNERS = ["A", "B", "C"] as const;

/**
 * A missing key means that the text does not tell the value; the layouts turn it into NaN or try
 * another source.
 */
interface TriangleFacts {
  /** By the corner across from the side. */
  readonly sides: ReadonlyMap<string, number>;
  /** In degrees. */
  readonly angles: ReadonlyMap<string, number>;
}

const SIDE = say`${START}${named("side", "AB|BA|AC|CA|BC|CB")} = ${number("size")}`;
/**
 * The lookahead keeps a longer name such as "góc Ax" from being read as the angle at A.
 */
const ANGLE = say`(?:góc |∠ ?)${named("angle", "BAC|CAB|ABC|CBA|ACB|BCA|[ABC]")}(?![\p{L}\d']) (?:= |bằng )${number("size")}`;

function readFacts(text: string): TriangleFacts {
  // A side is filed under the corner it does not contain: "CA" goes to B.
  const across = (side: string) => CORNERS.find((corner) => !side.includes(corner)) ?? "";
  // In a name of three letters the vertex is the middle one, so "BAC" goes to A.
  const vertex = (angle: string) => angle.charAt(angle.length === 3 ? 1 : 0);
  // The first mention counts.
  const sides = [...all(SIDE, text)]
    .reverse()
    .map(({ side, size }) => [across(side), readNumber(size)] as const);
  const angles = [...all(ANGLE, text)]
    .reverse()
    .map(({ angle, size }) => [vertex(angle), readNumber(size)] as const);
  // A Map keeps the last value for a key. As the lists are reversed, that is the first mention:
  // "AB = 3" followed later by "AB = 5" stays 3.
  return { sides: new Map(sides), angles: new Map(angles) };
}

const RIGHT = say`vuông ${said("isosceles", "cân ")}?(?:tại|ở) (?:đỉnh )?${pt("V")}`;
const ISOSCELES = say`cân (?:tại|ở) (?:đỉnh )?${pt("V")}`;
const EQUILATERAL = say`đều ABC|ABC (?:là (?:một )?tam giác )?đều`;

export const OUTER_RADIUS = 2.4;

/**
 * Tries the most specific shape first: right, equilateral, isosceles, then measured, then a usual
 * scalene one. Shape words are read from the premise, measures from the whole text.
 */
export function layTriangle(fig: FigureRecord, premise: string, text: string, hasCircle: boolean): void {
  const facts = readFacts(text);
  const right = first(RIGHT, premise);
  const isosceles = first(ISOSCELES, premise);
  const isCorner = (name: string | undefined) => CORNERS.some((corner) => corner === name);
  // A right angle at another point, such as H, says nothing about the shape of ABC and falls
  // through to the next cases.
  if (right && isCorner(right.V)) layRight(fig, right.V, facts, right.isosceles !== "");
  else if (EQUILATERAL.test(premise)) {
    place(fig, at(0, -1.4 + 2.2 * Math.sqrt(3)), at(-2.2, -1.4), at(2.2, -1.4));
    fig.draw("goc", ["B", "A", "C"], [], "so");
  } else if (isosceles && isCorner(isosceles.V)) layIsosceles(fig, isosceles.V, facts);
  else if (!layMeasured(fig, facts)) {
    if (hasCircle) {
      fig.ensurePt("O", at(0, 0));
      fig.draw("tron", ["O"], [OUTER_RADIUS]);
      // Each arc between neighbouring corners is shorter than half the circle, so the triangle is
      // acute and O lies inside it.
      const [a, b, c] = [1.85, -2.55, -0.55].map((angle) => onCircle(at(0, 0), OUTER_RADIUS, angle));
      place(fig, a, b, c);
    } else place(fig, at(-0.7, 2), at(-2.4, -1.4), at(2.4, -1.4));
  }
  fig.addLoop(CORNERS);
  // Skipped when a circle is already drawn, as in the branch that puts the corners on one, so
  // there are not two.
  if (hasCircle && fig.listed("tron").length === 0) addCircumcircle(fig);
}

function place(fig: FigureRecord, ...corners: readonly (Point3 | undefined)[]): void {
  for (const [i, name] of CORNERS.entries()) fig.ensurePt(name, corners[i]);
}

const othersOf = (corner: string): [string, string] =>
  CORNERS.filter((name) => name !== corner) as unknown as [string, string];

/** The right corner below on the left; the legs as 3 to 4 unless the text tells more. */
function layRight(
  fig: FigureRecord,
  corner: string,
  { sides, angles }: TriangleFacts,
  isosceles: boolean,
): void {
  const [up, side] = othersOf(corner);
  const hypotenuse = sides.get(corner) ?? Number.NaN;
  // A leg is taken as told or worked out by Pythagoras. With the right angle at A, BC = 5 and AB =
  // 3, the leg AC becomes √(25 - 9) = 4.
  const leg = (across: string, other: string) =>
    sides.get(across) ?? Math.sqrt(hypotenuse ** 2 - (sides.get(other) ?? Number.NaN) ** 2);
  // Level leg over upright leg, from the strongest source to the weakest. What is not told stays
  // NaN, which fails both comparisons below, so the search moves on until it reaches 4 / 3.
  const ratios = [
    isosceles ? 1 : Number.NaN,
    // A leg lies across from the other sharp corner.
    leg(up, side) / leg(side, up),
    Math.tan(rad(angles.get(up) ?? Number.NaN)),
    1 / Math.tan(rad(angles.get(side) ?? Number.NaN)),
    4 / 3,
  ];
  const ratio = ratios.find((value) => value > 0.05 && value < 20) ?? 1;
  // Keeps the triangle within 4 wide and 3 high: ratio 2 gives height 2 and width 4, ratio 0.5
  // gives height 3 and width 1.5.
  const height = Math.min(3, 4 / ratio);
  fig.ensurePt(corner, at(-1.8, -1.2));
  fig.ensurePt(up, at(-1.8, -1.2 + height));
  fig.ensurePt(side, at(-1.8 + height * ratio, -1.2));
  fig.draw("vuong", [up, corner, side]);
}

const USUAL_APEX = 50;

function layIsosceles(fig: FigureRecord, apex: string, { sides, angles }: TriangleFacts): void {
  const [left, right] = othersOf(apex);
  const base = angles.get(left) ?? angles.get(right) ?? Number.NaN;
  // Half the base over a leg is the sine of half the apex angle. A base of 6 with legs of 5 gives
  // 0.6, hence an apex of about 73.7°. A base too long for its legs makes the arcsine NaN, and the
  // usual apex is taken.
  const half = (sides.get(apex) ?? Number.NaN) / 2 / (sides.get(left) ?? sides.get(right) ?? Number.NaN);
  const told = [angles.get(apex) ?? Number.NaN, 180 - 2 * base, (2 * Math.asin(half) * 180) / Math.PI];
  const angle = rad(told.find((value) => value > 0 && value < 180) ?? USUAL_APEX);
  fig.ensurePt(apex, at(0, 1.9));
  fig.ensurePt(left, at(-3.2 * Math.sin(angle / 2), 1.9 - 3.2 * Math.cos(angle / 2)));
  fig.ensurePt(right, at(3.2 * Math.sin(angle / 2), 1.9 - 3.2 * Math.cos(angle / 2)));
  // Only an apex angle that the text itself gives is marked, not one derived from the base or the
  // sides.
  if (angles.has(apex)) fig.draw("goc", [left, apex, right], [], "so");
}

const REACH = 4.5;

/** From two sides and an angle, three sides, or angles; false when the text gives too little. */
function layMeasured(fig: FigureRecord, { sides, angles }: TriangleFacts): boolean {
  // Sides are keyed by the corner across, so the order A, B, C yields BC, CA, AB.
  const [bc, ca, ab] = CORNERS.map((corner) => sides.get(corner) ?? Number.NaN) as [number, number, number];
  const [a, b, c] = CORNERS.map((corner) => angles.get(corner) ?? Number.NaN) as [number, number, number];
  const mark = (arm: string, vertex: string, other: string) =>
    fig.draw("goc", [arm, vertex, other], [], "so");
  if (b > 0 && ab > 0 && bc > 0) {
    // The longer of the two told sides is drawn 4.5 long: AB = 6 and BC = 9 become 3 and 4.5.
    const scale = REACH / Math.max(ab, bc);
    const corner = at(-1.2, -1.3);
    place(fig, onCircle(corner, ab * scale, rad(b)), corner, add(corner, at(bc * scale, 0)));
    mark("A", "B", "C");
  } else if (a > 0 && ab > 0 && ca > 0) {
    const scale = REACH / Math.max(ab, ca);
    const corner = at(-1.6, 1.6);
    place(fig, corner, onCircle(corner, ab * scale, -0.9), onCircle(corner, ca * scale, -0.9 + rad(a)));
    mark("B", "A", "C");
  } else if (ab > 0 && ca > 0 && bc > 0) {
    const scale = REACH / Math.max(ab, ca, bc);
    const [x, y, z] = [bc * scale, ca * scale, ab * scale];
    // Law of cosines: how far along BC, from B, the foot of the height from A lies. For AB = 13,
    // BC = 14, CA = 15 the scale is 0.3, giving 1.5 along and 3.6 up. The floor of 0.2 under the
    // root keeps a height even when the sides cannot form a triangle.
    const across = (x * x + z * z - y * y) / (2 * x);
    const corner = at(-x / 2, -1.2);
    place(
      fig,
      add(corner, at(across, Math.sqrt(Math.max(0.2, z * z - across * across)))),
      corner,
      at(x / 2, -1.2),
    );
    mark("A", "B", "C");
    mark("A", "C", "B");
  } else if (angles.size > 0) {
    const [atB, atC] = baseAngles(a, b, c);
    // Written as a negated condition so that NaN is refused too, and checked before anything is
    // placed.
    if (!(atB > 0 && atC > 0 && atB + atC < 180)) return false;
    const [left, right] = [at(-2.4, -1.4), at(2.4, -1.4)];
    // Both directions are measured from the rightward one, so the angle at C enters as 180° minus
    // its size.
    const top = lineInter(left, onCircle(left, 1, rad(atB)), right, onCircle(right, 1, rad(180 - atC)));
    place(fig, top, left, right);
    fitHeight(fig);
    for (const corner of angles.keys()) {
      const [arm, other] = othersOf(corner);
      mark(arm, corner, other);
    }
  } else return false;
  return true;
}

/** The angles at B and C; what the text leaves open is shared out. */
function baseAngles(a: number, b: number, c: number): [number, number] {
  // An angle told at C goes before one derived from A. With only B = 60° told, C gets 54° and A is
  // left with 66°.
  if (b > 0) return [b, c > 0 ? c : a > 0 ? 180 - a - b : (180 - b) * 0.45];
  if (c > 0) return [a > 0 ? 180 - a - c : (180 - c) * 0.55, c];
  return [(180 - a) * 0.56, (180 - a) * 0.44];
}

const TALLEST = 4.4;

/** A steep triangle is drawn smaller. */
function fitHeight(fig: FigureRecord): void {
  const known = fig.at(...CORNERS);
  if (!known) return;
  const [top, left] = known;
  const height = top[1] - left[1];
  if (height <= TALLEST) return;
  const foot = at(0, left[1]);
  // Shrinking by one factor towards the middle of the base keeps the angles and the level of the
  // base. A height of 8.8 gives the factor 0.5, and the base ends move from ±2.4 to ±1.2.
  place(fig, ...known.map((p) => lerp(foot, p, TALLEST / height)));
}

/**
 * Runs after the corners are placed, since centre and radius are taken from them.
 */
function addCircumcircle(fig: FigureRecord): void {
  const corners = fig.at(...CORNERS);
  const center = corners && circumcenter2D(...corners);
  if (!center || !fig.ensurePt("O", center)) return;
  fig.draw("tron", ["O"], [distance(center, corners[0])]);
}
