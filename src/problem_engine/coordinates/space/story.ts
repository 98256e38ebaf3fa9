/**
 * What has been read of a statement so far. Everything that is told here can be taken back, since a reader often learns only
 * at the end of a phrase that it has misread its beginning.
 */
import { dot, type Vec3, vec3 } from "../../../common/vec3";
import { areOne, type Body, type Turning } from "./bodies";
import type { Letters } from "./data";
import { centreOf, circleAbout, lineThrough, somewhereOn, sphereAbout } from "./formulas";
import type { Aim, Told } from "./groups";
import { type Choice, type Condition, on, same, touchingThrough } from "./relations";
import { isKind, type Kind, type Lookup, openParts, Thing, type Values } from "./things";

/** A triangle, a quadrilateral, a solid: how its corners are joined. */
interface Shape {
  readonly corners: readonly Thing<"point">[];
  readonly isSolid: boolean;
  /** Of a solid. */
  readonly base?: readonly Thing<"point">[];
}

/** No sphere is smaller. */
const SPECK = 1e-3;

/** In sizes of the figure. */
const FREE_SIZES = new Map([
  ["b", 1.25],
  ["c", 1.5],
  ["h", 1.2],
]);

/** Where z is 0. */
const GROUND = Thing.at("plane", { normal: vec3(0, 0, 1), offset: 0 });

/** "2i + 3j - k" */
const UNITS = new Map([
  ["i", { x: 1, y: 0, z: 0 }],
  ["j", { x: 0, y: 1, z: 0 }],
  ["k", { x: 0, y: 0, z: 1 }],
]);

const isThrough = (thing: Thing): thing is Thing<"line"> =>
  isKind(thing, "line") && /^(?:through|drawn)$/.test(thing.formula?.how ?? "");

export class Story implements Told {
  readonly things: Thing[] = [];
  readonly conditions: Condition[] = [];
  /** Conditions that only claims tell of what they name first. */
  readonly claims: Condition[] = [];
  readonly choices: Choice[] = [];
  readonly claimedChoices: Choice[] = [];
  /** Where nothing else tells solutions apart. */
  readonly wishes: Choice[] = [];
  readonly aims: Aim[] = [];
  readonly shapes: Shape[] = [];
  /** Lines that are no more than the way between two points. */
  readonly segments: (readonly [Thing<"point">, Thing<"point">])[] = [];
  /** Vectors that only tell where a line or plane goes. */
  readonly directions: Thing[] = [];
  /** What the statement tells by numbers, and so may be shown with them. */
  readonly told: Thing[] = [];
  /** Whose equations are asked for, or the words for it when they were not understood. */
  readonly asked: (Thing | string)[] = [];
  /** In the order in which the statement speaks of them, again and again: what "chúng" and "nó" stand for. */
  readonly mentions: Thing[] = [];
  /** Something was told that nobody understood: of several places none is sure. */
  isDoubtful = false;
  /** An equation or a condition without sense. */
  isUnreadable = false;
  private readonly names = new Map<string, Thing>();
  private readonly undo: (() => void)[] = [];

  constructor(
    /** O is the origin, and no other point. */
    private readonly isOrigin: boolean,
    /** Capitals that name no points: the R of a radius. */
    readonly quantities: ReadonlySet<string>,
    /** All of it lies where z is 0, and the letter of a circle is that of its centre. */
    readonly isFlat = false,
  ) {}

  // -- Cones and cylinders

  /** Whether they are read at all: in coordinates nobody draws them. */
  hasBodies = false;
  /** Solids lie in one another, and not on each other: "khoét một hình nón". */
  isHollow = false;
  readonly bodies: Body[] = [];
  /** The rims of half balls. */
  readonly domes: Thing<"circle">[] = [];
  addDome = (rim: Thing<"circle">): void => this.push(this.domes, rim);
  addBody = (body: Body): void => this.push(this.bodies, body);
  /** Plane figures that turn, and those of whose solids more is told. */
  readonly turnings: Turning[] = [];
  readonly embodied: Turning[] = [];
  /** About which things turn. */
  readonly axles: Thing<"line">[] = [];
  spin = (axis: Thing<"line">): void => this.push(this.axles, axis);
  turn = (turning: Turning): void => this.push(this.turnings, turning);
  embody = (turning: Turning): void => this.push(this.embodied, turning);
  /** Where the search begins, in sizes of the figure. */
  readonly guesses = new Map<Thing, Vec3 | number>();
  guess(thing: Thing, value: Vec3 | number): void {
    if (thing.isOpen) this.guesses.set(thing, value);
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

  private push<Item>(list: Item[], item: Item): void {
    list.push(item);
    this.undo.push(() => list.pop());
  }

  require(condition: Condition | null): void {
    if (!condition || !this.tells(condition)) return;
    const { things, holds, holder } = condition;
    if (holds) this.choose({ things, holds });
    const point = holder && things.find((thing) => thing !== holder);
    if (point?.isOpen && !this.isClaim && openParts([holder!]).size === 0) this.slide(point, holder!);
    else this.push(this.isClaim ? this.claims : this.conditions, condition);
  }
  /** A point on a known line has one number left to find. */
  private slide(point: Thing, holder: Thing<"line" | "plane">): void {
    const ways = Array.from({ length: isKind(holder, "line") ? 1 : 2 }, () => this.new("number"));
    point.formula = somewhereOn(holder, ways).formula;
    this.undo.push(() => {
      point.formula = null;
    });
  }
  choose(choice: Choice): void {
    if (this.tells(choice)) this.push(this.isClaim ? this.claimedChoices : this.choices, choice);
  }
  /** "Hai mặt phẳng (Q), (R)" are two. */
  tellApart(one: Thing, other: Thing): void {
    if (one.kind !== other.kind || one === other) return;
    const { misses } = same(one, other);
    this.choose({ things: [one, other], holds: (at) => misses(at).some((miss) => Math.abs(miss) > SPECK) });
  }
  aim(aim: Aim): void {
    if (this.tells(aim)) this.push(this.aims, aim);
  }
  shape = (shape: Shape): void => this.push(this.shapes, shape);
  join = (a: Thing<"point">, b: Thing<"point">): void => this.push(this.segments, [a, b]);
  direct = (vector: Thing): void => this.push(this.directions, vector);
  tell = (thing: Thing): void => this.push(this.told, thing);
  /** Marks of the statement's numbers that were read. */
  readonly used: string[] = [];
  use = (mark: string): void => this.push(this.used, mark);
  mention = (thing: Thing): void => this.push(this.mentions, thing);
  ask = (thing: Thing | string): void => this.push(this.asked, thing);
  refuse(): void {
    const before = this.isUnreadable;
    this.isUnreadable = true;
    this.undo.push(() => {
      this.isUnreadable = before;
    });
  }

  /** Words that nobody has understood. */
  readonly skipped: string[] = [];
  skip = (word: string): void => this.push(this.skipped, word);

  lose(): void {
    const before = this.isDoubtful;
    this.isDoubtful ||= !this.isClaim;
    this.undo.push(() => {
      this.isDoubtful = before;
    });
  }

  // -- Claims

  /** From where on things are first named by claims, which may be false; null outside of them. */
  private claimedFrom: number | null = null;

  private readonly claimed: Thing[] = [];

  claim(isClaim: boolean): void {
    if (this.claimedFrom !== null) this.claimed.push(...this.things.slice(this.claimedFrom));
    this.claimedFrom = isClaim ? this.things.length : null;
  }
  /** First named by a claim. */
  isClaimed = (thing: Thing): boolean => this.claimed.includes(thing);
  get isClaim(): boolean {
    return this.claimedFrom !== null;
  }
  /** "Trung điểm I của AB" tells where I is also within a claim. */
  private tells({ things }: { readonly things: readonly Thing[] }): boolean {
    if (this.claimedFrom === null) return true;
    const own = this.things.slice(this.claimedFrom);
    return [...openParts(things)].some((thing) => own.includes(thing));
  }

  follow(thing: Thing, from: Thing): void {
    const before = thing.formula;
    thing.formula = { parts: [from], build: (at) => at(from), how: "same" } as Thing["formula"];
    this.undo.push(() => {
      thing.formula = before;
    });
  }

  /** Both are one and the same. */
  equate(one: Thing, other: Thing): void {
    if (one === other || !this.tells({ things: [one, other] })) return;
    if (one.kind !== other.kind) this.refuse();
    else if (one.isOpen && !openParts([other]).has(one)) this.follow(one, other);
    else if (other.isOpen && !openParts([one]).has(other)) this.follow(other, one);
    else if (isThrough(one) && openParts([other]).size === 0) this.hang(one, other as Thing<"line">);
    else if (isThrough(other) && openParts([one]).size === 0) this.hang(other, one as Thing<"line">);
    else this.require(same(one, other));
  }

  /** "đường thẳng BC: x = 1 + t; …": where the line is known, its points are what is sought on it. */
  private hang(line: Thing<"line">, data: Thing<"line">): void {
    const points = line.formula?.parts ?? [];
    this.follow(line, data);
    for (const point of points) this.require(on(point, data));
  }

  // -- Everyday words

  /** The lines of "máy bay" and "dây cáp", by their words. */
  readonly paths = new Map<string, Thing<"line">>();
  /** What "trạm", "ba camera" and "tấm kính" stand for. */
  readonly aliases = new Map<string, readonly Thing[]>();
  /** "Tia nắng có hướng u" */
  sun: Thing<"vector"> | null = null;

  /** Those of the ceiling and the floor, by their words. */
  readonly middles = new Map<string, Thing<"point">>();

  /** "dây" is the "dây cáp" told before, "đường bay" what flew last. */
  path(word: string): Thing<"line"> | undefined {
    const [head] = word.toLowerCase().split(" ");
    const alike = [...this.paths].findLast(([known]) => known.split(" ")[0] === head);
    return alike?.[1] ?? [...this.paths.values()].at(-1);
  }

  // -- Names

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

  find(name: string, ...kinds: readonly Kind[]): Thing | undefined {
    const way = kinds.includes("vector") && !this.names.has(`vector ${name}`) ? UNITS.get(name) : undefined;
    if (way) return Thing.at("vector", way);
    const kind = kinds.find((each) => this.names.has(`${each} ${name}`));
    return kind && this.names.get(`${kind} ${name}`);
  }

  /** `word` is what the statement calls it, which need not be a name: "mặt sàn". */
  get<K extends Kind>(kind: K, name: string, word = name): Thing<K> {
    const key = `${kind} ${word}`;
    const known = this.names.get(key);
    if (known) return known as Thing<K>;
    const thing = this.new(kind, name);
    if (kind === "point" && name === "O" && this.isOrigin) thing.data = { x: 0, y: 0, z: 0 } as Values[K];
    if (kind === "vector") thing.data = (UNITS.get(name) ?? null) as Values[K] | null;
    this.names.set(key, thing as Thing);
    this.undo.push(() => this.names.delete(key));
    if (this.isFlat && isKind(thing, "circle") && /^[A-Z]/.test(name))
      this.open(thing, this.get("point", name));
    return thing;
  }

  /** While `read` runs, the name means another point. */
  stand(name: string, point: Thing<"point">, read: () => void): void {
    const key = `point ${name}`;
    const before = this.names.get(key);
    this.names.set(key, point);
    read();
    if (before) this.names.set(key, before);
    else this.names.delete(key);
  }

  /** "(P)", "(Oxy)" */
  surface(name: string): Thing<"plane"> {
    if (!/^O[xyz]{2}$/.test(name)) return this.get("plane", name);
    const plane = this.get("plane", `O${[...name.slice(1)].sort().join("")}`);
    const across = (axis: string) => Number(!name.includes(axis));
    plane.data ??= { normal: vec3(across("x"), across("y"), across("z")), offset: 0 };
    return plane;
  }

  /** The line through two points, the same one whenever they name it. */
  line(a: Thing<"point">, b: Thing<"point">): Thing<"line"> {
    const name = a.name && b.name ? [a.name, b.name].sort().join("") : "";
    const line = name ? this.get("line", name) : this.new("line");
    if (line.isOpen) {
      line.formula = lineThrough(a, b).formula;
      this.undo.push(() => {
        line.formula = null;
      });
    }
    return line;
  }

  /** The a of "AB = a, SA = 2a": any length will do for it. */
  scale: Thing<"number"> | null = null;

  /** Of "OA = a, OB = b, OC = c" the others may have any length, too. */
  hasFreeSizes = false;

  unit(letter: string): Thing<"number"> | null {
    if (letter !== "a") return this.hasFreeSizes ? this.freeSize(letter) : null;
    const unit = this.get("number", letter);
    this.scale = unit;
    this.choose({ things: [unit], holds: (at) => at(unit) > SPECK });
    this.undo.push(() => {
      this.scale = null;
    });
    return unit;
  }

  private freeSize(letter: string): Thing<"number"> | null {
    const share = FREE_SIZES.get(letter);
    if (share === undefined) return null;
    const size = this.get("number", letter);
    this.guess(size, share);
    this.choose({ things: [size], holds: (at) => at(size) > SPECK });
    return size;
  }

  readonly letter: Letters = (letter) => this.get("number", letter);

  // -- Spheres

  /** It gets a centre and a radius that can be sought, a circle also a plane. */
  private open(round: Thing<"sphere" | "circle">, own?: Thing<"point">): void {
    if (!round.isOpen) return;
    const radius = this.new("number");
    this.push(this.choices, { things: [radius], holds: (at) => at(radius) > SPECK });
    if (isKind(round, "sphere")) {
      this.follow(round, sphereAbout(this.new("point"), radius));
      return;
    }
    if (this.isFlat) {
      this.follow(round, circleAbout(own ?? this.new("point"), radius, GROUND));
      return;
    }
    const plane = this.new("plane");
    const centre = somewhereOn(plane, [this.new("number"), this.new("number")]);
    this.follow(round, circleAbout(centre, radius, plane));
  }

  /** "Mặt cầu (S) biểu diễn bề mặt quả bóng" */
  private nameBall(): void {
    const spheres = this.things.filter((thing) => thing.kind === "sphere");
    const [ball, more] = spheres.filter((thing) => !thing.isOpen && !thing.name);
    const told = spheres.filter((thing) => thing.name);
    if (ball && !more && told.length === 1 && told[0]!.isOpen) this.follow(told[0]!, ball);
  }

  /** "Đường tròn (H)" after "theo đường tròn tâm H": the only one about that point. */
  roundAt(kind: Kind, name: string): Thing | undefined {
    const centre = this.hasBodies ? this.find(name, "point") : undefined;
    if (!centre || (kind !== "sphere" && kind !== "circle")) return undefined;
    const isThere = (thing: Thing) =>
      isKind(thing, "sphere", "circle") &&
      thing.kind === kind &&
      (kind === "circle" || !thing.isOpen) &&
      !thing.within &&
      areOne(this.centre(thing), centre);
    const [round, ...others] = this.things.filter(isThere);
    return round && others.every((other) => areOne(other, round)) ? round : undefined;
  }

  /** Its centre as a point that may get a name and a place. */
  centre(round: Thing<"sphere" | "circle">): Thing<"point"> {
    if (isKind(round, "sphere") || this.isFlat) this.open(round);
    const source = round.formula?.parts[0];
    const parts = isKind(source, "sphere", "circle") ? (source.formula?.parts ?? []) : [];
    const [own, radius] = parts;
    const isToldByThem = isKind(radius, "number") && (parts.length === 2 || parts[2] === GROUND);
    return isKind(own, "point") && isToldByThem ? own : centreOf(round);
  }

  /**
   * Where axes are laid on a solid, it stands on the ground: nobody tells that z is not negative. Its corners on the axes lie on
   * their positive sides, where there is room for them.
   */
  standUpright(): void {
    const isSolid = this.shapes.some((shape) => shape.isSolid);
    const isAhead = (thing: Thing<"point">) => (at: Lookup) =>
      Object.values(at(thing)).every((value) => value > -SPECK);
    for (const thing of isSolid ? [] : this.things)
      if (isKind(thing, "point") && thing.name) this.wishes.push({ things: [thing], holds: isAhead(thing) });
    for (const thing of this.things) {
      const axis = isKind(thing, "point") && thing.formula?.parts[0];
      if (axis && /^O[xyz]$/.test(axis.name))
        this.wishes.push({ things: [thing], holds: (at) => dot(at(thing), vec3(1, 1, 1)) > 0 });
    }
    // Corners with coordinates stand where they stand.
    for (const { corners, isSolid } of this.shapes)
      if (isSolid && corners.filter((corner) => this.told.includes(corner)).length < 3)
        this.choices.push({
          things: corners,
          holds: (at) => corners.reduce((sum, corner) => sum + at(corner).z, 0) > -SPECK,
        });
  }

  /** "Máy bay đi qua N(4; 0; 2)": whether it is true or not, this is where N stands if nothing else tells it. */
  readonly later: (readonly [Thing, Thing])[] = [];
  tellLater = (thing: Thing, made: Thing): void => this.push(this.later, [thing, made]);

  /** No sphere or circle is left open, and the ground is where z is 0. */
  finish(): void {
    // A point of the statement itself stands where that puts it: the claim may be false.
    for (const [thing, made] of this.later)
      if (thing.isOpen && this.isClaimed(thing)) this.follow(thing, made);
    this.nameBall();
    for (const word of ["đất", "sàn", "nền"]) {
      const ground = this.names.get(`plane ${word}`) as Thing<"plane"> | undefined;
      if (ground?.isOpen) ground.data = { normal: vec3(0, 0, 1), offset: 0 };
    }
    for (const thing of [...this.things]) if (isKind(thing, "sphere", "circle")) this.open(thing);
    for (const { holder, things } of [...this.conditions])
      for (const { touched, things: both } of [...this.conditions]) {
        const point = things.find((thing) => thing !== holder);
        const isTold = (place: Thing, round: Thing) =>
          this.conditions.some(
            (told) => told.things.length === 3 && told.things[0] === place && told.things[2] === round,
          );
        if (holder && touched && both.includes(holder) && isKind(point, "point") && !isTold(point, touched))
          this.conditions.push(touchingThrough(point, holder, touched));
      }
  }
}
