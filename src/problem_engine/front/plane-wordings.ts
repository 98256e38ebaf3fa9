/**
 * Constructions of plane statements in other words, said in those that every rule reads: "chọn D mà DA = DB" → "lấy D sao cho
 * DA = DB". First single words and what is left out, then the names of figures, then whole phrases.
 */
import { CAPITAL, isMentioned, MARKED_PAIR, NAME_END, PAIR } from "../text/labels";
import { all, cap, first, named, next, opt, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { BESIDE_NAMES } from "./alike";
import { ASIDES } from "./asides";
import { LINES_FROM_CORNERS } from "./lines-from-corners";
import { QUAD_ALTITUDES } from "./quad-altitudes";

/**
 * The rows run from top to bottom, each on what the ones above have written. Lookaheads hold a
 * word back unless a name or a line noun follows, so "gặp" becomes "cắt" before "CF" or "tia" but
 * stays in other uses. The last two rows put "với" in only where it doesn't stand yet. For a pair
 * of capitals both letters must be named earlier: after "tam giác ABC", "vuông góc AC" becomes
 * "vuông góc với AC", but "vuông góc AH" with a new H is left as it is.
 */
const WORDS: readonly Repair[] = [
  repair(
    "BE gặp CF ở H → BE cắt CF ở H",
    phrase`${WORD_START}gặp(?= (?:nhau|[A-Z(]|tia|cạnh|đường|đoạn))`,
    "cắt",
  ),
  repair(
    "Chọn điểm D, trên AB chọn M → Lấy điểm D, trên AB lấy M",
    phrase`${WORD_START}(?:${named("first", "[Cc]")}họn (?=${opt("một|hai|các")}điểm )|chọn (?=[A-Z]${NAME_END}))`,
    ({ first }) => (first === "C" ? "Lấy " : "lấy "),
  ),
  repair(
    "Lấy điểm D thỏa mãn điều kiện DA = DB → Lấy điểm D sao cho DA = DB",
    phrase`${WORD_START}th[oỏ][aảả] mãn(?: điều kiện)?(?= )`,
    "sao cho",
  ),
  ...BESIDE_NAMES,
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

/**
 * Raw pattern text, set into the phrases below. The group around it keeps its "|" from splitting
 * the whole pattern it lands in.
 */
const TAKEN_ON = "(?:trên|thuộc|nằm trên)";
/**
 * The leading space is part of the optional group, so a statement without these words needs no
 * second space. Both placings of the mark, "tùy" and "tuỳ", are different letters to a pattern and
 * are listed apart.
 */
const ANY = "(?:,? (?:bất k[iìyỳ]|tùy ý|tuỳ ý|cho trước))?";
/**
 * Two capitals with or without a noun before them. Nothing here checks where the name ends, so
 * each use adds its own check; without it "AB" would be cut out of "ABC".
 */
const HOST =
  "(?:(?:cạnh(?: (?:huyền|đáy|bên))?|đáy|đoạn(?: thẳng)?|đường (?:chéo|cao|trung tuyến|phân giác)|tia) )?[A-Z]{2}";
/**
 * Used inside lookaheads only: the verb is checked but not taken, and it stays in place to follow
 * the new "Từ D" or "Qua I".
 */
const DRAWS = "(?:kẻ|vẽ|dựng|hạ)";
/** "Ox và Oy", "OA, OB" */
const TWO_RAYS =
  `${CAPITAL("O")}${named("x", "[A-Za-z]")}~(?:,|và)~\\k<O>${named("y", "[A-Za-z]")}(?![\\p{L}\\d'′])` as const;
/**
 * Rows that begin with "^" look ahead without taking the sentence, so they only put a "Cho …" in
 * front of a statement that opens without its figure. Once one has done so, the new "Cho đoạn
 * thẳng AB." keeps the others from adding a second. The row on two rays needs "đối nhau" before or
 * after them: "Cho hai tia Ox, Oy" alone comes back unchanged, as it tells of no straight angle.
 * The last row passes over "sao cho ABC là tam giác …", which is a condition on points and not a
 * given figure.
 */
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
    "Điểm C nằm giữa hai điểm A và B → Cho đoạn thẳng AB. Điểm C nằm giữa hai điểm A và B",
    phrase`^~(?=(?:(?:Cho|Lấy|Gọi) )?(?:[Đđ]iểm )?[A-Z] (?:là (?:một )?điểm )?nằm giữa ${opt("hai điểm")}${CAPITAL("A")} và ${CAPITAL("B")}${NAME_END})`,
    ({ A, B }) => `Cho đoạn thẳng ${A}${B}. `,
  ),
  repair(
    "Cho ABC là tam giác vuông tại B → Cho tam giác ABC vuông tại B",
    phrase`(?<=(?<!sao )${WORD_START}[Cc]ho )${named("name", "[A-Z]{3,4}")} là ${opt("một")}${named("noun", "tam giác|tứ giác|hình (?:vuông|chữ nhật|bình hành|thoi|thang)")}${WORD_END}`,
    ({ name, noun }) => `${noun} ${name}`,
  ),
];

/**
 * At most twelve characters and no inner brackets: "(O)" and "(O; R)" fit, a longer aside in
 * brackets does not.
 */
const CIRCLE = "\\([^()]{1,12}\\)";

/**
 * "đường" may be missing, so the captured kind is either "đường cao" or "cao". Whoever writes it
 * out again has to even that out.
 */
const LINE_FROM_CORNER = "(?:đường )?(?:cao|trung tuyến|phân giác(?: trong)?)";
/** "đường cao AH", "trung điểm I của BC", "…, với H là giao điểm của SO và AB" */
const NAMED_IN_GOAL = phrase`${WORD_START}(?:(?:với|trong đó) ${named("told", `${CAPITAL("X")} là (?:trung điểm|(?:giao|tiếp) điểm|hình chiếu|chân|trọng tâm|trực tâm|tâm|điểm) [^.;,?]{2,80}`)}|${named("kind", LINE_FROM_CORNER)} ${CAPITAL("A")}${CAPITAL("H")}${NAME_END}|${named("line", `${CAPITAL("a")}${CAPITAL("b")}`)} (?:vuông góc với|⊥) ${PAIR("to")} tại ${CAPITAL("D")}${NAME_END}|trung điểm ${CAPITAL("I")} của ${opt("cạnh|đoạn(?: thẳng)?")}${MARKED_PAIR("side")}${NAME_END})`;

/** "Chứng minh BE = CF, biết E và F là hình chiếu của B và C trên AM" */
const KNOWN_IN_GOAL = phrase`, biết (?:rằng )?${named("points", "[A-Z](?:(?:,| và) [A-Z]){0,3} (?:lần lượt )?là [^.;]{5,200}")}`;

/** What draws the lines and points that a goal is the first to name. */
function drawNamedInGoal(goal: string, earlier: string): string {
  // NAMED_IN_GOAL is one pattern with several alternatives, and a match fills the groups of one of
  // them. An empty name counts as not new, so the tests below pass over the groups that took no
  // part.
  const isNew = (name: string): boolean => name !== "" && !isMentioned(earlier, name);
  // Each match gives one sentence or nothing, and the caller puts them all before the goal. With
  // "Cho tam giác ABC. " as the earlier text, "Tính đường cao AH" has a known A and a new H, which
  // gives "Kẻ đường cao AH. ".
  return all(NAMED_IN_GOAL, goal)
    .map(({ told, X, kind, A, H, I, side, line, to, D }) => {
      // Only the crossing is told, not the right angle, since that is what the goal asks to prove.
      // If an end of either line is new as well, the crossing would rest on unknown points, and
      // nothing is drawn.
      if (isNew(D)) return [...(line + to)].some(isNew) ? "" : `${line} cắt ${to} tại ${D}. `;
      // The captured words are a whole definition: "với H là giao điểm của SO và AB" gives "Gọi H
      // là giao điểm của SO và AB. ". They may run up to a space, hence the trim.
      if (isNew(X)) return `Gọi ${told.trim()}. `;
      // A midpoint that was named before the goal is not told a second time.
      if (isNew(I)) return `Gọi ${I} là trung điểm của ${side}. `;
      // The corner must be known, or there is nothing to draw from. "đường " is taken off the kind
      // because the sentence writes it itself; otherwise "đường cao" would come out as "đường
      // đường cao".
      return isNew(H) && !isNew(A) ? `Kẻ đường ${kind.replace("đường ", "")} ${A}${H}. ` : "";
    })
    .join("");
}

/**
 * The property behind the name belongs to the match, so "tam giác ABC vuông tại A" is carried over
 * whole and its right angle isn't lost. The check at the end refuses a name that goes on with
 * another letter, a digit or a prime.
 */
const FIGURE_TOLD =
  "(?:tam giác|tứ giác|hình (?:vuông|chữ nhật|bình hành|thoi|thang(?: (?:cân|vuông))?)) (?:(?:vuông|cân|đều|nhọn|tù) ){0,2}[A-Z]{3,4}(?: (?:đều|(?:vuông|cân|vuông cân) (?:tại|ở) [A-Z]))?(?![\\p{L}\\d'])";
/**
 * A ray such as "Ox", a line through two points such as "AB", or a line with a small letter such
 * as "d" or "d1".
 */
const AXIS = "(?:[A-Z][a-z]|[A-Z]{2}|[a-z]\\d?)";
/**
 * Rows that take a point afresh first look at the text before the match: if the point is named
 * there, the words stay, as a second "Lấy điểm D" would declare it again. The row for "Từ điểm D …
 * trên cạnh BC" also needs a capital "Từ" or "Qua", because it writes a new sentence that can't
 * start in the middle of another. Its slice of three characters gives "Từ " or "Qua", trimmed to
 * the bare word. In the row with N and P, both bisected segments must start at the same M.
 */
const PHRASES: readonly Repair[] = [
  repair(
    "Đường trung trực của AB cắt AC tại D. Lấy M trên đường trung trực đó → Đường trung trực của AB cắt AC tại D. Lấy M trên đường trung trực của AB",
    phrase`(?<=trung trực (?:[a-z] )?của (?:đoạn(?: thẳng)? |cạnh )?${PAIR("line")}${NAME_END}[^]{0,120})(?<!(?:[Hh]ai|[Cc]ác|[Bb]a) )đường trung trực (?:đó|này|ấy)${WORD_END}`,
    ({ line }) => `đường trung trực của ${line}`,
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
    "Tính góc A của tam giác ABC, biết AB = 5 → Cho tam giác ABC. Tính góc A của tam giác ABC, biết AB = 5",
    phrase`^~(?:Tính|Tìm|So sánh|Chứng (?:minh|tỏ))${WORD_END}[^.;]{1,150}? ${named("figure", FIGURE_TOLD)}`,
    ({ figure, text, end }, whole) => {
      // The match ends with the first figure, so ", biết …" may stand inside it or come after it.
      // The matched text is searched first, then the statement from the end of the match.
      const told = first(KNOWN_IN_GOAL, text) ?? next(KNOWN_IN_GOAL, whole, end);
      // The figure comes before the points, whose definition may use its corners, and the goal
      // follows unchanged. The goal row further down then finds these names in the earlier text:
      // for "Tính đường cao AH của tam giác ABC" it knows A and draws AH.
      return `Cho ${figure}. ${told ? `${told.points}. ` : ""}${text}`;
    },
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
];

/**
 * The order counts. WORDS turns "Chọn điểm C trên đoạn AB" into "Lấy điểm C trên đoạn AB", and
 * only then does the first row of FIGURES, which knows "Lấy" but not "Chọn", add "Cho đoạn thẳng
 * AB. ". In the same way PHRASES looks for "vuông góc với", where WORDS may have put in the "với".
 */
export const PLANE_WORDINGS = [
  ...LINES_FROM_CORNERS,
  ...QUAD_ALTITUDES,
  ...WORDS,
  ...FIGURES,
  ...ASIDES,
  ...PHRASES,
];
