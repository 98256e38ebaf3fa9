/** How a statement names its circles, and what it tells of them before anything is drawn there. */
import { perName, perProblem } from "../../text/clause";
import {
  CAPITAL,
  CAPITALS_START,
  isMentioned,
  NAME_END,
  NAME_START,
  PAIR,
  splitPointList,
  TRIPLE,
} from "../../text/labels";
import { about, all, cap, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import {
  AND,
  ANY,
  CIRCLE,
  FIRST_CENTRE,
  IN_ORDER,
  NAME,
  ORDER,
  POINT,
  SIDE_WORD,
  SIZE,
  SOME_CIRCLE,
} from "./words";

const WITH_RADIUS = phrase`\(${named("O", NAME)}~[;,]~${named("radius", "[Rr][\\d']?|\\d[^()]{0,10}")}\)`;

const SOME_CENTRE = phrase`\(${named("O", NAME)}(?:~[;,][^()]{1,12})?\)`;

/** Where a circle first stands with its radius, if it has no other one later. */
const placeOfOnlyRadius = perName((O, statement) => {
  const [one, ...others] = all(WITH_RADIUS, statement).filter((circle) => circle.O === O);
  return one && others.every(({ radius }) => radius === one.radius) ? one.at : Number.POSITIVE_INFINITY;
});

/** "đường tròn (C) tâm O", "(C) có tâm I" */
const WITH_CENTRE = about(
  (C: string) => phrase`đường~tròn \(${C}\) ${opt("có")}tâm ${CAPITAL("O")}${NAME_END}`,
);

const TOLD_CIRCLE = phrase`\(~[A-Z]{1,3}[\d']?~[;,)]|tròn (?:[A-Z]|tâm|có|đường|bán|đáy|ngoại|nội|bàng|đi|qua|chín)|tiếp ${opt("trong")}${opt("một|nửa")}đường~tròn|nửa đường~tròn`;
const isCircleTold = perProblem((statement) => TOLD_CIRCLE.test(statement));

/** What is to be proved or supposed stays one sentence. */
const GOAL_BEFORE = phrase`(?:[Cc]hứng|[Tt]ính|[Tt]ìm|[Xx]ác|[Kk]hi|[Nn]ếu|CMR?)${WORD_END}[^.;?]*$`;

/** Words that mean the same wherever they stand. */
export const PLAIN: readonly Repair[] = [
  repair(
    "MA cắt (O) tại E (khác A), F và G lần lượt là giao điểm của BE với CD, CM → MA cắt (O) tại E (khác A). Gọi F và G lần lượt là giao điểm của BE với CD, CM",
    phrase`(?<=[A-Z)°])(?=~[,;])(?<=(?:(?<!\p{L})(?:từ|qua|tại|ở) [A-Z]|\)|°))~[,;]~${opt("và")}(?=${named("names", listOf(POINT, 1))} ${IN_ORDER}là ${opt("các|hai|một")}(?:(?:trung|giao)~điểm|điểm|hình~chiếu|chân|tâm|trọng~tâm|trực~tâm)${WORD_END})`,
    ({ names, text, at }, whole) => {
      const earlier = whole.slice(0, at);
      const isTold = splitPointList(names).some((name) => isMentioned(earlier, name));
      return isTold || first(GOAL_BEFORE, earlier) ? text : ". Gọi ";
    },
  ),
  repair(
    "Cho (O) và A thuộc (O), AH ⊥ BC. → Cho (O) và A thuộc (O). Kẻ AH ⊥ BC tại H.",
    phrase`,~${CAPITAL("A")}${CAPITAL("H")}~${named("sign", "⊥|vuông~góc với")}~${PAIR("line")}(?=~(?:[.;]|$))`,
    ({ A, H, sign, line, at, text }, whole) => {
      const earlier = whole.slice(0, at);
      return isMentioned(earlier, A) && !isMentioned(earlier, H)
        ? `. Kẻ ${A}${H} ${sign} ${line} tại ${H}`
        : text;
    },
  ),
  repair(
    "Đường tròn (O; 5 cm) và đường thẳng a cách O 3 cm cắt nhau tại A và B → Cho đường tròn (O; 5 cm). Đường thẳng a cắt (O) tại A và B. Biết khoảng cách từ O đến a bằng 3 cm",
    phrase`(?:[Cc]ho )?${cap("đường")}~tròn \(${named("O", NAME)}${named("size", "(?:~[;,][^()]{1,12})?")}\) và đường~thẳng ${named("a", "[a-z]\\d?")}(?:,? cách ${opt("tâm|điểm")}(?:${NAME} )?${opt("một khoảng")}${opt("là|bằng")}${named("apart", SIZE)})? cắt nhau tại ${opt("hai điểm")}${named("points", `[A-Z]${AND}[A-Z]`)}${NAME_END}`,
    ({ O, size, a, apart, points }) =>
      `Cho đường tròn (${O}${size}). Đường thẳng ${a} cắt (${O}) tại ${points}${apart && `. Biết khoảng cách từ ${O} đến ${a} bằng ${apart}`}`,
  ),
  repair(
    "các đường tròn tâm I đường kính AC và tâm K đường kính BC → các đường tròn tâm I đường kính AC và đường tròn tâm K đường kính BC",
    phrase`(?<=đường~tròn (?:tâm )?\(?[A-Z]['\d]?\)? đường~kính [A-Z]{2}${AND})(?=tâm [A-Z]['\d]? đường~kính)`,
    "đường tròn ",
  ),
  repair(
    "đường tròn (I) thay đổi đi qua A → đường tròn (I) đi qua A",
    phrase`(?<=\([A-Z]['\d]?\)) (?:thay đổi|di~động|bất~k[iìyỳ]),? ${opt("luôn|nhưng luôn")}(?=(?:đi )?qua |tiếp~xúc )`,
    " ",
  ),
  repair(
    "Một cái bàn hình tròn tâm O, C trên mép bàn → Cho đường tròn tâm O, C trên mép bàn",
    phrase`^~(?:Một|Cho|Có) (?:một )?(?:cái |chiếc )?(?:bàn|hồ|ao|sân|vườn|đĩa|bánh|mảnh|khu|bể|bồn|đường)[^.;,A-Z]{0,30}? (?:hình|dạng) ${opt("hình")}tròn(?=,? (?:tâm [A-Z]|đường~kính [A-Z]{2}|\([A-Z]))`,
    "Cho đường tròn",
  ),
  repair(
    "Điểm C trên mép bàn → Điểm C trên đường tròn",
    phrase`(?<=(?<!\p{L})[A-Z] (?:(?:nằm|ở) )?trên )(?:mép|bờ|viền|vành|rìa)(?: (?:bàn|hồ|ao|sân|vườn|đĩa|bánh(?: xe)?|bể|bồn(?: hoa)?))?${WORD_END}`,
    "đường tròn",
  ),
  repair(
    "M thuộc bán kính OA và cách O là 7 cm → M thuộc bán kính OA sao cho OM = 7 cm",
    phrase`(?<!\s)(?=~(?:(?:,|và|, và)~)?cách )(?<=${CAPITAL("M")}(?: nằm)? (?:thuộc|trên) [^.;,]{2,24}?)~(?:(?:,|và|, và)~)?cách ${opt("điểm|tâm")}${CAPITAL("O")} ${opt("một khoảng")}${opt("là|bằng")}(?=\d|R${WORD_END})`,
    ({ M, O }) => ` sao cho ${O}${M} = `,
  ),
  repair(
    "cắt Đường tròn (O) và Tiếp tuyến tại A → cắt đường tròn (O) và tiếp tuyến tại A",
    phrase`(?=[ĐTDC])(?<=[\p{Ll},] )${named("first", "[ĐTDC]")}(?=ường (?:tròn|thẳng|kính)|iếp tuyến|am giác|ứ giác|ia [A-Z]|ây (?:cung )?[A-Z]|ung (?:nhỏ |lớn )?[A-Z])`,
    ({ first }) => first.toLocaleLowerCase("vi"),
  ),
  repair(
    "Kẻ đường tiếp tuyến d, tia tiếp tuyến Ax → Kẻ tiếp tuyến d, tiếp tuyến Ax",
    phrase`(?<!\p{L})(?:đường|tia) (?=tiếp~tuyến)`,
    "",
  ),
  repair(
    "dây CD tùy ý, điểm M nào đó trên cung BC → dây CD bất kì, điểm M bất kì trên cung BC",
    phrase`(?<=(?<!\p{L})[A-Z]{1,2} )(?:t[uùủ][yỳỷ]~ý|nào đó)${WORD_END}`,
    "bất kì",
  ),
  repair("A ,B,C thuộc (O) → A, B, C thuộc (O)", phrase`~,(?=~(?:\p{L}|\())~`, ", "),
  repair(
    "Xét đường tròn (O) → Cho đường tròn (O)",
    phrase`^~(?:Xét|Có|Cho trước|Cho biết) (?=(?:nửa |hai |ba |một )?(?:đường|góc|\([A-Z]|đoạn|điểm|tam|tứ|hình))`,
    "Cho ",
  ),
  repair(
    "dây AB bằng 8 cm. Biết AB dài 2R → dây AB = 8 cm. Biết AB = 2R",
    phrase`(?<!(?:đến|tới|cung|sđ|góc|giữa|số|và|,) (?:(?:dây|cạnh|nhỏ|lớn|đường thẳng) )?)${CAPITALS_START}${PAIR("line")} (?:có độ dài |có )?(?:bằng|dài)(?: bằng| là)? (?=(?:\d+(?:,\d+)?(?!,?\d|~(?:°|độ|lần))|√|R${WORD_END}|[A-Z]{2}${NAME_END}))`,
    ({ line }) => `${line} = `,
  ),
  repair(
    "Ta vẽ đường kính DE → Vẽ đường kính DE",
    phrase`(?<!\p{L})Ta ${named("verb", "vẽ|kẻ|dựng|lấy|gọi|hạ|nối")}(?= )`,
    ({ verb }) => verb.charAt(0).toUpperCase() + verb.slice(1),
  ),
  repair(
    "AK giao với (O) tại E → AK cắt (O) tại E",
    phrase`(?<=[\p{L}\d')] )(?<!(?:là|của|[Gg]ọi|phần) )giao(?: với)?(?= (?:(?:nửa )?đường|\([A-Z]|[A-Z]{2}${NAME_END}|cạnh|tia|đoạn|dây|cung))`,
    "cắt",
  ),
  repair(
    "tam giác ABC có ba góc nhọn, AD là phân giác và nội tiếp (O) → tam giác ABC nội tiếp (O) có ba góc nhọn, AD là phân giác",
    phrase`(?<=[Tt]am giác ${opt("nhọn|vuông|cân|đều|tù")}[A-Z]{3})${named("told", "(?:,| (?:có|với|\\())[^.;]{3,90}?")}~(?:,~|và |, và )(?:cùng )?${named("inside", `nội~tiếp ${opt("trong")}${opt("một")}${CIRCLE}`)}`,
    ({ told, inside }) => ` ${inside}${told}`,
  ),
  repair(
    "tam giác ABC cân có AB = AC = R nội tiếp đường tròn → tam giác ABC nội tiếp đường tròn, AB = AC = R",
    phrase`(?<=[Tt]am giác ${opt("nhọn|vuông|cân|đều|tù")}[A-Z]{3})(?: cân)?,? (?:có|với|biết) ${named("told", "[A-Z]{2}~=[^.;,]{2,30}?")},? ${opt("và")}${named("inside", `nội~tiếp ${opt("trong")}${SOME_CIRCLE}`)}`,
    ({ told, inside }) => ` ${inside}, ${told}`,
  ),
  repair(
    "tam giác ABC có ba đỉnh nằm trên đường tròn (O) → tam giác ABC nội tiếp đường tròn (O)",
    phrase`${opt("có")}(?:ba|bốn|các|3|4|cả ba|cả bốn) đỉnh ${opt("cùng|đều")}(?:thuộc|(?:nằm )?trên) (?=(?:một )?(?:nửa )?đường~tròn|\()`,
    "nội tiếp ",
  ),
  repair(
    "kẻ hai tiếp tuyến là AB, AC → kẻ hai tiếp tuyến AB, AC",
    phrase`(?<=(?:[Hh]ai|[Cc]ác|2) tiếp~tuyến )là (?=[A-Z]{2}${AND}[A-Z]{2}${NAME_END})`,
    "",
  ),
  repair(
    "nửa (O) đường kính AB → nửa đường tròn (O) đường kính AB",
    phrase`(?<=(?<!\p{L})[Nn]ửa )(?=\([A-Z])`,
    "đường tròn ",
  ),
  repair(
    "AF cắt (O) tại E. Cắt BM tại F → AF cắt (O) tại E, cắt BM tại F",
    phrase`~[.;]~[Cc]ắt(?= (?:tia|cạnh|đoạn|đường|dây|cung|lại|[A-Z]{2}|\())`,
    ", cắt",
  ),
  repair(
    "cát tuyến bất kì ACD, tiếp tuyến thay đổi At → cát tuyến ACD, tiếp tuyến At",
    phrase`(?<=(?:cát|tiếp)~tuyến )(?:${ANY}|nào đó) (?=[A-Z]{1,3}[a-z]?${NAME_END})`,
    "",
  ),
  repair(
    "Vẽ qua M hai dây AB và CD → Qua M vẽ hai dây AB và CD",
    phrase`${named("draw", "Vẽ|Kẻ|Dựng")} (?:đi )?qua ${opt("điểm")}${CAPITAL("M")} (?=(?:một|hai|các|dây|đường|cát|tiếp) )`,
    ({ draw, M }) => `Qua ${M} ${draw.toLowerCase()} `,
  ),
  repair(
    "Cho (O), điểm A nằm ngoài đường tròn và cách tâm 10 cm, dây AB cách tâm 3 cm → Cho (O), điểm A nằm ngoài đường tròn và cách O 10 cm, dây AB cách O 3 cm",
    phrase`(?<=cách )tâm(?: (?:của )?đường~tròn)?(?= (?:một khoảng )?(?:là |bằng )?(?:\d|R))`,
    ({ text, at }, whole) => first(FIRST_CENTRE, whole.slice(0, at))?.O ?? text,
  ),
  repair(
    "điểm A nằm ngoài (O) và cách O 10 cm → điểm A nằm ngoài (O) sao cho OA = 10 cm",
    phrase`(?<=${CAPITAL("A")}${named("place", `(?: cố định)? (?:(?:nằm|ở|bên|phía) ){0,3}(?:ngoài|trong) ${SOME_CIRCLE}`)})~,?~${opt("và")}cách ${opt("điểm")}${CAPITAL("O")} ${opt("một khoảng")}${opt("là|bằng")}(?=\d|R)`,
    ({ A, O }) => ` sao cho ${O}${A} = `,
  ),
  repair(
    "tam giác MNP cân tại M có cạnh đáy NP nhỏ hơn cạnh bên MN, nội tiếp (O) → tam giác MNP cân tại M nội tiếp (O), NP < MN",
    phrase`(?=,? có )(?<=[Tt]am giác [^.;,]{3,24}),? có (?:cạnh(?: đáy| bên)? )?${PAIR("one")} ${named("sign", "nhỏ|bé|lớn|ngắn|dài")} hơn (?:cạnh(?: đáy| bên)? )?${PAIR("two")},? ${opt("và")}${named("inside", `nội~tiếp ${opt("trong")}${SOME_CIRCLE}`)}`,
    ({ one, sign, two, inside }) => ` ${inside}, ${one} ${/lớn|dài/.test(sign) ? ">" : "<"} ${two}`,
  ),
  repair(
    "hai bánh xe tâm I bán kính 30 cm và tâm K bán kính 10 cm → hai đường tròn tâm I bán kính 30 cm và tâm K bán kính 10 cm",
    phrase`(?:bánh (?:xe|răng|đà)|ròng rọc|(?:hình |cái )?đĩa(?: tròn)?|đồng xu|nửa hình tròn(?= ))(?= (?:tâm [A-Z]|\([A-Z]|${opt("có")}đường~kính))`,
    ({ text }) => (text.startsWith("nửa") ? "nửa đường tròn" : "đường tròn"),
  ),
  repair(
    "Đoạn dây thẳng phía trên tiếp xúc với (I) tại A và với (K) tại B → Tiếp tuyến chung ngoài tiếp xúc với (I) tại A và với (K) tại B",
    phrase`(?:[Đđ]oạn )?[Dd]ây (?:(?:cua-roa|cu-roa|curoa|xích|đai|thẳng|căng|phía trên|phía dưới) ?){1,3}(?=tiếp~xúc ${opt("với")}(?:đường~tròn )?\()`,
    "Tiếp tuyến chung ngoài ",
  ),
  repair(
    "Một dây cua-roa quấn quanh hai đường tròn (I) và (K) → Cho hai đường tròn (I) và (K)",
    phrase`(?:Một|Cho|Có) (?:một )?(?:sợi )?dây (?:cua-roa|cu-roa|curoa|xích|đai) (?:quấn|mắc|vòng|nối)(?: quanh| qua)? (?=hai đường~tròn )`,
    "Cho ",
  ),
  repair(
    "sđ \\overset{\\frown}{AC} = ⌢CB → sđ cung AC = cung CB",
    phrase`${opt("cung(?: nhỏ)?")}(?:\\(?:(?:overset|stackrel)\{?\\frown\}?|wideparen|overparen|overarc)\{${PAIR("ends")}\}|[⌢⏜]~${PAIR("ends")})`,
    ({ ends, at }, whole) => `${/\p{L}/u.test(whole.charAt(at - 1)) ? " " : ""}cung ${ends}`,
  ),
  repair(
    "cắt BC ở điểm D, tại điểm E → cắt BC tại D, tại E",
    phrase`${WORD_START}(?:tại|ở)(?: (?:một )?điểm)?(?= [A-Z]${NAME_END})`,
    "tại",
  ),
  repair(
    "đường tròn tâm O, dây AB → đường tròn (O), dây AB",
    phrase`(?<=ường~tròn )tâm ${named("O", NAME)}${NAME_END}(?!,? (?:(?:có|và) )?bán~kính| (?:là|thuộc|nằm) |;)`,
    ({ O }) => `(${O})`,
  ),
  repair(
    "Đường tròn (O), có đường kính AB cắt CD → Đường tròn (O) đường kính AB cắt CD",
    phrase`(?<=tròn(?: \([^()]{1,12}\))?)(?:,? (?:có|với)|,)(?= đường~kính [A-Z]{2}${NAME_END}(?!~(?:(?:,|và)~[A-Z]{2}${NAME_END}|vuông|⊥|cố|thay)))`,
    "",
  ),
  repair(
    "(O) và (O') có bán kính 10 cm và 17 cm → (O; 10 cm) và (O'; 17 cm)",
    phrase`\(${named("O", NAME)}\)${named("and", AND)}${named("noun", opt("đường~tròn"))}\(${named("I", NAME)}\)~,?~${opt("có|với")}${opt("các|hai")}bán~kính ${IN_ORDER}${opt("là|bằng")}${named("one", SIZE)}${AND}${named("two", SIZE)}(?![\p{L}\d√])`,
    ({ O, and, noun, I, one, two }) => `(${O}; ${one})${and}${noun}(${I}; ${two})`,
  ),
  repair(
    "(O) cắt (O') tại A, B, hai tâm nằm cùng phía đối với dây chung AB → (O) cắt (O') tại A, B, O và O' nằm cùng phía đối với AB",
    phrase`${opt("hai|các")}tâm ${opt("của (?:chúng|hai đường~tròn)")}${named("names", opt(`${NAME}${AND}${NAME}`))}${named("place", "(?:(?:nằm|ở|về) ){0,2}(?:cùng|khác|hai) (?:một )?phía")} ${opt("nhau")}(?:(?:đối|so) với|của) ${opt("dây(?: cung)?(?: chung)?|đường~thẳng")}${PAIR("border")}${NAME_END}`,
    ({ names, place, border, text }, whole) => {
      const centres = [...new Set(all(SOME_CENTRE, whole).map(({ O }) => O))];
      const two = names.trim() || (centres.length === 2 ? centres.join(" và ") : "");
      return two ? `${two} ${place} đối với ${border}` : text;
    },
  ),
  repair(
    "Cho (O), điểm M nằm ngoài. → Cho (O), điểm M nằm ngoài (O).",
    phrase`(?<=\([A-Z][;)][^.]{0,40}(?<!\p{L})[A-Z] ${opt("cố định")}(?:nằm |ở ){1,2}(?:bên |phía )?ngoài)(?=~[.,;])`,
    ({ at }, whole) => ` (${first(FIRST_CENTRE, whole.slice(0, at))?.O ?? "O"})`,
  ),
  repair(
    "Vẽ về cùng phía với nửa đường tròn các nửa đường tròn đường kính AH, BH → Vẽ các nửa đường tròn đường kính AH, BH",
    phrase`(?:về |ở )?(?:cùng (?:một )?phía|phía trong|bên trong) (?:với |của )?nửa đường~tròn ${opt("này|đó|ấy|đã cho|\\([A-Z]\\)")}(?=(?:các |hai |ba )?nửa đường~tròn )`,
    "",
  ),
  repair(
    "đường tròn (O) với tâm O có bán kính R đường kính AB → đường tròn (O; R) đường kính AB",
    phrase`(?<=ường~tròn )\(${CAPITAL("O")}\) (?:với|có) tâm (?:là )?\k<O>${NAME_END}(?:,? (?:có|và|với) bán~kính (?:là |bằng )?${named("radius", SIZE)}(?!\p{L})(?:,(?= ))?)?`,
    ({ O, radius }) => `(${O}${radius && `; ${radius}`})`,
  ),
  repair(
    "Đường tròn có tâm K nằm trong góc xOy tiếp xúc với Ox → Đường tròn tâm K tiếp xúc với Ox",
    phrase`(?<=ường~tròn )${opt("có")}${named("name", `(?:tâm ${NAME}|\\(${NAME}\\))`)},? (?:nằm|ở) ${opt("bên|phía")}trong góc(?: [a-z][A-Z][a-z]| đó| này)?,? ${opt("và")}(?=tiếp~xúc )`,
    ({ name }) => `${name} `,
  ),
  repair(
    "Đường kính EF của đường tròn ngoại tiếp tam giác ABC vuông góc với BC → Vẽ đường tròn (O) ngoại tiếp tam giác ABC. Đường kính EF của (O) vuông góc với BC",
    phrase`${named("diameter", `${cap("đường")}~kính [A-Z]{2}`)} của đường~tròn ngoại~tiếp ${named("triangle", "tam giác [A-Z]{3}")}(?= (?:vuông~góc|song~song|đi qua|cắt) )`,
    ({ diameter, triangle, text }, whole) =>
      isMentioned(whole, "O")
        ? text
        : `Vẽ đường tròn (O) ngoại tiếp ${triangle}. ${diameter.charAt(0).toLocaleUpperCase("vi")}${diameter.slice(1)} của (O)`,
  ),
  repair(
    "(O) và (O') có bán kính khác nhau, cắt nhau tại A, B → (O) và (O') cắt nhau tại A, B",
    phrase`(?<=\(${NAME}\)),? (?:có bán~kính khác nhau|không bằng nhau)(?: và|,)?(?= (?:cắt|tiếp~xúc) )`,
    "",
  ),
  repair("(O) bán kính bằng 4 cm → (O) bán kính 4 cm", phrase`(?<=bán~kính )(?:(?:là|bằng) |R~=~)(?=\d)`, ""),
  repair(
    "P ở bên ngoài (O) → P nằm ngoài (O)",
    phrase`(?:(?:nằm|ở|bên|phía) ){1,3}ngoài(?= (?:đường~tròn|\([A-Z]['\d]?[;)]))`,
    "nằm ngoài",
  ),
  repair(
    "AM = R√3 với R là bán kính của (O) → AM = R√3",
    phrase`~(?:,?~(?:với|trong đó) |\(~${opt("với|trong đó")})[Rr] là bán~kính(?: (?:của )?${SOME_CIRCLE})?(?:~\))?(?!\p{L})`,
    "",
  ),
  repair(
    "đường tròn đường kính AB = 2R, tâm O → đường tròn (O) đường kính AB = 2R",
    phrase`(?<=ường~tròn )${named("diameter", `đường~kính [A-Z]{2}(?:~=~${SIZE})?`)}~(?:,|và)?~${opt("có|với")}tâm (?:là )?${CAPITAL("O")}${NAME_END}`,
    ({ diameter, O }) => `(${O}) ${diameter}`,
  ),
  repair(
    "ABCD ngoại tiếp một đường tròn (O) → ABCD ngoại tiếp đường tròn (O)",
    phrase`(?<=(?:nội|ngoại)~tiếp (?:trong )?)một (?=(?:nửa )?đường~tròn (?:tâm |\())`,
    "",
  ),
  repair("dây cung AB → dây AB", phrase`(?<=[Dd]ây )cung (?=[A-Z]{2}${NAME_END})`, ""),
  repair(
    "cung BC lớn → cung lớn BC",
    phrase`(?<=cung )${PAIR("ends")} ${named("size", "nhỏ|lớn")}(?! hơn|\p{L})`,
    ({ ends, size }) => `${size} ${ends}`,
  ),
];

/** Of two circles the one that its radius or a remark tells to be the larger; else the first. */
const TWO_CIRCLES = phrase`\(${named("O", NAME)}~(?:[;,]~${named("R", "[^()]{1,10}")})?\)${AND}(?:đường~tròn )?\(${named("I", NAME)}~(?:[;,]~${named("r", "[^()]{1,10}")})?\)`;
const SMALLER_FIRST = phrase`R~<~R'|R'~>~R(?!')|r~>~R|R~<~r`;

/** "đường tròn bán kính R", of a statement in which no circle has a name and O is no other point */
const HAS_CENTRE = phrase`\(~[A-Z]['\d]?~[;,)]|tâm [A-Z]|(?<!\p{L})O(?!\p{L})|đường~tròn (?:ngoại|nội|đường~kính)`;

const SIZED_CIRCLE = `(?:đường~tròn (?:lớn|nhỏ|\\([^()]{1,12}\\))|\\([^()]{1,12}\\))`;
const TWO_POINTS = `${opt("(?:hai |các )?điểm")}${POINT}${AND}${POINT}`;

export const NAMES: readonly Repair[] = [
  repair(
    "hai đường tròn đồng tâm O, một đường thẳng cắt đường tròn lớn tại A và B, cắt đường tròn nhỏ tại C và D → hai đường tròn đồng tâm O, dây AB của đường tròn lớn cắt đường tròn nhỏ tại C và D",
    phrase`(?=[MmĐđ]\p{L}{2,4} )(?<=(?:đồng|cùng|chung) tâm[^]{1,200})${named("lead", `(?:${cap("một")} )?${cap("đường")}~thẳng(?: [a-z])?,?`)} cắt ${named("one", SIZED_CIRCLE)} ${IN_ORDER}tại ${named("first", TWO_POINTS)}~(?:,|và|, và)~${opt("cắt")}${named("two", SIZED_CIRCLE)} ${IN_ORDER}tại ${named("second", TWO_POINTS)}`,
    ({ lead, one, first, two, second }) => {
      const [outer, ends, inner, points] = one.includes("nhỏ")
        ? [two, second, one, first]
        : [one, first, two, second];
      return `${/^[MĐ]/.test(lead) ? "D" : "d"}ây ${splitPointList(ends.replace(/(?:hai |các )?điểm /u, "")).join("")} của ${outer} cắt ${inner} tại ${points}`;
    },
  ),
  repair(
    "hai đường tròn đồng tâm O, một đường thẳng cắt hai đường tròn lần lượt tại A, B, C, D → hai đường tròn đồng tâm O, dây AD của đường tròn lớn cắt đường tròn nhỏ tại B và C (B nằm giữa A và C)",
    phrase`(?=[MmĐđ]\p{L}{2,4} )(?<=(?:đồng|cùng|chung) tâm[^]{1,200})${named("lead", `(?:${cap("một")} )?${cap("đường")}~thẳng(?: [a-z])?,?`)} cắt (?:cả )?hai đường~tròn ${opt("đó|này|trên")}${IN_ORDER}tại ${opt("(?:bốn |các )?điểm")}${CAPITAL("A")}~,~${CAPITAL("B")}~,~${CAPITAL("C")}~(?:,|và)~${CAPITAL("D")}${NAME_END}`,
    ({ lead, A, B, C, D }) =>
      `${/^[MĐ]/.test(lead) ? "D" : "d"}ây ${A}${D} của đường tròn lớn cắt đường tròn nhỏ tại ${B} và ${C} (${B} nằm giữa ${A} và ${C})`,
  ),
  repair(
    "Hình quạt tròn OAB có bán kính 6 cm → Cho đường tròn (O). Vẽ các bán kính OA, OB. Đường tròn (O) có bán kính 6 cm",
    phrase`(?<!\p{L})(?:(?:[Tt]ính [^.;A-Z]{2,50}? |Một [^.;A-Z]{2,60}? (?:dạng|là) )?${opt("[Cc]ho|[Vv]ẽ")}${opt("một")}[Hh]ình quạt|[Cc]ho quạt) ${opt("tròn")}${named("name", "[A-Z]{3}")}${NAME_END}~,?~${opt("tâm [A-Z],?")}(?=có|bán|góc|biết|ứng|với|$|[.,])`,
    ({ name, text }) => {
      const O = /tâm ([A-Z])/u.exec(text)?.[1] ?? (name.includes("O") ? "O" : name.charAt(0));
      const [A, B] = name.replace(O, "");
      return `Cho đường tròn (${O}). Vẽ các bán kính ${O}${A}, ${O}${B}. Đường tròn (${O}) `;
    },
  ),
  repair(
    "Trên đường tròn bán kính R lấy các điểm A, B → Trên đường tròn (O; R) lấy các điểm A, B",
    phrase`(?<=ường~tròn )${opt("có")}bán~kính ${opt("bằng|là")}${named("radius", SIZE)}(?!\p{L})`,
    ({ radius, text }, whole) => (HAS_CENTRE.test(whole) ? text : `(O; ${radius})`),
  ),
  repair(
    "Hai đường tròn (O) và (I) có cùng bán kính. Chúng cắt nhau tại A và B → Hai đường tròn (O) và (I) có cùng bán kính. Hai đường tròn (O) và (I) cắt nhau tại A và B",
    phrase`(?:(?<=[.;] )(?:Chúng|Hai đường~tròn (?:này|đó|ấy)?)|,? (?:và )?(?:chúng|hai đường~tròn (?:này|đó|ấy)?))~(?=(?:cắt|tiếp~xúc) (?:(?:ngoài|trong) )?(?:với )?nhau (?:tại|ở) )`,
    ({ text, at }, whole) => {
      const two = all(TWO_CIRCLES, whole.slice(0, at)).at(-1);
      // Right behind the two circles the phrase is read as it stands.
      if (!two || two.O === two.I || two.end === at) return text;
      return `${/^[CH]/.test(text) ? "" : ". "}Hai đường tròn (${two.O}) và (${two.I}) `;
    },
  ),
  repair(
    "(O; R) và (I; r), dây AB của đường tròn lớn tiếp xúc với đường tròn nhỏ → (O; R) và (I; r), dây AB của (O) tiếp xúc với (I)",
    phrase`đường~tròn ${named("size", "lớn|nhỏ")}(?: hơn)?${WORD_END}`,
    ({ size, text }, whole) => {
      const two = first(TWO_CIRCLES, whole);
      if (!two || two.O === two.I) return text;
      const [R, r] = [two.R, two.r].map(Number.parseFloat);
      const isSwapped = SMALLER_FIRST.test(whole) || (R !== undefined && r !== undefined && R < r);
      return `(${(size === "lớn") === isSwapped ? two.I : two.O})`;
    },
  ),
  repair(
    "Nửa đường tròn có tâm O và đường kính AB → Nửa đường tròn (O) đường kính AB",
    phrase`(?<=ường~tròn )${opt("có")}(?:tâm ${CAPITAL("O")}|\(${CAPITAL("O")}\))(?:,| và) (?=đường~kính [A-Z]{2})`,
    ({ O }) => `(${O}) `,
  ),
  repair(
    "Đường tròn ngoại tiếp các tam giác ABD và ACD có tâm lần lượt là E và F → Gọi E và F lần lượt là tâm đường tròn ngoại tiếp các tam giác ABD và ACD",
    phrase`${cap("đường")}~tròn ${named("about", `(?:ngoại|nội)~tiếp (?:các|hai) tam~giác ${listOf("[A-Z]{3}")}`)} ${opt("có")}tâm ${IN_ORDER}là ${named("names", listOf(POINT))}`,
    ({ about, names }) => `Gọi ${names} lần lượt là tâm đường tròn ${about}`,
  ),
  repair(
    "đường tròn (O) bán kính 3 cm và (I) có bán kính 2 cm → đường tròn (O; 3 cm) và (I; 2 cm)",
    phrase`(?:\(${named("O", NAME)}\)|(?<=ường~tròn |ường~tròn tâm [^.;]{5,30} và )tâm ${named("O", NAME)})~,?~${opt("có|với|và")}bán~kính ${opt("là|bằng|R~=")}${named("size", SIZE)}(?![\p{L}\d√])`,
    ({ O, size }) => `(${O}; ${size})`,
  ),
  repair(
    "Cho đường tròn (O; OA) và → Cho đường tròn (O), bán kính OA và",
    phrase`(?<=[Cc]ho đường~tròn )\(${CAPITAL("O")}~[;,]~${PAIR("radius")}\)`,
    ({ O, radius, text, at }, whole) => {
      const end = radius.replace(O, "");
      return end.length === 1 && !isMentioned(whole.slice(0, at), end) ? `(${O}), bán kính ${radius}` : text;
    },
  ),
  repair(
    "Lấy BC làm đường kính vẽ đường tròn (O) → Vẽ đường tròn (O) đường kính BC",
    phrase`${cap("lấy")} ${SIDE_WORD}${PAIR("ends")} làm đường~kính~,?~${named("draw", "(?:vẽ|dựng|kẻ)")} ${named("circle", SOME_CIRCLE)}`,
    ({ ends, draw, circle }) =>
      `${draw.charAt(0).toUpperCase()}${draw.slice(1)} ${circle} đường kính ${ends}`,
  ),
  repair(
    "Vẽ đường tròn đường kính BH, CH lần lượt cắt AB, AC → Vẽ các đường tròn đường kính BH, CH lần lượt cắt AB, AC",
    phrase`(?<!(?:[Cc]ác|[Hh]ai|[Bb]a) (?:nửa )?)(?:${named("big", "[NĐ]")}|[nđ])${named("circle", "(?:ửa đ)?ường~tròn đường~kính")}(?= [A-Z]{2}${AND}[A-Z]{2} (?:${ORDER}|cắt) )`,
    ({ big, circle }) => `${big ? "C" : "c"}ác ${circle.startsWith("ử") ? "n" : "đ"}${circle}`,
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
    "Cho đường tròn (O; R) tiếp xúc với đường thẳng d tại A → Cho đường tròn (O; R). Đường thẳng d tiếp xúc với (O) tại A",
    phrase`(?<=[Cc]ho đường~tròn \(${named("O", NAME)}(?:~[;,][^()]{1,12})?\)) tiếp~xúc với đường~thẳng ${named("d", "[a-z]{1,2}\\d?'?")}(?= (?:tại|ở) )`,
    ({ O, d, at, text }, whole) =>
      isMentioned(whole.slice(0, at), d) ? text : `. Đường thẳng ${d} tiếp xúc với (${O})`,
  ),
  repair(
    "(O) và (I) cắt nhau, biết đường tròn này đi qua tâm của đường tròn kia → (O) và (I) cắt nhau, biết (O) đi qua I",
    phrase`(?:mỗi )?đường~tròn (?:này )?đi qua tâm (?:của )?đường~tròn (?:kia|còn lại)${WORD_END}`,
    ({ text }, whole) => {
      const two = first(TWO_CIRCLES, whole);
      return two ? `(${two.O}) đi qua ${two.I}` : text;
    },
  ),
  repair(
    "(O) và (I) có bán kính khác nhau, tiếp xúc ngoài tại C, bán kính đường tròn (O) lớn hơn → (O) và (I) tiếp xúc ngoài tại C",
    phrase` (?:có )?bán~kính khác nhau,?(?: và)?|,(?: trong đó| và)? bán~kính (?:của )?(?:đường~tròn )?\(${NAME}\) lớn hơn(?: bán~kính (?:của )?(?:đường~tròn )?\(${NAME}\))?`,
    "",
  ),
  repair(
    "(I) nằm trong và tiếp xúc trong với (O) → (I) tiếp xúc trong với (O)",
    phrase`nằm (?:trong|ngoài) và (?=tiếp~xúc )`,
    "",
  ),
  repair(
    "đường tròn (O) và (I) tiếp xúc ngoài với (O) tại A → đường tròn (O) và (I) tiếp xúc ngoài với nhau tại A",
    phrase`(?<=(?<!của )\(${named("O", NAME)}\)${AND}(?:đường~tròn )?\(${NAME}\) tiếp~xúc ${opt("trong|ngoài")}với )(?:đường~tròn )?\(\k<O>\)`,
    "nhau",
  ),
  repair(
    "đường tròn (C) tâm O, A thuộc (C) → đường tròn (O) tâm O, A thuộc (O)",
    phrase`\(${named("C", NAME)}\)`,
    ({ C }, whole) => `(${first(WITH_CENTRE(C), whole)?.O ?? C})`,
  ),
  repair(
    "E là hình chiếu của (O) trên AB → E là hình chiếu của O trên AB",
    phrase`(?<=hình~chiếu ${opt("vuông~góc")}của )\(${CAPITAL("O")}\)`,
    ({ O }) => O,
  ),
  // Its semicolon would end every phrase that is read across the circle.
  repair("(O; R), dây AB của (O; R) → (O; R), dây AB của (O)", WITH_RADIUS, ({ O, at, text }, whole) =>
    at > placeOfOnlyRadius(O, whole) ? `(${O})` : text,
  ),
  // What it touches or passes through gives the circle its radius.
  repair(
    "tam giác ABC, đường tròn (O; R) tiếp xúc với AB → tam giác ABC, đường tròn (O) tiếp xúc với AB",
    phrase`\(${named("O", NAME)}~[;,]~[Rr]\)(?:(?= (?:(?:${ANY}) )?(?:đi qua [A-Z]|tiếp~xúc (?:với )?(?:các |hai )?(?:cạnh|[A-Z])))|(?<=[A-Z]{2} tiếp~xúc với (?:đường~tròn )?\([^()]*\))(?= tại (?:các điểm )?[A-Z],)|(?=, \([^;()]{1,2}\), ))`,
    ({ O }) => `(${O})`,
  ),
  repair(
    "điểm A nằm ngoài đường tròn, kẻ tiếp tuyến → điểm A nằm ngoài đường tròn (O), kẻ tiếp tuyến",
    phrase`(?:(?<=(?:thuộc|[Tt]rên|ngoài|của) )${opt("một")}đường~tròn(?=[,.]| (?:lấy|kẻ|vẽ) )|(?<=[Cc]ho )${opt("một")}đường~tròn(?= (?:và|có) (?:(?:một|hai|các|2) )?(?:dây|điểm|tiếp)))`,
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
  repair(
    "Vẽ đường tròn (O) đường kính AH, đường tròn này cắt AB tại D → Vẽ đường tròn (O) đường kính AH. Đường tròn (O) cắt AB tại D",
    phrase`(?<=${WORD_START}(?:${cap("vẽ")}|${cap("dựng")}|${cap("kẻ")}|${cap("cho")}) ${opt("một")}(?:(?:nửa )?đường~tròn )?\(${named("O", NAME)}(?:~[;,][^()]{1,12})?\)(?:(?!đường~tròn)[^.;]){0,60}?)~[.,;]~${opt("[Nn]ửa")}${cap("đường")}~tròn (?:này|đó|ấy)(?= ${IN_ORDER}cắt )`,
    ({ O }) => `. Đường tròn (${O})`,
  ),
];

const QUAD = "(?:hình (?:vuông|chữ nhật|thang(?: cân)?)|tứ~giác)";
const ANY_QUAD = phrase`(?:${QUAD}|hình thoi) ${named("corners", "[A-Z]{4}")}`;
const FIRST_QUAD = phrase`${QUAD} ${named("corners", "[A-Z]{4}")}`;

export const QUADS: readonly Repair[] = [
  repair(
    "tứ giác ABCD có hai đỉnh B và C ở trên nửa đường tròn đường kính AD → tứ giác ABCD nội tiếp nửa đường tròn đường kính AD",
    phrase`(?<=[Tt]ứ~giác ${named("name", "[A-Z]{4}")}),? (?:có|với) hai đỉnh ${named("two", `[A-Z]${AND}[A-Z]`)} (?:cùng )?(?:(?:nằm|ở) trên|thuộc) ${named("circle", SOME_CIRCLE)}(?= đường~kính ${PAIR("ends")}${NAME_END})`,
    ({ name, two, circle, ends, text }) =>
      [...name].every((corner) => (ends + two).includes(corner)) ? ` nội tiếp ${circle}` : text,
  ),
  repair(
    "Hình vuông ABCD và tam giác đều AEF cùng nội tiếp (O) → Hình vuông ABCD nội tiếp (O). Lấy E, F thuộc (O) sao cho tam giác AEF đều",
    phrase`${named("quad", `(?:[Hh]ình (?:vuông|chữ nhật)|[Tt]ứ giác|[Tt]am giác(?: đều)?) ${TRIPLE("first")}[A-Z]?`)} và ${named("other", `tam giác ${named("kind", "đều |cân ")}`)}${TRIPLE("corners")} (?:cùng |đều )?nội~tiếp ${opt("trong")}${named("circle", CIRCLE)}`,
    ({ quad, first: known, corners, kind, circle, text }) => {
      const fresh = [...corners].filter((corner) => !known.includes(corner) && !quad.endsWith(corner));
      return fresh.length === 2
        ? `${quad} nội tiếp ${circle}. Lấy ${fresh.join(", ")} thuộc ${circle} sao cho tam giác ${corners} ${kind.trim()}`
        : text;
    },
  ),
  repair(
    "hình thoi ABCD, (O) nội tiếp hình thoi → hình thoi ABCD, (O) nội tiếp hình thoi ABCD",
    phrase`(?<=(?:\)|tròn) nội~tiếp )${named("what", `${QUAD}|hình thoi`)}(?: (?:đó|này))?(?= tiếp~xúc|~(?:$|[.,;]))`,
    ({ what, at }, whole) => {
      const known = first(ANY_QUAD, whole.slice(0, at));
      return known ? `${what} ${known.corners}` : what;
    },
  ),
  repair(
    "hình vuông ABCD, (O) ngoại tiếp hình vuông → hình vuông ABCD, (O) ngoại tiếp tứ giác ABCD",
    phrase`(?<=(?:\)|tròn) )ngoại~tiếp ${QUAD}(?: (?:đó|này))?(?: ${named("corners", "[A-Z]{4}")})?${WORD_END}`,
    ({ corners, text, at }, whole) => {
      const known = first(FIRST_QUAD, whole);
      // "(O) ngoại tiếp hình vuông ABCD" may be what brings the square in.
      const isNew = corners && !whole.slice(0, at).includes(corners);
      return known && !isNew ? `ngoại tiếp tứ giác ${corners || known.corners}` : text;
    },
  ),
  repair(
    "tam giác ABC, vẽ (O) đi qua ba đỉnh → tam giác ABC, vẽ (O) ngoại tiếp tam giác ABC",
    phrase`(?<=[Tt]am giác (?:\p{L}{2,5} ){0,2}${TRIPLE("corners")}${NAME_END}[^]{0,200}(?:\)|tròn) )${opt("đi")}qua (?:ba|3|các) đỉnh(?: (?:của )?tam giác(?: (?:đó|này|[A-Z]{3}))?)?(?!\p{L}| [A-Z])`,
    ({ corners }) => `ngoại tiếp tam giác ${corners}`,
  ),
  repair(
    "(O) đi qua hai đỉnh B, C của tam giác ABC và cắt AB → Cho tam giác ABC. (O) đi qua B, C và cắt AB",
    phrase`${named("start", "(?:^|(?<=[.]\\s))")}${named("lead", "[^.;]{0,60}?")}(?:đi )?qua (?:hai |các )?(?:đỉnh|điểm) ${CAPITAL("B")}${AND}${CAPITAL("C")} của ${named("triangle", "tam giác [A-Z]{3}")}${NAME_END}`,
    ({ lead, B, C, triangle, at }, whole) =>
      `${whole.slice(0, at).includes(triangle.slice(-3)) ? "" : `Cho ${triangle}. `}${lead}đi qua ${B}, ${C}`,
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
