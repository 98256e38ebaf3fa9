/** Angles of triangles and solids, and the lines that halve them. */
import { add, scale, sub } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import { named, phrase } from "../../text/phrase";
import { END, pt, run, say } from "../../text/say";
import { bisectorFoot, crossing, drawnTo } from "../things/formulas";
import { seen } from "../things/relations";
import { isKind, type Line, type Point, Thing } from "../things/things";
import { bisectorEnd, cevian } from "./cevians";
import type { Things } from "./figure-names";
import type { MeasureReader } from "./measures";
import type { NounReader } from "./nouns";
import { baseEdges, lastSolid, sideEdges } from "./solid-parts";
import { AND } from "./words";

/**
 * The arms are directions that are worked out when the figure is looked up, not when the words are
 * read. Where there are ends, they stand in the order of the arms: the first arm points to the
 * first end.
 */
interface Angle {
  readonly vertex: Point;
  readonly arms: readonly [Thing<"vector">, Thing<"vector">];
  /** Of a corner of a triangle: the other two. */
  readonly ends?: readonly [Point, Point];
}

/**
 * Exactly one of the three groups is filled, and readAngle branches on which. Three corners are
 * tried before a single vertex, so "góc BAC" is not taken for an angle at B.
 */
const ANGLE = phrase`(?:(?:[Cc]ác|[Hh]ai) )?[Gg]óc~(?:${run("corners", 3)}|${run("vertex", 1)}|${named("rays", "[a-z][A-Z][a-z]")}${END})`;
/**
 * For the later members of a list, "góc BAC và ABC", where the noun is not said again.
 */
const WITHOUT_WORD = phrase`(?:${run("corners", 3)}|${run("vertex", 1)}|${named("rays", "[a-z][A-Z][a-z]")}${END})`;

/** "góc BAC", "góc A" of the last triangle, "góc xOy" */
export function readAngle(nouns: NounReader, isNext = false): Angle | null {
  const { cursor, story } = nouns;
  // A first angle must have its noun, or any bare "ABC" would pass for one. A later one may come
  // with or without it.
  const found = cursor.take(isNext ? WITHOUT_WORD : ANGLE) ?? (isNext ? cursor.take(ANGLE) : undefined);
  if (!found) return null;
  // Unit length matters to the bisector, which adds the arms: for sides (3,0,0) and (0,4,0) the
  // units add up to (1,1,0), which halves the angle, while the raw sum (3,4,0) does not.
  const towards = (from: Point, to: Point) =>
    Thing.from("vector", [from, to], (at) => unit(sub(at(to), at(from))));
  if (found.rays) {
    // The string is taken apart letter by letter: "xOy" gives x, O and y, and the arms are the
    // lines "Ox" and "Oy".
    const [x, vertex, y] = found.rays;
    const arm = (end: string) => {
      const line = story.get("line", vertex! + end);
      return Thing.from("vector", [line], (at) => at(line).along);
    };
    // No points are named on the rays, so there are no ends and the bisector stays a line without
    // a foot.
    return { vertex: story.get("point", vertex!), arms: [arm(x!), arm(y!)] };
  }
  if (found.corners) {
    // The middle letter is the vertex: "BAC" has its vertex in A and its arms towards B and C.
    const [a, b, c] = nouns.points(found.corners);
    return { vertex: b!, arms: [towards(b!, a!), towards(b!, c!)], ends: [a!, c!] };
  }
  const vertex = story.get("point", found.vertex);
  // In space it is that of a face.
  const hasIt = (shape: (typeof story.shapes)[number]) =>
    (story.isFlat || !shape.isSolid) && shape.corners.includes(vertex);
  const base = nouns.baseCorners();
  // The latest fitting shape wins, then the base. If neither has the vertex, the list is empty and
  // both neighbours below come out undefined.
  const corners = story.shapes.findLast(hasIt)?.corners ?? (base.includes(vertex) ? base : []);
  const place = corners.indexOf(vertex);
  // Neighbours wrap round: for A in ABC the place is 0, so the one before is C and the one after
  // is B.
  const [before, after] = [corners.at(place - 1), corners[(place + 1) % corners.length]];
  if (!before || !after) return null;
  const arms = [towards(vertex, before), towards(vertex, after)] as const;
  // Only in a triangle do the two neighbours span the opposite side, on which a bisector ends. In
  // a quadrilateral they span a diagonal.
  return { vertex, arms, ...(corners.length === 3 && { ends: [before, after] }) };
}

/** "phân giác trong của góc A", "phân giác của góc BAC và góc ABC", "phân giác của góc tạo bởi a và b", "phân giác AD" */
export const bisector =
  (isOuter: boolean) =>
  (nouns: NounReader): Things | null =>
    nouns.attempt(() => bothBetween(nouns)) ??
    nouns.attempt(() => ofAngles(isOuter, nouns)) ??
    (isOuter ? null : cevian(bisectorEnd)(nouns));

const OF = say`(?:của|tại|ở)${END}`;
function ofAngles(isOuter: boolean, nouns: NounReader): Things | null {
  const lines: Thing<"line">[] = [];
  nouns.take(OF);
  // The list of lines found so far tells whether this is the first angle; each later one needs its
  // "và".
  const next = () => (lines.length > 0 ? nouns.take(AND) && readAngle(nouns, true) : readAngle(nouns));
  for (let angle = nouns.attempt(next); angle; angle = nouns.attempt(next)) {
    const { vertex, arms, ends } = angle;
    // "BE là đường phân giác của góc B" tells where E is.
    const end = ends && !isOuter && nouns.story.isFlat && bisectorFoot(false)(vertex, ...ends);
    const [one, other] = arms;
    // With a foot the line is drawn from the vertex to it; otherwise only its direction is known.
    const line = end
      ? drawnTo(vertex, end)
      : Thing.from("line", [vertex, one, other], (at): Line => {
          // For arms (1,0,0) and (0,1,0) the sum points along (1,1,0), the inner bisector, and the
          // difference along (1,-1,0), the outer one at right angles to it.
          const [u, v] = [at(one), at(other)];
          return { at: at(vertex), along: unit(isOuter ? sub(u, v) : add(u, v)) };
        });
    lines.push(line);
  }
  // Null rather than an empty list, so that the inner bisector can still be read as a cevian.
  return lines.length > 0 ? lines : null;
}

const BETWEEN = say`(?:của )?(?:các )?góc (?:tạo bởi|hợp bởi|giữa)${END}`;
/** Both of them */
function bothBetween(nouns: NounReader): Things | null {
  const [one, [other] = []] = (nouns.take(BETWEEN) && nouns.pair((thing) => isKind(thing, "line"))) || [];
  if (!isKind(one, "line") || !isKind(other, "line")) return null;
  const at = crossing(one, other);
  // Two crossing lines have two bisectors: the sum of the directions gives one, their difference
  // the other. This halves the angles only if both directions have the same length.
  return [1, -1].map((sign) =>
    Thing.from("line", [at, one, other], (lookup): Line => {
      const [u, v] = [lookup(one).along, lookup(other).along];
      return { at: lookup(at), along: unit(add(u, scale(v, sign))) };
    }),
  );
}

/** "Các góc phẳng ở đỉnh S đều bằng 60°": all angles between the edges that meet in a corner of a solid. */
const ANGLES = say`(?:,|và|có)? ?(?:(?:các|ba|cả|bốn|tất cả) ){0,3}góc phẳng (?:ở|tại) (?:đỉnh )?${pt("corner")}(?: (?:đều|cùng))?`;
const RIGHT = say`(?:là góc )?vuông${END}`;
const EQUALS = say`(?:=|bằng${END})`;

export function readCornerAngles(nouns: NounReader, measures: MeasureReader): boolean {
  const { cursor, story } = nouns;
  const name = cursor.take(ANGLES)?.corner;
  const solid = name ? lastSolid(nouns) : null;
  if (!name || !solid) return false;
  const corner = story.get("point", name);
  const edges = [...baseEdges(solid), ...sideEdges(solid)].filter((edge) => edge.includes(corner));
  // The far end of each edge, whichever way round the edge is stored.
  const ends = edges.map(([from, to]) => (from === corner ? to : from));
  const isRight = nouns.take(RIGHT);
  // Null goes with a right angle, for which no measure is read.
  const told = isRight || !nouns.take(EQUALS) ? null : measures.sum();
  if (ends.length < 3 || (!isRight && !told)) return false;
  for (const [i, one] of ends.entries()) {
    // Each end is paired with the next and the last with the first. Four edges give four angles,
    // not six, so the order of the edges decides which pairs count as faces.
    story.require(seen(corner, [one, ends[(i + 1) % ends.length]!], told));
  }
  return true;
}
