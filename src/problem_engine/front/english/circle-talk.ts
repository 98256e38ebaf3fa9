/** The circles of a statement: by which names, as "the circle" and "the first circle". */
import { isMentioned, PRIMED, splitPointLabels } from "../../text/labels";
import { first, phrase } from "../../text/phrase";
import { FigureTalk } from "./figure-talk";

const CENTRES = [..."OIKJSTUVWXYZ"];

const CENTRE_TOLD =
  /(?:center(?: of (?:the|this) circle)?(?: is)?(?: at)? (?<O>[A-Z])|(?<P>[A-Z]) is the center of (?:the|this|a) circle|(?<Q>[A-Z])[A-Z](?:,? and \k<Q>[A-Z])? (?:is|are|be) (?:an? |two )?(?:perpendicular )?radi(?:us|i))(?!\p{L})/u;

const GIVEN_CIRCLE = /^(Cho đường tròn \([^;()]+)\)/;

const ASKS_OF_CIRCLE =
  /^(?:[Ff]ind|[Cc]alculate|[Ww]ork out|[Dd]etermine|[Cc]ompute|[Ww]rite down|[Ss]tate|[Ww]hat is) [^A-Z]*?(?:the|this) circle$/;

const LEFT_CIRCLE = phrase`circle (?:with center )?\(?${PRIMED("centre")}(?!\p{L})`;

export class CircleTalk extends FigureTalk {
  /** What each name of a circle stands for. */
  protected circles: ReadonlyMap<string, string> = new Map();
  /** The circle and the line that were spoken of last. */
  circle?: string;
  line?: string;
  /** "The circle" may be one that was told in a sentence that wasn't read. */
  protected hasLostCircle = false;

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

  /** The rules know circles by their centres. */
  tellCircle(centre: string, sign = "", radius = ""): string {
    const known = this.circles.get(centre);
    if (this.hasCoordinates) return known ?? this.tellPlacedCircle(centre, radius);
    if (!known) this.tell(`Cho đường tròn (${centre}${radius && `; ${radius}`})`);
    return this.nameCircle(this.nameCircle(`đường tròn (${centre})`, centre), sign);
  }

  /** Beside coordinates a circle has a letter of its own, as "(C(1; 2))" would be hard to read. */
  protected tellPlacedCircle(centre: string, radius: string): string {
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

  /** "Find the centre J of this circle" */
  get laterCentre(): string | undefined {
    return /center (?<J>[A-Z]) of (?:this|the) circle|(?<K>[A-Z]) (?:is |be )?the center of (?:this|the) circle/
      .exec(this.statement)
      ?.slice(1)
      .find(Boolean);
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
    if (name) this.circles = new Map(this.circles).set(name, circle);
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
