/**
 * What a statement has told so far. Everything can be taken back, since a reader often learns only at the end of a phrase that it
 * has misread its beginning.
 */
import { cross, type Vec3 } from "../../common/vec3";
import { note } from "../text/trace";
import { wholeOf } from "./arcs";
import { alongRim, centreOf, radiusOf, somewhereOn } from "./formulas";
import type { Value } from "./places";
import { type Choice, type Condition, on, same } from "./relations";
import {
  areOne,
  isKind,
  isRound,
  type Kind,
  type Lookup,
  openParts,
  type Point,
  sourceOf,
  Thing,
} from "./things";

/** A triangle, a quadrilateral, a solid: how its corners are joined. */
interface Shape {
  readonly corners: readonly Point[];
  readonly isSolid: boolean;
  /** Of a solid. */
  readonly base?: readonly Point[];
}

/** Points that were told without a name: where AC and BD meet, "trung điểm của BC". Who names them later on may ask for their place. */
export interface Nameless {
  /** "crossing", "contact", "foot", "midpoint" */
  readonly how: string;
  /** How many there are; a line may have one more in common with a circle. */
  readonly count: number;
  readonly most?: number;
  place(points: readonly Point[]): void;
  /** How much had been spoken of before. */
  since?: number;
}

/** Between two ways from its corner. */
export interface Angle {
  readonly vertex: Point;
  readonly arms: readonly [Thing<"vector">, Thing<"vector">];
  /** The names of its ends. */
  readonly sides: readonly [string, string];
  /** "góc vuông xOy" */
  readonly isKnown?: boolean;
  /** Where both are points: "BAC", and A of a triangle. */
  readonly ends?: readonly [Point, Point];
}

/** Smaller sizes are none. */
export const SPECK = 1e-3;

const isThrough = (thing: Thing): thing is Thing<"line"> =>
  isKind(thing, "line") && /^(?:through|drawn)$/.test(thing.formula?.how ?? "");

/** "Gấp tờ giấy theo AC", "Quay tam giác ABM quanh A" */
export interface Motion {
  readonly how: "fold" | "turn" | "shift";
  /** The crease, or the centre */
  readonly about?: Thing;
  readonly angle?: number;
  /** The first point, and where it gets */
  readonly first?: readonly [Point, Point];
}

/** What is to be least or greatest. */
export interface Aim {
  readonly things: readonly Thing[];
  readonly isLeast: boolean;
  /** Smooth also where it is 0. */
  sizeOf(at: Lookup): number;
}

export interface Told {
  /** All that the statement names or describes. */
  readonly things: readonly Thing[];
  readonly conditions: readonly Condition[];
  readonly choices: readonly Choice[];
  readonly wishes: readonly Choice[];
  readonly aims: readonly Aim[];
  readonly asked: readonly (Thing | string)[];
  readonly isDoubtful: boolean;
}

export abstract class Telling implements Told {
  readonly things: Thing[] = [];
  readonly conditions: Condition[] = [];
  readonly choices: Choice[] = [];
  /** Where nothing else tells solutions apart. */
  readonly wishes: Choice[] = [];
  readonly aims: Aim[] = [];
  readonly shapes: Shape[] = [];
  /** "tam giác đều ABC": it has a centre. */
  readonly regular: (readonly Point[])[] = [];
  /** Those of which was told that they lie outside a figure or inside, with the corners of that */
  readonly sided: (Pick<Shape, "corners"> & { base: readonly Point[]; isOut: boolean })[] = [];
  /** Lines that are no more than the way between two points. */
  readonly segments: (readonly [Point, Point])[] = [];
  /** Vectors that only tell where a line or plane goes. */
  readonly directions: Thing[] = [];
  /** What the statement tells by numbers, and so may be shown with them. */
  readonly told: Thing[] = [];
  /** Whose equations are asked for, or the words for it when they were not understood. */
  readonly asked: (Thing | string)[] = [];
  /** In the order in which the statement speaks of them, again and again: what "chúng" and "nó" stand for. */
  readonly mentions: Thing[] = [];
  /** In the order in which they were told. */
  readonly nameless: Nameless[] = [];
  readonly placed = new Map<Nameless, readonly Point[]>();
  leave(nameless: Nameless): void {
    nameless.since = this.mentions.length;
    this.push(this.nameless, nameless);
  }
  settle(nameless: Nameless, points: readonly Point[]): readonly Point[] {
    nameless.place(points);
    this.placed.set(nameless, points);
    this.undo.push(() => this.placed.delete(nameless));
    return points;
  }
  /** Something was told that nobody understood: of several places none is sure. */
  isDoubtful = false;
  /** An equation or a condition without sense. */
  isUnreadable = false;
  protected readonly undo: (() => void)[] = [];

  /** In a plane figure all lies where z is 0. */
  abstract isFlat: boolean;

  new<K extends Kind>(kind: K, name = ""): Thing<K> {
    const thing = new Thing(kind, name);
    thing.isFlat = this.isFlat;
    this.push(this.things, thing as Thing);
    return thing;
  }

  add<Added extends Thing>(thing: Added): Added {
    if (!this.things.includes(thing)) this.push(this.things, thing);
    return thing;
  }

  /** Where the search begins, in sizes of the figure. */
  readonly guesses = new Map<Thing, Value>();
  guess(thing: Thing, value: Vec3 | number): void {
    if (thing.isOpen) this.guesses.set(thing, value);
  }
  /** How far along something lies */
  share(usual = 0.5, least = 0.02, most = 0.98): Thing<"number"> {
    const share = this.new("number");
    share.isShare = true;
    this.guess(share, usual);
    this.choose({ things: [share], holds: (at) => at(share) > least && at(share) < most });
    return share;
  }

  // -- Changes

  /** Keeps what `read` tells only when it returns something. */
  attempt<Result>(read: () => Result | null | undefined | false): Result | null {
    const from = this.undo.length;
    const result = read();
    if (result) return result;
    while (this.undo.length > from) this.undo.pop()!();
    return null;
  }

  /** What each question supposes of a letter, which need not hold in the others: "Tìm m để d tiếp xúc với (C)". */
  readonly supposed: { text: string; readonly told: Set<unknown>; isUnread: boolean }[] = [];
  /** "Tìm m để …" begins, and goes on to the end of its sentence. */
  isSupposing = false;
  suppose(text: string): void {
    this.supposed.push({ text, told: new Set(), isUnread: false });
    this.isSupposing = true;
  }

  /** "AB đi qua O không?" tells no condition. */
  isAsking = false;

  protected push<Item>(list: Item[], item: Item): void {
    const { conditions, choices, aims } = this;
    const rules: readonly unknown[] = [conditions, choices, aims];
    if (this.isAsking && rules.includes(list)) return;
    list.push(item);
    if (this.isSupposing && rules.includes(list)) this.supposed.at(-1)!.told.add(item);
    this.undo.push(() => list.pop());
  }

  require(condition: Condition | null): void {
    if (!condition) return;
    const { things, holds, clearly, holder, rim } = condition;
    if (holds) this.choose({ things, holds, ...(clearly && { clearly }) });
    const point = (holder ?? rim) && things.find((thing) => thing !== holder && thing !== rim);
    if (point?.isOpen && holder && openParts([holder]).size === 0) this.slide(point, holder);
    else if (point?.isOpen && rim && !openParts([rim]).has(point))
      this.make(point, alongRim(rim, this.new("number")).formula);
    else this.push(this.conditions, condition);
  }
  /** A point on a known line has one number left to find. */
  private slide(point: Thing, holder: Thing<"line" | "plane">): void {
    const ways = Array.from({ length: isKind(holder, "line") ? 1 : 2 }, () => this.new("number"));
    this.make(point, somewhereOn(holder, ways).formula);
  }
  /** "A thuộc (O)" has been told. */
  isOn = (point: Thing, round: Thing): boolean =>
    this.conditions.some(
      ({ things: [one, other, more] }) =>
        one === point && !more && (isKind(other, "circle") ? wholeOf(other) : other) === round,
    );
  /** The lines and planes on which it is told to lie. */
  holdersOf = (thing: Thing): readonly Thing<"line" | "plane">[] =>
    this.conditions.flatMap(({ things, holder }) => (holder && things.includes(thing) ? holder : []));
  /** Something has been told of it, whatever that is. */
  isTold = (thing: Thing): boolean =>
    [...this.conditions, ...this.choices].some(({ things }) => things.includes(thing));
  choose = (choice: Choice): void => this.push(this.choices, choice);
  /** What holds where several places would do. */
  wish = (choice: Choice): void => this.push(this.wishes, choice);
  /** "Hai mặt phẳng (Q), (R)" are two. */
  tellApart(one: Thing, other: Thing): void {
    // "hai tia Ox và Oy" may lie on one line.
    if (one.kind !== other.kind || one === other || (one.reach && other.reach)) return;
    const { misses } = same(one, other);
    this.choose({ things: [one, other], holds: (at) => misses(at).some((miss) => Math.abs(miss) > SPECK) });
  }
  aim = (aim: Aim): void => this.push(this.aims, aim);
  shape = (shape: Shape): void => this.push(this.shapes, shape);
  join = (a: Point, b: Point): void => this.push(this.segments, [a, b]);
  /** Distances and angles that are asked for: "Tính khoảng cách từ M đến d". */
  readonly sought: (readonly [what: "gap" | "angle", one: Thing, other: Thing])[] = [];
  seek = (what: "gap" | "angle", one: Thing, other: Thing): void =>
    this.push(this.sought, [what, one, other]);
  /** What is folded, turned or moved, the last one at the end */
  readonly motions: Motion[] = [];
  move = (motion: Motion): void => this.push(this.motions, motion);
  /** Angles that are told to be right, with the corner in the middle. */
  readonly rights: (readonly [Point, Point, Point])[] = [];
  /** The apex of isosceles triangles, in the middle. */
  readonly tops: (readonly [Point, Point, Point])[] = [];
  private mark(list: (readonly [Point, Point, Point])[], corners: readonly Point[], at: number): void {
    const [before, after] = [corners.at(at - 1)!, corners[(at + 1) % corners.length]!];
    this.push(list, [before, corners[at]!, after]);
  }
  /** "góc A1": angles that are called by a number at their corner */
  readonly numbered: (Pick<Angle, "vertex" | "arms"> & { readonly number: number })[] = [];
  number = (angle: (typeof this.numbered)[number]): void => this.push(this.numbered, angle);
  markRight = (corners: readonly Point[], at: number): void => this.mark(this.rights, corners, at);
  markTop = (corners: readonly Point[], at: number): void => this.mark(this.tops, corners, at);
  readonly angles: Angle[] = [];
  turn(angle: Angle): Angle {
    this.push(this.angles, angle);
    return angle;
  }
  direct = (vector: Thing): void => this.push(this.directions, vector);
  tell = (thing: Thing): void => this.push(this.told, thing);
  /** Marks of the statement's numbers that were read. */
  readonly used: string[] = [];
  use = (mark: string): void => this.push(this.used, mark);
  mention = (thing: Thing): void => this.push(this.mentions, thing);
  /** Lines that were told together. */
  readonly couples: (readonly Thing[])[] = [];
  pair = (things: readonly Thing[]): void => this.push(this.couples, things);
  /** The last lines of which was told that they are parallel */
  parallels = (): readonly Thing[] | undefined =>
    this.conditions.findLast(
      ({ isSquare, things }) => isSquare === false && things.every((one) => isKind(one, "line")),
    )?.things;
  /** Whether that was told of both of these */
  areToldParallel = (...ones: readonly (Thing | undefined)[]): boolean =>
    this.conditions.some(
      ({ isSquare, things }) => isSquare === false && ones.every((one) => things.includes(one!)),
    );

  /** "Ba điểm A, B, C" */
  readonly lists: (readonly Thing[])[] = [];
  list = (points: readonly Thing[]): void => this.push(this.lists, points);
  /** "đường tròn lớn tâm O": which of two circles is the large one, and which the small one */
  readonly sized = new Map<boolean, Thing<"circle">>();
  /** In space a circle may have its diameter before its centre. */
  readonly diameters = new Map<Thing, readonly Point[]>();
  tellAcross(round: Thing, ends: readonly Point[]): void {
    this.diameters.set(round, ends);
    this.undo.push(() => this.diameters.delete(round));
  }
  callSized(isLarge: boolean, circle: Thing<"circle">): void {
    const other = this.sized.get(!isLarge);
    const [large, small] = isLarge ? [circle, other] : [other, circle];
    if (large && small)
      this.choose({ things: [large, small], holds: (at) => at(large).radius > at(small).radius });
    this.sized.set(isLarge, circle);
    this.undo.push(() => this.sized.delete(isLarge));
  }
  ask = (thing: Thing | string): void => this.push(this.asked, thing);
  /** What these words ask for has been found in another way. */
  answer(words: RegExp): void {
    const at = this.asked.findIndex((thing) => typeof thing === "string" && words.test(thing));
    if (at >= 0) this.asked.splice(at, 1);
  }
  private raise(flag: "isUnreadable" | "isDoubtful"): void {
    const before = this[flag];
    this[flag] = true;
    this.undo.push(() => {
      this[flag] = before;
    });
  }
  /** What was told can't be: there is no figure. */
  refuse(reason: string): void {
    note(() => `refused: ${reason}`);
    this.raise("isUnreadable");
  }
  lose = (): void => this.raise("isDoubtful");

  /** Sentences that tell how things lie, and of which that was not understood. */
  readonly lacks: string[] = [];
  lack(sentence: string): void {
    if (!this.lacks.includes(sentence)) this.push(this.lacks, sentence);
  }

  /** Numbers, names and comparisons that the grammar has passed over, by their places, with the words around them. */
  readonly passed: { readonly at: number; readonly text: string }[] = [];
  pass = (at: number, text: string): void => this.push(this.passed, { at, text });
  private readonly heeded: (readonly [from: number, to: number])[] = [];
  /** Somebody else reads these words; false where the grammar has understood them already. */
  heed(from: number, to: number): boolean {
    const isUnread = this.unread.some(({ at }) => at >= from && at < to);
    this.heeded.push([from, to]);
    return isUnread;
  }
  get unread(): Telling["passed"] {
    return this.passed.filter(({ at }) => !this.heeded.some(([from, to]) => at >= from && at < to));
  }

  /** Words that nobody has understood. */
  readonly skipped: string[] = [];
  skip(word: string): void {
    this.push(this.skipped, word);
    if (this.isSupposing && /\d/.test(word)) this.supposed.at(-1)!.isUnread = true;
  }

  /** First named where a word was passed over: it may have told more of them. */
  readonly vague: Thing[] = [];

  /** From now on it is made in this way. */
  protected make<K extends Kind>(thing: Thing<K>, formula: Thing<K>["formula"]): void {
    const before = thing.formula;
    thing.formula = formula;
    this.undo.push(() => {
      thing.formula = before;
    });
  }
  follow = (thing: Thing, from: Thing): void =>
    this.make(thing, { parts: [from], build: (at) => at(from), how: "same" } as Thing["formula"]);

  /** What more may be told of: it is settled when all has been read. */
  readonly late: (() => void)[] = [];
  defer = (tell: () => void): void => this.push(this.late, tell);

  /** Both are one and the same. */
  equate(one: Thing, other: Thing): void {
    const [source, target] = [sourceOf(one), sourceOf(other)];
    if (source === target) return;
    if (one.kind !== other.kind) this.refuse(`a ${one.kind} is no ${other.kind}`);
    else if (one.isOpen && !openParts([other]).has(one)) this.follow(one, other);
    else if (other.isOpen && !openParts([one]).has(other)) this.follow(other, one);
    else if (source.isOpen && !openParts([target]).has(source)) this.follow(source, target);
    else if (this.lead(one, other) || this.lead(other, one)) return;
    else if (this.foldBack(one, other) || this.foldBack(other, one)) return;
    else if (this.fitRound(one, other) || this.fitRound(other, one)) return;
    else if (isThrough(one) && openParts([other]).size === 0) this.hang(one, other as Thing<"line">);
    else if (isThrough(other) && openParts([one]).size === 0) this.hang(other, one as Thing<"line">);
    else {
      const [rim, round] = [one, other].map((thing) => sourceOf(thing).formula);
      // "Đáy của hình nón trùng với đáy trên của hình trụ": they are known to have one centre.
      if (rim?.how === "rim" && round?.how === "rim") this.equate(rim.parts[0]!, round.parts[0]!);
      this.require(same(one, other));
    }
  }

  /** What is sought of a sphere or a base is its centre and its radius. */
  private fitRound(one: Thing, other: Thing): boolean {
    const [centre, radius] = sourceOf(one).formula?.parts ?? [];
    if (this.isFlat || !isRound(one) || !isRound(other)) return false;
    if (!isKind(centre, "point") || !isKind(radius, "number") || !(centre.isOpen || radius.isOpen))
      return false;
    this.equate(centre, centreOf(other));
    this.equate(radius, radiusOf(other));
    if (isKind(one, "circle") && isKind(other, "circle"))
      this.push(this.conditions, {
        things: [one, other],
        dimension: 0,
        misses: (at) => Object.values(cross(at(one).normal, at(other).normal)),
      });
    return true;
  }

  /** "Đỉnh của hình nón là tâm đáy còn lại của hình trụ": an axis that was led on from its middle ends where it began. */
  private foldBack(end: Thing, start: Thing): boolean {
    const { how, parts: [middle, still, share] = [] } = sourceOf(end).formula ?? {};
    if (!how?.startsWith("led") || !share?.isOpen) return false;
    const { how: place, parts: ends = [] } = sourceOf(start).formula ?? {};
    const isBetween =
      place === "between" && ends.length === 3 && areOne(ends[0]!, middle!) && areOne(ends[1]!, still!);
    const height = isBetween ? ends[2] : undefined;
    if (!height && !areOne(still!, start)) return false;
    this.equate(
      share,
      isKind(height, "number") ? Thing.from("number", [height], (at) => -at(height)) : Thing.at("number", -1),
    );
    return true;
  }

  /** "Gọi Oz là tia phân giác": so far only its start was known. */
  private lead(ray: Thing, line: Thing): boolean {
    const source = sourceOf(ray);
    const [start, way] = source.formula?.how === "along" ? source.formula.parts : [];
    if (!start || !way?.isOpen || openParts([line]).has(way)) return false;
    this.follow(source, line);
    if (!sourceOf(line).formula?.parts.includes(start)) this.require(on(start, line));
    return true;
  }

  /** "đường thẳng BC: x = 1 + t; …": where the line is known, its points are what is sought on it. */
  private hang(line: Thing<"line">, data: Thing<"line">): void {
    const points = line.formula?.parts ?? [];
    this.follow(line, data);
    for (const point of points) this.require(on(point, data));
  }
}
