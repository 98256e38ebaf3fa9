/** Short forms for the elements that finished scenes are made of. Places are [x, y] about the origin. */
import { type Vec2, vec2 } from "../common/vec2";
import type { ElementOf, LabType } from "./model";
import type { TemplateElement } from "./module";

export type Place = readonly [x: number, y: number];
/**
 * Any fields of one element type, none of them required: the helper itself supplies the places.
 */
type More<T extends LabType> = Partial<ElementOf<T>>;

export const at = ([x, y]: Place): Vec2 => vec2(x, y);

export const RED = "#dc2626";
export const BLUE = "#1d4ed8";
export const GREEN = "#15803d";
export const ORANGE = "#ea580c";
export const VIOLET = "#7c3aed";

/** From `a` to `b`. */
const between =
  <
    T extends
      | "wire"
      | "dim"
      | "ground"
      | "spring"
      | "wave"
      | "stwave"
      | "solenoid"
      | "lever"
      | "bond"
      | "rxn"
      | "callout"
      | "dna",
  >(
    type: T,
  ) =>
  (a: Place, b: Place, more: More<T> = {}): TemplateElement =>
    ({ ...more, type, a: at(a), b: at(b) }) as TemplateElement;

/**
 * `between` spreads `more` first, so a type or an end given in it loses to the helper's own. These
 * elements need no id, since `instantiateTemplate` adds one when a scene is made.
 */
export const wire = between("wire");
export const ground = between("ground");
export const spring = between("spring");
export const wave = between("wave");
export const standingWave = between("stwave");
export const solenoid = between("solenoid");
export const lever = between("lever");

export const bond = between("bond");
export const reaction = between("rxn");
export const dna = between("dna");

/** A caption with its text at b. */
export const callout = (a: Place, b: Place, written: string): TemplateElement =>
  between("callout")(a, b, { text: written });

export const dim = (a: Place, b: Place, label: string): TemplateElement => between("dim")(a, b, { label });

/** With its wire. */
export const component = (kind: string, a: Place, b: Place, label = ""): TemplateElement => ({
  type: "comp",
  kind,
  a: at(a),
  b: at(b),
  label,
});

/**
 * Unlike in `between` and `placed`, `more` is spread last here, so it can replace the label, the
 * colour and even the places.
 */
export const force = (
  p: Place,
  q: Place,
  label: string,
  color: string,
  more: More<"force"> = {},
): TemplateElement => ({ type: "force", p: at(p), q: at(q), label, color, ...more });

/**
 * A size that is missing or 0 spreads to nothing, so the element has no `size` key at all instead
 * of one that holds undefined.
 */
export const text = (p: Place, written: string, size?: number, more: More<"text"> = {}): TemplateElement => ({
  type: "text",
  p: at(p),
  text: written,
  ...(size && { size }),
  ...more,
});

/**
 * Takes the type first and the place later, so that T is settled by the first call and `more` is
 * checked against the fields of that one type. As in `between`, the type and the place come after
 * `more` and win over it.
 */
const placed =
  <
    T extends
      | "block"
      | "charge"
      | "dot"
      | "magnet"
      | "cur"
      | "loop"
      | "core"
      | "box3d"
      | "piston"
      | "bfield"
      | "commutator"
      | "lab"
      | "atom"
      | "benzene"
      | "atommodel"
      | "cell"
      | "box"
      | "punnett"
      | "chrom",
  >(
    type: T,
  ) =>
  (p: Place, more: More<T> = {}): TemplateElement =>
    ({ ...more, type, p: at(p) }) as TemplateElement;

/**
 * The names of these helpers are not always the types they make: `current` gives a "cur",
 * `blockMagnet` a "box3d", `uniformField` a "bfield" and `shellModel` an "atommodel". Drawing
 * order and kinds go by the type.
 */
export const block = placed("block");
export const charge = placed("charge");
export const dot = placed("dot");
export const magnet = placed("magnet");
export const current = placed("cur");
export const loop = placed("loop");
export const core = placed("core");
export const blockMagnet = placed("box3d");
export const piston = placed("piston");
export const uniformField = placed("bfield");
export const commutator = placed("commutator");

export const benzene = placed("benzene");
export const shellModel = placed("atommodel");
export const cell = placed("cell");
export const box = placed("box");
export const punnett = placed("punnett");
export const chromosome = placed("chrom");

/**
 * The 1 for `s` is only a default: `more` follows it and may set another, or even another kind.
 */
export const glassware = (kind: string, p: Place, more: More<"lab"> = {}): TemplateElement =>
  placed("lab")(p, { kind, s: 1, ...more });

export const atom = (sym: string, p: Place): TemplateElement => placed("atom")(p, { sym });

export const axes = (o: Place, lx: number, ly: number, xl = "x", yl = "y"): TemplateElement => ({
  type: "axes2",
  o: at(o),
  lx,
  ly,
  xl,
  yl,
});

/**
 * `more` has no default here, so a caller without extras must pass an empty object. Being spread
 * last, it can also replace `expr`.
 */
export const plot = (o: Place, expr: string, more: More<"plot">): TemplateElement => ({
  type: "plot",
  o: at(o),
  expr,
  ...more,
});

/**
 * An `r` of 0 counts as not given, and the key is left out as with the size of a text.
 */
export const angle = (v: Place, a: Place, b: Place, label: string, r?: number): TemplateElement => ({
  type: "angle",
  v: at(v),
  a: at(a),
  b: at(b),
  label,
  ...(r && { r }),
});
