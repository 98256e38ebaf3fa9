/**
 * Spheres that touch all faces of a solid: "Cho lăng trụ ABC.A'B'C' ngoại tiếp mặt cầu tâm I", "mặt cầu nội tiếp hình chóp
 * S.ABCD". Cubes have a rule of their own.
 */
import { distance } from "../../common/vec3";
import { eachSpaceClause, type SpaceRule } from "../rules/space-rule";
import { residualsOf } from "../solids/residuals";
import {
  type Intent3d,
  makeAddPoint3dIntent,
  makePlaneIntent,
  makeSphereIntent,
} from "../space_model/intents3d";
import { octahedronCorners } from "../space_rules/regular-polyhedra";
import { type Sketch, sketchOf } from "../space_rules/sketch";
import { all, anyCase, phrase } from "../text/phrase";
import { centreOf, LEAD, SOLID, SPHERE, WITH_CENTRE } from "./sphere-names";

const ALL = "(?:(?:tất cả|cả) (?:các )?|các )?(?:(?:bốn|năm|sáu|tám|\\d{1,2}) )?";
const TOUCHES = `${LEAD}${SPHERE} tiếp~xúc (?:với )?(?!mặt|cạnh)${ALL}` as const;
const INSIDE = [
  // "Gọi I là tâm mặt cầu nội tiếp hình chóp S.ABCD", "hình chóp S.ABC có mặt cầu nội tiếp"
  phrase`${LEAD}${SPHERE} nội~tiếp(?: (?:trong )?${SOLID}|(?! (?:trong )?(?:hình|khối|mặt) ))${WITH_CENTRE}`,
  // "lăng trụ ABC.A'B'C' ngoại tiếp mặt cầu tâm I"
  phrase`(?:${SOLID}|(?<!\p{L})(?:có|và|a)|[,\d]) ngoại~tiếp ${SPHERE}`,
  // "mặt cầu tiếp xúc với tất cả các mặt của hình chóp"
  phrase`${TOUCHES}mặt(?! bên)(?: (?:của )?${SOLID})?${WITH_CENTRE}`,
];
const ON_EDGES = phrase`${TOUCHES}cạnh(?! bên| đáy)(?: (?:của )?${SOLID})?${WITH_CENTRE}`;
const CUBE = anyCase`lập~phương`;

/** A prism must be as high as the sphere is wide, which its layout answers to. */
function holdsSphere(sketch: Sketch): boolean {
  const { base, vertices } = sketch;
  const places = new Map(vertices.map((label) => [label, sketch.place(label)!]));
  const layout = { places, base, edgeParams: new Map(), scale: 1, isPyramidal: false };
  return residualsOf({ kind: "holdsSphere" }, layout).every((miss) => Math.abs(miss) < 1e-3);
}

/** The centre, and a hidden point in which the sphere touches a face. */
function sphereIn(center: string, sketch: Sketch): Intent3d[] {
  const { base, top, vertices } = sketch;
  const surfacePoint = "auxInTouch";
  const sphere = makeSphereIntent({ center, surfacePoint });
  const [p1 = "", p2 = "", p3 = ""] = base;
  if (top.length === 0 && vertices.length > 3) {
    const plane = "mp_inBase";
    return [
      makeAddPoint3dIntent(center, {
        kind: "pyramidInsphereCenter",
        apex: vertices.at(-1)!,
        vertices: base,
      }),
      makePlaneIntent(plane, { kind: "threePoints", p1, p2, p3 }, false),
      makeAddPoint3dIntent(surfacePoint, { kind: "perpFootPlane", from: center, plane }, false),
      sphere,
    ];
  }
  if (top.length > 0 && !holdsSphere(sketch)) return [];
  if (base.length === 3) {
    const above = "auxTopIc";
    return [
      makeAddPoint3dIntent(surfacePoint, { kind: "incenter", vertices: base }, false),
      makeAddPoint3dIntent(above, { kind: "incenter", vertices: top }, false),
      makeAddPoint3dIntent(center, { kind: "midpoint", p1: surfacePoint, p2: above }),
      sphere,
    ];
  }
  if (base.length > 3)
    return [
      makeAddPoint3dIntent(center, { kind: "centroid", vertices }),
      makeAddPoint3dIntent(surfacePoint, { kind: "centroid", vertices: base }, false),
      sphere,
    ];
  const [p = "", a = "", b = "", , , q = ""] = octahedronCorners(sketch.problem) ?? [];
  return p
    ? [
        makeAddPoint3dIntent(center, { kind: "midpoint", p1: p, p2: q }),
        makeAddPoint3dIntent(surfacePoint, { kind: "centroid", vertices: [p, a, b] }, false),
        sphere,
      ]
    : [];
}

/** That of a regular tetrahedron, which touches the edges in their middles. */
function sphereOnEdges(center: string, sketch: Sketch): Intent3d[] {
  const lengths = sketch.edges.map(([a, b]) => distance(sketch.place(a)!, sketch.place(b)!));
  const [p1 = "", p2 = ""] = sketch.base;
  if (sketch.vertices.length !== 4 || lengths.some((length) => Math.abs(length - lengths[0]!) > 1e-4))
    return [];
  return [
    makeAddPoint3dIntent(center, { kind: "centroid", vertices: sketch.vertices }),
    makeAddPoint3dIntent("auxInTouch", { kind: "midpoint", p1, p2 }, false),
    makeSphereIntent({ center, surfacePoint: "auxInTouch" }),
  ];
}

export const insphereOfPyramid: SpaceRule = {
  example: "Cho hình chóp tứ giác đều S.ABCD. Gọi I là tâm mặt cầu nội tiếp hình chóp",
  patterns: [anyCase`(?:nội|ngoại)~tiếp|tiếp~xúc`],
  match(context) {
    const { problem } = context;
    if (CUBE.test(problem)) return [];
    const sketch = sketchOf(context);
    let isDrawn = false;
    const matches = eachSpaceClause(function* ({ text }) {
      for (const { centre, text: span } of [...INSIDE, ON_EDGES].flatMap((form) => all(form, text))) {
        const { name } = centreOf(problem, sketch.vertices, centre);
        const steps = isDrawn ? [] : (ON_EDGES.test(span) ? sphereOnEdges : sphereIn)(name, sketch);
        isDrawn ||= steps.length > 0;
        if (isDrawn) yield { span, steps };
      }
    })(context);
    return matches;
  },
};
