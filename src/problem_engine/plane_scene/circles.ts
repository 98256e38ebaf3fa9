/** Circles, arcs and sectors of a plane scene. */
import { cross, sub } from "../../common/vec2";
import { excenterOf, unit } from "../plane_model/geometry";
import type { BoardElement, FigureTheme } from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";
import { type Attrs, all, type Test } from "../plane_model/scene-kind";
import { isRecord, never, planeKind, way, waysIn } from "./kind";
import { labelOffsetAttributes, strokeLook } from "./looks";
import { measureFreeDistance } from "./point";
import type { Sketch } from "./sketch";

type Corners = { p1: string; p2: string; p3: string };

/** A circle that is called like a point, as O: the label stands at its centre. */
const CENTRE_NAME = /^[A-Z]['′]?\d*$/;
/** The names of circles that only help to build others. */
const HELPER_NAME = /_[ct]$|^w[A-Z]{3,4}$|^k[A-Z]{2}$/;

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
  if (!CENTRE_NAME.test(label)) return sketch.make(type, [p1, p2, p3]);
  const point = sketch.add(centre, [p1, p2, p3], { name: label, visible, withLabel: true, fixed: true });
  const circle = sketch.make(type, [p1, p2, p3], { withLabel: false });
  circle.center ??= point;
  return circle;
}

const CIRCLE_WAYS = waysIn({
  circumscribed: way<Corners>({
    refs: ["p1", "p2", "p3"],
    describe: ({ p1, p2, p3 }, _, of) => `Đường tròn đi qua ${of(p1, p2, p3)}`,
    draw: (corners, sketch) => drawTriangleCircle(sketch, "circumcircle", "circumcenter", corners),
  }),
  incircle: way<Corners>({
    refs: ["p1", "p2", "p3"],
    describe: ({ p1, p2, p3 }, _, of) => `Đường tròn nội tiếp Δ${of(p1, p2, p3)}`,
    draw: (corners, sketch) => drawTriangleCircle(sketch, "incircle", "incenter", corners),
  }),
  excircle: way<Corners & { opposite: string }>({
    refs: ["p1", "p2", "p3"],
    describe: ({ p1, p2, p3, opposite }, _, of) =>
      `Đường tròn bàng tiếp Δ${of(p1, p2, p3)} đối diện ${of(opposite)}`,
    draw({ p1, p2, p3, opposite }, sketch) {
      const ids = [p1, p2, p3];
      const apex = Math.max(0, ids.indexOf(opposite));
      const place = () => excenterOf(sketch.triangle(ids), apex);
      const radius = () => {
        const [v, w] = ids.filter((_, i) => i !== apex).map((id) => sketch.at(id));
        return v && w ? Math.abs(cross(sub(place(), v), unit(sub(w, v)))) : Number.NaN;
      };
      const center = sketch.hiddenPoint(place);
      const circle = sketch.make("circle", [center, radius]);
      circle.center = center;
      return circle;
    },
  }),
  diameter: way<{ p1: string; p2: string }>({
    refs: ["p1", "p2"],
    describe: ({ p1, p2 }, _, of) => `Đường tròn đường kính ${of(p1, p2)}`,
    draw: ({ p1, p2 }, sketch) => sketch.make("circle", [sketch.hidden("midpoint", [p1, p2]), p2]),
  }),
  radius: way<{ center: string; radius: number }>({
    refs: ["center"],
    tests: [
      [all("center"), "center bắt buộc khi dùng radius"],
      [({ radius }) => Number(radius) > 0, "radius phải > 0"],
    ],
    describe: ({ center, radius }, _, of) => `Đường tròn tâm ${of(center)} bán kính ${radius}`,
    draw: ({ center, radius }, sketch) => sketch.make("circle", [center, radius]),
  }),
});

/** An incircle may also hold its triangle itself. */
function circleConstructionOf({ construction, kind, vertices }: Attrs): Attrs | null {
  if (isRecord(construction)) return construction;
  if (kind !== "incircle" || !Array.isArray(vertices)) return null;
  const [p1, p2, p3] = vertices;
  return { kind, p1, p2, p3 };
}

const placeIn = (attrs: Attrs): Attrs | null =>
  circleConstructionOf(attrs) ?? (typeof attrs.radius === "number" ? { ...attrs, kind: "radius" } : null);

export const circleKind = planeKind<{ center: string; surfacePoint: string; radius?: number }>({
  type: "circle",
  refs: ["center", "surfacePoint"],
  tests: [[all("center", "surfacePoint"), "center và surfacePoint bắt buộc (hoặc construction / radius)"]],
  ways: CIRCLE_WAYS,
  recordIn: placeIn,
  subject: () => "circle",
  look: circleLook,
  measure(attrs, scene) {
    const place = placeIn(attrs);
    if (!place) return measureFreeDistance("r", [attrs.center, attrs.surfacePoint], scene);
    return place.kind === "radius" ? [{ label: "r", value: Number(place.radius) }] : null;
  },
  describe: ({ center, surfacePoint }, _, of) =>
    `Đường tròn tâm ${of(center)} bán kính ${of(center, surfacePoint)}`,
  draw: ({ center, surfacePoint, radius }, sketch) => sketch.make("circle", [center, surfacePoint ?? radius]),
});

// ---------------------------------------------------------------------------------------------------------------

type Between = { center: string; p1: string; p2: string };
const ALL_BETWEEN: Test = [all("center", "p1", "p2"), "center, p1, p2 bắt buộc"];
const NEEDS_CONSTRUCTION: Test = [never, "construction bắt buộc"];

const throughThree = way<Corners>({
  refs: ["p1", "p2", "p3"],
  tests: [[all("p1", "p2", "p3"), "p1, p2, p3 bắt buộc"]],
  describe: ({ p1, p2, p3 }, _, of) => `Cung tròn qua ${of(p1, p2, p3)}`,
  draw: ({ p1, p2, p3 }, sketch) => sketch.make("circumcirclearc", [p1, p2, p3]),
});

export const arcKind = planeKind<Corners>({
  ...throughThree,
  type: "arc",
  tests: [NEEDS_CONSTRUCTION],
  ways: waysIn({
    semicircle: way<{ p1: string; p2: string }>({
      refs: ["p1", "p2"],
      tests: [[all("p1", "p2"), "p1, p2 bắt buộc"]],
      describe: ({ p1, p2 }, _, of) => `Nửa đường tròn đường kính ${of(p1, p2)}`,
      draw: ({ p1, p2 }, sketch) => sketch.make("semicircle", [p1, p2]),
    }),
    byCenter: way<Between>({
      refs: ["center", "p1", "p2"],
      tests: [ALL_BETWEEN],
      describe: ({ center, p1, p2 }, _, of) => `Cung tròn tâm ${of(center)} từ ${of(p1)} đến ${of(p2)}`,
      draw: ({ center, p1, p2 }, sketch) => sketch.make("arc", [center, p1, p2]),
    }),
    by3Points: throughThree,
  }),
  look: (object, theme) => ({
    ...strokeLook(object, theme),
    withLabel: object.attrs.showLabel ?? false,
    fillColor: "none",
  }),
});

const sector = way<Between>({
  refs: ["center", "p1", "p2"],
  describe: ({ center, p1, p2 }, _, of) => `Hình quạt tâm ${of(center)} từ ${of(p1)} đến ${of(p2)}`,
  draw: ({ center, p1, p2 }, sketch) => sketch.make("sector", [center, p1, p2]),
});

export const sectorKind = planeKind<Between>({
  ...sector,
  type: "sector",
  tests: [NEEDS_CONSTRUCTION],
  ways: (name) => (name === "byCenter" ? { ...sector, tests: [ALL_BETWEEN] } : sector),
  look(object, theme) {
    const { dash: _, ...look } = strokeLook(object, theme);
    const { showLabel = false, fillColor = theme.fill, fillOpacity = theme.fillOpacity } = object.attrs;
    return { ...look, withLabel: showLabel, fillColor, fillOpacity };
  },
});
