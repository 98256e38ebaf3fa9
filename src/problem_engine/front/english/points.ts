/** Points: what they are, "midpoint of BC", and where they lie, "on BC produced". */
import { splitPointLabels } from "../../text/labels";
import { type Grammar, pairUp, type Row, row, type Said, type Say, sayRow } from "./grammar";
import { onLine } from "./places";
import { centreOf, isCentre, type Talk } from "./talk";

/**
 * The pattern has to agree word for word with the phrase `foot` builds further down, because
 * `call` reads the point and the line back out of finished text. A point is one capital with at
 * most one more character, so B' fits.
 */
const FOOT = /^hình chiếu của ([A-Z]\S?) trên (.+)$/;
/** "Gọi M là trung điểm của BC"; the line to a foot is drawn, and a circle is called by its centre. */
function call(name: string, place: string, talk: Talk): string | undefined {
  // When the place is no foot, `exec` gives null and the empty list leaves `from` and `line`
  // undefined, which selects the plain "Gọi" sentence.
  const [, from, line] = FOOT.exec(place) ?? [];
  if (isCentre(place)) return talk.nameCircle(place, { centre: name });
  // With the name H and the place "hình chiếu của A trên BC", `from` is A and `line` is BC, giving
  // "Vẽ AH vuông góc với BC tại H". A midpoint has no `from` and is simply named.
  return from ? `Vẽ ${from}${name} vuông góc với ${line} tại ${name}` : `Gọi ${name} là ${place}`;
}
/**
 * One name may have several places: the first introduces it and the others are stated as facts
 * about it. Otherwise names and places go together by position, and unequal counts give undefined,
 * since nothing tells which place belongs to which name.
 */
const callEach: Say = ({ NAMES, PLACES }, talk) => {
  const [name = ""] = NAMES;
  // "O is the midpoint of AB and CD"
  if (NAMES.length === 1)
    return PLACES.map((place, i) => (i > 0 ? `Biết ${name} là ${place}` : call(name, place, talk)));
  return NAMES.length === PLACES.length
    ? pairUp(NAMES, PLACES, (one, place) => call(one, place, talk))
    : undefined;
};

/** "midpoint M of BC" first tells that M is there. From then on it is M. */
const called = ([english, say]: Row): Row => [
  english,
  (is, talk) => {
    // The place is worded by the row's own right-hand side first, because `callEach` needs the
    // finished phrases.
    const PLACES = sayRow(say, is, talk);
    // Without a name the phrase itself is the answer, so "midpoint of BC" can stand inside a
    // larger sentence. A row that could not be said passes its undefined on.
    if (!PLACES || is.NAMES.length === 0) return PLACES;
    const told = sayRow(callEach, { ...is, NAMES: is.NAMES, PLACES }, talk);
    for (const sentence of told ?? []) talk.tell(sentence);
    // The outer sentence gets the names in place of the phrase, but only if the introduction could
    // be worded. Otherwise it would mention a point that was not introduced.
    return told && is.NAMES;
  },
];

/** "foot of perpendicular from P to AB and AC"; from a corner it goes to the opposite side. */
const fromEach =
  (say: (point: string, line: string) => string): Say =>
  ({ POINTS, LINES, POINTS1 }, talk) => {
    // A mirror may be a point as well as a line, so both lists are joined. Which one was matched
    // makes no difference to the wording.
    const given = [...LINES, ...POINTS1];
    const points = POINTS.length > 0 ? POINTS : (talk.corners ?? []);
    // With no line given, each point is paired with the side opposite it: in triangle ABC the
    // point A gets BC. The empty string marks a point for which no such side was found.
    const lines = given.length > 0 ? given : points.map((point) => talk.sideOpposite(point) ?? "");
    // One missing side refuses the whole phrase, so no sentence is left with a gap after "trên" or
    // "qua".
    return lines.includes("") ? undefined : pairUp(points, lines, say);
  };
const foot = fromEach((point, line) => `hình chiếu của ${point} trên ${line}`);

const crossing: Say = ({ LINES, LINES1 }, talk) => {
  if (LINES1.length > 0) return pairUp(LINES, LINES1, (one, other) => `giao điểm của ${one} và ${other}`);
  // When the text names no lines, the two that the talk holds in `both` are used. Any count other
  // than two is refused, as a single crossing needs exactly one pair.
  const lines = LINES.length > 0 ? LINES : talk.both;
  return lines.length === 2 ? `giao điểm của ${lines.join(" và ")}` : undefined;
};
const CROSSING = "(intersection | intersection point | point of intersection | common point)";

/**
 * The right-hand sides word only the place. Each pattern leaves room for NAMES because `called`,
 * wrapped around these rows in `POINTS`, turns a name found there into a sentence of its own.
 */
const PLACE: readonly Row[] = [
  ["midpoint NAMES? (of|between LINES)?", "trung điểm của LINES!"],
  ["midpoint NAMES? of ARC", "điểm chính giữa của ARC"],
  ["foot NAMES? of perpendicular|altitude {from POINTS | to|on LINES | of|in FIGURE}", foot],
  ["orthogonal? projection NAMES? of POINTS to|on LINES", foot],
  [
    "reflection|image NAMES? of POINTS in|over|across|about|through LINES|POINTS1",
    fromEach((point, mirror) => `điểm đối xứng của ${point} qua ${mirror}`),
  ],
  [`${CROSSING} NAMES? (of LINES (with LINES1)?)?`, crossing],
  ["point? NAMES? (with | at) LINES meets LINES1?", crossing],
  row("center NAMES? (of CIRCLES)?", ({ CIRCLES }, talk) => {
    // Circles in the text come first, then the circle being talked of. If there is neither, the
    // list stays empty and the next line yields undefined.
    const circles = CIRCLES.length > 0 || !talk.hasCircle ? CIRCLES : [talk.theCircle];
    return circles[0] && circles.map(centreOf);
  }),
  row("CENTRE NAMES? (of FIGURES)?", ({ CENTRE, FIGURES }, talk) => {
    // The comparison is with the whole phrase: plain "tâm" accepts the current figure whatever it
    // is, while "trực tâm" or "trọng tâm" asks `figure` with 3, for a triangle.
    const figures = FIGURES.length > 0 ? FIGURES : [CENTRE[0] === "tâm" ? talk.figure() : talk.figure(3)];
    return figures[0] && figures.map((figure) => `${CENTRE} của ${figure}`);
  }),
];

/** "AB produced" goes beyond B, where nothing else is told. */
export const beyond = (pair: string, near?: string): string => {
  const [one = "", other = ""] = splitPointLabels(pair);
  // The opposite ray starts at the end that is passed. "AB beyond B" becomes the ray opposite to
  // BA, and "AB beyond A" the ray opposite to AB. A missing or different `near` counts as going
  // beyond the second letter.
  return near === one ? `tia đối của tia ${one}${other}` : `tia đối của tia ${other}${one}`;
};

/**
 * There are three kinds of result: a sentence, an empty string when there is nothing new to tell,
 * and undefined when the reading is refused. Callers must keep the last two apart.
 */
export function takeAt(names: Said, host: string, talk: Talk): string | undefined {
  const list = names.join(", ");
  if (names.every((name) => talk.liesOn(name, host.replace("thuộc ", "")))) return "";
  // "AB and CD are parallel, with A and C on the same side of BD"
  const isKnown = (name: string): boolean =>
    host.includes("phía") ? talk.mentionsAll(name) : talk.isPlaced(name);
  // A figure isn't chosen by it: "the circumcenter lies outside the triangle".
  if (/^nằm ngoài (?:tam|tứ) giác/.test(host) && names.some((name) => talk.isBuilt(name))) return undefined;
  // Points that all have a place are given a further condition, not taken anew. One point still
  // unplaced makes the whole list be taken.
  if (names.every(isKnown)) return `Biết ${list} ${host}`;
  if (host.startsWith("tia đối")) return `Trên ${host} lấy điểm ${list}`;
  // Three points or more get the plural "các", and only from four on is their order stated as
  // well.
  return `Lấy ${names.length > 2 ? "các " : ""}điểm ${list} ${host}${names.length > 3 ? " theo thứ tự đó" : ""}`;
}
/** Each at its own place, or all at one. */
const take: Say = ({ NAMES, HOSTS }, talk) =>
  HOSTS.length === 1
    ? takeAt(NAMES, `${HOSTS}`, talk)
    : pairUp(NAMES, HOSTS, (name, host) => takeAt([name], host, talk));

/**
 * `takeAt` recognises the HOST phrases by their wording, such as "thuộc ", "phía", "nằm ngoài" and
 * "tia đối". Rewording one of those rows can therefore change the branch it takes there.
 */
export const POINTS = {
  PLACE: PLACE.map(called),
  POINT: [
    ["NAME (of FIGURE)?", "NAME"],
    row("NAME HOST", ({ NAME, HOST }, talk) => {
      // "the perpendicular from B on AC" goes to AC.
      if (talk.isPlaced(`${NAME}`) && `${HOST}`.startsWith("thuộc đoạn")) return undefined;
      const told = takeAt(NAME, `${HOST}`, talk);
      talk.tell(told ?? "");
      // An empty `told` still counts as success and gives the name; only undefined refuses the
      // row.
      return told === undefined ? undefined : NAME;
    }),
    ["PLACES", "PLACES"],
  ],
  CENTRE: [
    ["orthocenter", "trực tâm"],
    ["centroid", "trọng tâm"],
    ["incenter", "tâm đường tròn nội tiếp"],
    ["circumcenter", "tâm đường tròn ngoại tiếp"],
    ["center", "tâm"],
  ],
  ARC: [
    ["minor|smaller|shorter arc PAIRS (of CIRCLE)?", "cung nhỏ PAIRS"],
    ["major|larger|longer arc PAIRS (of CIRCLE)?", "cung lớn PAIRS"],
    [
      "(minor)? arc PAIR (of CIRCLE)? (not containing | does not contain | opposite to?) NAME",
      "cung PAIR không chứa NAME",
    ],
    ["arc PAIR (of CIRCLE)? containing NAME", "cung PAIR chứa NAME"],
    ["arc PAIR (of CIRCLE)?", "cung PAIR"],
  ],
  HOST: [
    row(
      "on|of ray|line? (PAIRS produced | extension of PAIRS) (of FIGURE)? (beyond|past|through NAMES)?",
      ({ PAIRS, NAMES }) => PAIRS.map((pair, i) => beyond(pair, NAMES[i])),
    ),
    ["on (opposite ray | ray opposite) of|to ray? PAIR", "tia đối của tia PAIR"],
    ["on|of ARCS|CIRCLES", "thuộc ARCS CIRCLES"],
    ["on|of LINES", ({ LINES }) => LINES.map(onLine)],
    ["not on LINE|CIRCLE", "nằm ngoài LINE CIRCLE"],
    ["SIDE it?", "nằm SIDE FIGURE!"],
    ["SIDE FIGURE|CIRCLE|ANGLE|LINE", "nằm SIDE FIGURE CIRCLE ANGLE LINE"],
    ["between POINT and POINT1", "nằm giữa POINT và POINT1"],
    row(
      "between LINES",
      ({ LINES }, talk) => `nằm giữa hai đường thẳng ${(LINES.length > 1 ? LINES : talk.both).join(" và ")}`,
    ),
    ["on opposite|different side of LINE", "nằm khác phía đối với LINE"],
    ["on same side of LINE", "nằm cùng phía đối với LINE"],
  ],
} satisfies Grammar;

/** "ABC is a straight line": `places.ts` knows which of them has no place yet. */
export const straight: Say = ({ TRIPLES }, talk) => {
  const lines = TRIPLES.map(splitPointLabels);
  // The middle letters of the first two lines are compared. For AOB and COD both are O, so the
  // lines cross at O.
  const [[, at] = [], [, other] = []] = lines;
  // The lines are named by their outer letters, AOB as AB. This must come before `talk.subjects`
  // is read for the crossing.
  talk.speakOf(lines.map(([from, , to]) => `${from}${to}`));
  const crossed = at === other ? `${talk.subjects.join(" cắt ")} tại ${at}` : "";
  return [crossed, ...lines.map((points) => `Biết ${points.join(", ")} thẳng hàng`)];
};

export const POINT_FACTS: readonly Row[] = [
  ["PLACES", ""],
  ["from POINT", ""],
  ["NAMES is? point? of? contact|tangency", ""],
  row("NAMES (is point)?", ({ NAMES }, talk) =>
    NAMES.map((name) => (talk.isPlaced(name) ? "" : `Lấy điểm ${name}`)),
  ),
  ["NAMES is? point? with CIRCLE touches LINES", "CIRCLE tiếp xúc với LINES tại NAMES"],
  ["NAMES is? PLACES", callEach],
  ["PLACES is NAMES", callEach],
  ["NAMES HOSTS", take],
  ["HOSTS ,? NAMES", take],
  row("NAMES HOST ,? HOST1", ({ NAMES, HOST, HOST1 }, talk) => [
    takeAt(NAMES, `${HOST}`, talk),
    `Biết ${NAMES.join(", ")} ${HOST1}`,
  ]),
  row("NAME HOST? ,? is? equidistant from POINTS", ({ NAME, HOST, POINTS }, talk) => [
    HOST[0] && takeAt(NAME, HOST[0], talk),
    `Biết ${POINTS.map((point) => `${NAME}${point}`).join(" = ")}`,
  ]),
  row(
    "NAMES divides LINE internally? (in ratio NUMBER : NUMBER1)?",
    ({ NAMES, LINE: [line = ""], NUMBER, NUMBER1 }, talk) => {
      const [from = "", to = ""] = splitPointLabels(line);
      // Neighbouring points are joined from one end to the other. For M and N on AB the parts are
      // AM, MN and NB, since the first has no earlier name and falls back to A.
      const parts = [...NAMES, to].map((point, i) => (NAMES[i - 1] ?? from) + point);
      const ratio = NUMBER.length > 0 ? `Biết ${parts.join("/")} = ${NUMBER}/${NUMBER1}` : "";
      // Two or more dividing points mean equal parts, "AM = MN = NB". A single point uses the
      // ratio: M on AB with 2 : 3 gives "AM/MB = 2/3", and without numbers nothing is added.
      return [takeAt(NAMES, onLine(line), talk), NAMES.length > 1 ? `Biết ${parts.join(" = ")}` : ratio];
    },
  ),
  [
    "NAMES is? reflected in|over|across|about|through LINE|POINT to NAMES1",
    "Gọi NAMES1 là điểm đối xứng của NAMES qua LINE POINT",
  ],
  row(
    "NAMES (on line | is collinear point?)",
    ({ NAMES }) => `Cho các điểm ${NAMES.join(", ")} thẳng hàng theo thứ tự đó`,
  ),
  ["TRIPLES is line", straight],
];
