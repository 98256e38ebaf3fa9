/** Words around circles that mean the same wherever they stand. */
import { capitalized } from "../../text/first-letter";
import { CAPITAL, CAPITALS_START, isMentioned, NAME_END, PAIR, splitPointList } from "../../text/labels";
import { all, cap, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import {
  AND,
  ANY,
  CIRCLE,
  FIRST_CENTRE,
  IN_ORDER,
  NAME,
  POINT,
  SIZE,
  SOME_CENTRE,
  SOME_CIRCLE,
} from "./words";

/** What is to be proved or supposed stays one sentence. */
const GOAL_BEFORE = phrase`(?:[Cc]hứng|[Tt]ính|[Tt]ìm|[Xx]ác|[Kk]hi|[Nn]ếu|CMR?)${WORD_END}[^.;?]*$`;

/** Words that mean the same wherever they stand. */
export const PLAIN: readonly Repair[] = [
  repair(
    "hai tiếp tuyến MA, MB vuông góc với nhau tại M → hai tiếp tuyến MA, MB vuông góc với nhau",
    phrase`(?<=tiếp~tuyến \k<M>[A-Z]${AND}${CAPITAL("M")}[A-Z] vuông~góc(?: với nhau)?) (?:tại|ở) (?:điểm )?\k<M>${NAME_END}`,
    "",
  ),
  repair(
    "Vẽ hai tiếp tuyến SA, SB và đường thẳng a đi qua S cắt (O) → Vẽ hai tiếp tuyến SA, SB. Vẽ đường thẳng a đi qua S cắt (O)",
    phrase`(?<=tiếp~tuyến [A-Z]{2}${AND}[A-Z]{2}) và (?:vẽ |kẻ )?(?:một )?(?=đường~thẳng (?:[a-z] )?(?:(?:đi )?qua [A-Z]|[a-z]) )`,
    ". Vẽ ",
  ),
  repair(
    "đường kính AB cố định, CD là đường kính thay đổi không trùng với AB → đường kính AB cố định, đường kính CD",
    phrase`(?<=đường~kính [A-Z]{2}(?: cố định)?(?:,| và) )${PAIR("ends")} là (?:một )?đường~kính (?:thay đổi|di~động|bất~k[iìyỳ]|khác)(?: (?:của (?:đường~tròn )?\([A-Z]\)|(?:và )?(?:không trùng|khác)(?: với)? [A-Z]{2}))*${NAME_END}`,
    ({ ends }) => `đường kính ${ends}`,
  ),
  repair(
    "Cho đường tròn (O), trên đó lấy ba điểm → Cho đường tròn (O), trên (O) lấy ba điểm",
    phrase`(?<=đường~tròn \(${CAPITAL("O")}(?:~[;,][^()]{1,12})?\)(?:~[.,;]| và)~[Tt]rên )(?:đó|đường~tròn đó)(?= (?:ta )?(?:lấy|có|cho))`,
    ({ O }) => `(${O})`,
  ),
  repair(
    "Vẽ bán kính OB // O'C → Vẽ hai bán kính OB và O'C song song với nhau",
    phrase`(?<=(?:[Vv]ẽ|[Kk]ẻ|[Dd]ựng) )(?:(?:hai|các) )?bán~kính ${named("one", `${NAME}[A-Z]${NAME_END}`)}~(?://|song~song với)~(?:bán~kính )?${named("two", `${NAME}[A-Z]${NAME_END}`)}`,
    ({ one, two }) => `hai bán kính ${one} và ${two} song song với nhau`,
  ),
  repair(
    "Hai nan hoa OA và OB tạo với nhau góc 60° → Vẽ hai bán kính OA và OB tạo với nhau góc 60°",
    phrase`${named("first", "[HhCc]")}(?:ai|ác) (?:nan hoa|căm(?: xe)?) (?=[A-Z]{2}(?:~,| và) )`,
    ({ first }) => `${first === "h" ? "v" : "V"}ẽ hai bán kính `,
  ),
  repair(
    "MA cắt (O) tại E (khác A), F và G lần lượt là giao điểm của BE với CD, CM → MA cắt (O) tại E (khác A). Gọi F và G lần lượt là giao điểm của BE với CD, CM",
    phrase`(?<=[A-Z)°])(?=~[,;])(?<=(?:(?<!\p{L})(?:từ|qua|tại|ở) [A-Z]|\)|°))~[,;]~${opt("và")}(?=${named("names", listOf(POINT, 1))} ${IN_ORDER}là ${opt("các|hai|một")}(?:(?:trung|giao)~điểm|điểm|hình~chiếu|chân|tâm|trọng~tâm|trực~tâm)${WORD_END})`,
    ({ names, text, at }, whole) => {
      // The match covers just the comma and an optional "và"; the names sit in a lookahead and
      // stay in the text after the new ". Gọi ". A new sentence is right only if the list
      // introduces its points, so one name already used before the comma keeps the wording as it
      // was. GOAL_BEFORE guards the other case: it reaches back no further than the last ".", ";"
      // or "?", so a "Chứng", "Tính" or "Nếu" in the current sentence stops the split, while one
      // in a finished sentence does not. In the example neither F nor G occurs earlier, so the
      // split happens.
      const earlier = whole.slice(0, at);
      const isTold = splitPointList(names).some((name) => isMentioned(earlier, name));
      return isTold || first(GOAL_BEFORE, earlier) ? text : ". Gọi ";
    },
  ),
  repair(
    "Cho (O) và A thuộc (O), AH ⊥ BC. → Cho (O) và A thuộc (O). Kẻ AH ⊥ BC tại H.",
    phrase`,~${CAPITAL("A")}${CAPITAL("H")}~${named("sign", "⊥|vuông~góc với")}~${PAIR("line")}(?=~(?:[.;]|$))`,
    ({ A, H, sign, line, at, text }, whole) => {
      // H counts as the foot of a perpendicular only when A is known before the comma and H is
      // not. For "Cho (O) và A thuộc (O), AH ⊥ BC." the earlier text has A but no H, so the result
      // is ". Kẻ AH ⊥ BC tại H", which starts a sentence and tells where H lies. If H is already
      // there, the clause states a relation between known points, and if A is new there is nothing
      // to draw from; either way the text is returned untouched. The closing "." or ";" is looked
      // ahead at, not consumed, so it must not be added here.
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
    "Chọn điểm B trên bờ cùng phía với A sao cho AB = 100 m → Chọn điểm B sao cho AB = 100 m",
    phrase`(?<=[Đđ]iểm [A-Z]),? (?:(?:nằm|ở) )?(?:trên|ở) (?:cùng )?(?:một )?bờ(?: sông)?(?: bên này)?(?: cùng (?:phía|bên)(?: với [A-Z])?)?,?(?= sao cho )`,
    ({ text }, whole) => (/(?:đường|hình)\s?tròn/u.test(whole) ? text : ""),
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
    ({ verb }) => capitalized(verb),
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
      // Centres named in the phrase itself win; the trim turns a blank capture into an empty
      // string so that the fallback can apply. The fallback reads the whole text, before and after
      // the phrase, and accepts exactly two distinct centres: "(O) cắt (O')" gives "O và O'",
      // however often either circle is repeated. One centre, or three, leaves "hai tâm" ambiguous,
      // so the original words are returned. In the result the border is reduced to its two
      // letters, which is why "dây chung AB" ends up as "đối với AB".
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
        : `Vẽ đường tròn (O) ngoại tiếp ${triangle}. ${capitalized(diameter)} của (O)`,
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
