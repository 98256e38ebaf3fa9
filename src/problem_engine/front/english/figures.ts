/** Triangles, quadrilaterals and other polygons, and what is said of the one that was told last. */
import { type Grammar, type Parts, type Row, row, type Say } from "./grammar";
import type { Talk } from "./talk";

/** "right-angled at A" */
const cornered =
  (kind: string): Say =>
  ({ NAMES }, talk) =>
    talk.describe([kind], `tại ${NAMES.join(" và ")}`);

const inscribed =
  (relation: string): Say =>
  ({ CIRCLE }, talk) =>
    talk.inscribe(relation, `${CIRCLE}`);

/**
 * The greedy first group splits at the last blank, so "tam giác ABC" gives "tam giác" and "ABC".
 */
const NOUN_AND_KIND = /^(.*) (\S+)$/;
/** "ABC is an isosceles triangle", "quadrilateral ABCD is a square"; pupils also write "ABC is a right triangle at A". */
function tell({ FIGURES: figures, NOUN, KIND, KIND1, NAMES }: Parts, talk: Talk): string {
  for (const figure of figures) {
    const [, noun = "", name = ""] = NOUN_AND_KIND.exec(figure)!;
    // Reading FIGURES may already have told this figure. tellFigure then finds it by its name, and
    // only a "tứ giác" takes the new noun: "quadrilateral ABCD is a square" turns it into "hình
    // vuông".
    talk.tellFigure(NOUN[0] ?? noun, name, [...KIND, ...KIND1]);
    // This must follow tellFigure, which sets the figure that describe works on. A corner told
    // earlier stays, since describe fills only an empty one.
    if (NAMES[0]) talk.describe([], `tại ${NAMES.join(" và ")}`);
  }
  // The figure itself now holds what was told. An empty string counts as read but adds no
  // sentence, whereas undefined would refuse the row.
  return "";
}

const WITH_NOUN = "KIND? ,? KIND1? NOUN with? vertex? RUNS";
/**
 * Gives one name for each run, so two runs make a list of two: a row with FIGURES takes it, one
 * with FIGURE refuses it in sayWay.
 */
const build = ({ KIND, KIND1, NOUN, RUNS }: Parts, talk: Talk): string[] =>
  RUNS.map((run) => talk.tellFigure(`${NOUN}`, run, [...KIND, ...KIND1]));

/**
 * The Vietnamese words are also keys: FigureTalk compares them literally, as with "vuông" for a
 * right angle, "đều" for equal sides and "hình thang" for produced lines. Change them in both
 * places.
 */
export const FIGURES = {
  NOUN: [
    ["triangle", "tam giác"],
    ["square", "hình vuông"],
    ["rectangle", "hình chữ nhật"],
    ["rhombus", "hình thoi"],
    ["parallelogram", "hình bình hành"],
    ["trapezoid|trapezium", "hình thang"],
    ["quadrilateral|kite", "tứ giác"],
    ["pentagon", "ngũ giác"],
    ["hexagon", "lục giác"],
  ],
  KIND: [
    ["acute", "nhọn"],
    ["obtuse", "tù"],
    ["right", "vuông"],
    ["isosceles", "cân"],
    ["equilateral|regular", "đều"],
    ["cyclic", "nội tiếp"],
  ],
  /** A new one is told first. */
  FIGURE: [
    [WITH_NOUN, build],
    ["NOUN", ({ NOUN: [noun] }, talk) => talk.figure(noun === "tam giác" ? 3 : 4, true)],
    ["RUN", ({ RUN: [run = ""] }, talk) => talk.tellFigure(run.length === 3 ? "tam giác" : "tứ giác", run)],
  ],
  SIDE: [
    ["inside|within|inwards|internally", "trong"],
    ["outside|externally|outwards|outwardly", "ngoài"],
  ],
} satisfies Grammar;

/**
 * The outer brackets keep both word orders one unit when this is put into a longer row; without
 * them "|" would split the whole row.
 */
const BUILT = "(KIND? NOUN RUNS | RUNS is KIND? NOUN)";

/**
 * Rows without a FIGURE speak of the one told last, and are refused where there is none. For
 * triangle ABC, "of side 6 cm" becomes "Biết AB = 6 cm", from the first of its sides.
 */
export const FIGURE_FACTS: readonly Row[] = [
  [WITH_NOUN, (is, talk) => build(is, talk) && ""],
  ["in|for FIGURES", ""],
  ["FIGURES is (KIND ,? KIND1? NOUN? | NOUN) (at NAMES)?", tell],
  // As in any figure of which nothing more is told
  ["FIGURE|it? is? not KIND", ""],
  ["FIGURES (share | with same|common) side|base? LINE", ""],
  ["FIGURE? is? (right angle is? | right-angled) at? NAMES", cornered("vuông")],
  ["FIGURE? is? (obtuse angle is? | obtuse-angled) at? NAMES", cornered("tù")],
  ["FIGURE? is? (isosceles | apex | vertex | isosceles with apex) at? NAMES", cornered("cân")],
  ["on|with same|common? base PAIR", ({ PAIR }, talk) => talk.standOn("cân", [...`${PAIR}`])],
  ["on|with same|common? hypotenuse PAIR", ({ PAIR }, talk) => talk.standOn("vuông", [...`${PAIR}`])],
  row(
    "of? side (of? length)? of? AMOUNT",
    ({ AMOUNT }, talk) => talk.sides && `Biết ${talk.sides[0]} = ${AMOUNT}`,
  ),
  ["apex angle is|of? AMOUNT", "Biết góc ở đỉnh bằng AMOUNT"],
  ["perimeter (of FIGURE)? is|of? AMOUNT", "Biết chu vi FIGURE! bằng AMOUNT"],
  ["FIGURE? is? inscribed in CIRCLE", inscribed("nội tiếp")],
  ["FIGURE? is? (circumscribed about|around? | circumscribes) CIRCLE", inscribed("ngoại tiếp")],
  ["vertex of FIGURE on CIRCLE", inscribed("nội tiếp")],
  ["CIRCLE is? inscribed in FIGURE", inscribed("ngoại tiếp")],
  ["CIRCLE is? (circumscribed about|around? | circumscribes) FIGURE", inscribed("nội tiếp")],
  ["FIGURE is similar to FIGURE1", "FIGURE đồng dạng với FIGURE1"],
  ["FIGURES is similar", "FIGURES& đồng dạng"],
  [
    `(on|outside LINES ,?)? ${BUILT} (on LINES)? SIDE (on|of? LINES|FIGURE | it)?`,
    "Vẽ ra phía SIDE FIGURE! các NOUN KIND RUNS&",
  ],
  [`${BUILT} on same side of LINE`, "Trên cùng một nửa mặt phẳng bờ LINE vẽ các NOUN KIND RUNS&"],
];
