/** Circles, arcs and sectors of a plane scene. */
import { cross, sub } from "../../common/vec2";
import { excenterOf, unit } from "../plane_model/geometry";
import type { BoardElement, FigureTheme } from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";
import { type Attrs, idsIn } from "../plane_model/scene-kind";
import { isRecord, needs, never, planeKind, type Way, way, waysIn } from "./kind";
import { labelOffsetAttributes, strokeLook } from "./looks";
import { measureFreeDistance } from "./point";
import type { Sketch } from "./sketch";

/**
 * Holds ids of scene points, not coordinates. The diameter way shares this type and reads only p1
 * and p2.
 */
type Corners = { p1: string; p2: string; p3: string };

/** A circle that is called like a point, as O: the label stands at its centre. */
const CENTRE_NAME = /^[A-Z]['′]?\d*$/;
/** The names of circles that only help to build others. */
const HELPER_NAME = /_[ct]$|^w[A-Z]{3,4}$|^k[A-Z]{2}$/;

/**
 * A point-like name such as O stays off the circle unless showLabel is exactly true. Other names
 * ignore showLabel: (C) is written even when it is false, and a helper such as BC_t is not written
 * even when it is true.
 */
const circleLook = (object: SceneObject, theme: FigureTheme) => ({
  ...strokeLook(object, theme),
  withLabel: CENTRE_NAME.test(object.label)
    ? object.attrs.showLabel === true
    : !HELPER_NAME.test(object.label),
  ...labelOffsetAttributes(object.attrs.labelOffset),
  fillColor: "none",
});

/** A circle that a triangle gives. A label that names the centre moves there. */
function drawTriangleCircle(
  sketch: Sketch,
  type: string,
  centre: string,
  { p1, p2, p3 }: Corners,
): BoardElement {
  const { label, visible } = sketch.object;
  // A name such as (C) belongs to the circle itself, so no centre point is added for it.
  if (!CENTRE_NAME.test(label)) return sketch.make(type, [p1, p2, p3]);
  const point = sketch.add(centre, [p1, p2, p3], { name: label, visible, withLabel: true, fixed: true });
  const circle = sketch.make(type, [p1, p2, p3], { withLabel: false });
  // A centre that the circle already has is kept; the labelled point only fills the gap.
  circle.center ??= point;
  return circle;
}

const CIRCLE_WAYS = waysIn({
  circumscribed: way<Corners>("p1 p2 p3", "Đường tròn đi qua {p1}{p2}{p3}", (corners, sketch) =>
    drawTriangleCircle(sketch, "circumcircle", "circumcenter", corners),
  ),
  incircle: way<Corners>("p1 p2 p3", "Đường tròn nội tiếp Δ{p1}{p2}{p3}", (corners, sketch) =>
    drawTriangleCircle(sketch, "incircle", "incenter", corners),
  ),
  excircle: way<Corners & { opposite: string }>(
    "p1 p2 p3",
    "Đường tròn bàng tiếp Δ{p1}{p2}{p3} đối diện {opposite}",
    ({ p1, p2, p3, opposite }, sketch) => {
      const ids = [p1, p2, p3];
      // An opposite that is not among the three ids is found at -1, which becomes 0, so p1 is then
      // the apex.
      const apex = Math.max(0, ids.indexOf(opposite));
      // Place and radius are functions, worked out anew at each call, so the circle follows its
      // corners when they move.
      const place = () => excenterOf(sketch.triangle(ids), apex);
      const radius = () => {
        const [v, w] = ids.filter((_, i) => i !== apex).map((id) => sketch.at(id));
        // The radius is the distance from the excentre to the side v w. For the triangle (0,0),
        // (4,0), (0,3) opposite its first corner the centre is (6,6), and the cross product of
        // (2,6) and (-0.8,0.6) gives 6. Without both ends it is NaN.
        return v && w ? Math.abs(cross(sub(place(), v), unit(sub(w, v)))) : Number.NaN;
      };
      const center = sketch.hiddenPoint(place);
      const circle = sketch.make("circle", [center, radius]);
      circle.center = center;
      return circle;
    },
  ),
  diameter: way<Corners>("p1 p2", "Đường tròn đường kính {p1}{p2}", ({ p1, p2 }, sketch) =>
    sketch.make("circle", [sketch.hidden("midpoint", [p1, p2]), p2]),
  ),
  radius: way(
    "center",
    "Đường tròn tâm {center} bán kính {radius}",
    "circle center radius",
    needs("center", " khi dùng radius"),
    [({ radius }) => Number(radius) > 0, "radius phải > 0"],
  ),
});

/** An incircle may also hold its triangle itself. */
function circleConstructionOf({ construction, kind, vertices }: Attrs): Attrs | null {
  // A construction record wins over vertices that stand beside it.
  if (isRecord(construction)) return construction;
  if (kind !== "incircle" || !Array.isArray(vertices)) return null;
  const [p1, p2, p3] = vertices;
  return { kind, p1, p2, p3 };
}

/**
 * The numeric radius comes last, so a construction wins over it, but it wins over a surfacePoint.
 * Writing kind behind the spread replaces a kind that the attributes hold themselves.
 */
const placeIn = (attrs: Attrs): Attrs | null =>
  circleConstructionOf(attrs) ?? (typeof attrs.radius === "number" ? { ...attrs, kind: "radius" } : null);

const throughSurfacePoint = way<{ center: string; surfacePoint?: string; radius?: number }>(
  "center surfacePoint",
  "Đường tròn tâm {center} bán kính {center}{surfacePoint}",
  ({ center, surfacePoint, radius }, sketch) => sketch.make("circle", [center, surfacePoint ?? radius]),
  needs("center và surfacePoint", " (hoặc construction / radius)"),
);

export const circleKind = planeKind("circle", throughSurfacePoint, {
  ways: CIRCLE_WAYS,
  recordIn: placeIn,
  subject: () => "circle",
  look: circleLook,
  // Without a record the radius is measured from center to surfacePoint, and a stated radius is
  // reported as it stands. For a circle built in another way the result is null.
  measure(attrs, scene) {
    const place = placeIn(attrs);
    if (!place) return measureFreeDistance("r", idsIn(attrs, ["center", "surfacePoint"]), scene);
    return place.kind === "radius" ? [{ label: "r", value: Number(place.radius) }] : null;
  },
});

// ---------------------------------------------------------------------------------------------------------------

/** An object that needs a construction is drawn as `own` when that names no known way. */
const byConstruction = (own: Way<Attrs>) => ({ ...own, tests: [[never, "construction bắt buộc"]] as const });

/**
 * Serves arcKind twice: as by3Points with its own test, and through byConstruction with that test
 * replaced by one that demands a construction.
 */
const throughThree = way(
  "p1 p2 p3",
  "Cung tròn qua {p1}{p2}{p3}",
  "circumcirclearc p1 p2 p3",
  needs("p1, p2, p3"),
);
/**
 * Order matters: the board takes the radius from center to p1, while p2 only gives the direction
 * in which the arc or sector ends.
 */
const around = (title: string, type: string) =>
  way(
    "center p1 p2",
    `${title} tâm {center} từ {p1} đến {p2}`,
    `${type} center p1 p2`,
    needs("center, p1, p2"),
  );

export const arcKind = planeKind("arc", byConstruction(throughThree), {
  ways: waysIn({
    semicircle: way("p1 p2", "Nửa đường tròn đường kính {p1}{p2}", "semicircle p1 p2", needs("p1, p2")),
    byCenter: around("Cung tròn", "arc"),
    by3Points: throughThree,
  }),
  look: (object, theme) => ({
    ...strokeLook(object, theme),
    withLabel: object.attrs.showLabel ?? false,
    fillColor: "none",
  }),
});

const sector = around("Hình quạt", "sector");

export const sectorKind = planeKind("sector", byConstruction(sector), {
  // A construction of another name is still drawn as a sector around its centre, but without the
  // test for center, p1 and p2.
  ways: (name) => (name === "byCenter" ? sector : { ...sector, tests: [] }),
  look(object, theme) {
    // The dash is taken out of the stroke look, so a dashed style does not reach the sector.
    const { dash: _, ...look } = strokeLook(object, theme);
    const { showLabel = false, fillColor = theme.fill, fillOpacity = theme.fillOpacity } = object.attrs;
    return { ...look, withLabel: showLabel, fillColor, fillOpacity };
  },
});
