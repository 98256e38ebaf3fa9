/** Solids made of two: "a cone on a hemisphere", "a cylinder surmounted by a cone". They share a base. */
import { capitalized } from "../../text/first-letter";
import { splitPointLabels } from "../../text/labels";
import type { Parts, Row, Said } from "./grammar";
import { tellBaseDiameter } from "./round-traits";
import type { Talk } from "./talk";

const HALF_BALL = "nửa mặt cầu";

/**
 * Puts the two bodies into a fixed order, tells that they share a base, and makes the second one
 * the current round body. The wording of the sentence does not decide the order: "a cone on a
 * cylinder" and "a cylinder surmounted by a cone" give the same result. An empty string means that
 * everything went through talk, undefined that the pair was not understood and nothing was told.
 */
function shareBase({ ROUNDBODY1, ROUNDBODY2, NAME, PAIR, EQUATION }: Parts, talk: Talk): string | undefined {
  const bodies = [...ROUNDBODY1, ...ROUNDBODY2];
  // A half ball comes first whatever it is joined to; without one, the pair has to be a cone and a
  // cylinder. Two half balls leave the second place empty, as do two cones.
  const [one = "", other = ""] = bodies.includes(HALF_BALL)
    ? [HALF_BALL, bodies.find((body) => body !== HALF_BALL)]
    : [bodies.find((body) => body === "hình nón"), bodies.find((body) => body === "hình trụ")];
  if (!one || !other) return undefined;
  talk.tell(`${capitalized(one)} có chung đáy ${NAME.length > 0 ? `tâm ${NAME} ` : ""}với ${other}`);
  // Set before tellBaseDiameter, which receives the same talk. For a half ball on a cone this is
  // the cone, for a cone on a cylinder the cylinder.
  talk.round = other;
  if (PAIR.length + EQUATION.length > 0) tellBaseDiameter(PAIR, EQUATION, talk);
  return "";
}

const ON = "on | on top of | to | onto";
/**
 * A bare comma, "and" or "with" joins two bodies as well as the longer phrases do, so the rows
 * using this rely on the bodies on both sides to keep other sentences out.
 */
const JOINED = `( , | and | with | ${ON} | surmounted by | , surmounted by | is? filled|topped|covered|closed|capped with|by | (joined|attached|mounted|standing|resting|placed|fixed|stuck|glued) (${ON}) | and is surmounted by | which|that is (mounted|placed|fixed) (${ON}))`;
/**
 * The whole phrase may be missing. When it is there, it supplies the NAME, PAIR and EQUATION from
 * which shareBase takes the centre and the diameter.
 */
const SHARED =
  "(that|which? standing|resting|fixed|placed|mounted|attached|joined|sharing|share|with|having|on|of? (on|to|at)? (the|its|a)? same|common|top|upper|flat? circular? base|radius|end|face ((with center | centered at) NAME (and|with|of? diameter|radius PAIR|EQUATION)?)?)?";

/** Two equal cones tip to tip in a cylinder. */
function tellHourglass({ NAME }: Parts, talk: Talk): string | undefined {
  // The centres are read back from the Vietnamese already told, so the cylinder must come first
  // and this pattern must follow its wording. "tâm hai đáy là O và Q, …" gives O and Q: the second
  // name stops before a comma, a full stop or the end.
  const [one, other] = /tâm hai đáy là (\S+) và (\S+?)(?=[,.]|$)/.exec(talk.say().join(". "))?.slice(1) ?? [];
  if (!one || !other) return undefined;
  // Equal cones have equal heights, so their common apex halves the segment between the centres:
  // with O and Q, NAME is the midpoint of OQ.
  talk.tell(`Gọi ${NAME} là trung điểm của ${one}${other}`);
  return "";
}

/**
 * Words in capitals in a pattern arrive under the same key in the function beside it. Functions
 * that tell facts through talk return an empty string, and undefined where the facts told so far
 * do not fit the sentence.
 */
export const COMPOUNDS: readonly Row[] = [
  // "A is the centre of the floor, B that of the common face of the cylinder and the cone"
  [
    "let? NAME be|is? the? center of the|its|their common|shared flat|plane|circular? base|face|end|circle|edge (of ROUNDBODY1 and ROUNDBODY2)?",
    ({ NAME }, talk) =>
      talk.tellSharedCentre(`${NAME}`) || talk.relateTo("Cho hình nón", `tâm đáy ${NAME}`) ? "" : undefined,
  ],
  [
    "let? NAME be|is the center of the floor",
    ({ NAME }, talk) => (talk.relateTo("Cho hình trụ", `tâm đáy ${NAME}`) ? "" : undefined),
  ],
  ["from ROUNDBODY1 ,? ROUNDBODY2 is (removed | cut out | cut | hollowed out | drilled out | taken)", ""],
  [
    "(the two | they | both | the two solids | the solids | these) (have | share) (a | the)? common|same flat|circular? base|face|end (with | of) center NAME (and|,|with radius|diameter (PAIR | EQUATION | AMOUNT))?",
    ({ NAME, PAIR, EQUATION, AMOUNT }, talk) => {
      // Comes before anything is told, so a sentence that is turned down leaves no half of itself
      // behind.
      if (!talk.tellSharedCentre(`${NAME}`)) return undefined;
      // A bare pair such as OA is taken as it is; from an equation such as "OA = 5" the part
      // before " =" is kept.
      const [line = ""] = [...PAIR, ...EQUATION.map((told) => told.split(" =")[0] ?? "")];
      const [centre, rim] = splitPointLabels(line);
      // The line itself shows its role. With centre O, OA starts at the centre, so A goes on the
      // circle; AB does not, so it is told as a diameter.
      if (centre && centre === `${NAME}`) talk.tell(`Lấy điểm ${rim} thuộc đường tròn đáy (${centre})`);
      else if (line) talk.tell(`${line} là đường kính của đường tròn đáy (${NAME})`);
      // The step above used just the name of the line, so its length has to be told separately.
      for (const equation of EQUATION) talk.tell(`Biết ${equation}`);
      for (const size of AMOUNT) talk.tellBaseRadius(size);
      return "";
    },
  ],
  [
    "(given)? two cones (have | share | with | sharing | having | which share) (a|the)? common|same circular? base (,? (with | of)? center NAME)? (,? (and|with|of)? radius (AMOUNT | EQUATION))?",
    ({ NAME, AMOUNT, EQUATION: [told] }, talk) => {
      // A plain amount wins over an equation. With neither, the empty string makes the radius drop
      // out of the sentence below.
      const size = AMOUNT[0] ?? told ?? "";
      talk.tell(
        `Cho hai hình nón có chung đáy là hình tròn${NAME.length > 0 ? ` tâm ${NAME}` : ""}${size && ` bán kính ${size}`}`,
      );
      talk.round = "hình nón";
      return "";
    },
  ],
  [
    "(the two | they | both) ((solids | bodies | parts))? have|share (a|the)? common|same circular? base|face (,? (with | of)? center NAME)? (,? (and|with|of)? diameter|radius (PAIR | EQUATION))?",
    ({ NAME, PAIR, EQUATION }, talk) => {
      // "They have a common base" adds details to a pair told before. Unless "chung đáy" has been
      // said, there is no such pair and the sentence is not taken.
      if (!talk.say().join().includes("chung đáy")) return undefined;
      for (const name of NAME) talk.tellBaseCentre(name);
      if (PAIR.length + EQUATION.length > 0) tellBaseDiameter(PAIR, EQUATION, talk);
      return "";
    },
  ],
  [
    "their|the|with? (vertices | apexes | apices) (of the two? cones)? are? NAME1 and NAME2 ((are | lie | lying) on (opposite | different | either) sides|side of (the|this|their base | it))?",
    ({ NAME1, NAME2 }, talk) =>
      talk.addToTwoCones(`và có các đỉnh ${NAME1}, ${NAME2} nằm về hai phía của mặt phẳng đáy`)
        ? ""
        : undefined,
  ],
  [
    "(given)? two (identical | equal | congruent)? cones with? (a|the? common vertex|apex NAME | vertex|apex NAME in common) ,? (which|that)? (are)? fitted|fit|placed|standing|contained? inside|in ROUNDBODY ROUNDTRAITS",
    tellHourglass,
  ],
  [
    "the|its vertex|apex NAME? (of ROUNDBODY1)? lies|is on the (opposite | other) side of the|its base (from | to) (ROUNDBODY2)?",
    ({ NAME }, talk) => {
      // The name of the apex is all that is passed on. Without a name the sentence is accepted and
      // adds nothing.
      if (NAME.length > 0) talk.relateTo("Cho hình nón", `đỉnh ${NAME}`);
      return "";
    },
  ],
  [
    "the|its base of ROUNDBODY1 is the|its (top | upper | lower | bottom | common)? (base | face | end | circular face) of ROUNDBODY2 (,? with center NAME)?",
    shareBase,
  ],
  [
    `(given | (a|the solid|toy|object? (is | consists | consisting | made | made up | formed | composed)? (of | from | by | by joining)?))? ROUNDBODY1 ROUNDTRAITS1? ${JOINED} ROUNDBODY2 ROUNDTRAITS2? ${SHARED} (placed|standing|mounted|fixed|resting|sitting? on (its)? top (of it)?)?`,
    shareBase,
  ],
];

/** What stands on the upper face of a solid: without these words it would fit inside as well. */
export function sayAbove(top: string, face: string, talk: Talk): string[] {
  const upper = splitPointLabels(face.replace(/[()]/g, "")).join("");
  const told = talk.say().join(". ");
  // Takes the text before the last ".EFGH" and, from its last word, the first capital with its
  // prime or digit: "Cho hình lập phương ABCD.EFGH" gives A, a corner of the lower face. A solid
  // not written this way gives no corner, and the result is an empty list.
  const [, below] = /([A-Z]['′]?\d?)\S*$/.exec(told.split(`.${upper}`).slice(0, -1).join(".")) ?? [];
  const side = `${top} và ${below} nằm khác phía đối với (${upper})`;
  return upper && below && !told.includes(side) ? [side] : [];
}

/** "a cube ABCD.EFGH with a pyramid V.EFGH on top": its apex stands over the middle of the shared face. */
function setRoof({ BODYNAME, AMOUNT }: Parts, talk: Talk): string | undefined {
  // "V.EFGH" becomes V and the corners E, F, G, H, so the apex has to be written first.
  const [apex = "", ...face] = splitPointLabels(`${BODYNAME}`.replace(".", ""));
  if (face.length < 3 || !talk.hasFace(face.join(""))) return undefined;
  // VE = VF = VG = VH puts V on the line through the centre of the circle around the face, at
  // right angles to it.
  talk.tell(`Lấy điểm ${apex} sao cho ${face.map((corner) => apex + corner).join(" = ")}`);
  // Equal edges allow a place on either side of the face. A corner of the solid that is not on the
  // face settles which one.
  talk.tell(
    `${apex} và ${talk.solidCorners.find((corner) => !face.includes(corner))} nằm khác phía đối với (${face.join("")})`,
  );
  // Must be set before raise is called, here or for a later sentence that gives the height.
  talk.roof = { apex, base: `(${face.join("")})` };
  for (const told of sayAbove(apex, talk.roof.base, talk)) talk.tell(told);
  return AMOUNT.length > 0 ? raise(AMOUNT, talk) : "";
}

/**
 * Tells the height as the distance from the apex to the shared face, such as "Khoảng cách từ V đến
 * (EFGH) bằng 6 cm". It needs the roof that setRoof stored; without one, "the height of the
 * pyramid" is left alone.
 */
function raise(height: Said, talk: Talk): string | undefined {
  if (!talk.roof) return undefined;
  talk.tell(`Khoảng cách từ ${talk.roof.apex} đến ${talk.roof.base} bằng ${height}`);
  return "";
}

/**
 * The kind of pyramid is matched but not handed on, so setRoof tells equal edges for "rectangular"
 * just as for "regular".
 */
const PYRAMID = "(right | regular | square | rectangular | square-based | triangular)? pyramid";

/**
 * The first row stores the roof and may take the height with it; the second takes a height told in
 * a sentence of its own.
 */
export const ROOFS: readonly Row[] = [
  [
    `(given | (a solid (is)?)? made|formed|composed|consisting|consists from|of|up? of?)? SOLID1 TRAITS1? ${JOINED} a|the? ${PYRAMID} BODYNAME ((of | with) (a|the? vertical? height (of)?)? AMOUNT)? (is)? fixed|placed|standing|mounted|attached|sitting? (on (its)? top (of (it | the (cube | cuboid | box | prism)))?)?`,
    setRoof,
  ],
  [
    "the|its? (perpendicular | vertical)? height of the (pyramid | roof) is|= AMOUNT",
    ({ AMOUNT }, talk) => raise(AMOUNT, talk),
  ],
];
