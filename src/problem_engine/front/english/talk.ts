/**
 * What a statement has told so far, in Vietnamese, and what "it", "the circle" and "the triangle" speak of. Its fields change, what
 * they hold never does: so an attempt that fails is taken back at once.
 */
import { capitalized } from "../../text/first-letter";
import { isMentioned, splitPointLabels } from "../../text/labels";

/** "Cho tam giác ABC vuông tại A"; of one whose corners were there before "Tam giác ABC vuông tại A". */
interface Figure {
  readonly noun: string;
  readonly name: string;
  readonly isNew: boolean;
  /** "vuông", "cân" */
  readonly kinds: readonly string[];
  /** "tại A" */
  readonly corner: string;
  /** "nội tiếp đường tròn (O)" */
  readonly circle: string;
}

/** In the order in which Vietnamese has them. */
const KINDS = ["nhọn", "tù", "vuông", "cân", "đều"];

function sayFigure({ isNew, noun, name, kinds, corner, circle }: Figure): string {
  const kind = KINDS.filter((word) => kinds.includes(word)).join(" ");
  const words = isNew && !corner ? ["cho", noun, kind, name] : [isNew && "cho", noun, name, kind, corner];
  return capitalized([...words, circle].filter(Boolean).join(" "));
}

const NAME = "([A-Z]['′]?)";
/** "center O", "center P and Q", "P and Q is center of circles" */
const CENTRES = new RegExp(
  `center(?: is)? ${NAME}(?: and ${NAME})?(?![\\p{L}])|${NAME}(?: and ${NAME})? is center of (?:a |two )?circles?`,
  "gu",
);
const LETTERS = [..."OIKJSTUVWXYZ"];
const NAMES = /(?<!\p{L})(?:[A-Z]['′]?\d?)+(?!\p{L})/gu;
const KNOWN = /^Biết (.*)/;
const TAKEN = /^(?:Lấy .* thuộc|Trên) /;
const SUCH_THAT = " sao cho";
const MOST_TRIES = 2000;

export class Talk {
  private told: readonly (string | Figure)[] = [];
  /** Where the sentence that is read now begins. */
  private begin = 0;
  private figures: readonly Figure[] = [];
  /** Under each of their names. */
  private circles: ReadonlyMap<string, string> = new Map();
  private radii: ReadonlyMap<string, number> = new Map();
  private circle?: string;
  /** The line or circle that was spoken of last. */
  it?: string;
  /** The lines of the last fact, and of the one before. */
  subjects: readonly string[] = [];
  private earlier: readonly string[] = [];
  private tries = 0;

  constructor(readonly statement: string) {}

  say(): string[] {
    return this.told.map((one) => (typeof one === "string" ? one : sayFigure(one)));
  }

  /** "Lấy điểm D thuộc BC" + "Biết AD = AB" → "Lấy điểm D thuộc BC sao cho AD = AB", where one English sentence tells both. */
  tell(sentence: string): void {
    const last = this.told.at(-1);
    const known = KNOWN.exec(sentence)?.[1];
    if (known && typeof last === "string" && TAKEN.test(last) && this.told.length > this.begin)
      this.told = this.told.with(-1, `${last}${last.includes(SUCH_THAT) ? "," : SUCH_THAT} ${known}`);
    else if (sentence) this.told = [...this.told, capitalized(sentence)];
  }

  speakOf(lines: readonly string[]): void {
    this.earlier = this.subjects;
    this.subjects = lines;
  }

  /** "BD is an altitude and CE is a median. They meet at F" */
  get both(): readonly string[] {
    return this.subjects.length > 1 ? this.subjects : [...this.earlier, ...this.subjects].slice(-2);
  }

  /** More of the same line: "AD cắt BC tại E" + " và cắt (O) tại F" */
  goOn(more: string): string | undefined {
    const last = this.told.at(-1);
    const [subject] = this.subjects;
    if (typeof last !== "string" || !subject || !last.startsWith(`${capitalized(subject)} cắt`))
      return undefined;
    this.told = this.told.with(-1, last + more);
    return "";
  }

  beginSentence(): void {
    this.begin = this.told.length;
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

  /** The point has its place: of what is only known of it, "Biết AB = 5 cm", it gets none. */
  isPlaced(name: string): boolean {
    return this.say().some(
      (sentence) => !KNOWN.test(sentence) && isMentioned(sentence.split(SUCH_THAT)[0]!, name),
    );
  }

  /** Who was told to be the place: "Gọi I là tâm đường tròn nội tiếp của tam giác ABC" */
  called(place: string): string | undefined {
    return this.say()
      .find((sentence) => sentence.endsWith(` là ${place}`))
      ?.split(" ")[1];
  }

  liesOn(name: string, circle: string): boolean {
    return this.say().some(
      (sentence) =>
        / (?:thuộc|của|nội tiếp) /.test(sentence) &&
        sentence.includes(circle) &&
        isMentioned(sentence.replace(circle, ""), name),
    );
  }

  /** A sentence whose points were not all told has lost something. */
  mentionsAll(english: string): boolean {
    const told = this.say().join(". ");
    return (english.match(NAMES) ?? []).flatMap(splitPointLabels).every((name) => isMentioned(told, name));
  }

  // -------------------------------------------------------------------------------------------------------------
  // Figures

  /** The last one, or the last with so many corners: "tam giác ABC". */
  figure(corners?: number): string | undefined {
    const figure = this.figures.findLast(({ name }) => !corners || splitPointLabels(name).length === corners);
    return figure && `${figure.noun} ${figure.name}`;
  }

  /** A new one opens its sentence: "M is the midpoint of the side BC of triangle ABC". One of known points is only spoken of. */
  tellFigure(noun: string, name: string, kinds: readonly string[] = []): string {
    const known = this.figures.find((figure) => figure.name === name);
    const isNew = splitPointLabels(name).some((label) => !this.isPlaced(label));
    const figure = known ?? { noun, name, isNew, kinds: [], corner: "", circle: "" };
    this.figures = [...this.figures.filter((other) => other !== known), figure];
    if (!known && isNew) this.told = this.told.toSpliced(this.begin++, 0, figure);
    // "Quadrilateral ABCD is a parallelogram"
    if (known?.noun === "tứ giác" && noun !== known.noun) this.change({ noun });
    if (kinds.length > 0) this.describe(kinds);
    return `${this.figures.at(-1)!.noun} ${name}`;
  }

  /** Tells of which kind the last figure is. */
  describe(kinds: readonly string[], corner = ""): string | undefined {
    const figure = this.figures.at(-1);
    if (!figure) return undefined;
    // "cyclic quadrilateral ABCD": its circle may be told later on.
    if (kinds.includes("nội tiếp")) {
      if (!/inscribed|circumcircle/.test(this.statement)) this.inscribe("nội tiếp", this.theCircle);
    } else this.change({ kinds: [...figure.kinds, ...kinds], corner: corner || figure.corner });
    return "";
  }

  inscribe(relation: string, circle: string): string | undefined {
    if (this.figures.length > 0) this.change({ circle: `${relation} ${circle}` });
    return this.figure() && "";
  }

  /** Of a right triangle whose right angle has no place yet. */
  isCornerOpen(corner: string): boolean {
    const figure = this.figures.at(-1);
    return Boolean(figure?.kinds.includes("vuông") && !figure.corner && figure.name.includes(corner));
  }

  private change(what: Partial<Figure>): void {
    const before = this.figures.at(-1)!;
    const figure = { ...before, ...what };
    const at = this.told.indexOf(before);
    this.figures = this.figures.with(-1, figure);
    this.told = at < 0 ? [...this.told, figure] : this.told.with(at, figure);
  }

  get corners(): string[] | undefined {
    const figure = this.figures.at(-1);
    return figure && splitPointLabels(figure.name);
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
    return this.figures
      .findLast(({ name }) => name.length === 3 && name.includes(corner))
      ?.name.replace(corner, "");
  }

  cornerOpposite(side: string): string | undefined {
    return this.corners?.find((corner) => !side.includes(corner));
  }

  get hypotenuse(): string | undefined {
    const corner = this.figures.findLast(({ corner: told }) => told)?.corner.at(-1);
    return corner && this.sideOpposite(corner);
  }

  /** "AB produced" goes beyond B. Of the sides of a trapezium books don't say which ends they mean. */
  produce(line: string): string {
    return `${this.figures.some(({ noun }) => noun.startsWith("hình thang")) ? "đường thẳng" : "tia"} ${line}`;
  }

  // -------------------------------------------------------------------------------------------------------------
  // Circles

  nameCircle(circle: string, ...names: readonly (string | undefined)[]): string {
    this.circles = new Map([
      ...this.circles,
      ...names.flatMap((name) => (name ? [[name, circle] as const] : [])),
    ]);
    this.circle = circle;
    this.it = circle;
    return circle;
  }

  circleNamed(name: string): string | undefined {
    return this.circles.get(name);
  }

  /** The first circle is 0. */
  circleAt(place: number): string | undefined {
    return [...new Set(this.circles.values())][place];
  }

  /** The largest is 0. Without radii the first one is larger. */
  circleBySize(place: number): string | undefined {
    return [...new Set(this.circles.values())].sort(
      (one, other) => (this.radii.get(other) ?? 0) - (this.radii.get(one) ?? 0),
    )[place];
  }

  tellCircle(centre = "", sign = "", radius = ""): string {
    const name = centre || this.nextCentre;
    const circle = `đường tròn (${name})`;
    if (!this.circles.has(name)) this.tell(`Cho đường tròn (${name}${radius && `; ${radius}`})`);
    this.radii = new Map([...this.radii, [circle, Number.parseFloat(radius) || 0]]);
    return this.nameCircle(circle, name, sign);
  }

  get theCircle(): string {
    this.it = this.circle ?? this.tellCircle();
    return this.it;
  }

  /** Where a circle is called by its centre. */
  centreOf(circle = this.circle): string | undefined {
    return /\(([A-Z]['′]?)/.exec(circle ?? "")?.[1];
  }

  /** The centre of a circle that has none yet, where the statement tells one later on. */
  get toldCentre(): string | undefined {
    return [...this.statement.matchAll(CENTRES)]
      .flatMap((found) => found.slice(1).filter(Boolean))
      .find((name) => !this.circles.has(name) && !this.isPlaced(name));
  }

  /** Or a letter that is free. */
  get nextCentre(): string {
    const isFree = (name: string) => !this.circles.has(name) && !isMentioned(this.statement, name);
    return this.toldCentre ?? LETTERS.find(isFree) ?? "O";
  }
}
