/** Where things lie to each other: on one line, in one plane, between two points, on one side. */
import { add, cross, dot, length, sub, type Vec3, vec3 } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { arcBetween, roomOnArc, wholeOf } from "../story/arcs";
import * as make from "../story/formulas";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import type { Lookup, Point } from "../story/things";
import {
  areOne,
  GROUND,
  isKind,
  isPoint,
  isRound,
  isStraight,
  openParts,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { beginsAtEnd } from "../text/labels";
import { first, named, phrase } from "../text/phrase";
import { countOf } from "../text/proportions";
import { END, LABEL, listOf, namesIn, said, say, words } from "../text/say";
import { readAngle } from "./angles";
import { divideEvenly } from "./arcs";
import { inAngle } from "./half-planes";
import { leaveNameless, leavePoints } from "./late-names";
import { gapOf, type Measure, type MeasureReader } from "./measures";
import { meetAt } from "./meeting-verbs";
import type { NounReader } from "./nouns";
import { endsOf } from "./round-solids";
import { edgesAround, lastSolid, sideFaces } from "./solid-parts";
import { turnedAbout } from "./transformations";
import { directed, tellEach, type Verb, type VerbContext } from "./verb";
import { LAST_CORNER, pairsOf } from "./words";

const ON_BALL = say`(?:nằm )?(?:trên|thuộc|của) (?:mặt|hình|khối) cầu${END}`;
/** Its centre: around a ball that stands alone, such as the Earth, "ngay dưới" leads to its middle. */
function globeUnder(story: Story, low: Point, high: Point): Point | undefined {
  const [ball, more] = story.things.filter((thing) => isKind(thing, "sphere", "plane", "body"));
  const isAlone = isKind(ball, "sphere") && !more && !story.hasAxes && story.shapes.length === 0;
  const centre = isAlone ? story.centre(ball) : undefined;
  return centre && ![low, high].some((end) => areOne(end, centre)) ? centre : undefined;
}

/** "S nằm phía trên (ABCD)" */
const OVER_PLANE = say`(?:mặt phẳng ?)?\((?:(?:${LABEL}){3,4}|α)\)`;
const QUADRANTS = ["nhất I", "hai II", "ba III", "tư IV"];

/** "Tia Oz nằm giữa hai tia Ox và Oy", "OB nằm giữa OA và OC" */
function liesBetween({ story }: NounReader, rays: readonly Thing<"line">[]): boolean {
  const ends = rays.map(pointsIn);
  const start = ends[0]!.find((point) => ends.every((pair) => pair.includes(point)));
  if (!start && rays.some(({ reach }) => reach !== "ray")) return false;
  /** The sine of the smaller one of both angles, below 0 where it lies elsewhere */
  const room = (at: Lookup) => {
    const [way, one, other] = rays.map((ray, i) => {
      const end = ends[i]!.find((point) => point !== start);
      return unit(start && end ? sub(at(end), at(start)) : at(ray).along);
    });
    const [before, behind, all] = [cross(one!, way!).z, cross(way!, other!).z, cross(one!, other!).z];
    const isBetween = before * behind > 0 && (Math.abs(all) < SPECK || before * all > 0);
    return (isBetween ? 1 : -1) * Math.min(Math.abs(before), Math.abs(behind));
  };
  story.choose({ things: rays, holds: (at) => room(at) > 0 });
  story.wish({ things: rays, holds: (at) => room(at) > WIDE, clearly: (at) => room(at) - WIDE });
  return true;
}
/** A narrower angle is hardly seen. */
const WIDE = 0.35;

const OTHER_TWO = say`hai (?:mặt(?: phẳng)?|cái) (?:kia|còn lại)${END}`;
const BOTH_PLANES = say`(?:cả )?hai mặt phẳng${END}(?: (?:này|đó|ấy|trên|song song)${END})*(?! \()`;
const bothPlanes = (nouns: NounReader): readonly Thing<"plane">[] | null => {
  const isPlane = (one: Thing): one is Thing<"plane"> => isKind(one, "plane");
  const told = nouns.story.things.filter(isPlane);
  const found = nouns.take(BOTH_PLANES) ? told.slice(-2) : nouns.group(isPlane).filter(isPlane);
  return found.length === 2 ? found : null;
};
/** "(Q) nằm giữa (P) và (R)", which run beside it: those are the farthest from each other. */
function liesBetweenPlanes(nouns: NounReader, middle: Thing<"plane">): boolean {
  const { story } = nouns;
  const isOther = (thing: Thing) => isKind(thing, "plane") && thing !== middle;
  const told = nouns.take(OTHER_TWO) ? [...new Set(story.mentions.filter(isOther))] : nouns.group(isOther);
  const [one, other, more] = told;
  if (!one || !other || more) return false;
  const gapTo = (from: Thing, to: Thing) => (at: Lookup) => lie.gapBetween(from, to, at);
  const [all, before, behind] = [gapTo(one, other), gapTo(one, middle), gapTo(middle, other)];
  story.choose({
    things: [one, middle, other],
    holds: (at) => all(at) > Math.max(before(at), behind(at)) + SPECK,
  });
  return true;
}

const MET_AT = say` (?:(?:tại|ở|lấy|đến) (?:(?:một )?điểm )?|(?:đó|ấy|này) (?:gọi )?là )${named("name", LABEL)}${END}`;
/** "(CO kéo dài) cắt lại đường tròn tại D" */
const MEETS_CIRCLE = say`
  cắt (?:lại )?(?:đường tròn|cung|\()[^.;,]{0,30}? (?:tại|ở) (?:(?:một )?điểm )?(?:thứ hai )?(?:là )?${named("name", LABEL)}${END}
`;
/** Above 0 where a place lies beyond the ends of a segment */
function roomBeyond(place: Vec3, ends: readonly Vec3[]): number {
  const [toA, toB] = ends.map((end) => sub(end, place));
  return dot(toA!, toB!) / (Math.max(length(toA!), length(toB!)) || 1);
}
/** Next to each other in every figure that has both */
const areNeighbours = ({ shapes }: Story, one: Point, other: Point): boolean =>
  shapes.every(({ corners }) => {
    const [i, j] = [one, other].map((end) => corners.indexOf(end)) as [number, number];
    return i < 0 || j < 0 || [1, corners.length - 1].includes(Math.abs(i - j));
  });
const beyond = (from: Point, to: Point, far: Point) => ({
  things: [from, to, far],
  holds: (at: Lookup) => dot(sub(at(to), at(from)), sub(at(far), at(to))) > 0,
});
/** "Hai tia Ax và By song song, C nằm giữa hai tia" */
const ANY_CORNER = say`
  (?:(?:các|ba|bốn|bất (?:kì|kỳ|cứ)|một) )*đỉnh(?! ${LABEL}${END})(?: nào)?
    (?: của (?:(?:tam|tứ) giác|hình \p{Ll}+(?: \p{Ll}+)?|nó)(?: (?:${LABEL}){3,4}| (?:đó|này|ấy))?)?${END}
`;
const BOTH_LINES = say`hai (?:tia|đường thẳng)(?: (?:đó|này|ấy|trên))?${END}`;
const BESIDE = say`hai đường thẳng(?: song song)?(?: chứa hai tia)?(?: (?:đó|này|ấy|trên))?${END}(?! (?:${LABEL}|[a-z]'?${END}))`;

/** "E nằm giữa hai đường thẳng": those that run beside each other */
function takeLinesBeside({ cursor, story }: NounReader): readonly Thing[] | undefined {
  const areLines = (things: readonly Thing[]) => things.every((thing) => isKind(thing, "line"));
  const beside = story.conditions.findLast(({ isSquare, things }) => isSquare === false && areLines(things));
  return beside && cursor.take(BESIDE) ? beside.things : undefined;
}

const A_SOLID = say`
  (?:của )?(?:tứ diện|(?:hình |khối )?(?:chóp|lăng trụ|hộp|lập phương))(?: (?:cụt|chữ nhật|này|đó|ấy)${END})*
    (?: (?:${LABEL}\.?){4,8}${END})?
`;
const FACE = "(?:(?:tam|tứ|ngũ|lục|thất|bát) giác|hình (?:tam|tứ|bình|vuông|chữ|thoi|thang))";
const IN_FACE = say`${words(FACE)}`;
const BY_RATIO = say`theo (?:tỉ|tỷ) (?:số|lệ)${END}(?: k ?=)?`;
const NAMED_RATIO = phrase`[A-Z]`;
const WITH_POINT = say`(?:(?:với|so với|của)${END})?`;
const WITH_ONE = say`với (?:điểm )?${LABEL} (?:đối|so) với${END}`;
/** "Tiếp tuyến chung gần B của hai đường tròn" */
const OF_BOTH = say`của (?:(?:cả )?hai đường tròn(?: (?:này|đó|ấy|trên)${END})?|chúng)${END}(?! ?\()`;
const MORE_THAN = say`hơn${END}(?: (?:là )?(?:so với )?(?:điểm${END})?)?`;
const A_LABEL = say`${LABEL}${END}`;
const OF_PLANE = say`(?:đối với|so với|với|của|qua)${END}`;

const UPON = say`trên${END}`;
const LIST_BEFORE = say`
  ${named("names", listOf(LABEL, 3))}(?: (?:lần lượt|theo thứ tự))? (?:là|thành) (?:các |ba |bốn )?đỉnh[^.;,A-Z]*$
`;
const THAT = say`(?:nó|đó|này|ấy)${END}`;
const ENDED = phrase`[.,;)]|$|(?:với|sao|biết|có|thỏa) `;

/** In radians: lines that are nearer to parallel meet off the page. */
const CLEARLY = 0.15;

export const notAlike = (one: Thing<lie.Directed>, other: Thing<lie.Directed>): lie.Choice => ({
  things: [one, other],
  holds: (at) => lie.angleBetween(one, other, at) > CLEARLY,
});

const notUpright = (one: Thing<lie.Directed>, other: Thing<lie.Directed>): lie.Choice => ({
  things: [one, other],
  holds: (at) => Math.abs(Math.cos(lie.angleBetween(one, other, at))) > SPECK,
});

const EACH_OTHER = say`(?:cắt|gặp) nhau${END}`;
const IN_PARTS = say`
  (?:thành|ra|làm) ${said("count", "\\p{Ll}+|\\d+")} (?:đoạn(?: thẳng)?|phần|cung)
    ${said("equal", "(?: (?:đều|bằng) nhau)?")}${END}
`;
const EACH_PART = say`(?::|là|gồm)? ?${named("parts", listOf(`${LABEL}${LABEL}${END}`, 2))}`;
const NAMED_PARTS = say`:?~${LABEL}${LABEL}(?: ?= ?[^.;,A-Z]{1,12})?(?:,| và) ?(?:còn )?${LABEL}${LABEL}`;
const PARTED_AT = say`(?:bởi|tại|ở|bằng|nhờ)${END}`;
const DIVIDES = say`(?:(?:lần lượt|theo thứ tự) )?chia${END}`;
const CUTS = say`cắt,?(?: (?:lần lượt|theo thứ tự)${END})?`;
function divide({ nouns, measures, subjects }: VerbContext, whole: Thing | null): readonly Thing[] | null {
  const told = nouns.cursor.take(IN_PARTS);
  const [a, b] = whole ? pointsIn(whole) : [];
  const count = countOf(told?.count ?? "");
  // "… thành ba cung bằng nhau là AC, CD, DB": which comes first
  const parts = told?.equal ? namesIn(nouns.cursor.take(EACH_PART)?.parts ?? "") : [];
  const inOrder = subjects.toSorted((one, other) => parts.indexOf(one.name) - parts.indexOf(other.name));
  if (told?.equal && isKind(whole, "circle"))
    return divideEvenly(nouns, inOrder, whole, count) ? subjects : null;
  // "Dây AB chia đường tròn thành hai cung"
  if (told && count === 2 && isKind(whole, "circle")) return subjects;
  if (!a || !b || !told || !count) return null;
  // "đường cao ứng với QR chia QR thành hai đoạn QK = 3 cm và KR = 12 cm"
  const named = namesIn(nouns.cursor.see(NAMED_PARTS)?.text ?? "");
  const [name, more] = new Set(named.filter((one) => one !== a.name && one !== b.name));
  const [line] = subjects;
  if (!told.equal && name && !more && isKind(line, "line")) {
    const point = nouns.story.get("point", name);
    nouns.story.require(lie.on(point, make.segmentBetween(a, b)));
    if (!line.formula?.parts.includes(point)) nouns.story.require(lie.on(point, line));
  }
  const { at } = nouns.cursor;
  const sizes = told.equal ? null : nouns.attempt(() => nouns.take(OF_SIZES) && readBoth(nouns, measures));
  const areInTurn = /lần lượt/iu.test(nouns.cursor.text.slice(at, nouns.cursor.at));
  if (sizes) tellParts(nouns.story, line!, [a, b], sizes, areInTurn);
  // "E chia BB' thành hai đoạn: BE = 2 cm và EB' = 4 cm"
  for (const point of told.equal ? [] : subjects.filter(isPoint))
    nouns.story.require(lie.on(point, make.segmentBetween(a, b)));
  if (!told.equal) return subjects;
  if (!subjects.every(isPoint) || subjects.length !== count - 1) return null;
  partAt(nouns, subjects, [a, b]);
  return subjects;
}

/** In equal parts, from A to B where nobody tells that the first one is near B. */
function partAt(
  { cursor, story }: NounReader,
  points: readonly Point[],
  [a, b]: readonly [Point, Point],
): void {
  const names = points.map(({ name }) => name);
  const isTurned = beginsAtEnd(names, a.name + b.name, cursor.text.slice(cursor.at));
  const [from, to] = isTurned ? [b, a] : [a, b];
  for (const [i, point] of points.entries())
    story.equate(point, make.between(from, to, (i + 1) / (points.length + 1)));
}

const IN_ANGLES = say`
  (?:thành|ra|làm) ${said("count", "\\p{Ll}+|\\d+")} (?:góc|phần)(?: nhỏ)?${said("equal", "(?: bằng nhau)?")}${END}
`;
/** "Hai tia OC, OD chia góc AOB thành ba góc bằng nhau", from its first side on */
function divideAngle({ nouns, story, subjects }: VerbContext): readonly Thing[] | null {
  const { vertex, arms: own, sides = [] } = readAngle(nouns) ?? {};
  // "chia góc A", of which nobody says where it begins: from AB on
  const arms = own && (sides[0]! < sides[1]! ? own : ([own[1], own[0]] as const));
  const told = nouns.cursor.take(IN_ANGLES);
  const count = countOf(told?.count ?? "") ?? 0;
  if (!vertex || !arms || !told || subjects.length !== count - 1) return null;
  for (const [i, line] of subjects.entries()) {
    const share = told.equal ? [] : [story.share()];
    const ray = Thing.from("line", [vertex, ...arms, ...share], (at) => {
      const [from, to] = arms.map(at) as [Vec3, Vec3];
      const turn = lie.angleBetween(...arms, at) * (share[0] ? at(share[0]) : (i + 1) / count);
      const along = turnedAbout(vec3(0, 0, 0), from, cross(from, to).z < 0 ? -turn : turn);
      return { at: at(vertex), along };
    });
    ray.reach = "ray";
    const end = pointsIn(line).find((one) => one !== vertex);
    if (end) story.require(lie.on(end, ray));
    else story.equate(line, ray);
  }
  return subjects;
}

const OF_SIZES = say`(?:(?:có độ )?dài |lần lượt |là |bằng ){0,3}(?=\d)`;
const AND_ANOTHER = say`và${END}`;
const readBoth = (nouns: NounReader, measures: MeasureReader): readonly Measure[] | null => {
  const one = measures.sum();
  const other = one && nouns.take(AND_ANOTHER) ? measures.sum() : null;
  return other && [one!, other];
};

/** "Đường cao AH chia cạnh huyền thành hai đoạn dài 4 cm và 9 cm": nobody says which is which, but the first is named first. */
function tellParts(
  story: Story,
  by: Thing,
  [a, b]: readonly [Point, Point],
  [p, q]: readonly Measure[],
  areInTurn: boolean,
): void {
  const foot = by.formula?.how === "drawn" ? by.formula.parts[1] : by;
  const place = isPoint(foot) ? foot : make.crossing(by as Thing<"line">, story.line(a, b));
  const ways = [
    [lie.asLong(place, a, p!), lie.asLong(place, b, q!)],
    [lie.asLong(place, a, q!), lie.asLong(place, b, p!)],
  ];
  story.require({ things: [place, a, b], misses: lie.nearestOf(ways.slice(0, areInTurn ? 1 : 2)) });
  const isFirst = (at: Lookup) => lie.gapBetween(place, a, at) < lie.gapBetween(place, b, at);
  story.wish({ things: [place, a, b], holds: (at) => isFirst(at) === Number(p!.at(at)) < Number(q!.at(at)) });
}

const ANEW = /(?:và|rồi|[.,;])\s*nối\s*$/iu;
const WITH = say`với${END}`;
const IN_THAT_ORDER = say`theo (?:đúng )?thứ tự(?: (?:đó|ấy|này|như trên|đã cho))?${END}`;

const MORE = say`,? ?(?:(?:ta|lấy|đặt|vẽ|thêm|một) ){0,3}đoạn(?: thẳng)?${END}`;
const AS_LONG_AS_IT = say`(?:có độ dài |dài )?(?:đúng )?bằng (?:chính )?(?:nó|đoạn (?:đó|này|ấy))${END}`;
const ONE_LINE = say`(?:dây|đoạn(?: thẳng)?|cạnh)${END}(?! [^.;,]{2,12} và ${LABEL})`;

/** In radians, between lines of which only the crossings matter */
const LEAST_TURN = 0.4;

/** The first that fits counts. */
export const POSITION_VERBS: readonly Verb[] = [
  /** "A, B, C nằm trên d theo thứ tự đó", "A, B, C, D, E thuộc (O) theo thứ tự" */
  {
    word: say`(?:(?:đó|ấy|này|trên|như vậy)${END})?(?= ?(?:[.,;)]|$))`,
    read({ nouns, subjects, isInTurn }) {
      const points = subjects.filter(isPoint);
      if (!isInTurn || points.length < 3 || points.length < subjects.length) return null;
      nouns.story.choose(lie.inOrder(points));
      return subjects;
    },
  },
  /** "M, N, P, Q là bốn đỉnh của một hình chữ nhật" */
  {
    word: say`
      (?:cùng với ${named("others", listOf(LABEL))} )?(?:là|(?:(?:tạo|lập|làm) )?thành|(?:thì )?(?:ta )?(?:thu )?được)
        (?: (?:các|ba|bốn))?${said("all", "(?: đỉnh(?: liên tiếp)?(?: của)?)?")}(?: một)? ${said(
          "kind",
          "(?:" +
            "hình (?:vuông|thoi|chữ nhật|bình hành|thang(?: cân)?)" +
            "|tam giác(?: (?:đều|cân|vuông cân|vuông)(?! (?:tại|ở)))?" +
            ")",
        )}
        ${END}(?! [A-Z])
    `,
    read({ nouns, story, subjects }, { kind = "", all = "", others = "" }) {
      const count = /^t/i.test(kind) ? 3 : 4;
      // "Nối O với hai đầu dây AB, ta được một tam giác đều"
      const ends = subjects.flatMap((one) => (isPoint(one) ? [one] : pointsIn(one)));
      const { text, at } = nouns.cursor;
      // "A, C, B, D lần lượt là bốn đỉnh của một hình vuông", where D is the only new one
      const listed = nouns.points(all && (first(LIST_BEFORE, text.slice(0, at))?.names ?? ""));
      const own = listed.length === count ? listed : [...new Set([...nouns.points(others), ...ends])];
      // "Gốc O, điểm A ⟨0⟩ và điểm B là ba đỉnh của tam giác đều"
      const told = all && own.length < 3 ? [...new Set(story.mentions.filter(isPoint))].slice(-count) : own;
      const last =
        all && told.length === 3 && count === 4 && first(LAST_CORNER, nouns.cursor.text, nouns.cursor.at);
      const corners = last ? [...told, story.get("point", last.name)] : told;
      if (corners.length !== count) return null;
      story.shape({ corners, isSolid: false });
      nouns.promise(kind, corners);
      return subjects;
    },
  },
  /** "Tâm các mặt của hình lập phương là các đỉnh của một hình bát diện đều": middles of faces that share an edge are neighbours. */
  {
    word: say`là (?:(?:các|sáu|bốn|6|4) )?đỉnh của (?:một )?(?:(?:hình|khối) )?(?:bát diện|tứ diện)(?: đều)?${END}(?! [A-Z])`,
    read({ story, subjects }) {
      const points = subjects.filter(isPoint);
      const facesOf = (one: Point) => pointsIn(sourceOf(one));
      const areNear = (one: Point, other: Point) =>
        points.length === 4 || facesOf(one).some((corner) => facesOf(other).includes(corner));
      if (!story.isSpace || points.length < subjects.length || ![4, 6].includes(points.length)) return null;
      for (const [one, other] of pairsOf(points)) if (areNear(one, other)) story.join(one, other);
      return subjects;
    },
  },
  /** "(P) cắt hình chóp theo tứ giác MNPQ": its corners lie on edges, one after the other. */
  {
    word: say`(?:nằm trên|thuộc) (?:ba |các )cạnh(?: bên)?(?: (?:đó|ấy|này|tương ứng))?${END}(?! ?[A-Z(])`,
    read({ nouns, subjects }) {
      // "ba đường phân giác AD, BE, CF (D, E, F nằm trên các cạnh)"
      const { isPlane, conditions } = nouns.story;
      // "Vẽ ID vuông góc với BC, … (D, E, F nằm trên các cạnh đó)"
      const isFoot = (one: Thing) =>
        conditions.some(
          ({ isSquare, things }) => isSquare && things.some((line) => pointsIn(line).includes(one as Point)),
        );
      if (isPlane && subjects.every((one) => isPoint(one) && (!one.isOpen || isFoot(one)))) return subjects;
      const solid = nouns.story.isSpace && subjects.every(isPoint) ? lastSolid(nouns) : null;
      const rings = (solid ? edgesAround(solid) : []).filter(({ length }) => length === subjects.length);
      const ways = rings
        .map((ring) => ring.map(([from, to]) => make.segmentBetween(from, to)))
        .flatMap((ring) => [ring, ring.toReversed()])
        .flatMap((ring) =>
          ring.map((_, from) => subjects.map((one, i) => lie.on(one, ring[(from + i) % ring.length]!)!)),
        );
      if (!solid || ways.length === 0) return null;
      const things = [...subjects, ...solid.base, ...solid.top];
      nouns.story.require({ things, misses: lie.nearestOf(ways) });
      return subjects;
    },
  },
  /** "Hai cạnh AB, CD có trung điểm lần lượt là M, N", "AC và BD có chung trung điểm", "… cùng có trung điểm là E" */
  {
    word: say`
      có ${said("shared", "(?:(?:(?:chung|cùng)(?: một)?|một) )?")}(?:(?:các|hai) )?trung điểm(?: chung)?
        (?: (?:lần lượt|theo thứ tự))?(?: là)?${END}(?! của)
    `,
    read({ nouns, subjects }, { shared }) {
      const ends = subjects.map(pointsIn);
      const points = nouns.group(isPoint, shared ? 1 : subjects.length);
      if (!ends.every(({ length }) => length === 2)) return null;
      const all = ends.map(([a, b]) => nouns.story.add(make.midpoint(a!, b!)));
      const middles = shared || points.length === 1 ? all.slice(0, 1) : all;
      for (const other of all.slice(middles.length)) nouns.story.equate(middles[0]!, other);
      // "Hai cạnh AB, CD cũng có trung điểm, gọi là P và Q"
      if (points.length === 0) leaveNameless(nouns.story, middles);
      else if (points.length !== middles.length) return null;
      for (const [i, point] of points.entries()) nouns.story.equate(point, middles[i]!);
      return subjects;
    },
  },
  /** "M nằm giữa hai đường tròn (đồng tâm)", "M nằm trong hình vành khăn (tạo bởi hai đường tròn đó)" */
  {
    word: say`(?:nằm |ở )?(?:giữa hai đường tròn|(?:bên )?trong hình vành (?:khăn|khuyên)(?: (?:được )?(?:tạo|giới hạn) bởi hai đường tròn)?)(?: (?:đồng tâm|đó|này|ấy))*${END}(?! \()`,
    read({ nouns: { story }, subjects: [point, more] }) {
      const [one, other] = [...new Set(story.mentions)].filter((thing) => isKind(thing, "circle")).slice(-2);
      if (!isPoint(point) || more || !one || !other) return null;
      const roomIn = (round: Thing<"circle">, at: Lookup) =>
        at(round).radius - length(sub(at(point), at(round).centre));
      const room = (at: Lookup) => {
        const [p, q] = [roomIn(one, at), roomIn(other, at)];
        return Math.min(Math.max(p, q), -Math.min(p, q));
      };
      story.choose(lie.withRoom([point, one, other], room));
      return [point];
    },
  },
  /** "Bốn đường thẳng a, b, c, d đôi một cắt nhau và không có ba đường nào đồng quy" */
  {
    word: say`không đồng quy${END}`,
    read({ story, subjects }) {
      const lines = subjects.filter((one) => isKind(one, "line"));
      // All of their crossings are to be seen.
      for (const [one, other] of pairsOf(lines)) {
        const room = (at: Lookup) => lie.angleBetween(one, other, at) - LEAST_TURN;
        story.wish({ things: [one, other], holds: (at) => room(at) > 0, clearly: room });
      }
      for (const [i, a] of lines.entries())
        for (const [b, c] of pairsOf(lines.slice(i + 1))) {
          const [one, other] = [make.crossing(a, b), make.crossing(a, c)];
          const gap = (at: Lookup) => length(sub(at(one), at(other)));
          story.choose({
            things: [a, b, c],
            holds: (at) => gap(at) > SPECK,
            clearly: (at, size) => gap(at) / size,
          });
        }
      return lines.length > 2 ? subjects : null;
    },
  },
  /** "A, B, C không thẳng hàng", "AB và CD không nằm trên một đường thẳng", "… trong đó không có ba điểm nào thẳng hàng" */
  {
    word: say`,? ?(?:trong đó )?không (?:có (?:bất k[ìỳ] )?ba điểm (?:nào )?(?:cùng )?)?thẳng hàng${END}`,
    read({ nouns, subjects }) {
      // "C không thẳng hàng với A và B"
      const more = subjects.length < 3 && nouns.take(WITH) ? nouns.group(isPoint) : [];
      const points = [...subjects, ...more].flatMap((one) => (isPoint(one) ? one : pointsIn(one)));
      for (const [i, a] of points.entries())
        for (const [b, c] of pairsOf(points.slice(i + 1))) {
          const room = (at: Lookup) => {
            const [u, v] = [sub(at(b), at(a)), sub(at(c), at(a))];
            const size = length(u) + length(v);
            return length(cross(u, v)) / size - size / 50;
          };
          nouns.story.choose(lie.withRoom([a, b, c], room));
        }
      return points.length > 2 ? subjects : null;
    },
  },
  /** All on one line. */
  {
    word: say`
      (?:cùng |đều )?(?:
          thẳng hàng
          |(?:thuộc|(?:nằm )?trên) (?:cùng )?một đường thẳng(?= ?(?:[.,;)]|$|(?:theo|sao cho|với|mà|biết)${END}))
        )${END}
    `,
    read({ nouns, subjects, isInTurn }) {
      // "M thẳng hàng với A và B"
      const more = subjects.length < 3 && nouns.take(WITH) ? nouns.group(isPoint) : [];
      const [a, b, ...others] = [...more, ...subjects].filter(isPoint);
      if (!a || !b || others.length === 0) return null;
      // Where nothing else tells their order, it is that of their names.
      nouns.story[isInTurn ? "choose" : "wish"](lie.inOrder([a, b, ...others]));
      for (const other of others) nouns.story.require(lie.aligned(a, b, other));
      // "… Về một phía của đường thẳng ấy vẽ …"
      if (nouns.story.isPlane) nouns.story.mention(nouns.story.line(a, b));
      const row = nouns.take(IN_THAT_ORDER) ? subjects.filter(isPoint) : [];
      for (const [i, point] of row.slice(1, -1).entries())
        nouns.story.require(lie.on(point, make.segmentBetween(row[i]!, row[i + 2]!)));
      return subjects;
    },
  },
  /** All on one circle or sphere, of which more is told behind: "cùng thuộc một mặt cầu tâm I". */
  {
    word: say`
      (?:đều |cùng )?(?:(?:nằm )?trên|thuộc|xác định) (?:(?:cùng|duy nhất) )?một (?:đường tròn|${said("ball", "mặt cầu")})
        ${END}(?! \()
    `,
    read({ nouns, subjects }, { ball }) {
      const points = subjects.filter(isPoint);
      // The first four of a box lie in one face.
      const some = ball ? [...points.slice(0, 3), ...points.slice(3).slice(-1)] : points.slice(0, 3);
      if (some.length < (ball ? 4 : 3) || points.length < subjects.length) return null;
      const isAny = nouns.story.isPlane && points.length === 3;
      const round = isAny
        ? nouns.story.new("circle")
        : make.roundOf(ball ? "sphere" : "circle", make.circumcentre(...some), some, false);
      for (const other of isAny ? some : points.filter((one) => !some.includes(one)))
        nouns.story.require(lie.on(other, round));
      nouns.story.mention(nouns.story.add(round));
      return [round];
    },
  },
  {
    // "Ba đường thẳng a, b, c đôi một song song và không đồng phẳng"
    word: say`không (?:đồng phẳng|(?:cùng )?(?:nằm |thuộc )?(?:trong |trên )?(?:cùng )?một mặt phẳng)${END}`,
    read({ nouns, subjects }) {
      const [a, b, c] = subjects.filter((one) => isKind(one, "line"));
      if (a && b && c) nouns.story.choose(lie.inNoPlane(a, b, c));
      return subjects;
    },
  },
  /** All in one plane. */
  {
    word: say`(?:cùng )?(?:đồng phẳng|(?:nằm trên|nằm trong|thuộc) (?:cùng )?một mặt phẳng)${END}`,
    read({ nouns, subjects }) {
      const [a, b, c, ...others] = subjects.filter(isPoint);
      if (!a || !b || !c || others.length === 0) return null;
      for (const other of others) nouns.story.require(lie.on(other, make.planeThrough(a, b, c)));
      return subjects;
    },
  },
  /** "M, N ở cùng độ cao" */
  {
    word: say`(?:(?:cùng )?(?:nằm|ở|có) ){0,2}(?:trên )?cùng (?:một )?(?:độ cao|mức|mực|đường (?:thẳng )?nằm ngang)${END}`,
    read({ nouns, subjects: [one, ...others] }) {
      if (!isPoint(one) || others.length === 0 || !others.every(isPoint)) return null;
      const up = nouns.story.isFlat ? "y" : "z";
      for (const other of others)
        nouns.story.require({ things: [one, other], misses: (at) => [at(one)[up] - at(other)[up]] });
      return [one, ...others];
    },
  },
  /** "C nằm giữa A và B" */
  {
    word: say`
      (?:(?:nằm|ở) (?:ở )?|(?=giữa ${LABEL}(?:,| và) ${LABEL}${END}))giữa${END}(?: hai điểm${END})?
    `,
    read({ nouns, subjects }, { text }) {
      if (isKind(subjects[0], "plane")) return liesBetweenPlanes(nouns, subjects[0]) ? subjects : null;
      const [inner, more] = subjects;
      const walls =
        nouns.story.isSpace && isPoint(inner) && !more ? nouns.attempt(() => bothPlanes(nouns)) : null;
      // "Tâm O nằm giữa hai mặt phẳng (P) và (Q)"
      if (isPoint(inner) && walls) {
        const [one, other] = walls.map((wall) => make.footOf(inner, wall)) as [Point, Point];
        const wayTo = (foot: Point, at: Lookup) => sub(at(foot), at(inner));
        nouns.story.choose({
          things: [inner, ...walls],
          holds: (at) => dot(wayTo(one, at), wayTo(other, at)) < 0,
        });
        return subjects;
      }
      // "H ở giữa dây AB"
      const middle =
        isPoint(subjects[0]) && nouns.story.isPlane && /^ở/i.test(text ?? "") && nouns.cursor.see(ONE_LINE);
      const halved = middle ? pointsIn(nouns.one() ?? undefined) : [];
      if (halved.length === 2)
        nouns.story.equate(subjects[0] as Point, make.midpoint(...(halved as [Point, Point])));
      if (halved.length === 2) return subjects;
      const rays =
        subjects.length === 1 && isKind(subjects[0], "line") ? nouns.group((one) => isKind(one, "line")) : [];
      if (rays.length === 2)
        return liesBetween(nouns, [subjects[0], ...rays] as Thing<"line">[]) ? subjects : null;
      const [point] = subjects;
      const isLine = (thing: Thing) => isKind(thing, "line");
      const beside = isPoint(point) ? takeLinesBeside(nouns) : undefined;
      const named = beside ?? (isPoint(point) ? nouns.attempt(() => nouns.group(isLine)) : null);
      const lines = named ?? (nouns.take(BOTH_LINES) ? nouns.story.mentions.filter(isLine).slice(-2) : null);
      // "O nằm giữa hai dây AB và CD"
      if (isPoint(point) && lines?.length === 2) {
        const [one, other] = lines as [Thing<"line">, Thing<"line">];
        const room = (at: Lookup) =>
          -dot(
            ...([one, other].map((line) => sub(at(point), lie.footOnLine(at(point), at(line)))) as [
              Vec3,
              Vec3,
            ]),
          );
        nouns.story.choose({ things: [point, one, other], holds: (at) => room(at) > 0 });
        return subjects;
      }
      const [[a, b] = nouns.group(isPoint, 2)] = nouns.segments();
      if (!a || !b || !isPoint(point)) return null;
      // Of points on a circle it tells their order.
      const rimsOf = (end: Point) =>
        nouns.story.conditions.flatMap(({ things: [one, circle] }) =>
          one === end && isKind(circle, "circle") ? [wholeOf(circle)] : [],
        );
      const rim = rimsOf(point).find((circle) => [a, b].every((end) => rimsOf(end).includes(circle)));
      const arc = rim && arcBetween(rim, [a, b]);
      nouns.story.require(lie.on(point, arc ?? make.segmentBetween(a, b)));
      return subjects;
    },
  },
  /** "Đoạn thẳng MN nối trung điểm của AB và CD", "đường thẳng nối A với trung điểm của BC" */
  {
    word: say`(?:là (?:đoạn(?: thẳng)?|đường(?: thẳng)?) )?nối(?: từ)?${END}`,
    read({ nouns, subjects: [line, more] }) {
      if (!nouns.story.isPlane || !isKind(line, "line") || more) return null;
      // "Nối A với M và nối D với N"
      if (ANEW.test(nouns.cursor.text.slice(0, nouns.cursor.at))) return null;
      const ends = nouns.group(isPoint, 2);
      const own = pointsIn(line);
      if (ends.length !== 2) return null;
      for (const [i, end] of ends.entries()) {
        if (own[i]) nouns.story.equate(own[i], end);
        else nouns.story.require(lie.on(end, line));
      }
      return [line];
    },
  },
  /** "AM kéo dài cắt BC", beyond its ends */
  {
    word: say`
      (?:được )?kéo dài${END}(?! (?:đoạn|cạnh|dây|tia|đường|${LABEL}${LABEL})${END})
        (?: (?:tới|đến) (?:cạnh |đường thẳng )?${LABEL}${LABEL}${END}(?=,? cắt))?
        (?: (?:(?:cho|để|ra|thì|đến khi|tới khi) ?)+(?=(?:cắt|gặp)${END}))?
    `,
    read({ nouns, subjects }) {
      const ends = subjects.map((line) => (isKind(line, "line") ? pointsIn(line) : []));
      if (nouns.story.hasAxes || !ends.every(({ length }) => length === 2)) return null;
      const lines = ends.map(([a, b]) => nouns.story.line(a!, b!));
      // "Hai dây AB và CD kéo dài cắt nhau tại M", "CO kéo dài cắt (O) tại D": on none of them
      const [one, other] = lines;
      const name = other ? undefined : nouns.cursor.see(MEETS_CIRCLE)?.name;
      const areBoth = lines.length === 2 && nouns.cursor.see(EACH_OTHER);
      const met = name ? nouns.story.get("point", name) : areBoth && make.crossing(one!, other!);
      if (met)
        nouns.story.choose(
          lie.withRoom([met, ...lines], (at) =>
            Math.min(...ends.map((pair) => roomBeyond(at(met), pair.map(at)))),
          ),
        );
      // "Kéo dài AB và DC": beyond B and C, where these stand side by side
      const [b, d] = ends.map((pair) => pair[1]);
      if (areBoth && met && areNeighbours(nouns.story, b!, d!))
        for (const [from, to] of ends)
          nouns.story.wish(
            lie.withRoom([from!, to!, met], (at) => {
              const way = sub(at(to!), at(from!));
              return dot(way, sub(at(met), at(to!))) / (length(way) || 1);
            }),
          );
      return lines;
    },
  },
  /** "(Kéo dài) BC về phía C thêm một đoạn CE dài bằng nó" */
  {
    word: say`
      (?:(?:và|rồi) )?(?:(?:về|ở) phía|quá|qua)${END}
        (?= (?:điểm |đỉnh )?${LABEL},? (?:(?:ta|lấy|đặt|vẽ|thêm|một) ){0,3}đoạn)
    `,
    read({ nouns, subjects: [line, more] }) {
      const end = nouns.oneOf(["point"]);
      const [a, b] = pointsIn(line);
      const from = end === a ? b : a;
      if (more || nouns.story.hasAxes || !end || !from || (end !== a && end !== b)) return null;
      nouns.take(MORE);
      const { at } = nouns.cursor;
      const far = nouns.segment()?.find((one) => one !== end);
      if (!far) return null;
      nouns.story.require(
        lie.on(far, Object.assign(make.lineThrough(end, make.imageOf(from, end)), { reach: "ray" })),
      );
      nouns.story.join(from, far);
      if (nouns.take(AS_LONG_AS_IT)) nouns.story.require(lie.asLong(end, far, gapOf(from, end)));
      // "một đoạn CE = AC"
      else nouns.cursor.move(at);
      return [line!];
    },
  },
  /** "Kéo dài AB về phía B, cắt (O) tại C": C lies beyond B. */
  {
    word: say`(?:thêm )?về phía (?:điểm |đầu )?${named("far", LABEL)}${END}`,
    read({ story, cursor, subjects: [line, more] }, { far = "" }) {
      const ends = line && !more && !story.isSpace ? pointsIn(line) : [];
      const to = ends.find(({ name }) => name === far);
      const from = ends.find((one) => one !== to);
      const place = first(MET_AT, cursor.text, cursor.at)?.name;
      if (!from || !to) return null;
      if (place) story.choose(beyond(from, to, story.get("point", place)));
      return [story.line(from, to)];
    },
  },
  /** "M nằm ngoài đoạn AB", "A nằm ngoài (S)", "S không thuộc (P)", "d nằm ngoài (P)" */
  {
    word: say`(?:(?:nằm |ở )?(?:bên |phía )?ngoài|không (?:nằm trong|${said("off", "thuộc|nằm trên")}))${END}|∉`,
    read({ nouns, subjects }, { off }) {
      // "hai đường thẳng xuất phát từ P nằm ngoài (O)": P does, not its lines
      const isOfPoint = nouns.latest.some(isPoint);
      // "H nằm ngoài tam giác ABC"
      const [corners] = subjects.every(isPoint) && nouns.cursor.see(IN_FACE) ? nouns.figures() : [];
      if (corners)
        for (const point of subjects.filter(isPoint)) nouns.story.choose(lie.within(point, corners, false));
      if (corners) return subjects;
      const [[a, b] = []] = nouns.cursor.see(THAT) ? [] : nouns.segments();
      // "O nằm ngoài hai mặt phẳng", "M không thuộc (P) và (Q)"
      const isOff = off !== "" && nouns.story.hasAxes;
      const named = a
        ? []
        : nouns.group((one) => isRound(one) || isStraight(one) || (isOff && isKind(one, "conic")));
      // "đường tròn (C) và điểm M nằm ngoài"
      const last = a || named.length > 0 || !nouns.cursor.see(ENDED) ? null : nouns.lastRound();
      const borders = last ? [last] : named;
      nouns.latest = borders;
      if (!(a && b) && borders.length === 0) return null;
      const roomBeside = (point: Point, border: Thing, at: Lookup): number => {
        // "(C) đi qua A nhưng B không thuộc (C)": B may well lie inside.
        const on = isOff ? lie.on(point, border) : null;
        if (on) return Math.max(...on.misses(at).map(Math.abs));
        return lie.gapBetween(point, border, at) - (isRound(border) ? at(border).radius : 0);
      };
      const roomAt = (point: Point, at: Lookup): number => {
        if (!a || !b) return Math.min(...borders.map((border) => roomBeside(point, border, at)));
        const ways = [a, b].map((end) => lie.gapBetween(point, end, at));
        const detour = ways[0]! + ways[1]! - lie.gapBetween(a, b, at);
        return detour > SPECK ? detour : -Math.min(...ways);
      };
      const areRound = !isOfPoint && borders.length > 0 && borders.every(isRound);
      // "(P) và đường thẳng d không nằm trong (P)"
      for (const subject of subjects.filter((one) => !borders.includes(one))) {
        const points = isPoint(subject) ? [subject] : pointsIn(subject);
        // "đường thẳng d nằm ngoài (O)"
        if (areRound && points.length === 0 && isKind(subject, "line")) {
          for (const border of borders) nouns.story.require(lie.apart(subject, border));
          continue;
        }
        // "đường thẳng d không nằm trong (P)": it may cut it.
        const plane = borders.find((border) => isKind(border, "plane"));
        if (isKind(subject, "line") && plane && !borders[1] && points.length === 0) {
          const off = (at: Lookup) => {
            const { at: from, along } = at(subject);
            const ends = [from, add(from, along)].map((end) => Math.abs(lie.heightOver(at(plane), end)));
            return Math.max(...ends);
          };
          nouns.story.choose(lie.withRoom([subject, plane], off, SPECK));
          continue;
        }
        if (points.length === 0) return null;
        const things = [...points, ...(a && b ? [a, b] : borders)];
        const room = (at: Lookup) => Math.max(...points.map((point) => roomAt(point, at)));
        nouns.story.choose(lie.withRoom(things, room, SPECK));
      }
      return subjects;
    },
  },
  /** "(P) và (Q) có góc nhị diện tù": of their halves, in which points lie */
  {
    word: say`có góc nhị diện ${said("how", "nhọn|tù")}${END}`,
    read({ nouns: { story }, subjects }, { how }) {
      const [one, other] = subjects;
      if (!isKind(one, "plane") || !isKind(other, "plane")) return null;
      const sign = how === "tù" ? 1 : -1;
      // An obtuse one leans away from what lies on the ground.
      if (how === "tù")
        story.choose({
          things: [one, other],
          holds: () => true,
          clearly: (at) => (dot(at(one).normal, at(other).normal) < 0 ? 1 : 0),
        });
      // "Trong (P) vẽ OA vuông góc với d": with the whole line its ends lie there.
      const toldOf = (plane: Thing): readonly Point[] =>
        story.conditions
          .filter(({ things }) => things.includes(plane))
          .flatMap(({ things }) => things.flatMap((thing) => (isPoint(thing) ? [thing] : pointsIn(thing))));
      const roomOf = (a: Point, b: Point, at: Lookup): number => {
        const [p, q] = [at(one), at(other)];
        const areInside = lie.gapBetween(a, one, at) + lie.gapBetween(b, other, at) < SPECK;
        const heights = lie.heightOver(q, at(a)) * lie.heightOver(p, at(b));
        return areInside && Math.abs(heights) > SPECK ? sign * heights * dot(p.normal, q.normal) : 1;
      };
      story.defer(() => {
        for (const a of toldOf(one))
          for (const b of toldOf(other))
            story.choose(lie.withRoom([one, other, a, b], (at) => roomOf(a, b, at)));
      });
      return subjects;
    },
  },
  /** "M nằm trong góc nhị diện nhọn của (P) và (Q)" */
  {
    word: say`nằm trong góc nhị diện ${said("how", "nhọn|tù")} của${END}`,
    read({ nouns, story, subjects }, { how }) {
      const [one, other] = nouns.group((plane) => isKind(plane, "plane"));
      if (!isKind(one, "plane") || !isKind(other, "plane") || !subjects.every(isPoint)) return null;
      const sign = how === "tù" ? 1 : -1;
      for (const point of subjects)
        story.choose(
          lie.withRoom([one, other, point], (at) => {
            const [p, q] = [at(one), at(other)];
            return (
              sign * lie.heightOver(p, at(point)) * lie.heightOver(q, at(point)) * dot(p.normal, q.normal)
            );
          }),
        );
      return subjects;
    },
  },
  /** "a, b, c đôi một cắt nhau và không đồng quy" */
  {
    word: say`không (?:cùng )?đồng quy${END}`,
    read({ nouns, subjects }) {
      const [a, b, c] = subjects;
      if (!isKind(a, "line") || !isKind(b, "line") || !isKind(c, "line")) return null;
      const met = make.crossing(a, b);
      nouns.story.choose(lie.withRoom(subjects, (at) => lie.gapBetween(met, c, at), SPECK));
      return subjects;
    },
  },
  /** "d không đi qua O", "d không đi qua đỉnh nào của tam giác ABC" */
  {
    word: say`không (?:đi )?(?:qua|chứa)${END}`,
    read({ nouns, story, subjects }) {
      const corners = story.isPlane && nouns.take(ANY_CORNER) ? story.shapes.at(-1)?.corners : undefined;
      const points = corners ?? [nouns.one()];
      if (!points.every(isPoint) || subjects.some(isPoint)) return null;
      for (const subject of subjects)
        for (const point of points)
          story.choose({
            things: [subject, point],
            holds: (at) => (lie.on(point, subject)?.misses(at) ?? [1]).some((miss) => Math.abs(miss) > SPECK),
          });
      return subjects;
    },
  },
  /** "B nằm phía trên trục hoành", "C nằm bên phải d" in the plane */
  {
    word: say`
      (?:(?:nằm|ở) ){0,2}(?:về )?(?:(?:phía |bên ){1,2}|(?=dưới|trên(?: ?(?:[,.;)]|$)| là )))
        ${said("side", "trên|dưới|trái|phải")}${END}(?: (?:của|so với))?
    `,
    read({ nouns, subjects }, { side = "" }) {
      const { isFlat, mentions, hasAxes, isSpace, bodies, things, shapes } = nouns.story;
      // "S nằm phía trên (đáy)", "đỉnh S ở phía trên tâm O" in space, "mặt nước nằm phía trên tâm O" of a ball
      const isInBall = isSpace && bodies.length === 0 && things.some((one) => isKind(one, "sphere"));
      const isOfSolid = shapes.some(({ isSolid }) => isSolid) || nouns.cursor.see(OVER_PLANE) !== undefined;
      const isOver = isInBall || (isSpace && isOfSolid);
      const isHigh = !isFlat && (hasAxes || isOver) && /trên|dưới/i.test(side);
      const up = isHigh ? (/trên/i.test(side) ? 1 : -1) : 0;
      if (isInBall) subjects = subjects.map((one) => (isRound(one) ? nouns.story.centre(one) : one));
      // "tâm O nằm phía trên mặt nước"
      const level = up ? nouns.oneOf(["plane", "point", "circle"]) : null;
      const floor = isKind(level, "circle") ? nouns.story.centre(level) : level;
      const levelAt = (point: Point, at: Lookup) =>
        isKind(floor, "plane") ? lie.footOnPlane(at(point), at(floor)).z : floor ? at(floor as Point).z : 0;
      if (up && !subjects.every(isPoint)) return null;
      // A figure may stand on the line.
      const least = subjects.length > 2 ? -SPECK : 0;
      for (const point of up ? subjects.filter(isPoint) : [])
        nouns.story.choose({
          things: [point, ...(floor ? [floor] : [])],
          holds: (at) => up * (at(point).z - levelAt(point, at)) > least,
        });
      if (up) return subjects;
      // "hai giao điểm A, B (A nằm bên trái)": of the other one
      const round = nouns.lastRound();
      // "Hai tiêu điểm …, tiêu điểm ở trên là F": it is one of the two.
      const isOther = (one: Thing) =>
        isPoint(one) && !subjects.includes(one) && (one.name !== "" || openParts([one]).size > 0);
      const border = isFlat
        ? (nouns.one() ??
          mentions.findLast(isOther) ??
          (round
            ? nouns.story.centre(round)
            : nouns.story.hasAxes
              ? nouns.lettered(/trên|dưới/i.test(side) ? "Ox" : "Oy")
              : null))
        : null;
      const told = subjects
        .map((one) => (isRound(one) ? nouns.story.centre(one) : one))
        // "dây AB nằm phía dưới tâm O"
        .map((one) => {
          const [a, b] = one.formula?.how === "same" ? nouns.points(one.name) : pointsIn(one);
          return nouns.story.isPlane && isKind(one, "line") && a && b ? make.midpoint(a, b) : one;
        })
        .filter((one) => !border?.formula?.parts.includes(one));
      const isPlaced = (one: Thing) => isPoint(one) || (hasAxes && isKind(one, "line"));
      if (!isKind(border, "line", "point") || !told.every(isPlaced)) return null;
      if (nouns.story.isUpright && isPoint(border)) nouns.story.isStanding = true;
      const sign = /trên|phải/i.test(side) ? 1 : -1;
      const way = /trên|dưới/i.test(side) ? vec3(0, 1, 0) : vec3(1, 0, 0);
      const near = (place: Vec3, at: Lookup) =>
        isPoint(border) ? at(border) : lie.footOnLine(place, at(border as Thing<"line">));
      // "Đường thẳng d song song với trục tung và nằm bên phải nó"
      const placeAt = (one: Thing, at: Lookup) => (isPoint(one) ? at(one) : at(one as Thing<"line">).at);
      for (const one of told)
        nouns.story.choose({
          things: [one, border],
          holds: (at) => sign * dot(way, sub(placeAt(one, at), near(placeAt(one, at), at))) > least,
        });
      return subjects;
    },
  },
  /** "B nằm trong góc phần tư thứ nhất" */
  {
    word: say`(?:(?:nằm|ở|trong|thuộc|trên) ){0,2}góc phần tư (?:thứ )?${named("which", "[\\p{L}]{1,4}")}${END}`,
    read({ nouns, subjects }, { which = "" }) {
      const quadrant = QUADRANTS.findIndex((names) => names.split(" ").includes(which));
      const [right, up] = [quadrant % 3 === 0 ? 1 : -1, quadrant < 2 ? 1 : -1];
      const points = subjects.map((one) => (isRound(one) ? nouns.story.centre(one) : one));
      if (quadrant < 0 || !points.every(isPoint)) return null;
      for (const point of points)
        nouns.story.choose({
          things: [point],
          holds: (at) => right * at(point).x > 0 && up * at(point).y > 0,
        });
      return subjects;
    },
  },
  /** "M nằm trong góc xOy" */
  {
    word: say`
      (?:nằm |ở |thuộc )?(?:ở )?(?:(?:bên|phía|miền) )?${said("side", "trong|ngoài")}(?: của)?${END}
        (?= góc${END}(?! phần))
    `,
    read({ nouns, subjects }, { side = "" }) {
      const angle = nouns.story.isPlane && readAngle(nouns);
      if (!angle || !subjects.every((one) => isPoint(one) || isKind(one, "line"))) return null;
      for (const subject of subjects) nouns.story.choose(inAngle(subject, angle, !/ngoài/i.test(side)));
      return subjects;
    },
  },
  /** "Nối các đỉnh của tam giác ABC với điểm O nằm trong nó" */
  {
    word: say`(?:nằm |ở )(?:bên |phía )?trong nó${END}`,
    read({ story, subjects }) {
      const shape = story.isPlane ? story.shapes.at(-1) : undefined;
      const areSeveral = story.shapes.some(
        (one) => !one.corners.every((end) => shape?.corners.includes(end)),
      );
      const isRoundThere = story.things.some((one) => isKind(one, "circle"));
      const ends = subjects.flatMap((one) => (isPoint(one) ? [one] : pointsIn(one)));
      const points = [...new Set(ends)].filter((one) => !shape?.corners.includes(one));
      if (!shape || areSeveral || isRoundThere || points.length === 0) return null;
      for (const point of points) story.choose(lie.within(point, shape.corners));
      return subjects;
    },
  },
  /** "M nằm trong đường tròn", "O nằm trong tam giác ABC", "điểm thuộc miền trong của tam giác SCD" */
  {
    word: say`
      (?:
          (?:nằm |ở |thuộc )?(?:trong )?(?:bên |phía |miền )?trong(?: của)?${END}
            (?= (?:(?:một )?(?:nửa )?(?:đường tròn|hình tròn|mặt cầu|${words(FACE)})|\())
          |thuộc(?= ${words(FACE)})
        )
    `,
    read({ nouns, story, subjects }) {
      // "một đường tròn nằm trong tam giác"
      const middles = subjects.map((one) => (story.isPlane && isRound(one) ? story.centre(one) : one));
      const faces = middles.every(isPoint) && nouns.cursor.see(IN_FACE) ? nouns.figures() : [];
      const round = faces.length > 0 ? null : nouns.one();
      for (const [i, subject] of (faces.length > 0 ? middles : subjects).entries()) {
        const corners = faces[faces.length === subjects.length ? i : 0];
        const [a, b, c] = corners ?? [];
        if (isPoint(subject) && corners && a && b && c) {
          if (!story.isFlat) story.require(lie.on(subject, make.planeThrough(a, b, c)));
          story.choose(lie.within(subject, corners));
        } else if (isRound(round) && (isPoint(subject) || (story.isFlat && isRound(subject)))) {
          const own = (at: Lookup) => (isRound(subject) ? at(subject).radius - SPECK : 0);
          const { arc } = isPoint(subject) && isKind(round, "circle") ? round : {};
          const room = (at: Lookup) => {
            const inside = at(round).radius - lie.gapBetween(subject, round, at) - own(at);
            return arc ? Math.min(inside, roomOnArc(arc, at(subject as Point), at)) : inside;
          };
          story.choose({ ...lie.withRoom([subject, round], room), isWithin: true });
        } else return null;
      }
      return subjects;
    },
  },
  /** "Tiếp tuyến chung MN gần B hơn A", "Tiếp tuyến chung gần A": nearer than the other point in which the circles meet */
  {
    word: say`(?:nằm |ở )?(?:về )?(?:phía )?gần${END}(?: (?:với|về phía)${END})?(?= (?:điểm )?${LABEL}${END})`,
    read({ nouns, story, subjects: [line, more] }) {
      const near = story.isPlane && !more && isKind(line, "line") ? nouns.one() : null;
      if (!isPoint(near)) return null;
      const told = nouns.take(MORE_THAN) && nouns.cursor.see(A_LABEL) ? nouns.one() : null;
      nouns.take(OF_BOTH);
      const rounds = story.things.filter((one) => isKind(one, "circle") && story.isOn(near, one));
      const isTwin = (one: Thing) =>
        isPoint(one) &&
        one !== near &&
        one.name !== "" &&
        rounds.every((round) => story.isOn(one, round as never));
      const far = told ?? (rounds.length > 1 ? story.things.find(isTwin) : undefined);
      if (!isPoint(far)) return null;
      const room = (at: Lookup) => lie.gapBetween(line!, far, at) - lie.gapBetween(line!, near, at);
      story.choose(lie.withRoom([line!, near, far], room));
      return [line!];
    },
  },
  /** "C chia đoạn AB theo tỉ số CA/CB = 1/3", "… theo tỉ số 1 : 2", from A on */
  {
    word: say`chia(?: trong)? (?:(?:đoạn thẳng|đoạn|cạnh)${END}|(?=${LABEL}${LABEL} theo ))`,
    read({ nouns, measures, subjects: [point, more] }) {
      const [[a, b] = []] = nouns.segments();
      if (more || !isPoint(point) || !a || !b || !nouns.take(BY_RATIO)) return null;
      nouns.story.require(lie.on(point, make.segmentBetween(a, b)));
      if (nouns.cursor.see(NAMED_RATIO)) return [point];
      const told = measures.sum();
      if (!told) return null;
      nouns.story.require({
        things: [point, a, b],
        // "theo tỉ số -3": of vectors, which point to both sides
        misses: (at) => [
          lie.gapBetween(point, a, at) - Math.abs(Number(told.at(at))) * lie.gapBetween(point, b, at),
        ],
      });
      return [point];
    },
  },
  /** "BC bị AH chia thành hai đoạn BH = 4 cm, CH = 9 cm", "Cạnh AB được D và E chia thành ba phần bằng nhau" */
  {
    word: say`(?:bị|được)${END}(?! chia)`,
    read(context) {
      const { nouns, subjects } = context;
      const [ends = [], ...more] = subjects.map(pointsIn);
      const isSide = ends.length === 2 && (more.length === 0 || nouns.story.isSpace);
      const by = isSide ? nouns.group() : [];
      if (by.length > 0 && nouns.take(CUTS))
        return meetAt({ ...context, subjects: by }, subjects) && subjects;
      return by.length > 0 && more.length === 0 && nouns.take(DIVIDES)
        ? divide({ ...context, subjects: by }, subjects[0]!)
        : null;
    },
  },
  /** "Đoạn AB được chia thành ba phần bằng nhau (bởi M và N)": where nobody names them, the points between wait for their names. */
  {
    word: say`(?:(?:bị|được) )?chia${END}(?= (?:thành|ra|làm)${END})`,
    read({ nouns, subjects: [whole, more] }) {
      const [a, b] = more ? [] : pointsIn(whole);
      const told = isKind(whole, "line") ? nouns.cursor.take(IN_PARTS) : undefined;
      const count = countOf(told?.count ?? "") ?? 0;
      if (!a || !b || !told?.equal || count < 2) return null;
      const places = Array.from({ length: count - 1 }, (_, i) => make.between(a, b, (i + 1) / count));
      const named = nouns.attempt(() => nouns.take(PARTED_AT) && nouns.group(isPoint)) ?? [];
      if (named.length === 0) leavePoints(nouns.story, "parting", places);
      else if (named.length !== places.length) return null;
      partAt(nouns, named.filter(isPoint), [a, b]);
      return [whole!];
    },
  },
  /** "D và E chia BC thành ba phần bằng nhau", "AH chia cạnh huyền BC thành hai đoạn BH = 4 cm, CH = 9 cm" */
  {
    word: say`(?:(?:bị|được) )?chia${END}`,
    read(context) {
      const { story } = context.nouns;
      const areRays = story.isPlane && context.subjects.every((one) => isKind(one, "line"));
      const rays = areRays && context.nouns.attempt(() => divideAngle(context));
      if (rays) return rays;
      const whole = story.hasAxes && !context.subjects.every(isPoint) ? null : context.nouns.one();
      // "C và D chia nửa đường tròn (O) đường kính AB thành ba cung bằng nhau"
      if (isKind(whole, "circle")) context.nouns.tellMore([whole], true);
      const canPart = story.isPlane || story.hasAxes || isKind(whole, "circle");
      return canPart || context.subjects.every(isPoint) ? divide(context, whole) : null;
    },
  },
  /** "Các điểm A, B, C, D, E cách đều nhau trên (O)", "… thuộc (O) và cách đều nhau" */
  {
    word: say`
      (?:(?:được|nằm) )*(?:cách|rải|xếp|phân bố|bố trí|đặt|chia|gắn|trồng|dựng|cắm|treo|lắp) đều(?: nhau)? ${said("on", "trên|quanh")}
        ${END}(?: (?:mép|bờ|vành|viền)${END})?
      |${said("on", "chia đều")}(?= (?:(?:một|cả|vành|mép) ){0,2}(?:đường tròn|vòng|vành|mép|hình nón|\())
      |(?<=(?:trên|thuộc|ở|quanh) [^.;]{0,20}(?:đường tròn|\()[^.;]{0,40})
        (?:
          cách đều(?: nhau)?
          |khoảng cách giữa (?:chúng|họ|(?:các|hai|ba) \p{Ll}+(?: (?:liền |cạnh |kề )?(?:nhau|kề|tiếp))?) (?:đều )?
            (?:bằng|như) nhau
        )(?= ?(?:[.,;)]|$))
    `,
    read({ nouns, subjects }, { on }) {
      const circle = on ? nouns.one() : nouns.story.mentions.findLast((thing) => isKind(thing, "circle"));
      return isKind(circle, "circle") && divideEvenly(nouns, subjects, circle) ? subjects : null;
    },
  },
  /** "d không cắt cạnh BC": both ends lie on one side */
  {
    word: say`không (?:cắt|giao)${END}(?= (?:cạnh |đoạn(?: thẳng)? )?${LABEL}${LABEL}${END})`,
    read({ nouns, subjects: [line, more] }) {
      const [[a, b] = []] = nouns.story.isPlane ? nouns.segments() : [];
      if (!a || !b || more || !isKind(line, "line")) return null;
      nouns.story.choose(lie.sideways([a, b, line], (at) => [at(a), at(b)], line, 1));
      return [line];
    },
  },
  /** "d không cắt cạnh nào của tam giác ABC", "d nằm ngoài tam giác": it may touch a corner */
  {
    word: say`
      (?:không (?:cắt|giao)(?: với)?(?: (?:cạnh nào|các cạnh)(?: của)?)?|(?:nằm |ở )?(?:(?:bên|phía) )?ngoài)
        (?= (?:tam|tứ) giác| hình )
    `,
    read({ nouns, subjects: [line, more] }) {
      const [corners] = nouns.story.isPlane && isKind(line, "line") && !more ? nouns.figures() : [];
      if (!corners || !isKind(line, "line") || pointsIn(line).length > 1) return null;
      const room = (at: Lookup): number => {
        const gaps = corners.map((one) => cross(at(line).along, sub(at(one), at(line).at)).z);
        const across = Math.min(Math.max(...gaps), -Math.min(...gaps));
        return across > SPECK ? -across : gaps.map(Math.abs).sort((a, b) => a - b)[1]!;
      };
      nouns.story.choose(lie.withRoom([...corners, line], room, SPECK));
      return [line];
    },
  },
  /** "Lấy điểm M nằm trong hình chóp S.ABC": on the inner side of each face */
  {
    word: say`
      (?:nằm |ở |thuộc )?(?:(?:bên|phía|miền) )?trong${END}
        (?= (?:của )?(?:tứ diện|(?:hình |khối )?(?:chóp|lăng trụ|hộp|lập phương))${END})
    `,
    read({ nouns, story, subjects }) {
      const solid = story.isSpace && subjects.every(isPoint) ? lastSolid(nouns) : null;
      if (!solid || !nouns.take(A_SOLID)) return null;
      const { base, top } = solid;
      const faces = [base, top, ...sideFaces(solid)].filter((face) => face.length > 2);
      for (const point of subjects.filter(isPoint))
        for (const [a, b, c] of faces)
          story.choose(lie.onSameSide(make.planeThrough(a!, b!, c!), point, make.centroid(...base, ...top)));
      return subjects;
    },
  },
  /** "S nằm khác phía với O đối với (ABC)" */
  {
    word: say`
      (?:nằm |ở |thuộc )?(?:về |trên |ở )?${said("side", "khác|cùng|hai")} (?:
          (?:một )?phía(?: khác nhau)?
          |(?:một )?nửa mặt phẳng (?:đối nhau |khác nhau )?bờ
        )(?: (?:đó|ấy|này))?${END}
    `,
    read({ nouns, story, subjects }, { side, text = "" }) {
      const [first, two] = subjects;
      // "Hai mặt phẳng song song nằm về hai phía của O"
      if (isKind(first, "plane") && isKind(two, "plane")) {
        const middle = nouns.take(OF_PLANE) ? nouns.one() : null;
        if (!isPoint(middle)) return null;
        const wayTo = (plane: Thing<"plane">, at: Lookup) =>
          sub(lie.footOnPlane(at(middle), at(plane)), at(middle));
        const sign = /cùng/i.test(side ?? "") ? 1 : -1;
        nouns.story.choose({
          things: [first, two, middle],
          holds: (at) => sign * dot(wayTo(first, at), wayTo(two, at)) > 0,
        });
        return subjects;
      }
      if (subjects.every((cone) => isKind(cone, "body")))
        return nouns.take(OF_PLANE) && nouns.one() ? subjects : null;
      // "Các tia Ax, By, Cz ở cùng phía đối với (ABC)"
      const rays = subjects.filter(
        (one): one is Thing<"line"> => isKind(one, "line") && pointsIn(one).length < 2,
      );
      if (story.isSpace && rays.length > 1 && rays.length === subjects.length) {
        const plane = nouns.take(OF_PLANE) ? nouns.one() : null;
        if (!isKind(plane, "plane") || !/cùng/i.test(side ?? "")) return null;
        const riseOf = (ray: Thing<"line">, at: Lookup) => dot(at(ray).along, at(plane).normal);
        for (const ray of rays.slice(1))
          story.choose({
            things: [ray, rays[0]!, plane],
            holds: (at) => riseOf(ray, at) * riseOf(rays[0]!, at) > SPECK,
          });
        return subjects;
      }
      // "các đoạn BD, CE nằm cùng phía với (ABC)"
      const ends = subjects.map((each) => (isKind(each, "line") ? (each.formula?.parts[1] ?? each) : each));
      const [one] = ends;
      // "Hai điểm M, N nằm khác phía với A đối với BC": each of them
      const isBeside = ends.length < 2 || nouns.cursor.see(WITH_ONE) !== undefined;
      const beside = isBeside && nouns.take(WITH_POINT) ? nouns.one() : null;
      const named = beside ?? ends[1];
      const isOther = (thing: Thing) => isPoint(thing) && thing !== one && thing.name !== "";
      const other = named ?? (nouns.story.hasAxes ? nouns.story.mentions.findLast(isOther) : null);
      const isTold = nouns.take(OF_PLANE) || /bờ/i.test(text);
      const { isSpace, hasAxes, mentions } = nouns.story;
      if (!isPoint(one) || !isPoint(other) || !(isTold || isSpace || hasAxes)) return null;
      // "ABCD nằm ngoài (P), bốn đỉnh ở cùng một phía", "đỉnh bên phải trục tung, tiêu điểm cùng phía đó"
      const last = mentions.findLast((thing) => isKind(thing, hasAxes ? "line" : "plane"));
      const border = isTold ? nouns.one() : (last ?? nouns.lettered("Oy"));
      // "Trên d lấy hai điểm B và C nằm khác phía đối với H"
      if (subjects.every(isPoint) && isPoint(border)) {
        const wayTo = (end: Point, at: Lookup) => sub(at(end), at(border));
        const holds = (at: Lookup) => dot(wayTo(one, at), wayTo(other as Point, at)) > 0;
        if (/cùng/i.test(side ?? "")) nouns.story.choose({ things: [one, other, border], holds });
        else nouns.story.require(lie.on(border, make.segmentBetween(one, other as Point)));
        return subjects;
      }
      // "Vẽ Bx vuông góc với BC và cùng phía với A đối với BC": Bx, not BC
      if (!isKind(border, "line", "plane") || subjects.some((one) => sourceOf(one) === sourceOf(border)))
        return null;
      const sign = /khác|hai/i.test(side ?? "") ? -1 : 1;
      // In space they lie in one plane with it.
      if (isKind(border, "line") && !nouns.story.isFlat)
        nouns.story.require(lie.on(one, make.planeWith(border, other)));
      const pairs = beside
        ? ends.map((end) => [end, other])
        : [other, ...ends.slice(2)].map((end) => [one, end]);
      for (const pair of pairs)
        if (pair.every(isPoint))
          nouns.story.choose(lie.sideways([...pair, border], (at) => pair.map(at), border, sign));
      return subjects;
    },
  },
  /** "Máy bay bay đến vị trí H" */
  {
    word: say`
      (?:(?:sẽ|đang|đã|bay|đi|chạy|di chuyển|chuyển động|ở|đến|tới|qua|tại|dừng|hạ cánh|xuất hiện|lên|xuống) ?){1,5}
        (?=(?:(?:điểm|vị trí) )?[A-Z])
    `,
    read({ nouns, subjects: [path, more] }) {
      if (more || !isKind(path, "line") || ![...nouns.story.paths.values()].includes(path)) return null;
      const point = nouns.one();
      if (!isPoint(point)) return null;
      if (openParts([point!]).size > 0) nouns.story.require(lie.on(point!, path));
      return [point!];
    },
  },
  /** "M nằm ở trung điểm của AB" */
  {
    word: say`
      (?:(?:được|nằm|đặt|gắn|treo|hàn|vẽ|trồng|xây|cắm|đứng|đào|khoan|lắp|dựng|mở|neo|thả) ){0,2}(?:vào|ở|tại)
        (?: đúng)?${END}(?= (?:(?:các|hai|ba|bốn) )?(?:trung điểm|trọng tâm|tâm|trực tâm|giao điểm|gốc))
    `,
    read({ nouns, subjects }) {
      const points = subjects.filter(isPoint);
      if (points.length < subjects.length) return null;
      const [one, more] = points;
      [nouns.wanted, nouns.defined] = more ? [points.length, points] : [0, []];
      const places = more ? nouns.group(isPoint, points.length) : [nouns.one()].filter(isPoint);
      [nouns.wanted, nouns.defined] = [0, []];
      if (!one || places.length !== points.length) return null;
      for (const [i, place] of places.entries()) nouns.story.equate(points[i]!, place as Point);
      return points;
    },
  },
  /** "đèn L được treo ở chính giữa trần nhà A'B'C'D'" */
  {
    word: say`
      (?:(?:được|gắn|đặt|treo|lắp|nằm|ở|tại|vị trí|thả|neo|dựng|xây|trồng|mở|đứng) ){0,4}
        (?:(?:chính|đúng|ngay) giữa|trung tâm)(?: của)?${END}
    `,
    read({ nouns, subjects: [point, more] }) {
      const told = nouns.namedFigure() ?? nouns.levelFace() ?? nouns.segments()[0];
      // "I ở chính giữa hình chữ nhật"
      const corners = told ?? (nouns.cursor.see(IN_FACE) && nouns.figures()[0]) ?? nouns.group(isPoint);
      if (more || !isPoint(point) || corners.length < 2) return null;
      nouns.story.equate(point, make.centroid(...corners));
      return [point];
    },
  },
  /** "N nằm trên mặt đất, ngay phía dưới M" */
  {
    word: say`
      (?:(?:đang|nằm|ở|bay|đứng|dừng|treo|lơ lửng) ){0,3}(?:
          (?:ngay|thẳng đứng|chính|đúng|thẳng)(?: ở)?(?: phía)?(?: bên)? ${said("side", "trên|dưới")}
          |(?:phía |bên )?${said("side", "trên|dưới")} theo phương thẳng đứng
        )(?: (?:của|với))?${END}
    `,
    read({ nouns, story, subjects }, { side = "" }) {
      // "H và K nằm ngay dưới A và B"
      const others = subjects.length > 1 ? nouns.group(isPoint) : [nouns.one()].filter(isPoint);
      if (others.length !== subjects.length || !subjects.every(isPoint)) return null;
      const level = story.things.find((thing) => isKind(thing, "plane") && thing.isOpen);
      if (level) story.equate(level, GROUND);
      // A cylinder stands upright.
      const stand = () => story.body && story.require(lie.above(...endsOf(story, story.body)));
      if (story.isSpace) story.defer(stand);
      for (const [i, one] of subjects.entries()) {
        const other = others[i]!;
        const [low, high] = /trên/i.test(side) ? [other, one] : [one, other];
        const globe = globeUnder(story, low, high);
        if (globe) {
          story.require(lie.aligned(globe, low, high));
          story.choose(lie.inOrder([globe, low, high]));
          story.join(low, high);
          continue;
        }
        // Solids stand on their bases.
        const isTold = !story.isFlat && (story.hasAxes || (story.isOfLife && story.shapes.length > 0));
        const holds = (at: Lookup) =>
          (!level || Math.min(at(one).z, at(other).z) > -SPECK) &&
          (!isTold || at(high).z > at(low).z - SPECK);
        story.require({ ...lie.above(one, other), holds });
        const ground = story.isOfLife && low.isOpen ? story.find("α", "plane") : undefined;
        // "Khinh khí cầu ở K, ngay phía trên H"
        if (isKind(ground, "plane")) story.require(lie.on(low, ground));
        if (ground) story.join(one, other);
      }
      // "V ở ngay phía trên điểm N trên mặt cầu": N lies there
      return nouns.cursor.see(ON_BALL) ? others : subjects;
    },
  },
  /** "B nằm theo hướng 60° từ A", as ships tell it */
  {
    word: say`nằm theo hướng~${named("degrees", "\\d{1,3}(?:[.,]\\d{1,2})?")}~° từ${END}`,
    read({ nouns, story, subjects }, { degrees }) {
      const from = story.isPlane ? nouns.one() : null;
      if (!isPoint(from) || !subjects.every(isPoint)) return null;
      for (const one of subjects) {
        story.require(lie.headingFor(one, from, Number(degrees?.replace(",", "."))));
        story.join(one, from);
      }
      story.isUpright = story.isStanding = true;
      return subjects;
    },
  },
  /** "Cột AB đứng thẳng", "MN nằm ngang": a story in the plane has a ground. */
  {
    word: say`(?:được )?(?:(?:vẽ|dựng|đặt|cắm|đứng|mọc|nằm) )?(?:${said("upright", "thẳng đứng|đứng thẳng")}|ngang)${END}`,
    read({ nouns, story, subjects }, { upright }) {
      // "Hai cột thẳng đứng" have no names, and may stand for anything that was told.
      const lines = subjects
        .filter((one) => isKind(one, "line"))
        .filter(({ name }) => story.isPlane || name !== "");
      // Nobody has told how the figure lies on which they stand.
      if (upright && !story.isFlat && !story.hasAxes && story.shapes.length > 0) return null;
      for (const line of lines) story.require(lie.standing(line, Boolean(upright), story.isFlat));
      // "Cọc AC dựng thẳng đứng trên sàn": one end of it
      const floor = nouns.attempt(() => story.hasAxes && nouns.take(UPON) && nouns.oneOf(["plane"]));
      for (const ends of floor ? lines.map(pointsIn) : []) {
        const ways = ends.map((end) => [lie.on(end, floor!)!]);
        story.require({ things: [...ends, floor!], misses: lie.nearestOf(ways) });
      }
      if (story.isPlane) story.isUpright = true;
      if (story.isPlane && !upright) story.ground ??= lines[0];
      // "Một bồn hình trụ đặt thẳng đứng"
      const isBody = upright && subjects.every((one) => isKind(one, "body")) && !nouns.segment();
      return isBody || (lines.length > 0 && lines.length === subjects.length) ? subjects : null;
    },
  },
  /** "tia Oz cùng hướng với vectơ AS", "ngược chiều trục Ox", "hai tia Ax và By song song, ngược chiều" */
  {
    word: say`
      ${said("side", "cùng|ngược")} (?:hướng|chiều)${END}(?! (?:cao|dài|rộng|quay))(?: (?:với )?nhau${END})?
        ${said("to", "(?: với)?")}${END}
    `,
    read(context, { side, to }) {
      const { story, subjects, nouns } = context;
      const sign = /ngược/i.test(side ?? "") ? -1 : 1;
      const alike = (one: Thing<lie.Directed>, other: Thing<lie.Directed>) => (at: Lookup) =>
        sign * dot(lie.directionOf(one, at), lie.directionOf(other, at));
      const objects = nouns.group(lie.isDirected);
      if (to || objects.length > 0) {
        const relate = directed((one, other) => ({
          ...lie.parallel(one, other),
          holds: (at) => alike(one, other)(at) > 0,
        }));
        return tellEach(context, objects, relate) ? subjects : null;
      }
      if (subjects.length < 2 || !subjects.every(lie.isDirected)) return null;
      const [first, ...others] = subjects as readonly Thing<lie.Directed>[];
      for (const other of others) {
        const pair = [first!, other];
        const isTold = story.conditions.some(
          ({ isSquare, things }) => isSquare === false && pair.every((one) => things.includes(one)),
        );
        if (!isTold) story.require(lie.parallel(first!, other));
        const clearly = alike(first!, other);
        story.choose({ things: pair, holds: (at) => clearly(at) > 0, clearly });
      }
      return subjects;
    },
  },
  /** "AB và CD không song song", "(ABCD) không vuông góc với đáy" */
  {
    word: say`không ${said("how", "song song|trùng phương|vuông góc")}(?: với)?(?: nhau)?${END}`,
    read({ nouns, subjects }, { how = "" }) {
      const objects = nouns.group(lie.isDirected);
      const pairs =
        objects.length > 0
          ? subjects.flatMap((one) => objects.map((other) => [one, other] as const))
          : subjects.slice(1).map((other) => [subjects[0]!, other] as const);
      for (const [one, other] of pairs) {
        if (!lie.isDirected(one) || !lie.isDirected(other)) return null;
        nouns.story.choose(/vuông/i.test(how) ? notUpright(one, other) : notAlike(one, other));
      }
      return pairs.length > 0 ? subjects : null;
    },
  },
];

/** "AC là đường chéo dài hơn", "AB là cạnh góc vuông nhỏ": than the others of its kind */
export const isLonger: Verb = {
  word: say`
    là (?:một )?${said("what", "đường chéo|cạnh(?: góc vuông| bên)?")} (?:có độ dài )?
      ${said("how", "dài|lớn|ngắn|nhỏ|bé")}(?: (?:hơn|nhất))?${END}(?! [A-Z])
  `,
  read({ nouns: { story }, subjects: [line, more] }, { how }) {
    const ends = pointsIn(line);
    const isIn = (corners: readonly Point[]) => ends.every((end) => corners.includes(end));
    const corners = story.isPlane && !more ? story.shapes.findLast((one) => isIn(one.corners))?.corners : [];
    const isSide = (one: number, other: number) => [1, corners!.length - 1].includes(other - one);
    const ways = (corners ?? []).flatMap((one, i) =>
      corners!.flatMap((other, k) => (k > i ? [{ ends: [one, other], isSide: isSide(i, k) }] : [])),
    );
    const own = ways.find((way) => way.ends.every((end) => ends.includes(end)));
    const legs = story.rights.findLast(
      (right) => isIn(right) && !ends.every((end) => right.indexOf(end) !== 1),
    );
    const others = ways.filter(
      (way) => way !== own && way.isSide === own?.isSide && (!legs || way.ends.includes(legs[1]!)),
    );
    if (!own || ends.length !== 2 || others.length === 0) return null;
    const sign = /^[dl]/i.test(how ?? "") ? 1 : -1;
    const sizeOf = (way: readonly Point[], at: Lookup) => lie.gapBetween(way[0]!, way[1]!, at);
    for (const other of others)
      story.choose(
        lie.withRoom([...ends, ...other.ends], (at) => sign * (sizeOf(ends, at) - sizeOf(other.ends, at))),
      );
    return [line!];
  },
};

const OF_SOLID = say`của (?:một )?(?:(?:hình|khối) )?(?:chóp|lăng trụ|tứ diện|hộp|lập phương)${END}`;
/** "AD là đáy lớn": the other base runs along it. */
export const isBase: Verb = {
  word: say`là (?:hai )?(?:cạnh )?đáy(?: (?:lớn|nhỏ|bé|dài))?${END}(?! ?[A-Z(])`,
  read({ nouns, subjects }, { text = "" }) {
    const [line] = subjects;
    const ends = pointsIn(line);
    // "Tam giác MNP có MN = 3, NP = 4, là đáy của hình chóp S.MNP": the name of the solid tells it.
    if (nouns.cursor.see(OF_SOLID)) return subjects;
    nouns.tellSide(text, ...ends);
    const quad = nouns.story.shapes
      .flatMap(({ corners, base }) => [corners, base ?? []])
      .findLast((corners) => corners.length === 4 && ends.every((end) => corners.includes(end)));
    const [p, q] = (quad ?? []).filter((corner) => !ends.includes(corner));
    if (!isKind(line, "line") || ends.length !== 2 || !p || !q) return null;
    nouns.story.require(lie.parallel(line as Thing<"line">, nouns.story.line(p, q)));
    return subjects;
  },
};
