/** Lengths, radii, distances, angles and coordinates, told in numbers or as the least and the greatest. */
import { add, scale, sub } from "../../common/vec3";
import { unit } from "../space_model/geometry";
import { arcBetween } from "../story/arcs";
import { isRim, rimsOf, sortOf } from "../story/bodies";
import { footOf, planeOf } from "../story/formulas";
import { lookupIn } from "../story/places";
import * as lie from "../story/relations";
import type { Story } from "../story/story";
import { SPECK } from "../story/telling";
import type { Line, Lookup, Point, Round } from "../story/things";
import {
  areOne,
  isKind,
  isPoint,
  isRound,
  isStraight,
  openParts,
  pointsIn,
  sourceOf,
  Thing,
} from "../story/things";
import { named, type Phrase, phrase } from "../text/phrase";
import { END, LABEL, listOf, said, say } from "../text/say";
import { angleFromEnd, angleOf } from "./angle-sizes";
import { sizeOfArc } from "./arcs";
import { roundHere } from "./circles";
import { callAngle, compareSize, drawGap, equate, ratiosOf, readComparison } from "./comparisons";
import type { Things } from "./figure-names";
import { areaOf, differences, gapOf, type Measure } from "./measures";
import type { NounReader } from "./nouns";
import { nameAt } from "./round-bodies";
import { dealOut } from "./rows";
import { AXIS_WORDS } from "./thing-names";
import { IN_TURN, type Verb, type VerbContext } from "./verb";
import { AND, isGreatest, MOST, pairsOf } from "./words";

const TIMES_R = say`(?:(?:là|bằng) )?\d+(?:[.,]\d+)? ?R${END}`;
const RADIUS_LETTER = say`(?:là )?${named("letter", "[rR]\\d?'?")}${END}`;
const GAP = say`(?:(?:một|các|những|hai) )?(?:khoảng|đoạn|quãng)(?: cách| đường)?${END}`;
const GAP_IS = say`
  (?:,? (?:và )?(?:mỗi )?(?:khoảng cách|độ dài) (?:ấy|đó|này)(?: (?:cũng|đều|cùng))?|(?:một )?khoảng)(?: bằng| là)?
    ${END}
`;
const AN_ANGLE = say`(?:(?:một|các|những) )?góc${END}(?: (?:nhọn|tù)${END})?`;
/** "SA, SB, SC tạo với đáy các góc bằng nhau", "… và bằng 60°" */
const ARE_EQUAL = say`bằng nhau${END}(?: và${END}(?= (?:(?:đều|cùng) )?bằng${END}))?`;
const IS = say`(?:(?:đều|cùng) )?(?:[rRdhSV]\d?'? )?(?:=|bằng|là)(?!\p{L})`;

/** "M là điểm trên đường tròn gần A nhất": on what holds it, which is no line where it is the farthest */
function standNearest(story: Story, point: Point, from: Point, isNear: boolean): boolean {
  const holders = story.conditions.flatMap(({ things }) => (things.includes(point) ? things : []));
  const round = holders.findLast((one) => isKind(one, "circle"));
  const line = holders.findLast((one) => isKind(one, "line"));
  if (isKind(round, "circle"))
    story.equate(
      point,
      Thing.from("point", [round, from], (at) => {
        const { centre, radius } = at(round);
        return add(centre, scale(unit(sub(at(from), centre)), isNear ? radius : -radius));
      }),
    );
  else if (isKind(line, "line") && isNear) story.equate(point, footOf(from, line));
  else return false;
  return true;
}

/** "= 5", "5", "dương", "nhỏ nhất", "gấp đôi MB" */
function tellSize({ nouns, measures }: Pick<VerbContext, "nouns" | "measures">, own: Measure): boolean {
  const { cursor, story } = nouns;
  const { things } = own;
  const most = cursor.take(MOST);
  // What has a kink where it is 0 has none when squared.
  const isEven = own.isLength || own.isAngle;
  const sizeOf = (at: Lookup) => {
    const size = Number(own.at(at));
    return isEven ? (own.isAngle ? Math.sin(size) : size) ** 2 : size;
  };
  const isLeast = most !== undefined && !isGreatest(most.text);
  const [from, to, more] = things;
  const isWay = most && isPoint(from) && isPoint(to) && !more;
  if (isWay && story.isPlane && standNearest(story, from, to, isLeast)) return true;
  if (most) story.aim({ things, isLeast, sizeOf });
  // What nothing holds would fall onto the very thing that it is to be near to.
  if (isWay) story.join(from, to);
  if (most && isEven) story.choose({ things, holds: (at) => sizeOf(at) > 1e-6 });
  if (most) return true;
  // "SC tạo với đáy góc α, biết tan α = 2"
  if (own.isAngle && nouns.attempt(() => callAngle(own, nouns, measures))) return true;
  const told = nouns.attempt(() => {
    nouns.take(IS);
    return measures.sum();
  });
  // "SA ⊥ (ABC), (SB, (ABC)) = 30°": no length
  if (own.isLength && told?.isAngle) return false;
  if (told)
    story.require({
      things: [...things, ...told.things],
      misses: (at) => differences(own, told, at),
      ...((own.isAngle || own.isRatio) && { dimension: 0 as const }),
    });
  // "tạo với nhau một góc (góc AOB) bằng 120°"
  if (told && !told.isPlain) nouns.attempt(() => nouns.take(IS) && tellSize({ nouns, measures }, told));
  return told !== null || compareSize(own, nouns, measures);
}

const BOTH_ENDS = say`(?:nhỏ|lớn|ngắn|dài) nhất (?:và|,) (?:nhỏ|lớn|ngắn|dài) nhất${END}`;
/** "A và B có hoành độ -1 và 2", "bán kính R1 = 3, R2 = 4" */
const SEVERAL = phrase`
  (?:là~|bằng~)?(?:[rR]\d?'?~=~)?-?~\d+(?:[.,]\d+)?~(?:(?:°|[cdk]?m(?!\p{L}))~)?(?:,(?!\d)|và)~(?:[rR]\d?'?~=~)?-?~\d
`;
/** Of all the same, or "lần lượt" one after the other. */
export function tellSizes(context: VerbContext, measures: readonly Measure[]): boolean {
  const { nouns } = context;
  const sizes = ratiosOf(measures, nouns);
  const [first, ...others] = sizes;
  const areEqual = others.length > 0 && nouns.take(ARE_EQUAL);
  for (const other of areEqual ? others : []) equate(first!, other, nouns);
  if (areEqual && !nouns.cursor.see(IS)) return true;
  const areApart =
    nouns.take(IN_TURN) || context.isInTurn || nouns.cursor.see(BOTH_ENDS) || nouns.cursor.see(SEVERAL);
  const isInTurn = areApart && sizes.length > 1;
  const from = nouns.cursor.at;
  const tellAll = (areApart: boolean) =>
    sizes.every((own, i) => {
      if (!areApart) nouns.cursor.move(from);
      else if (i > 0) nouns.take(AND);
      return tellSize(context, own);
    });
  return (isInTurn && nouns.attempt(() => tellAll(true)) === true) || tellAll(false);
}

/** "bán kính OC vuông góc với AB", "hai bán kính OA và OB", "hai bán kính OB và O'C song song" */
const DRAWN_RADIUS = say`
  ${LABEL}${LABEL} ?(?:vuông góc|song song|⊥|//|∥|=)
  |(?:
      ${named("centre", LABEL)}${LABEL}(?:,| và) ${"\\k<centre>"}
      |(?<=(?:hai|các) bán kính )${LABEL}${LABEL}(?:,| và) ${LABEL}
    )${LABEL}${END}(?! ?=)
`;
/** "bán kính OA = 5" of the circle about O tells that A lies on it. */
function drawnEnd({ nouns }: VerbContext, round: Round): Point | null {
  // "có một bán kính là IC"
  nouns.take(IS);
  const [from, to] = nouns.segment() ?? [];
  const centre = nouns.story.centre(round);
  // "Mặt cắt là đường tròn có bán kính IB": its centre had no name.
  const isNew = nouns.story.isSpace && to?.isOpen && !nouns.story.isTold(to) && !nameAt(nouns.story, centre);
  if (from && isNew) nouns.story.equate(from, centre);
  const isOwn = isNew || from?.name === round.name || (from && areOne(from, centre));
  if (!to || !isOwn) return null;
  nouns.story.join(from!, to);
  return to;
}
/** "có đường kính là cạnh huyền": nobody knows how long that is. */
const A_SIDE = say`(?:cạnh|đoạn|dây|đường)${END}`;
/** "đường tròn (O), đường kính CD của (O')" */
const OF_ANOTHER = say`${LABEL}${LABEL} của (?:(?:đường|hình) tròn|mặt cầu|(?:mặt )?đáy|\()`;
/** A plain number needs no search. */
function knowRadius({ nouns, measures }: VerbContext, round: Round, sizeOf: SizeOf): boolean {
  const radius = nouns.story.radius(round);
  nouns.take(IS);
  const told = measures.sum();
  const unit = sizeOf(1, false);
  if (!told?.isPlain || !radius.isOpen || sizeOf(2, false) !== 2 * unit) return false;
  nouns.story.equate(radius, Thing.at("number", Number(told.at(lookupIn(new Map()))) / unit));
  return true;
}

const ARE_ALIKE = say`(?:(?:đều|cùng) )?(?:bằng|như) nhau${END}${named("more", "(?:,? (?:và )?(?=(?:đều |cùng )?bằng ))?")}`;
type SizeOf = (radius: number, isSphere: boolean) => number;
/** "(O) và (O') với bán kính lần lượt là OA = 8, O'B = 5" */
function radiiInTurn(context: VerbContext, sizeOf: SizeOf): boolean {
  const { nouns, subjects } = context;
  if (subjects.length < 2 || !subjects.every(isRound) || !nouns.take(IN_TURN)) return false;
  nouns.take(IS);
  return subjects.every((round, i) => {
    if (i > 0) nouns.take(AND);
    const end = nouns.attempt(() => drawnEnd(context, round));
    if (end) nouns.story.require(lie.on(end, round));
    const own = (at: Lookup) => sizeOf(at(round).radius, isKind(round, "sphere"));
    return tellSize(context, { things: [round], at: own, isLength: true });
  });
}

const LETTERS = phrase`
  (?:lần lượt~)?(?:(?:là|bằng)~)?${named("letters", listOf("\\d{0,2}~[rR]\\d?'?(?![\\p{L}\\d'])"))}(?!~=)
`;
const TERM = /(\d*)\s*([rR]\d?'?)/gu;
/** "hai mặt cầu đồng tâm bán kính R và 2R": each has its own, and they are two. */
function lettersInTurn({ nouns: { cursor, story }, subjects }: VerbContext): boolean {
  const rounds = subjects.filter(isRound);
  const told = rounds.length > 1 ? cursor.take(LETTERS)?.letters : undefined;
  const terms = [...(told?.matchAll(TERM) ?? [])];
  if (terms.length !== rounds.length) return false;
  for (const [i, [, times, letter = ""]] of terms.entries()) {
    const size = story.get("number", letter);
    if (size.isOpen) story.guess(size, 1 / (i + 1));
    const factor = Number(times || 1);
    story.equate(
      story.radius(rounds[i]!),
      Thing.from("number", [size], (at) => factor * at(size)),
    );
    story.choose({ things: [size], holds: (at) => at(size) > SPECK });
  }
  for (const [one, other] of pairsOf(rounds))
    story.choose(lie.withRoom([one, other], (at) => Math.abs(at(one).radius - at(other).radius), SPECK));
  return true;
}

/** What follows from the radius of a sphere or circle. */
export const ofRadius = (word: Phrase<string>, sizeOf: SizeOf): Verb => ({
  word,
  read(context, { text = "", base }) {
    const { nouns, subjects } = context;
    const { story, cursor } = nouns;
    const [round] = subjects;
    // "Mặt cầu nội tiếp hình nón có bán kính đáy 6"
    if (base && !isRim(round) && !(isKind(round, "circle") && story.isSpace)) return null;
    // "Hình nón đỉnh S, đáy tâm O có thể tích 12π": that of the cone
    if (isKind(round, "circle") && /thể tích|xung quanh|toàn phần/iu.test(text)) return null;
    if (!isRound(round) || cursor.see(OF_ANOTHER) || (story.isFlat && cursor.see(DRAWN_RADIUS))) return null;
    // "hai đường tròn có bán kính bằng nhau"
    const alike = subjects.length > 1 && subjects.every(isRound) && cursor.take(ARE_ALIKE);
    for (const other of alike ? subjects.slice(1) : [])
      story.equate(story.radius(other as Round), story.radius(round));
    if (alike && !alike.more) return subjects;
    if (story.isSpace && nouns.attempt(() => radiiInTurn(context, sizeOf))) return subjects;
    if (!story.hasAxes && nouns.attempt(() => lettersInTurn(context))) return subjects;
    const end = story.isFlat ? null : nouns.attempt(() => drawnEnd(context, round));
    if (end) story.require(lie.on(end, round));
    // "(O; 2R)": R is that of another one, or of none.
    if (story.isPlane && cursor.see(TIMES_R)) story.get("number", "R");
    const measure = (one: Round): Measure => ({
      things: [isRim(one) ? story.radius(one) : one],
      at: (at) => sizeOf(at(one).radius, isKind(one, "sphere")),
      isLength: true,
    });
    // "hai bán kính là 10 cm và 6 cm"
    const isEach = story.isPlane || (story.isFlat && (context.isInTurn || /cùng|đều|lần lượt/i.test(text)));
    const areAll = isEach && subjects.length > 1 && subjects.every(isRound);
    const knowAll = () =>
      nouns.take(IN_TURN) &&
      subjects.every((one, i) => (i === 0 || nouns.take(AND)) && knowRadius(context, one as Round, sizeOf));
    if (areAll && (nouns.attempt(knowAll) ?? nouns.attempt(() => tellSizes(context, subjects.map(measure)))))
      return subjects;
    if (story.isFlat && !story.hasAxes && nouns.attempt(() => knowRadius(context, round, sizeOf)))
      return subjects;
    const isTold = nouns.attempt(() =>
      story.isSpace
        ? tellSizes(context, subjects.filter(isRound).map(measure))
        : tellSize(context, measure(round)),
    );
    if (end || isTold) return subjects;
    // "có bán kính R", "có bán kính bằng bao nhiêu"
    const letter = cursor.take(RADIUS_LETTER)?.letter;
    if (letter && story.isFlat) story.equate(story.get("number", letter), story.radius(round));
    return letter || (nouns.take(IS) && !cursor.see(A_SIDE)) ? subjects : null;
  },
});

const STANDS_BEHIND = say`[^.;,⟨]{0,30}? (?:đứng|đặt|vẽ|xây|trồng|cắm)${END}[^.;,⟨]{0,20}? (?:tại|ở)${END}`;
const OVER_GROUND = say`(?:so với|tính từ|trên) (?:mặt )?(?:đất|sàn|nền|biển|phẳng \(α\))(?: nhà)?${END}`;
/** "I cách đều bốn đỉnh của tứ diện ABCD", "S cách mỗi cạnh của tam giác ABC 5 cm" */
const ALL_CORNERS = say`
  (?:(?:tất cả|cả|các|mỗi|mọi) ){0,2}(?:(?:ba|bốn|năm|sáu|tám|[3-8]) )?${said("what", "đỉnh|cạnh")}${END}
    (?: (?:của|trong)${END})?(?! ?(?:${LABEL}${END}(?!\.[A-Z])|${LABEL}${LABEL}|bên))
`;
const NAMED_ONES = say`(?:(?:cả|các|mỗi|mọi|hai|ba|bốn) ){0,2}(?:(?:đỉnh|điểm) )?${LABEL}(?:,| và) ${LABEL}${END}`;
/** Of a solid "bốn đỉnh" are all, of its base "ba đỉnh". */
function allAround(nouns: NounReader): Things | null {
  // "S cách mỗi đỉnh A, B, C 2 cm"
  const named = nouns.attempt(() => {
    const points = nouns.cursor.see(NAMED_ONES) ? nouns.group(isPoint) : [];
    return points.length > 1 && points;
  });
  if (named) return named;
  const said = nouns.cursor.take(ALL_CORNERS);
  const figure = said ? nouns.figures()[0] : undefined;
  if (!said || !figure) return null;
  if (/cạnh/i.test(said.what)) return figure.map((end, i) => nouns.story.line(end, figure.at(i - 1)!));
  // Behind "O là tâm tam giác BCD" four corners are those of the solid.
  const isOther = figure.length === 3 && /bốn|4/.test(said.text);
  return isOther ? (nouns.story.shapes.findLast(({ isSolid }) => isSolid)?.corners ?? null) : figure;
}

/** "cách đều cả ba ngôi nhà", "hai con đường" */
const ALL_OF_THEM = say`
  (?:cả )?(?:${said("two", "hai")}|ba|${said("four", "bốn")}) (?!điểm [A-Z])\p{Ll}+(?: \p{Ll}+)?
    (?: (?:này|đó|trên|ấy|kia))?${END}(?! [A-Z])
`;
/** "L cách (Oxz), (Oyz) và sàn nhà lần lượt là 2, 3, 4" */
function gapsInTurn(context: VerbContext): boolean {
  const { nouns, subjects } = context;
  const objects = nouns.group();
  nouns.take(GAP);
  const areSeveral = subjects.length === 1 && objects.length > 1 && nouns.cursor.see(IN_TURN);
  const gaps = objects.map((object) => gapOf(subjects[0]!, object));
  return Boolean(areSeveral) && tellSizes(context, gaps);
}
const NO_MORE = say`không${END}`;
const TOWARDS = say`(?:(?:km|m|mét) )?(?:về|theo) (?:phía|hướng)${END}`;

/** Of a line over the x-axis, in radians from 0 to half a turn */
const riseOf = ({ along }: Line): number => (Math.atan2(along.y, along.x) + Math.PI) % Math.PI;

const EACH_OTHER = say`nhau${END}(?: (?:từng )?đôi một${END})?`;
const WITH = say`với${END}`;

/** "ba dây SA, SB, SC đôi một tạo với nhau góc 60°", without axes also two: from S on they stand so, and not their other ways. */
function eachPair(context: VerbContext): Things | null {
  const { nouns, subjects } = context;
  nouns.take(AN_ANGLE);
  const lines = subjects.filter(lie.isDirected);
  const sizes = pairsOf(lines).map(([one, other]) => angleFromEnd(one, other, nouns.story));
  return lines.length > (nouns.story.hasAxes ? 2 : 1) && tellSizes(context, sizes) ? subjects : null;
}

const ORDER = say`${said("order", "nhỏ|bé|lớn")} hơn${END}(?! ?[-\d√]| (?:hoành|tung|cao) độ)`;
const THAN = say`(?:(?:của|[hc]oành độ|tung độ|cao độ)(?: của)? )?(?:điểm )?(?=${LABEL}${END})`;

/** "K là giao điểm của d và (C) có hoành độ lớn hơn": the other place where they meet, unless that has a name. */
function otherMeeting({ story }: NounReader, point: Thing): Thing | undefined {
  const [round, more] = story.conditions.filter(({ things }) => areOne(things[0]!, point) && isPoint(point));
  const line = sourceOf(point).formula?.parts.find((part) => isKind(part, "line"));
  const curve = round?.things[1];
  const isNamed = story.conditions.some((one) => one !== round && one.things[1] === curve);
  if (!line || !curve || more || isNamed) return undefined;
  const other = story.new("point");
  for (const holder of [line, curve]) story.require(lie.on(other, holder));
  story.tellApart(point, other);
  return other;
}

/** "A có hoành độ nhỏ hơn B"; without an object it is the other point named here. */
function compare({ nouns, subjects }: VerbContext, axis: "x" | "y" | "z", sign: number): Things | null {
  const [point] = subjects;
  // "có hai điểm … Gọi điểm có hoành độ lớn hơn là A"
  const both = [...nouns.story.placed.values()].find((points) => points.some((one) => one === point));
  const other =
    (nouns.take(THAN) && nouns.one()) ||
    (both?.length === 2 && both.find((one) => one !== point)) ||
    otherMeeting(nouns, point!) ||
    nouns.story.things.findLast((thing) => isPoint(thing) && thing !== point && thing.name !== "");
  if (!isPoint(point) || !isPoint(other)) return null;
  nouns.story.choose({
    things: [point, other],
    holds: (at) => sign * (at(point)[axis] - at(other)[axis]) > 0,
  });
  return subjects;
}
const ENDED = phrase`[.,;)]|$`;
const MORE = say`hơn${END}(?: (?:so với|là)${END})?`;
const OWN_LETTERS = say`(?:lần lượt )?(?:là )?${named("letters", "[xy]\\d(?:~(?:,|;|và)~[xy]\\d)?")}`;

/** The first that fits counts. */
const AS_WELL = say`(?:lẫn|(?:và|vừa) (?:cả|bằng)|bằng)${END}`;

const OWNER = /((?:[A-Z]['\d]?){3,4})\)?\s+(?:(?:lần lượt|cùng|đều)\s+)?(?:có\s+)?diện tích\s*$/u;

export const SIZE_VERBS: readonly Verb[] = [
  /** "Hai mặt phẳng (ACC'A') và (BDD'B') có diện tích lần lượt bằng 8 và 6" */
  {
    word: say`(?:có )?diện tích${END}`,
    read({ nouns, measures, subjects }) {
      const faces = subjects.map((one) => (isKind(one, "plane") ? nouns.points(one.name) : []));
      const areas = faces.map(
        (things): Measure => ({ things, at: (at) => areaOf(things.map(at)), isLength: true, dimension: 2 }),
      );
      // Of the triangle in "SA ⊥ (ABC), tam giác SBC có diện tích 4", not of (ABC)
      const last = OWNER.exec(nouns.cursor.text.slice(0, nouns.cursor.at))?.[1];
      const isOwn =
        last ===
        faces
          .at(-1)
          ?.map(({ name }) => name)
          .join("");
      const areFaces = nouns.story.isSpace && isOwn && faces.every(({ length }) => length > 2);
      return areFaces && dealOut(areas, nouns, measures) ? subjects : null;
    },
  },
  /** "Dây AB căng một cung bằng một phần tư đường tròn" */
  {
    word: say`
      (?:căng|chắn|trương)${END}(?: (?:một )?cung(?: (?:nhỏ|${said("large", "lớn")}))?${END})?
        (?: ${LABEL}${LABEL}${END})?
    `,
    read(context, { large }) {
      const ends = pointsIn(context.subjects[0]);
      const circle = ends.length === 2 ? roundHere(context.nouns, ends) : null;
      const own = isKind(circle, "circle")
        ? sizeOfArc(arcBetween(circle, ends, Boolean(large)), false)
        : null;
      return own && tellSize(context, own) ? context.subjects : null;
    },
  },
  /** "S cao 2,5 m so với mặt đất", "MN nằm ngang ở độ cao 6 m", "K ở độ sâu 120 m" */
  {
    word: say`
      ${said("level", "(?:nằm )?ở ")}?(?:có )?(?:(?:độ )?cao|${said("deep", "độ sâu")})(?: (?:là|bằng))?${END}
        (?= ?\d(?!/))
    `,
    read(context, { level, deep }) {
      const { nouns, subjects } = context;
      // "Một người cao 2 m đứng tại B": it isn't B that is high.
      const isOther = nouns.cursor.see(STANDS_BEHIND) !== undefined;
      const ends = subjects.flatMap((one) =>
        level && isKind(one, "line") ? (one.formula?.parts ?? []) : [one],
      );
      const points = isOther ? [] : ends.filter(isPoint);
      const open = points.filter((point) => openParts([point]).size > 0);
      if (open.length === 0) return null;
      const up = nouns.story.isFlat ? "y" : "z";
      // "M trên mái vòm ở độ cao 6 m": over its base
      const dome = nouns.story.bodies.find(
        (body) => sortOf(body) === "dome" && nouns.story.isOn(open[0]!, body),
      );
      const floor = dome && planeOf(rimsOf(dome)[0]);
      const heights = open.map(
        (point): Measure => ({
          things: floor ? [point, floor] : [point],
          at: (at) => (floor ? lie.gapBetween(point, floor, at) : at(point)[up] * (deep ? -1 : 1)),
          isLength: floor !== undefined,
        }),
      );
      const isTold = tellSizes(context, heights);
      nouns.take(OVER_GROUND);
      return isTold ? subjects : null;
    },
  },
  /** "đường cao AH bằng 3" */
  {
    // Not "tính BC, độ dài đường trung tuyến BM"
    word: say`
      (?!độ dài (?:\p{Ll}+ ){0,3}${LABEL}${LABEL}${END})(?:có )?
        (?:độ dài|dài|(?:cao|rộng|sâu|dày|còn(?: lại)?)(?= ?\d))${END}(?: (?:=|bằng${END}))?
      |=
      |bằng${END}
      |(?=gấp${END})
      |là(?= ?[\d√π])
    `,
    read(context) {
      const { nouns, subjects } = context;
      const [subject] = subjects;
      // "ba cạnh AB, AC, AD đều bằng 6"
      const sides = subjects.map(pointsIn);
      if (sides.length > 1 && sides.every(({ length }) => length === 2))
        return tellSizes(
          context,
          sides.map(([a, b]) => gapOf(a!, b!)),
        )
          ? subjects
          : null;
      // "đáy BC nằm trên d và có độ dài 6"
      const named =
        isKind(subject, "line") && subject.formula?.how === "same" ? nouns.points(subject.name) : [];
      const [a, b] = named.length === 2 ? named : (subject?.formula?.parts ?? []);
      const own: Measure | null = isKind(subject, "vector")
        ? { things: [subject], at: (at) => at(subject) }
        : isPoint(a) && isPoint(b)
          ? gapOf(a, b)
          : sizeOfArc(subject ?? null, true);
      const isTold = own !== null && tellSize(context, own);
      // "bằng cả PS lẫn QR"
      return isTold && (!nouns.take(AS_WELL) || tellSize(context, own)) ? subjects : null;
    },
  },
  /** "(R) cách đều (P) và (Q)" */
  {
    word: say`cách đều${END}`,
    read({ nouns, measures, subjects }) {
      const corners = nouns.attempt(() => allAround(nouns));
      const named = corners || nouns.story.isOfLife ? [] : nouns.group((one) => !subjects.includes(one));
      const told = corners || named.length > 0 ? undefined : nouns.cursor.take(ALL_OF_THEM);
      const kind = told && /đường|lối|cạnh|bờ|tuyến/i.test(told.text) ? "line" : "point";
      const them = [...new Set(nouns.story.mentions)].filter(
        (one) => one.kind === kind && !subjects.includes(one),
      );
      const count = told?.two ? 2 : told?.four ? 4 : 3;
      // "Ba lối đi tạo thành tam giác ABC. V cách đều ba lối đi"
      const own = them.length < count ? nouns.story.shapes.at(-1)?.corners : undefined;
      const around = own?.map((end, i) => (kind === "line" ? nouns.story.line(end, own.at(i - 1)!) : end));
      const all = corners ?? (told && ((around?.length === count && around) || them).slice(0, count));
      // "I cách đều ba cạnh của tam giác": inside of it
      const face = [...new Set((all ?? []).flatMap(pointsIn))];
      for (const subject of nouns.story.isPlane && face.length > 2 ? subjects : [])
        if (isPoint(subject)) nouns.story.choose(lie.within(subject, face));
      const [first, ...others] = all ?? (named.length > 0 ? named : nouns.group());
      // "cách đều (P) và điểm A"
      const last = first && others.length === 0 && nouns.take(AND) ? nouns.one() : null;
      if (last) others.push(last);
      // "ba điểm A, B, C cách đều gốc tọa độ"
      const [one, ...more] = first && others.length === 0 ? subjects : [];
      for (const other of more)
        nouns.story.require({
          things: [one!, other, first!],
          misses: (at) => [lie.gapBetween(one!, first!, at) - lie.gapBetween(other, first!, at)],
        });
      if (!first || others.length === 0) return more.length > 0 ? subjects : null;
      // "cách đều bốn đỉnh của đáy một khoảng 13 cm"
      const size = nouns.take(GAP_IS) ? measures.sum() : null;
      for (const subject of size ? subjects : [])
        nouns.story.require({
          things: [subject, first, ...size!.things],
          misses: (at) => differences(gapOf(subject, first), size!, at),
        });
      for (const subject of subjects) nouns.story.require(lie.parallelToBoth(subject, first, others[0]!));
      for (const subject of subjects)
        for (const other of others)
          nouns.story.require({
            things: [subject, first, other],
            // Of squares, which change evenly with the place.
            dimension: 2,
            misses: (at) => [
              lie.gapBetween(subject, first, at) ** 2 - lie.gapBetween(subject, other, at) ** 2,
            ],
          });
      return subjects;
    },
  },
  /** "Hai cạnh góc vuông hơn kém nhau 7 cm" */
  {
    word: say`(?:(?:có )?độ dài )?(?:hơn kém|chênh lệch|chênh|hơn)(?: nhau)?${END}(?= \d)`,
    read({ nouns, measures, subjects }) {
      const [one, other, more] = subjects.map(pointsIn);
      if (more || one?.length !== 2 || other?.length !== 2) return null;
      const [a, b] = [one, other].map((ends) => gapOf(ends[0]!, ends[1]!)) as [Measure, Measure];
      const gap = { ...a, at: (at: Lookup) => Math.abs(Number(a.at(at)) - Number(b.at(at))) };
      const size = measures.sum();
      if (size)
        nouns.story.require({
          things: [...one, ...other, ...size.things],
          misses: (at) => differences(gap, size, at),
        });
      return size && subjects;
    },
  },
  /** "M cách (P) một khoảng bằng 3" */
  {
    word: say`
      (?:(?:cùng|đều|${said("each", "đôi một|từng đôi(?: một)?")}) )?
        (?:
          (?:(?:có )?khoảng cách|(?<=khoảng cách (?:đến|tới) [^.;]{3,40}(?:,| và) )) (?:đến|tới)
          |(?:nằm )?(?:thấp|cao) hơn(?= (?:(?:mặt|đường tròn) )?(?:miệng|đáy|mép|vành|nắp)${END})
          |(?:nằm )?cách${said("evenly", "(?: đều(?= nhau))?")}
        )${END}
    `,
    read(context, { each, evenly }) {
      const { nouns, subjects } = context;
      if (nouns.attempt(() => gapsInTurn(context))) return subjects;
      // "ba cọc A, B, C đôi một cách nhau 9 m"
      const areApart = (each || subjects.length === 2) && nouns.take(EACH_OTHER);
      const apart = areApart ? pairsOf(subjects).map(([one, other]) => gapOf(one, other)) : [];
      // "ba điểm A, B, C đôi một cách đều nhau"
      const [first, ...others] = apart;
      if (first && evenly) for (const other of others) equate(first, other, nouns);
      if (first && evenly) return subjects;
      if (apart.length > 0) nouns.take(GAP_IS);
      if (apart.length > 0) return tellSizes(context, apart) ? subjects : null;
      const around = nouns.story.isPlane ? null : nouns.attempt(() => allAround(nouns));
      const from = around ? nouns.cursor.at : 0;
      if (around)
        return around.every((one) => {
          nouns.cursor.move(from);
          nouns.take(GAP);
          return tellSizes(
            context,
            subjects.map((subject) => gapOf(subject, one)),
          );
        })
          ? subjects
          : null;
      const object = nouns.one();
      // "Điểm N nằm trên đường thẳng tiếp xúc với (O) tại K và cách K 12 cm": N does.
      const isOnIt = (line: Thing) =>
        isPoint(object) && nouns.story.holdersOf(object).some((one) => one === line);
      // "A nằm ngoài mặt cầu tâm O và cách O 5 cm": no sphere is as far from its own centre.
      const isAbout = (round: Thing) => isRound(round) && areOne(nouns.story.centre(round), object!);
      if (!object || (nouns.story.isPlane && subjects.some(isOnIt)) || subjects.some(isAbout)) return null;
      // "S nằm trên đường thẳng vuông góc với (P) tại A, cách A 3": that line isn't.
      const holders: Things = [...nouns.story.holdersOf(object), ...(sourceOf(object).formula?.parts ?? [])];
      if (nouns.story.hasAxes && subjects.some((subject) => holders.includes(subject))) return null;
      nouns.take(GAP);
      // "(P) và (Q) cách O các khoảng OH = 3 và OK = 4"
      const isEachDrawn = (subject: Thing, i: number) =>
        (i === 0 || nouns.take(AND)) &&
        drawGap(nouns, [subject], object) &&
        tellSize(context, gapOf(subject, object));
      if (subjects.length > 1 && nouns.attempt(() => subjects.every(isEachDrawn))) return subjects;
      drawGap(nouns, subjects, object);
      // "phát hiện được mọi vật thể cách trạm không quá 9 km"
      const areMoving = subjects.some((one) =>
        [...nouns.story.paths.values()].includes(one as Thing<"line">),
      );
      if (areMoving && nouns.cursor.see(NO_MORE)) return null;
      const gaps = subjects.map((subject) => gapOf(subject, object));
      const isTold = tellSizes(context, gaps);
      // "d cách O 5 cm": a perpendicular shows it.
      if (!nouns.story.hasAxes)
        for (const subject of subjects)
          if (isStraight(subject) !== isStraight(object)) nouns.story.seek("gap", subject, object);
      // "cách O 200 m về phía nam" is one step of several.
      return isTold && !nouns.cursor.see(TOWARDS) ? subjects : null;
    },
  },
  /** "d tạo với (P) một góc 30°", "(P), (Q) lần lượt tạo với đáy các góc 45° và 60°" */
  {
    word: say`${said("each", "(?:(?:từng )?đôi một )?")}(?:(?:cùng|đều) )?(?:tạo|hợp|lập)(?: với)?${END}`,
    read(context, { each }) {
      const { nouns, subjects } = context;
      const [told] = subjects;
      const areSides = !nouns.story.hasAxes && subjects.every((one) => isKind(one, "line"));
      if ((each || areSides) && nouns.take(EACH_OTHER)) return eachPair(context);
      // "SA và SB tạo với nhau một góc 60°"
      const [object, ...more] = nouns.take(EACH_OTHER) ? subjects.slice(1, 2) : nouns.group(lie.isDirected);
      // "AB có A thuộc (P), B thuộc (Q) và tạo với (P) góc 60°": not (Q), which is parallel to (P), but AB
      const areParallel = nouns.story.areToldParallel(told, object);
      const isOfEnds = (isPoint(told) || areParallel) && isKind(object, "plane");
      const subject = isOfEnds
        ? nouns.story.mentions.findLast((one) => isKind(one, "line") && pointsIn(one).length === 2)
        : told;
      // "AB có A thuộc (P) và tạo với (P) góc 30°": not (P) itself
      if (!lie.isDirected(subject) || !lie.isDirected(object) || subject === object) return null;
      if (more.length > 0 && subjects[1]) return null;
      nouns.take(AN_ANGLE);
      // "SA tạo với mỗi đường thẳng AB và AC một góc 60°"
      const from = more.length > 0 ? subject : object;
      const others = [...(isOfEnds ? [subject] : subjects), object, ...more]
        .filter(lie.isDirected)
        .filter((one) => one !== from);
      const isAxis =
        nouns.story.isFlat &&
        nouns.story.hasAxes &&
        isKind(object, "line") &&
        object.reach === "ray" &&
        sourceOf(object).name === "Ox";
      const sizes = others.map((one): Measure => {
        const { story } = nouns;
        if (story.isSpace) story.seek("angle", one, from);
        const angle = story.hasAxes ? angleOf(one, from) : angleFromEnd(one, from, story);
        // "tạo với tia Ox một góc 135°" tells on which side the line rises.
        return isAxis ? { ...angle, at: (at) => riseOf(at(one as Thing<"line">)) } : angle;
      });
      return tellSizes(context, sizes) ? subjects : null;
    },
  },
  /** "M, N, trong đó M gần A hơn", than the other point of which the sentence speaks */
  {
    // "P ở phía nửa hình cầu tâm O"
    word: say`
      (?:ở |nằm )?(?:
          ${said("how", "gần|xa")}
          |${said("side", "(?:về )?phía(?: (?:nửa|hình|đầu|cầu|đáy|tâm)){0,4}")}(?= ${LABEL}${END})
        )${END}
    `,
    read({ nouns, subjects: [point, more] }, { how, side }) {
      const from = !side || nouns.story.isSpace ? nouns.one() : null;
      // "C và D chia AB thành ba phần bằng nhau, C gần A, D gần B"
      const isCompared = side || nouns.take(MORE) || (!nouns.story.hasAxes && nouns.cursor.see(ENDED));
      if (more || !isPoint(point) || !from || !isCompared) return null;
      const named = nouns.attempt(() => nouns.one());
      const isOther = (thing: Thing) => isPoint(thing) && thing !== point && thing !== from;
      const other = named ?? nouns.story.mentions.findLast(isOther);
      if (!isPoint(other)) return null;
      const sign = how === "xa" ? -1 : 1;
      nouns.story.choose({
        things: [point, from, other!],
        holds: (at) => sign * (lie.gapBetween(other!, from, at) - lie.gapBetween(point, from, at)) > 0,
      });
      return [point];
    },
  },
  /** "có tọa độ nguyên" */
  {
    word: say`
      (?:(?:có|với) )?(?:(?:các|cả|hai|ba|mọi) ){0,2}(?:thành phần )?(?:tọa độ|hoành độ và tung độ) (?:(?:đều|cùng|là|các|những|số) ){0,4}
        ${said("what", "nguyên dương|nguyên|không âm|dương|âm")}${END}
    `,
    read({ nouns, subjects }, { what = "" }) {
      const isFit = (value: number) =>
        (!/nguyên/i.test(what) || Math.abs(value - Math.round(value)) < 1e-4) &&
        (!/dương/i.test(what) || value > 0) &&
        (!/không âm/i.test(what) || value > -1e-6) &&
        (!/^âm/i.test(what) || value < 0);
      const points = subjects.filter(isPoint);
      const axes = nouns.story.isFlat ? (["x", "y"] as const) : (["x", "y", "z"] as const);
      if (points.length === 0) return null;
      for (const point of points) {
        nouns.story.choose({ things: [point], holds: (at) => axes.every((axis) => isFit(at(point)[axis])) });
        const misses = (at: Lookup) => axes.map((axis) => Math.sin(Math.PI * at(point)[axis]));
        if (/nguyên/i.test(what) && nouns.story.isFlat)
          nouns.story.require({ things: [point], dimension: 0, misses });
      }
      return subjects;
    },
  },
  /** "có tổng hoành độ và tung độ bằng 10" */
  {
    word: say`(?:(?:có|và|đều) ){0,2}(?=(?:tổng|hiệu|tích|tỉ số)${END})`,
    read: ({ nouns, measures, subjects }) =>
      subjects.length === 1 && readComparison(nouns, measures) ? subjects : null,
  },
  /** "A và B có cùng tung độ" */
  {
    word: say`
      (?:có |ở )?(?:cùng|chung) (?:một )?(?:
          ${said("axes", "(?:hoành|tung|cao) độ(?:(?:,| và) (?:hoành|tung|cao) độ)?")}
          |độ cao
        )${END}(?! (?:(?:là|bằng) )?-?\d)
      |(?:(?:đang|nằm|ở) ){0,2}ngang(?= với${END})
    `,
    read({ nouns, subjects }, { axes = "" }) {
      const [one, ...more] = subjects.filter(isPoint);
      // "có cùng hoành độ với F"
      if (!one) return null;
      const others = more.length === 0 && nouns.take(WITH) ? nouns.group(isPoint) : more;
      const letters = axes.toLowerCase().match(/[htc](?=oành|ung|ao)/g) ?? [nouns.story.isFlat ? "t" : "c"];
      for (const axis of letters.map((letter) => AXIS_WORDS.get(letter)!))
        for (const other of others)
          nouns.story.require({ things: [one, other], misses: (at) => [at(one)[axis] - at(other)[axis]] });
      return others.length > 0 ? subjects : null;
    },
  },
  /** "A có hoành độ dương", "… nhỏ hơn 3" */
  {
    word: say`
      (?:có |với )?(?:(?:cùng|chung) (?:một )?)?${named("axis", "[hHtTcC]")}(?:oành|ung|ao) độ${END}
        (?: của (?:chúng|nó)${END})?(?: thì${END})?
    `,
    read(context, { axis: letter = "" }) {
      const { nouns, subjects } = context;
      const points = subjects.filter(isPoint);
      if (points.length === 0) return null;
      const axis = AXIS_WORDS.get(letter.toLowerCase()) ?? "x";
      // "có hoành độ x1, x2"
      const letters = nouns.cursor.take(OWN_LETTERS)?.letters.match(/[a-z]\d/g) ?? [];
      for (const [i, letter] of letters.entries()) {
        const point = points[i];
        if (!point) return null;
        const value = Thing.from("number", [point], (at) => at(point)[axis]);
        nouns.story.equate(nouns.story.get("number", letter), value);
      }
      if (letters.length > 0) return subjects;
      const order = nouns.cursor.take(ORDER)?.order;
      if (order) return compare(context, axis, /lớn/i.test(order) ? 1 : -1);
      const sizes = points.map((point): Measure => ({ things: [point], at: (at) => at(point)[axis] }));
      return tellSizes(context, sizes) ? subjects : null;
    },
  },
];
