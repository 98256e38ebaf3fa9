/** Tangents in plane figures. */
import { cross, dot, sub } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import type { Phrase } from "../../text/phrase";
import { END, say } from "../../text/say";
import { lookupIn } from "../things/places";
import { on, touching } from "../things/relations";
import { isKind, Thing } from "../things/things";
import type { Point, Things } from "./figure-names";
import { AT, type Circle, circleOf, NEAR, namedCircle, OF, UP } from "./flat-circles";
import type { NounReader } from "./nouns";
import { isPoint, type Verb } from "./verb";

const tangentAt = (point: Point, circle: Circle): Thing<"line"> =>
  Thing.from(
    "line",
    [point, circle],
    (at) => ({ at: at(point), along: unit(cross(UP, sub(at(point), at(circle).centre))) }),
    "tangent",
  );

/** "tiếp tuyến MA, MB của (O)", "tiếp tuyến của (O) tại A", "các tiếp tuyến tại B và C" */
export function tangentsInPlane(nouns: NounReader): Things | null {
  const { story } = nouns;
  nouns.take(ANOTHER);
  if (nouns.cursor.see(TANGENT)) return null;
  const drawn = nouns.segments();
  let circle: Circle | null = null;
  let touched: readonly Point[] = [];
  let from: readonly Point[] = [];
  const pointsBehind = (word: Phrase) =>
    nouns.attempt(() => nouns.take(word) && nouns.group(isPoint).filter(isPoint)) ?? [];
  for (let before = -1; before < nouns.cursor.at; ) {
    before = nouns.cursor.at;
    circle ??= namedCircle(nouns);
    if (touched.length === 0) touched = pointsBehind(AT);
    if (from.length === 0) from = pointsBehind(FROM);
  }
  if (drawn.length > 0)
    return drawn.flatMap(([from, to]) => {
      const own = circle ?? circleOf(touched, nouns);
      if (!own) return [];
      const isFirst =
        touched.includes(from!) ||
        (circleOf([from!], nouns) === own &&
          on(from!, own)!
            .misses(lookupIn(new Map()))
            .every((miss) => Math.abs(miss) < NEAR));
      const [point, other] = isFirst ? [from!, to!] : [to!, from!];
      const line = story.line(from!, to!);
      story.join(from!, to!);
      story.require(on(point, own));
      story.require({
        things: [line, own],
        touched: own,
        misses: (at) => [dot(unit(sub(at(other), at(point))), sub(at(own).centre, at(point)))],
      });
      return line;
    });
  // "Viết phương trình tiếp tuyến của (C) biết tiếp tuyến song song với d"
  const known = story.conditions.findLast(({ touched, things: [one] }) => touched && isKind(one, "line"));
  if (!circle && touched.length + from.length === 0 && known) return [known.things[0]!];
  const target = circle ?? circleOf([], nouns);
  if (touched.length === 0 && target) {
    // "tiếp tuyến của (O) kẻ từ M", "Qua M kẻ tiếp tuyến với (O)"
    const line = story.new("line");
    story.require(touching(line, target));
    for (const point of from) story.require(on(point, line));
    return [line];
  }
  return touched.flatMap((point) => {
    const own = circle ?? circleOf([point], nouns);
    return own ? [tangentAt(point, own)] : [];
  });
}

/** "BD là tiếp tuyến của (O) tại D" */
export const isTangent: Verb = {
  word: say`(?:cũng )?là (?:các |hai |một )?tiếp tuyến${END}(?= (?:của|với|đến|tại|chung))`,
  read({ nouns, subjects }) {
    const { story } = nouns;
    // "d là tiếp tuyến của (O) tại B" tells where d is.
    if (!story.isFlat || !subjects.every((subject) => isKind(subject, "line") && !subject.isOpen))
      return null;
    const takePoints = () =>
      nouns.attempt(() => nouns.take(AT) && nouns.group(isPoint).filter(isPoint)) ?? [];
    const before = takePoints();
    const circles = (
      nouns.attempt(() => nouns.take(OF) && nouns.group((thing) => isKind(thing, "circle"))) ?? []
    ).filter((thing): thing is Circle => isKind(thing, "circle"));
    const points = before.length > 0 ? before : takePoints();
    if (circles.length === 0 && points.length > 0)
      circles.push(...[circleOf(points, nouns)].flatMap((one) => one ?? []));
    // "MA, MB là hai tiếp tuyến của (O) tại A và B": each has its own.
    if (circles.length === 0 || (points.length > 1 && points.length !== subjects.length)) return null;
    for (const subject of subjects) for (const circle of circles) story.require(touching(subject, circle));
    for (const [i, point] of points.entries())
      for (const thing of [...(points.length > 1 ? [subjects[i]!] : subjects), ...circles])
        story.require(on(point, thing));
    return subjects;
  },
};
const TANGENT = say`tiếp tuyến${END}`;
const ANOTHER = say`(?:thứ (?:hai|ba)|còn lại|khác)${END}`;
const FROM = say`(?:(?:kẻ|vẽ) )?(?:từ|đi qua|qua)${END}(?: điểm${END})?`;

/** "tiếp tuyến chung ngoài BC (B thuộc (O), C thuộc (O'))", "tiếp tuyến chung tại A" */
export function commonTangents(nouns: NounReader): Things | null {
  const { story } = nouns;
  const drawn = nouns.segments();
  nouns.attempt(() => nouns.take(OF) && nouns.group((thing) => isKind(thing, "circle")).length > 1);
  const touched = nouns.attempt(() => nouns.take(AT) && nouns.group(isPoint).filter(isPoint)) ?? [];
  const circles = [...new Set(story.mentions)]
    .filter((thing): thing is Circle => isKind(thing, "circle"))
    .slice(-2);
  if (circles.length < 2) return null;
  const [own] = circles;
  if (touched.length > 0) return touched.map((point) => tangentAt(point, own!));
  if (drawn.length === 0) {
    const line = story.new("line");
    for (const circle of circles) story.require(touching(line, circle));
    return [line];
  }
  return drawn.map(([a, b]) => {
    const line = story.line(a!, b!);
    for (const circle of circles) story.require(touching(line, circle));
    return line;
  });
}
