/** Graphs of functions in a plane scene, the parameters of their expressions, and what is marked on them. */
import type { RealFunction } from "../../calc/function";
import type { FigureTheme } from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";
import { type Attrs, type Test, valueAt } from "../plane_model/scene-kind";
import { checkExpression, compileExpression } from "./expression";
import { isGiven, planeKind } from "./kind";
import { findExtrema, findRoots } from "./roots-and-extrema";
import { attempt, type Sketch } from "./sketch";

const isText = (value: unknown): value is string => typeof value === "string";
const isNumber = (value: unknown): value is number => typeof value === "number";

const HAS_ATTRS: Test = [isGiven, "attrs bắt buộc"];
const hasId = (field: string): Test => [({ [field]: id }) => isText(id) && id !== "", `${field} bắt buộc`];

type Interval = { min: number; max: number };
const isEmpty = (attrs: Attrs, field: string): boolean =>
  Number(valueAt(attrs, `${field}.min`)) >= Number(valueAt(attrs, `${field}.max`));
const HAS_INTERVAL: Test = [
  (attrs) => Boolean(attrs.interval) && !isEmpty(attrs, "interval"),
  "interval min phải < max",
];

const compile = (expression: string | undefined, { context }: Sketch): RealFunction | null => {
  const f = compileExpression(expression ?? "", context.paramMap ?? new Map());
  return typeof f === "string" ? null : f;
};

// ---------------------------------------------------------------------------------------------------------------

type Graph = {
  expression: string;
  visible: boolean;
  color: string;
  domain?: Partial<Interval>;
  /** The side of the graph that is shaded. */
  inequality?: "<" | ">" | "<=" | ">=";
};

const expressionError = ({ expression }: Attrs): string | null => {
  const checked = checkExpression(String(expression));
  return checked.ok ? null : checked.error;
};

export const functionKind = planeKind<Graph>({
  type: "function2d",
  refs: [],
  tests: [
    HAS_ATTRS,
    [({ expression }) => isText(expression) && expression.trim() !== "", "expression rỗng"],
    [
      (attrs) => expressionError(attrs) === null,
      (attrs) => `function2d: expression invalid — ${expressionError(attrs)}`,
    ],
    [({ color }) => isText(color), "color bắt buộc"],
    [({ visible }) => typeof visible === "boolean", "visible bắt buộc"],
    [(attrs) => !isEmpty(attrs, "domain"), "domain min phải < max"],
  ],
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
  describe: ({ expression }, label) => `${label}(x) = ${expression}`,
  draw({ expression, visible, color, domain, inequality }, sketch) {
    const f = compile(expression, sketch);
    if (!f || !visible || !sketch.object.visible) return null;
    const { xMin = -10, xMax = 10 } = sketch.context.defaults?.view ?? {};
    const graph = sketch.make("functiongraph", [f, domain?.min ?? xMin, domain?.max ?? xMax]);
    if (inequality) {
      const inverse = inequality.startsWith("<");
      const look = { inverse, fillColor: color, fillOpacity: 0.16, strokeWidth: 0 };
      attempt(() => sketch.add("inequality", [graph], { ...look, fixed: true, highlight: false, visible }));
    }
    return graph;
  },
});

export const parameterKind = planeKind<Interval & { value: number; step: number }>({
  type: "parameter",
  refs: [],
  tests: [
    HAS_ATTRS,
    [({ value, min, max }) => [value, min, max].every(isNumber), "value/min/max phải là number"],
    [({ min, max }) => !(Number(min) >= Number(max)), "min phải < max"],
    [
      ({ value, min, max }) => !(Number(value) < Number(min) || Number(value) > Number(max)),
      "value ngoài [min, max]",
    ],
    [({ step }) => isNumber(step) && !(step <= 0), "step phải > 0"],
  ],
  describe: ({ value }, label) => `${label} = ${value}`,
  draw: () => null,
});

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

export const pointOnCurveKind = planeKind<{ functionId: string; x: number }>({
  type: "pointOnCurve",
  refs: ["functionId"],
  tests: [hasId("functionId"), [({ x }) => Number.isFinite(x), "x phải là finite number"]],
  look: (object, theme) => markLook(object, theme.point, theme.pointSize),
  describe: ({ functionId, x }, label) => `${label} trên ${functionId} tại x=${x.toFixed(3)}`,
  draw: ({ functionId, x }, sketch) =>
    sketch.element(functionId) ? sketch.makeGlider({ x, y: 0 }, functionId) : null,
});

export const tangentKind = planeKind<{ pointId: string }>({
  type: "tangent2d",
  refs: ["pointId"],
  tests: [hasId("pointId")],
  look: (_, theme) => ({ strokeColor: theme.inkMuted, strokeWidth: 1.5, dash: 2, withLabel: false }),
  describe: ({ pointId }) => `Tiếp tuyến tại ${pointId}`,
  draw: ({ pointId }, sketch) => (sketch.element(pointId) ? sketch.make("tangent", [pointId]) : null),
});

export const slopeKind = planeKind<{ pointId: string }>({
  type: "slope2d",
  refs: ["pointId"],
  tests: [hasId("pointId")],
  look: ({ label }, { highlight, fillOpacity }) => ({
    name: label,
    withLabel: true,
    fillColor: highlight,
    strokeColor: highlight,
    fillOpacity,
  }),
  describe: ({ pointId }) => `Slope tại ${pointId}`,
  draw: ({ pointId }, sketch) => (sketch.element(pointId) ? sketch.make("slopetriangle", [pointId]) : null),
});

type Search = { functionId: string; interval: Interval };

const describeSearch = (what: string, { functionId, interval }: Search): string =>
  `${what} của ${functionId} trong [${interval.min}, ${interval.max}]`;

/** The function that a search looks at. */
const functionOf = ({ functionId }: Search, sketch: Sketch): RealFunction | null =>
  compile(sketch.context.defaults?._functionExpr?.get(functionId), sketch);

export const extremumKind = planeKind<Search & { mode: "max" | "min" }>({
  type: "extremum2d",
  refs: ["functionId"],
  tests: [
    hasId("functionId"),
    HAS_INTERVAL,
    [({ mode }) => mode === "max" || mode === "min", 'mode phải là "max" hoặc "min"'],
  ],
  look: foundLook,
  describe: (own) => describeSearch(own.mode === "max" ? "Cực đại" : "Cực tiểu", own),
  draw(own, sketch) {
    const f = functionOf(own, sketch);
    const found = f && findExtrema(f, own.interval.min, own.interval.max);
    return (
      found?.filter(({ type }) => type === own.mode).map(({ x, y }) => sketch.make("point", [x, y])) ?? null
    );
  },
});

export const rootKind = planeKind<Search>({
  type: "root2d",
  refs: ["functionId"],
  tests: [hasId("functionId"), HAS_INTERVAL],
  look: foundLook,
  describe: (own) => describeSearch("Nghiệm", own),
  draw(own, sketch) {
    const f = functionOf(own, sketch);
    return f && findRoots(f, own.interval.min, own.interval.max).map((x) => sketch.make("point", [x, 0]));
  },
});
