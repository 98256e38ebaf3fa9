/** Reads how large cones, cylinders and frusta are, and which lines are their radii, diameters and generators. */
import { distance } from "../../../common/vec3";
import { type Phrase, phrase } from "../../text/phrase";
import { END, run, say } from "../../text/say";
import { areOne, type Body, type Circle } from "./bodies";
import {
  DIAMETER,
  measuresOf,
  OWN_DIAMETER,
  OWN_RADIUS,
  RADIUS,
  SIZES,
  type SizeWord,
  SLANT,
  shareOf,
} from "./body-measures";
import { ownerHere } from "./body-names";
import type { Point } from "./figure-names";
import * as make from "./formulas";
import type { Measure, MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import { type Condition, on } from "./relations";
import { tellEnds } from "./round-lines";
import type { Story } from "./story";
import type { Lookup, Thing } from "./things";

/**
 * The unit is read past and dropped without conversion: "5 cm" and "5 m" both leave the number 5.
 */
const UNIT = say`(?:km|cm|dm|mm|m)${END}(?:~(?:\^ ?)?[23²³]${END})?`;
/**
 * Up to three links may follow one another, as in "lần lượt là", and "h =" counts as one. The
 * lookahead keeps a link from matching the start of a longer word.
 */
const EQUALS = say`(?:(?:lần lượt|là|bằng|dài|có độ dài|=|[rRhld] ?=)(?![\p{L}]) ?){1,3}`;
const AND_EQUALS = say`(?:và|,)? ?(?:cùng |đều )?(?:=|bằng${END})`;
const ENDS = phrase`${run("ends", 2)}`;
/** "bán kính hai đáy lần lượt là OA = 6 và O'B = 3" */
const ENDS_ARE = say`(?:(?:của )?(?:hai|các) (?:mặt )?đáy )?(?:lần lượt |tương ứng )?(?:là )?(?=[A-Z]['\d]?[A-Z]['\d]?${END})`;
/**
 * The lookahead leaves the pair of letters unread, because `radii` has to take it again as the
 * next radius.
 */
const NEXT_ENDS = say`(?:và|,)(?: bán kính)?(?= ?[A-Z]['\d]?[A-Z]['\d]?${END})`;
const OF_OTHER = say`của (?:đường tròn )?(?:\(|(?:mặt )?đáy${END})`;
/**
 * A digit must follow, so "6 và 3" goes on to a second number but "6 và chiều cao" does not.
 */
const AND = say`(?:và|,)(?= ?\d)`;

/**
 * Each reader moves the cursor past what it understands, puts conditions into the story and
 * answers whether it found a size. A line named without a number counts too.
 */
export class BodySizes {
  /** The lines that the last words named. */
  drawn: readonly Thing<"line">[] = [];

  constructor(
    private readonly nouns: NounReader,
    private readonly measures: MeasureReader,
  ) {}

  private get story(): Story {
    return this.nouns.story;
  }

  /** `focus` is the circle of which the last words spoke, `round` the circle or sphere of which the sentence speaks. */
  read(last: Body, focus?: Circle, round?: Thing): boolean {
    const { nouns, story } = this;
    // Emptied on each call, so lines from an earlier phrase do not linger when this one names
    // none.
    this.drawn = [];
    const isRadius = nouns.cursor.take(RADIUS);
    const width = isRadius ?? nouns.cursor.take(DIAMETER);
    if (width) {
      // Of a sphere or circle that the sentence told before
      if (round && !focus && !/đáy/i.test(width.text)) return false;
      const body = ownerHere(nouns.cursor, story, last);
      if (!body) return false;
      // The base comes first. A cone has no second circle, so `lid` may be undefined.
      const [base, lid] = body.circles as [Circle, Circle?];
      // The circle in focus wins, then the lid if the radius is called "nhỏ" or "trên", then the
      // base.
      const own = focus ?? (/nhỏ|trên/i.test(isRadius?.which ?? "") ? lid : undefined) ?? base;
      return isRadius ? this.radii(body, own, focus) : this.diameter(body, own);
    }
    // The search stops at the first word the cursor takes, so the order of `SIZES` decides between
    // words that could both match.
    const size = SIZES.find(({ word }) => nouns.cursor.take(word));
    const body = size && ownerHere(nouns.cursor, story, last);
    if (!body) return false;
    const ends = size.word === SLANT ? nouns.points(nouns.cursor.take(ENDS)?.ends ?? "") : [];
    if (ends.length > 0) this.draw("sườn", ends, body);
    // "đường sinh SA" without a number is still a success, since the line has been drawn.
    return this.told(size, body) || ends.length > 0;
  }

  private told({ sizeOf, dimension }: SizeWord, body: Body): boolean {
    const measures = measuresOf(body);
    return this.measured([...body.circles, body.top], (at) => sizeOf(measures(at)), body, dimension);
  }

  private radii(body: Body, own: Circle, focus?: Circle): boolean {
    const { nouns, story } = this;
    nouns.take(ENDS_ARE);
    const [a, b] = nouns.points(nouns.cursor.take(ENDS)?.ends ?? "");
    if (nouns.cursor.see(OF_OTHER)) return false;
    // Without two named ends, the radius of `own` is measured as a bare number.
    if (!a || !b) return this.width(body, own, OWN_RADIUS);
    const isCentre = (point: Point) => body.circles.some((circle) => areOne(point, make.centreOf(circle)));
    // "bán kính O'B = 3, OO' = 4"
    if (isCentre(b)) return false;
    const isAboutIt = (circle: Circle) => areOne(a, make.centreOf(circle));
    // "Hai hình nón đáy (O) và (O'). Bán kính đáy OA = 4"
    const others =
      story.bodies.includes(body) && !focus ? story.bodies.flatMap(({ circles }) => circles) : [];
    // Circles of this body are tried before those of other bodies. If no centre matches, the first
    // letter becomes the centre of `own`.
    const circle = [...body.circles, ...others].find(isAboutIt) ?? own;
    story.equate(a, make.centreOf(circle));
    this.draw("bán kính", [a, b], body, circle);
    // The answer is ignored because the length is optional: "bán kính OA" has already told where O
    // and A lie.
    this.measured([a, b], (at) => distance(at(a), at(b)));
    // "bán kính OA = 6 và O'B = 3"
    const other = body.circles.find((one) => one !== circle);
    nouns.attempt(() => {
      if (!other || !nouns.take(NEXT_ENDS)) return false;
      // The pair is only looked at here, so that the nested `radii` can take it.
      const [from, to] = nouns.points(nouns.cursor.see(ENDS)?.ends ?? "");
      // "bán kính OA và O'A = 5": no point lies on both circles.
      return from !== a && to !== b && this.radii(body, other);
    });
    return true;
  }

  private diameter(body: Body, own: Circle): boolean {
    const { nouns, story } = this;
    const [a, b] = nouns.points(nouns.cursor.take(ENDS)?.ends ?? "");
    if (nouns.cursor.see(OF_OTHER)) return false;
    if (!a || !b) return this.width(body, own, OWN_DIAMETER);
    // The centre is tied to the midpoint and both ends to the circle, so the length below needs no
    // halving: AB = 6 gives a radius of 3.
    story.equate(make.centreOf(own), make.midpoint(a, b));
    for (const end of [a, b]) story.require(on(end, own));
    this.draw("", [a, b], body);
    this.measured([a, b], (at) => distance(at(a), at(b)));
    return true;
  }

  private width(body: Body, own: Circle, size: SizeWord): boolean {
    // Only the radius is filled in and the rest are zero, so `size` must depend on nothing but the
    // radius.
    const sizeAt = (circle: Circle) => (at: Lookup) =>
      size.sizeOf({ radius: at(circle).radius, upper: 0, height: 0, slant: 0 });
    if (!this.measured([own], sizeAt(own), body)) return false;
    // "bán kính hai đáy là 6 và 3"
    const lid = body.kind === "frustum" && own === body.circles[0] ? body.circles[1] : undefined;
    // For "6 và 3" the base has already got 6 and the lid gets 3. The first number stands even if
    // no second one follows.
    if (lid) this.nouns.attempt(() => this.nouns.take(AND) && this.measured([lid], sizeAt(lid)));
    return true;
  }

  private draw(word: string, ends: readonly Point[], body: Body, circle: Circle | null = null): void {
    const { story } = this;
    const [a, b] = ends;
    // A body may be read before it joins the story. It is then added to the list for `tellEnds`,
    // which would otherwise not see it.
    const isNew = !story.bodies.includes(body);
    tellEnds(word, ends, circle, story, isNew ? [...story.bodies, body] : story.bodies);
    story.join(a!, b!);
    // Appended rather than replaced, so "OA = 6 và O'B = 3" leaves both lines in `drawn`.
    this.drawn = [...this.drawn, story.line(a!, b!)];
  }

  measured(
    things: readonly Thing[],
    sizeAt: (at: Lookup) => number,
    body?: Body,
    dimension?: Condition["dimension"],
  ): boolean {
    const { nouns, story } = this;
    const tell = (word: Phrase<string>): boolean => {
      const told = nouns.attempt((): Measure | null => {
        // The result is not checked, so a number may follow directly, as in "chiều cao 4".
        nouns.cursor.take(word);
        // A share of the body's own measures is tried before a plain sum, and only when a body is
        // given.
        return (body && shareOf(body, nouns.cursor, story)) || this.measures.sum();
      });
      if (!told) return false;
      nouns.take(UNIT);
      story.require({
        things: [...things, ...told.things],
        dimension: dimension ?? 1,
        // Zero when the size fits: a height of 5 told as 4 misses by 1.
        misses: (at) => [sizeAt(at) - Number(told.at(at))],
      });
      return true;
    };
    if (!tell(EQUALS)) return false;
    // "chiều cao bằng bán kính đáy và bằng 4"
    if (body) nouns.attempt(() => nouns.cursor.see(AND_EQUALS) && tell(AND_EQUALS));
    return true;
  }
}
