/**
 * Books say one thing about a circle in many ways. These rows put the rarer ways into the words that the rules read; they run
 * last, when every circle stands in brackets.
 */

import { SEGMENT_WORD } from "../plane_phrases/words";
import { perProblem } from "../text/clause";
import {
  CAPITAL,
  CAPITALS_END,
  NAME_END,
  NAME_START,
  PAIR,
  splitPairList,
  splitPointList,
  TRIPLE,
} from "../text/labels";
import { NUMBER } from "../text/lengths";
import {
  about,
  all,
  cap,
  first,
  listOf,
  named,
  opt,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../text/phrase";
import { type Repair, repair } from "../text/repair";

/**
 * One capital with at most one digit or prime after it, so "O", "I2" and "O'" pass and "O12" is
 * not taken whole. It is a bare sequence, not a group: a quantifier written straight after it
 * would bind to the last part only.
 */
const NAME = "[A-Z][\\d']?";
/** "4 cm", "2R", "R√3", "R'" */
const SIZE = "(?:\\d+(?:,\\d+)?(?:~[cdm]?m)?|\\d?[Rr]['\\d]?(?:√\\d)?)";
/** "nửa đường tròn (O; R)", "(O)", "đường tròn tâm O" */
const CIRCLE = `(?:nửa )?(?:(?:đường~tròn )?\\(${NAME}(?:~[;,][^()]{1,12})?\\)|đường~tròn tâm ${NAME}${NAME_END})`;
/**
 * The named form stands first in the alternation on purpose: for "đường tròn (O; R)" the bare
 * "đường tròn" would match too, and the pattern could then stop before the bracket and leave "(O;
 * R)" behind in the rewritten sentence. The outer group lets rows set it beside other text without
 * the bar splitting their pattern.
 */
const SOME_CIRCLE = `(?:${CIRCLE}|(?:nửa )?đường~tròn)`;
/**
 * Joins two names by a comma or by "và". A semicolon is not accepted, since it usually parts two
 * claims; the row in POINTS that turns "(C thuộc (O); D thuộc (I))" into a comma list deals with
 * that case separately.
 */
const AND = "~(?:,|và)~";
/**
 * Optional. Rows write the next word straight after it, as in `${IN_ORDER}lấy`, because the space
 * belongs to the optional part; a space added in the row would then be asked for twice.
 */
const IN_ORDER = opt("lần~lượt|(?:theo )?thứ tự|tương ứng");
/**
 * A bare alternation with no group of its own, so a row has to wrap it, as in `(?:(?:${ANY}) )?`;
 * unwrapped, its bars would split the whole pattern. It holds "cố định" (fixed) beside the words
 * for a free or moving point, and both places where the tone mark of "tùy" may stand.
 */
const ANY = "bất~k[iìyỳ]|(?:tùy|tuỳ) ý|thay đổi|di~động|cố định";
/**
 * A single capital that takes no digit or prime itself, unlike NAME. It is the item handed to
 * listOf in the rows that read "A, B, C, D", whose letters are later split apart or joined into
 * one name.
 */
const POINT = `[A-Z]${NAME_END}`;

/**
 * Asks whether a letter has been used as a name. "B" is found in "AB", "BC" and "B," but not in
 * "Biết", where a small letter follows and the capital only opens a word. Rows in ARCS run it on
 * the text before their match to learn whether a point is already there.
 */
const LABEL = about((name: string) => phrase`${name}(?!\p{Ll})`);
/**
 * Yields the letter of the first circle that is told by a one-letter centre. The closing character
 * class does the sorting: "(O)", "(O; R)" and "đường tròn tâm O " give O, while "(ABC)" and "(O')"
 * are passed over because another letter or a prime follows the first capital.
 */
const FIRST_CENTRE = phrase`(?:\(|đường~tròn tâm )${CAPITAL("O")}[;,) ]`;
/**
 * The gap of up to 25 characters may hold no capital, so P is the nearest point before "ngoài": in
 * "Cho A, M nằm ngoài (O)" the A cannot reach across the M, and P is M. The ban on full stops and
 * semicolons keeps the point and the circle in one clause.
 */
const OUTSIDE_POINT = phrase`${NAME_START}${CAPITAL("P")} [^.;A-Z]{0,25}ngoài ${SOME_CIRCLE}`;

// ---------------------------------------------------------------------------------------------------------------

const WITH_RADIUS = phrase`\(${named("O", NAME)}~[;,]~${named("radius", "[Rr][\\d']?|\\d[^()]{0,10}")}\)`;

/** "đường tròn (C) tâm O", "(C) có tâm I" */
const WITH_CENTRE = about(
  (C: string) => phrase`đường~tròn \(${C}\) ${opt("có")}tâm ${CAPITAL("O")}${NAME_END}`,
);

/**
 * Decides whether the statement already names or describes a circle: a bracketed name such as
 * "(O)", "(O;" or "(ABC)", "tròn" followed by a word that defines it, a figure inscribed in a
 * circle, or a half circle. The row in NAMES that brings in "(O)" for a bare "đường tròn" relies
 * on it. The test covers the whole statement, so a circle told after the bare word also stops that
 * row; without this a second circle would be made up beside the real one.
 */
const TOLD_CIRCLE = phrase`\(~[A-Z]{1,3}[\d']?~[;,)]|tròn (?:[A-Z]|tâm|có|đường|bán|đáy|ngoại|nội|bàng|đi|qua|chín)|tiếp ${opt("trong")}${opt("một|nửa")}đường~tròn|nửa đường~tròn`;
const isCircleTold = perProblem((statement) => TOLD_CIRCLE.test(statement));

/** Words that mean the same wherever they stand. */
const PLAIN: readonly Repair[] = [
  repair(
    "sđ \\overset{\\frown}{AC} = ⌢CB → sđ cung AC = cung CB",
    phrase`${opt("cung(?: nhỏ)?")}(?:\\(?:(?:overset|stackrel)\{?\\frown\}?|wideparen|overparen|overarc)\{${PAIR("ends")}\}|[⌢⏜]~${PAIR("ends")})`,
    ({ ends }) => `cung ${ends}`,
  ),
  repair(
    "cắt BC ở điểm D, tại điểm E → cắt BC tại D, tại E",
    phrase`${WORD_START}(?:tại|ở)(?: điểm)?(?= [A-Z]${NAME_END})`,
    "tại",
  ),
  repair(
    "đường tròn tâm O, dây AB → đường tròn (O), dây AB",
    phrase`(?<=ường~tròn )tâm ${named("O", NAME)}${NAME_END}(?!,? (?:(?:có|và) )?bán~kính| (?:là|thuộc|nằm) |;)`,
    ({ O }) => `(${O})`,
  ),
];

/**
 * Rows that bring a circle to the form "(O)" or "(O; R)". They lean on each other. PLAIN leaves
 * "tâm O" alone when "bán kính" follows, so that the first row here can still read both and give
 * "(O; 3 cm)". The row that renames "(C)" after its centre leaves "đường tròn (O) tâm O", which
 * the later row with `\k<O>` shortens to "đường tròn (O)". Rows that move a remark out of the
 * middle of a sentence put it in front as a sentence of its own, so the verb follows the circle
 * directly.
 */
const NAMES: readonly Repair[] = [
  repair(
    "đường tròn (O) bán kính 3 cm và (I) có bán kính 2 cm → đường tròn (O; 3 cm) và (I; 2 cm)",
    phrase`(?:\(${named("O", NAME)}\)|(?<=ường~tròn )tâm ${named("O", NAME)})~,?~${opt("có|với|và")}bán~kính ${opt("là|bằng|R~=")}${named("size", SIZE)}(?![\p{L}\d√])`,
    ({ O, size }) => `(${O}; ${size})`,
  ),
  repair(
    "Lấy BC làm đường kính vẽ đường tròn (O) → Vẽ đường tròn (O) đường kính BC",
    phrase`${cap("lấy")} ${SEGMENT_WORD}${PAIR("ends")} làm đường~kính~,?~${named("draw", "(?:vẽ|dựng|kẻ)")} ${named("circle", SOME_CIRCLE)}`,
    ({ ends, draw, circle }) =>
      `${draw.charAt(0).toUpperCase()}${draw.slice(1)} ${circle} đường kính ${ends}`,
  ),
  repair(
    "Vẽ đường tròn đường kính BH, CH lần lượt cắt AB, AC → Vẽ các đường tròn đường kính BH, CH lần lượt cắt AB, AC",
    phrase`(?<!(?:các|hai|ba) (?:nửa )?)${named("circles", "(?:nửa )?đường~tròn đường~kính")}(?= [A-Z]{2}${AND}[A-Z]{2} lần~lượt )`,
    ({ circles }) => `các ${circles}`,
  ),
  repair(
    "Đường tròn (A; AH) với H là chân đường cao kẻ từ A cắt AB → H là chân đường cao kẻ từ A. Đường tròn (A; AH) cắt AB",
    phrase`${named("circle", `${cap("đường")}~tròn~(?:(?:tâm [A-Z]|\\([A-Z]\\)) )?(?:bán~kính |\\([A-Z]; )[A-Z]{2}\\)?`)},? (?:với|trong đó) ${named("told", "[A-Z] là [^.;,]{1,50}?")}(?= cắt )`,
    ({ circle, told }) => `${told}. ${circle.replace("đ", "Đ")}`,
  ),
  repair(
    "Đường tròn (O) là trung điểm của BC tiếp xúc với AB → O là trung điểm của BC. Đường tròn (O) tiếp xúc với AB",
    phrase`${named("circle", `${cap("đường")}~tròn`)} (?:tâm ${CAPITAL("O")}|\(${CAPITAL("O")}\)) là ${named("place", "(?:trung~điểm|giao~điểm|trọng~tâm|trực~tâm) [^.;,]{1,40}?")}(?= (?:tiếp~xúc|cắt|đi qua|qua) )`,
    ({ circle, O, place }) => `${O} là ${place}. ${circle.replace("đ", "Đ")} (${O})`,
  ),
  repair(
    "hai đường tròn có cùng tâm O, bán kính 4 cm và 2 cm → hai đường tròn đồng tâm (O; 4 cm) và (O; 2 cm)",
    phrase`(?:${opt("có")}(?:cùng|chung)|đồng) tâm \(?${CAPITAL("O")}\)?,? ${opt("có|và")}bán~kính ${IN_ORDER}${opt("là|bằng")}${named("one", SIZE)}${AND}${named("two", SIZE)}(?!\p{L})`,
    ({ O, one, two }) => `đồng tâm (${O}; ${one}) và (${O}; ${two})`,
  ),
  repair(
    "hai đường tròn có cùng tâm O → hai đường tròn đồng tâm O",
    phrase`(?<=đường~tròn )${opt("có")}(?:cùng|chung) tâm(?= \(?[A-Z]\)?(?!\p{L}))`,
    "đồng tâm",
  ),
  repair(
    "đường tròn (C) tâm O, A thuộc (C) → đường tròn (O) tâm O, A thuộc (O)",
    phrase`\(${named("C", NAME)}\)`,
    ({ C }, whole) => `(${first(WITH_CENTRE(C), whole)?.O ?? C})`,
  ),
  // Its semicolon would end every phrase that is read across the circle.
  repair(
    "(O; R), dây AB của (O; R) → (O; R), dây AB của (O)",
    WITH_RADIUS,
    ({ O, radius, at, text }, whole) => {
      // Gathers the circles written with a radius that share this centre, the current match among
      // them. Other centres are filtered out, so "(I; r)" has no say in how "(O; R)" is shortened.
      const own = all(WITH_RADIUS, whole).filter((circle) => circle.O === O);
      // The first telling keeps its radius, and a later one loses it only when the radii agree. In
      // "(O; R), dây AB của (O; R)" the second becomes "(O)". With "(O; 3 cm) và (O; 5 cm)" both
      // stay, since the radius is all that tells two concentric circles apart. Radii are compared
      // as written, so "3 cm" and "3cm" count as different and nothing is dropped. The comparison
      // of positions holds only while `at` counts from the start of the same `whole`.
      return own[0]?.at !== at && own.every((circle) => circle.radius === radius) ? `(${O})` : text;
    },
  ),
  // What it touches or passes through gives the circle its radius.
  repair(
    "tam giác ABC, đường tròn (O; R) tiếp xúc với AB → tam giác ABC, đường tròn (O) tiếp xúc với AB",
    phrase`\(${named("O", NAME)}~[;,]~[Rr]\)(?:(?= (?:(?:${ANY}) )?(?:đi qua [A-Z]|tiếp~xúc (?:với )?(?:các |hai )?(?:cạnh|[A-Z])))|(?<=[A-Z]{2} tiếp~xúc với (?:đường~tròn )?\([^()]*\))(?= tại (?:các điểm )?[A-Z],)|(?=, \([^;()]{1,2}\), ))`,
    ({ O }) => `(${O})`,
  ),
  repair(
    "điểm A nằm ngoài đường tròn, kẻ tiếp tuyến → điểm A nằm ngoài đường tròn (O), kẻ tiếp tuyến",
    phrase`(?<=(?:thuộc|[Tt]rên|ngoài|của) )${opt("một")}đường~tròn(?=[,.]| (?:lấy|kẻ|vẽ) )`,
    ({ text }, whole) => (isCircleTold(whole) ? text : "đường tròn (O)"),
  ),
  repair(
    "đường tròn (O) có tâm O, điểm M → đường tròn (O), điểm M",
    phrase`${named("circle", `\\(${CAPITAL("O")}\\)`)} ${opt("có")}tâm \k<O>${NAME_END}(?! (?:thuộc|nằm|ở|trên|là) )`,
    ({ circle }) => circle,
  ),
  repair(
    "Đường tròn AEF cắt BC → Đường tròn (AEF) cắt BC",
    phrase`(?<=[Đđ]ường~tròn )${TRIPLE("corners")}(?= (?:cắt|tại|ở) )`,
    ({ corners }) => `(${corners})`,
  ),
  repair(
    "Gọi I là tâm đường tròn đi qua A → Gọi (I) là đường tròn đi qua A",
    phrase`${NAME_START}${CAPITAL("O")} là ${opt("tâm(?: của)?")}đường~tròn (?=(?:đi )?qua |tiếp~xúc )`,
    ({ O }) => `(${O}) là đường tròn `,
  ),
  repair(
    "(W) là đường tròn, giao điểm của W với AC → (W) là đường tròn, giao điểm của (W) với AC",
    phrase`(?<=giao~điểm (?:thứ (?:hai|2) )?của )${CAPITAL("O")}(?= (?:với|và) )`,
    ({ O }, whole) => (whole.includes(`(${O})`) ? `(${O})` : O),
  ),
  repair(
    "đường tròn (ω) cắt ω → đường tròn (W) cắt (W)",
    phrase`\([ωΩ]${named("mark", "[\\d']?")}\)|\(w${named("mark", "[\\d']?")}\)|(?<=\s)[ωΩ]${named("mark", "[\\d']?")}${NAME_END}`,
    ({ mark, text }, whole) => (whole.includes("W") ? text : `(${/Ω/.test(text) ? "Z" : "W"}${mark})`),
  ),
];

/**
 * Shapes the first row of QUADS treats alike: whichever is written, the output says "tứ giác" with
 * the four letters. "thang" takes an optional "cân", so that word is not left behind after the
 * rewrite.
 */
const QUAD = "(?:hình (?:vuông|chữ nhật|thang(?: cân)?)|tứ~giác)";
/**
 * Needs four capitals after the shape, so a bare "hình vuông" is skipped and the search goes on to
 * the first quadrilateral that has its corners named.
 */
const FIRST_QUAD = phrase`${QUAD} ${named("corners", "[A-Z]{4}")}`;

/**
 * In the first two rows a lookbehind wants ")" or "tròn" just before the match, so the subject is
 * a circle and not another figure. The four-point row joins the letters in the order they are
 * written: "A, B, C, D" becomes "tứ giác ABCD", and that order becomes the order of the corners.
 * The last row stops at "là đường kính của", because there the sentence goes on to say whose
 * diameter it is.
 */
const QUADS: readonly Repair[] = [
  repair(
    "hình vuông ABCD, (O) ngoại tiếp hình vuông → hình vuông ABCD, (O) ngoại tiếp tứ giác ABCD",
    phrase`(?<=(?:\)|tròn) )ngoại~tiếp ${QUAD}(?: (?:đó|này))?(?: ${named("corners", "[A-Z]{4}")})?${WORD_END}`,
    ({ corners, text, at }, whole) => {
      // Searches the whole statement, so what it finds may be the very phrase being rewritten;
      // `isNew` exists to catch that.
      const known = first(FIRST_QUAD, whole);
      // "(O) ngoại tiếp hình vuông ABCD" may be what brings the square in.
      const isNew = corners && !whole.slice(0, at).includes(corners);
      // With "hình vuông ABCD, (O) ngoại tiếp hình vuông" the match has no corners, so ABCD is
      // borrowed and the result is "ngoại tiếp tứ giác ABCD". If the match itself is the first to
      // name ABCD, the text stays, as the rewrite would lose the fact that it is a square. It also
      // stays when no quadrilateral has named corners.
      return known && !isNew ? `ngoại tiếp tứ giác ${corners || known.corners}` : text;
    },
  ),
  repair(
    "(O) đi qua bốn điểm A, B, C, D → (O) ngoại tiếp tứ giác ABCD",
    phrase`(?<=(?:\)|tròn) )${opt("đi")}qua (?:bốn|4) (?:điểm|đỉnh) ${named("corners", listOf(POINT, 4))}`,
    ({ corners }) => `ngoại tiếp tứ giác ${splitPointList(corners).join("")}`,
  ),
  repair(
    "nội tiếp (O) có AC là đường kính → nội tiếp (O) đường kính AC",
    phrase`(?<=nội~tiếp ${SOME_CIRCLE}),? (?:có|với) ${PAIR("ends")} là đường~kính(?! của)`,
    ({ ends }) => ` đường kính ${ends}`,
  ),
];

/**
 * Rows on where points lie. Several of them repeat names so that a condition no longer depends on
 * a distant subject: "C và D thuộc (O) và nằm khác phía" gets a second "C và D" after "sao cho".
 * The row for "A cách O 4cm" acts only if "(A;" occurs somewhere, that is, if A is a centre as
 * well; it stops before the digit, so the size stays in place after "OA = ". The row for two half
 * circles takes the dividing line from the diameter told before it.
 */
const POINTS: readonly Repair[] = [
  repair(
    "A cách O 4cm, vẽ (A; 3cm) → A sao cho OA = 4cm, vẽ (A; 3cm)",
    phrase`${NAME_START}${CAPITAL("A")} cách ${opt("tâm")}${CAPITAL("O")} ${opt("một khoảng")}${opt("là|bằng")}(?=\d)`,
    ({ A, O, text }, whole) => (whole.includes(`(${A};`) ? `${A} sao cho ${O}${A} = ` : text),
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
    phrase`(?<=[A-Z] )${named("outside", `${opt("nằm|ở")}ngoài ${SOME_CIRCLE}`)} và ${named("on", `(?:nằm trên|thuộc) (?:tia|đường~thẳng) [A-Z]{2}`)}${CAPITALS_END}`,
    ({ outside, on }) => `${on} và ${outside}`,
  ),
  repair(
    "A nằm ngoài và B nằm trong (O) → A nằm ngoài (O) và B nằm trong (O)",
    phrase`(?<=[A-Z] (?:nằm|ở) )ngoài(?= và ${opt("điểm")}[A-Z] (?:nằm|ở) trong ${named("circle", SOME_CIRCLE)})`,
    ({ circle }) => `ngoài ${circle}`,
  ),
  repair(
    "bốn điểm A, B, C, D nằm trên (O) đường kính AD → (O) đường kính AD và các điểm B, C thuộc (O)",
    phrase`(?:ba|bốn|năm|[3-5]) điểm ${named("names", listOf(POINT, 3))} ${opt("theo thứ tự(?: đó)?")}${opt("cùng")}(?:nằm trên|thuộc) ${named("circle", SOME_CIRCLE)} đường~kính ${PAIR("ends")}${CAPITALS_END}`,
    ({ names, circle, ends, text }) => {
      // Traced with "bốn điểm A, B, C, D nằm trên (O) đường kính AD": the list is A, B, C, D and
      // `ends` is "AD".
      const listed = splitPointList(names);
      // Drops the ends of the diameter, which the new wording already places on the circle; B and
      // C remain.
      const others = listed.filter((name) => !ends.includes(name));
      // Keeps the points in order from the first end of the diameter to the second. With "đường
      // kính DA" the list starts at A and not at D, so B, C is turned into C, B.
      if (listed[0] !== ends.charAt(0)) others.reverse();
      // Checks that both ends were in the list. For "A, B, C" with diameter AD only A is dropped,
      // two names remain where one is expected, and the sentence is left as it was.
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
 * The words in front of an arc's two letters, with an optional "sđ" or "số đo" and an optional
 * "nhỏ". The trailing space is part of it, so rows put the capitals straight after. "cung lớn AB"
 * does not fit, which keeps major arcs out of rows that are true for minor arcs only.
 */
const ARC = `(?:(?:sđ|số đo) )?cung ${opt("nhỏ")}`;

/**
 * The same words without the letters, so that rewriting with it strips "cung" and leaves the pair:
 * "cung AB = cung AC" becomes "AB = AC".
 */
const SOME_ARC = phrase`${ARC}`;

/**
 * These rows turn arcs and named angles into chords and plain angles. In the comparison row "cung
 * AB nhỏ hơn cung AC = cung CD" first loses its arc words and then has "nhỏ hơn" changed to "<".
 * Its closing lookahead refuses a chain that goes on with "=", so "cung AB = cung AC = 60°" is not
 * turned into chord lengths equal to a number of degrees.
 */
const ARCS: readonly Repair[] = [
  // Small arcs compare as their chords do.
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
    "góc ở tâm AOB = 80° → các bán kính OA, OB, góc AOB = 80°",
    phrase`góc ${named("kind", "ở tâm|nội~tiếp")} ${CAPITAL("a")}${CAPITAL("V")}${CAPITAL("b")}${CAPITALS_END}`,
    ({ kind, a, V, b, at }, whole) => {
      // Brings in the segments that the angle needs, drawn from the vertex: "góc ở tâm AOB" gives
      // the radii OA, OB, and "góc nội tiếp BAC" gives the chords AB, AC. They are added only if
      // the last letter has not been named before the match; otherwise the points exist and only
      // "góc BAC" is written.
      const arms = `${kind === "ở tâm" ? "các bán kính" : "hai dây"} ${V}${a}, ${V}${b}, `;
      return `${LABEL(b).test(whole.slice(0, at)) ? "" : arms}góc ${a}${V}${b}`;
    },
  ),
  repair(
    "(O) và cung AB có số đo 120° → (O) và dây AB, góc AOB = 120°",
    phrase`${named("given", "(?:(?:và|[Cc]ho|[Vv]ẽ|[Ll]ấy) (?=cung))?")}(?:${ARC}|sđ~)${CAPITAL("a")}${CAPITAL("b")}~(?:=|bằng|là|có số đo(?: bằng| là)?)~${named("size", NUMBER)}°`,
    ({ given, a, b, size, at, text }, whole) => {
      // Takes the first centre in the whole statement, so the circle may also be told after the
      // arc. With several circles the first one wins.
      const O = first(FIRST_CENTRE, whole)?.O;
      // The chord is brought in only when a word such as "và" or "Cho" introduces the arc and its
      // second end has not been named yet. In a plain "cung AB = 120°" `given` is empty and no
      // chord is added.
      const isNew = given && !LABEL(b).test(whole.slice(0, at));
      // For "(O) và cung AB có số đo 120°" this builds "và dây AB, góc AOB = 120°". It is built
      // even when no centre was found; the next line then throws it away.
      const angle = `${given}${isNew ? `dây ${a}${b}, ` : ""}góc ${a}${O}${b} = ${size}°`;
      // A central angle equals its arc only below 180°. At 180° the ends make a diameter and
      // beyond it the arc is the major one, so the text stays. parseFloat stops at a decimal
      // comma, which does no harm here: "179,5" is read as 179 and still falls on the right side
      // of the limit.
      return O && Number.parseFloat(size) < 180 ? angle : text;
    },
  ),
];

/**
 * Rows on chords and diameters. Lengths given by "lần lượt" are dealt out in order, the first to
 * the first chord. In the diagonals row ABCD gives AC and BD, the first letter with the third and
 * the second with the fourth. The last two rows form a chain: "Dây AC của (O) là tiếp tuyến của
 * (I) tại A" becomes "tiếp xúc với (I) tại A", and since A is an end of AC, that becomes "Tiếp
 * tuyến tại A của (I) cắt (O) tại C". A touching point that is not an end of the chord, as H on
 * AB, stops after the first step.
 */
const CHORDS: readonly Repair[] = [
  repair(
    "dây AB có độ dài bằng 8 cm → dây AB = 8 cm",
    phrase`(?<=dây (?:cung )?[A-Z]{2}) ${opt("có")}(?:độ )?dài ${opt("là|bằng")}(?=\d|R${WORD_END})`,
    " = ",
  ),
  repair(
    "hai dây AB và CD song song, có độ dài lần lượt là 40 cm và 48 cm → hai dây AB và CD song song, AB = 40 cm, CD = 48 cm",
    phrase`(?<=dây ${PAIR("one")}${AND}${PAIR("two")}${CAPITALS_END}[^.A-Z]{0,40})(?:, | )có ${opt("độ dài")}${IN_ORDER}(?:là|bằng) ${named("first", SIZE)}${AND}${named("second", SIZE)}`,
    ({ one, two, first, second }) => `, ${one} = ${first}, ${two} = ${second}`,
  ),
  repair(
    "dây AB và CD (AB > CD) cắt nhau tại M → dây AB và CD cắt nhau tại M (AB > CD)",
    phrase`(?<=dây (?:cung )?[A-Z]{2}${AND}[A-Z]{2})${named("remark", " \\([^()]{1,20}\\)")}${named("rest", " (?:cắt nhau|vuông~góc)[^.;,]{1,60}")}`,
    ({ remark, rest }) => rest + remark,
  ),
  repair(
    "dây AB của (O) và dây AC của (I) vuông góc với nhau → dây AB của (O) và dây AC của (I) vuông góc với AB",
    phrase`(?<=dây ${PAIR("one")} của ${CIRCLE} và dây [A-Z]{2} của ${CIRCLE} (?:vuông~góc|song~song) )${opt("với")}nhau`,
    ({ one }) => `với ${one}`,
  ),
  repair(
    "ABCD có hai đường chéo vuông góc và nội tiếp → ABCD có hai đường chéo AC và BD vuông góc và nội tiếp",
    phrase`(?<=${CAPITAL("A")}${CAPITAL("B")}${CAPITAL("C")}${CAPITAL("D")}[^.]{1,40}hai đường~chéo )vuông~góc`,
    ({ A, B, C, D, text }, whole) => (whole.includes("nội tiếp") ? `${A}${C} và ${B}${D} ${text}` : text),
  ),
  repair(
    "ba dây AB, BC, CD bằng nhau → ba dây AB, BC, CD sao cho AB = BC = CD",
    phrase`(?<=dây )${named("chords", listOf("[A-Z]{2}", 3))} bằng nhau`,
    ({ chords }) => `${chords} sao cho ${splitPairList(chords).join(" = ")}`,
  ),
  repair("vạch dây CD → kẻ dây CD", phrase`vạch(?= dây)`, "kẻ"),
  repair(
    "DE là dây cung của (O) vuông góc với AB → dây DE của (O) vuông góc với AB",
    phrase`(?<![A-Z]{2}${AND})${NAME_START}${PAIR("chord")} là ${opt("một")}dây(?: cung)?(?=(?: của ${SOME_CIRCLE})? (?:vuông~góc|song~song|tiếp~xúc|⊥|//|(?:đi )?qua) )`,
    ({ chord }) => `dây ${chord}`,
  ),
  repair(
    "Cho AB và CD là hai đường kính vuông góc của (O) → Cho (O) có hai đường kính AB và CD vuông góc với nhau",
    phrase`(?<=[Cc]ho )${named("pairs", `[A-Z]{2}${AND}[A-Z]{2}`)} là hai đường~kính vuông~góc ${opt("(?:với )?nhau")}của ${named("circle", CIRCLE)}`,
    ({ pairs, circle }) => `${circle} có hai đường kính ${pairs} vuông góc với nhau`,
  ),
  repair(
    "hai đường kính AB ⊥ CD → hai đường kính AB và CD vuông góc với nhau",
    phrase`(?<=hai đường~kính )${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~${PAIR("two")}${CAPITALS_END}`,
    ({ one, two }) => `${one} và ${two} vuông góc với nhau`,
  ),
  repair(
    "Dây AB của (O) là tiếp tuyến của (I) tại H → Dây AB của (O) tiếp xúc với (I) tại H",
    phrase`${named("chord", `${cap("dây")}(?: cung)? [A-Z]{2} của [^.;,]{1,30}`)} là ${opt("một")}tiếp~tuyến (?:của|với)(?= [^.;,]{1,30} (?:tại|ở) )`,
    ({ chord }) => `${chord} tiếp xúc với`,
  ),
  repair(
    "Dây AC của (O) tiếp xúc với (I) tại A → Tiếp tuyến tại A của (I) cắt (O) tại C",
    phrase`${opt("[Vv]ẽ|[Kk]ẻ")}${cap("dây")}(?: cung)? ${PAIR("chord")} của ${named("own", CIRCLE)} tiếp~xúc ${opt("với")}${named("other", CIRCLE)} tại ${opt("điểm")}${CAPITAL("T")}${NAME_END}`,
    ({ chord, own, other, T, text }) =>
      chord.includes(T) ? `Tiếp tuyến tại ${T} của ${other} cắt ${own} tại ${chord.replace(T, "")}` : text,
  ),
];

/** "AH", "phân giác của góc A", "BC", "(O)" */
const FIGURE = `(?:${CIRCLE}|(?:(?:tia|đường~thẳng|cạnh|đoạn|đường~cao|${opt("tia|đường")}phân~giác(?: (?:trong|ngoài))?(?: của)?(?: góc)?) )?[A-Z]{1,3}${NAME_END})`;

/**
 * Rows that end in the pattern "line cắt figure tại point". The first acts only with exactly two
 * names and a circle among the two figures; names and figures keep their order, so D goes with BC
 * and E with (O). In the row for the opposite ray the line AO can meet the circle on both sides of
 * O, so the added "(O nằm giữa A và K)" is needed to say which point K is. The row for "tia Mx"
 * renames the ray by its points, C before D as written.
 */
const CUTS: readonly Repair[] = [
  // One line with several others, a circle among them
  repair(
    "D, E lần lượt là giao điểm của AH với BC và (O) → AH cắt BC, (O) lần lượt tại D, E",
    phrase`${opt("[Gg]ọi")}${NAME_START}${named("names", listOf(POINT, 2))} lần~lượt là ${opt("các")}giao~điểm ${opt("thứ hai")}của ${named("line", FIGURE)} (?:với|và) ${named("others", `${FIGURE}${AND}${FIGURE}`)}`,
    ({ names, line, others, text }) =>
      others.includes("(") && splitPointList(names).length === 2
        ? `${line} cắt ${others.replace(/ và /u, ", ")} lần lượt tại ${names}`
        : text,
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
    phrase`(?<=lần~lượt (?:tại|ở) )điểm ${CAPITAL("M")}${named("and", AND)}điểm ${CAPITAL("N")}${NAME_END}`,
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
    ({ text }, whole) => {
      // The secant itself names no point, so the point told to lie outside a circle is looked up
      // in the whole statement.
      const P = first(OUTSIDE_POINT, whole)?.P;
      // "Cát tuyến d" becomes "Cát tuyến d đi qua M", and "cắt (O)" follows untouched because the
      // pattern only looks ahead at it. Without an outside point nothing is added. Sentences such
      // as "Qua M kẻ cát tuyến" do not get here, as the lookbehind excludes them.
      return P ? `${text} đi qua ${P}` : text;
    },
  ),
];

/**
 * Rows that replace a tangent by a point on it or by a right angle. In the first, (O) and (I) meet
 * at A and OA touches (I), so OA is perpendicular to the radius IA. Where points are told in
 * order, they are dealt out in order: "của (O) và (I) lần lượt tại C, D" gives C to (O) and D to
 * (I). In the last row three points serve a circle and two lines; K moves to the circle and its
 * comma is consumed, so "E, F" is left for the lines.
 */
const TANGENTS: readonly Repair[] = [
  repair(
    "(O) và (I) cắt nhau tại A và B, OA là tiếp tuyến của (I) → (O) và (I) cắt nhau tại A và B, OA vuông góc với IA",
    phrase`(?<=\(${CAPITAL("O")}[;)][^.]{0,40}cắt nhau[^.]{0,40})\k<O>${CAPITAL("A")} là tiếp~tuyến của ${opt("đường~tròn")}\(${named("I", NAME)}\)`,
    ({ O, A, I }) => `${O}${A} vuông góc với ${I}${A}`,
  ),
  repair(
    "tiếp tuyến xAy → tiếp tuyến xy tại A",
    phrase`(?<=iếp~tuyến )${named("x", "[t-z]")}${CAPITAL("A")}${named("y", "[t-z]'?")}${NAME_END}`,
    ({ x, A, y }) => `${x}${y} tại ${A}`,
  ),
  repair(
    "(O), đường thẳng song song với tiếp tuyến tại A → (O), đường thẳng vuông góc với OA",
    phrase`song~song với tiếp~tuyến tại ${opt("điểm")}${CAPITAL("A")}${NAME_END}(?: của ${named("circle", SOME_CIRCLE)})?(?! của)`,
    ({ A, circle, text }, whole) => {
      const O = first(FIRST_CENTRE, circle + whole)?.O;
      // A line parallel to the tangent at A is perpendicular to the radius drawn to A, so with
      // centre O the phrase becomes "vuông góc với OA". With no centre known the words stay.
      return O ? `vuông góc với ${O}${A}` : text;
    },
  ),
  repair(
    "cắt tiếp tuyến chung ngoài BC → cắt BC",
    phrase`(?<=cắt )tiếp~tuyến chung ${opt("ngoài|trong")}(?=[A-Z]{2})`,
    "",
  ),
  repair(
    "tiếp tuyến của (O) và (I) lần lượt tại C, D → tiếp tuyến tại C của (O) và tiếp tuyến tại D của (I)",
    phrase`(?<=iếp~tuyến )(?:của|với) ${named("one", CIRCLE)}${AND}${named("two", CIRCLE)} ${IN_ORDER}tại ${CAPITAL("C")}${AND}${CAPITAL("D")}${NAME_END}`,
    ({ one, two, C, D }) => `tại ${C} của ${one} và tiếp tuyến tại ${D} của ${two}`,
  ),
  repair(
    "tiếp xúc trong với (O) và tiếp xúc với AB, AC lần lượt tại K, E, F → tiếp xúc trong với (O) tại K và tiếp xúc với AB, AC lần lượt tại E, F",
    phrase`${named("inside", `tiếp~xúc trong ${opt("với")}${CIRCLE}`)} ${named("sides", `và tiếp~xúc [^.;A-Z]{0,16}[A-Z]{2}${AND}[A-Z]{2} ${IN_ORDER}(?:tại|ở)`)} ${CAPITAL("K")},(?= [A-Z]${AND}${POINT})`,
    ({ inside, sides, K }) => `${inside} tại ${K} ${sides}`,
  ),
];

/**
 * The order of the groups is part of their meaning. PLAIN heads the list because later rows are
 * written for its output: several in CUTS and TANGENTS expect "tại" before a point, and PLAIN
 * changes "ở D" to "tại D". NAMES comes before the groups that look for a bracketed centre, so a
 * circle it has just named "(O)" can serve the angle rows in ARCS and the tangent rows. A new row
 * belongs after the rows whose wording it reads.
 */
export const CIRCLE_WORDINGS = [
  ...PLAIN,
  ...NAMES,
  ...QUADS,
  ...POINTS,
  ...ARCS,
  ...CHORDS,
  ...CUTS,
  ...TANGENTS,
];
