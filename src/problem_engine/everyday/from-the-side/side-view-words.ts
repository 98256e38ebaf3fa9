/** What stands on the ground in stories, what leads up, and how their ends are called. */
import { PERSONS } from "../../front/talk/lexicon";
import { seenFromTop } from "../../front/wordings/people";
import { all, cap, type Found, first, named, type Phrase, phrase, rewrite } from "../../text/phrase";
import { LABEL, END as NAME_END } from "../../text/say";

/**
 * "inner" is a place between the two ends, such as a break, a window or a branch. Where no end is
 * told, endOf gives undefined instead of one of these.
 */
export type End = "top" | "foot" | "inner";
export type Kind = "post" | "way" | "eye" | "air" | "deck" | "shadow";

/** The ground, or what runs level */
export const LEVEL =
  "(?:" +
  "mặt (?:phẳng )?(?:đất|nước(?: biển)?|biển|sân|đường|sàn|hồ|cầu|ruộng|nền)" +
  "|mực nước(?: biển)?" +
  "|(?:nền|sàn) nhà" +
  "|sàn(?: (?:dưới|tầng (?:1|một|trệt)))?" +
  "|tầng (?:một|trệt)" +
  "|sân(?: trường)?" +
  "|đất" +
  "|đường băng" +
  "|(?:phương|đường|mặt phẳng) (?:thẳng )?(?:nằm )?ngang" +
  ")(?:(?<=sàn|nền)(?! tầng| thùng)|(?<!sàn|nền))(?: (?:nằm ngang|bằng phẳng|phẳng)(?!\\p{L}))*(?!\\p{L})";

/** The first of its words names each thing. */
const NOUNS: readonly (readonly [Kind, ...(readonly string[])[]])[] = [
  [
    "post",
    ["đèn", "cột đèn", "trụ đèn", "ngọn đèn", "ngọn đèn đường", "đèn đường", "bóng đèn"],
    ["hải đăng"],
    ["ăng-ten", "ăng ten", "cột ăng-ten", "cột ăng ten", "cột thu lôi"],
    ["đài", "đài quan sát"],
    ["tháp", "tòa tháp"],
    ["cột"],
    ["trụ"],
    ["cọc"],
    ["gậy", "que", "thước", "cây thước", "cây que"],
    ["sào"],
    ["cây(?! (?:cột|cọc|sào|gậy|cầu|số|nến|thước|que))", "thân cây", "tre", "cau"],
    ["tường", "vách(?! đá)"],
    ["vách đá", "vách núi", "vách biển"],
    ["núi", "đồi"],
    ["nhà", "tòa nhà", "ngôi nhà", "tường nhà", "tường tòa nhà", "chung cư", "khách sạn", "cao ốc"],
    ["ống khói"],
    ["tượng", "tượng đài", "bức tượng"],
    ["bệ(?! phóng)"],
    ["cổng"],
    ["nến", "cây nến"],
    ["tranh", "bức tranh"],
    ["khúc đứng"],
  ],
  [
    "way",
    ["thang", "thang cuốn", "cầu thang", "thang leo"],
    ["dây", "dây cáp", "cáp", "dây diều", "dây văng", "dây đèn", "dây điện", "dây thép"],
    ["ván", "tấm ván"],
    ["dốc(?! (?:xuống|lên) )", "con dốc", "đường dốc", "đoạn dốc", "mặt dốc"],
    ["máng", "máng trượt", "cầu trượt", "mặt trượt"],
    ["băng chuyền"],
    ["mái(?! nhà| hiên| che)", "mái che", "mái hiên"],
    ["thanh(?! chống)", "thanh gỗ", "khúc gỗ"],
    ["khúc gãy"],
    ["kệ", "kệ sách", "giá sách"],
    ["nắng", "tia nắng", "ánh nắng", "tia sáng", "mặt trời"],
  ],
  ["eye", ["người", "tay(?= (?:ở|tại))", "giác kế", "máy ngắm", "ống nhòm"]],
  [
    "air",
    ["diều(?! và)", "con diều"],
    [
      "máy bay",
      "máy bay trực thăng",
      "trực thăng",
      "drone",
      "flycam",
      "khinh khí cầu",
      "khí cầu",
      "tàu ngầm",
    ],
  ],
  [
    "deck",
    [
      "sàn thùng xe",
      "thùng xe",
      "sàn xe",
      "sàn tầng hai",
      "sàn tầng lầu",
      "sàn tầng trên",
      "tầng hai",
      "tầng lầu",
      "hiên",
      "hiên nhà",
      "thềm",
      "thềm nhà",
      "bậc thềm",
    ],
  ],
  ["shadow", ["bóng(?! (?:đá|rổ|chuyền|đèn))"]],
];
/**
 * Only the first form of each list is a key here, without its lookahead. "con dốc" is no key and
 * would fall back to "post", though "dốc" is a "way": a noun has to go through nounOf before
 * kindOf is asked.
 */
const KINDS = new Map(
  NOUNS.flatMap(([kind, ...things]) =>
    (things as string[][]).map(([name]) => [bare(name!), kind as Kind] as const),
  ),
);
/**
 * A regular expression takes the first alternative that fits, so longer forms go first: "đèn
 * đường" before "đèn". The length counts the lookahead too, which puts "cây(?! …)" ahead of "cây
 * nến". That is why its lookahead has to list "nến", "thước" and "que"; a new form that begins
 * with "cây" needs its word there as well.
 */
const FORMS = NOUNS.flatMap(([, ...things]) =>
  (things as string[][]).flatMap((forms) => forms.map((form) => [form, bare(forms[0]!)] as const)),
).toSorted(([one], [other]) => other.length - one.length);
/**
 * Cuts from the first lookahead to the end, so a lookahead may only stand last in a form: words
 * written after it would be lost from the keys.
 */
function bare(form: string): string {
  return form.replace(/\(\?.*/u, "");
}
/**
 * Leads from each form to the first one of its list: "con diều" gives "diều", "tấm ván" gives
 * "ván".
 */
const BY_FORM = new Map(FORMS.map(([form, name]) => [bare(form), name]));

export const kindOf = (noun: string): Kind => KINDS.get(noun) ?? "post";

/**
 * The far end of a shadow counts as a top, and so do eyes. "điểm cuối B" is a top too, but not
 * when "của máng" or another slide follows: a slide ends below, and the words then fall through to
 * the feet.
 */
const TOPS =
  "đài quan sát(?= (?:của|trên) )" +
  "|đỉnh(?! góc)(?: đầu)?" +
  "|ngọn(?= (?:[A-Z] của |(?:của )?(?:một )?(?:cái |thân )?(?:cây|cột|cọc|sào|tre|dừa)|[A-Z]|là)(?!\\p{L}))" +
  "|nóc(?! xe)" +
  "|mái(?= (?:của |một )+(?:ngôi |tòa )?nhà)" +
  "|sân thượng" +
  "|tầng thượng" +
  "|(?:đầu|mép)(?: phía)? trên" +
  "|đầu(?= (?:cọc|cột|gậy|thang|trụ|sào|dốc|giác kế|[A-Z] của (?:\\p{Ll}+ )?(?:cọc|cột|trụ)))" +
  "|(?:điểm|chỗ) cao nhất" +
  "|điểm cuối(?= [A-Z](?!\\p{L}| của (?:máng|mặt trượt|cầu trượt)))" +
  "|mắt" +
  "|(?:đầu mút|điểm cuối|đầu|mút)(?= (?:của )?(?:cái )?bóng)";
const FEET =
  "điểm cuối|điểm đầu(?= [A-Z](?!\\p{L}))|chân(?! đường| của đường)|gốc|(?:đầu|mép)(?: phía)? dưới|góc(?= tường)";
const INNER = "chỗ gãy|cửa sổ|ban công|(?:cành|cạnh)(?= cây)";
/**
 * At most one of the three groups is filled. Tops are tried first, which matters for "điểm cuối":
 * it stands in both lists, and in the tops only under conditions.
 */
const ENDS = `(?:${named("top", TOPS)}|${named("foot", FEET)}|${named("inner", INNER)})(?!\\p{L})` as const;
const MORE = `(?: (?:cờ|mốc|điện|thông|dừa|cọ|tre|cau|bàng|phượng|bưởi|xoài|mít|ổi|khế|bạch đàn|phi lao|cổ thụ
  |cao tầng|căng|thẳng(?! đứng| dưới| phía| xuống)|chống|quan sát|đối diện|kia|khác|nữa|bên cạnh|trường|này|đó|ấy|đôi)(?!\\p{L}))*`;
/**
 * Up to two unknown words may stand between a noun and its names, but none of these. In "cây cách
 * AB" the word "cách" stops the match, so AB does not become the name of the tree. A new verb or
 * preposition that can follow a noun belongs in this list.
 */
const OTHERS =
  "(?!(?:là|có|cao|dài|cách|và|đến|tới|từ|ở|tại|trên|dưới|với|của|được|nằm|đứng|dựng|thẳng|cắm|đặt|tạo|hợp|nghiêng|thì|sao|bị|rồi|nhìn|thấy|so|bằng|khoảng|vào|lên|xuống|ngay|gặp|chạm|cho|để|khi|cần|phải|lúc|cùng|qua|theo|mà|nếu|vẽ|bay|đi|gãy|thuộc|như|vuông|lần|tương|gọi|căng|nối|không|trong|ngoài|giữa|đang|tia|góc|đoạn|xuất|cất|mọc)(?!\\p{L}))";
/**
 * Names right before an equals sign are a measure and not the name of a thing: in "cột AB = 3 m"
 * the noun is matched without AB.
 */
const NAMES = `(?:${LABEL}){1,2}${NAME_END}(?!~=)`;
const A = "(?:(?:các|hai|ba|mỗi|một|cả|cái|chiếc|con|ngọn|bức|sợi|tấm|thân) )*";

/**
 * The richest form is tried first: "đỉnh A của tháp AB" gives top "đỉnh", own "A", noun "tháp" and
 * names "AB" in one match. After it come an end without a noun and then bare names. The bare names
 * lack the check for an equals sign, so AB in "AB = 3 m" is still found, only without a noun.
 */
export const REFERENCE = phrase`
  (?<![\p{L}\d'])(?:
      (?:${ENDS}(?: ${named("own", NAMES)})?(?: (?:của|trên))? ${A})?
        ${named("noun", FORMS.map(([form]) => form).join("|"))}(?!\p{L})${named("more", MORE)}
        (?:(?: ${OTHERS}\p{Ll}+){0,2} ${named("names", NAMES)})?
      |${ENDS}(?: ${named("own", NAMES)})?
      |${named("names", `(?:${LABEL}){1,2}${NAME_END}`)}
    )
`;
export type Told = Found<"top" | "foot" | "inner" | "own" | "noun" | "more" | "names">;

/**
 * An instrument or a lamp with one letter or none is taken for the point up there: "giác kế A" and
 * "đèn A" are tops. With two letters, as in "đèn AB", it is a whole post and has no end. A foot
 * word overrules this: "chân đèn A" is a foot.
 */
export const endOf = ({ top, foot, inner, noun, names }: Told): End | undefined =>
  top ||
  (!foot &&
    /^(?:(?:giác kế|máy ngắm|ống nhòm|(?:ngọn |bóng )?đèn) .?|đèn đường .)$/u.test(`${noun} ${names}`))
    ? "top"
    : foot
      ? "foot"
      : inner
        ? "inner"
        : undefined;
/** Who speaks of eyes speaks of somebody. */
export const nounOf = ({ top, noun }: Told): string =>
  top === "mắt" || (top === "đỉnh đầu" && !noun) ? "người" : (BY_FORM.get(noun) ?? "");

const FIRST_NAMES =
  "An" +
  "|Bình" +
  "|Chi" +
  "|Cường" +
  "|Dũng" +
  "|Duy" +
  "|Đức" +
  "|Giang" +
  "|Hà" +
  "|Hải" +
  "|Hạnh" +
  "|Hằng" +
  "|Hiếu" +
  "|Hoa" +
  "|Hòa" +
  "|Hùng" +
  "|Huy" +
  "|Hương" +
  "|Khánh" +
  "|Khoa" +
  "|Lan" +
  "|Linh" +
  "|Long" +
  "|Mai" +
  "|Minh" +
  "|My" +
  "|Nam" +
  "|Nga" +
  "|Ngọc" +
  "|Nhung" +
  "|Phong" +
  "|Phúc" +
  "|Phương" +
  "|Quân" +
  "|Quang" +
  "|Sơn" +
  "|Tâm" +
  "|Thảo" +
  "|Thu" +
  "|Tú" +
  "|Tuấn" +
  "|Trang" +
  "|Trung" +
  "|Tùng" +
  "|Việt" +
  "|Vy" +
  "|Yến";
/**
 * The group "one" decides what is left: a single person becomes "người", while "người ta" or "các
 * bạn" vanish. "Nam" is a first name and also the south, hence the lookbehind for "phía" and
 * "hướng".
 */
const PEOPLE = phrase`(?<!\p{L})(?:(?:[Cc]ác|[Nn]hóm) (?:bạn|em)(?: học sinh)?(?: lớp [A-Z\d]{1,3})?|(?:[Nn]gười|[Bb]ạn) (?:ta|lái|dân|thợ)|${named(
  "one",
  `(?:${PERSONS.map(cap).join("|")}) \\p{Lu}\\p{Ll}+|(?<!phía |hướng )(?:${FIRST_NAMES})|[Hh]ọc sinh|[Nn]gười quan sát|[Dd]u khách|[Ee]m bé|[Bb]ạn|em(?! hãy)`,
)})(?!\p{L})`;
/**
 * Works on text in which PEOPLE has already turned everybody into "người". "mái nhà người" shrinks
 * to "mái", but "bóng của người" and "mắt của người" stay, because there the person is what gets
 * measured.
 */
const OF_SOMEBODY = phrase`
  (?<=(?:mái|hiên|che|vườn|ruộng|cổng|cột)) nhà người(?!\p{L})
  |(?<!(?:[Cc]ao|[Mm]ắt|[Bb]óng|[Đđ]ầu|[Cc]hân)(?: \p{Ll}+)?) của người(?: (?:ấy|đó|này))?(?!\p{L})
`;
/**
 * These are cut out whole, many with a number that is no size, such as "lúc 9 giờ" or a count of
 * steps. Several alternatives look ahead before they cut: "khoảng cách giữa hai chân" goes only
 * where "AB =" follows and tells the same distance.
 */
const REMARKS = phrase` (?:của )?(?:nhà \p{Ll}+ )?(?:có|gồm) \d+ bậc(?:, mỗi bậc [^.;]{5,60}?)?
  (?=~[.;][^]{0,200}[A-Z]{2}~=~\d[^.;]{1,20}[A-Z]{2}~=~\d)|(?<=[.;]~)[^.;,]{0,40},? [^.;,\d]{3,50} không (?:được |thể )?(?:vượt )?quá [^.;]*
  |,? do (?:\p{Ll}+ ){0,2}đèn(?: (?:đường|pin))? (?:chiếu|tạo|rọi)(?: (?:ra|sáng|thành|xuống|nên))*
  | (?:thoải|dốc|dài|ngắn|thấp|cao|chắc|an toàn) hơn(?=~[,.;])|khoảng cách giữa hai (?:chân|gốc|đỉnh)
  (?: \p{Ll}+)? (?:là |bằng )?(?=${LABEL}${LABEL}~=)| (?:gấp )?(?:hình )?chữ [A-Z](?!\p{L})
  |(?:hai|các) chân (?:thang )?(?=${LABEL}${LABEL} và ${LABEL}${LABEL})| ?\((?:làm tròn|tính đến|như hình|xem hình|hình)[^()]*\)
  |Trả lời ngắn\.?| (?:của|lọt qua) cửa sổ| giữa (?:sân|vườn|đồng)(?: trường)?(?!\p{L})
  |(?:^|,? )(?:[Vv]ào )?[Ll]úc \d+ giờ(?: \d+ phút)?(?: (?:sáng|trưa|chiều|tối))?(?!\p{L})
  |(?<=tay )(?:cầm|nắm|giữ) (?:đầu )?(?:sợi )?dây(?: diều)? (?=ở|tại)| (?:thoải|dốc) hơn(?=~[.,;]| (?:trong|với|và)(?!\p{L}))
  | của (?:một )?(?:(?:cây|chiếc) )?cầu(?: dây (?:văng|võng)| treo)?(?= (?:vuông|dựng|cao|được|đứng|và)(?!\p{L})|~[.,;])
  |(?:(?:[Áá]nh|[Tt]ia) nắng|[Mm]ặt trời) (?:tạo|làm|in|chiếu)(?: (?:ra|thành|nên|hiện))? (?=bóng)`;
/** "Con dốc từ nhà đến trường dài 500 m", "sau 2 phút" */
const ROUTE = phrase` (?:nối|từ) (?:sàn )?tầng \p{Ll}+ (?:với|lên|đến|và|tới) (?:sàn )?tầng \p{Ll}+
  (?: của (?:một )?\p{Ll}+ \p{Ll}+(?: \p{Ll}+(?= và | dài ))?)?| từ (?:\p{Ll}+ ){1,4}(?:đến|lên|tới|sang) (?:\p{Ll}+ ){1,4}?
  (?=(?:dài|cao|nghiêng|có độ)(?!\p{L}))|(?<!\p{L})(?:[Ss]au|[Tt]rong) \d+ (?:phút|giây|giờ)(?!\p{L}),?|(?<=pin|năng lượng) mặt trời|,? về phía (?:\p{Ll}+ ){1,2}nghiêng`;
/**
 * Only the post survives: "trụ AB của cầu" becomes "trụ AB", so that the bridge does not come
 * between the post and what is told of it.
 */
const BRIDGE = phrase`
  (?<!\p{L})(?:[Hh]ình )?${named("post", "(?:[Tt]rụ|[Tt]háp)(?: [A-Z]{2})?")} (?:của )?(?:một )?(?:cây )?cầu
    (?: dây (?:văng|võng))?(?!\p{L})
`;
/**
 * A bracket needs two letters in a row or a capital to count as a note. "(1)" stays where it is.
 */
const NOTE = phrase`~\(${named("note", "[^()]*(?:\\p{L}{2}|[A-Z])[^()]*")}\)`;
/**
 * "A là vị trí đỉnh tháp" gives name A and what "đỉnh tháp". The second form keeps "điểm" within
 * what, and refuses "điểm trên", "điểm ở" and "điểm nằm", which tell where a point lies and not
 * what it is.
 */
const PLACED = phrase`
  (?<![\p{L}\d])${named("name", LABEL)} là (?:(?:vị trí|điểm|chỗ) )+${named("what", "\\p{Ll}+(?: \\p{Ll}+){0,3}")}
    (?=~(?:[.,;)]|$|và ))
  |(?<![\p{L}\d])${named("name", LABEL)} là ${named("what", "điểm(?: (?!trên|ở|nằm)\\p{Ll}+){1,2}")}
    (?=~(?:[.,;)]|$|và ))
`;

/**
 * The last lookahead keeps speeds and areas out: neither "5 m/s" nor "12 m²" is a length. It also
 * makes "mm" match as a whole, since "m" alone fails before another letter.
 */
export const SIZE = named("size", "\\d+(?:[.,]\\d+)?(?:√\\d+)?~(?:km|m|dm|cm|mm)(?![\\p{L}/²³])");
export const TURN = named("turn", "\\d+(?:[.,]\\d+)?~(?:°|độ(?!\\p{L}))(?:~\\d+['′])?");
/** "15°30'" → 15.5 */
export function degreesOf(turn: string): number {
  // Without minutes the second part is empty and adds 0, and a decimal comma is read as a point:
  // "37,5°" gives 37.5.
  const [whole = "", minutes = ""] = turn.split(/°|độ/u);
  return Number(whole.trim().replace(",", ".")) + Number(minutes.replace(/\D/gu, "")) / 60;
}
/**
 * Rounds to four decimals, which also hides the noise of floating point: 90 less 15°20' is
 * 74.666…, told as "74,6667°".
 */
export const sayDegrees = (size: number): string =>
  `${String(Math.round(size * 1e4) / 1e4).replace(".", ",")}°`;

/**
 * A wall or a post with a name behind it is left out. "tạo với tường AB" keeps its own line
 * instead of being turned into an angle with the ground.
 */
const PLUMB =
  "(?:(?:phương|đường) thẳng đứng|(?:(?:bức|mặt|vách) )?tường(?: nhà)?|cột(?: (?:cờ|điện|đèn))?)(?!\\p{L}| [A-Z])";
const OFF_PLUMB = phrase`
  (?:
      (?:tạo|hợp|làm)(?: thành)? với ${PLUMB} (?:(?:một|góc|bằng|là|khoảng) )*${TURN}
      |(?:nghiêng|lệch)(?: (?:đi|một|góc|khoảng))* ${TURN} (?:so )?với ${PLUMB}
      |(?<=[Gg]óc (?:giữa|tạo bởi|của) [^.;\d]{3,40} (?:và|với) )${PLUMB} (?:(?:bằng|là|khoảng) )*${TURN}
    )
`;

/** "hai dây cáp AB, AC … dây thứ nhất dài 15 m" */
const IN_LIST = phrase`
  (?<!\p{L})(?:
      [Vv]ẽ
      |(?:[Hh]ai|[Bb]a|[Bb]ốn) (?:(?:sợi|thanh|cái|chiếc|cây|con|tòa) )?${named("noun", "\\p{Ll}+")}(?: \p{Ll}+){0,2}
    ) ${named("names", `${LABEL}${LABEL}(?:(?:,| và|, và) ${LABEL}${LABEL}){1,3}${NAME_END}`)}
`;
/**
 * Goes with IN_LIST: the list gives the names in order, and "thứ hai" picks the second of them.
 */
const IN_TURN = phrase`(?<!\p{L})${named("noun", "\\p{L}\\p{Ll}+")}(?: \p{Ll}+)? thứ ${named("which", "nhất|hai|ba")}(?!\p{L})`;
/** "H và K lần lượt là hình chiếu của B và C trên mặt đất" */
const TWO_FEET = phrase`
  ${named("one", LABEL)} và ${named("two", LABEL)} (?:lần lượt )?là ${named(
    "what",
    `
    (?:hình chiếu(?: vuông góc)?|chân(?: của)? đường (?:vuông góc|cao) (?:vẽ|hạ))`,
  )} ${named("from", "của|từ")} ${named("first", LABEL)} và ${named("second", LABEL)} ${named("where", "(?:trên|lên|xuống|đến) [^.;,()]+")}
`;
/** "nghĩa là đoạn EF vuông góc với BD tại F dài bao nhiêu?" */
const ASKED_LINE = phrase`
  ,? (?:tức|nghĩa)(?: là)? (?:(?:độ|dài|đoạn|thẳng) )*
    ${named("line", `${LABEL}${LABEL} vuông góc với ${LABEL}${LABEL}(?: tại ${LABEL})?${NAME_END}`)}[^.;?]*[?]?
`;
const MIRROR_AT = phrase`gương(?: \p{Ll}+){0,6} ${named("name", LABEL)}${NAME_END}`;
/**
 * A mirror followed by its own letter is left alone; the others get the letter that MIRROR_AT
 * found.
 */
const TO_MIRROR = phrase`(?<=(?:cách|đến|tới|từ) )(?:(?:cái|chiếc|tấm) )?gương(?! (?:phẳng )?[A-Z])(?!\p{L})`;

/** "đỉnh B và chân C của cột ăng-ten" */
const BOTH_ENDS = phrase`
  ${named("top", "đỉnh|nóc|ngọn")} ${named("high", LABEL)} và ${named("foot", "chân|gốc")} ${named("low", LABEL)} của ${named("noun", `${A}(?:${FORMS.map(([form]) => form).join("|")})`)}
    (?!\p{L})
`;

/** "thấy hai thuyền theo hướng tạo với phương ngang các góc 25° và 40°" */
const UNDER = phrase`(?:theo|dưới) (?:các )?(?:hướng|phương|tia) (?:tạo|hợp) với ${LEVEL} (?:các |một )?góc`;
const BETWEEN_ENDS = phrase`
  khoảng cách ${named("one", LABEL)}${named("two", LABEL)} giữa ${named("ends", "hai (?:chân|gốc|đỉnh|ngọn) \\p{Ll}+")}
`;

const TIED = phrase`
  (?<=(?:buộc|gắn|neo|móc|mắc|cột|giữ|cố định) (?:chặt )?vào) ${named("post", "(?:\\p{Ll}+ ){1,3}")}(?:tại|ở) (?:(?:điểm|vị trí) )?
    ${named("name", LABEL)}${NAME_END}
`;
/** "Thang dài 2,5 m dựa vào tường ở vị trí AB" */
const AT_PLACE = phrase`
  (?<!\p{L})${named("noun", "thang|ván|gậy|sào|thanh")}${named("rest", "(?!\\p{L})(?:[^.;,A-Z]|,(?=\\d)){0,50}")} (?:ở|tại) vị trí ${named("pair", `${LABEL}${LABEL}`)}
    ${NAME_END}
`;
/** "dựng cột MN từ trung điểm M của AB xuống AH" */
const FROM_MIDDLE = phrase` từ trung điểm ${named("name", LABEL)} của ${named("line", `${LABEL}${LABEL}`)} (?:xuống|lên) (?:\p{Ll}+ ){0,2}${LABEL}${LABEL}(?=~(?:[.,;(]|$))`;
/**
 * The match stops before the second number, which stays in the text. "B và C cách cột lần lượt 8 m
 * và 10 m" becomes "B cách cột 8 m, C cách cột " and the untouched "10 m" follows.
 */
const EACH_AWAY = phrase`
  ${named("one", LABEL)} và ${named("two", LABEL)} cách ${named("from", "[^.;,\\d]{2,25}?")} lần lượt (?:là )?
    ${named("near", "\\d[^.;\\s]*~k?m")} và (?=\d)
`;

/**
 * The group "one" ends with a space, so the replacement writes none after it. The second thing is
 * only looked at and stays in the text.
 */
const TWO_SHADOWS = phrase`(?<!\p{L})bóng của ${named("one", `(?:\\p{Ll}+ ){1,3}(?:(?:${LABEL}){1,2} )?`)}và (?!bóng)(?=\p{Ll})`;
const ONE_EACH = phrase`
  ,? một (?:sợi|dây|cái|đầu|thanh)(?: \p{Ll}+)? ${named("to", "(?:đến|tới|xuống)(?: điểm)?")} ${named("one", LABEL)}
    (?:,| và|, còn) (?:một )?(?:sợi|dây|cái|đầu|thanh)(?: \p{Ll}+){0,2} (?:đến|tới|xuống)(?: điểm)? ${named("other", LABEL)}
    ${NAME_END}
`;
/** "Đứng cách tòa nhà 25 m", "thấy chân và đỉnh một cột đèn" */
const STANDS_OFF = phrase`(?<=(?:^|[.;])~)(?!người)${named("how", "[Đđ]ứng cách")}(?!\p{L})`;
/**
 * Gives each end its own noun: "chân và đỉnh một cột đèn" becomes "chân cột đèn và đỉnh cột đèn",
 * which REFERENCE can then read one after the other.
 */
const ITS_ENDS = phrase`
  (?<!\p{L})${named("one", "chân|gốc|đỉnh|ngọn|nóc")} và ${named("two", "chân|gốc|đỉnh|ngọn|nóc")}(?: của)?
    (?: (?:một|cái|chiếc|ngôi))* ${named("noun", FORMS.map(([form]) => form).join("|"))}(?!\p{L})
`;
/**
 * "Trên đỉnh tháp" becomes "từ đỉnh tháp" only where a word of seeing follows within 90 characters
 * and the same sentence. Otherwise something may simply stand up there.
 */
const FROM_TOP = phrase`
  (?<=(?:^|[.;])~)(?:[Tt]rên|[Ởở])
    (?= (?:đỉnh|nóc|sân thượng|tầng thượng)(?!\p{L})[^.;]{0,90} (?:nhìn|thấy|quan sát)(?!\p{L}))
`;
/**
 * Moves the letter in front of the verb: "người đang thả diều ở A" becomes "người A đang thả
 * diều", so A names the person and not the kite.
 */
const HOLDS_KITE = phrase` ${named("what", "(?:đang )?(?:thả|chơi|giữ) (?:con )?diều")} (?:ở|tại) (?:(?:điểm|vị trí) )?${named("name", LABEL)}${NAME_END}`;
/** "chân cột là B và D, cao 3 m và 6 m": the posts are */
const FEET_HIGH =
  /(?<=(?:chân|gốc) (\p{Ll}+)(?: \p{Ll}+)? là [A-Z] và [A-Z]|[A-Z] và [A-Z] nằm trên mặt đất),? (?:và )?(?:(?:có )?chiều )?(?=cao )/gu;
const ARRIVED = phrase`
  (?:[Kk]hi |[Ll]úc )?(?:đến|tới|ở|tại) (?:(?:vị trí|điểm) )?${named("name", LABEL)}(?:,| thì)+ ${named("what", "(?:máy bay|trực thăng|diều|khinh khí cầu|drone)")}
    (?!\p{L})
`;
/**
 * The thing that is looked at sits in the lookbehind, so it can be used without being replaced.
 * From "tháp AB với góc nâng 40° so với phương ngang CH" only " CH" gives way, to ". H là hình
 * chiếu của C trên tháp AB".
 */
const LEVEL_SIGHT = phrase`
  (?<=(?<!\p{L})${named(
    "seen",
    `
    (?:${FORMS.map(([form]) => form).join("|")})(?: ${LABEL}${LABEL}${NAME_END})?`,
  )}[^.;A-Z]{1,20}góc (?:nâng|hạ)[^.;A-Z]{1,20} so với ${LEVEL}) ${named("from", LABEL)}
    ${named("to", LABEL)}${NAME_END}
`;
/**
 * Filled from the first list when it holds just two names: for "hai cột AB và CD" the first rope
 * runs from the top of AB to the foot of CD, and the second the other way round.
 */
const ACROSS = "từ đỉnh cột $1 đến chân cột $2, dây từ đỉnh cột $2 đến chân cột $1";
/** "Khi tia nắng tạo với mặt đất góc 60° thì bóng của đỉnh cột A là điểm B" */
const SUNLIT = phrase`
  (?:còn )?(?:[Kk]hi|[Ll]úc) (?:tia nắng|nắng|góc)(?: [^.;,\d]{2,40})? ${TURN} thì bóng (?:của )?
    ${named("what", "(?:\\p{Ll}+ ){0,4}")}${named("top", LABEL)} (?:là|ở|tại) (?:điểm )?${named("tip", LABEL)}
    ${NAME_END}
`;
const CROSSWISE = phrase`từ (?:đỉnh|đầu|ngọn) (?:\p{Ll}+ ){1,2}này (?:đến|tới|xuống|sang|với) (?:chân|gốc) (?:\p{Ll}+ ){1,2}kia`;
const CALLED_NOW = phrase`, gọi là ${named("name", LABEL)}${NAME_END},?`;
const BOTH_STAND = phrase`
  (?<=(?:^|[.;,])~)[Cc]ả hai(?: cây| cột)? (?:(?:đều|cùng|mọc|được|dựng) )+(?:thẳng đứng|vuông góc với ${LEVEL})
    (?: trên ${LEVEL})?(?=~[.;,])
`;
/** "hai phía của chân đường cao AH" */
const HEIGHT_FOOT = phrase`chân (?:của )?đường (?:cao|vuông góc) ${named("top", LABEL)}${named("foot", LABEL)}${NAME_END}`;
const A_LINE = phrase`${LABEL}${LABEL}${NAME_END}`;
const TURNS = phrase`
  ,?(?: (?:có thể|được))? quay(?: được)? quanh (?:trung điểm|điểm chính giữa) ${named("name", LABEL)}(?: của \p{Ll}+)?
    ${NAME_END}
`;
/** "một cọc thẳng đứng DE" */
const UPRIGHT_NAMED = phrase`
  (?<=(?<!\p{L})(?:${FORMS.map(([form]) => form).join("|")})) ${named("how", "thẳng đứng|đứng thẳng|nghiêng")} ${named("names", `${LABEL}${LABEL}`)}
    ${NAME_END}
`;

/**
 * Turns a pattern and its wording into a plain function from text to text. Steps with quite
 * different groups can so stand in one array, while each callback still sees only the groups of
 * its own pattern.
 */
const step =
  <Names extends string>(form: Phrase<Names>, tell: (found: Found<Names>) => string) =>
  (text: string) =>
    rewrite(text, form, tell);

/**
 * Brings its own leading space, while SPOT below brings a trailing one. Where they are inserted,
 * no further space may be written on that side.
 */
const OF_TREE =
  "(?: (?:(?:của )?(?:cây|thân|cột)(?: (?:cây|tre|cau|thông|dừa|cột|điện))?|tre|cau|dừa|thông))?";
const SPOT = "(?:(?:một |hai )?(?:điểm|vị trí|chỗ) )?";
/**
 * Becomes "khúc đứng", which NOUNS lists as a post, while FALLEN becomes "khúc gãy", listed as a
 * way. From there on a broken tree is handled like a ladder against a wall.
 */
const STUMP = phrase`
  (?:[Pp]hần|[Đđ]oạn|[Kk]húc)(?: (?:thân|gốc|cây))* còn (?:lại|đứng|nguyên)(?: (?:thẳng|đứng|của cây))*(?!\p{L})
`;
const FALLEN = phrase`(?:[Pp]hần|[Đđ]oạn|[Kk]húc)(?: (?:thân|cây|ngọn))* (?:bị )?gãy(?: (?:đổ|rời))?(?!\p{L})`;
/**
 * A foot that already says whose it is stays as it is. A bare "gốc B" becomes "gốc B của cây" or
 * "gốc B của cột".
 */
const ROOT = phrase`
  (?<!\p{L})gốc(?! (?:cây|cột|tre|cau|thông|dừa|của|[A-Z] của)(?!\p{L}))(?: ${named("name", LABEL)}${NAME_END})?
`;
/**
 * The place may be told by a noun, "chỗ gãy C", or by the verb, "gãy ngang tại C". Before "cách"
 * the verb alone is enough, and the distance that follows then belongs to the break.
 */
const BREAK = phrase`
  (?:[Đđ]iểm|[Cc]hỗ|[Vv]ị trí|[Vv]ết|[Nn]ơi)(?: (?:cây|thân|bị))* gãy${OF_TREE}(?: (?:ấy|đó|này))?
    (?: ${named("name", LABEL)}${NAME_END})?
  |gãy(?: (?!tại|ở|cách|là|rồi|và)\p{Ll}+){0,4}? (?:(?:tại|ở) ${SPOT}${named("name", LABEL)}${NAME_END}|(?=cách ))
`;
/**
 * With two letters the first is the tip while the tree stood and the second is where it touches
 * the ground: "ngọn cây A chạm đất tại D" gives "ngọn A của cây, đầu dưới D của khúc gãy". A
 * single letter is the point on the ground.
 */
const TIP = phrase`
  (?:(?:(?:(?:[Pp]hần|[Đđ]ỉnh|[Đđ]ầu) )?[Nn]gọn|(?:[Đđ]ầu|[Đđ]ỉnh)(?= c[ộâ][ty]))${OF_TREE}(?: ${named("top", LABEL)}${NAME_END})?(?:,? (?!chạm|cắm|cách)\p{Ll}+){0,5}? )
    (?:chạm|cắm|gục|đổ|rơi|ngả)(?: (?:xuống|vào|tới))* (?:mặt )?(?:đất|sân|đường|nền)
    (?:
      (?: (?:tại|ở|là|chỗ|một|điểm|vị trí))* ${named("name", LABEL)}${NAME_END}
      |(?: (?:tại|ở) một (?:điểm|chỗ|vị trí))?
    )
`;
/** A broken tree: one piece still stands, the other leads from where it broke to the ground. */
function tellBroken(typed: string): string {
  if (!/(?<!\p{L})gãy(?!\p{L})/u.test(typed)) return typed;
  const tree = /(?<!\p{L})(?:cây|tre|cau)(?! cột)(?!\p{L})/iu.test(typed) ? "cây" : "cột";
  // The steps write "gẫy" with another vowel on purpose of order: no later pattern finds its "gãy"
  // in what an earlier step has written, and the clean-up after them can delete leftover verbs
  // without touching these results.
  const steps = [
    step(ROOT, ({ name }) => `gốc ${name && `${name} `}của ${tree}`),
    step(STUMP, () => "khúc đứng"),
    step(FALLEN, () => "khúc gẫy"),
    step(BREAK, ({ name }) => `chỗ gẫy ${name && `${name} `}của ${tree} `),
    step(
      TIP,
      ({ top, name }) =>
        `${top && name ? `ngọn ${top} của ${tree}, ` : ""}đầu dưới ${name || top}${name || top ? " " : ""}của khúc gẫy`,
    ),
  ];
  // The order counts. First the leftover "gãy ngang" and the like go, then "gẫy" gets its usual
  // spelling back, and last the doubled spaces that the break step leaves behind are removed. With
  // the first two swapped, the new wording would be deleted as well.
  return steps
    .reduce((text, change) => change(text), typed)
    .replace(/ gãy(?: (?:ngang|thân|đôi|gập))*(?!\p{L})/gu, "")
    .replace(/gẫy/gu, "gãy")
    .replace(/ +(?=[ .,;)])/gu, "");
}

/**
 * Each step works on what the one before has left, so a new pattern must fit the reworded text at
 * its place in the list. The mirror's letter and the lists of names are read beforehand, from the
 * text before any step has changed it.
 */
function tellPlainly(typed: string): string {
  const mirror = first(MIRROR_AT, typed)?.name;
  const lists = all(IN_LIST, typed);
  const steps = [
    step(OFF_PLUMB, ({ turn, text: told }) => {
      // The angle with a wall becomes the one with the ground: "tạo với tường góc 20°" gives "tạo
      // với mặt đất góc 70°". Where "góc giữa thang và" stands in the lookbehind it is kept, so
      // only "tường bằng 20°" is replaced, by "mặt đất là 70°".
      const size = sayDegrees(90 - degreesOf(turn));
      return /^(?:tạo|hợp|làm|nghiêng|lệch)/u.test(told)
        ? `tạo với mặt đất góc ${size}`
        : `mặt đất là ${size}`;
    }),
    step(IN_TURN, ({ noun, which, text: told }) => {
      // A list that began with "Vẽ" has no noun and fits any of them. From "hai dây cáp AB, AC"
      // the words "dây thứ hai" become "dây AC"; with "thứ ba" there is no such name, and the text
      // stays.
      const names = lists
        .find((one) => [noun.toLowerCase(), ""].includes(one.noun))
        ?.names.split(/,? và |, /u);
      const name = names?.[["nhất", "hai", "ba"].indexOf(which)];
      return name ? `${noun} ${name}` : told;
    }),
    step(
      TWO_FEET,
      ({ one, two, what, from, first: high, second, where }) =>
        `${one} là ${what} ${from} ${high} ${where}, ${two} là ${what} ${from} ${second} ${where}`,
    ),
    tellBroken,
    step(FROM_TOP, () => "từ"),
    seenFromTop,
    step(STANDS_OFF, ({ how }) => `người ${how}`),
    step(ITS_ENDS, ({ one, two, noun }) => `${one} ${noun} và ${two} ${noun}`),
    step(HOLDS_KITE, ({ what, name }) => ` ${name} ${what}`),
    step(ASKED_LINE, ({ line }) => `. ${line}.`),
    step(TO_MIRROR, ({ text }) => mirror ?? text),
    (text: string) =>
      text
        .replace(/(?<=(?:dây|cáp) từ [^.;,]{3,40}) và (?=từ [^.;,]{1,25} (?:đến|tới|xuống) )/gu, ", dây ")
        .replace(FEET_HIGH, (_, noun?: string) => `, hai ${noun ?? "cột"} `),
    (text: string) => text.replace(/(?<=trên )(?=biển(?!\p{L}| [A-Z]))/gu, "mặt "),
    step(UNDER, () => "dưới góc"),
    // "B và C cách chân cột lần lượt 8 m và 10 m"
    step(EACH_AWAY, ({ one, two, from, near }) => `${one} cách ${from} ${near}, ${two} cách ${from} `),
    // "buộc vào cột tại điểm P"
    step(AT_PLACE, ({ noun, rest, pair }) => `${noun} ${pair}${rest}`),
    step(FROM_MIDDLE, ({ name, line }) => `. ${name} là trung điểm của ${line}`),
    step(TIED, ({ post, name }) => ` ${name} trên ${post}`),
    // "khoảng cách AC giữa hai chân cột là 4 m"
    step(BETWEEN_ENDS, ({ one, two, ends }) => `${one} và ${two} lần lượt là ${ends}, ${one}${two}`),
    // "bóng của cột và cọc", "một sợi tới C, sợi kia tới D", "ngọn cây, gọi là A"
    step(TWO_SHADOWS, ({ one }) => `bóng của ${one}và bóng của `),
    step(ONE_EACH, ({ to, one, other }) => ` ${to} ${one} và ${other}`),
    step(ARRIVED, ({ name, what }) => `${what} ở ${name}`),
    step(LEVEL_SIGHT, ({ seen, from, to }) => `. ${to} là hình chiếu của ${from} trên ${seen}`),
    step(SUNLIT, ({ turn, what, top, tip }) => `từ ${tip} trên mặt đất thấy ${what}${top} dưới góc ${turn}`),
    step(CROSSWISE, ({ text }) => lists[0]?.names.replace(/^(\S+) và (\S+)$/u, ACROSS) ?? text),
    step(CALLED_NOW, ({ name }) => ` ${name}`),
    step(BOTH_STAND, () => ""),
    step(HEIGHT_FOOT, ({ top, foot }) => `${foot} (${foot} nằm ngay dưới ${top})`),
    step(TURNS, ({ name, at }) => {
      const line = all(A_LINE, typed.slice(0, at)).at(-1)?.text;
      return line ? `, ${name} là trung điểm của ${line}` : "";
    }),
    step(
      BOTH_ENDS,
      ({ top, high, foot, low, noun }) => `${top} ${high} của ${noun} và ${foot} ${low} của ${noun}`,
    ),
    // "E nằm ở điểm E"
    (text: string) =>
      text.replace(
        /(?<![\p{L}\d])([A-Z]) (?=(?:nằm|đứng|ngồi) (?:ở|tại) (?:(?:điểm|vị trí) )?\1(?!\p{L}))/gu,
        "người ",
      ),
  ];
  return steps.reduce((text, change) => change(text), typed);
}

const ONE_AT = /người (?:đang )?đứng (?:ở|tại) (?:(?:điểm|vị trí) )?([A-Z])(?![\p{L}\d])/gu;

/** Who they are tells nothing; sentences begin with small letters, and a place that gets its name late has it from the start. */
export function withoutPeople(typed: string): string {
  // "cửa sổ (điểm A)", "từ N (gần tháp hơn)"
  const told = rewrite(typed, REMARKS, () => "").replace(
    / \((?:(?:điểm|vị trí|ở|tại) )*([A-Z]'?|gần [^()]{2,20} hơn)\)/gu,
    " $1",
  );
  // Notes in brackets move to the end as sentences of their own, so they no longer split the
  // sentence they stood in. "tầng 2" becomes "tầng hai", the spelling NOUNS knows, and the check
  // for a further digit spares "tầng 12".
  const whole = [rewrite(told, NOTE, () => ""), ...all(NOTE, told).map(({ note }) => note)]
    .join(". ")
    .replace(/(?<=(?:sàn|nền)) nhà(?!\p{L})/gu, "")
    .replace(/(?<=tầng )[12](?!\d)/gu, (one) => (one === "1" ? "một" : "hai"));
  // Pilots become their plane before anybody is turned into "người"; otherwise a second observer
  // would appear beside the plane.
  const persons = rewrite(
    tellPlainly(whole.replace(/(?:[Nn]gười )?phi công(?: (?:trên|của|lái) máy bay)?/gu, "máy bay")),
    PEOPLE,
    ({ one }) => (one ? "người" : ""),
  );
  // A group followed by its members, by now "hai người, người và người", shrinks to "hai người".
  // When more than one person stands at a named place, each is called by the letter, "người A", to
  // tell them apart; one alone keeps the longer wording.
  const people = persons
    .replace(/((?:hai|ba) người)(?:(?:,| và) người)+(?!\p{L})/giu, "$1")
    .replace(ONE_AT, (told, name: string, _at, whole: string) =>
      whole.match(ONE_AT)!.length > 1 ? `người ${name}` : told,
    );
  const things = rewrite(people, OF_SOMEBODY, () => "");
  const bridged = rewrite(things, BRIDGE, ({ post }) => post);
  // Asks the text as it was typed, because the bridge may be gone by now. Only beside a bridge
  // does "hình trụ" mean a pillar; elsewhere it stays a cylinder.
  const plain = !/(?:cây|mặt) cầu(?!\p{L})/u.test(typed) ? bridged : bridged.replace(/[Hh]ình trụ/gu, "trụ");
  // Sentence beginnings become small because the nouns are listed in small letters. A capital is
  // lowered only before a small letter, so "Tháp" changes while "AB" and a lone "A" keep theirs.
  let text = rewrite(plain, ROUTE, () => " ")
    .replace(/Mặt Trời/gu, "mặt trời")
    .replace(
      /đất, một (?:sợi|dây) (?:tới|đến) ([A-Z])(?:,| và) (?:sợi|dây) kia (?:tới|đến) (?=[A-Z])/gu,
      "đất $1 và ",
    )
    .replace(/(?<!\p{L})sợi (?=(?:nữa|khác|kia|dài)(?!\p{L}))|(?<=mỗi )sợi (?!dây|cáp)/gu, "dây ")
    .replace(/(?<=^|[.?;:(] ?)\p{Lu}(?=\p{Ll})/gu, (letter) => letter.toLocaleLowerCase("vi"));
  // Puts the names next to their noun: "cọc thẳng đứng DE" becomes "cọc DE thẳng đứng". REFERENCE
  // does not reach across "thẳng", "đứng" or "nghiêng", so DE would otherwise lose its noun.
  text = rewrite(text, UPRIGHT_NAMED, ({ how, names }) => ` ${names} ${how}`);
  // "từ cửa sổ thấy cây, A là vị trí cửa sổ" becomes "từ cửa sổ A thấy cây, …". The matches come
  // from the text before the loop, but the positions are looked up anew each time, since every
  // insertion shifts what follows.
  for (const { name, what } of all(PLACED, text)) {
    const at = text.indexOf(what);
    const own = text.indexOf(`${name} là `);
    // The letter goes in only at a mention that comes before its explanation, and not where a name
    // already follows, directly or after one more word.
    if (at >= 0 && at < own && !/^ (?:[A-Z]|\p{Ll}+ [A-Z](?!\p{L}))/u.test(text.slice(at + what.length)))
      text = `${text.slice(0, at + what.length)} ${name}${text.slice(at + what.length)}`;
  }
  return text;
}
