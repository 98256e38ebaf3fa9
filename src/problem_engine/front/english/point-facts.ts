/** What sentences tell of points: what they are and where they lie. */
import { MARKED_PAIR, splitPointLabels } from "../../text/labels";
import { first, phrase } from "../../text/phrase";
import { tells } from "./facts";
import type { Grammar, Row, Say } from "./grammar";
import type { Talk } from "./talk";

/**
 * Anchored at both ends, so it accepts "thuộc cạnh AB" and "thuộc đoạn thẳng AB" but no ray, arc
 * or circle. That is how take knows which hosts can share one sentence.
 */
const ON_SEGMENT = phrase`^thuộc (?:cạnh|đoạn thẳng) ${MARKED_PAIR("pair")}$`;

/** Each at its own place, or all at one. */
function take(
  names: readonly string[],
  hosts: readonly string[],
  talk: Talk,
): string | readonly string[] | undefined {
  // "…, with H on BC" of a point that has its place tells no more.
  if (
    names.every((name) => talk.isPlaced(name)) &&
    names.length > 2 &&
    `${hosts}` === "thuộc một đường thẳng"
  )
    return `${names.join(", ")} thẳng hàng`;
  // Points that all have a place are told as facts, without "Lấy", which would take them a second
  // time. One name without a place is enough to pass this by. With several hosts, name and host
  // are matched by position.
  if (names.every((name) => talk.isPlaced(name)))
    return hosts.length === 1
      ? `${names.join(" và ")} ${hosts}`
      : names.map((name, i) => `${name} ${hosts[i] ?? hosts}`);
  // A single host serves all the names, so this must come before the counts are compared: three
  // points on one line are no mismatch.
  if (hosts.length === 1) return takeAt(names, `${hosts}`);
  // Three names with two hosts cannot be matched one to one, so nothing is guessed.
  if (hosts.length !== names.length) return undefined;
  // A host that is no side or segment leaves undefined in this list, and one such entry decides
  // the form of the answer below.
  const pairs = hosts.map((host) => first(ON_SEGMENT, host)?.pair);
  // M and N on AB and AC become one sentence with "lần lượt thuộc các cạnh AB, AC". If N lies on a
  // ray instead, each point gets a sentence of its own.
  return pairs.includes(undefined)
    ? names.map((name, i) => takeAt([name], `${hosts[i]}`))
    : `Lấy các điểm ${names.join(", ")} lần lượt thuộc các cạnh ${pairs.join(", ")}`;
}
/**
 * Words one place for one or more points; the form depends on how the host begins and on how many
 * names there are.
 */
const takeAt = (names: readonly string[], host: string): string => {
  // These hosts come without "thuộc", so the ray has to lead the sentence. This test stands first
  // because it holds for one name and for several alike.
  if (host.startsWith("tia đối")) return `Trên ${host} lấy điểm ${names.join(", ")}`;
  if (names.length === 1) return `Lấy điểm ${names} ${host}`;
  // From four names on, the order they are written in is told as their order on the host; two or
  // three names are given no order.
  return `Lấy các điểm ${names.join(", ")} ${host}${names.length > 3 ? " theo thứ tự đó" : ""}`;
};

/**
 * The order of the letters decides the direction. For AB produced to C, near is A and far is B,
 * and the ray opposite to BA starts at B and runs away from A, so C lies past B. Swapping the
 * letters would put C past A.
 */
const beyond = ([pair = ""]: readonly string[], name: readonly string[]): string => {
  const [near, far] = splitPointLabels(pair);
  return `Trên tia đối của tia ${far}${near} lấy điểm ${name}`;
};

/** Where the lines of a triangle meet. */
const centre =
  (noun: string): Say =>
  ({ NAME, FIGURE: [figure] }, talk) => {
    // The triangle named in the sentence goes before the one talk remembers, which serves for "its
    // altitudes meet at H".
    const triangle = figure ?? talk.figureName;
    // The nouns given to this helper are centres of triangles, so another figure, or none, gets
    // undefined.
    return triangle?.startsWith("tam giác") ? `Gọi ${NAME} là ${noun} của ${triangle}` : undefined;
  };

/**
 * Both this and SORT are bare alternatives spliced into several rows, so a word added here is
 * accepted in all of those at once.
 */
const A_POINT = "a|the|two|three|four|any|some|another? point|points";
const SORT = "line|side|segment|chord|ray|diagonal|diameter|radius|base";

/**
 * A plain string is enough where the slots only need filling in. A function stands where the
 * answer depends on what talk already knows or on how many things were caught.
 */
const TOLD: readonly Row[] = [
  // "AG meets the sphere at P and Q, with P nearer to A"
  [
    "NAME1 (is|being|lies)? (the)? nearer|closer|nearest|closest (one | point)? to NAME2 (than NAME)?",
    ({ NAME1: [near = ""], NAME2 }, talk) => {
      // With P and Q as the last names and P nearer to A, other is Q, and the answer is that P
      // lies between A and Q. A near point that is not among the last names gets undefined.
      const other = talk.lastNames.find((name) => name !== near);
      return talk.lastNames.includes(near) ? `${near} nằm giữa ${NAME2} và ${other}` : undefined;
    },
  ],
  ["NAME is not the? midpoint of LINE|CIRCLE", ""],
  [
    "let? NAME be|is the? point (at which | where) (ROUNDBODY | it) touches|meets LINE",
    ({ NAME, LINE }, talk) =>
      talk.round === "mặt cầu" ? `Mặt cầu tiếp xúc với ${LINE} tại ${NAME}` : undefined,
  ],
  [
    "NAME is the center of a|the circle passing? through POINTS",
    ({ NAME: [centre = ""], POINTS }, talk) => {
      // The row makes a new triangle from the three points, so it holds back if even one of them
      // already has a place.
      if (POINTS.length !== 3 || POINTS.some((name) => talk.isPlaced(name))) return undefined;
      // The triangle is told first, since inscribe is handed the circle alone. The circle is then
      // named by its centre. All is told through talk by then, so the row itself returns an empty
      // text.
      talk.tellFigure("tam giác", POINTS.join(""));
      talk.inscribe(`đường tròn (${centre})`);
      talk.nameCircle(`đường tròn (${centre})`, centre);
      return "";
    },
  ],
  [
    "let? NAME (is | be | marks)? the? center of CIRCLE",
    ({ NAME: [name = ""], CIRCLE: [circle = ""] }, talk) => {
      // An excircle is entered under its centre's letter, besides the sentence that follows.
      if (circle.includes("bàng tiếp")) talk.nameCircle(`đường tròn (${name})`, name);
      // "O is the center of (O)" adds nothing, as the circle's name already shows its centre.
      return circle.includes(`(${name})`) ? "" : `Gọi ${name} là tâm của ${circle}`;
    },
  ],
  [
    "let? the|a? point? NAME be|is|lie|lies HOSTS and|, is|lies? equidistant from (POINTS | the|all? the? four|five|six|eight? vertices|corners (of SOLID)?)",
    ({ NAME, HOSTS, POINTS }, talk) => {
      // "Equidistant from the vertices" catches no POINTS, so the corners of the solid in talk are
      // used.
      const ends = POINTS.length > 0 ? POINTS : talk.solidCorners;
      // Outside a solid, with more than one host, or with fewer than two points to compare, the
      // sentence is not read here.
      if (!talk.isAboutSolid || HOSTS.length !== 1 || ends.length < 2) return undefined;
      return `Lấy điểm ${NAME} ${HOSTS} sao cho ${NAME} cách đều ${ends.join(", ")}`;
    },
  ],
  ["let? the|a? point? NAME be|is|denote|denotes PLACE", "Gọi NAME là PLACE"],
  // "let A be the center of (S), and H the foot …"
  ["NAME PLACE", "Gọi NAME là PLACE"],
  [
    "let? the|two|three? point|points? NAMES be|are|denote PLACES",
    ({ NAMES, PLACES }) => {
      // Only places told as midpoints are counted: "trung điểm của AB, AC" gives two segments.
      // Other places leave this undefined and skip the comparison.
      const middles = /^trung điểm của (.+)$/.exec(`${PLACES}`)?.[1]?.split(", ");
      // M and N as midpoints of AB and AC match two to two. M and N with AB alone do not, and "lần
      // lượt" would then have nothing to pair.
      const isShared = !middles || middles.length === NAMES.length;
      return isShared ? `Gọi ${NAMES.join(", ")} lần lượt là ${PLACES}` : undefined;
    },
  ],
  ["let PLACE be NAME", "Gọi NAME là PLACE"],
  [
    "the|its four? space|main|long|body? diagonals of SOLID meet at NAME",
    ({ NAME, SOLID: [solid = ""] }) =>
      /^hình (?:hộp|lập)/.test(solid) ? `Gọi ${NAME} là tâm của ${solid}` : undefined,
  ],
  [
    "NAME is a|another point of|on|in the plane",
    ({ NAME }, talk) =>
      talk.line?.startsWith("mặt phẳng (") ? `Lấy điểm ${NAME} thuộc ${talk.line}` : undefined,
  ],
  ["PLACES are|be NAMES", ({ NAMES, PLACES }) => `Gọi ${NAMES.join(", ")} lần lượt là ${PLACES}`],
  [
    "let? NAME be|is? its center",
    ({ NAME }, talk) => {
      // "Its" must mean a sphere here, so a round body whose name does not end in "cầu" is
      // refused. A centre that talk already knows adds no sentence.
      if (!/cầu$/.test(talk.round ?? "")) return undefined;
      return talk.isCentre(`${NAME}`) ? "" : `Gọi ${NAME} là tâm của ${talk.round}`;
    },
  ],
  ["the|its? altitudes (of FIGURE)? meet at NAME", centre("trực tâm")],
  ["the|its? medians (of FIGURE)? meet at NAME", centre("trọng tâm")],
  ["the|its? bisectors (of FIGURE)? meet at NAME", centre("tâm đường tròn nội tiếp")],
  [
    "the|its? perpendicular bisectors of (the|its? sides of)? FIGURE meet at NAME",
    centre("tâm đường tròn ngoại tiếp"),
  ],
  [
    "(PAIR is a diameter | the|two? point|points? NAME1 and NAME2 are|be the? (end points | endpoints | ends) of a diameter) of a|the? circle BRACKETS",
    ({ PAIR, NAME1, NAME2, BRACKETS: [sign = ""] }, talk) =>
      `Cho ${talk.nameCircle(`đường tròn ${sign}`, sign)} đường kính ${[...PAIR, ...NAME1, ...NAME2].join("")}`,
  ],
  [
    "the|two? point|points? NAME1 and NAME2 are|be the? (end points | endpoints | ends) of a|the diameter of a|the sphere (with center NAME)?",
    ({ NAME1, NAME2, NAME }, talk) => {
      const diameter = `${NAME1}${NAME2}`;
      // The sphere is entered without a centre, even where one is given: the centre is told
      // afterwards as the midpoint of the diameter.
      talk.nameCircle("mặt cầu");
      return [
        `Cho mặt cầu đường kính ${diameter}`,
        ...NAME.map((name) => `Gọi ${name} là trung điểm của ${diameter}`),
      ];
    },
  ],
  [
    "the|two? point|points? NAME1 and NAME2 are|be the? (end points | endpoints | ends) of a|the diameter of CIRCLE",
    "Kẻ đường kính NAME1NAME2 của CIRCLE",
  ],
  [
    `let? the|a|two|three|four? point|points? NAMES be|is|are|lie|lies? (${A_POINT})? (taken|chosen|marked)? HOSTS (in that|this order)?`,
    ({ NAMES, HOSTS }, talk) => take(NAMES, HOSTS, talk),
  ],
  [`take|choose|pick|mark|let ${A_POINT} NAMES HOSTS`, ({ NAMES, HOSTS }, talk) => take(NAMES, HOSTS, talk)],
  ["NAMES a|two? point|points HOSTS", ({ NAMES, HOSTS }, talk) => take(NAMES, HOSTS, talk)],
  ["the|a|two? point|points NAMES HOSTS (is|are)?", ({ NAMES, HOSTS }, talk) => take(NAMES, HOSTS, talk)],
  [`HOSTS ,? take|choose|pick|mark ${A_POINT} NAMES`, ({ NAMES, HOSTS }, talk) => take(NAMES, HOSTS, talk)],
  [
    `let? the|a|two|three|four? point|points? NAMES (be|are|lie) (on a line | collinear) (in that|this|the order)?`,
    ({ NAMES }) => `Cho các điểm ${NAMES.join(", ")} thẳng hàng theo thứ tự đó`,
  ],
  [
    `the|a? ${SORT}? PAIR is produced (beyond|past|through NAME1)? to (a|the? point)? NAME`,
    ({ PAIR, NAME }) => beyond(PAIR, NAME),
  ],
  [
    "LINES (is|are produced | produced) (beyond|past|through POINTS)? to (a|the? point|points)? NAMES",
    ({ LINES, NAMES }) =>
      LINES.length === NAMES.length
        ? LINES.map((line, i) => beyond([line], NAMES.slice(i, i + 1)))
        : undefined,
  ],
  [
    `produce the? ${SORT}? PAIR (beyond|past|through NAME1)? to (a|the? point)? NAME`,
    ({ PAIR, NAME }) => beyond(PAIR, NAME),
  ],
  [
    "the? point|points? NAMES divide LINES (of FIGURE)? internally? in the? ratio (of)? NUMBER1 : NUMBER2",
    ({ NAMES, LINES, NUMBER1, NUMBER2 }) =>
      LINES.length === NAMES.length
        ? NAMES.map((name, i) => {
            // The ratio is multiplied crosswise to avoid fractions. If P divides AB in the ratio 2
            // : 3, from is A and to is B, and the result is 3AP = 2PB, which is AP : PB = 2 : 3.
            // Swapping the numbers would move P to the other side of the middle.
            const [from, to] = splitPointLabels(LINES[i] ?? "");
            return `Lấy điểm ${name} thuộc đoạn thẳng ${LINES[i]} sao cho ${NUMBER2}${from}${name} = ${NUMBER1}${name}${to}`;
          })
        : undefined,
  ],
  [
    "a|the? point? NAME divides LINE (of FIGURE)? internally? in the? ratio (of)? NUMBER1 : NUMBER2",
    ({ NAME, LINE: [line = ""], NUMBER1, NUMBER2 }) => {
      const [from, to] = splitPointLabels(line);
      // Without a second end the line is no segment to divide, and the missing label is returned
      // in place of a sentence.
      return (
        to &&
        `Lấy điểm ${NAME} thuộc đoạn thẳng ${line} sao cho ${NUMBER2}${from}${NAME} = ${NUMBER1}${NAME}${to}`
      );
    },
  ],
];

/**
 * PAIR_ALONE is declared below, which works because it is read when isPair is called and not when
 * it is defined.
 */
const isPair = (line: string): boolean => first(PAIR_ALONE, line) !== undefined;
const PAIR_ALONE = phrase`^${MARKED_PAIR()}$`;

/**
 * These give what follows a point's name, not whole sentences. take and takeAt choose their form
 * by the opening words, "thuộc cạnh", "thuộc đoạn thẳng" or "tia đối", so a change of wording here
 * must be made there too.
 */
const HOSTS: readonly Row[] = [
  [
    `on the? (extension|extensions of ${SORT}? PAIR | ${SORT}? PAIR produced) beyond|past|through NAME1 and (beyond|past|through)? NAME2`,
    ({ PAIR: [pair = ""], NAME1: [one], NAME2: [two] }) => {
      const [from, to] = splitPointLabels(pair);
      // Both names must be ends of the pair and differ from one another, or there are no two
      // opposite extensions to speak of.
      if (one === two || ![from, to].includes(one) || ![from, to].includes(two)) return undefined;
      // For BC beyond B and C, the first ray is opposite to BC and leaves from B, the second is
      // opposite to CB and leaves from C. They keep the order of the names, by which take matches
      // points to hosts.
      return [`tia đối của tia ${one}${two}`, `tia đối của tia ${two}${one}`];
    },
  ],
  ["on opposite sides of LINE", "nằm khác phía đối với LINE"],
  ["on the same side of LINE", "nằm cùng phía đối với LINE"],
  ["not on LINE", "nằm ngoài LINE"],
  ["outside LINE", "nằm ngoài LINE"],
  [
    "not? in LINE",
    ({ LINE: [plane = ""] }) => (/^(?:mặt|\()/.test(plane) ? `nằm ngoài ${plane}` : undefined),
  ],
  ["on|in|of HOST", ({ HOST }) => HOST],
  ["on|in HOST of (the? base of)? SOLID", ({ HOST }) => HOST],
  // "on the circumcircle of triangle ABC, lying on the arc BC not containing A"
  [
    "on HOST1 ,? lying|situated|and on HOST2",
    ({ HOST1, HOST2 }) => `${HOST2} của ${`${HOST1}`.replace(/^thuộc /, "")}`,
  ],
  ["between POINT1 and POINT2", "nằm giữa POINT1 và POINT2"],
  ["inside it", (_, talk) => talk.figureName && `nằm trong ${talk.figureName}`],
  ["outside it", (_, talk) => talk.figureName && `nằm ngoài ${talk.figureName}`],
  ["inside FIGURE|CIRCLE", ({ FIGURE, CIRCLE }) => `nằm trong ${[...FIGURE, ...CIRCLE]}`],
  ["outside FIGURE|CIRCLE", ({ FIGURE, CIRCLE }) => `nằm ngoài ${[...FIGURE, ...CIRCLE]}`],
];
/**
 * These words lead to "cạnh" and those of PIECE to "đoạn thẳng" or "tia", so the list a word
 * stands in decides how its host is told.
 */
const SIDE = "side|sides|edge|edges|leg|legs|hypotenuse|base|bases";
const PIECE = "segment|segments|chord|chords|diagonal|diagonals|radius|diameter|generator|generatrix";

/**
 * Some rows end in HOST again and put their own place before what it caught. So "AB, BC and CA"
 * becomes three places in the order written, ready to be matched with three points.
 */
const HOST: readonly Row[] = [
  // "The tangent at A is drawn, and M is a point on it"
  ["it", (_, talk) => (talk.line?.startsWith("tiếp tuyến") ? `thuộc ${talk.line}` : undefined)],
  [`the? ${SIDE} PAIR`, "thuộc cạnh PAIR"],
  [
    `the? ${PIECE}? PAIR`,
    ({ PAIR: [pair = ""] }, talk) => `thuộc ${talk.rays.includes(pair) ? "tia" : "đoạn thẳng"} ${pair}`,
  ],
  [`the? ${SIDE}? PAIR (, and | , | and) HOST`, ({ PAIR, HOST }) => [`thuộc cạnh ${PAIR}`, ...HOST]],
  ["the? ray PAIR", "thuộc tia PAIR"],
  [
    "the? line|ray|side? PAIR beyond|past NAME",
    ({ PAIR: [pair = ""], NAME: [name = ""] }) => {
      const [one, other] = splitPointLabels(pair);
      // For AB beyond B the ray is opposite to BA and starts at B. A name other than the second
      // letter gives the extension past A.
      return name === other ? `tia đối của tia ${other}${one}` : `tia đối của tia ${one}${other}`;
    },
  ],
  ["the? (opposite ray | ray opposite) of|to? the? ray? PAIR", "tia đối của tia PAIR"],
  ["the? ray|side|tangent? HALFLINE", "thuộc tia HALFLINE"],
  [
    "the? ray|side|tangent? HALFLINE (, and | , | and) HOST",
    ({ HALFLINE, HOST }) => [`thuộc tia ${HALFLINE}`, ...HOST],
  ],
  [
    `(the? ${SORT}? PAIR produced | the? extension of ${SORT}? PAIR) (beyond|past|through NAME)?`,
    ({ PAIR: [pair = ""], NAME: [name] }) => {
      const [near, far] = splitPointLabels(pair);
      // Here the name may be missing, and "AB produced" then means past B, the second letter. Only
      // naming A turns it round.
      return name === near ? `tia đối của tia ${near}${far}` : `tia đối của tia ${far}${near}`;
    },
  ],
  ["the? minor|smaller|shorter arc PAIR", "thuộc cung nhỏ PAIR"],
  ["the? major|larger|longer arc PAIR", "thuộc cung lớn PAIR"],
  ["the? minor|smaller|shorter arc PAIR of CIRCLE", "thuộc cung nhỏ PAIR của CIRCLE"],
  ["the? major|larger|longer arc PAIR of CIRCLE", "thuộc cung lớn PAIR của CIRCLE"],
  [
    "the? arc PAIR (of CIRCLE)? ((which|that does)? not contain|containing | opposite (to)?) NAME",
    "thuộc cung PAIR không chứa NAME",
  ],
  ["the? arc PAIR (of CIRCLE)?", "thuộc cung PAIR"],
  ["BASECIRCLE", ({ BASECIRCLE }, talk) => talk.round && `thuộc ${BASECIRCLE}`],
  [
    "the|its? (top and bottom | upper and lower) circular? bases|faces|ends|edges|rims|circles",
    (_, talk) => (talk.round ? ["trên", "dưới"].map((end) => `thuộc đường tròn đáy ${end}`) : undefined),
  ],
  [
    "the|a? same? GENERATOR PAIR of ROUNDBODY ROUNDTRAITS?",
    ({ PAIR }, talk) => {
      // The sentence tells two things: that the pair is a generator, and where the point lies. The
      // row can return just the place, so the first is told to talk on the side.
      talk.tell(`${PAIR} là đường sinh của ${talk.round}`);
      return `thuộc đoạn thẳng ${PAIR}`;
    },
  ],
  [
    "the? two? base? circles (of a|the cylinder)? (with centers)? (NAME1 | ROUND1) and (NAME2 | ROUND2)",
    ({ NAME1, NAME2, ROUND1, ROUND2 }, talk) =>
      talk.round
        ? [...NAME1, ...ROUND1, ...NAME2, ...ROUND2].map((centre) => `thuộc đường tròn đáy (${centre})`)
        : undefined,
  ],
  [
    "(the surface of)? ROUNDBODY ROUNDTRAITS?",
    ({ ROUNDBODY }) => (`${ROUNDBODY}` === "mặt cầu" ? "thuộc mặt cầu" : undefined),
  ],
  ["CIRCLE", "thuộc CIRCLE"],
  ["LINE", ({ LINE: [line = ""] }) => (isPair(line) ? `thuộc đoạn thẳng ${line}` : `thuộc ${line}`)],
];

/**
 * Only TOLD goes through tells, as its rows answer with sentences. HOSTS and HOST are handed over
 * as plain rows, since they give pieces for the slots of other rows.
 */
export const POINT_FACTS = {
  POINTFACT: TOLD.map(tells),
  HOSTS,
  HOST,
} satisfies Grammar;
