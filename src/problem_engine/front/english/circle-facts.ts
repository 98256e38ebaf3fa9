/** What sentences tell of circles: chords, diameters and tangents, and how two circles lie. */
import { splitPointLabels } from "../../text/labels";
import { tells } from "./facts";
import type { Grammar, Row } from "./grammar";

const THE_CIRCLE = "(to|of CIRCLE)?";

/** Each point is named once. */
const endsOf = (lines: readonly string[], centre: string | undefined): string =>
  [...new Set(lines.flatMap(splitPointLabels))].filter((name) => name !== centre).join(", ");

/** "two parallel chords AB = 24 cm and CD = 10 cm lie on opposite sides of O" */
const PARALLEL_CHORDS = (
  [
    ["", ""],
    ["which|that? lie|are|lying? on opposite sides of (NAME | the|its center)", "khác"],
    ["which|that? lie|are|lying? on the same side of (NAME | the|its center)", "cùng"],
  ] as const
).flatMap(([place, side]): Row[] =>
  [
    "two? parallel chords PAIR1 (= AMOUNT1 | of length AMOUNT1)? and PAIR2 (= AMOUNT2 | of length AMOUNT2)? (of|in CIRCLE)?",
    "let? PAIR1 and PAIR2 be|are two? parallel chords (of|in CIRCLE)?",
  ].map((told) => [
    `${told} ,? ${place}`,
    ({ PAIR1, PAIR2, AMOUNT1, AMOUNT2, CIRCLE: [own] }, talk) => {
      const circle = own ?? talk.circle;
      const O = /\((?<O>[A-Z])[);]/.exec(circle ?? "")?.groups?.O;
      const sizes = [
        AMOUNT1.length > 0 && `${PAIR1} = ${AMOUNT1}`,
        AMOUNT2.length > 0 && `${PAIR2} = ${AMOUNT2}`,
      ];
      return O
        ? [
            `Cho hai dây ${PAIR1} và ${PAIR2} của (${O}) song song với nhau${side && ` và nằm ${side} phía đối với ${O}`}`,
            ...sizes.flatMap((size) => size || []),
          ]
        : undefined;
    },
  ]),
);

const TOLD: readonly Row[] = [
  [
    "let|given|consider|in|on? CIRCLE (be given | is given)?",
    ({ CIRCLE: [circle = ""] }) => (circle.includes("=") ? `Cho ${circle}` : ""),
  ],
  [
    "two? perpendicular diameters LINES (of|in CIRCLE)?",
    ({ LINES, CIRCLE: [told] }, talk) => crossDiameters(LINES, told ?? talk.circle),
  ],
  [
    "CIRCLE has two? perpendicular diameters LINES",
    ({ LINES, CIRCLE }) => crossDiameters(LINES, `${CIRCLE}`),
  ],
  [
    "let|given|consider? CIRCLE and|with|has a|its? chord PAIR (,? (which|that is)? not a|its diameter)?",
    ({ PAIR, CIRCLE }) => chords(PAIR, CIRCLE),
  ],
  ["a|the? line SMALL does not meet|touch CIRCLE", "Đường thẳng SMALL không cắt CIRCLE"],
  [
    "let? SMALL be|is a|the tangent (to CIRCLE)? at POINT (to|of CIRCLE)?",
    ({ SMALL, POINT, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      return circle && `Gọi ${SMALL} là tiếp tuyến tại ${POINT} của ${circle}`;
    },
  ],
  [
    "let? LINES be|are two? perpendicular diameters (of|in CIRCLE)?",
    ({ LINES, CIRCLE: [told] }, talk) => crossDiameters(LINES, told ?? talk.circle),
  ],
  [
    "let? the|two? chords LINES of CIRCLE be|are equal (in length)?",
    ({ LINES, CIRCLE }) => [chords(LINES, CIRCLE), LINES.join(" = ")],
  ],
  [
    "let? the? line? TRIPLE (be|is a|the? tangent (to CIRCLE)? | touches CIRCLE) at (the? point)? NAME",
    ({ TRIPLE: [line = ""], CIRCLE: [told], NAME: [touch = ""] }, talk) => {
      const circle = told ?? talk.circle;
      const [first, middle, last] = splitPointLabels(line);
      return circle && middle === touch
        ? [
            `${first}${middle} là tiếp tuyến của ${circle} tại ${middle}`,
            `Trên tia đối của tia ${middle}${first} lấy điểm ${last}`,
          ]
        : undefined;
    },
  ],
  [
    "let? PAIR be|is a|the? diameter (of CIRCLE)?",
    ({ PAIR, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      if (circle) talk.tellDiameter(`${PAIR}`, circle);
      return circle && "";
    },
  ],
  [
    "let? LINES be|are|is a|the|two|three? chords|chord of CIRCLE",
    ({ LINES, CIRCLE }, talk) => {
      talk.line = LINES[0];
      return chords(LINES, CIRCLE);
    },
  ],
  [
    "let? LINES be|are two? equal chords of CIRCLE",
    ({ LINES, CIRCLE }) => [chords(LINES, CIRCLE), LINES.join(" = ")],
  ],
  [
    "PAIR is a chord of CIRCLE (of|with length|= AMOUNT | AMOUNT long)",
    ({ PAIR, CIRCLE, AMOUNT }) => [`${PAIR} là dây của ${CIRCLE}`, `${PAIR} = ${AMOUNT}`],
  ],
  [
    "PAIR is a chord (of length AMOUNT)?",
    ({ PAIR, AMOUNT: [length] }, talk) =>
      talk.circle && [`${PAIR} là dây của ${talk.circle}`, length ? `${PAIR} = ${length}` : ""],
  ],
  ["the|its? radius (of CIRCLE)? is AMOUNT", ({ AMOUNT }, talk) => talk.tellRadius(`${AMOUNT}`)],
  [
    "their|the radii are AMOUNT1 and AMOUNT2",
    ({ AMOUNT1, AMOUNT2 }, talk) => talk.tellRadii([...AMOUNT1, ...AMOUNT2]),
  ],
  [
    "the|two? chords LINES of CIRCLE meet at (a|the? point)? NAME (,? which|that? is|lies|lying? inside CIRCLE1)?",
    ({ LINES, CIRCLE, NAME }) =>
      `Cho hai dây ${LINES.join(" và ")} của ${CIRCLE} cắt nhau tại điểm ${NAME} nằm trong ${CIRCLE}`,
  ],
  [
    "the|two? perpendicular chords LINES of CIRCLE meet at (a|the? point)? NAME (,? which|that? is|lies|lying? inside CIRCLE1)?",
    ({ LINES, CIRCLE, NAME }) => [
      `Cho hai dây ${LINES.join(" và ")} của ${CIRCLE} cắt nhau tại điểm ${NAME} nằm trong ${CIRCLE}`,
      LINES.join(" vuông góc với "),
    ],
  ],
  ["CIRCLE passes|pass through POINTS", ({ CIRCLE, POINTS }) => `${CIRCLE} đi qua ${POINTS.join(", ")}`],
  ["CIRCLE passes through the? vertices|corners of FIGURE", (_, talk) => talk.inscribe(talk.circle ?? "")],
  [
    "let? LINES be|are|is a|the|two|three? radius|radii of CIRCLE",
    ({ LINES, CIRCLE }) =>
      `Lấy các điểm ${endsOf(LINES, /\((?<O>.)\)/.exec(`${CIRCLE}`)?.groups?.O)} thuộc ${CIRCLE}`,
  ],
  [
    "let? LINES be|are two? perpendicular radii of CIRCLE",
    ({ LINES, CIRCLE }) => [
      `Lấy các điểm ${endsOf(LINES, /\((?<O>.)\)/.exec(`${CIRCLE}`)?.groups?.O)} thuộc ${CIRCLE} sao cho ${LINES.join(" vuông góc với ")}`,
    ],
  ],
  // Tangents
  [
    "a|the tangent (to CIRCLE)? at POINT (to CIRCLE)?",
    ({ POINT, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      talk.line = `tiếp tuyến tại ${POINT} của ${circle}`;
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
      const [, end] = splitPointLabels(pair);
      return touched && `${pair} là tiếp tuyến của ${touched} tại ${name ?? end}`;
    },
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
      talk.tellDiameter(`${PAIR}`, `${CIRCLE}`);
      return "";
    },
  ],
  [
    "a|the circle has diameter PAIR (and CENTRE)?",
    ({ PAIR, CENTRE }, talk) => {
      talk.tellDiameter(`${PAIR}`, CENTRE[0] ? talk.tellCircle(CENTRE[0]) : (talk.tellSomeCircle() ?? ""));
      return "";
    },
  ],
  [
    "let? PAIR be|is a|the? diameter of a|the semicircle CENTRE?",
    ({ PAIR, CENTRE }, talk) => {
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
    ({ CIRCLE: [told], LINES, NAMES }, talk) =>
      (told && talk.sides?.length === LINES.length && talk.inscribe(told, "ngoại tiếp")) ||
      `${told ?? talk.circle} tiếp xúc với ${LINES.join(", ")} ${NAMES.length > 1 ? "lần lượt " : ""}tại ${NAMES.join(", ")}`,
  ],
  [
    "a|the? tangent PAIR and a|the? secant TRIPLE (to CIRCLE)? (from POINT)?",
    ({ PAIR: [pair = ""], TRIPLE, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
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
    "let? LINES be|are two? diameters of CIRCLE",
    ({ LINES, CIRCLE }) => `Kẻ hai đường kính ${LINES.join(" và ")} của ${CIRCLE}`,
  ],
  [
    "let? LINES be|are two? parallel chords of CIRCLE",
    ({ LINES, CIRCLE }) => [chords(LINES, CIRCLE), LINES.join(" song song với ")],
  ],
  ...PARALLEL_CHORDS,
  [
    "two? tangents to CIRCLE from POINT",
    ({ CIRCLE, POINT }, talk) => {
      talk.outside = `${POINT}`;
      return `Lấy điểm ${POINT} nằm ngoài ${CIRCLE}`;
    },
  ],
  [
    "(they | the tangents) touch|meet CIRCLE at NAMES",
    ({ CIRCLE, NAMES }, talk) =>
      talk.outside &&
      `Từ ${talk.outside} kẻ hai tiếp tuyến ${NAMES.map((name) => `${talk.outside}${name}`).join(" và ")} đến ${CIRCLE}`,
  ],
  // Two circles
  ["CIRCLE lying|lies|is inside|within CIRCLE1", ""],
  [
    "from POINT (on CIRCLE1)? ,? a|the third tangent (to CIRCLE)?",
    ({ POINT, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      talk.subjects = [`tiếp tuyến tại ${POINT} của ${circle}`];
      return circle && "";
    },
  ],
  [
    "let? CIRCLES meet (each other)? at (the|two? point|points)? NAMES",
    ({ CIRCLES, NAMES }) => `Cho hai ${CIRCLES.join(" và ")} cắt nhau tại ${NAMES.join(" và ")}`,
  ],
  [
    "let? CIRCLES (touch externally | are externally tangent | touch) (each other)? at NAME",
    ({ CIRCLES, NAME }) => `Cho hai ${CIRCLES.join(" và ")} tiếp xúc ngoài tại ${NAME}`,
  ],
  [
    "let? CIRCLES (touch internally | are internally tangent) (each other)? at NAME",
    ({ CIRCLES, NAME }) => `Cho hai ${CIRCLES.join(" và ")} tiếp xúc trong tại ${NAME}`,
  ],
];

const chords = (lines: readonly string[], circle: readonly string[]): string => {
  if (lines.length === 1) return `${lines} là dây của ${circle}`;
  return `Cho ${lines.length === 2 ? "hai" : "các"} dây ${lines.join(" và ")} của ${circle}`;
};

const crossDiameters = (lines: readonly string[], circle: string | undefined): string | undefined =>
  circle && lines.length === 2
    ? `Kẻ hai đường kính ${lines.join(" và ")} của ${circle} vuông góc với nhau`
    : undefined;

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

function twoTangents(lines: readonly string[], circle: string | undefined): string | undefined {
  const [from, one] = splitPointLabels(lines[0] ?? "");
  const [, other] = splitPointLabels(lines[1] ?? "");
  return (
    circle &&
    other &&
    `Từ điểm ${from} nằm ngoài ${circle} kẻ hai tiếp tuyến ${from}${one} và ${from}${other}`
  );
}

export const CIRCLE_FACTS = {
  CIRCLEFACT: TOLD.map(tells),
  COMMON: [["common? (external common? | common) tangent | direct common tangent", ""]],
  CIRCLES: [
    [
      "two circles (with|of|having? centers | centered at | ,)? NAME1 and NAME2",
      ({ NAME1, NAME2 }, talk) => talk.nameTwoCircles(`${NAME1}`, `${NAME2}`),
    ],
    [
      "two circles (with|of|having? centers | centered at | ,)? NAME1 and NAME2 ,? (and|with|of|having? radii (of|equal to)? AMOUNT1 and AMOUNT2) ,?",
      ({ NAME1, NAME2, AMOUNT1, AMOUNT2 }, talk) =>
        talk
          .nameTwoCircles(`${NAME1}`, `${NAME2}`)
          .map((circle, i) => circle.replace(")", `; ${i === 0 ? AMOUNT1 : AMOUNT2})`)),
    ],
    [
      "two circles ROUND1 and ROUND2",
      ({ ROUND1, ROUND2 }, talk) => talk.nameTwoCircles(`${ROUND1}`, `${ROUND2}`),
    ],
    [
      "two circles MEASURED1 and MEASURED2",
      ({ MEASURED1, MEASURED2 }, talk) => {
        const told = [...MEASURED1, ...MEASURED2];
        talk.nameTwoCircles(...told.map((circle) => circle.slice(1).split(/[\s;,]/)[0] ?? ""));
        return told.map((circle) => `đường tròn ${circle}`);
      },
    ],
    ["two circles", (_, talk) => talk.nameTwoCircles()],
    ["the? circles CIRCLE1 and CIRCLE2", ({ CIRCLE1, CIRCLE2 }) => [...CIRCLE1, ...CIRCLE2]],
  ],
} satisfies Grammar;
