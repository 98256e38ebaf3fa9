/** What stands between points and planes without a solid: slanted ways, parallel projections, the axis of a circle. */
import { cross, length, lerp, sub, vec3 } from "../../../common/vec3";
import { along, unit } from "../../space_model/geometry";
import { END, LABEL, say } from "../../text/say";
import { hasTip, isOn, rimsOf } from "../things/bodies";
import * as make from "../things/formulas";
import { gapBetween, on, parts } from "../things/relations";
import { isKind, isPoint, type Point, Thing } from "../things/things";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { poleOf } from "./round-sections";
import { endsOf, passObject } from "./round-solids";
import { OF, OF as OF_BALL, ONTO } from "./words";

const FROM = say`(?:(?:vẽ|xuất phát) )?từ (?:điểm )?${LABEL}${END}`;
const OF_PLANE = say`(?:của|với)${END}`;

/** "(vẽ từ S) đến (P)": without a word it is the last plane. */
function planeBelow(nouns: NounReader): Thing<"plane"> | null {
  nouns.take(FROM);
  const told =
    nouns.oneOf(["plane"], ONTO) ?? nouns.attempt(() => nouns.take(OF_PLANE) && nouns.oneOf(["plane"]));
  const last = nouns.story.mentions.findLast((thing) => isKind(thing, "plane"));
  return told ?? (isKind(last, "plane") ? last : null);
}

/** "đường xiên AB", and `isUpright` "đường vuông góc AH": the second point lies on the plane. */
export const waysToPlane =
  (isUpright: boolean) =>
  (nouns: NounReader): Things | null => {
    const { story } = nouns;
    const own = nouns.segments();
    const ways = own.length > 0 ? own : nouns.drawn;
    const plane = ways.length > 0 && story.isSpace ? planeBelow(nouns) : null;
    if (!plane) return null;
    return ways.map(([from, end]) => {
      if (isUpright) story.equate(end!, make.footOf(from!, plane));
      else story.require(on(end!, plane));
      story.join(from!, end!);
      return story.line(from!, end!);
    });
  };

/** Where no direction is told, any will do that isn't upright. */
const slantedTo = (plane: Thing<"plane">): Thing<"line"> =>
  Thing.from("line", [plane], (at) => {
    const { normal } = at(plane);
    const aside = unit(cross(normal, vec3(0.8, 0.6, 0.1)));
    return { at: vec3(0, 0, 0), along: unit(along(normal, aside, 0.5)) };
  });

const DIRECTION = say`theo (?:phương|hướng)(?: chiếu)?(?: (?:của|là))?${END}`;

/** "hình chiếu song song của A, B trên (P) theo phương d"; the next ones may follow the same way. */
export function projected(nouns: NounReader): Things | null {
  const { story } = nouns;
  const from = nouns.group(isPoint);
  const before = story.things.findLast(({ formula }) => formula?.how === "projected")?.formula?.parts;
  let [, line, plane] = before ?? [];
  for (let i = 0; i < 2; i += 1) {
    plane = nouns.attempt(() => nouns.take(ONTO) && nouns.oneOf(["plane"])) ?? plane;
    line = nouns.attempt(() => nouns.take(DIRECTION) && nouns.lineHere()) ?? line;
  }
  if (!isKind(plane, "plane") || nouns.cursor.see(DIRECTION)) return null;
  const [way, target] = [isKind(line, "line") ? line : slantedTo(plane), plane];
  return from.map((point) => {
    const ray = Thing.from("line", [point, way], (at) => ({ at: at(point), along: at(way).along }));
    const { build } = make.crossing(ray, target).formula!;
    return Thing.from("point", [point, way, target], build, "projected");
  });
}

/** "(bóng của đỉnh) cột", "(bóng của) con chim" */
const OF_THING = say`(?:\p{Ll}+ ){1,4}?(?=(?:trên|xuống|in|là|lên)${END})`;
/** "bóng của đỉnh cột trên mặt đất", where the sun shines along a vector, or a lamp from its point */
export function shadow(nouns: NounReader): Things | null {
  const { aliases, mentions } = nouns.story;
  const [[sun] = [], [top] = [], [lamp] = aliases.get("sáng") ?? []] = ["nắng", "đỉnh", "đèn"].map((word) =>
    aliases.get(word),
  );
  if (!isKind(sun, "vector") && !isKind(lamp, "point")) return null;
  nouns.take(OF);
  const told = nouns.group(isPoint);
  nouns.take(OF_THING);
  const shaded =
    told.length > 0 ? told : [isKind(sun, "vector") ? (top ?? mentions.findLast(isPoint)) : null];
  const ground = nouns.attempt(() => nouns.take(ONTO) && nouns.oneOf(["plane"]));
  if (!shaded.every((one) => isPoint(one ?? undefined))) return null;
  return (shaded as Point[]).map((one) => {
    const ray = isKind(sun, "vector") ? make.lineAlongVector(one, sun) : make.lineThrough(lamp as Point, one);
    const place = make.crossing(ray, ground ?? nouns.story.surface("Oxy"));
    if (isKind(lamp, "point")) nouns.story.join(lamp, place);
    return place;
  });
}

/** "điểm cao nhất của mái vòm", "phần chìm sâu nhất của quả bóng": in line with its centre, seen from the last plane */
export function farthest(nouns: NounReader): Things | null {
  const { things, levels } = nouns.story;
  const isLow = /(?:thấp|sâu) nhất(?: [A-Z]['\d]?)?(?: của)?\s*$/iu.test(
    nouns.cursor.text.slice(0, nouns.cursor.at),
  );
  const ball = nouns.oneOf(["sphere"], OF_BALL) ?? things.findLast((thing) => isKind(thing, "sphere"));
  passObject(nouns);
  // "điểm cao nhất của tháp"
  const roof = ball ? undefined : nouns.story.bodies.findLast(hasTip);
  if (roof) return [endsOf(nouns.story, roof)[1]];
  const plane = things.findLast((thing) => isKind(thing, "plane"));
  // "Mặt nước trong bể là hình tròn tâm H. D là điểm thấp nhất của bể"
  if (isKind(ball, "sphere") && levels.length > 0 && !plane) return poleOf(nouns.story, isLow);
  if (!isKind(ball, "sphere") || !isKind(plane, "plane")) return null;
  const point = nouns.story.new("point");
  nouns.story.crown(isLow ? make.imageOf(point, nouns.story.centre(ball)) : point);
  nouns.story.require(on(point, ball));
  nouns.story.require({
    things: [point, ball, plane],
    misses: (at) => parts(cross(sub(at(point), at(ball).centre), at(plane).normal)),
  });
  const up = isLow ? -1 : 1;
  nouns.story.choose({
    things: [point, ball, plane],
    holds: (at) => gapBetween(point, plane, at) > 1e-3 && up * (at(point).z - at(ball).centre.z) > 0,
  });
  return [point];
}

/** "trục của đường tròn (O)" */
export function axisOfCircle(nouns: NounReader): Things | null {
  const circle = nouns.oneOf(["circle"]);
  return circle && [make.axisOf(circle)];
}

const OF_CIRCLE = say`của (?:đường tròn(?: đáy)?|(?:mặt )?đáy)(?: (?:đó|này|ấy))?${END}(?! ?(?:[A-Z(]|tâm|trên|kia))`;
/** "điểm chính giữa cung AB" of the base on which A lies, or of the last circle */
export function middleOfRim(nouns: NounReader): Things | null {
  const { story } = nouns;
  const [ends] = nouns.segments();
  const [a, b] = (ends ?? []) as Point[];
  const circle =
    story.bodies.flatMap(rimsOf).find((rim) => a && isOn(a, rim)) ??
    story.mentions.findLast((thing) => isKind(thing, "circle"));
  if (!a || !b || !isKind(circle, "circle")) return null;
  nouns.take(OF_CIRCLE);
  return [
    Thing.from("point", [circle, a, b], (at) => {
      const { centre, normal, radius } = at(circle);
      const way = sub(lerp(at(a), at(b), 0.5), centre);
      const isDiameter = length(way) < 1e-3 * radius;
      return along(centre, unit(isDiameter ? cross(normal, sub(at(b), at(a))) : way), radius);
    }),
  ];
}
