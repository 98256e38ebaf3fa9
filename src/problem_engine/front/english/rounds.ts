/** Cones, cylinders and spheres have no name of points: "the cone" is the last one. */
import { capitalized } from "../../text/first-letter";
import { related, tells } from "./facts";
import type { Grammar, Row } from "./grammar";
import type { Talk } from "./talk";

/** "a cone" is told; what follows belongs to it: "Cho hình nón đỉnh S, tâm đáy O" */
const tellRound = (noun: string, talk: Talk): string => {
  if (talk.round !== noun && !talk.isAsking) talk.tellThing(`Cho ${noun}`);
  talk.round = noun;
  return noun;
};

const LINK = "and|with|has|having|whose|of? a|an|the|its?";

const TRAIT: readonly Row[] = [
  [`${LINK} center is|at? NAME`, related("tâm NAME")],
  [`${LINK} vertex|apex is|at? NAME`, related("đỉnh NAME")],
  [`${LINK} (base center | center of the|its? base) is|at? NAME`, related("tâm đáy NAME")],
  [`${LINK} base has? center NAME`, related("tâm đáy NAME")],
  [
    `${LINK} (base centers | bases are? (the? circles)? with|have? centers | centers of the|its? two? bases are?) NAME1 and NAME2`,
    related("tâm hai đáy là NAME1 và NAME2"),
  ],
  [`${LINK} (base radius | radius of the|its? base) of|is|=? AMOUNT`, related("bán kính đáy bằng AMOUNT")],
  [
    `${LINK} radius of|is|=? AMOUNT`,
    ({ AMOUNT }, talk) => {
      talk.relate(`${talk.round === "mặt cầu" ? "bán kính" : "bán kính đáy"} bằng ${AMOUNT}`);
      return talk.round && "";
    },
  ],
  [`${LINK} slant height of|is|=? AMOUNT`, related("đường sinh bằng AMOUNT")],
  [`${LINK} height|altitude of|is|=? AMOUNT`, related("chiều cao bằng AMOUNT")],
  [`${LINK} height|altitude|slant height? PAIR of|is|=? AMOUNT`, related("PAIR = AMOUNT")],
];

const MADE = "(formed | obtained | generated | made | produced)";
const TURNING = "(rotating | revolving | turning | rotate | revolve)";

const SECTION =
  "(axial section | axial cross-section | axial cross section | section|cross-section through the|its axis)";
const ON_BASES: readonly Row[] = [
  [
    "let? PAIR be|is? a|the? diameter of BASECIRCLE",
    ({ PAIR, BASECIRCLE }, talk) => {
      if (talk.round) return `${PAIR} là đường kính của ${BASECIRCLE}`;
      talk.tellDiameter(`${PAIR}`, `${BASECIRCLE}`);
      return "";
    },
  ],
  [
    "the? diameter PAIR of BASECIRCLE is|=|has? length? AMOUNT long?",
    ({ PAIR, BASECIRCLE, AMOUNT }) => [`${PAIR} là đường kính của ${BASECIRCLE}`, `${PAIR} = ${AMOUNT}`],
  ],
  [
    "let? LINES be|are two? diameters of BASECIRCLE",
    ({ LINES, BASECIRCLE }) => LINES.map((line) => `${line} là đường kính của ${BASECIRCLE}`),
  ],
  ["let? PAIR be|is? a|the? chord of BASECIRCLE", "PAIR là dây của BASECIRCLE"],
  [
    "let? PAIR be|is? a|the? generator|generatrix (of ROUNDBODY)?",
    ({ PAIR }, talk) => talk.round && `${PAIR} là đường sinh của ${talk.round}`,
  ],
  [
    `let? CORNERS be|is an|the? ${SECTION} (of ROUNDBODY)?`,
    ({ CORNERS }, talk) => talk.round && `${CORNERS} là thiết diện qua trục của ${talk.round}`,
  ],
  [
    `the|an? ${SECTION} (of ROUNDBODY)? is a|an|the KINDS? NOUN CORNERS`,
    ({ KINDS, NOUN, CORNERS }) => `Thiết diện qua trục là ${[...NOUN, ...KINDS, ...CORNERS].join(" ")}`,
  ],
];

export const ROUNDS = {
  ROUNDBODY: [
    ["a|the right? circular? cone", (_, talk) => tellRound("hình nón", talk)],
    ["a|the right? circular? cylinder", (_, talk) => tellRound("hình trụ", talk)],
    ["a|the sphere|ball", (_, talk) => tellRound("mặt cầu", talk)],
  ],
  ROUNDFACT: [
    ["let|given|consider|in? ROUNDBODY ROUNDTRAITS? (is given)?", ""],
    [
      "(LINE | a plane) meets|meet ROUNDBODY ROUNDTRAITS? (in | along) a circle with center NAME",
      ({ LINE: [plane = "Mặt phẳng"], ROUNDBODY, NAME }, talk) => {
        talk.tell(`${plane} cắt ${ROUNDBODY} theo đường tròn tâm ${NAME}`);
        talk.nameCircle(`đường tròn (${NAME})`, `${NAME}`);
        return "";
      },
    ],
    ["ROUNDTRAIT", (_, talk) => talk.round && ""],
    ...ON_BASES.map(tells),
    [
      "ROUNDBODY ROUNDTRAITS? is? inscribed in FIGURE TRAITS?",
      ({ FIGURE }, talk) => {
        talk.tell(`${capitalized(talk.round ?? "")} nội tiếp ${FIGURE}`);
        return talk.round && "";
      },
    ],
    [
      "ROUNDBODY ROUNDTRAITS? (is? circumscribed about|around | passes through all? the? vertices of) FIGURE TRAITS?",
      ({ FIGURE }, talk) => {
        talk.tell(`${capitalized(talk.round ?? "")} ngoại tiếp ${FIGURE}`);
        return talk.round && "";
      },
    ],
    [
      "ROUNDBODY touches|touching LINE1 at NAME1 (and LINE2 at NAME2)?",
      ({ LINE1, NAME1, LINE2, NAME2 }, talk) => {
        const other = LINE2.length > 0 ? ` và tiếp xúc với ${LINE2} tại ${NAME2}` : "";
        talk.tell(`${capitalized(talk.round ?? "")} tiếp xúc với ${LINE1} tại ${NAME1}${other}`);
        return talk.round && "";
      },
    ],
    [
      `(a|the solid|cone|cylinder|sphere is? ${MADE} by)? ${TURNING} FIGURE TRAITS? ,? about|around LINE`,
      ({ FIGURE, LINE }, talk) => {
        talk.tell(`Quay ${FIGURE} quanh ${LINE}`);
        return "";
      },
    ],
    [
      "FIGURE TRAITS? is (rotated | revolved | turned) (through 360°)? about|around LINE (to (form | make | generate | give) a solid|cone|cylinder|sphere)?",
      ({ FIGURE, LINE }, talk) => {
        talk.tell(`Quay ${FIGURE} quanh ${LINE}`);
        return "";
      },
    ],
  ],
  BASECIRCLE: [
    ["the? (circumference | edge | rim) of BASECIRCLE", "BASECIRCLE"],
    [
      "the|its? base circle? (with center NAME)?",
      ({ NAME: [centre] }) => (centre ? `đường tròn đáy (${centre})` : "đường tròn đáy"),
    ],
    [
      "the|one? base|circle (with center NAME | ROUND)",
      ({ NAME, ROUND }, talk) =>
        talk.round ? `đường tròn đáy (${[...NAME, ...ROUND]})` : talk.tellCircle(`${[...NAME, ...ROUND]}`),
    ],
    ["the|its? upper|top base circle?", "đường tròn đáy trên"],
    ["the|its? lower|bottom base circle?", "đường tròn đáy dưới"],
  ],
  ROUNDTRAIT: TRAIT,
  ROUNDTRAITS: [
    ["ROUNDTRAIT", ""],
    ["ROUNDTRAIT ,? ROUNDTRAITS", ""],
  ],
} satisfies Grammar;
