/** Circles, and what is told of their chords and tangents. The rules know a circle by its centre, so most of them get one. */
import { splitPointLabels } from "../../text/labels";
import type { Grammar, Row, Said, Say } from "./grammar";
import { beyond, takeAt } from "./points";
import type { Talk } from "./talk";

/** "circumcircle ω of triangle ABC", "incircle with center I" */
const ofFigure =
  (relation: string): Say =>
  ({ FIGURE, NAME: [corner], HUB: [centre], SIGN: [letter] }, talk) => {
    const figure = FIGURE[0] ?? talk.figure();
    const telling = corner
      ? `${relation} góc ${corner}${figure ? ` của ${figure}` : ""}`
      : `${relation} ${figure}`;
    return figure && talk.tellCircle({ telling, centre, letter });
  };

const DIAMETER = "(with|on|of? diameter PAIR | with|on PAIR as diameter)";

/** "chord AB", "equal chord AB and CD": with new ends they are drawn. */
const chords: Say = ({ WAY, CHORD, PAIRS, AMOUNT, CIRCLE: [told] }, talk) => {
  const circle = told ?? talk.theCircle;
  const [first, ...others] = PAIRS;
  return [
    ...PAIRS.map((pair) => {
      const ends = splitPointLabels(pair);
      if (CHORD[0] !== "đường kính" && ends.every((end) => talk.liesOn(end, circle))) return "";
      return ends.every((end) => talk.isPlaced(end))
        ? `${pair} là ${CHORD} của ${circle}`
        : `Kẻ ${CHORD} ${pair} của ${circle}`;
    }),
    ...(WAY.length > 0 ? others.map((pair) => `Biết ${first} ${WAY} ${pair}`) : []),
    ...(AMOUNT.length > 0 ? PAIRS.map((pair) => `Biết ${pair} = ${AMOUNT}`) : []),
  ];
};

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
const tangentLines: Say = ({ PAIRS, CIRCLE, NAMES, AMOUNT }, talk) => [
  ...tangents(PAIRS, CIRCLE[0] ?? talk.theCircle, NAMES, talk),
  ...(AMOUNT.length > 0 ? PAIRS.map((pair) => `Biết ${pair} = ${AMOUNT}`) : []),
];

/** As `NAMED` in `lines.ts`. */
export const NAMED_IN_CIRCLES: readonly (readonly [noun: string, more: string, say: Say])[] = [
  ["WAY? CHORD", "{of length AMOUNT | ,? AMOUNT long ,? | of|in|to CIRCLE}", chords],
  ["tangent", "{from POINTS | to|of|on CIRCLE | at NAMES | of length AMOUNT}", tangentLines],
];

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
      "a? DISC SIGN? ,? (RADIUS and?)? HUB (and? RADIUS)? ,?",
      ({ DISC: [noun], HUB: [centre], SIGN: [letter], RADIUS: [radius] }, talk) =>
        talk.tellCircle({ noun, centre, letter, radius }),
    ],
    [
      "a? circle? ROUND",
      ({ ROUND: [round = ""] }, talk) => {
        const [centre, radius] = round.slice(1, -1).split(/\s*[;,]\s*/);
        return talk.tellCircle({ centre, radius });
      },
    ],
    ["a? circle? SIGN", ({ SIGN: [letter] }, talk) => talk.tellCircle({ letter })],
    ["circumcircle SIGN? HUB? (of FIGURE)? HUB?", ofFigure("ngoại tiếp")],
    ["a? circle through vertex of FIGURE", ofFigure("ngoại tiếp")],
    ["incircle SIGN? HUB? (of FIGURE)? HUB?", ofFigure("nội tiếp")],
    ["excircle (of FIGURE)? opposite to? NAME (of FIGURE)? HUB?", ofFigure("bàng tiếp")],
    [
      `a? DISC SIGN? HUB? and? ${DIAMETER} (and? HUB)?`,
      ({ DISC: [noun], PAIR, HUB: [centre], SIGN: [letter] }, talk) =>
        talk.tellCircle({ noun, telling: `đường kính ${PAIR}`, centre, letter }),
    ],
    [
      "a? circle SIGN? HUB? through POINTS",
      ({ SIGN: [letter], HUB: [centre], POINTS }, talk) =>
        talk.tellCircle({ letter, centre, telling: `đi qua ${POINTS.join(", ")}` }),
    ],
    ["first circle", (_, talk) => talk.circleAt(0)],
    ["second|other (circle|one)?", (_, talk) => talk.circleAt(1)],
    ["larger|bigger|outer circle", (_, talk) => talk.circleBySize(0)],
    ["smaller|inner circle", (_, talk) => talk.circleBySize(1)],
    [
      "two? circles ,? (with center NAMES)? ,? (and|with? radius AMOUNTS)? ,?",
      ({ NAMES, AMOUNTS }, talk) =>
        [0, 1].map(
          (i) =>
            (NAMES[i] ? undefined : talk.circleAt(i)) ??
            talk.tellCircle({ centre: NAMES[i], radius: AMOUNTS[i] ?? AMOUNTS[0] }),
        ),
    ],
    [
      "equal circles with center NAMES",
      ({ NAMES }, talk) => NAMES.map((centre) => talk.tellCircle({ centre, radius: "R" })),
    ],
    [
      "two? concentric circles {with center NAME | and? with? radius AMOUNTS}",
      ({ NAME: [centre], AMOUNTS }, talk) => talk.tellRings(centre, AMOUNTS),
    ],
    ["a DISC RADIUS?", ({ DISC: [noun], RADIUS: [radius] }, talk) => talk.tellCircle({ noun, radius })],
    ["circle|semicircle", (_, talk) => talk.theCircle],
    ["it", (_, talk) => (talk.hasCircle ? talk.theCircle : undefined)],
    ["them", (_, talk) => [talk.circleAt(0), talk.circleAt(1)]],
    ["circumference (of CIRCLE)?", ({ CIRCLE }, talk) => CIRCLE[0] ?? talk.theCircle],
  ],
  DISC: [
    ["circle", "đường tròn"],
    ["semicircle", "nửa đường tròn"],
  ],
  /** The centre of a circle. */
  HUB: [
    [",? with|of? center is? NAME", "NAME"],
    ["NAME", "NAME"],
    ["ROUND", ({ ROUND: [round = ""] }) => round.slice(1, -1)],
  ],
  RADIUS: [["with|of? radius of|=? AMOUNT|PAIR|NAME", "AMOUNT PAIR NAME"]],
  CHORD: [
    ["chord", "dây"],
    ["diameter", "đường kính"],
    ["radius", "bán kính"],
  ],
} satisfies Grammar;

const AT_CIRCLE = "{from POINT | to|of CIRCLE | at NAME}";

export const CIRCLE_FACTS: readonly Row[] = [
  ["in|on? CIRCLES", ""],
  [
    "SIGNS is CIRCLES",
    ({ SIGNS, CIRCLES }, talk) =>
      SIGNS.length === CIRCLES.length
        ? CIRCLES.map((circle, i) => talk.nameCircle(circle, { letter: SIGNS[i] }))
        : undefined,
  ],
  [
    "with|of? center is? NAME",
    ({ NAME: [centre] }, talk) => (talk.hasCircle ? talk.nameCircle(talk.theCircle, { centre }) : undefined),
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
    "CIRCLES touches {externally | at NAME}",
    ({ CIRCLES, NAME }) =>
      CIRCLES.length === 2 ? `Cho hai ${CIRCLES.join(" và ")} tiếp xúc ngoài tại ${NAME}` : undefined,
  ],
  [
    "CIRCLES touches internally at NAME",
    ({ CIRCLES, NAME }) => `Cho hai ${CIRCLES.join(" và ")} tiếp xúc trong tại ${NAME}`,
  ],
  [
    "WAY? chord PAIRS (of|in CIRCLE)? meets {at NAME | inside CIRCLE1}",
    ({ WAY, PAIRS, CIRCLE, NAME }, talk) => {
      const circle = CIRCLE[0] ?? talk.theCircle;
      if (WAY.length > 0) talk.tell(`Biết ${PAIRS.join(` ${WAY} `)}`);
      return `Cho hai dây ${PAIRS.join(" và ")} của ${circle} cắt nhau tại điểm ${NAME} nằm trong ${circle}`;
    },
  ],
  ["line? PAIRS touches CIRCLE (at NAMES)?", tangentLines],
  ["CHORD PAIR of CIRCLE touches CIRCLE1 at NAME", "CHORD PAIR của CIRCLE tiếp xúc với CIRCLE1 tại NAME"],
  [
    "CIRCLE touches CIRCLE1 {externally | at NAME}",
    ({ CIRCLE, CIRCLE1, NAME }) => `Cho hai ${CIRCLE} và ${CIRCLE1} tiếp xúc ngoài tại ${NAME}`,
  ],
  ["CIRCLE touches CIRCLE1 internally at NAME", "Cho hai CIRCLE và CIRCLE1 tiếp xúc trong tại NAME"],
  [
    "radius of CIRCLE is TIMES (that of | radius of)? CIRCLE1",
    ({ CIRCLE: [one = ""], TIMES, CIRCLE1: [other = ""] }, talk) => [
      talk.nameCircle(one, { radius: `${TIMES}R` }),
      talk.nameCircle(other, { radius: "R" }),
    ],
  ],
  [`line|tangent? TRIPLE is? tangent|touches? ${AT_CIRCLE}`, tangentOnBothSides],
  [`tangent ${AT_CIRCLE} is? line? TRIPLE`, tangentOnBothSides],
  [
    "touches CIRCLE at NAMES",
    ({ NAMES }, talk) => (NAMES.every((name) => talk.isPlaced(name)) ? "" : undefined),
  ],
  [
    "{from POINTS ,?} tangent {to|of CIRCLE | from POINTS} ,? (touches CIRCLE1?)? at NAMES",
    ({ POINTS, CIRCLE, CIRCLE1, NAMES }, talk) =>
      POINTS.length > 0
        ? tangents(
            NAMES.map((name, i) => `${POINTS[i] ?? POINTS[0]}${name}`),
            CIRCLE[0] ?? CIRCLE1[0] ?? talk.theCircle,
            NAMES,
            talk,
          )
        : undefined,
  ],
  [
    "(secant TRIPLE | TRIPLE is secant) {to|of CIRCLE | from POINT}",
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
