/**
 * The rows of the property panel, as data of a kind:
 *
 *   fields: [
 *     number("coils", "Số vòng", { step: 1, empty: 9, min: 2, max: 30 }),
 *     cm("amp", "Biên độ A (cm)", { usual: 40, min: 0.2 }),
 *     tick("marks", "Ghi nút N, bụng B", true),
 *     text("label", "Nhãn"),
 *     color("color", "#7c3aed"),
 *   ]
 *
 * The key is the field of the element that a row shows and changes. A row that does more is
 * written out, with `get` and `set` of its own.
 */
import { clamp } from "../common/number";
import { CM, FARTHEST, type Scene } from "./model";

interface Bound<E, Value> {
  /** Unique within the kind. */
  key: string;
  label: string;
  /** Shown only then. */
  when?(element: E): boolean;
  get(element: E, scene: Scene): Value;
  set(element: E, value: Value, scene: Scene): void;
}

export interface NumberField<E> extends Bound<E, number> {
  form: "number";
  step: number;
}

interface TextField<E> extends Bound<E, string> {
  form: "text";
}

interface TickField<E> extends Bound<E, boolean> {
  form: "tick";
}

export interface ChoiceField<E> extends Bound<E, string> {
  form: "choice";
  options: readonly (readonly [value: string, label: string])[];
}

export interface ColorField<E> extends Bound<E, string> {
  form: "color";
}

/** A line to read; nothing shows for an empty one. */
interface NoteField<E> {
  form: "note";
  text(element: E, scene: Scene): string;
}

interface ButtonField<E> {
  form: "button";
  label: string;
  press(element: E, scene: Scene): void;
}

export type Field<E> =
  | NumberField<E>
  | TextField<E>
  | TickField<E>
  | ChoiceField<E>
  | ColorField<E>
  | NoteField<E>
  | ButtonField<E>;

/** Elements that have such a field. */
type Having<K extends string, Value> = { [P in K]?: Value };

interface NumberOptions {
  step?: number;
  /** What a missing field counts as. */
  usual?: number;
  /** What a missing field, a 0 and an emptied row all mean. */
  empty?: number;
  /** Bounds and rounding of what is typed. */
  min?: number;
  max?: number;
  whole?: boolean;
  /** How much of the stored field is 1 in the panel. */
  unit?: number;
}

export const round2 = (value: number): number => Math.round(value * 100) / 100;

export function number<K extends string>(
  key: K,
  label: string,
  options: NumberOptions = {},
): NumberField<Having<K, number>> {
  const { step = 0.5, usual = 0, empty = 0, unit = 1, whole } = options;
  const { min = -FARTHEST / unit, max = FARTHEST / unit } = options;
  return {
    form: "number",
    key,
    label,
    step,
    get: (element) => round2((empty ? element[key] || empty * unit : (element[key] ?? usual)) / unit),
    set: (element, value) => {
      const typed = clamp(value || empty, min, max);
      element[key] = (whole ? Math.round(typed) : typed) * unit;
    },
  };
}

/** A length. The options `min`, `max` and `empty` are centimetres, `usual` is what is stored. */
export const cm = <K extends string>(
  key: K,
  label: string,
  options: NumberOptions = {},
): NumberField<Having<K, number>> => number(key, label, { ...options, unit: CM });

export const letterSize = (usual: number): NumberField<{ size?: number }> =>
  number("size", "Cỡ chữ", { step: 1, empty: usual, min: 1, max: 400 });

export const text = <K extends string>(key: K, label: string): TextField<Having<K, string>> => ({
  form: "text",
  key,
  label,
  get: (element) => element[key] ?? "",
  set: (element, value) => void (element[key] = value),
});

/** `usual` is what a missing field counts as. */
export const tick = <K extends string>(
  key: K,
  label: string,
  usual = false,
): TickField<Having<K, boolean>> => ({
  form: "tick",
  key,
  label,
  get: (element) => element[key] ?? usual,
  set: (element, on) => void (element[key] = on),
});

/** Hatches the other side of a line. */
export const flip = (label: string): TickField<{ side?: 1 | -1 }> => ({
  form: "tick",
  key: "side",
  label,
  get: ({ side }) => side === -1,
  set: (element, on) => void (element.side = on ? -1 : 1),
});

/** The first option counts when the field is missing, unless another is named. */
export function choice<K extends string, V extends string | number>(
  key: K,
  label: string,
  options: readonly (readonly [value: V, label: string])[],
  usual: V = options[0]![0],
): ChoiceField<Having<K, V>> {
  return {
    form: "choice",
    key,
    label,
    options: options.map(([value, name]) => [String(value), name]),
    get: (element) => String(element[key] ?? usual),
    set: (element, chosen) => {
      const option = options.find(([value]) => String(value) === chosen);
      if (option) element[key] = option[0];
    },
  };
}

export const color = <K extends string>(
  key: K,
  usual: string,
  label = "Màu",
): ColorField<Having<K, string>> => ({
  form: "color",
  key,
  label,
  get: (element) => element[key] || usual,
  set: (element, value) => void (element[key] = value),
});

export const note = <E = unknown>(line: string | ((element: E, scene: Scene) => string)): NoteField<E> => ({
  form: "note",
  text: typeof line === "string" ? () => line : line,
});
