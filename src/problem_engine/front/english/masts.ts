/**
 * A tower on level ground is the vertical edge of a pyramid: "A vertical mast CT stands at the corner C of a field ABCD" is told as
 * "T.ABCD is a pyramid with a rectangular base ABCD. CT is perpendicular to the base."
 */
import { NAME_END, NAME_START, splitPointLabels } from "../../text/labels";
import { about, all, first, named, phrase, rewrite } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

const THING =
  "tower|mast|flagpole|flag pole|flagstaff|pole|post|building|tree|column|pillar|antenna|aerial|lighthouse|lamp post|lamppost|chimney|cliff|obelisk|statue|spire|stick|rod|church|block of flats|skyscraper";
const POINT = `[A-Z]${NAME_END}`;
/**
 * Two to five points, joined by commas or "and".
 */
const LIST = `${POINT}(?:~(?:,~and|,|and)~${POINT}){1,4}`;
const SIZE = "\\d{1,4}(?:\\.\\d+)?(?:√\\d+)? ?(?:cm|m|metres|meters|km|feet)?";
const PLACE = "(?:the |a |its )?(?:(?:point|corner|vertex|foot|middle|midpoint|center|centre|base) )?";

const POST = "[A-Z]{2}(?![A-Z])";
/** "A vertical mast CT of height 30 m stands at the corner C" */
const MAST = phrase`(?:[Aa]n?|[Tt]he|[Ii]ts) (?:(?:vertical|upright|tall|thin|straight|high|radio|television|mobile|phone|church|clock) ){0,3}(?:${THING})~,?~${named("mast", "[A-Z]{2}")}(?![A-Z])(?:~,?~(?:(?:is|has|which|that|of|with|a|and|whose) ){0,3}(?:height )?(?:is |of )?${named("height", SIZE)}(?: (?:high|tall|long))?)?(?:~,?~(?:(?:which|that|and|is|are) ){0,2}(?:stands?|standing|situated|placed|fixed|erected|built|rises)(?: vertically| upright)?(?: (?:at|on|in|from)(?= ${PLACE}${POINT}) ${named("spot", PLACE)}${named("foot", POINT)})?)?`;

const SHAPES = new Map([
  ["rectangular", "rectangle"],
  ["triangular", "triangle"],
  ["square", "square"],
]);
const GROUND =
  "field|park|courtyard|plot|yard|garden|playground|lawn|car park|square|court|pitch|piazza|plaza|floor|roof|room|piece of land|plot of land";
const LEVEL = "(?:(?:horizontal|level|flat|playing|sports|school|football) ){0,2}";
const SHAPE = named("shape", [...SHAPES.keys()].join("|"));
const SIDE = `(?: (?:of|with) (?:side|sides)(?: of)?(?: length)? ${named("side", SIZE)}(?!\\p{L}))?` as const;
/**
 * Three to five capitals, so that a mast's two letters aren't read as a field.
 */
const CORNERS = named("corners", `[A-Z]{3,5}${NAME_END}`);
/** "ABCD is a horizontal rectangular field", "of a square field ABCD" */
const FIELD = phrase`(?:of |in |on )?(?:[Aa]|[Tt]he) ${LEVEL}${SHAPE} ${LEVEL}(?:${GROUND}) ${CORNERS}(?: (?:is|lies) (?:horizontal|on (?:level|horizontal) ground))?${SIDE}|${NAME_START}${CORNERS} is (?:a|the) ${LEVEL}${SHAPE} ${LEVEL}(?:${GROUND})${SIDE}`;

const ON_GROUND = phrase`(?:(?:[Tt]he|[Tt]wo|[Tt]hree) ){0,2}(?:points? )?${named("points", LIST)} (?:are|lie)(?: (?:two|three|four))?(?: (?:points?|places))? (?:are |lie )?(?:on|in) (?:the )?(?:(?:same )?(?:horizontal|level|flat)(?: (?:ground|plane|field|level))?(?: (?:ground|plane) )?(?: as [A-Z](?!\p{L}))?|ground(?!\p{L}))`;
const LEVEL_GROUND = phrase`~,?~(?:on|in|above) (?:the |a )?(?:horizontal|level|flat) (?:ground|plane|field)`;
/** "A, 30 m due south of F," */
const BEARING = phrase`${NAME_START}${named("point", "[A-Z]")}~,?~(?:which )?(?:(?:is|lies|stands) )?(?:${named("distance", SIZE)} )?due ${named("towards", "north|south|east|west")} of ${PLACE}${named("from", POINT)}~,?`;
const TOP = `(?:the )?(?:top )?(?:of the (?:${THING}) )?`;
const OF_TOP =
  `(?:the )?angles? of elevation of ${TOP}${named("top", POINT)}(?: of the (?:${THING}))?` as const;
/**
 * The eye may be told before the angle or after it. Both forms yield the same names, top and eye,
 * so callers can treat them alike.
 */
const SIGHTS = [
  phrase`(?:[Ff]rom|[Aa]t) ${PLACE}${named("eye", POINT)}~,?~${OF_TOP}`,
  phrase`${OF_TOP} (?:from|at) ${PLACE}${named("eye", POINT)}`,
];
/**
 * A foot, a midpoint or some other point placed by the rest of the figure isn't a corner of the
 * ground. "A point on the ground" is excluded from this, since such a point may well be one.
 */
const CONSTRUCTED = about(
  (name: string) =>
    phrase`${name} is (?:the|a) (?:foot|midpoint|point(?! on (?:the |level |horizontal ){1,2}ground))|midpoint ${name}(?!\p{L})`,
);
/** What is left where something was taken out */
const LOOSE = phrase`(?<=^|[.?!]\s{0,3})(?:[\s,]|(?:and|with|where|in which)(?!\p{L})){1,6}(?=[^\s,])|(?<=^|[.?!])\s{0,3}[.]`;

/**
 * Signs that the observers stand in one line with the mast, or move along it.
 */
const IN_LINE = phrase`straight line|in line|collinear|(?:same|opposite) sides?|walks|moves`;

/** "due south of the tower … and from B due east of the tower it is 45°" */
const OF_MAST = phrase`(?<=due (?:north|south|east|west) of )(?:the|an?) (?:(?:vertical|tall|upright) )?(?:${THING})(?: [A-Z]{2}(?![A-Z]))?`;
const FOOT = phrase`${named("foot", POINT)} is the (?:foot|base) of (?:the|an?) (?:${THING})|(?:foot|base) ${named("foot", POINT)} of (?:the|an?) (?:${THING})`;
/** "the foot F of the tower" */
const NAMED_END = phrase`(?:the )?(?:foot|base|top) ${named("name", POINT)} of (?:the|an?) (?:${THING})(?! [A-Z])`;
const TOP_TOLD = phrase`top ${named("top", POINT)} of (?:the|an?)`;
const IS_END = phrase`(?:~,?~and )?${POINT} is the (?:foot|base|top) of the (?:${THING})(?! [A-Z])`;
const NEAR_MAST = phrase`(?<=(?:nearest|closest) to )the (?:${THING})(?! [A-Z])`;
/** "from T to a point A on the ground" */
const CALLED_ON_GROUND = phrase`(?:an?|the|another) point ${named("point", POINT)} on (?:the |level |horizontal |same ){1,3}ground`;
const ONE_ON_GROUND = phrase`${named("point", POINT)} is (?:an?|the|another) point on (?:the |level |horizontal |same ){1,3}ground`;
const SAME_ANGLE = phrase`(?<=elevation of ${named("top", POINT)}[^.;]{4,90}) it is (?=\d)`;
/**
 * The two letters of the mast, told apart. The height keeps its unit as typed and is empty where
 * the mast's own phrase doesn't give it.
 */
interface Mast {
  readonly top: string;
  readonly foot: string;
  readonly height: string;
  /** "at the centre O" */
  readonly isCentral: boolean;
}

/**
 * Finds which letter of the mast is at the ground. Undefined means that no mast was found, or that
 * nothing tells its ends apart.
 */
function findMast(text: string, corners: string): Mast | undefined {
  const { mast = "", foot: told, height = "", spot = "" } = first(MAST, text) ?? {};
  // Directions are cut down to their point, so that "From A, due south of F, the angle" reads
  // "From A the angle" and fits the sight patterns. The X stands in for the tower because a
  // direction needs a point behind "of".
  const bare = rewrite(
    rewrite(text, OF_MAST, () => "X"),
    BEARING,
    ({ point }) => `${point} `,
  );
  const seen = SIGHTS.flatMap((form) => all(form, bare)).map(({ top }) => top);
  const top = first(TOP_TOLD, text)?.top;
  const ends = splitPointLabels(mast);
  // The surest sign comes first: the foot named where the mast stands, then a sentence naming it,
  // then an end that is a corner of the field, then the end that isn't the named top. Last comes
  // the end nobody looks up at: for TF with the elevation of T, that is F.
  const foot =
    told ||
    first(FOOT, text)?.foot ||
    ends.find((end) => corners.includes(end)) ||
    (top && ends.find((end) => end !== top)) ||
    ends.find((end) => seen.length > 0 && !seen.includes(end));
  // A foot that isn't one of the mast's letters can't be used, as the top is whatever letter
  // remains.
  return foot && mast.includes(foot)
    ? { top: mast.replace(foot, ""), foot, height, isCentral: /cent/.test(spot) }
    : undefined;
}

/** The corners of the ground: a field, or the mast's foot and the two points from which it is seen. */
function findGround(text: string, { foot, top }: Mast): string | undefined {
  const field = first(FIELD, text)?.corners;
  if (field) return field;
  // Seen from one side, everything lies in one plane.
  if (
    IN_LINE.test(text) ||
    !(
      ON_GROUND.test(text) ||
      ONE_ON_GROUND.test(text) ||
      CALLED_ON_GROUND.test(text) ||
      tellBearings(text).some((fact) => fact.endsWith("90°"))
    )
  )
    return undefined;
  const listed = splitPointLabels(first(ON_GROUND, text)?.points ?? "");
  const eyes = SIGHTS.flatMap((form) => all(form, text)).map(({ eye }) => eye);
  // The foot goes in first and a Set keeps that order, so the ground is named from the foot: FAB
  // for a mast at F seen from A and B. Points told twice count once.
  const points = new Set([foot, ...listed, ...all(BEARING, text).map(({ point }) => point), ...eyes]);
  for (const { point } of [...all(ONE_ON_GROUND, text), ...all(CALLED_ON_GROUND, text)]) points.add(point);
  const corners = [...points].filter((name) => name === foot || !CONSTRUCTED(name).test(text));
  // Without a field the base has to be a triangle. With more or fewer corners, or with the top
  // among them, the story isn't told as a pyramid.
  return corners.length === 3 && !points.has(top) ? corners.join("") : undefined;
}

/**
 * Turns compass directions into lengths and, from the first two, into a right angle.
 */
function tellBearings(text: string): string[] {
  const bearings = all(BEARING, text);
  const [one, other] = bearings;
  const isAlong = (towards?: string) => /north|south/.test(towards ?? "");
  // The point that both directions share. They may start from the same point, or the second may
  // start where the first one ends.
  const corner =
    one && other && [one.from, one.point].find((end) => end === other.from || end === other.point);
  const endOf = ({ from, point }: { from: string; point: string }) => (from === corner ? point : from);
  // For "A due south of F" and "B 50 m due east of A" the shared point is A, so this gives AB = 50
  // m and angle FAB = 90°. Two directions along the same axis give no right angle.
  return [
    ...bearings.flatMap(({ from, point, distance }) => (distance ? [`${from}${point} = ${distance}`] : [])),
    ...(corner && isAlong(one.towards) !== isAlong(other.towards)
      ? [`angle ${endOf(one)}${corner}${endOf(other)} = 90°`]
      : []),
  ];
}

const IS_HIGH = phrase`(?<=[.] )The (?:${THING}) is ${named("height", SIZE)} (?:high|tall)|(?<=[.] )The height of the (?:${THING}) is ${named("height", SIZE)}`;
/** "Ropes TA and TB hold the pole" */
const ROPES = phrase`(?:[Tt]he )?(?:[Ww]ires|[Rr]opes|[Cc]ables) ${named("ropes", "[A-Z]{2}(?:(?:,| and) [A-Z]{2}){1,3}")} (?:hold|support|secure|steady|keep)[^.;]{0,40}`;

/**
 * Puts the foot's letter where a direction is told from "the tower", because the direction
 * patterns want a point there.
 */
function nameFoot(typed: string): string {
  const { foot, top: end } = OF_MAST.test(typed) ? (findMast(typed, "") ?? {}) : {};
  if (!foot) return typed;
  const bare = rewrite(typed, OF_MAST, () => foot);
  // That replacement can swallow the only place where the mast was named, as in "due south of a
  // vertical tower TF". The mast is then told again in front, or the later steps wouldn't find it.
  const named = first(MAST, bare) ? bare : `A vertical pole ${foot}${end} stands at ${foot}. ${bare}`;
  const top = findMast(named, "")?.top;
  // Spells out "it is 45°" in full, so that the second sight can be found like the first.
  return top ? rewrite(named, SAME_ANGLE, () => ` the angle of elevation of ${top} is `) : named;
}

/** Other ways to say the same, in the order in which the patterns above want them. */
const SAME: readonly Repair[] = [
  repair(
    "Two vertical posts AP and BQ stand on level ground, AB = 12 m. C is a point on the ground such that → ABQP is a trapezoid. The lines AP and BQ are perpendicular to the plane ABC. AB = 12 m. C is such that",
    phrase`(?:Two|The) vertical (?:${THING})s ${named("one", POST)} and ${named("other", POST)} stand(?: vertically)? on (?:the )?(?:(?:horizontal|level|flat) )?ground(?:~,|~[.]| with| and)? ${named("between", "[^]{0,120}?")}${named("point", POINT)} is a point on the (?:(?:horizontal|level) )?ground`,
    ({ one, other, between, point, text }) => {
      // Posts AP and BQ give the trapezoid ABQP, its corners taken in order round the edge. The
      // text stays as typed if AB isn't mentioned between the posts and the point.
      const [[a, p], [b, q]] = [splitPointLabels(one), splitPointLabels(other)] as const;
      if (!between.includes(`${a}${b}`)) return text;
      return `${a}${b}${q}${p} is a trapezoid. The lines ${one} and ${other} are perpendicular to the plane ${a}${b}${point}. ${between}${point} is`;
    },
  ),
  repair(
    "PT is a vertical tower → a vertical tower PT",
    phrase`(?<=^|[.;] |and )${named("mast", "[A-Z]{2}")} is (?:an?|the) ${named("thing", `(?:[a-z]{3,12} ){0,2}(?:${THING})`)}(?!\p{L})`,
    ({ mast, thing }) => `A ${thing} ${mast}`,
  ),
  repair(
    "a balloon H is 500 m vertically above a point G → a vertical pole GH of height 500 m",
    phrase`(?:[Aa]n?|[Tt]he) ${named("thing", "(?:[a-z-]{3,12} ){0,2}(?:balloon|kite|helicopter|drone|bird|plane|lamp|aeroplane)")} ${named("top", POINT)} (?:is|hovers|flies|hangs)(?: at a height of)? ${named("height", SIZE)} (?:(?:vertically|directly) )?above ${PLACE}${named("foot", POINT)}`,
    ({ top, foot, height }) => `A vertical pole ${foot}${top} of height ${height} stands at ${foot}`,
  ),
  repair(
    "a tree AT at A is 20 m tall → a tree AT stands at A. AT = 20 m",
    phrase`(?<=(?:${THING}) )${named("mast", "[A-Z]{2}")} (?:at|on) ${PLACE}${named("foot", POINT)} (?:is|has a height of) ${named("height", SIZE)}(?: (?:high|tall))?`,
    ({ mast, foot, height }) => `${mast} stands at ${foot}. ${mast} = ${height}`,
  ),
  repair(
    "the angle of elevation of T from the midpoint M of AC → … from M. M is the midpoint of AC",
    phrase`(?<=elevation of [^.;]{1,30} from )(?:the )?${named("place", "midpoint|foot")} ${named("eye", POINT)} ${named("of", "of [^.;?,]{2,40}")}`,
    ({ place, eye, of }) => `${eye}. ${eye} is the ${place} ${of}`,
  ),
  repair(
    "the angles of elevation of T from B and C are 45° and 30° → the angle … from B is 45° and the angle … from C is 30°",
    phrase`(?:[Tt]he )?angles of elevation of ${named("top", "[^.;]{1,30}?")} from ${PLACE}${named("one", POINT)} and ${named("other", POINT)} are ${named("first", "\\d{1,2}(?:\\.\\d+)?~°")} and ${named("second", "\\d{1,2}(?:\\.\\d+)?~°")}(?:~,?~respectively)?`,
    ({ top, one, other, first: a, second: b }) =>
      `the angle of elevation of ${top} from ${one} is ${a} and the angle of elevation of ${top} from ${other} is ${b}`,
  ),
  repair(
    "angle of elevation HPG = 35° → angle HPG = 35°",
    phrase`angle of elevation (?=[A-Z]{3}(?![A-Z]))`,
    "angle ",
  ),
  repair(
    "A vertical tower AT has its base at A → a vertical tower AT stands at A",
    phrase`(?:has|with) its (?:base|foot) at`,
    "stands at",
  ),
];

/**
 * First brings the wording into the expected forms, then finds mast and ground, collects the
 * facts, and at last removes from the story what those facts already say.
 */
export function sayMasts(typed: string): string {
  const isSeen = /elevation|vertical/.test(typed);
  const told = nameFoot(isSeen ? applyRepairs(typed, SAME) : typed);
  // Has to run before "the foot F of the tower" is shortened to "F" below, because findMast uses
  // those very words to tell the ends apart.
  const seen = findMast(told, first(FIELD, told)?.corners ?? "");
  const near = seen ? rewrite(told, NEAR_MAST, () => seen.foot) : told;
  const text = rewrite(near, NAMED_END, ({ name }) => name);
  const field = first(FIELD, text);
  const mast = seen;
  const ground = mast && findGround(text, mast);
  // Without a ground the story stays in the plane. What comes back may still have the rewordings
  // made so far.
  if (!ground) return text;
  const { top, foot, isCentral } = mast;
  const height = mast.height || first(IS_HIGH, text)?.height;
  const shape = SHAPES.get(field?.shape ?? "");
  const facts = [
    `${top}.${ground} is a pyramid${shape ? ` whose base ${ground} is a ${shape}${field?.side && ` of side ${field.side}`}` : ""}`,
    ...(isCentral ? [`${foot} is the center of the base`] : []),
    `${top}${foot} is perpendicular to the base`,
    ...(height ? [`${top}${foot} = ${height}`] : []),
    ...tellBearings(text),
  ];
  // A direction told as a sentence of its own goes entirely, since tellBearings has told it.
  // Inside another sentence its point has to stay, because it is the eye of the sight: "From A the
  // angle of elevation".
  const bare = rewrite(text, BEARING, ({ point, text: said }) =>
    / (?:is|lies|stands) /.test(said) ? "" : `${point} `,
  );
  const out = [IS_END, MAST, ON_GROUND, ONE_ON_GROUND, LEVEL_GROUND, IS_HIGH, ROPES];
  const left = out.reduce((rest, form) => rewrite(rest, form, () => ""), bare);
  const called = rewrite(left, CALLED_ON_GROUND, ({ point }) => point);
  // Has to follow the removal of directions and the shortening of "a point A on the ground" to
  // "A", which would otherwise stand between the words. "From A the angle of elevation of T is
  // 45°" then becomes "angle TAF is 45°".
  const sights = SIGHTS.reduce(
    (rest, form) => rewrite(rest, form, ({ eye }) => `angle ${top}${eye}${foot}`),
    called,
  );
  // The field stays in the story as "the rectangle FGHK", so that details behind it, such as "with
  // FG = 30 m", keep something to belong to.
  const named = rewrite(sights, FIELD, ({ corners }) => `the ${shape} ${corners}`);
  return `${facts.join(". ")}. ${rewrite(named, LOOSE, () => " ").trim()}`;
}
