/**
 * Brings a space statement into the one form that every reader of the space path works on: no markup, headings or
 * answers, LaTeX as text, "S.ABCD" and "(P)" as names, misread words repaired.
 *
 * The result depends on the text alone: who has found a part of a clause finds it again after normalising the clause.
 * It may change once more when it is normalised again.
 */

import { LruMap } from "../../common/lru-map";
import { POINT, PRIMED } from "../text/labels";
import { named, phrase, WORD_END, WORD_START } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { NAME_BRACKETS } from "./marks/bracketed-names";
import { JOINED_LINES } from "./marks/item-marks";
import { LOST_BASES } from "./marks/solid-names";
import { WORD_ORDER_REPAIRS } from "./marks/word-order";
import { FACE_LINES, FACE_WORDS } from "./wordings/faces";
import { FOLDED_FIGURES } from "./wordings/folded-figures";
import { ALTITUDE_WORDS } from "./wordings/heights";
import { SITE_WORDS } from "./wordings/sites";
import { MEETING_WORDS } from "./wordings/solid-meetings";
import { SPELLED_OUT } from "./wordings/solid-sizes";
import { SYNONYMS } from "./wordings/solid-synonyms";

// ---------------------------------------------------------------------------------------------------------------
// Around the statement

/** "a, b > 0", "0° < α < 90°" */
const BOUNDS =
  "(?:(?:\\d{1,3}°?|\\d?[aR])~[<≤]~)?[a-zα-ω](?:~,~[a-z])*~[<>≤≥]~(?:[\\da-zR√/°]{1,12}|[A-Z]['\\d]?[A-Z]['\\d]?)(?![\\p{L}'])";

/**
 * The group has to stay around the alternatives, because the string is put into the middle of a
 * longer pattern; without it the "|" would cut that whole pattern apart. It is used twice there,
 * for the first point and for an optional second one.
 */
const LIES = "(?:thuộc|nằm trên|trên|ở)";

/**
 * Takes side remarks out of the sentence or moves them behind it. A repair without a third
 * argument drops what it matched. The first repair must stand before the one that removes BOUNDS:
 * it reads "(R < x < 2R)" to choose a length, and the range would be gone. Where a remark moves,
 * "rest" runs to the end of the sentence, but a dot right before a letter or digit does not end
 * it, so "S.ABCD" stays whole. " (O là tâm đáy), SO = 1." becomes ", SO = 1. O là tâm đáy."
 */
const REMARKS: readonly Repair[] = [
  repair(
    "mặt cầu bán kính R, SH = x (R < x < 2R) → mặt cầu bán kính R, SH = 1,4R",
    phrase`
      (?<=${POINT()}${POINT()}~=~)${named("letter", "[a-z]")}~,?~(?:với~)?\(?~${named("low", "0|\\d?R")}~[<≤]~\k<letter>~[<≤]~
        ${named("high", "\\d?R")}~\)?(?=~[.,;]|$)
    `,
    ({ low, high, letter, text }, whole) => {
      // Finds the letter as a length after "=", also with a number before it, as in "= x" or "=
      // 2x". The lookahead keeps out words that merely begin with the letter. It can go into the
      // pattern unescaped because the group "letter" takes only a to z.
      const isAgain = new RegExp(`=\\s*\\d*${letter}(?!\\p{L})`, "gu");
      // The length that the repair matched counts once itself, so a second hit means that another
      // length hangs on the same letter. With "SH = x" and "SK = 2x" in the statement, a number
      // for SH alone would cut the tie between them, and the matched text goes back as it was.
      if ((whole.match(isAgain) ?? []).length > 1) return text;
      // Bounds become multiples of R: "0" gives 0, "2R" gives 2, and a bare "R" leaves an empty
      // string, which counts as 1. For R < x < 2R the result is 0.6 · 1 + 0.4 · 2 = 1.4, written
      // "1,4R" with a decimal comma; for 0 < x < R it is "0,4R". With whole multiples the value
      // stays strictly between the bounds even after rounding to tenths.
      const [least, most] = [low, high].map((bound) => (bound === "0" ? 0 : Number(bound.slice(0, -1) || 1)));
      // No special place such as the middle
      return `${String(Math.round((0.6 * least! + 0.4 * most!) * 10) / 10).replace(".", ",")}R`;
    },
  ),
  repair(
    "Hai mặt cầu tiếp xúc ngoài. (P) tiếp xúc với cả hai tại K → Hai mặt cầu tiếp xúc ngoài. (P) tiếp xúc với cả hai mặt cầu tại K",
    phrase`
      (?<=${WORD_START}[Hh]ai ${named("things", "(?:mặt|hình|khối|quả) (?:cầu|nón|trụ)|mặt phẳng|đường tròn")}${WORD_END}.*(?:với|cắt|chạm|qua) )cả hai
        (?= (?:tại|ở|và|theo)${WORD_END}|~[.,;])
    `,
    ({ things }) => `cả hai ${things}`,
  ),
  repair(
    "trần (đáy trên hình trụ) tâm I → trần tâm I",
    phrase`
      ~\((?![^()]{0,40}(?:vuông|song|đều|cân|nằm|thuộc|tiếp|cắt|trùng|không|bằng|cách|cùng)(?!\p{L}))(?=\p{Ll})[^()\p{Lu}\d=]{3,40}\)
        (?= (?:có )?(?:tâm|đỉnh|bán kính|đường kính)(?!\p{L}))
    `,
  ),
  repair(
    "cạnh a với a > 0, AM = x (0 < x < a√2) → cạnh a, AM = x",
    phrase`(?:~\(~(?:với )?${BOUNDS}~\)|(?:~,| với| trong đó) ${BOUNDS}(?=~[,.;]|~$))`,
  ),
  repair(
    "O là giao điểm của AC và BD: SO vuông góc với đáy → O là giao điểm của AC và BD. SO vuông góc với đáy",
    // "SA : AB = 3 : 2" is a ratio.
    phrase`
      (?<=[A-Z]['\d]?)~:~(?=${POINT()}${POINT()} (?:vuông góc|song song|⊥|//)(?!\p{L}))
      |(?<= [A-Z]['\d]?)~:~(?=${POINT()}${POINT()} =)
    `,
    ". ",
  ),
  repair(
    "Đường sinh AB, với A thuộc (O) và B thuộc (O'), tiếp xúc với mặt cầu → Đường sinh AB (A thuộc (O) và B thuộc (O')) tiếp xúc với mặt cầu",
    phrase`
      (?<=${POINT()}${POINT()}),? (?:với|trong đó|ở đây) ${named("told", `${POINT()} ${LIES} [^.;,]{2,40}?(?:(?:,| và) ${POINT()} ${LIES} [^.;,]{2,40}?)?`)},~
        (?=(?:tiếp xúc|cắt|chạm|vuông góc|song song|tạo|hợp|dài|bằng|có)(?!\p{L}))
    `,
    ({ told }) => ` (${told}) `,
  ),
  repair(
    "mặt cầu (tâm O, bán kính 5 cm, OM = 13 cm) vẽ MA. → mặt cầu (tâm O, bán kính 5 cm) vẽ MA. OM = 13 cm.",
    phrase`
      (?<=\([^()]{3,60}),~${named("remark", `${POINT()}${POINT()}~=~[^(),]{1,12}`)}\)
        ${named("rest", "(?:[^.;]|\\.(?=[\\p{L}\\d]))+")}${named("stop", "[.;]|$")}
    `,
    ({ remark, rest }) => `)${rest}. ${remark}.`,
  ),
  repair(
    "Tâm đáy là O (trên ABCD), tâm nắp là O' (thuộc (MNP)) → Tâm đáy là O, tâm nắp là O'",
    phrase`
      (?<=[Tt]âm [^.;,()]{2,30} là ${POINT()}) \((?:nằm )?(?:trên|thuộc) [^()]{0,12}(?:${POINT()}){3,4}\)
      |(?<=[Tt]âm [^.;,()]{2,30} là ${POINT()}) \((?:nằm )?(?:trên|thuộc) [^()]{0,12}\((?:${POINT()}){3,4}\)\)
    `,
  ),
  repair(
    "SO vuông góc với đáy (O là tâm đáy), SO = 1. → SO vuông góc với đáy, SO = 1. O là tâm đáy.",
    phrase` \(~${named(
      "remark",
      `${POINT()} là (?:(?:một )?điểm (?:trên|thuộc|nằm)|tâm|giao điểm|trung điểm
      |tr(?:ọng|ực) tâm|hình chiếu|chân)(?!\\p{L})(?:[^().]|\\([^()]{1,6}\\)){0,80}`,
    )}~\)${named("rest", "(?:[^.;]|\\.(?=[\\p{L}\\d]))*")}${named("stop", "[.;]|$")}`,
    ({ remark, rest }) => `${rest}. ${remark}.`,
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Phrases and blanks

const LABELS_PLANE = [
  "[Mm]ặt(?:~(?:phẳng|bên|đáy))?",
  "[Cc]ủa",
  "[Tt]rong",
  "[Mm]p",
  "⊥",
  "//",
  "∥",
  "d\\([^(),]{1,12},",
  "trên|với|tới|đến|cắt|lên|xuống|và",
  "song song",
].join("|");

/**
 * Brings different wordings of lengths, planes, spheres and angles into one form. The repair that
 * turns "S(O; R)" into "(S) tâm O bán kính R" must stand before the one that drops the S: it
 * applies only if "(S)" follows within 400 characters, and a name dropped first could not be kept
 * for that later mention. A group that took no part has to arrive as an empty string, since "(A,
 * B, C)" is built from four groups and must give "(ABC)".
 */
const PHRASES: readonly Repair[] = [
  repair(
    "SA có độ dài bằng 2a, SM dài 5 cm, SO là 3 cm → SA = 2a, SM = 5 cm, SO = 3 cm",
    phrase`
      (?<![\p{L}'′])(?<!${POINT()}${POINT()}(?:,| và) )${named("pair", POINT() + POINT())} (?:
          (?:có độ )?dài (?:(?:bằng|là) )?
          |(?<!khoảng cách [^.;,]{3,40} )là (?=\d)
        )(?!nhau${WORD_END}|bao nhiêu)(?=[\d√∛(]|[a-z](?!\p{Ll})|${POINT()}${POINT()})
    `,
    ({ pair }) => `${pair} = `,
  ),
  repair(
    "mặt phẳng (A, B, C) → mặt phẳng (ABC)",
    phrase`(?<=(?:^|[.;\n]|${LABELS_PLANE})\s?)\(~${POINT("a")}~[,;]~${POINT("b")}~[,;]~${POINT("c")}(?:~[,;]~${POINT("d")})?~\)`,
    ({ a, b, c, d }) => `(${a}${b}${c}${d})`,
  ),
  repair(
    "đồng tâm (O; r) và (O; R) → đồng tâm O bán kính r và R",
    phrase`(?<=đồng tâm )\(~${POINT("centre")}~[;,]~${named("one", "[^();]{1,12}?")}~\)~(?:,|và)~\(~\k<centre>~[;,]~${named("other", "[^();]{1,12}?")}~\)`,
    ({ centre, one, other }) => `${centre} bán kính ${one} và ${other}`,
  ),
  repair(
    "Cho mặt cầu S(O; R). Điểm A thuộc (S) → Cho mặt cầu (S) tâm O bán kính R. Điểm A thuộc (S)",
    phrase`
      (?<=[Cc]ầu )S~\(~${POINT("centre")}~[;,]~${named("radius", "[^();]{1,12}?")}~\)(?=.{0,400}\(S\))
    `,
    ({ centre, radius }) => `(S) tâm ${centre} bán kính ${radius}`,
  ),
  repair(
    "Mặt cầu tâm O tiếp xúc với (P) tại H. HM = R → Mặt cầu tâm O bán kính R tiếp xúc với (P) tại H. HM = R",
    phrase`
      (?<=^(?:(?!bán kính|[Mm]ặt cầu).)*[Mm]ặt cầu (?:\([A-Z]\) )?tâm ${POINT()})(?![\p{L}'\d])
        (?=(?:(?!bán kính|[Mm]ặt cầu).)* = \d?R(?![\p{L}'\d])(?:(?!bán kính|[Mm]ặt cầu).)*$)
    `,
    " bán kính R",
  ),
  repair(
    "Cho lăng trụ tứ giác đều. Tính diện tích hình trụ nội tiếp → Cho lăng trụ tứ giác đều. Tính diện tích hình trụ nội tiếp hình lăng trụ",
    phrase`
      (?<=^[^.]{0,20}${named("solid", "[Ll]ăng trụ|[Ll]ập phương|[Cc]hóp")}(?:(?!nón|hình trụ|khối trụ|cầu).)*(?:hình|khối|mặt) (?:trụ|nón|cầu) (?:nội|ngoại) tiếp)
        (?=~[.?]?~$)
    `,
    ({ solid }) => ` hình ${solid.toLowerCase()}`,
  ),
  repair(
    "Trong tất cả các hình nón nội tiếp mặt cầu bán kính R, tìm hình nón có thể tích lớn nhất → Cho hình nón nội tiếp mặt cầu bán kính R. Tìm thể tích lớn nhất của hình nón",
    phrase`
      ^(?:Trong|Xét|Cho)(?: số)?(?: tất cả)?(?: các| những) ${named("solid", "(?:hình|khối) (?:nón|trụ|chóp|hộp|lăng trụ)(?: chữ nhật| cụt| tứ giác đều| tam giác đều| đều| đứng)?")} ${named("told", "[^.;?]{5,90}?")}
        [,.]~
        (?:hãy )?(?:tìm|xác định|tính|[Tt]ìm|[Xx]ác định) (?:hình|khối) [^.;,]{2,30}? có ${named("size", "(?:thể tích|diện tích(?: xung quanh| toàn phần)?) (?:lớn|nhỏ) nhất")}
    `,
    ({ solid, told, size }) => `Cho ${solid} ${told}. Tìm ${size} của ${solid}`,
  ),
  repair(
    "hình trụ có đường tròn hai đáy ngoại tiếp các hình vuông ABCD và A'B'C'D' → hình trụ có hai đường tròn đáy ngoại tiếp hai hình vuông ABCD và A'B'C'D'",
    phrase`(?<=[Tt]rụ có )(?:hai )?đường tròn (?:hai )?đáy ${named("how", "(?:nội|ngoại) tiếp")} (?:các |hai )?(?=hình vuông|tam giác)`,
    ({ how }) => `hai đường tròn đáy ${how} hai `,
  ),
  repair(
    "Cho mặt cầu (S) có bán kính 1 và mặt cầu (T) có bán kính 2 → Cho hai mặt cầu (S), (T) có bán kính lần lượt là 1 và 2",
    phrase`
      (?<=[Cc]ho )mặt cầu ${named("one", "\\([A-Z]\\d?\\)")} (?:có )?bán kính (?:bằng )?
        ${named("small", "[^ .;,]{1,9}(?: [cd]?m)?")}(?:,| và) mặt cầu ${named("other", "\\([A-Z]\\d?\\)")} (?:có )?
        bán kính (?:bằng )?
        ${named("large", "[^ .;,]{1,9}(?: [cd]?m)?")}(?=~[.;,]|$| và)(?: và \k<large> = ${named("times", "\\d+")}\k<small>${WORD_END})?
    `,
    ({ one, other, small, large, times }) => {
      // If the text goes on with a ratio, the smaller radius becomes the unit: radii r and R
      // followed by "và R = 3r" give "1 và 3", and the letters are gone from the sentence. Without
      // a ratio both radii are taken over as written, so 1 and 2 give "1 và 2".
      const both = times ? `1 và ${times}` : `${small} và ${large}`;
      return `hai mặt cầu ${one}, ${other} có bán kính lần lượt là ${both}`;
    },
  ),
  repair("mặt cầu S(O; R) → mặt cầu (O; R)", phrase`(?<=[Cc]ầu )S~(?=\(~${POINT()}~[;,])`),
  // A semicolon would end the phrase that the circle stands in.
  repair(
    "mặt cầu (O; R), góc (SC; đáy) → mặt cầu (O, R), góc (SC, đáy)",
    phrase`\(~${named("centre", `(?:${POINT()}){1,2}`)}~;~${named("radius", "[^();]{1,12}?")}~\)`,
    ({ centre, radius }) => `(${centre}, ${radius})`,
  ),
  repair(
    "Biết [S, BC, A] = 30° → Biết góc nhị diện [S, BC, A] = 30°",
    phrase`(?<!(?:diện|góc|đo)~)(?=\[~${POINT()}~[,;]~${POINT()}${POINT()}~[,;]~${POINT()}~\]~(?:=|bằng|là))`,
    "góc nhị diện ",
  ),
  repair("góc nhị diện [S; BC; A] → góc nhị diện [S, BC, A]", phrase`(?<=nhị diện~[[(][^\])]{1,16})~;`, ","),
  repair(
    "hình vuông cạnh a SA vuông góc với đáy SB tạo với đáy góc 60° → hình vuông cạnh a, SA vuông góc với đáy, SB tạo với đáy góc 60°",
    phrase`
      (?<=vuông góc (?:với )?(?:mặt )?(?:phẳng )?đáy|cạnh \d{0,3}[a-z]?(?:√\d)?) (?=${POINT()}${POINT()} (?:tạo|hợp|vuông góc|bằng|⊥|=))
    `,
    ", ",
  ),
  repair("d(A (SBC)) → d(A, (SBC))", phrase`${WORD_START}d\(~${POINT("a")}~\(`, ({ a }) => `d(${a}, (`),
];

// ---------------------------------------------------------------------------------------------------------------
// Misread words, signs and angles

const MISREAD_SIGNS: readonly Repair[] = [
  repair(
    "M, N lần SA, SB lượt thuộc cạnh → M, N lần lượt thuộc cạnh SA, SB",
    phrase`
      lần ${named("list", `${PRIMED()}${PRIMED()}(?:~,~${PRIMED()}${PRIMED()}){1,5}`)}~,?~lượt thuộc ${named("sides", "(?:các )?cạnh")}
    `,
    ({ list, sides }) => `lần lượt thuộc ${sides} ${list}`,
  ),
];

/**
 * Line breaks are left out of the blanks, so lines stay apart for the steps that look at them. A
 * run right after a line break is not touched either, because the lookbehind wants no white space
 * before it. It stands in STEPS twice, at the end of this file's own repairs and after
 * NAME_BRACKETS, as text taken out of a sentence can leave two blanks side by side.
 */
const SINGLE_BLANKS: Repair = repair("AB   và → AB và", phrase`(?<!\s)[^\S\n]{2,}`, " ");

/** All repairs of this file, for the tests. */
export const SPACE_REPAIRS: readonly Repair[] = [...REMARKS, ...PHRASES, ...MISREAD_SIGNS, SINGLE_BLANKS];

// ---------------------------------------------------------------------------------------------------------------

const STEPS: readonly Repair[] = [
  ...SPACE_REPAIRS,
  ...LOST_BASES,
  ...WORD_ORDER_REPAIRS,
  ...JOINED_LINES,
  ...NAME_BRACKETS,
  SINGLE_BLANKS,
  ...FOLDED_FIGURES,
  ...SITE_WORDS,
  ...MEETING_WORDS,
  ...SYNONYMS,
  ...SPELLED_OUT,
  ...FACE_LINES,
  ...ALTITUDE_WORDS,
  ...FACE_WORDS,
];

/** Every reader of a clause asks for it again; a statement has at most a few dozen clauses. */
const RESULTS = new LruMap<string, string>(64);

/**
 * The cache key is the raw text, so two texts that differ in one blank are worked out separately.
 * This holds only while a repair reads nothing but the text it is given; one that looked at
 * outside state would leave stale results here. Callers should pass the original text rather than
 * a result, as a second pass may change it. For "Tính d(A (SBC))" the repair of distances puts in
 * the missing comma and gives "Tính d(A, (SBC))".
 */
export const normalizeProblemText3d = (text: string): string =>
  RESULTS.getOr(text, () => applyRepairs(text, STEPS));
