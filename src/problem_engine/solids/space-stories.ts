/** What several sentences about solids tell together. */

import { capitalized, uncapitalized } from "../text/first-letter";
import { about, all, gap, named, phrase } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../text/say";
import { ROUND_RULE } from "./asked-solids";
import { SOLID } from "./idle-words";
import { ROUND } from "./story-words";
import { NAMES } from "./wording-words";

/** "hai mặt bên kề nhau" */
const NEXT_TO = "(?:liền|kề|cạnh) nhau|(?:liền )?kề|liên tiếp";
/**
 * A face of three corners, with or without brackets, as in SAB or (SAB). Two of these in a row,
 * followed by a word for "next to each other", are rewritten as "hai mặt bên SAB và SAD".
 */
const A_FACE = `\\(?(?:${LABEL}){3}\\)?`;

/**
 * Says that points share no plane, either by "không đồng phẳng" or by a longer phrase such as
 * "không cùng nằm trên một mặt phẳng". The small words in the longer form are optional, but "mặt
 * phẳng" itself must stand there, or else a plain "không nằm trên" would match too.
 */
const NO_PLANE =
  "không (?:đồng phẳng|(?:cùng )?(?:nằm |thuộc )?(?:trên |trong )?(?:cùng )?(?:một )?mặt phẳng)";
/**
 * The number is a lower bound, as the list of sides further down shows: it asks for 2 and its
 * example has AB, AC, AD. A callback that takes names from this list must therefore be ready for a
 * fifth point, as the one for points that share no plane is.
 */
const FOUR = listOf(`${LABEL}${END}`, 4);
/**
 * The three points that are not on one line. Together with an apex outside their plane they make a
 * tetrahedron: A, B, C and S become SABC, with the apex first.
 */
const THREE = listOf(`${LABEL}${END}`, 3);
/**
 * The plane is either pointed back to ("đó", "này", "ấy", "chứa chúng") or named in brackets. The
 * lookahead after the pointing words keeps them from matching the start of a longer word. Three to
 * six characters in the brackets cover both (ABC) and (A'B'C'), since each prime counts as one.
 */
const OUTSIDE = words(
  "(?:không (?:thuộc|nằm (?:trong|trên))|(?:nằm )?(?:ở )?ngoài) (?:mặt phẳng )?(?:(?:đó|này|ấy|chứa chúng)(?!\\p{L})|\\([A-Z'\\d]{3,6}\\))",
);

/**
 * Unlike A_FACE this takes a fourth corner too, so it fits the square bases and side faces of
 * boxes as well as triangles. Each bracket is optional, so "mặt ABC" and "(ABCD)" are both read.
 */
const FACE = `\\(?(?:${LABEL}){3,4}\\)?${END}`;
/**
 * These words are bare alternatives, so a pattern that puts something before or after them has to
 * wrap them in a group. The word that was found is carried into the new sentence, so that a
 * centroid does not turn into a plain centre.
 */
const CENTRE = "trọng tâm|trực tâm|tâm";
/** What no plane holds are the corners of a solid. */
const TIPPED = phrase`(?<![\p{L}'.])${named("tip", LABEL)}\.${named("base", `(?:${LABEL}){3,6}`)}${END}`;
/**
 * Solids with flat faces. The repairs for glued and stacked solids ask for one of these beside the
 * words that they remove, so the same words next to a cone, a cylinder or a sphere stay as they
 * are. "Tứ diện" and "lăng trụ" also count without "hình" or "khối" before them.
 */
const EDGED = "(?:(?:hình|khối) (?:chóp|lăng trụ|hộp|lập phương|tứ diện)|tứ diện|lăng trụ)";
/** Solids with edges that share a face: only how they are told apart counts, since their names tell what they share. */
const ON_ONE_FACE: readonly Repair[] = [
  repair(
    "hai hình chóp E.ABCD và F.ABCD nằm khác phía đối với hình vuông ABCD → hai hình chóp E.ABCD và F.ABCD, E và F nằm khác phía đối với mặt phẳng (ABCD)",
    say`
      (?:,| và)* (?:cùng )?(?:nằm )?(?:về |ở )?(?:khác|hai) phía(?: khác nhau)? (?:đối với|của|so với) (?:
          (?:mặt phẳng|mặt|(?:mặt )?đáy(?: chung)?|(?:hình|tam giác) [^.;,A-Z()]{0,15}) ?(?:${FACE})?
          |${FACE}
        )
      |(?<=, ${LABEL}) với (?=${LABEL} (?:nằm |ở )*(?:khác|hai) phía)
    `,
    ({ text, at }, whole) => {
      // The pattern has two branches, and a match of nothing but "với" comes from the second one.
      // There the word merely links two points, as in ", E với F nằm khác phía", so it becomes
      // "và" and the solids need not be looked up.
      if (/^ *với *$/u.test(text)) return " và ";
      // Only the words in front of the match are searched, because the two solids must be told
      // before the phrase that sets them apart.
      const before = whole.slice(0, at);
      // The nearest two solids named by a tip and a base, in the order of the text: E.ABCD and
      // F.ABCD give tips E and F over the base ABCD. A prism such as ABC.DEF is not among them,
      // since TIPPED lets no letter stand right before the tip.
      const [one, other] = all(TIPPED, before).slice(-2);
      // The wording stays when there are fewer than two such solids, when their bases differ or
      // when both have the same tip. The optional access covers a missing second solid, as its
      // undefined base equals no text. Bases are compared letter by letter, so ABCD and BCDA count
      // as different.
      if (!one || one.base !== other?.base || one.tip === other.tip) return text;
      // True when the sentence already names the points as its subject, as in "..., E và F nằm
      // khác phía". Naming them once more would then double them. After "và F.ABCD" it is false,
      // because the text ends in a whole solid and not in a single point.
      const isOwn = ENDS_IN_POINT.test(before);
      // The plane is written from the base that the solids share, whatever the statement called
      // it: "hình vuông ABCD", "đáy chung" and "(ABCD)" all end as "mặt phẳng (ABCD)". In the
      // example the tips are put in as well, which gives ", E và F nằm khác phía đối với mặt phẳng
      // (ABCD)".
      return `${isOwn ? "" : `, ${one.tip} và ${other.tip}`} nằm khác phía đối với mặt phẳng (${one.base})`;
    },
  ),
  repair(
    "hình chóp S.ABCD đội hình lập phương ABCD.EFGH sao cho hai đáy trùng nhau → hình chóp S.ABCD đội hình lập phương ABCD.EFGH",
    say`,? sao cho (?:hai |các )?(?:mặt )?đáy[^.;,]{0,25} trùng (?:với )?nhau`,
    ({ text, at }, whole) => {
      // The base of the last tipped solid before the phrase, here ABCD from S.ABCD. It is
      // undefined when no such solid was told.
      const base = all(TIPPED, whole.slice(0, at)).at(-1)?.base;
      // Splitting at the base gives one part more than it has occurrences, so more than two parts
      // mean that the base is named at least twice. In "S.ABCD đội hình lập phương ABCD.EFGH" the
      // names alone tell which face is shared, and the phrase can go. With one occurrence, or no
      // base, the phrase is kept, since nothing else would tell that the bases meet.
      return base && whole.split(base).length > 2 ? "" : text;
    },
  ),
  repair(
    "Dán hai khối tứ diện ABCD và ABCE theo mặt ABC → hai khối tứ diện ABCD và ABCE",
    say`
      (?:(?:người ta|ta) )?(?:dán|ghép|gắn) (?=(?:hai|một)? ?${EDGED})
      |(?<=${EDGED} [^;]{3,90}),? (?:được )?(?:(?:dán|ghép|gắn|chồng|úp)(?: (?:chồng|lại|với|vào|nhau)){0,3} )?
        (?:theo|lên|tại|ở)(?: (?:trên|đúng))? (?:một )?mặt (?:chung )?${FACE}(?= ?[.,;]|$)
    `,
  ),
  repair(
    "Khối đa diện gồm hình lập phương ABCD.EFGH và hình chóp S.EFGH → hình lập phương ABCD.EFGH và hình chóp S.EFGH",
    say`
      (?:cho )?(?:(?:một )?(?:khối|hình) đa diện|vật thể|(?:một )?khối) (?:được )?
        (?:gồm|tạo bởi|tạo thành từ|ghép (?:bởi|từ)) (?=(?:một |hai )?${EDGED})
      |(?:có )?(?:phần|phía|bên|tầng) (?:trên|dưới)(?: cùng)? (?:là|có dạng) (?=(?:một )?${EDGED} [^.;,]{0,25}\.)
      |(?<=(?:vẽ|dựng) )(?:thêm )?(?:về |ra )?phía ngoài (?:(?:hình|khối) [^.;,A-Z]{2,15} )?(?=hình chóp)
    `,
  ),
];

/**
 * Brings the diagonal of a box and its length together. The first repair drops "của" just where a
 * value follows, so a diagonal that does something else in the sentence keeps its wording. The
 * second puts "bằng" before a bare number; its lookbehind has no room for "của", so "đường chéo
 * của hình hộp 26" is ready for it once the first repair has been applied.
 */
const DIAGONALS: readonly Repair[] = [
  repair(
    "hình hộp có đáy là hình vuông, đường chéo của hình hộp bằng 5 → hình hộp có đáy là hình vuông, đường chéo hình hộp bằng 5",
    say`
      (?<=đường chéo )của (?=(?:hình|khối) (?:hộp|lập phương)${END}(?: chữ nhật)?(?: có độ dài)?(?: (?:bằng|là|dài)${END}| ?=)? ?[\d√a])
    `,
  ),
  repair(
    "hình hộp có AB = 6 và đường chéo 26 → hình hộp có AB = 6 và đường chéo bằng 26",
    say`(?<=đường chéo(?: (?:hình|khối) (?:hộp|lập phương))?) (?=\d)`,
    " bằng ",
  ),
];

/**
 * Matches text that ends in a lone point after a comma, "và" or "với". A callback in ON_ONE_FACE
 * further up reads this constant, which works as long as no repair is run before the module has
 * come this far.
 */
const ENDS_IN_POINT = phrase`(?:,| và| với) ${LABEL}\s*$`;
/**
 * What a section with three or four corners may be called. The variants of a trapezoid are listed
 * so that "cân" or "vuông" is taken along with it and does not remain as a stray word before the
 * corners.
 */
const CUT_FIGURE = "(?:tam|tứ) giác|hình (?:thang(?: cân| vuông)?|bình hành|chữ nhật|thoi|vuông)";
/**
 * Builds the pattern that finds one given letter standing alone. Letters, digits and primes on
 * either side rule a match out, so the r in "trụ" and the one in "r1" do not count as a radius
 * that was told before.
 */
const LETTER_TOLD = about`(?<![\p{L}\d'])$1(?![\p{L}\d'])`;
/**
 * The keys are the same four letters that the pattern [rRhl] of the repair for "r = 5, h = 7" lets
 * through. A letter added there needs an entry here as well, or the word "undefined" would be
 * written into the statement.
 */
const USUAL_LETTERS = new Map([
  ["r", "bán kính"],
  ["R", "bán kính"],
  ["h", "chiều cao"],
  ["l", "đường sinh"],
]);
/**
 * A solid that a plane may cut, together with its name if it has one, so that both move as a whole
 * when the sentence is turned round. Four to eight corners with an optional dot after each cover
 * OABC, S.ABCD and ABCD.A'B'C'D'.
 */
const CUT_SOLID =
  "(?:(?:hình|khối|mặt) (?:chóp|nón|trụ|cầu|hộp|lập phương)|(?:(?:hình|khối) )?lăng trụ|tứ diện)(?: (?:[A-Z][\\d']?\\.?){4,8})?";
/**
 * The words that link a solid to the plane cutting it, from a plain "với" to "khi bị cắt bởi". The
 * particles in front may be repeated or absent, but one of "bởi", "bằng", "với" and "và" has to
 * come last.
 */
const CUT_BY = "(?:(?:khi|bị|được) )*(?:cắt |tạo )?(?:bởi|bằng|với|và)";
/**
 * Each entry holds an example, a pattern and the new wording; where no wording is given, the match
 * is removed. A callback gets the named groups with the matched text and its place, and returns
 * that text to leave the statement unchanged. Order matters, since some entries read what others
 * write: the one for the lowest point of a rim looks back for "là một dây", which the entry on the
 * water level before it produces. Lookbehinds and lookaheads hold context that must stay, so the
 * replacement has to fit between them, spaces included.
 */
export const IN_SPACE: readonly Repair[] = [
  repair(
    "hình nón cụt có đáy nhỏ là hình tròn tâm O, miệng là hình tròn tâm I → hình nón cụt có đáy là hình tròn tâm O, miệng là hình tròn tâm I",
    say`(?<=nón cụt.*đáy) (?:nhỏ|lớn)(?= .* miệng${END})`,
  ),
  repair(
    "ba đường thẳng a, b, c đồng quy tại O → ba đường thẳng a, b, c đi qua O",
    say`(?<=đường thẳng [a-z], [a-z](?:,| và) [a-z]${END}[^.;]{0,30}) (?:cùng )?(?:đồng quy|cắt nhau) (?:tại|ở) (?:điểm )?(?=${LABEL}${END})`,
    " đi qua ",
  ),
  repair(
    "Đường thẳng qua O song song với AB, AC, AD lần lượt cắt → Các đường thẳng qua O và lần lượt song song với AB, AC, AD cắt",
    say`(?:các )?đường thẳng (?:đi |vẽ )?qua ${named("from", LABEL)}(?:,| và|, và)? song song với ${named("sides", listOf(`${LABEL}${LABEL}${END}`, 2))} (?:lần lượt|theo thứ tự) cắt${END}`,
    ({ from, sides }) => `Các đường thẳng qua ${from} và lần lượt song song với ${sides} cắt`,
  ),
  repair(
    "Khoảng cách từ M đến (OBC), (OCA) và (OAB) lần lượt là x, y, z → Gọi x, y, z lần lượt là khoảng cách từ M đến (OBC), (OCA) và (OAB)",
    say`${named("gaps", `${words("khoảng cách từ")} [^.;]{5,60}?`)} (?:lần lượt|theo thứ tự|tương ứng) là ${named("letters", listOf("[a-z]\\d?(?!\\p{L})"))}`,
    ({ gaps, letters }) => `Gọi ${letters} lần lượt là ${uncapitalized(gaps)}`,
  ),
  repair(
    "Gọi MNPQ là thiết diện của hình chóp với mặt phẳng (P) → Cắt hình chóp bởi mặt phẳng (P), ta được thiết diện MNPQ",
    say`
      (?:gọi )?${run("name", 3, 4)} là thiết diện (?:của )?
        ${named("solid", CUT_SOLID)} ${CUT_BY} ${named("plane", "(?:một )?mặt phẳng [^.;]{3,90}")}
    `,
    ({ name, solid, plane }) => `Cắt ${solid} bởi ${plane}, ta được thiết diện ${name}`,
  ),
  repair(
    "Thiết diện của hình chóp với mặt phẳng (P) là tứ giác MNPQ → Cắt hình chóp bởi mặt phẳng (P), ta được thiết diện là tứ giác MNPQ",
    say`
      thiết diện (?:
          (?:(?:của|tạo bởi) ${named("solid", CUT_SOLID)} )?${CUT_BY} ${named("plane", "(?:(?:một )?mặt phẳng [^.;]{3,90}?|\\([^()]{1,9}\\))")}
          |(?:của|giữa|tạo bởi) ${named("plane", "(?:mặt phẳng )?\\([^()]{1,9}\\)")} (?:và|với) ${named("solid", CUT_SOLID)}
        ) là (?=(?:một )?(?:tam|tứ|ngũ|lục|hình)[^.;,?A-Z]{3,20} (?:${LABEL}){3,6}${END})
    `,
    ({ solid, plane }) =>
      `Cắt ${solid || "hình chóp"} bởi ${plane.replace(/^\(/u, "mặt phẳng (")}, ta được thiết diện là `,
  ),
  repair(
    "Người ta xếp hình chóp S.ABCD lên trên hình lập phương ABCD.A'B'C'D' → hình chóp S.ABCD đội hình lập phương ABCD.A'B'C'D'",
    say`
      (?:(?:người ta|ta) )?(?:xếp|đặt|chồng|úp|gắn|ghép|dựng) ${named(
        "high",
        `${words("hình chóp")}[^.;,]{0,20} ${LABEL}\\.
        (?:${LABEL}){3,4}`,
      )} (?:(?:lên|ở|phía|vào) ){0,2}trên (?=(?:hình|khối) (?:lập phương|hộp|lăng trụ))
    `,
    ({ high }) => `${high} đội `,
  ),
  ...ON_ONE_FACE,
  ...DIAGONALS,
  repair(
    "Mặt cầu nội tiếp hình bát diện đều SABCDS' cạnh a → Cho hình bát diện đều SABCDS' cạnh a. Mặt cầu nội tiếp hình bát diện",
    say`
      (?<=^|\. )(?:cho )?${named("ball", `${words("(?:một )?(?:mặt|khối|hình|quả) cầu")}[^.;]{0,12} ${words("(?:nội|ngoại) tiếp")}`)}
        ${named("solid", `~${words("(?:hình |khối )?bát diện đều")} (?:${LABEL}){6}(?: cạnh [^.;]{1,12})?`)}(?=[.;]|$)
    `,
    ({ ball, solid }) => `Cho${solid}. ${ball} hình bát diện`,
  ),
  repair(
    "Cho mặt cầu tâm O. (P) tiếp xúc với (S) → Cho mặt cầu (S) tâm O. (P) tiếp xúc với (S)",
    say`
      (?<=^(?![^]*cầu \(S\))(?:(?!cầu)[^])*cầu)(?= (?:tâm|bán kính|đường kính|có)${END}[^]* \(S\))
    `,
    " (S)",
  ),
  repair(
    "(P) là tiếp diện của mặt cầu tại H → (P) tiếp xúc với mặt cầu tại H",
    say`(?<=\)) là (?:một )?(?:tiếp diện|mặt phẳng tiếp (?:diện|xúc)) (?:của|với)(?= )`,
    " tiếp xúc với",
  ),
  repair(
    "Lấy điểm M sao cho MA² + MB² = 50. M thuộc một mặt cầu cố định tâm G → Tập hợp các điểm M sao cho MA² + MB² = 50 là mặt cầu tâm G",
    say`
      lấy điểm ${named("name", LABEL)}(?: trong không gian)? (?:sao cho|mà|thỏa mãn|thoả mãn) ${named("rule", ROUND_RULE)}\. (?:chứng minh )?
        ${"\\k<name>"} (?:luôn )?(?:nằm |di động )?(?:thuộc|trên) (?:một )?mặt cầu(?: cố định)?(?= tâm)
    `,
    ({ name, rule }) => `Tập hợp các điểm ${name} sao cho ${rule} là mặt cầu`,
  ),
  repair(
    "Lấy điểm M thuộc một mặt cầu. Biết MA ⊥ MB → Tập hợp các điểm M sao cho góc AMB = 90°",
    say`
      lấy điểm ${named("M", LABEL)} (?:luôn )?(?:nằm |di động )?(?:thuộc|trên) (?:một )?mặt cầu(?: cố định)?\. (?:biết )?(?:
          ${"\\k<M>"}${named("A", LABEL)} (?:⊥|vuông góc(?: với)?) ${"\\k<M>"}${named("B", LABEL)}
          |góc ${named("A", LABEL)}${"\\k<M>"}${named("B", LABEL)} (?:(?:=|bằng|là) (?:góc )?)?(?:90°|vuông)
        )(?=~(?:[.;]|$))
    `,
    ({ M, A, B }) => `Tập hợp các điểm ${M} sao cho góc ${A}${M}${B} = 90°`,
  ),
  repair(
    "Điểm M nhìn đoạn thẳng AB dưới một góc vuông. Tập hợp điểm M là mặt cầu → Tập hợp các điểm M nhìn đoạn thẳng AB dưới một góc vuông là mặt cầu",
    say`
      (?:cho )?điểm ${named("name", LABEL)}${END} (?:luôn )?${named("rule", "nhìn [^.;]{4,25} góc (?:vuông|90°)")}\. (?:tập hợp|quỹ tích)
        (?: (?:các|những))? điểm ${"\\k<name>"}(?= là)
    `,
    ({ name, rule }) => `Tập hợp các điểm ${name} ${rule}`,
  ),
  repair(
    "góc nhị diện [B, SA, D] vuông → góc nhị diện [B, SA, D] bằng 90°",
    say`(?<=nhị diện \[[^\]]{5,20}\]) (?:là )?(?:góc )?vuông${END}`,
    " bằng 90°",
  ),
  repair(
    "(C) là thiết diện của mặt phẳng vuông góc với SO tại M với hình nón → Mặt phẳng vuông góc với SO tại M cắt hình nón theo đường tròn (C)",
    say`
      ${named("name", "\\([A-Z]\\)")} là (?:thiết diện|giao tuyến) (?:của|giữa) (?:một )?
        ${named("plane", "mặt phẳng [^.;,]{5,60}?")} (?:với|và|khi cắt) (?=(?:hình|khối) (?:nón|trụ|cầu)|mặt (?:cầu|nón|trụ))
        ${named("solid", "\\p{Ll}+ \\p{Ll}+")}${END}
    `,
    ({ name, plane, solid }) => `${capitalized(plane)} cắt ${solid} theo đường tròn ${name}`,
  ),
  repair(
    "Gọi (T) là hình trụ có bán kính đáy 3 → Cho hình trụ (T) có bán kính đáy 3",
    say`
      (?:gọi|xét|kí hiệu|đặt) ${named("name", "\\([A-Z]\\d?\\)")} là (?:một )?
        ${named("solid", "(?:hình|khối) (?:nón cụt|nón|trụ)")}${END}
    `,
    ({ name, solid }) => `Cho ${solid} ${name}`,
  ),
  repair(
    "tỉ số thể tích của (N2) và (N1) bằng 1/8 → thể tích của (N2) bằng 1/8 thể tích của (N1)",
    say`
      tỉ số (?:giữa )?${named("size", "(?:thể tích|diện tích xung quanh|chiều cao|bán kính đáy)")} (?:của |giữa )?
        ${named("one", "(?:(?:hình|khối) (?:nón|trụ) )?\\([A-Z]\\d?\\)")} (?:và|với) ${named("other", "(?:(?:hình|khối) (?:nón|trụ) )?\\([A-Z]\\d?\\)")} (?:là|bằng|=) ?
        ${named("times", "\\d+(?:/\\d+|,\\d+)?")}
    `,
    ({ size, one, other, times }) => `${size} của ${one} bằng ${times} ${size} của ${other}`,
  ),
  repair(
    "gàu hình nón cụt, thành gàu AD dài 25 cm → gàu hình nón cụt, đường sinh AD dài 25 cm",
    say`
      (?<=(?:hình|khối) (?:nón|trụ).*)thành (?:của )?(?:(?:hình|khối) (?:nón cụt|nón|trụ)|xô|gàu|cốc|ly|phễu)?
        (?: (?:là|có))?(?= ${LABEL}${LABEL}${END})
    `,
    "đường sinh",
  ),
  // A cylinder that lies on its side
  repair(
    "hình trụ có đáy tâm O. Mặt nước cắt đường tròn đáy tại A và B → hình trụ có đáy tâm O. AB là một dây của đường tròn đáy",
    say`
      (?<=hình trụ.*)(?:mặt|mực) (?:thoáng (?:của )?)?(?:nước|dầu|xăng|sữa)(?: (?:trong|ở) [^.;,A-Z]{2,14}?)? (?:cắt|chạm|gặp) ${named(
        "rim",
        `
        (?:(?:đường tròn|mép|vành) )?(?:đáy|đường tròn)(?: (?:này|đó|ấy))?(?: (?:tâm )?\\(?[A-Z]'?\\)?)?`,
      )} (?:lần lượt )?
        (?:tại|ở) (?:hai điểm )?${named("one", LABEL)}(?:,| và) ${named("other", LABEL)}${END}
    `,
    ({ rim, one, other }) => `${one}${other} là một dây của ${rim}`,
  ),
  repair(
    "hình trụ có đáy tâm O. AB là một dây của đường tròn đáy. K là điểm thấp nhất của đường tròn → hình trụ có đáy tâm O. AB là một dây của đường tròn đáy. bán kính OK vuông góc với AB",
    say`
      (?<=hình trụ.* tâm ${named("centre", LABEL)}.* ${named("chord", `${LABEL}${LABEL}`)} là một dây.*)(?:gọi )?
        ${named("lowest", LABEL)} là điểm (?:thấp|cao|sâu) nhất (?:của|trên) (?:đường tròn|đáy|mép|vành)(?: đáy)?
        (?: (?:này|đó|ấy))?(?: \(?[A-Z]'?\)?)?(?=[.,;]|$)
    `,
    ({ centre, chord, lowest }) => `bán kính ${centre}${lowest} vuông góc với ${chord}`,
  ),
  repair(
    "Ở đáy ABCDE, nền AB = 6 m → AB = 6 m",
    say`
      (?<=^|[.;] )(?:ở|trên|trong|tại) (?:mặt )?(?:đáy|mặt(?: (?:bên|trước|sau|cắt|đầu hồi))?) (?:${LABEL}){3,6},? (?:có )?
        (?:nền |sàn )?(?=${LABEL}${LABEL} ?(?:=|bằng${END}|dài${END}|vuông góc${END}))
    `,
  ),
  repair(
    "hình chóp cụt đều ABCD.A'B'C'D' có đường cao OO' → hình chóp cụt đều ABCD.A'B'C'D' có O, O' lần lượt là tâm của hai đáy, OO'",
    say`
      (?<=chóp cụt[^.;,A-Z]{0,20} đều (?:${LABEL}){3,4}\.(?:${LABEL}){3,4}) có (?:đường|chiều) cao (?=${named("low", LABEL)}${named("top", LABEL)}${END})
    `,
    ({ low, top }) => ` có ${low}, ${top} lần lượt là tâm của hai đáy, `,
  ),
  repair(
    "Cắt bỏ phần chóp S.MNPQ bởi mặt phẳng song song với đáy → cắt hình chóp bởi mặt phẳng song song với đáy. M, N, P, Q thuộc mặt phẳng này",
    say`
      cắt bỏ (?:phần )?(?:(?:hình|khối) )?chóp ${LABEL}\.${run("corners", 3, 6)} (?:bởi|bằng) ${named("plane", "mặt phẳng (?:đi )?(?:qua|song|vuông|chứa)[^.;]{3,90}")}
    `,
    ({ corners, plane }) => `cắt hình chóp bởi ${plane}. ${namesIn(corners).join(", ")} thuộc mặt phẳng này`,
  ),
  repair(
    "hình chóp S.ABCD có đáy là nửa lục giác đều → hình chóp S.ABCD có đáy ABCD là nửa lục giác đều",
    say`(?<=chóp ${LABEL}\.${run("base", 4)} có (?:mặt )?đáy)(?= là (?:một )?nửa lục giác đều${END})`,
    ({ base }) => ` ${base}`,
  ),
  repair(
    "Trong mặt phẳng (ABCD) kéo dài AB cắt DC tại E → Trong mặt phẳng (ABCD), AB cắt DC tại E",
    say`(?<=\)),? (?:ta )?kéo dài(?: (?:hai )?(?:cạnh|đoạn))?(?= ${LABEL}${LABEL}(?: và ${LABEL}${LABEL})? (?:cắt|gặp)${END})`,
    ",",
  ),
  repair(
    "tứ diện vuông OABC tại O → tứ diện OABC vuông tại O",
    say`(?<=tứ diện )vuông ${run("corners", 4)}`,
    ({ corners }) => `${corners} vuông`,
  ),
  repair(
    "(P) song song với đáy cắt hình chóp theo thiết diện MNPQ → (P) song song với đáy, chứa M, N, P, Q. Tứ giác MNPQ",
    say`
      ,? (?:(?:cắt (?![^.;,]* (?:bởi|bằng) )${SOLID} )?theo|(?:thì )?(?:(?:ta|thu) )*được) (?:một )?
        (?:
          (?:thiết diện|mặt cắt)(?: là)?(?: (?:một )?${said("figure", CUT_FIGURE)})?
          |${said("figure", CUT_FIGURE)}
        ) ${run("corners", 3, 4)}${END}
    `,
    ({ corners, figure, text, at }, whole) => {
      // The corners are needed in two forms: as separate names for the list of points that the
      // plane holds, and as one run for the name of the polygon. MNPQ gives M, N, P, Q.
      const names = namesIn(corners);
      // "Chiếu tam giác ABC lên (P) được tam giác DEF" cuts nothing.
      if (ROUND.test(whole) || /chiếu[^.;]*$/iu.test(whole.slice(0, at))) return text;
      // That it is a trapezoid follows from where it lies.
      const isPlain = figure === "" || /thang/u.test(figure);
      // The pattern lets through three or four corners, so whatever is not a triangle here is a
      // quadrilateral. A section without a kind, or one called a trapezoid, gets the neutral word;
      // "hình vuông MNPQ" keeps its own, with a capital because it opens a sentence.
      const told = isPlain ? (names.length === 3 ? "Tam giác" : "Tứ giác") : capitalized(figure);
      // The cut becomes a statement that the plane holds the points: "(P) song song với đáy cắt
      // hình chóp theo thiết diện MNPQ" turns into "(P) song song với đáy, chứa M, N, P, Q. Tứ
      // giác MNPQ". The leading comma ties the list to the plane, and the polygon comes last so
      // that words after the match, such as "là hình vuông", still have it as their subject.
      return `, chứa ${names.join(", ")}. ${told} ${corners}`;
    },
  ),
  repair(
    "lăng trụ ABC.DEF có các đỉnh của một đáy là A, B, C → lăng trụ ABC.DEF",
    say`
      (?<=(?:${LABEL}){3}\.(?:${LABEL}){3,6}) có (?:(?:các|ba|bốn) )?đỉnh của (?:một )?(?:mặt )?đáy(?: dưới)? là ${listOf(`${LABEL}${END}`, 3)}
    `,
  ),
  repair(
    "Các tam giác ABC, ABD có trọng tâm lần lượt là G và K → Các tam giác ABC, ABD. G và K lần lượt là trọng tâm của Các tam giác ABC, ABD",
    say`
      ${named("faces", `${words("(?:các|hai|ba) (?:tam giác|mặt(?: phẳng| bên)?|tứ giác|hình (?:bình hành|vuông|thoi|chữ nhật))")} ${listOf(FACE)}`)}
        ${named("more", "[^.;]{0,40}?")},? (?:lần lượt |theo thứ tự )?có ${said("what", CENTRE)}
        (?: (?:lần lượt|theo thứ tự))?(?: là)? ${named("names", NAMES)}
    `,
    ({ faces, more, what, names }) => `${faces}${more}. ${names} lần lượt là ${what} của ${faces}`,
  ),
  repair(
    "tam giác đều ABC có trọng tâm G nằm trong mặt phẳng (P) → tam giác đều ABC nằm trong mặt phẳng (P), có trọng tâm G",
    say`
      (?<=(?:giác|hình) [^.;,()]{0,25}(?:${LABEL}){3,4})
        ${named("centre", ` (?:có )?${words(`(?:${CENTRE})`)}(?: là)? ${LABEL}`)}
        ${named("place", ` (?:và )?(?:${words("nằm trong|nằm trên|thuộc")}) (?:${words("mặt phẳng")} )?\\([A-Zα-ω]\\)`)}
    `,
    ({ centre, place }) => `${place},${centre}`,
  ),
  repair(
    "giao điểm K của SB và giao điểm L của SD với (MNP) → giao điểm K của SB với (MNP) và giao điểm L của SD với (MNP)",
    say`
      (?<=giao điểm ${LABEL} của ${LABEL}${LABEL})
        (?=(?:,| và) giao điểm ${LABEL} của ${LABEL}${LABEL}${named("plane", " (?:với|và) (?:mặt phẳng )?\\([^()]{3,9}\\)")})
    `,
    ({ plane }) => plane,
  ),
  repair(
    "hai hình vuông có chung cạnh AB là ABCD và ABEF → hai hình vuông ABCD và ABEF có chung cạnh AB",
    say`
      (?<=(?:hai|các) hình (?:vuông|thoi|chữ nhật|bình hành|thang))
        ${named("shared", ` (?:${words("có ")})?${words("chung cạnh")} ${LABEL}${LABEL}`)} (?:lần lượt )?là ${named("faces", listOf(FACE))}
    `,
    ({ shared, faces }) => ` ${faces}${shared}`,
  ),
  repair(
    "đáy ABCD không là hình thang → đáy ABCD có các cạnh đối không song song",
    say`(?<=(?:${LABEL}){4}|tứ giác(?: lồi)?),? (?:(?:mà|nhưng) )?không (?:phải )?(?:là )?(?:một )?hình thang${END}`,
    " có các cạnh đối không song song",
  ),
  repair(
    "mặt phẳng qua M, N và E là trung điểm của BC → mặt phẳng qua M, N và E. E là trung điểm của BC",
    say`
      (?<=mặt phẳng (?:đi )?qua (?:(?:ba|các) )?(?:điểm )?${LABEL}, ${LABEL}(?:,| và|, và) )${named("third", LABEL)}
        ${END}(?= (?:là|thuộc|nằm)${END})
    `,
    ({ third }) => `${third}. ${third}`,
  ),
  repair(
    "giao điểm của các cặp đường thẳng AD và BC → giao điểm của AD và BC",
    say`(?<=của )(?:các|hai|ba) cặp (?:đường thẳng|cạnh|đoạn thẳng)(?: đối)? (?=${LABEL}${LABEL} và ${LABEL}${LABEL})`,
  ),
  repair(
    "trung điểm hai điểm B và D → trung điểm của BD",
    say`(?<=trung điểm) (?:của )?hai điểm ${named("one", LABEL)} và ${named("other", LABEL)}${END}`,
    ({ one, other }) => ` của ${one}${other}`,
  ),
  repair(
    "mặt cầu tiếp xúc với ba cạnh của tam giác ABC tại D, E, F → mặt cầu tiếp xúc với ba cạnh BC, CA, AB lần lượt tại D, E, F",
    say`
      (?:ba|các) cạnh (?:của )?tam giác ${run("corners", 3)}(?: (?:lần lượt|theo thứ tự))? (?:tại|ở) (?:(?:ba|các) )?
        (?:điểm )?(?=${LABEL}, ${LABEL}(?:,| và|, và) ${LABEL}${END})
    `,
    ({ corners }) => {
      // The pattern asks for exactly three corners, so all three names are there.
      const [a, b, c] = namesIn(corners);
      // The sides are written in the order of the corners opposite to them: for ABC that is BC,
      // CA, AB. The points after the match are paired with them through "lần lượt", so D comes to
      // lie on BC, E on CA and F on AB. Another order here would move the points to other sides.
      // The text ends in "tại " because the list of points itself is left outside the match.
      return `ba cạnh ${b}${c}, ${c}${a}, ${a}${b} lần lượt tại `;
    },
  ),
  repair(
    "hai hình trụ có chung trục OO', bán kính đáy lần lượt là OA = 6 cm và OB = 8 cm " +
      "→ hai hình trụ có chung trục OO'. OA = 6 cm và OB = 8 cm là bán kính đáy của chúng",
    say`
      ,? (?:(?:và|có|với|các) ){0,2}bán kính đáy(?: của chúng)? (?:lần lượt )?(?:là )?
        ${named("radii", `${LABEL}${LABEL} ?= ?${gap(9, ".;=")} và ${LABEL}${LABEL} ?= ?\\d+(?:,\\d+)?(?: ?[cdk]?m)?(?!,\\d)`)}
        ${END}
    `,
    ({ radii, text }, whole) =>
      /hai hình trụ/iu.test(whole) ? `. ${radii} là bán kính đáy của chúng` : text,
  ),
  repair(
    "hai mặt bên liên tiếp SAB, SAD, SAB và SAD là hai mặt bên kề nhau → hai mặt bên SAB, SAD, hai mặt bên SAB và SAD",
    say`
      (?<=(?:mặt(?: bên| phẳng)?|cạnh bên) )${words(NEXT_TO)} (?:(?:là|gồm) )?(?=\(?(?:${LABEL}){2,4})
      |${named("faces", `${A_FACE}(?:,| và) ${A_FACE}`)} (?:là (?:hai )?mặt (?:bên|phẳng) )?${words(NEXT_TO)}${END}
        (?: và(?= (?:cùng|đều|vuông)${END}))?
    `,
    ({ faces }) => faces && `hai mặt bên ${faces}`,
  ),
  repair("điểm chiếu của G → hình chiếu của G", say`điểm chiếu${END}`, "hình chiếu"),
  repair(
    "tâm đối xứng của hình hộp, tâm ngoại tiếp đáy ABC → tâm của hình hộp, tâm đường tròn ngoại tiếp tam giác ABC",
    say`(?<=tâm) (?:đối xứng(?= của)|${said("side", "ngoại|nội")} tiếp (?:của )?(?:đáy|tam giác) ${run("corners", 3)})`,
    ({ side, corners }) => (corners ? ` đường tròn ${side} tiếp tam giác ${corners}` : ""),
  ),
  repair(
    "Đặt (P) = (MNE) → (P) là mặt phẳng (MNE)",
    say`(?:đặt |gọi )?(?:mặt phẳng )?${named("plane", "\\([A-Zα-ω]\\)")} ?(?:=|≡) ?(?:mặt phẳng )?(?=\()`,
    ({ plane }) => `${plane} là mặt phẳng `,
  ),
  repair(
    "điểm xác định bởi vectơ AE = AB → điểm thỏa mãn vectơ AE = AB",
    say`(?:được )?(?:xác định bởi|thỏa mãn)(?: (?:hệ|đẳng) thức)?(?: vectơ)?(?= vectơ)`,
    "thỏa mãn",
  ),
  repair(
    "bát diện đều có các đỉnh S, A, B, C, D, S' → bát diện đều SABCDS'",
    say`(?<=bát diện đều) (?:có|với) (?:các|sáu|6) đỉnh(?: là)? ${named("names", listOf(`${LABEL}${END}`, 6))}`,
    ({ names }) => ` ${namesIn(names).join("")}`,
  ),
  repair(
    "bát diện đều có ABCD là hình vuông, E và F là hai đỉnh còn lại → bát diện đều EABCDF",
    say`
      (?<=bát diện đều) (?:có |với )?${run("square", 4)} là hình vuông(?:,| và|, và|\. gọi) (?:hai đỉnh còn lại là )?
        ${named("top", LABEL)} và ${named("low", LABEL)}${END}(?: là hai đỉnh (?:còn lại|đối diện))?
    `,
    ({ square, top, low }) => ` ${top}${square}${low}`,
  ),
  repair(
    "Cho hình bát diện đều cạnh a → Cho hình bát diện đều SABCDS' cạnh a",
    say`(?<=(?:cho|xét) (?:một )?(?:(?:hình|khối) )?bát diện đều)(?! ?[A-Z])`,
    " SABCDS'",
  ),
  repair(
    "hình hộp ABCD.A'B'C'D'. Gọi T là tứ diện có tất cả các cạnh là sáu đường chéo của sáu mặt bên của hình " +
      "hộp → hình hộp ABCD.A'B'C'D'. Vẽ tứ diện ACB'D'",
    say`
      (?<=${run("base", 4)}\.${run("top", 4)}[^]{0,80})(?:gọi )?(?:${LABEL} là )?
        (?:một )?tứ diện có (?:(?:tất cả|các|sáu|6) )+cạnh (?:đều )?là (?:(?:các|sáu|6) )?đường chéo (?:của )?
        (?:(?:các|sáu|6) )?mặt(?: bên)?(?: của (?:hình|khối) (?:hộp|lập phương))?${END}
    `,
    ({ base, top }) => {
      // Takes the first and third corner of the base, and the second and fourth of the top. For
      // ABCD.A'B'C'D' these are A, C, B' and D'; the holes in the two lists skip the others.
      const [[a, , c], [, f, , h]] = [namesIn(base), namesIn(top)];
      // No two of these four corners share an edge of the box, so the six edges AC, B'D', AB',
      // AD', CB' and CD' are diagonals of its six faces, one in each. The other four corners would
      // do as well; this is simply the set that is chosen. A name such as T that the statement
      // gave to the tetrahedron is matched too and so disappears, and the corners take its place.
      return `Vẽ tứ diện ${a}${c}${f}${h}`;
    },
  ),
  repair(
    "lần lượt bằng 3; 4; 5, d(S; (ABC)) → lần lượt bằng 3, 4, 5, d(S, (ABC))",
    phrase`;(?=\s{1,3}(?:[\d√]|[a-z](?!\p{L})|${LABEL}${LABEL} ?= ?[\d√a]))|(?<=\([^()]{1,6});(?=\s{0,3}\(?[^()]{1,8}\))`,
    ",",
  ),
  repair(
    "Trong mặt phẳng (ABCD). gọi E là → Trong mặt phẳng (ABCD), gọi E là",
    say`(?<=trong (?:mặt phẳng )?\([A-Z'\d]{3,12}\))\. (?=(?:gọi|vẽ|lấy)${END})`,
    ", ",
  ),
  repair(
    "hình nón cụt có bán kính đáy r1 = 2 cm, r2 = 5 cm → hình nón cụt có hai bán kính đáy lần lượt là 2 cm và 5 cm",
    say`
      (?<=cụt)(?:,? (?:có|với|biết|hai|các|bán kính|đáy|lần lượt|là))*,? [rR]1 ?= ?${named("one", "[\\d√a][^ ;,]{0,6}(?: ?[cd]?m)?")}
        (?:,| và) [rR]2 ?= ?
    `,
    ({ one }) => ` có hai bán kính đáy lần lượt là ${one} và `,
  ),
  repair(
    "Từ A vẽ tiếp tuyến AB với mặt cầu và một cát tuyến cắt mặt cầu tại C, D → Từ A vẽ tiếp tuyến AB với mặt cầu và cát tuyến ACD",
    say`
      (?<=(?:từ|qua) (?:một )?(?:điểm )?${named("from", LABEL)}${END}(?:[^.;]|\. (?=Mặt cầu \()){3,160}(?:,|và) )(?:một )?cát tuyến cắt (?:mặt cầu(?: \([A-Z]\))?|\(S\))(?: lần lượt)? tại (?:hai điểm )?
        ${named("near", LABEL)}(?:,| và) ${named("far", LABEL)}${END}
    `,
    ({ from, near, far }) => `cát tuyến ${from}${near}${far}`,
  ),
  repair(
    "hai khối trụ có bán kính đáy r1 = 4 cm, r2 = 2 cm → hai khối trụ có bán kính đáy lần lượt là 4 cm và 2 cm",
    say`
      (?<=(?:kính|đáy|cao|sinh))(?: (?:lần lượt|tương ứng|là|bằng))* ${named("letter", "[rRhl]")}1 ?= ?${named("one", "[\\d√a][^ ;,]{0,6}(?: ?[cd]?m)?")}
        (?:,| và) ${"\\k<letter>"}2 ?= ?(?=[\d√a])
    `,
    ({ one }) => ` lần lượt là ${one} và `,
  ),
  repair(
    "hình hộp chữ nhật có a = 3, b = 4, c = 5 → hình hộp chữ nhật có ba kích thước 3, 4, 5",
    say`
      (?<=hộp chữ nhật(?: [A-Z.'\d]{8,17})?)(?: (?:có|với|biết))? a ?= ?(?=\d)${named("one", "[\\d,√]{1,6}(?: ?[cd]?m)?")}
        (?:,| và) b ?= ?(?=\d)${named("other", "[\\d,√]{1,6}(?: ?[cd]?m)?")}(?:,| và|, và) [ch] ?= ?(?=\d)
    `,
    ({ one, other }) => ` có ba kích thước ${one}, ${other}, `,
  ),
  repair(
    "Hình trụ có trục OO'. ABCD là hình vuông cạnh 8 có đỉnh nằm trên hai đường tròn đáy sao cho tâm của nó là I " +
      "→ Hình trụ có trục OO'. ABCD là hình vuông cạnh 8. A, B thuộc đường tròn (O). C, D thuộc đường tròn (O'). tâm của nó là I",
    say`
      (?:(?:cho |xét )?hình vuông ${run("told", 4)}|${run("named", 4)} là hình vuông)${named("side", "(?: (?:có )?cạnh [^ .;,]{1,9})?")}(?:,? )
        (?:có|với) (?:(?:các|bốn|4|tất cả các) )?đỉnh (?:đều |cùng )?(?:nằm )?(?:trên|thuộc) hai đường tròn đáy(?: của hình trụ)?(?: sao cho |,? và |(?= ?[.;]|$))
    `,
    ({ told, named: square = told, side, text, at, end }, whole) => {
      // The centres of the two bases come from the axis told before the match: "trục OO'" gives O
      // and O'. The lookahead refuses a third letter or a further prime, so the name must consist
      // of exactly two points. Both the straight and the typographic prime are accepted. Without
      // an axis no names are found, and the check of top below keeps the old wording.
      const [low, top] = namesIn(
        /[Tt]rục(?: là)? ((?:[A-Z]['′]?){2})(?![\p{L}'′])/u.exec(whole.slice(0, at))?.[1] ?? "",
      );
      // The corners in their order around the square, so that AB and CD are opposite sides. That
      // is what allows A and B to go to one circle and C and D to the other.
      const [a, b, c, d] = namesIn(square ?? "");
      // Needs both centres and all four corners, or else the text stays. A full stop is added when
      // words follow that do not start with a stop or semicolon of their own: in the example "tâm
      // của nó là I" remains after the match and has to become a sentence. If the match is already
      // followed by ".", adding another would double it.
      return top && d
        ? `${square} là hình vuông${side}. ${a}, ${b} thuộc đường tròn (${low}). ${c}, ${d} thuộc đường tròn (${top})${end < whole.length && !/^ ?[.;]/.test(whole.slice(end)) ? ". " : ""}`
        : text;
    },
  ),
  repair(
    "Hình nón cụt có bán kính hai đáy lần lượt là r = 2, R = 5 → Hình nón cụt có bán kính hai đáy là 2 và 5",
    say`(?<=bán kính (?:của )?hai đáy )(?:lần lượt )?(?:là |bằng )?r ?= ?${named("one", "\\d[^ .;,]{0,6}")}(?:,| và) R ?= ?(?=\d)`,
    ({ one }) => `là ${one} và `,
  ),
  repair(
    "Cho hình trụ có r = 5, h = 7 → Cho hình trụ có bán kính r = 5, chiều cao h = 7",
    say`(?<=(?:có|với|và|biết|nón|trụ|cầu|cụt|,) )${named("letter", "[rRhl]")}(?= ?= ?[\d√a])`,
    ({ letter, at }, whole) => {
      // In a statement about a truncated cone R is the radius of the large base and r that of the
      // small one, so these words are added. For h and l the lookup gives undefined, and without a
      // truncated cone the value is false; both become an empty addition below.
      const end = /nón cụt/iu.test(whole) && { R: " đáy lớn", r: " đáy nhỏ" }[letter];
      // A letter that already stood alone earlier in the statement has had its meaning told, so it
      // is returned as it is. Otherwise the usual word goes in front: "r = 5, h = 7" becomes "bán
      // kính r = 5, chiều cao h = 7", and R = 5 of a truncated cone becomes "bán kính đáy lớn R =
      // 5".
      return LETTER_TOLD(letter).test(whole.slice(0, at))
        ? letter
        : `${USUAL_LETTERS.get(letter)}${end || ""} ${letter}`;
    },
  ),
  repair(
    "hai mặt cầu tiếp xúc ngoài. Bán kính lần lượt là 3 và 2 → hai mặt cầu tiếp xúc ngoài. Hai mặt cầu có bán kính lần lượt là 3 và 2",
    say`(?<=^[^]*hai ${named("things", "(?:mặt|hình|khối|quả) (?:cầu|nón|trụ)")}${END}[^]*[.;] )(?:các )?bán kính (?=(?:lần lượt|đều|cùng)${END})`,
    ({ things }) => `Hai ${things} có bán kính `,
  ),
  repair(
    "Thể tích của một hình hộp chữ nhật bằng 60 → Một hình hộp chữ nhật có thể tích bằng 60",
    say`
      (?<=^|[.;] )${said("what", "(?:thể tích|(?:tổng )?diện tích (?:toàn phần|xung quanh|(?:tất cả )?(?:các|sáu) mặt)|(?:chiều|đường) cao)")} (?:của )?(?:một )?
        ${named("solid", `${words("(?:khối|hình)(?! (?:nón|trụ|cầu))|tứ diện|lăng trụ")}[^.;,A-Z\\d]{0,30}(?: (?:${LABEL}\\.?){4,10})?`)} (?=(?:bằng|là)${END} ?[\d√])
    `,
    ({ what, solid }) => `Một ${solid.trim()} có ${what.toLowerCase()} `,
  ),
  repair(
    "Xét hình nón đỉnh O là tâm hình vuông ABCD, đáy nội tiếp hình vuông A'B'C'D' → O là tâm hình vuông ABCD. Xét hình nón đỉnh O, đáy nội tiếp hình vuông A'B'C'D'",
    say`
      (?<=^|[.;] )${named("cone", "[^.;,]{0,20}(?:hình|khối) (?:nón|chóp)")} (?:có )?đỉnh ${named("tip", LABEL)} là
        ${named("what", " (?:tâm|trung điểm|trọng tâm|giao điểm) [^.;,]{2,50}?")}(?=,|[.;]|$| và (?:có )?đáy${END})
    `,
    ({ cone, tip, what }) => `${tip} là${what}. ${cone} đỉnh ${tip}`,
  ),
  repair(
    "tứ diện OABC có góc tam diện đỉnh O vuông → tứ diện OABC vuông tại O",
    say`có góc tam diện (?:(?:đỉnh|tại) )?${named("corner", LABEL)} vuông|có góc tam diện vuông (?:(?:đỉnh|tại) )?${named("corner", LABEL)}`,
    ({ corner }) => `vuông tại ${corner}`,
  ),
  repair(
    "Cho a, b là hai đường thẳng chéo nhau → Cho hai đường thẳng a, b chéo nhau",
    say`(?<=cho )${named("names", listOf("[a-z]['\\d]?(?!\\p{L})"))} là ${said("lines", "(?:hai|ba) đường thẳng")}(?= (?:chéo|song|cắt|vuông|phân))`,
    ({ names, lines }) => `${lines} ${names}`,
  ),
  repair(
    "Ba đường thẳng song song đi qua A, B, C → Ba đường thẳng song song với nhau đi qua A, B, C",
    say`(?<=(?:hai|ba|bốn|các) (?:đường thẳng|tia) song song)(?= (?:đi )?qua ${listOf(LABEL)})`,
    " với nhau",
  ),
  repair(
    "Mặt cầu ngoại tiếp bốn điểm A, B, C, D → Mặt cầu ngoại tiếp tứ diện ABCD",
    say`
      (?<=cầu [^.;,]{0,20})(?:ngoại tiếp|(?:đi )?qua(?= [^.;]{3,25} ${words(NO_PLANE)}))
        (?: (?:các|bốn|4))?(?: (?:điểm|đỉnh))? ${named("names", FOUR)}${END}(?: ${words(NO_PLANE)})?
    `,
    ({ names, text }, whole) =>
      // Of a solid that is told these are some of the corners.
      /chóp|diện|trụ|hộp|phương/iu.test(whole)
        ? text.replace("ngoại tiếp", "đi qua")
        : `ngoại tiếp tứ diện ${namesIn(names).join("")}`,
  ),
  repair(
    "bốn điểm A, B, C, D không đồng phẳng → tứ diện ABCD",
    say`
      (?:(?:các|bốn|năm|[45]) )?(?:điểm )?(?:
          ${named("names", FOUR)} (?:là (?:(?:các|bốn|năm|[45]) )?điểm )?${words(NO_PLANE)}
          |${words(NO_PLANE)} ${named("names", FOUR)}
        )${END}
    `,
    ({ names, at }, whole) => {
      // The first four points become the tetrahedron. The list may be longer, as "năm điểm" in the
      // pattern allows, and the remaining points are kept apart so that they are not lost.
      const [a, b, c, d, ...more] = namesIn(names);
      // "Tìm điểm I cách đều bốn điểm A, B, C, D không đồng phẳng"
      const corners = /(?:cách đều|qua) $/u.test(whole.slice(0, at)) ? "bốn đỉnh của " : "";
      // Five points A, B, C, D, E give "tứ diện ABCD, điểm E không thuộc (ABC) và (BCD)": each
      // further point is told to lie outside two of the faces. After "cách đều" or "qua" the words
      // "bốn đỉnh của" come first, so that the sentence still speaks of the four corners and not
      // of the solid as a whole.
      return `${corners}tứ diện ${a}${b}${c}${d}${more.map((one) => `, điểm ${one} không thuộc (${a}${b}${c}) và (${b}${c}${d})`).join("")}`;
    },
  ),
  repair(
    "ba điểm A, B, C không thẳng hàng và điểm S không thuộc mặt phẳng đó → tứ diện SABC",
    say`(?:ba )?điểm ${named("names", THREE)} không thẳng hàng(?:,| và|, và)(?: một)? điểm ${named("apex", LABEL)} ${OUTSIDE}`,
    ({ names, apex }) => `tứ diện ${apex}${namesIn(names).join("")}`,
  ),
];
