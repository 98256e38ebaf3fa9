/**
 * Books say one thing about a circle in many ways. These rows put the rarer ways into the words that the rules read; they run
 * last, when every circle stands in brackets. Before a row joins them, see whether a rule for circles lacks one alternative.
 */
import {
  CAPITAL,
  CAPITALS_END,
  isMentioned,
  NAME_END,
  NAME_START,
  PAIR,
  splitPointList,
} from "../../text/labels";
import { about, all, cap, first, gap, listOf, named, opt, phrase, WORD_END } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { GOAL_BEFORE } from "./chains";
import { CHORD_WORDINGS } from "./chords";

/**
 * One capital with at most one digit or straight apostrophe after it, so O, O1 and O' are names
 * and lower case never is.
 */
const NAME = "[A-Z][\\d']?";
/** "4 cm", "2R", "R√3", "R'" */
const SIZE = "(?:\\d+(?:,\\d+)?(?:~[cdkm]?m)?|\\d?[Rr]['\\d]?(?:√\\d)?)";
/** "nửa đường tròn (O; R)", "(O)", "đường tròn tâm O" */
const CIRCLE = `(?:nửa )?(?:(?:đường~tròn )?\\(${NAME}(?:~[;,][^()]{1,12})?\\)|đường~tròn tâm ${NAME}${NAME_END})`;
/**
 * The named form has to come first. An alternation takes the first branch that fits, so with the
 * bare words in front "đường tròn (O)" could match as "đường tròn" alone and leave "(O)" outside
 * the match.
 */
const SOME_CIRCLE = `(?:${CIRCLE}|(?:nửa )?đường~tròn)`;
const AND = "~(?:,|và)~";
const ORDER = "(?:lần~lượt|(?:theo )?thứ tự|tương ứng)";
/**
 * Rows write the next word directly after this, as in `${IN_ORDER}là`, with no space of their own
 * between. Keep to that when using it in a new row.
 */
const IN_ORDER = opt(ORDER);
const POINT = `[A-Z]${NAME_END}`;
const DRAW = "[Vv]ẽ";

/**
 * Finds a centre after an opening bracket or after "đường tròn tâm" and gives it as O. It is used
 * through `all` as well, where it collects the centres told before a match. The class at the end
 * keeps longer bracketed names out: "(AB" does not fit, since B is neither a separator nor a
 * space.
 */
const FIRST_CENTRE = phrase`(?:\(|đường~tròn (?:đồng )?tâm )${CAPITAL("O")}[;,) ]`;

/** What may stand before the name of a segment. */
const SIDE_WORD = opt("cạnh|đoạn(?: thẳng)?|dây|đường~(?:chéo|kính)|bán~kính");

// ---------------------------------------------------------------------------------------------------------------
// Circles that only a proof or a question tells of

/**
 * "Chứng minh A, B, C, D cùng thuộc một đường tròn. Gọi tâm là O": the centre of a circle that only a proof tells of. It is told in
 * front of the proof, by three of the points.
 */
const PROVE = `(?:(?:[Cc]hứng~(?:minh|tỏ)|CMR|C/m)${gap(40, ".;")}|(?:[Bb]ốn điểm|[Tt]ứ giác)(?= [^.;?]{4,60} không\\?))`;
/**
 * "thang cân" stands before "thang" so that the longer name is taken whole.
 */
const POLYGON = "(?:hình (?:vuông|chữ nhật|thang cân|thang)|tam giác|tứ giác|ngũ giác|lục giác)";
/**
 * The branches exclude each other, so at most one of points, corners and owner is filled. For
 * "đỉnh của hình vuông" with no letters after it none is, and the handler in PROVED_CENTRES then
 * looks for a figure in the text before the proof.
 */
const ON_ONE_CIRCLE =
  `(?:${named("points", listOf(POINT, 3))}|${named("corners", "[A-Z]{4}")}|đỉnh (?:của )?${POLYGON}(?: ${named("owner", "[A-Z]{3,6}")})?)` as const;
/**
 * The lookahead at the end keeps the verb from matching as the beginning of a longer word.
 */
const LIE_ON =
  "(?: là (?:một )?tứ giác)? (?:(?:có|cùng|đều|luôn) ){0,2}(?:nội tiếp|thuộc|nằm trên|ở trên|cách đều)(?!\\p{L})";
/** Up to the centre no other name is told. */
const NAMELESS = "(?:[^A-Z;(]|[A-Z](?=\\p{Ll})){0,110}?";
const THAT_CIRCLE = "(?:của )?đường tròn(?: (?:đó|này|ấy|trên|nói trên))?";
/**
 * The centre lands in `one` when it follows "tâm" or a bracket, and in `other` when a clause like
 * "Gọi O là tâm đường tròn này" introduces it. Only the second way fills `call`, which holds the
 * verb with any punctuation before it; the handler cuts the proof there. A centre followed by "của
 * đường tròn ngoại tiếp" is refused.
 */
const TOLD_CENTRE = `(?:(?:[Tt]âm (?:${THAT_CIRCLE} )?(?:là )?(?:điểm )?|\\(~)${CAPITAL("one")}
    |${named("call", "(?:~[.,;]?~)?(?:Gọi|gọi|với)")} ${CAPITAL("other")} là tâm ${THAT_CIRCLE}(?=~(?:[.,;]|$)))${NAME_END}(?! của đường tròn ngoại tiếp)` as const;
/**
 * Builds a pattern for a given centre standing alone in brackets: for O it finds "(O)", but not
 * "(O; R)".
 */
const CIRCLE_ABOUT = about`\(~$1~\)`;
/**
 * A run of three to six capitals that does not start in the middle of a longer run. PROVED_CENTRES
 * takes the last such figure before the proof when the proof names no points itself.
 */
const SOME_FIGURE = phrase`(?<![A-Z])${named("name", "[A-Z]{3,6}")}${NAME_END}`;

/**
 * A row gives an example, a pattern and what replaces the match. A handler receives the named
 * groups along with `text`, `at` and `end` of the match, and then the whole statement. Returning
 * `text` leaves the statement as it was, which is how a handler declines a match. The last row
 * here does so for diameters without a common end: AC and AD share A and are dealt out to (O) and
 * (I), while AB and CD stay.
 */
const DIAMETERS: readonly Repair[] = [
  repair(
    "Vẽ đường tròn đường kính AB, BC có tâm O, P → Vẽ các đường tròn đường kính AB, BC có tâm O, P",
    phrase`
      (?<=${DRAW} )(?=(?:nửa )?đường tròn (?:có )?đường kính ${listOf(PAIR())}${NAME_END}
        (?: (?:có tâm|lần lượt|về|cùng|nằm|ra)${WORD_END}|~[.;]))
    `,
    "các ",
  ),
  repair(
    "Các tiếp tuyến tại C và D của hai đường tròn cắt nhau → Các tiếp tuyến tại C và D cắt nhau",
    phrase`
      (?<=tiếp tuyến tại ${POINT}${AND}${POINT}) (?:của|với) (?:hai đường tròn${WORD_END}|${CIRCLE}${AND}${CIRCLE})
      |(?<=tiếp tuyến) (?:của|với) hai đường tròn(?= tại ${POINT}${AND}${POINT})
    `,
    "",
  ),
  repair(
    "Vẽ hai tiếp tuyến AB, AC tới đường tròn nhỏ → Vẽ hai tiếp tuyến AB, AC với đường tròn nhỏ",
    phrase`(?<=tiếp tuyến ${listOf(PAIR(), 1)} )(?:đến|tới)(?= (?:nửa )?đường tròn${WORD_END})`,
    "với",
  ),
  repair(
    "(O; 4 cm) và (O'; 3 cm) với OO' = 5 cm cắt nhau tại A, B. → (O; 4 cm) và (O'; 3 cm) cắt nhau tại A, B, OO' = 5 cm.",
    phrase`
      (?<=\([A-Z]['′]?(?:~;[^()]{1,12})?\)) (?:với|có|biết) ${named("gap", `(?:[A-Z]['′]?){2}~=~\\d+(?:[.,]\\d+)?(?:~[cdm]?m)?`)},?~
        ${named("how", "(?:cắt nhau|tiếp xúc)[^.;]{0,50}?")}(?=~(?:[.;]|$))
    `,
    ({ gap: told, how }) => ` ${how}, ${told}`,
  ),
  repair(
    "Hai đường tròn (O) và (I) cắt nhau tại A và B. Vẽ đường kính AC, AD " +
      "→ Hai đường tròn (O) và (I) cắt nhau tại A và B. Vẽ đường kính AC của (O) và đường kính AD của (I)",
    phrase`
      (?=(?:các |hai )?đường kính [A-Z]{2})
        (?<=${named("O", "\\([A-Z]['′]?\\)")} và (?:đường tròn )?${named("I", "\\([A-Z]['′]?\\)")}[^;]{5,160})
        (?:các |hai )?đường kính ${named("one", "[A-Z]{2}")}(?:,| và) (?:đường kính )?${named("other", "[A-Z]{2}")}
        ${NAME_END}(?! (?:của|vuông|cắt))
    `,
    ({ O, I, one, other, text }) =>
      [...one].some((end) => other.includes(end))
        ? `đường kính ${one} của ${O} và đường kính ${other} của ${I}`
        : text,
  ),
];

/**
 * The sentence about the centre has to come before the proof, because the proof is where its
 * points are first tied to a circle. The row declines whenever it can't find three points to fix
 * that circle.
 */
const PROVED_CENTRES: readonly Repair[] = [
  repair(
    "Chứng minh A, B, C, D cùng thuộc một đường tròn. Tính bán kính, gọi tâm là O " +
      "→ Gọi O là tâm đường tròn ngoại tiếp tam giác ABC. Chứng minh A, B, C, D cùng thuộc một đường tròn. " +
      "Tính bán kính, gọi tâm là O",
    phrase`${PROVE} ${ON_ONE_CIRCLE}${LIE_ON}${NAMELESS}${TOLD_CENTRE}`,
    ({ points, corners, owner, one, call, other, text, at, end }, whole) => {
      // Only one of the two groups can be filled, depending on which branch of TOLD_CENTRE
      // matched.
      const centre = one || other;
      const earlier = whole.slice(0, at);
      // A centre that already occurs before the proof has been introduced there, and a second
      // introduction would define the same letter twice.
      if (isMentioned(earlier, centre)) return text;
      // Sources are tried from the nearest outwards: listed points, the four corners, the letters
      // of the polygon, and last the figure named most recently before the proof. With none of
      // them `own` is empty and the length check below declines.
      const own = points || corners || owner || (all(SOME_FIGURE, earlier).at(-1)?.name ?? "");
      // Three points are enough to fix a circle, so "A, B, C, D" and "ABCD" both give A, B, C.
      const three = own.match(/[A-Z]/g)?.slice(0, 3) ?? [];
      // The centre of a circle can't lie on it, so a centre among the three points means that the
      // wrong figure was picked up.
      if (three.length < 3 || three.includes(centre)) return text;
      // Only the text after the match counts here. If "(O)" is spoken of later, the circle itself
      // needs introducing as well as its centre, and a sentence such as "(O) là đường tròn đi qua
      // A, B, C." goes in front.
      const isUsed = CIRCLE_ABOUT(centre).test(whole.slice(end));
      const circle = isUsed ? `(${centre}) là đường tròn đi qua ${three.join(", ")}. ` : "";
      // With `call` filled, the clause that introduced the centre is dropped, since the new
      // sentence in front now says it: "Chứng minh A, B, C, D cùng thuộc một đường tròn. Gọi O là
      // tâm đường tròn này" keeps only the part up to "một đường tròn". Without it the proof is
      // repeated whole.
      return `${circle}Gọi ${centre} là tâm đường tròn ngoại tiếp tam giác ${three.join("")}. ${call ? text.slice(0, text.lastIndexOf(call)) : text}`;
    },
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// How circles are named

/** Words that mean the same wherever they stand. */
const SIDES_IN_RADII = new Map([
  ["tam giác đều", "R√3"],
  ["hình vuông", "R√2"],
  ["lục giác đều", "R"],
]);
/**
 * The shapes in the first row's pattern are joined from the keys of SIDES_IN_RADII, and the `!` in
 * its handler relies on that. A new shape therefore belongs in the map, not in the pattern.
 */
const PLAIN: readonly Repair[] = [
  repair(
    "AB bằng cạnh hình vuông nội tiếp (O) → AB bằng R√2",
    phrase`
      (?<=bằng )(?:độ dài )?cạnh (?:của )?${opt("một")}${named("shape", [...SIDES_IN_RADII.keys()].join("|"))} nội~tiếp
        (?: ${opt("trong")}${SOME_CIRCLE})?(?: (?:đó|này|ấy))?(?!\p{L})
    `,
    ({ shape }) => SIDES_IN_RADII.get(shape)!,
  ),
  // Two arcs that meet each other stay arcs: a rule of its own reads them.
  repair(
    "AF cắt (O) tại E. Cắt BM tại F → AF cắt (O) tại E, cắt BM tại F",
    phrase`~[.;]~[Cc]ắt(?= (?:tia|cạnh|đoạn|đường|dây|cung|lại|[A-Z]{2}|\())`,
    ", cắt",
  ),
  repair(
    "đường tròn tâm O, dây AB → đường tròn (O), dây AB",
    phrase`(?<=ường~tròn )tâm ${named("O", NAME)}${NAME_END}(?!,? (?:(?:có|và) )?bán~kính| (?:là|thuộc|nằm|trên) |;)`,
    // (C) would be a curve of that name.
    ({ O }) => (O === "C" ? "(C; R)" : `(${O})`),
  ),
];

/** Of two circles the one that its radius or a remark tells to be the larger; else the first. */
const TWO_CIRCLES = phrase`
  \(${named("O", NAME)}~(?:[;,]~${named("R", "[^()]{1,10}")})?\)${AND}(?:đường~tròn )?\(${named("I", NAME)}~
    (?:[;,]~${named("r", "[^()]{1,10}")})?\)
`;
/** "bánh lớn tâm O bán kính 20 cm, bánh nhỏ tâm I bán kính 5 cm" */
const TWO_CENTRES = phrase`tâm ${named("O", NAME)}(?!\p{L})[^.;()A-Z]{1,60} tâm ${named("I", NAME)}(?!\p{L})`;
/**
 * Reads only circles written in brackets, with or without a radius. The row for "đường tròn còn
 * lại" uses it to see which circle was spoken of last.
 */
const NAMED_CIRCLE = phrase`\(${named("name", NAME)}~[;,)]`;
/**
 * These are the remarks under which the circle told first is the smaller one, whether the radii
 * are called R and R' or R and r. The lookahead after "R' > R" keeps that R from being the
 * beginning of another R'.
 */
const SMALLER_FIRST = phrase`R~<~R'|R'~>~R(?!')|r~>~R|R~<~r`;

/** "(O), bán kính OA và đường tròn đường kính OA": the second is the smaller one. */
const ON_RADIUS = phrase`
  (?:\(|tâm )${CAPITAL("O")}${NAME_END}[^]{0,80}đường~tròn ${named("I", "(?:\\([A-Z]['′]?\\) )?")}${opt("có")}đường~kính ${named("ends", "(?:\\k<O>[A-Z]|[A-Z]\\k<O>)")}
    ${NAME_END}
`;

/**
 * Many handlers here look beyond their match, into `whole`, for the pair of circles that words
 * like "hai tâm" or "đường tròn kia" refer to. They take the first pair that TWO_CIRCLES finds and
 * decline if there is none, so a statement with several pairs is read by its first.
 */
const NAMES: readonly Repair[] = [
  repair(
    "Cho đường tròn đường kính BC. AF tiếp xúc với đường tròn (O) này → Cho đường tròn (O) đường kính BC. AF tiếp xúc với đường tròn (O)",
    phrase`
      (?<=ường~tròn )${named("rest", "đường~kính [A-Z]{2}[^]{1,250}? đường~tròn ")}
        ${named("O", "(?:\\([A-Z]\\)|tâm [A-Z])")} (?:này|đó|ấy)(?!\p{L})
    `,
    ({ rest, O }) => `${O} ${rest}${O}`,
  ),
  repair(
    "Gọi D, E, F là tiếp điểm của (B) và (C), (C) và (A), (A) và (B) " +
      "→ Gọi D là tiếp điểm của (B) và (C), E là tiếp điểm của (C) và (A), F là tiếp điểm của (A) và (B)",
    phrase`
      ${named("points", listOf(POINT))} ${IN_ORDER}là ${opt("các|ba")}
        (?:tiếp~điểm|điểm tiếp~xúc) (?:của|giữa) ${named("pairs", `${CIRCLE} (?:và|với) ${CIRCLE}(?:(?:,| và|;) ${CIRCLE} (?:và|với) ${CIRCLE})+`)}
    `,
    ({ points, pairs, text }) => {
      const names = splitPointList(points);
      const circles = pairs.match(/\([^()]+\)/gu) ?? [];
      // Each point needs two circles: D, E, F need six, and point i takes those at 2i and 2i + 1,
      // so E gets the third and fourth. Only bracketed circles are collected, so a pair told as
      // "đường tròn tâm O" makes the count fall short and the text stays as it is.
      return circles.length === 2 * names.length
        ? names
            .map((name, i) => `${name} là tiếp điểm của ${circles[2 * i]} và ${circles[2 * i + 1]}`)
            .join(", ")
        : text;
    },
  ),
  repair(
    "(O; R) và (I; r), dây AB của đường tròn lớn tiếp xúc với đường tròn nhỏ → (O; R) và (I; r), dây AB của đường tròn (O) tiếp xúc với đường tròn (I)",
    phrase`(?<!(?:[Hh]ai|[Cc]ác) )đường~tròn ${named("size", "lớn|nhỏ")}(?: hơn)?${WORD_END}`,
    ({ size, text, end }, whole) => {
      // "đường tròn lớn (O)"
      if (/^\s*\([A-Z]['\d]?\s*[);]/.test(whole.slice(end))) return "đường tròn";
      const two = first(TWO_CIRCLES, whole);
      // A circle on a radius of another is looked for only when no pair in brackets was found.
      const radius = two ? undefined : first(ON_RADIUS, whole);
      // The circle with centre O is the larger, as the other has one of its radii for a diameter.
      // The smaller goes by its own name if it has one, otherwise by "đường kính OA".
      if (radius)
        return `đường tròn ${size === "lớn" ? `(${radius.O})` : radius.I.trim() || `đường kính ${radius.ends}`}`;
      // Concentric circles share a letter, so replacing the size by a centre would lose the
      // difference between them.
      if (!two || two.O === two.I) return text;
      // "5 cm" gives 5, while a letter such as "R" gives NaN. Comparisons with NaN are false, so
      // radii without numbers leave the order to the remarks in SMALLER_FIRST.
      const [R, r] = [two.R, two.r].map(Number.parseFloat);
      const isSwapped = SMALLER_FIRST.test(whole) || (R !== undefined && r !== undefined && R < r);
      return `đường tròn (${(size === "lớn") === isSwapped ? two.I : two.O})`;
    },
  ),
  repair(
    "hai đường tròn đồng tâm O, bán kính R và r, hai đường tròn đồng tâm (I) " +
      "→ hai đường tròn đồng tâm (O; R) và (O; r), hai đường tròn đồng tâm I",
    phrase`
      (?<=ường~tròn )${named("how", "(?:đồng~tâm|(?:có )?(?:cùng|chung) tâm)")} ${opt("tâm")}(?:\(~)?${CAPITAL("O")}(?:~\))?(?:
          ~,?~${opt("có|với|và")}${opt("các|hai")}bán~kính ${IN_ORDER}${opt("là|bằng")}${named("one", SIZE)}~(?:và|,)~${named("other", SIZE)}
            (?![\p{L}\d√])
          |(?<=\))(?!${AND}(?:đường~tròn )?\()
        )
    `,
    ({ how, O, one, other }) => `${how} ${one ? `(${O}; ${one}) và (${O}; ${other})` : O}`,
  ),
  repair(
    "đường tròn (O) bán kính 3 cm và (I) có bán kính 2 cm → đường tròn (O; 3 cm) và (I; 2 cm)",
    phrase`
      (?:
          \(${named("O", NAME)}\)
          |(?<=ường~tròn (?:[^.;,()]{3,24}, )?|ường~tròn [^.;]{5,50} và )tâm ${named("O", NAME)}
        )~,?~${opt("có|với|và")}${opt("độ dài")}bán~kính (?:(?:là|bằng) |R~=~)?${named("size", SIZE)}
        (?![\p{L}\d√]|(?:~[cdkm]?m)?~và~\d|~(?:,|và)~[rR](?!\p{L}))
    `,
    ({ O, size }) => `(${O}; ${size})`,
  ),
  repair(
    "(O) và (I), khoảng cách giữa hai tâm bằng 10 cm, hai tâm O, I nằm khác phía đối với AB → (O) và (I), OI = 10 cm, O và I nằm khác phía đối với AB",
    phrase`
      (?:${cap("khoảng")}~cách (?:giữa )?hai tâm|${cap("đoạn")} nối tâm)
        (?: của (?:[^.;,A-Z]{4,24}?|${named("told", "hai đường tròn \\([^()]+\\) và \\([^()]+\\)")}))?~
        (?:là|bằng|=|dài)~(?=\d)
      |${cap("hai")} tâm cách nhau (?:một khoảng )?(?=\d)
      |${named(
        "both",
        `
        (?:(?:[Hh]ai|[Cc]ác) )?tâm(?: của hai đường tròn)?
          (?:(?: là)? ${named("one", NAME)}(?:,| và) ${named("other", NAME)})?
          (?= (?:(?:nằm|ở|về) ){0,2}(?:cùng|khác|hai) phía)`,
      )}
    `,
    // "hai tâm nằm cùng phía đối với AB", "hai tâm O, I nằm cùng phía đối với AB"
    ({ text, both, told, one, other }, whole) => {
      if (one) return `${one} và ${other}`;
      // A pair named inside the match goes before the first pair of the statement. TWO_CENTRES is
      // the last resort, for circles told only by words, as with the two wheels.
      const two = first(TWO_CIRCLES, told || whole) ?? first(TWO_CENTRES, whole);
      if (!two) return text;
      // The match ends just before the number, so "OI = " runs on into "10 cm". If the match
      // itself introduced the circles, they are given again in front as "Cho … Biết", or they
      // would be lost. `told` must be an empty string when its group took no part, otherwise the
      // template would print the value.
      return both ? `${two.O} và ${two.I}` : `${told && `Cho ${told}. Biết `}${two.O}${two.I} = `;
    },
  ),
  repair(
    "Cho (O) và dây AB. Vẽ đường vuông góc từ tâm đến dây AB → Cho (O) và dây AB. Vẽ đường vuông góc từ tâm O đến dây AB",
    phrase`(?<=(?:từ|qua|đến|tới|nối|với|cách) tâm)(?= (?:đến|tới|xuống|vẽ|một|qua|đi)${WORD_END}|~[.,;]|~$)`,
    ({ text, at }, whole) => {
      // The set removes repeats, so a circle mentioned three times still counts as one centre.
      // With two different centres before this point "tâm" is ambiguous, and nothing is inserted.
      const centres = new Set(all(FIRST_CENTRE, whole.slice(0, at)).map((one) => one.O));
      return centres.size === 1 ? ` ${[...centres][0]}` : text;
    },
  ),
  repair(
    "(O) và (I) tiếp xúc ngoài tại A. Đường nối tâm cắt (O) tại B → (O) và (I) tiếp xúc ngoài tại A. Đường thẳng OI cắt (O) tại B",
    phrase`(?<=[Đđ]ường )(?:thẳng )?nối (?:hai )?tâm(?: của (?:chúng|hai đường tròn))?(?= (?:cắt|vuông|đi)${WORD_END})`,
    ({ text }, whole) => {
      const two = first(TWO_CIRCLES, whole);
      // "Đường" stays in place in front of the match, so the replacement starts with "thẳng".
      return two ? `thẳng ${two.O}${two.I}` : text;
    },
  ),
  repair(
    "(O) và (I), đường tròn này đi qua tâm của đường tròn kia → (O) và (I), I thuộc (O) và O thuộc (I)",
    phrase`
      ${opt("tâm(?: của)?")}${opt("mỗi")}đường(?:~tròn)? ${opt("này")}(?:(?:đều|luôn) )?
        (?:đi qua tâm (?:của )?|nằm trên |thuộc )đường(?:~tròn)? kia
      |(?:cùng )?đi qua tâm (?:của )?nhau
    `,
    ({ text }, whole) => {
      const two = first(TWO_CIRCLES, whole);
      // Both memberships are written out, since the wording doesn't say which circle is "này" and
      // which is "kia".
      return two ? `${two.I} thuộc (${two.O}) và ${two.O} thuộc (${two.I})` : text;
    },
  ),
  repair(
    "(O) và (I), đường kính AC của (O), đường kính AD của đường tròn còn lại → (O) và (I), đường kính AC của (O), đường kính AD của (I)",
    // "…, đường tròn này đi qua tâm của đường tròn kia"
    phrase`(?<!(?:^|[.,;]~)(?:mỗi )?[Đđ]ường~tròn [^.,;]{0,50})đường~tròn (?:còn lại|kia)${WORD_END}`,
    ({ text, at }, whole) => {
      const two = first(TWO_CIRCLES, whole);
      // Only the text before the match is searched, because "the other" is meant against the
      // circle spoken of last. After "đường kính AC của (O)" the last name is O, and the result is
      // (I).
      const last = two && all(NAMED_CIRCLE, whole.slice(0, at)).at(-1)?.name;
      return last ? `(${last === two.O ? two.I : two.O})` : text;
    },
  ),
  repair(
    "(O) đi qua hai điểm B, C của tam giác ABC và cắt AB → (O) đi qua hai điểm B, C và cắt AB",
    phrase`
      (?<=qua (?:(?:các|hai|ba) )?(?:điểm|đỉnh) [A-Z](?:~(?:,|và)~[A-Z]){1,2}) của (?:tam|tứ) giác(?: [A-Z]{3,4})?
        ${CAPITALS_END}
    `,
  ),
  repair(
    "Cho góc xOy. Trên tia Ox của góc xOy lấy A → Cho góc xOy. Trên tia Ox lấy A",
    phrase`
      (?<=(?:cạnh|tia) ${named("side", "[A-Z][a-z]")}(?:${AND}${named("other", "[A-Z][a-z]")})?) của góc ${named("angle", "[a-z][A-Z][a-z]")}
        (?!\p{L})
    `,
    ({ side, other, angle, at, text }, whole) => {
      // A side may be either arm of the angle: for "xOy" the side "Ox" fits because its reverse
      // "xO" begins the angle, and "Oy" fits because it ends it.
      const isSide = (one: string) => angle.startsWith([...one].reverse().join("")) || angle.endsWith(one);
      // Two sides together fix the angle, so its name can go at once. A single side doesn't, and
      // there the angle is removed only if it was already named earlier; otherwise its one mention
      // would disappear.
      return isSide(side) && (other ? isSide(other) : whole.slice(0, at).includes(angle)) ? "" : text;
    },
  ),
  repair(
    "(O) và (I). Một đường thẳng cắt hai đường tròn tại A, B, C, D → (O) và (I). Một đường thẳng cắt (O) tại A, B và cắt (I) tại C, D",
    phrase`
      cắt (?:các |hai )?đường~tròn (?:${CIRCLE}${AND}${CIRCLE} )?${IN_ORDER}tại ${named("points", listOf(POINT))}
        (?: ${ORDER}${named("row", "(?: trên đường~thẳng)?")})?
    `,
    ({ points, row, text }, whole) => {
      // Two points mean one on each circle and four mean two on each. Three, or more than four,
      // can't be dealt out this way and leave the text alone.
      const [a, b, c, d, more] = splitPointList(points);
      const two = first(TWO_CIRCLES, whole);
      if (more || (c && !d)) return text;
      // A line that crosses concentric circles meets the larger one first and last. Of A, B, C, D
      // in a row the outer A and D lie on the larger circle, and B and C on the smaller. Two
      // points alone don't tell this.
      if (whole.includes("đồng tâm"))
        return d ? `cắt đường tròn lớn tại ${a}, ${d} và cắt đường tròn nhỏ tại ${b}, ${c}` : text;
      const [one, other] = d ? [`${a}, ${b}`, `${c}, ${d}`] : [a, b];
      // `row` is filled only when the order is said to be along the line. A bare "theo thứ tự"
      // merely matches points to circles and must not become a claim about their positions.
      const isRow = row && d ? `. ${a}, ${b}, ${c}, ${d} thẳng hàng theo thứ tự đó` : "";
      return two ? `cắt (${two.O}) tại ${one} và cắt (${two.I}) tại ${other}${isRow}` : text;
    },
  ),
  repair(
    "Đường tròn (A; AH) với H là chân đường cao vẽ từ A cắt AB → H là chân đường cao vẽ từ A. Đường tròn (A; AH) cắt AB",
    phrase`
      ${named("circle", `${cap("đường")}~tròn~(?:(?:tâm [A-Z]|\\([A-Z]\\)) )?(?:bán~kính |\\([A-Z]; )[A-Z]{2}\\)?`)},? (?:với|trong đó) ${named("told", "[A-Z] là [^.;,]{1,50}?")}
        (?= cắt )
    `,
    ({ circle, told }) => `${told}. ${circle.replace("đ", "Đ")}`,
  ),
  repair(
    "Gọi (K) là đường tròn đi qua A, gọi I là tâm đường tròn tiếp xúc với BC → Vẽ đường tròn (K) đi qua A, gọi đường tròn (I) tiếp xúc với BC",
    phrase`
      (?<!\)~(?:,|và)~)${named("call", "(?:Gọi )?")}(?:
          (?:[Đđ]ường~tròn )?\(${named("K", NAME)}\) là ${opt("một")}đường~tròn (?=(?:đi )?qua|tiếp~xúc|có|(?:nội|ngoại|bàng)~tiếp|đường~kính)
          |${NAME_START}${named("K", "[A-Z]")} là ${opt("tâm(?: của)?")}đường~tròn (?=(?:đi )?qua |tiếp~xúc )
        )
    `,
    ({ call, K }) => `${call && "Vẽ "}đường tròn (${K}) `,
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Polygons and their circles, said with "nội tiếp" and "ngoại tiếp"

const CORNERED = "(?:[Tt]am|[Tt]ứ|[Nn]gũ|[Ll]ục) giác|[Hh]ình (?:vuông|chữ nhật|thoi|thang(?: cân)?)";
/**
 * The extra group around CORNERED is needed: its alternatives have no group of their own at the
 * top level, and without it the letters would belong to the last one only.
 */
const POLYGON_NAMED = `(?:${CORNERED})(?: (?:đều|vuông|cân|nhọn|lồi))? [A-Z]{3,6}${CAPITALS_END}`;
const ALL = "(?:(?:cả )?(?:ba|bốn|năm|sáu)|tất cả các|các)";

/**
 * These rows bring the many ways of saying that a figure has its corners or sides on a circle to
 * "nội tiếp" and "ngoại tiếp", and then give a circle left unnamed after such words its name.
 */
const POLYGONS: readonly Repair[] = [
  repair(
    "tứ giác ABCD có bốn đỉnh cùng thuộc (O) → tứ giác ABCD nội tiếp (O)",
    phrase`
      (?<=${POLYGON_NAMED}[^.;]{0,30})~,?~${opt("có")}${ALL} đỉnh ${opt("đều|cùng")}(?:nằm trên|thuộc|ở trên|trên) ${opt("cùng")}
        ${opt("một")}(?=đường~tròn|\()
    `,
    " nội tiếp ",
  ),
  repair(
    "ABCD (AB // CD) có bốn cạnh cùng tiếp xúc với (O) → ABCD (AB // CD) ngoại tiếp (O)",
    phrase`(?<=\)) có (?:ba|bốn|các) cạnh ${opt("cùng|đều")}tiếp~xúc với (?=${CIRCLE}~(?:[.,;]|$))`,
    " ngoại tiếp ",
  ),
  repair(
    "Cho (O). Vẽ lục giác đều ABCDEF nội tiếp đường tròn đó → Cho (O). Vẽ lục giác đều ABCDEF nội tiếp (O)",
    phrase`
      (?<=(?:nội|ngoại)~tiếp (?:trong )?|tiếp~xúc trong với )(?:nửa )?đường~tròn(?: (?:đó|này|ấy|đã cho|trên))?
        (?=~(?:[.,;]|$| và | tại | (?:có|biết) (?:góc|[A-Z]{2})))
    `,
    ({ text, at }, whole) => {
      const before = whole.slice(0, at);
      // "Đường tròn (I) tiếp xúc trong với nửa đường tròn" touches another one.
      const own = before.endsWith("với ") ? all(FIRST_CENTRE, before).at(-1)?.O : "";
      const O = GOAL_BEFORE.test(before)
        ? undefined
        : all(FIRST_CENTRE, before).findLast((centre) => centre.O !== own)?.O;
      return O ? `(${O})` : text;
    },
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Points, arcs and chords

const POINTS: readonly Repair[] = [
  repair(
    "A, B, C chia đường tròn (O) thành ba cung AB, BC, CA → A, B, C thuộc đường tròn (O), ba cung AB, BC, CA",
    phrase`chia ${named("circle", CIRCLE)} (?:thành|ra|làm) (?=sđ|(?:(?:hai|ba|bốn|các) )?cung (?:nhỏ |lớn )?[A-Z]{2})`,
    ({ circle }) => `thuộc ${circle}, `,
  ),
  repair(
    "OAB là một hình quạt của đường tròn (O; 9 cm) → hình quạt tròn OAB bán kính 9 cm",
    phrase`
      ${named("names", "[A-Z]{3}")} là ${opt("một")}hình quạt ${opt("tròn")}${opt("của (?:một )?đường~tròn")}
        (?:\(${named("O", "[A-Z]")}(?:; ${named("size", SIZE)})?\)|tâm ${named("centre", "[A-Z]")}(?=,? bán~kính))
    `,
    ({ names, size }) => `hình quạt tròn ${names}${size ? ` bán kính ${size}` : ""}`,
  ),
  repair(
    "hình quạt OAB. Đường thẳng qua M cắt cung tại C → hình quạt OAB. Đường thẳng qua M cắt cung AB tại C",
    phrase`
      (?<=hình quạt (?:tròn )?${named("names", "[A-Z]{3}")}${NAME_END}[^]{0,250} (?:cắt|trên|thuộc|đến|chạm) cung)(?: tròn)?
        (?=~(?:[.,;]|$)| (?:tại|ở|lấy|sao)${WORD_END})
    `,
    ({ names }) => ` ${names.startsWith("O") ? names.slice(1) : names.charAt(0) + names.charAt(2)}`,
  ),
  repair(
    "hình quạt tròn tâm O, bán kính OA = 21 cm, góc AOB = 150° → hình quạt tròn AOB, bán kính OA = 21 cm, góc AOB = 150°",
    phrase`hình quạt (?:tròn )?tâm ${named("O", "[A-Z]")}(?=[,.]? [^;?]{0,60}góc (?:ở tâm )?${named("A", "[A-Z]")}${named("own", "[A-Z]")}${named("B", "[A-Z]")}${CAPITALS_END})`,
    ({ A, O, own, B, text }) => (own === O ? `hình quạt tròn ${A}${O}${B}` : text),
  ),
  repair(
    "Một miếng bánh có dạng hình quạt tròn AOB có bán kính 6 cm và góc ở tâm bằng 45° " +
      "→ Cho đường tròn (O) có bán kính 6 cm. Lấy các điểm A, B thuộc (O). Biết góc AOB bằng 45°",
    phrase`
      (?:(?<=Cho )|(?<=^|[.] )(?:Một(?: \p{Ll}+){1,8}? )?)${opt(cap("hình"))}${cap("quạt")} ${opt("tròn")}
        ${named("names", "[A-Z]{3}")}${CAPITALS_END}(?:,? ${opt("có|với")}tâm ${CAPITAL("told")})?
        ${named("size", `(?:,? ${opt("có")}bán~kính (?:(?:là|bằng) |R~=~)?${SIZE})?`)}(?:~(?:,|và)~(?:có )?)?
        (?:~,?~(?:có )?(?=góc ở tâm))?${named("angle", "(?:góc ở tâm (?![A-Z]{3}))?")}
        ${named("arc", "(?:(?:số đo (?:của )?)?cung(?: tròn)? (?=(?:là|bằng|=|\\d)))?")}
    `,
    ({ names, told, size, angle, arc, text, end }, whole) => {
      // A centre told in words goes first, then the letter O, then the first letter of the sector.
      // "AOB" gives O with ends A and B, and "MAB" gives M with the same ends.
      const O = told || (names.includes("O") ? "O" : names.charAt(0));
      const ends = [...names.replace(O, "")];
      // At the end of the statement, or before a full stop or semicolon, there is nothing left for
      // "Biết" to govern.
      const goesOn = end < whole.length && !/^[.;]/.test(whole.slice(end));
      // The text after the match carries the value, so this has to end where the value can follow:
      // "góc ở tâm" with ends A, B and centre O becomes ". Biết góc AOB ", and "bằng 45°" comes
      // next.
      const rest = goesOn
        ? `. Biết ${angle && `góc ${ends.join(O)} `}${arc && `số đo cung ${ends.join("")} `}`
        : "";
      // A match that begins with a capital opens its sentence and needs a "Cho". After an existing
      // "Cho" the match begins in lower case, and a second one would be wrong.
      return `${/^\p{Lu}/u.test(text) ? "Cho " : ""}đường tròn (${O})${size}. Lấy các điểm ${ends.join(", ")} thuộc (${O})${rest}`;
    },
  ),
  repair(
    "góc AOB = 60°. Đường tròn (I) nội tiếp hình quạt đó → góc AOB = 60°. Đường tròn (I) tiếp xúc với OA, OB và tiếp xúc trong với (O)",
    phrase`
      (?<=góc ${named("A", "[A-Z]")}${named("O", "[A-Z]")}${named("B", "[A-Z]")}[^]{0,160}[Đđ]ường tròn (?:\([A-Z]\)|tâm [A-Z]) )(?:được )?nội tiếp (?:trong )?hình quạt
        (?: tròn)?(?: (?:đó|này|ấy|\k<A>\k<O>\k<B>))?(?!\p{L})
    `,
    ({ A, O, B }) => `tiếp xúc với ${O}${A}, ${O}${B} và tiếp xúc trong với (${O})`,
  ),
  repair(
    "Hình quạt tròn tâm O giới hạn bởi hai bán kính OM, ON và cung MN → Cho đường tròn (O), hai bán kính OM, ON và cung MN",
    phrase`
      (?:(?<=Cho )|(?<=^|[.] )(?:Một )?)${cap("hình")} quạt ${opt("tròn")}${opt("có")}tâm ${CAPITAL("O")},? (?:được )?
        (?:giới hạn|tạo) bởi 
    `,
    ({ O, text }) => `${/^\p{Lu}/u.test(text) ? "Cho " : ""}đường tròn (${O}), `,
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Tangents

const TOUCHING = phrase`
  (?<![A-Z])${PAIR("line")} (?:(?:luôn|cũng) )?(?:tiếp~xúc với|là (?:một )?tiếp~tuyến của) ${named("circle", CIRCLE)}
`;

/** "… vẽ từ M, lần lượt đến (O) và (I)" */
const TO_TWO =
  `(?:(?! tại | cắt )[^.;()]){0,40}? (?:với|đến|tới|của) (?:${named("O", CIRCLE)}${AND}${named("I", CIRCLE)}|hai đường tròn(?! \\()(?: này| đó)?)` as const;

/**
 * "hai" or "các" before it is refused, as one pair of letters can't name several tangents. So is a
 * tangent already followed by its two letters or by "tại".
 */
const COMMON_TANGENT =
  `(?<!hai |các )${cap("tiếp")}~tuyến chung(?: (?:ngoài|trong))?(?! (?:[A-Z]{2}|tại))` as const;
const NAMELESS_COMMON = phrase`${COMMON_TANGENT}`;
const TOLD_COMMON = phrase`tuyến chung ${opt("ngoài|trong")}(?:tại )?[A-Z]`;
/** "các tiếp điểm là M trên (O) và N trên (I)", "gọi M, N lần lượt là tiếp điểm" */
const TOUCH_ENDS = phrase`
  tiếp~điểm ${opt("là")}${CAPITAL("M")}(?: (?:thuộc|(?:nằm )?trên|∈) ${CIRCLE})?${AND}${CAPITAL("N")}${NAME_END}
  |${NAME_START}${CAPITAL("M")}${AND}${CAPITAL("N")} ${IN_ORDER}là ${opt("các|hai")}tiếp~điểm
`;

const TANGENTS: readonly Repair[] = [
  repair(
    "Vẽ tiếp tuyến chung ngoài của (O) và (I), gọi M, N là các tiếp điểm → Vẽ tiếp tuyến chung ngoài MN của (O) và (I), gọi M, N là các tiếp điểm",
    NAMELESS_COMMON,
    ({ text, at }, whole) => {
      // One pair of touching points can name one tangent only. So the name goes to the first
      // nameless tangent, and to none if some common tangent in the statement already has letters.
      const isFirst = first(NAMELESS_COMMON, whole)?.at === at && !TOLD_COMMON.test(whole);
      const ends = isFirst ? first(TOUCH_ENDS, whole) : undefined;
      return ends ? `${text} ${ends.M}${ends.N}` : text;
    },
  ),
  repair(
    "Vẽ các tiếp tuyến MC, MD lần lượt với (O) và (I) → Vẽ tiếp tuyến MC với (O) và tiếp tuyến MD với (I)",
    phrase`
      (?:
          ${opt("hai|các")}tiếp~tuyến ${PAIR("one")}${AND}${PAIR("two")}
          |${PAIR("one")}${AND}${PAIR("two")} ${IN_ORDER}${named("are", `là ${opt("các|hai")}tiếp~tuyến`)}
        )${TO_TWO}
    `,
    ({ one, two, are, O, I, text }, whole) => {
      // The statement is searched only when the match says "hai đường tròn" without naming them.
      // Otherwise the circles in the match are used, in the order in which the tangents are
      // listed.
      const known = O ? undefined : first(TWO_CIRCLES, whole);
      const circles = known ? [`(${known.O})`, `(${known.I})`] : [O, I];
      // The sentence keeps its shape: "MC, MD là tiếp tuyến" turns into "MC là tiếp tuyến của (O)
      // và MD là tiếp tuyến của (I)", while a list after "tiếp tuyến" gets the word in front of
      // each and "với" before the circle.
      const [role, of] = are ? ["", "là tiếp tuyến của "] : ["tiếp tuyến ", "với "];
      return circles[0] ? `${role}${one} ${of}${circles[0]} và ${role}${two} ${of}${circles[1]}` : text;
    },
  ),
  repair(
    "CD tiếp xúc với (O). Gọi M là tiếp điểm → CD tiếp xúc với (O). Gọi M là tiếp điểm của CD với (O)",
    phrase`(?<=[Gg]ọi [A-Z] là tiếp~điểm)(?=~(?:[.,;]|$))`,
    (found, whole) => {
      // The contact nearest before the match is the one that "tiếp điểm" refers to. The match is
      // empty, so the result is purely an insertion, and an empty string changes nothing.
      const told = all(TOUCHING, whole.slice(0, found.at)).at(-1);
      return told ? ` của ${told.line} với ${told.circle}` : "";
    },
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// What lines and circles cut

const CUTS: readonly Repair[] = [
  // Where the end of a drawn line lies
  repair(
    "Vẽ HC song song với AB (C thuộc nửa đường tròn) → Qua H vẽ đường thẳng song song với AB cắt nửa đường tròn tại C",
    phrase`
      ${named("comma", "(?:,~)?")}(?:(?:[Tt]ừ|[Qq]ua) (?:điểm )?[A-Z]['\d]?,? )?${named("draw", DRAW)} ${CAPITAL("H")}
        ${CAPITAL("C")}~${named("relation", "⊥|//|∥|vuông~góc với|song~song với")}~${SIDE_WORD}${PAIR("to")}~[,(]~\k<C>~
        (?:thuộc|nằm trên|trên|∈)~${named("host", `${SOME_CIRCLE}|tiếp~tuyến[^()]{1,40}?`)}~(?:\)|(?=$|[.,]))
    `,
    ({ comma, draw, H, C, relation, to, host }) =>
      `${comma && ". "}Qua ${H} ${draw.toLowerCase()} đường thẳng ${/⊥|vuông/.test(relation) ? "vuông góc" : "song song"} với ${to} cắt ${host} tại ${C}`,
  ),
  repair(
    "Vẽ phân giác AM của góc BAC (M thuộc (O)) → Phân giác của góc BAC cắt (O) tại M",
    phrase`
      (?:${DRAW}) ${opt("tia|đường")}phân~giác ${CAPITAL("A")}${CAPITAL("M")} ${named("angle", "(?:của góc [A-Z]{1,3})?")}~[,(]~\k<M>~
        (?:thuộc|nằm trên|trên|∈)~${named("circle", SOME_CIRCLE)}~(?:\)|(?=$|[.,]))
    `,
    ({ A, M, angle, circle }) => `Phân giác ${angle || `của góc ${A}`} cắt ${circle} tại ${M}`,
  ),
  repair(
    "Cho (O), BD là phân giác góc B cắt (O) tại D → Cho (O), phân giác góc B cắt (O) tại D",
    phrase`
      ${NAME_START}[A-Z]${named("D", "[A-Z]")} là ${opt("tia|đường")}
        ${named("line", "phân giác (?:của )?góc [A-Z]{1,3}")}(?:,| và|)(?= cắt ${SOME_CIRCLE} tại \k<D>${NAME_END})
    `,
    ({ line }) => line,
  ),
  repair(
    "Phân giác góc B cắt (O) tại D, phân giác góc C cắt (O) tại E, hai phân giác cắt nhau tại I " +
      "→ Phân giác góc B cắt (O) tại D, phân giác góc C cắt (O) tại E, " +
      "phân giác góc B và phân giác góc C cắt nhau tại I",
    phrase`
      (?<=${named("one", "hân giác (?:của )?góc [A-Z]{1,3}")}(?!\p{L})[^]{1,80}${named("other", "hân giác (?:của )?góc [A-Z]{1,3}")}
        (?!\p{L})[^]{1,80}?)[Hh]ai ${opt("tia|đường")}phân giác
        (?: (?:này|đó|ấy|trên))?(?= cắt nhau)
    `,
    ({ one, other }) => `p${one} và p${other}`,
  ),
  repair(
    "tia Mx nằm giữa hai tia MA và MO cắt (O) tại C và D → cát tuyến MCD (tia MC nằm giữa hai tia MA và MO)",
    phrase`
      ${cap("tia")} ${CAPITAL("M")}[xyzt] \(?
        ${named("between", `nằm giữa ${opt("hai")}${opt("tia")}[A-Z]{2}${AND}${opt("tia")}[A-Z]{2}`)}\)?,? ${opt("tia này")}cắt ${SOME_CIRCLE} tại ${opt("hai điểm")}
        ${CAPITAL("C")}${AND}${CAPITAL("D")}${NAME_END}
    `,
    ({ M, between, C, D }) => `cát tuyến ${M}${C}${D} (tia ${M}${C} ${between})`,
  ),
];

/**
 * The order matters to anyone moving a group. NAMES writes radii into the brackets, as in "(O; 3
 * cm)", and the sector row of POINTS reads them in that form, so NAMES stands ahead. CUTS goes
 * before TANGENTS although it is defined after it.
 */
export const CIRCLE_WORDINGS = [
  ...DIAMETERS,
  ...PROVED_CENTRES,
  ...PLAIN,
  ...NAMES,
  ...CHORD_WORDINGS,
  ...POLYGONS,
  ...POINTS,
  ...CUTS,
  ...TANGENTS,
];
