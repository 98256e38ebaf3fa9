/** Lines: by the names of their points, or by what they do, "line through A parallel to BC". How they lie, and where they meet. */
import { splitPointLabels } from "../../text/labels";
import { NAMED_IN_CIRCLES } from "./circles";
import { type Grammar, type Parts, type Row, type Said, type Say, sayRow } from "./grammar";
import { onLine, takeAt } from "./points";
import { centreOf, isCircle, type Talk } from "./talk";

/** One thing for each of the longer list; of the other one it may be the same each time. */
const pairUp = (one: Said, other: Said, say: (one: string, other: string) => string): Said | undefined =>
  one.length > 0 && (one.length === other.length || one.length === 1 || other.length === 1)
    ? (one.length > other.length ? one : other).map((_, i) => say(one[i] ?? one[0]!, other[i] ?? other[0]!))
    : undefined;

const isPair = (line: string): boolean => /^[A-Z]\S*$/.test(line);
const newEnds = (pair: string, talk: Talk): string[] =>
  splitPointLabels(pair).filter((end) => !talk.isPlaced(end));

/** "lines through B and C parallel to AD" */
const directed: Say = ({ WAY, POINTS, LINES }) =>
  LINES.length === 0
    ? undefined
    : pairUp(POINTS, LINES, (point, line) => `đường thẳng qua ${point} ${WAY} ${line}`);

// ---------------------------------------------------------------------------------------------------------------
// Lines with a name and a noun

/** "bisector OE of angle AOC"; in a triangle it ends on the other side. */
const cevians: Say = ({ CEVIAN: [noun = ""], PAIRS, ANGLES }, talk) =>
  PAIRS.map((pair, i) => {
    const angle = ANGLES[i] ?? ANGLES[0];
    const isInTriangle = talk.sideOpposite(splitPointLabels(pair)[0]!);
    return /giác$/.test(noun) && angle && !isInTriangle
      ? `Vẽ tia phân giác ${pair} của ${angle}`
      : `Kẻ ${noun} ${pair}`;
  });

/** "AD is perpendicular to BC": with a new D it is the foot. */
function stand(line: string, onto: string, talk: Talk): string | undefined {
  const foot = splitPointLabels(line).at(-1)!;
  const [to, ...others] = isPair(line) && !onto.includes(foot) ? newEnds(line, talk) : [];
  if (line === onto) return undefined;
  return to === foot && others.length === 0
    ? `Kẻ ${line} vuông góc với ${onto} tại ${to}`
    : `Biết ${line} vuông góc với ${onto}`;
}
const perpendiculars: Say = ({ PAIRS, LINES, NAMES }, talk) =>
  PAIRS.map((pair, i) => {
    const foot = NAMES[i] ?? "";
    return stand(pair.includes(foot) ? pair : pair + foot, LINES[i] ?? `${LINES}`, talk);
  });

/** Each can be told as "altitude AD of triangle ABC", where it is AD from then on, and as "AD is altitude of triangle ABC". */
const NAMED: readonly (readonly [noun: string, more: string, say: Say])[] = [
  ["CEVIAN", "{from|through POINTS | to|on LINES | of|in FIGURE | of ANGLES}", cevians],
  ["perpendicular", "{from POINTS | to LINES | at NAMES}", perpendiculars],
  ...NAMED_IN_CIRCLES,
];
const tellAll = (say: Say, is: Parts, talk: Talk): Said | undefined => {
  const told = sayRow(say, is, talk);
  for (const sentence of told ?? []) talk.tell(sentence);
  return told && is.PAIRS;
};

export const LINES = {
  LINE: [
    ["PAIR (of FIGURE)?", "PAIR"],
    [
      "equal PAIRS",
      ({ PAIRS }, talk) => tellAll(() => `Biết ${PAIRS.join(" = ")}`, { PAIRS } as Parts, talk),
    ],
    // "meets side BC at D": D lies on it
    ["side PAIRS (of FIGURE)?", ({ PAIRS }) => PAIRS.map((pair) => `cạnh ${pair}`)],
    ["line PAIRS", ({ PAIRS }) => PAIRS.map((pair) => `đường thẳng ${pair}`)],
    ["ray PAIR", "tia PAIR"],
    ["ray? RAY", "tia RAY"],
    ["line? SMALL", "đường thẳng SMALL"],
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
    ...NAMED.map(
      ([noun, more, say]): Row => [`${noun} PAIRS ${more} produced?`, (is, talk) => tellAll(say, is, talk)],
    ),
    [
      "diameter through|from POINT (of CIRCLE)?",
      ({ POINT, CIRCLE }, talk) => `đường thẳng ${POINT}${centreOf(CIRCLE[0] ?? talk.theCircle)}`,
    ],
    [
      "CEVIAN {from|through|of|at POINTS|ANGLES | to LINE | of FIGURE}",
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
        if (!LINES.every(isPair)) return undefined;
        if (name) talk.tell(`Gọi ${name} là đường trung trực của ${LINES}`);
        return name ? `đường thẳng ${name}` : LINES.map((line) => `đường trung trực của ${line}`);
      },
    ],
    ["(line|ray | WAY line?) {to LINES | through|from|at POINTS ,?}", directed],
    ["line|ray {is? WAY to LINES | through|from|at POINTS ,?}", directed],
    [
      "line through|joining|connecting POINT and|to POINT1",
      ({ POINT, POINT1 }) => `đường thẳng ${POINT}${POINT1}`,
    ],
    ["line through|from POINT", "đường thẳng qua POINT"],
    [
      "tangent {to|of CIRCLE | at POINTS}",
      ({ POINTS, CIRCLE }, talk) =>
        POINTS.map((point) => `tiếp tuyến tại ${point} của ${CIRCLE[0] ?? talk.theCircle}`),
    ],
    ["it|line", (_, talk) => talk.subjects.findLast((subject) => !isCircle(subject))],
    ["them|line", (_, talk) => talk.both],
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
      ({ LINES, ARCS, CIRCLES, NAMES, AGAIN }) =>
        pairUp(
          [...LINES, ...ARCS, ...CIRCLES],
          NAMES,
          (aim, name) => `${aim} ${AGAIN.length > 0 ? "tại điểm thứ hai là" : "tại"} ${name}`,
        ),
    ],
  ],
  AGAIN: [["again", "again"]],
  TIMES: [
    ["twice|double", "2"],
    ["three times", "3"],
    ["four times", "4"],
  ],
  SIZE: [["AMOUNT|PAIR|ANGLE", "AMOUNT PAIR ANGLE"]],
} satisfies Grammar;

// ---------------------------------------------------------------------------------------------------------------
// What they do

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
const areNew = (lines: Said, talk: Talk): boolean =>
  lines.length === 2 && lines.every((line) => isPair(line) && newEnds(line, talk).length === 2);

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
const IS_DESCRIBED =
  /^(?:tia phân giác|tiếp tuyến|đường trung trực|đường thẳng qua \S+ (?:song song|vuông góc)) /;

/** What can be told of lines that were spoken of just before, too: "AD bisects angle A and meets BC at E". */
const OF_LINES: readonly Row[] = [
  [
    "LINES through POINTS",
    ({ LINES, POINTS }, talk) => LINES.map((line) => takeAt(POINTS, onLine(line), talk)),
  ],
  ["LINES meets MEETINGS", ({ LINES, MEETINGS }) => meet(LINES, MEETINGS)],
  [
    "LINES is? WAY {from POINTS | to LINES1 | at NAME}",
    ({ LINES, WAY, LINES1, NAME: [name] }, talk) => {
      if (LINES1.length === 0) return undefined;
      const told = pairUp(LINES, LINES1, (line, other) => {
        if (areNew([line, other], talk)) return `Cho hai đường thẳng ${line} và ${other} ${WAY} nhau`;
        return (
          (`${WAY}`.startsWith("vuông") ? stand(line, other, talk) : undefined) ??
          `Biết ${line} ${WAY} ${other}`
        );
      });
      const meetsAnew = name && !talk.isPlaced(name) && !`${LINES}${LINES1}`.includes(name);
      return meetsAnew ? told && [...told, `${LINES} cắt ${LINES1} tại ${name}`] : told;
    },
  ],
  [
    "LINES bisects ANGLES",
    ({ LINES, ANGLES }) =>
      pairUp(LINES, ANGLES, (line, angle) => `Biết ${line} là tia phân giác của ${angle}`),
  ],
  [
    "LINES bisects LINES1",
    ({ LINES, LINES1 }) =>
      pairUp(LINES, LINES1, (line, other) => `Biết ${line} đi qua trung điểm của ${other}`),
  ],
  [
    "LINES (equals|measures|= | is equal to) SIZE",
    ({ LINES, SIZE }) => LINES.map((line) => `Biết ${line} = ${SIZE}`),
  ],
  [
    "LINES (of length | is (of length)? |  is?) AMOUNT long?",
    ({ LINES, AMOUNT }) => LINES.map((line) => `Biết ${line} = ${AMOUNT}`),
  ],
];

export const LINE_FACTS: readonly Row[] = [
  ["LINES", ({ LINES }) => LINES.map((line) => (IS_DESCRIBED.test(line) ? `Vẽ ${line}` : ""))],
  ["join|connect LINES", ({ LINES }) => LINES.map((line) => `Nối ${line}`)],
  ["join|connect NAME and|to|with NAME1", "Nối NAMENAME1"],
  ...OF_LINES,
  ...OF_LINES.map(
    ([english, say]): Row => [
      english.replace("LINES ", ""),
      (is, talk) =>
        talk.isGoingOn
          ? sayRow(say, Object.assign(Object.create(is), { LINES: talk.subjects }), talk)
          : undefined,
    ],
  ),
  ...NAMED.map(([noun, more, say]): Row => [`PAIRS is? ${noun} ${more}`, say]),
  ["LINES is diagonal|side|ray", ""],
  ["SMALL is line", "Cho đường thẳng SMALL"],
  ["SMALL is LINE", "Gọi SMALL là LINE"],
  ["CIRCLES meets MEETINGS", ({ CIRCLES, MEETINGS }) => meet(CIRCLES, MEETINGS)],
  [
    "line PAIR is? WAY to LINE meets MEETINGS",
    ({ WAY, LINE, MEETINGS }) => `Đường thẳng ${WAY} ${LINE} ${chain(MEETINGS)}`,
  ],
  [
    "LINES? meets at NAME",
    ({ LINES, NAME }, talk) => {
      const [one, other, ...more] = LINES.length > 0 ? LINES : talk.both;
      if (areNew(LINES, talk)) return `Cho hai đường thẳng ${LINES.join(" và ")} cắt nhau tại ${NAME}`;
      return (
        other && [`${one} cắt ${other} tại ${NAME}`, ...more.map((line) => `Biết ${line} đi qua ${NAME}`)]
      );
    },
  ],
  ["LINES is? WAY", alike],
  // "with equal sides AB and AC"
  ["WAY LINES", alike],
  // As in any figure of which nothing more is told
  ["LINE is not WAY to? LINE1", ""],
  ["from POINT ,? LINES", ""],
  ["LINES bisects at NAME", ({ LINES, NAME }) => bisect(LINES, `${NAME}`)],
  [
    "LINES bisects WAY to? at NAME",
    ({ LINES, WAY, NAME }) => [...bisect(LINES, `${NAME}`), `Biết ${LINES.join(` ${WAY} `)}`],
  ],
  ["distance from|of POINT to|from LINE is|= AMOUNT", "Biết khoảng cách từ POINT đến LINE bằng AMOUNT"],
  [
    "NAME and NAME1 is AMOUNT apart",
    ({ NAME, NAME1, AMOUNT }) => `Cho đoạn thẳng ${NAME}${NAME1} = ${AMOUNT}`,
  ],
  [
    "(LINES is | is)? EQUATION",
    ({ EQUATION: [equation = ""] }, talk) => {
      const corner = RIGHT_ANGLE.exec(equation)?.slice(1).find(Boolean);
      return corner && talk.isCornerOpen(corner) ? talk.describe([], `tại ${corner}`) : `Biết ${equation}`;
    },
  ],
  ["ANGLE is|equals|measures|=? (equal to)? SIZE", "Biết ANGLE = SIZE"],
  [
    "LINE|ANGLE is|equals TIMES (as long as | as large as | length of | size of)? SIZE",
    "Biết LINE ANGLE = TIMES SIZE",
  ],
  ["LINE|ANGLE is|equals half of? SIZE", "Biết LINE ANGLE = SIZE/2"],
  ["ANGLES is equal", ({ ANGLES }) => `Biết ${ANGLES.join(" = ")}`],
  ["ANGLES is right angle?", ({ ANGLES }) => ANGLES.map((angle) => `Biết ${angle} = 90°`)],
];
