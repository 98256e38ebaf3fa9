/** English sentences whose order differs from the Vietnamese one. They are in the plain wording of `english-plain.ts`. */
import { CAPITALS_END, CAPITALS_START, NAME_END } from "../text/labels";
import { all, cap, named, phrase, rewrite } from "../text/phrase";
import { type Repair, repair } from "../text/repair";
import { FIGURE_WORDS, KIND_WORDS, nameFigure } from "./english-figures";
import { LINE, list, POINT, several, THE } from "./english-rows";

/**
 * Joins a word list into the source of an alternation, passing each word through `cap` first. The
 * result has no brackets of its own, so a caller must wrap it, as `named` does for both uses
 * below. Otherwise the `|` would split the whole pattern around it. Spreading the argument lets a
 * set or the keys of a map serve as well as an array.
 */
const anyOf = (words: Iterable<string>): string => [...words].map(cap).join("|");
/**
 * The words come from the same module as `nameFigure`, which gets the matched word back from the
 * row callbacks. A figure is added in that module, not here.
 */
const FIGURE = named("figure", anyOf(FIGURE_WORDS));
/**
 * The space after the kind sits inside the optional part, so "triangle ABC" matches as readily as
 * "right triangle ABC". With the space outside, a figure without a kind would need a stray blank
 * before it. `as const` gives the template its literal type instead of plain `string`.
 */
const KIND = `(?:${named("kind", anyOf(KIND_WORDS))} )?` as const;
/**
 * The group takes the brackets too: "(O)", "(O')" or "(O; 5 cm)". Callbacks therefore write `đường
 * tròn ${circle}` and must not add brackets again. What follows the semicolon is limited to nine
 * characters without brackets, so a longer aside is not taken for a radius. A comma in place of
 * the semicolon does not fit.
 */
const CIRCLE = named("circle", "\\([A-Z]['′]?(?:; [^()]{1,9})?\\)");
/**
 * Shared by the row for lines from a corner and by the last row, which turns "meets BC at D" into
 * "cắt". A plain "meet at E", with no line named after the verb, belongs to the "cắt nhau tại"
 * rows above that one.
 */
const SPOT = "meets?";

/** Case matters in these: capitals name points. */
export const ENGLISH_SENTENCES: readonly Repair[] = [
  // Circles, so that the rows below find them by their names
  repair(
    "a circle with center O and radius 5 cm → đường tròn (O; 5 cm)",
    phrase`${THE}circle ${"(?:with|of|having) "}center ${named("O", POINT)} and radius ${named("r", "\\d{1,4}(?:[.,]\\d{1,3})?(?: cm)?|[rR]")}(?![\p{L}\d])`,
    ({ O, r }) => `đường tròn (${O}; ${r})`,
  ),
  repair(
    "two circles with centers O and P → hai đường tròn (O) và (P)",
    phrase`(?:[Tt]wo |[Tt]he )?circles (?:with )?centers ${named("O", POINT)} and ${named("P", POINT)}`,
    ({ O, P }) => `hai đường tròn (${O}) và (${P})`,
  ),
  repair("Circle (I; r) → đường tròn (I; r)", phrase`${THE}[Cc]ircle (?=\([A-Z]['′]?[;,])`, "đường tròn "),
  repair(
    "the circle with center O → đường tròn (O)",
    phrase`(?:[Tt]he |[Aa] )?[Cc]ircle~,?~(?:(?:with |of )?center )?\(?${named("O", POINT)}\)?(?=~(?:$|[.,;)]|(?:and|is|at|again|with|such|respectively|of|touch(?:es)?|through|meets?|cuts?|has|to|from|in|passing|passes|inscribed|circumscribe[sd])${NAME_END}))`,
    ({ O }) => `đường tròn (${O})`,
  ),
  repair(
    "AB is a diameter of đường tròn (O) → Cho đường tròn (O) đường kính AB",
    phrase`${named("AB", LINE)} (?:is|be) ${THE}diameter of đường tròn ${CIRCLE}`,
    ({ AB, circle }) => `Cho đường tròn ${circle} đường kính ${AB}`,
  ),
  repair(
    "đường tròn (I) is given → Cho đường tròn (I)",
    phrase`đường tròn ${CIRCLE} is given`,
    ({ circle }) => `Cho đường tròn ${circle}`,
  ),
  {
    example: "hai đường tròn (O) và (P). the second circle → hai đường tròn (O) và (P). đường tròn (P)",
    apply: nameCirclesByOrder,
  },
  // Figures
  repair(
    "triangle ABC is equilateral → Cho tam giác đều ABC",
    phrase`(?:[Tt]he )?[Tt]riangle ${named("name", "[A-Z]{3}")} is ${named("kind", "acute|isosceles|equilateral")}`,
    ({ name, kind }) => `${kind} triangle ${name}`,
  ),
  repair(
    "In a right triangle ABC, → Cho tam giác vuông ABC,",
    phrase`(?<=(?:^|[.;:])\s{0,3})(?:(?:[Ii]n|[Gg]iven|[Cc]onsider|[Ll]et) )?(?:[Aa]n? |[Tt]he )?${KIND}${FIGURE} ${named("name", "[A-Z]{3,6}")}${CAPITALS_END}`,
    ({ name, kind, figure }) => `Cho ${nameFigure(figure, kind, name)}`,
  ),
  repair(
    "of triangle ABC → of tam giác ABC",
    phrase`(?:[Tt]he )?${KIND}${FIGURE}s? (?=[A-Z]{3,6}${CAPITALS_END})`,
    ({ kind, figure }) => `${nameFigure(figure, kind, "")} `,
  ),
  repair(
    "extend side AB beyond B to D so that → trên tia đối của tia BA lấy điểm D so that",
    phrase`[Ee]xtend (?:side |segment |line |ray )?${named("A", "[A-Z]")}${named("B", POINT)} beyond [A-Z](?: to|~,?~(?:and )?(?:take|mark|choose|pick)) ${THE}(?:point )?${named("D", POINT)}`,
    ({ A, B, D }) => `trên tia đối của tia ${B}${A} lấy điểm ${D}`,
  ),
  repair(
    "On ray AB extended beyond B, take D with → trên tia đối của tia BA lấy điểm D so that",
    phrase`[Oo]n ${THE}(?:opposite ray of (?:ray )?${named("B", "[A-Z]")}${named("A", "[A-Z]")}|ray ${named("A", "[A-Z]")}${named("B", "[A-Z]")}~,?~extended beyond [A-Z])~,?~(?:take|mark|choose|pick) ${THE}(?:point )?${named("D", POINT)}${named("condition", "(?: with)?")}`,
    ({ A, B, D, condition }) => `trên tia đối của tia ${B}${A} lấy điểm ${D}${condition && " so that"}`,
  ),
  repair(
    "F lies on the extension of CD beyond D → trên tia đối của tia DC lấy điểm F",
    phrase`${THE}(?:point )?${named("F", POINT)} (?:lies|is|be) on (?:(?:the )?extension of (?:side |segment |line |ray )?${named("C", "[A-Z]")}${named("D", "[A-Z]")} (?:beyond|past) [A-Z]|(?:side |line )?${named("C", "[A-Z]")}${named("D", "[A-Z]")} (?:produced|extended)(?: beyond [A-Z])?)(?![\p{L}])`,
    ({ F, C, D }) => `trên tia đối của tia ${D}${C} lấy điểm ${F}`,
  ),
  repair(
    "lines AB and CD meet at O so that → Hai đường thẳng AB and CD cắt nhau tại O so that",
    phrase`(?<=^\s*)(?:[Tt]he |[Tt]wo )?(?:straight )?lines (?=${LINE} and ${LINE} meet at )`,
    "Hai đường thẳng ",
  ),
  repair(
    "AB and CD are parallel lines → Cho hai đường thẳng song song AB and CD",
    phrase`(?:(?:[Tt]he |[Tt]wo )?(?:lines )?${named("lines", `${LINE} and ${LINE}`)} are (?:two )?parallel(?: lines)?|(?:[Tt]wo |[Gg]iven (?:two )?)?parallel lines ${named("lines", `${LINE} and ${LINE}`)})`,
    ({ lines }) => `Cho hai đường thẳng song song ${lines}`,
  ),
  repair(
    "line EGHF → line EF",
    phrase`(?<=line ${CAPITALS_START}${named("E", "[A-Z]")})[A-Z]{1,2}(?=[A-Z]${CAPITALS_END})`,
    "",
  ),
  repair(
    "Join A and M → Nối AM",
    phrase`(?:[Jj]oin|[Cc]onnect) ${named("A", "[A-Z]")}(?: (?:and|to|with) )?${named("B", POINT)}`,
    ({ A, B }) => `Nối ${A}${B}`,
  ),
  // Lines from a corner
  repair(
    "The altitude from C meets AB at D → Kẻ đường cao CD (D thuộc AB)",
    phrase`[Tt]he ${named("line", "altitude|median|(?:angle )?bisector")} from ${named("C", POINT)} (?:to|${SPOT}) ${THE}(?:side )?${named("side", LINE)} (?:at|is) (?:point )?${named("D", POINT)}`,
    ({ line, C, side, D }) => {
      // The last branch serves both "bisector" and "angle bisector", the two spellings left once
      // altitude and median are ruled out. "The angle bisector from A meets BC at D" gives "Kẻ
      // phân giác AD (D thuộc BC)". A further kind of line added to the pattern needs its own
      // branch here, or it would be called "phân giác".
      const kind = line === "altitude" ? "đường cao" : line === "median" ? "trung tuyến" : "phân giác";
      return `Kẻ ${kind} ${C}${D} (${D} thuộc ${side})`;
    },
  ),
  // Tangents
  repair(
    "From a point P outside đường tròn (O), tangents PA and PB are drawn → Từ điểm P nằm ngoài đường tròn (O) kẻ hai tiếp tuyến PA và PB",
    phrase`[Ff]rom ${THE}(?:external )?(?:point )?${named("P", POINT)}(?: (?:lying |which lies )?outside ${named("round", "đường tròn \\([^()]{1,12}\\)|(?:the|a) circle")})?~,?~(?:two |the )?tangents ${named("one", LINE)} and ${named("two", LINE)}(?: are drawn| touch)?(?: to (?:${named("round", "đường tròn \\([^()]{1,12}\\)|(?:the|this|a) circle")}|it))?`,
    ({ P, round, one, two }) =>
      `Từ điểm ${P} nằm ngoài ${!round || round.includes("circle") ? "đường tròn" : round} kẻ hai tiếp tuyến ${one} và ${two}`,
  ),
  // The incircle
  repair(
    "Let the incircle of tam giác ABC, with center I, touch BC → Đường tròn (I) nội tiếp tam giác ABC touch BC",
    phrase`(?:[Ll]et )?(?:[Tt]he )?incircle of ${named("figure", "tam giác [A-Z]{3}")}~,?~(?:with |has )?center ${named("I", POINT)}~,?`,
    ({ figure, I }) => `Đường tròn (${I}) nội tiếp ${figure}`,
  ),
  repair(
    "The incircle of tam giác ABC → Đường tròn nội tiếp tam giác ABC",
    phrase`(?:[Ll]et )?(?:[Tt]he )?incircle of (?=tam giác)`,
    "Đường tròn nội tiếp ",
  ),
  repair(
    "In tam giác ABC, the incircle touches BC → In tam giác ABC, Đường tròn nội tiếp tam giác ABC touches BC",
    phrase`(?:[Ll]et )?(?:[Tt]he|[Ii]ts) incircle(?= (?:touch|is tangent))`,
    ({ text: told }, text) => {
      // The matched words "the incircle" do not say whose circle it is, so the whole text is
      // searched and the first triangle in it wins. This counts on the figure rows above having
      // already turned "triangle ABC" into "tam giác ABC". One small-letter word may stand before
      // the name, as in "tam giác đều ABC". When nothing is found, `exec` gives null, the empty
      // array leaves `name` undefined, and the English words go back unchanged.
      const [name] = /(?<=tam giác (?:\p{Ll}+ )?)[A-Z]{3}/u.exec(text) ?? [];
      return name ? `Đường tròn nội tiếp tam giác ${name}` : told;
    },
  ),
  // "respectively" speaks of the whole sentence, "lần lượt" stands before what is shared out.
  repair(
    "points E and F lie on AB and CD → Lấy các điểm E and F lần lượt thuộc các cạnh AB and CD",
    phrase`points ${named("points", list(POINT))} lie on ${named("hosts", several(LINE))}`,
    ({ points, hosts }) => `Lấy các điểm ${points} lần lượt thuộc các cạnh ${hosts}`,
  ),
  repair(
    "points A and B lie on → Lấy các điểm A and B thuộc",
    phrase`points ${named("points", list(POINT))} lie on`,
    ({ points }) => `Lấy các điểm ${points} thuộc`,
  ),
  repair(
    "D lies on side BC → Lấy điểm D thuộc side BC",
    phrase`(?:point )?${CAPITALS_START}${named("D", POINT)} lies on`,
    ({ D }) => `Lấy điểm ${D} thuộc`,
  ),
  repair(
    "touch BC, CA and AB respectively at D, E and F → tiếp xúc với BC, CA and AB lần lượt tại D, E and F",
    phrase`(?:touch(?:es)?|is tangent to) ${THE}(?:sides )?${named("sides", several(LINE))} (?:respectively )?at (?:points )?${named("points", list(POINT))}`,
    ({ sides, points }) => `tiếp xúc với ${sides} lần lượt tại ${points}`,
  ),
  repair(
    "let M and N be the midpoints → Gọi M and N lần lượt là the midpoints",
    phrase`(?:let )?${CAPITALS_START}${named("points", several(POINT))} (?:be|are) (?:the )?(?:respective )?(?=midpoints|feet|projections|reflections)`,
    ({ points }) => `Gọi ${points} lần lượt là the `,
  ),
  repair(
    "(O). let D be the antipode of A → (O). Kẻ đường kính AD",
    phrase`let ${named("D", POINT)} be the antipode of ${named("A", POINT)}`,
    ({ A, D }, text) => {
      // Looks through the whole text for a named circumcenter. With "circumcenter O" in it, "let D
      // be the antipode of A" becomes "Gọi D là điểm đối xứng của A qua O"; without one it becomes
      // the diameter AD. The word must still be English at this point, which holds because
      // `translateWords` runs after these rows. This row also has to stay above the general "Let M
      // be the" row, which would otherwise take the sentence first.
      const O = /circumcenter (?<O>[A-Z])/.exec(text)?.groups?.O;
      return O ? `Gọi ${D} là điểm đối xứng của ${A} qua ${O}` : `Kẻ đường kính ${A}${D}`;
    },
  ),
  repair(
    "Let M be the → Gọi M là the",
    phrase`[Ll]et ${named("M", list(`[A-Z]?${POINT}`))} be `,
    ({ M }) => `Gọi ${M} là `,
  ),
  repair(
    "Gọi H là the foot and O the incentre → Gọi H là the foot and O là the incentre",
    phrase`(?<=and\s[A-Z]) (?:be )?(?=the [a-z]{0,9}cent)`,
    " là ",
  ),
  repair(
    "AB and CD meet at E → AB and CD cắt nhau tại E",
    phrase`(?<=[A-ZωΩ]['′\d]?\)?)~(?:meet|concur)(?: each other)? (?:respectively )?(?:at|in) ${THE}(?:points? )?(?=[A-Z])`,
    " cắt nhau tại ",
  ),
  repair(
    "The diagonals meet at O → Hai đường chéo cắt nhau tại O",
    phrase`[Tt]he diagonals meet (?:at|in) (?:point )?(?=[A-Z])`,
    "Hai đường chéo cắt nhau tại ",
  ),
  repair(
    "meets BC again at D → cắt BC tại điểm thứ hai là D",
    phrase`(?<!\p{L})${SPOT} ${named("line", `(?:(?:the )?(?:line |side |segment |ray |diagonal |extension of )?)${LINE}(?: extended)?|đường tròn \\([^()]{1,12}\\)|(?:the|this) circle`)} ${named("again", "(?:again )?")}at (?:point )?(?=[A-Z])`,
    ({ line, again }) => `cắt ${line} ${again ? "tại điểm thứ hai là" : "tại"} `,
  ),
];

/**
 * Both branches fill the same group, `circle`. The second one is for "hai đường tròn (O) và (P)",
 * where (P) has no "đường tròn" of its own. Asking for "và " before it keeps other bracketed
 * capitals from being counted as circles. The two constants may stand below the table because
 * `nameCirclesByOrder` reads them when it is called, after the module has loaded.
 */
const SOME_CIRCLE = phrase`đường tròn ${CIRCLE}|(?<=và )${CIRCLE}`;
/**
 * An article before the ordinal is part of the match, so it is replaced together with the words.
 * The pattern knows two ordinals, and the choice of index in the callback rests on that: a "third"
 * added here would be read as the second circle.
 */
const BY_ORDER = phrase`(?:the )?${named("place", "first|second")} circle`;
/** "the first circle" is the one that was named first. */
function nameCirclesByOrder(text: string): string {
  // A `Set` keeps the order of insertion, so the list follows first mentions and repeats do not
  // shift it: (O), (P), (O) gives (O), (P). It is collected before any rewriting, so replacements
  // cannot change the numbering. The row stands below the circle rows because a circle still
  // worded as "circle with center O" would not be counted.
  const names = [...new Set(all(SOME_CIRCLE, text).map(({ circle }) => circle))];
  return rewrite(text, BY_ORDER, ({ place, text: told }) => {
    // "first" reads index 0 and "second" index 1. If the text names a single circle, "second"
    // gives undefined here.
    const name = names[place === "first" ? 0 : 1];
    // The name brings its own brackets, so none are written. Without a name the English words stay
    // as they were, and no circle is made up for them.
    return name ? `đường tròn ${name}` : told;
  });
}
