/**
 * The geometry board on which a scene can be drawn. It belongs to whoever shows the scene: it comes as a factory of
 * elements, and elements for other objects are asked for by id.
 */
import type { SceneState } from "./scene";

/** What is read of an element, each part only where its type has it. */
export interface BoardElement {
  X?(): number;
  Y?(): number;
  Z?(): number;
  /** Lines, planes and spheres in space are surfaces with a function of their parameters. */
  F?(...parameters: number[]): readonly number[];
  Radius?(): number;
  Area?(): number;
  /** Of a circle: one of both is there. */
  center?: BoardElement;
  midpoint?: BoardElement;
  /** Of a line. */
  point1?: BoardElement;
  point2?: BoardElement;
  /** Of a pair of bisectors. */
  line1?: BoardElement;
  line2?: BoardElement;
  /** Of a polygon. */
  borders?: readonly BoardElement[];
  setAttribute?(attributes: BoardAttributes): void;
  setPositionDirectly?(coordinates: number, place: readonly number[]): void;
  /** Elements that were made only for this one and go with it. */
  auxiliary?: readonly BoardElement[];
}
export type BoardAttributes = Record<string, unknown>;

export interface SceneRenderContext {
  readonly jxg: {
    create(type: string, parents: readonly unknown[], attributes: BoardAttributes): BoardElement;
  };
  /** Also knows the borders of polygons: "poly1:border:0". */
  resolveRef(id: string): BoardElement | undefined;
  getState?(): SceneState;
  readonly defaults?: {
    readonly theme?: { readonly figure?: FigureTheme };
    readonly view?: { readonly xMin?: number; readonly xMax?: number };
    /** The expressions of functions by the ids of their objects. */
    readonly _functionExpr?: ReadonlyMap<string, string>;
  };
  /** The values of the parameters in expressions. */
  readonly paramMap?: ReadonlyMap<string, number>;
}

const FIGURE_THEME = {
  ink: "#1e1e1e",
  inkMuted: "#6e6d73",
  point: "#1971c2",
  pointDependent: "#6e6d73",
  pointSize: 4,
  pointSizeDependent: 3,
  fill: "#1971c2",
  fillOpacity: 0.1,
  angle: "#2f9e44",
  angleFillOpacity: 0.12,
  highlight: "#e03131",
  plane: "#9c36b5",
  planeOpacity: 0.12,
  section: "#f08c00",
  sectionOpacity: 0.28,
  axis: "#868e96",
  grid: "#e9ecef",
  label: "#1e1e1e",
  labelHalo: "#ffffff",
  series: ["#1971c2", "#e03131", "#2f9e44", "#9c36b5", "#e8590c", "#0c8599", "#c2255c", "#1e1e1e"],
};
export type FigureTheme = typeof FIGURE_THEME;

export const figureThemeOf = (context: Pick<SceneRenderContext, "defaults">): FigureTheme =>
  context.defaults?.theme?.figure ?? FIGURE_THEME;

/** Points that can be dragged stand out from those that follow others. */
export const pointStyleOf = (theme: FigureTheme, movable: boolean): { color: string; size: number } =>
  movable
    ? { color: theme.point, size: theme.pointSize }
    : { color: theme.pointDependent, size: theme.pointSizeDependent };
