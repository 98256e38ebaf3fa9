/** Regular polygons of five and more corners in a circle, said in one way: "lục giác đều ABCDEF nội tiếp đường tròn (O)". */
import { NAME_END } from "../../text/labels";
import { all, listOf, named, phrase, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * "đều" is optional, and where an entry captures the noun it is written back as found, so a
 * polygon not called regular does not become regular.
 */
const NOUN = "(?:ngũ|lục|thất|bát) giác(?: đều)?";
/**
 * Five to eight letters are the sizes the nouns stand for, so a quadrilateral ABCD does not match.
 */
const CORNERS = `[A-Z]{5,8}${NAME_END}`;
/**
 * Room for a radius, as in "(O; 4 cm)". Excluding brackets keeps it from running on into the next
 * pair.
 */
const SIZE = "(?:~[;,][^()]{1,20})?";
/**
 * Has no named groups, so it can be embedded in a larger pattern that names the whole circle
 * itself.
 */
const CIRCLE = `(?:đường tròn )?\\(~[A-Z]['′]?${SIZE}~\\)|đường tròn tâm [A-Z]${NAME_END}`;
/**
 * The same two spellings, but with the centre captured. A match fills one of the two groups, so a
 * reader has to try both.
 */
const SOME_CIRCLE = phrase`\(~${named("inBrackets", "[A-Z]['′]?")}${SIZE}~\)|đường tròn tâm ${named("afterCentre", "[A-Z]")}${NAME_END}`;

/**
 * The entries lead to one order of words: noun, corners, "nội tiếp", circle. "Gọi" turns into "Vẽ"
 * with its case kept, while "Cho" stays. A bare centre "O" gets brackets, but "(O; 4 cm)" and "tâm
 * O" already read well after "đường tròn".
 */
export const REGULAR_POLYGONS: readonly Repair[] = [
  repair(
    "Trên (O) lấy các điểm A, B, C, D, E sao cho ABCDE là ngũ giác đều → Vẽ ngũ giác đều ABCDE nội tiếp (O)",
    phrase`Trên ${named("circle", `${CIRCLE}|đường tròn(?: (?:đó|này))?`)},? lấy (?:(?:các|năm|sáu|tám) )*(?:điểm )?${named("points", listOf("[A-Z]", 4))} sao cho ${named("corners", CORNERS)} là (?:một )?${named("noun", NOUN)}`,
    ({ circle, corners, noun }) => `Vẽ ${noun} ${corners} nội tiếp ${circle}`,
  ),
  repair(
    "Gọi ABCDE là ngũ giác đều nội tiếp (O) → Vẽ ngũ giác đều ABCDE nội tiếp (O)",
    phrase`${WORD_START}${named("verb", "[Gg]ọi|[Cc]ho|[Vv]ẽ")} ${named("corners", CORNERS)} là (?:một )?${named("noun", NOUN)}`,
    ({ verb, corners, noun }) => `${verb.replace("Gọi", "Vẽ").replace("gọi", "vẽ")} ${noun} ${corners}`,
  ),
  repair(
    "Cho đường tròn (O) ngoại tiếp lục giác đều ABCDEF → Cho lục giác đều ABCDEF nội tiếp đường tròn (O)",
    phrase`${named("circle", CIRCLE)} ngoại tiếp ${named("polygon", `${NOUN} ${CORNERS}`)}`,
    ({ circle, polygon }) => `${polygon} nội tiếp ${circle}`,
  ),
  repair(
    "Lục giác đều ABCDEF có đường tròn ngoại tiếp là (O; 4 cm) → Lục giác đều ABCDEF nội tiếp đường tròn (O; 4 cm)",
    phrase`(?<=giác (?:đều )?${CORNERS}) có (?:đường tròn ngoại tiếp (?:là )?(?:đường tròn )?|tâm đường tròn ngoại tiếp là )${named("circle", "\\([^()]{1,20}\\)|(?:tâm )?[A-Z](?![\\p{L}\\d'′])")}`,
    ({ circle }) => ` nội tiếp đường tròn ${/^[A-Z]/.test(circle) ? `(${circle})` : circle}`,
  ),
  repair(
    "Cho đường tròn (O; 4 cm). Vẽ lục giác đều ABCDEF nội tiếp đường tròn đó → Cho đường tròn (O; 4 cm). Vẽ lục giác đều ABCDEF nội tiếp đường tròn (O)",
    phrase`(?<=giác (?:đều )?${CORNERS}(?: có cạnh [^.; ][^.;]{0,12})?) (?:nội tiếp (?:trong )?|có (?:(?:các|năm|sáu|tám|tất cả) )*đỉnh (?:(?:cùng|đều|nằm) )*(?:trên|thuộc) )(?:đường tròn(?: (?:đó|này|ấy|trên|đã cho))?(?=~(?:[.,;]|$))|\(~${named("circle", "[A-Z]['′]?")}~\))`,
    ({ circle, text, at }, whole) => {
      // "đường tròn đó" points back, so the last circle before the match is taken.
      const last = all(SOME_CIRCLE, whole.slice(0, at)).at(-1);
      // A name inside the phrase wins over the one looked up. From "(O; 4 cm)" just O is taken,
      // without the radius.
      const name = circle || last?.inBrackets || last?.afterCentre;
      // With no circle named before, there is nothing to point to and the wording stays.
      return name ? ` nội tiếp đường tròn (${name})` : text;
    },
  ),
];
