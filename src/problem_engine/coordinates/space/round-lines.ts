/** Lines that are called after a circle or a round solid: "sườn SA", "bán kính OA" and "dây BC" tell where their ends lie. */
import { add, scale, sub } from "../../../common/vec3";
import { areOne, type Body, type Circle } from "./bodies";
import * as make from "./formulas";
import { type Condition, nearestOf, on } from "./relations";
import type { Story } from "./story";
import { isKind, Thing } from "./things";

type Point = Thing<"point">;

/** From the apex to the circle, or from one circle straight to the other. */
export function drawGenerator({ kind, circles, top, isSwept }: Body, a: Point, b: Point, story: Story): void {
  const [base, lid] = circles as [Circle, Circle?];
  // It is a side of what turns.
  if (isSwept && kind !== "cone") return;
  if (kind === "cone") {
    const rim = areOne(b, top) ? a : b;
    story.equate(rim === b ? a : b, top);
    story.require(on(rim, base));
    return;
  }
  // "A thuộc đáy trên" tells of its plane.
  const isOn = (thing: Thing, circle: Circle) =>
    areOne(isKind(thing, "plane") ? (thing.formula?.parts[0] ?? thing) : thing, circle);
  // "A thuộc một trong hai đáy" doesn't tell which.
  const lies = (point: Point, circle: Circle) =>
    story.conditions.some(
      ({ things }) =>
        things.includes(point) &&
        circles.every((each) => things.some((thing) => isOn(thing, each)) === (each === circle)),
    );
  const draw = (): void => {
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
  };
  // "Sườn AB với A thuộc đáy trên": which end is which may be told later.
  if ([a, b].some((end) => circles.some((circle) => lies(end, circle)))) draw();
  else story.postpone(draw);
}

/** A chord of one of both circles, whichever is nearer; A'B' is the one about O'. */
function inEither(a: Point, b: Point, circles: readonly Circle[], { things }: Story): Condition {
  const isPrimed = ({ name }: Thing) => name.endsWith("'");
  const alike = isPrimed(a)
    ? circles.filter((circle) => {
        const centre = make.centreOf(circle);
        return things.some((thing) => isKind(thing, "point") && isPrimed(thing) && areOne(thing, centre));
      })
    : [];
  const own = alike.length === 1 ? alike : circles;
  const ways = own.map((circle) => [on(a, circle)!, on(b, circle)!]);
  return { things: [a, b, ...own], misses: nearestOf(ways) };
}

/** `word` is what the line is called, `circle` the one that the statement tells with it. */
export function tellEnds(
  word: string,
  [a, b]: readonly Point[],
  circle: Thing<"circle" | "sphere"> | null,
  story: Story,
  bodies: readonly Body[] = story.bodies,
): void {
  if (!a || !b || !story.hasBodies) return;
  const isApex = ({ kind, top }: Body) => kind === "cone" && (areOne(a, top) || areOne(b, top));
  if (/sườn|đường sinh/i.test(word)) {
    // Two cones may stand on one tip.
    const isOnRim = ({ circles }: Body) =>
      story.conditions.some(
        ({ things }) =>
          (things.includes(a) || things.includes(b)) && things.some((thing) => areOne(thing, circles[0]!)),
      );
    const cones = bodies.filter(isApex);
    const body =
      cones.findLast(isOnRim) ??
      cones.at(-1) ??
      bodies.findLast(({ kind }) => kind !== "cone") ??
      bodies.at(-1);
    if (body) drawGenerator(body, a, b, story);
    return;
  }
  if (/bán kính/i.test(word)) {
    const circles = bodies.flatMap((body) => body.circles);
    const own = circle ?? circles.findLast((one) => areOne(a, make.centreOf(one)));
    if (own) story.require(on(b, own));
    return;
  }
  // "dây SA" is a rope.
  if (!/dây/i.test(word) || bodies.some(isApex)) return;
  // "cắt hai đáy theo hai dây AB và CD": which lies in which isn't told here.
  const circles = bodies.at(-1)?.circles ?? [];
  if (!circle && /hai|các/i.test(word) && circles.length === 2) {
    if (story.mentions.some((thing) => isKind(thing, "plane"))) story.require(inEither(a, b, circles, story));
    else story.lose();
    return;
  }
  const last = story.mentions.findLast((thing) => isKind(thing, "circle", "sphere"));
  const own = circle ?? bodies.at(-1)?.circles[0] ?? last;
  if (own) for (const end of [a, b]) story.require(on(end, own));
}
