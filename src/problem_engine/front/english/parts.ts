/** The parts of a solid, and what can be told of each: "its lateral edges are 5 cm long", "the side faces make 60° with the base". */
import { splitPointLabels } from "../../text/labels";
import { related } from "./facts";
import type { Grammar, Row, Say } from "./grammar";

/** Of a round solid, of another one. */
const either =
  (round: string | undefined, flat: string | undefined): Say =>
  (_, talk) =>
    talk.round && (talk.isOnThing || !talk.solidName) ? round : flat;
const ofRound =
  (ball: string | undefined, other: string): Say =>
  (_, { round }) =>
    round && (/mặt cầu$/.test(round) ? ball : other);

const EDGES = "edge|edges|side|sides";
const PART: readonly Row[] = [
  ["lateral|slant|slanting|sloping|side|other|remaining edge|edges", "các cạnh bên"],
  [`(base ${EDGES} | ${EDGES} of the|its base)`, either(undefined, "cạnh đáy")],
  ["(four | six | eight | nine | twelve)? edges|edge", either(undefined, "tất cả các cạnh")],
  ["(vertical | perpendicular)? height|altitude", "chiều cao"],
  ["(slant height | generators|generator|generatrix)", either("đường sinh", undefined)],
  ["(base radius | radius of the|its|both|each base|bases)", ofRound(undefined, "bán kính đáy")],
  ["radius", ofRound("bán kính", "bán kính đáy")],
];

const ITS = "(with | has | having | whose | and)? (a|an|the|its|all|each|every|both)? (its|the)?";
const OF_BODY = "(of (SOLID | ROUNDBODY | the BODY | it))?";
const FACES =
  "(three | four | five | six)? (lateral | slant | slanting | sloping | side | triangular | other)? face|faces";

const FACTS: readonly Row[] = [
  [
    "all? the? points of contact of the? tangents (drawn)? from NAME1 (to ROUNDBODY)? form|are|lie on? a|the circle with center NAME2",
    ({ NAME2 }, talk) => (talk.isPlaced(`${NAME2}`) ? "" : undefined),
  ],
  // Only asked for
  ["the? volume|height|surface|area (area)? of (SOLID | ROUNDBODY) is (to be found | required | wanted)", ""],
  [`${ITS} volume ${OF_BODY} (is | = | of)? VOLUME`, related("thể tích bằng VOLUME")],
  [
    "one|its|the? lower|bottom|flat? base|end|face (of ROUNDBODY1)? lies|rests|stands on the base of ROUNDBODY2",
    "",
  ],
  ["(and | are)? on the same side of the axis", (_, talk) => talk.round && ""],
  [
    "(the | its | with | have | has | having | and)? radii|lengths|edges|sides EQUATION (and EQUATION1)?",
    ({ EQUATION, EQUATION1 }, talk) => {
      for (const told of [...EQUATION, ...EQUATION1]) talk.relate(told);
      return "";
    },
  ],
  [
    `${ITS} (lateral|slant|side? edge|edges) ${OF_BODY} (is|are)? ((of | with) length AMOUNT)? (and)? (is|are)? perpendicular to the|its base`,
    ({ AMOUNT }, talk) => {
      talk.relate("cạnh bên vuông góc với đáy");
      for (const size of AMOUNT) talk.relate(`các cạnh bên bằng ${size}`);
      return talk.solidName && "";
    },
  ],
  [
    "with|has|having|on a|an|the|its? regular? base of|with (a? side|sides|edge|edges)? (of? length|lengths?)? of? AMOUNT",
    related("cạnh đáy bằng AMOUNT"),
  ],
  [
    `(with | whose | and)? the? angle between (a|each|the? (lateral | slant | sloping | side) face | the? (lateral | slant | sloping | side)? faces) and the|its? base (of | is | equals | =) AMOUNT`,
    related("các mặt bên tạo với đáy góc AMOUNT"),
  ],
  [
    `(with | whose | and)? the? angle between (a|each|the? (lateral | slant | sloping | side) edge | the? (lateral | slant | sloping | side) edges) and the|its? base (of | is | equals | =) AMOUNT`,
    related("góc giữa cạnh bên và đáy bằng AMOUNT"),
  ],
  [
    `${ITS} generators|generator ${OF_BODY} (make | makes | making | form | forms) an? angle of? AMOUNT with the|its base`,
    related("góc giữa đường sinh và đáy bằng AMOUNT"),
  ],
  [
    `${ITS} PART ${OF_BODY} (is | are | has | have | measures | measure | = | equals | equal | of | with)? (a|the? length|height|size)? (equal to | of)? AMOUNT long|high|each? (in length)?`,
    related("PART bằng AMOUNT"),
  ],
  [
    `${ITS} lateral|slant|sloping|side? edges|edge ${OF_BODY} (are | is) all? equal (in length)? (to each other)?`,
    related("các cạnh bên bằng nhau"),
  ],
  [
    `${ITS} (lateral|slant|slanting|sloping|side edge|edges) ${OF_BODY} (make | makes | making | form | forms | forming) (an | equal | the same)? angle|angles of? AMOUNT with the|its base`,
    related("góc giữa cạnh bên và đáy bằng AMOUNT"),
  ],
  [
    `${ITS} (lateral|slant|slanting|sloping|side edge|edges) ${OF_BODY} (is|are)? inclined (at (an angle of)? AMOUNT to the|its base | to the|its base at (an angle of)? AMOUNT)`,
    related("góc giữa cạnh bên và đáy bằng AMOUNT"),
  ],
  [
    `${ITS} ${FACES} ${OF_BODY} (make | makes | making | form | forms | forming) (an | equal | the same)? angle|angles of? AMOUNT with the|its base`,
    related("các mặt bên tạo với đáy góc AMOUNT"),
  ],
  [
    `${ITS} ${FACES} ${OF_BODY} (is|are)? inclined (at (an angle of)? AMOUNT to the|its base | to the|its base at (an angle of)? AMOUNT)`,
    related("các mặt bên tạo với đáy góc AMOUNT"),
  ],
  [
    `(${ITS} ${FACES} ${OF_BODY} are|is all? | each (lateral | side | triangular)? face is an?) equilateral triangle|triangles?`,
    related("các mặt bên là tam giác đều"),
  ],
];

/** "The larger base ABCD has side 10 cm": it is regular. */
const FACE_SIZE: Row = [
  "the? (larger | smaller | greater | lower | upper | top | bottom)? base|face|section|square|triangle|opening CORNERS (has | have | with | is of | is | ,)? (a|the)? side|sides|edge|edges (length|lengths)? (of | =)? AMOUNT",
  ({ CORNERS: [face = ""], AMOUNT }, talk) => {
    talk.relate(`${splitPointLabels(face).slice(0, 2).join("")} = ${AMOUNT}`);
    return "";
  },
];

/** "The rectangle ABCD is horizontal and the rectangle CDEF is vertical" */
const LEVELS: readonly Row[] = [
  [
    "FIGURE is|lies horizontal",
    ({ FIGURE: [figure = ""] }, talk) => {
      talk.level = `(${figure.split(" ").at(-1)})`;
      return talk.isAboutSolid ? "" : undefined;
    },
  ],
  [
    "(FIGURE | FIGURES | the? faces? LINES) is|are vertical",
    ({ FIGURE, FIGURES, LINES }, talk) => {
      if (!talk.level && talk.solidName?.startsWith("hình lăng trụ đứng")) return "";
      const ground = talk.level ?? talk.base;
      const faces = [...[...FIGURE, ...FIGURES].map((figure) => `(${figure.split(" ").at(-1)})`), ...LINES];
      if (!ground) return undefined;
      for (const face of faces) talk.tell(`${face} vuông góc với ${ground}`);
      return "";
    },
  ],
];

/** "AB and BC are 16 cm and 12 cm long", "VA, VB and VC have length 5" */
const LENGTHS: Row = [
  "(the? lengths of)? LINES (are | have | measure | of | with | being)? (the? length|lengths)? (all | both | each)? (equal to | of)? each? AMOUNTS long? each?",
  ({ LINES, AMOUNTS }, talk) => {
    if (LINES.length === 0 || (AMOUNTS.length !== 1 && AMOUNTS.length !== LINES.length)) return undefined;
    for (const [i, line] of LINES.entries()) talk.relate(`${line} = ${AMOUNTS[i] ?? AMOUNTS[0]}`);
    return "";
  },
];

export const PARTS = {
  PART,
  PARTFACT: [...FACTS, FACE_SIZE, ...LEVELS, LENGTHS],
  AMOUNTS: [
    ["AMOUNT", "AMOUNT"],
    ["AMOUNT (, and | , | and) AMOUNTS", ({ AMOUNT, AMOUNTS }) => [...AMOUNT, ...AMOUNTS]],
  ],
} satisfies Grammar;
