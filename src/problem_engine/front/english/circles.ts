/** Circles. The rules know them by their centres, so each one gets a centre: its own, or a letter that is free. */
import { COORDINATE_CIRCLES } from "./coordinates";
import type { Grammar, Row, Say } from "./grammar";

/** A circle that is told by what it does. It can have a name of its own: "the circumcircle ω of triangle ABC". */
const described =
  (circle: string): Say =>
  ({ FIGURE: [figure], PAIR, POINTS, SIGN }, talk) => {
    const told = PAIR[0] ?? (POINTS.length > 0 ? POINTS.join(", ") : (figure ?? talk.figureName));
    return told && talk.nameCircle(`${circle} ${told}`, SIGN[0]);
  };

const CIRCLE: readonly Row[] = [
  ...COORDINATE_CIRCLES,
  [
    "the? circle? BRACKETS",
    ({ BRACKETS: [name = ""] }, talk) => {
      const known = talk.circleNamed(name);
      if (known || !talk.hasCoordinates) return known ?? talk.tellCircle(name.slice(1, -1));
      return talk.nameCircle(`${talk.isInSpace ? "mặt cầu" : "đường tròn"} ${name}`, name);
    },
  ],
  [
    "the|a|another? circle SIGN? ,? CENTRE ,? RADIUS? ,?",
    ({ SIGN, CENTRE, RADIUS }, talk) => talk.tellCircle(`${CENTRE}`, SIGN[0], RADIUS[0]),
  ],
  [
    "the|a|another? circle RADIUS ,? CENTRE",
    ({ CENTRE, RADIUS }, talk) => talk.tellCircle(`${CENTRE}`, "", RADIUS[0]),
  ],
  [
    "the|a? circle? MEASURED",
    ({ MEASURED: [told = ""] }, talk) => {
      const [centre = "", radius] = told.slice(1, -1).split(/\s*[;,]\s*/);
      return talk.tellCircle(centre, "", radius);
    },
  ],
  [
    "the|its? circumcircle ROUND (of FIGURE)?",
    ({ ROUND: [centre = ""] }, talk) => {
      const circle = `đường tròn (${centre})`;
      return talk.inscribe(circle) === undefined ? undefined : talk.nameCircle(circle, centre);
    },
  ],
  ["the? circle? SIGN", ({ SIGN: [sign = ""] }, talk) => talk.circleNamed(sign) ?? talk.tellSomeCircle(sign)],
  [
    "the|its? incircle ,? with? CENTRE (of FIGURE)?",
    ({ CENTRE: [centre = ""], FIGURE: [figure] }, talk) => talk.tellIncircle(centre, figure),
  ],
  [
    "the|its? incircle of FIGURE ,? has? CENTRE",
    ({ CENTRE: [centre = ""], FIGURE: [figure] }, talk) => talk.tellIncircle(centre, figure),
  ],
  ["the|its? circumcircle SIGN? (of FIGURE)?", described("đường tròn ngoại tiếp")],
  ["the|its? incircle SIGN? (of FIGURE)?", described("đường tròn nội tiếp")],
  [
    "the|a? circle (with|having|on|of)? diameter PAIR ,? and|with? CENTRE",
    ({ PAIR, CENTRE }, talk) => {
      const circle = talk.tellCircle(`${CENTRE}`);
      talk.tellDiameter(`${PAIR}`, circle);
      return circle;
    },
  ],
  [
    "the|a? circle CENTRE ,? and|with|having? a? diameter PAIR",
    ({ PAIR, CENTRE }, talk) => {
      const circle = talk.tellCircle(`${CENTRE}`);
      talk.tellDiameter(`${PAIR}`, circle);
      return circle;
    },
  ],
  [
    "the|a? circle SIGN? (with|having|on|of)? (diameter PAIR | PAIR as its|a? diameter)",
    described("đường tròn đường kính"),
  ],
  [
    "the|a? circle SIGN? (passing | which passes | that passes | drawn)? through POINTS",
    described("đường tròn đi qua"),
  ],
  [
    "the|a? semicircle (with|having|on|of)? (diameter PAIR | PAIR as its|a? diameter) (and CENTRE)?",
    ({ PAIR, CENTRE }, talk) => talk.tellSemicircle(`${PAIR}`, CENTRE[0]),
  ],
  [
    "the|a? semicircle CENTRE ,? and|with? (diameter PAIR | PAIR as its|a? diameter)",
    ({ PAIR, CENTRE }, talk) => talk.tellSemicircle(`${PAIR}`, CENTRE[0]),
  ],
  [
    "the|a? sphere (passing | which passes | that passes | circumscribed | is circumscribed)? (through | about | around) (all | all of)? the|its? (four|five|six|eight|twelve? vertices|corners of)? FIGURE",
    ({ FIGURE }) => `mặt cầu ngoại tiếp ${FIGURE}`,
  ],
  ["the|its? excircle opposite to? vertex|angle? NAME", "đường tròn bàng tiếp góc NAME"],
  ["the? first circle", (_, talk) => talk.circleAt(0)],
  ["the? (second|other circle | the second|other)", (_, talk) => talk.circleAt(1)],
  [
    "the|this|that same? circle|semicircle|circumference|excircle",
    (_, talk) => talk.theCircle ?? talk.tellSomeCircle(),
  ],
  ["a circle RADIUS?", ({ RADIUS }, talk) => talk.tellSomeCircle("", RADIUS[0])],
  ["the? circumference of CIRCLE", "CIRCLE"],
  ["it", (_, talk) => talk.circle],
];

export const CIRCLES = {
  CIRCLE,
  CENTRE: [
    [",? with|of|having|has? a? center is|at? NAME", "NAME"],
    ["centered at NAME", "NAME"],
    ["ROUND", "ROUND"],
    ["NAME", "NAME"],
  ],
  RADIUS: [
    ["and|with|of|having? a? radius of|=|is? AMOUNT|PAIR", ({ AMOUNT, PAIR }) => [...AMOUNT, ...PAIR]],
    ["and|with|of|having? a? radius r", "R"],
  ],
} satisfies Grammar;
