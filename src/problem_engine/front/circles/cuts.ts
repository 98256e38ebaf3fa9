/** What lines and circles cut. */
import { perProblem } from "../../text/clause";
import {
  CAPITAL,
  CAPITALS_END,
  NAME_END,
  NAME_START,
  PAIR,
  splitPairList,
  splitPointList,
} from "../../text/labels";
import { all, cap, first, listOf, named, opt, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import {
  AND,
  CIRCLE,
  IN_ORDER,
  NAME,
  ORDER,
  OUTSIDE_POINT,
  POINT,
  SIDE_WORD,
  SIZE,
  SOME_CENTRE,
  SOME_CIRCLE,
} from "./words";

/** "AH", "phân giác của góc A", "BC", "(O)" */
const FIGURE = `(?:${CIRCLE}|(?:(?:tia|đường~thẳng|cạnh|đoạn|đường~cao|${opt("tia|đường")}phân~giác(?: (?:trong|ngoài))?(?: của)?(?: góc)?) )?[A-Z]{1,3}${NAME_END})`;

/** One figure of a pair: "đường trung trực của AB" */
const SOMETHING = "(?:(?!và |với |cắt )[^.;,]){2,50}?";

/**
 * A bare alternation with no group of its own, so a caller has to wrap it, as in `(?:${DRAW})` or
 * `named("draw", DRAW)`. Spliced in unwrapped, the two `|` would split the whole surrounding
 * pattern into separate alternatives. Each verb takes either case of its first letter because it
 * may open a sentence or follow "Từ M". Where a repair moves the verb behind "Qua H", it must
 * lower it again: "Kẻ HC song song với AB (C thuộc (O))" puts "Kẻ" in the group and writes "Qua H
 * kẻ đường thẳng song song với AB cắt (O) tại C".
 */
const DRAW = "[Kk]ẻ|[Vv]ẽ|[Dd]ựng";

/**
 * Reads an arc in either notation and hands back centre and radius under the group names the
 * caller picks. "cung tròn tâm A bán kính 4 cm" goes through the first branch and "cung (A; 4 cm)"
 * through the second, both with centre A and radius "4 cm"; the closing bracket is optional
 * because only the second form has one. One pattern that reads two arcs must pass different names,
 * as in ("A", "one") and ("B", "two"), or the captures would clash. `as const` with the type
 * parameters keeps those names in the string's type. Backslashes are doubled because this is a
 * plain template.
 */
const ARC_ABOUT = <A extends string, R extends string>(A: A, R: R) =>
  `cung (?:tròn )?(?:tâm ${named(A, "[A-Z]")},? ${opt("có")}bán~kính |\\(${named(A, "[A-Z]")}; )${named(R, SIZE)}\\)?` as const;

/**
 * Catches circles that are described instead of named, which a list of centre names can't count:
 * "đường tròn ngoại tiếp tam giác ABC", "đường tròn đường kính BH", "hai đường tròn". The
 * describing word has to follow "đường tròn" directly, so "đường tròn (O) đường kính AB" does not
 * match, since "(O)" stands between them, and (O) can still be the only circle there. "tâm" is in
 * the list too, so a statement that writes "đường tròn tâm O" counts as having a described circle,
 * even when it is the same one. That errs towards leaving the text alone.
 */
const ANOTHER_CIRCLE = phrase`[Đđ]ường~tròn (?:ngoại|nội|bàng|đường|có|đi|qua|tâm|bán)|hai đường~tròn`;
/** The circle of a statement that speaks of one alone. */
const onlyCircle = perProblem((statement) => {
  const [name, another] = new Set(all(SOME_CENTRE, statement).map(({ O }) => O));
  // A name comes back only when exactly one distinct centre was read and no described circle
  // occurs; otherwise the result is undefined, which the caller takes as "change nothing". The
  // check covers the whole statement, so a second circle that is introduced only in a later
  // sentence also prevents an answer. "Cho (O), d cắt đường tròn tại E" gives "O"; adding "đường
  // tròn ngoại tiếp tam giác ABC" anywhere gives undefined.
  return name && !another && !ANOTHER_CIRCLE.test(statement) ? name : undefined;
});

/**
 * Each entry holds a sample before and after the arrow, a pattern, and a replacement text or
 * function. Only consumed words are replaced: what stands in a lookbehind or lookahead stays in
 * the sentence and must not be written again, such as the final full stop. A function gets the
 * groups, the match as `text`, its offset as `at`, and the statement as `whole`; returning `text`
 * declines. Declining matters where names must pair up, as with feet and sides, and where `A ===
 * O`: "đường thẳng đi qua A", written by a later entry, would otherwise become a line "AA".
 */
export const CUTS: readonly Repair[] = [
  repair(
    "Tia MO cắt (O) tại hai điểm, gọi N là điểm thuộc cung lớn AB → Tia MO cắt cung lớn AB tại N",
    phrase`(?<=cắt )${SOME_CIRCLE} tại hai điểm(?: phân biệt)?~[,.]~(?:trong đó )?(?:${cap("gọi")} )?(?:${CAPITAL("N")} là (?:giao )?điểm|${CAPITAL("M")}) (?:(?:nằm )?(?:trên|thuộc)) ${named("arc", `cung ${opt("nhỏ|lớn")}[A-Z]{2}${NAME_END}`)}`,
    ({ N, M, arc }) => `${arc} tại ${N || M}`,
  ),
  repair(
    "Qua A kẻ cát tuyến chung cắt (O) → Qua A kẻ cát tuyến cắt (O)",
    phrase`(?<=cát~tuyến )chung (?=(?:đi )?qua |cắt )`,
    "",
  ),
  repair(
    "MN cắt cung nhỏ AB tại P và cung nhỏ AC tại Q → MN cắt cung nhỏ AB tại P và cắt cung nhỏ AC tại Q",
    phrase`(?<=cắt [^.;]{2,60}(?:tại|ở) ${opt("điểm")}[A-Z](?:,| và|, và) )(?=cung ${opt("nhỏ|lớn")}[A-Z]{2} (?:tại|ở) )`,
    "cắt ",
  ),
  repair(
    "Kẻ cát tuyến chung CAD vuông góc với AB (C ∈ (O), D ∈ (I)) → Qua A kẻ đường thẳng vuông góc với AB cắt (O), (I) lần lượt tại C và D",
    phrase`(?:${named("draw", `(?:(?:[Qq]ua|[Tt]ừ) ${POINT} )?(?:${DRAW})`)} )?${opt("một")}cát~tuyến ${opt("chung")}${CAPITAL("C")}${CAPITAL("A")}${CAPITAL("D")} ${named("way", `(?:vuông~góc với|song~song với|⊥|//)~${SIDE_WORD}[A-Z]{2}`)}~[,(]~(?:với )?\k<C>~(?:thuộc|∈)~${named("one", CIRCLE)}${AND}\k<D>~(?:thuộc|∈)~${named("two", CIRCLE)}~\)?`,
    ({ C, A, D, way, one, two }) =>
      `Qua ${A} kẻ đường thẳng ${way} cắt ${one}, ${two} lần lượt tại ${C} và ${D}`,
  ),
  repair(
    "Cho (O), d cắt đường tròn tại E, cắt AC tại I → Cho (O), d cắt (O) tại E, cắt AC tại I",
    phrase`(?<=cắt ${opt("lại")})đường~tròn(?= ${IN_ORDER}(?:tại|ở) )`,
    ({ text }, whole) => {
      // The name is looked up in the whole statement, not just in front of the match, because
      // "đường tròn" is unambiguous only if no second circle appears anywhere. In "Cho (O), d cắt
      // đường tròn tại E, cắt AC tại I" the match is just the noun; "cắt " before it and " tại "
      // behind it are only looked at, so the sentence becomes "d cắt (O) tại E". With "(O) và (I)"
      // in the statement nothing comes back and the words stay. The brackets are added here
      // because the name is the bare letter.
      const name = onlyCircle(whole);
      return name ? `(${name})` : text;
    },
  ),
  repair(
    "cắt AB và AC tại điểm thứ hai theo thứ tự là D và E → cắt AB và AC lần lượt tại các điểm thứ hai D và E",
    phrase`(?:tại|ở) ${opt("các|hai")}${opt("giao")}điểm thứ hai~,?~${ORDER}~${opt("là")}(?=[A-Z]${AND}[A-Z])`,
    "lần lượt tại các điểm thứ hai ",
  ),
  repair(
    "Kéo dài CA cho cắt BM tại D, kéo dài AC và BD để chúng gặp nhau → Kéo dài CA cắt BM tại D, kéo dài AC và BD cắt nhau",
    phrase`(?= (?:cho|để|chúng|nó|cắt|gặp) )(?<=[Kk]éo~dài [^.;]{2,40}) ${opt("cho|để")}${opt("chúng|nó")}(?:cắt|gặp)(?= )`,
    " cắt",
  ),
  repair(
    "Tiếp tuyến tại A và C cắt tại D, AB và CD giao ở E → Tiếp tuyến tại A và C cắt nhau tại D, AB và CD cắt nhau ở E",
    phrase`(?<=[\p{L}')] )(?<!(?:là|của|[Gg]ọi|[Đđ]iểm|đường) )(?:cắt|giao|gặp)(?= (?:tại|ở) (?:điểm )?[A-Z]${NAME_END})`,
    "cắt nhau",
  ),
  repair(
    "MO cắt (O) tại A và B, trong đó A nằm giữa M và O → MO cắt (O) tại A và B (A nằm giữa M và O)",
    phrase`(?<!\s)(?=~,?~(?:trong|với|biết|sao|và|mà) )(?<=(?:tại|ở|tuyến) [^.;]{1,36})~,?~(?:trong đó|với|biết|sao cho|và|mà|biết rằng) ${named("between", `(?:điểm )?${POINT} (?:nằm giữa ${opt("hai điểm")}${opt("điểm")}${POINT}${AND}(?:điểm )?${POINT}|(?:nằm trên|thuộc|nằm trong) cung ${opt("nhỏ|lớn")}[A-Z]{2}${NAME_END})`)}(?=~(?:[.;]|$))`,
    ({ between }) => ` (${between})`,
  ),
  repair(
    "cắt cung nhỏ AB, AC của (O) lần lượt tại M và N → cắt cung nhỏ AB, cung nhỏ AC của (O) lần lượt tại M và N",
    phrase`(?<=cắt ${opt("các|hai")})${named("arc", `cung ${opt("nhỏ|lớn")}`)}${PAIR("one")}${named("and", AND)}${PAIR("two")}(?= (?:của|${ORDER}|tại|ở) )`,
    ({ arc, one, and, two }) => arc + one + and + arc + two,
  ),
  repair(
    "nửa đường tròn đường kính AH, BH, lần lượt cắt AC, BC tại D và E → nửa đường tròn đường kính AH, BH lần lượt cắt AC, BC tại D và E",
    phrase`(?<=kính [A-Z]{2}${AND}[A-Z]{2}),(?= ${IN_ORDER}cắt )`,
    "",
  ),
  repair(
    "các cặp cạnh đối AB và CD, AD và BC kéo dài cắt nhau tại E, F → AB cắt CD tại E, AD cắt BC tại F",
    phrase`(?:các|hai|từng) cặp (?:cạnh đối|cạnh|đường~thẳng|tia|dây) ${opt("diện")}${PAIR("a")}${AND}${PAIR("b")}~(?:,~và|và|;|,)~${PAIR("c")}${AND}${PAIR("d")}${CAPITALS_END} ${opt("kéo dài|lần lượt")}cắt nhau ${IN_ORDER}(?:tại|ở) ${opt("các điểm|điểm")}${CAPITAL("E")}${AND}${CAPITAL("F")}${NAME_END}`,
    ({ a, b, c, d, E, F }) => `${a} cắt ${b} tại ${E}, ${c} cắt ${d} tại ${F}`,
  ),
  repair(
    "d cắt hai đường tròn lần lượt tại M, N → d cắt hai đường tròn đó lần lượt tại M, N",
    phrase`(?<=cắt ${opt("cả")})${named("two", "hai (?:nửa )?đường~tròn")}(?=,? ${IN_ORDER}(?:tại|ở) )`,
    ({ two }) => `${two} đó`,
  ),
  repair(
    "Gọi E, F lần lượt là giao điểm của AB với CD và của OM với BC → Gọi E là giao điểm của AB và CD. Gọi F là giao điểm của OM và BC",
    phrase`(?:[Gg]ọi )?${NAME_START}${CAPITAL("E")}${AND}${CAPITAL("F")} ${IN_ORDER}là ${opt("các|hai")}giao~điểm của ${opt("(?:các|hai|từng) cặp (?:đường~thẳng|đường|tia|cạnh)")}${named("a", SOMETHING)} với ${named("b", SOMETHING)}~(?:[,;]|và|, và)~${opt("của")}${named("c", SOMETHING)} với ${named("d", SOMETHING)}(?=~[.;]|$)`,
    ({ E, F, a, b, c, d }) =>
      `Gọi ${E} là giao điểm của ${a} và ${b}. Gọi ${F} là giao điểm của ${c} và ${d}`,
  ),
  repair(
    "Qua M kẻ hai đường thẳng, đường thứ nhất cắt (O) tại A và B, đường thứ hai cắt (O) tại C và D → Qua M kẻ đường thẳng cắt (O) tại A và B. Qua M kẻ đường thẳng cắt (O) tại C và D",
    phrase`${named("through", `(?:${cap("qua")}|${cap("từ")}) ${opt("điểm")}[A-Z]${NAME_END},? ${opt("ta")}(?:kẻ|vẽ|dựng)`)} hai (?:đường~thẳng|cát~tuyến)~[,:;]~(?:một đường|đường~(?:thẳng )?thứ nhất) ${named("one", "cắt [^.;]{3,60}?")}~(?:,|;|và)~${opt("còn|và")}(?:(?:một )?đường (?:kia|khác|còn lại)|đường~(?:thẳng )?thứ hai|một đường) (?=cắt )`,
    ({ through, one }) => `${through} đường thẳng ${one}. ${through} đường thẳng `,
  ),
  repair(
    "Các đường tròn đường kính BH, CH có tâm lần lượt là I, K cắt AB, AC tại D, E. → Các đường tròn đường kính BH, CH cắt AB, AC tại D, E. Gọi I, K lần lượt là trung điểm của BH, CH.",
    phrase`(?<=đường~kính ${named("pairs", listOf("[A-Z]{2}"))}),? ${opt("có")}tâm ${IN_ORDER}là ${named("names", listOf(NAME))}${named("rest", ",? (?:lần lượt )?cắt [^.;]{3,90}")}(?=[.;]|$)`,
    ({ pairs, names, rest }) => `${rest}. Gọi ${names} lần lượt là trung điểm của ${pairs}`,
  ),
  repair(
    "Nửa đường tròn đường kính BH, CH cắt AB, AC → Các nửa đường tròn đường kính BH, CH cắt AB, AC",
    phrase`(?<!(?:[Cc]ác|[Hh]ai|[Bb]a) (?:nửa )?|nửa )${named("circles", `(?:${cap("nửa")} đường|${cap("đường")})~tròn`)}(?= đường~kính [A-Z]{2}${AND}[A-Z]{2}${CAPITALS_END} ${IN_ORDER}cắt )`,
    ({ circles }) => `${/^\p{Lu}/u.test(circles) ? "Các" : "các"} ${circles.toLocaleLowerCase("vi")}`,
  ),
  repair(
    "MN cắt các đường AO và BC, hai đường AB, CD → MN cắt các đường thẳng AO và BC, hai đường thẳng AB, CD",
    phrase`(?<=(?<!\p{L})(?:[Cc]ác|[Hh]ai) đường)(?= [A-Z]{2}${CAPITALS_END})`,
    " thẳng",
  ),
  repair(
    "Cho (O) và cát tuyến CAB (C ở ngoài đường tròn) → Cho (O) và điểm C nằm ngoài (O). Kẻ cát tuyến CAB",
    phrase`(?<=^~[Cc]ho ${named("circle", CIRCLE)}~(?:,|và)~)(?:một )?cát~tuyến ${CAPITAL("C")}${named("rest", "[A-Z]{2}")}${NAME_END}(?:~[,(]~(?:với )?(?:điểm )?\k<C> (?:(?:nằm|ở|bên|phía) ){0,3}ngoài ${SOME_CIRCLE}~\)?)?`,
    ({ circle, C, rest }) => `điểm ${C} nằm ngoài ${circle}. Kẻ cát tuyến ${C}${rest}`,
  ),
  repair(
    "AD cắt (O) tại E, tứ giác BCME là hình gì → AD cắt (O) tại E. Tứ giác BCME là hình gì",
    phrase`(?<=(?:tại|ở) [^.;]{1,24}),~${named("noun", "tứ|tam")}(?=~giác [A-Z]{3,4} là (?:hình|tam giác) gì)`,
    ({ noun }) => `. ${noun === "tứ" ? "Tứ" : "Tam"}`,
  ),
  repair(
    "Gọi M, N lần lượt là giao điểm của AC và AD với xy → AC và AD cắt xy lần lượt tại M, N",
    phrase`(?:[Gg]ọi )?${NAME_START}${named("names", `[A-Z]${AND}${POINT}`)} ${ORDER} là ${opt("các|hai")}giao~điểm (?:thứ hai )?của ${opt("(?:các |hai )?(?:đường~thẳng|tia|đoạn|dây)")}${named("lines", `[A-Z]{2}${AND}${opt("tia|đường~thẳng")}[A-Z]{2}`)} với ${named("other", `(?:(?:đường~thẳng|cạnh|tia|đoạn(?: thẳng)?) )?(?:[A-Z]{2}|[a-z]{1,2}|[A-Z][xyzt])${NAME_END}`)}(?=~(?:[.;]|$))`,
    ({ names, lines, other }) => `${lines} cắt ${other} lần lượt tại ${names}`,
  ),
  repair(
    "cắt BC và BD lần lượt tại hai điểm tương ứng là E, F → cắt BC và BD lần lượt tại E, F",
    phrase`(?:tại|ở) ${opt("hai|các")}${opt("điểm")}(?:${ORDER} ){1,2}là (?=[A-Z]${AND}${POINT})`,
    "tại ",
  ),
  repair("AD gặp (O) tại K, OM gặp AB → AD cắt (O) tại K, OM cắt AB", phrase`(?<=[A-Z\)] )gặp(?= )`, "cắt"),
  repair(
    "Đường thẳng đi qua hai điểm E và F cắt (O) → Đường thẳng EF cắt (O)",
    phrase`(?<=${cap("đường")}~thẳng )${opt("đi")}qua ${opt("hai điểm")}${CAPITAL("E")}${AND}${CAPITAL("F")}${NAME_END}`,
    ({ E, F }) => E + F,
  ),
  repair(
    "Từ M kẻ các đường vuông góc với AB, AC lần lượt tại H, K → Gọi H, K lần lượt là hình chiếu của M trên AB, AC",
    phrase`(?:${cap("từ")}|${cap("qua")}) ${opt("điểm")}${CAPITAL("M")}${NAME_END}~,?~(?:kẻ|vẽ|hạ|dựng) (?:các|hai) đường ${opt("thẳng")}vuông~góc (?:với|xuống|đến) ${opt("các cạnh|hai cạnh")}${named("sides", listOf("[A-Z]{2}"))} ${IN_ORDER}tại ${named("feet", listOf(POINT))}`,
    ({ M, sides, feet, text }) =>
      splitPointList(feet).length === splitPairList(sides).length
        ? `Gọi ${feet} lần lượt là hình chiếu của ${M} trên ${sides}`
        : text,
  ),
  repair(
    "Vẽ cung tròn tâm A bán kính 4 cm và cung tròn tâm B bán kính 3 cm, hai cung này cắt nhau tại C → Vẽ đường tròn (A; 4 cm) và đường tròn (B; 3 cm) cắt nhau tại C",
    phrase`${ARC_ABOUT("A", "one")}${AND}${ARC_ABOUT("B", "two")},? ${opt("hai cung (?:này|đó|tròn)|chúng")}(?=cắt nhau)`,
    ({ A, one, B, two }) => `đường tròn (${A}; ${one}) và đường tròn (${B}; ${two}) `,
  ),
  repair(
    "Vẽ cung tròn tâm A bán kính R cắt đường tròn (O) tại B và C → Vẽ đường tròn (A; R) cắt đường tròn (O) tại B và C",
    phrase`${ARC_ABOUT("A", "one")}(?:, cung (?:này|đó|tròn này))?(?=,? cắt ${CIRCLE} )`,
    ({ A, one }) => `đường tròn (${A}; ${one})`,
  ),
  repair(
    "Đường tròn (O) đi qua hai đỉnh A, B và tiếp xúc với CD → Đường tròn (O) đi qua A, B và tiếp xúc với CD",
    phrase`(?<=\([A-Z]\) (?:đi )?qua )(?:hai|các) (?:đỉnh|điểm) (?=[A-Z]${AND}[A-Z],? và tiếp~xúc )`,
    "",
  ),
  repair(
    "AD, BE, CF (D ∈ BC, E ∈ CA) đồng quy tại O → AD, BE, CF đồng quy tại O (D ∈ BC, E ∈ CA)",
    phrase`(?<=[A-Z]{2})${named("remark", "~\\([^()]{1,60}\\)")}${named("rest", " (?:đồng~quy|cắt nhau) (?:tại|ở) (?:điểm )?[A-Z]")}${NAME_END}`,
    ({ remark, rest }) => rest + remark,
  ),
  // Where the end of a drawn line lies
  repair(
    "Kẻ HC song song với AB (C thuộc nửa đường tròn) → Qua H kẻ đường thẳng song song với AB cắt nửa đường tròn tại C",
    phrase`${named("comma", "(?:,~)?")}${named("draw", DRAW)} ${CAPITAL("H")}${CAPITAL("C")}~${named("relation", "⊥|//|∥|vuông~góc với|song~song với")}~${SIDE_WORD}${PAIR("to")}~[,(]~\k<C>~(?:thuộc|nằm trên|trên|∈)~${named("host", `${SOME_CIRCLE}|tiếp~tuyến[^()]{1,40}?`)}~(?:\)|(?=$|[.,]))`,
    ({ comma, draw, H, C, relation, to, host }) =>
      `${comma && ". "}Qua ${H} ${draw.toLowerCase()} đường thẳng ${/⊥|vuông/.test(relation) ? "vuông góc" : "song song"} với ${to} cắt ${host} tại ${C}`,
  ),
  repair(
    "Kẻ phân giác AM của góc BAC (M thuộc (O)) → Phân giác của góc BAC cắt (O) tại M",
    phrase`(?:${DRAW}) ${opt("tia|đường")}phân~giác [A-Z]${CAPITAL("M")} ${named("angle", "của góc [A-Z]{1,3}")}~[,(]~\k<M>~(?:thuộc|nằm trên|trên|∈)~${named("circle", SOME_CIRCLE)}~(?:\)|(?=$|[.,]))`,
    ({ M, angle, circle }) => `Phân giác ${angle} cắt ${circle} tại ${M}`,
  ),
  repair(
    "OI vuông góc với AB (I là trung điểm của AB) cắt d tại M. → OI vuông góc với AB cắt d tại M. I là trung điểm của AB.",
    phrase`~\(~${named("told", "[A-Z] là (?:trung~điểm|giao~điểm|hình~chiếu|chân|trọng~tâm|trực~tâm) [^()]{1,40}")}\)${named("rest", " cắt [^.;]{1,90}")}(?=[.;]|$)`,
    ({ told, rest }) => `${rest}. ${told}`,
  ),
  repair(
    "Hai đường thẳng qua M cắt (O) lần lượt tại A, B và C, D → Qua M kẻ đường thẳng cắt (O) tại A, B. Qua M kẻ đường thẳng cắt (O) tại C, D",
    phrase`${cap("hai")} (?:đường~thẳng|cát~tuyến) ${opt("đi")}qua ${CAPITAL("M")} ${named("cut", `cắt ${SOME_CIRCLE}`)} ${IN_ORDER}tại ${named("one", `[A-Z]~,~${POINT}`)}~(?:và|;|,)~${named("two", `[A-Z]~,~${POINT}`)}`,
    ({ M, cut, one, two }) =>
      [one, two].map((points) => `Qua ${M} kẻ đường thẳng ${cut} tại ${points}`).join(". "),
  ),
  // One line with several others, a circle among them
  repair(
    "D, E lần lượt là giao điểm của AH với BC và (O) → AH cắt BC, (O) lần lượt tại D, E",
    phrase`${opt("[Gg]ọi")}${NAME_START}${named("names", listOf(POINT, 2))} ${ORDER} là ${opt("các")}giao~điểm ${opt("thứ hai")}${opt("của")}${named("line", FIGURE)} (?:với|và) ${named("others", `${FIGURE}${AND}${FIGURE}`)}`,
    ({ names, line, others, text }) =>
      others.includes("(") && splitPointList(names).length === 2
        ? `${line} cắt ${others.replace(/ và /u, ", ")} lần lượt tại ${names}`
        : text,
  ),
  repair(
    "Đường thẳng song song với At cắt AB tại M và cắt AC tại N → Lấy điểm M thuộc AB. Qua M kẻ đường thẳng song song với At cắt AC tại N",
    phrase`(?<!qua [A-Z] (?:kẻ |vẽ |dựng )?(?:một )?)(?:Một đường|Đường)~thẳng(?: [a-z])? song~song với ${named("to", `${opt("tia|tiếp~tuyến")}[A-Z][t-z]`)} cắt ${named("one", `${SIDE_WORD}[A-Z]{2}`)} tại ${CAPITAL("M")}~(?:,|và|, và)~${opt("cắt")}${named("two", `${SIDE_WORD}[A-Z]{2}`)} tại ${CAPITAL("N")}${NAME_END}`,
    ({ to, one, M, two, N }) =>
      `Lấy điểm ${M} thuộc ${one}. Qua ${M} kẻ đường thẳng song song với ${to} cắt ${two} tại ${N}`,
  ),
  repair(
    "Đường nối tâm OO' cắt (O) và (O') tại các điểm A, B, C, D theo thứ tự → OO' cắt (O) tại A và B (O nằm giữa A và B). OO' cắt (O') tại C và D (O' nằm giữa C và D)",
    phrase`(?:Đường (?:thẳng )?(?:nối tâm )?)?(?<!\p{L})${named("line", `${named("O", NAME)}${named("I", NAME)}`)} cắt ${named("one", CIRCLE)}${AND}${named("two", CIRCLE)} ${IN_ORDER}tại ${opt("các điểm|bốn điểm")}${CAPITAL("A")}~,~${CAPITAL("B")}~,~${CAPITAL("C")}~(?:,|và)~${CAPITAL("D")}${NAME_END} theo (?:đúng )?thứ tự(?: (?:đó|ấy|trên (?:một )?đường thẳng)){0,2}`,
    ({ line, O, I, one, two, A, B, C, D }) =>
      `${line} cắt ${one} tại ${A} và ${B} (${O} nằm giữa ${A} và ${B}). ${line} cắt ${two} tại ${C} và ${D} (${I} nằm giữa ${C} và ${D})`,
  ),
  repair(
    "Qua A kẻ tiếp tuyến AB và một đường thẳng đi qua O cắt (O) → Qua A kẻ tiếp tuyến AB và đường thẳng AO cắt (O)",
    phrase`(?<=tiếp~tuyến ${CAPITAL("A")}[A-Z][^.;]{0,50}? và )${opt("một")}(?:đường~thẳng|cát~tuyến) (?:đi )?qua ${opt("tâm")}${CAPITAL("O")}(?= cắt )`,
    ({ A, O, text }) => (A === O ? text : `đường thẳng ${A}${O}`),
  ),
  repair(
    "Gọi Q và P lần lượt là giao điểm của từng cặp đường thẳng AB và CE, AE và CN → AB cắt CE tại Q. AE cắt CN tại P",
    phrase`(?:[Gg]ọi )?${NAME_START}${CAPITAL("Q")}${AND}${CAPITAL("P")} ${ORDER} là ${opt("các")}giao~điểm của (?:từng|các|hai) cặp đường~thẳng ${PAIR("a")} và ${PAIR("b")}~(?:,|và|;)~${PAIR("c")} và ${PAIR("d")}${NAME_END}`,
    ({ Q, P, a, b, c, d }) => `${a} cắt ${b} tại ${Q}. ${c} cắt ${d} tại ${P}`,
  ),
  repair(
    "Qua A kẻ tiếp tuyến AB và một đường thẳng cắt (O) → Qua A kẻ tiếp tuyến AB và một đường thẳng đi qua A cắt (O)",
    phrase`(?<=tiếp~tuyến ${CAPITAL("A")}[A-Z][^.;]{0,50}? và (?:một )?)đường~thẳng(?= cắt ${SOME_CIRCLE})`,
    ({ A }) => `đường thẳng đi qua ${A}`,
  ),
  repair(
    "Tia đối của tia OA cắt (O) tại K → AO cắt (O) tại K (O nằm giữa A và K)",
    phrase`${cap("tia")} đối ${opt("của")}${opt("tia")}${CAPITAL("O")}${CAPITAL("A")} ${named("cut", `cắt ${SOME_CIRCLE} (?:tại|ở)`)} ${opt("điểm")}${CAPITAL("K")}${NAME_END}`,
    ({ O, A, cut, K }) => `${A}${O} ${cut} ${K} (${O} nằm giữa ${A} và ${K})`,
  ),
  repair("tại B, nó cắt OA → tại B cắt OA", phrase`,? (?:nó|chúng)(?= ${IN_ORDER}cắt (?!nhau))`, ""),
  repair(
    "d thay đổi, luôn đi qua A → d thay đổi đi qua A",
    phrase`(?<=thay đổi|di~động|bất~k[iìyỳ]),? ${opt("nhưng|và")}luôn(?: luôn)?(?= đi qua)`,
    "",
  ),
  repair(
    "lần lượt tại điểm I, điểm N → lần lượt tại I, N",
    phrase`(?<=${ORDER} (?:tại|ở) )điểm ${CAPITAL("M")}${named("and", AND)}điểm ${CAPITAL("N")}${NAME_END}`,
    ({ M, and, N }) => M + and + N,
  ),
  repair(
    "(ABC) ∩ AD = {A, E} → AD cắt (ABC) tại A và E",
    phrase`${named("circle", "\\([A-Z]{1,3}\\)")}~∩~${PAIR("line")}~=~\{~${CAPITAL("P")}~[,;]~${CAPITAL("Q")}~\}`,
    ({ circle, line, P, Q }) => `${line} cắt ${circle} tại ${P} và ${Q}`,
  ),
  repair(
    "tia Mx nằm giữa hai tia MA và MO cắt (O) tại C và D → cát tuyến MCD (tia MC nằm giữa hai tia MA và MO)",
    phrase`${cap("tia")} ${CAPITAL("M")}[xyzt] \(?${named("between", `nằm giữa ${opt("hai")}${opt("tia")}[A-Z]{2}${AND}${opt("tia")}[A-Z]{2}`)}\)?,? ${opt("tia này")}cắt ${SOME_CIRCLE} tại ${opt("hai điểm")}${CAPITAL("C")}${AND}${CAPITAL("D")}${NAME_END}`,
    ({ M, between, C, D }) => `cát tuyến ${M}${C}${D} (tia ${M}${C} ${between})`,
  ),
  repair(
    "M nằm ngoài (O). Cát tuyến d cắt (O) → M nằm ngoài (O). Cát tuyến d đi qua M cắt (O)",
    phrase`(?<!(?:[Qq]ua|[Tt]ừ) (?:điểm )?[A-Z],? (?:kẻ|vẽ|dựng) (?:một )?)${cap("cát")}~tuyến(?: [a-z]\d?)?(?= cắt ${SOME_CIRCLE})`,
    ({ text, at }, whole) => {
      // Only the text in front of the match is searched, so a point that is placed outside the
      // circle later on can't be used before it has been introduced. If several outside points
      // precede the secant, the first of them is taken, not the nearest. The `?.` covers a secant
      // with no such point before it, which leaves `P` undefined.
      const P = first(OUTSIDE_POINT, whole.slice(0, at))?.P;
      // The point goes behind the secant's own name: "M nằm ngoài (O). Cát tuyến d cắt (O)" has
      // `text` "Cát tuyến d" and P "M", which gives "Cát tuyến d đi qua M", and the untouched "
      // cắt (O)" follows. The result can't match a second time, since "cắt" no longer comes
      // directly after the secant. A secant that is already drawn through a point, as in "Qua A kẻ
      // cát tuyến", is kept out by the pattern's lookbehind. With no outside point the words stay
      // as they are.
      return P ? `${text} đi qua ${P}` : text;
    },
  ),
];
