/** Circles, and what is told of their chords and tangents. The rules know a circle by its centre, so most of them get one. */
import { splitPointLabels } from "../../text/labels";
import { type Grammar, type Named, type Parts, pairUp, type Row, row, type Said, type Say } from "./grammar";
import { beyond, takeAt } from "./points";
import { centreOf, type Talk } from "./talk";

/** "circumcircle ω of triangle ABC", "incircle with center I" */
const ofFigure =
  (relation: string): Say =>
  ({ FIGURE, NAME: [corner], HUB: [centre], SIGN: [letter] }, talk) => {
    // A figure in the sentence comes first, else the one the talk knows.
    const figure = FIGURE[0] ?? talk.figure();
    // The corner matters for the excircle: with A and triangle ABC this reads "bàng tiếp góc A của
    // tam giác ABC". Without a corner the relation is followed by the figure at once.
    const telling = `${relation} ${corner ? `góc ${corner} của ` : ""}${figure}`;
    // With no figure nothing is told, as the circle would have nothing to be drawn around or in.
    return figure && talk.tellCircle({ telling, centre, letter });
  };

/**
 * The circle a sentence is about, when it may be left unsaid. Most sayings below go through this,
 * so "the chord AB" after "a circle with center O" is a chord of that one.
 */
const onlyCircle = ({ CIRCLE }: Parts, talk: Talk): string => CIRCLE[0] ?? talk.theCircle;

/** "chord AB", "equal chord AB and CD": with new ends they are drawn. */
const chords: Say = (is, talk) => {
  const { WAY, CHORD, PAIRS, AMOUNTS } = is;
  // Taken once, so that all pairs of the sentence belong to the same circle.
  const circle = onlyCircle(is, talk);
  return [
    ...PAIRS.map((pair) => {
      const ends = splitPointLabels(pair);
      // A chord between two points of the circle is there already, and "" adds nothing. A diameter
      // is told all the same: that both ends lie on the circle doesn't say that it runs through
      // the centre.
      if (CHORD[0] !== "đường kính" && ends.every((end) => talk.liesOn(end, circle))) return "";
      // Placed ends mean that a fact is stated of them. If either is new, the line has to be
      // drawn, which brings the point in.
      const isKnown = ends.every((end) => talk.isPlaced(end));
      return isKnown ? `${pair} là ${CHORD} của ${circle}` : `Vẽ ${CHORD} ${pair} của ${circle}`;
    }),
    WAY.length > 0 ? PAIRS[1] && `Biết ${PAIRS.join(` ${WAY} `)}` : "",
    ...(pairUp(PAIRS, AMOUNTS, (pair, size) => `Biết ${pair} = ${size}`) ?? []),
  ];
};

/** Unless told, a tangent touches with the end that lies on the circle. */
function tangents(pairs: Said, circle: string, touching: Said, talk: Talk): Said {
  // The first letter of the first pair, as the point both tangents may start from.
  const [from = ""] = pairs[0] ?? "";
  // "PA and PB" with P off the circle are drawn together in one sentence. If P is known to lie on
  // the circle it can't be the outer point, so the pairs are taken one by one below.
  if (pairs.length === 2 && pairs.every((pair) => pair.startsWith(from)) && !talk.liesOn(from, circle))
    return [`Từ điểm ${from} nằm ngoài ${circle} vẽ hai tiếp tuyến ${pairs.join(" và ")}`];
  // Pairs and points of contact go together by their place in the lists.
  return pairs.flatMap((pair, i) => {
    const [one = "", other = ""] = splitPointLabels(pair);
    // When the point of contact isn't an end, the line is split there. "DE" at A calls tangents
    // again with "DA", which holds A and so doesn't split a second time; E is then passed to
    // takeAt with beyond("DA").
    const at = touching[i] ?? "";
    // "DE is tangent to the circle at A"
    if (at && !pair.includes(at))
      return [...tangents([one + at], circle, [at], talk), takeAt([other], beyond(one + at), talk) ?? ""];
    // A told point wins. Otherwise the first end is the point of contact only if it alone lies on
    // the circle; in doubt it is the second, so a fresh "PA" touches at A.
    const touch = touching[i] ?? (talk.liesOn(one, circle) && !talk.liesOn(other, circle) ? one : other);
    // The point of contact is written last, whatever the order in the sentence: "AP" touching at A
    // is told as PA.
    return `${touch === one ? other : one}${touch} là tiếp tuyến của ${circle} tại ${touch}`;
  });
}
/**
 * One length holds for every tangent named: PA and PB "of length 8 cm" give PA = 8 cm and PB = 8
 * cm.
 */
const tangentLines: Say = (is, talk) => [
  ...tangents(is.PAIRS, onlyCircle(is, talk), is.NAMES, talk),
  ...is.AMOUNT.flatMap((size) => is.PAIRS.map((pair) => `Biết ${pair} = ${size}`)),
];

export const NAMED_IN_CIRCLES: readonly Named[] = [
  ["WAY? CHORD", "{of length AMOUNTS | ,? AMOUNTS long ,? | of|in|to CIRCLE}", chords],
  ["tangent", "{from POINTS | to|of|on CIRCLE | at NAMES | of length AMOUNT}", tangentLines],
];

/** "line PAQ is tangent to circle at A" */
const tangentOnBothSides: Say = (is, talk) => {
  // Leaves out the middle letter and hands it on as the point of contact. "PAQ" becomes the pair
  // PQ touching at A, which tangents splits into PA and the point Q.
  const [one, touch = "", other] = splitPointLabels(`${is.TRIPLE}`);
  return tangents([`${one}${other}`], onlyCircle(is, talk), [touch], talk);
};

/** Each end lies on its circle. */
const commonTangent: Say = ({ PAIR: [line = ""], CIRCLES, MEETINGS }, talk) => {
  // Each meeting reads as a circle and a point joined by " tại ", and is taken apart again here.
  const met = MEETINGS.map((meeting) => meeting.split(" tại "));
  // Meetings name the circles more closely than the list does, so they go first when there are
  // any.
  const [one, other] = talk.twoCircles(met[0] ? met.map(([circle = ""]) => circle) : CIRCLES);
  // The ends are the letters of the line or, where it has no name, the points of the meetings. The
  // first end goes with the first circle and the last with the second, so both lists must keep
  // their order.
  const [first, last] = line ? splitPointLabels(line) : met.map(([, at]) => at);
  const ends = `${first} thuộc ${one}, ${last} thuộc ${other}`;
  // A common tangent needs a second circle and a second end; if either is lacking, nothing is
  // drawn.
  return other && last && `Vẽ tiếp tuyến chung ngoài ${first}${last}, ${ends}`;
};

/** "a circle with center O and radius 5 cm", "circle ω on diameter AB": "circle" alone is the one that was told. */
const disc =
  (isNew: boolean): Say =>
  ({ DISC: [noun], SIGN: [letter], HUB: [centre], RADIUS: [radius], PAIR: [pair], POINTS }, talk) => {
    const through = POINTS.length > 0 ? `đi qua ${POINTS.join(", ")}` : "";
    // A diameter fixes the circle, so it goes before any points that the circle passes through.
    const told = { letter, centre, radius, telling: pair ? `đường kính ${pair}` : through };
    // "a circle" is told as a new one even when bare. Without the article it goes to tellCircle
    // only if a letter, centre, radius, diameter or point came with it; plain "circle" falls back
    // on the one already told.
    return isNew || Object.values(told).some(Boolean) ? talk.tellCircle({ noun, ...told }) : talk.theCircle;
  };
const DISC =
  "DISC SIGN? ,? {HUB ,? | and? RADIUS ,? | and? (with|on|of? diameter PAIR | with|on PAIR as diameter) | through POINTS}";

/**
 * A CIRCLE may answer with one circle or with a list of them, as "two circles" and "them" do. The
 * centre is passed on without brackets, so "(O)" and "center O" both arrive as O.
 */
export const CIRCLES = {
  CIRCLE: [
    [`a ${DISC}`, disc(true)],
    [DISC, disc(false)],
    ["a? circle? ROUND", ({ ROUND: [round = ""] }, talk) => talk.tellCircle({ centre: round.slice(1, -1) })],
    ["a? circle? SIGN", ({ SIGN: [letter] }, talk) => talk.tellCircle({ letter })],
    ["(circumcircle | circumscribed|circumscribing circle) SIGN? {HUB | of FIGURE}", ofFigure("ngoại tiếp")],
    ["(incircle | inscribed circle) SIGN? HUB? (of FIGURE)? HUB?", ofFigure("nội tiếp")],
    ["excircle (of FIGURE)? opposite to? NAME (of FIGURE)? HUB?", ofFigure("bàng tiếp")],
    ["first circle", (_, talk) => talk.circleAt(0)],
    ["second|other (circle|one)?", (_, talk) => talk.circleAt(1)],
    ["larger|bigger|outer circle", (_, talk) => talk.circleBySize(0)],
    ["smaller|inner circle", (_, talk) => talk.circleBySize(1)],
    row(
      "two? WAY? circles ,? (with center NAMES)? ,? (and|with? radius AMOUNTS)? ,?",
      ({ WAY, NAMES, AMOUNTS }, talk) =>
        [0, 1].map(
          (i) =>
            (NAMES[i] ? undefined : talk.circleAt(i)) ??
            talk.tellCircle({ centre: NAMES[i], radius: AMOUNTS[i] ?? AMOUNTS[0] ?? (WAY[0] && "R") }),
        ),
    ),
    row(
      "two? concentric circles {with center NAME | and? with? radius AMOUNTS}",
      ({ NAME: [centre = "O"], AMOUNTS }, talk) => {
        // Both circles get the same centre: O with 5 cm and 3 cm reads "(O; 5 cm) và (O; 3 cm)".
        // If no radius is told the text is empty, and the centre alone is named.
        const rounds = AMOUNTS.map((radius) => `(${centre}; ${radius})`).join(" và ");
        talk.tell(`Cho hai đường tròn đồng tâm ${rounds || centre}`);
        // Large before small.
        return ["lớn", "nhỏ"].map((telling) => talk.tellCircle({ telling }));
      },
    ),
    ["it", (_, talk) => (talk.hasCircle ? talk.theCircle : undefined)],
    ["them", (_, talk) => talk.twoCircles()],
    ["circumference (of CIRCLE)?", "CIRCLE!"],
  ],
  DISC: [
    ["circle", "đường tròn"],
    ["semicircle", "nửa đường tròn"],
  ],
  /** The centre of a circle. */
  HUB: [
    [",? with|of? center is? NAME", "NAME"],
    ["NAME", "NAME"],
    ["ROUND", ({ ROUND: [round = ""] }) => round.slice(1, -1)],
  ],
  RADIUS: [["with|of? radius of|=? AMOUNT|PAIR|NAME", "AMOUNT PAIR NAME"]],
  CHORD: [
    ["chord", "dây"],
    ["diameter", "đường kính"],
    ["radius", "bán kính"],
  ],
} satisfies Grammar;

const AT_CIRCLE = "{from POINT | to|of CIRCLE | at NAME}";

export const CIRCLE_FACTS: readonly Row[] = [
  ["in|on? CIRCLES", ""],
  row("SIGNS|ROUNDS is CIRCLES", ({ SIGNS, ROUNDS, CIRCLES }, talk) =>
    pairUp(CIRCLES, [...SIGNS, ...ROUNDS], (circle, name) =>
      talk.nameCircle(circle, name.startsWith("(") ? { centre: name.slice(1, -1) } : { letter: name }),
    ),
  ),
  row("radius (of CIRCLES)? is? AMOUNTS", ({ CIRCLES, AMOUNTS }, talk) => {
    // Two radii need two circles, which the talk supplies if the sentence doesn't. A single radius
    // stays with the circles named or, failing that, with the current one.
    const circles = AMOUNTS[1] ? talk.twoCircles(CIRCLES) : CIRCLES;
    return pairUp(circles[0] ? circles : [talk.theCircle], AMOUNTS, (circle, radius) =>
      talk.nameCircle(circle, { radius }),
    );
  }),
  row("radius of CIRCLE is TIMES (that of | radius of)? CIRCLE1", ({ CIRCLE, TIMES, CIRCLE1 }, talk) => [
    talk.nameCircle(`${CIRCLE}`, { radius: `${TIMES}R` }),
    talk.nameCircle(`${CIRCLE1}`, { radius: "R" }),
  ]),
  row("CIRCLES? meets at NAMES", ({ CIRCLES, NAMES }, talk) => {
    // Two circles and two common points are both required. With a single point this gives
    // undefined, as the sentence speaks of circles that cut each other twice.
    const circles = talk.twoCircles(CIRCLES);
    return circles[1] && NAMES[1] && `Cho hai ${circles.join(" và ")} cắt nhau tại ${NAMES.join(" và ")}`;
  }),
  row("CIRCLES? touches CIRCLE? {SIDE | at NAME}", (is, talk) => {
    // Circles on both sides of the verb are put in one list, so "(O) touches (I)" and "(O) and (I)
    // touch" are treated alike.
    const circles = talk.twoCircles([...is.CIRCLES, ...is.CIRCLE]);
    // Touching is external unless a side is told. With A as the point this gives "ngoài tại A".
    const how = [is.SIDE[0] ?? "ngoài", ...is.NAME].join(" tại ");
    return circles[1] && `Cho hai ${circles.join(" và ")} tiếp xúc ${how}`;
  }),
  row("WAY? chord PAIRS (of|in CIRCLE)? meets at NAME", (is, talk) => {
    const circle = onlyCircle(is, talk);
    return [
      `Cho hai dây ${is.PAIRS.join(" và ")} của ${circle} cắt nhau tại điểm ${is.NAME} nằm trong ${circle}`,
      is.WAY.length > 0 ? `Biết ${is.PAIRS.join(` ${is.WAY} `)}` : "",
    ];
  }),
  ["CHORD PAIR of CIRCLE touches CIRCLE1 at NAME", "CHORD PAIR của CIRCLE tiếp xúc với CIRCLE1 tại NAME"],
  ["line? PAIRS touches CIRCLE (at NAMES)?", tangentLines],
  ["line? PAIR touches CIRCLES (at NAMES)?", commonTangent],
  ["touches CIRCLES at NAMES", (is, talk) => (is.NAMES.every((at) => talk.isPlaced(at)) ? "" : undefined)],
  row("LINES is? equal|equals|= to? radius (of CIRCLE)?", (is, talk) =>
    is.LINES.map((line) => `Biết ${line} = ${centreOf(onlyCircle(is, talk))}${line[0]}`),
  ),
  [`(tangent TRIPLE | line? TRIPLE is? tangent|touches) ${AT_CIRCLE}`, tangentOnBothSides],
  row("{from POINT ,?} tangent {to|of CIRCLE | from POINT} ,? (touches CIRCLE1?)? at NAMES", (is, talk) => {
    // Joins the outer point to each point of contact: P with A and B makes PA and PB. With one
    // outer point the pairs stay in step with NAMES, which tangents relies on to match them.
    const pairs = is.NAMES.flatMap((name) => is.POINT.map((from) => `${from}${name}`));
    return pairs[0] && tangents(pairs, is.CIRCLE1[0] ?? onlyCircle(is, talk), is.NAMES, talk);
  }),
  ["(tangent from POINT | from POINT ,? tangent) (to CIRCLE)?", "Từ POINT vẽ hai tiếp tuyến đến CIRCLE!"],
  row(
    "(secant TRIPLES | TRIPLES is secant | TRIPLES is? a? line|secant? meets) {to|of? CIRCLE | from POINT | at NAMES}",
    (is, talk) => {
      // Checked first, because the sentences below all need a circle to cut.
      if (!talk.hasCircle) return undefined;
      // The first letter of the first secant is taken as the point they share: P for PAB and PCD.
      const [from = ""] = splitPointLabels(`${is.TRIPLES}`);
      const circle = onlyCircle(is, talk);
      return is.TRIPLES.length === 1
        ? `Vẽ cát tuyến ${is.TRIPLES} của ${circle}`
        : `Từ điểm ${from} nằm ngoài ${circle} vẽ hai cát tuyến ${is.TRIPLES.join(" và ")}`;
    },
  ),
  // "AOC is its diameter"
  row("TRIPLE is? diameter (of CIRCLE)?", (is, talk) => {
    // The middle letter is the centre: "AOC" tells that the circle has centre O and draws the
    // diameter AC.
    const [one, centre, other] = splitPointLabels(`${is.TRIPLE}`);
    const circle = onlyCircle(is, talk);
    return [talk.nameCircle(circle, { centre }), `Vẽ đường kính ${one}${other} của ${circle}`];
  }),
  row("CIRCLE? touches MEETINGS", (is, talk) => {
    const circle = onlyCircle(is, talk);
    // From four touched lines on, the circle is also passed to inscribe; with three or fewer only
    // the single touchings are told.
    if (is.MEETINGS.length > 3) talk.inscribe("ngoại tiếp", circle);
    // "BC at P, and AB and AC produced at Q and R"
    const [one, other] = is.MEETINGS.filter((meeting) => meeting.startsWith("tia")).map(splitPointLabels);
    // Two sides touched on their extensions mean an excircle. The corner is the first letter of
    // the first ray: "AB and AC produced" gives A, the corner opposite to the side that is touched
    // between its ends.
    if (other) talk.nameCircle(circle, { telling: `bàng tiếp góc ${one![0]} của ${talk.figure(3)}` });
    return is.MEETINGS.map((meeting) => `${circle} tiếp xúc với ${meeting}`);
  }),
  ["CIRCLE touches LINES", "CIRCLE tiếp xúc với LINES"],
  ["common external? tangent PAIR? touches MEETINGS", commonTangent],
  ["PAIR is common external? tangent (to|of CIRCLES)?", commonTangent],
];
