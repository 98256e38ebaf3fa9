/** Polygons of a plane scene: from their vertices, or from a few points and what sort of polygon they begin. */
import { add, dot, lerp, scale, sub, type Vec2 } from "../../common/vec2";
import type { Triple } from "../plane_model/geometry";
import type { BoardElement, FigureTheme } from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";
import { atLeast } from "../plane_model/scene-kind";
import { needs, planeKind, way, waysIn } from "./kind";
import { attempt, type Sketch } from "./sketch";

/**
 * Outline and fill share the object's colour if it has one; without it they take two different
 * colours of the theme. The outline is set through `borders`, because the sides are elements of
 * their own.
 */
const polygonLook = ({ label, visible, locked, attrs }: SceneObject, theme: FigureTheme) => ({
  name: label,
  withLabel: attrs.showLabel ?? false,
  borders: { strokeColor: attrs.color ?? theme.ink, strokeWidth: attrs.width ?? 2 },
  fillColor: attrs.color ?? theme.fill,
  fillOpacity: attrs.fillOpacity ?? theme.fillOpacity,
  visible,
  fixed: locked,
});

// ---------------------------------------------------------------------------------------------------------------

/** A polygon of the points in these fields, after which `last` can give one more. */
const preset = <Field extends string>(
  title: string,
  fields: readonly Field[],
  { corners = fields, last }: { corners?: readonly Field[]; last?: (places: Triple) => Vec2 } = {},
) =>
  way<Record<Field, string>>(
    fields.join(" "),
    `${title} {${corners.join("}{")}}`,
    (own, sketch) => {
      // The ids follow `corners`, not `fields`: an isosceles triangle asks for base1, base2 and
      // apex but is drawn from the apex.
      const ids = corners.map((field) => own[field]);
      // The added vertex is given as a function, so it is worked out again from the first three
      // when they are dragged. `last` expects exactly three corners.
      const more = last ? [sketch.hiddenPoint(() => last(sketch.triangle(ids)))] : [];
      return sketch.make("polygon", [...ids, ...more]);
    },
    needs(fields.join(", ")),
  );

const THREE = ["p1", "p2", "p3"] as const;

/**
 * The vertex opposite b: (0, 0), (4, 0) and (5, 2) are completed by (1, 2).
 */
const completeParallelogram = ([a, b, c]: Triple): Vec2 => add(a, sub(c, b));

/** The mirror image of c in the perpendicular bisector of ab. */
function completeIsoTrapezoid([a, b, c]: Triple): Vec2 {
  const d = sub(b, a);
  // The part of ab by which c lies off the middle. If a and b coincide, `|| 1` avoids 0 / 0 and
  // the result is c itself.
  const along = dot(sub(c, lerp(a, b, 0.5)), d) / (dot(d, d) || 1);
  // For a = (0, 0), b = (4, 0) and c = (3, 2), `along` is 0.25, so c moves back by 2 to (1, 2).
  return sub(c, scale(d, 2 * along));
}

const REGULAR_NAMES = new Map([
  [3, "Tam giác đều"],
  [4, "Hình vuông"],
  [5, "Ngũ giác đều"],
  [6, "Lục giác đều"],
]);
/**
 * Numbers without a name of their own are written out, as in "7-giác đều".
 */
const regularPolygonName = (n: number): string => REGULAR_NAMES.get(n) ?? `${n}-giác đều`;

const LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
/** "ABCDE" where the first two labels show how the others go on, or "AC…". */
function regularPolygonLabels(label1: string, label2: string, n: number): string {
  const start = label1.length === 1 ? LETTERS.indexOf(label1) : -1;
  // "A", "B" and 5 give "ABCDE". "Y", "Z" and 4 would run past the end of the alphabet, and "A",
  // "C" don't follow each other, so those become "YZ…" and "AC…".
  const goesOn = start >= 0 && label2 === LETTERS[start + 1] && start + n <= LETTERS.length;
  return goesOn ? LETTERS.slice(start, start + n) : `${label1}${label2}…`;
}

function drawRegular(sketch: Sketch, p1: string, p2: string, n: number): BoardElement {
  const { pointDependent: color, pointSizeDependent: size } = sketch.theme;
  // The board makes the remaining vertices itself, so they are styled here like other dependent
  // points.
  const vertices = { strokeColor: color, fillColor: color, size };
  return sketch.make("regularpolygon", [p1, p2, n], { vertices });
}

const PRESETS = waysIn({
  regular: way<{ p1: string; p2: string; n: number }>(
    "p1 p2",
    ({ p1, p2, n }, _, of) => `${regularPolygonName(n)} ${regularPolygonLabels(of(p1), of(p2), n)}`,
    ({ p1, p2, n }, sketch) => drawRegular(sketch, p1, p2, n),
    needs("p1 và p2"),
    [({ n }) => Number.isFinite(n) && Number(n) >= 3, "n ≥ 3"],
  ),
  square: way<{ p1: string; p2: string }>(
    "p1 p2",
    "Hình vuông {p1}{p2}",
    ({ p1, p2 }, sketch) => drawRegular(sketch, p1, p2, 4),
    needs("p1 và p2"),
  ),
  rectangle: preset("Hình chữ nhật", THREE, { last: completeParallelogram }),
  rhombus: preset("Hình thoi", THREE, { last: completeParallelogram }),
  parallelogram: preset("Hình bình hành", THREE, { last: completeParallelogram }),
  isoTrapezoid: preset("Hình thang cân", THREE, { last: completeIsoTrapezoid }),
  isoTriangle: preset("Tam giác cân", ["base1", "base2", "apex"], { corners: ["apex", "base1", "base2"] }),
  rightTriangle: preset("Tam giác vuông", ["rightAngle", "leg1End", "leg2End"]),
});

// ---------------------------------------------------------------------------------------------------------------

type Vertices = {
  vertices?: readonly string[];
  showLabel?: boolean;
  showValue?: boolean;
  /** By the number of the side. */
  edgeStyles?: Readonly<Record<string, { color?: string; dash?: number; width?: number } | undefined>>;
};

const byVertices = way<Vertices>(
  "vertices",
  "Đa giác {vertices}",
  ({ vertices = [], showLabel, showValue, edgeStyles = {} }, sketch) => {
    const { label } = sketch.object;
    // `Math.abs` keeps the area positive whichever way round the vertices run. An element without
    // `Area` shows 0.00.
    const area = () => `S = ${Math.abs(polygon.Area?.() ?? 0).toFixed(2)}`;
    // `showLabel` set to false takes away just the name: "S = 6.00" instead of "ABC: S = 6.00".
    // This text is used only with `showValue`.
    const name = () => (showLabel === false ? area() : `${label}: ${area()}`);
    const polygon: BoardElement = sketch.make(
      "polygon",
      vertices,
      showValue ? { name, withLabel: true } : {},
    );
    // The sides exist only once the polygon is made, so their styles come afterwards. Keys are
    // strings and become indexes into `borders`; one without a side does nothing.
    for (const [index, style] of Object.entries(edgeStyles))
      attempt(() => polygon.borders?.[Number(index)]?.setAttribute?.(edgeLook(style)));
    return polygon;
  },
  [atLeast(3, "vertices"), "cần ít nhất 3 đỉnh"],
);

export const polygonKind = planeKind("polygon", byVertices, {
  ways: PRESETS,
  subject: (preset) => `polygon (${preset})`,
  look: polygonLook,
});

/**
 * Fields that aren't given are left out instead of being passed as undefined, so { dash: 2 }
 * changes the dash and the side keeps its colour and width. No style at all gives an empty object.
 * As a `const` it must not be called while the module loads; `byVertices` calls it only when
 * drawing.
 */
const edgeLook = ({ color, dash, width }: { color?: string; dash?: number; width?: number } = {}) => ({
  ...(color === undefined ? {} : { strokeColor: color }),
  ...(dash === undefined ? {} : { dash }),
  ...(width === undefined ? {} : { strokeWidth: width }),
});
