/** Solids and balls that are put in or on each other, water in them, and planes that cut them, in the words of `coordinates/space`. */
import { all, gap, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, say, words } from "../../text/say";
import { ANY_SOLID, SOLID } from "./shape-words";

const BALL = words("(?:(?:quả|viên|hình|khối|mặt|trái) (?:cầu|bóng|bi)|(?:hòn|viên) đá)");
export const HALF_BALL = words("(?:nửa (?:(?:hình|khối|mặt|quả) )?cầu|bán cầu)");
/** The rim of a half ball is the upper circle anyway. */
const SAME_WIDTH = /(?:,|\s+và)?(?:\s+có)?\s+cùng\s+(?:bán|đường)\s+kính(?:\s+đáy)?/iu;
const TIGHT = /\s+vừa\s+khít/iu;
const EACH = /,?\s*mỗi\s+(?:quả|viên)(?:\s+(?:bóng|cầu|bi))?(?=\s+có)/iu;
const PILED = /,?\s*(?:được\s+)?xếp\s+(?:thẳng\s+đứng\s+)?chồng\s+lên\s+nhau/iu;
const FULL = /,?\s*(?:đang\s+)?(?:đựng|chứa)(?:\s+đầy)?\s+nước/iu;

const SOLID_NAMED = phrase`${named("what", "(?:lăng trụ|hộp|lập phương|chóp)[^.;,A-Z]{0,25}")} ${named("names", "(?:[A-Z]['\\d]?){1,6}\\.(?:[A-Z]['\\d]?){3,6}")}`;

export const SET_IN_WORDS: readonly Repair[] = [
  repair(
    "Khối đồ chơi gồm hai khối nón → hai khối nón",
    say`(?<=^|[.;] )[^.;,:\d]{3,70} (?:gồm|tạo bởi|ghép từ|ghép bởi|tạo thành từ) (?=hai ${SOLID}${END})`,
    "",
  ),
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
    "phần kem phía trên là nửa hình cầu → phần trên là nửa hình cầu",
    say`phần (?:(?!trên|dưới|là)\p{Ll}{2,5} ){1,2}(?:(?:phía|ở|bên) ){0,2}(?:trên )?(?=(?:là|có dạng|dạng) (?:một )?${HALF_BALL}${END})`,
    "phần trên ",
  ),
  repair(
    "đặt hình nón có đỉnh O' vào trong hình trụ có → hình nón có đỉnh O'. hình trụ có",
    say`(?:người ta )?(?:đặt|thả|bỏ) (?:một )?${named("solid", `${SOLID}${gap(60, ".;")}`)} (?:vào )?(?:bên |ở )?trong (?:một )?(?=${SOLID}${END} (?:có|đáy|hai))`,
    ({ solid }) => `${solid}. `,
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
    "khoét ở mỗi đầu một nửa hình cầu → khoét ở hai đầu hai nửa hình cầu",
    say`(?:ở )?mỗi (?:đầu|đáy) (?:có )?(?:là )?(?:một )?(?=${HALF_BALL}${END})`,
    "ở hai đầu hai ",
  ),
  repair(
    "Quay nửa hình tròn đường kính AB = 12 cm quanh AB ta được hình cầu tâm O → hình cầu đường kính AB = 12 cm, tâm O",
    say`(?:khi |cho )?quay (?:nửa )?(?:đường|hình) tròn (?:có )?đường kính ${named("line", `${LABEL}${LABEL}${END}(?:~=~\\d[\\d,.]{0,6}(?:~[cd]?m)?)?`)} (?:một vòng )?(?:xung )?quanh (?:(?:đường kính|đường thẳng|cạnh|trục) )?${LABEL}${LABEL}${END}(?: một vòng)?,? (?:(?:ta|thì|thu|được|tạo|thành|sinh|ra) ){1,4}(?:một )?(?:hình|mặt|khối) cầu${END}`,
    ({ line }) => `hình cầu đường kính ${line},`,
  ),
  repair(
    "Ba quả bóng tennis bán kính r được xếp chồng lên nhau, vừa khít trong một hình trụ có đáy (O) → hình trụ có đáy (O). Ba quả cầu bán kính r xếp khít trong hình trụ",
    say`${named("count", words("(?:hai|ba|bốn)"))} ${BALL}${END}(?: (?!có|cùng|bán|tâm|được|xếp|giống)\p{Ll}{2,6}){0,2}${named("told", gap(50, ".;"))}(?:,| và)? (?:được )?(?:xếp|đặt|chồng) (?:(?:khít|thẳng đứng|chồng) )*(?:lên )?nhau,? (?:(?:vừa|khít|đặt|nằm|đủ) )*(?:vào |ở )?(?:bên )?trong (?:một )?(?:(?:cái |chiếc )?(?!hình)\p{Ll}{2,5} ){0,2}${named("solid", `${words("(?:hình|khối) trụ")}${gap(90, ".;")}`)}(?=[.;]|$)`,
    ({ count, told, solid }) =>
      `${solid.replace(TIGHT, "")}. ${count} quả cầu${told} xếp khít trong hình trụ`,
  ),
  repair(
    "hình trụ chứa vừa khít hai quả bóng tâm I và J, mỗi quả có bán kính 3 → hình trụ. hai quả cầu tâm I và J có bán kính 3, xếp khít trong hình trụ",
    say`${named("solid", `${words("(?:hình|khối) trụ")}${gap(60, ".;")}`)},? (?:chứa|đựng) (?:(?:vừa|đủ|khít) ){1,3}${named("count", words("(?:hai|ba|bốn)"))} ${BALL}${END}(?: tennis)?${named("told", gap(90, ".;"))}(?=[.;]|$)`,
    ({ solid, count, told }) =>
      `${solid}. ${count} quả cầu${told.replace(EACH, "").replace(PILED, "")}, xếp khít trong hình trụ`,
  ),
  repair(
    "tâm của quả bóng dưới cùng, quả ở giữa và quả trên cùng → tâm của ba quả cầu",
    say`(?:(?:quả|viên)(?: (?:bóng|cầu|bi))? )(?:ở )?dưới cùng, (?:(?:quả|viên)(?: (?:bóng|cầu|bi))? )(?:ở )?giữa (?:và )?(?:(?:quả|viên)(?: (?:bóng|cầu|bi))? )(?:ở )?trên cùng${END}`,
    "ba quả cầu",
  ),
  repair(
    "tâm ba viên bi từ dưới lên → tâm ba viên bi",
    say`(?<=(?:bi|bóng|cầu)) (?:(?:tính|kể) )?từ dưới lên(?: trên)?${END}`,
    "",
  ),
  repair(
    "Người ta cưa khối gỗ theo một mặt phẳng song song với trục, cắt → mặt phẳng song song với trục, cắt",
    say`(?:người ta |người thợ )?(?:cưa|cắt|xẻ|bổ) (?:khối|khúc|chiếc|cái)? ?(?:gỗ|bánh|đá)(?: (?:này|đó|trên))? (?:theo|bằng|bởi) (?:một )?(?=mặt phẳng[^.;]{3,60} cắt${END})`,
    "",
  ),
  repair(
    "Khi nghiêng cốc sao cho mực nước vừa chạm miệng cốc tại A → A thuộc đường tròn đáy trên",
    say`(?:khi )?nghiêng (?:cái |chiếc )?\p{Ll}{2,5} (?:sao cho|đến khi|cho đến khi) (?:mặt|mực) nước (?:vừa )?chạm (?:vào )?miệng (?:cốc|ly|bình|cái cốc)? ?(?:tại|ở) (?:điểm )?${named("point", LABEL)}${END}`,
    ({ point }) => `${point} thuộc đường tròn đáy trên`,
  ),
  repair(
    "thì ở đáy cốc, mực nước trùng với đường kính MN → . đường kính MN",
    say`(?:thì )?(?:ở )?(?:đáy cốc|đáy)?,? ?(?:mặt|mực) nước (?:vừa )?(?:trùng với|đi qua|chạm) (?=(?:một )?đường kính ${LABEL}${LABEL}${END})`,
    ". ",
  ),
  repair(
    "đang đựng một lượng nước → ",
    say`,? ?(?:đang )?(?:đựng|chứa) (?:một )?(?:lượng|ít) nước${END}`,
    "",
  ),
  repair(
    "khúc gỗ bị cắt vát bởi một mặt phẳng không song song với đáy. → khúc gỗ.",
    say` bị cắt (?:vát|xiên) (?:bởi|bằng) (?:một )?mặt phẳng(?: không song song với (?:mặt )?đáy)?${END}`,
    "",
  ),
  repair(
    "Trên mặt cắt, điểm M → điểm M",
    say`(?<=^|[.;] )trên mặt cắt${END},?(?= điểm ${LABEL}| điểm (?:cao|thấp))`,
    "",
  ),
  repair(
    "điểm thấp nhất B' nằm trên đường sinh → điểm B' nằm trên đường sinh",
    say`(?<=điểm) (?:cao|thấp) nhất(?= ${LABEL}${END} (?:nằm )?(?:trên|thuộc) đường sinh)`,
    "",
  ),
  repair(
    "hình trụ. cắt miếng phô mai bởi mặt phẳng → hình trụ. cắt hình trụ bởi mặt phẳng",
    say`(?<=cắt )(?:(?:một |cái |chiếc )?(?!hình|khối trụ|khối nón)\p{Ll}{2,6} ){1,4}(?:này |đó )?(?=(?:bởi|bằng|theo) (?:một )?mặt phẳng${END})`,
    ({ text, at }, whole) => {
      const solid = all(ANY_SOLID, whole.slice(0, at)).at(-1)?.text;
      return solid ? `${solid} ` : text;
    },
  ),
  repair(
    "cho viên bi tâm I vào một cốc hình trụ đáy (O) đựng đầy nước thì viên bi → hình trụ đáy (O). viên bi tâm I. viên bi",
    say`(?:khi )?(?:người ta )?(?:cho|thả|bỏ|đặt) (?:một )?${named("ball", `${BALL}${gap(60, ".;")}`)} (?:vào |ở )(?:bên )?(?:trong )?(?:một )?(?:(?:cái |chiếc )?(?!hình|khối)\p{Ll}{2,5} ){0,2}${named("solid", `${words("(?:hình|khối) trụ")}${gap(60, ".;")}`)}(?:,| thì|, thì)? ?(?=(?:viên bi|quả cầu|quả bóng|hình cầu)${END}|[.;]|$)`,
    ({ ball, solid }) => `${solid.replace(FULL, "")}. ${ball}. `,
  ),
  repair(
    "Cho lăng trụ ABC.A'B'C'. Một hình trụ ngoại tiếp lăng trụ đó → Cho lăng trụ ABC.A'B'C'. Một hình trụ ngoại tiếp lăng trụ ABC.A'B'C'",
    say`(?<=(?:ngoại|nội) tiếp )(?:hình |khối )?${named("kind", "lăng trụ|hộp|lập phương|chóp")}${END}(?: (?:đó|này|ấy|đã cho))?(?! (?:đều|đứng|tam|tứ|lục|chữ|[A-Z]))`,
    ({ kind, text, at }, whole) => {
      const names = all(SOLID_NAMED, whole.slice(0, at)).findLast(({ what }) => what.includes(kind))?.names;
      return names ? `${text.replace(/ (?:đó|này|ấy|đã cho)$/u, "")} ${names}` : text;
    },
  ),
  repair(
    "hình lập phương ABCD.MNPQ đặt vừa khít trong hình trụ: hai đáy → hình lập phương ABCD.MNPQ. hình trụ ngoại tiếp hình lập phương ABCD.MNPQ, hai đáy",
    say`${named("figure", words("hình (?:lập phương|hộp chữ nhật|hộp|lăng trụ[^.;A-Z]{0,20})"))} ${named("names", `(?:${LABEL}){3,6}\\.(?:${LABEL}){3,6}`)}${END}${named("told", gap(40, ".;"))} (?:được )?(?:đặt|nằm|xếp|để) vừa khít (?:bên )?trong (?:một )?(?:(?:cái |chiếc )?(?!hình|khối)\p{Ll}{2,5} ){0,2}hình trụ(?: ?:)?`,
    ({ figure, names, told }) => `${figure} ${names}${told}. hình trụ ngoại tiếp ${figure} ${names}, `,
  ),
  repair(
    "hình trụ có bán kính 3 đặt vừa khít trong hình hộp chữ nhật ABCD.EFGH → hình hộp chữ nhật ABCD.EFGH. hình trụ có bán kính 3 nội tiếp hình hộp chữ nhật ABCD.EFGH",
    say`${named("solid", `${words("hình trụ")}${gap(60, ".;")}`)} (?:được )?(?:đặt|nằm|xếp|để) vừa khít (?:bên )?trong (?:một )?(?:(?:cái |chiếc )?(?!hình|khối)\p{Ll}{2,5} ){0,2}${named("figure", words("hình (?:lập phương|hộp chữ nhật|hộp)"))} ${named("names", `(?:${LABEL}){4}\\.(?:${LABEL}){4}`)}${END}`,
    ({ solid, figure, names }) => `${figure} ${names}. ${solid} nội tiếp ${figure} ${names}`,
  ),
  repair(
    "cắt hình trụ tạo thành theo đường tròn → cắt hình trụ theo đường tròn",
    say`(?<=cắt ${SOLID}) (?:tạo thành|thu được|nói trên|đã cho)${END}`,
    "",
  ),
  repair(
    "hai đáy tâm O. Đáy kia có đường tròn nằm trên mặt nón và có tâm I → hai đáy tâm O. nội tiếp hình nón, đáy kia có tâm I",
    say`đáy (?:kia|còn lại|trên) có đường tròn (?:nằm trên|thuộc|tiếp xúc với) mặt (?:xung quanh(?: của hình nón)?|nón|bên) và (?=có tâm)`,
    "nội tiếp hình nón, đáy kia ",
  ),
];
