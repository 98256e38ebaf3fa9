/** Circles, and what is told of their chords and tangents. The rules know a circle by its centre, so most of them get one. */
import { splitPointLabels } from "../../text/labels";
import type { Grammar, Parts, Row, Said, Say } from "./grammar";
import { beyond, takeAt } from "./points";
import type { Talk } from "./talk";

/** "circumcircle ω of triangle ABC", "incircle with center I": told by its centre, where that has a name. */
const ofFigure =
  (relation: string): Say =>
  ({ FIGURE, NAME: [corner], HUB, SIGN: [sign] }, talk) => {
    const figure = FIGURE[0] ?? talk.figure();
    const told = corner ? `${relation} góc ${corner}` : figure && `${relation} ${figure}`;
    const known = talk.circleNamed(`${told}`);
    if (!told || known) return known;
    const centre =
      HUB[0] ??
      (relation === "nội tiếp"
        ? (talk.called(`tâm đường tròn ${relation} của ${figure}`) ?? talk.nextCentre)
        : undefined);
    if (!centre) return talk.nameCircle(`đường tròn ${told}`, sign);
    talk.tell(`Đường tròn (${centre}) ${told}${corner && figure ? ` của ${figure}` : ""}`);
    return talk.nameCircle(`đường tròn (${centre})`, centre, sign, told);
  };

const onDiameter =
  (noun: string): Say =>
  ({ PAIR, HUB, SIGN: [sign] }, talk) => {
    const centre = HUB[0] ?? talk.toldCentre;
    if (!centre) return talk.nameCircle(`${noun} đường kính ${PAIR}`, sign);
    talk.tell(`Cho ${noun} (${centre}) đường kính ${PAIR}`);
    return talk.nameCircle(`${noun} (${centre})`, centre, sign);
  };
const DIAMETER = "(with|on|of? diameter PAIR | with|on PAIR as diameter)";

/** "of length 16 cm in a circle", "of the circle of length 16 cm" */
export const LONG_IN_CIRCLE = "(of length AMOUNT)? (of|in CIRCLE)? (of length AMOUNT)?";

const isPlaced = (pair: string, talk: Talk): boolean =>
  splitPointLabels(pair).every((end) => talk.isPlaced(end));

/** "chord AB", "equal chord AB and CD": with new ends it is told. */
export function drawIn({ WAY, CHORD, PAIRS, AMOUNT, CIRCLE: [told] }: Parts, talk: Talk): Said {
  const circle = told ?? talk.theCircle;
  for (const pair of PAIRS) if (!isPlaced(pair, talk)) talk.tell(`Kẻ ${CHORD} ${pair} của ${circle}`);
  for (const pair of WAY.length > 0 ? PAIRS.slice(1) : []) talk.tell(`Biết ${PAIRS[0]} ${WAY} ${pair}`);
  for (const pair of AMOUNT.length > 0 ? PAIRS : []) talk.tell(`Biết ${pair} = ${AMOUNT}`);
  return PAIRS;
}

/** Unless told, a tangent touches with the end that lies on the circle. */
function tangents(pairs: Said, circle: string, touching: Said, talk: Talk): Said {
  const [from = ""] = pairs[0] ?? "";
  if (pairs.length === 2 && pairs.every((pair) => pair.startsWith(from)) && !talk.liesOn(from, circle))
    return [`Từ điểm ${from} nằm ngoài ${circle} kẻ hai tiếp tuyến ${pairs.join(" và ")}`];
  return pairs.map((pair, i) => {
    const [one = "", other = ""] = splitPointLabels(pair);
    const touch = touching[i] ?? (talk.liesOn(one, circle) && !talk.liesOn(other, circle) ? one : other);
    return `${touch === one ? other : one}${touch} là tiếp tuyến của ${circle} tại ${touch}`;
  });
}
const tangentLines: Say = ({ PAIRS, CIRCLE, NAMES }, talk) =>
  tangents(PAIRS, CIRCLE[0] ?? talk.theCircle, NAMES, talk);

/** "line PAQ is tangent to circle at A" */
const tangentOnBothSides: Say = ({ TRIPLE: [line = ""], CIRCLE }, talk) => {
  const [one, touch = "", other = ""] = splitPointLabels(line);
  const half = `${one}${touch}`;
  return [
    ...tangents([half], CIRCLE[0] ?? talk.theCircle, [touch], talk),
    takeAt([other], beyond(half), talk),
  ];
};

export const CIRCLES = {
  CIRCLE: [
    [
      "a? circle SIGN? ,? (RADIUS and?)? HUB (and? RADIUS)? ,?",
      ({ HUB, SIGN, RADIUS }, talk) => talk.tellCircle(`${HUB}`, SIGN[0], RADIUS[0]),
    ],
    [
      "a? circle? ROUND",
      ({ ROUND: [round = ""] }, talk) => {
        const [centre, radius] = round.slice(1, -1).split(/\s*[;,]\s*/);
        return talk.tellCircle(centre, "", radius);
      },
    ],
    ["a? circle? SIGN", ({ SIGN: [sign = ""] }, talk) => talk.circleNamed(sign) ?? talk.tellCircle("", sign)],
    ["circumcircle SIGN? HUB? (of FIGURE)? HUB?", ofFigure("ngoại tiếp")],
    ["a? circle through vertex of FIGURE", ofFigure("ngoại tiếp")],
    ["incircle SIGN? HUB? (of FIGURE)? HUB?", ofFigure("nội tiếp")],
    ["excircle (of FIGURE)? opposite to? NAME (of FIGURE)? HUB?", ofFigure("bàng tiếp")],
    [`a? circle SIGN? HUB? and? ${DIAMETER} (and? HUB)?`, onDiameter("đường tròn")],
    [`a? semicircle HUB? and? ${DIAMETER} (and? HUB)?`, onDiameter("nửa đường tròn")],
    [
      "a? circle SIGN? HUB? through POINTS",
      ({ SIGN, HUB, POINTS }, talk) => {
        const through = `đi qua ${POINTS.join(", ")}`;
        if (HUB.length === 0) return talk.nameCircle(`đường tròn ${through}`, SIGN[0]);
        const circle = talk.tellCircle(HUB[0], SIGN[0]);
        talk.tell(`${circle} ${through}`);
        return circle;
      },
    ],
    ["first circle", (_, talk) => talk.circleAt(0)],
    ["second|other circle", (_, talk) => talk.circleAt(1)],
    ["larger|bigger|outer circle", (_, talk) => talk.circleBySize(0)],
    ["smaller|inner circle", (_, talk) => talk.circleBySize(1)],
    [
      "(two? circles | them) ,? (with center NAMES)? ,? (and|with? radius AMOUNTS)? ,?",
      ({ NAMES, AMOUNTS }, talk) =>
        [0, 1].map(
          (i) =>
            (NAMES[i] ? undefined : talk.circleAt(i)) ??
            talk.tellCircle(NAMES[i], "", AMOUNTS[i] ?? AMOUNTS[0]),
        ),
    ],
    [
      "equal circles with center NAMES",
      ({ NAMES }, talk) => NAMES.map((name) => talk.tellCircle(name, "", "R")),
    ],
    ["a circle RADIUS?", ({ RADIUS }, talk) => talk.tellCircle("", "", RADIUS[0])],
    ["circle|semicircle", (_, talk) => talk.theCircle],
    ["it", (_, talk) => (/^(?:nửa )?đường tròn/.test(talk.it ?? "") ? talk.it : undefined)],
    ["circumference (of CIRCLE)?", ({ CIRCLE }, talk) => CIRCLE[0] ?? talk.theCircle],
  ],
  /** The centre of a circle. */
  HUB: [
    [",? with|of? center is? NAME", "NAME"],
    ["NAME", "NAME"],
    ["ROUND", ({ ROUND: [round = ""] }) => round.slice(1, -1)],
  ],
  RADIUS: [["with|of? radius of|=? AMOUNT|PAIR", "AMOUNT PAIR"]],
  CHORD: [
    ["chord", "dây"],
    ["diameter", "đường kính"],
    ["radius", "bán kính"],
  ],
} satisfies Grammar;

const OF_CIRCLE = "(to|of CIRCLE)?";
const FROM = "(from POINT)?";

export const CIRCLE_FACTS: readonly Row[] = [
  // One that is called by its centre was told already.
  ["in|on? CIRCLES", ({ CIRCLES }) => CIRCLES.map((circle) => (circle.includes("(") ? "" : `Cho ${circle}`))],
  [
    "SIGNS is CIRCLES",
    ({ SIGNS, CIRCLES }, talk) => {
      for (const [i, circle] of CIRCLES.entries()) talk.nameCircle(circle, SIGNS[i]);
      return SIGNS.length === CIRCLES.length ? "" : undefined;
    },
  ],
  ["CIRCLE through POINTS", ({ CIRCLE, POINTS }) => `${CIRCLE} đi qua ${POINTS.join(", ")}`],
  [
    "radius (of CIRCLE)? is? AMOUNT",
    ({ CIRCLE, AMOUNT }, talk) => `Biết bán kính của ${CIRCLE[0] ?? talk.theCircle} bằng ${AMOUNT}`,
  ],
  [
    "CIRCLES? meets at NAMES",
    ({ CIRCLES, NAMES }, talk) => {
      const circles = CIRCLES.length > 0 ? CIRCLES : [0, 1].map((i) => talk.circleAt(i));
      return circles.length === 2 && circles[1] && NAMES.length === 2
        ? `Cho hai ${circles.join(" và ")} cắt nhau tại ${NAMES.join(" và ")}`
        : undefined;
    },
  ],
  [
    "CIRCLES touches externally? at NAME",
    ({ CIRCLES, NAME }) => `Cho hai ${CIRCLES.join(" và ")} tiếp xúc ngoài tại ${NAME}`,
  ],
  [
    "CIRCLES touches internally at NAME",
    ({ CIRCLES, NAME }) => `Cho hai ${CIRCLES.join(" và ")} tiếp xúc trong tại ${NAME}`,
  ],
  [
    `PAIRS is WAY? CHORD ${LONG_IN_CIRCLE}`,
    (is, talk) => {
      const known = is.PAIRS.filter((pair) => isPlaced(pair, talk));
      drawIn(is, talk);
      return known.map((pair) => `${pair} là ${is.CHORD} của ${is.CIRCLE[0] ?? talk.theCircle}`);
    },
  ],
  [
    "WAY? chord PAIRS (of|in CIRCLE)? meets at NAME (inside CIRCLE1)?",
    ({ WAY, PAIRS, CIRCLE, NAME }, talk) => {
      const circle = CIRCLE[0] ?? talk.theCircle;
      if (WAY.length > 0) talk.tell(`Biết ${PAIRS.join(` ${WAY} `)}`);
      return `Cho hai dây ${PAIRS.join(" và ")} của ${circle} cắt nhau tại điểm ${NAME} nằm trong ${circle}`;
    },
  ],
  [`${FROM} ,? tangent PAIRS ${FROM} ${OF_CIRCLE} ${FROM} (at NAMES)?`, tangentLines],
  [`PAIRS is tangent ${FROM} ${OF_CIRCLE} ${FROM} (at NAMES)?`, tangentLines],
  ["tangent? PAIRS touches CIRCLE (at NAMES)?", tangentLines],
  [`(line? TRIPLE is tangent | tangent TRIPLE) ${OF_CIRCLE} (at NAME)?`, tangentOnBothSides],
  [`tangent ${OF_CIRCLE} (at NAME)? ${OF_CIRCLE} is? line? TRIPLE`, tangentOnBothSides],
  ["line|tangent? TRIPLE touches CIRCLE (at NAME)?", tangentOnBothSides],
  [
    "touches CIRCLE at NAMES",
    ({ NAMES }, talk) => (NAMES.every((name) => talk.isPlaced(name)) ? "" : undefined),
  ],
  [
    `tangent ${OF_CIRCLE} from POINTS ${OF_CIRCLE} (touches CIRCLE1?)? at NAMES`,
    ({ POINTS, CIRCLE, CIRCLE1, NAMES }, talk) =>
      tangents(
        NAMES.map((name, i) => `${POINTS[i] ?? POINTS[0]}${name}`),
        CIRCLE[0] ?? CIRCLE1[0] ?? talk.theCircle,
        NAMES,
        talk,
      ),
  ],
  [
    `${FROM} ,? (secant TRIPLE | TRIPLE is secant) ${FROM} ${OF_CIRCLE}`,
    ({ TRIPLE, CIRCLE }, talk) => `Kẻ cát tuyến ${TRIPLE} của ${CIRCLE[0] ?? talk.theCircle}`,
  ],
  ["LINE touches CIRCLE at NAME", "LINE tiếp xúc với CIRCLE tại NAME"],
  [
    "CIRCLE? touches MEETINGS",
    ({ CIRCLE, MEETINGS }, talk) => {
      const circle = CIRCLE[0] ?? talk.theCircle;
      if (MEETINGS.length > 3) talk.inscribe("ngoại tiếp", circle);
      return MEETINGS.map((meeting) => `${circle} tiếp xúc với ${meeting}`);
    },
  ],
  ["CIRCLE touches LINES", ({ CIRCLE, LINES }) => LINES.map((line) => `${CIRCLE} tiếp xúc với ${line}`)],
  // Each end on its circle
  [
    "common external? tangent PAIR? touches CIRCLE at NAME and CIRCLE1 at NAME1",
    ({ CIRCLE, CIRCLE1, NAME, NAME1 }) => commonTangent(`${NAME}${NAME1}`, [...CIRCLE, ...CIRCLE1]),
  ],
  [
    "common external? tangent touches CIRCLES at NAME and NAME1",
    ({ CIRCLES, NAME, NAME1 }) => commonTangent(`${NAME}${NAME1}`, CIRCLES),
  ],
  [
    "PAIR is common external? tangent (to|of CIRCLES)?",
    ({ PAIR, CIRCLES }, talk) =>
      commonTangent(`${PAIR}`, CIRCLES.length > 0 ? CIRCLES : [0, 1].map((i) => talk.circleAt(i))),
  ],
];

const commonTangent = (pair: string, [one, other]: readonly (string | undefined)[]): string | undefined => {
  const [first, last] = splitPointLabels(pair);
  return one && other && `Kẻ tiếp tuyến chung ngoài ${pair}, ${first} thuộc ${one}, ${last} thuộc ${other}`;
};
