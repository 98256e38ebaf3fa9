/** One sphere with its points and diameters, and with what touches and cuts it. */
import { scale } from "../../common/vec3";
import { stripQuestionClauses } from "../front/clauses/questions";
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { isAboutPolyhedron } from "../solids/header";
import {
  CONE_RE,
  CYLINDER_RE,
  REVOLUTION_RE,
  SPHERE,
  SPHERE_RE,
  withPolyhedron,
} from "../solids/round-words";
import { all, anyCase, phrase } from "../text/phrase";
import { matchOfFigure } from "./answers";
import { BaseCircle, placeOnBases } from "./base-circle";
import { placeFeetOnBase } from "./base-projections";
import { fixed } from "./figure";
import { placeLineMeetings } from "./line-meetings";
import { requireFacts } from "./measures";
import { joinNamedLines } from "./named-lines";
import { circleSizes, measuredSphere, requireSizes } from "./sizes";
import { drawAskedCone, drawKeptClear, drawSecant, drawSection, drawTwoSecants } from "./sphere-cuts";
import { SphereFigure } from "./sphere-figure";
import { drawTangentPlane, drawTangentsFromPoint, requireRightAngles } from "./sphere-tangents";
import {
  ABOVE_CENTRE,
  BOWL_MOUTH,
  CROSSED_SECTIONS,
  diameters,
  endsOfRadii,
  pointsAtDistance,
  pointsOnSection,
  pointsOnSphere,
  pointsOutside,
  pointsWithin,
  rightAngleLocus,
  SECTION,
  TWO_SECTIONS,
} from "./sphere-words";
import { matchTouchingBalls } from "./touching-balls";
import { matchTwoSpheres } from "./two-spheres";

const IN_POLYHEDRON = withPolyhedron(SPHERE);
const LOCUS = phrase`[Tt]ập hợp|[Qq]uỹ tích|nhìn đoạn|di động|thay đổi|[Cc]ho (?:đoạn thẳng|hai điểm)`;
const UPRIGHT_ON_PLANE = phrase`(?:vuông góc (?:với )?|⊥~)(?:(?:mặt phẳng|mp) ?)?\([A-Zα-ω]\)`;
const IN_PLANE = anyCase`mặt~phẳng`;

export const sphereSection: SpaceRule = {
  example: "Cho mặt cầu tâm O và mặt phẳng (Q) tiếp xúc với mặt cầu tại điểm K",
  patterns: [SPHERE_RE, LOCUS],
  // An empty list means that the rule declines. The first guard turns away statements with
  // something upright on a lettered plane whose sphere appears only in a question clause, because
  // there the sphere is to be proved, not drawn.
  match(context) {
    const { problem, priorRoundOps } = context;
    // "Cho đường tròn (O) trong mặt phẳng (P), SA vuông góc với (P). Chứng minh … thuộc một mặt cầu"
    if (UPRIGHT_ON_PLANE.test(problem) && !SPHERE_RE.test(stripQuestionClauses(problem))) return [];
    // Without a sphere word the statement still counts when it names no plane and
    // `rightAngleLocus` finds points that see a segment at a right angle.
    const isAboutSphere = SPHERE_RE.test(problem) || (!IN_PLANE.test(problem) && rightAngleLocus(problem));
    if (!isAboutSphere || priorRoundOps.has("sphere") || isAboutPolyhedron(problem)) return [];
    if ([CONE_RE, CYLINDER_RE, IN_POLYHEDRON].some((form) => form.test(problem))) return [];
    // Words of revolution rule the statement out only when `priorRoundOps` already holds
    // something; with an empty set they do not matter.
    if (priorRoundOps.size > 0 && REVOLUTION_RE.test(problem)) return [];
    // `??` moves on only at null or undefined, so an empty list from one of the first two matchers
    // would end the search before `matchSphere`.
    return matchTouchingBalls(context) ?? matchTwoSpheres(context) ?? matchSphere(context);
  },
};

/**
 * The lookarounds keep this apart from `GREAT_CIRCLE`: "đường tròn" is a section, while "đường
 * tròn lớn" and the mouth of a bowl take the radius of the sphere itself.
 */
const CIRCLE = anyCase`(?<=(?:đường|hình) )(?<!${BOWL_MOUTH})tròn(?! lớn)|giao tuyến|thiết diện|mặt cắt`;
const GREAT_CIRCLE = anyCase`tròn lớn(?: nhất)?|(?<=${BOWL_MOUTH})tròn`;

/**
 * The centre is put at the origin before anything else, and `placeDiameters` and `placeUpright`
 * rely on that. Points of the statement follow in groups, and facts and named lines come last,
 * when the points they speak of have been placed.
 */
export function matchSphere(context: SpaceContext): SpaceMatch[] {
  const sphere = new SphereFigure(context);
  const { figure, centre, told, half } = sphere;
  figure.put(centre, fixed(0, 0, 0));
  figure.addBall(centre, sphere.radius, half);
  if (half === "lower") sphere.drawCircle(centre, sphere.radius);
  // The upper cut offers its radius as a size only when two sections are told; otherwise a
  // circle's measure can belong to the one cut alone.
  const cuts =
    TWO_SECTIONS.test(told) || CROSSED_SECTIONS.test(told) ? [sphere.cut, sphere.upperCut] : [sphere.cut];
  const sizes = requireSizes(figure, told, [
    measuredSphere(sphere.radius),
    ...cuts.map(({ radius }) => ({ noun: CIRCLE, sizes: circleSizes(radius) })),
    { noun: GREAT_CIRCLE, sizes: circleSizes(sphere.radius) },
  ]);

  drawTangentPlane(sphere);
  drawTangentsFromPoint(sphere);
  // `drawSection` runs as the argument of `drawSecant`, so neither happens once one of the two
  // calls before has returned true.
  if (!drawKeptClear(sphere, sizes.get(sphere.radius)) && !drawTwoSecants(sphere))
    drawSecant(sphere, drawSection(sphere));
  placeUpright(sphere);
  for (const found of diameters(told)) placeDiameters(sphere, found);
  placeLocus(sphere);
  for (const found of [...pointsOnSphere(told), ...endsOfRadii(told, centre)])
    sphere.read(found, (label) => sphere.putAround(label, () => 1));
  // A point of the sphere sees its only diameter at a right angle.
  const ends = diameters(told).flat();
  const [seeing, ...others] = pointsOnSphere(told).flat();
  // Joined only for exactly one such label and one diameter: M with AB gives MA and MB, but with M
  // and N, or AB and CD, nothing is joined.
  if (seeing && others.length === 0 && ends.length === 2) for (const end of ends) figure.join(seeing, end);
  for (const found of pointsWithin(told))
    sphere.read(found, (label) => sphere.putAround(label, figure.openShare(0.55)));
  for (const found of pointsOutside(told))
    sphere.read(found, (label) => sphere.putAround(label, sphere.beyond()));
  for (const found of pointsAtDistance(told, centre))
    sphere.read(found, (label) => sphere.putAround(label, figure.openLength(1.6)));

  if (half) placeFeetOnBase(figure, told);
  drawAskedCone(sphere);
  placeLineMeetings(figure, told);
  // "Ba dây SA, SB, SC đôi một vuông góc"
  for (const labels of pointsOnSphere(told)) {
    // A label that occurs twice in one group is the common end of the chords: S, A, S, B, S, C
    // gives S, and the others become A, B, C.
    const shared = labels.find((label, i) => labels.lastIndexOf(label) > i);
    if (shared)
      requireRightAngles(
        sphere,
        shared,
        [...new Set(labels)].filter((label) => label !== shared),
      );
  }
  requireFacts(figure, told);
  joinNamedLines(figure, stripQuestionClauses(context.problem), context.emittedPoints);
  return matchOfFigure(figure);
}

/** Points straight above the centre, and those of the flat side of half a sphere. */
function placeUpright({ figure, told, centre, radius, half }: SphereFigure): void {
  const onSphere = pointsOnSphere(told).flat();
  for (const { name } of all(ABOVE_CENTRE(centre), told)) {
    const isOnSphere = onSphere.includes(name);
    const radii = isOnSphere ? () => 1 : figure.openLength(1.6);
    // On a lower half the surface lies below the centre: with radius 2 a point of the sphere goes
    // to height -2, while one off the sphere stays above.
    const side = isOnSphere && half === "lower" ? -1 : 1;
    figure.putOnAxis(name, (x) => side * radii(x) * radius(x));
    figure.join(centre, name);
  }
  if (half && !SECTION.test(told))
    placeOnBases(figure, told, [{ centre, circle: new BaseCircle(figure, radius, () => 0, [centre]) }]);
}

/**
 * Labels are read in pairs, so A, B, C, D means the diameters AB and CD.
 */
function placeDiameters(sphere: SphereFigure, labels: readonly string[]): void {
  const { figure } = sphere;
  for (let i = 0; i < labels.length; i += 2) {
    const ends = labels.slice(i, i + 2);
    if (ends.includes(sphere.centre)) continue;
    // An end that already has its place leads: if B is placed and A is not, A is derived from B.
    const [a = "", b = ""] = figure.has(ends[1]!) ? ends.toReversed() : ends;
    // The counter lives on the sphere, so it carries over between calls, `placeLocus` included. It
    // grows only when neither end has a place.
    if (!figure.has(a)) sphere.putAround(a, () => 1, sphere.directions++ === 0 ? [180, 0] : [100, 60]);
    // Negation gives the opposite end only because the centre is the origin: (1, 2, 2) goes to
    // (-1, -2, -2). Being computed from x, it follows the first end as that moves.
    figure.put(b, (x) => scale(figure.placeOf(a)!(x), -1));
    figure.join(a, b);
  }
}

function placeLocus(sphere: SphereFigure): void {
  const locus = rightAngleLocus(sphere.context.problem);
  const [moving = "", ...ends] = locus ?? [];
  // Of points that have their places the right angle is a fact like any other.
  const placed = [...pointsOnSphere(sphere.told), ...pointsOnSection(sphere.told)].flat();
  // Nothing is drawn either when an end is the centre, which cannot end a diameter.
  if (!locus || ends.some((end) => end === sphere.centre || placed.includes(end))) return;
  placeDiameters(sphere, ends);
  // Any point of the sphere sees a diameter at a right angle, so the moving point needs only to
  // lie on the surface.
  if (!sphere.figure.has(moving)) sphere.putAround(moving, () => 1, [30, 50]);
  for (const end of ends) sphere.figure.join(moving, end);
}
