/** What a thing can be to others: the midpoint of a segment, the line in which two planes meet. */
import { first, named, type Phrase, phrase } from "../../text/phrase";
import { END, LABEL, say, words } from "../../text/say";
import type { Point, Things } from "./figure-names";
import { FLAT_ROLES } from "./flat-roles";
import * as make from "./formulas";
import type { NounReader } from "./nouns";
import { on } from "./relations";
import {
  baseCircle,
  diameter,
  isFlat,
  middleOfArc,
  middlesOfArcs,
  roundAbout,
  section,
  tangents,
  touchPoint,
} from "./round-roles";
import { isKind, type Kind, type Thing } from "./things";
import { AND } from "./words";

interface Role {
  readonly word: Phrase;
  /** Of its name, which stands right behind the word. */
  readonly kind: Kind;
  /**
   * Starts right behind the word and takes the operands from there. Null means that they are
   * missing, of the wrong kind or don't pair off; callers must tell it from an empty list, which
   * some readers can return too.
   */
  read(nouns: NounReader): Things | null;
}

const isMirror = (thing: Thing): thing is make.Mirror => isKind(thing, "point", "line", "plane");

/** One with each, or each with its own. */
function pairUp<A, B, Made>(
  ones: readonly A[],
  others: readonly B[],
  join: (a: A, b: B) => Made,
): Made[] | null {
  const count = Math.max(ones.length, others.length);
  // Lengths 3 and 3 or 1 and 3 fit, 2 and 3 don't. An empty list never fits: beside another empty
  // one the count is 0, and beside three its length is neither 1 nor 3. So the first element of
  // both lists is there for the fallback below.
  const fits = count > 0 && [ones, others].every(({ length }) => length === 1 || length === count);
  // With ones [A] and others [d, e] the count is 2: at i = 1 there is no second one, so A is used
  // again, which gives join(A, d) and join(A, e).
  return fits
    ? Array.from({ length: count }, (_, i) => join(ones[i] ?? ones[0]!, others[i] ?? others[0]!))
    : null;
}

/**
 * One result for each segment, in the order told. Without segments this is an empty list, not
 * null.
 */
const ofSegments = (make: (a: Point, b: Point) => Thing) => (nouns: NounReader) =>
  nouns.segments().map(([a, b]) => make(a!, b!));

/**
 * The corners are spread, so one maker serves figures of different size: a triangle calls it with
 * three points, a tetrahedron with four.
 */
const ofFigures = (make: (...corners: Point[]) => Point) => (nouns: NounReader) =>
  nouns.figures().map((corners) => make(...corners));

const ONTO = say`(?:(?:in|đổ|hắt|rọi|chiếu|nằm)(?: bóng)? )?(?:lên|trên|xuống|tới|đến|trong)${END}`;
/** The two lines through opposite corners. */
const DIAGONALS = say`(?:hai )?đường chéo(?: của)?${END}(?! [A-Z]['\d]?[A-Z]['\d]?(?![A-Z]))`;
/**
 * Four labels in a row, with at most 25 characters before them and no stop, comma, semicolon or
 * capital among those. "của hình vuông ABCD" fits, "của tam giác ABC" doesn't.
 */
const NAMED_CORNERS = phrase`[^.,;A-Z]{0,25}(?:${LABEL}){4}`;
const OVER = say`qua${END}`;
const FROM = say`(?:(?:hạ |kẻ |dựng |vẽ |xuất phát )?(?:từ|của|ứng với)${END}(?: (?:đỉnh|góc|điểm)${END})?|(?:đỉnh|góc)${END})`;
const OF = say`(?:(?:của|trong)${END})?`;
/** The triangle or tetrahedron told before. */
const UNNAMED = say`(?:của |trong )?(?:hình |khối )?(?:tam giác|tứ diện|chóp)${END}(?! [A-Z])`;

/** "A, B là giao điểm của d và (S)", of which either may be the first */
function chordEnds(
  line: Thing<"line">,
  sphere: Thing<"sphere" | "circle">,
  { story }: NounReader,
  wanted: number,
): Things {
  // The ends aren't computed here: they are new points bound by conditions to lie on both the line
  // and the round thing. A line meets a sphere in two points at most, so any count but 1, even 0
  // for "not told", asks for two.
  const ends = Array.from({ length: wanted === 1 ? 1 : 2 }, () => story.new("point"));
  for (const end of ends) for (const holder of [line, sphere]) story.require(on(end, holder));
  const [a, b] = ends;
  // Both ends obey the very same conditions, so without this nothing would keep them from falling
  // on one crossing.
  if (a && b) story.tellApart(a, b);
  return ends;
}

/** "d cắt (P). Tìm giao điểm A." */
const NOTHING_MORE = say`[.,;?!⟨]|$|(?:và|rồi|là|biết)${END}`;
/** "giao điểm (khác gốc tọa độ O) của …" */
const NOT_AT_ORIGIN = say`\(?(?:khác|không trùng)(?: với)?(?: điểm)? (?:gốc(?: tọa độ)?(?: O)?|O)${END}\)?(?: (?:của|giữa)${END})?`;
const IT = say`(?:nó|mặt cầu (?:này|đó|trên|ấy))${END}`;

/** "M, N là giao điểm của EA, EB với (I), (K)" */
function crossingsInTurn(nouns: NounReader): Things | null {
  const isLine = (thing: Thing): thing is Thing<"line"> => isKind(thing, "line");
  // There must be as many lines as names are wanted, and "với" must follow. Otherwise the second
  // group stays empty and pairUp answers null.
  const lines = nouns.wanted > 1 ? nouns.group(isLine).filter(isLine) : [];
  const others = lines.length === nouns.wanted && nouns.take(WITH) ? nouns.group() : [];
  // M comes from EA with (I) and N from EB with (K). A single thing behind "với" is shared by all
  // the lines.
  return pairUp(lines, others, (line, other) => {
    // Each name has a pair of its own, so just one of the two ends is asked for.
    if (isKind(other, "circle")) return chordEnds(line, other, nouns, 1)[0]!;
    return make.crossing(line, other as Thing<"line">);
  });
}
const WITH = say`với${END}`;

/** "E, F lần lượt là giao điểm của BC và CD với MN" */
function eachWith(nouns: NounReader): Things | null {
  const { cursor, wanted } = nouns;
  const from = cursor.at;
  const ones = nouns.group(isFlat).filter(isFlat);
  // Looks back at the text that the group has just run through, since the list of things no longer
  // shows where "với" stood.
  const [before = "", behind] = cursor.text.slice(from, cursor.at).split(/\svới\s/u);
  const target = ones.pop();
  // For "BC và CD với MN" the group is [BC, CD, MN], and MN is popped as the target. The part
  // before "với" splits into two, which matches the two names E and F. In "BC với CD và MN" that
  // part holds just one, so this reading is refused.
  const isLast = behind !== undefined && before.split(/,|\svà\s/u).length === wanted;
  if (!target || !isLast || ones.length !== wanted) return null;
  const points = ones.map((one) => {
    if (isKind(one, "line")) return make.crossing(one, target);
    // Two planes meet in a line, not in a point, so that pair gives null and the check below drops
    // the whole reading.
    return isKind(target, "line") ? make.crossing(target, one) : null;
  });
  return points.every((point) => point !== null) ? points : null;
}

/** "d và (P)", "(P) với các trục Ox, Oy, Oz", "hai đường chéo" */
function crossings(nouns: NounReader): Things | null {
  // The order of the readings matters: diagonals first, then the forms that pair names with
  // operands one by one, and last the general one, which would take the same words in another
  // sense.
  const areDiagonals = nouns.take(DIAGONALS);
  // The plane figure of which no more is said here is the one that the statement begins with.
  const isFirst = areDiagonals && nouns.story.isFlat && !nouns.cursor.see(NAMED_CORNERS);
  // "hai đường chéo" with no corners behind it means the first four-cornered shape of a plane
  // problem. If there is none, the next line gives up rather than read on.
  const quad = isFirst ? nouns.story.shapes.find(({ corners }) => corners.length === 4)?.corners : undefined;
  if (isFirst && !quad) return null;
  const [a, b, c, d] = quad ?? ((areDiagonals && nouns.figures()[0]) || []);
  // Corners go round the figure, so opposite ones are two apart: ABCD gives AC and BD.
  if (a && b && c && d) return [make.crossing(nouns.story.line(a, c), nouns.story.line(b, d))];
  const inTurn = nouns.story.isFlat ? nouns.attempt(() => crossingsInTurn(nouns)) : null;
  if (inTurn) return inTurn;
  const meets = (thing: Thing) => isKind(thing, "line", "plane", "sphere", "circle");
  const each = nouns.wanted > 1 ? nouns.attempt(() => eachWith(nouns)) : null;
  if (each) return each;
  // "khác gốc tọa độ O" may stand before the operands or behind them. It is taken here so that
  // they can be read, and looked for once more after the ends are made.
  const isOther = nouns.take(NOT_AT_ORIGIN);
  // When the sentence ends right behind the word, the last two things that can meet serve as
  // operands.
  const [last, ...before] = nouns.cursor.see(NOTHING_MORE) ? (nouns.lastTwo(meets) ?? []) : [];
  const [one, others = []] = last ? [last, before] : (nouns.pair(meets) ?? []);
  const [second, third] = others;
  // "(C) là giao của (P) và (S)"
  const common = third ? null : make.commonOf(one, second);
  // Two operands may share something that is a thing of its own, as a circle for a plane and a
  // sphere. This has to be asked before the chord and crossing cases. With three operands it isn't
  // asked.
  if (common) return [common];
  // Puts the round operand second, whichever of them was named first.
  const [line, sphere] = isKind(one, "sphere", "circle") ? [second, one] : [one, second];
  if (
    isKind(sphere, "sphere", "circle") &&
    [line, ...others.slice(1)].every((thing) => isKind(thing, "line"))
  ) {
    // "(P) với các trục Ox, Oy, Oz" with a sphere (P): all three axes are lines, so each gives one
    // end, three points in all. With a single line the number of names wanted decides between one
    // end and two.
    const lines = third ? others : [line];
    const ends = lines.flatMap((each) =>
      chordEnds(each as Thing<"line">, sphere, nouns, third ? 1 : nouns.wanted),
    );
    // A line through O that cuts a sphere through O has O as one of its crossings; telling the
    // ends apart from it leaves the other.
    if (isOther || nouns.take(NOT_AT_ORIGIN))
      for (const end of ends) nouns.story.tellApart(end, nouns.story.get("point", "O"));
    return ends;
  }
  if (!isFlat(one)) return null;
  // "giao điểm của ba mặt phẳng"
  if (isKind(one, "plane") && isKind(second, "plane") && isKind(third, "plane"))
    return [make.crossing(make.edgeOf(one, second), third)];
  // "G là giao của AM, BN, CP"
  if (nouns.wanted === 1 && [one, ...others].every((thing) => isKind(thing, "line")) && isFlat(second))
    return [make.crossing(one as Thing<"line">, second)];
  // What is left is one thing against each of the others: d with (P) and (Q) gives two points. The
  // line has to be the first argument of the crossing, hence the swap, and a pair without a line
  // fails the whole.
  const points = others.filter(isFlat).map((other) => {
    if (isKind(one, "line")) return make.crossing(one, other);
    return isKind(other, "line") ? make.crossing(other, one) : null;
  });
  return points.every((point) => point !== null) ? points : null;
}

/** "giao điểm thứ hai của AB và (S)" */
function otherCrossing(nouns: NounReader): Things | null {
  const { story } = nouns;
  // Gathered before the crossings are read, so that the list holds what was known until then and
  // not the ends made below.
  const known = story.things.filter((thing) => thing.data !== null);
  // A count of 0 would make chordEnds create two ends, though "the second crossing" is a single
  // point.
  nouns.wanted = Math.max(1, nouns.wanted);
  const points = crossings(nouns);
  // The known crossing needn't be named in the phrase: the new point is kept apart from everything
  // known so far, and so from that one as well.
  for (const point of points ?? []) for (const other of known) story.tellApart(point, other);
  return points;
}

/** "trên (Oxy) và trên trục Oz" */
function behind(word: Phrase, nouns: NounReader): readonly make.Mirror[] {
  const found: make.Mirror[] = [];
  const next = () => {
    if (found.length > 0) nouns.take(AND);
    const things = nouns.take(word) ? nouns.group(isMirror).filter(isMirror) : [];
    // In "… và trên d lấy điểm M" the second "trên d" begins a new statement. A group followed by
    // such a verb is therefore left out and ends the loop. The first group is exempt, because
    // without it there would be no target at all.
    return !(found.length > 0 && nouns.cursor.see(TAKEN)) && things;
  };
  // "trên (Oxy) và trên trục Oz" takes two rounds and yields both things. The loop stops at the
  // first round that finds the word missing or no thing behind it.
  for (let things = nouns.attempt(next); things && things.length > 0; things = nouns.attempt(next))
    found.push(...things);
  return found;
}
/** "… và trên d lấy điểm M" */
const TAKEN = say`(?:ta )?(?:lấy|chọn|cho|tìm|vẽ)${END}`;

function feet(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point", "line"));
  // A point gives its foot on the line or plane, while a line before a plane gives its shadow
  // there. The result can thus be a line although the role is entered as a point.
  return pairUp(from, behind(ONTO, nouns).filter(isFlat), (one, target) => {
    if (isKind(one, "point")) return make.footOf(one, target);
    return isKind(one, "line") && isKind(target, "plane") ? make.shadowOf(one, target) : one;
  });
}

/**
 * One point with several mirrors gives an image in each, several points with one mirror an image
 * of each.
 */
export function images(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point"));
  return pairUp(from as Point[], behind(OVER, nouns), make.imageOf);
}

/** The corner that the words name, and the others of its triangle or tetrahedron: "kẻ từ A của tam giác ABC" */
function corner(
  nouns: NounReader,
  known?: Point,
): readonly [Point, readonly Point[], Thing | undefined] | null {
  let at: Thing | null = known ?? null;
  let corners: readonly Point[] | undefined;
  let target: Thing | null = null;
  // How many corners the unnamed figure has: 3 unless the words speak of a tetrahedron or pyramid.
  // It matters only for the search among the shapes below.
  let count = 3;
  // Figure, corner and target may be told in different orders, so up to three rounds each look for
  // what is still missing. In "kẻ từ A của tam giác ABC" the corner can be found first and the
  // triangle a round later. What is found once is never overwritten.
  for (let i = 0; i < 3; i++) {
    corners ??= nouns.attempt(() => nouns.take(OF) && nouns.figures()[0]) ?? undefined;
    const figure = corners ? undefined : nouns.cursor.take(UNNAMED);
    if (figure) count = /diện|chóp/i.test(figure.text) ? 4 : 3;
    at ??= nouns.attempt(() => nouns.take(FROM) && nouns.one());
    target ??= nouns.attempt(() => nouns.take(ONTO) && nouns.one());
  }
  if (!isKind(at, "point")) return null;
  const point = at as Point;
  // "đường cao AH của hình thang (H thuộc CD)"
  const last = nouns.story.isFlat && nouns.story.shapes.findLast((shape) => shape.corners.includes(point));
  // In a figure with more than three corners several sides may lie across from the point, so
  // without a target the foot isn't determined.
  if (last && (corners ?? last.corners).length !== 3 && !target) return null;
  if (!corners?.includes(point)) {
    const own = nouns.story.shapes.findLast(
      (shape) => shape.corners.length === count && shape.corners.includes(point),
    );
    // The face across from it
    corners = own?.corners ?? (corners?.length === 3 ? corners : undefined);
  }
  // A triangle leaves two others and a tetrahedron three. If the point lies outside a named
  // triangle, as S over ABC, all three stay. footAcross makes a line of two and a plane of three.
  return [point, (corners ?? []).filter((one) => one !== point), target ?? undefined];
}

function altitudeFoot(nouns: NounReader): Things | null {
  // "E, F là chân đường vuông góc kẻ từ M đến AB, AC"
  const several = nouns.attempt(() => {
    // Tried only if several feet are wanted. From M to AB, AC the single M is paired with both
    // lines.
    const from = nouns.wanted > 1 && nouns.take(FROM) ? nouns.group((thing) => isKind(thing, "point")) : [];
    const onto = from.length > 0 && nouns.take(ONTO) ? nouns.group(isFlat).filter(isFlat) : [];
    return pairUp(from as Point[], onto, make.footOf);
  });
  if (several) return several;
  const [at, others = [], target] = corner(nouns) ?? [];
  // A target that is told outright goes before the side or face across from the corner.
  const foot = at && (isFlat(target) ? make.footOf(at, target) : footAcross(at, others, nouns));
  return foot ? [foot] : null;
}

const bisectorFeet = (isOuter: boolean) => (nouns: NounReader) => {
  const [at, [a, b] = []] = corner(nouns) ?? [];
  return at && a && b ? [make.bisectorFoot(isOuter)(at, a, b)] : null;
};

/** "tâm I của mặt cầu": of the one told before */
const ROUND = say`mặt cầu${END}`;
const BASE = say`(?:mặt )?đáy${END}(?! [A-Z(])`;
const AT = say`tại${END}(?: điểm${END})?`;
const EQUALS = phrase`=`;
const REFLECTION = say`phép đối xứng${END}(?: (?:trục|tâm|qua)${END})?`;
const AND_RADIUS = say`(?:và|,) (?:tính )?bán kính(?: [rR])?${END}(?: của${END})?`;
const BY_VECTOR = say`phép tịnh tiến theo${END}`;

/** "ảnh của A qua phép tịnh tiến theo vectơ v" */
function shifted(nouns: NounReader): Things | null {
  const from = nouns.group((thing) => isKind(thing, "point"));
  if (!nouns.take(OVER)) return null;
  if (nouns.take(REFLECTION)) {
    const over = nouns.one();
    return isKind(over, "point", "line", "plane")
      ? from.map((point) => make.imageOf(point as Point, over))
      : null;
  }
  const vector = nouns.take(BY_VECTOR) && nouns.vector();
  return vector ? from.map((point) => make.moved(point as Point, vector)) : null;
}

const LAMP = say`(?:đèn|nguồn sáng|nến)${END}[^.;A-Z]{0,60} ${named("name", LABEL)}${END}`;

/** "bóng của A trên mặt sàn", in the light of a lamp at S */
function shadows(nouns: NounReader): Things | null {
  const { sun } = nouns.story;
  const lamp = sun ? undefined : first(LAMP, nouns.cursor.text)?.name;
  // Without a sun or a lamp the list stays empty and the next line leaves, so the lamp's name is
  // there whenever rays are drawn from it.
  const from = lamp || sun ? nouns.group((thing) => isKind(thing, "point")) : [];
  if (from.length === 0 || !nouns.take(ONTO)) return null;
  const wall = nouns.one();
  if (!isKind(wall, "plane")) return null;
  // Sunlight runs along one vector for all points; a lamp's rays all start at the lamp. The shadow
  // is where the ray meets the plane.
  const rayTo = (point: Point) =>
    sun ? make.lineAlongVector(point, sun) : make.lineThrough(nouns.story.get("point", lamp!), point);
  return from.map((point) => make.crossing(rayTo(point as Point), wall));
}

/** "đường cao AH", "trung tuyến kẻ từ A": the line through the corner and what the word tells of the other end. */
function cevian(foot: (at: Point, others: readonly Point[], nouns: NounReader) => Point | null) {
  return (nouns: NounReader): Things | null => {
    const [ends = [], ...more] = nouns.segments();
    if (more.length > 0) return cevians([ends, ...more], foot, nouns);
    // "chiều cao AA' = 3"
    if (nouns.cursor.see(EQUALS)) return null;
    // In "đường cao AH" the A is known already, so corner() has just the triangle and a target
    // left to find.
    const [at, others, target] = corner(nouns, ends[0]) ?? [];
    const end = at && (isFlat(target) ? make.footOf(at, target) : foot(at, others ?? [], nouns));
    if (!end) return null;
    // H may already have a place or conditions of its own, so it is set equal to the computed foot
    // and not replaced by it.
    if (ends[1]) nouns.story.equate(ends[1], end);
    nouns.story.join(at, ends[1] ?? nouns.story.add(end));
    return [make.drawnTo(at, ends[1] ?? end)];
  };
}

/** "các đường cao AD, BE, CF" */
function cevians(
  drawn: readonly (readonly Point[])[],
  foot: (at: Point, others: readonly Point[], nouns: NounReader) => Point | null,
  nouns: NounReader,
): Things | null {
  const { story } = nouns;
  const told = nouns.attempt(() => nouns.take(OF) && nouns.figures()[0]);
  const lines = drawn.map(([from, to]) => {
    const corners =
      told ??
      story.shapes.findLast((shape) => shape.corners.length === 3 && shape.corners.includes(from!))?.corners;
    const others = corners?.filter((corner) => corner !== from) ?? [];
    // Each line needs a triangle: AD in ABC has the others B and C, so D lies on BC. Any other
    // number of corners gives null, and one null fails the whole list.
    const end = others.length === 2 ? foot(from!, others, nouns) : null;
    if (end) story.equate(to!, end);
    return end && story.line(from!, to!);
  });
  return lines.every((line) => line !== null) ? lines : null;
}

/** "Từ M hạ các đường vuông góc MA, MB xuống (P), (Q)" */
function drops(nouns: NounReader): Things | null {
  const drawn = nouns.segments();
  const onto = drawn.length > 0 && nouns.take(ONTO) ? nouns.group(isFlat).filter(isFlat) : [];
  return pairUp(drawn, onto, ([from, foot], target) => {
    // MA drawn onto (P) makes A the foot of M there, while the role itself yields the line MA.
    nouns.story.equate(foot!, make.footOf(from!, target));
    return nouns.story.line(from!, foot!);
  });
}

const footAcross = (at: Point, [a, b, c]: readonly Point[], { story }: NounReader): Point | null =>
  a && b ? make.footOf(at, c ? make.planeThrough(a, b, c) : story.line(a, b)) : null;

const OF_THEM = say`(?:hai mặt (?:phẳng|cầu)(?: (?:này|đó|trên|nói trên|đã cho))?)${END}(?! ?[(A-Z])`;

/** Where planes and spheres meet. */
function edge(nouns: NounReader): Things | null {
  const isSurface = (thing: Thing) => isKind(thing, "plane", "sphere");
  const last = nouns.take(OF_THEM)
    ? nouns.story.things.filter((thing) => thing.name && isSurface(thing))
    : [];
  // "hai mặt phẳng này" means the last two named surfaces. With fewer than two of them the
  // operands are read from the text.
  const [one, other] = last.length > 1 ? last.slice(-2) : (nouns.pair(isSurface)?.flat() ?? []);
  const common = make.commonOf(one, other);
  return common && [common];
}

/** Of a sphere or circle, or of a figure with a middle: "tâm I và bán kính R của (S)" */
function middle(nouns: NounReader): Things | null {
  // "và bán kính R của" is skipped so that the sphere behind it can be read; the radius plays no
  // part here.
  nouns.take(AND_RADIUS);
  // "I, K lần lượt là tâm của hai đường tròn đó"
  const rounds = nouns.attempt(() => {
    const all = nouns.story.isFlat && nouns.wanted > 1 ? nouns.group((thing) => isKind(thing, "circle")) : [];
    // A group of another size than the number of names gives false, and the readings for a single
    // centre follow.
    return all.length === nouns.wanted && all;
  });
  if (rounds) return rounds.map((round) => nouns.story.centre(round as Thing<"circle">));
  const isIt = nouns.take(IT);
  const isBare = isIt || nouns.cursor.see(NOTHING_MORE) !== undefined;
  const round = isBare
    ? nouns.lastRound()
    : nouns.attempt(() => {
        const one = nouns.one();
        return isKind(one, "sphere", "circle") && one;
      });
  if (!round && nouns.take(BASE)) return [make.centroid(...nouns.baseCorners())];
  const last = !round && nouns.take(ROUND) && nouns.story.things.findLast((thing) => isKind(thing, "sphere"));
  if (round || last) return [nouns.story.centre((round || last) as Thing<"sphere">)];
  // Of a plane figure that isn't regular it may be that of its circle.
  if (nouns.story.isFlat && nouns.cursor.see(IRREGULAR)) return null;
  // A pyramid has none: "tâm của nó" is that of a sphere that nobody has named.
  const shape = nouns.story.shapes.at(-1);
  // A solid with fewer than six corners is turned down here only after "nó" or the like; a
  // triangular prism, with six, goes on to the mean of its corners.
  if (isIt && shape?.isSolid && shape.corners.length < 6) return null;
  return nouns.figures().map((corners) => make.centroid(...corners));
}
const IRREGULAR = say`(?:tứ|tam) giác${END}(?! đều)`;

/** Those that are named here, or else the two lines of the statement. */
function twoLines(nouns: NounReader): Things {
  const [one, others = []] = nouns.attempt(() => nouns.pair((thing) => isKind(thing, "line"))) ?? [];
  if (one) return [one, ...others];
  // May hold fewer than two lines, which is why the callers check the kind of both.
  return nouns.story.things.filter(({ kind, name }) => kind === "line" && name !== "").slice(-2);
}

const ARC = say`cung(?: nhỏ| lớn)?${END}`;
/**
 * Each row serves two roles, the centre of the figure and the figure itself. The flag is true for
 * the inscribed one.
 */
const ROUND_FIGURES: readonly (readonly [string, "circle" | "sphere", boolean])[] = [
  [words("đường tròn ngoại tiếp"), "circle", false],
  [words("đường tròn nội tiếp"), "circle", true],
  [words("mặt cầu ngoại tiếp"), "sphere", false],
  [words("mặt cầu nội tiếp"), "sphere", true],
];

/** The first that fits counts. */
export const ROLES: readonly Role[] = [
  ...FLAT_ROLES,
  { word: say`(?:các )?trung điểm${END}`, kind: "point", read: ofSegments(make.midpoint) },
  { word: say`(?:các )?trọng tâm${END}`, kind: "point", read: ofFigures(make.centroid) },
  { word: say`trực tâm${END}`, kind: "point", read: ofFigures(make.orthocentre) },
  ...ROUND_FIGURES.map(([name, ...figure]) => ({
    word: say`tâm (?:của )?${name}${END}`,
    kind: "point" as const,
    // The round figure has no name here, so it is first added to the story, and the centre is
    // asked of what the story returns for it.
    read: (nouns: NounReader) =>
      roundAbout(...figure)(nouns).map((one) => nouns.story.centre(nouns.story.add(one) as Thing<"sphere">)),
  })),
  ...ROUND_FIGURES.map(([name, kind, isInside]) => ({
    word: say`(?:(?:các|hai|ba) )?${name}${END}`,
    kind,
    read: roundAbout(kind, isInside),
  })),
  { word: say`đường tròn giao tuyến${END}`, kind: "circle", read: section },
  { word: say`đường tròn (?:mặt )?đáy (?:trên|nhỏ)${END}`, kind: "circle", read: baseCircle(1) },
  { word: say`đường tròn (?:mặt )?đáy(?: (?:dưới|lớn))?${END}`, kind: "circle", read: baseCircle(0) },
  { word: say`(?:các )?(?:tiếp điểm|điểm tiếp xúc)${END}`, kind: "point", read: touchPoint },
  { word: say`tâm${END}(?! đối xứng)`, kind: "point", read: middle },
  {
    // "điểm chính giữa P của cung lớn AB"
    word: say`(?:điểm )?chính giữa(?= ${LABEL}${END} (?:của )?cung)`,
    kind: "point",
    read(nouns) {
      const arc = nouns.cursor.take(ARC);
      // Here the name stands between the word and the arc, so the size of the arc is read from its
      // own words: only "lớn" picks the larger one.
      return arc ? middleOfArc(/lớn/i.test(arc.text))(nouns) : null;
    },
  },
  { word: say`(?:điểm )?chính giữa (?:của )?các cung(?: nhỏ)?${END}`, kind: "point", read: middlesOfArcs },
  {
    word: say`(?:điểm )?chính giữa (?:của )?cung lớn${END}`,
    kind: "point",
    read: middleOfArc(true),
  },
  {
    word: say`(?:điểm )?chính giữa (?:của )?cung(?: nhỏ| tròn)?${END}`,
    kind: "point",
    read: middleOfArc(false),
  },
  { word: say`giao điểm (?:thứ hai|còn lại)${END}`, kind: "point", read: otherCrossing },
  { word: say`(?:các )?giao(?: điểm)?(?: chung)?${END}(?! tuyến)`, kind: "point", read: crossings },
  { word: say`(?:các )?hình chiếu(?: vuông góc)?${END}`, kind: "point", read: feet },
  { word: say`chân đường phân giác ngoài${END}`, kind: "point", read: bisectorFeet(true) },
  { word: say`chân (?:của )?đường phân giác(?: trong)?${END}`, kind: "point", read: bisectorFeet(false) },
  {
    word: say`chân (?:của )?đường vuông góc chung${END}`,
    kind: "point",
    read(nouns) {
      const [one, other] = twoLines(nouns);
      return isKind(one, "line") && isKind(other, "line") ? make.nearestPoints(one, other) : null;
    },
  },
  {
    word: say`(?:các )?chân (?:của )?(?:các |hai )?đường (?:cao|vuông góc)${END}`,
    kind: "point",
    read: altitudeFoot,
  },
  { word: say`bóng${END}(?: đổ${END})?`, kind: "point", read: shadows },
  { word: say`ảnh${END}`, kind: "point", read: shifted },
  { word: say`(?:các )?(?:điểm )?đối xứng${END}`, kind: "point", read: images },
  {
    word: say`gốc(?: tọa độ)?${END}(?: O${END})?`,
    kind: "point",
    read: ({ story }) => [story.get("point", "O")],
  },
  { word: say`(?:(?:một|hai|các) )?tiếp tuyến${END}`, kind: "line", read: tangents },
  { word: say`(?:một )?đường kính${END}`, kind: "line", read: diameter },
  { word: say`(?:các )?đường vuông góc${END}`, kind: "line", read: drops },
  {
    word: say`(?:(?:hai|ba|các) )?(?:đường|chiều) cao${END}(?! bằng)`,
    kind: "line",
    read: cevian(footAcross),
  },
  {
    word: say`(?:(?:hai|ba|các) )?(?:đường )?trung tuyến${END}`,
    kind: "line",
    read: cevian((_, [a, b]) => (a && b ? make.midpoint(a, b) : null)),
  },
  {
    word: say`(?:(?:hai|ba|các) )?(?:đường )?phân giác(?: trong)?${END}`,
    kind: "line",
    read: cevian((at, [a, b]) => (a && b ? make.bisectorFoot(false)(at, a, b) : null)),
  },
  { word: say`giao tuyến${END}`, kind: "line", read: edge },
  {
    word: say`tia đối(?: (?:của )?tia)?${END}`,
    kind: "line",
    read(nouns) {
      const [[a, b] = []] = nouns.segments();
      const axis = a ? null : nouns.one();
      if (isKind(axis, "line")) return [make.turnedRound(axis)];
      if (!a || !b) return null;
      // The mirror image of B in A lies as far behind A as B lies before it: A = (0, 0, 0) and B =
      // (1, 2, 0) give (-1, -2, 0). The start stays A, and the reach set below makes it a ray.
      const ray = make.lineThrough(a, make.imageOf(b, a));
      ray.reach = "ray";
      return [ray];
    },
  },
  {
    word: say`trục${END}(?= (?:của )?đường tròn)`,
    kind: "line",
    read(nouns) {
      const circle = nouns.one();
      return isKind(circle, "circle") ? [make.axisOf(circle)] : null;
    },
  },
  {
    word: say`(?:đường thẳng|đoạn thẳng|đoạn|đường) vuông góc chung${END}`,
    kind: "line",
    read(nouns) {
      const [one, other] = twoLines(nouns);
      return isKind(one, "line") && isKind(other, "line") ? [make.commonPerpendicular(one, other)] : null;
    },
  },
  {
    word: say`mặt phẳng chứa${END}(?= (?:đường tròn|đáy|\())`,
    kind: "plane",
    read(nouns) {
      const circle = nouns.one();
      return isKind(circle, "circle") ? [make.planeOf(circle)] : null;
    },
  },
  {
    // "tiếp diện của (S) tại M"
    word: say`(?:mặt phẳng )?tiếp diện${END}`,
    kind: "plane",
    read(nouns) {
      const sphere = nouns.one();
      const point = nouns.take(AT) ? nouns.one() : null;
      if (!isKind(sphere, "sphere") || !isKind(point, "point")) return null;
      // A tangent plane stands at right angles to the radius at its point, so M and the centre are
      // enough to fix it.
      return [make.planeAt(point, nouns.story.centre(sphere))];
    },
  },
  { word: say`mặt (?:phẳng )?trung trực${END}`, kind: "plane", read: ofSegments(make.middlePlane) },
];
