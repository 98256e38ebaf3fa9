/** Ellipses and parabolas of the plane Oxy, with the points that belong to them: vertices, foci, the directrix. */
import { add, length, type Point3, scale } from "../../figure/vector";
import { readNumber } from "../../problem_engine/coordinates/polynomial";
import { all, first, named } from "../../problem_engine/text/phrase";
import { hasPtToken, pt, START, say } from "../../problem_engine/text/say";
import { at } from "./figure";
import { type Curve, cut, lineAlong } from "./oxy-curves";
import { isDefined, isParabola, type OxyProblem } from "./oxy-given";

/**
 * A conic is x2·x² + y2·y² + x·x + y·y + c = 0, its fields being the coefficients. A parabola
 * without y² stands upright, the others lie on their side.
 */
export function addConics(problem: OxyProblem): void {
  for (const conic of problem.conics) {
    if (!isParabola(conic)) addEllipse(problem, conic);
    else if (conic.y2 === 0) addUprightParabola(problem, conic);
    else addLyingParabola(problem, conic);
  }
}

// "điểm M thuộc (E) có hoành độ bằng 3"
const BY_ABSCISSA = say`${START}${pt("X")} (?:thuộc|nằm trên|trên|∈)[^.;]{0,60}?hoành độ (?:bằng |là )?(?:x = )?${named("x", "-?\\d+(?:[.,/]\\d+)?")}`;
const BELOW = say`tung độ (?:âm|nhỏ hơn 0)`;

/** Points of the curve that are told by their x; above the axis unless the text says otherwise. */
function placeByAbscissa({ prose, fig }: OxyProblem, curve: Curve): string[] {
  // Cuts the curve with the vertical through the given x. The line points upward, so the last cut
  // serves as the upper point and the first as the lower: x = 3 on x²/25 + y²/9 = 1 gives y = 2.4,
  // or -2.4 when the text asks for below. Only names that were placed are returned.
  return all(BY_ABSCISSA, prose).flatMap(({ X, x }) => {
    const places = cut(lineAlong(at(readNumber(x), 0), at(0, 1)), curve);
    return fig.placeNew(X, BELOW.test(prose) ? places[0] : places.at(-1)) ? [X] : [];
  });
}

/**
 * Completes the squares to get the centre and half-axes. For x²/25 + y²/9 = 1, `size` is 1, p = 25
 * and q = 9, so a = 5, b = 3 and the foci lie 4 from the centre.
 */
function addEllipse(problem: OxyProblem, conic: Curve): void {
  const { fig } = problem;
  const { x2, y2, x, y, c } = conic;
  const center = at(-x / (2 * x2), -y / (2 * y2));
  const size = x2 * center[0] ** 2 + y2 * center[1] ** 2 - c;
  const [p, q] = [size / x2, size / y2];
  // Both squares must be positive. A hyperbola has p and q of opposite signs, and an equation
  // without real points has both negative; neither is drawn.
  const middle = p > 0 && q > 0 && nameMiddle(problem, center);
  if (!middle) return;
  const [a, b] = [Math.sqrt(p), Math.sqrt(q)];
  const reach = Math.sqrt(Math.max(0.01, Math.abs(p - q)));
  // The foci lie on the longer axis, which may be the upright one.
  const focus = a > b ? at(reach, 0) : at(0, reach);
  fig.draw("elip", [middle], [a, b], "xanh");
  const places: readonly [string, Point3][] = [
    ["A1", at(-a, 0)],
    ["A2", at(a, 0)],
    ["B1", at(0, -b)],
    ["B2", at(0, b)],
    ["F1", scale(focus, -1)],
    ["F2", focus],
  ];
  for (const [name, place] of places) fig.placeNew(name, add(center, place));
  // Points told by their x are joined to both foci, so this must follow the placing of F1 and F2.
  for (const name of placeByAbscissa(problem, conic)) {
    fig.addSeg(name, "F1", "do");
    fig.addSeg(name, "F2", "do");
  }
}

const ON_CURVE = say`${START}M (?:là (?:một )?điểm )?(?:thuộc|nằm trên|trên|∈)|trên \(?P\)? (?:lấy |có )?(?:một )?(?:điểm )?M(?!\p{L})`;
// "đường thẳng qua tiêu điểm F cắt (P) tại A và B"
const FOCAL_CHORD = say`vuông góc với trục (?:đối xứng|hoành|Ox)|(?:tiêu điểm|qua F)[^.;]{0,60}?cắt (?:parabol )?\(?P\)? tại (?:hai |2 )?(?:điểm )?(?:phân biệt )?${pt("A")} (?:,|và) ${pt("B")}`;
const SLANTED = say`hệ số góc|tạo với|độ dài`;
const DIRECTRIX_REACH = 5;

/** x = a(y - y₀)² + x₀, with its focus and directrix. */
function addLyingParabola(problem: OxyProblem, conic: Curve): void {
  const { prose, fig, lines } = problem;
  // For y² = 4x, written y² - 4x = 0, a = 1/4 and the vertex is the origin. Then `reach` is 1, the
  // focus (1, 0) and the directrix x = -1.
  const a = -conic.y2 / conic.x;
  const y = -conic.y / (2 * conic.y2);
  const vertex = at((conic.y2 * y * y - conic.c) / conic.x, y);
  const name = nameMiddle(problem, vertex);
  if (!name) return;
  fig.draw("parabol", [name], [a], "ngang", "xanh");
  // Signed like a: when the parabola opens to the left, the focus moves left of the vertex and the
  // directrix right.
  const reach = 1 / (4 * a);
  const focus = add(vertex, at(reach, 0));
  fig.placeNew("F", focus);
  fig.ensureHidden("_d1", add(vertex, at(-reach, -DIRECTRIX_REACH)));
  fig.ensureHidden("_d2", add(vertex, at(-reach, DIRECTRIX_REACH)));
  fig.draw("duong", ["_d1", "_d2"], [], "cam");
  placeByAbscissa(problem, conic);
  if (ON_CURVE.test(prose) && !isDefined(problem, "M"))
    fig.placeNew("M", add(vertex, at(Math.sign(a), 1 / Math.sqrt(Math.abs(a)))));
  fig.addSeg("M", "F", "do");
  const chord = first(FOCAL_CHORD, prose);
  // The chord below is perpendicular to the axis. A given line, slope, angle or length may ask for
  // another one, so then none is drawn.
  if (lines.length > 0 || !chord || SLANTED.test(prose)) return;
  // At the focus the curve is 2·|reach| away from the axis: for y² = 4x the chord runs from (1, 2)
  // to (1, -2).
  const half = at(0, 2 * Math.abs(reach));
  // The first form of `FOCAL_CHORD` names no ends, hence the usual A and B.
  const upper = fig.placeAs(add(focus, half), chord.A || "A");
  const lower = fig.placeAs(add(focus, scale(half, -1)), chord.B || "B");
  if (upper && lower) fig.addSeg(upper, lower, "do");
}

const TO_X_AXIS = say`trục (?:hoành|Ox)`;
// One line cuts the axis once, and two lines "lần lượt".
const ROOTS = say`cắt (?:trục hoành|(?:trục )?Ox) tại (?:hai |2 )?(?:điểm )?(?:phân biệt )?${pt("A")} (?:,|và) ${pt("B")}`;
const TO_Y_AXIS = say`trục (?:tung|Oy)`;

/** y = a(x - x₀)² + y₀ */
function addUprightParabola(problem: OxyProblem, conic: Curve): void {
  const { prose, fig } = problem;
  const { x2, x, y, c } = conic;
  // For y = x² - 4x + 3, written x² - 4x - y + 3 = 0, this gives (2, -1), and the axis is cut at 1
  // and 3.
  const top = at(-x / (2 * x2), ((x * x) / (4 * x2) - c) / y);
  const vertex = nameMiddle(problem, top);
  if (!vertex) return;
  fig.draw("parabol", [vertex], [-x2 / y], "doc", "xanh");
  placeByAbscissa(problem, conic);
  const [a, b] = cut(lineAlong(at(0, 0), at(1, 0)), conic);
  const told = first(ROOTS, prose);
  // Needs two distinct cuts, the left one first; a parabola that touches or misses the axis gets
  // no triangle. Without names in the text, A and B are used only if A is not given elsewhere.
  if (a && b && TO_X_AXIS.test(prose) && (told || !isDefined(problem, "A")) && a[0] < b[0]) {
    const [left, right] = [fig.placeAs(a, told?.A ?? "A"), fig.placeAs(b, told?.B ?? "B")];
    if (left && right) fig.addLoop([vertex, left, right], "do");
  }
  // Setting x = 0 leaves y·y + c = 0, so the example above has C at (0, 3).
  if (TO_Y_AXIS.test(prose) && hasPtToken(prose, "C")) fig.placeNew("C", at(0, -c / y));
}

const VERTEX = say`(?<=parabol[^.;]{0,20})đỉnh (?:là )?${pt("V")}`;

/** Places the centre of an ellipse or the vertex of a parabola. */
function nameMiddle(problem: OxyProblem, place: Point3): string | undefined {
  const names = [first(VERTEX, problem.prose)?.V ?? "", isDefined(problem, "I") ? "" : "I", "V"];
  return problem.fig.placeAs(place, ...(length(place) < 1e-9 ? ["O"] : names));
}
