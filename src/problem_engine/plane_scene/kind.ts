/**
 * How a kind of objects in the plane is written down: one row for each way in which an object can be placed. An object
 * holds the fields of its way itself, or in a record of their own that names the way:
 * `{ construction: { kind: "parallel", throughPoint, toLine } }`.
 */
import type { BoardElement } from "../plane_model/geometry-board";
import type { SceneObject, SceneState } from "../plane_model/scene";
import {
  type Attrs,
  all,
  idsIn,
  type Measure,
  objectLabel,
  refuseUnless,
  type SceneKindRecord,
  type Test,
  valueAt,
} from "../plane_model/scene-kind";
import { type Look, Sketch } from "./sketch";

/** The labels of objects, written together. */
export type LabelsOf = (...ids: readonly string[]) => string;

export interface Way<Fields> {
  /** The fields that hold ids, in the order in which dependencies are told. */
  readonly refs: readonly string[];
  readonly tests: readonly Test[];
  describe(fields: Fields, label: string, of: LabelsOf): string;
  draw(fields: Fields, sketch: Sketch): BoardElement | BoardElement[] | null;
}

/**
 * The row of a way: the fields that hold ids ("p1 p2"), the words for an object, in which "{p1}" is what the field
 * holds and "{label}" the object's own label, and how it is drawn. What the board has an element for is told by its type
 * and the fields that hold its parents: "midpoint p1 p2".
 */
export const way = <Fields extends object = Attrs>(
  refs: string,
  words: string | Way<Fields>["describe"],
  drawing: string | Way<Fields>["draw"],
  ...tests: readonly Test[]
): Way<Fields> => ({
  refs: refs.split(" "),
  tests,
  describe: typeof words === "string" ? toldAs(words) : words,
  draw: typeof drawing === "string" ? elementOf(drawing.split(" ")) : drawing,
});

const toldAs =
  (words: string) =>
  (fields: object, label: string, of: LabelsOf): string =>
    words.replace(/\{(\w+)\}/g, (_, field) =>
      field === "label" ? label : of(...[valueAt(fields, field) ?? []].flat().map(String)),
    );

const elementOf =
  ([type = "", ...parents]: readonly string[]) =>
  (fields: object, sketch: Sketch): BoardElement =>
    sketch.make(
      type,
      parents.flatMap((field) => valueAt(fields, field)),
    );

/** "p1 và p2 bắt buộc" */
export const needs = (fields: string, more = ""): Test => [
  all(...fields.split(/, | và /)),
  `${fields} bắt buộc${more}`,
];

type FindWay = (name: string) => Way<Attrs> | undefined;

export function waysIn(table: Readonly<Record<string, Way<Attrs>>>): FindWay {
  const ways = new Map(Object.entries(table));
  return (name) => ways.get(name);
}

interface PlaneKindParts {
  readonly ways?: FindWay;
  /** The record that names a way: the construction, unless told otherwise. */
  recordIn?(attrs: Attrs): Attrs | null;
  /** How complaints about a record begin. */
  subject?(way: string): string;
  readonly look?: Look;
  measure?(attrs: Attrs, scene: SceneState): Measure[] | null;
  update?: SceneKindRecord["update"];
}

const NO_ATTRS: Attrs = {};
/** Whether the object has attributes at all. */
export const isGiven = (attrs: Attrs): boolean => attrs !== NO_ATTRS;
/** The test of kinds whose objects need a record. */
export const never = (): boolean => false;

export const isRecord = (value: unknown): value is Attrs => value instanceof Object;
const constructionIn = ({ construction }: Attrs) => (isRecord(construction) ? construction : null);

/** `own` is the way of objects whose record is missing or names no known way. */
export function planeKind(
  type: string,
  own: Way<Attrs>,
  {
    ways,
    recordIn = constructionIn,
    subject = (name) => `${type}.${name}`,
    look,
    measure,
    update,
  }: PlaneKindParts = {},
): SceneKindRecord {
  const placed = (attrs: Attrs) => {
    const record = ways ? recordIn(attrs) : null;
    const name = String(record?.kind);
    return { record, name, way: ways?.(name) };
  };
  /** How the object is told and drawn: by the fields that place it. */
  const shown = ({ attrs }: SceneObject) => {
    const { record, way } = placed(attrs);
    return record && way ? { fields: record, way } : { fields: { ...attrs, ...record }, way: own };
  };

  return {
    type,
    schemaVersion: 1,
    migrate: {},
    validate(attrs) {
      const given = attrs ?? NO_ATTRS;
      const { record, name, way } = placed(given);
      if (record) refuseUnless(way?.tests ?? [], record, subject(name));
      else refuseUnless(own.tests, given, type);
    },
    dependsOn(attrs) {
      const { record, way } = placed(attrs);
      return record ? idsIn(record, way?.refs ?? []) : idsIn(attrs, own.refs);
    },
    ...(measure && { measure: ({ attrs }, scene) => measure(attrs, scene) }),
    describe(object, scene) {
      const { fields, way } = shown(object);
      return way.describe(fields, object.label, (...ids) => ids.map((id) => objectLabel(id, scene)).join(""));
    },
    render(object, context) {
      const { fields, way } = shown(object);
      const sketch = new Sketch(object, context, look);
      const drawn = way.draw(fields, sketch);
      if (drawn && !Array.isArray(drawn) && sketch.auxiliary.length > 0) drawn.auxiliary = sketch.auxiliary;
      return drawn;
    },
    ...(update && { update }),
  };
}
