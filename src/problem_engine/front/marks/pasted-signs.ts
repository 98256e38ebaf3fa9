/**
 * Statements pasted from a PDF or an old document: signs that a font has turned into letters ("AB ^ CD", "ÐBAC = 600"), and words
 * and numbers that the width of a line has broken apart ("vu ông", "AD =⏎3").
 */
import { NAME_END, NAME_START, SEGMENT as SIDE } from "../../text/labels";
import { named, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { isKnown } from "../spelling/vocabulary";

/** What word processors leave for the Symbol font, from U+F020 on. What has no sign here becomes a blank. */
const SYMBOL_FONT = new Map([
  ["\uf0b2", "''"],
  ...[
    [
      "\uf028\uf029\uf03d\uf02b\uf02d\uf02f\uf0a2\uf05e\uf0b0\uf0c7\uf0ce\uf0cf\uf0cc\uf0a3\uf0b3\uf0b4",
      "()=+-/'⊥°∩∈∉⊂≤≥×",
    ],
    [
      "\uf0d7\uf0ae\uf0de\uf0db\uf0d0\uf0d6\uf0b9\uf061\uf062\uf067\uf070\uf06a\uf06f\uf044",
      "·→⇒⇔∠√≠αβγπφ°Δ",
    ],
  ].flatMap(([codes = "", signs = ""]) => [...codes].map((code, i) => [code, [...signs][i] ?? " "] as const)),
]);

/** "điểm I", "NI", "tia PI" */
const HAS_POINT_I = phrase`(?<![\p{L}\d])(?:[A-HJ-Z]?I|I[A-Z]|P)(?![\p{L}\d])`;
/** Also a part of what was typed small: "acan3" must not become a name. */
export const ROOTS: Repair = repair(
  "SA = a căn 3, AB = 2a*sqrt(2), SB = acan3, bằng can 5, căn bậc hai của 7 → SA = a√3, AB = 2a√2, SB = a√3, bằng √5, √7",
  phrase`
    (?:(?<=(?<![\p{L}\d])(?:\d+[axhrR]?|[axhrR]))~[*.·]?~|(?<!\p{L}))(?:căn|can|sqrt)(?: bậc (?:hai|2)(?: của)?)?~
      (?:\(~${named("n", "\\d{1,4}")}~\)|${named("n", "\\d{1,4}")})
  `,
  ({ n }) => `√${n}`,
);

/** "CA = CB. CH vuông góc với AB" and "IP = IM. IQ = IN" hold no product. */
const IS_LAST = "(?!~=| (?!(?:và|hay|hoặc|suy|nên|vì|theo|thì|để|với|rồi|từ)\\p{L}*(?!\\p{L}))\\p{Ll})";

/**
 * The order carries meaning. Symbol font codes become signs first, because later repairs look for
 * ⊥, ° or ∠. ROOTS stands before the repairs that need a finished √: "AB = sqrt(3)*AD" becomes "AB
 * = √3*AD" and then "AB = AD√3". Of the arrows, the one before a question goes first, then the one
 * before a word like "chứng minh", and the general one last; tried earlier, it would turn "=>
 * chứng minh AI là phân giác" into ". Chứng minh chứng minh AI là phân giác".
 */
export const PASTED_SIGNS: readonly Repair[] = [
  // What looks back over blanks is slow on long rows of them.
  repair("AB      = 3 → AB = 3", phrase`(?<!\s)\s{4,}`, ({ text }) => (text.includes("\n") ? "\n" : " ")),
  repair(
    "SA \uf05e BC \uf021 → SA ⊥ BC  ",
    phrase`[\uf020-\uf0ff]`,
    ({ text }) => SYMBOL_FONT.get(text) ?? " ",
  ),
  repair("Ðường tròn → Đường tròn", phrase`Ð(?=\p{Ll})`, "Đ"),
  repair(
    "SD . SE = SQ . SR, AH. BC = AB. AC → SD.SE = SQ.SR, AH.BC = AB.AC",
    phrase`
      (?=~\.)(?<=${NAME_START}${SIDE})
        (?: \.~(?=${SIDE}~[=+−-])|(?<=[=+−-]~\d?~${SIDE}) \.~(?=${SIDE})|~\.~(?=${SIDE}~=~${SIDE}(?:²|\^2|~\.~${SIDE}${IS_LAST}))|(?<=\.~${SIDE}~=~${SIDE})~\.~(?=${SIDE}${IS_LAST}))
    `,
    ".",
  ),
  repair(
    "ÐBAC = 60°, ·ABC = 90°, xOy = 70° và A = 50° → ∠BAC = 60°, ∠ABC = 90°, ∠xOy = 70° và ∠A = 50°",
    phrase`
      Ð~(?=[A-Z])
      |(?<!\S)·(?=[A-Z]{3}~=)
      |(?<=(?:^|[,;.]|[Cc]ho|có|và|với|biết|\d~[cd]?m)~)(?=
          [a-zA-Z][A-Z][a-zA-Z]~=~\d{2,3}~(?:°|độ|[.,;]~\D|$)
          |(?:(?:[A-Z]'?){3}~=~){2,4}\d{2,3}~(?:°|độ)
          |[A-Z]~=~(?:[A-Z]~=~)?\d{1,3}~(?:°|độ)
          |(?![PRSV])[A-Z]~=~(?:30|45|60|90|120|135|150)0(?!\d|[.,]\d)
        )
      |(?<=(?<!\p{L})[A-Z]~=~\d{2,3}~(?:°|độ),?~)(?=[A-Z]~=~\d{2,3}~(?:°|độ))
      |(?<=(?<![\p{L}\d'])(?:[A-Z]'?){3}~=~)(?=(?:(?:[A-Z]'?){3}~=~){1,3}\d{2,3}~(?:°|độ))
      |(?<=(?:góc |∠)[A-Z]~=[^.;]{1,30}(?:[\d°,]|độ|và)~)(?=[A-Z]~=~\d{2,3}~(?:°|độ|[.,;]|$| [A-Z]))
      |(?<=(?:góc |∠)[A-Z]{3}~=~\d{2,3}(?:[^.;a-z]{0,30}[^.;a-zA-Z])?)(?=[A-Z]{3}~=~\d{2,3})
    `,
    "∠",
  ),
  repair(
    "cho <xOy = 80°, góc A = D = 90° → cho ∠xOy = 80°, góc A = ∠D = 90°",
    phrase`
      (?<=(?:^|[,;:.(+-]|(?<!\p{L})\p{L}\p{Ll}{1,5})~)<~(?=(?:[A-Z]{3}|[a-z]'?[A-Z][a-z]'?|[A-Z](?=~=))${NAME_END})
      |(?<=(?:góc |∠)[A-Z]~=~)(?=[A-Z]~(?:=~\d{2}|[.,;)]|$))
    `,
    "∠",
  ),
  repair(
    "tam giác ABC có A=60, AB=8cm → tam giác ABC có ∠A=60°, AB=8cm",
    phrase`
      (?<=(?:^|[,;.]|[Cc]ho|có|và|với|biết)~)(?![PRSTV])[A-Z]~=~\d{2,3}(?=~(?:[,;.)](?!\d)|$)| (?![cdkm]?m${WORD_END})\p{L}{2})
    `,
    ({ text }) => `∠${text}°`,
  ),
  repair(
    "hai góc AOB và BOC, AOB=2BOC → hai góc AOB và BOC, ∠AOB=2∠BOC",
    phrase`(?<=(?:^|[,;.]|biết|và|có|cho)~)${named("one", "[A-Z]{3}")}~=~${named("times", "\\d")}~${named("other", "[A-Z]{3}")}(?![\p{L}\d'])`,
    ({ one, times, other }) => `∠${one}=${times}∠${other}`,
  ),
  repair(
    "ba cạnh = nhau, cùng = a, kẻ // AB, kẻ tia Ax, By // cùng phía → ba cạnh bằng nhau, cùng bằng a, kẻ đường thẳng song song với AB, kẻ tia Ax, By song song cùng phía",
    phrase`=~(?=nhau(?!\p{L}))|(?<=(?<!\p{L})(?:và|đều|cùng|cũng) )=~|(?<=(?:[Kk]ẻ|[Vv]ẽ|[Dd]ựng) )${named("line", "//|∥|⊥")}~(?=[A-Z]{2})|(?://|∥)(?= (?:cùng phía|cùng chiều))`,
    ({ line, text }) =>
      line
        ? `đường thẳng ${line === "⊥" ? "vuông góc" : "song song"} với `
        : text.startsWith("=")
          ? "bằng "
          : "song song",
  ),
  repair("góc A = 1v → góc A = 90°", phrase`(?<=(?:góc |∠)[^.;=]{1,20}=~)1~v(?!\p{L})`, "90°"),
  repair("36pi → 36π", phrase`(?<=\d~)(?:pi|PI)(?!\p{L})`, ({ text }, whole) =>
    // "Điểm I trên cạnh NP sao cho 2PI = 3NI"
    text === "PI" && HAS_POINT_I.test(whole) ? text : "π",
  ),
  repair(
    "DB/DC . EC/EA . FA/FB = 1 → DB/DC · EC/EA · FA/FB = 1",
    phrase`(?<=/~[A-Z]['′]?[A-Z]['′]?\)?)~\.~(?=\(?[A-Z]['′]?[A-Z]['′]?~/~[A-Z])`,
    " · ",
  ),
  repair("M Î BC → M ∈ BC", phrase`(?<=[A-Z'′])~Î~(?=[A-Z]{2})`, " ∈ "),
  repair("AB//CD → AB // CD", phrase`(?<=[A-Z'\d)])//(?=[A-Z(])`, " // "),
  repair("AC Ç BD → AC ∩ BD", phrase`(?<=[A-Z'′)])~Ç~(?=[A-Z(])`, " ∩ "),
  repair(
    "AH ^ BC, SA _|_ ( ABC ) → AH ⊥ BC, SA ⊥ ( ABC )",
    phrase`(?<=[A-Z]['′]?[A-Z]['′]?|\))~(?:\^|_[|lI1]_)~(?=${SIDE}|\(~[A-Z]{3})`,
    " ⊥ ",
  ),
  repair(
    "^A = 60*, phân giác ^D → ∠A = 60°, phân giác ∠D",
    phrase`
      (?<![\p{L}\d)'²])\^~(?=[A-Z]{1,3}${NAME_END})
      |(?<=(?:=|[Gg]óc|goc|bằng|độ)~\d{2,3})\*(?!~(?:[\d√(]|\p{L}(?!\p{Ll})|(?:sin|cos|tan|cot|sqrt|căn|can)(?!\p{L})))
    `,
    ({ text }) => (text === "*" ? "°" : "∠"),
  ),
  ROOTS,
  repair(
    "tam giác ABC ⊥ cân tại A, H là hình chiếu ⊥ của A, SA và SB ⊥. → tam giác ABC vuông cân tại A, H là hình chiếu vuông góc của A, SA và SB vuông góc.",
    phrase`⊥(?=${named("right", "(?: cân)? (?:tại|ở) ")}|~(?:[.,;]|$)| (?:của|lên|trên|xuống|chung|với|từng) )`,
    ({ right }) => (right ? "vuông" : "vuông góc"),
  ),
  repair(
    "Cho hình thoi ABCD + góc A = 60° + AB = 6 → Cho hình thoi ABCD, góc A = 60°, AB = 6",
    phrase`(?<=[A-Z]{3,4}|°|\d~[ckdm]?m)(?<!(?:[Gg]óc |∠)[A-Z]{1,3})~\+~(?=(?:(?:góc |∠)[A-Z]{1,3}|[A-Z]{2})~=~\d)`,
    ", ",
  ),
  repair(
    "BH = 9 => AH = ?, AB = ? → BH = 9. Tính AH = ?, AB = ?",
    phrase`~(?:=>|⇒|->|→)~(?=[A-Zg(Vd∠](?:[^.;?=]|=~(?![\d]))*\?)`,
    ". Tính ",
  ),
  repair(
    "cắt CE tại I => chứng minh AI là phân giác, AC ∩ BD = O => CM: A'O ⊥ BD → cắt CE tại I. chứng minh AI là phân giác, AC ∩ BD = O. CM: A'O ⊥ BD",
    phrase`
      ~(?:=>|⇒|->|→)~(?=
          (?:c/?m|CM(?=R|~:| [A-Z∠(])R?|[Cc]hứng|[Tt]ính|[Tt]ìm|[Ss]o)${WORD_END}
          |[^.;?=]{2,40} (?:gì|nào|không|đâu)~[?,]
        )
    `,
    ". ",
  ),
  repair(
    "E, F là trung điểm OD, OB => AE // CF → E, F là trung điểm OD, OB. Chứng minh AE // CF",
    phrase`
      ~(?:=>|⇒|->|→)~(?=
          [^.;?]{0,12}(?:⊥|//|=)[^.;?=>⇒]{1,20}(?:[.;]|$)
          |[^.;?]{2,20} (?:là|vuông góc|song song|thẳng hàng|đồng quy)(?!\p{L})[^.?]*(?:[.]|$)
        )
    `,
    ({ at }, whole) => `${/(?:^|[.;:)/\n])\s*$/.test(whole.slice(0, at)) ? "" : "."} Chứng minh `,
  ),
  repair(
    "ba kích thước 1,2,2, tính V = → ba kích thước 1, 2, 2, tính V = ?",
    phrase`(?<![\d.,])\d{1,2}(?:,\d{1,2}){2,4}(?![\d.,]\d)|(?<=(?:[A-Z]['\d]?|xq|tp)~)=~$`,
    ({ text }) => (text.startsWith("=") ? "= ?" : text.replaceAll(",", ", ")),
  ),
  repair(
    "SA = a.√3, 2a*√3, AB = 2 lần AC, AB = 2*AC → SA = a√3, 2a√3, AB = 2AC, AB = 2AC",
    phrase`(?<=[\da-z)])~[.*·×]~(?=√)|(?<==~\d)~(?:lần|[*×])~(?=${SIDE})`,
  ),
  repair(
    "AB = √3*AD, SA = 2√3AB, AC = √3. AB = 1 → AB = AD√3, SA = 2AB√3, AC = √3. AB = 1",
    phrase`(?<==~)${named("times", "\\d{0,2}")}${named("root", "√\\d{1,3}")}(?:~[*·×]~)?${named("side", SIDE)}(?!~=)`,
    ({ times, root, side }) => times + side + root,
  ),
  repair("SA = a 2 . Gọi M → SA = a√2 . Gọi M", phrase`(?<==~\d{0,2}a) (?=[23567](?:~[.,;)]| và |~$))`, "√"),
  repair(
    "hình hộp ABCD.A B C D   có → hình hộp ABCD.ABCD có",
    phrase`(?<=${NAME_START}${named("base", "[A-Z]{3,4}")}\.)${named("top", "[A-Z](?: [A-Z]){2,3}")}${NAME_END}~`,
    ({ base, top, text }) => (top.replace(/\s/g, "") === base ? `${base} ` : text),
  ),
  repair("AC = 2, AD =\n3 → AC = 2, AD = 3", phrase`(?<==)[ \t]*\n~(?=[\da√])`, " "),
  repair(
    "tam gi ác vu\nông → tam giác vuông",
    phrase`(?<!\p{L})(?![A-Z] a )${named("one", "\\p{L}{1,6}")}\s{1,3}(?=${named("two", "\\p{Ll}{1,6}")}(?!\p{L}|[./]\p{L}))`,
    ({ one, two, text }) => {
      // The second piece matches small letters only, so just the first needs lowering for the
      // lookup; what is put back is the piece as typed, capital included. The second piece is
      // looked at but not taken up, so it can open the next pair: in "tam gi ác" the pair "tam",
      // "gi" fails, then "gi", "ác" is tried and the blank between them goes, which gives "tam
      // giác". A line break inside a word disappears the same way.
      const first = one.toLowerCase();
      // The joined form must be a word, and at least one piece must be none by itself; two pieces
      // that are both words are taken for two words and keep their blank. Pieces all in capitals
      // are left alone because they may name points, "m" because it may be a unit or a value, and
      // a single plain letter behind because it may name a line or a length. Returning text keeps
      // the blank or line break exactly as it was.
      return isKnown(first + two) &&
        !/^(?:[A-Z]+|m)$/.test(one) &&
        !/^[a-z]$/.test(two) &&
        !(isKnown(first) && isKnown(two))
        ? one
        : text;
    },
  ),
];
