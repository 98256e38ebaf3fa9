/**
 * Parallel planes, rays and projections without a solid around them, one line in each sentence: "Hai đường thẳng a và b cắt (P), (Q),
 * (R) lần lượt tại A, B, C và D, E, F" says two things.
 */
import { NAME_END, POINT, splitPointList } from "../text/labels";
import { listOf, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const LABEL = `${POINT()}${NAME_END}`;
/**
 * The lookahead keeps the first letter of a word from passing for a line: the c of "cắt" is no
 * line, but d, d' and (d) are.
 */
const LINE = "\\(?[a-zΔ]['′\\d]?(?![\\p{L}\\d])\\)?";
/**
 * Only planes with a one-letter name; (ABC) isn't matched.
 */
const PLANES = listOf("\\([PQRαβγ]['′\\d]?\\)");
const SEGMENT = `${POINT()}${POINT()}${NAME_END}`;
/**
 * "cùng chiều" alone is enough here, so a match doesn't prove that "song song" was said.
 */
const PARALLEL =
  "(?:(?:đôi một )?song song(?: (?:với nhau|cùng chiều|và cùng chiều|, cùng chiều))?|cùng chiều)";
const COUNT = "(?:(?:các|hai|ba|bốn) )?";
/**
 * Required for the rays, optional for the segments. The plane's name may have up to five
 * characters.
 */
const NOT_FLAT = "(?:~(?:,|và)~|~)không (?:cùng )?nằm (?:trong|trên) (?:mặt phẳng )?\\([^()]{1,5}\\)";

/**
 * Two lines that share one list of planes get a sentence each, with the planes repeated. Both need
 * equally many points, as the points go with the planes in order; otherwise the text stays. In "A,
 * B và C, D" the first list tries A, B, C, but the second needs two points, so it gives C back.
 */
export const PARALLEL_WORDS: readonly Repair[] = [
  repair(
    "Hai đường thẳng a và b cắt (P), (Q) và (R) lần lượt tại A, B, C và D, E, F → Đường thẳng a cắt (P), (Q) và (R) lần lượt tại A, B, C. Đường thẳng b cắt (P), (Q) và (R) lần lượt tại D, E, F",
    phrase`(?:Hai |hai |Các |các )?[Đđ]ường thẳng ${named("one", LINE)}~(?:,|và)~${named("other", LINE)} (?:lần lượt )?cắt (?:(?:các|ba|hai) mặt phẳng )?${named("planes", PLANES)} (?:(?:lần lượt|theo thứ tự) )?tại (?:các điểm )?${named("first", `${LABEL}(?:~(?:,|và)~${LABEL}){1,2}`)}~(?:,|và|;|, và)~(?:tại )?(?:các điểm )?${named("second", `${LABEL}(?:~(?:,|và)~${LABEL}){1,2}`)}(?=~[.;,]|$)`,
    ({ one, other, planes, first, second, text }) =>
      splitPointList(first).length === splitPointList(second).length
        ? `Đường thẳng ${one} cắt ${planes} lần lượt tại ${first}. Đường thẳng ${other} cắt ${planes} lần lượt tại ${second}`
        : text,
  ),
  repair(
    "a cắt (P), (Q) lần lượt tại A, B và đường thẳng b cắt (P), (Q) → a cắt (P), (Q) lần lượt tại A, B. Đường thẳng b cắt (P), (Q)",
    phrase`(?<=\) (?:lần lượt )?tại ${listOf(LABEL)})(?:~,)?~(?:và )?đường thẳng (?=${LINE} cắt )`,
    ". Đường thẳng ",
  ),
  repair(
    "Qua A, B, C vẽ ba đường thẳng a, b, c song song với nhau → Qua A, B, C lần lượt vẽ ba đường thẳng a, b, c song song với nhau",
    phrase`(?<=(?:Qua|Từ) ${listOf(LABEL)} )(?=(?:kẻ|vẽ|dựng) ${COUNT}đường thẳng ${LINE}~,)`,
    "lần lượt ",
  ),
  repair(
    "Cho hình thang ABCD và bốn nửa đường thẳng song song cùng chiều Ax, By, Cz, Dt không nằm trong (ABCD) → Cho hình thang ABCD. Từ A, B, C, D vẽ bốn nửa đường thẳng Ax, By, Cz, Dt song song và không nằm trong (ABCD)",
    phrase`~(?:,|và)~(?:vẽ )?(?:(?:các|ba|bốn) )?${named("noun", "nửa đường thẳng|tia")} ${PARALLEL} ${named("rays", listOf("[A-Z][x-zt]"))}${NOT_FLAT}`,
    ({ noun, rays }) => {
      // Each ray begins at its capital: Ax, By, Cz, Dt give A, B, C, D.
      const corners = rays.match(/[A-Z]/g) ?? [];
      return `. Từ ${corners.join(", ")} vẽ bốn ${noun} ${rays} song song và không nằm trong (${corners.join("")})`;
    },
  ),
  repair(
    "Từ A, B, C vẽ về cùng một phía của (P) ba đoạn thẳng song song AA', BB', CC' không nằm trong (P) sao cho AA' = BB' → Qua A, B, C kẻ ba tia song song cùng chiều và không nằm trong (ABC), trên đó lần lượt lấy các điểm A', B', C' nằm cùng phía đối với (P) sao cho AA' = BB'",
    phrase`(?:Từ|Qua) ${named("from", listOf(LABEL))}~,?~(?:ta )?(?:kẻ|vẽ|dựng) (?:về (?:cùng )?(?:một )?phía (?:(?:của|đối với) (?:mặt phẳng )?${named("plane", "\\([^()]{1,5}\\)")} )?)?(?:(?:các|ba|bốn) )?đoạn thẳng (?:${PARALLEL} )?${named("drawn", listOf(SEGMENT))}(?: ${PARALLEL})?(?:~,~cùng chiều)?(?:~,~(?:về )?cùng (?:một )?phía[^.;,]{0,30})?(?:${NOT_FLAT})?${named("sizes", `(?:~,~(?=${SEGMENT}~=))?`)}`,
    ({ from, drawn, plane, sizes, text }) => {
      const starts = splitPointList(from);
      // Cuts the list into segments, each label with its prime or digit: AA', BB', CC'.
      const pairs = drawn.match(/[A-Z]['′\d]?[A-Z]['′\d]?/g) ?? [];
      // Takes the start off by its length, matched by position: AA' without A leaves A'. A segment
      // too many has no start and stays whole, but the count below then rejects the match.
      const ends = pairs.map((pair, i) => pair.slice(starts[i]?.length));
      // "song song" is tested here because the pattern finds the segments without it too. Three
      // are needed, since the starting points must name a plane, and an empty end means that a
      // start used up its whole segment.
      const isSound =
        /song song/u.test(text) && pairs.length === starts.length && pairs.length > 2 && ends.every(Boolean);
      // If no plane was named for the side, the plane of the starting points serves. " sao cho "
      // is added only where a comma led straight to an equation such as AA' = BB'; that comma is
      // part of the match and would otherwise leave the equation unconnected.
      return isSound
        ? `Qua ${from} kẻ ba tia song song cùng chiều và không nằm trong (${starts.join("")}), trên đó lần lượt lấy các điểm ${ends.join(", ")} nằm cùng phía đối với ${plane || `(${starts.join("")})`}${sizes && " sao cho "}`
        : text;
    },
  ),
  repair(
    "Phép chiếu song song theo phương l biến A, B lần lượt thành A', B' → Phép chiếu song song theo phương l biến A, B thành A', B'",
    phrase`(?<=biến ${listOf(LABEL)}) (?:lần lượt|theo thứ tự|tương ứng) (?=thành )`,
    " ",
  ),
];
