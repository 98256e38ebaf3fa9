/** Everyday things with the shape of a cone or a cylinder, and what stands on or in them, in the words of `coordinates/space`. */
import { first, gap, named } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, run, say, words } from "../../text/say";

const SOLID = words("(?:hình|khối) (?:nón cụt|nón|trụ)");
const BALL = words("(?:(?:quả|viên|hình|khối|mặt|trái) (?:cầu|bóng|bi)|(?:hòn|viên) đá)");
const HALF_BALL = words("(?:nửa (?:(?:hình|khối|mặt|quả) )?cầu|bán cầu)");
/** No word of these only tells what a thing is called or made of. */
const TELLING = words(
  "(?:mặt|cắt|quay|xoay|điểm|đường|đoạn|dây|tam|tứ|đáy|hai|ba|nửa|trong|ngoài|trên|dưới|nội|ngoại|tiếp|song|vuông|chứa|tâm|đỉnh|quả|viên|khoét|đục|thiết|bán|cầu|từ|của|và|hình|khối|tiện|đặt|thả|bỏ|lấy|cuộn|cuốn|gò|bị|trục|chóp|lăng)",
);
/** The rim of a half ball is the upper circle anyway. */
const SAME_WIDTH = /(?:,|\s+và)?(?:\s+có)?\s+cùng\s+(?:bán|đường)\s+kính(?:\s+đáy)?/iu;
const FIGURE = words("(?:tam giác|tứ giác|hình (?:chữ nhật|vuông|thang cân|thang|thoi))");

export const SHAPE_WORDS: readonly Repair[] = [
  repair(
    "Một tháp nước có phần thân là hình trụ → hình trụ",
    say`(?<=^|[.;] )(?:(?:một|cái|chiếc|mỗi|bạn|ở|người ta) )?(?:(?!${TELLING}${END})\p{L}\p{Ll}{0,6} ){1,10}(?=${SOLID}${END})`,
    "",
  ),
  repair(
    "Khối đồ chơi gồm hai khối nón → hai khối nón",
    say`(?<=^|[.;] )(?:(?!${TELLING}${END})\p{Ll}{1,7} |khối |có ){1,9}(?:gồm|tạo bởi|ghép từ|ghép bởi) (?=hai ${SOLID}${END})`,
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
  repair("Một hình trụ dài 8 cm → Một hình trụ cao 8 cm", say`(?<=${SOLID} )dài (?=\d)`, "cao "),
  repair(
    "đổ nước vào phễu đến độ cao SJ = 8 → J thuộc trục, mặt nước đi qua J, SJ = 8",
    say`(?:(?:người ta )?(?:đổ|rót|bơm|chứa) nước|(?:mực|lượng) nước)[^.;,\dA-Z]{0,30}(?:cao|sâu)(?: (?:là|bằng))? (?=${LABEL}${named("level", LABEL)}${END})`,
    ({ level }) => `${level} thuộc trục, mặt nước đi qua ${level}, `,
  ),
  repair(
    "I là tâm của mặt nước → I thuộc trục, mặt nước đi qua I",
    say`(?:với |trong đó )?${named("level", LABEL)}${END} là tâm (?:của )?(?:mặt|mực) nước${END}`,
    ({ level }) => `${level} thuộc trục, mặt nước đi qua ${level}`,
  ),
  repair(
    "chạm đáy tại O là tâm đáy → chạm đáy tại O. O là tâm đáy",
    say`(?<=(?:tại|ở) (?:điểm )?${named("point", LABEL)}) là (?=(?:tâm|trung điểm)${END})`,
    ({ point }) => `. ${point} là `,
  ),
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
    say`(?:mặt )?đáy (?:của )?${named("solid", SOLID)} (?=trùng)`,
    ({ solid }) => `${solid} có đáy `,
  ),
  repair(
    "sườn AB thấp nhất → sườn AB",
    say`(?<=${LABEL}${LABEL}|đường sinh|sườn) (?:thấp|cao) nhất${END}`,
    "",
  ),
  repair(
    "phần kem phía trên là nửa hình cầu → phần trên là nửa hình cầu",
    say`phần (?:(?!trên|dưới|là)\p{Ll}{2,5} ){1,2}(?:(?:phía|ở|bên) ){0,2}(?:trên )?(?=(?:là|có dạng|dạng) (?:một )?${HALF_BALL}${END})`,
    "phần trên ",
  ),
  repair(
    "đỉnh S cách mặt đất 3 m → đỉnh S, chiều cao 3 m",
    say`(?<=đỉnh ${LABEL}) cách (?:mặt )?(?:đất|sàn|nền)(?: (?:một )?khoảng)? (?=\d)`,
    ", chiều cao ",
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
  repair(
    "đặt hình nón có đỉnh O' vào trong hình trụ có → hình nón có đỉnh O'. hình trụ có",
    say`(?:người ta )?(?:đặt|thả|bỏ) (?:một )?${named("solid", `${SOLID}${gap(60, ".;")}`)} (?:vào )?(?:bên |ở )?trong (?:một )?(?=${SOLID}${END} (?:có|đáy|hai))`,
    ({ solid }) => `${solid}. `,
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
    "hình nón đỉnh S đặt khít lên một hình trụ. → hình trụ. hình nón đỉnh S, đáy trùng với đáy trên.",
    say`(?:một )?${named("upper", `${words("(?:hình|khối) nón")}${gap(40, ".;")}`)} (?:được )?(?:đặt|úp|gắn|lắp|chồng) (?:vừa )?khít (?:lên|trên|ở trên) (?:một )?${named("lower", `${words("(?:hình|khối) trụ")}${gap(60, ".;")}`)}(?=[.;]|$)`,
    ({ upper, lower }) => `${lower}. ${upper}, đáy trùng với đáy trên`,
  ),
  repair(
    "SO = 8. Phần dưới là một hình nón cụt → SO = 8.",
    say`(?<=^|[.;,] )(?:(?:khi đó|ta được),? )?phần (?:(?:phía|ở|bên) )?(?:dưới|trên|còn lại)(?: của (?:hình|khối) nón)? (?:(?:là|được|có dạng) ){1,2}(?:một )?(?:hình|khối) nón(?: cụt)?(?=[.;,]|$)`,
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
    "hình chữ nhật MNPQ có diện tích 80 → hình chữ nhật MNPQ, diện tích hình chữ nhật MNPQ = 80",
    say`${named("figure", FIGURE)} ${run("corners", 3, 4)},? (?:có )?${named("size", words("(?:diện tích|chu vi)"))}(?: (?:là|bằng))? (?=\d)`,
    ({ figure, corners, size }) => `${figure} ${corners}, ${size} ${figure} ${corners} = `,
  ),
  repair(
    "Một hình nón bị cắt bởi mặt phẳng qua I. → Một hình nón. Mặt phẳng qua I cắt hình nón.",
    say`(?<=^|[.;] )${named("solid", `${words("(?:một )?")}${SOLID}${gap(60, ".;")}`)} (?:bị|được) cắt (?:bởi|bằng) (?:một )?mặt phẳng ${named("how", gap(110, ".;"))}(?=[.;]|$)`,
    ({ solid, how }) => `${solid}. Mặt phẳng ${how} cắt hình ${/nón|trụ/iu.exec(solid)?.[0] ?? "nón"}`,
  ),
  repair(
    "nửa hình cầu tâm O bán kính 6 đặt trên thân hình trụ cao 10 → hình trụ cao 10. nửa hình cầu tâm O bán kính 6",
    say`(?:một )?${named("dome", `${HALF_BALL}${gap(50, ".;")}`)},? (?:được )?(?:đặt|gắn|úp|nằm) (?:(?:lên|ở) )?(?:phía )?trên (?:một )?(?:(?:cái |chiếc )?\p{Ll}{2,5} )?${named("solid", `${SOLID}${gap(90, ".;")}`)}(?=[.;]|$)`,
    ({ dome, solid }) => `${solid.replace(SAME_WIDTH, "")}. ${dome}`,
  ),
  repair(
    "hình cầu tâm I nằm trong hình nón đỉnh S và tiếp xúc với → hình nón đỉnh S. hình cầu tâm I tiếp xúc với",
    say`(?:một )?${named("ball", `${BALL}${gap(50, ".;")}`)},? (?:được )?(?:(?:đặt|nằm|thả|bỏ|chìm|để|rơi) ){1,2}(?:hẳn |vào |ở )?(?:bên )?trong (?:một )?(?:(?:cái |chiếc )?\p{Ll}{2,5} )?${named("solid", `${SOLID}${gap(90, ".;")}`)}(?:,| và|, và|,? sao cho(?: nó)?) (?=(?:tiếp xúc|chạm)${END})`,
    ({ ball, solid }) => `${solid}. ${ball} `,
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
    "khoét ở mỗi đầu một nửa hình cầu → khoét ở hai đầu hai nửa hình cầu",
    say`(?:ở )?mỗi (?:đầu|đáy) (?:có )?(?:là )?(?:một )?(?=${HALF_BALL}${END})`,
    "ở hai đầu hai ",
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
    "Quay nửa hình tròn đường kính AB = 12 cm quanh AB ta được hình cầu tâm O → hình cầu đường kính AB = 12 cm, tâm O",
    say`(?:khi |cho )?quay (?:nửa )?(?:đường|hình) tròn (?:có )?đường kính ${named("line", `${LABEL}${LABEL}${END}(?:~=~\\d[\\d,.]{0,6}(?:~[cd]?m)?)?`)} (?:một vòng )?(?:xung )?quanh (?:(?:đường kính|đường thẳng|cạnh|trục) )?${LABEL}${LABEL}${END}(?: một vòng)?,? (?:(?:ta|thì|thu|được|tạo|thành|sinh|ra) ){1,4}(?:một )?(?:hình|mặt|khối) cầu${END}`,
    ({ line }) => `hình cầu đường kính ${line},`,
  ),
];

const MENTION = say`${named("before", words("(?:của (?:một )?)?"))}${named("solid", SOLID)}${END}${named("apex", `(?:~${words("(?:có )?đỉnh")}~${LABEL}${END})?`)}`;
/** "Cho đường tròn đáy (O) của hình nón đỉnh S": the solid itself comes first. */
export function tellSolidFirst(text: string): string {
  const found = first(MENTION, text);
  if (!found?.before) return text;
  const { solid, apex } = found;
  const rest = apex ? `${text.slice(0, found.at)}${text.slice(found.end)}` : text;
  return `Cho ${solid}${apex}. ${rest}`;
}

const LATE_AXIS = say`(?<=(?:của|thuộc|trên) )(?:đường cao|chiều cao|trục) ${run("ends", 2)}`;
const AXIS_OR_APEX = say`(?:đỉnh (?:là )?|cao |trục )${LABEL}`;
const ANY_SOLID = say`${SOLID}${END}`;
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
