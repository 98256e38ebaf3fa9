/**
 * One way to write what English writes in several, before anything is said in Vietnamese: marks of questions, units, courses by the compass,
 * and the names of people and towns, which are no points.
 */
import { FIRST, ORDER } from "./order";
import { KIND, LABEL, NOUN, WORD } from "./parts";

type Spelling = readonly [written: RegExp, plain: string];

const AMOUNT = "(?<=\\d[ -]?)";
const after = (units: string, plain: string): Spelling => [
  new RegExp(`[ -]?${AMOUNT}(?:${units})(?![\\p{L}\\d²³])`, "gu"),
  plain,
];
/** Who measures in feet measures all in feet: what counts are the ratios. */
const SPELLINGS: readonly Spelling[] = [
  [/ℓ/g, "l"],
  [/(?<=\d),(?=\d{3}(?!\d))/g, ""],
  after(
    "(?:k(?:ilo)?met(?:re|er)s?|km|miles?|mi)(?: ?\\/ ?| per | an )(?:hour|hr|h)|km ?h⁻¹|mph|knots?",
    " km/h",
  ),
  after("(?:square|sq\\.?) (?:centimet(?:re|er)s?|cm|inch(?:es)?)", " cm²"),
  after("(?:square|sq\\.?) (?:met(?:re|er)s?|m|feet|yards?)", " m²"),
  after("(?:square|sq\\.?) units?|units?(?: of length)?", ""),
  after("centimet(?:re|er)s?|inch(?:es)?|cms", " cm"),
  after("millimet(?:re|er)s?", " mm"),
  after("kilomet(?:re|er)s?|kms|(?:nautical |sea )?miles?|nmi", " km"),
  after("met(?:re|er)s?|feet|foot|ft\\.?|yards?|yds?\\.?", " m"),
  after("deg(?:rees?|\\.)?", "°"),
  [/(?<!\p{L})(north|south)[- ](?=(?:east|west)(?:ern)?(?!\p{L}))/giu, "$1"],
];

/** "Calculate (i) the length, (ii) the area": these name nothing. */
const ITEM_WITHIN =
  /(?<=[^.?!:;\s] )(?<!(?:lines?|rays?|circles?|and) )\((?:[a-h]|i{1,3}|iv|vi{0,2})\) (?=\p{L})/gu;
/** "(ii) Find …" */
const ITEM = /(?<=^|[.?!:;,]\s+|\n)\(?(i{1,3}|iv|vi{0,2})\)(?=\s)/g;
/** "at 2.30 p.m." */
const CLOCK = /(?:at|by) (\d{1,2})(?:[.:](\d\d))? ?([ap])\.?m(?:\.(?=\s\p{Ll}|,)|(?!\p{L}))/gu;
const ROMAN = ["i", "ii", "iii", "iv", "v", "vi", "vii"];

/** "060°", "120°T", "S 40° W" */
const TOLD_COURSE =
  "(?:\\d{1,3}(?:\\.\\d+)?°?(?: ?T(?!\\p{L}))?|[NS] ?\\d{1,2}(?:\\.\\d+)? ?° ?[EW](?!\\p{L}))";
/** "the bearing of B from A is 120°" */
const BEARING = new RegExp(
  `(?:the )?(?:true |compass )?bearing of (.{1,40}?) from (.{1,40}?) is (${TOLD_COURSE})`,
  "giu",
);
/** "on a bearing of 060°", "on a course of S 40° W" */
const COURSE = new RegExp(
  `(?:(?:on|at|with|in|along) )?(?:(?:an?|the) )?(?:true |compass |three-figure )?(?:bearing|course|heading|direction)(?: of)? (${TOLD_COURSE})`,
  "gu",
);

/** "on a bearing of 045° from A and 330° from B" */
const ALSO = /(toward N[\d.]+°E from \S+) and (?:on )?(\d{3})° from/gu;

function courseOf(told: string): string {
  const turn = Number.parseFloat(told.replace(/^[NS] ?/, ""));
  const isNorth = told.startsWith("N");
  if (!/[EW]/.test(told)) return `toward N${turn}°E`;
  const side = isNorth === told.includes("E") ? 1 : -1;
  return `toward N${((isNorth ? 360 : 180) + side * turn) % 360}°E`;
}

/** Words that may open a sentence or stand in titles, and are no names */
const TITLES = "pythagoras thales euclid fig use hint note since because leave leaving hence";
const KNOWN = new Set(
  [TITLES, ...WORD.keys(), ...NOUN.keys(), ...KIND.keys(), ...ORDER.map(([english]) => english)]
    .join(" ")
    .match(/[a-z]{2,}/g),
);
/** What only people do */
const DEEDS =
  "is was has had wants? stands? walks? sees? looks? measures? cuts? folds? draws? puts? places? cycles? runs? uses? says? thinks? claims? " +
  "makes? needs? knows? rows? swims? lives? goes notices? observes? leaves? starts? travels? flies holds? builds? buys? plans? drew walked stood";
const DOES = `(?:${DEEDS.replaceAll(" ", "|")}|and \\p{Lu}\\p{Ll}+)(?!\\p{L})`;
const PROPER = new RegExp(
  `(?<![\\p{L}\\d'"‘“(])(?:(?:Mr|Mrs|Ms|Miss|Dr)\\.? )?(\\p{Lu}\\p{Ll}{2,})(?:['’](s)(?!\\p{L})| \\((${LABEL})\\)|(?=(?: (${DOES}))?))(?!\\p{L})`,
  "gu",
);
const STARTS = new RegExp(`${FIRST}$`, "u");
const GOES_THERE =
  /(?<!\p{L})(?:from|to|at|in|near|of|towards?|past|via|reach|reaches|between(?: \p{L}+ and)?)\s$/iu;

/** "Ravi stands …", "Sam's garden", "from Ayton (A) to Beeford (B)" */
function callByKind(text: string): string {
  return text.replace(PROPER, (found: string, name: string, ...rest) => {
    const [own, label, does, at] = rest as [string?, string?, string?, number?];
    const before = text.slice(0, at);
    if (KNOWN.has(name.toLowerCase()) || (STARTS.test(before) && !own && !label && !does)) return found;
    if (own) return "the";
    if (label) return `town ${label}`;
    return GOES_THERE.test(before) ? "the town" : `pupil ${name}`;
  });
}

/** "a waterhole W", "from hut H": whatever it is, there is a point. */
const CALLED = new RegExp(
  `(?<=(?<!\\p{L})(?:an?|the|his|her|their|its|from|to|at|near|of) )(?:[a-z]{2,} ){0,2}(?!contact|tangency|division)([a-z]{3,}(?:-[a-z]+)?) (?=${LABEL}(?![\\p{L}\\d]))`,
  "gu",
);
const callPoints = (text: string): string =>
  text.replace(CALLED, (found, noun: string) =>
    [WORD, NOUN, KIND].some((words) => words.has(noun)) ? found : "point ",
  );

export const writePlainly = (typed: string): string =>
  callByKind(callPoints(SPELLINGS.reduce((text, [written, plain]) => text.replace(written, plain), typed)))
    .replace(
      CLOCK,
      (_, hour: string, past: string | undefined, half: string) =>
        `at the time ${(Number(hour) % 12) + (half === "p" ? 12 : 0)} o'clock${past ? ` ${past}` : ""}`,
    )
    .replace(ITEM_WITHIN, "")
    .replace(ITEM, (_, roman: string) => `(${"abcdefg"[ROMAN.indexOf(roman)]})`)
    .replace(BEARING, "$1 lies on a bearing of $3 from $2")
    .replace(COURSE, (_, course: string) => courseOf(course))
    .replace(ALSO, "$1 and toward N$2°E from");
