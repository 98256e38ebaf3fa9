/**
 * Statements in English, said in the words that the rules know: "Let ABC be an acute triangle. The altitudes BE and CF meet at H" →
 * "Cho tam giác nhọn ABC. Đường cao BE và CF cắt nhau tại H".
 *
 * Sentences whose order differs come first, then phrases, then single words. What has no row stays English.
 */
import { CAPITALS_END, CAPITALS_START, NAME_END } from "../text/labels";
import { all, cap, named, phrase, rewrite } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";

const FIGURES = new Map([
  ["square", "hình vuông"],
  ["rectangle", "hình chữ nhật"],
  ["rhombus", "hình thoi"],
  ["parallelogram", "hình bình hành"],
  ["trapezoid", "hình thang"],
  ["trapezium", "hình thang"],
  ["quadrilateral", "tứ giác"],
  ["triangle", "tam giác"],
]);
const KINDS = new Map([
  ["acute", "nhọn"],
  ["right", "vuông"],
  ["isosceles", "cân"],
  ["equilateral", "đều"],
  ["obtuse", "tù"],
]);
const anyOf = (words: Iterable<string>): string => [...words].map(cap).join("|");
const FIGURE = named("figure", anyOf(FIGURES.keys()));
const KIND = `(?:${named("kind", anyOf([...KINDS.keys(), "scalene", "convex"]))}(?:-angled)? )?` as const;
const THE = "(?:(?:an?|the|some) )?";
const nameFigure = (figure: string, kind: string, name: string): string =>
  [FIGURES.get(figure.toLowerCase()), KINDS.get(kind.toLowerCase()), name].filter(Boolean).join(" ");

const POINT = "[A-Z]['′]?\\d?(?![\\p{L}])";
const LINE = `[A-Z]['′]?\\d?[A-Z]['′]?\\d?${NAME_END}`;
const list = (item: string): string => `${item}(?:~(?:,~and|,|and)~${item})*`;
const CIRCLE = named("circle", "\\([A-Z]['′]?(?:; [^()]{1,9})?\\)");
const SPOT = "(?:meets?|intersects?|cuts?|crosse?s?)";

/** Case matters in these: capitals name points. */
const SENTENCES: readonly Repair[] = [
  // Circles, so that the rows below find them by their names
  repair(
    "a circle with center O and radius 5 cm → đường tròn (O; 5 cm)",
    phrase`${THE}circle ${"(?:with|of|having) "}cent(?:er|re) ${named("O", POINT)} and radius ${named("r", "[\\d.,]{1,6}(?: cm)?|[rR]")}(?![\p{L}\d])`,
    ({ O, r }) => `đường tròn (${O}; ${r})`,
  ),
  repair(
    "two circles with centers O and P → hai đường tròn (O) và (P)",
    phrase`(?:[Tt]wo |[Tt]he )?circles (?:with )?cent(?:er|re)(?:s|d at) ${named("O", POINT)} and ${named("P", POINT)}`,
    ({ O, P }) => `hai đường tròn (${O}) và (${P})`,
  ),
  repair("Circle (I; r) → đường tròn (I; r)", phrase`${THE}[Cc]ircle (?=\([A-Z]['′]?[;,])`, "đường tròn "),
  repair(
    "the circle with center O → đường tròn (O)",
    phrase`(?:[Tt]he |[Aa] )?[Cc]ircle~,?~(?:(?:with |of )?cent(?:er|re)(?:e?d at)? )?\(?${named("O", POINT)}\)?(?=~(?:$|[.,;)]|(?:and|is|at|again|with|such|meets?|cuts?|has|to|from|in|passing|passes|inscribed|circumscribe[sd])${NAME_END}))`,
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
    "Let ABC be an acute triangle → Cho tam giác nhọn ABC",
    phrase`(?:[Ll]et )?${CAPITALS_START}${named("name", "[A-Z]{3,4}")} (?:be|is) ${THE}${KIND}${FIGURE}`,
    ({ name, kind, figure }) => `Cho ${nameFigure(figure, kind, name)}`,
  ),
  repair(
    "Triangle ABC is equilateral → Cho tam giác đều ABC",
    phrase`(?:[Tt]he )?[Tt]riangle ${named("name", "[A-Z]{3}")} is ${named("kind", "acute|isosceles|equilateral")}`,
    ({ name, kind }) => `Cho ${nameFigure("triangle", kind, name)}`,
  ),
  repair(
    "In a right triangle ABC, → Cho tam giác vuông ABC,",
    phrase`(?<=(?:^|[.;:])\s{0,3})(?:(?:[Ii]n|[Gg]iven|[Cc]onsider|[Ll]et) )?(?:[Aa]n? |[Tt]he )?${KIND}${FIGURE} ${named("name", "[A-Z]{3,4}")}${CAPITALS_END}`,
    ({ name, kind, figure }) => `Cho ${nameFigure(figure, kind, name)}`,
  ),
  repair(
    "of triangle ABC → of tam giác ABC",
    phrase`(?:[Tt]he )?${KIND}${FIGURE}s? (?=[A-Z]{3,4}${CAPITALS_END})`,
    ({ kind, figure }) => `${nameFigure(figure, kind, "")} `,
  ),
  repair(
    "extend side AB beyond B to D so that → trên tia đối của tia BA lấy điểm D so that",
    phrase`[Ee]xtend (?:side |segment |line |ray )?${named("A", POINT.replace("(?![\\p{L}])", ""))}${named("B", POINT)} beyond [A-Z](?: to|~,?~(?:and )?(?:take|mark|choose|pick)) (?:(?:a |the )?point )?${named("D", POINT)}`,
    ({ A, B, D }) => `trên tia đối của tia ${B}${A} lấy điểm ${D}`,
  ),
  repair(
    "On ray AB extended beyond B, take D with → trên tia đối của tia BA lấy điểm D so that",
    phrase`[Oo]n ${THE}(?:opposite ray of (?:ray )?${named("B", "[A-Z]")}${named("A", "[A-Z]")}|ray ${named("A", "[A-Z]")}${named("B", "[A-Z]")}~,?~extended beyond [A-Z])~,?~(?:take|mark|choose|pick) ${THE}(?:point )?${named("D", POINT)}${named("condition", "(?: with)?")}`,
    ({ A, B, D, condition }) => `trên tia đối của tia ${B}${A} lấy điểm ${D}${condition && " so that"}`,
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
      const kind = line === "altitude" ? "đường cao" : line === "median" ? "trung tuyến" : "phân giác";
      return `Kẻ ${kind} ${C}${D} (${D} thuộc ${side})`;
    },
  ),
  // Tangents
  repair(
    "From a point P outside đường tròn (O), tangents PA and PB are drawn → Từ điểm P nằm ngoài đường tròn (O) kẻ hai tiếp tuyến PA và PB",
    phrase`[Ff]rom ${THE}(?:external )?(?:point )?${named("P", POINT)} (?:lying |which lies )?outside ${named("round", "đường tròn \\([^()]{1,12}\\)|(?:the|a) circle")}~,?~(?:two |the )?tangents ${named("one", LINE)} and ${named("two", LINE)}(?: are drawn| touch)?(?: to (?:the|this) circle|to it)?`,
    ({ P, round, one, two }) =>
      `Từ điểm ${P} nằm ngoài ${round.includes("circle") ? "đường tròn" : round} kẻ hai tiếp tuyến ${one} và ${two}`,
  ),
  // The incircle
  repair(
    "Let the incircle of tam giác ABC, with center I, touch BC → Đường tròn (I) nội tiếp tam giác ABC touch BC",
    phrase`(?:[Ll]et )?(?:[Tt]he )?incircle of ${named("figure", "tam giác [A-Z]{3}")}~,?~(?:with |has )?cent(?:er|re) ${named("I", POINT)}~,?`,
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
      const [name] = /(?<=tam giác (?:\p{Ll}+ )?)[A-Z]{3}/u.exec(text) ?? [];
      return name ? `Đường tròn nội tiếp tam giác ${name}` : told;
    },
  ),
  // Solids
  repair(
    "The pyramid S.ABCD has a square base ABCD → Cho hình chóp S.ABCD có đáy ABCD là hình vuông",
    phrase`(?:[Ll]et |[Gg]iven )?(?:[Tt]he |[Aa] )?pyramid ${named("name", "[A-Z]\\.[A-Z]{3,4}")} (?:has|with) ${THE}${named("figure", "square|rectangular|triangular|rhombus")} base(?: ${named("base", "[A-Z]{3,4}")})?(?![\p{L}])`,
    ({ name, figure, base }) => {
      const kind = figure === "rectangular" ? "rectangle" : figure === "triangular" ? "triangle" : figure;
      return `Cho hình chóp ${name} có đáy ${base || name.slice(2)} là ${FIGURES.get(kind)}`;
    },
  ),
  repair(
    "ABCD.A'B'C'D' is a cube → Cho hình lập phương ABCD.A'B'C'D'",
    phrase`(?:[Ll]et )?${named("name", "[A-Z]{3,4}\\.(?:[A-Z]['′]?){3,4}")} (?:is|be) ${THE}${named("solid", "cube|(?:rectangular )?box|(?:right )?(?:triangular )?prism")}`,
    ({ name, solid }) => `Cho ${solidOf(solid)} ${name}`,
  ),
  // "respectively" speaks of the whole sentence, "lần lượt" stands before what is shared out.
  repair(
    "Points E and F lie on sides AB and CD respectively → Lấy các điểm E and F lần lượt thuộc các cạnh AB and CD",
    phrase`[Pp]oints ${named("points", list(POINT))} (?:lie|are)(?: taken)? on ${THE}(?:sides |segments |lines )?${named("hosts", list(LINE))}(?:~,)?(?: respectively)?`,
    ({ points, hosts }) => `Lấy các điểm ${points} lần lượt thuộc các cạnh ${hosts}`,
  ),
  repair(
    "D is on BC → Lấy điểm D thuộc BC",
    phrase`(?:[Pp]oint )?${CAPITALS_START}${named("D", POINT)} (?:lies|is)(?: ${THE}point)? on ${THE}(?:side |segment |line )?(?=${LINE})`,
    ({ D }) => `Lấy điểm ${D} thuộc `,
  ),
  repair(
    "touch BC, CA and AB at D, E and F, respectively → tiếp xúc với BC, CA and AB lần lượt tại D, E and F",
    phrase`(?:touch(?:es)?|is tangent to) (?:sides )?${named("sides", list(LINE))} at (?:points )?${named("points", list(POINT))}(?:~,?~respectively)?`,
    ({ sides, points }) => `tiếp xúc với ${sides} lần lượt tại ${points}`,
  ),
  repair(
    "Let M and N be the midpoints of AB and CC', respectively → Gọi M and N lần lượt là trung điểm của AB and CC'",
    phrase`(?:[Ll]et )?${named("points", `${POINT}(?:~(?:,~and|,|and)~${POINT})+`)} (?:be|are) (?:the )?(?:respective )?midpoints of (?:sides |segments |edges )?${named("sides", list(LINE))}(?:~,?~respectively)?`,
    ({ points, sides }) => `Gọi ${points} lần lượt là trung điểm của ${sides}`,
  ),
  repair(
    "Let E and F be the feet of the perpendiculars from A to BC and CD, respectively → Gọi E and F lần lượt là hình chiếu của A trên BC and CD",
    phrase`(?:[Ll]et )?${named("points", list(POINT))} (?:be|are) (?:the )?feet of (?:the )?perpendiculars from ${named("A", POINT)} (?:to|onto|on) (?:the )?(?:sides |lines |segments )?${named("sides", list(LINE))}(?:~,?~respectively)?`,
    ({ points, A, sides }) => `Gọi ${points} lần lượt là hình chiếu của ${A} trên ${sides}`,
  ),
  repair(
    "Let D be a point on side BC → Lấy điểm D thuộc BC",
    phrase`[Ll]et ${named("D", POINT)} be (?:a|any|the) point on ${THE}(?:side |segment |line )?(?=${LINE})`,
    ({ D }) => `Lấy điểm ${D} thuộc `,
  ),
  repair(
    "Let M be the → Gọi M là the",
    phrase`[Ll]et ${named("M", list(`[A-Z]?${POINT}`))} be (?=the|a)`,
    ({ M }) => `Gọi ${M} là `,
  ),
  repair(
    "Gọi H là the foot and O the incentre → Gọi H là the foot and O là the incentre",
    phrase`(?<=and\s[A-Z]) (?:be )?(?=the [a-z]{0,9}cent)`,
    " là ",
  ),
  repair(
    "AB and CD intersect at E → AB and CD cắt nhau tại E",
    phrase`(?<=[A-Z]['′]?\)?)~(?:meet|intersect|cross|concur)(?: each other)? (?:at|in) (?:the )?(?:points? )?(?=[A-Z])`,
    " cắt nhau tại ",
  ),
  repair(
    "The diagonals intersect at O → Hai đường chéo cắt nhau tại O",
    phrase`[Tt]he diagonals (?:meet|intersect|cross) (?:at|in) (?:point )?(?=[A-Z])`,
    "Hai đường chéo cắt nhau tại ",
  ),
  repair(
    "meets BC again at D → cắt BC tại điểm thứ hai là D",
    phrase`(?<!\p{L})${SPOT} ${named("line", `(?:(?:the )?(?:line |side |segment |ray |diagonal |extension of )?)${LINE}(?: extended)?|đường tròn \\([^()]{1,12}\\)|(?:the|this) circle`)} ${named("again", "(?:again )?")}at (?:point )?(?=[A-Z])`,
    ({ line, again }) => `cắt ${line} ${again ? "tại điểm thứ hai là" : "tại"} `,
  ),
];

const SOME_CIRCLE = phrase`đường tròn ${CIRCLE}|(?<=và )${CIRCLE}`;
const BY_ORDER = phrase`(?:the )?${named("place", "first|second")} circle`;
/** "the first circle" is the one that was named first. */
function nameCirclesByOrder(text: string): string {
  const names = [...new Set(all(SOME_CIRCLE, text).map(({ circle }) => circle))];
  return rewrite(text, BY_ORDER, ({ place, text: told }) => {
    const name = names[place === "first" ? 0 : 1];
    return name ? `đường tròn ${name}` : told;
  });
}

function solidOf(english: string): string {
  if (english === "cube") return "hình lập phương";
  if (english.includes("box")) return "hình hộp chữ nhật";
  return english.includes("right") ? "hình lăng trụ đứng" : "hình lăng trụ";
}

/** In this order; "~" is a blank that may be missing. */
const PHRASES: readonly (readonly [string, string])[] = [
  ["(?:the )?line ([A-Z]{2}) extended", "$1 kéo dài"],
  [
    "(?:the )?foot of the (?:perpendicular|altitude) (?:drawn )?from ([A-Z]['′]?) (?:to|onto|on)(?: (?:the )?(?:line|side|segment))?",
    "hình chiếu của $1 trên",
  ],
  ["(?:the )?midpoint of (?:the )?minor arc", "điểm chính giữa của cung nhỏ"],
  ["(?:the )?midpoint of (?:the )?arc", "điểm chính giữa của cung"],
  ["(?:the )?midpoint of (?:the )?major arc", "điểm chính giữa của cung lớn"],
  ["on (?:the )?minor arc", "trên cung nhỏ"],
  ["on (?:the )?major arc", "trên cung lớn"],
  ["not containing", "không chứa"],
  ["(?:that |which )?(?:lies |lying |is )?outside (?:it|the circle)", "nằm ngoài đường tròn"],
  ["(?:that |which )?(?:lies |lying |is )?outside(?: of)?", "nằm ngoài"],
  ["again at(?: point)?", "tại điểm thứ hai là"],
  ["if", "Biết"],
  ["(?:lies |lying |is )?inside(?: of)?", "nằm trong"],
  ["(?:the )?two tangents|(?:the )?tangents(?= (?:to \\(|to đường|from [A-Z] to))", "hai tiếp tuyến"],
  ["(?:passes|passing) through", "đi qua"],
  ["through", "qua"],
  ["(?:the )?midpoint of(?: (?:the )?(?:side|segment|edge|chord|line|line segment))?", "trung điểm của"],
  ["(?:the )?midpoint ([A-Z]) of", "trung điểm $1 của"],
  [
    "(?:the )?(?:orthogonal )?projections? of ([A-Z]['′]?) (?:to|onto|on)(?: (?:the )?(?:line|side|segment)s?)?",
    "hình chiếu của $1 trên",
  ],
  ["(?:the )?perpendicular bisector of", "đường trung trực của"],
  ["(?:the )?perpendicular bisectors of", "các đường trung trực của"],
  ["(?:the )?(?:point of )?intersection(?: point)? of", "giao điểm của"],
  [
    "(?:the )?reflection of ([A-Z]['′]?) (?:over|across|about|in|through)(?: (?:the )?(?:line|point|side))?",
    "điểm đối xứng của $1 qua",
  ],
  ["(?:the )?orthocent(?:er|re) of", "trực tâm của"],
  ["(?:the )?orthocent(?:er|re)", "trực tâm"],
  ["(?:the )?centroid of", "trọng tâm của"],
  ["(?:the )?centroid", "trọng tâm"],
  ["(?:the )?incent(?:er|re)(?: of)?", "tâm đường tròn nội tiếp"],
  ["(?:the )?circumcent(?:er|re)(?: of)?", "tâm đường tròn ngoại tiếp"],
  ["(?:the )?circumcircle of", "đường tròn ngoại tiếp"],
  ["(?:that is |which is |is |be )?inscribed in", "nội tiếp"],
  ["(?:that is |which is |is |be )?circumscribe[sd](?: about| around)?", "ngoại tiếp"],
  ["(?:is )?isosceles (?:at|with apex(?: at)?)|(?:with )?apex(?: at)?", "cân tại"],
  ["with (?:a )?right angle at|has (?:a )?right angle at|(?:is )?right-angled at", "vuông tại"],
  [
    "(?:the )?(?:internal )?(?:angle )?bisector of(?: (?:the )?angle)? ([A-Z]{3}|[A-Z])(?![A-Z])",
    "tia phân giác của góc $1",
  ],
  ["(?:the )?(?:angle )?bisectors of(?: angles?)?", "các đường phân giác của góc"],
  ["(?:the )?angle bisectors", "các đường phân giác"],
  ["(?:the |an )?(?:external|exterior) (?:angle )?bisector", "đường phân giác ngoài"],
  ["(?:the |an )?(?<!perpendicular )(?:angle )?bisector", "đường phân giác"],
  ["(?:the )?altitudes", "các đường cao"],
  ["(?:the )?medians", "các đường trung tuyến"],
  ["(?:the )?tangents? (?:to (?:the|this) circle )?at", "tiếp tuyến tại"],
  ["angle ([A-Z]{3}|[A-Z])(?: is|~=)? (\\d{1,3})~(?:°|degrees)", "góc $1 = $2°"],
  ["with (?:edge|side)(?: length)?|of (?:edge|side)(?: length)?", "cạnh"],
  ["regular tetrahedron", "tứ diện đều"],
  ["(?:is |be )?perpendicular to(?: (?:the )?(?:plane|line|side))?", "vuông góc với"],
  ["(?:is |be )?parallel to(?: (?:the )?(?:plane|line|side))?", "song song với"],
  ["the base", "đáy"],
  ["prove(?: that)?|show(?: that)?", "Chứng minh"],
  ["find|calculate|compute|determine|what is", "Tính"],
  ["such that|so that", "sao cho"],
  ["(?:is|be|are) (?:an? )?points? on (?:the|this) circle", "thuộc đường tròn"],
  ["given that|given an?|given", "Cho"],
  ["draw|construct|drop", "Kẻ"],
  ["beyond", "về phía"],
  ["cube", "hình lập phương"],
  ["tetrahedron", "tứ diện"],
  ["pyramid", "hình chóp"],
  ["altitude", "đường cao"],
  ["median", "trung tuyến"],
  ["diagonals?", "đường chéo"],
  ["diameter", "đường kính"],
  ["chord", "dây"],
  ["(?:line )?segment", "đoạn thẳng"],
  ["sides?", "cạnh"],
  ["line", "đường thẳng"],
  ["points?", "điểm"],
  ["angle", "góc"],
  ["meets?", "cắt"],
  ["is|are", "là"],
  ["with|has", "có"],
  ["and", "và"],
  ["at", "tại"],
  ["from", "từ"],
  ["to", "đến"],
];

const WORDS = PHRASES.map(
  ([english, vietnamese]) =>
    [new RegExp(phrase`(?<![\p{L}\d])(?:${english})(?![\p{L}\d])`.source, "giu"), vietnamese] as const,
);
/** Elsewhere a capital "A" is a point. */
const ARTICLE =
  /(?<![\p{L}\d])(?:[Tt]he|an?) (?=\p{Ll})|(?<=(?:^|[.;]\s?))An? (?=(?!và|là|thuộc)\p{Ll}|Cho)/gu;
/** "If angle APB = 60°, find …", "… and let H be" */
const GOES_ON =
  /,\s?(?:and )?(?=let [A-Z])|\sand (?=let [A-Z])|,\s?(?=(?:then )?(?:find|prove|show|calculate|compute|determine|what)\b)/gi;

export const ENGLISH_SENTENCES = SENTENCES;

const ENGLISH =
  /\b(?:triangle|circles?|square|rectangle|rhombus|parallelogram|trapez(?:oid|ium)|quadrilateral|pyramid|cube|tetrahedron|prism)\b/i;
const VIETNAMESE = /[\u00c0-\u024f\u1ea0-\u1ef9]/u;

export function translateEnglish(text: string): string {
  if (!ENGLISH.test(text) || VIETNAMESE.test(text)) return text;
  const told = applyRepairs(text.replace(GOES_ON, ". "), SENTENCES);
  return WORDS.reduce((done, [english, vietnamese]) => done.replace(english, vietnamese), told).replace(
    ARTICLE,
    "",
  );
}
