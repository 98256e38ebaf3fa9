/** Where things lie on round solids: the centres of their circles, planes that touch them, points and their distances. */
import { capitalized } from "../../text/first-letter";
import type { Row } from "./grammar";
import { splitAxis } from "./round-traits";
import { PARALLEL_TO_BASE, type Talk } from "./talk";

/**
 * Reads sentences that place centres, touching planes, cutting planes and points on round solids,
 * and tells them to the shared talk as Vietnamese facts. A row works mainly by side effect: it
 * returns an empty text when its facts are told and undefined when it does not apply. Centres go
 * through tellCentre, which also records which end they belong to, so that later phrases can name
 * that circle by its letter. Some rows build on earlier ones, reading back a told sentence or the
 * plane that was kept in the talk.
 */
const END = /đáy (trên|dưới)$/;

/** "P is the centre of the top face": the face can be called by it from there on. */
export function tellCentre(
  circle: string | undefined,
  centre: string | undefined,
  talk: Talk,
): string | undefined {
  // The circle in which a plane cuts a sphere is no base, so its centre must not be told as a base
  // centre. A missing circle or name stops here too.
  if (!talk.round || !circle || !centre || circle.includes("giao tuyến")) return undefined;
  // "đường tròn đáy trên" gives "trên"; a name without an end, such as "đường tròn đáy (O)", gives
  // undefined and leaves ends as it is.
  const end = END.exec(circle)?.[1];
  // Recorded before the early returns below, so the end gets its letter even when the centre needs
  // no new sentence. With O stored under "trên", endCircle("trên") then gives "đường tròn đáy
  // (O)".
  if (end) talk.ends = { ...talk.ends, [end]: centre };
  if (talk.isCentre(centre)) return "";
  // When a cone and a cylinder share a base, a centre with a known end goes to the cylinder. If
  // relateTo finds no place for it, the general way below is taken.
  if (end && talk.isSharingBase && talk.relateTo("Cho hình trụ", `tâm đáy ${centre}`)) return "";
  // For a single cylinder a second call joins the centres: "tâm đáy O" followed by Q becomes "tâm
  // hai đáy là O và Q".
  talk.tellBaseCentre(centre);
  return "";
}

/** A sphere that fits a cylinder touches both bases in their centres. */
function touchEnds(circles: readonly string[], names: readonly string[], talk: Talk): string | undefined {
  // Circles and names are paired by position, so their order in the pattern matters. A circle
  // without a name makes tellCentre return undefined, and that makes the whole result undefined.
  const told = circles.map((circle, i) => tellCentre(circle, names[i], talk));
  return told.includes(undefined) ? undefined : "";
}

const TANGENT_PLANE = "(the | a | another)? horizontal|flat? (plane | table | ground | floor)";
/**
 * Anchored at the start, so "mặt cầu tâm I" passes but "nửa mặt cầu" does not.
 */
const BALL = /^mặt cầu/;

export const ROUND_PLACES: readonly Row[] = [
  [
    "let? the? center of BASECIRCLE is|be (at)? NAME",
    ({ BASECIRCLE, NAME }, talk) => tellCentre(BASECIRCLE[0], NAME[0], talk),
  ],
  [
    "let? NAME is|be? the? center of BASECIRCLE",
    ({ BASECIRCLE, NAME }, talk) => tellCentre(BASECIRCLE[0], NAME[0], talk),
  ],
  [
    "(let? NAME1 and NAME2 be|are the? centers of BASECIRCLE1 and BASECIRCLE2 | the? centers of BASECIRCLE1 and BASECIRCLE2 be|are NAME1 and NAME2)",
    ({ NAME1, NAME2, BASECIRCLE1, BASECIRCLE2 }, talk) =>
      touchEnds([...BASECIRCLE1, ...BASECIRCLE2], [...NAME1, ...NAME2], talk),
  ],
  [
    "ROUNDBODY touches|touching BASECIRCLE1 at (the? point)? NAME1 (, and | and | ,) (touches | touching)? BASECIRCLE2 at (the? point)? NAME2",
    ({ NAME1, NAME2, BASECIRCLE1, BASECIRCLE2 }, talk) =>
      touchEnds([...BASECIRCLE1, ...BASECIRCLE2], [...NAME1, ...NAME2], talk),
  ],
  // "It touches the table at T": the plane can be spoken of.
  [
    `ROUNDBODY ROUNDTRAITS? (touches | touching | rests on | is tangent to) ${TANGENT_PLANE} BRACKETS? at (the? point)? NAME`,
    ({ ROUNDBODY: [ball = ""], BRACKETS, NAME }, talk) => {
      if (!BALL.test(ball)) return undefined;
      // The plane gets its name first, because the sentence below opens with it and later
      // sentences can refer to it.
      const plane = talk.tellPlane(BRACKETS[0]);
      talk.tell(`${capitalized(plane)} tiếp xúc với ${ball} tại ${NAME}`);
      return "";
    },
  ],
  [
    "two parallel planes meet|meets ROUNDBODY ROUNDTRAITS? in|along two? circles with? centers NAME1 and NAME2",
    ({ ROUNDBODY: [ball = ""], NAME1, NAME2 }, talk) => {
      talk.tell(`Hai mặt phẳng song song cắt ${ball} theo hai đường tròn tâm ${NAME1} và ${NAME2}`);
      // Both circles are registered under their centres, NAME1 first, so they can be spoken of
      // afterwards.
      for (const name of [...NAME1, ...NAME2]) talk.nameCircle(`đường tròn (${name})`, name);
      return BALL.test(ball) ? "" : undefined;
    },
  ],
  [
    "the? planes lie|are on (opposite | either | different) sides|side of NAME",
    ({ NAME }, talk) => {
      // The two centres are read back from the sentence that the row above told, so this
      // expression and that wording must change together.
      const [one, other] = /hai đường tròn tâm (\S+) và (\S+)/.exec(talk.say().join(". "))?.slice(1) ?? [];
      if (!one || !other) return undefined;
      // The second centre is caught up to the next space and may carry the full stop of its
      // sentence: from "tâm O và Q." the result is "nằm giữa O và Q".
      talk.tell(`${NAME} nằm giữa ${one} và ${other.replace(/[.,]$/, "")}`);
      return "";
    },
  ],
  [
    "CIRCLE has|with? (a|the? radius (of)?) AMOUNT",
    ({ CIRCLE: [circle = ""], AMOUNT }, talk) => {
      talk.tell(`${capitalized(circle)} có bán kính ${AMOUNT}`);
      return talk.round === "mặt cầu" ? "" : undefined;
    },
  ],
  // "The cone is cut by a plane parallel to the base. The plane passes through M and meets SA at C"
  [
    "the|this plane passes|goes through POINT (and MEET AIMS at NAMES)?",
    ({ POINT, AIMS, NAMES }, talk) => {
      // Applies while the talk holds the marker for a plane parallel to the base. The two
      // assignments below replace the marker by a description through the named point.
      if (talk.plane !== PARALLEL_TO_BASE) return undefined;
      talk.line = `mặt phẳng qua ${POINT} và song song với đáy`;
      talk.plane = talk.line;
      // For M, SA and C this tells "Mặt phẳng qua M và song song với đáy cắt SA tại C". Without
      // the "meets" part AIMS is empty and the plane is just kept for later.
      if (AIMS.length > 0)
        talk.tell(`${capitalized(talk.line)} cắt ${AIMS.join(", ")} tại ${NAMES.join(", ")}`);
      return "";
    },
  ],
  [
    "let? (NAME is|be the? point (where | at which) ROUNDBODY touches|meets LINE | ROUNDBODY touches LINE at (the? point)? NAME)",
    ({ ROUNDBODY: [ball = ""], LINE, NAME }, talk) => {
      talk.tell(`${capitalized(ball)} tiếp xúc với ${LINE} tại ${NAME}`);
      return BALL.test(ball) ? "" : undefined;
    },
  ],
  [
    "ROUNDBODY1 touches|touching ROUNDBODY2 along|in a|the? circle (with center NAME)?",
    ({ ROUNDBODY1, ROUNDBODY2, NAME }, talk) => {
      const bodies = [...ROUNDBODY1, ...ROUNDBODY2];
      // Either body may come first in the English; the one that is not a sphere becomes the object
      // of the sentence. Two spheres give undefined.
      const other = bodies.find((body) => !BALL.test(body));
      // An unnamed circle takes its centre from freeCentre. The same letter must serve the
      // sentence and the circle's name below.
      const centre = NAME[0] ?? talk.freeCentre;
      if (!other) return undefined;
      talk.tell(`Mặt cầu tiếp xúc với ${other} theo đường tròn tâm ${centre}`);
      talk.nameCircle(`đường tròn (${centre})`, centre);
      return "";
    },
  ],
  [
    "the|its vertex|apex|top NAME? (of ROUNDBODY)? is AMOUNT above the (ground | floor | base | table)",
    ({ NAME: [top], AMOUNT }, talk) => {
      // The foot is not in the phrase, so the talk supplies it. With top S and foot O the height
      // is told as "Biết SO = ..."; without a foot there is no segment to measure.
      const foot = talk.laterFoot;
      if (!top || !foot || !talk.round) return undefined;
      talk.relateTo("Cho hình nón", `đỉnh ${top}`);
      talk.tell(`Biết ${top}${foot} = ${AMOUNT}`);
      return "";
    },
  ],
  [
    "ROUNDBODY touches|touching the|its? curved|lateral surface|face|side (of ROUNDBODY1)? and BOTHBASES (of ROUNDBODY2)?",
    (_, talk) => talk.round && "",
  ],
  [
    "the? axis of ROUNDBODY (joins | is the segment|line joining) the? centers? NAME1 and NAME2 (of BOTHBASES)?",
    ({ NAME1, NAME2 }, talk) => {
      talk.relate(`tâm hai đáy là ${NAME1} và ${NAME2}`);
      return talk.round && "";
    },
  ],
  // "The axis OP of a cylinder is 10 cm long"
  [
    "the? (axis | height) PAIR of ROUNDBODY (is | has length | measures)? AMOUNT long?",
    ({ PAIR: [axis = ""], AMOUNT }, talk) => {
      // The ends of the axis are told before its length: for a cylinder OP gives "tâm hai đáy là O
      // và P", and then OP receives its amount.
      splitAxis(axis, talk);
      talk.relate(`${axis} = ${AMOUNT}`);
      return talk.round && "";
    },
  ],
  [
    "a|the? point? NAME1 HOSTS? (is|lies)? (a|the point)? (at)? (a distance (of)?)? AMOUNT away? from POINT",
    ({ NAME1, POINT, HOSTS, AMOUNT }, talk) => {
      // The point is placed on its host first, if one is given, so that the distance below speaks
      // of a point already introduced.
      if (HOSTS.length > 0) talk.tell(`Lấy điểm ${NAME1} ${HOSTS}`);
      talk.tell(`Biết ${NAME1}${POINT} = ${AMOUNT}`);
      return talk.round && "";
    },
  ],
  // "with one end at A on the bottom rim and the other end at B on the top rim"
  [
    "(with | has)? (one | its)? end at|is NAME1 HOSTS1 (, and | and) (the | its)? other end? at|is NAME2 HOSTS2",
    ({ NAME1, NAME2, HOSTS1, HOSTS2 }, talk) => {
      talk.tell(`Lấy điểm ${NAME1} ${HOSTS1}`);
      talk.tell(`Lấy điểm ${NAME2} ${HOSTS2}`);
      return talk.round && "";
    },
  ],
];
