/** What is known of a story while it is read: its things, what has been told of them, and how their points are found. */
import { said as sizeSaid, unitIn } from "./formulas";
import type { Item } from "./phrases";
import { areSame, type Ref, real, Scene, type Spot, type Thing } from "./scene";
import type { Space } from "./space";

export type Ends = readonly [Spot, Spot];
interface Leg {
  readonly from: Spot;
  readonly to: Spot;
  readonly thing?: Thing;
  readonly heading?: number;
  readonly isSized: boolean;
}

export const turnOf = (degrees: number): string => `${sizeSaid(degrees)}°`;
/** Their lower ends stand on the ground. */
export const SLOPES = /^(?:thang|ván|dốc|cầu trượt|băng chuyền|mái dốc)$/;
export const STANDS = /^(?:post|wall|air|person|mover)$/;

export class Relations {
  readonly scene: Scene;
  /** Where feet need not stand in one line */
  space?: Space;
  /** Each is said when all names are known. */
  readonly facts: (() => string)[] = [];
  readonly goals: (() => string)[] = [];
  readonly lows: Spot[] = [];
  readonly highs: Spot[] = [];
  readonly legs: Leg[] = [];
  readonly unit;
  /** From where everybody sets out */
  start?: Spot;
  walker?: Thing;
  apart?: number;
  readonly times: number[] = [];
  duration?: number;
  /** As it was typed */
  sentence = "";
  hasThings = false;
  isAsked = false;

  constructor(
    readonly text: string,
    /** In how many equal parts something round is cut */
    readonly parts: number,
  ) {
    this.scene = new Scene(text);
    this.unit = unitIn(text);
  }

  tells(fact: () => string): void {
    this.facts.push(fact);
  }
  /** "MA + MB nhỏ nhất", with M on a line from which A and B have known ways: as light goes */
  least(told: string): string | undefined {
    const [, one, other] = /^([A-Z]{2}) \+ ([A-Z]{2}) nhỏ nhất$/.exec(told) ?? [];
    const at = [...(one ?? "")].find((name) => other?.includes(name));
    if (!one || !other || !at) return undefined;
    const ends = [one, other].map((pair) => pair.replace(at, ""));
    const feet = ends.map((end) => this.feet.find(([high]) => real(high).name === end)?.[1]);
    if (!feet[0] || !feet[1]) return undefined;
    const [near, far] = feet.map((foot) => this.name(foot!));
    return `${at} thuộc đoạn ${near}${far}. góc ${ends[0]}${at}${near} = góc ${ends[1]}${at}${far}`;
  }
  readonly feet: Ends[] = [];
  lose(why: string, isSo = true): void {
    if (isSo) this.scene.lose(why);
  }
  /** Of whom nobody has said more than that it is there */
  isIdle = ({ sign, refs }: Item): boolean =>
    sign === "ref" &&
    refs.every(
      ({ thing, spot, pair }) =>
        !pair &&
        !real(spot ?? thing!.top).name &&
        !real(thing?.foot ?? spot!).name &&
        !thing?.pair &&
        !thing?.isTall &&
        !thing?.isPlaced &&
        !thing?.lone &&
        thing?.on.length === 0,
    );

  // -------------------------------------------------------------------------------------------------------------
  // Points and lines of things

  name = (spot: Spot): string => this.scene.nameOf(spot);
  /** "AB", "ABC" */
  names = (spots: readonly Spot[]): string => spots.map(this.name).join("");
  /** What stands upright with its top there */
  columnOf = (spot: Spot): Thing | undefined => this.tall.find(({ top }) => areSame(top, spot));
  /** Of what has no name, nothing can be told to readers of geometry. */
  knownName = (ref: Ref): string => {
    const spots = ref.spot ? [ref.spot] : (ref.pair ?? this.endsOf(ref));
    const own =
      ref.thing && !ref.spot && !/^(?:way|light|shadow|bank)$/.test(ref.thing.kind) && !ref.thing.pair
        ? [this.place(ref)]
        : spots;
    this.lose(
      "it speaks of what has no name",
      own.some((spot) => !real(spot).name),
    );
    return `${ref.line ? `${ref.line} ` : ""}${this.names(own)}`;
  };

  endsOf({ pair, thing }: Ref): Ends {
    if (pair) return pair;
    const [one, two] = thing!.on;
    return thing!.pair ?? (one && two && !real(thing!.top).name ? [one, two] : [thing!.foot, thing!.top]);
  }
  /** Where it stands */
  place = ({ spot, pair, thing }: Ref): Spot => {
    if (spot) return spot;
    if (pair) {
      this.lose("a line is no place");
      return pair[0];
    }
    const { kind, lone, top, foot } = thing!;
    if (lone && !real(foot).name && !areSame(lone, top)) this.scene.merge(foot, lone);
    return kind === "air" ? thing!.top : foot;
  };
  /** What of it is seen */
  sight({ spot, pair, thing }: Ref): Spot {
    // "hai cổng A và B trên mặt đất"
    if (thing && !spot && !thing.pair && !thing.isTall && thing.lone && areSame(thing.lone, thing.foot))
      return thing.foot;
    const isTop = thing && (!spot || areSame(spot, thing.top));
    if (isTop && /^(?:post|wall)$/.test(thing.kind)) thing.isTall = true;
    if (spot) return spot;
    if (pair) return this.place({ pair });
    return thing!.top;
  }
  /** Its top, and what stands right below it on the ground */
  rise({ spot, pair, thing }: Ref): Ends {
    if (pair) {
      const isIts = ({ pair: own, top, foot }: Thing) =>
        pair.every((end) => own?.includes(end) ?? (areSame(end, top) || areSame(end, foot)));
      // "phần thân còn lại BC" of a tree that has no name yet
      const isBroken = ({ tip, pair: own, top, foot }: Thing) =>
        !!tip && !own && !real(top).name && !real(foot).name;
      const known = this.scene.things.find(isIts) ?? this.scene.things.find(isBroken);
      if (known && /^(?:way|light)$/.test(known.kind)) return this.rise({ spot: known.top });
      const post = known ?? this.scene.add("post", "");
      post.pair ??= pair;
      post.isTall = true;
      return [post.top, post.foot];
    }
    if (spot) {
      if (
        thing?.kind === "post" &&
        thing.pair?.some((end) => areSame(end, spot)) &&
        !areSame(thing.foot, spot)
      ) {
        this.scene.merge(thing.top, spot);
        this.scene.settle();
        thing.isTall = true;
        return [thing.top, thing.foot];
      }
      const known = this.scene.things.find(
        (one) => STANDS.test(one.kind) && !one.isLeaning && one.top !== one.foot && areSame(one.top, spot),
      );
      const column = known ?? this.scene.add("post", "");
      if (!known) this.scene.merge(column.top, spot);
      column.isTall = true;
      return [column.top, column.foot];
    }
    // "xà ngang tại R ở độ cao 2,44 m"
    if (thing!.kind === "way")
      return this.rise({ spot: thing!.pair ? thing!.top : (thing!.lone ?? thing!.top) });
    // "một chiếc xe cao 1,8 m"
    if (thing!.kind === "mover" && thing!.top === thing!.foot) thing!.top = {};
    // "Đèn đường S cách mặt đất 6 m": it is the lamp that is called S.
    if (thing!.head === "đèn" && thing!.lone) this.scene.merge(thing!.top, thing!.lone);
    thing!.isTall = true;
    return [thing!.top, thing!.foot];
  }

  measure([one, two]: Ends, item: Item | undefined, i = 0): void {
    const size = item?.sign === "length" ? item.values[Math.min(i, item.values.length - 1)] : undefined;
    const line = () => {
      this.lose("a length within one point", areSame(one, two));
      return this.name(one) + this.name(two);
    };
    if (size !== undefined) this.facts.push(() => `Nối ${line()}. ${line()} = ${this.sizeOf(size)}`);
    else if (this.isAsked)
      this.goals.push(() => (real(one).name && real(two).name && !areSame(one, two) ? `Tính ${line()}` : ""));
  }
  sizeOf = (metres: number): string => `${sizeSaid(metres * this.unit.perMetre)} ${this.unit.name}`;

  slope(ends: Ends, degrees: number | undefined, isSure = false): void {
    if (degrees === undefined) return;
    for (const end of ends) this.sloping.add(end);
    this.facts.push(() => {
      const isLow = (spot: Spot) => this.isLow(spot);
      const isUp = (spot: Spot) => !!this.columnOf(spot);
      const isTurned = (isLow(ends[1]) && !isLow(ends[0])) || (isUp(ends[0]) && !isUp(ends[1]));
      const [low, high] = !isSure && isTurned ? [ends[1], ends[0]] : ends;
      if (isUp(high) && !isUp(low)) this.lows.push(low);
      const line = this.name(ends[0]) + this.name(ends[1]);
      return `Nối ${line}. ${line} tạo với mặt đất góc ${turnOf(degrees)}. ${this.name(high)} nằm phía trên ${this.name(low)}`;
    });
  }
  /** Ends of what leads up */
  readonly sloping = new Set<Spot>();
  /** What somebody has told the height of */
  lastHigh?: Spot;
  /** "so với phương nằm ngang CE", and who has such a line already */
  readonly levelEnds = new Map<Spot, Spot | undefined>();
  readonly levelled: Spot[] = [];
  readonly glances: Ends[] = [];
  slopeWith(line: Ref, level: Item | undefined, degrees: number | undefined): void {
    const ground = level?.refs[0]?.pair;
    if (ground && level?.sign === "level") this.facts.push(() => `${this.names(ground)} nằm ngang`);
    const ends = this.endsOf(line);
    const corner = ground && ends.find((end) => ground.some((other) => areSame(end, other)));
    if (!corner || degrees === undefined) {
      if (ends.every((end) => !real(end).name) && line.thing?.kind === "way" && this.flight)
        this.flight.push(ends);
      this.slope(ends, degrees);
      this.glances.push(ends);
      return;
    }
    const [one, other] = [ends, ground].map((pair) => pair.find((end) => !areSame(end, corner))!);
    this.facts.push(
      () => `góc ${this.name(one!)}${this.name(corner)}${this.name(other!)} = ${turnOf(degrees)}`,
    );
  }
  /** "đường bay tạo với mặt đất góc 25°": ways that nobody has named */
  readonly flight: Ends[] = [];

  identify(known: Item, names: Item): boolean {
    if (known.refs.length !== names.refs.length) return false;
    const pairs = known.refs.map((ref, i) => [ref, names.refs[i]!] as const);
    const fits = pairs.every(([{ spot, thing }, name]) =>
      spot
        ? !!name.spot && (!real(spot).name || areSame(spot, name.spot))
        : !!thing && (!!name.spot || thing.top !== thing.foot),
    );
    if (!fits) return false;
    for (const [{ spot, thing }, name] of pairs) {
      if (spot) this.scene.merge(spot, name.spot!);
      else this.scene.call(thing!, name.pair ?? [name.spot!]);
    }
    this.scene.settle();
    return true;
  }
  /** "chiều cao AH của cây" */
  identifyEnds([top, foot]: Ends, { pair }: Ref): void {
    const post = this.scene.things.find((one) => one.top === top && one.foot === foot);
    if (post && top !== foot && !post.pair && !real(top).name && !real(foot).name) {
      this.scene.call(post, pair!);
      return;
    }
    const [one, two] = pair!;
    const isTurned = areSame(top, two) || areSame(foot, one);
    this.scene.merge(top, isTurned ? two : one);
    this.scene.merge(foot, isTurned ? one : two);
  }
  /** "cách cột một khoảng QN": both ends are known, or one of them is. */
  nameGap(ends: Ends, names: Ref): void {
    if (ends.every((end) => real(end).name)) return;
    this.identifyEnds(ends, names);
  }

  /** Lines that somebody has drawn */
  readonly joined: Ref[] = [];
  /** Nobody knows yet where it leads. */
  isOpen = ({ pair, lone, top, foot }: Thing): boolean =>
    !pair && !lone && !real(top).name && !real(foot).name;

  readonly leaning = new Set<Thing>();
  lean(way: Ref, wall: Thing): void {
    const thing =
      way.thing ??
      this.scene.things.find((one) => one.pair && way.pair?.every((end) => one.pair!.includes(end)));
    if (!thing) return;
    this.leaning.add(thing);
    this.lows.push(thing.foot);
    const [, foot] = this.rise({ spot: thing.top });
    this.scene.merge(foot, wall.foot);
  }

  // -------------------------------------------------------------------------------------------------------------
  // Both banks of a river

  readonly across: Ends[] = [];
  readonly far: Spot[] = [];
  width?: Item;
  /** Who is so far from a shore, and the nearest point there */
  readonly offshore: Ends[] = [];
  shore?: Spot;
  /** Where somebody lands who has only set out to the other bank */
  landing?: Spot;
  crosser?: Thing;
  /** Lines that make an angle with the bank */
  readonly shores: { readonly ends: Ends; readonly degrees: number }[] = [];

  // -------------------------------------------------------------------------------------------------------------

  isEven = false;
  readonly onRounds: Spot[] = [];
  onRound(spot: Spot, round: Thing): void {
    this.onRounds.push(spot);
    this.facts.push(() => `${this.name(spot)} thuộc đường tròn (${this.name(round.top)})`);
  }
  readonly drawn: Thing[] = [];
  readonly onSides: { readonly spot: Spot; readonly ends: Ends }[] = [];
  viewer?: Item;
  nearest?: { readonly from: Spot; readonly to: Spot };
  /** A circle that touches all sides */
  inscribed?: Thing;
  readonly folds: Ends[] = [];
  readonly creases: Spot[] = [];
  aim?: Spot;
  readonly bearings: { readonly at: Spot; readonly goal: Spot; readonly degrees: number }[] = [];
  /** How high broken trees were */
  readonly wholes: { readonly thing: Thing; readonly size?: number }[] = [];
  /** What leads down to the ground */
  readonly reaches: Ends[] = [];
  readonly sides: { readonly spots: readonly Spot[]; readonly side: string; readonly at: Spot }[] = [];
  readonly asides: { readonly spots: readonly Spot[]; readonly side: string }[] = [];
  /** The lower ends of what somebody sees */
  readonly eyes: Spot[] = [];
  sightOf = (ref: Ref): Spot =>
    ref.thing?.kind === "post" && !ref.spot && ref.thing.pair ? this.sight(ref) : this.place(ref);

  // -------------------------------------------------------------------------------------------------------------
  // What nobody says

  get tall(): readonly Thing[] {
    for (const thing of this.scene.things)
      if (
        /^(?:post|wall)$/.test(thing.kind) &&
        !thing.isLeaning &&
        (thing.pair || (real(thing.top).name && real(thing.foot).name))
      )
        thing.isTall = true;
    return this.scene.things.filter(
      ({ kind, isTall, top, foot }) => STANDS.test(kind) && isTall && !areSame(top, foot),
    );
  }
  isLow = (spot: Spot): boolean => {
    const { tall } = this;
    if (tall.some(({ top }) => areSame(top, spot))) return false;
    if ([...this.scene.rides, ...this.climbed].some((one) => areSame(one, spot))) return false;
    if (this.scene.soles.some((one) => areSame(one, spot))) return true;
    const isStanding = this.scene.things.some(
      ({ kind, foot }) => /^(?:person|mover|spot|post|wall)$/.test(kind) && areSame(foot, spot),
    );
    return isStanding || this.lows.some((one) => areSame(one, spot));
  };

  /** "Xe ở điểm M với BM = 4 m", and a slope AB: that is on the slope. */
  readonly climbed: Spot[] = [];
}
