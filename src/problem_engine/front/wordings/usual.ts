/**
 * What can be left out or exchanged in any sentence, towards the wording that all readers know. What tells something (cạnh, tia, trung
 * tuyến) stays: readers take it from shared pieces.
 */
import { NAME_END } from "../../text/labels";
import { cap, listOf, opt, WORD_END, WORD_START } from "../../text/phrase";
import type { Repair } from "../../text/repair";
import { type Usage, usageWith } from "../../text/usage";

/**
 * One capital with at most one mark after it: "A", "B'", "M1". The marks are the typed apostrophe,
 * the true prime and a single digit, so of "A12" it covers just "A1", and what may follow has to
 * be settled by the NAME_END that patterns put behind a whole name. Two of them in a row make a
 * line, so "A'M1" is read as the pair A' and M1 and not as four signs. The class is plain A-Z,
 * which leaves out Đ and the accented capitals that begin ordinary Vietnamese words. The backslash
 * is doubled because this is a string that becomes part of a regular expression later.
 */
const LABEL = "[A-Z]['′\\d]?";
/**
 * A line or arc under its name, with or without the noun: "AB", "cung nhỏ AB", "đường thẳng A'B'",
 * and also a bracketed name such as "(O)" or "(O; R)". In "(O; R)" the label takes O and the three
 * signs "; R" fit in the ten allowed before the closing bracket. Further brackets inside are
 * refused, so the match cannot run on into a later pair of brackets. NAME_END guards just the
 * two-letter form, since the closing bracket already ends the other one. The noun and the name
 * touch in this pattern because the optional noun brings its own blank.
 */
const LINE = `${opt("cung(?: nhỏ| lớn)?|cạnh|đoạn(?: thẳng)?|tia|dây|đường thẳng")}(?:${LABEL}${LABEL}${NAME_END}|\\(${LABEL}[^()]{0,10}\\))`;
/**
 * A count that may be missing, followed by its blank, so nouns are written right behind it with no
 * space: "hai điểm", "các tia" and plain "tia" fit the same row. A blank added after it in a row
 * would be asked for twice. In the row for "AB, CD" the noun is optional by itself, so a count may
 * stand directly before the names. In the row for "điểm " the count sits inside the optional part
 * together with the noun, so there it counts only if "điểm" follows. Larger numbers such as "bốn"
 * are not in this list, and rows that allow them spell them out.
 */
const COUNT = opt("một|hai|ba|các");
/**
 * Additions like "any" or "given", which tell a reader nothing about the drawing. The spellings
 * differ in i or y and in where the tone mark sits, as in "tuỳ" and "tùy", so they are listed.
 * This is a bare alternation with no group around it: both rows that use it wrap it in (?:…), and
 * without that the first bar would split the whole pattern it is put into. "liên tiếp" is accepted
 * only straight after "điểm ", so "hai điểm liên tiếp" fits, while the same words after another
 * noun are left as they are.
 */
const ANY = "bất k[iìyỳ]|(?:tuỳ|tùy|tuy) ý|cho trước|nào đó|cố định|phân biệt|(?<=điểm )liên tiếp";
/**
 * Any of the words, standing as a whole word. The group is needed so that the two edges hold for
 * the full list and not just for its first and last word. A plain \b would not do for these edges:
 * JavaScript counts letters such as "ẽ" as no part of a word and would see an edge inside "vẽ".
 * The arguments are pieces of a pattern, not plain text, so "dây(?: cung)?" and lookbehinds may be
 * passed, and signs with a meaning in regular expressions must be escaped by the caller. cap is
 * applied word by word, because it deals with the first letter.
 */
const oneOf = (...words: string[]): string => `${WORD_START}(?:${words.map(cap).join("|")})${WORD_END}`;

/**
 * The key is what a row of USAGES writes between braces, the value is the pattern it stands for,
 * so {lấy} also reads "vẽ" or "gọi". Keys must agree to the last blank: "cạnh" and "cạnh " are
 * different samples. Some patterns come under several keys, such as Ox, Oy and Oz, so that one row
 * can hold several different names. A repeated key would silently replace the earlier one. Endings
 * matter: for "2a√3/3" the first branch of "a" takes "2", the closing lookahead refuses because a
 * letter follows, and the second branch then reads "2a", "√3", "/3".
 */
const SAMPLES: ReadonlyMap<string, string> = new Map([
  // Names and sizes
  ["A, B", `${listOf(LABEL)}${NAME_END}`],
  ["ABC", `${listOf(`(?:${LABEL}){1,4}`, 1)}${NAME_END}`],
  ["AB, CD", `${COUNT}${opt("cạnh|đoạn(?: thẳng)?")}${listOf(`${LABEL}${LABEL}${NAME_END}`, 1)}`],
  ["(SAB)", "\\([^()]{1,9}\\)"],
  ["d", `(?:[a-z]|${LABEL}${LABEL})${NAME_END}`],
  ["60°", "\\d{1,3}~(?:°|độ)"],
  // A point or a segment
  ["DE", `${LABEL}(?:${LABEL})?${NAME_END}`],
  ["FG", `${LABEL}(?:${LABEL})?${NAME_END}`],
  ["a", "(?:\\d[\\d.,]{0,6}|\\d?[aR])(?:√\\d{1,2})?(?:/\\d)?(?:~(?:cm|dm|mm|m))?(?![\\p{L}\\d])"],
  // What is done
  ["vẽ", cap("vẽ")],
  ["lấy", oneOf("vẽ", "lấy", "gọi", "nối")],
  ["cắt", "(?:cắt|vuông góc|song song|tiếp xúc|đi qua|chia|thuộc|nằm)"],
  // Nouns; those with a blank may be missing
  [
    "tam giác",
    oneOf(
      ...[
        "điểm(?<!(?:[Tt]rung|[Gg]iao|[Tt]iếp) điểm)",
        "tia",
        "dây(?: cung)?",
        "đoạn thẳng",
        "cát tuyến",
        "đường (?:thẳng|kính|tròn)",
      ],
      ...["tam giác", "tứ giác", "hình (?:\\p{Ll}{2,5} ?){1,2}"],
    ),
  ],
  ["đường thẳng", `${COUNT}(?:đường(?: \\p{Ll}+)?|mặt phẳng|tia|dây|tiếp tuyến|cát tuyến)(?!\\p{L})`],
  [
    "trung điểm của AB",
    `${oneOf("trung điểm", "giao điểm", "hình chiếu", "trọng tâm", "trực tâm", "tâm")} (?:[^.;,]|, (?=${LABEL}${LABEL})){3,60}?`,
  ],
  [
    "dây",
    `(?:dây(?: cung)?|cạnh|bán kính|đường (?:cao|kính|chéo|trung tuyến|phân giác)|tia|đoạn thẳng|đường thẳng)`,
  ],
  ["cạnh AB", "[^.;,]{2,40}?"],
  ["cạnh bên", "(?:cạnh|mặt)(?: (?:bên|đáy))?"],
  ["cung AB", LINE],
  ["cung AC", LINE],
  ["trung điểm", "(?:trung điểm|(?:trọng |trực )?tâm)"],
  ["điểm", "(?:trung điểm|trọng tâm|trực tâm|tâm|điểm|chân|[A-Z](?!\\p{L}))"],
  ["hình vuông", "(?:[Hh]ình (?:vuông|thoi)|(?<!chóp |trụ )[Tt]am giác đều)(?: [A-Z]{3,4})?"],
  ["điểm ", opt(`${COUNT}điểm`)],
  ["cạnh ", opt("cạnh|đoạn(?: thẳng)?|tia|đường thẳng")],
  ["nhau", "(?:nhau|(?:các|hai|tia|cạnh|đường|đoạn|mặt|cung)(?!\\p{L})|[A-Z(])"],
  ["nửa ", opt("nửa")],
  [
    "đáy",
    "(?:nhau|(?:mặt phẳng |mặt |mp)?(?:đáy|\\([^()]{1,6}\\))|(?:(?:đường thẳng|cạnh) )?[A-Z]['′]?[A-Z]['′]?(?![\\p{L}\\d'′]))",
  ],
  ["đường tròn", "(?:tròn|tâm [A-Z]|\\([A-Z][^()]{0,10}\\))(?: (?:thay đổi|di động))?"],
  // Small words
  ["vuông", "(?:vuông|cân)"],
  ["qua", oneOf("qua", "từ")],
  ["trên", "(?:trên|thuộc)"],
  ["với", "(?:tại|từ|qua|với|trên|lên)(?= )"],
  // "A, B, C, D theo thứ tự nằm trên một đường thẳng" tells of their order there.
  [
    "tại",
    "(?!(?:nằm |cùng )*(?:trên|thuộc) (?:cùng )?một)(?:(?:tại|thuộc|nằm|trên|cắt|lấy|tiếp xúc|vuông góc|đối xứng|song song|đi qua|thành)(?!\\p{L})|bằng (?!nhau)|là (?=[\\p{Ll}\\d])|(?:là )?[A-Z]~(?:,|và)~[A-Z](?!~(?:,|và)~[A-Z]|[\\p{L}\\d'′]))",
  ],
  ["sao cho", oneOf("sao cho", "có", "biết")],
  [" sao cho", "[^.?]{0,60}? (?:để|sao cho)(?![^.?]*nhất)"],
  ["song song", "(?:song song|vuông góc|qua|đi qua|cắt)"],
  ["bất kì", `(?:${ANY})`],
  ["thay đổi", `(?:${ANY}|di động|thay đổi)`],
  [", ", "~(?:,|và)~"],
  ["góc xOy", `góc ${opt("nhọn|tù|vuông")}[a-z][A-Z][a-z]${NAME_END}`],
  ["bằng nhau", "(?:bằng|cắt|vuông góc với) nhau"],
  ["trung tuyến", "(?:đường |tia )?(?:cao|trung tuyến|phân giác)"],
  ...["Ox", "Oy", "Oz"].map(
    (line) => [line, `(?:[A-Z]?[a-z]|[t-z]{2}|${LABEL}${LABEL})${NAME_END}`] as const,
  ),
  ["tìm ", opt(["tìm", "xác định", "lấy"].map(cap).join("|"))],
]);
/**
 * Ties the samples to the row builder. A row gives the wanted wording first and then one or more
 * patterns for wordings that are turned into it, so "cạnh chung BC" becomes "cạnh BC" and the name
 * typed in place of the sample is carried over. The first argument may hold lookarounds too, as in
 * "trọng tâm(?! là)"; these are conditions and not text to write. Braces with digits, such as
 * {3,4}, are ordinary quantifiers and not samples. Two rows fill in ${size} while the array is
 * built, before the braces around {a} are read.
 */
export const usage = usageWith(SAMPLES);

/** From top to bottom: a row may read what another one has written. */
export const USAGES: readonly Usage[] = [
  usage("các {cạnh bên} đều", "(?:mỗi )?{cạnh bên} nào (?:cũng|đều)(?: đều)?"),
  // Words that tell nothing
  usage("{lấy}", "(?:ta|người ta|ta lại|lại|hãy) {lấy}"),
  usage("{BD}{, }{CE} cắt nhau tại {H}", "{BD}{, }{CE} cùng (?:lúc )?đi qua (?:điểm )?{H}"),
  usage("Lấy điểm {C} không thuộc", "{C} là (?:một )?điểm không thuộc"),
  usage("{CD} vuông góc với", "{CD} {thay đổi}(?:,)? (?:nhưng |và )?(?:luôn )?vuông góc với"),
  usage("{thay đổi} đi qua", "{thay đổi}(?:,)? (?:nhưng |và )?luôn đi qua"),
  usage("tiếp xúc trong với", "nằm trong và tiếp xúc (?:trong )?với"),
  usage("{cắt}", "(?:đồng thời|cùng lúc|luôn luôn|luôn|cũng|sẽ) {cắt}", "(?<!còn )lại {cắt}"),
  usage("cắt {AB, CD}", "thì cắt {AB, CD}"),
  usage("{AH} dài", "{AH} của nó dài", "{AH} cũng dài"),
  usage("{AC} dài {a}, {AC} cắt", "{AC} dài {a} và cắt"),
  usage("đường vuông góc {AH}", "đoạn vuông góc {AH}"),
  usage("trung trực của {BC}", "trung trực của (?:cạnh (?:huyền|đáy|bên) ){BC}"),
  usage(" tâm {O}", " có (?:ba|các) đường chéo (?:chính|lớn) (?:cắt nhau|đồng quy) tại {O}"),
  usage("dây {AB} của {nửa }đường tròn", "dây {AB} không (?:đi )?qua tâm (?:của )?{nửa }đường tròn"),
  usage("{H} là", "{H} (?:đồng thời|cũng|chính) là"),
  usage(
    "(?<!\\d ){tam giác} {ABC}",
    "một {tam giác} {ABC}",
    "{tam giác} {ABC}(?:,)? {bất kì}",
    "{tam giác} {thay đổi} {ABC}",
  ),
  usage("sao cho", "(?:với|thoả mãn|thỏa mãn) điều kiện"),
  usage(
    "biết",
    "cho biết thêm",
    "giả sử(?: rằng)?(?! [A-Z]{3,4} là)",
    "(?:với|theo|từ) giả thiết(?: (?:là|rằng))?",
  ),
  usage("{song song} với", "{song song} đồng thời với"),
  usage("{SA} {cắt}", "còn {SA} (?:thì )?{cắt}"),
  usage("cạnh {BC}", "cạnh chung {BC}"),
  usage("song song với hai đáy", "song song hai đáy"),
  usage("lần lượt {tại}", "(?:theo thứ tự|thứ tự|tương ứng) {tại}"),
  usage("{với} {DE}{, }{FG}(?! (?:vẽ|lấy))", "{với} {DE}{, }{với} {FG}(?! (?:vẽ|lấy))"),
  usage("cùng phía đối với", "(?:về )?cùng một phía (?:của|đối với|với)"),
  usage("vẽ đường thẳng {d} đi qua {A} sao cho", "gọi {d} là (?:một )?đường thẳng (?:đi )?qua {A} sao cho"),
  usage("từ {A} vẽ hai tiếp tuyến {AB, CD}", "(?:cho )?{AB, CD} là hai tiếp tuyến vẽ từ {A}"),
  // Points
  usage("{M} là điểm {trên}", "{M} là (?:một )?điểm lấy {trên}"),
  usage("lần lượt tại {I}", "tại (?:các |hai |ba )?điểm (?:lần lượt|theo thứ tự|tương ứng)(?: là)? {I}"),
  usage(
    "tại {I}",
    "tại (?:một |hai |ba |bốn |các )?điểm {I}",
    "(?<!nằm )ở (?:một điểm |hai điểm |ba điểm |bốn điểm |các điểm |điểm )?{I}",
  ),
  usage("{vuông} tại {A}", "{vuông} (?:(?:tại |ở )?đỉnh )?{A}"),
  usage("tam giác {MNP} vuông tại", "tam giác {MNP} vuông góc tại"),
  usage("hình thang {MNPQ} vuông tại", "hình thang {MNPQ} vuông góc tại"),
  usage("{vuông} tại {A}{, }{D}", "{vuông} (?:có|với) (?:hai )?góc vuông (?:là|tại) {A}{, }{D}"),
  usage("tại điểm thứ hai", "ở điểm thứ hai", "tại một điểm thứ hai"),
  usage("qua hai điểm {M}", "qua hai đỉnh {M}"),
  usage(
    "(?<!(?:[Tt]rung|giao|tiếp) )điểm {M} thuộc {cạnh }{AB}",
    "(?<!(?:[Tt]rung|giao|tiếp) )điểm {M} của {cạnh }{AB}",
  ),
  usage("{M} di động {trên}", "{M} (?:chạy|chuyển động|di chuyển) {trên}"),
  usage("nằm ngoài", "(?!Ở)ở (?:bên ngoài|ngoài|phía ngoài)"),
  usage("nằm trong", "(?!Ở)ở (?:bên trong|trong|phía trong)"),
  usage("{A, B} thuộc", "(?:hai|ba|các) đỉnh {A, B} (?:cùng )?thuộc"),
  usage("điểm chính giữa cung", "điểm giữa (?:của )?cung", "trung điểm (?:của )?cung"),
  usage("trung điểm của {cạnh }{AB}", "trung điểm {cạnh }{AB}", "điểm (?:chính )?giữa của {cạnh }{AB}"),
  usage(
    "của {AB}, {M} là trung điểm của {AB}",
    "của (?:đoạn thẳng|đoạn|cạnh) {AB} có trung điểm (?:là )?{M}",
  ),
  usage(
    "{M} là trung điểm của {AB}",
    "(?:đoạn thẳng|đoạn|cạnh) {AB} có trung điểm (?:là )?{M}",
    "{M} chia {AB} thành hai (?:đoạn|phần) bằng nhau",
  ),
  usage("lấy trung điểm {M} của {cạnh }{AB}", "trên {cạnh }{AB}(?:,)? (?:ta )?(?:lấy|gọi) trung điểm {M}"),
  usage(
    "{M} là {trung điểm} của {cạnh }{SB}{, }{N} là {trung điểm} của {SD}",
    "{M} là {trung điểm} của {cạnh }{SB}{, }{N} (?:là )?của {SD}",
  ),
  usage("tiếp điểm trên {AB}{, }", "tiếp điểm (?:với )?{AB}{, }"),
  usage("lấy {điểm }{D} sao cho {MN}", "lấy {điểm }{D}: {MN}"),
  usage("tia đối của {AB}", "tia đối {AB}"),
  usage("trùng với {điểm}", "trùng {điểm}"),
  usage("đỉnh của hình", "đỉnh hình"),
  usage("lấy {điểm }{A} nằm ngoài đường thẳng {d}", "ngoài (?:đường thẳng )?{d}(?:,)? lấy {điểm }{A}"),
  usage("cho hai điểm {A} và {B}(?=~(?:[.;]|$))", "cho điểm {A} và điểm {B}(?=~(?:[.;]|$))"),
  usage("thuộc {cạnh AB}", "rơi (?:vào|trên|lên) {cạnh AB}"),
  usage("giao điểm của", "điểm chung của", "giao của"),
  usage("là giao điểm của {nhau}", "là giao {nhau}"),
  usage("trọng tâm(?! là)", "giao điểm (?:của )?(?:ba|các) (?:đường )?trung tuyến(?! là)"),
  usage("trực tâm(?! là)", "giao điểm (?:của )?(?:ba|các) đường cao(?! là)"),
  usage(
    "tâm đường tròn ngoại tiếp tam giác",
    "giao điểm (?:của )?(?:ba|các) đường trung trực (?:của )?tam giác",
  ),
  usage(
    "cắt {cạnh AB} tại {M}(?!~(?:,|và)~[A-Z])",
    "cắt {cạnh AB}(?:,)? (?:gọi|đặt) giao điểm (?:đó |của chúng )?là {M}",
  ),
  usage("cắt {AB, CD} lần lượt tại {A, B}", "cắt {AB, CD}(?:,)? gọi (?:các )?giao điểm lần lượt là {A, B}"),
  usage("lấy điểm {D}{ sao cho}", "(?:tìm|xác định) điểm {D}{ sao cho}"),
  usage("trên {cạnh AB} lấy điểm {M}", "(?:tìm|xác định) trên {cạnh AB} (?:một )?điểm {M}"),
  usage("{AB} tại trung điểm {I} của {AB}", "{AB} tại trung điểm {I} của nó"),
  usage("{ABC} có trọng tâm {G}", "{ABC} trọng tâm {G}"),
  usage(
    "{M} là trung điểm của đoạn thẳng {A}{B}",
    "{M} nằm (?:chính )?giữa (?:hai điểm )?{A}{, }{B} và cách đều hai điểm đó",
    "{M} nằm chính giữa (?:hai điểm )?{A}{, }{B}",
  ),
  usage(
    "hai điểm {A, B} chia {cạnh }{BC} thành ba phần bằng nhau",
    "chia {cạnh }{BC} thành ba phần bằng nhau bởi (?:các|hai) điểm {A, B}",
  ),
  usage(
    "lấy điểm {E} sao cho {M} là trung điểm của {BE}",
    "(?<![Ll]ấy )điểm {E} (?:nằm )?(?:trên|thuộc) tia {BM} sao cho {M} là trung điểm của {BE}",
  ),
  usage(
    "gọi {M} là trung điểm của {cạnh }{BC}. Lấy điểm {I} nằm giữa {A} và {M}",
    "lấy điểm {I} nằm giữa {A} và trung điểm {M} của {cạnh }{BC}",
  ),
  usage(
    "{M}, {N}, {P} lần lượt là trung điểm của {AB}, {BC}, {CA}",
    "ba đường trung bình (?:là )?{DE}, {FG}, {PM}, trong đó {M} thuộc {AB}, {N} thuộc {BC}, {P} thuộc {CA}",
  ),
  usage("thuộc {AB, CD} sao cho", "chia {AB, CD} (?:sao cho|theo (?:cùng )?tỉ số(?= [A-Z]))"),
  usage(
    "gọi {H} là hình chiếu của {B} trên {cạnh AB}(?=[.;]|$)",
    "đường vuông góc vẽ từ {B} (?:xuống|đến|tới) {cạnh AB} có chân là {H}",
    "đường vuông góc vẽ từ {B} (?:xuống|đến|tới) {cạnh AB} cắt {cạnh AB} tại {H}(?=[.;]|$)",
    "từ {B} {vẽ} đường vuông góc (?:xuống|đến|tới) {cạnh AB}(?:,)? (?:có )?chân (?:đường vuông góc )?là {H}",
  ),
  usage(
    "hình chiếu của {B} trên",
    "chân (?:của )?đường vuông góc (?:vẽ )?từ (?:điểm |đỉnh )?{B} (?:xuống|đến|tới|lên)",
  ),
  usage(
    "hình chiếu {H} của {B} trên",
    "chân {H} của đường vuông góc (?:vẽ )?từ (?:điểm |đỉnh )?{B} (?:xuống|đến|tới|lên)",
    "chân đường vuông góc {H} (?:vẽ )?từ (?:điểm |đỉnh )?{B} (?:xuống|đến|tới|lên)",
  ),
  usage("có {trung điểm} lần lượt là {A, B}", "{trung điểm} của chúng (?:lần lượt )?là {A, B}"),
  usage(
    "lấy điểm {A} nằm ngoài {(SAB)}",
    "ngoài (?:mặt phẳng )?{(SAB)}(?:,)? (?:có|cho|lấy) (?:một )?điểm {A}",
  ),
  usage("trong mặt phẳng {(SAB)} cho", "trong mặt phẳng {(SAB)}(?:,)? có"),
  usage("lần lượt tại {A, B}", "tại {A, B} theo thứ tự (?:đó|này|ấy)"),
  usage("lấy điểm {M}", "lấy thêm (?:một )?điểm {M}"),
  // Lines
  usage("hai cạnh {AB} và {CD}", "(?:hai|các) cạnh đối(?: diện| nhau)? {AB} và {CD}"),
  usage("giao điểm {I} của {AB} và", "điểm {I} mà (?:tại|ở) đó {AB} (?:cắt|gặp)"),
  usage("bằng nhau và cắt nhau tại {H}", "cắt nhau tại {H} và bằng nhau"),
  usage("đường chéo bằng nhau và vuông góc với nhau", "đường chéo vuông góc với nhau và bằng nhau"),
  usage("có hai {trung tuyến} {BD} và {CE} {bằng nhau}", "có {BD}{, }{CE} là hai {trung tuyến} {bằng nhau}"),
  usage("{trung tuyến} {BD} và {CE} cắt", "{trung tuyến} {BD} và {CE} của góc {B} và góc {C} cắt"),
  usage(
    "hai {trung tuyến} {AM} và {BN} cắt",
    "{trung tuyến} {AM} ứng với (?:cạnh )?{BC} và {trung tuyến} {BN} ứng với (?:cạnh )?{AC} cắt",
  ),
  usage("hai đường thẳng {A}{C} và {B}{D} cắt nhau tại {O}", "hai góc đối đỉnh {A}{O}{B} và {C}{O}{D}"),
  usage("đường thẳng cắt {Ox}{, }{Oy}", "cát tuyến cắt {Ox}{, }{Oy}"),
  usage(
    "{AB} cắt {CD} tại {E}, {AD} cắt {BC} tại {F}",
    "(?:có )?(?:các|hai) cặp cạnh đối {AB} và {CD}, {AD} và {BC} (?:kéo dài )?cắt nhau lần lượt tại {E}{, }{F}",
  ),
  usage("cắt {cung AB} tại {P} và cắt {cung AC} tại {Q}", "cắt {cung AB} tại {P} và {cung AC} tại {Q}"),
  usage("hai {dây} {AB} và {CD}", "{dây} {AB} và {dây} {CD}"),
  usage("đường tròn tâm {O} ngoại tiếp", "đường tròn ngoại tiếp tâm {O}(?! [A-Z])"),
  usage("đường tròn tâm {O} đường kính {AB}", "đường tròn đường kính {AB}(?:,)? tâm {O}"),
  usage("đường tròn tâm {I} nội tiếp", "đường tròn nội tiếp tâm {I}(?! [A-Z])"),
  usage(
    "các nửa đường tròn đường kính {AB}{, }{CD}{, }{EF}",
    "(?<!các )nửa đường tròn đường kính {AB}{, }{CD}{, }{EF}",
  ),
  usage("nửa đường tròn {(SAB)}", "nửa {(SAB)}"),
  usage("nội tiếp đường tròn", "nội tiếp (?:trong )?(?:một )?đường tròn"),
  usage("ngoại tiếp đường tròn", "ngoại tiếp (?:quanh )?một đường tròn"),
  usage("tiếp tuyến {AB}", "tiếp tuyến là {AB}"),
  usage("song song với {AB} và {CD}", "cùng song song với {AB} và {CD}"),
  usage("lần lượt {song song} với", "{song song} lần lượt với"),
  usage("mặt phẳng qua {M}", "(?<!nửa )mặt phẳng chứa {M}"),
  usage("cung nhỏ", "cung bé"),
  usage("{đường thẳng} {song song}", "{đường thẳng} {thay đổi} {song song}"),
  usage("đường vuông góc với {AB} vẽ từ {C}", "tia vuông góc với {AB} vẽ từ {C}"),
  usage("đường thẳng qua {D}", "đường thẳng vẽ (?:từ|qua) {D}"),
  usage(
    "vẽ đường thẳng {d} qua {A}(?=~(?:[.;,]|$))",
    "(?:gọi )?{d} là đường thẳng (?:đi )?qua {A}(?=~(?:[.;,]|$))",
  ),
  usage(
    "đường thẳng vuông góc với {AB} tại {H}",
    "đường vuông góc tại {H} (?:với|của) {AB}",
    "(?:đường|tia) vuông góc với {AB} tại {H}",
  ),
  usage(
    "{AH} vuông góc với {SB} tại {H}, {AK} vuông góc với {SD} tại {K}",
    "{AH}{, }{AK} lần lượt vuông góc với {SB} tại {H}{, }{SD} tại {K}",
  ),
  usage("đường kính {AB}", "nhận (?:đoạn |cạnh )?{AB} làm đường kính"),
  usage(
    "cắt {nửa }đường tròn tại điểm thứ hai {K}",
    "cắt {nửa }đường tròn(?:,)? (?:thêm )?(?:một )?lần (?:nữa|thứ hai) tại {K}",
  ),
  usage("{đường tròn} đi qua {A}", "{đường tròn} qua {A}"),
  usage("vuông góc với", "(?:thẳng góc|trực giao) với", "vuông góc xuống"),
  usage("cắt {nhau}", "(?:gặp lại|gặp|giao với|giao) {nhau}"),
  usage(
    "{AB} và {CD} kéo dài cắt",
    "kéo dài (?:hai cạnh bên |hai cạnh )?{AB} và {CD} (?:cho|để chúng|để) cắt",
  ),
  usage("đường thẳng {AB} {cắt}", "đường thẳng {AB} kéo dài {cắt}"),
  usage("đường xiên {AB}", "đoạn xiên {AB}"),
  usage("{qua} {M} {vẽ} {đường thẳng}", "{vẽ} {qua} {M} {đường thẳng}"),
  usage("qua {M} {vẽ} đường thẳng cắt", "{vẽ} đường thẳng (?:đi )?qua {M}(?:,| và) cắt"),
  usage("{đường thẳng} đi qua {M}", "{đường thẳng} quay quanh (?:điểm )?{M}"),
  usage("{CA} cắt", "kéo dài {CA} (?:cho|để) cắt"),
  usage(
    "{qua} {trung điểm của AB} {vẽ} {đường thẳng}",
    "(?<!vuông góc [A-Z]{2} ){vẽ} {qua} {trung điểm của AB} {đường thẳng}",
  ),
  usage(
    "{(SAB)} cắt nhau theo giao tuyến {d}",
    "{(SAB)} (?:cắt nhau và )?có giao tuyến (?:chung )?(?:là )?(?:đường thẳng )?{d}",
  ),
  usage(
    "{qua} {M} {vẽ} {đường thẳng} song song",
    "trong (?:mặt phẳng |mp )?{(SAB)}(?:,)? (?:đi )?{qua} {M} {vẽ} {đường thẳng} song song",
  ),
  usage(
    "Tìm giao điểm của {d} và {(SAB)}",
    "(?:mặt phẳng )?{(SAB)} cắt {d} tại (?:đâu|điểm nào)",
    "{d} cắt (?:mặt phẳng )?{(SAB)} tại (?:đâu|điểm nào)",
  ),
  usage("đường thẳng {AB}", "đường thẳng (?:chứa|nối) (?:cạnh |đoạn )?{AB}"),
  usage("vuông góc và bằng {AB}", "bằng và vuông góc(?: với)? {AB}"),
  usage("tạo với {đáy} góc", "tạo {đáy} (?:một |1 )?góc"),
  usage(
    "tạo với {đáy} góc {60°}",
    "(?:tạo|hợp) (?:một )?góc (?:bằng )?{60°} với {đáy}",
    "nghiêng (?:đều )?(?:so )?với {đáy} (?:một )?góc {60°}",
  ),
  usage("mặt phẳng đáy", "mặt phẳng chứa (?:mặt )?đáy(?! (?:lớn|nhỏ))"),
  usage("⊥", "⊥ với"),
  usage("{SA} vuông góc với", "{SA} vuông với"),
  usage("đôi một vuông góc", "đôi một vuông(?! góc)", "vuông góc (?:với nhau )?từng đôi(?: một)?"),
  usage(
    "{Ox}{, }{Oy}. Đường thẳng {Oz} cắt {Ox}, {Oy} lần lượt tại",
    "{Ox}{, }{Oy} (?:cùng )?bị (?:đường thẳng |cát tuyến )?{Oz} cắt (?:lần lượt )?tại",
  ),
  usage("vuông cân tại", "vuông và cân tại", "cân và vuông tại"),
  // Sizes
  usage(", chiều cao {a}", ", cao {a}"),
  usage("rộng {AD} = {a}, {AM} =", "rộng {AD} = {a}(?:,| và|, và) (?:chiều )?cao {AM} ="),
  usage("{AB} =", "(?<!(?:chiều|đường|độ|thẳng) )(?:dài|rộng) {AB} ="),
  usage("chiều cao {AB} =", "(?<!(?:chiều|đường) )cao {AB} ="),
  usage("chiều cao {a}", "chiều cao (?:của )?(?:hình )?(?:trụ|nón|chóp|thang) {a}"),
  usage("hình thoi có hai đường chéo {a}", "hai đường chéo hình thoi (?:dài |là )?{a}"),
  usage("ba cạnh là {a}", "ba cạnh {a}"),
  usage("ba kích thước", "ba cạnh (?:cùng )?(?:xuất phát|đi ra|vẽ) từ (?:một |cùng một )?đỉnh(?: {A})?"),
  usage("quả cầu nội tiếp", "quả bóng nội tiếp"),
  usage("tính diện tích(?=~(?:[.,;?]|$))", "tính S(?=~(?:[.,;?]|$))"),
  usage("gấp 1,5 lần", "gấp rưỡi(?: lần)?"),
  usage("bằng {a}", "cũng (?:có độ dài )?bằng {a}"),
  usage("đều bằng {a}", "cùng (?:có độ dài )?bằng {a}", "(?:cùng|đều) (?:dài|có độ dài) {a}"),
  usage(
    "(?<!['\\p{L}](?:,| và) ){AB} = {AC} = {a}",
    "(?<!['\\p{L}](?:,| và) ){AB}{, }{AC} bằng nhau và (?:cùng |đều )?bằng {a}",
    "(?<!['\\p{L}](?:,| và) ){AB}{, }{AC} đều bằng {a}",
  ),
  usage(
    "{sao cho} {AB} = {CD}",
    "{sao cho} (?:hai (?:đoạn|cạnh) )?{AB}{, }{CD} (?:dài )?bằng nhau(?! và)",
    "{sao cho} độ dài {AB} bằng (?:độ dài )?{CD}",
  ),
  usage("bằng nhau", "(?:có độ dài|dài) bằng nhau"),
  usage("tính bán kính(?=~(?:[.,;?]|$))", "tính R(?=~(?:[.,;?]|$))"),
  usage("góc giữa cạnh bên và", "góc cạnh bên (?:và|với)"),
  usage("góc giữa {AB} và {đáy}", "(?<!vuông )góc {AB}(?: và| với|,) {đáy}"),
  usage("góc giữa {(SAB)} và {đáy}", "(?<!vuông )góc {(SAB)}(?: và| với|,) {đáy}"),
  ...["lớn", "nhỏ"].map((size) => usage(`cạnh đáy ${size} {a}`, `đáy ${size} cạnh (?:bằng )?{a}`)),
  usage("góc {ABC} = {60°}", "góc {ABC} {60°}"),
  usage("dạng hình chóp", "dạng chóp"),
  usage("xác định vị trí tương đối", "(?<!(?:định|[Xx]ét|[Tt]ìm|biết|về|[Nn]êu|cho) )vị trí tương đối"),
  usage("góc {60°}", "các góc bằng nhau và (?:cùng |đều )?bằng {60°}"),
  usage("đều bằng {60°}", "bằng nhau và (?:cùng |đều )?bằng {60°}"),
  usage("tất cả các cạnh", "(?:mỗi|mọi|cả sáu|sáu|cả tám|tám) cạnh(?! (?:bên|đáy))"),
  usage(
    "{hình vuông} cạnh {a}",
    "{hình vuông}(?:,)? (?:có )?tất cả các cạnh (?:đều |của tam giác |của hình vuông )?(?:bằng|dài) {a}",
  ),
  // Names
  usage("gọi {điểm }{ABC}", "(?:kí|ký) hiệu {điểm }{ABC}"),
  usage(
    "gọi {A, B} lần lượt là {trung điểm của AB}(?=[.;]|$)",
    "gọi (?:các )?{trung điểm của AB}(?:,)? (?:lần lượt|theo thứ tự) là {A, B}",
    "{tìm }{trung điểm của AB}(?:,)? (?:gọi|đặt|đặt tên) lần lượt là {A, B}",
  ),
  usage(
    "gọi {E} là {trung điểm của AB}(?=[.;]|$)",
    "{tìm }{trung điểm của AB}(?:,| được)? (?:gọi|đặt|đặt tên) (?:điểm đó |giao điểm đó |nó )?là {E}(?=~(?:[.;]|$))",
    "gọi {trung điểm của AB} là {E}",
  ),
];

/**
 * Flattens the rows into one list and keeps their order, both between rows and inside a row with
 * several patterns. Rows lean on this order. "hình vuông ABCD có mọi cạnh bằng a" first becomes
 * "hình vuông ABCD có tất cả các cạnh bằng a", and the row right after it can then shorten this to
 * "hình vuông ABCD cạnh a". With the two exchanged, the shortening would look for "tất cả các
 * cạnh" before it had been written, and the long form would stay. When a row is added, check what
 * the rows above it have already changed and which rows below read its result.
 */
export const USUAL: readonly Repair[] = USAGES.flatMap(({ repairs }) => repairs);
