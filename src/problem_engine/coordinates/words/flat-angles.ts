/** Angles of plane figures, and the lines that halve them. */
import { add, cross, lerp, scale, sub } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import { named, phrase } from "../../text/phrase";
import { END, run, say } from "../../text/say";
import { bisectorFoot, crossing, drawnTo } from "../things/formulas";
import { isKind, type Line, Thing } from "../things/things";
import type { Point, Things } from "./figure-names";
import { circleOf, UP } from "./flat-circles";
import type { NounReader } from "./nouns";
import { AND } from "./words";

/**
 * Arms are directions, not points. Angles read from corners get unit vectors leading away from the
 * vertex; rays take the direction their named line already has.
 */
interface Angle {
  readonly vertex: Point;
  readonly arms: readonly [Thing<"vector">, Thing<"vector">];
  /** Of a corner of a triangle: the other two. */
  readonly ends?: readonly [Point, Point];
}

/**
 * Three ways to name an angle, each with its own group: readAngle looks for rays, then for
 * corners, and takes a lone vertex as what remains.
 */
const ANGLE = phrase`(?:(?:[Cc]ác|[Hh]ai) )?[Gg]óc~(?:${run("corners", 3)}|${run("vertex", 1)}|${named("rays", "[a-z][A-Z][a-z]")}${END})`;
const WITHOUT_WORD = phrase`(?:${run("corners", 3)}|${run("vertex", 1)}|${named("rays", "[a-z][A-Z][a-z]")}${END})`;

const ARC_SIZE = say`(?:(?:số đo|sđ) (?:của )?)?cung(?: nhỏ| tròn)?${END}`;
/** "số đo cung AB": the angle in which the centre sees it */
export function readArc(nouns: NounReader): readonly [Thing<"vector">, Thing<"vector">] | null {
  const [a, b] = (nouns.take(ARC_SIZE) && nouns.segment()) || [];
  // The arc needs a centre to be seen from, so without a circle for both ends the reading ends in
  // null.
  const circle = a && b && nouns.story.isFlat ? circleOf([a, b], nouns) : null;
  if (!a || !b || !circle) return null;
  const towards = (end: Point) =>
    Thing.from("vector", [circle, end], (at) => unit(sub(at(end), at(circle).centre)));
  return [towards(a), towards(b)];
}

/** "góc BAC", "góc A" of the last triangle, "góc xOy" */
export function readAngle(nouns: NounReader, isNext = false): Angle | null {
  const { cursor, story } = nouns;
  // Behind "và" the word "góc" may be left out, so the bare form is tried first and the full one
  // second: "góc B và C" as well as "góc B và góc C".
  const found = cursor.take(isNext ? WITHOUT_WORD : ANGLE) ?? (isNext ? cursor.take(ANGLE) : undefined);
  if (!found) return null;
  const towards = (from: Point, to: Point) =>
    Thing.from("vector", [from, to], (at) => unit(sub(at(to), at(from))));
  if (found.rays) {
    const [x, vertex, y] = found.rays;
    const arm = (end: string) => {
      // For xOy the arms are the lines named Ox and Oy, with the vertex letter first.
      const line = story.get("line", vertex! + end);
      return Thing.from("vector", [line], (at) => at(line).along);
    };
    return { vertex: story.get("point", vertex!), arms: [arm(x!), arm(y!)] };
  }
  if (found.corners) {
    // The middle letter is the vertex: BAC gives vertex A with ends B and C.
    const [a, b, c] = nouns.points(found.corners);
    return { vertex: b!, arms: [towards(b!, a!), towards(b!, c!)], ends: [a!, c!] };
  }
  const vertex = story.get("point", found.vertex);
  // In space it is that of a face.
  const hasIt = (shape: (typeof story.shapes)[number]) =>
    (story.isFlat || !shape.isSolid) && shape.corners.includes(vertex);
  const base = nouns.baseCorners();
  const corners = story.shapes.findLast(hasIt)?.corners ?? (base.includes(vertex) ? base : []);
  // If no figure holds the vertex, the list is empty and both neighbours come out undefined, which
  // leads to null.
  const place = corners.indexOf(vertex);
  // Neighbours wrap round the figure: in ABC, A has place 0, so at(-1) gives C and index 1 gives
  // B.
  const [before, after] = [corners.at(place - 1), corners[(place + 1) % corners.length]];
  if (!before || !after) return null;
  const arms = [towards(vertex, before), towards(vertex, after)] as const;
  // In a triangle the neighbours bound the side across from the vertex. In a figure with more
  // corners they share no side, so no ends are given.
  return { vertex, arms, ...(corners.length === 3 && { ends: [before, after] }) };
}

export const bisector =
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
        ends,
      } = next;
      // "BE là đường phân giác của góc B" tells where E is.
      if (ends && !isOuter && nouns.story.isFlat) {
        lines.push(drawnTo(vertex, bisectorFoot(false)(vertex, ...ends), { halves: ends }));
        continue;
      }
      const line = Thing.from("line", [vertex, one, other], (at): Line => {
        // The arms must be equally long for this. Arms (1, 0) and (0, 1) add up to (1, 1), halfway
        // between them; their difference (1, -1) is square to that and halves the angle beside it.
        const [u, v] = [at(one), at(other)];
        return { at: at(vertex), along: unit(isOuter ? sub(u, v) : add(u, v)) };
      });
      lines.push(line);
    }
    return lines.length > 0 ? lines : null;
  };

const BETWEEN = say`(?:các )?góc (?:tạo bởi|hợp bởi|giữa)${END}`;
/** "phân giác của góc giữa a và b": both of them */
export function bisectorsBetween(nouns: NounReader): Things | null {
  nouns.take(BETWEEN);
  const [one, [other] = []] = nouns.pair((thing) => isKind(thing, "line")) ?? [];
  if (!isKind(one, "line") || !isKind(other, "line")) return null;
  const at = crossing(one, other);
  // For directions of equal length, u + v and u - v are square to each other, so the two signs
  // give both bisectors.
  return [1, -1].map((sign) =>
    Thing.from("line", [at, one, other], (lookup): Line => {
      const [u, v] = [lookup(one).along, lookup(other).along];
      return { at: lookup(at), along: unit(add(u, scale(v, sign))) };
    }),
  );
}

/**
 * Crossing UP with AB turns AB by a quarter within the plane: A(0, 0) and B(4, 0) give the line
 * through (2, 0) along (0, 1).
 */
export const middleLine = (nouns: NounReader): Things =>
  nouns.segments().map(([a, b]) => {
    nouns.story.join(a!, b!);
    return Thing.from("line", [a!, b!], (at) => ({
      at: lerp(at(a!), at(b!), 0.5),
      along: unit(cross(UP, sub(at(b!), at(a!)))),
    }));
  });
