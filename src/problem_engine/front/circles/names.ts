/** How a statement names its circles, and what it tells of them before anything is drawn there. */
import { perName, perProblem } from "../../text/clause";
import { capitalized } from "../../text/first-letter";
import { CAPITAL, isMentioned, NAME_END, NAME_START, PAIR, splitPointList, TRIPLE } from "../../text/labels";
import { about, all, cap, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { AND, ANY, IN_ORDER, NAME, ORDER, POINT, SIDE_WORD, SIZE, SOME_CIRCLE } from "./words";

/**
 * The radius must be R or r with at most one digit or prime, or start with a digit: "(O; R)", "(I,
 * r')", "(O; 3 cm)" and "(O; 2R)" match, while "(O; OA)" does not and has an entry of its own. The
 * same pattern finds the radii here and drives the entry that shortens repeats, so the offsets of
 * both can be compared.
 */
const WITH_RADIUS = phrase`\(${named("O", NAME)}~[;,]~${named("radius", "[Rr][\\d']?|\\d[^()]{0,10}")}\)`;

/** Where a circle first stands with its radius, if it has no other one later. */
const placeOfOnlyRadius = perName((O, statement) => {
  // Splits the mentions of this one circle into the first and the rest; other circles are filtered
  // out, so their radii can't interfere.
  const [one, ...others] = all(WITH_RADIUS, statement).filter((circle) => circle.O === O);
  // The caller shortens a mention when its offset is greater than this result. "(O; R)" at offsets
  // 5 and 40 gives 5: the first keeps its radius, as 5 > 5 is false, and the second becomes "(O)".
  // If "(O; 2R)" also occurs, the result is infinity, which no offset exceeds, so the radii that
  // tell the circles apart stay. Radii are compared as text, so "3 cm" and "3cm" count as
  // different.
  return one && others.every(({ radius }) => radius === one.radius) ? one.at : Number.POSITIVE_INFINITY;
});

/** "đường tròn (C) tâm O", "(C) có tâm I" */
const WITH_CENTRE = about(
  (C: string) => phrase`đường~tròn \(${C}\) ${opt("có")}tâm ${CAPITAL("O")}${NAME_END}`,
);

/**
 * Deliberately wide: one hit is enough to stop a nameless circle from being called (O). Besides
 * bracketed names it accepts "đường tròn tâm", "nội tiếp đường tròn" and "nửa đường tròn". In
 * "điểm A nằm ngoài đường tròn, kẻ tiếp tuyến" a comma follows "tròn", so nothing matches.
 */
const TOLD_CIRCLE = phrase`\(~[A-Z]{1,3}[\d']?~[;,)]|tròn (?:[A-Z]|tâm|có|đường|bán|đáy|ngoại|nội|bàng|đi|qua|chín)|tiếp ${opt("trong")}${opt("một|nửa")}đường~tròn|nửa đường~tròn`;
/**
 * Asked with the whole statement, so a circle named after the nameless mention counts as well;
 * giving the name (O) there would invent a second circle.
 */
const isCircleTold = perProblem((statement) => TOLD_CIRCLE.test(statement));

/** Of two circles the one that its radius or a remark tells to be the larger; else the first. */
const TWO_CIRCLES = phrase`\(${named("O", NAME)}~(?:[;,]~${named("R", "[^()]{1,10}")})?\)${AND}(?:đường~tròn )?\(${named("I", NAME)}~(?:[;,]~${named("r", "[^()]{1,10}")})?\)`;
/**
 * Remarks saying that the second circle is the larger, on the footing that the first carries R and
 * the second R' or r. "R < R'" and "r > R" match, "R > r" does not. The `(?!')` keeps the last R
 * from being the beginning of R'.
 */
const SMALLER_FIRST = phrase`R~<~R'|R'~>~R(?!')|r~>~R|R~<~r`;

/** "đường tròn bán kính R", of a statement in which no circle has a name and O is no other point */
const HAS_CENTRE = phrase`\(~[A-Z]['\d]?~[;,)]|tâm [A-Z]|(?<!\p{L})O(?!\p{L})|đường~tròn (?:ngoại|nội|đường~kính)`;

/**
 * Grouped as a whole so that it can be put in the middle of a longer pattern. A bracketed circle
 * such as "(O; 3 cm)" passes with or without "đường tròn", but says nothing about which circle is
 * larger.
 */
const SIZED_CIRCLE = `(?:đường~tròn (?:lớn|nhỏ|\\([^()]{1,12}\\))|\\([^()]{1,12}\\))`;
/**
 * The optional "hai điểm" or "các điểm" lies inside whatever group captures this, so code that
 * needs only the letters must strip it first.
 */
const TWO_POINTS = `${opt("(?:hai |các )?điểm")}${POINT}${AND}${POINT}`;

/** "hình vuông ABCD cạnh a" */
const SIDE_A = phrase`(?:[Hh]ình (?:vuông|thoi)|[Tt]am giác đều) ${named("corners", "[A-Z]{3,4}")}~,?~${opt("có")}cạnh ${opt("bằng|là")}a${NAME_END}`;

/** "(O), bán kính OA và đường tròn đường kính OA": the second is the smaller one. */
const ON_RADIUS = phrase`(?:\(|tâm )${CAPITAL("O")}${NAME_END}[^.]{0,50}đường~tròn đường~kính ${named("ends", "(?:\\k<O>[A-Z]|[A-Z]\\k<O>)")}${NAME_END}`;

/**
 * Entries follow the same convention as the cuts: a function that returns `text` leaves the match
 * alone, and looked-at context is not written again. Some entries produce what a later one reads:
 * "(C) tâm O" becomes "(O) tâm O", which the entry for "(O) có tâm O" shortens to "(O)", so keep
 * that order. A circle's semicolon is dropped wherever its radius is already told, because it
 * would end phrases read across it.
 */
export const NAMES: readonly Repair[] = [
  repair(
    "có đường tròn bàng tiếp góc A là (J) → có đường tròn (J) bàng tiếp góc A",
    phrase`(?<=đường~tròn )${named("kind", `bàng~tiếp (?:trong )?(?:góc|đỉnh) [A-Z](?: của tam giác [A-Z]{3})?`)},? (?:(?:là|tên) )?(?:đường~tròn )?\(~${named("O", NAME)}~\)`,
    ({ kind, O }) => `(${O}) ${kind}`,
  ),
  repair(
    "Cho hình vuông ABCD cạnh a. Đường tròn tâm A bán kính a → Cho hình vuông ABCD cạnh a. Đường tròn tâm A bán kính AB",
    phrase`(?<=tâm ${CAPITAL("A")},? (?:có |và )?bán~kính (?:bằng )?)a${NAME_END}`,
    ({ A, text }, whole) => {
      // Takes the first square, rhombus or equilateral triangle told to have side a. Without one,
      // the empty string makes the test below fail and the "a" stays.
      const corners = first(SIDE_A, whole)?.corners ?? "";
      // Replaces the length by a side that starts at the centre and runs to the next corner,
      // wrapping round at the end: in ABCD, centre A gives "AB", while centre D has index 3, finds
      // nothing at 4 and falls back to the first letter, "DA". A centre that is not a corner keeps
      // "a".
      return corners.includes(A) ? A + (corners.at(corners.indexOf(A) + 1) ?? corners.charAt(0)) : text;
    },
  ),
  repair(
    "có đường tròn bàng tiếp góc A tâm J tiếp xúc với BC → có đường tròn (J) bàng tiếp góc A tiếp xúc với BC",
    phrase`(?<=đường~tròn )${named("kind", `(?:nội|ngoại|bàng)~tiếp(?: (?:góc [A-Z]|tam giác [A-Z]{3})${NAME_END})?`)},? ${opt("có")}tâm ${opt("là")}${named("O", NAME)}${NAME_END}(?! của)`,
    ({ kind, O }) => `(${O}) ${kind}`,
  ),
  repair(
    "các nửa đường tròn có đường kính lần lượt là AB, AC, CB → các nửa đường tròn đường kính AB, AC, CB",
    phrase`(?<=(?:các|hai|ba) (?:nửa )?đường~tròn )có đường~kính ${IN_ORDER}${opt("là")}(?=${listOf(`[A-Z]{2}${NAME_END}`)})`,
    "đường kính ",
  ),
  repair(
    "hai đường tròn đồng tâm O, một đường thẳng cắt đường tròn lớn tại A và B, cắt đường tròn nhỏ tại C và D → hai đường tròn đồng tâm O, dây AB của đường tròn lớn cắt đường tròn nhỏ tại C và D",
    phrase`(?=[MmĐđ]\p{L}{2,4} )(?<=(?:đồng|cùng|chung) tâm[^]{1,200})${named("lead", `(?:${cap("một")} )?${cap("đường")}~thẳng(?: [a-z])?,?`)} cắt ${named("one", SIZED_CIRCLE)} ${IN_ORDER}tại ${named("first", TWO_POINTS)}~(?:,|và|, và)~${opt("cắt")}${named("two", SIZED_CIRCLE)} ${IN_ORDER}tại ${named("second", TWO_POINTS)}`,
    ({ lead, one, first, two, second }) => {
      // The chord has to belong to the larger circle, so a line told to cut "đường tròn nhỏ" first
      // has its two halves exchanged. In every other case, bracketed names included, the first
      // circle is taken as the outer one. The group `first` hides the imported helper of that name
      // inside this function.
      const [outer, ends, inner, points] = one.includes("nhỏ")
        ? [two, second, one, first]
        : [one, first, two, second];
      // The chord's name needs bare letters: "hai điểm A và B" loses its "hai điểm", splits into A
      // and B and joins to "AB". The inner points keep their wording, since they follow "tại" as
      // they stood. A lead that starts with "Một" or "Đường" opened a sentence, so the result
      // starts with "Dây" instead of "dây".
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
      // An explicit "tâm X" behind the name wins, then a letter O anywhere in the name, then the
      // first letter: OAB and AOB both give O, and BAC without a told centre gives B.
      const O = /tâm ([A-Z])/u.exec(text)?.[1] ?? (name.includes("O") ? "O" : name.charAt(0));
      // Taking the centre out leaves the two ends of the arc, read as single characters: "AOB"
      // becomes "AB", hence A and B. This relies on the centre being one of the three letters.
      const [A, B] = name.replace(O, "");
      // Ends in an unfinished sentence with a trailing space, because the words behind the match
      // carry on from there: "có bán kính 6 cm" now speaks of the circle (O).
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
      // The last pair before the match is the one that "chúng" refers to; pairs further back or
      // behind it are ignored.
      const two = all(TWO_CIRCLES, whole.slice(0, at)).at(-1);
      // Right behind the two circles the phrase is read as it stands.
      if (!two || two.O === two.I || two.end === at) return text;
      // A match that begins with C or H ("Chúng", "Hai") already opens a sentence. Any other match
      // has swallowed the comma or space in front of it, so a full stop must be put in: "(O) và
      // (I) bằng nhau, chúng cắt nhau tại A" becomes "(O) và (I) bằng nhau. Hai đường tròn (O) và
      // (I) cắt nhau tại A".
      return `${/^[CH]/.test(text) ? "" : ". "}Hai đường tròn (${two.O}) và (${two.I}) `;
    },
  ),
  repair(
    "(O; R) và (I; r), dây AB của đường tròn lớn tiếp xúc với đường tròn nhỏ → (O; R) và (I; r), dây AB của (O) tiếp xúc với (I)",
    phrase`đường~tròn ${named("size", "lớn|nhỏ")}(?: hơn)?${WORD_END}`,
    ({ size, text }, whole) => {
      // Searched in the whole statement, so the pair may also stand behind the words that refer to
      // it.
      const two = first(TWO_CIRCLES, whole);
      // Tried only when no pair of named circles exists, so a named pair takes precedence.
      const radius = two ? undefined : first(ON_RADIUS, whole);
      // A circle with diameter OA has half the radius of the circle about O through A, so here the
      // sizes are known without any numbers. The smaller one has no name and is told by its
      // diameter.
      if (radius) return size === "lớn" ? `(${radius.O})` : `đường tròn đường kính ${radius.ends}`;
      // Two circles about the same centre can't be told apart by "(O)" alone, so "lớn" and "nhỏ"
      // have to stay in the text.
      if (!two || two.O === two.I) return text;
      // Reads the leading number: "4 cm" gives 4, while "R" or a missing radius gives NaN. The
      // unit is not looked at, so the comparison holds for radii given in the same unit.
      const [R, r] = [two.R, two.r].map(Number.parseFloat);
      // True when the second circle is the larger, by a remark or by the numbers. A comparison
      // with NaN is false, so radii given as letters leave the first circle as the larger unless a
      // remark says otherwise.
      const isSwapped = SMALLER_FIRST.test(whole) || (R !== undefined && r !== undefined && R < r);
      // The second circle is meant when "lớn" meets a swapped pair or "nhỏ" an unswapped one. For
      // "(O; 2 cm) và (I; 5 cm)", 2 < 5 makes the pair swapped: "đường tròn lớn" becomes "(I)" and
      // "đường tròn nhỏ" becomes "(O)".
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
      // What is left of the radius without its centre: "OA" leaves "A", whereas "BC" on a circle
      // about O leaves both letters and is turned down by the length test.
      const end = radius.replace(O, "");
      // The radius is spelled out only when its end is new at this place, because "bán kính OA"
      // then brings in the point A. If A was mentioned earlier, "(O; OA)" merely gives a length
      // and stays.
      return end.length === 1 && !isMentioned(whole.slice(0, at), end) ? `(${O}), bán kính ${radius}` : text;
    },
  ),
  repair(
    "Lấy BC làm đường kính vẽ đường tròn (O) → Vẽ đường tròn (O) đường kính BC",
    phrase`${cap("lấy")} ${SIDE_WORD}${PAIR("ends")} làm đường~kính~,?~${named("draw", "(?:vẽ|dựng|kẻ)")} ${named("circle", SOME_CIRCLE)}`,
    ({ ends, draw, circle }) => `${capitalized(draw)} ${circle} đường kính ${ends}`,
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
      // The phrase names neither circle, so both come from the first pair in the statement;
      // without a pair it is left as it is.
      const two = first(TWO_CIRCLES, whole);
      // The second circle is written without brackets because its centre, a point, is what the
      // first circle passes through: "(O) đi qua I".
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
