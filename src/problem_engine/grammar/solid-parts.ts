/** Edges and faces of a solid that have no names of their own: "các cạnh bên", "mặt bên", "hai đáy". */
import { dot, length, sub } from "../../common/vec3";
import { centroid, midpoint, planeThrough } from "../story/formulas";
import { type Choice, perpendicular } from "../story/relations";
import { SPECK } from "../story/telling";
import { isKind, type Lookup, type Point, type Thing } from "../story/things";
import { about } from "../text/phrase";
import { END, LABEL, run, said, say, words } from "../text/say";
import type { FigureNames, Things } from "./figure-names";

export interface Solid {
  readonly base: readonly Point[];
  /** One apex, or as many corners as the base has. */
  readonly top: readonly Point[];
}

export function lastSolid(nouns: FigureNames): Solid | null {
  const solid = nouns.story.shapes.findLast(({ isSolid }) => isSolid);
  const base = nouns.baseCorners();
  const top = solid?.corners.filter((corner) => !base.includes(corner)) ?? [];
  return top.length === 1 || (top.length > 0 && top.length === base.length) ? { base, top } : null;
}

/** On a face across from the base, as whatever stands on a solid */
export function beyondFace(nouns: FigureNames, ends: readonly Point[], top: Point): Choice {
  const [foot = top] = nouns.baseCorners();
  const clearly = (at: Lookup, size: number) => {
    const up = sub(at(top), at(foot));
    return Math.min(...ends.map((end) => dot(sub(at(end), at(top)), up))) / (size * (length(up) || 1));
  };
  return { things: [...ends, top, foot], holds: (at) => clearly(at, 1) > -SPECK, clearly };
}

const following = <Item>(list: readonly Item[], i: number): Item => list[(i + 1) % list.length]!;

export const sideEdges = ({ base, top }: Solid): (readonly [Point, Point])[] =>
  base.map((corner, i) => [top[i] ?? top[0]!, corner]);

export const baseEdges = ({ base }: Solid): (readonly [Point, Point])[] =>
  base.map((corner, i) => [corner, following(base, i)]);

/** Those that a plane cuts which has as many corners: all side edges, or four of a tetrahedron. */
export function edgesAround(solid: Solid): (readonly [Point, Point])[][] {
  const [a, b, c, more] = solid.base;
  const [s, top] = solid.top;
  if (!a || !b || !c || !s || more || top) return [sideEdges(solid)];
  const ring = (p: Point, q: Point, r: Point): (readonly [Point, Point])[] => [
    [s, q],
    [q, p],
    [p, r],
    [r, s],
  ];
  return [sideEdges(solid), ring(a, b, c), ring(b, c, a), ring(c, a, b)];
}

export const sideFaces = ({ base, top }: Solid): Point[][] =>
  base.map((corner, i) =>
    top.length === 1
      ? [top[0]!, corner, following(base, i)]
      : [corner, following(base, i), following(top, i), top[i]!],
  );

const PART = say`
  (?:độ dài )?(?:
      (?:một )?cạnh ${said("what", "bên|đáy")}${said("which", "(?: (?:lớn|nhỏ|dưới|trên)(?: của nó)?)?")}
      |(?:chiều|đường) cao
    )${END}(?: (?:của )?(?:nó|(?:(?:hình|khối) (?:chóp|hộp)|(?:(?:hình|khối) )?(?:lăng trụ|tứ diện))(?: (?:này|đó))?)${END})?
    (?! ?[A-Z(]| (?:của )?(?:tam giác|tứ giác|(?:mặt )?đáy|mặt bên|hình (?:vuông|thoi|thang|bình|chữ))${END}
      |(?<!${words("(?:hơn|kém) [^.;,\\d]{3,40}")})(?: ?[=\d]| (?:là|bằng)${END}))
`;
const OF_TRIANGLE = say`
  (?:độ dài )?(?:(?:của )?${said("what", "(?:chiều|đường) cao|(?:đường )?trung tuyến|cạnh huyền")})${END}(?! ?[A-Z(=])
    (?: (?:của )?(?:(?:mặt )?đáy|tam giác(?: (?:đáy|vuông cân|vuông|cân|đều))?(?: ${run("corners", 3)})?)${END})?
`;
const APEX = about`(?:vuông|cân) (?:tại|ở) (?:đỉnh )?$1(?![\p{L}\d'])`;
/**
 * "(bằng) đường cao của tam giác ABC", "cạnh huyền của đáy": between what such a length lies. It begins where the triangle is isosceles
 * or has its right angle, and in an equilateral one anywhere.
 */
export function endsInTriangle(nouns: FigureNames): Things | null {
  const { story, cursor } = nouns;
  const part = story.isSpace ? cursor.take(OF_TRIANGLE) : undefined;
  if (!part || (!/huyền/iu.test(part.what) && !/đáy|tam giác/iu.test(part.text))) return null;
  const corners = part.corners ? nouns.points(part.corners) : nouns.baseCorners();
  const apex =
    corners.find(({ name }) => APEX(name).test(story.said)) ??
    (/tam giác (?:[A-Z'\d]{3,6} )?(?:là tam giác )?đều/iu.test(story.said) ? corners[0] : undefined);
  const [b, c, more] = corners.filter((corner) => corner !== apex);
  if (!apex || !b || !c || more) return null;
  if (/huyền/iu.test(part.what)) return [b, c];
  return [apex, /cao/iu.test(part.what) ? story.line(b, c) : midpoint(b, c)];
}

/** "(gấp đôi) cạnh đáy", "(dài hơn) cạnh đáy (là 1 cm)", "(bằng) chiều cao": what such a length lies between */
export function endsOfPart(nouns: FigureNames): Things | null {
  const solid = nouns.story.isSpace ? lastSolid(nouns) : null;
  const part = solid && nouns.cursor.take(PART);
  if (!part) return null;
  const [[a, b, c], [top, next]] = [solid.base, solid.top] as [Point[], Point[]];
  if (!part.what) return [top!, planeThrough(a!, b!, c!)];
  const isTop = next && /nhỏ|trên/iu.test(part.which);
  return /bên/iu.test(part.what) ? [top!, a!] : isTop ? [top!, next] : [a!, b!];
}

const THIS_FACE = say`mặt(?: bên)? (?:này|đó|ấy)${END}`;
/** "Tam giác SAB cân tại S, mặt bên này …": the last face of which the statement spoke */
export const thisFace = ({ cursor, story }: FigureNames): readonly Point[] | undefined =>
  story.isSpace && cursor.take(THIS_FACE)
    ? story.shapes.findLast(({ isSolid }) => !isSolid)?.corners
    : undefined;

const COUNT = "(?:(?:tất cả|cả|mọi|mỗi|các|hai|ba|bốn|những|[2-6]) ){0,3}";
const SIDES = say`
  (?:một )?${said("count", COUNT)}(?:${said("what", "cạnh|mặt")} bên|(?<=(?:với|và|giữa) )${said("what", "cạnh đáy")})${END}
    (?! của (?:hình thang|(?:mặt )?đáy)${END})(?: (?:còn lại|lớn|nhỏ)${END}| kéo dài(?= của))?
    (?: (?:của )?(?:nó|(?:hình|khối) (?:chóp|lăng trụ|hộp)(?: cụt)?(?: (?:này|đó|(?:${LABEL}){3,6}\.(?:${LABEL}){3,6}))?)${END})?
    (?! ?[(A-Z:])
`;

/** "hai mặt bên chứa cạnh SA", "… có chung cạnh SA" */
const AT_EDGE = say`(?:cùng )?(?:chứa|(?:có )?chung|(?:đi )?qua|kề)(?: cạnh)? ${run("edge", 2)}`;

/** "(tứ diện có) ba cạnh đôi một vuông góc": those from O, or else from its apex */
const SQUARE_EDGES = say`
  (?:các|ba) cạnh(?= (?:(?:xuất phát|vẽ|chung|cùng|đi)[^.;,A-Z]{3,25} đỉnh )?(?:từng )?đôi một vuông góc${END})
`;
/** "hai cạnh bên của hình thang" */
const LEGS = say`
  (?:(?:hai|các) )?cạnh bên (?:của )?(?:hình thang|(?:mặt )?đáy|tứ giác)(?: (?:này|đó|đáy|(?:${LABEL}){4}))?${END}
`;
function legsOf(nouns: FigureNames): Things | null {
  const { story, cursor } = nouns;
  const sides = baseEdges({ base: nouns.baseCorners(), top: [] }).map(([from, to]) => story.line(from, to));
  const isAlong = (one?: Thing, other?: Thing) =>
    story.conditions.some(
      ({ things }) => things.length === 2 && [one, other].every((side) => things.includes(side!)),
    );
  const [a, b, c, d, more] = sides;
  const legs = more ? [] : isAlong(a, c) ? [b, d] : isAlong(b, d) ? [a, c] : [];
  return legs[0] && legs[1] && cursor.take(LEGS) ? [legs[0], legs[1]] : null;
}

/** Of a tetrahedron */
const OPPOSITE = say`hai cạnh đối(?: diện)?${END}(?: (?:của|trong) (?:hình )?tứ diện(?: đều)?${END})?(?! ?[A-Z])`;

/** "cạnh bên" is one of them, "các cạnh bên" are all. */
export function readSides(nouns: FigureNames): Things | null {
  const { story } = nouns;
  const [a, b, c] = thisFace(nouns) ?? [];
  if (a && b && c) return [story.add(planeThrough(a, b, c))];
  const legs = nouns.cursor.see(LEGS) ? legsOf(nouns) : null;
  if (legs) return legs;
  const whole = story.shapes.findLast(({ isSolid }) => isSolid)?.corners ?? [];
  const corner = whole.length === 4 && (whole.find(({ name }) => name === "O") ?? lastSolid(nouns)?.top[0]);
  if (corner && nouns.take(SQUARE_EDGES))
    return whole
      .filter((end) => end !== corner)
      .toSorted((one, other) => one.name.localeCompare(other.name))
      .map((end) => story.line(corner, end));
  const [p, q, r, t] = whole.length === 4 && nouns.take(OPPOSITE) ? whole : [];
  if (p && q && r && t) return [story.line(p, q), story.line(r, t)];
  const found = nouns.cursor.take(SIDES);
  const solid = found && lastSolid(nouns);
  if (!solid) return null;
  const isRest = /còn lại/i.test(found.text);
  const isIn = (face: readonly Thing[], corners: readonly Thing[] = []) =>
    corners.length > 2 && corners.every((one) => face.includes(one));
  const isTold = (face: readonly Point[]) =>
    story.shapes.some(({ corners }) => corners.length === face.length && isIn(face, corners)) ||
    story.mentions.some((thing) => isKind(thing, "plane") && isIn(face, thing.formula?.parts));
  // "cắt các cạnh bên còn lại" leaves open which ones are told.
  if (isRest && /cạnh/i.test(found.what)) return null;
  const isOne = !found.count;
  const edge = !isOne && /mặt/i.test(found.what) ? nouns.points(nouns.cursor.take(AT_EDGE)?.edge ?? "") : [];
  const all = /cạnh/i.test(found.what)
    ? (/đáy/i.test(found.what) ? baseEdges : sideEdges)(solid).map(([from, to]) => story.line(from, to))
    : sideFaces(solid)
        .filter((face) => (!isRest || !isTold(face)) && edge.every((end) => face.includes(end)))
        .map(([a, b, c]) => story.add(planeThrough(a!, b!, c!)));
  return isOne ? all.slice(0, 1) : all;
}

/** Between two bases: those of a prism, whose centres "đường cao OO'" joins, or of a trapezoid with the leg "đường cao AB" */
export function heightBetween(nouns: FigureNames, [from, to]: readonly Point[] = []): Thing<"line"> | null {
  const { story } = nouns;
  if (!from || !to) return null;
  const { base, top } = lastSolid(nouns) ?? { base: [], top: [] };
  const isCorner = (end: Point) => base.includes(end) || top.includes(end);
  const height = story.line(from, to);
  if (top.length > 1 && !isCorner(from) && !isCorner(to) && from.isOpen && to.isOpen) {
    // "O'O"
    const [low, high] = from.name.startsWith(to.name) ? [to, from] : [from, to];
    story.equate(low, centroid(...base));
    story.equate(high, centroid(...top));
    return height;
  }
  const at = [from, to].map((end) => base.indexOf(end));
  const areNext = base.length === 4 && !at.includes(-1) && Math.abs(at[0]! - at[1]!) !== 2;
  if (!areNext || !IS_TRAPEZOID.test(story.said)) return null;
  for (const i of at) {
    const [before, behind] = [base.at(i - 1)!, base[(i + 1) % 4]!];
    story.require(perpendicular(story.line(before, base[i]!), story.line(base[i]!, behind)));
    story.markRight(base, i);
  }
  return height;
}
const IS_TRAPEZOID = say`hình thang${END}`;
