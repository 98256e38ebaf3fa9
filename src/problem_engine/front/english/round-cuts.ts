/** Planes that cut cones, cylinders and spheres, and spheres that touch each other. */
import { capitalized } from "../../text/first-letter";
import { splitPointLabels } from "../../text/labels";
import { BALL_GROUPS } from "./ball-groups";
import type { Parts, Row, Say } from "./grammar";
import { PARALLEL_TO_BASE, type Talk } from "./talk";

const CUT = "(cut | met | intersected | sliced | divided)";
const SECTION =
  "(cross-section | cross section | section | intersection | circle of intersection | circular section)";

/** "radius PA = 5 cm": A lies on the circle. */
function sayRadius(centre: string, { AMOUNT, EQUATION, PAIR }: Partial<Parts>, talk: Talk): void {
  // A pair is preferred to an equation, and a bare amount leaves `told` undefined, because it
  // names no point on the circle.
  const told = [...(PAIR ?? []), ...(EQUATION ?? [])][0];
  // For "PA = 5 cm" about the centre P, the left side is PA, and dropping P leaves A. Filtering by
  // name makes AP work just as well.
  const [rim] = splitPointLabels(told?.split(" =")[0] ?? "").filter((name) => name !== centre);
  if (rim) talk.tell(`Lấy điểm ${rim} thuộc đường tròn (${centre})`);
  // The equation is told in full even though its point was already placed, since that sentence
  // carries no length.
  for (const equation of EQUATION ?? []) talk.tell(`Biết ${equation}`);
  for (const size of AMOUNT ?? []) talk.tell(`Bán kính đường tròn (${centre}) bằng ${size}`);
}

/** "The section is a circle with centre H and radius HA = 3 cm" */
function nameSection({ NAME: [centre = ""], ...more }: Parts, talk: Talk): string | undefined {
  // The refusal comes before anything is told, so a section in a problem without a round solid
  // leaves the talk as it was.
  if (!talk.round) return undefined;
  talk.nameCircle(`đường tròn (${centre})`, centre);
  // The fragment begins with a space because it continues the sentence about the cut. It has to be
  // added before `sayRadius` tells sentences of its own, or it would follow the wrong one.
  talk.add(` theo đường tròn tâm ${centre}`);
  sayRadius(centre, more, talk);
  return "";
}

/** Two parallel planes, each with its circle. */
function nameSections(is: Parts, talk: Talk): string | undefined {
  const {
    NAME1: [one = ""],
    NAME2: [other = ""],
    EQUATION1,
    EQUATION2,
    AMOUNT1,
    AMOUNT2,
  } = is;
  if (talk.round !== "mặt cầu") return undefined;
  // A bare amount wins; otherwise the size is the right side of the equation, so "HA = 3 cm" split
  // at "= " gives "3 cm".
  const sizeOf = (amount: readonly string[], [equation]: readonly string[]) =>
    amount[0] ?? equation?.split("= ")[1] ?? "";
  talk.add(
    ` theo hai đường tròn tâm ${one} và ${other}, bán kính lần lượt là ${sizeOf(AMOUNT1, EQUATION1)} và ${sizeOf(AMOUNT2, EQUATION2)}`,
  );
  // The lengths are already in the fragment above, so the loop only names each circle and places
  // the rim point its equation mentions. A circle given by a bare amount gets no rim point.
  for (const [centre, equation] of [
    [one, EQUATION1[0]],
    [other, EQUATION2[0]],
  ] as const) {
    talk.nameCircle(`đường tròn (${centre})`, centre);
    const [rim] = splitPointLabels(equation?.split(" =")[0] ?? "").filter((name) => name !== centre);
    if (rim) talk.tell(`Lấy điểm ${rim} thuộc đường tròn (${centre})`);
  }
  return "";
}

const BY_TWO_PLANES = `ROUNDBODY ROUNDTRAITS? is ${CUT} by two parallel planes`;
/**
 * The outer call fixes the Vietnamese side, so the rows for opposite sides and for the same side
 * share everything else.
 */
const cutTwice =
  (side: string): Say =>
  ({ POINT }, talk) => {
    if (talk.round !== "mặt cầu") return undefined;
    // The centre named in the text is preferred, then the one the talk keeps for later, and
    // finally the letter O, so the sentence always has a point to refer to.
    const centre = POINT[0] ?? talk.laterCentre ?? "O";
    // The sentence stops after "cắt mặt cầu" on purpose: `nameSections` can continue it with the
    // two circles when a later sentence gives their centres and radii.
    talk.tell(`Hai mặt phẳng song song nằm về ${side} của ${centre} cắt mặt cầu`);
    return "";
  };

/**
 * The number goes into the slot names, so CIRCLE_OF(1) fills NAME1 with AMOUNT1 or EQUATION1.
 * `nameSections` reads exactly these numbered slots, so both must change together.
 */
const CIRCLE_OF = (n: number) =>
  `a|the? circle? (with|of|has)? center (at)? NAME${n} ,? (and|with|of)? radius (is | of | =)? (AMOUNT${n} | EQUATION${n})`;

const AWAY =
  "(which|that)? is|lying|lies? (at)? (a distance)? (of)? AMOUNT away? from (POINT | the|its center (of ROUNDBODY1)?)";

/**
 * These handlers mostly speak through the talk and return an empty string, which means the
 * sentence was understood and nothing is left to say. Undefined means the row does not apply.
 */
export const CUTS: readonly Row[] = [
  [
    `a|the? plane BRACKETS? ${AWAY} MEET ROUNDBODY ((in | along | forming | giving) a|the? circle ((with | of)? center NAME)? (,? (and|with|of)? radius (is | of | =)? (AMOUNT1 | EQUATION | PAIR))?)?`,
    ({ BRACKETS, AMOUNT, POINT, NAME: [centre], AMOUNT1, EQUATION, PAIR }, talk) => {
      if (talk.round !== "mặt cầu") return undefined;
      const plane = talk.tellPlane(BRACKETS[0]);
      talk.tell(
        `${capitalized(plane)} cách ${POINT[0] ?? talk.laterCentre ?? "O"} một khoảng ${AMOUNT} cắt mặt cầu`,
      );
      // Without a centre the telling ends here, and the open sentence about the cut can still be
      // continued by `nameSection`.
      if (!centre) return "";
      talk.nameCircle(`đường tròn (${centre})`, centre);
      talk.add(` theo đường tròn tâm ${centre}`);
      // In this pattern AMOUNT is the distance of the plane and AMOUNT1 the radius, so the radius
      // is passed on under the name `sayRadius` expects.
      sayRadius(centre, { AMOUNT: AMOUNT1, EQUATION, PAIR }, talk);
      return "";
    },
  ],
  [
    `${BY_TWO_PLANES} ((lying|which|that)? (lie|are)? on (opposite sides | either side | different sides) of (POINT | the|its center))?`,
    cutTwice("hai phía"),
  ],
  [
    `${BY_TWO_PLANES} (lying|which|that)? (lie|are)? on the same side of (POINT | the|its center)`,
    cutTwice("cùng phía"),
  ],
  [
    `the? (first | smaller | upper | one)? ${SECTION}? is? ${CIRCLE_OF(1)} (, and | , | and) (the)? (second | larger | lower | other)? ${SECTION}? (is)? ${CIRCLE_OF(2)}`,
    nameSections,
  ],
  [
    `the|these|their? (sections | intersections | circles) (are | have)? circles? (with)? centers NAME1 and NAME2 and radii AMOUNT1 and AMOUNT2`,
    nameSections,
  ],
  [
    `ROUNDBODY ROUNDTRAITS? is ${CUT} by a plane`,
    ({ ROUNDBODY }, talk) => {
      if (talk.round !== "mặt cầu") return undefined;
      talk.tell(`Mặt phẳng cắt ${ROUNDBODY}`);
      return "";
    },
  ],
  // "A plane parallel to the base passes through M. It meets SA at C"
  [
    `ROUNDBODY ROUNDTRAITS? is ${CUT} by a plane (which|that)? (is)? parallel to the|its base ((and)? (which|that)? (passing | passes | drawn)? through POINT)?`,
    ({ POINT }, talk) => {
      // Nothing is told yet. The plane is only remembered, through the given point or as the
      // general plane parallel to the base, so that a later "it" has something to stand for.
      talk.line = POINT.length > 0 ? `mặt phẳng qua ${POINT} và song song với đáy` : PARALLEL_TO_BASE;
      talk.plane = talk.line;
      return talk.round && "";
    },
  ],
  [
    `ROUNDBODY ROUNDTRAITS? is ${CUT} by a plane (which|that)? (is)? parallel to the|its base (and | , | which | that)? MEET AIMS at NAMES (and AIMS1 at NAMES1)?`,
    ({ AIMS, NAMES, AIMS1, NAMES1 }, talk) => {
      const [first, ...others] = [...AIMS, ...AIMS1];
      const [at, ...points] = [...NAMES, ...NAMES1];
      // Every line that is met needs its own point, and the check precedes the changes to the
      // talk. A mismatch in the counts thus leaves no half-told cut behind.
      if (!talk.round || !first || points.length !== others.length) return undefined;
      // With SA and SB met at M and N, SA and M open the sentence and this adds " và cắt SB tại
      // N".
      const more = others.map((aim, i) => ` và cắt ${aim} tại ${points[i]}`).join("");
      talk.line = `mặt phẳng qua ${at} và song song với đáy`;
      talk.tell(`Mặt phẳng song song với đáy cắt ${first} tại ${at}${more}`);
      return "";
    },
  ],
  [
    `the|its? circular? ${SECTION} (is | has)? a|the? circle? with? center NAME (,? (and|with|of)? radius (is | of | =)? (AMOUNT | EQUATION | PAIR))?`,
    nameSection,
  ],
  [
    "CORNERS is a|the? section|cross-section of ROUNDBODY through|containing the|its axis",
    ({ CORNERS }, talk) => {
      talk.tell(`${CORNERS} là thiết diện qua trục của ${talk.round}`);
      return "";
    },
  ],
];

// ---------------------------------------------------------------------------------------------------------------
// Two spheres

const BALLS = "spheres|balls|globes|marbles|snowballs";
const SIZED = "(, and | and | , | with | have | having | of)?";

function tellBalls({ NAME1, NAME2, AMOUNT1, AMOUNT2 }: Parts, talk: Talk): readonly string[] {
  const centres = [`${NAME1}`, `${NAME2}`];
  // A single amount is shared by both spheres. If the first is missing too, the radius is left out
  // of that sentence.
  const radii = [AMOUNT1[0], AMOUNT2[0] ?? AMOUNT1[0]];
  for (const [i, centre] of centres.entries())
    talk.tell(`Cho mặt cầu tâm ${centre}${radii[i] ? `, bán kính ${radii[i]}` : ""}`);
  // The list is replaced, not extended, as the text introduces both spheres at once. Its order
  // matters afterwards: `touchBoth` matches the first tangent point with the first centre.
  talk.balls = centres;
  talk.round = "mặt cầu";
  return centres;
}

const ITS_SIZE = "(sphere | ball | one) has center NAME ,? and|with? radius AMOUNT";
function tellBall({ NAME, AMOUNT }: Parts, talk: Talk): string {
  talk.tell(`Cho mặt cầu tâm ${NAME}, bán kính ${AMOUNT}`);
  // Here the sphere is appended, so two separate sentences, one for each sphere, build up the pair
  // that the rows for touching and meeting spheres rely on.
  talk.balls = [...talk.balls, `${NAME}`];
  talk.round = "mặt cầu";
  return "";
}

/** Their common tangent touches one at the first point and the other at the second. */
function touchBoth({ NAME1, NAME2 }: Parts, talk: Talk): string | undefined {
  const [one, other] = talk.balls;
  // A common tangent needs two known spheres. With fewer the row is refused before anything is
  // told.
  if (!other) return undefined;
  talk.tell(`${NAME1}${NAME2} tiếp xúc với mặt cầu tâm ${one} tại ${NAME1}`);
  talk.tell(`${NAME1}${NAME2} tiếp xúc với mặt cầu tâm ${other} tại ${NAME2}`);
  return "";
}

export const BALL_FACTS: readonly Row[] = [
  ...BALL_GROUPS,
  [
    "let? PAIR be|is? a|the? tangent (from NAME1)? (to ROUNDBODY1)? (,? touching (it | ROUNDBODY2))? at (the? point)? NAME",
    ({ PAIR: [line = ""], NAME }, talk) => {
      // The outside point is the end that is not the point of contact: for PT touching at T it is
      // P. The next line refuses a segment that does not contain T at all.
      const from = splitPointLabels(line).find((end) => end !== `${NAME}`);
      if (talk.round !== "mặt cầu" || !line.includes(`${NAME}`)) return undefined;
      talk.tell(`Từ điểm ${from} kẻ tiếp tuyến ${from}${NAME} với mặt cầu (${NAME} là tiếp điểm)`);
      return "";
    },
  ],
  [
    "(a|the? tangent SMALL? from (a|the? point)? NAME1 | a|the? tangent PAIR ,? drawn? from (a|the? point)? NAME1) (to ROUNDBODY1)? touches|touching|meets ROUNDBODY at (the? point)? NAME2",
    ({ ROUNDBODY: [ball = ""], NAME1, NAME2 }, talk) => {
      talk.tell(`Từ điểm ${NAME1} kẻ tiếp tuyến ${NAME1}${NAME2} với ${ball} (${NAME2} là tiếp điểm)`);
      return ball.startsWith("mặt cầu") ? "" : undefined;
    },
  ],
  [
    `(given | let | consider)? two ${BALLS} (with | have)? centers NAME1 and NAME2 ${SIZED} (radii | radius) AMOUNT1 (and AMOUNT2)? (which|that)? meet|meeting (each other)? in|along a|the? circle (with | of)? center NAME (,? (and|with|of)? radius AMOUNT)?`,
    (is, talk) => {
      // The spheres are told first, because the sentence about their common circle refers to them
      // by centre.
      const [one, other] = tellBalls(is, talk);
      const radius = is.AMOUNT.length > 0 ? `, bán kính ${is.AMOUNT}` : "";
      talk.tell(
        `Mặt cầu tâm ${one} và mặt cầu tâm ${other} cắt nhau theo đường tròn tâm ${is.NAME}${radius}`,
      );
      talk.nameCircle(`đường tròn (${is.NAME})`, `${is.NAME}`);
      return "";
    },
  ],
  [
    `(given | let | consider)? two ${BALLS} (of | with | have | having)? (radii | radius) AMOUNT1 (and AMOUNT2)? (and | with | have | having | ,)? centers (at)? NAME1 and NAME2 ((and | which | ,)? touch|touching (each other | one another)? externally? at (the point)? NAME)?`,
    (is, talk) => {
      const balls = tellBalls(is, talk);
      // The touching part is optional in this pattern. Without a NAME the spheres are introduced
      // and nothing is said about contact.
      return is.NAME.length > 0 ? touch(balls, `${is.NAME}`, talk) : "";
    },
  ],
  [
    `(they | the two? ${BALLS}) MEET (each other)? in|along a|the? circle (with | of)? center NAME (,? (and|with|of)? radius AMOUNT)?`,
    ({ NAME, AMOUNT }, talk) => {
      // "They" carries no names, so the centres come from the spheres told earlier; fewer than two
      // refuse the row.
      const [one, other] = talk.balls;
      if (!one || !other) return undefined;
      const radius = AMOUNT.length > 0 ? `, bán kính ${AMOUNT}` : "";
      talk.tell(`Mặt cầu tâm ${one} và mặt cầu tâm ${other} cắt nhau theo đường tròn tâm ${NAME}${radius}`);
      talk.nameCircle(`đường tròn (${NAME})`, `${NAME}`);
      return "";
    },
  ],
  [
    "from (a|the? point)? NAME1 outside ROUNDBODY ROUNDTRAITS? ,? (a | the | two)? tangent|tangents LINES (is | are)? (drawn)? (to ROUNDBODY1)? (,? touching (it | ROUNDBODY2) at NAMES)?",
    ({ NAME1, LINES }, talk) => {
      if (talk.round !== "mặt cầu") return undefined;
      for (const line of LINES) {
        // Each tangent has its own point of contact, the end other than the outside point. From P
        // the lines PA and PB give A and B, with one sentence for each.
        const [end] = splitPointLabels(line).filter((name) => name !== `${NAME1}`);
        talk.tell(
          `Từ điểm ${NAME1} nằm ngoài mặt cầu kẻ tiếp tuyến ${line} với mặt cầu (${end} là tiếp điểm)`,
        );
      }
      return "";
    },
  ],
  [
    `given? two ${BALLS} (standing | resting | placed | stacked)? one on top of the other (on LINE)?`,
    (_, talk) => {
      talk.tell("Hai mặt cầu chồng lên nhau");
      return "";
    },
  ],
  [
    `(given | let | consider)? two ${BALLS} (with | have)? centers NAME1 and NAME2 ${SIZED} (radii | radius) AMOUNT1 (and AMOUNT2)? (are given)?`,
    (is, talk) => tellBalls(is, talk) && "",
  ],
  [
    `(given | let | consider)? two ${BALLS} (with | have)? centers NAME1 and NAME2 ${SIZED} (radii | radius) AMOUNT1 (and AMOUNT2)? touch|touching (each other | one another)? externally? at NAME`,
    (is, talk) => touch(tellBalls(is, talk), `${is.NAME}`, talk),
  ],
  [
    `(they | the|these? two? ${BALLS}) touch|touching (each other | one another)? externally? at (a|the? point)? NAME`,
    ({ NAME }, talk) => (talk.balls.length === 2 ? touch(talk.balls, `${NAME}`, talk) : undefined),
  ],
  [
    `the? (lower | bottom | first | larger | large | big | second | smaller | small | other) ${ITS_SIZE}`,
    tellBall,
  ],
  [
    `the? (upper | top) ${ITS_SIZE}`,
    (is, talk) => {
      // The list must be read before `tellBall` extends it. With only A known, `more` is undefined
      // and the new sphere is said to rest on A; read afterwards, the new sphere itself would fill
      // `more` and the stacking would go untold.
      const [lower, more] = talk.balls;
      tellBall(is, talk);
      if (lower && !more) talk.tell(`Hai mặt cầu tâm ${lower} và ${is.NAME} chồng lên nhau`);
      return "";
    },
  ],
  [
    "(the | a | their)? common? (external | outer)? tangent plane|line (PAIR)? touches (them | the spheres | the two spheres) at NAME1 and NAME2",
    touchBoth,
  ],
  [
    "LINE (is tangent to | touches) (the)? first (sphere | ball | one)? at NAME1 and (is tangent)? (to)? the? second (sphere | ball | one)? at NAME2 (,? and|which? lies in a|the common? same? plane with|as|through|containing PAIR)?",
    touchBoth,
  ],
];

/**
 * Only the first two centres are used. Being a function declaration, it is hoisted and can be
 * called from the rows above, and its empty result lets them return it directly as "understood,
 * nothing left to say".
 */
function touch([one, other]: readonly string[], at: string, talk: Talk): string {
  talk.tell(`Mặt cầu tâm ${one} và mặt cầu tâm ${other} tiếp xúc ngoài tại ${at}`);
  return "";
}
