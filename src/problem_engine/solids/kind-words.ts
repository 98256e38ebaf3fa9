/**
 * A solid from its name alone: "Cho lăng trụ tam giác đều có cạnh đáy bằng a" says nothing about labels, so the solid
 * gets the usual ones. The table of cases runs from the special names to the general ones; the first that fits counts.
 */

import {
  type ApexVariant,
  type BaseVariant,
  FRUSTUM_RATIO,
  type SolidSpec,
} from "../space_model/solid-types";
import { all, anyCase, first, gap, named, type Phrase, phrase, WORD_END, WORD_START } from "../text/phrase";
import { BASE_DESCRIPTION_RE, LABELLED_SOLID_MENTION_RE, PYRAMID_BASE_IS_RE } from "./patterns";

/**
 * Six letters are the limit, enough for a hexagon, the largest base named here; a count of 3 gives
 * A, B, C.
 */
const defaultLabels = (count: number): string[] => [..."ABCDEF"].slice(0, count);
const primed = (labels: readonly string[]): string[] => labels.map((label) => `${label}'`);
/**
 * The inner group keeps alternatives in `body` between the two word boundaries, so a pattern may
 * hold `|` without losing one of them.
 */
const word = (body: string): Phrase => anyCase`${WORD_START}(?:${body})${WORD_END}`;

// ---------------------------------------------------------------------------------------------------------------
// The base named by its shape

interface BaseDescription {
  readonly baseLabels: readonly string[];
  readonly baseVariant: BaseVariant;
}

/**
 * Keys are lower case with single spaces, the form that `parseBaseDescription` brings a shape to
 * before looking it up. A shape with no entry becomes a parallelogram there.
 */
const VARIANT_BY_SHAPE = new Map<string, BaseVariant>([
  ["tam giác đều", "equilateral-triangle"],
  ["tam giác vuông cân", "right-isosceles-triangle"],
  ["tam giác vuông", "right-triangle"],
  ["tam giác cân", "isosceles-triangle"],
  ["tam giác", "triangle"],
  ["hình vuông", "square"],
  ["hình chữ nhật", "rectangle"],
  ["hình thoi", "rhombus"],
  ["hình thang vuông", "right-trapezoid"],
  ["hình thang cân", "trapezoid"],
  ["hình thang", "trapezoid"],
]);
/**
 * Looked up by the first syllable of a shape; a word without an entry counts as four corners when
 * a base is parsed.
 */
const COUNT_BY_WORD = new Map([
  ["tam", 3],
  ["ngũ", 5],
  ["lục", 6],
]);

/** "đáy ABC là tam giác vuông", "chóp ABCD là hình thang". Words that look like labels are none. */
export function parseBaseDescription(text: string): BaseDescription | null {
  // The fuller form of description is tried first. The second pattern is a fallback, and gives no
  // `after` text to take labels from.
  const described = first(BASE_DESCRIPTION_RE, text);
  const found = described ?? first(PYRAMID_BASE_IS_RE, text);
  if (!found) return null;
  const shape = found.shape.toLowerCase().replace(/\s+/g, " ");
  // "tam giác đều" starts with "tam" and gives 3; "hình vuông" starts with "hình", which has no
  // entry, and gives 4.
  const count = COUNT_BY_WORD.get(shape.split(" ", 1)[0] ?? "") ?? 4;
  const labels = [...(found.labels || (described?.after ?? ""))];
  // Letters pass as labels when they are different capitals from A to Z, exactly as many as the
  // shape has corners. Otherwise the shape still counts, but with the default labels: a triangle
  // followed by four letters gets A, B, C.
  const areLabels =
    labels.length === count && new Set(labels).size === count && labels.every((label) => /[A-Z]/.test(label));
  return {
    baseLabels: areLabels ? labels : defaultLabels(count),
    baseVariant: VARIANT_BY_SHAPE.get(shape) ?? "parallelogram",
  };
}

// ---------------------------------------------------------------------------------------------------------------
// The apex of a pyramid named by its base

const PERPENDICULAR_EDGE = phrase`(?<!\p{L})${named("X", "[A-Z]")}[A-Z]~(?:⊥|vuông~góc)`;
const CALLED_APEX = phrase`đỉnh ${named("X", "[A-Z]")}(?![\p{L}'′])`;
const CONSTRUCTED = [
  phrase`(?:[Gg]ọi|[Ll]ấy|[Vv]ẽ) (?:điểm )?${named("X", "[A-Z]")}(?![\p{L}'′])`,
  phrase`(?<!\p{L})${named("X", "[A-Z]")} là (?:trung điểm|trọng tâm|tâm|hình chiếu|giao điểm|điểm)`,
];
/**
 * The lookarounds keep the two letters from being cut out of a longer name: in "SA'" or "SAB"
 * there is no edge SA.
 */
const EDGE = `(?<!\\p{L})${named("X", "[A-Z]")}${named("B", "[A-Z]")}(?![\\p{L}'′])` as const;
const MEASURED_EDGE = phrase`${EDGE}~=`;

/**
 * Goes from the strongest sign to the weakest: an edge said to be perpendicular, a point called
 * "đỉnh", an edge with a measure, and last a usual letter that is still free. For the first two
 * forms just the first match in the text is looked at, and a base corner found there is passed
 * over.
 */
export function guessApexLetter(text: string, baseLabels: readonly string[]): string {
  const isBase = (label: string): boolean => baseLabels.includes(label);
  for (const form of [PERPENDICULAR_EDGE, CALLED_APEX]) {
    const found = first(form, text);
    if (found && !isBase(found.X)) return found.X;
  }
  // Midpoints, centres and other points added to the figure also have measured edges to the base.
  // With base ABC, "M là trung điểm BC, MA = a, SA = 2a" has the edges MA and SA; M is struck out
  // here, so S is the apex.
  const constructed = new Set(CONSTRUCTED.flatMap((form) => [...all(form, text)].map(({ X }) => X)));
  // The second letter must be a corner of the base, so the apex has to be written first, as in "SA
  // = a".
  const edges = all(MEASURED_EDGE, text).filter(({ B }) => isBase(B));
  const apex = edges.find(({ X }) => !isBase(X) && !constructed.has(X));
  return apex?.X ?? [..."SPMK"].find((label) => !isBase(label)) ?? "S";
}

// ---------------------------------------------------------------------------------------------------------------
// What the words cannot tell

const TRAILING_REQUEST = anyCase`(?:tính|tìm) (?:t[ỉỷy] số|thể tích)[^.;?!]{0,300}$`;
const SPHERE = "(?:mặt|khối|hình)~cầu";
const CONE_OR_CYLINDER = anyCase`(?:hình|khối|mặt)~(?:nón|trụ)`;
const ANY_SPHERE = anyCase`${SPHERE}`;
const ROUND_OR_OCTAHEDRON = anyCase`(?:hình|khối|mặt)~(?:trụ|nón|cầu)|(?:hình|khối)~bát diện`;
const INSCRIBED = anyCase`(?:nội|ngoại)~tiếp|qua (?:tất cả )?(?:các|bốn|năm|sáu|tám|8) đỉnh`;
/**
 * A lookahead to follow "hộp": it turns away milk boxes, round ones and those said to hold
 * something, which are no polyhedra.
 */
const VESSEL = "(?! (?:sữa|(?:hình )?(?:trụ|nón|cầu)|tròn|đựng))";
const CARVED = anyCase`gọt|tiện|khoét|đục|ghép|cắt từ|từ (?:một )?(?:(?:khối|hình) )?(?:gỗ|lập phương|hộp${VESSEL}|lăng trụ)`;
const POLYHEDRON = anyCase`lập phương|hộp${VESSEL}|lăng trụ|chóp`;

/** Labelled solids are read elsewhere; cones, cylinders and spheres are no polyhedra, unless one is inscribed. */
function isReadElsewhere(text: string): boolean {
  // A closing request for a ratio or volume is cut off first, so that a labelled solid named just
  // there does not count as told. The cut needs a request that runs to the end of the text without
  // a full stop, semicolon, question or exclamation mark.
  if (LABELLED_SOLID_MENTION_RE.test(text.replace(TRAILING_REQUEST, ""))) return true;
  // A cylinder turned from a wooden cube still leaves a cube to draw, so round words do not rule
  // such a text out.
  const isCarved = CARVED.test(text) && POLYHEDRON.test(text);
  if (!isCarved && ROUND_OR_OCTAHEDRON.test(text) && !INSCRIBED.test(text)) return true;
  // A sphere together with a cone or cylinder is left out even when something is carved or
  // inscribed.
  return ANY_SPHERE.test(text) && CONE_OR_CYLINDER.test(text);
}

/**
 * Stays within a sentence, yet lets a full stop pass before a letter or digit, as in "S.ABCD" or
 * "2.5".
 */
const IN_SENTENCE = "(?:[^.;]|\\.(?=[A-Z'′\\d])){0,60}?";
const SPHERE_IN_CUBE = anyCase`${SPHERE}${IN_SENTENCE}(?:nội~tiếp|tiếp xúc với (?:tất cả )?(?:các )?(?:cạnh|mặt))|nội~tiếp (?:trong )?(?:một )?(?:(?:hình|khối) )?lập phương|(?:hình|khối) lập phương${IN_SENTENCE}(?:ngoại~tiếp (?:một )?${SPHERE}|có ${SPHERE} nội~tiếp)`;
/**
 * A parallelogram whose corners lie on a circle is a rectangle, so a box inscribed in a sphere
 * takes a rectangular base unless the text describes another.
 */
const BOX_IN_SPHERE = anyCase`nội~tiếp (?:một )?${SPHERE}|${SPHERE}${gap(35, ".;")}ngoại~tiếp`;

const SLANTED = anyCase`(?:cạnh|mặt) bên${gap(30, ".;")}(?:tạo|hợp) với (?:mặt )?(?:phẳng )?đáy|(?:lăng trụ|hộp) xiên`;
/**
 * The opening words count just at the start, after an optional "Câu 12:"; the words for measures
 * and counts may stand anywhere.
 */
const STATEMENT = anyCase`^~(?:câu \d{1,3}[:.]~)?(?:cho|một|xét|biết)|diện tích|chiều cao|đường cao|thể tích|cạnh|góc|đáy|số (?:lượng|mặt|cạnh|đỉnh)|bao nhiêu (?:mặt|cạnh|đỉnh)`;

// ---------------------------------------------------------------------------------------------------------------
// The cases

interface Statement {
  readonly text: string;
  readonly base: BaseDescription | null;
  /** The side edges or faces make an angle with the base. */
  readonly isSlanted: boolean;
  /** The text tells a figure, rather than asking about solids in general. */
  readonly isStatement: boolean;
}

/**
 * `make` may return null to decline although its form fits; the search then goes on with the later
 * cases.
 */
interface KindCase {
  readonly form: Phrase<string>;
  make(statement: Statement, found: Readonly<Record<string, string>>): SolidSpec | null;
}

/**
 * The form's group names are not carried over to `make`, so the compiler will not notice when a
 * group is renamed in one and not in the other.
 */
const solidCase = <Names extends string>(
  form: Phrase<Names>,
  make: (statement: Statement, found: Readonly<Record<string, string>>) => SolidSpec | null,
): KindCase => ({ form, make });

const pyramid = (
  { baseLabels, baseVariant }: BaseDescription,
  apexVariant: ApexVariant,
  apex = "S",
): SolidSpec => ({ flavor: "pyramid", apex, baseLabels, baseVariant, apexVariant });

const tetrahedron = (baseVariant: BaseVariant, apexVariant: ApexVariant): SolidSpec => ({
  flavor: "tetrahedron",
  apex: "S",
  baseLabels: defaultLabels(3),
  baseVariant,
  apexVariant,
});

/**
 * `more` is spread last and so overrides what stands above it: `box` replaces the flavor this way,
 * and `frustum` adds its ratio.
 */
const prism = ({ baseLabels, baseVariant }: BaseDescription, more: Partial<SolidSpec> = {}): SolidSpec => ({
  flavor: "prism",
  baseLabels,
  topLabels: primed(baseLabels),
  baseVariant,
  apexVariant: "free",
  ...more,
});
const box = (base: BaseDescription, more: Partial<SolidSpec> = {}): SolidSpec =>
  prism(base, { flavor: "box", ...more });
const frustum = (base: BaseDescription): SolidSpec => prism(base, { frustumRatio: FRUSTUM_RATIO });

/** Three pairwise perpendicular edges from the corner X. */
const corner = (X: string, Y: string, Z: string, apex: string): SolidSpec => ({
  flavor: "tetrahedron",
  apex,
  baseLabels: [X, Y, Z],
  baseVariant: "right-triangle",
  baseAnchor: X,
  apexVariant: "over-vertex",
  apexAnchor: X,
});

const plain = (count: number, baseVariant: BaseVariant): BaseDescription => ({
  baseLabels: defaultLabels(count),
  baseVariant,
});
const MANY_SIDES = `${named("sides", "lục|ngũ")} giác` as const;
/**
 * The captured word may be in capitals, hence the lower case. "ngũ" gives A to E, "lục" or no word
 * A to F. The variant is the same one a described base gets when its shape has no entry.
 */
const manySided = (sides = ""): BaseDescription =>
  plain(COUNT_BY_WORD.get(sides.toLowerCase()) ?? 6, "parallelogram");
/**
 * These bases are shared between cases, so they must not be changed in place. `TRIANGLE` is also
 * compared by identity where the two "chóp … giác" cases are built.
 */
const SQUARE = plain(4, "square");
const TRIANGLE = plain(3, "triangle");
const EQUILATERAL = plain(3, "equilateral-triangle");
const PARALLELOGRAM = plain(4, "parallelogram");

/** The described base of a regular solid: a triangle is then equilateral. */
const regularBase = ({ base }: Statement, otherwise: BaseDescription): BaseDescription => {
  if (!base) return otherwise;
  return base.baseLabels.length === 3 ? { ...base, baseVariant: "equilateral-triangle" } : base;
};
/** The described base where it has the right number of labels; its variant counts in any case. */
const baseOf = ({ base }: Statement, otherwise: BaseDescription): BaseDescription =>
  base?.baseLabels.length === otherwise.baseLabels.length
    ? base
    : { ...otherwise, baseVariant: base?.baseVariant ?? otherwise.baseVariant };

const UPRIGHT = anyCase`đứng`;
const UPRIGHT_OR_REGULAR = anyCase`đứng|đều`;
const REGULAR = word("đều");
/**
 * A prism called upright or regular anywhere in the text stays straight, even if its side faces
 * are said to make an angle with the base.
 */
const slantedPrism = ({ isSlanted, text }: Statement): Partial<SolidSpec> =>
  isSlanted && !UPRIGHT_OR_REGULAR.test(text) ? { slantOffset: [0.5, 0.18] } : {};

const BASE_PLANE = phrase`(?:mặt phẳng|mp)~\(${named("labels", "[A-Z]{4}")}\)`;
const RIGHT_AT = phrase`[Vv]uông tại ${named("X", "[A-Z]")}(?![\p{L}'′])`;
const FACES = anyCase`${named("count", "\\d{1,2}")} mặt`;
const EIGHT_CORNERS = anyCase`có 8 đỉnh${gap(25, ".;")}12 cạnh`;
/**
 * The back reference makes all three edges start at the same corner: "Tứ diện OABC có OA, OB, OC
 * đôi một vuông góc" gives X = O, Y = A, Z = B, W = C.
 */
const PERPENDICULAR_EDGES = phrase`${WORD_START}[Tt]ứ diện${WORD_END}[^.;]{0,90}?${named("X", "[A-Z]")}${named("Y", "[A-Z]")}~,~\k<X>${named("Z", "[A-Z]")}~(?:,|và)~\k<X>${named("W", "[A-Z]")} (?:(?:từng )?đôi một )?vuông góc`;

/**
 * Forms are looked for anywhere in the text, so the order decides when several fit. "chóp cụt đều"
 * also contains "chóp", and would become a whole pyramid if the bare "chóp" came before the
 * frustums.
 */
const CASES: readonly KindCase[] = [
  solidCase(anyCase`tứ diện gần đều`, () => tetrahedron("triangle", "free")),
  solidCase(anyCase`chóp cụt ${MANY_SIDES} đều`, (_, { sides }) => frustum(manySided(sides))),
  solidCase(anyCase`chóp cụt tam giác đều`, () => frustum(EQUILATERAL)),
  solidCase(anyCase`chóp cụt (?:tứ giác )?đều`, (statement) => frustum(regularBase(statement, SQUARE))),
  solidCase(anyCase`chóp ${MANY_SIDES}`, ({ text }, { sides }) =>
    pyramid(manySided(sides), REGULAR.test(text) ? "regular" : "free"),
  ),
  solidCase(anyCase`chóp tam giác đều`, ({ base }) =>
    pyramid(base?.baseLabels.length === 3 ? base : EQUILATERAL, "regular"),
  ),
  solidCase(anyCase`chóp (?:tứ giác )?đều`, (statement) =>
    pyramid(regularBase(statement, SQUARE), "regular"),
  ),
  solidCase(anyCase`tứ diện đều`, () => tetrahedron("equilateral-triangle", "regular")),
  solidCase(anyCase`lập phương(?! trình)`, ({ text }) =>
    ANY_SPHERE.test(text) && SPHERE_IN_CUBE.test(text) ? null : box(SQUARE),
  ),
  solidCase(anyCase`lăng trụ (?:đứng )?${MANY_SIDES}`, (_, { sides }) => prism(manySided(sides))),
  solidCase(anyCase`lăng trụ (?:đứng tứ giác đều|tứ giác (?:đứng )?đều)`, ({ base }) =>
    prism(base?.baseLabels.length === 4 ? base : SQUARE),
  ),
  solidCase(anyCase`lăng trụ (?:(?:đứng )?(?:tam giác )?đều|tam giác đều đứng)`, (statement) =>
    prism(regularBase(statement, EQUILATERAL)),
  ),
  solidCase(anyCase`hộp chữ nhật`, () => box(plain(4, "rectangle"))),
  // Not one that "có 5 viên bi đỏ"
  solidCase(
    anyCase`hộp(?! (?:chữ nhật|sữa|thứ|đựng (?:bóng|quả)|(?:có|chứa|đựng) \d+ (?!mặt|cạnh|đỉnh)|(?:hình )?(?:trụ|nón|cầu|tròn)))`,
    (statement) => {
      const { isSlanted, text } = statement;
      const base = baseOf(statement, BOX_IN_SPHERE.test(text) ? plain(4, "rectangle") : PARALLELOGRAM);
      return box(base, isSlanted && !UPRIGHT.test(text) ? { slantOffset: [0.55, 0.2] } : {});
    },
  ),
  solidCase(anyCase`chóp cụt tứ giác`, () => frustum(PARALLELOGRAM)),
  solidCase(anyCase`chóp cụt tam giác`, () => frustum(TRIANGLE)),
  solidCase(word("chóp cụt"), ({ base }) => frustum(base ?? SQUARE)),
  solidCase(anyCase`lăng trụ (?:(?:đứng|xiên) )?tứ giác`, (statement) =>
    prism(baseOf(statement, PARALLELOGRAM), slantedPrism(statement)),
  ),
  solidCase(anyCase`lăng trụ${named("kind", "(?: (?:đứng|xiên|tam giác))?")}`, (statement, { kind }) => {
    const { base, isStatement } = statement;
    // A bare "lăng trụ" with no kind, no described base and no sign of a statement gives no solid,
    // as the text may be a general question.
    return base || kind || isStatement ? prism(base ?? TRIANGLE, slantedPrism(statement)) : null;
  }),
  ...[PARALLELOGRAM, TRIANGLE].map((otherwise) =>
    solidCase(anyCase`chóp ${otherwise === TRIANGLE ? "tam" : "tứ"} giác`, (statement) => {
      const base = baseOf(statement, otherwise);
      return pyramid(base, "free", guessApexLetter(statement.text, base.baseLabels));
    }),
  ),
  solidCase(word("chóp"), ({ text, base, isStatement }) => {
    const plane = first(BASE_PLANE, text)?.labels ?? "";
    // Four different letters are needed. "SA vuông góc với mặt phẳng (ABCD)" gives the base ABCD,
    // and `guessApexLetter` then finds S. This local `named` hides the imported helper inside the
    // callback.
    const named = new Set(plane).size === 4 ? { ...PARALLELOGRAM, baseLabels: [...plane] } : null;
    const told = base ?? named;
    if (told) return pyramid(told, "free", guessApexLetter(text, told.baseLabels));
    return isStatement ? pyramid(TRIANGLE, "regular") : null;
  }),
  solidCase(
    anyCase`${WORD_START}tứ diện (?:vuông|có (?:ba|3) cạnh (?:bên )?(?:từng )?đôi một vuông góc)`,
    ({ text }) => {
      // "vuông tại A" gives X = A and leaves B, C, D: base ABC with D above A. Without it X is O,
      // nothing is filtered out, and the first three letters give base OAB with C above O.
      const X = first(RIGHT_AT, text)?.X ?? "O";
      const [Y = "", Z = "", W = ""] = [..."ABCD"].filter((label) => label !== X);
      return corner(X, Y, Z, W);
    },
  ),
  solidCase(PERPENDICULAR_EDGES, (_, { X = "", Y = "", Z = "", W = "" }) =>
    new Set([X, Y, Z, W]).size === 4 ? corner(X, Y, Z, W) : null,
  ),
  solidCase(word("tứ diện(?: lồi)?"), () => tetrahedron("triangle", "free")),
  solidCase(anyCase`(?:hình|khối) đa diện (?:đều|lồi)`, ({ text }) => {
    // No number of faces counts as 0 and ends at the regular tetrahedron, like any number other
    // than 5 or 6. Eight corners with twelve edges mean a cube, as six faces do.
    const count = Number(first(FACES, text)?.count ?? 0);
    if (count === 6 || EIGHT_CORNERS.test(text)) return box(SQUARE);
    return count === 5 ? prism(TRIANGLE) : tetrahedron("equilateral-triangle", "regular");
  }),
];

/**
 * Null means that the text belongs to another reader or that no case made a solid of it. The facts
 * about the text are worked out once and handed to the cases.
 */
export function solidSpecFromKindWords(text: string): SolidSpec | null {
  if (isReadElsewhere(text)) return null;
  const statement: Statement = {
    text,
    base: parseBaseDescription(text),
    isSlanted: SLANTED.test(text),
    isStatement: STATEMENT.test(text),
  };
  for (const { form, make } of CASES) {
    const found = first(form, text);
    // A form that does not fit and a case that declines both leave `spec` null, and the loop goes
    // on.
    const spec = found && make(statement, found);
    if (spec) return spec;
  }
  return null;
}
