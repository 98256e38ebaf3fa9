/** Reads how large cones, cylinders and frusta are, and which lines are their radii, diameters and generators. */
import { add, distance, scale, sub } from "../../../common/vec3";
import { phrase } from "../../text/phrase";
import { END, LABEL, run, said, say } from "../../text/say";
import { areOne, type Body, type Circle } from "./bodies";
import type { Point } from "./figure-names";
import * as make from "./formulas";
import type { Measure, MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import { on } from "./relations";
import type { Story } from "./story";
import { type Lookup, Thing } from "./things";

const UNIT = say`(?:km|cm|dm|mm|m)${END}`;
const EQUALS = say`(?:(?:là|bằng|dài|=|[rRhld] ?=)(?![\p{L}]) ?){1,3}`;
const ENDS = phrase`${run("ends", 2)}`;
const OF_OTHER = say`của (?:đường tròn )?\(`;
const HEIGHT = say`(?:chiều cao|đường cao|cao)${END}(?! ${LABEL}${LABEL}${END}(?! ?=))`;
const RADIUS = say`bán kính(?: (?:của )?(?:(?:mặt|đường tròn|hình tròn) )?đáy)?${said("which", "(?: (?:lớn|nhỏ|trên|dưới))?")}${END}`;
const DIAMETER = say`đường kính(?: (?:của )?(?:(?:mặt|đường tròn|hình tròn) )?đáy)?${END}`;
const SLANT = say`(?:độ dài )?(?:đường sinh|sườn)${END}`;
const SLOPE = say`góc (?:giữa|tạo bởi|hợp bởi) (?:đường sinh|sườn) (?:và|với) (?:mặt (?:phẳng )?)?đáy${END}`;
const APEX_ANGLE = say`góc ở đỉnh${END}(?: của (?:hình|khối) nón${END})?`;
const AND = say`(?:và|,)(?= ?\d)`;

export class BodySizes {
  constructor(
    private readonly nouns: NounReader,
    private readonly measures: MeasureReader,
  ) {}

  private get story(): Story {
    return this.nouns.story;
  }

  /** `focus` is the circle of which the last words spoke, `round` the circle or sphere of which the sentence speaks. */
  read(body: Body, focus?: Circle, round?: Thing): boolean {
    const { nouns, story } = this;
    const { kind, circles, top } = body;
    const [base] = circles as [Circle];
    const centre = make.centreOf(base);
    const heightAt = (at: Lookup) => distance(at(top), at(centre));
    const radiusAt = (at: Lookup) => at(base).radius;
    const topRadiusAt = (at: Lookup) => (circles[1] ? at(circles[1]).radius : 0);
    const isRadius = nouns.cursor.take(RADIUS);
    const width = isRadius ?? nouns.cursor.take(DIAMETER);
    if (width) {
      // Of a sphere or circle that the sentence told before
      if (round && !focus && !/đáy/i.test(width.text)) return false;
      const [a, b] = nouns.points(nouns.cursor.take(ENDS)?.ends ?? "");
      if (nouns.cursor.see(OF_OTHER)) return false;
      const isUpper = /nhỏ|trên/i.test(isRadius?.which ?? "");
      const own = focus ?? (isUpper ? circles[1] : undefined) ?? base;
      if (!a || !b) {
        const sizeOf = (circle: Circle) => (at: Lookup) => (isRadius ? 1 : 2) * at(circle).radius;
        if (!this.measured([own], sizeOf(own))) return false;
        // "bán kính hai đáy là 6 và 3"
        const lid = kind === "frustum" && own === base ? circles[1] : undefined;
        if (lid) nouns.attempt(() => nouns.take(AND) && this.measured([lid], sizeOf(lid)));
        return true;
      }
      const middle = isUpper ? make.centreOf(own) : centre;
      if (isRadius) story.equate(a, middle);
      else story.equate(middle, make.midpoint(a, b));
      for (const point of isRadius ? [b] : [a, b]) story.require(on(point, isUpper ? own : base));
      story.join(a, b);
      this.measured([a, b], (at) => distance(at(a), at(b)));
      return true;
    }
    if (nouns.take(SLANT)) {
      const ends = nouns.points(nouns.cursor.take(ENDS)?.ends ?? "");
      const [a, b] = ends;
      if (a && b) {
        const isOf = ({ kind, top }: Body) => kind !== "cone" || areOne(a, top) || areOne(b, top);
        this.generator(story.bodies.findLast(isOf) ?? body, a, b);
      }
      const slantAt = (at: Lookup) => Math.hypot(heightAt(at), radiusAt(at) - topRadiusAt(at));
      return this.measured([...circles, top], slantAt) || ends.length > 0;
    }
    if (nouns.take(SLOPE))
      return this.measured([...circles, top], (at) =>
        Math.atan2(heightAt(at), Math.abs(radiusAt(at) - topRadiusAt(at))),
      );
    if (nouns.take(HEIGHT)) return this.measured([base, top], heightAt);
    if (kind === "cone" && nouns.take(APEX_ANGLE))
      return this.measured([base, top], (at) => 2 * Math.atan2(radiusAt(at), heightAt(at)));
    return false;
  }

  measured(things: readonly Thing[], sizeAt: (at: Lookup) => number): boolean {
    const { nouns, story } = this;
    const told = nouns.attempt((): Measure | null => {
      nouns.take(EQUALS);
      return this.measures.sum();
    });
    if (!told) return false;
    nouns.take(UNIT);
    story.require({
      things: [...things, ...told.things],
      misses: (at) => [sizeAt(at) - Number(told.at(at))],
    });
    return true;
  }

  /** From the apex to the circle, or from one circle straight to the other. */
  generator({ kind, circles, top, isSwept }: Body, a: Point, b: Point): void {
    const { story } = this;
    const [base, lid] = circles as [Circle, Circle?];
    story.join(a, b);
    // It is a side of what turns.
    if (isSwept && kind !== "cone") return;
    if (kind === "cone") {
      const rim = areOne(b, top) ? a : b;
      story.equate(rim === b ? a : b, top);
      story.require(on(rim, base));
      return;
    }
    const lies = (point: Point, circle: Circle) =>
      story.conditions.some(
        ({ things }) => things.includes(point) && things.some((thing) => areOne(thing, circle)),
      );
    const [low, high] = lies(a, lid!) || lies(b, base) ? [b, a] : [a, b];
    if (!lies(low, base)) story.require(on(low, base));
    // Of a cylinder it is parallel to the axis.
    story.equate(
      high,
      Thing.from("point", [low, ...circles], (at) => {
        const [from, to] = [at(base), at(lid!)];
        const arm = sub(at(low), from.centre);
        const share = to.radius / from.radius;
        return add(to.centre, scale(arm, share));
      }),
    );
  }
}
