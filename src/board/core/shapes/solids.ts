/**
 * The unit models of the solids: X to the right, Y up, Z towards the viewer. Faces are
 * wound counter-clockwise as seen from outside; the rule that dashes hidden edges
 * stands on it.
 */
import type { ObjectBounds, ShapeObject, SolidShapeObject, SolidVertex } from "../model";

/**
 * The order of the keys in `vertices` numbers them, and the edges of a solid refer to those
 * numbers. Lists are parted by a comma and one space, keys by one space. A misspelt key becomes
 * index -1, and the projection then silently drops the edges that use it.
 */
interface SolidModel {
  yaw: number;
  pitch: number;
  vertices: Readonly<Record<string, readonly [x: number, y: number, z: number]>>;
  /** Lists of vertex keys: "S A B, S B C". */
  faces?: string;
  /** Inner segments, always dashed: "A C, B D". */
  inner?: string;
  /** Right angles: the corner, then a point on each arm. */
  right?: string;
  /** Points that belong to no edge, such as the foot of a height. */
  aux?: string;
}

/**
 * `a` is half the width and must be positive: a negative one would mirror the corners and turn
 * every face inwards. The bottom is listed against the order of the top because it is seen from
 * below.
 */
const box = (a: number): SolidModel => ({
  yaw: -0.52,
  pitch: 0.3,
  vertices: {
    A: [-a, 0.74, -0.68],
    B: [-a, 0.74, 0.68],
    C: [a, 0.74, 0.68],
    D: [a, 0.74, -0.68],
    "A'": [-a, -0.74, -0.68],
    "B'": [-a, -0.74, 0.68],
    "C'": [a, -0.74, 0.68],
    "D'": [a, -0.74, -0.68],
  },
  faces: "A B C D, A' D' C' B', B B' C' C, C C' D' D, D D' A' A, A A' B' B",
});

/**
 * The base runs backwards, since its outer side is seen from below. Two faces that share a side
 * thus name it in opposite directions: S A B ends with B S, and S B C begins with S B.
 */
const TRIANGULAR_PYRAMID = "S A B, S B C, S C A, A C B";
const SQUARE_PYRAMID = "S A B, S B C, S C D, S D A, A D C B";

/**
 * For solids without faces, the projection draws the inner lines by vertex position, 0 to 1 and 1
 * to 2, so their vertices must keep this order. In the models named `_sa`, S has the x and z of A,
 * which makes SA upright and the angle marked at A a right one.
 */
const MODELS: ReadonlyMap<string, SolidModel> = new Map<string, SolidModel>([
  [
    "pyramid_tri",
    {
      yaw: -0.22,
      pitch: 0.28,
      vertices: {
        S: [-0.05, 1.05, 0],
        A: [-0.95, -0.72, -0.45],
        B: [-0.1, -0.72, 0.85],
        C: [0.95, -0.72, -0.35],
      },
      faces: TRIANGULAR_PYRAMID,
    },
  ],
  [
    "pyramid_tri_sa",
    {
      yaw: -0.18,
      pitch: 0.26,
      vertices: {
        S: [-0.82, 1.05, -0.35],
        A: [-0.82, -0.72, -0.35],
        B: [-0.05, -0.72, 0.88],
        C: [0.95, -0.72, -0.35],
      },
      faces: TRIANGULAR_PYRAMID,
      right: "A S C",
    },
  ],
  [
    "pyramid_quad_reg",
    {
      yaw: -0.52,
      pitch: 0.3,
      vertices: {
        S: [0, 1.12, 0],
        A: [-0.75, -0.72, -0.75],
        B: [-0.75, -0.72, 0.75],
        C: [0.75, -0.72, 0.75],
        D: [0.75, -0.72, -0.75],
        O: [0, -0.72, 0],
      },
      faces: SQUARE_PYRAMID,
      inner: "A C, B D, S O",
      right: "O S C",
      aux: "O",
    },
  ],
  [
    "pyramid_quad_sa",
    {
      yaw: -0.5,
      pitch: 0.28,
      vertices: {
        S: [-0.75, 1.1, -0.72],
        A: [-0.75, -0.72, -0.72],
        B: [-0.75, -0.72, 0.75],
        C: [0.75, -0.72, 0.75],
        D: [0.75, -0.72, -0.72],
      },
      faces: SQUARE_PYRAMID,
      inner: "A C",
      right: "A S D",
    },
  ],
  ["box_3d", box(0.85)],
  ["cube_3d", box(0.72)],
  [
    "prism_tri",
    {
      yaw: -0.2,
      pitch: 0.28,
      vertices: {
        A: [-0.88, 0.78, -0.42],
        B: [-0.05, 0.78, 0.78],
        C: [0.88, 0.78, -0.42],
        "A'": [-0.88, -0.78, -0.42],
        "B'": [-0.05, -0.78, 0.78],
        "C'": [0.88, -0.78, -0.42],
      },
      faces: "A B C, A' C' B', A A' B' B, B B' C' C, C C' A' A",
    },
  ],
  [
    "cylinder",
    { yaw: -0.42, pitch: 0.3, vertices: { "O'": [0, 0.82, 0], O: [0, -0.82, 0], A: [0.86, -0.82, 0] } },
  ],
  ["cone", { yaw: -0.42, pitch: 0.28, vertices: { S: [0, 0.92, 0], O: [0, -0.8, 0], A: [0.88, -0.8, 0] } }],
  ["sphere", { yaw: -0.42, pitch: 0.3, vertices: { O: [0, 0, 0], A: [0.92, 0, 0] } }],
]);

export const isSolidModel = (subtype: string): boolean => MODELS.has(subtype);

/** Solids without faces: their outlines are curves. */
export const isCurvedSolid = (subtype: string): boolean =>
  MODELS.get(subtype)?.faces === undefined && MODELS.has(subtype);

/**
 * Places a unit model in the box. The vertices stay in model units; scale, yaw and pitch are
 * stored beside them and applied at each projection, so a solid can be turned or resized without
 * touching its vertices. An unknown subtype throws, so ask `isSolidModel` first.
 */
export function create3DSolidObject(
  id: string,
  subtype: string,
  { x, y, w, h }: ObjectBounds,
  style: Pick<ShapeObject, "color" | "lineWidth" | "dashStyle" | "showLabels">,
): SolidShapeObject {
  const model = MODELS.get(subtype);
  if (!model) throw new Error(`no solid "${subtype}"`);
  const keys = Object.keys(model.vertices);
  // Turns keys into positions: for a box "A' D' C' B'" becomes [4, 7, 6, 5]. A list that the model
  // lacks gives no entries.
  const indices = (list = ""): number[][] =>
    list ? list.split(", ").map((names) => names.split(" ").map((key) => keys.indexOf(key))) : [];
  // Entries come in the same order as `keys`, which is what makes the positions above fit
  // `verts3D`. The sphere's A only reads R on the page; its key stays A, and offsets are looked up
  // by key. `aux` is compared whole, so it can name one vertex.
  const verts3D = Object.entries(model.vertices).map(([key, [vx, vy, vz]]): SolidVertex => {
    const label = subtype === "sphere" && key === "A" ? "R" : key;
    return { key, label, x: vx, y: vy, z: vz, ...(key === model.aux && { isAux: true }) };
  });
  // The vertices, index lists and offsets are new for each object, so moving a vertex by hand
  // leaves the model and other solids alone. In a 200 by 200 box the scales are 96 and 92. The
  // right angle "O S C" of the regular pyramid becomes [5, 0, 3].
  return {
    id,
    type: "shape",
    category: "3d",
    subtype,
    cx: x + w / 2,
    cy: y + h / 2,
    scaleX: 0.48 * w,
    scaleY: 0.46 * h,
    yaw: model.yaw,
    pitch: model.pitch,
    rotation: 0,
    ...style,
    verts3D,
    faces: indices(model.faces),
    auxDashed: indices(model.inner).map(([a = 0, b = 0]) => [a, b]),
    rightMarks: indices(model.right).map(([v = 0, a = 0, b = 0]) => [v, a, b]),
    vertexOffsets2D: {},
  };
}
