/** Lines: by the names of their points, or by what they do, "line through A parallel to BC". How they lie, and where they meet. */
import { splitPointLabels } from "../../text/labels";
import { drawIn, LONG_IN_CIRCLE } from "./circles";
import type { Grammar, Row, Said, Say } from "./grammar";
import { onLine, takeAt } from "./points";
import type { Talk } from "./talk";

/** "lines through B and C parallel to AD": one line for each point, one for all, or several for one point. */
const directed: Say = ({ WAY, POINTS, LINES }) =>
  LINES.length === 1 || LINES.length === POINTS.length || POINTS.length === 1
    ? (LINES.length > POINTS.length ? LINES : POINTS).map(
        (_, i) => `đường thẳng qua ${POINTS[i] ?? POINTS[0]} ${WAY} ${LINES[i] ?? LINES[0]}`,
      )
    : undefined;

/** "altitude AD" tells that it is drawn. From then on it is AD. */
const drawn: Say = ({ CEVIAN, PAIRS }, talk) => {
  for (const pair of PAIRS) talk.tell(`Kẻ ${CEVIAN} ${pair}`);
  return PAIRS;
};

export const LINES = {
  LINE: [
    [
      "PAIR (of FIGURE)?",
      ({ PAIR: [pair = ""] }, talk) => {
        talk.it = pair;
        return pair;
      },
    ],
    // "meets side BC at D": D lies on it
    ["side PAIRS (of FIGURE)?", ({ PAIRS }) => PAIRS.map((pair) => `cạnh ${pair}`)],
    ["line PAIRS", ({ PAIRS }) => PAIRS.map((pair) => `đường thẳng ${pair}`)],
    ["ray PAIR", "tia PAIR"],
    ["ray? RAY", "tia RAY"],
    [
      "line? SMALL",
      ({ SMALL }, talk) => {
        talk.it = `đường thẳng ${SMALL}`;
        return talk.it;
      },
    ],
    [
      "segment PAIR",
      ({ PAIR: [pair = ""] }, talk) => {
        if (splitPointLabels(pair).some((end) => !talk.isPlaced(end))) talk.tell(`Cho đoạn thẳng ${pair}`);
        return pair;
      },
    ],
    [
      "PAIRS produced (beyond|past|through NAME)?",
      ({ PAIRS }, talk) => PAIRS.map((pair) => talk.produce(pair)),
    ],
    [
      "extension of PAIRS (beyond|past|through NAME)?",
      ({ PAIRS }) => PAIRS.map((pair) => `đường thẳng ${pair}`),
    ],
    ["side (of FIGURE)?", (_, talk) => talk.sides],
    ["diagonal (of FIGURE)?", (_, talk) => talk.diagonals],
    ["hypotenuse (of FIGURE)?", (_, talk) => talk.hypotenuse],
    [
      "hypotenuse PAIR (of FIGURE)?",
      ({ PAIR: [side = ""] }, talk) => {
        talk.describe(["vuông"], `tại ${talk.cornerOpposite(side)}`);
        return side;
      },
    ],
    [`WAY? CHORD PAIRS ${LONG_IN_CIRCLE}`, drawIn],
    ["CHORD PAIRS produced", (is, talk) => drawIn(is, talk).map((pair) => talk.produce(pair))],
    [
      "diameter through|from POINT (of CIRCLE)?",
      ({ POINT, CIRCLE }, talk) => {
        const centre = talk.centreOf(CIRCLE[0]);
        return centre && `đường thẳng ${POINT}${centre}`;
      },
    ],
    ["CEVIAN PAIRS (to LINE)? (of FIGURE|ANGLE)? produced?", drawn],
    [
      "CEVIAN (from|through|of|at POINTS|ANGLES)? (to LINE)? (of FIGURE)?",
      ({ CEVIAN: [line = ""], POINTS, ANGLES }, talk) => {
        const corners = POINTS.length > 0 ? POINTS : talk.corners;
        if (ANGLES.length > 0) return ANGLES.map((angle) => `tia phân giác của ${angle}`);
        return corners?.map((corner) =>
          /giác$/.test(line) ? `tia phân giác của góc ${corner}` : `${line} kẻ từ ${corner}`,
        );
      },
    ],
    ["external|exterior bisector of ANGLE", "đường phân giác ngoài của ANGLE"],
    [
      "perpendicular bisector SMALL? of LINES",
      ({ SMALL: [name], LINES }, talk) => {
        if (name) talk.tell(`Gọi ${name} là đường trung trực của ${LINES}`);
        return name ? `đường thẳng ${name}` : LINES.map((line) => `đường trung trực của ${line}`);
      },
    ],
    ["line|ray? WAY line? to LINES through|from|at POINTS", directed],
    ["line|ray? through|from|at POINTS ,? line? is? WAY to LINES", directed],
    ["WAY line? through|from|at POINTS to LINES", directed],
    [
      "line through|joining|connecting POINT and|to POINT1",
      ({ POINT, POINT1 }) => `đường thẳng ${POINT}${POINT1}`,
    ],
    ["line through|from POINT", "đường thẳng qua POINT"],
    [
      "tangent (to CIRCLE)? at POINTS (to|of CIRCLE)?",
      ({ POINTS, CIRCLE }, talk) =>
        POINTS.map((point) => `tiếp tuyến tại ${point} của ${CIRCLE[0] ?? talk.theCircle}`),
    ],
    ["it", (_, talk) => (talk.it?.startsWith("đường tròn") ? undefined : talk.it)],
    ["line", (_, talk) => talk.subjects.at(-1)],
    ["a line", "một đường thẳng"],
  ],
  CEVIAN: [
    ["altitude|height", "đường cao"],
    ["median", "đường trung tuyến"],
    ["bisector", "đường phân giác"],
  ],
  WAY: [
    ["parallel", "song song với"],
    ["perpendicular", "vuông góc với"],
    ["equal", "bằng"],
  ],
  ANGLE: [
    [
      "angle? TRIPLE|OPENING",
      ({ TRIPLE, OPENING }, talk) => {
        const angle = `góc ${[...TRIPLE, ...OPENING]}`;
        if (!splitPointLabels(angle).some((name) => talk.isPlaced(name))) talk.tell(`Cho ${angle}`);
        return angle;
      },
    ],
    ["angle? at? NAME", "góc NAME"],
  ],
  /** "meets", "touches" | "BC at D" */
  MEETING: [
    [
      "LINES|ARCS|CIRCLES AGAIN? at AGAIN? NAMES AGAIN?",
      ({ LINES, ARCS, CIRCLES, NAMES, AGAIN }) => {
        const aims = [...LINES, ...ARCS, ...CIRCLES];
        const at = AGAIN.length > 0 ? "tại điểm thứ hai là" : "tại";
        return aims.length === 1 || aims.length === NAMES.length
          ? NAMES.map((name, i) => `${aims[i] ?? aims[0]} ${at} ${name}`)
          : undefined;
      },
    ],
  ],
  AGAIN: [["again", "again"]],
  TIMES: [
    ["twice|double", "2"],
    ["three times", "3"],
    ["four times", "4"],
  ],
  SIZE: [
    ["AMOUNT|PAIR|ANGLE", "AMOUNT PAIR ANGLE"],
    ["radius", "R"],
  ],
} satisfies Grammar;

/** "(O) tại A" and "(O) tại B" → "cắt (O) tại A và B" */
const chain = (meetings: Said): string =>
  meetings
    .map((meeting, i) => {
      const aim = meeting.slice(0, meeting.lastIndexOf(" "));
      return meetings[i - 1]?.startsWith(aim) ? meeting.slice(aim.length + 1) : `cắt ${meeting}`;
    })
    .join(" và ");

const meet = (lines: Said, meetings: Said): Said | undefined =>
  lines.length === 1
    ? [`${lines} ${chain(meetings)}`]
    : lines.length === meetings.length
      ? lines.map((line, i) => `${line} cắt ${meetings[i]}`)
      : undefined;

/** Nothing is told of their ends. */
const isNew = (lines: Said, talk: Talk): boolean =>
  lines.length === 2 &&
  lines.every((line) => /^[A-Z]\S+$/.test(line) && !splitPointLabels(line).some((end) => talk.isPlaced(end)));

/** "AD is perpendicular to BC": with a new D it is the foot. */
function stand(line: string, onto: string, talk: Talk): string {
  const ends = splitPointLabels(line);
  const [to, ...others] = ends.filter((name) => !talk.isPlaced(name));
  const isFoot =
    to && others.length === 0 && /^[A-Z]\S+$/.test(line) && ends.every((name) => !onto.includes(name));
  return isFoot ? `Kẻ ${line} vuông góc với ${onto} tại ${to}` : `Biết ${line} vuông góc với ${onto}`;
}

const alike: Say = ({ LINES: [one, ...others], WAY }) =>
  others.length > 0 ? others.map((line) => `Biết ${one} ${WAY} ${line}`) : undefined;

/** "AC and BD bisect each other at O" */
const bisect = (lines: Said, at: string): string[] => [
  `${lines.join(" cắt ")} tại ${at}`,
  ...lines.map((line) => `Biết ${at} là trung điểm của ${line}`),
];

/** "right triangle ABC with angle C = 90°" */
const RIGHT_ANGLE = /^góc (?:[A-Z]([A-Z])[A-Z]|([A-Z])) = 90°$/;

/** "the bisector of angle B", which no other name draws */
const IS_DESCRIBED = /^(?:tia phân giác|đường trung trực|đường thẳng (?:song song|vuông góc)) /;

export const LINE_FACTS: readonly Row[] = [
  ["LINES", ({ LINES }) => LINES.filter((line) => IS_DESCRIBED.test(line)).map((line) => `Vẽ ${line}`)],
  ["LINE through POINTS", ({ LINE, POINTS }, talk) => takeAt(POINTS, onLine(`${LINE}`), talk)],
  ["LINES is diagonal|side|ray", ""],
  ["SMALL is line", "Cho đường thẳng SMALL"],
  ["SMALL is LINE", "Gọi SMALL là LINE"],
  ["PAIR is segment", "Cho đoạn thẳng PAIR"],
  ["LINES|CIRCLES meets MEETINGS", ({ LINES, CIRCLES, MEETINGS }) => meet([...LINES, ...CIRCLES], MEETINGS)],
  // "…, and meets AC at E", "It meets AC at E"
  [
    "meets MEETINGS",
    ({ MEETINGS }, talk) => talk.goOn(` và ${chain(MEETINGS)}`) ?? meet(talk.subjects, MEETINGS),
  ],
  [
    "line PAIR is? WAY to LINE meets MEETINGS",
    ({ WAY, LINE, MEETINGS }) => `Đường thẳng ${WAY} ${LINE} ${chain(MEETINGS)}`,
  ],
  [
    "LINES? meets at NAME",
    ({ LINES, NAME }, talk) => {
      const [one, other, ...more] = LINES.length > 0 ? LINES : talk.both;
      if (isNew(LINES, talk)) return `Cho hai đường thẳng ${LINES.join(" và ")} cắt nhau tại ${NAME}`;
      return (
        other && [`${one} cắt ${other} tại ${NAME}`, ...more.map((line) => `Biết ${line} đi qua ${NAME}`)]
      );
    },
  ],
  [
    "LINES is? WAY (from POINT)? to LINES1 (at NAME)?",
    ({ LINES, WAY, LINES1, NAME }, talk) => {
      if (LINES1.length > 1 && LINES1.length !== LINES.length) return undefined;
      const told = LINES.map((line, i) => {
        const other = LINES1[i] ?? `${LINES1}`;
        if (isNew([line, other], talk)) return `Cho hai đường thẳng ${line} và ${other} ${WAY} nhau`;
        return `${WAY}`.startsWith("vuông") ? stand(line, other, talk) : `Biết ${line} ${WAY} ${other}`;
      });
      const meetsAnew =
        NAME.length > 0 && !talk.isPlaced(`${NAME}`) && !`${LINES}${LINES1}`.includes(`${NAME}`);
      return meetsAnew ? [...told, `${LINES} cắt ${LINES1} tại ${NAME}`] : told;
    },
  ],
  [
    "(from POINT ,?)? WAY PAIRS (from POINT)? to LINES",
    ({ PAIRS, LINES }, talk) => PAIRS.map((pair, i) => stand(pair, LINES[i] ?? `${LINES}`, talk)),
  ],
  ["LINES is? WAY", alike],
  // "with equal sides AB and AC"
  ["WAY LINES", alike],
  // As in any figure of which nothing more is told
  ["LINE is not WAY to? LINE1", ""],
  ["from POINT ,? LINES", ""],
  [
    "PAIRS is CEVIAN (from POINTS)? (to LINES)? (of FIGURE|ANGLES)? (from POINTS)? (to LINES)?",
    ({ PAIRS, CEVIAN }) => PAIRS.map((pair) => `Kẻ ${CEVIAN} ${pair}`),
  ],
  ["LINES bisect at NAME", ({ LINES, NAME }) => bisect(LINES, `${NAME}`)],
  [
    "LINES bisect WAY to? at NAME",
    ({ LINES, WAY, NAME }) => [...bisect(LINES, `${NAME}`), `Biết ${LINES.join(` ${WAY} `)}`],
  ],
  ["distance from|of POINT to|from LINE is|= AMOUNT", "Biết khoảng cách từ POINT đến LINE bằng AMOUNT"],
  [
    "NAME and NAME1 is AMOUNT apart",
    ({ NAME, NAME1, AMOUNT }) => `Cho đoạn thẳng ${NAME}${NAME1} = ${AMOUNT}`,
  ],
  ["join NAME and|to|with NAME1", ({ NAME, NAME1 }) => `Nối ${NAME}${NAME1}`],
  ["LINE bisects ANGLE", "Biết LINE là tia phân giác của ANGLE"],
  ["LINE bisects LINE1", "Biết LINE đi qua trung điểm của LINE1"],
  [
    "is? EQUATION",
    ({ EQUATION: [equation = ""] }, talk) => {
      const corner = RIGHT_ANGLE.exec(equation)?.slice(1).find(Boolean);
      return corner && talk.isCornerOpen(corner) ? talk.describe([], `tại ${corner}`) : `Biết ${equation}`;
    },
  ],
  ["LINE|ANGLE is|equals|measures|=? (equal to)? SIZE long?", "Biết LINE ANGLE = SIZE"],
  [
    "LINE|ANGLE is|equals TIMES (as long as | as large as | length of | size of)? SIZE",
    "Biết LINE ANGLE = TIMES SIZE",
  ],
  ["LINE|ANGLE is|equals half of? SIZE", "Biết LINE ANGLE = SIZE/2"],
  ["ANGLES is equal", ({ ANGLES }) => `Biết ${ANGLES.join(" = ")}`],
  ["ANGLES is right angle?", ({ ANGLES }) => ANGLES.map((angle) => `Biết ${angle} = 90°`)],
];
