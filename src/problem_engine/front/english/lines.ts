/** Lines: by the names of their points, or by what they do. */
import { splitPointLabels } from "../../text/labels";
import { centreOf } from "./chords";
import { COORDINATE_LINES } from "./coordinates";
import { type Grammar, type Parts, type Row, type Say, sayRow } from "./grammar";
import { PARALLEL_TO_BASE, type Talk } from "./talk";

const THROUGH = (relation: string): string => `đường thẳng qua POINT ${relation} với LINE`;
const PARALLEL = THROUGH("song song");
const PERPENDICULAR = THROUGH("vuông góc");

/** "the altitude AD" tells that it is drawn. From then on it is AD. */
const drawn =
  (line: string): Say =>
  ({ PAIR, ANGLE, FIGURE }, talk) => {
    talk.tell([`Kẻ ${line} ${PAIR}`, ...[...ANGLE, ...FIGURE].map((owner) => `của ${owner}`)].join(" "));
    return PAIR;
  };
const allDrawn =
  (lines: string): Say =>
  ({ LINES, FIGURE }, talk) => {
    talk.tell([`Kẻ các ${lines} ${LINES.join(", ")}`, ...FIGURE].join(" của "));
    return LINES;
  };

/** "the perpendicular bisector d of PQ" */
function named([name]: readonly string[], line: string, talk: Talk, noun = "đường thẳng"): string {
  if (name) talk.tell(`Gọi ${name} là ${line}`);
  return name ? `${noun} ${name}` : line;
}

const SORT =
  "side|sides|segment|segments|chord|chords|edge|edges|diagonal|diagonals|base|bases|leg|legs|secant|ray|rays";
const AT_RIGHT_ANGLES = "(perpendicular | at right angles)";

/** "The diameter AB meets CD at E": with new ends it is told first. */
const ofCircle =
  (tell: (line: string, circle: string, talk: Talk) => void) =>
  ({ PAIR: [line = ""], CIRCLE: [told] }: Parts, talk: Talk): string | undefined => {
    const circle = told ?? talk.theCircle;
    const isNew = splitPointLabels(line).some((end) => !talk.isPlaced(end));
    if (isNew && !circle) return undefined;
    if (isNew && circle) tell(line, circle, talk);
    talk.line = line;
    return line;
  };

const CHORD = ofCircle((line, circle, talk) => talk.tell(`${line} là dây của ${circle}`));

/** "The chord AB of the base": it is told, and spoken of as AB. */
const onBase =
  (noun: string): Say =>
  ({ PAIR: [line = ""], BASECIRCLE }, talk) => {
    if (!talk.round) return undefined;
    if (splitPointLabels(line).some((end) => !talk.isPlaced(end)))
      talk.tell(`${line} là ${noun} của ${BASECIRCLE}`);
    return line;
  };

/** "The height SH", "the vertical edge SA": only of a pyramid this has to be told. */
const upright: Say = ({ PAIR: [line = ""] }, talk) => {
  const fact = `${line} vuông góc với đáy`;
  if (talk.apex && line.includes(talk.apex) && !talk.say().join(". ").includes(fact)) talk.tell(fact);
  talk.line = line;
  return line;
};

const LINE: readonly Row[] = [
  ["the? ray|side|tangent|line? HALFLINE", "HALFLINE"],
  ["the|a? diameter PAIR (of CIRCLE)?", ofCircle((line, circle, talk) => talk.tellDiameter(line, circle))],
  [
    "the|a? diameter (of CIRCLE)? through|from POINT (of CIRCLE)?",
    ({ POINT, CIRCLE: [told] }, talk) => {
      const centre = centreOf(told ?? talk.circle);
      return centre && `đường thẳng ${POINT}${centre}`;
    },
  ],
  ["the|a? chord PAIR (of CIRCLE)?", CHORD],
  // Of round solids
  ["the|a? chord PAIR of BASECIRCLE", onBase("dây")],
  ["the|a? diameter PAIR of BASECIRCLE", onBase("đường kính")],
  [
    "a GENERATOR PAIR (of ROUNDBODY)?",
    ({ PAIR }, talk) => {
      talk.tell(`${PAIR} là đường sinh của ${talk.round}`);
      return talk.round && `${PAIR}`;
    },
  ],
  ["a|the plane (which|that is)? parallel to the|its base", (_, talk) => talk.round && PARALLEL_TO_BASE],
  [
    "the|a? chord PAIR (of CIRCLE)? produced (beyond|past|through NAME)?",
    (is, talk) => {
      const line = CHORD(is, talk);
      return line && talk.produce(line);
    },
  ],
  [
    "the|a? radius PAIR (of CIRCLE)?",
    ofCircle((line, circle, talk) => talk.tell(`Lấy điểm ${splitPointLabels(line)[1]} thuộc ${circle}`)),
  ],
  [
    "the? hypotenuse PAIR",
    ({ PAIR: [line = ""] }, talk) => {
      talk.line = line;
      const corner = splitPointLabels(talk.figure?.name ?? "").find((name) => !line.includes(name));
      if (corner && !talk.figure?.corner) talk.describe(["vuông"], `tại ${corner}`);
      return line;
    },
  ],
  ...COORDINATE_LINES,
  [
    "a segment PAIR",
    ({ PAIR }, talk) => {
      talk.tell(`Cho đoạn thẳng ${PAIR}`);
      return PAIR;
    },
  ],
  ["the|a|its? vertical edge|side|segment? PAIR", upright],
  [
    `the|a|its? lateral|slant|horizontal|common? ${SORT}? PAIR`,
    ({ PAIR }, talk) => {
      talk.line = PAIR[0];
      return PAIR;
    },
  ],
  [`the|a|its? ${SORT} PAIR of SOLID`, "PAIR"],
  ["the? line|lines PAIR", "đường thẳng PAIR"],
  [
    `the? line|${SORT}? PAIR produced (beyond|past|through NAME)?`,
    ({ PAIR: [pair = ""], NAME: [name = ""] }, talk) =>
      talk.produce(name && pair.startsWith(name) ? splitPointLabels(pair).reverse().join("") : pair),
  ],
  [`the? extension of line|${SORT}? PAIR (beyond|past|through NAME)?`, "đường thẳng PAIR"],
  ["a|the transversal PAIR", "đường thẳng PAIR"],
  [
    "the|a? plane BRACKETS? (through | containing | passing through | which|that contains | which|that passes through) LINE1|POINT1 (, and | and | ,)? (is | which is | that is)? parallel to LINES",
    ({ LINE1, POINT1, LINES, BRACKETS }, talk) =>
      named(
        BRACKETS,
        `mặt phẳng qua ${[...LINE1, ...POINT1]} và song song với ${LINES.join(" và ")}`,
        talk,
        "mặt phẳng",
      ),
  ],
  [
    `the|a? plane BRACKETS? (through | containing | passing through) LINE1|POINT1 (and | ,)? (is | which is | that is)? ${AT_RIGHT_ANGLES} to LINE`,
    ({ LINE1, POINT1, LINE, BRACKETS }, talk) =>
      named(BRACKETS, `mặt phẳng qua ${[...LINE1, ...POINT1]} và vuông góc với ${LINE}`, talk, "mặt phẳng"),
  ],
  [
    "the? plane through|containing NAMES",
    ({ NAMES }) => (NAMES.length === 3 ? `(${NAMES.join("")})` : undefined),
  ],
  // A plane stands in the same places as a line.
  ["the? plane|planes|face|faces CORNERS", "(CORNERS)"],
  ["the? plane|planes FLAT", "FLAT"],
  ["FLAT", "FLAT"],
  [
    "a|the plane (which|that)? passing|drawn|passes? through POINT",
    ({ POINT }, talk) => {
      if (!(talk.base ?? talk.round)) return undefined;
      talk.line = `mặt phẳng qua ${POINT}`;
      return talk.line;
    },
  ],
  [
    "the|its|a? generator|generatrix PAIR (of ROUNDBODY)?",
    ({ PAIR: [line = ""] }, talk) => {
      if (talk.round && !splitPointLabels(line).every((end) => talk.isPlaced(end)))
        talk.tell(`${line} là đường sinh của ${talk.round}`);
      return talk.round && line;
    },
  ],
  ["the|its? axis|height|edge PAIR", ({ PAIR }, talk) => talk.round && `${PAIR}`],
  ["the|its? axis|height|radius|altitude PAIR of ROUNDBODY", ({ PAIR }, talk) => talk.round && `${PAIR}`],
  ["the|its? edge PAIR (of (SOLID | ROUNDBODY | the BODY))?", "PAIR"],
  // That of a pyramid ends in the middle of a side.
  ["the|its? slant height PAIR (of ROUNDBODY)?", ({ PAIR }, talk) => talk.round && `${PAIR}`],
  ["the|its? height PAIR (of (SOLID | ROUNDBODY | the BODY))?", upright],
  [
    "the|a? plane (which|that)? (is)? parallel to the|its base (plane)? (of (SOLID | ROUNDBODY | the BODY))?",
    (_, talk) => {
      talk.line = PARALLEL_TO_BASE;
      return talk.isAboutSolid ? talk.line : undefined;
    },
  ],
  [
    "the? plane (of | containing) (FIGURE | the (triangle | square | rectangle | rhombus | parallelogram))",
    (_, talk) => {
      talk.plane = talk.figure && `(${talk.figure.name})`;
      return talk.plane;
    },
  ],
  [
    "the? plane (of | containing) CIRCLE",
    ({ CIRCLE }, talk) => {
      talk.plane = `mặt phẳng chứa ${CIRCLE}`;
      return talk.plane;
    },
  ],
  ["its plane", (_, talk) => talk.figure && `(${talk.figure.name})`],
  [
    "BRACKETS",
    ({ BRACKETS: [name = ""] }, talk) =>
      talk.circleNamed(name) ?? (talk.isInSpace || talk.isAboutSolid ? `mặt phẳng ${name}` : undefined),
  ],
  [
    "the|this|that plane",
    (_, talk) =>
      talk.line && /^(?:mặt|\()/.test(talk.line)
        ? talk.sameLine(talk.line)
        : (talk.plane ?? talk.latestPlane),
  ],
  [
    "the|a? tangent plane (to|of ROUNDBODY)? at POINT (to|of ROUNDBODY1)?",
    ({ POINT }, talk) => talk.round && `mặt phẳng tiếp xúc với mặt cầu tại ${POINT}`,
  ],
  ["the? perpendicular (bisector plane | bisecting plane) (of | to) LINE", "mặt phẳng trung trực của LINE"],
  ["the|its? horizontal? base plane? (of (the BODY | SOLID))?", (_, talk) => talk.base],
  ["the|its cross-section", (_, talk) => (talk.lateralEdge ? talk.base : undefined)],
  [
    `the|a? plane (which|that is)? ${AT_RIGHT_ANGLES} to LINE at (the? point)? NAME`,
    ({ LINE, NAME }, talk) => {
      if (!talk.isPlaced(`${NAME}`)) talk.tell(`Lấy điểm ${NAME} thuộc đoạn thẳng ${LINE}`);
      return `mặt phẳng qua ${NAME} và vuông góc với ${LINE}`;
    },
  ],
  ["this|that line", (_, talk) => talk.line],
  ["the? hypotenuse", (_, talk) => talk.hypotenuse],
  [
    "it",
    (_, talk) => {
      const [subject = "", ...others] = talk.subjects ?? [];
      const line = others.length === 0 && /^(?:mặt|\()/.test(subject) ? subject : talk.line;
      return line && talk.sameLine(line);
    },
  ],
  // Of triangles and angles
  ["the|its? bisector of ANGLE (in|of FIGURE)?", "tia phân giác của ANGLE"],
  ["the|its? external|exterior bisector of ANGLE (in|of FIGURE)?", "đường phân giác ngoài của ANGLE"],
  ["the|its? bisector PAIR (of ANGLE|FIGURE)?", drawn("đường phân giác")],
  ["the|its? bisector from POINT", "đường phân giác kẻ từ POINT"],
  ["the|its? altitude|height PAIR (to LINE)? (of FIGURE)?", drawn("đường cao")],
  ["the|its? median PAIR (to LINE)? (of FIGURE)?", drawn("đường trung tuyến")],
  [
    "the|its? altitude|height drawn? from|through POINT (to|on|onto LINE)? (of FIGURE)?",
    "đường cao kẻ từ POINT",
  ],
  ["the|its? median drawn? from|through POINT (to LINE)? (of FIGURE)?", "đường trung tuyến kẻ từ POINT"],
  [
    "the? perpendicular bisector SMALL? of LINE",
    ({ SMALL, LINE }, talk) => named(SMALL, `đường trung trực của ${LINE}`, talk),
  ],
  // By a point and a direction
  [
    "a|the line|ray PAIR through|from POINT parallel to LINE",
    ({ PAIR, LINE }, talk) => {
      talk.tell(`Kẻ ${PAIR} song song với ${LINE}`);
      return PAIR;
    },
  ],
  ["the|a? line|ray drawn? through|from POINT (which|that is)? drawn? parallel to LINE", PARALLEL],
  [
    `the|a? line|ray drawn? through|from POINT (which|that is)? drawn? ${AT_RIGHT_ANGLES} to LINE`,
    PERPENDICULAR,
  ],
  [
    "the|a? (line (which|that is)? drawn? parallel | parallel line?) to LINE drawn? through|from POINT",
    PARALLEL,
  ],
  ["the|a? parallel line? drawn? through|from POINT to LINE", PARALLEL],
  [
    `the|a? (line (which|that is)? drawn? ${AT_RIGHT_ANGLES} | perpendicular line?) to|on|onto LINE drawn|dropped|erected? through|from|at POINT`,
    PERPENDICULAR,
  ],
  ["the|a? perpendicular line? drawn|dropped? through|from POINT to|on|onto LINE", PERPENDICULAR],
  ["the|a? line PAIR? (which|that is)? drawn? parallel to LINE", "đường thẳng song song với LINE"],
  [
    "the? segment|line joining|through|connecting the? point|points? NAME1 and|to NAME2",
    ({ NAME1, NAME2 }) => `${NAME1}${NAME2}`,
  ],
  ["the|a? line joining|through|connecting POINT1 and|to POINT2", "đường thẳng đi qua POINT1 và POINT2"],
  ["a|another|the? line|transversal drawn? through|from POINT", "đường thẳng qua POINT"],
  ["a line|transversal", "một đường thẳng"],
  [
    "the|their|a? common internal|inner? tangent (to|of the|both|two? circles)? at POINT",
    ({ POINT }, talk) => {
      const circle = talk.circleAt(0);
      return circle && `tiếp tuyến tại ${POINT} của ${circle}`;
    },
  ],
  [
    "the|a? tangent SMALL? (to CIRCLE)? drawn? at POINT (to|of CIRCLE)?",
    ({ SMALL, POINT, CIRCLE: [circle] }, talk) => {
      const touched = circle ?? talk.circle;
      return touched && named(SMALL, `tiếp tuyến tại ${POINT} của ${touched}`, talk);
    },
  ],
];

/** In a solid "the altitudes BE and DF" are feet on the sides of one of its triangles. */
function dropAltitudes(lines: readonly string[], talk: Talk): readonly string[] | undefined {
  const triangle = talk.figure?.name ?? "";
  const feet = lines.map((line) => {
    const [from = "", foot] = splitPointLabels(line);
    const side = triangle.replace(from, "");
    return splitPointLabels(side).length === 2
      ? `Gọi ${foot} là hình chiếu của ${from} trên ${side}`
      : undefined;
  });
  if (feet.includes(undefined)) return undefined;
  for (const foot of feet) talk.tell(`${foot}`);
  return lines;
}

const SEVERAL: readonly Row[] = [
  // "AB and CD are chords that meet at P"
  ["they|which|that", (_, talk) => talk.subjects],
  [
    "two|the parallel lines PAIR1 and PAIR2",
    ({ PAIR1, PAIR2 }, talk) => {
      talk.tell(`Cho hai đường thẳng ${PAIR1} và ${PAIR2} song song với nhau`);
      return [...PAIR1, ...PAIR2];
    },
  ],
  [
    "two? chords LINES of CIRCLE",
    ({ LINES, CIRCLE }, talk) => {
      talk.tell(`Cho hai dây ${LINES.join(" và ")} của ${CIRCLE}`);
      return LINES;
    },
  ],
  [
    "two|the? equal chords LINES of CIRCLE",
    ({ LINES, CIRCLE }, talk) => {
      talk.tell(`Cho hai dây ${LINES.join(" và ")} của ${CIRCLE}`);
      talk.tell(LINES.join(" = "));
      return LINES;
    },
  ],
  [
    `the|its|two? ${SORT}? PAIR1 and PAIR2 produced`,
    ({ PAIR1, PAIR2 }, talk) => [...PAIR1, ...PAIR2].map((pair) => talk.produce(pair)),
  ],
  [
    `the|its|two? equal ${SORT} LINES`,
    ({ LINES }, talk) => {
      talk.relate(LINES.join(" = "));
      return LINES;
    },
  ],
  ["the|its? sides (of FIGURE)?", (_, talk) => talk.sides],
  ["the? extensions of LINES", ({ LINES }) => LINES.map((line) => `đường thẳng ${line}`)],
  [`the|two|three? ${SORT} LINES of FIGURE`, ({ LINES }) => LINES],
  ["the|its|two|three|four? parallel edges LINES", ({ LINES }) => LINES],
  [
    "the|its|two|both? lateral|side|adjacent? planes|faces CORNERS1 and CORNERS2",
    ({ CORNERS1, CORNERS2 }) => [`(${CORNERS1})`, `(${CORNERS2})`],
  ],
  [
    "the|its|two? parallel sides LINES",
    ({ LINES }, talk) => {
      talk.relate(LINES.join(" song song với "));
      return LINES;
    },
  ],
  [`the|its|two|three? opposite? line|lines|${SORT}? LINE`, ({ LINE }) => LINE],
  [
    `the|its|two|three? opposite? lines|${SORT}? LINE (, and | , | and) LINES`,
    ({ LINE, LINES }) => [...LINE, ...LINES],
  ],
  ["the|both|two? coordinate? axes", () => ["trục Ox", "trục Oy"]],
  ["the? coordinate axes LINES", ({ LINES }) => LINES],
  [
    "the|its? diagonals of the|its? (top | bottom | base)? base|face|rectangle|square CORNERS",
    ({ CORNERS }) => {
      const [a, b, c, d, more] = splitPointLabels(`${CORNERS}`);
      return d && !more ? [`${a}${c}`, `${b}${d}`] : undefined;
    },
  ],
  [
    "the|its? diagonals (of the base | of FIGURE)?",
    // "The diagonals of the box meet at O" are not those of its base.
    ({ FIGURE: [figure = ""] }, talk) => (/^hình (?:hộp|lập)/.test(figure) ? undefined : talk.diagonals),
  ],
  [
    "the|two? tangents to the|these|both|two? circles at POINTS",
    ({ POINTS }, talk) => {
      const circles = POINTS.map((_, i) => talk.circleAt(i));
      return circles.includes(undefined)
        ? undefined
        : POINTS.map((name, i) => `tiếp tuyến tại ${name} của ${circles[i]}`);
    },
  ],
  [
    "the|two? tangents (to CIRCLE)? drawn? at POINTS (to|of CIRCLE)?",
    ({ POINTS, CIRCLE: [circle] }, talk) => {
      const touched = circle ?? talk.circle;
      return touched ? POINTS.map((name) => `tiếp tuyến tại ${name} của ${touched}`) : undefined;
    },
  ],
  [
    "the? perpendiculars (to LINE)? drawn? from|through|at POINTS (to|on|onto LINE)?",
    ({ POINTS, LINE: [line] }) =>
      line ? POINTS.map((name) => `đường thẳng qua ${name} vuông góc với ${line}`) : undefined,
  ],
  [
    "the? perpendiculars drawn? from POINT1 to|on|onto LINE1 and from? POINT2 to|on|onto LINE2",
    ({ POINT1, LINE1, POINT2, LINE2 }) => [
      `đường thẳng qua ${POINT1} vuông góc với ${LINE1}`,
      `đường thẳng qua ${POINT2} vuông góc với ${LINE2}`,
    ],
  ],
  [
    "the? (lines through POINTS parallel to LINE | (lines parallel | parallels) to LINE through POINTS)",
    ({ POINTS, LINE }) => POINTS.map((name) => `đường thẳng qua ${name} song song với ${LINE}`),
  ],
  [
    "the|its? bisectors of ANGLES (in|of FIGURE)?",
    ({ ANGLES }) => ANGLES.map((angle) => `tia phân giác của ${angle}`),
  ],
  [
    "the? perpendicular bisectors of LINES",
    ({ LINES }) => LINES.map((line) => `đường trung trực của ${line}`),
  ],
  [
    "the|its? altitudes drawn? from POINTS (of FIGURE)?",
    ({ POINTS }) => POINTS.map((name) => `đường cao kẻ từ ${name}`),
  ],
  [
    "the|its? medians drawn? from POINTS (of FIGURE)?",
    ({ POINTS }) => POINTS.map((name) => `đường trung tuyến kẻ từ ${name}`),
  ],
  [
    "the|its? altitudes LINES (of FIGURE)?",
    (is, talk) => (talk.base && dropAltitudes(is.LINES, talk)) || sayRow(allDrawn("đường cao"), is, talk),
  ],
  ["the|its? medians LINES (of FIGURE)?", allDrawn("đường trung tuyến")],
  ["the|its? bisectors LINES (of FIGURE|ANGLES)?", allDrawn("đường phân giác")],
  [
    "the|both|two? circles",
    (_, talk) => {
      const circles = [talk.circleAt(0), talk.circleAt(1)];
      return circles.includes(undefined) ? undefined : circles.map((circle) => `${circle}`);
    },
  ],
  [
    "the|two? circles (with|on|having)? diameter|diameters? PAIR1 and PAIR2 (as diameters)?",
    ({ PAIR1, PAIR2 }) => [`đường tròn đường kính ${PAIR1}`, `đường tròn đường kính ${PAIR2}`],
  ],
  ["CIRCLE1 and CIRCLE2", ({ CIRCLE1, CIRCLE2 }) => [...CIRCLE1, ...CIRCLE2]],
  // A circle, too, meets what it meets.
  ["CIRCLE", "CIRCLE"],
];

export const LINES = {
  LINE,
  LINES: SEVERAL,
  ANGLE: [
    ["the? angle|∠? TRIPLE|OPENING", ({ TRIPLE, OPENING }) => `góc ${[...TRIPLE, ...OPENING]}`],
    ["the? angle|∠ at? NAME", "góc NAME"],
  ],
  ANGLES: [
    ["the? angles|angle? at? ANGLE", ({ ANGLE }) => ANGLE],
    ["the? angles|angle? at? NAME", "góc NAME"],
    [
      "the? angles|angle? at? (ANGLE | NAME) (, and | , | and) ANGLES",
      ({ ANGLE, NAME, ANGLES }) => [...ANGLE, ...NAME.map((name) => `góc ${name}`), ...ANGLES],
    ],
  ],
} satisfies Grammar;
