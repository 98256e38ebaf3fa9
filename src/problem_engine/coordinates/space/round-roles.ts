/** What things can be to circles and spheres: where they touch, a diameter, the middle of an arc, a section. */
import { add, distance, lerp, scale, sub } from "../../../common/vec3";
import { END, said, say } from "../../text/say";
import { areOne, type Body, inscribed } from "./bodies";
import { kindOf, lastCalled, ownerHere } from "./body-names";
import type { Point, Things } from "./figure-names";
import { UP } from "./flat-circles";
import * as make from "./formulas";
import type { NounReader } from "./nouns";
import { lookupIn } from "./places";
import { gapBetween, heightOver, on, touching, touchingAt } from "./relations";
import { isRound } from "./size-verbs";
import type { Story } from "./story";
import { isKind, type Kind, type Lookup, Thing } from "./things";
import { addSwept } from "./turnings";
import { NOTHING_MORE } from "./words";

export const isFlat = (thing: Thing | undefined): thing is Thing<"line" | "plane"> =>
  isKind(thing, "line", "plane");

/** "tiếp điểm của (S) và (P)", or of those told before; "tiếp điểm với AB" leaves out what touches it. */
export function touchPoint(nouns: NounReader): Things | null {
  const told = nouns.story.conditions.findLast(({ touched }) => touched)?.things ?? [];
  const [one, others = []] = nouns.attempt(() => nouns.pair()) ??
    touchedByLast(nouns) ?? [told[0], told.slice(1)];
  const [other] = others;
  // "A, B, C lần lượt là điểm tiếp xúc của (S) với (Oxy), (Oyz), (Oxz)"
  if (isRound(one) && others.length > 1 && others.every(isFlat))
    return others.map((flat) => make.footOf(nouns.story.centre(one), flat as Thing<"plane">));
  if (isKind(one, "line") && isKind(other, "conic")) return [make.contactOf(one, other)];
  const [round, flat] = isRound(one) ? [one, other] : [other, one];
  if (isRound(round) && isRound(flat)) return [make.touchOf(round, flat)];
  return isRound(round) && isFlat(flat) ? [make.footOf(nouns.story.centre(round), flat)] : null;
}

function touchedByLast(nouns: NounReader): readonly [Thing, Things] | null {
  const flat = nouns.group(isFlat);
  const round = nouns.story.things.findLast(isRound);
  return round && flat.length > 0 ? [round, flat] : null;
}

/** The circle on which these are known to lie, or else the last one. */
function circleThrough(a: Point, b: Point, { things, conditions }: Story): Thing<"circle"> | undefined {
  const at = lookupIn(new Map());
  const holds = (circle: Thing, point: Point) =>
    conditions.some(
      ({ things }) => things.includes(point) && things.some((thing) => areOne(thing, circle)),
    ) ||
    on(point, circle)
      ?.misses(at)
      .every((miss) => Math.abs(miss) < 1e-6);
  const circles = things.filter((thing): thing is Thing<"circle"> => isKind(thing, "circle"));
  return (
    circles.findLast((circle) => holds(circle, a) && holds(circle, b)) ??
    circles.findLast((circle) => holds(circle, a) || holds(circle, b)) ??
    circles.at(-1)
  );
}

/** "điểm chính giữa của cung nhỏ AB": of the last circle, as far from A as from B */
export const middleOfArc =
  (isLarge: boolean) =>
  (nouns: NounReader): Things | null => {
    const [a, b] = nouns.segment() ?? [];
    const circle = a && b && (nouns.take(OF_SPHERE) ? nouns.one() : circleThrough(a, b, nouns.story));
    return isKind(circle || undefined, "circle")
      ? [middleBetween(a!, b!, circle as Thing<"circle">, isLarge, nouns.story)]
      : null;
  };

/** "điểm chính giữa các cung nhỏ AB, BC, CA" */
export function middlesOfArcs(nouns: NounReader): Things | null {
  const arcs = nouns.segments().map(([a, b]) => [a!, b!, circleThrough(a!, b!, nouns.story)] as const);
  return arcs.every(([, , circle]) => circle)
    ? arcs.map(([a, b, circle]) => middleBetween(a, b, circle!, false, nouns.story))
    : null;
}

function middleBetween(a: Point, b: Point, circle: Thing<"circle">, isLarge: boolean, story: Story): Point {
  const middle = story.new("point");
  const reach = (at: Lookup) => gapBetween(middle, a, at);
  story.require(on(middle, circle));
  story.require({ things: [middle, a, b], misses: (at) => [reach(at) - gapBetween(middle, b, at)] });
  // A quarter of the circle leads as far as the chord of a square.
  const isWithin = (at: Lookup) => reach(at) < at(circle).radius * (Math.SQRT2 + 1e-6);
  story.choose({ things: [middle, a, circle], holds: (at) => isLarge !== isWithin(at) });
  return middle;
}

/** A circle where nothing else can be meant: "đáy" is that of the base. */
export function circleHere(nouns: NounReader): Thing<"circle"> | null {
  const one = nouns.attempt(() => {
    const found = nouns.one();
    return isKind(found, "circle") && found;
  });
  const found = one ? undefined : nouns.cursor.take(BASE);
  return one || (found && baseOf(nouns, found.which)) || null;
}
/** Only cylinders and frusta have an upper and a lower one. */
function baseOf(nouns: NounReader, which: string): Thing<"circle"> | null {
  const { cursor, story } = nouns;
  const { bodies, things } = story;
  const held = nouns.attempt(() => nouns.take(HOLDS) && nouns.group());
  if (held) return baseWith(held, story);
  const last = which ? lastTall(story) : undefined;
  const body = ownerHere(cursor, story, last ?? bodies.at(-1));
  const tall = body && body.circles.length > 1 && which ? body : undefined;
  // "O là tâm đáy chung, O' là tâm đáy còn lại": more stands on the upper one.
  if (tall && /còn|kia/i.test(which)) {
    const isNamed = (circle: Thing<"circle">) =>
      things.some((point) => isKind(point, "point") && point.name && areOne(point, make.centreOf(circle)));
    return tall.circles.find((circle) => !isNamed(circle)) ?? null;
  }
  // Of two cones on one tip the first stands above.
  if (!tall && /trên/i.test(which)) return bodies[0]?.circles[0] ?? null;
  return body?.circles[tall && /trên|nhỏ/i.test(which) ? 1 : 0] ?? null;
}
const HOLDS = say`chứa${END}`;

/** "đáy chứa AB": on which A is told to lie */
function baseWith(held: Things, { bodies, conditions }: Story): Thing<"circle"> | null {
  const ends = held.flatMap((one) => (isKind(one, "point") ? [one] : (one.formula?.parts ?? [])));
  const holds = (circle: Thing<"circle">) =>
    conditions.some(
      ({ things }) =>
        things.length === 2 &&
        things.some((thing) => ends.includes(thing)) &&
        things.some((thing) => areOne(thing, circle)),
    );
  return bodies.flatMap(({ circles }) => circles).find(holds) ?? null;
}
const BASE = say`(?:mặt )?đáy${said("which", "(?: (?:trên|dưới|lớn|nhỏ|còn lại|kia))?")}${END}(?: (?:của )?(?:hình|khối) (?:nón cụt|nón|trụ)${END})?`;

/** "đường kính MN của (S)", "hai đường kính AB, CD" */
export function diameters(nouns: NounReader): Things | null {
  const drawn = nouns.segments();
  if (drawn.length === 0) return null;
  const lines = () => drawn.map(([a, b]) => nouns.story.line(a!, b!));
  // "Biết hai đường kính AB và CD song song": each of the circle of which it was told.
  if (!nouns.cursor.see(OF_SPHERE) && drawn.every(([a, b]) => isDiameter(a!, b!, nouns.story)))
    return lines();
  const told = nouns.take(OF_SPHERE)
    ? (circleHere(nouns) ?? nouns.one())
    : (nouns.story.mentions.findLast((thing) => isKind(thing, "sphere", "circle")) ??
      nouns.story.bodies.at(-1)?.circles[0]);
  if (!isKind(told, "sphere", "circle")) return null;
  for (const [a, b] of drawn) {
    nouns.story.equate(nouns.story.centre(told), make.midpoint(a!, b!));
    nouns.story.require(on(a!, told));
  }
  return lines();
}
/** Their middle was told to be some centre. */
function isDiameter(a: Point, b: Point, { conditions, things }: Story): boolean {
  const isMiddle = ({ formula }: Thing) =>
    formula?.how === "midpoint" && formula.parts.includes(a) && formula.parts.includes(b);
  const isCentre = ({ formula }: Thing) => formula?.how === "middle";
  return (
    conditions.some(({ things: both }) => both.some(isMiddle) && both.some(isCentre)) ||
    things.some(({ formula }) => formula?.how === "same" && formula.parts.some(isMiddle))
  );
}
const OF_SPHERE = say`của${END}`;

/** "tiếp tuyến của (S) tại A", "tiếp tuyến tại A", and those of which more is told behind: "một tiếp tuyến tiếp xúc với (S) tại B" */
export function tangentsAt(nouns: NounReader): Things | null {
  const { story } = nouns;
  if (nouns.cursor.see(TOUCHES)) return [story.new("line")];
  const isOwn = (thing: Thing | null) => isRound(thing ?? undefined) && thing;
  const before = nouns.attempt(() => isOwn(nouns.one()));
  const points = nouns.take(AT_POINT) ? nouns.group((thing) => isKind(thing, "point")) : nouns.standing;
  const behind = before || nouns.attempt(() => nouns.take(OF_SPHERE) && isOwn(nouns.one()));
  const round = behind || story.mentions.findLast((thing) => isRound(thing));
  if (points.length === 0 || !isRound(round)) return null;
  return points.map((point) => {
    const line = story.new("line");
    story.require(on(point, line));
    story.require(on(point, round));
    story.require(touchingAt(point as Point, line, round));
    if (isKind(round, "circle")) story.require(on(line, make.planeOf(round)));
    return line;
  });
}
const TOUCHES = say`(?:tiếp xúc|chạm)${END}`;
const AT_POINT = say`(?:tại|ở)${END}(?: (?:các )?điểm${END})?`;

/** "tiếp tuyến MT của (S)", "hai tiếp tuyến MA, MB đến (S)": the second point of each is where it touches. */
export function tangents(nouns: NounReader): Things | null {
  const { story } = nouns;
  const drawn = nouns.segments();
  const told = nouns.take(TO_SPHERE)
    ? (circleHere(nouns) ?? nouns.one())
    : story.mentions.findLast((thing) => isKind(thing, "sphere", "circle"));
  if (drawn.length === 0 || !isKind(told, "sphere", "circle")) return null;
  return drawn.map(([from, at]) => {
    const line = story.line(from!, at!);
    story.require(on(at!, told));
    story.require(touchingAt(at!, line, told));
    if (isKind(told, "circle")) story.require(on(from!, make.planeOf(told)));
    return line;
  });
}
const TO_SPHERE = say`(?:của|với|đến|tới)${END}`;

/** "đường tròn giao tuyến của (S) và (P)", or the one told before */
export function section(nouns: NounReader): Things | null {
  const last = (kind: Kind) => nouns.story.things.findLast((thing) => thing.kind === kind);
  const [one, [other] = []] = nouns.attempt(() => nouns.pair()) ?? [];
  const circle = make.commonOf(one, other) ?? last("circle") ?? make.commonOf(last("sphere"), last("plane"));
  return isKind(circle, "circle") ? [circle] : null;
}

const BODY = say`(?:hình|khối) ${said("kind", "nón cụt|nón|trụ")}${END}(?: (?:này|đó|trên|đã cho))?`;
/** The circles or spheres about figures, or those inside them. */
export const roundAbout =
  (kind: "circle" | "sphere", isInside: boolean) =>
  (nouns: NounReader): Things => {
    const centre = isInside ? make.incentre : make.circumcentre;
    const named = kind === "sphere" ? nouns.cursor.take(BODY) : undefined;
    const body = named && (lastCalled(named.kind, nouns.story) ?? addSwept(kindOf(named.kind), nouns.story));
    if (named && !body) return [];
    if (body) {
      const ball = nouns.story.new("sphere");
      nouns.story.require(isInside ? inscribed(ball, body) : inscribed(body, ball));
      return [ball];
    }
    const isBare = kind === "sphere" && nouns.cursor.see(NOTHING_MORE) !== undefined;
    const solid = isBare ? nouns.story.shapes.findLast(({ isSolid }) => isSolid) : undefined;
    const figures = solid ? [solid.corners] : nouns.figures();
    return figures.flatMap((corners) => {
      const last = corners.at(-1)!;
      // Any four corners that don't lie in one face tell the sphere about a solid.
      if (kind === "circle" || corners.length < 5 || !isInside) {
        const isRing = kind === "circle" && !isInside;
        const some = isRing
          ? corners.slice(0, 3)
          : corners.length > 4
            ? [...corners.slice(0, 3), last]
            : corners;
        return [make.roundOf(kind, centre(...some), some, isInside)];
      }
      if (corners.length === 8) return [make.roundOf(kind, make.centroid(...corners), corners, isInside)];
      const isPrism = corners.length % 2 === 0 && corners.length > 4;
      return isPrism ? [] : [insphere(nouns.story, corners)];
    });
  };

/** It touches all faces of a pyramid, whose apex comes first. */
function insphere(story: Story, [top, ...base]: readonly Point[]): Thing<"sphere"> {
  const ball = story.new("sphere");
  const centre = story.centre(ball);
  const [a, b, c] = base;
  const faces = [
    make.planeThrough(a!, b!, c!),
    ...base.map((corner, i) => make.planeThrough(top!, corner, base[(i + 1) % base.length]!)),
  ];
  const middle = make.centroid(top!, ...base);
  for (const face of faces) {
    story.require(touching(face, ball));
    story.choose({
      things: [face, centre, middle],
      holds: (at) => heightOver(at(face), at(centre)) * heightOver(at(face), at(middle)) > 0,
    });
  }
  return ball;
}

/** "Quả cầu tiếp xúc với hai đáy": of the last cylinder or frustum. Where there is no ball, their circles are meant. */
export const basePlanes = ({ story }: NounReader): Things | null => {
  const circles = story.bodies.at(-1)?.circles ?? [];
  const hasBall = story.things.some((thing) => isKind(thing, "sphere"));
  return hasBall && circles.length === 2 ? circles.map(make.planeOf) : null;
};

/** The last one with an upper base. */
export const lastTall = ({ bodies }: Story): Body | undefined =>
  bodies.findLast(({ circles }) => circles.length > 1);

/** "đường tròn đáy": of the last cone or cylinder */
export const baseCircle =
  (i: number) =>
  ({ story, cursor }: NounReader, [name = ""]: readonly string[] = []): Things | null => {
    const known = story.find(name, "circle");
    const centre = story.find(name, "point");
    const circles = ownerHere(cursor, story, i > 0 ? lastTall(story) : undefined)?.circles ?? [];
    const own = centre && circles.find((circle) => areOne(centre, make.centreOf(circle)));
    const isNamed = (circle: Thing<"circle">) =>
      story.things.some(
        (thing) => thing.name && thing !== circle && isKind(thing, "circle") && areOne(thing, circle),
      );
    const circle =
      known ?? own ?? (name ? circles.find((circle) => !isNamed(circle)) : undefined) ?? circles[i];
    // "đường tròn đáy (O)" tells where O is.
    if (name && isKind(circle, "circle")) story.equate(story.get("point", name), make.centreOf(circle));
    return circle ? [circle] : null;
  };

/** "AS cắt đường tròn đáy kia tại B": the one on which no point was told yet */
export const otherBase = ({ story }: NounReader): Things | null => {
  const isTaken = (circle: Thing) =>
    story.conditions.some(
      ({ things: [point, round, more] }) =>
        isKind(point, "point") && point.name && round && !more && areOne(round, circle),
    );
  const free = story.bodies.flatMap(({ circles }) => circles).filter((circle) => !isTaken(circle));
  return free.length === 1 ? free : null;
};

/** "các đường tròn đường kính AB, AC", "mặt cầu đường kính SA" */
export const onDiameters =
  (kind: "circle" | "sphere") =>
  (nouns: NounReader): Things | null => {
    const drawn = nouns.segments();
    return drawn.length === 0
      ? null
      : drawn.map(([a, b]) =>
          Thing.from(kind, [a!, b!], (at) => ({
            centre: lerp(at(a!), at(b!), 0.5),
            radius: distance(at(a!), at(b!)) / 2,
            normal: UP,
          })),
        );
  };

const THROUGH = say`(?:(?:đi|kẻ|vẽ) )?(?:qua|từ)${END}(?: điểm${END})?`;
/** "đường sinh qua A": from one end of the solid to the other */
export function generatorThrough(nouns: NounReader): Things | null {
  const last = nouns.story.bodies.at(-1);
  const point = last && nouns.take(THROUGH) ? nouns.one() : null;
  const body = point && ownerHere(nouns.cursor, nouns.story);
  if (!body || !isKind(point, "point")) return null;
  if (body.kind === "cone") return [make.segmentBetween(body.top, point)];
  if (body.kind === "frustum") return null;
  const [base, lid] = body.circles.map(make.centreOf) as [Point, Point];
  const end = Thing.from("point", [point, base, lid], (at) => {
    const way = sub(at(lid), at(base));
    return add(
      at(point),
      distance(at(point), at(base)) < distance(at(point), at(lid)) ? way : scale(way, -1),
    );
  });
  const line = make.lineThrough(point, end);
  // Of a log that is cut askew nothing tells the height.
  line.reach = "ray";
  return [line];
}
