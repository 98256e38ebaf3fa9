/** Solids that a plane figure sweeps: the rules for the plane draw it, here it stands upright and its parts turn. */

import { type Vec3, vec3 } from "../../common/vec3";
import type { CompiledFigure } from "../../figure/types";
import type { Point3 } from "../../figure/vector";
import type { SpaceRule } from "../rules/space-rule";
import { isAboutPolyhedron } from "../solids/header";
import { ABOUT, POLYHEDRON, REVOLUTION_RE, SPHERE } from "../solids/round-words";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makeLineIntent,
  makePolygonIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import { nameOfLine } from "../space_rules/lines-and-planes";
import { isMentioned } from "../text/labels";
import { anyCase, gap } from "../text/phrase";
import { laidOut } from "./answers";
import { CENTRE, nameBy } from "./axis-names";
import { gapAroundSphere, type Ring, sphereLevel } from "./companions";
import { centreOf } from "./sphere-names";
import { drawSurface, EXACT, type Profile, profileOf, type Surface, sweep } from "./swept-surfaces";
import { type Axis, findAxis } from "./turned-axis";
import { drawTurnedFigure, flatPolygon } from "./turned-figures";

/**
 * A point in the half-plane that turns: `away` is measured from the axis and `z` along it. When
 * drawn, they become x and z, with y = 0.
 */
type Placed = Profile & { readonly name: string };

export const revolutionOfPlane: SpaceRule = {
  example: "Cho tam giác ABC vuông tại A. Quay tam giác ABC quanh cạnh AB ta được một khối nón",
  patterns: [REVOLUTION_RE, anyCase`(?<!\p{L})(?:quay|xoay)${gap(120, ".;")}${ABOUT}`],
  // The plane figure is drawn first, then its axis is found, and all points and circles are turned
  // into profiles about that axis. Polygons sweep surfaces and circles sweep balls; both are drawn
  // from the same placed points. An empty list at any stage leaves the statement to other rules.
  match(context) {
    const { problem } = context;
    if (isAboutPolyhedron(problem)) return [];
    if (SPHERE_RELATION.test(problem) && WITH_POLYHEDRON.test(problem)) return [];
    const turned = drawTurnedFigure(context);
    if (!turned) return [];
    const { figure, polygons, hasCircles } = turned;
    const rims = rimsOf(figure);
    const axis =
      findAxis(flatPolygon(figure, polygons[0] ?? [], problem), turned.axis) ??
      diameterOf(rims[0], turned.axis);
    if (!axis) return [];

    const shown = [...figure.pts].flatMap(([name, place]) =>
      figure.hidden.has(name) ? [] : [{ name, place: vec3(...place) }],
    );
    // Points that only the axis brings along are added unless the figure has them already, so that
    // no name is placed twice.
    const points = [...shown, ...(axis.named ?? []).filter(({ name }) => !figure.pts.has(name))];
    const upright = profileOf(
      [...points.map(({ place }) => place), ...rims.flatMap((rim) => rim.points)],
      axis,
    );
    // Takes the profile as an argument because it runs twice: on the unstretched figure to measure
    // its slopes, then on the stretched one to draw. Corners that are not among the points, such
    // as hidden ones, are skipped.
    const sweepWith = (profile: typeof upright) =>
      polygons.flatMap((corners) =>
        sweep(
          corners.flatMap((corner) =>
            points.filter(({ name }) => name === corner).map(({ place }) => profile(place)),
          ),
        ),
      );
    // Stretching would turn a circle into an ellipse and break told lengths or angles, so it is
    // kept for figures without rims whose statement leaves the shape open.
    const stretch = rims.length > 0 || TELLS_SHAPE.test(problem) ? 1 : stretchOf(sweepWith(upright));
    const profile = (p: Vec3): Profile => ({ away: upright(p).away, z: stretch * upright(p).z });
    const drawn = points.map(({ name, place }) => ({ name, ...profile(place) }));
    const surfaces = sweepWith(profile);
    const standing = rims.map(({ centre, points }) => ({
      centre: profile(centre),
      points: points.map(profile),
    }));
    const balls = hasCircles ? standing.map(sweepRim) : [];
    // One circle that sweeps no sphere gives up the whole match, as a figure with a part left out
    // would mislead. After this line each ball is defined, and where there are no balls there is
    // at least one surface.
    if (surfaces.length + balls.length === 0 || balls.includes(undefined)) return [];
    const isWithSphere = balls.length === 0 && SPHERE_RELATION.test(problem);
    // The name of the sphere's centre is reserved before toldCentre looks for one, or the centre
    // of a base could take it.
    const taken = [
      ...drawn.map(({ name }) => name),
      ...(isWithSphere ? [centreOf(problem, [], "").name] : []),
    ];
    const placed = [...drawn, ...toldCentre(problem, taken, balls[0]?.level ?? widestOf(surfaces.flat()).z)];

    const isNamed = (name: string) => isMentioned(problem, name);
    const areNamed = (names: readonly string[]) => names.every(isNamed);
    const sphere = isWithSphere ? sphereWith(surfaces, placed, problem) : [];
    // Points lead the list because the later intents refer to them by name. Those that the
    // statement doesn't mention are still added, but not shown, and polygons and segments are
    // drawn only when all their ends are mentioned.
    const intents = [
      ...placed.map(({ name, away, z }) =>
        makeAddPoint3dIntent(name, { kind: "free", x: away, y: 0, z }, isNamed(name)),
      ),
      ...surfaces.flatMap(drawSurface(placed)),
      ...balls.flatMap((ball, i) => (ball ? drawBall(ball, i, placed) : [])),
      ...(hasCircles ? [] : standing.flatMap(({ points }, i) => drawRim(points, i))),
      ...polygons.filter(areNamed).map((vertices) => makePolygonIntent({ vertices })),
      ...figure.segs.filter(({ a, b }) => areNamed([a, b])).map(({ a, b }) => makeConnect3dIntent(a, b)),
      ...sphere,
      ...(axis.line ? drawAxis(axis.line, placed) : []),
    ];
    return [laidOut(intents)];
  },
};

/** "ta được một hình cầu tâm O", "hai hình nón có chung đáy tâm H" */
function toldCentre(problem: string, taken: readonly string[], z: number): Placed[] {
  const name = nameBy(CENTRE, problem, ...taken);
  return name ? [{ name, away: 0, z }] : [];
}
/**
 * Needs at least one ring, since reduce has no starting value; the caller asks only when there is
 * no ball, and then a surface exists. Of equally wide rings the first wins.
 */
const widestOf = (rings: readonly Ring[]): Ring =>
  rings.reduce((one, other) => (other.away > one.away ? other : one));

/** Any length along the axis is right for a bare triangle, parallelogram or trapezoid. */
const TELLS_SHAPE = anyCase`[\d°=]|bằng|đều|vuông|thoi|chữ nhật|giác (?:[A-Z]{3} )?cân`;
/** A flatter cone hides behind its own rim. */
const LEAST_SLOPE = 0.55;
const MOST_STRETCH = 2.2;
function stretchOf(surfaces: readonly Surface[]): number {
  // Only surfaces with one ring on the axis, that is cones, have a slope here: height over radius.
  // Cylinders and truncated cones add nothing.
  const slopes = surfaces.flatMap(([low, high]) =>
    low.away * high.away === 0 ? (high.z - low.z) / Math.max(low.away, high.away) : [],
  );
  // A cone of radius 2 and height 0.8 has slope 0.4 and is stretched by 0.55 / 0.4 = 1.375; a
  // slope of 0.2 would ask for 2.75 and is held at 2.2. Without cones the least slope is Infinity,
  // the quotient 0, and the result 1.
  return Math.min(MOST_STRETCH, Math.max(1, LEAST_SLOPE / Math.min(...slopes)));
}

/** Beyond all that turns about it. */
function drawAxis(line: string, placed: readonly Placed[]): Intent3d[] {
  // Placed points at levels 0 to 4 give an axis from -0.6 to 4.6. Its two ends are helpers and
  // stay unshown.
  const levels = placed.map(({ z }) => z);
  const ends = [Math.min(...levels) - BEYOND, Math.max(...levels) + BEYOND].map((z, i) =>
    makeAddPoint3dIntent(`auxAxis${i}`, { kind: "free", x: 0, y: 0, z }, false),
  );
  return [...ends, makeLineIntent({ name: nameOfLine(line), kind: "line", p1: "auxAxis0", p2: "auxAxis1" })];
}
const BEYOND = 0.6;

const WITH_POLYHEDRON = anyCase`${POLYHEDRON}`;
const SPHERE_RELATION = anyCase`${SPHERE}${gap(50, ".;")}(?:nội|ngoại)~tiếp|(?:nội|ngoại)~tiếp${gap(50, ".;")}${SPHERE}`;

// ---------------------------------------------------------------------------------------------------------------
// Circles

interface Rim<Place> {
  readonly centre: Place;
  /** All around, or half around. */
  readonly points: readonly Place[];
}
/**
 * Has to be even: sweepRim reads the middle of an arc at index CORNERS / 2. A rim has one point
 * more than this, so a full circle ends where it began.
 */
const CORNERS = 24;

/** An arc of a plane figure is half a circle and runs counter-clockwise. */
function rimsOf({ circles, arcs, pts }: CompiledFigure): Rim<Vec3>[] {
  const around = (centre: Point3, radius: number, from: number, turn: number): Rim<Vec3> => ({
    centre: vec3(...centre),
    points: Array.from({ length: CORNERS + 1 }, (_, i) => {
      const angle = from + (turn * i) / CORNERS;
      return vec3(centre[0] + radius * Math.cos(angle), centre[1] + radius * Math.sin(angle), 0);
    }),
  });
  return [
    ...circles.map(({ c, r }) => around(pts.get(c)!, r, 0, 2 * Math.PI)),
    ...arcs.map(({ o, a }) => {
      // The arc gives its centre and its starting point; radius and first angle follow from these
      // two, and the turn is half a circle.
      const [[x, y], [u, v]] = [pts.get(o)!, pts.get(a)!];
      return around(pts.get(o)!, Math.hypot(u - x, v - y), Math.atan2(v - y, u - x), Math.PI);
    }),
  ];
}

const ABOUT_DIAMETER = anyCase`${ABOUT} (?:(?:một|đường thẳng|đi) ){0,2}(?:đường kính|trục đối xứng|qua tâm)`;

/** "quanh một đường kính của nó" */
const diameterOf = (rim: Rim<Vec3> | undefined, turning: string): Axis | undefined =>
  rim && ABOUT_DIAMETER.test(turning) ? { from: rim.centre, to: rim.points[0]! } : undefined;

interface Ball {
  readonly level: number;
  readonly radius: number;
  /**
   * Left out for a whole sphere.
   */
  readonly half?: "upper" | "lower";
}

/** A sphere, or half of one. A circle that the axis doesn't halve sweeps something else. */
function sweepRim({ centre, points }: Rim<Profile>): Ball | undefined {
  const [start, middle, end] = [points[0]!, points[CORNERS / 2]!, points[CORNERS]!];
  const ball = { level: centre.z, radius: Math.hypot(start.away - centre.away, start.z - centre.z) };
  if (Math.abs(centre.away) > EXACT) return undefined;
  // A half circle with its diameter on the axis starts on the axis and sweeps a whole sphere, as
  // does a closed circle. Comparing z alone would also accept a half circle that the axis cuts in
  // two, which sweeps only half a sphere.
  const isWhole = Math.abs(start.away) < EXACT || (start.z === end.z && start.away === end.away);
  if (isWhole) return ball;
  return start.z === end.z ? { ...ball, half: middle.z > centre.z ? "upper" : "lower" } : undefined;
}

function drawBall({ level, radius, half }: Ball, i: number, placed: readonly Placed[]): Intent3d[] {
  // Here `away` is the distance from the centre of the ball, not from the axis: 0 looks for the
  // centre, the radius for any placed point on the sphere. A point found is reused, otherwise an
  // unshown helper is made.
  const pointAt = (name: string, x: number, away: number): [string, Intent3d[]] => {
    const known = placed.find((point) => Math.abs(Math.hypot(point.away, point.z - level) - away) < EXACT);
    if (known) return [known.name, []];
    return [name, [makeAddPoint3dIntent(name, { kind: "free", x, y: 0, z: level }, false)]];
  };
  const [center, ofCentre] = pointAt(`auxBall${i}`, 0, 0);
  const [surfacePoint, ofRim] = pointAt(`auxBallRim${i}`, radius, radius);
  return [...ofCentre, ...ofRim, makeSphereIntent({ center, surfacePoint, ...(half && { half }) })];
}

/** A circle that doesn't turn stays where it is. */
const drawRim = (points: readonly Profile[], i: number): Intent3d[] =>
  points.flatMap(({ away, z }, k) => [
    makeAddPoint3dIntent(`auxRim${i}n${k}`, { kind: "free", x: away, y: 0, z }, false),
    ...(k > 0 ? [makeConnect3dIntent(`auxRim${i}n${k - 1}`, `auxRim${i}n${k}`)] : []),
  ]);

// ---------------------------------------------------------------------------------------------------------------
// Spheres in and around

const INSCRIBED = anyCase`${SPHERE}[^.;]{0,20}? nội~tiếp|ngoại~tiếp (?:một )?${SPHERE}`;

/** The sphere inside what a figure has swept, when that is one cone or cylinder, or around it through all edges. */
function sphereWith(surfaces: readonly Surface[], placed: readonly Placed[], problem: string): Intent3d[] {
  const isInside = INSCRIBED.test(problem);
  const [surface] = surfaces;
  if (!surface) return [];
  const [low] = surface;
  const level = sphereLevel(surface, isInside);
  // Distance from the sphere's centre to a ring. With rings of radius 3 at z = 0 and z = 8, a
  // level of 4 gives both a reach of 5, so one sphere passes through them.
  const reach = (ring: Ring) => Math.hypot(ring.away, ring.z - level);
  const fits = isInside
    ? surfaces.length === 1 && Math.abs(gapAroundSphere(surface)) < EXACT
    : surfaces.flat().every((ring) => Math.abs(reach(ring) - reach(low)) < EXACT);
  // Only the sphere is dropped when it doesn't fit; what was swept is still drawn.
  if (!fits) return [];
  const told = centreOf(problem, [], "");
  // A name that a placed point already bears is not given again; the centre then becomes an
  // unshown helper.
  const isNamed = told.isTold && !placed.some(({ name }) => name === told.name);
  const center = isNamed ? told.name : "auxSphC";
  const at = (name: string, x: number, z: number, isShown: boolean) =>
    makeAddPoint3dIntent(name, { kind: "free", x, y: 0, z }, isShown);
  // The sphere inside touches the base of the cone, which may stand on its apex.
  const rim = isInside ? { away: 0, z: low.away === 0 ? surface[1].z : low.z } : low;
  return [
    at(center, 0, level, isNamed),
    at("auxSphRim", rim.away, rim.z, false),
    makeSphereIntent({ center, surfacePoint: "auxSphRim" }),
  ];
}
