/**
 * How statements write the facts about a solid: planes, angles, the vertex at which something holds. Pieces for `phrase`,
 * and the readers of what they match.
 *
 * The texts come from `stripQuestionClauses`, so primes are straight and single blanks stand between words.
 */
import { ANGLE_VALUE_PATTERN } from "../front/clauses/measures";
import { listPointLabels, NAME_END, NAME_START, POINT, LONE_POINT as VERTEX } from "../text/labels";
import { all, anyCase, before, first, named, opt, phrase } from "../text/phrase";
import { PERPENDICULAR_PATTERN } from "./patterns";

export const TRIANGLE_WORD = "(?:[Tt]am giác|[Δ∆])";
/** "là ", "là một " */
export const IS_A = "(?:là (?:một )?)?";
export const IS = "(?:(?:cũng |chính |đồng thời )?là|trùng với)";
/** Before the vertex of a right angle or of equal sides. */
export const AT_VERTEX = "(?:(?:tại|tai|ở)(?: đỉnh)?|đỉnh)";
export const PERPENDICULAR_TO = `~${PERPENDICULAR_PATTERN}~`;
/** "cạnh bên SA", "đoạn thẳng AB" */
export const SEGMENT_WORD = opt(
  "cạnh(?: (?:bên|đáy))?|đoạn(?: thẳng)?|đường (?:thẳng|chéo|cao|sinh)|trục|dây|(?:bán|đường) kính",
);

/** After a name that ends a list: "trung điểm của AB, CD = 2a" goes on with a fact about CD. */
export const NO_NEXT_FACT =
  "(?!~(?:[=/:⊥∥∩∈]|(?:bằng|gấp|vuông|song|cắt|tạo|hợp|có|cùng|thuộc|không|đều|cân)(?!\\p{L})))";

/** So many labels written together, not cut out of a longer name. */
export const run = (count: string) => `(?:${POINT()}){${count}}`;

/** The given labels written together, in any order. */
export function inAnyOrder(labels: readonly string[]): string {
  const whole = (label: string) => `${label}(?!['′’\\d])`;
  const any = `(?:${labels.map(whole).join("|")})`;
  const others = `${any}{0,${labels.length - 1}}`;
  return `${labels.map((label) => `(?=${others}${whole(label)})`).join("")}${any}{${labels.length}}`;
}

const ENDS_RELATION = anyCase`(?:khoảng cách(?! $)|(?<!vuông |cạnh )góc|t[ỉỷy] số|diện tích|(?<!\p{L})(?:tổng|hiệu|trung bình cộng)) (?:(?!(?<=\s)(?:bằng|là|gấp|có) )[^.;,=°]){0,60}$`;
/**
 * Whether the words at a place are the end of a longer subject: "khoảng cách giữa AB và CD bằng 3" tells no length of CD, but
 * "khoảng cách OO' bằng 3" tells one.
 */
export const endsRelation = (text: string, at: number): boolean =>
  ENDS_RELATION.test(before(text, at, 80).replace(OPEN_BRACKET, ""));
/** "theo tỉ số 2 (MA = 2MB)" */
const OPEN_BRACKET = /^.*\((?=[^()]*$)/u;

const BEFORE_OBJECT = phrase`(?:⊥|//|∈|(?<!\p{L})(?:vuông góc|(?<!,\s)với|lên|trên|xuống|đến|thuộc|cắt|(?:điểm|tâm)(?: [A-Z]'?)? của))~(?:các |hai )?${SEGMENT_WORD}$`;
/** Whether the name at a place ends the fact before it: the first plane of "SA ⊥ (ABC), (SBC) tạo với …". */
export const isObject = (text: string, at: number): boolean => BEFORE_OBJECT.test(before(text, at, 25));

// ---------------------------------------------------------------------------------------------------------------
// Planes

const PLANE_LEAD = opt("(?:nửa )?mặt~phẳng|mặt~(?:bên|chéo)|mp");
/** "mặt phẳng (SAB)", "mặt đáy (ABCD)", "(ABC)", "mp ABC" */
export const PLANE = `(?:${PLANE_LEAD}(?:\\(~${run("3,6")}~\\)|(?:mặt~)?(?:phẳng )?đáy(?!\\p{L})(?:~\\(~${run("3,6")}~\\)| ${run("3,6")}${NAME_END})?|${run("3,6")}${NAME_END}))`;

const BASE_WORD = phrase`đáy`;
/** Of a tetrahedron ABCD any face may be the base: "mặt đáy (BCD)" */
export function namesBase(plane: string, base: readonly string[]): boolean {
  const known = new Set(listPointLabels(plane).map((label) => base.includes(label)));
  return BASE_WORD.test(plane) && known.size < 2;
}

/** Whether a plane is that of the given face: "đáy", "(ABC)" and "(ABCD)" for a base ABCD. */
export function isFacePlane(plane: string, face: readonly string[]): boolean {
  if (namesBase(plane, face)) return true;
  const labels = listPointLabels(plane);
  const known = labels.filter((label) => face.includes(label));
  return known.length >= 3 && (labels.length > 3 || known.length === labels.length);
}

// ---------------------------------------------------------------------------------------------------------------
// Angles

const DEGREES = phrase`(?<!\d)${named("size", "\\d{1,3}(?:[.,]\\d{1,9})?")}~(?:[°◦]|độ|o(?![\p{L}\d]))`;
const PART_OF_PI = phrase`${named("times", "[1-57]?")}~π~/~${named("over", "12|[2346]")}(?![\p{L}\d])`;

/** The first angle of a text in degrees: "60°", "22,5 độ", "2π/3". */
export function parseAngleDegrees(text: string): number | null {
  const size = first(DEGREES, text)?.size;
  if (size) return Number(size.replace(",", "."));
  const part = first(PART_OF_PI, text);
  return part ? (Number(part.times || 1) * 180) / Number(part.over) : null;
}

/** "có số đo bằng 60°" after the name of an angle. */
export const ANGLE_IS = "(?:(?: có)?(?: số đo)?(?: (?:đều|cùng))?~(?:=|bằng|là)~| có số đo )";
export const ANGLE = ANGLE_VALUE_PATTERN;

/** The vertex stands in the middle. */
type Corner = readonly [string, string, string];

export interface StatedAngle {
  readonly labels: Corner;
  readonly degrees: number;
  /** All that was read, which may tell several angles. */
  readonly text: string;
}

const ANGLE_NAME = `(?:(?:[Gg]óc |∠~))?${run("3")}${NAME_END}`;
/** "góc ASB = góc BSC = 90°" */
const ANGLE_CHAIN = phrase`${NAME_START}${named("names", `${ANGLE_NAME}(?:${ANGLE_IS}${ANGLE_NAME}){0,5}`)}(?: và đều)?${ANGLE_IS}${named("size", ANGLE)}`;

/** "góc giữa đáy và mặt bên SCD bằng 30°" names a plane. */
const BETWEEN = phrase`[Gg]óc (?:giữa|tạo bởi|hợp bởi)[^.;,°]*$`;

export const statedAngles = (text: string): StatedAngle[] =>
  all(ANGLE_CHAIN, text).flatMap((chain) => {
    if (/^[A-Z]/.test(chain.text) && BETWEEN.test(before(text, chain.at, 60))) return [];
    const degrees = parseAngleDegrees(chain.size) ?? 0;
    return cornersIn(chain.names).map((labels) => ({ labels, degrees, text: chain.text }));
  });

function cornersIn(names: string): Corner[] {
  const labels = listPointLabels(names);
  return Array.from({ length: labels.length / 3 }, (_, i) => labels.slice(3 * i, 3 * i + 3)).flatMap(
    ([u, v, w]) => (u && v && w && new Set([u, v, w]).size === 3 ? [[u, v, w] as const] : []),
  );
}

const EQUAL_ANGLES = phrase`${NAME_START}${named("names", `${ANGLE_NAME}(?:${ANGLE_IS}${ANGLE_NAME}){1,5}`)}(?!${ANGLE_IS}${ANGLE})`;

/** "góc ASB = góc BSC", whatever they measure */
export const equalAngles = (text: string) =>
  all(EQUAL_ANGLES, text).flatMap(({ names, text: told }) =>
    names.includes("góc") || names.includes("∠") ? [{ angles: cornersIn(names), text: told }] : [],
  );

const VERTEX_NAME = `[Gg]óc (?:${AT_VERTEX} )?${VERTEX}(?: của (?:mặt )?đáy)?`;
/** "góc A = 60°", "góc A = góc B = 90°", "A = D = 90°", "hai góc A và B vuông" */
const VERTEX_ANGLES = phrase`${named("names", `(?:${VERTEX_NAME}|(?<=\\s)${VERTEX}(?=~=))(?:~(?:=|và)~(?:${VERTEX_NAME}|${VERTEX})){0,3}`)}(?:${ANGLE_IS}${named("size", ANGLE)}| (?:(?:đều|cùng) )?(?:là (?:các )?góc )?vuông(?! (?:góc|tại|ở|cân)))`;

/** "cân tại A có góc ở đỉnh bằng 120°", "cân tại A, góc ở đáy bằng 30°" */
const ISOSCELES_ANGLE = phrase`(?<=cân ${AT_VERTEX} ${POINT("vertex")}${NAME_END}[^.;]{0,30}? )(?:mỗi )?góc (?:ở )?${named("place", "đỉnh|đáy")}${ANGLE_IS}${named("size", ANGLE)}`;

export const vertexAngles = (text: string) => [
  ...all(VERTEX_ANGLES, text).flatMap(({ names, size, text: told }) => {
    const degrees = parseAngleDegrees(size) ?? 90;
    return listPointLabels(names.replaceAll("Góc", "")).map((vertex) => ({ vertex, degrees, text: told }));
  }),
  ...all(ISOSCELES_ANGLE, text).map(({ vertex, place, size, text: told }) => {
    const degrees = parseAngleDegrees(size) ?? 90;
    return { vertex, degrees: place === "đỉnh" ? degrees : 180 - 2 * degrees, text: told };
  }),
];

/** Whether the sides of an angle are those of a triangle or quadrilateral. */
export function isCornerOf(polygon: readonly string[], labels: readonly string[]): boolean {
  const [u = -1, v = -1, w = -1] = labels.map((label) => polygon.indexOf(label));
  return Math.min(u, v, w) >= 0 && (polygon.length === 3 || ((u - v) % 2 !== 0 && (w - v) % 2 !== 0));
}

/** The corners of a polygon at which a right angle is stated. */
export function rightAnglesOf(text: string, polygon: readonly string[]): string[] {
  const corners = statedAngles(text).filter(({ labels }) => isCornerOf(polygon, labels));
  const vertices = [
    ...corners.map(({ labels, degrees }) => ({ vertex: labels[1], degrees })),
    ...vertexAngles(text),
  ];
  const right = vertices.filter(({ vertex, degrees }) => degrees === 90 && polygon.includes(vertex));
  return [...new Set(right.map(({ vertex }) => vertex))];
}
