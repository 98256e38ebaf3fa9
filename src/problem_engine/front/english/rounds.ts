/** Cones, cylinders and spheres have no name of points: "the cone" is the last one. */
import { capitalized } from "../../text/first-letter";
import { splitPointLabels } from "../../text/labels";
import { COMPOUNDS } from "./compounds";
import type { Grammar } from "./grammar";
import { ON_BASES } from "./round-bases";
import { BALL_FACTS, CUTS } from "./round-cuts";
import { ROUND_PARTS } from "./round-parts";
import { ROUND_PLACES } from "./round-places";
import { ROUND_TRAITS } from "./round-traits";
import type { Talk } from "./talk";

/** "a cone" is told; what follows belongs to it: "Cho hình nón đỉnh S, tâm đáy O" */
const tellRound = (noun: string, talk: Talk): string => {
  // A new sentence is opened when the solid changes or the talk has moved on to something else,
  // but not inside a question. A solid introduced before is resumed with "Hình nón có" instead of
  // a second "Cho hình nón".
  if ((talk.round !== noun || !talk.isOnThing) && !talk.isAsking)
    talk.tellThing(talk.hasTold(`Cho ${noun}`) ? `${capitalized(noun)} có` : `Cho ${noun}`);
  // Set even when nothing was told, because the rows check talk.round to learn which solid was
  // read last.
  talk.round = noun;
  return noun;
};

/** It may come after a sentence about something else. */
function tellApex(apex: string, talk: Talk): string | undefined {
  // With another solid current, the vertex has to find a cone told earlier; if there is none, the
  // result is undefined.
  if (talk.round !== "hình nón") return talk.relateTo("Cho hình nón", `đỉnh ${apex}`) ? "" : undefined;
  // The cone is known to be current here, so a vertex that cannot be attached to its opening
  // sentence gets a sentence of its own.
  if (!talk.relateTo("Cho hình nón", `đỉnh ${apex}`)) talk.tell(`Hình nón có đỉnh ${apex}`);
  return "";
}

/**
 * Has a side effect for a sphere: takeBall removes a bare "Cho mặt cầu" from the end of the talk
 * and adds a centre found in the statement. Used inside the argument of tell, it runs before the
 * new sentence is added, so the bare opening gives way to the fuller fact.
 */
const nameBall = (talk: Talk): string => (talk.round === "mặt cầu" ? talk.takeBall() : (talk.round ?? ""));

const MADE = "(formed | obtained | generated | made | produced)";
/**
 * The plain verbs stand beside the -ing forms so that a command such as "Rotate ... about AB" fits
 * too.
 */
const TURNING = "(rotating | revolving | turning | rotate | revolve)";

/**
 * Joins the names of parts with the solids, the facts about them and their traits. BAREBODY sets
 * the current round as it reads a solid, and the fact rows rely on that when they test talk.round.
 * ROUNDTRAITS refers to itself, which allows a chain of traits of any length, with or without
 * commas.
 */
export const ROUNDS = {
  ...ROUND_PARTS,
  ROUNDBODY: [
    ["BAREBODY", "BAREBODY"],
    ["BAREBODY ROUNDTRAITS", "BAREBODY"],
  ],
  BAREBODY: [
    ["a|the right? circular? cone", (_, talk) => tellRound("hình nón", talk)],
    ["a|the right? circular? cylinder", (_, talk) => tellRound("hình trụ", talk)],
    [
      "a|the (frustum of? (a|the right? circular? cone)? | truncated cone)",
      (_, talk) => tellRound("hình nón cụt", talk),
    ],
    ["a|the hemisphere", (_, talk) => tellRound("nửa mặt cầu", talk)],
    ["a|the sphere|ball", (_, talk) => tellRound("mặt cầu", talk)],
    ["it", (_, talk) => talk.round],
    ["the first|lower|bottom sphere|ball", (_, talk) => talk.balls[0] && `mặt cầu tâm ${talk.balls[0]}`],
    ["the second|upper|top|other sphere|ball", (_, talk) => talk.balls[1] && `mặt cầu tâm ${talk.balls[1]}`],
  ],
  ROUNDFACT: [
    [
      "it is inscribed in a sphere (with center NAME)?",
      ({ NAME }, talk) => {
        // The pattern has "it" as a plain word and reads no solid, so the round must come from an
        // earlier sentence.
        if (!talk.round) return undefined;
        talk.tell(`${capitalized(talk.round)} nội tiếp mặt cầu${NAME.length > 0 ? ` tâm ${NAME}` : ""}`);
        return "";
      },
    ],
    [
      "the|its vertex|apex NAME1 and (the|its)? (circumference of the|its?)? circular? base circle? ,? (with center NAME2)? ,? lie|are on the sphere",
      ({ NAME1, NAME2 }, talk) => {
        const centre = NAME2.length > 0 ? `, tâm đáy ${NAME2}` : "";
        // Attached to the cone's opening sentence by its text, because the sphere may be the
        // current round at this point. With S and O the relation is "đỉnh S, tâm đáy O"; without a
        // centre it is "đỉnh S".
        return talk.relateTo("Cho hình nón", `đỉnh ${NAME1}${centre}`) ? "" : undefined;
      },
    ],
    [
      "the|its axis joins|connects (the? centers? NAME1 and NAME2) (of (BOTHBASES | its base and its top))?",
      ({ NAME1, NAME2 }, talk) => {
        talk.relate(`tâm hai đáy là ${NAME1} và ${NAME2}`);
        return talk.round && "";
      },
    ],
    [
      "(the? points?)? NAME1 and NAME2 (are | lie) (two? points)? on the? (circumferences | rims | edges | circles) of BOTHBASES",
      ({ NAME1, NAME2 }, talk) => {
        if (talk.round !== "hình trụ") return undefined;
        // The English does not say which point is on which base, so a fixed choice is made: the
        // first goes to the lower circle, the second to the upper one.
        talk.tell(`Lấy điểm ${NAME1} thuộc đường tròn đáy dưới`);
        talk.tell(`Lấy điểm ${NAME2} thuộc đường tròn đáy trên`);
        return "";
      },
    ],
    [
      "ROUNDBODY ROUNDTRAITS? touches|touching a plane at (the? point)? NAME",
      ({ NAME }, talk) => {
        if (talk.round !== "mặt cầu") return undefined;
        talk.tell(`Mặt phẳng (P) tiếp xúc với mặt cầu tại ${NAME}`);
        // The unnamed plane was called (P) in the sentence above; keeping the same name in the
        // talk lets later sentences refer to it.
        talk.line = "mặt phẳng (P)";
        return "";
      },
    ],
    ["both|the|its? base circles|bases (lie on | are on | touch) the sphere", (_, talk) => talk.round && ""],
    [
      "the|its? vertex|apex NAME1 (of ROUNDBODY)? (is | lies | being)? AMOUNT? vertically|directly? above the? center? NAME2 (of the|its base)?",
      ({ NAME1, NAME2, AMOUNT }, talk) => {
        if (talk.round !== "hình nón") return undefined;
        // "The vertex S is 12 cm above the center O" becomes the relations "đỉnh S, tâm đáy O" and
        // "chiều cao bằng 12 cm". The height is optional.
        talk.relate(`đỉnh ${NAME1}, tâm đáy ${NAME2}`);
        for (const size of AMOUNT) talk.relate(`chiều cao bằng ${size}`);
        return "";
      },
    ],
    [
      "(let? the? center of ROUNDBODY is|be? (at)? NAME | let? NAME is|be the? center of ROUNDBODY)",
      ({ ROUNDBODY: [body = ""], NAME }, talk) => {
        talk.relate(`tâm ${NAME}`);
        // Accepts a sphere with or without a centre in its name, but not "nửa mặt cầu", which
        // begins differently.
        return body.startsWith("mặt cầu") ? "" : undefined;
      },
    ],
    ["the? vertex|apex of ROUNDBODY is|be? POINT", ({ POINT }, talk) => tellApex(`${POINT}`, talk)],
    ["NAME is|be the? vertex|apex (of ROUNDBODY)?", ({ NAME }, talk) => tellApex(`${NAME}`, talk)],
    [
      "the|its? two|circular? circular? bases|ends of ROUNDBODY are two? circles? with? center|centers NAME1 and NAME2 (,? and|with|of? radius AMOUNT)?",
      ({ NAME1, NAME2, AMOUNT }, talk) => {
        talk.relate(`tâm hai đáy là ${NAME1} và ${NAME2}`);
        // One radius is given for both circles, so it is attached once.
        for (const size of AMOUNT) talk.relate(`bán kính đáy bằng ${size}`);
        return talk.round && "";
      },
    ],
    [
      "LINE meets ROUNDBODY ROUNDTRAITS? in|along a circle",
      ({ LINE: [plane = ""] }, talk) => {
        if (talk.round !== "mặt cầu") return undefined;
        // Drops a bare "Cho mặt cầu" from the end of the talk, since the next sentence speaks of
        // the sphere itself.
        talk.takeBall();
        talk.tell(`${capitalized(plane)} cắt mặt cầu theo một đường tròn`);
        // Registered without a centre. The words "giao tuyến" in the name keep tellCentre from
        // treating the circle as a base.
        talk.nameCircle("đường tròn giao tuyến");
        return "";
      },
    ],
    ...CUTS,
    ...BALL_FACTS,
    ...COMPOUNDS,
    ["let|given|consider|in? ROUNDBODY ROUNDTRAITS? (is given)?", ""],
    [
      "(LINE | a plane) (which|that is)? parallel to the|its axis (of ROUNDBODY1)? (,? (and|which|that)? (is|lies|lying)? (at a distance (of)?)? AMOUNT (away)? from (it | the axis) ,?)? meets|meet (ROUNDBODY | it) (in | along) (the? section)? a|the? rectangle|square CORNERS",
      ({ CORNERS, AMOUNT }, talk) => {
        if (talk.round !== "hình trụ") return undefined;
        // CORNERS holds the letters but not the kind of figure, so the statement is searched:
        // "square ABCD" gives "hình vuông", anything else "hình chữ nhật".
        const shape = new RegExp(`square ${CORNERS}`).test(talk.statement) ? "hình vuông" : "hình chữ nhật";
        const away = AMOUNT.length > 0 ? ` và cách trục một khoảng ${AMOUNT}` : "";
        talk.tell(`Mặt phẳng song song với trục${away} cắt hình trụ theo thiết diện là ${shape} ${CORNERS}`);
        // Remembers the section, so that a later sentence placing its corners on the base circles
        // is accepted without being told again.
        talk.isCut = true;
        return "";
      },
    ],
    [
      "(LINE | a plane) meets|meet ROUNDBODY ROUNDTRAITS? (in | along) a|the? circle (with | of | ,)? center NAME (,? and|with|of? radius (is | of | =)? (AMOUNT | EQUATION))? (,? and|with|of? diameter (PAIR | EQUATION1))?",
      (is, talk) => {
        const {
          LINE: [plane = "Mặt phẳng"],
          ROUNDBODY,
          NAME,
          AMOUNT,
          EQUATION,
          PAIR,
          EQUATION1,
        } = is;
        const radius = AMOUNT.length > 0 ? `, bán kính ${AMOUNT}` : "";
        talk.tell(`${capitalized(plane)} cắt ${ROUNDBODY} theo đường tròn tâm ${NAME}${radius}`);
        // The diameter is named by its pair or by the left side of its equation: "AB = 6" gives
        // AB. Without either, the sentence below is skipped.
        const across = PAIR[0] ?? EQUATION1[0]?.split(" = ")[0];
        if (across) talk.tell(`${across} là đường kính của đường tròn (${NAME})`);
        // The radius equation and the diameter equation are told in the same way; whichever is
        // absent contributes nothing.
        for (const equation of [...EQUATION, ...EQUATION1]) talk.tell(`Biết ${equation}`);
        // The circle becomes known by its centre, for instance "đường tròn (O)", for the sentences
        // that follow.
        talk.nameCircle(`đường tròn (${NAME})`, `${NAME}`);
        return "";
      },
    ],
    [
      "ROUNDBODY ROUNDTRAITS? is (cut | met | intersected | sliced) by (LINE | a plane) (,? in | along | giving | to give | forming | to form) a|the? circle with center NAME (and radius AMOUNT|EQUATION)?",
      ({ LINE: [plane = "mặt phẳng"], ROUNDBODY, NAME, AMOUNT, EQUATION }, talk) => {
        // A plain amount joins the sentence about the cut, while a radius given as an equation is
        // told separately below.
        const radius = AMOUNT.length > 0 ? `, bán kính ${AMOUNT}` : "";
        talk.tell(`${capitalized(plane)} cắt ${ROUNDBODY} theo đường tròn tâm ${NAME}${radius}`);
        for (const equation of EQUATION) talk.tell(`Biết ${equation}`);
        talk.nameCircle(`đường tròn (${NAME})`, `${NAME}`);
        return "";
      },
    ],
    [
      "ROUNDBODY ROUNDTRAITS? is (cut | met | intersected | sliced) by a plane (which|that)? is? (at? a distance (of)?)? AMOUNT away? from (its|the center)? NAME?",
      ({ ROUNDBODY, AMOUNT, NAME }, talk) => {
        // The distance needs a point to be measured from: the one named in the phrase or else the
        // talk's laterCentre.
        const centre = NAME[0] ?? talk.laterCentre;
        if (centre)
          talk.tell(`${capitalized(talk.tellPlane())} cách ${centre} một khoảng ${AMOUNT} cắt ${ROUNDBODY}`);
        // Without a centre nothing was told, and the undefined passes through as the result.
        return centre && "";
      },
    ],
    [
      "ROUNDBODY ROUNDTRAITS? is (cut | met | intersected | sliced) by a|the plane BRACKETS",
      ({ BRACKETS, ROUNDBODY }, talk) => {
        if (talk.round !== "mặt cầu") return undefined;
        talk.tell(`Mặt phẳng ${BRACKETS} cắt ${ROUNDBODY} theo một đường tròn`);
        return "";
      },
    ],
    ["ROUNDTRAIT", (_, talk) => talk.round && ""],
    ...ON_BASES,
    ...ROUND_PLACES,
    [
      "the? upper|top base|face|end of the cylinder has center NAME",
      ({ NAME }, talk) => {
        talk.tell(`Hình trụ có đáy trên tâm ${NAME}`);
        // Set by hand because the pattern spells out "the cylinder" and does not read it through
        // BAREBODY, where the round is normally set.
        talk.round = "hình trụ";
        return "";
      },
    ],
    [
      "TOPBASE (of ROUNDBODY)? has center NAME1 and (its circumference | its rim | its edge)? (MEET | touches) LINE at NAME2",
      ({ NAME1, LINE, NAME2 }, talk) => {
        talk.tell(`Hình trụ có đáy trên tâm ${NAME1}, cắt ${LINE} tại ${NAME2}`);
        // TOPBASE does not say which solid it belongs to, so a cylinder must be current or have
        // been introduced earlier.
        return talk.round === "hình trụ" || talk.hasTold("Cho hình trụ") ? "" : undefined;
      },
    ],
    [
      "NAMES on BASECIRCLE",
      ({ NAMES, BASECIRCLE }, talk) => {
        // Needs a current solid, and the points must pass mentionsAll before they are placed on
        // the circle.
        if (!talk.round || !talk.mentionsAll(NAMES.join(" "))) return undefined;
        // "a plane parallel to the axis cuts it in a square ABCD, with A and B on the circle (O) and C and D on the other"
        if (!talk.isCut) talk.tell(`${NAMES.join(", ")} thuộc ${BASECIRCLE}`);
        return "";
      },
    ],
    [
      "ROUNDBODY1 ROUNDTRAITS1? (is | which is)? inscribed in ROUNDBODY2 ROUNDTRAITS2? (,? (touching | and touches | and touching | which touches) BOTHBASES|LINE1 at (their centers)? NAME1 (and LINE2 at|and NAME2)?)?",
      ({ ROUNDBODY1: [inner = ""], ROUNDBODY2: [outer = ""], LINE1, NAME1, LINE2, NAME2 }, talk) => {
        // LINE1 goes with NAME1 and LINE2 with NAME2. A pair lacking its line or its point is
        // dropped, so contact with BOTHBASES, which fills no line, adds no sentence here.
        const touched = [LINE1, LINE2].flatMap(([line], i) => {
          const at = [NAME1, NAME2][i]?.[0];
          return line && at ? [`tiếp xúc với ${line} tại ${at}`] : [];
        });
        // nameOfBall is used because the outer solid may be the current round by now. It looks up
        // the sphere's own opening sentence and adds the centre given there, without removing
        // anything from the talk.
        talk.tell(`${capitalized(inner === "mặt cầu" ? talk.nameOfBall : inner)} nội tiếp ${outer}`);
        for (const fact of touched) talk.tell(`${capitalized(inner)} ${fact}`);
        return inner && "";
      },
    ],
    [
      "ROUNDBODY1 ROUNDTRAITS1? contains|containing ROUNDBODY2 ROUNDTRAITS2? (,? (which|that)? (touches | touching | is tangent to) (the|its base and the|its|all? (lateral | curved | slant | sloping) surface|generators | the|its (curved | lateral) surface and (the|its base | BOTHBASES)))",
      ({ ROUNDBODY1, ROUNDBODY2: [inner] }, talk) => {
        if (inner !== "mặt cầu") return undefined;
        // The English names the container first, but the Vietnamese sentence starts from the
        // sphere: "The cone contains a sphere" becomes "Mặt cầu nội tiếp hình nón".
        talk.tell(`${capitalized(nameBall(talk))} nội tiếp ${ROUNDBODY1}`);
        return "";
      },
    ],
    [
      "ROUNDBODY touches|touching BOTHBASES (of ROUNDBODY1)? at their centers NAME1 and NAME2",
      ({ NAME1, NAME2 }, talk) => {
        // The centres are introduced as points in a sentence of their own, not attached to a solid
        // as a relation.
        talk.tell(`Gọi ${NAME1}, ${NAME2} lần lượt là tâm của hai đáy`);
        return talk.round && "";
      },
    ],
    [
      "ROUNDBODY ROUNDTRAITS? is? inscribed in FIGURE TRAITS?",
      ({ FIGURE }, talk) => {
        talk.tell(`${capitalized(nameBall(talk))} nội tiếp ${FIGURE}`);
        return talk.round && "";
      },
    ],
    [
      "ROUNDBODY ROUNDTRAITS? (is? circumscribed about|around | passes|passing|goes|going through|contains all|each? (of)? the|its? four|five|six|eight? vertices|corners of) FIGURE TRAITS?",
      ({ FIGURE }, talk) => {
        talk.tell(`${capitalized(nameBall(talk))} ngoại tiếp ${FIGURE}`);
        return talk.round && "";
      },
    ],
    [
      "ROUNDBODY ROUNDTRAITS? passes|passing|goes|going through all|each? (of)? the|its? four|five|six|eight? vertices|corners",
      (_, talk) => {
        // The phrase names no figure, so the solid of the talk is meant. If there is none, nothing
        // is told and the result is undefined.
        if (talk.solidName) talk.tell(`${capitalized(nameBall(talk))} ngoại tiếp ${talk.solidName}`);
        return talk.solidName && "";
      },
    ],
    [
      "the|its? (four | five | six | eight)? vertices|corners (of FIGURE TRAITS?)? lie|are on ROUNDBODY ROUNDTRAITS?",
      ({ FIGURE: [told] }, talk) => {
        // Splits at the space before the first capital: "hình chóp S.ABCD" gives "hình chóp" and
        // "S.ABCD". When the phrase has no figure, the talk's figureName is used.
        const [noun = "", name = ""] = (told ?? talk.figureName)?.split(/ (?=[A-Z])/) ?? [];
        if (!name || talk.round !== "mặt cầu") return undefined;
        // The dot marks a solid's name, and a sphere can be said to surround it. A flat figure is
        // told by its points instead: "tam giác ABC" becomes "Các điểm A, B, C thuộc mặt cầu".
        if (noun.startsWith("hình") && name.includes("."))
          talk.tell(`${capitalized(nameBall(talk))} ngoại tiếp ${noun} ${name}`);
        else talk.tell(`Các điểm ${splitPointLabels(name).join(", ")} thuộc mặt cầu`);
        return "";
      },
    ],
    [
      "ROUNDBODY touches|touching LINE1 at NAME1 (and LINE2 at NAME2)?",
      ({ ROUNDBODY: [body = ""], LINE1, NAME1, LINE2, NAME2 }, talk) => {
        // A second contact is added to the same sentence; without LINE2 the addition is empty.
        const other = LINE2.length > 0 ? ` và tiếp xúc với ${LINE2} tại ${NAME2}` : "";
        talk.tell(`${capitalized(body)} tiếp xúc với ${LINE1} tại ${NAME1}${other}`);
        return talk.round && "";
      },
    ],
    [
      `(a|the solid|cone|cylinder|sphere is? ${MADE} by)? ${TURNING} FIGURE TRAITS? ,? about|around LINE`,
      ({ FIGURE, LINE }, talk) => {
        // No round is checked or set: the sentence describes a turning figure, and the solid it
        // makes is not named in the result.
        talk.tell(`Quay ${FIGURE} quanh ${LINE}`);
        return "";
      },
    ],
    [
      "FIGURE TRAITS? is (rotated | revolved | turned) (through 360°)? about|around LINE (to (form | make | generate | give) a solid|cone|cylinder|sphere)?",
      ({ FIGURE, LINE }, talk) => {
        // The passive form tells the same sentence as the row above, and the words about the
        // resulting solid are read but not passed on.
        talk.tell(`Quay ${FIGURE} quanh ${LINE}`);
        return "";
      },
    ],
  ],
  ROUNDTRAIT: ROUND_TRAITS,
  ROUNDTRAITS: [
    ["ROUNDTRAIT", ""],
    ["ROUNDTRAIT ,? ROUNDTRAITS", ""],
  ],
} satisfies Grammar;
