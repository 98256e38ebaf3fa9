/** Points that are taken and lines that are drawn, told in other words than the readers know. */

import { FOOT_CALLED } from "../../grammar/wordings/images";
import { isMentioned } from "../../text/labels";
import { all, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, LABEL, listOf, namesIn, run, said, say, words } from "../../text/say";

/**
 * Nouns that may stand before the points of a homothety. The repair for "đồng dạng phối cảnh"
 * allows one before the image, one before the phrase itself and one before the original, as in
 * "tam giác A'B'C' là hình đồng dạng phối cảnh tâm O của tam giác ABC". All three are matched only
 * to be dropped, since the replacement lists the points one by one and needs no noun. A noun
 * absent here would keep such a sentence from matching in full.
 */
const FIGURES = words("(?:đoạn(?: thẳng)?|hình|ảnh|(?:tam|tứ) giác)");
/**
 * The outer group is needed because this plain string is pasted behind a space and before a space
 * in NEW_SENTENCE. Without it the alternation would split the pattern around it, and the space
 * would belong to the first or last noun alone. The qualifiers are optional, so a bare "đường" or
 * "đoạn" counts too.
 */
const LINE_WORD = "(?:đường(?: thẳng| cao| chéo)?|đoạn(?: thẳng)?|tia|dây|cát tuyến|tiếp tuyến)";
/** What leads a line: "qua F song song với BN", "vuông góc với CP tại P" */
const WITH = "(?:(?:song song|vuông góc) với|⊥|//)";
/**
 * One complete way to fix a line: through a point and then parallel or perpendicular to something,
 * or parallel or perpendicular to something at a point. The repair that splits "các đường thẳng …
 * và …" tests it twice, once for the part it captures and once as a lookahead for the rest. In
 * "qua F song song với BN và vuông góc với CP tại P" the first form takes "qua F song song với BN"
 * and the second finds "vuông góc với CP tại P". The limit of 20 characters without a stop or
 * comma keeps the object short.
 */
const LED = words(
  `(?:(?:(?:đi )?qua|vẽ (?:từ|qua)) ${LABEL},? ${WITH} [^.;,]{1,20}|${WITH} [^.;,]{1,20} tại ${LABEL}${END})`,
);
/**
 * What is drawn through or between two points. "đoạn thẳng" has to stand before "đoolean"-like
 * shorter "đoạn", because an alternation takes the first branch that fits and would otherwise
 * leave "thẳng" behind in the sentence. There is no group around the branches, so it is handed to
 * said(), as both uses do, and not pasted bare into a longer pattern. The captured word goes back
 * into the rewritten sentence.
 */
const WAY = "đường thẳng|đoạn thẳng|đoạn";
/** "mỗi cặp điểm trong bốn điểm A, B, C, D" */
const TWO_OF_THEM = words(
  `(?:(?:(?:mỗi|cứ|bất kì) )?hai(?: điểm)?|(?:(?:các|mỗi|từng) )?cặp điểm)(?: (?:bất kì|đó|này|ấy|trên|đã cho))*(?: trong (?:số )?(?:(?:\\p{Ll}+|\\d) ){1,3}(?:${listOf(LABEL, 1)}|đó|này|ấy|trên))?`,
);
/**
 * A segment told by its two ends, with or without a noun and a plural word before it: "AB", "cạnh
 * AB" and "hai cạnh AB" all fit. Both leading parts are optional by themselves, so the second
 * segment of a pair can be bare while the first carries "hai cạnh".
 */
const SEGMENT = words(`(?:(?:các|hai) )?(?:(?:cạnh|dây|đoạn(?: thẳng)?) )?${LABEL}${LABEL}${END}`);
/**
 * Two segments joined by a comma or "và". The repair that inserts "các " looks for this behind
 * "trung trực của", so that only bisectors of two segments become plural: "Đường trung trực của AB
 * và AC cắt" turns into "các trung trực của AB và AC cắt", while the bisector of AB alone stays
 * singular.
 */
const TWO_SIDES = `${SEGMENT}(?:~,|~và)~${SEGMENT}`;
/** What stands behind a comma and belongs to no list that went on before it. */
const NEW_SENTENCE = phrase`${[
  `(?: còn)? một (?:đường tròn|đường thẳng|cát tuyến|dây) (?:khác|nữa)${END}`,
  `(?<==[^.;,=]{1,12},) trên (?:tia|cạnh|đoạn|đường|dây|cung)[^.;,=]{2,40} lấy${END}`,
  `(?<=[Gg]ọi ${LABEL} là [^.;,=]{3,30},) (?:nửa )?đường tròn \\([^()]+\\) [^.;,]{0,30}(?:tiếp xúc|cắt|đi qua)${END}`,
  `(?<=(?:tại|thuộc|∈|góc với|song với|là) [^.;,]{1,40},)(?: ${LINE_WORD})? ${LABEL}${LABEL} và (?:${LINE_WORD} )?${LABEL}${LABEL} (?:lại )?(?:cắt|giao) nhau${END}`,
  `(?<=(?:tại|ở) [^.;,A-Z]{0,15}${LABEL},) ${LABEL} là [a-z]`,
  " (?:Trên|Từ|Qua|Lấy|Gọi|Vẽ) ",
  // "đường thẳng d đi qua A, B và C nằm cùng phía đối với d"
  `(?<=qua (?:điểm |đỉnh )?${LABEL},) ${LABEL} và ${LABEL} (?:(?:cùng )?nằm|cùng phía|khác phía|ở)${END}`,
  // "Lấy D thuộc cung BC không chứa A, H, I, K lần lượt là hình chiếu của D"
  `(?<=chứa (?:điểm |đỉnh )?${LABEL},) ${listOf(LABEL)} (?:lần lượt|theo thứ tự) là${END}`,
  `(?<=là trung điểm (?:của )?(?:đoạn thẳng |đoạn |cạnh )?${LABEL}${LABEL},) ${LABEL}${LABEL} (?:dài|bằng) \\d`,
  // "vẽ hai tiếp tuyến AB, AC dài 7 cm, tiếp tuyến tại M cắt AB tại D"
  `(?<=\\d(?: [cdk]?m)?,) tiếp tuyến tại (?:điểm )?${LABEL}[^.;,]{0,60} cắt${END}`,
  " (?:ở |về )?(?:bên |phía )?ngoài (?:tam giác|hình)[^.;,]{0,20} vẽ ",
  `(?<=vuông góc với [^.;,]{2,20},) ${LABEL}${LABEL} là (?!các|hai|ba)[^\\s]`,
].join("|")}`;
/**
 * Up to two lowercase words may stand between "tam giác" and the corners, so "tam giác ABC", "tam
 * giác nhọn ABC" and "tam giác vuông cân ABC" all give the same three. The corners come out as one
 * run of letters, which the caller still has to split with namesIn.
 */
const TRIANGLE = say`tam giác (?:\p{Ll}+ ){0,2}${run("corners", 3)}`;
/**
 * Finds the lists of points a statement has introduced, such as "bốn điểm A, B, C, D". The repair
 * that writes out lines through pairs of points falls back on it when the matched words name no
 * points themselves, as in "Cứ qua hai điểm ta vẽ một đường thẳng".
 */
const SOME_POINTS = say`điểm ${named("names", listOf(`${LABEL}${END}`, 3))}`;

/**
 * Each entry pairs an example, told as before → after, with a pattern and what replaces the match.
 * Context sits in lookbehinds and lookaheads, so it is tested but stays in the sentence, and the
 * replacement has to fit its spaces and commas. A callback gets the named groups, the matched
 * text, its position and the whole statement. It declines by returning the matched text unchanged.
 * Callbacks count on a group that took no part being an empty string, as in "on && …" or "told +
 * alone". Entries without a replacement simply drop the match.
 */
export const STRAIGHT: readonly Repair[] = [
  repair(
    "Tam giác ABC có AD là đường trung trực của BC → Tam giác ABC có D là trung điểm của BC, AD vuông góc với BC",
    say`${run("line", 2)} là (?:đường )?trung trực (?:của )?(?:cạnh |đoạn(?: thẳng)? )?${run("side", 2)}`,
    ({ line, side, text: typed }, text) => {
      // The order of the two letters matters: in "AD là đường trung trực của BC", A is taken as
      // the corner and D as the point that may become the midpoint. Written as "DA", the roles
      // swap, D fails the corner test below and the sentence stays as it was. namesIn does the
      // splitting because a name can be longer than one character, as A' is.
      const [from = "", to = ""] = namesIn(line);
      // One array of names for each triangle in the whole statement, not only in the matched
      // words, since the triangle is often introduced earlier. Here "text" is the whole statement;
      // the matched part is "typed". "tam giác ABC" gives [A, B, C]. The arrays are kept apart
      // because the test below must be met within a single triangle.
      const corners = all(TRIANGLE, text).map(({ corners }) => namesIn(corners));
      // The matched words name the point themselves, so they are cut out first; otherwise the
      // point would count as mentioned each time. replace() with a string removes the first
      // occurrence only. A mention on either side of the match counts, so a D that is defined
      // later in the statement also blocks the rewrite.
      const isPlaced = isMentioned(text.replace(typed, ""), to);
      // The corner and both ends of the side have to belong to the same triangle. For AD and BC in
      // triangle ABC, the names A, B, C are all found. For AD and EF they are not, and finding A
      // in one triangle and the side in another is not enough either. The parameter "all" hides
      // the imported function inside this callback.
      const isOwn = corners.some((all) => [from, ...namesIn(side)].every((one) => all.includes(one)));
      // A perpendicular bisector passes through the midpoint, but a point on it can lie anywhere
      // along the line. Calling D the midpoint is therefore kept for the case where the line
      // starts at a corner, the side is opposite it and nothing else tells where D is. Then "AD là
      // đường trung trực của BC" becomes "D là trung điểm của BC, AD vuông góc với BC". In the
      // other cases the words go back untouched.
      return isOwn && !isPlaced ? `${to} là trung điểm của ${side}, ${line} vuông góc với ${side}` : typed;
    },
  ),
  repair(
    "Vẽ BD, đường phân giác của góc ABC. Gọi I là tâm và N, trung điểm của AC → Vẽ BD là đường phân giác của góc ABC. Gọi I là tâm và N là trung điểm của AC",
    say`
      (?<=(?:vẽ|gọi|lấy|cho|có|với|và) (?:(?:điểm|đoạn|tia) )?(?:${LABEL}){1,2}),
        (?= (?:(?:đường|tia) )?(?:cao|trung tuyến|phân giác|trung (?:bình|trực|điểm)|tr(?:ọng|ực) tâm|tâm|giao điểm|chân|hình chiếu)${END}
          (?:(?!(?:là|cắt|gặp|bằng|vuông góc|song song|đi qua)${END})[^.;,=]){3,50}(?:[.;,]|$))
    `,
    " là",
  ),
  repair(
    "Trên tia đối của tia MA, với M là trung điểm của BC, lấy D → Gọi M là trung điểm của BC. Trên tia đối của tia MA lấy D",
    say`
      (?<=^|[.;] ?)${said("on", "(?:trên|từ|qua) [^.;,]{2,40}")}, (?:với|trong đó) ${said("told", `${LABEL} là [^.;,]{4,60}`)},
        (?= (?:ta )?(?:lấy|vẽ)${END})
    `,
    ({ on, told }) => `Gọi ${told}. ${on}`,
  ),
  repair(
    "Qua D, đường thẳng song song với AM cắt AB → Đường thẳng qua D song song với AM cắt AB",
    say`(?<=^|[.;] ?)(?:qua|từ) (?:điểm )?${named("point", LABEL)},? đường (?:thẳng )?(?=(?:song|vuông)${END})`,
    ({ point }) => `Đường thẳng qua ${point} `,
  ),
  repair(
    "Đường thẳng qua T vuông góc với AB cắt nó tại H → Đường thẳng qua T vuông góc với AB cắt AB tại H",
    say`(?<=vuông góc với (?:\p{Ll}+ ){0,2}${run("line", 2)}(?:,| và)? (?:cắt|gặp) )(?:nó|(?:đường|đoạn) thẳng (?:này|đó|ấy))(?= (?:tại|ở)${END})`,
    ({ line }) => line,
  ),
  repair(
    "Trên d, về phía Q so với OP, lấy điểm R → Trên d lấy điểm R (R và Q cùng phía đối với OP)",
    say`
      ,? (?:(?:nằm|ở) )?về phía (?:có )?(?:điểm )?${named("side", LABEL)} (?:so với|đối với|của) ${run("line", 2)},? (?:(?:người )?ta )?lấy (?:điểm )?
        ${named("name", LABEL)}${END}
    `,
    ({ side, line, name }) => ` lấy điểm ${name} (${name} và ${side} cùng phía đối với ${line})`,
  ),
  repair(
    "hai tia Ax, By vuông góc với AB và nằm cùng phía → hai tia Ax, By vuông góc với AB, cùng phía đối với AB",
    say`
      (?<=(?:hai|các|vẽ|kẻ|dựng) tia ${named("one", LABEL)}[a-z](?:,| và) ${named("other", LABEL)}[a-z] [^.;()]{3,40}?)
        (?:(?: và|,) (?:nằm |ở )?(?:về )?| (?:nằm |ở )?về )cùng (?:một )?phía(?: (?:đối )?với (?:điểm )?${named("beside", LABEL)})?(?= ?[.;,]|$)
    `,
    ({ one, other, beside }) => `, cùng phía${beside && ` với ${beside}`} đối với ${one}${other}`,
  ),
  repair(
    "Từ A vẽ AE và AF vuông góc với BC và CD → Từ A vẽ AE vuông góc với BC, vẽ AF vuông góc với CD",
    say`
      (?<=vẽ )${run("one", 2)}(?:,| và) ${run("other", 2)} (?:lần lượt )?
        vuông góc với ${run("first", 2)}(?:,| và) ${run("second", 2)}(?= ?(?:[.;]|$))
    `,
    ({ one, other, first, second, text }) =>
      one.charAt(0) === other.charAt(0)
        ? `${one} vuông góc với ${first}, vẽ ${other} vuông góc với ${second}`
        : text,
  ),
  repair(
    "D là điểm đối xứng của A qua M là trung điểm của BC → D là điểm đối xứng của A qua M. M là trung điểm của BC",
    say`
      (?<=đối xứng (?:của|với) [^.;,]{1,12} qua (?:điểm )?${named("mirror", LABEL)}) là (?=(?:trung|giao) điểm [^.;,]{4,40}(?:[.;,]|$))
    `,
    ({ mirror }) => `. ${mirror} là `,
  ),
  repair(
    "E đối xứng với B qua tâm A → E đối xứng với B qua A",
    say`(?<=đối xứng (?:của|với) [^.;,]{1,12} qua )(?:tâm|trục) (?=(?:${LABEL}){1,2}${END})`,
  ),
  repair(
    "trung trực xy của CD → đường thẳng xy là đường trung trực của CD",
    say`(?:đường )?trung trực ${named("line", "[a-z]{2}")}(?= của)`,
    ({ line }) => `đường thẳng ${line} là đường trung trực`,
  ),
  repair(
    "đường trung trực của AB cắt AB tại I. Lấy M trên đường trung trực sao cho MI = 4 → đường trung trực của AB cắt AB tại I. Lấy M trên đường trung trực của AB sao cho MI = 4",
    say`
      (?<=đường trung trực của (?:đoạn (?:thẳng )?|cạnh )?${run("side", 2)}${END}(?:(?!trung trực)[^]){1,160}(?:trên|thuộc) (?:đường )?trung trực)
        (?: (?:này|đó|ấy))?(?= ?(?:[.,;]|$|sao cho|lấy|với))
    `,
    ({ side }) => ` của ${side}`,
  ),
  repair(
    "MA = k MB → MA = 2,5 MB",
    say`(?<=(?<!vectơ )${LABEL}${LABEL} ?= ?)k ?[.·]? ?(?=${LABEL}${LABEL}${END}(?![^]*(?<!\p{L})k ?[=<]))`,
    "2,5 ",
  ),
  repair(
    "Trên BC, CA lần lượt đặt CE = AF = 2 → Trên BC, CA lần lượt lấy các điểm E, F sao cho CE = AF = 2",
    say`
      (?:
          (?<=trên [^.;=]{2,60}?,? (?:lần lượt |theo thứ tự )?)(?:lấy|đặt)
          |(?:lấy|đặt)(?: liên tiếp)? ${said("on", "trên [^.;=\\d]{2,40}?")}(?= (?:hai |các |ba |một )?đoạn)
        ) (?:(?:lần lượt|các|hai|ba|đoạn|thẳng|bằng nhau) )*(?:
          ${run("alone", 2)}(?= (?:[.;,]|$|sao${END}))
          |(?=${said("told", `${LABEL}${LABEL}(?: (?:= (?:\\d[\\d,]* (?:[cdk]?m)?(?:,| và) )?|,|và) ${LABEL}${LABEL})*`)} (?:=|bằng${END}|dài${END}|[.;,]|$))
        )
    `,
    ({ on, told, alone, at, text }, whole) => {
      // What the reader knows before this step: the text ahead of the match, plus "on", which lies
      // inside the match and would be missed by the slice. The replacement cuts the small letter
      // off ray names, so "tia Ax" counts as a mention of A. A small letter with another letter
      // behind it stays, which leaves words such as "Trên" whole.
      const known = (whole.slice(0, at) + on).replace(/(?<=\p{Lu})[a-z](?!\p{L})/gu, "");
      // Only one of "told" and "alone" is filled, so joining them gives whichever matched. From
      // "CE = AF" come C, E, A, F; with C and A known from "Trên BC, CA", the new points are E and
      // F. The Set drops repeats, as for M and N in "BM = MN = NC", and keeps the order of
      // writing, which "lần lượt" relies on to match points with sides.
      const taken = [...new Set(namesIn(told + alone))].filter((name) => !isMentioned(known, name));
      // A second new point decides the plural: E and F give "các điểm E, F", E alone gives "điểm
      // E". With no new point this string is useless, and the next line does not use it.
      const points = `${taken[1] ? "các " : ""}điểm ${taken.join(", ")}`;
      // If both ends of each segment are known, nothing is being placed and the text stays.
      // Otherwise "on" moves to the front, so "lấy trên tia Ax đoạn AB = 3" becomes "trên tia Ax
      // lấy điểm B sao cho AB = 3". The equation was seen only through a lookahead and still
      // follows in the sentence, hence the closing " sao cho " with its space. A segment without
      // an equation ("alone") was consumed, so its new point replaces it and no condition is
      // announced.
      return taken.length > 0 ? `${on && `${on} `}lấy ${points}${alone ? "" : " sao cho "}` : text;
    },
  ),
  repair(
    "kéo dài HE lấy EM = EH → kéo dài HE một đoạn EM = EH",
    say`(?<=kéo dài ${LABEL}${LABEL}),? (?:ta )?lấy (?:đoạn )?(?=${LABEL}${LABEL} ?=)`,
    " một đoạn ",
  ),
  repair(
    "đường cao từ B là BD và đường cao từ C là CE cắt nhau → đường cao từ B là BD và đường cao từ C là CE. BD và CE cắt nhau",
    say`(?<= là ${run("one", 2)}(?:,| và) [^.;,]{3,60} là ${run("other", 2)}) (?=(?:cắt|vuông góc với|song song với) nhau${END})`,
    ({ one, other }) => `. ${one} và ${other} `,
  ),
  repair(
    "trên hai đường thẳng song song đó lấy hai tia Am và Bn → hai tia Am và Bn song song",
    say`
      (?<=^|[.;,] ?)
        ${said(
          "on",
          `
          trên (?:(?:hai|các) )?đường thẳng (?:
              (?:song song )?(?:đó|này|ấy)
              |(?:[a-z]|${LABEL}${LABEL})(?: và (?:[a-z]|${LABEL}${LABEL}))?
            )`,
        )} ${said("each", "(?:lần lượt |theo thứ tự )?")}
        (?:lấy|vẽ) ${said("rays", `(?:(?:các|hai|một) )?tia ${LABEL}[a-z](?: và ${LABEL}[a-z])?`)}${END}
        (?: (?=(?:nằm|cùng|sao)${END}))?
    `,
    ({ on, each, rays, text }, whole) =>
      `${rays} ${/hai [^A-Z]*[óấà]y?$/u.test(on) && whole.includes("thẳng song song") ? "song song" : `${each}nằm ${on}`}${text.endsWith(" ") ? ", " : ""}`,
  ),
  repair(
    "Giải thích vì sao C, B, D thẳng hàng → Chứng minh C, B, D thẳng hàng",
    say`(?:(?:bây giờ|theo em|em nào|em hãy|hãy),? )*giải thích (?:được )?(?:cho \p{Ll}+ )?(?:vì|tại) sao${END}`,
    "Chứng minh",
  ),
  repair(
    "Lấy E sao cho hình chiếu F của nó trên AB là I → Lấy E sao cho hình chiếu F của E trên AB là I",
    say`(?<=${named("it", LABEL)} (?:sao cho|để) hình chiếu (?:${LABEL} )?của )nó${END}`,
    ({ it }) => it,
  ),
  repair(
    "lấy một điểm rồi trên AD lấy một điểm khác → lấy một điểm. trên AD lấy một điểm",
    say`(?<=lấy (?:thêm )?một điểm)(?: (?:khác|nữa)(?=~(?:[.,;]|$)))?(?:,? (?:rồi|sau đó)(?: lại)? (?=(?:trên|từ|qua)${END}))?`,
    ({ text }) => (/rồi|sau/iu.test(text) ? ". " : ""),
  ),
  repair(
    "Q chia ngoài đoạn AB theo tỉ số 5 : 2 → Q thuộc đường thẳng AB, Q nằm ngoài đoạn AB, AQ/QB = 5/2",
    say`
      ${named("point", LABEL)} chia ngoài (?:đoạn (?:thẳng )?)?${named("from", LABEL)}${named("to", LABEL)} theo tỉ số (?:là )?
        ${named("one", "\\d+")}~[:/]~${named("other", "\\d+")}
    `,
    ({ point, from, to, one, other }) =>
      `${point} thuộc đường thẳng ${from}${to}, ${point} nằm ngoài đoạn ${from}${to}, ${from}${point}/${point}${to} = ${one}/${other}`,
  ),
  repair(
    "M chia đoạn AB = 10 cm thành hai phần tỉ lệ với 2 và 3 → M chia đoạn AB theo tỉ số 2 : 3, AB = 10 cm",
    say`
      chia (?:(?:đoạn thẳng|đoạn|cạnh(?: huyền| đáy| đối diện)?) )?${run("line", 2)}
        ${named("size", "(?: ?(?:=|dài) ?\\d[\\d,]*(?: [cdk]?m)?)?")} (?:(?:thành|ra|làm) hai (?:phần|đoạn(?: thẳng)?) )?
        (?:t[iỉ] lệ (?:với|theo)|(?:có|theo) tỉ số)(?: là)? ${named("one", "\\d+")} ?(?:[:/]|và) ?
        ${named("other", "\\d+")}
    `,
    ({ line, size, one, other }) =>
      `chia đoạn ${line} theo tỉ số ${one} : ${other}${size && `, ${line}${size}`}`,
  ),
  repair(
    "M và N lần lượt chia đôi AB và AC → M và N lần lượt là trung điểm của AB và AC",
    say`
      (?<=${LABEL}(?:,| và) ${LABEL}) (?:(?:lần lượt|theo thứ tự) )?chia đôi (?:(?:hai|các) )?
        (?=(?:(?:cạnh|đoạn(?: thẳng)?) )?${LABEL}${LABEL}(?:,| và) )
    `,
    " lần lượt là trung điểm của ",
  ),
  repair(
    "Từ D vẽ hai đường vuông góc đến AB và AC là DM và DN → Từ D vẽ DM và DN vuông góc với AB và AC",
    say`
      hai (?:đường|đoạn)(?: thẳng)? vuông góc (?:đến|xuống|tới|với|lên) ${said(
        "lines",
        `
        (?:
            hai cạnh góc vuông(?= (?:là )?${LABEL}${LABEL} và)
            |(?:hai cạnh )?${LABEL}${LABEL}(?:,| và) ${LABEL}${LABEL}(?=,? (?:lần lượt |theo thứ tự )?là)
          )`,
      )},?
        (?: lần lượt| theo thứ tự)? là ${said("drawn", `${LABEL}${LABEL} và ${LABEL}${LABEL}`)}${END}
    `,
    ({ lines, drawn }) => `${drawn} vuông góc với ${lines}`,
  ),
  repair(
    "cắt BC, đường thứ nhất tại D, đường thứ hai tại E → cắt BC lần lượt tại D và E",
    say`
      (?<=cắt (?:cạnh |đường thẳng )?${LABEL}${LABEL}), đường (?:thẳng )?thứ nhất (?:tại|ở) ${named("one", LABEL)},?
        (?: còn| và)? đường (?:thẳng )?(?:thứ hai|kia) (?:tại|ở) ${named("other", LABEL)}${END}
    `,
    ({ one, other }) => ` lần lượt tại ${one} và ${other}`,
  ),
  repair(
    "Trên tia đối của tia NM lấy E, về phía M thêm đoạn MF = MP → Trên tia đối của tia NM lấy E. Trên tia đối của tia MN lấy F sao cho MF = MP",
    say`
      (?<=tia đối của tia ${named("N", LABEL)}${named("M", LABEL)} lấy [^.;]{1,40}),? (?:và |còn )?về phía \k<M>,? (?:ta )?
        (?:thêm|lấy|vẽ) (?:
          (?:một )?đoạn(?: thẳng)? ${named("part", "\\k<M>")}(?=${named("F", LABEL)})
          |(?:điểm )?(?=${LABEL}${END})
        )
    `,
    ({ N, M, F, part }) => `. Trên tia đối của tia ${M}${N} lấy ${part ? `${F} sao cho ${M}` : ""}`,
  ),
  FOOT_CALLED,
  repair(
    "Hai trung tuyến là AM và BN. Đường kính là CD. → Vẽ hai trung tuyến AM và BN. Vẽ đường kính CD.",
    say`
      (?<=(?:^|[.;])~)(?!\s)${said("what", "(?:(?:hai|ba|các) )?(?:(?:đường |tia )?(?:cao|trung tuyến|phân giác)|đường (?:kính|chéo)|bán kính|dây)")} là
        (?= ${LABEL}${LABEL}${END})
    `,
    ({ what }) => `Vẽ ${what.toLowerCase()}`,
  ),
  repair(
    "Qua A, B, C vẽ các đường thẳng song song với cạnh đối diện → Qua A, B, C vẽ các đường thẳng lần lượt song song với BC, CA, AB",
    say`
      (?<=qua (?:(?:các|ba) (?:đỉnh|điểm) )?${named("A", LABEL)}, ${named("B", LABEL)}(?:,| và) ${named("C", LABEL)} vẽ )(?:(?:các|ba) )?đường thẳng
        (?: lần lượt)? song song với (?:các )?cạnh đối diện${END}
    `,
    ({ A, B, C }) => `các đường thẳng lần lượt song song với ${B}${C}, ${C}${A}, ${A}${B}`,
  ),
  repair(
    "Từ M vẽ các đường vuông góc với AB và AC, cắt AB tại D và cắt AC tại E → Từ M vẽ đường vuông góc với AB tại D và đường vuông góc với AC tại E",
    say`
      (?:các|hai|những) đường(?: thẳng)? ${named("how", "vuông góc|song song")} (?:với|xuống) (?:hai cạnh )?
        ${run("one", 2)}(?:,| và) ${run("two", 2)},?(?: chúng)?(?: lần lượt)? cắt ${named("met", `${LABEL}${LABEL}`)} (?:tại|ở) ${named("D", LABEL)}
        (?:,| và|, và) (?:cắt )?${named("next", `${LABEL}${LABEL}`)} (?:tại|ở) ${named("E", LABEL)}${END}
    `,
    ({ how, one, two, met, D, next, E }) =>
      `đường ${how} với ${one} ${met === one ? "" : `cắt ${met} `}tại ${D} và đường ${how} với ${two} ${next === two ? "" : `cắt ${next} `}tại ${E}`,
  ),
  repair(
    "AM, BN đồng quy tại I với M, N lần lượt thuộc BC, CA → AM, BN đồng quy tại I, với M, N lần lượt thuộc BC, CA",
    say`(?<=(?:tại|ở) ${LABEL}) (?=với ${listOf(`${LABEL}${END}`, 1)} (?:(?:lần lượt|theo thứ tự) )?(?:thuộc|nằm|trên)${END})`,
    ", ",
  ),
  repair(
    "Trên một đường thẳng lấy ba điểm A, B, C → lấy ba điểm A, B, C thẳng hàng",
    say`
      (?<!đường thẳng [a-z]${END}[^]*)trên (?:(?:cùng )?một )?đường thẳng,? (?:ta )?(?:lấy|cho|có) ${named(
        "points",
        `(?:ba |bốn |các )?
        (?:điểm )?(?:phân biệt )?${listOf(`${LABEL}${END}`, 3)}`,
      )}
    `,
    ({ points }) => `lấy ${points} thẳng hàng`,
  ),
  repair(
    "A'B' là hình đồng dạng phối cảnh tâm O của đoạn thẳng AB theo tỉ số 2 → A', B' lần lượt là ảnh của A, B qua phép vị tự tâm O tỉ số 2",
    say`
      (?:(?:${FIGURES} )?${named("to", `(?:${LABEL}){2,4}${END}`)} (?:là )?)?(?:${FIGURES} )?đồng dạng phối cảnh (?:với nhau )?tâm (?=${LABEL} )
        ${named("centre", LABEL)} (?:của )?(?:${FIGURES} )?${run("from", 2, 4)}(?: (?:theo|với)|,)? (?=tỉ số)
    `,
    ({ to, centre, from }) => {
      // Splits the run of the original figure, "AB" into A and B, because the rewritten sentence
      // speaks of single points and their images instead of figures.
      const points = namesIn(from);
      // When the statement names the image figure, its points are used as written. When it does
      // not, each image is called by its original with a prime, so a triangle ABC gives A', B',
      // C'. Images and originals are paired by position, so both runs have to name matching points
      // in the same order.
      const images = to ? namesIn(to) : points.map((name) => `${name}'`);
      // "A'B' là hình đồng dạng phối cảnh tâm O của đoạn thẳng AB theo tỉ số 2" becomes "A', B'
      // lần lượt là ảnh của A, B qua phép vị tự tâm O tỉ số 2". The ratio is only looked at by the
      // pattern and remains in the sentence, so the replacement ends in a space for "tỉ số" to
      // follow. "theo" or "với" before it is swallowed.
      return `${images.join(", ")} lần lượt là ảnh của ${points.join(", ")} qua phép vị tự tâm ${centre} `;
    },
  ),
  repair(
    "Vẽ đường vuông góc từ C đến BD, cắt BD tại E → Vẽ đường thẳng qua C vuông góc với BD, cắt BD tại E",
    say`
      (?<=^|[.;,)] |vẽ )đường (?:thẳng )?vuông góc (?:vẽ )?từ ${named("from", LABEL)} (?:đến|tới|xuống)${END}
        (?=
          [^.;,]{2,20},? cắt${END}
          | (?:(?:cạnh|đường thẳng|đáy|đường chéo|dây|đoạn thẳng) )?(?:${LABEL}${LABEL}|[a-z]['\d]?) ?(?:[.;]|$)(?![^]*(?:chân|hình chiếu))
        )
    `,
    ({ from }) => `đường thẳng qua ${from} vuông góc với`,
  ),
  repair(
    "Dây AB song song và bằng dây CD → Dây AB song song với dây CD, AB = CD",
    say`
      ${run("one", 2)} (?:vừa )?${said("how", "song song|vuông góc")}(?: với)?(?: và|,|,? vừa) bằng ${said("kind", "(?:dây |cạnh |đoạn thẳng |đoạn )?")}
        ${run("two", 2)}
    `,
    ({ one, how, kind, two }) => `${one} ${how} với ${kind}${two}, ${one} = ${two}`,
  ),
  repair(
    "CE vuông góc với AB tại E, BD và CE cắt nhau tại H → CE vuông góc với AB tại E. BD và CE cắt nhau tại H",
    phrase`,(?=${NEW_SENTENCE.source})`,
    ".",
  ),
  repair(
    "Một đường thẳng khác qua M cắt (O), từ C vẽ tiếp tuyến thứ hai với (O) → Một đường thẳng qua M cắt (O), từ C vẽ tiếp tuyến với (O)",
    say`
      (?<=một (?:đường thẳng|cát tuyến|đường tròn|dây|tia)) (?:thứ hai|khác)(?: cũng(?: có)?)?
        (?= (?:(?:đi )?qua|tâm)${END})
      |(?<=(?:đường thẳng|cát tuyến|đường kính|dây) ${LABEL}${LABEL}) (?:khác|nữa)(?= ?[.,;]| ?$| (?:đi )?qua${END})
      |(?<=từ ${LABEL}[^.;]{0,20} vẽ (?:một )?tiếp tuyến) (?:thứ hai|khác|còn lại)${END}
    `,
  ),
  repair(
    "Trên đoạn KL dài 10 cm lấy H → KL = 10 cm. Trên đoạn KL lấy H",
    say`
      (?<=^|[.;] )
        ${said(
          "on",
          `
          (?:lấy (?:một )?điểm ${LABEL} )?(?:trên|thuộc) (?:đoạn(?: thẳng)?|cạnh|dây) ${LABEL}${LABEL}`,
        )} (?:dài|=|bằng) ${named("size", "\\d[^ ]*(?: (?:[cdk]?m|mm))?")},? (?=(?:ta )?lấy|(?<=^|[.;] )lấy|sao${END}|$)
    `,
    ({ on, size }) => `${on.slice(-2)} = ${size}. ${on} `,
  ),
  repair(
    "A, B, C thẳng hàng, B ở giữa → A, B, C thẳng hàng, B nằm giữa A và C",
    say`
      (?<=${named("points", listOf(LABEL, 3))} thẳng hàng ?(?:,|và|\(|, và|với) ?(?:điểm )?)${named("one", LABEL)} (?:nằm (?:ở )?|ở )giữa
        (?= ?[.;,)]|$)
    `,
    ({ points, one }) =>
      `${one} nằm giữa ${namesIn(points)
        .filter((name) => name !== one)
        .join(" và ")}`,
  ),
  repair(
    "Đường cao vẽ từ A chạm BC → Đường cao vẽ từ A cắt BC",
    say`
      (?<=đường (?:cao|phân giác|trung tuyến|trung trực|vuông góc|thẳng)${END}[^.;,]{0,30} )chạm(?: (?:vào|tới))?
        (?= (?:cạnh )?[A-Z])
      |(?:đi )?qua(?= (?:(?:cạnh|đoạn|đường thẳng|tia) )?${LABEL}${LABEL} (?:tại|ở)${END})
    `,
    "cắt",
  ),
  repair("cả hai đều nằm ngoài tam giác → cả hai nằm ngoài tam giác", say`(?<=cả hai) (?:đều|cùng)${END}`),
  repair(
    "Chân đường vuông góc này (gọi là I) chia EG → I là chân đường vuông góc này , I chia EG",
    say`
      (?<=^|[.;,] )${said("what", "(?:chân|giao điểm|trung điểm|điểm|tâm) [^.;,()]{0,40}")} \((?:gọi|kí hiệu) là ${named("name", LABEL)}\)
        (?= \p{Ll})
    `,
    ({ what, name }) => `${name} là ${what.toLowerCase()}, ${name}`,
  ),
  repair(
    "H là chân đường vuông góc từ A xuống BD, đường vuông góc này cắt CD → H là chân đường vuông góc từ A xuống BD, đường thẳng AH cắt CD",
    say`
      (?<=${named("foot", LABEL)} là chân đường (?:vuông góc|cao) [^.;,]{0,12}từ ${named("from", LABEL)} [^.;,]{3,30}[.;,] )đường (?:vuông góc|cao) (?:này|đó|ấy)
        ${END}
    `,
    ({ foot, from }) => `đường thẳng ${from}${foot}`,
  ),
  repair(
    "giao điểm của các cặp đường thẳng (AB, CD), (AD, BC) → giao điểm của AB và CD, AD và BC",
    say`
      (?<=giao điểm của )(?:(?:các|hai|ba) )?cặp (?:đường thẳng|đoạn thẳng|cạnh(?: đối(?: diện)?)?) ${named(
        "pairs",
        `\\(?~
        ${LABEL}${LABEL}~(?:,|và)[^.;]{3,40}?(?:;[^.;]{3,20})?(?=~(?:[.;]|$))`,
      )}
    `,
    ({ pairs }) => pairs.replace(/\(([^(),]+),([^()]+)\)/gu, "$1 và$2").replaceAll(";", ","),
  ),
  repair(
    "Gọi D là giao điểm của hai đường thẳng → Gọi D là giao điểm của hai đường thẳng đó",
    say`(?<=giao điểm (?:của )?hai (?:đường thẳng|đoạn thẳng|tia))(?=~(?:[.;,]|$)| là${END})`,
    " đó",
  ),
  repair(
    "được xác định bởi hệ thức MA = 2MB → sao cho MA = 2MB",
    say`(?:được )?xác định bởi(?: (?:hệ|đẳng) thức)?${END}`,
    "sao cho",
  ),
  repair(
    "hai đường thẳng AB và CD song song tại M → hai đường thẳng song song AB và CD tại M",
    say`
      (?<=hai đường thẳng )${named("lines", `(?:${LABEL}${LABEL}|[a-z]) và (?:${LABEL}${LABEL}|[a-z])`)} song song
        (?: với nhau)? (?=(?:lần lượt )?(?:tại|ở)${END})
    `,
    ({ lines }) => `song song ${lines} `,
  ),
  repair(
    "Các đường thẳng qua F song song với BN và vuông góc với CP tại P → đường thẳng qua F song song với BN và đường thẳng vuông góc với CP tại P",
    say`
      (?:(?:các|hai) )?(?=đường thẳng )${said("one", `đường thẳng ${LED}`)}(?: và|,(?=[^.;,]{5,40} cắt nhau${END}))
        (?: đường thẳng)? (?=${LED}${END})
    `,
    ({ one }) => `${one} và đường thẳng `,
  ),
  repair(
    "Qua D và E vẽ đường thẳng song song với BC, qua trung điểm của AD và BC → Qua D và E vẽ các đường thẳng song song với BC, qua các trung điểm của AD và BC",
    say`
      (?<=(?:qua|từ) (?:(?:các|hai) (?:điểm|đỉnh) )?${LABEL}(?: và|,) ${LABEL} (?:lần lượt )?vẽ )
        (?=đường thẳng (?:song song|vuông góc)${END})
      |(?<=vẽ )(?=đường thẳng lần lượt (?:song song|vuông góc)${END})
      |(?<=^|[.;] )(?=đường thẳng (?:vuông góc|song song) với [^.;,]{1,20}(?:, ${LABEL}${LABEL})? (?:lần lượt )?(?:tại|ở) ${LABEL}(?: và|,) ${LABEL} cắt)
      |(?<=qua )(?=trung điểm của ${LABEL}${LABEL} và ${LABEL}${LABEL}${END})
      |(?<=^|[.;,] )(?:đường )?(?=trung trực của ${TWO_SIDES} (?:lần lượt )?cắt${END})
    `,
    "các ",
  ),
  repair(
    "M và N đối xứng với D lần lượt qua AB và AC → M và N lần lượt đối xứng với D qua AB và AC",
    say`
      (?<=${LABEL}) (?:là )?(?:các điểm )?(?=đối xứng (?:với|của) (?:điểm )?${LABEL} (?:lần lượt|theo thứ tự) qua)
        ${named("told", `đối xứng (?:với|của) (?:điểm )?${LABEL}`)} (?:lần lượt|theo thứ tự)
    `,
    ({ told }) => ` lần lượt ${told}`,
  ),
  repair(
    "Trong mặt phẳng cho 3 điểm không thẳng hàng M, N, P → cho 3 điểm M, N, P",
    say`
      (?:trên|trong) (?:một |cùng )*mặt phẳng,? (?=(?:cho|lấy|có|vẽ)${END})
      |(?<=(?:ba|3) điểm) (?:phân biệt )?không thẳng hàng(?= ${LABEL}, ?${LABEL})
      |(?<=điểm ${LABEL}) (?:nằm )?trong mặt phẳng(?= sao cho)
    `,
  ),
  repair(
    "ba điểm A, B, C. Cứ qua hai điểm ta vẽ một đường thẳng → ba điểm A, B, C. vẽ các đường thẳng AB, AC, BC",
    say`
      (?<=điểm ${LABEL}, [^]{3,200})(?:
          (?:cứ )?(?:(?:đi )?qua|nối) ${TWO_OF_THEM},?(?: (?:ta|vẽ|được|có)){1,3} (?:một |các )?${said("what", WAY)}${END}
          |${said("drawn", WAY)} (?:(?:đi )?qua|nối|có (?:hai )?(?:đầu(?: mút)?|mút) (?:mút )?là) ${TWO_OF_THEM}${END}
          |nối ${TWO_OF_THEM}(?: (?:lại )?với nhau| lại)?(?=~(?:[.;,]|$))
        )
    `,
    ({ what, drawn, text, at }, whole) => {
      // "Qua mỗi cặp điểm trong bốn điểm A, B, C, D"
      const told = namesIn(/[A-Z]['\d]?(?:(?:,| và) [A-Z]['\d]?){2,}/u.exec(text)?.[0] ?? "");
      // Searches only the text before the match, since "hai điểm" here refers back to points
      // already introduced. Lists that come later in the statement cannot be meant.
      const lists = all(SOME_POINTS, whole.slice(0, at)).map(({ names }) => namesIn(names));
      // Points named within the matched words win outright, because the earlier lists are then
      // left out. Otherwise the longest earlier list is taken, and of two equally long ones the
      // later: A, B, C, D stays ahead of a following E, F, G, but D, E, F replaces an earlier A,
      // B, C. The empty "told" at the front gives reduce a starting value, so it does not throw
      // when no list was found.
      const points = [told, ...(told[0] ? [] : lists)].reduce((one, other) =>
        other.length < one.length ? one : other,
      );
      // Pairs each point with those behind it, so every pair appears once and no point meets
      // itself. A, B, C gives AB, AC, BC; four points give 4 · 3 / 2 = 6 pairs.
      const pairs = points.flatMap((one, i) => points.slice(i + 1).map((other) => one + other)).join(", ");
      // "drawn" is filled when the lines are a noun phrase inside a longer sentence, as in "đường
      // thẳng đi qua hai điểm"; the noun is kept and no verb is added. In the other forms the
      // words were an instruction, so "vẽ các" leads: "Cứ qua hai điểm ta vẽ một đường thẳng"
      // becomes "vẽ các đường thẳng AB, AC, BC". A bare "nối hai điểm" names no kind of line, and
      // joining two points gives a segment, hence the default.
      return drawn ? `${drawn} ${pairs}` : `vẽ các ${what || "đoạn thẳng"} ${pairs}`;
    },
  ),
  repair(
    "(các đỉnh ghi theo chiều dương) → (các đỉnh theo thứ tự ngược chiều kim đồng hồ)",
    say`(?:(?:được )?(?:ghi|đặt|lấy|viết) )?theo (?:thứ tự )?chiều ${said("way", "dương|âm")}${END}(?= ?[).,;])`,
    ({ way }) => `theo thứ tự ${way === "âm" ? "cùng" : "ngược"} chiều kim đồng hồ`,
  ),
  repair(
    "Tìm tập hợp các điểm M sao cho góc AMB = 90° → lấy điểm M sao cho góc AMB = 90°",
    say`
      (?:(?:hãy |ta )*(?:tìm|xác định|vẽ|dựng) )?(?:tập hợp|quỹ tích)(?: (?:của|tất cả|những|các))* điểm ${named("name", LABEL)}${END}
        (?= (?:thỏa|sao cho|cách|nằm|mà|để|có|nhìn)${END})
    `,
    ({ name, text, at }, whole) => (namesIn(whole.slice(0, at)).includes(name) ? text : `lấy điểm ${name}`),
  ),
  repair(
    "a, b, c, d đôi một cắt nhau và không có ba đường nào đồng quy → a, b, c, d đôi một cắt nhau và không đồng quy",
    say`
      (?:trong đó )?không có (?:bất k[ìỳ] )?ba đường(?: thẳng)? nào (?:cùng )?(?:đồng quy|(?:đi )?qua một điểm)${END}
    `,
    "không đồng quy",
  ),
  repair(
    "a // b, c cắt a → a // b. đường thẳng c cắt a",
    say`
      (?<=(?://|∥|⊥|song song với|vuông góc với) ?[a-z]['\d]?|(?:song song|vuông góc)(?: với nhau)?),
        (?= [a-z]['\d]? (?:cắt|đi qua|vuông góc|tiếp xúc)${END})
    `,
    ". đường thẳng",
  ),
  repair(
    "MK là đường vuông góc vẽ từ M đến BC, vẽ BH xuống CD, MD, ME là các đường vuông góc với AB, AC " +
      "→ MK vuông góc với BC, vẽ BH vuông góc với CD, MD, ME vuông góc với AB, AC",
    say`
      (?<=${LABEL}${LABEL} (?:lần lượt |theo thứ tự )?)là (?:(?:các|hai|ba) )?(?:đường|đoạn)(?: thẳng)? vuông góc
        (?: (?:vẽ )?từ ${LABEL})? (?:đến|tới|xuống|với)${END}
      |(?<=vẽ ${LABEL}${LABEL} )xuống(?= (?:(?:cạnh|đáy|đoạn|tia) )?${LABEL}${LABEL}${END})
    `,
    "vuông góc với",
  ),
];
