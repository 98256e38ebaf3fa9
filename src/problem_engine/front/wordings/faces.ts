/** How faces and bases of solids are told, and the lines within them. */
import { uncapitalized } from "../../text/first-letter";
import { NAME_END, NAME_START, POINT, splitPointLabels } from "../../text/labels";
import { about, all, anyCase, before, either, first, listOf, named, opt, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { ANGLE_VALUE_PATTERN, againBeforeLength } from "../clauses/measures";

// ---------------------------------------------------------------------------------------------------------------
// The right angles of a solid's faces and the circles about them, in the one wording that readers know: "vuông tại B",
// "góc ABC = 90°", "O là tâm đường tròn ngoại tiếp tam giác ABC".

const PAIR = `${POINT()}${POINT()}`;
const TRIPLE = `(?:${POINT()}){3}`;
const TRIANGLE = named("triangle", TRIPLE);
const TRIANGLE_WORD = "(?:[Tt]am giác|[Δ∆]|[Đđ]áy)";
/**
 * A bare pair of legs may not be followed by a value. In "hai cạnh góc vuông BA, BC = 4" only one
 * size is told, so neither branch of the pattern takes it, and no stray "= 4" is left behind the
 * rewritten words.
 */
const NO_VALUE = `${NAME_END}(?!~(?:=|bằng))`;

// ---------------------------------------------------------------------------------------------------------------
// Right angles

/** The corner of a triangle across from a side. */
function cornerAcross(side: string, triangle: string): string | undefined {
  // Side AB of triangle ABC leaves C. Side BC of triangle SAB leaves both S and A, so the side is
  // not one of that triangle's and the result is undefined.
  const ends = splitPointLabels(side);
  const others = splitPointLabels(triangle).filter((label) => !ends.includes(label));
  return others.length === 1 ? others[0] : undefined;
}

/**
 * A comma or point counts as part of the number only when a digit follows it: "3,5" is read whole,
 * while in "3, BC" the size ends at the 3 and the comma is left to separate the two legs.
 */
const ITS_SIZE = "~=~[\\da√](?:[\\da√/]|[.,]\\d){0,8}(?:~[cdm]?m(?!\\p{L}))?";

const RIGHT_TRIANGLES: readonly Repair[] = [
  repair(
    "đáy là tam giác vuông có hai cạnh góc vuông BA = 3, BC = 4 → đáy là tam giác vuông tại B, BA = 3, BC = 4",
    phrase`
      (?<=${TRIANGLE_WORD}(?:\s${TRIPLE})?\s)${named("kind", "vuông(?: cân)?")} (?:có|với) hai cạnh góc vuông (?:là )?
        (?:
          ${named("sides", `${named("one", PAIR)}${ITS_SIZE}~(?:,|và)~${named("other", PAIR)}${ITS_SIZE}`)}
          |${named("one", PAIR)}~(?:,|và)~${named("other", PAIR)}${NO_VALUE}
        )
    `,
    ({ kind, one, other, sides, text }) => {
      // The right angle lies at the label that both legs share: BA and BC give B. Legs without a
      // common label, such as AB and CD, leave the text as it was.
      const corner = splitPointLabels(one).find((label) => splitPointLabels(other).includes(label));
      // The sides are filled only by the branch that reads sizes. This relies on an unmatched
      // group arriving as an empty string, since an undefined one would be printed into the
      // sentence; the other rewrites here rely on it too.
      return corner ? `${kind} tại ${corner}${sides && `, ${sides}`}` : text;
    },
  ),
  repair(
    "AC là cạnh huyền của tam giác ABC vuông tại B → tam giác ABC vuông tại B",
    phrase`${PAIR} là cạnh huyền (?:của )?(?=tam giác ${TRIANGLE} vuông )`,
  ),
];

/** Of triangles. "vuông góc" relates a face to another one, and so does "đều" in "các mặt bên (SAB), (SAD) đều vuông góc với đáy". */
const KIND =
  "vuông cân|vuông(?! góc)|cân|đều(?! (?:bằng|tạo|hợp|là))(?<!(?:[Cc]ác|[Hh]ai|[Bb]a) mặt[^.;]{5,40}(?= vuông góc))";
/**
 * A label is a capital with at most one prime or digit, so "BAA', DAA'" gives BAA' and DAA'. A
 * match with a global pattern returns the whole triples and none of the groups, and gives null
 * when there are none, hence the empty list below.
 */
const EACH_TRIPLE = /(?:[A-Z](?:['′’]|\d)?){3}/gu;
const triplesIn = (text: string): string[] => text.match(EACH_TRIPLE) ?? [];

/** "ABC và DBC không cùng nằm trong một mặt phẳng và vuông lần lượt tại A, D" */
const APART = "(?: không (?:cùng )?nằm trong (?:cùng )?một mặt phẳng và)?";
const FACE_NOUN = "(?:[Tt]am giác|[Mm]ặt(?: bên)?|[Δ∆])~";
/**
 * Ordinary strings double their backslashes, while the tagged phrase templates write them once.
 * Keep that in mind when moving a piece of pattern from one to the other.
 */
const FACE_NAME = `\\(?${TRIPLE}\\)?${NAME_END}`;
const AT = "(?:tại|ở) (?:đỉnh )?";
const CORNERS = `${AT}${named("corners", listOf(`${POINT()}${NAME_END}`, 1))}` as const;
/**
 * These words may repeat the kind before the corners, as in "(cân tại A và D)". They are matched
 * but not captured, so the kind that is told comes from the group before them.
 */
const AGAIN = `(?:(?:đều|cùng|lần lượt|${KIND}) ){0,3}`;
/** "tại A", "tại A và D", "(cân tại A và D)", "có chung cạnh đáy AB" */
const WHERE = `(?:(?: lần lượt|~,~${AGAIN}(?=tại|ở))?~${CORNERS}|~\\(~${AGAIN}${CORNERS}~\\)
    |(?:~,)?(?: (?:có|với))?(?: (?:chung|cùng))?(?: cạnh)? (?:đáy|huyền)(?: chung)? ${named("side", PAIR)}${NAME_END}
    |(?:~,)?(?: (?:có|với))? chung cạnh ${named("side", PAIR)}${NAME_END})?` as const;

/** Each triangle with its own right angle or equal sides, which may be told by the side across. */
export const TRIANGLES: readonly Repair[] = [
  repair(
    "SAB và SAC là hai tam giác vuông tại A, hai tam giác cân ABC, ABD có chung cạnh đáy AB " +
      "→ tam giác SAB vuông tại A, tam giác SAC vuông tại A, tam giác ABC cân tại C, tam giác ABD cân tại D",
    phrase`(?<![\p{L}']|(?:góc|song|tạo|hợp) với )(?:(?:[Cc]ác|[Hh]ai|[Bb]a|[Cc]ả ba) )?${either(
      `(?:${FACE_NOUN}|(?=[^.;]{5,40} là (?:các|hai|ba|những) tam giác))
        ${named("names", listOf(`(?:${FACE_NOUN})?${FACE_NAME}`, 1))}${named("apart", APART)} ${opt("đều|cùng|lần lượt")}
        (?:là (?:(?:các|những|hai|ba|một) )?tam giác )?${named("kind", KIND)}`,
      `[Tt]am giác ${named("kind", KIND)} ${named("names", listOf(FACE_NAME, 1))}`,
    )}${WHERE}`,
    ({ names, apart, kind, corners, side, text, end }, whole) => {
      const [triangles, at] = [triplesIn(names), splitPointLabels(corners)];
      // One corner belongs to all the triangles: "SAB và SAC … vuông tại A" gives A to both. No
      // corner at all also counts as shared, and then the kind is told without "tại".
      const isShared = at.length < 2;
      // "Hai tam giác cân có chung cạnh BC" stand on it, but one of right triangles may be any.
      if (side && kind !== "cân" && /chung cạnh [A-Z]/u.test(text)) return text;
      // A single triangle with no side has nothing to be spread over, so it stays as it is.
      // Several corners are paired with the triangles by position, so their numbers must agree:
      // three triangles with two corners are left alone.
      if ((triangles.length === 1 && !side) || !(isShared || at.length === triangles.length)) return text;
      const told = triangles.map((triangle, i) => {
        // With the common side AB, triangle ABC gets C and ABD gets D. A triangle that does not
        // contain the side gets no corner, but is still told with its kind.
        const corner = side ? cornerAcross(side, triangle) : at[isShared ? 0 : i];
        return `tam giác ${triangle} ${kind}${corner ? ` tại ${corner}` : ""}`;
      });
      // The words about different planes are moved behind the triangles, so their final "và",
      // which led on to the kind, has to go. The side is told again only when one was named,
      // because the rewrite has swallowed it.
      return told.join(", ") + apart.replace(/ và$/u, "") + (side && againBeforeLength(side, whole, end));
    },
  ),
];

/**
 * Only a solid without its name is dropped, since the lookahead wants a word such as "là" or
 * "bằng" right after it. "Đáy của hình chóp S.ABCD là" keeps all its words.
 */
const BASES: readonly Repair[] = [
  repair(
    "Đáy của hình hộp là hình thoi → Đáy là hình thoi",
    phrase`
      (?<=(?:[Đđ]áy|[Cc]ạnh bên) )(?:của )?(?:(?:hình|khối) )?(?:hộp|lăng trụ|chóp)(?: (?:đó|này|đã cho))? (?=(?:là|bằng|dài|vuông|tạo|hợp) )
    `,
  ),
];

/**
 * The lookbehind keeps the match from starting inside a longer word. The count before the noun is
 * taken along, so that "các" does not remain in front of a chain of equal angles.
 */
const ANGLES_WORD = `(?<!\\p{L})(?:(?:[Cc]ác|[Hh]ai|[Bb]a) )?[Gg]óc`;
/**
 * The names are found again in the matched list, so "và", commas and a repeated "góc" fall away:
 * "SAB và SAD" with 90° becomes "góc SAB = góc SAD = 90°".
 */
const chainOf = (names: string, ...size: string[]): string =>
  [...triplesIn(names).map((name) => `góc ${name}`), ...size].join(" = ");

/**
 * The first repair has two results. When the angles are named after the corner, as in "các góc ở
 * đỉnh S: ASB, BSC", the place is removed so that the names follow "góc" directly, which is the
 * form the second repair reads. Otherwise the angles become "góc phẳng" at that corner. In the
 * second repair, wording with "vuông" captures no size, so 90° stands in for it.
 */
const ANGLES: readonly Repair[] = [
  repair(
    "các góc ở đỉnh S đều vuông → các góc phẳng ở đỉnh S đều bằng 90°",
    phrase`
      (?<=(?:[Cc]ác|[Bb]a|[Mm]ỗi|[Mm]ọi) góc )${opt("phẳng")}
        ${named("where", `(?:ở|tại) (?:đỉnh )?${POINT()}${NAME_END}`)}
        ${named("own", `(?:(?: (?:lần lượt )?(?:là|gồm))?~:?~(?=${TRIPLE}${NAME_END}))?`)}
        ${named("right", "(?: (?:(?:đều|cùng) )?(?:là (?:các )?góc )?vuông(?! góc|\\p{L}))?")}
    `,
    ({ where, own, right }) => (own ? "" : `phẳng ${where}${right && " đều bằng 90°"}`),
  ),
  repair(
    "các góc SAB và SAD đều vuông, các góc BAD, BAA', DAA' đều bằng 60° → góc SAB = góc SAD = 90°, góc BAD = góc BAA' = góc DAA' = 60°",
    phrase`${ANGLES_WORD} ${either(
      `${named("names", listOf(`(?:góc )?${TRIPLE}${NAME_END}`, 1))} ${opt("đều|cùng")}(?:là (?:các )?góc )?vuông(?! (?:góc|tại|ở|cân)|\\p{L})`,
      `${named("corner", POINT())}${NAME_END} ${opt("là góc")}vuông(?! (?:góc|tại|ở|cân)|\\p{L})`,
      `${named("names", listOf(`(?:góc )?${TRIPLE}${NAME_END}`))} ${opt("đều|cùng")}(?:bằng nhau và )?${opt("đều|cùng")}bằng ${named("size", ANGLE_VALUE_PATTERN)}`,
    )}`,
    ({ names, size, corner }) => (corner ? `góc ${corner} = 90°` : chainOf(names, size || "90°")),
  ),
];

/**
 * The pattern below offers this piece both before "là" and after "trung tuyến", and both places
 * are optional. A match may therefore hold no line at all, which the corner check in the rewrite
 * has to catch.
 */
const MEDIAN = `${POINT("from")}${POINT("to")}${NAME_END}` as const;
const MEDIANS: readonly Repair[] = [
  repair(
    "Vẽ trung tuyến SM của tam giác SBC → Gọi M là trung điểm của BC, nối SM",
    phrase`
      (?:(?:[Vv]ẽ|[Gg]ọi) )?(?:${MEDIAN} là )?(?:đường )?trung tuyến (?:${MEDIAN} )?(?:(?:vẽ )?từ ${POINT()} )?
        (?:(?:của|trong) )?(?:tam giác|mặt(?: bên)?|[Δ∆])~\(?${TRIANGLE}\)?${NAME_END}
    `,
    ({ from, to, triangle, text, at }, whole) => {
      const corners = splitPointLabels(triangle);
      // The foot of the median halves the side that is left without its starting corner: SM in
      // triangle SBC leaves BC.
      const side = corners.filter((label) => label !== from).join("");
      // The line must start at a corner and end at a point that is not one. Without this check the
      // side could keep three labels, or a corner could be called the midpoint. A match with no
      // line stops here too.
      if (!corners.includes(from) || corners.includes(to)) return text;
      // "vuông góc với trung tuyến SI của tam giác SBC", "G nằm trên trung tuyến SM của tam giác SCD"
      if (/(?:với|trên|thuộc) $/u.test(whole.slice(0, at)))
        return `${from}${to} (${to} là trung điểm của ${side})`;
      // The first letter of the matched text decides the capital, so a median told in mid-sentence
      // does not bring a capital with it.
      return `${/^[\p{Ll}]/u.test(text) ? "gọi" : "Gọi"} ${to} là trung điểm của ${side}, nối ${from}${to}`;
    },
  ),
];

// ---------------------------------------------------------------------------------------------------------------
// Circles

const CENTRE = `${POINT("O")}${NAME_END}` as const;
/** Where the circle is the base of such a solid, it has readers of its own. */
const ROUND_SOLID = anyCase`(?:hình|khối)~(?:nón|trụ)|(?:cho|xét) (?:hình|khối|mặt)~cầu`;

/**
 * Three labels are needed on both sides of the point, so "S.ABC" is not taken for a prism. The
 * lookbehind stops a match from beginning at the B of "ABCD.A'B'C'D'".
 */
const TRIANGULAR_PRISM = phrase`(?<![A-Z'])${named("base", TRIPLE)}\.${named("top", TRIPLE)}${NAME_END}`;

/**
 * Diagonals that meet give a centre only where they halve each other, so a trapezoid or an
 * unspecified quadrilateral anywhere in the text blocks that rewrite. "tứ giác đều", as in the
 * name of a regular pyramid, does not.
 */
const TRAPEZOID = /hình thang|tứ giác (?!đều)/u;

/**
 * In the repair for "tâm đáy O", the lookbehind also keeps out "trọng tâm" and "trực tâm", which
 * end in the same word but are other points. The mouth of a vessel is told as the upper base.
 */
const CENTRES: readonly Repair[] = [
  repair(
    "hai tâm đáy là E và F → tâm hai đáy là E và F",
    phrase`[Hh]ai tâm (?:của )?(?:mặt )?đáy(?!\p{L})`,
    ({ text }) => (text.startsWith("H") ? "Tâm hai đáy" : "tâm hai đáy"),
  ),
  repair(
    "hình chóp đều S.ABCD có tâm đáy O → hình chóp đều S.ABCD có O là tâm đáy",
    phrase`
      (?<!(?:nón|trụ)[^.;]{3,30})(?<!(?:là|của|từ|qua|đến|tới|nối|với|trọng|trực) )[Tt]âm (?:của )?(?:mặt )?
        (?:đáy|${named("mouth", "miệng")})${named("which", "(?: (?:trên|dưới|lớn|nhỏ|kia))?")}
        (?: của hình (?:trụ|nón(?: cụt)?))?(?: là|~:)? ${CENTRE}(?! (?:có|lấy|bằng|bởi|cắt)(?!\p{L}))
    `,
    ({ O, which, mouth }) => `${O} là tâm đáy${mouth ? " trên" : which}`,
  ),
  repair(
    "O, O' lần lượt là giao điểm các đường chéo của hai đáy ABCD và A'B'C'D' → O, O' lần lượt là tâm của ABCD và A'B'C'D'",
    phrase`
      (?<=lần lượt là )giao điểm (?:của )?(?:(?:các|hai) )?đường chéo (?:của )?(?:(?:các|hai) )?
        (?:(?:mặt )?đáy |hình \p{Ll}+(?: \p{Ll}+)? )?
        ${named("names", `(?:${listOf(`(?:${POINT()}){4}${NAME_END}`)}|hai đáy(?!\\p{L}))`)}
    `,
    ({ names, text }, whole) => (TRAPEZOID.test(whole) ? text : `tâm của ${names}`),
  ),
  repair(
    "có đáy lớn tâm O, đáy nhỏ tâm O' → có O và O' lần lượt là tâm của hai đáy",
    phrase`đáy (?:lớn|dưới) (?:có )?tâm ${POINT("O")}~(?:,|và)~đáy (?:nhỏ|trên) (?:có )?tâm ${POINT("I")}${NAME_END}`,
    ({ O, I }) => `${O} và ${I} lần lượt là tâm của hai đáy`,
  ),

  repair(
    "lăng trụ ABC.A'B'C'. Gọi G, G' là trọng tâm của hai đáy → lăng trụ ABC.A'B'C'. Gọi G, G' là trọng tâm của tam giác ABC và tam giác A'B'C'",
    phrase`(?<=[Tt]r(?:ọng|ực) tâm )(?:của )?(?:hai|các) (?:mặt )?đáy(?! [A-Z])`,
    ({ text }, whole) => {
      const prism = first(TRIANGULAR_PRISM, whole);
      return prism ? `của tam giác ${prism.base} và tam giác ${prism.top}` : text;
    },
  ),

  repair(
    "đáy ABC là tam giác nội tiếp đường tròn đường kính AC, đáy ABCD nội tiếp đường tròn đường kính AC " +
      "→ đáy ABC là tam giác, góc ABC = 90°, đáy ABCD là tứ giác, góc ABC = góc ADC = 90°",
    phrase`
      (?<=(?:[Tt]am giác|[Δ∆]|[Đđ]áy)(?:\s|(?=\snội)))${named("corners", `(?:(?:${POINT()}){3,4}${NAME_END})?`)}
        ${named("is", `(?: là (?:một )?(?:tam giác|tứ giác|hình thang cân|hình chữ nhật))?`)} nội~tiếp (?:trong )?
        (?:một )?đường tròn(?:(?: tâm)? \(?${CENTRE}\)?)?(?:~,)? (?:có )?đường kính ${named("side", PAIR)}${NAME_END}
    `,
    ({ corners, is, O, side, text, end }, whole) => {
      // When the sentence does not name the polygon, its corners come from the triangular base in
      // the solid's name. That helper is declared further down as a constant, which works because
      // it is called only when a repair runs, not while the module loads.
      const polygon = splitPointLabels(corners || baseOf(whole));
      const [from = "", to = ""] = splitPointLabels(side);
      const others = polygon.filter((label) => label !== from && label !== to);
      // Both ends of the diameter must be corners, so exactly two labels have to disappear. ABCD
      // with AC leaves B and D; with AE it would leave B, C and D, and the text stays.
      if (others.length !== polygon.length - 2 || others.length === 0 || ROUND_SOLID.test(whole)) return text;
      const kind = is || (others.length > 1 ? " là tứ giác" : "");
      // A corner on the circle sees the diameter at a right angle. For ABCD and diameter AC the
      // corners B and D give "góc ABC = góc ADC", which the return line closes with 90°.
      const angles = others.map((label) => `góc ${from}${label}${to}`).join(" = ");
      const centre = O && `, ${O} là trung điểm của ${side}`;
      // For an isosceles trapezoid the diameter is told as its longer base, beside the right
      // angles.
      const base = is.endsWith("cân") ? ` đáy lớn ${side}` : "";
      return `${corners}${kind}${base}, ${angles} = 90°${centre}${againBeforeLength(side, whole, end)}`;
    },
  ),
];

/**
 * TRIANGLES is also exported by itself, so a change to it reaches both that export and this list.
 */
export const FACE_WORDS: readonly Repair[] = [
  ...RIGHT_TRIANGLES,
  ...TRIANGLES,
  ...BASES,
  ...ANGLES,
  ...MEDIANS,
  ...CENTRES,
];

// ---------------------------------------------------------------------------------------------------------------
// Altitudes, medians and bisectors of the triangles of a solid. Each gets its triangle when only the solid tells which one it
// is, and a sentence of its own when it is spoken of within another: "MN cắt trung tuyến AE tại F". So the readers of such lines
// need not know the phrases that they may stand in.

const LINE = `${POINT("from")}${POINT("to")}${NAME_END}` as const;
/**
 * No letter or prime may follow the third label, so "(SABC)" is not read as the face SAB.
 */
const FACE_TRIANGLE = `(?:tam giác|mặt(?: bên)?|[Δ∆])~\\(?${TRIPLE}(?![\\p{L}'])\\)?`;
const OF_TRIANGLE = ` (?:(?:của|trong|thuộc) )?${FACE_TRIANGLE}` as const;

// ---------------------------------------------------------------------------------------------------------------
// Which triangle

const PYRAMID = phrase`(?:chóp|[Tt]ứ diện)[^.;]{0,60}? ${POINT("apex")}\.${named("base", TRIPLE)}${NAME_END}`;
/**
 * A pyramid is looked for before a prism: "chóp S.ABC" gives ABC, and so does "ABC.A'B'C'". Bases
 * with four corners match neither pattern and give an empty string.
 */
const baseOf = (text: string): string =>
  first(PYRAMID, text)?.base ?? first(TRIANGULAR_PRISM, text)?.base ?? "";

/**
 * Up to two short words may stand before the name, so "tam giác vuông cân ABC" is found as well as
 * "tam giác ABC".
 */
const NAMED_TRIANGLE = phrase`(?:[Tt]am giác(?: \p{Ll}{3,5}){0,2}|[Mm]ặt bên|[Δ∆])~\(?${named("corners", TRIPLE)}(?![\p{L}'])`;

/** The last triangle that the text names with this corner, or the base of the solid. */
function triangleOf(from: string, to: string, earlier: string, whole: string): string | undefined {
  // A median, bisector or altitude leaves one corner and ends at a point that is not another
  // corner. AM may belong to ABC, but AB may not.
  const isOwn = (corners: string) => {
    const labels = splitPointLabels(corners);
    return labels.includes(from) && !labels.includes(to);
  };
  const told = all(NAMED_TRIANGLE, earlier).map(({ corners }) => corners);
  // The nearest earlier triangle that fits wins: after "tam giác ABC … tam giác SBC", AM belongs
  // to ABC because SBC has no A. The base of the solid is tried last and has to pass the same
  // test.
  return told.filter(isOwn).at(-1) ?? [baseOf(whole)].find(isOwn);
}

/** "Tam giác SAB có đường cao AH", "Trong tam giác SAB, vẽ đường cao AH" */
const HAS_ALTITUDE = phrase`(?:[Tt]am giác|[Mm]ặt bên|[Δ∆])~\(?${TRIPLE}\)?~(?:có|,?~(?:ta )?vẽ) $`;

const QUADRILATERAL = phrase`
  (?<=(?:[Đđ]áy|thang|cân|thoi|hành|nhật) |(?<![\p{L}'])${POINT()}\.)${named("corners", `(?:${POINT()}){4}`)}
    ${NAME_END}
  |${NAME_START}${named("corners", `(?:${POINT()}){4}`)}\.(?=[A-Z])
`;
const PARALLEL_SIDES = phrase`
  ${NAME_START}${named("one", PAIR)}~(?://|∥|song song với)~${PAIR}${NAME_END}
  |đáy (?:lớn|nhỏ) (?:là )?${named("one", PAIR)}${NAME_END}
`;

/** Of a trapezoid the parallel side across from a corner, of a parallelogram one of the first two that are parallel. */
function sideBelow(corner: string, text: string): string | undefined {
  // An undefined result means that the label is not a corner of the quadrilateral, and the
  // altitude repair also uses the function for just that test.
  const corners = splitPointLabels(first(QUADRILATERAL, text)?.corners ?? "");
  const i = corners.indexOf(corner);
  const isSide = (ends: readonly string[]) => ends.every((end) => corners.includes(end));
  // A parallel pair counts only if both its ends lie on the quadrilateral. When none is told, the
  // first two corners stand for one of the parallel sides.
  const told =
    all(PARALLEL_SIDES, text)
      .map(({ one }) => splitPointLabels(one))
      .find(isSide) ?? corners.slice(0, 2);
  if (i < 0) return undefined;
  // With ABCD and AB // CD, corner A lies on the told side AB, so the answer is the other two
  // corners, CD. Corner C does not lie on it, so the answer is AB itself.
  return (told.includes(corner) ? corners.filter((label) => !told.includes(label)) : told).join("");
}

const ALTITUDE = "(?:đường|chiều) cao";
const OF_QUADRILATERAL =
  "(?: (?:của|trong) (?:(?:mặt )?đáy|hình (?:chữ nhật|thoi|bình hành|thang))(?: (?:[A-Z]'?){4})?)?";

/** "chiều cao AA' của lăng trụ ABC.A'B'C'" joins two corners. */
const TOP = phrase`\.${named("corners", `(?:${POINT()}){3,6}`)}${NAME_END}`;
/**
 * In a prism the labels after the point are the top, in a pyramid they are the base. So both AA'
 * of ABC.A'B'C' and SA of S.ABC count as joining two corners of the solid.
 */
const isOfTop = (label: string, text: string): boolean =>
  all(TOP, text).some(({ corners }) => splitPointLabels(corners).includes(label));

const OWNERS: readonly Repair[] = [
  repair(
    "Cho hình chóp S.ABCD có AB // CD, đường cao AH = 3 → Cho hình chóp S.ABCD có AB // CD, H là hình chiếu của A lên CD, AH = 3",
    phrase`
      (?:${named("draw", "[Vv]ẽ")} )?(?:${ALTITUDE} ${LINE}|${LINE} là ${ALTITUDE})${OF_QUADRILATERAL}
        (?: ứng với (?:cạnh (?:đáy )?)?${named("side", PAIR)}${NAME_END})?
        (?:~\(${POINT()} (?:thuộc|nằm trên|∈) (?:cạnh )?${named("side", PAIR)}~\))?(?! (?:của|trong) )
    `,
    ({ draw, from, to, side, text, at, end }, whole) => {
      // A side that the sentence names takes precedence. Otherwise the opposite side is worked out
      // from the quadrilateral, such as CD for an altitude from A when AB // CD.
      const below = splitPointLabels(side).length === 2 ? side : sideBelow(from, whole);
      // The word for drawing is part of the match, so it is put back behind the preceding text.
      // Without it "Trong tam giác SAB, vẽ" would no longer be seen to introduce the altitude.
      const isOfTriangle = HAS_ALTITUDE.test(`${before(whole, at)}${draw && `${draw} `}`);
      // The altitude must start at a corner of the quadrilateral and end elsewhere. SO in S.ABCD
      // is left alone because S is not a corner of ABCD, and so is an altitude already given to a
      // triangle.
      if (!below || isOfTriangle || !sideBelow(from, whole) || sideBelow(to, whole) || isOfTop(to, whole))
        return text;
      const told = `${to} là hình chiếu của ${from} lên ${below}`;
      return (
        (draw ? `${/^\p{Lu}/u.test(draw) ? "G" : "g"}ọi ${told}` : told) +
        againBeforeLength(from + to, whole, end)
      );
    },
  ),
  repair(
    "Hai trung tuyến AM, BN của tam giác ABC cắt nhau tại G → trung tuyến AM của tam giác ABC và trung tuyến BN của tam giác ABC cắt nhau tại G",
    phrase`
      (?:(?:[Hh]ai|[Cc]ác|[Bb]a) )?${named("kind", `(?:đường )?(?:trung tuyến|phân giác(?: trong)?|cao)`)} ${named("lines", listOf(`(?:${KIND} )?${PAIR}${NAME_END}`))}
        ${named("of", `(?:${OF_TRIANGLE}| (?:của|trong) (?:mặt )?đáy(?! [A-Z]))?`)}
        (?=
          (?:,? (?:và )?(?:chúng|hai đường (?:này|đó|ấy)))? (?:cắt nhau|gặp nhau|đồng quy)
          |(?<=${PAIR}(?:,| và) ${PAIR}(?: của [^.;,]{3,25})?)[.;]
        )
    `,
    ({ kind, lines, of, at }, whole) =>
      all(EACH_PAIR, lines)
        .map(({ text }) => {
          const [from = "", to = ""] = splitPointLabels(text);
          // Words that name the owner serve every line in the list. Without them each line looks
          // up its own triangle, so two lines that meet may belong to different ones.
          const triangle = of ? undefined : triangleOf(from, to, whole.slice(0, at), whole);
          const owner = triangle ? ` của tam giác ${triangle}` : of;
          return `${kind === "cao" ? "đường cao" : kind} ${text}${owner}`;
        })
        .join(" và "),
  ),
  repair(
    "Cho hình chóp S.ABC. Vẽ trung tuyến AM → Cho hình chóp S.ABC. Vẽ trung tuyến AM của tam giác ABC",
    phrase`
      ${named("kind", `(?<![\\p{L}])(?:[Cc]hiều cao|[Đđ]ường (?:cao|trung tuyến|phân giác(?: trong)?)|[Tt]rung tuyến|[Pp]hân giác(?: trong)?)`)} ${LINE}
        (?: (?:của|trong) (?:mặt )?đáy(?: ${TRIPLE}${NAME_END})?)?
        (?!~(?:(?:của|trong|thuộc|ứng với|vẽ) )?(?:tam giác|mặt|hình|khối|lăng trụ|chóp|tứ diện|đáy|từ|góc|cạnh|[Δ∆(]))
    `,
    ({ kind, from, to, text, at }, whole) => {
      // "hình nón đỉnh S, tâm đáy I, … chiều cao SI"
      if (kind.endsWith("cao") && /nón/u.test(whole) && IS_CENTRE(to).test(whole)) return text;
      // An altitude introduced by "Tam giác SAB có" already has its triangle in front of it. This
      // exception does not hold for medians and bisectors.
      if (isOfTop(to, whole) || (kind.endsWith("cao") && HAS_ALTITUDE.test(before(whole, at)))) return text;
      const triangle = triangleOf(from, to, whole.slice(0, at), whole);
      const line = uncapitalized(kind) === "chiều cao" ? "đường cao" : kind;
      // The line is written anew, so a trailing "của đáy" is replaced by the triangle's name. In
      // "Cho hình chóp S.ABC. Vẽ trung tuyến AM" no triangle is named earlier, so the base ABC is
      // taken: it has A but not M.
      return triangle ? `${line} ${from}${to} của tam giác ${triangle}` : text;
    },
  ),
  repair(
    "đường cao AH của tam giác ABC bằng 3 cm → đường cao AH của tam giác ABC, AH bằng 3 cm",
    phrase`
      (?:(?:[Đđ]ường|[Cc]hiều) cao|[Tt]rung tuyến|[Pp]hân giác(?: trong)?|[Đđ]ường chéo) ${named("line", PAIR)}
        (?:
          ${OF_TRIANGLE}
          | của (?:mặt bên|hình (?:vuông|chữ nhật|thoi|bình hành|thang)) \(?(?:${POINT()}){4}${NAME_END}\)?
        )(?=~=| bằng (?!nhau)| (?:là|dài) \d)
    `,
    ({ line, text }) => `${text}, ${line}`,
  ),
];
/**
 * This and the next constant are declared after the repairs that use them. They are read only
 * inside the rewrite functions, so they must not be needed while the list above is being built.
 */
const IS_CENTRE = about`tâm (?:của )?(?:(?:mặt )?đáy )?(?:là )?$1${NAME_END}|$1 là tâm`;
const EACH_PAIR = phrase`${PAIR}${NAME_END}`;

// ---------------------------------------------------------------------------------------------------------------
// Sentences of their own

const WHOLE_LINE = phrase`
  ${named("kind", "(?:[Đđ]ường )?(?:[Tt]rung tuyến|[Pp]hân giác(?: trong)?|cao)")} ${named("line", PAIR)}${NAME_END}
    ${named("of", OF_TRIANGLE)}
`;
/**
 * The point may stand alone or as the second end of a line: both "E" and "AE" speak of E, while
 * the angle "BAE" does not.
 */
const SPEAKS_OF = about`(?<![\p{L}\d'])(?:[A-Z]'?)?$1${NAME_END}`;
/** Two lines that meet, a point that is taken on one, or a line that is asked for. */
const MEETS = phrase`cắt|giao điểm|[Tt]rên [^.;,]{1,60} lấy|^(?:[a-f]\) )?Tính `;
const DRAWS_IT = phrase`^(?:[a-f]\) )?(?:[Vv]ẽ|[Gg]ọi ${PAIR}) `;
/**
 * The capturing group makes split return the signs as well, so joining the parts gives back the
 * whole text. The blanks go with the sign, which lets the patterns anchored at the start see the
 * first word of each part.
 */
const SIGN = /([.;,\n]\s*)/u;
const LONGEST = 300;

/** The part of a sentence with its lines named alone, and before it the sentences that draw them. */
function partLines(part: string, earlier: string): string {
  if (part.length > LONGEST || !MEETS.test(part) || DRAWS_IT.test(part)) return part;
  const lines = all(WHOLE_LINE, part);
  // A line is drawn only if its foot has not been spoken of earlier. If E is already known, AE is
  // merely shortened in its sentence and no second drawing is added.
  const drawn = lines
    .filter(({ line }) => !SPEAKS_OF(splitPointLabels(line)[1] ?? "").test(earlier))
    .map(({ kind, line, of }) => `Vẽ ${uncapitalized(kind)} ${line}${of}. `);
  // The text of each full line gives way to its two labels: "MN cắt trung tuyến AE của tam giác
  // ABC tại F" becomes "MN cắt AE tại F", with the drawing put before it.
  return drawn.join("") + lines.reduce((left, { text, line }) => left.replace(text, line), part);
}

/**
 * This repair is written out by hand because each part depends on what has been told before it,
 * which a replacement match by match does not carry along.
 */
const PARTED: Repair = {
  example:
    "MN cắt trung tuyến AE của tam giác ABC tại F → Vẽ trung tuyến AE của tam giác ABC. MN cắt AE tại F",
  apply(text) {
    let told = "";
    for (const part of text.split(SIGN)) {
      // The text already rewritten is passed on, not the original, so a line drawn for one part
      // counts as known in the next. The signs run through here too and come back unchanged.
      const parted = partLines(part, told);
      // When a part has changed, the comma that ended the text so far becomes a full stop, so that
      // "Vẽ …" starts a sentence. The blanks after it stay.
      told = (parted === part ? told : told.replace(/,(?=\s*$)/, ".")) + parted;
    }
    return told;
  },
};

/**
 * PARTED stands behind OWNERS because it takes out only lines whose triangle is named, and OWNERS
 * supplies that name where the sentence leaves it out.
 */
export const FACE_LINES: readonly Repair[] = [...OWNERS, PARTED];
