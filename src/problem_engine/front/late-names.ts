/** Points that get their name at the end of what they are: "Trung điểm của DE đặt là I", "Đường vuông góc hạ từ A xuống BD có chân là H". */
import { uncapitalized } from "../text/first-letter";
import { CAPITAL, NAME_END, PAIR, POINT } from "../text/labels";
import { LENGTH_UNIT, NUMBER } from "../text/lengths";
import { named, opt, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const OPENS = "(?<=(?:^|[.;:\\n]|[a-h\\d]\\))\\s{0,3}|,\\s|và\\s)";
const POINT_NOUN =
  "(?:[Tt]rung~điểm|[Gg]iao~điểm|[Hh]ình~chiếu|[Tt]rọng~tâm|[Tt]rực~tâm|[Cc]hân|[Tt]âm|[Đđ]iểm (?:đối~xứng|chính~giữa))";
/**
 * The closing "là" is required: "gọi I" alone names something that follows and not what was just
 * described.
 */
const CALLED = "(?:được )?(?:đặt(?: tên)?|gọi|k[íý]~hiệu) là";
/**
 * Three rows build on this: the foot told by "có chân", the foot told by "cắt BC tại H", and
 * "đường vuông góc này", which points back to such a line.
 */
const PERPENDICULAR = "[Đđ](?:ường|oạn)(?: thẳng)? (?:vuông~góc|cao)";
/**
 * The verb may be missing but "từ" may not, because the point behind it is one end of the line. In
 * the last row "hạ từ A" together with the foot H gives "AH".
 */
const DROPPED = "(?:(?:kẻ|hạ|vẽ|dựng) )?từ";

/**
 * The descriptions are matched lazily and hold no full stop, so a name is never joined to a
 * description in another sentence. "cắt BC tại H" makes H a foot only if the line was drawn to the
 * same BC, hence the back reference to "side". The row for "là AD" refuses to follow "minh" or
 * "tỏ", since a claim to be proved must not turn into a given. A group that took no part has to
 * arrive as "": with "size" undefined the text for OH would end in "undefined".
 */
export const LATE_NAMES: readonly Repair[] = [
  repair(
    "Trung điểm của DE đặt là I → Gọi I là trung điểm của DE",
    phrase`${OPENS}${named("what", `${POINT_NOUN}${WORD_END}[^.;,]{2,80}?`)} ${CALLED} ${opt("điểm")}${CAPITAL("I")}${NAME_END}`,
    ({ what, I }) => `Gọi ${I} là ${uncapitalized(what)}`,
  ),
  repair(
    "Trung điểm I của OO' có thuộc AC' không? → Gọi I là trung điểm của OO'. I có thuộc AC' không?",
    phrase`${OPENS}${named("what", "[Tt]rung điểm|[Tt]rọng tâm|[Tt]rực tâm|[Gg]iao điểm")} ${POINT("I")} ${named("of", "của [^.;,?]{2,40}?")}(?= có (?:thuộc|nằm|là|trùng|cách)(?!\p{L})[^.;?]{1,80}(?:không|chăng)~\?)`,
    ({ what, I, of }) => `Gọi ${I} là ${uncapitalized(what)} ${of}. ${I}`,
  ),
  repair(
    "Đường vuông góc hạ từ A xuống BD có chân là H → Gọi H là chân đường vuông góc hạ từ A xuống BD",
    phrase`${OPENS}${named("what", `${PERPENDICULAR} ${DROPPED} [^.;,]{1,40}?`)} có chân ${opt("là|tại|ở")}${opt("điểm")}${CAPITAL("H")}${NAME_END}`,
    ({ what, H }) => `Gọi ${H} là chân ${uncapitalized(what)}`,
  ),
  repair(
    "Đường vuông góc kẻ từ A đến BC cắt BC tại H → Gọi H là chân đường vuông góc kẻ từ A đến BC",
    phrase`${OPENS}${named("what", `${PERPENDICULAR} ${DROPPED} [^.;,]{1,30}? (?:đến|tới|xuống) (?:(?:cạnh|đoạn|đường thẳng|dây) )?`)}${PAIR("side")} cắt ${opt("cạnh|đoạn|đường thẳng|dây")}(?:\k<side>|cạnh (?:này|đó|ấy)) (?:tại|ở) ${opt("điểm")}${CAPITAL("H")}${NAME_END}`,
    ({ what, side, H }) => `Gọi ${H} là chân ${uncapitalized(what)}${side}`,
  ),
  repair(
    "Kẻ từ A đường vuông góc với BC, chân là H → Kẻ từ A đường vuông góc với BC tại H",
    phrase`(?<=vuông~góc (?:(?:với|xuống|đến|tới) )?(?:(?:cạnh|đoạn thẳng|đường thẳng|đường chéo|dây) )?${PAIR()})~[.,]?~(?:(?:và )?[Gg]ọi )?(?:(?:có )?chân ${opt("(?:của )?(?:đường (?:vuông góc|cao)(?: (?:đó|này|ấy))?|nó)")}(?:là|tại|ở) ${opt("điểm")}${CAPITAL("H")}|${CAPITAL("H")} là chân(?: (?:của )?đường (?:vuông góc|cao)(?: (?:đó|này|ấy))?)?(?=~(?:[.,;]|$)))${NAME_END}`,
    ({ H }) => ` tại ${H}`,
  ),
  repair(
    "Đường phân giác trong của góc A là AD → Kẻ đường phân giác trong AD",
    phrase`(?<!minh |tỏ |CM |cm )${named("start", "(?:(?<=(?:^|[.;\\n]|[a-h\\d]\\))\\s{0,3}))?")}${named("line", "(?:[Đđ]ường |[Tt]ia )?(?:[Tt]rung tuyến|cao|[Pp]hân giác(?: trong)?)")} (?:(?:của )?góc [A-Z]{1,3}|(?:ứng với|thuộc) cạnh(?: \p{L}{2,6}){1,3}(?: [A-Z]{2})?|(?:(?:kẻ|hạ|vẽ|dựng|xuất phát|đi) )?(?:từ|qua) (?:đỉnh )?(?:góc vuông|[A-Z])) là ${PAIR("name")}${NAME_END}`,
    ({ line, name }) => (/^\p{Lu}/u.test(line) ? `Kẻ ${uncapitalized(line)} ${name}` : `${line} ${name}`),
  ),
  repair(
    "dây AB dài 8cm. Gọi khoảng cách từ tâm đến dây là OH → dây AB dài 8cm. Kẻ OH vuông góc với AB tại H",
    phrase`(?<=dây (?:cung )?${PAIR("chord")}${NAME_END}[^]{0,80}?)(?:Gọi |Kẻ )?(?:[Kk]hoảng cách từ (?:tâm|[A-Z]|tâm [A-Z]) (?:đến|tới) (?:(?:dây(?: cung)?|đường thẳng)(?: (?:đó|này|ấy))?(?: \k<chord>)?|\k<chord>) là ${CAPITAL("O")}${CAPITAL("H")}|${CAPITAL("O")}${CAPITAL("H")} là khoảng cách từ (?:tâm|[A-Z]|tâm [A-Z]) (?:đến|tới) (?:(?:dây(?: cung)?|đường thẳng)(?: (?:đó|này|ấy))?(?: \k<chord>)?|\k<chord>))${NAME_END}(?:~(?:=|bằng|dài)~${named("size", `${NUMBER}~${LENGTH_UNIT}`)})?`,
    ({ chord, O, H, size }) => `Kẻ ${O}${H} vuông góc với ${chord} tại ${H}${size && `, ${O}${H} = ${size}`}`,
  ),
  repair(
    "điểm I nằm chính giữa AM, M ở chính giữa hai điểm A và B → điểm I là trung điểm của AM, M là trung điểm của AB",
    phrase`(?:(?:là )?(?:điểm )?(?:nằm|ở) |là điểm )chính~giữa ${opt("của")}${opt("đoạn(?: thẳng)?|cạnh|hai điểm")}${CAPITAL("A")}~(?:,|và)?~${CAPITAL("B")}${NAME_END}`,
    ({ A, B }) => `là trung điểm của ${A}${B}`,
  ),
  repair(
    "M nằm giữa A, B và cách đều hai điểm này → M là trung điểm của AB",
    phrase`(?:nằm )?giữa ${opt("hai điểm")}${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")},? (?:và |đồng thời )?cách đều (?:(?:hai điểm|chúng|hai đầu)(?: (?:này|đó|ấy))?|\k<A>~(?:,|và)~\k<B>)${WORD_END}`,
    ({ A, B }) => `là trung điểm của ${A}${B}`,
  ),
  repair(
    "H là chân đường vuông góc hạ từ A xuống BD, đường vuông góc này cắt CD → H là chân đường vuông góc hạ từ A xuống BD, AH cắt CD",
    phrase`(?<=${CAPITAL("H")} là chân ${PERPENDICULAR} ${DROPPED} (?:(?:đỉnh|điểm) )?${CAPITAL("A")}(?!\p{L})[^]{0,60}?)${PERPENDICULAR} (?:này|đó|ấy|trên)(?: kéo dài)?(?= (?:cắt|gặp))`,
    ({ A, H }) => `${A}${H}`,
  ),
];
