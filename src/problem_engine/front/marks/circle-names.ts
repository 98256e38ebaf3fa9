/**
 * Writes every circle as "(O)" or "(O; R)", so that no rule has to tell the circle O from its centre.
 */
import { about, all, cap, first, named, opt, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/** The name of a circle, and of its radius. */
const NAME = "[A-Z][\\d']?";
/**
 * Letters only: a radius in figures, as in "(O; 10 cm)", does not fit here, nor in BRACKETED,
 * whereas openCircle takes it.
 */
const RADIUS = "[Rr]\\d?'?";
/**
 * Keeps O from being cut out of "OA", "O1" or "O'". The digit and the prime are needed because
 * NAME can match without its optional second character.
 */
const NAME_END = "(?![\\p{L}\\d'])";
/**
 * Has no named group, so one pattern can hold it several times, also inside lookarounds.
 */
const BRACKETED = `\\(${NAME}(?:~[;,]~${RADIUS})?\\)`;
/** "(O", then anything up to the closing bracket. */
const openCircle = <Name extends string>(name: Name) =>
  `\\(~${named(name, NAME)}~(?:[;,][^()]*)?\\)` as const;

const CIRCLE = "[Đđ]ường~tròn";

/**
 * These repairs touch only the signs around names. A semicolon gives way only behind a closing
 * bracket, so the one inside "(O; R)" stays. Only small letters lose their brackets, since "(d)"
 * is a line but "(O)" a circle.
 */
const BRACKETS: readonly Repair[] = [
  repair(
    "(O); (O') và (O); đường kính AB → (O), (O') và (O), đường kính AB",
    phrase`${named("circle", BRACKETED)}~;~(?=${BRACKETED}|đường~kính)`,
    ({ circle }) => `${circle}, `,
  ),
  repair(
    "(O; R); AB = 2R, bán kính CD = 2R → (O; R) đường kính AB = 2R, đường kính CD = 2R",
    phrase`(?:(?<=${BRACKETED})~;~|(?<!\p{L})bán kính )(?=[A-Z]{2}~=~2~[Rr](?!\p{L}))`,
    ({ text }) => (text.startsWith("b") ? "đường kính " : " đường kính "),
  ),
  repair(
    "d cắt (O) A, B → d cắt (O) tại A, B",
    phrase`
      (?<=cắt (?:lại )?(?:(?:nửa )?${CIRCLE} )?${BRACKETED}) (?=[A-Z]${NAME_END}(?:~,~|~và )[A-Z]${NAME_END})
    `,
    " tại ",
  ),
  repair("() Cho → Cho", phrase`^\(~\) `),
  repair(
    "cắt (d) tại M, các tiếp tuyến d và (d') → cắt d tại M, các tiếp tuyến d và d'",
    phrase`
      (?<=(?:đường~thẳng|tiếp~tuyến|cát~tuyến|thuộc|[Tt]rên|lên|xuống|tới|đến|với|cắt|qua) |(?<!\p{L})[a-z]['\d]?(?:~,~| và ))\(~
        ${named("line", "[a-z]{1,2}\\d?'?")}~\)
    `,
    ({ line }) => line,
  ),
  repair("thuộc BC (M khác → thuộc BC", phrase`~\(~(?:[A-Z] )?(?:(?:khác|với|trong đó)~)?$`),
];

/**
 * An empty radius leaves the name alone: O1 with R1 gives "(O1; R1)", O2 without one gives "(O2)".
 */
const bracket = (name: string, radius: string) => (radius ? `(${name}; ${radius})` : `(${name})`);
/**
 * The caller names the group, so that the radii of two circles in one pattern can be told apart.
 */
const radius = <Name extends string>(name: Name) => `(?:~;~${named(name, RADIUS)})?` as const;

/**
 * Starts behind the first letter of "đường", so that its case stays as typed. A Latin name counts
 * only inside a bracket, while ω may stand bare. The closing lookahead turns down sentences that
 * go on to say where the centre lies.
 */
const OWN_NAME = phrase`
  ường~tròn~\(?~${named("own", "(?<=\\(~)[A-Zα-ωw]\\d?|[ωΩΓγ]\\d?")}~\)?~,?~(?:có )?tâm (?:là )?${named("O", NAME)}
    ${NAME_END}(?! (?:nằm|cách|ở|thuộc|không))
`;

const GREEK = named("sign", "[ωΩΓγ]['\\d]?");
/**
 * A Greek letter may stand for something else, so the text must first call one a circle: close
 * behind "đường tròn" with no stop or comma between, or in "ω là đường tròn".
 */
const HAS_GREEK = phrase`ường~tròn[^.;,]{0,24}?[ (]${GREEK}(?!\p{L})|${GREEK}~\)? là ${opt("một")}đường~tròn`;
/**
 * The bracketed form is taken with its brackets, or the new name would get a second pair. The bare
 * form must not follow a letter, a digit or an opening bracket.
 */
const GREEK_NAME = phrase`\(~${GREEK}~\)|(?<![\p{L}\d(])${GREEK}(?!\p{L})`;
/** For the centre of a circle that only has a name of its own. */
const SPARE_CENTRES = "OKJLQTSUV";

/** "đường tròn", of which nothing else is told anywhere */
const BARE =
  /một đường\s?tròn|(?<=(?:[Cc]ho|[Vv]ẽ|[Tt]ừ (?:một )?(?:điểm )?[A-Z] (?:(?:nằm|ở|bên) )*ngoài) )đường\s?tròn/u;
/**
 * Signs that the statement already says which circle it means, or speaks of several. One of them
 * is enough to keep a made-up "(O)" out.
 */
const IS_DESCRIBED = phrase`
  \(~[A-Z]{1,4}\d?~[);,]
  |tâm
  |kính
  |(?:nội|ngoại|bàng)~tiếp
  |nửa
  |(?:[Hh]ai|[Cc]ác|[Bb]a|mọi|cùng|thuộc|trên|là) (?:một )?đường~tròn
  |đường~tròn (?:(?:đi )?qua|chín|9|Euler|[Ơơ])
`;

const CENTRE = phrase`(?:tâm (?:là )?${named("O", NAME)}|${named("O", NAME)} là tâm)${NAME_END}`;

/** "Đường kính AB vuông góc với dây MN", where nobody speaks of the circle, or only of its centre */
const LINE_WITHIN = phrase`(?:[Đđ]ường|[Bb]án) kính [A-Z]{2}${NAME_END}`;
/**
 * The strict test, for when no centre is known: one word about something round, or a bracket that
 * opens with a capital, is enough to add no circle. IS_TOLD is milder and lets a plain "bán kính
 * đường tròn" pass.
 */
const ROUND = /tròn|cầu|trụ|nón|quả|bánh|\([A-Z]/u;
/** "hai bán kính OA, OB", "góc ở tâm AOB", "hai dây AB, CD nằm về hai phía của tâm O" */
const FROM_CENTRE = phrase`
  (?:[Nn]ối|dây [^.;]{2,90}(?<!tròn)) tâm ${named("O", NAME)}${NAME_END}(?! của)
  |[Bb]án kính ${named("O", NAME)}${NAME}${NAME_END}
  |ở tâm ${NAME}${named("O", NAME)}${NAME}${NAME_END}
`;
/** "Góc nội tiếp BAC bằng 60° … góc ở tâm BOC … bán kính đường tròn": it is spoken of, but never told */
const IS_TOLD = phrase`
  chia
  |cầu
  |trụ
  |nón
  |quả
  |bánh
  |\([A-Z]['′\d]?~[;,)]
  |tròn tâm
  |nửa~đường
  |(?:[Hh]ai|[Cc]ác|[Mm]ột) đường~tròn
  |[Đđ]ường~tròn (?:\(|có|ngoại|nội|bàng|(?:đi )?qua|đường|lớn|nhỏ)
`;
/**
 * Has to end at a stop, a comma or the end of the text. "O là tâm đường tròn ngoại tiếp…" tells
 * more about the circle and must not be cut out.
 */
const ITS_CENTRE = phrase`~,?~(?:(?:[Bb]iết|với|trong đó) )?${named("O", NAME)} là tâm (?:của )?đường tròn(?=~(?:[.;,]|$))`;

/** "Cho nửa đường tròn đường kính AB. … Vẽ OC": everybody knows who O is. */
const OVER_DIAMETER = phrase`(?<=ường~tròn )(?:có )?đường~kính ${named("ends", "[A-Z]{2}")}${NAME_END}`;
const OTHER_ROUND = phrase`\([A-Z]['′\d]?~[;,)]|tâm|tròn (?:ngoại|nội|bàng|(?:đi )?qua)`;
const UNTOLD_O = phrase`
  (?:(?:[Qq]ua|[Tt]ừ) |[A-Z])O(?![\p{L}\d'])
  |(?<![\p{L}])O[A-Z]${NAME_END}
  |(?<![A-Z])[A-Z]O[A-Z]${NAME_END}
`;

/**
 * Several of these add a circle or a centre that the statement leaves out. They return the text as
 * it came when a condition fails, because a wrong guess would change the problem. A made-up centre
 * must be a letter that the text does not contain, or it would merge with a point.
 */
const NAMED_CIRCLES: readonly Repair[] = [
  {
    example:
      "nửa đường tròn đường kính AB, vẽ bán kính OC → nửa đường tròn (O) đường kính AB, vẽ bán kính OC",
    apply(text) {
      const [circle, ...more] = all(OVER_DIAMETER, text);
      // Two different diameters mean two circles, which cannot share the centre O.
      if (!circle || more.some(({ ends }) => ends !== circle.ends) || OTHER_ROUND.test(text)) return text;
      // The match begins behind "đường tròn ", so the cut falls where "(O) " has to go in.
      const [before, behind] = [text.slice(0, circle.at), text.slice(circle.at)];
      // O must occur behind the circle, and only in uses such as "OC", "AOB" or "từ O". If one is
      // left after these are blanked, as in "O là trung điểm", the statement introduces O itself.
      const isUntold = behind.includes("O") && !rewrite(text, UNTOLD_O, () => "").includes("O");
      return isUntold && !before.includes("O") ? `${before}(O) ${behind}` : text;
    },
  },
  {
    example: "Đường kính AB ⊥ dây MN, với O là tâm đường tròn → Cho đường tròn (O). Đường kính AB ⊥ dây MN",
    apply(text) {
      // The clause about the centre is dropped because the new opening sentence says the same. If
      // no circle is added, the original text with its clause is returned.
      const told = rewrite(text, ITS_CENTRE, () => "");
      // A stated centre goes before one read from "bán kính OA" or "góc ở tâm AOB". With neither,
      // the first spare letter that the text lacks is used.
      const known = (first(ITS_CENTRE, text) ?? first(FROM_CENTRE, text))?.O;
      const O = known ?? [...SPARE_CENTRES].find((centre) => !text.includes(centre));
      const isWithin = LINE_WITHIN.test(told) || FROM_CENTRE.test(told);
      // For the example, told is "Đường kính AB ⊥ dây MN" and known is O. IS_TOLD finds nothing in
      // it, so "Cho đường tròn (O). " is put in front.
      return isWithin && !(known ? IS_TOLD : ROUND).test(told) ? `Cho đường tròn (${O}). ${told}` : text;
    },
  },
  repair(
    "từ tâm O đến dây AB của đường tròn bán kính 10 cm → từ tâm O đến dây AB của đường tròn (O; 10 cm)",
    phrase`(?<=ường~tròn )(?:có )?bán~kính (?:bằng |là )?${named("size", "\\d+(?:,\\d+)?(?: [cdkm]?m)?")}(?![\p{L}\d])`,
    ({ size, text }, whole) => {
      // O stays undefined if a circle already has a bracketed name or several are spoken of. The
      // Set counts a centre mentioned twice once; two different centres leave it open whose radius
      // this is, and the text stays.
      const [O, ...more] = /\([A-Z]['\d]?\s?[;,)]|(?:[Hh]ai|[Cc]ác) đường tròn/u.test(whole)
        ? []
        : new Set(all(CENTRE, whole).map((found) => found.O));
      return O && more.length === 0 ? `(${O}; ${size})` : text;
    },
  ),
  {
    example: "đường tròn (C) tâm O, điểm A thuộc (C) → đường tròn (O), điểm A thuộc (O)",
    // The matches come from the untouched text, while the replacements build on each other. So
    // each is found again by its wording, as positions would have shifted. Then the other "(C)"
    // become "(O)" too.
    apply: (text) =>
      all(OWN_NAME, text).reduce(
        (said, { own, O, text: told }) =>
          said.replace(told, `ường tròn (${O})`).replaceAll(`(${own})`, `(${O})`),
        text,
      ),
  },
  {
    example: "đường tròn ω, tiếp tuyến của ω → đường tròn (O), tiếp tuyến của (O)",
    apply(text) {
      if (!HAS_GREEK.test(text)) return text;
      // Indexed by the letter without its digit or prime, so ω1 and ω2 share one centre letter. If
      // the text contains O but no K, they become "(K1)" and "(K2)".
      const letters = [...new Set(all(GREEK_NAME, text).map(({ sign }) => sign.charAt(0)))];
      const spare = [...SPARE_CENTRES].filter((centre) => !text.includes(centre));
      return rewrite(text, GREEK_NAME, ({ sign, text: name }) => {
        // Undefined when there are more Greek letters than spare ones; the name then stays as it
        // is.
        const centre = spare[letters.indexOf(sign.charAt(0))];
        return centre ? `(${centre}${sign.slice(1)})` : name;
      });
    },
  },
  {
    example: "Từ P ngoài một đường tròn vẽ tiếp tuyến PT → Từ P ngoài đường tròn (O) vẽ tiếp tuyến PT",
    // A capital O anywhere stops this, since it may already name something. BARE has no global
    // flag, so only the first mention gets the name.
    apply: (text) =>
      IS_DESCRIBED.test(text) || text.includes("O") ? text : text.replace(BARE, "đường tròn (O)"),
  },
  repair("đường tròn có tâm O → đường tròn tâm O", phrase`(?<=ường~tròn )có (?=tâm ${NAME}${NAME_END})`),
  repair(
    "I, K là tâm của hai đường tròn cắt nhau → hai đường tròn (I) và (K) cắt nhau",
    phrase`
      (?:${cap("gọi")} )?(?<!\p{L})${named("A", NAME)}~(?:,|và)~${named("B", NAME)} (?:lần lượt )?là (?:các )?tâm (?:của )?
        ${named("two", `(?:hai|2) ${CIRCLE} `)}(?=(?:cắt|tiếp|bằng|ngoài|đựng|ở) )
    `,
    ({ A, B, two, text }) => `${text.startsWith("G") ? "Cho " : ""}${two}(${A}) và (${B}) `,
  ),
  repair(
    "hai đường tròn O1; R1 và O2 → hai đường tròn (O1; R1) và (O2)",
    phrase`
      ${named("two", `(?:[Hh]ai|2) ${CIRCLE} `)}${named("A", NAME)}${radius("a")}~${named("sign", ",|và")}~
        ${named("B", NAME)}${radius("b")}${NAME_END}
    `,
    ({ two, A, a, sign, B, b }) => `${two}${bracket(A, a)}${sign === "," ? ", " : " và "}${bracket(B, b)}`,
  ),
  repair(
    "Cho đường tròn O, với đường tròn I; R → Cho đường tròn (O), với đường tròn (I; R)",
    phrase`
      (?<=(?<!tâm\s)${CIRCLE} )${NAME}~;~${RADIUS}${NAME_END}
      |(?<=(?<!(?:tâm|(?:cắt|cắt\slại|của|với|trên|thuộc|ngoài|trong)(?:\snửa)?)\s)${CIRCLE} )${NAME}(?![\p{L}\d'(=])
        (?!~=| là (?:điểm|trung|hình|giao|tâm)| và [A-Z] là)
    `,
    ({ text }) => `(${text})`,
  ),
  repair(
    "đường tròn (O) và I cắt nhau → đường tròn (O) và (I) cắt nhau",
    phrase`
      ${named("first", `${CIRCLE} \\(${NAME}(?:~;~${RADIUS})?\\) và `)}${named("B", NAME)}(?![\p{L}\d'(=])
        (?= (?:cắt|tiếp~xúc|ngoài|trong))
    `,
    ({ first, B }) => `${first}(${B})`,
  ),
];

export const CIRCLE_REPAIRS = [...BRACKETS, ...NAMED_CIRCLES];

/**
 * The last pattern finds the second circle of a pair: in "đường tròn (O) và (O')" the first
 * pattern yields O and this one O'.
 */
const KNOWN_CIRCLES = [
  phrase`${CIRCLE}~(?:tâm )?${openCircle("O")}`,
  phrase`${CIRCLE} tâm ${named("O", NAME)}${NAME_END}`,
  phrase`${CIRCLE} \([^()]*\)~(?:,|và)~(?:(?:nửa )?đường~tròn )?${openCircle("O")}`,
];

/**
 * Part of the group "before", so that whatever it matched is written back in front of the
 * bracketed name.
 */
const MAYBE_CIRCLE = "(?:(?:nửa )?đường~tròn )?";
/** Where a bare name can only be the circle's: "Từ A ngoài O". */
const CIRCLE_REFERENCES = [
  about`${named("before", `cắt (?:lại )?${MAYBE_CIRCLE}`)}$1(?= (?:tại|ở|lần|theo|và)|~,|~$)`,
  ...[
    "(?:thuộc|nằm trên|(?<!đường\\s?thẳng\\s)trên) ",
    "(?:(?:ở|nằm) )?(?:ngoài|trong) ",
    "[Tt]iếp~tuyến[^.;]{0,28}?(?:với|của|đến|tới) ",
    "tiếp~xúc (?:(?:trong|ngoài) )?với ",
    "cung (?:(?:nhỏ|lớn) )?[A-Z]{2} của ",
  ].map((context) => about`${named("before", context + MAYBE_CIRCLE)}$1(?![\p{L}\d'])`),
];

/** "AI a" is the line AIa of the excentre Ia. */
const EXCENTRE_LINE = phrase`(?<=[A-Z]I) a(?= (?:cắt|và|,|giao|tại|ở|đi|nằm|thuộc))`;

/** Brackets the names of the circles that the statement has introduced, wherever they stand for the circle. */
export function bracketKnownCircles(text: string): string {
  const names = new Set(KNOWN_CIRCLES.flatMap((known) => all(known, text).map(({ O }) => O)));
  const longestFirst = [...names].sort((a, b) => b.length - a.length);
  const bracketed = longestFirst.reduce(bracketReferences, text);
  // "AI a cắt" is joined to "AIa cắt" only if a circle "(Ia)" occurs; otherwise a may be a line of
  // its own.
  return /\(\s*Ia\s*\)/.test(bracketed) ? bracketed.replace(EXCENTRE_LINE, "a") : bracketed;
}

/**
 * The name must directly follow the words of the context, so "ngoài O" becomes "ngoài (O)", while
 * "ngoài (O)" no longer matches and gets no second pair.
 */
const bracketReferences = (text: string, name: string): string =>
  CIRCLE_REFERENCES.reduce(
    (result, reference) => rewrite(result, reference(name), ({ before }) => `${before}(${name})`),
    text,
  );
