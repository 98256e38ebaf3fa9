/** Plane figures: what they are called, of which kind they are, and what is told of them at once. */
import { splitPointLabels } from "../../text/labels";
import { related } from "./facts";
import type { Grammar, Parts, Row, Say } from "./grammar";
import { AT_RIGHT_ANGLES, SOLID_TRAITS, sayBase, tellBody } from "./solids";
import type { Talk } from "./talk";

/** "right-angled at A" */
const cornered =
  (kind: string): Say =>
  ({ NAME }, talk) =>
    talk.describe([kind], `tại ${NAME}`);
const CYCLIC: Say = ({ CORNERS }, talk) => {
  const figure = talk.tellFigure("tứ giác", `${CORNERS}`, []);
  if (!/inscribed|circumcircle/.test(talk.statement)) talk.inscribe(talk.tellSomeCircle() ?? "");
  return figure;
};

const TRAIT: readonly Row[] = [
  ...SOLID_TRAITS,
  ["is|with|has|having? a|the|its? right angle is? at? NAME", cornered("vuông")],
  ["is|with? right-angled at NAME", cornered("vuông")],
  [
    "is|with|has|having? (right angles | right-angled) at NAME1 and NAME2",
    ({ NAME1, NAME2 }, talk) => talk.describe(["vuông"], `tại ${NAME1} và ${NAME2}`),
  ],
  [
    "with|has|having legs PAIR1 =|of? AMOUNT1 and PAIR2 =|of? AMOUNT2",
    ({ PAIR1: [one = ""], PAIR2: [other = ""], AMOUNT1, AMOUNT2 }, talk) => {
      const corner = [...one].find((name) => other.includes(name));
      if (!corner || talk.describe(["vuông"], `tại ${corner}`) === undefined) return undefined;
      talk.relate(`${one} = ${AMOUNT1}`);
      talk.relate(`${other} = ${AMOUNT2}`);
      return "";
    },
  ],
  ["is|with? isosceles|apex|vertex (at | with apex|vertex at?) NAME", cornered("cân")],
  ["is (a|an)? KINDS (triangle)?", ({ KINDS }, talk) => talk.describe(KINDS)],
  ["is? inscribed in CIRCLE", ({ CIRCLE }, talk) => talk.inscribe(`${CIRCLE}`)],
  ["is? circumscribed about|around? CIRCLE", ({ CIRCLE }, talk) => talk.inscribe(`${CIRCLE}`, "ngoại tiếp")],
  ["with|has|having incircle CIRCLE", ({ CIRCLE }, talk) => talk.inscribe(`${CIRCLE}`, "ngoại tiếp")],
  ["with|has|having circumcircle CIRCLE", ({ CIRCLE }, talk) => talk.inscribe(`${CIRCLE}`)],
  [
    "(with|of (a|the|all)? sides? | has|having (a|the|all)? sides) (length|lengths)? of? AMOUNT",
    ({ AMOUNT }, talk) => {
      talk.tellSide(`${AMOUNT}`);
      return "";
    },
  ],
  [
    "with|has|having hypotenuse PAIR",
    ({ PAIR: [pair = ""] }, talk) => {
      const corner = splitPointLabels(talk.figure?.name ?? "").find((name) => !pair.includes(name));
      return corner && talk.describe(["vuông"], `tại ${corner}`);
    },
  ],
  ["with|has|having length? PAIR1 (twice | double) the|its? width? PAIR2", related("PAIR1 = 2PAIR2")],
  ["with|has|having the|its|parallel? bases LINES", related("hai đáy là LINES")],
  [
    "with|has|having an|the|its? altitude PAIR",
    ({ PAIR }, talk) => {
      talk.tell(`Kẻ đường cao ${PAIR}`);
      return "";
    },
  ],
  ...[
    ["centroid", "trọng tâm"],
    ["orthocenter", "trực tâm"],
    ["incenter", "tâm đường tròn nội tiếp"],
    ["circumcenter", "tâm đường tròn ngoại tiếp"],
    ["center", "tâm"],
  ].map(
    ([english, noun]): Row => [
      `with|has|having the|its? ${english} NAME`,
      ({ NAME }, talk) => {
        // "a pyramid whose base ABCD is a parallelogram with center O"
        const owner = noun === "tâm" ? (talk.base ?? talk.figureName) : talk.figureName;
        if (!owner) return undefined;
        talk.tell(`Gọi ${NAME} là ${noun} của ${owner}`);
        return "";
      },
    ],
  ),
  ["with|has|having the|its? vertices|corners at? POINTS", related("POINTS")],
  ["with|has|having|where? EQUATION", related("EQUATION")],
];

const OUTWARDS =
  "(are? drawn|constructed|erected|built|described?)? (externally|outwards|outwardly|outside | to the outside | ,? outside (the triangle | it))?";
/** "On the sides AB and AC of triangle ABC squares ABDE and ACFG are constructed externally" */
function raised({ KINDS, NOUNS, CORNERS1, CORNERS2, FIGURE }: Parts, talk: Talk): string {
  talk.tell(`Vẽ ra phía ngoài ${FIGURE} các ${[...NOUNS, ...KINDS].join(" ")} ${CORNERS1} và ${CORNERS2}`);
  return "";
}

/** "An equilateral triangle ABE is drawn so that E lies inside the square" */
function drawnBeside({ KINDS, NOUN, CORNERS, FIGURE }: Parts, talk: Talk): string | undefined {
  const where = new RegExp(`${CORNERS}[^.]{0,40}?(inside|outside)`).exec(talk.statement)?.[1];
  const around = FIGURE[0] ?? talk.figureName;
  if (!around) return undefined;
  talk.tell(
    `Vẽ ${[...NOUN, ...KINDS, ...CORNERS].join(" ")} nằm ${where === "outside" ? "ngoài" : "trong"} ${around}`,
  );
  return "";
}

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
    ["convex? quadrilateral|kite", "tứ giác"],
    ["regular pentagon", "ngũ giác đều"],
    ["regular hexagon", "lục giác đều"],
    ["regular octagon", "bát giác đều"],
    ["convex? pentagon", "ngũ giác"],
    ["convex? hexagon", "lục giác"],
  ],
  FIGURES: [
    [
      "the|two? KINDS? NOUNS CORNERS1 and CORNERS2",
      ({ KINDS, NOUNS, CORNERS1, CORNERS2 }, talk) =>
        [...CORNERS1, ...CORNERS2].map((corners) =>
          KINDS.length > 0 ? talk.tellFigure(`${NOUNS}`, corners, KINDS) : `${NOUNS} ${corners}`,
        ),
    ],
    ["FIGURE1 and FIGURE2", ({ FIGURE1, FIGURE2 }) => [...FIGURE1, ...FIGURE2]],
  ],
  NOUNS: [
    ["triangles", "tam giác"],
    ["squares", "hình vuông"],
    ["rectangles", "hình chữ nhật"],
    ["parallelograms", "hình bình hành"],
  ],
  KIND: [
    ["acute", "nhọn"],
    ["obtuse", "tù"],
    ["right", "vuông"],
    ["isosceles", "cân"],
    ["equilateral", "đều"],
    ["scalene|non-isosceles", ""],
  ],
  KINDS: [
    ["KIND", "KIND"],
    ["KIND ,? KINDS", ({ KIND, KINDS }) => [...KIND, ...KINDS]],
  ],
  /** A new figure is told first. */
  FIGURE: [
    [
      "the|a|an? KINDS? NOUN CORNERS",
      ({ KINDS, NOUN, CORNERS }, talk) => talk.tellFigure(`${NOUN}`, `${CORNERS}`, KINDS),
    ],
    [
      "the|a|an? KINDS? NOUN CORNERS with LINE1 parallel to LINE2",
      ({ KINDS, NOUN, CORNERS, LINE1, LINE2 }, talk) => {
        const figure = talk.tellFigure(`${NOUN}`, `${CORNERS}`, KINDS);
        talk.relate(`${LINE1} song song với ${LINE2}`);
        return figure;
      },
    ],
    ["the|a|an? cyclic quadrilateral CORNERS", CYCLIC],
    ["SOLID", "SOLID"],
    [
      "the|its base|face CORNERS",
      ({ CORNERS: [name = ""] }, talk) =>
        talk.base && name.length === 3 ? talk.tellFigure("tam giác", name) : undefined,
    ],
    [
      "the|a NOUN with the? vertices|corners at? POINTS",
      ({ NOUN, POINTS }, talk) => talk.tellFigure(`${NOUN}`, POINTS.join("")),
    ],
    [
      "the|this|that NOUN",
      ({ NOUN }, talk) => {
        const figure = talk.figureWith(`${NOUN}` === "tam giác" ? 3 : 4);
        return figure ? `${figure.noun} ${figure.name}` : talk.base;
      },
    ],
    [
      "CORNERS",
      ({ CORNERS: [name = ""] }, talk) => {
        const known = talk.figureNamed(name);
        if (known) return `${known.noun} ${name}`;
        return /^[A-Z]{3}$/.test(name) ? `tam giác ${name}` : talk.isBase(name) ? name : undefined;
      },
    ],
    ["the|its base", (_, talk) => talk.base],
    ["the|this|that (pyramid | prism | tetrahedron | cube | cuboid | box)", (_, talk) => talk.solidName],
  ],
  TRAITS: [
    ["( , | and | , and)? which|that? TRAIT", ""],
    ["( , | and | , and)? which|that? TRAIT TRAITS", ""],
  ],
  TRAIT,
  FIGUREFACT: [
    ["BASE", ""],
    ["in the? plane (FLAT | CORNERS)", ""],
    [
      `(on|outside the? sides LINES of FIGURE | outside FIGURE) ,? the|two? KINDS? NOUNS CORNERS1 and CORNERS2 ${OUTWARDS}`,
      raised,
    ],
    [
      `the|two? KINDS? NOUNS CORNERS1 and CORNERS2 ${OUTWARDS} (on|outside the? sides LINES of FIGURE | outside FIGURE) ${OUTWARDS}`,
      raised,
    ],
    [
      "a|an|another? KINDS? NOUN CORNERS (is? drawn|constructed)? such that NAME lies|is inside|outside FIGURE",
      drawnBeside,
    ],
    [
      "(draw|construct)? a|an|another? KINDS? NOUN CORNERS (is? drawn|constructed)? inside|outside (FIGURE | it)",
      drawnBeside,
    ],
    [
      "(on the same side of LINE ,? the|two? KINDS? NOUNS CORNERS1 and CORNERS2 | the|two? KINDS? NOUNS CORNERS1 and CORNERS2 (are? drawn|constructed)? on the same side of LINE)",
      ({ LINE, KINDS, NOUNS, CORNERS1, CORNERS2 }, talk) => {
        talk.tell(
          `Trên cùng một nửa mặt phẳng bờ ${LINE} vẽ các ${[...NOUNS, ...KINDS].join(" ")} ${CORNERS1} và ${CORNERS2}`,
        );
        return "";
      },
    ],
    [
      "LINES are the? (four | three)? parallel|vertical|lateral? edges ((each)? of|with length AMOUNT)?",
      ({ LINES, AMOUNT }, talk) => {
        if (AMOUNT.length > 0) talk.tell([...LINES, ...AMOUNT].join(" = "));
        return "";
      },
    ],
    ["let? STATED TRAITS?", ""],
    ["let|given|consider|in|for|of? FIGURE TRAITS? (be|is|are given|drawn)?", ""],
  ],
  STATED: [
    [
      "CORNERS be|is a|an? KINDS? NOUN",
      ({ KINDS, NOUN: [noun = ""], CORNERS: [corners = ""] }, talk) => {
        // "S.ABCD is a pyramid and ABCD is a square"
        if (talk.hasFace(corners) && !talk.isAsking) {
          talk.relate(["đáy", corners, "là", noun, ...KINDS].join(" "));
          return "";
        }
        const isKnown =
          talk.figureNamed(corners) || splitPointLabels(corners).some((one) => !talk.isPlaced(one));
        const isTold = isKnown || talk.isAsking || !talk.isAboutSolid || noun.endsWith("giác");
        const figure = talk.tellFigure(noun, corners, KINDS);
        // "I is such that OHGI is a rectangle"
        if (!isTold) talk.tell(`${corners} là ${noun}`);
        return figure;
      },
    ],
    // "with A, B and C on the sphere and ABC an equilateral triangle"
    [
      "CORNERS a|an KINDS? NOUN (of|with sides|side AMOUNT)?",
      ({ KINDS, NOUN, CORNERS, AMOUNT }, talk) => {
        const side = AMOUNT.map((size) => `cạnh ${size}`);
        talk.tell([...NOUN, ...CORNERS, ...KINDS, ...side].join(" "));
        return "";
      },
    ],
    ["CORNERS be|is a|an? cyclic quadrilateral", CYCLIC],
    ["BODYNAME be|is a|an? BODY", ({ BODYNAME, BODY }, talk) => tellBody(BODY, `${BODYNAME}`, talk)],
    [
      "the? points? NAMES are|be the? vertices|corners of a|an|the BODY",
      ({ NAMES, BODY }, talk) => tellBody(BODY, NAMES.join(""), talk),
    ],
    ["CORNERS is the horizontal? base of SOLID", ""],
    [
      "CORNERS is the|its horizontal? base",
      ({ CORNERS }, talk) => (talk.hasFace(`${CORNERS}`) ? "" : undefined),
    ],
    [
      "the|its? (ends | end faces | bases | parallel faces | triangular faces) CORNERS1 and CORNERS2 are KINDS? NOUNS",
      ({ CORNERS1, CORNERS2, KINDS, NOUNS }, talk) => {
        if (![...CORNERS1, ...CORNERS2].every((face) => talk.hasFace(face))) return undefined;
        talk.relate(`đáy ${CORNERS1} là ${[...NOUNS, ...KINDS].join(" ")}`);
        return "";
      },
    ],
    [
      "the? bases of SOLID are KINDS? NOUNS",
      ({ KINDS, NOUNS }, talk) => {
        const kinds = KINDS.join(" ");
        talk.relate(`đáy là ${NOUNS}${kinds && ` ${kinds}`}`);
        return "";
      },
    ],
    [
      "the|its? FLATKIND? base|face CORNERS? be|is|lies horizontal (and CORNERS1 is vertical)?",
      ({ CORNERS, FLATKIND }) => (CORNERS.length > 0 || FLATKIND.length === 0 ? "" : undefined),
    ],
    [
      "the|its FLATKIND? face|end CORNERS be|is vertical",
      ({ CORNERS }, talk) => {
        // A wedge lies on one of its sides.
        const ground = /base ([A-Z]{4})(?![A-Z])/.exec(talk.statement)?.[1];
        if (ground && !talk.hasFace(ground)) talk.tell(`(${CORNERS}) vuông góc với (${ground})`);
        return ground && "";
      },
    ],
    // "E, F, G and H are vertically above A, B, C and D"
    [
      "NAMES are|lie vertically|directly? above NAMES1",
      ({ NAMES, NAMES1 }) => (NAMES.length === NAMES1.length ? "" : undefined),
    ],
    [
      "all|each (of the)? the? (six|eight|nine|twelve)? edges|edge (of SOLID)? have|has|are|is (of? length)? AMOUNT long?",
      related("tất cả các cạnh bằng AMOUNT"),
    ],
    [
      `the? base|cross-section CORNERS1? of SOLID is a|an|the? KINDS? NOUN CORNERS? (of|with side (of length)? AMOUNT)? (,? ${AT_RIGHT_ANGLES})?`,
      sayBase,
    ],
    [
      "CORNERS be|is a|an? KINDS? NOUN drawn|constructed? outside FIGURE",
      ({ KINDS, NOUN, CORNERS, FIGURE }, talk) => {
        talk.tell(`Vẽ ${[...NOUN, ...KINDS, ...CORNERS].join(" ")} nằm ngoài ${FIGURE}`);
        return "";
      },
    ],
    [
      "CORNERS be|is a|an? KINDS? NOUN drawn|constructed? inside FIGURE",
      ({ KINDS, NOUN, CORNERS, FIGURE }, talk) => {
        talk.tell(`Vẽ ${[...NOUN, ...KINDS, ...CORNERS].join(" ")} nằm trong ${FIGURE}`);
        return "";
      },
    ],
  ],
} satisfies Grammar;
