/** Lines: by the names of their points, or by what they do, "line through A parallel to BC". How they lie, and where they meet. */
import { splitPointLabels } from "../../text/labels";
import { NAMED_IN_CIRCLES } from "./circles";
import { type Grammar, type Parts, pairUp, type Row, type Said, type Say, sayRow } from "./grammar";
import { beyond, onLine, takeAt } from "./points";
import { centreOf, isCircle, type Talk } from "./talk";

const isPair = (line: string): boolean => /^[A-Z]\S*$/.test(line);
const newEnds = (pair: string, talk: Talk): string[] =>
  splitPointLabels(pair).filter((end) => !talk.isPlaced(end));

/** "lines through B and C parallel to AD", "line d through A parallel to BC" */
const directed: Say = ({ WAY, POINTS, LINES, SMALL: [name] }, talk) => {
  const told = pairUp(POINTS, LINES, (point, line) => `qua ${point} ${WAY} ${line}`);
  if (name && told) talk.tell(`Kẻ đường thẳng ${name} ${told}`);
  return told?.map((line) => `đường thẳng ${name ?? line}`);
};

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
const perpendiculars: Say = ({ PAIRS, LINES }, talk) =>
  pairUp(PAIRS, LINES, (pair, line) => stand(pair, line, talk));

/** Each can be told as "altitude AD of triangle ABC", where it is AD from then on, and as "AD is altitude of triangle ABC". */
const NAMED: readonly (readonly [noun: string, more: string, say: Say])[] = [
  ["CEVIAN", "{from|through POINTS | to|on LINES | of|in FIGURE | of ANGLES}", cevians],
  ["perpendicular", "{from POINTS | to|on LINES | at NAMES}", perpendiculars],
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
      "ray? (PAIRS is? produced | produced PAIRS) (beyond|past|through NAMES)?",
      ({ PAIRS }, talk) => PAIRS.map((pair) => talk.produce(pair)),
    ],
    // "When they are produced beyond B and D, they meet at P"
    [
      "produced (beyond|past|through NAMES)? ,? them?",
      (_, talk) => talk.both.map((pair) => talk.produce(pair)),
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
    ["(line|ray SMALL? | WAY line?) {to LINES | through|from|at POINTS ,?}", directed],
    ["line|ray SMALL? {and? is? WAY to LINES | through|from|at POINTS ,?}", directed],
    ["through|from POINTS ,? (line SMALL?)? WAY to LINES", directed],
    [
      "line through|joining|connecting POINT and|to POINT1",
      ({ POINT, POINT1 }) => `đường thẳng ${POINT}${POINT1}`,
    ],
    ["line through|from POINT", "đường thẳng qua POINT"],
    [
      "tangent {to|of CIRCLE | at POINTS}",
      ({ POINTS, CIRCLE }, talk) => {
        const circle = CIRCLE[0] ?? talk.theCircle;
        for (const point of POINTS) if (!talk.isPlaced(point)) talk.tell(`Lấy điểm ${point} thuộc ${circle}`);
        return POINTS.length > 0 ? POINTS.map((point) => `tiếp tuyến tại ${point} của ${circle}`) : undefined;
      },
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

const alike: Say = ({ LINES: [one, ...others], WAY }) =>
  others.length > 0 ? others.map((line) => `Biết ${one} ${WAY} ${line}`) : undefined;

/** Of two lines from one point: "PA and PB form an angle of 80°" */
function angleOf(lines: Said): string | undefined {
  const [one = "", other = ""] = lines.map(splitPointLabels);
  const corner = [...one].find((end) => other.includes(end));
  const ends = [...one, ...other].filter((end) => end !== corner);
  return corner && ends.length === 2 ? `góc ${ends[0]}${corner}${ends[1]}` : undefined;
}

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
  ["LINES bisects at NAME", ({ LINES, NAME }) => bisect(LINES, `${NAME}`)],
  [
    "LINES bisects WAY to? at NAME",
    ({ LINES, WAY, NAME }) => [...bisect(LINES, `${NAME}`), `Biết ${LINES.join(` ${WAY} `)}`],
  ],
  [
    "LINES is bisected at NAMES",
    ({ LINES, NAMES }) => pairUp(LINES, NAMES, (line, name) => `Gọi ${name} là trung điểm của ${line}`),
  ],
  [
    "LINES equal|equals|= to? radius (of CIRCLE)?",
    ({ LINES, CIRCLE }, talk) => {
      const circle = CIRCLE[0] ?? talk.theCircle;
      const end = talk.spokenOn(circle);
      return end && LINES.map((line) => `Biết ${line} = ${centreOf(circle)}${end}`);
    },
  ],
  [
    "produced? LINES is? produced? {beyond|past|through NAMES1 | to|and|, NAMES}",
    ({ LINES, NAMES, NAMES1 }, talk) =>
      LINES.every(isPair) && LINES.length === NAMES.length
        ? LINES.map((line, i) => takeAt([NAMES[i]!], beyond(line, NAMES1[i]), talk))
        : undefined,
  ],
  [
    "LINES is? inclined? at|with|form|makes? angle of? AMOUNT (with them)?",
    ({ LINES, AMOUNT }) => angleOf(LINES) && `Biết ${angleOf(LINES)} = ${AMOUNT}`,
  ],
  [
    "LINES subtends angle of? AMOUNT at NAME",
    ({ LINES: [line = ""], AMOUNT, NAME }) => {
      const [one, other] = splitPointLabels(line);
      return `Biết góc ${one}${NAME}${other} = ${AMOUNT}`;
    },
  ],
  [
    "LINES through POINTS",
    ({ LINES, POINTS }, talk) =>
      LINES.flatMap((line) =>
        POINTS.map((point) =>
          talk.isPlaced(point) ? `Biết ${line} đi qua ${point}` : takeAt([point], onLine(line), talk),
        ),
      ),
  ],
  ["LINES meets MEETINGS", ({ LINES, MEETINGS }) => meet(LINES, MEETINGS)],
  [
    "WAY {to LINE | from|at|through POINT} meets it at NAME",
    ({ WAY, LINE, POINT, NAME }) => `Đường thẳng qua ${POINT} ${WAY} ${LINE} cắt ${LINE} tại ${NAME}`,
  ],
  [
    "LINES is? WAY {from POINTS | to LINES1 | at NAME}",
    ({ LINES, WAY, LINES1, NAME: [name] }, talk) => {
      if (LINES1.length === 0) return undefined;
      const told = pairUp(LINES, LINES1, (line, other) => {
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
    "LINES (of length | is (of length)? | is?) AMOUNTS long?",
    ({ LINES, AMOUNTS }) => pairUp(LINES, AMOUNTS, (line, size) => `Biết ${line} = ${size}`),
  ],
];

export const LINE_FACTS: readonly Row[] = [
  ["join|connect LINES", ({ LINES }) => LINES.map((line) => `Nối ${line}`)],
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
      return (
        other && [
          `${one} cắt ${other} tại ${NAME}`,
          // The third altitude needs no telling.
          ...more.filter(isPair).map((line) => `Biết ${line} đi qua ${NAME}`),
          // "The chords AB and CD, when produced, meet at P"
          ...[one, other].flatMap((line = "") => {
            const [from, to] = splitPointLabels(line);
            return line.startsWith("tia") && talk.isChord(line)
              ? `Biết ${to} nằm giữa ${from} và ${NAME}`
              : [];
          }),
        ]
      );
    },
  ],
  ["LINES is? WAY line?", alike],
  // "with equal sides AB and AC"
  ["WAY LINES", alike],
  // As in any figure of which nothing more is told
  ["LINE is not WAY to? LINE1", ""],
  ["from POINT ,? LINES", ""],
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
  ["LINES", ({ LINES }) => LINES.map((line) => (IS_DESCRIBED.test(line) ? `Vẽ ${line}` : ""))],
];
