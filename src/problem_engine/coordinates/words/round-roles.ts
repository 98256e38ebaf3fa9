/** What things can be to circles and spheres: where they touch, a diameter, the middle of an arc, a section. */
import { distance, lerp } from "../../../common/vec3";
import { END, say } from "../../text/say";
import * as make from "../things/formulas";
import { heightOver, on, touching, touchingAt } from "../things/relations";
import type { Story } from "../things/story";
import { isKind, type Kind, Thing } from "../things/things";
import type { Point, Things } from "./figure-names";
import { UP } from "./flat-circles";
import type { NounReader } from "./nouns";
import { isRound } from "./size-verbs";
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

/** "đường kính MN của (S)", "hai đường kính AB, CD" */
export function diameters(nouns: NounReader): Things | null {
  const drawn = nouns.segments();
  if (drawn.length === 0) return null;
  const lines = () => drawn.map(([a, b]) => nouns.story.line(a!, b!));
  // "Biết hai đường kính AB và CD song song": each of the circle of which it was told.
  if (!nouns.cursor.see(OF_SPHERE) && drawn.every(([a, b]) => isDiameter(a!, b!, nouns.story)))
    return lines();
  const told = nouns.take(OF_SPHERE)
    ? nouns.one()
    : nouns.story.mentions.findLast((thing) => isKind(thing, "sphere", "circle"));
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
    ? nouns.one()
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

/** The circles or spheres about figures, or those inside them. */
export const roundAbout =
  (kind: "circle" | "sphere", isInside: boolean) =>
  (nouns: NounReader): Things => {
    const centre = isInside ? make.incentre : make.circumcentre;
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
