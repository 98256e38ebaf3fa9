/** Flat figures that lie in two planes, and what stands over or slopes to the base of a solid. */
import { tells } from "./facts";
import type { Grammar, Row } from "./grammar";

const NOT_IN_ONE =
  "(that|which|,? (do|does not lie | not lying | lying | are|lie not? | are not) in (the same plane | one plane | two? different planes))";

const FACTS: readonly Row[] = [
  [
    "let? FIGURES (with | sharing | having | which share | share)? (a|the? common side PAIR|EQUATION)? ,? (and)? lie|are in two? (perpendicular planes | planes perpendicular to each other | planes that are perpendicular | planes at right angles)",
    ({ FIGURES: [one = "", other = ""], EQUATION }) => {
      const [p, q] = [one, other].map((figure) => `(${figure.split(" ").at(-1)})`);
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
      talk.line = "(α)";
      return `Gọi (α) là mặt phẳng đi qua ${POINTS.join(", ")} và song song với ${LINES.join(" và ")}`;
    },
  ],
];

export const PLANE_FACTS = { PLANEFACT: FACTS.map(tells) } satisfies Grammar;
