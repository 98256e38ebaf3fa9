/**
 * What all kinds of scene objects share, in the plane and in space: the slots of their records, how their attributes
 * are tested, and how the ids in them are found.
 */
import type { BoardElement, SceneRenderContext } from "./geometry-board";
import type { SceneKind, SceneObject, SceneState } from "./scene";

export type Attrs = Record<string, unknown>;

export interface Measure {
  readonly label: string;
  readonly value: number;
}

export interface SceneKindRecord extends SceneKind {
  readonly schemaVersion: 1;
  readonly migrate: Readonly<Record<number, never>>;
  validate(attrs: Attrs): void;
  measure?(object: SceneObject, scene: SceneState): Measure[] | null;
  describe(object: SceneObject, scene: SceneState): string;
  render(object: SceneObject, context: SceneRenderContext): BoardElement | object | null;
  /** Changes the element in place, or throws when it must be drawn anew. */
  update?(
    object: SceneObject,
    previous: SceneObject,
    context: SceneRenderContext,
    element: BoardElement,
  ): void;
}

/** The name by which texts call another object. */
export const objectLabel = (id: string, scene: SceneState): string => scene.objects.get(id)?.label ?? id;

// ---------------------------------------------------------------------------------------------------------------
// What refers to what

/** A record that tells by its kind how an object is placed. */
export const hasKind = (value: unknown): value is { kind: string } =>
  value instanceof Object && "kind" in value && typeof value.kind === "string" && value.kind !== "";

/** The value at a path of fields: "interval.min". */
export const valueAt = (record: object, path: string): unknown =>
  path
    .split(".")
    .reduce<unknown>(
      (value, field) => (value instanceof Object ? new Map(Object.entries(value)).get(field) : undefined),
      record,
    );

/** The ids in these fields, in their order. A field holds one or a list. */
export const idsIn = (record: object, fields: readonly string[]): string[] =>
  fields.flatMap((field) => valueAt(record, field) ?? []).filter((id) => typeof id === "string");

// ---------------------------------------------------------------------------------------------------------------
// What must be there

/** A complaint that depends on the attributes is the whole message; any other one follows the subject. */
export type Test = readonly [
  isMet: (attrs: Attrs) => boolean,
  complaint: string | ((attrs: Attrs) => string),
];

/** Throws what the first test that fails complains of. */
export function refuseUnless(tests: readonly Test[], attrs: Attrs, subject: string): void {
  const failed = tests.find(([isMet]) => !isMet(attrs));
  if (!failed) return;
  const [, complaint] = failed;
  throw new Error(typeof complaint === "string" ? `${subject}: ${complaint}` : complaint(attrs));
}

export const all =
  (...fields: string[]) =>
  (attrs: Attrs) =>
    fields.every((field) => Boolean(attrs[field]));
export const atLeast = (count: number, field: string) => (attrs: Attrs) => {
  const list = attrs[field];
  return Array.isArray(list) && list.length >= count;
};
