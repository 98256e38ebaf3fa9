/** Lines, circles and curves by their equations, and points by where they lie in the coordinate plane. */
import { type Grammar, type Parts, type Row, type Say, sayRow } from "./grammar";
import type { Talk } from "./talk";

/**
 * The linking words may be missing but the formula may not, so a noun with just a name needs a row
 * of its own.
 */
const WITH_EQUATION = "(: | (with|of|has|whose? the? equation is?))? FORMULA";

/** "d: x + y = 6" */
const signed = (sign: readonly string[], formula: readonly string[]): string =>
  [...sign, ...formula].join(": ");

/**
 * Takes the noun first and the matched parts later, so one noun can serve a whole row. "đường
 * thẳng" with d and x + y = 6 gives "đường thẳng d: x + y = 6"; without a name there is no colon,
 * since ": " stands just between parts that exist.
 */
const thing =
  (noun: string) =>
  ({ SMALL, BRACKETS, FORMULA }: Parts): string =>
    `${noun} ${signed([...SMALL, ...BRACKETS], FORMULA)}`;

/**
 * Besides wording a line or plane, some rows remember it in talk.line or talk.plane, which is what
 * "this line" and "this plane" give back later. Plain strings are filled in and remember nothing.
 * Axis names depend on talk.isInSpace: the x-axis is "trục Ox" in space and "trục hoành" in the
 * plane.
 */
export const COORDINATE_LINES: readonly Row[] = [
  [
    `the|a? line SMALL? ${WITH_EQUATION}`,
    (is, talk) => {
      // Remembered together with its equation, so a later "this line" repeats "đường thẳng d: x +
      // y = 6" in full.
      talk.line = thing("đường thẳng")(is);
      return talk.line;
    },
  ],
  ["the|this line", (_, talk) => talk.line],
  [
    "the? line SMALL",
    ({ SMALL }, talk) => {
      // Replaces whatever line was remembered, so "this line" now means this one, by name alone.
      talk.line = `đường thẳng ${SMALL}`;
      return talk.line;
    },
  ],
  ["the|this plane", (_, talk) => talk.plane],
  ["the? x-axis|y-axis|z-axis|axis|axes? AXIS", "trục AXIS"],
  [
    "the|a line through|from POINT (in the direction of | with direction vector | parallel to) the? vector? VECTOR",
    "đường thẳng đi qua POINT có vectơ chỉ phương VECTOR",
  ],
  ["SMALL", "đường thẳng SMALL"],
  ["the? positive? x-axis", (_, talk) => (talk.isInSpace ? "trục Ox" : "trục hoành")],
  ["the? positive? y-axis", (_, talk) => (talk.isInSpace ? "trục Oy" : "trục tung")],
  ["the? positive? z-axis", "trục Oz"],
  ["the? xy-plane", "mặt phẳng (Oxy)"],
  ["the? yz-plane", "mặt phẳng (Oyz)"],
  ["the? xz-plane|zx-plane", "mặt phẳng (Oxz)"],
  ["the? coordinate? plane|planes? AXES", "mặt phẳng AXES"],
  [
    `the|a? plane BRACKETS? ${WITH_EQUATION}`,
    (is, talk) => {
      // Kept with its equation, like a line. The row for a plane with just a name in brackets
      // leaves this memory as it was.
      talk.plane = thing("mặt phẳng")(is);
      return talk.plane;
    },
  ],
  ["the? plane BRACKETS", "mặt phẳng BRACKETS"],
];

/**
 * These rows give the equation in their answer but hand nameCircle the name alone, so that later
 * sentences can point to the curve without repeating its formula. Parabolas, ellipses, hyperbolas
 * and graphs share that one memory with circles and spheres, so a newly named curve takes the
 * place of the last.
 */
export const COORDINATE_CIRCLES: readonly Row[] = [
  [
    `the|a? circle NAME with|of? the? equation? FORMULA`,
    ({ NAME: [name = ""], FORMULA }, talk) => {
      // The circle is called by a point label, so brackets are added to make its sign: O gives
      // "đường tròn (O)".
      talk.nameCircle(`đường tròn (${name})`, `(${name})`);
      return `đường tròn (${name}): ${FORMULA}`;
    },
  ],
  [`the|a? circle BRACKETS? ${WITH_EQUATION}`, named("đường tròn")],
  [`the|a? sphere BRACKETS? ${WITH_EQUATION}`, named("mặt cầu")],
  ["BRACKETS : FORMULA", named("mặt cầu")],
  [`the|a? parabola BRACKETS? ${WITH_EQUATION}`, named("parabol")],
  [`the|a? ellipse BRACKETS? ${WITH_EQUATION}`, named("elip")],
  [`the|a? hyperbola BRACKETS? ${WITH_EQUATION}`, named("hypebol")],
  [`the|a? curve|graph BRACKETS? ${WITH_EQUATION}`, named("đồ thị hàm số")],
  [
    "the|this|a? parabola BRACKETS?",
    ({ BRACKETS: [name] }, talk) => talk.nameCircle(name ? `parabol ${name}` : "parabol", name),
  ],
  ["the? sphere BRACKETS?", (_, talk) => (talk.round ? undefined : talk.circle)],
];

/**
 * Has to stay a function declaration: COORDINATE_CIRCLES calls it above this point while the
 * module loads, and a const arrow function would not be ready by then.
 */
function named(noun: string) {
  return (is: Parts, talk: Talk): string => {
    const [name] = is.BRACKETS;
    // A curve without a sign is remembered by its noun, so "parabol" alone can still be referred
    // to.
    talk.nameCircle(name ? `${noun} ${name}` : noun, name);
    return thing(noun)(is);
  };
}

/** "A has the smaller x-coordinate" than the other point of the same sentence. */
const compared =
  (axis: string, relation: string) =>
  ({ NAME: [name = ""] }: Parts, talk: Talk): string | undefined => {
    // The comparison needs the names from the sentence before, which the task asking for
    // intersection points stores in talk.lastNames. With A and B stored, A and "smaller
    // x-coordinate" give "Hoành độ của A nhỏ hơn hoành độ của B". If no other name is stored, the
    // result is undefined.
    const other = talk.lastNames.find((candidate) => candidate !== name);
    return other && `${axis} của ${name} ${relation} ${axis.toLowerCase()} của ${other}`;
  };

/** From then on it is "this circle". */
function sayCentre(centre: string | undefined, talk: Talk): string {
  // A section without a known centre is not remembered, so an earlier circle stays the current
  // one. The text returned brings its own leading space, so callers put it straight after "đường
  // tròn".
  if (centre) talk.nameCircle(`đường tròn (${centre})`, centre);
  return centre ? ` tâm ${centre}` : "";
}
/**
 * Words a plane cutting a sphere, as in "(P) cắt mặt cầu (S) theo đường tròn tâm I". "A plane"
 * fills no LINE, hence the default noun. A centre in the sentence itself comes before
 * talk.laterCentre; with neither, the circle is told without one. Used both for stated facts and
 * for what is to be proved.
 */
function cutInCircle({ LINE: [plane = "mặt phẳng"], CIRCLE, CENTRE: [centre] }: Parts, talk: Talk): string {
  return `${plane} cắt ${CIRCLE} theo đường tròn${sayCentre(centre ?? talk.laterCentre, talk)}`;
}
/** "mặt cầu (S): x² + y² = 5" → "mặt cầu (S)" */
const sayName = (told: string): string => told.split(":")[0] ?? told;

/** From then on it is "the line". */
function passing(way: string): Say {
  // Builds the function for a row about a line through points; way is the template for the rest of
  // the sentence, filled in by sayRow.
  return (is, talk) => {
    // A line without a letter would leave a space at the end, which trim removes.
    const line = `đường thẳng ${is.SMALL}`.trim();
    // Just the name is kept, not the points it passes through, so later sentences do not repeat
    // the condition. For an unnamed line that is the bare "đường thẳng".
    talk.line = line;
    return `${line} ${sayRow(way, is, talk)}`;
  };
}

/**
 * A row may give one sentence, a list of sentences, an empty string when talk has taken the fact,
 * or undefined when the sentence cannot be used. Several rows also change what "this circle" or
 * "the line" means afterwards, so the order in which sentences are read matters.
 */
export const COORDINATE_FACTS: readonly Row[] = [
  ["NAME has|having the? smaller|lesser x-coordinate", compared("Hoành độ", "nhỏ hơn")],
  ["NAME has|having the? larger|greater|bigger x-coordinate", compared("Hoành độ", "lớn hơn")],
  ["NAME has|having the? smaller|lesser y-coordinate", compared("Tung độ", "nhỏ hơn")],
  ["NAME has|having the? larger|greater|bigger y-coordinate", compared("Tung độ", "lớn hơn")],
  ["NAME is|lies? (to the)? left of NAME1", "Hoành độ của NAME nhỏ hơn hoành độ của NAME1"],
  ["NAME is|lies? (to the)? right of NAME1", "Hoành độ của NAME lớn hơn hoành độ của NAME1"],
  ["NAME (is|lies? above the x-axis | has a? positive y-coordinate)", "NAME có tung độ dương"],
  ["NAME (is|lies? below the x-axis | has a? negative y-coordinate)", "NAME có tung độ âm"],
  ["NAME (is|lies? (to the)? right of the y-axis | has a? positive x-coordinate)", "NAME có hoành độ dương"],
  ["NAME (is|lies? (to the)? left of the y-axis | has a? negative x-coordinate)", "NAME có hoành độ âm"],
  ["NAME is|lies? in the first quadrant", "NAME có hoành độ dương và tung độ dương"],
  ["NAME is|lies? in the second quadrant", "NAME có hoành độ âm và tung độ dương"],
  ["NAME is|lies? in the third quadrant", "NAME có hoành độ âm và tung độ âm"],
  ["NAME is|lies? in the fourth quadrant", "NAME có hoành độ dương và tung độ âm"],
  // Spheres and planes meet in a circle, whose centre may be told later.
  ["(LINE | a plane) meets CIRCLE (in | along) a circle CENTRE?", cutInCircle],
  [
    "the? spheres|sphere? CIRCLE1 and CIRCLE2 meet (in | along) a circle CENTRE?",
    ({ CIRCLE1, CIRCLE2, CENTRE: [centre] }, talk) =>
      `${CIRCLE1} và ${CIRCLE2} cắt nhau theo đường tròn${sayCentre(centre ?? talk.laterCentre, talk)}`,
  ],
  ["let BRACKETS be|denote the? plane FORMULA", "Cho mặt phẳng BRACKETS: FORMULA"],
  ["let SMALL be|denote the? line FORMULA", "Cho đường thẳng SMALL: FORMULA"],
  [
    "let BRACKETS be|denote the? circle|sphere FORMULA",
    ({ BRACKETS, FORMULA }, talk) =>
      `Cho ${talk.nameCircle(`${talk.isInSpace ? "mặt cầu" : "đường tròn"} ${BRACKETS}`, BRACKETS[0])}: ${FORMULA}`,
  ],
  [
    "let|given|consider CIRCLE CENTRE and|, LINE",
    ({ CIRCLE, CENTRE, LINE }) => [
      `Cho ${CIRCLE}`,
      `Gọi ${CENTRE} là tâm của ${sayName(`${CIRCLE}`)}`,
      `Cho ${LINE}`,
    ],
  ],
  // Figures
  ["the? vertices of the|a triangle CORNERS? are POINTS", ({ POINTS }) => `Cho tam giác ${POINTS.join("")}`],
  ["POINTS are (the|three|two|four|some? of? the? vertices|corners of | form) FIGURE", ""],
  [
    "POINTS (are the? vertices|corners of | form | are joined to form) a|the KINDS? NOUN",
    ({ POINTS, KINDS, NOUN }, talk) => {
      // The labels are joined in the order given, so A, B, C and D become ABCD and the order of
      // the corners is that of the sentence.
      talk.tellFigure(`${NOUN}`, POINTS.join(""), KINDS);
      return "";
    },
  ],
  ["let|given|consider|the POINTS (are given | be given)?", "Cho các điểm POINTS"],
  // Lines and circles
  [
    "a|the? circle|sphere BRACKETS? (has|with CENTRE) (and|, RADIUS)? (and|, passes|passing through POINT)?",
    ({ BRACKETS: [sign], CENTRE, RADIUS, POINT }, talk) => {
      // The word in the sentence is not handed on, so the choice rests on talk.isInSpace: "circle"
      // also becomes "mặt cầu" in space.
      const noun = talk.isInSpace ? "mặt cầu" : "đường tròn";
      // Without a sign the figure is remembered by its centre, as "đường tròn (I)", and no sign is
      // passed on.
      const circle = talk.nameCircle(`${noun} ${sign ?? `(${CENTRE})`}`, sign);
      const more = [
        ["có tâm", CENTRE],
        ["và bán kính", RADIUS],
        ["và đi qua", POINT],
      ].flatMap(([word, said]) => (said?.length ? [word, ...said] : []));
      // An unsigned circle is told with the bare noun, because its centre follows anyway: "Cho
      // đường tròn có tâm I", not "đường tròn (I) có tâm I".
      return `Cho ${sign ? circle : noun} ${more.join(" ")}`;
    },
  ],
  [
    "CIRCLE|LINE has|with? the? equation FORMULA",
    ({ CIRCLE, LINE, FORMULA }) => `Cho ${[...CIRCLE, ...LINE]}: ${FORMULA}`,
  ],
  ["CIRCLE has|with? the? equation FORMULA and focus NAME", "Cho CIRCLE: FORMULA có tiêu điểm NAME"],
  ["the|a? line SMALL? passes through POINTS", passing("đi qua POINTS")],
  [
    "the|a? line SMALL? passes through POINT and is? parallel to LINE",
    passing("đi qua POINT và song song với LINE"),
  ],
  [
    "the|a? line SMALL? passes through POINT and is? perpendicular to LINE",
    passing("đi qua POINT và vuông góc với LINE"),
  ],
  [
    "the|a? line SMALL? (passes through | through) POINT (with|and|has? a? gradient|slope of? AMOUNT)",
    passing("đi qua POINT và có hệ số góc bằng AMOUNT"),
  ],
];

// ---------------------------------------------------------------------------------------------------------------
// What is asked

const FIND = "(find | determine | calculate | compute | write down? | state | give | work out)";

/**
 * TASKS holds whole requests, ASKED a single thing asked for, and ASKEDS a list of them that calls
 * itself for the remainder and ends with a lone ASKED. "Find X, Y and Z" thus becomes one flat
 * list of three tasks. Requests for a volume or a surface area give an empty string, so they are
 * understood without adding a task here.
 */
export const ASKED = {
  TASKS: [
    [`${FIND} ASKED`, ({ ASKED }) => ASKED],
    // What is to be proved can name a point.
    [
      "prove|show that? (LINE | a plane) meets CIRCLE (in | along) a circle CENTRE?",
      (is, talk) => {
        // Told as a fact instead of a task, which also makes the section the current circle for
        // the sentences after it.
        talk.tell(cutInCircle(is, talk));
        return "";
      },
    ],
    [
      "prove|show that? LINES ((pass|meet|intersect through|at|in | are concurrent at|in) (a|the? common? point)? NAME)",
      ({ LINES: [one, other, ...more], NAME }, talk) => {
        // A common point takes at least two lines; with one there is nothing to meet.
        if (!other || !one) return undefined;
        // A point that already has its place cannot be defined by the lines, so passing through it
        // has to be proved for all of them.
        if (talk.isPlaced(`${NAME}`))
          return [one, other, ...more].map((line) => `Chứng minh ${line} đi qua ${NAME}`);
        talk.tell(`${one} cắt ${other} tại ${NAME}`);
        return more.map((line) => `Chứng minh ${line} đi qua ${NAME}`);
      },
    ],
    ["prove|show that? the? point? NAME lies|is on LINE", "Chứng minh NAME thuộc LINE"],
    [`${FIND} ASKED (, and | , | and) ASKEDS`, ({ ASKED, ASKEDS }) => [...ASKED, ...ASKEDS]],
  ],
  ASKEDS: [
    ["ASKED", ({ ASKED }) => ASKED],
    ["ASKED (, and | , | and) ASKEDS", ({ ASKED, ASKEDS }) => [...ASKED, ...ASKEDS]],
  ],
  ASKED: [
    [
      "(the? coordinates of)? the points NAMES (where | at which) LINES MEET AIMS",
      ({ NAMES, LINES, AIMS }, talk) => {
        // The points get their meaning from this fact, so it is told apart from the task, which
        // merely lists their names.
        talk.tell(`${LINES} cắt ${AIMS} tại ${NAMES.join(" và ")}`);
        // Lets a following "A has the smaller x-coordinate" find the other point to compare with.
        talk.lastNames = NAMES;
        return `Tìm tọa độ ${NAMES.join(", ")}`;
      },
    ],
    [
      "(the? coordinates)? of? POINTS",
      ({ POINTS }, talk) => `Tìm ${talk.hasCoordinates ? "tọa độ " : ""}${POINTS.join(", ")}`,
    ],
    [
      "an|the? equation|equations of? LINE|CIRCLE",
      ({ LINE, CIRCLE }) => `Viết phương trình ${[...LINE, ...CIRCLE]}`,
    ],
    ["of LINE|CIRCLE", ({ LINE, CIRCLE }) => `Viết phương trình ${[...LINE, ...CIRCLE]}`],
    // "Find the line of intersection of two planes. This line meets AC at F."
    [
      "the? line of intersection|intersection line? of LINES",
      ({ LINES: [one = "", other = "", more] }, talk) => {
        // Accepts exactly two planes, recognised by the opening bracket as in (IJE). Lines such as
        // AB, or a third item, are refused.
        if (more || !one.startsWith("(") || !other.startsWith("(")) return undefined;
        // Remembered as the current line, so "this line meets AC at F" becomes "giao tuyến của
        // (IJE) và (ACD) cắt AC tại F".
        talk.line = `giao tuyến của ${one} và ${other}`;
        return `Tìm ${talk.line}`;
      },
    ],
    ["the? area of FIGURE", "Tính diện tích FIGURE"],
    [
      "the? (total|lateral|curved? surface area | slant? height | volume) of (FIGURE | ROUNDBODY | the|this? BODY|solid|frustum|tent|box)",
      () => "",
    ],
    [
      "the? volume and the? total|lateral|curved? surface area of (FIGURE | ROUNDBODY | the|this? BODY|solid)",
      () => "",
    ],
    ["(the? length of)? the? slant? height PAIR", "Tính độ dài PAIR"],
    ["the? length|lengths of LINES", "Tính độ dài LINES"],
    ["the? distance from POINT to LINE", "Tính khoảng cách từ POINT đến LINE"],
    ["the? distance between POINT1 and POINT2", "Tính khoảng cách từ POINT1 đến POINT2"],
    ["the? gradient|slope of LINE", "Tính hệ số góc của LINE"],
  ],
} satisfies Grammar;
