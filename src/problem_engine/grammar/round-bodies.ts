/** Cones, cylinders and balls of which a statement speaks: their tips, axes and bases. */

import { HOLLOW } from "../everyday/story-words";
import { isOfStory } from "../front/spelling/vocabulary";
import { acrossFrom, hasTip, isOn, isRim, newBody, rimsOf, type Sort, sortOf, USUAL } from "../story/bodies";
import { alongRim, imageOf, somePointsOn } from "../story/formulas";
import { on } from "../story/relations";
import { capEnds } from "../story/stacks";
import type { Story } from "../story/story";
import { areOne, isKind, isPoint, type Point, sourceOf, type Thing } from "../story/things";
import { named, phrase } from "../text/phrase";
import { END, LABEL, run, said, say, words } from "../text/say";
import type { FigureNames, Things } from "./figure-names";
import { partOfCone } from "./round-sections";
import { lastSolid } from "./solid-parts";
import { AND, THIS } from "./words";

export type Body = Thing<"body">;
export type Rim = Thing<"circle">;

const VESSELS =
  "li|ly|cốc|chén|bát|tô|phễu|xô|gàu|thùng|bể|bồn|hộp|lon|mũ|lều|kho|tháp|bình|chậu|hũ|lọ|chum|vại|ống|silo|trại|chòi|vòm|chỏm|trần|đống|cát|gò|trống";
/** "một chiếc bình hình trụ" */
const AS_OBJECT = `(?:(?:một )?(?:(?:chiếc|cái) )?(?:${VESSELS}) (?:(?:có )?dạng )?(?=(?:hình|khối) (?:nón|trụ)))?`;
const BODY = say`
  ${words(AS_OBJECT)}(?:(?:(?:phần|bên|phía|ở) )?${said("seat", "trên|dưới|kế")} là |(?:phần|đoạn|khúc)
    (?: (?:kem|(?:ốc |bánh )?quế|vỏ|đầu|mũi|ngòi))?(?: (?:là|(?:có )?dạng))? (?=(?:một )?(?:hình|khối|nửa|bán)${END}|nón|trụ))?
    (?:(?:một|mỗi|các|${said("two", "hai")}|cả) )?
    ${said(
      "what",
      "(?:(?:hình|khối|mặt) |(?<=(?:của|trong|ngoài|phần) ))(?:nón|trụ)(?: cụt)?(?: tròn xoay)?(?: (?:lộn |úp )?ngược)?" +
        "(?: khác(?= (?:có )?đỉnh))?" +
        "|(?:hình )?(?:nửa|bán) (?:(?:hình|khối|mặt|quả) )?cầu",
    )}
    ${END}
`;
/** "hai đầu được bịt bằng hai nửa hình cầu", "mỗi đầu là một nửa hình cầu" */
const AT_ENDS = say`
  (?:(?:ở|với|có|mà) )?(?:hai|mỗi|cả hai) đầu(?: [^.;,A-Z\d]{0,32}?)? (?=(?:(?:một|hai) )?(?:nửa|bán) (?:(?:hình|khối|mặt|quả) )?cầu${END})
`;
/** Of a tower or a store: a cone on a cylinder */
const PART = say`
  (?:phần )?${said("part", "thân|tường|vách|mái|nóc")}${END}
    (?: (?:lều|tháp|kho|bồn|bể|trại|chòi|silo|thùng|nhà)${END})?
    (?! (?:ống|que|đũa|thìa|bút|cây|(?:là )?(?:một )?(?:hình|khối))${END})
`;
/** "hai phần dính nhau" */
const BOTH = say`
  (?:cả )?hai (?:phần|hình|khối)(?: (?:này|đó|ấy))?${END}
    (?= (?:có|dùng|cùng|được|dính|ghép|gắn|nối|dán|áp|chung)${END})
`;
/** Of a cake or a pedestal: "tầng dưới", "mặt khối trên", "tầng thứ hai" */
const TIER = say`
  (?:mặt (?:trên )?(?:của )?)?(?:tầng|phần|khối|ngăn|bậc|lớp)(?: (?:bánh|tháp|bục|hộp))? (?:(?:ở|phía|bên|nằm) )*
    ${said("side", "trên|dưới|thứ (?:nhất|hai)|(?<=tầng )(?:một|hai)")}${END}(?! (?:là|có dạng|dạng) )
`;
const NAME = phrase`\(~${named("name", "[A-Z]\\d?'?")}~\)`;
/** What a plane cuts off at the tip */
const SMALL = say`(?:nhỏ|bé)${END}(?! nhất)`;
const SECOND = say`thứ hai${END}`;
/** "hình nón nhỏ nội tiếp hình nón lớn" */
const LARGE = say`(?:lớn|to)${END}(?! (?:hơn|nhất))`;
const SMALL_TOLD = say`(?:hình|khối) nón (?:nhỏ|bé)${END}`;
const WITHIN = say`(?:(?:nằm|ở|đặt) )?(?:hoàn toàn )?(?:bên )?trong (?=(?:hình|khối) nón)|nội tiếp${END}`;
const NTH = say`${said("nth", "thứ (?:nhất|hai)|kia|còn lại")}${END}|${said("size", "nhỏ|bé|lớn|to")}(?: hơn)?${END}(?! nhất)`;
/** "đáy của hình nón phía trên là" */
const SIDE = say`
  (?:(?:nằm|đặt|ở|phía|bên) ){0,3}${said("side", "trên|dưới")}${END}
    (?=~(?:[.,;()]|$)| (?:cao|có|là|và|đỉnh|bán|tâm|với)${END})
`;
const APEX_AHEAD = say`(?:có )?đỉnh (?:là )?${named("name", LABEL)}${END}`;

function sortFor(what: string): Sort {
  if (/cầu/i.test(what)) return "dome";
  if (/trụ/i.test(what)) return "cylinder";
  return /cụt/i.test(what) ? "frustum" : "cone";
}

/** By what name the statement calls this place. */
export const nameAt = (story: Story, place: Point): string | undefined =>
  story.things.find((thing) => isPoint(thing) && thing.name !== "" && areOne(thing, place))?.name;

export const endsOf = ({ centre }: Story, body: Body) => rimsOf(body).map(centre) as [Point, Point];

const ROUND_SIDE = say`(?<=(?:trên|thuộc|kính|kính của) )(?:mặt|hình|khối) cầu${END}(?! (?:ngoại|nội|tâm|đi|có|đường|bán)${END}| ?[(A-Z])`;
/** "phần mái", "tầng dưới", "cả hai khối", "(N)": those told before, in other words than what they are */
function readKnownBody(nouns: FigureNames): readonly [Body, ...Body[]] | null {
  const { cursor, story } = nouns;
  const part = story.bodies.length > 0 ? cursor.see(PART)?.part : undefined;
  const owner = part && story.bodies.findLast((body) => hasTip(body) !== /thân|tường|vách/i.test(part));
  if (owner && cursor.take(PART)) {
    passObject(nouns);
    story.speakOf(owner);
    return [owner];
  }
  const [first, next, more] = story.bodies;
  if (first && next && !more && cursor.take(BOTH)) return [first, next];
  const tier = first && next && !more ? cursor.take(TIER) : undefined;
  if (tier) {
    const isHigh = /trên|hai/iu.test(tier.side);
    const told = story.seats.find(({ isAbove }) => isAbove === isHigh)?.body;
    const other = story.seats.find(({ isAbove }) => isAbove !== isHigh)?.body;
    const body = told ?? [next, first].find((one) => one !== other && (other || (one === next) === isHigh))!;
    if (!told) story.seat(body, isHigh);
    story.speakOf(body);
    return [body];
  }
  // "Nửa hình cầu … các đỉnh A', B' nằm trên mặt cầu": on its round side
  const dome = story.things.some((one) => isKind(one, "sphere"))
    ? undefined
    : story.bodies.findLast((one) => sortOf(one) === "dome");
  if (dome && cursor.take(ROUND_SIDE)) return [dome];
  // "đáy của (T)"
  const called = cursor.see(NAME)?.name;
  const same = called && story.isSpace ? story.bodies.find((body) => body.name === called) : undefined;
  if (same && cursor.take(NAME)) {
    story.speakOf(same);
    return [same];
  }
  return null;
}

/** "hình nón (N)", the one told before or a new one */
export function readBody(nouns: FigureNames): readonly [Body, ...Body[]] | null {
  const { cursor, story } = nouns;
  const again = readKnownBody(nouns);
  if (again) return again;
  const areAtEnds = story.isSpace && story.bodies.length > 0 && cursor.take(AT_ENDS) !== undefined;
  const found = story.isSpace ? cursor.take(BODY) : undefined;
  if (!found) return null;
  const { what } = found;
  const two = found.two || areAtEnds;
  const sort = sortFor(what);
  const isPart = (body: Body) => story.levels.some(({ level }) => hasTip(body) && level === rimsOf(body)[0]);
  const areTwo = story.bodies.filter((body) => sortOf(body) === sort && !isPart(body)).length > 1;
  const isSmall = sort === "cone" && !areTwo && cursor.take(SMALL) !== undefined;
  const side = cursor.take(SIDE)?.side;
  const name = cursor.take(NAME)?.name ?? "";
  const apex = cursor.see(APEX_AHEAD)?.name;
  // "đường sinh của hình nón đáy (O')": of the one on that base
  const base = story.bodies.length > 1 ? cursor.see(BASED)?.name : undefined;
  const alike = base ? story.bodies.filter((body) => sortOf(body) === sort) : [];
  const isBased = (name?: string) => (body: Body) => nameAt(story, endsOf(story, body)[0]) === name;
  const based = alike.find(isBased(base)) ?? (alike.length === 2 ? alike.find(isBased()) : undefined);
  if (based && cursor.take(BASED)) {
    story.speakOf(based);
    return [based];
  }
  nouns.take(THIS);
  // "phần trên là hình nón, phần dưới là hình nón", "phần cổ là hình trụ": another one
  const isOther = (body: Body) =>
    found.seat === "kế" ||
    story.seats.some((one) => one.body === body && found.seat && one.isAbove !== /trên/i.test(found.seat));
  const isSame = (body: Body) =>
    sortOf(body) === sort &&
    !isOther(body) &&
    (!name || !body.name || body.name === name) &&
    (!apex || [undefined, apex].includes(nameAt(story, endsOf(story, body)[1])));
  const all = story.bodies.filter((body) => isSame(body) && isPart(body) === isSmall);
  // The first stands below, but of two cones on one base it is the roof.
  const rises = !all.every(hasTip) || new Set(all.map((one) => sourceOf(endsOf(story, one)[1]))).size < 2;
  // "bán kính đáy của hình nón thứ nhất"
  // "Hình nón thứ hai có đỉnh O": a new one
  const isLarger = all.length === 1 && SMALL_TOLD.test(cursor.text.slice(0, cursor.at));
  const isNext =
    all.length < 2 &&
    story.bodies.length > 0 &&
    (cursor.take(SECOND) !== undefined || (isLarger && cursor.take(LARGE) !== undefined));
  const { nth, size } = (all.length > 1 && cursor.take(NTH)) || {};
  const known = isNext
    ? undefined
    : size
      ? bySize(story, all, /lớn|to/i.test(size))
      : nth
        ? all[/nhất/i.test(nth) ? 0 : 1]
        : side && all.length === 2
          ? all[Number(/trên/i.test(side) === rises)]
          : (all.find((body) => body === story.lastBody) ?? all.at(-1));
  const rest = !known && (sort === "frustum" || isSmall) ? partOfCone(story, sort) : null;
  // "Hình nón nhỏ nằm trong hình nón lớn" is another one.
  if (isSmall && !known && !rest && !cursor.see(WITHIN)) return null;
  const body = known ?? rest ?? story.add(newBody(story, sort));
  const told = found.seat || (all.length > 1 && rises ? undefined : side);
  if (told && told !== "kế") story.seat(body, /trên/i.test(told));
  if (name) body.name = name;
  story.speakOf(body);
  const other = two ? secondOf(story, body) : null;
  // "hai khối trụ (H1), (H2)"
  const second = other && name && !apex && nouns.attempt(() => nouns.take(AND) && cursor.take(NAME));
  if (second) other.name = second.name;
  if (apex && hasTip(body) && cursor.take(APEX_AHEAD))
    tellApex(nouns, apex, [body, other], side !== undefined);
  // "nội tiếp nửa mặt cầu tâm O", "mặt đáy của nửa hình cầu tâm O"
  const own = sort === "dome" && !other ? cursor.take(DOME_CENTRE)?.name : undefined;
  if (own) story.equate(story.get("point", own), endsOf(story, body)[0]);
  if (!other) return [body];
  // "hai nửa hình cầu" again: the first is the one that was told first.
  const isFirst = story.bodies.indexOf(body) < story.bodies.indexOf(other);
  return isFirst ? [body, other] : [other, body];
}

/** "hình nón đỉnh S ở phía dưới", "hai hình nón đỉnh S và T" */
function tellApex(
  nouns: FigureNames,
  apex: string,
  [body, other]: readonly [Body, Body | null],
  isSeated: boolean,
): void {
  const { cursor, story } = nouns;
  story.equate(story.get("point", apex), endsOf(story, body)[1]);
  const next = other && nouns.attempt(() => nouns.take(AND) && cursor.take(OTHER_APEX));
  if (next) story.equate(story.get("point", next.name), endsOf(story, other)[1]);
  if (next?.called) other!.name = next.called;
  // "hình nón đỉnh S ở phía dưới"
  const tipped = isSeated ? undefined : cursor.take(SIDE)?.side;
  if (tipped && /dưới/i.test(tipped) && !other) story.lift(rimsOf(body)[0]);
  // "Mặt cầu ngoại tiếp hình nón đỉnh S, tâm đáy H có tâm O"
  const middle = other ? undefined : cursor.take(BASE_AHEAD)?.name;
  if (middle) story.equate(story.get("point", middle), endsOf(story, body)[0]);
}

/** "hình trụ nhỏ": the first that was told is the large one, unless numbers tell it otherwise. */
export function bySize(story: Story, [one, other]: readonly Body[], isLarge: boolean): Body {
  const isTurned = story.isSmaller(rimsOf(one!)[0], rimsOf(other!)[0]);
  const [wide, slim] = isTurned ? [other!, one!] : [one!, other!];
  story.choose({ things: [wide, slim], holds: (at) => at(wide).radius > at(slim).radius });
  return isLarge ? wide : slim;
}

const DOME_CENTRE = say`(?:có )?(?:(?:cùng|chung) )?tâm (?:là )?${named("name", LABEL)}${END}(?! (?:và|của|là)${END}|, [A-Z])`;
const BASE_AHEAD = say`,? ?(?:(?:và|có|với) )?tâm (?:của )?(?:(?:mặt|đường tròn) )?đáy (?:là )?${named("name", LABEL)}${END}`;
const BASED = say`
  (?:có )?(?:mặt )?đáy (?:là )?(?:(?:đường|hình) tròn )?(?:tâm )?\(?${named("name", LABEL)}\)?
    (?=[.,;]|$| (?:và|có|cắt|tại|tạo)${END})
`;
const OTHER_APEX = say`(?:hình nón )?(?:\(${named("called", "[A-Z]\\d?'?")}\) )?(?:đỉnh )?${named("name", LABEL)}${END}`;
/** "Hai hình nón": the other one mostly stands below; "hình trụ với hai nửa hình cầu" has them at its ends. */
function secondOf(story: Story, first: Body): Body {
  const known = story.bodies.find((body) => body !== first && sortOf(body) === sortOf(first));
  if (known) return known;
  const other = story.add(newBody(story, sortOf(first)));
  story.speakOf(other);
  const [tube] = story.bodies.filter((body) => !hasTip(body));
  if (sortOf(first) === "dome" && tube) capEnds(story, tube, [first, other], !HOLLOW.test(story.said));
  return other;
}

const OF = say`(?:của|trong)${END}`;
const OF_IT = say`(?:của )?(?:nó|chúng|(?:hình|khối|vật) (?:này|đó|ấy)|(?:khối|vật)(?= là${END}))${END}`;
const GOES_ON = say`,|và${END}`;
const OWN_AXIS = say`(?:có )?trục ${run("axis", 2)}`;
export function bodyBehind(nouns: FigureNames): Body | undefined {
  const [body] = nouns.attempt(() => nouns.take(OF) && readBody(nouns)) ?? readBody(nouns) ?? [];
  // "Hình nón có đáy trùng với đáy trên của hình trụ và có chiều cao 3 m": that of the cone
  if (body && nouns.ownBody && nouns.ownBody !== body && nouns.cursor.see(GOES_ON))
    nouns.story.speakOf(nouns.ownBody);
  // "Diện tích xung quanh của hình trụ trục IK bằng 24π"
  const axis = body && nouns.cursor.take(OWN_AXIS)?.axis;
  if (axis) tieAxis(nouns.story, body, nouns.points(axis));
  return body ?? (nouns.take(OF_IT) ? (nouns.ownBody ?? nouns.story.body) : undefined);
}

/** The object itself is the solid. */
export function passObject({ cursor, story }: FigureNames): void {
  const isObject = (word = "") => VESSEL.test(word) || (story.isOfLife && isOfStory(word));
  // "đáy của phần mái": that of the cone
  const isPart = () => story.bodies.length > 1 && cursor.see(OF_PART);
  while (isObject(cursor.see(OBJECT)?.word) && !isPart()) cursor.take(OBJECT);
}
const OF_PART = say`(?:của )?(?:phần )?(?:thân|mái|nóc)${END}`;
export const VESSEL = new RegExp(`^(?:${VESSELS})$`, "iu");
/** "đáy xô", "miệng của chiếc cốc" */
const OBJECT = say`
  (?!(?:căng|kéo|giăng|chăng|buộc|nối|treo|thả|bò|đi|rơi)${END})(?:của )?(?:một )?(?:(?:cái|chiếc|phần|cả|lòng) )?
    ${named("word", "\\p{Ll}{1,6}")}${END}
`;
/** "tạo với mặt đáy tâm O góc 60°" */
export const AGAINST = /(?<!trùng )(?:với|đến|tới|xuống)\s*$/iu;

/** Without a name: whether the centre of this base has none */
export const isCalled = (story: Story, rim: Rim, name?: string): boolean =>
  nameAt(story, story.centre(rim)) === name;

/** "hình chữ nhật ABB'A' có chiều cao AA'" */
export const isAside = (body: Body, ends: readonly Point[]): boolean =>
  sortOf(body) === "cylinder" && ends.some((end) => rimsOf(body).some((rim) => isOn(end, rim)));

/** "chiều cao SO", "trục OO'": false where its ends have other names. */
export function tieAxis(story: Story, body: Body, [p, q]: readonly Point[]): boolean {
  if (isAside(body, [p!, q!])) return true;
  const [low, high] = endsOf(story, body);
  const names = [low, high].map((end) => nameAt(story, end));
  // "chiều cao SO", but "đường cao OS"
  const beginsAtTip = hasTip(body) && !(p!.name === "O" && !q!.name.startsWith("O"));
  const isTurned = names[0] === q!.name || names[1] === p!.name || (!names[0] && !names[1] && beginsAtTip);
  const ends = isTurned ? [q!, p!] : [p!, q!];
  if (ends.some((end, i) => names[i] !== undefined && names[i] !== end.name)) return false;
  for (const [i, end] of ends.entries()) story.equate(end, [low, high][i]!);
  story.join(p!, q!);
  return true;
}

/** Whether they are told to be its ends */
export const areEnds = (story: Story, body: Body, ends: readonly Point[]): boolean =>
  endsOf(story, body).every((place) => ends.some((end) => areOne(end, place)));

/** Whether its ends may have these names */
export function fitsAxis(story: Story, body: Body, ends: readonly Point[]): boolean {
  const names = endsOf(story, body).map((end) => nameAt(story, end));
  return names.every((name) => !name || ends.some((end) => end.name === name));
}

/** "đường sinh SA", "đường sinh AA'" */
export function tieGenerator(
  story: Story,
  body: Body,
  [p, q]: readonly Point[],
  isLate = hasTip(body),
): void {
  const [low, high] = rimsOf(body);
  const tip = story.centre(high);
  // "Hình nón chứa hình trụ có trục OK …, Q thuộc mặt đáy của hình nón": there the cylinder stands.
  const isFloor = (part: Thing | undefined, rim: Rim) =>
    part === rim || (isRim(part) && areOne(story.centre(part), story.centre(rim)));
  const isAt = (point: Point, rim: Rim) =>
    isOn(point, rim) || story.holdersOf(point).some(({ formula }) => isFloor(formula?.parts[0], rim));
  const isTurned = hasTip(body) ? !areOne(q!, tip) : isAt(q!, low) || isAt(p!, high);
  // "Gọi MN là một đường sinh, M thuộc đáy trên"
  if (!isLate && !isTurned && !isAt(p!, low) && !isAt(q!, high)) {
    story.defer(() => tieGenerator(story, body, [p!, q!], true));
    return;
  }
  // "đường sinh GH, EG = 8 cm" with the upper centre E
  const isTied = (point: Point, rim: Rim) =>
    story.conditions.some(({ things }) => {
      // "OA = O'B" ties A to O.
      const mates =
        things.length === 4 && things.every(isPoint) ? [things[things.indexOf(point) ^ 1]] : things;
      return things.includes(point) && mates.some((one) => isPoint(one) && areOne(one, story.centre(rim)));
    });
  const isLed = !hasTip(body) && !isAt(p!, low) && !isAt(q!, high) && (isTied(p!, high) || isTied(q!, low));
  const [from, to] = isTurned || isLed ? [q!, p!] : [p!, q!];
  if (!hasTip(body) && isOn(to, high)) story.equate(from, acrossFrom(body, to, false));
  else {
    story.require(on(from, low));
    story.equate(to, hasTip(body) ? tip : acrossFrom(body, from, true));
  }
  story.join(p!, q!);
}

/** "đường kính AB của đáy": B lies across from A. */
export function tieDiameter(story: Story, rim: Rim, [p, q]: readonly Point[]): void {
  story.require(on(p!, rim));
  // Seen from the front its ends lie to the left and right.
  const [, arc] = p!.formula?.parts ?? [];
  if (arc) story.guess(arc, -0.26 * USUAL.radius);
  // "Thiết diện qua trục ABCD, AB là đường kính đáy"
  const parts = [p!, q!].map((end) => sourceOf(end).formula).find((made) => made?.how === "mirror")?.parts;
  const isKnown = parts?.every((part) =>
    [p!, q!, story.centre(rim)].some((one) => areOne(one, part as Point)),
  );
  if (!isKnown) story.equate(q!, imageOf(p!, story.centre(rim)));
  story.join(p!, q!);
}

const SEGMENT = say`(?:là )?(?:(?:đoạn|đường)(?: thẳng)? )?${run("ends", 2)}`;
export const segmentHere = (nouns: FigureNames): Point[] =>
  nouns.points(nouns.cursor.take(SEGMENT)?.ends ?? "");

/** "SA" is of the cone with the apex S, whatever was told last. */
export const tippedBy = (
  story: Story,
  ends: readonly Point[] = [],
  bodies = story.bodies,
): Body | undefined =>
  bodies.find((body) => hasTip(body) && ends.some((end) => areOne(end, endsOf(story, body)[1])));

/** Any three of them */
export function generatorsOf(story: Story, body: Body, areOpen = false): Things {
  const low = rimsOf(body)[0];
  return somePointsOn(low)
    .slice(0, 3)
    .map((place) => (areOpen ? alongRim(low, story.new("number")) : place))
    .map((end) => story.line(end, acrossFrom(body, end, true)));
}

const OF_PYRAMID = say`(?:của )?(?:(?:(?:hình|khối) )?chóp|tứ diện)(?: (?:này|đó|ấy|(?:${LABEL}\.?){4,7}))?${END}`;
export const tipsOf = (story: Story): Point[] =>
  story.bodies.filter(hasTip).map((cone) => endsOf(story, cone)[1]);
/** "S là đỉnh của hình nón" */
export function tip(nouns: FigureNames, [name]: readonly string[]): Things | null {
  // "Năm đỉnh của hình chóp cùng nằm trên một mặt cầu", "(đáy hình nón) đi qua ba đỉnh của tam giác ABC"
  const [corners] = nouns.areSeveral && !name ? (nouns.attempt(() => nouns.figures()) ?? []) : [];
  if (corners) return corners;
  const ofPyramid = name ? [] : (lastSolid(nouns)?.top ?? []);
  if (ofPyramid.length === 1 && nouns.take(OF_PYRAMID)) return ofPyramid;
  const own = bodyBehind(nouns);
  const isTopless = own && !hasTip(own) && nouns.story.bodies.filter(hasTip).length === 1;
  const body = isTopless ? nouns.story.bodies.find(hasTip) : (own ?? nouns.story.body);
  passObject(nouns);
  // "hai hình nón chung đáy, hai đỉnh S và T"
  const tips = tipsOf(nouns.story);
  if (nouns.areSeveral && tips.length > 1) return tips;
  if (!body || !hasTip(body)) return null;
  const places = (own && !isTopless) || tips.length < 2 ? [endsOf(nouns.story, body)[1]] : tips;
  const isCalled = (known?: string) => (place: Point) => nameAt(nouns.story, place) === known;
  const place = name ? (places.find(isCalled(name)) ?? places.find(isCalled())) : places.at(-1);
  return place ? [place] : null;
}

/** The circle of which a solid has its base, or its plane */
export const rimIn = (thing: Thing | undefined): Rim | undefined =>
  [isKind(thing, "body") ? rimsOf(thing)[0] : thing, thing?.formula?.parts[0]].find(isRim);

export const OF_OTHERS = say`
  (?:${LABEL}${LABEL} )?(?:của|trong) (?:tam giác|hình (?:chóp|thang|lăng|hộp|lập)|mặt cầu|\()
  |(?:của )?(?:(?:khối|hình) )?(?:tứ diện|chóp|lăng trụ|hộp|lập phương)${END}
`;
