/**
 * Cones, cylinders, truncated cones and half spheres. Each is made of its two circles, and these of their centres and radii: a
 * point on one of them has but one open number, and no condition is needed for the axis.
 */
import { add, cross, distance, dot, lerp, scale, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import type { Story } from "./story";
import { areOne, type Body, isKind, type Lookup, type Point, sourceOf, Thing } from "./things";

export type Sort = "cone" | "cylinder" | "frustum" | "dome";
type Rim = Thing<"circle">;

const nothing = Thing.at("number", 0);

/** In sizes of the figure, as solids usually stand in it. */
export const USUAL = {
  low: { x: 0.5, y: 0.4, z: 0 },
  high: { x: 0.5, y: 0.4, z: 1 },
  radius: 0.6,
  top: 0.35,
};

/** `far` is the other end of its axis, which leads from `low` to `high`. */
const rimAbout = (
  centre: Point,
  radius: Thing<"number">,
  far: Point,
  [low, high]: readonly [Point, Point],
): Rim =>
  Thing.from(
    "circle",
    [centre, radius, far],
    (at) => ({ centre: at(centre), radius: at(radius), normal: unit(sub(at(high), at(low))) }),
    "rim",
  );

export function newBody(story: Story, sort: Sort): Thing<"body"> {
  const open = (usual: number) => {
    const size = story.new("number");
    story.guess(size, usual);
    story.choose({ things: [size], holds: (at) => at(size) > 1e-3 });
    return size;
  };
  const [low, high] = [story.new("point"), story.new("point")];
  story.guess(low, USUAL.low);
  story.guess(high, USUAL.high);
  const radius =
    sort === "dome"
      ? Thing.from("number", [low, high], (at) => distance(at(low), at(high)))
      : open(USUAL.radius);
  return bodyBetween(sort, [low, high], [radius, sort === "frustum" ? open(USUAL.top) : nothing]);
}

/** Its axis and its radii are told. */
export function bodyBetween(
  sort: Sort,
  [low, high]: readonly [Point, Point],
  [radius, upper = nothing]: readonly [Thing<"number">, Thing<"number">?],
): Thing<"body"> {
  const top = sort === "cylinder" ? radius : upper;
  const axis = [low, high] as const;
  const rims = [rimAbout(low, radius, high, axis), rimAbout(high, top, low, axis)];
  return Thing.from(
    "body",
    rims,
    (at) => ({ low: at(low), high: at(high), radius: at(radius), top: at(top) }),
    sort,
  );
}

/** As far as a point lies from an axis; it lies on the circle that it sweeps about it. */
export const sweptBy = (point: Point, centre: Point): Thing<"number"> =>
  Thing.from("number", [centre, point], (at) => distance(at(centre), at(point)), "swept");

/** The lower circle and the upper one, which may be no more than a tip. */
export const rimsOf = (body: Thing<"body">): readonly [Rim, Rim] =>
  body.formula!.parts as unknown as readonly [Rim, Rim];
/** The other end of its axis */
export const acrossRim = (rim: Rim): Point => rim.formula!.parts[2] as Point;
export const sortOf = (body: Thing<"body">): Sort => body.formula!.how as Sort;
export const hasTip = (body: Thing<"body">): boolean => /^(?:cone|dome)$/.test(sortOf(body));
export const basesOf = (body: Thing<"body">): readonly Rim[] => rimsOf(body).slice(0, hasTip(body) ? 1 : 2);

/** The other end of the generator from a point of one circle. */
export const acrossFrom = (body: Thing<"body">, point: Point, isLow: boolean): Point =>
  Thing.from(
    "point",
    [body, point],
    (at) => {
      const { low, high, radius, top } = at(body);
      const [from, to, share] = isLow ? [low, high, top / radius] : [high, low, radius / top];
      return add(to, scale(sub(at(point), from), share));
    },
    "across",
  );

export const tangentAt = (rim: Rim, point: Point): Thing<"line"> =>
  Thing.from("line", [rim, point], (at) => {
    const { centre, normal } = at(rim);
    return { at: at(point), along: unit(cross(normal, sub(at(point), centre))) };
  });

// -- Sizes

const heightOf = ({ low, high }: Body) => distance(low, high);
const slantOf = (body: Body) => Math.hypot(heightOf(body), body.radius - body.top);
const areaOf = (radius: number) => Math.PI * radius ** 2;
const sideOf = (body: Body) => Math.PI * (body.radius + body.top) * slantOf(body);
const roomOf = ({ radius, top, ...ends }: Body) =>
  (Math.PI * heightOf({ radius, top, ...ends }) * (radius ** 2 + radius * top + top ** 2)) / 3;

interface Size {
  readonly word: string;
  readonly of: (body: Body) => number;
  readonly dimension?: 2 | 3;
  readonly isAngle?: true;
}
/** By the words for them, the longer ones first. */
export const BODY_SIZES: readonly Size[] = [
  { word: "diện tích xung quanh", of: sideOf, dimension: 2 },
  {
    word: "diện tích toàn phần",
    of: (body) => sideOf(body) + areaOf(body.radius) + areaOf(body.top),
    dimension: 2,
  },
  { word: "diện tích (?:mặt )?đáy", of: ({ radius }) => areaOf(radius), dimension: 2 },
  { word: "thể tích", of: roomOf, dimension: 3 },
  { word: "chu vi", of: ({ radius }) => 2 * Math.PI * radius },
  { word: "bán kính (?:đáy trên|miệng) lớn", of: ({ radius }) => radius },
  {
    word: "đường kính (?:đáy trên|miệng) lớn|đáy (?:\\p{Ll}+ )?rộng(?= \\d)",
    of: ({ radius }) => 2 * radius,
  },
  { word: "bán kính (?:đáy (?:nhỏ|bé|trên)|miệng)(?: nhỏ)?", of: ({ top, radius }) => top || radius },
  {
    word: "đường kính (?:đáy (?:nhỏ|bé|trên)|miệng)(?: nhỏ)?|miệng (?:\\p{Ll}+ )?rộng(?= \\d)",
    of: ({ top, radius }) => 2 * (top || radius),
  },
  { word: "bán kính", of: ({ radius }) => radius },
  { word: "đường kính", of: ({ radius }) => 2 * radius },
  {
    word: "(?:chiều|đường) cao|chiều (?:dài|sâu)(?= (?:(?:là|bằng) )?\\d| (?:của )?(?:phần )?(?:hình|khối) trụ)|trục|(?:có )?(?:độ |bề )?(?:cao|dài|sâu|dày)(?= (?:\\d|gấp|(?:là|bằng) \\d))",
    of: heightOf,
  },
  { word: "đường sinh", of: slantOf },
  {
    word: "độ dốc(?= (?:(?:là|bằng) )?\\d+ ?(?:°|độ))|góc nghiêng",
    of: (body) => Math.atan(heightOf(body) / (body.radius - body.top)),
    isAngle: true,
  },
  { word: "góc ở đỉnh", of: (body) => 2 * Math.atan(body.radius / heightOf(body)), isAngle: true },
];

/** Half a sphere has another side and another room than the cone on the same circle. */
export const sizeOfBody = (body: Thing<"body">, { of, word }: Size) => {
  const isDome = sortOf(body) === "dome";
  if (isDome && /quanh/.test(word)) return ({ radius }: Body) => 2 * areaOf(radius);
  return isDome && /thể/.test(word) ? (own: Body) => 2 * roomOf(own) : of;
};

export const isRim = (thing: Thing | null | undefined): thing is Rim =>
  isKind(thing, "circle") && thing.formula?.how === "rim";

/** Whether that is known without solving anything */
export function isOn(point: Point, rim: Rim): boolean {
  const radius = rim.formula?.parts[1]?.formula;
  if (radius?.how === "swept" && areOne(radius.parts[1]!, point)) return true;
  const { how, parts: [one, other] = [] } = sourceOf(point).formula ?? {};
  // The other end of its diameter, or of its generator
  if (how === "mirror") return isOn(one as Point, rim) && areOne(other!, rim.formula!.parts[0]!);
  if (how === "across")
    return rimsOf(one as Thing<"body">).some((each) => each !== rim && isOn(other as Point, each));
  return how === "on rim" && sourceOf(one!) === rim;
}

/** Below 0 beyond the ball, so that a search finds its way back. */
const rootOf = (square: number): number => Math.sign(square) * Math.sqrt(Math.abs(square));

/** A circle between the two, at a share of the height. */
const levelIn = (body: Body, share: number, isDome = false) => ({
  centre: lerp(body.low, body.high, share),
  radius: isDome ? body.radius * rootOf(1 - share ** 2) : body.radius + share * (body.top - body.radius),
});

/** Such a circle, as easy to lie on as a base. */
export function rimAt(body: Thing<"body">, share: Thing<"number">): Rim {
  const [low, high] = rimsOf(body).map((rim) => rim.formula!.parts[0] as Point) as [Point, Point];
  const level = (at: Lookup) => levelIn(at(body), at(share), sortOf(body) === "dome");
  return rimAbout(
    Thing.from("point", [low, high, share], (at) => level(at).centre, "between"),
    Thing.from("number", [body, share], (at) => level(at).radius),
    high,
    [low, high],
  );
}

/** Of a globe, at a share of its radius above the middle */
export function parallelAt(globe: Thing<"sphere">, middle: Point, pole: Point, share: Thing<"number">): Rim {
  const centre = Thing.from(
    "point",
    [middle, pole, share],
    (at) => lerp(at(middle), at(pole), at(share)),
    "between",
  );
  const radius = Thing.from("number", [globe, share], (at) => at(globe).radius * rootOf(1 - at(share) ** 2));
  return rimAbout(centre, radius, pole, [middle, pole]);
}

/** Where a ball on its axis touches its side all round. */
export function ringOf(body: Thing<"body">, ball: Thing<"sphere">): Rim {
  const placeAt = (at: Lookup) => {
    const own = at(body);
    const height = heightOf(own);
    const rise = dot(sub(at(ball).centre, own.low), sub(own.high, own.low)) / height;
    const share = (rise * height + own.radius * (own.radius - own.top)) / slantOf(own) ** 2;
    return levelIn(own, share);
  };
  const [low, high] = rimsOf(body).map((rim) => rim.formula!.parts[0] as Point) as [Point, Point];
  return rimAbout(
    Thing.from("point", [body, ball], (at) => placeAt(at).centre),
    Thing.from("number", [body, ball], (at) => placeAt(at).radius),
    high,
    [low, high],
  );
}

/** Where a plane across the axis cuts it. */
export const levelAt = (body: Thing<"body">, plane: Thing<"plane">): Rim =>
  Thing.from("circle", [body, plane], (at) => {
    const [own, { normal, offset }] = [at(body), at(plane)];
    const share = (offset - dot(normal, own.low)) / dot(normal, sub(own.high, own.low));
    return { ...levelIn(own, share, sortOf(body) === "dome"), normal };
  });

const onAxis = (
  body: Thing<"body">,
  ballIn: (body: Body, height: number) => { readonly rise: number; readonly radius: number },
): Thing<"sphere"> =>
  Thing.from("sphere", [body], (at) => {
    const own = at(body);
    const height = heightOf(own);
    const { rise, radius } = ballIn(own, height);
    return { centre: lerp(own.low, own.high, rise / height), radius };
  });

/** The sphere through both circles. */
export const ballAround = (body: Thing<"body">): Thing<"sphere"> =>
  onAxis(body, ({ radius, top }, height) => {
    const rise = (height ** 2 + top ** 2 - radius ** 2) / (2 * height);
    return { rise, radius: Math.hypot(rise, radius) };
  });

/** The sphere that stands on the base and touches the side all round. */
export const ballWithin = (body: Thing<"body">): Thing<"sphere"> =>
  onAxis(body, (own, height) => {
    const radius = (own.radius * height) / (own.radius - own.top + slantOf(own));
    return { rise: radius, radius };
  });
