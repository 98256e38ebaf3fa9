/** Balls, cones and cylinders as they are told in stories and in passing, said in the way that their rules know. */
import { capitalized } from "../../text/first-letter";
import { LONE_POINT as LABEL, NAME_END, POINT } from "../../text/labels";
import { all, before, first, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/**
 * A string and not a finished pattern, because it is spliced into BALL and into TURNED_ARC. The
 * outer group is needed there: without it the bars between the four nouns would split the larger
 * pattern in two. One of the nouns has to stand before "cầu", so a bare "cầu" does not match, and
 * the first letter may be large or small for use at the head of a sentence.
 */
const SPHERE = "(?:[Mm]ặt|[Hh]ình|[Kk]hối|[Qq]uả)~cầu";
/**
 * Wider than SPHERE by "quả bóng" and "quả địa cầu", with an optional kind of sport after it, as
 * in "quả bóng rổ". A bare "bóng" or "viên bi" is not taken, so a rule that wants those lists them
 * beside it, as the one for a ball resting on a bowl does. The group around both branches lets a
 * lookahead such as BALL followed by " tâm" apply to either.
 */
const BALL = `(?:${SPHERE}|[Qq]uả (?:bóng|địa cầu)(?: (?:rổ|đá|tennis|bay))?)`;
/**
 * Takes a measured length, such as "25 cm" or "2,5 m" with at most five digits before the mark and
 * three after it, or a short expression of up to seven characters, such as "R/2" or "6√3". The
 * closing lookahead refuses a letter or digit right after the value. It keeps the R of "Rồi" from
 * being read as a radius, and it makes "5 mm" go on to the second m instead of stopping at "5 m".
 */
const SIZE = "(?:\\d{1,5}(?:[.,]\\d{1,3})?~(?:[cdk]?m|mm)|[\\da√R][\\da√R/]{0,6})(?![\\p{L}\\d])";

/** Of a ball that floats or lies in a ring, with the circle in which it is cut. */
const CUT_BALL = phrase`
  (?:cầu|bóng|phao|bi)(?: \p{Ll}+){0,4} tâm (?:là )?${POINT("O")}${NAME_END}[^]{0,200}?tròn(?: \p{Ll}+)? tâm (?:là )?
    ${POINT("H")}${NAME_END}
`;

/** A plane without a name, of which more is told than that it cuts */
const TOLD_CUT = phrase`[Mm]ặt phẳng (?:đi )?(?:qua|vuông góc|cách|song song)(?![^]*mặt phẳng)`;
/**
 * Two wordings are covered: lying in one plane with the axis, and standing opposite, with or
 * without "qua trục" or "qua tâm". For lines on a cone or cylinder both mean that their feet are
 * the ends of a diameter. The group axis is filled only in the second wording and keeps its
 * leading space, so "đối xứng nhau qua trục OO'" gives " OO'", which the rule puts straight after
 * "đường cao".
 */
const OPPOSITE = `
  (?:
    (?:cùng )?nằm (?:trên|trong) (?:cùng )?một mặt phẳng (?:với|chứa|(?:đi )?qua) trục
    |(?:nằm )?đối (?:diện|xứng|nhau)(?: nhau)?
    (?: (?:nhau )?qua (?:trục(?<axis> [A-Z]'?[A-Z]'?)?|tâm)(?: của (?:hình|khối) (?:trụ|nón cụt))?)?
  )` as const;
/**
 * Four single points make the two lines, so that the rule can tell the solids apart. For AA' and
 * BB' it reads one = A, low = A', other = B, foot = B'; one and other differ, and AB is the
 * diameter. For SA and SB both one and other are S, the shared apex, so the diameter is low +
 * foot, again AB. Other pairs of segments fit this shape too, which is why the rule puts the words
 * back unless "đường sinh" is said before or after the pair.
 */
const GENERATORS =
  `${POINT("one")}${POINT("low")}(?: và|,) ${POINT("other")}${POINT("foot")}${NAME_END}` as const;

/**
 * Reads a half circle or disc that is turned about a line, from the optional lead such as "Khi
 * quay một" to the optional close such as "ta thu được khối cầu". The close is swallowed so that
 * the ball is not named a second time after the replacement. The lookahead insists on a centre or
 * diameter right after the arc. The group told keeps the centre, radius and diameter as they were
 * written, while axis holds the two points of the line, which serves as the diameter when told has
 * none.
 */
const TURNED_ARC = phrase`
  (?:${SPHERE} (?:được )?(?:(?:sinh ra|tạo thành|tạo bởi|thu được|bởi|khi) ){0,3})?(?:[Kk]hi )?(?:[Qq]uay )?(?:một )?
    (?:nửa (?:đường|hình) tròn|hình tròn)(?= (?:có )?(?:tâm|đường kính))
    ${named("told", `(?: tâm ${LABEL},?(?: bán kính (?:bằng )?${SIZE},?)?)?(?:(?: có)? đường kính ${POINT()}${POINT()}(?:~=~${SIZE})?(?:,? tâm ${LABEL})?)?`)}
    (?: quay)?(?: một vòng)? (?:xung )?quanh (?:(?:đường kính|trục|đường thẳng|cạnh) )?
    ${named("axis", `${POINT()}${POINT()}`)}(?: một vòng)?
    (?:,? (?:ta )?(?:(?:thu )?được|tạo (?:thành|ra|nên)) (?:một )?${SPHERE})?
`;
/**
 * Asked of the story once the turned arc has become a ball. It matches where the half circle is
 * spoken of again, or where something cuts, lies on or belongs to a ball, and so decides whether
 * the second rewrite runs.
 */
const OF_BALL = phrase`nửa (?:đường|hình) tròn|(?:cắt|trên|thuộc) (?:mặt|khối|hình) cầu`;
/**
 * The word "nửa" is required, so a whole "đường tròn", which may be a section of the ball, is left
 * as it is. A pointing word or a bracketed letter after the arc is taken with it: "nửa đường tròn
 * đó" and "nửa đường tròn (C)" both become plain "mặt cầu", with no "đó" or "(C)" left hanging.
 */
const ON_ARC = phrase`nửa (?:đường|hình) tròn(?: (?:này|đó|ấy|\([A-Z]\)))?`;

/** "Điểm xa nhất trên mặt đất mà phi công nhìn thấy là T": the line of sight only touches the Earth. */
const FARTHEST_SEEN = phrase`
  (?:[Tt]ừ (?:[^.;,A-Z]{1,15} )?(?:${POINT("V")} )?nhìn (?:xuống|ra)[^.;,]{0,15}, )?(?:[Cc]òn )?(?:[Gg]ọi )?
    (?:${POINT("T")} là )?(?:(?:[Mm]ột )?(?:trong )?(?:(?:số )?(?:những|các) )?)(?:[Đđ]iểm|[Vv]ị trí|[Nn]ơi) xa nhất (?:(?:trên|của|ở) [^.;,A-Z]{3,25} )?
    (?:mà )?(?:(?:từ )?[^.;,A-Z]{0,20} ?(?:${POINT("V")} )?)?(?:(?:có thể|còn) )?
    (?:nhìn|thấy|quan sát|trông|phủ sóng|liên lạc)(?: (?:thấy|được|tới|đến))*(?: trên mặt (?:đất|cầu))?
    (?: từ (?:[^.;,A-Z]{1,15} )?(?:${POINT("V")}${NAME_END})?)?
    (?: là (?:(?:tiếp )?điểm )?${POINT("T")}${NAME_END}
      (?: của (?:một )?tiếp tuyến(?: ${POINT()}${POINT()})?(?:(?: vẽ| kẻ)? từ ${POINT("V")})?(?: (?:đến|tới|với) [^.;,A-Z]{3,20})?)?
      (?: sao cho [A-Z]{2} là tiếp tuyến (?:của|với) (?:mặt cầu|trái đất))?)?
    (?=~(?:[.,;(]|$))
`;
/**
 * Begins at "cầu" alone, so it fits after mặt, hình, khối and quả alike, and it allows "cầu, có
 * tâm O" as well as "cầu tâm O". The points found here serve twice in the rule of the farthest
 * point seen: they prove that a ball has been told of, and they are ruled out as the place of the
 * eye.
 */
const CENTRE_OF_BALL = phrase`cầu,? (?:có )?tâm ${POINT("O")}`;
/**
 * Candidates for the place from which someone looks: a point after a word of place such as "ở" or
 * "đỉnh", or one said to lie outside the ball. Both branches call it V, so the caller reads one
 * name whichever matched. The words of place are loose and also fit a centre, as in "từ O", so the
 * caller has to sift the results.
 */
const EYE = phrase`(?:điểm|ở|tại|vị trí|đỉnh|từ) ${POINT("V")}${NAME_END}|${POINT("V")} nằm ngoài mặt cầu`;
/**
 * Tested against the text in front of a passage, to learn whether the passage begins a sentence.
 * It holds when that text is empty or ends in a full stop or semicolon with any spaces after it:
 * "tâm O. " passes and "tâm O, " does not. The callers use the answer to choose a capital or to
 * put "Cho " in front. There is no g flag, so repeated tests do not carry a position over from one
 * to the next.
 */
const OPENS = /(?:^|[.;]\s*)$/u;
/** It has no name but for its ends. */
const STICK = phrase`
  (?:[Mm]ột )?(?:(?:chiếc|cái|cây) )?(?:thanh|que|đũa|ống hút|gậy|thước|sào)(?: (?!có|hai)\p{Ll}+){0,12}?,? (?:có |với )?hai đầu (?:mút )?
    (?:lần lượt )?(?:là )?${POINT("one")}(?:,| và) ${POINT("other")}${NAME_END}
`;
/** "một đầu là điểm A trên mép đáy, đầu kia là điểm B" */
const STICK_ENDS = phrase`
  (?:[Mm]ột )?(?:(?:chiếc|cái|cây) )?(?:thanh|que|đũa|ống hút|gậy|thước|sào)(?: (?!có|hai)\p{Ll}+){0,12}?,? (?:có )?một đầu (?:là )?
    (?:điểm )?${POINT("one")}${named("low", " [^.;,]{3,40}")}(?:,| và|, và) đầu (?:kia|còn lại) (?:là )?(?:điểm )?
    ${POINT("other")}${NAME_END}
`;
/**
 * Later mentions of a stick whose ends are already known. The verb is only looked at and stays in
 * the text, so "thanh cắt trục" becomes "AB cắt trục". Without that lookahead the name would also
 * replace the word where it is not the subject of such a verb. The lookbehind keeps the match from
 * starting in the middle of a word, and a material or pointing word such as "sắt" or "này" goes
 * away with the noun.
 */
const STICK_AGAIN = phrase`
  (?<!\p{L})(?:chiếc |cái |cây )?(?:thanh|que|đũa|ống hút|gậy|thước|sào)(?: (?:này|đó|ấy|sắt|gỗ|tre|thép|kẻ))?
    (?= (?:cắt|gặp|đi|tạo|dài|chạm|nghiêng|song|vuông)${NAME_END})
`;

/** A part of a ball is drawn with all of it. */
const CAP_WORDS = [
  [
    phrase`
      (?:có (?:hình )?dạng|là) (?:(?:một|hình) )*chỏm cầu (?:(?:thuộc|của|trên|cắt|từ|nằm|ra) ){1,3}(?:một )?
        (?=(?:mặt|hình|khối) cầu)
    `,
    "là một phần của ",
  ],
  [phrase`(?:có (?:hình )?dạng|là) (?:(?:một|hình) )*chỏm cầu`, "là một phần của mặt cầu"],
  [phrase`(?<=(?:[Mm]ặt|[Hh]ình|[Kk]hối) cầu) (?:chứa|có|tạo nên) chỏm cầu(?: (?:này|đó|ấy))?`, " này"],
  [phrase`đỉnh (?:của )?chỏm(?: cầu)?`, "điểm cao nhất của mặt cầu"],
  [
    phrase`(?:[Mm]ột |Cho )?(?:một )?[Cc]hỏm cầu (?:có )?đáy là (?:hình|đường) tròn`,
    "Mặt phẳng (P) cắt mặt cầu theo đường tròn",
  ],
] as const;

/**
 * Each entry has an example, written as the text before and after an arrow. A callback gives the
 * new words, and returning text puts the matched words back, which is how an entry declines once
 * it has seen more of the story. Several patterns look for wording that an entry above them
 * produces: "vết cắt" becomes "mặt cắt" before the entry that turns a "mặt cắt" into a plane (P),
 * and the caps become "một phần của mặt cầu" before the entry about their base circle. Run from
 * top to bottom, moving one can stop another from matching.
 */
export const ROUND_STORIES: readonly Repair[] = [
  repair(
    "hình nón cụt. Tính BC, rồi tính V hình nón cụt đó. V1/V2 = ? → hình nón cụt. Tính BC, rồi tính thể tích hình nón cụt đó. Tính V1/V2.",
    phrase`
      (?<=[Tt]ính )V(?= (?:của )?(?:hình|khối|vật)(?!\p{L}))
      |(?<=(?:^|[.;]~))(?!\s)(?:[Tt]ỉ số )?${named("asked", "V[12]~[/:]~V[12]")}~=~\?
    `,
    ({ asked }) => (asked ? `Tính ${asked}.` : "thể tích"),
  ),
  repair(
    "hình trụ có đáy tâm O và O'; bên trên đặt một quả cầu đá tâm I bán kính 25 cm tiếp xúc " +
      "→ hình trụ có đáy tâm O và O'. Quả cầu tâm I bán kính 25 cm nằm trên đáy trên của hình trụ, tiếp xúc",
    phrase`
      ~[.;,]~(?:[Bb]ên|[Pp]hía|[Ởở]) trên (?:(?:có|là|nó|hình trụ|người ta|được) ){0,3}(?:đặt|gắn|là|có) (?:một )?
        (?:quả|hình|khối) cầu(?: \p{Ll}+)?
        ${named("told", ` tâm ${POINT()}${NAME_END}(?:,? (?:có )?(?:bán|đường) kính (?:bằng )?${SIZE})?`)}(?:,| và)*
    `,
    ({ told, text }, whole) =>
      /hình trụ/iu.test(whole) ? `. Quả cầu${told} nằm trên đáy trên của hình trụ,` : text,
  ),
  repair(
    "Tên lửa mô hình của đội STEM gồm thân hình trụ → Tên lửa mô hình gồm thân hình trụ",
    phrase` của (?:đội|nhóm|tổ|câu lạc bộ)(?: (?:[A-Z]{2,}|\p{L}\p{Ll}+)){1,3}?(?= (?:gồm|là|có|được)(?!\p{L}))`,
  ),
  repair(
    "Phao tiêu trên sông Hậu có dạng hai hình nón chung đáy → Cho hai hình nón chung đáy",
    phrase`
      (?<=(?:^|[.;]~))(?!\s)\p{Lu}\p{Ll}*(?: \p{L}\p{Ll}+){0,8} (?:có |mang )?(?:hình )?dạng (?:là |như )?
        (?=hai hình (?:nón|trụ)(?!\p{L}))
    `,
    "Cho ",
  ),
  repair(
    "hai hình nón chung đáy là hình tròn tâm O, đỉnh trên là S, đỉnh dưới là T → hai hình nón đỉnh S và T chung đáy là hình tròn tâm O",
    phrase`
      hai hình nón${named("told", "(?: [^.;]{3,60}?)?")}(?:,| có| với)+ đỉnh (?:(?:phía|ở|bên) )*
        (?:trên|dưới|thứ nhất) (?:là )?${POINT("one")}(?:,| và|, còn) đỉnh (?:(?:phía|ở|bên) )*
        (?:trên|dưới|thứ hai|kia|còn lại) (?:là )?${POINT("other")}${NAME_END}
    `,
    ({ told, one, other }) => `hai hình nón đỉnh ${one} và ${other}${told}`,
  ),
  repair(
    "quả cầu, vết cắt là hình tròn tâm H → quả cầu, mặt cắt là hình tròn tâm H",
    phrase`(?<=(?:cầu|bóng)${NAME_END}[^]{1,200})(?:${named("upper", "[VLC]")}|[vlc])(?:ết|át|hỗ) cắt(?!\p{L})`,
    ({ upper }) => (upper ? "Mặt cắt" : "mặt cắt"),
  ),
  repair(
    "Người ta tô đỏ một vòng vĩ tuyến. Vòng này có tâm H, đi qua điểm M và có bán kính HM = 9 cm → Một vĩ tuyến là đường tròn tâm H bán kính HM = 9 cm",
    phrase`
      (?:(?:,~)?(?:(?:[Nn]gười )?ta )?(?:[Tt]ô|[Vv]ẽ|[Ss]ơn|[Kk]ẻ|[Đđ]ánh dấu|[Xx]ét)(?: (?:đỏ|xanh|vàng|đậm))? )?
        (?:[Mm]ột )?(?:vòng |đường )?vĩ tuyến(?: (?:ở|thuộc) (?:bán|nửa) cầu (?:Bắc|Nam))?
        (?:~\. (?:Vòng|Vĩ tuyến|Đường)(?: (?:tròn|vĩ tuyến))?(?: (?:này|đó|ấy)))? (?:có )?tâm ${POINT("H")}
        (?:,? (?:và )?(?:đi )?qua (?:điểm )?${POINT()})?(?:,| và)?(?: có)? bán kính
    `,
    ({ H, text }) =>
      `${text.startsWith(",") ? ". M" : /^\p{Lu}/u.test(text) ? "M" : "m"}ột vĩ tuyến là đường tròn tâm ${H} bán kính`,
  ),
  repair(
    "hai mặt cầu cùng tâm O, một mặt ngoại tiếp và một mặt nội tiếp hình lập phương ABCD.MNPQ. " +
      "→ mặt cầu ngoại tiếp và mặt cầu nội tiếp hình lập phương ABCD.MNPQ. " +
      "O là tâm của hình lập phương ABCD.MNPQ.",
    phrase`
      [Hh]ai (?:mặt|khối|hình) cầu (?:(?:có )?(?:cùng|chung|đồng) )?(?:có )?tâm ${POINT("O")}(?:,| gồm| trong đó)+ một (?:mặt |cái |quả )?
        (?:cầu )?${named("one", "(?:ngoại|nội) tiếp")}(?:,| và| còn)+ (?:một )?(?:mặt |cái |quả )?(?:cầu )?(?:kia )?
        ${named("other", "(?:ngoại|nội) tiếp")} ${named("solid", `(?:hình|khối) (?:lập phương|hộp chữ nhật|bát diện đều) (?:${POINT()}){1,4}\\.?(?:${POINT()}){3,8}`)}
        ${named("rest", "[^]*")}
    `,
    ({ O, one, other, solid, rest }) =>
      `mặt cầu ${one} và mặt cầu ${other} ${solid}${rest.trimEnd()} ${O} là tâm của ${solid}.`,
  ),
  repair(
    "Quay hình vuông ABCD quanh một cạnh của nó, cạnh làm trục quay là AD → Quay hình vuông ABCD quanh cạnh AD",
    phrase`
      (?<=quanh )một cạnh(?: của nó)?${named("rest", "[^]{0,160}?")}(?:,| và|\\.) (?:[Gg]ọi )?
        (?:(?:cạnh )?(?:được )?(?:chọn )?làm trục(?: quay)?|trục quay) là ${POINT("p")}${POINT("q")}${NAME_END}
    `,
    ({ rest, p, q }) => `cạnh ${p}${q}${rest}`,
  ),
  repair(
    "Trái Đất là hình cầu tâm O → Cho hình cầu tâm O",
    phrase`(?<!\p{L})[Tt]rái [Đđ]ất (?:là|có dạng) (?:một )?(?=${BALL} tâm)`,
    ({ at, text }, whole) => (OPENS.test(whole.slice(0, at)) ? "Cho " : text),
  ),
  repair(
    "Cho điểm M cách mặt cầu 10 km. Cho hình cầu tâm O → Cho hình cầu tâm O. Cho điểm M cách mặt cầu 10 km",
    phrase`
      (?<=^~)${named("point", "[^.;]*(?:cách|độ cao)[^.;]*")}\. Cho (?:một )?
        ${named("ball", "(?:hình|khối) cầu tâm [^.;]*")}
    `,
    ({ point, ball }) => `Cho ${ball}. ${point}`,
  ),
  repair(
    "A trên bề mặt khối cầu bán kính 6400 km → A trên khối cầu bán kính 6400 km",
    phrase`(?<=trên )bề mặt (?:của )?(?=${BALL})`,
  ),
  repair(
    "Trong mặt phẳng (OAB), tiếp tuyến tại A của đường tròn cắt OB → tiếp tuyến tại A của đường tròn cắt OB",
    phrase`
      [Tt]rong mặt phẳng \((?:${POINT()}){3}\),? (?=tiếp tuyến tại ${POINT()} (?:của|với) [^.;,]{3,20} cắt )
    `,
  ),
  repair(
    "nhà hình nửa hình cầu, sàn là hình tròn lớn tâm O. → nhà hình nửa hình cầu.",
    phrase`
      (?<=nửa (?:hình|mặt|khối) cầu[^.;]{0,60}),? (?:và )?(?:mặt )?(?:sàn|đất|nền) là (?:hình|đường) tròn lớn
        (?: tâm ${POINT()})?(?=~[.,;])
    `,
  ),
  repair(
    "VT là tia nhìn tiếp xúc với mặt cầu → VT tiếp xúc với mặt cầu",
    phrase`
      (?<=${POINT()}${POINT()}) là (?:một )?tia (?:nhìn|sáng|ngắm|tín hiệu)[^.;,]{0,20}(?= tiếp xúc với )
    `,
  ),
  repair(
    "nửa hình cầu tâm O úp trên mặt đất. → nửa hình cầu tâm O.",
    phrase`
      (?<=[Nn]ửa (?:hình|mặt|khối) cầu[^.;]{0,60}) (?:được )?(?:úp|đặt)(?: úp)? (?:lên|trên|xuống) (?:mặt )?
        (?:đất|sàn|bàn|sân|nền)(?=~[.,;])
    `,
  ),
  repair("là một địa điểm trên mặt cầu → là một điểm trên mặt cầu", phrase`(?<=là một )địa (?=điểm )`),
  repair(
    "O nằm giữa, tức là đoạn thẳng AB cắt mặt cầu → O nằm giữa, đoạn thẳng AB cắt mặt cầu",
    phrase`(?<=, )(?:tức|nghĩa) là (?=(?:(?:đoạn|đường) thẳng|tia) ${POINT()}${POINT()} cắt )`,
  ),
  repair(
    "đèn S chiếu sáng xuống quả cầu tâm O → đèn S. Cho quả cầu tâm O",
    phrase`(?<=[A-Z]) (?:chiếu|rọi|soi)(?: sáng)? (?:xuống|vào|tới|lên|đến) (?=${BALL} tâm)`,
    ". Cho ",
  ),
  repair(
    "tia SA lướt qua mặt quả cầu → tia SA tiếp xúc với quả cầu",
    phrase`(?:sượt|lướt|chạm)(?: sát)? qua (?:mặt )?(?=${BALL})`,
    "tiếp xúc với ",
  ),
  repair(
    "Tia sáng SA tiếp xúc → SA tiếp xúc",
    phrase`(?<=(?:^|[.;]~))[Tt]ia (?:nhìn|sáng|nắng) (?=[A-Z]{2} (?:tiếp xúc|lướt|sượt|chạm))`,
  ),
  repair(
    "bán kính 6400 km, VT tiếp xúc với mặt đất tại T → bán kính 6400 km, VT tiếp xúc với mặt cầu tại T",
    phrase`(?=mặt đất tại )(?<=km[^]{3,300})mặt đất`,
    "mặt cầu",
  ),
  repair(
    "M trên mép của nửa hình cầu → M trên đường tròn đáy của nửa hình cầu",
    phrase`(?<=(?:trên|thuộc) )(?:mép|vành|viền) (?:của )?(?=nửa (?:hình|mặt|khối) cầu)`,
    "đường tròn đáy của ",
  ),
  repair(
    "A và B trên xích đạo kinh độ của chúng chênh nhau 60° → A và B trên xích đạo có kinh độ 0° Đông và 60° Đông",
    phrase`
      kinh độ (?:của (?:chúng|A và B) )?(?:(?:chênh|lệch|hơn kém) ){1,2}nhau ${named("apart", "\\d+")}°
    `,
    ({ apart }) => `có kinh độ 0° Đông và ${apart}° Đông`,
  ),
  {
    example:
      "Quay nửa đường tròn đường kính AB quanh AB. M nằm trên nửa đường tròn đó → Cho mặt cầu đường kính AB. M nằm trên mặt cầu",
    // Written out by hand because there are two passes and the second depends on the first. Only a
    // story in which an arc really is turned into a ball may have its other half circles renamed;
    // in a story of plane geometry they have to stay half circles.
    apply(text) {
      // A match that opens with a capital, such as "Quay nửa đường tròn", loses its verb, so "Cho
      // " is put in front to keep a full sentence; inside a sentence the noun alone fits. The axis
      // is added as the diameter only if told does not give one. So " đường kính AB" about AB is
      // kept once, while " tâm O bán kính 5 cm" about AB gives "mặt cầu tâm O bán kính 5 cm đường
      // kính AB".
      const turned = rewrite(
        text,
        TURNED_ARC,
        ({ told, axis, text }) =>
          `${/^\p{Lu}/u.test(text) ? "Cho " : ""}mặt cầu${told}${told.includes("đường kính") ? "" : ` đường kính ${axis}`}`,
      );
      // Comparing with the incoming text shows whether the first pass changed anything. If it did,
      // "M nằm trên nửa đường tròn đó" becomes "M nằm trên mặt cầu", since the arc sweeps over the
      // ball. Otherwise the story is returned as it came.
      return turned !== text && OF_BALL.test(turned) ? rewrite(turned, ON_ARC, () => "mặt cầu") : text;
    },
  },
  repair(
    "hình cầu tâm O bị cắt theo đường tròn tâm H. Điểm thấp nhất D của hình cầu ở sâu 4 cm dưới mặt nước " +
      "→ hình cầu tâm O bị cắt theo đường tròn tâm H. Đường thẳng OH cắt mặt cầu tại D sao cho HD = 4 cm",
    phrase`
      [Đđ]iểm (?:cao|thấp|sâu) nhất (?:là )?${POINT("D")}${NAME_END}[^.;\dA-Z]{3,60}(?<!\p{L})${named("size", SIZE)}
        (?: (?:dưới|trên|khỏi|so với) mặt (?:nước|hồ|biển|bàn|đất|phẳng \([^()]+\)))?
    `,
    ({ D, size, text }, whole) => {
      // The two centres are sought in the whole story, not just in the matched words, because the
      // ball and its section are usually told in another sentence. The empty object stands in when
      // there is no such pair, leaving both names undefined for the test that follows.
      const { O, H } = first(CUT_BALL, whole) ?? {};
      // The highest or lowest point lies on the line through O at right angles to the cutting
      // plane, and that line is OH, so a depth measured from the plane is the length HD. The
      // length also picks the right one of the two crossings: with radius 10 cm and OH = 6 cm they
      // lie 4 cm and 16 cm from H. If either centre is missing, the matched words are put back.
      return O && H ? `Đường thẳng ${O}${H} cắt mặt cầu tại ${D} sao cho ${H}${D} = ${size}` : text;
    },
  ),
  repair(
    "cực Bắc N, cực Nam S. N và S là hai cực → đường kính NS. NS là đường kính",
    phrase`
      trục quay (?:là )?${POINT("N")}${POINT("S")}${NAME_END}(?=[^.;]{1,20} cực )
      |(?:trục|đường kính) nối hai (?:địa )?cực là ${POINT("N")}${POINT("S")}
      |trục ${POINT("N")}${POINT("S")} (?:đi )?qua hai (?:địa )?cực
      |(?:[Tt]rục (?:quay )?(?:(?:(?:đi )?qua|nối) )?)?(?:[Hh]ai )?(?:địa )?cực(?: [Bb]ắc)? (?:(?:lần lượt )?là )?
        (?:điểm )?${POINT("N")}(?:,| và) (?:cực [Nn]am )?(?:là )?(?:điểm )?${POINT("S")}${NAME_END}
      |${POINT("N")}(?:,| và) ${POINT("S")} ${named("are", "(?:lần lượt )?là")} (?:hai (?:địa )?cực|cực [Bb]ắc(?:,| và) (?:cực )?[Nn]am)
        (?: của [^.;,]{3,20})?
    `,
    ({ N, S, are }) => (are ? `${N}${S} là đường kính` : `đường kính ${N}${S}`),
  ),
  repair(
    "bán kính mặt cầu chỉ có 6 cm → bán kính mặt cầu bằng 6 cm",
    phrase`chỉ có(?= \d)(?<=kính [^.;,\d]{3,25} chỉ có)`,
    "bằng",
  ),
  repair(
    "h = 2r, với r là bán kính đáy. → h = 2r.",
    phrase`
      ,? \(?(?:(?:với|trong đó|ở đó) )?[rR] là (?:độ dài )?bán kính (?:của )?(?:(?:mặt|đường tròn) )?đáy
        (?: (?:của )?(?:hình|khối) (?:nón|trụ))?\)?(?=~(?:[.,;]|$)| và )
        (?<!nón[^]*trụ[^]*|trụ[^]*nón[^]*|hai (?:hình|khối)[^]*)
    `,
  ),
  repair(
    "bán kính hai đáy R = 2r → bán kính hai đáy là R và r, R = 2r",
    phrase`
      (?<=bán kính (?:của )?hai đáy|hai bán kính đáy)(?: (?:lần lượt|là|có))* (?=${named("one", "[Rr]\\d?'?")}~=~\d*~${named("other", "[Rr]\\d?'?")}(?!\p{L}))
    `,
    ({ one, other }) => ` là ${one} và ${other}, `,
  ),
  repair(
    "Cho mặt cầu tâm O. Mặt cắt là hình tròn tâm I → Cho mặt cầu tâm O. Mặt phẳng (P) cắt mặt cầu theo đường tròn tâm I",
    phrase`
      (?=(?:(?:đường )?[Mm](?:ặt cắt|ép nước|ớn nước)|Đế |[Pp]hần |được đỡ |quả cầu |tựa |[Đđ]ặt ))
        (?<=(?:cầu|bóng)[^]{3,200}[.,] )
          (?:(?:(?:đường )?[Mm](?:ặt cắt|ép nước|ớn nước)(?: (?:bao |vòng )?quanh [^.;,A-Z]{2,20}?)?
          |Đế(?: \p{Ll}+){0,2}(?<=cắt [^]{3,90})|[Pp]hần (?:chìm|nổi|ngập)[^.;,A-Z]{0,20} có (?:mép|vành|mặt cắt)) (?:là |có dạng )
          |(?:được đỡ bởi|(?:quả cầu )?tựa (?:lên|vào)[^.;A-Z]{3,30} theo) (?:một )?|[Đđ]ặt [^.;A-Z]{3,40} theo )
        (?:(?:đường|vòng|hình) tròn)(?: nằm ngang)?(?= (?:có )?(?:tâm ${POINT()}|bán kính ${POINT()}${POINT()}))
    `,
    ({ text, at }, whole) =>
      `${/^\p{Lu}/u.test(text) ? "M" : "m"}ặt phẳng ${TOLD_CUT.test(before(whole, at, 160)) ? "này" : "(P)"} cắt mặt cầu theo đường tròn`,
  ),
  repair(
    "Cho hình cầu tâm O bán kính 6400 km. Điểm V cách mặt đất 1600 km → Cho hình cầu tâm O bán kính 6400 km. Điểm V nằm ngoài mặt cầu, OV = 8000 km",
    phrase`
      (?=[^.;A-Z\d]{0,40}(?:độ cao|mặt) )(?:,? [^.;,A-Z\d]{0,25})?
        (?:
          (?:ở độ cao|cách (?:bề )?mặt đất)(?=[^.;,A-Z]{2,25} km)
          |cách (?:bề )?mặt (?:hình )?cầu
        )(?: một khoảng)?(?: là| bằng| khoảng)? ${named("high", "\\d+")}
        (?=~${named("unit", "(?:[ck]?m)?")}(?![\p{L}\d√]|[.,]\d))
        (?<=cầu,? tâm ${POINT("O")},? (?:và )?(?:có )?bán kính (?:(?:là|bằng|khoảng) )?(?:R~=~)?
          ${named("radius", "\\d+")}~\k<unit>(?![\p{L}\d√]|[.,]\d)[^]{1,240}(?<!\p{L})${POINT("V")}(?:,? [^.;,A-Z\d]{0,25})?(?:ở|cách) [^.;,A-Z]{3,40})
    `,
    ({ O, V, radius, high }) => ` nằm ngoài mặt cầu, ${O}${V} = ${Number(radius) + Number(high)}`,
  ),
  repair(
    "cắt quả cầu theo một mặt phẳng. M nằm trên mép của mặt cắt → cắt quả cầu bằng một mặt phẳng. M nằm trên mặt cắt",
    phrase`
      (?:[Bb]ổ|[Xx]ẻ|[Cc]ưa)(?: đôi)? (?=${BALL})
      |(?=(?:dọc )?(?:theo|bởi|qua) (?:một )?mặt phẳng)
        (?<=(?:[Cc]ắt|[Bb]ổ|[Xx]ẻ|[Cc]ưa) (?:đôi )?${BALL}(?: (?:này|đó|ấy)| tâm [^.;,]{1,30})? )(?:dọc )?
        (?:theo|bởi|qua)
      |(?<=[Tt]rên |thuộc )(?:mép|viền|rìa|vành) (?:của )?(?=(?:mặt|vết|lát) cắt)
      |(?=,? (?:ta |thì )?(?:thu )?được )(?<=[Cc]ắt (?:đôi )?${BALL}[^.;]{5,80}),? (?:ta |thì )?(?:thu )?được (?:mặt cắt|thiết diện) là (?:một )?hình tròn
        (?=~[.;])
    `,
    ({ text }) =>
      /^(?:[Bb]ổ|[XxCc])/u.test(text)
        ? /^\p{Lu}/u.test(text)
          ? "Cắt "
          : "cắt "
        : /^(?:[mvr]|,| )/u.test(text)
          ? ""
          : "bằng",
  ),
  repair(
    "Từ V, một tia tín hiệu tiếp xúc với bề mặt khối cầu tại T → Từ V vẽ tiếp tuyến VT với mặt cầu",
    phrase`
      (?<=[Tt]ừ (?:điểm |đỉnh )?${POINT("V")}),? (?:(?:có |một |vẽ |kẻ |phát ra |bắn )*(?:tia|đường|tầm|ánh|tín)
        (?: (?!tiếp|chạm|vừa|song|vuông|tròn|kính|thẳng )\p{Ll}+){0,4}
        (?: thẳng)? (?:tiếp xúc|(?:vừa )?(?:chạm|sượt|lướt)(?= (?:sát|qua|vào))) (?:với|sát|qua|vào)(?: (?:với|vào|qua))?) (?:bề )?
        (?:mặt (?:của )?)?${BALL} tại (?:điểm )?${POINT("T")}${NAME_END}
    `,
    ({ V, T }) => ` vẽ tiếp tuyến ${V}${T} với mặt cầu`,
  ),
  repair(
    "hình trụ tâm đáy O và O', mặt dầu cách O 9 cm về phía trên → hình trụ có hai đáy tâm O và O', mặt nước cách O 9 cm, nằm phía trên O",
    phrase`
      (?<=(?:trụ|cụt)[^.;A-Z]{0,30}),? (?:có |với )?(?:hai )?tâm (?:(?:hai|các) )?(?:đường tròn |mặt )?đáy (?:lần lượt )?
        (?:là )?${POINT("O")}(?:,| và) ${POINT("P")}${NAME_END}
      |(?<=[Mm]ặt |[Mm]ực |[Đđ]ổ |[Rr]ót |[Mm]úc )
        ${named("liquid", "dầu|sữa|rượu|xăng|cát|siro|canh|súp|cháo|chè|trà|sơn|cồn")}${NAME_END}
      |(?<=cách )(?:tâm )?${POINT("O")} (?:một (?:khoảng|đoạn) )?(?:bằng )?${named("size", SIZE)},? (?:và )?
        (?:nằm |ở )?(?:về )?(?:phía )${named("side", "trên|dưới")}${NAME_END}(?! [A-Z])
    `,
    ({ O, P, liquid, size, side }) =>
      liquid ? "nước" : size ? `${O} ${size}, nằm phía ${side} ${O}` : ` có hai đáy tâm ${O} và ${P}`,
  ),
  {
    example:
      "Máy bay ở M. Cho hình cầu tâm O. Điểm xa nhất trên mặt đất mà phi công nhìn thấy là T " +
      "→ Máy bay ở M. Cho hình cầu tâm O. Vẽ tiếp tuyến MT với mặt cầu",
    // The passage itself seldom settles who is looking, so the callback searches the story for the
    // eye and may give up. The matched words are renamed told, because text has to go on meaning
    // the whole story for the slice that follows.
    apply: (text) =>
      rewrite(text, FARTHEST_SEEN, ({ T, V, at, text: told }) => {
        // Only what was told ahead of the passage counts, so a point brought in later cannot be
        // taken for the eye. Inside this callback the name hides the imported helper before.
        const before = text.slice(0, at);
        // A list, since a story may speak of a ball and its centre more than once, or of several
        // balls. If it is empty, no ball has been introduced yet and there is nothing for a
        // tangent to touch.
        const centres = all(CENTRE_OF_BALL, before).map(({ O }) => O);
        // A viewer named in the passage itself comes first. Failing that, the last place mentioned
        // before it wins, as the nearest one, with centres passed over. In "Máy bay ở M. Cho hình
        // cầu tâm O." the centres are O alone and "ở M" offers M, so the eye is M. With no
        // candidate left the result is undefined.
        const eye = V || all(EYE, before).findLast(({ V }) => !centres.includes(V))?.V;
        // Both an eye and a ball are needed before a tangent can be spoken of; otherwise the
        // passage keeps its own words. With M and T, after a full stop, the outcome is "Vẽ tiếp
        // tuyến MT với mặt cầu", and after a comma the same with a small v.
        return eye && centres.length > 0
          ? `${OPENS.test(before) ? "V" : "v"}ẽ tiếp tuyến ${eye}${T} với mặt cầu`
          : told;
      }),
  },
  {
    example:
      "Một thanh sắt thẳng đặt vừa khít trong hình trụ, hai đầu là A và B nằm trên hai đáy, " +
      "thanh cắt trục OO' tại I → Đoạn thẳng AB, hai đầu A và B nằm trên hai đáy, AB cắt trục OO' tại I",
    // Handles one stick in a story: the first that is told with both its ends. What stands before
    // it is kept, the introduction is replaced by a segment, and what follows has its later
    // mentions renamed. This takes offsets into the text and two possible patterns, so it does not
    // go through repair.
    apply(text) {
      // Kept in a variable of its own because it is used twice: as the second choice for the names
      // of the ends, and at the close to choose between the two ways of writing the segment. Its
      // group low holds what is said of the first end, with the leading space, as in " trên mép
      // đáy".
      const ends = first(STICK_ENDS, text);
      // The form "hai đầu là A và B" is tried first, and the form that tells the ends one by one
      // is used only if the first is not found. The zeros are there for the empty object, when
      // neither matched, and are not used in that case because the next line returns.
      const { one, other, at = 0, end = 0 } = first(STICK, text) ?? ends ?? {};
      // Without two named ends there is no segment to write, and the story is handed back
      // untouched, including any "thanh" or "que" in it.
      if (!one || !other) return text;
      // Starts at the end of the introduction, so a stick mentioned earlier is not given a name
      // before its ends have been told. With A and B, "thanh cắt trục OO' tại I" becomes "AB cắt
      // trục OO' tại I".
      const rest = rewrite(text.slice(end), STICK_AGAIN, () => one + other);
      // The second end is written last in both forms, so that the words after the introduction
      // still attach to it. The common form gives "Đoạn thẳng AB, hai đầu A và B" and goes on with
      // "nằm trên hai đáy". When the ends are told one by one, A with " trên mép đáy" gives "Đoạn
      // thẳng AB, A trên mép đáy, B", followed by whatever was said of B. The first letter is a
      // capital only where a sentence begins.
      return `${text.slice(0, at)}${OPENS.test(text.slice(0, at)) ? "Đ" : "đ"}oạn thẳng ${one}${other}, ${ends ? `${one}${ends.low},` : `hai đầu ${one} và`} ${other}${rest}`;
    },
  },
  repair(
    "quả bóng, miệng bát là đường tròn tâm I bán kính 8 cm, quả bóng tựa lên miệng bát " +
      "→ quả bóng, mặt phẳng (P) cắt mặt cầu theo đường tròn tâm I bán kính 8 cm",
    phrase`
      (?=(?:miệng|vành|mép) \p{Ll}+ (?:là|có dạng) )(?<=(?:cầu|bóng|bi)(?!\p{L})[^]{0,200})
        (?<![^]*(?:nón|trụ)(?!\p{L})[^]*)(?:miệng|vành|mép) \p{Ll}+ (?:là|có dạng) (?:(?:đường|hình) tròn)
        ${named("told", "[^.;]{5,50}?")}(?:,| và|\.) (?:${BALL}|[Bb]óng|viên bi|nó) (?:được )?
        (?:tựa|đặt|nằm|tì|kê|gác)(?: (?:vừa|khít|sát))? (?:lên|trên|vào) (?:miệng|vành|mép)(?: \p{Ll}+)?
        (?=~(?:[.,;]|$))
    `,
    ({ told }) => `mặt phẳng (P) cắt mặt cầu theo đường tròn${told}`,
  ),
  repair(
    "hình nón đỉnh S và nửa hình cầu. T là điểm xa S nhất trên cây kem → hình nón đỉnh S và nửa hình cầu. T là điểm cao nhất của nửa hình cầu",
    phrase`
      (?=điểm (?:nằm )?xa )(?<=hình nón đỉnh ${POINT("S")}(?=[^]*nửa (?:hình|khối|quả) cầu)[^]{3,300})điểm (?:nằm )?xa (?:đỉnh )?
        \k<S> nhất (?:trên|của) [^.;,A-Z]{3,20}?
        (?=~(?:[.,;]|$)| là )
    `,
    "điểm cao nhất của nửa hình cầu",
  ),
  repair(
    "hình trụ nằm ngang trên mặt đất. A và A' là hai điểm trên hai đáy mà hình trụ chạm đất → hình trụ. AA' là một đường sinh của hình trụ",
    phrase`
      (?<=trụ),? (?:được )?(?:đặt |để )?nằm ngang(?: trên (?:mặt )?(?:đất|sàn|bàn|sân|phẳng \([^()]\)))?(?=~[.,;])
      |(?=${POINT()}(?:,| và) ${POINT()} (?:lần lượt )?là )(?<=trụ[^]{3,300})${POINT("A")}(?:,| và) ${POINT("B")} (?:lần lượt )?là (?:các |hai )?
        (?:tiếp )?điểm (?:trên|của|thuộc) hai (?:đường tròn )?đáy (?:mà (?:hình trụ|thùng|bồn|ống) )?
        (?:chạm|tiếp xúc|nằm)(?: với| trên)? (?:mặt )?(?:đất|sàn|bàn|sân|phẳng \([^()]\))
      |(?<=trụ[^]{3,300}${POINT()}${POINT()})
        ${named("along", " (?:được )?(?:(?:đặt|gắn|dựng|nằm|chạy) )?dọc theo (?:một )?đường sinh(?: từ [^.;,]{1,20}? (?:lên|đến|tới|xuống) [^.;,A-Z]{3,25})?")}
        (?=~(?:[.,;]|$))
    `,
    ({ A, B, along }) => (A ? `${A}${B} là một đường sinh của hình trụ` : along && " là một đường sinh"),
  ),
  repair(
    "hai đường sinh AA', BB' đối nhau qua trục → hai đường sinh AA' và BB' với AB là đường kính",
    phrase`
      ${named("lead", "(?:[Hh]ai đường sinh )?")}(?:
          ${OPPOSITE} ${named("pairs", GENERATORS)}
          |${named("pairs", GENERATORS)}
            ${named("of", "(?: là hai đường sinh)?(?: của (?:hình|khối) (?:nón|trụ)[^.;,]{0,25}?)?")} ${OPPOSITE}
        )${named("aside", "(?: \\([^()]{3,40}\\))?")}
    `,
    ({ lead, pairs, of, one, other, low, foot, axis, aside, text }) =>
      !lead && !of.includes("sinh")
        ? text
        : // Those of a cone share its apex.
          `${lead}${pairs.replace(",", " và")}${of}${aside} với ${one === other ? low + foot : one + other} là đường kính${axis && `, đường cao${axis}`}`,
  ),
  {
    example:
      "Cái chảo có dạng chỏm cầu, miệng chảo là đường tròn tâm H. Mặt cầu chứa chỏm cầu này có tâm O " +
      "→ Cái chảo là một phần của mặt cầu, miệng chảo là đường tròn tâm H. Mặt cầu này có tâm O",
    // Each pair works on the result of the one before, and the order of the first two matters. "là
    // chỏm cầu của mặt cầu tâm O" has to meet the longer form first, giving "là một phần của mặt
    // cầu tâm O"; the shorter one would leave "là một phần của mặt cầu của mặt cầu tâm O". A
    // longer wording added to the list therefore belongs above the shorter one it contains.
    apply: (text) => CAP_WORDS.reduce((told, [form, plain]) => rewrite(told, form, () => plain), text),
  },
  repair(
    "một phần của mặt cầu. Đường tròn đáy của mái vòm có tâm H. A nằm trên đường tròn đáy " +
      "→ một phần của mặt cầu. Đáy của mái vòm là đường tròn tâm H. A nằm trên đường tròn đó",
    phrase`
      (?=[Đđ]ường|[Hh]ình|mép|viền|vành)(?<=một phần của (?:mặt|hình|khối) cầu[^]{0,300})
        (?:
          (?:[Đđ]ường|[Hh]ình) tròn ${named("what", "(?:đáy|miệng|chân)(?: (?:của )?(?!có|là)[^.;,A-Z]{2,25}?)?")} có (?=tâm)
          |(?<=(?:trên|thuộc) )(?:đường tròn đáy|(?:mép|viền|vành) (?:mái|chỏm|vòm))(?: vòm| cầu)?(?=~(?:[.,;]|$))
        )
    `,
    ({ what, text }) =>
      what ? `${/^\p{Lu}/u.test(text) ? capitalized(what) : what} là đường tròn ` : "đường tròn đó",
  ),
  repair(
    "Hộp hình lập phương ABCD.EFGH đựng vừa khít một quả bóng → Hộp hình lập phương ABCD.EFGH. Một quả bóng nội tiếp hình lập phương ABCD.EFGH",
    phrase`
      (?<=${named(
        "solid",
        `
        hình (?:lập phương|chóp)[^.;,A-Z]{0,20} (?:${POINT()}){1,4}.(?:${POINT()}){3,4}`,
      )}${NAME_END}(?:,? (?:có )?cạnh (?:bằng )?${SIZE})?),? (?:đựng|chứa) (?:vừa )?
        (?:khít|vặn|đúng) (?:một )?(?:(?:cái|chiếc) )?
        ${named("inner", "(?:quả (?:bóng|cầu)|viên bi|hình cầu|(?:(?:mũ|chiếc nón|khối gỗ) )?hình nón)")}
    `,
    ({ solid, inner }) => `. Một ${inner} nội tiếp ${solid}`,
  ),
  repair(
    "Trong tất cả các hình chóp tứ giác đều nội tiếp mặt cầu bán kính 9, " +
      "tính thể tích của khối chóp có thể tích lớn nhất " +
      "→ Cho hình chóp tứ giác đều nội tiếp mặt cầu bán kính 9. Tính thể tích lớn nhất",
    phrase`
      (?:Trong|Xét) (?:tất cả )?(?:các|những) ${named("solids", "(?:hình|khối) (?:chóp|nón|trụ|hộp|lăng trụ)[^.;]{8,90}?")},? (?:hãy )?
        (?:tính|tìm) (?=(?:thể tích|diện tích|hình|khối|chiều cao)[^.;?]{0,70}(?:lớn|nhỏ) nhất)
        ${named("size", "(?:thể tích|diện tích)?")}[^.;?]{0,70}?(?=(?:lớn|nhỏ) nhất)
    `,
    ({ solids, size }) => `Cho ${solids}. Tính ${size || "thể tích"} `,
  ),
  repair(
    "hình lập phương cạnh 12 cm đựng vừa khít một quả cầu pha lê → hình lập phương cạnh 12 cm. Một quả cầu nội tiếp hình lập phương",
    phrase`
      (?<=hình lập phương(?:,? (?:có )?cạnh (?:bằng )?${SIZE})?),? (?:đựng|chứa) (?:vừa )?(?:khít|vặn|đúng) (?:một )?
        ${named("ball", "(?:quả (?:bóng|cầu)|hình cầu)")}(?: \p{Ll}+){0,3}(?=~(?:[.,;]|$))
    `,
    ({ ball }) => `. Một ${ball} nội tiếp hình lập phương`,
  ),
  repair(
    "hình nón gắn lên nửa hình cầu. Gọi O là tâm chung, đường kính chung là BC " +
      "→ hình nón gắn lên nửa hình cầu. Gọi O là tâm của đáy chung, đường kính của đáy chung là BC",
    phrase`
      (?= chung)(?<=(?:nón|trụ|cầu)${NAME_END}[^]{3,300}(?:[Tt]âm|[Đđ]ường kính)) chung
        ${named("name", `(?: là ${POINT()}(?:${POINT()})?${NAME_END})?`)}
    `,
    ({ name }) => ` của đáy chung${name}`,
  ),
  repair(
    "Đáy tháp là hình tròn tâm O, tâm của nửa hình cầu là I → Đáy tháp là hình tròn tâm O. I là tâm của nửa hình cầu",
    phrase`
      ,(?: và)? ${named("role", "(?:tâm|đỉnh|điểm (?:cao|thấp|sâu) nhất) của (?!chúng|hai|các)[^.;,A-Z]{3,40}?")} là (?:điểm )?
        ${POINT("X")}${NAME_END}(?=~(?:[.;]|$|, \p{Ll}))
    `,
    ({ role, X }) => `. ${X} là ${role}`,
  ),
  repair(
    "Một ống hút chạm đáy cốc tại A, tựa vào miệng cốc tại B và đi qua I → A thuộc đáy cốc, B thuộc miệng cốc, AB đi qua I",
    phrase`
      (?:[Mm]ột )?(?:(?:[Cc]hiếc|[Cc]ái|[Cc]ây|[Tt]hanh|[Qq]ue) )?
        (?:[Ốố]ng hút|đũa|que|thước|bút|thìa|kim loại|gỗ|tre)(?: (?!chạm|tựa)\p{Ll}+){0,6}?,? (?:chạm|tựa|tì)(?: vào)? ${named("low", "[^.;,]{3,30}?")} tại (?:điểm )?
        ${POINT("A")}(?: (?:trên|thuộc) [^.;,]{3,25}?)?
        ${named("amid", "(?:(?:,| rồi|, rồi) (?:(?:đi |xuyên )?qua|cắt|gặp) [^.;,]{1,40}?)?")}(?:,| và|, và|,? rồi) (?:đầu kia )?
        (?:chạm|tựa|tì)(?: vào| lên)? ${named("high", "[^.;,]{3,30}?")} tại (?:điểm )?${POINT("B")}${NAME_END}
        ${named("through", "(?:(?:,| và|, và) (?=(?:(?:đi )?qua|cắt|gặp) ))?")}
    `,
    ({ low, high, A, B, amid, through }) =>
      `${A} thuộc ${low}, ${B} thuộc ${high}${amid && `, ${A}${B} ${amid.replace(/^,?(?: rồi)? /u, "")}`}${through && `, ${A}${B} `}`,
  ),
  repair(
    "Từ M vẽ tiếp tuyến MT và một đường thẳng đi qua O cắt mặt cầu tại A và B → Từ M vẽ tiếp tuyến MT và đường thẳng MO cắt mặt cầu tại A và B",
    phrase`
      (?=(?:một )?đường thẳng (?:đi )?qua )(?<=[Tt]ừ (?:điểm )?${POINT("M")}${NAME_END}[^.;]{3,160}(?:và|,) (?:vẽ )?)
        (?:một )?đường thẳng (?:đi )?qua (?:tâm )?${POINT("O")} (?=cắt )
    `,
    ({ M, O }) => `đường thẳng ${M}${O} `,
  ),
  repair(
    "Viên bi tâm I rơi vào chiếc phễu hình nón → Viên bi tâm I nằm trong hình nón",
    phrase`
      (?=(?:rơi|lăn|lọt) )(?<=(?:cầu|bi|bóng)${NAME_END}[^.;]{0,60} )(?:rơi|lăn|lọt)(?: (?:lọt|vừa|gọn))? (?:vào|trong|xuống)
        (?: trong)? (?:(?:một|chiếc|cái) )*(?:phễu|cốc|ly|bình|bát|xô|chậu|thùng|lọ|bể)(?: \p{Ll}+)? (?=hình (?:nón|trụ))
    `,
    "nằm trong ",
  ),
  repair(
    "đường thẳng qua A cắt mặt cầu tại B, C còn H là hình chiếu của O trên đường thẳng này " +
      "→ đường thẳng qua A cắt mặt cầu tại B, C. H là hình chiếu của O trên BC",
    phrase`
      (?<=cắt mặt cầu tại (?:hai điểm )?${POINT("B")}(?:,| và) ${POINT("C")})
        (?:,? còn|, và|,) ${named("foot", `${POINT()} là hình chiếu (?:vuông góc )?của ${POINT()} (?:trên|lên)`)} đường thẳng (?:này|đó|ấy)
    `,
    ({ B, C, foot }) => `. ${foot} ${B}${C}`,
  ),
];
