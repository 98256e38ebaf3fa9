/**
 * The school shapes: their names, the corners of the plane ones as fractions of the
 * box they are dragged over, and the unit models of the solids. A shape is plain data;
 * everything drawn is computed from it at each use.
 */
import type { Vec2 } from "../../../common/vec2";
import type { DashStyle, PlaneShapeObject, ShapeObject, ShapeVertex } from "../model";
import { create3DSolidObject, isSolidModel } from "./solids";

interface CatalogEntry {
  name: string;
  category: ShapeObject["category"];
}

const plane = (name: string): CatalogEntry => ({ name, category: "2d" });
const solid = (name: string): CatalogEntry => ({ name, category: "3d" });

/**
 * Creation does not look here: createDynamicShape asks isSolidModel, so the category of a subtype
 * has to agree with the answer there.
 */
export const CATALOG: Readonly<Record<string, CatalogEntry>> = {
  line: plane("Đoạn thẳng AB"),
  arrow: plane("Vector / Tia mũi tên"),
  triangle: plane("Tam giác ABC (kéo đỉnh tự do)"),
  right_triangle: plane("Tam giác vuông"),
  isosceles_triangle: plane("Tam giác cân"),
  rect: plane("Hình chữ nhật ABCD"),
  square: plane("Hình vuông ABCD"),
  parallelogram: plane("Hình bình hành ABCD"),
  trapezoid: plane("Hình thang ABCD"),
  rhombus: plane("Hình thoi ABCD"),
  circle: plane("Đường tròn (O; R)"),
  ellipse: plane("Hình Elip"),
  pyramid_tri: solid("Chóp tam giác S.ABC"),
  pyramid_tri_sa: solid("Chóp S.ABC (SA ⊥ đáy)"),
  pyramid_quad_reg: solid("Chóp tứ giác đều S.ABCD"),
  pyramid_quad_sa: solid("Chóp S.ABCD (SA ⊥ đáy)"),
  box_3d: solid("Hình hộp ABCD.A'B'C'D'"),
  cube_3d: solid("Hình lập phương"),
  prism_tri: solid("Lăng trụ đứng ABC.A'B'C'"),
  cylinder: solid("Hình trụ tròn xoay"),
  cone: solid("Hình nón tròn xoay"),
  sphere: solid("Mặt cầu tâm O"),
};

/** A subtype that nobody knows counts as a plane shape. */
export const shapeCategory = (subtype: string): ShapeObject["category"] =>
  (Object.hasOwn(CATALOG, subtype) && CATALOG[subtype]?.category) || "2d";

/**
 * These are built from the two exact ends of the drag, with no box around them.
 */
export const isSegment = (subtype: string): boolean => subtype === "line" || subtype === "arrow";
/**
 * Both keep two vertices, the centre O and a rim point R, in place of corners.
 */
export const isRound = (subtype: string): boolean => subtype === "circle" || subtype === "ellipse";

/** Dashes that grow with the line; empty for a solid line. */
export function getDashPattern(style: DashStyle | undefined, lineWidth?: number): number[] {
  // A missing or zero width counts as 2.4, and nothing below 1.5 is used, so the dashes of a thin
  // line do not shrink away. Width 2.5 gives [8, 5.5] for dashed.
  const w = Math.max(1.5, lineWidth || 2.4);
  switch (style) {
    case "dashed":
      return [3.2 * w, 2.2 * w];
    case "dotted":
      return [0.8 * w, 2 * w];
    case "dashdot":
      return [3.6 * w, 1.8 * w, 0.8 * w, 1.8 * w];
    default:
      return [];
  }
}

/** The point turned about the centre, clockwise on the page. */
export function rotatePointAround({ x, y }: Vec2, center: Vec2, angle: number | undefined): Vec2 {
  // No turn, be it undefined or 0, gives a copy with the exact coordinates, free of rounding.
  if (!angle) return { x, y };
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  const dx = x - center.x;
  const dy = y - center.y;
  // Page y grows downwards, which makes this rotation clockwise: (1, 0) turned by π/2 about the
  // origin goes to (0, 1), below it.
  return { x: center.x + dx * cos - dy * sin, y: center.y + dx * sin + dy * cos };
}

/**
 * u runs from left to right and v from top to bottom of the box. ldx and ldy are plain distances
 * that do not grow with it.
 */
type CornerRow = readonly [key: string, u: number, v: number, ldx: number, ldy: number];

/** Corners in drawing order, as fractions of the box, with the offsets of their labels. */
const CORNERS: ReadonlyMap<string, readonly CornerRow[]> = new Map([
  [
    "triangle",
    [
      ["A", 0.36, 0.05, 0, -15],
      ["B", 0.05, 0.95, -15, 10],
      ["C", 0.95, 0.95, 15, 10],
    ],
  ],
  [
    "isosceles_triangle",
    [
      ["A", 0.5, 0.05, 0, -15],
      ["B", 0.06, 0.95, -15, 10],
      ["C", 0.94, 0.95, 15, 10],
    ],
  ],
  [
    "right_triangle",
    [
      ["B", 0.08, 0.06, -15, -8],
      ["A", 0.08, 0.94, -15, 12],
      ["C", 0.94, 0.94, 15, 12],
    ],
  ],
  [
    "parallelogram",
    [
      ["A", 0.24, 0.08, -10, -13],
      ["B", 0.96, 0.08, 13, -13],
      ["C", 0.76, 0.92, 13, 13],
      ["D", 0.04, 0.92, -13, 13],
    ],
  ],
  [
    "trapezoid",
    [
      ["A", 0.22, 0.08, -10, -13],
      ["B", 0.78, 0.08, 10, -13],
      ["C", 0.96, 0.92, 13, 13],
      ["D", 0.04, 0.92, -13, 13],
    ],
  ],
  [
    "rhombus",
    [
      ["A", 0.5, 0.04, 0, -15],
      ["B", 0.96, 0.5, 16, 0],
      ["C", 0.5, 0.96, 0, 16],
      ["D", 0.04, 0.5, -16, 0],
    ],
  ],
] satisfies [string, CornerRow[]][]);

/** Rectangles, squares and every plane shape without a row of its own. */
const RECTANGLE: readonly CornerRow[] = [
  ["A", 0.04, 0.06, -13, -12],
  ["B", 0.96, 0.06, 13, -12],
  ["C", 0.96, 0.94, 13, 13],
  ["D", 0.04, 0.94, -13, 13],
];

/**
 * What is left out is filled in by createDynamicShape; the default of showLabels depends on the
 * subtype.
 */
export interface ShapeOptions {
  color?: string;
  lineWidth?: number;
  dashStyle?: DashStyle;
  showLabels?: boolean;
}

/**
 * The ellipse is not among them, so its two radii can differ.
 */
const EQUAL_SIDES = new Set(["square", "circle", "sphere", "cube_3d"]);
/**
 * Holds for boxes only; a segment may be shorter.
 */
const MIN_SIDE = 40;

/** The box of a drag, made square where the shape needs it, and never tiny. */
function dragBox(subtype: string, x1: number, y1: number, x2: number, y2: number) {
  let x = Math.min(x1, x2);
  let y = Math.min(y1, y2);
  let w = Math.abs(x2 - x1);
  let h = Math.abs(y2 - y1);
  if (EQUAL_SIDES.has(subtype)) {
    w = Math.max(w, h);
    h = w;
    // The box may have grown, so a drag to the left or upwards is anchored again at its start.
    // From (100, 100) to (40, 80), h grows from 20 to 60 and y moves from 80 to 40; without this
    // the box would reach past the start.
    if (x2 < x1) x = x1 - w;
    if (y2 < y1) y = y1 - h;
  }
  // A click without a drag gives a box of 40 by 40 with the clicked point at its top left.
  return { x, y, w: Math.max(MIN_SIDE, w), h: Math.max(MIN_SIDE, h) };
}

/**
 * Anchors find a corner by its key, while label is only what is written beside it. The two may
 * differ, as on the rim point of a round shape.
 */
const vertex = (key: string, label: string, { x, y }: Vec2, ldx: number, ldy: number): ShapeVertex => ({
  key,
  label,
  x,
  y,
  ldx,
  ldy,
});

/** A new shape, dragged from (x1, y1) to (x2, y2). */
export function createDynamicShape(
  id: string,
  subtype: string,
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  options: ShapeOptions = {},
): ShapeObject {
  const line = {
    color: options.color || "#1e293b",
    lineWidth: options.lineWidth || 2.5,
    dashStyle: options.dashStyle || ("solid" as const),
  };
  // Segments leave before the box is made: it would forget which end came first, and an arrow
  // points from A to B.
  if (isSegment(subtype)) {
    const showLabels = Boolean(options.showLabels);
    const vertices = [
      vertex("A", "A", { x: x1, y: y1 }, -12, -10),
      vertex("B", "B", { x: x2, y: y2 }, 12, -10),
    ];
    return {
      id,
      type: "shape",
      category: "2d",
      subtype,
      ...line,
      showLabels,
      showAngles: false,
      rotation: 0,
      vertices,
    };
  }
  const box = dragBox(subtype, x1, y1, x2, y2);
  // ?? keeps an explicit false, so names are shown unless the caller turns them off.
  const style = { ...line, showLabels: options.showLabels ?? true };
  // What is neither solid nor round becomes a polygon, unknown subtypes included.
  if (isSolidModel(subtype)) return create3DSolidObject(id, subtype, box, style);
  return isRound(subtype) ? createRound(id, subtype, box, style) : createPolygon(id, subtype, box, style);
}

type Style = Pick<ShapeObject, "color" | "lineWidth" | "dashStyle" | "showLabels">;
type ShapeBox = ReturnType<typeof dragBox>;

function createRound(id: string, subtype: string, { x, y, w, h }: ShapeBox, style: Style): PlaneShapeObject {
  const cx = x + w / 2;
  const cy = y + h / 2;
  const circle = subtype === "circle";
  // The order matters: drawRound and getShapeBounds take the centre first and the rim point
  // second. A circle gets its radius from the distance between them, an ellipse from rx and ry.
  const vertices = [
    vertex("O", "O", { x: cx, y: cy }, -12, 14),
    vertex("R", circle ? "A" : "", { x: cx + w / 2, y: cy }, 13, 0),
  ];
  return {
    id,
    type: "shape",
    category: "2d",
    subtype,
    cx,
    cy,
    rx: w / 2,
    ry: (circle ? w : h) / 2,
    rotation: 0,
    ...style,
    vertices,
  };
}

function createPolygon(id: string, subtype: string, box: ShapeBox, style: Style): PlaneShapeObject {
  // A subtype without a row falls back to the rectangle. In a box with x 100 and w 200 its corner
  // A lies at 100 + 0.04 * 200 = 108.
  const rows = CORNERS.get(subtype) ?? RECTANGLE;
  return {
    id,
    type: "shape",
    category: "2d",
    subtype,
    rotation: 0,
    ...style,
    showAngles: subtype === "right_triangle",
    vertices: rows.map(([key, u, v, ldx, ldy]) =>
      vertex(key, key, { x: box.x + u * box.w, y: box.y + v * box.h }, ldx, ldy),
    ),
  };
}
