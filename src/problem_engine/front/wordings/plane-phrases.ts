/** Phrases of plane figures that tell several things at once. */
import {
  CAPITAL,
  isMentioned,
  NAME_END,
  PAIR,
  PRIMED,
  splitPairList,
  splitPointLabels,
  splitPointList,
} from "../../text/labels";
import { about, all, cap, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * A pair of points that may carry its length, such as "OM", "OM = 2" or "OM = 2,5 cm". Comma and
 * dot both serve as decimal marks. The unit may be m, cm, dm or mm, and the lookahead behind it
 * keeps the m of a following word such as "một" from being read as metres.
 */
const SIZED_PAIR = `${PAIR()}${NAME_END}(?:~=~\\d+(?:[.,]\\d+)?(?:~[cdm]?m(?!\\p{L}))?)?`;

/**
 * A circle told in brackets, as in "(O)" or "(O; 3 cm)". The content is held to 12 characters
 * without further brackets, so that a longer remark in brackets is not taken for a circle.
 */
const CIRCLE = "\\([^()]{1,12}\\)";

/**
 * Two capitals "AB", a ray "Ox" or a small letter "d", with or without a noun before it. A single
 * capital doesn't match, since that is a point. The noun lies inside the captured text, so it
 * moves along into the new sentence: "cắt cạnh AB tại M" becomes "Lấy M trên cạnh AB".
 */
const SOME_LINE = `(?:(?:cạnh|tia|đường thẳng) )?(?:[A-Z]{2}|[A-Z]?[a-z])${NAME_END}`;
/** The sides of the angle xOy: "tia Ox cắt AB tại M, tia Oy cắt AC tại N" */
const ARMS_CUT =
  `(?:${opt("tia|cạnh")}\\k<O>\\k<x>|một cạnh) cắt ${named("one", SOME_LINE)} tại ${CAPITAL("M")}
    (?:,| và) (?:${opt("tia|cạnh")}\\k<O>\\k<y>|cạnh (?:kia|còn lại)) cắt ${named("two", SOME_LINE)} tại ${CAPITAL("N")}${NAME_END}` as const;
/**
 * Both wordings for "in this order". The rule for points on a line accepts them before or behind
 * the verb, so the alternation is kept in one place and wrapped in its own group.
 */
const IN_TURN = "(?:lần~lượt|theo thứ tự)";
/** "Cho bốn điểm A, B, C, D" */
const LISTED = phrase`điểm (?:phân biệt )?${named("names", listOf(`[A-Z]${NAME_END}`, 3))}`;
/**
 * The number word is optional because the same rule serves one oblique line and several.
 */
const OBLIQUES = "(?:các |hai )?đường xiên";
/**
 * The oblique lines by their names; a single "AB" is enough. The rule that uses it has it in two
 * alternative branches, so a match fills the group "lines" from just one of them.
 */
const SLANTED = named("lines", listOf("[A-Z]{2}", 1));
/**
 * An angle by three letters with the vertex in the middle, always a capital. An arm is either a
 * point or a ray letter from t to z, which may be primed: "BAC", "xAB" and "yBx'" all fit.
 */
const ANGLE = "(?:[A-Z]|[t-z]['′]?)[A-Z](?:[A-Z]|[t-z]['′]?)";
/**
 * The way from A over M to B, told as a sum, "MA + MB" with the letters of each pair in either
 * order, or as a walk, "từ A đến M rồi về B". It refers back to the group M, so it can stand only
 * in a pattern that has captured M before it. Its top level is an alternation, hence the user has
 * to wrap it in a group, or the text around it would belong to one branch alone.
 */
const WAY_BY = `
    (?:\\k<M>${CAPITAL("A")}|${CAPITAL("A")}\\k<M>)~\\+~(?:\\k<M>${CAPITAL("B")}|${CAPITAL("B")}\\k<M>)
    |(?:đi )?từ ${opt("điểm|nhà")}${CAPITAL("A")} (?:đến|tới|ra|qua) ${opt("điểm")}\\k<M>,? (?:rồi|và|sau đó) (?:(?:đi|quay|về|từ \\k<M>) )?
      (?:đến|tới|về|sang) ${opt("điểm|nhà")}${CAPITAL("B")}` as const;
/** "đoạn thẳng AB", "A, B, C nằm trên một đường thẳng" */
const SOME_SEGMENT = phrase`
  (?:đoạn(?: thẳng)?|đường thẳng|đường kính) ${named("ends", "[A-Z]{2}")}${NAME_END}
  |${CAPITAL("from")}, [A-Z](?:,| và) ${CAPITAL("to")} (?:cùng )?(?:nằm trên|thuộc|thẳng hàng)
`;
/**
 * The corners of a triangle or a quadrilateral. The lookbehind refuses a run that starts in the
 * middle of a longer name, such as behind a digit or a prime.
 */
const SOME_CORNERS = phrase`(?<![\p{L}\d'′])${named("run", "[A-Z]{3,4}")}${NAME_END}`;
/**
 * Each entry has an example "before → after", a pattern and what replaces the match; an entry
 * without a replacement just cuts the match out, as "ở đỉnh" in "góc ở đỉnh A". Conditions on the
 * surroundings stand in lookarounds, so that text is checked and can be captured but stays as it
 * is. A callback gets the groups, the matched `text`, its position `at` and, second, the whole
 * text; it returns `text` when it can't be sure, which leaves the phrase unchanged. Some callbacks
 * use SIZED and SOME_NAME from the end of the module, so none of these may run before the module
 * has loaded.
 */
export const PHRASES: readonly Repair[] = [
  repair(
    "c cắt a tại M và cắt b tại N, biết một trong các góc tạo thành tại M bằng 55° → c cắt a tại M và cắt b tại N, biết c tạo với a góc 55°",
    phrase`
      (?=(?:một|góc))
        (?<=${named("c", "(?<!\\p{L})[a-z]")} cắt (?:\p{Ll}+ ){0,2}${named("a", "[a-z]")} tại ${named("M", "[A-Z]")}${NAME_END}[^;]{2,90}?)
        (?:một (?:trong (?:các|bốn|những) )?)?góc (?:(?:tạo thành|tạo ra|nhọn|tù|ở|đỉnh) ){1,3}(?:tại )?\k<M> (?:=|bằng|là) (?=\d)
    `,
    ({ c, a }) => `${c} tạo với ${a} góc `,
  ),
  repair(
    "vẽ các đoạn thẳng YZ, TU cùng vuông góc với XT và cùng một phía → vẽ các đoạn thẳng YZ, TU cùng vuông góc với XT, Z và U nằm cùng phía đối với XT",
    phrase`
      (?= và |,)
        (?<=(?<![\p{L}\d])[A-Z]${CAPITAL("one")}(?:,| và) [A-Z]${CAPITAL("other")} (?:(?:cùng|đều) )?vuông góc với ${PAIR("line")})
        (?:,| và) (?:(?:nằm|ở|về) )*cùng (?:một )?(?:phía|bên)(?! (?:với|của|đối)${WORD_END})
    `,
    ({ one, other, line }) => `, ${one} và ${other} nằm cùng phía đối với ${line}`,
  ),
  repair(
    "Trên đoạn thẳng AB lấy M. Vẽ về cùng một phía các hình vuông AMCD và BMEF " +
      "→ Trên đoạn thẳng AB lấy M. Vẽ về cùng một phía của AB các hình vuông AMCD và BMEF",
    phrase`
      (?<=(?:về|ở|cùng) )cùng (?:một )?(?:phía|bên)(?! (?:của|đối|so|với|bờ|tâm)${WORD_END})
        (?=,? (?:các|hai|ba|vẽ|tam|hình)${WORD_END})
    `,
    ({ text, at }, whole) => {
      // The side is meant of the line told last before the phrase, so what follows `at` is cut off
      // and the last hit is taken. A hit fills either `ends`, as in "đoạn thẳng AB", or `from` and
      // `to`: "A, B, C nằm trên" gives A and C, hence the line AC.
      const line = all(SOME_SEGMENT, whole.slice(0, at)).at(-1);
      // Without a line told before, there is nothing to refer to and the phrase stays.
      return line ? `${text} của ${line.ends || line.from + line.to}` : text;
    },
  ),
  repair(
    "từ A vẽ đường vuông góc với Ox, hai đường cắt nhau → từ A vẽ đường vuông góc với Ox, hai đường này cắt nhau",
    phrase`(?<=[,;]~|(?<!\p{L})(?:và|thì) )hai đường(?: thẳng)?(?= cắt nhau)`,
    "hai đường này",
  ),
  repair(
    "tứ giác ABCD. Lấy trung điểm bốn cạnh rồi nối lại thành tứ giác MNPQ " +
      "→ tứ giác ABCD. Gọi M, N, P, Q lần lượt là trung điểm của AB, BC, CD, DA. Vẽ tứ giác MNPQ",
    phrase`
      (?:[Ll]ấy|[Nn]ối|[Gg]ọi|[Đđ]ánh dấu) ${opt("các|ba|bốn")}trung điểm ${opt("của")}(?:các|ba|bốn|mỗi) cạnh
        ${named("rest", "(?: (?!là)\\p{Ll}+|,){0,8}?")} (?:được|thành|ra|có) (?:một )?
        ${named("figure", "(?:tam giác|tứ giác|hình \\p{Ll}+(?: hành| nhật)?)")} ${named("names", "[A-Z]{3,4}")}
        ${NAME_END}
    `,
    ({ figure, names, text, at }, whole) => {
      // Just the text before the phrase is searched: the new figure's own name lies in the match
      // and must not be found as the figure whose sides are halved.
      const corners = all(SOME_CORNERS, whole.slice(0, at));
      // The midpoints form a figure with as many corners as the old one. Behind "tứ giác ABCD …
      // tam giác ABC" the name MNPQ has four letters, so the later ABC is passed over and ABCD is
      // taken.
      const known = corners.findLast(({ run }) => run.length === names.length)?.run;
      // No figure of that size was named, so the sides can't be told and the sentence is left
      // alone.
      if (!known) return text;
      // Neighbouring corners make the sides, and the remainder leads from the last corner back to
      // the first: for ABCD the indexes 0 to 3 give AB, BC, CD and DA.
      const sides = [...known].map((one, i) => `${one}${known.charAt((i + 1) % known.length)}`);
      // Names and sides are matched by position, M to AB, N to BC and so on. This is why both
      // lists must have the same length, which the search above makes sure of.
      return `Gọi ${[...names].join(", ")} lần lượt là trung điểm của ${sides.join(", ")}. Vẽ ${figure} ${names}`;
    },
  ),
  repair(
    "góc ở B vuông, góc tại đỉnh A = 60° → góc B vuông, góc A = 60°",
    phrase`
      (?<=(?<!\p{L})[Gg]óc )(?:ở|tại) ${opt("đỉnh")}
        (?=[A-Z]['′]?(?:(?:,| và) [A-Z]['′]?){0,2}${NAME_END}(?:~[=:\d]| (?:vuông|nhọn|tù|bằng|là|gấp|lớn|nhỏ|có số đo|đều|cùng)${WORD_END}))
    `,
  ),
  repair(
    "phân giác của hai góc trong cùng phía xAB và yBA cắt → phân giác của góc xAB và tia phân giác của góc yBA cắt",
    phrase`(?<=phân giác của )hai góc (?:trong cùng phía )?${named("one", ANGLE)} và ${named("two", ANGLE)}(?= cắt)`,
    ({ one, two }) => `góc ${one} và tia phân giác của góc ${two}`,
  ),
  repair(
    "Hình thang ABCD có hai cạnh bên AD và BC song song với nhau → Hình bình hành ABCD",
    phrase`
      (?<=ình )thang ${named("name", "[A-Z]{4}(?: \\([^()]*\\))?")} có hai cạnh bên (?:[A-Z]{2}(?:,| và) [A-Z]{2} )?song~song
        (?: với nhau)?
    `,
    ({ name }) => `bình hành ${name}`,
  ),
  repair(
    "Trên đường thẳng d lần lượt lấy ba điểm A, B, C → Lấy ba điểm A, B, C theo thứ tự đó trên đường thẳng d",
    phrase`
      ${named("on", "[Tt]rên")} (?:cùng )?(?:một )?đường~thẳng${named("name", "(?: [A-Za-z]{1,2}['′]?)?")},? ${opt("ta")}
        (?:
          ${IN_TURN} (?:lấy|có|cho)
          |(?:lấy|có|cho)(?: ${IN_TURN}|(?=[^.;=]{7,60}? theo thứ tự(?!\p{L})))
        ) ${named("points", `${opt("các|ba|bốn|năm|\\d")}${opt("điểm")}${listOf(`[A-Z]${NAME_END}`, 3)}`)}
        (?: theo thứ tự(?: (?:đó|ấy|này))?)?
    `,
    ({ on, name, points }) =>
      `${on === "Trên" ? "Lấy" : "lấy"} ${points} theo thứ tự đó trên ${name ? "" : "một "}đường thẳng${name}`,
  ),
  repair(
    "A, B nằm cùng phía đối với d. Lấy M trên d sao cho MA + MB nhỏ nhất " +
      "→ A, B nằm cùng phía đối với d. Gọi A' là điểm đối xứng với A qua d. Đường thẳng A'B cắt d tại M. Nối AM",
    phrase`
      (?:[Tt]ìm|[Ll]ấy|[Vv]ẽ|[Đđ]ặt|[Xx]ây)(?: \p{Ll}+){0,5} ${CAPITAL("M")} (?:nằm )?(?:trên|thuộc) ${opt("đường thẳng|đoạn(?: thẳng)?|cạnh")}
        ${named("d", "(?:[a-z]{1,2}|[A-Z]{2})")}${NAME_END},? (?:sao cho|để)(?: (?!từ|đi)\p{Ll}+){0,6} (?:${WAY_BY}) (?:(?:là|có độ dài|đạt) )?
        (?:nhỏ|bé|ngắn) nhất
    `,
    ({ M, d, A, B, text }, whole) =>
      /cùng (?:một )?phía/u.test(whole)
        ? `Gọi ${A}' là điểm đối xứng với ${A} qua ${d}. Đường thẳng ${A}'${B} cắt ${d} tại ${M}. Nối ${A}${M}`
        : /(?:khác|hai) phía/u.test(whole)
          ? `Đường thẳng ${A}${B} cắt ${d} tại ${M}`
          : text,
  ),
  repair(
    "Trên tia Ox vẽ hai đoạn thẳng OM và ON sao cho OM = 2 → Trên tia Ox lấy các điểm M, N sao cho OM = 2",
    phrase`
      ${named("on", "[Tt]rên")} (?:cùng )?(?:một )?tia ${CAPITAL("O")}${named("way", "[a-z]|[A-Z]['′]?")}${NAME_END},? (?:ta )?(?:lần lượt )?vẽ~
        (?:(?:hai|ba|bốn|các|\d) )?đoạn(?: thẳng)? (?=\k<O>)${named("segments", listOf(SIZED_PAIR, 1))}
    `,
    ({ on, O, way, segments, text }) => {
      // The sizes are removed before the list is split, as a decimal comma would otherwise look
      // like a comma of the list. A comma with a digit right behind it counts as part of the
      // number: "OM = 2,5 cm, ON = 4" becomes "OM , ON ".
      const ends = splitPairList(segments.replace(/=[^,A-Z]*(?:,\d[^,A-Z]*)?/gu, ""));
      // The pattern checks the origin for the first segment alone. With "OM, MN" the second one
      // doesn't start at O, so its other end can't be read as a point laid off from the origin,
      // and nothing is changed.
      if (ends.some((pair) => !pair.startsWith(O!))) return text;
      // What is left of each pair without the origin is the new point: "OM" and "ON" give "M, N".
      const names = ends.map((pair) => pair.slice(O!.length)).join(", ");
      // The segments are told again behind "sao cho" with their sizes, but just when there is a
      // size. "Trên tia Ox vẽ đoạn thẳng OM" becomes "Trên tia Ox lấy điểm M", without a
      // condition.
      return `${on} tia ${O}${way} lấy ${ends.length > 1 ? "các " : ""}điểm ${names}${segments.includes("=") ? ` sao cho ${segments}` : ""}`;
    },
  ),
  repair(
    "Cho ba điểm A, B, C. Vẽ các đường thẳng đi qua các cặp điểm → Cho ba điểm A, B, C. Vẽ các đường thẳng AB, AC, BC",
    phrase`
      (?<=(?:đường|đoạn) thẳng )(?:đi qua|nối) (?:(?:các|mỗi|từng) cặp điểm|hai trong (?:\p{L}+|\d)(?: điểm)?)
        (?: (?:đó|trên|đã cho))?${WORD_END}
    `,
    ({ text, at }, whole) => {
      // "Cho bốn điểm A, B, C, D trong đó A, B, C thẳng hàng"
      const lists = all(LISTED, whole.slice(0, at)).map(({ names }) => splitPointList(names));
      // The longest list wins, and of equally long ones the last. With A, B, C, D first and A, B,
      // C afterwards, 3 is less than 4, so the four points are kept. Starting from an empty list
      // also covers a text in which no points are listed.
      const names = lists.reduce((one, other) => (other.length < one.length ? one : other), []);
      // Each point is joined with those behind it, so no line is told twice as AB and BA. A, B, C
      // give AB, AC, BC; four points give 3 + 2 + 1 = 6 lines.
      const pairs = names.flatMap((one, i) => names.slice(i + 1).map((other) => one + other));
      // An empty string means that no list was found, and then the general wording stays.
      return pairs.join(", ") || text;
    },
  ),
  repair(
    "hai đường tròn (I) và (K) có đường kính lần lượt là OA và OB → đường tròn (I) đường kính OA và đường tròn (K) đường kính OB",
    phrase`
      (?:các |hai |ba )?${named("noun", "(?:(?:nửa )?đường tròn )?")}${named("circles", listOf(`\\(${PRIMED()}\\)`))} ${opt("có")}
        ${opt("lần lượt")}${opt("là (?:(?:các|hai) )?(?:nửa )?đường tròn")}đường kính ${opt("lần lượt")}${opt("là")}
        ${named("lines", listOf(PAIR()))}${NAME_END}
    `,
    ({ noun, circles, lines, text }) => {
      // Circles and diameters belong together by their place in the two lists: (I) with OA, (K)
      // with OB.
      const [names, across] = [splitPointLabels(circles), splitPairList(lines)];
      // The noun is supplied where the text has bare names such as "(I) và (K)"; a "nửa đường
      // tròn" that was told is kept for each of them.
      const told = names.map((name, i) => `${noun || "đường tròn "}(${name}) đường kính ${across[i]}`);
      // With lists of different length some circle would get no diameter or some diameter no
      // circle, so the sentences made above are thrown away and the phrase stays.
      return names.length === across.length ? told.join(" và ") : text;
    },
  ),
  repair(
    "Vẽ góc xOy = 60° sao cho tia Ox cắt AB tại M, tia Oy cắt AC tại N → Lấy M trên AB, N trên AC sao cho góc MON = 60°",
    phrase`
      (?:Vẽ|Một|Cho) góc ${named("right", opt("vuông"))}${named("x", "[a-z]")}${CAPITAL("O")}${named("y", "[a-z]")}
        ${named("size", "(?:~=~\\d{1,3}~°)?")}(?: quay quanh (?:đỉnh |điểm )?\k<O>)?(?:,| sao cho| có) ${ARMS_CUT}
    `,
    ({ right, O, size, one, two, M, N }) =>
      `Lấy ${M} trên ${one}, ${N} trên ${two} sao cho góc ${M}${O}${N}${size || (right ? " = 90°" : "")}`,
  ),
  repair(
    "Nối trung điểm của AB, BC, CA theo thứ tự đó được tam giác MNP → Gọi M, N, P lần lượt là trung điểm của AB, BC, CA. Vẽ tam giác MNP",
    phrase`
      [Nn]ối ${opt("liên tiếp")}${opt("các|ba|bốn")}trung điểm của ${named("sides", listOf(PAIR()))}
        (?: (?:theo thứ tự|lại)(?: đó|(?: [A-Z]{2},?)+)?)?~,?~${opt("ta")}được ${named("figure", "[^.;,A-Z]{3,20}")} ${named("corners", "[A-Z]{3,4}")}
        ${NAME_END}
    `,
    ({ sides, figure, corners }) =>
      `Gọi ${[...corners].join(", ")} lần lượt là trung điểm của ${sides}. Vẽ ${figure} ${corners}`,
  ),
  repair(
    "Tứ giác ABCD có AC là trục đối xứng → Tứ giác ABCD có AB = AD, CB = CD",
    phrase`
      (?<=${CAPITAL("A")}${CAPITAL("B")}${CAPITAL("C")}${CAPITAL("D")} )(?:có|nhận) ${opt("đường (?:chéo|thẳng)")}
        (?:\k<A>\k<C>|${named("turned", "\\k<B>\\k<D>")}) (?:là|làm) (?:một )?trục đối xứng
    `,
    ({ A, B, C, D, turned }) =>
      turned ? `có ${B}${A} = ${B}${C}, ${D}${A} = ${D}${C}` : `có ${A}${B} = ${A}${D}, ${C}${B} = ${C}${D}`,
  ),
  repair(
    "Cho hình thang cân MNPQ có trục đối xứng d → Cho hình thang cân MNPQ. Gọi d là đường trung trực của MN",
    phrase`
      (?= có trục |trục )(?<=hình thang cân ${named("top", "[A-Z]{2}")}[^]{0,200}?)
        (?: có trục đối xứng ${opt("là")}${named("d", "[a-z]")}${NAME_END}|trục đối xứng(?: của (?:nó|hình thang(?: cân)?(?: [A-Z]{4})?))?)
    `,
    ({ top, d }) => `${d && `. Gọi ${d} là `}đường trung trực của ${top}`,
  ),
  repair(
    "Cho góc xOy = 120°, tia Oz nằm giữa sao cho góc xOz = 50° → Cho góc xOy = 120°, tia Oz nằm giữa hai tia Ox và Oy sao cho góc xOz = 50°",
    phrase`
      (?<=góc ${named("x", "[a-z]")}\k<O>${named("y", "[a-z]")}${NAME_END}[^;]{0,60} tia ${named("O", "[A-Z]")}[a-z] nằm )(?:ở )?giữa(?: (?:hai tia|góc)(?: (?:đó|này|ấy))?)?
        (?=~(?:[.,;]|$)| (?:sao|và|biết)${WORD_END})
    `,
    ({ x, O, y }) => `giữa hai tia ${O}${x} và ${O}${y}`,
  ),
  repair(
    "Gọi I là tâm đường tròn nội tiếp, tiếp xúc với BC tại D → Gọi I là tâm đường tròn nội tiếp. Đường tròn (I) tiếp xúc với BC tại D",
    phrase`
      (?<=${named("I", "[A-Z]")} là tâm (?:của )?đường tròn (?:nội|ngoại) tiếp(?: tam giác(?: [A-Z]{3})?)?),? (?:và )?(?=tiếp xúc${WORD_END})
    `,
    ({ I }) => `. Đường tròn (${I}) `,
  ),
  repair(
    "Một tam giác có góc A = 70° → Một tam giác ABC có góc A = 70°",
    phrase`
      (?<=^~(?:[Cc]ho )?(?:[Mm]ột )?)${named("kind", "(?:[Tt]am|[Tt]ứ) giác|[Hh]ình (?:bình hành|thang|thoi)")}
        (?=(?: (?:đều|cân|vuông|nhọn|lồi|nội tiếp(?: (?:được )?(?:trong )?(?:một )?đường tròn)?)){0,2} (?:có|biết|với) (?:(?:các|hai|ba|số đo) )*(?:góc |∠)[A-D]${NAME_END})
    `,
    ({ kind, text }, whole) => {
      // Of the kinds that the pattern lets through, the triangle alone has three corners;
      // quadrilateral, parallelogram, trapezium and rhombus all get ABCD.
      const corners = /tam/iu.test(kind) ? "ABC" : "ABCD";
      // The letters are given just when each run of capitals in the whole text is a piece of ABC
      // or ABCD as written. A further point M or a triangle DEF shows that the text has names of
      // its own, with which new ones could collide.
      const isOther = all(SOME_NAME, whole).some((name) => !corners.includes(name.text));
      return isOther ? text : `${kind} ${corners}`;
    },
  ),
  repair(
    "AB = 3, BC = 4. Tam giác DEF đồng dạng với tam giác ABC có chu vi 24 → AB = 3, BC = 4. Tam giác DEF đồng dạng với tam giác ABC. Tam giác DEF có chu vi 24",
    // The other one is measured already.
    phrase`
      (?<=[Tt]am giác ${named("fresh", "[A-Z]{3}")} đồng dạng ${opt("với")}${opt("tam giác")})${named("known", "[A-Z]{3}")}(?: và)?
        ${named("size", " có (?:chu vi|diện tích) (?:(?:là|bằng) )?\\d[\\d,]*(?:~[cd]?m²?)?")}(?![\p{L}\d])
    `,
    ({ fresh, known, size, text, at }, whole) => {
      // The three corners of the triangle named second, to build its sides from them.
      const [a, b, c] = known;
      const sides = [`${a}${b}`, `${b}${c}`, `${c}${a}`, `${a}${c}`];
      // Two measured sides before the phrase are taken as a sign that this triangle is known
      // already, so the perimeter or area must be that of the first one. With AB = 3 and BC = 4
      // the count is 2 and the sentence is split; with one side told it stays as it is. Sizes
      // behind the phrase don't count.
      const areTold = sides.filter((side) => SIZED(side).test(whole.slice(0, at))).length > 1;
      return areTold ? `${known}. Tam giác ${fresh}${size}` : text;
    },
  ),
  repair(
    "Cho góc xOy, M là điểm thuộc tia phân giác. → Cho góc xOy, M là điểm thuộc tia phân giác của góc xOy.",
    phrase`(?<=góc ${opt("nhọn|tù|vuông")}${named("angle", "[a-z][A-Z][a-z]")}${NAME_END}[^;]{0,40} phân giác)(?=~[.;,])`,
    ({ angle }) => ` của góc ${angle}`,
  ),
  repair(
    "hai đường kính AB và CD vuông góc với nhau, M là một điểm trên cung AC → hai đường kính AB và CD vuông góc với nhau. Gọi M là một điểm trên cung AC",
    // What "cắt AC tại D, D là trung điểm của AC" tells of D a second time, places no new point.
    // "E, F là trung điểm …" is a list, behind "lấy điểm E, F là …" it isn't.
    phrase`
      (?<=(?:[^\sA-Z\d'′]|[A-Z]['′]?[A-Z]['′]?|(?:lấy|điểm|góc|tâm|tại|và) [A-Z])~)
        (?<!(?:sao~cho|trong đó) [^.;]{0,90}|(?:[Cc]ác|[Hh]ai) điểm [A-Z]),~
        (?=${named("name", "[A-Z]['′]?")} là ${opt("một")}(?:điểm|(?:trung|giao) điểm|hình chiếu|chân|(?:trọng |trực )?tâm|điểm đối xứng)${WORD_END}(?![^()]*\)))
    `,
    ({ name, at, text }, whole) => (isMentioned(whole.slice(0, at), name) ? text : ". Gọi "),
  ),
  repair(
    "Lấy điểm P trên cung BC và điểm Q trên cung CA → Lấy điểm P trên cung BC. Lấy điểm Q trên cung CA",
    phrase`
      (?<=[Ll]ấy [^.;]{3,30} (?:cung|tròn|\([A-Z])[^.;,]{2,40}?)~,?~và (?:lấy )?
        (?=điểm [A-Z]['′]? (?:trên|thuộc|nằm)${WORD_END})
    `,
    ". Lấy ",
  ),
  repair(
    "Từ B và C của tam giác ABC vẽ đường vuông góc với → Từ B và C của tam giác ABC vẽ các đường vuông góc với",
    phrase`(?<=${cap("từ")} (?:(?:hai )?(?:đỉnh|điểm) )?[A-Z](?:,| và) [A-Z] [^.;]{0,40}vẽ )(?=đường vuông góc với)`,
    "các ",
  ),
  repair(
    "Từ M vẽ các đường vuông góc với ba cạnh: MD xuống BC, ME đến CA → Từ M vẽ MD vuông góc với BC, ME vuông góc với CA",
    phrase`
      (?<=${cap("vẽ")} )${opt("các|hai|ba|bốn")}(?:đường|đoạn)(?: thẳng)? vuông góc
        (?: (?:với|xuống|đến) (?:các|hai|ba|bốn) (?:cạnh|đường thẳng)(?: của [^.;:,]{3,24}?)?)?~(?:[:,]|là)~
        ${named("each", listOf(`[A-Z]{2} (?:xuống|đến|tới|với) ${opt("cạnh|đường thẳng")}[A-Z]{2}${NAME_END}`))}
    `,
    ({ each }) => each.replace(/(?<=[A-Z]{2} )(?:xuống|đến|tới|với)/gu, "vuông góc với"),
  ),
  repair(
    "một dây khác CD đi qua M, một đường thẳng khác n → một dây CD đi qua M, một đường thẳng n",
    phrase`
      (?<=(?:dây|đường (?:thẳng|tròn|kính)|cát tuyến|tiếp tuyến)) khác (?=${named("name", "(?:[A-Z]{2}|[a-z]\\d?['′]?|\\([A-Z][^()]{0,8}\\))")}${NAME_END})
    `,
    ({ name, at, text }, whole) =>
      whole
        .slice(0, at)
        .split(/[\s,.;]+/u)
        .includes(name)
        ? text
        : " ",
  ),
  repair("biết số đo góc A → biết góc A", phrase`(?<=(?:sao cho|biết|có|lần) )số đo ${opt("của")}(?=góc)`),
  repair(
    "M là một điểm bất kì của d → M là một điểm bất kì thuộc d",
    phrase`
      (?<=(?:một|là) điểm ${opt("bất k[iì]")})của
        (?= (?:(?:cung|cạnh|đoạn|đường thẳng|tia|dây) |(?:[a-z]|[A-Z]{2})${NAME_END}))
    `,
    "thuộc",
  ),
  repair(
    "Vẽ AH ⊥ BD, rồi kéo dài một đoạn HE = AH → Vẽ AH ⊥ BD. Trên tia đối của tia HA lấy điểm E sao cho HE = AH",
    phrase`
      (?:, rồi |, |\. )[Kk]éo dài (?:thêm )?(?:một )?đoạn ${CAPITAL("H")}${CAPITAL("E")} = (?:\k<H>${CAPITAL("A")}|${CAPITAL("A")}\k<H>)
        ${NAME_END}
    `,
    ({ H, E, A }) => `. Trên tia đối của tia ${H}${A} lấy điểm ${E} sao cho ${H}${E} = ${A}${H}`,
  ),
  repair(
    "Vẽ đường vuông góc AH và đường xiên AB từ A đến đường thẳng d, biết HB = HA → Vẽ AH vuông góc với d tại H. Lấy điểm B trên d sao cho HB = HA",
    phrase`
      (?:
          (?<=${cap("vẽ")} )đường vuông góc ${CAPITAL("A")}${CAPITAL("H")} và ${OBLIQUES} ${SLANTED}
          |Gọi ${CAPITAL("A")}${CAPITAL("H")} là đường vuông góc(?:,| và) ${SLANTED} là ${OBLIQUES}
        ) ${opt("(?:vẽ )?từ [A-Z]")}(?:đến|tới|xuống|với) (?:đường thẳng )?${named("d", "[a-z]{1,2}")}${NAME_END}
        (?:~\((?:${listOf("[A-Z]", 1)} thuộc \k<d>(?:, )?)?${named("rest", "[^()]{0,40}")}\))?
        ${named("more", "(?:, biết| sao cho)?")}
    `,
    ({ A, H, lines, d, rest, more, text }) =>
      `${text.startsWith("Gọi") ? "Vẽ " : ""}${A}${H} vuông góc với ${d} tại ${H}. Lấy điểm ${lines.replaceAll(A, "")} trên ${d}${more || rest ? ` sao cho${rest && ` ${rest}`}` : `. Nối ${lines}`}`,
  ),
  repair(
    "M và N lần lượt là giao điểm của SO với AB và (O) → M là giao điểm của SO với AB, N là giao điểm của SO với (O)",
    phrase`
      ${CAPITAL("M")}~(?:,|và)~${CAPITAL("N")} lần lượt là ${opt("các")}giao điểm của ${named("line", "[^.;,]{2,20}?")} với ${named("one", "(?:(?!và|với)[^.;,]){2,20}?")} và ${opt("với")}
        ${named("two", `(?:(?:đường (?:thẳng|tròn)|đoạn thẳng|đoạn|cạnh) )?(?:${CIRCLE}|[A-Z]{2})`)}(?! với )
    `,
    ({ M, N, line, one, two }) =>
      `${M} là giao điểm của ${line} với ${one}, ${N} là giao điểm của ${line} với ${two}`,
  ),
];

/**
 * A line with or without its noun. Unlike the lines cut by the arms of an angle, it may also be
 * called "đoạn".
 */
const LINE_TOLD = `(?:(?:đường thẳng|cạnh|tia|đoạn) )?(?:[A-Z]{2}|[A-Z]?[a-z])${NAME_END}`;
/**
 * Feet of perpendiculars lie on lines, while a mirror image may be taken in a point, "đối xứng với
 * B qua M". The single capital is therefore allowed here too.
 */
const PLACE_TOLD = `(?:${LINE_TOLD}|(?:điểm )?[A-Z]${NAME_END})`;
/**
 * A bare alternation, which has to be wrapped in a group where it is used. When two statements are
 * joined, the word of the first is kept for both and that of the second is dropped: "của B qua M,
 * của C qua N" ends as "của B, C qua M, N".
 */
const BECOMES = "trên|lên|xuống|đến|tới|qua";
/** "P, Q lần lượt đối xứng với B qua M, với C qua N": of one alone nothing else would be told. */
const SEVERAL_MIRRORED = `[A-Z]~(?:,|và)~[A-Z] (?:lần lượt |theo thứ tự )?(?:là )?(?:các |hai )?(?:điểm )?đối xứng`;
/**
 * The circle that a tangent belongs to. The rule for two tangents needs it both in the lookbehind
 * and in the lookahead, so that only the gap between the two statements is replaced.
 */
const TOUCHED = "(?:với|đến|tới|của) (?:đường tròn )?\\([^()]+\\)";
/**
 * "MA ⊥ Ox", also in words. The second line may be a ray, a pair or a small letter; the closing
 * lookahead refuses a letter that goes on as a word or a longer name.
 */
const UPRIGHT = "[A-Z]{2}~(?:⊥|vuông góc với)~(?:[A-Z][a-z]|[A-Z]{2}|[a-z])(?![\\p{L}\\d])";

/**
 * These entries have the same form as those of PHRASES. They drop remarks that tell nothing of the
 * figure, or hand out what is told "in turn" to the single names and back. No callback here looks
 * through the whole text: what it needs from earlier, such as the corners up to 120 characters
 * before the bisectors, is captured by a lookbehind.
 */
export const ASIDES: readonly Repair[] = [
  repair(
    "hai tam giác ABC và MNP bằng nhau (viết theo đúng thứ tự đỉnh) → hai tam giác ABC và MNP bằng nhau",
    phrase`~\((?:(?:các )?đỉnh|viết|kí hiệu|theo)[^()A-Z\d]{0,30} (?:thứ tự|tương ứng)[^()A-Z\d]{0,30}\)`,
  ),
  repair(
    "Cho hình bình hành ABCD. Các tia phân giác của bốn góc cắt nhau tại M, N, P, Q " +
      "→ Cho hình bình hành ABCD. Tia phân giác của góc A cắt tia phân giác của góc B tại M. " +
      "Tia phân giác của góc B cắt tia phân giác của góc C tại N. " +
      "Tia phân giác của góc C cắt tia phân giác của góc D tại P. " +
      "Tia phân giác của góc D cắt tia phân giác của góc A tại Q",
    phrase`
      (?=${opt("Các|Bốn")}(?:(?:[Tt]ia|[Đđ]ường) )?[Pp]hân giác )
        (?<=${named("corners", "[A-Z]{4}")}${NAME_END}[^]{0,120}?)${opt("Các|Bốn")}(?:(?:[Tt]ia|[Đđ]ường) )?[Pp]hân giác ${opt("trong")}
        (?:của )?${opt("các|bốn")}góc (?:[A-Z](?:,| và)? ){0,4}(?:của [^.;A-Z]{4,20}(?:[A-Z]{4} )?)?cắt nhau (?:tại|ở) ${opt("các điểm")}
        ${named("points", listOf(`[A-Z]${NAME_END}`, 4))}
    `,
    ({ corners, points, text }) => {
      // The crossing points in the order in which they were told, which decides the pair of angles
      // each one gets.
      const names = splitPointList(points);
      // Counts the corners round, so that the one after the last is the first again. In ABCD the
      // fourth point, index 3, needs turn(3) = D and turn(4) = A.
      const turn = (i: number): string => corners.charAt(i % 4);
      // Four bisectors of neighbouring angles give four crossings. With another number of names
      // they couldn't be dealt out one to one, so the text stays.
      return names.length === 4
        ? names
            .map(
              (name, i) =>
                `Tia phân giác của góc ${turn(i)} cắt tia phân giác của góc ${turn(i + 1)} tại ${name}`,
            )
            .join(". ")
        : text;
    },
  ),
  repair(
    "các tam giác vuông cân ABD, ACE lần lượt vuông tại B, C → các tam giác ABD, ACE lần lượt vuông cân tại B, C",
    phrase`
      (?<=tam giác )vuông cân ${named("names", listOf(`[A-Z]{3}${NAME_END}`))}
        ${named("how", "(?: (?:lần lượt|theo thứ tự|cùng|đều))?")} (?:vuông|cân)(?= (?:tại|ở|đỉnh)(?!\p{L}))
    `,
    ({ names, how }) => `${names}${how} vuông cân`,
  ),
  repair(
    "Vẽ dây AB và CD đi qua M → Vẽ hai dây AB và CD đi qua M",
    phrase`
      (?<=[Vv]ẽ )(?=(?:dây(?: cung)?|đường kính) (?!O|.O)[A-Z]{2}(?:,| và) (?!O|.O)[A-Z]{2} (?:(?:cùng|đều|đi|nằm|về|ở) )*(?:
          qua|cắt nhau|bằng nhau|(?:hai|khác) phía
          |(?:song song|vuông góc)(?! với [A-Z])
        )(?!\p{L}))
    `,
    "hai ",
  ),
  repair(
    "tiếp tuyến MC với (O), MD với (O') → tiếp tuyến MC với (O), tiếp tuyến MD với (O')",
    phrase`(?<=tiếp tuyến [A-Z]{2} ${TOUCHED}(?:,| và)) (?=[A-Z]{2} ${TOUCHED})`,
    " tiếp tuyến ",
  ),
  repair(
    "Vẽ MA ⊥ Ox, MB ⊥ Oy lần lượt tại A và B → Vẽ MA ⊥ Ox tại A, MB ⊥ Oy tại B",
    phrase`
      (?<=[Vv]ẽ )${named("one", UPRIGHT)}${named("and", "~(?:,|và)~|\\. [Vv]ẽ ")}${named("other", UPRIGHT)}
        (?: lần lượt| theo thứ tự) (?:tại|ở) ${named("first", "[A-Z]")}~(?:,|và)~${named("second", "[A-Z]")}${NAME_END}
    `,
    ({ one, and, other, first, second }) => `${one} tại ${first}${and}${other} tại ${second}`,
  ),
  repair(
    "H, K là hình chiếu của C trên Oy và của D trên Ox, P, Q đối xứng với B qua M, với C qua N " +
      "→ H, K là hình chiếu của C, D trên Oy, Ox, P, Q đối xứng với B, C qua M, N",
    phrase`
      (?<=(?:hình chiếu ${opt("vuông góc")}của|đường (?:vuông góc|cao) ${opt("vẽ|kẻ|hạ")}từ|${SEVERAL_MIRRORED} (?:của|với)) )
        ${opt("điểm")}${named("C", "[A-Z]")} ${named("on", BECOMES)} ${named("one", PLACE_TOLD)}~
        (?:,|và|, và)~(?:(?:của|với|từ) )?(?:điểm )?${named("D", "[A-Z]")} (?:${BECOMES}) ${named("two", PLACE_TOLD)}
    `,
    ({ C, D, on, one, two }) => `${C}, ${D} ${on} ${one}, ${two}`,
  ),
];

/**
 * One capital that is a whole name, not the first letter of a pair like AB.
 */
const POINT = `[A-Z]${NAME_END}`;
/**
 * Picks the points out of a list that may still contain words: "góc B và góc C" gives B and C.
 */
const SOME_POINT = phrase`${POINT}`;
/**
 * Up to two short words may stand before the name, as in "tam giác vuông cân ABC". The callbacks
 * below take the last triangle found, as the one being talked about.
 */
const TRIANGLE = phrase`tam giác (?:\p{Ll}{2,5} ){0,2}${named("corners", "[A-Z]{3}")}${NAME_END}`;
const textsOf = (found: readonly { text: string }[]): string[] => found.map(({ text }) => text);

/** "từ B và C của tam giác ABC cắt nhau tại H và cắt các cạnh đối diện" */
const ON_THE_WAY = "(?:[^.;,A-Z]|,(?= (?:và )?cắt )|(?<=tại )[A-Z]|(?<=giác )[A-Z]{3}){0,70}";

/** Letters for midpoints that nobody named */
const MIDDLES = ["MNPQ", "EFGH", "IJKL", "RSTU", "VWXZ"];

/**
 * Phrases that speak of corners, opposite sides or midpoints without naming them are given the
 * letters here. Most of that comes from elsewhere in the text, so the callbacks search `whole` for
 * the triangle or for letters still unused, and leave the phrase alone if they find none.
 */
export const LINES_FROM_CORNERS: readonly Repair[] = [
  repair(
    "Các đường thẳng qua D, E và F song song với EF, FD và DE cắt nhau tạo thành tam giác XYZ → Qua D, E và F vẽ các đường thẳng song song với EF, FD và DE, chúng cắt nhau tạo thành tam giác XYZ",
    phrase`
      (?:[Cc]ác|[Bb]a) đường thẳng qua ${named("points", listOf("[A-Z]", 3))} (?:lần lượt )?song song với
        ${named("sides", " [^.;]{6,30}?")},? (?:chúng )?cắt nhau (?=(?:và )?tạo thành|tại [A-Z], [A-Z](?:,| và) [A-Z])
    `,
    ({ points, sides }) => `Qua ${points} vẽ các đường thẳng song song với${sides}, chúng cắt nhau `,
  ),
  repair(
    "Chứng minh tứ giác tạo bởi các trung điểm của các cạnh của hình thoi ABCD là hình chữ nhật " +
      "→ Cho hình thoi ABCD. Gọi M, N, P, Q lần lượt là trung điểm của AB, BC, CD, DA. Chứng minh tứ giác MNPQ là hình chữ nhật",
    phrase`
      (?<=^|[.;] )${named("before", "(?:\\p{Lu}[^.;A-Z]{2,30} )?")}(?:[Tt]am|[Tt]ứ) giác (?:được )?
        (?:tạo (?:bởi|thành|từ)|có (?:các )?đỉnh là|nối) (?:các )?trung điểm (?:của )?(?:các|ba|bốn) cạnh (?:của )?
        ${named("figure", "[^.;,A-Z\\d]{3,25}")} ${named("corners", `[A-Z]{3,4}${NAME_END}`)}(?: là ${named("names", `[A-Z]{3,4}${NAME_END}`)})?
    `,
    ({ before, figure, corners, names: told, text }, whole) => {
      // A row is taken only if none of its four letters occurs in the text, even when three would
      // do, so new midpoints can't fall together with given points. If M is used already, MNPQ is
      // skipped and EFGH is tried next. When all rows are touched the result is empty.
      const free = MIDDLES.find((row) => [...row].every((name) => !isMentioned(whole, name))) ?? "";
      // Names from the text, "là MNP", go before invented ones. A triangle takes the first three
      // letters of the row.
      const names = told || free.slice(0, corners.length);
      // Catches both cases in which names and sides don't pair up: no free row, with length 0, and
      // a told name with too few or too many letters.
      if (names.length !== corners.length) return text;
      // The sides go round the figure: for ABC they are AB, BC and, by the remainder, CA.
      const sides = [...corners].map((end, i) => end + corners.charAt((i + 1) % corners.length));
      const middles = `Cho ${figure} ${corners}. Gọi ${[...names].join(", ")} lần lượt là trung điểm của ${sides.join(", ")}`;
      // Invented names must still be brought into the sentence, so the figure follows with the
      // words that stood before it: "Chứng minh" moves behind the new statement and reads "Chứng
      // minh tứ giác MNPQ". If the text had names, telling the midpoints is enough.
      return told ? middles : `${middles}. ${before}${names.length === 3 ? "tam" : "tứ"} giác ${names}`;
    },
  ),
  repair(
    "Cho tam giác ABC. Qua mỗi đỉnh vẽ đường thẳng → Cho tam giác ABC. Qua A, B, C vẽ các đường thẳng",
    phrase`
      (?<=[Qq]ua )(?:mỗi|các|ba) đỉnh (?:[A-Z], [A-Z](?:,| và) [A-Z] )?(?:của tam giác (?:[A-Z]{3} )?)?vẽ (?:các |một )?
        (?=đường thẳng${WORD_END})
    `,
    ({ text, at }, whole) => {
      // The nearest triangle named before the phrase supplies the corners. One that comes later is
      // not considered.
      const corners = all(TRIANGLE, whole.slice(0, at)).at(-1)?.corners;
      // The corners are listed one by one, and "các" makes the lines plural, since there is now
      // one for each corner.
      return corners ? `${[...corners].join(", ")} vẽ các ` : text;
    },
  ),
  repair(
    "Cho tam giác ABC. Chân đường cao vẽ từ A, B, C xuống các cạnh đối diện → Cho tam giác ABC. Chân đường cao vẽ từ A, B, C xuống BC, CA, AB",
    phrase`
      (?<=(?:từ|của|[Qq]ua) (?:(?:các|ba|hai) )?(?:đỉnh )?
        ${named("from", listOf(`(?:góc )?${POINT}`, 1))}${ON_THE_WAY} |(?<!\p{L})${named("lines", listOf(`[A-Z]{2}${NAME_END}`))} (?:lần lượt )?cắt )
        (?:các |ba |hai )?cạnh đối(?: diện)?(?! với)(?: của tam giác(?: [A-Z]{3}${NAME_END})?)?
    `,
    ({ from, lines, text, at, end }, whole) => {
      // Searches up to the end of the match rather than its start, because the match itself may
      // close with "của tam giác ABC" and be the first place to name the triangle.
      const triangle = all(TRIANGLE, whole.slice(0, end)).at(-1)?.corners ?? "";
      // "Các tia AO, BO, CO cắt các cạnh đối diện"
      const corners = from
        ? textsOf(all(SOME_POINT, from))
        : [...lines].filter((end) => triangle.includes(end));
      // One side for each corner, in the order of the corners, so that the n-th line or foot keeps
      // its own side.
      const sides = corners.map((corner) => {
        // A letter that is no corner, or a text without a triangle, gives -1 and so an empty side.
        const i = triangle.indexOf(corner);
        // The side opposite a corner is made of the two others, read onwards round the triangle.
        // In ABC, A at 0 gives BC, B at 1 gives CA and C at 2 gives AB.
        return i < 0 ? "" : triangle.charAt((i + 1) % 3) + triangle.charAt((i + 2) % 3);
      });
      // One empty side is enough to keep the old wording, as a shorter list would shift the
      // remaining sides to the wrong corners.
      return at > 0 && sides.every(Boolean) ? sides.join(", ") : text;
    },
  ),
];

/** "AB = 3" */
const SIZED = about`(?<![\p{L}\d'])$1~=~\d`;
/** Corners and other points */
const SOME_NAME = phrase`(?<![\p{L}\d])[A-Z]+(?![\p{L}\d])`;
