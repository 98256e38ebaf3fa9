/** Lines: by the names of their points, or by what they do, "line through A parallel to BC". How they lie, and where they meet. */
import { splitPointLabels } from "../../text/labels";
import { NAMED_IN_CIRCLES } from "./circles";
import {
  type Grammar,
  type Named,
  type Parts,
  pairUp,
  type Row,
  row,
  type Said,
  type Say,
  sayRow,
} from "./grammar";
import { newEnds, onLine, stand } from "./places";
import { beyond, straight, takeAt } from "./points";
import { isCircle, type Talk } from "./talk";

const isPair = (line: string): boolean => /^[A-Z]\S*$/.test(line);
/** "tia AB", "đường thẳng AB" */
const pairOf = (line: string): string => line.replace(/^.* (?=[A-Z]\S*$)/, "");

/** "lines through B and C parallel to AD", "line d through A parallel to BC" */
const directed: Say = ({ WAY, POINTS, LINES, SMALL: [name] }, talk) => {
  const told = pairUp(POINTS, LINES, (point, line) => `qua ${point} ${WAY} ${line}`);
  if (name && told) talk.tell(`Vẽ đường thẳng ${name} ${told}`);
  return told?.map((line) => `đường thẳng ${name ?? line}`);
};

/** "bisector OE of angle AOC"; in a triangle it ends on the other side. */
const cevians: Say = ({ CEVIAN: [noun = ""], PAIRS, ANGLES }, talk) =>
  PAIRS.map((pair, i) => {
    const angle = ANGLES[i] ?? ANGLES[0];
    const isInTriangle = talk.sideOpposite(splitPointLabels(pair)[0]!);
    return /giác$/.test(noun) && angle && !isInTriangle
      ? `Vẽ tia phân giác ${pair} của ${angle}`
      : `Vẽ ${noun} ${pair}`;
  });

const upright = (line: string, onto: string, talk: Talk): string | undefined =>
  line === onto ? undefined : stand(line, onto, (name) => talk.isPlaced(name));

const NAMED: readonly Named[] = [
  ["CEVIAN", "{from|through POINTS | to|on LINES | of|in FIGURE | of ANGLES}", cevians],
  [
    "perpendicular",
    "{from POINTS | to|on LINES | at NAMES}",
    ({ PAIRS, LINES }, talk) => pairUp(PAIRS, LINES, (pair, line) => upright(pair, line, talk)),
  ],
  ["midsegment", "(of FIGURE)?", "Vẽ đường trung bình PAIRS của FIGURE!"],
  ...NAMED_IN_CIRCLES,
];

/** The side that a line meets from its corner */
const OPPOSITE = "cạnh đối diện";
const ANY_LINE = "một đường thẳng";

export const LINES = {
  LINE: [
    ["PAIR (of FIGURE)?", "PAIR"],
    // "meets side BC at D": D lies on it
    ["side PAIRS (of FIGURE)?", "cạnh PAIRS"],
    ["line PAIRS", "đường thẳng PAIRS"],
    row("line TRIPLES", (is, talk) => {
      // "… are drawn to meet the circles at A, B, C and D" tells too little.
      if (is.TRIPLES[1] && talk.hasCircle) return undefined;
      for (const sentence of sayRow(straight, is, talk) ?? []) talk.tell(sentence);
      return talk.subjects;
    }),
    ["ray PAIR", "tia PAIR"],
    ["line? SMALL", "đường thẳng SMALL"],
    row(
      "ray|line? (PAIRS is? produced | produced PAIRS | extension of PAIRS) (beyond|past|through NAMES)?",
      ({ PAIRS }, talk) => PAIRS.map((pair) => talk.produce(pair)),
    ),
    // "When they are produced beyond B and D, they meet at P"
    row("produced (beyond|past|through NAMES)? ,? them?", (_, talk) =>
      talk.both.map((pair) => talk.produce(pair)),
    ),
    // "equal sides AB and AC", "parallel lines l and m"
    row("WAY LINES", (is, talk) => {
      for (const sentence of sayRow(alike, is, talk) ?? []) talk.tell(sentence);
      return is.LINES[1] && is.LINES;
    }),
    ["side (of FIGURE)?", (_, talk) => talk.sides],
    ["diagonal (of FIGURE)?", (_, talk) => talk.diagonals],
    ["opposite side", OPPOSITE],
    ["hypotenuse (of FIGURE)?", (_, talk) => talk.hypotenuse],
    row("hypotenuse PAIR (of FIGURE)?", ({ PAIR: [side = ""] }, talk) => {
      talk.describe(["vuông"], `tại ${talk.corners?.find((corner) => !side.includes(corner))}`);
      return side;
    }),
    // "right triangle ABC with legs AC and BC"
    row("leg PAIRS", ({ PAIRS }, talk) => {
      const corner = talk.corners?.find((name) => PAIRS.every((pair) => pair.includes(name)));
      if (PAIRS.length > 1 && corner && talk.isCornerOpen(corner)) talk.describe([], `tại ${corner}`);
      return PAIRS;
    }),
    ...NAMED.map(
      ([noun, more, say]): Row => [
        `${noun} PAIRS ${more} produced?`,
        (is, talk) => {
          const told = sayRow(say, is, talk);
          for (const sentence of told ?? []) talk.tell(sentence);
          return told && is.PAIRS;
        },
      ],
    ),
    row(
      "CEVIAN {from|through|of|at POINTS|ANGLES | to LINE | of FIGURE}",
      ({ CEVIAN: [line = ""], POINTS, ANGLES }, talk) => {
        if (ANGLES.length > 0)
          return ANGLES.map((angle) => `${line.replace(/^đường(?=.*giác$)/, "tia")} của ${angle}`);
        const from = /giác$/.test(line) ? "tia phân giác của góc" : `${line} vẽ từ`;
        return (POINTS.length > 0 ? POINTS : talk.corners)?.map((corner) => `${from} ${corner}`);
      },
    ),
    row("perpendicular bisector SMALL? of LINES", ({ SMALL: [name], LINES }, talk) => {
      if (!LINES.every(isPair)) return undefined;
      if (name) talk.tell(`Gọi ${name} là đường trung trực của ${LINES}`);
      return name ? `đường thẳng ${name}` : LINES.map((line) => `đường trung trực của ${line}`);
    }),
    ["(line|ray SMALL? | WAY line?) {to|on LINES | through|from|at POINTS ,?}", directed],
    ["line|ray SMALL? {and? is? WAY to LINES | through|from|at POINTS ,?}", directed],
    ["through|from POINTS ,? line SMALL? WAY to LINES", directed],
    // Of a line that was spoken of just before, "the chord CD through X parallel to AB", this tells more.
    [
      "through|from POINTS ,? WAY to LINES",
      (is, talk) => (talk.isGoingOn ? undefined : sayRow(directed, is, talk)),
    ],
    row("line through|joining|connecting POINTS (to POINTS1)?", ({ POINTS, POINTS1 }) =>
      POINTS.concat(POINTS1).length === 2 ? `đường thẳng ${POINTS.concat(POINTS1).join("")}` : undefined,
    ),
    ["line through|from POINT", "đường thẳng qua POINT"],
    row("tangent {to|of CIRCLE | at POINTS}", ({ POINTS, CIRCLE }, talk) => {
      const circle = CIRCLE[0] ?? talk.theCircle;
      for (const point of POINTS) if (!talk.isPlaced(point)) talk.tell(`Lấy điểm ${point} thuộc ${circle}`);
      return POINTS[0] && POINTS.map((point) => `tiếp tuyến tại ${point} của ${circle}`);
    }),
    ["it|line", (_, talk) => talk.subjects.findLast((line) => !isCircle(line))],
    ["them|line", (_, talk) => talk.both],
    ["a line", ANY_LINE],
  ],
  CEVIAN: [
    ["altitude|height", "đường cao"],
    ["median", "đường trung tuyến"],
    ["bisector", "đường phân giác"],
    ["external|exterior bisector", "đường phân giác ngoài"],
  ],
  WAY: [
    ["parallel", "song song với"],
    ["perpendicular", "vuông góc với"],
    ["equal", "bằng"],
  ],
  ANGLE: [
    row("angle? TRIPLE|OPENING", ({ TRIPLE, OPENING }, talk) => {
      const angle = `góc ${[...TRIPLE, ...OPENING]}`;
      if (!splitPointLabels(angle).some((name) => talk.isPlaced(name))) talk.tell(`Cho ${angle}`);
      return angle;
    }),
    ["angle? at? NAME (of FIGURE)?", "góc NAME"],
    ["exterior|external angle at|of NAME (of FIGURE)?", "góc ngoài tại NAME"],
  ],
  /** "meets", "touches" | "BC at D" */
  MEETING: [
    ["it at NAMES", ({ NAMES }, talk) => talk.object && NAMES.map((name) => `${talk.object} tại ${name}`)],
    ["LINES|ARCS|CIRCLES again at NAMES", "LINES ARCS CIRCLES tại điểm thứ hai là NAMES"],
    ["LINES|ARCS|CIRCLES at NAMES again", "LINES ARCS CIRCLES tại điểm thứ hai là NAMES"],
    ["LINES|ARCS|CIRCLES at NAMES", "LINES ARCS CIRCLES tại NAMES"],
  ],
  TIMES: [
    ["twice|double", "2"],
    ["three times|thrice", "3"],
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

/** One line, with all that it meets: nothing else tells that "a line through O" is the same one each time. */
function cross(line: string, meetings: Said, talk: Talk): (string | undefined)[] {
  // "EF cuts AB at G and CD at H", where E and F are beyond these
  const [from, to] = newEnds(pairOf(line), (name) => talk.isPlaced(name));
  const [one = "", other] = meetings.map((meeting) => meeting.at(-1)!);
  if (to && other && !line.includes(one))
    return [
      ...cross(ANY_LINE, meetings, talk),
      `Biết ${from}, ${one}, ${other} thẳng hàng`,
      `Biết ${one}, ${other}, ${to} thẳng hàng`,
    ];
  const others: string[] = [];
  const places = meetings.map((meeting) => {
    const [, aim = "", at = ""] = /^(.*) tại (.*)$/.exec(meeting)!;
    const isEnd = isPair(pairOf(line)) && line.includes(at);
    // "The line DE meets AB at D", "a line cuts AB at P"; "the tangent at A cuts a line through O at B"
    if (isEnd || (line === ANY_LINE && !isCircle(aim)))
      return THROUGH_POINT.test(aim) ? "" : takeAt([at], onLine(aim), talk);
    if (THROUGH_POINT.test(aim)) return takeAt([at], onLine(line), talk);
    others.push(meeting);
    return "";
  });
  return [...places, others.length > 0 ? `${line} ${chain(others)}` : ""];
}

function meet(lines: Said, meetings: Said, talk: Talk): readonly (string | undefined)[] | undefined {
  const [one = "", other] = lines;
  if (!other) return cross(one, meetings, talk);
  // "The bisectors of A and B meet DC at P"
  const [aim = "", at] = `${meetings}`.split(" tại ");
  if (lines.length === 2 && meetings.length === 1)
    return [`${one} cắt ${other} tại ${at}`, `Biết ${at} ${onLine(aim)}`];
  return lines.length === meetings.length
    ? lines.flatMap((line, i) => cross(line, [meetings[i]!], talk))
    : undefined;
}

const alike: Say = ({ LINES: [one, ...others], WAY }) =>
  others.length > 0 ? others.map((line) => `Biết ${one} ${WAY} ${line}`) : undefined;

function bisectAngle(line: string, angle: string, talk: Talk): string {
  const [one, corner, other] = splitPointLabels(angle);
  const end = splitPointLabels(line).find((name) => name !== corner)!;
  if (!other) return `Biết ${line} là tia phân giác của ${angle}`;
  return talk.isPlaced(end)
    ? `Biết góc ${one}${corner}${end} = góc ${end}${corner}${other}`
    : `Vẽ tia phân giác ${line} của ${angle}`;
}

const producedTo: Say = ({ LINES, NAMES, NAMES1 }, talk) => {
  const pairs = LINES.map(pairOf);
  // "QR is produced both ways to S and T"
  const ends = pairs.length < NAMES.length ? splitPointLabels(pairs[0]!) : NAMES1;
  return pairUp(pairs, NAMES, (pair, name) => takeAt([name], beyond(pair, ends[NAMES.indexOf(name)]), talk));
};
const TO = "{both? way|side|direction | beyond|past|through NAMES1 | to|and|, NAMES}";

/** How far two lines, two points, or a point and a line lie from each other. */
const apart: Say = ({ LINES, LINES1, POINT, POINT1, AMOUNT }) => {
  const lines = [...LINES, ...LINES1].map(pairOf);
  const points = [...POINT, ...POINT1];
  if (lines.length + points.length !== 2) return undefined;
  if (points.length === 2) return `Biết ${points.join("")} = ${AMOUNT}`;
  const ends = points[0] ? `từ ${points} đến ${lines}` : `giữa ${lines.join(" và ")}`;
  return `Biết khoảng cách ${ends} bằng ${AMOUNT}`;
};

/** It needs a direction: "a line through A parallel to BC" is one thing. */
const THROUGH_POINT = /^đường thẳng qua \S+$/;

/** What can be told of lines that were spoken of just before, too: "AD bisects angle A and meets BC at E". */
const OF_LINES: readonly Row[] = [
  ["LINES is? WAY line?", alike],
  row("LINES bisects (WAY to?)? at NAME", ({ LINES, WAY, NAME }) => [
    `${LINES.join(" cắt ")} tại ${NAME}`,
    ...LINES.map((line) => `Biết ${NAME} là trung điểm của ${line}`),
    ...WAY.map((way) => `Biết ${LINES.join(` ${way} `)}`),
  ]),
  row("LINES meets WAY to? at NAME", ({ LINES, WAY, NAME }) => [
    `${LINES.join(" cắt ")} tại ${NAME}`,
    `Biết ${LINES.join(` ${WAY} `)}`,
  ]),
  ["LINES is bisected at NAMES", "Gọi NAMES là trung điểm của LINES"],
  ["LINES on opposite|different side of POINT", "Biết POINT nằm giữa hai dây LINES&"],
  ["LINES on same side of POINT", "Biết hai dây song song LINES& nằm cùng phía đối với POINT"],
  [`LINES is? produced ${TO}`, producedTo],
  row(
    "(LINES is? inclined? at|with|form|makes? angle of? | angle between LINES is) AMOUNT (with|to LINES1)?",
    ({ LINES, LINES1, AMOUNT }) => `Biết góc giữa ${[...LINES, ...LINES1].join(" và ")} bằng ${AMOUNT}`,
  ),
  row(
    "(LINES subtends angle of? AMOUNTS at POINT | angle subtended by LINES at POINT is AMOUNTS)",
    ({ LINES, AMOUNTS, POINT }) =>
      pairUp(LINES, AMOUNTS, (line, size) => `Biết góc ${splitPointLabels(line).join(`${POINT}`)} = ${size}`),
  ),
  row("LINES (is line)? through POINTS", ({ LINES, POINTS }) =>
    LINES.flatMap((line) => POINTS.map((point) => `Biết ${line} đi qua ${point}`)),
  ),
  row("LINES meets MEETINGS", ({ LINES, MEETINGS }, talk) => {
    const aims = MEETINGS.map((meeting, i) => {
      const sides = splitPointLabels(LINES[i] ?? LINES[0]!).flatMap((end) => talk.sideOpposite(end) ?? []);
      return meeting.replace(OPPOSITE, sides[0] ?? OPPOSITE);
    });
    return meet(LINES, aims, talk);
  }),
  row(
    "LINES is? line? WAY {from POINTS | to LINES1 | at NAME}",
    ({ LINES, WAY, LINES1, NAME: [name] }, talk) => {
      if (LINES.some((line) => THROUGH_POINT.test(line))) return undefined;
      const isUpright = `${WAY}`.startsWith("vuông");
      const told = pairUp(LINES, LINES1, (line, other) =>
        isUpright ? upright(line, other, talk) : `Biết ${line} ${WAY} ${other}`,
      );
      const meetsAnew = name && !talk.isPlaced(name) && !`${LINES}${LINES1}`.includes(name);
      return meetsAnew ? told && [...told, `${LINES} cắt ${LINES1} tại ${name}`] : told;
    },
  ),
  row("LINES bisects ANGLES", ({ LINES, ANGLES }, talk) =>
    pairUp(LINES.map(pairOf), ANGLES, (line, angle) => bisectAngle(line, angle, talk)),
  ),
  ["LINES is? (at distance of?)? AMOUNT (away? from LINES1|POINT | apart)", apart],
  ["LINES (equals|measures|= | is equal to) SIZE", "Biết LINES = SIZE"],
  row("LINES (of|with length | is (of length)? | is?) AMOUNTS long?", ({ LINES, AMOUNTS }) =>
    `${AMOUNTS}`.includes("°") ? undefined : pairUp(LINES, AMOUNTS, (line, size) => `Biết ${line} = ${size}`),
  ),
];

/** No figure is held against squares and products of lengths. */
const UNSEEN = /²|[A-Z]\S* ?[·×*] ?[A-Z]/;
/** "right triangle ABC with angle C = 90°" */
const RIGHT_ANGLE = /^góc (?:[A-Z]([A-Z])[A-Z]|([A-Z])) = 90°$/;
/** "the bisector of angle B", which no other name draws */
const IS_DESCRIBED =
  /^(?:tia phân giác|tiếp tuyến|đường trung trực|đường thẳng qua \S+ (?:song song|vuông góc)) /;

export const LINE_FACTS: readonly Row[] = [
  [
    "WAY {to LINE | from|at|through POINT} meets it at NAME",
    "Đường thẳng qua POINT WAY LINE cắt LINE tại NAME",
  ],
  [`produced LINES ${TO}`, producedTo],
  ["join|connect LINES", "Nối LINES"],
  ...OF_LINES,
  ...OF_LINES.map(
    ([english, say]): Row => [
      english.replace("LINES ", ""),
      (is, talk) =>
        talk.isGoingOn && talk.subjects[0]
          ? sayRow(say, Object.assign(Object.create(is) as Parts, { LINES: talk.subjects }), talk)
          : undefined,
    ],
  ),
  ...NAMED.map(([noun, more, say]): Row => [`PAIRS is? ${noun} ${more}`, say]),
  row("PAIR is? perpendicular bisector of PAIR1", ({ PAIR: [line = ""], PAIR1: [side] }) => [
    `Gọi ${line.at(-1)} là trung điểm của ${side}`,
    `Biết ${line} vuông góc với ${side}`,
  ]),
  ["LINES is diagonal|side|ray|segment (of FIGURE)?", "Biết LINES"],
  ["line? SMALL is LINE", "Gọi SMALL là LINE"],
  ["CIRCLES meets MEETINGS", ({ CIRCLES, MEETINGS }, talk) => meet(CIRCLES, MEETINGS, talk)],
  row("LINES? meets at NAME", ({ LINES, NAME }, talk) => {
    const [one, other, ...more] = LINES.length > 0 ? LINES : talk.both;
    // "The chords AB and CD, when produced, meet at P"
    const produced = [one, other].filter((line) => line?.startsWith("tia") && talk.isChord(line));
    return (
      other && [
        `${one} cắt ${other} tại ${NAME}`,
        // The third altitude needs no telling.
        ...more.filter(isPair).map((line) => `Biết ${line} đi qua ${NAME}`),
        ...produced.map(
          (line = "") => `Biết ${splitPointLabels(line)[1]} nằm giữa ${splitPointLabels(line)[0]} và ${NAME}`,
        ),
      ]
    );
  }),
  ["distance {from|of|between LINES|POINT | from|to|and LINES1|POINT1} is|=? AMOUNT", apart],
  ["from? POINT ,? is? (at distance of?)? AMOUNT away? from LINES|POINT1", apart],
  row("(LINES is | is)? EQUATION", ({ EQUATION: [equation = ""] }, talk) => {
    if (UNSEEN.test(equation)) return undefined;
    const corner = RIGHT_ANGLE.exec(equation)?.slice(1).find(Boolean);
    return corner && talk.isCornerOpen(corner) ? talk.describe([], `tại ${corner}`) : `Biết ${equation}`;
  }),
  ["ANGLE is|equals|measures|=? (equal to)? SIZE", "Biết ANGLE = SIZE"],
  ["measure? of? ARC is|equals|measures|= SIZE", "Biết sđ ARC = SIZE"],
  [
    "LINE|ANGLE is|equals TIMES (as long as | as large as | length of | size of)? SIZE",
    "Biết LINE ANGLE = TIMES SIZE",
  ],
  ["LINE|ANGLE is|equals half (of | as long as | as large as)? SIZE", "Biết LINE ANGLE = SIZE/2"],
  ["ANGLES (is adjacent and? supplementary angle? | form|is linear pair)", "Cho hai ANGLES& kề bù"],
  ["ANGLES is equal", ({ ANGLES }) => `Biết ${ANGLES.join(" = ")}`],
  ["ANGLES is right angle?", "Biết ANGLES = 90°"],
  row("LINES", ({ LINES }) =>
    LINES.map((line) => (isPair(line) ? `Biết ${line}` : IS_DESCRIBED.test(line) ? `Vẽ ${line}` : "")),
  ),
];
