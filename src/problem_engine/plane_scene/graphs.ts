/** Graphs of functions in a plane scene, the parameters of their expressions, and what is marked on them. */
import type { RealFunction } from "../../calc/function";
import type { FigureTheme } from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";
import { type Attrs, type Test, valueAt } from "../plane_model/scene-kind";
import { checkExpression, compileExpression } from "./expression";
import { isGiven, planeKind, way } from "./kind";
import { findExtrema, findRoots } from "./roots-and-extrema";
import { attempt, type Sketch } from "./sketch";

/**
 * Each Test here pairs a predicate, true for attributes that hold, with the complaint to give
 * otherwise; these two guards serve as such predicates.
 */
const isText = (value: unknown): value is string => typeof value === "string";
const isNumber = (value: unknown): value is number => typeof value === "number";

/**
 * `isGiven` compares identity with the object that planeKind puts in place of absent attributes,
 * so a literal `{}` passes this test and fails a later one. It stands first in its lists so that
 * absent attributes are reported as such, not as a missing expression.
 */
const HAS_ATTRS: Test = [isGiven, "attrs bắt buộc"];
const hasId = (field: string): Test => [({ [field]: id }) => isText(id) && id !== "", `${field} bắt buộc`];

type Interval = { min: number; max: number };
/**
 * A bound that is missing becomes NaN, and a comparison with NaN is false, so `{ min: 0 }` alone
 * is not empty. Equal bounds are: 3 >= 3 refuses `{ min: 3, max: 3 }`.
 */
const isEmpty = (attrs: Attrs, field: string): boolean =>
  Number(valueAt(attrs, `${field}.min`)) >= Number(valueAt(attrs, `${field}.max`));

/**
 * compileExpression answers a string instead of a function when it fails; callers here get null
 * then and draw nothing.
 */
const compile = (expression: string | undefined, { context }: Sketch): RealFunction | null => {
  const f = compileExpression(expression ?? "", context.paramMap ?? new Map());
  return typeof f === "string" ? null : f;
};

// ---------------------------------------------------------------------------------------------------------------

type Graph = {
  expression: string;
  visible: boolean;
  color: string;
  /**
   * Either bound may be left out; the view supplies it when the graph is drawn.
   */
  domain?: Partial<Interval>;
  /** The side of the graph that is shaded. */
  inequality?: "<" | ">" | "<=" | ">=";
};

/**
 * Runs once in the test and again for the message, so it must give the same answer both times.
 */
const expressionError = ({ expression }: Attrs): string | null => {
  const checked = checkExpression(String(expression));
  return checked.ok ? null : checked.error;
};

/**
 * The list of references is empty: names inside the expression are not dependencies, so `a*x^2`
 * does not go when a parameter `a` is deleted.
 */
const graph = way<Graph>(
  "",
  ({ expression }, label) => `${label}(x) = ${expression}`,
  ({ expression, visible, color, domain, inequality }, sketch) => {
    const f = compile(expression, sketch);
    // The attribute and the object each have a `visible`, and either one can hide the graph. Other
    // code here that looks up the graph's element must therefore cope with finding none.
    if (!f || !visible || !sketch.object.visible) return null;
    // These numbers count only where neither the domain nor the view gives a bound: `{ min: 0 }`
    // without a view is drawn from 0 to 10.
    const { xMin = -10, xMax = 10 } = sketch.context.defaults?.view ?? {};
    const drawn = sketch.make("functiongraph", [f, domain?.min ?? xMin, domain?.max ?? xMax]);
    if (inequality) {
      // `<` and `<=` shade the same side; whether the border belongs to the solution is shown by
      // the dash in the look of functionKind.
      const inverse = inequality.startsWith("<");
      const look = { inverse, fillColor: color, fillOpacity: 0.16, strokeWidth: 0 };
      attempt(() => sketch.add("inequality", [drawn], { ...look, fixed: true, highlight: false, visible }));
    }
    return drawn;
  },
  HAS_ATTRS,
  [({ expression }) => isText(expression) && expression.trim() !== "", "expression rỗng"],
  [
    (attrs) => expressionError(attrs) === null,
    (attrs) => `function2d: expression invalid — ${expressionError(attrs)}`,
  ],
  [({ color }) => isText(color), "color bắt buộc"],
  [({ visible }) => typeof visible === "boolean", "visible bắt buộc"],
  [(attrs) => !isEmpty(attrs, "domain"), "domain min phải < max"],
);

export const functionKind = planeKind("function2d", graph, {
  look: ({ label, attrs }) => ({
    name: label,
    withLabel: false,
    highlight: false,
    fixed: true,
    strokeColor: attrs.color,
    strokeWidth: attrs.width ?? 2,
    // A border that does not belong to the solution is dashed.
    dash: attrs.inequality === "<" || attrs.inequality === ">" ? 2 : (attrs.dash ?? 0),
  }),
});

/**
 * Draws nothing, hence no look. The bounds themselves are allowed values: from 0 to 4, the value 4
 * holds and 5 is refused.
 */
const parameter = way(
  "",
  ({ value }, label) => `${label} = ${value}`,
  () => null,
  HAS_ATTRS,
  [({ value, min, max }) => [value, min, max].every(isNumber), "value/min/max phải là number"],
  [({ min, max }) => !(Number(min) >= Number(max)), "min phải < max"],
  [
    ({ value, min, max }) => !(Number(value) < Number(min) || Number(value) > Number(max)),
    "value ngoài [min, max]",
  ],
  [({ step }) => isNumber(step) && !(step <= 0), "step phải > 0"],
);
export const parameterKind = planeKind("parameter", parameter);

// ---------------------------------------------------------------------------------------------------------------

const markLook = ({ label }: SceneObject, color: string, size: number) => ({
  name: label,
  withLabel: label !== "",
  size,
  fillColor: color,
  strokeColor: color,
});
const foundLook = (object: SceneObject, theme: FigureTheme) =>
  markLook(object, theme.highlight, theme.pointSizeDependent);

/**
 * Only x is stored, so the glider is handed y = 0 as a start. Without an element for the function
 * there is nothing to glide on, and the result is null.
 */
const onCurve = way<{ functionId: string; x: number }>(
  "functionId",
  ({ functionId, x }, label) => `${label} trên ${functionId} tại x=${x.toFixed(3)}`,
  ({ functionId, x }, sketch) =>
    sketch.element(functionId) ? sketch.makeGlider({ x, y: 0 }, functionId) : null,
  hasId("functionId"),
  [({ x }) => Number.isFinite(x), "x phải là finite number"],
);
export const pointOnCurveKind = planeKind("pointOnCurve", onCurve, {
  look: (object, theme) => markLook(object, theme.point, theme.pointSize),
});

/** What the board draws at a point. */
const atPoint = (title: string, type: string) =>
  way<{ pointId: string }>(
    "pointId",
    ({ pointId }) => `${title} tại ${pointId}`,
    ({ pointId }, sketch) => (sketch.element(pointId) ? sketch.make(type, [pointId]) : null),
    hasId("pointId"),
  );

export const tangentKind = planeKind("tangent2d", atPoint("Tiếp tuyến", "tangent"), {
  look: (_, theme) => ({ strokeColor: theme.inkMuted, strokeWidth: 1.5, dash: 2, withLabel: false }),
});

export const slopeKind = planeKind("slope2d", atPoint("Slope", "slopetriangle"), {
  look: ({ label }, { highlight, fillOpacity }) => ({
    name: label,
    withLabel: true,
    fillColor: highlight,
    strokeColor: highlight,
    fillOpacity,
  }),
});

/**
 * `mode` is optional because roots have none; the extremum row adds its own test for it.
 */
type Search = { functionId: string; interval: Interval; mode?: "max" | "min" };

/** What is found on a function within an interval. */
const search = (
  what: (own: Search) => string,
  places: (f: RealFunction, own: Search) => number[][],
  ...tests: Test[]
) =>
  way<Search>(
    "functionId",
    (own) => `${what(own)} của ${own.functionId} trong [${own.interval.min}, ${own.interval.max}]`,
    (own, sketch) => {
      // The expression is looked up by id and compiled again, so the search does not need the
      // graph's element and works for a graph that is not drawn.
      const f = compile(sketch.context.defaults?._functionExpr?.get(own.functionId), sketch);
      // Null if the expression does not compile, otherwise an array with a point for each place,
      // empty when nothing is found.
      return f && places(f, own).map((place) => sketch.make("point", place));
    },
    hasId("functionId"),
    [(attrs) => Boolean(attrs.interval) && !isEmpty(attrs, "interval"), "interval min phải < max"],
    ...tests,
  );

/**
 * The search yields maxima and minima together. The filter compares `type` with `mode` exactly, so
 * the test refuses words such as "maximum".
 */
const extremum = search(
  ({ mode }) => (mode === "max" ? "Cực đại" : "Cực tiểu"),
  (f, { interval, mode }) =>
    findExtrema(f, interval.min, interval.max)
      .filter(({ type }) => type === mode)
      .map(({ x, y }) => [x, y]),
  [({ mode }) => mode === "max" || mode === "min", 'mode phải là "max" hoặc "min"'],
);
/**
 * y is set to 0 instead of f(x), which keeps the point exactly on the axis even where the root
 * found is only approximate.
 */
const root = search(
  () => "Nghiệm",
  (f, { interval }) => findRoots(f, interval.min, interval.max).map((x) => [x, 0]),
);
export const extremumKind = planeKind("extremum2d", extremum, { look: foundLook });
export const rootKind = planeKind("root2d", root, { look: foundLook });
