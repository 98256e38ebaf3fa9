/** Lines of round solids: diameters and chords of their bases, generators, sections through the axis. */
import { splitPointLabels } from "../../text/labels";
import { tells } from "./facts";
import type { Row } from "./grammar";

/**
 * The outer brackets keep these alternatives together when the text is spliced into the three
 * section rows at the end of the list.
 */
const SECTION =
  "(axial section | axial cross-section | axial cross section | section|cross-section through the|its axis)";
/**
 * `talk.round` holds the Vietnamese name of the solid being talked of, so it serves both as a
 * condition and as a word in the sentence. Rows that begin with `talk.round &&` give no sentence
 * when there is no such solid, which keeps a flat problem about a circle from being told in terms
 * of a base. Some rows ask for one solid in particular: "directly above" makes a generator only in
 * a "hình trụ".
 */
const TOLD: readonly Row[] = [
  [
    "let? (the? segment|chord|line)? PAIR be|is? a|the? diameter of BASECIRCLE",
    ({ PAIR, BASECIRCLE }, talk) => {
      if (talk.round) return `${PAIR} là đường kính của ${BASECIRCLE}`;
      // Outside a round solid the diameter is handed to the talk, which does the telling, so the
      // row returns an empty string and adds no second sentence.
      talk.tellDiameter(`${PAIR}`, `${BASECIRCLE}`);
      return "";
    },
  ],
  [
    "the? diameter PAIR of BASECIRCLE is|=|has? length? AMOUNT long?",
    ({ PAIR, BASECIRCLE, AMOUNT }) => [`${PAIR} là đường kính của ${BASECIRCLE}`, `${PAIR} = ${AMOUNT}`],
  ],
  [
    "let? the? point|points? NAMES be|are the? (end points | endpoints | ends) of a|the diameter of BASECIRCLE",
    ({ NAMES, BASECIRCLE }, talk) =>
      talk.round && NAMES.length === 2 ? `${NAMES.join("")} là đường kính của ${BASECIRCLE}` : undefined,
  ],
  [
    "(EQUATION | PAIR) is a|the radius|diameter of BASECIRCLE",
    ({ EQUATION, PAIR, BASECIRCLE }, talk) => {
      // The segment comes from the pair, or from the left side of the equation: "OA = 5 cm" is cut
      // at " =" and leaves OA.
      const [line = ""] = [...PAIR, ...EQUATION.map((told) => told.split(" =")[0] ?? "")];
      const [centre, end] = splitPointLabels(line);
      // The choice rests on whether the first letter is a known centre, not on whether the text
      // said radius or diameter. With O as a centre, OA puts A on the base circle (O); a segment
      // AB whose first letter is no centre becomes a diameter.
      const isRadius = talk.isCentre(`${centre}`);
      // The equation follows the fact that explains its segment, so the length is kept as well.
      // For OA = 5 cm the two sentences are that A lies on the circle and that OA = 5 cm.
      return (
        talk.round && [
          isRadius
            ? `Lấy điểm ${end} thuộc đường tròn đáy (${centre})`
            : `${line} là đường kính của ${BASECIRCLE}`,
          ...EQUATION,
        ]
      );
    },
  ],
  [
    "PAIR is a|the|its? diameter",
    ({ PAIR }, talk) =>
      talk.round && `${PAIR} là đường kính của ${talk.round === "mặt cầu" ? talk.round : "đường tròn đáy"}`,
  ],
  [
    "let? LINES be|are two? diameters of BASECIRCLE",
    ({ LINES, BASECIRCLE }) => LINES.map((line) => `${line} là đường kính của ${BASECIRCLE}`),
  ],
  [
    "let? PAIR1 and PAIR2 be|are the? diameters of BOTHBASES (of ROUNDBODY)?",
    ({ PAIR1, PAIR2 }, talk) =>
      talk.round && [
        `${PAIR1} là đường kính của đường tròn đáy dưới`,
        `${PAIR2} là đường kính của đường tròn đáy trên`,
      ],
  ],
  [
    "let? PAIR be|is? a|the? chord of BASECIRCLE ((of|with length | =) AMOUNT)?",
    ({ PAIR, BASECIRCLE, AMOUNT }) => [
      `${PAIR} là dây của ${BASECIRCLE}`,
      ...AMOUNT.map((size) => `${PAIR} = ${size}`),
    ],
  ],
  [
    "let? LINES be|are two|the? GENERATOR (of ROUNDBODY)? ((each)? of|with length AMOUNT)?",
    ({ LINES, AMOUNT }, talk) =>
      talk.round && [
        ...LINES.map((line) => `${line} là đường sinh của ${talk.round}`),
        ...(AMOUNT.length > 0 ? [[...LINES, ...AMOUNT].join(" = ")] : []),
      ],
  ],
  [
    "let? PAIR be|is? a|the? GENERATOR (of ROUNDBODY)? (of|with length AMOUNT)?",
    ({ PAIR, AMOUNT }, talk) =>
      talk.round && [`${PAIR} là đường sinh của ${talk.round}`, ...AMOUNT.map((size) => `${PAIR} = ${size}`)],
  ],
  [
    "let? NAME be|is the? (point (of|on BASECIRCLE)? | end of the diameter)? diametrically? opposite to? NAME1",
    ({ NAME, NAME1 }, talk) => talk.round && `${NAME1}${NAME} là đường kính của đường tròn đáy`,
  ],
  [
    "the? radii|radius? PAIR1 and PAIR2 are parallel (and (are|lie)? on the same side of (the axis | PAIR) | and point|pointing in the same direction)?",
    ({ PAIR1: [one = ""], PAIR2: [other = ""] }, talk) =>
      talk.round &&
      `${splitPointLabels(one)[1]}${splitPointLabels(other)[1]} là đường sinh của ${talk.round}`,
  ],
  [
    "let? PAIR be|is a|the? radius of BASECIRCLE",
    ({ PAIR: [radius = ""] }, talk) => {
      // The centre is taken by position, so the pair is read centre first: OA gives the centre O
      // and the point A.
      const [centre, end] = splitPointLabels(radius);
      // A radius is expressed by placing its end on the base circle, the same wording as in the
      // row for a radius with an equation. No length is told here, as this pattern has no room for
      // one.
      return talk.round && `Lấy điểm ${end} thuộc đường tròn đáy (${centre})`;
    },
  ],
  [
    "let? the? point? NAME be|is|lies? (a|the point)? (on|of|in BASECIRCLE ,?)? and? (is | lies)? vertically|directly above|below NAME1 (on BASECIRCLE1)?",
    ({ NAME, NAME1 }, talk) =>
      talk.round === "hình trụ" ? `${NAME1}${NAME} là đường sinh của hình trụ` : undefined,
  ],
  [
    "let? NAME1 be|is the center of the|its? base|TOPBASE1 and NAME2 be|is? the center|that of TOPBASE2",
    ({ NAME1, NAME2 }, talk) => talk.round && `Gọi ${NAME1}, ${NAME2} lần lượt là tâm của hai đáy`,
  ],
  [
    "let? NAME1 and NAME2 be|are the? centers of (BOTHBASES | the|its bottom|base and the|its top|rim) (of ROUNDBODY)?",
    ({ NAME1, NAME2 }, talk) => talk.round && `Gọi ${NAME1}, ${NAME2} lần lượt là tâm của hai đáy`,
  ],
  [
    `let? CORNERS be|is an|the? (rectangular | triangular)? ${SECTION} (of ROUNDBODY)?`,
    ({ CORNERS }, talk) => talk.round && `${CORNERS} là thiết diện qua trục của ${talk.round}`,
  ],
  [
    `the|an? ${SECTION} CORNERS (of ROUNDBODY)? is a|an|the KINDS? NOUN (with|of sides|side AMOUNT)?`,
    ({ KINDS, NOUN, CORNERS, AMOUNT }) => [
      `Thiết diện qua trục là ${[...NOUN, ...KINDS, ...CORNERS].join(" ")}${AMOUNT.length > 0 ? ` cạnh ${AMOUNT}` : ""}`,
    ],
  ],
  [
    `the|an? ${SECTION} (of ROUNDBODY)? is a|an|the KINDS? NOUN CORNERS (with|of sides|side AMOUNT)?`,
    ({ KINDS, NOUN, CORNERS, AMOUNT }) =>
      `Thiết diện qua trục là ${[...NOUN, ...KINDS, ...CORNERS].join(" ")}${AMOUNT.length > 0 ? ` cạnh ${AMOUNT}` : ""}`,
  ],
];

/**
 * The rows leave this module only after `tells` has wrapped them, so a new row belongs in `TOLD`
 * and needs no wrapping of its own.
 */
export const ON_BASES = TOLD.map(tells);
