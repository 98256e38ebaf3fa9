/**
 * Words that stand for one another in any statement, said in one way: "ở", "mà AK = 2KB", "chọn điểm M". So every reader knows all of
 * them, and none needs a pattern of its own for each.
 */

import { capitalized, uncapitalized } from "../../text/first-letter";
import { NAME_END, PAIR, POINT } from "../../text/labels";
import { LENGTH_UNIT, NUMBER } from "../../text/lengths";
import { cap, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, said, say } from "../../text/say";
import { LABEL } from "./shared-words";

/**
 * The place in the list is the digit, so "2 đoạn thẳng" takes NUMBERS[2], "hai". The empty string
 * at 0 only keeps the words in step with their digits: the last repair captures [1-9], so a zero
 * is not looked up. That repair also refuses a digit with another digit, a comma, a full stop or a
 * slash right after it. In "12 điểm" the 1 fails for the 2 behind it, and the 2 fails for the 1
 * before it. Ten and above, decimals and fractions therefore stay as they are typed. A word added
 * here has no effect unless the capture is widened too.
 */
const NUMBERS = ["", "một", "hai", "ba", "bốn", "năm", "sáu", "bảy", "tám", "chín"];
/** Scores are in brackets: "(2 điểm)" */
const COUNTED =
  "vị trí" +
  "|phía(?= (?:của|đối|với|so))" +
  "|cột" +
  "|cây" +
  "|người" +
  "|tàu" +
  "|thuyền" +
  "|đường" +
  "|vòng tròn" +
  "|đoạn" +
  "|tia" +
  "|cạnh" +
  "|kích thước" +
  "|đáy" +
  "|đỉnh" +
  "|cung" +
  "|trung tuyến" +
  "|phân giác" +
  "|tiếp tuyến" +
  "|cát tuyến" +
  "|góc" +
  "|tam giác" +
  "|tứ giác" +
  "|hình" +
  "|khối" +
  "|dây" +
  "|bán kính" +
  "|mặt" +
  "|nửa" +
  "|khoảng" +
  "|cặp" +
  "|hàm số" +
  "|trục" +
  "|(?:tiếp|tiêu|giao) điểm" +
  "|(?:quả|viên|hòn|trái|khối|mặt) (?:cầu|bi|bóng)" +
  "|quả (?=từ|lần|theo)" +
  "|" +
  "điểm (?=[A-Z](?!\\p{L})|\\p{Ll}|∈)";

/** "S.ABC", "A'B'C'D'" */
const SOLID_NAME = "[A-Z]['′]?\\.?(?:[A-Z]['′\\d]?){3,7}";
/**
 * One label and three to seven more, each with or without a dot before it, which makes four to
 * eight corners: "S.ABC" is S, A, B, C and "ABCD.EFGH" has eight. The minimum of four is what lets
 * the volume repair tell its letter from a corner. In "VABCM = 1/3 VABCD" four labels are left
 * after the first V, so it is read as a volume. In "VABC = 2" three are left, and V stays the
 * first corner of the name. The dot is written with two backslashes since this is a plain
 * template, where one would be lost.
 */
const FOUR_POINTS = `${POINT()}(?:\\.?${POINT()}){3,7}${NAME_END}`;
/**
 * Two sides in a row, caught as "one" and "two", with a comma or "và" between them and perhaps
 * words such as "các cạnh" or "tia" in front. The repair for "bàng tiếp" uses it on both sides of
 * a choice, for "phần kéo dài của AB, AC" and for "AB, AC kéo dài". It then looks for the first
 * letter of "one" that "two" has as well: A of AB is in AC, so the circle is said to touch from
 * outside at "góc A". "as const" keeps the text as a literal type, where a plain template would
 * widen to string.
 */
const SOME_SIDES =
  `(?:(?:các|hai|cạnh|tia) )*${PAIR("one")}(?:,| và) (?:tia )?${PAIR("two")}${NAME_END}` as const;
/**
 * Asks whether the sentence runs on after a closed bracket with a word that needs "và" before it.
 * The repair for "(chung cạnh AB)" tests it on the text cut off at the end of its match, so "^"
 * stands for the place right behind the bracket. With " nằm trên hai mặt phẳng" there, it matches
 * and the result is "có chung cạnh AB và nằm trên". A comma, a full stop or a capital doesn't
 * match. Nor do "và", "có" and "với", which would otherwise give "và và" or break a phrase that
 * joins on by itself.
 */
const GOES_ON = phrase`^ (?!(?:và|có|với)${WORD_END})\p{Ll}`;

/** A noun in the place of another that may begin a sentence */
const inCaseOf = (text: string, noun: string): string => (/^\p{Lu}/u.test(text) ? capitalized(noun) : noun);

/**
 * Each entry holds an example with an arrow, a pattern, and what takes the place of the match:
 * fixed words, or a function of the named groups. With no third argument the match is dropped, as
 * for "(đvđd)". The context sits in lookarounds, so it stays in the text and only the odd words
 * go; functions take a group that didn't match as falsy. The order matters for a run from top to
 * bottom: "½ đường tròn" becomes "1/2 đường tròn" and then "nửa đường tròn", but would stop at the
 * fraction if those two entries were swapped.
 */
export const SHORT_WORDS: readonly Repair[] = [
  repair("Vẽ cung tâm B → Vẽ cung tròn tâm B", phrase`(?<=[Cc]ung )(?=tâm [A-Z](?!\p{L}))`, "tròn "),
  repair(
    "hình nón có Sxq=15π, S_tp = 24π → hình nón có diện tích xung quanh bằng 15π, diện tích toàn phần bằng 24π",
    phrase`(?<!\p{L})S_?${named("part", "xq|tp")}~=~(?=\d)`,
    ({ part }) => `diện tích ${part === "xq" ? "xung quanh" : "toàn phần"} bằng `,
  ),
  repair(
    "Vẽ 1/4 đường tròn tâm A bán kính AB → Vẽ cung tròn tâm A bán kính AB",
    phrase`(?<!\p{L})(?:1/4|(?:một )?phần tư) đường tròn(?= (?:tâm [A-Z]|\([A-Z]))`,
    "cung tròn",
  ),
  repair(
    "SAB và SAD cùng vuông góc với đáy → (SAB) và (SAD) cùng vuông góc với đáy",
    phrase`(?<![\p{L}(]|giác )${named("one", "[A-Z]{3}")}(?:,| và) ${named("other", "[A-Z]{3}")}(?= (?:cùng |đều )vuông góc )`,
    ({ one, other }) => `(${one}) và (${other})`,
  ),
  repair(
    "Hình nón có S đáy = 9π, hình hộp có V bằng 60 cm³ → Hình nón có diện tích đáy = 9π, hình hộp có thể tích bằng 60 cm³",
    phrase`
      (?<=^|[ (])${named("letter", "[SsV]")}(?=~
        (?:
          (?:đáy|xung quanh|toàn phần|(?:hình|khối|mặt) \p{Ll}+)~(?:=|bằng|là)~\d
          |(?:xung quanh|toàn phần) \d
          |(?:=|bằng|là)?~\d+(?:,\d+)?~[cdk]?m~[²³^]
        )
      )
    `,
    ({ letter }) => (letter === "V" ? "thể tích" : "diện tích"),
  ),
  repair(
    "đáy là hình thoi cạnh a, BAD = 120 → đáy là hình thoi cạnh a, góc BAD = 120°",
    phrase`(?<=[,;:]~|(?:và|có|biết) )${named("name", "[A-Z]{3}")}~=~${named("size", "(?:[3-9]\\d|1[0-7]\\d)")}(?:~(?:°|độ))?(?=~(?:[,;.]|$|và ))`,
    ({ name, size }) => `góc ${name} = ${size}°`,
  ),
  repair(
    "M, N là trung điểm của SB, SC. V khối ABCNM → M, N là trung điểm của SB, SC. Tính thể tích khối ABCNM",
    phrase`(?<=^|[.;?]\s)V(?= (?:khối|hình|của) )`,
    "Tính thể tích",
  ),
  repair(
    "Một mặt cầu đi qua tám đỉnh của hình hộp → Mặt cầu đi qua tám đỉnh của hình hộp",
    phrase`(?:^|(?<=[.;] ))[Mm]ột mặt cầu(?= (?:(?:đi )?qua (?:\p{Ll}+ ){1,3}đỉnh|ngoại tiếp|nội tiếp)${WORD_END})`,
    "Mặt cầu",
  ),
  repair(
    "mặt cầu, có tâm I, đi qua bốn đỉnh → mặt cầu tâm I đi qua bốn đỉnh",
    phrase`
      (?<=(?:cầu|[Đđ]ường tròn))~,~(?:có |với )?
        ${named("traits", `tâm ${LABEL}(?:(?:,| và) bán kính [^ .;,]{1,6}(?: [cdk]?m)?)?`)}~,~
        (?=(?:đi qua|qua|ngoại tiếp|nội tiếp|tiếp xúc|cắt|chứa)${WORD_END})
    `,
    ({ traits }) => ` ${traits} `,
  ),
  repair(
    "côsin của góc B, tang góc A = 2, có cotang là 1 → cos của góc B, tan góc A = 2, có cot là 1",
    phrase`
      (?<!\p{L})(?:${named("sine", "[Cc][ôo]-?sin")}|${named("co", "(?:[Cc][ôo]-?)?")}[Tt](?:an)?g)
        (?=~(?:[=(α-ω]|[A-Z]{1,3}(?!\p{L})|(?:góc|của|bằng|là|số đo|nhị diện)(?!\p{L})))
    `,
    ({ sine, co }) => (sine ? "cos" : co ? "cot" : "tan"),
  ),
  repair(
    "tiếp xúc với mọi đường sinh, trong đó tiếp xúc với SA tại T → tiếp xúc với mọi đường sinh và tiếp xúc với SA tại T",
    phrase`~,? trong đó (?=(?:tiếp xúc|chạm) )`,
    " và ",
  ),
  repair(
    "Đường thẳng AM, với M là trung điểm của BC, cắt (O) tại D → Đường thẳng AM (M là trung điểm của BC) cắt (O) tại D",
    phrase`
      , (?:với|trong đó) ${named("remark", "[A-Z]['\\d]? là [^.;,()=]{4,60}")},
        (?= (?:cắt|vuông góc|song song|tiếp xúc|đi qua)${WORD_END})
    `,
    ({ remark }) => ` (${remark})`,
  ),
  repair(
    "AN = 3 cm; trong đó M thuộc AB, d cắt AB tại M; BC tại P → AN = 3 cm, trong đó M thuộc AB, d cắt AB tại M, BC tại P",
    phrase`~;~(?=trong đó(?!\p{L})|(?<=(?:tại|ở) [A-Z]~;~)(?:(?:tiếp xúc )?với )?${opt("cạnh")}${PAIR()} (?:tại|ở) [A-Z]${WORD_END})`,
    ", ",
  ),
  repair(
    "đi qua cả A lẫn B → đi qua A và B",
    phrase`(?<!bằng )[Cc]ả ${named("one", "[^.;,]{1,30}?")} lẫn(?= )`,
    ({ one }) => `${one} và`,
  ),
  repair(
    "Chỗ chạm ấy, điểm gặp của d và e → Tiếp điểm ấy, giao điểm của d và e",
    phrase`
      (?:${cap("điểm")}|${cap("chỗ")}|${cap("nơi")}) (?:${named("touch", "chạm|tựa|tiếp xúc")}|gặp|cắt)(?: nhau)?
        (?=
          ~[,.;)(]
          | (?:ấy|đó|này|là|gọi|được|k[íý]|mang|ghi|của|giữa|thứ|còn|phía|bên|[A-Z])${WORD_END}
          | [A-Z]${NAME_END}
        )
    `,
    ({ touch, text }) => inCaseOf(text, touch ? "tiếp điểm" : "giao điểm"),
  ),
  repair(
    "chỗ phía trên, hai chỗ cắt nhau → điểm phía trên, hai điểm cắt nhau",
    phrase`
      (?:${cap("chỗ")}|${cap("nơi")})(?= (?:phía|bên|thứ|kia|còn lại)${WORD_END})
      |(?<=hai |ba )chỗ${WORD_END}
    `,
    ({ text }) => inCaseOf(text, "điểm"),
  ),
  repair(
    "được kí hiệu lần lượt là A và B → lần lượt là A và B",
    phrase`
      (?:được |(?=k))(?:gọi|đặt|k[íý] hiệu|ghi|đánh dấu)(?: tên)? (?:lần lượt|theo thứ tự) là(?= [A-Z(])
    `,
    "lần lượt là",
  ),
  repair(
    "Tiếp điểm được kí hiệu là T, giao điểm của d và e mang tên K → Tiếp điểm gọi là T, giao điểm của d và e gọi là K",
    phrase`
      (?:(?:được )?(?:k[íý] hiệu|ghi|đánh dấu)(?: tên)? là|(?<!(?<!(?:[Gg]iao|[Tt]iếp) )điểm )mang tên)
        (?= [A-Z]['′\d]?${NAME_END})
    `,
    "gọi là",
  ),
  repair(
    "độ cao của mái SO = 4 m → chiều cao của mái SO = 4 m",
    phrase`${WORD_START}(?:độ|${named("first", "Độ")})(?= cao (?:của )?[^.;,A-Z\d]{2,24} (?:là )?[A-Z]{2}~=)`,
    ({ first }) => (first ? "Chiều" : "chiều"),
  ),
  repair(
    "Chân đường cao không trùng với A mà là điểm H → Chân đường cao là điểm H",
    phrase`
      (?:không|chẳng|chứ không)(?: phải| trùng| nằm| rơi| ở| đi qua){1,2} [^.;,]{1,40},? mà (?:lại |chính )?
        (?=(?:là|trùng|nằm|thuộc|đi qua)${WORD_END})
    `,
  ),
  repair(
    "tam giác đều mà mỗi cạnh dài 2 → tam giác đều có mỗi cạnh dài 2",
    phrase`
      (?<=(?:giác|[Hh]ình|chóp|trụ|diện)(?: (?!là )[^.;, ]{2,8}){0,4}) mà (?=(?:các|mỗi|tất cả|hai|ba|bốn|cạnh|đáy|góc|đường chéo|chiều)${WORD_END})
    `,
    " có ",
  ),
  repair(
    "Đỉnh A' của lăng trụ chiếu vuông góc xuống (ABC) đúng vào tâm → Hình chiếu của đỉnh A' của lăng trụ xuống (ABC) là tâm",
    phrase`
      (?<=(?:^|[.;,]~|(?:[Bb]iết|có|và|mà|với|khi|nếu) (?:rằng )?))(?!\s)
        ${named("top", `(?:(?:[Đđ]ỉnh|[Đđ]iểm) )?${POINT()}${NAME_END}(?: của [^.;,]{3,20}(?:[^.;,]|\\.(?=[A-Z])){0,25}?)?`)} (?:được )?
        (?<!hình )chiếu (?:vuông góc )?${named("onto", "(?:xuống|lên|trên) [^.;,]{2,30}?")}
        (?: (?:thành|trúng|đúng|rơi|ngay|vào|là|được|tới|tại)){1,4}(?= )
    `,
    // "Theo phương SA, M được chiếu xuống đáy thành N": not straight down
    ({ top, onto, at, text }, whole) =>
      /(?:phương|phép chiếu)(?!\p{L})[^.;]*$/iu.test(whole.slice(0, at))
        ? text
        : `Hình chiếu của ${uncapitalized(top)} ${onto} là`,
  ),
  repair("chiếu vuông góc xuống → chiếu xuống", phrase`(?<=chiếu )vuông góc (?=(?:xuống|lên)${WORD_END})`),
  repair(
    "A, B là hai điểm mà (P) cắt Ox, K là chỗ d và e gặp nhau, T là chỗ (S) chạm SA " +
      "→ A, B là giao điểm của (P) với Ox, K là giao điểm của d và e, T là tiếp điểm của (S) với SA",
    say`
      (?:(?:một|hai|các) )?(?:
          (?:vị trí|điểm) ${said("name", `(?:${LABEL}(?:(?:,| và) ${LABEL}){0,2} )?`)}mà
          |(?:hai|các) điểm(?= (?:nó|chúng|đường|[a-zΔ]${END}|\())
          |điểm(?= (?:(?:quả|viên|hòn) \p{Ll}+|mặt cầu(?: \([A-Z]\))?|nó) (?:chạm|tiếp xúc))
          |chỗ
          |nơi
        )(?: (?:mà|tại đó|ở đó))? ${named("one", "(?!\\s|(?:\\p{Ll}+ ){1,3}(?:chạm|gặp) (?:mặt )?(?:đất|nước|sàn))[^.;,]{1,90}?")} (?:
          cắt
          |gặp
          |giao(?! (?:điểm|tuyến))
          |${said("touch", "chạm(?: vào)?|tiếp xúc")}
        )(?: nhau${END}| (?:với )?${named("other", "(?!tại|ở|nhau)[^.;,]{1,50}")})(?! tại)
    `,
    ({ name, one, touch, other }) =>
      `${touch ? "tiếp" : "giao"} điểm ${name}của ${one}${other && ` với ${other}`}`,
  ),
  repair(
    "Góc SCA bằng 60°. Đó là giả thiết của bài toán về hình chóp S.ABC có → Góc SCA bằng 60°. Cho hình chóp S.ABC có",
    phrase`
      (?:${named("letter", "[Đđ]")}(?:ó|ây)|${named("behind", "(?<=[\\p{L}\\d°])")}) là (?:một |các )?
        (?:
          giả thiết
          |điều (?:đã )?(?:biết|cho)
          |dữ kiện
          |điều kiện
          |bài toán
          |câu hỏi
          |tính chất
          |trường hợp
        )(?: (?:của|về|trong|cho|bài|toán)){1,5}
        (?= (?:một )?(?:hình|khối|tam giác|tứ giác|tứ diện|lăng trụ|đường tròn)${WORD_END})
    `,
    ({ letter }) => (letter === "đ" ? "cho" : letter ? "Cho" : ". Cho"),
  ),
  repair(
    "Hai tam giác ABC và ABD (chung cạnh AB) nằm trên hai mặt phẳng → Hai tam giác ABC và ABD có chung cạnh AB và nằm trên hai mặt phẳng",
    phrase`
      ~\(~(?:(?:có|với) )?
        ${named("side", "(?:(?:cạnh|đáy) chung|chung (?:cạnh|đáy)(?: đáy| lớn| nhỏ)?)(?: là)? [^().;]{2,50}?")}~\)
    `,
    ({ side, end }, whole) => ` có ${side}${GOES_ON.test(whole.slice(end)) ? " và" : ""}`,
  ),
  repair("SA = 2 (đvđd) → SA = 2", phrase`~\(đv(?:đd|dt|tt)\)`),
  repair(
    "SA, SB, SC đôi một vuông góc, mỗi cạnh dài 3 → SA, SB, SC đôi một vuông góc, SA, SB, SC đều dài 3",
    phrase`
      (?<=(?<![\p{L}'′])(?:${named("first", `${POINT()}${POINT()}`)}(?: = ${POINT()}${POINT()}){1,4}(?:,| và|\.)|${named(
        "lines",
        listOf(`${POINT()}
        ${POINT()}${NAME_END}`),
      )} [^]{1,120}?(?:,| và|\.)) )[Mm]ỗi (?:cạnh|đoạn|sợi|dây|thanh)
        (?: (?:dây|cáp|này|đó|ấy))?(?= (?:dài|bằng|có độ dài) )
    `,
    ({ first, lines }) => first || `${lines} đều`,
  ),
  repair(
    "hình vuông cạnh 4 cm có các đỉnh M, N, P, Q → hình vuông MNPQ cạnh 4 cm",
    phrase`
      (?<=${cap("hình")} vuông|${cap("hình")} thoi|${cap("tam")} giác đều|${cap("tứ")} diện đều)
        ${named("size", ` (?:có )?cạnh (?:bằng )?(?:${NUMBER}(?:~${LENGTH_UNIT})?|[aR])`)}
        (?:~,?~(?:có|với) (?:các|ba|bốn) đỉnh (?:là )?| )${named("corners", `[A-Z]{3,4}|${listOf(POINT(), 3)}`)}
        ${NAME_END}(?! (?:là|và|có|vuông|cân|đều) )
        ${named("on", "(?:(?: lần lượt| theo thứ tự)?(?: nằm)? (?:trên|thuộc)(?= đường tròn| \\())?")}
    `,
    ({ size, corners, on }) => ` ${corners.replace(/[^A-Z'′]/gu, "")}${size}${on && " nội tiếp"}`,
  ),
  repair(
    "đường tròn tiếp xúc với BC và với phần kéo dài của AB, AC → đường tròn bàng tiếp góc A tiếp xúc với BC và với phần kéo dài của AB, AC",
    phrase`
      (?<!bàng tiếp[^.;]{0,60})(?<=[Đđ]ường tròn(?: \([A-Z]\)| tâm [A-Z])?)
        (?= tiếp xúc với [^.;]{2,70} (?:phần kéo dài (?:của )?${SOME_SIDES}|${SOME_SIDES} kéo dài))
    `,
    ({ one, two }) => ` bàng tiếp góc ${[...one].find((end) => two.includes(end))}`,
  ),
  repair(
    "tiếp xúc với ba cạnh tại D ∈ BC, E ∈ CA → tiếp xúc với ba cạnh, tiếp xúc với cạnh BC tại D, cạnh CA tại E",
    phrase`
      (?<=tiếp xúc (?!.{0,60}tiếp)[^.;]{4,60}) (?:tại|ở) (?:(?:các |hai |ba )?điểm )?(?:${listOf(POINT())} \()?
        ${named("touches", listOf(`[A-Z] (?:∈|(?:nằm )?trên|thuộc) (?:cạnh |tia )?(?:[A-Z][A-Za-z]${NAME_END}|\\([A-Z]'?\\))`))}\)?
    `,
    ({ touches }) =>
      `, tiếp xúc với ${touches.replace(/([A-Z]) [^A-Z(]+([^\s,]+)/gu, "$2 tại $1").replace(/(?=[A-Z]{2})/g, "cạnh ")}`,
  ),
  repair(
    "đáy thang cân AD = 2BC, ABCD là thoi → đáy hình thang cân AD = 2BC, ABCD là hình thoi",
    phrase`
      (?<=${cap("đáy")} (?:[A-Z]{4} )?(?:là )?|[A-Z]{4} là )
        (?=(?:thang(?: cân| vuông|(?= [A-Z]{2}|,))|thoi|bình hành|chữ nhật)${WORD_END})
    `,
    "hình ",
  ),
  repair(
    "VABCM = 1/3 VABCD → thể tích ABCM = 1/3 thể tích ABCD",
    phrase`(?<!\p{L})V(?=${FOUR_POINTS}~[=/]|S\.[A-Z]{3})|(?<=[=/]~(?:\d[\d/.,]{0,6}~)?)V(?=${FOUR_POINTS})`,
    "thể tích ",
  ),
  repair(
    "V(S.A'B'C')/V(S.ABC) = 1/8, V_S.ABM/V_S.ABC = 1/2 → thể tích S.A'B'C'/thể tích S.ABC = 1/8, thể tích S.ABM/thể tích S.ABC = 1/2",
    phrase`
      (?<!\p{L})V~\(~${named("solid", SOLID_NAME)}~\)
      |(?<!\p{L})V_(?=${SOLID_NAME}~/~V_)${named("solid", SOLID_NAME)}
      |(?<=${SOLID_NAME}~/~)V_${named("solid", SOLID_NAME)}
    `,
    ({ solid }) => `thể tích ${solid}`,
  ),
  repair(
    "Chóp S.ABC, của hộp chữ nhật ABCD.EFGH → Hình chóp S.ABC, của hình hộp chữ nhật ABCD.EFGH",
    phrase`
      (?<!\p{L}|[Hh]ình~|[Kk]hối~)(?=${cap("chóp")}|${cap("hộp")}|${cap("lập")} phương)${named("first", "\\p{L}")}
        (?=
          \p{Ll}+ (?:(?:phương|đều|cụt|đứng|xiên|chữ nhật|(?:tam|tứ|ngũ|lục) giác) ){0,3}${FOUR_POINTS}
          |(?<=[A-Z]['′]? là ${opt("một")}).
        )
    `,
    ({ first }) => `${/\p{Lu}/u.test(first) ? "Hình" : "hình"} ${first.toLowerCase()}`,
  ),
  repair(
    "AB, AC vuông góc, dài 3 cm, 4 cm → AB, AC vuông góc, dài lần lượt 3 cm, 4 cm",
    phrase`
      (?<=${POINT()}(?:,| và) ${POINT()}{2}(?: [^.;A-Z\d]{0,40})? )(?<!(?:lần lượt|thứ tự|tương ứng) )
        (?:có độ dài|dài|${named("equal", "bằng|=")})(?= \d[\d.]*(?:~[cd]?m)?(?:, | và )\d)
    `,
    ({ equal }) => (equal ? "lần lượt bằng" : "dài lần lượt"),
  ),
  repair(
    "tứ diện (ABCD) → tứ diện ABCD",
    phrase`(?<=diện )\(${named("name", "[A-Z]{4}")}\)`,
    ({ name }) => name,
  ),
  repair("(SAB) & (SCD) → (SAB) và (SCD)", phrase`(?<=[\p{L})'\d$°])~,?~&~(?=[\p{L}($\\⊥/])`, " và "),
  repair(
    "△SAB, tam giác vuông △ABC, ▱ABCD, □ABCD → tam giác SAB, tam giác vuông ABC, hình bình hành ABCD, tứ giác ABCD",
    // "đường thẳng Δ vuông góc với (P)"
    phrase`
      (?<!thẳng )(?:(?<=[Tt]am giác (?:(?:vuông|cân|đều|nhọn) )?)${named("again", "[Δ∆△▲]~")}|[Δ∆△▲]~)
        (?=
          (?:[A-Z]['′\d]?){3}${NAME_END}
          |(?:vuông(?! góc)|cân|đều|nhọn|tù|này|đó|gì)(?!\p{L})
          |(?<=(?:trong|ngoài) .)~(?:[.,;)]|$)
          |(?<=(?:đáy|diện) (?:là )?(?:một )?. ?)có(?!\p{L})
        )
      |△~
      |${named("other", "[▱◊□]")}~(?=[A-Z])
    `,
    ({ again, other, text }, whole) => {
      // "Cho đường thẳng Δ và điểm A nằm ngoài Δ"
      if (!again && !other && /(?:thẳng|tuyến) [Δ∆]/u.test(whole)) return text;
      // A sign behind the words it stands for is dropped, or "tam giác vuông △ABC" would say "tam
      // giác" twice. Otherwise ▱ gives "hình bình hành", ◊ and □ give "tứ giác", and the triangle
      // signs give "tam giác". The space at the end is needed because the pattern takes in any
      // space after the sign: "□ABCD" and "□ ABCD" both come out as "tứ giác ABCD". In the dropped
      // case the space before the sign is still there, so none is added.
      return again ? "" : `${other === "▱" ? "hình bình hành" : other ? "tứ giác" : "tam giác"} `;
    },
  ),
  repair(
    "AM = ½AB, bằng ½ cạnh AB → AM = 1/2 AB, bằng 1/2 cạnh AB",
    phrase`${named("share", "[½¼¾⅓⅔]")}~(?=[A-Z]|(?:lần|đoạn|đường|cạnh|độ)${WORD_END})`,
    ({ share }) => `${share.normalize("NFKC").replace("⁄", "/")} `,
  ),
  repair("1/2 đường tròn → nửa đường tròn", phrase`(?<![\d.,])1~/~2~(?=\(~[A-Z]|nửa|đường~tròn)`, "nửa "),
  repair(
    "Cho 2 đoạn thẳng, 3 điểm A, B, C trên 1 đường tròn, đôi 1 vuông góc, điểm thứ 2 " +
      "→ Cho hai đoạn thẳng, ba điểm A, B, C trên một đường tròn, đôi một vuông góc, điểm thứ hai",
    phrase`
      (?:
          (?<=đôi |thứ )
          |(?<=(?:tại|ở|qua) )(?=1 điểm(?!\p{L}))
          |(?=\d (?:${COUNTED}))(?<![\p{L}\d.,/√])
            (?<!(?:[(=·*+:]|đáy|kính(?! 2 đáy)|cạnh|sinh|cao|dài|bằng|[Cc]âu|[Bb]ài|[Hh]ình)\s?)
        )${named("count", "[1-9]")}(?![\d.,/])
    `,
    ({ count }) => NUMBERS[Number(count)] ?? count,
  ),
];
