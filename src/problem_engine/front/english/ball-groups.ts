/** Several spheres that touch: "Three equal balls of radius 3 cm lie on a table … Their centres are A, B and C." */
import type { Row, Said } from "./grammar";
import type { Talk } from "./talk";

/** What is known of them before their centres are. */
export interface BallGroup {
  /**
   * The amount as text, pasted as it stands after "bán kính" for every ball of the group. When
   * there is none, tellBalls leaves the whole phrase out.
   */
  readonly radius: string;
  /**
   * Settled from the sentence that makes the group, so a later sentence that only names the
   * centres needn't repeat that the balls touch.
   */
  readonly touching: boolean;
}

const BALLS = "spheres|balls|marbles|oranges|globes";
const ONE = "sphere|ball|marble|orange|one";
const ALIKE = "(equal | identical | congruent | solid | of them | large | small)?";
/**
 * The whole phrase is optional, both the table and the touching. A row only lets these words pass;
 * isTouching looks for the touching by itself.
 */
const ON_TABLE =
  "((are | which are | that are)? (rest | lie | resting | lying | placed | stand) on (a|the? horizontal|flat|level? (table | ground | floor | plane | plane BRACKETS) | LINE))? (, | and | such that)? (touching (each other | one another | in pairs) | touch (each other | one another | in pairs) | (each | each of them | each sphere|ball) (touches | touching) the other two)?";

/**
 * Tests the statement of the talk, not the words a row has matched. So "Each touches the other
 * two" counts even where the row in hand has only read the radius.
 */
const isTouching = ({ statement }: Talk): boolean =>
  /touch(?:es|ing)? (?:each other|one another|the other two|in pairs)/.test(statement);

function tellBalls(centres: Said, { radius, touching }: BallGroup, talk: Talk): string | undefined {
  // The count is checked before anything is told, so a refusal leaves the talk as it was.
  if (centres.length !== 3) return undefined;
  for (const centre of centres) talk.tell(`Cho mặt cầu tâm ${centre}${radius && `, bán kính ${radius}`}`);
  // One sentence stands for all three pairs: AB, BC and CA.
  if (touching) talk.tell("Ba mặt cầu đôi một tiếp xúc ngoài");
  // Kept for the ball that is laid on top: its row needs these three centres to say what it
  // touches.
  talk.balls = centres;
  talk.round = "mặt cầu";
  return "";
}

export const BALL_GROUPS: readonly Row[] = [
  [
    `given? three ${ALIKE} ${BALLS} (with | have)? centers? (at)? NAMES (, and | and | , | with | of)? (each)? (of | with)? (radius | radii) AMOUNT ${ON_TABLE}`,
    ({ NAMES, AMOUNT }, talk) => tellBalls(NAMES, { radius: `${AMOUNT}`, touching: isTouching(talk) }, talk),
  ],
  [
    `given? three ${ALIKE} ${BALLS} (each)? (of | with | have) (radius | radii) AMOUNT (, and | and | , | with | have)? centers? (at)? NAMES ${ON_TABLE}`,
    ({ NAMES, AMOUNT }, talk) => tellBalls(NAMES, { radius: `${AMOUNT}`, touching: isTouching(talk) }, talk),
  ],
  [
    `given? three ${ALIKE} ${BALLS} (each)? (of | with | have) (radius | radii) AMOUNT ${ON_TABLE}`,
    ({ AMOUNT }, talk) => {
      // No centres are named yet, so nothing can be told. The radius and the touching wait here
      // until "Their centres are A, B and C" hands them to tellBalls.
      talk.group = { radius: `${AMOUNT}`, touching: isTouching(talk) };
      return "";
    },
  ],
  [
    `each (of the)? (${ONE} | ${BALLS})? touches (both | the other two | the others)`,
    (_, talk) => (isTouching(talk) ? "" : undefined),
  ],
  [
    `the|their? centers (of (the|these three? ${BALLS} | them))? ((on | lying on | resting on) (the table | the ground | the floor | LINE))? are NAMES`,
    ({ NAMES }, talk) => talk.group && tellBalls(NAMES, talk.group, talk),
  ],
  [
    `(a|the fourth|another ${ONE} ((of | with) (the same (size | radius) | radius AMOUNT))?) (is | which is)? (placed | rests | lies | resting)? (on top of | on) (them | these | the three | the other three | the first three) (, and | and | , | such that it)? touches|touching (all three | all of them | each of them | them all)? (of them)?`,
    (_, talk) => ((talk.group ?? talk.balls[2]) ? "" : undefined),
  ],
  [
    `(the|its? center (of the (fourth | top | upper | new) ${ONE})? is NAME | NAME is the|its center of the (fourth | top | upper | new) ${ONE} | the fourth|top ${ONE} has center NAME)`,
    ({ NAME }, talk) => {
      // A group whose centres were never named isn't enough here, as each touching is told by a
      // centre.
      if (talk.balls.length !== 3) return undefined;
      talk.tell(`Cho mặt cầu tâm ${NAME}${talk.group?.radius ? `, bán kính ${talk.group.radius}` : ""}`);
      // With D on top of A, B and C this tells three sentences: D with A, D with B, D with C.
      for (const ball of talk.balls) talk.tell(`Mặt cầu tâm ${NAME} tiếp xúc ngoài với mặt cầu tâm ${ball}`);
      return "";
    },
  ],
];
