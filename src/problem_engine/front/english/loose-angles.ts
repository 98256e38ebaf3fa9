/**
 * Angles without a letter: "One angle of a quadrilateral is 108° and the other three are equal", "an angle is 20° more than its complement".
 * What is told of them are equations. Once these have one answer, there is a figure to draw, and it gets letters.
 */
import { onOneLine } from "../../text/phrase";

/** How much of each unknown, and a number: `[number, x, first angle, second angle, …]` */
type Size = readonly number[];

/**
 * Slot 0 holds the plain number, slot 1 holds x and slots 2 to 11 hold angles. That is room for
 * ten angles, which a decagon fills completely, so a shape with more corners would need a larger
 * number here.
 */
const UNKNOWNS = 12;
const sizeOf = (unknown: number, amount = 1): Size =>
  Array.from({ length: UNKNOWNS }, (_, at) => (at === unknown ? amount : 0));
const [DEGREE, X, FIRST_ANGLE] = [0, 1, 2];
const degrees = (amount: number): Size => sizeOf(DEGREE, amount);
/**
 * With times at −1 it subtracts, and that is how an equation is stored: one side minus the other,
 * taken to be zero.
 */
const plus = (one: Size, other: Size, times = 1): Size => one.map((part, at) => part + times * other[at]!);
const timesSize = (size: Size, times: number): Size => size.map((part) => part * times);
const sumOf = (sizes: readonly Size[]): Size => sizes.reduce((sum, size) => plus(sum, size), degrees(0));

interface Figure {
  /** Those that "the angles" are */
  readonly angles: readonly Size[];
  /**
   * What the angles add up to in degrees. NaN stands for a figure without such a sum, and
   * nameAngles then adds no equation for it.
   */
  readonly sum: number;
  /** What is told of them, where it isn't the whole statement */
  readonly text?: string;
  /**
   * Gets the solved sizes in the order of angles and returns a statement without its last full
   * stop. It may throw when the sizes fit no figure, and nameAngles then hands back the typed
   * text.
   */
  readonly draw: (sizes: readonly number[]) => string;
  /**
   * The keys are pieces of regular expressions and are tried in the order they are written, so
   * "exterior angle at cornera" has to come before plain "exterior angle". A plural name means the
   * whole list or its first few, a singular one the last entry.
   */
  readonly own?: Readonly<Record<string, readonly Size[]>>;
}
/**
 * The reader compares angles by identity, in a Set and with includes. An angle that fills two
 * places, like the base angles of an isosceles triangle, therefore has to be the same object in
 * both.
 */
const [U, V] = [sizeOf(FIRST_ANGLE), sizeOf(FIRST_ANGLE + 1)];
const ALL_ROUND = "given the straight angle AOB and the ray OC. angle AOC =";

/** Large angles between small ones: three small ones in a row hardly leave room for the others. */
function spread(sizes: readonly number[]): readonly number[] {
  const sorted = sizes.toSorted((one, other) => one - other);
  // Takes from the small end and the large end in turn: 1, 2, 3, 4, 5 becomes 1, 5, 2, 4, 3.
  return sorted.map((_, at) => (at % 2 === 0 ? sorted[at / 2]! : sorted.at(-(at + 1) / 2)!));
}

/**
 * The keys are in lower case, "cornera" and "cornerb", because sentences are lowercased before
 * they are read.
 */
const cornersOf = (angles: readonly Size[]): Readonly<Record<string, readonly Size[]>> =>
  Object.fromEntries(angles.map((angle, at) => [`corner${"abcdefghij"[at]}`, [angle]]));
const HAS_NAME = /(?:triangle|quadrilateral|parallelogram|rhombus|pentagon|hexagon) (?:[A-Z]{3,6})(?![A-Z])/;
/** "∠B" and "∠ABC" of a triangle ABC are its second corner. */
function callCorners(text: string): { readonly told: string; readonly letters?: string } {
  const letters = text.match(HAS_NAME)?.[0].split(" ")[1];
  if (!letters) return { told: text };
  // The name goes first, so that "triangle ABC" isn't itself taken for an angle at B by the
  // replacement that follows.
  const told = text
    .replaceAll(new RegExp(` ${letters}(?![A-Z])`, "g"), "")
    .replace(
      /(?:angles? )?(?<![A-Z])(?:([A-Z])([A-Z])([A-Z])|([A-Z]))(?![A-Za-z])/g,
      (found, ...names: string[]) => {
        const [one, middle, other, alone] = names;
        const at = letters.indexOf(alone ?? middle!);
        // Neighbours are one step apart, or at the two ends of the name: in ABCD the corner A has
        // D beside it, 3 steps away. A letter that isn't in the name has index −1, which is one
        // step from the first corner, so the second test has to rule it out.
        const isNext = (end?: string) =>
          [1, letters.length - 1].includes(Math.abs(letters.indexOf(end ?? " ") - at)) &&
          letters.includes(end!);
        // In ABCD, "angle ABC" becomes "cornerb", while "angle ABD" stays as it is because D isn't
        // next to B. The capitals left there make nameAngles give up.
        return at >= 0 && (alone || (isNext(one) && isNext(other))) ? `corner${"abcdef"[at]}` : found;
      },
    );
  return { told, letters };
}

const CORNERS = "triangle quadrilateral pentagon hexagon heptagon octagon nonagon decagon".split(" ");
/**
 * Cases are tried from top to bottom and the first that fits decides. Undefined means that the
 * words suggest no figure here, or that the named corners don't suit it.
 */
const figureOf = (text: string, named?: string): Figure | undefined => {
  if (/(?<!\p{L})complementary/u.test(text))
    return {
      angles: [U, V],
      sum: 90,
      // One size is enough, since the other is what remains of the right angle.
      draw: ([one]) => `given the right angle AOB, the ray OC lies between OA and OB. angle AOC = ${one}°`,
    };
  if (/supplementary|linear pair/.test(text))
    return { angles: [U, V], sum: 180, draw: ([one]) => `${ALL_ROUND} ${one}°` };
  if (/two (?:straight )?lines (?:cross|intersect|meet)/.test(text))
    return {
      angles: [U, V],
      sum: 180,
      draw: ([one]) => `the lines AB and CD meet at O. angle AOC = ${one}°`,
    };
  const round = text.match(/(three|four|five|six)? ?angles (?:at|a?round|about|meet at) an? point/);
  if (round) {
    const terms = text.match(/\(?\d*x?[^,.°]*°/g)?.length ?? 0;
    // A number word wins. Without one, indexOf gives −1, the sum is 0, and the number of degree
    // signs counts instead: "100°, 120° and 2x°" means three angles. COUNTS stands further down,
    // which works because this function first runs after the module has loaded.
    const count = COUNTS.indexOf(round[1] ?? "") + 1 || terms;
    const angles = Array.from({ length: count }, (_, at) => sizeOf(FIRST_ANGLE + at));
    const letters = [..."ABCDEF"].slice(0, count);
    return {
      angles,
      sum: 360,
      draw: (sizes) => {
        // The last angle closes the turn by going back to the first ray: AOB, BOC, COA.
        const named = letters.map((letter, at) => `angle ${letter}O${letters[at + 1] ?? letters[0]}`);
        const told = named.map((angle, at) => `${angle} = ${sizes[at]}°`);
        // The last of many is what is left of a whole turn.
        if (count > 3) told.splice(-1, 1, `${named.join(" + ")} = 360°`);
        return `given the rays ${letters.map((letter) => `O${letter}`).join(", ")}. ${told.join(", ")}`;
      },
    };
  }
  // The one unknown is the exterior angle, and an inner angle is 180° minus it. The text is
  // reworded to "inner angle" because plainly drops "interior" before "angle", which would blur
  // the two kinds. An inner angle of 150° gives an exterior one of 30° and so 360 / 30 = 12 sides.
  if (/regular (?:convex )?polygon|polygon.*exterior|exterior.*polygon/.test(text))
    return {
      angles: [U],
      sum: Number.NaN,
      own: { "exterior angle": [U], "inner angle": [plus(degrees(180), U, -1)] },
      text: text
        .replace(/interior and exterior angles/g, "inner angle and exterior angle")
        .replace(/exterior and interior angles/g, "exterior angle and inner angle")
        .replace(/(?:interior |(?<!exterior |inner ))angle/g, "inner angle"),
      draw: ([exterior]) => {
        const count = 360 / exterior!;
        // An exterior angle of 50° would mean 7.2 sides. Throwing here makes nameAngles keep the
        // typed text.
        if (!Number.isInteger(count) || count < 3) throw new Error("no polygon");
        return count > 12
          ? `given a regular polygon having ${count} sides`
          : `given regular polygon ${"ABCDEFGHIJKL".slice(0, count)}`;
      },
    };
  const shape = text.match(
    /(?:(right|isosceles)(?:[- ]angled)? )?(?:(parallelogram|rhombus)|(triangle|quadrilateral|pentagon|hexagon|heptagon|octagon|nonagon|decagon))/,
  );
  if (!shape) {
    if (!/(?:complement|supplement)(?!\p{L})/u.test(text)) return undefined;
    // "An angle is 20° more than its complement" becomes U = 90 − U + 20, so U = 55.
    const own = { complement: [plus(degrees(90), U, -1)], supplement: [plus(degrees(180), U, -1)] };
    return { angles: [U], sum: Number.NaN, own, draw: ([one]) => `${ALL_ROUND} ${one}°` };
  }
  const [, kind, twofold, name] = shape;
  // The right and isosceles cases draw with letters of their own, so they can't serve a triangle
  // whose corners are already named. For the others the name must have as many letters as the
  // shape has corners.
  if (named && (kind || named.length !== (twofold ? 4 : CORNERS.indexOf(name!) + 3))) return undefined;
  if (twofold) {
    const letters = named ?? "ABCD";
    // U and V are neighbours and make 180° together. The corners go U, V, U, V, so that opposite
    // ones are equal without a further equation.
    return {
      angles: [U, V],
      sum: 180,
      own: { "opposite angle": [U, U], ...cornersOf([U, V, U, V]) },
      draw: ([one]) => `given ${twofold} ${letters}, angle ${letters[0]} = ${one}°`,
    };
  }
  // The right angle isn't among the angles. "One angle" of such a triangle therefore means an
  // acute one, and the two acute ones share 90°.
  if (kind === "right")
    return {
      angles: [U, V],
      sum: 90,
      draw: ([one]) => `given triangle ABC right-angled at A, angle B = ${one}°`,
    };
  // V is listed twice, so the sum reads U + 2V = 180. An apex angle of 40° leaves 70° for each
  // base angle.
  if (kind === "isosceles")
    return {
      angles: [U, V, V],
      sum: 180,
      own: {
        "vertical angle": [U],
        "vertex angle": [U],
        "apex angle": [U],
        "angle at apex": [U],
        "angle at vertex": [U],
        "base angle": [V, V],
        "angle at base": [V, V],
        "equal angle": [V, V],
      },
      draw: ([apex]) => `given triangle ABC isosceles at A, angle A = ${apex}°`,
    };
  const count = CORNERS.indexOf(name!) + 3;
  const angles = Array.from({ length: count }, (_, at) => sizeOf(FIRST_ANGLE + at));
  const letters = named ?? "ABCDEFGHIJ".slice(0, count);
  const outside = text.match(/exterior angle (?:at|of) corner([a-j])/)?.[1];
  // Without a named corner the exterior angle is at the last one. That agrees with the singular
  // "exterior angle", which takes the last of its list, and with the interior opposite angles,
  // which are the first two of a triangle.
  const turned = outside ? "abcdefghij".indexOf(outside) : count - 1;
  return {
    angles,
    sum: 180 * (count - 2),
    own: {
      ...Object.fromEntries(
        Object.entries(cornersOf(angles)).map(([corner, [angle]]) => [
          `exterior angle (?:at|of) ${corner}`,
          [plus(degrees(180), angle!, -1)],
        ]),
      ),
      ...cornersOf(angles),
      "exterior angle": angles.map((angle) => plus(degrees(180), angle, -1)),
      ...(count === 3 && { "interior opposite angle": angles.slice(0, 2) }),
    },
    // The last angle is left out because it follows from the sum. Sizes may be rearranged only
    // where the corners had no names, since otherwise each size belongs to its letter. For corner
    // A of a triangle ABC, at(−1) wraps round and the side CA is produced.
    draw: (sizes) =>
      `given ${name} ${letters}. ${(named || count < 5 ? sizes : spread(sizes))
        .slice(0, count - 1)
        .map((size, at) => `angle ${letters[at]} = ${size}°`)
        .join(
          ", ",
        )}${/exterior angle(?!s)/.test(text) ? `. produce ${letters.at(turned - 1)}${letters[turned]} to X` : ""}`,
  };
};

/** "Lines l and m are parallel and are cut by a transversal t": who is who */
const BETWEEN = /(?<=^|\. )([^.]*?),? (?:so that|such that|in such a way that)|(?<=^|\. )[^.]*(?=\.)/g;
/**
 * Splits the statement into the sentence about the lines, which chooses the drawing, and the rest,
 * which tells of the angles. It gives up if the sentence about the lines mentions angles too,
 * because their sizes would be lost with it.
 */
const figureAtParallels = (text: string): Figure | undefined => {
  const told = text
    .match(BETWEEN)
    ?.find((part) => /parallel|∥/.test(part) && /transversal|(?:cut|cross|intersect|meet)/.test(part));
  if (!told || /angle/.test(told)) return undefined;
  const across = told.match(
    /(?:transversal|(?:third|another) (?:straight )?line)(?: called)? ([a-z])(?!\p{L})/u,
  )?.[1];
  // The search starts at b, so that the article "a" isn't taken for a line.
  const [first, second] = [...told.matchAll(/(?<!\p{L})([b-z])(?!\p{L})/gu)]
    .map(([letter]) => letter)
    .filter((letter) => letter !== across);
  const lines = second
    ? `the line ${first} is parallel to the line ${second}. the line ${across ?? "t"} meets the line ${first} at G and meets the line ${second} at H. A and B lie on the line ${first}, G lies between A and B. C and D lie on the line ${second}, H lies between C and D`
    : "AB ∥ CD. the line EF meets AB at G and meets CD at H";
  const rest = text.replace(told, "").replace(/^[ .]+/, "");
  const isEqual = /alternate|corresponding|vertically/.test(rest);
  // E, G, H and F follow each other on the crossing line, with B and D on one side of it. EGB and
  // GHD are corresponding, AGH and GHD alternate, and BGH and GHD are the two that make 180°.
  const [one, other] = /corresponding/.test(rest)
    ? ["EGB", "GHD"]
    : isEqual
      ? ["AGH", "GHD"]
      : ["BGH", "GHD"];
  // With lines named by small letters the drawing has no point E, so EGB couldn't be drawn.
  if (second && one === "EGB") return undefined;
  // Equal angles are one unknown listed twice, and no sum is needed. With sizes (2x + 10)° and (3x
  // − 20)° both equations speak of U, which gives x = 30 and U = 70.
  return {
    angles: isEqual ? [U, U] : [U, V],
    sum: isEqual ? Number.NaN : 180,
    text: rest.replace(AT_PARALLELS, ""),
    draw: ([size, next]) => `${lines}. angle ${one} = ${size}°, angle ${other} = ${next}°`,
  };
};
/**
 * Once the pair is chosen these words tell no more, and the reader would stop at them as something
 * it can't read.
 */
const AT_PARALLELS = new RegExp(
  onOneLine(String.raw`
      (?:same-side|co-?|consecutive|allied|alternate|corresponding|interior|exterior|-)+ ?
        (?=(?:interior |exterior )?angles?)
      |,? ?(?:lying )?on the same side(?: of (?:the transversal|the line|it|[a-z](?!\p{L})))?
    `),
  "gu",
);

/**
 * The place in the list plus one is the number, and a word that isn't there gives 0, which callers
 * use as "no number word".
 */
const COUNTS = "one two three four five six seven eight nine ten".split(" ");
const PLACES = "first second third fourth fifth sixth".split(" ");
const SHAPES = `(?:(?:regular )?(?:convex )?polygon|(?:(?:right|isosceles|scalene|convex|acute|obtuse)(?:[- ]angled)? )*(?:${CORNERS.join("|")}|parallelogram|rhombus))`;
/** Without them the same is told. */
const IDLE: readonly (readonly [RegExp, string])[] = [
  [/ (?:at|a?round|about|meet at) an? point/g, " of point"],
  [/(?<!linear )pairs? of /g, ""],
  [/opposite interior|interior opposite|remote interior/g, "interiorly opposite"],
  [/(?:interior|internal|adjacent|consecutive|unequal|different) (?=angle)/g, ""],
  [/interiorly/g, "interior"],
  [/(?:the )?(?:measures?|sizes?|values?|magnitudes?) of (?=\p{L})/gu, ""],
  [/(?<!\p{L})as (?:large|big|great|much|wide) as(?!\p{L})/gu, ""],
  [/(?<!\p{L})(?:to (?:each other|one another)|that of|in (?:size|measure)|forming|form)(?!\p{L})/gu, ""],
  [
    /(?<!\p{L})(?:the|an?|its|their|respectively|both|also|then|only|exactly|all|each|together|find|that)(?!\p{L})/gu,
    "",
  ],
  [/(?<!\p{L})(?:measuring|measures?|equals|being)(?!\p{L})/gu, "is"],
  [/ ?= ?/g, " is "],
  [/ +(?=[,. ])/g, ""],
];
const ASKS =
  /^(?:\(?[a-z]\) )?(?:hence |so |now )?(?:find|calculate|determine|work out|compute|what|how|write|form|set up|solve|name|classify|state|which|is|are|draw|sketch)(?!\p{L})/u;
/** "If one angle is 30°, find the others" */
const ASKED_BEHIND =
  /,? (?:then )?(?:find|calculate|determine|work out|what|how)(?!\p{L})(?!.*(?:\d|times|twice|half)).*$/u;
const TELLS = /\d|twice|double|times|half|ratio|(?<!\p{L})equal/u;
const THAT_IS = /,? (?:if|when|given that|such that|so that|where|in which|which|that|whose|for which) /;

/** Reads from the front of what is left, and gives up by an exception. */
class Reader {
  /**
   * Each entry is a sum that has to be zero.
   */
  readonly equations: Size[] = [];
  private rest = "";
  /**
   * What the last clause was about: "it", and the subject of a clause that starts with its verb.
   */
  private told: readonly Size[] = [];
  /** "them" */
  private group: readonly Size[] = [];
  private readonly places = new Map<string, Size>();
  /**
   * Angles already spoken of, by identity. "Another" and "the other two" choose from those that
   * aren't in here.
   */
  private readonly mentioned = new Set<Size>();

  constructor(
    private readonly figure: Figure,
    private readonly text: string,
  ) {}

  readSentence(sentence: string): void {
    const isAsked = ASKS.test(sentence);
    if (isAsked && !TELLS.test(sentence)) return;
    // In a question the facts stand behind "if", "given that" and the like. The part before is
    // read just for the angles it names.
    const [asked = "", ...told] = isAsked ? sentence.split(THAT_IS) : [""];
    if (isAsked && told.length === 0) {
      // A number in a question without such a word may be a fact that can't be placed. It is
      // better to give up than to solve without it.
      if (/\d|times|ratio/.test(sentence)) throw new Error(sentence);
      return;
    }
    this.rest = plainly(isAsked ? asked.replace(ASKS, "") : sentence.replace(ASKED_BEHIND, ""));
    if (isAsked) {
      this.eat(/^(?:is|are)/);
      // Reading the asked angles first lets "it" or "them" in the facts refer to them. A bare x or
      // the name of a shape holds no angle to read.
      if (!new RegExp(`^(?:x|${SHAPES}|)$`).test(this.rest)) this.told = this.readAngles();
      this.rest = plainly(told.join(" and "));
    }
    this.eat(new RegExp(`^(?:if|given|suppose|in|for) (?:any )?(?:${SHAPES},?)?`));
    do {
      this.readClause();
      this.eat(new RegExp(`^in ${SHAPES}`));
    } while (this.eat(/^(?:,|and|while|but|whose|which|with|such|so|where|if|:)+/));
    // Words left over may hold a condition, so the whole reading fails instead of passing over
    // them.
    if (this.rest) throw new Error(this.rest);
  }

  private eat(pattern: RegExp): RegExpMatchArray | null {
    const found = this.rest.match(pattern);
    // Refuses a match that ends inside a word: "is" isn't taken from the front of "isosceles",
    // because the letters on both sides of the cut belong together.
    if (!found || /^\p{L}\p{L}/u.test(found[0].slice(-1) + this.rest.slice(found[0].length))) return null;
    this.rest = this.rest.slice(found[0].length).trim();
    return found;
  }

  private readClause(): void {
    while (this.eat(/^(?:,|and|while|but|whose|which|with|such|so|where|if|:)/));
    if (this.eat(new RegExp(`^${SHAPES} (?:has|with|have)`))) {
      this.told = this.readAngles();
      if (this.eat(/^(?:of|,? ?is)/) || /^in ratio/.test(this.rest)) this.readWhatIs();
      return;
    }
    if (this.eat(/^ratio (?:of|between)/)) {
      const [one] = this.readAngles();
      this.eat(/^(?:to|and)/);
      const [other] = this.readAngles();
      const [, part, whole] = this.eat(/^(?:is|are) (\d+) ?(?::|to) ?(\d+)/) ?? [];
      if (!part) throw new Error(this.rest);
      // Cross-multiplied to avoid a division: a ratio of 2 : 3 becomes 3 · one = 2 · other.
      this.tell(timesSize(one!, Number(whole)), timesSize(other!, Number(part)));
      return;
    }
    const isSame = /^(?:is|are|differ|exceeds?)(?!\p{L})/u.test(this.rest);
    const subject = [...(isSame ? this.told : this.readAngles())];
    // Goes on after "and" only where a named kind of angle follows. Any other "and" may begin a
    // new clause, which readSentence handles.
    while (!isSame && this.eat(/^(?:, and|,|and)(?= (?:corner|exterior|inner))/))
      subject.push(...this.readAngles());
    this.told = subject;
    // The first angle is taken as the larger. Two supplementary angles that differ by 40° give U −
    // V = 40 and U + V = 180, so 110° and 70°.
    if (this.eat(/^differ by/)) this.tell(plus(subject[0]!, subject[1]!, -1), this.readTerm());
    else if (this.eat(/^exceeds?/)) {
      const [other] = this.readAngles();
      if (!this.eat(/^by/)) throw new Error(this.rest);
      this.tell(subject[0]!, plus(other!, this.readTerm()));
    } else if (this.eat(/^(?:is|are)/)) this.readWhatIs();
    else throw new Error(this.rest);
  }

  private readWhatIs(): void {
    const subject = this.told;
    // Nothing to add, as the sum of the figure already says so.
    if (this.eat(/^(?:complementary|supplementary|linear pair)(?: angles?)?/)) return;
    const ratio = this.eat(/^in (?:ratio|proportion)(?: of)? ?(\d+(?: ?(?::|to) ?\d+)+)/);
    if (ratio) {
      const parts = ratio[1]!.match(/\d+/g)!.map(Number);
      if (parts.length !== subject.length) throw new Error(ratio[1]);
      // Compares each part with the first. For 2 : 3 : 4 in a triangle that is 2B = 3A and 2C =
      // 4A, and with the sum 180 the angles are 40°, 60° and 80°.
      for (const [at, part] of parts.entries())
        this.tell(timesSize(subject[at]!, parts[0]!), timesSize(subject[0]!, part));
      return;
    }
    if (this.eat(/^equal(?! to)/)) {
      for (const angle of subject) this.tell(angle, subject[0]!);
      if (!this.eat(/^(?:to|of)/)) return;
    }
    this.eat(/^equal to/);
    const sizes = [this.readSize(subject)];
    // Collects lists such as "x, 2x and 3x". A term followed by "more", "less" or "greater" is
    // left alone, because it starts a comparison and isn't a further size.
    while (
      /^(?:,|and|, and) ?\(?\d*[x\d]/.test(this.rest) &&
      !/^\D*\S+ (?:more|less|greater)/.test(this.rest)
    ) {
      this.eat(/^(?:, and|,|and)/);
      sizes.push(this.readTerm());
    }
    if (sizes.length > subject.length) throw new Error("too many");
    // A single size holds for the whole subject. Several are dealt out in order, and angles beyond
    // the end of the list get no equation.
    for (const [at, angle] of subject.entries())
      if (sizes.length === 1 || sizes[at]) this.tell(angle, sizes[at] ?? sizes[0]!);
  }

  private tell(one: Size, other: Size): void {
    this.equations.push(plus(one, other, -1));
  }

  /** "20° more than twice the other" */
  private readSize(subject: readonly Size[]): Size {
    const size = this.readFirst(subject);
    const sign = this.eat(/^[-−+]/);
    return sign ? plus(size, this.readTerm(), sign[0] === "+" ? 1 : -1) : size;
  }

  private readFirst(subject: readonly Size[]): Size {
    const often = this.eat(/^(\d+(?:\.\d+)?) ?×? ?(?=corner)/);
    if (often) return timesSize(this.readAngles(subject)[0]!, Number(often[1]));
    const times = this.eat(
      new RegExp(
        `^(?:(half|twice|double|thrice)|(${COUNTS.join("|")}|\\d+(?:\\.\\d+)?) times|(\\d+)/(\\d+))(?: of)?`,
      ),
    );
    if (times) {
      const [, word, count, part, whole] = times;
      const known = { half: 0.5, twice: 2, double: 2, thrice: 3 }[word ?? ""];
      // "three" gives 3 by its place in the list. "1.5" isn't in the list, so the 0 falls through
      // to Number.
      const much = count && (COUNTS.indexOf(count) + 1 || Number(count));
      return timesSize(this.readSize(subject), known ?? (much || Number(part) / Number(whole)));
    }
    if (this.eat(/^right angle/)) return degrees(90);
    const compared = (sign: string): number => (/^(?:less|smaller)/.test(sign) ? -1 : 1);
    const behind = this.eat(/^(more|greater|larger|bigger|less|smaller) than/);
    if (behind) {
      const other = this.readSize(subject);
      if (!this.eat(/^by/)) throw new Error(this.rest);
      return plus(other, this.readTerm(), compared(behind[1]!));
    }
    if (!/^\(?\d*[x\d]/.test(this.rest)) return this.readAngles(subject)[0]!;
    const term = this.readTerm();
    const sign = this.eat(/^(more|greater|larger|bigger|less|smaller) than/);
    // The term is read before the angle it is compared with. With the other angle at 50°, "20°
    // more than twice the other" is 2 · 50 + 20 = 120.
    return sign ? plus(this.readSize(subject), term, compared(sign[1]!)) : term;
  }

  private readTerm(): Size {
    const term = this.eat(/^\(?(\d+(?:\.\d+)?)?(x)?(?: ?([-−+]) ?(\d*(?:\.\d+)?)(x)?)?\)? ?°?/);
    const [all, first, x, sign, second, otherX] = term ?? [];
    // Every part of the pattern is optional, so it can match nothing at all, and that has to count
    // as a failure.
    if (!all) throw new Error(this.rest);
    const head = sizeOf(x ? X : DEGREE, Number(first ?? 1));
    if (!sign) return head;
    // A missing number before x means 1: "(180 − x)" becomes 180 in slot 0 and −1 in slot 1.
    return plus(head, sizeOf(otherX ? X : DEGREE, Number(second || 1)), sign === "+" ? 1 : -1);
  }

  /** Each is told of once: "one angle", "another", "the other two" */
  private readAngles(subject: readonly Size[] = []): readonly Size[] {
    const angles = this.findAngles(subject);
    if (angles.length > 1) this.group = angles;
    // Speaking of all the angles at once marks none of them, so that "one of them" can still be
    // chosen afterwards.
    if (angles.length < this.figure.angles.length) for (const angle of angles) this.mentioned.add(angle);
    while (
      this.eat(
        new RegExp(
          `^of (?:(?:two )?(?:${SHAPES})|two (?:complementary|supplementary) angles|point|(?:these|them|those|angles)(?: angles)?)|^(?:are |is )?(?:linear pair|complementary|supplementary)(?: angles)?(?= (?:is|are|differ))`,
        ),
      )
    );
    return angles;
  }

  private findAngles(subject: readonly Size[]): readonly Size[] {
    const { angles, own = {} } = this.figure;
    this.eat(/^of/);
    const total = this.eat(/^(sum|difference)(?: (?:of|between))?/);
    if (total) {
      // "The sum is 100°" names no angles and means the group spoken of last.
      const first = /^(?:is|are)/.test(this.rest) ? this.group : this.readAngles(subject);
      const parts = first.length === 1 && this.eat(/^and/) ? [...first, ...this.readAngles(subject)] : first;
      this.group = parts;
      return [total[1] === "sum" ? sumOf(parts) : plus(parts[0]!, parts[1]!, -1)];
    }
    // Comes before the general "angle" patterns further down, which know nothing of special names.
    for (const [name, sizes] of Object.entries(own)) {
      const found = this.eat(
        new RegExp(`^(?:one of |(two|three|four|five) (?:of )?|equal )*${name}(s?)(?: of angle)?`),
      );
      const [, count, many] = found ?? [];
      if (found)
        return many ? sizes.slice(0, count ? COUNTS.indexOf(count) + 1 : undefined) : sizes.slice(-1);
    }
    if (this.eat(/^(?:them|they|these)/)) return this.group;
    if (this.eat(/^(?:it|angle itself|itself)/)) return this.told;
    // When the text speaks of a smallest or largest angle, the first or last place is kept free
    // for it, so that "one angle" doesn't take it.
    const isTaken = (size: Size): boolean =>
      this.mentioned.has(size) ||
      (/smalle(?:st|r (?:angle|one))/.test(this.text) && size === angles[0]) ||
      (/(?:largest|greatest|larger (?:angle|one))/.test(this.text) && size === angles.at(-1));
    const place = this.eat(new RegExp(`^(${PLACES.join("|")})(?: (?:angle|one))?`));
    if (place) return [this.inPlace(place[1]!)];
    if (this.eat(/^(?:smallest|smaller|least)(?: (?:angle|one))?/)) return [this.at(0)];
    if (this.eat(/^(?:largest|larger|greatest|biggest)(?: (?:angle|one))?/))
      return [this.at(angles.length - 1)];
    const others = this.eat(
      new RegExp(`^(?:(?:remaining|other|rest)(?: (?:${COUNTS.join("|")}))?|others)(?: angles?| ones?)?`),
    );
    if (others) {
      const left = angles.filter((angle) => !this.mentioned.has(angle));
      // When every angle has been spoken of, "the other" is whichever isn't the subject of the
      // clause.
      return left.length > 0 ? left : angles.filter((angle) => !subject.includes(angle));
    }
    const many = this.eat(
      new RegExp(
        `^(${COUNTS.join("|")}|another|)(?: of)?((?: ?(?:equal|acute|obtuse|complementary|supplementary))*)(?: ?angles?| ones?|(?= (?:is|of|are))|(?<=another))`,
      ),
    );
    if (!many) throw new Error(this.rest);
    const isAll = !many[1] && many[0].endsWith("angles");
    const count = isAll ? angles.length : Math.max(COUNTS.indexOf(many[1]!) + 1, 1);
    const free = angles.filter((angle) => !isTaken(angle) && !subject.includes(angle));
    // Asking for as many as there are means all of them, even those already spoken of. Otherwise
    // they come from the free ones, and too few of these is a failure.
    const chosen = count === angles.length ? angles : free.slice(0, count);
    if (chosen.length < count) throw new Error(many[0]);
    if (/equal/.test(many[2]!)) for (const angle of chosen) this.tell(angle, chosen[0]!);
    return chosen;
  }

  /** "The third angle" is the one that nobody has spoken of. */
  private inPlace(place: string): Size {
    const { angles } = this.figure;
    const usual = this.at(PLACES.indexOf(place));
    // The usual place, unless that angle was already spoken of under another name. The choice is
    // remembered, so that "the second angle" stays the same one through the whole text.
    const angle =
      this.places.get(place) ??
      (this.mentioned.has(usual) ? (angles.find((other) => !this.mentioned.has(other)) ?? usual) : usual);
    this.places.set(place, angle);
    return angle;
  }

  private at(place: number): Size {
    const angle = this.figure.angles[place];
    if (!angle) throw new Error(String(place));
    return angle;
  }
}

/**
 * The spaces at both ends let patterns that want a blank beside a word match at the edges too. The
 * order of the list counts, since later entries work on what earlier ones leave.
 */
const plainly = (sentence: string): string =>
  IDLE.reduce((text, [idle, plain]) => text.replace(idle, plain), ` ${sentence} `).trim();

/** The unknowns that the equations leave no choice */
function solve(equations: readonly Size[]): readonly (number | undefined)[] {
  const rows = equations.map((equation) => [...equation]);
  const answers: (number | undefined)[] = [];
  const done: number[][] = [];
  for (let unknown = 1; unknown < UNKNOWNS; unknown++) {
    const pivot = rows.find((row) => !done.includes(row) && Math.abs(row[unknown]!) > 1e-9);
    if (!pivot) continue;
    const scale = pivot[unknown]!;
    for (const [at, part] of pivot.entries()) pivot[at] = part / scale;
    for (const row of rows) {
      // Read before the loop, which overwrites this very entry.
      const times = row[unknown]!;
      if (row !== pivot) for (const [at, part] of pivot.entries()) row[at] = row[at]! - times * part;
    }
    done.push(pivot);
  }
  const isSettled = (row: readonly number[]) =>
    row.slice(1).filter((part) => Math.abs(part) > 1e-9).length === 1;
  // A settled row reads number + unknown = 0, hence the minus sign. A row that still holds two
  // unknowns leaves both without an answer.
  for (const row of done.filter(isSettled))
    answers[row.findIndex((part, at) => at > 0 && part === 1)] = -row[0]!;
  // A row that served for no unknown has just its number left, and anything but zero there is a
  // contradiction, like 5 = 0. No answers at all are given then.
  const isWrong = rows.some((row) => !done.includes(row) && Math.abs(row[0]!) > 1e-6);
  return isWrong ? [] : answers;
}

/** That alone tells no more than how large the figure is. */
const ONE_LENGTH =
  /(?<!\d ?[cmk]?m(?!\p{L}).*),? (?:and )?(?:its|the) (?:longest|shortest|largest|smallest) side is \d+(?:\.\d+)? ?[cmk]?m(?!\p{L})(?!.*\d ?[cmk]?m(?!\p{L}))/u;

export function nameAngles(text: string): string {
  const { told: called, letters } = callCorners(text);
  // A capital that doesn't begin a longer word may be a point that callCorners couldn't place.
  // Such a text already has letters of its own and is left alone.
  if (!/angle|corner|complement|supplement/.test(called) || /(?<!\p{L})[A-Z](?!\p{Ll})/u.test(called))
    return text;
  const figure = figureAtParallels(called) ?? figureOf(called, letters);
  if (!figure) return text;
  const told = (figure.text ?? called).replace(ONE_LENGTH, "");
  try {
    const reader = new Reader(figure, told);
    // Splits at a full stop only before a space or the end, which keeps 37.5 whole. One reader
    // serves the whole text, so "the other" can look back over sentences.
    for (const sentence of told.split(/[.?!;](?=\s|$)/))
      if (sentence.trim()) reader.readSentence(sentence.trim().toLowerCase());
    const { angles, sum } = figure;
    const total = Number.isNaN(sum) ? [] : [plus(sumOf(angles), degrees(sum), -1)];
    const answers = solve([...reader.equations, ...total]);
    const sizes = angles.map((angle) => answers[angle.indexOf(1)] ?? Number.NaN);
    // An angle without an answer is NaN and fails both comparisons, so one open size is enough to
    // keep the typed text.
    if (!sizes.every((size) => size > 0 && size < 180)) return text;
    return `${figure.draw(sizes.map((size) => Math.round(size * 1000) / 1000))}.`;
  } catch {
    // The reader throws whenever it can't follow the words, and the statement then goes on
    // unchanged.
    return text;
  }
}
