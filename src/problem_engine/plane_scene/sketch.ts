/**
 * Draws one object on a geometry board. Parents given as text are ids of other objects. Everything made besides the
 * object's own element goes along with that as its auxiliary elements.
 *
 * Places are read when they are asked for: a function that reads them follows every move on the board.
 */
import { type Vec2, vec2 } from "../../common/vec2";
import type { Pair, Triple } from "../plane_model/geometry";
import {
  type BoardAttributes,
  type BoardElement,
  type FigureTheme,
  figureThemeOf,
  type SceneRenderContext,
} from "../plane_model/geometry-board";
import type { SceneObject } from "../plane_model/scene";

/** For helpers that are seen, but neither named nor moved. */
export const BARE = { name: "", withLabel: false, fixed: true, highlight: false };
const HIDDEN = { visible: false, withLabel: false, fixed: true, name: "" };
export const BOTH_WAYS = { straightFirst: true, straightLast: true };

export const placeOf = (element: BoardElement | undefined): Vec2 =>
  vec2(element?.X?.() ?? 0, element?.Y?.() ?? 0);

/** Parents of a point that follows `place`. */
const following = (place: () => Vec2) => [() => place().x, () => place().y];

/** What the board can't do with a detail of a drawing is left undone. */
export function attempt(action: () => void): void {
  try {
    action();
  } catch {
    // The drawing is complete enough without it.
  }
}

export type Look = (object: SceneObject, theme: FigureTheme) => BoardAttributes;

export class Sketch {
  readonly theme: FigureTheme;
  /** The attributes of the object's own element. */
  readonly look: BoardAttributes;
  readonly auxiliary: BoardElement[] = [];

  constructor(
    readonly object: SceneObject,
    readonly context: SceneRenderContext,
    lookOf: Look = () => ({}),
  ) {
    this.theme = figureThemeOf(context);
    this.look = lookOf(object, this.theme);
  }

  element(id: string): BoardElement | undefined {
    return this.context.resolveRef(id);
  }

  /** Where the point is now. */
  at(id: string): Vec2 {
    return placeOf(this.element(id));
  }

  triangle([a, b, c]: readonly string[]): Triple {
    return [this.at(a ?? ""), this.at(b ?? ""), this.at(c ?? "")];
  }

  centerOf(circleId: string): BoardElement | undefined {
    const circle = this.element(circleId);
    return circle?.center ?? circle?.midpoint;
  }

  /** As it is now. The radius is NaN where there is no circle. */
  circle(id: string): { center: Vec2; radius: number } {
    const center = this.centerOf(id);
    return { center: placeOf(center), radius: (center && this.element(id)?.Radius?.()) ?? Number.NaN };
  }

  /** The two points that define the line, where they are now. */
  ends(lineId: string): Pair | null {
    const { point1, point2 } = this.element(lineId) ?? {};
    return point1 && point2 ? [placeOf(point1), placeOf(point2)] : null;
  }

  // -------------------------------------------------------------------------------------------------------------

  create(type: string, parents: readonly unknown[], attributes: BoardAttributes): BoardElement {
    const elements = parents.map((parent) => (typeof parent === "string" ? this.element(parent) : parent));
    return this.context.jxg.create(type, elements, attributes);
  }

  /** The object's own element. */
  make(type: string, parents: readonly unknown[], more: BoardAttributes = {}): BoardElement {
    return this.create(type, parents, { ...this.look, ...more });
  }

  makePoint(place: () => Vec2): BoardElement {
    return this.make("point", following(place));
  }

  /** A point that can be dragged along another element. */
  makeGlider({ x, y }: Vec2, on: string | BoardElement): BoardElement {
    return this.make("glider", [x, y, on]);
  }

  add(type: string, parents: readonly unknown[], attributes: BoardAttributes): BoardElement {
    const element = this.create(type, parents, attributes);
    this.auxiliary.push(element);
    return element;
  }

  hidden(type: string, parents: readonly unknown[], more: BoardAttributes = {}): BoardElement {
    return this.add(type, parents, { ...HIDDEN, ...more });
  }

  hiddenPoint(place: () => Vec2): BoardElement {
    return this.hidden("point", following(place));
  }

  hiddenEnds(ends: () => Pair): BoardElement[] {
    return [this.hiddenPoint(() => ends()[0]), this.hiddenPoint(() => ends()[1])];
  }

  /** The circle over the segment from an outside point to the centre: it meets the circle in the touch points. */
  touchingCircle(outside: string, circleId: string): BoardElement {
    const middle = this.hidden("midpoint", [this.centerOf(circleId), outside]);
    return this.hidden("circle", [middle, outside], { strokeOpacity: 0, fillOpacity: 0 });
  }
}
