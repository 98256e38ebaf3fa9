/** Triangles, quadrilaterals and other polygons, and what is said of the one that was told last. */
import type { Grammar, Row, Say } from "./grammar";

/** "right-angled at A" */
const cornered =
  (kind: string): Say =>
  ({ NAMES }, talk) =>
    talk.describe([kind], `tại ${NAMES.join(" và ")}`);

const inscribed =
  (relation: string): Say =>
  ({ CIRCLE }, talk) =>
    talk.inscribe(relation, `${CIRCLE}`);

export const FIGURES = {
  NOUN: [
    ["triangle", "tam giác"],
    ["square", "hình vuông"],
    ["rectangle", "hình chữ nhật"],
    ["rhombus", "hình thoi"],
    ["parallelogram", "hình bình hành"],
    ["isosceles trapezoid", "hình thang cân"],
    ["right trapezoid", "hình thang vuông"],
    ["trapezoid", "hình thang"],
    ["quadrilateral|kite", "tứ giác"],
    ["regular pentagon", "ngũ giác đều"],
    ["regular hexagon", "lục giác đều"],
    ["regular octagon", "bát giác đều"],
    ["pentagon", "ngũ giác"],
    ["hexagon", "lục giác"],
  ],
  KIND: [
    ["acute", "nhọn"],
    ["obtuse", "tù"],
    ["right", "vuông"],
    ["isosceles", "cân"],
    ["equilateral", "đều"],
    ["cyclic", "nội tiếp"],
    ["scalene", ""],
  ],
  /** A new one is told first. */
  FIGURE: [
    [
      "KIND? ,? KIND1? NOUN with? vertex? RUNS",
      ({ KIND, KIND1, NOUN, RUNS }, talk) =>
        RUNS.map((run) => talk.tellFigure(`${NOUN}`, run, [...KIND, ...KIND1])),
    ],
    ["NOUN", ({ NOUN }, talk) => talk.figure(`${NOUN}` === "tam giác" ? 3 : 4)],
    ["RUN", ({ RUN: [run = ""] }, talk) => talk.tellFigure(run.length === 3 ? "tam giác" : "tứ giác", run)],
  ],
  SIDE: [
    ["inside|within", "trong"],
    ["outside", "ngoài"],
  ],
} satisfies Grammar;

const OUTWARDS = "externally|outwards|outwardly|outside";

export const FIGURE_FACTS: readonly Row[] = [
  ["in|for? FIGURE", ""],
  [
    "RUNS is KIND? ,? KIND1? NOUN",
    ({ KIND, KIND1, NOUN, RUNS }, talk) => {
      for (const run of RUNS) talk.tellFigure(`${NOUN}`, run, [...KIND, ...KIND1]);
      return "";
    },
  ],
  [
    "FIGURE is NOUN",
    ({ FIGURE: [figure = ""], NOUN }, talk) => {
      talk.tellFigure(`${NOUN}`, figure.split(" ").at(-1)!);
      return "";
    },
  ],
  // As in any figure of which nothing more is told
  ["FIGURE|it? is? not KIND", ""],
  ["FIGURE? is? (right angle is? | right-angled) at? NAMES", cornered("vuông")],
  ["FIGURE? is? (obtuse angle is? | obtuse-angled) at? NAMES", cornered("tù")],
  ["FIGURE? is? (isosceles | apex | vertex | isosceles with apex) at? NAMES", cornered("cân")],
  ["it? is KIND KIND1? triangle?", ({ KIND, KIND1 }, talk) => talk.describe([...KIND, ...KIND1])],
  [
    "FIGURES is KIND KIND1?",
    ({ FIGURES: figures, KIND, KIND1 }, talk) => {
      for (const figure of figures) {
        const [, noun = "", name = ""] = /^(.*) (.*)$/.exec(figure) ?? [];
        talk.tellFigure(noun, name, [...KIND, ...KIND1]);
      }
      return "";
    },
  ],
  [
    "of? side (of? length)? of? AMOUNT",
    ({ AMOUNT }, talk) => talk.sides && `Biết ${talk.sides[0]} = ${AMOUNT}`,
  ],
  ["apex angle is|of? AMOUNT", "Biết góc ở đỉnh bằng AMOUNT"],
  ["base angle is|of? AMOUNT", "Biết góc ở đáy bằng AMOUNT"],
  ["FIGURE? is? inscribed in CIRCLE", inscribed("nội tiếp")],
  ["vertex of FIGURE on CIRCLE", inscribed("nội tiếp")],
  ["FIGURE? is? (circumscribed about|around? | circumscribes) CIRCLE", inscribed("ngoại tiếp")],
  ["CIRCLE is? inscribed in FIGURE", inscribed("ngoại tiếp")],
  ["CIRCLE is? (circumscribed about|around? | circumscribes) FIGURE", inscribed("nội tiếp")],
  [
    `(on|outside LINES ,?)? KIND? NOUN RUNS ${OUTWARDS} (on|of? LINES|FIGURE | it)?`,
    ({ KIND, NOUN, RUNS }, talk) =>
      talk.figure() &&
      `Vẽ ra phía ngoài ${talk.figure()} các ${[...NOUN, ...KIND].join(" ")} ${RUNS.join(" và ")}`,
  ],
  [
    "KIND? NOUN RUNS on same side of LINE",
    ({ KIND, NOUN, RUNS, LINE }) =>
      `Trên cùng một nửa mặt phẳng bờ ${LINE} vẽ các ${[...NOUN, ...KIND].join(" ")} ${RUNS.join(" và ")}`,
  ],
  ["on|with same? base PAIR", ({ PAIR: [base = ""] }, talk) => talk.standOn(base)],
  [
    "(KIND? NOUN RUN | RUN is KIND? NOUN) SIDE FIGURE",
    ({ KIND, NOUN, RUN, SIDE, FIGURE }) => `Vẽ ${[...NOUN, ...KIND, ...RUN].join(" ")} nằm ${SIDE} ${FIGURE}`,
  ],
];
