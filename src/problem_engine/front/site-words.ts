/**
 * Solids that stand in the world, told in words of buildings and ropes: "đỉnh S cách mặt đất 1,5 m", "buộc một sợi dây từ S đến M". Here
 * these become faces, distances and segments.
 */
import { NAME_END, POINT, splitPointLabels } from "../text/labels";
import { about, first, listOf, named, phrase, WORD_END } from "../text/phrase";
import { type Repair, repair } from "../text/repair";

const SOLID = /(?:chóp|lăng trụ|hộp|lập phương|tứ diện)/u;
const GROUND =
  "(?:mặt (?:đất|sàn|sân|nền)(?: (?:trường|nhà|phẳng))?|(?:nền|sàn)(?: (?:nhà|đất))?(?: phẳng)?|sân(?: trường)?(?: phẳng)?|mặt phẳng nằm ngang)";
const FACE = `(?:(?:mặt )?(?:phẳng )?đáy(?: (?:${POINT()}){3,4}(?![\\p{L}']))?|(?:mặt phẳng )?\\((?:${POINT()}){3,4}\\))`;
const LENGTH = "\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)(?!\\p{L})|[\\da√][\\da√/]{0,6}(?![\\p{L}\\d])";
const MEASURE =
  "(?:cạnh(?: (?:đáy|bên|huyền))?|(?:chiều|đường) cao|đường (?:sinh|chéo|kính(?: đáy)?)|bán kính(?: đáy)?|trung đoạn)";
const ROPE = "(?:ống hút|que|dây|cáp|cột|thanh|ống|cọc|thang|đường|dải|ruy băng|máng)";
const STRETCH =
  "(?:[Cc]ắm|luồn|[Bb]uộc|[Cc]ăng|[Nn]ối|căng|kéo|mắc|dựng|giăng|lắp|bắc|dán|chăng|nối|đặt|làm)";

const RUN = `(?:${POINT()}){4}${NAME_END}`;
const SIZED = `(?:(?:bằng|là|dài) )?(?:${LENGTH})`;
const ROOF = "(?:(?:phần )?mái(?: (?:nhà|lều|tháp))?|(?:hình|khối) chóp)";
/** "… đặt phía trên hình lập phương" */
const ON_TOP =
  "(?:,? (?:được |nằm )?(?:đặt|nằm|gắn|dựng|chồng|xếp) (?:ở )?(?:phía |lên |bên )?trên(?: (?:mặt |hình |khối ){1,2}(?:lập phương|hộp(?: chữ nhật)?|lăng trụ))?)?";
const PRISM = phrase`(?:${POINT()}){3,6}\.${named("top", `(?:${POINT()}){3,6}`)}${NAME_END}`;
const POLE = about((pole) => phrase`${pole} ${named("line", `${POINT()}${POINT()}`)}${NAME_END}`);
const FLOOR_OR_CEILING = "(?:mặt )?(?:đáy dưới|nền|sàn|trần|nóc|đáy)(?: (?:nhà|phòng|bể|hồ))?";
const BOX = phrase`${named("base", RUN)}\.${named("top", RUN)}`;
const UPSIDE_DOWN = phrase`(?:(?:nền|sàn)(?: (?:nhà|phòng))? (?:là )?(?:${POINT()}'){4}|(?:${POINT()}'){4} là (?:mặt )?(?:nền|sàn))`;
/** The face above the floor. */
const ceilingOf = (text: string): string | undefined =>
  first(BOX, text)?.[UPSIDE_DOWN.test(text) ? "base" : "top"];
/** "Một bóng đèn ", at the start of its sentence. */
const THING =
  "(?<=(?:^|[.,;]|(?<!\\p{L})và)\\s{0,2})(?=\\S)(?!Gọi)(?:(?!chóp|hộp|lăng trụ)[^.;,A-Z]|[A-Z](?=\\p{Ll})){0,50}?";
const STANDS =
  "(?:(?:được|là điểm|nằm|vị trí) ){0,2}(?:nằm|treo|gắn|đặt|lắp|đậu|bám|đứng|ở|tại|là điểm(?= chính)) (?:(?:ở|tại|ngay|đúng|vị trí|bên) ){0,3}";
const EDGE = `(?:cạnh |đoạn )?${POINT()}${POINT()}${NAME_END}`;
const ABOUT = " (?:một (?:khoảng|đoạn) )?(?:khoảng )?(?:(?:bằng|là|dài) )?";

const OF_RIM = "(?:đường kính|bán kính|tâm|đường tròn|thuộc|trên|đến|và) (?:của )?";
const VESSEL = "(?:ly|cốc|bát|xô|chậu|bình|thùng|bể|lọ|chén|vại)";
const IS_ROUND = " (?:là|có dạng) (?:một )?(?:hình|đường) tròn";

export const SITE_WORDS: readonly Repair[] = [
  repair(
    "Một cái đèn I treo trên SO → Lấy điểm I trên SO",
    phrase`(?:Một|Có (?:một )?|Người ta) (?!hình|khối)\p{Ll}[^.;,A-Z]{1,40} ${POINT("thing")} (?:được )?(?:đặt|gắn|treo|lắp|đứng|đậu|nằm|bám|ở)(?: (?:ở|tại))? (?=(?:nằm )?(?:trên|thuộc) (?:(?:cạnh|đoạn(?: thẳng)?) )?${POINT()}${POINT()}${NAME_END})`,
    ({ thing }) => `Lấy điểm ${thing} `,
  ),
  repair(
    "Trên hình hộp dựng một cột thu lôi IK thẳng đứng cao 10 m → Trên hình hộp. IK vuông góc với mặt đáy, IK = 10 m",
    phrase`(?:\s?,?\s?(?:người ta )?(?:dựng|đặt|gắn|lắp|có) )?(?:(?:một|chiếc|cây) ){0,2}(?:cột|cọc|đoạn|ăng-?ten|sào|thanh)(?: \p{Ll}{2,7}){0,3} ${named("line", `${POINT()}${POINT()}`)}${NAME_END}~,?~(?:thẳng đứng,? )?(?:cao|dài)(?: (?:là|bằng))? (?=${LENGTH})(?<=(?:cột|ăng-?ten|thẳng đứng)[^.;]{0,40})`,
    ({ line, text, at }, whole) =>
      SOLID.test(whole) ? `${at > 0 ? ". " : ""}${line} vuông góc với mặt đáy, ${line} = ` : text,
  ),
  repair(
    "Một dây đèn được căng từ A đến điểm N trên cạnh EF → Nối AN. Lấy điểm N trên cạnh EF",
    phrase`(?:Một|Người ta) [^.;,A-Z]{1,40} từ (?:(?:đỉnh|điểm) )?${POINT("from")} (?:đến|tới|xuống|sang) (?:điểm )?${POINT("to")}${NAME_END} (?=(?:nằm )?(?:trên|thuộc) (?:(?:cạnh|đoạn(?: thẳng)?) )?${POINT()}${POINT()}${NAME_END})`,
    ({ from, to }) => `Nối ${from}${to}. Lấy điểm ${to} `,
  ),
  repair(
    "Một con kiến đi từ trung điểm M của BC lên đến đỉnh S → Gọi M là trung điểm của BC, nối MS",
    phrase`(?:Một|Người ta|Có) [^.;,A-Z]{1,60} từ trung điểm ${POINT("from")} của (?:cạnh )?(?:đáy )?${named("line", `${POINT()}${POINT()}`)}${NAME_END} (?:(?:lên|xuống|sang) )?(?:đến|tới|lên|xuống|sang) (?:(?:đỉnh|điểm) )?${POINT("to")}${NAME_END}(?! của)(?:~[.;,] ?[Kk]hi (?:đi|bò|leo|trèo) được (?:${named("half", "(?:một )?nửa")}|${named("third", "một phần ba|1/3")}) (?:quãng )?đường(?: đó)?,? (?:thì )?[^.;A-Z]{0,40} (?:tại|ở) (?:điểm )?${POINT("rest")}${NAME_END})?`,
    ({ from, line, to, half, rest }) =>
      `Gọi ${from} là trung điểm của ${line}, nối ${from}${to}${rest && `. Lấy điểm ${rest} thuộc đoạn ${from}${to} sao cho ${from}${to} = ${half ? 2 : 3}${from}${rest}`}`,
  ),
  repair(
    "Người ta treo chiếc đèn tại S dưới trần nhà bằng ba sợi dây SA, SB, SC → SA, SB, SC",
    phrase`(?:Người ta |Một )?[^.;,A-Z]{0,40}(?<!\p{L})treo [^.;,A-Z]{0,40}(?:tại|ở) (?:điểm )?${POINT()} [^.;,A-Z]{0,30}bằng (?:(?:ba|bốn|các) )?(?:sợi |đoạn )?(?:dây|xích|cáp|đoạn)(?: (?:dây|xích|cáp))? (?=${POINT()}${POINT()}~,)`,
    "",
  ),
  repair(
    "SA, SB, SC. A, B, C là ba điểm trên trần → SA, SB, SC",
    phrase`~[.;,]~(?:trong đó |với )?${listOf(`${POINT()}${NAME_END}`)} (?:là (?:(?:ba|bốn|các) )?điểm |nằm )(?:nằm |ở )?trên (?:mặt )?(?:trần|đáy|${GROUND})(?: nhà)?(?=~(?:[.;,]|$))`,
    "",
  ),
  repair(
    "Người ta cắt bỏ khối tứ diện AMNP. Tính MN → Tính MN",
    phrase`(?:Người ta |Bạn \p{Lu}\p{Ll}{1,6} )?cắt (?:bỏ|đi|rời)(?: (?:đi|phần|góc|một)){0,2} (?:(?:hình|khối) )?(?:tứ diện|chóp) ${named("corners", `(?:${POINT()}\\.?){4,6}`)}${NAME_END}~[.;]~`,
    "",
  ),
  repair(
    "thùng dạng hình hộp chữ nhật không nắp ABCD.A'B'C'D' → thùng dạng hình hộp chữ nhật ABCD.A'B'C'D'",
    phrase`(?<=(?:hộp|hộp (?:chữ nhật|đứng)|lập phương|lăng trụ(?: \p{Ll}{3,4}){0,3})) (?:(?:không|có) (?:có )?(?:nắp|đáy|nắp đậy)|hở(?: nắp)?)(?= ${RUN})`,
    "",
  ),
  repair(
    "Một con kiến đi theo đoạn thẳng từ B đến D', I là trung điểm → Nối BD', I là trung điểm",
    phrase`(?:Một |Có một )?[Cc]on \p{Ll}{2,5}(?: \p{Ll}{2,5})? (?:bò|đi|bay|chạy|di chuyển) (?:thẳng|(?:dọc )?(?:theo )?(?:đường thẳng|đoạn(?: thẳng)?|đường chéo)(?: ${POINT()}${POINT()}${NAME_END})?) từ (?:đỉnh |điểm )?${POINT("from")} (?:đến|tới|sang) (?:đỉnh |điểm )?${POINT("to")}${NAME_END}`,
    ({ from, to }) => `Nối ${from}${to}`,
  ),
  repair(
    "Một camera đặt tại K trên đoạn SO sao cho SK = 7 m → Lấy điểm K trên đoạn SO sao cho SK = 7 m",
    phrase`(?:Một|Có (?:một )?|Người ta) (?!hình|khối)\p{Ll}[^.;,A-Z]{1,40} (?:được )?(?:đặt|gắn|treo|lắp|đứng|đậu) (?:tại|ở) (?:(?:điểm|vị trí) ){0,2}${POINT("K")}${NAME_END} (?=(?:nằm )?(?:trên|thuộc) (?:(?:cạnh|đoạn(?: thẳng)?) )?${POINT()}${POINT()}${NAME_END})`,
    ({ K }) => `Lấy điểm ${K} `,
  ),
  repair(
    "chiều cao SI của hình nón bằng 8 → chiều cao SI bằng 8",
    phrase`(?<=(?:chiều cao|đường (?:cao|sinh|kính)|bán kính(?: đáy)?) ${POINT()}${POINT()}) của (?:hình|khối|mặt) (?:nón|trụ|chóp|cầu|lăng trụ|hộp)(?= (?:bằng|là|=|dài) ?\d)`,
    "",
  ),
  repair(
    "chiều cao SO khoảng 147 m → chiều cao SO = 147 m",
    phrase`(?<=(?:chiều cao|đường cao|cạnh(?: đáy| bên)?) ${POINT()}${POINT()}) (?:(?:là|bằng|dài) )?(?:khoảng|xấp xỉ|chừng) (?=\d)`,
    " = ",
  ),
  repair(
    "Trên sân trường phẳng có cột cờ SH vuông góc với mặt đáy → cột cờ SH vuông góc với mặt đáy",
    phrase`[Tt]rên ${GROUND} có (?:một )?(?=(?:cột|cây|cọc) )`,
    "",
  ),
  repair(
    "SA, SB, SC bằng nhau và bằng 1,2 m → SA = SB = SC = 1,2 m",
    phrase`(?<![\p{L}'])${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`))} (?:(?:(?:có độ )?dài )?bằng nhau~(?:,|và)~(?:(?:cùng|đều) )?(?:bằng|dài|là)|(?:và )?có cùng (?:độ|chiều) dài(?: (?:bằng|là))?) (?=${LENGTH})`,
    ({ edges }) => `${edges.split(/\s*(?:,|và)\s*/).join(" = ")} = `,
  ),
  repair(
    "SA, SB, SC dài bằng nhau → SA = SB = SC",
    phrase`(?<![\p{L}'])${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`, 3))} (?:(?:có độ )?dài )?bằng nhau(?!,? (?:và|mỗi)(?!\p{L}))`,
    ({ edges }) => edges.split(/\s*(?:,|và)\s*/).join(" = "),
  ),
  repair("một cầu trượt, cầu thang → một trượt, thang", phrase`(?<!\p{L})cầu (?=trượt|thang|lông|vượt)`, ""),
  repair(
    "cột cờ SH vuông góc với mặt sân, cột cờ cao 12 m → cột cờ SH vuông góc với mặt sân, SH = 12 m",
    phrase`(?<!\p{L})${named("pole", "(?:cột|cọc|cây)(?: (?!cao)\\p{Ll}{1,5})?")} cao (?:(?:là|bằng|khoảng) )?(?=${LENGTH})`,
    ({ pole, text, at }, whole) => {
      const line = first(POLE(pole), whole.slice(0, at))?.line;
      return line ? `${line} = ` : text;
    },
  ),
  repair(
    "có cột cờ SH vuông góc với mặt đáy → có SH vuông góc với mặt đáy",
    phrase`(?<!\p{L})(?:cột|cây|cọc)(?: (?:cờ|điện|đèn|tre|gỗ|sắt))? (?=${POINT()}${POINT()} vuông góc )`,
    "",
  ),
  repair(
    "cột SO được dựng vuông góc với mặt đáy → cột SO vuông góc với mặt đáy",
    phrase`(?:được )?(?:dựng|đặt|đứng|cắm|trồng) (?=vuông góc (?:với|xuống))(?<=(?<!\p{L})${POINT()}${POINT()} (?:được )?\p{Ll}{3,5} )`,
    "",
  ),
  repair(
    "Kim tự tháp Kê-ốp có cạnh đáy 230 m → Hình chóp tứ giác đều có cạnh đáy 230 m",
    phrase`${named("first", "[Kk]")}im tự tháp(?! cụt)(?: (?!có|với|cao|hình)[\p{L}-]{1,9}){0,4}(?= (?:có|với|cao) )`,
    ({ first: letter, text }, whole) =>
      SOLID.test(whole) ? text : `${letter === "K" ? "H" : "h"}ình chóp tứ giác đều`,
  ),
  repair(
    "các thanh tre SA, SB dài 30 cm, cạnh đáy lều là 3 m, các thanh đáy 5 → các thanh tre SA, SB dài 30 cm, cạnh đáy là 3 m, các cạnh đáy 5",
    phrase`(?<!\p{L})(?:${named("noun", "thanh (?=đáy|bên)")}|(?<=(?:cạnh (?:đáy|bên)|chiều cao|đường cao) )(?:của )?(?:lều|tháp|mái|hộp quà|kim tự tháp|khối|trại) (?=(?:là|bằng|dài|khoảng|\d)))`,
    ({ noun }) => (noun ? "cạnh " : ""),
  ),
  repair(
    "SA, SB, SC dài 30 cm → SA = SB = SC = 30 cm",
    phrase`(?<![\p{L}'])${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`))} (?:(?:đều|cùng) )?(?:có độ )?dài (?:(?:bằng|là) )?(?=${LENGTH})(?!(?:${LENGTH})~(?:,|và)~\d)`,
    ({ edges }) => `${edges.split(/\s*(?:,|và)\s*/).join(" = ")} = `,
  ),
  repair(
    "lều hình chóp đều S.ABCD trên nền đất phẳng ABCD. Cọc SO ở giữa lều cao 2 m → lều hình chóp đều S.ABCD. Cọc SO ở giữa lều cao 2 m",
    phrase`(?:,? (?:được )?(?:đặt|dựng|nằm|đứng))? trên ${GROUND} ${RUN}`,
    ({ text }, whole) => (SOLID.test(whole) ? "" : text),
  ),
  repair(
    "hình chóp đều S.ABCD. Cọc SO ở giữa lều cao 2 m → hình chóp đều S.ABCD. SO vuông góc với mặt đáy, SO = 2 m",
    phrase`(?<=chóp [^]{5,120}[.,;]~)(?:(?:Một |một )?(?:[Cc]ọc|[Cc]ột|[Cc]ây|[Tt]hanh)(?: (?!cao)\p{Ll}{1,6}){0,3}) ${POINT("from")}${POINT("to")}(?: (?:ở|đặt|dựng|nằm) (?:chính )?giữa(?: \p{Ll}{1,5})?)? cao (?:(?:là|bằng|khoảng) )?(?=(?:${LENGTH})(?!~(?:(?:được|dựng|đứng|đặt|và) ){0,3}vuông))`,
    ({ from, to }) => `${from}${to} vuông góc với mặt đáy, ${from}${to} = `,
  ),
  repair(
    "tòa nhà hình hộp ABCD.EFGH, người ta dựng cột MN cao 5 m vuông góc với mặt mái tại tâm N của EFGH → tòa nhà hình hộp ABCD.EFGH, người ta dựng . Gọi N là tâm của mặt EFGH. Lấy điểm M sao cho MN vuông góc với (EFGH), MN = 5 m",
    phrase`(?<!\p{L})(?:cột|cọc|cây)(?: \p{Ll}{1,4}(?:-\p{Ll}{1,4})?){0,2} ${POINT("one")}${POINT("two")} cao ${named("size", LENGTH)} vuông góc với [^.;,]{2,20} tại tâm ${POINT("foot")} (?:của )?(?:mặt )?\(?${named("face", `(?:${POINT()}){4}`)}\)?${NAME_END}`,
    ({ one, two, foot, face, size }) => {
      const top = one === foot ? two : one;
      return `. Gọi ${foot} là tâm của mặt ${face}. Lấy điểm ${top} sao cho ${top}${foot} vuông góc với (${face}), ${top}${foot} = ${size}`;
    },
  ),
  repair(
    "Một chiếc loa được lắp tại góc trần H, một học sinh ngồi ở tâm O → một học sinh ngồi ở tâm O",
    phrase`(?<=(?:^|[.;])~)(?:Một )?(?:con|chiếc|cái|quả|bóng) [^.;,A-Z]{1,30} (?:ở|tại) (?:góc|đỉnh)(?: (?:trần|nền|sàn|tường|nhà|phòng)){1,2} ${POINT()}${NAME_END}~[.,;]~`,
    "",
  ),
  repair(
    "cạnh đáy dài khoảng 230 m, đường sinh dài 13 cm, chiều cao là 5 → cạnh đáy bằng 230 m, đường sinh bằng 13 cm, chiều cao bằng 5",
    phrase`(?<=${MEASURE}) (?:(?:có )?(?:độ )?(?:dài|cao|là|bằng) )?(?:(?:là|bằng|khoảng|xấp xỉ|chừng|gần bằng) ){0,2}(?=${LENGTH})(?<!${MEASURE} )`,
    " bằng ",
  ),
  repair(
    "lọ hình trụ được đặt vừa khít trong một hộp giấy hình hộp chữ nhật ABCD.A'B'C'D' → lọ hình trụ nội tiếp hình hộp chữ nhật ABCD.A'B'C'D'",
    phrase`(?:được )?(?:đặt|đựng|nằm|để|xếp|bỏ) (?:vừa )?(?:khít|vừa) (?:(?:bên )?trong|vào) (?:một )?(?:(?:cái |chiếc )?(?:hộp|thùng)(?: (?!hình|có|dạng|chữ)\p{L}{1,8}){0,2} )?(?:(?:có )?(?:dạng )?)(?=hình (?:hộp|lăng trụ|lập phương)[^.;A-Z]{0,25} ${RUN.slice(0, -NAME_END.length)}\.)`,
    "nội tiếp ",
  ),
  repair(
    "cột dài khoảng 230 m → cột dài 230 m",
    phrase`(?<=(?:dài|cao|rộng|bằng|là) )(?:khoảng|xấp xỉ|chừng|gần bằng) (?=\d)`,
    "",
  ),
  repair(
    "hình chóp tứ giác đều S.ABCD cao 21 m → hình chóp tứ giác đều S.ABCD chiều cao bằng 21 m",
    phrase`(?<!\p{L})cao (?=${LENGTH})(?<=(?:chóp|lăng trụ|hộp) [^;]{3,70}?cao )(?<!(?:chiều|đường|độ|cột|cây|tháp|người|(?<![A-Z.'\d])${POINT()}${POINT()}) cao )`,
    "chiều cao bằng ",
  ),
  repair(
    "AB là một dây cung của đáy có độ dài 8 cm → AB là một dây cung của đáy và AB = 8 cm",
    phrase`(?:có độ )?dài (?:(?:bằng|là) )?(?=${LENGTH})(?<=${POINT("a")}${POINT("b")} là (?:một )?(?:dây(?: cung)?|đường sinh|đường kính)(?: (?:của|thuộc) [^.;,]{2,30}?)?,? (?:có độ )?dài (?:(?:bằng|là) )?)`,
    ({ a, b }) => `và ${a}${b} = `,
  ),
  repair(
    "hình chóp S.ABCD, đỉnh S cách mặt đất 2 m → hình chóp S.ABCD, đỉnh S cách mặt đáy 2 m",
    phrase`(?<=(?:cách|với|xuống|lên|trên) )${GROUND}${WORD_END}(?! (?:bên|đáy|phẳng)| \(?[A-Z])`,
    ({ text }, whole) => (SOLID.test(whole) ? "mặt đáy" : text),
  ),
  repair(
    "Con kiến bò từ đỉnh A đến đỉnh C' → Con kiến bò từ A đến C'",
    phrase`(?<=(?:bò|đi|chạy|bay|chuyển|trèo|nối) từ (?:[^.;]{0,25} (?:đến|tới|sang) )?)(?:đỉnh|điểm) (?=${POINT()}${NAME_END})`,
    "",
  ),
  repair(
    "cột SO cao 12 m được dựng vuông góc với mặt đáy tại O → cột. SO vuông góc với mặt đáy, SO = 12 m",
    phrase`~(?<!\p{L})${named("line", `${POINT()}${POINT()}`)} cao (?:khoảng )?${named("size", LENGTH)} (?:(?:được|dựng|đứng|đặt|và) ){0,3}vuông góc (?:với|xuống) ${named("face", FACE)}(?: tại (?:điểm )?${POINT()}${NAME_END})?`,
    ({ line, size, face, end }, whole) =>
      `. ${line} vuông góc với ${face}, ${line} = ${size}${/^ \p{Ll}/u.test(whole.slice(end)) ? "." : ""}`,
  ),
  repair(
    "sợi cáp SA, SB, SC dài bằng nhau, mỗi sợi 13 m → sợi cáp SA = SB = SC = 13 m",
    phrase`(?<!\p{L})${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`))} (?:(?:có độ )?dài )?bằng nhau,? (?:và )?mỗi (?:sợi|dây|thanh|đoạn|cạnh|cọc|cột)(?: (?:dài|bằng|là)){0,2} ${named("size", LENGTH)}`,
    ({ edges, size }) => `${edges.split(/\s*(?:,|và)\s*/).join(" = ")} = ${size}`,
  ),
  repair(
    "neo xuống đất tại A, B, C là ba đỉnh của một tam giác đều → neo xuống đất, tam giác ABC đều",
    phrase`(?: tại|,) (?:ba điểm )?${named("corners", `${POINT()}~,~${POINT()}~(?:,|và)~${POINT()}`)} (?:là (?:ba |các )?đỉnh của|tạo thành|lập thành) (?:một )?tam giác đều`,
    ({ corners }) => `, tam giác ${corners.replace(/[^A-Z'\d]/g, "")} đều`,
  ),
  repair(
    "hộp ABCD.A'B'C'D' (ABCD là nền nhà) với AB = 8 → hộp ABCD.A'B'C'D' với AB = 8",
    phrase`~(?:\((?:trong đó |với )?(?:${RUN} là ${FLOOR_OR_CEILING}|${FLOOR_OR_CEILING} là ${RUN})\)|(?:,| với) ${FLOOR_OR_CEILING} (?:là )?${RUN}(?=,))`,
    "",
  ),
  repair(
    "hộp ABCD.A'B'C'D'. Đèn treo giữa trần nhà → hộp ABCD.A'B'C'D'. Đèn treo giữa mặt A'B'C'D'",
    phrase`(?<![Qq]uạt )(?:mặt )?(?:trần|(?<=mặt )nóc)(?: (?:nhà|phòng|tòa nhà))?${WORD_END}(?! (?:nhà|phòng|là|\(?(?:${POINT()}){3}))`,
    ({ text }, whole) => {
      const top = ceilingOf(whole);
      return top ? `mặt ${top}` : text;
    },
  ),
  repair(
    "Mực nước cao 3, mặt nước cắt các cạnh AE, BF, CG lần lượt tại M, N, P → Lấy M, N, P lần lượt thuộc AE, BF, CG sao cho AM = BN = CP = 3",
    phrase`(?:[Mm]ực )?[Nn]ước [^.;,A-Z]{0,30}?cao${ABOUT}${named("size", LENGTH)}[^;A-Z]{0,40}? mặt nước cắt (?:(?:các|bốn|ba) )?(?:cạnh(?: bên)? )?${named("edges", listOf(`${POINT()}${POINT()}`))} (?:lần lượt )?tại (?:các điểm )?${named("points", listOf(POINT()))}`,
    ({ size, edges, points, text }) => {
      const [ends, met] = [splitPointLabels(edges), splitPointLabels(points)];
      const heights = met.map((point, i) => `${ends[2 * i]}${point}`).join(" = ");
      return ends.length === 2 * met.length
        ? `Lấy ${points} lần lượt thuộc ${edges} sao cho ${heights} = ${size}`
        : text;
    },
  ),
  repair(
    "mặt nước là hình tròn tâm I, mặt nước cắt SA tại B → mặt phẳng song song với đáy đi qua I, mặt phẳng song song với đáy cắt SA tại B",
    phrase`${named("verb", "[Mm]ặt|[Mm]ực")} nước(?= cắt | (?:là|tạo thành|có dạng) (?:một )?(?:hình|đường) tròn tâm ${POINT("centre")}${NAME_END})(?: (?:là|tạo thành|có dạng) (?:một )?(?:hình|đường) tròn tâm ${POINT()})?`,
    ({ verb, centre }) =>
      `${verb.startsWith("M") ? "M" : "m"}ặt phẳng song song với đáy${centre ? ` đi qua ${centre}` : ""}`,
  ),
  repair(
    "hình cầu tâm I được đặt khít trong một hộp lập phương ABCD.A'B'C'D' → hình cầu tâm I nội tiếp hình lập phương ABCD.A'B'C'D'",
    phrase`(?<=cầu[^.;]{0,45}?) (?:được )?(?:(?:đặt|nằm|xếp|bỏ|để) )?(?:vừa )?khít (?:bên )?(?:trong|vào) (?:một )?(?:chiếc |cái )?(?:hộp )?(?:hình |dạng )*lập phương`,
    " nội tiếp hình lập phương",
  ),
  repair(
    "bán kính đáy trong 6 cm, chiều cao trong lòng cốc 12 cm → bán kính đáy 6 cm, chiều cao 12 cm",
    phrase`(?<=(?:bán kính|đường kính|đáy|cao|sâu)) (?:bên |phía )?trong(?: lòng)?(?: (?:của )?${VESSEL})?(?= (?:(?:là|bằng) |=~)?\d)`,
    "",
  ),
  repair("bán kính đáy xô → bán kính đáy", phrase`(?<=(?<!\p{L})đáy) (?:của )?${VESSEL}${WORD_END}`, ""),
  repair(
    "Gọi I là tâm của mặt nước → Mặt phẳng song song với đáy đi qua I",
    phrase`(?:[Gg]ọi )?${POINT("centre")} là tâm (?:của )?(?:(?:hình|đường) tròn )?mặt nước${WORD_END}`,
    ({ centre }) => `Mặt phẳng song song với đáy đi qua ${centre}`,
  ),
  repair(
    "đường kính vành nón AB = 40 cm → đường kính đáy AB = 40 cm",
    phrase`(?<=${OF_RIM})(?:vành|miệng|mép) (?:nón|mũ|phễu)(?=${WORD_END})|(?<=(?:^|[.,;]|có)~)miệng (?:phễu|nón|mũ)(?=${IS_ROUND})`,
    "đáy",
  ),
  repair(
    "miệng cốc là hình tròn tâm O → đáy trên là hình tròn tâm O",
    phrase`(?<=${OF_RIM})(?:vành|miệng|mép)(?: ${VESSEL})?(?=${WORD_END})|(?<=(?:^|[.,;]|có)~)miệng ${VESSEL}(?=${IS_ROUND})`,
    "đáy trên",
  ),
  repair(
    "tháp gồm hộp ABCD.A'B'C'D'; phần trên là hình chóp tứ giác đều S.A'B'C'D' có cạnh bên 8 m → tháp gồm hộp ABCD.A'B'C'D'. Lấy điểm S sao cho SA' = SB' = SC' = SD' = 8 m",
    phrase`(?:[,;.]? (?:và )?(?:(?:phía |phần |bên )?(?:trên|mái)(?: (?:của )?(?:tháp|nhà|lều))?|phần còn lại|mái(?: nhà)?) (?:là|có dạng)| và) (?:một )?(?:mái )?(?:(?:hình|khối) )?chóp(?: (?:tam giác|tứ giác|đều)){0,2} ${POINT("apex")}\.${named("face", `(?:${POINT()}){3,4}`)}${NAME_END}${ON_TOP}(?:,? (?:(?:có|với) )?(?:các )?cạnh bên bằng nhau(?! và (?:cùng |đều )?bằng))?(?:,? (?:và )?(?:(?:có|với) )?(?:(?:các )?cạnh bên (?:bằng nhau và (?:cùng |đều )?)?${named("edge", SIZED)}|(?:chiều |đường )?cao(?: (?:của )?${ROOF})?(?: ${POINT()}${POINT()}(?:~=)?)? ${named("height", SIZED)}))?`,
    ({ apex, face, edge, height, text, at }, whole) => {
      const top = splitPointLabels(face);
      const carrier = first(PRISM, whole.slice(0, at));
      if (!carrier || !top.every((label) => splitPointLabels(carrier.top).includes(label))) return text;
      const equal = top.map((label) => apex + label).join(" = ");
      const size = (told: string) => told.replace(/^[^\d√a]*/u, "");
      const told = height
        ? `, khoảng cách từ ${apex} đến (${face}) bằng ${size(height)}`
        : edge && ` = ${size(edge)}`;
      return `. Lấy điểm ${apex} sao cho ${equal}${told}`;
    },
  ),
  repair("góc giữa mặt mái và đáy → góc giữa mặt bên và đáy", phrase`mặt mái${WORD_END}`, "mặt bên"),
  repair(
    "của trần nhà A'B'C'D' → của mặt A'B'C'D'",
    phrase`(?:mặt )?(?:trần|sàn|nền)(?: nhà)? (?=(?:${POINT()}){4}${NAME_END})`,
    "mặt ",
  ),
  repair(
    "Một bóng đèn I được gắn ở chính giữa mặt A'B'C'D' → Gọi I là tâm của mặt A'B'C'D'",
    phrase`${THING}${POINT("thing")} ${STANDS}(?:chính giữa|trung tâm|tâm) (?:của )?(?:mặt )?${named("face", RUN)}`,
    ({ thing, face }) => `Gọi ${thing} là tâm của mặt ${face}`,
  ),
  repair(
    "Một bóng đèn được treo tại tâm I của mặt A'B'C'D' → Gọi I là tâm của mặt A'B'C'D'",
    phrase`${THING}(?:ở|tại) (?:(?:ngay|đúng|vị trí|điểm) ){0,3}(?:chính giữa|trung tâm|tâm) ${POINT("thing")} (?:của )?(?:mặt )?${named("face", RUN)}`,
    ({ thing, face }) => `Gọi ${thing} là tâm của mặt ${face}`,
  ),
  repair(
    "Gọi I là điểm chính giữa mặt EFGH → Gọi I là tâm của mặt EFGH",
    phrase`(?<=là )(?:điểm )?(?:chính giữa|trung tâm) (?:của )?(?=mặt \(?${RUN})`,
    "tâm của ",
  ),
  repair(
    "Camera K được lắp ở trung điểm của MN, ổ điện M nằm chính giữa cạnh AE → Gọi K là trung điểm của MN, Gọi M là trung điểm của cạnh AE",
    phrase`${THING}${POINT("thing")} ${STANDS}(?:trung điểm|chính giữa) (?:của )?(?=(?:cạnh|đoạn)|${POINT()}${POINT()}${NAME_END})`,
    ({ thing }) => `Gọi ${thing} là trung điểm của `,
  ),
  repair(
    "Một con nhện ở góc A trên mặt đáy, ruồi ở B → ruồi ở B",
    phrase`(?<=(?:^|[.;])~)(?:Một )?(?:con|chiếc|cái|quả|bóng) [^.;,A-Z]{1,30} (?:ở|tại) (?:góc|đỉnh) ${POINT()}(?: (?:trên|của|ở|dưới) (?:mặt )?(?:đáy|nền|sàn|trần|phòng)(?: (?:nhà|phòng))?)?~[.,;]~`,
    "",
  ),
  repair(
    "K nằm trên cạnh BB', cách B 1 m → K nằm trên cạnh BB' sao cho BK = 1 m",
    phrase`(?<=(?<!\p{L})${POINT("point")} (?:là (?:một )?điểm )?(?:nằm )?(?:thuộc|trên|ở)(?: trên)? ${EDGE})(?:~,)?(?: và)? cách (?:(?:đỉnh|điểm) )?${POINT("from")}${ABOUT}(?=${LENGTH})`,
    ({ point, from }) => ` sao cho ${from}${point} = `,
  ),
  repair(
    "K nằm trên cạnh BB', cách mặt đáy 1 m → K nằm trên cạnh BB', khoảng cách từ K đến mặt đáy bằng 1 m",
    phrase`(?<=(?<!\p{L})${POINT("point")} (?:là (?:một )?điểm )?(?:nằm )?(?:thuộc|trên|ở)(?: trên)? ${EDGE})(?:~,)?(?: và)? cách ${named("face", FACE)}${ABOUT}(?=${LENGTH})`,
    ({ point, face }) => `, khoảng cách từ ${point} đến ${face} bằng `,
  ),
  repair(
    "đỉnh S cách mặt đáy 2 m → khoảng cách từ S đến mặt đáy bằng 2 m",
    phrase`(?:(?:đỉnh|điểm) )?(?<!\p{L})${POINT("from")} cách ${named("face", `${FACE}|mặt (?:nền |sàn )?${RUN}`)} (?:một )?(?:khoảng )?(?:(?:bằng|là) )?(?=${LENGTH})`,
    ({ from, face }) =>
      `khoảng cách từ ${from} đến ${face.replace(/^mặt (?:(?:nền|sàn) )?(?=[A-Z])(.+)$/, "($1)")} bằng `,
  ),
  repair(
    "buộc một sợi dây từ S đến M → nối từ S đến M",
    phrase`${STRETCH} (?:(?:thêm|một|hai|ba|các|những|sợi|cây|đoạn|đường|cái|chiếc|thanh|tấm) ){0,3}${ROPE}(?: (?!từ|nối)\p{L}{1,9}){0,3}(?: nối)?(?= từ )`,
    "nối",
  ),
  repair(
    "Một đoạn SO vuông góc với mặt đáy, nối từ đỉnh A đến O → SO vuông góc với mặt đáy, nối từ A đến O",
    phrase`(?:Một đoạn |(?<=nối từ )đỉnh )(?=${POINT()}(?:${POINT()} vuông góc| ))`,
    "",
  ),
  repair(
    "nối từ đỉnh S đến ba điểm A, B, C trên mặt đáy sao cho SA = SB → nối SA, SB, SC, SA = SB",
    phrase`(?<=nối )từ (?:đỉnh |điểm |ngọn )?${POINT("from")} (?:đến|xuống|tới) (?:(?:ba|bốn|các) )?(?:điểm |cọc )?${named("feet", `${POINT()}(?:~(?:,|và)~${POINT()}){2,3}`)}${NAME_END}(?: (?:trên|thuộc) (?:mặt đáy|${GROUND}))?${named("so", "(?: sao cho)?")}`,
    ({ from, feet, so }) =>
      splitPointLabels(feet)
        .map((foot) => from + foot)
        .join(", ") + (so && ","),
  ),
  repair(
    "sợi dây SA, thanh SB → đoạn SA, đoạn SB",
    phrase`(?<!\p{L})(?:sợi (?:dây|cáp)|cây (?:cột|cọc)|(?:thanh|cáp|cọc|dây (?:cáp|thừng|điện|thép)|cột))(?: (?:cáp|thép|sắt|gỗ|điện|thừng|chống)){0,2} (?=(?:${POINT()}){2}${NAME_END})`,
    "đoạn ",
  ),
  repair(
    "Từ S người ta căng ba đoạn SA, SB, SC xuống ba điểm A, B, C trên mặt đáy → Nối SA, SB, SC",
    phrase`(?:[Tt]ừ (?:đỉnh |điểm )?${POINT()}~,?~)?(?:người ta )?${STRETCH} (?:(?:ba|bốn|các|những) )?đoạn ${named("edges", listOf(`${POINT()}${POINT()}${NAME_END}`))}(?: (?:xuống|đến|tới|vào|với) (?:(?:ba|bốn|các) )?điểm ${listOf(`${POINT()}${NAME_END}`)}(?: (?:trên|thuộc|ở) (?:mặt )?đáy)?)?`,
    ({ edges }) => `Nối ${edges}`,
  ),
];
