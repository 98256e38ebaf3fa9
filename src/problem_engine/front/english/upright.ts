/** What stands over the base of a solid: its apex, its height, its vertical edges. */
import { relates, tells } from "./facts";
import type { Grammar, Row, Said } from "./grammar";

/** "hình chiếu của V trên đáy là tâm của đáy" needs no name for the foot. */
const over = ([top]: Said, [foot = ""]: Said): string =>
  /^[A-Z]['′]?\d?$/.test(foot)
    ? `${top}${foot} vuông góc với đáy`
    : `hình chiếu của ${top} trên đáy là ${foot}`;

const APEX = "(the|its? vertex|apex|point|corner|top)?";
const ABOVE = "vertically|directly|perpendicularly|immediately? above|over";

const RELATIONS: readonly Row[] = [
  [
    "the? (perpendicular | shortest)? distance from|of POINT to|from LINE is|= AMOUNT",
    "khoảng cách từ POINT đến LINE bằng AMOUNT",
  ],
  [
    "all (the | its | of its | of the)? (four | six | eight | nine | twelve)? edges (of SOLID)? (have | are | =) (a|the? length)? (equal to | of)? AMOUNT long?",
    "tất cả các cạnh bằng AMOUNT",
  ],
  [
    `${APEX} NAME is|lies|stands|being? AMOUNT ${ABOVE} POINT`,
    ({ NAME, POINT, AMOUNT }) =>
      /^[A-Z]['′]?\d?$/.test(`${POINT}`)
        ? [over(NAME, POINT), `${NAME}${POINT} = ${AMOUNT}`]
        : [over(NAME, POINT), `chiều cao bằng ${AMOUNT}`],
  ],
  [`${APEX} NAME is|lies|stands|being? ${ABOVE} POINT`, ({ NAME, POINT }) => over(NAME, POINT)],
  [
    `the|its apex|vertex|top is|lies|being? (AMOUNT)? ${ABOVE} POINT`,
    ({ POINT, AMOUNT }, talk) => {
      const apex = talk.apex;
      return apex && [over([apex], POINT), ...AMOUNT.map((size) => `chiều cao bằng ${size}`)];
    },
  ],
];

const FACTS: readonly Row[] = [
  [
    "the? (length | width | height | depth | breadth) of (SOLID | the BODY|solid|tent|box|block) is EQUATION",
    "Biết EQUATION",
  ],
  [
    "FIGURES are (both)? KINDS triangles?",
    ({ FIGURES, KINDS }) => FIGURES.map((figure) => [figure, ...KINDS].join(" ")),
  ],
  [
    "a|the plane BRACKETS? (is)? parallel to LINE1 passes|goes through POINT1 (and MEET AIMS at NAMES)?",
    ({ LINE1, POINT1, AIMS, NAMES }) =>
      `Mặt phẳng qua ${POINT1} và song song với ${LINE1}${AIMS.length > 0 ? ` cắt ${AIMS.join(", ")} tại ${NAMES.join(", ")}` : ""}`,
  ],
  [
    "(a solid (is)?)? made|formed|composed|consisting|consists from|of|up? of? SOLID1 TRAITS1? (with | and | surmounted by) SOLID2 (is)? fixed|placed|standing|mounted|attached? (on (its)? top (of it)?)?",
    "",
  ],
  [
    "the? lateral|side|slant|sloping|vertical|front|back? face|triangle CORNERS is a|an? KINDS? NOUN? ,? (and (it)? lies | lying | which lies | and lying | and is)? in? a? plane perpendicular to the base plane?",
    ({ CORNERS, KINDS, NOUN }) =>
      `${[...(NOUN.length > 0 ? NOUN : ["tam giác"]), ...CORNERS, ...KINDS].join(" ")} và nằm trong mặt phẳng vuông góc với đáy`,
  ],
];

export const UPRIGHT = { UPRIGHTFACT: [...RELATIONS.map(relates), ...FACTS.map(tells)] } satisfies Grammar;
