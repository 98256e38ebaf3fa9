/**
 * Solids that stand in the world, told in words of buildings and ropes: "đỉnh S cách mặt đất 1,5 m", "buộc một sợi dây từ S đến M". Here
 * these become faces, distances and segments.
 */
import { NAME_END, POINT } from "../text/labels";
import { listOf, named, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

/**
 * Checked against the whole statement by the "kim tự tháp" repair: if one of these words occurs
 * anywhere, the match goes back unchanged and no second solid is introduced.
 */
const SOLID = /(?:chóp|lăng trụ|hộp|lập phương|tứ diện)/u;

/**
 * The alternation has no group of its own, so each use must wrap it in brackets. The second branch
 * takes bare values such as "5" or "a√3/2", but not an "a" that begins a longer word.
 */
const LENGTH = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)(?!\\p{L})|[\\da√][\\da√/]{0,6}(?![\\p{L}\\d])";
/**
 * The closing `(?<!…)` of its repair refuses a match that is only the space, so "cạnh đáy 230 m"
 * stays as it is.
 */
const MEASURE =
  "(?:cạnh(?: (?:đáy|bên|huyền))?|(?:chiều|đường) cao|đường (?:sinh|chéo|kính(?: đáy)?)|bán kính(?: đáy)?|trung đoạn)";

const EDGE = `(?:cạnh |đoạn )?${POINT()}${POINT()}${NAME_END}`;
/**
 * Each optional word brings its own trailing space, so "cách B 1 m" and "cách B một khoảng bằng 1
 * m" both end right before the number.
 */
const ABOUT = " (?:một (?:khoảng|đoạn) )?(?:khoảng )?(?:(?:bằng|là|dài) )?";

/**
 * Used in a lookbehind, so these words stay: "bán kính của miệng cốc" becomes "bán kính của đáy
 * trên".
 */
const OF_RIM = "(?:đường kính|bán kính|tâm|đường tròn|thuộc|trên|đến|và) (?:của )?";
const VESSEL = "(?:ly|cốc|bát|xô|chậu|bình|thùng|bể|lọ|chén|vại)";
/**
 * Lets "miệng" count as a circle at the start of a clause or after "có", where no `OF_RIM` word
 * leads to it.
 */
const IS_ROUND = " (?:là|có dạng) (?:một )?(?:hình|đường) tròn";

/**
 * The repair for nón, mũ and phễu stands before the one for vessels, where the vessel is optional:
 * that one would turn "đường kính miệng phễu" into "đường kính đáy trên phễu". Lengths told one by
 * one, as in "SA, SB, SC dài 3 cm, 4 cm, 5 cm", are not joined into an equality.
 */
export const SITE_WORDS: readonly Repair[] = [
  repair(
    "SA, SB, SC bằng nhau và bằng 1,2 m → SA = SB = SC = 1,2 m",
    phrase`(?<![\p{L}'])${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`))} (?:(?:(?:có độ )?dài )?bằng nhau~(?:,|và)~(?:(?:cùng|đều) )?(?:bằng|dài|là)|(?:và )?có cùng (?:độ|chiều) dài(?: (?:bằng|là))?) (?=${LENGTH})`,
    ({ edges }) => `${edges.split(/\s*(?:,|và)\s*/).join(" = ")} = `,
  ),
  repair(
    "Kim tự tháp Kê-ốp có cạnh đáy 230 m → Hình chóp tứ giác đều có cạnh đáy 230 m",
    phrase`${named("first", "[Kk]")}im tự tháp(?! cụt)(?: (?!có|với|cao|hình)[\p{L}-]{1,9}){0,4}(?= (?:có|với|cao) )`,
    ({ first: letter, text }, whole) =>
      SOLID.test(whole) ? text : `${letter === "K" ? "H" : "h"}ình chóp tứ giác đều`,
  ),
  repair(
    "SA, SB, SC dài 30 cm → SA = SB = SC = 30 cm",
    phrase`(?<![\p{L}'])${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`))} (?:(?:đều|cùng) )?(?:có độ )?dài (?:(?:bằng|là) )?(?=${LENGTH})(?!(?:${LENGTH})~(?:,|và)~\d)`,
    ({ edges }) => `${edges.split(/\s*(?:,|và)\s*/).join(" = ")} = `,
  ),
  repair(
    "cạnh đáy dài khoảng 230 m, đường sinh dài 13 cm, chiều cao là 5 → cạnh đáy bằng 230 m, đường sinh bằng 13 cm, chiều cao bằng 5",
    phrase`(?<=${MEASURE}) (?:(?:có )?(?:độ )?(?:dài|cao|là|bằng) )?(?:(?:là|bằng|khoảng|xấp xỉ|chừng|gần bằng) ){0,2}(?=${LENGTH})(?<!${MEASURE} )`,
    " bằng ",
  ),
  repair(
    "mặt nước là hình tròn tâm I, mặt nước cắt SA tại B → mặt phẳng song song với đáy đi qua I, mặt phẳng song song với đáy cắt SA tại B",
    phrase`${named("verb", "[Mm]ặt|[Mm]ực")} nước(?= cắt | (?:là|tạo thành|có dạng) (?:một )?(?:hình|đường) tròn tâm ${POINT("centre")}${NAME_END})(?: (?:là|tạo thành|có dạng) (?:một )?(?:hình|đường) tròn tâm ${POINT()})?`,
    ({ verb, centre }) =>
      `${verb.startsWith("M") ? "M" : "m"}ặt phẳng song song với đáy${centre ? ` đi qua ${centre}` : ""}`,
  ),
  repair("bán kính đáy xô → bán kính đáy", phrase`(?<=(?<!\p{L})đáy) (?:của )?${VESSEL}${WORD_END}`, ""),
  repair(
    "đường kính vành nón AB = 40 cm → đường kính đáy AB = 40 cm",
    phrase`(?<=${OF_RIM})(?:vành|miệng|mép) (?:nón|mũ|phễu)(?=${WORD_END})|(?<=(?:^|[.,;]|có)~)miệng (?:phễu|nón|mũ)(?=${IS_ROUND})`,
    "đáy",
  ),
  repair(
    "miệng cốc là hình tròn tâm O → đáy trên là hình tròn tâm O",
    phrase`(?<=${OF_RIM})(?:vành|miệng|mép)(?: ${VESSEL})?(?=${WORD_END})|(?<=(?:^|[.,;]|có)~)miệng ${VESSEL}(?=${IS_ROUND})`,
    "đáy trên",
  ),
  repair(
    "K nằm trên cạnh BB', cách B 1 m → K nằm trên cạnh BB' sao cho BK = 1 m",
    phrase`(?<=(?<!\p{L})${POINT("point")} (?:là (?:một )?điểm )?(?:nằm )?(?:thuộc|trên|ở)(?: trên)? ${EDGE})(?:~,)?(?: và)? cách (?:(?:đỉnh|điểm) )?${POINT("from")}${ABOUT}(?=${LENGTH})`,
    ({ point, from }) => ` sao cho ${from}${point} = `,
  ),
];
