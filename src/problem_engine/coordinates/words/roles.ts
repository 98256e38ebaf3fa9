/** What a thing can be to others: the midpoint of a segment, the line in which two planes meet. */
import { vec3 } from "../../../common/vec3";
import { unit } from "../../space_model/geometry";
import type { Phrase } from "../../text/phrase";
import { END, LABEL, say, words } from "../../text/say";
import * as make from "../things/formulas";
import { isKind, type Kind, Thing } from "../things/things";
import { bisector } from "./angles";
import { altitudeFoot, bisectorFeet, cevian, drops, footAcross } from "./cevians";
import { chords, excircle, onDiameters, roundAbout, section, touchPoint } from "./circles";
import { commonWay, twoLines } from "./common-ways";
import { CONIC_ROLES } from "./conics";
import { crossings, otherCrossing } from "./crossings";
import type { Point, Things } from "./figure-names";
import { feet, images } from "./images";
import { middleLines } from "./middle-lines";
import type { NounReader } from "./nouns";
import { lastSolid } from "./solid-parts";
import { commonTangents, tangents } from "./tangents";
import { transformed } from "./transformations";
import { NOTHING_MORE } from "./words";

/**
 * An entry of ROLES: wording, and a reader that builds the things from what follows. Null means
 * that the words didn't yield them.
 */
interface Role {
  readonly word: Phrase;
  /** Of its name, which stands right behind the word. */
  readonly kind: Kind;
  /** `own` are its names. */
  read(nouns: NounReader, own: readonly string[]): Things | null;
  /** Only in the plane. */
  readonly isFlat?: true;
}

/** "trung điểm của dây AB" is the first to tell that A and B lie on the circle. */
const ofSegments = (make: (a: Point, b: Point) => Thing) => (nouns: NounReader) => {
  // Chords are tried first, and only in the plane. The `make` called below is the builder passed
  // in, which hides the formulas module inside this function.
  const drawn = nouns.attempt(() => nouns.story.isFlat && nouns.take(OF_CHORDS) && chords(false)(nouns));
  // A chord's two ends are taken from the parts of its line's formula, so chords must hand back
  // lines built from two points. Without chords the plain segments are read.
  const ends = drawn?.map((line) => line.formula?.parts as Point[]) ?? nouns.segments();
  return ends.map(([a, b]) => make(a!, b!));
};
const OF_CHORDS = say`(?:của )?(?:(?:hai|các) )?dây(?: cung)?${END}`;

const ofFigures = (make: (...corners: Point[]) => Point) => (nouns: NounReader) =>
  nouns.figures().map((corners) => make(...corners));

/** "tâm I của mặt cầu": of the one told before */
const ROUND = say`mặt cầu${END}`;
/**
 * A base with its letters behind it, as in "đáy ABCD", doesn't match, so those letters remain for
 * the reader of figures.
 */
const BASE = say`(?:mặt )?đáy${END}(?! [A-Z(])`;
/**
 * Where the two bases are told apart, the larger or lower one has to come first. That is the order
 * in which `middle` returns the centres: base, then top.
 */
const BOTH_BASES = say`(?:(?:hai|các) (?:mặt )?đáy|(?:mặt )?đáy (?:lớn|dưới) và (?:(?:mặt )?đáy )?(?:nhỏ|trên))${END}(?! [A-Z(])`;
const AT = say`tại${END}(?: điểm${END})?`;
const IT = say`(?:nó|mặt cầu (?:này|đó|trên|ấy))${END}`;

const AND_RADIUS = say`(?:và|,) (?:tính )?bán kính(?: [rR])?${END}(?: của${END})?`;
const OF_THEM = say`(?:hai mặt (?:phẳng|cầu)(?: (?:này|đó|trên|nói trên|đã cho))?)${END}(?! ?[(A-Z])`;

/** Where planes and spheres meet. */
function edge(nouns: NounReader): Things | null {
  // Both kinds count because the same reader serves the line of two planes and whatever a sphere
  // shares with a plane or another sphere.
  const isSurface = (thing: Thing) => isKind(thing, "plane", "sphere");
  // "hai mặt phẳng này" names nothing itself, so the candidates are the surfaces of the story that
  // carry a name; unnamed helpers are left out.
  const last = nouns.take(OF_THEM)
    ? nouns.story.things.filter((thing) => thing.name && isSurface(thing))
    : [];
  // The two latest named surfaces are meant: of (P), (Q), (R) these are (Q) and (R). With fewer
  // than two the pair is read from the text, where flat() turns [P, [Q]] into [P, Q].
  const [one, other] = last.length > 1 ? last.slice(-2) : (nouns.pair(isSurface)?.flat() ?? []);
  const common = make.commonOf(one, other);
  return common && [common];
}

/** Of a sphere or circle, or of a figure with a middle: "tâm I và bán kính R của (S)" */
function middle(nouns: NounReader): Things | null {
  // The words about the radius are only stepped over, so that the owner of the centre comes next;
  // what is returned are centres alone.
  nouns.take(AND_RADIUS);
  // "I, K lần lượt là tâm của hai đường tròn đó"
  const rounds = nouns.attempt(() => {
    // Spheres count only in space, circles in both settings.
    const isRound = (thing: Thing) =>
      isKind(thing, "circle") || (!nouns.story.isFlat && isKind(thing, "sphere"));
    const areBalls = nouns.story.things.filter((thing) => isKind(thing, "sphere")).length > 1;
    // In space a list of rounds is tried only if the story holds at least two spheres; otherwise
    // the single reading below takes over.
    const areRead = nouns.story.isFlat || areBalls;
    const all = areRead && nouns.wanted > 1 ? nouns.group(isRound) : [];
    // The number of rounds has to equal the number of things wanted: for "I, K" exactly two. Any
    // other count gives false, and the reading goes on with a single owner.
    return all.length > 0 && all.length === nouns.wanted && all;
  });
  if (rounds) return rounds.map((round) => nouns.story.centre(round as Thing<"circle">));
  const isIt = nouns.take(IT);
  // Either "nó" and the like, or nothing more after the word. In both cases the owner isn't named
  // here and has to come from what was told before.
  const isBare = isIt || nouns.cursor.see(NOTHING_MORE) !== undefined;
  const round = isBare
    ? nouns.lastRound()
    : nouns.attempt(() => {
        const one = nouns.one();
        return isKind(one, "sphere", "circle") && one;
      });
  // Tried ahead of the single base, since "đáy lớn và đáy nhỏ" begins with a base as well.
  const solid = nouns.take(BOTH_BASES) && lastSolid(nouns);
  // A solid whose top is a single point has no second base, so it falls through to the readings
  // below. Otherwise there are two centroids, the base's first.
  if (solid && solid.top.length > 1) return [make.centroid(...solid.base), make.centroid(...solid.top)];
  // A round thing found above wins, and then the base words aren't even tried.
  if (!round && nouns.take(BASE)) return [make.centroid(...nouns.baseCorners())];
  // "mặt cầu" without a name of its own falls back to the latest sphere of the story.
  const last = !round && nouns.take(ROUND) && nouns.story.things.findLast((thing) => isKind(thing, "sphere"));
  if (round || last) return [nouns.story.centre((round || last) as Thing<"sphere">)];
  // Of a plane figure that isn't regular it may be that of its circle.
  const isRegular = /đều/.test(nouns.cursor.text);
  // "đều" anywhere in the text lifts this refusal, not just right behind the figure.
  if (nouns.story.isFlat && nouns.cursor.see(IRREGULAR) && !isRegular) return null;
  // A pyramid has none: "tâm của nó" is that of a sphere that nobody has named.
  const shape = nouns.story.shapes.at(-1);
  // "Cho tam giác ABC. Tìm tâm J": it has several.
  if (isBare && nouns.story.isFlat && shape?.corners.length === 3 && !isRegular) return null;
  // A pyramid on a quadrilateral has 5 corners and is refused, while the smallest prism, on a
  // triangle, has 6 and goes on to its centroid.
  if (isIt && shape?.isSolid && shape.corners.length < 6) return null;
  // "Xác định tâm I": whatever it is the centre of was not told here.
  if (LONE.test(nouns.cursor.text) || nouns.speaksOfRound) return null;
  // What is left are figures whose middle is the mean of their corners, such as a rectangle or a
  // cube.
  return nouns.figures().map((corners) => make.centroid(...corners));
}
const LONE = say`^(?:xác định|tìm|vẽ) tâm ${LABEL}[.,; ]*$`;
const IRREGULAR = say`(?:tứ|tam) giác${END}(?! đều)`;

/**
 * Each row is the wording, then the two arguments of roundAbout in their order: the kind, and
 * whether it lies inside. ROLES uses the rows twice, for the centres and for the circles and
 * spheres themselves.
 */
const ROUND_FIGURES: readonly (readonly [string, "circle" | "sphere", boolean])[] = [
  [words("đường tròn ngoại tiếp"), "circle", false],
  [words("đường tròn nội tiếp"), "circle", true],
  [words("mặt cầu ngoại tiếp"), "sphere", false],
  [words("mặt cầu nội tiếp"), "sphere", true],
];

/** "hai đường chéo" of the last quadrilateral; one alone is that of which nothing is known */
function diagonals({ story, areSeveral }: NounReader): Things | null {
  // Corners run round the figure, so the diagonals join the first to the third and the second to
  // the fourth: AC and BD for ABCD.
  const [a, b, c, d] = story.shapes.find(({ corners }) => corners.length === 4)?.corners ?? [];
  if (!a || !b || !c || !d) return null;
  const both = [story.line(a, c), story.line(b, d)];
  // A single diagonal is AC if both A and C are still open, and BD in every other case.
  return areSeveral ? both : [both[a.isOpen && c.isOpen ? 0 : 1]!];
}

/** "(Viết phương trình) các cạnh của tam giác" */
const sides = (nouns: NounReader): Things =>
  nouns
    .figures()
    .flatMap((corners) =>
      corners.map((corner, i) => nouns.story.line(corner, corners[(i + 1) % corners.length]!)),
    );

/** The first that fits counts. */
export const ROLES: readonly Role[] = [
  {
    word: say`(?:các |ba |bốn )?cạnh${END}(?= của (?:tam|tứ|hình)|(?<=(?:các|ba|bốn) cạnh)(?: còn lại)? ?(?:[.,;?]|$))`,
    kind: "line",
    read: sides,
    isFlat: true,
  },
  {
    word: say`(?:hai |các |một )?đường chéo${END}(?! ${LABEL}${LABEL}| của)`,
    kind: "line",
    read: diagonals,
    isFlat: true,
  },
  {
    word: say`(?:(?:các|hai|ba) )?đường tròn (?:có )?đường kính(?: theo thứ tự| lần lượt)?(?: là)?(?= ${LABEL}${LABEL})`,
    kind: "circle",
    read: onDiameters("circle"),
    isFlat: true,
  },
  ...CONIC_ROLES,
  { word: say`(?:các )?trung điểm${END}`, kind: "point", read: ofSegments(make.midpoint) },
  { word: say`(?:các )?trọng tâm${END}`, kind: "point", read: ofFigures(make.centroid) },
  { word: say`trực tâm${END}`, kind: "point", read: ofFigures(make.orthocentre) },
  ...ROUND_FIGURES.map(([name, ...figure]) => ({
    word: say`tâm (?:của )?${name}${END}`,
    kind: "point" as const,
    // The round is added to the story first, and the centre is asked of what add returns rather
    // than of the one just built. An empty list from roundAbout stays empty.
    read: (nouns: NounReader) =>
      roundAbout(...figure)(nouns).map((one) => nouns.story.centre(nouns.story.add(one) as Thing<"sphere">)),
  })),
  ...ROUND_FIGURES.map(([name, kind, isInside]) => ({
    word: say`(?:(?:các|hai|ba) )?${name}${END}`,
    kind,
    read: roundAbout(kind, isInside),
  })),
  {
    word: say`(?:(?:các|hai) )?mặt cầu (?:có )?đường kính(?: lần lượt)?(?: là)?(?= ${LABEL}${LABEL})`,
    kind: "sphere",
    read: onDiameters("sphere"),
  },
  { word: say`đường tròn giao tuyến${END}`, kind: "circle", read: section },
  { word: say`(?:các )?(?:tiếp điểm|điểm tiếp xúc)${END}`, kind: "point", read: touchPoint },
  {
    word: say`tâm (?:của )?đường tròn bàng tiếp(?: trong)?${END}`,
    kind: "point",
    // Null from excircle passes on as null, so a failed reading isn't mistaken for an empty
    // answer.
    read: (nouns) => excircle(nouns)?.map((circle) => nouns.story.centre(circle)) ?? null,
  },
  { word: say`đường tròn bàng tiếp(?: trong)?${END}`, kind: "circle", read: excircle },
  { word: say`tâm${END}(?: (?:đó|này|ấy)${END})?(?! đối xứng)`, kind: "point", read: middle },
  { word: say`giao điểm (?:thứ hai|còn lại)${END}`, kind: "point", read: otherCrossing },
  { word: say`(?:(?:các|hai) )?giao(?: điểm)?(?: chung)?${END}(?! tuyến)`, kind: "point", read: crossings },
  { word: say`(?:(?:các|hai|ba) )?hình chiếu(?: vuông góc)?${END}`, kind: "point", read: feet },
  { word: say`chân đường phân giác ngoài${END}`, kind: "point", read: bisectorFeet(true) },
  { word: say`chân (?:của )?đường phân giác(?: trong)?${END}`, kind: "point", read: bisectorFeet(false) },
  {
    word: say`chân (?:của )?đường vuông góc chung${END}`,
    kind: "point",
    // The feet of the common perpendicular are the points where two skew lines come closest, so
    // the nearest points give the answer without building the perpendicular itself.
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
  { word: say`ảnh${END}`, kind: "point", read: (nouns) => transformed(nouns, false) },
  { word: say`(?:các )?(?:điểm )?đối xứng${END}`, kind: "point", read: images },
  {
    word: say`gốc(?: tọa độ)?${END}(?: O${END})?`,
    kind: "point",
    // The origin is the story's point named O. The pattern takes an "O" behind the word along with
    // it, so that it isn't left over as a separate name.
    read: ({ story }) => [story.get("point", "O")],
  },
  {
    word: say`(?:(?:một|hai|các|những) )?tiếp tuyến chung(?: (?:ngoài|trong))?${END}`,
    kind: "line",
    read: commonTangents,
  },
  { word: say`(?:(?:một|hai|các|những) )?tiếp tuyến${END}`, kind: "line", read: tangents },
  { word: say`(?:(?:một|hai|ba|các) )?đường kính${END}`, kind: "line", read: chords(true) },
  { word: say`(?:(?:một|hai|ba|các) )?dây(?: cung)?${END}`, kind: "line", read: chords(false) },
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
  ...(
    [
      ["nhất|ba|III|I", 1],
      ["hai|tư|II|IV", -1],
    ] as const
  ).map(([which, slope]) => ({
    word: say`(?:đường )?phân giác (?:của )?góc phần tư (?:thứ )?(?:${which})${END}`,
    kind: "line" as const,
    // Nothing more is read: the line through the origin is fixed by the slope. Quadrants one and
    // three share the direction (1, 1, 0), two and four (1, -1, 0), each brought to length 1.
    read: () => [Thing.at("line", { at: vec3(0, 0, 0), along: unit(vec3(1, slope, 0)) }) as Thing],
    isFlat: true as const,
  })),
  {
    word: say`(?:(?:hai|ba|các|một) )?(?:đường |tia )?phân giác ngoài${END}`,
    kind: "line",
    read: bisector(true),
  },
  {
    word: say`(?:(?:hai|ba|các|một) )?(?:đường |tia )?phân giác(?: trong)?${END}`,
    kind: "line",
    read: bisector(false),
  },
  { word: say`giao tuyến${END}`, kind: "line", read: edge },
  { word: say`(?:(?:hai|các|một) )?(?:đường )?trung trực${END}`, kind: "line", read: middleLines },
  {
    word: say`tia đối(?: (?:của )?tia)?${END}`,
    kind: "line",
    // Two letters are read as the start and a further point of the ray; only without them is a
    // line such as an axis looked for and turned round.
    read(nouns) {
      const [[a, b] = []] = nouns.segments();
      const axis = a ? null : nouns.one();
      if (isKind(axis, "line")) return [make.turnedRound(axis)];
      if (!a || !b) return null;
      // Mirroring B in A gives a point on the far side: A (1, 0) and B (3, 0) lead to (-1, 0), and
      // the new ray runs from A through it.
      const ray = make.lineThrough(a, make.imageOf(b, a));
      // The line through A and the mirrored point is the same as line AB, so without this mark the
      // result would say nothing about the half that is meant.
      ray.reach = "ray";
      return [ray];
    },
  },
  {
    word: say`(?:đường thẳng|đoạn thẳng|đoạn|đường) vuông góc chung${END}`,
    kind: "line",
    read: commonWay,
  },
  {
    word: say`mặt phẳng (?:chứa|của)${END}(?= (?:hình (?:bình|vuông|chữ|thoi|thang)|tam giác|tứ giác))`,
    kind: "plane",
    // Three corners fix the plane, so a quadrilateral's fourth corner isn't used.
    read(nouns) {
      const [a, b, c] = nouns.figures()[0] ?? [];
      return a && b && c ? [make.planeThrough(a, b, c)] : null;
    },
  },
  {
    // "tiếp diện của (S) tại M", "tiếp diện chung tại T"
    word: say`(?:mặt phẳng )?tiếp diện(?: chung)?${END}`,
    kind: "plane",
    read(nouns) {
      // The sphere comes before "tại", so it is read first. If none is named the latest one
      // serves; for a common tangent plane either sphere would do, as both have the same plane
      // where they touch.
      const sphere = nouns.one() ?? nouns.story.things.findLast((thing) => isKind(thing, "sphere"));
      const point = nouns.take(AT) ? nouns.one() : null;
      if (!isKind(sphere, "sphere") || !isKind(point, "point")) return null;
      // A tangent plane is perpendicular to the radius at its point, so that point and the centre
      // are enough and the radius isn't needed.
      return [make.planeAt(point, nouns.story.centre(sphere))];
    },
  },
  { word: say`mặt (?:phẳng )?trung trực${END}`, kind: "plane", read: ofSegments(make.middlePlane) },
];
