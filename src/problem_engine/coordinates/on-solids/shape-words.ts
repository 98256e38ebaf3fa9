/** Everyday things with the shape of a cone or a cylinder, and what stands on or in them, in the words of `coordinates/space`. */
import { first, gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say, words } from "../../text/say";

export const SOLID = words("(?:hình|khối) (?:nón cụt|nón|trụ)");
/** No word of these only tells what a thing is called or made of. */
const TELLING = words(
  "(?:mặt|cắt|quay|xoay|điểm|đường|đoạn|dây|tam|tứ|đáy|hai|ba|nửa|trong|ngoài|trên|dưới|nội|ngoại|tiếp|song|vuông|chứa|tâm|đỉnh|quả|viên|khoét|đục|thiết|bán|cầu|từ|của|và|hình|khối|tiện|đặt|thả|bỏ|lấy|cuộn|cuốn|gò|bị|trục|chóp|lăng)",
);
const FIGURE = words("(?:tam giác|tứ giác|hình (?:chữ nhật|vuông|thang cân|thang|thoi))");

export const ANY_SOLID = say`${SOLID}${END}`;

export const SHAPE_WORDS: readonly Repair[] = [
  repair(
    "diện tích xung quanh hộp là 100 → diện tích xung quanh là 100",
    say`(?<=(?:xung quanh|toàn phần|thể tích|chiều cao)) (?:của )?(?:(?:cái|chiếc) )?(?:hộp|thùng|lon|bể|cốc|ly|bồn|bình|lọ)${END}(?= (?:là|bằng|=) ?\d)`,
    "",
  ),
  repair(
    "Một tháp nước có phần thân là hình trụ → hình trụ",
    say`(?<=^|[.;] )(?:(?:một|cái|chiếc|mỗi|bạn|ở|người ta) )?(?:(?!${TELLING}${END})\p{L}\p{Ll}{0,6} ){1,10}(?=${SOLID}${END})`,
    "",
  ),
  repair(
    "Một hình trụ không nắp → Một hình trụ",
    say`(?<=trụ|nón|cụt|thùng|bể|hộp|xô|cốc),? (?:không (?:có )?nắp|rỗng|hở (?:một|hai) đầu|(?:được )?(?:đặt |để )?nằm ngang)${END}(?! trên)`,
    "",
  ),
  repair(
    "tâm đáy là O. thành bể cao 1 m → tâm đáy là O. chiều cao 1 m",
    say`(?:thành|thân|lòng) (?:(?!cao|dài|sâu|hình|khối)\p{Ll}{2,6} ){0,2}(?:cao|dài|sâu)${END}`,
    "chiều cao",
  ),
  repair("Một hình trụ dài 8 cm → Một hình trụ cao 8 cm", say`(?<=(?<!của )${SOLID} )dài (?=\d)`, "cao "),
  repair(
    "cọc SO thẳng đứng → SO vuông góc với đáy",
    say`(?:(?:cọc|cột|thanh|que)(?: chống)? )${run("line", 2)} (?:(?:được|dựng|đứng) )*thẳng đứng${END}`,
    ({ line }) => `${line} vuông góc với đáy`,
  ),
  repair(
    "đường kính AB của mặt tâm O → đường kính AB của đường tròn (O)",
    say`(?<=(?:của|trên|thuộc) )mặt tâm ${named("centre", LABEL)}${END}`,
    ({ centre }) => `đường tròn (${centre})`,
  ),
  repair(
    "Đáy hình nón trùng với → hình nón có đáy trùng với",
    say`(?:mặt )?đáy (?:của )?(?:một )?${named("solid", SOLID)} (?=trùng|nằm (?:trong|trên) (?:mặt phẳng )?\()`,
    ({ solid }) => `${solid} có đáy `,
  ),
  repair(
    "sườn AB thấp nhất → sườn AB",
    say`(?<=${LABEL}${LABEL}|đường sinh|sườn) (?:thấp|cao) nhất${END}`,
    "",
  ),
  repair(
    "đỉnh S cách mặt đất 3 m → đỉnh S, chiều cao 3 m",
    say`(?<=đỉnh ${LABEL}) cách (?:mặt )?(?:đất|sàn|nền)(?: (?:một )?khoảng)? (?=\d)`,
    // Of a roof it is the height over what stands below.
    ({ text }, whole) => (/trụ/iu.test(whole) ? text : ", chiều cao "),
  ),
  repair(
    "đáy là đường tròn (O) nằm trên mặt đất → đáy là đường tròn (O)",
    say`(?<=đáy [^.;]{3,60}) (?:nằm|đặt) trên (?:mặt )?(?:đất|sàn|nền|bàn)${END}(?! ?[(A-Z])`,
    "",
  ),
  repair(
    "ở chính giữa đáy dựng OT → dựng OT",
    say`ở (?:chính )?giữa (?:mặt )?đáy(?: (?:bể|hồ|sân))?${END}`,
    "",
  ),
  repair(
    "cột OT cao 3 m vuông góc với đáy → OT = 3 m, OT vuông góc với đáy",
    say`(?:(?:một )?(?:cột|cây|thanh|cọc|trụ|que) )?${run("line", 2)} (?:cao|dài) ${named("size", "\\d[\\d,.]{0,6}~[cd]?m")} (?:và )?(?=(?:vuông góc|song song)${END})`,
    ({ line, size }) => `${line} = ${size}, ${line} `,
  ),
  repair(
    "bán kính ngoài OA = 1 m, bán kính trong OB = 0,8 m → bán kính đáy OA = 1 m, OB = 0,8 m",
    say`bán kính (?:đáy )?ngoài ${named("outer", gap(25, ".;"))}(?:,| và) bán kính (?:đáy )?trong (?=${LABEL}${LABEL}${END})`,
    ({ outer }) => `bán kính đáy ${outer}, `,
  ),
  repair("đường kính vành AB → đường kính đáy AB", say`(?<=kính )(?:của )?vành(?: (?:nón|mũ))?${END}`, "đáy"),
  repair(
    "đường kính mỗi mặt bằng 20 → đường kính đáy bằng 20",
    say`(?<=kính )(?:của )?mỗi (?:mặt|đáy)(?: (?:trống|đáy))?${END}`,
    "đáy",
  ),
  repair(
    "hai mặt trống là (O) → hai đáy là (O)",
    say`(?<=hai )mặt (?:trống|bánh|bàn|thùng|lon|hộp|bể)${END}`,
    "đáy",
  ),
  repair(
    "hai đáy là (O) và (O') bằng nhau → hai đáy là (O) và (O')",
    say`(?<=đáy [^.;]{4,50}\(${LABEL}\)|đáy [^.;]{4,50}${LABEL}) bằng nhau${END}`,
    "",
  ),
  repair(
    "chiều dài OO' = 2 → chiều cao OO' = 2",
    say`(?:chiều (?:dài|sâu)|độ sâu|độ cao|bề cao)(?= ${LABEL}${LABEL}${END}| (?:là |bằng )?\d)`,
    "chiều cao",
  ),
  repair(
    "OA là bán kính đáy dưới → bán kính đáy dưới OA",
    say`${run("line", 2)} là (?:một )?bán kính (?:của )?(?:mặt )?đáy ${named("side", words("(?:dưới|trên|lớn|nhỏ)"))}${END}`,
    ({ line, side }) => `bán kính đáy ${side} ${line}`,
  ),
  repair(
    "trong một hộp hình lập phương ABCD.EFGH → trong hình lập phương ABCD.EFGH",
    say`(?<=trong )(?:(?:một|cái|chiếc) ){0,2}hộp (?:có )?(?:dạng )?(?=hình (?:lập phương|hộp))`,
    "",
  ),
  repair(
    "tam giác SMN vuông tại S và có diện tích 16 → tam giác SMN vuông tại S, diện tích tam giác SMN = 16",
    say`${named("figure", FIGURE)} ${run("corners", 3, 4)}${named("shape", words(`(?: (?:vuông cân|vuông|cân|đều)(?: tại ${LABEL})?(?: và(?= có))?)?`))},? (?:có )?${named("size", words("(?:diện tích|chu vi)"))}(?: (?:là|bằng))? (?=\d)`,
    ({ figure, corners, shape, size }) =>
      `${figure} ${corners}${shape.replace(/ và$/, "")}, ${size} ${figure} ${corners} = `,
  ),
  repair(
    "đáy ngoại tiếp hình vuông ABCD → đáy là đường tròn ngoại tiếp hình vuông ABCD",
    say`(?<=${named("both", words("(?:hai )?"))}(?:mặt )?đáy) (?:lần lượt )?(?=(?:ngoại|nội) tiếp (?:hai )?(?:hình vuông|tam giác|lục giác|hình chữ nhật|tứ giác))`,
    ({ both }) => ` là ${both}đường tròn `,
  ),
  repair(
    "đường tròn tâm O tiếp xúc với bốn cạnh của hình vuông ABCD → đường tròn tâm O nội tiếp hình vuông ABCD",
    say`(?<=(?:đường|hình) tròn [^.;,]{0,18})tiếp xúc (?:với )?(?:(?:cả|tất cả|các|ba|bốn) ){1,2}cạnh (?:của )?(?=(?:hình vuông|tam giác|hình thoi)${END})`,
    "nội tiếp ",
  ),
  repair(
    "Gọi KA và HB là hai bán kính song song cùng chiều → Gọi sườn AB",
    say`${LABEL}${named("one", LABEL)}${END}(?: và|,) ${LABEL}${named("other", LABEL)}${END} là hai bán kính (?:song song )?(?:và |, )?cùng (?:hướng|chiều|phía)${END}(?: với nhau)?`,
    ({ one, other }) => `sườn ${one}${other}`,
  ),
  repair(
    "AB, CD là hai đường kính vuông góc của đáy → AB và CD là hai đường kính của đáy. AB vuông góc với CD",
    say`${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?là hai đường kính vuông góc(?: (?:với )?nhau)?${named("of", "(?:~(?:của|trong|thuộc)[^.;,]{2,40})?")}(?=[.;,]|$)`,
    ({ one, other, of }) => `${one} và ${other} là hai đường kính${of}. ${one} vuông góc với ${other}`,
  ),
  repair(
    "(O) là đường tròn đáy → đáy là đường tròn (O)",
    say`\(${named("centre", LABEL)}\) là (?:đường|hình) tròn đáy${END}`,
    ({ centre }) => `đáy là đường tròn (${centre})`,
  ),
  repair(
    "Khai triển mặt xung quanh của hình nón theo sườn SA ta được một hình quạt → sườn SA",
    say`(?:khai triển|trải|cắt) (?:phẳng )?(?:mặt xung quanh|${SOLID})(?: của ${SOLID})?${END}(?: (?:này|đó))? (?:dọc )?theo (?=(?:đường sinh|sườn)${END})${named("line", `(?:${words("đường sinh|sườn")})~${LABEL}${LABEL}`)}${END}[^.;]*?(?:được|thành) (?:một )?hình (?:quạt|chữ nhật)(?: tròn)?${END}`,
    ({ line }) => line,
  ),
  repair(
    "hình nón lớn nhất có đỉnh O → hình nón có đỉnh O",
    say`(?<=${SOLID}) (?:to|lớn) nhất(?: có thể)?${END}(?=,? (?:có )?(?:đỉnh|đáy|chiều cao)${END})`,
    "",
  ),
  repair(
    "Một con kiến đang ở điểm A muốn bò trên mặt xung quanh đến điểm C → ",
    say`(?<=^|[.;] )(?:có )?(?:một )?con kiến (?:đang )?(?:ở|tại|đứng ở) (?:điểm |đỉnh )?${LABEL}${END},? (?:muốn |cần )?(?:bò|đi)(?:(?!là|trung điểm|của đoạn)[^.;]){1,80}(?:đến|tới) (?:điểm |đỉnh )?${LABEL}(?=[.;]|$)`,
    "",
  ),
  repair(
    "con kiến ở điểm A trên đường tròn → lấy điểm A trên đường tròn",
    say`(?:một |có )*con (?:kiến|ốc sên|ốc|nhện|bọ|sâu) (?:(?:đang|đậu|đứng|xuất phát) )*(?:ở|tại|từ) (?:(?:vị trí|điểm) )?(?=${LABEL}${END} (?:trên|thuộc|nằm))`,
    "lấy điểm ",
  ),
  repair(
    "chu vi 32 và đáy AB = 12 → chu vi 32 và AB = 12",
    say`(?<=(?:,|và|có) )(?:cạnh )?đáy (?=${LABEL}${LABEL} ?=)`,
    "",
  ),
  repair(
    "tâm mặt sàn → tâm đáy dưới",
    say`(?<=tâm |tròn |tâm của )(?:của )?(?:mặt |nền )?(?:sàn|nền)(?: nhà)?${END}`,
    "đáy dưới",
  ),
  repair(
    "bán kính đáy của hình nón OA = 3 → hình nón có bán kính đáy OA = 3",
    say`(?<!có |và |, )${named("size", words("(?:bán kính(?: đáy)?|đường kính(?: đáy)?|chiều cao|đường sinh)"))} (?:của )?${named("solid", SOLID)}(?: (?:này|đó))? (?=(?:là |bằng |= ?)?\d|[A-Z]['\d]?[A-Z])`,
    ({ size, solid }) => `${solid} có ${size} `,
  ),
  repair(
    "hai đáy tâm O (phía trên) và O' (phía dưới) → hai đáy tâm O' và O",
    say`${named("upper", LABEL)} \((?:(?:ở|phía|đáy|bên) ){0,2}trên\)(?:,| và) (?:tâm )?${named("lower", LABEL)} \((?:(?:ở|phía|đáy|bên) ){0,2}dưới\)`,
    ({ upper, lower }) => `${lower} và ${upper}`,
  ),
  repair(
    "hai đường tròn đáy tâm O và tâm O' → hai đường tròn đáy (O) và (O')",
    say`(?<=đường tròn(?: đáy)? )tâm ${named("one", LABEL)}${END}(?:,| và) tâm ${named("other", LABEL)}${END}|(?<=hai đường tròn(?: đáy)? )tâm ${named("first", LABEL)}${END}(?:,| và) ${named("second", LABEL)}${END}`,
    ({ one, other, first, second }) => `(${one || first}) và (${other || second})`,
  ),
  repair(
    "điểm A cố định và điểm M → điểm A và điểm M",
    say`(?<=${LABEL}) (?:cố định|di động|thay đổi|bất kì|bất kỳ|tùy ý)${END}(?=,| và)`,
    "",
  ),
  repair(
    "chiều cao thân bồn OO' = 4 → OO' = 4",
    say`(?:chiều cao|độ cao) (?:của )?(?:phần )?(?:thân|mái|nón|trụ|chóp|đế)(?: \p{Ll}{2,5})? (?=${LABEL}${LABEL} ?=)`,
    "",
  ),
  repair(
    "cạnh BC là một đường sinh → BC là một đường sinh",
    say`cạnh (?=${LABEL}${LABEL} là (?:một |các )?(?:đường sinh|sườn)${END})`,
    "",
  ),
  repair(
    "góc giữa SM và đường cao SO → góc giữa SM và đường thẳng SO",
    say`(?<=(?:góc|tạo|hợp)[^.;,]{3,30}(?:và|với) )(?:đường cao|chiều cao|trục)(?= ${LABEL}${LABEL}${END})`,
    "đường thẳng",
  ),
  repair(
    "điểm N nằm trên đáy trên tâm K → điểm N nằm trên mặt đáy chứa K",
    say`(?<=(?:trên|thuộc) )(?:mặt )?đáy (?:trên|dưới) tâm ${named("centre", LABEL)}${END}`,
    ({ centre }) => `mặt đáy chứa ${centre}`,
  ),
  repair(
    "đường kính của đáy lớn tâm O → đường kính của đáy (O)",
    say`(?<=kính (?:của )?)đáy (?:trên|dưới|lớn|nhỏ) tâm ${named("centre", LABEL)}${END}`,
    ({ centre }) => `đáy (${centre})`,
  ),
  repair(
    "Tính diện tích xung quanh hình trụ và thể tích hình nón có đáy là (O) → hình nón có đáy là (O)",
    say`tính [^.;]{0,80}?(?:thể tích|diện tích(?: xung quanh| toàn phần)?) (?:của )?(?=(?:hình|khối) nón có (?:đáy|đỉnh) là)`,
    "",
  ),
  repair(
    "ống hút được cắm thẳng từ A' đến O → ống hút từ A' đến O",
    say`(?:(?:được )?(?:cắm|đặt|đi|bay) )?(?:thẳng|dọc)(?: theo)? (?=(?:từ|đoạn|đường thẳng) )|(?<=hút |que |thanh |gậy )thẳng${END}`,
    "",
  ),
  repair(
    "Trên đường tròn đáy, bác cắm một cọc tại điểm P → Trên đường tròn đáy, lấy điểm P",
    say`(?:người ta|bác|bạn|anh|chị|ông|cô|em|thầy)(?: \p{Lu}\p{Ll}{0,5})? (?:cắm|đặt|gắn|đóng|buộc|đánh dấu|chấm|trồng|treo|dán|chọn)(?: (?!điểm|tại|ở)\p{Ll}{2,5}){0,3}(?: (?:tại|ở))? (?=(?:(?:một|hai|ba|các) )?(?:điểm )?${LABEL}${END})`,
    "lấy ",
  ),
  repair(
    "A và B là hai đầu của một đường kính miệng chảo → đường kính AB của miệng chảo",
    say`${named("one", LABEL)}(?: và|,) ${named("other", LABEL)} là hai đầu (?:mút )?(?:của )?(?:một )?${named("line", words("(?:đường kính|đường sinh|dây cung|dây)"))}${END}(?: (?:của )?(?=miệng|đáy|đường))?`,
    ({ one, other, line }, whole) => `${line} ${one}${other}${/kính/iu.test(line) && whole ? " của " : ""}`,
  ),
  repair(
    "đường kính AB của đường tròn (O) bằng 4 m → đường kính AB của đường tròn (O), AB = 4 m",
    say`đường kính (?:đáy )?${run("line", 2)} của ${named("circle", `${words("(?:đường tròn )?")}\\(${LABEL}\\)`)} (?:bằng|=|dài|là) (?=\d)`,
    ({ line, circle }) => `đường kính ${line} của ${circle}, ${line} = `,
  ),
  repair(
    "AB, CD là hai đường kính song song của hai đáy → AB và CD là hai đường kính của hai đáy. AB song song với CD",
    say`${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?là hai đường kính song song(?: (?:với )?nhau)?${named("of", "(?:~(?:của|trong|thuộc)[^.;,()]{2,40})?")}(?=[.;,(]|$)`,
    ({ one, other, of }) => `${one} và ${other} là hai đường kính${of}. ${one} song song với ${other}`,
  ),
  repair(
    "Đáy của khối pha lê là đường tròn tâm H → Đáy là đường tròn tâm H",
    say`(?<=đáy) (?:của )?(?:khối|vật|cái|chiếc|mô hình|chi tiết)(?: (?!nón|trụ|chóp|lăng|cầu|hộp)\p{Ll}{2,5}){1,2}(?= (?:là|có)${END})`,
    "",
  ),
  repair(
    "chiều dài lăn là 23 → chiều cao là 23",
    say`chiều (?:dài|cao|sâu) (?!của|là|bằng|gấp|hình|khối)\p{Ll}{2,5} (?=(?:là|bằng) \d)`,
    "chiều cao ",
  ),
  repair(
    "Trên giá có một hình nón → một hình nón",
    say`(?<=^|[.;] )(?:trên|trong|ở|tại) (?:(?!mặt|đường|đoạn|hình|khối|trục|tia|cạnh|đáy)\p{Ll}{1,6} ){1,5}(?:có|đặt|để|treo|dựng) (?=(?:(?:một|chiếc|cái) )?(?:(?!mặt|đường)\p{Ll}{2,5} ){0,3}${SOLID}${END})`,
    "",
  ),
  repair(
    "và phần đầu là hình nón → và hình nón",
    say`phần (?:(?!${TELLING}${END})\p{Ll}{2,6} ){1,2}(?:là|có dạng) (?:một )?(?=${SOLID}${END})`,
    "",
  ),
  repair("cột chống chính giữa SO → cột chống SO", say` (?:ở )?chính giữa(?= ${LABEL}${LABEL}${END})`, ""),
  repair(
    "Cắt một khối gỗ hình trụ → Cắt một hình trụ",
    say`(?<=cắt (?:một )?)(?:khối|khúc|miếng|chiếc|cái|thanh)(?: (?!hình|nón|trụ)\p{Ll}{2,6}){0,3} (?=${SOLID}${END})`,
    "",
  ),
  repair(
    "chiều cao OO' của cốc là 10 → OO' = 10",
    say`(?:chiều cao|trục|đường sinh) ${run("line", 2)} của (?:(?:cái |chiếc )?(?!hình|khối|tam|tứ)\p{Ll}{2,6})(?: \p{Ll}{2,5})? (?:là|bằng|=) (?=\d)`,
    ({ line }) => `${line} = `,
  ),
  repair(
    "đi từ điểm A trên (O) đến điểm B trên (O') theo đường sinh → điểm A thuộc (O), điểm B thuộc (O'), sườn AB",
    say`(?:đi |bò |căng )?từ (?:điểm )?${named("from", LABEL)} (?:trên|thuộc) ${named("one", gap(25, ".;"))} (?:đến|tới) (?:điểm )?${named("to", LABEL)} (?:trên|thuộc) ${named("other", gap(25, ".;"))} theo (?:một )?(?:đường sinh|sườn)${END}`,
    ({ from, one, to, other }) => `điểm ${from} thuộc ${one}, điểm ${to} thuộc ${other}, sườn ${from}${to}`,
  ),
];

const MENTION = say`${named("before", words("(?:của (?:một )?)?"))}${named("solid", SOLID)}${END}${named("apex", `(?:~${words("(?:có )?đỉnh")}~${LABEL}${END})?`)}`;
/** "Cho đường tròn đáy (O) của hình nón đỉnh S": the solid itself comes first. */
export function tellSolidFirst(text: string): string {
  const found = first(MENTION, text);
  if (!found?.before) return text;
  const { solid, apex } = found;
  // "của một hình trụ có bán kính 3" tells more of the same one.
  const isMore = text.startsWith(" có", found.end);
  const again = isMore ? `${text.slice(0, found.at)}của ${text.slice(found.at + found.before.length)}` : text;
  const rest = apex ? `${text.slice(0, found.at)}${text.slice(found.end)}` : again;
  return `Cho ${solid}${apex}. ${rest}`;
}

const LATE_AXIS = say`(?<=(?:của|thuộc|trên) )(?:đường cao|chiều cao|trục) ${run("ends", 2)}`;
const AXIS_OR_APEX = say`(?:đỉnh (?:là )?|cao |trục )${LABEL}`;
/** "Một hình nón bị cắt bởi mặt phẳng qua trung điểm I của đường cao SO": the axis is told with the solid. */
export function tellAxisFirst(text: string): string {
  const axis = first(LATE_AXIS, text);
  const solid = first(ANY_SOLID, text);
  if (!axis || !solid || solid.at > axis.at || AXIS_OR_APEX.test(text.slice(0, axis.at))) return text;
  const [before, between, after] = [
    text.slice(0, solid.end),
    text.slice(solid.end, axis.at),
    text.slice(axis.end),
  ];
  return `${before} có đường cao ${axis.ends}${/^\s*(?:[.;,]|$|bị |được )/u.test(between) ? "" : ","}${between}${axis.ends}${after}`;
}
