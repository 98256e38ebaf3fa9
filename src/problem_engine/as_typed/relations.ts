/**
 * What a statement tells of things that it calls by name, looked for in the finished figure, whoever drew it: "AB và AC cùng dài 5 cm",
 * "M là trung điểm của BC". The statement is read as it was typed, so nothing that others say in other words or pass over is lost here.
 * What is to be proved is true as well.
 */
import type { CompiledFigure } from "../../figure/types";
import { cross, distance, dot, length, lerp, mean, type Point3, sub } from "../../figure/vector";
import { partAround } from "../plane_figure/unread";
import { NUMBER, parseDecimal } from "../text/lengths";
import {
  all,
  before,
  cap,
  either,
  type Found,
  first,
  listOf,
  named,
  opt,
  type Phrase,
  phrase,
  WORD_END,
  WORD_START,
} from "../text/phrase";
import { radiiAt } from "./sizes";
import {
  CIRCLE,
  CORNERS,
  IN_TURN,
  IS_OBJECT,
  ITS,
  labelsOf,
  OF,
  ONE,
  PLANE,
  POINTS,
  SEGMENT,
  SEGMENTS,
  segmentsIn,
  words,
} from "./telling";

// ---------------------------------------------------------------------------------------------------------------
// Relations

/** As far off as rounded sizes make it. */
const NEAR = 0.02;

/**
 * Names as they are typed in the statement; they are also the keys by which findMissed looks up
 * places in the figure.
 */
type Names = readonly string[];
/**
 * One claim with the names it speaks of. It is judged only once all of its names have been found
 * in the figure.
 */
interface Told {
  readonly points: Names;
  /**
   * The places come in the same order as points and one for one, so the tests can take them by
   * position. The figure is for claims about circles, whose radii no single point can give.
   */
  readonly holds: (places: readonly Point3[], figure: CompiledFigure) => boolean;
}
/**
 * Names may come singly or in lists and are flattened, so on("D", ["B", "C"]) asks the test about
 * D, B, C in that order. The order of the arguments is therefore part of each relation's meaning.
 */
const tell =
  (holds: (...places: Point3[]) => boolean) =>
  (...names: (string | Names)[]): Told => ({ points: names.flat(), holds: (places) => holds(...places) });

/**
 * Neither vector may have length zero: 0 / 0 is NaN, and no comparison with NaN holds.
 */
const cosine = (u: Point3, v: Point3) => dot(u, v) / (length(u) * length(v));
/**
 * The slack is 2% of the larger length, so 5 and 5.09 are alike (0.09 < 0.1018) and 5 and 5.2 are
 * not. Two zeros are not alike, since 0 < 0 fails.
 */
const alike = (one: number, other: number) => Math.abs(one - other) < NEAR * Math.max(one, other);
/**
 * A cosine under 0.02 leaves about 1.15° on either side of a right angle. The lines need not meet,
 * so this serves for skew edges in space too.
 */
const upright = tell((a, b, c, d) => Math.abs(cosine(sub(b, a), sub(d, c))) < NEAR);
/**
 * Near 0° the cosine hardly moves, so the bound is squared: 1 - |cos| < 0.0004 allows about 1.6°,
 * while 0.02 itself would let more than 11° pass. The absolute value makes the direction of either
 * segment irrelevant.
 */
const parallel = tell((a, b, c, d) => 1 - Math.abs(cosine(sub(b, a), sub(d, c))) < NEAR ** 2);
/**
 * The cross product is the distance from the line times AB, so P may stand off by 2% of AB, or of
 * PA where that is longer. With AB = 5 and PA = 10 that is 0.2. P may lie beyond either end.
 */
const on = tell(
  (p, a, b) =>
    length(cross(sub(p, a), sub(b, a))) < NEAR * distance(a, b) * Math.max(distance(a, b), distance(p, a)),
);
/**
 * By the triangle inequality PA + PB equals AB only on the segment. The sum grows slowly with a
 * sideways shift, hence the tenfold smaller slack: for AB = 10 the sum must stay under 10.02,
 * which still allows about 0.3 sideways at the middle but only 0.01 past an end.
 */
const within = tell((p, a, b) => distance(p, a) + distance(p, b) < (1 + NEAR * 0.1) * distance(a, b));
const middle = tell((p, a, b) => distance(p, lerp(a, b, 0.5)) < NEAR * distance(a, b));
/**
 * The first segment is the longer one for times > 1: "AB = 2CD" becomes ratio(2) on A, B, C, D.
 */
const ratio = (times: number) => tell((a, b, c, d) => alike(distance(a, b), times * distance(c, d)));
const equal = tell((a, b, c, d) => alike(distance(a, b), distance(c, d)));
/**
 * Its length depends on the triangle, so it is only used inside cosine. P, Q and R must not lie on
 * one line, or the normal is zero.
 */
const normal = (p: Point3, q: Point3, r: Point3) => cross(sub(q, p), sub(r, p));
/**
 * A line is perpendicular to a plane when it runs along the normal, so here the cosine has to be
 * near 1, the reverse of the test for two lines.
 */
const uprightOn = tell((a, b, p, q, r) => Math.abs(cosine(sub(b, a), normal(p, q, r))) > 1 - NEAR ** 2);
/**
 * Only the direction counts: a line that lies in the plane passes as parallel to it.
 */
const alongPlane = tell((a, b, p, q, r) => Math.abs(cosine(sub(b, a), normal(p, q, r))) < NEAR);
const inPlane = tell((x, p, q, r) => Math.abs(cosine(sub(x, p), normal(p, q, r))) < NEAR);
/**
 * The fourth corner must rise out of the plane of the other three. This asks for a difference
 * rather than a likeness, so the bound is far smaller than NEAR and a low tetrahedron still
 * passes.
 */
const solid = tell((a, p, q, r) => Math.abs(cosine(sub(a, p), normal(p, q, r))) > 1e-3);
/**
 * Works for a triangle and a tetrahedron alike, as the centroid is the mean of the corners in
 * both. The first edge sets the scale of the slack.
 */
const centroid = tell(
  (g, ...corners) => distance(g, mean(corners)) < NEAR * distance(corners[0]!, corners[1]!),
);
/**
 * The vertex is the middle name. The size is in degrees and the comparison in radians, so 0.02
 * allows about 1.15°.
 */
const angle = (size: number) =>
  tell((a, b, c) => Math.abs(Math.acos(cosine(sub(a, b), sub(c, b))) - (size * Math.PI) / 180) < NEAR);

/**
 * The ray AD must make the same angle with AB and AC. Comparing signed cosines rules out the outer
 * bisector: for an angle of 80° it makes 50° and 130° with the sides, whose cosines are opposite.
 */
const bisector = tell(
  (a, d, b, c) => Math.abs(cosine(sub(d, a), sub(b, a)) - cosine(sub(d, a), sub(c, a))) < NEAR,
);

/**
 * More than two names stand for a plane, of which three corners are enough: SA against ABCD is
 * tested with the normal of ABC.
 */
const isUpright = (one: Names, two: Names): Told =>
  two.length > 2 ? uprightOn(one, two.slice(0, 3)) : upright(one, two);
const isParallel = (one: Names, two: Names): Told =>
  two.length > 2 ? alongPlane(one, two.slice(0, 3)) : parallel(one, two);
/**
 * A foot makes two claims, since either alone is too weak: the line drawn from the point is
 * perpendicular to the target, and the foot lies on that target.
 */
const isFoot = (foot: string, from: string, two: Names): Told[] => [
  isUpright([from, foot], two),
  two.length > 2 ? inPlane(foot, two.slice(0, 3)) : on(foot, two),
];

/**
 * Pairs the first point with the first thing, the second with the second. Where the counts differ
 * the pairing is unknown and nothing is claimed, so two midpoints told of one segment are passed
 * over.
 */
const inTurn = <Thing>(
  points: Names,
  things: readonly Thing[],
  say: (point: string, thing: Thing) => Told | Told[],
) => (points.length === things.length ? points.flatMap((point, i) => say(point, things[i]!)) : []);

/**
 * The kinds add up: "vuông cân" at A gives both AB ⊥ AC and AB = AC. A right or isosceles triangle
 * without a named corner claims nothing, because it is open which corner is meant.
 */
const triangle = (kind: string, corner: string, names: Names): Told[] => {
  const [a = "", b = "", c = ""] = names;
  // The two names left after the corner are the far ends of its sides: for ABC at B they are A and
  // C.
  const legs = names.filter((name) => name !== corner);
  return [
    ...(kind.includes("đều") ? [equal(a, b, b, c), equal(a, b, a, c)] : []),
    ...(corner && kind.includes("vuông") ? [upright(corner, legs[0]!, corner, legs[1]!)] : []),
    ...(corner && kind.includes("cân") ? [equal(corner, legs[0]!, corner, legs[1]!)] : []),
  ];
};
/**
 * The names go round the figure, so AB faces CD and AD faces BC. Every kind but "thang" has both
 * pairs parallel; a rectangle adds one right angle, a rhombus one pair of equal neighbours, a
 * square both, and the rest follows from these.
 */
const quadrilateral = (kind: string, [a = "", b = "", c = "", d = ""]: Names): Told[] =>
  kind === "thang"
    ? []
    : [
        parallel(a, b, c, d),
        parallel(a, d, b, c),
        ...(/vuông|nhật/u.test(kind) ? [upright(a, b, a, d)] : []),
        ...(/vuông|thoi/u.test(kind) ? [equal(a, b, a, d)] : []),
      ];

/** On one of the circles, or on that of a centre. */
const onCircle = (point: string, O = ""): Told => ({
  points: O ? [point, O] : [point],
  // With a centre, any circle known around it will do; without one, any rim in the figure. Where
  // there is no circle to compare with, the claim passes, because the figure does not contradict
  // it.
  holds: ([p, o], figure) => {
    const radii = o ? radiiAt(o, figure) : [];
    const rims = o ? [] : listRims(figure);
    return o
      ? radii.length === 0 || radii.some((r) => alike(r, distance(p!, o)))
      : rims.length === 0 || rims.some((rim) => alike(rim.r, distance(p!, rim.o)));
  },
});
/**
 * Brings every round thing to a centre and a radius. An arc has its radius measured from its
 * centre to its starting point, and a cylinder gives one rim for each end, with r for both where
 * r2 is absent.
 */
const listRims = ({ pts, circles, arcs, spheres, cones, cylinders }: CompiledFigure) => [
  ...circles.map(({ c, r }) => ({ o: pts.get(c)!, r })),
  ...arcs.map(({ o, a }) => ({ o: pts.get(o)!, r: distance(pts.get(o)!, pts.get(a)!) })),
  ...[...spheres, ...cones].map(({ o, r }) => ({ o: pts.get(o)!, r })),
  ...cylinders.flatMap(({ o1, o2, r, r2 = r }) => [
    { o: pts.get(o1)!, r },
    { o: pts.get(o2)!, r: r2 },
  ]),
];
/**
 * Area of the parallelogram over its base, which is the distance to the whole line and not to the
 * segment. For O = (0, 3), A = (0, 0), B = (4, 0) it is 12 / 4 = 3.
 */
const awayFrom = (o: Point3, a: Point3, b: Point3) => length(cross(sub(o, a), sub(b, a))) / distance(a, b);
/** Some circle is told so: "tiếp tuyến MA", "đường kính AB" */
const someRim = (names: Names, fits: (o: Point3, r: number, places: readonly Point3[]) => boolean): Told => ({
  points: names,
  // The statement does not say which circle it means, so one that fits is enough. A figure without
  // rims passes.
  holds: (places, figure) => {
    const rims = listRims(figure);
    return rims.length === 0 || rims.some(({ o, r }) => fits(o, r, places));
  },
});
/**
 * The line is tangent when it is as far from the centre as the radius is long. Where on the line
 * it touches is not asked.
 */
const touching = (line: Names) => someRim(line, (o, r, [a, b]) => alike(awayFrom(o, a!, b!), r));
/**
 * The length alone would accept any segment of 2r lying elsewhere, so the midpoint must also fall
 * on the centre, within 2% of the radius.
 */
const diameter = (line: Names) =>
  someRim(
    line,
    (o, r, [a, b]) => alike(distance(a!, b!), 2 * r) && distance(lerp(a!, b!, 0.5), o) < NEAR * r,
  );
const chord = (line: Names) => someRim(line, (o, r, ends) => ends.every((end) => alike(distance(end, o), r)));

// ---------------------------------------------------------------------------------------------------------------

type ToldAt = Told & { readonly at: number; readonly end: number };
/**
 * Gives every claim it finds in the text, with the stretch it was read from, so that a broken
 * claim can be shown in the statement's own words.
 */
type Reader = (text: string) => readonly ToldAt[];
/**
 * Turns a phrase and its meaning into a reader. With isSubject the phrase is taken to begin with
 * its subject, and a match whose first name still belongs to the words before it is dropped or cut
 * down.
 */
const reading =
  <Groups extends string>(
    form: Phrase<Groups>,
    say: (found: Found<Groups>, text: string) => readonly Told[],
    isSubject = false,
  ): Reader =>
  (text) =>
    all(form, text).flatMap((found) => {
      // Only a match that opens with a name, or with "điểm" and a name, can have had that name
      // taken from an earlier phrase; others skip the look back.
      const object =
        isSubject && /^(?:điểm )?[A-Z]/u.test(found.text)
          ? first(IS_OBJECT, before(text, found.at))
          : undefined;
      // "vuông tại A, D thuộc BC": the last one begins something new.
      const { points = "" } = found as { points?: string };
      // After a place such as "tại", a list may still be saved by its comma: from "A, D" only "D"
      // is kept. Without a comma the name is wholly an object, and the match is given up.
      if (object && !(object.place && points.includes(","))) return [];
      const own = object ? { ...found, points: points.split(",").at(-1) } : found;
      return say(own, text).map((told) => ({ ...told, at: found.at, end: found.end }));
    });

/** "hai đáy tâm O và O', A là điểm": a list ends with its "và". */
const subjectsIn = (points: string): string[] => labelsOf(points.replace(/^.* và .*,/u, ""));

/** "M, N lần lượt là trung điểm của AB và CD", "trung điểm M của AB", "trung điểm của AB là M" */
const role = <Groups extends string>(
  noun: string,
  object: string,
  say: (points: Names, found: Found<Groups>) => readonly Told[],
): Reader =>
  reading(
    phrase`${named("points", POINTS)}~(?:${IN_TURN})?~là ${opt("các")}${noun} ${object}|${noun} ${named("points", ONE)} (?=của|cạnh|đoạn|giữa)${object}|${noun} ${object} ${opt(IN_TURN)}là ${named("points", POINTS)}` as unknown as Phrase<
      Groups | "points"
    >,
    (found) =>
      say(labelsOf((found as unknown as { points: string }).points), found as unknown as Found<Groups>),
    true,
  );

const TO = opt("với|xuống|tới|đến|lên");
/**
 * A segment followed by another in a list is refused, as the relation may be meant for both. It is
 * accepted when the second opens a relation of its own, as in "AB ⊥ CD, EF ⊥ GH".
 */
const TARGET = named(
  "two",
  `${words("cạnh|bên|huyền|đoạn|thẳng|đường|dây|tia|chéo|bán|kính")}${SEGMENT}(?!~(?:,|và) ${SEGMENT}(?!~[=⊥/]| (?:vuông|song|cắt)))|${PLANE}`,
);
const AT = `(?:~,?~(?:tại|ở|\\() ${opt("điểm")}${named("point", ONE)})?` as const;
/**
 * Words for something with two ends ("cạnh", "đoạn", "dây") ask for a place between them. Without
 * such a word the point may also lie on the extension.
 */
const lineOn = (where: string) => (/cạnh|đoạn|dây|bán kính|đường kính/u.test(where) ? within : on);

/** A sheet is no longer as it was. */
const FOLDED = phrase`${WORD_START}(?:[Gg]ấp(?! (?:đôi|rưỡi|\p{Ll}+ lần|\d))|gập|cuộn|cuốn)${WORD_END}`;

/** "tiếp tuyến MA", "hai tiếp tuyến MA, MB" */
const lines = (noun: string) =>
  `(?:(?:hai|ba|các) ${noun} ${named("lines", listOf(SEGMENT))}|${WORD_START}${noun} ${named("lines", SEGMENT)})` as const;

/**
 * Whoever reads the kind tells these apart by "cao" and "trung" and takes the rest for bisectors,
 * so a new kind here needs a case there.
 */
const CEVIAN =
  `${named("kind", "đường cao|(?:đường )?trung tuyến|(?:đường |tia )?phân giác(?: trong)?")}` as const;
/**
 * The second form lets bare corners such as "ABC" be searched in the same way as a whole
 * statement.
 */
const SOME_TRIANGLE = phrase`[Tt]am giác ${words("vuông|cân|đều|nhọn|tù")}${named("corners", CORNERS)}|^${named("corners", CORNERS)}$`;
/** Of the only triangle that the line may belong to. */
function sideFacing(from: string, foot: string, text: string): Names | undefined {
  // A triangle counts if it has the starting corner but not the foot; with both, the line would be
  // one of its sides. Sorting makes ABC and ACB yield the same side for A.
  const sides = all(SOME_TRIANGLE, text).flatMap(({ corners }) => {
    const names = labelsOf(corners);
    return names.length === 3 && names.includes(from) && !names.includes(foot)
      ? [names.filter((name) => name !== from).sort()]
      : [];
  });
  // Naming one triangle twice does no harm, but two different sides leave it open which is meant.
  // With ABC and ADE both told, a line from A gets no side.
  return new Set(sides.map(String)).size === 1 ? sides[0] : undefined;
}

/** Lines that are told without a name, at the end of what stands before "cắt", and what holds for a point of each of them */
const LINES: readonly ((head: string) => readonly ((point: string) => Told)[] | undefined)[] = [
  lineTold(phrase`trung trực ${OF}${ITS}${named("lines", SEGMENTS)}~$`, ({ lines }) =>
    segmentsIn(lines).map(
      ([a = "", b = ""]) =>
        (point) =>
          equal(point, a, point, b),
    ),
  ),
  lineTold(phrase`phân giác (?:trong )?${OF}góc ${named("corners", CORNERS)}~$`, ({ corners }) => {
    const [a = "", vertex = "", b = ""] = labelsOf(corners);
    return [(point) => bisector(vertex, point, a, b)];
  }),
  lineTold(
    phrase`(?:[Qq]ua|[Tt]ừ) ${opt("điểm")}${named("from", ONE)}[^.;:=A-Z]{0,40} ${named("how", "//|∥|⊥|song song|vuông góc")}~${TO}${ITS}${named("line", SEGMENT)}~$`,
    ({ from, how, line }) => [
      (point) => (/[⊥v]/u.test(how) ? upright : parallel)(labelsOf(from), point, labelsOf(line)),
    ],
  ),
  lineTold(
    phrase`[Tt]iếp tuyến ${opt(`của ${CIRCLE}`)}(?:tại|ở) ${words("hai|các|điểm")}${named("points", POINTS)}(?: của ${CIRCLE})?~$`,
    ({ points }) => labelsOf(points).map((touch) => (point) => touching([touch, point])),
  ),
  lineTold(phrase`${named("lines", SEGMENTS)}(?: kéo dài)?~$`, ({ lines }) =>
    segmentsIn(lines.replace(/^.* và .*,/u, "")).map((line) => (point) => on(point, line)),
  ),
];
function lineTold<Groups extends string>(
  form: Phrase<Groups>,
  say: (found: Found<Groups>) => readonly ((point: string) => Told)[],
) {
  // Three answers are kept apart: undefined when the form does not fit, so that the next one is
  // tried; an empty list when it fits but is the object of other words, which ends the search;
  // otherwise the lines.
  return (head: string) => {
    const found = first(form, head);
    return found && (IS_OBJECT.test(before(head, found.at)) ? [] : say(found));
  };
}
/** Of the lines that meet in points, in turn where they are as many. */
function onLinesBefore(text: string, at: number, points: Names, isTogether: boolean): readonly Told[] {
  // findMissed joins sentences with semicolons, so cutting at the last one keeps lines of an
  // earlier sentence out.
  const head = before(text, at, 160).split(";").at(-1)!;
  if (/[Mm]ặt (?:phẳng|cầu)|mp/u.test(head)) return [];
  let lines: readonly ((point: string) => Told)[] | undefined;
  // The first form that answers wins, and an empty list is an answer too. The order of LINES
  // matters: "trung trực của AB" also ends in a plain segment, and if that form came first the
  // point would be put on AB itself.
  for (const read of LINES) lines ??= read(head);
  // Lines that meet each other are the last two, and the one point lies on both. Otherwise a
  // single line carries all the points, as in a line cutting AB and AC at D and E, and several
  // lines take the points in turn.
  const own = (lines ?? []).slice(isTogether ? -2 : -points.length);
  return points.flatMap((point, i) =>
    (isTogether ? own : own.length === 1 ? own : own.slice(i, i + 1)).map((tell) => tell(point)),
  );
}

/**
 * Each reader goes over the whole text by itself, so a phrase may be read by several, and the
 * order here only sets the order in which missed parts come out. A form that fits too much makes a
 * correct figure look wrong; a doubtful reading should therefore claim nothing.
 */
const READERS: readonly Reader[] = [
  role<"lines">("trung điểm", `${OF}${ITS}${named("lines", SEGMENTS)}`, (points, { lines }) =>
    inTurn(points, segmentsIn(lines), (point, line) => middle(point, line)),
  ),
  role<"one" | "two">(
    "giao điểm",
    `${OF}${ITS}${named("one", SEGMENT)} (?:và|với) ${ITS}${named("two", SEGMENT)}`,
    (points, { one, two }) =>
      points.length === 1 ? [on(points[0]!, labelsOf(one)), on(points[0]!, labelsOf(two))] : [],
  ),
  role<"corners">(
    "trọng tâm",
    `${OF}${opt("tam giác|tứ diện")}${named("corners", CORNERS)}`,
    ([G = "", more], { corners }) => (more ? [] : [centroid(G, labelsOf(corners))]),
  ),
  role<"corners">(
    "trực tâm",
    `${OF}${opt("tam giác")}${named("corners", CORNERS)}`,
    ([H = "", more], { corners }) => {
      // Two altitudes are enough, as the third passes through their common point.
      const [a = "", b = "", c = ""] = labelsOf(corners);
      return more ? [] : [upright(H, a, b, c), upright(H, b, a, c)];
    },
  ),
  role<"from" | "to">(
    `hình chiếu ${opt("vuông góc")}`.trimEnd(),
    `${OF}${opt("điểm")}${named("from", ONE)} (?:trên|lên|xuống) ${named("to", `${listOf(`(?:${ITS}${SEGMENT}|${PLANE})`, 1)}`)}`,
    (points, { from, to }) =>
      inTurn(points, to.split(/,|và/u).map(labelsOf), (foot, target) =>
        isFoot(foot, labelsOf(from)[0]!, target),
      ),
  ),
  reading(
    phrase`${named("one", SEGMENT)}~(?:⊥|vuông góc)~${TO}${TARGET}${AT}`,
    ({ one, two, point }) => [
      isUpright(labelsOf(one), labelsOf(two)),
      ...(point && labelsOf(two).length === 2 ? [on(labelsOf(point)[0]!, labelsOf(two))] : []),
    ],
    true,
  ),
  reading(
    phrase`${named("one", SEGMENT)}~(?://|∥|song song)~${TO}${TARGET}`,
    ({ one, two }) => [isParallel(labelsOf(one), labelsOf(two))],
    true,
  ),
  reading(
    phrase`${cap("trên")} ${named("where", ITS)}${named("line", SEGMENT)},? ${words("lần lượt|ta|người ta")}(?:có|lấy|chọn|đặt|cho) ${words("một|hai|các|điểm")}${named("points", POINTS)}`,
    ({ where, line, points }) => labelsOf(points).map((point) => lineOn(where)(point, labelsOf(line))),
  ),
  reading(
    phrase`${named("points", POINTS)}~(?:∈|${opt("là (?:một )?điểm|nằm|lấy|ở")}(?:thuộc|trên))~${named("where", ITS)}${named("lines", listOf(SEGMENT, 1))}(?! kéo)`,
    ({ points, where, lines }) => {
      const [names, sides] = [subjectsIn(points), segmentsIn(lines)];
      // One line takes all the points; several lines need as many points and are paired in order.
      // Any other count is left unread.
      return names.flatMap((point, i) =>
        sides.length === 1 || names.length === sides.length
          ? lineOn(where)(point, sides[i] ?? sides[0]!)
          : [],
      );
    },
    true,
  ),
  // "AB cắt CD tại M", "đường thẳng qua M song song với BC cắt AB, AC lần lượt tại D, E", "tiếp tuyến tại A và B cắt nhau ở S"
  reading(
    phrase`${WORD_START}(?:cắt|gặp)(?: (?:lại|cả))* (?:nhau|${ITS}${named("others", SEGMENTS)}) ${opt(IN_TURN)}(?:tại|ở) ${words("hai|các|điểm")}${named("points", POINTS)}(?! (?:là|thuộc|nằm))`,
    ({ at, others, points }, text) => {
      const [names, lines] = [labelsOf(points), segmentsIn(others)];
      const isTogether = lines.length === 0;
      // "cắt nhau" must give exactly one point, and a list of lines one point each. For a line
      // through M parallel to BC that cuts AB, AC at D, E, this claims D on AB and E on AC, and
      // then MD and ME parallel to BC.
      return names.length === (isTogether ? 1 : lines.length)
        ? [...inTurn(names, lines, on), ...onLinesBefore(text, at, names, isTogether)]
        : [];
    },
  ),
  reading(
    phrase`${named("point", ONE)} (?:nằm )?(?:ở )?giữa (?:hai điểm )?${named("a", ONE)} và ${named("b", ONE)}`,
    ({ point, a, b }) => {
      const straight = within([point, a, b].flatMap(labelsOf));
      // Points of a circle stand between others, too.
      return [
        {
          ...straight,
          // A single rim anywhere in the figure lets the claim pass, so the straight position is
          // only tested where nothing round is drawn.
          holds: (places, figure) => listRims(figure).length > 0 || straight.holds(places, figure),
        },
      ];
    },
  ),
  reading(
    phrase`${cap("tam")} giác ${opt(named("kind", "vuông cân|vuông|cân|đều"))}${named("corners", CORNERS)}(?:~,?~${named("kind", "vuông cân|vuông|cân|đều")}(?! góc))?(?: ${opt("đỉnh")}(?:tại|ở) ${opt("đỉnh")}${named("corner", ONE)})?`,
    ({ kind, corners, corner }) => triangle(kind, labelsOf(corner)[0] ?? "", labelsOf(corners)),
  ),
  reading(
    phrase`${cap("hình")} ${named("kind", "vuông|chữ nhật|thoi|bình hành")} ${named("corners", CORNERS)}|${named("corners", CORNERS)} là ${opt("một")}hình ${named("kind", "vuông|chữ nhật|thoi|bình hành")}`,
    ({ kind, corners }) => (labelsOf(corners).length === 4 ? quadrilateral(kind, labelsOf(corners)) : []),
  ),
  reading(
    phrase`(?:góc |∠~)${named("corners", CORNERS)}~\)?~${words("có|số đo|đều|cùng|là|bằng|đo được")}(?:=~)?(?:${named("size", NUMBER)}~(?:°|độ)|${named("right", "(?:góc )?vuông")}${WORD_END})`,
    ({ corners, size, right }) =>
      labelsOf(corners).length === 3 && (size || right)
        ? [angle(right ? 90 : parseDecimal(size))(labelsOf(corners))]
        : [],
    true,
  ),
  reading(
    phrase`${named("points", POINTS)} ${words("là|một|hai|các|ba|điểm|cùng|nằm|đều")}(?:thuộc|trên|∈) ${CIRCLE}`,
    ({ points, O }) => subjectsIn(points).map((point) => onCircle(point, labelsOf(O)[0]!)),
    true,
  ),
  reading(
    phrase`${named("corners", CORNERS)} ${words("là|tứ giác")}nội tiếp ${opt("trong")}${CIRCLE}`,
    ({ corners, O }) => labelsOf(corners).map((point) => onCircle(point, labelsOf(O)[0]!)),
  ),
  reading(phrase`${lines("tiếp tuyến")}`, ({ lines }) => segmentsIn(lines).map(touching)),
  reading(phrase`${lines("(?<!tròn |có |tròn đáy )đường kính")}`, ({ lines }) =>
    segmentsIn(lines).map(diameter),
  ),
  reading(phrase`${lines("dây(?: cung)?")}`, ({ lines }) => segmentsIn(lines).map(chord)),
  // "đường cao AH", "các đường phân giác BD và CE", "AM là trung tuyến"
  reading(
    phrase`${either(lines(CEVIAN), `${named("lines", SEGMENTS)} ${words("lần lượt|là|các|hai|một|các")}${CEVIAN}`)}(?! ngoài)(?:,? ${words("của|trong")}(?:tam giác ${named("corners", CORNERS)}|góc ${named("angle", CORNERS)}))?`,
    ({ lines, kind, corners, angle }, text) =>
      segmentsIn(lines).flatMap(([from = "", foot = ""]) => {
        // A named angle gives its two arms: for AD in the angle BAC, B and C remain. Otherwise the
        // side comes from the triangle named with the line or, failing that, from the whole
        // statement.
        const side = angle
          ? labelsOf(angle).filter((name) => name !== from)
          : sideFacing(from, foot, corners || text);
        if (side?.length !== 2) return [];
        // An altitude claims both the right angle and the foot on the side, a median the midpoint.
        // A bisector is only tested for its direction, not for where it ends.
        return kind.includes("cao")
          ? isFoot(foot, from, side)
          : kind.includes("trung")
            ? [middle(foot, side)]
            : [bisector(from, foot, side)];
      }),
    true,
  ),
  // "(O) và (O') cắt nhau tại A và B", "cắt (O) tại D", "tiếp xúc với đường tròn tại H"
  reading(
    phrase`${CIRCLE} (?:và|với) ${named("other", CIRCLE.replace("?<O>", "?:"))} (?:cắt nhau|tiếp xúc (?:ngoài |trong )?(?:với )?nhau) (?:tại|ở) ${words("hai|một|các|điểm|phân|biệt|là")}${named("points", POINTS)}`,
    ({ O, other, points }) =>
      labelsOf(points).flatMap((point) => [
        onCircle(point, labelsOf(O)[0]),
        onCircle(point, labelsOf(other).at(-1)),
      ]),
  ),
  reading(
    phrase`(?<!đường thẳng |dây )(?:cắt|tiếp xúc (?:ngoài |trong )?với) ${words("lại|cả|nửa")}(?:${CIRCLE}|đường tròn) ${words("lần|lượt")}(?:tại|ở) ${words("hai|một|các|điểm|thứ|phân|biệt|là")}${named("points", POINTS)}(?! (?:là|thuộc|nằm))`,
    ({ O, points }) => labelsOf(points).map((point) => onCircle(point, O && labelsOf(O)[0])),
  ),
  reading(
    phrase`${CIRCLE} ${words("đi")}qua ${words("các|hai|ba|bốn|điểm|đỉnh")}${named("points", POINTS)}`,
    ({ O, points }) => labelsOf(points).map((point) => onCircle(point, labelsOf(O)[0])),
  ),
  // "ba điểm A, B, C thẳng hàng", "đầu cọc C và ngọn cây A thẳng hàng với E"
  reading(
    phrase`${named("points", `${ONE}(?:[^.;,A-Z]{1,20}${ONE}|,~${ONE}){1,3}`)}[^.;,A-Z]{0,12} thẳng hàng(?: với [^.;,A-Z]{0,20}${named("more", ONE)})?`,
    ({ points, more }) => {
      // The first two names set the line and each further one must lie on it, including the one
      // told after "với": C and A in line with E tests E against CA.
      const [a = "", b = "", ...others] = labelsOf(`${points}, ${more}`);
      return others.map((one) => on(one, [a, b]));
    },
  ),
  reading(
    phrase`tâm ${named("O", ONE)}~,?~(?!tâm)[^.;,A-Z]{0,25}đường kính ${named("line", SEGMENT)}(?! của)`,
    ({ O, line }) => [middle(labelsOf(O)[0]!, labelsOf(line))],
  ),
  reading(phrase`(?:hình|đường) tròn ${opt("đáy")}tâm ${named("O", ONE)}`, ({ O }) => [
    {
      points: labelsOf(O),
      // Only a solid figure that has some rim is tested; there a circle must be known around this
      // very centre.
      holds: ([o], figure) => !figure.is3d || listRims(figure).length === 0 || radiiAt(o, figure).length > 0,
    },
  ]),
  reading(phrase`[Tt]ứ diện ${opt("đều|vuông")}${named("corners", CORNERS)}`, ({ corners }) =>
    labelsOf(corners).length === 4 ? [solid(labelsOf(corners))] : [],
  ),
  reading(
    phrase`${named("points", POINTS)} ${words("là|một|điểm|nằm|ở|bên")}${named("where", "ngoài|trong")} ${CIRCLE}`,
    ({ points, where, O }) =>
      subjectsIn(points).map((point) => ({
        points: [point, ...labelsOf(O)],
        // Compared without slack, and one circle around the centre is enough where there are
        // several.
        holds: ([p, o], figure) => {
          const radii = radiiAt(o, figure);
          return (
            radii.length === 0 ||
            radii.some((r) => (where === "trong" ? distance(p!, o!) < r : distance(p!, o!) > r))
          );
        },
      })),
    true,
  ),
  reading(
    phrase`${named("one", SEGMENT)}~=~${opt(named("times", NUMBER))}${named("two", `${SEGMENT}(?:~=~${SEGMENT})*`)}(?!~[-+−·*:/²√]|\.\S)`,
    ({ one, times, two }) =>
      segmentsIn(two).map((line) => ratio(times ? parseDecimal(times) : 1)(labelsOf(one), line)),
    true,
  ),
  reading(
    phrase`${named("lines", SEGMENTS)} ${words("có|độ|dài|đều|cùng|thì")}bằng nhau`,
    ({ lines }) => {
      // All are compared with the first, so AB, CD, EF give AB = CD and AB = EF.
      const [first, ...more] = segmentsIn(lines);
      return more.map((line) => equal(first!, line));
    },
    true,
  ),
  reading(
    phrase`(?:dây|đường kính|bán kính) ${opt("cung")}${named("line", SEGMENT)} của ${CIRCLE}`,
    ({ line, O }) =>
      labelsOf(line)
        .filter((end) => end !== labelsOf(O)[0])
        .map((end) => onCircle(end, labelsOf(O)[0]!)),
  ),
  reading(phrase`${CIRCLE}~,? ${opt("có")}đường kính ${named("line", SEGMENT)}(?! của)`, ({ O, line }) => [
    middle(labelsOf(O)[0]!, labelsOf(line)),
  ]),
];

/** The told clauses that the figure breaks. */
export function findMissed(sentences: readonly string[], figure: CompiledFigure): string[] {
  // Joined into one text, because some readers look back or search all of it; the positions they
  // return count in this text.
  const told = sentences.join("; ");
  // One word of folding silences the whole statement, not just its own sentence.
  if (FOLDED.test(told)) return [];
  const missed = READERS.flatMap((read) => read(told)).flatMap(({ at, end, points, holds }) => {
    // A name that the figure lacks is left out here, which makes the list shorter than points.
    const places = points.flatMap((name) => (figure.pts.has(name) ? [figure.pts.get(name)!] : []));
    // The length check has to come before holds: with a place left out, the others would move up
    // and be taken for the wrong points. A claim about an unknown name is passed over.
    return places.length < points.length || holds(places, figure) ? [] : partAround(told, at, end);
  });
  // One phrase can break several claims, such as both equalities of an equilateral triangle, and
  // is still reported once.
  return [...new Set(missed)];
}
