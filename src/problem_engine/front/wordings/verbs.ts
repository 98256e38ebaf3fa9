/** One word for whatever is drawn, "vẽ", and one for points that are taken, "lấy". Readers meet no other. */
import { capitalized } from "../../text/first-letter";
import { NAME_END, PAIR, POINT, splitPointLabels } from "../../text/labels";
import { all, anyCase, cap, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { CORNERS, FIGURE } from "../parts/words";

/**
 * Gives the new word the capital of the typed one: "Kẻ" leads to "Vẽ", "kẻ" to "vẽ". Just the
 * first letter is looked at, by its Unicode class, so "Đ" counts as a capital as well. An empty
 * typed text leaves the word as given.
 */
const like = (typed: string, word: string): string => (/^\p{Lu}/u.test(typed) ? capitalized(word) : word);

/**
 * What a point belongs to, with the blank before it: " của BC", " trên cạnh AB", " lên (SAB)". At
 * least two signs are asked for in the name, so " của A", a single point, does not fit.
 */
const ITS_THING = " (?:của|trên|lên) (?:(?:cạnh|đoạn|tam giác|mặt) )?\\(?[A-Z][A-Z'′]{1,5}\\)?";
/**
 * One more link of a shortened list: ", N của BC" or " và còn P của CD". The repair that repeats
 * the role allows up to three of these in its lookbehind. At P in "M là trung điểm của AB, N của
 * BC, còn P của CD" it steps back over N's link to find "trung điểm" at M.
 */
const ITS_NEXT = `(?:,| và|, và) (?:còn )?${POINT()}${ITS_THING}`;

/**
 * A plane named by one letter, Latin or Greek: "(P)", "(α)". A name by three points such as
 * "(ABC)" does not fit, so the repair for planes in a given order leaves those alone.
 */
const A_PLANE = "\\([A-Zα-ω]\\)";
/**
 * A point told by the noun, with or without a count, or by its label alone. The repair that writes
 * "lấy" asks for it in a lookahead, so "chọn điểm M" and "xét các điểm A, B" change, while "xét
 * tam giác ABC" keeps its verb.
 */
const A_POINT = `(?:(?:một |các |hai |ba )?điểm|${POINT()}${NAME_END})${WORD_END}`;

/**
 * A figure with its corners in a group of their own. It serves both to read the figure just typed
 * and to search the earlier text for one. "as const" keeps the literal type of the template, which
 * would otherwise widen to string and hide the group name from the type checker.
 */
const CORNERED = `${FIGURE} ${named("corners", CORNERS)}` as const;

/**
 * The line that a midpoint lies on. "của" stays outside the group, so the replacement writes it
 * anew, while the noun and an addition like "không chứa A" are kept: "của cung nhỏ BC không chứa
 * A" gives "cung nhỏ BC không chứa A". The line breaks and indents are layout for a phrase
 * template; in a plain RegExp they would have to occur in the text.
 */
const OF_LINE = `
    của ${named(
      "of",
      `${opt("(?:cung(?: nhỏ| lớn)?|cạnh|đoạn(?: thẳng)?|dây|đường \\p{Ll}+(?: \\p{Ll}+)?)")}
      ${PAIR()}${NAME_END}(?: không chứa ${POINT()}${NAME_END})?`,
    )}` as const;
/** The name may come last: "trung điểm của BC, gọi là M, …" */
const MIDPOINT =
  `${named("kind", "trung điểm|điểm chính giữa")} (?:${POINT("to")} ${OF_LINE}|${OF_LINE},? gọi là ${POINT("to")}${NAME_END},?)` as const;

/**
 * The other end of the joined line, if wanted with the figure it is a corner of. "đỉnh B của tam
 * giác ABC" gives from = "B", figure = "tam giác ABC" and corners = "ABC". A remark in brackets
 * right after the corners belongs to figure, so it survives when the figure is introduced in a
 * sentence of its own; one further level of brackets may occur inside it.
 */
const FROM =
  `(?:đỉnh |điểm )?${POINT("from")}${NAME_END}(?: của ${named("figure", `${FIGURE} ${named("corners", CORNERS)}(?: \\((?:[^()]|\\([^()]{1,12}\\)){1,60}\\))?`)})?` as const;

/**
 * Each entry has an example of its effect, a pattern, and a fixed text or a function of the named
 * groups. Order matters: joining "Nối A với B" into "Nối AB" comes before the general step to
 * "vẽ", which accepts "nối" only before a finished pair. Points come later still: "dựng điểm D"
 * first becomes "vẽ điểm D" and then "lấy điểm D". A new entry that looks for "kẻ", "dựng" or "hạ"
 * belongs above the general step, since few of them are left below it.
 */
export const VERBS: readonly Repair[] = [
  repair(
    "đường kính AB, CD vuông góc nhau → hai đường kính AB và CD vuông góc nhau",
    phrase`
      (?<!(?:[Hh]ai|[Cc]ác|[Bb]a) (?:(?:nửa )?đường tròn (?:có )?)?|ường tròn (?=đường kính [A-Z]{2}(?:,| và) [A-Z]{2} cắt))
        ${named("noun", "đường kính|dây|đường chéo|bán kính")} ${named("one", "[A-Z]{2}")}
          (?:,| và) ${named("other", "[A-Z]{2}")} (?=(?:(?:cắt|bằng|song song|vuông góc)(?: với)?) nhau${WORD_END})
    `,
    ({ noun, one, other }) => `hai ${noun} ${one} và ${other} `,
  ),
  repair(
    "đường cao AD, BE cắt tại H → đường cao AD, BE cắt nhau tại H",
    phrase`
      (?<=(?<![\p{L}\d'′])[A-Z]['′]?[A-Z]['′]?(?:,| và) (?:(?:đường|tia|đoạn|cạnh|dây) (?:\p{Ll}+ )?)?[A-Z]['′]?
        [A-Z]['′]?) (?:cắt|gặp|giao) (?=(?:tại|ở) (?:điểm )?[A-Z](?!\p{L}))
    `,
    " cắt nhau ",
  ),
  repair(
    "Kẻ tiếp tuyến SA với cát tuyến SBC, hai dây AB với CD → Kẻ tiếp tuyến SA và cát tuyến SBC, hai dây AB và CD",
    phrase`
      (?= với )(?:
          (?<=(?:[Vv]ẽ|[Kk]ẻ|[Dd]ựng|có|[Cc]ho) (?:\p{Ll}+ ){1,4}[A-Z]{2}) với (?=(?:cát tuyến|tiếp tuyến
            |đường (?:cao|chéo|kính)|trung tuyến|phân giác|dây|tia|đoạn) [A-Z]{2})
          |(?<=(?:[Hh]ai|[Cc]ác) (?:\p{Ll}+ ){1,3}[A-Z]{2}) với (?=[A-Z]{2}${NAME_END})
        )
    `,
    " và ",
  ),
  repair(
    "Có hai điểm A, B nằm cùng phía đối với d, vẽ AH → Cho hai điểm A, B nằm cùng phía đối với d, vẽ AH",
    phrase`
      (?<=(?:^|[.;])~)Có (?=(?:một|hai|ba|bốn) (?:điểm|đường|đoạn|tia|góc|tam giác|tứ giác|hình)${WORD_END}[^.;?]{0,200}(?:[.;]|$))
    `,
    "Cho ",
  ),
  repair(
    "Nên hạ thêm GH, vạch luôn tia Ax, chấm một điểm M → Hạ GH, kẻ tia Ax, lấy một điểm M",
    phrase`
      ${WORD_START}(?:${named("first", `${cap("nên")}|${cap("thử")}|${cap("cứ")}`)} )?
        ${named("verb", ["kẻ", "vẽ", "dựng", "hạ", "nối", "lấy", "vạch", "gạch", "chấm"].map(cap).join("|"))}
        ${named("more", "(?: (?:thêm|nốt|luôn|thử|sẵn|liền|đại)(?! (?:tới|đến|về)(?!\\p{L})))*")}
        (?= (?:(?:một|hai|ba|các|cái|con|đoạn|đường|tia|dây|điểm|tam|hình) |[A-Z]))
    `,
    ({ first, verb, more, text }) => {
      // Rare verbs go to a common one and the others just lose their capital, which makes the
      // comparison below independent of case. "vạch" becomes "kẻ" and not yet "vẽ"; a later entry
      // takes "kẻ" the rest of the way, so "vạch luôn tia Ax" ends as "vẽ tia Ax".
      const plain = /^(?:vạch|gạch)$/iu.test(verb)
        ? "kẻ"
        : /^chấm$/iu.test(verb)
          ? "lấy"
          : verb.toLowerCase();
      // Writes something new only if a leading word, a filler or a rare verb was there; a plain
      // "Kẻ" is handed back as typed. The capital is taken from the whole match, because the
      // dropped word may have carried it: in "Nên hạ thêm GH" the verb is small, yet the result
      // has to be "Hạ GH".
      return first || more || plain !== verb.toLowerCase() ? like(text, plain) : text;
    },
  ),
  repair(
    "Lấy cạnh BC làm cạnh, dựng hình vuông BCDE → Dựng hình vuông BCDE",
    phrase`
      ${named("typed", cap("lấy"))} [^.;,A-Z]{0,14}${PAIR()} làm (?:một )?cạnh(?: chung)?(?:,| ta| rồi)* ${named("next", "(?:vẽ|dựng)")}
        (?!\p{L})
      |(?<=(?:hình vuông|đều) [A-Z]{3,6}) (?:nhận|lấy|có) ${opt("cạnh|đoạn")}${PAIR()} (?:làm|là) (?:một )?cạnh
        (?=~[.,;]|~$| và )
    `,
    ({ typed, next }) => next && like(typed, next),
  ),
  repair(
    "góc vuông của tam giác thứ nhất ở A, của tam giác thứ hai ở D → góc vuông ở A, góc vuông ở D",
    phrase`
      (?:góc vuông |(?<=góc vuông [^.;]{0,45}(?:,| và) (?:còn )?))của tam giác (?:thứ \p{Ll}+|kia|này) (?=(?:là|(?:nằm )?(?:ở|tại)) )
    `,
    "góc vuông ",
  ),
  repair(
    "Đường thẳng nối đỉnh B của tam giác ABC với trung điểm I của AM cắt AC. " +
      "Biết đoạn nối trung điểm M của BC với A " +
      "→ Cho tam giác ABC. Gọi I là trung điểm của AM. Đường thẳng BI cắt AC. Gọi M là trung điểm của BC. " +
      "Biết đoạn thẳng AM",
    phrase`
      (?<=(?:^|[.;]~))(?:
          ${named("lead", opt("Cho biết|Biết|Tính(?: độ dài)?"))}${named("line", "[Đđ](?:ường|oạn)(?: thẳng)? ")}nối
          |Nối
        ) (?:${FROM} (?:với|và|đến) ${MIDPOINT}|${MIDPOINT} (?:với|và|đến) ${FROM})
        ${named("goes", "(?:, (?:đường thẳng|đoạn thẳng|tia) (?:này|đó|ấy)(?= cắt))?")}
    `,
    ({ lead, line, from, figure, corners, kind, to, of, goes, at }, whole) => {
      // A figure is introduced with "Cho …" only if its corners do not occur in the text before
      // the match, so it is not given twice. The test looks for the letters anywhere, so an
      // earlier "ABCD" also counts for "ABC". With no figure typed there is nothing to introduce.
      const isNew = figure && !whole.slice(0, at).includes(corners);
      // A typed noun keeps its first word and gets "thẳng", so "đoạn " turns into "đoạn thẳng "
      // with its capital unchanged. After a bare "Nối" there is no noun: if ", đường thẳng này"
      // followed before "cắt", the sentence needs a subject and gets "Đường thẳng ", otherwise it
      // becomes an order to draw a segment.
      const drawn = line ? `${line.trim().split(" ")[0]} thẳng ` : goes ? "Đường thẳng " : "Vẽ đoạn thẳng ";
      // New sentences go before the lead, since "Biết" or "Tính" must stay with the line it speaks
      // of. The midpoint is defined before its letter is used, and the line is named from the
      // plain point to the midpoint whichever was typed first: "Biết đoạn nối trung điểm M của BC
      // với A" gives "Gọi M là trung điểm của BC. Biết đoạn thẳng AM".
      return `${isNew ? `Cho ${figure}. ` : ""}Gọi ${to} là ${kind} của ${of}. ${lead}${drawn}${from}${to}`;
    },
  ),
  repair(
    "A, B, C và cứ hai điểm bất kì trong chúng lại cách nhau 6 cm, cứ hai cạnh bên thì vuông góc " +
      "→ A, B, C và đôi một cách nhau 6 cm, các cạnh bên đôi một vuông góc",
    anyCase`
      (?:(?:cứ|bất cứ) hai|hai(?= (?:điểm|đường thẳng|cạnh|mặt)(?: (?:bên|phẳng))? (?:bất k[ìỳ]|nào) ))
        (?: điểm| ${named("what", "(?:đường thẳng|cạnh|mặt)(?: (?:bên|phẳng))?")}(?! đối))(?: bất k[ìỳ])?(?: nào)?
        (?: (?:trong|của) (?:số )?(?:chúng|đó|bốn điểm ấy))?,? (?:thì|lại|cũng|đều)(?: đều)?(?=${WORD_END} )
    `,
    ({ what }) => (what ? `các ${what} đôi một` : "đôi một"),
  ),
  repair(
    "M là trung điểm của AB, N của BC, còn P của CD → M là trung điểm của AB, N là trung điểm của BC, còn P là trung điểm của CD",
    phrase`
      (?<=(?<!${POINT()}(?:,| và) )${POINT()} là ${named("role", "trung điểm|tr(?:ọng|ực) tâm|tâm|hình chiếu của [A-Z]['′]?")}
        ${ITS_THING}(?:${ITS_NEXT}){0,3}(?:,| và|, và) (?:còn )?${POINT()}) (?:thì )?
        (?=(?:là )?(?:của|trên|lên) )
    `,
    ({ role }) => ` là ${role} `,
  ),
  repair(
    "hai nửa (ABC) và (ADC) vuông góc → hai mặt phẳng (ABC) và (ADC) vuông góc",
    phrase`(?<=hai )nửa(?= \([A-Z]{3}\) và \([A-Z]{3}\))`,
    "mặt phẳng",
  ),
  repair(
    "đáy là hình thang vuông. Góc vuông nằm ở A và D → đáy là hình thang vuông tại A và D",
    phrase`(?<=vuông)~[.;,]~(?:[Hh]ai |[Cc]ác )?[Gg]óc vuông (?:(?:nằm|là|ở|tại) ){1,2}(?=${POINT()}${NAME_END})`,
    " tại ",
  ),
  repair(
    "Nối trung điểm hai cạnh AB và CD của tứ diện ABCD ta được đoạn MN (M trên AB) " +
      "→ Gọi M, N lần lượt là trung điểm của AB và CD của tứ diện ABCD. Vẽ MN",
    phrase`
      ${cap("nối")} (?:hai |các )?trung điểm (?:của )?${opt("(?:hai )?cạnh(?: đối(?: diện)?)?")}${PAIR("one")} (?:và|với) ${opt("cạnh|trung điểm(?: của)?")}
        ${PAIR("other")}${named("figure", `(?: của (?:hình|khối|tứ|tam) [^.;,()A-Z]{2,20}[A-Z][A-Z.'′]{2,14})?`)},? (?:ta |thì )*
        (?:được|có) đ(?:oạn|ường)(?: thẳng)? ${POINT("M")}${POINT("N")}${NAME_END}
        (?:~\(${POINT("own")} (?:trên|thuộc|nằm trên) (?:cạnh )?${PAIR("side")}[^()]{0,25}\))?
    `,
    ({ one, other, figure, M, N, own, side }) => {
      // The bracket may tell which point lies on which edge, and the typed order holds if both
      // comparisons agree. For AB, CD and MN, "M trên AB" gives true and true, "N trên CD" false
      // and false: not turned. "N trên AB" gives false and true, so the points must change places.
      // Without a bracket the first letter goes with the first edge.
      const isTurned = own !== "" && (own === M) !== (side === one);
      // Just the points change places, because "lần lượt" pairs them with the edges in the order
      // written. "N trên AB" gives "Gọi N, M lần lượt là trung điểm của AB và CD", while the
      // segment is still drawn as MN.
      return `Gọi ${isTurned ? `${N}, ${M}` : `${M}, ${N}`} lần lượt là trung điểm của ${one} và ${other}${figure}. Vẽ ${M}${N}`;
    },
  ),
  repair(
    "Nối S với các đỉnh của hình vuông ABCD. Nối E với các đỉnh của hình vuông ABCD, nối F với A, B, C " +
      "→ Nối SA, SB, SC, SD với ABCD là hình vuông. Nối EA, EB, EC, ED, nối FA, FB, FC",
    phrase`
      (?<=[Nn]ối )(?:điểm )?${POINT("S")} với (?:
          (?:các |ba |bốn )?(?:điểm |đỉnh )?${named("ends", listOf(`(?:với )?${POINT()}${NAME_END}`))}
            (?! (?:với|cắt|là|thuộc|nằm|có|trên)${WORD_END})
          |(?:các|ba|bốn) đỉnh(?: còn lại)?
            (?: (?:của )?(?:${CORNERED}|(?:hình (?:\p{Ll}+(?: hành| nhật)?)|(?:tam|tứ) giác|(?:mặt )?đáy)(?: (?:đó|này|ấy))?(?! [A-Z]|\p{L})))?
        )
    `,
    ({ S, ends, corners, text, at }, whole) => {
      // Ends where the match begins, so the figure named in the match itself does not count as
      // already told. Both the search for an earlier figure and the choice of the result depend on
      // this.
      const before = whole.slice(0, at);
      // The end points come from the first source that has them: points listed one by one, then
      // the corners of the figure in the match, then those of the nearest figure before it, for
      // words like "các đỉnh của đáy". If no earlier figure exists either, an empty string is
      // passed on. With S and "ABCD" the result is "SA, SB, SC, SD".
      const lines = splitPointLabels(
        ends || corners || (all(phrase`${CORNERED}`, before).at(-1)?.corners ?? ""),
      )
        .map((corner) => S + corner)
        .join(", ");
      // What nobody has told before: "hình vuông ABCD"
      return corners && !before.includes(corners)
        ? `${lines} với ${corners} là ${text.replace(/^.* đỉnh (?:của )?/u, "").replace(` ${corners}`, "")}`
        : lines;
    },
  ),
  repair(
    "Nối A với B, B với C, C với A, đoạn thẳng nối hai điểm A và D → Nối AB, BC, CA, đoạn thẳng AD",
    // "một con đường nối A với B", "cáp nối T với A(30; 40; 0)"
    phrase`
      (?:(?<=thẳng |đoạn )nối |(?<=(?:^|[.,;:)\n]~|(?:và|rồi|[Tt]a|[a-h]\)) )${cap("nối")} (?!${POINT()} với [^.;,]{1,9} (?:nằm |ở )?(?:trên|thuộc) ))
        |(?<=[Nn]ối (?:${POINT()} (?:với|và) ${POINT()}(?:,|,? và|,? rồi) ){1,7}))
        (?:(?:hai )?(?:điểm|đỉnh) )?${POINT("from")} (?:với|và) (?:(?:điểm|đỉnh) )?(?=${POINT()}${NAME_END}(?!~\())
    `,
    ({ from }) => from,
  ),
  repair(
    "Từ A hạ AH vuông góc với BC, chân đường vuông góc hạ từ B, kẻ tia Ax, dựng hình vuông ABDE, nối CD " +
      "→ Từ A vẽ AH vuông góc với BC, chân đường vuông góc vẽ từ B, vẽ tia Ax, vẽ hình vuông ABDE, vẽ CD",
    // "dựng đứng", "hạ cánh"
    phrase`
      ${WORD_START}
        (?:${named(
          "typed",
          `${cap("kẻ")}|(?<=(?:[Qq]ua|[Tt]ừ) [^.;]{1,80})có(?= (?:một )?đường thẳng (?:cắt|gặp|song|vuông))
          |(?<!xây )${cap("dựng")}(?! (?:đứng|cột|thẳng đứng|vuông góc (?:với|trên|lên) (?:đáy|mặt|\\()))
          |(?<!(?<!vuông )góc )(?:${cap("hạ")}|${cap("thả")})(?= (?:tiếp )?(?:[A-Z]|(?:một )?đường|chiều cao [A-Z]|hai|các|từ|vuông|đoạn))
          |(?<!(?:thẳng|đoạn|đường) )${cap("nối")}(?= ${POINT()}${POINT()}${NAME_END})`,
        )})
        ${WORD_END}(?: thêm(?= (?:tới|đến) ))?
    `,
    ({ typed }) => like(typed, "vẽ"),
  ),
  repair(
    "cắt mặt phẳng (Q) song song với (P), lần lượt tại A, B → cắt mặt phẳng (Q) lần lượt tại A, B, mặt phẳng (Q) song song với (P)",
    phrase`
      (?<=(?:cắt|gặp|xuyên qua) (?:(?:các|hai) )?${named("what", "(?:(?! (?:tại|ở) )[^.;,]){2,25}?")})
        ${named("also", "(?: (?:song song|vuông góc) với [^.;,]{2,16})?")}~,~
        ${named("places", `(?:(?:lần lượt|theo thứ tự) )?(?:tại|ở) ${listOf(`(?:điểm )?${POINT()}${NAME_END}`, 1)}`)}
    `,
    ({ what, also, places }) => ` ${places}${also && `, ${what}${also}`}`,
  ),
  repair(
    "(P), (Q), (R) song song, xếp theo thứ tự đó → (P), (Q), (R) song song, (Q) nằm giữa (P) và (R)",
    phrase`
      (?<=${named("one", A_PLANE)}, ${named("middle", A_PLANE)}(?:,| và|, và) ${named("other", A_PLANE)}[^.;()]{1,40})
        (?:xếp|nằm|đặt|sắp xếp) (?:theo|đúng) (?:đúng )?thứ tự (?:đó|ấy|này|trên|như vậy)
    `,
    ({ one, middle, other }) => `${middle} nằm giữa ${one} và ${other}`,
  ),
  repair(
    "chọn điểm M, xét các điểm A, B, vẽ điểm D → lấy điểm M, lấy các điểm A, B, lấy điểm D",
    phrase`
      ${WORD_START}${named("typed", `${cap("chọn")}|${cap("xét")}|${cap("vẽ")}|${cap("đánh")} dấu`)}
        (?= (?:trên (?:đó|nó|đồ thị|(?:(?:cạnh|đoạn|tia|đường thẳng|cung(?: nhỏ| lớn)?) )?(?:[A-Za-z]{1,2}['′]?|ấy|này|đó)
          |(?:nửa )?đường tròn(?: \([^()]+\)| tâm [A-Z])?) )?${A_POINT})
    `,
    ({ typed }) => like(typed, "lấy"),
  ),
  repair(
    "rồi đặt tên giao điểm của chúng là G → rồi gọi giao điểm của chúng là G",
    phrase`
      ${WORD_START}(?:${named("typed", cap("đặt"))} tên|${named("typed", cap("đánh"))} dấu) (?:cho )?
        (?!tên|[^.;]*(?:tìm được|chữ))(?=(?:[^.;,]|, (?=[A-Z])){1,60} là )
    `,
    ({ typed }) => `${like(typed, "gọi")} `,
  ),
];
