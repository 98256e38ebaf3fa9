import { NAME_END, NAME_START, PAIR, POINT } from "../../text/labels";
import { first, named, phrase, WORD_END } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

const NAME = `${POINT()}${NAME_END}`;
const SIDE = `${PAIR()}${NAME_END}`;

export const LINKS: readonly Repair[] = [
  repair(
    "B thuộc Ax, BD ⊥ Ay → B thuộc Ax. Vẽ BD ⊥ Ay",
    phrase`~[,;]~(?=${SIDE}~(?:⊥|vuông góc)(?! (?:nhau|với nhau|tại)))`,
    ". Vẽ ",
  ),
];

/** What is to be proved or supposed stays one sentence. */
export const GOAL_BEFORE = phrase`(?:[Cc]hứng|[Tt]ính|[Tt]ìm|[Xx]ác|[Kk]hi|[Nn]ếu|CMR?)${WORD_END}[^.;?]*$`;

const SIZED = `${SIDE}~=~\\d+(?:[.,]\\d+)?(?:~[cdk]?m)?${NAME_END}`;

/** A sentence that tells one more thing behind a comma, in statements of any kind. */
export const MORE_TOLD: readonly Repair[] = [
  repair(
    "Gấp tờ giấy hình chữ nhật ABCD theo nếp gấp AF (F thuộc CD) sao cho đỉnh D trùng với điểm E trên BC → Cho hình chữ nhật ABCD. Vẽ AF. F thuộc CD. Gọi E là điểm đối xứng với D qua AF. E trên BC",
    phrase`(?<=(?:^|[.;?] )~)[^.;?]{0,30}?[Gg]ấp (?:[^.;,A-Z]{0,25} )?${named("figure", "(?:hình|tam giác) (?:[^.;]|\\.(?=\\d)){3,80}?")},? theo (?:nếp gấp |nếp |đường thẳng |cạnh )?${named("line", `(?:(?:đường|đoạn) \\p{Ll}+ (?:\\p{Ll}+ )?)?${SIDE}`)}${named("more", "(?:~\\([^()]{3,40}\\))?")},? (?:sao cho|để|thì)(?: thấy)? (?:đỉnh |điểm )?${named("from", NAME)} (?:trùng|rơi|chạm)(?: (?:đúng|với|vào|tới|đến|xuống))* (?:một )?(?:điểm |vị trí )?${named("to", NAME)}${named("of", "(?: của(?= (?:cạnh|đoạn)))?")}`,
    ({ figure, line, more, from, to, of }) =>
      `Cho ${figure}. Vẽ ${line}. ${more && `${more.trim().slice(1, -1)}. `}Gọi ${to} là điểm đối xứng với ${from} qua ${line.slice(-2)}. ${to}${of && " thuộc"}`,
  ),
  repair(
    "tờ giấy được gấp sao cho A trùng với trung điểm M của CD, nếp gấp là EF với E thuộc AD, F thuộc BC → tờ giấy. Lấy trung điểm M của CD. Lấy điểm E thuộc AD sao cho EA = EM. Lấy điểm F thuộc BC sao cho FA = FM",
    phrase`,? (?:được |rồi )?gấp(?: \p{Ll}+){0,4} (?:sao cho|để) (?:đỉnh |điểm )?${named("from", NAME)} (?:trùng|rơi) (?:với|vào|xuống) ${named("place", `[^.;,A-Z]{0,20}${POINT("to")}${NAME_END}[^.;,]{0,30}`)}, (?:khi đó )?(?:nếp|đường) gấp là (?:đoạn )?${SIDE}~[,(]?~(?:với )?${named("one", NAME)} (?:thuộc|nằm trên) ${named("side", `(?:cạnh )?${SIDE}`)}(?:,| và) ${named("two", NAME)} (?:thuộc|nằm trên) ${named("other", `(?:cạnh )?${SIDE}`)}\)?`,
    ({ from, place, to, one, side, two, other }) =>
      `. Lấy ${place}. Lấy điểm ${one} thuộc ${side} sao cho ${one}${from} = ${one}${to}. Lấy điểm ${two} thuộc ${other} sao cho ${two}${from} = ${two}${to}`,
  ),
  repair(
    "Gấp hình chữ nhật sao cho A trùng với C, nếp gấp cắt AB tại E → Đường trung trực của AC cắt AB tại E",
    phrase`[Gg]ấp(?: [^.;,A-Z]{0,40})? (?:sao cho|để|cho) (?:đỉnh |điểm )?${named("from", NAME)} (?:trùng|rơi)(?: (?:với|vào|đúng))? (?:đỉnh |điểm )?${named("to", NAME)}~[,.;]~(?:khi đó )?(?:[Nn]ếp|[Đđ]ường) gấp (?=cắt)`,
    ({ from, to }) => `Đường trung trực của ${from}${to} `,
  ),
  repair(
    "dây MN cách tâm một khoảng OK = 5 cm → dây MN vuông góc với OK tại K, OK = 5 cm",
    phrase`cách (?:tâm(?: ${POINT()})?|${POINT()}) (?:một )?(?:khoảng|đoạn) (?:là |bằng )?${named("way", `${POINT()}${POINT("foot")}`)}(?=~=)`,
    ({ way, foot }) => `vuông góc với ${way} tại ${foot}, ${way}`,
  ),
  repair(
    "con đường ngắn nhất từ A đến BC, gặp BC tại H → AH vuông góc với BC tại H",
    phrase`(?:(?:một|con) )*(?:đường|lối)(?: (?:đi|thẳng))* ngắn nhất từ (?:\p{Ll}+ )?${named("from", NAME)} (?:đến|tới|ra) (?:\p{Ll}+ )?${named("to", SIDE)},? (?:gặp|cắt|nối) (?:\p{Ll}+ )?(?:\k<to> )?(?:tại|ở) (?:điểm )?${named("foot", NAME)}`,
    ({ from, to, foot }) => `${from}${foot} vuông góc với ${to} tại ${foot}`,
  ),
  repair(
    "Hai trung tuyến BM = 4,5 cm và CN = 6 cm cắt nhau tại G → Hai trung tuyến BM và CN cắt nhau tại G. Biết BM = 4,5 cm và CN = 6 cm",
    phrase`(?<=\p{Ll} )(?<!khoảng |\) có )${named("sizes", `${SIZED}(?:~(?:,|và)~${SIZED})?`)}${named("rest", "(?: của [^.;,=]{2,40}?| \\([^()=]{3,20}\\))? (?:(?:và |cùng )?(?:vuông góc|song song|cắt|đi qua|tiếp xúc|tạo với|tại|dưới|lấy|là đường kính|có(?! (?:độ|chiều|cạnh|góc|diện|chu|đường)))(?!\\p{L})(?! =)(?:[^.;?]|\\.(?=\\d))*)")}`,
    ({ sizes, rest }) =>
      `${sizes.replace(/\s*=\s*[\d.,]*\d(?:\s*[cdk]?m(?!\p{L}))?/gu, "")}${rest.replace(/^ và /u, " ")}. Biết ${sizes}`,
  ),
];

/** "AB" of which nothing has been told. */
const BARE_SIDE = phrase`${NAME_START}${PAIR("side")}${NAME_END}`;
const FIGURE = phrase`giác|hình|tròn|cung|đoạn|tiếp tuyến|\(|góc`;

/** Another way to say the statement, when it is such a chain. */
export function endLinks(statement: string): string | undefined {
  if (statement.length > LONGEST || ASKS.test(statement)) return undefined;
  const links = applyRepairs(statement, LINKS);
  const side = FIGURE.test(links) ? undefined : first(BARE_SIDE, links)?.side;
  const told = side ? `Cho đoạn thẳng ${side}. ${links}` : links;
  return told === statement ? undefined : told;
}
const LONGEST = 300;
const ASKS = phrase`[Cc]hứng minh|[Tt]ính${WORD_END}|\?`;
