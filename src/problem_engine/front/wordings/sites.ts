/** Solids that stand in the world, told in words of buildings and ropes. Here these become faces, distances and segments. */

import { POINT } from "../../text/labels";
import { named, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { PAIR } from "./solid-words";

/**
 * Two forms of size. With a unit the number may have decimals, as in "230 m"; without one it is a
 * short run of digits, "a", "√" and "/", as in "5" or "a√3/2". The closing lookahead of the second
 * form keeps the "a" that begins a word from being read as a size.
 */
const LENGTH = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)(?!\\p{L})|[\\da√][\\da√/]{0,6}(?![\\p{L}\\d])";
/**
 * The rule that writes "bằng" looks for one of these before its match. It ends with a lookbehind
 * on the same list, so a bare blank is refused and at least one linking word must be there to
 * replace: "chiều cao 5" stays, "chiều cao là 5" changes. Two sizes joined by "và" are left alone
 * too.
 */
const MEASURE =
  "(?:cạnh(?: (?:đáy|bên|huyền))?|(?:chiều|đường) cao|đường (?:sinh|chéo|kính(?: đáy)?)|bán kính(?: đáy)?|trung đoạn)";

/**
 * What may lead up to a rim. As "trên" is among these words, the rule has a second lookbehind that
 * refuses "đặt trên miệng cốc", where something merely rests on the rim.
 */
const OF_RIM = `(?:(?:đường kính|bán kính)(?: ${PAIR})?|tâm|đường tròn|thuộc|trên|đến|và) (?:của )?`;
/**
 * Swallowed together with the rim word, so "miệng cốc" becomes "đáy trên" with no vessel left
 * behind it.
 */
const VESSEL = "(?:ly|cốc|bát|xô|chậu|bình|thùng|bể|lọ|chén|vại|ống)";
/**
 * Used in lookaheads alone, so these words stay in the sentence. They are the proof that a "miệng"
 * without a lead from OF_RIM is a circle.
 */
const IS_ROUND = " (?:là|có dạng) (?:một )?(?:hình|đường) tròn";

/**
 * Small letters only. Where a rule captures a solid it adds a lazy tail of up to 30 characters, so
 * "quả cầu tâm O" keeps its centre; where a rule just looks ahead for one, the solid stays in the
 * text.
 */
const BODY = "(?:(?:hình|khối|mặt|quả) )(?:cầu|nón|trụ|lập phương|hộp chữ nhật|lăng trụ|chóp)";

/**
 * Some replacements drop words for good. The cone rule discards its whole tail after "sao cho", so
 * that tail may hold no capital or digit, and words such as "bằng" or "nửa" stop the match: a
 * named point or a measure would vanish with it. A replacer that returns `text` declines, as the
 * lamp rule does when no point is named either before the verb or after "tâm".
 */
export const SITE_WORDS: readonly Repair[] = [
  repair(
    "Người ta đặt một khối lập phương vào trong một hình trụ sao cho các đỉnh thuộc hai đáy → Cho khối lập phương nội tiếp hình trụ",
    phrase`
      (?:(?:[Nn]gười )?[Tt]a )?[Đđ]ặt (?:một )?${named("inner", `${BODY}[^.;,]{0,30}?`)} (?:nằm )?(?:vào )?(?:bên )?trong (?:một )?
        ${named("outer", `${BODY}[^.;,]{0,30}?`)},? sao cho [^.;]{0,30}(?:các (?:đỉnh|mặt|đường sinh)|đáy)[^.;]{0,40}
        (?=[.;]|$)
    `,
    ({ inner, outer }) => `Cho ${inner} nội tiếp ${outer}`,
  ),
  repair(
    "khối lập phương nằm trong hình nón sao cho một mặt nằm trên đáy hình nón, " +
      "bốn đỉnh của mặt đối diện nằm trên mặt xung quanh → khối lập phương nội tiếp hình nón",
    phrase`
      (?:được )?(?:đặt|nằm|nội tiếp) (?:(?:vào )?(?:bên )?trong )?(?:một )?${named("outer", "(?:hình|khối) nón")}
        (?=[^.;A-Z\d]{0,90} đáy)(?=[^.;A-Z\d]{0,90} đỉnh)(?=[^.;A-Z\d]{0,160} (?:xung quanh|mặt nón|đường sinh))
        (?![^.;]{0,160} (?:cạnh|bằng|gấp|nhất|nửa|vuông))(?:,? (?:sao cho|với|có|trong đó|biết)|~:) [^.;A-Z\d]{20,160}
        (?=[.;]|$)
    `,
    ({ outer }) => `nội tiếp ${outer}`,
  ),
  repair(
    "Một viên bi đặt trong hộp hình lập phương → Một quả cầu đặt trong hộp hình lập phương",
    phrase`
      (?<=[Mm]ột )(?:viên bi|(?:quả|trái) (?:bóng|địa cầu))(?: (?:rổ|đá|bàn|hình cầu))?
        (?=[^.;]{0,60} (?:đặt|đựng|nằm|bỏ|để) [^.;]{0,25}(?:hộp|lập phương|khít [^.;]{3,25}trụ))
    `,
    "quả cầu",
  ),
  repair(
    "Người ta đặt vừa khít một quả cầu tâm O vào chiếc hộp hình lập phương → một quả cầu tâm O nội tiếp hình lập phương",
    phrase`
      (?:[Nn]gười ta )?(?:đặt|bỏ|cho|thả|xếp) (?:vừa )?khít ${named("ball", `(?:một )?${BODY}[^.;]{0,30}?`)} (?:vào|trong) (?:một )?
        (?:(?:chiếc|cái) )?(?:hộp )?(?:(?:có )?dạng )?(?=${BODY})
    `,
    ({ ball }) => `${ball} nội tiếp `,
  ),
  repair(
    "lọ hình trụ được đặt vừa khít trong một hộp hình hộp chữ nhật → lọ hình trụ nội tiếp hình hộp chữ nhật",
    phrase`
      (?:được )?(?:đặt|nằm|bọc|gói|đựng)(?![^.;,]{5,40} theo ) (?:(?:vừa )?khít (?:vào )?|(?=[^.;]{8,60} vừa khít))
        (?:bên )?trong (?:một )?(?:(?:chiếc )?hộp (?:giấy )?)?(?:(?:có )?dạng )?(?=${BODY})
    `,
    "nội tiếp ",
  ),
  repair(
    "cạnh đáy dài khoảng 230 m, đường sinh dài 13 cm, chiều cao là 5 → cạnh đáy bằng 230 m, đường sinh bằng 13 cm, chiều cao bằng 5",
    phrase`
      (?<=${MEASURE}) (?:(?:có )?(?:độ )?(?:dài|cao|là|bằng) )?(?:(?:là|bằng|khoảng|xấp xỉ|chừng|gần bằng) ){0,2}
        (?=${LENGTH})(?!\d+(?:,\d+)?(?:~[cdk]?m)? và \d)(?<!${MEASURE} )
    `,
    " bằng ",
  ),
  repair(
    "Bóng đèn I được treo ở chính giữa A'B'C'D' → I là tâm của A'B'C'D'",
    phrase`
      (?:(?:[Mm]ột )?(?:[Bb]óng |[Cc]hiếc )?(?:[Đđ]èn|[Qq]uạt|[Cc]amera) )?(?:${POINT("name")} )?(?:được )?
        (?:gắn|treo|lắp|đặt) (?:ở |tại )?(?:chính giữa|tâm)(?: ${POINT("name")}(?= của))?(?: của)?(?= )
    `,
    ({ name, text }) => (name ? `${name} là tâm của` : text),
  ),
  repair(
    "Đèn hình cầu được treo bằng dây SA → Đèn hình cầu được treo bằng đoạn thẳng SA",
    phrase`(?=(?:sợi )?dây )(?<= cầu [^.;]{0,60}(?:treo|buộc|giữ) [^.;]{0,40})(?:sợi )?dây(?= [A-Z]{2}${WORD_END})`,
    "đoạn thẳng",
  ),
  repair(
    "miệng cốc là hình tròn tâm O → đáy trên là hình tròn tâm O",
    phrase`
      (?<=${OF_RIM})(?<!(?:đặt|để|tựa|lên) (?:lên )?(?:trên )?)(?:vành|miệng|mép)(?: miệng)?
        (?: ${VESSEL}| (?:của )?hình (?:trụ|nón cụt))?
        (?=${WORD_END}(?! (?:của )?(?:trên|dưới|đáy|nền|chân|mặt|vết|lát|lỗ|lõi|thiết diện|nước|(?:hình|khối|đường) (?:cầu|tròn))))
      |(?<=(?:^|[.,;]|có)~)miệng ${VESSEL}(?=${IS_ROUND})
      |(?<=(?:nón cụt|hình trụ)[^.;]{0,25} có )miệng(?=${IS_ROUND})
      |(?<=(?:tâm|tâm của) )nắp(?: ${VESSEL}| (?:của )?hình trụ)?(?=~(?:[.,;)]|$)| (?:là|và))
    `,
    // A bowl that is a part of a ball has no bases, and a cone one.
    ({ text, at }, whole) => {
      // The whole text decides here, not the match: a "cầu" with no "nón" or "trụ" after it leaves
      // the sentence as it was. The s flag carries that search over line breaks.
      if (/ cầu(?!\p{L})(?!.* (?:nón|trụ)(?!\p{L}))/su.test(whole)) return text;
      // "cụt" rules the cone out, since a cut cone has two bases: "hình nón" leads to "đáy", "hình
      // nón cụt" to "đáy trên".
      const isCone = /nón(?!\p{L})/u.test(whole) && !/ (?:trụ|cụt)(?!\p{L})/u.test(whole);
      // "A là một điểm trên miệng cốc"
      const holds = /(?<=(?:điểm|[A-Z]['\d]?) (?:nằm )?)(?:trên|thuộc) $/u.test(whole.slice(0, at));
      // A point on the rim lies on the circle, not inside the disc: "điểm A trên miệng cốc" gives
      // "điểm A trên đường tròn đáy trên", while "miệng cốc là hình tròn" gives plain "đáy trên".
      // The test reads the text that ends where the match begins.
      const edge = holds || /^(?:mép|vành)/u.test(text) ? "đường tròn " : "";
      return `${edge}đáy${isCone ? "" : " trên"}`;
    },
  ),
];
