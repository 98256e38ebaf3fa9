/** What is drawn at a point that the statement doesn't name, or in a circle of which it speaks only as an arc. */
import { CAPITAL, CAPITALS_END, isMentioned, NAME_END, PAIR, splitPairList } from "../../text/labels";
import { all, before, cap, first, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { ANY, CIRCLE, freeName, IN_ORDER, NAME, ORDER, SIZE, SOME_CIRCLE } from "./words";

/**
 * Bare alternatives without a group of their own, so each use has to wrap them, or the "|" would
 * split the pattern around it.
 */
const DRAW = "[Kk]ẻ|[Vv]ẽ|[Dd]ựng";
const TRIANGLE = phrase`[Tt]am giác ${opt("nhọn|đều|vuông|cân")}${named("name", "[A-Z]{3}")}${NAME_END}`;
const SIZED_CIRCLE = "đường~tròn (?:lớn|nhỏ)";

/**
 * Brings its own leading space and may be absent, so it is joined directly to the word before it.
 */
const SECOND = "(?: (?:thứ hai|khác|nữa|còn lại))?";

/** "hình vuông ABCD … vẽ cung tròn tâm A bán kính a": the circle about A through its neighbours */
const SQUARE = phrase`[Hh]ình vuông ${named("corners", "[A-Z]{4}")}${NAME_END}`;
/**
 * The radius has to start at the centre: "(A; AB)" fits, "(A; BC)" doesn't. The repair below that
 * redraws an arc in a square writes this very form, which lets readQuarter find it afterwards.
 */
const QUARTER = phrase`\(${CAPITAL("A")}; \k<A>${CAPITAL("B")}\)`;
/**
 * Finds the quarter arc that a square cuts from a circle about one of its corners. The first
 * square in the text is taken, then the first circle whose centre and radius end are both corners
 * of it; the ends of the arc are the two corners next to the centre.
 */
function readQuarter(whole: string): { centre: string; ends: string } | undefined {
  // Without a square no letter counts as a corner, so the search below finds nothing and the
  // result is undefined.
  const corners = first(SQUARE, whole)?.corners ?? "";
  const circle = all(QUARTER, whole).find(({ A, B }) => corners.includes(A) && corners.includes(B));
  if (!circle) return undefined;
  const at = corners.indexOf(circle.A);
  // Index at - 3 is the next corner and at - 1 the previous one, with negative indexes wrapping
  // round. In ABCD, centre A has at = 0 and gives B and D; centre D has at = 3 and gives A and C.
  return { centre: circle.A, ends: `${corners.at(at - 3)}${corners.at(at - 1)}` };
}

/**
 * The name is followed by ";" or ")", so "(O; R)" and "(O)" both yield O.
 */
const TOLD_CIRCLE = phrase`[Đđ]ường~tròn (?:đường~kính ${PAIR("ends")}${CAPITALS_END}|\(${named("O", NAME)}[;)])`;

/**
 * A repair that can't be sure of its reading returns the matched text as it was, which leaves the
 * statement unchanged there.
 */
export const UNNAMED: readonly Repair[] = [
  repair(
    "Vẽ đường tròn đường kính MC, đường tròn cắt BC tại E → Vẽ đường tròn đường kính MC. Đường tròn đường kính MC cắt BC tại E",
    phrase`~[.,;]~(?:(?:${named("half", "[Nn]ửa đ")}|[Đđ])ường~tròn)(?= ${IN_ORDER}cắt )`,
    ({ half, text, at }, whole) => {
      // The set merges repeated mentions, so a circle told as "(O; R)" and later as "(O)" counts
      // once.
      const circles = new Set(
        all(TOLD_CIRCLE, whole).map(({ ends, O }) => (ends ? `đường kính ${ends}` : `(${O})`)),
      );
      // A second circle anywhere in the statement makes a bare "đường tròn" ambiguous, and then
      // nothing is changed.
      const [only, another] = circles;
      // The circle must also be told before this place, as the bare word refers back.
      const isThere = only && !another && whole.indexOf(only) < at;
      // The match took the punctuation before the circle, so a new sentence is opened here, with
      // "Nửa" kept for a half circle.
      return isThere ? `. ${half ? "Nửa đ" : "Đ"}ường tròn ${only}` : text;
    },
  ),
  repair(
    "Một tiếp tuyến của (I) cắt AB, AC tại M và N → Lấy điểm T thuộc (I). Tiếp tuyến tại T của (I) cắt AB, AC tại M và N",
    phrase`(?<=(?:^|[.;])~)(?:(?:${DRAW}) )?${opt("[Mm]ột")}${cap("tiếp")}~tuyến ${opt(ANY)}(?:của|với) ${named("circle", SOME_CIRCLE)}(?: ${ANY})?(?=,? ${IN_ORDER}cắt )`,
    ({ circle }, whole) => {
      const T = freeName(whole);
      // Taking the touch point first gives the tangent a definite place. The word "cắt" is only
      // looked at, so the rest of the sentence carries on from here.
      return `Lấy điểm ${T} thuộc ${circle}. Tiếp tuyến tại ${T} của ${circle}`;
    },
  ),
  repair(
    "Từ C kẻ tiếp tuyến thứ hai với (O) (M là tiếp điểm) cắt By → Từ C kẻ tiếp tuyến thứ hai CM với (O) cắt By",
    phrase`(?<=(?:[Qq]ua|[Tt]ừ) ${opt("(?:một )?điểm")}${CAPITAL("C")}${NAME_END}[^.;]{0,40}? (?:kẻ|vẽ|dựng) ${opt("một")}tiếp~tuyến${SECOND}) (?:với|của|đến|tới) ${named("circle", SOME_CIRCLE)}~[,(]?~(?:(?:và )?tiếp~xúc ${opt(`với (?:nó|${SOME_CIRCLE})`)}tại ${opt("điểm")}${CAPITAL("M")}|${opt("với")}${CAPITAL("M")} là tiếp~điểm|tiếp~điểm ${opt("là")}${CAPITAL("M")}|tại ${opt("điểm")}${CAPITAL("M")})${NAME_END}~\)?`,
    ({ C, M, circle, text }) => (M === C ? text : ` ${C}${M} với ${circle}`),
  ),
  repair(
    "Kẻ tiếp tuyến CM với (O) (M khác A), cắt By tại D → Kẻ tiếp tuyến CM với (O) (M khác A). CM cắt By tại D",
    phrase`(?<=tiếp~tuyến${SECOND} ${PAIR("line")}${NAME_END}(?: (?:với|của|đến|tới) ${SOME_CIRCLE})?(?:~\([^()]{1,40}\)|~,~[A-Z] là tiếp~điểm)?)(?<=\)|điểm|\k<line>|tròn)~(?:,~${opt("và|nó|tiếp~tuyến (?:này|đó|ấy)|đường~thẳng (?:này|đó)")}|và )?(?=(?:${ORDER} )?cắt )`,
    ({ line }) => `. ${line} `,
  ),
  repair(
    "Qua A vẽ tiếp tuyến thứ hai với đường tròn nhỏ, tiếp xúc tại N và cắt đường tròn lớn tại C → Dây AC của đường tròn lớn tiếp xúc với đường tròn nhỏ tại N",
    phrase`(?:${cap("qua")}|${cap("từ")}) ${opt("điểm")}${CAPITAL("A")} (?:${DRAW}) ${opt("một")}tiếp~tuyến ${opt("thứ hai|khác|nữa")}(?:\k<A>${CAPITAL("N")} )?(?:của|với|đến|tới) ${named("inner", SIZED_CIRCLE)}~[,(]?~(?:(?:tiếp~xúc ${opt("với (?:nó|đường~tròn này|đường~tròn nhỏ)")}tại|tiếp~điểm ${opt("là")}) ${opt("điểm")}${CAPITAL("N")}|\k<N> là tiếp~điểm)?~\)?~,?~${opt("và|tiếp~tuyến (?:này|đó)|nó")}cắt ${named("outer", SIZED_CIRCLE)} tại ${opt("điểm(?: thứ hai)?")}${CAPITAL("C")}${NAME_END}`,
    ({ A, N, inner, outer, C, text }) =>
      N ? `Dây ${A}${C} của ${outer} tiếp xúc với ${inner} tại ${N}` : text,
  ),
  repair(
    "hình vuông ABCD. Vẽ cung tròn tâm A bán kính a nằm trong hình vuông → hình vuông ABCD. Vẽ đường tròn (A; AB)",
    phrase`${named("inside", opt("[Tt]rong hình vuông(?: (?:đó|này|[A-Z]{4}))?,?"))}${named("verb", DRAW)} ${opt("một")}${opt("(?:một )?phần tư|1/4")}(?:cung ${opt("tròn")}${opt("(?:một )?phần tư|1/4")}${opt("đường~tròn")}|đường~tròn )(?:tâm ${CAPITAL("A")}|\(${CAPITAL("A")}\)),?~${opt("có|và")}(?:bán~kính ${opt("là|bằng")}(?:a${WORD_END}|${SIZE}|${PAIR("radius")}))(?:,? ${opt("nằm|ở")}${opt("bên|phía")}trong hình vuông(?: (?:đó|này|[A-Z]{4}))?)?`,
    ({ inside, verb, A, text }, whole) => {
      const corners = first(SQUARE, whole)?.corners ?? "";
      // Only an arc or a quarter about a corner of the square is rewritten; a full circle with a
      // centre and radius stays as told.
      const isArc = /cung|phần tư|1\/4/.test(text) && corners.includes(A);
      // The remainder wraps the last corner round to the first: in ABCD, centre D gives "(D; DA)".
      const next = corners.charAt((corners.indexOf(A) + 1) % 4);
      // Dropping a leading "Trong hình vuông" puts the verb at the front, so it is given a
      // capital: "Trong hình vuông đó vẽ cung tròn tâm A bán kính a" becomes "Vẽ đường tròn (A;
      // AB)".
      return isArc
        ? `${inside ? verb.replace(/^\p{L}/u, (c) => c.toUpperCase()) : verb} đường tròn (${A}; ${A}${next})`
        : text;
    },
  ),
  repair(
    "hình vuông ABCD, đường tròn (A; AB). Trên cung đó lấy M → hình vuông ABCD, đường tròn (A; AB). Trên cung nhỏ BD lấy M",
    phrase`(?<=(?:thuộc|[Tt]rên|của) )cung ${opt("tròn")}(?:${PAIR("ends")}${CAPITALS_END} ?)?${opt("đó|này|ấy|trên|vừa vẽ|nói trên")}(?=~[.,]|lấy|cắt|\()`,
    ({ text, at }, whole) => {
      // Only the text before the match is read, because "cung đó" points back to a circle already
      // drawn.
      const quarter = readQuarter(whole.slice(0, at));
      if (!quarter) return text;
      // After "của" the circle that carries the arc is named, while a point taken on the arc is
      // held to the part between the two neighbouring corners.
      return before(whole, at).endsWith("của ")
        ? `đường tròn (${quarter.centre}) `
        : `cung nhỏ ${quarter.ends} `;
    },
  ),
  repair(
    "tam giác ABC. I là tâm đường tròn nội tiếp, K là trực tâm → tam giác ABC. I là tâm đường tròn nội tiếp tam giác ABC, K là trực tâm",
    phrase`(?<=là tâm ${opt("của")}đường~tròn (?:nội|ngoại)~tiếp)(?=~(?:[,.;]|và [A-Z] là ))`,
    ({ at }, whole) => {
      // The last triangle named before this place is the one taken, so a later triangle has no
      // influence.
      const name = all(TRIANGLE, whole.slice(0, at)).at(-1)?.name;
      // The match is empty, standing between two words, so returning nothing leaves the statement
      // as it was.
      return name ? ` tam giác ${name}` : "";
    },
  ),
  repair(
    "Cho (O), bán kính OC vuông góc với dây AB → Cho (O) và dây AB. Bán kính OC vuông góc với AB",
    phrase`${named("lead", `~,~|~[.;]~(?:(?:${DRAW}) )?| (?:và|có|với) `)}${cap("bán")}~kính ${PAIR("radius")} (?:vuông~góc (?:với )?|⊥~)dây ${opt("cung")}${PAIR("chord")}${CAPITALS_END}`,
    ({ lead, radius, chord, at, text }, whole) => {
      // Both ends must be unmentioned so far. If either letter is already in use, the chord may
      // not be new, and the text stays.
      const isNew = [...chord].every((end) => !isMentioned(whole.slice(0, at), end));
      // After a full stop or semicolon the chord needs a sentence of its own; after a comma or a
      // linking word it joins the clause before it.
      const draw = /[.;]/.test(lead) ? ". Vẽ" : " và";
      // The chord is told ahead of the radius, so that AB exists by the time something is
      // perpendicular to it.
      return isNew ? `${draw} dây ${chord}. Bán kính ${radius} vuông góc với ${chord}` : text;
    },
  ),
  repair(
    "Trên (O; R) vẽ các dây liên tiếp AB = R, BC = 2R → Trên (O; R) lấy lần lượt các điểm A, B, C sao cho AB = R, BC = 2R. Nối AB, BC",
    phrase`(?:Trong ${named("circle", CIRCLE)} )?(?:lấy|vẽ|kẻ|đặt|dựng) ${opt(ORDER)}${opt("liên tiếp")}${named("way", opt("theo (?:cùng )?(?:một )?chiều,?"))}(?:hai|ba|bốn|các) dây ${opt("cung")}${named("row", opt("liên tiếp"))}${named("chords", listOf(`[A-Z]{2}${CAPITALS_END}(?:~=~${SIZE})?`))}(?:,? (?:mỗi dây )?theo (?:cùng )?(?:một )?chiều,?)?${named("told", "(?: sao~cho [^.;]{5,90})?")}(?=~(?:[.;]|$))`,
    ({ circle, way, row, chords, told, text }) => {
      const pairs = splitPairList(chords);
      // Each chord has to start where the one before it ended: AB, BC, CD is a row, AB, CD isn't.
      const isRow = pairs.every((pair, i) => i === 0 || pair.charAt(0) === pairs[i - 1]?.charAt(1));
      const sizes = chords.includes("=") ? ` sao cho ${chords.replace(/ và /gu, ", ")}` : "";
      // Chords that join up are still left alone unless a direction, the word "liên tiếp" or a
      // length shows that the order of the points matters.
      if (!isRow || !(way || row || sizes)) return text;
      // The first letter of the first chord, then the end of each chord: AB, BC gives A, B, C.
      const points = [pairs[0]?.charAt(0), ...pairs.map((pair) => pair.charAt(1))];
      return `${circle && `Trên ${circle} `}lấy lần lượt các điểm ${points.join(", ")}${sizes || told}. Nối ${pairs.join(", ")}`;
    },
  ),
];
