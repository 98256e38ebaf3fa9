/** What sentences tell of circles: chords, diameters and tangents, and how two circles lie. */
import { splitPointLabels } from "../../text/labels";
import { CHORDS, centreOf, LENGTHS, sayChords } from "./chords";
import { tells } from "./facts";
import type { Grammar, Row } from "./grammar";
import { TANGENTS } from "./tangent-facts";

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
      // A circle named in the sentence wins over the one spoken of last.
      const circle = own ?? talk.circle;
      const O = centreOf(circle);
      // A size that wasn't told becomes false here and is dropped by the flatMap below, so "AB =
      // 24 cm and CD" yields one equation and no empty one.
      const sizes = [
        AMOUNT1.length > 0 && `${PAIR1} = ${AMOUNT1}`,
        AMOUNT2.length > 0 && `${PAIR2} = ${AMOUNT2}`,
      ];
      // The sentence calls the circle by its centre and places the chords on sides of it, so
      // without a centre nothing can be said. With "khác" the chords lie on opposite sides of O,
      // with "cùng" on the same one; the row without a place leaves that part out.
      return O
        ? [
            `Cho hai dây ${PAIR1} và ${PAIR2} của (${O}) song song với nhau${side && ` và nằm ${side} phía đối với ${O}`}`,
            ...sizes.flatMap((size) => size || []),
          ]
        : undefined;
    },
  ]),
);

/**
 * A row answers with a template or with a function of the parts it matched. The function gives one
 * sentence, a list of them, "" when there is nothing to add, or undefined when it can't tell the
 * thing. A circle that is merely given is repeated only if its text holds an "=". crossDiameters
 * is defined below these rows, which works because they call it inside their functions, after the
 * module has loaded.
 */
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
  ...CHORDS,
  ["a|the? line SMALL does not meet|touch CIRCLE", "Đường thẳng SMALL không cắt CIRCLE"],
  [
    "let? SMALL be|is a|the tangent (to CIRCLE)? at POINT (to|of CIRCLE)?",
    ({ SMALL, POINT, CIRCLE: [told] }, talk) => {
      // Without a circle in the sentence or in the talk this stays undefined, and so does the
      // answer: a tangent to nothing is not told.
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
    ({ LINES, CIRCLE }) => [sayChords(LINES, `${CIRCLE}`), LINES.join(" = ")],
  ],
  [
    "let? the? line? TRIPLE (be|is a|the? tangent (to CIRCLE)? | touches CIRCLE) at (the? point)? NAME",
    ({ TRIPLE: [line = ""], CIRCLE: [told], NAME: [touch = ""] }, talk) => {
      // Three letters on one tangent are told as a ray and its opposite. "PAQ is a tangent at A"
      // becomes PA tangent at A, with Q taken on the ray opposite to AP, which keeps A between P
      // and Q.
      const circle = told ?? talk.circle;
      const [first, middle, last] = splitPointLabels(line);
      // The point of contact must be the middle letter. For "PQA" at A the two sentences below
      // would put the points in the wrong order, so the row gives undefined.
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
      // tellDiameter writes to the talk itself: it adds a sentence, or lengthens the last one when
      // that has just introduced the circle.
      if (circle) talk.tellDiameter(`${PAIR}`, circle);
      // "" because the diameter has been told already; undefined when there was no circle to tell
      // it of.
      return circle && "";
    },
  ],
  [
    "let? LINES be|are|is a|the|two|three? chords|chord of CIRCLE",
    ({ LINES, CIRCLE }, talk) => {
      // The first chord becomes the line spoken of last, as it does in tellChords, so that both
      // ways of introducing chords leave the talk in the same state.
      talk.line = LINES[0];
      return sayChords(LINES, `${CIRCLE}`);
    },
  ],
  [
    "let? LINES be|are two? equal chords of CIRCLE",
    ({ LINES, CIRCLE }) => [sayChords(LINES, `${CIRCLE}`), LINES.join(" = ")],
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
  [
    "CIRCLE passes|pass through POINTS",
    ({ CIRCLE, POINTS }, talk) => {
      // The circle becomes the subject, for what the talk says next without naming it.
      talk.subjects = CIRCLE;
      // Three points that are all placed make a triangle already, and the circle is drawn around
      // it: A, B, C give "ngoại tiếp tam giác ABC". With other counts, or a point that is still
      // new, the circle is only said to pass through them.
      return POINTS.length === 3 && POINTS.every((name) => talk.isPlaced(name))
        ? `Vẽ ${CIRCLE} ngoại tiếp tam giác ${POINTS.join("")}`
        : `${CIRCLE} đi qua ${POINTS.join(", ")}`;
    },
  ],
  ["CIRCLE passes through the? vertices|corners of FIGURE", (_, talk) => talk.inscribe(talk.circle ?? "")],
  [
    "let? LINES be|are|is a|the|two|three? radius|radii of CIRCLE",
    ({ LINES, CIRCLE }) => `Lấy các điểm ${endsOf(LINES, centreOf(`${CIRCLE}`))} thuộc ${CIRCLE}`,
  ],
  [
    "let? LINES be|are two? perpendicular radii of CIRCLE",
    ({ LINES, CIRCLE }) => [
      `Lấy các điểm ${endsOf(LINES, centreOf(`${CIRCLE}`))} thuộc ${CIRCLE} sao cho ${LINES.join(" vuông góc với ")}`,
    ],
  ],
  [
    "let? LINES be|are two? diameters of CIRCLE",
    ({ LINES, CIRCLE }) => `Kẻ hai đường kính ${LINES.join(" và ")} của ${CIRCLE}`,
  ],
  [
    "let? LINES be|are two? parallel chords of CIRCLE",
    ({ LINES, CIRCLE }) => [sayChords(LINES, `${CIRCLE}`), LINES.join(" song song với ")],
  ],
  ...PARALLEL_CHORDS,
  ...TANGENTS,
  // Two circles
  ["CIRCLE lying|lies|is inside|within CIRCLE1", ""],
  [
    "from POINT (on CIRCLE1)? ,? a|the third tangent (to CIRCLE)?",
    ({ POINT, CIRCLE: [told] }, talk) => {
      const circle = told ?? talk.circle;
      // Nothing is told yet, as these words have no verb. The tangent is kept as a ready phrase,
      // "tiếp tuyến tại M của …", to be the subject of what follows.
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

/**
 * Shared by the three rows on perpendicular diameters, which differ only in word order. It wants a
 * circle and exactly two lines, since a right angle between diameters is said of one pair;
 * otherwise it gives undefined.
 */
const crossDiameters = (lines: readonly string[], circle: string | undefined): string | undefined =>
  circle && lines.length === 2
    ? `Kẻ hai đường kính ${lines.join(" và ")} của ${circle} vuông góc với nhau`
    : undefined;

/**
 * LENGTHS is spread in because the chord rows use LONG. CIRCLES answers with a list of two, in the
 * order they were named, and the rows that join them with "và" depend on that. Where radii are
 * told, each is put in before the closing bracket: "đường tròn (O)" with 15 cm turns into "đường
 * tròn (O; 15 cm)".
 */
export const CIRCLE_FACTS = {
  ...LENGTHS,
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
        // Both circles come with their measures inside the brackets, such as "(O; 5 cm)" and "(I;
        // 3 cm)".
        const told = [...MEASURED1, ...MEASURED2];
        // Only the centre serves as a name. The bracket is cut off and the rest split at the first
        // space, semicolon or comma, so "(O; 5 cm)" registers O. A later "(O)" then finds its
        // circle.
        talk.nameTwoCircles(...told.map((circle) => circle.slice(1).split(/[\s;,]/)[0] ?? ""));
        // The answer keeps the measures, unlike the names registered above, so the radii reach the
        // sentence that is built from it.
        return told.map((circle) => `đường tròn ${circle}`);
      },
    ],
    ["two circles", (_, talk) => talk.nameTwoCircles()],
    ["the? circles CIRCLE1 and CIRCLE2", ({ CIRCLE1, CIRCLE2 }) => [...CIRCLE1, ...CIRCLE2]],
  ],
} satisfies Grammar;
