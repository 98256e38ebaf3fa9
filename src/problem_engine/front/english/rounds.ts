/** Cones, cylinders and spheres have no name of points: "the cone" is the last one. */
import { related } from "./facts";
import type { Grammar, Row } from "./grammar";
import type { Talk } from "./talk";

/** "a cone" is told; what follows belongs to it: "Cho hình nón đỉnh S, tâm đáy O" */
const tellRound = (noun: string, talk: Talk): string => {
  if (talk.round !== noun) talk.tellThing(`Cho ${noun}`);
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
    `${LINK} (base centers | bases with|have? centers | centers of the|its? two? bases are?) NAME1 and NAME2`,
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
    [
      "let? PAIR be|is a|the? diameter of BASECIRCLE",
      ({ PAIR, BASECIRCLE }, talk) => {
        talk.tell(`${PAIR} là đường kính của ${BASECIRCLE}`);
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
    ["the? circle with center NAME", "đường tròn đáy (NAME)"],
  ],
  ROUNDTRAIT: TRAIT,
  ROUNDTRAITS: [
    ["ROUNDTRAIT", ""],
    ["ROUNDTRAIT ,? ROUNDTRAITS", ""],
  ],
} satisfies Grammar;
