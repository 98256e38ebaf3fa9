/** Which parts of a plane figure turn, and about which line. */
import { cross, sub, type Vec3, vec3 } from "../../common/vec3";
import type { CompiledFigure } from "../../figure/types";
import type { Point3 } from "../../figure/vector";
import { type Axis, type FlatPolygon, findAxis } from "../round_rules/turned-axis";
import { NAMED_POLYGON } from "../round_rules/turned-figures";
import {
  NAME_END,
  NAME_START,
  normalizePrimeMarks,
  POINT,
  sameLabelSet,
  splitPointLabels,
} from "../text/labels";
import { all, anyCase, first, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import type { TurnedStatement } from "./turning";

/**
 * The axis has the coordinates of the plane figure, and all polygons turn about this one line.
 */
interface TurnedParts {
  readonly axis: Axis;
  /** Each by the names of its corners. */
  readonly polygons: readonly (readonly string[])[];
  /**
   * If true, putUpright sweeps the circles and arcs into spheres or halves of them; if false, it
   * draws them where they stand.
   */
  readonly hasCircles: boolean;
}

const CIRCLE = anyCase(phrase`tròn`);
/**
 * An empty subject matches too, so a turning that names nothing turns the whole figure.
 */
const ALL_OF_IT = anyCase(
  phrase`^~(?:hình~)?$|hình vẽ|toàn bộ|cả hình|^~(?:(?:cả|một) )?(?:hình (?:đó|này|trên|phẳng)|nó)${WORD_END}`,
);

export function findTurnedParts(figure: CompiledFigure, turning: TurnedStatement): TurnedParts | undefined {
  const { subject, plane } = turning;
  // Words for the whole don't count when a polygon is named beside them: then only what the
  // subject tells turns.
  const isWhole = ALL_OF_IT.test(subject) && !NAMED_POLYGON.test(subject);
  const polygons = (isWhole ? listAll(turning) : listTold(turning)).map(({ corners }) => corners);
  // An empty list passes, which is how a disc that turns alone gets to the axis below.
  if (!polygons.every((corners) => isSimple(corners.map((corner) => figure.pts.get(corner)))))
    return undefined;
  const [corners] = polygons;
  // The first polygon settles the axis for all others. Without a polygon there are no sides or
  // corners to find it by, so the axis must be named by two points of the figure.
  const axis = corners
    ? findAxis(flatPolygon(figure, corners, plane), turning.axis)
    : findNamedAxis(figure, turning.axis);
  return axis ? { axis, polygons, hasCircles: isWhole || CIRCLE.test(subject) } : undefined;
}

/** All corners are there, and the sides of a quadrilateral don't cross. */
function isSimple(places: readonly (Point3 | undefined)[]): boolean {
  const known = places.flatMap((place) => (place ? [vec3(...place)] : []));
  if (known.length < places.length) return false;
  const [a, b, c, d] = known;
  // Only four corners are tested; a triangle can't cross itself, and longer outlines pass
  // untested.
  if (!a || !b || !c || !d || known.length > 4) return true;
  const side = (p: Vec3, q: Vec3, r: Vec3) => cross(sub(q, p), sub(r, p)).z;
  // Two segments cross when the ends of each lie strictly on opposite sides of the other, so mere
  // touching doesn't count. For A(0,0), B(2,0), C(0,1), D(2,1), D and A give -2 and 2 against BC,
  // B and C give 2 and -2 against DA: both products are -4, so the outline is refused.
  // Neighbouring sides share a corner and need no test.
  const doCross = (p: Vec3, q: Vec3, r: Vec3, s: Vec3) =>
    side(p, q, r) * side(p, q, s) < 0 && side(r, s, p) * side(r, s, q) < 0;
  return !doCross(a, b, c, d) && !doCross(b, c, d, a);
}

interface ToldPolygon {
  readonly text: string;
  readonly corners: readonly string[];
}

/**
 * The text is put in lower case because listTold looks for a lower-case kind in it; the corners
 * keep their case, since they are keys of the figure's points.
 */
const polygonsIn = (text: string): ToldPolygon[] =>
  all(NAMED_POLYGON, text).map((found) => ({
    text: found.text.toLowerCase(),
    corners: splitPointLabels(found.corners).map(normalizePrimeMarks),
  }));

const FIRST_QUESTION = anyCase(
  phrase`${WORD_START}(?:tính|chứng minh|hỏi|tìm|so sánh)${WORD_END}|(?<=[.:?] )[a-h]\)`,
);
/**
 * Without a question the index is undefined and slice keeps the whole statement. Polygons that
 * first appear in a question are not taken as given.
 */
const givenPolygons = ({ plane }: TurnedStatement): ToldPolygon[] =>
  polygonsIn(plane.slice(0, first(FIRST_QUESTION, plane)?.at));

/** Of "hình vẽ" some parts are named only where their solids are: "tam giác ABC tạo thành hai hình nón". */
const listAll = (turning: TurnedStatement): ToldPolygon[] =>
  [...givenPolygons(turning), ...polygonsIn(turning.results)].filter(
    ({ corners }, i, polygons) => polygons.findIndex((other) => sameLabelSet(other.corners, corners)) === i,
  );

/** "đường gấp khúc ACB" is closed by the axis. */
const BROKEN_LINE = phrase`gấp khúc ${named("corners", `(?:${POINT()}){3,6}${NAME_END}`)}`;
const KIND = "tam giác|thang|chữ nhật|vuông|thoi|bình hành|tứ giác|lục giác";
const SOME_POLYGON = anyCase(phrase`${KIND}|gấp khúc`);
/**
 * The kind must be followed by a comma, a word such as "và" or "đó", or the end, so that "tam giác
 * ABC" isn't read as nameless as well.
 */
const NAMELESS = anyCase(
  phrase`${named("kind", KIND)}(?:~(?:vuông|cân|đều)){0,2}(?:~(?:,|và|đó|này|trên|nói)(?!\p{L})|~$)`,
);

const MAKES_SOLID = phrase`(?:[Tt]am|[Tt]ứ) giác ${named("corners", `(?:${POINT()}){3,4}${NAME_END}`)} (?:sẽ )?(?:tạo|sinh)`;

/** "tam giác ABC và hình vuông": what has no name there was named before. */
function listTold(turning: TurnedStatement): ToldPolygon[] {
  // With "tam giác" as the subject and "tam giác ABC" given before, no corners are found in the
  // subject itself, and the nameless kind leads back to A, B, C.
  const { subject } = turning;
  // "Quay hình tròn quanh AB. Khi đó tam giác ACD tạo thành hình nón"
  if (!SOME_POLYGON.test(subject))
    return all(MAKES_SOLID, turning.results).flatMap(({ text }) => polygonsIn(text));
  const given = givenPolygons(turning);
  return [
    ...polygonsIn(subject),
    ...all(BROKEN_LINE, subject).map(({ text, corners }) => ({ text, corners: splitPointLabels(corners) })),
    ...all(NAMELESS, subject).flatMap(({ kind: written }) => {
      const kind = written.toLowerCase();
      const count = CORNERS_OF.get(kind) ?? 4;
      // "tứ giác ABCD là hình chữ nhật … quay hình chữ nhật"
      const known = given.find(({ text }) => text.includes(kind));
      // If no given text has the kind, the first polygon with as many corners stands in: "hình
      // thang" looks for four. The empty array lets flatMap drop a kind that fits nothing.
      return known ?? given.find(({ corners }) => corners.length === count) ?? [];
    }),
  ];
}
/**
 * Kinds that aren't listed count as quadrilaterals. The map is read only when listTold runs, so it
 * may stand below it.
 */
const CORNERS_OF = new Map([
  ["tam giác", 3],
  ["lục giác", 6],
]);

const AXIS_ENDS = phrase`${NAME_START}${POINT("p")}${POINT("q")}${NAME_END}`;

/**
 * Gives nothing when the wording has no pair of points or when either point is absent from the
 * figure; findTurnedParts then gives up as well.
 */
function findNamedAxis({ pts }: CompiledFigure, axis: string): Axis | undefined {
  const ends = first(AXIS_ENDS, axis);
  const [from, to] = ends ? [ends.p, ends.q].map((name) => pts.get(normalizePrimeMarks(name))) : [];
  return ends && from && to ? { from: vec3(...from), to: vec3(...to), text: ends.text } : undefined;
}

function flatPolygon({ pts }: CompiledFigure, corners: readonly string[], problem: string): FlatPolygon {
  const place = (label: string) => {
    const found = pts.get(normalizePrimeMarks(label));
    return found ? vec3(...found) : null;
  };
  const places = corners.flatMap((corner) => place(corner) ?? []);
  // The remainder closes the outline: in a triangle the last index 2 leads to 3 % 3 = 0, so the
  // sides are AB, BC and CA.
  const sides = places.map((p, i) => [p, places[(i + 1) % places.length]!] as const);
  return { problem, corners, places, place, sides };
}
