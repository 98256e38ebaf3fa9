/** Cones and cylinders that are cut, and water in them, in the words of `coordinates/space`. */
import { phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, say, words } from "../../text/say";

/**
 * The rows below only drop these words, so none of them decides which solid holds the water.
 */
const VESSEL = words(
  "(?:chiếc |cái )?(?:phễu|cốc|bát|tô|ly|lều(?: trại)?|xô|bồn|chậu|thùng|bình|bể|chén|lọ)",
);
const LEVEL = words("(?:(?:mặt|mực) nước|mặt thoáng)");
/** Without a cone */
const BOWL = phrase`^(?![^]*nón)[^]*(?:[Nn]ửa (?:(?:hình|mặt|khối|quả) )?cầu|[Bb]án cầu)`;

/**
 * The second row brings "mực nước" and "mặt thoáng" to "mặt nước", the one wording that the third
 * row matches. The third asks BOWL about the whole text and not just its own match, since the
 * vessel may be told elsewhere: half a ball with no "nón" anywhere gives "mặt cầu", everything
 * else "hình nón".
 */
export const WATER_WORDS: readonly Repair[] = [
  repair(
    "Người ta đổ nước vào phễu sao cho mực nước … → mực nước …",
    say`(?:(?:người ta|khi|ban đầu) )*(?:đổ|rót|chứa|bơm|có) (?:đầy )?nước(?: (?:vào|trong) ${VESSEL})?${END}(?: (?:đến khi|sao cho|thì|đến))*,?`,
    "",
  ),
  repair(
    "Nước trong phễu có mặt thoáng là … → mặt nước là …",
    say`(?:nước trong ${VESSEL} có )?${LEVEL}(?: (?:của |trong )(?:nước|${VESSEL}))*${END}`,
    "mặt nước",
  ),
  repair(
    "mặt nước là hình tròn tâm I → mặt nước cắt hình nón theo đường tròn tâm I",
    say`mặt nước (?:là|tạo thành|có dạng)(?: một)? (?:hình|đường) tròn${END}`,
    (_, whole) => `mặt nước cắt ${BOWL.test(whole) ? "mặt cầu" : "hình nón"} theo đường tròn`,
  ),
];
