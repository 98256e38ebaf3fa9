/** Words that tell nothing in statements in coordinates, and terse ways to tell coordinates. */

import { ACRONYMS } from "../front/wordings/openings";
import { MARK } from "../story/data";
import { about, all, first, named, phrase, rewrite, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, said, say, words } from "../text/say";
import { OF_POINTS } from "./mentions";
import { BELONGS } from "./reader-words";

/**
 * Finds a coordinate system whose origin has a letter of its own, as "A" in "Axyz". The class
 * "[A-NP-Z]" leaves out O, so "Oxyz" gives no match here and a statement with the usual system
 * passes the entry for "hệ trục Axyz" untouched. The lookbehind demands that no letter stands
 * directly before the capital, which keeps the end of a longer word or name from being read as an
 * origin.
 */
const OTHER_ORIGIN = phrase`(?<!\p{L})${named("name", "[A-NP-Z]")}xyz${END}`;

/**
 * Finds lists of point names such as "P, Q, R", to learn whom a later "chúng" or "ba điểm" speaks
 * of. The lookbehind bars a start right after a letter, digit, prime or opening bracket: the B of
 * "AB" can't open a list, and neither can the P of "(P)", which names a curve or plane and not a
 * point.
 */
const LISTED = phrase`(?<![\p{L}\d'(])${named("names", listOf(`${LABEL}${END}`))}`;
/**
 * Takes "hoành độ của P, Q, R" as well as "tung độ của ba điểm", where the points are only hinted
 * at; in the second form "names" stays without a value and the callback must look back for them. A
 * word such as "lần lượt" or "đều" has to follow, so "hoành độ của A bằng 3" is left alone. That
 * word sits in a lookahead: it isn't consumed and stands in the rewritten text right behind the
 * new words.
 */
const COORDINATES_OF = say`
  ${named("what", words("hoành độ|tung độ|cao độ"))} (?:của )?(?:(?:các|hai|ba|bốn) )?(?:(?:điểm|đỉnh) )?
    (?:
      ${named("names", listOf(`${LABEL}${END}`))}
      |(?:chúng|cả (?:hai|ba|bốn) (?:điểm|đỉnh)|(?:các|hai|ba|bốn) (?:điểm|đỉnh)(?: (?:đó|này|ấy|trên))?)
    )(?= (?:lần lượt|theo thứ tự|tương ứng|đều|cùng)${END})
`;

/**
 * Pattern for a kind of figure directly followed by its data mark, with the kind filled in by the
 * caller. The entry for "đã cho" searches with it in the text before the match and takes the last
 * hit: for "đường thẳng ⟨0⟩ và d qua A song song với đường thẳng đã cho" the kind is "đường thẳng"
 * and the mark ⟨0⟩. Marks of another kind in between, say of an "đường tròn", don't count. A later
 * entry drops "đã cho" as an empty word, so this lookup has to stay ahead of it wherever the list
 * is run from front to back.
 */
const GIVEN = about`$1 ${MARK}`;
/**
 * Roles that a point can have in a figure, kept as a plain string because one pattern below embeds
 * it twice. There the first point must have a role and those after it may go without: in "trực tâm
 * H ⟨0⟩ và hai đỉnh D ⟨1⟩, E ⟨2⟩" the E shares the "hai đỉnh" of D. That pattern takes two to five
 * points in all. The groups in here don't capture, so the named groups around them are not
 * disturbed; keep it so when adding a role.
 */
const CORNER_ROLE =
  "(?:trực tâm|trọng tâm|tâm(?: (?:của )?đường tròn)?(?: (?:ngoại|nội) tiếp)?|(?:(?:hai|ba|các) )?đỉnh)";
/** Words that change nothing of what is told. */
export const FILLERS: readonly Repair[] = [
  repair(
    "Phương trình các đường thẳng chứa ba cạnh của tam giác ABC là: cạnh BC ⟨0⟩, CA ⟨1⟩ → tam giác ABC, cạnh BC ⟨0⟩, CA ⟨1⟩",
    say`
      phương trình (?:[^.;⟨A-Z]{0,60}?)
        ${named(
          "figure",
          `
          (?:tam giác|tứ giác|hình \\p{Ll}+(?: \\p{Ll}+)?) (?:[A-Z]['\\d]?){3,4}`,
        )} (?:(?:lần lượt|theo thứ tự|có dạng) )?là ?:? (?=(?:cạnh |đường thẳng |đường )?(?:${LABEL}){2} ⟨|⟨\d+⟩ ?\()
    `,
    ({ figure }) => `${figure}, `,
  ),
  repair(
    "Phương trình các đường thẳng chứa ba cạnh AB, AC, BC của tam giác ABC lần lượt là ⟨0⟩, ⟨1⟩, ⟨2⟩ " +
      "→ tam giác ABC, cạnh AB ⟨0⟩, cạnh AC ⟨1⟩, cạnh BC ⟨2⟩",
    say`
      phương trình (?:(?:của|các|ba|hai|bốn|chứa|cạnh|đường thẳng) ){1,6}
        ${named("sides", listOf(`${LABEL}${LABEL}${END}`))}
        (?: của ${named(
          "figure",
          `
          (?:tam giác|tứ giác|hình \\p{Ll}+(?: \\p{Ll}+)?) (?:[A-Z]['\\d]?){3,4}`,
        )})? (?:(?:lần lượt|theo thứ tự|tương ứng) )?là:? ${named("marks", listOf("⟨\\d+⟩"))}
    `,
    ({ sides, figure, marks, text }) => {
      // Both lists are read again from the captured text: "AB, AC, BC" gives three sides and "⟨0⟩,
      // ⟨1⟩, ⟨2⟩" three marks. A prime or digit after either letter belongs to the name, so "A'B'"
      // is one side. "match" gives null where it finds nothing, hence the empty arrays, without
      // which reading the lengths would throw.
      const [lines, data] = [sides.match(/[A-Z]['\d]?[A-Z]['\d]?/gu) ?? [], marks.match(/⟨\d+⟩/gu) ?? []];
      // Sides and marks are paired by position alone, the first side with the first mark, which is
      // what "lần lượt" promises. The result is "cạnh AB ⟨0⟩, cạnh AC ⟨1⟩, cạnh BC ⟨2⟩". With
      // fewer marks than sides some "data[i]" would be undefined and end up in this string as a
      // word; that does no harm only because the next line then drops the string, so the two lines
      // belong together.
      const told = lines.map((line, i) => `cạnh ${line} ${data[i]}`).join(", ");
      // Unequal counts, say three sides and two marks, give no sure pairing, so the matched text
      // goes back as it was. The figure is optional in the pattern: "figure &&" adds its name and
      // a comma only where one was told. This counts on a group without a match being an empty
      // string, since undefined would be printed as a word.
      return lines.length === data.length ? `${figure && `${figure}, `}${told}` : text;
    },
  ),
  repair(
    "phương trình hai trung tuyến vẽ từ B và C lần lượt là ⟨0⟩ và ⟨1⟩ → hai trung tuyến vẽ từ B và C có phương trình lần lượt là ⟨0⟩ và ⟨1⟩",
    say`
      (?<!(?:viết|lập|tìm) )phương trình (?:của )?(?=(?:các|hai|ba|đường|cạnh|trung|phân|tiếp|mặt)${END})
        ${named("what", "[^.;⟨]{3,80}?")} ${named("how", "(?:lần lượt |theo thứ tự |tương ứng )?là:?")} (?=⟨)
    `,
    ({ what, how }) => `${what} có phương trình ${how} `,
  ),
  {
    example:
      "ba điểm P, Q, R. Hoành độ của P, Q, R lần lượt bằng 0, 3, 5, tung độ của ba điểm đều bằng 2 " +
      "→ ba điểm P, Q, R. P, Q, R có hoành độ lần lượt bằng 0, 3, 5, P, Q, R có tung độ đều bằng 2",
    // Turns the sentence round so that the points come before what is told of them. "Hoành độ của
    // P, Q, R lần lượt bằng 0, 3, 5" becomes "P, Q, R có hoành độ lần lượt bằng 0, 3, 5";
    // everything from "lần lượt" on is outside the match and isn't moved. The callback also reads
    // "text", the statement as it was before this entry changed anything, and "at" must be a
    // position in that same text.
    apply: (text) =>
      rewrite(text, COORDINATES_OF, ({ what, names, at, text: told }) => {
        // The nearest list before the match is the one that "chúng" or "ba điểm" is taken to mean,
        // however many sentences lie between. In the example, the text ahead of "tung độ của ba
        // điểm" holds "P, Q, R" twice, and the last one is used. Slicing at "at" keeps lists that
        // come later out of the search. With no list ahead, "at(-1)" is undefined and the optional
        // chaining carries that on instead of throwing.
        const before = all(LISTED, text.slice(0, at)).at(-1)?.names;
        // Names told in the phrase itself win over those found further back. "||" lets an empty
        // string fall through to the earlier list just like a missing value, which "??" would not
        // do.
        const points = names || before;
        // The quantity may have opened a sentence, as "Hoành độ", and now stands in the middle of
        // one, hence the lower case. Where no points are known from either source, the matched
        // words are returned unchanged, so a "chúng" without a list before it loses nothing.
        return points ? `${points} có ${what.toLowerCase()}` : told;
      }),
  },
  repair(
    "Bốn góc A, B, C, D của mái lần lượt có tọa độ ⟨0⟩, ⟨1⟩, ⟨2⟩, ⟨3⟩ → Bốn góc A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩ của mái",
    say`
      (?<![\p{L}\d'(])${named("names", listOf(`${LABEL}${END}`))}${named("of", "(?:[^.?!⟨A-Z]|[A-Z]\\p{Ll}){0,90}?")}
        (?:[,;] )?(?:(?:có|các|tọa độ|vị trí|lần lượt|theo thứ tự|tương ứng|của chúng|đặt|là|bằng|tại|ở|các điểm) ?){1,8}:? ?
        ${named("marks", listOf("⟨\\d+⟩"))}
    `,
    ({ names, of, marks, text }) => {
      // For "Bốn góc A, B, C, D của mái lần lượt có tọa độ ⟨0⟩, ⟨1⟩, ⟨2⟩, ⟨3⟩" this gives the four
      // names and the four marks, both in the order of the text. As with the sides above, a failed
      // "match" has to become an empty array before the lengths are compared.
      const [points, places] = [namesIn(names), marks.match(/⟨\d+⟩/gu) ?? []];
      // Names and marks are joined only if there are as many of one as of the other and the words
      // between them, up to 90 steps long, hold none of those listed here. With "phương trình" or
      // "cắt" in between, the marks may tell of a line or a curve and not of the points. The
      // lookarounds ask for whole words, so "quay" doesn't count as "qua"; "\b" wouldn't do, as it
      // knows only ASCII letters. The words between move behind the last point with their leading
      // space: "A ⟨0⟩, B ⟨1⟩, C ⟨2⟩, D ⟨3⟩ của mái".
      return points.length === places.length &&
        !/(?<!\p{L})(?:phương trình|vectơ|cắt|thuộc|qua)(?!\p{L})/u.test(of)
        ? points.map((name, i) => `${name} ${places[i]}`).join(", ") + of.trimEnd()
        : text;
    },
  ),
  repair(
    "ba đường thẳng ⟨0⟩ (cạnh AB), ⟨1⟩ (d1); parabol ⟨2⟩ (P) → ba đường thẳng cạnh AB ⟨0⟩, d1 ⟨1⟩; parabol (P) ⟨2⟩",
    phrase`
      (?<!(?:${LABEL}|(?<!\p{L})[a-zΔ]\d?'?|\))~:?~)${named("mark", "⟨\\d+⟩")}~\(~(?:${words("(?:là|gọi là|chứa) ")})?
        (?:${named("word", words("(?:cạnh|đường thẳng|đường tròn|đường|mặt phẳng|mặt cầu|đáy|trục)"))} )?
        ${named("name", `(?:${LABEL}){1,3}|[a-gk-lnp-ruvΔα-ω]\\d?'?`)}~\)
    `,
    ({ mark, word, name }) =>
      `${word && `${word} `}${/^(?:[A-Zα-ω]['\d]?|[A-Z]{3})$/u.test(name) ? `(${name})` : name} ${mark}`,
  ),
  repair(
    "Biết trực tâm H ⟨0⟩ và hai đỉnh D ⟨1⟩, E ⟨2⟩ của tam giác DEF → Biết tam giác DEF có trực tâm H ⟨0⟩ và hai đỉnh D ⟨1⟩, E ⟨2⟩",
    say`
      (?<=^|[.;,] ?|(?:biết|có|cho|khi|nếu|với|rằng) )
        ${named(
          "told",
          `
          (?:${words(CORNER_ROLE)} ${LABEL} ?⟨\\d+⟩(?:,| và|, và) )
            (?:(?:${words(CORNER_ROLE)} )?${LABEL} ?⟨\\d+⟩(?:(?:,| và|, và) )?){1,4}`,
        )} ?của ${named("figure", `${words("(?:tam|tứ) giác|hình (?:bình hành|chữ nhật|thoi|vuông|thang)|tứ diện")} (?:${LABEL}){3,4}`)}
        ${END}
    `,
    ({ told, figure }) => `${figure} có ${told}`,
  ),
  repair(
    "M ⟨0⟩ là trung điểm của BC, N ⟨1⟩ của CA → M ⟨0⟩ là trung điểm của BC, N ⟨1⟩ là trung điểm của CA",
    say`
      (?<=là trung điểm (?:của )?(?:cạnh )?${LABEL}${LABEL}(?:,| và)[^.;]{0,60} ⟨\d+⟩) (?=(?:của )(?:cạnh )?${LABEL}${LABEL}${END})
    `,
    " là trung điểm ",
  ),
  repair(
    "lấy đối xứng M ⟨0⟩ qua (Oxy) ta được N, qua Oz ta được P → lấy đối xứng M ⟨0⟩ qua (Oxy) ta được N. lấy đối xứng M qua Oz ta được P",
    say`
      (?<=${named("what", "(?:(?:lấy )?đối xứng|quay|chiếu)")} (?:điểm )?${named("from", LABEL)} (?:⟨\d+⟩ )?(?:qua|quanh|lên|trên) [^.;]{2,40}?được (?:điểm )?${LABEL})
        (?:, còn|, và|,| và) (?=(?:qua|quanh|lên|trên) [^.;]{2,40}? được${END})
    `,
    ({ what, from }) => `. ${what} ${from} `,
  ),
  repair(
    "Qua phép tịnh tiến theo v, tam giác ABC biến thành tam giác DEF → phép tịnh tiến theo v biến tam giác ABC thành tam giác DEF",
    say`qua ${named("map", `${words("phép ")}[^.;,]{4,60}`)}, ${named("from", "[^.;,]{2,30}?")} (?:được )?biến thành${END}`,
    ({ map, from }) => `${map} biến ${from} thành`,
  ),
  repair(
    "vuông góc với đồ thị này, hai đường cao của tam giác này vẽ từ A và B → vuông góc với đường thẳng này, hai đường cao vẽ từ A và B",
    say`
      (?<=(?:vuông góc|song song) với )${said("graph", "đồ thị")}(?= (?:này|đó|ấy)${END})
      |(?<=(?:đường cao|trung tuyến|phân giác)) của tam giác (?:này|đó|ấy)(?= (?:vẽ )?từ${END})
    `,
    ({ graph }) => (graph ? "đường thẳng" : ""),
  ),
  repair(
    "Đường thẳng nào sau đây đi qua M và vuông góc với d? Mặt phẳng nào song song với (P)? " +
      "→ Viết phương trình đường thẳng đi qua M và vuông góc với d? Cho (P)?",
    say`
      (?<=^|[.;?,:] )${said("what", "đường (?:thẳng|tròn)|mặt (?:phẳng|cầu)")} nào (?:(?:(?:ở|sau|dưới) ){1,2}đây )?
        (?:
          ${said("one", "(?:(?:song song|vuông góc|tiếp xúc) với|cắt|(?:đi )?qua|chứa) (?=[^.;?]{1,60}(?:[.;?]|$))(?![^.;?]* (?:và|tại|với|hai|,) )")}
          |(?=[^.;?]{0,90}(?:qua|tâm|đường kính|tại)${END})
        )
    `,
    ({ what, one }) => (one ? "Cho " : `Viết phương trình ${what.toLowerCase()} `),
  ),
  repair(
    "Trong không gian với hệ tọa độ Oxyz, cho A → cho A",
    say`(?:\((?:(?:xét )?(?:trong|trên) )?|(?:trong|trên|của|thuộc) )(?:(?:không gian|với|hệ|trục|tọa độ) ){0,5}Oxyz${END}[,)]?`,
    ({ text, at }, whole) => (text.endsWith(",") && /[^\s.:;?!,]\s*$/u.test(whole.slice(0, at)) ? "," : ""),
  ),
  repair(
    "đường thẳng ⟨0⟩ và d qua A song song với đường thẳng đã cho → đường thẳng ⟨0⟩ và d qua A song song với đường thẳng ⟨0⟩",
    say`
      (?<=${named("kind", "đường (?:thẳng|tròn)|mặt (?:phẳng|cầu)|parabol|elip")} )(?:đã cho|nói trên)
        (?= ?(?:[.,;?]|$)| (?:tại|ở|theo|lần lượt)${END})
    `,
    ({ kind, at, end, text }, whole) =>
      all(GIVEN(kind), whole.slice(0, at)).at(-1)?.mark ?? (/^ \p{L}/u.test(whole.slice(end)) ? text : "đó"),
  ),
  repair(
    "a cắt đường thẳng ⟨0⟩ tại B; b cắt đường thẳng ấy tại C → a cắt đường thẳng ⟨0⟩ tại B; b cắt đường thẳng ⟨0⟩ tại C",
    say`
      (?<=cắt đường thẳng ${named("line", "(?:⟨\\d+⟩|[a-zΔ]\\d?'?)")} (?:tại|ở) [^.]{1,120} cắt )(?:đường thẳng )?
        (?:này|đó|ấy|nó)(?= (?:tại|ở)${END})
    `,
    ({ line }) => `đường thẳng ${line}`,
  ),
  repair("đỉnh góc vuông tại A → đỉnh A", say`(?<=đỉnh )góc vuông(?: tại)? (?=${LABEL}${END})`),
  ACRONYMS,
  repair("nhiệt độ 25 °C → nhiệt độ 25", phrase`~\(?°~[CFK]${WORD_END}\)?`),
  repair(
    "d luôn đi qua hai điểm cố định A, B → d đi qua hai điểm A, B",
    say`
      (?<=\s)(?:
          (?<!tất )cả(?! (?:hai|ba)(?: (?:tại|ở|lần|theo|có|là|${OF_POINTS})| ?[.,;]))
          |luôn luôn
          |luôn
          |phân biệt
          |khác nhau(?= (?:trên|thuộc|nằm))
          |chính(?= (?:điểm|${LABEL}${END}))
          |đúng(?= \d)
          |cố định
          |cho trước
          |không đổi
          |(?<!tròn )đã cho
          |(?<=${LABEL}\)? )nói trên
          |bất k[ìỳ]
          |tùy ý
          |di động
          |thay đổi
          |(?:chuyển động|di chuyển)(?= (?:sao cho|luôn|mà|thỏa))
          |hoàn toàn
          |có bao nhiêu
        )${END} 
    `,
  ),
  repair(
    "M thuộc cung AB của (P) sao cho diện tích lớn nhất → M thuộc (P) sao cho diện tích lớn nhất",
    say`(?<=\s)cung (?:nhỏ )?(?:parabol )?${LABEL}${LABEL}(?: của)?(?= (?:parabol )?\(P\)[^.;]* (?:lớn|xa)[^.;]* nhất)${END} `,
  ),
  repair(
    "khoảng cách d từ A → khoảng cách từ A",
    say`(?<=(?:khoảng cách|thể tích|diện tích|(?<!vuông )góc) )[a-zV]${END} (?=từ|giữa|của)`,
  ),
  repair(
    "Cột SH vuông góc với mặt đất (H là chân đường vuông góc) → Cột SH vuông góc với mặt đất",
    say`
      (?<=${LABEL}${named("foot", LABEL)}${END}[^.;]{5,60}) ?(?:,|\() ?${"\\k<foot>"} là chân đường vuông góc${END} ?\)?
    `,
  ),
  repair("nhà bạn An → nhà An", say`(?<=nhà )(?:bạn|cô|thầy|bác|chú|anh|chị|em|ông|bà) (?=[A-Z]\p{Ll})`),
  repair("bằng cách chọn hệ trục → chọn hệ trục", say`bằng cách (?=(?:chọn|gắn|đặt|lập|sử dụng|dùng) )`),
  repair(
    "từ điểm M đó vẽ đường thẳng → từ điểm M vẽ đường thẳng",
    say`
      (?<=(?:điểm|đỉnh|tâm) ${LABEL} )(?:
          đó
          |ấy
          |này
          |ở trên(?= (?:là|và|có|cách|đến|tới|đi|di|cắt|trùng|thì|để|sao|với|khi|theo|bằng)${END})
          |vừa tìm(?: được)?
        )${END} 
    `,
  ),
  repair(
    "đường thẳng chứa đường cao → đường cao",
    say`đường thẳng chứa (?=(?:đường )?(?:cao|trung tuyến|phân giác)${END})`,
  ),
  repair("đáp án a), b), c), d) → đáp án", phrase`~a\),~b\),~c\),~d\)`),
  repair(
    "bưu điện (điểm B) nằm trên d → bưu điện B nằm trên d",
    phrase`(?<=\p{Ll} )\((?:điểm|vị trí) (?=${LABEL}\) \p{Ll})|(?<=\((?:điểm|vị trí) ${LABEL})\)(?= \p{Ll})`,
  ),
  repair(
    "cạnh còn lại BC → cạnh BC",
    say`(?<=(?:đoạn|cạnh|tia|dây|thẳng) )(?:còn lại|kia|thứ hai) (?=${LABEL}${LABEL}${END})`,
  ),
  repair(
    "d đi qua điểm nào sau đây? → d?",
    say` (?:đi qua|chứa) (?:(?:những|các|hai|ba) )?điểm nào${END}[^.;?]{0,40}(?=\?)`,
  ),
  repair(
    "Tia sáng phản xạ tại M, biết góc tới bằng góc phản xạ → Tia sáng phản xạ tại M,",
    say`(?<=(?:phản xạ|bật|nảy|dội|hắt)${END}[^]{3,200})(?:biết )?góc tới bằng góc phản xạ`,
  ),
  repair("O (gốc tọa độ) → O", say`(?<=O) \((?:là )?gốc(?: tọa độ)?\)`),
  repair(
    "ở đâu đó trên d mà thôi → ở trên d",
    say` mà thôi${END}|(?<=, )đó (?=lần lượt là${END})|(?<=ở )đâu đó (?=trên${END})`,
  ),
  repair(
    "còn vectơ AC thì có tọa độ ⟨0⟩ → còn vectơ AC có tọa độ ⟨0⟩",
    say`
      (?<=(?:[.;,]|còn|mà|riêng) (?:\p{L}\p{Ll}+ ){0,2}(?:${LABEL}){1,2} (?:⟨\d+⟩ )?)thì (?=(?:không )?(?:có|là|nằm|ở|thuộc)${END})
    `,
  ),
  repair("phương trình theo đoạn chắn → phương trình", say` (?:(?:theo|dạng) ){0,2}đoạn chắn${END}`),
  repair(
    "A, B tạo với gốc O thành tam giác vuông → A, B tam giác vuông",
    say` (?:tạo|lập) với [^.;,]{2,40}? thành(?= (?:hình|tam|tứ))`,
  ),
  repair(
    "Nếu cắt nhau, tìm giao điểm → tìm giao điểm",
    say`nếu (?:có|(?:chúng )?cắt nhau|được)(?: thì)?[,.] (?=gọi|tìm|hãy)`,
  ),
  repair(
    "đồ thị vẽ ở câu 1 → đồ thị",
    say` (?:(?:đã )?(?:tìm được|vẽ) )?(?:ở|trong|của) (?:câu|ý|phần) (?:[a-h]|\d)${END}\)?`,
  ),
  repair(
    "Vẽ d với m vừa tìm được → Vẽ d",
    say` (?:ứng )?với (?:các )?(?:giá trị )?(?:của )?[a-z] (?:đã |vừa )?tìm được(?: ở (?:câu|ý|phần) \p{L}\)?)?${END}`,
  ),
  repair(
    "hai điểm có tọa độ ⟨0⟩ → hai điểm ⟨0⟩",
    say`(?<=điểm |đỉnh )(?:có |với )?tọa độ (?:(?:lần lượt )?(?:là |bằng ))?(?=⟨)`,
  ),
  repair("A nằm ở ⟨1⟩ → A ⟨1⟩", say`(?<=${LABEL} )(?:nằm )?(?:ở|tại) (?:điểm )?(?=⟨)`),
  repair(
    "mặt cầu có tâm nằm ở gốc O → mặt cầu có tâm gốc O",
    say`(?<=(?:có|,|và) tâm)(?: của nó)? (?:thì )?(?:(?:đặt|nằm) )?(?:ở|tại)(?= (?:điểm|gốc|[A-Z]))`,
  ),
  repair(
    "biến A và B thành hai điểm nào? Gọi chúng lần lượt là C và D → biến A và B thành C và D",
    say`
      (?<=(?:thành|được|tại|ở|đến|tới) )(?:(?:các|hai|ba) )?${said("what", "điểm|vị trí|chỗ|nơi|đường (?:thẳng|tròn)")} nào ?\? ?
        (?:gọi|đặt) (?:chúng|nó|(?:(?:các|hai|ba) )?${"\\k<what>"} (?:đó|ấy|này))(?: (?:lần lượt|theo thứ tự))? là 
    `,
  ),
  repair(
    "A và B nằm đối xứng nhau → A và B đối xứng nhau",
    say`
      (?<=[\p{L}\d)⟩] )nằm (?=(?:đối xứng|cách đều|thẳng hàng|chéo nhau|(?:song song|vuông góc) (?:với|nhau))${END})
    `,
  ),
  repair(
    "song song với trục Ox, theo hướng dương của trục này, và đi qua A → song song với trục Ox và đi qua A",
    say`
      (?<=song song (?:với )?(?:trục )?O[xyz]${END}[^.;]{0,60}?),? (?:và )?(?:theo|cùng) (?:hướng|chiều)(?: dương)?
        (?: của)? (?:trục O[xyz]|O[xyz]|trục(?: (?:này|đó|ấy))?)${END},?
    `,
  ),
  repair(
    "Từ góc C của sân → Từ C của sân",
    say`(?<=(?:từ|đến|tới|cách) )góc (?=${LABEL}${END}(?! ?(?:=|bằng)))`,
  ),
  repair(
    "hai điểm M trên d → hai điểm trên d",
    // "hai điểm D trên BC, E trên AC" names both.
    say`
      (?<=(?:hai|ba) điểm )${LABEL} (?=(?:trên|thuộc|nằm|cách|mà|sao)${END}(?![^.;]{2,40}(?:,| và|, và) ${LABEL} (?:trên|thuộc|nằm)${END}))
    `,
  ),
  repair(
    "đi 6 bước về phía đông (mỗi bước là 1 đơn vị) → đi 6 bước về phía đông",
    say`
      ,? \(?(?:mỗi|một) (?:bước|ô|khoảng|nấc|vạch)(?: (?:chân|vuông|chia))? (?:(?:là|ứng với|tương ứng với|dài|bằng) ){1,2}
        (?:1|một) đơn vị\)?${END}
    `,
  ),
  repair(
    "Hai đường thẳng có phương trình lần lượt là ⟨0⟩ và ⟨1⟩ → Hai đường thẳng ⟨0⟩ và ⟨1⟩",
    say`
      (?<=(?:hai|ba) (?:con )?(?:đường thẳng|đường tròn|mặt phẳng|mặt cầu)) (?:lần lượt )?có phương trình
        (?: (?:lần lượt|là|theo thứ tự))*(?= ⟨\d+⟩(?:,| và) ⟨)
    `,
  ),
  repair(
    "hai đường thẳng vuông góc a: ⟨2⟩ và b: ⟨3⟩ → hai đường thẳng a: ⟨2⟩ và b: ⟨3⟩",
    say`
      (?<=hai (?:đường thẳng|mặt phẳng|đường tròn|mặt cầu)) (?:
          vuông góc
          |song song
          |cắt nhau
          |bằng nhau
          |chéo nhau
          |tiếp xúc (?:ngoài|trong)
        )(?= \(?[\p{L}]['\d]{0,2}\)? ?:? ?⟨\d+⟩(?:,| và))
    `,
  ),
  repair(
    "điểm thấp nhất có tên là M → điểm thấp nhất là M",
    say`
      (?:
          (?<=[\p{L}\d'⟩] )(?:(?:có|mang|được) )?(?:(?:gọi|đặt) tên|tên|gọi|đặt|k[íý] hiệu) là(?= ${LABEL}${END})
          |(?<=[\p{L}\d'⟩),] )(?:(?:có|mang|được|ta|gọi|đặt|tên|k[íý] hiệu) ){1,4}là
            (?= [a-zΔ]\d?'?${END}| \([A-Zα-ω]['\d]?\))
        )
    `,
    "là",
  ),
  repair(
    "cắt (P) tại A có hoành độ dương và điểm B có hoành độ âm → cắt (P) tại A và B, A có hoành độ dương, B có hoành độ âm",
    say`
      (?<=(?:tại|ở) )(?:điểm )?${named("one", LABEL)}${END} ${named("first", "(?:(?:có|với) )?(?:hoành|tung|cao) độ [^.;,()]{2,25}?")}
        (?:,| và|, và) (?:điểm )?${named("other", LABEL)}${END} (?=(?:(?:có|với) )?(?:hoành|tung|cao) độ)
    `,
    ({ one, first, other }) => `${one} và ${other}, ${one} ${first}, ${other} `,
  ),
  repair(
    "Trọng tâm của tam giác ABC rơi đúng vào điểm G ⟨0⟩ → Trọng tâm của tam giác ABC là điểm G ⟨0⟩",
    say`rơi (?:(?:đúng|ngay|trúng|vào|tại) ){1,3}(?=(?:(?:các|hai|ba) )?(?:điểm )?${LABEL} ?⟨)`,
    "là ",
  ),
  repair(
    "Oxy. Bóng hình cầu tâm I. Quả bóng chạm sàn tại T → Oxy. Bóng hình cầu tâm I. Quả bóng tiếp xúc với sàn tại T",
    say`(?<=(?:bán kính|hình cầu)${END}[^]{1,400}?(?:quả (?:bóng|cầu)|viên bi) )chạm(?: vào)?(?= )`,
    ({ text }, whole) => (/Oxy|⟨/u.test(whole) ? "tiếp xúc với" : text),
  ),
  repair(
    "nằm ở góc nhà kho → nằm ở góc nhà",
    say`(?<=góc (?:nhà|phòng)) (?:kho|xưởng|bếp|học|khách|ngủ)${END}`,
  ),
  repair(
    "tiếp xúc với sàn và với hai bức tường → tiếp xúc với sàn và hai bức tường",
    say`(?<=với [^.;,⟨]{2,30} và )với (?=(?:(?:hai|ba|các|cả) )*(?:bức|trục|tường)${END})`,
  ),
  repair(
    "bay tại B ⟨0⟩, gọi K là điểm nằm ngay dưới A → bay tại B ⟨0⟩. Gọi K là điểm nằm ngay dưới A",
    say`(?<=⟨\d+⟩),? (?:và )?gọi (?=${LABEL} là (?:điểm|vị trí)${END})`,
    ". Gọi ",
  ),
  repair("3 ki-lô-mét → 3 km", say`ki-?l[ôo]-?m[ée]t${END}`, "km"),
  repair("trục ox → trục Ox", phrase`(?<![\p{L}\d])o(?=[xyz]{1,3}(?!\p{L}))`, "O"),
  // "MP" is a segment, unless a plane's name follows: "tiếp tuyến MN, MP (N, P là tiếp điểm)".
  repair(
    "mp trung trực của MP → mặt phẳng trung trực của MP",
    phrase`(?<![\p{L}\d'])(?:[mM]p${END}|MP(?=~\((?:[A-Zα-ω]['\d]?){1,6}\)))~`,
    "mặt phẳng ",
  ),
  repair(
    "chiều dương các trục Ox, Oy, phần âm của trục tung → các tia Ox, Oy, tia đối của tia Oy",
    say`
      (?:
          chiều dương
          |(?:phần|phía|nửa(?: trục)?) (?:dương|${said("back", "âm")})
          |(?:phần|nửa) (?:bên |phía )?(?:trên|phải|${said("back", "dưới|trái")})(?= (?:của )?trục)
        )(?: của)?(?: (?:các|trục|tọa độ)){0,3} ${named("axis", "O[xyz]|hoành|tung|cao")}${END}
    `,
    ({ back, axis }) =>
      `${back ? "tia đối của tia" : "các tia"} ${{ hoành: "Ox", tung: "Oy", cao: "Oz" }[axis] ?? axis}`,
  ),
  repair(
    "d(A, (P)), d(SB, (ACD)) → khoảng cách từ A đến (P), khoảng cách từ SB đến (ACD)",
    phrase`
      (?<![\p{L}\d])d~\(~${named("one", `(?:${LABEL}){1,2}|\\((?:${LABEL}){2,4}\\)`)}~[,;]~
        ${named("other", "(?:(?:mặt phẳng )?\\([^()]{1,8}\\)|[^(),;]{1,4})")}~\)
    `,
    ({ one, other }) => `khoảng cách từ ${one} đến ${other}`,
  ),
  repair(
    "mặt phẳng (xOy) → mặt phẳng (Oxy)",
    phrase`(?<![Gg]óc [^.;()]{0,24})${named("one", "[xyz]")}O(?=[xyz]${END})`,
    ({ one }) => `O${one}`,
  ),
  repair(
    "Lấy đỉnh A làm gốc; gốc tọa độ đặt ở A → A là gốc tọa độ; A là gốc tọa độ",
    say`
      (?:(?:lấy|chọn|đặt|cho) )?(?:(?:điểm|đỉnh|góc) )?(?<![\p{L}\d'])${named("point", LABEL)} (?:(?:được|chọn|lấy|làm|đặt|nằm|ở|tại|trùng|với|vào) ){1,4}
        (?:điểm )?gốc(?: (?:tọa độ|O))*${END}
      |(?<!(?:qua|khác|với|từ|tới|đến|của|cách|trùng) )gốc(?: (?:tọa độ|O))* (?:(?:được|chọn|lấy|đặt|nằm|ở|tại|trùng|với|vào|là) ){1,4}
        (?:(?:điểm|đỉnh|góc) )?${named("point", "(?!O)[A-Z]['\\d]?")}${END}
    `,
    ({ point }) => `${point} là gốc tọa độ`,
  ),
  repair("tia AB làm tia Ox → tia AB là tia Ox", say`làm (?=(?:tia|trục) O[xyz]${END})`, "là "),
  repair(
    "Gắn hệ trục với A là gốc tọa độ, B ⟨0⟩ → A là gốc tọa độ. B ⟨0⟩",
    say`
      (?:gắn|chọn|đặt|lập|vẽ|xét|xây dựng) (?:(?:vào )?(?:hình|một|hệ|trục|tọa độ|vuông góc|Oxyz?)${END},? ?){1,5}
        (?:với|sao cho|có|mà|để) (?=(?:điểm |đỉnh )?${LABEL} (?:là|trùng(?: với)?) gốc${END})
      |(?<=(?:là|trùng(?: với)?) gốc(?: (?:tọa độ|O))*)${said("next", "(?:,? và|,)")} (?=(?:điểm )?${LABEL} ?⟨)
    `,
    ({ next }) => (next ? ". " : ""),
  ),
  {
    example: "hệ trục Axyz, B thuộc tia Ax → hệ trục Oxyz, A trùng O, B thuộc tia Ox",
    // Brings a system with another origin to the name O in two steps that need each other: first
    // the letter is changed in the names of the axes, then the text is told that the old point
    // lies at O. "hệ trục Axyz, B thuộc tia Ax" becomes "hệ trục Oxyz, B thuộc tia Ox" and then
    // "hệ trục Oxyz, A trùng O, B thuộc tia Ox".
    apply(text) {
      // Only the first such system in the statement counts; if a second one had yet another
      // origin, its letter would stay as it is.
      const origin = first(OTHER_ORIGIN, text)?.name;
      // Most of all this keeps the next line from building a pattern out of a missing name, which
      // would search for the word "undefined". It also hands back the very same text, so the entry
      // can be run on any statement.
      if (!origin) return text;
      // The pattern is built anew for each statement because the letter differs. It needs no
      // escaping, being a single capital. The lookahead wants one to three axis letters and no
      // further letter behind them, so "Ax", "(Axy)" and "Axyz" change while the A of "AB" or of
      // "điểm A" keeps its name. Only the origin letter is consumed, and the axis letters remain.
      // Inside a string the backslash of "\p" must be doubled, and "\p" works only with the "u"
      // flag.
      const axes = text.replace(new RegExp(`${origin}(?=[xyz]{1,3}(?!\\p{L}))`, "gu"), "O");
      // With a string as its first argument "replace" changes just the first "Oxyz", so the remark
      // is put in once even if the system is named again. It can't be left out: other sentences
      // may still speak of the point by its old letter, and after the renaming nothing else would
      // tie that letter to the origin.
      return axes.replace("Oxyz", `Oxyz, ${origin} trùng O`);
    },
  },
  repair(
    "trục Ox chứa AB → tia Ox trùng với tia AB",
    phrase`
      (?:(?:trục|tia) )?${named("axis", "O[xyz]")} (?:chứa|dọc theo|hướng theo|theo)
        (?: (?:cạnh|đoạn|đoạn thẳng|đường thẳng|tia))? (?=${LABEL}${LABEL}${END})
    `,
    ({ axis }) => `tia ${axis} trùng với tia `,
  ),
  repair(
    "AC : CB = 1 : 3 → AC/CB = 1/3",
    phrase`
      (?<!:~)${named("one", `${LABEL}${LABEL}`)}~:~(?=
          ${LABEL}${LABEL}~=~(?:\d|${LABEL}${LABEL}~:)
          |(?<=tỉ số (?:độ dài )?[^\s]{2,4}~:~)${LABEL}${LABEL}${END}(?!~:)
        )
      |(?<=(?<!:~)(?<!\d)\d{1,4})~:~(?=\d{1,4}(?!\d|~:))
    `,
    ({ one }) => `${one}/`,
  ),
  repair(
    "trạm đặt tại gốc tọa độ có → trạm đặt tại gốc tọa độ O có",
    say`(?<=(?:tại|ở|từ|và|,) gốc tọa độ)(?=[ ,.;])(?! O)`,
    " O",
  ),
  repair("Với mọi điểm M của (E) → Với điểm M của (E)", say`(?<=với )mọi (?=điểm ${LABEL}${END})`),
  repair(
    "đường vuông góc với (Oxy) và xuống Oz → đường vuông góc với (Oxy) và Oz",
    say`(?<=vuông góc (?:với|xuống) [^.;,]{2,30} )và (?:xuống|với|tới|đến)(?= )`,
    "và",
  ),
  repair(
    "hình thang ABCD có góc vuông tại A và D → hình thang ABCD vuông tại A và D",
    say`(?<=(?:${LABEL}){3,4} )có (?:hai )?góc vuông (?=(?:tại|ở)${END})`,
    "vuông ",
  ),
  BELONGS,
  repair(
    "quả cầu kim loại tâm I → mặt cầu tâm I",
    say`
      (?:quả|khối|hòn|viên) cầu(?! lông)(?: (?:kim loại|thép|sắt|đá|gỗ|nhựa|thủy tinh|pha lê|đặc|rỗng))?${END}
        (?= (?:\([A-Z]\)|có tâm|tâm|bán kính|vừa|chạm|tiếp|lăn|này|đó))
    `,
    "mặt cầu",
  ),
  repair("hiệu sách → cửa hàng", say`(?:hiệu|tiệm) (?:sách|thuốc|bánh|ảnh|ăn|vải)${END}`, "cửa hàng"),
  repair("cột ăng ten → cột ăng-ten", say`ăng ?ten${END}`, "ăng-ten"),
  repair(
    "quay A quanh O góc 90° được B, quay B như thế được C; " +
      "phép vị tự tâm O tỉ số 2. (D) là ảnh của (C) qua phép vị tự đó " +
      "→ quay A quanh O góc 90° được B, quay B quanh O góc 90° được C; " +
      "phép vị tự tâm O tỉ số 2. (D) là ảnh của (C) qua phép vị tự tâm O tỉ số 2",
    say`
      (?<=(?:quay|tịnh tiến|đối xứng) (?:điểm )?${LABEL}${END}
        (?: ?⟨\d+⟩)? ${named("how", "(?:quanh|theo|qua|tâm) [^.;,]{1,90}?")},? (?:(?:thì|ta|thu) )*được[^]{2,60}?
        (?:quay|tịnh tiến|đối xứng) (?:điểm )?${LABEL} )như (?:thế|vậy|trên)
        (?: (?:một lần|lần)? nữa)?${END}
      |(?<=phép ${"\\k<map>"} ${named("how", "(?:tâm|trục|theo|qua|góc) [^.;]{1,50}?")}(?:[.;]| và)[^]{1,300}?phép ${said("map", "vị tự|quay|tịnh tiến|đối xứng")} )
        (?:đó|này|ấy|trên|nói trên)${END}
    `,
    ({ how }) => how,
  ),
  repair("đi lên tầng 10 → đi lên tầng", say`(?<=tầng(?: thứ)?) \d+${END}`),
  repair("một rô-bốt → một robot", say`rô[- ]?bốt${END}`, "robot"),
  repair("vectơ MA bằng vectơ-không → vectơ MA bằng 0", say`vectơ[- ]không${END}`, "0"),
  repair("trục x'Ox → trục Ox", phrase`${named("axis", "[xyz]")}'~(?=O${"\\k<axis>"})`),
];
