/**
 * From what a statement's rays start: "Cho góc xOy", "Cho góc AOB = 80°", "Trên đường thẳng xy lấy điểm O", "Cho hai đường
 * thẳng xx' và yy' cắt nhau tại O", "Cho hai góc kề bù xOy và yOz".
 */

import { isDefinedLine } from "../plane_phrases/line-names";
import { findFirstPolygon } from "../plane_phrases/which-figure";
import { CAPITAL, isMentioned, NAME_END } from "../text/labels";
import { degToRad, parseDecimal } from "../text/lengths";
import { about, all, cap, first, named, opt, phrase, WORD_START } from "../text/phrase";
import { ANGLE, OPPOSITES, RayAngle, sizeOfAngle } from "./rays";

/** Degrees, by the first letter of the kind. */
const SIZES = new Map([
  ["v", 90],
  ["t", 120],
  ["b", 180],
]);
const DEFAULT_SIZE = 60;

/** The first angle of a statement; nothing when it is told to have a size that it can't have. */
export function parseAngleXOy(problem: string): RayAngle | undefined {
  const angle = first(ANGLE, problem);
  if (!angle || angle.x === angle.y) return undefined;
  const { x, O, y, kind } = angle;
  const told = all(ANGLE, problem).find(
    (other) => other.size && other.O === O && [x, y].every((ray) => (other.x + other.y).includes(ray)),
  )?.size;
  return makeAngle(O, [x, y], kind, told ? degToRad(parseDecimal(told)) : undefined);
}

function makeAngle(
  vertex: string,
  sides: [string, string],
  kind: string,
  told: number | undefined,
): RayAngle | undefined {
  const size = told ?? degToRad(SIZES.get(kind.charAt(0)) ?? DEFAULT_SIZE);
  const isRight = Math.abs(size - Math.PI / 2) < 1e-6;
  const isPossible =
    size > 0 && (size < Math.PI || kind.startsWith("b")) && (!kind.startsWith("v") || isRight);
  return isPossible ? new RayAngle(vertex, sides, size) : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Openings without a figure

/** Figures that have angles and lines of their own. */
const FIGURE = phrase`tam~giác|tứ~giác|[Hh]ình (?:vuông|chữ nhật|bình hành|thoi|thang)|đường~tròn`;

const START = `(?:^~|[.;]~)(?:\\d{1,4}~[.)]~)?(?:${cap("cho")}|${cap("vẽ")}) ${opt("một")}`;
const KIND = "nhọn|tù|vuông|bẹt";
/** "Cho góc AOB = 80°" */
const BY_POINTS = phrase`${START}góc ${named("kind", opt(KIND))}${CAPITAL("p")}${CAPITAL("O")}${CAPITAL("q")}${NAME_END}`;

/** "Trên cùng một nửa mặt phẳng bờ chứa tia OA vẽ hai tia OB, OC sao cho góc AOB = 50°" */
const FROM_RAY = phrase`bờ ${opt("chứa|là")}tia ${CAPITAL("O")}${CAPITAL("p")}~,?~(?:vẽ|xác định) ${opt("hai|các|ba")}tia \k<O>${CAPITAL("q")}${NAME_END}`;

/** "xx'", "xy", "AB" */
const line = <P extends string, Q extends string>(p: P, q: Q) =>
  `(?:${named(p, "[a-z]['′]?")}${named(q, "[a-z]['′]?")}|${named(p, "[A-Z]")}${named(q, "[A-Z]")})${NAME_END}` as const;
const POINT = `${opt("một")}${opt("điểm")}${CAPITAL("O")}${NAME_END}` as const;
const ONE_LINE = [
  // "Trên đường thẳng xy lấy điểm O"
  phrase`${cap("trên")} đường~thẳng ${line("p", "q")}~,?~(?:lấy|cho|đặt) ${POINT}`,
  // "Cho điểm O nằm trên đường thẳng xy", "Cho đường thẳng xy và điểm O thuộc xy"
  phrase`${WORD_START}${CAPITAL("O")} (?:thuộc|nằm trên|trên) ${opt("đường~thẳng")}${line("p", "q")}`,
];
const IS_ORIGIN = about`tia $1[A-Za-z]|[a-z]['′]?$1[A-Za-z]`;

const TWO = `${line("p", "q")}~(?:,|và)~${line("r", "s")}` as const;
const AT = `tại ${POINT}` as const;
const TWO_LINES = [
  // "Cho hai đường thẳng xx' và yy' cắt nhau tại O", "… vuông góc với nhau tại O"
  phrase`(?:${cap("hai")}|2) đường~thẳng ${TWO} ${named("word", "cắt nhau|vuông~góc(?: với nhau)?")} ${AT}`,
  // "Đường thẳng xx' cắt đường thẳng yy' tại O"
  phrase`${cap("đường")}~thẳng ${line("p", "q")} ${named("word", "cắt|vuông~góc với")} đường~thẳng ${line("r", "s")} ${AT}`,
];
/** Of two lines whose angle isn't told. */
const CROSSING = Math.atan2(4, 3);

const SIDE = "[A-Z]|[a-z]['′]?";
/** "Cho hai góc kề bù xOy và yOz", "… xOy và yOx'" */
const TWO_ANGLES = phrase`(?:${cap("hai")}|2) góc kề ${named("kind", "bù|nhau|")}~${named("p", SIDE)}${CAPITAL("O")}${named("q", SIDE)}~(?:,|và)~${named("r", SIDE)}[A-Z]${named("s", SIDE)}${NAME_END}`;
const SHARES = [50, 40].map(degToRad);

const HOW = "đối nhau|vuông~góc(?: với nhau)?|chung gốc|phân biệt|không đối nhau";
const RAYS =
  `${CAPITAL("O")}${named("p", "[A-Za-z]")}~(?:,|và)~${opt("tia")}\\k<O>${named("q", "[A-Za-z]")}${NAME_END}` as const;
const TWO_RAYS = [
  // "Cho hai tia Ox, Oy vuông góc với nhau", "Vẽ hai tia đối nhau Ox và Oy", "Cho tia Ox và tia Oy đối nhau"
  phrase`(?:${START}|${cap("hai")} )tia ${named("how", opt(HOW))}${RAYS}(?: ${named("how", HOW)})?`,
  // "Gọi Ox, Oy là hai tia đối nhau"
  phrase`(?<!\p{L})${RAYS} là hai tia ${named("how", HOW)}`,
];
/** "Vẽ tia Oy là tia đối của tia Ox" */
const readOpposites = (problem: string) =>
  OPPOSITES.flatMap((form) => all(form, problem)).flatMap(({ O, ray, other, at }) =>
    /^[a-z]/.test(ray) && /^[a-z]/.test(other) ? { O, p: other, q: ray, how: "đối", at } : [],
  );

function parseTwoRays(problem: string): RayAngle | undefined {
  const [found] = [...TWO_RAYS.flatMap((form) => all(form, problem)), ...readOpposites(problem)].sort(
    (one, other) => one.at - other.at,
  );
  if (!found || found.p === found.q || FIGURE.test(problem.slice(0, found.at))) return undefined;
  const { O, p, q, how } = found;
  // "… vẽ hai tia Oy và Oz sao cho góc xOy = 30°": they belong to another angle.
  const angle = first(ANGLE, problem);
  const isOwn = [angle?.x, angle?.y].every((ray) => ray === p || ray === q);
  const isFirst = !angle || (angle.at > found.at && (how || isOwn));
  if (!isFirst || (!how && /[A-Z]/.test(p + q))) return undefined;
  if (how.startsWith("đối")) return new RayAngle(O, [q, p], Math.PI);
  return makeAngle(O, [p, q], how.startsWith("vuông") ? how : "", sizeOfAngle(problem, O, p, q));
}

function parseTwoLines(problem: string): RayAngle | undefined {
  const found = TWO_LINES.flatMap(
    (form) => first<"p" | "q" | "r" | "s" | "O" | "word">(form, problem) ?? [],
  )[0];
  if (!found || FIGURE.test(problem.slice(0, found.at))) return undefined;
  const { O, word, p, q, r, s } = found;
  if (!p || !q || !r || !s || new Set([O, p, q, r, s]).size < 5) return undefined;
  // "Đường thẳng AD cắt đường thẳng BC tại I" joins points that are there.
  const earlier = problem.slice(0, found.at);
  if ([p, q, r, s].some((end) => /^[A-Z]/.test(end) && isMentioned(earlier, end))) return undefined;
  const sizes = [
    [p, r, 0],
    [q, s, 0],
    [p, s, Math.PI],
    [q, r, Math.PI],
  ] as const;
  const told = sizes.flatMap(([one, other, whole]) => {
    const size = sizeOfAngle(problem, O, one, other);
    return size ? Math.abs(whole - size) : [];
  });
  const size = told[0] ?? (word.startsWith("vuông") ? Math.PI / 2 : CROSSING);
  // Written from left to right, but "xx'" ends in what lies opposite.
  const [right, left, up, down] = /^[A-Z]/.test(p) ? [q, p, s, r] : [p, q, r, s];
  return new RayAngle(O, [right, up], size, [
    [left, Math.PI],
    [down, size + Math.PI],
  ]);
}

function parseOneLine(problem: string): RayAngle | undefined {
  for (const { O, p, q, at } of ONE_LINE.flatMap((form) => all<"O" | "p" | "q">(form, problem))) {
    const isOpening = IS_ORIGIN(O).test(problem) && !FIGURE.test(problem.slice(0, at));
    if (!isOpening || /^[A-Z]/.test(p) || isDefinedLine(p + q, problem)) continue;
    return q === `${p}'` ? new RayAngle(O, [p, q], Math.PI) : new RayAngle(O, [q, p], Math.PI);
  }
  return undefined;
}

function parseTwoAngles(problem: string): RayAngle | undefined {
  const found = first(TWO_ANGLES, problem);
  if (!found) return undefined;
  const { O, kind, p, q, r, s } = found;
  const common = [p, q].find((end) => [r, s].includes(end));
  const one = p === common ? q : p;
  const other = r === common ? s : r;
  if (!common || one === other) return undefined;
  const [firstSize, secondSize] = [one, other].map((end) => sizeOfAngle(problem, O, end, common));
  if (kind === "bù") {
    const size = firstSize ?? (secondSize === undefined ? SHARES[0]! : Math.PI - secondSize);
    return new RayAngle(O, [one, other], Math.PI, [[common, size]]);
  }
  const [a, b] = [firstSize ?? SHARES[0]!, secondSize ?? SHARES[1]!];
  return a + b < Math.PI ? new RayAngle(O, [one, other], a + b, [[common, a]]) : undefined;
}

function parseAngleByPoints(problem: string): RayAngle | undefined {
  const found = first(BY_POINTS, problem) ?? first<"O" | "p" | "q" | "kind">(FROM_RAY, problem);
  if (!found || FIGURE.test(problem.slice(0, found.at))) return undefined;
  const { O, p, q, kind = "" } = found;
  const isAngle = new Set([O, p, q]).size === 3;
  if (isAngle && kind.startsWith("bẹt")) return new RayAngle(O, [q, p], Math.PI);
  return isAngle ? makeAngle(O, [p, q], kind, sizeOfAngle(problem, O, p, q)) : undefined;
}

/** Lines through a point and angles between points, when the statement starts from them. */
export const parseLinesAtPoint = (problem: string): RayAngle | undefined =>
  parseTwoLines(problem) ??
  parseTwoAngles(problem) ??
  parseAngleByPoints(problem) ??
  parseOneLine(problem) ??
  parseTwoRays(problem);

const ENDS = phrase`^${named("p", "[a-z]")}${named("q", "[a-z]'?")}$`;
/** "xy" through O, whose two rays are drawn from there. */
export function isLineOfRays(name: string, problem: string): boolean {
  const ends = first(ENDS, name);
  const rays = ends && parseLinesAtPoint(problem)?.rays;
  return !!rays && rays.has(ends.p) && rays.has(ends.q);
}

/** The vertex of the statement's rays, where no figure has corners: its bisectors are rays among the others, not cevians. */
export const findRayVertex = (problem: string): string | undefined =>
  findFirstPolygon(problem) ? undefined : (parseLinesAtPoint(problem) ?? parseAngleXOy(problem))?.vertex;
