/**
 * Words that stand for one another, said in one way: "ở", "mà AK = 2KB", "chọn điểm M". So every reader knows all of them, and
 * none needs a pattern of its own for each.
 */
import { capitalized } from "../text/first-letter";
import { CAPITAL, isMentioned, NAME_END, PAIR, splitPointList } from "../text/labels";
import { LENGTH_UNIT, NUMBER } from "../text/lengths";
import { cap, listOf, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { APEXES } from "./apexes";
import { CARRIED_ON } from "./carried-on";
import { IN_ORDER } from "./in-order";
import { LATE_NAMES } from "./late-names";
import { OUTSIDE_TANGENTS } from "./outside-tangents";
import { PRODUCED_LINES } from "./produced-lines";

/**
 * A number with or without its unit, so "AC = 8" is read as well as "AC = 8 cm". The rules that
 * use it capture the whole piece and copy it as it was written, unit included, which is how "2,5
 * m" reaches each of the lengths SA, SB and SC unchanged. It stays a plain string because it is
 * spliced into phrase templates: in an ordinary RegExp the ~ would match a literal tilde.
 */
const SIZE = `${NUMBER}(?:~${LENGTH_UNIT})?`;
/**
 * Exactly two names, for rules that swap the two halves of a "lần lượt" sentence. The lookahead
 * refuses a third name: in "lần lượt là M, N, P" the pair "M, N" is followed by ", P", so the rule
 * leaves the sentence alone instead of cutting the list after N. A third name followed by " là "
 * is let through, since it opens a statement of its own: in "lần lượt là M và N, P là trung điểm
 * của AB" the pair is "M và N", and P stays with its own words.
 */
const TWO_NAMES = "[A-Z]~(?:,|và)~[A-Z](?!~(?:,|và)~[A-Z](?! là ))";

/** What stands before a comma is a sentence of its own: "kẻ AH ⊥ BC, …", "lấy D (D khác A, C), …", and not "Trên cạnh AB, …". */
const SAID =
  "(?:(?:[Cc]ho|[Gg]ọi|[Vv]ẽ|[Kk]ẻ|[Ll]ấy|[Dd]ựng|cắt) [^.;,]{3,90}|[Ll]ấy [A-Z]|tại [A-Z]|nhau|thuộc (?:đường tròn )?\\([^()]{1,12}\\)|[<>=]~[A-Z]{2})(?:~\\([A-Z][^().;]{1,40}\\))?";

/** These look at names: a plane statement in LaTeX needs them once more when its names have become plain. */
export const BESIDE_NAMES: readonly Repair[] = [
  repair(
    "Lấy K trên AB mà AK = 2KB → Lấy K trên AB sao cho AK = 2KB",
    phrase`~,?~(?:(?<!nhưng )mà |để (?<=(?:[Ll]ấy|[Cc]họn|[Dd]ựng|[Vv]ẽ|[Kk]ẻ|[Đđ]iểm [A-Z])(?!\p{L})[^.;?]{0,70})|th[oỏ][aảả] mãn )(?=\d*~[A-Z]{2}~(?:=|//|⊥|<|>)|góc (?:[A-Z]|tạo|giữa)|[A-Z] là )`,
    " sao cho ",
  ),
  repair(
    "Qua một điểm M thuộc AB → Qua điểm M thuộc AB",
    phrase`(?<=(?:[Qq]ua|[Tt]ừ|[Ll]ấy|[Cc]họn) )một (?=điểm [A-Z]${NAME_END})`,
    "",
  ),
  repair(
    "đường thẳng ⊥ AB, đường thẳng qua I ⊥ AI → đường thẳng vuông góc với AB, đường thẳng qua I vuông góc với AI",
    phrase`(?<=(?:[Đđ]ường(?: thẳng)?|qua [A-Z]) )⊥~(?=[A-Za-z])`,
    "vuông góc với ",
  ),
];

/** "cùng vuông tại A", "vuông góc tại A", "có góc A vuông", "với A là đỉnh góc vuông" */
const RIGHT_CORNER =
  `(?:(?:cùng|đều|có|với|mà|chung) ){0,3}(?:(?:góc )?vuông (?:góc )?(?:tại|ở) (?:đỉnh )?${CAPITAL("A")}|góc ${CAPITAL("A")} vuông|đỉnh (?:góc vuông )?(?:là )?${CAPITAL("A")}|${CAPITAL("A")} là đỉnh(?: góc vuông)?)${NAME_END}` as const;

/**
 * The circle as it is named a second time, after "sao cho", with an optional "đáy" and an optional
 * name such as "(O)" or "(O')". Nothing here is captured, so these words vanish from the result.
 * That loses nothing in "các điểm A, B, C trên đường tròn sao cho …", because the earlier mention
 * sits in a lookbehind, which is checked but not replaced. The rule without "sao cho" has no such
 * earlier mention, so it captures its circle in a group of its own and writes it back.
 */
const A_CIRCLE = "(?:đường tròn|vòng tròn|mép|vành)(?: đáy)?(?:~\\([A-Z]['′]?\\))?";
/**
 * Equal arcs of one circle have equal chords, which is why a sentence ending in these words can be
 * said as equal lengths between neighbouring points. The count, a word from "ba" to "sáu" or a
 * single digit, is matched but not captured: the number of chords written comes from the list of
 * names. Both "cung" and "phần" are accepted, as are "bằng nhau" and "dài như nhau", so "3 phần
 * bằng nhau" and "ba cung dài như nhau" lead to the same result.
 */
const EQUAL_ARCS = "(?:ba|bốn|năm|sáu|\\d) (?:cung|phần)(?: tròn)? (?:bằng|dài như) nhau";
/** Points that share a circle evenly are corners of a regular polygon. */
function equalChords(points: string): string {
  // The order of the names carries meaning here: neighbours in the list are taken as neighbours on
  // the circle. "A, B, C, D" therefore gives the sides of ABCD, while "A, C, B, D" would give AC =
  // CB = BD = DA. Sorting the names, or dropping one of them, would describe another polygon.
  const names = splitPointList(points);
  // Each name is joined to the one after it. Past the last name the lookup gives undefined, and ??
  // falls back to the first name, which closes the polygon: A, B, C become AB, BC and then CA,
  // joined as "AB = BC = CA". The closing chord is needed, since AB = BC alone would say no more
  // than that the triangle is isosceles.
  return names.map((name, i) => name + (names[i + 1] ?? names[0])).join(" = ");
}

/**
 * Each entry gives an example, a pattern, and a fixed text or a function of the named groups.
 * Context that must survive stands in lookarounds, so it is tested but not replaced. A function
 * declines a match by returning its text unchanged. Givens are reworded but tasks are guarded: "độ
 * dài AB bằng 9" is left alone directly after "Tính", "chọn điểm M" when "để" or "nhất" follows in
 * the sentence, and "tại trung điểm M của OC" after "Chứng minh". Many patterns accept both "tại"
 * and "ở", so they do not rely on the entry that replaces "ở".
 */
export const ALIKE: readonly Repair[] = [
  repair(
    "Từ S người ta căng các dây đến các điểm A, B, C trên mép nền; mỗi dây dài 2,5 m → Lấy các điểm A, B, C thuộc đường tròn đáy; SA = 2,5 m, SB = 2,5 m, SC = 2,5 m",
    phrase`${cap("từ")} (?:đỉnh )?${CAPITAL("S")},? (?:người ta )?(?:căng|kéo|nối) (?:các|hai|ba|bốn|\d) (?:sợi )?dây(?: \p{Ll}{2,6})? (?:đến|tới|xuống) ${named("points", `(?:(?:các|hai|ba|bốn) điểm )?${listOf(`[A-Z]${NAME_END}`)}`)} (?:nằm )?(?:trên|ở|thuộc) (?:mép|vành|rìa|viền) (?:nền|đáy|lều)(?: lều)?${named("more", "[^.;]{0,100}")}${named("stop", "[;.,]")}~(?:biết )?mỗi (?:sợi )?dây(?: \p{Ll}{2,6})? dài ${named("size", SIZE)}`,
    ({ S, points, more, stop, size }) => {
      // The captured points may begin with words such as "các điểm ", which must go before the
      // list is split, or they would end up inside a length. "các điểm A, B, C" is cut to "A, B,
      // C" and gives the ends A, B and C; a bare "A, B, C" has nothing to cut and passes as it is.
      // The uncut capture is still needed for the next line, where the sentence reads better with
      // its noun.
      const ends = splitPointList(points.replace(/^.*điểm /u, ""));
      // The sentence about the ropes names neither S nor the points, so its single size has to be
      // spread here, while both are at hand: each end gets its own length from S, giving "SA = 2,5
      // m, SB = 2,5 m, SC = 2,5 m". Words caught between the edge and the ropes are written back
      // through more, followed by their own punctuation in stop, so a fact told there is not lost.
      // Whichever word was used for the edge, "mép", "vành", "rìa" or "viền", the result says
      // "đường tròn đáy", the wording other entries here also use for the base circle.
      return `Lấy ${points} thuộc đường tròn đáy${more}${stop} ${ends.map((end) => `${S}${end} = ${size}`).join(", ")}`;
    },
  ),
  repair(
    "các điểm A, B, C trên đường tròn sao cho ba điểm này chia đường tròn thành ba cung bằng nhau → các điểm A, B, C trên đường tròn sao cho AB = BC = CA",
    phrase`(?<=${named("points", listOf(`[A-Z]${NAME_END}`, 3))}[^.;A-Z]{1,60}sao cho )(?:(?:(?:ba|bốn|các) điểm (?:này|đó|ấy)|chúng) )?chia ${A_CIRCLE} (?:thành|ra|làm) ${EQUAL_ARCS}`,
    ({ points }) => equalChords(points),
  ),
  repair(
    "A, B, C chia đường tròn đáy thành ba cung bằng nhau → A, B, C thuộc đường tròn đáy sao cho AB = BC = CA",
    phrase`(?<=${named("points", listOf(`[A-Z]${NAME_END}`, 3))}) chia ${named("circle", "(?:đường tròn|mặt) đáy")} (?:thành|ra|làm) ${EQUAL_ARCS}`,
    ({ points, circle }) => ` thuộc ${circle.replace("mặt", "đường tròn")} sao cho ${equalChords(points)}`,
  ),
  // "the axial section SAB is a triangle"
  repair(
    "thiết diện qua trục Cho tam giác SAB → thiết diện qua trục là tam giác SAB",
    phrase`(?<=[Tt]hiết diện qua trục )Cho (?=tam giác)`,
    "là ",
  ),
  repair(
    "Lấy C trên a, D trên b nằm về hai phía của c sao cho AC = BD → Lấy C trên a, D trên b sao cho C và D nằm khác phía đối với c và AC = BD",
    phrase`(?<=[Ll]ấy (?:điểm )?${CAPITAL("C")} (?:trên|thuộc) [^.;,]{1,20}(?:,| và) (?:điểm )?${CAPITAL("D")} (?:trên|thuộc) [^.;,]{1,20}),? (?:nằm |ở )?(?:về )?${named("way", "cùng|khác|hai")} (?:một )?phía (?:của|đối với|với) ${named("line", `(?:đường thẳng )?(?:[a-z]|[A-Z]{2})${NAME_END}`)}${named("more", "(?: sao cho)?")}`,
    ({ C, D, way, line, more }) =>
      ` sao cho ${C} và ${D} nằm ${way === "cùng" ? way : "khác"} phía đối với ${line}${more && " và"}`,
  ),
  repair(
    "Vẽ đường trung trực của BC, đường này cắt AC tại K → Vẽ đường trung trực của BC cắt AC tại K",
    phrase`(?<=trung~trực (?:của )?(?:(?:đoạn(?: thẳng)?|cạnh) )?[A-Z]{2})~[,.;]?~(?:và )?(?:${cap("đường")}(?: thẳng| trung~trực)? (?:này|đó|ấy)|nó) (?=cắt )`,
    " ",
  ),
  repair(
    "góc A và góc D cùng bằng 90° → góc A = 90°, góc D = 90°",
    phrase`(?<=góc [A-Z]{1,3}(?:~,|~và) (?:góc )?[A-Z]{1,3}) (?:cùng|đều) (?=bằng|=)`,
    " ",
  ),
  repair(
    "các tam giác vuông cân ABE và ACF cùng vuông tại A → các tam giác vuông cân ABE và ACF tại A",
    phrase`(?<=tam giác (?:vuông cân ${listOf("[A-Z]{3}", 1)}|${listOf("[A-Z]{3}", 1)} vuông cân))(?:~\(~${RIGHT_CORNER}~\)|~,?~${RIGHT_CORNER})`,
    ({ A }) => ` tại ${A}`,
  ),
  repair(
    "độ dài cạnh AB bằng 9 cm → AB = 9 cm",
    phrase`(?<!(?:[Tt]ính|[Tt]ìm) )(?:độ|chiều) dài (?:(?:đoạn thẳng|đoạn|cạnh|dây(?: cung)?) )?${PAIR("line")}~(?:bằng|là|=)~(?=\d)`,
    ({ line }) => `${line} = `,
  ),
  repair("vectơ MB = 3.vectơ MC → vectơ MB = 3 vectơ MC", phrase`(?<=\d)~[.·*×]~(?=vectơ )`, " "),
  repair(
    "Điểm M được xác định bởi: vectơ MB = 3 vectơ MC → Điểm M sao cho vectơ MB = 3 vectơ MC",
    phrase`,? (?:được )?(?:(?:xác~định|cho) (?:bởi|bằng)(?: (?:hệ~thức|đẳng~thức))?|th[oỏ][aảả] mãn (?:điều~kiện|hệ~thức|đẳng~thức))~:?~(?=(?:[+\-–\d/]{0,5}~)?vectơ [A-Z])`,
    " sao cho ",
  ),
  repair(
    "Gọi thêm M là trung điểm của AB → Gọi M là trung điểm của AB",
    phrase`(?<=[Gg]ọi |[Vv]ẽ |[Kk]ẻ |[Ll]ấy |[Dd]ựng )thêm (?=(?:(?:điểm|đường|đoạn|chiều|trung|tia) |[A-Z]))`,
    "",
  ),
  repair(
    "OE = (2/3)AO → OE = 2/3AO",
    phrase`\(~${named("part", "\\d+~/~\\d+")}~\)~(?=[A-Z]{2}${NAME_END})`,
    ({ part }) => part,
  ),
  ...BESIDE_NAMES,
  repair(
    "ABCD là một hình chữ nhật có AB = 5 cm → Cho hình chữ nhật ABCD có AB = 5 cm",
    phrase`^~(?:Cho )?${named("name", "[A-Z]{4}")} là (?:một )?${named("kind", "hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:cân|vuông))?)")}(?=,| có | cạnh | tâm | và )`,
    ({ name, kind }) => `Cho ${kind} ${name}`,
  ),
  repair(
    "Trên cạnh AC lấy trung điểm M → Lấy trung điểm M của AC",
    phrase`(?<=^|[.;]~)Trên (?:(?:đoạn(?: thẳng)?|cạnh(?: bên)?) )?${PAIR("side")},? (?:ta )?(?:lấy|gọi|chọn) trung điểm ${CAPITAL("M")}${NAME_END}(?! của)`,
    ({ side, M }) => `Lấy trung điểm ${M} của ${side}`,
  ),
  repair(
    "Đoạn thẳng BC có trung điểm M → M là trung điểm của BC",
    phrase`(?:(?:[Đđ]oạn(?: thẳng)?|[Cc]ạnh) )${PAIR("side")} có trung điểm (?:là )?${CAPITAL("M")}${NAME_END}`,
    ({ side, M }) => `${M} là trung điểm của ${side}`,
  ),
  repair(
    "Trung điểm của AD và BC lần lượt là M và N → M và N lần lượt là trung điểm của AD và BC",
    phrase`[Tt]rung điểm (?:của )?${named("sides", `(?:các cạnh |hai cạnh )?[A-Z]{2}~(?:,|và)~[A-Z]{2}`)} (?:lần lượt|theo thứ tự) là ${named("names", TWO_NAMES)}`,
    ({ sides, names }) => `${names} lần lượt là trung điểm của ${sides}`,
  ),
  repair(
    "CD giao với AB tại I → CD cắt AB tại I",
    phrase`(?<=(?<![A-Z])[A-Z]{2} )giao (?:với )?(?=(?:(?:đường thẳng|cạnh|đoạn(?: thẳng)?|tia) )?(?:[A-Z]{2}${NAME_END}|(?:đường tròn )?\([A-Z]['′]?\)) (?:tại|ở) )`,
    "cắt ",
  ),
  repair(
    "Trong Oxy cho d: x + y = 0 → Trong mặt phẳng Oxy cho d: x + y = 0",
    phrase`(?<=[Tt]rong )(?:hệ )?(?=Oxy(?!\p{L}))`,
    "mặt phẳng ",
  ),
  repair(
    "góc A = góc A' = 60° → góc A = 60°, góc A' = 60°",
    phrase`${named("one", "(?:góc |∠~)[A-Z]['′]?")}~=~${named("two", "(?:góc |∠~)[A-Z]['′]")}~=~${named("size", "\\d{1,3}~(?:°|độ)")}`,
    ({ one, two, size }) => `${one} = ${size}, ${two} = ${size}`,
  ),
  repair(
    "Dây AB của (O) có độ dài bằng bán kính → Dây AB của (O) sao cho AB = R",
    phrase`(?<=dây (?:cung )?|Dây (?:cung )?)${PAIR("chord")}${named("of", "(?: của (?:đường tròn )?\\([^()]{1,12}\\))?")} (?:có độ dài |dài )?bằng bán kính(?: (?:đường tròn|của (?:đường tròn|nó)))?(?!\p{L})`,
    ({ chord, of }) => `${chord}${of} sao cho ${chord} = R`,
  ),
  repair(
    "hai góc B và C bằng nhau và bằng 50° → góc B = 50°, góc C = 50°",
    phrase`hai góc ${CAPITAL("one")}~(?:,|và)~${CAPITAL("two")} (?:(?:cùng|đều) bằng|bằng nhau~(?:,|và)~(?:cùng )?bằng)~${named("size", "\\d{1,3}~(?:°|độ)")}`,
    ({ one, two, size }) => `góc ${one} = ${size}, góc ${two} = ${size}`,
  ),
  repair(
    "tứ giác ABCD có hai góc B và D vuông → tứ giác ABCD có góc B = 90°, góc D = 90°",
    phrase`(?:(?:hai|các) )?(?:góc |∠~)${named("one", "[A-Z](?:[A-Z]{2})?")}~(?:,|và)~(?:góc |∠~)?${named("two", "[A-Z](?:[A-Z]{2})?")} (?:cùng |đều )?(?:là (?:hai |các )?góc )?(?:vuông|(?:bằng|=)~90(?:°| độ))(?!\p{L})`,
    ({ one, two }) => `góc ${one} = 90°, góc ${two} = 90°`,
  ),
  repair(
    "lấy các điểm M, N (M ∈ AB, N ∈ BC) sao cho → lấy M ∈ AB, N ∈ BC sao cho",
    phrase`(?:(?:các|hai|ba|bốn) )?(?:điểm )?[A-Z](?:~(?:,|và)~[A-Z]){1,3}~\(~${named("places", `[A-Z]~(?:∈|thuộc)~(?:cạnh )?[A-Z]{2}(?:~[,;]~[A-Z]~(?:∈|thuộc)~(?:cạnh )?[A-Z]{2}){1,3}`)}~\)(?= sao cho)`,
    ({ places }) => places,
  ),
  repair(
    "Hạ AH, BK vuông góc với CD → Kẻ AH vuông góc với CD tại H. Kẻ BK vuông góc với CD tại K",
    phrase`(?:Kẻ|Hạ|Vẽ|Dựng|kẻ|hạ|vẽ|dựng) (?:các đường )?${CAPITAL("A")}${CAPITAL("H")}~(?:,|và)~${CAPITAL("B")}${CAPITAL("K")} (?:cùng )?(?:vuông góc (?:với |xuống )?|⊥~)${named("on", "(?:(?:cạnh|đường thẳng|đáy|đường chéo) )?")}${PAIR("line")}${NAME_END}(?!~(?:,|và)~[A-Z]{2})`,
    ({ A, H, B, K, on, line, text, at }, whole) =>
      [H, K].some((foot) => isMentioned(whole.slice(0, at), foot)) || [A, B].some((end) => line.includes(end))
        ? text
        : `Kẻ ${A}${H} vuông góc với ${on}${line} tại ${H}. Kẻ ${B}${K} vuông góc với ${on}${line} tại ${K}`,
  ),
  repair(
    "Hạ AH ⊥ BC → Kẻ AH ⊥ BC",
    phrase`${WORD_START}${named("first", "[Hh]ạ")} (?=[A-Z]['′]?[A-Z]['′]?${NAME_END}|(?:các |hai )?(?:đường|đoạn) )`,
    ({ first }) => (first === "Hạ" ? "Kẻ " : "kẻ "),
  ),
  repair(
    "tam giác cân ABC, đỉnh A → tam giác ABC cân tại A",
    phrase`(?<=[Tt]am giác )cân ${named("name", "[A-Z]{3}")}~,? đỉnh ${CAPITAL("A")}${NAME_END}`,
    ({ name, A }) => `${name} cân tại ${A}`,
  ),
  repair(
    "Kẻ đường vuông góc AH từ A xuống BC → Kẻ AH vuông góc với BC",
    phrase`(?<=(?:[Kk]ẻ|[Hh]ạ|[Vv]ẽ|[Dd]ựng) )(?:đường|đoạn) vuông góc ${PAIR("line")}(?: từ [A-Z])? (?:xuống|đến|tới|với) (?=(?:(?:đường thẳng|cạnh|đoạn) )?[A-Z]{2}${NAME_END})`,
    ({ line }) => `${line} vuông góc với `,
  ),
  repair(
    "Tính khoảng cách OH từ O đến dây AB (H thuộc AB) → Kẻ OH vuông góc với AB tại H. Tính OH",
    phrase`${WORD_START}${named("ask", "[Tt]ính")} (?:độ dài )?khoảng cách ${CAPITAL("O")}${CAPITAL("H")} từ (?:điểm )?\k<O> (?:đến|tới) (?:(?:đường thẳng|dây(?: cung)?|cạnh|đoạn(?: thẳng)?) )?${PAIR("line")}${NAME_END}(?: \(\k<H> (?:thuộc|∈) [A-Z]{2}\))?`,
    ({ ask, O, H, line }) =>
      `${ask === "Tính" ? "Kẻ" : "kẻ"} ${O}${H} vuông góc với ${line} tại ${H}. Tính ${O}${H}`,
  ),
  repair(
    "Chọn điểm M trên AB → Lấy điểm M trên AB",
    phrase`(?<!\p{L})(?!(?:Xác|(?<=(?:[Hh]ãy|cách)\s)xác) định điểm [A-Z]~(?:[.;?]|$))${named("first", "[Cc]họn|[Xx]ác định")} (?=(?:(?:một|các|hai) )?điểm [A-Z]${NAME_END}(?![^.;?]{0,120} (?:để|nhất)(?!\p{L})))`,
    ({ first }) => (/^\p{Lu}/u.test(first) ? "Lấy " : "lấy "),
  ),
  repair(
    "A chạy trên cung lớn BC → A di động trên cung lớn BC",
    phrase`(?<=(?<!\p{L})[A-Z] )(?:chạy|chuyển động|di chuyển)(?= (?:trên|thuộc) )`,
    "di động",
  ),
  repair(
    "E là hình chiếu vuông góc hạ từ A xuống CD → E là hình chiếu vuông góc của A xuống CD",
    phrase`(?<=hình chiếu (?:vuông góc )?)(?:được )?(?:hạ|kẻ|vẽ|dựng) từ (?=(?:(?:các |hai )?điểm |đỉnh )?[A-Z]${NAME_END})`,
    "của ",
  ),
  repair("Trên đọan AB → Trên đoạn AB", phrase`${named("d", "[Đđ]")}ọan${WORD_END}`, ({ d }) => `${d}oạn`),
  repair(
    "lấy các điểm di động D và E, lấy điểm bất kì M → lấy các điểm D và E. Lấy điểm M",
    phrase`(?<=điểm )(?:di~động|thay đổi|bất~k[iìyỳ]|tùy ý|tuỳ ý|cố định) (?=[A-Z]${NAME_END})`,
    "",
  ),
  repair(
    "kẻ AH ⊥ BC, gọi M là trung điểm của AH → kẻ AH ⊥ BC. Gọi M là trung điểm của AH",
    phrase`,(?=~(?:gọi|lấy) )(?<=${SAID},)(?<!${WORD_START}[Tt]rên đường [^.;,]{0,80},)~${named("verb", "gọi|lấy")}(?= )`,
    ({ verb }) => `. ${capitalized(verb)}`,
  ),
  repair(
    "Qua A vẽ d, vẽ d'. Gọi M, kẻ MH ⊥ AB, kẻ HK → Qua A vẽ d, vẽ d'. Gọi M, kẻ MH ⊥ AB. Kẻ HK",
    phrase`,(?=~(?:vẽ|kẻ|dựng|hạ) )(?<=${SAID},)(?<!(?:[Qq]ua|[Tt]ừ|Tại) [^.;]{0,120},)~${named("verb", "vẽ|kẻ|dựng|hạ")}(?= )`,
    ({ verb }) => `. ${capitalized(verb)}`,
  ),
  repair(
    "lục giác đều ABCDEF cạnh 2 cm nội tiếp đường tròn (O) → lục giác đều ABCDEF nội tiếp đường tròn (O), cạnh 2 cm",
    phrase`(?<=đều [A-Z]{5,6}) (?:có )?${named("size", "cạnh (?:bằng )?[^ ,.;]{1,6}(?: [cd]?m)?")} ${named("circle", "nội tiếp (?:trong )?(?:đường tròn )?(?:tâm [A-Z]|\\([^()]{1,8}\\))")}(?![\p{L}])`,
    ({ size, circle }) => ` ${circle}, ${size}`,
  ),
  repair(
    "Cho tam giác ABC nội tiếp (O), đường kính AD cắt BC tại H → Cho tam giác ABC nội tiếp (O). Đường kính AD cắt BC tại H",
    phrase`(?<=nội tiếp (?:đường tròn )?(?:tâm [A-Z]|\([^()]{1,8}\))),~đường kính (?=[A-Z]{2} cắt )`,
    ". Đường kính ",
  ),
  repair(
    "Lấy M trên tia Ax sao cho AM = R/2, từ M kẻ tiếp tuyến → Lấy M trên tia Ax sao cho AM = R/2. Từ M kẻ tiếp tuyến",
    phrase`(?<==~[\dRa√/,]{1,8}(?: ?cm)?),~${named("way", "từ|qua")}(?= [A-Z] (?:kẻ|vẽ|dựng|hạ) )`,
    ({ way }) => `. ${capitalized(way)}`,
  ),
  repair(
    "Vẽ đoạn AB và đường trung trực d của nó → Vẽ đoạn AB và đường trung trực d của AB",
    phrase`(?<=(?:đoạn(?: thẳng)?|cạnh|dây) ${PAIR("line")}${NAME_END}[^.;]{0,40}trung~(?:trực|điểm) (?:[a-z]\d? )?của )(?:nó|đoạn(?: thẳng)? (?:đó|này|ấy)|dây (?:đó|này|ấy))(?!\p{L})`,
    ({ line }) => line,
  ),
  repair(
    "hai đường chéo AC và BD bằng nhau và cắt nhau tại O → hai đường chéo AC và BD cắt nhau tại O, AC = BD",
    phrase`(?<![A-Z])${PAIR("one")}~(?:,|và)~${PAIR("two")} ${named("of", "(?:của (?:đường tròn )?\\([^()]{1,12}\\) )?")}(?:${named("equal", "bằng nhau")}|vuông góc(?: với nhau)?)(?:,| và|, và) (?:kéo dài )?${named("meet", "cắt nhau (?:tại|ở) (?:điểm )?[A-Z]")}${NAME_END}`,
    ({ one, two, of, equal, meet }) => `${one} và ${two} ${of}${meet}, ${one} ${equal ? "=" : "⊥"} ${two}`,
  ),
  repair(
    "Cho đoạn thẳng AB và điểm C trên đoạn thẳng đó → Cho đoạn thẳng AB và điểm C trên đoạn AB",
    phrase`(?<=(?:đoạn(?: thẳng)?|cạnh) ${PAIR("line")}${NAME_END}(?:(?!đoạn|cạnh)[^]){0,80}?)(?:đoạn(?: thẳng)?|cạnh) (?:đó|này|ấy)(?!\p{L})`,
    ({ line }) => `đoạn ${line}`,
  ),
  repair(
    "cạnh huyền BC của tam giác vuông ABC, đáy BC của tam giác cân ABC → cạnh BC của tam giác ABC vuông tại A, đáy BC của tam giác ABC cân tại A",
    phrase`(?:cạnh (?:${named("right", "huyền")}|đáy)|(?<=(?<!\p{L})đáy)) ${PAIR("side")} của tam giác ${named("kind", "vuông cân|vuông|cân")} ${named("name", "[A-Z]{3}")}${NAME_END}`,
    ({ right, side, kind, name, text }) => {
      // The apex is the corner of the triangle that does not lie on the given side. For ABC with
      // side BC the filter leaves A alone, so apex is "A" and another is undefined. The test goes
      // letter by letter, so "CB" gives the same answer as "BC". With a side such as BD, which
      // does not belong to ABC, both A and C are left over and another is filled, which marks the
      // sentence as one that cannot be read this way.
      const [apex, another] = [...name].filter((corner) => !side.includes(corner));
      // Exactly one corner must be left over; otherwise the matched text goes back as it was. The
      // opening of the result depends on where the match began. "cạnh huyền BC" and "cạnh đáy BC"
      // are matched from their first letter, so "cạnh " is written anew. A lone "đáy" is held by
      // the lookbehind and stays in the sentence, so the match starts at the gap after it and the
      // result must start with a space, or "đáy" and "BC" would run together.
      return apex && !another
        ? `${right || text.startsWith("c") ? "cạnh " : " "}${side} của tam giác ${name} ${kind} tại ${apex}`
        : text;
    },
  ),
  repair("A, B nằm cùng một phía của d → A, B nằm cùng phía của d", phrase`(?<=cùng )(?:một|1) (?=phía)`, ""),
  repair(
    "I nằm giữa A và trung điểm M của BC → I thuộc đoạn AM, M là trung điểm của BC",
    phrase`(?:nằm )?giữa ${CAPITAL("A")} và trung điểm ${CAPITAL("M")} của ${PAIR("side")}${NAME_END}`,
    ({ A, M, side }) => `thuộc đoạn ${A}${M}, ${M} là trung điểm của ${side}`,
  ),
  repair(
    "hình thang cân ABCD có đáy lớn AB, góc ở đáy bằng 45° → hình thang cân ABCD có đáy lớn AB, góc DAB bằng 45°",
    phrase`(?<=hình thang cân ${named("corners", "[A-Z]{4}")}${NAME_END}[^;]{0,60}đáy lớn(?: là)? ${PAIR("base")}${NAME_END}[^;]{0,80})góc (?:ở|kề) (?:mỗi |một )?đáy(?: lớn)?(?= )`,
    ({ corners, base }) => {
      // An isosceles trapezoid has equal angles at both ends of a base, so naming one of them
      // keeps the whole meaning of "góc ở đáy". The angle at the first letter of the long base is
      // chosen, and this finds that letter's place among the four corners: 0 for base AB of ABCD,
      // 2 for base CD. The base and the corners come from a lookbehind, so the sentence that told
      // them is left as it stands.
      const at = corners.indexOf(base[0]!);
      // Looks at the two corners next to the chosen one and takes the one that is not the other
      // end of the base, which is the far end of the leg. Adding 3 steps back by one without going
      // below zero. For ABCD with base AB, at is 0, the neighbours are B and D, and B is ruled
      // out, leaving D. With base DC, at is 3, the neighbours are A and C, and A is left.
      const beside = [corners[(at + 1) % 4], corners[(at + 3) % 4]].find((corner) => corner !== base[1]);
      // The leg's far end goes in front of the base, which puts the first letter of the base in
      // the middle, where the vertex of an angle is named: D before AB gives "góc DAB", and A
      // before DC gives "góc ADC". Just the words "góc ở đáy" are replaced, so a following "bằng
      // 45°" stays and now belongs to a named angle.
      return `góc ${beside}${base}`;
    },
  ),
  repair(
    "Cho thang cân ABCD → Cho hình thang cân ABCD",
    phrase`(?<![Hh]ình |\p{L})thang (?=(?:(?:cân|vuông) )?[A-Z]{4}${NAME_END})`,
    "hình thang ",
  ),
  repair(
    "tiếp tuyến tại hai đầu dây AB → tiếp tuyến tại A và B",
    phrase`(?<=(?:tại|từ|qua) )(?:hai|2) (?:đầu(?: mút)?|mút) (?:của )?(?:dây(?: cung)?|đoạn(?: thẳng)?|cạnh|đường kính) ${CAPITAL("A")}${CAPITAL("B")}${NAME_END}`,
    ({ A, B }) => `${A} và ${B}`,
  ),
  repair(
    "Chia cạnh BC thành ba phần bằng nhau bởi các điểm M và N → Trên cạnh BC lấy các điểm M và N sao cho BM = MN = NC",
    phrase`(?:Chia|chia) ${named("word", "(?:cạnh|đoạn(?: thẳng)?|đường chéo) ")}${CAPITAL("B")}${CAPITAL("C")}${named("of", "(?: của (?:tam giác|hình \\p{L}+(?: \\p{L}+)?|tứ giác) [A-Z]{3,4})?")} (?:thành|làm) (?:ba|3) (?:phần|đoạn) bằng nhau (?:bởi|tại|bằng|với) (?:các |hai )?(?:điểm )?${CAPITAL("M")}(?:,| và) ${CAPITAL("N")}${NAME_END}`,
    ({ word, B, C, of, M, N }) =>
      `Trên ${word}${B}${C}${of} lấy các điểm ${M} và ${N} sao cho ${B}${M} = ${M}${N} = ${N}${C}`,
  ),
  repair(
    "Đường cao AH ứng với cạnh huyền của tam giác vuông ABC → Đường cao AH của tam giác ABC vuông tại A",
    phrase`(?<=đường cao |Đường cao |trung tuyến )${CAPITAL("A")}${CAPITAL("H")} (?:ứng với|thuộc) cạnh huyền(?: [A-Z]{2})? của tam giác vuông ${named("name", "[A-Z]{3}")}${NAME_END}`,
    ({ A, H, name }) => `${A}${H} của tam giác ${name} vuông tại ${A}`,
  ),
  repair(
    "Dây AB cắt OC tại trung điểm M của OC → Dây AB cắt OC tại M. M là trung điểm của OC",
    phrase`(?=trung điểm [A-Z] )(?<=cắt [^.;,]{2,40} (?:tại|ở) )(?<!(?:[Cc]hứng (?:minh|tỏ)|[Cc]mr?|CMR) [^.;]{0,120})trung điểm ${CAPITAL("M")} của ${PAIR("side")}${NAME_END}${named("rest", "[^.;,]{0,60}")}`,
    ({ M, side, rest }) => `${M}${rest}. ${M} là trung điểm của ${side}`,
  ),
  repair(
    "AB cắt OC tại M và vuông góc với OC → AB vuông góc với OC tại M",
    phrase`cắt ${named("line", "(?:(?:cạnh|đoạn(?: thẳng)?|bán kính|dây|đường kính) )?")}${PAIR("to")} (?:tại|ở) ${CAPITAL("M")} và vuông góc với (?:\k<to>|nó)${NAME_END}`,
    ({ line, to, M }) => `vuông góc với ${line}${to} tại ${M}`,
  ),
  repair(
    "BD và CE là hai trung tuyến bằng nhau, cắt nhau tại G → BD và CE là hai trung tuyến, BD = CE. BD cắt CE tại G",
    phrase`(?<![A-Z])${PAIR("one")} và ${PAIR("two")} là ${named("noun", "(?:hai|các) (?:đường )?(?:trung tuyến|cao|phân giác|dây|tiếp tuyến)")}${named("equal", "(?: bằng nhau)?")}(?:,| và|, và) cắt nhau (?:tại|ở) ${CAPITAL("G")}${NAME_END}`,
    ({ one, two, noun, equal, G }) =>
      `${one} và ${two} là ${noun}${equal && `, ${one} = ${two}`}. ${one} cắt ${two} tại ${G}`,
  ),
  ...CARRIED_ON,
  ...LATE_NAMES,
  ...PRODUCED_LINES,
  ...OUTSIDE_TANGENTS,
  ...APEXES,
  repair(
    "trung điểm các cạnh liên tiếp AB, BC → trung điểm các cạnh AB, BC",
    phrase`(?<=cạnh )liên~tiếp (?=[A-Z]{2})`,
    "",
  ),
  repair(
    "A, B nằm về một phía của d → A, B nằm cùng phía đối với d",
    phrase`(?<=[A-Z],? )(?:nằm |ở )?về (?:cùng )?(?:một |1 )?phía (?:của|đối với|so với) `,
    "nằm cùng phía đối với ",
  ),
  repair(
    "điểm M bên ngoài → điểm M nằm ngoài",
    phrase`(?<=điểm [A-Z]) (?:ở )?(?:bên|phía) ngoài(?!\p{L})`,
    " nằm ngoài",
  ),
  repair("AB và CD giao nhau tại E → AB và CD cắt nhau tại E", phrase`giao(?= nhau)`, "cắt"),
  repair(
    "AO gặp đường tròn lần nữa tại K → AO cắt đường tròn tại điểm thứ hai K",
    phrase`(?<!\p{L})(?:cắt|gặp) (?:lại )?${named("met", "(?:đường~tròn(?: \\([^()]{1,12}\\))?|\\([^()]{1,12}\\)|nó|nửa đường~tròn[^.;,]{0,12}?)")},? (?:(?:thêm )?(?:một )?lần (?:nữa|thứ (?:hai|2))) (?:tại|ở) (?:điểm )?${CAPITAL("K")}${NAME_END}`,
    ({ met, K }) => `cắt ${met} tại điểm thứ hai ${K}`,
  ),
  repair(
    "Gọi giao điểm của AC và AD với xy lần lượt là M, N → Gọi M, N lần lượt là giao điểm của AC và AD với xy",
    phrase`(?<=[Gg]ọi )${named("what", "(?:các )?(?:giao~điểm|trung~điểm|hình~chiếu|chân) [^.;]{4,70}?")}~,?~(?:lần lượt|theo thứ tự|thứ tự) là ${named("names", TWO_NAMES)}`,
    ({ what, names }) => `${names} lần lượt là ${what}`,
  ),
  repair(
    "Gọi giao điểm của AB và CD là E → Gọi E là giao điểm của AB và CD",
    phrase`(?<=[Gg]ọi )${named("what", "(?:giao~điểm|trung~điểm|hình~chiếu|trọng~tâm|trực~tâm) (?!(?:đó|này|ấy) )[^.;,]{2,60}?")} là ${CAPITAL("E")}${NAME_END}`,
    ({ what, E }) => `${E} là ${what}`,
  ),
  repair(
    "AB cắt CD ở E, vuông ở điểm A → AB cắt CD tại E, vuông tại điểm A",
    phrase`${WORD_START}(?<!nằm )ở (?=(?:(?:hai )?điểm (?:thứ hai )?)?[A-Z]${NAME_END})`,
    "tại ",
  ),
  ...IN_ORDER,
  repair(
    "Vẽ đường tròn tâm A qua H → Vẽ đường tròn tâm A đi qua H",
    phrase`(?<=(?:tròn|tâm [A-Z]|\([A-Z][^()]{0,10}\)) (?:(?:thay đổi|di~động|bất~k[iìyỳ]) )?)(?<!xứng [^.;]{0,40})qua (?=(?:(?:hai |ba )?điểm )?[A-Z]${NAME_END})`,
    "đi qua ",
  ),
  repair(
    "phân giác AM (M nằm trên (O)) → phân giác AM (M thuộc (O))",
    phrase`(?<=\([A-Z] )(?:nằm )?trên (?=\(|đường|cung|cạnh|đoạn|[A-Z]{2})`,
    "thuộc ",
  ),
  repair(
    "đường chéo AC = 8 cm và BD = 6 cm cắt nhau tại O → đường chéo AC và BD cắt nhau tại O, AC = 8 cm, BD = 6 cm",
    phrase`(?<![A-Z])${PAIR("one")}~(?:=|bằng|dài)~${named("first", SIZE)}~(?:,|và)~${PAIR("two")}~(?:=|bằng|dài)~${named("second", SIZE)} ${named("meet", "(?:cắt|vuông góc với) nhau(?: (?:tại|ở) (?:trung điểm )?[A-Z](?: của mỗi (?:đoạn|đường))?)?")}${NAME_END}`,
    ({ one, two, first, second, meet }) => `${one} và ${two} ${meet}, ${one} = ${first}, ${two} = ${second}`,
  ),
  repair(
    "hình vuông ABCD có cạnh a, tâm O → hình vuông ABCD tâm O, cạnh a",
    phrase`(?<=[Hh]ình (?:vuông|thoi|chữ nhật|bình hành) [A-Z]{4})(?: có)?${named("side", ` cạnh (?:bằng )?(?:a|${SIZE})`)}~(?:,|và)~(?:có )?${named("centre", "tâm [A-Z]")}${NAME_END}`,
    ({ side, centre }) => ` ${centre},${side}`,
  ),
  repair(
    "góc ở đỉnh của thiết diện qua trục SAB là 120° → thiết diện qua trục là tam giác SAB có góc ASB = 120°",
    phrase`góc ở đỉnh của thiết~diện qua trục ${CAPITAL("S")}${CAPITAL("A")}${CAPITAL("B")} (?:là|bằng) (?=\d)`,
    ({ S, A, B }) => `thiết diện qua trục là tam giác ${S}${A}${B} có góc ${A}${S}${B} = `,
  ),
  repair(
    "D nằm giữa A và C, BD không vuông góc với AC → D nằm giữa A và C",
    phrase`(?:~,~|~và )[A-Z]{2} không (?:vuông góc|song song|bằng)(?: với)? [A-Z]{2}${NAME_END}`,
    "",
  ),
  repair(
    "bán kính mặt cầu ngoại tiếp tứ diện ABCD, gọi O là tâm của nó → bán kính mặt cầu ngoại tiếp tứ diện ABCD. Gọi O là tâm mặt cầu ngoại tiếp tứ diện ABCD",
    phrase`${named("ball", "mặt~cầu (?:ngoại|nội)~tiếp(?: [^\\s.;,()][^.;,()]{1,38}?)?")}[.,;]? (?:và )?(?:${cap("gọi")}|${cap("biết")}) ${CAPITAL("O")} là tâm (?:của )?(?:nó|mặt~cầu (?:này|đó|ấy|trên))${WORD_END}`,
    ({ ball, O }) => `${ball}. Gọi ${O} là tâm ${ball}`,
  ),
];

/**
 * Runs the whole list over a text; wording that no entry matches is kept. Many entries change the
 * length of the text or move its parts about, so a position found in the input need not point at
 * the same words in the result. Readers should take their positions from the returned text.
 * BESIDE_NAMES is already part of this list, and is exported separately for callers that need just
 * those few entries again.
 */
export const sayAlike = (text: string): string => applyRepairs(text, ALIKE);
