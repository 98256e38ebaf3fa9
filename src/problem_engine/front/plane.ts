/**
 * Brings a plane statement, as typed, pasted or read from a picture, into the one form that the clause splitter and
 * the rules read: misread words repaired, glued words apart, signs as words, circles as "(O)" or "(O; R)".
 *
 * The tables run from top to bottom. A repair counts on what the ones above it have written.
 */

import { CAPITALS_END, CAPITALS_START, NAME_END, POINT, splitPointLabels } from "../text/labels";
import { named, opt, phrase, WORD_END } from "../text/phrase";
import { applyRepairs, type Repair, repair } from "../text/repair";
import { bracketKnownCircles, CIRCLE_REPAIRS } from "./marks/circle-names";
import { TRIANGLES } from "./wordings/faces";
import { placeParallelEnds } from "./wordings/parallel-ends";
import { PLANE_WORDINGS } from "./wordings/plane";
import { COMPARED, MEASURE_REPAIRS } from "./wordings/plane-sizes";
import { nameSides } from "./wordings/sides";

/** No small letter from "a" to "z" and no capital follows: a single capital is a name, not the start of a word. */
const NO_LATIN = "(?![A-Za-z])";

const SIGNS: readonly Repair[] = [
  repair(
    "S_ABM = 1/2 S_ABC, S_ABCD = 2S_ABD → diện tích tam giác ABM = 1/2 diện tích tam giác ABC, " +
      "diện tích tứ giác ABCD = 2 diện tích tam giác ABD",
    phrase`${named("times", "\\d?")}S~_~${named("corners", "(?:[A-Z]['′\\d]?){3,4}")}${NAME_END}`,
    ({ times, corners }) =>
      `${times && `${times} `}diện tích ${splitPointLabels(corners).length > 3 ? "tứ giác" : "tam giác"} ${corners}`,
  ),
  repair(
    "∠xOy = 120°, Oz là tia phân giác → góc xOy = 120°, Oz là tia phân giác",
    phrase`∠~(?=[a-z]['′]?[A-Z][a-z])`,
    "góc ",
  ),
  repair(
    "Cho hình tròn tâm O, C trên hình tròn → Cho đường tròn tâm O, C trên đường tròn",
    // "Một cái bàn hình tròn" tells a story.
    phrase`
      (?<=(?:^|[.;,:]|(?:[Cc]ho|[Vv]ẽ|[Xx]ét|một|hai|trên|thuộc|trong|ngoài|của|và|với|cắt)(?!\p{L}))~)
        ${named("first", "[Hh]")}ình tròn${WORD_END}
    `,
    ({ first }) => (first === "H" ? "Đường tròn" : "đường tròn"),
  ),
];

const BRACKETS: readonly Repair[] = [
  repair(
    "hai đường tròn cắt nhau tại A và B, có tâm lần lượt là O và O' → hai đường tròn (O) và (O') cắt nhau tại A và B",
    phrase`
      (?<=[Hh]ai đường tròn )${named("how", "(?:(?:cắt|tiếp xúc|ngoài) [^.;()]{4,40}?(?=,? có tâm))?")}(?:,?~có )?tâm ${opt("lần lượt")}
        ${opt("là")}${POINT("O")} và ${opt("tâm")}${POINT("I")}${NAME_END}
    `,
    ({ how, O, I }) => `(${O}) và (${I})${how && ` ${how}`}`,
  ),
  repair(
    "đường tròn tâm I đường kính AC và tâm K đường kính BC → đường tròn tâm I đường kính AC và đường tròn tâm K đường kính BC",
    phrase`(?<=đường tròn tâm [A-Z] đường kính [A-Z]{2}(?:,| và) )(?=tâm [A-Z] đường kính)`,
    "đường tròn ",
  ),
];

/** A full stop is also a product, a comma and a decimal point. Only what is left of them ends a clause. */
const DOTS: readonly Repair[] = [
  repair("AB.CD → AB·CD", phrase`(?<=${CAPITALS_START}[A-Z]{2})\.(?=[A-Z]{2}${CAPITALS_END})`, "·"),
  repair("AB = 2.AC → AB = 2·AC", phrase`(?<==~\d{1,3}(?:[,/]\d{1,3})?)\.(?=[A-Z]{2}${NO_LATIN})`, "·"),
  repair("MB = 3.vectơ MC → MB = 3 vectơ MC", phrase`(?<=\d)\.~(?=vectơ)`, " "),
  repair("BD = 2.5 cm → BD = 2,5 cm", phrase`(?<=\d)\.(?=\d)`, ","),
];

export const PLANE_REPAIRS = [
  ...SIGNS,
  ...BRACKETS,
  ...DOTS,
  ...MEASURE_REPAIRS,
  ...CIRCLE_REPAIRS,
  {
    example:
      "hai tam giác vuông ABC và DBC có chung cạnh huyền BC → tam giác ABC vuông tại A, tam giác DBC vuông tại D",
    apply: (text: string) =>
      /(?:chung|cùng) (?:cạnh )?(?:đáy|huyền)/u.test(text) ? applyRepairs(text, TRIANGLES) : text,
  },
  ...PLANE_WORDINGS,
];

export const normalizeProblemText2d = (text: string): string =>
  COMPARED.apply(
    placeParallelEnds(
      nameSides(bracketKnownCircles(applyRepairs(text.replace(/\s+/g, " ").trim(), PLANE_REPAIRS))),
    ),
  );
