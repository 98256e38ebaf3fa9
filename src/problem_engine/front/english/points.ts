/** Points: what they are, "midpoint of BC", and where they lie, "on BC produced". */
import { splitPointLabels } from "../../text/labels";
import { type Grammar, pairUp, type Row, type Said, type Say, sayRow } from "./grammar";
import { centreOf, isCentre, type Talk } from "./talk";

const FOOT = /^hình chiếu của ([A-Z]\S?) trên (.+)$/;
/** "Gọi M là trung điểm của BC"; the line to a foot is drawn, and a circle is called by its centre. */
function call(name: string, place: string, talk: Talk): string | undefined {
  const [, from, line] = FOOT.exec(place) ?? [];
  if (isCentre(place)) return talk.nameCircle(place, { centre: name });
  return from ? `Kẻ ${from}${name} vuông góc với ${line} tại ${name}` : `Gọi ${name} là ${place}`;
}
const callEach = (names: Said, places: Said, talk: Talk) =>
  names.length === places.length
    ? pairUp(names, places, (name, place) => call(name, place, talk))
    : undefined;

/** "midpoint M of BC" first tells that M is there. From then on it is M. */
const called = ([english, say]: Row): Row => [
  english,
  (is, talk) => {
    const places = sayRow(say, is, talk);
    if (!places || is.NAMES.length === 0) return places;
    const told = callEach(is.NAMES, places, talk);
    for (const sentence of told ?? []) talk.tell(sentence ?? "");
    return told?.includes(undefined) ? undefined : told && is.NAMES;
  },
];

/** "foot of perpendicular from P to AB and AC"; from a corner it goes to the opposite side. */
const fromEach =
  (say: (point: string, line: string) => string): Say =>
  ({ POINTS, LINES, POINTS1 }, talk) => {
    const given = [...LINES, ...POINTS1];
    const lines = given.length > 0 ? given : POINTS.map((point) => talk.sideOpposite(point) ?? "");
    return lines.includes("") ? undefined : pairUp(POINTS, lines, say);
  };
const foot = fromEach((point, line) => `hình chiếu của ${point} trên ${line}`);

const crossing: Say = ({ LINES, LINES1 }, talk) => {
  if (LINES1.length > 0) return pairUp(LINES, LINES1, (one, other) => `giao điểm của ${one} và ${other}`);
  const lines = LINES.length > 0 ? LINES : talk.both;
  return lines.length === 2 ? `giao điểm của ${lines.join(" và ")}` : undefined;
};
const CROSSING = "(intersection | intersection point | point of intersection | common point)";

const PLACE: readonly Row[] = [
  [
    "midpoint NAMES? (of|between LINES)?",
    ({ LINES }, talk) =>
      (LINES.length > 0 ? LINES : talk.subjects.slice(-1)).map((line) => `trung điểm của ${line}`),
  ],
  ["midpoint NAMES? of|between POINT and POINT1", ({ POINT, POINT1 }) => `trung điểm của ${POINT}${POINT1}`],
  ["midpoint NAMES? of ARC", "điểm chính giữa của ARC"],
  ["foot NAMES? of perpendicular|altitude from POINTS (to LINES)? (of|in FIGURE)?", foot],
  ["orthogonal? projection NAMES? of POINTS to|on LINES", foot],
  [
    "reflection|image NAMES? of POINTS in|over|across|about|through LINES|POINTS1",
    fromEach((point, mirror) => `điểm đối xứng của ${point} qua ${mirror}`),
  ],
  [
    "foot NAMES? of bisector of|from|at ANGLES",
    ({ ANGLES }) =>
      ANGLES.map((angle) => {
        const names = splitPointLabels(angle);
        return `chân đường phân giác kẻ từ ${names[1] ?? names[0]}`;
      }),
  ],
  [`second|other ${CROSSING} NAMES? of LINE and|with LINE1`, "giao điểm thứ hai của LINE và LINE1"],
  [`${CROSSING} NAMES? (of LINES (with LINES1)?)?`, crossing],
  ["point? NAMES? (with | at) LINES meets LINES1?", crossing],
  [
    "CENTRE NAMES? (of FIGURES)?",
    ({ CENTRE, FIGURES }, talk) => {
      const figures = FIGURES.length > 0 ? FIGURES : [CENTRE[0] === "tâm" ? talk.figure() : talk.figure(3)];
      return figures[0] && figures.map((figure) => `${CENTRE} của ${figure}`);
    },
  ],
  ["center NAMES? of CIRCLES", ({ CIRCLES }) => CIRCLES.map(centreOf)],
  ["excenter NAMES? opposite to? angle? NAME", "tâm đường tròn bàng tiếp góc NAME"],
  ["center NAMES? of excircle opposite to? angle? NAME", "tâm đường tròn bàng tiếp góc NAME"],
  [
    "point|end|antipode? NAMES? (of|on CIRCLE)? diametrically? (opposite to? | of) POINT (on|in CIRCLE)?",
    ({ POINT, CIRCLE }, talk) => `điểm đối xứng của ${POINT} qua ${centreOf(CIRCLE[0] ?? talk.theCircle)}`,
  ],
];

/** "AB produced" goes beyond B, where nothing else is told. */
export const beyond = (pair: string, near?: string): string => {
  const [one = "", other = ""] = splitPointLabels(pair);
  return near === one ? `tia đối của tia ${one}${other}` : `tia đối của tia ${other}${one}`;
};
export const onLine = (line: string): string =>
  `thuộc ${/^[A-Z]\S+$/.test(line) ? "đoạn thẳng " : ""}${line}`;

export function takeAt(names: Said, host: string, talk: Talk): string {
  const list = names.join(", ");
  const [, circle = ""] = /^thuộc (.+)$/.exec(host) ?? [];
  if (names.every((name) => talk.liesOn(name, circle))) return "";
  // "AB and CD are parallel, with A and C on the same side of BD"
  const isKnown = host.includes("phía") ? talk.speaksOf : talk.isPlaced;
  if (names.every((name) => isKnown.call(talk, name))) return `Biết ${list} ${host}`;
  if (host.startsWith("tia đối")) return `Trên ${host} lấy điểm ${list}`;
  return `Lấy ${names.length > 1 ? "các " : ""}điểm ${list} ${host}${names.length > 3 ? " theo thứ tự đó" : ""}`;
}
/** Each at its own place, or all at one. */
const take: Say = ({ NAMES, HOSTS }, talk) =>
  HOSTS.length === 1
    ? takeAt(NAMES, `${HOSTS}`, talk)
    : pairUp(NAMES, HOSTS, (name, host) => takeAt([name], host, talk));

export const POINTS = {
  PLACE: PLACE.map(called),
  POINT: [
    ["NAME (of FIGURE)?", "NAME"],
    [
      "NAME HOST",
      (is, talk) => {
        talk.tell(takeAt(is.NAME, `${is.HOST}`, talk));
        return is.NAME;
      },
    ],
    ["PLACES", ({ PLACES }) => PLACES],
  ],
  CENTRE: [
    ["orthocenter", "trực tâm"],
    ["centroid", "trọng tâm"],
    ["incenter", "tâm đường tròn nội tiếp"],
    ["circumcenter", "tâm đường tròn ngoại tiếp"],
    ["center", "tâm"],
  ],
  ARC: [
    ["minor|smaller|shorter arc PAIRS (of CIRCLE)?", ({ PAIRS }) => PAIRS.map((pair) => `cung nhỏ ${pair}`)],
    ["major|larger|longer arc PAIRS (of CIRCLE)?", ({ PAIRS }) => PAIRS.map((pair) => `cung lớn ${pair}`)],
    [
      "arc PAIR (of CIRCLE)? (not containing | does not contain | opposite to?) NAME",
      "cung PAIR không chứa NAME",
    ],
    ["arc PAIR (of CIRCLE)? containing NAME", "cung PAIR chứa NAME"],
    ["arc PAIR (of CIRCLE)?", "cung PAIR"],
  ],
  HOST: [
    [
      "on|of ray|line? (PAIRS produced | extension of PAIRS) (of FIGURE)? (beyond|past|through NAMES)?",
      ({ PAIRS, NAMES }) => PAIRS.map((pair, i) => beyond(pair, NAMES[i])),
    ],
    ["on line|ray? PAIR beyond|past NAME", ({ PAIR, NAME }) => beyond(`${PAIR}`, NAME[0])],
    ["on (opposite ray | ray opposite) of|to ray? PAIR", "tia đối của tia PAIR"],
    ["on|of ARCS|CIRCLES", ({ ARCS, CIRCLES }) => [...ARCS, ...CIRCLES].map((host) => `thuộc ${host}`)],
    ["on|of LINES", ({ LINES }) => LINES.map(onLine)],
    ["not on LINE|CIRCLE", "nằm ngoài LINE CIRCLE"],
    ["SIDE FIGURE|CIRCLE|ANGLE|LINE", "nằm SIDE FIGURE CIRCLE ANGLE LINE"],
    ["between POINT and POINT1", "nằm giữa POINT và POINT1"],
    ["on opposite|different side of LINE", "nằm khác phía đối với LINE"],
    ["on same side of LINE", "nằm cùng phía đối với LINE"],
  ],
} satisfies Grammar;

export const POINT_FACTS: readonly Row[] = [
  ["PLACES", ""],
  ["NAMES is? point? of? contact|tangency", ""],
  ["NAMES", ({ NAMES }, talk) => NAMES.map((name) => (talk.isPlaced(name) ? "" : `Lấy điểm ${name}`))],
  ["NAME is? point? with CIRCLE touches LINE", "CIRCLE tiếp xúc với LINE tại NAME"],
  ["NAMES is? PLACES", ({ NAMES, PLACES }, talk) => callEach(NAMES, PLACES, talk)],
  ["PLACES is NAMES", ({ NAMES, PLACES }, talk) => callEach(NAMES, PLACES, talk)],
  ["NAMES HOSTS", take],
  ["HOSTS ,? NAMES", take],
  [
    "NAME HOST ,? HOST1",
    ({ NAME, HOST, HOST1 }, talk) => [takeAt(NAME, `${HOST}`, talk), `Biết ${NAME} ${HOST1}`],
  ],
  [
    "NAMES divides LINES internally? (in ratio NUMBER : NUMBER1)?",
    ({ NAMES, LINES, NUMBER, NUMBER1 }, talk) =>
      pairUp(NAMES, LINES, (name, line) => {
        const [from, to] = splitPointLabels(line);
        if (NUMBER.length > 0) talk.tell(`Biết ${from}${name}/${name}${to} = ${NUMBER}/${NUMBER1}`);
        return takeAt([name], onLine(line), talk);
      }),
  ],
  [
    "NAMES is? reflected in|over|across|about|through LINES|POINTS to NAMES1",
    ({ NAMES, LINES, POINTS, NAMES1 }) =>
      pairUp(
        NAMES,
        NAMES1,
        (name, image) => `Gọi ${image} là điểm đối xứng của ${name} qua ${[...LINES, ...POINTS]}`,
      ),
  ],
  [
    "NAMES (on line | is collinear)",
    ({ NAMES }, talk) => {
      talk.speakOf([`đường thẳng ${NAMES[0]}${NAMES.at(-1)}`]);
      return `Cho các điểm ${NAMES.join(", ")} thẳng hàng theo thứ tự đó`;
    },
  ],
  // "BCT is a straight line"
  [
    "TRIPLE is line",
    ({ TRIPLE: [line = ""] }, talk) => {
      const [one, middle, other = ""] = splitPointLabels(line);
      if (!talk.isPlaced(`${one}`)) talk.tell(`Cho đoạn thẳng ${one}${other}`);
      return talk.isPlaced(`${middle}`)
        ? takeAt([other], beyond(`${one}${middle}`), talk)
        : takeAt([`${middle}`], onLine(`${one}${other}`), talk);
    },
  ],
];
