/** Which points a statement puts on which circle, and in which order. */
import { perProblem } from "../../text/clause";
import { CAPITAL, CAPITALS_END, CAPITALS_START, NAME_END, PAIR, splitPointList } from "../../text/labels";
import {
  all,
  before,
  cap,
  first,
  gap,
  listOf,
  named,
  next,
  opt,
  type Phrase,
  phrase,
} from "../../text/phrase";
import { COMPARED } from "./circle-pairs";
import { bracketed, centreOf, OF_NO_LINE, SOME_CIRCLE, someCircle, theCircle } from "./circle-text";
import { ANY, CHANGING, CIRCLE_WORD, IN_ORDER, namedPolygon } from "./words";

const POINT = `${CAPITALS_START}[A-Z](?:['′]|\\d)?${NAME_END}`;
const POINTS = named("points", listOf(POINT, 1));
/** "cắt (O) tại N, K là …": K begins something else. */
const MET = named("points", `${POINT}(?:~(?:,|và)~${POINT}(?! là ))*`);
/** "tại ", "ở hai điểm ", "tại điểm thứ hai là " */
const AT = `tại ${opt("(?:các |hai )?(?:giao~)?điểm(?: phân biệt)?")}${opt("thứ (?:hai|2)")}${opt("là")}`;
const NEAR = gap(50, ".;");

const OF = `(?: (?:của|với|đến|tới) ${theCircle("O")})?` as const;
const MANNER = `(?: (?:là|một|điểm|cùng|nằm|ở|${ANY}|cố định|di~động|di~chuyển|chuyển~động|thay đổi|${IN_ORDER})){0,5}`;

const TOUCH_POINTS = phrase`${POINTS} ${opt(IN_ORDER)}là ${opt("các|hai|một")}tiếp~điểm`;
/** "vẽ tiếp tuyến AM với (I) (M là tiếp điểm)" */
const TANGENT_TO = phrase`
  tiếp~tuyến (?:(?!tiếp~tuyến)[^.;]){0,40}?(?:với|đến|tới|của) ${theCircle("O")}(?:(?!\()[^.;]){0,12}[(,]?~
    (?:(?:với|trong đó) )?$
`;

/** "MC là tiếp tuyến của (O) và MD là tiếp tuyến của (I) (C, D là tiếp điểm)": each on its own */
const TO_EACH = phrase`\)~(?:,|và)~(?:[A-Z]{2} là )?tiếp~tuyến [^.;]{1,40}$`;

/** After "đường tròn": it is one of its own, and not the statement's. */
const OTHER_CIRCLE = phrase` ${opt("có")}(?:đường~kính ${PAIR("diameter")}|(?:ngoại|nội|bàng)~tiếp|đi qua)`;

/** The phrases that put points on a circle, by its name or without. */
const MEMBERS: readonly Phrase<"points" | "O">[] = [
  // "M thuộc đường tròn (O)", "C, D ∈ (O)", "M là điểm trên cung AB của (O)"
  phrase`${POINTS}${MANNER}(?: (?:thuộc|trên) |~∈~)${someCircle("O")}(?!~(?:,|và)~(?:đường~tròn~)?\()`,
  phrase`${POINTS}${MANNER} (?:thuộc|trên) cung ${opt("nhỏ|lớn")}[A-Z]{2}${CAPITALS_END}${OF}`,
  // "Trên (O) lấy các điểm A, B"
  phrase`
    (?<!nằm )${cap("trên")} ${opt("cùng")}${opt("một")}${someCircle("O")}[^.;()A-Z]{0,20} (?:lấy|có|cho|đặt) [^.;()A-Z]{0,16}
      ${POINTS}
  `,
  // "Trên cung nhỏ BC không chứa A lấy điểm M"
  phrase`
    ${cap("trên")} cung ${opt("nhỏ|lớn")}[A-Z]{2}${CAPITALS_END}(?: không chứa (?:điểm )?[A-Z])?${OF}[^.;()A-Z]{0,12} lấy [^.;()A-Z]{0,16}
      ${POINTS}
  `,
  // "cắt (O) tại điểm thứ hai D", "cắt đường tròn tại P và Q"
  phrase`cắt ${opt("lại")}(?:${someCircle("O")} )?${opt(IN_ORDER)}${AT}${MET}`,
  // "D là giao điểm thứ hai của AH và (O)", but not "… của các tiếp tuyến với (O) tại A và B"
  phrase`
    ${POINTS} ${opt(IN_ORDER)}là ${opt("các")}giao~điểm (?:(?!với [A-Z]{2}|là )[^.;()]){0,40}?(?<!tiếp~tuyến )(?:với|và) ${theCircle("O")}
      (?!~(?:,|và)~(?:đường~tròn~)?\()
  `,
  // "M, N là điểm chính giữa các cung AB, AC"
  phrase`
    ${POINTS} ${opt(IN_ORDER)}là ${opt("các|hai")}(?:điểm )?(?:chính giữa|trung~điểm) (?:(?:của|các) )*cung ${opt("nhỏ|lớn")}[A-Z]{2,3}
      ${CAPITALS_END}${OF}
  `,
  // "(O; OA) cắt BC tại D", "(O) đi qua A và B"
  phrase`
    (?<!(?:của|với|tới|đến|trên|thuộc) (?:(?:nửa )?đường~tròn )?|\)~(?:,|và)~)${bracketed("O")}
      (?: đường~kính [A-Z]{2})? cắt (?!nhau)${NEAR}${AT}${POINTS}
  `,
  phrase`${OF_NO_LINE}${theCircle("O")} (?:(?:${CHANGING}),? ){0,2}(?:đi )?qua ${opt("(?:hai |các |2 )?điểm")}${POINTS}`,
  // "(I) tiếp xúc với AC tại C", "(I) tiếp xúc với AB, AC lần lượt tại D, E"
  phrase`
    ${theCircle("O")} (?:(?:đi )?qua [A-Z] và )?tiếp~xúc ${opt("với")}[^.;()]{1,40}(?<!cân|vuông) ${opt(IN_ORDER)}
      ${AT}${POINTS}
  `,
  // "dây CD"
  phrase`${cap("dây")} ${PAIR("points")}${CAPITALS_END}${OF}`,
  // "tiếp tuyến của (O) tại B và C", but "BC cắt tiếp tuyến tại D" may meet it there
  phrase`(?<!cắt )tiếp~tuyến(?: [A-Z]{2})?${OF} tại ${opt("(?:hai |các )?(?:tiếp~)?điểm")}${POINTS}${OF}`,
  TOUCH_POINTS,
  // "tam giác ABC nội tiếp (O)", "đường tròn (O) ngoại tiếp tứ giác ABCD"
  phrase`${namedPolygon("points")}(?:(?!đường~tròn|\([A-Z]~[;)])[^.;]){0,50}?nội~tiếp ${opt("trong")}(?:${theCircle("O")})?`,
  phrase`${theCircle("O")} ngoại~tiếp ${namedPolygon("points")}`,
];

/** "(O) đường kính AB", "hai đường kính AB và CD của (O)", and "đường tròn đường kính AB", which is a circle of its own */
const DIAMETER = phrase`
  (?:(?:${theCircle("O")}|${named("own", CIRCLE_WORD)})~,?~${opt("có")})?
    (?:
      ${named("two", "hai đường~kính (?:vuông~góc )?[A-Z]{2}~(?:,|và)~[A-Z]{2}")}
      |${cap("đường")}~kính ${PAIR("ends")}
    )${CAPITALS_END}${OF}
`;

/** "tiếp tuyến MA, MB tới (O)", "cát tuyến MAB": not M */
const FROM_OUTSIDE = phrase`
  (?:tiếp|cát)~tuyến ${CAPITAL("from")}${named("points", "[A-Z]{1,2}")}${NAME_END}
    (?:~(?:,|và)~[A-Z]${named("more", "[A-Z]{1,2}")}${NAME_END})?${OF}
`;

/** "C nằm giữa M và D, C thuộc …": only the last point belongs to what follows. */
const ENDS_EARLIER = phrase`(?:giữa|tại|ở|qua|của|tâm) $`;
const startsEarlier = (text: string, at: number): boolean =>
  /[A-Z]/.test(text.charAt(at)) && ENDS_EARLIER.test(before(text, at));

/** "đường tròn tâm A bán kính AH", "(A; AH)": H */
const BY_RADIUS = phrase`
  (?:tâm ${named("O", "[A-Z]")}~,?~${opt("có|và")}bán~kính |\(~${named("O", "[A-Z]")}~[;,]~)${PAIR("radius")}
    ${CAPITALS_END}
`;

const AND = "~(?:,|và)~";
/** "(O) và (O') cắt nhau tại A, B", "hai đường tròn (O), (O') tiếp xúc ngoài tại A" */
const TWO_CIRCLES = phrase`
  ${bracketed("O")}${AND}${theCircle("I")}${COMPARED}(?:,? chúng)? (?:cắt nhau|tiếp~xúc) ${opt("ngoài|trong")}
    ${opt("(?:với )?nhau")}${AT}${POINTS}
`;

interface OnCircle {
  /** Without "_c"; "" when the phrase has no name for it. */
  readonly circle: string;
  readonly points: readonly string[];
  readonly end: number;
  /** Where its line begins: outside the circle, or the points lie elsewhere. */
  readonly from?: string;
}

/** "ABC" as well as "A, B và C" */
const labelsOf = (points: string): string[] =>
  /^[A-Z]{2,}$/.test(points) ? [...points] : splitPointList(points);

const ANY_CIRCLE = phrase`${someCircle("O")}`;

const isTold = (diameter: string, earlier: string): boolean =>
  diameter !== "" && earlier.includes(`đường kính ${diameter}`);

const readPointsOnCircles = perProblem((problem): OnCircle[] => {
  const on = (circle: string | undefined, points: readonly string[], end: number): OnCircle => ({
    circle: centreOf(circle ?? ""),
    points,
    end,
  });
  const firstCircleAt = first(ANY_CIRCLE, problem)?.at ?? 0;
  return [
    ...MEMBERS.flatMap((form) => all(form, problem).map((found) => ({ ...found, form }))).flatMap(
      ({ O, points, at, end, form }) => {
        const other = O || firstCircleAt >= at ? undefined : next(OTHER_CIRCLE, problem, end);
        if (other && !isTold(other.diameter, problem.slice(0, at))) return [];
        if (form === TOUCH_POINTS && TO_EACH.test(before(problem, at, 80))) return [];
        const circle = form === TOUCH_POINTS ? first(TANGENT_TO, before(problem, at, 80))?.O : O;
        return on(circle, labelsOf(points).slice(startsEarlier(problem, at) ? -1 : 0), end);
      },
    ),
    ...all(DIAMETER, problem).flatMap(({ O, own, two, ends, at, end }) =>
      own && at > firstCircleAt ? [] : on(O, two.match(/[A-Z]/g) ?? [...ends], end),
    ),
    ...all(BY_RADIUS, problem).flatMap(({ O, radius, end }) =>
      radius.includes(O) ? on(O, [radius.replace(O, "")], end) : [],
    ),
    ...all(FROM_OUTSIDE, problem).map(({ O, from, points, more, end }) => ({
      ...on(O, [...points, ...more], end),
      from,
    })),
    ...all(TWO_CIRCLES, problem).flatMap(({ O, I, points, end }) =>
      // In "cắt nhau tại A và B, O và O' nằm khác phía" two of them meet, and no more.
      [O, I].map((circle) => on(circle, labelsOf(points).slice(0, 2), end)),
    ),
  ];
});

/** The circles by name, with the place where each is first named. */
const listCircles = perProblem((problem) => {
  const circles = new Map<string, number>();
  for (const { O, at } of all(SOME_CIRCLE, problem))
    if (!circles.has(centreOf(O))) circles.set(centreOf(O), at);
  return circles;
});

/** A circle without a name is the first that was named before, or one that has no name at all. */
function isMeant(told: OnCircle, circle: string, problem: string): boolean {
  if (told.circle) return told.circle === circle;
  const circles = listCircles(problem);
  const main = [...circles].find(([, at]) => at < told.end);
  return main ? main[0] === circle : !circles.has(circle);
}

/** The points that the text before `position` puts on the circle. */
export const pointsKnownOnCircleBefore = (problem: string, position: number, circle: string): Set<string> =>
  new Set(
    readPointsOnCircles(problem).flatMap((found) =>
      found.end <= position && isMeant(found, centreOf(circle), problem) ? found.points : [],
    ),
  );

export interface CircleWithPoints {
  readonly centre: string;
  readonly points: readonly string[];
}

/** A circle that nobody calls by a letter: "đường tròn ngoại tiếp tam giác BHC", "(AEF)" */
const UNNAMED_CIRCLE = phrase`${CIRCLE_WORD} (?:ngoại|nội|bàng|đường|đi |qua )|\([A-Z]{3}\)`;
const ARC_ENDS = phrase`${cap("cung")} ${opt("nhỏ|lớn")}${PAIR("ends")}${CAPITALS_END}`;

/** The circles that have a name, with the points that the text surely puts on them: of several circles each has to be named. */
export function listPointsOnCircles(problem: string): CircleWithPoints[] {
  const centres = [...listCircles(problem).keys()];
  const isOnly = centres.length === 1 && !UNNAMED_CIRCLE.test(problem);
  return centres.map((centre) => {
    const own = readPointsOnCircles(problem).filter(({ circle }) => circle === centre || (isOnly && !circle));
    const placed = new Set(own.flatMap(({ points }) => points));
    const ends = isOnly ? all(ARC_ENDS, problem).flatMap((arc) => [...arc.ends]) : [];
    return {
      centre,
      points: [
        ...new Set(ends.concat(own.flatMap(({ points, from }) => (from && placed.has(from) ? [] : points)))),
      ],
    };
  });
}

/** Whether the text before `position` puts the point on this circle and no other. */
export const isOnCircleBefore = (problem: string, position: number, O: string, point: string): boolean =>
  readPointsOnCircles(problem).some(
    (found) =>
      found.end <= position &&
      found.points.includes(point) &&
      (found.circle || listCircles(problem).size === 1) &&
      isMeant(found, centreOf(O), problem),
  );

/** The circles by name that the statement puts the point on. */
export const circlesNamedThrough = (problem: string, point: string): string[] =>
  readPointsOnCircles(problem).flatMap(({ circle, points }) =>
    circle && points.includes(point) ? circle : [],
  );

// ---------------------------------------------------------------------------------------------------------------
// The second meeting point of a line and a circle
