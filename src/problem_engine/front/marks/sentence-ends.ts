/**
 * Full stops where a statement leaves them out. Most are typed one sentence a line, or with all their questions behind one
 * another: "… AH a) Chứng minh AB = AC b) Kẻ HK ⊥ AC". Lines that only the width of a page has broken stay joined.
 */
import { capitalized } from "../../text/first-letter";
import { before, named, opt, phrase, rewrite, WORD_END } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/** The last sign of a sentence, as it should be: its comma becomes the full stop. */
const ended = (sign: string): string => (sign === "," ? "." : ".;:!?".includes(sign) ? sign : `${sign}.`);

/** The sentence behind an item's marker: a word with a capital, a name or a figure. */
const OPENS = "(?=[\\p{Lu}∠△∆$\\\\])";
/** "(O; a)" and "câu a)" are no items. */
const ITEM =
  `(?:(?:Câu|Ý) )?(?:\\(${named("bracketed", "[a-h]|\\d")}|(?<!câu\\s)${named("item", "[a-hA-H]|\\d{1,2}")}(?<!\\([^()\\n]{0,40}))°?[ \\t]?\\)` as const;

/** Inside a sentence only names begin with a capital, such as those of the rays Ax and Oy. */
const WORD = "(?=\\p{Lu}\\p{Ll}|góc~\\[)(?![A-Z][mntuvxyz]['′\\d]?(?!\\p{L}))";
/** Names never follow one another in a sentence, nor one of these words: "… đường cao AH⏎M là trung điểm của BC". */
const END_OF_NAME =
  "(?:[A-Z\\d)°'′]|\\p{L}(?<=tròn|nhau|hàng|đáy|vuông|đều|cân|nhật|thoi|hành|k[ìỳ]| ý|(?:[=\\d]|cạnh|bằng)\\s?a))";
/**
 * One to four capitals with no small letter behind them: "M" and "ABC" pass, but "Trên" fails, as
 * its one capital is followed by "r". It only looks ahead, so the name itself stays in the text. A
 * name alone does not begin a sentence; the repair also wants END_OF_NAME before the line break,
 * or "tia⏎BC" would be cut in two.
 */
const NAME = "(?=[A-Z]{1,4}(?!\\p{Ll}))";
/** "AE = 1/3⏎AB" */
const OF_LENGTH = "(?<==~\\d{1,2}(?:/\\d{1,2}|[.,]\\d)?[ \\t]*)\\n~[A-Z]{2}(?=~(?:[.,;)]|$|và ))";

/** Of a list that goes on with the sentence. */
const BULLET = "(?:[-+*•–]|[a-h][.)/])";

/**
 * A bullet counts only at the start of a line and before a letter, so "- 5" is none. The blanks
 * around it exclude the line break, which keeps the lines apart. The expression is global and is
 * used with match and replace, which start from the beginning; test would remember its last
 * position between calls.
 */
const BULLETS = /(?<=^|\n)[^\S\n]*[-+*•–][^\S\n]*(?=\p{L})/gu;
/**
 * Takes the last sign of a line together with the break and the bullet of the next line, so that
 * one replacement can close the sentence and drop the bullet. The bullet of the very first line
 * has no line before it and is left to BULLETS.
 */
const BEFORE_BULLET = phrase`${named("sign", "\\S")}[ \t]*\n~[-+*•–]~(?=\p{L})`;

/**
 * The order matters. Bullets go first, then item markers, then the line breaks that end a
 * sentence; only the last repair turns the breaks that are left into blanks. Run earlier, it would
 * take away the breaks that the others look for. In "BC tại H⏎M là trung điểm⏎của BC" the third
 * repair puts a stop behind H, because a name meets a name, and the last joins "điểm" and "của".
 * It passes over the break behind "H.", since a full stop already stands there.
 */
export const SENTENCE_ENDS: readonly Repair[] = [
  {
    example: "- Cho đường tròn (O)\n- Kẻ OH ⊥ AB → Cho đường tròn (O).\nKẻ OH ⊥ AB",
    // The text must open with a bullet and hold at least two, so a single leading dash does not
    // make a list. In the example two are counted; the rewrite closes "(O)" with a stop and drops
    // the second bullet, and the final replace removes the first. When nothing matches, match
    // gives null, which is counted as an empty list.
    apply: (text) =>
      /^\s*[-+*•–]/.test(text) && (text.match(BULLETS) ?? []).length > 1
        ? rewrite(text, BEFORE_BULLET, ({ sign }) => `${ended(sign)}\n`).replace(BULLETS, "")
        : text,
  },
  repair(
    "đường cao AH, a)Chứng minh AB = AC (b) Kẻ HK → đường cao AH. a) Chứng minh AB = AC. b) Kẻ HK",
    phrase`(?:${named("sign", "\\S")} |${named("sign", "[.,;:)]")})${ITEM}~${OPENS}`,
    ({ sign, item, bracketed }) => `${ended(sign)} ${(item || bracketed).toLowerCase()}) `,
  ),
  repair(
    "kẻ tia\nAx vuông góc với tia\nBC tại H\nM là trung điểm\ncủa BC\nTrên → kẻ tia\nAx vuông góc với tia\nBC tại H.\nM là trung điểm\ncủa BC.\nTrên",
    phrase`(?:${named("sign", "\\S")}[ \t]*\n~${WORD}|${named("sign", END_OF_NAME)}[ \t]*(?!${OF_LENGTH})\n~${NAME})`,
    ({ sign }) => `${ended(sign)}\n`,
  ),
  repair(
    "Tính góc C nếu góc B\n= 50° → Tính góc C nếu góc B = 50°",
    phrase`(?<=[^\s.;:!?])[ \t]*\n~(?=[\p{L}=<>⊥/∥(∠°])(?!${BULLET})`,
    " ",
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Typed in one go: "… AB=6cm AC=8cm đường cao AH tính BC", "gọi M N lần lượt là trung điểm của AB AC"

const POINT = "[A-Z]['′\\d]?";
/** Also a ray */
const SIDE = `${POINT}(?:${POINT}|[xyzt](?!\\p{L}))`;
/**
 * Closes a name on the right. Without it the D of "giữa C Dựng" would pass for a point, and "và"
 * would be put between C and an ordinary word.
 */
const ALONE = "(?![\\p{L}\\d'′])";
/**
 * Closes a name on the left, and also refuses one that follows an equal sign, with or without
 * blanks between. The right side of an equation is therefore no start: in "AM = MB MC" no comma is
 * set behind MB by way of LINE. ENDS has a branch of its own for such right sides.
 */
const START = "(?<![\\p{L}\\d'′/=]|=~)";
/** "a√3", "6 cm", "60°", "(ABC)", but not "a)" */
const SIZE =
  "(?:(?<=[a√])\\d|(?<=a(?:√\\d)?/)\\d|\\d~[ckdm]?m|°|\\d~độ|\\((?![IV])[A-Z']{3,8}\\)|(?:cạnh|bằng|=)~\\d{0,2}a)";
/**
 * One to three digits, up to two decimals behind a comma or a dot, and perhaps a unit: "3", "2,5",
 * "12 cm". In "cạnh lần lượt là 3 4 5" the lookbehind accepts up to two earlier lengths, with or
 * without commas, so both blanks are found. The lookahead there refuses "4/5", which is a fraction
 * and no further length.
 */
const LENGTH = "\\d{1,3}(?:[.,]\\d{1,2})?(?:~[ckd]?m)?";
/** What ends before another statement begins. */
const ENDS = `(?:${START}(?:${POINT}){1,8}|=~\\d?${POINT}${POINT}|${SIZE}|nhau|tròn|đáy|hàng|hành|nhật|thoi|thang|vuông|đều|bẹt|diện|tiếp điểm)`;
/** "CM AB = AC" asks for a proof. */
const LINE = `${START}(?!CM\\s)${SIDE}`;
/** "Từ điểm D trên cạnh BC vẽ DE", "Kéo dài AB về phía B lấy" */
const GOES_ON =
  "(?<!(?:[Tt]ừ|[Qq]ua|(?<!nhau )[Tt]ại|[Tt]rên|[Tt]rong|[Nn]goài|dài|với|phía|[Hh]ình)(?!\\p{L})(?:[^.;]|\\.(?=[A-Z])|;(?=\\s?[\\dRr])){0,80})";
/**
 * Tells whose place "trên Oy" is. In "lấy D trên AB kẻ DE" it belongs to D, and a stop may follow
 * it. In "Trên Ox lấy A trên Oy lấy B" point A already has its line, so "trên Oy" opens the next
 * statement; a lookbehind with this pattern keeps the stop from falling between "trên Oy" and "lấy
 * B".
 */
const ON_LINE = "[Tt]rên (?:(?:tia|cạnh|đoạn) )?[A-Z][A-Za-z] ";
/**
 * First words of what a point can be, so that "trung" is enough for "trung điểm". They show that
 * the name before them is a subject: "đường tròn M là trung điểm" gets a comma behind "tròn", as M
 * begins a new clause and does not name the circle.
 */
const PLACED = "(?:trung|giao|trọng|trực|hình|chân|tâm|tia|điểm|(?:các |hai )?tiếp)";

/** "Xác định tâm và tính bán kính mặt cầu" asks for both in one. */
const ASKS = "(?:[Tt]ính|[Tt]ìm|[Xx]ác định|[Cc]hứng|[Ss]o sánh|[Vv]iết|[Nn]êu)(?!\\p{L})";

/** Words that begin a sentence: in the middle of one they have no capital. */
const OPENING =
  "(?:" +
  "Các" +
  "|Mỗi" +
  "|Mệnh" +
  "|Phát" +
  "|Khẳng" +
  "|Câu nào" +
  "|Xét" +
  "|Chọn" +
  "|Đúng" +
  "|Trong" +
  "|Từ" +
  "|Qua" +
  "|Trên" +
  "|Quay" +
  "|Độ" +
  "|Khoảng" +
  "|Thể" +
  "|Diện" +
  "|Số" +
  "|Bán" +
  "|Góc" +
  "|Biết" +
  "|Khi" +
  "|Hỏi" +
  "|Hãy" +
  "|Nếu" +
  "|Đáy" +
  "|Mặt" +
  "|Đường" +
  "|Hai" +
  "|Một" +
  "|Tính" +
  "|Tìm" +
  "|Gọi" +
  "|Kẻ" +
  "|Vẽ" +
  "|Lấy" +
  "|Nối" +
  "|Dựng" +
  "|Cạnh" +
  "|Đoạn" +
  "|Tia" +
  "|Hình (?:chiếu|nón|trụ|chóp)" +
  "|Xác định" +
  "|(?:Tam|Tứ) giác" +
  "|Khối" +
  ") ";

/** What tells that a semicolon stands between two statements, not between two names. */
const TELLS =
  "(?:(?:⊥|//|∥|vuông~góc|song~song) (?!với nhau)|[=<>]|cắt (?!nhau)|kéo |là (?!các |hai |ba |tiếp ))";
/** Two of a kind: "A; B", "PA; PB", "Ax; By" */
const listed = (name: string) =>
  `(?<=(?<![\\p{L}\\d'′(]|\\(\\s)${name})~;~(?=${name}${ALONE}(?!~${TELLS}))|(?<=\\(${name})~;~(?=${name} (?:là|thuộc|∈))`;
/**
 * Both sides must be of one kind, such as two points or two segments. "PA; PB" becomes a list,
 * while "AB; CD // EF" keeps its semicolon, because TELLS finds a statement behind CD. A name
 * right behind a bracket is passed over, which spares "(O; R)", unless "là", "thuộc" or "∈"
 * follows the second name, as in "(A; B là các tiếp điểm)". The last branch covers points behind
 * "gọi", "lấy" or "điểm". The parts are bare alternatives, so they can be joined with "|".
 */
const LISTED = [
  ...[POINT, `${POINT}${POINT}`, "[A-Z][t-z]"].map(listed),
  `(?<=(?:[Gg]ọi|[Ll]ấy|điểm) (?:${POINT}~[,;]~){0,3}${POINT})~;~(?=${POINT}${ALONE})`,
].join("|");
/**
 * Tested against the text that ends where the semicolon begins, hence the "$". In "đường tròn O;
 * R" the R is a radius and the semicolon stays; in "gọi Q; R" it is a point and a comma is set.
 */
const CENTRE_BEFORE = phrase`(?:tâm|đường~tròn) [A-Z]['′\d]?$`;

/** Lists that were typed with blanks alone */
const MISSING_COMMAS: readonly Repair[] = [
  repair(
    "E nằm giữa C D → E nằm giữa C và D",
    phrase`(?<=giữa (?:hai |2 )?(?:điểm )?${POINT}) (?=${POINT}${ALONE})`,
    " và ",
  ),
  repair(
    "gọi M là điểm trên tiếp tuyến MA MB → gọi M là điểm trên tiếp tuyến MA, MB",
    phrase`(?<=${LINE}) (?=${SIDE}${ALONE})`,
    ", ",
  ),
  repair(
    "gọi M N lần lượt là trung điểm → gọi M, N lần lượt là trung điểm",
    phrase`(?<=(?:gọi|lấy|điểm|tại|ở|[Qq]ua|\()~(?:${POINT},? ){0,2}${POINT}) (?=${POINT}${ALONE})`,
    ", ",
  ),
  repair(
    "hai đường thẳng a b song song → hai đường thẳng a, b song song",
    phrase`(?<=đường thẳng [a-z]\d?) (?=[a-z]\d? (?:song|cắt|vuông|chéo|trùng|phân biệt)(?!\p{L}))`,
    ", ",
  ),
  repair(
    "tính BD theo a b c → tính BD theo a, b, c",
    phrase`(?<=theo [a-z](?:,? [a-z])?) (?=[a-z](?![\p{L}\d]))`,
    ", ",
  ),
  repair(
    "A B là tiếp điểm → A, B là tiếp điểm",
    phrase`(?<=${START}${POINT}) (?=(?:${POINT} ){1,3}(?:là|lần|theo|thuộc|nằm|${PLACED}) )`,
    ", ",
  ),
  repair(
    "hai đường tròn (O; 3) (I; 2) → hai đường tròn (O; 3), (I; 2)",
    phrase`(?<=\(${POINT}(?:~;[^()]{1,6})?\)) (?=\(${POINT}[;)])`,
    ", ",
  ),
  repair(
    "D (trên AB) E (trên AC) → D (trên AB), E (trên AC)",
    phrase`(?<=${START}${POINT}~\([^()]{3,20}\)) (?=${POINT}~\()`,
    ", ",
  ),
  repair(
    "các cạnh lần lượt là 3 4 5 → các cạnh lần lượt là 3, 4, 5",
    phrase`(?<=(?:cạnh|kích thước|vuông|chéo|đáy) (?:(?:lần lượt )?(?:là|bằng|dài) )?(?:${LENGTH},? ){0,2}${LENGTH}) (?=${LENGTH}(?![\p{L}/=]))`,
    ", ",
  ),
  repair(
    "AB bằng 3 AC bằng 4 → AB bằng 3, AC bằng 4",
    phrase`(?<=(?:bằng|dài) \d{1,4}) (?=${SIDE} (?:bằng|dài) )`,
    ", ",
  ),
  repair(
    "nội tiếp (O) góc A bằng 80° góc B bằng 110°, M=40° N=50° → nội tiếp (O), góc A bằng 80°, góc B bằng 110°, M=40°, N=50°",
    phrase`(?<=°|\(${POINT}\)|tâm ${POINT}) (?=góc (?:${POINT}){1,3} (?:bằng|=) ?\d)|(?<=°|\d~[cd]?m) (?=${POINT} ?= ?\d)`,
    ", ",
  ),
  repair(
    "C thuộc đường tròn M là trung điểm → C thuộc đường tròn, M là trung điểm",
    phrase`(?<=tròn) (?=(?:${POINT}, )?${POINT} là ${PLACED})`,
    ", ",
  ),
  repair(
    "cạnh đáy 6 cạnh bên 5 → cạnh đáy 6, cạnh bên 5",
    phrase`
      (?<=(?:(?:cạnh|đáy|bên|cao|kính|lớn|nhỏ) |=~)(?:a|\d[\d.,]{0,4}(?<=\d)(?:a|~[cd]?m)?)) (?=(?:
          cạnh|đáy lớn|đáy nhỏ|bán kính|chiều cao|cao|đường (?:sinh|cao)
          |(?:đường |tia )?(?:phân giác|trung tuyến)
        ) )
    `,
    ", ",
  ),
  repair(
    "cắt AB ở M AC ở N → cắt AB ở M, AC ở N",
    phrase`(?<=(?:cắt|với) [^.;,]{2,20} (?:tại|ở) ${POINT}) (?=(?:${SIDE}|\(${POINT}\)) (?:tại|ở) ${POINT})`,
    ", ",
  ),
  repair(
    "các tam giác đều ABD ACE → các tam giác đều ABD, ACE",
    phrase`(?<=(?:[Tt]am giác|hình vuông)(?: \p{Ll}+)? (?:${POINT}){3,4}) (?=(?:${POINT}){3,4}${ALONE})`,
    ", ",
  ),
  repair(
    "đường cao AH trung tuyến AM → đường cao AH, trung tuyến AM",
    phrase`(?<=(?:cao|tuyến|giác) ${POINT}${POINT}) (?=(?:đường )?(?:cao|trung tuyến|phân giác) ${SIDE})`,
    ", ",
  ),
];

/**
 * Most entries match a mere blank and judge it by its surroundings. In "Cho tam giác ABC lấy D
 * trên AB từ D kẻ DE" a stop falls before "lấy", as ENDS accepts "ABC", and before "từ", as it
 * accepts "AB". None falls before "kẻ", since GOES_ON finds "từ" ahead of it. Nearly all the stops
 * are set before MISSING_COMMAS runs, so a blank that ends a statement is already taken when
 * commas are dealt out. The question mark comes last; its lookbehind cannot cross a full stop, so
 * earlier stops limit how far back it reaches.
 */
const LEFT_OUT_STOPS: readonly Repair[] = [
  repair(
    "Tiếp tuyến tại A lấy B, tia đối của tia CB lấy M → Trên tiếp tuyến tại A lấy B, trên tia đối của tia CB lấy M",
    phrase`(?<=(?:^|[.;,])~)(?!\s)${named("first", "[Tt]")}(?=(?:ia|ia đối(?: của)?(?: tia)?|iếp tuyến) (?:[A-Z][A-Za-z]|tại [A-Z]) lấy )`,
    ({ first }) => (first === "T" ? "Trên t" : "trên t"),
  ),
  repair(
    "hai tiếp tuyến PA; PB (A; B là các tiếp điểm) → hai tiếp tuyến PA, PB (A, B là các tiếp điểm)",
    phrase`${LISTED}`,
    ({ at, end, text }, whole) =>
      whole.startsWith("R", end) && CENTRE_BEFORE.test(before(whole, at)) ? text : ", ",
  ),
  repair(
    "trung điểm của AB, BC.MN cắt AH.Tính MN → trung điểm của AB, BC. MN cắt AH. Tính MN",
    phrase`(?<=[A-Z]['′]?)\.(?=${POINT}(?:${POINT})? (?:cắt|là|thuộc|nằm|vuông|song)|CM:)|(?<=[^\s.]{2})\.(?=\p{Lu}\p{Ll}+ )`,
    ". ",
  ),
  repair(
    "tam giác ABC vuông tại A, M, N lần lượt là trung điểm của AB, AC → tam giác ABC vuông tại A. M, N lần lượt là trung điểm của AB, AC",
    phrase`
      (?<=(?<!hai )(?:[Tt]am~giác|[Δ∆])~(?:${POINT}){3} (?:nhọn |nội~tiếp[^.;,]{1,20} )?(?:vuông |cân ){1,2}(?:tại|ở) (?:đỉnh )?${POINT})~,~
        (?=${POINT}(?:~(?:,|và)~${POINT}){1,5} (?:lần~lượt |theo thứ~tự )?(?:là|thuộc|nằm)(?!\p{L}))
    `,
    ". ",
  ),
  repair(
    "chiều cao 2a A và B nằm trên hai đáy, cao r√3.M, N là trung điểm → chiều cao 2a. A và B nằm trên hai đáy, cao r√3. M, N là trung điểm",
    phrase`
      (?<=
          √\d
          |\d~(?:a|[ckdm]?m)
          |°
          |kính [rR]
          |đáy (?:là )?hình (?:bình hành|chữ nhật|vuông|thoi|thang)
          |(?:tâm|đỉnh|đáy) là ${POINT}
        )[ .](?=${POINT}(?:~(?:,|và)~${POINT}){1,4} (?:lần~lượt |theo thứ~tự )?(?:là|thuộc|nằm|trung điểm)(?!\p{L}))
    `,
    ". ",
  ),
  repair(
    "tiếp xúc ngoài tại A, R = 2r → tiếp xúc ngoài tại A. R = 2r",
    phrase`(?<= (?:tại|ở) (?:${POINT}(?:,| và) )?${POINT})~,~(?=[Rr]['′\d]?~=)`,
    ". ",
  ),
  repair(
    "hình vuông ABCD tâm O, phép quay tâm O biến A thành điểm nào → hình vuông ABCD tâm O. phép quay tâm O biến A thành điểm nào",
    phrase`~,~(?=phép (?:quay|tịnh tiến|vị tự|đối xứng)[^.;,]{0,60} biến )`,
    ". ",
  ),
  repair(
    "vẽ AH ⊥ BD.AB = 12 cm, BC = 9 cm → vẽ AH ⊥ BD. AB = 12 cm, BC = 9 cm",
    phrase`(?<=${POINT}${POINT})\.(?=${POINT}${POINT}~=~\d+(?:[.,]\d+)?~[cdkm]?m(?![\p{L}²2^]))`,
    ". ",
  ),
  repair(
    "Từ điểm D thuộc cạnh BC. Vẽ DE ⊥ AB → Từ điểm D thuộc cạnh BC, vẽ DE ⊥ AB",
    phrase`
      (?<=(?:^|[.;]~)(?:Từ|Qua|Tại) (?:(?!(?:kẻ|vẽ|dựng|hạ|lấy|nối|cắt|là|đến|tới|đi|nhìn|có)(?!\p{L}))[^.;,]){1,60})~\.~
        ${named("verb", "Kẻ|Vẽ|Dựng|Hạ|Lấy")}(?= )
    `,
    ({ verb }) => `, ${verb.toLowerCase()}`,
  ),
  repair(
    "SC tạo với đáy góc 60°: tính thể tích; sau đó tính d, lấy I rồi kẻ IK → SC tạo với đáy góc 60°. tính thể tích. tính d, lấy I. kẻ IK",
    phrase`
      (?:~:~|~[,;]?~(?:và|rồi|sau đó) ${opt("sau đó|từ đó")}(?<!${ASKS}[^.;?]{0,200}|(?:[Vv]ẽ|[Dd]ựng) (?:và|rồi) ))
        (?=${opt("hãy")}(?:tính|tìm|chứng minh|xác định|so sánh)${WORD_END})
      |(?<!(?:phía|nửa mặt phẳng) [^.;]{0,100})~[,;]?~(?:rồi|sau đó) (?=(?:lấy|kẻ|vẽ|dựng|gọi) )
        (?!lấy (?:thêm |tiếp )?(?:điểm )?[A-Z] (?:sao cho|với) )
    `,
    ". ",
  ),
  repair(
    "song song với (P) Qua a vẽ (Q), tam giác đều cạnh 2a Cắt hình nón → song song với (P). Qua a vẽ (Q), tam giác đều cạnh 2a. Cắt hình nón",
    phrase`
      (?<=[\p{Ll}\d)])(?<!(?:Câu|Bài|Ví dụ|Dạng) \d{1,3}|(?:^|[\n.;:?!]~)[^\s]{1,4}|(?<!\p{L})(?:và|rồi|[Kk]éo dài)) (?=(?:Gọi|Lấy|Kẻ|Vẽ|Tính|Tìm|Quay|Cắt|Qua|Biểu diễn|Xác định) (?:\p{Ll}|[A-Z(]))
    `,
    ". ",
  ),
  repair(
    "đường cao AH tính BC, góc xOy = 40° tính 3 góc, SO = 12cm Gọi M là trung điểm của CD Độ dài SM là " +
      "→ đường cao AH. tính BC, góc xOy = 40°. tính 3 góc, SO = 12cm. Gọi M là trung điểm của CD. Độ dài SM là",
    phrase`
      (?<=${ENDS}|[=\s]\d{1,4})(?:~,)? (?=${OPENING}|hình (?:nón|trụ) (?:có )?(?:đỉnh|đáy) |(?:CM|(?<!\d )[Cc]mr?|CMR)~:)
      |(?<=${ENDS}|[=\s]\d{1,4}|°|; ?[Rr]\))(?<!(?:^|[.;,]~)Trên (?:(?!lấy)[^.;,]){1,60}) (?=(?:[Xx]ét tính|[Gg]ọi|[Cc]hứng minh|cmr|[Tt]ính|[Tt]ìm|[Ss]o sánh|hỏi) (?:[A-Z(∠]
        |độ|góc|đúng|thể|diện|cạnh|đường|số|t[ỉỷ] số|khoảng|chu|các|tam|tứ|hai|ba|[2-4]|h(?!\p{L})|rằng|giao|bán|chiều))
    `,
    ". ",
  ),
  repair(
    "dây AB không đi qua O, C thuộc tia đối của tia BA → dây AB không đi qua O. C thuộc tia đối của tia BA",
    phrase`(?<=không (?:đi )?qua (?:(?:tâm|điểm) )?(?:${POINT}|tâm))~,~(?=${POINT} (?:thuộc|nằm|là|∈))`,
    ". ",
  ),
  repair(
    "Trên d lấy A, trong (P) vẽ AC vuông góc với d → Trên d lấy A. trong (P) vẽ AC vuông góc với d",
    phrase`(?<=(?:lấy|vẽ|kẻ|dựng|gọi) [^.;]{1,80}),? (?=trong (?:mặt phẳng |mp )?~\([A-Zα-ω]\),? (?:ta )?(?:lấy|vẽ|kẻ|dựng) )`,
    ". ",
  ),
  repair(
    "AF vuông góc với CD tam giác AEF là tam giác gì → AF vuông góc với CD. tam giác AEF là tam giác gì",
    phrase`
      (?<=${ENDS}) (?=(?:hỏi )?(?:tam|tứ) giác (?:${POINT}){3,4} (?:là|có) [^.;,]{0,20}(?:gì|nào)(?!\p{L}))
      |(?<=${ENDS}|\(${POINT}\)|tâm)(?<!(?:có|vẽ|kẻ|[Cc]ho|[Gg]ọi) [^.;,]{0,12}) (?=(?:hai|các) tiếp tuyến (?:tại|kẻ từ) )
    `,
    ". ",
  ),
  repair(
    "Cho tam giác ABC lấy D trên AB từ D kẻ DE. Trên Ox lấy A trên Oy lấy B " +
      "→ Cho tam giác ABC. lấy D trên AB. từ D kẻ DE. Trên Ox lấy A. trên Oy lấy B",
    phrase`
      (?<=${ENDS})(?<!(?:[Tt]ừ|[Qq]ua)(?!\p{L})[^.;,]{0,40}) (?=trên (?:(?:tia đối|tia|cạnh|đoạn) (?:của )?){0,2}
        [A-Z][A-Za-z] lấy |(?:từ|qua) ${POINT} (?:kẻ|vẽ|dựng|hạ) |điểm ${POINT} (?:thuộc|nằm) |mặt phẳng \([A-Z'′]{3,8}\) cắt )
      |(?<=lấy (?:điểm )?${POINT}(?:(?<!${ON_LINE}lấy (?:điểm )?${POINT}) (?:trên|thuộc) [A-Z][A-Za-z])?
        |(?<=${ENDS})${GOES_ON}) (?=(?:lấy|kẻ|vẽ|dựng|hạ) (?!từ |tại |ở |sát |vào |ngay |giữa |gần |đúng |qua ${POINT} (?:có|cắt|tới|đến|với) |(?:thẳng )?đứng
        |vuông góc |song song |[^.;,]{2,40} làm ))
    `,
    ". ",
  ),
  ...MISSING_COMMAS,
  repair(
    "Hỏi MN và BC có song song không. Vẽ hình. → Hỏi MN và BC có song song không? Vẽ hình.",
    phrase`(?<=(?:[Hh]ỏi|[Cc]ho biết|[Xx]em|có) [^.;?]{3,90} (?:hay )?không)~\.?(?=~$|\s+\p{Lu})`,
    "?",
  ),
];

/** Not "d là đường thẳng", "xy" or "sin". */
export const SENTENCE_STARTS: Repair = repair(
  "cho tam giác ABC. gọi M, kẻ AH. d cắt AB → Cho tam giác ABC. Gọi M, kẻ AH. d cắt AB",
  phrase`
    (?<=^~|[.;?!]\s)(?<!\([^()]{1,12})(?!sin|cos|tan|cot|min|max)
      ${named("word", "\\p{Ll}(?:\\p{Ll}{2}|[\\u00e0-\\u01b0\\u1ea0-\\u1ef9])")}
  `,
  ({ word }) => capitalized(word),
);

/**
 * Line breaks must be settled first, because the later repairs look for blanks. "đường cao AH⏎tính
 * BC" is first joined to "đường cao AH tính BC" and only then becomes "đường cao AH. tính BC". The
 * new sentence keeps its small letter here: SENTENCE_STARTS, which raises it, is not part of this
 * call.
 */
export const endSentences = (text: string): string =>
  applyRepairs(text, [...SENTENCE_ENDS, ...LEFT_OUT_STOPS]);
