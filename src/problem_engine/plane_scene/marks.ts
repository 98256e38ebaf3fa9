/** Intersections, marks of angles and distances in a plane scene. */
import { clamp } from "../../common/number";
import { cross, distance, dot, length, lerp, sub, type Vec2 } from "../../common/vec2";
import {
  type BoardElement,
  type FigureTheme,
  figureThemeOf,
  pointStyleOf,
} from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";
import { needs, planeKind, way } from "./kind";
import { attempt, BARE, type Sketch } from "./sketch";

/**
 * An intersection can't be dragged freely, so it asks for the style of a dependent point
 * (`false`). One ink serves both outline and fill, and the object's own colour goes before the
 * theme's.
 */
function intersectionLook({ label, visible, locked, attrs }: SceneObject, theme: FigureTheme) {
  const { color, size } = pointStyleOf(theme, false);
  const ink = attrs.color ?? color;
  return { name: label, withLabel: true, strokeColor: ink, fillColor: ink, size, visible, fixed: locked };
}

/** Two lines meet once; with a circle, a branch tells the two points apart. */
const WITH_CIRCLE = new Set<unknown>(["lineCircle", "circleCircle"]);
/**
 * These fields settle which parents the board element is made from. They are compared with `!==`,
 * so going from no `branch` to `branch: 0` counts as a change too.
 */
const DEFINITION = ["kind", "ref1", "ref2", "branch"];

/**
 * Two lines take point 0 whatever `branch` holds; the other kinds pass `branch` on. An unknown
 * kind passes the branch test and fails the last one, so the complaint names the kind and not the
 * branch.
 */
const meeting = way<{ kind: string; ref1: string; ref2: string; branch?: 0 | 1 }>(
  "ref1 ref2",
  ({ ref1, ref2 }, label) => `${label} = giao ${ref1} ∩ ${ref2}`,
  ({ kind, ref1, ref2, branch = 0 }, sketch) =>
    sketch.make("intersection", [ref1, ref2, kind === "lineLine" ? 0 : branch]),
  [(own) => "kind" in own, "kind bắt buộc"],
  needs("ref1 và ref2"),
  [
    ({ kind, branch }) => !WITH_CIRCLE.has(kind) || branch === 0 || branch === 1,
    ({ kind }) => `intersection.${kind}: branch phải là 0 hoặc 1`,
  ],
  [
    ({ kind }) => kind === "lineLine" || WITH_CIRCLE.has(kind),
    ({ kind }) => `intersection: kind không hợp lệ "${kind}"`,
  ],
);

export const intersectionKind = planeKind("intersection", meeting, {
  look: intersectionLook,
  update(object, previous, context, element) {
    // New attributes can't give an existing element other parents, so this throws before anything
    // on the element is touched.
    if (DEFINITION.some((field) => object.attrs[field] !== previous.attrs[field]))
      throw new Error("intersection: định nghĩa hình học đổi — recreate");
    attempt(() => element.setAttribute?.(intersectionLook(object, figureThemeOf(context))));
  },
});

// ---------------------------------------------------------------------------------------------------------------

/** Within about a third of a degree. */
function isRight(a: Vec2, b: Vec2): boolean {
  // An arm of almost no length has no direction, and the quotient below would divide by zero.
  if (Math.min(length(a), length(b)) <= 1e-6) return false;
  // Rounding can push the quotient slightly past 1 or -1, where `Math.acos` gives NaN.
  const angle = Math.acos(clamp(dot(a, b) / (length(a) * length(b)), -1, 1));
  // Arms (1, 0) and (0.005, 1) are about 0.29° off and count as right; with (0.01, 1) it is about
  // 0.57° and they don't.
  return Math.abs((angle * 180) / Math.PI - 90) < 0.35;
}

type Angle = {
  p1: string;
  vertex: string;
  p2: string;
  radius?: number;
  autoRightAngle?: boolean;
  /** Angles with as many arcs are equal. */
  markCount?: number;
};

function drawAngle(
  { p1, vertex, p2, radius = 1, autoRightAngle = true, markCount = 0 }: Angle,
  sketch: Sketch,
): BoardElement {
  // Both arms are vectors from the vertex. With a = (0, 1) and b = (1, 0) the cross product is -1,
  // so p2 comes first.
  const [a, b] = [p1, p2].map((id) => sub(sketch.at(id), sketch.at(vertex))) as [Vec2, Vec2];
  // The mark runs counter-clockwise: in this order over the angle below 180°.
  const arms = cross(a, b) < 0 ? [p2, vertex, p1] : [p1, vertex, p2];
  const square = autoRightAngle && isRight(a, b);
  const mark = sketch.make("angle", arms, {
    radius,
    type: square ? "square" : "sector",
    orthoType: autoRightAngle ? "square" : "sector",
  });
  // The extra arcs copy the stroke of the mark so that they look like one sign, and have no fill,
  // which would otherwise darken where they overlap.
  const { strokeColor, strokeWidth, visible } = sketch.look;
  const arc = {
    ...BARE,
    strokeColor,
    strokeWidth,
    visible,
    type: "sector",
    orthoType: "sector",
    fillOpacity: 0,
  };
  // The mark itself is the first arc, so the loop starts at 1. With `markCount` 3 and radius 1 it
  // adds arcs at 1.22 and 1.44; 0 and 1 add none, and more than 3 gives the same as 3. A square
  // gets no arcs.
  for (let i = 1; !square && i < Math.min(3, markCount); i++)
    attempt(() => sketch.add("angle", arms, { ...arc, radius: radius * (1 + 0.22 * i) }));
  return mark;
}

const angle = way("p1 vertex p2", "Góc {p1}{vertex}{p2}", drawAngle, needs("p1, vertex, p2"));

export const angleKind = planeKind("angle", angle, {
  look({ label, visible, attrs }, theme) {
    const color = attrs.color ?? theme.angle;
    return {
      name: label,
      visible,
      withLabel: attrs.showLabel ?? true,
      label: { strokeColor: color },
      strokeColor: color,
      fillColor: color,
      fillOpacity: attrs.fillOpacity ?? theme.angleFillOpacity,
      strokeWidth: 1.5,
    };
  },
});

const distanceText = way<{ p1: string; p2: string; prefix?: string; precision?: number }>(
  "p1 p2",
  "Khoảng cách {p1}{p2}",
  ({ p1, p2, prefix = "d = ", precision = 2 }, sketch) => {
    // The places are read inside functions, which the board calls again on each update, so the
    // text moves along with its points.
    const middle = () => lerp(sketch.at(p1), sketch.at(p2), 0.5);
    // For points (0, 0) and (3, 4) and no options this gives "d = 5.00".
    const text = () => prefix + distance(sketch.at(p1), sketch.at(p2)).toFixed(precision);
    return sketch.make("text", [() => middle().x, () => middle().y, text]);
  },
  needs("p1 và p2"),
);

export const distanceKind = planeKind("distance", distanceText, {
  // The place follows from the two points, so the text is fixed whatever `locked` says. Both
  // anchors put its centre, not a corner, on the midpoint.
  look: ({ visible, attrs }, theme) => ({
    visible,
    fixed: true,
    fontSize: attrs.fontSize ?? 14,
    strokeColor: attrs.color ?? theme.highlight,
    anchorX: "middle",
    anchorY: "middle",
  }),
});
