/** A statement in the coordinate plane in one form: no claims, no item marks, axes and the origin by their letters. */
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { END, pt, START, said, say, VALUE, words } from "../../text/say";
import { coordinateStatement } from "../equations";
import { readNumber } from "../polynomial";
import { withoutClaims } from "./claims";

/**
 * The words may open a sentence with a capital, so the repair that uses this group lowers the
 * case.
 */
const AXIS = said("axis", "hoành độ|tung độ");
/** Nobody compares with a sum: "tổng hoành độ của A và B". */
const COMPARED = words("(?:không )?(?:âm|dương)(?!\\p{L})|(?:lớn|nhỏ|bé) hơn|bằng|[=<>]|là số");

/** "A trùng với gốc O", "gốc O trùng với A" */
const AT_ORIGIN = words("(?:trùng (?:với )?|≡ ?|là |đặt tại |nằm tại |tại )");
/**
 * Either "gốc" with its optional words, where the O may be missing, or the bare letter O. So "A
 * trùng với gốc toạ độ" and "A ≡ O" both come out as A(0; 0).
 */
const ORIGIN = `(?:${words("gốc (?:của )?(?:hệ )?(?:(?:toạ|tọa) độ )?")}(?:O${END})?|O${END})`;
/** Factors that the statement asks for: "y = ax + b" tells only that it is a line. */
const OPEN_FACTORS = "(?:a~x|m~x|k~x)~[+-]~[bnm]";
/**
 * Matches only while p, a and b are still letters: such an equation tells the kind of curve and no
 * size. "y^2 = 4x" does not match and stays as data.
 */
const OPEN_CONIC = "(?:y\\^2~=~2~\\.?~p~x|x\\^2~/~a\\^2~[-+]~y\\^2~/~b\\^2~=~1)";
/**
 * The condition that trails such an equation, as "(p > 0)" or "với a > b > 0", goes out with it;
 * left behind, it would speak of letters that the text no longer has. It is optional, so the bare
 * equation matches too.
 */
const WITH_SIGNS = `(?:~,?~(?:\\(~|${words("với ")})[abp][^()a-z]{0,4}>[^().;,]{1,12}\\)?)?`;

/**
 * Reads the telling in both directions, axis first or ground first.
 */
const GROUND = say` ?,? (?:coi |trong đó |với )?(?:trục (?:Ox|hoành) (?:nằm trên|là|trùng (?:với )?|nằm ngang trên|biểu diễn|ứng với) mặt (?:đất|nước|đường)|mặt (?:đất|nước|đường) (?:là|trùng (?:với )?|nằm trên|ứng với) (?:đường thẳng )?trục (?:Ox|hoành))${END}`;

/** What stands or swims on the axis meets it. */
function nameGround(text: string): string {
  // Without such a telling "mặt đất" stays a plain word, as nothing says which line it is.
  const told = first(GROUND, text);
  // The telling is cut out before the rewriting: otherwise its own "mặt đất" would turn too and
  // leave "trục Ox nằm trên trục Ox". The "trục Ox" written here is in turn made "đường thẳng Ox"
  // by a repair near the end of FRAME.
  return told
    ? rewrite(text.replace(told.text, ""), say`mặt (?:đất|nước|đường)${END}`, () => "trục Ox")
    : text;
}

/** "2i", "-i", "1/2 vectơ i" */
const UNITS = "(?:-~)?(?:\\d+(?:[.,/]\\d+)?)?";
/**
 * The letter may stand bare, in braces or after "vectơ", but no other letter may follow it, or the
 * i that begins a longer word would pass as a unit vector.
 */
const UNIT = <Letter extends string>(letter: Letter) =>
  `~(?:vectơ\\s)?\\{?~${letter}~\\}?(?!\\p{L})` as const;
/**
 * A unit vector without a number counts once: an empty text gives "1" and "-" gives "-1", while
 * "1/2" is kept. So "= i - 3j" becomes "= (1; -3)".
 */
const timesOf = (text: string): string => (/\d/.test(text) ? text.trim() : `${text.trim()}1`);

/**
 * The order matters: an entry may read what an earlier one wrote, and special wordings stand
 * before general ones. "tia đối của tia Ox" must be read before "tia Ox", or only its tail would
 * turn and the wrong half be marked. "x_A > x_B" comes before "x_A >", which would leave x_B
 * behind. "phía trên trục hoành" comes before "trục hoành", since it no longer matches once the
 * axis is called "đường thẳng Ox". The marks ⁺ and ⁻ tell a half axis from the whole one, and the
 * last two entries pass over a bare Ox or Oy that carries one.
 */
export const FRAME: readonly Repair[] = [
  repair(
    "Chọn hệ trục Oxy sao cho A trùng với gốc O, B thuộc tia Ox → A(0; 0), B thuộc tia Ox",
    say`(?:(?:ta )?(?:chọn|đặt|gắn|lập|dựng|xét) (?:một )?hệ (?:trục )?(?:(?:toạ|tọa) độ )?(?:vuông góc )?Oxy (?:như hình vẽ )?(?:,|sao cho|với|trong đó|có)? ?)?(?:(?:điểm |đỉnh )?${pt("A")} ${AT_ORIGIN}${ORIGIN}(?! ?\()|(?<!từ |qua |đến |và )${ORIGIN} ${AT_ORIGIN}(?:điểm |đỉnh )?${pt("A")})(?! ?\()`,
    ({ A, text }) => (A === "O" ? text : `${A}(0; 0)`),
  ),
  repair(
    "đồ thị hàm số y = ax + b đi qua A, B → đường thẳng đi qua A, B",
    say`(?:(?:đồ thị )?(?:của )?(?:hàm số )(?:bậc nhất )?|(?:đường thẳng )(?:có phương trình )?)${`y~=~${OPEN_FACTORS}`}(?![\p{L}\d])(?: ?\(a (?:≠|khác) 0\))?`,
    "đường thẳng",
  ),
  repair(
    "đồ thị (d) của nó đi qua A → đường thẳng (d) đi qua A",
    say`đồ thị (?:là )?(?:đường thẳng )?${named("name", "\\([dΔ]\\d?'?\\)|[dΔ]\\d?'?")} (?:là )?(?:của )?(?:nó|hàm số(?: này| đó| trên)?)`,
    ({ name }) => `đường thẳng ${name}`,
  ),
  repair(
    "Parabol (P): y^2 = 2px (p > 0) đi qua M → Parabol (P) đi qua M",
    phrase`~(?:(?::|${words("có (?:phương trình|dạng)(?: chính tắc)?(?: là| dạng)?")}:?)~)?${OPEN_CONIC}(?![\p{L}\d])${WITH_SIGNS}`,
    "",
  ),
  repair(
    "Trong mặt phẳng với hệ toạ độ Oxy, cho A → cho A",
    say`(?:trong |trên )?(?:cùng )?(?:một )?(?:mặt phẳng|hệ trục|hệ(?= (?:toạ|tọa)))(?: với)?(?: hệ)?(?: trục)?(?: (?:toạ|tọa) độ)?(?: (?:đề-?các|descartes))?(?: vuông góc)?(?: (?:\(?Oxy\)?|\(O[;,][^()]{1,24}\))(?:,|:)?|(?<=độ) ?,) ?`,
    "",
  ),
  repair(
    "y = mx + 2 (với m là tham số) → y = mx + 2",
    say` ?(?:\( ?(?:với )?[a-z](?: ?, ?[a-z])? (?:là (?:các )?(?:tham số|số thực|hằng số)|≠|khác)[^()]{0,30}\)|,? ?(?:với |trong đó )?[a-z] là (?:tham số|hằng số)(?: thực)?(?=[.,;]))`,
    "",
  ),
  repair(
    "(Trả lời ngắn) Cho A → Cho A",
    say`^ ?\( ?(?:trả lời ngắn|tự luận|trắc nghiệm|\d[\d,.]{0,4} ?điểm) ?\) ?`,
    "",
  ),
  repair("Oxy (), một tàu → Oxy, một tàu", phrase`~\(~\)`, ""),
  repair(
    "đường phân giác của góc phần tư thứ nhất → đường thẳng y = x",
    say`(?:đường |tia )?phân giác (?:của )?(?:các )?góc phần tư (?:thứ )?(?:${named("rising", words("nhất|I|ba|III"))}|hai|II|tư|IV)(?!\p{L})(?: và (?:thứ )?(?:ba|III|tư|IV)(?!\p{L}))?`,
    ({ rising }) => `đường thẳng y = ${rising ? "" : "-"}x`,
  ),
  repair(
    "Cho tứ giác ABCD là hình vuông có tâm I → Cho hình vuông ABCD có tâm I",
    say`(?<=(?<!sao )cho |(?:vẽ|xét) |^ ?|[.;] ?)(?:tứ giác )?${named("name", "[A-Z]{4}")} là (?:một )?${said("kind", "hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)")}(?!\p{L}| gì)`,
    ({ name, kind }) => `${kind} ${name}`,
  ),
  repair(
    "tam giác ABC, góc A bằng 90° → tam giác ABC vuông tại A",
    say`(?<=tam giác [A-Z]{3}) ?(?:,|có|với)? ?(?:góc |∠) ?${pt("A")} (?:=|bằng) 90 ?(?:°|độ)`,
    ({ A }) => ` vuông tại ${A}`,
  ),
  repair(
    "vectơ OA = 2i - 3j → vectơ OA = (2; -3)",
    phrase`(?<==~)${named("x", UNITS)}${UNIT("i")}~${named("sign", "[-+]")}~${named("y", UNITS)}${UNIT("j")}`,
    ({ x, sign, y }) => `(${timesOf(x)}; ${sign === "-" ? "-" : ""}${timesOf(y)})`,
  ),
  repair(
    "CD gấp đôi đáy nhỏ AB → CD = 2AB",
    say`(?<=[A-Z]{2}) (?:dài )?gấp ${said("times", "đôi|hai lần|2 lần|ba lần|3 lần")} (?:(?:đáy|cạnh)(?: (?:nhỏ|lớn|bé|bên|đáy))? )?(?:độ dài )?(?=[A-Z]{2}${END})`,
    ({ times }) => ` = ${/ba|3/i.test(times) ? 3 : 2}`,
  ),
  repair(
    "A là giao điểm có tung độ dương → A có tung độ dương",
    say`(?<=[A-Z] )là (?:giao )?điểm (?=có (?:hoành|tung) độ (?:dương|âm|lớn|nhỏ))`,
    "",
  ),
  repair(
    "Hai đường phân giác này cắt nhau → Hai đường thẳng này cắt nhau",
    say`(?<=hai đường )(?:phân giác|cao|trung tuyến|trung trực)(?: (?:trong|ngoài))?(?= (?:này|đó|ấy|trên)${END})`,
    "thẳng",
  ),
  repair("ΔABC → tam giác ABC", phrase`[Δ∆△]~(?=[A-Z]{3}(?![\p{L}\d]))`, "tam giác "),
  repair(
    "có VTPT (1; 2) → có vectơ pháp tuyến (1; 2)",
    say`(?<!\p{L})(?:vtpt|${named("along", "vtcp")})(?!\p{L})`,
    ({ along }) => (along ? "vectơ chỉ phương" : "vectơ pháp tuyến"),
  ),
  repair(
    "Oxy, đơn vị trên mỗi trục là km, cho A → Oxy, cho A",
    say` ?(?:,|trong đó|với|và)? (?:trong đó |lấy |chọn )?(?:một |1 |mỗi )?đơn vị (?:độ dài )?(?:trên |của |trong )?(?:(?:mỗi|các|hai) )?(?:trục )?(?:(?:toạ|tọa) độ )?(?:tính (?:theo|bằng)|là|ứng với|tương ứng(?: với)?|bằng) [^.,;()]{1,24}?(?=[.,;)]| và )`,
    "",
  ),
  repair(
    "(đơn vị: km) → ",
    say` ?\( ?(?:đơn vị|tính (?:theo|bằng))[^()]{0,40}\)|\( ?(?:km|mét|m|cm) ?\)`,
    "",
  ),
  repair("tâm chấn I → vị trí I", say`tâm (?:chấn|bão|động đất)`, "vị trí"),
  repair("hyperbol (H) → hypebol (H)", say`(?<!\p{L})hy(?:per|péc|pec)-?bo(?:l|le|n)(?!\p{L})`, "hypebol"),
  repair("elíp (E) → elip (E)", say`(?<!\p{L})e-?l(?:íp|ípse|ipse)(?!\p{L})`, "elip"),
  {
    example: "trục Ox nằm trên mặt đất. (P) cắt mặt đất tại A → . (P) cắt trục Ox tại A",
    apply: nameGround,
  },
  repair(
    "các tia Ox, Oy lần lượt trùng với các tia BC, BA → C thuộc tia Ox, A thuộc tia Oy",
    say`(?:với )?(?:các |hai )?tia Ox ?(?:,|và) ?(?:tia )?Oy (?:(?:tương ứng|lần lượt|theo thứ tự) )?(?:(?:trùng|cùng hướng|cùng chiều) (?:với )?|chứa |đi qua |nằm trên |hướng theo )(?:lần lượt )?(?:các |hai )?(?:tia |cạnh |điểm |đỉnh )?[A-Z]?${pt("B")} ?(?:,|và) ?(?:tia |cạnh |điểm |đỉnh )?[A-Z]?${pt("D")}`,
    ({ B, D }) => `${B} thuộc tia Ox, ${D} thuộc tia Oy`,
  ),
  repair(
    "tia Ox trùng với tia AB → B thuộc tia Ox",
    say`(?:với )?tia ${named("axis", `O[xy]${END}`)} (?:(?:trùng|cùng hướng|cùng chiều) (?:với )?|chứa |đi qua |hướng theo )(?:tia |cạnh |điểm |đỉnh |đoạn )?[A-Z]?${pt("B")}`,
    ({ axis, B }) => `${B} thuộc tia ${axis}`,
  ),
  repair(
    "Phần I. Câu 12. Cho A → Cho A",
    say`^(?:(?:(?:phần|câu|bài|ví dụ|đề) (?:\d{1,3}|[ivxIVX]{1,4}) [.:)]|(?:trả lời ngắn|tự luận|trắc nghiệm) ?[.:)]) (?:\([^()]{1,20}\) )?){1,3}`,
    "",
  ),
  repair("Oxy, cho A → cho A", say`^[oO]xy ?[,:]`, ""),
  repair(
    "Viết ptđt AB → Viết phương trình đường thẳng AB",
    say`(?<!\p{L})ptđt(?!\p{L})`,
    "phương trình đường thẳng",
  ),
  repair("Viết pt AB → Viết phương trình AB", say`(?<!\p{L})pt(?:tq|ts|ct)?(?!\p{L})`, "phương trình"),
  repair("vectơ MA . vectơ MB → vectơ MA · vectơ MB", say`(?<=vectơ [A-Z]{2}) ?\. ?(?=vectơ)`, " · "),
  repair(
    "a) Viết phương trình → Viết phương trình",
    phrase`(?<!\([^()]{0,12})(?<=^|[.:?!]\s?|[;,]\s(?=\(?[a-h]))\(?(?:[a-h1-9]\)\.?|[a-h]\.)\s(?=\p{L})`,
    "",
  ),
  repair(
    "Vẽ (P) và d trên cùng một hệ trục toạ độ → Vẽ (P) và d",
    say`trên (?:cùng )?(?:một )?(?:mặt phẳng|hệ(?: trục)?)(?: hệ)?(?: trục)? (?:toạ|tọa) độ(?: Oxy)?`,
    "",
  ),
  repair(
    "MA + MB đạt GTNN → MA + MB nhỏ nhất",
    say`(?:đạt |có )?GT${named("letter", "[NL]")}N`,
    ({ letter }) => (letter === "N" ? "nhỏ nhất" : "lớn nhất"),
  ),
  repair(
    "M nằm phía trên trục hoành → M có tung độ dương",
    say`(?:(?:nằm|ở) )?(?:về )?(?:ở )?(?:(?:phía|bên) ${said("side", "trên|trái|phải")}|(?:phía |bên )?${said("side", "dưới")}) (?:của |so với )?(?:trục )?${said("axis", "hoành|tung|Ox|Oy")}${END}`,
    ({ side, axis }) =>
      `có ${/hoành|Ox/i.test(axis) ? "tung" : "hoành"} độ ${/trên|phải/i.test(side) ? "dương" : "âm"}`,
  ),
  repair(
    "hoành độ của A nhỏ hơn 3 → A có hoành độ nhỏ hơn 3",
    say`${AXIS} (?:của )?(?:điểm )?${pt("A")} (?=${COMPARED})`,
    ({ axis, A }) => `${A} có ${axis.toLowerCase()} `,
  ),
  repair(
    "x_A > x_B → A có hoành độ lớn hơn B",
    phrase`(?<!\p{L})${named("letter", "[xy]")}_?\{?${pt("A")}\}?~${named("sign", "[<>]")}~[xy]_?\{?${pt("B")}\}?`,
    ({ letter, A, sign, B }) =>
      `${A} có ${letter === "x" ? "hoành" : "tung"} độ ${sign === ">" ? "lớn" : "nhỏ"} hơn ${B}`,
  ),
  repair(
    "x_A > 0 → A có hoành độ > 0",
    phrase`(?<!\p{L})${named("letter", "[xy]")}_?\{?${pt("A")}\}?~(?=[=<>])`,
    ({ letter, A }) => `${A} có ${letter === "x" ? "hoành" : "tung"} độ `,
  ),
  repair("gốc toạ độ O → O", say`gốc(?: (?:toạ|tọa) độ)? O${END}`, "O"),
  repair("qua gốc toạ độ → qua O", say`(?:điểm )?gốc (?:toạ|tọa) độ`, "O"),
  repair(
    "hai trục toạ độ → đường thẳng Ox và Oy",
    say`(?:hai |các )?trục (?:toạ|tọa) độ(?! ?O[xy])|hai trục(?= ?(?:[.,;]|tại|lần lượt|theo))`,
    "đường thẳng Ox và Oy",
  ),
  repair(
    "B thuộc tia đối của tia Ox → B thuộc đường thẳng Ox⁻",
    say`(?:tia đối (?:của )?(?:tia )?|(?:phần|nửa|chiều) âm (?:của )?(?:trục )?)${named("axis", `O[xy]${END}`)}`,
    ({ axis }) => `đường thẳng ${axis}⁻`,
  ),
  repair(
    "B thuộc tia Ox → B thuộc đường thẳng Ox⁺",
    say`(?:(?:các |hai )?tia|(?:phần|nửa|chiều) dương (?:của )?(?:trục )?)${named("rays", `~O[xy]${END}(?:~(?:,|và)~(?:${words("tia")}~)?O[xy]${END})?`)}`,
    ({ rays }) => `đường thẳng${rays.replace(/O[xy]/g, "$&⁺").replace("tia ", "")}`,
  ),
  repair(
    "cắt trục hoành → cắt đường thẳng Ox",
    say`trục hoành(?: \(?Ox\)?)?|trục Ox|${START}(?<!(?:thẳng|và|,) )Ox${END}(?![⁺⁻])`,
    "đường thẳng Ox",
  ),
  repair(
    "cắt trục tung → cắt đường thẳng Oy",
    say`trục tung(?: \(?Oy\)?)?|trục Oy|${START}(?<!(?:thẳng|và|,) )Oy${END}(?![⁺⁻])`,
    "đường thẳng Oy",
  ),
];

/**
 * Only these four letters count as parameters. The lookahead turns down a number directly followed
 * by an operator or x, as it would be the head of a longer expression. A comma on either side is
 * taken with the telling, so that the sentence closes up.
 */
const GIVEN_PARAMETER = say` ?,? (?:khi|với|cho|tại|lấy) (?:giá trị )?${named("letter", "[mkna]")} ?= ?${named("value", VALUE)}(?! ?[-+*/^x]) ?,?`;
/**
 * A letter counts as the parameter only where a formula stands around it: before x, y, a power, a
 * closing bracket or a sum, or after a sign, an opening bracket, "=" or a digit. The lookbehind
 * keeps the m of "cm" out. Up to three digits before the letter are caught as `factor`, so that
 * with m = 3 "2m" becomes the product 6 and not "23".
 */
const PARAMETER = about(
  (letter: string) =>
    phrase`(?<!\p{L})${named("factor", "\\d{0,3}")}(?:${letter}(?=~[)²^]|[xy](?!\p{L})|~[-+]~[\dxy(])|(?<=[-+(=\d]~)${letter}(?!\p{L}))`,
);

/** "d: y = mx + 2. Khi m = 3, tìm …" → "d: y = 3x + 2. tìm …" */
function putParameter(text: string): string {
  // All tellings are gathered, since a statement may repeat the value in several of its parts.
  const [given, ...others] = all(GIVEN_PARAMETER, text);
  // Different values, as in "khi m = 1" and later "khi m = 2", cannot be put into one text, so the
  // statement then keeps its letter. The values are compared as they are written.
  if (!given || others.some(({ value }) => value !== given.value)) return text;
  // The tellings are cut from a copy: if the letter stands in no formula, the test below hands
  // back the statement with its number still in it.
  const told = rewrite(text, GIVEN_PARAMETER, () => "");
  // "phép vị tự tâm O với k = 2" tells a number of its own.
  if (!PARAMETER(given.letter).test(told)) return text;
  // Read as a number, since the factor before the letter has to be multiplied in.
  const value = readNumber(given.value);
  // With m = 3, "y = 2mx + m" becomes "y = 6x + 3": the first match has the factor "2", the second
  // has none.
  return rewrite(told, PARAMETER(given.letter), ({ factor }) => {
    // A missing factor is an empty string, which Number would turn into 0 and so wipe out the
    // term; it must count as 1.
    const product = Number(factor || "1") * value;
    // The brackets keep two signs from meeting: with m = -3, "x - m" becomes "x - (-3)".
    return product < 0 ? `(${product})` : String(product);
  });
}

/**
 * The parameter goes in before the repairs: "hàm số y = mx + m" with m = 2 must first become "hàm
 * số y = 2x + 2", because FRAME turns a line whose factors are still letters into a mere "đường
 * thẳng" and drops its equation.
 */
export const readStatement = (text: string): string =>
  applyRepairs(withoutClaims(putParameter(coordinateStatement(text))), FRAME);
