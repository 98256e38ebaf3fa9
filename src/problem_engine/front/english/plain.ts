/**
 * One way to write what English writes in several, before anything is said in Vietnamese: marks of questions, units, courses by the compass,
 * and the names of people and towns, which are no points.
 */
import { onOneLine } from "../../text/phrase";

import { ORDER } from "./order";
import { AN, anyOf, KIND, LABEL, NOUN, OBJECT, USUAL_NAME, WORD } from "./parts";
import { FIRST } from "./rows/row";

type Spelling = readonly [written: RegExp, plain: string];

const NUMBERS = "one two three four five six seven eight nine ten eleven twelve".split(" ");
const AMOUNT = "(?<=\\d[ -]?)";
const after = (units: string, plain: string): Spelling => [
  new RegExp(`[ -]?${AMOUNT}(?:${units})(?![\\p{L}\\d²³])`, "gu"),
  plain,
];
/** Who measures in feet measures all in feet: what counts are the ratios. */
const SPELLINGS: readonly Spelling[] = [
  [/ℓ/g, "l"],
  [/(?<=(?<!\p{L})(?:in|ex|ortho|circum))-(?=cent(?:re|er)|circle)/giu, ""],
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
  [/(?<=(?:a further|another) )met(?:re|er)(?!\p{L})/gu, "1 m"],
  after("deg(?:rees?|\\.)?", "°"),
  [/(?<!\p{L})an? (?:arbitrary|random|variable) (?=point|line|chord)/giu, "a "],
  [/(?<![\p{L}])([A-Z])-(excent(?:re|er)|excircle)(?!\p{L})/gu, "$2 opposite $1"],
  ...["triangle", "quadrilateral", "pentagon", "hexagon"].map(
    (shape, at): Spelling => [
      new RegExp(`(?<!\\p{L})(?:${NUMBERS[at + 2]}|${at + 3})[- ]sided (?:figure|shape)(?!\\p{L})`, "giu"),
      shape,
    ],
  ),
  [/(?<!\p{L})(north|south)[- ](?=(?:east|west)(?:ern)?(?!\p{L}))/giu, "$1"],
  [/(?<=[A-Z]{3} )[~∼](?= (?:triangle )?[A-Z]{3})/gu, "∽"],
  [/(?<=\p{L} )round (?=(?:an?|the|it|its|his|her|both|two|three|all|each|them)(?!\p{L}))/gu, "around "],
  after("paces?|strides?", " m"),
  [/(?<!\p{L})A[3-5] (?=paper|sheet|card|page)/gu, ""],
  [/(?<=\d)½/gu, ".5"],
  [/½/gu, "1/2"],
  [/¼/gu, "1/4"],
  [/¾/gu, "3/4"],
  [/⅓/gu, "1/3"],
  [/⅔/gu, "2/3"],
  [/(?<!angle |∠ ?|[\p{L}°=])([A-Z]) = (?=\d+(?:\.\d+)? ?°)/gu, "angle $1 = "],
  [
    /(an? )?(?:met(?:re|er) (?:rule|stick)|yardstick)(?: held)?(?: upright| vertically)?/gu,
    "$11 m high stick",
  ],
  [/(?<!\p{L})(?:one[- ]third|a third(?= (?:of|as)))(?!\p{L})/giu, "1/3"],
  [/(?<!\p{L})two[- ]thirds(?!\p{L})/giu, "2/3"],
  [/(?<!\p{L})(?:one[- ](?:quarter|fourth)|a quarter(?= (?:of|as)))(?!\p{L})/giu, "1/4"],
  [/(?<!\p{L})three[- ](?:quarters|fourths)(?!\p{L})/giu, "3/4"],
  [/(?<!\p{L})(?:one|a)[- ]fifth(?= of)/giu, "1/5"],
  [/(?<!\p{L})(?:one|a)[- ]sixth(?= of)/giu, "1/6"],
  [/(?<!\p{L})three[- ]fifths(?!\p{L})/giu, "3/5"],
  // "Angles A, B and C of a triangle satisfy A = 3B"
  [/(?<=angle.*(?<![\p{L}\d°=]|angle ))([A-Z]) = (\d+)([A-Z])(?![\p{L}\d])/gsu, "angle $1 = $2 angle $3"],
  [/(?<=(?<!\p{L})point [A-Z][^.;]{0,30} between (?:the |these )?(?:two )?)parallels(?!\p{L})/gu, "lines"],
  [/(?<=between )the (?:same |two )?parallels [A-Z]{2} and [A-Z]{2}(?![A-Za-z])/gu, "the same parallels"],
  [/(?<=angle [^.;]{5,60} )(?:its|the) neighbour(?:ing angle)?(?!\p{L})/giu, "the adjacent angle"],
  // "The angles of a quadrilateral are x, 2x, 3x and 4x in order"
  [/(?<=angles of \p{L}[^.;]{5,70}\d*[x-z°]),? (?:taken )?in (?:this |that |cyclic )?order(?!\p{L})/giu, ""],
  [/(?<=(?<!\p{L})\d*x) degrees(?!\p{L})/gu, "°"],
  [/(?:of|with) (?:an? )?(?:uniform|constant|equal) width(?: of)?(?= \d)/gu, "of width"],
  // "(x + 3) cm"
  [/\((\d*[a-z] ?[-−+] ?\d+)\) ?(?=[cmk]?m(?!\p{L}))/gu, "$1 "],
  [
    /(?<!\p{L})(?:really|actually|quite|exactly|simply|just|still|already|accurately|carefully|neatly|approximately|roughly|nearly|tightly|firmly|upright) /gu,
    "",
  ],
  [/from ([^.,°]{1,30}),? ([^.,°]{1,40}) bears (\d{3}°)/giu, "$2 lies on a bearing of $3 from $1"],
  // "It then changes course to 140° and sails 8 km"
  [
    /(?:changes|alters|turns(?: on)?to) (?:(?:its|his|her|an?|the) )?(?:course|direction|bearing)(?: (?:to|of))? (\d{3}°) and ([a-z]+)/gu,
    "$2 on a bearing of $1",
  ],
  // "a farmer's field": whose it is tells nothing.
  [/(?<=(?<!\p{L})(?:an?|the) )(?!sun)[a-z]+(?:'s|s'|’s|s’) /giu, ""],
  [/(?<=tangent) segment(?=s?(?!\p{L}))/giu, ""],
  [/(?<!\p{L})Sun(?=['’]s|[ ,.])/gu, "sun"],
  [
    /(?:the )?(?:three )?sides of ((?:an? |the )?triangle(?: [A-Z]{3})?) are produced(?: as shown| in order)?,? (?:to (?:give|form)|giving|forming) (?:three )?exterior angles of(?= )/giu,
    "the exterior angles of $1 are",
  ],
  // "m∠A = m∠B + 20"
  [/(?<=(?<!\p{L})angle [A-Z]{1,3} = angle [A-Z]{1,3} [-−+] \d+)(?![\d°.])/gu, "°"],
  [
    /(?:the )?ratio of (?:the )?(?:measures of )?(the [a-z ]*angles of an? [a-z -]+) is (?=\d+ ?:)/giu,
    "$1 are in the ratio ",
  ],
  [
    /(?<=two )circles (?:with|have|having) the same cent(?:re|er)(?= [A-Z](?![A-Za-z]))/giu,
    "concentric circles with centre",
  ],
  [/(?<=(?:triangular|rectangular|square) )sails?(?!\p{L})/giu, "flag"],
  [
    /(?<!\p{L})n-sided (?=(?:regular )?polygon)|(?<=polygon) (?:with|of|having) n sides(?!\p{L}|,? of which)/gu,
    "",
  ],
  [
    /(?<=(?<!\p{L})(?:measure of |m ?)(?:minor |major )?arc [A-Z]{2,3} (?:is|=) \d+)(?![\d°.]\d*)(?= |[,.;?]|$)/gu,
    "°",
  ],
  // "A regular nonagon has centre O. A and B are two adjacent vertices."
  [
    /an? (regular [a-z]+gon) (?:has|with) (cent(?:re|er) [A-Z])\. ([A-Z](?:, [A-Z])* and [A-Z] are (?:[a-z]+ )*(?:vertices|corners))(?=[.,])/giu,
    "$3 of a $1 with $2",
  ],
  // "a circle whose radius is 10 cm"
  [
    /(?<=(?<!\p{L})circles? )(?:whose|with its|with) (radius|diameter|radii) (?:is|are|equals|measures) (?=\d)/giu,
    "of $1 ",
  ],
  [/(?<=(?<!\p{L})(?:of|in|to) )both (?=(?:[a-z]+ )?(?:triangle|angle|circle) [A-Z]{1,3} and )/gu, ""],
  // "the bisectors of ∠B and ∠C of an isosceles triangle with AB = AC"
  [
    /(?<=(?<!\p{L})(?:of|in|inside|within) an? (?:[a-z]+ )?triangle)(?=,? (?:with|where|having|in which) (?:sides? )?([A-Z])([A-Z]) = \1([A-Z])(?!\p{L}))/gu,
    " $1$2$3",
  ],
  // "AB = 3(BC)"
  [/(?<=[= ]\d*)\(([A-Z]{2})\)/gu, "$1"],
  // "DE = DF, i.e., DEF is isosceles"
  [/(?<=\() ?(?:i\.e\.|viz\.|e\.g\.),? ?/gu, ""],
  [/,? (?:i\.e\.|viz\.|that is to say),? /gu, " and "],
  // "ar(ΔADE)"
  [/(?<!\p{L})ar(?:ea)? ?\( ?([a-z]+ [A-Z]{3,5}) ?\)/gu, "area of $1"],
  [/(?<!\p{L})ar(?:ea)? ?\( ?([A-Z]{3}) ?\)/gu, "area of triangle $1"],
  [/(?<!\p{L})ar(?:ea)? ?\( ?([A-Z]{4}) ?\)/gu, "area of quadrilateral $1"],
  // "The angle from where …" is seen there.
  [/,? from where,? (?=(?:the|its) angle)/gu, ", where "],
  [/(?<= (?:is|are) )(?:connected|linked)(?= (?:by|to|with) )/gu, "joined"],
  // A hint tells what may be drawn, or only where to think on.
  [
    /(?:[([]\s*)?(?<!\p{L})hint\s*[:.–-]\s*(?:look|think|remember|recall|start|begin|try|what|which|how|why|can|are|is|you)(?!\p{L})(?![^.?!]*(?:draw|join|produc|extend|construct))[^.?!()[\]]*(?:[.?!]?[)\]]|[.?!]|$)/giu,
    "",
  ],
  [/[([]\s*hint\s*[:.–-]\s*((?:[^()[\]]|\([^()]*\))*)[)\]]/giu, "$1"],
  [/(?<!\p{L})hint\s*[:.–-]\s*/giu, ""],
];
/** "is standing", "has been drawn" */
const LASTS: readonly Spelling[] = [
  [/(?<!\p{L})has been(?= \p{Ll})/gu, "is"],
  [/(?<!\p{L})have been(?= \p{Ll})/gu, "are"],
  [/(?<!\p{L})is (stand|lean|rest|sail|walk|draw|build|design|construct|sketch)ing(?!\p{L})/gu, "$1s"],
  [/(?<!\p{L})is making(?!\p{L})/gu, "makes"],
  [/(?<!\p{L})are (stand|lean|rest|sail|walk)ing(?!\p{L})/gu, "$1"],
];
const PAST_TENSE: Readonly<Record<string, string>> = Object.fromEntries(
  (
    "walked walks sailed sails flew flies cycled cycles drove drives ran runs rode rides rowed rows swam swims travelled travels traveled travels " +
    "went goes moved moves stood stands saw sees observed observes leaned leans leant leans reached reaches threw throws climbed climbs started starts " +
    "measured measures noticed notices looked looks turned turns steamed sails steams sails headed heads heads sails rides travels hiked walks hikes walks " +
    "paddled rows paddles rows jogs runs jogged runs struck touches hit touches hits touches strikes touches rose rises slid slides slipped slips was is were are had has"
  )
    .match(/\S+ \S+/g)!
    .map((pair) => pair.split(" ")),
);
/** "Ravi walked", but "is moved" */
const DID = new RegExp(
  `(?<!(?:is|are|was|were|be|been|being|has|have|had|and) )(?<!\\p{L})(?:${Object.keys(PAST_TENSE).join("|")})(?!\\p{L})`,
  "gu",
);
/** "ten-sided", "a polygon with ten sides" */
const SIDES = new RegExp(
  `(?<!\\p{L})(?:${NUMBERS.slice(4).join("|")})(?=[ -]sided)|(?<=polygon (?:with|having|has|of) )(?:${NUMBERS.slice(4).join("|")})(?= sides)`,
  "giu",
);
/** "two hours", "half a metre" */
const COUNTED = new RegExp(
  `(?<!\\p{L})(${NUMBERS.join("|")})(?= (?:hours?|minutes?|cm|(?:centi|kilo)?met(?:re|er)s?|miles?|feet|inch(?:es)?|yards?|units?)(?!\\p{L}))`,
  "giu",
);

/** "Calculate (i) the length, (ii) the area": these name nothing. */
const ITEM_WITHIN =
  /(?<=[^.?!:;\s] )(?<!(?:lines?|rays?|circles?|and) )\((?:[a-h]|i{1,3}|iv|vi{0,2})\) (?=\p{L})/gu;
/** "(ii) Find …" */
const ITEM = /(?<=^|[.?!:;,]\s+|\n)\(?(i{1,3}|iv|vi{0,2})\)(?=\s)/g;
/** "at twenty past four" */
const PAST = /[Aa]t (five|ten|a quarter|quarter|twenty|twenty-five|half) (past|to) (\p{L}+)(?!\p{L})/gu;
const MINUTES: Readonly<Record<string, number>> = {
  five: 5,
  ten: 10,
  quarter: 15,
  twenty: 20,
  "twenty-five": 25,
  half: 30,
};
function tellTime(found: string, part: string, side: string, hour: string): string {
  const [at, minutes] = [NUMBERS.indexOf(hour) + 1, MINUTES[part.replace("a ", "")]!];
  if (!at) return found;
  return side === "past"
    ? `at the time ${at} o'clock ${minutes}`
    : `at the time ${at - 1 || 12} o'clock ${60 - minutes}`;
}
/** "at 2.30 p.m." */
const CLOCK = /(?:[Aa]t|by) (\d{1,2})(?:[.:](\d\d))? ?([ap])\.?m(?:\.(?=\s\p{Ll}|,)|(?!\p{L}))/gu;
const ROMAN = ["i", "ii", "iii", "iv", "v", "vi", "vii"];

/** "060°", "120°T", "S 40° W" */
const TOLD_COURSE =
  "(?:\\d{1,3}(?:\\.\\d+)?°?(?: ?T(?!\\p{L}))?|[NS] ?\\d{1,2}(?:\\.\\d+)? ?° ?[EW](?!\\p{L}))";
/** "the bearing of B from A is 120°" */
const BEARING_FROM = new RegExp(
  `from ([^.,°\\d]{1,40}?),? (?:the )?bearing of ((?:(?! from )[^.,°\\d]){1,40}?) is (${TOLD_COURSE})`,
  "giu",
);
const BEARING = new RegExp(
  `(?:the )?(?:true |compass )?bearing of ([^.°]{1,40}?) from ([^.°]{1,40}?) is (${TOLD_COURSE})`,
  "giu",
);
/** "on a bearing of 060°", "on a course of S 40° W" */
const COURSE = new RegExp(
  `(?:(?:on|at|with|in|along) )?(?:(?:an?|the) )?(?:true |compass |three-figure )?(?:bearing|course|heading|direction)(?: of)? (${TOLD_COURSE})`,
  "gu",
);

/** "The bearing of T from J is 040°, and its bearing from K is 320°" */
const ITS_BEARING =
  /(?<=bearing of ([^.;°]{1,40}?) from [^.;°]{1,40}? is \d{3}°[^;°]{0,12})(?<!\p{L})(?:its|the) bearing from(?!\p{L})/giu;
/** "The bearing of T from J is 040° and from K it is 320°" */
const AND_FROM =
  /( lies on a bearing of \S+ from [^\s,.]+)(?:,? (?:and|but|while)|\.) from ([^\s,]+),? it is (\d{3}°)/giu;

/** "on a bearing of 045° from A and 330° from B" */
const ALSO = /(toward [NS][\d.]+°[EW] from \S+) and (?:on )?(\d{3})° from/gu;

function courseOf(told: string): string {
  const turn = Number.parseFloat(told.replace(/^[NS] ?/, ""));
  const isNorth = told.startsWith("N");
  if (!/[EW]/.test(told)) return inQuarter(turn % 360);
  const side = isNorth === told.includes("E") ? 1 : -1;
  return inQuarter(((isNorth ? 360 : 180) + side * turn) % 360);
}

/** 140 → "toward S40°E" */
function inQuarter(turn: number): string {
  const isNorth = turn <= 90 || turn >= 270;
  const off = Math.min(Math.abs((isNorth ? 0 : 180) - turn), 360 - turn);
  return `toward ${isNorth ? "N" : "S"}${Number(off.toFixed(4))}°${turn <= 180 ? "E" : "W"}`;
}

/** Words that may open a sentence or stand in titles, and are no names */
const TITLES = "pythagoras thales euclid fig use hint note since because leave leaving hence fencing tiling";
const KNOWN = new Set(
  [
    TITLES,
    ...WORD.keys(),
    ...NOUN.keys(),
    ...USUAL_NAME.keys(),
    ...KIND.keys(),
    ...ORDER.map(([, english]) => english),
  ]
    .join(" ")
    .match(/[a-z]{2,}/g),
);
/** What only people do */
const DEEDS =
  "is was has had sets? takes tries swims? rides? throws? kicks? climbs? wants? stands? walks? sees? looks? measures? cuts? folds? draws? puts? places? cycles? runs? uses? says? thinks? claims? " +
  "constructs? marks? joins? chooses? picks? sketches? plots? labels? extends? produces? makes? needs? knows? rows? swims? lives? goes notices? observes? leaves? starts? travels? flies holds? builds? buys? plans? drew walked stood";
const DOES = `(?:who|${DEEDS.replaceAll(" ", "|")}|and \\p{Lu}\\p{Ll}+)(?!\\p{L})`;
const PROPER = new RegExp(
  `(?<![\\p{L}\\d'"‘“(])(?:(?:Mr|Mrs|Ms|Miss|Dr)\\.? )?(\\p{Lu}\\p{Ll}{2,})(?:['’](s)(?!\\p{L})| \\((${LABEL})\\)|(?=(?:,? (${DOES}))?))(?!\\p{L})`,
  "gu",
);
const STARTS = new RegExp(`${FIRST}$`, "u");
const GOES_THERE =
  /(?<!\p{L})(?:from|to|at|in|near|of|towards?|past|via|reach|reaches|between(?: \p{L}+ and)?)\s$/iu;

/** "Three villages, Ashby (A), Burley (B) and Crane (C), are joined" */
const LISTED =
  /(?<=(?:two|three|four|five) (?:[a-z]+ )?[a-z]+s),? ((?:(?:, | and |, and )?town [A-Z](?![A-Za-z])){2,5}),?/giu;

/** "Mei Ling" is one. */
const SURNAME = /(?<=pupil \p{Lu}\p{Ll}+) pupil \p{Lu}\p{Ll}+/gu;
/** "Ravi stands …", "Sam's garden", "from Ayton (A) to Beeford (B)" */
function callByKind(text: string): string {
  return text
    .replace(PROPER, (found: string, name: string, ...rest) => {
      const [own, label, does, at] = rest as [string?, string?, string?, number?];
      const before = text.slice(0, at);
      if (KNOWN.has(name.toLowerCase()) || (STARTS.test(before) && !own && !label && !does)) return found;
      if (own) return "the";
      if (label) return `town ${label}`;
      return GOES_THERE.test(before) ? "the town" : `pupil ${name}`;
    })
    .replace(SURNAME, "")
    .replace(LISTED, (_, towns: string) => ` ${towns.replaceAll("town ", "")}`);
}

const TOWN = "(\\p{Lu}\\p{Ll}{2,})(?!\\p{L})";
/** "Ashton is 14 km due north of Burley", "the bearing of Ashton from Burley" */
const APART = new RegExp(
  onOneLine(`
    (?<!\\p{L})(?:
        ${TOWN},? (?:(?:is|lies|which) ){1,2}[^.;A-Z]{0,40}?(?:north|south|east|west|bearing|km|miles)(?!\\p{L})[^.;A-Z]{0,20}(?: \\d{3}°)? (?:of|from) ${TOWN}
        |(?:bearing|distance) (?:of|from|between) ${TOWN} (?:from|to|and) ${TOWN}
      )
  `),
  "gu",
);
/** Towns that are told from one another by where they lie are points, with their initials for names. */
function callByInitials(text: string): string {
  const towns = [...new Set([...text.matchAll(APART)].flatMap(([, ...names]) => names.filter(Boolean)))];
  const initials = towns.map((town) => town.charAt(0));
  const areClear =
    new Set(initials).size === towns.length &&
    !towns.some((town) => KNOWN.has(town.toLowerCase())) &&
    !new RegExp(`(?<!\\p{L})[${initials.join("")}](?!\\p{L})`, "u").test(text);
  return towns.length > 1 && areClear
    ? text.replace(new RegExp(`(?<!\\p{L})(?:${towns.join("|")})(?!\\p{L})`, "gu"), (town) => town.charAt(0))
    : text;
}

const isKnown = (word: string): boolean => [WORD, NOUN, USUAL_NAME, KIND].some((words) => words.has(word));
/** "a waterhole W", "from hut H", "the bottom rail AB": whatever it is, there is a point or a line. */
const CALLED = new RegExp(
  onOneLine(`
    (?<=(?<!\\p{L})(?:${AN}|[Tt]he|his|her|their|its|from|to|at|near|of) )(?:[a-z]{2,} ){0,2}
      (?!hand|called|named|labelled|lettered|marked|order|symmetry|contact|tangency|division|perpendiculars?|both|each|all|about|are(?!a)|have|has)([a-z]{3,}(?:-[a-z]+)?) (?=${LABEL}(${LABEL})?(?![\\p{L}\\d]))
  `),
  "gu",
);
/** "Benton (B)", "a tug T", "a straight brace AC" */
const HAS_LETTER = new RegExp(
  `(?<!\\p{L})(?:(\\p{Lu}\\p{Ll}{2,}) \\((${LABEL})\\)|(?:${AN}|[Tt]he) (?:[a-z]{2,} ){0,2}([a-z]{3,}) ((?:${LABEL}){1,2})(?![\\p{L}\\d]))`,
  "gu",
);

/** Who has a letter is called by it from there on: "the tug" is the tug T, and Benton B. */
function callByLetter(text: string): string {
  const letters = new Map<string, Set<string>>();
  for (const [, name, its, noun, letter] of text.matchAll(HAS_LETTER)) {
    const called = name ?? `the ${noun}`;
    // "the ladder AB … the ladder": there nobody doubts.
    const isPoint = letter?.replace(/['′’\d]/g, "").length === 1;
    if (name || (OBJECT.has(noun!) || USUAL_NAME.has(noun!) ? isPoint : !isKnown(noun!)))
      letters.set(called, (letters.get(called) ?? new Set()).add(its ?? letter!));
  }
  return [...letters].reduce((told, [called, [letter, another]]) => {
    if (another) return told;
    const again = new RegExp(
      `(?<!\\p{L})${called.replace("the ", "[Tt]he ")}(?![-'’\\p{L}]| \\(?[A-Z](?!\\p{Ll}))`,
      "gu",
    );
    return told.replace(again, (found) => (called.startsWith("the ") ? `${found} ${letter}` : letter!));
  }, text);
}
const callPoints = (text: string): string =>
  text.replace(CALLED, (found, noun: string, end?: string) =>
    isKnown(noun) ? found : end ? "segment " : "point ",
  );

const ARTICLE = `(?<!\\p{L})(?:${AN}|[Tt]he|[Hh]is|[Hh]er|[Tt]heir|[Ii]ts|[Tt]wo|[Tt]hree|from|to) `;
/** "an old pirate map", "a pumping station": what things are like tells nothing. */
const LIKE_THIS = new RegExp(
  `(?<=${ARTICLE})(?!(?:far|other|opposite) )((?:(?!an? |the |same |other |its |his |her |their |this |that |times |no |both |all |each )[a-z]+(?:-[a-z]+)? ){1,3})(?=${anyOf(OBJECT.keys())})`,
  "gu",
);
/** "a garden gate" is a gate. */
const OF_OBJECTS = new RegExp(
  `(?<=${ARTICLE}(?:[a-z-]+ )?)${anyOf(OBJECT.keys())} (?=${anyOf(OBJECT.keys())})`,
  "gu",
);
/** "a rhombus-shaped tile" */
const SHAPED = new RegExp(
  `(?<!\\p{L})(rhombus|kite|trapezium|trapezoid|parallelogram|rectangle|square|triangle|circle|semicircle|hexagon|pentagon|octagon|sector)-shaped (${anyOf(OBJECT.keys())})`,
  "gu",
);
const OTHER_NAME = new RegExp(`(?<![\\p{L}-])${anyOf(USUAL_NAME.keys())}(?!-)`, "giu");

const callThingsPlainly = (text: string): string =>
  text
    .replace(OTHER_NAME, (name) => USUAL_NAME.get(name) ?? USUAL_NAME.get(name.toLowerCase())!)
    .replace(SHAPED, "$2 in the shape of a $1")
    .replace(LIKE_THIS, (words: string) => {
      const all = words.trim().split(" ");
      return all.every((word) => KIND.has(word) || word === "square" || !isKnown(word))
        ? all
            .filter(isKnown)
            .map((word) => `${word} `)
            .join("")
        : words;
    })
    .replace(OF_OBJECTS, "");

/** "2a°", "(p + 10)°": an unknown size is called x. */
const LETTER_OF_ANGLE =
  /(?<![\p{L}\d]|√)\d*([a-wyz])(?: ?[-−+] ?\d+ ?\))?(?= ?°)|(?<=(?<![A-Z])[A-Z]{2} = \(?\d*)([a-wyz])(?= ?[-−+] ?\d)|(?<=(?:∠|angle ?)[A-Z]{1,3} = \(?\d*)([a-wyz])(?=[ )]*[-−+.,]| and )/gu;
function callUnknownX(text: string): string {
  const letters = new Set([...text.matchAll(LETTER_OF_ANGLE)].map((match) => match.slice(1).find(Boolean)!));
  const [letter, another] = letters;
  return letter && !another && !/(?<!\p{L})x(?!\p{L})/u.test(text)
    ? text.replace(new RegExp(`(?<!\\p{L})${letter}(?!\\p{L}| [a-z])`, "gu"), "x")
    : text;
}

/** "three and a half times" */
const AND_HALF = new RegExp(`(?<!\\p{L})(${NUMBERS.join("|")}) and a half(?!\\p{L})`, "giu");

const toDigits = (word: string): string => String(NUMBERS.indexOf(word.toLowerCase()) + 1);
const spellPlainly = (typed: string): string =>
  [...SPELLINGS, ...LASTS].reduce(
    (text, [written, plain]) => text.replace(written, plain),
    callUnknownX(typed)
      .replace(DID, (verb) => PAST_TENSE[verb]!)
      .replace(AND_HALF, (_, word: string) => `${NUMBERS.indexOf(word.toLowerCase()) + 1}.5`)
      .replace(SIDES, toDigits)
      .replace(COUNTED, toDigits),
  );

export const writePlainly = (typed: string): string =>
  callByKind(callPoints(callThingsPlainly(callByLetter(callByInitials(spellPlainly(typed))))))
    .replace(PAST, tellTime)
    .replace(/[Aa]t (\d{1,2}|\p{L}+) o'clock/gu, (found, hour: string) => {
      const at = Number(hour) || NUMBERS.indexOf(hour) + 1;
      return at ? `at the time ${at} o'clock` : found;
    })
    .replace(
      CLOCK,
      (_, hour: string, past: string | undefined, half: string) =>
        `at the time ${(Number(hour) % 12) + (half === "p" ? 12 : 0)} o'clock${past ? ` ${past}` : ""}`,
    )
    .replace(ITEM_WITHIN, "")
    .replace(ITEM, (_, roman: string) => `(${"abcdefg"[ROMAN.indexOf(roman)]})`)
    .replace(ITS_BEARING, "the bearing of $1 from")
    .replace(BEARING_FROM, "$2 lies on a bearing of $3 from $1")
    .replace(BEARING, "$1 lies on a bearing of $3 from $2")
    .replace(AND_FROM, "$1 and on a bearing of $3 from $2")
    .replace(COURSE, (_, course: string) => courseOf(course))
    .replace(ALSO, (_, first: string, turn: string) => `${first} and ${courseOf(turn)} from`);
