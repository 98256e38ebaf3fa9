import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { parseSolidHeader } from "../solids/header";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { ABOUT, POLYHEDRON, REVOLUTION_RE, SPHERE, SPHERE_RE } from "../solids/round-words";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConnect3dIntent,
  makePolygonIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import { CAPITAL, NAME_END } from "../text/labels";
import { about, anyCase, first, gap, phrase, rewrite } from "../text/phrase";
import { fulfilledWords, matchOfClauses } from "./answers";
import { gapAroundSphere, type Ring, sphereLevel } from "./fitting-spheres";
import { matchSphere } from "./sphere";
import { centreOf } from "./sphere-phrases";
import { pointsOnSphere } from "./sphere-words";
import { drawSurface, EXACT, profileOf, type Surface, sweep } from "./swept-surfaces";
import { findAxis } from "./turned-axis";
import { findTurnedPolygon, findTurningClause } from "./turned-figures";

export const revolutionOfPlane: SpaceRule = {
  id: "revolutionOfPlane",
  example: "Cho tam giác ABC vuông tại A. Quay tam giác ABC quanh cạnh AB ta được một khối nón",
  patterns: [REVOLUTION_RE, anyCase(phrase`(?<!\p{L})(?:quay|xoay)${gap(120, ".;")}${ABOUT}`)],
  match(context) {
    const { problem } = context;
    const turning = findTurningClause(context);
    if (!turning || parseSolidHeader(problem)) return [];
    if (SPHERE_RELATION.test(problem) && WITH_POLYHEDRON.test(problem)) return [];
    if (!CIRCLE.test(problem)) return turnPolygon(context, turning);
    // A polygon within a circle has more than its corners.
    return POLYGON.test(problem) ? [] : turnCircle(context);
  },
};

const WITH_POLYHEDRON = anyCase(phrase`${POLYHEDRON}`);
const SPHERE_RELATION = anyCase(
  phrase`${SPHERE}${gap(50, ".;")}(?:nội|ngoại)~tiếp|(?:nội|ngoại)~tiếp${gap(50, ".;")}${SPHERE}`,
);
/** What is only told of the result, or turned on. */
const RESULT = anyCase(
  phrase`(?<!\p{L})(?:quay|xoay) |${ABOUT}|tròn xoay|^~(?:(?:cho|một|xét) )?(?:hình|khối|mặt)~(?:nón|trụ|cầu)(?:~\([A-Z]\d?\))?~\.?$`,
);

// ---------------------------------------------------------------------------------------------------------------
// Circles

const CIRCLE = anyCase(phrase`(?:nửa )?(?:đường|hình)~tròn(?! xoay| đáy)`);
const CIRCLE_CENTRE = phrase`(?:tâm (?:là )?|tròn \()${CAPITAL("O")}${NAME_END}`;
const DIAMETER = phrase`(?:đường kính|quanh (?:(?:đường (?:kính|thẳng)|đoạn(?: thẳng)?|trục) ){0,2}) ?${CAPITAL("A")}${CAPITAL("B")}${NAME_END}`;
const POLYGON = anyCase(phrase`tam giác|tứ giác|lục giác|hình (?:vuông|chữ nhật|thoi|thang|bình hành)`);
/** About any other line a circle sweeps a ring. */
const ABOUT_DIAMETER = anyCase(phrase`${ABOUT}[^.;]{0,25}? (?:đường kính|trục đối xứng|qua tâm)`);
const ABOUT_LINE = about((line) => phrase`${ABOUT}[^.;A-Z]{0,25}? ${line}`);
const RADIUS = 2;

/**
 * "C là điểm trên nửa đường tròn … quay hình vẽ quanh AB": points of the circle lie on the sphere that it sweeps, and the
 * statement is read as one about that sphere. Null when it has no such points.
 */
function turnWithPoints(context: SpaceContext): SpaceMatch[] | null {
  const reword = (text: string) => rewrite(text, CIRCLE, () => "mặt cầu");
  const problem = reword(context.problem);
  if (pointsOnSphere(problem).length === 0) return null;
  const clauses = context.clauses.map((clause) => ({ ...clause, text: reword(clause.text) }));
  const textOf = (id: string) => context.clauses.find((clause) => clause.id === Number(id))?.text ?? "";
  return matchSphere({ ...context, problem, clauses }).map((match) => ({
    ...match,
    spansByClause: Object.fromEntries(
      Object.entries(match.spansByClause ?? {}).map(([id, spans]) => [
        id,
        match.isExact ? spans.filter((span) => textOf(id).includes(span)) : [textOf(id)],
      ]),
    ),
  }));
}

/** "Cho nửa đường tròn tâm O đường kính AB quay quanh AB" */
function turnCircle(context: SpaceContext): SpaceMatch[] {
  const { problem } = context;
  const withPoints = turnWithPoints(context);
  if (withPoints) return [...withPoints, matchOfClauses(context, (text) => RESULT.test(text), [])];
  const { A, B } = first(DIAMETER, problem) ?? {};
  const ends = A && B && A !== B ? [A, B] : ["auxSphA", "auxSphB"];
  const isNamed = ends[0] === A;
  if (!ABOUT_DIAMETER.test(problem) && !(isNamed && ABOUT_LINE(`${A}${B}`).test(problem))) return [];
  const told = first(CIRCLE_CENTRE, problem)?.O;
  const centre =
    told && !ends.includes(told) ? told : pickCenterLabel([...distinctPointLabels(problem), ...ends]);
  const [top = "", bottom = ""] = ends;
  const at = (name: string, z: number, isShown = true) =>
    makeAddPoint3dIntent(name, { kind: "free", x: 0, y: 0, z }, isShown);
  const intents = [
    at(centre, 0),
    at(top, RADIUS, isNamed),
    at(bottom, -RADIUS, isNamed),
    makeSphereIntent({ center: centre, surfacePoint: top }),
    ...(isNamed ? [makeConnect3dIntent(top, bottom)] : []),
  ];
  return [matchOfClauses(context, (text) => CIRCLE.test(text) || RESULT.test(text), intents)];
}

// ---------------------------------------------------------------------------------------------------------------
// Polygons

function turnPolygon(context: SpaceContext, turning: string): SpaceMatch[] {
  const { problem } = context;
  const polygon = findTurnedPolygon(problem, turning);
  const axis = polygon && findAxis(polygon, turning);
  if (!polygon || !axis || polygon.places.length < polygon.corners.length) return [];
  const profile = profileOf(polygon.places, axis);
  const corners = polygon.places.map(profile);
  const surfaces = sweep(corners);
  if (surfaces.length === 0) return [];

  const { isNamed } = polygon;
  const placed = polygon.corners.map((name, i) => ({ name, ...corners[i]! }));
  const cevians = isNamed ? polygon.cevians : [];
  const onLines = [...(axis.named ?? []), ...cevians.map(({ to, place }) => ({ name: to, place }))];
  for (const { name, place } of onLines)
    if (!placed.some((point) => point.name === name)) placed.push({ name, ...profile(place) });
  const points = placed.map(({ name, away, z }) =>
    makeAddPoint3dIntent(name, { kind: "free", x: away, y: 0, z }, isNamed),
  );
  const sphere = SPHERE_RELATION.test(problem) ? sphereWith(surfaces, placed, problem) : [];
  const intents = [
    ...points,
    ...surfaces.flatMap(drawSurface(placed)),
    ...(isNamed ? [makePolygonIntent({ vertices: polygon.corners })] : []),
    ...cevians.map(({ from, to }) => makeConnect3dIntent(from, to)),
    ...sphere,
  ];
  const isRead = (text: string) =>
    RESULT.test(text) ||
    (sphere.length > 0 && SPHERE_RE.test(text)) ||
    text.includes(polygon.words) ||
    cevians.some((line) => text.includes(line.text)) ||
    axis.text.includes(text);
  return [
    matchOfClauses(context, isRead, intents),
    ...fulfilledWords(context, [axis.text, ...polygon.description]),
  ];
}

const INSCRIBED = anyCase(phrase`${SPHERE}[^.;]{0,20}? nội~tiếp|ngoại~tiếp (?:một )?${SPHERE}`);

/** The sphere inside what a figure has swept, when that is one cone or cylinder, or around it through all edges. */
function sphereWith(
  surfaces: readonly Surface[],
  placed: readonly { readonly name: string }[],
  problem: string,
): Intent3d[] {
  const isInside = INSCRIBED.test(problem);
  const [surface] = surfaces;
  if (!surface) return [];
  const [low] = surface;
  const level = sphereLevel(surface, isInside);
  const reach = (ring: Ring) => Math.hypot(ring.away, ring.z - level);
  const fits = isInside
    ? surfaces.length === 1 && Math.abs(gapAroundSphere(surface)) < EXACT
    : surfaces.flat().every((ring) => Math.abs(reach(ring) - reach(low)) < EXACT);
  if (!fits) return [];
  const told = centreOf(problem, [], "");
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
