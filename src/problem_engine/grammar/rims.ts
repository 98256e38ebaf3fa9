/** The circles at which round solids end. */

import { basesOf, hasTip, isOn, isRim, rimsOf, sortOf } from "../story/bodies";
import { planeOf } from "../story/formulas";
import { on } from "../story/relations";
import type { Story } from "../story/story";
import { areOne, isKind, isPoint } from "../story/things";
import { type Found, named } from "../text/phrase";
import { END, LABEL, said, say } from "../text/say";
import type { FigureNames, Things } from "./figure-names";
import {
  AGAINST,
  type Body,
  bodyBehind,
  bySize,
  endsOf,
  isCalled,
  nameAt,
  passObject,
  type Rim,
  tipsOf,
} from "./round-bodies";
import { readLevel } from "./round-sections";
import { AND, THIS } from "./words";

/** The cylinder within another one, around the same axis: what was drilled out of it */
export const coreOf = (story: Story, tube: Body): Body | undefined =>
  story.things.find(
    (one): one is Body =>
      isKind(one, "body") &&
      one !== tube &&
      sortOf(one) === "cylinder" &&
      endsOf(story, one).every((end, i) => areOne(end, endsOf(story, tube)[i]!)),
  );

const EDGE = "(?:mép|vành|viền|rìa)";
const RIM = say`
  ${said("both", "(?:(?:hai|các|mỗi|cả hai) )?")}${said("one", "(?:một )?")}
    ${said(
      "what",
      `(?:(?:đường tròn|${EDGE})(?: của| (?:bao )?quanh)? |mặt phẳng (?:chứa )?|mặt )?
      (?:đáy|miệng|nắp|nền|trần(?! (?:nhà|phòng))|(?<=(?:mép|tâm) (?:của )?)sàn|sàn(?= là (?:một )?(?:hình|đường) tròn))
      |mặt phẳng(?= của (?:nửa|bán))|(?:hình|đường) tròn(?= (?:phía |ở |bên )?(?:trên|dưới),? (?:có |là )?(?:tâm|bán kính))
      |mặt(?= trống)|${EDGE} chân|chân(?= (?:(?:của )?(?:đống|lều|mái|vòm|đồi|gò|hình nón)|là (?:một )?(?:hình|đường) tròn)${END})
      |(?:${EDGE} )?(?:mặt|đầu)(?= (?:trên|dưới))|${EDGE}(?= (?:(?:của )?(?:hình )?nón|mũ|lều|mái|ô|dù|chòi|phễu|trên|dưới|(?:là|có dạng) (?:một )?(?:hình|đường) tròn)|~(?:[.,;)]|$))`,
    )}
    (?: đường tròn)?
    ${said("which", "(?: (?:dưới|trên(?:(?! lấy)|(?<=[Tt]rên [^.;,]{0,20}đáy trên))|lớn|nhỏ|bé|kia|còn lại|thứ (?:nhất|hai)|chung|khác nhau|song song(?! với)))?")}
    ${END}(?! ?(?:${LABEL}){2})
`;
const IN_MIDDLE = say`\(?tâm${END}`;
export const CENTRED = say`
  (?:\(?(?:có )?tâm (?:đáy )?(?:là )?\(?|\()${named("name", LABEL)}${END}
    (?:(?<=\([^()]{0,14}|\([^()]{0,14}\([^()]{0,3}\))\)){0,2}
`;
export const ALSO_CENTRED = say`(?:(?:đường|hình) tròn )?(?:tâm )?\(?${named("name", LABEL)}${END}\)?`;

const BARE_CENTRE = say`${named("name", LABEL)}${END}(?! ?=)`;
const ASIDE = say`,`;
const HOLDS = say`
  chứa (?:(?:các|ba|bốn) )?(?:(?:điểm|đỉnh|dây|đường kính|cạnh) )?${named("held", LABEL)}(?:(?:,| và)? ?${LABEL}){0,3}
    ${END}
`;
const BODY_TOLD = /nón|trụ|cầu/iu;
const TIP_IN_MIDDLE = /đỉnh (?:của nó )?(?:là|trùng với|nằm (?:ở|tại)) tâm (?:của )?$/iu;
const ARE_ROUND = say`(?:lần lượt )?là (?:(?:một|hai|các) )?(?:hình|đường) tròn${END}`;
const AND_CENTRE = say`và ${LABEL}${END}(?=~(?:[,.;]|$|bán kính|chiều cao))`;
const ON_IT = /(?:thuộc|trên)\s*$/iu;
const ROUND = /tròn|mép|vành|viền|rìa|^chân/iu;
/** "(ABC) nội tiếp đáy", "C trên miệng cốc" */
const HELD = /nội tiếp(?: trong)? (?:mặt )?đáy$|(?:trên|thuộc|(?:chạm|tựa|tì)(?: (?:vào|lên))?) miệng$/iu;
const ROUND_VESSEL =
  /(?<!\p{L})(?:li|ly|cốc|chén|bát|tô|phễu|xô|gàu|lon|mũ|nón|hũ|lọ|chum|vại|ống|silo)(?!\p{L})/iu;
const OF_CONE = /nón(?: đỉnh [A-Z]['\d]?,? (?:(?:có|và) )*| (?:(?:có|và) )+)$/u;
/** How a base is spoken of, and which one that may be */
interface RimWords extends Found<"what" | "which" | "both" | "one"> {
  /** What stands before these words */
  readonly before: string;
  /** Its centre by name; of two bases also that of the other one */
  readonly name: string | undefined;
  readonly other: string | undefined;
  readonly isUpper: boolean;
}

interface Rims {
  readonly rims: readonly Rim[];
  /** Rather its plane than its circle */
  readonly isPlane: boolean;
}

/** "đáy", "hai đáy", "đường tròn đáy tâm O'", "đáy trên của hình trụ"; none of `known` where there are others */
export function readRims(nouns: FigureNames, known: readonly Rim[] = []): Rims | null {
  const { cursor, story } = nouns;
  const level = readLevel(nouns) ?? readRing(nouns);
  if (level) return { rims: [level], isPlane: false };
  const before = cursor.text.slice(0, cursor.at);
  const found = cursor.take(RIM);
  if (!found) return null;
  const { at } = cursor;
  passObject(nouns);
  // "nắp lon", though a box was told last
  const isOfVessel = ROUND_VESSEL.test(cursor.text.slice(at, cursor.at));
  // "Đáy còn lại có tâm I, và đường tròn đáy ấy nằm trên mặt nón"
  const isSame = nouns.take(THIS) && !/hai/i.test(found.both) && !found.which;
  const last = isSame ? story.mentions.findLast((one) => isRim(one) || isKind(one, "body")) : undefined;
  if (isRim(last)) return { rims: [last], isPlane: false };
  const centres = readCentres(nouns, found, before);
  // "hình trụ có hai đáy tâm A và B, hình nón đỉnh C có đáy tâm B": that of the cone
  // "Hình trụ nội tiếp hình nón có đáy trên tâm I": no cone has two.
  const isOfCone =
    OF_CONE.test(before) && !(found.which.includes("trên") && story.bodies.some((one) => !hasTip(one)));
  const own = bodyBehind(nouns) ?? (isOfCone ? story.lastBody : undefined);
  // "Đáy hình nón cụt có tâm K" may be either of them.
  const isEither = own && !found.both && (!hasTip(own) || cursor.see(IN_MIDDLE));
  const name = centres.name ?? (isEither ? cursor.take(CENTRED)?.name : undefined);
  const isUpper = /trên|nhỏ|bé|kia|lại|hai|miệng|nắp|trần/i.test(found.what + found.which);
  const told: RimWords = { ...found, before, name, other: centres.other, isUpper };
  const isRound = ROUND.test(found.what) || HELD.test(before + found.what);
  const isSure = story.body || isRound || isOfVessel || cursor.see(ARE_ROUND);
  const bodies = own || isSure ? bodiesWithRim(nouns, told, own, known) : [];
  const rims = bodies.length > 0 ? rimsAmong(story, told, bodies, own) : [];
  const [low, high] = rims;
  // "hai đáy tâm O" lacks a name.
  if (!low || (/^hai/i.test(found.both) && name && !told.other)) return null;
  const isPlane =
    !isRound &&
    !(isOfVessel && !/phẳng/iu.test(found.what)) &&
    ((!name && !found.one) || AGAINST.test(before));
  if ((found.both || told.other) && high) {
    for (const [i, centre] of [name, told.other].entries())
      if (centre) story.equate(story.get("point", centre), story.centre([low, high][i]!));
    return { rims: [low, high], isPlane };
  }
  tellRing(story, told, bodies, rims);
  const rim = oneOfRims(nouns, told, low, high);
  if (!rim) return null;
  // "Cho hình trụ có hai đáy tâm O và O'. Nắp hộp có tâm O"
  if (rim === low && high && isOnTop(told)) story.lift(rim);
  if (name) {
    // "đường tròn đáy có tâm I thuộc SO"
    nouns.latest = [story.get("point", name)];
    story.equate(story.get("point", name), story.centre(rim));
  }
  return { rims: [rim], isPlane };
}

const isOnTop = ({ what, which }: RimWords): boolean => /trên|miệng|nắp/i.test(what + which);

/** "hai đáy tâm O và O'", "đường tròn đáy kia, tâm O'" */
function readCentres(
  nouns: FigureNames,
  found: Found<"both" | "one">,
  before: string,
): { readonly name: string | undefined; readonly other: string | undefined } {
  const { cursor, story } = nouns;
  // "Mặt cầu đi qua S và đường tròn đáy có tâm G": that of the ball
  const isOwn = (name = "") =>
    story.bodies.length === 0 ||
    story.bodies.flatMap(basesOf).some((rim) => isCalled(story, rim) || isCalled(story, rim, name));
  // "Trên đường tròn đáy kia, tâm O', lấy C"
  const readName = () => {
    nouns.take(ASIDE);
    const told = cursor.take(CENTRED)?.name;
    return isOwn(told) && told;
  };
  let name = nouns.attempt(readName) ?? undefined;
  // "hình trụ có đáy tâm O và O'"
  // … but "A, B thuộc đường tròn đáy tâm O và C, D thuộc …" speaks of one
  const areBoth = found.both || (!found.one && !ON_IT.test(before) && cursor.see(AND_CENTRE));
  // "nóc đặt trên đáy B", whose centre was told
  const letter = name ? undefined : cursor.see(BARE_CENTRE)?.name;
  const isKnown =
    letter && story.bodies.some((body) => rimsOf(body).some((rim) => isCalled(story, rim, letter)));
  if (isKnown && cursor.take(BARE_CENTRE)) name = letter;
  const isMore = areBoth && name;
  const other = isMore ? nouns.attempt(() => nouns.take(AND) && cursor.take(ALSO_CENTRED))?.name : undefined;
  return { name, other };
}

/** Whose base it may be, the likeliest first */
function bodiesWithRim(
  { cursor, story }: FigureNames,
  { before, which }: RimWords,
  own: Body | undefined,
  known: readonly Rim[],
): readonly Body[] {
  if (own) return [own];
  const all = story.lastBody ? [...new Set([story.lastBody, ...story.bodies.toReversed()])] : [];
  // "Khối nón có đỉnh là tâm một đáy": of the cylinder that was told before
  const isOfTip = TIP_IN_MIDDLE.test(before) && all[0] && hasTip(all[0]) ? all[0] : undefined;
  const others = all.filter((body) => body !== isOfTip && !rimsOf(body).some((rim) => known.includes(rim)));
  const bodies = others.length > 0 ? others : all;
  // "Bể gồm hình trụ và nửa hình cầu úp lên. Tâm đáy là O": below
  // "Hình trụ có một đáy nằm trên đáy hình nón, đáy kia tâm I": only a cylinder has another one.
  return !BODY_TOLD.test(cursor.text.slice(0, cursor.at)) || IS_OTHER.test(which)
    ? bodies.toSorted((one, other) => Number(hasTip(one)) - Number(hasTip(other)))
    : bodies;
}
const IS_OTHER = /kia|lại/i;

/** The lower and, if there is one, the upper base of the solid that is meant */
function rimsAmong(
  story: Story,
  { both, one, name, before, isUpper }: RimWords,
  bodies: readonly Body[],
  own: Body | undefined,
): readonly Rim[] {
  // Of an hourglass each cone has one.
  const cones = story.bodies.filter(hasTip);
  if (/hai/i.test(both) && !own && cones.length === 2 && story.bodies.length === 2)
    return cones.map((cone) => rimsOf(cone)[0]);
  const isFree = (rim: Rim) => isCalled(story, rim);
  // "Hình trụ có một đáy tâm F nằm trên đáy hình nón": its own one, though the cone's has that centre, too
  const tube = one && name && /có\s*$/iu.test(before) ? story.lastBody : undefined;
  if (tube && !hasTip(tube) && basesOf(tube).every(isFree)) return basesOf(tube);
  const isMeant = (body: Body) =>
    name ? basesOf(body).some((rim) => isCalled(story, rim, name)) : !isUpper || !hasTip(body);
  return basesOf(bodies.find(isMeant) ?? bodies.find((body) => basesOf(body).some(isFree)) ?? bodies[0]!);
}

/** "hai đáy tâm I và K, đáy nhỏ tâm I": the one that was told first may be the small one. */
function tellRing(
  story: Story,
  { which, name }: RimWords,
  bodies: readonly Body[],
  rims: readonly Rim[],
): void {
  const ring = /lớn|nhỏ|bé/i.test(which) && bodies.find((body) => rimsOf(body)[0] === rims[0]);
  if (!ring || sortOf(ring) !== "frustum") return;
  const place = name ? rims.findIndex((rim) => isCalled(story, rim, name)) : -1;
  const isWide = place < 0 || (place === 0) === /lớn/i.test(which);
  story.choose({ things: [ring], holds: (at) => at(ring).radius > at(ring).top === isWide });
}

/** Which of the two bases of a solid is meant */
function oneOfRims({ cursor, story }: FigureNames, words: RimWords, low: Rim, high?: Rim): Rim | undefined {
  const { which, name, isUpper } = words;
  const all = high ? [low, high] : [low];
  const isFree = (rim: Rim) => isCalled(story, rim);
  // "đáy chứa AB"
  const held = cursor.take(HOLDS)?.held;
  const holds = (rim: Rim) => held !== undefined && isOn(story.get("point", held), rim);
  const told =
    (IS_OTHER.test(which) && otherRim(story, all)) ||
    (/chung/i.test(which) &&
      (all.find((rim) => isJoint(story, rim)) ?? (story.bodies.some(hasTip) ? high : undefined))) ||
    all.find(holds) ||
    // "xô có đáy nhỏ tâm I, miệng tâm O. B ở miệng xô"
    (story.upper.includes(low) && isOnTop(words) ? low : undefined) ||
    (which || isUpper ? (isUpper ? high : low) : undefined);
  // "xô có đáy nhỏ tâm O, miệng tâm O'"
  const isTaken = name !== undefined && told !== undefined && !isFree(told);
  return (
    (name && all.find((rim) => isCalled(story, rim, name))) ||
    (isTaken && all.find(isFree)) ||
    told ||
    (name ? all.find(isFree) : low)
  );
}

/** "đường kính đáy AB và đường kính CD của đáy kia": of which nothing was told */
function otherRim(story: Story, rims: readonly Rim[]): Rim | undefined {
  const isFree = (rim: Rim) => isCalled(story, rim);
  const isOpen = (rim: Rim) => story.centre(rim).isOpen;
  const bare = rims.filter(
    (rim) => isFree(rim) && !story.things.some((one) => isPoint(one) && isOn(one, rim)),
  );
  return (
    bare.find((rim) => isOpen(rim) && !rims.every(isOpen)) ??
    bare.find((rim) => !isJoint(story, rim)) ??
    bare[0] ??
    rims.find(isFree)
  );
}

/** Where two solids meet */
function isJoint(story: Story, rim: Rim): boolean {
  const others = story.bodies.flatMap(basesOf).filter((one) => one !== rim);
  return [...others.map(story.centre), ...tipsOf(story)].some((point) => areOne(point, story.centre(rim)));
}

const RING = say`
  (?:đường tròn|miệng|vành|mép)(?: đáy)? (?:
      ${said("wide", "(?:(?:bên|phía) )?ngoài|lớn|to")}
      |nhỏ
      |bé
      |(?:(?:bên|phía) )?trong
      |(?:của )?(?:lỗ|lõi)
    )${END}(?: (?:(?:của|ở|trên|thuộc) )?(?:mặt )?đáy(?: (?:dưới|${said("upper", "trên")}))?${END})?
`;
/** "đường tròn nhỏ của đáy (O)", "miệng lỗ ở đáy trên": of a pipe each base has two. */
function readRing({ cursor, story }: FigureNames): Rim | null {
  const tube = story.bodies.find((body) => sortOf(body) === "cylinder" && coreOf(story, body));
  const found = tube && cursor.take(RING);
  if (!found) return null;
  const rims = rimsOf(bySize(story, [tube, coreOf(story, tube)!], found.wide !== ""));
  const centre = cursor.take(CENTRED)?.name;
  return (
    rims.find((rim) => centre && nameAt(story, story.centre(rim)) === centre) ?? rims[found.upper ? 1 : 0]
  );
}

/** "Que tựa vào miệng cốc tại C" */
const TOUCHED =
  /(?<!chạm |xúc )(?:vào|lên)\s*$|(?:ống hút|que|đũa|thanh|thước|thìa|bút|gậy)(?!\p{L})[^.;]{0,40} chạm(?: vào)?\s*$/iu;
export const AT_POINT = say`,? ?(?:tại|ở) (?:điểm )?${named("name", LABEL)}${END}`;
/** As a thing to lie on or to cut: the circle only where it is called so. */
export function readBases(nouns: FigureNames): Things | null {
  const { cursor, story } = nouns;
  const before = cursor.text.slice(0, cursor.at);
  const isTouched = story.isOfLife && TOUCHED.test(before);
  const found = readRims(nouns);
  const contact = found && isTouched ? cursor.take(AT_POINT)?.name : undefined;
  if (contact) {
    story.require(on(story.get("point", contact), found!.rims[0]!));
    return [story.get("point", contact)];
  }
  // "A và C lần lượt nằm trên hai đáy": everybody takes them from the two circles.
  const areTaken = found?.rims.length === 2 && ON_IT.test(before) && nouns.subjects.every(isPoint);
  const isPlane = found?.isPlane && !areTaken;
  return found?.rims.map((rim) => nouns.story.add(isPlane ? planeOf(rim) : rim)) ?? null;
}
