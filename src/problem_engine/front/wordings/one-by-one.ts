/** Things that are counted first and told one by one behind it: "vẽ hai đường vuông góc, một xuống AB, một xuống AC". Each gets a sentence. */
import { capitalized } from "../../text/first-letter";
import { NAME_END, PAIR, POINT, SEGMENT as SIDE, splitPointList } from "../../text/labels";
import { all, cap, listOf, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * These nouns serve twice: as the thing that is counted ("hai đường") and as the noun that an item
 * repeats ("một đường", "tia kia"). A list whose noun is not here is left untold by the last
 * repair below.
 */
const HEADS = "đường(?: thẳng)?|hình|tam giác|tứ giác|đoạn|tia|dây|điểm|góc|tiếp tuyến|cát tuyến";
/**
 * A bare alternation, like HEADS and OTHER: whoever puts it into a pattern has to wrap it in a
 * group, or the bars would split the whole pattern.
 */
const DRAWS = ["vẽ", "kẻ", "dựng", "hạ", "thả", "lấy", "chọn", "nối", "đánh dấu"].map(cap).join("|");
const OTHER = "kia|còn lại|nữa|thứ (?:nhất|hai|ba)";
/** "một", "một cái", "đường kia", "cái thứ hai" */
const ITEM = `(?:(?:và|còn) )?(?:một(?: (?:cái|${HEADS}))?(?= )(?! (?:số|phần|nửa|khoảng))|(?:cái|${HEADS}) (?:${OTHER}))(?: (?:thì|có|là))?`;
/**
 * Splits a list at the words that open an item, which are dropped: "một đường xuống AB, đường kia
 * xuống AC" gives "", "xuống AB" and "xuống AC". ITEM must hold no capturing group, since split
 * would put what it captured between the pieces.
 */
const ITEMS = new RegExp(`(?:^|\\s*[,;]\\s|\\s(?=và |còn ))${ITEM} `, "u");
/**
 * A semicolon that goes on with the list. Before other words a semicolon ends the list, so the
 * last repair uses this both to let items run on and to refuse to stop too early.
 */
const NEXT_ITEM = "; ?(?=(?:một|đường|cái|hình|tam giác) )";
/** "trên cạnh AB là ABDE", "từ A là AH" */
const NAMED_LAST =
  /^(?<how>(?:trên|từ|qua|ở|tại) [^,]{1,20}?) là (?<name>[A-Z'\d]{2,8}|[a-z]'?)(?![\p{L}\d'])/u;
/**
 * Where an item passes over into words on both things at once ("chúng", "cả hai", "hai đường
 * này"). They become a sentence of their own, as they would be wrong inside the sentence of one
 * item.
 */
const TOGETHER = /,? (?=(?:chúng|cả hai|hai (?:\p{Ll}+ ){1,3}(?:này|đó|ấy))(?!\p{L}))/u;
/** What the first sentence has told of the figure. */
const OWNER = / của (?:tam giác|tứ giác|hình) [^,]{3,40}?(?:,|(?= (?:vẽ|kẻ|dựng|hạ|thả|lấy)))/u;

/** "chân của chúng lần lượt là E và F" */
const FOOT = /,? (?:có )?chân (?:của nó )?(?:gọi )?là (?:điểm )?(?=[A-Z])/u;
/**
 * The whole sentence is optional, so the group "feet" may come back empty. Its points belong to
 * the items by position: the first foot goes to the first line that was drawn.
 */
const FEET = `(?:~[.;,]~(?:các )?${cap("chân")} (?:(?:của )?(?:chúng|hai đường (?:này|đó|ấy|vuông góc)) )?
    (?:lần lượt |theo thứ tự )?là ${named("feet", listOf(`${POINT()}${NAME_END}`))})?` as const;

/** "Chúng cắt d lần lượt tại M và N" */
const MEETS = `(?:~[.;,]~(?:[Cc]húng|[Hh]ai đường(?: thẳng)?(?: (?:này|đó|ấy))?) (?:lần lượt )?
    (?:cắt|gặp) ${named("target", "(?!nhau)[^.;]{1,40}?")} (?:lần lượt |theo thứ tự )?(?:tại|ở) ${named("places", listOf(`${POINT()}${NAME_END}`))})?` as const;

/** "A", "BC", "A(5; 0)" */
const ANY_END = `${POINT()}{1,2}${NAME_END}(?:~\\(-?\\d[^()]{1,20}\\))?`;

/**
 * An item such as "BE từ B" or "DF của góc D". The origin is optional and gets lost in the
 * rewrite, which keeps just the names of the segments.
 */
const NAMED_ITEM = `${PAIR()}${NAME_END}(?: (?:vẽ |kẻ |hạ )?(?:từ|của|ứng với) (?:đỉnh |điểm |góc )?${POINT()}${NAME_END})?`;

/** "M (trên AD)" */
const PLACED =
  `${POINT("name")}~\\(~(?:nằm )?(?:trên|thuộc) (?:cạnh |đoạn |đáy )?${named("side", SIDE)}~\\)` as const;
/**
 * PLACED without its group names, for use inside a list: a regular expression may not give one
 * name to two groups that can both take part in a match. The list is matched with this, and its
 * parts are then read with PLACED itself.
 */
const ANY_PLACED = PLACED.replace(/\?<\w+>/gu, "?:");

const CORNERS = `(?:${POINT()}){3,4}${NAME_END}`;
/**
 * Matched so that it can be left out: the name of the figure already holds the side, as "ABDE trên
 * cạnh AB" shows.
 */
const ON_ITS_SIDE = `(?: (?:trên|dựng trên) (?:cạnh )?${POINT()}${POINT()}${NAME_END})?`;
/** "một đường tròn có tâm A", "đường tròn kia đường kính AB" */
const THEIR_CIRCLE = named("round", "(?:một )?đường tròn(?: \\([^()]{1,9}\\)| tâm [A-Z])?");
/**
 * Opens the words on one circle of two, as in "một đường tròn có" or "đường tròn kia". Whether
 * "tâm" or "đường kính" follows is read by the repair, which wants the same word for both circles.
 */
const ONE_CIRCLE = `(?:một|(?:đường tròn|đường|cái) (?:${OTHER}))(?: (?:đường tròn|đường|cái))?(?: có)?`;

/**
 * Only circles with a label or a telling word count here, because the words are copied to where
 * "chúng" stood and have to single out one circle of the two.
 */
const SOME_CIRCLE = "(?:đường tròn (?:\\([A-Z]['′]?\\)|nhỏ|lớn|thứ nhất|thứ hai)|\\([A-Z]['′]?\\))";
/**
 * The point is asked for without a group name, since this piece stands twice in the same pattern,
 * once for each circle.
 */
const AT_POINT = `(?: lần nữa)? tại (?:điểm )?(?:thứ hai )?${POINT()}${NAME_END}`;

/**
 * In each example the words before the arrow become those behind it. What a pattern holds in a
 * lookbehind or lookahead stays in the sentence, so a replacement must fit between those words,
 * spaces included. A replacer that can't pair up what it found returns `text`, the matched words,
 * and so changes nothing.
 */
export const ONE_BY_ONE: readonly Repair[] = [
  repair(
    "Nối các đỉnh A, B, C lần lượt với các đỉnh D, E, F → Nối AD, BE, CF",
    phrase`
      (?<=${cap("nối")} )(?:các (?:điểm|đỉnh) )?${named("from", listOf(`${POINT()}${NAME_END}`, 2))} (?:lần lượt|theo thứ tự) (?:với|đến|tới)
        (?: các (?:điểm|đỉnh))? ${named("to", listOf(`${POINT()}${NAME_END}`, 2))}
    `,
    ({ from, to, text }) => {
      // Both lists are cut into single points, which keep their order, as "lần lượt" pairs them by
      // position.
      const [starts, ends] = [from, to].map(splitPointList) as [string[], string[]];
      // With A, B, C and D, E, F this gives "AD, BE, CF"; the verb "Nối" is in the lookbehind and
      // stays. Lists of unequal length have no clear pairing, so the sentence is kept.
      return starts.length === ends.length ? starts.map((start, i) => start + ends[i]).join(", ") : text;
    },
  ),
  repair(
    "khoảng cách từ A đến d là 4 cm và từ B đến d là 8 cm → khoảng cách từ A đến d là 4 cm và khoảng cách từ B đến d là 8 cm",
    phrase`
      (?<=[Kk]hoảng cách từ [^.;,]{1,20} (?:đến|tới) [^.;,]{1,20} (?:là|bằng|=) \d[\d,]*(?:~[cdk]?m)?(?:,| và|, và|, còn)) (?=từ [^.;,]{1,20} (?:đến|tới) )
    `,
    " khoảng cách ",
  ),
  repair(
    "Giao điểm của d với Ox là A, với Oy là B → Giao điểm của d với Ox là A, giao điểm của d với Oy là B",
    phrase`
      (?<=[Gg]iao điểm ${named("of", "(?:của |giữa )?[^.;]{1,60}?")} (?:với|và) [^.;,]{2,30} là (?:điểm )?[A-Z]['′\d]?)
        ${named("and", "(?:,| và|, và|,? còn)")} (?=với [^.;,]{2,30} là (?:điểm )?[A-Z]['′\d]?${NAME_END})
    `,
    ({ of, and }) => `${and} giao điểm ${of} `,
  ),
  repair(
    "d cắt đường tròn nhỏ tại A và đường tròn lớn tại B. Một đường thẳng qua T cắt chúng tại C và D " +
      "→ d cắt đường tròn nhỏ tại A và đường tròn lớn tại B. Một đường thẳng qua T cắt đường tròn nhỏ tại C và cắt đường tròn lớn tại D",
    phrase`
      (?<=cắt ${named("one", SOME_CIRCLE)}${AT_POINT}(?: và|,)(?: cắt)? ${named("other", SOME_CIRCLE)}${AT_POINT}[.;,] [^.;]{3,60}?)
        cắt chúng(?: lần nữa)?(?: lần lượt)? tại ${POINT("first")} và ${POINT("second")}${NAME_END}
    `,
    ({ one, other, first, second }) => `cắt ${one} tại ${first} và cắt ${other} tại ${second}`,
  ),
  repair(
    "Cho đa giác đều 9 cạnh nội tiếp đường tròn (O) → Cho đa giác đều ABCDEFGHI nội tiếp đường tròn (O)",
    phrase`(?<=^[^A-Z]*[Cc]ho (?:một )?đa giác đều) (?:có )?${named("count", "9|1[0-2]|chín|mười|mười hai")} cạnh(?= nội tiếp)`,
    ({ count }) => {
      // Digits convert directly. For a word Number gives NaN, which is falsy, so the table is
      // asked next; "mười hai" is not in it and ends at 12, the one count that is left.
      const corners = Number(count) || { chín: 9, mười: 10 }[count] || 12;
      // J is skipped, and O is not among the letters, so the usual name of the centre stays free.
      // The string has 12 letters, the largest count that the pattern lets in: 9 gives ABCDEFGHI
      // and 10 adds K. The space in front replaces the one that the match took.
      return ` ${"ABCDEFGHIKLM".slice(0, corners)}`;
    },
  ),
  repair(
    "đa giác đều 6 cạnh ABCDEF → lục giác đều ABCDEF",
    phrase`
      đa giác đều (?:có )?${named("count", "[345678]|ba|bốn|năm|sáu|tám")} (?:cạnh|đỉnh)(?:,? (?:là|tên là))?
        (?= ${POINT()}{3})
    `,
    ({ count, text }) => {
      // Digits and words lead to the same prefix, so "6" and "sáu" both give "lục". A new count
      // has to be added to the pattern as well as here.
      const kind = {
        "3": "tam",
        ba: "tam",
        "4": "tứ",
        bốn: "tứ",
        "5": "ngũ",
        năm: "ngũ",
        "6": "lục",
        sáu: "lục",
        "8": "bát",
        tám: "bát",
      }[count];
      // Seven passes the pattern but has no entry, so the lookup gives undefined and the phrase
      // stays as it was. The name of the polygon is only looked at ahead, so it follows the new
      // words unchanged: "lục giác đều ABCDEF".
      return kind ? `${kind} giác đều` : text;
    },
  ),
  repair(
    "Đường thẳng d và đường tròn (O) có đúng một điểm chung là H → Đường thẳng d tiếp xúc với đường tròn (O) tại H",
    phrase`
      (?<![\p{L}\d'])${named("line", "[a-z]['\\d]?")} và ${named("round", `(?:đường tròn )?\\(${POINT()}[^()]*\\)`)} (?:chỉ )?có (?:(?:đúng|duy nhất) )*một điểm chung
        (?: duy nhất)?(?: (?:là |gọi là )?(?:điểm )?${POINT("name")}${NAME_END})?
    `,
    ({ line, round, name }) => `${line} tiếp xúc với ${round}${name && ` tại ${name}`}`,
  ),
  repair(
    "Đoạn EF nối trung điểm hai cạnh bên của hình thang MNPQ (MN // PQ) dài 8 → Cho hình thang MNPQ (MN // PQ) có đường trung bình EF dài 8",
    phrase`
      (?<=^|[.;?]~)(?:Cho )?(?:[Đđ]oạn(?: thẳng)? )?${PAIR("line")} nối (?:hai )?trung điểm (?:của )?(?:hai )?cạnh bên của ${named(
        "figure",
        `
        hình thang(?: cân| vuông)? ${CORNERS}(?:~\\([^()]{5,15}\\))?`,
      )}
    `,
    ({ line, figure }) => `Cho ${figure} có đường trung bình ${line}`,
  ),
  repair(
    "Đoạn AB dài 12 cm được chia bởi điểm C theo tỉ số 1 : 2 → Đoạn AB dài 12 cm. Điểm C chia AB theo tỉ số 1 : 2",
    phrase`
      (?<!(?: và|,) (?:[A-Z]['\d]?){2})
        (?<=${named("what", `(?:${PAIR()}|\\(${POINT()}\\))`)}${NAME_END}
          (?: dài \d[^.;,A-Z]{0,8})?),? (?:được|bị) ${named("verb", "chia|cắt")} bởi ${named("who", `(?:\\p{Ll}+ ){0,2}(?:${POINT()}{1,2}|[a-z]['\\d]?)`)}
        ${NAME_END}
    `,
    ({ what, verb, who }) => `. ${capitalized(who)} ${verb} ${what}`,
  ),
  repair(
    "Tâm của chúng là P, Q, còn P', Q' lần lượt là tiếp điểm → Tâm của chúng là P, Q. P', Q' lần lượt là tiếp điểm",
    phrase`
      (?<=${POINT()})~[,;] còn (?=(?:${POINT()}(?:~,~| và )){1,7}${POINT()} (?:lần lượt|theo (?:đúng )?thứ tự|tương ứng|là) )
    `,
    ". ",
  ),
  repair(
    "Tính các góc của tứ giác ABCD, biết chúng tỉ lệ với 1, 2, 3, 4 → Tính các góc của tứ giác ABCD, biết các góc của tứ giác ABCD tỉ lệ với 1, 2, 3, 4",
    phrase`
      (?<=${named("parts", "(?:các|ba|bốn) (?:góc|cạnh) (?:của )?(?:(?:tam|tứ) giác|hình \\p{Ll}+)(?: \\p{Ll}+)? [A-Z]{3,4}")}~,?~(?:biết|nếu|khi)(?: rằng)? )chúng
        (?= (?:(?:có|lần|lượt|số|đo|độ|dài|theo|thứ|tự) )*(?:tỉ lệ|bằng|là) )
    `,
    ({ parts }) => parts,
  ),
  repair(
    "Gọi tâm của đường tròn là I và các tiếp điểm trên AB, AC lần lượt là P, Q " +
      "→ Gọi tâm của đường tròn là I. Gọi các tiếp điểm trên AB, AC lần lượt là P, Q",
    phrase`(?<=[Gg]ọi [^.;A-Z]{3,50} là [A-Z]['\d]?)(?:,| và|, và) (?=(?:các|hai|ba) [^.;]{4,50} lần lượt là [A-Z]['\d]?)`,
    ". Gọi ",
  ),
  repair(
    "Góc vuông đỉnh O có hai cạnh cắt Ax, By tại C và D → Lấy C thuộc Ax, D thuộc By sao cho góc COD = 90°",
    phrase`
      (?:Một g|G)óc vuông (?:có )?đỉnh ${POINT("O")} (?:có |với )?hai cạnh (?:lần lượt )?cắt (?:(?:tia|cạnh|đường thẳng) )?
        ${named("one", "[A-Z][A-Za-z]")}(?:,| và) ${named("other", "[A-Z][A-Za-z]")} (?:lần lượt )?(?:tại|ở) ${POINT("C")}
        (?:,| và) ${POINT("D")}${NAME_END}
    `,
    ({ O, one, other, C, D }) => `Lấy ${C} thuộc ${one}, ${D} thuộc ${other} sao cho góc ${C}${O}${D} = 90°`,
  ),
  repair(
    "Trên đường chéo AC lấy E và F là chân các đường vuông góc vẽ từ B và D → E và F là chân các đường vuông góc vẽ từ B và D xuống AC",
    phrase`
      [Tt]rên (?:đường chéo |cạnh |đoạn |đường thẳng )?${PAIR("line")} (?:lấy|có) (?:(?:hai |các )?điểm )?
        ${named(
          "feet",
          `${listOf(`${POINT()}${NAME_END}`, 1)} (?:lần lượt )?là chân (?:của )?
          (?:các |hai )?đường vuông góc (?:vẽ|hạ|kẻ) từ ${listOf(`${POINT()}${NAME_END}`, 1)}`,
        )}
        (?=~(?:[.;,]|$))
    `,
    ({ line, feet }) => `${feet} xuống ${line}`,
  ),
  repair(
    "Trên các cạnh AB và AC, về phía ngoài tam giác, vẽ hai hình vuông → Về phía ngoài tam giác vẽ hai hình vuông",
    phrase`
      [Tt]rên (?:các |hai )?(?:cạnh )?${listOf(SIDE, 1)}, ${named("side", "(?:về |ra |ở )?(?:phía |bên )?ngoài (?:của )?tam giác(?: [A-Z]{3})?")}, (?=(?:vẽ|dựng) )
    `,
    ({ side }) => `${capitalized(side)} `,
  ),
  repair(
    "Ở phía ngoài tam giác, vẽ trên cạnh AB hình vuông ABDE và trên cạnh AC hình vuông ACFG → Ở phía ngoài tam giác, vẽ hình vuông ABDE và hình vuông ACFG",
    phrase`
      (?:(?<=ngoài [^.;]{5,70}(?:,|(?<!\p{L})(?:vẽ|dựng|và)) )|(?<=ngoài (?:của )?tam giác(?: [A-Z]{3})?): )trên (?:cạnh )?
        ${SIDE} (?:là )?(?=(?:(?:vẽ|dựng) )?(?:hình vuông|hình chữ nhật|tam giác(?: đều| vuông cân)?) ${CORNERS})
    `,
    ({ text }) => (text.startsWith(":") ? " " : ""),
  ),
  repair(
    "Bốn điểm A, B, C, D nằm trên đường tròn theo thứ tự đó → Trên một đường tròn lấy các điểm A, B, C, D theo thứ tự đó",
    phrase`
      (?<=(?:^|[.;])~)(?:Cho )?(?:(?:(?:[Bb]a|[Bb]ốn|[Nn]ăm|[Ss]áu|[Cc]ác) )?điểm )?
        ${named("points", listOf(`${POINT()}${NAME_END}`, 3))} (?:
          (?:cùng )?(?:nằm )?(?:trên|thuộc) ${THEIR_CIRCLE} (?:theo|đúng) thứ tự(?: (?:đó|này|ấy|trên))?
            (?!\p{L}| \p{L})
          |(?:theo|đúng) thứ tự (?:cùng )?(?:nằm )?(?:trên|thuộc) ${THEIR_CIRCLE}(?=~(?:[.;]|$))
        )
    `,
    ({ points, round, at }, whole) => {
      // "một" is added only for a circle that the reader has not met: one without a bracketed
      // label, without a "một" of its own, and with no "tròn" anywhere in the text before this
      // match. Otherwise "một đường tròn" would bring in a second circle.
      const isNew = !/\(|^một/u.test(round) && !/tròn/iu.test(whole.slice(0, at));
      // The order may be told before or behind the circle; both ways end up with "theo thứ tự đó"
      // at the end. "Bốn điểm A, B, C, D nằm trên đường tròn theo thứ tự đó" thus becomes "Trên
      // một đường tròn lấy các điểm A, B, C, D theo thứ tự đó".
      return `Trên ${isNew ? "một " : ""}${round} lấy các điểm ${points} theo thứ tự đó`;
    },
  ),
  repair(
    "Trên AB, AC lấy M, N sao cho AM, AN đều bằng một phần ba cạnh chứa nó → Trên AB, AC lấy M, N sao cho AM bằng một phần ba AB, AN bằng một phần ba AC",
    phrase`
      (?<=${named("sides", listOf(SIDE))} [^.;]{0,60})(?<![\p{L}\d'])${named("parts", listOf(SIDE))} (?:(?:đều|cùng|lần lượt) )*bằng ${named(
        "share",
        `
        một (?:nửa|phần (?:hai|ba|tư|bốn|năm|sáu))
        |hai phần (?:ba|năm)
        |\\d/\\d`,
      )} (?:độ dài )?
        (?:của )?(?:các )?cạnh (?:chứa (?:nó|chúng)|tương ứng)
    `,
    ({ sides, parts, share, text }) => {
      // Here `all` is the list of whole sides and hides the imported function of that name within
      // this replacer. A global match gives null when it finds nothing, hence the empty list.
      const [all, own] = [sides, parts].map((list) => list.match(/[A-Z]['′\d]?[A-Z]['′\d]?/gu) ?? []);
      // The part at place i lies on the side at place i: from "AB, AC" and "AM, AN" come "AM bằng
      // một phần ba AB" and "AN bằng một phần ba AC". If the counts differ, "cạnh chứa nó" can't
      // be resolved and the words stay.
      return all?.length === own?.length
        ? own!.map((part, i) => `${part} bằng ${share} ${all![i]}`).join(", ")
        : text;
    },
  ),
  repair(
    "vẽ hai hình vuông: hình vuông ABDE trên cạnh AB và hình vuông ACFG trên cạnh AC → vẽ hai hình vuông ABDE và ACFG",
    phrase`
      (?<=(?:[Hh]ai|[Cc]ác) ${named("noun", "hình (?:vuông|chữ nhật|bình hành)|tam giác(?: (?:đều|vuông cân))?")})~[:,]~
        (?:\k<noun> )${named("one", CORNERS)}${ON_ITS_SIDE}(?:,| và|, và) (?:\k<noun> )${named("other", CORNERS)}
        ${ON_ITS_SIDE}
    `,
    ({ one, other }) => ` ${one} và ${other}`,
  ),
  repair(
    "vẽ hai tam giác vuông cân: tam giác ABD vuông cân tại A và tam giác ACE vuông cân tại A; " +
      "cắt hai cạnh còn lại: cắt AB ở M, cắt AC ở N. Kéo dài BC về cả hai phía: về phía B " +
      "→ vẽ tam giác ABD vuông cân tại A và tam giác ACE vuông cân tại A; " +
      "cắt AB ở M, cắt AC ở N. Kéo dài BC về phía B",
    phrase`
      (?<=(?:${DRAWS}) )(?:hai|ba|các) tam giác ${named("kind", "vuông cân|vuông|cân")}(?: là|~[:,]) (?=tam giác ${POINT()}{3} \k<kind> )
      |(?<=(?<!\p{L})${named("verb", "cắt|gặp|chạm|về|tiếp xúc với")} )(?:cả )?(?:hai|ba) [^.;:,A-Z]{3,30}~:~
        (?:\k<verb> |với )?
    `,
  ),
  repair(
    "Đường chéo AC chia tứ giác ABCD thành hai tam giác: tam giác ABC vuông cân tại B và tam giác ACD vuông " +
      "cân tại C → Tứ giác ABCD có tam giác ABC vuông cân tại B và tam giác ACD vuông cân tại C",
    phrase`
      (?<=(?:^|[.;]~|Biết |biết |có ))${cap("đường")} chéo ${PAIR()} chia ${named(
        "figure",
        `
        (?:tứ giác|hình \\p{Ll}+(?: \\p{Ll}+)?) ${CORNERS}(?:~\\([^()]{1,20}\\))?`,
      )} (?:thành|ra|làm) (?:hai|2) (?:tam giác|phần)
        (?:~[:,]| gồm| là)? (?=tam giác )
    `,
    ({ figure, text }) => `${/^\p{Lu}/u.test(text) ? capitalized(figure) : figure} có `,
  ),
  repair(
    "Lấy bán kính OA của đường tròn (O) làm đường kính, vẽ đường tròn thứ hai có tâm I " +
      "→ Cho đường tròn (O), bán kính OA. Vẽ đường tròn tâm I đường kính OA",
    phrase`
      ${cap("lấy")} ${named("line", `(?:bán kính|dây) ${PAIR("ends")}`)} của ${named("circle", "(?:nửa )?đường tròn (?:tâm [A-Z]|\\([^()]{1,9}\\))")} làm đường kính,? (?:ta |rồi )?
        (?:${DRAWS}) (?:một )?đường tròn (?:thứ hai |khác |mới )?(?:(?:có )?tâm )(?=[A-Z])${POINT("I")}
    `,
    ({ line, ends, circle, I }) => `Cho ${circle}, ${line}. Vẽ đường tròn tâm ${I} đường kính ${ends}`,
  ),
  repair(
    "Qua trung điểm I của đoạn thẳng AB = 8 cm vẽ đường thẳng d → Cho đoạn thẳng AB = 8 cm. Qua trung điểm I của đoạn thẳng AB vẽ đường thẳng d",
    phrase`
      (?<=(?:^|[.;]~))${named("lead", "(?:Qua|Từ|Trên|Tại) [^.;=]{0,60}?")}${named("line", `đoạn thẳng ${PAIR()}`)}
        ${named("size", "~=~\\d[\\d,.]{0,6}(?:~[cdm]?m)?")}(?=,? (?:ta )?(?:${DRAWS})(?!\p{L}))
    `,
    ({ lead, line, size }) => `Cho ${line}${size}. ${lead}${line}`,
  ),
  repair(
    "Vẽ hai đường tròn cùng bán kính 5 cm, một đường tròn có tâm A, đường tròn kia có tâm B → Vẽ hai đường tròn tâm A và tâm B cùng bán kính 5 cm",
    phrase`
      (?<=[Hh]ai (?:nửa )?đường tròn)${named("rest", "[^.;:()]{0,40}?")}~[,:;(]~${ONE_CIRCLE} ${named("how", "tâm|đường kính")} (?:là )?
        ${named("one", ANY_END)}(?:~[,;]| và|, và|, còn) ${ONE_CIRCLE} \k<how> (?:là )?${named("other", ANY_END)}~\)?
    `,
    ({ rest, how, one, other }) => ` ${how} ${one} và ${how} ${other}${rest}`,
  ),
  repair(
    "Gọi trung điểm hai cạnh bên là M (trên AD) và N (trên BC) → Gọi M, N lần lượt là trung điểm của AD, BC",
    phrase`
      (?<=[Gg]ọi )(?:các )?trung điểm (?:của )?(?:hai|ba|bốn|các) [^.;,()A-Z]{3,30}? (?:lần lượt |theo thứ tự )?là ${named("points", listOf(ANY_PLACED))}
    `,
    ({ points }) => {
      // The list was matched as one string, so its parts are read out here with the version of the
      // pattern that has the names.
      const told = all(phrase`${PLACED}`, points);
      // Both lists are built from the same array, so the order that "lần lượt" relies on holds: M
      // (trên AD) and N (trên BC) give "M, N" and "AD, BC". "Gọi" stays in front from the
      // lookbehind.
      return `${told.map(({ name }) => name).join(", ")} lần lượt là trung điểm của ${told.map(({ side }) => side).join(", ")}`;
    },
  ),
  repair(
    "AB dài gấp đôi mỗi cạnh AD, CD → AB dài gấp đôi AD, AB gấp đôi CD",
    phrase`
      (?<=(?<![A-Z'])${named("line", SIDE)} (?:(?:dài|lớn) )?)${named("times", "gấp (?:đôi|(?:hai|ba|bốn|\\d) lần)")} (?:(?:mỗi|cả|các|hai|độ dài|cạnh|đoạn) ){0,3}
        ${named("sides", listOf(SIDE))}(?=~(?:[.,;)]|$))
    `,
    ({ line, times, sides }) =>
      all(phrase`${SIDE}`, sides)
        .map(({ text }, i) => `${i > 0 ? `${line} ` : ""}${times} ${text}`)
        .join(", "),
  ),
  repair(
    "Kẻ hai đường vuông góc xuống đường chéo AC: BE từ B và DF từ D → Kẻ hai đường vuông góc BE và DF xuống đường chéo AC",
    phrase`
      (?<=(?:${DRAWS}|có) )
        ${named("noun", "(?:hai|ba|các) (?:đường (?:vuông góc|cao|thẳng|chéo|kính)|(?:đường )?(?:trung tuyến|phân giác)|tiếp tuyến|dây|đoạn(?: thẳng)?|tia)")}
        ${named("rest", "(?! [A-Z]{2})[^.;:]{0,50}?")}~:~${named("items", listOf(NAMED_ITEM))}(?=~[.;,]|$)
    `,
    ({ noun, rest, items }) =>
      `${noun} ${all(phrase`${PAIR("line")}${NAME_END}`, items)
        .map(({ line }) => line)
        .join(" và ")}${rest}`,
  ),
  repair(
    "Hai đường cao của nó, một kẻ từ A và một kẻ từ B, cắt nhau → Hai đường cao của nó kẻ từ A và B cắt nhau",
    phrase`
      (?<=(?:[Hh]ai|[Bb]a) (?:đường|đoạn|tia|trung tuyến|phân giác|tiếp tuyến)(?!\p{L})[^.;,:()]{0,40})~[,:(]~một (?:(?:đường|cái) )?
        ${named("how", "(?:(?:vẽ|kẻ|hạ|xuất phát) )?(?:từ|qua|tại|ứng với)(?: (?:đỉnh|điểm|cạnh))?")} ${named("one", ANY_END)}
        (?:~,| và|, và|, còn) (?:một|(?:đường|cái) (?:${OTHER}))(?: (?:đường|cái))? \k<how> ${named("other", ANY_END)}~[,)]?
    `,
    ({ how, one, other }) => ` ${how} ${one} và ${other}`,
  ),
  repair(
    "Từ M hạ hai đường vuông góc: một đường xuống AB, đường kia xuống AC → Từ M hạ đường vuông góc xuống AB. Từ M hạ đường vuông góc xuống AC",
    phrase`
      (?<=(?:^|[.?!]|;(?!~-?\d))~)(?!\s)
        ${named("lead", `(?:[^.;:?!]|[.;](?=~-?\\d)){0,90}?(?<!\\p{L})(?:${DRAWS}) (?:[^.;:?!,]{1,60}? )?`)}(?:hai|ba) ${named("noun", `(?:${HEADS})(?!\\p{L})[^.;:,]{0,40}?`)}~[,:;]~
        (?=${ITEM} )${named("items", `(?:[^.?!;]|\\.(?=\\d)|${NEXT_ITEM}){8,300}?`)}${FEET}${MEETS}
        (?=~(?:[.?!]|$|(?!${NEXT_ITEM});))
    `,
    ({ lead, noun, items, feet, target, places, text }) => {
      // The pattern makes sure that the list starts with an item's opening words, so the first
      // piece of the split is empty and is dropped.
      const told = items.split(ITEMS).slice(1);
      // Points told for all items together, either as the feet or as the places where the lines
      // meet a target. The feet win if both are told.
      const ends = splitPointList(feet || places);
      // With a target the end of an item reads " cắt d tại M"; without one the point is a foot and
      // " tại E" is enough.
      const at = target ? ` cắt ${target} tại ` : " tại ";
      // "Từ điểm đó": a second sentence would speak of another one.
      const again = /(?:đó|ấy|này)(?!\p{L})/u.test(lead)
        ? " và "
        : `. ${capitalized(lead.replace(OWNER, ""))}`;
      // "Qua O vẽ hai đường thẳng vuông góc với nhau, một cắt AB tại M, một cắt BC tại N"
      const from = /(?:[Qq]ua|[Tt]ừ|[Tt]ại) (?:(?:tâm|điểm|đỉnh) )?([A-Z]['\d]?) /u.exec(lead)?.[1];
      // Only the first item is searched, because the later line is described by the first one.
      const end = /(?:tại|ở) (?:điểm )?([A-Z]['\d]?)(?!\p{L})/u.exec(told[0] ?? "")?.[1];
      // The first line runs from the point in the lead to the point where it cuts: "Qua O" and
      // "một cắt AB tại M" give OM. It stays empty or undefined if either point is not told.
      const first = from && end && from + end;
      // Without a name for the first line nothing could carry "vuông góc với nhau" into the
      // separate sentences, and the right angle would be lost. The sentence is therefore left
      // whole.
      if (!first && noun.includes("với nhau")) return text;
      // The pattern asks for one item only, so a list that did not split into at least two is
      // caught here.
      return told.length < 2
        ? text
        : told
            .map((one, i) => {
              // When the name is not told last, exec gives null and both parts fall back to empty
              // strings, which leaves the item as it is.
              const { how = "", name = "" } = NAMED_LAST.exec(one)?.groups ?? {};
              // A name of three or more characters stands alone, so "trên cạnh AB là ABDE" becomes
              // "ABDE". A shorter one keeps its place behind it, because a segment or line needs
              // that to be found: "từ A là AH" becomes "AH từ A".
              const own = name ? one.replace(NAMED_LAST, name.length > 2 ? name : `${name} ${how}`) : one;
              // The relation between two lines can be told only once the first exists. So the
              // first item loses "vuông góc với nhau", and a later one gets "vuông góc với OM"
              // instead.
              const kind =
                i > 0 && first
                  ? noun.replace(/vuông góc với nhau/u, `vuông góc với ${first}`)
                  : noun.replace(/ vuông góc với nhau/u, "");
              // The first sentence takes the lead as it stood and the later ones repeat it through
              // `again`: "Từ M hạ đường vuông góc xuống AB. Từ M hạ đường vuông góc xuống AC". A
              // foot told inside the item turns into " tại E". A point from the shared list is
              // added last, and an item that has none at its position gets nothing.
              return `${i > 0 ? again : lead}${kind} ${own.replace(FOOT, " tại ").replace(TOGETHER, ". ")}${ends[i] ? at + ends[i] : ""}`;
            })
            .join("");
    },
  ),
];
