/** What stands between points and planes without a solid: slanted ways, parallel projections, the axis of a circle. */
import { cross, length, lerp, sub, vec3 } from "../../common/vec3";
import { along, unit } from "../space_model/geometry";
import { hasTip, isOn, rimsOf } from "../story/bodies";
import * as make from "../story/formulas";
import { gapBetween, on, parts } from "../story/relations";
import { isKind, isPoint, type Point, Thing } from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, listOf, said, say } from "../text/say";
import type { Things } from "./figure-names";
import { leavePoints } from "./late-names";
import type { NounReader } from "./nouns";
import { endsOf, passObject } from "./round-bodies";
import { poleOf } from "./round-sections";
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

/** "Chiếu vuông góc tam giác ABC lên (P)" */
const uprightTo = (plane: Thing<"plane">): Thing<"line"> =>
  Thing.from("line", [plane], (at) => ({ at: vec3(0, 0, 0), along: at(plane).normal }));

const DIRECTION = say`(?:theo )?(?:phương|hướng)(?: chiếu)?(?: (?:của|là|song song với))?${END}`;

const projectedAlong = (point: Point, way: Thing<"line">, target: Thing<"plane">): Point => {
  const ray = Thing.from("line", [point, way], (at) => ({ at: at(point), along: at(way).along }));
  const { build } = make.crossing(ray, target).formula!;
  return Thing.from("point", [point, way, target], build, "projected");
};

/** "hình chiếu song song của A, B trên (P) theo phương d"; the next ones may follow the same way. */
export function projected(nouns: NounReader): Things | null {
  const { story } = nouns;
  const from = nouns.group(isPoint);
  let [line, plane]: readonly Thing[] = story.projection ?? [];
  let isUpright = false;
  for (let i = 0; i < 3; i += 1) {
    const map = nouns.cursor.take(MAP)?.text;
    if (map) isUpright = !/song song/iu.test(map);
    plane = nouns.attempt(() => nouns.take(ONTO) && nouns.oneOf(["plane"])) ?? plane;
    line = nouns.attempt(() => nouns.take(DIRECTION) && nouns.lineHere()) ?? line;
  }
  if (!isKind(plane, "plane") || nouns.cursor.see(DIRECTION)) return null;
  const [way, target] = [isKind(line, "line") ? line : (isUpright ? uprightTo : slantedTo)(plane), plane];
  story.project(way, target);
  return from.map((point) => projectedAlong(point, way, target));
}

/** "Xét phép chiếu song song lên (P) theo phương d. Gọi N là hình chiếu của M" */
export function projectedAgain(nouns: NounReader): Things | null {
  const [way, target] = nouns.story.projection ?? [];
  const from = way ? nouns.group(isPoint) : [];
  return way && !nouns.cursor.see(ONTO) ? from.map((point) => projectedAlong(point, way, target!)) : null;
}

/** Without another word a projection is upright. */
const UPRIGHT = say`(?:phép )?chiếu(?: vuông góc|(?= (?:lên|xuống|trên) ))${END}`;
const PROJECTS = say`
  (?=(?:phép )?chiếu vuông góc${END}|phép chiếu (?:lên|xuống|trên)${END})
  |(?=[^.;]{0,160}(?<!\p{L})(?:phép chiếu|phương|hướng)${END})(?=[^.;]{0,160}(?<!\p{L})(?:chiếu|ảnh)${END})
`;
const IMAGES = say`(?=[^.;]{0,80}(?<!\p{L})ảnh${END})`;
const MAP = say`(?:(?:xét|cho|dùng|thực hiện|qua|trong|bởi|bằng|với|theo) ){0,3}phép chiếu(?: song song| vuông góc)?${END}`;
const TARGET = say`mặt phẳng chiếu(?: là)?${END}`;
const SENDS = say`
  (?:(?:được|bị|thì|sẽ|đem) ){0,2}(?:biến|đưa|chiếu)(?: song song| vuông góc)?(?: (?:các )?điểm(?= ${LABEL}${END}))?
    ${END}
`;
const IMAGE = say`
  ${said("lead", "(?:(?:lần lượt )?(?:là|có) )?")}(?:(?:ảnh|hình chiếu|điểm chiếu|hình)(?: song song)?|(?<=có )ảnh)
    ${END}
`;
const BECOMES = say`
  ,? ?(?:(?:lần lượt|thì|ta|thu) ){0,2}(?:trở thành|thành|được|là|đến|tới|vào)${END}
    (?: (?:lần lượt là|là|điểm(?= ${LABEL}${END})))?
`;
const LINKS = say`,|(?:ta|rồi|và|khi đó|lần lượt|theo thứ tự|gọi|vẽ|tìm|(?:thu )?được(?= (?:ảnh|hình)${END}))${END}`;

/**
 * "Phép chiếu song song lên (P) theo phương d biến A thành B", "Qua phép chiếu đó, G có ảnh là K", "Chiếu tam giác ABC lên (P) theo phương
 * d": what is projected, onto what, along what and where it gets stand in any order.
 */
export function readProjection(nouns: NounReader): Things | null {
  const { cursor, story } = nouns;
  if (!cursor.see(PROJECTS) && !(story.projection && cursor.see(IMAGES))) return null;
  const start = cursor.at;
  const isUpright = cursor.see(UPRIGHT) !== undefined;
  let [way, target]: [Thing<"line">?, Thing<"plane">?] = [];
  let [before, from, to]: (readonly Point[])[] = [[], [], []];
  /** "(biến) tam giác ABC, đoạn thẳng AB, trung điểm M của SC" */
  const points = (): readonly Point[] =>
    nouns.attempt(() => {
      const names = cursor.take(NAMES)?.names;
      return names !== undefined && nouns.points(names);
    }) ??
    nouns.attempt(() => cursor.see(A_FIGURE) && nouns.figures()[0]) ??
    nouns.attempt(() => {
      const ones = nouns.group(isPoint);
      return ones.length > 0 && ones;
    }) ??
    nouns.segments()[0] ??
    [];
  const next = (): boolean => {
    if (nouns.take(MAP)) return true;
    const line = nouns.attempt(() => nouns.take(DIRECTION) && nouns.lineHere());
    const plane = nouns.attempt(() => (nouns.take(TARGET) || nouns.take(ONTO)) && nouns.oneOf(["plane"]));
    [way, target] = [line ?? way, plane ?? target];
    if (line || plane) return true;
    const image = cursor.take(IMAGE);
    if (image) {
      if (/là/i.test(image.lead)) [to, before] = [before, []];
      else if (image.lead) [from, before] = [before, []];
      const own = from!.length > 0 || to!.length > 0 ? [] : (nouns.attempt(() => points()) ?? []);
      if (own.length > 0) to = own;
      if (nouns.take(OF)) from = points();
      return true;
    }
    if (nouns.take(SENDS)) {
      from = before!.length > 0 ? before : points();
      before = [];
      return from!.length > 0;
    }
    if (from!.length > 0 && to!.length === 0 && nouns.take(BECOMES)) {
      to = points();
      return to.length > 0;
    }
    if (nouns.take(LINKS)) return true;
    if (before!.length > 0 || from!.length > 0) return false;
    before = points();
    return before.length > 0;
  };
  while (!cursor.see(STOPS) && nouns.attempt(next));
  target ??= story.projection?.[1];
  way ??= isUpright && target ? uprightTo(target) : story.projection?.[0];
  if (!cursor.see(STOPS) || cursor.at === start || !way || !target || before!.length > 0) return null;
  if (to!.length > 0 && to!.length !== from!.length) return null;
  story.project(way, target);
  const images = from!.map((point) => story.add(projectedAlong(point, way!, target!)));
  for (const [i, point] of to!.entries()) story.equate(point, images[i]!);
  // "Chiếu tam giác ABC lên (P)" draws its shadow.
  for (const [i, image] of (images.length > 1 ? images : []).entries())
    story.join(to![i] ?? image, to!.at(i - 1) ?? images.at(i - 1)!);
  if (to!.length === 0 && images.length > 0) leavePoints(story, "foot", images);
  return images.length > 0 ? images : [target];
}
const NAMES = say`(?:(?:các|hai|ba|bốn) )?(?:điểm )?${named("names", listOf(`${LABEL}${END}`, 1))}`;
const A_FIGURE = say`(?:tam giác|tứ giác|hình|mặt)${END}`;
const STOPS = phrase`[.;?!]|$`;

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
  const { lastBall, things, levels } = nouns.story;
  const isLow = /(?:thấp|sâu) nhất(?: [A-Z]['\d]?)?(?: của)?\s*$/iu.test(
    nouns.cursor.text.slice(0, nouns.cursor.at),
  );
  const ball = nouns.oneOf(["sphere"], OF_BALL) ?? lastBall;
  passObject(nouns);
  // "điểm cao nhất của tháp"
  const roof = ball ? undefined : nouns.story.bodies.findLast(hasTip);
  if (roof) return [endsOf(nouns.story, roof)[1]];
  const plane = things.findLast((thing) => isKind(thing, "plane"));
  // "Mặt nước trong bể là hình tròn tâm H. D là điểm thấp nhất của bể"
  if (isKind(ball, "sphere") && levels.length > 0 && !plane) return poleOf(nouns.story, isLow);
  // "Quả cầu đặt trên miệng bình hình trụ. K là điểm cao nhất của quả cầu": in line with the axis
  const [body] = nouns.story.bodies;
  if (isKind(ball, "sphere") && !plane && body) {
    const isTurned = hasTip(body) && nouns.story.upper.includes(rimsOf(body)[0]);
    const up = isLow === isTurned ? 1 : -1;
    return [
      Thing.from("point", [ball, body], (at) => {
        const { low, high } = at(body);
        return along(at(ball).centre, unit(sub(high, low)), up * at(ball).radius);
      }),
    ];
  }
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
