/** What a statement has told so far: the Vietnamese sentences, and what "it", "the circle" and "the diagonals" speak of. */
import { isMentioned, PAIR, PRIMED, splitPointLabels } from "../../text/labels";
import { all, first, named, phrase } from "../../text/phrase";
import type { BallGroup } from "./ball-groups";
import { copyTold, type Figure, isElsewhere, sayTold, type Told } from "./told";

const SUCH_THAT = "sao cho";
const RIGHT_ANGLE = phrase`^góc (?:[A-Z](?=[A-Z]{2}))?${named("corner", "[A-Z]")}[A-Z]? = 90°$`;
const CENTRES = [..."OIKJSTUVWXYZ"];
const CENTRE_TOLD =
  /(?:center(?: of (?:the|this) circle)?(?: is)?(?: at)? (?<O>[A-Z])|(?<P>[A-Z]) is the center of (?:the|this|a) circle|(?<Q>[A-Z])[A-Z](?:,? and \k<Q>[A-Z])? (?:is|are|be) (?:an? |two )?(?:perpendicular )?radi(?:us|i))(?!\p{L})/u;

const TOLD_BASE = phrase`base (?:is |the |triangle )*${named("base", "[A-Z]{3}")}(?!\p{L})`;
/** Nothing told of its ends before. */
const OF_SEGMENT = phrase`^Gọi [A-Z] là trung điểm của ${PAIR("segment")}$`;
/** The names in a sentence whose points are new there. Those of an English one may be. */
const PLACED = [
  phrase`^Gọi ${named("names", ".*?")} là`,
  phrase`(?:^Lấy|lấy) (?:các )?điểm ${named("names", ".*?")}(?: thuộc| nằm| sao|$)`,
  phrase`cắt .* tại (?:điểm thứ hai là )?${named("names", ".*")}`,
  phrase`chung đáy tâm ${named("names", "\\S+")}`,
  phrase`^(?:Cho|Kẻ|Từ|Vẽ)${named("names", ".*")}`,
  phrase`^${named("names", ".*(?<!\\p{L})(?:the|is|are|and|at|on|of)(?!\\p{L}).*")}`,
];

const NAMED_PLANE = phrase`${named("plane", "\\((?:[A-Z]['′]?\\d?){3,4}\\)")}`;
const GIVEN_CIRCLE = /^(Cho đường tròn \([^;()]+)\)/;
const ASKS_OF_CIRCLE =
  /^(?:[Ff]ind|[Cc]alculate|[Ww]ork out|[Dd]etermine|[Cc]ompute|[Ww]rite down|[Ss]tate|[Ww]hat is) [^A-Z]*?(?:the|this) circle$/;
const LEFT_CIRCLE = phrase`circle (?:with center )?\(?${PRIMED("centre")}(?!\p{L})`;

const BALL_CENTRE =
  /(?:[Ll]et ([A-Z]) be its center|center ([A-Z]) of (?:the|this) sphere|([A-Z]) (?:is|be) the center of (?:the|this) sphere)(?! (?:through|passing|circum|ins))/;
export const PARALLEL_TO_BASE = "mặt phẳng song song với đáy";
const OF_THING = /^(?:đỉnh|tâm|bán kính|chiều cao) /;

const CENTRE = /^tâm đáy [A-Z]\S*$/;

const MOST_TRIES = 400;
const IS_SOLID = /^hình (?:chóp|lăng|lập|hộp)|^tứ diện/;

const NAMES = /(?<!\p{L})(?:[A-Z]['′]?\d?)+(?!\p{L})/gu;

export class Talk {
  private readonly told: (Told | Figure)[] = [];
  private readonly figures: Figure[] = [];
  /** What each name of a circle stands for. */
  private readonly circles = new Map<string, string>();
  /** The circle, the line and the subject that were spoken of last. */
  circle?: string;
  line?: string;
  plane?: string;
  /** The face that is called horizontal. */
  level?: string;
  /** The lines of the last fact: "they". */
  subjects?: readonly string[];
  /** The points of the last meeting. */
  lastNames: readonly string[] = [];
  /** The cone, cylinder or sphere. */
  round?: string;
  /** The centres of several spheres. */
  balls: readonly string[] = [];
  /** Spheres whose centres are still to come. */
  group?: BallGroup;
  /** The cylinder has a section beside its axis, from base to base. */
  isCut = false;
  /** The pyramid that stands on another solid. */
  roof?: { readonly apex: string; readonly base: string };
  /** The point from which tangents were drawn. */
  outside?: string;
  /** The sides of angles. */
  readonly rays: string[] = [];
  /** The figure that is spoken of. */
  figure?: Figure;
  /** The figure that was told last, when it had to stand before others. */
  private latest?: Figure;
  /** Where the present sentence begins. */
  private begin = 0;

  /** `statement` is all of it: what is told later can name what is spoken of now. */
  constructor(
    readonly statement: string,
    readonly isInSpace: boolean,
    readonly hasCoordinates: boolean,
  ) {}

  say(): string[] {
    const sentences = this.told.map(sayTold).filter(Boolean);
    const segment = first(OF_SEGMENT, sentences[0] ?? "")?.segment;
    return segment ? [`Cho đoạn thẳng ${segment}`, ...sentences] : sentences;
  }

  /** The point has its place; more than its name was mentioned. */
  isPlaced(name: string): boolean {
    return this.told.some((told) =>
      PLACED.some((form) => isMentioned(first(form, sayTold(told))?.names ?? "", name)),
    );
  }

  /** A sentence whose points were not all told has lost something. */
  mentionsAll(english: string): boolean {
    const told = this.say().join(". ");
    const names = english.match(NAMES) ?? [];
    return names.flatMap(splitPointLabels).every((name) => isMentioned(told, name));
  }

  // -------------------------------------------------------------------------------------------------------------
  // Sentences

  tell(text: string): void {
    this.told.push({ text, joint: "", relations: [], isOpen: false });
    this.latest = undefined;
  }

  /** "Cho hình nón" + "đỉnh S, tâm đáy O" */
  tellThing(text: string): void {
    this.told.push({ text, joint: "", relations: [], isOpen: true, isThing: true });
    this.latest = undefined;
  }

  /** "AB = AC": of the figure or point that was just told, or a sentence of its own. */
  relate(relation: string): void {
    const corner = first(RIGHT_ANGLE, relation)?.corner;
    if (
      corner &&
      this.figure?.kinds.has("vuông") &&
      !this.figure.corner &&
      this.figure.name.includes(corner)
    ) {
      this.figure.corner = `tại ${corner}`;
      return;
    }
    const latest = this.told.at(-1);
    const last = latest?.joint === SUCH_THAT ? latest : (this.latest ?? latest);
    // "A lies on the base of a cone with vertex V"
    const thing =
      last?.joint === SUCH_THAT && OF_THING.test(relation) && this.told.findLast((told) => told.isThing);
    if (thing) {
      thing.relations.push(relation);
      return;
    }
    if (last?.isOpen && !isElsewhere(relation, last)) last.relations.push(relation);
    else this.tell(relation.includes("=") ? `Biết ${relation}` : relation);
  }

  /** What is told now belongs to it. */
  get isOnThing(): boolean {
    const last = this.told.at(-1);
    return Boolean(last?.isThing && last.isOpen);
  }

  /** "P lies in an equilateral triangle ABC of side 6": the triangle was told before P. */
  tellSide(size: string): void {
    const isNext = this.told.at(-1) === this.figure;
    const [side] = this.sides ?? [];
    const isEven = this.figure?.noun === "hình vuông" || this.figure?.kinds.has("đều");
    if (!isNext && IS_SOLID.test(this.figure?.noun ?? "") && /^Gọi/.test(this.told.at(-1)?.text ?? ""))
      this.relate(`cạnh đáy bằng ${size}`);
    else if (isNext || !side || !isEven) this.relate(`cạnh bằng ${size}`);
    else this.tell(`Biết ${side} = ${size}`);
  }

  hasTold(text: string): boolean {
    return this.told.some((told) => told.text === text);
  }

  /** More of a thing that was told before others: "The cone has apex V" */
  relateTo(text: string, relation: string): boolean {
    const thing = this.told.find((told) => told.text === text);
    thing?.relations.push(relation);
    return thing !== undefined;
  }

  /** "Its top is a circle with center O, its bottom is a circle with center Q" */
  tellBaseCentre(centre: string): void {
    // "A sphere passes through the vertices of a pyramid. I is the center of the base"
    if (this.solid && (!this.round || this.round === "mặt cầu")) {
      this.tell(`Gọi ${centre} là tâm của đáy`);
      return;
    }
    if (this.addToTwoCones(`tâm ${centre}`)) return;
    const things = this.told.filter(({ isThing, text }) => isThing && !/mặt cầu$/.test(text));
    const thing = things.findLast(({ relations }) => relations.some((relation) => CENTRE.test(relation)));
    const at = thing?.relations.findIndex((relation) => CENTRE.test(relation)) ?? -1;
    const other = thing?.relations[at]?.replace("tâm đáy ", "");
    const isOne = things.length === 1;
    if (thing && (isOne || thing === things.at(-1)) && other && other !== centre)
      thing.relations[at] = `tâm hai đáy là ${other} và ${centre}`;
    else if (isOne && !this.told.at(-1)?.isOpen) things[0]?.relations.push(`tâm đáy ${centre}`);
    else if (this.told.at(-1)?.isOpen || !this.relateTo("Cho hình nón", `tâm đáy ${centre}`))
      this.relate(`tâm đáy ${centre}`);
  }

  /** "Two cones have a common base. It has centre O." */
  addToTwoCones(more: string): boolean {
    const cones = this.told.find(({ text }) => text.startsWith("Cho hai hình nón có chung đáy"));
    const isOpen = cones && !cones.text.includes("các đỉnh");
    if (isOpen) cones.text += ` ${more}`;
    return Boolean(isOpen);
  }

  /** A frustum has two of them. */
  tellBaseRadius(size: string): void {
    if (this.addToTwoCones(`bán kính ${size}`)) return;
    const thing = this.told.findLast(({ isThing }) => isThing);
    const at = thing?.relations.findIndex((relation) => relation.startsWith("bán kính đáy bằng ")) ?? -1;
    const other = thing?.relations[at]?.replace("bán kính đáy bằng ", "");
    if (thing && other && this.round === "hình nón cụt")
      thing.relations[at] = `bán kính hai đáy lần lượt là ${other} và ${size}`;
    else this.relate(`bán kính đáy bằng ${size}`);
  }

  /** Without a point on it "the plane parallel to the base" would be another one each time. */
  sameLine(line: string): string {
    const on =
      line === PARALLEL_TO_BASE &&
      /song song với đáy cắt \S+ tại ([A-Z]['′]?)(?!\p{L})/u.exec(this.say().join(". "))?.[1];
    if (on) return `mặt phẳng qua ${on} và song song với đáy`;
    // "A plane through S meets the base circle at A and B. The distance from O to this plane …"
    const through = /^mặt phẳng qua ([A-Z]['′]?)$/u.exec(line)?.[1];
    const ends =
      through &&
      new RegExp(`[Mm]ặt phẳng qua ${through} cắt đường tròn đáy tại ([A-Z]['′]?) và ([A-Z]['′]?)`, "u").exec(
        this.say().join(". "),
      );
    return ends ? `(${through}${ends[1]}${ends[2]})` : line;
  }

  /** More of the last sentence: "… cắt AB tại D" + " và cắt AC tại E" */
  add(more: string): string {
    const last = this.told.at(-1);
    const [subject] = this.subjects ?? [];
    // "PO meets (O) at C, with C between P and O, and meets AB at H"
    if (last && subject && !last.text.includes("cắt"))
      this.tell(this.sameLine(subject) + more.replace(/^ và/, ""));
    else if (last) last.text += more;
    return "";
  }

  /** "such that": the relations that follow are part of the sentence before. */
  joinRelations(): void {
    const last = this.told.at(-1);
    if (!last || "noun" in last || !/^(?:Lấy|Trên|Vẽ)/.test(last.text)) return;
    last.joint = SUCH_THAT;
    last.isOpen = true;
  }

  beginSentence(): void {
    this.tries.left = MOST_TRIES;
  }

  endSentence(): void {
    const last = this.told.at(-1);
    if (last && !("noun" in last) && !last.isThing) last.isOpen = false;
    this.begin = this.told.length;
    this.latest = undefined;
  }

  /** English that no table covers. The figures and circles in it can be spoken of later. */
  leave(english: string): void {
    this.tell(english);
    // "Calculate the radius of the circle": it is one that was told.
    if (ASKS_OF_CIRCLE.test(english) && this.circle) return;
    const centre = first(LEFT_CIRCLE, english)?.centre;
    if (centre) this.nameCircle(`đường tròn (${centre})`, centre);
    else if (/circle|sphere/.test(english)) {
      this.circle = undefined;
      this.hasLostCircle = true;
    }
    this.line = undefined;
  }

  /** "Prove that AC' is perpendicular to (A'BD). Let H be the point at which AC' meets this plane" */
  get latestPlane(): string | undefined {
    return all(NAMED_PLANE, this.say().join(". ")).at(-1)?.plane;
  }

  isAsking = false;
  /** "The circle" may be one that was told in a sentence that wasn't read. */
  private hasLostCircle = false;

  /** Tells nothing when the attempt fails. */
  attempt(say: () => unknown): boolean {
    const fields = { ...this };
    const told = this.told.map((one) => ({ one, before: copyTold(one) }));
    const { length } = this.figures;
    const circles = [...this.circles];
    if (say()) return true;
    Object.assign(this, fields);
    this.told.splice(0, Infinity, ...told.map(({ one, before }) => Object.assign(one, before)));
    this.figures.length = length;
    this.circles.clear();
    for (const [name, circle] of circles) this.circles.set(name, circle);
    return false;
  }

  /** One of several ways to read the same words. A long sentence has more of them than time allows. */
  tryOut(say: () => unknown): boolean {
    if (this.tries.left <= 0) return false;
    this.tries.left--;
    return this.attempt(say);
  }
  private readonly tries = { left: 0 };

  // -------------------------------------------------------------------------------------------------------------
  // Figures

  get figureName(): string | undefined {
    return this.figure && `${this.figure.noun} ${this.figure.name}`;
  }

  figureNamed(name: string): Figure | undefined {
    return this.figures.find((figure) => figure.name.replace(".", "") === name.replace(".", ""));
  }

  /** The last one with that many corners. */
  figureWith(corners: number): Figure | undefined {
    return this.figures.findLast(
      ({ noun, name }) => splitPointLabels(name).length === corners && noun !== "tứ diện",
    );
  }

  /** A new figure is told. One of known points is only spoken of, until there is more to tell of it. */
  tellFigure(noun: string, name: string, kinds: readonly string[] = []): string {
    const isNew = splitPointLabels(name).some((label) => !this.isPlaced(label));
    const known = this.figureNamed(name);
    this.figure = known ?? {
      ...{ text: "", joint: "có", relations: [], isOpen: true },
      ...{ isNew, noun, name, kinds: new Set(), corner: "", circle: "" },
    };
    if (known?.noun === "tứ giác" && !this.isAsking) known.noun = noun;
    if (isNew && !known && !this.isAsking) this.placeFigure(this.figure);
    if (kinds.length > 0) this.describe(kinds);
    return `${this.figure.noun} ${name}`;
  }

  /** "M is the midpoint of the side BC of triangle ABC": the triangle comes first. */
  private placeFigure(figure: Figure): void {
    const others = this.told.slice(this.begin).findLastIndex((told) => "noun" in told);
    this.told.splice(this.begin + others + 1, 0, figure);
    this.latest = figure;
    this.figures.push(figure);
  }

  /** Tells of which kind the figure is that is spoken of. */
  describe(kinds: readonly string[], corner = ""): string | undefined {
    const { figure } = this;
    // "…, the base is an equilateral triangle" tells nothing of the pyramid.
    if (!figure || (kinds.length > 0 && IS_SOLID.test(figure.noun))) return undefined;
    for (const kind of kinds) figure.kinds.add(kind);
    figure.corner ||= corner;
    if (!this.told.includes(figure)) this.told.push(figure);
    return "";
  }

  /** "Cho tam giác ABC nội tiếp đường tròn (O)" */
  inscribe(circle: string, relation = "nội tiếp"): string | undefined {
    const { figure } = this;
    if (!figure) return undefined;
    const last = this.told.at(-1);
    if (last?.text === `Cho ${circle}`) this.told.pop();
    figure.circle = `${relation} ${circle}`;
    return this.describe([]);
  }

  /** The side that an altitude from there meets. */
  sideOpposite(corner: string | undefined): string | undefined {
    const triangle = this.figures.findLast(
      ({ name }) => name.length === 3 && corner && name.includes(corner),
    );
    return corner && triangle?.name.replace(corner, "");
  }

  get hypotenuse(): string | undefined {
    return this.sideOpposite(this.figureWith(3)?.corner.at(-1));
  }

  get isAboutSolid(): boolean {
    return Boolean(this.solid ?? this.round);
  }

  private get solid(): Figure | undefined {
    return this.figures.findLast(({ noun }) => IS_SOLID.test(noun));
  }

  get solidName(): string | undefined {
    return this.solid && `${this.solid.noun} ${this.solid.name}`;
  }

  get solidCorners(): readonly string[] {
    return splitPointLabels(this.solid?.name.replace(".", "") ?? "");
  }

  get solidBase(): readonly string[] {
    const name = this.solid?.name.split(".") ?? [];
    return splitPointLabels(name.find((face) => splitPointLabels(face).length > 2) ?? "");
  }

  /** The first one of a prism. */
  get lateralEdge(): string | undefined {
    const [bottom = "", top] = this.solid?.name.split(".") ?? [];
    return top && bottom.length > 1 ? `${splitPointLabels(bottom)[0]}${splitPointLabels(top)[0]}` : undefined;
  }

  /** Of a pyramid or a cone. */
  get top(): string | undefined {
    const cone = /(?<!\p{L})đỉnh ([A-Z]\S?)(?!\p{L})/u.exec(this.say().join(". "))?.[1];
    return this.round === "hình nón" ? cone : this.apex;
  }

  /** That of the last solid. */
  get base(): string | undefined {
    const { solid, apex, roof } = this;
    if (roof) return roof.base;
    // Each face of a tetrahedron can be its base.
    if (solid?.noun.startsWith("tứ diện")) return `(${solid.name.replace(`${apex}`, "")})`;
    return this.isAboutSolid ? "đáy" : undefined;
  }

  /** "tâm đáy O": the other end of "OA" lies on the circle. */
  isCentre(name: string): boolean {
    return this.told.some((told) =>
      new RegExp(`tâm [^,.]*(?<!\\p{L})${name}(?![\\p{L}\\d'])`, "u").test(sayTold(told)),
    );
  }

  /** "AB is a diameter of the base with center O, and CD one of the other base" */
  get otherBase(): string {
    const told = this.say().join(". ");
    const centres = /tâm hai đáy là ([A-Z]\S?) và ([A-Z]'?)/.exec(told)?.slice(1) ?? [];
    const last = [...told.matchAll(/tròn đáy \(([A-Z]'?)\)/g)].at(-1)?.[1];
    const other = centres.find((centre) => centre !== last);
    return last && other ? `đường tròn đáy (${other})` : "đường tròn đáy";
  }

  /** The centres of the upper and the lower circle, where they were told as such. */
  ends: { readonly trên?: string; readonly dưới?: string; readonly chung?: string } = {};
  endCircle(end: "trên" | "dưới"): string {
    const centre = this.ends[end];
    return centre ? `đường tròn đáy (${centre})` : `đường tròn đáy ${end}`;
  }

  get isSharingBase(): boolean {
    return this.told.some(({ text }) => text.includes("có chung đáy"));
  }

  /** "Hình nón có chung đáy tâm B với hình trụ" */
  tellSharedCentre(centre: string): boolean {
    const sharing = this.told.find(({ text }) => text.includes("có chung đáy"));
    const cylinder = this.told.find(({ text }) => text === "Cho hình trụ");
    const at = cylinder?.relations.findIndex((relation) => CENTRE.test(relation)) ?? -1;
    if (cylinder && at >= 0)
      cylinder.relations[at] = `${cylinder.relations[at]?.replace("tâm đáy", "tâm hai đáy là")} và ${centre}`;
    this.ends = { ...this.ends, chung: centre };
    if (sharing) sharing.text = sharing.text.replace("chung đáy với", `chung đáy tâm ${centre} với`);
    return sharing !== undefined;
  }

  /** "A sphere touches a plane at T. P is a point of the plane" */
  tellPlane(
    name = this.statement.includes("(P)") || !isMentioned(this.statement, "P") ? "(P)" : "(α)",
  ): string {
    this.line = `mặt phẳng ${name}`;
    this.plane = this.line;
    return this.line;
  }

  /** The name of a solid holds its bases. */
  hasFace(corners: string): boolean {
    return this.solid?.name.split(".").includes(corners) ?? false;
  }

  /** "the square ABCD" of the pyramid V.ABCD */
  isBase(figure: string): boolean {
    const { noun = "", name = "" } = this.solid ?? {};
    const corners = figure.split(" ").at(-1) ?? "";
    return noun.startsWith("hình chóp") && corners.length > 3 && name.endsWith(`.${corners}`);
  }

  /** Where nothing is called a solid, things stand on the figure that was told. */
  get ground(): string | undefined {
    const { name } = this.figures.at(-1) ?? {};
    return name && `(${name})`;
  }

  get apex(): string | undefined {
    const { noun = "", name = "" } = this.solid ?? {};
    const corners = splitPointLabels(name);
    if (/^hình chóp(?! cụt)/.test(noun)) return corners[0];
    const base = first(TOLD_BASE, this.statement)?.base ?? corners.slice(1).join("");
    return noun.startsWith("tứ diện") ? corners.find((corner) => !base.includes(corner)) : undefined;
  }

  /** "AB produced" goes beyond B. Of the sides of a trapezium books don't say which ends they mean. */
  produce(line: string): string {
    const isTrapezium = this.figures.some(({ noun }) => noun.startsWith("hình thang"));
    return /^[A-Z]/.test(line) ? `${isTrapezium ? "đường thẳng" : "tia"} ${line}` : line;
  }

  /** In their order around the figure. */
  get sides(): string[] | undefined {
    const corners = splitPointLabels(this.figure?.name ?? "");
    return this.figure && corners.map((corner, i) => corner + corners[(i + 1) % corners.length]);
  }

  get diagonals(): string[] | undefined {
    const base = this.figures
      .findLast(({ name }) => name.includes("."))
      ?.name.split(".")
      .find((part) => part.length > 3);
    const [a, b, c, d] = splitPointLabels(this.figureWith(4)?.name ?? base ?? "");
    return d ? [`${a}${c}`, `${b}${d}`] : undefined;
  }

  // -------------------------------------------------------------------------------------------------------------
  // Circles

  /** The rules know circles by their centres. */
  tellCircle(centre: string, sign = "", radius = ""): string {
    const known = this.circles.get(centre);
    if (this.hasCoordinates) return known ?? this.tellPlacedCircle(centre, radius);
    if (!known) this.tell(`Cho đường tròn (${centre}${radius && `; ${radius}`})`);
    return this.nameCircle(this.nameCircle(`đường tròn (${centre})`, centre), sign);
  }

  /** Beside coordinates a circle has a letter of its own, as "(C(1; 2))" would be hard to read. */
  private tellPlacedCircle(centre: string, radius: string): string {
    const circle = `${this.isInSpace ? "mặt cầu" : "đường tròn"} (${this.freeCentre})`;
    this.tell(`Cho ${circle} có tâm ${centre}${radius && ` và bán kính ${radius}`}`);
    return this.nameCircle(circle, centre);
  }

  /** "a circle": its centre is told later on, or gets a letter that is free. */
  tellSomeCircle(sign = "", radius = ""): string | undefined {
    // What is asked speaks of known circles.
    if (this.isAsking || this.hasLostCircle) return undefined;
    const { O, P, Q } = CENTRE_TOLD.exec(this.statement)?.groups ?? {};
    const told = O ?? P ?? Q;
    return this.tellCircle(told && !this.circles.has(told) ? told : this.freeCentre, sign, radius);
  }

  /** Two that are told in one sentence. */
  nameTwoCircles(one = this.freeCentre, other = ""): string[] {
    const first = this.nameCircle(`đường tròn (${one})`, one);
    const second = other || this.freeCentre;
    return [first, this.nameCircle(`đường tròn (${second})`, second)];
  }

  /** "This circle": none, when it may be one of a sentence that wasn't read. */
  get theCircle(): string | undefined {
    return this.hasLostCircle ? undefined : this.circle;
  }

  /** "O is the centre of the floor": what stands above the ground is as far from it. */
  get laterFoot(): string | undefined {
    return /([A-Z]) is the center of (?:the|its) (?:floor|bottom|ground|base)/.exec(this.statement)?.[1];
  }

  /** "Find the centre J of this circle" */
  get laterCentre(): string | undefined {
    return /center (?<J>[A-Z]) of (?:this|the) circle|(?<K>[A-Z]) (?:is |be )?the center of (?:this|the) circle/
      .exec(this.statement)
      ?.slice(1)
      .find(Boolean);
  }

  /** With the centre that was told. */
  get nameOfBall(): string {
    const told = this.told.findLast(({ text }) => text === "Cho mặt cầu");
    const centre = told?.relations.find((relation) => relation.startsWith("tâm "));
    return centre ? `mặt cầu ${centre}` : "mặt cầu";
  }

  /** "A sphere is inscribed in the cube. Let I be its center" → "mặt cầu tâm I" */
  takeBall(): string {
    const last = this.told.at(-1);
    if (last?.text === "Cho mặt cầu" && last.relations.length === 0) this.told.pop();
    const isTold = last?.relations.some((relation) => relation.startsWith("tâm "));
    const centre = isTold ? undefined : BALL_CENTRE.exec(this.statement)?.slice(1).find(Boolean);
    return centre ? `mặt cầu tâm ${centre}` : "mặt cầu";
  }

  /** "Their radii are 15 cm and 13 cm" */
  tellRadii(radii: readonly string[]): string {
    const given = this.told.findLast(({ text }) => text.startsWith("Cho hai đường tròn"));
    const [one, other] = radii;
    if (given)
      given.text = given.text.replace(/\(([A-Z]'?)\)(.*?)\(([A-Z]'?)\)/, `($1; ${one})$2($3; ${other})`);
    return "";
  }

  get freeCentre(): string {
    const isFree = (letter: string) => !isMentioned(this.statement, letter) && !this.circles.has(letter);
    return CENTRES.find(isFree) ?? "O";
  }

  nameCircle(circle: string, name = ""): string {
    if (name) this.circles.set(name, circle);
    this.circle = circle;
    return circle;
  }

  circleNamed(name: string): string | undefined {
    return this.circles.get(name);
  }

  /** The first circle is 0. */
  circleAt(place: number): string | undefined {
    return [...new Set(this.circles.values())][place];
  }

  /** "Cho đường tròn (I) nội tiếp tam giác ABC" */
  tellIncircle(centre: string, figure = this.figureName): string | undefined {
    if (!figure) return undefined;
    this.tell(`Cho đường tròn (${centre}) nội tiếp ${figure}`);
    return this.nameCircle(`đường tròn (${centre})`, centre);
  }

  /** "Cho nửa đường tròn (O) đường kính AB" */
  tellSemicircle(diameter: string, centre = this.freeCentre): string {
    this.tell(`Cho nửa đường tròn (${centre}) đường kính ${diameter}`);
    return this.nameCircle(`nửa đường tròn (${centre})`, centre);
  }

  tellRadius(radius: string): string | undefined {
    const given = this.told.find(({ text }) => GIVEN_CIRCLE.test(text));
    if (given) given.text = given.text.replace(GIVEN_CIRCLE, `$1; ${radius})`);
    return given && "";
  }

  /** "Cho đường tròn (O) đường kính AB" */
  tellDiameter(diameter: string, circle: string): void {
    const last = this.told.at(-1);
    if (splitPointLabels(diameter).every((end) => this.isPlaced(end)))
      this.tell(`${diameter} là đường kính của ${circle}`);
    else if (last?.text.startsWith(`Cho ${circle.slice(0, -1)}`)) last.text += ` đường kính ${diameter}`;
    else this.tell(`Kẻ đường kính ${diameter} của ${circle}`);
  }
}
