/** What things can be to others in a plane figure: tangents, bisectors, chords, arcs. */
import { add, cross, distance, dot, lerp, scale, sub, type Vec3, vec3 } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import { named, type Phrase, phrase } from "../../text/phrase";
import { END, LABEL, run, said, say } from "../../text/say";
import type { Point, Things } from "./figure-names";
import { midpoint } from "./formulas";
import type { NounReader } from "./nouns";
import { lookupIn } from "./places";
import { gapBetween, on, touching } from "./relations";
import { isKind, type Kind, type Line, type Lookup, Thing } from "./things";
import { isPoint, type Verb } from "./verb";
import { AND } from "./words";

type Circle = Thing<"circle">;

/**
 * Crossing UP with a direction in the plane turns that direction by 90° without leaving the plane:
 * (1, 0, 0) becomes (0, 1, 0). Tangents and perpendicular bisectors are made this way.
 */
const UP = vec3(0, 0, 1);
const NEAR = 1e-4;

/** The circle on which these are known to lie, or else the last one that is not known to miss them. */
function circleOf(points: readonly Point[], { story }: NounReader): Circle | null {
  const at = lookupIn(new Map());
  // The miss is a share of the radius, so one tolerance fits small and large circles: with radius
  // 5 and a distance of 5.0004 it is 0.00008, which is under NEAR.
  const missOf = (point: Point, circle: Circle) => {
    const { centre, radius } = at(circle);
    return Math.abs(distance(at(point), centre) - radius) / radius;
  };
  const told = story.conditions.map(({ things }) => things);
  // A condition between just this point and this circle counts as lying on it, even when the point
  // cannot be placed yet.
  const isTold = (point: Point, circle: Circle) =>
    told.some((things) => things.length === 2 && things.includes(point) && things.includes(circle));
  // Circles among the story's things come first, then those that were only mentioned. The searches
  // below go from the end, so a circle that was only mentioned is tried before them.
  const circles = [...new Set([...story.things, ...story.mentions])].filter((thing): thing is Circle =>
    isKind(thing, "circle"),
  );
  // An empty list of points holds for every circle, so a caller that knows no point gets the last
  // named circle.
  const holds = (circle: Circle) =>
    points.every((point) => isTold(point, circle) || missOf(point, circle) < NEAR);
  // This is not the same test as holds when a miss is NaN. Such a miss is neither below nor above
  // NEAR, so the circle fails holds but may still be picked here as a last resort.
  const mayHold = (circle: Circle) => !points.some((point) => missOf(point, circle) > NEAR);
  // "cung BC" is one of (O), not of a circle told by its points alone.
  return (
    circles.findLast((circle) => circle.name !== "" && holds(circle)) ??
    circles.findLast(holds) ??
    circles.findLast(mayHold) ??
    null
  );
}

function namedCircle(nouns: NounReader): Circle | null {
  // The joining word may be missing, as its result is not looked at. Something other than a circle
  // makes the callback false, and the caller gets null.
  return nouns.attempt(() => {
    nouns.take(OF);
    const one = nouns.one();
    return isKind(one, "circle") && one;
  });
}
const OF = say`(?:của|với|đến|tới|cho|trong)${END}`;
const AT = say`(?:tại|ở|qua)${END}(?: (?:các |hai )?(?:điểm|đỉnh)${END})?`;

// ---------------------------------------------------------------------------------------------------------------
// Tangents

const tangentAt = (point: Point, circle: Circle): Thing<"line"> =>
  Thing.from("line", [point, circle], (at) => ({
    at: at(point),
    along: unit(cross(UP, sub(at(point), at(circle).centre))),
  }));

/** "tiếp tuyến MA, MB của (O)", "tiếp tuyến của (O) tại A", "các tiếp tuyến tại B và C" */
function tangentsInPlane(nouns: NounReader): Things | null {
  const { story } = nouns;
  nouns.take(ANOTHER);
  const common = nouns.take(COMMON);
  // Segments are tried before rays: "MA, MB" names two ends each, while "Ax, By" names a touching
  // point and a direction. Rays are looked for only if no segment was found.
  const drawn = nouns.segments();
  const rays: Thing<"line">[] = [];
  for (let ray = drawn.length > 0 ? null : nouns.ray(); ray; ) {
    rays.push(ray);
    ray = nouns.attempt(() => nouns.take(AND) && nouns.ray());
  }
  let circle: Circle | null = null;
  let touched: readonly Point[] = [];
  // Two rounds let the circle and the touching points come in either order. For "tại A của (O)"
  // the first round finds only A and the second finds (O); what is already found is not read
  // again.
  for (let i = 0; i < 2; i++) {
    circle ??= namedCircle(nouns);
    if (touched.length === 0)
      touched = nouns.attempt(() => nouns.take(AT) && nouns.group(isPoint).filter(isPoint)) ?? [];
  }
  // A common tangent needs two circles, so it leaves before the single circle read above is put to
  // use.
  if (common) return commonTangents(drawn, touched, nouns);
  for (const ray of rays) {
    // The first letter of a ray's name is where it touches: the ray Ax is equated with the tangent
    // at A.
    const start = story.get("point", ray.name.charAt(0));
    const own = circle ?? circleOf([start], nouns);
    if (!own) return null;
    story.equate(ray, tangentAt(start, own));
  }
  if (rays.length > 0) return rays;
  if (drawn.length > 0)
    return drawn.flatMap(([from, to]) => {
      // With no touching point told the list is empty, and circleOf then gives the last named
      // circle.
      const own = circle ?? circleOf(touched, nouns);
      if (!own) return [];
      // The first end is the touching point if it was named as such, or if it can already be
      // computed to lie on this circle. Otherwise the second end is taken, so "tiếp tuyến MA" from
      // an outer point M touches at A.
      const isFirst =
        touched.includes(from!) ||
        (circleOf([from!], nouns) === own &&
          on(from!, own)!
            .misses(lookupIn(new Map()))
            .every((miss) => Math.abs(miss) < NEAR));
      const [point, other] = isFirst ? [from!, to!] : [to!, from!];
      // Two conditions make the tangent: the end lies on the circle, and the drawn line is square
      // to the radius there. Neither is enough alone, since a chord meets the first and any line
      // square to its own radius direction the second.
      story.require(on(point, own));
      story.require(squareTo(point, other, own));
      return story.line(from!, to!);
    });
  // Only the touching is required here. Whatever the line passes through has to come from
  // elsewhere in the statement.
  if (touched.length === 0 && circle) {
    // "Qua M kẻ tiếp tuyến với (O)"
    const line = story.new("line");
    story.require(touching(line, circle));
    return [line];
  }
  // Each touching point gets its own tangent, and its own circle if none was named. Points without
  // a circle are left out of the result.
  return touched.flatMap((point) => {
    const own = circle ?? circleOf([point], nouns);
    return own ? [tangentAt(point, own)] : [];
  });
}

/** "BD là tiếp tuyến của (O) tại D" */
export const isTangent: Verb = {
  word: say`(?:cũng )?là (?:các |hai |một )?tiếp tuyến${END}(?= (?:của|với|đến|tại|chung))`,
  read({ nouns, subjects }) {
    // Only lines that are already settled can take this as a condition, so a subject with isOpen
    // set is turned down.
    const { story } = nouns;
    // "d là tiếp tuyến của (O) tại B" tells where d is.
    if (!story.isFlat || !subjects.every((subject) => isKind(subject, "line") && !subject.isOpen))
      return null;
    // "tại D" may stand before or after the circle, so it is tried here and once more after the
    // circles have been read.
    const at = nouns.attempt(() => nouns.take(AT) && nouns.one());
    const circles = (
      nouns.attempt(() => nouns.take(OF) && nouns.group((thing) => isKind(thing, "circle"))) ?? []
    ).filter((thing): thing is Circle => isKind(thing, "circle"));
    const point = at ?? nouns.attempt(() => nouns.take(AT) && nouns.one());
    // Without a named circle the touching point has to lead to one. A null from circleOf is
    // dropped by flatMap, and the list stays empty.
    if (circles.length === 0 && isPoint(point ?? undefined))
      circles.push(...[circleOf([point as Point], nouns)].flatMap((one) => one ?? []));
    if (circles.length === 0) return null;
    // Every subject is made to touch every circle, so "tiếp tuyến của (O) và (I)" gives two
    // conditions for one line.
    for (const subject of subjects) for (const circle of circles) story.require(touching(subject, circle));
    // The point goes on both the line and the circle. For "BD là tiếp tuyến của (O) tại D" that is
    // D on BD and D on (O), besides BD touching (O).
    if (isPoint(point ?? undefined))
      for (const thing of [...subjects, ...circles]) story.require(on(point!, thing));
    return subjects;
  },
};
const ANOTHER = say`(?:thứ (?:hai|ba)|còn lại|khác)${END}`;
const COMMON = say`chung(?: (?:ngoài|trong))?${END}`;

/** "tiếp tuyến chung ngoài BC (B thuộc (O), C thuộc (O'))", "tiếp tuyến chung tại A" */
function commonTangents(
  drawn: readonly (readonly Point[])[],
  touched: readonly Point[],
  nouns: NounReader,
): Things | null {
  const { story } = nouns;
  // The two circles last brought into the story are meant. The Set keeps a repeated circle at its
  // first place, so naming it again does not move it to the end.
  const circles = [...new Set(story.mentions)]
    .filter((thing): thing is Circle => isKind(thing, "circle"))
    .slice(-2);
  if (circles.length < 2) return null;
  const [own] = circles;
  // Circles that touch each other share one tangent at that point, so the tangent to the first of
  // them serves for both.
  if (touched.length > 0) return touched.map((point) => tangentAt(point, own!));
  // With no name and no point, touching both circles leaves several lines possible. A hint such as
  // "gần B hơn" then helps to choose one.
  if (drawn.length === 0) {
    const line = story.new("line");
    for (const circle of circles) story.require(touching(line, circle));
    liesNear(line, circles, nouns);
    return [line];
  }
  // The line through the two letters must touch both circles. Which end lies on which circle is
  // not required here.
  return drawn.map(([a, b]) => {
    const line = story.line(a!, b!);
    for (const circle of circles) story.require(touching(line, circle));
    return line;
  });
}

/** "gần B hơn (A)": of the two points that the circles share */
function liesNear(line: Thing<"line">, circles: readonly Circle[], nouns: NounReader): void {
  const found = nouns.cursor.take(NEARER);
  if (!found) return;
  const at = lookupIn(new Map());
  const near = nouns.story.get("point", found.near);
  const isShared = (thing: Thing): thing is Point =>
    isPoint(thing) &&
    circles.every((circle) => Math.abs(distance(at(thing), at(circle).centre) - at(circle).radius) < NEAR);
  // The rival is another point of the story that can be computed to lie on both circles. If there
  // is none, no choice is recorded.
  const far = nouns.story.things.find((thing): thing is Point => isShared(thing) && thing !== near);
  if (far)
    nouns.story.choose({
      things: [line, near, far],
      // The choice is tested with current places: the line must run strictly nearer to the named
      // point than to the other shared one.
      holds: (now) => gapBetween(near, line, now) < gapBetween(far, line, now),
    });
}
const NEARER = say`(?:ở )?gần (?:điểm )?${named("near", LABEL)}${END}(?: hơn(?: (?:điểm )?${LABEL}${END})?)?`;

const squareTo = (point: Point, other: Point, circle: Circle) => ({
  things: [point, other, circle],
  // This is how far the centre lies from the point as measured along the line, and it is zero when
  // the radius is square to it. With the centre at (0, 0) and the point at (5, 0), another end (5,
  // 3) gives 0, while (8, 4) gives -3.
  misses: (at: Lookup) => [dot(unit(sub(at(other), at(point))), sub(at(circle).centre, at(point)))],
});

// ---------------------------------------------------------------------------------------------------------------
// Angles

interface Angle {
  readonly vertex: Point;
  readonly arms: readonly [Thing<"vector">, Thing<"vector">];
}

/**
 * Three corners are tried before a single vertex, so "góc BAC" is not cut down to its first
 * letter.
 */
const ANGLE = phrase`(?:(?:các|hai) )?góc~(?:${run("corners", 3)}|${run("vertex", 1)}|${named("rays", "[a-z][A-Z][a-z]")}${END})`;
/**
 * Serves the later angles of a list, as in "góc A và B", where the word is said only once.
 */
const WITHOUT_WORD = phrase`(?:${run("corners", 3)}|${run("vertex", 1)}|${named("rays", "[a-z][A-Z][a-z]")}${END})`;

const ARC_SIZE = say`(?:số đo|sđ) (?:của )?cung(?: nhỏ| tròn)?${END}`;
/** "số đo cung AB": the angle in which the centre sees it */
export function readArc(nouns: NounReader): readonly [Thing<"vector">, Thing<"vector">] | null {
  const [a, b] = (nouns.take(ARC_SIZE) && nouns.segment()) || [];
  const circle = a && b ? circleOf([a, b], nouns) : null;
  if (!a || !b || !circle) return null;
  // Both directions start at the centre, so the angle between them is the central angle. An angle
  // between two vectors is at most 180°, which is the measure of the smaller arc.
  const towards = (end: Point) =>
    Thing.from("vector", [circle, end], (at) => unit(sub(at(end), at(circle).centre)));
  return [towards(a), towards(b)];
}

/** "góc BAC", "góc A" of the last triangle, "góc xOy" */
export function readAngle(nouns: NounReader, isNext = false): Angle | null {
  const { cursor, story } = nouns;
  // A later angle is tried without the word first and then with it, so both "góc B và C" and "góc
  // B và góc C" are read.
  const found = cursor.take(isNext ? WITHOUT_WORD : ANGLE) ?? (isNext ? cursor.take(ANGLE) : undefined);
  if (!found) return null;
  const towards = (from: Point, to: Point) =>
    Thing.from("vector", [from, to], (at) => unit(sub(at(to), at(from))));
  if (found.rays) {
    // The three characters of "xOy" are taken apart: the middle one is the vertex, and the arms
    // follow the lines Ox and Oy rather than leading to named points.
    const [x, vertex, y] = found.rays;
    const arm = (end: string) => {
      const line = story.get("line", vertex! + end);
      return Thing.from("vector", [line], (at) => at(line).along);
    };
    return { vertex: story.get("point", vertex!), arms: [arm(x!), arm(y!)] };
  }
  if (found.corners) {
    // The middle letter is the vertex: in "góc BAC" the arms lead from A to B and from A to C.
    const [a, b, c] = nouns.points(found.corners);
    return { vertex: b!, arms: [towards(b!, a!), towards(b!, c!)] };
  }
  const vertex = story.get("point", found.vertex);
  // A single letter needs a figure to tell its arms, so the last shape that has this corner is
  // used.
  const corners = story.shapes.findLast((shape) => shape.corners.includes(vertex))?.corners ?? [];
  const place = corners.indexOf(vertex);
  // The neighbours wrap round at both ends. In triangle ABC the corner A has place 0, so its
  // neighbours are C, from at(-1), and B. With no shape found both are undefined and the result is
  // null.
  const [before, after] = [corners.at(place - 1), corners[(place + 1) % corners.length]];
  return before && after ? { vertex, arms: [towards(vertex, before), towards(vertex, after)] } : null;
}

const bisector =
  (isOuter: boolean) =>
  (nouns: NounReader): Things | null => {
    const lines: Thing<"line">[] = [];
    for (
      let next = readAngle(nouns);
      next;
      next = nouns.attempt(() => nouns.take(AND) && readAngle(nouns, true))
    ) {
      const {
        vertex,
        arms: [one, other],
      } = next;
      // Both arms have length 1, so their sum halves the angle and their difference is square to
      // that sum. Arms (1, 0) and (0, 1) give the direction (1, 1) inside and (1, -1) outside,
      // before scaling to length 1.
      const line = Thing.from("line", [vertex, one, other], (at): Line => {
        const [u, v] = [at(one), at(other)];
        return { at: at(vertex), along: unit(isOuter ? sub(u, v) : add(u, v)) };
      });
      lines.push(line);
    }
    return lines.length > 0 ? lines : null;
  };

/**
 * Goes through the midpoint and square to the segment: for ends (0, 0) and (4, 0) that is the
 * point (2, 0) with the direction (0, 1).
 */
const middleLine = (nouns: NounReader): Things =>
  nouns.segments().map(([a, b]) =>
    Thing.from("line", [a!, b!], (at) => ({
      at: lerp(at(a!), at(b!), 0.5),
      along: unit(cross(UP, sub(at(b!), at(a!)))),
    })),
  );

// ---------------------------------------------------------------------------------------------------------------
// Chords and arcs

/** "dây CD của (O)": both ends lie on it. */
function chords(nouns: NounReader): Things | null {
  const drawn = nouns.segments();
  // A circle named after the chords comes first. If there is none, one is looked for that fits the
  // ends of all the chords together.
  const circle = drawn.length > 0 ? (namedCircle(nouns) ?? circleOf(drawn.flat(), nouns)) : null;
  if (!circle) return null;
  for (const end of drawn.flat()) nouns.story.require(on(end, circle));
  return drawn.map(([a, b]) => nouns.story.line(a!, b!));
}

const HOLDS = say`${said("not", "không ")}?chứa${END}(?: (?:điểm|đỉnh)${END})?`;

/** "cung nhỏ BC", "cung AB không chứa C" */
function arcs(size: "small" | "large" | null) {
  return (nouns: NounReader): Things | null => {
    const [a, b] = nouns.segment() ?? [];
    if (!a || !b) return null;
    const circle = namedCircle(nouns) ?? circleOf([a, b], nouns);
    if (!circle) return null;
    const held = nouns.cursor.take(HOLDS);
    const beside = held ? nouns.one() : null;
    if (held && !isPoint(beside ?? undefined)) return null;
    // The sign tells on which side of the line AB a place lies: positive to the left when going
    // from A to B, negative to the right.
    const sideOf = (place: Vec3, at: Lookup) => dot(UP, cross(sub(at(b), at(a)), sub(place, at(a))));
    // The arc has the centre and radius of its whole circle, and only within cuts it down. The
    // point beside it is listed as a part because within depends on its place.
    const arc = Thing.from("circle", [circle, a, b, ...(beside ? [beside] : [])], (at) => at(circle));
    arc.within = (place, at) => {
      const side = sideOf(place, at);
      // A told point overrules the size. For A (0, 0), B (4, 0) and C (2, 3) the side of C is 12,
      // and the place (2, -1) has -4. The product is negative, so the place belongs to the arc
      // "không chứa C" and not to the one that holds C.
      if (beside) return sideOf(at(beside as Point), at) * side > 0 !== Boolean(held?.not);
      // The larger arc lies on the same side of the chord as the centre. When the chord is a
      // diameter the centre is on neither side, and both halves are accepted; without a size the
      // whole circle is.
      const middle = sideOf(at(circle).centre, at);
      return size === null || Math.abs(middle) < NEAR || middle * side > 0 === (size === "large");
    };
    return [arc];
  };
}

interface FlatRole {
  readonly word: Phrase;
  readonly kind: Kind;
  read(nouns: NounReader): Things | null;
}

/** "hai đường chéo": of the last quadrilateral */
function diagonals({ story }: NounReader): Things | null {
  // Corners come in order round the figure, so the first goes with the third and the second with
  // the fourth: ABCD gives AC and BD.
  const [a, b, c, d] = story.shapes.findLast(({ corners }) => corners.length === 4)?.corners ?? [];
  return a && b && c && d ? [story.line(a, c), story.line(b, d)] : null;
}

/** "tâm đường tròn bàng tiếp góc A của tam giác ABC" */
function excentre(nouns: NounReader): Things | null {
  const vertex = readAngle(nouns)?.vertex;
  const corners = nouns.take(OF) ? nouns.figures()[0] : undefined;
  // A triangle named after the angle is used first, otherwise the last triangle of the story.
  const own = corners ?? nouns.story.shapes.findLast((shape) => shape.corners.length === 3)?.corners ?? [];
  const [b, c] = own.filter((corner) => corner !== vertex);
  if (!vertex || !b || !c || own.length !== 3) return null;
  return [
    Thing.from("point", [vertex, b, c], (at) => {
      const [p, q, r] = [at(vertex), at(b), at(c)];
      // Each corner is weighted by the length of the side opposite, with a minus sign for the
      // corner at the angle. For a right angle at A (0, 0) with B (4, 0) and C (0, 3) the weights
      // are -5, 3 and 4, which sum to 2, and the centre is (12, 12) / 2 = (6, 6). The sum is above
      // zero in any real triangle, since two sides are longer than the third.
      const [toP, toQ, toR] = [-distance(q, r), distance(r, p), distance(p, q)];
      return scale(add(add(scale(p, toP), scale(q, toQ)), scale(r, toR)), 1 / (toP + toQ + toR));
    }),
  ];
}

/** "AB và CD là hai đường kính của (O)" */
function diameters(nouns: NounReader): Things | null {
  const drawn = nouns.segments();
  if (drawn.length === 0) return null;
  const told = nouns.attempt(() => nouns.take(OF) && nouns.group((thing) => isKind(thing, "circle"))) ?? [];
  for (const [i, [a, b]] of drawn.entries()) {
    // Diameters and circles are paired by their order. When there are fewer circles than diameters
    // the first circle serves the rest, and with none named the ends have to lead to one.
    const circle = told[i] ?? told[0] ?? circleOf([a!, b!], nouns);
    if (!isKind(circle, "circle")) return null;
    nouns.story.equate(nouns.story.centre(circle), midpoint(a!, b!));
    // One end is enough: with the centre at the midpoint, the other end is equally far from it.
    nouns.story.require(on(a!, circle));
  }
  return drawn.map(([a, b]) => nouns.story.line(a!, b!));
}

/** "Cho góc xOy": both its rays */
function raysOfAngle(nouns: NounReader): Things | null {
  // The empty string stands in when nothing is taken: taking it apart gives three undefined
  // values, and the result is null.
  const [x, vertex, y] = nouns.cursor.take(ANGLE)?.rays ?? "";
  return vertex ? [x, y].map((end) => nouns.story.get("line", `${vertex}${end}`)) : null;
}

/** "(trên) nửa mặt phẳng bờ BC chứa A" */
function halfPlane(nouns: NounReader): Things | null {
  const border = nouns.one();
  // The border alone does not say which half is meant, so without "chứa" or "không chứa" and a
  // point there is no result.
  const held = isKind(border, "line") ? nouns.cursor.take(HOLDS) : undefined;
  const beside = held ? nouns.one() : null;
  if (!held || !isKind(border, "line") || !isPoint(beside ?? undefined)) return null;
  const sideOf = (place: Vec3, at: Lookup) => cross(at(border).along, sub(place, at(border).at)).z;
  const half = Thing.from("plane", [border, beside as Point], () => ({ normal: UP, offset: 0 }));
  // Two places on the same side have a product above zero. With "không" the answer is turned
  // round, so the half away from the named point is meant.
  half.within = (place, at) => sideOf(place, at) * sideOf(at(beside as Point), at) > 0 !== Boolean(held.not);
  return [half];
}

/** "các đường tròn đường kính AB, AC" */
function circlesOnDiameters(nouns: NounReader): Things | null {
  // The circle needs no named centre: ends (0, 0) and (6, 8) give the centre (3, 4) and the radius
  // 5.
  const drawn = nouns.segments();
  return drawn.length === 0
    ? null
    : drawn.map(([a, b]) =>
        Thing.from("circle", [a!, b!], (at) => ({
          centre: lerp(at(a!), at(b!), 0.5),
          radius: distance(at(a!), at(b!)) / 2,
          normal: UP,
        })),
      );
}

/**
 * Fuller wordings stand before the shorter ones that also match their start, such as "cung nhỏ"
 * and "cung lớn" before plain "cung". Keep that order when adding a role.
 */
const ROLES: readonly FlatRole[] = [
  {
    word: say`(?:(?:các|hai|ba) )?đường tròn (?:có )?đường kính(?: theo thứ tự| lần lượt)?(?: là)?(?= ${LABEL}${LABEL})`,
    kind: "circle",
    read: circlesOnDiameters,
  },
  {
    word: say`(?:cùng )?(?:một )?nửa mặt phẳng (?:có )?bờ(?: là)?${END}(?: (?:đường thẳng|chứa)${END})?`,
    kind: "plane",
    read: halfPlane,
  },
  { word: say`(?=góc [a-z][A-Z][a-z])`, kind: "line", read: raysOfAngle },
  { word: say`(?:(?:hai|các|một) )?đường kính${END}`, kind: "line", read: diameters },
  { word: say`(?:hai |các )?đường chéo${END}(?! ${LABEL}${LABEL}| của)`, kind: "line", read: diagonals },
  { word: say`tâm (?:của )?đường tròn bàng tiếp(?: trong)?${END}`, kind: "point", read: excentre },
  {
    word: say`(?:(?:một|hai|các|những) )?tiếp tuyến${END}(?: (?:kẻ|vẽ)${END})?`,
    kind: "line",
    read: tangentsInPlane,
  },
  {
    word: say`(?:(?:hai|các|một) )?(?:đường |tia )?phân giác ngoài(?= (?:của |tại |ở )?(?:các |hai )?góc| (?:của |tại |ở )?(?:đỉnh )?[A-Z]${END})`,
    kind: "line",
    read: bisector(true),
  },
  {
    word: say`(?:(?:hai|các|một) )?(?:đường |tia )?phân giác(?: trong)?(?= (?:của )?(?:các |hai )?góc)`,
    kind: "line",
    read: bisector(false),
  },
  { word: say`(?:(?:hai|các|một) )?(?:đường )?trung trực${END}`, kind: "line", read: middleLine },
  { word: say`(?:(?:hai|các|một) )?dây(?: cung)?${END}`, kind: "line", read: chords },
  { word: say`cung nhỏ${END}`, kind: "circle", read: arcs("small") },
  { word: say`cung lớn${END}`, kind: "circle", read: arcs("large") },
  { word: say`cung(?: tròn)?${END}`, kind: "circle", read: arcs(null) },
];

/** Only a plane figure has these. */
export const FLAT_ROLES: readonly FlatRole[] = ROLES.map(({ word, kind, read }) => ({
  word,
  kind,
  // Outside a plane figure each role gives null before reading anything, since the constructions
  // above count on UP being square to the figure.
  read: (nouns) => (nouns.story.isFlat ? read(nouns) : null),
}));
