/**
 * Sentences without their small words: "M, N trđ AB CD", "SABCD đáy hbh", "M ∈ SC với SM = 2MC". Each is said in full, so that no rule needs
 * to know how people leave words out. Short words have been spelled out before.
 */
import { uncapitalized } from "../text/first-letter";
import { isMentioned, NAME_END, NAME_START, POINT, splitPointLabels } from "../text/labels";
import { all, first, listOf, named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { MEETING_SIGNS } from "./meeting-signs";
import { ANGLES, CENTRE, LISTS, NAME, NAMES, RAY, RAYS, SIDE, SIZE } from "./terse-lists";

/**
 * Tells whether the text up to a match ends inside an open goal. A full stop or semicolon closes
 * the goal, a comma does not: after "Chứng minh AB = AC, " the goal is still open, after "Chứng
 * minh AB = AC. " it is over. At most 200 characters may follow the goal's verb. The repairs for
 * "AH ⊥ SB" and "ME // AC" ask this, so that a relation to be proved is not turned into a line to
 * be drawn.
 */
const IN_GOAL = phrase`(?:[Cc]hứng minh|[Tt]ính|[Tt]ìm)(?!\p{L})[^.;]{0,200}$`;
/** "A', B' lần lượt là điểm đối xứng với A, B" */
const mirrored = (images: string, points: string): string =>
  [images, points].map((run) => splitPointLabels(run).join(", ")).join(" lần lượt là điểm đối xứng của ");
/**
 * Two to four corner names written together, each a capital with at most one prime or digit, as in
 * "AB" or "A'B'C'". The lookahead stops the match from ending inside a longer run, so "ABCDE" is
 * not read as "ABCD". The backslashes are doubled because this is a plain string that is put into
 * a pattern later.
 */
const RUN = "(?:[A-Z]['′\\d]?){2,4}(?![\\p{L}\\d'′])";
/**
 * Up to 12 characters may stand between the noun and the corners, which lets "tam giác vuông cân
 * ABC" through. None of them may be a capital or a stop, so the corners are the first name after
 * the noun. They must be three bare capitals, because thirdSide compares them letter by letter.
 */
const TRIANGLE = phrase`[Tt]am giác [^.;,A-Z]{0,12}${named("corners", "[A-Z]{3}")}${NAME_END}`;
/**
 * Remembers on which side a point was put: "M thuộc cạnh BC" gives the name M and the side BC. The
 * verb has to follow the name directly, with at most "nằm" between them, and has to be a word: the
 * sign "∈" is not read here.
 */
const TAKEN = phrase`${NAME_START}${POINT("name")} (?:nằm )?(?:thuộc|trên) (?:cạnh |đoạn )?${named("side", SIDE)}`;

/** Where a line from a point of one side of a triangle ends that is parallel to another one. */
function thirdSide(earlier: string, from: string, to: string): string {
  // Only the first triangle of the earlier text counts. Without one the list is empty, no line
  // passes as a side, and the result is an empty string. For "tam giác ABC, M thuộc BC, " it is A,
  // B, C.
  const corners = [...(first(TRIANGLE, earlier)?.corners ?? "")];
  // If the point was put on several lines, the first mention decides. A point with no told side
  // gives an empty string, which isSide then refuses. In the example M gives BC.
  const host = all(TAKEN, earlier).find(({ name }) => name === from)?.side ?? "";
  // The length check is needed because "every" holds for an empty string too, so a missing host
  // would otherwise pass as a side. It also refuses a line with a one-letter name such as "d", and
  // a name with a prime, which is three characters long.
  const isSide = (line: string) => line.length === 2 && [...line].every((end) => corners.includes(end));
  // The third side follows only if the point lies on one side of the triangle and the line is
  // parallel to another. In other cases the caller gets an empty string and says nothing of where
  // the line ends.
  if (!isSide(host) || !isSide(to)) return "";
  // Two different sides of a triangle meet in one corner: BC and AC share C. The order of the two
  // letters does not matter, so CB and CA give the same.
  const shared = corners.filter((corner) => host.includes(corner) && to.includes(corner));
  // A parallel to AC from a point of BC ends on AB, the side that lacks the shared corner C, so
  // dropping C from A, B, C leaves "AB". If host and line are the same side, two corners are
  // shared and no end can be told.
  return shared.length === 1 ? corners.filter((corner) => corner !== shared[0]).join("") : "";
}

/**
 * Many patterns hold their surroundings in lookarounds and replace just a blank or a small word,
 * so the names around it stay as typed. A replacing function that returns its match unchanged
 * declines the repair: "M, N, P thuộc AB, AC" has three points for two sides and stays. Order
 * matters where one entry prepares another. "O giao AC BD" first gets its "và", which the later
 * "là giao điểm của" entry needs between the sides. Likewise "M, N thuộc AB, AC và MN // BC" first
 * gets "sao cho", since the "lần lượt" entry does not accept a further "và MN" after its sides.
 */
const VERBS: readonly Repair[] = [
  repair(
    "hình thang cân MNPQ có trục đối xứng d, → hình thang cân MNPQ, đường thẳng d là trung trực của MN,",
    phrase`(?<=[Hh]ình thang cân ${named("name", "[A-Z]{4}")}(?: \([^()]{3,20}\))?) có trục đối xứng ${named("axis", `[a-z]${NAME_END}`)}`,
    // The bases are the first and the third side, unless the statement tells others.
    ({ name: [m = "", n = "", p = "", q = ""], axis }, whole) => {
      // Blanks are taken out so that "NP // MQ" and "NP//MQ" read alike. The whole statement is
      // searched, because the parallel sides may be told after the axis as well as before it.
      const told = whole.replace(/\s/gu, "");
      // For MNPQ the bases are taken to be MN and PQ, so only NP and MQ, each in both letter
      // orders, can speak against that. One of them standing before "//" is enough: "NP // MQ" is
      // found by "NP//", "QM // PN" by "QM//". Other ways of saying parallel leave the default in
      // place.
      const isOnOthers = [n + p, p + n, m + q, q + m].some((side) => told.includes(`${side}//`));
      // The axis of an isosceles trapezoid halves both bases at right angles, so naming one base
      // is enough. MNPQ with axis d gives "đường thẳng d là trung trực của MN", or "của NP" once
      // NP is told to be parallel to MQ. The leading comma stands in for the blank and words that
      // were matched, and sets the new clause off from the figure.
      return `, đường thẳng ${axis} là trung trực của ${isOnOthers ? n + p : m + n}`;
    },
  ),
  repair(
    "d cắt AB tại trung điểm M, → d cắt AB tại trung điểm M của AB,",
    phrase`(?<=cắt (?:(?:đoạn(?: thẳng)?|cạnh) )?${named("side", SIDE)} (?:tại|ở) trung điểm ${NAME})(?=~[.,;]|~$)`,
    ({ side }) => ` của ${side}`,
  ),
  repair(
    "đoạn thẳng A'B' đối xứng AB qua O → A', B' lần lượt là điểm đối xứng của A, B qua O",
    phrase`(?:(?:[Gg]ọi|[Vv]ẽ|[Dd]ựng|[Ll]ấy) )?(?:(?:đoạn(?: thẳng)?|tam giác|tứ giác|hình \p{L}{3,6}) )?${NAME_START}${named("images", RUN)} (?:là hình )?đối xứng (?:(?:với|của) )?(?:(?:đoạn(?: thẳng)?|tam giác|tứ giác|hình \p{L}{3,6}) )?${named("points", RUN)} qua`,
    ({ images, points, text }) =>
      splitPointLabels(images).length === splitPointLabels(points).length
        ? `${mirrored(images, points)} qua`
        : text,
  ),
  repair(
    "điểm đối xứng của M N qua O → điểm đối xứng của M, N qua O",
    phrase`(?<=(?:của|với) ${NAME}) (?=${NAME} (?:qua|lên|trên|xuống) )`,
    ", ",
  ),
  repair(
    "BD CE đường cao cắt nhau tại H → các đường cao BD, CE cắt nhau tại H",
    phrase`(?<=(?:^|[.;,])~)${named("one", SIDE)}[\s,]{1,2}${named("other", SIDE)} (?:là )?(?:(?:hai|các) )?${named("noun", "(?:đường cao|trung tuyến|phân giác)")}(?! của)`,
    ({ one, other, noun }) => `các ${noun.replace(/^(?!đường)/u, "đường ")} ${one}, ${other}`,
  ),
  repair(
    "Ax By tiếp tuyến, → tiếp tuyến Ax, By,",
    phrase`(?<=(?:^|[.;,])~)${named("one", RAY)}[\s,]{1,2}${named("other", RAY)} (?:là )?(?:(?:hai|các) )?tiếp tuyến(?=~[.,;]|~$)`,
    ({ one, other }) => `tiếp tuyến ${one}, ${other}`,
  ),
  repair(
    "cắt nhau H, cắt nhau A B → cắt nhau tại H, cắt nhau tại A, B",
    phrase`(?<=cắt nhau) (?:(?:tại|ở) )?${named("one", NAME)}(?:[ \t]${named("other", NAME)})?(?=~[.,;]|~$)`,
    ({ one, other }) => ` tại ${one}${other && `, ${other}`}`,
  ),
  repair(
    "hai góc đối đỉnh xOy và x'Oy' → hai đường thẳng xx' và yy' cắt nhau tại O",
    phrase`(?:hai )?góc (?:đối đỉnh )?${named("x", "[t-z]")}${POINT("O")}${named("y", "[t-z]")}~(?:,|và)~(?:góc )?\k<x>'\k<O>\k<y>'(?: (?:là hai góc )?đối đỉnh)?`,
    ({ x, O, y, text }) =>
      text.includes("đối đỉnh") ? `hai đường thẳng ${x}${x}' và ${y}${y}' cắt nhau tại ${O}` : text,
  ),
  repair(
    "DE vuông BC, AB vuông d → DE vuông góc với BC, AB vuông góc với d",
    phrase`(?<=${NAME_START}${SIDE} )(?:vuông|vg)(?= (?:${SIDE}|[a-z]${NAME_END})~(?:[.,;]|$| (?:tại|ở)))`,
    "vuông góc với",
  ),
  repair("O giao AC BD → O giao AC và BD", phrase`(?<=giao (?:điểm )?(?:của )?${SIDE}) (?=${SIDE})`, " và "),
  repair(
    "tứ giác nội tiếp ABCD → tứ giác ABCD nội tiếp",
    phrase`(?<=[Tt]ứ giác )nội tiếp ${named("name", "[A-Z]{4}")}${NAME_END}`,
    ({ name }) => `${name} nội tiếp`,
  ),
  repair(
    "đường tròn tâm O, tam giác ABC nội tiếp → đường tròn tâm O, tam giác ABC nội tiếp (O)",
    phrase`(?<=[Đđ]ường tròn (?:tâm |\()${POINT("O")}[^.,;]{0,12}, (?:tam|tứ) giác (?:\p{Ll}{2,5} )?${NAMES} nội tiếp)(?=~[.,;]|~$)`,
    ({ O }) => ` (${O})`,
  ),
  repair(
    "Ot nằm giữa Om và On → tia Ot nằm giữa hai tia Om và On",
    phrase`(?<!tia )${NAME_START}${named("ray", RAY)} (?:nằm )?giữa (?:hai tia )?(?=${RAY}~(?:,|và)~${RAY})`,
    ({ ray }) => `tia ${ray} nằm giữa hai tia `,
  ),
  repair(
    "O giao AC và BD → O là giao điểm của AC và BD",
    phrase`(?<=(?:^|[.;,])~${NAME}) (?:là )?giao (?:(?:điểm )?(?:của )?)?(?=${SIDE}~(?:,|và|với)~${SIDE})`,
    " là giao điểm của ",
  ),
  repair(
    "đoạn thẳng AB, O trung điểm, → đoạn thẳng AB, O là trung điểm của AB,",
    phrase`(?<=[Đđ]oạn(?: thẳng)? ${named("line", SIDE)}[^.;,]{0,20}, (?:có )?${NAME})(?: là)? trung điểm(?=~[.,;]|~$)`,
    ({ line }) => ` là trung điểm của ${line}`,
  ),
  repair(
    "tam giác ABC ~ tam giác DEF → tam giác ABC đồng dạng với tam giác DEF",
    phrase`(?<=[Tt]am giác ${NAMES})~(?:[∽∼\x7e]|đồng dạng(?! với))~(?:tam giác )?(?=${NAMES})`,
    " đồng dạng với tam giác ",
  ),
  repair(
    "hai tam giác ABC và DEF đồng dạng với nhau → tam giác ABC đồng dạng với tam giác DEF",
    phrase`(?:[Hh]ai )?${named("first", "[Tt]")}am giác ${named("one", NAMES)}~(?:,|và)~(?:tam giác )?${named("other", NAMES)} đồng dạng(?: với nhau)?(?! với)`,
    ({ first, one, other }) => `${first}am giác ${one} đồng dạng với tam giác ${other}`,
  ),
  repair(
    "AF cắt DE = M, hình chiếu của A/SB → AF cắt DE tại M, hình chiếu của A lên SB",
    phrase`(?<=cắt (?:${SIDE}|\([A-Z]{1,4}\)))~=~(?=${NAME})|${named("onto", "(?<=chiếu (?:vuông góc )?(?:của )?[A-Z]['′\\d]?)~/~")}(?=${SIDE}|\()`,
    ({ onto }) => (onto ? " lên " : " tại "),
  ),
  repair(
    "góc giữa SB, (ABC) là 45° → góc giữa SB và (ABC) là 45°",
    phrase`(?<=[Gg]óc (?:giữa|tạo bởi) (?:\p{Ll}{2,6} ){0,3}(?:${SIDE}|\([A-Z]{3,4}\)))~, (?=(?:\p{Ll}{2,6} ){0,3}(?:${SIDE}|\([A-Z]{3,4}\)|đáy|trục)[^.;,=]{0,20}(?:=|bằng|là))`,
    " và ",
  ),
  repair(
    "M, N hình chiếu A lên SB, SD → M, N hình chiếu của A lên SB, SD",
    phrase`(?<=hình chiếu(?: vuông góc)?) (?=${NAME}(?:~(?:,|và)~${NAME})? (?:lên|trên|xuống))`,
    " của ",
  ),
  repair(
    "Hình bình hành ABCD có O là tâm, → Hình bình hành ABCD tâm O,",
    phrase`(?<=[Hh]ình [^.;,A-Z]{3,10} ${NAMES})~,? (?:có )?${POINT("O")} là tâm(?=~[.,;]|~$)`,
    ({ O }) => ` tâm ${O}`,
  ),
  repair(
    "Cho tứ giác ABCD nội tiếp (O) có AB cắt CD tại E → Cho tứ giác ABCD nội tiếp (O). AB cắt CD tại E",
    phrase`${named("figure", "Cho (?:tứ|tam) giác [^.;,]{3,50}?")}~,? có (?=${SIDE} cắt ${SIDE} (?:tại|ở) ${NAME})`,
    ({ figure }) => `${figure}. `,
  ),
  repair(
    "Hình chiếu của S trên (ABC) trung điểm H của BC → Hình chiếu của S trên (ABC) là trung điểm H của BC",
    phrase`(?<=[Hh]ình chiếu [^.;,]{3,40}(?:đáy|\)|[A-Z]{2})) (?=(?:trung điểm|trọng tâm|tâm|trực tâm) )`,
    " là ",
  ),
  repair(
    "Vẽ vẽ hai đường thẳng song song → Vẽ hai đường thẳng song song",
    phrase`${WORD_START}${named("first", "\\p{L}")}${named("word", "\\p{Ll}{1,5}")} (?!song|luôn|đều|từng|dần)\p{Ll}\k<word>${WORD_END}`,
    ({ first, word, text }) =>
      text.toLowerCase().endsWith(` ${first.toLowerCase()}${word}`) ? first + word : text,
  ),
  repair(
    "M ∈ cung nhỏ BC → M thuộc cung nhỏ BC",
    phrase`~∈~(?=\p{Ll}{3})|(?<=không|điểm|đỉnh) ∈~`,
    " thuộc ",
  ),
  repair(
    "tam giác ABC vuông A, cân B → tam giác ABC vuông tại A, cân tại B",
    phrase`(?<=${WORD_START}(?:vuông|cân)) (?=${NAME}~(?:[.,;)]|có|và|$))`,
    " tại ",
  ),
  repair(
    "tam giác ABC, AB 3cm, AC 4 → tam giác ABC, AB = 3cm, AC = 4",
    phrase`(?<=(?:[,;]|có|biết|và)~${SIDE})[ \t](?=\d)(?=${SIZE}~(?:[.,;)]|$| và))`,
    " = ",
  ),
  repair(
    "O, O' tâm hai đáy → O, O' là tâm hai đáy",
    phrase`(?<=${NAME_START}${NAME}) (?=tâm (?!đáy [A-Z])(?:của|hai|đáy|đường tròn|mặt|hình|tam giác)${WORD_END})`,
    " là ",
  ),
  repair(
    "SAB là thiết diện qua trục của hình nón, → thiết diện qua trục là tam giác SAB,",
    phrase`${named("face", `(?:(?:[Tt]am giác|[Hh]ình (?:vuông|chữ nhật)) )?`)}${NAME_START}${named("name", NAMES)} là ${named("cut", "thiết diện qua trục")}(?: của (?:hình|khối) (?:nón|trụ))?(?:~,(?= (?:đều|vuông|cân|cạnh|có)))?`,
    ({ face, name, cut }) => {
      // Primes and digits are dropped before counting, so "SA'B'" has three corners and not five
      // characters. Three corners mean the section of a cone, a triangle. NAMES allows three or
      // four labels, and a name with four is taken as the rectangle cut from a cylinder. Both
      // nouns end in a blank, as the name is joined straight on.
      const noun = name.replace(/[^A-Z]/g, "").length === 3 ? "tam giác " : "hình chữ nhật ";
      // A noun that was typed wins over the counted one, since it can tell more: "Hình vuông ABCD
      // là thiết diện qua trục" keeps "hình vuông". It passes through uncapitalized because it no
      // longer opens the sentence. It brings its own closing blank, and when no noun was typed it
      // is empty, so the counted one is used.
      return `${cut} là ${face ? uncapitalized(face) : noun}${name}`;
    },
  ),
  repair(
    "SA ⊥ (ABC). AH ⊥ SB. → SA ⊥ (ABC). Kẻ AH ⊥ SB tại H.",
    phrase`(?<=[.;,]\s)(?<!(?:[Kk]ẻ|[Hh]ạ|[Vv]ẽ|[Dd]ựng) (?:[A-Z]{2}, ){1,4})${POINT("A")}${POINT("H")}${named("to", `~(?:⊥|vuông góc(?: với)?)~(?:${SIDE}|[a-z]${NAME_END})`)}(?=~[.,;]|~$)`,
    ({ A, H, to, text, at }, whole) => {
      // The mention checks must look at the text before the match only. The match itself contains
      // both letters, so in the whole statement H would always count as known.
      const earlier = whole.slice(0, at);
      // A perpendicular draws a new foot only if it starts at a known point and ends at an unknown
      // one. After "SA ⊥ (ABC). " the A of "AH ⊥ SB" is known and H is new, so H is the foot. If H
      // is known already, the relation tells something of two given points. If the other line
      // contains A, as in "AB ⊥ AC", it is a right angle at A and has no foot to name.
      const isFoot = isMentioned(earlier, A) && !isMentioned(earlier, H) && !to.includes(A);
      // In "Chứng minh AB = AC, AH ⊥ BC" the point H is new as well, but the goal is still open,
      // so the text stays. Otherwise "AH ⊥ SB" becomes "Kẻ AH ⊥ SB tại H": "to" still holds its
      // sign and blanks, and the end adds the name of the foot for later readers.
      return isFoot && !IN_GOAL.test(earlier) ? `Kẻ ${A}${H}${to} tại ${H}` : text;
    },
  ),
  repair(
    "tam giác ABC, M thuộc BC, ME // AC. → tam giác ABC, M thuộc BC, kẻ ME // AC (E thuộc AB).",
    phrase`(?<=[.;,]\s)(?<!(?:[Kk]ẻ|[Vv]ẽ|[Dd]ựng) (?:[A-Z]{2}[^.;,]{0,12}, ){1,4})${POINT("A")}${POINT("H")}~//~${named("to", `(?:${SIDE}|[a-z]${NAME_END})`)}(?=~(?:[.,;]|$))`,
    ({ A, H, to, text, at }, whole) => {
      // This cut serves three purposes below: which points are known, what the triangle and the
      // side of the starting point are, and which stop comes before the match.
      const earlier = whole.slice(0, at);
      // In "tam giác ABC, M thuộc BC, ME // AC" the point M is known and E is not, so the line is
      // being drawn here. The goal check belongs to the same condition, so that one early return
      // covers all the cases that must stay as they are.
      const isNew = isMentioned(earlier, A) && !isMentioned(earlier, H) && !IN_GOAL.test(earlier);
      // With both ends known, "MN // BC" is a condition or a fact about them. Adding "kẻ" would
      // turn it into a construction, so the match goes back unchanged.
      if (!isNew) return text;
      // The parallel alone does not fix where the new point lies. M on BC and a line parallel to
      // AC give "AB". The result is empty if the other line is a small letter such as "d", or if
      // no side was told for the starting point.
      const third = thirdSide(earlier, A, to);
      // The pattern makes sure that a stop and a blank come before the match. After a full stop or
      // semicolon the verb is written "Kẻ", after a comma "kẻ". The typed text is kept whole, and
      // the brackets appear only if the third side is known: "kẻ ME // AC (E thuộc AB)", or else
      // just "kẻ ME // AC".
      return `${/[.;]\s+$/u.test(earlier) ? "Kẻ" : "kẻ"} ${text}${third && ` (${H} thuộc ${third})`}`;
    },
  ),
  repair(
    "hai đường tròn (O; 3) (O'; 4) → hai đường tròn (O; 3) và (O'; 4)",
    phrase`(?<=[Hh]ai đường tròn \([A-Z]['′]?~[;,]?[^()]{0,8}\)) (?=\([A-Z]['′]?~[;,)])`,
    " và ",
  ),
  repair(
    "hình thang vuông A D → hình thang vuông tại A và D",
    phrase`(?<=hình thang [^.;,]{0,12}vuông )(?:tại )?${named("one", NAME)}~,?~${named("other", NAME)}(?=~[.,;]|~$)`,
    ({ one, other }) => `tại ${one} và ${other}`,
  ),
  repair(
    "tam giác ABC: AB = 5 → tam giác ABC có AB = 5",
    phrase`(?<=(?:giác|hình [^.;,:A-Z]{2,12}) ${NAMES})(?:~:~| )(?=${SIDE}~(?:=|⊥|//)|góc [A-Z]{1,3}~=|∠)`,
    " có ",
  ),
  repair(
    "Lấy M trên AB, N trên AD: AM = AN → Lấy M trên AB, N trên AD sao cho AM = AN",
    phrase`(?<=(?:trên|thuộc|∈)~(?:(?:cạnh|đoạn|tia) )?(?:${SIDE}|[A-Z][a-z])|[Ll]ấy (?:điểm )?(?:${NAME}~(?:,|và)~){0,2}${NAME})~:~(?=\d?${SIDE}~=|góc |∠)`,
    " sao cho ",
  ),
  repair(
    "M thuộc AB, N thuộc AC và MN // BC → M thuộc AB, N thuộc AC sao cho MN // BC",
    phrase`(?<=(?:trên|thuộc|∈)~(?:(?:cạnh|đoạn|tia) )?(?:${SIDE}(?:,~|\svà\s))?${SIDE}) và (?=\d?${SIDE}~(?:=|//|⊥))`,
    " sao cho ",
  ),
  repair(
    "H, K là trực tâm của tam giác ABC và SBC → H, K lần lượt là trực tâm của tam giác ABC và SBC",
    phrase`(?<=${NAME_START}${NAME}~(?:,|và)~${NAME}) (?=là (?:trọng tâm|trực tâm|tâm)[^.;,A-Z]{0,40} ${NAMES}~(?:,|và)~(?:tam giác )?${NAMES})`,
    " lần lượt ",
  ),
  repair(
    "Cho xy // zt → Cho hai đường thẳng xy và zt song song với nhau",
    phrase`(?<=[Cc]ho |^)(?:(?:hai )?đường thẳng )?${named("one", RAYS)}~(?://|∥)~${named("other", RAYS)}${NAME_END}`,
    ({ one, other }) => `hai đường thẳng ${one} và ${other} song song với nhau`,
  ),
  repair(
    "M, N thuộc AB, AC → M, N lần lượt thuộc AB, AC",
    phrase`${NAME_START}${named("points", listOf(NAME))} ${named("verb", "(?:nằm )?(?:thuộc|trên)|∈")}${named("sides", `~(?:(?:các |hai )?(?:cạnh|đoạn(?: thẳng)?|tia) )?${listOf(SIDE)}`)}(?!~(?:,|và)~${SIDE}|~[=⊥∥/]| (?:cắt|là|vuông|song))`,
    ({ points, verb, sides, text }) =>
      points.split(/,|và/u).length === sides.split(/,|và/u).length
        ? `${points} lần lượt ${verb === "∈" ? "thuộc " : verb}${sides.replace(/^\s*/u, " ").replace(/^ (?= )/u, "")}`
        : text,
  ),
  repair(
    "Cho (O; 3 cm), OM = 5 cm → Cho (O; 3 cm), điểm M sao cho OM = 5 cm",
    phrase`(?<=\(${POINT("O")}[^()]{0,12}\)~,~)(?=\k<O>${POINT("M")}~=)`,
    ({ M, at }, whole) => (isMentioned(whole.slice(0, at), M) ? "" : `điểm ${M} sao cho `),
  ),
  repair(
    "đoạn thẳng AB dài 8 cm, trung điểm O. Lấy C → đoạn thẳng AB dài 8 cm, O là trung điểm của AB. Lấy C",
    phrase`(?<=[Đđ]oạn(?: thẳng)? ${named("line", SIDE)}[^.;,]{0,20}(?:,| có| và)\s)(?<!oạn(?: thẳng)? [A-Z]{2} có\s)(?:có )?trung điểm (?:là )?${POINT("O")}(?=~[.;,])`,
    ({ line, O }) => `${O} là trung điểm của ${line}`,
  ),
  repair(
    "AB = 2R. Tiếp tuyến Ax, By. Lấy M → AB = 2R. Kẻ tiếp tuyến Ax, By. Lấy M",
    phrase`(?<=[.;]~)${named("noun", "(?:[Tt]iếp tuyến|[Đđ]ường (?:cao|kính)|[Tt]rung tuyến|[Pp]hân giác)")}(?= [A-Z][A-Za-z]${NAME_END}(?:~(?:,|và)~[A-Z][A-Za-z]${NAME_END}){0,3}~[.;])`,
    ({ noun }) => `Kẻ ${uncapitalized(noun)}`,
  ),
  repair(
    "hình chiếu của S trùng trọng tâm G → hình chiếu của S trùng với trọng tâm G",
    phrase`${WORD_START}trùng (?=trung điểm|trọng tâm|trực tâm|tâm|điểm|chân|${NAME})`,
    "trùng với ",
  ),
  repair(
    "tam giác ABC, M thỏa mãn MB = 2MC → tam giác ABC, điểm M thỏa mãn MB = 2MC",
    phrase`(?<=[,;.]\s)(?=${NAME} thỏa mãn )`,
    "điểm ",
  ),
  repair(
    "đáy: hình vuông cạnh a, M: trung điểm SD → đáy là hình vuông cạnh a, M là trung điểm SD",
    phrase`(?<=[Đđ]áy(?: ${NAMES})?)~:~(?=(?:hình|tam giác) )|(?<=${NAME_START}${NAME})~:~(?=${CENTRE} )`,
    " là ",
  ),
  repair(
    "mặt cầu (O;R) ngoại tiếp hình lập phương → mặt cầu tâm O ngoại tiếp hình lập phương",
    phrase`(?<=mặt cầu )\(${POINT("O")}~;~R~\)(?= (?:ngoại|nội) tiếp (?:hình|khối|tứ diện|lăng))`,
    ({ O }) => `tâm ${O}`,
  ),
  repair("hai dây AB, CD = nhau → hai dây AB, CD bằng nhau", phrase`=~(?=nhau${WORD_END})`, "bằng "),
  repair(
    "khoảng cách từ O đến (SAB) = 12 → khoảng cách từ O đến (SAB) bằng 12",
    phrase`(?<=[Kk]hoảng cách (?:từ|giữa) [^.;,=]{3,60}[^\s])~=~(?=[\daR√])`,
    " bằng ",
  ),
  repair(
    "V khối chóp S.ABC bằng → Thể tích khối chóp S.ABC bằng",
    phrase`(?<=(?:^|[.;:?!\n])\s?)V (?=khối|hình|chóp|lăng|tứ diện)`,
    "Thể tích ",
  ),
  repair(
    "song song trục, vuông góc mặt phẳng đáy → song song với trục, vuông góc với mặt phẳng đáy",
    phrase`(?<=(?:song song|vuông góc) )(?=(?:trục|đáy|mặt (?:phẳng|đáy|bên)|cạnh|đường thẳng)${WORD_END})|(?<=song song )(?=[a-z]${NAME_END}(?!~(?:,|và)~[a-z]${NAME_END}))|(?<=(?<!(?:đường|chiếu|đoạn) )vuông góc )(?=\([A-Z]{3,4}\)|${SIDE}(?!~(?:,|và)~${SIDE}))`,
    "với ",
  ),
  repair(
    "M = trung điểm của AB → M là trung điểm của AB",
    phrase`(?<=${NAME_START}${NAME})~=~(?=${CENTRE} )`,
    " là ",
  ),
  repair(
    "M trung điểm BC, E, F lần lượt hình chiếu của H → M là trung điểm BC, E, F lần lượt là hình chiếu của H",
    phrase`(?<=${NAME_START}${NAME})${named("order", "(?: lần lượt)?")} (?=${CENTRE} (?!${NAME}))`,
    ({ order }) => `${order} là `,
  ),
  repair(
    "O là giao hai đường chéo, giao P của SC với (ADN), d là giao của (P) và (Q) → O là giao điểm hai đường chéo, giao điểm P của SC với (ADN), d là giao tuyến của (P) và (Q)",
    phrase`(?<!\p{L})giao(?= (?:[A-Z]|thứ hai) (?:của|giữa))|(?<=là )giao(?= (?:${named("planes", "(?:của )?(?:(?:hai|2) )?(?:mặt|mp|\\([A-Zα-ω]{1,4}\\) và \\()")}|của|hai|các|giữa|[A-Z]{2}))`,
    ({ planes }) => (planes ? "giao tuyến" : "giao điểm"),
  ),
  repair(
    "đường thẳng // hai đáy, OB // nhau, AC vuông góc nhau → đường thẳng song song với hai đáy, OB song song với nhau, AC vuông góc với nhau",
    phrase`(?:${named("sign", "//|∥|⊥")}~(?=nhau|hai |các |cả )|(?<=[Đđ]ường thẳng |qua [A-Z] )${named("sign", "//|∥")}~|(?<=qua [A-Z](?: và|,) )${named("sign", "//|∥|⊥")}~|(?<=(?:vuông góc|song song) )(?=nhau))`,
    ({ sign }) => (sign ? `${sign === "⊥" ? "vuông góc" : "song song"} với ` : "với "),
  ),
  repair(
    "M ∈ SC với SM=2MC → M ∈ SC sao cho SM=2MC",
    phrase`(?<=(?:∈|thuộc|trên)~(?:(?:cạnh|đoạn(?: thẳng)?|tia) )?${SIDE}) (?:với|có|mà) (?=\d?${SIDE}~=|${SIDE}/)`,
    " sao cho ",
  ),
  repair(
    "đường thẳng d qua A, song song với BC → đường thẳng d qua A và song song với BC",
    phrase`(?<=[Đđ]ường thẳng (?:[a-z]['\d]? )?(?:đi )?qua ${NAME})~, (?=(?:song song|vuông góc) )`,
    " và ",
  ),
];

/** After "CM" the name of a side would go on as in "CM = 5", "CM là đường cao", "CM cắt AB". */
const GOAL =
  "(?!(?:cắt|là|vuông|song|và|với|bằng|tại|đi|có|chia|kéo|nằm|qua|tiếp|lần|theo|lấy)(?!\\p{L}))(?:\\p{Ll}{2}|[∠($]|\\d?[A-Z]|\\d \\p{L}|[a-h]~[/)] )";
/**
 * The first entry has to stand before the second, which reads V or S only after "tính": "V tứ diện
 * ABCD = ?" becomes "Tính V tứ diện ABCD" and then "Tính thể tích tứ diện ABCD". In the third, a
 * comma, semicolon or blank before the short form turns into ". ", so that the next goal is a
 * sentence of its own. "CM" in capitals counts only where a sentence or item opens, and GOAL looks
 * at what follows, since "CM = 5" speaks of a side. The closing blank is put back only if the
 * match took one, so "CM:" becomes "Chứng minh:".
 */
const GOALS: readonly Repair[] = [
  repair(
    "b) V tứ diện ABCD = ? → b) Tính V tứ diện ABCD",
    phrase`(?<=(?:^|[.;:?!\n])\s?(?:[a-h\d]\)\s?)?)(?!\s|[a-h\d]\))${named("what", "[^.;:?!=\\n]{1,60}?")}~=~\?(?:~\?)*`,
    ({ what }) => (/^(?:[Tt]ính|[Tt]ìm|[Hh]ỏi)/.test(what) ? what : `Tính ${what}`),
  ),
  repair(
    "Tính V tứ diện ABCD, tính S tam giác ABC → Tính thể tích tứ diện ABCD, tính diện tích tam giác ABC",
    phrase`(?<=[Tt]ính )${named("sign", "[VS]")}(?= (?:của|khối|hình|chóp|lăng|tứ|tam|[A-Z]\.?[A-Z]{2,}))`,
    ({ sign }) => (sign === "V" ? "thể tích" : "diện tích"),
  ),
  repair(
    "a) CM: AB = AC, cm H là trực tâm → a) Chứng minh: AB = AC. Chứng minh H là trực tâm",
    phrase`(?:${named("sign", "(?<=[^\\s\\d.;:])~[,;]~|(?<=[\\p{L})°])(?<!(?:^|\\s)[a-h\\d]\\)) (?=cm)")}(?:(?:và|rồi) )?|(?<=(?:^|[.;:?!\n])\s{0,3}(?:[a-h\d]\s?[.)]\s{0,3})?))(?:(?:CM|Cm)(?<=(?:^|[.;:?!\n)]\s{0,3})..)|cm|c/m|CMR|Cmr|cmr|c\.m)(?:(?=~:|\.\s{1,3}[a-h]\))| (?=${GOAL}))`,
    ({ sign, text }) => `${sign && ". "}Chứng minh${text.endsWith(" ") ? " " : ""}`,
  ),
];

/**
 * LISTS comes first because many patterns in VERBS take a comma as the edge of a clause, and "AB=6
 * AC=8" has none until it is split into "AB=6, AC=8". ANGLES is empty and adds nothing to the
 * list. A new repair belongs in the group whose output it needs to find already in place, or
 * before the group that relies on it.
 */
export const TERSE: readonly Repair[] = [...LISTS, ...ANGLES, ...VERBS, ...MEETING_SIGNS, ...GOALS];
