/** Points on circles, beside them and on their arcs. */
import {
  CAPITAL,
  CAPITALS_END,
  isMentioned,
  NAME_END,
  NAME_START,
  PAIR,
  splitPairList,
  splitPointList,
} from "../../text/labels";
import { NUMBER } from "../../text/lengths";
import { cap, first, listOf, named, opt, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import {
  AND,
  ANY,
  CIRCLE,
  FIRST_CENTRE,
  IN_ORDER,
  LABEL,
  ORDER,
  POINT,
  SIDE_WORD,
  SOME_CIRCLE,
} from "./words";

/**
 * These rules bring statements about points to a few fixed shapes, such as "Lấy điểm M thuộc",
 * "sao cho OA =" and "Gọi H là hình chiếu của O trên d". Context that must stay where it is sits
 * in lookarounds, so a replacement has to supply just the matched part. A callback that finds its
 * conditions unmet returns the matched text, which leaves the sentence as written. Rules that
 * introduce a point or chord first look at the text before the match, because a point named there
 * must not be introduced a second time.
 */
export const POINTS: readonly Repair[] = [
  repair(
    "dây CD vuông góc với AB tại H, M thuộc cung nhỏ BC → dây CD vuông góc với AB tại H. Lấy điểm M thuộc cung nhỏ BC",
    phrase`(?<=(?<!${ORDER} )(?:tại|ở) ${opt("điểm")}[A-Z])~,~${opt("điểm")}(?=${CAPITAL("M")} (?:là (?:một )?điểm )?(?:(?:${ANY}) )?(?:thuộc|nằm trên|trên) (?:cung |${SOME_CIRCLE}))`,
    ({ M, at, text }, whole) => (isMentioned(whole.slice(0, at), M) ? text : ". Lấy điểm "),
  ),
  repair(
    "cắt (I) tại D, C và D nằm khác phía đối với AB → cắt (I) tại D. C và D nằm khác phía đối với AB",
    phrase`(?<=(?:tại|ở) ${opt("điểm")}[A-Z])~,~(?=[A-Z] và [A-Z] (?:nằm |ở )?(?:về )?(?:khác|cùng|hai) phía )`,
    ". ",
  ),
  repair(
    "Cho đường tròn (O), P là điểm chính giữa của cung nhỏ AB → Cho đường tròn (O). Cho dây AB của (O). Gọi P là điểm chính giữa của cung nhỏ AB",
    phrase`(?:(?<=[.;\n]\s{0,3})|${named("joint", AND)})${opt("[Gg]ọi|[Ll]ấy")}${opt("điểm")}${named("what", `${POINT} là (?:trung~điểm|điểm chính~giữa) ${opt("của")}cung ${opt("nhỏ|lớn")}${PAIR("arc")}${CAPITALS_END}`)}`,
    ({ joint, what, arc, text, at }, whole) => {
      // The chord is added only if a circle is named before this place and neither end of the arc
      // is; a known end means the arc belongs to a figure already drawn. For "Cho đường tròn (O),
      // P là điểm chính giữa của cung nhỏ AB", O is found and A and B are new, so "Cho dây AB của
      // (O). Gọi P …" follows. The joint is the comma or "và" being replaced, and it calls for a
      // ". " to close the sentence. At the start of a sentence it is empty and nothing is put in
      // front. It has to be an empty string then, since undefined would be printed into the text.
      const earlier = whole.slice(0, at);
      const O = first(FIRST_CENTRE, earlier)?.O;
      const isNew = [...arc].every((end) => !isMentioned(earlier, end));
      return O && isNew ? `${joint && ". "}Cho dây ${arc} của (${O}). Gọi ${what}` : text;
    },
  ),
  repair(
    "đường thẳng d cách O một khoảng OH = 5 cm (H ∈ d) → đường thẳng d. Gọi H là hình chiếu của O trên d. Biết OH = 5 cm",
    phrase`${named("line", `(?<!\\p{L})(?:[a-z]\\d?|xy|[A-Z]{2})${NAME_END}`)} cách (?:tâm |điểm )?${CAPITAL("O")} (?:một )?khoảng ${opt("là|bằng")}\k<O>${CAPITAL("H")}(?=~=)${named("size", "~=~[^,;()]{1,12}?")}(?:~\(~(?:với )?\k<H>~(?:∈|thuộc)~[^()]{1,14}\))?(?=~?(?:[.,;]|$)|~và )`,
    ({ line, O, H, size }) => `${line}. Gọi ${H} là hình chiếu của ${O} trên ${line}. Biết ${O}${H}${size}`,
  ),
  repair(
    "Cho (O). Trên đường tròn lấy hai cung AB, BC sao cho số đo của chúng đều bằng 50° → Cho (O). Trên đường tròn lấy các điểm A, B, C sao cho góc AOB = 50°, góc BOC = 50°",
    phrase`(?:hai|ba|bốn|các) cung ${opt("liên tiếp")}${named("arcs", listOf("[A-Z]{2}"))}~,?~${opt("sao~cho|có|và")}${opt("số đo(?: của chúng)?")}${opt("đều|cùng")}(?:có số đo )?(?:bằng|là) ${named("size", NUMBER)}°`,
    ({ arcs, size, text }, whole) => {
      // The arcs must form a chain in which each one starts where the one before ended. "AB, BC"
      // passes because B meets B, while "AB, CD" fails and is returned as it was. The points are
      // then the first letter of the first arc and the second letter of each arc, here A, B, C.
      // Every arc becomes the central angle of the same size, giving "góc AOB = 50°, góc BOC =
      // 50°", which is why a named centre is required. The centre is looked up in the whole text,
      // so it may also come after the arcs.
      const O = first(FIRST_CENTRE, whole)?.O;
      const pairs = splitPairList(arcs);
      const isRow = pairs.every((arc, i) => i === 0 || arc.charAt(0) === pairs[i - 1]?.charAt(1));
      if (!O || !isRow) return text;
      const points = [pairs[0]?.charAt(0), ...pairs.map((arc) => arc.charAt(1))];
      const angles = pairs.map(([a, b]) => `góc ${a}${O}${b} = ${size}°`);
      return `các điểm ${points.join(", ")} sao cho ${angles.join(", ")}`;
    },
  ),
  repair(
    "Kéo dài BC về hai phía, lấy D, E → Trên tia đối của tia BC lấy điểm D, trên tia đối của tia CB lấy điểm E",
    phrase`${cap("kéo")}~dài ${SIDE_WORD}${CAPITAL("B")}${CAPITAL("C")} về (?:hai|cả hai) phía~,?~(?:lấy|chọn) ${opt("hai điểm|các điểm")}${CAPITAL("D")}${AND}${CAPITAL("E")}${NAME_END}`,
    ({ B, C, D, E }) =>
      `Trên tia đối của tia ${B}${C} lấy điểm ${D}, trên tia đối của tia ${C}${B} lấy điểm ${E}`,
  ),
  repair(
    "A cách O 4cm, vẽ (A; 3cm) → A sao cho OA = 4cm, vẽ (A; 3cm)",
    phrase`${NAME_START}${CAPITAL("A")} cách ${opt("tâm")}${CAPITAL("O")} ${opt("một khoảng")}${opt("là|bằng")}(?=\d)`,
    ({ A, O }) => `${A} sao cho ${O}${A} = `,
  ),
  repair(
    "A và B cách nhau 4cm → A và B sao cho AB = 4cm",
    phrase`${NAME_START}${CAPITAL("A")}${named("and", AND)}${CAPITAL("B")} cách nhau ${opt("một khoảng")}${opt("là|bằng")}(?=\d)`,
    ({ A, and, B }) => `${A}${and}${B} sao cho ${A}${B} = `,
  ),
  repair(
    "(C thuộc (O); D thuộc (I)) → (C thuộc (O), D thuộc (I))",
    phrase`(?<=(?:thuộc|∈)~${CIRCLE})~;(?=~${listOf(POINT, 1)}~(?:thuộc|∈)~${CIRCLE})`,
    ",",
  ),
  repair(
    "C và D thuộc (O) và nằm khác phía đối với AB → C và D thuộc (O) sao cho C và D nằm khác phía đối với AB",
    phrase`${NAME_START}${named("two", `[A-Z]${AND}[A-Z]`)}${named("on", ` [^.;A-Z]{0,24}(?:thuộc|trên) ${SOME_CIRCLE}`)},? ${opt("và")}(?=(?:(?:nằm|ở|về) ){0,2}(?:khác|hai|cùng) phía)`,
    ({ two, on }) => `${two}${on} sao cho ${two} `,
  ),
  repair(
    "đường kính AB. Trên cùng một nửa đường tròn lấy hai điểm C và D → đường kính AB. Trên đường tròn lấy hai điểm C và D (C và D cùng phía đối với AB)",
    phrase`(?<=kính ${PAIR("ends")}(?: = \d?R)?[^A-Z]{1,30}[Tt]rên )cùng (?:một )?nửa đường~tròn ${opt("(?:đường~kính )?[A-Z]{2}")}lấy (?:(?:(?:hai|các) )?điểm )?${named("two", `[A-Z]${AND}${POINT}`)}`,
    ({ ends, two }) => `đường tròn lấy hai điểm ${two} (${two} cùng phía đối với ${ends})`,
  ),
  repair(
    "đường kính AB. Trên hai nửa đường tròn khác nhau lấy hai điểm C và D → đường kính AB. Trên đường tròn lấy hai điểm C và D sao cho C và D khác phía đối với AB",
    phrase`(?<=kính ${PAIR("ends")}[^A-Z]{1,30}[Tt]rên )hai nửa đường~tròn ${opt("khác nhau|đối nhau")}${IN_ORDER}lấy ${opt("hai|các")}điểm ${named("two", `[A-Z]${AND}${POINT}`)}`,
    ({ ends, two }) => `đường tròn lấy hai điểm ${two} sao cho ${two} khác phía đối với ${ends}`,
  ),
  repair(
    "M là một điểm của cung nhỏ BC → M là một điểm thuộc cung nhỏ BC",
    phrase`(?<=là (?:một )?điểm (?:(?:${ANY}) )?)của(?= (?:cung |${SOME_CIRCLE}))`,
    "thuộc",
  ),
  repair(
    "hai điểm phân biệt, cố định → hai điểm phân biệt cố định",
    phrase`(?<=điểm (?:phân biệt|cố định)),(?= (?:phân biệt|cố định))`,
    "",
  ),
  repair(
    "C nằm ngoài (O) và nằm trên tia AB → C nằm trên tia AB và nằm ngoài (O)",
    phrase`(?<=[A-Z] (?:là (?:một )?điểm )?)${named("outside", `${opt("nằm|ở")}ngoài ${SOME_CIRCLE}`)}(?:,? (?:và|sao cho)(?: [A-Z](?= thuộc| nằm))?|,|(?= nằm)) ${named("on", `(?:(?:nằm )?trên|thuộc) (?:tia|đường~thẳng) [A-Z]{2}`)}${CAPITALS_END}`,
    ({ outside, on }) => `${on} và ${outside}`,
  ),
  repair(
    "M trên d sao cho MC > MD và M nằm ngoài (O) → M trên d và nằm ngoài (O) sao cho MC > MD",
    phrase`(?<=${CAPITAL("M")} [^.;,]{0,24}(?:trên|thuộc) (?:đường~thẳng )?(?:[a-z]\d?|[A-Z]{2}))~,?~${named("such", `(?:sao cho|có|mà) (?:${opt("cung")}[A-Z]{2}~[<>=]~${opt("cung")}[A-Z]{2})`)} và (?:\k<M> )?${named("outside", `(?:nằm|ở) (?:ngoài|trong) ${SOME_CIRCLE}`)}`,
    ({ such, outside }) => ` và ${outside} ${such}`,
  ),
  repair(
    "A nằm ngoài và B nằm trong (O) → A nằm ngoài (O) và B nằm trong (O)",
    phrase`(?<=[A-Z] (?:nằm|ở) )ngoài(?= và ${opt("điểm")}[A-Z] (?:nằm|ở) trong ${named("circle", SOME_CIRCLE)})`,
    ({ circle }) => `ngoài ${circle}`,
  ),
  repair(
    "bốn điểm A, B, C, D nằm trên (O) đường kính AD → (O) đường kính AD và các điểm B, C thuộc (O)",
    phrase`(?:ba|bốn|năm|[3-5]) điểm ${named("names", listOf(POINT, 3))} ${opt(`${ORDER}(?: đó)?`)}${opt("cùng")}(?:nằm trên|thuộc|trên) ${named("circle", SOME_CIRCLE)} đường~kính ${PAIR("ends")}${CAPITALS_END}`,
    ({ names, circle, ends, text }) => {
      // Taking the diameter's ends out of the list leaves the points to place: from A, B, C, D
      // with diameter AD, B and C remain. Exactly two names must disappear, which proves that both
      // ends were listed; otherwise the sentence stays as it is. The order of the rest should run
      // from the diameter's first end, so a list that starts elsewhere is turned round: with
      // diameter DA the same four points give C, B. This must happen before the join, as the order
      // words of the sentence are dropped and the order of the names is all that is left of them.
      const listed = splitPointList(names);
      const others = listed.filter((name) => !ends.includes(name));
      if (listed[0] !== ends.charAt(0)) others.reverse();
      const isWithEnds = others.length === listed.length - 2;
      return isWithEnds
        ? `${circle} đường kính ${ends} và các điểm ${others.join(", ")} thuộc ${circle}`
        : text;
    },
  ),
  repair(
    "tiếp tuyến Ax, sao cho AM = AB → tiếp tuyến Ax, trên tia Ax lấy điểm M sao cho AM = AB",
    phrase`(?<=tiếp~tuyến ${CAPITAL("A")}${named("x", "[xyzt]")}), (?=sao cho \k<A>${CAPITAL("M")}~[<>=])`,
    ({ A, x, M }) => `, trên tia ${A}${x} lấy điểm ${M} `,
  ),
];

/**
 * An arc's opening words, kept as a string so that several patterns below can build on it. "nhỏ"
 * may be there or not, but "lớn" is left out on purpose of the rules that use it: they turn arcs
 * into chords or central angles, and past 180° a longer arc has a shorter chord. Adding "lớn" here
 * would turn comparisons the wrong way round.
 */
const ARC = `(?:(?:sđ|số đo) )?cung ${opt("nhỏ")}`;

/**
 * The same words as a pattern of their own, for stripping them from a comparison. The strip has to
 * run before the comparing words are replaced, so that the "nhỏ" of "cung nhỏ AB" is gone and only
 * the "nhỏ" of "nhỏ hơn" is left: "cung AB nhỏ hơn cung AC = cung CD" becomes "AB nhỏ hơn AC = CD"
 * and then "AB < AC = CD".
 */
const SOME_ARC = phrase`${ARC}`;
/**
 * Both ends are captured as one string, which angleOver spreads into letters to find a vertex when
 * no centre has a name.
 */
const DIAMETER = phrase`đường~kính ${PAIR("ends")}${CAPITALS_END}`;

/** The angle over a small arc: at the centre, or where that has no name, half of it at an end of the diameter. */
function angleOver([a = "", b = ""]: string, degrees: number, whole: string): string | undefined {
  // A named centre gives the central angle, as large as the arc: AB of 120° yields "góc AOB =
  // 120°". Without one, the vertex is the first end of the diameter that is not an end of the arc,
  // and the inscribed angle is half as large: with diameter AB, an arc AC of 60° yields "góc ABC =
  // 30°". Halving can leave a fraction, so 75° is written "37,5°" with a decimal comma. The result
  // is undefined from 180° upwards, where the arc is no longer a small one, and when neither a
  // centre nor a free end exists; callers have to check for that.
  const O = first(FIRST_CENTRE, whole)?.O;
  const end = [...(first(DIAMETER, whole)?.ends ?? "")].find((point) => point !== a && point !== b);
  const [vertex, size] = O ? [O, degrees] : [end, degrees / 2];
  return vertex && degrees < 180 ? `góc ${a}${vertex}${b} = ${String(size).replace(".", ",")}°` : undefined;
}

/**
 * These rules replace arcs by things that are easier to draw: sizes become angles, equal or
 * compared arcs become chords, and midpoints get the form "Lấy M là điểm chính giữa". The
 * comparison rule and the last rule share the "=" sign and must not take each other's text. The
 * lookahead at the end of the comparison refuses a chain that goes on with another "=", so "cung
 * AB = cung BC = 60°" is left whole for the last rule, which turns it into "góc AOB = 60°, góc BOC
 * = 60°" when O is named.
 */
export const ARCS: readonly Repair[] = [
  repair(
    "Cho (O), số đo các cung AB, BC lần lượt là 60° và 90° → Cho (O), góc AOB = 60°, góc BOC = 90°",
    phrase`(?:${opt("số đo")}${opt("của")}(?:các|hai|ba) )?cung ${opt("nhỏ")}${named("arcs", listOf("[A-Z]{2}"))}~,?~${opt("có số đo|có")}${IN_ORDER}${opt("là|bằng")}${named("sizes", listOf(`${NUMBER}~(?:°|độ)`))}`,
    ({ arcs, sizes, text }, whole) => {
      // Arcs and sizes are matched by position, so their counts must agree; with a missing size or
      // no named centre the sentence is kept. "AB, BC" with "60° và 90°" gives two pairs and the
      // numbers 60 and 90, hence "góc AOB = 60°, góc BOC = 90°". The numbers stay strings and are
      // copied as written, so a decimal comma or point survives. The empty array stands in for the
      // null that match returns when it finds nothing, which keeps the length test from throwing.
      const O = first(FIRST_CENTRE, whole)?.O;
      const [pairs, told] = [splitPairList(arcs), sizes.match(/\d+(?:[.,]\d+)?/g) ?? []];
      return O && pairs.length === told.length
        ? pairs.map(([a, b], i) => `góc ${a}${O}${b} = ${told[i]}°`).join(", ")
        : text;
    },
  ),
  repair(
    "Cho cung tròn AMB có độ cao MK = 3 m → Cho đường tròn (O) và dây AB, M là điểm chính giữa cung nhỏ AB, K là trung điểm của AB, MK = 3 m",
    phrase`cung tròn ${CAPITAL("A")}${CAPITAL("M")}${CAPITAL("B")} có (?:độ|chiều) cao (?=\k<M>${CAPITAL("K")})`,
    ({ A, M, B, K }) =>
      `đường tròn (O) và dây ${A}${B}, ${M} là điểm chính giữa cung nhỏ ${A}${B}, ${K} là trung điểm của ${A}${B}, `,
  ),
  repair(
    "lần lượt đặt theo cùng một chiều, kể từ điểm A, ba cung AB, BC, CD → lấy lần lượt các điểm A, B, C, D",
    phrase`${opt(ORDER)}(?:đặt|lấy|vẽ) ${opt("liên tiếp")}(?:theo cùng (?:một )?chiều,? )?(?:(?:kể|bắt đầu) từ ${opt("điểm")}[A-Z],? )?${opt("hai|ba|bốn|các")}cung ${opt("liên tiếp")}${named("arcs", listOf("[A-Z]{2}"))}`,
    ({ arcs, text }) => {
      // Arcs laid off one after another fix an order of points only if each starts at the end of
      // the one before; a broken chain such as "AB, CD" is returned unchanged. AB, BC, CD gives A
      // from the first arc and then B, C, D from the second letters. The starting point named by
      // "kể từ điểm A" is matched but not read, because the first arc already supplies it. No
      // centre is needed here, as no angle is written.
      const pairs = splitPairList(arcs);
      const isRow = pairs.every((arc, i) => i === 0 || arc.charAt(0) === pairs[i - 1]?.charAt(1));
      return isRow
        ? `lấy lần lượt các điểm ${pairs[0]?.charAt(0)}, ${pairs.map((arc) => arc.charAt(1)).join(", ")}`
        : text;
    },
  ),
  repair(
    "Trên cung nhỏ BC lấy điểm chính giữa M → Lấy M là điểm chính giữa cung nhỏ BC",
    phrase`${cap("trên")} ${named("arc", `cung ${opt("nhỏ|lớn")}[A-Z]{2}${CAPITALS_END}(?: không chứa [A-Z]| chứa [A-Z])?|nửa đường~tròn(?: \\([A-Z]\\))?`)} lấy (?:điểm )?chính giữa ${CAPITAL("M")}${NAME_END}`,
    ({ arc, M }) => `Lấy ${M} là điểm chính giữa ${arc}`,
  ),
  repair(
    "Trên nửa mặt phẳng bờ AB không chứa C, lấy D trên (O) sao cho D là điểm chính giữa cung AB → Lấy D là điểm chính giữa cung AB không chứa C",
    phrase`${cap("trên")} nửa mặt phẳng bờ ${PAIR("border")}~${named("side", `(?:không )?chứa ${opt("điểm")}[A-Z]`)}${NAME_END}~,?~lấy ${opt("điểm")}${CAPITAL("D")} (?:${opt("nằm")}(?:thuộc|trên) ${SOME_CIRCLE}~,?~)?(?:sao cho \k<D> )?là ${opt("điểm")}(?:nằm )?chính giữa ${opt("của")}cung \k<border>${CAPITALS_END}`,
    ({ border, side, D }) => `Lấy ${D} là điểm chính giữa cung ${border} ${side}`,
  ),
  repair(
    "D là điểm nằm giữa cung nhỏ BC → D là điểm nằm trên cung nhỏ BC",
    phrase`(?<=[A-Z] (?:là (?:một )?điểm )?)nằm giữa(?= cung )`,
    "nằm trên",
  ),
  repair(
    "Từ điểm chính giữa của cung lớn AB kẻ đường kính MN → Từ điểm chính giữa M của cung lớn AB kẻ đường kính MN",
    phrase`(?<=(?:[Tt]ừ|[Qq]ua) điểm chính giữa) (?:của )?(?=cung [^.;,]{2,20},? (?:kẻ|vẽ|dựng|hạ) (?:đường~kính|dây(?: cung)?|tiếp~tuyến|đường~thẳng|đoạn(?: thẳng)?) ${CAPITAL("M")}[A-Z]${NAME_END})`,
    ({ M }) => ` ${M} của `,
  ),
  repair(
    "E là điểm chính giữa của một cung AB → E là điểm chính giữa của cung AB",
    phrase`(?<=chính giữa (?:của )?)một (?:trong (?:hai|các) )?(?=cung )`,
    "",
  ),
  repair(
    "Cho (O), P là điểm chính giữa cung AB → Cho (O) và dây AB, P là điểm chính giữa cung AB",
    phrase`(?<=${cap("cho")} (?!nửa )${CIRCLE})(?=~[,.;]~(?:${cap("gọi")} |${cap("lấy")} )?[A-Z] là (?:điểm )?chính giữa (?:của )?cung ${opt("nhỏ|lớn")}${PAIR("chord")}${CAPITALS_END})`,
    ({ chord, at }, whole) =>
      [...chord].some((end) => LABEL(end).test(whole.slice(0, at))) ? "" : ` và dây ${chord}`,
  ),
  repair(
    "C, D chia nửa đường tròn thành ba cung bằng nhau AC, CD, DB → C, D thuộc nửa đường tròn sao cho AC = CD = DB",
    phrase`chia ${named("circle", SOME_CIRCLE)} (?:thành|ra) (?:hai|ba|bốn|năm|sáu|\d) (?:cung|phần) bằng nhau ${opt("là")}${named("arcs", listOf("[A-Z]{2}"))}`,
    ({ circle, arcs }) => `thuộc ${circle} sao cho ${splitPairList(arcs).join(" = ")}`,
  ),
  repair(
    "A, B, C chia (O) thành ba cung bằng nhau → A, B, C thuộc (O) sao cho AB = BC = CA",
    phrase`${NAME_START}${named("points", listOf(POINT, 3))} chia ${named("circle", `${CIRCLE}|đường~tròn`)} (?:thành|ra) (?:ba|bốn|năm|sáu|\d) (?:cung|phần) bằng nhau`,
    ({ points, circle }) => {
      // Neighbouring names are joined into chords, and the last one wraps round to the first
      // because the arcs fill the circle: for A, B, C the index after C is empty, so names[0]
      // completes "CA" and the result is "AB = BC = CA". This relies on the points being listed in
      // their order round the circle. Dropping the wrap would lose the last equality and leave one
      // arc unbound.
      const names = splitPointList(points);
      const chords = names.map((name, i) => name + (names[i + 1] ?? names[0]));
      return `${points} thuộc ${circle} sao cho ${chords.join(" = ")}`;
    },
  ),
  // Small arcs compare as their chords do.
  repair(
    "các cung AC, CD, DB bằng nhau → AC = CD = DB",
    phrase`(?:các|hai|ba|bốn) cung ${opt("nhỏ")}${named("arcs", listOf(`(?:cung )?[A-Z]{2}${CAPITALS_END}`))} ${opt("có số đo")}bằng nhau`,
    ({ arcs }) => splitPairList(arcs).join(" = "),
  ),
  repair(
    "cung AB nhỏ hơn cung AC = cung CD → AB < AC = CD",
    phrase`${ARC}[A-Z]{2}(?:~(?:[<>=]|bằng|(?:nhỏ|bé|lớn) hơn)~${ARC}[A-Z]{2}){1,4}(?!~[=A-Z])`,
    ({ text }) =>
      rewrite(text, SOME_ARC, () => "")
        .replace(/bằng/gu, "=")
        .replace(/lớn hơn/gu, ">")
        .replace(/(?:nhỏ|bé) hơn/gu, "<"),
  ),
  repair(
    "Vẽ các bán kính OA, OB. Hình quạt có góc ở tâm 60° → Vẽ các bán kính OA, OB. Hình quạt có góc AOB = 60°",
    phrase`(?<=bán kính ${CAPITAL("O")}${CAPITAL("A")}, [A-Z]${CAPITAL("B")}\.[^.]{0,60})(?:góc ở tâm|(?:số đo )?cung(?: tròn)?) ${opt("có số đo")}${opt("là|bằng|=")}(?=\d+~(?:°|độ))`,
    ({ A, O, B }) => `góc ${A}${O}${B} = `,
  ),
  repair(
    "góc ở tâm AOB = 80° → các bán kính OA, OB, góc AOB = 80°",
    phrase`[Gg]óc ${named("kind", "ở tâm|nội~tiếp")} ${CAPITAL("a")}${CAPITAL("V")}${CAPITAL("b")}${CAPITALS_END}`,
    ({ kind, a, V, b, at }, whole) => {
      // The arms are the two segments from the vertex V, called radii for an angle at the centre
      // and chords for an inscribed one. They are put in front only if b has not been named before
      // the match, so that a figure already drawn is not described twice. "góc ở tâm AOB = 80°"
      // with B new gives "các bán kính OA, OB, góc AOB", and the untouched " = 80°" follows. The
      // kind of angle is dropped from the angle itself, since the arms now carry it.
      const arms = `${kind === "ở tâm" ? "các bán kính" : "hai dây"} ${V}${a}, ${V}${b}, `;
      return `${LABEL(b).test(whole.slice(0, at)) ? "" : arms}góc ${a}${V}${b}`;
    },
  ),
  repair(
    "(O) và cung AB có số đo 120° → (O) và dây AB, góc AOB = 120°",
    phrase`${named("given", "(?:(?:và |[Cc]ho |[Vv]ẽ |[Ll]ấy |,~)(?=cung))?")}(?:${ARC}|sđ~)${named("arcs", `[A-Z]{2}(?:~=~(?:${ARC}|sđ~)[A-Z]{2}){0,3}`)}~(?:=|bằng|là|có số đo(?: bằng| là)?)~${named("size", NUMBER)}°`,
    ({ given, arcs: written, size, at, text }, whole) => {
      // An equality chain shares one size, so every arc in it gets its own angle from angleOver.
      // The comma is changed to a point first because parseFloat would read "62,5" as 62. If a
      // single angle is undefined, for example at 200°, the whole match is returned rather than a
      // part of it. The chord is announced only for a lone arc with an introducing word or comma
      // before it, whose second end is new: "và cung AB có số đo 120°" then becomes "và dây AB,
      // góc AOB = 120°". The introducing word is captured and has to be written back.
      const arcs = splitPairList(written);
      const angles = arcs.map((arc) => angleOver(arc, Number.parseFloat(size.replace(",", ".")), whole));
      const [arc = ""] = arcs;
      const isNew = given && arcs.length === 1 && !LABEL(arc.charAt(1)).test(whole.slice(0, at));
      return angles.every((angle) => angle)
        ? `${given}${isNew ? `dây ${arc}, ` : ""}${angles.join(", ")}`
        : text;
    },
  ),
];
