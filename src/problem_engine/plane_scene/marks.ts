/** Intersections, marks of angles and distances in a plane scene. */
import { clamp } from "../../common/number";
import { cross, distance, dot, length, lerp, sub, type Vec2 } from "../../common/vec2";
import { type FigureTheme, figureThemeOf, pointStyleOf } from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";
import { all } from "../plane_model/scene-kind";
import { planeKind } from "./kind";
import { attempt } from "./sketch";

function intersectionLook({ label, visible, locked, attrs }: SceneObject, theme: FigureTheme) {
  const { color, size } = pointStyleOf(theme, false);
  const ink = attrs.color ?? color;
  return { name: label, withLabel: true, strokeColor: ink, fillColor: ink, size, visible, fixed: locked };
}

/** Two lines meet once; with a circle, a branch tells the two points apart. */
const WITH_CIRCLE = new Set<unknown>(["lineCircle", "circleCircle"]);
const DEFINITION = ["kind", "ref1", "ref2", "branch"];

export const intersectionKind = planeKind<{ kind: string; ref1: string; ref2: string; branch?: 0 | 1 }>({
  type: "intersection",
  refs: ["ref1", "ref2"],
  tests: [
    [(own) => "kind" in own, "kind bắt buộc"],
    [all("ref1", "ref2"), "ref1 và ref2 bắt buộc"],
    [
      ({ kind, branch }) => !WITH_CIRCLE.has(kind) || branch === 0 || branch === 1,
      ({ kind }) => `intersection.${kind}: branch phải là 0 hoặc 1`,
    ],
    [
      ({ kind }) => kind === "lineLine" || WITH_CIRCLE.has(kind),
      ({ kind }) => `intersection: kind không hợp lệ "${kind}"`,
    ],
  ],
  look: intersectionLook,
  describe: ({ ref1, ref2 }, label) => `${label} = giao ${ref1} ∩ ${ref2}`,
  draw: ({ kind, ref1, ref2, branch = 0 }, sketch) =>
    sketch.make("intersection", [ref1, ref2, kind === "lineLine" ? 0 : branch]),
  update(object, previous, context, element) {
    if (DEFINITION.some((field) => object.attrs[field] !== previous.attrs[field]))
      throw new Error("intersection: định nghĩa hình học đổi — recreate");
    attempt(() => element.setAttribute?.(intersectionLook(object, figureThemeOf(context))));
  },
});

// ---------------------------------------------------------------------------------------------------------------

/** Within about a third of a degree. */
function isRight(a: Vec2, b: Vec2): boolean {
  if (Math.min(length(a), length(b)) <= 1e-6) return false;
  const angle = Math.acos(clamp(dot(a, b) / (length(a) * length(b)), -1, 1));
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

export const angleKind = planeKind<Angle>({
  type: "angle",
  refs: ["p1", "vertex", "p2"],
  tests: [[all("p1", "vertex", "p2"), "p1, vertex, p2 bắt buộc"]],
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
  describe: ({ p1, vertex, p2 }, _, of) => `Góc ${of(p1, vertex, p2)}`,
  draw({ p1, vertex, p2, radius = 1, autoRightAngle = true, markCount = 0 }, sketch) {
    const [a, b] = [p1, p2].map((id) => sub(sketch.at(id), sketch.at(vertex))) as [Vec2, Vec2];
    // The mark runs counter-clockwise: in this order over the angle below 180°.
    const arms = cross(a, b) < 0 ? [p2, vertex, p1] : [p1, vertex, p2];
    const square = autoRightAngle && isRight(a, b);
    const mark = sketch.make("angle", arms, {
      radius,
      type: square ? "square" : "sector",
      orthoType: autoRightAngle ? "square" : "sector",
    });
    const { strokeColor, strokeWidth, visible } = sketch.look;
    const arc = { strokeColor, strokeWidth, visible, type: "sector", orthoType: "sector", fillOpacity: 0 };
    for (let i = 1; !square && i < Math.min(3, markCount); i++) {
      const more = {
        radius: radius * (1 + 0.22 * i),
        name: "",
        withLabel: false,
        fixed: true,
        highlight: false,
      };
      attempt(() => sketch.add("angle", arms, { ...arc, ...more }));
    }
    return mark;
  },
});

export const distanceKind = planeKind<{ p1: string; p2: string; prefix?: string; precision?: number }>({
  type: "distance",
  refs: ["p1", "p2"],
  tests: [[all("p1", "p2"), "p1 và p2 bắt buộc"]],
  look: ({ visible, attrs }, theme) => ({
    visible,
    fixed: true,
    fontSize: attrs.fontSize ?? 14,
    strokeColor: attrs.color ?? theme.highlight,
    anchorX: "middle",
    anchorY: "middle",
  }),
  describe: ({ p1, p2 }, _, of) => `Khoảng cách ${of(p1, p2)}`,
  draw({ p1, p2, prefix = "d = ", precision = 2 }, sketch) {
    const middle = () => lerp(sketch.at(p1), sketch.at(p2), 0.5);
    const text = () => prefix + distance(sketch.at(p1), sketch.at(p2)).toFixed(precision);
    return sketch.make("text", [() => middle().x, () => middle().y, text]);
  },
});
