/** Things with all that is told of them in their own phrase: "a plane parallel to the axis", "the midpoint M of AB". */
import type { Grammar, Parts, Row, Said, Say } from "../grammar";
import { NAMES } from "../names";
import { slantHeight } from "../round-parts";

/** Words that tell nothing of the figure. */
const DET =
  "(a|an|the|its|their|this|that|these|those|both|each|every|all|some|any|whose | all|both|all|each|one|any of? the|its|these|their)? (closed | solid | hollow)?";

/** "A, B và C" */
export const listed = (all: Said): string => {
  // Parts that were left out of a phrase come as empty entries and are dropped first, so that they
  // leave no stray comma or "và".
  const names = all.filter(Boolean);
  // The last name is joined by "và" and those before it by commas, so A, B, C gives "A, B và C". A
  // single name comes out as it is, and an empty list gives an empty string, on which the callers
  // with optional labels rely.
  return names.length > 1 ? `${names.slice(0, -1).join(", ")} và ${names.at(-1)}` : `${names}`;
};
/**
 * Optional parts that are empty vanish here, so callers can list each possible part without
 * leaving double spaces.
 */
const together = (parts: Said): string => parts.filter(Boolean).join(" ");
/** Puts the name where the noun has it. */
const name = (noun: string, names: Said = []): string =>
  noun.replace("§", listed(names)).replace(/\s+/g, " ").trim();
/**
 * Some nouns carry "hai" themselves. With a count before them the number would be said twice, so
 * "hai hai đáy" becomes "hai đáy", and "ba hai đáy" becomes "ba đáy".
 */
const counted = (parts: Said): string => together(parts).replace(/^(hai|ba|bốn) hai /, "$1 ");

/**
 * Three or four corners, each with an optional prime and digit: "SAB" and "A'B'C'D'" fit, while
 * the edge "AB" and the solid "S.ABC" do not.
 */
const FACE = /^(?:[A-Z]['′]?\d?){3,4}$/;
/** "the side SAB" is a face, and "the planes SAB and SAC" are "(SAB)" and "(SAC)". */
function nameFaces(noun: string, names: Said): string {
  // A plural noun with a single label is about one thing, so "các " is taken off: "các mặt §" with
  // SAB goes on as "mặt §".
  const one = names.length === 1 ? noun.replace(/^các /, "") : noun;
  // Without a label of three or four corners nothing here is a face, so "cạnh §" with AB remains
  // an edge.
  if (!names.some((label) => FACE.test(label))) return name(one, names);
  // English "side" means an edge or a face, and the label decides: with SAB, both "cạnh §" and
  // "cạnh bên §" turn into "mặt bên §".
  const plane = one.replace(/^(?:các )?cạnh(?: bên)?/, "mặt bên");
  // One label gets brackets after "mặt phẳng" alone, so a single lateral face is still "mặt bên
  // SAB". With several labels, a noun that begins with "mặt" is enough: "cạnh §" with SAB and SAC
  // ends as "mặt bên (SAB) và (SAC)".
  const isPlane = names.length > 1 ? /^mặt/.test(plane) : /^mặt phẳng/.test(plane);
  // Brackets go round the labels that have the shape of a face; others in the same list stay bare.
  return name(plane, isPlane ? names.map((label) => (FACE.test(label) ? `(${label})` : label)) : names);
}

/**
 * Reads the centre out of a phrase that is already Vietnamese. The capital must follow "tâm " at
 * once and no letter may come after it, so "tâm O" fits, but "tâm đáy O" and "tâm OA" do not.
 */
const CENTRE = /tâm (?<centre>[A-Z]['′]?)(?!\p{L})/u;

/** "the midpoint of AB", called M */
const call = (thing: string, label: Said): string =>
  thing
    .replace(/^(?:(?!của |thuộc |sao |có |trên )\p{Ll}+ ?)+/u, (noun) => `${noun.trim()} ${label} `)
    .trim();

/** "a base with center O and side 6 cm" has no other sides. */
export const ofBase = (told: string): string =>
  /^đáy có (?:(?:tâm|cạnh|bán kính) [^,]+(?:, |$))+$/.test(told)
    ? told.slice(7).replace(/(?<=^|, )(?:tâm|cạnh|bán kính)/g, "$& đáy")
    : told;

/**
 * Makes the function for the five rows of the form "DET COUNT? kind LABELS? MORE?", which differ
 * only in the part that holds the noun. Besides giving the phrase, it notes planes, circles and
 * round solids in the talk, and later phrases such as "the plane" or "the diameter" are said from
 * those notes. Sentences must therefore be said in the order of the text.
 */
const noun =
  (thing: "BODY" | "ROUNDBODY" | "FLATKIND" | "BASE" | "PART"): Say =>
  ({ [thing]: [noun = ""], COUNT, LABELS, MORE }, talk) => {
    // A flat figure with exactly one label is kept as a plane, "(ABCD)". The row for a bare "the
    // plane" falls back on it when talk.plane is not set.
    if (thing === "FLATKIND" && LABELS.length === 1) talk.level = `(${LABELS})`;
    if (noun === "đường tròn §") {
      // MORE has been said already, so "a circle with center O" arrives as "có tâm O" and is
      // remembered as "đường tròn (O)". A later "the circle" with no label, count or description
      // is then answered with that name. A circle that has a label or a description of its own
      // goes on to the common wording below.
      const centre = CENTRE.exec(`${MORE}`)?.groups?.centre;
      if (centre) talk.circle = `đường tròn (${centre})`;
      else if (LABELS.length + MORE.length + COUNT.length === 0 && talk.circle) return talk.circle;
    }
    // No names are passed, so the place for them is emptied and the bare kind remains: "hình nón
    // §" is kept as "hình nón". Rows elsewhere test talk.round to learn whether a round solid has
    // been told.
    if (thing === "ROUNDBODY") talk.round = name(noun);
    // What an unnamed base has is moved onto the solid: "đáy có tâm O, bán kính 6 cm" becomes "tâm
    // đáy O, bán kính đáy 6 cm". With any other property among them, ofBase hands the phrase back
    // unchanged.
    if (noun === "đáy §" && LABELS.length === 0) return ofBase(together(["đáy", ...MORE]));
    // A point does not have or own things the way a solid does. For nouns that begin with "điểm",
    // a leading "có" is said as "sao cho" and a leading "của" as "thuộc", so M with "của AB"
    // becomes "điểm M thuộc AB".
    return counted([
      ...COUNT,
      nameFaces(noun, LABELS),
      ...MORE.map((more) =>
        /^điểm/.test(noun) ? more.replace(/^có /, "sao cho ").replace(/^của /, "thuộc ") : more,
      ),
    ]);
  };

/** "S.ABCD" */
export const apexIn = (statement: string): string | undefined =>
  /(?<!\p{L})([A-Z]['′]?)\.(?:[A-Z]['′]?\d?){3,6}(?![\p{L}.'′])/u.exec(statement)?.[1] ??
  /(?:apex|vertex) ([A-Z]['′]?)(?!\p{L})/u.exec(statement)?.[1];

/** "the foot H of the perpendicular from A to BC", "the projections of A on SB and SD" */
const projected = ({ LABELS, THINGS1, THINGS2, MORE }: Parts): string =>
  together([name("hình chiếu §", LABELS), `của ${listed(THINGS1)} trên ${listed(THINGS2)}`, ...MORE]);

/**
 * Whatever can stand in the place of a name. The row for FLAT also leaves a note in the talk, so
 * saying a label is not without effect.
 */
const LABEL: readonly Row[] = [
  ["BODYNAME", "BODYNAME"],
  [
    "FLAT",
    ({ FLAT }, talk) => {
      // The plane named last wins: each named plane overwrites the one before, and "the plane" or
      // "its plane" is said with this name ahead of talk.level.
      talk.plane = `${FLAT}`;
      return FLAT;
    },
  ],
  ["MEASURED", "MEASURED"],
  ["BRACKETS", "BRACKETS"],
  ["SIGN", "(SIGN)"],
  ["HALFLINE", "HALFLINE"],
  ["SMALL", "SMALL"],
];

/** "a right triangle ABC at B" */
const cornered = ({ FLATKIND: [noun = ""], LABELS1, LABELS2, MORE }: Parts): string | undefined => {
  // "vuông cân" comes first among the choices, since "vuông" alone would not reach the name mark
  // after it. The kind is then taken from before the name and put behind it: "tam giác vuông §"
  // with ABC and B gives "tam giác ABC vuông tại B". A noun without such a kind gives undefined,
  // and the row says nothing.
  const kind = / (vuông cân|vuông|cân)(?= §)/.exec(noun)?.[1];
  return (
    kind && together([name(noun.replace(` ${kind}`, ""), LABELS1), `${kind} tại ${listed(LABELS2)}`, ...MORE])
  );
};

/**
 * A row pairs an English pattern with a template or a function of its parts. A digit after a kind,
 * as in THING1 and THING2, keeps two parts of one kind apart, and templates name them the same
 * way. Things nest, because THING and MORE lead back to each other: "the midpoint of the edge AB"
 * holds a second thing. Functions return undefined when the words fit but the sense does not, as
 * for an intersection of one single thing, and sayClauses then tries another place to end the
 * clause.
 */
const THING: readonly Row[] = [
  [
    "all|each|every (of the|its)? edges|edge (of THING)?",
    ({ THING }) => ["tất cả các cạnh", ...THING].join(" của "),
  ],
  ["the? line|lines|segment|segments LABELS", ({ LABELS }) => listed(LABELS)],
  ["(the|two|three|four? points|point? | the)? LABELS", ({ LABELS }) => listed(LABELS)],
  [
    `${DET} foot|feet LABELS? of the? perpendicular|perpendiculars|altitude|altitudes drawn|dropped? from THINGS1 to|on|onto THINGS2 MORE?`,
    projected,
  ],
  [
    `${DET} orthogonal|perpendicular? projection|projections LABELS? of THINGS1 to|on|onto|in THINGS2 MORE?`,
    projected,
  ],
  [
    "the? point|points LABELS? (where | at which) THINGS MEET (each other)?",
    ({ LABELS, THINGS }) => `giao điểm ${listed(LABELS)} của ${listed(THINGS)}`,
  ],
  [
    "the? point|points LABELS? (where | at which) THING1 MEET THING2",
    ({ LABELS, THING1, THING2 }) => `giao điểm ${listed(LABELS)} của ${THING1} và ${THING2}`,
  ],
  [
    "the? point|points LABELS? (where | at which) it|THING1 touches THING2",
    ({ LABELS, THING1, THING2 }, { subjects = [] }) => {
      // "where it touches AB" leaves THING1 empty, so the first subject kept in the talk stands in
      // for "it". With no subject kept, the row gives undefined instead of a tangent point that
      // lacks one of its two things.
      const [one] = THING1.length > 0 ? THING1 : subjects;
      return one && `${name("tiếp điểm §", LABELS)} của ${one} và ${THING2}`;
    },
  ],
  [
    "(a|the|two|three? point|points) LABELS MORE?",
    ({ LABELS, MORE }) => together([`điểm ${listed(LABELS)}`, ...MORE]),
  ],
  [
    `${DET} foot LABELS? of the? altitude|height (of THING)? (from THING1)?`,
    ({ LABELS, THING1: [top = "đỉnh"] }) => together([name("hình chiếu §", LABELS), `của ${top} trên đáy`]),
  ],
  [
    "the? (point LABELS? symmetric|symmetrical to|with THING1 | reflection|image LABELS? of THING1) (with respect to | in | about | through | across) THING2",
    ({ LABELS, THING1, THING2 }) =>
      together([name("điểm §", LABELS), `đối xứng với ${THING1} qua ${THING2}`]),
  ],
  ["a|an|the? FLATKIND LABELS1? at LABELS2 MORE?", cornered],
  // "the point of intersection, E, of the diagonals", "the intersection of SB and (MNP), called E"
  ["the? PART , LABEL , MORE", ({ PART, LABEL, MORE }) => together([name(`${PART}`, LABEL), ...MORE])],
  [
    "the? PART MORE ,? called|named|labelled LABEL",
    ({ PART, LABEL, MORE }) => together([name(`${PART}`, LABEL), ...MORE]),
  ],
  [
    "the? ((point | line) of intersection | intersection (point | line)? | common point | meeting point) LABELS? of THINGS MORE?",
    ({ LABELS, THINGS, MORE }) =>
      THINGS.length > 1 || /^(?:hai|các) | và /.test(`${THINGS}`)
        ? together([
            name(
              THINGS.every((thing) => /^\(|^mặt phẳng|^mặt /.test(thing)) ? "giao tuyến §" : "giao điểm §",
              LABELS,
            ),
            `của ${listed(THINGS)}`,
            ...MORE,
          ])
        : undefined,
  ],
  [
    "their centers",
    (_, talk) => /centers? (?:at )?([A-Z]['′]?) and ([A-Z]['′]?)/.exec(talk.statement)?.slice(1).join(" và "),
  ],
  // "along the chord AB = 2a√3"
  [`${DET} PART EQUATION`, ({ PART, EQUATION }) => name(`${PART}`, EQUATION)],
  [
    "a|an plane LABEL? MORE?",
    ({ LABEL: [told], MORE }, talk) => {
      // For "a plane" without a label, told is undefined. The talk gives the words for the plane
      // in both cases, and its description follows them, so "parallel to the axis" is said of that
      // same plane.
      const plane = talk.tellPlane(told);
      return together([plane, ...MORE]);
    },
  ],
  [
    "the? plane|planes of THING",
    ({ THING: [thing = ""] }) =>
      /^(?:(?:tam giác|hình|tứ giác)[^A-Z]* )?(?<name>[A-Z]\S+)$/
        .exec(thing)
        ?.groups?.name?.replace(/.+/, "($&)") ?? `mặt phẳng chứa ${thing}`,
  ],
  [
    "the|this|that|its plane MORE?",
    ({ MORE }, talk) => {
      // A plane that was named outright is preferred, and the plane of the last labelled flat
      // figure comes second. When neither is known the row gives undefined, since a plane without
      // a name could not be matched with anything told before.
      const plane = talk.plane ?? talk.level;
      return plane && together([plane, ...MORE]);
    },
  ],
  ["the? surface of THING", "THING"],
  ["the|its apex|vertex (of THING)?", (_, talk) => apexIn(talk.statement) ?? "đỉnh"],
  ["the? angle between THING1 and THING2", "góc giữa THING1 và THING2"],
  ["the? (angle | acute angle) which|that? THING1 makes with THING2", "góc giữa THING1 và THING2"],
  ["the? distance between THING1 and THING2", "khoảng cách giữa THING1 và THING2"],
  ["the? perpendicular|shortest? distance from|of THING1 from|to THING2", "khoảng cách từ THING1 đến THING2"],
  [`${DET} COUNT? BODY LABELS? MORE?`, noun("BODY")],
  [`${DET} COUNT? ROUNDBODY LABELS? MORE?`, noun("ROUNDBODY")],
  [`${DET} COUNT? FLATKIND LABELS? MORE?`, noun("FLATKIND")],
  [`${DET} COUNT? BASE LABELS? MORE?`, noun("BASE")],
  [`${DET} COUNT? PART LABELS? MORE?`, noun("PART")],
  // "X, the center of the base,"
  ["LABEL ,? the|a|an PART MORE ,?", ({ LABEL, PART, MORE }) => together([name(`${PART}`, LABEL), ...MORE])],
  [
    "NAME , THING ,?",
    ({ NAME, THING: [thing = ""] }) => (/^\p{Ll}/u.test(thing) ? call(thing, NAME) : undefined),
  ],
  ["a|the diameter", (_, talk) => talk.circle && `đường kính của ${talk.circle}`],
  ["a|an? AMOUNT angle MORE?", ({ AMOUNT, MORE }) => together([`góc ${AMOUNT}`, ...MORE])],
];

/**
 * Each wording is chosen so that an amount can follow it directly. The singular "side" gives
 * "cạnh", so "cạnh 6 cm", while the plural speaks of all of them and brings its own verb: "tất cả
 * các cạnh bằng 6 cm". The slant height has no fixed word and asks the talk, because it depends on
 * the solid: the tests expect "trung đoạn" for a regular pyramid.
 */
const SIZES: readonly Row[] = [
  ["(side|edge) (length)?", "cạnh"],
  ["sides|edges (length|lengths)?", "tất cả các cạnh bằng"],
  ["lateral|slant|side edge|edges (length|lengths)?", "các cạnh bên bằng"],
  ["base edge|edges|side|sides (length|lengths)?", "cạnh đáy"],
  ["length", "dài"],
  ["width", "chiều rộng"],
  ["radius|radii", "bán kính"],
  ["base radius", "bán kính đáy"],
  ["diameter", "đường kính"],
  ["base diameter", "đường kính đáy"],
  ["vertical|perpendicular|total? height|altitude", "chiều cao"],
  ["volume", "thể tích"],
  ["slant height", (_, talk) => slantHeight(talk)],
  ["generator", "đường sinh"],
];

/**
 * Tells a size from an object, so that "of THINGS" does not put "của" before a measure. "bán kính
 * đáy 9 cm" and "cạnh a" count as sizes because a digit, a root or a small letter follows the
 * name; "cạnh AB" does not, since a capital follows.
 */
const IS_SIZE = /^(?:cạnh|bán kính|đường kính|chiều cao|độ dài|dài)(?: đáy)? (?:dài )?[\d√a-z]/;
/** What follows a noun. */
const AFTER: readonly Row[] = [
  [",? of|with (a|an|the|its|all)? SIZENAME (of | equal to | =)? AMOUNT ,?", "SIZENAME AMOUNT"],
  [",? of AMOUNT", "AMOUNT"],
  ["AMOUNT long?", "dài AMOUNT"],
  ["of|with SIZINGS", "SIZINGS"],
  ["(of center|centers | , center | centered at) LABELS", ({ LABELS }) => `có tâm ${listed(LABELS)}`],
  [
    "of THINGS",
    ({ THINGS }) =>
      THINGS.some((thing) => IS_SIZE.test(thing) || thing.startsWith("giao "))
        ? undefined
        : `của ${listed(THINGS)}`,
  ],
  [
    "(standing | resting)? on (a|an|its|the)? horizontal? BASE LABELS? MORE?",
    ({ BASE, LABELS, MORE }) => together(["có", name(`${BASE}`, LABELS), ...MORE]),
  ],
  [",? (with|having|has|where|whose | in which) TRAITS", "có TRAITS"],
  [",? which|that PREDICATES ,?", "PREDICATES"],
  [",? such that CLAUSES", "sao cho CLAUSES"],
  [",? QUALITY ,?", "QUALITY"],
  ["in the shape|form of THING", "là THING"],
  ["from THING1 to|on|onto THING2", "kẻ từ THING1 đến THING2"],
  [
    "drawn? from THING (to THING1)?",
    ({ THING, THING1 }) => `kẻ từ ${THING}${THING1.length > 0 ? ` đến ${THING1}` : ""}`,
  ],
  ["through THINGS", ({ THINGS }) => `qua ${listed(THINGS)}`],
  ["joining|connecting THING1 and|to THING2", "nối THING1 và THING2"],
  ["containing THINGS", ({ THINGS }) => `chứa ${listed(THINGS)}`],
];

/** What a thing can have: "vertex V", "a base with center O", "SA perpendicular to the base" */
const TRAIT: readonly Row[] = [
  ["STACKED", "STACKED"],
  ["EQUATION", "EQUATION"],
  [`${DET} SIZENAME (is | are | of | equal to | =)? AMOUNT`, "SIZENAME AMOUNT"],
  [`${DET} SIZENAME (is | of)? EQUATION`, "SIZENAME EQUATION"],
  [
    `${DET} SIZENAME (is | are | of | equal to | =)? AMOUNTS`,
    ({ SIZENAME, AMOUNTS }) => `${SIZENAME} lần lượt là ${listed(AMOUNTS)}`,
  ],
  ["RELATION", "RELATION"],
  [`${DET} BASE|PART (at | is | are at?) LABELS`, ({ PART, BASE, LABELS }) => name(`${PART}${BASE}`, LABELS)],
  ["as|for (its|the|a)? base THING", "đáy là THING"],
  ["a|the? right angle at LABEL", "góc LABEL vuông"],
  ["LABELS as THINGS", ({ LABELS, THINGS }) => `${listed(LABELS)} là ${listed(THINGS)}`],
  [
    `${DET} BASE|PART LABELS a|an|the THING`,
    ({ BASE, PART, LABELS, THING }) => `${name(`${BASE}${PART}`, LABELS)} là ${THING}`,
  ],
  ["a|the? common side|edge TRAIT", "chung cạnh TRAIT"],
  [
    "(a common | the same | the same circular) base LABEL? MORE?",
    ({ LABEL, MORE }) => ["chung đáy", ...LABEL, ...MORE].join(" "),
  ],
  ["the same SIZENAME (of | as)? AMOUNT", "cùng SIZENAME AMOUNT"],
  ["the|its? base circles LABELS", ({ LABELS }) => `hai đáy là hai đường tròn ${listed(LABELS)}`],
  ["THING1 as|for its|the|a? base|bases", "đáy là THING1"],
  ["THING1 as|for its|the|a? (cross-section | cross section)", "đáy là THING1"],
  ["THING1 as|for its|the|a? diameter|diameters", "THING1 là đường kính"],
  ["THING QUALITY", "THING QUALITY"],
  ["THING PREDICATE", ({ THING, PREDICATE }) => ofBase(`${THING} ${PREDICATE}`)],
  // "ABCD a square of side a"
  ["LABEL a|an|the|being THING", "LABEL là THING"],
  ["THING", ({ THING: [thing = ""] }) => (/^\p{Ll}/u.test(thing) ? thing : undefined)],
];

/**
 * Plural kinds are built by recursion, one entry followed by the rest, and NAMES, LABELS, AMOUNTS
 * and THINGS hand over one array entry for each item, which listed() and the length checks above
 * need. The reader in retell.ts spreads these kinds after NAMES, so the AMOUNT here, which also
 * takes volumes, replaces the one from there. SIZE keeps the rows of that earlier AMOUNT within
 * reach.
 */
export const THINGS = {
  LABEL,
  NAMES: [
    ["NAME", "NAME"],
    ["NAME (, and | , | and) NAMES", ({ NAME, NAMES }) => [...NAME, ...NAMES]],
  ],
  LABELS: [
    ["LABEL", "LABEL"],
    ["LABEL (, and | , | and) LABELS", ({ LABEL, LABELS }) => [...LABEL, ...LABELS]],
  ],
  AMOUNT: [
    ["SIZE", "SIZE"],
    ["VOLUME", "VOLUME"],
  ],
  SIZE: NAMES.AMOUNT,
  AMOUNTS: [
    ["AMOUNT", "AMOUNT"],
    ["AMOUNT (, and | , | and) AMOUNTS", ({ AMOUNT, AMOUNTS }) => [...AMOUNT, ...AMOUNTS]],
  ],
  COUNT: [
    ["two", "hai"],
    ["three", "ba"],
    ["four", "bốn"],
    ["five", "năm"],
    ["six", "sáu"],
  ],
  THING,
  THINGS: [
    ["THING", "THING"],
    ["THING (, and | , | and) THINGS", ({ THING, THINGS }) => [...THING, ...THINGS]],
  ],
  MORE: [
    ["AFTER", "AFTER"],
    ["AFTER and? MORE", "AFTER MORE"],
  ],
  AFTER,
  SIZENAME: SIZES,
  /** "base radius 9 cm and height 12 cm" */
  SIZINGS: [
    [`${DET} SIZENAME (of | equal to | =)? AMOUNT`, "SIZENAME AMOUNT"],
    [`${DET} SIZENAME (of | equal to | =)? AMOUNT (, and | , | and) SIZINGS`, "SIZENAME AMOUNT, SIZINGS"],
  ],
  TRAIT,
  TRAITS: [
    ["TRAIT", "TRAIT"],
    ["TRAIT (, and | , | and) with|having|whose? TRAITS", "TRAIT, TRAITS"],
  ],
} satisfies Grammar;
