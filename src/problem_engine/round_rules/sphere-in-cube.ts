/** A sphere that touches the faces or the edges of a cube: "Gọi O là tâm của mặt cầu nội tiếp hình lập phương". */
import type { SpaceContext, SpaceMatch, SpaceRule } from "../rules/space-rule";
import { SOLID_NAME, SPHERE } from "../solids/round-words";
import {
  makeAddPoint3dIntent,
  makeSolidIntent,
  makeSphereIntent,
  type SolidIntent,
} from "../space_model/intents3d";
import { sketchOf } from "../space_rules/sketch";
import { anyCase, gap } from "../text/phrase";
import { laidOut } from "./answers";
import { containmentRelation } from "./containment";
import { SPHERE_OBJECT } from "./object-words";
import { centreOf } from "./sphere-names";

/**
 * Kept as a plain string because it goes both into CUBE_RE and, as the outer solid, into
 * containmentRelation.
 */
const CUBE = "(?:(?:hình|khối) )?lập~phương";
const CUBE_RE = anyCase`${CUBE}`;
const BALL = `(?:${SPHERE}${SOLID_NAME}|(?:quả|trái) bóng|viên bi)`;
const TOUCHED = "(?:(?:tất cả|cả) )?(?:(?:\\d{1,2}|sáu|mười hai) )?(?:các )?";
/** "mặt cầu nội tiếp", "mặt cầu tiếp xúc với các cạnh của nó" */
const INSIDE = anyCase`${SPHERE}${SOLID_NAME} nội~tiếp|${BALL}${gap(35, ".;")} tiếp xúc với ${TOUCHED}(?:mặt|cạnh) (?:của )?(?:nó|(?:hình|khối|hộp) đó|(?:(?:cái|chiếc) )?hộp)|${BALL}(?:[^.;]|\.(?=[A-Z])){0,90}? tiếp xúc với (?:tất cả (?:các )?|cả (?:(?:sáu|6|mười hai|12) )?|(?:sáu|6|mười hai|12) )(?:mặt|cạnh)(?! (?:bên|đáy|phẳng))`;
/** "Một quả bóng đặt vừa khít trong hộp hình lập phương" */
const FITS = anyCase`vừa~khít`;
const AROUND_TOO = anyCase`${SPHERE}${SOLID_NAME} ngoại~tiếp`;
/**
 * Decides where the sphere touches: a match puts the surface point on an edge, otherwise it lies
 * on a face.
 */
const TOUCHES_EDGES = anyCase`tiếp xúc với ${TOUCHED}cạnh`;

/** For a statement that names no corners. */
const USUAL_CUBE: SolidIntent = makeSolidIntent({
  flavor: "box",
  baseLabels: ["A", "B", "C", "D"],
  topLabels: ["A'", "B'", "C'", "D'"],
  refine: { baseShape: { kind: "square" }, height: "cube" },
});

export const insphereCube: SpaceRule = {
  example: "Cho hình lập phương ABCD.A'B'C'D'. Gọi O là tâm của mặt cầu nội tiếp hình lập phương",
  patterns: [CUBE_RE],
  // The cube must be mentioned, and one of three signs must show the sphere inside it. The "fits
  // snugly" wording counts just when a ball-like object is named as well.
  match(context) {
    const { problem } = context;
    const isInside = containmentRelation(problem, `${SPHERE}${SOLID_NAME}`, CUBE) === "A_IN_B";
    const isFull = FITS.test(problem) && SPHERE_OBJECT.test(problem);
    return CUBE_RE.test(problem) && (isInside || isFull || INSIDE.test(problem)) ? drawSphere(context) : [];
  },
};

function drawSphere(context: SpaceContext): SpaceMatch[] {
  const { problem } = context;
  const sketch = sketchOf(context);
  // The number of corners is the whole test: a sketch with any other count, or with none, is
  // replaced by USUAL_CUBE.
  const isDrawn = sketch.vertices.length === 8;
  const { baseLabels, topLabels = [] } = USUAL_CUBE;
  const [base, vertices] = isDrawn
    ? [sketch.base, sketch.vertices]
    : [baseLabels, [...baseLabels, ...topLabels]];
  const [p1 = "", p2 = ""] = base;
  // Passing the corners keeps a corner's letter from becoming the centre's name, whether that name
  // is told or picked as free.
  const { name: center } = centreOf(problem, vertices, "");
  const surfacePoint = "auxInTouch";
  // The distance from the centre to this point fixes the radius. In a cube of side 2, the middle
  // of the base is 1 away, which touches the faces; the middle of edge p1p2 is √2 away, which
  // touches the edges.
  const touch = TOUCHES_EDGES.test(problem)
    ? ({ kind: "midpoint", p1, p2 } as const)
    : ({ kind: "centroid", vertices: base } as const);
  // The cube is added first, since the points after it are defined by its corners. The optional
  // second sphere shares the centre and passes through corner p1, √3 away when the side is 2.
  const intents = [
    ...(isDrawn ? [] : [USUAL_CUBE]),
    makeAddPoint3dIntent(center, { kind: "centroid", vertices }),
    makeAddPoint3dIntent(surfacePoint, touch, false),
    makeSphereIntent({ center, surfacePoint }),
    ...(!isDrawn && AROUND_TOO.test(problem) ? [makeSphereIntent({ center, surfacePoint: p1 })] : []),
  ];
  return [laidOut(intents)];
}
