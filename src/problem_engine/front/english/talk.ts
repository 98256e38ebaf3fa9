/**
 * What a statement has told so far, in Vietnamese, and what "it", "the circle" and "the triangle" speak of. Its fields change, what
 * they hold never does: so an attempt that fails is taken back at once.
 *
 * English tells things in any order, and gives a figure its kind or a circle its centre whenever it likes. So both are kept as records
 * until the statement ends; sentences speak of a circle by a sign of its own, in whose place its name is put then.
 */
import { capitalized } from "../../text/first-letter";
import { isMentioned, splitPointLabels } from "../../text/labels";
import { inOrder, isPlacedIn, placedBy, pointsOf } from "./places";

/** "Cho tam giác ABC vuông tại A"; of one whose corners have places of their own "Tam giác ABC vuông tại A". */
interface Figure {
  readonly noun: string;
  readonly name: string;
  /** "vuông", "cân" */
  readonly kinds: readonly string[];
  /** "tại A" */
  readonly corner: string;
  /** "nội tiếp đường tròn (O)" */
  readonly circle: string;
}
/** In the order in which Vietnamese has them. */
const KINDS = ["nhọn", "tù", "vuông", "cân", "đều"];

interface Circle {
  /** "đường tròn", "nửa đường tròn" */
  readonly noun: string;
  /** "ngoại tiếp tam giác ABC", "đường kính AB": one that needs no centre for a name */
  readonly telling: string;
  readonly centre: string;
  readonly radius: string;
  /** "ω" */
  readonly letter: string;
  /** Nobody has told of it yet: "the chord AB" needs one. */
  readonly isGuess: boolean;
}
const NEW_CIRCLE: Circle = {
  noun: "đường tròn",
  telling: "",
  centre: "",
  radius: "",
  letter: "",
  isGuess: false,
};

/** A circle stands in sentences under the first of these signs, its centre under the second; each is followed by its number. */
const CIRCLE = "\ue200";
const CENTRE = "\ue201";
const SIGNS = /([\ue200\ue201])(\d)/g;
/** For centres that the statement doesn't name. */
const LETTERS = [..."OIKJSTUVWXYZ"];

/** What opens a figure or a circle waits in its place for what else is told of it. */
type Told = string | { readonly figure: string } | { readonly circle: number };

/** "lấy điểm A, B thuộc (O)", "Vẽ dây AB của (O)", "cắt (O) tại C" */
const ON_CIRCLE =
  /(?:(?:điểm|,) ([^a-z]+) thuộc|(?:dây|đường kính) (.+?) của)? (\ue200\d)(?: tại (?:điểm thứ hai là )?([A-Z].*))?/g;
const MOST_TRIES = 2000;

/** "circle (O; R)" */
function withRadius(circle: Partial<Circle>): Partial<Circle> {
  const [centre, radius] = circle.centre?.split(/\s*[;,]\s*/) ?? [];
  return radius ? { ...circle, centre, radius } : circle;
}

export class Talk {
  private told: readonly Told[] = [];
  /** Where the sentence that is read now begins. */
  private begin = 0;
  /** By their names; the one that was spoken of last stands at the end. */
  private figures: ReadonlyMap<string, Figure> = new Map();
  private circles: readonly Circle[] = [];
  private circle?: number;
  /** The lines or circles of the last fact, and of the one before. */
  subjects: readonly string[] = [];
  private earlier: readonly string[] = [];
  /** What was spoken of last of all: "OC is perpendicular to AB, meeting it at D" */
  object?: string;
  /** This sentence has spoken of lines already. */
  isGoingOn = false;
  private tries = 0;

  constructor(readonly statement: string) {}

  tell(sentence: string): void {
    if (sentence && !this.told.includes(sentence)) this.told = [...this.told, sentence];
  }

  say(): string[] {
    const centres = this.nameCentres();
    const sentences = this.told.map((one, at) => {
      if (typeof one === "string") return one;
      return "figure" in one
        ? this.openFigure(one.figure, at)
        : this.openCircle(one.circle, centres[one.circle]);
    });
    const nameOf = (_: string, sign: string, at: string): string => {
      const { noun, telling } = this.circles[+at]!;
      return sign === CENTRE ? centres[+at]! : `${noun} ${centres[+at] ? `(${centres[+at]})` : telling}`;
    };
    const told = sentences.filter(Boolean).map((sentence) => sentence.replace(SIGNS, nameOf));
    return inOrder(told.map((one) => (one.includes("‹") ? one : capitalized(one))));
  }

  speakOf(lines: readonly string[]): void {
    this.earlier = this.subjects;
    this.subjects = lines;
    this.isGoingOn = true;
  }

  /** "BD is an altitude and CE is a median. They meet at F"; "AB is parallel to CD and a line cuts them" */
  get both(): readonly string[] {
    const told = [this.subjects, this.earlier];
    const lines = told.find((one) => one.length > 1) ?? told.reverse().flat();
    return lines.length === 1 && this.object ? [...lines, this.object] : lines;
  }

  beginSentence(): void {
    this.begin = this.told.length;
    this.isGoingOn = false;
  }

  /** Before each sentence that may be said in several ways. */
  beginTries(): void {
    this.tries = MOST_TRIES;
  }

  /** One of several ways to read the same words. A long sentence has more of them than time allows. */
  attempt(say: () => unknown): boolean {
    if (this.tries <= 0) return false;
    this.tries--;
    const before = { ...this };
    if (say()) return true;
    Object.assign(this, before, { tries: this.tries });
    return false;
  }

  /** All that was told, as far as it speaks of points. */
  private get heard(): string[] {
    return this.told.map((one) => {
      if (typeof one === "string") return one;
      if ("figure" in one) return `Cho ${one.figure}`;
      const { centre, telling, radius } = this.circles[one.circle]!;
      return `Cho ${centre} ${telling} ${radius}`;
    });
  }

  isPlaced(name: string): boolean {
    return isPlacedIn(this.heard, name);
  }

  /** It follows from others: a midpoint, a foot. */
  isBuilt(name: string): boolean {
    return this.heard.some(
      (sentence) => /^(?:Gọi|Vẽ) | cắt /.test(sentence) && placedBy(sentence).includes(name),
    );
  }

  /** A sentence whose points were not all told has lost something. */
  mentionsAll(english: string): boolean {
    const spoken = pointsOf(this.heard.filter((sentence) => !sentence.includes("‹")).join(". "));
    return pointsOf(english).every((name) => spoken.includes(name));
  }

  /** Of a thing that is told without a name. */
  spokenOf(thing: string): readonly string[] {
    if (thing.startsWith("CIRCLE")) return [this.theCircle];
    if (thing.startsWith("FIGURE")) return [this.figure() ?? (this.hasCircle ? this.theCircle : "")];
    return this.subjects.slice(-1);
  }

  isChord(line: string): boolean {
    return this.circles.some((_, at) =>
      splitPointLabels(line).every((end) => this.liesOn(end, `${CIRCLE}${at}`)),
    );
  }

  liesOn(name: string, circle: string): boolean {
    const isInscribed = ({ circle: around, name: corners }: Figure) =>
      around.startsWith("nội tiếp") && around.endsWith(circle) && corners.includes(name);
    const pointsOn = (sentence: string): string =>
      [...sentence.matchAll(ON_CIRCLE)]
        .map(([, points = "", chords = "", sign, met = ""]) => (sign === circle ? points + chords + met : ""))
        .join(" ");
    return (
      isCircle(circle) &&
      ([...this.figures.values()].some(isInscribed) ||
        this.heard.some((sentence) => isMentioned(pointsOn(sentence), name)))
    );
  }

  // -------------------------------------------------------------------------------------------------------------
  // Figures

  private openFigure(name: string, at: number): string {
    const { noun, kinds, corner, circle } = this.figures.get(name)!;
    const places = this.told.flatMap((one, i) => {
      if (typeof one === "string") return placedBy(one);
      return "figure" in one && i < at ? splitPointLabels(one.figure) : [];
    });
    const isNew = splitPointLabels(name).some((label) => !places.includes(label));
    const kind = KINDS.filter((word) => kinds.includes(word)).join(" ");
    if (!isNew && !kind && !circle) return "";
    const words = isNew && !corner ? ["cho", noun, kind, name] : [isNew && "cho", noun, name, kind, corner];
    return [...words, circle].filter(Boolean).join(" ");
  }

  private get lastFigure(): Figure | undefined {
    return [...this.figures.values()].at(-1);
  }

  /** The last one, or the last with so many corners: "tam giác ABC". Who speaks of it means it by "it" later on. */
  figure(corners?: number, isSpokenOf = false): string | undefined {
    const figure = [...this.figures.values()].findLast(
      ({ name }) => !corners || splitPointLabels(name).length === corners,
    );
    if (figure && isSpokenOf) this.change(figure);
    return figure && `${figure.noun} ${figure.name}`;
  }

  /** It opens its sentence: "M is the midpoint of the side BC of triangle ABC". */
  tellFigure(noun: string, name: string, kinds: readonly string[] = []): string {
    const known = this.figures.get(name);
    if (!known) this.told = this.told.toSpliced(this.begin++, 0, { figure: name });
    const figure = known ?? { noun, name, kinds: [], corner: "", circle: "" };
    // "Quadrilateral ABCD is a parallelogram"
    this.change({ ...figure, noun: figure.noun === "tứ giác" ? noun : figure.noun });
    if (kinds.length > 0) this.describe(kinds);
    return this.figure()!;
  }

  private change(figure: Figure): void {
    const others = [...this.figures].filter(([name]) => name !== figure.name);
    this.figures = new Map([...others, [figure.name, figure]]);
  }

  /** Tells of which kind the last figure is. */
  describe(kinds: readonly string[], corner = ""): string | undefined {
    const figure = this.lastFigure;
    if (!figure) return undefined;
    // "cyclic quadrilateral ABCD": its circle may be told later on.
    if (kinds.includes("nội tiếp")) {
      if (!/inscribed|circumcircle/.test(this.statement)) this.inscribe("nội tiếp", this.theCircle);
    } else this.change({ ...figure, kinds: [...figure.kinds, ...kinds], corner: corner || figure.corner });
    return "";
  }

  /** "isosceles triangles ABC and DBC on the base BC", "right triangles with the common hypotenuse AC" */
  standOn(kind: string, [one = "", other = ""]: readonly string[]): string {
    for (const figure of this.figures.values()) {
      const corner = figure.name.replace(one, "").replace(other, "");
      if (corner.length === 1 && figure.kinds.includes(kind))
        this.change({ ...figure, corner: `tại ${corner}` });
    }
    return "";
  }

  inscribe(relation: string, circle: string): string | undefined {
    const figure = this.lastFigure;
    if (figure) this.change({ ...figure, circle: `${relation} ${circle}` });
    return figure && "";
  }

  /** Of a right triangle whose right angle has no place yet. */
  isCornerOpen(corner: string): boolean {
    const figure = this.lastFigure;
    return Boolean(figure?.kinds.includes("vuông") && !figure.corner && figure.name.includes(corner));
  }

  get corners(): string[] | undefined {
    return this.lastFigure && splitPointLabels(this.lastFigure.name);
  }

  /** In their order around the figure. */
  get sides(): string[] | undefined {
    return this.corners?.map((corner, i, corners) => corner + corners[(i + 1) % corners.length]);
  }

  get diagonals(): string[] | undefined {
    const [a, b, c, d] = splitPointLabels(this.figure(4)?.split(" ").at(-1) ?? "");
    return d ? [`${a}${c}`, `${b}${d}`] : undefined;
  }

  /** The side that an altitude from there meets. */
  sideOpposite(corner: string): string | undefined {
    return [...this.figures.keys()]
      .findLast((name) => name.length === 3 && name.includes(corner))
      ?.replace(corner, "");
  }

  get hypotenuse(): string | undefined {
    const corner = [...this.figures.values()].findLast(({ corner: told }) => told)?.corner.at(-1);
    return corner && this.sideOpposite(corner);
  }

  /** "AB produced" goes beyond B. Of the sides of a trapezium books don't say which ends they mean. */
  produce(line: string): string {
    const isTrapezium = [...this.figures.values()].some(({ noun }) => noun.startsWith("hình thang"));
    return `${isTrapezium ? "đường thẳng" : "tia"} ${line}`;
  }

  // -------------------------------------------------------------------------------------------------------------
  // Circles

  /** A new one, or one that is known by its centre, its letter or by what it is to a figure. */
  tellCircle(said: Partial<Circle>): string {
    const what = withRadius(said);
    const keys = ["telling", "centre", "letter"] as const;
    const isThis = (known: Circle): boolean =>
      keys.some((key) => what[key] && what[key] === known[key]) &&
      !(what.radius && known.radius && what.radius !== known.radius);
    const at = this.circles.findIndex((known) => known.isGuess || isThis(known));
    const told = Object.fromEntries(Object.entries(what).filter(([, value]) => value));
    const circle = { ...(this.circles[at] ?? NEW_CIRCLE), isGuess: false, ...told };
    if (at < 0) this.told = [...this.told, { circle: this.circles.length }];
    this.circles = at < 0 ? [...this.circles, circle] : this.circles.with(at, circle);
    return this.speakOfCircle(at < 0 ? this.circles.length - 1 : at);
  }

  private speakOfCircle(at: number): string {
    this.circle = at;
    return `${CIRCLE}${at}`;
  }

  get hasCircle(): boolean {
    return this.circle !== undefined;
  }

  get theCircle(): string {
    return this.circle === undefined ? this.tellCircle({ isGuess: true }) : this.speakOfCircle(this.circle);
  }

  /** The first circle is 0. */
  circleAt(at: number): string | undefined {
    return this.circles[at] && this.speakOfCircle(at);
  }

  /** The first two, where no others are told. */
  twoCircles(told: readonly string[] = []): readonly string[] {
    return told.length > 1 ? told : this.circles.slice(0, 2).map((_, at) => this.speakOfCircle(at));
  }

  /** The largest is 0. Without radii the first one is larger. */
  circleBySize(place: number): string | undefined {
    const radius = (at: number): number => Number.parseFloat(this.circles[at]!.radius) || 0;
    const at = [...this.circles.keys()].sort((one, other) => radius(other) - radius(one))[place];
    return at === undefined ? undefined : this.speakOfCircle(at);
  }

  /** "O is the centre of the circle", "call the circle ω": not of one that is called otherwise. */
  nameCircle(circle: string, name: Partial<Circle>): string | undefined {
    const at = Number(circle.at(-1));
    const known = this.circles[at]!;
    const named = { ...known, ...withRadius(name) };
    const isOther =
      (known.centre && known.centre !== named.centre) || (known.letter && known.letter !== named.letter);
    this.circles = this.circles.with(at, named);
    return isOther ? undefined : "";
  }

  /** Some circles are told without their centres. The others get those that are told elsewhere, or letters that are free. */
  private nameCentres(): string[] {
    const free = LETTERS.filter((name) => !isMentioned(this.statement, name));
    const sentences = this.told.filter((one) => typeof one === "string");
    return this.circles.map(({ centre, telling }, at) => {
      const place = ` là tâm đường tròn ${telling.replace("tiếp", "tiếp của")}`;
      const called = telling && sentences.find((one) => one.endsWith(place));
      if (centre || called) return centre || called!.split(" ")[1]!;
      const isNeeded =
        /^(?:nội tiếp|đi qua|$)/.test(telling) || sentences.some((one) => one.includes(`${CENTRE}${at}`));
      return isNeeded ? (free.shift() ?? "O") : "";
    });
  }

  private openCircle(at: number, centre?: string): string {
    const { noun, telling, radius } = this.circles[at]!;
    const isUsed = this.heard.some((one) => one.includes(`${CIRCLE}${at}`));
    if (!centre) return isUsed || /^(?:lớn|nhỏ)$/.test(telling) ? "" : `cho ${noun} ${telling}`;
    if (telling.includes("tiếp")) return `${noun} (${centre}) ${telling}`;
    return `cho ${noun} (${centre}${radius && `; ${radius}`}) ${telling}`.trim();
  }
}

export const isCircle = (thing = ""): boolean => thing.startsWith(CIRCLE);
/** Of a circle its centre, as a point. */
export const centreOf = (circle: string): string => circle.replace(CIRCLE, CENTRE);
export const isCentre = (point: string): boolean => point.startsWith(CENTRE);
