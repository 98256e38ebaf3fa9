/** What a cone, a cylinder or a sphere has: its centre, its bases and their sizes. */
import { splitPointLabels } from "../../text/labels";
import { related } from "./facts";
import type { Row, Said, Say } from "./grammar";
import type { Talk } from "./talk";

/**
 * Reads what is said to belong to a cone, cylinder or sphere, such as centres, radii, diameters,
 * heights and axes, and attaches it to the solid in the shared talk. Simple rows fill a Vietnamese
 * template through related, while the others call the talk so that a second centre or radius can
 * join the first. The current round decides the wording, since a sphere has a radius of its own
 * where a cone has one of its base. It must therefore be set before a trait is read. The strings
 * up here are pattern pieces shared by the rows.
 */
const LINK = "and|with|has|having|whose|of? a|an|the|its?";
/**
 * The size and shape words are optional, but the noun at the end is required, so "top" alone,
 * "flat circular base" and "upper rim" all fit.
 */
const FLAT_END =
  "common? upper|lower|top|bottom|larger|smaller? flat? circular? base|top|bottom|end|face|rim|mouth";
const UPPER = "top|upper|other";
/**
 * "base" counts as the lower end here, so "base center O and top center P" reads as lower and
 * upper.
 */
const LOWER = "bottom|lower|base";
const END = "circular? (base | face | end)?";

/** The axis of a cone goes from its vertex to the centre of its base, that of a cylinder from centre to centre. */
export function splitAxis(axis: string, talk: Talk): string {
  // The order of the letters matters: for a cone SO gives "đỉnh S, tâm đáy O". A round other than
  // "hình nón" takes the form with two centres.
  const [one, other] = splitPointLabels(axis);
  talk.relate(
    talk.round === "hình nón" ? `đỉnh ${one}, tâm đáy ${other}` : `tâm hai đáy là ${one} và ${other}`,
  );
  // The empty text lets a row return this call directly as its own result.
  return "";
}

export function tellBaseDiameter(pair: Said, [equation]: Said, talk: Talk): void {
  // The name comes from the pair or, failing that, from the left side of the equation: "AB = 6"
  // gives AB. One of the two must be filled, as there is no other source for the name.
  talk.tell(`${pair[0] ?? equation?.split(" =")[0]} là đường kính của đường tròn đáy`);
  // An entry without "=" is a bare name and carries no length, so no second sentence follows.
  if (equation?.includes("=")) talk.tell(`Biết ${equation}`);
}

const ofRound =
  (relation: string): Say =>
  (is, talk) =>
    talk.round && related(relation)(is, talk);

export const ROUND_TRAITS: readonly Row[] = [
  [
    "with|has|having (LINE as|for a|the|its diameter | a|the|its? diameter PAIR | diameter EQUATION)",
    ({ LINE, PAIR, EQUATION: [equation] }, talk) => {
      if (talk.round !== "mặt cầu") return undefined;
      // Called for its side effect: a bare "Cho mặt cầu" at the end of the talk is removed, so
      // that the next line can introduce the sphere again together with its diameter. The returned
      // name is not needed.
      talk.takeBall();
      talk.tell(`Cho mặt cầu đường kính ${[...LINE, ...PAIR][0] ?? equation}`);
      return "";
    },
  ],
  [
    `${LINK} ${LOWER} ${END} (with center | center | centered at) (at)? NAME1 (, and | , | and) (the|its)? ${UPPER} ${END} (with center | center | centered at) (at)? NAME2`,
    related("tâm hai đáy là NAME1 và NAME2"),
  ],
  [
    `${LINK} base is (the | a)? (top | upper | lower | bottom | common | same | other)? circular? (base | face | end) (of ROUNDBODY1)?`,
    (_, talk) => {
      // The told sentence itself contains "chung đáy", so reading the same fact again adds
      // nothing.
      if (!talk.say().join().includes("chung đáy")) talk.tell("Hình nón có chung đáy với hình trụ");
      return talk.round && "";
    },
  ],
  [
    `${LINK} ${FLAT_END} of|with radius AMOUNT and|with center NAME`,
    ({ NAME, AMOUNT }, talk) => {
      // The centre goes before the radius because both may be appended to the sentence about two
      // cones with a common base, which then reads "... tâm O bán kính ...".
      talk.tellBaseCentre(`${NAME}`);
      talk.tellBaseRadius(`${AMOUNT}`);
      return talk.round && "";
    },
  ],
  [`${LINK} same radius|base (as ROUNDBODY1)?`, (_, talk) => talk.round && ""],
  [
    `${LINK} center is|at? NAME`,
    ({ NAME }, talk) => {
      // Matches the sphere and the hemisphere, whose centre is their own. For other solids a plain
      // "center O" means the centre of a base.
      if (/cầu$/.test(talk.round ?? "")) talk.relate(`tâm ${NAME}`);
      else talk.tellBaseCentre(`${NAME}`);
      return talk.round && "";
    },
  ],
  [`${LINK} vertex|apex is|at? NAME`, related("đỉnh NAME")],
  [
    `${LINK} (base center | center of the|its? circular? base|rim|top|floor) is|at? NAME`,
    related("tâm đáy NAME"),
  ],
  [`${LINK} ${FLAT_END} circle? has? center (is | at)? NAME`, related("tâm đáy NAME")],
  [`has|with|having|on a|an? ${FLAT_END}`, (_, talk) => talk.round && ""],
  [
    `${LINK} ${FLAT_END} is|has? a|the? circle? with|of? diameter EQUATION|PAIR (and center NAME)?`,
    ({ NAME, EQUATION, PAIR }, talk) => {
      for (const name of NAME) talk.tellBaseCentre(name);
      tellBaseDiameter(PAIR, EQUATION, talk);
      return talk.round && "";
    },
  ],
  [
    `${LINK} ${FLAT_END} circle? (is | has)? a|the? circle? with|has|of|, center is|at? NAME ,? and|with|of? diameter EQUATION|PAIR`,
    ({ NAME, EQUATION, PAIR }, talk) => {
      talk.tellBaseCentre(`${NAME}`);
      tellBaseDiameter(PAIR, EQUATION, talk);
      return talk.round && "";
    },
  ],
  [
    `${LINK} ${FLAT_END} circle? (is | has)? a|the? circle? with|has|of|, center is|at? NAME (and|with|of|,? a? radius of|is|=? (AMOUNT | EQUATION))?`,
    ({ NAME, AMOUNT, EQUATION }, talk) => {
      talk.tellBaseCentre(`${NAME}`);
      // A plain amount passes through tellBaseRadius, which can join the two radii of a frustum.
      // An equation names its own segment and is attached as it stands.
      for (const size of AMOUNT) talk.tellBaseRadius(size);
      for (const equation of EQUATION) talk.relate(`bán kính đáy ${equation}`);
      return talk.round && "";
    },
  ],
  [
    `${LINK} (base centers | bases are? (the? circles)? with|have? centers | centers of the|its? two? bases are?) NAME1 and NAME2`,
    related("tâm hai đáy là NAME1 và NAME2"),
  ],
  [
    `${LINK} (${UPPER} | smaller) radius of|is|=? AMOUNT1 (, and | , | and) (a|the|its)? (${LOWER} | larger) radius of|is|=? AMOUNT2`,
    related("bán kính hai đáy lần lượt là AMOUNT1 và AMOUNT2"),
  ],
  [
    `the? centers of the|its|these? (circles | circular ends | circular faces | ends | faces) (of ROUNDBODY)? are NAME1 and NAME2`,
    related("tâm hai đáy là NAME1 và NAME2"),
  ],
  [`${LINK} (base radius | radius of the|its? base) of|is|=? AMOUNT`, related("bán kính đáy bằng AMOUNT")],
  [`${LINK} radius of the|its? base of|is|=? EQUATION`, related("bán kính đáy EQUATION")],
  [
    `${LINK} radius of|is|=? AMOUNT`,
    ({ AMOUNT }, talk) => {
      // A hemisphere takes the base wording as well, since the comparison is with the full sphere
      // alone.
      talk.relate(`${talk.round === "mặt cầu" ? "bán kính" : "bán kính đáy"} bằng ${AMOUNT}`);
      return talk.round && "";
    },
  ],
  [`${LINK} slant height of|is|=? AMOUNT`, related("đường sinh bằng AMOUNT")],
  [
    "the? centers of BOTHBASES (of ROUNDBODY)? are NAME1 and NAME2",
    ({ NAME1, NAME2 }, talk) => {
      talk.relate(`tâm hai đáy là ${NAME1} và ${NAME2}`);
      return talk.round && "";
    },
  ],
  [
    `${LINK} two? flat? circular? bases|ends|faces ((with|have? centers|center) | centered at) NAME1 and NAME2`,
    related("tâm hai đáy là NAME1 và NAME2"),
  ],
  [
    `${LINK} (radius of each|both|the|its base|bases|end | bases of radius) of|is|=? AMOUNT`,
    related("bán kính đáy bằng AMOUNT"),
  ],
  [
    `${LINK} base? radius EQUATION`,
    ({ EQUATION }, talk) => {
      // The space belongs to "đáy ", so that both forms keep single spaces: "bán kính OA = 5" for
      // a sphere, "bán kính đáy OA = 5" otherwise.
      talk.relate(`bán kính ${talk.round === "mặt cầu" ? "" : "đáy "}${EQUATION}`);
      return talk.round && "";
    },
  ],
  [
    `${LINK} diameter EQUATION`,
    ({ EQUATION }, talk) => {
      // The empty pair makes the diameter's name come from the left side of the equation.
      tellBaseDiameter([], EQUATION, talk);
      return talk.round && "";
    },
  ],
  [
    `${LINK} axis EQUATION`,
    ({ EQUATION: [equation = ""] }, talk) => {
      // For a cone, "SO = 8" is split at " =" so that SO tells the vertex S and the base centre O;
      // the full equation is then attached as the length.
      splitAxis(equation.split(" =")[0] ?? "", talk);
      talk.relate(equation);
      return talk.round && "";
    },
  ],
  [`${LINK} generator EQUATION`, ofRound("đường sinh EQUATION")],
  [`${LINK} centers NAME1 and NAME2 of|for BOTHBASES`, related("tâm hai đáy là NAME1 và NAME2")],
  [
    `${LINK} vertical segment|axis PAIR ((of | with) (height | length)? AMOUNT)?`,
    ({ PAIR: [line = ""], AMOUNT }, talk) => {
      // Checked before splitAxis, which would otherwise attach centres with no solid to own them.
      if (!talk.round) return undefined;
      splitAxis(line, talk);
      for (const size of AMOUNT) talk.relate(`${line} = ${size}`);
      return "";
    },
  ],
  [
    `${LINK} diameter PAIR`,
    ({ PAIR }, talk) => {
      talk.tell(`${PAIR} là đường kính của ${talk.round === "mặt cầu" ? talk.round : "đường tròn đáy"}`);
      return talk.round && "";
    },
  ],
  [`${LINK} axis PAIR`, ({ PAIR }, talk) => talk.round && splitAxis(`${PAIR}`, talk)],
  [`${LINK} height|altitude of|is|=? AMOUNT`, related("chiều cao bằng AMOUNT")],
  ["(is | are | which is | and is | ,)? AMOUNT high|tall|deep", related("chiều cao bằng AMOUNT")],
  [
    `${LINK} (radius of BASECIRCLE | ${FLAT_END} radius) of|is|=? AMOUNT`,
    ({ AMOUNT }, talk) => {
      // Goes through tellBaseRadius so that a frustum can collect both: 3 and then 5 become "bán
      // kính hai đáy lần lượt là 3 và 5".
      talk.tellBaseRadius(`${AMOUNT}`);
      return talk.round && "";
    },
  ],
  [
    `${LINK} ${FLAT_END} has|with|of a|the? diameter PAIR (of | is | = | with length)? AMOUNT?`,
    ({ PAIR, AMOUNT }, talk) => {
      // Pair and amount are put together as an equation, "AB = 6", which tells both the diameter
      // and its length. Without an amount just "AB" is passed, and the length sentence is left
      // out.
      tellBaseDiameter([], AMOUNT.length > 0 ? [`${PAIR} = ${AMOUNT}`] : [`${PAIR}`], talk);
      return talk.round && "";
    },
  ],
  [`${LINK} height|altitude PAIR of|is|=? AMOUNT`, ofRound("chiều cao PAIR = AMOUNT")],
  [`${LINK} slant height PAIR of|is|=? AMOUNT`, ofRound("đường sinh PAIR = AMOUNT")],
];
