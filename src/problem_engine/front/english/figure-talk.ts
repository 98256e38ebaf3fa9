/** The triangles, quadrilaterals and solids of a statement, and what is told of them. */
import { splitPointLabels } from "../../text/labels";
import { first, named, phrase } from "../../text/phrase";
import { Telling } from "./telling";
import { type Figure, isElsewhere } from "./told";

const SUCH_THAT = "sao cho";

const RIGHT_ANGLE = phrase`^góc (?:[A-Z](?=[A-Z]{2}))?${named("corner", "[A-Z]")}[A-Z]? = 90°$`;

const OF_THING = /^(?:đỉnh|tâm|bán kính|chiều cao) /;

const IS_SOLID = /^hình (?:chóp|lăng|lập|hộp)|^tứ diện/;

const TOLD_BASE = phrase`base (?:is |the |triangle )*${named("base", "[A-Z]{3}")}(?!\p{L})`;

export class FigureTalk extends Telling {
  protected figures: readonly Figure[] = [];
  /** The figure that is spoken of. */
  figure?: Figure;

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

  /** "such that": the relations that follow are part of the sentence before. */
  joinRelations(): void {
    const last = this.told.at(-1);
    if (!last || "noun" in last || !/^(?:Lấy|Trên|Vẽ)/.test(last.text)) return;
    last.joint = SUCH_THAT;
    last.isOpen = true;
  }

  endSentence(): void {
    const last = this.told.at(-1);
    if (last && !("noun" in last) && !last.isThing) last.isOpen = false;
    this.begin = this.told.length;
    this.latest = undefined;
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
  protected placeFigure(figure: Figure): void {
    const others = this.told.slice(this.begin).findLastIndex((told) => "noun" in told);
    this.told.splice(this.begin + others + 1, 0, figure);
    this.latest = figure;
    this.figures = [...this.figures, figure];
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

  /** Where nothing is called a solid, things stand on the figure that was told. */
  get ground(): string | undefined {
    const { name } = this.figures.at(-1) ?? {};
    return name && `(${name})`;
  }

  /** "AB produced" goes beyond B. Of the sides of a trapezium books don't say which ends they mean. */
  produce(line: string): string {
    const isTrapezium = this.figures.some(({ noun }) => noun.startsWith("hình thang"));
    return /^[A-Z]/.test(line) ? `${isTrapezium ? "đường thẳng" : "tia"} ${line}` : line;
  }

  protected get solid(): Figure | undefined {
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

  get apex(): string | undefined {
    const { noun = "", name = "" } = this.solid ?? {};
    const corners = splitPointLabels(name);
    if (/^hình chóp(?! cụt)/.test(noun)) return corners[0];
    const base = first(TOLD_BASE, this.statement)?.base ?? corners.slice(1).join("");
    return noun.startsWith("tứ diện") ? corners.find((corner) => !base.includes(corner)) : undefined;
  }
}
