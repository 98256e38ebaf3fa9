/** Lines from a corner to the side or face across from it: heights, medians, bisectors, and where they end. */
import { distance } from "../../common/vec3";
import * as make from "../story/formulas";
import { on } from "../story/relations";
import {
  isKind,
  isPoint,
  isStraight,
  type Lookup,
  type Point,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { named, next, phrase } from "../text/phrase";
import { END, LABEL, listOf, namesIn, run, say } from "../text/say";
import type { Things } from "./figure-names";
import type { NounReader } from "./nouns";
import { endsOf } from "./round-bodies";
import { lastSolid } from "./solid-parts";
import { EQUALS, NOTHING_MORE, ONTO, pairUp, THIS } from "./words";

const IS_LONG = say`dài \d`;
const LIES = say`(?:(?:lần lượt|theo thứ tự) )?nằm${END}`;
const FROM = say`
  (?:
      (?:(?:cùng|cũng) )?(?:vẽ |xuất phát )?(?:từ|của|ứng với|đi qua|qua)${END}
        (?: (?:đỉnh|góc|điểm)(?! (?:này|đó|ấy|(?:của )?góc vuông|vuông)${END})${END})?
      |(?:đỉnh|góc)${END}
    )
`;
const OF_SIDE = say`
  (?:(?:lần lượt|theo thứ tự) )?(?:(?:tương )?ứng với|thuộc|xuống)${END}(?= (?:\p{Ll}+ ){0,2}${LABEL}${LABEL}${END})
`;
const OF = say`(?:(?:của|trong)${END})?`;
/** "chân đường cao của A" */
const OF_CORNER = say`của ${LABEL}${END}`;
/** The triangle or tetrahedron told before. */
const UNNAMED = say`(?:của |trong )?(?:(?:hình |khối )?(?:tam giác|tứ diện|chóp)|nó)${END}(?! [A-Z])`;

/** The corner that the words name, and the others of its triangle or tetrahedron: "vẽ từ A của tam giác ABC" */
function corner(nouns: NounReader, known?: Point): readonly [Point, readonly Point[], Thing?] | null {
  let at: Thing | null = known ?? null;
  let corners: readonly Point[] | undefined;
  let target: Thing | null = null;
  let count = 3;
  const hasTriangle = (one: Point) =>
    nouns.story.shapes.some((shape) => shape.corners.length === 3 && shape.corners.includes(one));
  // "đường cao ứng với cạnh huyền QR", "đường cao AE ứng với cạnh BC"
  const [a, b] =
    (nouns.story.isPlane && nouns.attempt(() => nouns.take(OF_SIDE) && nouns.segments()[0])) || [];
  if (a && b && known) {
    nouns.attempt(() => nouns.take(OF) && nouns.figures().length > 0);
    return [known, [a, b]];
  }
  if (a && b) at = lastTriangle(nouns, [a, b]).find((corner) => corner !== a && corner !== b) ?? null;
  for (let i = 0; i < 3; i++) {
    const from = nouns.cursor.at;
    const isOfCorner = nouns.story.isPlane && nouns.cursor.see(OF_CORNER) !== undefined;
    const told = (!isOfCorner && nouns.attempt(() => nouns.take(OF) && nouns.figures()[0])) || undefined;
    // "Vẽ ra ngoài tam giác ABC hình vuông ACFG. Vẽ đường cao AH": nobody says of which
    const isOfTriangle = nouns.cursor.at === from && told?.length === 4 && isPoint(at) && hasTriangle(at);
    if (!isOfTriangle || !nouns.story.isPlane) corners ??= told;
    const figure = corners ? undefined : nouns.cursor.take(UNNAMED);
    if (figure) count = /diện|chóp/i.test(figure.text) || !nouns.story.isFlat ? 4 : 3;
    at ??= nouns.attempt(() => nouns.take(FROM) && nouns.one());
    // "Đường cao BH nằm trên d" has its foot elsewhere.
    target ??= nouns.attempt(() => !nouns.cursor.see(LIES) && nouns.take(ONTO) && nouns.one());
  }
  // "Đường trung tuyến và đường cao qua đỉnh A"
  const shared =
    at || !nouns.story.isFlat ? undefined : next(SHARED_CORNER, nouns.cursor.text, nouns.cursor.at);
  if (shared) at = nouns.story.get("point", shared.name);
  // "Chân đường cao H của hình chóp"
  const solid = at || nouns.story.isFlat || corners?.length === 3 ? null : lastSolid(nouns);
  if (solid?.top.length === 1) return [solid.top[0]!, solid.base, target ?? undefined];
  // "Từ A vẽ đường trung tuyến, nó cắt BC tại D"
  if (nouns.story.isPlane && nouns.drawnFrom.length === 1) at ??= nouns.drawnFrom[0]!;
  if (!isKind(at, "point")) return null;
  const point = at as Point;
  // "đường cao AH của hình thang (H thuộc CD)"
  const last = nouns.story.isFlat && nouns.story.shapes.findLast((shape) => shape.corners.includes(point));
  const isOfQuad = nouns.story.isPlane && (corners ? corners.length === 4 : !hasTriangle(point));
  if (last && (corners ?? last.corners).length !== 3 && !target && !nouns.story.isPlane) return null;
  const side = target || (nouns.story.isFlat && !isOfQuad) ? null : baseAcross(point, nouns, corners);
  if (side) return [point, side];
  if (!corners?.includes(point)) {
    const own = nouns.story.shapes.findLast(
      (shape) => shape.corners.length === count && shape.corners.includes(point),
    );
    // The face across from it
    corners =
      own?.corners ?? (corners?.length === 3 ? corners : (nouns.onlyThree() ?? firstChord(nouns, point)));
  }
  return [point, (corners ?? []).filter((one) => one !== point), target ?? undefined];
}

/** "Cho (nửa) đường tròn đường kính AB, C thuộc đường tròn. Vẽ đường cao CH." */
const firstChord = ({ story }: NounReader, from: Point): readonly Point[] | undefined =>
  story.isPlane
    ? story.things
        .map((thing) => (isKind(thing, "line") ? pointsIn(thing) : (thing.arc?.ends ?? [])))
        .find((ends) => ends.length === 2 && !ends.includes(from))
    : undefined;

const SHARED_CORNER = say` ?và (?:đường )?(?:cao|trung tuyến|phân giác)[^.;⟨]{0,20} (?:từ|qua|đỉnh) ${named("name", LABEL)}${END}`;

const ON_SIDE = say`
  (?:\(|,? ?(?:trong đó|với|mà) )?${LABEL}${END} (?:thuộc|∈|nằm trên|trên) (?:cạnh |đáy |đoạn |đường thẳng )?
    ${run("side", 2)}
`;
/** The base of a trapezoid to which its height from there goes. */
export function baseAcross(
  point: Point,
  nouns: NounReader,
  told?: readonly Point[],
): readonly Point[] | null {
  const shape = nouns.story.shapes.findLast(({ corners }) => corners.includes(point));
  const corners = told ?? (shape?.isSolid ? [] : (shape?.corners ?? []));
  const [a, b, c, d] = corners;
  if (!a || !b || !c || !d || corners.length > 4 || !corners.includes(point) || (told && shape?.isSolid))
    return null;
  const [from, to] = nouns.points(nouns.cursor.see(ON_SIDE)?.side ?? "");
  if (from && to) return [from, to];
  const runsAlong = (thing: Thing, ends: readonly Point[]) =>
    ends.every((end) => thing.formula?.parts.includes(end));
  const isTurned = nouns.story.conditions.some(
    ({ things: [one, other], isSquare }) =>
      isSquare === false &&
      other &&
      [
        [a, d],
        [b, c],
      ].every((ends) => runsAlong(one!, ends) || runsAlong(other, ends)),
  );
  if (isTurned) return point === a || point === d ? [b, c] : [a, d];
  return point === a || point === b ? [c, d] : [a, b];
}

/** "đáy lớn" of a trapezoid: which of its bases that is, their lengths tell. */
export function baseOfSize(nouns: NounReader, isLong: boolean): Point[] | null {
  const [a, b, c, d] = nouns.story.shapes.findLast(({ corners }) => corners.length === 4)?.corners ?? [];
  if (!a || !b || !c || !d) return null;
  const bases = baseAcross(a, nouns)?.includes(b)
    ? [[a, d] as const, [b, c] as const]
    : [[a, b] as const, [d, c] as const];
  const chosen = (at: Lookup) => {
    const [one, other] = bases.map(([from, to]) => distance(at(from), at(to)));
    return bases[one! > other! === isLong ? 0 : 1]!;
  };
  return ([0, 1] as const).map((end) => Thing.from("point", [a, b, c, d], (at) => at(chosen(at)[end])));
}

const lastTriangle = ({ story }: NounReader, among: readonly Point[]): readonly Point[] =>
  story.shapes.findLast(({ corners }) => corners.length === 3 && among.every((one) => corners.includes(one)))
    ?.corners ?? [];

const OF_CONE = say`(?:của |trong )?(?:hình|khối) nón${END}`;
const ENDS = phrase`${LABEL}${LABEL}${END}`;
export function altitudeFoot(nouns: NounReader): Things | null {
  const several = nouns.attempt(() => severalFeet(nouns));
  if (several) return several;
  // "chân đường cao của hình nón"
  const { body, isSpace } = nouns.story;
  if (isSpace && body && (nouns.take(OF_CONE) || nouns.cursor.see(NOTHING_MORE)))
    return [endsOf(nouns.story, body)[0]];
  // "Chân đường cao AH chia cạnh huyền thành …"
  const [drawn] =
    (nouns.story.isPlane && nouns.attempt(() => nouns.cursor.see(ENDS) && cevian(footAcross)(nouns))) || [];
  if (drawn) return drawn.formula!.parts.slice(1);
  // "Trung tuyến vẽ từ M và đường cao vẽ từ N cắt nhau tại K. Gọi chân của chúng là D và E"
  if (THEIR_OWN.test(nouns.cursor.text.slice(0, nouns.cursor.at))) {
    const count = nouns.wanted || namesIn(nouns.cursor.see(ARE_CALLED)?.names ?? "").length;
    const ways = new Set(nouns.story.mentions.filter(({ formula }) => formula?.how === "drawn"));
    const ends = [...ways].slice(-count).flatMap(({ formula }) => formula!.parts.slice(1, 2));
    return count > 1 && ends.length === count ? ends : null;
  }
  // "Gọi E là chân đường cao đó"
  // "Trong tam giác SBC vẽ đường cao từ S. Gọi M là chân đường cao": that one
  const isDrawn = ({ formula }: Thing) => formula?.how === "drawn";
  const isLast = isSpace && nouns.cursor.see(NOTHING_MORE) && nouns.story.things.some(isDrawn);
  if (isLast || nouns.take(THIS) || ITS_OWN.test(nouns.cursor.text.slice(0, nouns.cursor.at)))
    return lastFoot(nouns);
  const [at, others = [], target] =
    (nouns.story.isPlane ? nouns.attempt(() => corner(nouns)) : corner(nouns)) ?? [];
  const foot = at && (isStraight(target) ? make.footOf(at, target) : footAcross(at, others, nouns));
  if (foot) return [foot];
  // "Từ chân đường cao H của tam giác ABC vuông tại A vẽ HD ⊥ AB": the one that is no side
  if (nouns.story.isPlane && nouns.story.rights.length > 0) {
    nouns.attempt(() => nouns.take(OF) && nouns.figures().length > 0);
    return lastFoot(nouns);
  }
  return nouns.cursor.see(NOTHING_MORE) ? lastFoot(nouns) : null;
}

/** "E, F là chân đường vuông góc vẽ từ M đến AB, AC", "… chân các đường cao (của tam giác ABC) vẽ từ B và C (của tam giác ABC)" */
function severalFeet(nouns: NounReader): Things | null {
  const { story } = nouns;
  const areSeveral = story.isPlane && nouns.areSeveral;
  const before = story.isPlane && nouns.cursor.see(A_TRIANGLE) ? nouns.figures()[0] : undefined;
  // "… của B và C trên AM": there the word is read already.
  const isLed = story.isPlane && !before && OF_THEM.test(nouns.cursor.text.slice(0, nouns.cursor.at));
  const from =
    nouns.attempt(() => (nouns.take(FROM) || isLed) && nouns.starting(isPoint).filter(isPoint)) || [];
  if (Math.max(nouns.wanted, from.length) < 2 && !areSeveral) return null;
  // "vẽ từ điểm M thuộc đường tròn ngoại tiếp tam giác ABC đến BC, CA, AB"
  if (areSeveral && from.length === 1) nouns.attempt(() => nouns.tellMore(from, true));
  const faces = facesFrom(nouns, from);
  if (faces) return faces;
  const onto = from.length > 0 && nouns.take(ONTO) ? nouns.group(isStraight) : [];
  // "D, E, F là chân các đường cao"
  const areAll = from.length === 0 && nouns.wanted === 3;
  if (onto.length > 0 || !(areAll || (from.length > 1 && from.length === nouns.wanted)))
    return pairUp(from, onto, make.footOf);
  const told = before ?? nouns.attempt(() => nouns.take(OF) && nouns.figures()[0]);
  const corners = told ?? lastTriangle(nouns, from);
  const othersOf = (at: Point) => corners.filter((other) => other !== at);
  const feet = (areAll ? corners : from).map((at) => footAcross(at, othersOf(at), nouns));
  return feet.every((foot) => foot !== null) ? feet : null;
}
const A_TRIANGLE = say`tam giác${END}`;
const OF_THEM = /của\s*$/iu;

/** "H, K lần lượt là chân đường cao vẽ từ A của các tam giác SAB, SAD" */
function facesFrom(nouns: NounReader, [apex, more]: readonly Point[]): Things | null {
  const { story } = nouns;
  const faces =
    apex && !more && story.isSpace ? nouns.attempt(() => nouns.take(OF) && nouns.figures()) : null;
  if (faces?.length !== nouns.wanted || !faces.every((face) => face.length === 3 && face.includes(apex!)))
    return null;
  const sides = faces.map((face) => face.filter((corner) => corner !== apex));
  return sides.map(([a, b]) => make.footOf(apex!, story.line(a!, b!)));
}

const ITS_OWN = /chân (?:của )?nó\s*$/iu;
const THEIR_OWN = /chân (?:của )?(?:chúng|(?:hai|ba|các) đường (?:này|đó|ấy))\s*$/iu;
const ARE_CALLED = say`(?:lần lượt )?là (?:các điểm )?${named("names", listOf(LABEL))}`;
/** "Từ A vẽ đường vuông góc với BC, gọi chân đường vuông góc là H" */
function lastFoot({ story }: NounReader): Things | null {
  const told = story.isSpace ? story.things : story.mentions;
  const drawn = told.findLast(({ formula }) => formula?.how === "drawn");
  if (drawn) return drawn.formula!.parts.slice(1, 2);
  const [one, other] = story.conditions.findLast(({ isSquare }) => isSquare)?.things ?? [];
  // In space such a line is known only by its foot.
  const from = story.conditions.find(({ holder }) => story.isSpace && holder === one)?.things.find(isPoint);
  const foot = from && isStraight(other) ? make.footOf(from, other) : null;
  if (foot) story.require(on(foot, one!));
  if (foot) return [foot];
  if (isKind(one, "line") && isKind(other, "line")) return [make.crossing(one, other)];
  // "Tính đường cao ứng với cạnh huyền. Chân đường cao ấy là K"
  const [a, at, b] = (story.isPlane && story.rights.at(-1)) || [];
  return a && at && b ? [make.footOf(at, story.line(a, b))] : null;
}

const OF_ANGLE = say`(?:của )?(?:(?:các|hai) )?(?:góc |∠ ?)${run("angle", 3)}`;
const NEXT_ANGLE = say`(?:của )?(?:góc |∠ ?)?${run("angle", 3)}`;
const TO_SIDE = say`(?:(?:vẽ|hạ) )?(?:từ|trên|xuống|đến) (?:(?:đỉnh|cạnh|đoạn) )?(?:${LABEL}){1,2}${END}`;
export const bisectorFeet = (isOuter: boolean) => (nouns: NounReader) => {
  // "D, E là chân các đường phân giác vẽ từ A, B"
  const several = nouns.attempt(() => {
    const from = nouns.wanted > 1 && nouns.take(FROM) ? nouns.starting(isPoint).filter(isPoint) : [];
    const corners = nouns.attempt(() => nouns.take(OF) && nouns.figures()[0]) ?? lastTriangle(nouns, from);
    const isTold = from.length > 1 && from.length === nouns.wanted && corners.length === 3;
    const others = (at: Point) => corners.filter((other) => other !== at);
    return isTold ? from.map((at) => make.bisectorFoot(isOuter)(at, ...others(at))) : null;
  });
  if (several) return several;
  // "chân đường phân giác của góc AMB trên AB", "chân các đường phân giác của góc AMB, AMC"
  const angles = nouns.readList(
    (isFirst) => {
      const arms = nouns.points(nouns.cursor.take(isFirst ? OF_ANGLE : NEXT_ANGLE)?.angle ?? "");
      nouns.take(TO_SIDE);
      return arms.length === 3 && arms;
    },
    nouns.story.isPlane ? Math.max(nouns.wanted, 1) : 0,
  );
  if (angles.length > 0) return angles.map(([a, at, b]) => make.bisectorFoot(isOuter)(at!, a!, b!));
  const [at, [a, b] = []] = corner(nouns) ?? [];
  return at && a && b ? [make.bisectorFoot(isOuter)(at, a, b)] : null;
};

export type Foot = (at: Point, others: readonly Point[], nouns: NounReader) => Point | null;

/** In a quadrilateral it lies between the sides from there. */
export const bisectorEnd: Foot = (at, others, { story }) => {
  const quad = story.shapes.findLast(({ corners }) => corners.includes(at))?.corners ?? [];
  const i = quad.indexOf(at);
  const [a, b] = quad.length === 4 ? [quad.at(i - 1), quad[(i + 1) % 4]] : others;
  return a && b ? make.bisectorFoot(false)(at, a, b) : null;
};

/** "đường cao AH", "trung tuyến vẽ từ A": the line through the corner and what the word tells of the other end. */
export function cevian(foot: Foot) {
  return (nouns: NounReader): Things | null => {
    if (nouns.story.isPlane && nouns.take(THE_THIRD)) return thirdCevian(foot, nouns);
    // "Đường cao của nó": of a triangle, not of a segment
    const told = nouns.cursor.see(UNNAMED) ? [] : nouns.segments();
    const [ends = [], ...more] = told.length > 0 ? told : nouns.drawn;
    if (more.length > 0) return cevians([ends, ...more], foot, nouns);
    if (!nouns.story.isSpace && ends.length === 0) {
      const lines = nouns.attempt(() => fromCorners(foot, nouns));
      if (lines || nouns.areSeveral) return lines;
    } else if (nouns.story.isFlat && nouns.areSeveral) return eachWithData(ends, foot, nouns);
    // "chiều cao AA' = 3"
    if (!nouns.story.isFlat && nouns.cursor.see(EQUALS)) return null;
    const [at, others, target] = corner(nouns, ends[0]) ?? [];
    // "trung tuyến vẽ từ M xuống NP": only a height is square to it.
    const side = foot === footAcross ? [] : pointsIn(target ?? undefined);
    const end =
      at &&
      (isStraight(target) && side.length !== 2
        ? make.footOf(at, target)
        : foot(at, side.length === 2 ? side : (others ?? []), nouns));
    if (!end) return null;
    if (ends[1]) nouns.story.equate(ends[1], end);
    nouns.story.join(at, ends[1] ?? nouns.story.add(end));
    return [make.drawnTo(at, ends[1] ?? end)];
  };
}

const NAMED_TRIANGLE = say`tam giác (?:${LABEL}){3}${END}`;
const THE_THIRD = say`(?:thứ ba|còn lại)${END}`;
/** "BD và CE là hai trung tuyến. Vẽ trung tuyến thứ ba": from the corner that has none */
function thirdCevian(foot: Foot, nouns: NounReader): Things | null {
  const { shapes, mentions } = nouns.story;
  const corners = shapes.findLast((shape) => shape.corners.length === 3)?.corners ?? [];
  const drawn = mentions
    .filter(({ formula }) => formula?.how === "drawn")
    .map(({ formula }) => formula!.parts[0]);
  const [from, more] = corners.filter((corner) => !drawn.includes(corner));
  const end =
    from &&
    !more &&
    foot(
      from,
      corners.filter((corner) => corner !== from),
      nouns,
    );
  return end ? [make.drawnTo(from, nouns.story.add(end))] : null;
}

/** "hai đường cao vẽ từ B và C"; "Tam giác ABC có A(1; 3), hai đường trung tuyến …": also those from B and C */
function fromCorners(foot: Foot, nouns: NounReader): Things | null {
  const { shapes } = nouns.story;
  const [own] = nouns.take(UNNAMED) ? [] : nouns.cursor.see(NAMED_TRIANGLE) ? nouns.figures() : [];
  const corners = own ?? shapes.findLast((shape) => shape.corners.length === 3)?.corners ?? [];
  // "Ba đường cao cùng đi qua H" begin in no corner that is named.
  const told = nouns.attempt(() => {
    const from = nouns.take(FROM) ? nouns.group(isPoint) : [];
    return from.some((one) => corners.includes(one)) && from;
  });
  const areAll =
    ALL_THREE.test(nouns.cursor.text.slice(0, nouns.cursor.at)) || !corners.some(({ isOpen }) => isOpen);
  const lines = corners
    .filter((corner) => (told ? told.includes(corner) : nouns.areSeveral && (areAll || corner.isOpen)))
    .map((corner) => {
      const others = corners.filter((other) => other !== corner);
      const end = foot(corner, others, nouns);
      return end && make.drawnTo(corner, end);
    });
  return lines.length > 1 && lines.every((line) => line !== null) ? lines : null;
}

const ALL_THREE = /(?<!\p{L})ba\s[^.;,A-Z]{0,30}$/iu;
const TWO = /hai\s[^.;,A-Z]{0,30}\S{2,4}\s*$/u;
const SIZES = say`(?:=|dài|bằng)[^.;A-Z⟨]{1,20}?(?:,| và) ${LABEL}${LABEL} (?:=|dài|bằng) ?\d`;
const AS_LONG = phrase`${named("names", `=~${LABEL}${LABEL}${END}(?:~=~${LABEL}${LABEL}${END})?`)}`;
/** "hai đường cao BH: 3x + 4y = 10 và CK: 2x + y = 4", "hai trung tuyến BM = 6 cm, CN = 9 cm" */
function eachWithData(first: readonly Point[], foot: Foot, nouns: NounReader): Things {
  // "hai đường cao AH = BK = 4 cm": what BK is; how long it is, the verb tells.
  const alike = nouns.points((nouns.story.isPlane && nouns.cursor.see(AS_LONG)?.names) || "");
  for (let i = 0; i < alike.length; i += 2) cevians([alike.slice(i, i + 2)], foot, nouns);
  let areSized = false;
  const most = TWO.test(nouns.cursor.text.slice(0, nouns.cursor.at)) ? 2 : 3;
  return nouns.readList((isFirst) => {
    const ends = isFirst ? first : nouns.segment();
    const [line] = (ends && cevians([ends], foot, nouns)) ?? [];
    if (line) nouns.takeData(line);
    areSized ||= nouns.story.isPlane && nouns.cursor.see(SIZES) !== undefined;
    if (line && areSized) nouns.tellMore([line], true);
    return line;
  }, most);
}

/** "Vẽ hai đường cao AH, AK của hình bình hành ABCD": the second goes to the other side across from A */
function otherBase(from: Point, to: Point, base: readonly Point[] | null, { story }: NounReader) {
  const isTaken = story.things.some((one) => {
    const { how, parts = [] } = sourceOf(one).formula ?? {};
    return (
      one !== to &&
      how === "foot" &&
      parts[0] === from &&
      base?.every((end) => parts[1]?.formula?.parts.includes(end))
    );
  });
  const corners = (isTaken && story.shapes.findLast((shape) => shape.corners.includes(from))?.corners) || [];
  const across = corners[(corners.indexOf(from) + 2) % 4];
  const side = corners.filter((one) => one === across || (one !== from && !base?.includes(one)));
  return side.length === 2 ? side : base;
}

/** "các đường cao AD, BE, CF" */
function cevians(segments: readonly (readonly Point[])[], foot: Foot, nouns: NounReader): Things | null {
  const { story, cursor } = nouns;
  const start = cursor.at;
  const told = nouns.attempt(() => {
    const [figure] = nouns.take(OF) ? nouns.figures() : [];
    return cursor.at > start && figure;
  });
  // "hai đường cao AH, BK xuống CD"
  const sides =
    (story.isPlane &&
      nouns.attempt(
        () => (nouns.take(OF_SIDE) || (foot === footAcross && nouns.take(ONTO))) && nouns.segments(),
      )) ||
    [];
  const lines = segments.map(([from, to], i) => {
    const triangles = story.shapes.filter((shape) => shape.corners.length === 3);
    const hasAll = (corners: readonly Point[]) => segments.every(([start]) => corners.includes(start!));
    const corners =
      (told && (!story.isPlane || hasAll(told)) ? told : undefined) ??
      // "Đường tròn (OBC) …, các đường cao BE, CF" of the triangle that the statement begins with
      triangles[story.isFlat ? "find" : "findLast"]((shape) => hasAll(shape.corners))?.corners ??
      triangles.findLast((shape) => shape.corners.includes(from!))?.corners ??
      (story.isPlane ? nouns.onlyThree() : undefined);
    const isQuad = story.isPlane && (corners?.length ?? 4) === 4;
    const base =
      isQuad && foot === footAcross && otherBase(from!, to!, baseAcross(from!, nouns, corners), nouns);
    const others = base || (corners ?? []).filter((corner) => corner !== from);
    const side = sides[i] ?? sides[0] ?? others;
    const end = side.length === 2 ? foot(from!, side, nouns) : null;
    if (end) story.equate(to!, end);
    return end && (story.isFlat ? make.drawnTo(from!, to!) : story.line(from!, to!));
  });
  return lines.every((line) => line !== null) ? lines : null;
}

const WITH = say`(?:vuông góc )?với${END}`;
/** "Từ M vẽ các đường vuông góc MA, MB xuống (P), (Q)", "khoảng cách OH từ tâm O đến AB", "BH, CK là hai đoạn vuông góc vẽ từ B, C đến d" */
export function drops(nouns: NounReader): Things | null {
  const named = nouns.segments();
  const drawn = named.length > 0 ? named : nouns.drawn;
  const from = nouns.attempt(() => nouns.take(FROM) && nouns.starting(isPoint));
  for (const [i, [start]] of from ? drawn.entries() : []) {
    const told = from![i] ?? from![0];
    if (!told || !start || (told.name && told !== start)) return null;
    // "khoảng cách OH từ tâm đến AB"
    if (told !== start) nouns.story.equate(start, told);
  }
  // "từ tâm O của đường tròn (O) đến dây MN"
  if (nouns.story.isPlane) nouns.oneOf(["circle"], OF);
  const isLed = () => nouns.take(ONTO) || (nouns.story.isPlane && nouns.take(WITH));
  const onto = drawn.length > 0 && isLed() ? nouns.group(isStraight) : [];
  // "khoảng cách OH từ O đến dây MN dài 24 cm"
  if (nouns.story.isPlane && nouns.cursor.see(IS_LONG)) nouns.tellMore(onto, true);
  return pairUp(drawn, onto, ([from, foot], target) => {
    nouns.story.equate(foot!, make.footOf(from!, target));
    return nouns.story.line(from!, foot!);
  });
}

export const footAcross: Foot = (at, [a, b, c], { story }) =>
  a && b ? make.footOf(at, c ? make.planeThrough(a, b, c) : story.line(a, b)) : null;
