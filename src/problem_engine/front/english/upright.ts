/** What stands over the base of a solid: its apex, its height, its vertical edges. */
import { ROOFS, sayAbove } from "./compounds";
import { relates, tells } from "./facts";
import type { Grammar, Row, Said } from "./grammar";
import type { Talk } from "./talk";

/**
 * One capital, perhaps with a prime and a digit: “O”, “A'” or “B1”. “AB” and a description such as
 * “tâm của đáy” fail, and stand relies on that to know whether the foot can be joined to the top
 * as the name of a line.
 */
const NAME = /^[A-Z]['′]?\d?$/;

/** "V is 8 cm vertically above O" */
function stand(top: string, [foot = ""]: Said, sizes: Said, talk: Talk): string | undefined {
  // The base is preferred, with the ground as a substitute. With neither there is nothing to be
  // perpendicular to, so the function leaves before it has told anything.
  const ground = talk.base ?? talk.ground;
  if (!ground) return undefined;
  const isNamed = NAME.test(foot);
  // The centre of the base is equally far from all corners only for some shapes, so the statement
  // must also name one of those. Otherwise the foot is told as an ordinary projection.
  const isCentral = foot === "tâm của đáy" && REGULAR.test(talk.statement);
  // “V is 8 cm vertically above O” gives “VO vuông góc với …” and “VO = 8 cm”. Over the centre of
  // a square base no such line has a name, so it becomes “các cạnh bên bằng nhau” and “chiều cao
  // bằng 8 cm”. Whatever sayAbove gives comes before these.
  const told = [
    ...sayAbove(top, ground, talk),
    isNamed && `${top}${foot} vuông góc với ${ground}`,
    // Over the centre all edges are equally long, which is easier to draw.
    !isNamed && (isCentral ? "các cạnh bên bằng nhau" : `hình chiếu của ${top} trên ${ground} là ${foot}`),
    ...sizes.map((size) => (isNamed ? `${top}${foot} = ${size}` : `chiều cao bằng ${size}`)),
  ];
  // Conditions that didn't hold left false in the list, and they are skipped here. The way of
  // telling depends on talk.base itself, not on ground, which may have come from talk.ground.
  for (const fact of told) if (fact) talk.base ? talk.relate(fact) : talk.tell(fact);
  return "";
}
/**
 * Rectangles belong here though they aren't regular: their centre is equally far from all four
 * corners, so edges from a point above it are equal. A parallelogram in general lacks this and
 * must not be added.
 */
const REGULAR = /square|rectang|regular|equilateral/;

const APEX = "(the|its? vertex|apex|point|corner|top)?";
const ABOVE = "vertically|directly|perpendicularly|immediately? above|over";

/**
 * Three of these rows end in stand and differ in how the top is named. The last one has no NAME
 * and takes talk.apex instead, so it calls stand only when an apex is known.
 */
const STANDING: readonly Row[] = [
  [
    `${APEX} NAME is|lies|stands|being? (the|a point)? AMOUNT? ${ABOVE} POINT`,
    ({ NAME, POINT, AMOUNT }, talk) => stand(`${NAME}`, POINT, AMOUNT, talk),
  ],
  [
    `the? point NAME on the hemisphere is|lies ${ABOVE} POINT`,
    ({ NAME, POINT }, talk) => {
      talk.tell(`Gọi ${NAME} là điểm cao nhất của nửa mặt cầu`);
      // Joining with “. ” lets the pattern find the start of each sentence told so far. From “AB
      // là đường kính của mặt cầu” it takes “AB”; without such a sentence the result is undefined
      // and the next fact is left out.
      const flat = /(?:^|\. )([A-Z]\S{1,3}) là đường kính của mặt cầu/.exec(talk.say().join(". "))?.[1];
      // With T on the hemisphere, O below it and the diameter AB, this says “TO vuông góc với AB”.
      if (flat) talk.tell(`${NAME}${POINT} vuông góc với ${flat}`);
      return talk.round && "";
    },
  ],
  [
    `${APEX} NAME is|lies AMOUNT above POINT`,
    ({ NAME, POINT, AMOUNT }, talk) => stand(`${NAME}`, POINT, AMOUNT, talk),
  ],
  [
    `the|its apex|vertex|top is|lies|being? AMOUNT? ${ABOVE} POINT`,
    ({ POINT, AMOUNT }, talk) => talk.apex && stand(talk.apex, POINT, AMOUNT, talk),
  ],
];

/**
 * In the first row the line must start with the known apex, since the rest of its name is taken as
 * the foot: apex V and height VO leave O, which is then said to be the given point. The row on an
 * angle with the base needs talk.base, because its sentence speaks of “đáy”.
 */
const RELATIONS: readonly Row[] = [
  [
    "the? foot of the|its height|altitude|perpendicular PAIR is|be POINT",
    ({ PAIR: [height = ""], POINT }, talk) =>
      talk.apex && height.startsWith(talk.apex)
        ? [`${height} vuông góc với đáy`, `${height.slice(talk.apex.length)} là ${POINT}`]
        : undefined,
  ],
  [
    "the? (perpendicular | orthogonal)? projection|foot of POINT1 to|on|onto LINE is|be? POINT2",
    "hình chiếu của POINT1 trên LINE là POINT2",
  ],
  [
    "the? foot of the? perpendicular|altitude|height (dropped | drawn)? from POINT1 to|on|onto LINE is|be POINT2",
    "hình chiếu của POINT1 trên LINE là POINT2",
  ],
  [
    "the? (perpendicular | shortest)? distance from|of POINT to|from LINE is|= AMOUNT",
    "khoảng cách từ POINT đến LINE bằng AMOUNT",
  ],
  [
    "the? (perpendicular | shortest)? distance from|of POINT to|from LINE1 ,? which|that meets|meet LINE1 at (the point)? NAME",
    "Gọi NAME là hình chiếu của POINT trên LINE1",
  ],
  [
    "the? (total | overall)? height|length|distance ,? measured? from POINT1 to POINT2 ,? is|=|of? AMOUNT",
    "POINT1POINT2 = AMOUNT",
  ],
  [
    "the? edge|line|side? PAIR makes|make|forms an? angle of? AMOUNT with (the|its base plane? | it)",
    ({ PAIR, AMOUNT }, talk) => (talk.base ? `góc giữa ${PAIR} và đáy bằng ${AMOUNT}` : undefined),
  ],
  ["the? length|width|depth|distance PAIR (of (SOLID | ROUNDBODY | the BODY))? is|= AMOUNT", "PAIR = AMOUNT"],
  [
    "the solid|prism is AMOUNT long",
    ({ AMOUNT }, talk) => talk.lateralEdge && `${talk.lateralEdge} = ${AMOUNT}`,
  ],
  [
    "all (the | its | of its | of the)? (four | six | eight | nine | twelve)? edges (of SOLID)? (have | are | =) (a|the? length)? (equal to | of)? AMOUNT long?",
    "tất cả các cạnh bằng AMOUNT",
  ],
];

/**
 * Several rows return an empty string for a clause that repeats what is known, such as a face that
 * talk.hasFace confirms, and undefined when it isn't confirmed. In the first row the last word of
 * the figure becomes the name of the plane: “tam giác ABC” gives “(ABC)”.
 */
const FACTS: readonly Row[] = [
  [
    "a|the vertical (segment | edge | line) PAIR ((of | with) height|length AMOUNT)? stands|is at POINT of FIGURE TRAITS?",
    ({ PAIR, AMOUNT, FIGURE: [figure = ""] }) => [
      `${PAIR} vuông góc với (${figure.split(" ").at(-1)})`,
      ...AMOUNT.map((size) => `${PAIR} = ${size}`),
    ],
  ],
  [
    "FIGURES|CORNERS (are | is) (vertical | a|the? vertical|sloping|lateral? faces|face)",
    (_, talk) => (talk.level ? undefined : ""),
  ],
  [
    "CORNERS is|being the|its top|bottom|upper|lower|horizontal? face|base (of (SOLID | the BODY))?",
    ({ CORNERS: [face = ""] }, talk) => (talk.hasFace(face) ? "" : undefined),
  ],
  [
    "a|one|the corner (of (SOLID | the BODY))? is (removed | cut off | sliced off | cut away) by LINE",
    ({ LINE }, talk) => talk.solidName && LINE && "",
  ],
  [
    "a|one|the corner (of (SOLID | the BODY))? is (removed | cut off | sliced off | cut away) by a|the plane cut? (through | passing through) POINTS",
    (_, talk) => talk.solidName && "",
  ],
  [
    "the|its top|bottom|upper|lower face|base is CORNERS",
    ({ CORNERS: [face = ""] }, talk) => (talk.hasFace(face) ? "" : undefined),
  ],
  [
    "the|its apex|vertex|top (of (it | the pyramid))? is NAME",
    ({ NAME }, talk) => (talk.apex === `${NAME}` ? "" : undefined),
  ],
  [
    "SOLID TRAITS? is cut|sliced by a|the plane BRACKETS? (which|that is)? parallel to (LINE1 | the|its base) ,? (which|that)? MEET AIMS at NAMES",
    ({ LINE1, AIMS, NAMES }) =>
      `Mặt phẳng song song với ${LINE1.length > 0 ? LINE1 : "đáy"} cắt ${AIMS.join(", ")} lần lượt tại ${NAMES.join(", ")}`,
  ],
  [
    "PLACE is the? point? NAME (inside | in | within | on)? (FIGURE | the triangle | the base)?",
    "Gọi NAME là PLACE",
  ],
  [
    "the? (length | width | height | depth | breadth | slant height | lateral edge | base edge) of (SOLID | the BODY|solid|tent|box|block) is EQUATION",
    "Biết EQUATION",
  ],
  [
    "FIGURES are (both)? KINDS triangles?",
    ({ FIGURES, KINDS }) => FIGURES.map((figure) => [figure, ...KINDS].join(" ")),
  ],
  [
    "its|the two? bases are KINDS? NOUNS",
    (_, talk) => (/chóp cụt/.test(talk.solidName ?? "") ? "" : undefined),
  ],
  [
    "the|its? two? ends|faces CORNERS1 and CORNERS2 are vertical? KINDS triangles",
    ({ CORNERS1, CORNERS2, KINDS }) =>
      [...CORNERS1, ...CORNERS2].map((corners) => `tam giác ${[corners, ...KINDS].join(" ")}`),
  ],
  [
    "a|the plane BRACKETS? (is)? parallel to LINE1 passes|goes through POINT1 (and MEET AIMS at NAMES)?",
    ({ LINE1, POINT1, AIMS, NAMES }) =>
      `Mặt phẳng qua ${POINT1} và song song với ${LINE1}${AIMS.length > 0 ? ` cắt ${AIMS.join(", ")} tại ${NAMES.join(", ")}` : ""}`,
  ],
  [
    "the? lateral|side|slant|sloping|vertical|front|back? face|triangle CORNERS is a|an? KINDS? NOUN? ,? (and (it)? lies | lying | which lies | and lying | and is)? in? a? plane perpendicular to the base plane?",
    ({ CORNERS, KINDS, NOUN }) =>
      `${[...(NOUN.length > 0 ? NOUN : ["tam giác"]), ...CORNERS, ...KINDS].join(" ")} và nằm trong mặt phẳng vuông góc với đáy`,
  ],
];

/**
 * The rows for roofs and standing points go in as they are, since stand chooses between relate and
 * tell by itself. The other two lists get their wrapper here, so the list in which a new row is
 * put decides which one it gets.
 */
export const UPRIGHT = {
  UPRIGHTFACT: [...ROOFS, ...STANDING, ...RELATIONS.map(relates), ...FACTS.map(tells)],
} satisfies Grammar;
