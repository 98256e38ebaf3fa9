/**
 * The records of the science lab: what a scene is made of, and how it is kept with the picture
 * on the page. Elements are told apart by `type`; everything about a type but its fields is in
 * its kind (`kind.ts`).
 *
 * Lengths are scene units, pixels at zoom 1, and 20 of them are a centimetre. x grows to the
 * right, y down. Angles are degrees and turn clockwise. A field that is missing means the
 * kind's default, and so does a 0 for a size or a count.
 */
import type { Vec2 } from "../common/vec2";

/** Elements may share a point record, so it is never changed in place, only replaced. */
export type Point = Readonly<Vec2>;

/** A centimetre, one square of the grid. */
export const CM = 20;

/** No place or length is larger. Much farther out, a hatched line would keep the browser busy for good. */
export const FARTHEST = 100_000;

/** Characters of any text of an element. */
export const MAX_TEXT = 1000;

export interface LabScene {
  v: 1;
  /** Key of the module in which it was drawn. */
  mod: string;
  els: LabElement[];
}

/** The elements in the order in which they were added. */
export type Scene = readonly LabElement[];

interface Element<T extends string> {
  id: string;
  type: T;
  /** Lettering beside the element. */
  label?: string;
}

interface Between<T extends string> extends Element<T> {
  a: Point;
  b: Point;
}

interface At<T extends string> extends Element<T> {
  p: Point;
}

/** The side on which a line is hatched, seen along it. */
type Side = 1 | -1;

// Notes

type Dim = Between<"dim">;

interface Angle extends Between<"angle"> {
  /** The vertex; a and b lie on the arms. */
  v: Point;
  r?: number;
  showArms?: boolean;
}

interface Text extends At<"text"> {
  text: string;
  size?: number;
  /** The text is a chemical formula. */
  chem?: boolean;
}

// Optics

interface Axis extends Element<"axis"> {
  y: number;
}

/** Stands upright on a horizontal axis. */
export interface Lens extends Element<"lens"> {
  x: number;
  y: number;
  /** Half its height. */
  h: number;
  /** Focal length, negative for a diverging lens, never 0. */
  f: number;
  showF?: boolean;
}

export interface Mirror extends Between<"mirror"> {
  side?: Side;
}

export type Screen = Between<"screen">;

export interface Glass extends Element<"glass"> {
  pts: readonly Point[];
  /** Refractive index, at least 1. */
  n: number;
}

/** A light source, or any named point. */
type Source = At<"point">;

/** An arrow AB on the axis of a lens, with the image that the lens makes of it. */
export interface LitObject extends Element<"object"> {
  x: number;
  /** Negative when B is below the axis. */
  h: number;
  lensId?: string;
  rays?: boolean;
  image?: boolean;
}

export interface Ray extends At<"ray"> {
  /** A point that it is aimed at. */
  q: Point;
  /** Reflected and refracted unless false. */
  trace?: boolean;
  back?: boolean;
  normals?: boolean;
  color?: string;
  /** The source that it starts at and follows. */
  from?: string;
}

// Circuits

/** A straight line of any meaning: a wire, a rope, a wall. */
export interface Wire extends Between<"wire"> {
  dash?: boolean;
  thin?: boolean;
}

type Joint = At<"dot">;

export interface Component extends At<"comp"> {
  kind: string;
  ang?: number;
  onWire?: boolean;
}

/** As older scenes and the templates have a component: with the wire that it sits on. */
export interface WiredComponent extends Between<"comp"> {
  kind: string;
}

// Mechanics and waves

interface Charge extends At<"charge"> {
  q: 1 | -1;
}

interface Ground extends Between<"ground"> {
  side?: Side;
}

export interface Block extends At<"block"> {
  w?: number;
  h?: number;
  ang?: number;
  fill?: string;
}

interface Incline extends Element<"incline"> {
  /** Three corners; the angle is marked at the first. */
  pts: readonly Point[];
}

export interface Force extends At<"force"> {
  q: Point;
  color?: string;
  dash?: boolean;
  /** An arrow over the name unless false. */
  vec?: boolean;
}

export interface Spring extends Between<"spring"> {
  coils?: number;
}

interface Pulley extends Element<"pulley"> {
  c: Point;
  r?: number;
}

export interface Axes extends Element<"axes2"> {
  o: Point;
  lx?: number;
  ly?: number;
  xl?: string;
  yl?: string;
}

interface Wave extends Between<"wave"> {
  amp?: number;
  lambda?: number;
  /** At a, in radians. */
  phase?: number;
  color?: string;
}

export interface Pendulum extends Element<"pendulum"> {
  pivot: Point;
  bob: Point;
  blabel?: string;
  arc?: boolean;
}

export interface Trajectory extends Element<"traj"> {
  o: Point;
  /** Tip of the arrow that is the velocity at o. */
  v: Point;
  color?: string;
  showTop?: boolean;
  /** The height at which it ends. */
  floor?: number;
}

// Fields

/** Into the page or out of it. */
type Normal = "in" | "out";

export interface Magnet extends At<"magnet"> {
  w?: number;
  h?: number;
  ang?: number;
  kind?: "bar" | "u";
}

export interface FieldLines extends Element<"flines"> {
  /** For each source. */
  count?: number;
  color?: string;
}

export interface UniformField extends At<"bfield"> {
  w?: number;
  h?: number;
  dir?: Normal;
  /** Between its signs. */
  sp?: number;
  color?: string;
}

export interface Current extends At<"cur"> {
  dir?: Normal;
  rings?: number;
}

export interface Solenoid extends Between<"solenoid"> {
  r?: number;
  turns?: number;
  core?: boolean;
  nleft?: boolean;
  poles?: boolean;
  inside?: boolean;
}

export interface Loop extends At<"loop"> {
  rx?: number;
  ry?: number;
  idir?: "" | "cw" | "ccw";
  ilabel?: string;
}

export interface Core extends At<"core"> {
  w?: number;
  h?: number;
  t?: number;
}

export interface BlockMagnet extends At<"box3d"> {
  w?: number;
  h?: number;
  d?: number;
  color?: string;
  flip?: boolean;
}

export interface Commutator extends At<"commutator"> {
  r?: number;
  len?: number;
}

// Plots and machines

export interface Plot extends Element<"plot"> {
  o: Point;
  /** A function of x. */
  expr?: string;
  xa?: number;
  xb?: number;
  sx?: number;
  sy?: number;
  color?: string;
}

export interface StandingWave extends Between<"stwave"> {
  amp?: number;
  loops?: number;
  marks?: boolean;
}

export interface Lever extends Between<"lever"> {
  /** Where the fulcrum is, from 0 at a to 1 at b. */
  f?: number;
}

export interface Piston extends At<"piston"> {
  w?: number;
  h?: number;
  /** How high the piston stands, from 0 to 1. */
  level?: number;
}

// Chemistry

export interface Glassware extends At<"lab"> {
  kind: string;
  s?: number;
  flip?: boolean;
  /** Fill level from 0 to 1. */
  liquid?: number;
  lcolor?: string;
  flame?: boolean;
  /** Height of a stand's clamp. */
  ch?: number;
}

export interface Pipe extends Element<"pipe"> {
  pts: readonly Point[];
}

export interface Atom extends At<"atom"> {
  sym?: string;
  size?: number;
  color?: string;
}

export interface Bond extends Between<"bond"> {
  order?: number;
  ga?: number;
  gb?: number;
}

export interface Benzene extends At<"benzene"> {
  r?: number;
  kekule?: boolean;
}

export interface AtomModel extends At<"atommodel"> {
  sym?: string;
  z?: string;
  /** Electrons of each shell from the inside out: "2,8,1". */
  shells?: string;
}

export interface Reaction extends Between<"rxn"> {
  kind?: "one" | "eq";
  top?: string;
  bottom?: string;
}

export interface Callout extends Between<"callout"> {
  text?: string;
  size?: number;
}

// Biology

export interface Cell extends At<"cell"> {
  rx?: number;
  ry?: number;
  kind?: "animal" | "plant";
}

export interface Box extends At<"box"> {
  w?: number;
  h?: number;
  text?: string;
  color?: string;
}

export interface Punnett extends At<"punnett"> {
  /** Gametes: "A,a". */
  rows?: string;
  cols?: string;
  /** Side of a square. */
  c?: number;
}

export interface Dna extends Between<"dna"> {
  amp?: number;
  turns?: number;
}

export interface Chromosome extends At<"chrom"> {
  h?: number;
  color?: string;
}

export type LabElement =
  | Dim
  | Angle
  | Text
  | Axis
  | Lens
  | Mirror
  | Screen
  | Glass
  | Source
  | LitObject
  | Ray
  | Wire
  | Joint
  | Component
  | Charge
  | Ground
  | Block
  | Incline
  | Force
  | Spring
  | Pulley
  | Axes
  | Wave
  | Pendulum
  | Trajectory
  | Magnet
  | FieldLines
  | UniformField
  | Current
  | Solenoid
  | Loop
  | Core
  | BlockMagnet
  | Commutator
  | Plot
  | StandingWave
  | Lever
  | Piston
  | Glassware
  | Pipe
  | Atom
  | Bond
  | Benzene
  | AtomModel
  | Reaction
  | Callout
  | Cell
  | Box
  | Punnett
  | Dna
  | Chromosome;

export type LabType = LabElement["type"];
export type ElementOf<T extends LabType> = Extract<LabElement, { type: T }>;

/** The elements of one type, in scene order. */
export const elementsOf = <T extends LabType>(scene: Scene, type: T): ElementOf<T>[] =>
  scene.filter((element): element is ElementOf<T> => element.type === type);
