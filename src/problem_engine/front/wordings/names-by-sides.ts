/** Triangles and trapezoids that have no name, but whose sides have: "Hai cạnh góc vuông AB và AC của một tam giác", "một tam giác cân đỉnh L, đáy MN". */
import { capitalized } from "../../text/first-letter";
import { CAPITAL, NAME_END, PAIR } from "../../text/labels";
import { all, type Found, first, listOf, named, phrase, rewrite } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

const KIND = named("kind", "(?: (?:vuông cân|vuông|cân|đều)(?!\\p{L}))?");
const TRIANGLE = phrase`
  (?<!(?:[Hh]ai|[Bb]a|[Cc]ác|[Mm]ỗi|[Nn]hững|là) )(?<!\p{L})(?:[Mm]ột )?[Tt]am giác${KIND}
    (?: (?:có |tại )?(?:đỉnh )?${CAPITAL("apex")}${NAME_END})?
    (?! (?:vuông|cân|đều|nhọn|này|đó|ấy|nào|có ba đỉnh)|~\(?[A-Z]{3,4}(?!\p{L})| [A-Z])
`;
const TRAPEZOID = phrase`
  (?<!(?:[Hh]ai|[Cc]ác|[Mm]ỗi|là) )(?<!\p{L})(?:[Mm]ột )?[Hh]ình thang${KIND}
    (?! (?:vuông|cân|này|đó|ấy|nào)|~\(?[A-Z]{4}| [A-Z])
`;
const FIGURE_BEFORE = /(?<!\p{L})[A-Z]{3,4}(?!\p{L})|chóp|lăng trụ|tứ diện|hình (?:hộp|nón|trụ)|khối/u;

export const SIZE = "(?:~(?:=|dài|bằng|là)~\\d(?:[.,]?\\d){0,5}(?:~[cdk]?m)?)?";
/** "cạnh bên AB = AC", "cạnh đáy BC", "hai cạnh góc vuông AB = 3 cm, AC = 4 cm" */
export const LEGS =
  `góc vuông(?: là|~:| đo được| dài)? ${PAIR("one")}${SIZE}~(?:,|và)~${PAIR("two")}${NAME_END}
    |${PAIR("one")}${SIZE}~(?:,|và)~${PAIR("two")}${SIZE} là (?:hai )?cạnh góc vuông` as const;
const SIDES_OF_APEX = phrase`
  ${LEGS}
  |${PAIR("one")}~=~${PAIR("two")}${NAME_END}
  |(?:[Đđ]áy|huyền)(?: của (?:một )?tam giác(?: \p{Ll}+){0,2}?)?(?: là)? ${PAIR("across")}${NAME_END}
`;
const SOME_SIDE = phrase`(?<![\p{L}\d])${PAIR("side")}${NAME_END}`;
const HOLDING_SIDE = phrase`(?<=(?:trên|thuộc|∈)~(?:cạnh )?)${PAIR("side")}${NAME_END}`;
const CORNER = phrase`đỉnh (?:góc vuông )?(?:tại |là )?${CAPITAL("corner")}${NAME_END}`;
/** "Đường cao xuống cạnh huyền là AH" */
const FROM_CORNER = phrase`(?:[Đđ]ường cao|[Tt]rung tuyến|[Pp]hân giác)(?: \p{Ll}+){0,6} ${CAPITAL("corner")}[A-Z]${NAME_END}`;
const BASE = phrase`đáy(?: nhỏ| lớn)?(?: là)? ${PAIR("one")}${NAME_END}`;
/** "đáy nhỏ AB = 4 cm, đáy lớn CD = 10 cm", "hai đáy là AB và CD" */
const BASES = phrase`
  đáy(?: nhỏ| lớn)?(?: là)? ${PAIR("one")}${NAME_END}${SIZE}(?:[^A-Z]{1,30} đáy(?: nhỏ| lớn)?|~,| và) ${PAIR("two")}
    ${NAME_END}
  |${PAIR("one")} là đáy (?:nhỏ|lớn)(?:,| và) ${PAIR("two")} là đáy
`;

const put = (text: string, { at, end }: Found, name: string): string =>
  `${text.slice(0, at)}${/^\p{Lu}/u.test(text.slice(at)) ? capitalized(name) : name}${text.slice(end)}`;

/** "trung điểm của AB, BC, CD, DA của một tứ giác" */
const QUAD = phrase`
  (?<!(?:[Hh]ai|[Cc]ác|[Mm]ỗi|là) )(?<!\p{L})(?:[Mm]ột )?[Tt]ứ giác(?: lồi)?(?: bất k[ìỳ])?(?=~(?:[.,;)]|$)| luôn )
`;
const RING = phrase`
  (?<!\p{L})${CAPITAL("A")}${CAPITAL("B")}, \k<B>${CAPITAL("C")}, \k<C>${CAPITAL("D")}(?:,| và) \k<D>\k<A>${NAME_END}
`;

function nameQuadrilateral(text: string): string {
  const found = first(QUAD, text);
  const ring = found && first(RING, text);
  return ring && !FIGURE_BEFORE.test(text.slice(0, found.at))
    ? put(text, found, `tứ giác ${ring.A}${ring.B}${ring.C}${ring.D}`)
    : text;
}

function nameTrapezoid(text: string): string {
  const found = FIGURE_BEFORE.test(text) ? undefined : first(TRAPEZOID, text);
  const bases = found && (first(BASES, text) ?? basesAmong(text));
  if (!bases) return text;
  return put(text, found, `hình thang${found.kind} ${bases.one}${bases.two} (${bases.one} // ${bases.two})`);
}

/** "Một hình thang có AB = AD, AB = BC, đáy lớn CD gấp đôi đáy nhỏ", "đáy lớn CD bằng đường chéo AC, đáy nhỏ AB" */
function basesAmong(text: string): { one: string; two: string } | undefined {
  const [base = "", other] = all(BASE, text).map(({ one }) => one);
  if (other) return { one: base, two: other };
  const sides = all(SOME_SIDE, text).map(({ side }) => side);
  const two = sides.find((side) => ![...side].some((end) => base.includes(end)));
  const isSide = (one = "", other = "") => sides.includes(one + other) || sides.includes(other + one);
  return two && isSide(base[1], two[0]) && isSide(two[1], base[0]) ? { one: base, two } : undefined;
}

function nameTriangle(text: string): string {
  // "Vẽ tam giác đều có cạnh AC và tam giác đều có cạnh CB": the sides are those of two.
  const [found, more] = all(TRIANGLE, text);
  if (!found || more || FIGURE_BEFORE.test(text.slice(0, found.at))) return text;
  const [own = "", next = ""] = text.slice(text.lastIndexOf(". ", found.at) + 1).split(/[.?!](?!\d)/u);
  // "Một tam giác có ba cạnh dài 3 cm, 4 cm, 5 cm. Cạnh dài nhất là BC, cạnh ngắn nhất là AB"
  const sentence = first(SOME_SIDE, own) ? own : `${own}.${next}`;
  const known = all(SIDES_OF_APEX, sentence);
  const across = known.find((side) => side.across)?.across ?? "";
  const { one = "", two = "" } = known.find((side) => side.one) ?? {};
  const told = found.apex || (first(CORNER, sentence) ?? first(FROM_CORNER, text))?.corner || "";
  // "một hình chữ nhật MNPQ có M, N trên BC, P trên AC, Q trên AB": its sides hold the others.
  const holding = all(HOLDING_SIDE, sentence).flatMap(({ side }) => [...side]);
  const sides =
    new Set(holding).size === 3 ? holding : all(SOME_SIDE, sentence).flatMap(({ side }) => [...side]);
  const isTold = across && told && !across.includes(told);
  const corners = [...new Set(isTold ? told + across : sides)].sort().join("");
  if (corners.length !== 3 || !corners.includes(found.apex)) return text;
  const isApex = (corner: string) =>
    across ? !across.includes(corner) : one.includes(corner) && two.includes(corner);
  const apex = found.apex || [...corners].find(isApex);
  const kind = found.kind || (/góc vuông|cạnh huyền/u.test(sentence) ? " vuông" : "");
  const at = apex && /cân|vuông/u.test(kind) ? ` tại ${apex}` : "";
  return put(text, found, `tam giác ${corners}${kind}${at}`);
}

/** "tam giác đều có một cạnh là AB, đỉnh thứ ba đặt tên là E" */
const THIRD_CORNER = phrase`
  (?<=[Tt]am giác)${KIND} (?:có )?${named("role", "(?:(?:một )?cạnh(?: huyền| đáy)?|đáy)")}(?: là)? ${PAIR("side")}
    ${NAME_END}${named("where", "[^.;A-Z]{0,50}?")}~(?:[.,;]|và|với)~(?:có )?(?:[Đđ]ỉnh|điểm) (?:thứ (?:ba|3)|còn lại|kia)
    (?: của (?:nó|tam giác(?: \p{Ll}+)?))?(?: (?:(?:được )?(?:đặt tên |gọi |k[íý] hiệu )?là))? ${CAPITAL("apex")}
    ${NAME_END}(?=${named("more", "~(?:[.,;]|và|$)|")})
`;
const nameThirdCorner = (text: string): string =>
  rewrite(text, THIRD_CORNER, ({ kind, role, side, where, apex, more }) => {
    const isTop = /huyền|đáy/u.test(role) && kind && kind !== " đều";
    const names = isTop ? ` ${apex}${side}${kind} tại ${apex}` : `${kind} ${side}${apex}`;
    return `${names}${where}${more ? "" : `, ${apex}`}`;
  });

/** Corners that are listed in place of a name. */
export const NAMED_BY_CORNERS: Repair = repair(
  "Một tứ giác có các đỉnh lần lượt là E, F, G, H nằm trên đường tròn (O) → Một tứ giác EFGH nội tiếp đường tròn (O)",
  phrase`
    (?<=(?:[Hh]ình (?:vuông|thoi|chữ nhật|bình hành|thang)|[Tt](?:am|ứ) giác)(?: (?:vuông|cân|đều|nhọn|lồi)){0,2}),? (?:có |với )?
      (?:(?:các|ba|bốn|3|4) )?đỉnh (?:(?:lần lượt|theo thứ tự) )?(?:là )?
      ${named("corners", listOf(`${CAPITAL()}${NAME_END}`, 3))}
      ${named("round", "(?: (?:cùng |đều |lần lượt )*(?:nằm trên|thuộc)(?= (?:(?:một|cùng một) )?(?:đường tròn|\\()))?")}
  `,
  ({ corners, round }) =>
    ` ${all(phrase`[A-Z]`, corners)
      .map(({ text }) => text)
      .join("")}${round && " nội tiếp"}`,
);

/** Sizes that stand between a figure and its name. */
export const NAMED_LATE: Repair = repair(
  "hình thoi cạnh 5 cm có tên là ABCD → hình thoi ABCD cạnh 5 cm",
  phrase`
    (?<=(?:[Hh]ình (?:vuông|thoi|chữ nhật|bình hành|thang)|[Tt](?:am|ứ) giác)(?: (?:vuông|cân|đều|nhọn)){0,2})
      ${named("size", ` (?:có )?(?:(?:độ dài )?cạnh|chu vi|diện tích)${SIZE}(?:~\\d(?:[.,]?\\d){0,5}(?:~[cdk]?m[²]?)?)?`)}
      (?:,? (?:(?:có |được )?(?:tên|gọi|đặt tên)(?: (?:gọi )?là)?))? ${named("name", "[A-Z]{3,4}")}${NAME_END}
  `,
  ({ size, name }) => ` ${name}${size}`,
);

/** "Hình thang cân có đáy nhỏ bằng cạnh bên, đáy lớn gấp đôi đáy nhỏ, tên ABCD" */
const TOLD_NAME = phrase`
  (?<=(?:[Hh]ình (?:vuông|thoi|chữ nhật|bình hành|thang)|[Tt](?:am|ứ) giác)(?: (?:vuông|cân|đều|nhọn)(?!\p{L})){0,2})
    ${named("told", "(?=,? \\p{Ll})[^.;\\p{Lu}]{3,110}?")},? (?:có |được )?(?:tên|gọi tên|đặt tên)(?: (?:gọi|là))* ${named("name", "[A-Z]{3,4}")}
    ${NAME_END}
`;
const nameToldLast = (text: string): string =>
  rewrite(text, TOLD_NAME, ({ told, name }) => ` ${name}${told}`);

/** "một góc 30°, một góc 60°", "hai góc 50° và 60°", "các góc lần lượt là 50°, 60°, 70°" */
const ANGLES = phrase`
  (?:có |với )?(?:các |hai |ba )?(?:một )?góc(?: (?:lần lượt|là|bằng|đo được))* ${named("one", "\\d{1,3}")}~°
    (?:~,~(?:và )?| và )(?:một )?(?:góc )?(?:(?:là|bằng) )?${named("two", "\\d{1,3}")}~°
    (?:(?:~,~(?:và )?| và )(?:một )?(?:góc )?(?:(?:là|bằng) )?${named("three", "\\d{1,3}")}~°)?
`;
/** "Góc 30° đặt tên là K", "đỉnh còn lại là T" */
const CALLED = phrase`
  (?:(?:[Đđ]ỉnh (?:của )?)?[Gg]óc ${named("size", "\\d{1,3}")}~°|[Đđ]ỉnh (?:còn lại|thứ ba|kia|cuối))
    (?: (?:em|con|cháu|mình|ta))?(?: (?:được|đặt tên|gọi|kí hiệu|nằm|ở|có tên|tên|đỉnh))*(?: là)? (?:đỉnh )?
    ${CAPITAL("name")}${NAME_END}~(?:[,;.]~(?:và )?|$)?
`;
const BY_LENGTH = phrase`cạnh ${named("how", "dài|lớn|ngắn|nhỏ|bé")} nhất(?! là [A-Z]{2})`;

/** A triangle of which only its angles are told, with the corners that they get later on, or A, B and C. */
function nameByAngles(text: string): string {
  const found = first(TRIANGLE, text);
  const told = found && !found.apex ? first(ANGLES, text.slice(found.end)) : undefined;
  if (!found || !told || told.at > 12 || FIGURE_BEFORE.test(text.slice(0, found.at))) return text;
  const sizes = [Number(told.one), Number(told.two)];
  const rest = text.slice(found.end + told.end);
  const called = all(CALLED, rest);
  const names = sizes.map((size) => called.find((one) => Number(one.size) === size)?.name);
  const last = called.find((one) => one.size === "" || !sizes.includes(Number(one.size)))?.name;
  if (
    called.length === 0 ? /(?<!\p{L})[A-Z](?!\p{L})|[A-Z]{2}/u.test(rest) : !last || names.includes(undefined)
  )
    return text;
  const [a, b, c] = called.length === 0 ? "ABC" : [...(names as string[]), last!];
  const third = 180 - sizes[0]! - sizes[1]!;
  // Across from the widest angle lies the longest side.
  const sides = [
    { size: sizes[0]!, side: `${b}${c}` },
    { size: sizes[1]!, side: `${a}${c}` },
    { size: third, side: `${a}${b}` },
  ].sort((one, other) => one.size - other.size);
  const plain = rewrite(
    rewrite(rest, CALLED, () => ""),
    BY_LENGTH,
    ({ how }) => sides[/dài|lớn/u.test(how) ? 2 : 0]!.side,
  )
    .replace(/(?<=[A-Z]{2})(?: (?:dài|là|bằng))? (?=\d)/gu, " = ")
    .replace(/(?:điểm )?(?:chính )?giữa ([A-Z]{2}) là ([A-Z])(?!\p{L})/giu, "$2 là trung điểm của $1");
  const figure = `tam giác ${[a, b, c].join("")}${found.kind} có góc ${a} = ${told.one}°, góc ${b} = ${told.two}°`;
  return put(text.slice(0, found.end), found, figure) + (/^[\p{L}\d]/u.test(plain) ? `. ${plain}` : plain);
}

export const NAMED_BY_SIDES: Repair = {
  example: "Có một tam giác cân đỉnh L, đáy MN = 6 cm → Có tam giác LMN cân tại L, đáy MN = 6 cm",
  apply: (text) =>
    nameTriangle(nameTrapezoid(nameQuadrilateral(nameThirdCorner(nameByAngles(nameToldLast(text)))))),
};
