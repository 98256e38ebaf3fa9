/** The earth as a ball: its poles, equator, meridians and parallels. Its axis goes upwards. */
import { add, cross, distance, dot, length, scale, sub, vec3 } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import { named, type Phrase } from "../../text/phrase";
import { END, LABEL, said, say } from "../../text/say";
import type { Point, Things } from "./figure-names";
import { lineThrough } from "./formulas";
import type { NounReader } from "./nouns";
import { on } from "./relations";
import type { Story } from "./story";
import { isKind, type Kind, Thing } from "./things";
import { isPoint, type Verb } from "./verb";

type Ball = Thing<"sphere">;

const UP = vec3(0, 0, 1);
/**
 * Used as a share of the radius or between unit vectors, so it does not depend on the size of the
 * ball.
 */
const NEAR = 1e-3;

const lastBall = ({ things }: Story): Ball | undefined =>
  things.findLast((thing): thing is Ball => isKind(thing, "sphere"));

/**
 * Sign 1 gives the north pole and -1 the south pole: a ball round (0, 0, 0) with radius 5 has them
 * at (0, 0, 5) and (0, 0, -5). The "pole" tag is what isPole looks for later.
 */
const pole = (ball: Ball, sign: number): Point =>
  Thing.from("point", [ball], (at) => add(at(ball).centre, scale(UP, sign * at(ball).radius)), "pole");
/**
 * Looks one step deeper as well, so a point whose formula is built first of all on a pole also
 * counts as one.
 */
const isPole = ({ formula }: Point): boolean =>
  formula?.how === "pole" || formula?.parts[0]?.formula?.how === "pole";

/**
 * Takes over the ball's own centre and radius, which makes it a great circle.
 */
const equator = (ball: Ball): Thing<"circle"> =>
  Thing.from("circle", [ball], (at) => ({ ...at(ball), normal: UP }));

const parallelThrough = (ball: Ball, point: Point): Thing<"circle"> =>
  Thing.from("circle", [ball, point], (at) => {
    const [{ centre }, place] = [at(ball), at(point)];
    // The centre slides along the axis to the height of the point, and the radius is the point's
    // distance from the axis. For a ball round the origin and the point (3, 0, 4) the centre is
    // (0, 0, 4) and the radius 3.
    const middle = vec3(centre.x, centre.y, place.z);
    return { centre: middle, radius: distance(middle, place), normal: UP };
  });

/** From pole to pole, on the side of the point. */
function meridianThrough(ball: Ball, point: Point): Thing<"circle"> {
  const wayOut = (at: Parameters<NonNullable<Thing["within"]>>[1]) => sub(at(point), at(ball).centre);
  // The normal is square to both the axis and the way to the point, so the circle's plane holds
  // both poles and the point. The point must not lie on the axis, where this product is zero.
  const half = Thing.from("circle", [ball, point], (at) => ({
    ...at(ball),
    normal: unit(cross(UP, wayOut(at))),
  }));
  half.within = (place, at) => {
    // Crossing twice with UP leaves only the level part of the way out: (3, 0, 4) becomes (3, 0,
    // 0). Places on that side of the axis are kept, and the small slack lets in the poles, which
    // lie exactly on the border.
    const side = cross(cross(UP, wayOut(at)), UP);
    return dot(sub(place, at(ball).centre), side) > -NEAR * length(side) * at(ball).radius;
  };
  return half;
}

/** "cung NA": from a pole to A */
function arcFromPole(ball: Ball, a: Point, b: Point): Thing<"circle"> {
  // A pole lies on every meridian and cannot choose one, so the other end has to.
  const meridian = meridianThrough(ball, isPole(a) ? b : a);
  const arc = Thing.from("circle", [ball, a, b], (at) => at(meridian));
  arc.within = (place, at) => {
    const ways = [at(a), at(b), place].map((end) => unit(sub(end, at(ball).centre)));
    const [from, to, way] = ways as [(typeof ways)[0], (typeof ways)[0], (typeof ways)[0]];
    // A place is on the arc if its angle to each end is no greater than the angle between the
    // ends. From the north pole to a point on the equator the limit is just under 0: halfway up,
    // both products are about 0.71, while a place 45° south has -0.71 with the pole and is
    // refused.
    const reach = dot(from, to) - NEAR;
    return dot(from, way) > reach && dot(to, way) > reach;
  };
  return arc;
}

const THROUGH = say`(?:đi )?qua${END}(?: điểm${END})?`;
const OF_MERIDIAN = say`(?:của|trên) (?:đường )?kinh tuyến${END}(?: (?:đi )?qua(?: điểm)? [A-Z]['\d]?(?!\p{L}))?|\((?:là )?cung nhỏ (?:của )?đường tròn (?:lớn|giao tuyến) (?:đi )?qua ${LABEL}(?: và|,) ${LABEL}\)`;

interface GlobeRole {
  readonly word: Phrase;
  readonly kind: Kind;
  read(nouns: NounReader): Things | null;
}
const ofBall = (
  word: Phrase,
  kind: Kind,
  read: (ball: Ball, nouns: NounReader) => Things | null,
): GlobeRole => ({
  word,
  kind,
  // Without bodies in the story, or without a sphere, every role here gives null.
  read(nouns) {
    const ball = nouns.story.hasBodies && lastBall(nouns.story);
    return ball ? read(ball, nouns) : null;
  },
});
/**
 * The word alone fixes no circle: "qua" and a point must follow, or the role does not apply.
 */
const through = (make: (ball: Ball, point: Point) => Thing) => (ball: Ball, nouns: NounReader) => {
  const point = nouns.take(THROUGH) ? nouns.one() : null;
  return isPoint(point ?? undefined) ? [make(ball, point as Point)] : null;
};

export const GLOBE_ROLES: readonly GlobeRole[] = [
  ofBall(say`(?:địa )?cực [Bb]ắc${END}`, "point", (ball) => [pole(ball, 1)]),
  ofBall(say`(?:địa )?cực [Nn]am${END}`, "point", (ball) => [pole(ball, -1)]),
  ofBall(say`hai (?:địa )?cực${END}`, "point", (ball) => [pole(ball, 1), pole(ball, -1)]),
  ofBall(say`(?:đường )?xích đạo${END}`, "circle", (ball) => [equator(ball)]),
  ofBall(say`(?:đường (?:tròn )?)?vĩ tuyến${END}`, "circle", through(parallelThrough)),
  ofBall(say`(?:đường )?kinh tuyến${END}`, "circle", through(meridianThrough)),
  // "Gọi NS là trục của Trái Đất"
  ofBall(say`trục (?:của )?(?:mặt|hình|quả địa) cầu${END}`, "line", (ball) => {
    // The axis runs from the south pole up to the north pole.
    const [from, to] = [pole(ball, -1), pole(ball, 1)];
    const axis = lineThrough(from, to);
    return [Thing.from("line", [from, to], (at) => at(axis), "common")];
  }),
  ofBall(say`cung(?: nhỏ)?${END}(?= [A-Z])`, "circle", (ball, nouns) => {
    const [a, b] = nouns.segment() ?? [];
    // At least one end must be a pole. Other arcs are turned down here, since two ordinary points
    // need not share a meridian.
    if (!a || !b || !(isPole(a) || isPole(b))) return null;
    // These words add nothing to the arc, but are taken so that they are not left over in the
    // text.
    nouns.take(OF_MERIDIAN);
    return [arcFromPole(ball, a, b)];
  }),
];

/** "B có cùng kinh tuyến với A" */
const onMeridianOf: Verb = {
  word: say`(?:nằm |ở )?(?:trên |có |thuộc )?cùng (?:một )?(?:đường )?kinh tuyến(?: với)?${END}`,
  read({ nouns, subjects: [point, more] }) {
    const ball = lastBall(nouns.story);
    // The other point is either a second subject, as in "A và B có cùng kinh tuyến", or is read
    // after "với".
    const other = ball && isPoint(point) ? (more ?? nouns.one()) : undefined;
    if (!ball || !isPoint(point) || !isPoint(other ?? undefined)) return null;
    nouns.story.require(on(point, meridianThrough(ball, other as Point)));
    return [point];
  },
};

/** "A nằm ở vĩ độ 60° Bắc", "A nằm trên vĩ tuyến 60° Bắc" */
const atLatitude: Verb = {
  word: say`(?:(?:nằm |ở )?(?:ở|tại|có|trên|thuộc) )?(?:đường )?vĩ (?:độ|tuyến)(?: (?:là|bằng))? ${named("angle", "\\d{1,2}(?:[.,]\\d{1,2})?")} ?°(?: ?${said("side", "Bắc|Nam|[BN]")}${END})?`,
  read({ nouns, subjects: [point, more] }, { angle = "", side = "" }) {
    const ball = lastBall(nouns.story);
    if (!ball || more || !isPoint(point)) return null;
    // The height over the equator is the sine of the latitude times the radius. The N tested for
    // is that of "Nam", so it means south: "30° Nam" on a ball of radius 10 gives -0.5 and a
    // height of -5. With no side told, north is taken.
    const share = Math.sin((Number(angle.replace(",", ".")) * Math.PI) / 180) * (/^N/iu.test(side) ? -1 : 1);
    nouns.story.require(on(point, ball));
    // Together with lying on the ball this fixes the parallel, but leaves the point free to move
    // along it.
    nouns.story.require({
      things: [point, ball],
      misses: (at) => [at(point).z - at(ball).centre.z - share * at(ball).radius],
    });
    return [point];
  },
};

/** "Vệ tinh V cách mặt cầu 300 km" */
const overBall: Verb = {
  word: say`(?:bay )?cách (?:bề )?mặt cầu(?: (?:một )?khoảng)?(?: (?:là|bằng))?${END}(?= ?[\da])`,
  read({ nouns, measures, subjects: [point, more] }) {
    const ball = lastBall(nouns.story);
    // The distance may be an expression with unknowns, so the things it rests on are listed in the
    // condition too.
    const height = nouns.attempt(() => measures.sum());
    if (!ball || !height || more || !isPoint(point)) return null;
    nouns.story.require({
      things: [point, ball, ...height.things],
      // The distance is counted from the surface and outwards: 3 above a ball of radius 10 means
      // 13 from the centre.
      misses: (at) => [distance(at(point), at(ball).centre) - at(ball).radius - (height.at(at) as number)],
    });
    return [point];
  },
};

export const GLOBE_VERBS: readonly Verb[] = [onMeridianOf, atLatitude, overBall];
