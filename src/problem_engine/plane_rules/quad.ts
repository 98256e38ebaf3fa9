/**
 * Draws the quadrilaterals that a statement names. A shape comes from, in this order: corners that are there already,
 * stated proportions and angles, the circle that it stands in, the template of its kind.
 */

import {
  type Intent2d,
  makeAddPointIntent,
  makeDrawCircleIntent,
  makeDrawShapeIntent,
  makeMarkShapeIntent,
  type Shape,
} from "../plane_model/intents";
import { centreWithoutName } from "../plane_phrases/circle-names";
import { readDiameters } from "../plane_phrases/diameter-circles";
import { isNamedBefore, placeOf, polygonLettersBefore } from "../plane_phrases/named-before";
import { TRIANGLE } from "../plane_phrases/words";
import { eachClause, type PlaneRule, type RuleContext } from "../rules/rule";
import type { Clause } from "../text/clause";
import { CAPITALS_END, PAIR, sortedLetters } from "../text/labels";
import { degToRad } from "../text/lengths";
import { about, all, before, cap, either, first, named, next, opt, phrase } from "../text/phrase";
import {
  completeParallelogram,
  findKnownCorners,
  findParallelogramsOnTriangleSides,
  missingFrom,
  PARALLELOGRAMS,
} from "./fourth-corner";
import { collectSideFigureNames } from "./side-figure-layout";
import { layoutTrapezoid, type Quad } from "./trapezoid-layout";

// ---------------------------------------------------------------------------------------------------------------
// Names

/** What a quadrilateral is called, in small letters. A longer name stands before the one it begins with. */
const KINDS = new Map<string, readonly [shape: Shape, variant: string]>([
  ["hình thang cân", ["trapezoid", "isoceles"]],
  ["hình thang vuông", ["trapezoid", "right"]],
  ["hình thang", ["trapezoid", "general"]],
  ["hình vuông", ["square", "standard"]],
  ["hình chữ nhật", ["rectangle", "wide"]],
  ["hình bình hành", ["parallelogram", "standard"]],
  ["hình thoi", ["rhombus", "standard"]],
  ["tứ giác lồi", ["quadrilateral", "any"]],
  ["tứ giác", ["quadrilateral", "any"]],
  ["isosceles trapezoid", ["trapezoid", "isoceles"]],
  ["isosceles trapezium", ["trapezoid", "isoceles"]],
  ["right trapezoid", ["trapezoid", "right"]],
  ["right trapezium", ["trapezoid", "right"]],
  ["trapezoid", ["trapezoid", "general"]],
  ["trapezium", ["trapezoid", "general"]],
  ["square", ["square", "standard"]],
  ["rectangle", ["rectangle", "wide"]],
  ["parallelogram", ["parallelogram", "standard"]],
  ["rhombus", ["rhombus", "standard"]],
  ["quadrilateral", ["quadrilateral", "any"]],
]);
const KIND = either(...[...KINDS.keys()].map((kind) => kind.split(" ").map(cap).join(" ")));

const CORNERS = "(?:[A-Z]['′]?){4}";
const CORNERS_END = "(?![A-Z'′])";
const NAME = phrase`${named("kind", KIND)} ${named("corners", CORNERS)}${CORNERS_END}`;
const GATE = phrase`${KIND}`;
/** "hai hình vuông ABCD và BEFC" */
const MANY_BEFORE = phrase`(?:[Hh]ai|2|[Cc]ác) $`;
const SECOND_NAME = phrase`~(?:,|và)~${named("corners", CORNERS)}${CORNERS_END}`;

/** What follows a trapezoid's name may still tell its kind: "hình thang ABCD vuông tại A và D" */
const RIGHT_TRAPEZOID = phrase`vuông(?!\p{L}| góc)`;
const ISOSCELES_TRAPEZOID = phrase`(?<!\p{L})cân(?!\p{L})`;
const ANOTHER_FIGURE = phrase`[Hh]ình |[Tt]ứ giác`;

interface NamedQuad {
  readonly shape: Shape;
  readonly variant: string;
  readonly labels: Quad;
  readonly at: number;
  readonly end: number;
}

function splitCorners(corners: string): Quad {
  const [a = "", b = "", c = "", d = ""] = corners.match(/[A-Z]'?/g) ?? [];
  return [a, b, c, d];
}

const upToNextFigure = (text: string): string => text.split(ANOTHER_FIGURE, 1)[0] ?? "";

function refineVariant(variant: string, after: string): string {
  if (variant !== "general") return variant;
  const said = upToNextFigure(after.slice(0, 24));
  return RIGHT_TRAPEZOID.test(said) ? "right" : ISOSCELES_TRAPEZOID.test(said) ? "isoceles" : variant;
}

function* scanQuadrilaterals(text: string): Generator<NamedQuad> {
  for (const { kind, corners, at, end } of all(NAME, text)) {
    const [shape, told] = KINDS.get(kind.toLowerCase().replace(/\s+/g, " ")) ?? ["quadrilateral", "any"];
    const labels = splitCorners(corners);
    const variant = refineVariant(told, text.slice(end));
    yield { shape, variant, labels, at, end };
    const second = MANY_BEFORE.test(before(text, at)) ? next(SECOND_NAME, text, end) : undefined;
    if (second) {
      const start = second.end - second.corners.length;
      yield { shape, variant, labels: splitCorners(second.corners), at: start, end: second.end };
    }
  }
}

// ---------------------------------------------------------------------------------------------------------------
// In a circle

const RADIUS = 5;
/** " (O; R)", " tâm O" */
const CIRCLE = `(?: \\(~${named("O", "[A-Z]['′]?")}~(?:[;,][^()]*)?\\)| tâm ${named("O", "[A-Z]")})` as const;
const INSCRIBED =
  `nội~tiếp(?:(?: trong)?(?: một)?(?:(?: nửa)? đường~tròn${CIRCLE}?|${CIRCLE})|(?=~(?:$|[.,;(]|có |và )))` as const;
/** "ABCD nội tiếp đường tròn (O)" */
const INSCRIBED_NEXT = phrase`[\s,]*${INSCRIBED}`;
/** "đường tròn (O) ngoại tiếp tứ giác ABCD" */
const CIRCLE_ABOUT = phrase`[Đđ]ường~tròn${CIRCLE}? ngoại~tiếp $`;
const ABOUT_KNOWN = phrase`(?<!\([A-Z]\)\s)đường tròn ngoại tiếp $`;

/** Shapes that can stand in a circle; a trapezoid there is isosceles. */
const CYCLIC = new Set<Shape>(["quadrilateral", "square", "rectangle", "trapezoid"]);

/** The circle that the quadrilateral is said to stand in: its name, or "" for one without a name. */
function findQuadCircleName(clauseText: string, { at, end }: NamedQuad): string | undefined {
  const behind = next(INSCRIBED_NEXT, clauseText, end);
  if (behind) return behind.O;
  return first(CIRCLE_ABOUT, before(clauseText, at))?.O;
}

/** Degrees around the circle, in the order of the labels. */
const SPREAD = [145, 85, -20, -170];
const DIAMETER = phrase`đường~kính ${PAIR("ends")}${CAPITALS_END}`;
const SHORTER = about`(?:$1$2|$2$1)~(?:<|nhỏ hơn)~(?:$2$3|$3$2)`;

/** Where the corners stand on the circle when two of them may be the ends of a diameter. */
function anglesOnCircle([a, b, c, d]: Quad, ends: string, after: string): readonly number[] {
  const [i = -1, j = -1] = [a, b, c, d].flatMap((label, place) => (ends.includes(label) ? [place] : []));
  if (j < 0) return SPREAD;
  if (i === 0 && j === 2) return [180, 130, 0, -60];
  if (i === 1 && j === 3) {
    const isNearD = SHORTER(d, a, b).test(after) && !SHORTER(b, a, d).test(after);
    return [isNearD ? 40 : 145, 180, SHORTER(b, c, d).test(after) ? -125 : -60, 0];
  }
  const start = i === 0 && j === 3 ? 3 : i;
  const around = [180, 0, 55, 130];
  return [0, 1, 2, 3].map((place) => around[(place - start + 4) % 4]!);
}

/** A diameter that gave the circle lies level, with its first end on the left. */
function placesInCircle(labels: Quad, circle: string, after: string, problem: string): readonly number[] {
  const told = first(DIAMETER, after)?.ends;
  const given = readDiameters(problem).find(({ centre }) => centre === circle)?.ends;
  const degrees = anglesOnCircle(labels, told ?? given?.join("") ?? "", after);
  const isTurned = given && degrees[labels.indexOf(given[0])] === 0;
  return isTurned ? degrees.map((angle) => 180 - angle) : degrees;
}

const placeOnCircle = (labels: Quad, circle: string, degrees: readonly number[]): Intent2d[] => [
  makeDrawCircleIntent(circle, "centerRadius", { center: circle, radius: RADIUS }),
  ...labels.map((label, i) =>
    makeAddPointIntent(label, { kind: "onCircle", circle, theta: degToRad(degrees[i]!) }),
  ),
  makeMarkShapeIntent("quadrilateral", labels),
];

/** "tứ giác nội tiếp (O) ABCD" */
const INSCRIBED_QUAD = phrase`${cap("tứ")} giác ${opt("lồi")}nội~tiếp (?:(?:trong )?(?:một )?đường~tròn )?(?:\(~${named("O", "[A-Z]")}~\) )?${named("corners", CORNERS)}${CORNERS_END}`;
const TRIANGLE_NAME = phrase`${TRIANGLE} ${named("name", "[A-Z]{3}")}${CAPITALS_END}`;

/** The corners of the figures that stand before this one: a circle through them would pull those apart. */
function otherFigures(earlier: string, labels: Quad): string[][] {
  const triangles = all(TRIANGLE_NAME, earlier).map(({ name }) => [...name]);
  const quads = [...scanQuadrilaterals(earlier)].map((quad) => [...quad.labels]);
  return [...triangles, ...quads.filter((quad) => quad.join() !== labels.join())];
}

const sharesCorner = (labels: Quad, figures: readonly (readonly string[])[]): boolean =>
  figures.some((figure) => figure.some((corner) => labels.includes(corner)));

// ---------------------------------------------------------------------------------------------------------------
// The rule of named quadrilaterals

/** The steps of a figure whose corners are known, all or all but one. */
function completeFromKnown(
  problem: string,
  clause: Clause,
  { shape, labels, at }: NamedQuad,
): Intent2d[] | undefined {
  const position = placeOf(clause, problem) + at;
  if (shape === "quadrilateral" && ABOUT_KNOWN.test(before(clause.text, at))) {
    const earlier = problem.slice(0, position);
    return labels.every((label) => isNamedBefore(earlier, label))
      ? [makeMarkShapeIntent("quadrilateral", labels)]
      : undefined;
  }
  if (!PARALLELOGRAMS.has(shape) || hasPrimes(labels)) return undefined;
  const outline =
    shape === "parallelogram"
      ? makeMarkShapeIntent("quadrilateral", labels)
      : makeDrawShapeIntent(shape, labels);
  const corner = completeParallelogram(polygonLettersBefore(problem, position), labels);
  if (corner) return [corner, outline];
  const missing = missingFrom(findKnownCorners(problem, position), labels);
  // The rule for points that stand alone builds the figure.
  if (missing.length !== 1) return undefined;
  return shape === "parallelogram" ? [] : [outline];
}

const hasPrimes = (labels: Quad): boolean => labels.some((label) => label.length > 1);

function drawQuad(context: RuleContext, clause: Clause, quad: NamedQuad): Intent2d[] {
  const { problem } = context;
  const { shape, labels } = quad;
  const known = completeFromKnown(problem, clause, quad);
  if (known) return known;

  const end = placeOf(clause, problem) + quad.end;
  const after = problem.slice(end, end + 130).split(".", 1)[0] ?? "";
  const circle = CYCLIC.has(shape) ? findQuadCircleName(clause.text, quad) : undefined;
  const circleName = (circle ?? "") || centreWithoutName(labels.join(""), problem);
  if (shape === "quadrilateral" && circle !== undefined) {
    const earlier = problem.slice(0, placeOf(clause, problem) + quad.at);
    const isDrawn = [...scanQuadrilaterals(earlier)].some(
      (other) =>
        other.shape !== shape && sortedLetters(other.labels.join("")) === sortedLetters(labels.join("")),
    );
    // "hình vuông ABCD … (O) ngoại tiếp tứ giác ABCD": only the circle is new.
    if (isDrawn) return [makeDrawCircleIntent(circleName, "through3", { points: labels.slice(0, 3) })];
    const reachingOut = otherFigures(earlier, labels).filter((figure) =>
      figure.some((corner) => !labels.includes(corner)),
    );
    if (!sharesCorner(labels, reachingOut))
      return placeOnCircle(labels, circleName, placesInCircle(labels, circleName, after, problem));
  }

  const variant = shape === "trapezoid" && circle !== undefined ? "isoceles" : quad.variant;
  const layout = shape === "trapezoid" ? layoutTrapezoid(problem, variant, labels) : undefined;
  const drawn = makeDrawShapeIntent(shape, labels, layout?.variant ?? variant, layout?.coords);
  return circle !== undefined && shape !== "quadrilateral"
    ? [drawn, makeDrawCircleIntent(circleName, "through3", { points: labels.slice(0, 3) })]
    : [drawn];
}

export const quad: PlaneRule = {
  example: "Cho hình thang ABCD vuông tại A và D có AB = 2CD",
  patterns: [GATE],
  match(context) {
    const { problem } = context;
    const drawnElsewhere = new Set([
      ...collectSideFigureNames(problem),
      ...findParallelogramsOnTriangleSides(problem).map(({ name }) => name),
    ]);
    return eachClause(function* (clause) {
      for (const { O, corners, at } of all(INSCRIBED_QUAD, clause.text)) {
        const labels = splitCorners(corners);
        const earlier = problem.slice(0, placeOf(clause, problem) + at);
        if (!sharesCorner(labels, otherFigures(earlier, labels)))
          yield placeOnCircle(labels, O || centreWithoutName(corners, problem), SPREAD);
      }
      for (const named of scanQuadrilaterals(clause.text)) {
        if (!drawnElsewhere.has(named.labels.join(""))) yield drawQuad(context, clause, named);
      }
    })(context);
  },
};
