/** The words of English stories, for `stories/scene.ts`. */
import { NAME_END } from "../../text/labels";
import { all, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { Scene, type StoryWords } from "../stories/scene";

/**
 * The generic parameter and `as const` keep the literal group name in the type of the pattern.
 */
const PAIR = <Name extends string>(name: Name) => `${named(name, "[A-Z]{2}")}${NAME_END}` as const;
const X = `${named("x", "[A-Z]")}${NAME_END}` as const;
const Y = `${named("y", "[A-Z]")}${NAME_END}` as const;
/**
 * The lookahead keeps "5 men" from being read as 5 m. In "5 miles" the branch for "m" fails on the
 * "i" that follows, and the branch for miles is taken. "Metres" is not known here, so
 * `PLAIN_WORDS` has to shorten it first.
 */
const SIZE = named("size", "\\d+(?:\\.\\d+)?~(?:[ck]?m|ft|miles?)(?!\\p{L})");
/**
 * This has no group of its own. Patterns that wrap it name the group `size`, so there `size` is an
 * angle and not a length.
 */
const DEGREES = "\\d+(?:\\.\\d+)?~°";
/** Some small words; none of them begins another statement. */
const words = (most: number): string =>
  `(?:(?!(?:is|are|was|from|and|with|until|which|stands?|touches)(?!\\p{L}))[a-z'-]+,? ){0,${most}}`;

/**
 * `IS_STORY` is built from this as well: a noun added here makes any text with that noun count as
 * a story, besides letting it name an upright line. People are included because they stand upright
 * like a tower; ladders are not, as they slope.
 */
const UPRIGHT =
  "(?:(?:flag|lamp|telegraph |electric )?(?:poles?|posts?)|masts?|(?:block of )?flats|towers?|buildings?|trees?|walls?|cliffs?|lighthouses?|chimneys?|sticks?|stakes?|rods?|statues?|monuments?|pillars?|columns?|antennas?|skyscrapers?|(?:wo)?m[ae]n|boys?|girls?|students?|persons?|houses?)";

/**
 * Brings the text to the few forms that the patterns below expect. "A ladder AB, 5 metres long"
 * becomes "a ladder AB = 5 m": the article must lose its capital, or it could pass for a point A,
 * and the unit must be short before the last repair can find a `SIZE`. Before "is", "stands" or
 * "walks" the A is left alone, since there it is a point. "AB is 5 m from the wall" is not made an
 * equation, because that size is a distance to something else.
 */
const PLAIN_WORDS: readonly Repair[] = [
  repair(
    "A ladder → a ladder",
    phrase`(?<=(?:^|[.?!:;)])\s{0,3})A (?!(?:is|and|to|lies|stands|sees|has|measures|walks)(?!\p{L}))(?=[a-z])`,
    "a ",
  ),
  repair("5 metres → 5 m", phrase`(?<=\d~)(?:metres?|meters?)(?!\p{L})`, "m"),
  repair("5 kilometres → 5 km", phrase`(?<=\d~)kilomet(?:re|er)s?(?!\p{L})`, "km"),
  repair("5 centimetres → 5 cm", phrase`(?<=\d~)centimet(?:re|er)s?(?!\p{L})`, "cm"),
  repair("30 degrees → 30°", phrase`(?<=\d) degrees?(?!\p{L})`, "°"),
  repair("the point P → P", phrase`(?<!\p{L})(?:an? |the )?point (?=[A-Z]${NAME_END})`, ""),
  repair(
    "angle PQT is 40° → ∠PQT = 40°",
    phrase`(?:∠|[Aa]ngle )~${named("name", "[A-Z]{3}")}~(?:=|is|to be)~(?=\d)`,
    ({ name }) => `∠${name} = `,
  ),
  repair(
    "AB and CD, of heights 9 m and 4 m → AB = 9 m, CD = 4 m",
    phrase`${PAIR("one")} and ${PAIR("two")}~,?~(?:of|with|have|having|are) (?:heights?|lengths?)?~${named("first", "\\d+(?:\\.\\d+)?~[ck]?m")} and ${named("second", "\\d+(?:\\.\\d+)?~[ck]?m")}(?: (?:high|tall|long))?(?: respectively)?`,
    ({ one, two, first: a, second: b }) => `${one} and ${two}, ${one} = ${a}, ${two} = ${b}`,
  ),
  repair(
    "ladder AB, 5 m long → ladder AB = 5 m",
    phrase`${PAIR("line")}~,?~(?:(?:which|that|is|has|of|with|a|the|length|height|measuring|=)(?= ) ){0,4}${SIZE}(?: (?:long|high|tall|wide|in (?:length|height)))?(?! (?:away |horizontally )?from| apart)`,
    ({ line, size }) => `${line} = ${size}`,
  ),
];

/**
 * Each alternative names its group `line`, so the reader needs no knowledge of which wording
 * matched: "tower CD", "vertical pole AB", "AB is a tower", "height AB of the tower". Without the
 * guard on "and", "CD is vertical and AB" would make AB upright.
 */
const STANDS = phrase`${UPRIGHT} ${PAIR("line")}|(?:vertical|upright)(?: (?!and)[a-z]+){0,2} ${PAIR("line")}|${PAIR("line")} (?:is|represents|be) (?:an? |the )(?:vertical )?(?:[a-z]+ )?${UPRIGHT}|(?:[Hh]eight|width) ${PAIR("line")}(?= of (?:an?|the) ${UPRIGHT})`;
/**
 * `STANDS` stops after the first pair, so "towers AB and CD" needs a pattern that takes both.
 */
const TWO_STAND = phrase`${UPRIGHT} ${PAIR("one")} and ${PAIR("two")}`;
/**
 * The gap may hold a decimal point but no full stop, so "AB = 2.5 m, leans against a vertical
 * wall" is bridged while the next sentence is out of reach. Barring capitals keeps it from running
 * past another named point.
 */
const LEANS = phrase`${PAIR("line")}(?:[^.;A-Z]|\.\d){0,40}(?:leans?|rests?|leaning|resting|placed)(?: with (?:its|the) top [A-Z])? (?:on|against)[^.;A-Z]{0,24}wall`;
/**
 * In "The foot A of the ladder is 3 m from the foot C of the wall" the lookahead refuses A, which
 * is followed by "of the ladder", and accepts C.
 */
const WALL_FOOT = phrase`(?:foot|base|bottom)(?: of the wall(?: is|,)?)? ${X}(?= of the wall|~[.,;])|(?:foot|base|bottom) of the wall(?: is|,| at)? ${X}`;
/**
 * `words` refuses "is", so "foot of the tower B" yields B, but "foot of the tower is 5 m from C"
 * doesn't yield C.
 */
const FOOT = phrase`(?:[Ff]oot|[Ff]eet|[Bb]ase|[Bb]ottom),? ${words(4)}${X}`;
const TOP = phrase`(?:[Tt]op|[Ss]ummit|[Tt]ip),? ${words(4)}${X}`;
/** "a painter stands at D of the ladder", "M is a point on the ladder" */
const ON_SLOPE = phrase`${X} (?:is )?(?:a point )?(?:of|on) the (?:ladder|string|rope|wire|ramp|beam)(?! [A-Z])`;
const GROUND = "(?:ground|sea|water|road|street|runway)";
/**
 * Several entries exist only for the second of two points. In "A and B are on the ground" the
 * third pattern takes A and consumes the rest, so the fourth finds B through a lookbehind; "boats
 * C and D" is shared between two patterns in the same way.
 */
const ON_GROUND = [
  FOOT,
  phrase`${GROUND} (?:(?:is|at|in|to|level) ){0,2}${X}`,
  phrase`${X}(?: and [A-Z])?(?: (?:is|are|lies|lie|be|both))?(?: an?| the)?(?: points?)? (?:on|of) (?:(?:the|level|horizontal|flat) ){0,3}${GROUND}`,
  phrase`(?<=[A-Z] and )${X} (?:(?:are|lie|both) ){0,2}(?:points? )?(?:on|of) (?:(?:the|level|horizontal|flat) ){0,3}${GROUND}`,
  phrase`(?:boat|ship|car|buoy|yacht|observer|surveyor|standing|stands|stood)s? (?:at )?${X}(?! (?:of|on) the)`,
  phrase`(?:boats|ships|cars) [A-Z] and ${X}`,
  phrase`${GROUND} (?:(?:at|in) )?[A-Z] and ${X}`,
];
const SHADOW = phrase`shadow ${PAIR("line")}`;
/** "H is the point on the ground directly below K" */
const BELOW = phrase`${X} (?:is|be) (?:the )?(?:point|foot|place|spot)?~(?:(?:on|of) ${named("host", "[^.;]{2,24}?")} )?(?:that is |which is )?(?:directly|vertically|immediately|exactly) (?:below|beneath|under) ${Y}`;
const TWO_BELOW = phrase`${named("a", "[A-Z]")} and ${named("b", "[A-Z]")} are (?:the )?points [^.;]{0,24}(?:directly|vertically|immediately) (?:below|beneath|under) ${named("c", "[A-Z]")} and ${named("d", "[A-Z]")}${NAME_END}`;
/**
 * Yields only the size and the point measured from: "3 m from the foot C" gives 3 m and C. The
 * other end must come from elsewhere in the story.
 */
const FROM = phrase`${SIZE} (?:away |horizontally |directly )?from ${words(6)}${Y}`;
const APART = phrase`(?:${SIZE} apart|(?:distance|gap) between (?:the|them)[^.;A-Z]{0,24} is ${SIZE})`;

/** "cross at E", of the two lines that were told last */
const STRETCHED = phrase`from ${X} to ${Y}`;
const CROSS = phrase`(?:cross|meet|intersect)(?: each other)? at ${X}`;

/**
 * "12 km due east from port P to Q" gives 12 km, east and Q. The optional "from" part steps over
 * P, which would otherwise be taken for the end of the leg. Either `bearing` or `way` is set,
 * never both. "12 km due east of L" is refused, as it tells where something is and not where it
 * goes.
 */
const LEG = phrase`${SIZE} (?:(?:on|in) (?:a|the) (?:bearing|course|direction)(?: of)? ${named("bearing", "\\d{1,3}")}~°|(?:due )?${named("way", "(?:north|south)(?:[ -]?(?:east|west))?|east|west")}(?! of ))(?: from ${words(2)}[A-Z])?[^.;A-Z]{0,24} ${X}`;
const START = phrase`(?:from|leaves|starts at|at) ${words(3)}${X}`;

/** "S is the point on the direct route PR which is nearest to Q" */
const NEAREST = phrase`${X} (?:is )?(?:the )?(?:point )?(?:on|of) ${words(4)}${PAIR("line")}(?: (?:which|that) is)? (?:nearest|closest) to ${Y}`;
const HIGH = phrase`${X} is ${SIZE} (?:vertically )?above (?:the )?(?:level |horizontal )?${GROUND}`;
/** "a man stands at B with his eye at A" */
const EYES = phrase`(?:standing|stands|stood) (?:at )?${X}[^.;A-Z]{0,40} eyes? (?:level )?(?:(?:is|are|at) ){0,2}${Y}`;
const BROKEN = phrase`(?:broken|breaks|snapped|snaps)[^.;A-Z]{0,24} at ${X}`;
/**
 * For a height told without a pair of letters, as in "the tree is 12 m tall"; "AB, 12 m tall" has
 * become "AB = 12 m" by now.
 */
const TALL = phrase`(?:was|is|of height|originally)(?: originally)? ${SIZE}(?: (?:tall|high))`;
const LANDS = phrase`${X} (?:now )?(?:touches|hits|reaches|rests on) the ground`;
/** "The tip of his shadow is at T" */
const SHADOW_TIP = phrase`(?:tip|end) of (?:the|his|her|its) (?:[a-z]+'s )?shadow (?:(?:is|falls|lies) )?(?:(?:at|on) )?${X}`;
/** "pulled 1.4 m further away from the wall to N, so that the top slides down from K to P" */
const PULLED = phrase`(?:pulled|moved|slides|slips)[^.;A-Z\d]{0,24} ${SIZE} (?:further |farther )?(?:away )?(?:from the wall )?(?:to )?${X}`;
/**
 * Here `x` is where the top was and `y` where it comes to rest, so the order of the two letters
 * matters.
 */
const SLID = phrase`(?:slides|slips|moves)(?: down)?(?: the wall)? from ${X} to ${Y}`;
const SWUNG = phrase`(?:raised|rotated|turned|swings|swung|lifted) (?:through )?(?:an )?(?:angle of )?${named("size", DEGREES)}[^.;A-Z]{0,40} ${PAIR("line")}`;
/** "takes off from A and climbs at 20° to the horizontal until it reaches B. It then flies level for 4 km to C" */
const CLIMBS = phrase`from ${X}[^.;A-Z]{0,90} ${Y}`;
const LEVEL = phrase`(?:flies|travels|continues) (?:level|horizontally)[^.;A-Z\d]{0,40} ${SIZE}[^.;A-Z]{0,12} ${X}`;

const SIGHT = phrase`angles? of ${named("kind", "elevation|depression")}`;
/**
 * With `SIGHT` and `SEEN_FROM` this splits one sight into its parts. "From the top A of a
 * lighthouse AB, the angle of depression of a boat C is 25°" gives the kind, C as what is seen and
 * A as the eye. The angle of depression at A equals the angle of elevation at C, which is why the
 * story is told as angle ACB = 25°.
 */
const SEEN = phrase`of (?:elevation|depression) (?:of|to) ${words(7)}${X}(?: and ${Y})?`;
const SEEN_FROM = phrase`(?:[Ff]rom|[Aa]t) ${words(6)}${X}(?: and ${Y})?`;
const INCLINED = phrase`(?:makes?|at|inclined at|making) (?:an )?(?:angle (?:of )?)?${named("size", DEGREES)} (?:with|to) (?:(?:the|level|horizontal) ){0,3}(?:ground|horizontal)`;
const ALONG_BANK = phrase`${SIZE} along (?:the|this|his|her)(?: same)?(?: river)?(?: bank)? (?:from [A-Z] )?to ${X}`;
const ACROSS = phrase`${PAIR("line")} (?:is )?(?:perpendicular|at right angles) to (?:the |both )?(?:river )?banks?`;
/**
 * Digits are barred from the first gap, so the angle is the first number after the drifting.
 */
const DRIFTS = phrase`(?:off course|carried|drifts?|drifting|pushed)[^.;\d]{0,30} ${named("size", DEGREES)}[^.;A-Z]{0,40} ${X}`;
const OPPOSITE = phrase`${X}[^.;A-Z]{0,50} ${Y}[^.;A-Z]{0,30}(?:directly|exactly|straight) opposite`;
/**
 * "walks 20 m towards the tower to B" gives 20 m, "towards" and B. The direction decides the order
 * on the line: towards the tower, B lies between its foot and the starting point.
 */
const WALKS = phrase`(?:walks?|moves?|drives?|sails?|goes|steps?|rows?|approaches)(?: (?:then|a further|another))? ${SIZE} (?:(?:directly|straight|further|closer|nearer) ){0,2}${named("way", "towards?|to|away from")} [^.;A-Z]{0,30}(?:to|reaches|is at) ${X}`;

const IS_STORY = phrase`(?:${UPRIGHT}|ladder|shadow|ground|elevation|depression|bearing|due (?:north|south|east|west)|river|ships?|boats?|aircraft|plane|drawbridge|barrier)(?!\p{L})`;

const SLOPING = phrase`(?:ladder|string|rope|wire|cable|ramp|slide|kite|beam|plank) ${PAIR("line")}`;

/**
 * The patterns that the scene works with. `PLAIN_WORDS`, `IS_STORY`, `IS_SPATIAL` and `TOLD_SIZE`
 * are absent because `retellStory` applies them itself, before and after the scene.
 */
const WORDS: StoryWords = {
  stands: STANDS,
  twoStand: TWO_STAND,
  leans: LEANS,
  wallFoot: WALL_FOOT,
  foot: FOOT,
  top: TOP,
  onSlope: ON_SLOPE,
  onGround: ON_GROUND,
  shadow: SHADOW,
  below: BELOW,
  twoBelow: TWO_BELOW,
  from: FROM,
  apart: APART,
  stretched: STRETCHED,
  cross: CROSS,
  leg: LEG,
  start: START,
  nearest: NEAREST,
  high: HIGH,
  eyes: EYES,
  broken: BROKEN,
  tall: TALL,
  lands: LANDS,
  shadowTip: SHADOW_TIP,
  pulled: PULLED,
  slid: SLID,
  swung: SWUNG,
  climbs: CLIMBS,
  level: LEVEL,
  sight: SIGHT,
  seen: SEEN,
  seenFrom: SEEN_FROM,
  inclined: INCLINED,
  alongBank: ALONG_BANK,
  across: ACROSS,
  drifts: DRIFTS,
  opposite: OPPOSITE,
  walks: WALKS,
  sloping: SLOPING,
};

/** Seen from places in several directions: no plane figure. */
const IS_SPATIAL = phrase`(?:elevation|depression|vertical)[^]*(?:bearing|due (?:north|south|east|west))|(?:bearing|due (?:north|south|east|west))[^]*(?:elevation|depression|vertical)`;

/** Bearings are told as the angles between them. */
const TOLD_SIZE = phrase`(?<!(?:bearing|course|direction|nearest)(?: of)? )(?<![\d.])${named("number", "\\d+(?:\\.\\d+)?")}~(?:(?:[ck]?m|ft|miles?)(?![\p{L}/])|°)`;

/**
 * In the words of a Vietnamese story; nothing when it tells of nothing that stands, is seen or travels, or when one of its
 * sizes would be lost.
 */
export function retellStory(typed: string): string | undefined {
  // Both tests see the text as typed, before any repair. `IS_SPATIAL` looks across sentences, so
  // an elevation in one and "due south" in another are enough to give up.
  if (!IS_STORY.test(typed) || IS_SPATIAL.test(typed)) return undefined;
  const text = applyRepairs(typed, PLAIN_WORDS);
  const told = new Scene(text, WORDS).tell();
  // When the scene tells nothing, or tells no numbers, the set is simply empty.
  const numbers = new Set<string>(told?.match(/\d+(?:\.\d+)?/g));
  // Numbers are compared as text, so a size has to come back written as it was: "2.50" is not
  // found in "2.5". Sizes are taken from the repaired text, where "5 metres" already reads "5 m".
  // Bearings are exempt, since 060° may return as an angle of another size. A text without sizes
  // passes, and then `told` is returned even if it is undefined.
  return all(TOLD_SIZE, text).every(({ number }) => numbers.has(number)) ? told : undefined;
}
