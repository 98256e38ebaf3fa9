/** What clauses tell of things: "… touches the base at O", "… is perpendicular to the plane (ABC)". */
import type { Grammar, Parts, Row } from "../grammar";
import { apexIn, listed, ofBase } from "./things";

/**
 * Each row pairs an English pattern with its Vietnamese wording. The wording is a template with
 * the same capitalised slots, or a function where a slot must be listed or tested first. Slots
 * arrive as arrays, and an unused optional slot is empty, hence the length test in the "not
 * parallel" row. No row here names a subject: the phrase starts at the quality itself, so
 * PREDICATE can put a verb's meaning on it and CLAUSE can set a subject before it, as in "LABELS
 * QUALITY".
 */
const QUALITY: readonly Row[] = [
  ["(not in|on | outside) THING", "nằm ngoài THING"],
  ["perpendicular|orthogonal to THING", "vuông góc với THING"],
  ["at right angles to THING", "vuông góc với THING"],
  ["parallel to THINGS", ({ THINGS }) => `song song với ${listed(THINGS)}`],
  ["not parallel (to THING)?", ({ THING }) => `không song song${THING.length > 0 ? ` với ${THING}` : ""}`],
  ["both? perpendicular (to each other)?", "vuông góc với nhau"],
  ["both|each perpendicular to THING", "cùng vuông góc với THING"],
  ["parallel (to each other)?", "song song với nhau"],
  ["all? equal (in length)? (to each other)?", "bằng nhau"],
  ["equal to AMOUNT", "bằng AMOUNT"],
  ["equal to THING", "bằng THING"],
  [
    "inclined (at (an angle of)? AMOUNT to THING | to THING at (an angle of)? AMOUNT)",
    "tạo với THING một góc AMOUNT",
  ],
  ["making|forming a|an angle of? AMOUNT with THING", "tạo với THING một góc AMOUNT"],
  ["making|forming a|an AMOUNT angle with THING", "tạo với THING một góc AMOUNT"],
  ["equidistant from THINGS", ({ THINGS }) => `cách đều ${listed(THINGS)}`],
  ["(at a distance (of)?)? AMOUNT away? from THING", "cách THING một khoảng AMOUNT"],
  ["AMOUNT vertically? above THING", "cách THING một khoảng AMOUNT"],
  ["AMOUNT below|above THING", "cách THING một khoảng AMOUNT"],
  ["in (two)? (different)? perpendicular planes", "nằm trong hai mặt phẳng vuông góc với nhau"],
  ["on the same side of THING", "cùng phía đối với THING"],
  ["on opposite sides of THING", "khác phía đối với THING"],
  ["(joined to | fixed to | attached to | on top of | surmounted by) THING", "có chung đáy với THING"],
  ["vertical", "vuông góc với đáy"],
  ["horizontal", "nằm ngang"],
  ["lying? in a plane perpendicular to THING", "nằm trong mặt phẳng vuông góc với THING"],
  ["lying? on THINGS", ({ THINGS }) => `thuộc ${listed(THINGS)}`],
  // "… cuts the sphere in a circle" tells of no place.
  [
    "lying? in THINGS",
    ({ THINGS }) => (/^(?:đường|hình) /.test(`${THINGS}`) ? undefined : `thuộc ${listed(THINGS)}`),
  ],
  ["lying? inside THING", "nằm trong THING"],
  ["lying? outside THING", "nằm ngoài THING"],
  ["lying? between THING1 and THING2", "nằm giữa THING1 và THING2"],
  ["perpendicular in pairs", "đôi một vuông góc"],
  ["mutually|pairwise perpendicular", "đôi một vuông góc"],
  ["(different from | distinct from | other than) THINGS", ({ THINGS }) => `khác ${listed(THINGS)}`],
  [
    "(with | having)? (a|the? right angle | right angles) at LABELS",
    ({ LABELS }) => `vuông tại ${listed(LABELS)}`,
  ],
  ["right-angled at LABELS", ({ LABELS }) => `vuông tại ${listed(LABELS)}`],
  ["isosceles at LABEL", "cân tại LABEL"],
  ["isosceles", "cân"],
  ["equilateral", "đều"],
  ["inscribed in THING", "nội tiếp THING"],
  ["circumscribed about|around THING", "ngoại tiếp THING"],
  ["tangent to THING PLACED?", ({ THING, PLACED }) => touching(`${THING}`, PLACED)],
  ["touching THING PLACED?", ({ THING, PLACED }) => touching(`${THING}`, PLACED)],
  ["passing through THINGS", ({ THINGS }) => `đi qua ${listed(THINGS)}`],
  ["opposite to? THING", "đối diện THING"],
];

/**
 * The rows above name this const before it is initialised. That works because they call it only
 * inside arrow functions, so none of those rows may run while the module is still loading. The
 * second argument is the whole PLACED slot: ["H"] gives "tiếp xúc với mặt cầu tại H", and an empty
 * slot leaves the place out.
 */
const touching = (thing: string, [at]: readonly string[]): string =>
  `tiếp xúc với ${thing}${at ? ` tại ${at}` : ""}`;

/**
 * What can follow a subject. "is" and "lies" vanish before a QUALITY, since Vietnamese needs no
 * verb there: "is perpendicular to the base" becomes just "vuông góc với đáy". Before a THING the
 * verb has to stay, as "là". MEET contributes no text of its own, so its rows supply "cắt"
 * themselves or take it from AIMS.
 */
const PREDICATE: readonly Row[] = [
  ["is|are equilateral with side|sides (of length?)? AMOUNT", "đều cạnh AMOUNT"],
  ["is|are (a right angle | right angles)", "bằng 90°"],
  ["is|are|be QUALITY", "QUALITY"],
  [
    "is|are|be|has|have|measures|measure|equals (the? length (of)?)? (all|each|both)? (equal to)? AMOUNT (long|each)?",
    "bằng AMOUNT",
  ],
  ["is|are AMOUNT high|tall|deep", "có chiều cao AMOUNT"],
  ["is formed|made by|from|of THINGS", ({ THINGS }) => `được tạo bởi ${listed(THINGS)}`],
  ["is|are|be THING", "là THING"],
  ["has|have|having TRAITS", "có TRAITS"],
  ["lies|lie|stands|stand|rests|rest QUALITY", "QUALITY"],
  [
    "makes|make|forms|form a|an? (angle of? AMOUNT | AMOUNT angle) with THING",
    "tạo với THING một góc AMOUNT",
  ],
  ["passes|pass|goes through THINGS", ({ THINGS }) => `đi qua ${listed(THINGS)}`],
  ["touches|touch THING PLACED?", ({ THING, PLACED }) => touching(`${THING}`, PLACED)],
  ["joins|join THINGS", ({ THINGS }) => `nối ${listed(THINGS)}`],
  ["satisfies|satisfy EQUATION", ({ EQUATION }) => `thỏa mãn ${EQUATION}`],
  [
    "share|shares (a|the)? (same|common)? circular? base MORE?",
    ({ MORE }) => ["có chung đáy", ...MORE].join(" "),
  ],
  ["circumscribes THING", "ngoại tiếp THING"],
  ["contains|contain THINGS", ({ THINGS }) => `chứa ${listed(THINGS)}`],
  ["MEET AIMS", "AIMS"],
  ["MEET (each other)? PLACED", "cắt nhau tại PLACED"],
  ["MEET (each other)? in|along THING", "cắt nhau theo THING"],
  ["coincides with THING", "trùng với THING"],
  ["bisects|bisect THING", "đi qua trung điểm của THING"],
];

/** "the center X of the base" → X, and "X là tâm của đáy" */
const NAMED = /^(?<noun>\p{Ll}[\p{Ll}\s]*?) (?<label>[A-Z]['′]?\d?)(?!\p{L})(?<more>.*)$/u;

/** "Find the point P where SC meets (AMN)" puts P there. */
function sought(thing: string): string {
  // The fallback to an empty object leaves all three names undefined when nothing matches. "điểm
  // P" splits into "điểm" and "P", but "đường thẳng SC" does not match, because the label must be
  // a single capital with no letter after it.
  const { noun, label, more } = NAMED.exec(thing)?.groups ?? {};
  // A named point is introduced, anything else is computed: "điểm P" gives "Gọi P là điểm", while
  // "SA" gives "Tính SA". The noun test is unanchored so that compounds such as "trung điểm",
  // "trọng tâm" and "hình chiếu" pass too. A label alone is not enough: a named sphere still gets
  // "Tính".
  return label && /điểm|tâm|chiếu|đỉnh/.test(`${noun}`) ? `Gọi ${label} là ${noun}${more}` : `Tính ${thing}`;
}

/** "V is vertically above the center of the base" */
function above({ LABEL: [top = ""], THING: [thing = ""], AMOUNT: [size] }: Parts): string {
  // For "tâm O của đáy" this yields noun "tâm", label "O" and more " của đáy", with its leading
  // space kept so that the parts can be joined again without adding one.
  const { noun, label, more } = NAMED.exec(thing)?.groups ?? {};
  // Without a label for the foot there is no segment to write, so the foot is told as a projection
  // and the height as a distance. With V, "tâm của đáy" and 8 cm: "Hình chiếu của V trên đáy là
  // tâm của đáy, khoảng cách từ V đến đáy bằng 8 cm". A bare label such as "A" comes here as well,
  // since NAMED demands a noun before it.
  if (!label)
    return `Hình chiếu của ${top} trên đáy là ${thing}${size ? `, khoảng cách từ ${top} đến đáy bằng ${size}` : ""}`;
  // The foot is introduced before the segment that uses it: "O là tâm của đáy, VO vuông góc với
  // đáy, VO = 8 cm". When no size was told, the last entry is undefined and the filter drops it,
  // which avoids a dangling comma.
  return [
    `${label} là ${noun}${more}`,
    `${top}${label} vuông góc với đáy`,
    size && `${top}${label} = ${size}`,
  ]
    .filter(Boolean)
    .join(", ");
}

/** "E and F are vertically above A and B": nothing is told of how far. */
const stacked = ({ LABELS1, LABELS2, AMOUNT }: Parts): string | undefined =>
  LABELS1.length === LABELS2.length
    ? LABELS1.map(
        (above, i) =>
          `${above}${LABELS2[i]} vuông góc với đáy${AMOUNT.length > 0 ? `, ${above}${LABELS2[i]} = ${AMOUNT}` : ""}`,
      ).join(", ")
    : undefined;
/**
 * Pattern fragment pasted into the STACKED rows. Its AMOUNT thereby becomes a slot of the row that
 * holds it, which is where above and stacked find the height. The verb is optional, so a phrase
 * without one fits as well. No slot keeps the direction: both functions tell only that the segment
 * is perpendicular to the base.
 */
const ABOVE =
  "(is | are | lie | lies | being)? AMOUNT? (vertically | directly | immediately)? above|below|under";
/**
 * Optional words before a label, as in "the points E and F". They hold no slot, so they leave no
 * trace in the result.
 */
const THE_POINTS = "(the|a? point|points|vertex|vertices|corners|apex?)?";

/**
 * Tested by NAMINGS, which gives no "X là …" sentence for a whole figure; the CLAUSE row for
 * "LABEL be a BODY" words such a figure with "Cho". The lookahead lets "hình chiếu" through,
 * because a projection is a point to be named although it starts with "hình" like the solids.
 */
const IS_FIGURE = /^(?:thiết diện qua đỉnh|hình (?!chiếu)|tứ diện|tam giác|tứ giác|mặt cầu)/;

/** "Its base is a circle of radius 9 cm with center O": that of the cone. */
function ownBase(told: string, round: string | undefined): string {
  // Anchored at the start, so only a sentence whose subject is the bare "đáy" qualifies, and only
  // if a centre or radius follows the circle. "đáy là đường tròn bán kính 9 cm có tâm O" leaves
  // "bán kính 9 cm có tâm O".
  const circle = /^đáy là đường tròn (?<more>(?:có )?(?:tâm|bán kính) .*)$/.exec(told)?.groups?.more;
  // Both are needed: the circle's traits, and a round solid in the talk to own them. Otherwise the
  // sentence goes back unchanged.
  if (!circle || !round) return told;
  // The leading "có" goes because "đáy có" already supplies it, and a later "có tâm" becomes a
  // comma item. The example turns into "đáy có bán kính 9 cm, tâm O" before ofBase rewords it.
  const traits = ofBase(`đáy có ${circle.replace(/^có /, "").replace(/,? có tâm/, ", tâm")}`);
  return `${round} có ${traits}`;
}

/**
 * Whole statements. A function may return one sentence, an array of several, or undefined when the
 * words matched but do not bear that reading; an empty template marks a clause that adds nothing.
 * Some rows also use talk, which carries state between clauses: the last row stores the subjects
 * that the "it|they" and "each … long" rows read, so those depend on an earlier clause having run.
 */
const CLAUSE: readonly Row[] = [
  ["STACKED", "STACKED"],
  ["RELATION", "RELATION"],
  ["EQUATION", "EQUATION"],
  // "SA = a is perpendicular to the base"
  [
    "EQUATION PREDICATES",
    ({ EQUATION: [told = ""], PREDICATES }) => `${told}, ${told.split(" ")[0]} ${PREDICATES}`,
  ],
  [
    "(let | given | consider)? LABEL (be | is) (a|an|the) (BODY | ROUNDBODY | FLATKIND) MORE?",
    ({ LABEL, BODY, ROUNDBODY, FLATKIND, MORE }, talk) => {
      // A flat figure leaves its plane behind as a side effect: a square ABCD sets the level to
      // "(ABCD)". For solids the value stays as it was.
      if (FLATKIND.length > 0) talk.level = `(${LABEL})`;
      // The name moves into the place marked "§": SABCD as a square pyramid gives "Cho hình chóp
      // SABCD có đáy là hình vuông". In a question the name comes first, "SABCD là hình chóp có
      // đáy là hình vuông", and the mark is emptied instead. That leaves a double or trailing
      // space, which the last two calls remove.
      return [
        ...(talk.isAsking ? [...LABEL, "là"] : ["Cho"]),
        [...BODY, ...ROUNDBODY, ...FLATKIND].join("").replace("§", talk.isAsking ? "" : `${LABEL}`),
        ...MORE,
      ]
        .join(" ")
        .replace(/\s+/g, " ")
        .trim();
    },
  ],
  ["let NAMINGS", "Gọi NAMINGS"],
  ["from THING1 ,? (draw)? THING", "Từ THING1 kẻ THING"],
  [
    "(from THING1 ,? | through THING2 ,?)? THING is|are drawn|dropped|constructed|erected MORE?",
    ({ THING1, THING2, THING, MORE }) =>
      [...THING1.map((from) => `Từ ${from}`), ...THING2.map((on) => `Qua ${on}`), "Kẻ", ...THING, ...MORE]
        .join(" ")
        .replace(/ Kẻ/, " kẻ"),
  ],
  ["let CLAUSE", "CLAUSE"],
  // "Let SBC be a section through the vertex"
  [
    "let? LABEL be|is a|the section (of THING)? (passing)? through|containing the|its vertex|apex MORE?",
    ({ LABEL: [section = ""], MORE }) => {
      // The name must be the vertex followed by exactly two points, with primes allowed: "SBC"
      // gives the chord "BC", "SA'B'" gives "A'B'". Any other length fails the match, and the
      // empty array makes chord undefined.
      const [, chord] = /^[A-Z]['′]?((?:[A-Z]['′]?){2})$/.exec(section) ?? [];
      // A section through the vertex is told by its chord in the base circle, "BC là dây của đường
      // tròn đáy", followed by whatever MORE holds. Without a chord the result is undefined.
      return chord && [`${chord} là dây của đường tròn đáy`, ...MORE].join(" ");
    },
  ],
  // What the name of a prism tells already
  ["LABELS are the? parallel|lateral|vertical|side? edges (of THING)?", ""],
  ["its|the plane is not parallel|perpendicular to THING", ""],
  ["THING is|are such that CLAUSES", "Lấy THING sao cho CLAUSES"],
  [
    "each|all|both AMOUNT long|high",
    ({ AMOUNT }, talk) => {
      // Picks the two-letter segments out of the subjects of an earlier clause. If none were
      // stored, the string is "undefined", which has no capitals, so match returns null rather
      // than throwing.
      const lines = `${talk.subjects}`.match(/(?:[A-Z]['′]?\d?){2}(?![\p{L}'′])/gu);
      // With subjects SA, SB and SC and the amount 5 cm, this writes "SA = SB = SC = 5 cm".
      return lines ? [...lines, ...AMOUNT].join(" = ") : undefined;
    },
  ],
  [
    "THING joins THING1 to THING2",
    ({ THING, THING1, THING2 }) => [
      ...[...THING1, ...THING2].flatMap((end) => {
        // An end told as "tâm O của đáy" gets a sentence of its own, "O là tâm của đáy". These
        // come before the "Cho" line, so the points are known when the segment is given.
        const { noun, label, more } = NAMED.exec(end)?.groups ?? {};
        // The empty array makes flatMap skip an end that has no noun with a label, such as a bare
        // "A".
        return label ? `${label} là ${noun}${more}` : [];
      }),
      `Cho ${THING}`,
    ],
  ],
  // "A cylinder of radius 4 cm stands on a table"
  [
    "THING",
    ({ THING: [thing = ""] }) =>
      /^(?:hình (?:nón|trụ|chóp|lăng|lập|hộp)|(?:nửa )?mặt cầu|tứ diện).* /.test(thing)
        ? `Cho ${thing}`
        : undefined,
  ],
  ["given LABEL (with | in which | where) TRAITS", "Cho hình chóp LABEL có TRAITS"],
  [
    "a|an|the? BODY LABEL ,|: TRAITS",
    ({ BODY, LABEL, TRAITS }) => `Cho ${`${BODY}`.replace("§", `${LABEL}`)} có ${TRAITS}`,
  ],
  [
    "THING is|are taken|chosen|marked|placed QUALITY MORE?",
    ({ THING, QUALITY, MORE }) => ["Lấy", ...THING, ...QUALITY, ...MORE].join(" "),
  ],
  [
    "THINGS are produced (to meet | and meet) PLACED",
    ({ THINGS, PLACED }) => `${listed(THINGS)} cắt nhau tại ${PLACED}`,
  ],
  [
    "THING is|are (then)? rotated|revolved|turned (through 360° | through a|one full? turn|revolution | once | completely)? about|around THING2 ((to | and) form|forms|generate|generates|make|makes|give|gives|forming THING1)?",
    "Quay THING quanh THING2",
  ],
  [
    "from THING1 ,? (a|the tangent line? PAIR (is drawn)? to THING2 | draw a|the? tangent line? PAIR to THING2) (,? (touching | which touches) (it | THING) PLACED | , NAME being the point of contact|tangency)?",
    ({ THING1, THING2, PAIR: [tangent = ""] }) => {
      // Drops the first point with its prime, so the second is taken as the point of contact: "PT"
      // leaves "T". This relies on the pair being written from the outside point.
      const touch = tangent.replace(/^[A-Z]['′]?/, "");
      // The contact is always told from the pair, even when the English ends with its own
      // "touching it at T"; that optional tail is matched but not read here.
      return `Từ ${THING1} kẻ tiếp tuyến ${tangent} với ${THING2} (${touch} là tiếp điểm)`;
    },
  ],
  ["it|they PREDICATES", ({ PREDICATES }, talk) => talk.subjects && `${listed(talk.subjects)} ${PREDICATES}`],
  [
    "the|its? SIZENAME (of THING)? is AMOUNT",
    ({ SIZENAME, THING, AMOUNT }) =>
      [...SIZENAME, ...THING.map((owner) => `của ${owner}`), "bằng", ...AMOUNT]
        .join(" ")
        .replace("bằng bằng", "bằng"),
  ],
  // Without their verb: ", with SA perpendicular to the base", ", and N the midpoint of CD"
  ["LABELS QUALITY", ({ LABELS, QUALITY }) => `${listed(LABELS)} ${QUALITY}`],
  ["LABEL (a | an) THING", "LABEL là THING"],
  ["NAMES (the | being) THINGS", ({ NAMES, THINGS }) => `${listed(NAMES)} là ${listed(THINGS)}`],
  ["draw|construct LABELS QUALITY", ({ LABELS, QUALITY }) => `Kẻ ${listed(LABELS)} ${QUALITY}`],
  ["draw|construct RELATION", "Kẻ RELATION"],
  [
    "LABEL1 LABEL2? is|are produced (beyond LABEL)? (to meet | and meets) AIMS",
    ({ LABEL1, AIMS }) => `Tia ${LABEL1} ${AIMS}`,
  ],
  ["the|its? sides|edges|lengths (of THING)? are TRAITS", "TRAITS"],
  [
    "the|its? SIZENAME (of THING)? is|are EQUATION",
    ({ SIZENAME, THING, EQUATION }) =>
      [...SIZENAME, ...THING.map((owner) => `của ${owner}`), ...EQUATION].join(" "),
  ],
  [
    "(given | consider | let | draw | construct) THING (be given)?",
    ({ THING: [thing = ""] }) => (/^\p{Ll}/u.test(thing) ? `Cho ${thing}` : undefined),
  ],
  ["in THING , (we have)? CLAUSE", ({ THING, CLAUSE }) => [`Cho ${THING}`, ...CLAUSE]],
  [
    "in THING CLAUSE",
    ({ THING: [thing = ""], CLAUSE }) => (/[A-Z]{3}/.test(thing) ? [`Cho ${thing}`, ...CLAUSE] : undefined),
  ],
  [
    "THING1 is|are cut|met|intersected|sliced by THING2 (in|along THING)?",
    ({ THING1, THING2, THING }) => `${THING2} cắt ${THING1}${THING.length > 0 ? ` theo ${THING}` : ""}`,
  ],
  [
    "THINGS PREDICATES",
    ({ THINGS, PREDICATES }, talk) => {
      // Remembers the subjects for a later "it" or "they", cut down to their names: "hình chóp
      // SABCD có đáy là hình vuông" is kept as "hình chóp SABCD". Otherwise the next sentence
      // would repeat all the traits. Each run replaces the previous subjects.
      talk.subjects = THINGS.map((thing) => thing.replace(/ (?:có|bán kính|cạnh) .*|, .*/, ""));
      // Uses the full THINGS, not the shortened subjects, so no trait is lost from this sentence.
      // ownBase needs the finished sentence because it recognises subject and predicate together.
      return `${ownBase(`${listed(THINGS)} ${PREDICATES}`, talk.round)}`;
    },
  ],
];

/**
 * The keys are the names that patterns use as slots, so renaming one means changing each pattern
 * and function that mentions it. Several rules refer to themselves to take chains of any length:
 * "AB at D and AC at E" becomes "cắt AB tại D và cắt AC tại E", the tail being another AIMS. BODY,
 * ROUNDBODY and FLATKIND come from the nouns.
 */
export const CLAUSES = {
  QUALITY,
  PREDICATE,
  PREDICATES: [
    ["PREDICATE", "PREDICATE"],
    ["PREDICATE (, and | , | and) PREDICATES", "PREDICATE và PREDICATES"],
    ["PREDICATE ,? with|where|such EQUATION", "PREDICATE sao cho EQUATION"],
  ],
  PLACED: [
    [
      "at (the? point|points | the? center | its center | its midpoint)? LABELS again?",
      ({ LABELS }) => listed(LABELS),
    ],
  ],
  MEET: [["meet|meets|meeting|intersects|intersect|cuts|cut", ""]],
  /** "AB at D and AC at E" */
  AIMS: [
    [
      "THING1 in|along THING2",
      ({ THING1, THING2 }) =>
        `cắt ${THING1} ${/^[A-Z]['′\d]?(?!\p{L})/u.test(`${THING2}`) ? "tại" : "theo"} ${THING2}`,
    ],
    ["THINGS", ({ THINGS }) => `cắt ${listed(THINGS)}`],
    ["THINGS again? PLACED", ({ THINGS, PLACED }) => `cắt ${listed(THINGS)} tại ${PLACED}`],
    ["THING PLACED (, and | , | and) AIMS", "cắt THING tại PLACED và AIMS"],
  ],
  STACKED: [
    // "B is the point on the other base directly above A"
    [
      `NAME1 is (a | the) point (on|of THING)? (which|that is)? (vertically | directly)? above|below NAME2`,
      ({ NAME1, NAME2, THING }) =>
        [...THING.map((host) => `${NAME1} thuộc ${host}`), `${NAME1}${NAME2} vuông góc với đáy`].join(", "),
    ],
    [
      `the|its apex|vertex ${ABOVE} THING`,
      (is, talk) => {
        // The sentence says only "its apex", so the letter has to be found in the statement as a
        // whole.
        const top = apexIn(talk.statement);
        // This pattern has no slot for a label, so the letter found is added as LABEL before above
        // reads the parts. If there is none, above is not called and no sentence results.
        return top && above({ ...is, LABEL: [top] });
      },
    ],
    [`${THE_POINTS} LABELS1 ${ABOVE} ${THE_POINTS} LABELS2`, stacked],
    [`${THE_POINTS} LABEL ${ABOVE} THING`, above],
  ],
  RELATION: [
    ["LABEL = THING1 ∩ THING2", "LABEL là giao điểm của THING1 và THING2"],
    [
      "LABELS1 ⊥ THING at LABEL2",
      ({ LABELS1, THING, LABEL2 }) => `${listed(LABELS1)} vuông góc với ${THING} tại ${LABEL2}`,
    ],
    ["LABELS ⊥ THING", ({ LABELS, THING }) => `${listed(LABELS)} vuông góc với ${THING}`],
    ["LABELS ∥|//|‖ THING", ({ LABELS, THING }) => `${listed(LABELS)} song song với ${THING}`],
    [
      "LABELS is|are|have|measure|of (the? lengths|length (of)?)? AMOUNTS long|high|tall?",
      ({ LABELS, AMOUNTS }) =>
        LABELS.length === AMOUNTS.length
          ? LABELS.map((line, i) => `${line} = ${AMOUNTS[i]}`).join(", ")
          : undefined,
    ],
  ],
  /** "M the midpoint of AB and N be that of CD" */
  NAMINGS: [
    [
      "LABELS (be | denote)? THINGS",
      ({ LABELS, THINGS }) =>
        IS_FIGURE.test(`${THINGS}`) ? undefined : `${listed(LABELS)} là ${listed(THINGS)}`,
    ],
    [
      "LABELS (be | denote)? THING (, and | , | and) let? NAMINGS",
      ({ LABELS, THING, NAMINGS }) => `${listed(LABELS)} là ${THING}, ${NAMINGS}`,
    ],
  ],
  TASK: [
    [
      "find|calculate|compute|determine|work (out)? the|acute? angle which|that? THING1 makes with THING2",
      "Tính góc giữa THING1 và THING2",
    ],
    ["prove|show|explain|verify (that | why)? CLAUSES", "Chứng minh CLAUSES"],
    ["find|calculate|compute|determine|construct THINGS", ({ THINGS }) => THINGS.map(sought).join(". ")],
  ],
  CLAUSE,
  CLAUSES: [
    ["CLAUSE", "CLAUSE"],
    ["CLAUSE (, and | , | and | ;) CLAUSES", "CLAUSE và CLAUSES"],
  ],
} satisfies Grammar;
