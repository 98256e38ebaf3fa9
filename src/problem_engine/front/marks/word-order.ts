/**
 * Words in their order. A picture's reader glues words, drops signs, puts a formula between two words of a phrase, and
 * on a page with two columns a line lands in the middle of another sentence.
 *
 * Every repair fires only on the exact damage it names.
 */
import { capitalized } from "../../text/first-letter";
import { isMentioned, listPointLabels, POINT, PRIMED } from "../../text/labels";
import { about, anyCase, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { PRIMED_LABEL_PAIR_PATTERN } from "./point-labels";

const PAIR = PRIMED_LABEL_PAIR_PATTERN;
/**
 * Ends a point name: with a letter, prime or digit still to come, the match would stop inside a
 * longer label, such as M of M1 or A of A'.
 */
const NAME_OVER = "(?![\\p{L}'′\\d])";
/**
 * Like NAME_OVER, but a digit may follow, so a pair with a number glued behind it still counts as
 * complete.
 */
const RUN_OVER = "(?![\\p{L}'′])";

/**
 * Two to four pairs: a lone "BC" doesn't match, so the repairs that look for a lost list of sides
 * leave a single side alone.
 */
const PAIRS = `${PAIR}(?:~(?:,|và)~${PAIR}){1,3}`;
/**
 * One to four points with commas between them. "và" isn't taken, so "M, N và P" matches only as
 * far as N.
 */
const LABELS = `${POINT()}(?:~,~${POINT()}){0,3}`;

/**
 * Stands for every character of a piece, not just the first. As it admits plain letters too, the
 * lookahead in STRAY_FORMULA is what demands a digit, a root or an operator near the start: "a√3"
 * passes, an ordinary word such as "hay" doesn't.
 */
const FORMULA_START = "[A-Za-z\\d=+\\-/·×√∛()]";
/** One to three pieces of a formula between the two words of a phrase. */
const STRAY_FORMULA = `(?=[^\\s.;,]{0,11}[=\\d√∛/·×])${FORMULA_START}{1,12}(?: ${FORMULA_START}{1,8}){0,2}`;
/**
 * One to three signs or short bracketed remarks in a row, so "√ (1)" counts as two. At least one
 * is needed, or the repair would fire on a sound "trung điểm của cạnh".
 */
const STRAY_SIGNS = "(?:(?:[·×•√∛=+\\-]|\\([^)]{1,12}\\))~){1,3}";

/**
 * Damage inside one phrase. A handler that returns its own matched text declines the repair: "tứ
 * diện aBCD" becomes ABCD because A isn't among BCD, but "bBCD" stays, since a solid can't have
 * the vertex B twice. In the "Chứng … minh" repair the lost piece goes behind the claim, and
 * neither part may hold a dot or semicolon, apart from one dot just before "minh", so the move
 * stays within one sentence.
 */
const WORDS: readonly Repair[] = [
  repair(
    "tứ diện aBCD → tứ diện ABCD",
    phrase`${named("solid", "tứ diện(?: đều)?")} ${named("small", "[a-z]")}${named("rest", "[A-Z]{3}")}${NAME_OVER}`,
    ({ solid, small, rest, text }) =>
      rest.includes(small.toUpperCase()) ? text : `${solid} ${capitalized(small + rest)}`,
  ),
  repair(
    "Gọi, lần M, N lượt là → Gọi, M, N lần lượt là",
    phrase`${named("comma", ",~")}lần ${named("list", LABELS)} lượt${WORD_END}`,
    ({ comma, list }) => `${comma}${list} lần lượt`,
  ),
  repair(
    "SA vuông a√3 góc với → SA vuông góc với",
    anyCase`${WORD_START}vuông ${STRAY_FORMULA} góc${WORD_END}`,
    "vuông góc",
  ),
  repair(
    "Đường a√2 thẳng AB → Đường thẳng AB",
    phrase`${WORD_START}${named("line", "[Đđ]ường")} ${STRAY_FORMULA} thẳng${WORD_END}`,
    ({ line }) => `${line} thẳng`,
  ),
  repair(
    "trung điểm của √ (1) cạnh AB → trung điểm của cạnh AB",
    anyCase`trung điểm của ${STRAY_SIGNS}(?=cạnh )`,
    "trung điểm của ",
  ),
  repair(
    "tam giác ABC a√3 vuông → tam giác ABC vuông",
    phrase`
      ${named("triangle", `(?:[Tt]am giác |Δ~)${POINT()}${POINT()}${POINT()}`)} (?=[^.;]{1,25}√)[A-Za-z\d√∛=+\-/·×\s()]{1,25} ${named("kind", "vuông|cân|đều")}
        ${WORD_END}
    `,
    ({ triangle, kind }) => `${triangle} ${kind}`,
  ),
  repair(
    "cắt SA cạnh SB tại M → cắt cạnh SB tại M",
    phrase`${WORD_START}cắt ${PAIR} (?=cạnh ${PAIR} tại ${POINT()}${NAME_OVER})`,
    "cắt ",
  ),
  repair(
    "Chứng SA ⊥ BC. minh rằng tam giác SBC vuông → Chứng minh rằng tam giác SBC vuông SA ⊥ BC",
    phrase`
      ${WORD_START}Chứng ${named("lost", "[^.;]{2,80}?")}\.? minh${named("that", "(?: rằng)?")} ${named("rest", "[^.;]{2,120}")}
    `,
    ({ lost, that, rest }) => `Chứng minh${that} ${rest.trim()} ${lost.trim()}`,
  ),
  repair("SA = a và . → SA = a", phrase` và~\.?~$`),
];

/**
 * Words that announce something given. A bare number is read as a length or an angle only behind
 * one of them. The alternatives have no group of their own, so a pattern must wrap them in one, or
 * the "|" would split the whole pattern.
 */
const GIVEN = "[Tt]hỏa mãn|[Bb]iết|[Cc]ó|[Vv]ới";
/**
 * The number must close its clause: "Biết SA 3." is repaired, while "Biết SA 3 cm" isn't, because
 * a unit follows. Being a lookahead, it leaves the punctuation in the text.
 */
const VALUE_OVER = `(?=~(?:[,.;]|và${WORD_END}|$))`;

/**
 * Puts back lost equals signs, degree signs and brackets. An angle is accepted only in the listed
 * sizes with no further digit or degree sign, so "SAB 600" isn't cut to 60. An existing "góc" is
 * taken into the match and written anew, which keeps the word from being doubled. In "SM 2 MA" the
 * number is a factor and is joined to the second pair: SM = 2MA.
 */
const SIGNS: readonly Repair[] = [
  repair(
    "Biết SA 3. → Biết SA = 3.",
    phrase`
      ${WORD_START}${named("before", `(?:${GIVEN}) (?:[^.;]{0,60}?,~)?`)}(?<![A-Z'′])${named("pair", PAIR)} ${named("value", "\\d{1,6}(?:[.,]\\d{1,6})?a?")}
        ${VALUE_OVER}
    `,
    ({ before, pair, value }) => `${before}${pair} = ${value}`,
  ),
  repair(
    "với SAB 60. → với góc SAB = 60°.",
    phrase`
      ${WORD_START}${named("before", `(?:${GIVEN})(?=\\s)[^.;]{0,80}?`)}(?<![\p{L}'′\d])(?:góc )?
        ${named("name", `${PRIMED()}${PRIMED()}${PRIMED()}`)} ${named("size", "30|45|60|90|120|135|150")}(?!\d|~°)
        ${VALUE_OVER}
    `,
    ({ before, name, size }) => `${before}góc ${name} = ${size}°`,
  ),
  repair(
    "sao cho SM 2 MA → sao cho SM = 2MA",
    phrase`
      ${named("before", "(?:sao cho|thỏa(?: mãn)?) (?:[^.;]{0,50}?(?:,|và) )?")}${named("a", PAIR)} ${named("value", "\\d{1,4}(?:[.,]\\d{1,4})?")}~
        ${named("b", PAIR)}${RUN_OVER}
    `,
    ({ before, a, value, b }) => `${before}${a} = ${value}${b}`,
  ),
  repair("SA = a. SB Mặt phẳng → SA = a. Mặt phẳng", phrase`(?<=\.\s?)[A-Z]{2} (?=Mặt phẳng)`),
  repair(
    "mặt phẳng (P) song song với ABC → mặt phẳng (P) song song với (ABC)",
    phrase`
      ${named("before", "[Mm]ặt phẳng \\(?[A-Zαβγδφ]\\)? song song với")} ${named("name", `(?:${PRIMED()}){3,4}`)}
        ${RUN_OVER}
    `,
    ({ before, name }) => `${before} (${name})`,
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Sentences that a foreign line has cut in two

/** One character of a sentence; the dot of "S.ABC" doesn't end it. */
const IN_SENTENCE_CHAR_PATTERN = "(?:[^.;]|\\.(?=[A-Z'′]{3}))";
/**
 * A question about an intersection line or a cross-section, kept whole so that it can be put back
 * behind the mended sentence. It is lazy, so the "là:" or dot behind it is left for the next part
 * of the pattern. The group name is built in, so use it once in a pattern; handlers read it as
 * "question".
 */
const QUESTION = named(
  "question",
  `(?:(?:Tìm|Xác định) )?(?:[Gg]iao tuyến|[Tt]hiết diện)${IN_SENTENCE_CHAR_PATTERN}{5,120}?`,
);
/**
 * May match nothing; then "ends" is empty and the question goes back without a closing sign. The
 * repair for a bare list of pairs writes its own "ends" group instead, because there the "là" is
 * required.
 */
const QUESTION_END = named("ends", "(?: là~:?|\\.)?");
/**
 * The space belongs to the optional word, so the pattern also fits when a pair follows at once.
 */
const BY_WHAT = "(?:cạnh |đoạn )?";
const PLANE_NAME = "[αβγδφPQR]";

/**
 * Each pattern catches the torn pieces in named groups, and the handler sets them down in reading
 * order. In "của SA và CD bằng và SB. Khoảng cách giữa hai đường thẳng AB" the pieces are a = SA,
 * b = CD, c = SB and d = AB: c returns to the first sentence and b closes the second. The first
 * repair also checks that the stray point occurs in the cut sentence; otherwise the capital may
 * belong to something else and the text stays.
 */
const SENTENCES: readonly Repair[] = [
  repair(
    "Gọi M, lần lượt là trung điểm SA và N. N Gọi → Gọi M, N lần lượt là trung điểm SA và N. Gọi",
    phrase`Gọi ${named("list", LABELS)}~,~lần lượt ${named("rest", "[^.;]{6,120}?")}\. ${named("K", POINT())} (?=[A-ZÀ-Ỹ]\p{Ll})`,
    ({ list, rest, K, text }) => (rest.includes(K) ? `Gọi ${list}, ${K} lần lượt ${rest}. ` : text),
  ),
  repair(
    "là trung điểm cắt SA tại M của BC, CD. Đường thẳng AB → là trung điểm của BC, CD. Đường thẳng AB cắt SA tại M.",
    phrase`
      là trung điểm cắt ${named("side", PAIR)} tại ${named("K", POINT())} của ${named("list", PAIRS)}~\.~Đường thẳng ${named("line", PAIR)}
        (?!~(?:cắt|song|vuông|//|[∥⊥]))
    `,
    ({ side, K, list, line }) => `là trung điểm của ${list}. Đường thẳng ${line} cắt ${side} tại ${K}.`,
  ),
  repair(
    "không trùng. Tìm giao tuyến của (SAB) và (SCD) là: trung điểm của SA → không trùng trung điểm của SA. Tìm giao tuyến của (SAB) và (SCD) là:",
    phrase`
      không trùng~\.~${QUESTION}${QUESTION_END} ${named("lost", `trung điểm(?: (?:của )?(?:cạnh )?${PAIR})?`)}
        ${RUN_OVER}\.?
    `,
    ({ lost, question, ends }) => `không trùng ${lost}. ${question}${ends}`,
  ),
  repair(
    "là trung điểm. Tìm giao tuyến của (SAB) và (SCD) là: BC, CD → là trung điểm của BC, CD. Tìm giao tuyến của (SAB) và (SCD) là:",
    phrase`là trung điểm~\.~${QUESTION}${named("ends", " là~:?")} ${named("list", PAIRS)}${RUN_OVER}\.?`,
    ({ list, question, ends }) => `là trung điểm của ${list}. ${question}${ends}`,
  ),
  repair(
    "Gọi M, N lần lượt là trọng tâm tam giác SBC. Tìm giao tuyến của (AMN) và đáy là: SA, SB, K " +
      "→ Gọi M, N lần lượt là trung điểm của SA, SB, K là trọng tâm tam giác SBC. " +
      "Tìm giao tuyến của (AMN) và đáy là:",
    phrase`
      Gọi ${named("a", POINT())}~,~${named("b", POINT())} lần lượt (?:trung điểm của )?
        ${named("told", "là (?:trọng tâm|trực tâm|trung điểm|tâm)[^.;]{3,60}?")}~\.~${QUESTION}${QUESTION_END} (?:trung điểm của )?
        ${named("sides", `${PAIR}~(?:,|và)~${PAIR}`)}~(?:,|và)~${named("c", POINT())}${NAME_OVER}\.?
    `,
    ({ a, b, c, told, sides, question, ends }) =>
      `Gọi ${a}, ${b} lần lượt là trung điểm của ${sides}, ${c} ${told}. ${question}${ends}`,
  ),
  repair(
    "của SA và là điểm thuộc cạnh SC. Tìm giao tuyến của (BMN). SB. K → của SA và SB. K là điểm thuộc cạnh SC. Tìm giao tuyến của (BMN).",
    phrase`
      của ${named("a", PAIR)} và ${named("told", `là điểm (?:thuộc|nằm trên|trên) ${BY_WHAT}${PAIR}`)}~\.~${QUESTION}~\.~
        ${named("b", PAIR)}~\.~${named("K", POINT())}${NAME_OVER}\.?
    `,
    ({ a, told, question, b, K }) => `của ${a} và ${b}. ${K} ${told}. ${question}.`,
  ),
  repair(
    "vuông góc với là trung điểm của SC. Cạnh bên SA = a mặt phẳng đáy. Gọi M → vuông góc với mặt phẳng đáy. Gọi M là trung điểm của SC. Cạnh bên SA = a",
    phrase`
      vuông góc với ${named("told", `là (?:trung điểm|điểm thuộc|điểm trên) (?:của )?${BY_WHAT}${PAIR}`)}~\.~
        ${named("moved", `${IN_SENTENCE_CHAR_PATTERN}{5,160}?`)} mặt phẳng đáy~\.~Gọi ${named("K", POINT())}
        ${NAME_OVER}
    `,
    ({ told, moved, K }) => `vuông góc với mặt phẳng đáy. Gọi ${K} ${told}. ${moved}`,
  ),
  repair(
    "của SA và CD bằng và SB. Khoảng cách giữa hai đường thẳng AB → của SA và SB. Khoảng cách giữa hai đường thẳng AB và CD bằng",
    phrase`
      của ${named("a", PAIR)} và ${named("b", PAIR)} bằng và ${named("c", PAIR)}~\.~Khoảng cách giữa hai đường thẳng ${named("d", PAIR)}
        ${RUN_OVER}
    `,
    ({ a, b, c, d }) => `của ${a} và ${c}. Khoảng cách giữa hai đường thẳng ${d} và ${b} bằng`,
  ),
  repair(
    "(P) qua Mặt phẳng M → Mặt phẳng (P) qua M",
    phrase`\(${named("P", PLANE_NAME)}\) qua Mặt phẳng ${named("K", POINT())}${NAME_OVER}`,
    ({ P, K }) => `Mặt phẳng (${P}) qua ${K}`,
  ),
  repair(
    "(P) là mặt M là trung điểm SA. Gọi phẳng đi qua M → M là trung điểm SA. Gọi (P) là mặt phẳng đi qua M",
    phrase`
      \(${named("P", PLANE_NAME)}\) là mặt ${named("moved", "[^.;]{6,90}?")}~\.~Gọi phẳng ${named("through", "đi qua[^.;]{0,200}")}
    `,
    ({ P, moved, through }) => `${moved}. Gọi (${P}) là mặt phẳng ${through}`,
  ),
  repair(
    "Cho tứ diện BCD. Gọi (P) là mặt phẳng đi qua M ABCD. Gọi M là trọng tâm tam giác và song song với CD " +
      "→ Cho tứ diện ABCD. Gọi M là trọng tâm tam giác BCD. Gọi (P) là mặt phẳng đi qua M và song song với CD",
    phrase`
      Cho tứ diện ${named("T", "[A-Z]{3}")}[,.]~(?:Gọi )?\(${named("P", PLANE_NAME)}\) là mặt
        (?: phẳng đi qua ${named("K", "[A-Z]")})? ${named("F", "[A-Z]{4}")}[,.]~
        ${named("told", "[^.;]{0,200}tam giác")}~(?:
          và ${named("U", "[^.;]{1,200}")}
          |\. ${named("W", "[^.;]{0,200}?")} phẳng ${named("G", "đi qua[^.;]{0,200}")}
        )
    `,
    ({ T, P, K, F, told, U, W, G, text }) => {
      // The two names have changed places only if the three letters are a face of the four: BCD
      // and ABCD pass, while BCE and ABCD don't. Distinct letters are required, since a repeated
      // vertex names neither a triangle nor a tetrahedron.
      const isFace =
        new Set(T).size === 3 && new Set(F).size === 4 && [...T].every((label) => F.includes(label));
      // "told" ends in "tam giác", so the three letters complete it and the four go to the solid:
      // "Cho tứ diện ABCD. Gọi M là trọng tâm tam giác BCD."
      const start = `Cho tứ diện ${F}. ${told} ${T}. Gọi (${P}) là mặt phẳng`;
      // K is optional in the pattern, so U alone isn't enough: without K the plane would have no
      // point to pass through.
      if (isFace && K && U) return `${start} đi qua ${K} và ${U}`;
      // U and G come from different alternatives and are never both set. Here the words that stood
      // before "phẳng" follow as a sentence of their own. If the letters are no face, the match
      // goes back unchanged.
      return isFace && G ? `${start} ${G}. ${W}` : text;
    },
  ),
  repair(
    "cắt các M, N. Gọi I là tâm đáy, K SO cạnh SA, SB tại là giao điểm của và MN " +
      "→ cắt các cạnh SA, SB tại M, N. Gọi I là tâm đáy, K là giao điểm của SO và MN",
    phrase`
      cắt các ${named("list", `${POINT()}(?:~,~${POINT()}){1,3}`)}~\.~${named("moved", "[^.;]{6,80}?")}~,~
        ${named("K", POINT())} ${named("a", PAIR)} cạnh ${named("edges", `${PAIR}(?:~,~${PAIR}){1,3}`)} tại là giao điểm của và ${named("b", PAIR)}
    `,
    ({ list, moved, K, a, edges, b }) =>
      `cắt các cạnh ${edges} tại ${list}. ${moved}, ${K} là giao điểm của ${a} và ${b}`,
  ),
];

// ---------------------------------------------------------------------------------------------------------------

const SMALL_RADIUS = phrase`(?<=[;=,]\s?|\d|[r√\d] và |kính (?:đáy )?|(?<!\p{L})(?:là|bằng|khoảng|cao|dài) )r(?![\p{L}\d'])|(?<!\p{L})r(?=√|/\d)`;
/**
 * Digits and roots may touch the letter, so 2R and R√3 count, but the R in a segment SR doesn't.
 */
const RADIUS_R = phrase`(?<!\p{L})R(?!\p{L})`;
/** A length in units of r is one in units of R, unless the statement has both. */
const capitalizeRadius = (text: string): string =>
  RADIUS_R.test(text) ? text : rewrite(text, SMALL_RADIUS, () => "R");

/**
 * No digit is allowed, so M1 isn't one. It has no capturing group.
 */
const LABEL = "[A-Z]['′]?";
/** Where such a face is what something is on, "hình chiếu của S trên ABC là trung điểm của AB", nothing was lost. */
const UNNAMED_MIDPOINT = phrase`
  (?<=(?<![\p{L}'′\d])(?:${LABEL}){3,4})(?<!(?:hình chiếu|chân|giao điểm|tâm) [^.;]{0,80}) (?=là trung điểm (?:của )?
    (?:(?:cạnh|đoạn)(?: thẳng)? )?${named("side", PAIR)}${NAME_OVER})
`;
/**
 * $1 is the name passed in. The name counts as introduced behind a word such as "Gọi", even as the
 * last of a list ("Gọi M, N" for N), or in front of "là" or "thuộc", even as the first ("M, N lần
 * lượt là" for M). Letters may not touch it, so MN doesn't introduce M.
 */
const INTRODUCED = about`
  (?:[Gg]ọi|[Ll]ấy|[Vv]ẽ|tại|tâm|trung điểm)(?: điểm)? (?:${LABEL}~(?:,|và)~){0,4}$1(?!\p{L})
  |(?<![\p{L}'])$1(?:~(?:,|và)~${LABEL}){0,4} (?:lần lượt )?(?:là|thuộc|nằm|trên)(?!\p{L})
`;

/**
 * The repairs around the three lists look beyond the phrase they change. The one for "khoảng cách
 * từ tâm O" matches an empty place, so its sentence is inserted and the question stays; a point
 * mentioned earlier inserts nothing. The one for "S.ABCM" drops the fourth letter only if that
 * same letter is later put on the edges SA, SB, SC, so an ordinary S.ABCD keeps its D.
 */
export const WORD_ORDER_REPAIRS: readonly Repair[] = [
  {
    example:
      "hình tròn (O; r), OO' = r√3, bán kính là 2r và r → hình tròn (O; R), OO' = R√3, bán kính là 2R và R",
    apply: capitalizeRadius,
  },
  // A point that a question brings in is a point of the figure.
  repair(
    "có cạnh a. Tính khoảng cách từ tâm O của đáy đến (SCD) → có cạnh a. Gọi O là tâm của đáy. Tính khoảng cách từ tâm O của đáy đến (SCD)",
    phrase`
      (?<=\.\s)
        (?=[^.;]{0,80}khoảng cách từ (?:điểm )?${named("kind", "tâm|trung điểm|trọng tâm")} ${named("K", POINT())} (?:của )?
          ${named("of", `(?:mặt )?đáy|(?:(?:cạnh|đoạn(?: thẳng)?) )?${PAIR}`)} (?:đến|tới)${WORD_END})
    `,
    ({ kind, K, of, at }, whole) =>
      isMentioned(whole.slice(0, at), K) ? "" : `Gọi ${K} là ${kind} của ${of}. `,
  ),
  ...WORDS,
  ...SIGNS,
  ...SENTENCES,
  repair(
    "chóp S.ABCM. Lấy M thuộc các cạnh SA, SB, SC → chóp S.ABC. Lấy M thuộc các cạnh SA, SB, SC",
    phrase`
      (?<=chóp(?: tam giác)? ${named("S", "[A-Z]")}\.${named("a", "[A-Z]")}${named("b", "[A-Z]")}${named("c", "[A-Z]")})
        ${named("X", "[A-Z]")}${NAME_OVER}
        (?=[^]*(?:Gọi|Lấy|Chọn) \k<X>${NAME_OVER}[^.;]{0,65}(?:thuộc|trên) (?:(?:ba|các) )?cạnh \k<S>\k<a>~,~\k<S>\k<b>~(?:,|và)~\k<S>\k<c>)
    `,
  ),
  // The one point that is asked about and never told stood before "là trung điểm".
  repair(
    "Cho hình chóp S.ABCD có đáy là hình vuông ABCD là trung điểm SC. Tính khoảng cách từ M đến (SAB). " +
      "→ Cho hình chóp S.ABCD có đáy là hình vuông ABCD. Gọi M là trung điểm SC. Tính khoảng cách từ M đến (SAB).",
    UNNAMED_MIDPOINT,
    ({ text, side, at, end }, whole) => {
      // The side stands behind the matched space, so its ends are added here; otherwise they could
      // pass for points that are asked about.
      const known = whole.slice(0, at) + side;
      // In the example S, C, A and B are known already, which leaves M.
      const asked = listPointLabels(whole.slice(end)).filter((name) => !isMentioned(known, name));
      // The set makes a point that is asked about twice count once. With no candidate the name is
      // empty and the text stays.
      const [name = "", ...others] = new Set(asked);
      // With two unknown points nothing tells which is the midpoint, and a point introduced
      // anywhere in the statement isn't the lost one; both cases leave the space as it was.
      return name && others.length === 0 && !INTRODUCED(name).test(whole) ? `. Gọi ${name} ` : text;
    },
  ),
];
