/** Solids, their bases and their edges. */
import { NAME_END, splitPointLabels } from "../../text/labels";
import { about, phrase } from "../../text/phrase";
import { related } from "./facts";
import type { Grammar, Parts, Row, Said } from "./grammar";
import { slantHeight } from "./round-parts";
import type { Talk } from "./talk";

/** The rules want a dot between the apex and the base, or between two bases: "VABCD" → "V.ABCD". */
function nameBody(body: string, name: string): string {
  // Splits by labels and not by characters, so that a prime stays with its letter: ABCA'B'C' has
  // six labels and becomes ABC.A'B'C'.
  const labels = splitPointLabels(name);
  if (body.startsWith("tứ diện") || name.includes(".")) return name;
  // A pyramid has one apex, so VABCD is cut after the first label. The lookahead sends a frustum
  // ("hình chóp cụt") to the other branch, as it has two bases like a prism and is cut in the
  // middle. With an odd count the half is a fraction, which both slices round down alike, so no
  // label is lost or doubled.
  const split = /^hình chóp(?! cụt)/.test(body) ? 1 : labels.length / 2;
  return `${labels.slice(0, split).join("")}.${labels.slice(split).join("")}`;
}

/** A body is its noun and what is known of it by its name: "right pyramid". */
export function tellBody([noun = "", ...relations]: Said, name: string, talk: Talk): string {
  // The figure is told before its relations, since a phrase such as "đáy là hình vuông" names no
  // solid and leans on the one just told. "square pyramid" with VABCD tells "hình chóp" V.ABCD and
  // then relates its square base.
  const told = talk.tellFigure(noun, nameBody(noun, name));
  for (const relation of relations) talk.relate(relation);
  return told;
}

/**
 * The whole group is optional, so a handler has to test AMOUNT.length before it speaks of a side.
 */
const OF_SIDE = "(of|with|,? sides|side|edge|edges (length|lengths)? of? AMOUNT)?";
/**
 * What "right" adds to a pyramid on a rectangle or a triangle: the apex stands over the point
 * equally far from all corners, which makes the lateral edges equal.
 */
const EQUAL_EDGES = "các cạnh bên bằng nhau";

/**
 * A plain string is the Vietnamese noun; a function may return the noun followed by relations,
 * which tellBody splits up. "right square pyramid" shares its noun with the regular one, because a
 * right pyramid on a square is regular. A bare "parallelepiped" stays "hình hộp", without the
 * right angles of a box. "triangular prism" reads the whole statement: with a cross-section in it
 * the prism is taken as a right one.
 */
const BODY: readonly Row[] = [
  [
    "frustum of a (regular | right)? (square | quadrilateral | square-based) pyramid",
    "hình chóp cụt tứ giác đều",
  ],
  ["regular triangular frustum", "hình chóp cụt tam giác đều"],
  ["regular square|quadrilateral frustum", "hình chóp cụt tứ giác đều"],
  ["frustum of a regular triangular pyramid", "hình chóp cụt tam giác đều"],
  ["frustum of a regular pyramid", "hình chóp cụt đều"],
  ["(frustum of a pyramid | truncated pyramid)", "hình chóp cụt"],
  ["regular tetrahedron", "tứ diện đều"],
  ["tetrahedron", "tứ diện"],
  ["regular square|quadrilateral|square-based|quadrangular pyramid", "hình chóp tứ giác đều"],
  ["regular triangular pyramid", "hình chóp tam giác đều"],
  ["regular (hexagonal|pentagonal|octagonal)? pyramid", "hình chóp đều"],
  ["right square|square-based pyramid", "hình chóp tứ giác đều"],
  ["square|square-based pyramid", () => ["hình chóp", "đáy là hình vuông"]],
  ["right rectangular|rectangular-based pyramid", () => ["hình chóp", "đáy là hình chữ nhật", EQUAL_EDGES]],
  ["rectangular|rectangular-based pyramid", () => ["hình chóp", "đáy là hình chữ nhật"]],
  ["right triangular? pyramid", () => ["hình chóp", EQUAL_EDGES]],
  ["triangular|quadrilateral? pyramid", "hình chóp"],
  ["cube", "hình lập phương"],
  ["(cuboid | right? rectangular box|block|prism|parallelepiped | box)", "hình hộp chữ nhật"],
  ["parallelepiped", "hình hộp"],
  [
    "regular triangular|square|quadrilateral|quadrangular|pentagonal|hexagonal|octagonal? prism",
    "hình lăng trụ đều",
  ],
  ["right|upright triangular? prism", "hình lăng trụ đứng"],
  ["wedge", "hình lăng trụ đứng"],
  ["right (pentagonal|hexagonal|octagonal)? prism", "hình lăng trụ đứng"],
  ["pentagonal|hexagonal|octagonal pyramid", "hình chóp"],
  ["pentagonal|hexagonal|octagonal prism", "hình lăng trụ"],
  [
    "triangular? prism",
    (_, talk) => (/cross-section/.test(talk.statement) ? "hình lăng trụ đứng" : "hình lăng trụ"),
  ],
];

/**
 * Fills NAME, and NAME2 for a second right angle as in a trapezoid. sayBase reads both as right
 * angles, so a row that uses NAME for an apex or a center must empty it before calling sayBase.
 */
export const AT_RIGHT_ANGLES =
  "(, | with | which is)? (a|the? right angle | right angles | right-angled) at NAME (and NAME2)?";

/** "whose base ABC is right-angled at C" */
const RIGHT_BASE: Row = [
  `with|has|having|on|whose|and? a|the|its? (triangular | right)? base CORNERS? (is | has | having)? ${AT_RIGHT_ANGLES}`,
  ({ CORNERS, NAME }, talk) => {
    // CORNERS is spread so that an unnamed base leaves no gap: "đáy ABC là tam giác vuông tại C"
    // or "đáy là tam giác vuông tại C".
    talk.relate(["đáy", ...CORNERS, `là tam giác vuông tại ${NAME}`].join(" "));
    return "";
  },
];

/**
 * Keyed by the number of corners of the base. Seven has no entry, and the lookup then gives
 * undefined.
 */
const REGULAR = new Map([
  [3, "tam giác đều"],
  [4, "hình vuông"],
  [5, "ngũ giác đều"],
  [6, "lục giác đều"],
  [8, "bát giác đều"],
]);
/**
 * Different words for the same side edges or faces. They stand without brackets, as the row
 * notation joins single words by | on its own.
 */
const SLOPING = "lateral|slant|slanting|sloping|side";

/**
 * Four or more capitals, with dots allowed between them: S.ABCD is found whole, and a base ABCD
 * counts as well, but a triangle ABC is too short.
 */
const SOLID_NAME = /[A-Z](?:\.?[A-Z]){3,}/gu;
/**
 * Finds a label that is no part of a longer name: the O of "center O" counts, the O of SO does
 * not.
 */
const standsAlone = about((name: string) => phrase`(?<![\p{L}\d])${name}${NAME_END}`);

/**
 * Handlers pass their facts on through talk and return an empty string, as nothing is left to say
 * in the sentence itself. Rows that just repeat a face or the apex check it against talk, and give
 * undefined if it does not agree.
 */
export const SOLID_TRAITS: readonly Row[] = [
  RIGHT_BASE,
  [
    `has|with|having a|the KINDS? NOUN CORNERS? (,? ${AT_RIGHT_ANGLES})? as|for its|the|a base|cross-section`,
    (is, talk) => sayBase(is, talk),
  ],
  [
    `has|with|having as its|a|the? base a|an|the? KINDS? NOUN CORNERS? (,? ${AT_RIGHT_ANGLES})?`,
    (is, talk) => sayBase(is, talk),
  ],
  ["(with | has | having | on | whose | standing on)? BASE", ""],
  [
    "with|has|having|and? all the|its? (edge|edges) (length|lengths)? of|are|=? AMOUNT",
    related("tất cả các cạnh bằng AMOUNT"),
  ],
  [
    "with|has|having|of|and? (an|a|its)? (edge|edges|sides|side) (length|lengths)? of? AMOUNT",
    ({ AMOUNT }, talk) => {
      // A bare "side 6" does not say which edges are meant, so it goes to tellSide instead of
      // being related as a base or lateral edge.
      talk.tellSide(`${AMOUNT}`);
      return "";
    },
  ],
  [
    `with|has|having|and? (a|an|the|all|its)? ${SLOPING} edges|edge (length|lengths)? of? AMOUNT`,
    related("các cạnh bên bằng AMOUNT"),
  ],
  [
    `with|has|having|and? (a|the|its)? base (side|sides|edge|edges) (length|lengths)? of? AMOUNT`,
    related("cạnh đáy bằng AMOUNT"),
  ],
  [
    "with|has|having|whose|and? a|the|its? (vertical | perpendicular)? height of|is|=? AMOUNT",
    related("chiều cao bằng AMOUNT"),
  ],
  [
    "with|has|having|whose|and? a|the|its? (vertical | perpendicular)? height|altitude PAIR of|is|=? AMOUNT",
    ({ PAIR, AMOUNT }, talk) => {
      // Of a prism it may be an edge.
      talk.relate(`${talk.apex ? "đường cao " : ""}${PAIR} = ${AMOUNT}`);
      return "";
    },
  ],
  [
    "with|has|having|whose|and? a|the|its? height|altitude PAIR",
    ({ PAIR }, talk) => {
      talk.relate(`đường cao ${PAIR}`);
      // Removes the first label with its prime, which leaves the lower end: SO gives O, and S'O'
      // gives O'.
      const foot = `${PAIR}`.replace(/^[A-Z]['′]?/u, "");
      // A foot of which nothing else is told stands in the middle of the square.
      const isCentre = /[Ss]quare pyramid/u.test(talk.statement) && !standsAlone(foot).test(talk.statement);
      // In S.ABCD with height SA the foot A is a corner of the base, so it must not be called its
      // center.
      const isCorner = (talk.statement.match(SOLID_NAME) ?? []).some((name) => name.includes(foot));
      // "square pyramid S.ABCD with height SO" tells that O is the center of the base, as long as
      // O does not stand alone elsewhere in the statement, where it may have a meaning of its own.
      if (isCentre && !isCorner) talk.tell(`Gọi ${foot} là tâm của đáy`);
      return "";
    },
  ],
  [
    "with|has|having|whose|and? a|the|its? slant height PAIR of|is|=? AMOUNT",
    ({ PAIR, AMOUNT }, talk) => {
      talk.relate(`${slantHeight(talk)} ${PAIR} = ${AMOUNT}`);
      return "";
    },
  ],
  ["with|has|having|whose|and? a|the|its? length|width|breadth|depth EQUATION", related("EQUATION")],
  [
    "(with|has|having|whose|and? all|the|its|each|every | with|has|having|whose) (edges | edge) (of | are | is | = | has | have | with) (a|the? length (of)?)? AMOUNT long?",
    related("tất cả các cạnh bằng AMOUNT"),
  ],
  [
    `with|has|having|whose|and? a|the|its|each|all? ${SLOPING} edges|edge of|are|is|= (length)? AMOUNT long?`,
    related("các cạnh bên bằng AMOUNT"),
  ],
  [
    "with|has|having|whose|and? a|the|its|each? base edge|edges|side|sides of|are|is|= (length)? AMOUNT long?",
    related("cạnh đáy bằng AMOUNT"),
  ],
  [
    `with|having|whose|and? the|its|each? ${SLOPING} edges|edge (make|makes|making|form|forms an? angle of AMOUNT with | are|is inclined at (an angle of)? AMOUNT to) the|its? base plane?`,
    related("góc giữa cạnh bên và đáy bằng AMOUNT"),
  ],
  [
    `with|having|whose|and? the|its|each? ${SLOPING} faces|face (make|makes|making|form|forms an? angle of AMOUNT with | are|is inclined at (an angle of)? AMOUNT to) the|its? base plane?`,
    related("các mặt bên tạo với đáy góc AMOUNT"),
  ],
  [
    `with|having|whose|and? the|an? angle between a|each|the? ${SLOPING} edge and the? base plane? of|is|equals|= AMOUNT`,
    related("góc giữa cạnh bên và đáy bằng AMOUNT"),
  ],
  [
    `with|having|whose|and? the|an? angle between a|each|the? ${SLOPING} face and the? base plane? of|is|equals|= AMOUNT`,
    related("các mặt bên tạo với đáy góc AMOUNT"),
  ],
  [
    "and? the|each|every|all? side|sides|edge|edges of the|its? base is|are|has|have|measures|measure (a|the? length (of)?)? AMOUNT long?",
    related("cạnh đáy bằng AMOUNT"),
  ],
  [
    "and? the|its other|top|upper base|face|end is CORNERS",
    ({ CORNERS }, talk) => (talk.hasFace(`${CORNERS}`) ? "" : undefined),
  ],
  [`with|having|whose|and? the|its? ${SLOPING} edges satisfy|are EQUATION`, related("EQUATION")],
  [
    `with|has|having|on a|an|its? regular base CORNERS? ${OF_SIDE}`,
    ({ AMOUNT }, talk) => {
      // "regular base" names no polygon, so the count of corners of the base decides: four corners
      // make it "hình vuông", three "tam giác đều". A count that is not in the map ends the row
      // with undefined.
      const shape = REGULAR.get(talk.solidBase.length);
      if (!shape) return undefined;
      talk.relate(`đáy là ${shape}${AMOUNT.length > 0 ? ` cạnh ${AMOUNT}` : ""}`);
      return "";
    },
  ],
  // What its name tells already
  [
    "with|has|having CORNERS as|for its|the|a? base|cross-section",
    ({ CORNERS: [base = ""] }, talk) => (talk.hasFace(base) ? "" : undefined),
  ],
  [
    "with|has|having|on|whose|and? a|the|its? base is? CORNERS",
    ({ CORNERS: [base = ""] }, talk) => (talk.hasFace(base) ? "" : undefined),
  ],
  [
    `with|has|having|on|whose|and? a|the|its? base is? CORNERS ${OF_SIDE}`,
    ({ CORNERS: [base = ""], AMOUNT }, talk) => {
      if (AMOUNT.length > 0) talk.relate(`cạnh đáy bằng ${AMOUNT}`);
      return talk.hasFace(base) ? "" : undefined;
    },
  ],
  [
    "with|has|having|whose|and? an|a|the|its? apex|vertex is|at? NAME",
    ({ NAME }, talk) => (talk.apex === `${NAME}` ? "" : undefined),
  ],
  ["with|has|having|and? the|its? (vertical | parallel | lateral) edges LINES", ""],
  [
    "(with|having|whose|and)? the|its? (edges | sides)? LINES are|measure|have|equal (lengths? (of)?)? AMOUNT , AMOUNT1 ,? and AMOUNT2",
    ({ LINES, AMOUNT, AMOUNT1, AMOUNT2 }, talk) => {
      // Put in one list so that the sizes pair with the lines by position: AB, AC, AD with 3, 4
      // and 5 give AB = 3, AC = 4 and AD = 5. Any other number of lines than three is refused
      // before something is related.
      const sizes = [...AMOUNT, ...AMOUNT1, ...AMOUNT2];
      if (LINES.length !== 3) return undefined;
      for (const [i, line] of LINES.entries()) talk.relate(`${line} = ${sizes[i]}`);
      return "";
    },
  ],
];

/** "đáy ABCD là hình vuông cạnh 8 cm" */
export const sayBase = (
  { CORNERS, FLATKIND, KINDS, NOUN, AMOUNT, NAME, NAME2 }: Parts,
  talk: Talk,
): string => {
  // Vietnamese puts the noun before what describes it, hence NOUN before KINDS. Absent parts are
  // empty lists and add nothing.
  const figure = [...FLATKIND, ...NOUN, ...KINDS].join(" ");
  // Parts that are not told come out as false and are filtered away below, so they leave no
  // blanks.
  const more = [
    NAME.length > 0 && `vuông tại ${[...NAME, ...NAME2].join(" và ")}`,
    AMOUNT.length > 0 && `cạnh ${AMOUNT}`,
  ];
  // A closing " vuông" is cut off when the corner of the right angle is known, since the next part
  // says it again: "tam giác vuông" with NAME C gives "đáy ABC là tam giác vuông tại C".
  talk.relate(
    ["đáy", ...CORNERS, "là", figure.replace(/ vuông$/, NAME.length > 0 ? "" : " vuông"), ...more]
      .filter(Boolean)
      .join(" "),
  );
  return "";
};

/** A pyramid whose apex and base are named apart. */
function tellWithApex(is: Parts, talk: Talk): string {
  // V and ABCD are joined to VABCD, and nameBody then sets the dot, except for a tetrahedron.
  const told = tellBody(is.BODY, `${is.NAME}${is.CORNERS}`, talk);
  // NAME is the apex here; left in, sayBase would tell a right angle at it. Without a kind of base
  // there is no figure to name, and a side alone is told as the edge of the base.
  if (is.FLATKIND.length > 0) sayBase({ ...is, NAME: [] }, talk);
  else if (is.AMOUNT.length > 0) talk.relate(`cạnh đáy bằng ${is.AMOUNT}`);
  return told;
}

/**
 * The keys are the names that patterns write in capitals, so SOLID and BASE can use BODY and
 * FLATKIND. Handlers under SOLID return the words for the solid, while those under BASE relate
 * their fact and return an empty string.
 */
export const SOLIDS = {
  BODY,
  SOLID: [
    [
      `a|the? BODY (has|with a|an? FLATKIND base CORNERS ${OF_SIDE}) (and|,? vertex|apex NAME)`,
      ({ BODY, FLATKIND, CORNERS, AMOUNT, NAME }, talk) => {
        const told = tellBody(BODY, `${NAME}${CORNERS}`, talk);
        // Written out here rather than by sayBase, because NAME holds the apex in this row too.
        talk.relate(
          ["đáy", ...CORNERS, "là", ...FLATKIND, ...(AMOUNT.length > 0 ? ["cạnh", ...AMOUNT] : [])].join(" "),
        );
        return told;
      },
    ],
    // "A pyramid has apex V and a square base ABCD"
    [
      `a|the? BODY (has|with) (a|an|the|its)? apex|vertex (at)? NAME (, and | and | , | with)? (a|an|the|its)? FLATKIND? base CORNERS ${OF_SIDE}`,
      tellWithApex,
    ],
    [
      `a|the? BODY (has|with) (a|an|the|its)? FLATKIND? base CORNERS ${OF_SIDE} (, and | and | , | with)? (a|an|the|its)? apex|vertex (at)? NAME`,
      tellWithApex,
    ],
    // "A pyramid with vertex S has an equilateral triangle ABC as its base"
    [
      `a|the? BODY with apex|vertex (at)? NAME1 (and | has | having | with)? a|an|the? KINDS? NOUN CORNERS (of|with side|sides|edge AMOUNT)? (,? ${AT_RIGHT_ANGLES})? as|for its|the|a? base`,
      (is, talk) => {
        // The apex is NAME1 in this pattern, which leaves NAME and NAME2 to the right angles; so
        // the parts can go to sayBase unchanged.
        const told = tellBody(is.BODY, `${is.NAME1}${is.CORNERS}`, talk);
        sayBase(is, talk);
        return told;
      },
    ],
    ["the|a|an? BODY BODYNAME", ({ BODY, BODYNAME }, talk) => tellBody(BODY, `${BODYNAME}`, talk)],
  ],
  BASE: [
    [
      "the|its? base CORNERS? has|with (a? sides|edges|side|edge)? (of length)? AMOUNT",
      ({ AMOUNT }, talk) => {
        talk.relate(`cạnh đáy bằng ${AMOUNT}`);
        return "";
      },
    ],
    [`a|an|the|its? horizontal? FLATKIND base|cross-section CORNERS? ${OF_SIDE}`, sayBase],
    [
      `a|an|the|its? horizontal? FLATKIND base CORNERS? ${OF_SIDE} (and|, center NAME)`,
      (is, talk) => {
        // NAME is the center in this row and is emptied for sayBase, which would make it a right
        // angle. The base is related before its center is told: "square base ABCD, center O" gives
        // "đáy ABCD là hình vuông" and then "Gọi O là tâm của đáy".
        sayBase({ ...is, NAME: [], NAME2: [] }, talk);
        talk.tell(`Gọi ${is.NAME} là tâm của đáy`);
        return "";
      },
    ],
    [
      `a|an|the|its? horizontal? (base | cross-section) CORNERS? is? a|an|the (KINDS? NOUN) CORNERS1? ${OF_SIDE} (${AT_RIGHT_ANGLES})?`,
      sayBase,
    ],
  ],
  FLATKIND: [
    ["square", "hình vuông"],
    ["rectangular", "hình chữ nhật"],
    ["triangular", "tam giác"],
    ["regular? pentagonal", "ngũ giác đều"],
    ["regular? hexagonal", "lục giác đều"],
    ["trapezoidal", "hình thang"],
    ["equilateral triangular?", "tam giác đều"],
    ["parallelogram", "hình bình hành"],
    ["trapezoid", "hình thang"],
    ["rhombus|rhombic", "hình thoi"],
    ["rectangle", "hình chữ nhật"],
  ],
} satisfies Grammar;
