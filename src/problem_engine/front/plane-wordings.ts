/**
 * Constructions of plane statements in other words, said in those that every rule reads: "chọn D mà DA = DB" → "lấy D sao cho
 * DA = DB". First single words and what is left out, then the names of figures, then whole phrases.
 */
import { CAPITAL, isMentioned, MARKED_PAIR, NAME_END, PAIR } from "../text/labels";
import { about, all, cap, first, named, next, opt, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { BESIDE_NAMES } from "./alike";
import { ASIDES } from "./asides";
import { LINES_FROM_CORNERS } from "./lines-from-corners";
import { QUAD_ALTITUDES } from "./quad-altitudes";
import { TANGENTS_THROUGH } from "./tangents-through";

const CALLED = about((noun: string) => phrase`${noun} (?:đều )?${named("name", "[A-Z]{3,4}")}${NAME_END}`);

const WORDS: readonly Repair[] = [
  repair(
    "Đường thẳng Cx vuông góc với AB → Kẻ đường thẳng Cx vuông góc với AB",
    phrase`(?<=(?:^|[.;\n)])\s{0,3})[Đđ]ường thẳng (?=[A-Z][t-z]${NAME_END},? (?:vuông góc|song song)${WORD_END})`,
    "Kẻ đường thẳng ",
  ),
  repair(
    "Lấy P và Q thuộc d, nằm về hai phía của A → Lấy P và Q thuộc d sao cho A nằm giữa P và Q",
    phrase`(?<=[Ll]ấy (?:hai |các )?(?:điểm )?${CAPITAL("P")}~(?:,|và)~${CAPITAL("Q")}(?: (?:trên|thuộc) [^.;,]{1,40})?)~,?~(?:sao cho )?(?:nằm |ở )?(?:về )?(?:hai|khác) phía (?:của|đối với|so với|với) (?:điểm )?${CAPITAL("A")}${NAME_END}`,
    ({ P, Q, A }) => ` sao cho ${A} nằm giữa ${P} và ${Q}`,
  ),
  repair(
    "BE gặp CF ở H → BE cắt CF ở H",
    phrase`${WORD_START}gặp(?= (?:nhau|[A-Z(]|tia|cạnh|đường|đoạn))`,
    "cắt",
  ),
  repair(
    "AD cắt (O) tại N, K là giao điểm của AI và EF → AD cắt (O) tại N. Gọi K là giao điểm của AI và EF",
    phrase`(?<=cắt [^.;]{2,40}? (?:tại|ở) (?:(?:giao )?điểm (?:thứ hai )?)?${CAPITAL("N")})(?:,| và|, và) (?!\k<N>)(?=[A-Z] là (?:giao điểm|trung điểm|hình chiếu|điểm (?:đối xứng|chính giữa)|tâm|chân|trực tâm|trọng tâm)${WORD_END})`,
    ". Gọi ",
  ),
  repair(
    "(I) cắt tiếp đoạn CB tại E → (I) cắt đoạn CB tại E",
    phrase`(?<=${WORD_START}cắt )tiếp (?=(?:đoạn|cạnh|dây|tia|đường|nửa|cung|\(|[A-Z])(?!\p{Ll}{0,6} tuyến))`,
    "",
  ),
  // "Các đường cao AD, BE và CF cắt nhau" are three.
  repair(
    "Gọi H là hình chiếu của C trên AD, AC và BD cắt nhau ở E → Gọi H là hình chiếu của C trên AD. AC và BD cắt nhau ở E",
    phrase`(?<=(?:hình chiếu [^.;,]{0,30}(?:trên|lên|xuống)|(?<!(?:các|hai) )đường kính|vuông góc với) (?:cạnh )?[A-Z]{2})~,~(?:và )?(?=[A-Z]{2} và [A-Z]{2} cắt nhau (?:tại|ở) )`,
    ". ",
  ),
  repair(
    "AB và DC kéo dài cắt tại E → AB và DC kéo dài cắt nhau tại E",
    phrase`(?<=kéo dài )cắt (?=tại|ở)`,
    "cắt nhau ",
  ),
  repair(
    "Chọn điểm D, trên AB chọn M → Lấy điểm D, trên AB lấy M",
    phrase`${WORD_START}(?:${named("first", "[Cc]")}họn (?=${opt("một|hai|các")}điểm )|chọn (?=[A-Z]${NAME_END}))`,
    ({ first }) => (first === "C" ? "Lấy " : "lấy "),
  ),
  repair(
    "kẻ hai tia Ax // By → kẻ hai tia Ax, By song song với nhau",
    phrase`(?<=(?:hai|các) tia )${named("one", "[A-Z][t-z]")}~(?://|song song với)~${named("two", "[A-Z][t-z]")}${NAME_END}`,
    ({ one, two }) => `${one}, ${two} song song với nhau`,
  ),
  repair(
    "vẽ hai tia Ax và By sao cho Ax // By → vẽ hai tia Ax, By song song với nhau",
    phrase`(?<=(?:hai|các) tia )${named("one", "[A-Z][t-z]")}(?:~,~| và )${named("two", "[A-Z][t-z]")} sao cho (?:\k<one>~(?://|song song với)~\k<two>|chúng song song)(?: với nhau)?${NAME_END}`,
    ({ one, two }) => `${one}, ${two} song song với nhau`,
  ),
  repair(
    "Vẽ hai tia Ax và By song song và nằm trên hai nửa mặt phẳng đối nhau bờ AB → Trên hai nửa mặt phẳng đối nhau bờ AB vẽ hai tia Ax, By song song với nhau",
    phrase`Vẽ (?=(?:hai|các) tia )${named("rays", "(?:hai|các) tia [A-Z][t-z]")}(?:~,~| và )${named("two", "[A-Z][t-z]")} song song(?: với nhau)?(?:,| và|, và)?(?: cùng)?(?: nằm)? (?:trên|thuộc) ${named("where", "(?:cùng một|cùng|hai) nửa mặt phẳng(?: đối nhau)? (?:có )?bờ(?: là)?(?: đường thẳng)? [A-Z]{2}")}${NAME_END}`,
    ({ rays, two, where }) => `Trên ${where} vẽ ${rays}, ${two} song song với nhau`,
  ),
  repair(
    "Cho hình thoi ABCD. Lấy M, N sao cho BM + BN bằng độ dài cạnh hình thoi → Cho hình thoi ABCD. Lấy M, N sao cho BM + BN = AB",
    phrase`(?<=[A-Z]{2}) bằng ${named("half", opt("(?:một )?nửa"))}(?:độ dài )?${opt("một")}cạnh (?:của )?${named("noun", "hình (?:thoi|vuông)|tam giác(?: đều)?")}(?: đó| này| [A-Z]{3,4}${NAME_END})?(?=~(?:[.,;)]|$))`,
    ({ half, noun, text, at }, whole) => {
      const figure = all(CALLED(noun.replace(" đều", "")), whole.slice(0, at)).at(-1);
      return figure ? ` = ${half && "1/2 "}${figure.name.slice(0, 2)}` : text;
    },
  ),
  repair(
    "Đường vuông góc tại H với AB cắt (O) → Đường thẳng vuông góc với AB tại H cắt (O)",
    phrase`${named("first", "[Đđ]")}ường(?: thẳng)? vuông góc (?:tại|ở) (?:điểm )?${CAPITAL("H")} với ${named("line", "(?:(?:đường thẳng|cạnh|đoạn|dây|đường kính) )?(?:[A-Z]{2}|[a-z]{1,2})")}${NAME_END}`,
    ({ first: letter, H, line }) => `${letter}ường thẳng vuông góc với ${line} tại ${H}`,
  ),
  repair(
    "Lấy điểm D thỏa mãn điều kiện DA = DB → Lấy điểm D sao cho DA = DB",
    phrase`${WORD_START}th[oỏ][aảả] mãn(?: điều kiện)?(?= )`,
    "sao cho",
  ),
  ...BESIDE_NAMES,
  repair(
    "Vẽ về cùng phía của AC hai tam giác đều ABD, BCE → Vẽ trên cùng một nửa mặt phẳng bờ AC hai tam giác đều ABD, BCE",
    phrase`${WORD_START}(?:${named("first", "[Vv]")}ề )?cùng phía (?:của|(?:(?:đối|so) )?với) (?:đường thẳng |đoạn (?:thẳng )?)?${PAIR("border")}(?=,? (?:(?:ta )?(?:vẽ|dựng) )?(?:(?:hai|các|những) )?(?:tam giác|hình))`,
    ({ first, border }) => `${first === "V" ? "T" : "t"}rên cùng một nửa mặt phẳng bờ ${border}`,
  ),
  repair(
    "M, N là trung điểm AB, cạnh CD → M, N là trung điểm của AB, cạnh CD",
    phrase`trung điểm (?=(?:(?:các |hai )?(?:cạnh|đoạn(?: thẳng)?) )?[A-Z]{2}${NAME_END})`,
    "trung điểm của ",
  ),
  repair(
    "vuông góc xy tại H, song song hai đáy → vuông góc với xy tại H, song song với hai đáy",
    phrase`(?<=(?:vuông góc|song song) )(?=(?:[t-z]{2}|[a-d])(?![\p{L}\d]|~(?:,|và))|(?:(?:hai|các) )?(?:cạnh|đáy|tia|đường)${WORD_END})`,
    "với ",
  ),
  // The pair may also be the perpendicular itself: "kẻ đường vuông góc AH".
  repair(
    "Cho tam giác ABC. Đường thẳng qua C vuông góc AC → Cho tam giác ABC. Đường thẳng qua C vuông góc với AC",
    phrase`(?<=(?:vuông góc|song song) )${PAIR("line")}${NAME_END}`,
    ({ line, at }, whole) =>
      [...line].every((end) => isMentioned(whole.slice(0, at), end)) ? `với ${line}` : line,
  ),
];

const TAKEN_ON = "(?:trên|thuộc|nằm trên)";
const ANY = "(?:,? (?:bất k[iìyỳ]|tùy ý|tuỳ ý|cho trước))?";
const HOST =
  "(?:(?:cạnh(?: (?:huyền|đáy|bên))?|đáy|đoạn(?: thẳng)?|đường (?:chéo|cao|trung tuyến|phân giác)|tia) )?[A-Z]{2}";
const DRAWS = "(?:kẻ|vẽ|dựng|hạ)";
/** "Ox và Oy", "OA, OB" */
const TWO_RAYS =
  `${CAPITAL("O")}${named("x", "[A-Za-z]")}~(?:,|và)~\\k<O>${named("y", "[A-Za-z]")}(?![\\p{L}\\d'′])` as const;
const FIGURES: readonly Repair[] = [
  repair(
    "Trên đoạn AB lấy điểm C → Cho đoạn thẳng AB. Trên đoạn AB lấy điểm C",
    phrase`^~(?=(?:Trên|(?:Lấy|Gọi) ${opt("điểm")}[A-Z] (?:${TAKEN_ON}|là (?:trung điểm của|(?:một )?điểm [^.;,A-Z]{0,12}${TAKEN_ON}))) (?:đoạn(?: thẳng)?|cạnh) ${PAIR("ends")}${NAME_END})`,
    ({ ends }) => `Cho đoạn thẳng ${ends}. `,
  ),
  repair(
    "Gọi d là đường trung trực của đoạn thẳng MN → Cho đoạn thẳng MN. Gọi d là đường trung trực của đoạn thẳng MN",
    phrase`^~(?=${named("lead", "[^.;]{0,60}?trung (?:trực|điểm) ")}(?:[A-Za-z] )?(?:của )?đoạn(?: thẳng)? ${PAIR("line")}${NAME_END})`,
    ({ lead, line }) => ([...line].some((end) => isMentioned(lead, end)) ? "" : `Cho đoạn thẳng ${line}. `),
  ),
  repair(
    "Cho hai tia Ox, Oy đối nhau → Cho góc bẹt xOy",
    phrase`(?:${["cho", "vẽ", "gọi"].map(cap).join("|")}) (?:hai )?(?:tia )?${named("before", "(?:đối nhau )?")}(?:tia )?${TWO_RAYS}${named("after", "(?: (?:là hai tia )?đối nhau)?")}(?!\p{L})`,
    ({ before, O, x, y, after, text }) => (before || after ? `Cho góc bẹt ${x}${O}${y}` : text),
  ),
  repair(
    "Cho đường thẳng xy, O là điểm nằm trên xy. Vẽ góc xOz = 40° → Cho góc bẹt xOy. Vẽ góc xOz = 40°",
    phrase`^~(?:Cho|Vẽ) đường thẳng ${named("x", "[a-z]")}${named("y", "[a-z]")}(?:,| và|, và) (?:một )?(?:điểm )?${CAPITAL("O")} (?:là (?:một )?điểm )?${ANY}(?:nằm )?(?:trên|thuộc) (?:đường thẳng )?(?:\k<x>\k<y>|đó|đường thẳng đó)(?=[^]{0,300}góc (?:\k<x>\k<O>[a-zA-Z]|[a-zA-Z]\k<O>\k<y>)~(?:=|bằng))`,
    ({ x, O, y }) => `Cho góc bẹt ${x}${O}${y}`,
  ),
  repair(
    "Trên đường thẳng d lấy ba điểm A, B, C → Cho đường thẳng d. Trên đường thẳng d lấy ba điểm A, B, C",
    phrase`^~(?=(?:Trên|(?:Lấy|Gọi|Cho) [^.;a-z]{1,30}(?:trên|thuộc)) đường thẳng ${named("line", "[a-z]")}${NAME_END})`,
    ({ line }) => `Cho đường thẳng ${line}. `,
  ),
  repair(
    "Trên cùng một nửa mặt phẳng bờ AB vẽ hai tia Ax, By → Cho đoạn thẳng AB. Trên cùng một nửa mặt phẳng bờ AB vẽ hai tia Ax, By",
    phrase`^~(?=(?:Trên|Trong) (?:cùng )?${opt("một")}nửa mặt phẳng (?:có )?bờ (?:là )?(?:(?:đường|đoạn) thẳng )?${PAIR("ends")}${NAME_END})`,
    ({ ends }) => `Cho đoạn thẳng ${ends}. `,
  ),
  repair(
    "Cho điểm M nằm ngoài đường thẳng AB → Cho đoạn thẳng AB. Cho điểm M nằm ngoài đường thẳng AB",
    phrase`^~(?=(?:Cho|Lấy) (?:một )?(?:điểm )?[A-Z] (?:nằm |ở )?(?:ngoài|không thuộc) (?:đường|đoạn) thẳng ${PAIR("ends")}${NAME_END})`,
    ({ ends }) => `Cho đoạn thẳng ${ends}. `,
  ),
  repair(
    "Điểm C nằm giữa hai điểm A và B → Cho đoạn thẳng AB. Điểm C nằm giữa hai điểm A và B",
    phrase`^~(?=(?:(?:Cho|Lấy|Gọi) )?(?:[Đđ]iểm )?[A-Z] (?:là (?:một )?điểm )?nằm giữa ${opt("hai điểm")}${CAPITAL("A")} và ${CAPITAL("B")}${NAME_END})`,
    ({ A, B }) => `Cho đoạn thẳng ${A}${B}. `,
  ),
  repair(
    "Cho ABC vuông tại A → Cho tam giác ABC vuông tại A",
    phrase`(?<=^~[Cc]ho )(?=[A-Z]{3} (?:vuông|cân|đều|nhọn|tù|có ba góc)${WORD_END})`,
    "tam giác ",
  ),
  repair(
    "Cho ABC là tam giác vuông tại B → Cho tam giác ABC vuông tại B",
    phrase`(?<=(?<!sao )${WORD_START}[Cc]ho )${named("name", "[A-Z]{3,4}")} là ${opt("một")}${named("noun", "tam giác|tứ giác|hình (?:vuông|chữ nhật|bình hành|thoi|thang)")}${WORD_END}`,
    ({ name, noun }) => `${noun} ${name}`,
  ),
  repair(
    "Cho xOy là góc vuông → Cho góc vuông xOy",
    phrase`(?<=${WORD_START}[Cc]ho )${named("name", "[a-z][A-Z][a-z]")} là ${opt("một")}góc ${named("kind", "vuông|nhọn|tù")}${WORD_END}`,
    ({ name, kind }) => `góc ${kind} ${name}`,
  ),
  repair(
    "Cho hai tam giác cân chung đáy BC là ABC và DBC → Cho hai tam giác cân ABC và DBC chung đáy BC",
    phrase`(?<=tam giác (?:cân|đều)(?: đều)?) ${named("base", "(?:có )?chung (?:cạnh )?(?:đáy )?[A-Z]{2}")} là ${named("names", "[A-Z]{3} và [A-Z]{3}")}${NAME_END}`,
    ({ base, names }) => ` ${names} ${base}`,
  ),
  repair(
    "tia vuông góc với CI tại C cắt By → đường thẳng vuông góc với CI tại C cắt By",
    phrase`${WORD_START}${named("first", "[Tt]ia")} (?=vuông góc với [A-Z]{2} (?:tại|ở) )`,
    ({ first }) => (first === "Tia" ? "Đường thẳng " : "đường thẳng "),
  ),
  repair(
    "Vẽ d qua G → Vẽ đường thẳng d qua G",
    phrase`(?<=${WORD_START}(?:[Vv]ẽ|[Kk]ẻ|[Dd]ựng) )(?=[a-z]\d? (?:đi )?qua )`,
    "đường thẳng ",
  ),
];

const CIRCLE = "\\([^()]{1,12}\\)";
const LINE = "(?:(?:đường thẳng|cạnh|đoạn(?: thẳng)?|tia) )?(?:[A-Z]{2}|[A-Z]?[a-z])(?![\\p{L}\\d'′])";

const LINE_FROM_CORNER = "(?:đường )?(?:cao|trung tuyến|phân giác(?: trong)?)";
/** "đường cao AH", "trung điểm I của BC", "…, với H là giao điểm của SO và AB" */
const NAMED_IN_GOAL = phrase`${WORD_START}(?:(?:với|trong đó) ${named("told", `${CAPITAL("X")} là (?:trung điểm|(?:giao|tiếp) điểm|hình chiếu|chân|trọng tâm|trực tâm|tâm|điểm) [^.;,?]{2,80}`)}|${named("kind", LINE_FROM_CORNER)} ${CAPITAL("A")}${CAPITAL("H")}${NAME_END}|${named("line", `${CAPITAL("a")}${CAPITAL("b")}`)} (?:vuông góc với|⊥) ${PAIR("to")} tại ${CAPITAL("D")}${NAME_END}|trung điểm ${CAPITAL("I")} của ${opt("cạnh|đoạn(?: thẳng)?")}${MARKED_PAIR("side")}${NAME_END})`;

/** "Chứng minh BE = CF, biết E và F là hình chiếu của B và C trên AM" */
const KNOWN_IN_GOAL = phrase`, biết (?:rằng )?${named("points", "[A-Z](?:(?:,| và) [A-Z]){0,3} (?:lần lượt )?là [^.;]{5,200}")}`;

/** What draws the lines and points that a goal is the first to name. */
function drawNamedInGoal(goal: string, earlier: string): string {
  const isNew = (name: string): boolean => name !== "" && !isMentioned(earlier, name);
  return all(NAMED_IN_GOAL, goal)
    .map(({ told, X, kind, A, H, I, side, line, to, D }) => {
      if (isNew(D)) return [...(line + to)].some(isNew) ? "" : `${line} cắt ${to} tại ${D}. `;
      if (isNew(X)) return `Gọi ${told.trim()}. `;
      if (isNew(I)) return `Gọi ${I} là trung điểm của ${side}. `;
      return isNew(H) && !isNew(A) ? `Kẻ đường ${kind.replace("đường ", "")} ${A}${H}. ` : "";
    })
    .join("");
}

const FIGURE_TOLD =
  "(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|bình hành|thoi|thang(?: (?:cân|vuông))?)) (?:(?:vuông|cân|đều|nhọn|tù) ){0,2}[A-Z]{3,4}(?: (?:đều|(?:vuông|cân|vuông cân) (?:tại|ở) [A-Z]))?(?![\\p{L}\\d'])";
const AXIS = "(?:[A-Z][a-z]|[A-Z]{2}|[a-z]\\d?)";
const PHRASES: readonly Repair[] = [
  repair(
    "Đường trung trực của AB cắt AC tại D. Lấy M trên đường trung trực đó → Đường trung trực của AB cắt AC tại D. Lấy M trên đường trung trực của AB",
    phrase`(?<=trung trực (?:[a-z] )?của (?:đoạn(?: thẳng)? |cạnh )?${PAIR("line")}${NAME_END}[^]{0,120})(?<!(?:[Hh]ai|[Cc]ác|[Bb]a) )đường trung trực (?:đó|này|ấy)${WORD_END}`,
    ({ line }) => `đường trung trực của ${line}`,
  ),
  repair(
    "kẻ đường vuông góc AH và các đường xiên AB, AC đến d → kẻ AH vuông góc với d tại H. Lấy các điểm B, C trên d. Nối AB, AC",
    phrase`đường vuông góc ${CAPITAL("A")}${CAPITAL("H")}(?:,| và|, và) (?:các |hai )?đường xiên \k<A>${CAPITAL("B")}(?:(?:,| và) (?:đường xiên )?\k<A>${CAPITAL("C")})?(?: kẻ từ \k<A>)? (?:đến|tới|xuống|với) ${named("line", LINE)}`,
    ({ A, H, B, C, line }) =>
      `${A}${H} vuông góc với ${line} tại ${H}. Lấy ${C ? `các điểm ${B}, ${C}` : `điểm ${B}`} trên ${line}. Nối ${A}${B}${C && `, ${A}${C}`}`,
  ),
  repair(
    "Từ điểm D bất kì trên cạnh BC của tam giác ABC, dựng DE // AB → Lấy điểm D trên cạnh BC của tam giác ABC. Từ D dựng DE // AB",
    phrase`(?:${cap("từ")}|${cap("qua")}) (?:một )?điểm ${CAPITAL("D")}${ANY} ${opt("là một điểm|là điểm")}(?:nằm )?(?:trên|thuộc) ${named("host", `${HOST}(?![\\p{L}\\d'])(?: của ${FIGURE_TOLD})?`)}~,?~${opt("ta")}(?=${DRAWS} )`,
    ({ D, host, text, at }, whole) =>
      isMentioned(whole.slice(0, at), D) || !/^[TQ]/.test(text)
        ? text
        : `Lấy điểm ${D} trên ${host}. ${text.slice(0, 3).trim()} ${D} `,
  ),
  repair(
    "Qua trung điểm I của đoạn thẳng AB kẻ đường thẳng d ⊥ AB → Gọi I là trung điểm của đoạn thẳng AB. Qua I kẻ đường thẳng d ⊥ AB",
    phrase`${named("from", "Từ|Qua")} trung điểm ${CAPITAL("I")} của ${named("host", HOST)}${NAME_END}~,?~${opt("ta")}(?=${DRAWS} )`,
    ({ from, I, host }) => `Gọi ${I} là trung điểm của ${host}. ${from} ${I} `,
  ),
  repair(
    "Từ điểm A nằm trong góc xOy vẽ AB ⊥ Ox → Cho điểm A nằm trong góc xOy. Từ A vẽ AB ⊥ Ox",
    phrase`${named("from", "Từ|Qua")} (?:một )?điểm ${CAPITAL("D")}${ANY} ${named("where", `(?:nằm |ở )?(?:bên |phía |miền )?(?:trong|ngoài) (?:góc [a-z][A-Z][a-z]|góc [A-Z]{3}|đường thẳng (?:[A-Z]{2}|[a-z]{1,2})|${FIGURE_TOLD})`)}${NAME_END}~,?~${opt("ta")}(?=${DRAWS} )`,
    ({ from, D, where, text, at }, whole) =>
      isMentioned(whole.slice(0, at), D) ? text : `Cho điểm ${D} ${where}. ${from} ${D} `,
  ),
  repair(
    "Hạ từ D các đường vuông góc DE, DF xuống AB và AC → Từ D hạ các đường vuông góc DE, DF xuống AB và AC",
    phrase`${named("verb", "Hạ|Kẻ|Vẽ|Dựng")} ${named("from", "từ|qua")} (?:điểm )?${CAPITAL("D")} (?=(?:các |hai |một )?(?:đường|đoạn|tia|[A-Z]{2}))`,
    ({ verb, from, D }) => `${from === "từ" ? "Từ" : "Qua"} ${D} ${verb.toLowerCase()} `,
  ),
  repair(
    "vuông góc với Ox tại B và với Oy tại C → vuông góc với Ox, Oy lần lượt tại B, C",
    phrase`(?<=vuông góc với )${named("one", LINE)} tại ${CAPITAL("B")}(?:,| và|, và) (?:vuông góc )?với ${named("two", LINE)} tại ${CAPITAL("C")}${NAME_END}`,
    ({ one, two, B, C }) => `${one}, ${two} lần lượt tại ${B}, ${C}`,
  ),
  repair(
    "C nằm ngoài đoạn AB nhưng thuộc đường thẳng AB → C thuộc đường thẳng AB và nằm ngoài đoạn AB",
    phrase`(?:nằm )?ngoài đoạn(?: thẳng)? ${PAIR("line")}(?:,? (?:nhưng|và|mà))? (?:vẫn )?(?:thuộc|nằm trên|trên) đường thẳng \k<line>${NAME_END}`,
    ({ line }) => `thuộc đường thẳng ${line} và nằm ngoài đoạn ${line}`,
  ),
  repair(
    "Gọi E là điểm đối xứng với đỉnh B của hình thoi ABCD qua C → Cho hình thoi ABCD. Gọi E là điểm đối xứng với B qua C",
    phrase`^~${named("lead", "(?:Gọi|Vẽ|Lấy|Kẻ|Dựng|Hạ) [^.;,]{0,60}? (?:với|của|qua) ")}đỉnh ${CAPITAL("B")} của ${named("figure", FIGURE_TOLD)}`,
    ({ lead, B, figure }) => `Cho ${figure}. ${lead}${B}`,
  ),
  repair(
    "Tính góc A của tam giác ABC, biết AB = 5 → Cho tam giác ABC. Tính góc A của tam giác ABC, biết AB = 5",
    phrase`^~(?:Tính|Tìm|So sánh|Chứng (?:minh|tỏ))${WORD_END}[^.;]{1,150}? ${named("figure", FIGURE_TOLD)}`,
    ({ figure, text, end }, whole) => {
      const told = first(KNOWN_IN_GOAL, text) ?? next(KNOWN_IN_GOAL, whole, end);
      return `Cho ${figure}. ${told ? `${told.points}. ` : ""}${text}`;
    },
  ),
  repair(
    "Đường thẳng EF cắt AB tại G, cắt CD tại H → Lấy điểm E trên tia đối của tia GH, điểm F trên tia đối của tia HG. Một đường thẳng cắt AB tại G, cắt CD tại H",
    phrase`${named("lead", "Đường|,~(?:một )?đường")} thẳng ${CAPITAL("E")}${CAPITAL("F")} cắt ${named("cuts", `(?:(?:các |hai )?đường thẳng )?(?:[A-Z]{2}|[a-z])(?:(?:,| và) (?:[A-Z]{2}|[a-z]) lần lượt tại ${CAPITAL("G")} và ${CAPITAL("H")}| tại ${CAPITAL("G")}(?:,| và|, và) (?:cắt )?(?:[A-Z]{2}|[a-z]) tại ${CAPITAL("H")})`)}${NAME_END}`,
    ({ lead, E, F, cuts, G, H, at, text }, whole) =>
      [E, F].some((end) => isMentioned(whole.slice(0, at), end))
        ? text
        : `${lead.startsWith(",") ? ". " : ""}Lấy điểm ${E} trên tia đối của tia ${G}${H}, điểm ${F} trên tia đối của tia ${H}${G}. Một đường thẳng cắt ${cuts}`,
  ),
  repair(
    "Vẽ điểm N và P sao cho Ox là đường trung trực của MN, Oy là đường trung trực của MP → Vẽ điểm N đối xứng với M qua Ox, P đối xứng với M qua Oy",
    phrase`${named("lead", "(?:[Vv]ẽ|[Ll]ấy|[Dd]ựng|[Gg]ọi) (?:các |hai )?(?:điểm )?")}${CAPITAL("N")}(?:(?:,| và) (?:điểm )?${CAPITAL("P")})? sao cho ${named("a", AXIS)} là (?:đường )?trung trực của (?:đoạn(?: thẳng)? )?${CAPITAL("M")}\k<N>(?:(?:,| và) ${named("b", AXIS)} là (?:đường )?trung trực của (?:đoạn(?: thẳng)? )?\k<M>\k<P>)?${NAME_END}`,
    ({ lead, N, P, M, a, b }) =>
      `${lead}${N} đối xứng với ${M} qua ${a}${b && `, ${P} đối xứng với ${M} qua ${b}`}`,
  ),
  repair(
    "Cho tam giác ABC. Tính đường cao AH → Cho tam giác ABC. Kẻ đường cao AH. Tính đường cao AH",
    phrase`${WORD_START}(?:Tính|Tìm|So sánh|Chứng (?:minh|tỏ)|CMR)${WORD_END}[^.;?]{1,150}`,
    ({ text, at }, whole) => drawNamedInGoal(text, whole.slice(0, at)) + text,
  ),
  repair(
    "Gọi O là trung điểm của BC. Vẽ góc xOy = 60° sao cho Ox cắt AB tại M, Oy cắt AC tại N → Gọi O là trung điểm của BC. Lấy M trên AB, N trên AC sao cho góc MON = 60°",
    phrase`(?:(?:Vẽ|Dựng|Cho|Một|Lấy) ${opt("một")})?[Gg]óc ${named("right", opt("vuông"))}${named("x", "[a-z]")}${CAPITAL("O")}${named("y", "[a-z]")}(?:~(?:=|bằng|có số đo(?: bằng)?)~${named("size", "\\d{1,3}~(?:°|độ)")})?,? (?:thay đổi |quay quanh (?:điểm |đỉnh )?\k<O>,? )?${opt("sao cho|có|với")}(?:(?:tia|cạnh) )?\k<O>\k<x> cắt ${named("one", `${opt("cạnh|đoạn(?: thẳng)?")}[A-Z]{2}`)} (?:tại|ở) ${CAPITAL("M")}~(?:,|và)~(?:(?:tia|cạnh) )?\k<O>\k<y> cắt ${named("two", `${opt("cạnh|đoạn(?: thẳng)?")}[A-Z]{2}`)} (?:tại|ở) ${CAPITAL("N")}${NAME_END}`,
    ({ right, O, size, one, two, M, N, text, at }, whole) =>
      (right || size) && isMentioned(whole.slice(0, at), O)
        ? `Lấy ${M} trên ${one}, ${N} trên ${two} sao cho góc ${M}${O}${N} = ${size || "90°"}`
        : text,
  ),
  repair(
    "Tâm đường tròn nội tiếp tam giác ABC là I → I là tâm đường tròn nội tiếp tam giác ABC",
    phrase`${WORD_START}[Tt]âm ${opt("của")}${named("circle", "đường tròn (?:ngoại|nội) tiếp (?:của )?tam giác [A-Z]{3}")} là ${opt("điểm")}${CAPITAL("I")}${NAME_END}`,
    ({ circle, I }) => `${I} là tâm ${circle}`,
  ),
  repair(
    "Một đường thẳng tiếp xúc với (O) và (O') lần lượt tại B và C → Vẽ tiếp tuyến chung ngoài BC (B ∈ (O), C ∈ (O'))",
    phrase`(?:Một|Vẽ|Kẻ) (?:một )?đường thẳng tiếp xúc với ${named("one", CIRCLE)} và ${named("two", CIRCLE)} (?:lần lượt|theo thứ tự) (?:tại|ở) ${CAPITAL("B")} và ${CAPITAL("C")}${NAME_END}`,
    ({ one, two, B, C }) => `Vẽ tiếp tuyến chung ngoài ${B}${C} (${B} ∈ ${one}, ${C} ∈ ${two})`,
  ),
  repair(
    "dây AB vuông góc với dây CD tại I → hai dây AB và CD vuông góc với nhau tại I",
    phrase`(?<!hai )${WORD_START}dây ${PAIR("one")} vuông góc với dây ${PAIR("two")} (?=tại|ở)`,
    ({ one, two }) => `hai dây ${one} và ${two} vuông góc với nhau `,
  ),
  repair(
    "M và N lần lượt là giao điểm của SO với AB và với (O) → M là giao điểm của SO với AB, N là giao điểm của SO với (O)",
    phrase`${CAPITAL("M")}~(?:,|và)~${CAPITAL("N")} lần lượt là ${opt("các")}giao điểm của ${named("line", "[^.;,]{2,20}?")} với ${named("one", "[^.;,]{2,20}?")} và với ${named("two", `(?:(?:đường (?:thẳng|tròn)|đoạn thẳng|đoạn|cạnh) )?(?:${CIRCLE}|[A-Z]{2})`)}`,
    ({ M, N, line, one, two }) =>
      `${M} là giao điểm của ${line} với ${one}, ${N} là giao điểm của ${line} với ${two}`,
  ),
  repair(
    "có AH vừa là đường cao vừa là trung tuyến → có đường cao AH đồng thời là trung tuyến",
    phrase`(?<![\p{L}'′])${named("line", "[A-Z]{2}")} vừa là ${named("kind", "(?:đường )?(?:cao|trung tuyến|phân giác)")}~,?~(?:và )?vừa là`,
    ({ line, kind }) => `${kind} ${line} đồng thời là`,
  ),
  // A task that brings a point and tells what fixes it is a construction; one that looks for the best place is not.
  repair(
    "Cho tam giác ABC. Xác định điểm D sao cho C là → Cho tam giác ABC. Lấy điểm D sao cho C là",
    phrase`(?:${cap("xác~định")}|${cap("tìm")}) (?=${opt("các|hai")}điểm ${CAPITAL("X")}${NAME_END}[^.;]{0,60}(?:sao~cho|biết)${WORD_END}(?![^.;]{0,120}(?:nhất|không đổi|cố định)))`,
    ({ X, at, text }, whole) =>
      isMentioned(whole.slice(0, at), X) ? text : /^[xt]/.test(text) ? "lấy " : "Lấy ",
  ),
];

export const PLANE_WORDINGS = [
  ...LINES_FROM_CORNERS,
  ...QUAD_ALTITUDES,
  ...TANGENTS_THROUGH,
  ...WORDS,
  ...FIGURES,
  ...ASIDES,
  ...PHRASES,
];
