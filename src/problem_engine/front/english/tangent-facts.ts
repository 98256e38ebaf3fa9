/** What sentences tell of tangents and secants, and of the circles that they touch. */
import { capitalized } from "../../text/first-letter";
import { splitPointLabels } from "../../text/labels";
import type { Row } from "./grammar";

/**
 * Optional, so a handler whose pattern holds this group can get an empty CIRCLE list; each of them
 * then falls back on talk.circle.
 */
const THE_CIRCLE = "(to|of CIRCLE)?";

/**
 * A row pairs an English pattern with a handler, or with a ready Vietnamese sentence. Captures
 * reach a handler as lists: `[told]` takes the first entry and is undefined when an optional part
 * was absent, while `${PAIR}` prints a list of one as the bare name. Some rows also leave notes on
 * talk (line, outside) that other rows read in later sentences.
 */
export const TANGENTS: readonly Row[] = [
  [
    "a|the tangent (to CIRCLE)? at POINT (to CIRCLE)?",
    ({ POINT, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      // Kept for a later sentence: the next row looks for "tiếp tuyến" in talk.line, together with
      // "second" or "other" in the statement, before it words a tangent as the second one from its
      // point.
      talk.line = `tiếp tuyến tại ${POINT} của ${circle}`;
      // Nothing is worth saying yet, since the tangent has no name. The empty string still differs
      // from the undefined that comes back when no circle is known.
      return circle && "";
    },
  ],
  [
    "a|the|one? second|other|another? tangent (to CIRCLE1)? from POINT (to CIRCLE1)? touches|meets|touching CIRCLE at NAME",
    ({ POINT, CIRCLE, NAME }, talk) =>
      /tiếp tuyến/.test(talk.line ?? "") && /second|other/.test(talk.statement)
        ? `Từ ${POINT} kẻ tiếp tuyến thứ hai ${POINT}${NAME} đến ${CIRCLE}`
        : `${POINT}${NAME} là tiếp tuyến của ${CIRCLE} tại ${NAME}`,
  ],
  [
    `let? PAIR be|is a|the? tangent drawn? (from POINT)? ${THE_CIRCLE} (at NAME)?`,
    ({ PAIR: [pair = ""], CIRCLE: [circle], NAME: [name] }, talk) => {
      const touched = circle ?? talk.circle;
      // Without "at NAME" the second label of the pair is taken as the point of contact: PT
      // touches at T.
      const [, end] = splitPointLabels(pair);
      return touched && `${pair} là tiếp tuyến của ${touched} tại ${name ?? end}`;
    },
  ],
  [
    "(from POINT ,?)? a|the? tangent PAIR touches|meets|touching CIRCLE at NAME",
    ({ PAIR, CIRCLE, NAME }) => `${PAIR} là tiếp tuyến của ${CIRCLE} tại ${NAME}`,
  ],
  [
    `let? LINES be|are the|two? tangents drawn? (from POINT)? ${THE_CIRCLE} (from POINT)? (at NAMES)?`,
    ({ LINES, CIRCLE: [circle] }, talk) => twoTangents(LINES, circle ?? talk.circle),
  ],
  [
    `from POINT ,? the|two? tangents LINES ${THE_CIRCLE} (at NAMES)?`,
    ({ LINES, CIRCLE: [circle] }, talk) => twoTangents(LINES, circle ?? talk.circle),
  ],
  [
    "CIRCLE has a|its? diameter PAIR",
    ({ CIRCLE, PAIR }, talk) => {
      // The telling happens through this call, which is why the handler returns an empty sentence;
      // returning text as well would state the diameter twice.
      talk.tellDiameter(`${PAIR}`, `${CIRCLE}`);
      return "";
    },
  ],
  [
    "let? NAME be|is a|the? point such that PAIR is a|the? diameter of CIRCLE",
    ({ PAIR, CIRCLE }, talk) => {
      talk.tellDiameter(`${PAIR}`, `${CIRCLE}`);
      return "";
    },
  ],
  [
    "a|the circle has diameter PAIR (and CENTRE)?",
    ({ PAIR, CENTRE }, talk) => {
      // The inner call runs first, so the circle is told before its diameter. A named centre goes
      // to tellCircle; without one tellSomeCircle supplies the circle, and an empty string stands
      // in when it has none to give.
      talk.tellDiameter(`${PAIR}`, CENTRE[0] ? talk.tellCircle(CENTRE[0]) : (talk.tellSomeCircle() ?? ""));
      return "";
    },
  ],
  [
    "let? PAIR be|is a|the? diameter of a|the semicircle CENTRE?",
    ({ PAIR, CENTRE }, talk) => {
      // CENTRE is optional here, so tellSemicircle gets undefined for a semicircle whose centre is
      // not named.
      talk.tellSemicircle(`${PAIR}`, CENTRE[0]);
      return "";
    },
  ],
  [
    "a|the semicircle has diameter PAIR (and CENTRE)?",
    ({ PAIR, CENTRE }, talk) => {
      talk.tellSemicircle(`${PAIR}`, CENTRE[0]);
      return "";
    },
  ],
  [
    "two? secants TRIPLE1 and TRIPLE2 (to CIRCLE)? (from POINT)?",
    ({ TRIPLE1: [one = ""], TRIPLE2: [other], CIRCLE: [circle] }, talk) =>
      `Từ điểm ${one[0]} nằm ngoài ${circle ?? talk.circle} kẻ hai cát tuyến ${one} và ${other}`,
  ],
  [
    "from POINT ,? a|the? tangent PAIR and a|the? secant TRIPLE (to CIRCLE)?",
    ({ POINT, PAIR, TRIPLE, CIRCLE: [circle] }, talk) =>
      `Từ điểm ${POINT} nằm ngoài ${circle ?? talk.circle} kẻ tiếp tuyến ${PAIR} và cát tuyến ${TRIPLE}`,
  ],
  [
    "the|two? tangents LINES (from POINT)? (to CIRCLE1)? touch|meet|touching|meeting CIRCLE at NAMES",
    ({ LINES, CIRCLE: [circle] }) => twoTangents(LINES, circle),
  ],
  [
    "the? tangents from POINTS to CIRCLE ,? (other than PAIR ,?)? touch|meet (CIRCLE1 | it) at NAMES",
    ({ POINTS, CIRCLE, NAMES }) =>
      POINTS.length === NAMES.length && NAMES.length > 1
        ? `Từ ${POINTS.join(" và ")} kẻ các tiếp tuyến ${POINTS.map((from, i) => from + NAMES[i]).join(", ")} với ${CIRCLE}`
        : undefined,
  ],
  [
    `PAIR is the|a? second|other|another tangent (from POINT)? ${THE_CIRCLE} (from POINT)?`,
    ({ PAIR: [pair = ""], CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      // The starting point is read from the pair and not from POINT, which the sentence may omit:
      // PT gives "Từ P kẻ tiếp tuyến thứ hai PT đến" and the circle.
      return circle && `Từ ${pair[0]} kẻ tiếp tuyến thứ hai ${pair} đến ${circle}`;
    },
  ],
  [
    "the? diameters PAIR1 and PAIR2 of the|both|two|these? circles",
    ({ PAIR1, PAIR2 }, talk) =>
      talk.circleAt(1) &&
      `Kẻ đường kính ${PAIR1} của ${talk.circleAt(0)} và đường kính ${PAIR2} của ${talk.circleAt(1)}`,
  ],
  ["LINE (touches | is tangent to) CIRCLE at NAME", "LINE tiếp xúc với CIRCLE tại NAME"],
  [
    "CIRCLE? (touches | is tangent to) LINES at NAMES",
    ({ CIRCLE: [told], LINES, NAMES }, talk) => {
      // A named circle that touches as many lines as talk.sides holds is first tried as the
      // inscribed circle, for instance three lines against a triangle's three sides. Only an empty
      // string from inscribe ends the matter; any other result falls through to the plain sentence
      // of tangency below.
      if (told && talk.sides?.length === LINES.length && talk.inscribe(told, "ngoại tiếp") === "") return "";
      const round = told ?? talk.circle ?? talk.round;
      // "Lần lượt" (respectively) makes sense only with several contacts: one name gives "tại D",
      // three give "lần lượt tại D, E, F".
      const inTurn = NAMES.length > 1 ? "lần lượt " : "";
      return (
        round && `${capitalized(round)} tiếp xúc với ${LINES.join(", ")} ${inTurn}tại ${NAMES.join(", ")}`
      );
    },
  ],
  [
    "a|the? tangent PAIR and a|the? secant TRIPLE (to CIRCLE)? (from POINT)?",
    ({ PAIR: [pair = ""], TRIPLE, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      // The outside point is the first letter of the tangent, so PT with secant PAB starts from P
      // whether or not the sentence says "from P".
      return circle && `Từ điểm ${pair[0]} nằm ngoài ${circle} kẻ tiếp tuyến ${pair} và cát tuyến ${TRIPLE}`;
    },
  ],
  [
    "a|the? secant TRIPLE (to CIRCLE)? (from POINT)?",
    ({ TRIPLE: [secant = ""], CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      return circle && `Từ điểm ${secant[0]} nằm ngoài ${circle} kẻ cát tuyến ${secant}`;
    },
  ],
  [
    "from POINT ,? the|a? second|other|another tangent PAIR (to CIRCLE)?",
    ({ PAIR: [pair = ""], CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      // Only the bare pair is stored, without the words "tiếp tuyến" that the first row puts
      // there, so the test on talk.line in the second row does not succeed after this.
      talk.line = pair;
      return circle && `Từ ${pair[0]} kẻ tiếp tuyến thứ hai ${pair} đến ${circle}`;
    },
  ],
  [
    "the|two? tangents (from POINT to CIRCLE | to CIRCLE from POINT) ,? touch|meet|touching|meeting CIRCLE1 at NAMES",
    ({ POINT, CIRCLE, NAMES }) =>
      `Từ điểm ${POINT} nằm ngoài ${CIRCLE} kẻ hai tiếp tuyến ${NAMES.map((name) => `${POINT}${name}`).join(" và ")}`,
  ],
  [
    "the|two? tangents from POINT ,? touch|meet|touching|meeting CIRCLE at NAMES",
    ({ POINT, CIRCLE, NAMES }) =>
      `Từ điểm ${POINT} nằm ngoài ${CIRCLE} kẻ hai tiếp tuyến ${NAMES.map((name) => `${POINT}${name}`).join(" và ")}`,
  ],
  [
    "let? (the|two? tangents HALFLINE1 and HALFLINE2 | HALFLINE1 and HALFLINE2 be|are the|two? two? tangents) (to CIRCLE)? (,? on|in the same side|half-plane of LINE as? (POINT | the semicircle)?)?",
    ({ HALFLINE1, HALFLINE2, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      return circle && `Kẻ hai tiếp tuyến ${HALFLINE1}, ${HALFLINE2} của ${circle}`;
    },
  ],
  [
    "the|a? tangent HALFLINE (to CIRCLE)? (at POINT)?",
    ({ HALFLINE, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      return circle && `Kẻ tiếp tuyến ${HALFLINE} của ${circle}`;
    },
  ],
  [
    "let? PAIR be|is a|the|their? COMMON (of|to (the|both|two? circles))? ,? (with|where|touching? NAME1 is|lies? on|to CIRCLE1 (and | , | , and) NAME2 is|lies? on|to CIRCLE2)?",
    ({ PAIR, NAME1, NAME2, CIRCLE1, CIRCLE2 }) => commonTangent(`${PAIR}`, NAME1, NAME2, CIRCLE1, CIRCLE2),
  ],
  [
    "a|the|their? COMMON PAIR? touches|touching|meets CIRCLE1 at NAME1 and CIRCLE2 at NAME2",
    ({ NAME1, NAME2, CIRCLE1, CIRCLE2 }) => commonTangent(`${NAME1}${NAME2}`, NAME1, NAME2, CIRCLE1, CIRCLE2),
  ],
  [
    "a|the|their? COMMON touches|touching|meets (the|both|two? circles) at NAME1 and NAME2",
    ({ NAME1, NAME2 }) => commonTangent(`${NAME1}${NAME2}`, [], [], [], []),
  ],
  [
    "the? tangents from POINT to CIRCLE (touch|meet CIRCLE1)? at NAMES",
    ({ POINT, CIRCLE, NAMES }) =>
      `Từ ${POINT} kẻ hai tiếp tuyến ${NAMES.map((name) => `${POINT}${name}`).join(" và ")} đến ${CIRCLE}`,
  ],
  [
    "two? tangents to CIRCLE from POINT",
    ({ CIRCLE, POINT }, talk) => {
      // Remembered for the last row, where "they touch the circle at A and B" names no starting
      // point. With P stored here that row can tell of PA and PB; with nothing stored it yields no
      // sentence.
      talk.outside = `${POINT}`;
      // The points of contact are still unknown, so for now only the position of the point is
      // told.
      return `Lấy điểm ${POINT} nằm ngoài ${CIRCLE}`;
    },
  ],
  [
    "(they | the tangents) touch|meet CIRCLE at NAMES",
    ({ CIRCLE, NAMES }, talk) =>
      talk.outside &&
      `Từ ${talk.outside} kẻ hai tiếp tuyến ${NAMES.map((name) => `${talk.outside}${name}`).join(" và ")} đến ${CIRCLE}`,
  ],
];

/**
 * Optional captures arrive as empty lists, whose first entry is undefined, and filter(Boolean)
 * drops their clauses. Names A and B with both circles give three clauses joined by commas; four
 * empty lists leave just "Kẻ tiếp tuyến chung ngoài AB". Being a const below the table, it can be
 * called only from inside handlers, which run after the module has loaded.
 */
const commonTangent = (
  pair: string,
  [one]: readonly string[],
  [other]: readonly string[],
  first: readonly string[],
  second: readonly string[],
): string =>
  [`Kẻ tiếp tuyến chung ngoài ${pair}`, one && `${one} thuộc ${first}`, other && `${other} thuộc ${second}`]
    .filter(Boolean)
    .join(", ");

/**
 * Expects both lines to start at the same point: PA and PB give from = P, one = A, other = B, and
 * the first label of the second line is ignored. The result is falsy when the circle is unknown or
 * a second line with two labels is lacking, so a single tangent is never told as two.
 */
function twoTangents(lines: readonly string[], circle: string | undefined): string | undefined {
  const [from, one] = splitPointLabels(lines[0] ?? "");
  const [, other] = splitPointLabels(lines[1] ?? "");
  return (
    circle &&
    other &&
    `Từ điểm ${from} nằm ngoài ${circle} kẻ hai tiếp tuyến ${from}${one} và ${from}${other}`
  );
}
