/** What has been read of a statement so far, and what its names and everyday words stand for. */
import { distance, length, vec3 } from "../../common/vec3";
import { basesOf, rimsOf, sortOf } from "./bodies";
import type { Letters } from "./data";
import { centreOf, circleAbout, lineThrough, planeOf, radiusOf, somewhereOn, sphereAbout } from "./formulas";
import { isKnown, lookupIn } from "./places";
import { on, touchingThrough } from "./relations";
import { SPECK, Telling } from "./telling";
import type { Kind, Lookup, Point, Round, Values } from "./things";
import { AXES, areOne, GROUND, isKind, isPoint, isRound, openParts, sourceOf, Thing } from "./things";

/** "bán kính R", "(O; 2R)", "AA' = 2R" */
const TELLS_R = /(?:kính|=)[^.;,]{0,12}R(?!\p{L})[^/]|[;,] ?\d?R\)/u;
/** In sizes of the figure. */
const FREE_SIZES = new Map([
  ["b", 1.25],
  ["c", 1.5],
  ["d", 1.7],
  ["h", 1.2],
  ["l", 1.6],
  ["R", 1],
  ["r", 0.6],
  // "Trên AB lấy M sao cho AM = x"
  ["x", 0.45],
  ["y", 0.6],
  ["m", 0.7],
  ["n", 0.9],
  ["k", 0.7],
]);

/** "2i + 3j - k" */
const UNITS = new Map([
  ["i", AXES.x],
  ["j", AXES.y],
  ["k", AXES.z],
]);

const ROPES = ["sợi", "dây", "cáp", "thanh", "đoạn", "chân"];

interface Size {
  readonly size: string;
  readonly unit: string;
}
const METRES = new Map([
  ["km", 1000],
  ["hải lí", 1852],
  ["hải lý", 1852],
  ["dm", 0.1],
  ["cm", 0.01],
]);
export const metresIn = ({ size, unit }: Size): number =>
  Number(size.replace(",", ".") || 1) * (METRES.get(unit) ?? 1);

const isAhead = (thing: Point) => (at: Lookup) => Object.values(at(thing)).every((value) => value > -SPECK);

export class Story extends Telling {
  /** Words that nobody knows don't count: whoever draws it sees to it that they can't have told more. */
  passesOver = false;
  private readonly names = new Map<string, Thing>();

  constructor(
    /** O is the origin, and no other point. */
    private readonly isOrigin: boolean,
    /** Capitals that name no points: the R of a radius. */
    readonly quantities: ReadonlySet<string>,
    /** All of it lies where z is 0, and the letter of a circle is that of its centre; until what was drawn there turns and leaves it. */
    public isFlat = false,
  ) {
    super();
  }

  /** Points that the statement asks for, by their names. */
  wanted: ReadonlySet<string> = new Set();

  /** Of a plane statement that speaks of one alone, by its name, which may be empty. */
  onlyCircle?: string;

  /** "Tìm đỉnh I của (P) … đỉnh đó", "Tiếp tuyến tại A … tiếp tuyến đó" */
  private readonly roles = new Map<string, readonly Thing[]>();
  calledBefore = (role: string): readonly Thing[] => this.roles.get(role) ?? [];
  callAs(role: string, things: readonly Thing[]): void {
    const before = this.calledBefore(role);
    this.undo.push(() => this.roles.set(role, before));
    this.roles.set(role, things);
  }

  /** "AB là đường kính. C là một điểm của đường tròn đó", "Bán kính OA …": the only one, told behind it or never */
  ownCircle(centre?: Point): Thing<"circle"> | null {
    const { onlyCircle: name } = this;
    if (!this.isPlane || name === undefined || (name && name !== centre?.name)) return null;
    const circle = this.get("circle", name);
    if (centre) this.equate(centre, this.centre(circle));
    this.mention(circle);
    return circle;
  }

  /** Of what the last sentence spoke at its end. */
  spoken: readonly Thing[] = [];

  /** What is told to be level or upright in a plane figure stays so, and the first that is level is its ground. */
  isUpright = false;
  /** What lies below is drawn below. */
  isStanding = false;
  /** The highest point of an arch */
  top?: Point;
  ground?: Thing<"line">;
  /** Something is turned by an angle: its figure goes round against the clock. */
  isTurned = false;
  /** Called "đường thẳng AB", not only "AB" */
  readonly endless = new Set<Thing>();

  /** Ox is an axis of coordinates, not a ray from the O of the figure. */
  hasAxes = true;
  /** Solids without coordinates. */
  get isSpace(): boolean {
    return !this.isFlat && !this.hasAxes;
  }
  /** A plane figure without coordinates. */
  get isPlane(): boolean {
    return this.isFlat && !this.hasAxes;
  }

  // -- Everyday words

  /** It speaks of people and everyday things: most words tell nothing, and what it speaks of stays the same across them. */
  isOfLife = false;
  /** All that is told, for where a later sentence settles an earlier one */
  said = "";
  /** The same with what is only asked */
  given = "";

  /** Of the axes, in metres; 0 where the statement tells all lengths in that unit. */
  unitLength = 0;
  /** In units of the axes, which are also meant where no unit is told. */
  lengthOf = (told: Size): number =>
    this.unitLength > 0 && told.unit && told.unit !== "đơn vị"
      ? metresIn(told) / this.unitLength
      : metresIn({ ...told, unit: "" });

  /** The lines of "máy bay" and "dây cáp", by their words. */
  readonly paths = new Map<string, Thing<"line">>();
  /** What "trạm", "ba camera" and "tấm kính" stand for. */
  readonly aliases = new Map<string, readonly Thing[]>();
  private rope?: Thing;
  /** From now on "mỗi sợi" stands for these. */
  callRopes(told: readonly Thing[]): void {
    const [only, more] = told;
    // "một sợi dây từ A đến D và một sợi dây từ C đến B": both of them
    const ropes = more || !this.rope || !only ? told : [this.rope, only];
    const last = this.rope;
    this.undo.push(() => {
      this.rope = last;
    });
    this.rope = only ?? last;
    if (ropes.length < 2) return;
    for (const word of ROPES) {
      const before = this.aliases.get(word);
      this.aliases.set(word, ropes);
      this.undo.push(() => (before ? this.aliases.set(word, before) : this.aliases.delete(word)));
    }
  }

  /** "dây" is the "dây cáp" told before, "đường bay" what flew last. */
  path(word: string, isNew = false): Thing<"line"> | undefined {
    const told = word.toLowerCase();
    const [head] = told.split(" ");
    const alike = [...this.paths].findLast(([known]) => known.split(" ")[0] === head);
    return this.paths.get(told) ?? alike?.[1] ?? (isNew ? undefined : [...this.paths.values()].at(-1));
  }

  // -- Names

  find(name: string, ...kinds: readonly Kind[]): Thing | undefined {
    const kind = kinds.find((each) => this.names.has(`${each} ${name}`));
    const way = kind || !kinds.includes("vector") || !this.hasAxes ? undefined : UNITS.get(name);
    return way ? Thing.at("vector", way) : this.names.get(`${kind} ${name}`);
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
    return thing;
  }

  /** The point that was told to be there; where there is none, and the name is free, it gets that. */
  call(name: string, place: Point): Point {
    const { how, parts } = place.formula!;
    const isThere = (one: Thing): one is Point => {
      const { formula } = sourceOf(one);
      return (
        isPoint(one) &&
        one.name !== "" &&
        formula?.how === how &&
        parts.every((part) => formula!.parts.includes(part))
      );
    };
    const known = this.things.find(isThere);
    if (known || this.find(name, "point")) return known ?? place;
    const point = this.get("point", name);
    this.equate(point, place);
    return point;
  }

  /** While `read` runs, the name means another point. */
  stand(name: string, point: Point, read: () => void): void {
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
  line(a: Point, b: Point): Thing<"line"> {
    const name = a.name && b.name ? [a.name, b.name].sort().join("") : "";
    const line = name ? this.get("line", name) : this.new("line");
    if (line.isOpen) {
      this.make(line, lineThrough(a, b).formula);
      // Only a point with coordinates may happen to be where another one is.
      const areApart = (at: Lookup) =>
        this.told.some((one) => one === a || one === b) || distance(at(a), at(b)) > SPECK;
      if (name && this.hasAxes) this.choose({ things: [a, b], holds: areApart });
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
    // "Cho đường tròn (O). Lấy A sao cho OA = 2R"
    // "Hình nón có đỉnh S. Trên mặt đáy vẽ dây CD dài bằng bán kính"
    // "Hình nón cụt có hai đáy (O; 2R), (O'; R)": which of both?
    const isEither = this.bodies.some((one) => sortOf(one) === "frustum");
    const rims =
      isEither || this.things.some((one) => isKind(one, "sphere"))
        ? []
        : [...new Set(this.bodies.map((one) => sourceOf(rimsOf(one)[0])))];
    const rounds = this.bodies.length > 0 ? rims : this.things.filter((thing) => isKind(thing, "circle"));
    const isRadius = !this.hasAxes && letter === "R";
    const [round, more] = isRadius ? rounds : [];
    // "Cho mặt cầu đường kính AA'. Lấy H trên AA' sao cho AH = 4R/3"
    const balls =
      isRadius && this.bodies.length === 0 ? this.things.filter((one) => isKind(one, "sphere")) : [];
    const ball = balls.length === 1 && !TELLS_R.test(this.said) ? balls[0] : undefined;
    const own = isKind(round, "circle") && !more ? round : ball;
    if (own) {
      const radius = this.get("number", letter);
      this.equate(radius, this.radius(own));
      return radius;
    }
    const share = FREE_SIZES.get(letter.replace(/\d'?$/, ""));
    if (share === undefined) return null;
    const size = this.get("number", letter);
    this.guess(size, share);
    this.choose({ things: [size], holds: (at) => at(size) > SPECK });
    return size;
  }

  readonly letter: Letters = (letter) => this.get("number", letter);

  /** "Xét phép chiếu song song lên (P) theo phương d": the next sentences speak of its images. */
  projection?: readonly [way: Thing<"line">, target: Thing<"plane">];
  project(...projection: NonNullable<Story["projection"]>): void {
    const before = this.projection;
    this.projection = projection;
    this.undo.push(() => {
      this.projection = before;
    });
  }

  // -- Round solids

  /** Where a slanted cut ends that was told last */
  slanted?: Point;

  /** In the order in which the statement speaks of them, with the number of shapes that it had told before. */
  private readonly spokenBodies: (readonly [Thing<"body">, number])[] = [];
  speakOf = (body: Thing<"body">): void => this.push(this.spokenBodies, [body, this.solids.length]);
  /** Each once, in the order in which they were told. */
  get bodies(): readonly Thing<"body">[] {
    return [...new Set(this.spokenBodies.map(([body]) => body))];
  }
  get lastBody(): Thing<"body"> | undefined {
    return this.spokenBodies.at(-1)?.[0];
  }
  get lastBall(): Thing<"sphere"> | undefined {
    return this.things.findLast((one) => isKind(one, "sphere"));
  }
  private get solids(): readonly unknown[] {
    return this.shapes.filter(({ isSolid }) => isSolid);
  }
  /** The last solid, if that is a round one. */
  get body(): Thing<"body"> | undefined {
    const [body, before] = this.spokenBodies.at(-1) ?? [];
    return before === this.solids.length ? body : undefined;
  }

  /** Sizes of round solids that were told in numbers, by their words */
  readonly sizes: (readonly [body: Thing, word: string])[] = [];
  measure = (body: Thing, word: string): void => this.push(this.sizes, [body, word]);

  /** Circles that are told to be at the top, whichever was told first. */
  readonly upper: Thing<"circle">[] = [];
  lift = (rim: Thing<"circle">): void => this.push(this.upper, rim);
  /** "phần dưới là hình trụ", "úp lên trên": which of several solids stand above, and which below */
  readonly seats: { readonly body: Thing<"body">; readonly isAbove: boolean }[] = [];
  seat = (body: Thing<"body">, isAbove: boolean): void => this.push(this.seats, { body, isAbove });
  /** The highest places of balls */
  readonly peaks: Point[] = [];
  crown = (peak: Point): void => this.push(this.peaks, peak);
  /** By a figure that has turned: each surface with 1 where it bounds the solid from outside, with -1 where from within. */
  readonly swept: (readonly [Thing<"body">, number])[] = [];
  /** What lies level: a point, one to the right of it, and one behind it */
  floor?: readonly Point[];

  /** Circles across round solids and globes, each at a share of their height. */
  readonly levels: { readonly level: Thing<"circle">; readonly share: Thing<"number"> }[] = [];
  cutAt = (level: Thing<"circle">, share: Thing<"number">): void => this.push(this.levels, { level, share });

  /** The circle in which a plane cuts a ball or a cone: "… cắt mặt cầu theo một đường tròn, trên đó có A" */
  cutIn = (plane?: Thing): Thing | undefined =>
    isKind(plane, "plane")
      ? this.things.find((one) => isKind(one, "circle") && one.formula?.parts.includes(plane))
      : undefined;

  /** "đường tròn (O')" */
  rimAbout(name: string): Thing<"circle"> | undefined {
    const centre = this.find(name, "point");
    const all = [...this.bodies.flatMap(rimsOf), ...this.levels.map(({ level }) => level)];
    const rims = centre ? all : [];
    return rims.find((rim) => areOne(this.centre(rim), centre!));
  }
  /** "Hai đầu của AB nằm trên hai đáy của hình trụ, A thuộc đường tròn (O)": so one of these is called. */
  callRim(name: string): Thing<"circle"> | undefined {
    const [body, more] = this.bodies;
    const isPlaced = this.find(name, "point")?.isOpen === false;
    if (!body || more || isPlaced || this.things.some((one) => isKind(one, "sphere"))) return undefined;
    const isCalled = (rim: Thing<"circle">) =>
      this.things.some((one) => one.name !== "" && areOne(one, this.centre(rim)));
    const rim = basesOf(body).find((one) => !isCalled(one));
    if (rim) this.equate(this.get("point", name), this.centre(rim));
    return rim;
  }

  // -- Spheres

  /** It gets a centre and a radius that can be sought, a circle also a plane. */
  private open(round: Round, own?: Point): void {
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

  /** "Mặt cầu (S) biểu diễn bề mặt quả bóng", "cắt (S) theo một đường tròn … đường tròn (H)" */
  private nameRound(kind: "sphere" | "circle"): void {
    const alike = this.things.filter((thing) => thing.kind === kind && !thing.arc);
    const [plain, more] = alike.filter((thing) => !thing.isOpen && !thing.name);
    const told = alike.filter((thing) => thing.name);
    // The base of "hình nón đáy (C)" follows from (C) already.
    const isOwn = plain !== undefined && openParts([plain]).has(told[0]!);
    if (plain && !more && told.length === 1 && told[0]!.isOpen && !isOwn) this.follow(told[0]!, plain);
    // "Bồn nước hình cầu đặt trên mặt đất, mô tả bởi mặt cầu (S) ⟨0⟩": all that is told of the tank holds for (S).
    const [only, other] = alike.filter((thing) => !thing.name && openParts([thing]).size > 0);
    const [named, another] = told;
    if (!only || other || !named || another || openParts([named]).size > 0) return;
    const at = lookupIn(new Map([[only, lookupIn(new Map())(named)]]));
    const own = this.conditions.filter(({ things }) => things.includes(only));
    const isAlone = [...openParts([only])].every((part) => part === only || !part.name);
    const fits = own.every(
      ({ things, misses }) =>
        things.every((thing) => thing === only || isKnown(thing, at)) &&
        misses(at).every((miss) => Math.abs(miss) < SPECK),
    );
    if (isAlone && fits && own.length > 0 && only.isOpen) this.follow(only, named);
  }

  /** Two circles that were told together, of which one centre at least has no name */
  namelessPair(): readonly Thing<"circle">[] | undefined {
    const isNamed = (circle: Thing<"circle">) =>
      this.things.some(
        (one) => isPoint(one) && one.name !== "" && sourceOf(one) === sourceOf(this.centre(circle)),
      );
    const pairs = this.couples.map((pair) => pair.filter((one) => isKind(one, "circle") && !one.name));
    return pairs.findLast(
      (pair): pair is Thing<"circle">[] => pair.length === 2 && !(pair as Thing<"circle">[]).every(isNamed),
    );
  }

  /** "Hai đường tròn cắt nhau tại A và B. Đường tròn (O) có đường kính AC, đường tròn (I) có đường kính AD": they are these. */
  private namePair(): void {
    const pair = this.isPlane ? this.namelessPair() : undefined;
    const sources = new Set(pair?.map(sourceOf));
    const named = this.things.filter(
      (one): one is Thing<"circle"> =>
        isKind(one, "circle") && one.name !== "" && !sources.has(sourceOf(one)),
    );
    if (named.length !== 2) return;
    for (const [i, circle] of pair?.entries() ?? []) {
      this.equate(this.centre(named[i]!), this.centre(circle));
      this.equate(this.radius(named[i]!), this.radius(circle));
    }
  }

  /** Its centre as a point that may get a name and a place. */
  centre = (round: Round): Point => {
    const { how, parts: own } = sourceOf(round).formula ?? {};
    if (how === "rim") return own![0] as Point;
    if (isKind(round, "sphere") || this.isFlat) this.open(round);
    const { parts = [] } = sourceOf(round).formula ?? {};
    const [middle, radius] = parts;
    const isToldByThem = isKind(radius, "number") && (parts.length === 2 || parts[2] === GROUND);
    return isKind(middle, "point") && isToldByThem ? middle : centreOf(round);
  };

  /** The number that is sought with it. */
  radius(round: Round): Thing<"number"> {
    this.centre(round);
    const own = sourceOf(round).formula?.parts[1];
    return isKind(own, "number") ? own : radiusOf(round);
  }

  /** By the numbers or letters of their radii: "(O; r), (O'; R)" */
  isSmaller(one: Round, other: Round): boolean {
    const radii = [one, other].map((round) => this.radius(round));
    const open = radii.map(sourceOf).filter((radius) => radius.isOpen);
    const at = lookupIn(new Map(open.map((radius) => [radius, 1])));
    // "bán kính lần lượt là 3 cm và 5 cm" is missed by as much as they differ from that.
    const isOf = (round: Round, thing: Thing) =>
      sourceOf(thing) === sourceOf(round) || (isKind(thing, "body") && rimsOf(thing)[0] === round);
    const missOf = (round: Round) =>
      this.conditions
        .filter(({ things: [thing, more] }) => thing && !more && isOf(round, thing))
        .map(({ misses }) => misses(at)[0])
        .find(Number.isFinite) ?? Number.NaN;
    const [p, q] = [one, other].map((round, i) => at(radii[i]!) - (open.length > 0 ? missOf(round) : 0));
    return p! < q! || sourceOf(radii[1]!) === sourceOf(this.find("R", "number") ?? radii[0]!);
  }

  /** Nothing lies under the ground where it might as well lie above, nor in a room behind its walls. */
  stayAbove(isInRoom = false): void {
    for (const thing of this.things) {
      const isBall = isInRoom && isKind(thing, "sphere");
      const point = isBall ? this.centre(thing) : thing;
      if (!isKind(point, "point") || !(point.name || isBall)) continue;
      const holds = (at: Lookup) => at(point)[this.isFlat ? "y" : "z"] > -SPECK;
      this.wishes.push({ things: [point], holds: isInRoom ? isAhead(point) : holds });
    }
  }

  /** "Hình lập phương có B thuộc Ox": where both will do, it is on the positive side. So is a flat figure that has got the axes later. */
  standAhead(isFramed = false): void {
    for (const { corners, base } of this.shapes) {
      if (!base && !isFramed) continue;
      for (const corner of corners) this.wishes.push({ things: [corner], holds: isAhead(corner) });
      if (base?.length === 4 && corners.length === 8) this.layAlongAxes(corners);
    }
  }

  /** "Hình lập phương OABC.O'A'B'C' có A(2; 0; 0)": with one edge on Ox, the others from O lie on Oy and Oz. */
  private layAlongAxes(corners: readonly Point[]): void {
    const [origin, first, , third, top] = corners;
    const at = lookupIn(new Map());
    const known = corners.filter((corner) => isKnown(corner, at));
    const isAlone = known.length === 2 && known.includes(origin!) && known.includes(first!);
    if (!isAlone || length(at(origin!)) > SPECK || Math.abs(length(at(first!)) - at(first!).x) > SPECK)
      return;
    for (const [corner, along] of [
      [third!, vec3(0, 1, 0)],
      [top!, vec3(0, 0, 1)],
    ] as const)
      if (corner.isOpen) this.require(on(corner, Thing.at("line", { at: vec3(0, 0, 0), along })));
  }

  /** No sphere or circle is left open, and the ground is where z is 0. */
  finish(): void {
    this.nameRound("sphere");
    this.nameRound("circle");
    this.namePair();
    // The ground of a story on solids is called (α).
    for (const word of ["đất", "sàn", "nền", "nước", "biển", "hồ", ...(this.isOfLife ? ["α"] : [])]) {
      const ground = this.names.get(`plane ${word}`) as Thing<"plane"> | undefined;
      const [body] = this.isSpace && this.body ? this.bodies : [];
      // A round solid stands on it.
      if (ground?.isOpen && body) this.equate(ground, planeOf(rimsOf(body)[0]));
      else if (ground?.isOpen) ground.data = { normal: vec3(0, 0, 1), offset: 0 };
    }
    for (const thing of [...this.things]) if (isKind(thing, "sphere", "circle")) this.open(thing);
    // "AO cắt (O) tại D"
    for (const thing of this.isFlat ? [...this.things] : []) {
      const own = isKind(thing, "circle") && this.find(thing.name, "point");
      // "Vẽ hai đường tròn (A) và (B)", where both are told
      const isTold = own && thing.name !== "C" && this.told.includes(own) && this.centre(thing).isOpen;
      if (own && (isTold || /^[OI]/.test(thing.name))) this.equate(own, this.centre(thing));
    }
    // "I là trung điểm của AB. Vẽ đường tròn đường kính AB, tia CA cắt (I) tại F"
    const rounds = this.isPlane ? this.things.filter((thing) => isKind(thing, "circle")) : [];
    const endsOf = (round: Round): readonly Thing[] => {
      const { how, parts = [] } = sourceOf(this.centre(round)).formula ?? {};
      return how === "midpoint" ? parts : [round, this.centre(round), this.radius(round)];
    };
    for (const own of rounds) {
      const isSame = (one: Round) => !one.name && new Set([...endsOf(own), ...endsOf(one)]).size === 2;
      const isTold = !this.radius(own).isOpen || this.conditions.some(({ touched }) => touched === own);
      const other = own.name && !isTold && rounds.find(isSame);
      if (other) this.equate(this.radius(own), this.radius(other));
    }
    for (const held of [...this.conditions])
      for (const touching of [...this.conditions]) {
        const { holder, things } = held;
        const { touched, things: both } = touching;
        const point = things.find((thing) => thing !== holder);
        const isBoth = holder && both.some((thing) => sourceOf(thing) === sourceOf(holder));
        if (!isBoth || !isRound(touched) || !isPoint(point)) continue;
        // "a) d tiếp xúc với (C)" tells nothing of where it cuts (C) in "b) Với m = 1 …".
        if (this.supposed.some(({ told }) => told.has(touching) && !told.has(held))) continue;
        // Where nobody places a point on the circle, it is no place where they touch.
        const isOnIt =
          this.conditions.some(({ things: [one, other] }) => one === point && other === touched) ||
          (this.isPlane && openParts([this.centre(touched)]).has(point));
        if (!this.hasAxes && !isOnIt) continue;
        const isTold = this.conditions.some(
          ({ things: [place, , round, more] }) => place === point && round === touched && !more,
        );
        if (!isTold) this.conditions.push(touchingThrough(point, holder, touched));
      }
  }
}
