/** What sentences tell of lines: where they meet, and how they lie. */
import { PRIMED, splitPointLabels } from "../../text/labels";
import { first, phrase } from "../../text/phrase";
import { COORDINATE_FACTS } from "./coordinates";
import { relates, tells } from "./facts";
import type { Grammar, Row } from "./grammar";
import type { Talk } from "./talk";

/**
 * Turns English clauses about lines into Vietnamese sentences: meetings, perpendiculars,
 * parallels, bisectors, lengths and angles. Rows pair a pattern with a template or a function of
 * its parts, and the helpers choose the wording from the number of lines, aims and points and from
 * which points the talk has placed already. Clauses share state through the talk: a line or
 * subject left by one is what "it" or "they" means in a later one, so they must be said in the
 * order of the text. An empty string stands for a clause that needs no further sentence, undefined
 * for one whose counts or names do not fit.
 */
const AT_RIGHT_ANGLES = "(perpendicular | at right angles)";

/** "AB meets CD at E": one line with one or several, or several with one, each in its turn. */
function meet(
  lines: readonly string[],
  aims: readonly string[],
  points: readonly string[],
  isSecond: boolean | readonly boolean[],
): string | readonly string[] | undefined {
  // A single flag holds for all the points; a list must run parallel to them, one flag for each
  // point.
  const seconds = typeof isSecond === "boolean" ? points.map(() => isSecond) : isSecond;
  // "Again" asks for the second intersection, the one that is not yet named, so the wording must
  // differ from the plain "tại".
  const at = (i: number): string => (seconds[i] ? "tại điểm thứ hai là" : "tại");
  // One line and one aim may share several points, "d cắt (O) tại A và B", so the number of points
  // is not checked here. The first flag speaks for all of them.
  if (lines.length === 1 && aims.length === 1) return `${lines} cắt ${aims} ${at(0)} ${points.join(" và ")}`;
  // One line with several aims takes one point for each, in order: MN with AB, CD and E, F gives
  // "MN cắt AB tại E và cắt CD tại F".
  if (lines.length === 1 && aims.length === points.length)
    return `${lines} ${aims.map((aim, i) => `cắt ${aim} ${at(i)} ${points[i]}`).join(" và ")}`;
  // From here on each line needs a point of its own, and the aims must be one for all or one for
  // each. Other counts leave it open which point belongs where, so nothing is told.
  if (lines.length !== points.length || (aims.length > 1 && aims.length !== points.length)) return undefined;
  // When the aim is shared, aims[1] and those after it are missing, and the list itself prints as
  // its only entry. AB and CD with the aim d and the points E, F give "AB cắt d tại E" and "CD cắt
  // d tại F".
  return lines.map((line, i) => `${line} cắt ${aims[i] ?? aims} ${at(i)} ${points[i]}`);
}

/** The first two find the point. */
const concur = ([one, other, ...more]: readonly string[], point: string): readonly string[] => [
  `${one} cắt ${other} tại ${point}`,
  ...more.map((line) => `${line} đi qua ${point}`),
];

/** "AD is perpendicular to BC": with a new D it is the foot. */
function stand([line = ""]: readonly string[], [onto = ""]: readonly string[], talk: Talk): string {
  // The two ends are looked at separately, because a perpendicular can either bring in a new point
  // or relate points that already stand.
  const ends = splitPointLabels(line);
  // "to" is the first end that the talk has not placed. Any others mean that both ends are new,
  // and then neither can be taken for the foot.
  const [to, ...others] = ends.filter((name) => !talk.isPlaced(name));
  // "SA is perpendicular to the plane of the circle", on which A lies
  const isOnPlane = onto.startsWith("mặt phẳng chứa đường tròn");
  // A foot needs exactly one new end, and neither end may occur in the name of what the line
  // stands on. For AD and BC with A placed, D is the foot. For SA and (ABC) with S new, A belongs
  // to the plane already, so S must not be dropped onto it.
  const isFoot = !isOnPlane && to && others.length === 0 && ends.every((name) => !onto.includes(name));
  // This goes to the talk at once, because it defines the new point: "Gọi D là hình chiếu của A
  // trên BC".
  if (isFoot) talk.tell(`Gọi ${to} là hình chiếu của ${ends.find((name) => name !== to)} trên ${onto}`);
  // The projection already holds the right angle, so an empty string keeps the fact from being
  // told twice.
  return isFoot ? "" : `${line} vuông góc với ${onto}`;
}

/** "AB and DC are produced to meet at E": beyond B and C. */
const reach = (lines: readonly string[], produced: readonly string[], talk: Talk): readonly string[] =>
  produced.includes("produced")
    ? lines.map((line) => {
        // MEET hands over "produced" and, if the text names it, the end to go beyond, which is
        // then the second entry of the list.
        const ends = splitPointLabels(line);
        // The end to go beyond has to be the last letter. "AB produced beyond A" is therefore
        // passed on as "BA", while "AB produced" or "AB produced beyond B" stays "AB".
        return talk.produce(ends[0] === produced[1] ? ends.reverse().join("") : line);
      })
    : lines;

/**
 * "AB is parallel to DE. AE and BD meet at C": with nothing told before, the two are sides of a trapezium whose diagonals meet. Else
 * they are lines.
 */
function layParallels(one: string, other: string, talk: Talk, noun = "hình thang"): string | undefined {
  // The letters are kept in the order of the text, since the name of the quadrilateral below is
  // put together from them.
  const [a = "", b = ""] = splitPointLabels(one);
  const [c = "", d = ""] = splitPointLabels(other);
  // A figure may be laid out freely only while none of its four points is placed. Otherwise, or
  // when the second line is not named by two points, undefined lets the caller state the relation
  // in its plain form.
  if (!d || [a, b, c, d].some((name) => talk.isPlaced(name))) return undefined;
  // Searches the whole statement, later sentences included, for the two lines meeting, in either
  // order. That shows which pairs of points are the diagonals before the sentence about them is
  // reached.
  const cross = (first: string, second: string) =>
    new RegExp(`${first} and ${second} meet|${second} and ${first} meet`).test(talk.statement);
  // The name must go round the figure. For AB and DE with "AE and BD meet", the first case gives
  // A, B, E, D, and ABED does have the diagonals AE and BD. For AB and CD with "AC and BD meet",
  // the second case gives ABCD.
  const name = cross(a + d, b + c) ? a + b + d + c : cross(a + c, b + d) ? a + b + c + d : undefined;
  // Without crossing diagonals nothing tells how the ends correspond, so only two parallel
  // segments are given and no quadrilateral is named.
  if (!name) return `Cho hai đoạn thẳng ${one} và ${other} song song với nhau`;
  // The figure is told before the sentence on its sides, which needs the four points to exist.
  talk.tellFigure(noun, name);
  // The name of a trapezium does not show which pair of sides is parallel, so that is added. A
  // parallelogram settles it by itself, and the empty string says so.
  return noun === "hình thang" ? `${one} song song với ${other}` : "";
}

/** One foot for each line, all from one point or each from its own. */
const dropAll = (
  from: readonly string[],
  lines: readonly (string | undefined)[],
  feet: readonly string[],
): readonly string[] | undefined =>
  lines.length === feet.length && !lines.includes(undefined)
    ? feet.map((foot, i) => `Gọi ${foot} là hình chiếu của ${from[i] ?? from} trên ${lines[i]}`)
    : undefined;

/**
 * Many of these rows draw a line or bring in a point, and several write to the talk besides giving
 * a sentence. A plural kind such as LINES or NAMES arrives as a list, so functions that pair lists
 * by index compare their lengths first or fall back on a shared entry. Rows with an empty template
 * accept a clause that gives nothing to draw, such as "join AB".
 */
const TOLD: readonly Row[] = [
  // "Through D and E lines are drawn parallel to AB and AC. They meet at F"
  [
    "(through|from POINTS ,? (the|two? lines)? | the|two? lines through POINTS) parallel to LINES1",
    ({ POINTS, LINES1 }, talk) => {
      // The lines get no sentence yet and wait as subjects for "They meet at F". D, E and AB, AC
      // give "đường thẳng qua D song song với AB" and "đường thẳng qua E song song với AC"; with
      // one direction for all of them, the first line serves each point.
      talk.subjects = POINTS.map(
        (name, i) => `đường thẳng qua ${name} song song với ${LINES1[i] ?? LINES1[0]}`,
      );
      // Several lines can be taken up by "they" in the next clause, so the empty string accepts
      // this one. A single line gives undefined, and the row does not tell the clause.
      return POINTS.length > 1 ? "" : undefined;
    },
  ],
  // "DE is drawn parallel to BC, meeting AC at E"
  [
    `PAIR is? parallel to LINE MEET AIMS at NAME`,
    ({ PAIR: [pair = ""], LINE, AIMS, NAME: [name = ""] }) =>
      pair.endsWith(name)
        ? `Đường thẳng qua ${pair.slice(0, -name.length)} song song với ${LINE} cắt ${AIMS} tại ${name}`
        : undefined,
  ],
  [
    `PAIR is? ${AT_RIGHT_ANGLES} to LINE MEET AIMS at NAME`,
    ({ PAIR: [pair = ""], LINE, AIMS, NAME: [name = ""] }) =>
      pair.endsWith(name)
        ? `Đường thẳng qua ${pair.slice(0, -name.length)} vuông góc với ${LINE} cắt ${AIMS} tại ${name}`
        : undefined,
  ],
  [
    "let? LINE be|is the|a? perpendicular (from POINT)? to LINE1",
    // "SA is perpendicular to the base" belongs to the pyramid.
    ({ LINE, LINE1 }, talk) => (`${LINE1}` === "đáy" ? undefined : stand(LINE, LINE1, talk)),
  ],
  [
    "let? LINES be|are the? perpendiculars (from POINTS)? to LINE",
    ({ LINES, LINE }, talk) => LINES.map((line) => stand([line], LINE, talk)),
  ],
  [
    "the? perpendiculars LINES1 from POINTS to LINES2",
    ({ LINES1, LINES2 }, talk) => LINES1.map((line, i) => stand([line], [LINES2[i] ?? `${LINES2}`], talk)),
  ],
  ["the|a? perpendicular PAIR from POINT to LINE", ({ PAIR, LINE }, talk) => stand(PAIR, LINE, talk)],
  ["LINE1 divides|splits|cuts LINE2 into (two|the? segments|parts|lengths)? ,?", ""],
  [
    "let? LINES be|are the? perpendiculars (from POINTS)? to LINES1",
    ({ LINES, LINES1 }, talk) =>
      LINES.length === LINES1.length
        ? LINES.map((line, i) => stand([line], [LINES1[i] ?? ""], talk))
        : undefined,
  ],
  [
    "LINES MEET AIMS at NAMES , AIMS1 at NAMES1 (, and | , | and) AIMS2 at NAMES2",
    ({ LINES, AIMS, NAMES, AIMS1, NAMES1, AIMS2, NAMES2 }) =>
      meet(LINES, [...AIMS, ...AIMS1, ...AIMS2], [...NAMES, ...NAMES1, ...NAMES2], false),
  ],
  ["LINE has midpoint NAME", "Gọi NAME là trung điểm của LINE"],
  [
    "from a|the? point? NAME outside|not (in|on)? LINE1 ,? a|the? perpendicular PAIR to|on|onto LINE",
    ({ PAIR, LINE }) => `${PAIR} vuông góc với ${LINE}`,
  ],
  ["the|its? sides (of FIGURE)? are EQUATION", "Biết EQUATION"],
  [
    "LINE is horizontal",
    ({ LINE }, talk) =>
      (talk.base ?? talk.ground) ? `${LINE} song song với ${talk.base ?? talk.ground}` : undefined,
  ],
  [
    "a|the? chord? PAIR (of BASECIRCLE)? is such that its ends are seen from NAME at AMOUNT",
    ({ PAIR: [chord = ""], BASECIRCLE, NAME, AMOUNT }, talk) => {
      // On a round solid, the point from which the chord is seen is taken as the centre of the
      // base unless it is already known as a centre. It has to be told before the angle that uses
      // it.
      if (talk.round && !talk.isCentre(`${NAME}`)) talk.tellBaseCentre(`${NAME}`);
      // The point of view goes between the two ends: the chord AB seen from O at 60° becomes "góc
      // AOB = 60°".
      const [one, other] = splitPointLabels(chord);
      return [
        ...BASECIRCLE.map((circle) => `${chord} là dây của ${circle}`),
        `góc ${one}${NAME}${other} = ${AMOUNT}`,
      ];
    },
  ],
  [
    "through POINT a line perpendicular to LINE",
    ({ POINT, LINE }, talk) => {
      // Nothing is said until something happens to the line. The AIMS row for "it" reads talk.line
      // first, so a clause that meets "it" later gets this full description.
      talk.line = `đường thẳng qua ${POINT} vuông góc với ${LINE}`;
      return "";
    },
  ],
  [
    "and|,? MEET AIMS AGAIN? at NAMES",
    ({ AIMS, NAMES, AGAIN }, talk) => talk.add(` và ${meet([""], AIMS, NAMES, AGAIN.length > 0)}`),
  ],
  [
    "the|its? altitude from POINT (has its? foot | has foot) (at NAME | NAME)? on LINE",
    "Gọi NAME là hình chiếu của POINT trên LINE",
  ],
  [
    "LINES MEET (each other)? at|in (a|the? point)? NAME",
    ({ LINES, NAME, MEET }, talk) => {
      // Lines that are "produced" are replaced by their extensions before any sentence is formed,
      // because the meeting point may lie outside the segments.
      const [line, other, ...more] = reach(LINES, MEET, talk);
      // Two lines are enough to fix the point, so for three or more the rest are said to pass
      // through it: AD, BE, CF at H give "AD cắt BE tại H" and "CF đi qua H".
      if (more.length > 0 && !talk.hasCoordinates) return concur(LINES, `${NAME}`);
      // A meeting needs two lines; a single one leaves the clause untold.
      if (!line || !other) return undefined;
      // When no end of either line is placed, the clause introduces the lines themselves. AB and
      // CD then open the figure with "Cho hai đường thẳng AB và CD cắt nhau tại E"; as soon as one
      // of the ends is placed, the wording is "AB cắt CD tại E".
      const isGiven = [line, other].every((pair) =>
        splitPointLabels(pair).every((name) => !talk.isPlaced(name)),
      );
      return isGiven
        ? `Cho hai đường thẳng ${LINES.join(" và ")} cắt nhau tại ${NAME}`
        : `${line} cắt ${other} tại ${NAME}`;
    },
  ],
  [
    "let? LINES MEET AIMS AGAIN? at|in the|two|three? point|points? AGAIN? NAMES AGAIN?",
    ({ LINES, AIMS, NAMES, AGAIN, MEET }, talk) =>
      meet(reach(LINES, MEET, talk), AIMS, NAMES, AGAIN.length > 0),
  ],
  [
    "let? LINES MEET AIMS1 AGAIN1? at NAMES1 (, and | , | and) MEET? AIMS2 AGAIN2? at NAMES2",
    ({ LINES, AIMS1, AIMS2, NAMES1, NAMES2, AGAIN1, AGAIN2 }) =>
      meet(
        LINES,
        [...AIMS1, ...AIMS2],
        [...NAMES1, ...NAMES2],
        [...NAMES1.map(() => AGAIN1.length > 0), ...NAMES2.map(() => AGAIN2.length > 0)],
      ),
  ],
  [
    "LINES MEET (each other)? at|in (a|the? point)? NAME inside|outside CIRCLE",
    ({ LINES, NAME }) => (LINES.length === 2 ? `${LINES[0]} cắt ${LINES[1]} tại ${NAME}` : undefined),
  ],
  [
    "LINES (bisect each other | meet at their midpoints) at NAME",
    ({ LINES, NAME }) => {
      // Segments that bisect each other are the diagonals of a parallelogram, so their ends must
      // alternate in its name. AC and BD split into A, C and B, D, and a, c, b, d spells ABCD. A
      // second line without two named points leaves d undefined, and no figure is told.
      const [[a, b], [c, d]] = [splitPointLabels(`${LINES[0]}`), splitPointLabels(`${LINES[1]}`)];
      return (
        d && `Cho hình bình hành ${a}${c}${b}${d} có hai đường chéo ${a}${b} và ${c}${d} cắt nhau tại ${NAME}`
      );
    },
  ],
  ["let? LINES be|are|is the|an|its|two|three? altitude|altitudes (of FIGURE)?", "Kẻ đường cao LINES"],
  ["let? LINES be|are|is the|a|its|two|three? median|medians (of FIGURE)?", "Kẻ đường trung tuyến LINES"],
  [
    "let? LINES be|are|is the|a|its|two|three? bisector|bisectors (of FIGURE|ANGLES)?",
    "Kẻ đường phân giác LINES",
  ],
  ["join|draw|let LINES", ""],
  [
    "join POINT1 to a|the point NAME HOSTS",
    ({ POINT1, NAME, HOSTS }, talk) =>
      talk.isAboutSolid ? [`Lấy điểm ${NAME} ${HOSTS}`, `Nối ${POINT1}${NAME}`] : undefined,
  ],
  [
    "join POINT1 to|and|with POINT2",
    ({ POINT1, POINT2 }, talk) => (talk.isAboutSolid ? `Nối ${POINT1}${POINT2}` : undefined),
  ],
  ["LINES are|be concurrent at NAME", ({ LINES, NAME }) => concur(LINES, `${NAME}`)],
  [
    `LINES (be|are | meet)? ${AT_RIGHT_ANGLES} (to each other)? (and meet|intersect)? at (a? point)? NAME`,
    ({ LINES, NAME }) =>
      LINES.length === 2 ? [`${LINES.join(" cắt ")} tại ${NAME}`, LINES.join(" vuông góc với ")] : undefined,
  ],
  [
    "LINES MEET the|its|their? opposite sides|side at POINTS",
    ({ LINES, POINTS }, talk) => {
      // The vertex decides which side is opposite. A line in words ends with it, as in "… góc A"
      // or "… từ A", and a line named by letters starts with it, so AD is taken to come from A.
      const sides = LINES.map((line) => talk.sideOpposite(/(?:góc|từ) ([A-Z])$/.exec(line)?.[1] ?? line[0]));
      // Lines and points are paired by index, so their counts must agree, and one side that cannot
      // be found leaves the whole clause untold rather than half of it.
      return LINES.length === POINTS.length && !sides.includes(undefined)
        ? LINES.map((line, i) => `${line} cắt ${sides[i]} tại ${POINTS[i]}`)
        : undefined;
    },
  ],
  [
    "LINE1 MEET LINE2 at its midpoint NAME",
    ({ LINE1, LINE2, NAME }) => [`${LINE1} cắt ${LINE2} tại ${NAME}`, `${NAME} là trung điểm của ${LINE2}`],
  ],
  [
    "the? perpendiculars from POINT to LINES MEET? (them | these|those lines|sides | LINES1)? at NAMES",
    ({ POINT, LINES, NAMES }) => dropAll(POINT, LINES, NAMES),
  ],
  [
    "the? perpendiculars from POINT to|on|onto LINES (,? have|has|with|having (their|its? foot|feet)? at? | ,? whose feet are) NAMES",
    ({ POINT, LINES, NAMES }) => dropAll(POINT, LINES, NAMES),
  ],
  [
    "the? perpendicular from POINT to|on|onto LINE has|having (its? foot)? at? NAME",
    "Gọi NAME là hình chiếu của POINT trên LINE",
  ],
  [
    "(the? feet of)? the|its? altitudes (of FIGURE)? from POINTS (to LINES)? (have|has|with|having (their|its? foot|feet)? at? | ,? whose feet are | are) NAMES",
    ({ POINTS, LINES, NAMES }, talk) =>
      dropAll(POINTS, LINES.length > 0 ? LINES : POINTS.map((name) => talk.sideOpposite(name)), NAMES),
  ],
  ["a|the line|ray PAIR through|from POINT parallel to LINE", "Kẻ PAIR song song với LINE"],
  ["LINE1 is not parallel|perpendicular|equal to LINE2", ""],
  [
    "the|a? plane BRACKETS passes|goes through LINE1|POINT1 and is parallel to LINES",
    ({ BRACKETS, LINE1, POINT1, LINES }, talk) => {
      // The plane is kept under talk.line although it is no line, because that is where the AIMS
      // row for "it" looks.
      talk.line = `mặt phẳng ${BRACKETS}`;
      return `Mặt phẳng ${BRACKETS} qua ${[...LINE1, ...POINT1]} và song song với ${LINES.join(" và ")}`;
    },
  ],
];

/** Relations can belong to the figure or the point before them. */
const LINE_RELATIONS: readonly Row[] = [
  ["EQUATION", ({ EQUATION: [equation = ""] }, talk) => tellRays(equation, talk) ?? equation],
  [
    "LINE1 is|be? parallel to LINE2",
    ({ LINE1, LINE2 }, talk) =>
      layParallels(`${LINE1}`, `${LINE2}`, talk) ?? `${LINE1} song song với ${LINE2}`,
  ],
  [
    `LINES1 are? ${AT_RIGHT_ANGLES} to LINES2`,
    ({ LINES1, LINES2 }, talk) =>
      LINES1.length === LINES2.length
        ? LINES1.map((line, i) => stand([line], LINES2.slice(i, i + 1), talk))
        : undefined,
  ],
  [
    "LINES are both|each? parallel to LINE",
    ({ LINES, LINE }) => LINES.map((line) => `${line} song song với ${LINE}`),
  ],
  [
    `LINES are both|each? ${AT_RIGHT_ANGLES} to LINE`,
    ({ LINES, LINE }, talk) => LINES.map((line) => stand([line], LINE, talk)),
  ],
  [
    `LINE1 is|be? ${AT_RIGHT_ANGLES} to LINE2 (at (a|the? point)? NAME)?`,
    ({ LINE1, LINE2, NAME: [meeting = ""] }, talk) => {
      // The point is mentioned only when it is new and no letter of the two lines. An end of one
      // of them is known from the line's own name, so "AH is perpendicular to BC at H" needs no
      // addition.
      const isMeeting = meeting && !talk.isPlaced(meeting) && !`${LINE1}${LINE2}`.includes(meeting);
      // stand() may already have told a new end as the foot, and then it returns an empty string.
      const told = stand(LINE1, LINE2, talk);
      // The empty string passes through unchanged, since adding "tại" would make a sentence
      // without its lines. Otherwise AB and CD at a new H give "AB vuông góc với CD tại H".
      return told && isMeeting ? `${told} tại ${meeting}` : told;
    },
  ],
  [
    "LINES are|be parallel (to each other)?",
    ({ LINES }, talk) => {
      // Only two lines can be the parallel sides of one quadrilateral, so three or more skip this
      // attempt.
      const told = LINES.length === 2 ? layParallels(`${LINES[0]}`, `${LINES[1]}`, talk) : undefined;
      // With placed points or with more than two lines, the relation is stated line by line.
      return told ?? pairwise(LINES, "song song với");
    },
  ],
  [
    `LINES (are|be perpendicular | meet at right angles) (to each other)?`,
    ({ LINES }) => pairwise(LINES, "vuông góc với"),
  ],
  ["(the? length of)? LINE is|= SIZE long?", "LINE = SIZE"],
  [
    "the? lengths of LINES are AMOUNT1 and AMOUNT2",
    ({ LINES, AMOUNT1, AMOUNT2 }) => [`${LINES[0]} = ${AMOUNT1}`, `${LINES[1]} = ${AMOUNT2}`],
  ],
  [
    "LINES are|be all? (equal | of equal length | the same length) (in length)?",
    ({ LINES }) => LINES.join(" = "),
  ],
  [
    "LINES are|be equal and parallel",
    ({ LINES }, talk) => {
      // Equal and parallel segments whose ends are all new can be two sides of a parallelogram, so
      // the other noun is passed in place of the trapezium.
      const told =
        LINES.length === 2 ? layParallels(`${LINES[0]}`, `${LINES[1]}`, talk, "hình bình hành") : undefined;
      // An empty string means here that the parallelogram has been told, so the test is for
      // undefined and not for any falsy value. Only with undefined are the equality and the
      // parallel relation given as separate sentences.
      return told === undefined ? [LINES.join(" = "), ...(pairwise(LINES, "song song với") ?? [])] : told;
    },
  ],
  ["LINE bisects|bisect ANGLE", "LINE là tia phân giác của ANGLE"],
  ["LINE1 bisects|bisect LINE2", "LINE1 đi qua trung điểm của LINE2"],
  [
    "the? (length|size|measure of)? LINE|ANGLE (is|equals|measures | is equal to | has length) SIZE long?",
    ({ LINE, ANGLE, SIZE }) => `${[...LINE, ...ANGLE]} = ${SIZE}`,
  ],
  [
    "LINE|ANGLE is (twice | double | two times) (as long as|the length of|the size of)? SIZE",
    ({ LINE, ANGLE, SIZE }) => `${[...LINE, ...ANGLE]} = 2 ${SIZE}`,
  ],
  ...["three|3", "four|4", "five|5", "six|6"].map(
    (times, i): Row => [
      `LINE|ANGLE is|equals ${times} times (as long|large|big as | the? length|size|measure of)? SIZE`,
      ({ LINE, ANGLE, SIZE }) => `${[...LINE, ...ANGLE]} = ${i + 3} ${SIZE}`,
    ],
  ),
  [
    "LINE|ANGLE is half (of)? (the length of|the size of)? SIZE",
    ({ LINE, ANGLE, SIZE }) => `${[...LINE, ...ANGLE]} = ${SIZE}/2`,
  ],
  ["LINE1 is|= one|a third of LINE2", "LINE1 = LINE2/3"],
  ["ANGLE is|be a? right angle?", "ANGLE = 90°"],
  ["ANGLES are|be right angles?", ({ ANGLES }) => ANGLES.map((angle) => `${angle} = 90°`)],
  ["ANGLES are|be equal", ({ ANGLES }) => ANGLES.join(" = ")],
  // In space
  [
    "LINES are|be mutually|pairwise perpendicular (to each other)?",
    ({ LINES }) => `${LINES.join(", ")} đôi một vuông góc`,
  ],
  [
    "the? angle between LINE1 and LINE2 (is|equals|= | is equal to) AMOUNT",
    "góc giữa LINE1 và LINE2 bằng AMOUNT",
  ],
  [
    "the? angle between the? planes|faces CORNERS1 and CORNERS2 (is|equals|= | is equal to) AMOUNT",
    "góc giữa (CORNERS1) và (CORNERS2) bằng AMOUNT",
  ],
  ["LINE1 is inclined to LINE2 at (an angle of)? AMOUNT", "góc giữa LINE1 và LINE2 bằng AMOUNT"],
  [
    "LINE1 (makes|forms an? angle of AMOUNT with | is inclined at (an angle of)? AMOUNT to) LINE2",
    "góc giữa LINE1 và LINE2 bằng AMOUNT",
  ],
  [
    "(each of the? | all)? LINES is|are|measures|measure each|all? AMOUNT long?",
    ({ LINES, AMOUNT }) => [...LINES, ...AMOUNT].join(" = "),
  ],
  ["the|its? height (of the|this BODY)? is AMOUNT", "chiều cao bằng AMOUNT"],
  ["the|its? height (of the|this BODY)? (is|= PAIR)? =? AMOUNT", "đường cao PAIR = AMOUNT"],
  ["LINE1 is longer than LINE2", "LINE1 > LINE2"],
  [
    "the? perpendicular|shortest? distance from|of POINT1 to|from LINE1|POINT2 (is|= | is equal to) AMOUNT",
    ({ POINT1, POINT2: [to], LINE1, AMOUNT }) =>
      to ? `${POINT1}${to} = ${AMOUNT}` : `khoảng cách từ ${POINT1} đến ${LINE1} bằng ${AMOUNT}`,
  ],
  ["LINE1 is shorter than LINE2", "LINE1 < LINE2"],
];

/**
 * Fits an equation that starts with an angle of three points, each with or without a prime, and
 * names them so that the vertex is the middle one. An equation that merely has such an angle
 * further on does not fit.
 */
const ANGLE = phrase`^góc ${PRIMED("A")}${PRIMED("O")}${PRIMED("B")} =`;

/** "Angle XOY = 60°" of new points gives an angle, and OX and OY are its sides. */
function tellRays(equation: string, talk: Talk): string | undefined {
  // An equation of another form gives no match, and the empty object then leaves all three names
  // undefined.
  const { A, O, B } = first(ANGLE, equation) ?? {};
  // As soon as one of the points is placed, the angle is a condition on a known figure. Undefined
  // makes the EQUATION row state it as it stands.
  if (!A || !O || !B || [A, O, B].some((name) => talk.isPlaced(name))) return undefined;
  // Each ray is written from the vertex outwards, because the order of the letters gives its
  // direction: for "góc XOY" these are OX and OY.
  talk.rays.push(`${O}${A}`, `${O}${B}`);
  // The angle is given as the start of the figure, with "Cho", and told here directly.
  talk.tell(`Cho ${equation}`);
  // The caller falls back on the bare equation only for undefined, so the empty string keeps the
  // angle from being told a second time.
  return "";
}

/**
 * Relates the first line to each of the others and not those among themselves: AB, CD, EF with
 * "song song với" give "AB song song với CD" and "AB song song với EF". For parallels the third
 * relation follows from these two. Mutually perpendicular lines have a row of their own.
 */
function pairwise(lines: readonly string[], relation: string): string[] | undefined {
  // The first line is the one that all the sentences share.
  const [first, ...others] = lines;
  // A single line has nothing to be related to and gives undefined, which the caller above must
  // expect, as the row for equal and parallel lines does with its empty list.
  return others.length > 0 ? others.map((line) => `${first} ${relation} ${line}`) : undefined;
}

/**
 * Both tables end up in LINEFACT, but through different wrappers: TOLD as facts of their own,
 * LINE_RELATIONS as relations that can also attach to what stands before them. MEET returns
 * "produced" with the end that was named, which reach() reads. In AIMS, "it" is the last line kept
 * and only then the circle, and a base circle counts only once a round solid has been told. SIZE
 * also takes a line or an angle, so "AB is twice CD" becomes "AB = 2 CD".
 */
export const LINE_FACTS = {
  LINEFACT: [...COORDINATE_FACTS.map(tells), ...TOLD.map(tells), ...LINE_RELATIONS.map(relates)],
  MEET: [
    [",? to|which|that|and? meet|meets|meeting", ""],
    [
      "(,? when produced ,? | is|are? produced (beyond|past|through NAME)? ,? (to | and | until they|it)?) meet|meets|meeting",
      ({ NAME }) => ["produced", ...NAME],
    ],
  ],
  AGAIN: [["again|secondly | for the second time | a second time", "again"]],
  /** What is met. */
  AIMS: [
    ["it", (_, talk) => talk.line ?? talk.circle],
    ["ROUNDBODY", ({ ROUNDBODY: [body = ""] }) => (body.startsWith("mặt cầu") ? body : undefined)],
    ["CIRCLE", "CIRCLE"],
    ["BASECIRCLE", ({ BASECIRCLE }, talk) => talk.round && `${BASECIRCLE}`],
    ["the? minor|smaller|shorter arc PAIR (of CIRCLE)?", "cung nhỏ PAIR"],
    ["the? major|larger|longer arc PAIR (of CIRCLE)?", "cung lớn PAIR"],
    ["LINES", ({ LINES }) => LINES],
  ],
  SIZE: [
    ["AMOUNT|PAIR|ANGLE", ({ AMOUNT, PAIR, ANGLE }) => [...AMOUNT, ...PAIR, ...ANGLE]],
    ["the|its? radius (of CIRCLE)?", "R"],
  ],
} satisfies Grammar;
