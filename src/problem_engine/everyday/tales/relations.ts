/** How the things of a story can stand to one another, and what each of that says in geometry. */
import { said as sizeSaid, unitIn } from "./formulas";
import type { Item } from "./phrases";
import { areSame, isLine, isPoint, type Ref, real, Scene, type Spot, type Thing } from "./scene";
import { type Frame, frame } from "./scheme";

type Ends = readonly [Spot, Spot];
/** What is told of a way before anybody has got there */
interface Way {
  length?: Item;
  heading?: number;
  square?: Ref;
  toward?: Ref;
  /** How far it turns off the one before */
  turn?: number;
  isAlong?: boolean;
  isOnward?: boolean;
}
interface Leg {
  readonly from: Spot;
  readonly to: Spot;
  readonly thing?: Thing;
  readonly heading?: number;
  readonly isSized: boolean;
}

const turnOf = (degrees: number): string => `${sizeSaid(degrees)}°`;
const EVEN = new Map([
  [3, "tam giác đều"],
  [4, "hình vuông"],
  [5, "ngũ giác đều"],
  [6, "lục giác đều"],
]);
const ASKS_HEIGHT =
  /(?<!\p{L})cao (?:thêm |được |lên )*(?:bao nhiêu|mấy)(?!\p{L})|[Tt]ính (?:chiều|độ) cao(?!\p{L})/u;
/** Their lower ends stand on the ground. */
const SLOPES = /^(?:thang|ván|dốc|cầu trượt|băng chuyền|mái dốc)$/;
const STANDS = /^(?:post|wall|air|person|mover)$/;
const sideOf = (item: Item | undefined): string => (item!.sign === "sameside" ? "cùng" : "khác");
const howOf = (item: Item | undefined): string => (item!.sign === "square" ? "vuông góc" : "song song");

export class Relations {
  readonly scene: Scene;
  /** Each is said when all names are known. */
  private readonly facts: (() => string)[] = [];
  private readonly goals: (() => string)[] = [];
  private readonly lows: Spot[] = [];
  private readonly highs: Spot[] = [];
  private readonly legs: Leg[] = [];
  private readonly unit;
  /** From where everybody sets out */
  private start?: Spot;
  private walker?: Thing;
  private apart?: number;
  private readonly times: number[] = [];
  private duration?: number;
  /** As it was typed */
  sentence = "";
  hasThings = false;
  isAsked = false;

  constructor(
    private readonly text: string,
    /** In how many equal parts something round is cut */
    private readonly parts: number,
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
  private readonly feet: Ends[] = [];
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

  tell(): readonly string[] | undefined {
    if (!this.hasThings) return undefined;
    this.link();
    this.drift();
    this.linkBanks();
    this.tellLegs();
    const isHigh = (spot: Spot) =>
      this.highs.some((one) => areSame(one, spot))
        ? true
        : this.lows.some((one) => areSame(one, spot))
          ? false
          : (["top", "foot"] as const)
              .filter((end) =>
                this.scene.things.some(
                  (one) => STANDS.test(one.kind) && one.top !== one.foot && areSame(one[end], spot),
                ),
              )
              .map((end) => end === "top")[0];
    this.scene.settle(isHigh, true);
    // Who stands on top of a tower has the tower under him.
    for (const one of this.tall)
      for (const other of this.tall)
        if (areSame(one.top, other.top) && !(real(one.foot).name && real(other.foot).name))
          this.scene.merge(one.foot, other.foot);
    for (const { kind, pair } of this.scene.things)
      if (pair && kind === "way") this.facts.push(() => `Nối ${this.names(pair)}`);
    const facts = this.facts.map((fact) => fact()).filter(Boolean);
    const isAmid = facts.some(
      (fact) =>
        /thuộc đoạn|nằm giữa/u.test(fact) &&
        this.tall.some(({ foot }) => fact.startsWith(`${this.name(foot)} `)),
    );
    const told = [
      ...this.tellRounds(),
      ...this.tellGround(facts),
      ...facts,
      ...this.tellEyeLevels(),
      ...(isAmid ? [] : this.tellSides(facts)),
    ];
    const goals = this.goals.map((goal) => goal()).filter(Boolean);
    // Of two that throw shadows nobody needs to know how far apart they stand.
    const shaded = this.scene.things.flatMap(({ owner }) => owner ?? []);
    if (goals.length === 0 && shaded.length > 1)
      goals.push(...shaded.map(({ top, foot }) => `Tính ${this.name(top)}${this.name(foot)}`));
    // Corners on the ground beside something upright: that is no plane.
    const isFlat = told.some(
      (fact) =>
        /^Cho (?:tam|tứ) giác/u.test(fact) &&
        (/(?:[A-Z]['′]?\d?){3,4}/u.exec(fact)?.[0].match(/[A-Z]['′]?\d?/gu) ?? []).every(
          (name) =>
            [...this.eyes, ...this.lows].some((one) => areSame(one, this.scene.spotOf(name))) ||
            this.isLow(this.scene.spotOf(name)),
        ),
    );
    this.lose("corners on the ground beside something upright", isFlat && this.tall.length > 0);
    // Each point has its place.
    const said = new Set(told.join(" ").match(/[A-Z]['′]?\d?/g));
    for (const { name } of this.scene.named)
      this.lose(`nobody knows where ${name} is`, !!name && !said.has(name));
    return this.scene.isLost || told.length === 0
      ? undefined
      : [...told, ...(goals.length > 0 ? goals : ["Tính khoảng cách"])];
  }

  // -------------------------------------------------------------------------------------------------------------
  // Points and lines of things

  private name = (spot: Spot): string => this.scene.nameOf(spot);
  /** "AB", "ABC" */
  private names = (spots: readonly Spot[]): string => spots.map(this.name).join("");
  /** What stands upright with its top there */
  private columnOf = (spot: Spot): Thing | undefined => this.tall.find(({ top }) => areSame(top, spot));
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

  private endsOf({ pair, thing }: Ref): Ends {
    if (pair) return pair;
    const [one, two] = thing!.on;
    return thing!.pair ?? (one && two && !real(thing!.top).name ? [one, two] : [thing!.foot, thing!.top]);
  }
  /** Where it stands */
  private place = ({ spot, pair, thing }: Ref): Spot => {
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
  private sight({ spot, pair, thing }: Ref): Spot {
    const isTop = thing && (!spot || areSame(spot, thing.top));
    if (isTop && /^(?:post|wall)$/.test(thing.kind)) thing.isTall = true;
    if (spot) return spot;
    if (pair) return this.place({ pair });
    return thing!.top;
  }
  /** Its top, and what stands right below it on the ground */
  private rise({ spot, pair, thing }: Ref): Ends {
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
    if (thing!.kind === "way") return this.rise({ spot: thing!.top });
    // "một chiếc xe cao 1,8 m"
    if (thing!.kind === "mover" && thing!.top === thing!.foot) thing!.top = {};
    // "Đèn đường S cách mặt đất 6 m": it is the lamp that is called S.
    if (thing!.head === "đèn" && thing!.lone) this.scene.merge(thing!.top, thing!.lone);
    thing!.isTall = true;
    return [thing!.top, thing!.foot];
  }

  private measure([one, two]: Ends, item: Item | undefined, i = 0): void {
    const size = item?.sign === "length" ? item.values[Math.min(i, item.values.length - 1)] : undefined;
    const line = () => {
      this.lose("a length within one point", areSame(one, two));
      return this.name(one) + this.name(two);
    };
    if (size !== undefined) this.facts.push(() => `Nối ${line()}. ${line()} = ${this.sizeOf(size)}`);
    else if (this.isAsked)
      this.goals.push(() => (real(one).name && real(two).name && !areSame(one, two) ? `Tính ${line()}` : ""));
  }
  private sizeOf = (metres: number): string => `${sizeSaid(metres * this.unit.perMetre)} ${this.unit.name}`;

  private slope(ends: Ends, degrees: number | undefined, isSure = false): void {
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
  private readonly sloping = new Set<Spot>();
  /** What somebody has told the height of */
  private lastHigh?: Spot;
  /** "so với phương nằm ngang CE", and who has such a line already */
  private readonly levelEnds = new Map<Spot, Spot | undefined>();
  private readonly levelled: Spot[] = [];
  private readonly glances: Ends[] = [];
  /** From eyes above the ground a level line leads to what they look up to: there the angle is seen. */
  private tellEyeLevels(): readonly string[] {
    /** An aerial on a house stands on its column. */
    const lowest = (post: Thing): Thing => {
      const under = this.columnOf(post.foot);
      return under && under !== post ? lowest(under) : post;
    };
    const levels = new Map<Spot, Set<Thing>>();
    for (const [low, high] of this.glances) {
      const [own, other] = [low, high].map(this.columnOf);
      if (own && other) levels.set(real(low), (levels.get(real(low)) ?? new Set()).add(lowest(other)));
    }
    for (const eye of this.levelled) levels.delete(real(eye));
    return [...levels].flatMap(([eye, posts]) =>
      [...posts].map(({ top, foot }) => {
        const at = this.name(this.levelEnds.get(eye) ?? {});
        return `${at} thuộc đoạn ${this.name(top)}${this.name(foot)}. Nối ${this.name(eye)}${at}. ${this.name(eye)}${at} nằm ngang`;
      }),
    );
  }
  private slopeWith(line: Ref, level: Item | undefined, degrees: number | undefined): void {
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
  private readonly flight: Ends[] = [];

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
  private identifyEnds([top, foot]: Ends, { pair }: Ref): void {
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
  private nameGap(ends: Ends, names: Ref): void {
    if (ends.every((end) => real(end).name)) return;
    this.identifyEnds(ends, names);
  }

  /** Lines that somebody has drawn */
  private readonly joined: Ref[] = [];
  /** Nobody knows yet where it leads. */
  private isOpen = ({ pair, lone, top, foot }: Thing): boolean =>
    !pair && !lone && !real(top).name && !real(foot).name;

  private readonly leaning = new Set<Thing>();
  private lean(way: Ref, wall: Thing): void {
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

  private readonly across: Ends[] = [];
  private readonly far: Spot[] = [];
  private width?: Item;
  /** Who is so far from a shore, and the nearest point there */
  private readonly offshore: Ends[] = [];
  private shore?: Spot;
  /** Where somebody lands who has only set out to the other bank */
  private landing?: Spot;
  private crosser?: Thing;
  /** Lines that make an angle with the bank */
  private readonly shores: { readonly ends: Ends; readonly degrees: number }[] = [];
  /** Whom the water carries away lands on the other bank, too. */
  private drift(): void {
    if (this.far.length === 0 || !/nước[^.;]{0,20}(?:chảy|đẩy|cuốn|trôi)/u.test(this.text)) return;
    for (const { from, to } of this.legs) if (this.start && areSame(from, this.start)) this.far.push(to);
  }
  private linkBanks(): void {
    const bank = this.scene.things.find(({ kind }) => kind === "bank");
    // "Đường đi của thuyền tạo với bờ sông góc 70°": that is how it crosses.
    const [course] = this.shores;
    if (course && this.crosser && this.landing && course.ends.every((end) => !real(end).name)) {
      this.start ??= {};
      this.scene.merge(course.ends[0], this.start);
      this.scene.merge(course.ends[1], this.landing);
      this.legs.push({ from: this.start, to: this.landing, thing: this.crosser, isSized: false });
    }
    if (this.far.length > 0 && this.start) bank?.on.push(this.start);
    for (const [out, foot] of this.offshore) {
      const other = bank?.on.find((one) => !areSame(one, foot));
      this.lose("a shore on which nobody stands", !other);
      if (other) this.facts.push(() => `góc ${this.names([out, foot, other])} = 90°`);
      if (other) this.facts.push(() => `Nối ${this.name(other)}${this.name(foot)}`);
    }
    // How wide a river is, is seen beside whatever crosses it askew.
    const [from] = bank?.on ?? [];
    const isWide = this.width ?? (this.shores.length > 0 && /(?:chiều|bề) rộng/u.test(this.text));
    if (isWide && this.across.length === 0 && from && this.far.length > 0) this.across.push([from, {}]);
    const [way] = this.across;
    this.lose("a river is wide, and nobody crosses it", !!this.width && !way);
    const isFar = (spot: Spot) => this.far.some((one) => areSame(one, spot));
    const isNear = (spot: Spot) => !!bank?.on.some((one) => areSame(one, spot)) && !isFar(spot);
    const [near, far] = way && (isFar(way[0]) || isNear(way[1])) ? [way[1], way[0]] : (way ?? []);
    const sides = [
      [...(near ? [near] : []), ...(bank?.on.filter(isNear) ?? [])],
      [...(far ? [far] : []), ...this.far],
    ];
    for (const { ends, degrees } of this.shores) {
      const [corner, along] =
        sides
          .flatMap((side) =>
            ends.flatMap((end) => {
              const next = side.find((one) => !areSame(one, end) && !ends.some((own) => areSame(own, one)));
              return next && side.some((one) => areSame(one, end)) ? [[end, next] as const] : [];
            }),
          )
          .at(0) ?? [];
      const other = ends.find((end) => end !== corner);
      this.lose("an angle with a bank that nobody has walked along", !corner || !along);
      if (corner && along && other)
        this.facts.push(() => `góc ${this.names([other, corner, along])} = ${turnOf(degrees)}`);
    }
    if (!way || !near || !far) return;
    if (this.width) this.measure(way, this.width);
    const square = (corner: Spot, other: Spot, end: Spot) => {
      if (!areSame(corner, end) && !areSame(other, end))
        this.facts.push(() => `góc ${this.names([other, corner, end])} = 90°`);
    };
    for (const spot of this.far) square(far, near, spot);
    for (const spot of bank?.on ?? []) square(isFar(spot) ? far : near, isFar(spot) ? near : far, spot);
  }

  // -------------------------------------------------------------------------------------------------------------
  // Who goes where

  /** "Từ B đi dọc theo bờ 30 m đến C, rẽ sang hướng bắc …": each way from where somebody is to the next place */
  walk(items: readonly Item[]): readonly Item[] {
    const left: Item[] = [];
    const isPlace = (item?: Item) => item?.refs.length === 1 && isPoint(item.refs[0]!);
    let way: Way | undefined;
    let who: Item | undefined;
    const set = (own: typeof way) => {
      way = { ...way, ...own };
    };
    for (let i = 0; i < items.length; i += 1) {
      const [item, next, after] = [items[i]!, items[i + 1], items[i + 2]];
      const kind = item.refs[0]?.spot ? "" : (item.refs[0]?.thing?.kind ?? "");
      if (/^(?:person|mover|air|rider)$/.test(kind)) {
        who = item;
        left.push(item);
        // "Từ cảng A, hai tàu rời bến"
        if (items.slice(i + 1, i + 4).some(({ sign }) => /^(?:go|leave)$/.test(sign))) {
          const from = left.findLastIndex(({ sign }) => sign === "from");
          const place = left[from + 1];
          if (
            from >= 0 &&
            isPlace(place) &&
            left
              .slice(from + 2, -1)
              .every(
                ({ sign, refs }) => sign !== "see" && (refs.length === 0 || refs.every((own) => isLine(own))),
              )
          )
            this.setOut(who, place!);
        }
        continue;
      }
      // "Long đứng tại A, rồi đi …"
      if (
        !way &&
        who &&
        who === left.at(-1) &&
        item.sign === "at" &&
        next?.refs.length === 1 &&
        next.refs[0]!.spot?.name &&
        !this.isUnderWay(who)
      ) {
        this.scene.move(who.refs[0]!.thing!, next.refs[0]!.spot);
        left.splice(-1, 1, next);
        i += 1;
        continue;
      }
      if (!way && who && item.sign === "speed") {
        for (const { thing } of who.refs) thing!.speed = item.values[0]!;
        if (left.at(-1)?.sign === "with") left.pop();
        continue;
      }
      // "chân thang chạy ra E" slides.
      const last = left.at(-1)?.refs[0];
      if (!way && item.sign === "go" && last?.spot && last.thing?.kind === "way") {
        left.push({ ...item, sign: "slide" });
        continue;
      }
      // "hàng rào đi từ T đến M" goes nowhere.
      const before = left.findLast(({ sign }) => !/^(?:long|length|flat)$/.test(sign));
      if (!way && !who && item.sign === "go" && before?.refs.length === 1 && isLine(before.refs[0]!))
        continue;
      const isLeft =
        item.sign === "leave" &&
        (isPlace(next) || (/^(?:from|at)$/.test(next?.sign ?? "") && isPlace(after)));
      if (isLeft) {
        this.setOut(who, isPlace(next) ? next! : after!);
        i += isPlace(next) ? 1 : 2;
        set({});
      } else if (/^(?:go|veer|leave)$/.test(item.sign)) {
        // "từ D đi vuông góc với bờ"
        if (!way && left.at(-2)?.sign === "from" && isPlace(left.at(-1))) this.setOut(who, left.at(-1)!);
        set({});
      } else if (item.sign === "heading" && (way || who || this.walker)) {
        set({ heading: item.values[0]! });
        for (const { thing } of who?.refs ?? []) thing!.heading = item.values[0]!;
      } else if (item.sign === "onward" && (way || who || this.walker)) set({ isOnward: true });
      else if (item.sign === "along") {
        set({ isAlong: true });
        if (isPlace(next) || next?.refs[0]?.thing?.kind === "bank") i += 1;
      } else if (
        // "Khi đến vị trí B thì máy bay cách mặt đất 3 km"
        !way &&
        item.sign === "to" &&
        /^(?:given|stop)?$/.test(left.at(-1)?.sign ?? "") &&
        next?.refs[0]?.spot?.name &&
        this.isUnderWay(who)
      ) {
        this.arrive(who, next, {});
        i += 1;
      } else if (!way) {
        left.push(item);
      } else if (item.sign === "speed")
        for (const { thing } of who?.refs ?? []) thing!.speed = item.values[0]!;
      else if (item.sign === "length" && next?.sign !== "with") set({ length: item });
      else if (
        item.sign === "make" &&
        (next?.sign === "turn" || after?.sign === "turn") &&
        next?.sign !== "level"
      ) {
        this.apart = (next?.sign === "turn" ? next : after)!.values[0]!;
        i += next?.sign === "turn" ? 1 : 2;
      } else if (item.sign === "square" && next?.sign === "with" && after && isLine(after.refs[0] ?? {})) {
        set({ square: after.refs[0]! });
        i += 2;
      } else if (
        /^(?:from|at)$/.test(item.sign) &&
        isPlace(next) &&
        way.length === undefined &&
        way.heading === undefined &&
        (item.sign === "from" || !this.isUnderWay(who))
      ) {
        this.setOut(who, next!);
        i += 1;
      } else if (
        who?.refs.length === 1 &&
        this.start &&
        item.refs.length === 1 &&
        this.endsOfWay(item.refs[0]!)
      ) {
        // "Xe thứ nhất đi theo đường OA"
        const end = this.endsOfWay(item.refs[0]!)!.find((one) => !areSame(one, this.start!))!;
        this.arrive(who, { ...item, refs: [{ spot: end }] }, way);
        way = undefined;
      } else if (/^(?:upright|flat|level)$/.test(item.sign)) {
        // "bay thẳng đứng lên 40 m, sau đó bay theo phương ngang"
        set({ heading: item.sign === "upright" ? 90 : 0 });
      } else if (
        item.sign === "to" &&
        next &&
        (/^(?:level|heading|length|stop)$/.test(next.sign) || next.refs[0]?.thing?.kind === "bank")
      ) {
        if (next.sign === "level" || next.sign === "ref") i += 1;
      } else if (item.sign === "turn" && way.length === undefined && items[i - 1]?.sign === "veer") {
        // "rồi đổi hướng 90°"
        set({ turn: item.values[0]! });
      } else if (item.sign === "toward") {
        if (isPlace(next)) {
          set({ toward: next!.refs[0]! });
          i += 1;
        }
      } else if (/^(?:to|at|touch)$/.test(item.sign) && isPlace(next)) {
        // "đi về phía chân tháp 50 m": nobody has got there.
        const isAhead = after?.sign === "length" && way.length === undefined;
        i += 1;
        if (isAhead) continue;
        // "đến nhà mình ở H"
        const isNamed = after?.sign === "at" && !!items[i + 2]?.refs[0]?.spot?.name;
        const goal = isNamed ? items[i + 2]! : next!;
        if (isNamed) i += 2;
        this.arrive(who, goal, way);
        left.push({ ...goal, refs: [{ spot: this.place(goal.refs[0]!) }] });
        way = undefined;
      } else if (way.length && isPlace(item) && item.refs[0]!.thing?.kind !== "wall") {
        // "được 30 m thì cắm cọc C"
        this.arrive(who, item, way);
        left.push(item);
        way = undefined;
      } else if (/^(?:stop|and|given|have|in|time|clock)$/.test(item.sign)) {
        if (item.sign === "time") this.duration = item.values[0]!;
        else if (item.sign === "clock") this.times.push(item.values[0]!);
        else left.push(item);
      } else {
        if (way.length) left.push(way.length);
        way = undefined;
        left.push(item);
      }
    }
    if (way?.length) left.push(way.length);
    return left;
  }
  private isUnderWay = (who?: Item): boolean =>
    !!who?.refs[0]?.thing?.isPlaced || (!who && !!this.walker?.isPlaced);
  private setOut(who: Item | undefined, from: Item): void {
    this.start = this.place(from.refs[0]!);
    const all = who?.refs.flatMap(({ thing }) => thing ?? []) ?? [
      (this.walker ??= this.scene.add("person", "người")),
    ];
    for (const thing of all) this.scene.move(thing, this.start);
    if (all.length === 1) this.walker = all[0]!;
  }

  /** Of a road that begins where they set out */
  private endsOfWay({ pair, thing }: Ref): Ends | undefined {
    const ends = pair ?? (thing?.kind === "way" ? thing.pair : undefined);
    return this.start && ends?.some((end) => areSame(end, this.start!)) ? ends : undefined;
  }
  private headingOf = (thing: Thing, heading?: number): number | undefined => heading ?? thing.heading;
  private arrive(who: Item | undefined, to: Item, way: Way): void {
    const thing = who?.refs[0]?.thing ?? this.walker ?? this.scene.add("person", "người");
    const from = thing.isPlaced ? this.place({ thing }) : this.start;
    const goal = this.place(to.refs[0]!);
    this.walker = thing;
    if (from && !areSame(from, goal)) {
      const before = this.legs.findLast((leg) => areSame(leg.to, from));
      this.legs.push({
        from,
        to: goal,
        thing,
        isSized: !!way.length,
        ...(this.headingOf(thing, way.heading) !== undefined && {
          heading: this.headingOf(thing, way.heading)!,
        }),
      });
      const line = () => this.name(from) + this.name(goal);
      if (way.length) this.measure([from, goal], way.length);
      else if (/thẳng/u.test(this.sentence)) this.facts.push(() => `Nối ${line()}`);
      if (way.turn !== undefined && before)
        this.facts.push(() => `góc ${this.names([before.from, from, goal])} = ${turnOf(180 - way.turn!)}`);
      const { toward } = way;
      if (toward)
        this.facts.push(
          () =>
            `${this.name(goal)} nằm giữa ${this.name(from)} và ${this.name(toward.thing?.foot ?? this.place(toward))}`,
        );
      if (way.square) this.facts.push(() => `${line()} vuông góc với ${this.knownName(way.square!)}`);
      else if (way.isOnward && before && way.heading === undefined && way.turn === undefined)
        this.facts.push(() => `${this.name(from)} nằm giữa ${this.name(before.from)} và ${this.name(goal)}`);
      if (way.isAlong)
        (this.scene.things.find(({ kind }) => kind === "bank") ?? this.scene.add("bank", "bờ")).on.push(
          from,
          goal,
        );
    }
    this.scene.move(thing, goal);
  }

  /** Ways that meet, and how long they are for somebody who has so much time */
  private tellLegs(): void {
    const minutes =
      this.duration ??
      (this.times.length > 1 ? Math.max(...this.times) - Math.min(...this.times) : undefined);
    for (const { from, to, thing, isSized } of this.legs) {
      if (!isSized && thing?.speed !== undefined && minutes !== undefined)
        this.facts.push(
          () =>
            `Nối ${this.name(from)}${this.name(to)}. ${this.name(from)}${this.name(to)} = ${this.sizeOf(thing.speed! * minutes)}`,
        );
      if (thing?.kind === "air")
        for (const [foot, top] of this.flight) {
          this.scene.merge(foot, from);
          this.scene.merge(top, to);
        }
    }
    for (const [i, one] of this.legs.entries())
      for (const other of this.legs.slice(i + 1)) {
        const isFork = areSame(one.from, other.from);
        if (!isFork && !areSame(one.to, other.from)) continue;
        const hasWay = one.heading !== undefined && other.heading !== undefined;
        const turn = hasWay
          ? Math.abs(((one.heading! - other.heading! + (isFork ? 540 : 360)) % 360) - 180)
          : isFork
            ? this.apart
            : undefined;
        if (turn === undefined) continue;
        const [a, b, c] = isFork ? [one.to, one.from, other.to] : [one.from, one.to, other.to];
        this.facts.push(() => `góc ${this.names([a, b, c])} = ${turnOf(turn)}`);
      }
  }

  // -------------------------------------------------------------------------------------------------------------

  readonly frames: readonly Frame[] = this.listFrames();
  private listFrames(): readonly Frame[] {
    const ref = (item: Item | undefined) => item!.refs[0]!;
    const thingOf = (item: Item | undefined) => item?.refs[0]?.thing;
    const low = (item: Item | undefined) => {
      this.lows.push(...item!.refs.map(this.place));
    };
    const each = (item: Item | undefined, read: (ref: Ref, i: number) => void) => {
      for (const [i, own] of item!.refs.entries()) read(own, i);
    };
    const tellHeight: Frame["read"] = ({ x, n, l }) => {
      each(x, (own, i) => {
        // What is asked is seen, too; whoever stands somewhere has a height without a line of its own.
        if (l?.sign !== "length" && !n) {
          if (own.thing && own.spot && own.thing.kind === "way") this.measure(this.rise(own), l);
          if (own.thing && !own.spot)
            this.measure(
              /^(?:way|air|post)$/.test(own.thing.kind) ? this.rise(own) : [own.thing.top, own.thing.foot],
              l,
            );
          return;
        }
        const now =
          n &&
          own.thing?.kind === "air" &&
          !own.spot &&
          real(own.thing.top).name &&
          !ref(n).pair!.some((end) => areSame(end, own.thing!.top));
        if (now) this.arrive({ ...x!, refs: [own] }, { ...n, refs: [{ spot: ref(n).pair![0] }] }, {});
        const ends = this.rise(own);
        if (n) this.identifyEnds(ends, ref(n));
        this.lastHigh = ends[0];
        if (own.thing?.tip && !own.spot)
          this.wholes.push({ thing: own.thing, ...(l?.sign === "length" && { size: l.values[0]! }) });
        else this.measure(ends, l, i);
      });
      return "x";
    };
    const tellLength: Frame["read"] = ({ x, l }) => {
      each(x, (own, i) => this.measure(this.endsOf(own), l, i));
      return "x";
    };
    const tellGap: Frame["read"] = ({ x, y, l }) => {
      this.facts.push(
        () =>
          `khoảng cách từ ${this.knownName({ spot: this.place(ref(x)) })} đến ${this.knownName(ref(y))} là ${this.sizeOf(l!.values[0]!)}`,
      );
      return "y";
    };
    return [
      // "thấy hai chiếc thuyền thẳng hàng với chân vách đá": they lie on one side of it.
      ...frame("two:x ~ row with point:y", ({ x, y }) => {
        const { spot, thing } = ref(y);
        if (thing?.kind !== "post" || !spot || !areSame(spot, thing.foot) || x!.refs.some((own) => own.spot))
          return undefined;
        this.sides.push({ spots: x!.refs.map(this.place), side: "cùng", at: spot });
        return "x";
      }),
      // "nằm trên đường thẳng nối hai làng A và B", "hai đầu A và B của một đoạn đường"
      ...frame("on:d way:w join two:x; two:x of way:w", ({ d, w, x }) => {
        const spots = x!.refs.map(this.place);
        if (!this.isOpen(thingOf(w)!) || !spots.every((spot) => real(spot).name)) return undefined;
        this.scene.call(thingOf(w)!, spots);
        return d ? "d w" : "x";
      }),
      // "hai cột dựng hai bên đường"
      ...frame("post:x ~ bothsides way:w; posts:x ~ bothsides way:w", ({ w }) =>
        this.isIdle(w!) ? "x" : undefined,
      ),
      // "treo ở giữa sợi dây AC"
      ...frame("point:x ~ join? between way:y", ({ x, y }) => {
        if (!thingOf(y)!.pair) return undefined;
        this.facts.push(() => `${this.knownName(ref(x))} là trung điểm của ${this.knownName(ref(y))}`);
        return "x";
      }),
      // "đến một cái cọc cách chân cột 7,5 m"
      ...frame("to|from:d point:x far point:y be? length:l", ({ x, y, l }) => {
        this.measure([this.place(ref(x)), this.place(ref(y))], l);
        return "d x";
      }),
      // "vuông góc với mặt cầu BD dài 120 m"
      ...frame("level:g long be? length:l", ({ g, l }) => {
        if (!g!.refs[0]?.pair) return undefined;
        this.measure(g!.refs[0].pair, l);
        return "g";
      }),
      // "N cách trường 3 km về phía tây"
      ...frame("point:x ~ far point:y be? length:l heading:h", ({ x, y, l, h }) => {
        const [to, from] = [this.place(ref(x)), this.place(ref(y))];
        this.measure([from, to], l);
        this.legs.push({ from, to, heading: h!.values[0]!, isSized: true });
        return "x";
      }),
      ...frame("distance from point:x ~ to line:y ~ be? length:l", tellGap),
      // "từ đỉnh cột AB cao 6 m đến đỉnh cột CD cao 4 m": each has its own height.
      ...frame("any:x high length:l", tellHeight),
      ...frame(
        "name:n be any? on? any? mover? near point:p geometry; near point:p geometry given? ~ be|at|to name:n; near point:p geometry ~ to point:n",
        ({ p, n }) => {
          this.nearest = { from: this.place(ref(p)), to: this.place(ref(n)) };
          return "n";
        },
      ),
      ...frame("near|on|at round:r ~ points:x", ({ x, r }) => {
        if (x!.refs.length < 3) return undefined;
        each(x, (own) => this.onRound(this.place(own), thingOf(r)!));
        return "x";
      }),
      ...frame("way:w ~ from point:x ~ to level ~ at? name?:y", ({ w, x, y }) => {
        const way = thingOf(w)!;
        this.lows.push(way.foot);
        this.scene.merge(way.top, this.sightOf(ref(x)));
        if (y) this.scene.merge(way.foot, ref(y).spot!);
        this.drawn.push(way);
        return "w";
      }),
      // "Từ ngọn A thả một sợi dây dọi xuống chạm đất tại H"
      ...frame("from point:x ~ person? ~ way:w ~ touch|to? ~ touch|to level ~ at? name:n", ({ x, w, n }) => {
        const [from, to] = [this.sightOf(ref(x)), ref(n).spot!];
        if (/dọi|thẳng đứng/u.test(this.sentence)) this.scene.merge(this.rise({ spot: from })[1], to);
        this.scene.merge(thingOf(w)!.top, from);
        this.scene.merge(thingOf(w)!.foot, to);
        this.lows.push(to);
        this.drawn.push(thingOf(w)!);
        return "w";
      }),
      // "Tia nắng đi qua đỉnh cột và đầu cọc, gặp mặt sân tại O"
      ...frame("light ~ in points:x and? points?:y ~ to|touch|meet level ~ at? name:n", ({ x, y, n }) => {
        const spots = [ref(n), ...x!.refs, ...(y?.refs ?? [])].map(this.sightOf);
        this.lows.push(spots[0]!);
        if (spots.length > 2) this.facts.push(() => `${spots.map(this.name).join(", ")} thẳng hàng`);
        return "n";
      }),
      ...frame("light:x ~ in point:c", ({ x, c }) => {
        if (!this.isOpen(thingOf(x)!)) return undefined;
        this.scene.merge(thingOf(x)!.top, this.sight(ref(c)));
        this.lows.push(thingOf(x)!.foot);
        return "x";
      }),
      ...frame("point:x ~ touch|lean to|on? wall:p at name:n", ({ x, p, n }) => {
        const { spot, thing } = ref(x);
        if (!spot || thing?.kind !== "way") return undefined;
        this.scene.merge(spot, ref(n).spot!);
        this.lean({ thing }, thingOf(p)!);
        return "n";
      }),
      ...frame("way:w ~ touch wall:p at name:n; way:w ~ touch|to level at name:n", ({ w, p, n }) => {
        const way = thingOf(w)!;
        this.scene.merge(p ? way.top : way.foot, ref(n).spot!);
        if (p) this.lean(ref(w), thingOf(p)!);
        else this.lows.push(way.foot);
        return "w";
      }),
      // "một cái hồ hình tròn tâm O"
      ...frame("round:r round:x", ({ r, x }) => (thingOf(r) === thingOf(x) ? "r" : undefined)),
      // "đứng sau cọc 0,8 m"
      ...frame("point:x ~ near point:y ~ length:l; near point:y ~ length:l", ({ x, y, l }) => {
        const who = x ? ref(x) : { thing: this.scene.things.findLast(({ kind }) => kind === "person") };
        if (!x && !who.thing) return undefined;
        this.measure([this.place(who), this.place(ref(y))], l);
        return x ? "x" : "";
      }),
      // "chạy từ A quanh hồ đến B"
      ...frame("person|mover:w near round:r ~ to name:n", ({ w, r, n }) => {
        if (!/quanh/u.test(this.sentence) || !this.start) return undefined;
        for (const spot of [this.start, ref(n).spot!]) this.onRound(spot, thingOf(r)!);
        this.scene.move(thingOf(w)!, ref(n).spot!);
        return "w";
      }),
      ...frame("near points|rounds|bank|way|wall", () => ""),
      ...frame("points:x ~ between two:y; points:x ~ between point:y and|with point:z", ({ x, y, z }) => {
        const ends = [...y!.refs, ...(z?.refs ?? [])].map(this.place);
        each(x, (own) =>
          this.facts.push(() => `${this.name(this.place(own))} nằm giữa ${ends.map(this.name).join(" và ")}`),
        );
        return "x";
      }),
      ...frame("any:x ~ between bank|round", () => "x"),
      ...frame("between things:w", ({ w }) =>
        w!.refs.every(({ thing }) => thing?.kind === "wall") ? "" : undefined,
      ),
      ...frame("point:x ~ lower|higher:s point:y ~ be? asked", ({ x, s, y }) => {
        const [high, low] = s!.sign === "higher" ? [x, y] : [y, x];
        // "tầng trên cao hơn tầng dưới": they are where the stairs end.
        const [stairs, more] = this.scene.things.filter(({ kind }) => kind === "way");
        if (
          stairs &&
          !more &&
          [high, low].every((item) => !real(this.place(ref(item))).name && thingOf(item)?.kind === "post")
        ) {
          this.rise({ thing: stairs });
          return "x";
        }
        this.rise(ref(high));
        this.lows.push(this.place(ref(low)));
        return "x";
      }),
      ...frame("point:x ~ lower|higher:s point:y ~ be? length:l", ({ x, s, y, l }) => {
        const [high, low] = (s!.sign === "higher" ? [x, y] : [y, x]).map((item) => ref(item));
        const [top, under] = [high!, low!].map(this.sightOf);
        const [above, column] = [top!, under!].map(this.columnOf);
        const hasSlid = this.scene.things.some(({ moved }) => moved?.top && areSame(moved.top, under!));
        // Both on one wall, or the lower one on the ground
        if (hasSlid) {
          this.measure([top!, under!], l);
          return "x";
        }
        if (column && above && areSame(above.foot, column.foot)) this.measure([top!, under!], l);
        else if (column) return undefined;
        else {
          this.lows.push(under!);
          this.measure(this.rise(high!), l);
        }
        return "x";
      }),
      ...frame("lines:x ~ lower|higher points", () => "x"),
      ...frame("points:x ~ equal points:y", ({ x, y }) => {
        if (y!.refs.length < 2) return undefined;
        each(x, (own) =>
          this.facts.push(() =>
            y!.refs.map((to) => this.name(this.place(own)) + this.name(this.place(to))).join(" = "),
          ),
        );
        return "x";
      }),
      ...frame("evenly", () => {
        this.isEven = true;
        return "";
      }),
      ...frame("way:x of thing; pair:x ~ join to|on post|wall|point", () => "x"),
      ...frame("pair:x ~ from point ~ to point", () => "x"),
      ...frame("things:x of any:y; lines|posts:x at|in spot:y", ({ y }) =>
        this.isIdle(y!) ? "x" : undefined,
      ),
      // "cách bờ 5 km, điểm gần nhất trên bờ là H"
      ...frame("point? ~ shortest ~ on|of|to bank:b ~ be? name:n", ({ b, n }) => {
        this.shore = ref(n).spot!;
        thingOf(b)!.on.push(this.shore);
        const [, foot] = this.offshore.at(-1) ?? [];
        if (foot) this.scene.merge(foot, this.shore);
        return "n";
      }),
      // Who is called how
      ...frame("names:n be things:t", ({ n, t }) => (this.identify(t!, n!) ? "t" : undefined)),
      // "hai cột AB và CD, chân cột là B và D"
      ...frame("point:t ~ be names:n", ({ n, t }) => {
        const { spot, thing } = ref(t);
        const owners = n!.refs.map((own) =>
          this.scene.things.find(
            ({ pair, kind }) => kind === thing?.kind && own.spot && pair?.includes(own.spot),
          ),
        );
        if (n!.refs.length < 2 || !spot || !thing || !owners.every((one) => one)) return undefined;
        for (const [i, owner] of owners.entries())
          this.scene.merge(areSame(spot, thing.foot) ? owner!.foot : owner!.top, n!.refs[i]!.spot!);
        return "n";
      }),
      ...frame("things:t ~ be names:n", ({ n, t }) => (this.identify(t!, n!) ? "t" : undefined)),
      ...frame("person|mover|air|rider:t ~ at|to name:n", ({ n, t }) => {
        if (thingOf(t)!.isPlaced || this.start) this.arrive(t, n!, {});
        else this.scene.move(thingOf(t)!, ref(n).spot!);
        return "t";
      }),
      // "một thanh chống CD đỡ cột tại C"
      ...frame("way:w ~ post:p at name:n", ({ w, p, n }) => {
        if (!thingOf(w)!.pair?.includes(ref(n).spot!) || thingOf(p)!.pair?.includes(ref(n).spot!))
          return undefined;
        this.scene.merge(this.rise({ spot: ref(n).spot! })[1], thingOf(p)!.foot);
        return "n";
      }),
      ...frame("things:t ~ at names:n", ({ n, t }) =>
        !/^(?:round|bank)$/.test(thingOf(t)?.kind ?? "") && this.identify(t!, n!) ? "t" : undefined,
      ),
      ...frame("post|person:p ~ shadow:s", ({ p, s }) => {
        const shadow = thingOf(s)!;
        if (shadow.owner) return undefined;
        shadow.owner = thingOf(p)!;
        return "s";
      }),
      // "E là giao điểm của đường nằm ngang qua C với BD"
      ...frame("name:n ~ be? geometry of? level in point:c ~ with|and line:y", ({ n, c, y }) => {
        const eye = this.place(ref(c));
        this.levelled.push(eye);
        this.facts.push(() => {
          const [end, from] = [ref(n).spot!, eye].map(this.name);
          return `${end} thuộc đoạn ${this.knownName(ref(y))}. Nối ${from}${end}. ${from}${end} nằm ngang`;
        });
        return "n";
      }),
      // Points right above others
      ...frame(
        "names:n be? project of|from? points:p ~ on|to level|bank|way|pair:l; project names:n of|from? points:p ~ on|to level|bank|way|pair:l",
        ({ n, p, l }) => {
          if (n!.refs.length !== p!.refs.length) return undefined;
          const line = thingOf(l);
          const pair = ref(l)?.pair;
          if (pair) {
            const [own, name] = [this.place(ref(p)), ref(n).spot!];
            const isUp = (spot: Spot) => !!this.columnOf(spot);
            if (n!.refs.length > 1 || !isUp(own)) return undefined;
            // On a wall, or on the ground
            if (pair.some(isUp)) this.levelled.push(own);
            if (pair.some(isUp))
              this.facts.push(
                () =>
                  `${this.name(name)} thuộc đoạn ${this.names(pair)}. ${this.name(own)}${this.name(name)} nằm ngang`,
              );
            else this.scene.merge(this.rise({ spot: own })[1], name);
            return "n";
          }
          each(p, (own, i) => {
            const [high, foot] = [this.place(own), this.place(n!.refs[i]!)];
            this.feet.push([high, foot]);
            if (line) {
              line.on.push(foot);
              this.facts.push(
                () => `${this.name(high)}${this.name(foot)} vuông góc với ${this.knownName(ref(l))}`,
              );
            } else this.scene.merge(this.rise({ spot: high })[1], foot);
          });
          return "n";
        },
      ),
      ...frame("points:x ~ below|above:s of? point:y", ({ x, s, y }) => {
        const [one, two] = [this.place(ref(x)), this.place(ref(y))];
        const [high, foot] = s!.sign === "below" ? [two, one] : [one, two];
        this.scene.merge(this.rise({ spot: high })[1], foot);
        return "x";
      }),
      // Rivers
      ...frame("two:x ~ at|on? banks", ({ x }) => {
        const [near, far] = x!.refs.map(this.place);
        this.across.push([near!, far!]);
        this.far.push(far!);
        return "x";
      }),
      // "góc giữa bờ biển và hướng nhìn tới tàu C là 55°"
      ...frame(
        "at|from point:x ~ person?:w ~ among bank ~ aim to|of? point:y ~ be? turn:t",
        ({ x, w, y, t }) => {
          if (w) this.scene.move(thingOf(w)!, this.place(ref(x)));
          this.shores.push({ ends: [this.place(ref(x)), this.place(ref(y))], degrees: t!.values[0]! });
          return "x";
        },
      ),
      ...frame("point:x ~ far bank:y ~ be? length:l", ({ x, y, l }) => {
        const [from, foot] = [this.place(ref(x)), this.shore ?? {}];
        thingOf(y)!.on.push(foot);
        this.measure([from, foot], l);
        this.offshore.push([from, foot]);
        return "x";
      }),
      ...frame("point:x ~ opposite with? point:y", ({ x, y }) => {
        this.across.push([this.place(ref(y)), this.place(ref(x))]);
        return "x";
      }),
      ...frame("person|mover:x ~ slant? perhaps? length:l ~ to farbank", ({ l }) => {
        const from = (this.start ??= {});
        if (!this.landing) this.far.push((this.landing = {}));
        this.measure([from, this.landing], l);
        return "x";
      }),
      ...frame("person|mover:x ~ to farbank; person|mover:x ~ in bank", ({ x }) => {
        if (!this.landing) {
          this.far.push((this.landing = {}));
          this.crosser = thingOf(x)!;
        }
        return "x";
      }),
      // "một cây cầu bắc qua sông"
      ...frame("way:w ~ in bank:b", ({ w, b }) => {
        const [near, far] = this.endsOf(ref(w));
        thingOf(b)!.on.push(near);
        this.far.push(far);
        return "w";
      }),
      // "bơi theo đường AC"
      ...frame("person|mover ~ way|pair:w", ({ w }) => {
        const ends = ref(w).pair ?? thingOf(w)?.pair;
        if (!this.landing || real(this.landing).name || !ends) return undefined;
        this.scene.merge(
          this.landing,
          ends.find((end) => this.start && !areSame(end, this.start)) ?? ends[1],
        );
        return "w";
      }),
      ...frame(
        "point:x ~ on|at|to|in farbank; farbank ~ at point:x; on farbank ~ point:x; farbank ~ point:x",
        ({ x }) => {
          const there = this.place(ref(x));
          if (this.landing && !real(this.landing).name && /^(?:person|mover)$/.test(thingOf(x)?.kind ?? ""))
            this.scene.merge(this.landing, there);
          this.far.push(there);
          return "x";
        },
      ),
      ...frame("bank:b ~ wide be? length:l; wide of? bank:b ~ be? length:l", ({ l }) => {
        this.width = l;
        return "b";
      }),
      ...frame("bank:b ~ wide be? pair:n; wide pair:n of? bank:b", ({ n }) => {
        this.across.push(ref(n).pair!);
        this.measure(ref(n).pair!, undefined);
        return "b";
      }),
      ...frame("line:x ~ square with bank:b at? name?:n", ({ x, b, n }) => {
        if (!ref(x).pair) return undefined;
        this.across.push(ref(x).pair!);
        if (n) thingOf(b)!.on.push(this.place(ref(n)));
        return "x";
      }),
      ...frame("line:x ~ make with bank:b turn:t", ({ x, t }) => {
        if (thingOf(x)?.kind === "bank") return undefined;
        const ends = this.endsOf(ref(x));
        this.shores.push({ ends, degrees: t!.values[0]! });
        return "x";
      }),
      ...frame("bank square with line:x", ({ x }) => {
        this.across.push(this.endsOf(ref(x)));
        return "x";
      }),
      ...frame("bank:b ~ bank; bank:b parallel with? bank?; bank:b ~ parallel", () => "b"),
      ...frame("any:x make shadow:s", () => "s"),
      ...frame("names:x ~ on|at things:y", ({ x, y }) =>
        y!.refs.every(({ spot, thing }) => spot && thing && !real(spot).name) && this.identify(y!, x!)
          ? "x"
          : undefined,
      ),
      ...frame("lines:x ~ in point:c", ({ x, c }) => {
        each(x, (own) =>
          this.facts.push(() => `${this.knownName(ref(c))} thuộc đoạn ${this.knownName(own)}`),
        );
        return "x";
      }),
      ...frame("lines:x ~ wide be? length:l", (found) =>
        thingOf(found.x)?.kind === "bank" ? undefined : tellLength(found),
      ),
      // Where things are
      ...frame("shadow:s on level", () => "s"),
      ...frame("on level things:x", () => "x"),
      ...frame(
        "points:x ~ on|at|touch|to level at name:y; points:x ~ touch at name:y on level",
        ({ x, y }) => {
          low(y);
          return this.identify(x!, y!) ? "x" : undefined;
        },
      ),
      ...frame("on level ~ names:x", ({ x }) => {
        low(x);
        return "x";
      }),
      ...frame(
        "distance from point:x ~ to level ~ be pair:n; distance from point:x ~ to level ~ be? length|asked?:l",
        ({ x, n, l }) => {
          const ends = this.rise(ref(x));
          if (n) this.identifyEnds(ends, ref(n));
          this.measure(ends, l);
          return "x";
        },
      ),
      ...frame("points:x ~ on|at|touch|to level; points:x level", ({ x }) => {
        low(x);
        return "x";
      }),
      ...frame("among line:x and|with post|plumb|wall ~ be? turn:t", ({ x, t }) => {
        this.slope(this.endsOf(ref(x)), 90 - t!.values[0]!);
        return "x";
      }),
      ...frame("among|slant of? line:x and|with level:g be? turn:t", ({ x, g, t }) => {
        this.slopeWith(ref(x), g, t!.values[0]);
        return "x";
      }),
      ...frame("lines:x ~ join? ~ point ~ to|with|on level; lines:x ~ to|with|on level", ({ x }) => {
        each(x, (own) => this.reaches.push(this.endsOf(own)));
        return "x";
      }),
      ...frame("way|pair:w ~ lean to|on? wall|post:p; lean way|pair:w to|on? wall|post:p", ({ w, p }) => {
        this.lean(ref(w), thingOf(p)!);
        return "w";
      }),
      ...frame("point:x ~ lean|touch|on to|on? wall:p", ({ x, p }) => {
        this.scene.merge(this.rise({ spot: this.place(ref(x)) })[1], thingOf(p)!.foot);
        return "x";
      }),
      ...frame("person:x ~ on|at post:p; person:x ~ on|at point:p", ({ x, p }) => {
        const { spot, thing } = ref(p);
        if (!spot && thing!.lone) return undefined;
        const [person, place] = [thingOf(x)!, spot ?? this.rise(ref(p))[0]];
        // "ở vị trí C trên đài quan sát"
        if (!spot && person.isPlaced && !real(place).name) this.scene.merge(place, person.foot);
        else this.scene.move(person, place);
        return "x";
      }),
      ...frame("post:x ~ on|at point:p; on point|post:p ~ post:x", ({ x, p }) => {
        const [upper, under] = [thingOf(x)!, ref(p)];
        if (upper === under.thing) return undefined;
        // A lamp has no foot of its own.
        const isLamp = upper.head === "đèn" && !!under.spot && under.thing?.kind === "post";
        if (isLamp) this.scene.merge(upper.top, under.spot!);
        this.scene.merge(upper.foot, isLamp ? under.thing!.foot : (under.spot ?? this.rise(under)[0]));
        return isLamp ? "p" : "x";
      }),
      ...frame("points:x ~ on|at bank:y", ({ x, y }) => {
        thingOf(y)!.on.push(...x!.refs.map(this.place));
        return "x";
      }),
      ...frame("air:x ~ at? on way|pair:y", ({ x, y }) => {
        const [, foot] = this.rise(ref(x));
        this.facts.push(
          () => `${this.name(foot)} nằm giữa ${this.endsOf(ref(y)).map(this.name).join(" và ")}`,
        );
        return "x";
      }),
      ...frame("point:x ~ on mover|post:p", ({ x, p }) => {
        const { spot, thing } = ref(x);
        const under = thingOf(p)!;
        if (!spot || thing?.kind !== "way" || !under.isTall || ref(p).spot) return undefined;
        this.scene.merge(spot, under.top);
        return "x";
      }),
      ...frame("way:w ~ on post:p ~ halfway; way:w ~ on post:p", ({ w, p }) => {
        const [way, post] = [ref(w), this.rise(ref(p))];
        if (!/chính giữa|trung điểm|điểm giữa/u.test(this.sentence)) return undefined;
        this.scene.middles.push({ spot: post[0], ends: () => this.endsOf(way) });
        return "w";
      }),
      // "ở vị trí C trên đài quan sát"
      ...frame("name:x ~ on post:p", ({ x, p }) => {
        const [post, spot] = [thingOf(p)!, ref(x).spot!];
        const isSomebody = this.scene.things.some(
          ({ kind, foot }) => kind === "person" && areSame(foot, spot),
        );
        if (!isSomebody || post.pair || real(post.top).name) return undefined;
        this.scene.merge(this.rise(ref(p))[0], spot);
        return "x";
      }),
      ...frame("points:x ~ on line|post:y", ({ x, y }) => {
        const line = ref(y);
        const isNamed = line.pair ?? line.thing?.pair;
        if (!isNamed && line.thing?.kind === "way") {
          const spots = x!.refs.map(this.place);
          const [one, two, three] = spots;
          line.thing.on.push(...spots);
          if (one && two && three && !spots[3] && /thứ tự/u.test(this.sentence))
            this.facts.push(() => `${this.name(two)} nằm giữa ${this.name(one)} và ${this.name(three)}`);
          return "x";
        }
        if (line.pair && x!.refs.length === 1)
          this.onSides.push({ spot: this.place(ref(x)), ends: line.pair });
        if (!isNamed || x!.refs.some((own) => !own.spot && !real(this.place(own)).name)) return undefined;
        this.facts.push(() =>
          x!.refs
            .map((own) => `${this.knownName(own)} thuộc ${line.line ? "" : "đoạn "}${this.knownName(line)}`)
            .join(". "),
        );
        return "x";
      }),
      ...frame("point:x ~ see points:y and? points?:z ~ hide|row", ({ x, y, z }) => {
        const spots = [...x!.refs, ...y!.refs, ...(z?.refs ?? [])].map(this.sightOf);
        if (spots.length !== 3) return undefined;
        this.facts.push(() => `${spots.map(this.name).join(", ")} thẳng hàng`);
        return "x";
      }),
      ...frame("points:x and points:z ~ row with points:y; points:x ~ row with points:y", ({ x, y, z }) => {
        const spots = [...x!.refs, ...(z?.refs ?? []), ...y!.refs].map(this.place);
        this.facts.push(() =>
          spots.every(this.isLow) ? "" : `${spots.map(this.name).join(", ")} thẳng hàng`,
        );
        return "x";
      }),
      ...frame(
        "points:x stop|and points:y stop|and points:z ~ row; points:x stop|and points:y ~ row; points:x ~ row",
        ({ x, y, z }) => {
          const spots = [...x!.refs, ...(y?.refs ?? []), ...(z?.refs ?? [])].map(this.place);
          const [one, two, three] = spots;
          const isOrdered = /thứ tự/u.test(this.sentence) && spots.length === 3;
          if (one && two && three)
            this.facts.push(() =>
              isOrdered
                ? `${this.name(two)} nằm giữa ${this.name(one)} và ${this.name(three)}`
                : spots.every(this.isLow)
                  ? ""
                  : `${spots.map(this.name).join(", ")} thẳng hàng`,
            );
          return "x";
        },
      ),
      ...frame("lines:x ~ sameside|bothsides:s of|with? point:y", ({ x, s, y }) => {
        const at = this.place(ref(y));
        const spots = x!.refs.flatMap((own) => this.endsOf(own).find((end) => !this.columnOf(end)) ?? []);
        if (spots.length === 2) this.sides.push({ spots, side: sideOf(s), at });
        return "x";
      }),
      ...frame("points:x ~ sameside|bothsides:s of|with? point:y", ({ x, s, y }) => {
        const spots = x!.refs.map(this.place);
        if (spots.length === 2) this.sides.push({ spots, side: sideOf(s), at: this.place(ref(y)) });
        return "x";
      }),
      ...frame("halfway of? line:y ~ post:x", ({ x, y }) => {
        const [top] = this.rise(ref(x));
        this.scene.middles.push({ spot: top, ends: () => this.endsOf(ref(y)) });
        return "x";
      }),
      ...frame("point:x ~ at? halfway of? line:y", ({ x, y }) => {
        this.facts.push(() => `${this.knownName(ref(x))} là trung điểm của ${this.knownName(ref(y))}`);
        return "x";
      }),
      // What leads somewhere
      ...frame("way|light:w ~ join? ~ from|between? two:x; join two:x ~ be? way:w", ({ w, x }) => {
        const way = thingOf(w)!;
        if (way.pair) return "w";
        // "một sợi dây căng giữa hai cột cao 7 m và 10 m"
        if (
          /^dây/u.test(way.head) &&
          x!.refs.every(({ thing, spot }) => !spot && thing?.kind === "post" && thing.isTall)
        ) {
          this.scene.merge(way.foot, thingOf(x)!.top);
          this.scene.merge(way.top, x!.refs[1]!.thing!.top);
          this.drawn.push(way);
          return "w";
        }
        this.scene.merge(way.foot, this.place(x!.refs[0]!));
        this.scene.merge(way.top, this.place(x!.refs[1]!));
        this.drawn.push(way);
        return "w";
      }),
      ...frame(
        "way|light:w ~ join? ~ from? point:x ~ to|with|and point:y; join from? point:x to|with point:y ~ be way:w; from point:x ~ person? ~ way:w ~ to point:y",
        ({ w, x, y }) => {
          const way = thingOf(w)!;
          const ends = [this.sightOf(ref(x)), this.sightOf(ref(y))] as const;
          if (way.pair) return "w";
          if (real(way.foot).name) return undefined;
          this.scene.merge(way.top, ends[0]);
          this.scene.merge(way.foot, ends[1]);
          this.drawn.push(way);
          return "w";
        },
      ),
      ...frame("lines:w ~ join? ~ from point:x ~ to points:y", ({ w, x, y }) => {
        if (w!.refs.length !== y!.refs.length || !w!.refs.every(({ thing }) => thing && this.isOpen(thing)))
          return undefined;
        each(w, ({ thing }, i) => {
          this.scene.merge(thing!.top, this.sightOf(ref(x)));
          this.scene.merge(thing!.foot, this.place(y!.refs[i]!));
          this.drawn.push(thing!);
        });
        return "w";
      }),
      ...frame("join point:x ~ to|on|at point:y", ({ x, y }) => {
        const { spot, thing } = ref(x);
        if (!spot || thing?.kind !== "way" || real(spot).name) return undefined;
        this.scene.merge(spot, this.sightOf(ref(y)));
        this.drawn.push(thing);
        return "x";
      }),
      ...frame("join lines:x", ({ x }) => {
        if (!x!.refs.every(({ pair }) => pair)) return undefined;
        this.joined.push(...x!.refs);
        each(x, ({ pair }) => this.facts.push(() => `Nối ${this.names(pair!)}`));
        return "x";
      }),
      // "đặt thang lên cành cây"
      ...frame("way:w ~ to|on point:y", ({ w, y }) => {
        const [way, { spot, thing }] = [thingOf(w)!, ref(y)];
        if (
          !spot ||
          thing?.kind !== "post" ||
          areSame(spot, thing.foot) ||
          way.head !== "thang" ||
          !this.isOpen(way)
        )
          return undefined;
        this.scene.merge(way.top, spot);
        this.lows.push(way.foot);
        return "w";
      }),
      // "Cột chống AB đỡ mái hiên BC": they meet on top.
      ...frame("post:x ~ way:y", ({ x, y }) => {
        const [post, way] = [thingOf(x)!, thingOf(y)!];
        const shared = post.pair?.filter((end) => way.pair?.some((own) => areSame(own, end)));
        if (shared?.length !== 1) return undefined;
        this.scene.merge(post.top, shared[0]!);
        this.scene.settle();
        return "x";
      }),
      // "lối đi lên thềm"
      ...frame("way:w ~ to post:p", ({ w, p }) => {
        if (!/(?<!\p{L})lên(?!\p{L})/u.test(this.sentence) || !this.isOpen(thingOf(w)!)) return undefined;
        this.scene.merge(thingOf(w)!.top, this.rise(ref(p))[0]);
        return "p";
      }),
      // "kê từ mặt đất lên sàn xe cao 1,1 m"
      ...frame("way:w ~ lean|join? ~ from? level? ~ to level ~ high length:l", ({ w, l }) => {
        const way = thingOf(w)!;
        if (!this.isOpen(way)) return undefined;
        this.lows.push(way.foot);
        this.measure(this.rise({ spot: way.top }), l);
        return "w";
      }),
      ...frame("way:w ~ join? from level to point|wall:y", ({ w, y }) => {
        const way = thingOf(w)!;
        this.lows.push(way.foot);
        this.scene.merge(way.top, ref(y).spot ?? this.rise(ref(y))[0]);
        this.drawn.push(way);
        return "w";
      }),
      ...frame("way:w ~ from point:x ~ to round|wall", ({ w, x }) => {
        this.scene.merge(thingOf(w)!.foot, this.place(ref(x)));
        return "w";
      }),
      ...frame(
        "way:w ~ from point:x ~ to line:z ~ square with line:y at? name:n; way:w ~ from point:x ~ square with line:y at? name:n; from point:x ~ way:w ~ square with line:y at? name:n",
        ({ w, x, y, n }) => {
          const way = thingOf(w)!;
          this.scene.merge(way.foot, this.place(ref(x)));
          this.scene.merge(way.top, ref(n).spot!);
          this.facts.push(
            () =>
              `${this.knownName(ref(x))}${this.knownName(ref(n))} vuông góc với ${this.knownName(ref(y))} tại ${this.knownName(ref(n))}`,
          );
          return "w";
        },
      ),
      ...frame("from point:x ~ way? ~ square with line:y ~ name:n", ({ x, y, n }) => {
        this.facts.push(
          () => `${this.knownName(ref(x))}${this.knownName(ref(n))} vuông góc với ${this.knownName(ref(y))}`,
        );
        return "n";
      }),
      ...frame("lines|posts:x ~ square with level:l at? name?:n", ({ x, n }) => {
        each(x, (own) => {
          const [, foot] = this.rise(own);
          if (n) this.scene.merge(foot, this.place(ref(n)));
        });
        return "x";
      }),
      ...frame("lines|post:x ~ square|parallel:s with lines|post:y at? name?:n", ({ x, s, y, n }) => {
        each(x, (own) =>
          this.facts.push(
            () =>
              `${this.knownName(own)} ${howOf(s)} với ${this.knownName(ref(y))}${n ? ` tại ${this.knownName(ref(n))}` : ""}`,
          ),
        );
        return "x";
      }),
      ...frame("lines|post|wall|things:x ~ upright", ({ x }) => {
        each(x, (own) => {
          if (!own.spot && !/^(?:way|wall)$/.test(thingOf(x)?.kind ?? "")) this.rise(own);
        });
        return "x";
      }),
      // A tree that broke: what stands, and what lies
      ...frame("post:x ~ broken ~ at name:k; post:x ~ broken", ({ x, k }) => {
        const post = thingOf(x)!;
        post.tip ??= {};
        // Of a tree AB its old top is seen, too.
        if (k && (post.pair ?? real(post.top).name)) post.crack = ref(k).spot!;
        else if (k) this.scene.merge(post.top, ref(k).spot!);
        return k ? "k" : "x";
      }),
      // "đoạn gãy BC"
      ...frame("broken ~ pair:n", ({ n }) => {
        const post = this.scene.things.find(({ tip }) => tip);
        if (!post) return undefined;
        const ends = ref(n).pair!;
        const tip = ends.find((end) => areSame(end, post.tip!)) ?? ends[1];
        this.scene.merge(post.tip!, tip);
        this.scene.merge(post.top, ends.find((end) => end !== tip)!);
        return "n";
      }),
      ...frame("point:x ~ make with level ~ turn:t", ({ x, t }) => {
        const { spot, thing } = ref(x);
        if (!spot || !thing?.tip || !areSame(spot, thing.tip)) return undefined;
        this.slope([spot, thing.top], t!.values[0]);
        return "x";
      }),
      // "sao cho đầu thang đạt tới độ cao đó"
      ...frame("point:x ~ at|to high", ({ x }) => {
        if (!this.lastHigh || !/độ cao (?:đó|ấy|này)/u.test(this.sentence)) return undefined;
        this.scene.merge(this.place(ref(x)), this.lastHigh);
        return "x";
      }),
      // How large they are
      ...frame(
        "any:x ~ at|with? high pair:n be? length|asked?:l; any:x ~ at|with? high be? length|asked:l; " +
          "high pair:n of any:x be? length|asked?:l; high of any:x ~ with? level? be pair:n; " +
          "high of any:x be? length|asked?:l; high of? things:x be? length|asked?:l",
        tellHeight,
      ),
      ...frame("distance pair:n; long pair:n", ({ n }) => {
        this.measure(ref(n).pair!, undefined);
        return "";
      }),
      ...frame("high pair:n", ({ n }) => {
        this.measure(this.rise(ref(n)), undefined);
        return "";
      }),
      ...frame(
        "lines:x ~ long ~ be? length|asked:l; long of? line:x be? length|asked?:l; lines:x be? length:l",
        tellLength,
      ),
      ...frame(
        "points:x ~ far|higher level:g ~ be? pair:n; points:x ~ far|higher level:g ~ be? length|asked:l; points:x ~ far|higher level:g",
        ({ x, g, n, l }) => {
          const names = n ?? (g!.refs.length > 0 ? g : undefined);
          if (!names && !l) return undefined;
          each(x, (own, i) => {
            const ends = this.rise(own);
            if (names) this.identifyEnds(ends, ref(names));
            else this.measure(ends, l, i);
          });
          return "x";
        },
      ),
      ...frame("in round|bank", () => ""),
      ...frame("line:y ~ far point:x ~ be? length:l; point:x ~ far pair|way:y ~ be? length:l", tellGap),
      ...frame("points:x ~ far pair:y ~ be? pair:n", ({ y, n }) => {
        this.facts.push(() => `${this.knownName(ref(n))} vuông góc với ${this.knownName(ref(y))}`);
        return "x";
      }),
      ...frame(
        "points:x ~ far bank|way:y ~ be? pair|lines:n; distance from points:x ~ to bank|way:y ~ be? pair|lines:n",
        ({ x, y, n }) => {
          if (x!.refs.length !== n!.refs.length) return undefined;
          each(n, ({ pair }, i) => {
            const foot = pair?.find((end) => !areSame(end, this.place(x!.refs[i]!)));
            if (!foot || !pair) return;
            this.feet.push([this.place(x!.refs[i]!), foot]);
            if (!thingOf(y)!.on.some((one) => areSame(one, foot))) thingOf(y)!.on.push(foot);
            this.facts.push(() => `${this.names(pair)} vuông góc với ${this.knownName(ref(y))}`);
          });
          return "x";
        },
      ),
      ...frame(
        "point:x ~ far points:y ~ be? length:l; points:x ~ far point:y ~ be? pair:n; points:x ~ far point:y ~ be? length|asked:l",
        ({ x, y, n, l }) => {
          if (y!.refs.length > 1) {
            each(y, (own, i) => this.measure([this.place(ref(x)), this.place(own)], l, i));
            return "x";
          }
          each(x, (own, i) => {
            // "Chim đậu cách mặt đất 9 m và cách cột điện 12 m": not as far from its foot
            const column = this.columnOf(this.place(own));
            const isLevel = column && thingOf(y)?.kind === "post" && !ref(y).spot;
            const ends = [isLevel ? column.foot : this.place(own), this.place(ref(y))] as const;
            if (n) this.nameGap(ends, ref(n));
            else this.measure(ends, l, i);
          });
          return "x";
        },
      ),
      ...frame(
        "point:x and point:y ~ apart be? length|asked:l; two:x ~ apart be? length|asked:l; distance between? two:x ~ be? length|asked?:l",
        ({ x, y, l }) => {
          const [one, two] = [...x!.refs, ...(y?.refs ?? [])];
          this.measure([this.place(one!), this.place(two!)], l);
          return "x";
        },
      ),
      ...frame(
        "distance pair?:n from|between? point:x ~ to|with point:y ~ be? length|asked?:l; from point:x to point:y ~ long|be be? length:l",
        ({ x, y, n, l }) => {
          const ends = [this.place(ref(x)), this.place(ref(y))] as const;
          if (n) this.nameGap(ends, ref(n));
          this.measure(ends, l);
          return "y";
        },
      ),
      ...frame("point:x ~ long? be? length:l", ({ x, l }) => {
        const leg = this.legs.findLast(({ to, isSized }) => !isSized && areSame(to, this.place(ref(x))));
        if (!leg) return undefined;
        this.measure([leg.from, leg.to], l);
        return "x";
      }),
      // "làm một con đường ngắn nhất nối M với quốc lộ AB"
      ...frame("way:w ~ shortest ~ join? ~ from? point:x ~ to|with pair|way:y", ({ w, x, y }) => {
        const way = thingOf(w)!;
        if (!this.isOpen(way)) return undefined;
        const [from, line] = [this.place(ref(x)), ref(y)];
        this.scene.merge(way.foot, from);
        this.facts.push(() => {
          const [own, road, at] = [this.name(from), this.knownName(line), this.name(way.top)];
          return `${at} thuộc đường thẳng ${road}. ${own}${at} vuông góc với ${road}`;
        });
        return "w";
      }),
      // The shortest way to a line
      ...frame(
        "to line:y ~ way? ~ shortest pair:x; way? ~ shortest pair:x ~ to line:y; pair:x ~ shortest ~ to line:y",
        ({ x, y }) => {
          this.facts.push(() => `${this.knownName(ref(x))} vuông góc với ${this.knownName(ref(y))}`);
          return "x";
        },
      ),
      ...frame("shortest pair:x", ({ x }) => {
        const bank = this.scene.things.find(({ kind, on }) => kind === "bank" && on.length > 1);
        if (!bank) return undefined;
        this.facts.push(() => `${this.knownName(ref(x))} vuông góc với ${this.knownName({ thing: bank })}`);
        bank.on.push(...ref(x).pair!.slice(1));
        return "x";
      }),
      // What is round
      ...frame("round:r ~ largest", ({ r }) => {
        this.inscribed = thingOf(r)!;
        return "r";
      }),
      ...frame("round:r ~ tangent|touch with? lines:x", ({ r, x }) => {
        if (x!.refs.length < 3) return undefined;
        this.inscribed = thingOf(r)!;
        return "r";
      }),
      ...frame("lines:x ~ be? diameter", ({ x }) => {
        const round = this.scene.things.findLast(({ kind }) => kind === "round");
        if (!round) return undefined;
        each(x, (own) =>
          this.facts.push(
            () => `${this.knownName(own)} là đường kính của đường tròn (${this.name(round.top)})`,
          ),
        );
        return "x";
      }),
      ...frame("spot|post:x ~ in? round:r", ({ x, r }) => {
        const { top } = thingOf(r)!;
        if (real(top).name) return undefined;
        this.scene.merge(top, this.place(ref(x)));
        return "r";
      }),
      ...frame(
        "line|way:x ~ to|from|meet|in round:r ~ at name:n; to|from|meet round:r ~ at name:n",
        ({ x, r, n }) => {
          this.onRound(ref(n).spot!, thingOf(r)!);
          const way = thingOf(x) ?? this.scene.things.findLast(({ kind }) => kind === "way");
          way?.on.push(ref(n).spot!);
          return x ? "x" : "n";
        },
      ),
      // Paper that is folded
      ...frame("point:x ~ falls with? ~ point:y", ({ x, y }) => {
        if (!/(?<!\p{L})[Gg]ấp(?!\p{L})/u.test(this.text)) return undefined;
        this.folds.push([this.place(ref(x)), this.place(ref(y))]);
        return "y";
      }),
      // "đầu bóng của người trùng với đầu bóng cây"
      ...frame("point:x ~ falls with? ~ point:y", ({ x, y }) => {
        if (thingOf(x)?.kind !== "shadow" || !(thingOf(y)?.kind === "shadow" || ref(y).spot?.name))
          return undefined;
        this.scene.merge(this.place(ref(x)), this.place(ref(y)));
        return "y";
      }),
      // "gấp tấm bìa theo đường thẳng AM sao cho B trùng với C"
      ...frame("geometry ~ pair:x ~ point:b falls with? ~ point:c", ({ x, b, c }) => {
        if (!/(?<!\p{L})[Gg]ấp(?!\p{L})/u.test(this.text)) return undefined;
        const ends: Ends = [this.place(ref(b)), this.place(ref(c))];
        this.folds.push(ends);
        this.creases.push(...ref(x).pair!);
        // It ends where a side does.
        const end = ref(x).pair![1];
        this.facts.push(() => `${this.name(end)} thuộc đoạn ${this.names(ends)}`);
        return "x";
      }),
      ...frame(
        "lines:x and lines:y ~ falls|hide with? ~ at name:n; lines:x ~ falls|hide with? ~ at name:n",
        ({ x, y, n }) => {
          const shadows = [...x!.refs, ...(y?.refs ?? [])].map(({ thing }) => thing);
          if (!shadows.every((one) => one?.kind === "shadow")) return undefined;
          for (const shadow of shadows) this.scene.merge(shadow!.top, ref(n).spot!);
          return "x";
        },
      ),
      ...frame("crease ~ be? pair:x", ({ x }) => {
        this.creases.push(...ref(x).pair!);
        return "x";
      }),
      ...frame("crease:c ~ meet line:y at name:n; crease:c ~ and? meet line:y at name:n", ({ y, n }) => {
        this.creases.push(ref(n).spot!);
        this.facts.push(
          () => `${this.knownName(ref(n))} thuộc ${ref(y).line ? "" : "đoạn "}${this.knownName(ref(y))}`,
        );
        return "c";
      }),
      // A lighthouse that is passed
      ...frame(
        "at|from name:p ~ aim to|of? point:l ~ make with course turn:t; at name:p ~ be turn:t",
        ({ p, l, t }) => {
          const goal = l ? this.place(ref(l)) : this.aim;
          if (!goal) return undefined;
          this.aim = goal;
          this.bearings.push({ at: this.place(ref(p)), goal, degrees: t!.values[0]! });
          return "p";
        },
      ),
      ...frame("rounds:r ~ points:c", ({ c }) =>
        c!.refs.every(({ thing, spot }) => thing?.kind === "round" && spot && areSame(spot, thing.top))
          ? "r"
          : undefined,
      ),
      ...frame(
        "rounds:r ~ radius|diameter:d be? length:l; radius|diameter:d of? rounds:r be? length:l",
        ({ r, d, l }) => {
          each(r, ({ thing }, i) => {
            thing!.radius = l!.values[Math.min(i, l!.values.length - 1)]! / (d!.sign === "radius" ? 1 : 2);
          });
          return "r";
        },
      ),
      ...frame("points:x ~ on|at round:r; round:r ~ touch|tangent with? name:x", ({ x, r }) => {
        each(x, (own) => this.onRound(this.place(own), thingOf(r)!));
        return "x";
      }),
      ...frame("round:r ~ tangent|touch|on with? level ~ at? name?:n", ({ r, n }) => {
        const { top } = thingOf(r)!;
        const [, foot] = this.rise({ spot: top });
        if (n) this.scene.merge(foot, ref(n).spot!);
        this.onRound(foot, thingOf(r)!);
        return "r";
      }),
      ...frame(
        "line:x ~ tangent|touch with? round:r ~ at name:n; round:r ~ tangent|touch with? line:x ~ at name:n",
        ({ x, r, n }) => {
          const way = thingOf(x);
          if (way && !way.pair && !real(way.top).name) this.scene.merge(way.top, ref(n).spot!);
          this.facts.push(
            () =>
              `${this.knownName(ref(x))} tiếp xúc với đường tròn (${this.name(thingOf(r)!.top)}) tại ${this.knownName(ref(n))}`,
          );
          return "x";
        },
      ),
      ...frame("lines:x ~ length:l", tellLength),
      // "Tháp nghiêng có chiều dài thân tháp 56 m"
      ...frame("post:x ~ long of? post:y ~ be? length:l", (found) =>
        thingOf(found.x) === thingOf(found.y) ? tellLength(found) : undefined,
      ),
      ...frame("post:x ~ long ~ be? length:l", tellLength),
      // How they slope
      ...frame(
        "lines|post:x ~ make|slant with plumb|post|wall:g turn:t; lines|post:x ~ slant|make turn:t with plumb|post|wall:g",
        ({ x, g, t }) => {
          // "dây OB tạo với phương thẳng đứng OA góc 20°"
          const upright = g!.sign === "plumb" ? g!.refs[0]?.pair : undefined;
          if (upright) {
            const ends = this.endsOf(ref(x));
            const corner = ends.find((end) => upright.some((own) => areSame(own, end)));
            const [one, other] = [ends, upright].map(
              (pair) => pair.find((end) => !areSame(end, corner ?? {}))!,
            );
            if (!corner) return undefined;
            const isHanging = /con lắc|xích đu/u.test(this.text);
            this.facts.push(
              () =>
                `${isHanging ? `${this.name(corner)}${this.name(one!)} = ${this.name(corner)}${this.name(other!)}. ` : ""}${this.names(upright)} thẳng đứng.${isHanging ? ` ${this.name(corner)} nằm phía trên ${this.name(other!)}.` : ""} góc ${this.names([one!, corner, other!])} = ${turnOf(t!.values[0]!)}`,
            );
            return "x";
          }
          each(x, (own) => {
            if (own.thing?.kind === "post") own.thing.isLeaning = true;
            this.slope(this.endsOf(own), 90 - t!.values[0]!);
          });
          return "x";
        },
      ),
      ...frame(
        "post:x ~ make|slant with? level ~ turn?:t; post:x ~ slant turn:t with? level; post:x ~ slant turn:t",
        ({ x, t }) => {
          thingOf(x)!.isLeaning = true;
          if (t) this.slope(this.endsOf(ref(x)), t.values[0]);
          return "x";
        },
      ),
      // "Tháp nghiêng có thân dài 56 m và tạo với phương thẳng đứng góc 4°"
      ...frame("post:x slant ~ long|make:n", ({ x }) => {
        thingOf(x)!.isLeaning = true;
        return "x n";
      }),
      ...frame("lines:x ~ make with? turn:t", ({ x, t }) => {
        const [one, two] = x!.refs.map((own) => this.endsOf(own));
        const corner = one && two && one.find((end) => two.some((other) => areSame(end, other)));
        if (!corner) return undefined;
        const [a, b] = [one, two].map((ends) => ends.find((end) => !areSame(end, corner))!);
        this.facts.push(
          () => `góc ${this.name(a!)}${this.name(corner)}${this.name(b!)} = ${turnOf(t!.values[0]!)}`,
        );
        return "x";
      }),
      ...frame("lines:x ~ flat", ({ x }) => {
        this.lose("a line runs away", /ra xa/u.test(this.sentence));
        each(x, (own) =>
          this.facts.push(() =>
            this.endsOf(own).some((end) => real(end).name) ? `${this.knownName(own)} nằm ngang` : "",
          ),
        );
        return "x";
      }),
      ...frame("lines:x ~ parallel|square:s at? name?:n", ({ x, s, n }) => {
        const [one, ...more] = x!.refs;
        if (more.length === 0) return undefined;
        if (n)
          this.facts.push(
            () =>
              `Hai đoạn thẳng ${x!.refs.map(this.knownName).join(" và ")} cắt nhau tại ${this.knownName(ref(n))}`,
          );
        for (const other of more)
          this.facts.push(() => `${this.knownName(other)} ${howOf(s)} với ${this.knownName(one!)}`);
        return "x";
      }),
      ...frame("level ~ in? round? ~ be pair:n", ({ n }) => {
        const round = this.scene.things.findLast(({ kind }) => kind === "round");
        if (!round) return undefined;
        this.scene.chords.push({ round, ends: ref(n).pair! });
        return "n";
      }),
      ...frame("line:x ~ plumb", ({ x }) => {
        this.rise(ref(x).thing?.pair ? { pair: ref(x).thing!.pair! } : ref(x));
        return "x";
      }),
      ...frame("pair:x ~ common; way? ~ be? common pair:x", ({ x }) => {
        const [one, other] = this.scene.things.filter(({ kind }) => kind === "round");
        if (!one || !other) return undefined;
        this.facts.push(
          () =>
            `${this.knownName(ref(x))} là tiếp tuyến chung ngoài của hai đường tròn (${this.name(one.top)}) và (${this.name(other.top)})`,
        );
        return "x";
      }),
      ...frame("way:w ~ at|to pair:n; post:w ~ slant ~ at|to pair:n", ({ w, n }) => {
        const way = thingOf(w)!;
        const was = way.pair;
        if (!was) return undefined;
        const now = ref(n).pair!;
        const root = was.find((end) => now.some((other) => areSame(end, other)));
        const isRooted = way.kind === "post" && !!root;
        if (isRooted) {
          this.scene.merge(way.foot, root);
          this.lows.push(root);
        }
        if (isRooted || !now.every((end) => was.includes(end)))
          this.facts.push(() => `Nối ${this.names(now)}. ${this.names(now)} = ${this.names(was)}`);
        if (isRooted) return "n";
        way.pair = now;
        return "w";
      }),
      ...frame(
        "lines|person|air:x ~ make with level:g turn:t; lines:x ~ make turn:t with level:g; " +
          "lines:x ~ slant turn:t with pair:g; lines:x ~ with? slant turn:t with? level?:g; " +
          "lines:x ~ slant with level|pair:g turn:t",
        ({ x, g, t }) => {
          each(x, (own, i) => {
            const degrees = t!.values[Math.min(i, t!.values.length - 1)];
            if (own.thing?.kind !== "air") {
              this.slopeWith(own, g, degrees);
              return;
            }
            const way: Ends = [{}, {}];
            this.flight.push(way);
            this.slope(way, degrees, true);
          });
          return "x";
        },
      ),
      ...frame("person|air ~ make slant? turn:t", ({ t }) => {
        if (!this.scene.things.some(({ kind }) => kind === "air")) return undefined;
        const way: Ends = [{}, {}];
        this.flight.push(way);
        this.slope(way, t!.values[0], true);
        return "";
      }),
      ...frame("lines|air:x ~ make? slant with level; lines:x ~ of air", ({ x }) => (x ? "x" : undefined)),
      // What slides along a wall
      ...frame("points:x ~ slide ~ from? name? ~ to name:y; points:x ~ slide name:y", ({ x, y }) => {
        const { spot, thing } = ref(x);
        if (thing?.kind !== "way" || !spot) return undefined;
        const end = areSame(spot, thing.top) ? "top" : "foot";
        thing.moved = { ...thing.moved, [end]: this.place(ref(y)) };
        return "y";
      }),
      ...frame("way:w ~ slide ~ to? pair:n", ({ w, n }) => {
        const { moved, top: was } = thingOf(w)!;
        const [one, two] = ref(n).pair!;
        const isTurned =
          (moved?.top ? moved.top === two : moved?.foot === one) || (thingOf(w)!.pair?.[1] === was && !moved);
        thingOf(w)!.moved = isTurned ? { top: two, foot: one } : { top: one, foot: two };
        return "w";
      }),
      ...frame("points:x ~ slide ~ to|far|near? wall|level? ~ onward? ~ length:l", ({ x, l }) => {
        const { spot, thing } = ref(x);
        if (thing?.kind !== "way" || !spot) return undefined;
        const [end, now] = [areSame(spot, thing.top) ? "top" : "foot", {}];
        thing.moved = { ...thing.moved, [end]: now };
        this.measure([spot, now], l);
        return "x";
      }),
      // What somebody sees
      ...frame(
        "point:x ~ see to|at? point:y ~ with? turn:t with bank; point:x ~ see to|at? point:y ~ make with bank turn:t",
        ({ x, y, t }) => {
          this.shores.push({ ends: [this.place(ref(x)), this.place(ref(y))], degrees: t!.values[0]! });
          return "x";
        },
      ),
      ...frame(
        "from|at|in? points:x ~ person?:w ~ see points:y and? points?:z ~ with? rise|sink?:d and? rise|sink?:e ~ be? turn:t with? level?:g; points:v and see? points:y ~ with? rise|sink:d ~ be? turn:t; person:w ~ rise|sink:d ~ from? points?:x to? points:y ~ be? turn:t; rise|sink:d from? points:x to points:y be? turn:t; from|at|in? points:x ~ person?:w ~ see points:y ~ rise|sink:d ~ to points ~ be? turn:t; see points:y ~ with? rise|sink:d ~ be? turn:t",
        ({ x: told, w, v, y, z, d, e, t, g }) => {
          const x = told ?? w ?? this.viewer;
          if (!x || (v && v !== x)) return undefined;
          const seer = thingOf(w) ?? thingOf(x);
          if (seer?.kind === "person" && ref(x).spot && !ref(x).thing) {
            this.scene.move(seer, ref(x).spot!);
            this.walker ??= seer;
          }
          const line = g?.refs[0]?.pair;
          const here = line && this.sight(ref(x));
          if (here)
            this.levelEnds.set(
              real(here),
              line.find((end) => !areSame(end, here)),
            );
          const goals = [...y!.refs, ...(z?.refs ?? [])];
          for (let i = 0; i < Math.max(x.refs.length, goals.length); i += 1) {
            const from = x.refs[Math.min(i, x.refs.length - 1)]!;
            const to = goals[Math.min(i, goals.length - 1)]!;
            // Who looks down to the foot of a tower has eyes above the ground.
            const steep = (i > 0 && e) || d;
            const isFoot =
              !steep &&
              /^(?:post|wall)$/.test(to.thing?.kind ?? "") &&
              areSame(to.spot ?? {}, to.thing!.foot) &&
              !this.scene.things.some((one) => one !== to.thing && areSame(one.top, to.thing!.foot));
            if (isFoot && from.thing?.kind === "person" && !from.spot) from.thing.isTall = true;
            const [eye, seen] = [this.sight(from), this.sight(to)];
            const ends: Ends = steep?.sign === "sink" || isFoot ? [seen, eye] : [eye, seen];
            const isPair =
              !d &&
              goals.length === 2 &&
              t!.values.length === 2 &&
              goals.every(({ spot, thing }) => spot && !thing);
            if (!isPair || t!.values[i]! > t!.values[1 - i]!) this.highs.push(ends[1]);
            this.eyes.push(ends[0]);
            this.viewer = x;
            this.slope(ends, t!.values[Math.min(i, t!.values.length - 1)], !!steep || isFoot);
            this.glances.push(ends);
          }
          return v ? "v" : told ? "x" : "y";
        },
      ),
      ...frame("rise|sink:d at point:x ~ be? turn:t; at point:x ~ be? turn:t", ({ x, d, t }) => {
        const goal = this.highs.at(-1) ?? this.scene.things.find(({ kind }) => kind === "air")?.top;
        if (!goal || (!d && !this.viewer)) return undefined;
        const eye = this.sight(ref(x));
        this.viewer = x!;
        this.eyes.push(eye);
        this.highs.push(goal);
        this.slope([eye, goal], t!.values[0], true);
        return "x";
      }),
      ...frame("halves", () => {
        const [side] = this.onSides;
        if (!side || !/tam giác/u.test(this.text)) return undefined;
        this.scene.middles.push({ spot: side.spot, ends: () => side.ends });
        return "";
      }),
      ...frame("person|mover|air:x ~ with? speed:v", ({ x, v }) => {
        each(x, ({ thing }) => {
          thing!.speed = v!.values[0]!;
        });
        return "x";
      }),
      ...frame("way:x be way:y", ({ x, y }) => {
        if (this.isIdle(y!)) return "x";
        // "một lối đi thẳng là dây cung AB"
        const { pair } = thingOf(y)!;
        if (!pair || !this.isOpen(thingOf(x)!)) return undefined;
        this.scene.call(thingOf(x)!, pair);
        return "x";
      }),
      ...frame(
        "lines:x ~ join|meet|cross with? line:y ~ at geometry? name:n; lines:x ~ cross|meet|join at geometry? name:n",
        ({ x, y, n }) => {
          const told = [...x!.refs, ...(y?.refs ?? [])];
          // "Người ta nối AD và BC, hai dây cắt nhau tại E"
          const lines =
            this.joined.length === 2 && told.every(({ thing }) => thing && this.isOpen(thing))
              ? this.joined
              : told;
          if (lines.length !== 2) return undefined;
          this.facts.push(
            () =>
              `Hai đoạn thẳng ${lines.map(this.knownName).join(" và ")} cắt nhau tại ${this.knownName(ref(n))}`,
          );
          return "x";
        },
      ),
      ...frame("points:x ~ sameside|bothsides:s of|with? line:y", ({ x, s, y }) => {
        if (x!.refs.length !== 2) return undefined;
        this.facts.push(() =>
          this.endsOf(ref(y)).every((end) => real(end).name)
            ? `${x!.refs.map(this.knownName).join(" và ")} nằm ${sideOf(s)} phía đối với ${this.knownName(ref(y))}`
            : "",
        );
        return "x";
      }),
      // "Bạn An nhìn lên đỉnh tháp. Tính góc nâng": that angle is seen.
      ...frame("person:x ~ see to? post:y", ({ x, y }) => {
        if (
          !/(?:[Tt]ính|[Tt]ìm) góc (?:nâng|hạ|nhìn)|góc (?:nâng|hạ|nhìn) [^.?]{0,60}bao nhiêu/u.test(
            this.text,
          )
        )
          return undefined;
        const ends: Ends = [this.sight(ref(x)), this.sight(ref(y))];
        this.facts.push(() => `Nối ${this.names(ends)}`);
        this.glances.push(ends);
        return "x";
      }),
      // "hai điểm A và B ở cùng một phía": of what they look at, or of who sees them
      ...frame("two:x ~ sameside|bothsides:s", ({ x, s }) => {
        this.asides.push({ spots: x!.refs.map(this.place), side: sideOf(s) });
        return "x";
      }),
      ...frame("time:t", ({ t }) => {
        this.duration = t!.values[0]!;
        return "";
      }),
      // "Trên sân trường, …"
      ...frame("on level stop", () => ""),
      // "cách mặt đất TK": whoever it is
      ...frame("far level:n", ({ n }) => {
        const pair = n!.refs[0]?.pair;
        if (!pair) return undefined;
        this.rise({ pair });
        return "";
      }),
      ...frame("clock:t", ({ t }) => {
        this.times.push(t!.values[0]!);
        return "";
      }),
    ];
  }
  private isEven = false;
  private readonly onRounds: Spot[] = [];
  /** "cắt thành 8 miếng bằng nhau", "sáu chỗ cách đều nhau" */
  private tellParts(round: Thing): readonly string[] {
    const spots = [...new Set(this.onRounds.map(real))];
    const [one, two] = spots;
    if (this.parts > 0 && one && two && spots.length === 2)
      return [`góc ${this.names([one, round.top, two])} = ${turnOf(360 / this.parts)}`];
    if (!this.isEven) return [];
    const figure = EVEN.get(spots.length);
    this.lose("so many points at equal distances", !figure);
    return [`Cho ${figure} ${this.names(spots)}`];
  }
  private onRound(spot: Spot, round: Thing): void {
    this.onRounds.push(spot);
    this.facts.push(() => `${this.name(spot)} thuộc đường tròn (${this.name(round.top)})`);
  }
  private tellRounds(): readonly string[] {
    const used = this.scene.things.filter(({ kind }) => kind === "round");
    for (const { top } of used) this.scene.nameOf(top, "O");
    const told = used.map(
      ({ top, radius }) =>
        `Cho đường tròn tâm ${this.name(top)}${radius === undefined ? "" : ` bán kính ${this.sizeOf(radius)}`}`,
    );
    if (used[0]) told.push(...this.tellParts(used[0]));
    for (const { round, ends } of this.scene.chords)
      told.push(
        `${ends.map(this.name).join(" và ")} thuộc đường tròn (${this.name(round.top)}). Nối ${this.names(ends)}`,
      );
    for (const round of used) {
      const chord = this.scene.chords.find((one) => one.round === round);
      const { summit, nadir } = round;
      this.lose("the top of something round without a chord", !!summit && !chord);
      for (const spot of [summit, nadir])
        if (spot && chord)
          told.push(`${this.name(spot)} là điểm chính giữa của cung nhỏ ${this.names(chord.ends)}`);
      if (nadir && !chord) told.push(`${this.name(nadir)} thuộc đường tròn (${this.name(round.top)})`);
    }
    return told;
  }
  private readonly drawn: Thing[] = [];
  private readonly onSides: { readonly spot: Spot; readonly ends: Ends }[] = [];
  private viewer?: Item;
  private nearest?: { readonly from: Spot; readonly to: Spot };
  /** A circle that touches all sides */
  private inscribed?: Thing;
  private readonly folds: Ends[] = [];
  private readonly creases: Spot[] = [];
  private aim?: Spot;
  private readonly bearings: { readonly at: Spot; readonly goal: Spot; readonly degrees: number }[] = [];
  /** How high broken trees were */
  private readonly wholes: { readonly thing: Thing; readonly size?: number }[] = [];
  /** What leads down to the ground */
  private readonly reaches: Ends[] = [];
  private readonly sides: { readonly spots: readonly Spot[]; readonly side: string; readonly at: Spot }[] =
    [];
  private readonly asides: { readonly spots: readonly Spot[]; readonly side: string }[] = [];
  /** The lower ends of what somebody sees */
  private readonly eyes: Spot[] = [];
  private sightOf = (ref: Ref): Spot =>
    ref.thing?.kind === "post" && !ref.spot && ref.thing.pair ? this.sight(ref) : this.place(ref);

  // -------------------------------------------------------------------------------------------------------------
  // What nobody says

  private get tall(): readonly Thing[] {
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
  private isLow = (spot: Spot): boolean => {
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
  private readonly climbed: Spot[] = [];
  private climb(): void {
    const slopes = this.scene.things.filter(
      ({ kind, head, pair }) => kind === "way" && pair && (SLOPES.test(head) || head === "thanh"),
    );
    const [slope, more] = slopes;
    if (!slope || more || !this.scene.things.some(({ kind }) => kind === "mover")) return;
    const ends = slope.pair!.map(this.name);
    const told = this.text.matchAll(/(?<![A-Z])([A-Z])([A-Z]) = \d/gu);
    for (const [, one = "", other = ""] of told) {
      const spots = [one, other].filter((name) => !ends.includes(name));
      const spot = spots.length === 1 ? this.scene.spotOf(spots[0]!) : undefined;
      if (!spot || this.tall.some(({ top, foot }) => areSame(top, spot) || areSame(foot, spot))) continue;
      this.climbed.push(spot);
      this.facts.push(() => `${this.name(spot)} thuộc đoạn ${ends.join("")}`);
    }
  }

  private link(): void {
    this.climb();
    // "Chân thang cách chân tường 1 m": nobody needs to say that it leans there.
    const ladder = this.scene.things.find(({ head }) => head === "thang");
    const wall = this.scene.things.find(({ kind }) => kind === "wall");
    if (ladder && wall && !this.leaning.has(ladder)) this.lean({ thing: ladder }, wall);
    for (const spot of this.creases)
      for (const ends of this.folds)
        if (!ends.some((end) => areSame(end, spot)))
          this.facts.push(() => `${ends.map((end) => this.name(spot) + this.name(end)).join(" = ")}`);
    for (const { at, goal, degrees } of this.bearings) {
      const on = this.legs.find(({ from }) => areSame(from, at));
      const before = this.legs.find(({ to }) => areSame(to, at));
      this.lose("a bearing from where nobody goes", !on && !before);
      if (on) this.facts.push(() => `góc ${this.names([goal, at, on.to])} = ${turnOf(degrees)}`);
      else if (before)
        this.facts.push(() => `góc ${this.names([goal, at, before.from])} = ${turnOf(180 - degrees)}`);
    }
    if (this.nearest) {
      const { from, to } = this.nearest;
      const leg = this.legs.at(-1);
      const road = this.scene.things.findLast(
        ({ kind, on }) => kind === "way" && new Set(on.map(real)).size > 1,
      );
      const ends = leg ? [leg.from, leg.to] : road?.on.slice(0, 2);
      this.lose("the nearest point of no road", !ends);
      if (ends)
        this.facts.push(
          () =>
            `${this.name(from)}${this.name(to)} vuông góc với ${this.names(ends)}. ${this.name(to)} thuộc đường thẳng ${this.names(ends)}`,
        );
    }
    if (this.inscribed) {
      const round = this.inscribed;
      const figure = /(?:tam giác(?: đều)?|hình (?:vuông|thoi)|lục giác đều) [A-Z]{3,6}/u.exec(
        this.text,
      )?.[0];
      this.lose("a circle within no figure", !figure);
      this.facts.push(() => `Đường tròn (${this.name(round.top)}) nội tiếp ${figure}`);
    }
    for (const { moved, top, foot } of this.scene.things) {
      if (!moved) continue;
      const wall = this.tall.find((one) => areSame(one.top, top));
      // Between a wall and the ground no end moves alone.
      if (wall) {
        moved.top ??= {};
        moved.foot ??= {};
      }
      const ends = [moved.top ?? top, moved.foot ?? foot] as const;
      if (moved.foot) this.lows.push(moved.foot);
      if (moved.top && wall) this.scene.merge(this.rise({ spot: moved.top })[1], wall.foot);
      const { foot: end } = moved;
      // Its foot goes away from the wall.
      if (end && wall && !/lại gần|vào gần|đẩy vào|kéo vào/u.test(this.text))
        this.facts.push(() => `${this.name(foot)} nằm giữa ${this.name(wall.foot)} và ${this.name(end)}`);
      this.facts.push(
        () => `Nối ${this.names(ends)}. ${this.names(ends)} = ${this.name(top)}${this.name(foot)}`,
      );
    }
    for (const { tip, top, foot, crack } of this.scene.things)
      if (tip) {
        this.lows.push(tip);
        const fallen = () => `${this.name(crack ?? top)}${this.name(tip)}`;
        this.facts.push(() => `Nối ${fallen()}`);
        if (crack)
          this.facts.push(
            () =>
              `${this.name(crack)} thuộc đoạn ${this.name(foot)}${this.name(top)}. ${fallen()} = ${this.name(crack)}${this.name(top)}`,
          );
      }
    for (const { thing, size } of this.wholes)
      if (size !== undefined)
        this.facts.push(
          () =>
            `${this.name(thing.top)}${this.name(thing.foot)} + ${this.name(thing.top)}${this.name(thing.tip!)} = ${this.sizeOf(size)}`,
        );
    for (const way of this.drawn) this.facts.push(() => `Nối ${this.name(way.foot)}${this.name(way.top)}`);
    for (const { spot, ends } of this.scene.middles)
      this.facts.push(() => `${this.name(spot)} là trung điểm của ${this.names(ends())}`);
    const wheel = this.scene.things.find(({ kind }) => kind === "round");
    if (wheel) for (const spot of this.scene.rides) this.onRound(spot, wheel);
    for (const { nadir, top } of this.scene.things) {
      if (!nadir || this.scene.chords.length > 0) continue;
      // Right below the middle
      const [[, foot], [, under]] = [this.rise({ spot: top }), this.rise({ spot: nadir })];
      this.scene.merge(foot, under);
      this.facts.push(() => `${this.name(nadir)} thuộc đoạn ${this.name(top)}${this.name(foot)}`);
    }
    for (const { on } of this.scene.things) {
      const [one, two, ...more] = [...new Set(on.map(real))];
      if (one && two)
        for (const spot of more)
          this.facts.push(() => `${this.name(spot)} thuộc đường thẳng ${this.name(one)}${this.name(two)}`);
    }
    this.scene.settle();
    for (const ends of this.reaches) {
      const low = ends.filter((end) => !this.columnOf(end));
      if (low.length === 1) this.lows.push(low[0]!);
    }
    const shadows = this.scene.things.filter(({ kind }) => kind === "shadow");
    for (const shadow of shadows) {
      shadow.owner ??= this.scene.things.findLast(({ kind }) => /^(?:post|person)$/.test(kind));
      if (!shadow.owner) continue;
      shadow.owner.isTall = true;
      this.scene.merge(shadow.foot, shadow.owner.foot);
      this.lows.push(shadow.top);
    }
    this.scene.settle();
    // The ray that ends a shadow is seen, too.
    for (const { owner, top } of shadows)
      if (owner) this.facts.push(() => `Nối ${this.name(owner.top)}${this.name(top)}`);
    this.linkKite();
    // "Hỏi người đó đã lên cao bao nhiêu mét?": how high a slope leads is seen.
    const slopes = this.scene.things.filter(
      ({ kind, pair, top, foot }) =>
        kind === "way" && (pair || real(top).name || this.sloping.has(top) || this.sloping.has(foot)),
    );
    if (ASKS_HEIGHT.test(this.text) && slopes.length === 1 && this.sloping.size > 0 && this.tall.length === 0)
      this.rise({ thing: slopes[0]! });
    // Where nobody tells of a way, a plane comes down from where it is.
    const flyer = this.tall.find(({ kind }) => kind === "air");
    for (const [low, high] of this.legs.some(({ thing }) => thing?.kind === "air") ? [] : this.flight) {
      if (!flyer || real(high).name || real(low).name) continue;
      this.scene.merge(high, flyer.top);
      this.lows.push(low);
    }
    const [one, two] = shadows;
    const light = this.scene.things.find(({ kind }) => kind === "light");
    if (light && one?.owner && !light.pair) {
      this.scene.merge(light.top, one.owner.top);
      this.scene.merge(light.foot, one.top);
    }
    const mirror = this.scene.things.find(({ head }) => head === "gương");
    const eye = this.tall.find(({ kind }) => kind === "person");
    const seen = this.tall.find(({ kind }) => kind === "post");
    if (mirror && eye && seen)
      this.facts.push(() => {
        const [at, ...ends] = [mirror.foot, eye.top, eye.foot, seen.top, seen.foot].map(this.name);
        return `${at} nằm giữa ${ends[1]} và ${ends[3]}. góc ${ends[0]}${at}${ends[1]} = góc ${ends[2]}${at}${ends[3]}`;
      });
    const lamp = this.scene.things.find(
      ({ kind, head, sort }) => kind === "post" && (head === "đèn" || sort === "đèn"),
    );
    if (one?.owner && two?.owner) {
      this.facts.push(() => {
        const names = [one, two].map((shadow) => this.names([shadow.owner!.top, shadow.top]));
        return areSame(one.top, two.top)
          ? `${[...new Set(names.join(""))].join(", ")} thẳng hàng`
          : names.join(" // ");
      });
    } else if (one?.owner && lamp && lamp !== one.owner && !light) {
      lamp.isTall = true;
      this.facts.push(() => `${[one.top, one.owner!.top, lamp.top].map(this.name).join(", ")} thẳng hàng`);
    }
  }

  /** "Diều bay cao 40 m, dây diều dài 60 m": the string leads from the ground to the kite. */
  private linkKite(): void {
    const kite = this.scene.things.find(({ kind, head }) => kind === "air" && head === "diều");
    const [string, more] = kite
      ? this.scene.things.filter((one) => one.kind === "way" && this.isOpen(one))
      : [];
    if (!kite || !string || more || !/dây/u.test(string.head)) return;
    this.scene.merge(string.top, kite.top);
    // "tay người cầm dây cách mặt đất 1,5 m"
    const holder = this.tall.find(({ kind }) => kind === "person");
    if (holder) {
      this.scene.merge(string.foot, holder.top);
      this.glances.push([string.foot, string.top]);
    } else this.lows.push(string.foot);
  }

  private tellGround(facts: readonly string[]): readonly string[] {
    const { tall } = this;
    if (tall.length === 0) return [];
    for (const { kind, head, pair, top, foot } of this.scene.things) {
      if (kind !== "way" || !pair || !SLOPES.test(head)) continue;
      const up = pair.filter((end) => tall.some((one) => areSame(one.top, end)));
      if (up.length === 1) this.lows.push(areSame(up[0]!, top) ? foot : top);
    }
    for (const eye of this.eyes) if (!tall.some(({ top }) => areSame(top, eye))) this.lows.push(eye);
    const told = tall.flatMap(({ top, foot }) => [
      ...(tall.some((other) => areSame(other.top, foot)) ? [] : [`${this.name(foot)} thuộc mặt đất`]),
      `${this.name(top)}${this.name(foot)} thẳng đứng`,
      `${this.name(top)} nằm phía trên ${this.name(foot)}`,
    ]);
    // The middle of two points on the ground needs no more telling.
    const isMiddle = (name: string) => facts.some((fact) => fact.startsWith(`${name} là trung điểm`));
    const feet = this.scene.things.flatMap(({ kind, foot, isTall }) =>
      /^(?:person|mover|spot)$/.test(kind) || (kind === "post" && !isTall) ? foot : [],
    );
    const size = (one: Spot, two: Spot) =>
      new RegExp(`(?:${this.name(one)}${this.name(two)}|${this.name(two)}${this.name(one)}) = `);
    for (const wall of tall)
      for (const { top, foot } of tall)
        if (
          wall.kind === "wall" &&
          !areSame(top, wall.top) &&
          areSame(foot, wall.foot) &&
          !facts.some((fact) => size(wall.top, wall.foot).test(fact))
        )
          told.push(`${this.name(wall.top)}${this.name(foot)} = 1,25${this.name(top)}${this.name(foot)}`);
    const low = [...this.scene.named.filter((spot) => !spot.same), ...feet].filter(this.isLow);
    return [
      ...told,
      ...[...this.lows, ...low]
        .filter((spot) => real(spot).name && this.isLow(spot) && !isMiddle(this.name(spot)))
        .map((spot) => `${this.name(spot)} thuộc mặt đất`),
    ];
  }

  /** Who looks at a tower stands on one side of it, unless something else is told. */
  private tellSides(facts: readonly string[]): readonly string[] {
    const middle =
      this.tall.find(({ kind }) => kind === "air") ?? this.tall.find(({ kind }) => kind !== "person");
    for (const { spots, side } of this.asides) {
      this.lose("two sides of nobody knows what", !middle);
      if (middle) this.sides.push({ spots, side, at: middle.foot });
    }
    const known = this.sides.flatMap(({ spots, side, at }) => {
      const post = this.tall.find(({ top, foot }) => areSame(foot, at) || areSame(top, at));
      return post
        ? `${spots.map(this.name).join(" và ")} nằm ${side} phía đối với ${this.name(post.top)}${this.name(post.foot)}`
        : [];
    });
    if (known.length > 0) return known;
    const posts = this.tall.filter(({ kind }) => kind !== "person");
    const [post, another] = posts;
    const low = [...new Set(this.scene.named.map(real))].filter(
      (spot) => this.isLow(spot) && !this.tall.some(({ foot }) => areSame(foot, spot)),
    );
    if (!post || another || low.length !== 2 || /nằm giữa|trung điểm|ở giữa/u.test(this.text)) return [];
    // "góc TPQ = 30°, góc TQP = 50°" tell it themselves.
    const isTriangle = facts.some(
      (fact) => /góc/u.test(fact) && low.every((spot) => fact.includes(this.name(spot))),
    );
    if (isTriangle) return [];
    // Ropes hold a post from both sides, who looks at it stands on one.
    const areRopes = low.every((spot) =>
      this.scene.things.some(
        ({ kind, top, foot }) => kind === "way" && areSame(foot, spot) && areSame(top, post.top),
      ),
    );
    const side = areRopes || /(?:hai|khác) (?:phía|bên)/u.test(this.text) ? "khác" : "cùng";
    return [
      `${low.map(this.name).join(" và ")} nằm ${side} phía đối với ${this.name(post.top)}${this.name(post.foot)}`,
    ];
  }
}
