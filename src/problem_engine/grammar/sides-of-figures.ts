/** Sides, legs and diagonals of figures that are called by what they are. */

import * as make from "../story/formulas";
import { isKnown, lookupIn } from "../story/places";
import { gapBetween, on, standing } from "../story/relations";
import { isKind, isPoint, isRound, type Point, pointsIn, type Thing } from "../story/things";
import { first, phrase } from "../text/phrase";
import { END, LABEL, run, say } from "../text/say";
import { baseAcross } from "./cevians";
import { segmentsHere } from "./circles";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { type Role, role } from "./role";
import { lastIsosceles, OF_SOLID } from "./role-words";
import { heightBetween, lastSolid } from "./solid-parts";
import { NOTHING_MORE, OF, pairsOf } from "./words";

/** "M, N, P, Q, R, S là trung điểm của AB, AC, AD, BC, BD" of a tetrahedron: one edge is left for the last of them. */
function withLastEdge(told: readonly (readonly Point[])[], nouns: NounReader) {
  const { corners = [], isSolid } = nouns.story.shapes[0] ?? {};
  const edges = isSolid && corners.length === 4 ? pairsOf(corners) : [];
  const others = edges.filter((edge) => !told.some((one) => one.every((end) => edge.includes(end))));
  return nouns.wanted === edges.length && others.length === 1 ? [...told, ...others] : told;
}
export const ofSegments = (make: (a: Point, b: Point) => Thing) => (nouns: NounReader) => {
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
const FROM_TOP = say`(?:vẽ )?từ (?:đỉnh )?(?=${LABEL}${END})`;
/** "Đường cao của hình chóp vẽ từ S", "đường cao SH của hình chóp S.ABC" */
export function heightOfSolid(nouns: NounReader): Things | null {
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
export function edge(nouns: NounReader): Things | null {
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

/** "hai đường chéo (của hình bình hành ABCD)"; one alone is that of which nothing is known */
export function diagonals(nouns: NounReader): Things | null {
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
export function joining(nouns: NounReader): Things | null {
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

/** "cạnh góc vuông còn lại": the one of which nobody has spoken yet */
export const legsOfRight = (nouns: NounReader): Things | null => legsFrom(nouns, nouns.story.rights.at(-1));

const legsFrom = (nouns: NounReader, [a, corner, b]: readonly Point[] = []): Things | null =>
  a && corner && b
    ? leastTold(
        nouns,
        [a, b].map((end) => [corner, end]),
      )
    : null;

/** "Hai cạnh AB và AD của tứ giác ABCD dài 13 cm, hai cạnh kia dài 15 cm" */
export function otherSides(nouns: NounReader): Things | null {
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

const ENDS_TOLD = say`(?:lần lượt )?là${END}|[.,;]|$`;
/** "Hai tiếp tuyến tại hai đầu dây (AB)", "một dây dài 3 cm, hai đầu là P và Q" */
export const endsOfLine = (nouns: NounReader): Things | null => {
  const isSaid = nouns.cursor.see(ENDS_TOLD) === undefined;
  const line = isSaid ? nouns.one() : nouns.story.mentions.findLast((thing) => isKind(thing, "line"));
  const ends = pointsIn(line ?? undefined);
  return ends.length === 2 ? ends : null;
};

/** "tia đối của tia BC", "các tia đối của tia BA, CA", "tia đối của tia BC và CB" */
const OF_RAYS = say`(?:(?:các|hai|ba) )?tia${END}(?= ${LABEL}${LABEL}${END})`;
export function oppositeRays(nouns: NounReader): Things | null {
  nouns.take(OF_RAYS);
  const rays = nouns.segments();
  const axis = rays.length > 0 ? null : nouns.one();
  if (isKind(axis, "line")) return [make.turnedRound(axis)];
  return rays.map(([a, b]) => Object.assign(make.lineThrough(a!, make.imageOf(b!, a!)), { reach: "ray" }));
}

/** "các hình chiếu HB, HC của AB, AC trên cạnh huyền" */
export function shadows(nouns: NounReader): Things | null {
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

/** "hai cạnh bên" of the last trapezoid or isosceles triangle */
export function legs(nouns: NounReader): Things | null {
  const triangle = lastIsosceles(nouns);
  return triangle ? legsFrom(nouns, triangle) : sidesOfQuad(nouns, true);
}

/** The legs of a trapezoid, or its bases */
export function sidesOfQuad(nouns: NounReader, areLegs: boolean): Things | null {
  const { story } = nouns;
  const corners = story.isFlat ? story.shapes.findLast((shape) => shape.corners.length === 4)?.corners : [];
  const [a, b, c, d] = corners ?? [];
  if (!a || !b || !c || !d) return null;
  return (baseAcross(a, nouns)?.includes(b) ?? false) === areLegs
    ? [story.line(a, b), story.line(c, d)]
    : [story.line(a, d), story.line(b, c)];
}

/** "Hai cạnh bên của hình thang cắt nhau": those that no one tells to be parallel, of a base by which a pyramid stands */
export function legsOfBase(nouns: NounReader): Things | null {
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

/** "cạnh huyền (của nó)" of a triangle whose corners are known */
export function longestSide(nouns: NounReader): Things | null {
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
export const standingAs = (word: string, isUpright: boolean, isNamed = true): Role =>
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
