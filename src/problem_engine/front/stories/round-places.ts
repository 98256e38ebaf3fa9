/**
 * Round things in the country, and arches: "Một chiếc đu quay hình tròn tâm O. Hai cabin A và B gắn trên vành đu quay" → "Cho đường tròn tâm O.
 * Hai điểm A, B thuộc đường tròn". From there on the statement is one like any other.
 */
import { isMentioned, NAME_END } from "../../text/labels";
import { first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const WORDS = (most: number): string => `(?:(?!(?:sao|biết|và|thì)(?!\\p{L}))\\p{Ll}+ ){0,${most}}?`;
const START = "(?<=(?:^|[.;\\n])\\s{0,3})";
const LIST = named("names", `[A-Z]${NAME_END}(?:(?:, | và )[A-Z]${NAME_END}){0,5}`);

const THING = phrase`${START}(?:Một|Có một|Cho một|Trên một|Trong một) (?!hình|khối)${WORDS(6)}(?:(?:có |là |dạng ){0,2}(?:một )?(?:hình|đường) tròn,? |tròn )(?=(?:có )?(?:tâm|bán kính))`;
const EDGE = "(?:vành|bờ|mép|rìa|viền|vòng|đu|hồ|bánh|đường tròn|chu vi)";
const AN_EDGE = /(?:vành|bờ|mép|rìa|viền) /u;
/** "Hai bạn đứng tại A và B trên bờ hồ" */
const ON_EDGE =
  `${START}(?![^.;A-Z]{0,60}(?:tuyến|dây|đường|giao|góc)(?!\\p{L}))(?:(?:Hai|Ba|Bốn|Các|Một|Có|Người|Bạn) )?${WORDS(7)}${LIST} ${WORDS(4)}(?:trên|ở|thuộc) ${WORDS(2)}${EDGE}(?!\\p{L})(?: (?!sao|biết|thì|với|có|cách)\\p{Ll}+){0,3}` as const;
const EDGE_POINTS = phrase`${ON_EDGE}`;
/** "Lúc 3 giờ, kim giờ OA và kim phút OB" */
const HANDS = phrase`(?:(?:Lúc|Vào lúc|Khi) [^.;,A-Z]{3,24}, )?kim (?:giờ|phút|giây) (?=[A-Z]{2}${NAME_END})`;
const SPOKES = phrase`${START}(?:Hai|Các) (?:nan hoa|thanh|kim|dây) (?=${named("O", "[A-Z]")}${named("A", "[A-Z]")}(?:,| và) \k<O>${named("B", "[A-Z]")}${NAME_END})`;

const CENTRE = phrase`(?:đường tròn |cung tròn )(?:có )?(?:tâm )?\(?${named("O", "[A-Z]")}(?!\p{L})|${named("P", "[A-Z]")} là tâm`;
const ARCH = phrase`${START}[^.;=]{0,90}?(?:dạng|hình|là)(?: một)?(?: phần)? cung(?: tròn)? ${named("line", "[A-Z]{2}")}${NAME_END}(?: (?:của |thuộc )?(?:một )?đường tròn(?: (?:tâm )?\(?[A-Z](?:[;,][^()]{1,9})?\)?)?)?(?: (?:với|có))?(?=~[,.;]| [A-Z]|(?: \p{Ll}+){1,4} [A-Z]{2}~=)`;
/** "M là điểm cao nhất của vòm", "điểm cao nhất M của vòm" */
const HIGHEST = phrase`${named("called", "(?:[A-Z] là )?")}(?:điểm |đỉnh )(?:cao nhất|chính giữa)(?: (?:của )?(?:vòm|cung|cầu|cổng)(?: [A-Z]{2})?)?${named("name", "(?: [A-Z](?![\\p{L}]))?")}(?: (?:của|trên) (?:vòm|cung|cầu|cổng)(?: cầu)?)?`;
const SPAN = phrase`(?:(?:[Cc]hiều (?:rộng|cao)|[Kk]hẩu độ|[Nn]hịp|[Đđ]ộ cao|dây|cách [A-Z]{2} một khoảng)(?: (?:của )?(?:vòm|cầu|cổng|nhịp|cung)){0,2}) (?=(?:là )?[A-Z]{2}~=)`;

/** In any statement about a circle, as nobody else knows the edge of a pond. */
export const ON_EDGES: readonly Repair[] = [
  repair(
    "Cho đường tròn (O; 5 m). Ba vòi nước đặt tại A, B, C trên mép bồn hoa → Cho đường tròn (O; 5 m). Lấy các điểm A, B, C thuộc đường tròn",
    phrase`(?<=tròn[^]{0,200})${ON_EDGE}`,
    ({ names, text }) => (AN_EDGE.test(text) ? `Lấy các điểm ${names} thuộc đường tròn` : text),
  ),
];

/** A plain statement; nothing where it speaks of no such thing. */
export const tellRoundPlaces = (statement: string): string | undefined =>
  tellArch(statement) ?? tellThing(statement);

function tellThing(statement: string): string | undefined {
  const thing = first(THING, statement);
  const rest = rewrite(
    thing ? statement.slice(thing.end) : statement,
    EDGE_POINTS,
    ({ names }) => `Lấy các điểm ${names} thuộc đường tròn`,
  );
  const told = rewrite(
    rewrite(rest, SPOKES, () => "Vẽ các bán kính "),
    HANDS,
    () => "bán kính ",
  );
  if (thing) return `Cho đường tròn ${told}`;
  return told === statement ? undefined : told;
}

function tellArch(statement: string): string | undefined {
  const arch = first(ARCH, statement);
  if (!arch) return undefined;
  const { O, P } = first(CENTRE, statement) ?? {};
  const centre = O || P || [..."OIKST"].find((name) => !isMentioned(statement, name));
  const rest = rewrite(statement.slice(arch.end).replace(/^[\s.,;]+/u, ""), SPAN, () => "");
  const told = rewrite(rest, HIGHEST, ({ called, name }) => {
    const M = (called || name).trim().charAt(0);
    return M && `${M} là điểm chính giữa cung nhỏ ${arch.line}. Biết `;
  });
  return `Cho đường tròn (${centre}). ${arch.line} là dây của đường tròn (${centre}). ${told}`;
}
