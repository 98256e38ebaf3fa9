/**
 * What a statement in coordinates speaks of: points, vectors, lines, planes, spheres, the circles on them, and plain
 * numbers such as a radius or the m of "A(1; m; 2)".
 *
 * A thing is known by its data, by a formula from other things ("the midpoint of AB"), or not at all. What is not known is
 * open: so many numbers, which the conditions of the statement fix.
 */
import { dot, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";

export interface Line {
  readonly at: Vec3;
  /** Of length 1. */
  readonly along: Vec3;
}
/** All p with normal · p = offset; the normal has length 1. */
export interface Plane {
  readonly normal: Vec3;
  readonly offset: number;
}
export interface Sphere {
  readonly centre: Vec3;
  readonly radius: number;
}
export interface Circle extends Sphere {
  readonly normal: Vec3;
}

/**
 * A cone, a cylinder, a truncated cone or half a sphere, which lie between two circles on one axis. The upper one of a cone is its
 * apex, that of half a sphere the place farthest from its base.
 */
export interface Body {
  readonly low: Vec3;
  readonly high: Vec3;
  readonly radius: number;
  /** Of the upper circle. */
  readonly top: number;
}

/** xx·x² + yy·y² + x·x + y·y + one = 0, in the plane where z is 0. */
export interface Conic {
  readonly xx: number;
  readonly yy: number;
  readonly x: number;
  readonly y: number;
  readonly one: number;
}

export interface Values {
  readonly point: Vec3;
  readonly vector: Vec3;
  readonly number: number;
  readonly line: Line;
  readonly plane: Plane;
  readonly sphere: Sphere;
  readonly circle: Circle;
  readonly conic: Conic;
  readonly body: Body;
}
export type Kind = keyof Values;

/** The value of a thing, made of numbers that are not finite when it has none. */
export type Lookup = <K extends Kind>(thing: Thing<K>) => Values[K];

interface Formula<K extends Kind> {
  readonly parts: readonly Thing[];
  build(at: Lookup): Values[K];
  /** Whether there is such a thing: two lines need not meet. A search still needs some value then. */
  exists?(at: Lookup): boolean;
  /** For the drawing: "foot", "mirror", "section". */
  readonly how?: string;
}

export interface Arc {
  /** None where the diameter of half a circle has not been told. */
  readonly ends: readonly Point[];
  /** Above 0 where it lies to the left of the way from its first end to the other. */
  side: (at: Lookup) => number;
  /** "cung lớn AB" */
  readonly isGreater?: boolean;
  /** "về phía ngoài tam giác" */
  isToldOutside?: boolean;
}

export class Thing<K extends Kind = Kind> {
  formula: Formula<K> | null = null;
  /** From the statement's own numbers. */
  data: Values[K] | null = null;
  /** Of a line: "tia OA" begins at its point, "đoạn AB" ends at its second part. */
  reach: "ray" | "segment" | null = null;
  /** A number that is no length */
  isShare = false;
  /** Of a circle: no more of it than lies on one side of a chord. */
  arc: Arc | null = null;
  /** While it is open it is sought only where z is 0. */
  isFlat = false;

  constructor(
    readonly kind: K,
    /** As the statement writes it, without brackets; empty when it has no name. */
    public name = "",
  ) {}

  static from<K extends Kind>(
    kind: K,
    parts: readonly Thing[],
    build: Formula<K>["build"],
    how?: string,
  ): Thing<K> {
    const thing = new Thing(kind);
    thing.formula = { parts, build, ...(how && { how }) };
    return thing;
  }

  static at<K extends Kind>(kind: K, data: Values[K], name = ""): Thing<K> {
    const thing = new Thing(kind, name);
    thing.data = data;
    return thing;
  }

  get isOpen(): boolean {
    return this.data === null && this.formula === null;
  }
}

export const isKind = <K extends Kind>(
  thing: Thing | null | undefined,
  ...kinds: readonly K[]
): thing is Thing<K> => !!thing && kinds.some((kind) => kind === thing.kind);

export type Point = Thing<"point">;
export const isPoint = (thing: Thing | null | undefined): thing is Point => isKind(thing, "point");
/** "AB" and "(ABC)": the points of which they are told. */
export const pointsIn = (thing: Thing | null | undefined): readonly Point[] =>
  (thing?.formula?.parts ?? []).filter(isPoint);
export type Round = Thing<"sphere" | "circle">;
export const isRound = (thing: Thing | null | undefined): thing is Round => isKind(thing, "sphere", "circle");
/** It has no bends, and a foot can stand on it. */
export const isStraight = (thing: Thing | null | undefined): thing is Thing<"line" | "plane"> =>
  isKind(thing, "line", "plane");

/** What a name that equals another thing stands for. */
export function sourceOf(thing: Thing): Thing {
  const { formula } = thing;
  if (formula?.how === "same") return sourceOf(formula.parts[0]!);
  // The middle of a base is an end of its axis.
  const round = formula?.how === "middle" ? sourceOf(formula.parts[0]!).formula : undefined;
  return round?.how === "rim" ? sourceOf(round.parts[0]!) : thing;
}

/** Two points or circles by different names. */
export function areOne(one: Thing, other: Thing): boolean {
  const [p, q] = [sourceOf(one), sourceOf(other)];
  if (p === q) return true;
  const isMiddle = p.formula?.how === "middle" && q.formula?.how === "middle";
  return isMiddle && areOne(p.formula!.parts[0]!, q.formula!.parts[0]!);
}

/** "dây AB" and "đường thẳng AB" */
export const areSameLine = (one: Thing, other: Thing): boolean => {
  const ends = pointsIn(other);
  return one === other || (ends.length === 2 && ends.every((end) => pointsIn(one).includes(end)));
};

/** The open things on which these depend, each once; `isSought` may find more among them. */
export function openParts(things: Iterable<Thing>, isSought = (thing: Thing) => thing.isOpen): Set<Thing> {
  const [found, seen] = [new Set<Thing>(), new Set<Thing>()];
  const visit = (thing: Thing) => {
    if (seen.has(thing)) return;
    seen.add(thing);
    if (isSought(thing)) found.add(thing);
    else if (thing.data === null) thing.formula?.parts.forEach(visit);
  };
  for (const thing of things) visit(thing);
  return found;
}

/** Of length 1 */
export const AXES = { x: vec3(1, 0, 0), y: vec3(0, 1, 0), z: vec3(0, 0, 1) };
/** Where z is 0. */
export const GROUND = Thing.at("plane", { normal: vec3(0, 0, 1), offset: 0 });

// ---------------------------------------------------------------------------------------------------------------
// Open things as numbers

interface OpenForm<K extends Kind> {
  readonly size: number;
  /** Which of its numbers grow with the figure. */
  readonly lengths: readonly number[];
  read(x: readonly number[]): Values[K];
  write(value: Values[K]): readonly number[];
  /** 0 where the numbers are written in the one way that is used: a direction has length 1. */
  misses?(x: readonly number[]): number[];
}

const vectorOf = (x: readonly number[], from = 0): Vec3 => vec3(x[from]!, x[from + 1]!, x[from + 2]!);
const written = ({ x, y, z }: Vec3) => [x, y, z];
const square = (v: Vec3): number => dot(v, v);

const OPEN: { readonly [K in Kind]?: OpenForm<K> } = {
  point: { size: 3, lengths: [0, 1, 2], read: (x) => vectorOf(x), write: written },
  vector: { size: 3, lengths: [], read: (x) => vectorOf(x), write: written },
  number: { size: 1, lengths: [0], read: ([x = 0]) => x, write: (x) => [x] },
  line: {
    size: 6,
    lengths: [0, 1, 2],
    read: (x) => ({ at: vectorOf(x), along: unit(vectorOf(x, 3)) }),
    write: ({ at, along }) => [...written(sub(at, scale(along, dot(at, along)))), ...written(along)],
    // Its point is the one nearest to the origin.
    misses: (x) => [square(vectorOf(x, 3)) - 1, dot(vectorOf(x), vectorOf(x, 3))],
  },
  plane: {
    size: 4,
    lengths: [3],
    read: (x) => ({ normal: unit(vectorOf(x)), offset: x[3]! / Math.sqrt(square(vectorOf(x))) }),
    write: ({ normal, offset }) => [...written(normal), offset],
    misses: (x) => [square(vectorOf(x)) - 1],
  },
};

/** In a plane figure. */
const FLAT: typeof OPEN = {
  point: { size: 2, lengths: [0, 1], read: ([x = 0, y = 0]) => vec3(x, y, 0), write: ({ x, y }) => [x, y] },
  vector: { size: 2, lengths: [], read: ([x = 0, y = 0]) => vec3(x, y, 0), write: ({ x, y }) => [x, y] },
  line: {
    size: 2,
    lengths: [1],
    read: ([turn = 0, offset = 0]) => ({
      at: vec3(-offset * Math.sin(turn), offset * Math.cos(turn), 0),
      along: vec3(Math.cos(turn), Math.sin(turn), 0),
    }),
    write: ({ at, along }) => [Math.atan2(along.y, along.x), at.y * along.x - at.x * along.y],
  },
};

/** Nothing for a kind that is always made of other things: an open curve was told by words that nobody has read. */
const formOf = <K extends Kind>({ kind, isFlat }: Thing<K>): OpenForm<K> | undefined =>
  (isFlat ? FLAT[kind] : undefined) ?? OPEN[kind];
export const canBeSought = (thing: Thing): boolean => formOf(thing) !== undefined;
export const openForm = <K extends Kind>(thing: Thing<K>): OpenForm<K> => formOf(thing)!;

/** The value of an open thing by its numbers, lengths in units of `unit`. */
export function readOpen<K extends Kind>(thing: Thing<K>, own: readonly number[], unit = 1): Values[K] {
  const { lengths, read } = openForm(thing);
  return read(own.map((value, i) => (lengths.includes(i) ? unit * value : value)));
}

/** Its numbers, by which `readOpen` gives that value again. */
export function writeOpen<K extends Kind>(thing: Thing<K>, value: Values[K], unit = 1): readonly number[] {
  const { lengths, write } = openForm(thing);
  return write(value).map((number, i) => (lengths.includes(i) ? number / unit : number));
}
