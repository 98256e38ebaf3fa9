/** Flat figures that lie in two planes, and what stands over or slopes to the base of a solid. */
import { tells } from "./facts";
import type { Grammar, Row } from "./grammar";

/**
 * The outer brackets keep these alternatives together when the text is spliced into the row on two
 * like figures; without them the bars would split that row.
 */
const NOT_IN_ONE =
  "(that|which|,? (do|does not lie | not lying | lying | are|lie not? | are not) in (the same plane | one plane | two? different planes))";

const FACTS: readonly Row[] = [
  [
    "let? FIGURES (with | sharing | having | which share | share)? (a|the? common side PAIR|EQUATION)? ,? (and)? lie|are in two? (perpendicular planes | planes perpendicular to each other | planes that are perpendicular | planes at right angles)",
    ({ FIGURES: [one = "", other = ""], EQUATION }) => {
      // A figure's phrase ends with its corner letters, so the last word in brackets names its
      // plane: "tam giác ABC" gives "(ABC)".
      const [p, q] = [one, other].map((figure) => `(${figure.split(" ").at(-1)})`);
      // Where no equation was caught the spread adds nothing, and the perpendicular planes are
      // told alone.
      return [`Hai mặt phẳng ${p} và ${q} vuông góc với nhau`, ...EQUATION.map((told) => `Biết ${told}`)];
    },
  ],
  ["LINE cuts off (a | the | one)? small? (corner | tetrahedron | piece | pyramid | vertex) (of SOLID)?", ""],
  [
    `let? CORNERS1 and CORNERS2 be|are two? NOUNS ${NOT_IN_ONE} (,? (with|and) centers NAME1 and NAME2)?`,
    ({ CORNERS1, CORNERS2, NOUNS, NAME1, NAME2 }) => [
      `Cho hai ${NOUNS} ${CORNERS1} và ${CORNERS2} không cùng nằm trong một mặt phẳng`,
      ...(NAME1.length > 0 ? [`Gọi ${NAME1}, ${NAME2} lần lượt là tâm của ${CORNERS1} và ${CORNERS2}`] : []),
    ],
  ],
  [
    "let? the|its|each|every|all lateral|slant|side edge|edges make|makes|form|forms an? angle of? AMOUNT with the base",
    "Biết góc giữa cạnh bên và mặt đáy bằng AMOUNT",
  ],
  [
    "the? point? NAME is|lies (at a distance (of)?)? AMOUNT away? from LINE",
    ({ NAME, AMOUNT, LINE: [plane = ""] }, talk) => {
      // The plane of a circle is known by the centre, where that is the foot.
      const centre = /tròn \((\S+)\)$/.exec(plane)?.[1];
      // With S, O and "SO is perpendicular" in the statement, the distance is the length SO. The
      // test is on the exact letters and order, apex first, so it depends on how the statement is
      // worded.
      if (centre && talk.statement.includes(`${NAME}${centre} is perpendicular`))
        return `${NAME}${centre} = ${AMOUNT}`;
      // LINE may also hold a plain line. What does not begin like a plane gets undefined, so a
      // distance to a line is not told as one to a plane.
      return /^(?:\(|mặt|đáy)/.test(plane) ? `Khoảng cách từ ${NAME} đến ${plane} bằng ${AMOUNT}` : undefined;
    },
  ],
  [
    "from (a|the? point)? NAME1 ,? ((which|that)? (is | lies)? (outside | not in | not on) LINE1 ,?)? a|the? perpendicular PAIR is? drawn|dropped|erected to LINE2",
    "PAIR vuông góc với LINE2",
  ],
  [
    "a|the plane BRACKETS? (is drawn | passes | goes)? through LINE1 and POINT1",
    ({ BRACKETS: [name = "(α)"], LINE1, POINT1 }, talk) => {
      // A plane without a name of its own is called (α). It is left in talk.line as well as put in
      // the sentence.
      talk.line = name;
      return `Gọi ${name} là mặt phẳng đi qua ${LINE1} và ${POINT1}`;
    },
  ],
  [
    `(FIGURE TRAITS? | it | the NOUN) is folded along (the|its? diagonal)? PAIR ,? (until | so that | such that | to make) (the? planes? LINES are|is? (perpendicular | at right angles) (to each other)? | LINE1 is perpendicular to LINE2)`,
    ({ FIGURE, PAIR, LINES, LINE1, LINE2 }, talk) => {
      // "It" and "the NOUN" catch no FIGURE, so the figure already known to talk stands in.
      const folded = FIGURE[0] ?? talk.figureName;
      // The two wordings fill different slots, LINES or LINE1 with LINE2, and the spread makes one
      // list of them. A bare "ABD" gets brackets, while "(ABD)" is kept as it is.
      const [one, other] = [...LINES, ...LINE1, ...LINE2].map((plane) =>
        plane.startsWith("(") ? plane : `(${plane})`,
      );
      // Without a figure, or with fewer than two planes, the chain stops at an undefined value and
      // no half-filled sentence is made.
      return folded && other && `Gấp ${folded} theo đường chéo ${PAIR} sao cho ${one} vuông góc với ${other}`;
    },
  ],
  [
    "let? PAIR be|is? the|an? altitude of FIGURE",
    ({ PAIR, FIGURE }, talk) => (talk.base ? `Kẻ đường cao ${PAIR} của ${FIGURE}` : undefined),
  ],
  [
    "the|four? points NAMES (do not lie | are not | not) (all)? (in the|one same? plane | coplanar)",
    ({ NAMES }, talk) => (NAMES.length === 4 ? talk.tellFigure("tứ diện", NAMES.join("")) && "" : undefined),
  ],
  [
    "through POINTS ,? a|the plane (is drawn)? parallel to LINES",
    ({ POINTS, LINES }, talk) => {
      // This replaces whatever line or plane talk held before, and the name must stay the same as
      // in the sentence below.
      talk.line = "(α)";
      return `Gọi (α) là mặt phẳng đi qua ${POINTS.join(", ")} và song song với ${LINES.join(" và ")}`;
    },
  ],
];

export const PLANE_FACTS = { PLANEFACT: FACTS.map(tells) } satisfies Grammar;
