/** What a thing can be to others: the midpoint of a segment, the line in which two planes meet. */

import { dot, length, sub, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import * as make from "../story/formulas";
import { isKnown, lookupIn } from "../story/places";
import { on, standing } from "../story/relations";
import { isKind, isPoint, isRound, type Point, pointsIn, sourceOf, Thing } from "../story/things";
import { END, LABEL, say } from "../text/say";
import { bisector, readAngle } from "./angles";
import { arcMiddles, arcs, extremes } from "./arcs";
import { altitudeFoot, bisectorFeet, cevian, drops, footAcross } from "./cevians";
import {
  chords,
  commonChord,
  excircle,
  onDiameters,
  radicalAxis,
  radii,
  ringed,
  roundAbout,
  secants,
  section,
} from "./circles";
import { commonWay, twoLines } from "./common-ways";
import { CONIC_ROLES } from "./conics";
import { contactCircle, contactRim, touchPlace, touchPoint } from "./contacts";
import { crossings, otherCrossing } from "./crossings";
import type { Things } from "./figure-names";
import { feet, images } from "./images";
import { wallsOf } from "./mentions";
import { middleLines } from "./middle-lines";
import { middle, middlesOfFaces, middleWay } from "./middles";
import { crease } from "./motions";
import type { NounReader } from "./nouns";
import {
  axisOfCircle,
  farthest,
  middleOfRim,
  projected,
  projectedAgain,
  shadow,
  waysToPlane,
} from "./projections";
import { type Role, role } from "./role";
import { lastIsosceles, sides } from "./role-words";
import { tip } from "./round-bodies";
import { capOfBall, equator, greatCircle, parallels, poles, shadowOfBall, traced } from "./round-sections";
import { axisLine, generators } from "./round-solids";
import {
  diagonals,
  edge,
  endsOfLine,
  heightOfSolid,
  joining,
  legs,
  legsOfBase,
  legsOfRight,
  longestSide,
  ofSegments,
  oppositeRays,
  otherSides,
  shadows,
  sidesOfQuad,
  standingAs,
} from "./sides-of-figures";
import { commonTangents, tangents } from "./tangents";
import { transformed } from "./transformations";
import { OF } from "./words";

/**
 * Turns a formula over corners into a reader that gives one point for each figure read. The
 * parameter hides the imported `make` inside, so the call below is to the formula that was handed
 * in, such as the centroid or the orthocentre.
 */
const ofFigures = (make: (...corners: Point[]) => Point) => (nouns: NounReader) => {
  const { cursor, story } = nouns;
  // Kept before the figures are read, because the text between this place and the cursor
  // afterwards tells whether a figure was named or only meant. Blanks alone count as not named.
  const from = cursor.at;
  const figures = nouns.figures();
  // "Hình chóp S.ABC có đáy là tam giác đều với trọng tâm G": that of its base
  const isTold = cursor.text.slice(from, cursor.at).trim() !== "";
  // A solid is found by the identity of its array of corners, so this works only while `figures`
  // hands out the very array that the shape holds; a copy would match nothing. For an unnamed
  // S.ABC the centroid is then taken of A, B, C and not of all four corners. A figure named in the
  // text keeps its own corners.
  const baseOf = (corners: readonly Point[]) =>
    isTold || !story.isSpace
      ? undefined
      : story.shapes.find((shape) => shape.isSolid && shape.corners === corners)?.base;
  // Without a base, as in the plane or for a figure that was named, the corners themselves go into
  // the formula, in their given order.
  return figures.map((corners) => make(...(baseOf(corners) ?? corners)));
};

/**
 * "điểm" is passed over as a mere filler in "tại điểm M", but it is left standing in "tại điểm
 * này" or "tại điểm đó", where it is part of the words that point back to something told before.
 */
const AT = say`tại${END}(?: điểm(?! (?:này|đó|ấy))${END})?`;

/**
 * Words, kind of thing, and whether it lies inside the figure. `ROLES` goes through these rows
 * twice, first for the centres ("tâm đường tròn nội tiếp") and then for the circles and spheres
 * themselves, so a new row gives both roles at once.
 */
const ROUND_FIGURES = [
  ["đường tròn ngoại tiếp", "circle", false],
  ["đường tròn nội tiếp(?: trong)?", "circle", true],
  ["mặt cầu ngoại tiếp", "sphere", false],
  ["mặt cầu nội tiếp", "sphere", true],
] as const;
/**
 * A plain string and no finished pattern, because it is set into the words of two roles, the
 * circle and the sphere on a diameter.
 */
const ON_DIAMETER = "(?:có )?đường kính(?: (?:theo thứ tự|lần lượt))?(?: là)?";

/** "T là chỗ tiếp tuyến tại A cắt đường thẳng BC" */
function meetingPlace(nouns: NounReader): Things | null {
  // "mà" may be missing, as in "chỗ tiếp tuyến tại A cắt BC", so the outcome of this step isn't
  // looked at.
  nouns.take(WHERE);
  const line = nouns.oneOf(["line"]);
  // The verb is tried only after a first line was read, and the second line only after the verb.
  // If one of the three is missing, `other` is null and the reading is declined, so no point is
  // made from half a clause.
  const other = line && nouns.take(CUTS) ? nouns.oneOf(["line"]) : null;
  return other && [make.crossing(line!, other)];
}
const WHERE = say`mà${END}`;
const CUTS = say`(?:cắt|gặp)(?: nhau)?${END}`;

/** Of a triangle whose places are known */
function rightCornerOf(corners: readonly Point[]): Things | null {
  const at = lookupIn(new Map());
  // This guard has to stand before the corners are looked up below: a right angle can be measured
  // only where all three places are known. Figures with more or fewer than three corners are
  // declined as well.
  if (corners.length !== 3 || !corners.every((one) => isKnown(one, at))) return null;
  const isRight = (one: Point, i: number) => {
    // The vectors to both neighbours of the corner. `at(-1)` wraps from the first corner to the
    // last, and the remainder by 3 from the last to the first: for i = 0 these are corners 2 and
    // 1, for i = 2 they are corners 1 and 0.
    const [a, b] = [corners.at(i - 1)!, corners[(i + 1) % 3]!].map((other) => sub(at(other), at(one)));
    // The bound grows with both lengths, so it limits the cosine and doesn't depend on the size of
    // the triangle. With the corner at (0, 0) and neighbours at (3, 0) and (0, 4) the product is
    // 0, below 1e-6 · 12. If two corners coincide, both sides are 0 and the strict comparison
    // fails, so no right angle is seen there.
    return Math.abs(dot(a!, b!)) < 1e-6 * length(a!) * length(b!);
  };
  const corner = corners.find(isRight);
  return corner ? [corner] : null;
}

/** "(O) chạm hai cạnh của góc xAy" */
function armsOfAngle(nouns: NounReader): Things | null {
  nouns.take(OF);
  // An angle named here wins; otherwise the angle told last is taken. The attempt lets the reading
  // go on where no angle follows, as in "(O) chạm hai cạnh".
  const angle = nouns.attempt(() => readAngle(nouns)) ?? nouns.story.angles.at(-1);
  const { story } = nouns;
  // An angle has its sides either as points or as small letters. For "BAC" the arm is the line
  // from A through B, marked as a ray so that it ends at the vertex. For "xAy" the side "x" is
  // joined to the vertex, and "Ax" is looked up as a lettered line.
  const armTo = (side: string) =>
    /^[A-Z]/.test(side)
      ? Object.assign(make.lineThrough(angle!.vertex, story.get("point", side)), { reach: "ray" })
      : nouns.lettered(angle!.vertex.name + side);
  // As soon as the story has a shape this declines, since "hai cạnh" may then speak of the sides
  // of that shape.
  return angle && story.shapes.length === 0 ? angle.sides.map(armTo) : null;
}

/** "Vẽ đường kính đi qua A, đầu kia là B", "đường kính có một đầu là A, đầu còn lại là B" */
const otherEnd = (nouns: NounReader): Things | null => {
  const { story } = nouns;
  // Passes words that only point back, such as "của đường kính này". `OF_LINE` refuses where
  // "qua", "vẽ từ" or two letters follow, so that "của đường kính AB" is still whole for the
  // reading of a line in the next step.
  nouns.take(OF_LINE);
  const own = nouns.attempt(() => nouns.oneOf(["line"], OF));
  if (own) nouns.tellMore([own]);
  const line = own ?? story.mentions.findLast((thing) => isKind(thing, "line"));
  // Names are compared by the source of the points, not by the points themselves, so an end also
  // counts as named when another thing with the same source bears the name.
  const isNamed = (end: Point) => story.things.some((one) => one.name && sourceOf(one) === sourceOf(end));
  const open = pointsIn(line).find((end) => !isNamed(end));
  // Three cases end here. An end without a name is the answer; without a line there is nothing to
  // go on; and a line whose ends all have names has no other end left. Only a line that was told
  // without ends goes on, such as a diameter through A.
  if (open || !line || pointsIn(line).length > 0) return open ? [open] : null;
  const round = nouns.lastRound();
  const told = story.conditions.flatMap(({ holder, things }) => (holder === line ? things : []));
  // Of what was told to lie on this line, only named points that are also on the circle or sphere
  // can be its first end. The centre, which a diameter passes through too, is kept out by this.
  const known = told.filter((one) => isPoint(one) && one.name !== "" && story.isOn(one, round!));
  // Exactly one end must be known. With none there is nothing that the new end could be opposite
  // to, and with two there is no end left to find.
  if (!round || known.length !== 1) return null;
  const end = story.new("point");
  for (const holder of [line, round]) story.require(on(end, holder));
  // A line meets a circle or a sphere in up to two points, and the known end fulfils both
  // conditions above as well. Without this step the new end could fall onto it: B would be the
  // same point as A.
  story.tellApart(end, known[0]!);
  return [end];
};
const OF_LINE = say`
  (?:của )?(?:nó|(?:đường kính|dây|đoạn)(?: (?:này|đó|ấy))?)${END}(?! (?:(?:đi )?qua|vẽ từ|${LABEL}${LABEL})${END})
`;

/** The end of the way that is perpendicular to two lines */
function commonEnds(nouns: NounReader): Things | null {
  const [one, other] = twoLines(nouns);
  // The common perpendicular ends where the two lines come nearest to each other, so both feet
  // come from one formula. Anything but two lines is declined.
  return isKind(one, "line") && isKind(other, "line") ? make.nearestPoints(one, other) : null;
}

/** "tiếp diện của (S) tại M", "tiếp diện tại M của (S)", "tiếp diện chung tại T" */
function touchingPlane(nouns: NounReader): Things | null {
  // The order of the words varies. In "của (S) tại M" the sphere is read here and the point behind
  // "tại"; in "tại M của (S)" this finds nothing, the point comes first and the sphere follows. If
  // no sphere is named at all, the last ball told is taken.
  const told = nouns.one();
  const point = nouns.take(AT) ? nouns.one() : null;
  const sphere = told ?? nouns.oneOf(["sphere"], OF) ?? nouns.story.lastBall;
  if (!isKind(sphere, "sphere")) return null;
  // "Qua T vẽ mặt phẳng tiếp xúc chung của hai quả bóng"
  const touched =
    point ?? nouns.story.mentions.findLast((one) => isPoint(one) && nouns.story.isOn(one, sphere));
  // A tangent plane is perpendicular to the radius at the point of contact, so that point and the
  // centre settle it. Without a point it isn't known which of the tangent planes is meant.
  return isPoint(touched) ? [make.planeAt(touched, nouns.story.centre(sphere))] : null;
}

function planeOfFigure(nouns: NounReader): Things | null {
  // Three corners settle a plane, so for a quadrilateral the fourth is left aside. The empty list
  // stands in for no figure, and the check below then declines.
  const [a, b, c] = nouns.figures()[0] ?? [];
  return a && b && c ? [make.planeThrough(a, b, c)] : null;
}

/** "cạnh đáy" of an isosceles triangle */
function baseOfTop(nouns: NounReader): Things | null {
  // The three points have the apex in the middle, so the first and the last are the ends of the
  // base. In the plural this is declined, since an isosceles triangle has just one base.
  const [a, , b] = lastIsosceles(nouns) ?? [];
  return a && b && !nouns.areSeveral ? [nouns.story.line(a, b)] : null;
}

/** Between the axes */
const bisectorOfAxes = (quadrants: string, slope: number): Role =>
  role("line", `(?:đường )?phân giác (?:của )?góc phần tư (?:thứ )?(?:${quadrants})`, () => [
    Thing.at("line", { at: vec3(0, 0, 0), along: unit(vec3(1, slope, 0)) }) as Thing,
  ]);

const WITH = say`(?:đối )?với${END}`;

/** Only in the plane. */
const FLAT_ROLES: readonly Role[] = [
  // "Hình vuông nằm phía trên AB": all its corners
  role(
    "point",
    "(?:tam giác|hình (?:vuông|thoi|bình hành|chữ nhật|thang))(?: (?:này|đó|ấy))?",
    ({ story }) => story.shapes.at(-1)?.corners ?? null,
    "(?= (?:(?:nằm|ở|thuộc|về|phía|bên) ){1,3}(?:trên|dưới|trái|phải|góc phần))",
  ),
  role(
    "line",
    "cạnh",
    sides,
    "(?= (?:của )?(?:tam|tứ|hình)|(?<=(?:các|ba|bốn) cạnh)(?: còn lại)? ?(?:[.,;?)]|$|(?:và|song song với (?:hai|các) trục)(?!\\p{L})))",
  ),
  role(
    "line",
    "(?:mỗi )?cạnh",
    armsOfAngle,
    "(?<=(?:hai|mỗi) cạnh)(?= (?:của )?góc(?! vuông)| ?(?:[.,;?)]|$)| (?:tại|lần lượt)(?!\\p{L}))",
  ),
  role("point", "(?:tam|tứ) giác (?:có|với) (?:các|ba|bốn|cả bốn) đỉnh(?: lần lượt)?(?: là)?", (nouns) => {
    // Has to be set before the group is read. Three names are still enough for the check below,
    // since the same wording also serves triangles.
    nouns.wanted = 4;
    const corners = nouns.group(isPoint);
    nouns.story.shape({ corners, isSolid: false });
    return corners.length > 2 ? corners : null;
  }),
  role("line", "hình chiếu", shadows, `(?= ${LABEL}${LABEL}${END})`),
  role("line", "đường trung bình", middleWay),
  role("line", "cạnh bên", legs, `(?! ${LABEL}${LABEL})`),
  role(
    "line",
    "(?:cạnh )?đáy",
    (nouns) => (nouns.areSeveral ? sidesOfQuad(nouns, false) : null),
    `(?! (?:(?:(?:lớn|nhỏ|bé) )?${LABEL}${LABEL}|là|bằng|dài|lần|có))`,
  ),
  role("line", "(?:cạnh )?đáy", baseOfTop, `(?! (?:(?:lớn|nhỏ|bé) )?(?:là )?${LABEL}${LABEL})`),
  role("circle", `(?:nửa )?đường tròn ${ON_DIAMETER}`, onDiameters("circle"), `(?= ${LABEL}${LABEL})`),
  role("point", "(?:điểm )?(?:nằm |ở )*chính giữa", arcMiddles, "(?! (?:tam|tứ|hình|[A-Z]['\\d]?[A-Z]))"),
  role("point", "(?:điểm )?cao nhất", (nouns) => {
    const points = arcMiddles(nouns);
    // If no middle of an arc was found, the story keeps the top that it had.
    nouns.story.top = points?.find(isPoint) ?? nouns.story.top;
    return points;
  }),
  role("point", "(?:điểm|chỗ|vị trí) cao nhất", extremes(1)),
  role("point", "(?:điểm|chỗ|vị trí) thấp nhất", extremes(-1)),
  role("circle", "đường tròn (?:đồng tâm|(?:có )?(?:cùng|chung) tâm)", ringed, `(?= ${LABEL}${END})`),
  // "tạo với phương nằm ngang góc 30°", "hạ từ D xuống đường nằm ngang qua A"
  role("line", "(?:phương|đường(?: thẳng)?) (?:(?:nằm )?ngang|thẳng đứng)", (nouns) => {
    const { story, cursor } = nouns;
    const line = story.new("line");
    story.isUpright = true;
    // The role's own words end right before the cursor, so their last word tells vertical from
    // horizontal. This must come before `tellMore`, which may move the cursor on. The attempt
    // around that call makes it optional: "phương nằm ngang" often has nothing more to tell.
    story.require(standing(line, /đứng\s*$/iu.test(cursor.text.slice(0, cursor.at)), true));
    nouns.attempt(() => nouns.tellMore([line], true));
    return [line];
  }),
  // "Tại H dựng một cột thẳng đứng"
  standingAs("(?:cột|cọc|trụ|thanh|dây|sào|đường) thẳng đứng", true, false),
  role("line", "trục đẳng phương", radicalAxis),
  role("line", "đường (?:thẳng )?euler", (nouns) =>
    nouns.figures().map((corners) => {
      // The order of the entries in `EULER` matters: the first result, G, is skipped, and the next
      // two are taken as H and O. G is nevertheless called into the story with its name, like the
      // other two.
      const [, H, O] = Object.entries(EULER).map(([name, place]) =>
        nouns.story.call(name, place(...corners)),
      );
      nouns.story.join(H!, O!);
      return nouns.story.line(H!, O!);
    }),
  ),
  role("line", "đường (?:thẳng )?simson", (nouns) => {
    const { story } = nouns;
    const point = nouns.one();
    nouns.take(WITH);
    // Only a triangle counts here. If none is named behind "đối với", the latest shape with three
    // corners stands in for it, and the empty list leads to the refusal below.
    const told = nouns.attempt(() => nouns.figures().find(({ length }) => length === 3) ?? null);
    const corners = told ?? story.shapes.findLast((shape) => shape.corners.length === 3)?.corners ?? [];
    const [a, b, c] = corners;
    if (!isPoint(point) || !a || !b || !c || corners.includes(point)) return null;
    // Of no other point are the feet on one line.
    if (!story.holdersOf(point).some(isRound))
      story.require(on(point, make.roundOf("circle", make.circumcentre(a, b, c), [a, b, c], false)));
    // By Simson's theorem the feet on all three sides lie on one line, so two settle it. Both are
    // taken on the sides that meet in the first corner: for ABC on AB and AC.
    return [
      make.lineThrough(
        ...([b, c].map((end) => make.footOf(point, nouns.story.line(a, end))) as [Point, Point]),
      ),
    ];
  }),
  role(
    "line",
    "cạnh góc vuông(?: (?:còn lại|kia|thứ hai))?",
    legsOfRight,
    `(?! (?:(?:của [^.;,A-Z]{0,20})?(?:là )?${LABEL}${LABEL}${END}|\\d))`,
  ),
  role("line", "cạnh (?:kia|còn lại)", otherSides, `(?! (?:là )?${LABEL}${LABEL})`),
  role("point", "chỗ|nơi|điểm(?= mà)", meetingPlace, "(?=[^.;]{3,90} (?:cắt|gặp)(?!\\p{L}))"),
  role("point", "một đầu(?: mút)?|đầu(?: mút)? (?:kia|còn lại|thứ hai)", otherEnd),
  role("line", "cạnh huyền", longestSide, `(?! ${LABEL}${LABEL})`),
  role("line", "(?:(?:đoạn|đường)(?: thẳng)? )?nối(?! (?:này|đó|ấy))", joining),
  bisectorOfAxes("nhất|ba|III|I", 1),
  bisectorOfAxes("hai|tư|II|IV", -1),
];

/** "Từ P vẽ các tiếp tuyến đến mặt cầu. Gọi H là tâm của đường tròn ấy": nobody has told of another */
const contactsMeant: Role["read"] = (nouns) =>
  nouns.story.mentions.some((one) => isKind(one, "circle")) ? null : contactCircle(nouns);

/** Drawn and named with their line */
const EULER = { G: make.centroid, H: make.orthocentre, O: make.circumcentre };
/**
 * Used by two roles with the same words: `tip` stands earlier in the table, together with "đỉnh"
 * and "ngọn", and `farthest` later. One small word may stand before the superlative, but not "cao"
 * or "thấp", which belong to the superlative itself.
 */
const FARTHEST =
  "(?:đỉnh|điểm|phần|chỗ|vị trí)(?: (?:của|trên|thuộc) (?:nửa |bán )?(?:(?:hình|mặt|khối|quả) )?cầu)?" +
  "(?: (?!cao|thấp)\\p{Ll}+)? (?:" +
  "(?:thấp|cao|sâu|xa(?: (?:mặt )?(?:đáy|nước|đất)(?: chung)?| (?:đỉnh |điểm )?[A-Z])?) nhất" +
  "|ngoài cùng" +
  ")";
/** The first that fits counts. */
export const ROLES: readonly Role[] = [
  ...FLAT_ROLES.map((flat) => ({ ...flat, isFlat: true })),
  ...CONIC_ROLES,
  role("circle", "cung(?: tròn)?", arcs),
  role("line", "cát tuyến", secants),
  standingAs("thẳng đứng", true),
  standingAs("nằm ngang", false),
  role("line", "đường chéo", diagonals, `(?! ${LABEL}${LABEL}${END})`),
  role(
    "point",
    "trung điểm" +
      "|(?:điểm )?(?:nằm |ở )?chính giữa(?= (?:của )?(?:đoạn|cạnh|đường (?!tròn)|trung tuyến|hai điểm|[A-Z] (?:và|với)))" +
      "|điểm chính giữa(?= [A-Z]['\\d]?(?:[.,;]|$| và))",
    ofSegments(make.midpoint),
  ),
  role("point", "trọng tâm", ofFigures(make.centroid)),
  role("point", "trực tâm", ofFigures(make.orthocentre)),
  ...ROUND_FIGURES.map(([name, kind, isInside]) =>
    role("point", `tâm (?:của )?(?:các )?${name}`, (nouns) => {
      const { story } = nouns;
      const rounds = roundAbout(kind, isInside)(nouns) as Thing<"sphere">[];
      // "Tam giác ABC có tâm đường tròn ngoại tiếp là O. Tiếp tuyến của đường tròn này …"
      const isFirst = story.isPlane && !story.mentions.some(isRound);
      // Where something round was mentioned before, or the story isn't in the plane, this runs
      // over an empty list, and the order of what was mentioned stays as it was.
      for (const one of isFirst ? rounds : []) story.mention(one);
      // The circle or sphere is added to the story, not just its centre, so that the centre
      // returned belongs to a thing that later sentences can speak of.
      return rounds.map((one) => story.centre(story.add(one)));
    }),
  ),
  ...ROUND_FIGURES.map(([name, kind, isInside]) => role(kind, name, roundAbout(kind, isInside))),
  role("circle", "đường tròn (?:chín điểm|Euler)", (nouns) =>
    nouns.figures().map((corners) => {
      // `at(i - 1)` wraps around for the first corner. For A(0, 0), B(4, 0), C(0, 4) the middles
      // are those of AC, AB and BC: (0, 2), (2, 0) and (2, 2). The circle through them has its
      // centre at (1, 1), and it is the nine-point circle of the triangle.
      const middles = corners.map((corner, i) => make.midpoint(corner, corners.at(i - 1)!));
      return make.roundOf("circle", make.circumcentre(...middles), middles, false);
    }),
  ),
  ...(["circle", "sphere"] as const).map((kind) =>
    role(
      kind,
      `${kind === "circle" ? "đường tròn" : "mặt cầu"} (?:có bán kính )?(?:nhỏ|bé) nhất (?:chứa|bao|phủ)(?: (?:trọn|kín|hết|cả|được))*`,
      (nouns) => nouns.figures().map((corners) => make.tightest(kind, corners)),
    ),
  ),
  role("sphere", `mặt cầu ${ON_DIAMETER}`, onDiameters("sphere"), `(?= ${LABEL}${LABEL})`),
  role(
    "circle",
    "đường tròn (?:giao tuyến|thiết diện|giao điểm(?= (?:của|giữa)))|giao tuyến(?= ?(?:[.,;)]|$))",
    section,
  ),
  role("circle", "(?:tập hợp )?(?:tất cả )?các tiếp điểm", contactRim, "(?=[^.;,]{1,60} đường tròn)"),
  role(
    "circle",
    "đường tròn (?:(?:gồm|chứa|tạo (?:bởi|thành|nên)|(?:đi )?qua|của|bởi|từ) )*(?:tất cả )?(?:các |những )?" +
      "(?:tiếp điểm|điểm tiếp xúc)" +
      "|đường tròn tiếp (?:xúc|điểm)",
    contactCircle,
  ),
  role("circle", "đường tròn", contactsMeant, "(?= (?:ấy|đó|này)(?!\\p{L}))"),
  role("point", "tiếp điểm|điểm (?:tiếp xúc|chạm)", touchPoint),
  role(
    "point",
    "(?:điểm|chỗ|nơi|vị trí)",
    touchPlace,
    "(?= (?:mà )?(?:quả |mặt |hình |viên |khối )?(?:bóng|cầu|bi)[^.;,]{0,25} (?:chạm|tiếp xúc|tì|tựa))",
  ),
  role("point", "tâm (?:của )?(?:(?:các|ba) )?đường tròn bàng tiếp(?: trong)?", (nouns) => {
    const circles = excircle(nouns);
    // Only the centre is returned, so the circle is mentioned here by hand; a following "đường
    // tròn này" would otherwise not find it among the things mentioned.
    for (const circle of circles ?? []) nouns.story.mention(circle);
    return circles?.map((circle) => nouns.story.centre(circle)) ?? null;
  }),
  role("circle", "đường tròn bàng tiếp(?: trong)?", excircle),
  role(
    "point",
    "đầu(?: mút)?|mút",
    endsOfLine,
    `(?= (?:của )?(?:dây|đoạn|cung|đường kính|bán kính|đường chéo|đáy|nó|cạnh)(?!\\p{L})| (?:(?:lần lượt )?là )?${LABEL}(?:,| và) ${LABEL}${END})`,
  ),
  role(
    "point",
    "tâm (?:của )?(?:tất cả )?(?:các|những|sáu|bốn|ba|6|4) mặt(?: bên)?",
    middlesOfFaces,
    "(?! [A-Z(])",
  ),
  role("point", "tâm", middle, "(?! đối xứng)"),
  role(
    "point",
    `giao điểm (?:(?:thứ hai|còn lại)(?: \\(?khác (?!O)${LABEL}\\)?)?|\\(?khác (?!O)${LABEL}\\)?)`,
    otherCrossing,
  ),
  role("point", "giao(?: điểm)?(?: chung)?|điểm chung(?= [A-Z])", crossings, "(?! tuyến)"),
  role("line", "cạnh bên", legsOfBase, "(?= của (?:hình thang|(?:mặt )?đáy)(?!\\p{L}))"),
  // "hai hình chiếu HB, HC của chúng"
  role(
    "line",
    "hình chiếu",
    (nouns) => nouns.segments().map(([a, b]) => nouns.story.line(a!, b!)),
    `(?= ${LABEL}${LABEL}${END})`,
  ),
  role(
    "point",
    "(?:hình chiếu|ảnh|điểm chiếu)(?: song song|(?=[^.;]{1,90} (?:theo phương|phép chiếu)))",
    projected,
  ),
  role("point", "(?:hình chiếu|ảnh)(?: song song)?", projectedAgain),
  role("point", "(?<!quả )bóng(?! đèn)(?: nắng)?", shadow),
  role("point", "hình chiếu(?: vuông góc)?", feet),
  role(
    "point",
    "(?:điểm )?(?:(?:nằm|ở|ngay) ){0,3}chính giữa (?:của )?(?:một )?cung(?: tròn)?(?: (?:nhỏ|lớn))?",
    middleOfRim,
  ),
  role("point", "chân (?:của )?(?:đường |tia )?phân giác ngoài", bisectorFeet(true)),
  role("point", "chân (?:của )?đường trung tuyến", (nouns) => {
    // Builds the whole median first, with the middle of the opposite side as its foot, and then
    // takes that foot out of the line as the second part of its formula. A change in the order of
    // those parts would break the next line. Only the first median is used.
    const [line] = cevian((_, [a, b]) => (a && b ? make.midpoint(a, b) : null))(nouns) ?? [];
    return line ? [line.formula!.parts[1]!] : null;
  }),
  role(
    "point",
    "chân (?:của )?(?:(?:các|hai|ba) )?(?:đường |tia )?phân giác(?: trong)?",
    bisectorFeet(false),
  ),
  role("point", "chân (?:của )?đường vuông góc chung", commonEnds),
  role(
    "point",
    "chân (?:của )?(?:(?:(?:các|hai|ba) )?đường (?:cao|vuông góc)|nó|chúng|(?:hai|ba|các) đường (?:này|đó|ấy))",
    altitudeFoot,
  ),
  role("point", "ảnh", (nouns) => transformed(nouns, false)),
  role("point", "(?:điểm )?đối xứng", images),
  role("point", `gốc(?: tọa độ)?(?:${END} O)?`, ({ story }) => [story.get("point", "O")]),
  role("point", "góc (?:phòng|nhà|tường)", ({ story }) => {
    // Only a story in space that has no axes, shapes or solids yet can be that of a room. The
    // corner is placed at the origin below, which would clash with figures or axes that have
    // places of their own.
    const isRoom = story.isSpace && !story.hasAxes && story.shapes.length === 0 && story.bodies.length === 0;
    if (!isRoom) return null;
    // Called for what it does to the story; its result isn't needed here.
    wallsOf(story);
    return [Thing.at("point", vec3(0, 0, 0))];
  }),
  role("line", "tiếp tuyến chung ngoài", commonTangents("ngoài")),
  role("line", "tiếp tuyến chung trong", commonTangents("trong")),
  role("line", "tiếp tuyến chung", commonTangents()),
  role("line", "(?:tia )?tiếp tuyến", tangents),
  role("point", "(?:địa )?cực", poles, "(?= (?:bắc|nam)(?!\\p{L})|(?<=hai (?:địa )?cực))"),
  role(
    "circle",
    "(?:đường tròn|đường|vòng tròn)",
    traced,
    "(?= (?:mà|do) (?:điểm )?[A-Z]['\\d]? (?:vạch|vẽ|quét|tạo|sinh))",
  ),
  role("circle", "(?:đường (?:tròn )?)?vĩ tuyến", parallels),
  role(
    "plane",
    "mặt phẳng (?:(?:của|chứa) )?(?:đường )?xích đạo|(?<=(?:và|với) )(?:đường )?xích đạo",
    equator(true),
  ),
  role("circle", "(?:đường )?xích đạo", equator(false)),
  role("circle", "(?:đường|hình) tròn lớn(?: nhất)?", greatCircle),
  role(
    "circle",
    "(?:cái )?bóng(?: (?:đen|đổ|in))?",
    shadowOfBall,
    "(?= (?:của|do) (?:quả|hình|khối|mặt) (?:cầu|bóng)(?!\\p{L}))",
  ),
  role("circle", "(?:(?:hình|khối) )?chỏm cầu(?: (?:nhỏ|bé))?", capOfBall),
  role("line", "trục(?: của)?", axisOfCircle, `(?= (?:[a-zΔ]'? (?:của )?)?(?:đường tròn|\\(${LABEL}\\)))`),
  role(
    "line",
    "trục|(?:chiều|đường) cao",
    axisLine,
    "(?! O[xyz]|(?<!cách (?:từ|giữa) [^.;=]{1,60}) bằng(?! \\d+ ?°))",
  ),
  role(
    "line",
    `đường sinh|thành (?:cốc|ly|li|bình|bể|thùng|hộp|lon|xô)(?= ${LABEL}${LABEL}${END})`,
    (nouns) => generators(nouns),
  ),
  role(
    "line",
    "(?:mọi|tất cả(?: các)?) đường sinh" +
      "|mặt (?:xung quanh|bên)" +
      "|sườn" +
      "|thành(?: (?:bên|trong|trong của))?(?= (?:của )?(?:hộp|cốc|bình|ly|li|thùng|bể|nón|phễu|hình|lon|ống))",
    (nouns) => generators(nouns, [], true),
  ),
  // "Từ đỉnh góc vuông vẽ đường cao"
  role(
    "point",
    "đỉnh (?:của )?góc vuông",
    ({ story }) => story.rights.at(-1)?.slice(1, 2) ?? rightCornerOf(story.shapes.at(-1)?.corners ?? []),
  ),
  role(
    "point",
    `${FARTHEST}|đỉnh|(?:nóc|chóp|ngọn)(?= (?:mái|lều|kho|tháp|hình nón|nón))`,
    tip,
    "(?! (?:còn|thứ))",
  ),
  role("point", FARTHEST, farthest),
  role("line", "đường kính", chords(true)),
  role("line", "bán kính(?: đáy)?", radii, `(?= ${LABEL}${LABEL}${END}| (?:đi )?qua )`),
  role("line", "dây chung", commonChord),
  role("line", "(?<!sợi )dây", chords(false)),
  // "Từ H vẽ hai đường vuông góc, một xuống AB, một xuống AC"
  role(
    "line",
    "(?:đường|đoạn)(?: thẳng)? vuông góc",
    ({ story, areTwo }) => (areTwo ? [story.new("line"), story.new("line")] : null),
    "(?= ?[,:;(] ?một (?:đường |đoạn )?xuống)",
  ),
  role("line", "(?:đường|đoạn)(?: thẳng)? vuông góc|(?:tổng )?(?:các |hai )?khoảng cách", drops),
  role("line", "(?:đường|đoạn)(?: thẳng)? vuông góc", waysToPlane(true), "(?! (?:chung|với))"),
  role("line", "(?:đường|đoạn)(?: thẳng)? xiên", waysToPlane(false)),
  role("line", "(?:đường|chiều) cao", heightOfSolid),
  role("line", "(?:đường|chiều) cao", cevian(footAcross), "(?! bằng)"),
  role(
    "line",
    "(?:đường )?trung tuyến",
    cevian((_, [a, b]) => (a && b ? make.midpoint(a, b) : null)),
  ),
  role("line", "(?:đường |tia )?phân giác trong và (?:đường |tia )?phân giác ngoài", (nouns, own) => {
    const from = nouns.cursor.at;
    const inner = bisector(false)(nouns, own);
    // Both bisectors belong to the same angle, which is written once. The first reading has moved
    // the cursor past it, so the cursor goes back and the second reads the same words again.
    nouns.cursor.move(from);
    const outer = bisector(true)(nouns, own);
    // The inner bisector comes first, as in the wording, so that two names that follow fall to the
    // right lines. If either reading failed, the whole role is declined.
    return inner && outer && [...inner, ...outer];
  }),
  role("line", "(?:đường |tia )?phân giác(?: (?:của )?(?:(?:các|hai) )?góc)? ngoài", bisector(true)),
  role("line", "(?:đường |tia )?phân giác(?: trong)?", bisector(false)),
  role("line", "giao tuyến", edge),
  role("line", "(?:đường )?trung trực", middleLines),
  role("line", "(?:nếp|đường) (?:gấp|gập)", crease),
  role("line", "tia đối", oppositeRays),
  role("line", "(?:đường thẳng|đoạn thẳng|đoạn|đường) vuông góc chung", commonWay),
  role(
    "plane",
    "mặt phẳng (?:chứa|của)",
    planeOfFigure,
    `(?= (?:hình (?:bình|vuông|chữ|thoi|thang)|tam giác|tứ giác))`,
  ),
  role(
    "plane",
    "(?:(?:mặt phẳng )?tiếp diện|mặt phẳng tiếp xúc(?= (?:chung|của)))(?: chung)?",
    touchingPlane,
  ),
  role("plane", "mặt (?:phẳng )?trung trực", ofSegments(make.middlePlane)),
];
