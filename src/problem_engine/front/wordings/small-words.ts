/** Small words and commas that hurried writers leave out or put in. */
import { isMentioned, NAME_END, NAME_START, POINT, SEGMENT as SIDE } from "../../text/labels";
import { named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

// ---------------------------------------------------------------------------------------------------------------
// Lists and angles typed without their commas, signs and nouns: "AB=6 AC=8, góc A=60".

const NAME = `${POINT()}${NAME_END}`;
/**
 * The end of the name is checked once, after the last point, so that three points are not cut out
 * of a longer name.
 */
const NAMES = `${POINT()}{3,4}${NAME_END}`;
/**
 * A dot or comma belongs to the size just when a digit follows it: "3,5 cm" is one size, but in
 * "6, AC" the comma stays outside. That lets the rules below see which lists already have their
 * commas.
 */
const SIZE = "(?:[\\d√a](?:[\\d√a/]|[.,]\\d){0,8}(?:~(?:cm|dm|m|°))?)";
/**
 * The vertex is a point; the arms may be points or small letters, so both "ASB" and "xSy" fit. The
 * rule that adds "góc" looks back over up to two further equal angles, which lets it reach the
 * last name in "góc ASB = BSC = CSA".
 */
const ARMS = `(?:${POINT()}|[a-z])${POINT()}(?:${POINT()}|[a-z])${NAME_END}`;

/**
 * Nouns that can be a subject without a name. They let the rule for idle words turn "và chiều cao
 * thì bằng 4" into "và chiều cao bằng 4". "thì" goes just after such a SUBJECT, because after "Nếu
 * …" or "Khi …" it joins two clauses and has to stay.
 */
const SIDE_NOUN =
  "(?:cạnh (?:bên|đáy|huyền)|đáy (?:lớn|nhỏ|bé)|đường (?:cao|chéo|kính)|chiều (?:dài|rộng|cao))";
/** "còn cạnh bên AD thì …", but "Nếu AB là đường kính thì …" */
const SUBJECT = `(?:^|[.,;]|và|còn)~(?!\\s)(?:(?!nếu|khi|với|giả|gọi|lấy|kéo|vẽ|nối)\\p{Ll}+ ){0,4}(?:\\(?(?:${POINT()}){1,8}\\)?|${SIDE_NOUN}) `;

/**
 * A bare alternation with no group of its own: wrap it in one wherever it is used, or the "|"
 * would split the whole pattern.
 */
const MEASURE = "cạnh (?:đáy|bên)|chiều cao|bán kính(?: đáy)?|đường (?:cao|sinh)";
/** Lists with one size for all, and those typed with blanks alone. */
const LISTS: readonly Repair[] = [
  repair(
    "tam giác ABC vừa tạo thành có → tam giác ABC có",
    phrase`(?<=${NAMES}|${SIDE}) (?:vừa|mới) (?:tạo thành|tạo ra|thu được|nhận được|có)(?= \p{Ll}|~[.,;])`,
  ),
  repair("của chính đoạn AB → của đoạn AB", phrase`(?<=của )chính (?=(?:đoạn|cạnh|đường) )`),
  repair(
    "Vẽ PD ⊥ BC, PE ⊥ CA; D, E là chân của hai đường vuông góc đó; → Vẽ PD ⊥ BC, PE ⊥ CA;",
    phrase`
      (?<=(?:⊥|vuông góc) [^.]{2,90})~[;,.] ${NAME}(?:(?:,| và) ${NAME}){1,3} (?:lần lượt )?là (?:các )?chân (?:của )?
        (?:(?:hai|ba|các) )?đường vuông góc (?:đó|ấy|này)
    `,
  ),
  repair(
    "gấp đôi bán kính ấy. → gấp đôi bán kính.",
    phrase`
      (?<=(?:bằng|gấp (?:đôi|ba)|lần|nửa|hơn|kém) (?:bán kính|đường kính|chiều (?:cao|dài|rộng)|đường (?:cao|sinh))(?: đáy)?) (?:ấy|đó|này)
        (?=~(?:[.,;]|$))
    `,
  ),
  repair(
    "Đường tròn tâm O, đường kính BC cắt AB → Đường tròn tâm O đường kính BC cắt AB",
    phrase`
      (?<=(?:^|[.;:] |(?:[Cc]ho|[Vv]ẽ) )[Đđ]ường tròn (?:\([A-Z]\)|tâm [A-Z]['\d]?)),
        (?= đường kính ${SIDE} (?:lần lượt )?cắt )
    `,
  ),
  repair(
    "Vẽ tiếp tuyến MA nữa và → Vẽ tiếp tuyến MA và",
    phrase`(?<=(?:[Tt]iếp tuyến|[Cc]át tuyến|[Dd]ây|[Đđ]ường (?:kính|thẳng|sinh)) ${SIDE}) nữa(?= \p{Ll})`,
  ),
  repair(
    "đường cao thứ hai CL → đường cao CL",
    phrase`
      (?<=(?:[Đđ]ường (?:cao|trung tuyến|phân giác)|[Tt]rung tuyến|[Pp]hân giác|[Tt]iếp tuyến|[Dd]ây)) thứ (?:nhất|hai|ba)
        (?= ${SIDE})
    `,
  ),
  repair(
    "AB lại là đường kính, cạnh bên AD thì dài bằng AB → AB là đường kính, cạnh bên AD dài bằng AB",
    phrase`
      (?<=(?:[A-Z]['′\d]?\)?|${SIDE_NOUN}) )(?:(?<=${SUBJECT})thì (?:lại |cũng )?|lại |cũng (?=đều (?:và|có)|vuông (?!góc)|cân ))
        (?=(?:là|bằng|có|song song|vuông góc|đi qua|dài|gấp|tạo|hợp|nghiêng|ngắn|vuông|cân|đều|hơn|kém|lớn|nhỏ) )
    `,
  ),
  repair(
    "AB = 3, còn M, N là trung điểm → AB = 3, M, N là trung điểm",
    phrase`(?<=[,;] )còn (?=${NAME}(?:(?:,~| và )${NAME}){1,3} (?:lần lượt )?là )`,
  ),
  repair(
    "góc BHC bao nhiêu độ, với lại vì sao AH ⊥ BC → góc BHC bao nhiêu độ, và vì sao AH ⊥ BC",
    phrase`(?<!\p{L})[Vv]ới lại(?= )`,
    "và",
  ),
  repair(
    "M với N là trung điểm TD, TE → M và N là trung điểm TD, TE",
    phrase`(?<=(?<![\p{L}\d']|thành )${POINT()}) với (?=${POINT()} (?:là|thuộc|nằm|lần lượt|theo thứ tự|cùng|đều)(?!\p{L}))`,
    " và ",
  ),
  repair(
    "góc ASB = BSC = 60°, góc xSy = ySz → góc ASB = góc BSC = 60°, góc xSy = góc ySz",
    phrase`(?<=[Gg]óc ${ARMS}(?:~=~(?:góc )?${ARMS}){0,2}~=~)(?=${ARMS})`,
    "góc ",
  ),
  repair(
    "bán kính đáy là 3 và 6 chiều cao bằng 4, cạnh đáy bằng a cạnh bên bằng 2a → " +
      "bán kính đáy là 3 và 6, chiều cao bằng 4, cạnh đáy bằng a, cạnh bên bằng 2a",
    phrase`
      (?<=(?:bằng|dài|=|(?:bằng|là) ${SIZE} và)~${SIZE})
        (?= (?:chiều cao|đường (?:cao|sinh|kính)|cạnh (?:bên|đáy)|bán kính)(?: đáy)? (?:bằng |là |dài |= ?)?${SIZE}(?!\p{L}))
    `,
    ",",
  ),
  repair(
    "hình trụ r=3cm → hình trụ có r=3cm",
    phrase`(?<=(?:hình|khối) (?:trụ|nón|cầu|nón cụt)) (?=[rRhl]~=~\d)`,
    " có ",
  ),
  repair("r=3cm h=4cm → r=3cm, h=4cm", phrase`(?<=(?<!\p{L})[rRhl]~=~${SIZE}) (?=[rRhl]~=~\d)`, ", "),
  repair(
    "SA vuông góc với đáy SA = 3 → SA vuông góc với đáy, SA = 3",
    phrase`(?<=(?:vuông(?: góc)?(?: với)?|⊥)~(?:(?:mặt )?đáy|\(${NAMES}\)))(?= ${SIDE}~=~${SIZE})`,
    ",",
  ),
  repair(
    "cạnh đáy = cạnh bên = a → cạnh đáy bằng a, cạnh bên bằng a",
    phrase`
      (?<!\p{L})${named("one", `(?:${MEASURE})`)}~(?:=|bằng)~${named("other", `(?:${MEASURE})`)}~(?:=|(?:và )?(?:cùng )?bằng)~${named("size", SIZE)}(?!\p{L})
    `,
    ({ one, other, size }) => `${one} bằng ${size}, ${other} bằng ${size}`,
  ),
  repair(
    "SA=a√2 SA vuông góc với đáy → SA=a√2, SA vuông góc với đáy",
    phrase`(?<==~${SIZE})(?<!=~\d(?:~/~\d)?) (?=${SIDE} (?:vuông|song song|cắt|là)(?!\p{L})|${SIDE}~(?:⊥|//))`,
    ", ",
  ),
  repair(
    "AB=6 AC=8, góc A=60° AB=5 → AB=6, AC=8, góc A=60°, AB=5",
    // "AD = 2 AB = 2a" is one chain, and so are "SA = 2 AB = 6, BC = 4" and "góc A = 3 góc B = 6 góc C".
    phrase`
      (?<==~(?:${SIZE}|${SIDE}))(?<!=~\d~/~\d)(?!(?<=góc [A-Z]{1,3} = \d) góc)
        (?!(?<== \d)(?: (?:\d )?${SIDE} =){1,3} (?:\d?a|\d{1,3}, ${SIDE} =)) (?=(?:${SIDE}|góc [A-Za-z]{1,3}|∠~[A-Za-z]{1,3})~=)
    `,
    ", ",
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Meetings written with a sign: "K = SC ∩ (AMN)", "AC ∩ BD = {O}", "d = (SAB) ∩ (SCD)" → "K là giao điểm của SC và (AMN)".

const ROUND_OR_FLAT = "(?:mặt phẳng~|đường tròn~)?\\([A-Zα-ω][^()]{0,8}\\)";
/**
 * Two points, a point with a ray letter as in "Ax", or a small letter with an optional digit as in
 * "d1". The noun before it is captured along with the name, so it is still there in the new
 * sentence.
 */
const STRAIGHT = `(?:(?:đường thẳng|tia|cạnh|đoạn) )?(?:${POINT()}${POINT()}|[A-Z][t-z]|[a-z]\\d?)${NAME_END}`;
/**
 * The bracketed form covers planes and circles alike. told() relies on that bracket to choose the
 * order of the two.
 */
const THING = `(?:${ROUND_OR_FLAT}|${STRAIGHT})`;
/**
 * What a meeting may be called. The rule with the name behind the sign can add a second point, but
 * just before a dot, semicolon, brace or the end: "= {B, E}" yields both, "= E, F là …" yields E
 * and leaves F to its own clause.
 */
const POINT_OR_LINE = `(?:${POINT()}${POINT()}|${POINT()}|[a-z]\\d?|[A-Z][t-z])${NAME_END}`;
/**
 * Shared by the two rules that have the name behind and the name in front, so both hand the same
 * pair to told(). `as const` keeps the literal type instead of widening it to string.
 */
const TWO_THINGS = `${named("one", THING)}~∩~${named("other", THING)}` as const;

/** Only planes meet in a line, which has a small letter in its name, or two capitals. */
function told(name: string, one: string, other: string): string {
  // "MN" and "d" are lines, "K" is a point. In "B, E" the comma keeps the capitals apart, so a
  // pair of points does not pass for a line.
  const isLine = /[a-z]|[A-Z]['\d]?[A-Z]/.test(name);
  // For a point the straight thing is told first and the bracketed one second: "(ABM) ∩ SD"
  // becomes "SD và (ABM)". Two planes that meet in a line keep their order.
  const [first, second] = one.includes("(") && !isLine ? [other, one] : [one, other];
  // "BC ∩ (O) = {B, E}": B may be known.
  if (/[,;]/.test(name)) return `${first} cắt ${second} tại ${name.replace(";", ",")}`;
  // The rule for "tìm" takes this sentence apart again by its "là giao …", so a change of the
  // wording here has to be made there as well.
  return `${name} là ${isLine ? "giao tuyến" : "giao điểm"} của ${first} và ${second}`;
}

/**
 * The last rule is the widest. It wants no more than a letter, digit, ")", "°" or comma before the
 * sign, so it would match "AB ∩ CD = E" too and say "cắt" there. Keep it behind the two that know
 * both things by name and can say "giao điểm" or "giao tuyến"; it is meant for left sides such as
 * "tiếp tuyến tại M", which THING does not cover.
 */
const MEETING_SIGNS: readonly Repair[] = [
  repair(
    "cắt AB, AC, lần lượt ở E, F → cắt AB, AC lần lượt ở E, F",
    phrase`(?<=[A-Z)]|(?<!\p{L})[a-z]|tròn),(?= lần lượt (?:tại|ở) )`,
  ),
  repair(
    "AB∩CD=E, (ABM) ∩ SD = {N}, AC ∩ BD tại O → E là giao điểm của AB và CD, N là giao điểm của SD và (ABM), O là giao điểm của AC và BD",
    phrase`
      (?<![\p{L}\d'])${TWO_THINGS}(?:~=~| (?:tại|ở) )(?:\{~)?
        ${named("name", `${POINT_OR_LINE}(?:~[,;]~${POINT()}(?=~(?:[.;}]|$)))?`)}(?:~\})?
    `,
    ({ one, other, name }) => told(name, one, other),
  ),
  repair(
    "K = SC ∩ (AMN), tìm {O} = AC ∩ BD, d = (SAB) ∩ (SCD) → K là giao điểm của SC và (AMN), tìm giao điểm O của AC và BD, d là giao tuyến của (SAB) và (SCD)",
    phrase`
      ${named("asks", "(?:[Tt]ìm (?:điểm )?)?")}(?:(?<=${NAME_START})|\{~)${named("name", POINT_OR_LINE)}(?:~\})?~=~
        ${TWO_THINGS}
    `,
    ({ asks, name, one, other }) => {
      const meeting = told(name, one, other);
      // After "tìm" a noun is needed, not a statement, so the name moves behind "giao điểm": "O là
      // giao điểm của AC và BD" becomes "tìm giao điểm O của AC và BD". The first letter of the
      // match keeps its case, and a "điểm" after "tìm" is dropped, as the new noun replaces it.
      return asks ? `${asks.charAt(0)}ìm ${meeting.replace(/^(\S+) là (giao \p{L}+)/u, "$2 $1")}` : meeting;
    },
  ),
  repair(
    "tiếp tuyến tại M ∩ tiếp tuyến tại A = {C}, ∩ Ax = D → tiếp tuyến tại M cắt tiếp tuyến tại A tại C, cắt Ax tại D",
    phrase`
      (?<=[\p{L}\d)°,])~∩~${named("other", "[^.;,=∩?]{1,40}?")}(?<! tuyến)(?:~=~| (?:tại|ở) )(?:\{~)?${POINT("point")}
        ${NAME_END}(?:~\})?
    `,
    ({ other, point }) => ` cắt ${other} tại ${point}`,
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Sentences without their small words: "M, N trđ AB CD", "SABCD đáy hbh", "M ∈ SC với SM = 2MC". Each is said in full, so that no rule needs
// to know how people leave words out. Short words have been spelled out before.

const IN_GOAL = phrase`(?:[Cc]hứng minh|[Tt]ính|[Tt]ìm)(?!\p{L})[^.;]{0,200}$`;

/**
 * May stand before the two names or after them: "hai tam giác bằng nhau MNP và IJK", "hai tam giác
 * ABC và DEF đồng dạng".
 */
const HOW_ALIKE = named("how", "đồng dạng|bằng nhau");
/**
 * The first letter is missing on purpose. The rule captures it apart, so that the first figure can
 * keep a capital while the second is written small.
 */
const CORNERED = "am giác|ứ giác|ình (?:chữ nhật|thoi|bình hành|thang(?: cân| vuông)?)";
/**
 * The backreference demands the same noun before the second name: "tam giác ABC và tam giác DEF"
 * fits, a triangle beside a "tứ giác" does not. It works just inside a pattern that has a group
 * called "noun".
 */
const TWO_FIGURES = `${named("one", NAMES)}~(?:,|và)~(?:[th]\\k<noun> )?${named("other", NAMES)}` as const;
const VERBS: readonly Repair[] = [
  repair(
    "hai tam giác ABC và DEF đồng dạng với nhau, hai tam giác bằng nhau MNP và IJK → tam giác ABC đồng dạng với tam giác DEF, tam giác MNP bằng tam giác IJK",
    phrase`
      ${named("what", "(?:(?:[Cc]hu vi|[Dd]iện tích) (?:của )?)?")}(?:[Hh]ai )?${named("first", "[TtHh]")}
        ${named("noun", CORNERED)} (?:
          ${HOW_ALIKE} ${TWO_FIGURES}
          |${TWO_FIGURES} ${named("size", "(?:có (?:chu vi|diện tích) )?")}${HOW_ALIKE}(?: với nhau)?(?! với (?!tỉ số))
        )
    `,
    ({ what, first, noun, one, how, other, size }) => {
      // The measure can stand in front or behind the names. Behind, it comes as "có diện tích ",
      // and the cut takes off "có" with its blank.
      const of = size ? size.slice(3) : what;
      // The measure and the noun are said again for the second figure, in small letters: "tam giác
      // ABC và DEF có diện tích bằng nhau" becomes "diện tích tam giác ABC bằng diện tích tam giác
      // DEF". "hai" and "với nhau" are not carried over.
      return `${of}${first}${noun} ${one} ${how === "bằng nhau" ? "bằng" : "đồng dạng với"} ${of.toLowerCase()}${first.toLowerCase()}${noun} ${other}`;
    },
  ),
  repair(
    "diện tích các tam giác MAB, MBC, MCA bằng nhau → " +
      "diện tích tam giác MAB bằng diện tích tam giác MBC, diện tích tam giác MBC bằng diện tích tam giác MCA",
    phrase`
      (?:
          ${named("size", "[Dd]iện tích|[Cc]hu vi")} (?:của )?(?:(?:các|ba|bốn) )?tam giác ${named("figures", `${NAMES}(?:~(?:,|và)~(?:tam giác )?${NAMES}){2,4}`)}
          |(?:(?:[Cc]ác|[Bb]a|[Bb]ốn) )?tam giác ${named("figures", `${NAMES}(?:~(?:,|và)~(?:tam giác )?${NAMES}){2,4}`)} có ${named("size", "diện tích|chu vi")}
        ) (?:đều )?bằng nhau
    `,
    ({ size, figures }) => {
      // Each name gets the measure and its noun back, ready to be either side of an equation.
      const all = (figures.match(/(?:[A-Z]['′\d]?){3}/gu) ?? []).map((name) => `${size} tam giác ${name}`);
      // Pairs each figure with the one before it. After the slice, index i points to the neighbour
      // on the left, so MAB, MBC, MCA give two equations, MAB with MBC and MBC with MCA.
      return all
        .slice(1)
        .map((one, i) => `${all[i]} bằng ${one}`)
        .join(", ");
    },
  ),
  repair(
    "H, K là trực tâm của tam giác ABC và SBC → H, K lần lượt là trực tâm của tam giác ABC và SBC",
    phrase`
      (?<=${NAME_START}${NAME}~(?:,|và)~${NAME}) (?=là (?:trọng tâm|trực tâm|tâm)[^.;,A-Z]{0,40} ${NAMES}~(?:,|và)~(?:tam giác )?${NAMES})
    `,
    " lần lượt ",
  ),
  repair(
    "Vẽ dây CD vuông góc với AB (H thuộc AB) → Vẽ dây CD vuông góc với AB tại H",
    phrase`(?<=(?:vuông góc với |⊥~)${named("side", "[A-Z]{2}")}),?~\(~(?:điểm )?${POINT("H")}~(?:thuộc|∈)~\k<side>~\)`,
    ({ H }) => ` tại ${H}`,
  ),
  repair(
    "Om là phân giác của yOz → Om là phân giác của góc yOz",
    phrase`(?<=phân giác (?:của )?)(?=[a-z][A-Z][a-z]${NAME_END})`,
    "góc ",
  ),
  repair(
    "AB cắt CD tại E ngoài (O) → AB cắt CD tại E nằm ngoài (O)",
    phrase`(?<=(?:tại|ở) ${POINT()}) (?=ngoài (?:đường~tròn|\())`,
    " nằm ",
  ),
  repair(
    "C nằm giữa AB → C nằm giữa A và B",
    phrase`(?<=nằm giữa ${POINT()})(?=${POINT()}${NAME_END}(?!~(?:,|và)~[A-Z]{2}))`,
    " và ",
  ),
  repair(
    "CM cắt BD = I → CM cắt BD tại I",
    phrase`(?<=(?:cắt|giao|∩)~${POINT()}${POINT()})~=~(?=${POINT()}${NAME_END}(?!~[=+·/²-]))`,
    " tại ",
  ),
  repair(
    "B và C cùng phía d → B và C cùng phía đối với d",
    phrase`(?<=(?:cùng|khác|hai) phía )(?=(?:đường thẳng )?(?:[a-z]|[x-z]{2}|[A-Z]{2})['′]?(?![\p{L}\d'′]))`,
    "đối với ",
  ),
  repair(
    "SA vuông đáy, AH vuông BC, (P) qua A và vuông SC → SA vuông góc với đáy, AH vuông góc với BC, (P) qua A và vuông góc với SC",
    phrase`
      (?<=(?:${SIDE}|[A-Z][xyzt]|mặt phẳng|qua [A-Z](?:,| và|)) vuông )
        (?=với |(?:mặt )?(?:phẳng )?đáy|mặt phẳng~\(|\((?!góc |∠)|${SIDE}|${NAMES}|[A-Z][xyzt]${NAME_END}|[t-z]['′]?[t-z]${NAME_END})
    `,
    "góc với ",
  ),
  repair(
    "SA ⊥ (ABC). AH ⊥ SB. AK ⊥ SC tại K. Vẽ đường cao BI và AE ⊥ BI. → SA ⊥ (ABC). Vẽ AH ⊥ SB tại H. " +
      "Vẽ AK ⊥ SC tại K. Vẽ đường cao BI và vẽ AE ⊥ BI tại E.",
    phrase`
      (?<=[.;,]\s|[Vv]ẽ \p{Ll}{2}[^.;,]{5,60} và )(?<![Vv]ẽ (?:${POINT()}{2}, ){1,4})${POINT("A")}${POINT("H")}
        ${named("to", `~(?:⊥|vuông góc(?: với)?)~(?:${SIDE}|[A-Z]?[a-z]${NAME_END})`)}(?: tại \k<H>${NAME_END})?
        (?=~[.,;(]|~$)
    `,
    ({ A, H, to, text, at, end }, whole) => {
      // Points count as known by what was said before the match; a later mention does not make
      // them known.
      const earlier = whole.slice(0, at);
      // A bracket straight after the match, such as "(H thuộc SB)", already places the foot, so "
      // tại H" is not said a second time.
      const isToldBehind = isMentioned(/^ ?\([^()]*\)/u.exec(whole.slice(end))?.[0] ?? "", H);
      // A drawing step starts from a known point and brings in a new one. If H is known, the words
      // state a fact about two given lines and stay. They stay also when the other line has A in
      // its name, since the perpendicular would then meet it in A itself. In "SA ⊥ (ABC). AH ⊥
      // SB." A is known, H is new and SB lacks A, so it becomes "Vẽ AH ⊥ SB tại H". Within a goal,
      // after "chứng minh" or "tính", nothing is drawn.
      const isFoot = isMentioned(earlier, A) && !isMentioned(earlier, H) && !to.includes(A);
      return isFoot && !IN_GOAL.test(earlier)
        ? `${earlier.endsWith("và ") ? "v" : "V"}ẽ ${A}${H}${to}${isToldBehind ? "" : ` tại ${H}`}`
        : text;
    },
  ),
  repair(
    "đường thẳng // hai đáy, OB // nhau, AC vuông góc nhau, d ⊥ với AB, BH vuông góc d " +
      "→ đường thẳng song song với hai đáy, OB song song với nhau, AC vuông góc với nhau, d vuông góc với AB, BH vuông góc với d",
    phrase`
      (?:
          ${named("sign", "//|∥|⊥")}~(?:với |(?=nhau|hai |các |cả ))
          |(?<=không )${named("sign", "//|∥|⊥")}~
          |(?<=[Đđ]ường thẳng |qua [A-Z] )${named("sign", "//|∥")}~
          |(?<=qua [A-Z](?: và|,) )${named("sign", "//|∥|⊥")}~
          |(?<=(?:vuông góc|song song) )(?<!(?:[Hh]ai|[Bb]a|[Cc]ác) đường thẳng \p{L}+ \p{L}+ )(?=nhau|[a-z]['\d]?(?![\p{L}\d')]| và ))
          |(?<=(?:kẻ|vẽ|dựng) (?:hai|ba|các) đường thẳng (?:vuông góc|song song) )(?=${SIDE}(?!~(?:,|và)~${SIDE}))
        )
    `,
    ({ sign }) => (sign ? `${sign === "⊥" ? "vuông góc" : "song song"} với ` : "với "),
  ),
  repair(
    "M ∈ SC với SM=2MC → M ∈ SC sao cho SM=2MC",
    phrase`
      (?<=
          (?:∈|thuộc|trên)~(?:(?:cạnh|đoạn(?: thẳng)?|tia) )?(?:${SIDE}|[A-Z][a-z]${NAME_END})
          |(?<!(?:vuông|cân) )tại (?:điểm )?[A-Z]${NAME_END}
        )(?: (?:với|có|mà) |~:~)(?=\d?${SIDE}~=|${SIDE}/)
    `,
    " sao cho ",
  ),
];

/** After "CM" the name of a side would go on as in "CM = 5", "CM là đường cao", "CM cắt AB". */
const GOAL =
  "(?!(?:cắt|là|vuông|song|và|với|bằng|tại|đi|có|chia|kéo|nằm|qua|tiếp|lần|theo|lấy)(?!\\p{L}))(?:\\p{Ll}{2}|[∠($]|\\d?[A-Z]|\\d~/~[A-Z\\d]|\\d \\p{L}|[a-h]~[/)] )";
/**
 * "cm" is also a unit and "CM" a segment. So small "cm" is not taken after a number, and capital
 * "CM" counts just at the start of the text or behind a mark such as "." or ")"; a colon, GOAL or
 * the start of a listed part must follow. A comma or bare blank before it becomes ". ", which
 * makes the goal a sentence of its own: "AB = AC, cm H là trực tâm" turns into "AB = AC. Chứng
 * minh H là trực tâm".
 */
export const GOALS: readonly Repair[] = [
  repair(
    "a) CM: AB = AC, cm H là trực tâm → a) Chứng minh: AB = AC. Chứng minh H là trực tâm",
    phrase`
      (?:
          ${named("sign", "(?<=[^\\s\\d.;:])~[,;]~|(?<=[\\p{L})°])(?<!π|nhiêu|(?<!\\p{L})(?:[a-z]|và|rồi)|(?:^|\\s)[a-h\\d]\\)) (?=(?:và |rồi )?cm)")}
            (?:(?:và|rồi) )?
          |(?<=(?:^|[.;:?!\n])\s{0,3}(?:[a-h\d]\s?[.)]\s{0,3})?)
        )(?:(?:CM|Cm)(?<=(?:^|[.;:?!\n)]\s{0,3})..)|cm|c/m|CMR|Cmr|cmr|c\.m)(?:(?=~:|\.\s{1,3}[a-h]\))| (?=${GOAL}))
    `,
    ({ sign, text }) => `${sign && ". "}Chứng minh${text.endsWith(" ") ? " " : ""}`,
  ),
];

/**
 * With two points before it and no other line named, "song song" can but mean the two new lines
 * themselves, and the replacement says so. "cắt" must follow; before a named line the words would
 * have another sense.
 */
const SIDE_BY_SIDE: Repair = repair(
  "qua M, N vẽ đường song song cắt (O) → qua M, N vẽ các đường thẳng song song với nhau cắt (O)",
  phrase`(?<=[Qq]ua [A-Z](?:,| và) [A-Z] vẽ )(?:(?:các|hai) )?đường (?:thẳng )?song song(?= cắt)`,
  "các đường thẳng song song với nhau",
);
/**
 * The lookbehind passes over "hai tia vuông góc Ox, Oy", where the names belong to the rays
 * themselves. Text that already has "với" does not match, because a single letter may not run on
 * into a word, so a second pass changes nothing.
 */
const TO_LINES: Repair = repair(
  "vẽ AH, BK vuông góc xy, d vuông góc Ox → vẽ AH, BK vuông góc với xy, d vuông góc với Ox",
  phrase`(?<=(?<!(?:thẳng|trục|tia) )vuông góc) (?=(?:[a-z]|[t-z]{2}|[A-Z][t-z])'?(?![\p{L}\d']))`,
  " với ",
);

/**
 * Read from the top, VERBS can turn "AB ∩ CD = E" into "AB ∩ CD tại E" before MEETING_SIGNS comes
 * to it. That is why the rules there take "tại" as well as "=" between the things and the name;
 * keep both if either group changes.
 */
export const TERSE: readonly Repair[] = [
  SIDE_BY_SIDE,
  TO_LINES,
  ...LISTS,
  ...VERBS,
  ...MEETING_SIGNS,
  ...GOALS,
];
