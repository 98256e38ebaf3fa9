/** How large round solids are, and how they are cut. */

import { distance } from "../../common/vec3";
import { isOfStory } from "../front/spelling/vocabulary";
import {
  acrossFrom,
  BODY_SIZES,
  basesOf,
  hasTip,
  isOn,
  isRim,
  rimsOf,
  sizeOfBody,
  sortOf,
} from "../story/bodies";
import { planeThrough } from "../story/formulas";
import { on } from "../story/relations";
import type { Story } from "../story/story";
import { areOne, isKind, type Point, sourceOf, type Thing } from "../story/things";
import { about, all, named, phrase } from "../text/phrase";
import { END, LABEL, said, say, words } from "../text/say";
import type { FigureNames } from "./figure-names";
import type { Measure } from "./measures";
import type { NounReader } from "./nouns";
import {
  areEnds,
  type Body,
  bodyBehind,
  endsOf,
  fitsAxis,
  generatorsOf,
  nameAt,
  OF_OTHERS,
  passObject,
  type Rim,
  rimIn,
  segmentHere,
  tieAxis,
  tieDiameter,
  tieGenerator,
  tippedBy,
  VESSEL,
} from "./round-bodies";
import { readSweptSize } from "./turned-solids";
import { THIS } from "./words";

const OWNER = /\p{L}+(?=(?: (?:này|đó|ấy))? \p{L}+\s*$)/u;

/** "bán kính đáy OA" */
export function tieRadius(story: Story, body: Body, [p, q]: readonly Point[]): boolean {
  const rims = basesOf(body);
  const isCentre = (point: Point) => (rim: Rim) => areOne(point, story.centre(rim));
  const [centre, end] = rims.some(isCentre(q!)) ? [q!, p!] : [p!, q!];
  const rim = rims.find(isCentre(centre)) ?? rims.find((one) => !nameAt(story, story.centre(one)));
  if (!rim) return false;
  story.equate(centre, story.centre(rim));
  story.require(on(end, rim));
  story.join(p!, q!);
  return true;
}

const SIZES = BODY_SIZES.map((size) => ({
  size,
  word: say`
    (?:(?:các|mỗi|mọi) )?(?:độ dài )?${words(size.word)}
      (?: (?:của )?(?:(?:hai|mỗi|cả hai|các) )?(?:(?:đường tròn |mặt )?đáy|vành|chân|nền)(?: (?:chung|lớn|dưới))?| chung)?
      (?: (?:bên |phía )?ngoài)?${END}
  `,
}));
/** "bán kính 5 cm, dài 20 cm", "hai đáy tâm O và O', dài 6 cm" */
const AFTER_RADIUS =
  /(?:kính [^.;,A-Z]*\d[^.;,A-Z]*|đáy [^.;,A-Z]{0,20}[A-Z]'?(?:,| và) [A-Z]'?),? (?:và )?\p{L}+\s*$/u;
const EACH = /(?<!\p{L})mỗi (?:(?:hình|khối) (?:nón|trụ)|phễu|bình|cốc)(?!\p{L})[^.;]*$/iu;
const TOLD_APART = say`(?:thứ (?:nhất|hai)|lần lượt|phần|tầng|kia|còn lại)${END}`;
const SEVERAL_LINES = say`(?:${LABEL}${LABEL}(?:,| và) )+${LABEL}${LABEL}${END}`;
const OF_FACE = /(?:giác|chữ nhật|vuông|thiết diện|mặt cắt)(?!\p{L})[^.;,]{0,40} chu vi\s*$/iu;
const UP_FROM_BASE = say`(?:vuông góc|⊥) (?:với )?(?:mặt )?(?:phẳng )?đáy${END}`;
/** "góc ở đỉnh S" */
const TIP_NAME = phrase`${named("name", LABEL)}${END}`;
const OF_CIRCLE = say`của (?:(?:đường|hình) tròn|(?:mặt )?đáy|\()`;
const OF_NAMED = say`(?:của|trong) \(${named("name", "[A-Z]\\d?")}\)`;

const OVERALL = say`
  ${said("all", "(?:(?:tổng|toàn bộ) )?")}(?:chiều|độ) (?:dài|cao)${END}
    (?: (?:của )?(?:(?:cả|toàn bộ|cái|chiếc|món|ngọn|tòa|cây|viên) ){0,2}
      ${named("thing", "(?!(?:là|bằng|hình|phần|khối|mỗi|khoảng|đáy)(?!\\p{L}))\\p{Ll}+")}
      (?: (?!(?:là|bằng|khoảng|gấp)${END})\p{Ll}+){0,2})?
    (?=~(?:(?:là|bằng|khoảng)~){0,2}\d)
`;
/** "Tháp gồm thân hình trụ và mái hình nón. Chiều cao của tháp là 10 m": from the ground to the tip. */
function readOverall({ cursor, story }: FigureNames): Measure | null {
  const { bodies } = story;
  const found = bodies.length > 1 ? cursor.take(OVERALL) : undefined;
  const thing = found?.thing.toLowerCase() ?? "";
  const isWhole =
    (story.seats.length > 0 && isOfStory(thing)) ||
    (thing !== "" && HAS_PARTS(thing).test(story.given.toLowerCase()));
  if (!found || !(found.all || isWhole)) return null;
  const ends = bodies.flatMap((body) => endsOf(story, body));
  return {
    things: ends,
    at: (at) => Math.max(...ends.flatMap((one) => ends.map((other) => distance(at(one), at(other))))),
    isLength: true,
  };
}
const HAS_PARTS = about`(?<!\p{L})$1(?!\p{L})[^.;,]{0,40} (?:gồm|có (?:hai )?(?:phần|thân|đầu)|được (?:ghép|tạo))(?!\p{L})`;

/** "bán kính OA", "đường sinh SA": a size whose ends have names, `text` before them */
function sizeBetween(
  nouns: FigureNames,
  body: Body,
  ends: readonly Point[],
  word: string,
  text: string,
): Measure | null {
  const { cursor, story } = nouns;
  // "Nửa hình cầu …, bán kính OC vuông góc với mặt đáy": up to its top
  const isUp = sortOf(body) === "dome" && word === "bán kính" && cursor.see(UP_FROM_BASE) !== undefined;
  if (isUp) story.equate(ends[1]!, endsOf(story, body)[1]);
  if (/bán/.test(word) && !isUp && !tieRadius(story, body, ends)) return null;
  // "Trên đáy kia vẽ đường kính CD"
  const isSpoken = (thing: Thing) => isKind(thing, "body", "circle") || isRim(thing.formula?.parts[0]);
  const spoken = rimIn(story.mentions.findLast(isSpoken));
  // "hai đáy là hình tròn tâm O và O', đường kính đáy AB": that of the first one
  const isBelow = /đáy\s*$/iu.test(text);
  const own =
    (!isBelow &&
      [...rimsOf(body), ...story.levels.map(({ level }) => level)].find((rim) => rim === spoken)) ||
    rimsOf(body)[/trên/.test(word) && !hasTip(body) ? 1 : 0];
  // "AB là đường kính miệng giếng"
  if (/miệng/.test(word) && !hasTip(body) && isOn(ends[0]!, rimsOf(body)[0])) story.lift(rimsOf(body)[0]);
  if (/^đường kính/.test(word)) tieDiameter(story, own, ends);
  if (/sinh/.test(word)) {
    tieGenerator(story, body, ends);
    nouns.latest = [story.line(ends[0]!, ends[1]!)];
  }
  if (/cao/.test(word) && !tieAxis(story, body, ends)) return null;
  const [p, q] = ends as [Point, Point];
  return { things: [p, q], at: (at) => distance(at(p), at(q)), isLength: true };
}

/** "bán kính đáy", "chiều cao SO", "độ dài đường sinh" of the round solid named behind, or of the last one */
export function readBodySize(nouns: FigureNames): Measure | null {
  const { cursor, story } = nouns;
  const overall = nouns.attempt(() => readOverall(nouns));
  if (overall) return overall;
  const swept = readSweptSize(nouns);
  if (swept) return swept;
  const last = story.lastBody;
  const found = last && SIZES.find(({ word }) => nouns.take(word));
  // "thể tích của (N2)"
  const named = cursor.see(OF_NAMED)?.name;
  const isNamed = story.bodies.some((one) => one.name !== "" && one.name === named);
  if (!found || (cursor.see(OF_OTHERS) && !isNamed)) return null;
  const { word } = found.size;
  const text = cursor.text.slice(0, cursor.at);
  // "được tam giác ABC có chu vi 36 cm"
  if (OF_FACE.test(text)) return null;
  // "các đường sinh AA', BB', CC'" are lines.
  if (/(?:sinh|kính)/.test(word) && cursor.see(SEVERAL_LINES)) return null;
  // "Bán kính đáy cốc là 3 cm", "SO gấp đôi bán kính ấy"
  passObject(nouns);
  nouns.take(THIS);
  // "dây EF của đường tròn đáy dài 6 cm" tells of EF, "hình trụ dài 6 cm" of the cylinder.
  const isBare = /(?<!chiều |đường (?=cao)|độ (?!dài))(?:cao|dài|sâu)\s*$/iu.test(text);
  // "…, miệng là hình tròn tâm O', cốc cao 12 cm"
  const isOnly = story.bodies.length === 1 && !story.shapes.some(({ isSolid }) => isSolid);
  const isOwn = isBare && isOnly && (VESSEL.test(OWNER.exec(text)?.[0] ?? "") || AFTER_RADIUS.test(text));
  if (isBare && !isOwn && (story.mentions.at(-1) !== last || (hasTip(last) && /dài\s*$/iu.test(text))))
    return null;
  const hasBall = story.things.some((one) => isKind(one, "sphere"));
  // A sphere has a radius, too, and a pyramid a height.
  const isShared = /bán|đường kính/.test(word)
    ? !(hasBall ? /(?:đáy|miệng|vành)\s*$/ : /đáy\s*$/).test(text)
    : /cao|thể|diện|chu/.test(word);
  const tipped = /đỉnh/.test(word) && cursor.take(TIP_NAME)?.name;
  const before = segmentHere(nouns);
  // "đường kính CD của đường tròn (O')"
  if (before.length > 0 && /kính/.test(word) && cursor.see(OF_CIRCLE)) return null;
  const own = bodyBehind(nouns);
  // "bán kính đáy của hình trụ là OA"
  const ends = before.length > 0 ? before : segmentHere(nouns);
  const isMeant = /kính/.test(word)
    ? isKind(
        story.mentions.findLast((thing) => isKind(thing, "body", "sphere")),
        "body",
      )
    : story.body === last;
  // "Trục OO'" of a cylinder with half a ball on it
  const whole =
    /trục|cao/.test(word) && ends.length > 0
      ? story.bodies.find((one) => areEnds(story, one, ends))
      : undefined;
  const isAxis = /trục/.test(word) && ends.length > 0 && !fitsAxis(story, last, ends);
  const other = whole ?? (isAxis ? story.bodies.find((one) => fitsAxis(story, one, ends)) : undefined);
  // "Đồng hồ cát có hai đáy tâm O và O', bán kính đáy OA = 4 cm": that of the base about O
  const isAbout = (one: Body) => ends.some((end) => areOne(end, endsOf(story, one)[0]));
  const about = /kính/.test(word) ? [last, ...story.bodies].find(isAbout) : undefined;
  const body = own ?? other ?? tippedBy(story, ends, [last, ...story.bodies]) ?? about ?? last;
  if (!own && !isOwn && isShared && !isMeant) return null;
  if (tipped) story.equate(story.get("point", tipped), endsOf(story, body)[1]);
  if (ends.length > 0) return sizeBetween(nouns, body, ends, word, text);
  // "đáy dưới tâm O bán kính 6, đáy trên tâm K bán kính 3"
  const told = story.mentions.findLast(
    (one) => isKind(one, "body", "circle") || isRim(one.formula?.parts[0]),
  );
  const rim = isKind(told, "body") ? told : rimIn(told);
  const isOfRim = /^(?:bán|đường) kính$/.test(word) && !/đáy (?:lớn|dưới)\s*$/iu.test(text);
  if (isRim(rim) && !own && isOfRim && rimsOf(body).includes(rim)) {
    const times = word.startsWith("bán") ? 1 : 2;
    const radius = story.radius(rim);
    return { things: [radius], at: (at) => times * at(radius), isLength: true };
  }
  // "đường sinh bằng 8 và tạo với đáy góc 45°"
  if (/sinh/.test(word)) nouns.latest = generatorsOf(story, body).slice(0, 1);
  const { dimension, isAngle } = found.size;
  const sizeOf = sizeOfBody(body, found.size);
  // "Mỗi hình nón cao 6 cm", "hai hình nón cụt có chung đáy lớn, bán kính đáy lớn 5 cm, bán kính đáy nhỏ 3 cm"
  const areTwins = sortOf(body) === "frustum" && !TOLD_APART.test(story.said);
  const alike =
    areTwins || EACH.test(cursor.text.slice(0, cursor.at))
      ? story.bodies.filter((one) => sortOf(one) === sortOf(body))
      : [];
  for (const other of alike)
    if (other !== body)
      story.require({ things: [body, other], misses: (at) => [sizeOf(at(body)) - sizeOf(at(other))] });
  return {
    things: [body],
    at: (at) => sizeOf(at(body)),
    isLength: !isAngle,
    word,
    ofAnother: (other) => {
      const own = sizeOfBody(other, found.size);
      return { things: [other], at: (at) => own(at(other)), isLength: !isAngle, word };
    },
    ...(dimension && { dimension }),
    ...(isAngle && { isAngle }),
  };
}

/** "Mặt phẳng qua đỉnh cắt hình nón. Thiết diện là …": where it was cut last, and whether along its axis */
export function lastCut(story: Story, body: Body): { plane?: Thing; isAxial: boolean } {
  const ends = endsOf(story, body);
  const plane = story.mentions.findLast((one) => isKind(one, "plane") && one.isOpen);
  const holds = (end: Point) => story.holdersOf(end).some((holder) => holder === plane);
  const isBare = ({ corners, isSolid }: Story["shapes"][number]) =>
    !isSolid && corners.every(({ name }) => !name);
  const isAcross = (corner: Point) => sourceOf(corner).formula?.how === "mirror";
  const isAxial = plane ? ends.every(holds) : story.shapes.findLast(isBare)?.corners.some(isAcross);
  return { ...(plane && { plane }), isAxial: isAxial === true };
}

const ON_ONE_BASE = say`
  ${named("one", LABEL)}(?:,| và) ${named("other", LABEL)} (?:(?:cùng |nằm )?(?:ở|trên)|thuộc) (?:
      (?:đường tròn )?(?:${said("upper", "miệng|đáy trên")}|đáy)
      |đường tròn (?:đáy )?(?:tâm |\()${named("centre", LABEL)}
    )
`;
/**
 * The corners in which a plane cuts a cone or a cylinder, in their order: the apex and two points of the base, or two of each base.
 * Without names they are new points.
 */
export function readSection(
  nouns: NounReader,
  body: Body,
  named: readonly Point[],
  isAxial: boolean,
  plane = nouns.toldHere("plane"),
): readonly Point[] | null {
  const { story } = nouns;
  const count = hasTip(body) ? 3 : 4;
  // "ngũ giác SABCD": a cone on a cylinder
  const [tip, one, below, next, other] = named;
  const [cone, tube] = [true, false].map((isCap) => story.bodies.find((each) => hasTip(each) === isCap));
  if (other && cone && tube && isAxial) {
    const isLow = areOne(endsOf(story, tube)[0], endsOf(story, cone)[0]);
    story.equate(below!, acrossFrom(tube, one!, isLow));
    story.equate(next!, acrossFrom(tube, other, isLow));
    return readSection(nouns, cone, [tip!, one!, other], true) && named;
  }
  if (named.length > 0 && named.length !== count) return null;
  const [low, high] = rimsOf(body);
  const told = named.length > 0 ? named : Array.from({ length: count }, () => story.new("point"));
  // "hình chữ nhật AA'B'B": A and B lie on one base
  const isAcross = (one: Point, other: Point) =>
    one.name !== "" && (`${one.name}'` === other.name || (isOn(one, low) && isOn(other, high)));
  // "ta được hình thang cân ABDC, A và C ở đáy dưới"
  const placeOf = (name = "") => told.findIndex((corner) => name !== "" && corner.name === name);
  const both = all(ON_ONE_BASE, story.said).find(
    ({ one, other }) => placeOf(one) >= 0 && placeOf(other) >= 0,
  );
  const places = [placeOf(both?.one), placeOf(both?.other)];
  const isLong =
    count === 4 &&
    (isAcross(told[0]!, told[1]!) || isAcross(told[1]!, told[0]!) || (both && places[0]! + places[1]! === 3));
  const corners = isLong ? [...told.slice(-1), ...told.slice(0, -1)] : told;
  const peak = story.centre(high);
  const apex = hasTip(body) ? (corners.find((corner) => areOne(corner, peak)) ?? corners[0]!) : undefined;
  const [a, b, c, d] = corners.filter((corner) => corner !== apex);
  // "hình thang ABCD, với A, D thuộc miệng xô"
  const middle = both?.centre ? story.find(both.centre, "point") : undefined;
  const held = both?.upper ? high : [low, high].find((rim) => middle && areOne(middle, story.centre(rim)));
  const isFirst = [a, b].some((corner) => corner?.name === both?.one);
  const isToldHigh = held && (held === high) === isFirst;
  const isTurned = isToldHigh || isOn(a!, high) || isOn(b!, high);
  const [from, to] = isTurned ? [high, low] : [low, high];
  if (apex) story.equate(apex, peak);
  if (isAxial) tieDiameter(story, from, [a!, b!]);
  else for (const end of [a!, b!]) story.require(on(end, from));
  if (c && d) {
    story.equate(c, acrossFrom(body, b!, to === high));
    story.equate(d, acrossFrom(body, a!, to === high));
  }
  if (!isAxial && isKind(plane, "plane")) story.equate(plane, planeThrough(a!, b!, apex ?? c!));
  return corners;
}
