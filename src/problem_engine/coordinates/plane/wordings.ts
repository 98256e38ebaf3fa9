/** Wordings of one thing in the form that the readers of the coordinate plane know. A new one is a row here. */
import { all, type Found, first, listOf, named, type Phrase, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import {
  CENTER_WORD,
  END,
  LABEL,
  namesIn,
  pair,
  pt,
  run,
  START,
  said,
  say,
  triple,
  VALUE,
  words,
} from "../../text/say";
import { tidy } from "./asked";
import { line } from "./phrases";
import {
  CORNERS_OF_SHAPE,
  compareWithOther,
  nameBasesFirst,
  nameCentre,
  nameCorners,
  nameOrthocentre,
  nameTouching,
  putVectors,
  SHAPE_WITH_NAME,
  SOME_TRIANGLE,
  tellMiddle,
} from "./whole-text";

/**
 * A line or curve by its short name: one capital in brackets, with a digit or a prime if need be,
 * as in "(C)", "(C1)" or "(C')", or one lower-case letter. END stands behind the letter alone,
 * since the bracket closes the other form by itself.
 */
const NAME = `(?:\\([A-Z]\\d?'?\\)|[a-z]${END})`;
/**
 * What a point can be said to be. No boundary closes the list, so a row in which a longer word
 * might follow has to add its own, as the first row does with a lookahead that refuses a letter.
 */
const KIND = words(
  "(?:trọng tâm|trực tâm|tâm|trung điểm|hình chiếu|chân|giao điểm|điểm|đỉnh|tiếp điểm|tiêu điểm)",
);

/**
 * "as const" keeps the literal type of the template. Widened to string, it would lose the group
 * name "round", which drawTangents requires in what it is given. The name in brackets is one
 * capital without a digit, so "(I)" fits and "(C1)" does not.
 */
const TO = `${words("(?:của|đến|tới|với) (?:đường tròn )?")}${named("round", "\\([A-Z]\\)")}` as const;
/**
 * Swallows the clause that names the points of contact, such as ". Gọi T là tiếp điểm", because
 * drawTangents writes that clause anew and it would otherwise stand twice. It may be absent, or
 * come twice where each point has a clause of its own.
 */
const TOUCHING = `(?:~(?:[.,]~){0,2}(?:${words("với|gọi|trong đó")}~)?${listOf(`[A-Z]${END}`, 1)}~${words("là (?:các |hai )?tiếp điểm")}){0,2}`;

/** In the words that the rules know. */
const drawTangents = ({
  M,
  A,
  B = "",
  round,
}: Record<"M" | "A" | "round", string> & { B?: string }): string =>
  B
    ? `Từ ${M} kẻ hai tiếp tuyến ${M}${A}, ${M}${B} đến ${round} (${A}, ${B} là các tiếp điểm)`
    : `Từ ${M} kẻ tiếp tuyến ${M}${A} đến ${round} (${A} là tiếp điểm)`;

/**
 * Picks single numbers out of a list that was matched as a whole: "-2 và 4" gives two finds. A
 * group repeated inside one expression would keep only its last number, hence the second pass.
 */
const ONE_VALUE = phrase`${VALUE}`;

/**
 * Two ways to point back at a triangle: with a word such as "này" or "đã cho", or bare at the end
 * of a clause. The lookbehind keeps the bare form from matching in "một tam giác" or "hai tam
 * giác", which speak of new triangles and must not get the name of the first.
 */
const SAME_TRIANGLE = say`tam giác (?:(?:đã cho|này|đó|nói trên|trên)(?! [a-z])|(?<!(?:một|các|hai|ba) tam giác ?)(?= ?(?:[.,;)]|$)|và ))`;
/**
 * A shape with four corners, its kind told in one or two words: "hình vuông ABCD", "hình bình hành
 * ABCD". Rows that meet a shape without corners borrow them from the first such find in the text;
 * a triangle named earlier does not count.
 */
const SOME_QUADRILATERAL = say`(?:hình \p{L}+(?: \p{Ll}+)?|tứ giác) ${run("name", 4)}`;
/** "… là X", and what X is of: "chân đường cao kẻ từ A", "tâm đường tròn ngoại tiếp tam giác ABC". */
const SOME_KIND = words(
  "(?:trọng tâm|trực tâm|trung điểm|hình chiếu|chân (?:các )?đường|tâm (?:của )?đường tròn (?:nội|ngoại) tiếp|giao điểm|điểm đối xứng)",
);
/**
 * A comma or "và" parts two kinds only if another kind follows, so the "và" in "giao điểm của a và
 * b" parts nothing. The lookahead leaves the next kind unread, and it stays whole at the head of
 * its own piece.
 */
const JOINT = `~(?:,|và|,~và)~(?=${SOME_KIND})`;
/**
 * Used with split, which would put the text of capturing groups among the pieces. JOINT therefore
 * has to keep to groups that do not capture, or the count of kinds in tellInOrder would come out
 * wrong.
 */
const KIND_JOINT = phrase`${JOINT}`;
/**
 * Runs from the first word that tells what a kind belongs to, up to the end: "trọng tâm của tam
 * giác ABC" gives "của tam giác ABC", and "chân đường cao kẻ từ A" gives "kẻ từ A".
 */
const WHOSE = phrase`${words("(?:của|tam giác|kẻ|hạ|vẽ|xuất phát|ứng với)")}~[^]*$`;

/** One sentence for each name; what only the last one says holds for all. */
function tellInOrder({ names, kinds }: { names: string; kinds: string }): Moved | undefined {
  // Names and kinds are paired by position. For "H, G lần lượt là trực tâm và trọng tâm của tam
  // giác ABC", called is H and G, and told is "trực tâm" and "trọng tâm của tam giác ABC".
  const called = namesIn(names);
  const told = kinds.split(KIND_JOINT);
  // With unequal counts nobody can say which kind goes with which name. The undefined makes move
  // leave the passage as it was, and it also guarantees that told[i] exists below.
  if (called.length !== told.length) return undefined;
  // The owner is looked for in the last kind alone, as it is the one that speaks for the others.
  // split returns at least one piece, so at(-1) is there; a last kind without an owner gives the
  // empty string.
  const whose = first(WHOSE, told.at(-1)!)?.text ?? "";
  // A kind that brings its own owner keeps it. In "chân đường cao kẻ từ A và trọng tâm của tam
  // giác ABC" the first already has "kẻ từ A" and must not get "của tam giác ABC" behind it.
  const isWhole = (kind: string): boolean => WHOSE.test(kind);
  // The lacking owner is filled in here: with H and G as above, "trực tâm" becomes "Gọi H là trực
  // tâm của tam giác ABC", while the sentence for G is taken as it stands.
  const sentences = called.map(
    (name, i) => `Gọi ${name} là ${told[i]}${isWhole(told[i]!) ? "" : ` ${whose}`}`,
  );
  // The bare names stay behind, so a word "điểm" between them drops out. The sentences are joined
  // into one string because move takes a single sentence for each find.
  return { put: called.join(", "), sentence: sentences.join(". ") };
}

/**
 * What a find turns into: "put" takes its place in the text, and "sentence" goes to the very end.
 * An empty "put" is a proper value and removes the passage.
 */
interface Moved {
  readonly put: string;
  readonly sentence: string;
}
/** For what is easier to read in a sentence of its own, behind the others. */
const move = <Names extends string>(
  example: string,
  form: Phrase<Names>,
  tell: (found: Found<Names>) => Moved | undefined,
): Repair => ({
  example,
  // One pass over the text, with the removed facts gathered on the way. "d đi qua F có hoành độ
  // dương và vuông góc với a" keeps "F" in its place, and "F có hoành độ dương" follows after a
  // full stop.
  apply(text) {
    // Filled by the callback while rewrite runs, so it has to be read after that call and not
    // before. It is made anew for each text, and nothing carries over from one statement to the
    // next.
    const sentences: string[] = [];
    const left = rewrite(text, form, (found) => {
      const moved = tell(found);
      // A find that "tell" declines adds no sentence, in step with the line below, which gives
      // back its own text. Both must hold together, or a fact would be told twice or lost.
      if (moved) sentences.push(moved.sentence);
      // This needs ?? and not ||, since an empty "put" means that the words go. With || the
      // passage would stay in place and its sentence would be added as well.
      return moved?.put ?? found.text;
    });
    // Where nothing was moved, the array holds the text alone and join gives it back without a
    // full stop added. Several sentences follow in the order in which their passages stood.
    return [left, ...sentences].join(". ");
  },
});

/** "B" of "A, B là …" is no beginning, "B" of "đối xứng với A, B là …" is. */
const NOT_IN_LIST = `(?<!\\s)(?<!(?<!${words("(?:của|(?:xứng|góc|song|cắt|giao) với|qua|từ|đến|tới|tại|trên|lên|xuống|ở) (?:điểm |đỉnh )?")})${START}[A-Z])`;

/**
 * Reads "Kẻ MH vuông góc với d tại H" as A = M, H = H, d = "d", T = H. T comes from either tail,
 * "tại H" or "H thuộc d", and "e" from the second only. The row that uses it wants T to be H and
 * "e" to be d; with no tail, H must not occur earlier in the text, because a point already known
 * is not defined by this line.
 */
const FOOT = say`(?:từ (?:điểm )?[A-Z](?:(?: nằm)? trên [a-z])? ?,? )?(?:kẻ|vẽ|hạ|dựng) (?:đoạn thẳng |đoạn |đường thẳng |đường )?${pair("A", "H")} ?(?:vuông góc|⊥) (?:(?:với|xuống|đến|tới|lên) )?(?:đường thẳng |cạnh |đoạn )?${named("d", `(?:[a-z]|[A-Z]{2})${END}`)}(?: tại (?:điểm )?${pt("T")}| ?[(,]? ?(?:với )?${pt("T")} (?:thuộc|∈|nằm trên) (?:đường thẳng |cạnh |đoạn )?${named("e", `(?:[a-z]|[A-Z]{2})${END}`)} ?\)?)?`;

/**
 * Both phrases below catch the role under this one group name, which lets the row for "đường phân
 * giác này" compare what they found.
 */
const ROLE = said("role", "phân giác|cao|trung tuyến|trung trực|trung bình");
/**
 * "trong" and "ngoài" are matched but not caught. An inner and an outer bisector thus have the
 * same role, and the words point to whichever was named last before them.
 */
const SAME_ROLE = say`(?:đường |tia )${ROLE}(?: trong| ngoài)? (?:này|đó|ấy|nói trên|trên)${END}`;
/** "đường cao AH", "phân giác trong của góc A là d" */
const ROLE_LINE = say`(?:đường |tia )?${ROLE}(?: trong| ngoài)? (?:[^.;]{0,50}? (?:là|:|phương trình) (?:đường thẳng )?)?${named("name", `(?:[a-z]|[A-Z]{2})${END}`)}`;

/** "có hoành độ dương", "tung độ bằng 3" */
const ONE_COORDINATE = `(?:${words("có")}~)?${words("(?:hoành|tung) độ")}~(?:${words("âm|dương|nguyên")}(?!\\p{L})|(?:${words("(?:lớn|nhỏ|bé) hơn|bằng|là")}~)?${VALUE})`;

/**
 * These words promise that two lists run in step. The row that deals out coordinates insists on
 * them, as only then does the first number belong to the first name; in the first row of the table
 * they are optional.
 */
const IN_ORDER = words("(?:lần lượt|theo thứ tự)");
/**
 * Catches the whole list as one string, which the row for several coordinates then takes apart
 * with ONE_VALUE.
 */
const NUMBERS = listOf(VALUE);

/**
 * Each row shows its effect as "before → after". A replacement that is a function gets the find
 * and, second, the whole text; it returns the find's own text to decline. Neighbours can build on
 * one another: one row turns ", tam giác cân tại A" into ". Cho tam giác cân tại A", and the next
 * puts in the name ABC. Mind this when moving or adding rows.
 */
export const WORDINGS: readonly Repair[] = [
  repair(
    "Gọi F là tiêu điểm của ε, N là điểm đối xứng của M qua d → Gọi F là tiêu điểm của ε. Gọi N là điểm đối xứng của M qua d",
    phrase`${NOT_IN_LIST}~(?:,~và|,|;|và)~(?:${words("điểm")}~)?(?=${listOf(`${LABEL}${END}`, 1)}~(?:${IN_ORDER}~)?${words("là")}~(?!${words("(?:các |hai )?tiếp điểm")})(?:${words("các|hai|một")}~)?${KIND}(?!\p{L}))`,
    ". Gọi ",
  ),
  repair(
    "MA + 2MB - MC = 0 → vectơ MA + 2 vectơ MB - vectơ MC = vectơ 0",
    say`(?<![A-Z\d] ?[-+]? ?)(?:vectơ )?\d{0,2} ?${named("M", "[A-Z]")}[A-Z]${END}(?: ?[-+] ?\d{0,2} ?[A-Z]{2}${END}){1,4} ?= ?(?:vectơ )?0(?![\d,.]\d)(?: ?\(vectơ\))?`,
    ({ text, M }) => {
      // Each pair of capitals is one side: "MA + 2MB - MC = 0" gives MA, MB and MC. With the g
      // flag, match returns null and not an empty array when it finds nothing.
      const sides = text.match(/[A-Z]{2}/g) ?? [];
      // Of lengths, only a difference can be 0.
      const isSum = sides.length > 2 || !text.includes("-") || /vectơ/i.test(text);
      // "MA - MB = 0" has two sides, a minus and no "vectơ", so it says that two lengths are equal
      // and stays. "MA + MB = 0" goes on, and so do three sides or more. All sides must also begin
      // at the same point M; a sum with AB among its terms is left alone.
      if (!isSum || !sides.every((side) => side.startsWith(M))) return text;
      // The closing "(vectơ)" has to go first, for the next step looks for the 0 at the very end.
      // Then the word is set before each pair of capitals, and the lookbehind spares those that
      // have it: "2MB" becomes "2 vectơ MB".
      const terms = text.replace(/ ?\(vectơ\)$/, "").replace(/(?<!vectơ )(?=[A-Z]{2})/g, " vectơ ");
      // The phrase may have taken the blank before the first term with it. trim clears what is
      // there and the leading blank puts one back, so the word in front does not run into "vectơ".
      // A right side that already reads "vectơ 0" does not match and stays.
      return ` ${terms.replace(/= ?0$/, "= vectơ 0").trim()}`;
    },
  ),
  repair(
    "M chia đoạn AB theo tỉ số k = -2 → M thoả mãn vectơ MA = -2 vectơ MB",
    say`${pt("M")} chia (?:đoạn thẳng |đoạn )?${pair("A", "B")} theo (?:tỉ|tỷ) số (?:k ?)?=? ?${named("k", VALUE)}`,
    ({ M, A, B, k }) => `${M} thoả mãn vectơ ${M}${A} = ${k} vectơ ${M}${B}`,
  ),
  repair(
    "MA vuông góc với MB và M có hoành độ dương → MA vuông góc với MB. M có hoành độ dương",
    phrase`${NOT_IN_LIST}~(?:,~và|,|;|và|,?~${words("trong đó|biết(?: rằng)?")})~(?=(?:${words("điểm")}~)?[A-Z]${END}~${words("(?:có (?:hoành|tung) độ|nằm (?:phía|bên|ở|trong góc)|thuộc góc)")})`,
    ". ",
  ),
  move(
    "d đi qua F có hoành độ dương và vuông góc với a → d đi qua F và vuông góc với a. F có hoành độ dương",
    say`(?<=(?:qua|từ|đến|tới|tiếp điểm|tiêu điểm) (?:[\p{Ll} ]{2,20} )?)${pt("F")} ${named("what", `${ONE_COORDINATE}(?:~(?:,|và)~${ONE_COORDINATE})?`)}`,
    ({ F, what }) => ({ put: F, sentence: `${F} ${what}` }),
  ),
  repair(
    "Kẻ MH vuông góc với d tại H → Gọi H là hình chiếu của M trên đường thẳng d",
    FOOT,
    ({ A, H, d, T, e, at, text }, whole) =>
      (T ? T === H && (!e || e === d) : !whole.slice(0, at).includes(H))
        ? `Gọi ${H} là hình chiếu của ${A} trên ${/[A-Z]/.test(d) ? "" : "đường thẳng "}${d}`
        : text,
  ),
  repair(
    "đường phân giác của góc A là d. Đường phân giác này cắt BC → đường phân giác của góc A là d. đường thẳng d cắt BC",
    SAME_ROLE,
    ({ role, at, text }, whole) => {
      // Only the text before the find is searched, and the last line with that role wins, as "này"
      // points to the nearest one. Case is levelled because a role may open a sentence: "Phân
      // giác" and "phân giác" are the same.
      const line = all(ROLE_LINE, whole.slice(0, at)).findLast(
        (one) => one.role.toLowerCase() === role.toLowerCase(),
      );
      // With no earlier line of that role the words stay. Otherwise the name takes over: after
      // "đường cao AH", a later "đường cao này" reads "đường thẳng AH".
      return line ? `đường thẳng ${line.name}` : text;
    },
  ),
  repair(
    "góc AMB vuông → góc AMB = 90°",
    say`(?:góc |∠) ?${triple("A", "M", "B")} (?:là (?:một )?(?:góc )?)?vuông(?! ?(?:tại|góc))`,
    ({ A, M, B }) => `góc ${A}${M}${B} = 90°`,
  ),
  repair(
    "F, G lần lượt là tiêu điểm bên trái và bên phải của ε → F, G lần lượt là tiêu điểm của ε",
    say`(?<=tiêu điểm )(?:bên |phía )?trái (?:,|và) (?:tiêu điểm )?(?:bên |phía )?phải ?`,
    "",
  ),
  repair(
    "Gọi H là hình chiếu của M trên a, MK ⊥ b → Gọi H là hình chiếu của M trên a. Gọi K là hình chiếu của M trên đường thẳng b",
    say`(?<=là hình chiếu của [A-Z] trên (?:đường thẳng )?(?:[a-z]|[A-Z]{2})) ?(?:,|và|, và) (?:kẻ |hạ |vẽ )?${pair("A", "H")} ?(?:vuông góc|⊥) (?:(?:với|xuống) )?(?:đường thẳng |cạnh )?${named("d", `(?:[a-z]|[A-Z]{2})${END}`)}(?! tại)`,
    ({ A, H, d }) => `. Gọi ${H} là hình chiếu của ${A} trên ${/[A-Z]/.test(d) ? "" : "đường thẳng "}${d}`,
  ),
  {
    example:
      "Cho hình vuông có đỉnh A. Tìm các đỉnh B, C, D → Cho hình vuông ABCD có đỉnh A. Tìm các đỉnh B, C, D",
    apply: nameCorners,
  },
  repair(
    "Hình bình hành ABCD. Vẽ hai cạnh còn lại → Hình bình hành ABCD.",
    say` ?(?:viết |vẽ )?(?:các |hai )?cạnh (?:còn lại|kia)(?: của [^.,;]{5,40}?)?(?= ?[.;,]| ?$)`,
    ({ text: rest }, text) => (SHAPE_WITH_NAME.test(text) ? "" : rest),
  ),
  repair(
    "Một tia sáng phát ra từ A gặp d tại M thì phản xạ và đi qua B → Lấy điểm M thuộc d sao cho MA + MB nhỏ nhất",
    say`(?<=^|[.;] ?)\p{L}[^.;A-Z]{0,60}(?:từ|tại|qua) (?:điểm |vị trí )?${pt("A")}[^.;A-Z]{0,60}? ${START}${line("d")}[^.;A-Z]{0,30}? (?:tại|ở) (?:điểm )?${pt("M")}[^.;A-Z]{0,40}(?:phản xạ|bật|hắt|dội)[^.;A-Z]{0,50}? (?:điểm |vị trí )?${pt("B")}`,
    ({ A, d, M, B }) => `Lấy điểm ${M} thuộc ${d} sao cho ${M}${A} + ${M}${B} nhỏ nhất`,
  ),
  repair(
    "Tam giác ABC nội tiếp đường tròn (K) đi qua ba đỉnh của tam giác → Tam giác ABC nội tiếp đường tròn (K) đi qua A, B, C",
    say`(?<=qua )(?:cả )?(?:các |ba |bốn )?đỉnh (?:của )?(?:(?:hình \p{Ll}+(?: (?:hành|nhật|cân|vuông))?|tam giác|tứ giác)(?: ${run("name", 3, 4)})?|nó)`,
    ({ name, text: rest }, text) => {
      // Corners told on the spot come first; || passes over an empty name too. The fallback is the
      // first shape in the statement with three or four corners, so here a triangle can lend its
      // name, unlike in the rows that use SOME_QUADRILATERAL.
      const corners = name || first(CORNERS_OF_SHAPE, text)?.name;
      // "ABC" is broken up into "A, B, C", so that "đi qua" is followed by points. If no shape is
      // known, the found words go back unchanged.
      return corners ? namesIn(corners).join(", ") : rest;
    },
  ),
  repair(
    "vectơ AM bằng 2 lần vectơ AB trừ vectơ AC → vectơ AM = 2 vectơ AB - vectơ AC",
    say`(?<=vectơ [A-Z]{2}) ${said("sign", "bằng|trừ(?: đi)?|cộng(?: với)?")} (?:${named("times", "[\\d/,.]{1,5}|hai|ba|nửa")} (?:lần )?)?(?=vectơ)`,
    ({ sign, times }) => {
      // Number words become numerals, "nửa" for instance "1/2". A factor already written in digits
      // is not in the map and passes through the ??, so "2 lần" gives 2.
      const factor =
        new Map([
          ["hai", "2"],
          ["ba", "3"],
          ["nửa", "1/2"],
        ]).get(times) ?? times;
      // The tests look at the beginning only, because "trừ đi" and "cộng với" have a tail. What is
      // neither "bằng" nor "trừ" can only be "cộng", as the phrase admits no fourth word. The
      // blanks on both sides replace those that the match took.
      return ` ${/^bằng/i.test(sign) ? "=" : /^trừ/i.test(sign) ? "-" : "+"} ${factor} `;
    },
  ),
  repair(
    "Hình vuông ABCD. Tâm của hình vuông là I → Hình vuông ABCD. I là tâm của hình vuông ABCD",
    say`tâm (?:đối xứng )?(?:của )?${named("shape", "(?:hình \\p{Ll}+(?: (?:hành|nhật|cân))?)")}(?: này| đó)?(?: ${run("name", 4)})? là (?:điểm )?${pt("I")}`,
    ({ shape, name, I, text: rest }, text) => {
      // Corners given beside the shape win; otherwise the first shape with four corners in the
      // whole text lends its own. Its kind is not compared with the one caught here.
      const corners = name || first(SOME_QUADRILATERAL, text)?.name;
      return corners ? `${I} là tâm của ${shape} ${corners}` : rest;
    },
  ),
  repair(
    "Vẽ đường thẳng chứa cạnh BC → Vẽ đường thẳng BC",
    say`(?<=đường thẳng )chứa (?:cạnh|đoạn thẳng|đoạn|đường chéo) (?=[A-Z]{2}${END})`,
    "",
  ),
  repair(
    "Hình vuông ABCD. N thuộc CD sao cho CN = 2ND → Hình vuông ABCD. N thuộc cạnh CD sao cho CN = 2ND",
    say`(?<=[A-Z] (?:là điểm )?(?:nằm )?(?:thuộc|trên) )(?=[A-Z]{2}~${words("(?:sao cho|thoả mãn|thỏa mãn|mà|với)")}~[^.;]{0,20}=)`,
    (_, text) => (SHAPE_WITH_NAME.test(text) ? "cạnh " : ""),
  ),
  repair(
    "M thuộc AB và trung điểm E của CD thuộc d → M thuộc AB. Gọi E là trung điểm của CD. E thuộc d",
    say`(?<!(?:giữa|của|qua|từ|nối) [^.;,]{0,30}) ?(?:,|và|, và) ${named("kind", "(?:trung điểm|trọng tâm|trực tâm)")} ${pt("E")} ${named("of", `${words("của (?:(?:cạnh|đoạn thẳng|đoạn|tam giác) )?")}[A-Z]{2,3}${END}`)}${named("told", `(?:~,?~(?=${words("(?:thuộc|nằm|có (?:hoành|tung) độ)")}))?`)}`,
    ({ kind, E, of, told }) => `. Gọi ${E} là ${kind} ${of}${told ? `. ${E} ` : ""}`,
  ),
  repair(
    "Tìm điểm C thuộc đoạn AB cách A một khoảng bằng 5 → Lấy điểm C thuộc đoạn AB. C cách A một khoảng bằng 5",
    say`(?:(?:tìm|xác định|lấy) )?(?:điểm )?${START}${pt("C")} (?:nằm )?(?:thuộc|trên) ${named("host", "(?:cạnh|đoạn thẳng|đoạn|tia) [A-Z]{2}")}${END} ?(?:,|và)? (?=cách|có (?:hoành|tung) độ)`,
    ({ C, host }) => `Lấy điểm ${C} thuộc ${host}. ${C} `,
  ),
  repair(
    "Kéo dài AB một đoạn BD = AB → Trên tia đối của tia BA lấy điểm D sao cho BD = AB",
    say`kéo dài (?:cạnh |đoạn thẳng |đoạn )?${pair("A", "B")} (?:về phía [A-Z] )?(?:thêm |một |đến [A-Z] |sao cho ){0,2}(?:đoạn )?${named("X", "[A-Z]")}${named("D", "[A-Z]")}(?= ?(?:=|bằng))`,
    ({ A, B, X, D, text }) =>
      X === B ? `Trên tia đối của tia ${B}${A} lấy điểm ${D} sao cho ${B}${D}` : text,
  ),
  move(
    "A và B thuộc d đối xứng nhau qua I → A và B thuộc d. I là trung điểm của AB",
    say`${START}${pt("A")} (?:và|,) ${pt("B")}${named("more", "[^.;A-Z]{0,30}?")} đối xứng (?:với )?nhau qua (?:điểm )?${pt("I")}`,
    ({ A, B, I, more }) => ({ put: `${A} và ${B}${more}`, sentence: `${I} là trung điểm của ${A}${B}` }),
  ),
  move(
    "Trung tuyến AC đi qua M → Trung tuyến AC. M thuộc đường thẳng AC",
    say`(?<!(?:kính|tiếp|tâm) (?:tam giác )?)(?:đường thẳng |cạnh )?${START}${pair("A", "C")} (?:luôn )?đi qua (?:điểm )?${pt("M")}(?! ?(?:,|và) [A-Z]${END})`,
    ({ A, C, M }) => ({ put: A + C, sentence: `${M} thuộc đường thẳng ${A}${C}` }),
  ),
  repair(
    "N có hoành độ bằng 2 thì tung độ của N bằng: → N có hoành độ bằng 2",
    say` ?,? (?:thì|khi đó) (?:[A-Z] )?(?:có )?(?:tung độ|hoành độ|(?:toạ|tọa) độ|độ dài|diện tích)[^.;]{0,40}?(?:bằng|là) ?:? ?(?=[.;]|$)`,
    "",
  ),
  repair(
    "tâm của (C) là I → I là tâm của (C)",
    say`tâm (?:của )?(?:đường tròn )?${named("round", "\\([A-Z]\\d?\\)")} là (?:điểm )?${pt("I")}`,
    ({ round, I }) => `${I} là tâm của ${round}`,
  ),
  repair(
    "diện tích tam giác ABC bằng 18, tam giác cân tại A → diện tích tam giác ABC bằng 18. Cho tam giác cân tại A",
    say` ?(?:,|và|, và) (?=tam giác (?:[A-Z]{3} )?(?:là tam giác )?(?:vuông |cân |đều ){1,2}(?:tại|ở) )`,
    ". Cho ",
  ),
  repair(
    "Cho tam giác ABC. Cho tam giác cân tại A → Cho tam giác ABC. Cho tam giác ABC cân tại A",
    say`(?<=tam giác )(?=(?:vuông |cân ){1,2}(?:tại|ở) [A-Z]${END})`,
    (_, text) => `${first(SOME_TRIANGLE, text)?.name ?? ""} `,
  ),
  repair(
    "Hình thoi ABCD. diện tích hình thoi bằng 4 → Hình thoi ABCD. diện tích tứ giác ABCD bằng 4",
    say`(?<=(?:diện tích|chu vi) )(?:của )?hình \p{Ll}+(?: (?:hành|nhật|cân|vuông))?(?: ${run("name", 4)})?(?= (?:bằng|là|=))`,
    ({ name, text: rest }, text) => {
      // The same choice as for the centre of a shape: its own corners, or else those of the first
      // shape with four corners. A triangle named earlier is passed over.
      const corners = name || first(SOME_QUADRILATERAL, text)?.name;
      // "diện tích hình thoi bằng 4" comes out as "diện tích tứ giác ABCD bằng 4", and any other
      // kind of shape is put in the same words. The size and its value lie outside the match and
      // stay as they are.
      return corners ? `tứ giác ${corners}` : rest;
    },
  ),
  repair(
    "C trên cung AB của ε → C thuộc ε",
    say`(?:trên|thuộc) cung (?:nhỏ |lớn )?[A-Z]{2} (?:của )?(?:parabol |elip )?(?=[ελμσφψω]${END})`,
    "thuộc ",
  ),
  repair(
    "A có toạ độ dương → A có hoành độ dương và tung độ dương",
    say`có (?:các |hai )?(?:toạ|tọa) độ (?:đều )?(?:là )?(?:các )?(?:số )?${said("sign", "dương|âm|nguyên")}${END}`,
    ({ sign }) => `có hoành độ ${sign} và tung độ ${sign}`,
  ),
  move(
    "A, B thuộc ε có hoành độ lần lượt là -2 và 4 → A, B thuộc ε. A có hoành độ bằng -2. B có hoành độ bằng 4",
    say`${START}${named("names", listOf(`[A-Z]${END}`))}${named("place", "(?:(?!(?<!\\p{L})[A-Z])[^.;]){0,40}?")} ?,? (?:có |với )?${said("axis", "hoành độ|tung độ")} ${IN_ORDER} (?:là |bằng )?:? ?${named("values", NUMBERS)}`,
    ({ names, place, axis, values }) => {
      // For "A, B thuộc ε có hoành độ lần lượt là -2 và 4" this gives the points A and B and the
      // numbers -2 and 4, both in the order of the text.
      const [points, numbers] = [namesIn(names), all(ONE_VALUE, values)];
      // Unequal lists cannot be paired, so the passage stays whole. Going on with too few numbers
      // would write "undefined" into a sentence.
      if (points.length !== numbers.length) return undefined;
      // "place" is what stood between the names and the coordinates, here " thuộc ε" with its
      // leading blank, and it must survive in the text: "A, B thuộc ε" stays, while "A có hoành độ
      // bằng -2. B có hoành độ bằng 4" goes to the end.
      return {
        put: names + place,
        sentence: points.map((name, i) => `${name} có ${axis} bằng ${numbers[i]?.text}`).join(". "),
      };
    },
  ),
  repair(
    "hình bình hành có tâm đối xứng K → hình bình hành có tâm K",
    say`tâm đối xứng(?= (?:là )?[A-Z]${END})`,
    "tâm",
  ),
  repair(
    "(C) là đường tròn tâm I → đường tròn (C) tâm I",
    say`${START}${named("name", NAME)} là (?:một )?(?:phương trình )?${said("kind", "đường thẳng|đường tròn|tiếp tuyến|elip|parabol|hypebol|(?:đường )?trung trực|đường (?:cao|trung tuyến|phân giác)(?: trong| ngoài)?")} (?=[^.;]{3})`,
    ({ name, kind }) => `${kind} ${name} `,
  ),
  repair(
    "Tìm B sao cho A là trung điểm của BC → Tìm B. Gọi A là trung điểm của BC",
    phrase`~,?~${words("(?:sao cho|để|biết(?: rằng)?|thoả mãn|thỏa mãn|với)")}~(?:${words("điểm")}~)?(?=${listOf(`${LABEL}${END}`, 1)}~(?:${words("lần lượt")}~)?${words("là")}~${KIND})`,
    ". Gọi ",
  ),
  move(
    "d cắt (I) tại A, B (A nằm bên trái B) và cắt e tại C → d cắt (I) tại A, B và cắt e tại C. A nằm bên trái B",
    say` ?\( ?(?:trong đó|với|biết)? ?${named("what", `[A-Z]~${words("(?:có|nằm|ở)")}~[^()]{2,60}?`)} ?\)`,
    ({ what }) => ({ put: "", sentence: what }),
  ),
  move(
    "đường kính AB với A, B có tâm I → đường kính AB có tâm I. Cho A, B",
    say`(?<=đường kính [A-Z]{2}) ?,? (?:với|biết) ${named("names", listOf(`[A-Z]${END}`))}`,
    ({ names }) => ({ put: "", sentence: `Cho ${names}` }),
  ),
  repair(
    "parabol có phương trình chính tắc đi qua A → parabol đi qua A",
    say`có (?:phương trình|dạng) chính tắc ?,?`,
    "",
  ),
  repair(
    "trọng tâm G của tam giác ABC thuộc d → trọng tâm G của tam giác ABC, G thuộc d",
    say`${named("point", `${KIND} ${LABEL}${END} của (?:tam giác [A-Z]{3}${END}|(?:cạnh |đoạn thẳng |đoạn )?[A-Z]{2}${END}|(?:hai |các )?đường chéo(?: [A-Z]{2} và [A-Z]{2})?)`)} ?,? (?=thuộc|nằm trên|∈|có (?:hoành|tung) độ)`,
    ({ point }) => `${point}, ${/ ([A-Z]) /.exec(point)?.[1] ?? ""} `,
  ),
  move(
    "Cho H, G lần lượt là trực tâm và trọng tâm của tam giác ABC → Cho H, G. Gọi H là trực tâm của tam giác ABC. Gọi G là trọng tâm của tam giác ABC",
    say`${START}${named("names", listOf(`(?:${words("điểm")}~)?[A-Z]${END}`))} (?:lần lượt|theo thứ tự) là (?:các )?${named("kinds", `${SOME_KIND}[^.;]{0,80}?${JOINT}[^.;]{5,160}`)}`,
    tellInOrder,
  ),
  move(
    "Tam giác ABC có chân đường cao hạ từ A là H → Tam giác ABC có H. Gọi H là chân đường cao hạ từ A",
    say`${START}${named("kind", `${SOME_KIND}(?:(?!${JOINT})[^.,;]){2,60}?`)} là (?:điểm )?${named("name", `[A-Z]${END}`)}`,
    ({ kind, name }) => ({ put: name, sentence: `Gọi ${name} là ${kind}` }),
  ),
  repair(
    "M thuộc cạnh BC kéo dài → M thuộc đường thẳng BC",
    say`cạnh ${pair("B", "C")} kéo dài`,
    ({ B, C }) => `đường thẳng ${B}${C}`,
  ),
  {
    example:
      "Cho hình vuông ABCD có A, B và tâm I → Cho hình vuông ABCD có A, B và I. Gọi I là tâm của hình vuông ABCD",
    apply: tellMiddle,
  },
  repair(
    "Vẽ đường tròn đó → ",
    say`vẽ (?:đường tròn|đường thẳng|elip|parabol|hypebol) (?:đó|này|ấy|trên)(?=[.;,]|$)`,
    "",
  ),
  repair(
    "M với t thay đổi → M",
    say` ?,? với [a-z] (?:là )?(?:thay đổi|tham số(?: thực)?|số thực|tuỳ ý|tùy ý|vừa tìm(?: được)?)`,
    "",
  ),
  repair(
    "Gọi A, B là các tiếp điểm của các tiếp tuyến kẻ từ M đến (I) → Từ M kẻ hai tiếp tuyến MA, MB đến (I) (A, B là các tiếp điểm)",
    say`gọi ${pt("A")} (?:,|và) ${pt("B")} (?:lần lượt )?là (?:các |hai )?tiếp điểm của (?:các |hai )?tiếp tuyến (?:kẻ |vẽ )?từ (?:điểm )?${pt("M")} ${TO}`,
    drawTangents,
  ),
  repair(
    "Gọi MA, MB là hai tiếp tuyến của (I) với A, B là các tiếp điểm → Từ M kẻ hai tiếp tuyến MA, MB đến (I) (A, B là các tiếp điểm)",
    say`(?:gọi |vẽ )?${pair("M", "A")} (?:,|và) ${pair("N", "B")} là (?:các |hai )tiếp tuyến (?:kẻ từ [A-Z] )?${TO}${TOUCHING}`,
    drawTangents,
  ),
  repair(
    "Vẽ tiếp tuyến AT kẻ từ A đến (I). Gọi T là tiếp điểm → Từ A kẻ tiếp tuyến AT đến (I) (T là tiếp điểm)",
    say`(?:vẽ )?tiếp tuyến ${pair("M", "A")} (?:kẻ |vẽ )?từ [A-Z] ${TO}${TOUCHING}`,
    drawTangents,
  ),
  repair(
    "Từ M kẻ hai tiếp tuyến đến (I). Gọi A, B là hai tiếp điểm → Từ M kẻ hai tiếp tuyến MA, MB đến (I) (A, B là các tiếp điểm)",
    say`(?:từ|qua) (?:điểm )?${pt("M")} ?,? (?:ta )?(?:kẻ|vẽ|dựng) (?:được )?(?:các |hai )?tiếp tuyến ${TO} ?[.,;(]? ?(?:với |gọi )?${pt("A")} (?:,|và) ${pt("B")} (?:lần lượt )?là (?:các |hai )?tiếp điểm ?\)?`,
    drawTangents,
  ),
  move(
    "Hai điểm B, C (B và C khác A) thuộc d → Hai điểm B, C thuộc d. B và C khác A",
    say` \( ?${named("what", `(?:${words("các điểm|điểm")}~)?${listOf(`[A-Z]${END}`, 1)}~${words("khác")}~[^().;]{1,30}`)}\)(?= \p{L})`,
    ({ what }) => ({ put: "", sentence: what }),
  ),
  move(
    "Tam giác ABC vuông tại A và có diện tích nhỏ nhất → Tam giác ABC vuông tại A. Diện tích tam giác ABC nhỏ nhất",
    say`${named("shape", `${words("tam giác")}~${run("name", 3)}[^.;]{0,40}?`)}(?: ,)?(?: và)? có ${said("size", "diện tích|chu vi")} ${named("most", words("(?:đạt )?(?:giá trị )?(?:nhỏ|lớn|bé) nhất"))}`,
    ({ shape, name, size, most }) => ({
      put: shape,
      sentence: `${size.charAt(0).toUpperCase()}${size.slice(1)} tam giác ${name} ${most}`,
    }),
  ),
  {
    example: "Hình thang cân ABCD có AD = 3BC → Hình thang cân BCDA có AD = 3BC",
    apply: nameBasesFirst,
  },
  repair(
    "Gọi I = a ∩ b → Gọi I là giao điểm của a và b",
    say`${pt("I")} = ${named("one", "[^\\s=∩]{1,4}")} ∩ ${named("two", "[^\\s=∩,.;]{1,4}")}`,
    ({ I, one, two }) => `${I} là giao điểm của ${one} và ${two}`,
  ),
  repair(
    "H là chân đường vuông góc hạ từ A xuống d → H là hình chiếu của A trên d",
    say`chân (?:của )?(?:đường )?vuông góc (?:hạ |kẻ |vẽ )?từ (?:điểm )?${pt("A")} (?:xuống|đến|tới|lên|trên)`,
    ({ A }) => `hình chiếu của ${A} trên`,
  ),
  {
    example:
      "Tam giác ABC có đường cao BH, đường cao AH → Tam giác ABC có đường thẳng BH, đường thẳng AH. Gọi H là trực tâm của tam giác ABC",
    apply: nameOrthocentre,
  },
  repair(
    "đường tròn (C) nội tiếp tam giác ABC, gọi tâm của nó là J → đường tròn (C) nội tiếp tam giác ABC có tâm J",
    say` ?[,.;]? (?:và )?(?:gọi )?tâm (?:của )?(?:nó|đường tròn (?:này|đó|ấy)) là (?=[A-Z]${END})`,
    " có tâm ",
  ),
  {
    example: "d tiếp xúc với (I). Gọi H là tiếp điểm → d tiếp xúc với (I) tại H.",
    apply: nameTouching,
  },
  {
    example:
      "d cắt (I) tại A, B trong đó A có tung độ lớn hơn → d cắt (I) tại A, B trong đó A có tung độ lớn hơn B",
    apply: compareWithOther,
  },
  {
    example:
      "Vẽ đường tròn ngoại tiếp tam giác ABC. Gọi I là tâm → Vẽ đường tròn tâm I ngoại tiếp tam giác ABC",
    apply: nameCentre,
  },
  repair(
    "d cắt a tại P và b tại Q → d cắt a tại P và cắt b tại Q",
    say`(?<=cắt (?:đường thẳng |cạnh )?(?:[a-z]|[A-Z]{2}) tại (?:điểm )?[A-Z] (?:và|,) )(?=(?:đường thẳng )?(?:[a-z]|[A-Z]{2}) tại )`,
    "cắt ",
  ),
  repair(
    "tổng khoảng cách từ M đến A và B nhỏ nhất → MA + MB nhỏ nhất",
    say`tổng (?:các )?khoảng cách từ (?:điểm )?${pt("M")} (?:đến|tới) (?:hai )?(?:điểm )?${pt("A")} (?:và|,) (?:(?:đến|tới) )?(?:điểm )?${pt("B")}`,
    ({ M, A, B }) => `${M}${A} + ${M}${B}`,
  ),
  repair(
    "khoảng cách từ M đến A nhỏ nhất → MA nhỏ nhất",
    say`khoảng cách (?:từ|giữa) (?:hai )?(?:điểm )?${pt("M")} (?:đến|tới|và) (?:điểm )?${pt("A")}(?= (?:là |đạt )?(?:nhỏ|ngắn|bé|lớn) nhất)`,
    ({ M, A }) => M + A,
  ),
  repair(
    "d cắt (I) tại M có tung độ dương → d cắt (I) tại M. M có tung độ dương",
    say`(?<=tại (?:điểm )?)${pt("M")} (?=có (?:hoành|tung) độ|nằm (?:phía|bên|ở góc))`,
    ({ M }) => `${M}. ${M} `,
  ),
  repair(
    "Gọi A, B là hai đỉnh với A có tung độ dương → Gọi A, B là hai đỉnh. A có tung độ dương",
    say`(?<!xứng |góc |song |xúc |nhau )với (?=[A-Z] (?:có (?:hoành|tung) độ|nằm (?:phía|bên|ở góc)))`,
    ". ",
  ),
  repair(
    "qua A và tâm của (I) → qua A và qua tâm của (I)",
    say`(?<=qua (?:điểm )?[A-Z] và )(?=(?:tâm|trung điểm|trọng tâm|giao điểm) )`,
    "qua ",
  ),
  move(
    "Đường tròn tâm I có tung độ âm và đi qua A → Đường tròn tâm I và đi qua A. I có tung độ âm",
    say`${named("lead", `${words("tâm ")}${pt("I")}(?:(?!(?<![\\p{L}(])[A-Z](?![\\p{L})]))[^.;]){0,60}?`)} ?(?:,|và)? (?:I )?${named("what", `${words("có (?:hoành|tung) độ ")}(?:${words("âm|dương|nguyên")}|(?:${words("(?:lớn|nhỏ|bé) hơn|bằng")}~)?${VALUE})`)}(?!\p{L})`,
    ({ lead, I, what }) => ({ put: lead, sentence: `${I} ${what}` }),
  ),
  move(
    "(I) cắt d theo một dây cung AB có độ dài bằng 8 → (I) cắt d tại A, B. AB = 8",
    say`theo (?:một )?(?:dây cung|dây|đoạn thẳng|đoạn) ${pair("A", "B")} (?:có )?(?:độ )?(?:dài )?(?:bằng|là|=)? ?${named("long", VALUE)}`,
    ({ A, B, long }) => ({ put: `tại ${A}, ${B}`, sentence: `${A}${B} = ${long}` }),
  ),
  repair(
    "đường tròn nội tiếp (tâm J) tam giác ABC → đường tròn nội tiếp tam giác ABC có tâm J",
    say`\( ?tâm (?:là )?${pt("J")} ?\) (?:của )?(?:tam giác )?${named("of", `[A-Z]{3}${END}`)}`,
    ({ J, of }) => `tam giác ${of} có tâm ${J}`,
  ),
  repair(
    "Dây AB của (O) nằm trên d → đường thẳng d cắt (O) tại A và B",
    say`(?:dây cung|dây|đường kính) ${pair("A", "B")} của (?:đường tròn )?${named("round", "\\([A-Z]\\)")} (?:nằm trên|thuộc) (?:đường thẳng )?${named("d", `[a-z]${END}`)}`,
    ({ A, B, round, d }) => `đường thẳng ${d} cắt ${round} tại ${A} và ${B}`,
  ),
  repair(
    "M nằm giữa A và B → M thuộc đoạn AB",
    say`(?:nằm|ở) giữa (?:hai )?(?:điểm )?${pt("A")} (?:và|,) ${pt("B")}`,
    ({ A, B }) => `thuộc đoạn ${A}${B}`,
  ),
  repair("cùng đi qua điểm M → đi qua điểm M", say`cùng (?=đi qua)`, ""),
  {
    example: "Cho M và vectơ n = (2; 3). Đường thẳng nhận n làm → Cho M. Đường thẳng nhận (2; 3) làm",
    apply: putVectors,
  },
  repair(
    "Tìm B sao cho tam giác ABC vuông tại A → Tìm B. Cho tam giác ABC vuông tại A",
    say` ?,? (?:sao cho|để|biết(?: rằng)?|thoả mãn|thỏa mãn) (?=tam giác [A-Z]{3} (?:là tam giác )?(?:vuông|cân|đều))`,
    ". Cho ",
  ),
  repair("H là toạ độ trực tâm → H là trực tâm", say`là (?:toạ|tọa) độ (?:của )?(?=${KIND})`, "là "),
  repair("tam giác ABC … của tam giác đã cho → tam giác ABC … của tam giác ABC", SAME_TRIANGLE, (_, text) => {
    // The first named triangle of the whole statement is taken, even if others are named nearer to
    // these words.
    const name = first(SOME_TRIANGLE, text)?.name;
    // If no triangle has a name, the text still gets one fixed wording, "tam giác đã cho",
    // whichever of the pointing words stood there before.
    return `tam giác ${name ?? "đã cho"}`;
  }),
  repair(
    "tâm G của tam giác ABC → trọng tâm G của tam giác ABC",
    say`${CENTER_WORD}(?=(?: ${LABEL}${END})? (?:của )?tam giác [A-Z]{3}${END})`,
    "trọng tâm",
  ),
  repair(
    "hình vuông ABCD … nằm trong hình vuông → hình vuông ABCD … nằm trong hình vuông ABCD",
    say`(?<=(?:trong|ngoài) )(?:hình (?:vuông|chữ nhật|thoi|bình hành|thang)|tứ giác)(?: này| đó)?(?! ?\p{L})`,
    ({ text: shape }, text) => `${shape} ${first(SOME_QUADRILATERAL, text)?.name ?? ""}`,
  ),
];

/**
 * tidy comes last because rows remove passages and put in blanks and full stops without looking at
 * their surroundings; earlier it would miss what later rows leave behind.
 */
export const plainWordings = (prose: string): string => tidy(applyRepairs(prose, WORDINGS));
