/**
 * Cones, cylinders, truncated cones and half spheres by their words, and their parts: the bases, the axis, the apex, generators.
 * Whoever names a part tells where its points lie: "đường sinh SA" puts A on the base of the cone with the apex S.
 */
import { distance, dot, sub, type Vec3 } from "../../common/vec3";
import { HOLLOW } from "../everyday/story-words";
import { isOfStory } from "../front/spelling/vocabulary";
import {
  acrossFrom,
  BODY_SIZES,
  basesOf,
  hasTip,
  isOn,
  isRim,
  newBody,
  rimAt,
  rimsOf,
  type Sort,
  sizeOfBody,
  sortOf,
  USUAL,
} from "../story/bodies";
import { alongRim, drawnTo, imageOf, planeOf, planeThrough, somePointsOn } from "../story/formulas";
import { on } from "../story/relations";
import { capEnds } from "../story/stacks";
import type { Story } from "../story/story";
import {
  areOne,
  isKind,
  isPoint,
  type Lookup,
  type Point,
  pointsIn,
  sourceOf,
  type Thing,
} from "../story/things";
import { about, all, type Found, named, phrase } from "../text/phrase";
import { END, LABEL, namesIn, run, said, say, words } from "../text/say";
import type { FigureNames, Things } from "./figure-names";
import type { Measure } from "./measures";
import type { NounReader } from "./nouns";
import { partOfCone, readLevel } from "./round-sections";
import { lastSolid } from "./solid-parts";
import { readSweptSize } from "./turned-solids";
import type { Verb } from "./verb";
import { AND, THIS } from "./words";

type Body = Thing<"body">;
type Rim = Thing<"circle">;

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
  const isNext = all.length < 2 && story.bodies.length > 0 && cursor.take(SECOND) !== undefined;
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
  const told = found.seat || (all.length > 1 ? undefined : side);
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
function bySize(story: Story, [one, other]: readonly Body[], isLarge: boolean): Body {
  const isTurned = story.isSmaller(rimsOf(one!)[0], rimsOf(other!)[0]);
  const [wide, slim] = isTurned ? [other!, one!] : [one!, other!];
  story.choose({ things: [wide, slim], holds: (at) => at(wide).radius > at(slim).radius });
  return isLarge ? wide : slim;
}

/** The cylinder within another one, around the same axis: what was drilled out of it */
export const coreOf = (story: Story, tube: Body): Body | undefined =>
  story.things.find(
    (one): one is Body =>
      isKind(one, "body") &&
      one !== tube &&
      sortOf(one) === "cylinder" &&
      endsOf(story, one).every((end, i) => areOne(end, endsOf(story, tube)[i]!)),
  );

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
/** "hai hình nón bằng nhau" */
export const areAlike: Verb = {
  word: say`(?:bằng|giống(?: hệt)?|như) nhau${END}`,
  read({ nouns: { story }, subjects: [one, other, more] }) {
    if (!isKind(one, "body") || !isKind(other, "body") || more) return null;
    story.equate(story.radius(rimsOf(one)[0]), story.radius(rimsOf(other)[0]));
    const heightOf = (body: Body, at: Lookup) => distance(at(body).low, at(body).high);
    story.require({ things: [one, other], misses: (at) => [heightOf(one, at) - heightOf(other, at)] });
    return [one, other];
  },
};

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

/** "(thiết diện) của hình trụ", or of the last one */
export const readOwner = (nouns: FigureNames): Body | undefined => bodyBehind(nouns) ?? nouns.story.lastBody;

// ---------------------------------------------------------------------------------------------------------------
// Bases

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
/** The object itself is the solid. */
export function passObject({ cursor, story }: FigureNames): void {
  const isObject = (word = "") => VESSEL.test(word) || (story.isOfLife && isOfStory(word));
  // "đáy của phần mái": that of the cone
  const isPart = () => story.bodies.length > 1 && cursor.see(OF_PART);
  while (isObject(cursor.see(OBJECT)?.word) && !isPart()) cursor.take(OBJECT);
}
const ROUND_VESSEL =
  /(?<!\p{L})(?:li|ly|cốc|chén|bát|tô|phễu|xô|gàu|lon|mũ|nón|hũ|lọ|chum|vại|ống|silo)(?!\p{L})/iu;
const OF_PART = say`(?:của )?(?:phần )?(?:thân|mái|nóc)${END}`;
const VESSEL = new RegExp(`^(?:${VESSELS})$`, "iu");
const OWNER = /\p{L}+(?=(?: (?:này|đó|ấy))? \p{L}+\s*$)/u;
/** "đáy xô", "miệng của chiếc cốc" */
const OBJECT = say`
  (?!(?:căng|kéo|giăng|chăng|buộc|nối|treo|thả|bò|đi|rơi)${END})(?:của )?(?:một )?(?:(?:cái|chiếc|phần|cả|lòng) )?
    ${named("word", "\\p{Ll}{1,6}")}${END}
`;
const OF_CONE = /nón(?: đỉnh [A-Z]['\d]?,? (?:(?:có|và) )*| (?:(?:có|và) )+)$/u;
/** "tạo với mặt đáy tâm O góc 60°" */
const AGAINST = /(?<!trùng )(?:với|đến|tới|xuống)\s*$/iu;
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

/** Without a name: whether the centre of this base has none */
const isCalled = (story: Story, rim: Rim, name?: string): boolean =>
  nameAt(story, story.centre(rim)) === name;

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

// ---------------------------------------------------------------------------------------------------------------
// The axis, the apex, generators, radii

/** "hình chữ nhật ABB'A' có chiều cao AA'" */
const isAside = (body: Body, ends: readonly Point[]): boolean =>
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
const areEnds = (story: Story, body: Body, ends: readonly Point[]): boolean =>
  endsOf(story, body).every((place) => ends.some((end) => areOne(end, place)));

/** Whether its ends may have these names */
function fitsAxis(story: Story, body: Body, ends: readonly Point[]): boolean {
  const names = endsOf(story, body).map((end) => nameAt(story, end));
  return names.every((name) => !name || ends.some((end) => end.name === name));
}

/** "đường sinh SA", "đường sinh AA'" */
function tieGenerator(story: Story, body: Body, [p, q]: readonly Point[], isLate = hasTip(body)): void {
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
const segmentHere = (nouns: FigureNames): Point[] => nouns.points(nouns.cursor.take(SEGMENT)?.ends ?? "");

/** "Tam giác ABC cân tại A có đường cao AH quay quanh AH": no axis of a solid that is told behind */
const OF_TRIANGLE =
  /^(?!.*(?:thiết diện|nón)).*tam giác[^.;]{0,15} (?:[A-Z]['\d]?){3}(?!\p{L})[^.;]{0,30} đường cao $/iu;
const LAST_WORDS = /(?:trục|(?:chiều|đường) cao)(?: của)?\s*$/iu;
/** "trục của hình trụ", "trục OO'" */
export function axisLine(nouns: FigureNames): Things | null {
  const { story, cursor } = nouns;
  const before = cursor.text.slice(0, cursor.at);
  if (OF_TRIANGLE.test(before) || cursor.see(OF_OTHERS)) return null;
  const ends = segmentHere(nouns);
  // "trục OO'" of the cylinder, though half a ball was told last
  const areItsEnds = (one: Body) => ends.length > 0 && areEnds(story, one, ends);
  // "Hình trụ nội tiếp hình nón có trục OK": whose ends have no other names
  const body =
    bodyBehind(nouns) ??
    story.bodies.find(areItsEnds) ??
    (ends.length > 0 ? story.bodies.toReversed().find((one) => fitsAxis(story, one, ends)) : story.body);
  if (!body || (ends.length > 0 && !tieAxis(story, body, ends))) return null;
  // "SO là trục của hình nón đỉnh S": S is at the tip.
  const [own, more] = nouns.subjects;
  // … but "đường sinh tạo với trục góc 60°" is another line.
  const called =
    ends.length === 0 && !more && !AGAINST.test(before.replace(LAST_WORDS, "")) ? pointsIn(own) : [];
  const isAxis = isKind(own, "line") && called.length === 2 && !isAside(body, called);
  if (isAxis && tieAxis(story, body, called)) return [own];
  const [p, q] = ends.length > 0 ? ends : endsOf(story, body);
  return [story.line(p!, q!)];
}

/** "SA" is of the cone with the apex S, whatever was told last. */
const tippedBy = (story: Story, ends: readonly Point[] = [], bodies = story.bodies): Body | undefined =>
  bodies.find((body) => hasTip(body) && ends.some((end) => areOne(end, endsOf(story, body)[1])));

/** "một đường sinh là SB" */
const CALLED = say`là ${LABEL}${LABEL}${END}`;
const IS = say`là${END}`;
const THROUGH = say`(?:(?:đi )?qua|(?:vẽ |xuất phát )?từ)${END}`;
const MUTUAL = say`đôi một${END}`;
const TO_OTHER_BASE = say`(?:lên|xuống|tới|đến|sang) (?:mặt )?đáy(?: (?:kia|còn lại|trên|dưới))?${END}(?! tại)`;
/** "đường sinh SA", "hai đường sinh AA', BB' của hình trụ"; without names it is any of them. */
export function generators(
  nouns: NounReader,
  told?: readonly (readonly Point[])[],
  areAll = nouns.areSeveral,
): Things | null {
  const { story } = nouns;
  const called = () => {
    if (!told && nouns.cursor.see(CALLED)) nouns.take(IS);
    return told ?? nouns.segments();
  };
  const before = called();
  // "Từ A vẽ đường sinh cắt (O') tại B"
  const start = nouns.drawnFrom.find((one) => story.bodies.flatMap(rimsOf).some((rim) => isOn(one, rim)));
  const starts = before.length > 0 ? [] : nouns.take(THROUGH) ? nouns.group(isPoint) : start ? [start] : [];
  const [from] = starts;
  const last = readOwner(nouns);
  // "Một đường sinh của hình nón là SA"
  const drawn = before.length > 0 || from ? before : called();
  const body = tippedBy(story, drawn[0], last ? [last, ...story.bodies] : []) ?? last;
  if (!body) return null;
  // "đường sinh qua C là CD"
  if (isPoint(from)) {
    // "N nằm trên mặt xung quanh của hình nón. Đường sinh qua N là SA"
    const isOnSide = story.conditions.some(({ things }) => things[0] === from && things[1] === body);
    const [own] = isOnSide && nouns.take(IS) ? nouns.segments() : [];
    if (own) tieGenerator(story, body, own);
    if (own) story.require(on(from, story.line(own[0]!, own[1]!)));
    if (own) return [story.line(own[0]!, own[1]!)];
    nouns.take(TO_OTHER_BASE);
    return starts.map((end) => {
      const isHigh = isOn(end, rimsOf(body)[1]);
      if (!isHigh) story.require(on(end, rimsOf(body)[0]));
      return drawnTo(end, acrossFrom(body, end, !isHigh));
    });
  }
  for (const ends of drawn) tieGenerator(story, body, ends);
  // "đường sinh SA của phễu tại B"
  if (drawn.length > 0) passObject(nouns);
  if (drawn.length > 0) return drawn.map(([p, q]) => story.line(p!, q!));
  // What touches three of them touches all; "ba đường sinh đôi một vuông góc" stand somewhere.
  return generatorsOf(story, body, areAll && nouns.cursor.see(MUTUAL) !== undefined).slice(0, areAll ? 3 : 1);
}

/** Any three of them */
function generatorsOf(story: Story, body: Body, areOpen = false): Things {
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

/** One circle of a solid lies across another solid, which has the same axis. */
export function fitAcross(story: Story, rim: Rim, outer: Body): void {
  const share = story.share();
  const level = rimAt(outer, share);
  story.equate(story.centre(rim), story.centre(level));
  story.equate(story.radius(rim), story.radius(level));
  story.leave({
    how: "contact",
    count: 1,
    place(points) {
      for (const point of points) story.require(on(point, rim));
    },
  });
}

/** The circle of which a solid has its base, or its plane */
export const rimIn = (thing: Thing | undefined): Rim | undefined =>
  [isKind(thing, "body") ? rimsOf(thing)[0] : thing, thing?.formula?.parts[0]].find(isRim);

const TIERED = say`(?<!\p{L})(?:tầng|chồng|xếp|(?:đặt|đứng|nằm) (?:lên|trên)|phần (?:trên|dưới))${END}`;
/** "(hai hình) có mặt đáy cùng tâm O", "(hai hình trụ) có chung trục OO'" */
export const shareAxis: Verb = {
  word: say`
    (?:có )?(?:(?:hai )?(?:mặt )?đáy )?(?:cùng|chung|đồng) (?:một )?
      (?:
        tâm(?: đáy)?(?: (?:là )?${named("centre", LABEL)})?
        |trục(?: (?:là )?${run("axis", 2)}(?! ?=))?
      )${END}
  `,
  read({ nouns: { story }, subjects: [one, other] }, { centre, axis = "" }) {
    if (!isKind(one, "body") || !isKind(other, "body")) return null;
    const [p, q] = namesIn(axis).map((name) => story.get("point", name));
    if (centre) story.equate(story.get("point", centre), endsOf(story, one)[0]);
    if (p && q && !tieAxis(story, one, [p, q])) return null;
    // "Chiếc bánh hai tầng gồm hai hình trụ có chung trục": one on the other
    if (TIERED.test(story.said)) return [one, other];
    // "hai hình nón có chung đỉnh S và chung trục"
    if (hasTip(one) && areOne(endsOf(story, one)[1], endsOf(story, other)[1])) return [one, other];
    const isTube = !hasTip(one) && !hasTip(other);
    // One goes round the other.
    if (isTube) story.guess(sourceOf(story.radius(rimsOf(other)[0])), USUAL.top);
    for (const [i, end] of endsOf(story, one)
      .slice(0, isTube ? 2 : 1)
      .entries())
      story.equate(endsOf(story, other)[i]!, end);
    return [one, other];
  },
};

/** "M nằm trên mặt xung quanh của hình nón", "đường tròn đáy trên vừa chạm tới mặt nón" */
export const liesOnSide: Verb = {
  word: say`
    (?:vừa )?(?:(?:nằm )?(?:trên|thuộc)|${said("rims", "(?:chạm|tiếp xúc)(?: (?:tới|vào|với|đến))?")}) mặt (?:
        xung quanh
        |nón
        |trụ
        |${said("ball", "(?:nửa (?:hình |khối |quả )?)?cầu")}
      )${END}(?! (?:tâm|\())
  `,
  read({ nouns, subjects }, { rims, ball }) {
    // "bốn đỉnh thuộc mặt cầu" of half a ball
    const { bodies, things } = nouns.story;
    const dome = ball && !rims && bodies.find((one) => sortOf(one) === "dome");
    if (ball && (!dome || things.some((one) => isKind(one, "sphere")))) return null;
    const rim = isPoint(subjects[0]) ? undefined : rimIn(subjects[0]);
    const own = rim && nouns.story.bodies.find((body) => rimsOf(body).includes(rim));
    const body = dome || (bodyBehind(nouns) ?? bodies.findLast((one) => one !== own));
    if (rim && own && body && body !== own) fitAcross(nouns.story, rim, body);
    if (rim && own) return body && body !== own ? [rim] : null;
    const points = subjects.flatMap((one) =>
      isPoint(one) ? one : isKind(one, "circle") ? somePointsOn(one).slice(0, 3) : [],
    );
    if (!body || rims || points.length === 0) return null;
    for (const point of points) nouns.story.require(on(point, body));
    return subjects;
  },
};

const FACES = say`
  (?:(?:nằm|ở|là|tại) )+hai đầu (?:mút )?(?:của )?(?:(?:cùng )?một )?đường kính${END}
  |(?:nằm |ở |và )*(?:ở )?(?:(?:phía|bên) )*đối (?:diện|nhau|xứng)(?: nhau)?
    (?: với (?:nó|(?:điểm )?${named("over", LABEL)})${END})?
    (?: qua (?:(?:tâm|trục)(?: (?:${LABEL}){1,2})?|${LABEL})${END})?${END}
`;
/** "B lies across from A": on the other side of the axis */
function faceEachOther(story: Story, one: Point, other: Point): boolean {
  const body = story.bodies.find((each) =>
    [one, other].every((end) => rimsOf(each).some((rim) => isOn(end, rim))),
  );
  const rim = body && rimsOf(body).find((each) => isOn(one, each));
  if (!rim) return false;
  if (isOn(other, rim)) {
    tieDiameter(story, rim, [one, other]);
    return true;
  }
  story.equate(other, acrossFrom(body, imageOf(one, story.centre(rim)), rim === rimsOf(body)[0]));
  return true;
}

const lastOnRim = ({ things, bodies }: Story, others: Things): Point | undefined => {
  const isThere = (one: Point) => one.name !== "" && bodies.flatMap(rimsOf).some((rim) => isOn(one, rim));
  return things.filter(isPoint).findLast((one) => !others.includes(one) && isThere(one));
};

/** "đầu A ở mép đáy, đầu B ở mép miệng cốc đối diện" */
export const liesAtRim: Verb = {
  word: say`
    (?:(?:nằm|đặt|đứng|gắn|buộc|cắm|đóng|được) ){0,3}(?:ở|tại|sát)${END}
      (?= (?:đáy|miệng|nắp|vành|mép|viền|chân)${END}(?![^.;,]{0,20} (?:tại|ở) (?:điểm )?${LABEL}${END}))
  `,
  read({ nouns, story, subjects }) {
    const rim = story.isSpace && subjects.every(isPoint) ? readRims(nouns)?.rims[0] : undefined;
    if (!rim) return null;
    const before = lastOnRim(story, subjects);
    for (const point of subjects) story.require(on(point as Point, rim));
    if (nouns.cursor.take(FACES) && !(before && faceEachOther(story, before, subjects[0] as Point)))
      return null;
    return subjects;
  },
};

const ON_RIM = say`(?:trên|của|ở|thuộc)${END}`;
/** "hai điểm A, B đối diện nhau trên vành", "B trên miệng cốc, đối diện với A" */
export const facesAcross: Verb = {
  word: FACES,
  read({ nouns, story, subjects: [one, second, more] }, { over }) {
    const other = second ?? (over ? story.get("point", over) : lastOnRim(story, [one!]));
    if (!story.isSpace || !isPoint(one) || !isPoint(other) || more) return null;
    const rim = nouns.take(ON_RIM) ? readRims(nouns)?.rims[0] : undefined;
    for (const end of rim ? [one, other] : []) story.require(on(end, rim!));
    return faceEachOther(story, one, other) ? [one, other] : null;
  },
};

const SIZE_AHEAD = say`(?:có )?(?:bán|đường) kính${END}`;
const ALONG = say`
  (?:dọc )?theo(?: (?:cả|toàn bộ))?${END}(?= (?:một )?(?:hình|đường) tròn)(?: (?:một )?(?:hình|đường) tròn${END})?
`;
/** "Quả bóng đặt lên miệng cốc, tì vào miệng cốc theo đường tròn tâm H": beyond the cup */
export const restsOnRim: Verb = {
  word: say`
    (?:
        (?:(?:được )?(?:đặt|tì|tựa|kê|gác|nằm) )(?:lên|vào|trên)
        |lên
        |(?:chạm|tiếp xúc)(?: (?:vào|với))?(?=[^.;,]{5,25} theo )
      )${END}(?= (?:miệng|mép|vành))
  `,
  read({ nouns, story, subjects: [ball, more] }) {
    const rim = isKind(ball, "sphere") && !more && readRims(nouns)?.rims[0];
    if (!rim) return null;
    story.require(on(rim, ball));
    const [, , far] = rim.formula!.parts as [Point, Thing, Point];
    story.guess(sourceOf(story.centre(ball)), { ...USUAL.high, z: 2 });
    const isBeyond = (at: Lookup, from: Vec3) => dot(sub(at(ball).centre, from), sub(at(far), from)) < 0;
    story.choose({ things: [ball, rim], holds: (at) => isBeyond(at, at(rim).centre) });
    if (nouns.take(ALONG)) nouns.tellMore([rim], true);
    // "… lên miệng cốc hình trụ bán kính 2 cm": that of the cup
    return nouns.cursor.see(SIZE_AHEAD) ? [rim] : [ball];
  },
};

// ---------------------------------------------------------------------------------------------------------------
// Sizes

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
const OF_OTHERS = say`
  (?:${LABEL}${LABEL} )?(?:của|trong) (?:tam giác|hình (?:chóp|thang|lăng|hộp|lập)|mặt cầu|\()
  |(?:của )?(?:(?:khối|hình) )?(?:tứ diện|chóp|lăng trụ|hộp|lập phương)${END}
`;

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

// ---------------------------------------------------------------------------------------------------------------
// Sections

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
