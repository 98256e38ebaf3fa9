/**
 * What the lab has to know of a type of element. A kind is one row of a table: its drawing is a
 * function, nearly everything else is data. `registry.ts` tells how to add one.
 */
import { add, distance, distanceToSegment } from "../common/vec2";
import type { Surface } from "./canvas";
import type { Field } from "./fields";
import type { ElementOf, LabElement, LabType, Point, Scene } from "./model";

/** A dot by which the pointer changes the selected element, in one drag. */
export interface LabHandle {
  /** Unique within the element. */
  key: string;
  get(): Point;
  /** `to` is the pointer's place on the half squares of the grid, `exact` where it really is. */
  set(to: Point, exact: Point): void;
  /** For one that stands off: what it belongs to. A dashed line joins them. */
  stem?: Point;
}

type KeysOf<E, Value> = {
  [K in keyof E]-?: NonNullable<E[K]> extends Value ? K : never;
}[keyof E];

/** What is new about an element; the lab adds its type and id. */
export type Fields<E> = Omit<E, "id" | "type">;

export interface LabKindHandlers<E extends LabElement> {
  /** What the user calls it. */
  name: string;
  /**
   * The fields that hold its points, a list of points among them. They are its handles, they
   * move with the whole element, and a stored element without one of them is left out.
   */
  points: readonly KeysOf<E, Point | readonly Point[]>[];
  /** Numbers without which it can't be drawn. */
  numbers?: readonly KeysOf<E, number>[];
  /** The surface is set to ink, lines 1.8 wide with round ends, and is put back afterwards. */
  draw(surface: Surface, element: E, scene: Scene): void;
  /** Drawn once over all elements of this type, on the surface as the last of them has left it. */
  drawOver?(surface: Surface, scene: Scene): void;
  /** Whether a press there takes the element. */
  hit(element: E, at: Point, scene: Scene): boolean;
  /** Its rows in the property panel. */
  fields: readonly Field<E>[];
  /**
   * New elements by the keys of their palette buttons, about the middle of the view. A text
   * tells why there can't be one now.
   */
  create: Readonly<Record<string, (middle: Point, scene: Scene) => Fields<E> | string>>;
  /** Shown when one has been added. */
  hint?: string;

  // For kinds that are more than their points

  /** Instead of a handle for each point. */
  handles?(element: E, scene: Scene): LabHandle[];
  /** Instead of moving each point. */
  move?(element: E, by: Point, scene: Scene): void;
  /**
   * Puts the whole element at a place or, near something that it settles on, there. Then its
   * handle "p" and whole moves go through this, and nothing else needs to be written for them.
   */
  place?(element: E, at: Point, scene: Scene): void;
  /**
   * Called when the element begins to be dragged or changed: chooses what goes along. The answer
   * is called after each step, and puts that where it then belongs.
   */
  takeAlong?(element: E, scene: Scene): () => void;
  /** The field with the id of another element; it goes when that one is deleted. */
  belongsTo?: KeysOf<E, string>;
  /** A new element where the pointer was pressed to draw one; its last handle then follows it. */
  begin?(at: Point, scene: Scene): Fields<E>;
  /**
   * For drawings that go on far beyond what matters, like rays: the points that a picture of the
   * scene has to show. Of all others it shows everything.
   */
  frame?(element: E, scene: Scene): Point[];
}

/** Kinds by type. Each file of kinds exports one such table. */
export type LabKinds = { readonly [T in LabType]?: LabKindHandlers<ElementOf<T>> };

// Handles

export const handle = (key: string, get: () => Point, set: (to: Point, exact: Point) => void): LabHandle => ({
  key,
  get,
  set,
});

const isList = (value: Point | readonly Point[]): value is readonly Point[] => Array.isArray(value);

type Pointed = Record<string, Point | readonly Point[]>;

/** Handles that move one point each. Those of a list are called p0, p1, ... */
export function pointHandles<E extends LabElement>(
  element: E,
  ...fields: KeysOf<E, Point | readonly Point[]>[]
): LabHandle[] {
  const record = element as unknown as Pointed;
  return (fields as string[]).flatMap((field) => {
    const value = record[field]!;
    if (!isList(value))
      return [
        handle(
          field,
          () => record[field] as Point,
          (to) => void (record[field] = to),
        ),
      ];
    return value.map((_, i) =>
      handle(
        `p${i}`,
        () => (record[field] as readonly Point[])[i]!,
        (to) => void (record[field] = (record[field] as readonly Point[]).with(i, to)),
      ),
    );
  });
}

export function shiftPoints<E extends LabElement>(
  element: E,
  by: Point,
  ...fields: KeysOf<E, Point | readonly Point[]>[]
): void {
  const record = element as unknown as Pointed;
  for (const field of fields as string[]) {
    const value = record[field]!;
    record[field] = isList(value) ? value.map((point) => add(point, by)) : add(value, by);
  }
}

// Where a press takes an element

/** Within `reach` of the line from a to b. */
export const nearLine =
  (reach: number) =>
  ({ a, b }: { a: Point; b: Point }, at: Point): boolean =>
    distanceToSegment(at, a, b) < reach;

/** Within `reach` of p. */
export const nearPoint =
  (reach: number) =>
  ({ p }: { p: Point }, at: Point): boolean =>
    distance(at, p) < reach;

/** Within `reach` of a line through some points. */
export const isOnPath = (at: Point, path: readonly Point[], reach: number): boolean =>
  path.some((b, i) => distanceToSegment(at, path[i - 1] ?? b, b) < reach);
