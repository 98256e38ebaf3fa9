/** Chords, diameters and radii. */
import { CAPITAL, CAPITALS_END, NAME_END, NAME_START, PAIR, splitPairList } from "../../text/labels";
import { all, cap, first, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { AND, ANY, CIRCLE, FIRST_CENTRE, IN_ORDER, ORDER, SIDE_WORD, SIZE, SOME_CIRCLE } from "./words";

/**
 * A segment name standing alone: exactly two capitals, with no capital before and no capital,
 * digit or prime after. "AB" passes, while neither "AB" nor "BC" is cut out of "ABC", and "AB'" is
 * skipped instead of being read as "AB". The row on the centre between two chords uses it to
 * collect their names.
 */
const TWO_CAPITALS = phrase`(?<![A-Z])${named("pair", "[A-Z]{2}")}(?![A-Z\d'])`;

/**
 * Many rows here pull a length out of the middle of a sentence and set it at the end as an
 * equation, so that the chord's name and its verb stand together: "dây CD = 12 cm vuông góc với AB
 * tại H" becomes "dây CD vuông góc với AB tại H, CD = 12 cm". Others say twice what a book says
 * once, such as the names of both chords. Two rows delete a denial, as in "không đi qua O", with
 * its commas or brackets. Where a row could join facts about different segments it returns the
 * text: "Dây AB song song với dây CD và bằng EF" is left alone.
 */
export const CHORDS: readonly Repair[] = [
  repair(
    "bán kính OA và bán kính OB vuông góc → hai bán kính OA và OB vuông góc",
    phrase`(?<!(?:hai|các|kẻ|vẽ|dựng) )${named("lead", "[Bb]")}án~kính ${named("one", "[A-Z]{2}")}${AND}bán~kính ${named("other", "[A-Z]{2}")}${CAPITALS_END}(?! lần~lượt)`,
    ({ lead, one, other }) => `${lead === "B" ? "H" : "h"}ai bán kính ${one} và ${other}`,
  ),
  repair(
    "hai dây AB // CD → hai dây AB và CD song song",
    phrase`(?<=(?:[Hh]ai|[Cc]ác) dây (?:cung )?)${PAIR("one")}~(?://|∥)~${PAIR("other")}${CAPITALS_END}`,
    ({ one, other }) => `${one} và ${other} song song`,
  ),
  repair(
    "hai dây song song AB = 8 cm và CD = 6 cm → hai dây AB và CD song song, AB = 8 cm, CD = 6 cm",
    phrase`(?<=hai dây (?:cung )?)${named("how", "song~song|bằng nhau|vuông~góc")} ${PAIR("one")}~=~${named("first", SIZE)}${AND}${PAIR("other")}~=~${named("second", SIZE)}`,
    ({ how, one, first, other, second }) =>
      `${one} và ${other} ${how}, ${one} = ${first}, ${other} = ${second}`,
  ),
  repair(
    "dây CD = 12 cm vuông góc với AB tại H → dây CD vuông góc với AB tại H, CD = 12 cm",
    phrase`(?<=[Dd]ây (?:cung )?)${PAIR("chord")}~(?:=|dài|bằng)~${named("size", SIZE)},? ${named("way", `vuông~góc với ${SIDE_WORD}[A-Z]{2}${CAPITALS_END}(?: tại [A-Z]${NAME_END})?`)}(?!~=)`,
    ({ chord, size, way }) => `${chord} ${way}, ${chord} = ${size}`,
  ),
  repair(
    "Dây AB song song và bằng dây CD → Hai dây AB và CD song song, AB = CD",
    phrase`${cap("dây")} ${PAIR("one")} song~song (?:với dây ${PAIR("again")} )?và bằng ${opt("dây")}${PAIR("other")}${CAPITALS_END}`,
    ({ one, again, other, text }) =>
      again && again !== other ? text : `Hai dây ${one} và ${other} song song, ${one} = ${other}`,
  ),
  repair(
    "dây CD không song song với AB → dây CD",
    phrase`(?<=[Dd]ây (?:cung )?[A-Z]{2}),? không (?:song~song|vuông~góc)(?: với)? ${SIDE_WORD}[A-Z]{2}${CAPITALS_END}`,
    "",
  ),
  repair(
    "dây CD không đi qua O, vuông góc với AB → dây CD vuông góc với AB",
    phrase`(?<=[Dd]ây (?:cung )?[A-Z]{2})(?:~\(|,)? (?:không|khác) (?:(?:phải )?(?:là )?đường~kính|(?:đi )?qua (?:tâm(?: [A-Z]${NAME_END})?|O${NAME_END}))(?:~\)|,(?= (?:vuông|song)))?`,
    "",
  ),
  repair(
    "Cho (O). Bán kính đi qua C cắt cung AB tại E → Cho (O). Tia OC cắt cung AB tại E",
    phrase`(?:${named("big", "[BĐ]")}|b|đ)(?:án~kính|ường~kính(?= (?:đi )?qua [A-Z] cắt)) (?:đi )?qua ${CAPITAL("C")}(?:${named("and", AND)}${CAPITAL("D")})?(?= (?:${ORDER} )?cắt )`,
    ({ big, C, and, D, text, at }, whole) => {
      // Only the text before the match is searched, so the centre comes from a circle the reader
      // has already met. A circle told later in the statement may be a different one and is not
      // used.
      const O = first(FIRST_CENTRE, whole.slice(0, at))?.O;
      // "Bán kính đi qua C cắt cung AB" after "(O)" becomes "Tia OC cắt cung AB": a radius through
      // C lies on the ray from O through C, and the ray has a name where the radius has none. With
      // two points, "bán kính qua C và D lần lượt cắt" gives "tia OC và OD"; with one, D is empty
      // and the second half vanishes. `big` is filled only when the phrase began with a capital,
      // and so decides between "Tia" and "tia".
      return O ? `${big ? "T" : "t"}ia ${O}${C}${D && `${and}${O}${D}`}` : text;
    },
  ),
  repair(
    "Bán kính OA vuông góc với bán kính OB → Hai bán kính OA và OB vuông góc với nhau",
    phrase`${cap("bán")}~kính ${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~bán~kính ${PAIR("other")}${CAPITALS_END}`,
    ({ one, other }) => `Hai bán kính ${one} và ${other} vuông góc với nhau`,
  ),
  repair(
    "hai bán kính OA ⊥ OB → hai bán kính OA và OB vuông góc với nhau",
    phrase`(?<=[Hh]ai bán~kính )${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~${PAIR("other")}${CAPITALS_END}`,
    ({ one, other }) => `${one} và ${other} vuông góc với nhau`,
  ),
  repair(
    "Đường kính đi qua H là MN → Kẻ đường kính MN đi qua H",
    phrase`${cap("đường")}~kính ${named("through", "(?:đi )?qua [A-Z]")} là ${PAIR("ends")}${CAPITALS_END}`,
    ({ through, ends }) => `Kẻ đường kính ${ends} ${through}`,
  ),
  repair(
    "(O). Đường kính vuông góc với dây AB cắt (O) → (O). Đường thẳng đi qua O và vuông góc với dây AB cắt (O)",
    phrase`(?<!(?:hai|các|là|một) )(?:${named("big", "[ĐB]")}|đ|b)(?:ường|án)~kính (?=(?:vuông~góc|song~song)(?: với)? ${SIDE_WORD}[A-Z]{2}${CAPITALS_END})`,
    ({ big, text, at }, whole) => {
      // Again only circles told before the match count. The pattern wants "vuông góc" or "song
      // song" straight after the word, so a diameter that has a name, as in "đường kính CD vuông
      // góc với AB", does not reach this point.
      const O = first(FIRST_CENTRE, whole.slice(0, at))?.O;
      // A diameter without a name is known only by its direction and by passing through the
      // centre, so it becomes a line: "Đường kính vuông góc với dây AB" turns into "Đường thẳng đi
      // qua O và vuông góc với dây AB". The direction itself is not part of the match, which is
      // why the new text ends in "và " with a space. If no centre is known, the original words are
      // kept.
      return O ? `${big ? "Đ" : "đ"}ường thẳng đi qua ${O} và ` : text;
    },
  ),
  repair(
    "dây AB có độ dài bằng 8 cm → dây AB = 8 cm",
    phrase`(?<=dây (?:cung )?[A-Z]{2}) ${opt("có")}(?:độ )?dài ${opt("là|bằng")}(?=\d|R${WORD_END})`,
    " = ",
  ),
  repair(
    "hai dây AB và CD song song, có độ dài lần lượt là 40 cm và 48 cm → hai dây AB và CD song song, AB = 40 cm, CD = 48 cm",
    phrase`(?<=dây ${PAIR("one")}${AND}${PAIR("two")}${CAPITALS_END}[^.A-Z]{0,40})(?:, | )có ${opt("độ dài")}${IN_ORDER}(?:là|bằng) ${named("first", SIZE)}${AND}${named("second", SIZE)}`,
    ({ one, two, first, second }) => `, ${one} = ${first}, ${two} = ${second}`,
  ),
  repair(
    "hai dây AB = 8 cm và CD = 6 cm song song với nhau → hai dây AB và CD song song với nhau, AB = 8 cm, CD = 6 cm",
    phrase`(?<=dây (?:cung )?)${PAIR("one")}~(?:=|dài)~${named("first", SIZE)}${AND}${opt("dây")}${PAIR("two")}~(?:=|dài)~${named("second", SIZE)}~,?~${named("how", "song~song[^.;,=]{0,70}")}(?=$|[.;,])`,
    ({ one, first, two, second, how }) => `${one} và ${two} ${how}, ${one} = ${first}, ${two} = ${second}`,
  ),
  repair(
    "hai dây AB = R√2 và AC = R√3 sao cho tia AO nằm giữa → hai dây AB và AC sao cho AB = R√2, AC = R√3, tia AO nằm giữa",
    phrase`(?<=(?:[Hh]ai|[Cc]ác) dây (?:cung )?)${PAIR("one")}~=~${named("first", SIZE)}${AND}${PAIR("two")}~=~${named("second", SIZE)}(?!\p{L})${named("more", "(?: sao cho(?= ))?")}`,
    ({ one, first: size, two, second, more }) =>
      `${one} và ${two} sao cho ${one} = ${size}, ${two} = ${second}${more && ","}`,
  ),
  repair(
    "các dây AB = BC = R → các dây AB, BC sao cho AB = BC = R",
    phrase`(?<=(?:[Cc]ác|[Hh]ai|[Bb]a) dây (?:cung )?)${named("chain", `[A-Z]{2}(?:~=~[A-Z]{2}${CAPITALS_END})+`)}`,
    ({ chain }) => `${splitPairList(chain).join(", ")} sao cho ${chain}`,
  ),
  repair(
    "Dây AB của (O; 5 cm) có độ dài 6 cm → Dây AB của (O; 5 cm), AB = 6 cm",
    phrase`(?<=[Dd]ây (?:cung )?)${PAIR("chord")}${named("of", ` của ${CIRCLE}`)},? ${opt("có")}(?:độ )?dài ${opt("là|bằng")}${named("size", SIZE)}(?=~(?:$|[.;]|,(?! (?:và )?(?:tiếp|cắt|vuông|song))))`,
    ({ chord, of, size }) => `${chord}${of}, ${chord} = ${size}`,
  ),
  repair(
    "Dây chung AB của hai đường tròn (O; 5) và (I; 5) dài 6 → Hai đường tròn (O; 5) và (I; 5) cắt nhau tại A và B, AB = 6",
    phrase`${cap("dây")}(?: cung)? chung (?:là )?${CAPITAL("A")}${CAPITAL("B")} của (?:hai đường~tròn )?${named("circles", `${CIRCLE}${AND}${CIRCLE}`)}(?:~=~| ${opt("có")}(?:độ )?dài ${opt("là|bằng")})${named("size", SIZE)}`,
    ({ A, B, circles, size }) => `Hai đường tròn ${circles} cắt nhau tại ${A} và ${B}, ${A}${B} = ${size}`,
  ),
  repair(
    "dây AB của (O) dài 24 cm và tiếp xúc với (I) tại H → dây AB của (O) tiếp xúc với (I) tại H, AB = 24 cm",
    phrase`(?<=[Dd]ây (?:cung )?)${PAIR("chord")}${named("of", "(?: của [^.;,=]{3,30}?)?")}(?:~=~| ${opt("có")}(?:độ )?dài ${opt("là|bằng")})${named("size", SIZE)}(?:~(?:,|và|, và)~| )${named("rest", "(?:tiếp~xúc|cắt|vuông~góc|song~song) [^.;,]{2,60}")}(?=$|[.;,])`,
    ({ chord, of, size, rest }) => `${chord}${of} ${rest}, ${chord} = ${size}`,
  ),
  repair(
    "hai dây AB và CD song song. Khoảng cách giữa hai dây bằng 14 cm → hai dây AB và CD song song. Khoảng cách giữa hai dây AB và CD bằng 14 cm",
    phrase`(?<=dây (?:cung )?(?:song~song )?${PAIR("one")}${AND}${PAIR("two")}${CAPITALS_END}[^]{1,150}[Kk]hoảng cách giữa (?:hai|chúng|các) dây)(?: (?:cung|đó|này|ấy))?(?= (?:là |bằng )?\d)`,
    ({ one, two }) => ` ${one} và ${two}`,
  ),
  repair(
    "hai dây AB và CD song song. Biết tâm O nằm trong phần giữa hai dây → hai dây AB và CD song song, O nằm giữa hai dây AB và CD",
    phrase`(?=[^]{1,60}giữa hai dây)(?<=dây [^ ][^]{3,200})(?:~[.,;]| sao cho| và)~(?:${cap("biết")} )?(?:rằng )?(?:tâm )?${CAPITAL("O")} (?:nằm )?(?:ở )?(?:trong )?(?:phần |khoảng )?giữa hai dây(?: (?:đó|này|ấy|[A-Z]{2}${AND}[A-Z]{2}))?(?=~(?:[.,;]|$))`,
    ({ O, text, at }, whole) => {
      // Takes the stretch from the first word "dây" up to the match, so names told before any
      // chord, such as those of a triangle's sides, are not picked up. The search cannot fail
      // here: the lookbehind of the pattern has already required "dây" with a space after it
      // before this point. If that condition were loosened, search could return -1 and slice would
      // then count from the end of the statement.
      const told = whole.slice(whole.slice(0, at).search(/dây(?!\p{L})/u), at);
      // The Set drops repeats and keeps the order of first mention, so the two names taken are the
      // first two different ones. In "hai dây AB và CD song song, AB = 8 cm" the pairs found are
      // AB, CD, AB, and the result is AB and CD. Without it, "dây AB, AB = 8 cm và dây CD" would
      // give AB twice.
      const [one, two] = new Set(all(TWO_CAPITALS, told).map(({ pair }) => pair));
      // With fewer than two different names `two` is undefined and the sentence stays as it is.
      // Otherwise ". Biết tâm O nằm trong phần giữa hai dây" becomes ", O nằm giữa hai dây AB và
      // CD". The match takes in the full stop before "Biết", so the comma joins the remark to the
      // sentence that tells of the chords.
      return two ? `, ${O} nằm giữa hai dây ${one} và ${two}` : text;
    },
  ),
  repair(
    "dây AB và CD (AB > CD) cắt nhau tại M → dây AB và CD cắt nhau tại M (AB > CD)",
    phrase`(?<=dây (?:cung )?[A-Z]{2}${AND}[A-Z]{2})${named("remark", " \\([^()]{1,20}\\)")}${named("rest", " (?:cắt nhau|vuông~góc)[^.;,]{1,60}")}`,
    ({ remark, rest }) => rest + remark,
  ),
  repair(
    "dây AB của (O) và dây AC của (I) vuông góc với nhau → dây AB của (O) và dây AC của (I) vuông góc với AB",
    phrase`(?<=dây ${PAIR("one")} của ${CIRCLE} và dây [A-Z]{2} của ${CIRCLE} (?:vuông~góc|song~song) )${opt("với")}nhau`,
    ({ one }) => `với ${one}`,
  ),
  repair(
    "ABCD có hai đường chéo vuông góc và nội tiếp → ABCD có hai đường chéo AC và BD vuông góc và nội tiếp",
    phrase`(?<=${CAPITAL("A")}${CAPITAL("B")}${CAPITAL("C")}${CAPITAL("D")}[^.]{1,40}hai đường~chéo )vuông~góc`,
    ({ A, B, C, D, text }, whole) => (whole.includes("nội tiếp") ? `${A}${C} và ${B}${D} ${text}` : text),
  ),
  repair(
    "ba dây AB, BC, CD bằng nhau → ba dây AB, BC, CD sao cho AB = BC = CD",
    phrase`(?<=dây )${named("chords", listOf("[A-Z]{2}", 3))} bằng nhau`,
    ({ chords }) => `${chords} sao cho ${splitPairList(chords).join(" = ")}`,
  ),
  repair(
    "(O) đường kính AB. CD là một đường kính bất kì của (O) → (O) đường kính AB. Vẽ đường kính CD",
    phrase`(?<=đường~kính [^]{2,200}[.;] )(?:[Gg]ọi )?${PAIR("ends")} là ${opt("một")}đường~kính(?: (?:${ANY}|khác|bất kỳ|khác nữa)){0,2}(?: (?:của|trong) ${SOME_CIRCLE})?(?:~\\([A-Z]{2} (?:khác|không trùng(?: với)?) [A-Z]{2}\\))?(?=~[.;,]|~$)`,
    ({ ends }) => `Vẽ đường kính ${ends}`,
  ),
  repair("vạch dây CD → kẻ dây CD", phrase`vạch(?= dây)`, "kẻ"),
  repair(
    "DE là dây cung của (O) vuông góc với AB → dây DE của (O) vuông góc với AB",
    phrase`(?<!(?<!kính )[A-Z]{2}${AND})${NAME_START}${PAIR("chord")} là ${opt("một")}dây(?: cung)?(?=(?: của ${SOME_CIRCLE})? (?:vuông~góc|song~song|tiếp~xúc|⊥|//|(?:đi )?qua) )`,
    ({ chord }) => `dây ${chord}`,
  ),
  repair(
    "Cho AB và CD là hai đường kính vuông góc của (O) → Cho (O) có hai đường kính AB và CD vuông góc với nhau",
    phrase`(?<=[Cc]ho )${named("pairs", `[A-Z]{2}${AND}[A-Z]{2}`)} là hai đường~kính vuông~góc ${opt("(?:với )?nhau")}của ${named("circle", CIRCLE)}`,
    ({ pairs, circle }) => `${circle} có hai đường kính ${pairs} vuông góc với nhau`,
  ),
  repair(
    "hai đường kính AB ⊥ CD → hai đường kính AB và CD vuông góc với nhau",
    phrase`(?<=hai đường~kính )${PAIR("one")}~(?:⊥|vuông~góc(?: với)?)~${PAIR("two")}${CAPITALS_END}`,
    ({ one, two }) => `${one} và ${two} vuông góc với nhau`,
  ),
  repair(
    "Dây AB của (O) là tiếp tuyến của (I) tại H → Dây AB của (O) tiếp xúc với (I) tại H",
    phrase`${named("chord", `${cap("dây")}(?: cung)? [A-Z]{2} của [^.;,]{1,30}`)} là ${opt("một")}tiếp~tuyến (?:của|với)(?= [^.;,]{1,30} (?:tại|ở) )`,
    ({ chord }) => `${chord} tiếp xúc với`,
  ),
  repair(
    "Dây AC của (O) tiếp xúc với (I) tại A → Tiếp tuyến tại A của (I) cắt (O) tại C",
    phrase`${opt("[Vv]ẽ|[Kk]ẻ")}${cap("dây")}(?: cung)? ${PAIR("chord")} của ${named("own", CIRCLE)} tiếp~xúc ${opt("với")}${named("other", CIRCLE)} tại ${opt("điểm")}${CAPITAL("T")}${NAME_END}`,
    ({ chord, own, other, T, text }) =>
      chord.includes(T) ? `Tiếp tuyến tại ${T} của ${other} cắt ${own} tại ${chord.replace(T, "")}` : text,
  ),
];
