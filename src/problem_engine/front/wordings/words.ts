/**
 * Words that stand for one another in any statement, said in one way: "ở", "mà AK = 2KB", "chọn điểm M". So every reader knows all of
 * them, and none needs a pattern of its own for each.
 */
import { capitalized, uncapitalized } from "../../text/first-letter";
import {
  beginsAtEnd,
  CAPITAL,
  isMentioned,
  LINE_PAIR,
  NAME_END,
  NEARER,
  PAIR,
  POINT,
  splitPairList,
  splitPointList,
} from "../../text/labels";
import { LENGTH_UNIT, NUMBER } from "../../text/lengths";
import { all, cap, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, said, say } from "../../text/say";

// ---------------------------------------------------------------------------------------------------------------
// Short forms and signs that stand for the same words wherever they are typed or pasted.

const ARC = named("arc", `cung (?:nhỏ |lớn )?[A-Z]{2}${NAME_END}(?: (?:nhỏ|lớn)(?!\\p{L}))?`);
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

const LABEL = "[A-Z]['′\\d]?";
/** "S.ABC", "A'B'C'D'" */
const SOLID_NAME = "[A-Z]['′]?\\.?(?:[A-Z]['′\\d]?){3,7}";
const FOUR_POINTS = `${POINT()}(?:\\.?${POINT()}){3,7}${NAME_END}`;
const SOME_SIDES =
  `(?:(?:các|hai|cạnh|tia) )*${PAIR("one")}(?:,| và) (?:tia )?${PAIR("two")}${NAME_END}` as const;
const GOES_ON = phrase`^ (?!(?:và|có|với)${WORD_END})\p{Ll}`;

/** A noun in the place of another that may begin a sentence */
const inCaseOf = (text: string, noun: string): string => (/^\p{Lu}/u.test(text) ? capitalized(noun) : noun);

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

// ---------------------------------------------------------------------------------------------------------------
// What a later part of a sentence leaves out because an earlier one told it: the line that goes on, the point from which it is drawn.

const NAMED = `(?:\\([^()]{1,12}\\)|(?:${POINT()}){2,3}|[A-Z]?[a-z]\\d?)${NAME_END}`;
/** "a", "d'", "Ox", "xx'" */
const LINE_NAME = `(?:[A-Z][a-z]|[a-z]{1,2}['′\\d]?)${NAME_END}` as const;
const NEXT_LINE = repair(
  "Đường cao vẽ từ B cắt AC tại D, từ C cắt AB tại E → Đường cao vẽ từ B cắt AC tại D. Đường cao vẽ từ C cắt AB tại E",
  phrase`
    (?<=(?<!\p{L})${named(
      "what",
      `(?:(?:${["các", "hai"].map(cap).join("|")}) )?
      (?:(?:${cap("đường")}|${cap("tia")}) (?:cao|phân giác|trung tuyến|trung trực)
      |${["phân giác", "trung tuyến", "trung trực", "tiếp tuyến"].map(cap).join("|")})(?: trong| ngoài)?
      (?: vẽ)?`,
    )} ${named("how", "từ|của|tại|góc")} [^.;,]{1,60} cắt [^.;,]{1,12} tại [A-Z]['\d]?),~
      (?:và |còn )?(?=\k<how> [^.;,]{1,30} cắt [^.;,]{1,12} tại )
  `,
  ({ what }) => `. ${capitalized(what)} `,
);
const CARRIED_ON: readonly Repair[] = [
  // Each passes it on to the next one.
  NEXT_LINE,
  NEXT_LINE,
  NEXT_LINE,
  repair(
    "hai góc đối đỉnh xOy và x'Oy' → hai đường thẳng xx' và yy' cắt nhau tại O",
    phrase`
      (?:[Hh]ai góc ${named("before", "(?:đối đỉnh )?")}|[Gg]óc )${named("one", "[A-Za-z]")}${POINT("O")}
        ${named("other", "[A-Za-z]")}~(?:,|và)~(?:góc )?${named("far", "[A-Za-z]['′]?")}\k<O>
        ${named("last", "[A-Za-z]['′]?")}${NAME_END}${named("behind", "(?: (?:là hai góc )?đối đỉnh(?: nhau)?)?")}
    `,
    ({ one, O, other, far, last, before, behind, text }) =>
      before || behind ? `hai đường thẳng ${one}${far} và ${other}${last} cắt nhau tại ${O}` : text,
  ),
  repair(
    "x'Ox và y'Oy cắt nhau → hai đường thẳng xx' và yy' cắt nhau tại O",
    phrase`
      (?:(?:hai |các )?đường thẳng )?${named("one", "[a-z]")}['′]${POINT("O")}\k<one>(?:,| và)(?: đường thẳng)? ${named("other", "[a-z]")}['′]\k<O>\k<other>
        (?: cắt nhau)(?: (?:tại|ở) (?:điểm )?\k<O>)?${NAME_END}
    `,
    ({ one, O, other }) => `hai đường thẳng ${one}${one}' và ${other}${other}' cắt nhau tại ${O}`,
  ),
  repair(
    "hai dây bằng nhau AB và CD → hai dây AB và CD bằng nhau",
    phrase`
      (?<=${WORD_START}[Hh]ai (?:đường tròn|dây(?: cung)?|đoạn(?: thẳng)?|cạnh(?: bên| đối)?|góc|tia|(?<!(?:cắt|với|giữa) hai )đường thẳng) )
        ${named("how", "(?:bằng|đối|cắt|song song với|vuông góc với) nhau|song song|vuông góc")} ${named("two", `(?:${NAMED}~(?:,|và)~${NAMED}|${LINE_NAME}~(?:,|và)~${LINE_NAME})`)}
    `,
    ({ how, two }) => `${two} ${/nhau/.test(how) ? how : `${how} với nhau`}`,
  ),
  repair(
    "hai đường kính AB, CD vuông góc của (O) → hai đường kính AB, CD của (O) vuông góc với nhau",
    phrase`
      (?<=${WORD_START}[Hh]ai (?:đường kính|dây(?: cung)?|bán kính) ${NAMED}~(?:,|và)~${NAMED}) ${named("how", "vuông góc|song song|bằng nhau")}
        (?: với nhau)? ${named("of", "(?:của|trong) (?:đường tròn )?(?:tâm [A-Z]|\\([^()]{1,12}\\))")}${NAME_END}
    `,
    ({ how, of }) => ` ${of} ${how === "bằng nhau" ? how : `${how} với nhau`}`,
  ),
  repair(
    "Từ H vẽ HK xuống AB và HI xuống AC → Từ H vẽ HK vuông góc với AB và HI vuông góc với AC",
    phrase`
      (?<=${WORD_START}[Vv]ẽ (?:[^.;]{2,40}(?:,|và) )?${PAIR()}) xuống (?=${opt("cạnh|đường thẳng|đường chéo|dây|tia")}${LINE_PAIR()}${NAME_END}|dây thứ )
    `,
    " vuông góc với ",
  ),
  repair(
    "Vẽ HK vuông góc với AB, HI vuông góc với AC, cũng vuông góc → Vẽ HK vuông góc với AB, HI vuông góc với AC",
    phrase`(?<=vuông góc với [^.;,]{2,14}),? (?:(?:cũng|đều|cùng) )?vuông góc(?=~(?:[.;]|$))`,
  ),
  repair(
    "Qua D vẽ đường thẳng song song với AB cắt AC tại F và đường thẳng song song với AC " +
      "→ Qua D vẽ đường thẳng song song với AB cắt AC tại F. Qua D vẽ đường thẳng song song với AC",
    phrase`
      (?<=(?:[Qq]ua|[Tt]ừ) (?:(?:(?:trung|giao) )?điểm |đỉnh |tâm )?${named("point", `${LABEL}`)}
        (?:,? (?:(?:không )?thuộc|nằm|trên|ngoài|trong|của)(?!\p{L})[^.;]{2,60}?)?,? vẽ [^.;]{10,100})
        (?:~[;.]~[Vv]ẽ |(?:~[;,]~| )(?:và )?(?<=[;,]\s?(?:và\s)?|\svà\s)(?:vẽ )?)
        (?=(?:các )?đường (?:thẳng )?(?:[a-z]['\d]? )?(?:song song|vuông góc)(?![^.;]{0,80} (?:qua|từ|tại [A-Z] của) ))
    `,
    ({ point }) => `. Qua ${point} vẽ `,
  ),
  repair(
    "M là giao điểm của d và e, của d và Ox là N. P là hình chiếu của A trên Ox, trên Oy là Q " +
      "→ M là giao điểm của d và e, N là giao điểm của d và Ox. P là hình chiếu của A trên Ox, " +
      "Q là hình chiếu của A trên Oy",
    phrase`
      (?<=${LABEL} là ${named(
        "role",
        `
        (?:
            (?:giao|trung|tiếp) điểm
            |(?:trọng |trực )?tâm
            |(?:hình chiếu(?: vuông góc)?|điểm đối xứng|ảnh|bóng) (?:của|với) (?:điểm )?${LABEL}(?:\\([^()]*\\))?
          )`,
      )} ${named("how", "của|trên|lên|xuống|qua")} [^.;]{1,140}?(?<!(?:điểm|tâm|chiếu|ảnh|xứng|cao|tuyến|cạnh)~))
        (?:,~(?:và |còn )?| (?:và|còn) )${named("of", `(?:của (?:điểm )?${LABEL} )?\\k<how> [^.;,]{1,40}?`)} là (?:điểm )?
        ${named("name", LABEL)}${NAME_END}
    `,
    // "Hình chiếu của A trên BC là D, của B trên CA là E"
    ({ role, how, of, name }) =>
      `, ${name} là ${of.startsWith(how) ? role : role.replace(/ của .*/u, "")} ${of}`,
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Lines that go on beyond their ends: "Kéo dài BC đến D sao cho CD = CB", "trên tia BM kéo dài".

const LINE_OF_CORNER = named("line", "(?:đường )?(?:cao|trung tuyến|phân giác)|(?:bán|đường) kính|dây");
type Produced = Record<"line" | "A" | "B", string> & { figure?: string; size?: string; at: number };
/** "Kéo dài trung tuyến AM của tam giác ABC" also draws both, unless somebody has spoken of them before. */
const drawFirst = ({ line, A, B, figure = "", size = "", at }: Produced, whole: string) =>
  (/[A-Z]/.test(figure) && !whole.slice(0, at).includes(figure.slice(-3)) ? `Cho ${figure}. ` : "") +
  (line && !isMentioned(whole.slice(0, at), B) ? `Vẽ ${line} ${A}${B}${size}. ` : "");
const OF_FIGURE = `
    (?: của (?:một )?${named(
      "figure",
      `
      (?:tam giác|tứ giác|hình)(?:(?: \\p{Ll}+){0,2} [A-Z]{3,4}| (?:đó|ấy|này|trên))
      |(?:đường tròn )?(?:tâm [A-Z]|\\([^()]{1,12}\\))`,
    )})?` as const;

const LENGTH = "\\d[\\d,]{0,5}(?: [cdkm]?m(?!\\p{L}))?";

/** "Kéo dài BC", "Kéo dài CB về phía C" */
const PRODUCED = `[Kk]éo dài (?:(?:cạnh|đoạn(?: thẳng)?|tia|${LINE_OF_CORNER}) )?
    (?:${CAPITAL("A")}${CAPITAL("B")}${named("size", `(?:~=~${LENGTH})?`)}${OF_FIGURE}(?: (?:về phía|(?:đi )?qua|quá) (?:điểm |đỉnh )?\\k<B>)?
    |${CAPITAL("B")}${CAPITAL("A")} về phía \\k<B$2>)` as const;

const SOME_SIDE = "(?:cạnh (?:bên )?|đoạn(?: thẳng)? |dây )?";
const PRODUCED_LINES: readonly Repair[] = [
  repair(
    "AB và CD không song song nên kéo dài ra thì chúng cùng đổ về một điểm S → AB và CD kéo dài cắt nhau tại S",
    phrase`
      (?<=[A-Z]['′]?,? )(?:không song song(?: với nhau)?,? nên )?(?:nếu )?kéo dài (?:(?:ra|mãi|lên (?:phía )?trên|về (?:một )?phía \p{Ll}+),? ){0,2}
        (?:(?:thì|sẽ|chúng|cùng|đều) ){0,4}(?:
          (?:gặp|cắt) nhau(?: (?:tại|ở))?
          |có (?:chung điểm|điểm chung)(?: là)?
          |(?:đổ|chụm|tụ|hội tụ|quy) (?:về|vào|lại|tại|ở)
          |đồng quy (?:tại|ở)
        ) (?:(?:cùng )?(?:một )?điểm )?(?=${CAPITAL("S")}${NAME_END})
    `,
    "kéo dài cắt nhau tại ",
  ),
  repair(
    "Trên Oy cũng làm như vậy: OC = 3 cm, OD = 5 cm → Trên Oy lấy C, D sao cho OC = 3 cm, OD = 5 cm",
    phrase`
      (?:,? )?(?:(?:cũng|ta|lại) )*(?:làm|lấy|đặt)(?: (?:như (?:vậy|thế)|tương tự))+~
        (?:[:,]|(?:với|để có|được|sao cho)(?= ))~
        ${named("sizes", `${PAIR("one")}~=~[^.;,]{1,16}(?:(?:,|~và)~${PAIR()}~=~[^.;,]{1,16}?)?(?=[.;,]|$)`)}
    `,
    ({ sizes }) =>
      ` lấy ${all(phrase`${PAIR("line")}~=`, sizes)
        .map(({ line }) => line.slice(line.length / 2))
        .join(", ")} sao cho ${sizes}`,
  ),
  repair(
    "Từ O vẽ tia vuông góc với AB cắt AB tại H và cắt (O) tại K → Từ O vẽ tia vuông góc với AB cắt AB tại H, tia OH cắt (O) tại K",
    phrase`
      (?<=[Tt]ừ (?:tâm |điểm |đỉnh )?${CAPITAL("O")},? (?:vẽ|kẻ) (?:một )?tia [^.;]{0,50}cắt (?:cạnh |dây |đoạn )?[A-Z]{2} (?:tại|ở) ${CAPITAL("H")})
        (?:,| và| rồi)+ (?=cắt${WORD_END})
    `,
    ({ O, H }) => `, tia ${O}${H} `,
  ),
  repair(
    "M chia SC theo tỉ số 1:2 kể từ C → M chia đoạn CS theo tỉ số 1:2",
    phrase`
      (?<=chia )(?:trong )?(?:(?:đoạn(?: thẳng)?|cạnh) )?${CAPITAL("a")}${CAPITAL("b")}
        ${named("ratio", " theo t[ỉỷ] (?:số|lệ) \\d[\\d:/ ]{0,8}")}~,?~(?:kể |tính )?từ (?:đỉnh |điểm )?
        ${CAPITAL("from")}${NAME_END}
    `,
    ({ a, b, ratio, from }) => `đoạn ${from}${from === a ? b : a}${ratio.trimEnd()}`,
  ),
  repair(
    "Kéo dài hai cạnh AD và CB của tứ giác ABCD về phía D, B, chúng cắt nhau tại S " +
      "→ Cho tứ giác ABCD. Tia AD và tia CB cắt nhau tại S, D nằm giữa A và S, B nằm giữa C và S",
    phrase`
      [Kk]éo dài (?:hai |các )?${SOME_SIDE}${named("one", "[A-Z]{2}")}(?: về phía ${named("beyond", "[A-Z]")})?
        (?:,| và) ${SOME_SIDE}${named("other", "[A-Z]{2}")}${OF_FIGURE}
        (?: về phía (?:(?:các |hai )?(?:điểm|đỉnh) )?${named("ends", "[A-Z](?:(?:,| và) [A-Z])?")})?,?
        (?: (?:thì|sao cho|(?:cho )?đến khi))?(?: (?:chúng|hai (?:cạnh|đoạn|dây|đường)(?: (?:này|đó|ấy))?))? cắt nhau tại ${opt("một")}
        ${opt("điểm")}${CAPITAL("S")}${NAME_END}
    `,
    ({ one, other, beyond, ends, S, figure = "", at, end }, whole) => {
      // "Kéo dài AB và CD" of ABCD: one of them goes on behind its first end, and nobody says which.
      const isRound = all(phrase`[A-Z]{4}`, whole).some((quad) => quad.text.repeat(2).includes(one + other));
      if (!ends && isRound) return `${one} và ${other} kéo dài cắt nhau tại ${S}`;
      const rays = [one, other].map((side) =>
        !ends || (beyond + ends).includes(side.charAt(1)) ? side : [...side].reverse().join(""),
      );
      const goesOn = /^ (?:nằm|thuộc|là|sao) /u.test(whole.slice(end)) ? `, ${S}` : "";
      const places = rays.map(([from, to]) => `, ${to} nằm giữa ${from} và ${S}`).join("") + goesOn;
      return `${drawFirst({ line: "", A: "", B: "", figure, at }, whole)}Tia ${rays.join(" và tia ")} cắt nhau tại ${S}${places}`;
    },
  ),
  repair(
    "Kéo dài hai cạnh AB và AC của tam giác ABC lần lượt đến P và Q → Cho tam giác ABC. Kéo dài AB đến P. Kéo dài AC đến Q",
    phrase`
      [Kk]éo dài (?:hai |các )?${SOME_SIDE}${named("one", "[A-Z]{2}")}(?:,| và) ${SOME_SIDE}${named("other", "[A-Z]{2}")}${OF_FIGURE}
        (?: (?:lần lượt|theo thứ tự))? (?:đến|tới) ${opt("các|hai")}${opt("điểm")}${CAPITAL("P")}(?:,| và) ${opt("điểm")}${CAPITAL("Q")}
        ${NAME_END}
    `,
    ({ one, other, figure = "", P, Q, at }, whole) =>
      `${drawFirst({ line: "", A: "", B: "", figure, at }, whole)}Kéo dài ${one} đến ${P}. Kéo dài ${other} đến ${Q}`,
  ),
  repair(
    "Trên tia BM kéo dài lấy điểm D → Trên tia đối của tia MB lấy điểm D",
    phrase`
      ${named("on", "[Tt]rên|thuộc")} (?:(?:tia|đường thẳng|cạnh|đoạn(?: thẳng)?|${LINE_OF_CORNER}) )?${CAPITAL("A")}
        ${CAPITAL("B")} kéo dài(?: về phía \k<B>(?!\p{L})|(?=,? lấy ))
    `,
    (found, whole) => `${drawFirst(found, whole)}${found.on} tia đối của tia ${found.B}${found.A}`,
  ),
  repair(
    "Kéo dài BC về phía C đến D sao cho CD = CB. Kéo dài CA về phía A một đoạn AE = AB " +
      "→ Trên tia đối của tia CB lấy điểm D sao cho CD = CB. Trên tia đối của tia AC lấy điểm E sao cho AE = AB",
    phrase`
      ${named("comma", `(?:(?<=~=~(?:${LENGTH}|[A-Z]{2})),~(?:rồi |và )?(?=kéo))?`)}${PRODUCED}
        (?:
          ~,?~(?:
              (?:thêm )?(?:đến|tới)
              |(?:(?:và |rồi )?trên (?:phần|đoạn|tia) kéo dài(?: (?:đó|ấy|này))?,? )?${opt("ta")}lấy
            ) ${opt("một")}${opt("điểm")}
          | ${opt("thêm")}${opt("một")}đoạn(?:~thẳng)? (?=\k<B>[A-Z]['\d]?~(?:=|bằng)(?! (?:chính )?nó(?!\p{L})))
            ${named("way", "\\k<B>")}
          | (?:thêm )?một đoạn (?:đúng |cũng )?bằng ${named("same", "(?:\\k<A>\\k<B>|\\k<B>\\k<A>|(?:chính )?nó)")}
            (?: thì| để|,)? (?:đến|tới|được|gặp) (?:điểm )?
          | (?:thêm|một đoạn) ${named("by", LENGTH)}(?: thì| để|,)? (?:đến|tới|được) (?:điểm )?
        )${POINT("D")}${NAME_END}
    `,
    ({ D, way, by, same, comma, ...found }, whole) => {
      const size = by || (same && found.A + found.B);
      return `${comma && ". "}${drawFirst(found, whole)}Trên tia đối của tia ${found.B}${found.A} lấy điểm ${D}${(way || size) && ` sao cho ${found.B}${D}`}${size && ` = ${size}`}`;
    },
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Words that stand for one another, said in one way: "ở", "mà AK = 2KB", "chọn điểm M". So every reader knows all of them, and
// none needs a pattern of its own for each.

const SIZE = `${NUMBER}(?:~${LENGTH_UNIT})?`;
/** "2a√3", "2√3a" */
const IN_LETTERS = "\\d{0,2}(?:√\\d{1,2})?a(?:√\\d{1,2})?(?:/\\d)?(?!\\p{L})";
const AT_CORNER = "(?:tại|ở) (?:đỉnh )?[A-Z]";
const DEGREES = "\\d{1,3}(?:,\\d{1,2})?~(?:°|độ(?!\\p{L}))";

/** What stands before a comma is a sentence of its own: "vẽ AH ⊥ BC, …", "lấy D (D khác A, C), …", and not "Trên cạnh AB, …". */
const SAID =
  "(?:" +
  "(?:[Cc]ho|[Gg]ọi|[Vv]ẽ|[Ll]ấy|cắt) (?:[^.;,]|,~[A-Z][A-Za-z]?['′]?(?!\\p{L})){3,90}" +
  "|[Ll]ấy [A-Z]" +
  "|tại [A-Z]" +
  "|nhau" +
  "|thuộc (?:đường tròn )?\\([^()]{1,12}\\)" +
  "|[<>=]~[A-Z]{2}" +
  ")(?:~\\([A-Z][^().;]{1,40}\\))?";

const TARGET = named(
  "target",
  `(?:${opt("mặt phẳng|đường (?:thẳng|sinh|chéo|cao)|cạnh(?: bên| đáy| huyền)?|dây(?: cung)?|trục|tia")}
    (?:\\((?:[A-Z]['′]?){1,4}\\)|[A-Z]{2}|[a-zΔ](?!\\p{L}))|dây (?:đó|này|ấy))`,
);

/** "từ A xuống cạnh BC" */
const ONTO = ` (?:(?:vẽ )?từ (?:tâm |(?:đỉnh |điểm |tâm )?[A-Z] ))?(?:xuống|đến|tới) ${opt("cạnh|đường thẳng(?: chứa (?:dây|cạnh))?|đường chéo|dây|tia")}`;
const FOOT_LINE = phrase`
  ${CAPITAL("A")}${CAPITAL("H")}${NAME_END}
    (?: (?:(?:vẽ )?từ (?:tâm |(?:đỉnh |điểm |tâm )?[A-Z] ))?(?:xuống|đến|tới) (?:đường thẳng chứa (?=dây|cạnh))?
      ${named("on", opt("cạnh|đường thẳng|đường chéo|dây|tia"))}${LINE_PAIR("line")})?
`;

const CENTRE = "(?:tr(?:ực|ọng) tâm|tâm(?: (?:của )?đường tròn (?:ngoại|nội) tiếp)?)";

/** "(AB, BC, CA theo thứ tự)", "AB < AC < BC" */
const SIDES_IN_ORDER = phrase`[A-Z]{2}~<~[A-Z]{2}~<~[A-Z]{2}|(?<=\()[A-Z]{2}, [A-Z]{2}, [A-Z]{2}(?= theo thứ tự)`;

const RADIUS = "(?:\\d+(?:,\\d+)?(?:~[cdkm]?m(?!\\p{L}))?|\\d?[Rr]['\\d]?(?:√\\d)?(?!\\p{L}))";
const RADII = named(
  "radii",
  `(?:,? ${opt("và|có|với")}(?:cùng )?bán~kính (?:(?:lần~lượt|đều) )?(?:(?:là|bằng) )?${listOf(RADIUS, 1)})?`,
);
const SOME_RADIUS = phrase`(?<![\d,])${RADIUS}`;

const SUCH = "(?:sao cho|với|để|thỏa mãn)";
export const ALIKE: readonly Repair[] = [
  repair(
    "Trên cạnh BC lấy điểm M sao cho BM = 2 cm và điểm N sao cho CN = 1 cm → Trên cạnh BC lấy điểm M sao cho BM = 2 cm. Trên cạnh BC lấy điểm N sao cho CN = 1 cm",
    phrase`
      (?<=${named("where", `${cap("trên")} [^.;,]{2,40} ${opt("lần lượt")}lấy`)} (?:một )?(?:điểm )?[A-Z] ${SUCH} (?:(?! lấy )[^.;]){4,60}?)
        (?:~[,;]| và|, và|(?= rồi ))(?: rồi)? (?:lấy )?(?:thêm )?
        (?=(?:một )?(?:điểm )?[A-Z] ${SUCH} (?!vectơ|(?:tam|tứ) giác|[^.;,=]{1,40} (?:là|song song|vuông góc) ))
    `,
    ({ where }) => `. ${capitalized(where)} `,
  ),
  repair(
    "ba đường tròn tâm A, B, C có bán kính lần lượt là 1 cm, 2 cm, 3 cm → ba đường tròn (A; 1 cm), (B; 2 cm) và (C; 3 cm)",
    phrase`
      (?<=(?:[Hh]ai|[Bb]a) đường tròn )${named("equal", opt("bằng nhau"))}
        ${named("size", `(?:(?:có )?(?:cùng )?bán~kính (?:(?:đều )?bằng )?${RADIUS}~,?~)?`)}${opt("có|và")}
        ${opt("các")}tâm (?:lần lượt )?(?:là )?${named("centres", `${LABEL}(?:~(?:,|và)~(?:tâm )?${LABEL}){1,2}`)}
        ${NAME_END}(?!~\(~[-\d])${RADII}
    `,
    ({ equal, size, centres, radii, text }) => {
      const names = centres.match(/[A-Z]['′\d]?/gu) ?? [];
      const sizes = all(SOME_RADIUS, size || radii).map((radius) => radius.text);
      if (sizes.length > 1 && sizes.length !== names.length) return text;
      const circles = names.map((name, i) => {
        const radius = sizes[i] ?? sizes[0];
        return radius ? `(${name}; ${radius})` : `(${name})`;
      });
      return `${circles.slice(0, -1).join(", ")} và ${circles.at(-1)}${sizes.length === 0 && equal ? " bằng nhau" : ""}`;
    },
  ),
  repair(
    "cắt hai tiếp tuyến kia tại C, D → cắt hai tiếp tuyến trên tại C, D",
    phrase`(?<=cắt (?:cả )?hai tiếp tuyến )(?:kia|còn lại|ban đầu)(?!\p{L})`,
    "trên",
  ),
  repair(
    "Cho (O) và hai tiếp tuyến song song d, d' tại A và B → Cho (O) đường kính AB, hai tiếp tuyến d, d' tại A và B",
    phrase`
      (?:(?:,| và) hai tiếp tuyến|${named("given", "Cho hai tiếp tuyến")}|(?<=\)) tiếp xúc với hai đường thẳng) song song
        (?: với nhau)?${named("lines", "(?: [a-z]['′\\d]?~(?:,|và)~[a-z]['′\\d]?(?!\\p{L}))?")}
        (?: (?:của|với|tiếp xúc với) (?:${named("circle", "(?:đường tròn )?\\([^()]{1,12}\\)")}|đường tròn))?,? ${opt("lần lượt")}
        (?:tại|(?:với |có )?(?:các |hai )?tiếp điểm(?: lần lượt)?(?: là)?) ${CAPITAL("A")}~(?:,|và)~${CAPITAL("B")}
        ${NAME_END}
    `,
    ({ given, lines, circle, A, B, text, at }, whole) =>
      isMentioned(whole.slice(0, at), A) || (given && !circle)
        ? text
        : `${given && `Cho ${circle}`} đường kính ${A}${B}, hai tiếp tuyến${lines} tại ${A} và ${B}`,
  ),
  repair(
    "Giao điểm O của ba đường trung trực, tâm đường tròn nội tiếp I của tam giác " +
      "→ Tâm O của đường tròn ngoại tiếp, tâm I của đường tròn nội tiếp tam giác",
    phrase`
      ${named("first", "[Gg]")}iao điểm ${named("O", LABEL)} của ba đường trung trực
      |${named("first", "[Tt]")}âm (?:của )?đường tròn ${named("kind", "(?:ngoại|nội) tiếp")} ${named("O", LABEL)} của
        (?= (?:một )?tam giác)
    `,
    ({ first, kind, O }) => `${first < "a" ? "T" : "t"}âm ${O} của đường tròn ${kind || "ngoại tiếp"}`,
  ),
  repair(
    "trực tâm H, trọng tâm G và tâm O của đường tròn ngoại tiếp tam giác ABC " +
      "→ trực tâm H của tam giác ABC, trọng tâm G của tam giác ABC và tâm O của đường tròn ngoại tiếp tam giác " +
      "ABC",
    phrase`
      (?<=[Tt]r(?:ực|ọng) tâm ${LABEL}|${named("round", "đường tròn (?:ngoại|nội) tiếp")})
        (?=(?:~(?:,|và)~${CENTRE} ${LABEL}){1,3} của ${opt("đường tròn (?:ngoại|nội) tiếp")}${opt("một")}tam giác (?:\p{Ll}+ ){0,4}${named("corners", "[A-Z]{3}")})
    `,
    ({ round, corners }) => `${round ? "" : " của"} tam giác ${corners}`,
  ),
  repair(
    "Số đo ba góc của tam giác ABC tỉ lệ với 2, 3, 4 → Tam giác ABC có các góc A, B, C tỉ lệ với 2, 3, 4",
    phrase`
      (?:
          ${opt("[Ss]ố đo|[Đđ]ộ dài")}(?:${cap("ba")}|${cap("các")}) ${named("what", "góc|cạnh")} của tam giác ${named("name", "[A-Z]{3}")}
          |tam giác ${named("name", "[A-Z]{3}")} có ${opt("số đo|độ dài")}(?:ba|các) ${named("what", "góc|cạnh")}
          |(?<=[Tt]am giác ${named("name", "[A-Z]{3}")}(?:,)? [^.;A-Z]{3,40}(?:,|và) )${opt("số đo|độ dài")}(?:ba|các) ${named("what", "góc|cạnh")}(?: của nó)?
        )(?= (?:lần lượt )?tỉ lệ )
    `,
    ({ what, name, text }, whole) => {
      const [A = "", B = "", C = ""] = name;
      const told = first(SIDES_IN_ORDER, whole)?.text;
      const names =
        what === "góc"
          ? [A, B, C].join(", ")
          : (told?.replace(/[<,] ?/g, ", ").replace(/ ,/g, ",") ?? `${A + B}, ${B + C}, ${C + A}`);
      const owner = /tam/iu.test(text) ? `${/^\p{Lu}/u.test(text) ? "T" : "t"}am giác ${name} có ` : "";
      return `${owner}các ${what} ${names}`;
    },
  ),
  repair(
    "Trên các cạnh BC và CD của hình vuông ABCD có hai điểm lần lượt là E và F → Trên các cạnh BC và CD của hình vuông ABCD lần lượt lấy hai điểm E và F",
    phrase`
      (?<=Trên (?:[^.;,]|[.,](?=~[A-Z])){2,70}) có ${named("points", "(?:(?:một|hai|ba|các) )?điểm")}
        ${named("turn", "(?: lần lượt)?")}(?: là)? (?=${LABEL}${NAME_END})
    `,
    ({ points, turn }) => `${turn} lấy ${points} `,
  ),
  repair(
    "Hãy chọn Đ (đúng) hoặc S (sai): a) AB = CD → a) AB = CD",
    phrase`(?:(?:Em )?[Hh]ãy )?(?:[Cc]họn|[Gg]hi|[Đđ]iền) Đ (?:\(đúng\) )?(?:hoặc|hay) S(?: \(sai\))?[^.;:?]{0,40}[:.]~`,
  ),
  repair(
    "Khối đa diện đều loại {4; 3}, đa diện đều có 4 mặt, đa diện đều loại {3; 4} → khối lập phương, tứ diện đều, khối bát diện đều",
    phrase`
      (?:[Kk]hối |[Hh]ình )?đa diện đều (?:
          (?:loại )?[{(]~(?:(?:${named("corner", "3")}|4)~[;,]~3|${named("eight", "3~[;,]~4")})~[})]
          |(?:(?:có|gồm) )?(?:${named("corner", "(?:4|bốn) (?:mặt|đỉnh)")}|${named("eight", "(?:8|tám) mặt|(?:6|sáu) đỉnh")}|(?:(?:6|sáu) mặt|(?:8|tám) đỉnh)(?:(?:~,| và) 12 cạnh)?)
        )
    `,
    ({ corner, eight }) => (corner ? "tứ diện đều" : eight ? "khối bát diện đều" : "khối lập phương"),
  ),
  repair(
    "Lấy K trên AB mà AK = 2KB → Lấy K trên AB sao cho AK = 2KB",
    phrase`
      ~,?~(?:(?<!nhưng )mà |(?<=(?:thuộc|trên) (?:(?:cạnh|đoạn)(?: \p{Ll}+)? )?${PAIR("own")} (?:của [^.;,]{3,25} )?)và (?!\k<own>)(?=[A-Z]{2}~=)
        |để (?<=(?:[Ll]ấy|[Vv]ẽ|[Đđ]iểm [A-Z])(?!\p{L})[^.;?]{0,70})|th[oỏ][aảả] mãn )
        (?=\d*~[A-Z]{2}~(?:=|//|⊥|<|>)|góc (?:[A-Z]|tạo|giữa)|[A-Z] là )
    `,
    " sao cho ",
  ),
  repair(
    "Chia (O) thành ba phần bằng nhau bởi các điểm A, B, C → Các điểm A, B, C chia (O) thành ba phần bằng nhau",
    phrase`
      ${named("first", "[Cc]")}hia ${named("told", "[^.,]{3,60} bằng nhau")} (?:bởi|bằng|tại) (?:(?:các|hai|ba|bốn|năm|sáu) )?
        (?:điểm )?${named("points", listOf(`${CAPITAL()}${NAME_END}`))}
    `,
    ({ first, told, points }) => `${first}ác điểm ${points} chia ${told}`,
  ),
  repair(
    "Gọi tên dây đó là MN → Gọi dây đó là MN",
    phrase`(?<=[Gg]ọi|[Đđ]ặt) tên(?: cho)?(?= [^.;,?]{2,40} là (?!gì|bao)(?:[A-Z]|[a-z](?!\p{L})))`,
  ),
  repair(
    "Chia cung AB thành ba cung bằng nhau AC, CD, DB → Các điểm C, D chia cung AB thành ba cung bằng nhau",
    phrase`
      ${named("first", "[Cc]")}hia ${named("told", "(?:cung|cạnh|đoạn)(?!\\p{L})[^.,;]{3,50} bằng nhau")}~:?~(?:là )?
        ${named("parts", "[A-Z]{2}(?:~(?:,|và|=)~[A-Z]{2}){1,4}")}${NAME_END}
    `,
    ({ first, told, parts }) => {
      const points = [...new Set(parts.match(/[A-Z]/gu))].filter((one) => parts.split(one).length > 2);
      return `${first}ác điểm ${points.join(", ")} chia ${told}`;
    },
  ),
  repair(
    "Hai điểm D và E chia cạnh BC thành ba phần bằng nhau → Hai điểm D, E thuộc cạnh BC sao cho BD = DE = EC",
    phrase`
      (?<!(?:vuông|cân) (?:tại|ở) )${named("names", listOf(CAPITAL()))}(?: là (?:hai|ba|các) điểm)? chia ${named(
        "noun",
        `
        (?:cạnh(?: bên| đáy)?|đoạn(?: thẳng)?|đường (?:chéo|cao)|(?:đường )?trung tuyến) `,
      )}?
        ${PAIR("side")}${named("size", "(?:~=~\\d[\\d,]*(?:~[cdk]?m)?)?")}
        ${named("of", "(?: của (?:[^.;,=]|\\.(?=[A-Z])){3,40}?)?")} (?:thành|ra|làm) (?:ba|bốn|năm|[3-5]) (?:phần|đoạn)
        (?: thẳng)? bằng nhau(?::?(?: là| gồm)? (?:[A-Z]{2}(?: =|,| và) ){2,4}[A-Z]{2})?
        (?:
          ~[,(]?~(?:(?:kể|tính|theo thứ tự) ){1,2}từ ${opt("điểm")}${CAPITAL("from")}(?: (?:đến|tới) [A-Z])?
            ${NAME_END}~\)?
          |~[,(]~(?=${NEARER})[^.;,()]{6,30}(?=~[.;,)])~\)?
        )?
    `,
    ({ names, noun, side, size, of, from, text, end }, whole) => {
      const points = splitPointList(names);
      // "(kể từ C)", "(E gần B hơn)"
      const isTurned = from === side.charAt(1) || beginsAtEnd(points, side, text + whole.slice(end));
      const row = (isTurned ? [...side].reverse() : [...side]).toSpliced(1, 0, ...points);
      const parts = points.map((point, i) => `${row[i]}${point}`);
      return `${points.join(", ")} thuộc ${noun || "đoạn "}${side}${of} sao cho ${size && `${side}${size}, `}${[...parts, row.slice(-2).join("")].join(" = ")}`;
    },
  ),
  repair(
    "Hai điểm C và D chia cung nhỏ AB thành ba phần bằng nhau → Hai điểm C, D thuộc cung nhỏ AB sao cho AC = CD = DB",
    phrase`
      ${named("names", listOf(CAPITAL()))}(?: là (?:hai|ba|các) điểm)? chia (?:cung (?:này|đó|ấy)|${ARC})
        ${named("of", "(?: (?:của|trên) [^.;,=]{3,30}?)?")} (?:thành|ra|làm) (?:ba|bốn|năm|[3-5]) (?:phần|cung)
        (?: nhỏ)? bằng nhau
    `,
    ({ names, arc, of, text, at }, whole) => {
      const told = arc || all(phrase`${ARC}`, whole.slice(0, at)).at(-1)?.arc;
      if (!told) return text;
      const [from, to] = told.match(/[A-Z]/gu)!;
      const row = [from, ...splitPointList(names), to];
      const parts = row.slice(1).map((point, i) => `${row[i]}${point}`);
      return `${row.slice(1, -1).join(", ")} thuộc ${told}${of} sao cho ${parts.join(" = ")}`;
    },
  ),
  repair(
    "BD, CE cùng vuông góc và nằm cùng phía với (P) → BD, CE cùng vuông góc với (P) và nằm cùng phía đối với (P)",
    phrase`
      vuông góc và ${named("side", "(?:nằm )?(?:về )?cùng (?:một )?phía")} (?:đối )?với ${named("plane", "(?:mặt phẳng )?\\([^()]{1,4}\\)")}
    `,
    ({ side, plane }) => `vuông góc với ${plane} và ${side} đối với ${plane}`,
  ),
  repair(
    "Khoảng cách từ O đến (P) là OH = 4 → H là hình chiếu của O trên (P), OH = 4",
    phrase`
      ${cap("khoảng")} cách từ ${opt("gốc tọa độ|điểm|đỉnh|tâm|tâm đáy")}${CAPITAL("O")}
        ${named("base", "(?: của (?:(?:mặt )?đáy|đường tròn[^.;,=]{0,24}?))?")} (?:đến|tới) (?:một )?${TARGET}
        ${named("of", "(?: của [^.;,=]{2,40}?)?")} (?:là|bằng) (?:(?:độ dài )?đoạn (?:thẳng )?)?\k<O>${CAPITAL("H")}
        ${NAME_END}
        ${named("more", "(?:(?:,| và|, còn|, và) (?:đến|tới) (?:cạnh )?(?:[A-Z]{2}|[a-z]) (?:là|bằng) \\k<O>[A-Z](?![\\p{L}\\d'=]|~=))?")}
        ${named("size", "(?:~=)?")}
    `,
    ({ O, H, base, target, of, more, size, at, text }, whole) =>
      isMentioned(whole.slice(0, at), H)
        ? text
        : `${base && `${O} là tâm ${base.replace(/^ của (?:mặt )?/u, "")}, `}${H} là hình chiếu của ${O} trên ${target}${of}${more.replace(/.*(?:đến|tới) (.*) (?:là|bằng) [A-Z](.)$/u, `, $2 là hình chiếu của ${O} trên $1`)}${size && `, ${O}${H}${size}`}`,
  ),
  repair(
    "Khoảng cách từ M đến AB, AC lần lượt là MH = 2, MK = 3 → Vẽ MH, MK vuông góc với AB, AC, MH = 2, MK = 3",
    phrase`
      ${cap("khoảng")} cách từ ${opt("(?:hai )?điểm")}(?:${POINT()}(?:,| và) )?
        ${POINT()} (?:đến|tới) ${named("lines", `${opt("hai cạnh|cạnh|đường thẳng")}${listOf(`(?:[A-Z]{2}|[a-z])${NAME_END}`, 1)}`)} lần lượt (?:là
          |bằng) (?=${named("one", "[A-Z]{2}")}${NAME_END}[^A-Z;.]{0,12}(?:,| và) ${named("two", "[A-Z]{2}")}~=)
    `,
    ({ lines, one, two }) => `Vẽ ${one}, ${two} vuông góc với ${lines}, `,
  ),
  repair(
    "Cho hình nón đỉnh S, CD là dây cung của đáy, CD = R → Cho hình nón đỉnh S, CD là dây cung của đáy, CD bằng bán kính đáy",
    phrase`(?<=${PAIR()}|đáy)(?:~=~| bằng )R(?![\p{L}\d'√(])(?=~(?:[.,;]|$))`,
    ({ text }, whole) =>
      /nón|trụ/u.test(whole) && !/(?:kính|cao|sinh) (?:đáy )?R|R\s?=|[;,]\s?R\s?\)/u.test(whole)
        ? " bằng bán kính đáy"
        : text,
  ),
  repair(
    "Dây AB của (O) có độ dài bằng bán kính → Dây AB của (O) sao cho AB = R",
    phrase`
      (?<=dây (?:cung )?|Dây (?:cung )?)${PAIR("chord")}${named("of", "(?: của (?:đường tròn )?\\([^()]{1,12}\\))?")} (?:có độ dài |dài )?bằng bán kính
        (?: (?:đường tròn|của (?:đường tròn|nó)|${SIZE}))?(?!\p{L}| đáy)
    `,
    // Those of a cone or a cylinder know their own radius.
    ({ chord, of, text }, whole) =>
      /nón|trụ/u.test(whole) ? `${text} đáy` : `${chord}${of} sao cho ${chord} = R`,
  ),
  repair(
    "có hai góc B và D vuông, góc M và góc N lần lượt bằng 60° và 50° → có góc B = 90°, góc D = 90°, góc M = 60°, góc N = 50°",
    phrase`
      (?<=(?:có|và|với|[Bb]iết|[,;(:])~)${opt("số đo")}${opt("hai|ba|các")}(?:góc ${opt("đối(?: diện| nhau)?")}|∠~)
        ${named("angles", listOf("(?:góc |∠~)?[A-Z](?:[A-Z]{2})?"))} (?:
          ${opt("cùng|đều")}${opt("là (?:hai |các )?góc")}vuông(?!\p{L}| góc)
          |(?:(?:cùng|đều|lần lượt|có số đo) ){0,2}(?:là|bằng|=)~
            ${named("sizes", listOf(`${DEGREES}(?:~\\(${AT_CORNER}\\))?`, 1))}
        )
    `,
    ({ angles, sizes, text }) => {
      // "góc B và góc C là 75° (tại B) và 45° (tại C)"
      const told = [...sizes.matchAll(/([^,(]+) ?\((?:tại|ở) (?:đỉnh )?([A-Z])\)/gu)];
      if (told.length > 0)
        return told.map(([, size, at]) => `góc ${at} = ${size!.replace(/^ ?và /u, "").trim()}`).join(", ");
      const names = angles.match(/[A-Z]+/g) ?? [];
      const each = sizes ? sizes.split(/,(?!\d)|và/u) : ["90°"];
      return [1, names.length].includes(each.length)
        ? names.map((name, i) => `góc ${name} = ${(each[i] ?? each[0])?.trim()}`).join(", ")
        : text;
    },
  ),
  repair(
    "Vẽ hai đường vuông góc, AE xuống BC và AF xuống CD. Đường vuông góc OH từ O đến AB dài 3 cm " +
      "→ Vẽ AE vuông góc với BC tại E, AF vuông góc với CD tại F. OH vuông góc với AB tại H, OH dài 3 cm",
    phrase`
      (?:(?:các|hai|ba) )?${cap("đường")} vuông góc~[,:]?~
        ${named("lines", listOf(`${PAIR()}(?:${ONTO}${LINE_PAIR()})?`, 1))}${NAME_END}
        (?!~(?:,|và)~${LINE_PAIR()}${NAME_END})(?<=${ONTO}${LINE_PAIR("last")})
        ${named("size", "(?: (?:dài|bằng) (?=\\d))?")}
    `,
    ({ lines, last, size }) => {
      const feet = all(FOOT_LINE, lines).map(
        ({ A, H, on, line }) => `${A}${H} vuông góc với ${on}${line || last} tại ${H}`,
      );
      return feet.join(", ") + (size && `, ${lines.slice(0, 2)}${size}`);
    },
  ),
  repair(
    "M, N lần lượt là trung điểm của SA và điểm thuộc SB → M là trung điểm của SA, N thuộc SB",
    phrase`
      ${POINT("M")}(?:,| và) ${POINT("N")} (?:lần lượt )?là ${named(
        "role",
        `
        (?:(?:trung|giao) điểm|(?:trọng |trực )?tâm|hình chiếu)(?!\\p{L})[^.;,]{3,60}?`,
      )} và (?:một )?điểm (?:bất k[ìỳ] )?
        (?=(?:thuộc|trên|nằm)${WORD_END})
    `,
    ({ M, N, role }) => `${M} là ${role}, ${N} `,
  ),
  repair(
    "Từ A vẽ các đường vuông góc AM, AN đến SB, SD. Vẽ vuông góc MD và ME với AB và AC " +
      "→ Từ A vẽ AM, AN vuông góc với SB, SD. Vẽ MD và ME vuông góc với AB và AC",
    phrase`
      (?:(?<=[Vv]ẽ )|(?:các|hai|ba) (?=đ))(?:(?:đường|đoạn)(?: thẳng)? )?
        vuông góc ${named("lines", listOf(PAIR()))}${NAME_END}(?:${ONTO}| (?:vuông góc )?với )
        (?=(?:(?:các|hai) )?(?:(?:cạnh|đường thẳng|đoạn(?: thẳng)?|tia) )?${PAIR()}(?:,| và) )
    `,
    ({ lines }) => `${lines} vuông góc với `,
  ),
  repair(
    "Ot là tia phân giác và lấy điểm M trên Ot → Ot là tia phân giác. Lấy điểm M trên Ot",
    phrase`
      (?<= là (?:(?:đường|tia) )?(?:phân giác|trung tuyến|trung trực|cao)(?: của [^.;,]{1,15})?) và ${named("verb", "lấy|vẽ|trên|qua|từ")}
        (?= [^.;]{2,80})
      |(?<=[Vv]ẽ [^.;]{3,60}[A-Z][A-Zxyzt]) và ${named("verb", "qua|từ")}(?= (?:điểm |đỉnh )?[A-Z][^.;,]{0,40} vẽ )
        (?![^.;]* chúng )
    `,
    ({ verb }) => `. ${capitalized(verb)}`,
  ),
  repair(
    "Lấy một điểm thuộc cạnh AB sao cho HA = 2HB → Lấy một điểm H thuộc cạnh AB sao cho HA = 2HB",
    phrase`
      điểm ${named("where", "(?:nằm )?(?:thuộc|trên) (?:cạnh |đoạn (?:thẳng )?|tia )?(?:[A-Z]['′]?){2} (?:sao cho|thỏa mãn|mà|với)")}
        (?= ${POINT("name")}[A-Z]['′]?~=~[^.;,]{0,6}\k<name>[A-Z])
    `,
    ({ where, name, text, at }, whole) =>
      // "C là một điểm trên tia AB sao cho AC = 2AB": A is no new point.
      isMentioned(whole.slice(0, at), name) || where.includes(name) ? text : `điểm ${name} ${where}`,
  ),
  repair(
    "M nằm trong tam giác ABC, gọi x, y, z là khoảng cách từ M → M nằm trong tam giác ABC. Gọi x, y, z là khoảng cách từ M",
    phrase`,~gọi (?=[a-z]\d?(?:, [a-z]\d?|,? và [a-z]\d?){0,3} (?:lần lượt |theo thứ tự )?là (?:các |độ dài )?khoảng cách )`,
    ". Gọi ",
  ),
  repair(
    "vẽ AH ⊥ BC, gọi M là trung điểm của AH → vẽ AH ⊥ BC. Gọi M là trung điểm của AH",
    phrase`
      ,(?=~(?:gọi(?! là)|lấy|trên) )(?<=${SAID},)(?<!
          ${WORD_START}[Tt]rên đường [^.;,]{0,80},
          |(?:^|[.;:?]~)(?:Trên|Từ|Trong|Về|Bên) (?:(?! (?:lấy|vẽ|gọi|cắt) )(?:[^.;]|;(?=[^()]{1,9}\)))){3,150},
        )~${named("verb", "gọi|lấy|trên(?= (?:[^.;,]|, (?=[A-Z])){2,60} (?:lấy|vẽ) )")}(?= )
    `,
    ({ verb }) => `. ${capitalized(verb)}`,
  ),
  repair(
    "Qua A vẽ d, vẽ d'. Gọi M, vẽ MH ⊥ AB, vẽ HK → Qua A vẽ d, vẽ d'. Gọi M, vẽ MH ⊥ AB. Vẽ HK",
    phrase`
      ,(?=~vẽ )(?<=${SAID},)(?<!
          (?:[Qq]ua|[Tt]ừ|Tại) (?:[^.;]|;(?=[^()]{1,9}\))){0,120},
          |(?:về|ra|ở) (?:(?:phía|bên) )?(?:ngoài|trong)(?!\p{L})[^.;,]{0,25},
        )~${named("verb", "vẽ")}(?= )
    `,
    ({ verb }) => `. ${capitalized(verb)}`,
  ),
  repair(
    "Gọi AH là khoảng cách từ A đến (BCD) → Gọi H là hình chiếu của A trên (BCD)",
    phrase`
      (?:${named("call", "Gọi|gọi")} )?(?<![\p{L}'\d])${CAPITAL("A")}${CAPITAL("H")}
        ${named("size", `(?:~=~${SIZE})?`)}${named("more", "(?:(?:,| và) \\k<A>[A-Z])*")} (?:lần lượt )?là (?:(?:các|hai) )?khoảng cách (?:
          từ ${opt("điểm|đỉnh|tâm")}\k<A> (?:đến|tới) (?:(?:các|hai|ba) )?${TARGET}
            ${named("others", `(?:(?:,| và) ${TARGET.replace("?<target>", "?:")})*`)}
          |(?:đó|ấy|này|nói trên) \(${named("places", listOf("[A-Z] thuộc [A-Z]{2}"))}\)
        )${NAME_END}
    `,
    ({ A, H, call, target, size, more, others, places, text, at }, whole) => {
      if (isMentioned(whole.slice(0, at), H)) return text;
      const feet = H + more.replaceAll(A, "");
      const lines = places ? splitPairList(places).join(", ") : target + others;
      return `${call && `${call} `}${feet}${more && " lần lượt"} là hình chiếu của ${A} trên ${lines}${size && `, ${A}${H}${size}`}`;
    },
  ),
  repair(
    "AC, BD cắt nhau tại O và O là trung điểm của mỗi đoạn → AC, BD cắt nhau tại trung điểm O của mỗi đoạn",
    phrase`
      cắt nhau tại ${opt("điểm")}${CAPITAL("O")}(?:[,.]|,? (?:và|mà|sao cho|trong đó|với)) (?:biết )?\k<O> (?:lại |cũng |vừa )?là trung điểm (?:chung )?
        (?:của )?(?:
          (?:mỗi|cả hai|hai) (?=đ(?:oạn|ường))
          |${named("both", "(?:cả hai|mỗi)(?! đ(?:oạn|ường))(?: \\p{Ll}+){0,3}(?=~(?:[.;,]|$))")}
        )
    `,
    ({ O, both }) => `cắt nhau tại trung điểm ${O} của mỗi ${both && "đoạn"}`,
  ),
  ...CARRIED_ON,
  ...PRODUCED_LINES,
  repair(
    "dây AC = 8 cm và dây BD = 6 cm cắt nhau tại O → dây AC và BD cắt nhau tại O, AC = 8 cm, BD = 6 cm",
    phrase`
      (?<![A-Z])
        ${named("sizes", `(?=[A-Z])${listOf(`${opt("dây|(?:đường )?(?:chéo|cao|kính|trung tuyến|phân giác)")}${PAIR()}~(?:=|bằng|dài)~(?:${IN_LETTERS}|${SIZE})`)}`)}~,?~
        ${opt("và")}
        ${named(
          "meet",
          `
          (?:nằm trên hai đường thẳng )?(?:cắt|chéo|(?:vuông góc|song song) với) nhau
            (?: (?:tại|ở) (?:trung điểm )?[A-Z](?: của mỗi (?:đoạn|đường))?)?`,
        )}
        ${NAME_END}
    `,
    ({ sizes, meet }) => {
      const bare = sizes.replace(/(?<=, |và )\p{Ll}[\p{Ll} ]*(?=[A-Z])/gu, "");
      const lines = splitPairList(bare);
      return `${lines.slice(0, -1).join(", ")} và ${lines.at(-1)} ${meet}, ${bare.replace(/(?<=[A-Z]{2}) ?(?:=|bằng|dài) ?/gu, " = ").replace(" và ", ", ")}`;
    },
  ),
];
