/** What a thing can be to others: the midpoint of a segment, the line in which two planes meet. */

import { dot, length, sub, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { hasTip, rimsOf, sortOf } from "../story/bodies";
import * as make from "../story/formulas";
import { isKnown, lookupIn } from "../story/places";
import { gapBetween, nearestOf, on, same, standing } from "../story/relations";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  type Point,
  pointsIn,
  type Round,
  sourceOf,
  Thing,
} from "../story/things";
import { first, named, phrase } from "../text/phrase";
import { END, LABEL, run, say } from "../text/say";
import { bisector, readAngle } from "./angles";
import { arcMiddles, arcs, extremes } from "./arcs";
import { altitudeFoot, baseAcross, bisectorFeet, cevian, drops, footAcross } from "./cevians";
import {
  chords,
  commonChord,
  excircle,
  onDiameters,
  radicalAxis,
  radii,
  ringed,
  roundAbout,
  roundAhead,
  secants,
  section,
  segmentsHere,
} from "./circles";
import { commonWay, twoLines } from "./common-ways";
import { CONIC_ROLES } from "./conics";
import { contactCircle, contactRim, sidesAround, touchPlace, touchPoint } from "./contacts";
import { crossings, otherCrossing } from "./crossings";
import type { Things } from "./figure-names";
import { feet, images } from "./images";
import { wallsOf } from "./mentions";
import { middleLines } from "./middle-lines";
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
import { capOfBall, equator, greatCircle, parallels, poles, shadowOfBall, traced } from "./round-sections";
import { axisLine, endsOf, generators, nameAt, readBody, readRims, tip } from "./round-solids";
import { heightBetween, lastSolid, sideFaces } from "./solid-parts";
import { commonTangents, tangents } from "./tangents";
import { transformed } from "./transformations";
import { AND, NOTHING_MORE, OF, pairsOf } from "./words";

/** "M, N, P, Q, R, S là trung điểm của AB, AC, AD, BC, BD" of a tetrahedron: one edge is left for the last of them. */
function withLastEdge(told: readonly (readonly Point[])[], nouns: NounReader) {
  const { corners = [], isSolid } = nouns.story.shapes[0] ?? {};
  const edges = isSolid && corners.length === 4 ? pairsOf(corners) : [];
  const others = edges.filter((edge) => !told.some((one) => one.every((end) => edge.includes(end))));
  return nouns.wanted === edges.length && others.length === 1 ? [...told, ...others] : told;
}
const ofSegments = (make: (a: Point, b: Point) => Thing) => (nouns: NounReader) => {
  const told = withLastEdge(segmentsHere(nouns), nouns);
  // "trung điểm của trung tuyến AM"
  const line = told.length === 0 ? nouns.attempt(() => nouns.one()) : null;
  // "trung điểm của hai đáy"
  const areSides = (things: Things | null) => things?.every((one) => pointsIn(one).length === 2) && things;
  const both = !line && told.length === 0 && nouns.attempt(() => areSides(nouns.noun()));
  if (both) return both.map((one) => make(...(pointsIn(one) as [Point, Point])));
  // "Cho đoạn thẳng AB có M là trung điểm"
  const isBare = nouns.drawnOn.length === 0 && nouns.cursor.see(NOTHING_MORE) !== undefined;
  const isLast = nouns.story.isFlat && !line && told.length === 0 && (nouns.take(THE_CHORD) || isBare);
  const last = isLast ? nouns.story.mentions.findLast((one) => one.formula?.how === "through") : line;
  const [from, to, more] = isKind(last ?? undefined, "line") ? (last!.formula?.parts ?? []) : [];
  // "Trên cạnh BB' lấy trung điểm M"
  // "đường tròn đi qua trung điểm ba cạnh"
  const areAll = nouns.story.hasAxes && told.length === 0 && nouns.take(ALL_SIDES);
  const corners = (areAll && nouns.story.shapes.at(-1)?.corners) || [];
  const sides = corners.map((corner, i) => [corner, corners[(i + 1) % corners.length]!]);
  const named = told.length > 0 ? told : sides.length > 0 ? sides : nouns.drawnOn;
  const ends = isPoint(from) && isPoint(to) && !more ? [[from, to]] : named;
  return ends.map(([a, b]) => make(a!, b!));
};
const OF_SOLID = say`
  (?:của )?(?:(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương)|tứ diện|lăng trụ)
    (?: (?:cụt|đều|đứng|chữ nhật|(?:tam|tứ) giác|này|đó|ấy|đã cho)${END})*(?: (?:${LABEL}\.?){4,8})?${END}
`;
const FROM_TOP = say`(?:vẽ )?từ (?:đỉnh )?(?=${LABEL}${END})`;
/** "Đường cao của hình chóp vẽ từ S", "đường cao SH của hình chóp S.ABC" */
function heightOfSolid(nouns: NounReader): Things | null {
  const { story } = nouns;
  const [own] = nouns.segments();
  // "AB là đường cao"
  const between = story.isSpace ? heightBetween(nouns, own ?? nouns.drawn[0]) : null;
  if (between) return [between];
  const isOfSolid = nouns.take(OF_SOLID);
  const from = nouns.take(FROM_TOP) ? nouns.one() : null;
  const { top, base } = lastSolid(nouns) ?? {};
  // "Vẽ đường cao từ đỉnh S", where no triangle has S
  const isFace = story.shapes.some(({ corners, isSolid }) => !isSolid && corners.includes(from as Point));
  const isOwn = top?.length === 1 && top[0] === from && !isFace && nouns.cursor.see(NOTHING_MORE);
  if (!story.isSpace || !(isOfSolid || isOwn || nouns.take(OF_SOLID))) return null;
  const apex = isPoint(from) ? from : (own?.find((end) => top?.includes(end)) ?? top?.[0]);
  const [a, b, c] = base ?? [];
  if (!apex || !a || !b || !c) return null;
  const foot = make.footOf(apex, make.planeThrough(a, b, c));
  const end = own?.find((one) => one !== apex);
  if (end) story.equate(end, foot);
  return [end ? story.line(apex, end) : make.drawnTo(apex, foot)];
}

const ALL_SIDES = say`
  (?:của )?(?:các|ba|bốn) cạnh${END}(?: của (?:nó|(?:tam|tứ) giác(?: (?:đó|này|ấy|[A-Z]{3,4}))?)${END})?(?! ?[A-Z])
`;
const THE_CHORD = say`(?:của )?(?:dây|đoạn(?: thẳng)?)(?: (?:đó|ấy|này))?${END}(?! [A-Z])`;
const ofFigures = (make: (...corners: Point[]) => Point) => (nouns: NounReader) => {
  const { cursor, story } = nouns;
  const from = cursor.at;
  const figures = nouns.figures();
  // "Hình chóp S.ABC có đáy là tam giác đều với trọng tâm G": that of its base
  const isTold = cursor.text.slice(from, cursor.at).trim() !== "";
  const baseOf = (corners: readonly Point[]) =>
    isTold || !story.isSpace
      ? undefined
      : story.shapes.find((shape) => shape.isSolid && shape.corners === corners)?.base;
  return figures.map((corners) => make(...(baseOf(corners) ?? corners)));
};

/** "tâm I của mặt cầu": of the one told before */
const ROUND = say`mặt cầu${END}`;
const BASE = say`(?:mặt )?đáy${END}(?! [A-Z(])`;
const BOTH_BASES = say`(?:(?:hai|các) (?:mặt )?đáy|(?:mặt )?đáy (?:lớn|dưới) và (?:(?:mặt )?đáy )?(?:nhỏ|trên))${END}(?! [A-Z(])`;
const AT = say`tại${END}(?: điểm(?! (?:này|đó|ấy))${END})?`;
const THEM = say`(?:chúng|hai (?:đường tròn|mặt cầu)(?: (?:này|đó|trên|ấy))?)${END}(?! ?[(⟨])`;
const IT = say`
  (?:
      nó
      |chúng
      |mặt cầu (?:này|đó|trên(?! (?:mặt|trục|đường|tia|[A-Z(]))|ấy)
      |mặt cầu(?= (?:trên|lên|xuống) (?:mặt|trục|đường|[O(]))
    )${END}
`;

const AND_RADIUS = say`(?:và|,) (?:tính )?bán kính(?: [rR])?${END}(?: của${END})?`;
const OF_THEM = say`(?:hai mặt (?:phẳng|cầu)(?: (?:này|đó|trên|nói trên|đã cho))?)${END}(?! ?[(A-Z])`;

/** "A, B, C nằm trên ba giao tuyến của chúng" */
const ALL_PLANES = say`
  (?<=(?:ba|các) giao tuyến (?:của )?)(?:chúng|(?:các|ba) mặt(?: phẳng)?(?: (?:này|đó|ấy|trên))?)${END}(?! ?[(A-Z])
`;
const AND_WITH = say`(?:,|và) với${END}`;
const IN_PAIRS = phrase`\) (?:và|với) [^,;]{3,20}\)(?:,|;) [^,;]{3,20}\) (?:và|với) `;
/** "giao tuyến của (ABM) với các mặt bên", "giao tuyến của (SAB) và (SCD), (SAD) và (SBC)" */
function severalEdges(told: string, planes: Things): Things | null {
  const [first, ...others] = planes;
  const pairs =
    IN_PAIRS.test(told) && planes.length % 2 === 0
      ? planes.flatMap((one, i) => (i % 2 === 0 ? [[one, planes[i + 1]!]] : []))
      : others.map((other) => [first, other]);
  const edges = pairs.map(([one, other]) => make.commonOf(one, other));
  return edges.every((edge) => edge !== null) ? edges : null;
}

/** Where planes and spheres meet. */
function edge(nouns: NounReader): Things | null {
  const planes = [...new Set(nouns.story.mentions)].filter((one) => isKind(one, "plane"));
  if (planes.length === 3 && nouns.take(ALL_PLANES))
    return pairsOf(planes).map(([one, other]) => make.commonOf(one, other)!);
  // "giao tuyến SH của (SCD) và (SAE)"
  const ends = (nouns.story.isFlat ? null : nouns.segment()) ?? [];
  if (ends.length > 0) nouns.take(OF);
  const isSurface = (thing: Thing) => isKind(thing, "plane", "sphere");
  const last = nouns.take(OF_THEM)
    ? nouns.story.things.filter((thing) => thing.name && isSurface(thing))
    : [];
  const from = nouns.cursor.at;
  const [one, other, ...more] = last.length > 1 ? last.slice(-2) : (nouns.pair(isSurface)?.flat() ?? []);
  if (other && nouns.take(AND_WITH)) more.push(...nouns.group(isSurface));
  if (more.length > 0 && ends.length === 0)
    return severalEdges(nouns.cursor.text.slice(from, nouns.cursor.at), [one!, other!, ...more]);
  const common = make.commonOf(one, other);
  for (const end of common ? ends : []) nouns.story.require(on(end, common!));
  // "giao tuyến SE của (SAB) và (SCD)": E lies in the base, unless more is told of it.
  const foot = ends[1];
  const isLoose = () => foot!.isOpen && nouns.story.holdersOf(foot!).length < 2;
  const [a, b, c] = foot && isLoose() ? nouns.baseCorners() : [];
  // "giao tuyến OO' của (ACC'A') và (BDD'B')": from base to base
  const solid = ends[0]?.isOpen && c ? nouns.story.shapes.findLast(({ isSolid }) => isSolid) : undefined;
  const [d, e, f] = solid?.corners.filter((corner) => !solid.base?.includes(corner)).slice(-3) ?? [];
  const isAcross = f && solid?.corners.length === 2 * nouns.baseCorners().length;
  if (common && isAcross) nouns.story.require(on(ends[0]!, make.planeThrough(a!, b!, c!)));
  const end = isAcross ? make.planeThrough(d!, e!, f) : c && make.planeThrough(a!, b!, c);
  if (common && end) nouns.story.defer(() => isLoose() && nouns.story.require(on(foot!, end)));
  return common && [common];
}

/** Of a sphere or circle, or of a figure with a middle: "tâm I và bán kính R của (S)" */
function middle(nouns: NounReader, own: readonly string[]): Things | null {
  const known = middleKnown(nouns, own);
  if (known) return known;
  nouns.take(AND_RADIUS);
  const listed = middlesTold(nouns);
  if (listed) return listed;
  const it = nouns.cursor.take(IT)?.text;
  const isIt = it !== undefined;
  const isEnded = nouns.cursor.see(NOTHING_MORE) ?? nouns.cursor.see(ASIDE);
  const isBare = isIt || Boolean(isEnded);
  const topic = isIt ? nouns.story.spoken.find(isRound) : undefined;
  const round = isBare
    ? (topic ?? nouns.lastRound() ?? (isIt ? null : roundAhead(nouns)))
    : nouns.oneOf(["sphere", "circle"]);
  // "Mặt cầu tâm I cắt (P) theo một đường tròn. Tìm tâm K của nó": that of the sphere has its name.
  const nameOf = (one: Thing) => isRound(one) && nameAt(nouns.story, nouns.story.centre(one));
  const isOther = isIt && round && own.length === 1 && nameOf(round) && nameOf(round) !== own[0];
  const other = isOther ? nouns.story.mentions.findLast((one) => isRound(one) && !nameOf(one)) : undefined;
  if (isRound(other)) return [nouns.story.centre(other)];
  const bases = middlesOfBases(nouns, own);
  if (bases) return bases;
  const solid = nouns.take(BOTH_BASES) && lastSolid(nouns);
  if (solid) nouns.take(OF_SOLID);
  if (solid && solid.top.length > 1) return [make.centroid(...solid.base), make.centroid(...solid.top)];
  const base = !round && nouns.take(BASE) ? nouns.baseCorners() : null;
  if (base) return base.length > 0 ? [make.centroid(...base)] : null;
  const last = !round && (it?.includes("cầu") || nouns.take(ROUND)) && nouns.story.lastBall;
  if (round || last) return [nouns.story.centre((round || last) as Thing<"sphere">)];
  return middleOfFigure(nouns, own, { isIt, isBare });
}

/** Centres that have names, or of which two are spoken of */
function middleKnown(nouns: NounReader, own: readonly string[]): Things | null {
  // "không đi qua tâm O"
  const known = nouns.story.hasAxes || own.length !== 1 ? undefined : nouns.story.find(own[0]!, "circle");
  // "cách tâm O của đường tròn (O) một khoảng 10 cm"
  if (isRound(known)) nouns.attempt(() => nouns.one() === known);
  if (isRound(known)) return [nouns.story.centre(known)];
  const face = nouns.story.isSpace && nouns.boxFace();
  if (face) return [make.centroid(...face)];
  const { hasAxes, things, bodies, isSpace } = nouns.story;
  // "Mặt nước là hình tròn tâm H, nằm phía trên tâm O": that of the ball; "(P) qua tâm O cắt (O')": that of a base
  const centre = isSpace && own.length === 1 ? nouns.story.find(own[0]!, "point") : undefined;
  const isCentre = (one: Round) => areOne(nouns.story.centre(one), centre!);
  const isAlone = nouns.cursor.see(NOTHING_MORE) ?? nouns.cursor.see(ASIDE);
  const spheres = things.filter((one) => isKind(one, "sphere"));
  if (isPoint(centre) && isAlone && [...spheres, ...bodies.flatMap(rimsOf)].some(isCentre)) return [centre];
  // "Hai tâm cách nhau 14 cm"
  const domes = bodies.flatMap((body) => (sortOf(body) === "dome" ? rimsOf(body)[0] : []));
  const balls = nouns.areTwo
    ? [...things, ...new Set(domes)].filter(
        (thing): thing is Round =>
          isKind(thing, "sphere") || (hasAxes && isRound(thing)) || domes.includes(thing as Thing<"circle">),
      )
    : [];
  // "Hai tâm là I và J"
  const areNamed = hasAxes && nouns.cursor.see(ARE);
  if (balls.length === 2 && (areNamed || nouns.cursor.see(ASIDE))) return balls.map(nouns.story.centre);
  return null;
}

/** "I, K lần lượt là tâm của hai đường tròn đó", "tâm của nửa hình cầu" */
function middlesTold(nouns: NounReader): Things | null {
  // "I, K lần lượt là tâm của hai đường tròn đó"
  const { things, bodies } = nouns.story;
  const rounds = nouns.attempt(() => {
    const { wanted, story } = nouns;
    const areBalls =
      bodies.length > 0 ||
      nouns.cursor.see(SECTIONS) !== undefined ||
      things.filter((thing) => isKind(thing, "sphere")).length > 1;
    // "Tâm của ba quả bóng là I, J, K"
    const areSeveral = nouns.cursor.see(SEVERAL_BALLS) ?? nouns.cursor.see(SECTIONS);
    const count = wanted > 1 ? wanted : areSeveral ? undefined : 0;
    const all = count !== 0 && (story.isFlat || areBalls) ? nouns.group(isRound) : [];
    return all.length > 1 && (count ?? all.length) === all.length && all;
  });
  if (rounds) return rounds.map((round) => nouns.story.centre(round));
  // "tâm của nửa hình cầu"
  const named = nouns.story.isSpace ? (nouns.attempt(() => readBody(nouns)) ?? []) : [];
  if (named.length > 0)
    return named.map((body) => {
      const [low, high] = endsOf(nouns.story, body);
      return hasTip(body) ? low : make.midpoint(low, high);
    });
  // "Hai đường tròn … tiếp xúc ngoài. Tâm của chúng lần lượt là I và J"
  const both = nouns.story.hasAxes && nouns.cursor.see(THEM) ? nouns.lastTwo(isRound) : null;
  if (both && nouns.take(THEM)) return both.flatMap((one) => (isRound(one) ? nouns.story.centre(one) : []));
  // "hình nón cụt …, hai tâm cách nhau 12 cm"
  const tube = nouns.areTwo && nouns.cursor.see(ASIDE) ? nouns.story.lastBody : undefined;
  if (tube && !hasTip(tube)) return endsOf(nouns.story, tube);
  return null;
}

/** "O, O' lần lượt là tâm của đáy và miệng cốc" */
function middlesOfBases(nouns: NounReader, own: readonly string[]): Things | null {
  const bases = nouns.story.body && nouns.attempt(() => readRims(nouns));
  // "O, O' lần lượt là tâm của đáy và miệng cốc"
  const isPair = nouns.wanted > 1 && bases?.rims.length === 1;
  const lid = isPair && nouns.attempt(() => nouns.take(AND) && readRims(nouns));
  // "O là tâm đáy lớn bán kính 5 cm"
  if (bases?.rims.length === 1) nouns.story.mention(bases.rims[0]!);
  // "hình nón cụt có tâm đáy lớn O, tâm đáy nhỏ O'"
  const called = bases?.rims.length === 1 && own.length === 0 && nouns.cursor.take(CALLED)?.name;
  if (called) nouns.story.equate(nouns.story.get("point", called), nouns.story.centre(bases!.rims[0]!));
  return bases ? [...bases.rims, ...(lid ? lid.rims : [])].map(nouns.story.centre) : null;
}

/** "tâm của hình vuông ABCD"; `isIt` and `isBare` tell whether it is called "nó", or by no name at all. */
function middleOfFigure(
  nouns: NounReader,
  own: readonly string[],
  { isIt, isBare }: { readonly isIt: boolean; readonly isBare: boolean },
): Things | null {
  // "Cho hình trụ. Mặt phẳng đi qua tâm O và tạo với trục góc 30°": that of its base
  const { body } = nouns.story;
  if (nouns.story.isSpace && body && own.length === 1 && nouns.story.shapes.length === 0)
    return [nouns.story.centre(rimsOf(body)[0])];
  // "A vạch nên một đường tròn. Tâm của đường tròn đó là I": of one that nobody knows
  if (nouns.story.isSpace && nouns.cursor.see(SOME_CIRCLE)) return null;
  // Of a plane figure that isn't regular it may be that of its circle.
  const isRegular = /đều/.test(nouns.cursor.text) || nouns.story.regular.length > 0;
  if (nouns.story.isFlat && nouns.cursor.see(IRREGULAR) && !isRegular) return null;
  // A pyramid has none: "tâm của nó" is that of a sphere that nobody has named.
  const shape = nouns.story.shapes.at(-1);
  // "Cho tam giác ABC. Tìm tâm J": it has several.
  if (isBare && nouns.story.isFlat && shape?.corners.length === 3 && !isRegular) return null;
  // "Cho hai hình bình hành ABCD và ABEF … Gọi O và O' lần lượt là tâm của chúng"
  const flat = isIt && nouns.wanted > 1 ? nouns.story.shapes.filter(({ isSolid }) => !isSolid) : [];
  if (flat.length > 1) return flat.slice(-nouns.wanted).map(({ corners }) => make.centroid(...corners));
  if (isIt && shape?.isSolid && shape.corners.length < 6) return null;
  // "Xác định tâm I": whatever it is the centre of was not told here.
  const isOfQuad = nouns.cursor.see(OF_QUAD);
  if (!isOfQuad && (LONE.test(nouns.cursor.text) || nouns.speaksOfRound)) return null;
  // That of a pyramid is the middle of its base.
  const before = nouns.cursor.text.slice(0, nouns.cursor.at);
  const baseOf = (corners: readonly Point[]) => {
    const solid = nouns.story.shapes.findLast(
      (one) => one.isSolid && corners.every((end) => one.corners.includes(end)),
    );
    const isPyramid = solid?.base && solid.corners.length === solid.base.length + 1;
    // "Hai mặt phẳng (SAC) và (SBD) vuông góc với đáy. Khoảng cách từ tâm O đến (SCD)": not that of (SBD)
    const isSpokenOf = solid?.corners !== corners && corners.every(({ name }) => before.includes(name));
    const isBase = corners.every((end) => solid?.base?.includes(end));
    return isPyramid && !isBase && (solid.corners === corners || (isBare && !isSpokenOf))
      ? solid.base!
      : corners;
  };
  const figures = nouns.figures();
  // "tâm của đĩa" beside a triangle is none of its points.
  if (nouns.story.isFlat && !isRegular && figures.some((corners) => corners.length === 3)) return null;
  return figures.map((corners) => make.centroid(...baseOf(corners)));
}
/** "từ tâm đến AB", "nối tâm với A": what follows isn't the figure that has the centre. */
const ASIDE = phrase`
  \(${LABEL}~(?:,|\p{L})
  |một khoảng (?:gấp|bằng)${END}
  |(?:cắt|vuông góc|song song|đến|tới|xuống|lên|trên|với|và|vẽ|nối|cách|trùng|thuộc|nằm|ở|lần lượt|theo thứ tự)${END}
  |(?:(?:một )?(?:khoảng|đoạn) )?(?:(?:bằng|là) )?\d
`;
const CALLED = say`${named("name", LABEL)}${END}(?! ?(?:[=∈]|(?:là|thuộc|nằm)${END}))`;
/** "Đường tròn có tâm I là tâm của hình chữ nhật" */
const OF_QUAD = say`(?:của )?hình (?:chữ nhật|vuông|thoi|bình hành)${END}`;
const ARE = say`(?:lần lượt )?là${END}`;
const SOME_CIRCLE = say`(?:đường|hình) tròn${END}`;
const SECTIONS = say`hai đường tròn(?: (?:giao tuyến|thiết diện|đó|này|ấy|trên))?${END}(?! \()`;
const SEVERAL_BALLS = say`(?:ba|bốn|năm|các|hai) (?:quả|viên|hòn|hình cầu|mặt cầu|khối cầu)${END}`;
const LONE = say`^(?:xác định|tìm|vẽ) tâm ${LABEL}[.,; ]*$`;
const IRREGULAR = say`(?:tứ|tam) giác${END}(?! đều)`;

const ROUND_FIGURES = [
  ["đường tròn ngoại tiếp", "circle", false],
  ["đường tròn nội tiếp(?: trong)?", "circle", true],
  ["mặt cầu ngoại tiếp", "sphere", false],
  ["mặt cầu nội tiếp", "sphere", true],
] as const;
const ON_DIAMETER = "(?:có )?đường kính(?: (?:theo thứ tự|lần lượt))?(?: là)?";

/** "hai đường chéo (của hình bình hành ABCD)"; one alone is that of which nothing is known */
function diagonals(nouns: NounReader): Things | null {
  const { story, cursor, areSeveral } = nouns;
  const { base, top } = (areSeveral && nouns.take(OF_BASES) && lastSolid(nouns)) || {};
  if (top?.length === 4) return [base!, top].map(([one, , across]) => story.line(one!, across!));
  // The plane figure of which no more is said here is the one that the statement begins with.
  const isFirst = story.isFlat && !cursor.see(NAMED_CORNERS);
  const owner = nouns.points(first(ITS_OWN, cursor.text.slice(0, cursor.at))?.corners ?? "");
  const quads = story.shapes.filter(({ corners }) => corners.length === 4);
  const own = owner.length === 4 ? owner : quads.at(cursor.see(OF_IT) ? -1 : 0)?.corners;
  const quad = isFirst ? own : undefined;
  const told = isFirst ? [] : (nouns.figures()[0] ?? []);
  // "Cho hình chóp S.ABCD, đáy là hình bình hành có hai đường chéo vuông góc"
  const box =
    told.length === 5 ? (story.shapes.findLast(({ base }) => base?.length === 4)?.base ?? []) : told;
  if (areSeveral && box.length === 8)
    return [0, 1, 2, 3].map((i) => story.line(box[i]!, box[4 + ((i + 2) % 4)]!));
  const [a, b, c, d, more] = quad ?? box;
  if (quad) nouns.take(OF_IT);
  if (!a || !b || !c || !d || more) return null;
  const both = [story.line(a, c), story.line(b, d)];
  if (areSeveral)
    for (const [one, other] of [
      [a, c],
      [b, d],
    ] as const)
      story.join(one, other);
  return areSeveral ? both : [both[a.isOpen && c.isOpen ? 0 : 1]!];
}
/** "(hai đường chéo) song song của hai mặt đáy": one of each */
const OF_BASES = say`(?:song song )?(?:(?:nằm )?(?:của|thuộc|trên|trong) )?hai (?:mặt )?(?:đáy|(?:mặt )?đối diện)${END}`;
/** "EFGH là hình bình hành, với tứ giác ABCD có hai đường chéo cắt nhau tại O" */
const ITS_OWN = phrase`${run("corners", 4)} có (?:hai |các )?đường chéo\s*$`;
const OF_IT = say`(?:của )?(?:nó|(?:hình [^.;,A-Z]{0,12}|tam giác )(?:này|đó|ấy))${END}`;
const NAMED_CORNERS = phrase`[^.,;A-Z]{0,25}(?:${LABEL}){4}`;

/** "Đoạn nối trung điểm M của AB với trung điểm N của AC", "đoạn nối tâm OI", "Nối trung điểm M của BC với D và E" */
function joining(nouns: NounReader): Things | null {
  const rounds = [...new Set(nouns.story.mentions.filter(isRound))].slice(-2);
  // "Đoạn nối tâm cắt (O) tại M", but "Đường nối tâm" goes on
  const isWhole = /đường (?:thẳng )?nối\s*$/iu.test(nouns.cursor.text.slice(0, nouns.cursor.at));
  if (rounds.length === 2 && nouns.take(BOTH_CENTRES))
    return [
      (isWhole ? make.lineThrough : make.segmentBetween)(
        nouns.story.centre(rounds[0]!),
        nouns.story.centre(rounds[1]!),
      ),
    ];
  nouns.take(CENTRES);
  const [[a, ...others] = nouns.group(isPoint)] = nouns.segments();
  if (!a || others.length === 0) return null;
  return others.map((b) => {
    nouns.story.join(a, b);
    return nouns.story.line(a, b);
  });
}
const BOTH_CENTRES = say`
  (?:(?:hai|các) )?tâm${END}(?: (?:của )?(?:chúng|hai đường tròn(?: (?:này|đó|ấy))?)${END})?
    (?! (?:${LABEL}|của|với|đến|tới))
`;
const CENTRES = say`(?:hai )?tâm${END}(?= ${LABEL}${LABEL}${END})`;

/** "T là chỗ tiếp tuyến tại A cắt đường thẳng BC" */
function meetingPlace(nouns: NounReader): Things | null {
  nouns.take(WHERE);
  const line = nouns.oneOf(["line"]);
  const other = line && nouns.take(CUTS) ? nouns.oneOf(["line"]) : null;
  return other && [make.crossing(line!, other)];
}
const WHERE = say`mà${END}`;
const CUTS = say`(?:cắt|gặp)(?: nhau)?${END}`;

/** "cạnh góc vuông còn lại": the one of which nobody has spoken yet */
const legsOfRight = (nouns: NounReader): Things | null => legsFrom(nouns, nouns.story.rights.at(-1));

/** Of a triangle whose places are known */
function rightCornerOf(corners: readonly Point[]): Things | null {
  const at = lookupIn(new Map());
  if (corners.length !== 3 || !corners.every((one) => isKnown(one, at))) return null;
  const isRight = (one: Point, i: number) => {
    const [a, b] = [corners.at(i - 1)!, corners[(i + 1) % 3]!].map((other) => sub(at(other), at(one)));
    return Math.abs(dot(a!, b!)) < 1e-6 * length(a!) * length(b!);
  };
  const corner = corners.find(isRight);
  return corner ? [corner] : null;
}

const legsFrom = (nouns: NounReader, [a, corner, b]: readonly Point[] = []): Things | null =>
  a && corner && b
    ? leastTold(
        nouns,
        [a, b].map((end) => [corner, end]),
      )
    : null;

/** "Hai cạnh AB và AD của tứ giác ABCD dài 13 cm, hai cạnh kia dài 15 cm" */
function otherSides(nouns: NounReader): Things | null {
  const corners = (nouns.story.isPlane && nouns.story.shapes.at(-1)?.corners) || [];
  return corners.length < 3
    ? null
    : leastTold(
        nouns,
        corners.map((corner, i) => [corner, corners.at(i - 1)!]),
      );
}

function leastTold(nouns: NounReader, ends: readonly (readonly Point[])[]): Things {
  const { mentions, conditions } = nouns.story;
  const told = [
    ...mentions.map(pointsIn),
    ...conditions.flatMap(({ things }) =>
      things.length === 4 ? [things.slice(0, 2), things.slice(2)] : [things],
    ),
  ];
  const placeOf = (leg: readonly Point[]) =>
    told.findLastIndex((both) => both.length === 2 && leg.every((end) => both.includes(end)));
  const legs = ends
    .toSorted((one, other) => placeOf(one) - placeOf(other))
    .map(([from, to]) => nouns.story.line(from!, to!));
  return legs.slice(0, nouns.areSeveral ? 2 : 1);
}

/** "(O) chạm hai cạnh của góc xAy" */
function armsOfAngle(nouns: NounReader): Things | null {
  nouns.take(OF);
  const angle = nouns.attempt(() => readAngle(nouns)) ?? nouns.story.angles.at(-1);
  const { story } = nouns;
  const armTo = (side: string) =>
    /^[A-Z]/.test(side)
      ? Object.assign(make.lineThrough(angle!.vertex, story.get("point", side)), { reach: "ray" })
      : nouns.lettered(angle!.vertex.name + side);
  return angle && story.shapes.length === 0 ? angle.sides.map(armTo) : null;
}

const ENDS_TOLD = say`(?:lần lượt )?là${END}|[.,;]|$`;
/** "Hai tiếp tuyến tại hai đầu dây (AB)", "một dây dài 3 cm, hai đầu là P và Q" */
const endsOfLine = (nouns: NounReader): Things | null => {
  const isSaid = nouns.cursor.see(ENDS_TOLD) === undefined;
  const line = isSaid ? nouns.one() : nouns.story.mentions.findLast((thing) => isKind(thing, "line"));
  const ends = pointsIn(line ?? undefined);
  return ends.length === 2 ? ends : null;
};

/** "Vẽ đường kính đi qua A, đầu kia là B", "đường kính có một đầu là A, đầu còn lại là B" */
const otherEnd = (nouns: NounReader): Things | null => {
  const { story } = nouns;
  nouns.take(OF_LINE);
  const own = nouns.attempt(() => nouns.oneOf(["line"], OF));
  if (own) nouns.tellMore([own]);
  const line = own ?? story.mentions.findLast((thing) => isKind(thing, "line"));
  const isNamed = (end: Point) => story.things.some((one) => one.name && sourceOf(one) === sourceOf(end));
  const open = pointsIn(line).find((end) => !isNamed(end));
  if (open || !line || pointsIn(line).length > 0) return open ? [open] : null;
  const round = nouns.lastRound();
  const told = story.conditions.flatMap(({ holder, things }) => (holder === line ? things : []));
  const known = told.filter((one) => isPoint(one) && one.name !== "" && story.isOn(one, round!));
  if (!round || known.length !== 1) return null;
  const end = story.new("point");
  for (const holder of [line, round]) story.require(on(end, holder));
  story.tellApart(end, known[0]!);
  return [end];
};
const OF_LINE = say`
  (?:của )?(?:nó|(?:đường kính|dây|đoạn)(?: (?:này|đó|ấy))?)${END}(?! (?:(?:đi )?qua|vẽ từ|${LABEL}${LABEL})${END})
`;

/** "(Viết phương trình) các cạnh của tam giác" */
const sides = (nouns: NounReader): Things =>
  nouns.figures().flatMap((corners) => sidesAround(nouns.story, corners));

/** The end of the way that is perpendicular to two lines */
function commonEnds(nouns: NounReader): Things | null {
  const [one, other] = twoLines(nouns);
  return isKind(one, "line") && isKind(other, "line") ? make.nearestPoints(one, other) : null;
}

/** "tia đối của tia BC", "các tia đối của tia BA, CA", "tia đối của tia BC và CB" */
const OF_RAYS = say`(?:(?:các|hai|ba) )?tia${END}(?= ${LABEL}${LABEL}${END})`;
function oppositeRays(nouns: NounReader): Things | null {
  nouns.take(OF_RAYS);
  const rays = nouns.segments();
  const axis = rays.length > 0 ? null : nouns.one();
  if (isKind(axis, "line")) return [make.turnedRound(axis)];
  return rays.map(([a, b]) => Object.assign(make.lineThrough(a!, make.imageOf(b!, a!)), { reach: "ray" }));
}

/** "tiếp diện của (S) tại M", "tiếp diện tại M của (S)", "tiếp diện chung tại T" */
function touchingPlane(nouns: NounReader): Things | null {
  const told = nouns.one();
  const point = nouns.take(AT) ? nouns.one() : null;
  const sphere = told ?? nouns.oneOf(["sphere"], OF) ?? nouns.story.lastBall;
  if (!isKind(sphere, "sphere")) return null;
  // "Qua T vẽ mặt phẳng tiếp xúc chung của hai quả bóng"
  const touched =
    point ?? nouns.story.mentions.findLast((one) => isPoint(one) && nouns.story.isOn(one, sphere));
  return isPoint(touched) ? [make.planeAt(touched, nouns.story.centre(sphere))] : null;
}

function planeOfFigure(nouns: NounReader): Things | null {
  const [a, b, c] = nouns.figures()[0] ?? [];
  return a && b && c ? [make.planeThrough(a, b, c)] : null;
}

const ALONG_SIDE = say`(?:ứng với|song song(?: với)?)(?: (?:cạnh|đáy)){0,2}${END}(?= ${LABEL}${LABEL}${END})`;
/** "đường trung bình MN" ends in the middles of two sides, of a trapezoid those of its legs. */
function middleWay(nouns: NounReader): Things | null {
  const { story } = nouns;
  const [[a, b] = []] = nouns.take(ALONG_SIDE) ? nouns.segments() : [];
  const told = a ? [] : nouns.segments();
  const [[m, n] = []] = told.length > 0 ? told : nouns.drawn;
  const corners = nouns.figures()[0] ?? [];
  const [apex, more] = corners.filter((corner) => corner !== a && corner !== b);
  if (a && b && apex && !more)
    return [make.lineAlongVector(make.midpoint(apex, a), make.vectorBetween(a, b))];
  const sides =
    corners.length === 4
      ? (legs(nouns) ?? [])
      : corners.map((corner, i) => story.line(corner, corners.at(i - 1)!));
  if (!story.isFlat || sides.length < 2) return null;
  const middles = sides.map(({ formula }) => make.midpoint(...(formula!.parts as [Point, Point])));
  // "Đường trung bình của hình thang ABCD cắt AD tại E"
  if (!m || !n) return sides.length === 2 ? [make.lineThrough(middles[0]!, middles[1]!)] : null;
  const ways = middles.flatMap((one) =>
    middles.filter((other) => other !== one).map((other) => [same(m, one), same(n, other)]),
  );
  story.require({ things: [m, n, ...corners], misses: nearestOf(ways) });
  return [story.line(m, n)];
}

/** "các hình chiếu HB, HC của AB, AC trên cạnh huyền" */
function shadows(nouns: NounReader): Things | null {
  const { story } = nouns;
  const ways = nouns.segments();
  const [foot] = ways[0]!.filter((end) => ways.every((way) => way.includes(end)) && end.isOpen);
  const ends = ways.flat().filter((end) => end !== foot);
  const corners = story.shapes.findLast(
    (one) => one.corners.length === 3 && ends.every((end) => one.corners.includes(end)),
  );
  const [apex, more] = corners?.corners.filter((corner) => !ends.includes(corner)) ?? [];
  if (!foot || !apex || more || ends.length !== 2 || !nouns.take(OF_LEGS)) return null;
  story.equate(foot, make.footOf(apex, story.line(ends[0]!, ends[1]!)));
  story.join(apex, foot);
  return ways.map(([a, b]) => story.line(a!, b!));
}
const OF_LEGS = say`của [^.;]{3,40}? (?:trên|lên|xuống) (?:cạnh )?(?:huyền(?: ${LABEL}${LABEL}${END})?|${LABEL}${LABEL}${END})`;

/** Where the last of both is no trapezoid */
function lastIsosceles({ story: { shapes, tops } }: NounReader): readonly Point[] | undefined {
  const topOf = (corners: readonly Point[]) =>
    tops.findLast((top) => top.every((end) => corners.includes(end)));
  const last = shapes.findLast(({ corners }) => corners.length === 4 || topOf(corners));
  return last && topOf(last.corners);
}

/** "hai cạnh bên" of the last trapezoid or isosceles triangle */
function legs(nouns: NounReader): Things | null {
  const triangle = lastIsosceles(nouns);
  return triangle ? legsFrom(nouns, triangle) : sidesOfQuad(nouns, true);
}

/** "cạnh đáy" of an isosceles triangle */
function baseOfTop(nouns: NounReader): Things | null {
  const [a, , b] = lastIsosceles(nouns) ?? [];
  return a && b && !nouns.areSeveral ? [nouns.story.line(a, b)] : null;
}

/** The legs of a trapezoid, or its bases */
function sidesOfQuad(nouns: NounReader, areLegs: boolean): Things | null {
  const { story } = nouns;
  const corners = story.isFlat ? story.shapes.findLast((shape) => shape.corners.length === 4)?.corners : [];
  const [a, b, c, d] = corners ?? [];
  if (!a || !b || !c || !d) return null;
  return (baseAcross(a, nouns)?.includes(b) ?? false) === areLegs
    ? [story.line(a, b), story.line(c, d)]
    : [story.line(a, d), story.line(b, c)];
}

/** "Hai cạnh bên của hình thang cắt nhau": those that no one tells to be parallel, of a base by which a pyramid stands */
function legsOfBase(nouns: NounReader): Things | null {
  const { story } = nouns;
  const [a, b, c, d] =
    story.shapes
      .flatMap(({ corners, base }) => [corners, base ?? []])
      .findLast((face) => face.length === 4) ?? [];
  if (!story.isSpace || !nouns.take(OF_TRAPEZOID) || !a || !b || !c || !d) return null;
  const runs = (line: Thing, ends: readonly Point[]) => ends.every((end) => pointsIn(line).includes(end));
  const areBases = (one: readonly Point[], other: readonly Point[]) =>
    story.conditions.some(
      ({ isSquare, things }) =>
        isSquare === false &&
        things.some((line) => runs(line, one)) &&
        things.some((line) => runs(line, other)),
    );
  return areBases([a, d], [b, c])
    ? [story.line(a, b), story.line(c, d)]
    : [story.line(a, d), story.line(b, c)];
}
const OF_TRAPEZOID = say`(?:của )?(?:hình thang|(?:mặt )?đáy)${END}(?: (?:${LABEL}){4}${END})?`;

/** "Gọi M, N, P, Q, R, S là tâm các mặt của hình lập phương": base and top, then round */
function middlesOfFaces(nouns: NounReader): Things | null {
  const solid = nouns.story.isSpace ? lastSolid(nouns) : null;
  const isAround = /bên\s*$/iu.test(nouns.cursor.text.slice(0, nouns.cursor.at));
  nouns.take(OF_SOLID);
  const ends = solid && !isAround ? [solid.base, solid.top].filter((face) => face.length > 2) : [];
  return solid && [...ends, ...sideFaces(solid)].map((face) => make.centroid(...face));
}

/** "cạnh huyền (của nó)" of a triangle whose corners are known */
function longestSide(nouns: NounReader): Things | null {
  const { story } = nouns;
  const at = lookupIn(new Map());
  nouns.take(OF_IT);
  const named = nouns.attempt(() => nouns.figures().find(({ length }) => length === 3));
  const corners = named ?? story.shapes.findLast((shape) => shape.corners.length === 3)?.corners ?? [];
  const right = story.rights.findLast((three) => three.every((one) => corners.includes(one)));
  if (story.hasAxes && right) return [story.line(right[0]!, right[2]!)];
  if (!story.hasAxes || corners.length === 0 || !corners.every((one) => isKnown(one, at))) return null;
  const sides = corners.map((one, i) => [one, corners.at(i - 1)!] as const);
  const [longest] = sides.toSorted(([a, b], [c, d]) => gapBetween(c, d, at) - gapBetween(a, b, at));
  return [story.line(...longest!)];
}

/** "cột thẳng đứng MN", "băng rôn nằm ngang MN" */
const standingAs = (word: string, isUpright: boolean, isNamed = true): Role =>
  role(
    "line",
    word,
    (nouns) => {
      const { story } = nouns;
      const ends = isNamed ? nouns.segments() : [];
      for (const [a, b] of ends) story.join(a!, b!);
      const lines = isNamed ? ends.map(([a, b]) => story.line(a!, b!)) : [story.new("line")];
      for (const line of lines) story.require(standing(line, isUpright, story.isFlat));
      // "Mái nhà dạng tam giác ABC, thanh chống thẳng đứng AH": BC is level.
      const [apex, b, c, more] = story.isPlane && isUpright ? (story.shapes[0]?.corners ?? []) : [];
      const isProp = ends.some((way) => way.includes(apex!) && !way.includes(b!) && !way.includes(c!));
      if (b && c && !more && isProp) story.require(standing(story.line(b, c), false, true));
      return lines;
    },
    `(?${isNamed ? "=" : "!"} ${LABEL}${LABEL}${END})`,
  );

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
    story.require(standing(line, /đứng\s*$/iu.test(cursor.text.slice(0, cursor.at)), true));
    nouns.attempt(() => nouns.tellMore([line], true));
    return [line];
  }),
  // "Tại H dựng một cột thẳng đứng"
  standingAs("(?:cột|cọc|trụ|thanh|dây|sào|đường) thẳng đứng", true, false),
  role("line", "trục đẳng phương", radicalAxis),
  role("line", "đường (?:thẳng )?euler", (nouns) =>
    nouns.figures().map((corners) => {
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
    const told = nouns.attempt(() => nouns.figures().find(({ length }) => length === 3) ?? null);
    const corners = told ?? story.shapes.findLast((shape) => shape.corners.length === 3)?.corners ?? [];
    const [a, b, c] = corners;
    if (!isPoint(point) || !a || !b || !c || corners.includes(point)) return null;
    // Of no other point are the feet on one line.
    if (!story.holdersOf(point).some(isRound))
      story.require(on(point, make.roundOf("circle", make.circumcentre(a, b, c), [a, b, c], false)));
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
      for (const one of isFirst ? rounds : []) story.mention(one);
      return rounds.map((one) => story.centre(story.add(one)));
    }),
  ),
  ...ROUND_FIGURES.map(([name, kind, isInside]) => role(kind, name, roundAbout(kind, isInside))),
  role("circle", "đường tròn (?:chín điểm|Euler)", (nouns) =>
    nouns.figures().map((corners) => {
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
    const isRoom = story.isSpace && !story.hasAxes && story.shapes.length === 0 && story.bodies.length === 0;
    if (!isRoom) return null;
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
  role("line", "trục(?: của)?", axisOfCircle, `(?= (?:đường tròn|\\(${LABEL}\\)))`),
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
    nouns.cursor.move(from);
    const outer = bisector(true)(nouns, own);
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
