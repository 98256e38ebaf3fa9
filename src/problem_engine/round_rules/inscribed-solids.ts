/**
 * Cones and cylinders in and around polyhedra: "hình nón có đỉnh S và đáy là đường tròn nội tiếp hình vuông ABCD", "hình trụ ngoại
 * tiếp lăng trụ ABC.A'B'C'". Where there is none, they may lie in each other.
 *
 * A polyhedron is drawn by its own rule. Whether a round solid fits it is seen in its layout: a cone around a pyramid needs an
 * apex over the centre of the circle around the base.
 */

import { cross, distance, length, sub, type Vec3 } from "../../common/vec3";
import { splitClauses3d } from "../front/clauses/space";
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { LENGTH_VALUE } from "../solids/edge-lengths";
import { evalLengthExprInVar, unitLetterOf } from "../solids/length-formulas";
import { distinctPointLabels, pickCenterLabel } from "../solids/patterns";
import { CONE_RE, CYLINDER_RE, FRUSTUM_RE, POLYHEDRON, SOLID_NAME } from "../solids/round-words";
import { centroid3D, distanceToLine, faceCircumcenter, incenter3d } from "../space_model/geometry";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makeConeIntent,
  makeConnect3dIntent,
  makeCylinderIntent,
} from "../space_model/intents3d";
import { octahedronCorners } from "../space_rules/regular-polyhedra";
import { type Sketch, sketchOf, type Triple } from "../space_rules/sketch";
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { anyCase, first, named, phrase } from "../text/phrase";
import { laidOut } from "./answers";
import { baseCentresIn, TWO_CENTRES } from "./axis-names";
import { containmentRelation } from "./containment";
import { matchRoundInRound } from "./round-in-round";

export const inscribedRoundSolid: SpaceRule = {
  example:
    "Cho hình chóp tứ giác đều S.ABCD. Hình nón có đỉnh S và đáy là đường tròn nội tiếp hình vuông ABCD",
  patterns: [CONE_RE, CYLINDER_RE],
  match(context) {
    const sketch = sketchOf(context);
    if (sketch.vertices.length > 0) return matchWithPolyhedron(context, sketch);
    return matchWithOctahedron(context) ?? matchRoundInRound(context);
  },
};

// ---------------------------------------------------------------------------------------------------------------
// With a polyhedron

const ROUND = `(?:hình|khối|mặt)~(?:nón|trụ)(?: tròn xoay)?${SOLID_NAME}`;
const SOLID = `(?:(?:hình|khối) )?${POLYHEDRON}`;
const FACE =
  `(?:(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|thoi)|[Δ∆])(?: (?:đều|đáy))?~${named("face", `(?:${POINT()}){3,4}${NAME_END}`)}|(?:mặt )?đáy|tam giác|hình vuông)` as const;
/** "đáy là đường tròn nội tiếp hình vuông ABCD", "đường tròn đáy ngoại tiếp đáy của hình chóp" */
const BASE_CIRCLE = phrase`(?:đường|hình) tròn(?: (?:đáy|tâm ${POINT("centre")}))?[^.;,]{0,25}? ${named("way", "nội|ngoại")}~tiếp (?:của )?${FACE}`;
/** "đáy ABC nội tiếp đường tròn (O)" */
const IN_CIRCLE = phrase`(?:${FACE}|đáy ${named("face", `(?:${POINT()}){3,4}`)}) nội~tiếp (?:trong )?(?:đường|hình) tròn(?: đáy)?(?: tâm |~\()${POINT("centre")}${NAME_END}`;
const APEX = phrase`đỉnh (?:là )?(?:(?:trùng với )?(?:đỉnh |tâm )?)${POINT("apex")}${NAME_END}`;
const CYLINDER_AXIS = phrase`trục ${POINT("one")}${POINT("other")}${NAME_END}`;
/** "Hình nón ngoại tiếp hình chóp có đỉnh S và tâm đáy O" */
const BASE_CENTRE = phrase`tâm (?:của )?(?:(?:đường|hình) tròn )?đáy (?:là )?${POINT("centre")}${NAME_END}`;
/** "đáy là đường tròn ngoại tiếp tam giác BCD, tâm H" */
const CENTRE_BEHIND = phrase`(?:đường|hình) tròn[^.;,]{0,12} (?:nội|ngoại)~tiếp[^.;,]{3,40}~,?~(?:có )?tâm (?:là )?${POINT("centre")}${NAME_END}`;
const AROUND = anyCase`ngoại~tiếp`;
const RELATED = anyCase`(?:nội|ngoại)~tiếp|tiếp xúc|đường tròn đáy (?:đi )?qua|đỉnh[^.;]{0,30}? (?:nằm trên|thuộc|∈)[^.;]{0,10}? hai (?:đường tròn )?đáy`;

function matchWithPolyhedron(context: SpaceContext, sketch: Sketch): SpaceMatch[] {
  const { problem } = context;
  const isCone = CONE_RE.test(problem) && !CYLINDER_RE.test(problem);
  if (THROUGH_TOP.test(problem)) return coneThroughTop(context, sketch);
  // A question may be the one that tells how they fit.
  const clause = splitClauses3d(problem).find(
    ({ text }) =>
      RELATED.test(text) && (isRound(text) || [BASE_CIRCLE, IN_CIRCLE].some((form) => form.test(text))),
  );
  if (!clause || !isRound(problem)) return [];
  const onCircle = first(IN_CIRCLE, clause.text);
  const circle = first(BASE_CIRCLE, clause.text) ?? onCircle;
  const relation = containmentRelation(problem, ROUND, SOLID);
  const isAround = circle
    ? circle === onCircle || first(BASE_CIRCLE, clause.text)?.way.startsWith("ngoại") === true
    : relation
      ? relation === "B_IN_A"
      : AROUND.test(clause.text);
  if (isCone && isAround && !circle && sketch.top.length > 2 && !FRUSTUM_RE.test(problem))
    return coneThroughTop(context, sketch);
  const corners = splitPointLabels(circle?.face ?? "");
  const told = isCone ? (first(APEX, clause.text)?.apex ?? "") : "";
  // Any corner of a tetrahedron may be the apex.
  const isTurned = sketch.vertices.length === 4 && sketch.base.includes(told);
  const opposite = isTurned ? sketch.vertices.filter((label) => label !== told) : sketch.base;
  const face = corners.length > 2 ? corners : opposite;
  const used = [...distinctPointLabels(problem), ...sketch.vertices];
  const centres = first(TWO_CENTRES, problem) ?? (isCone ? undefined : first(CYLINDER_AXIS, problem));
  const [low, high] = centres
    ? [centres.one, centres.other]
    : [
        circle?.centre ||
          first(CENTRE_BEHIND, clause.text)?.centre ||
          first(BASE_CENTRE, clause.text)?.centre ||
          centreIn(sketch, face),
        baseCentresIn(problem).upper ?? centreIn(sketch, sketch.top),
      ];
  const base = circleOf(sketch, face, isAround, low || pickCenterLabel(used), "auxRim");
  if (!base) return [];
  const isFrustum = isCone && FRUSTUM_RE.test(problem);
  const end = endOf(sketch, face, isAround, told || high || pickCenterLabel([...used, base.centre]));
  const top = told && sketch.place(told) ? { name: told, place: sketch.place(told)!, steps: [] } : end;
  if (!top) return [];
  const { centre: baseCenter, rim: radiusTo } = base;
  if (!isUpright(base.place, top.place, face, sketch)) {
    if (isCone || !sketch.vertices.includes(top.name)) return [];
    // As high as the pyramid that leans over it.
    const topCenter = high || pickCenterLabel([...used, baseCenter]);
    const above = { kind: "pointAboveFace", base: baseCenter, apex: top.name, vertices: face } as const;
    const cylinder = makeCylinderIntent({ baseCenter, topCenter, radiusTo });
    return [laidOut([...base.steps, makeAddPoint3dIntent(topCenter, above), cylinder])];
  }
  if (isFrustum && !end?.radius) return [];
  const solid = isFrustum
    ? makeCylinderIntent({ baseCenter, topCenter: top.name, radius: base.radius, topRadius: end?.radius })
    : isCone
      ? makeConeIntent({ baseCenter, apex: top.name, radiusTo })
      : makeCylinderIntent({ baseCenter, topCenter: top.name, radiusTo });
  const axis = makeConnect3dIntent(top.name, baseCenter);
  return [laidOut([...base.steps, ...top.steps, solid, axis])];
}

/** The name that the statement gives the middle of a face: "Gọi O là tâm của ABCD". */
function centreIn(sketch: Sketch, face: readonly string[]): string | undefined {
  const corners = face.flatMap((label) => sketch.place(label) ?? []);
  if (corners.length < 3) return undefined;
  const middle = centroid3D(corners);
  return distinctPointLabels(sketch.problem).find((label) => {
    const place = sketch.vertices.includes(label) ? null : sketch.place(label);
    return place && distance(place, middle) < NEAR;
  });
}

const isRound = (text: string): boolean => CONE_RE.test(text) || CYLINDER_RE.test(text);

const TWO_CONES = anyCase`hai (?:hình|khối)~nón`;

/** Its axis goes through two opposite corners. Null without one. */
function matchWithOctahedron({ problem }: SpaceContext): SpaceMatch[] | null {
  const corners = octahedronCorners(problem);
  if (!corners) return null;
  if (!RELATED.test(problem)) return [];
  const [top = "", a = "", b = "", c = "", d = "", bottom = ""] = corners;
  if (CYLINDER_RE.test(problem)) {
    const cylinder = makeCylinderIntent({ baseCenter: bottom, topCenter: top, radiusTo: a });
    return CONE_RE.test(problem) ? [] : [laidOut([cylinder])];
  }
  const circle = first(BASE_CIRCLE, problem);
  const told = first(APEX, problem)?.apex ?? "";
  const apexes = TWO_CONES.test(problem) ? [top, bottom] : [told === bottom ? bottom : top];
  const baseCenter = circle?.centre || pickCenterLabel([...distinctPointLabels(problem), ...corners]);
  const radiusTo = circle?.way.startsWith("nội") ? "auxRim" : a;
  return [
    laidOut([
      makeAddPoint3dIntent(baseCenter, { kind: "centroid", vertices: [a, b, c, d] }),
      ...(radiusTo === a ? [] : [makeAddPoint3dIntent(radiusTo, { kind: "midpoint", p1: a, p2: b }, false)]),
      ...apexes.map((apex) => makeConeIntent({ baseCenter, apex, radiusTo })),
    ]),
  ];
}

/** "hình nón có đáy nằm trên mặt phẳng (ABCD) và mặt xung quanh đi qua bốn điểm A', B', C', D'" */
const THROUGH_TOP = anyCase`nón[^.;]{0,20}? có đáy nằm trên[^.;]{0,30}? mặt xung quanh (?:đi )?qua`;
const EDGE = phrase`cạnh (?:bằng |là )?${named("size", LENGTH_VALUE)}`;
const MEASURES = "[^.;=,]{0,25}?(?: bằng|~=|(?<=đáy|cao))~";
const RADIUS = phrase`bán kính đáy${MEASURES}${named("size", LENGTH_VALUE)}`;
const HEIGHT = phrase`chiều cao${MEASURES}${named("size", LENGTH_VALUE)}`;
/** How much wider than the circle around the top the base is when nothing tells. */
const USUAL_RATIO = 1.6;

/** A prism stands in it on its base and touches its side with the corners of its top. */
function coneThroughTop(_context: SpaceContext, sketch: Sketch): SpaceMatch[] {
  const { problem, base, top, vertices } = sketch;
  const [corner = "", next = ""] = base;
  const low = circleOf(sketch, base, true, "O", "auxRim");
  const high = circleOf(sketch, top, true, "O", "auxRim");
  if (!low || !high) return [];
  const size = (form: typeof EDGE) => {
    const told = first(form, problem)?.size;
    return told ? evalLengthExprInVar(told, unitLetterOf(problem)) : null;
  };
  const [radius, height, edge] = [RADIUS, HEIGHT, EDGE].map(size);
  const rise = distance(low.place, high.place);
  const around = edge ? (edge * high.radius) / distance(sketch.place(corner)!, sketch.place(next)!) : null;
  const told =
    radius && height ? 1 + (rise * radius) / (height * high.radius) : radius && around && radius / around;
  const ratio = told && told > 1.05 ? told : USUAL_RATIO;
  const used = [...distinctPointLabels(problem), ...vertices];
  const named = first(APEX, problem)?.apex ?? "";
  const apex = named || (["S", "T", "U", "V"].find((name) => !used.includes(name)) ?? "S");
  const centre = pickCenterLabel([...used, apex]);
  const at = (name: string, dirB: string, scale: number, isShown = true) => {
    const constraint = { kind: "translated", base: centre, dirA: centre, dirB, scale } as const;
    return makeAddPoint3dIntent(name, constraint, isShown);
  };
  const steps = [
    makeAddPoint3dIntent(centre, { kind: "centroid", vertices: base }),
    makeAddPoint3dIntent("auxTop", { kind: "centroid", vertices: top }, false),
    at(apex, "auxTop", ratio / (ratio - 1)),
    at("auxRim", corner, ratio, false),
    makeConeIntent({ baseCenter: centre, apex, radiusTo: "auxRim" }),
  ];
  return [laidOut(steps)];
}

// ---------------------------------------------------------------------------------------------------------------
// Circles of a face

interface FaceCircle {
  readonly centre: string;
  readonly place: Vec3;
  /** A point of the circle. */
  readonly rim: string;
  readonly radius: number;
  readonly steps: readonly Intent3d[];
}
const NEAR = 1e-4;
const areEqual = (values: readonly number[]): boolean =>
  values.every((value) => Math.abs(value - values[0]!) < NEAR);

/** Null when the face has no such circle. */
function circleOf(
  sketch: Sketch,
  face: readonly string[],
  isAround: boolean,
  centre: string,
  touch: string,
): FaceCircle | null {
  const corners = face.flatMap((label) => sketch.place(label) ?? []);
  if (corners.length < face.length || corners.length < 3) return null;
  const [a = "", b = ""] = face;
  const centreStep = (kind: "faceCircumcenter" | "incenter" | "centroid") =>
    makeAddPoint3dIntent(centre, { kind, vertices: face });
  if (isAround) {
    const place = faceCircumcenter(corners);
    const isRegular = areEqual(corners.map((corner) => distance(corner, place)));
    const radius = distance(corners[0]!, place);
    return isRegular ? { centre, place, rim: a, radius, steps: [centreStep("faceCircumcenter")] } : null;
  }
  const [p, q, r] = corners;
  const place = corners.length === 3 ? incenter3d(p!, q!, r!) : centroid3D(corners);
  const reaches = corners.map((corner, i) =>
    distanceToLine(place, corner, corners[(i + 1) % corners.length]!),
  );
  if (!areEqual(reaches)) return null;
  const foot = makeAddPoint3dIntent(touch, { kind: "perpFootLine", from: centre, a, b }, false);
  return {
    centre,
    place,
    rim: touch,
    radius: reaches[0]!,
    steps: [centreStep(corners.length === 3 ? "incenter" : "centroid"), foot],
  };
}

/** Where the axis ends: the apex, or the centre of the opposite face. */
function endOf(
  sketch: Sketch,
  face: readonly string[],
  isAround: boolean,
  name: string,
): {
  readonly name: string;
  readonly place: Vec3;
  readonly radius?: number;
  readonly steps: readonly Intent3d[];
} | null {
  const others = sketch.vertices.filter((label) => !face.includes(label));
  const [apex] = others;
  if (others.length === 1 && apex) return { name: apex, place: sketch.place(apex)!, steps: [] };
  const opposite = sketch.faces.find((next) => next.every((label) => others.includes(label)));
  const circle = opposite && circleOf(sketch, opposite, isAround, name, "auxRimTop");
  return circle
    ? { name, place: circle.place, radius: circle.radius, steps: circle.steps.slice(0, 1) }
    : null;
}

function isUpright(base: Vec3, top: Vec3, face: readonly string[], sketch: Sketch): boolean {
  const normal = sketch.normalTo(face.slice(0, 3) as unknown as Triple);
  const axis = sub(top, base);
  return normal !== null && length(cross(axis, normal)) < NEAR * length(axis);
}
