/**
 * Rays from one point: the sides of "góc xOy", a line through O, bisectors and whatever else is drawn from there.
 *
 * The end of a ray is the point that bears its letter: Ox runs from O to x, and OA to A. So "Ox" names a line through two
 * points like any other, and the other rules take points, drop perpendiculars and find meets on it.
 */
import { type Coord, type Intent2d, makeAddPointIntent, makeConnectIntent } from "../plane_model/intents";
import { IN_ORDER } from "../plane_phrases/words";
import { CAPITAL, CAPITALS_START, NAME_END } from "../text/labels";
import { DEGREE_MARK, degToRad, parseDecimal } from "../text/lengths";
import { about, all, cap, first, listOf, named, opt, phrase, WORD_END } from "../text/phrase";

export const RAY_LENGTH = 8;
export const placeAt = (direction: number, length = RAY_LENGTH): Coord => [
  length * Math.cos(direction),
  length * Math.sin(direction),
];

/** An angle whose vertex lies at the origin and whose first side points to the right. */
export class RayAngle {
  /** Radians, by the name of the end. */
  readonly rays: Map<string, number>;

  constructor(
    readonly vertex: string,
    readonly sides: readonly [string, string],
    readonly size: number,
    others: readonly (readonly [string, number])[] = [],
  ) {
    this.rays = new Map([[sides[0], 0], [sides[1], size], ...others]);
  }

  /** A further ray; nothing when its letter is taken. */
  drawRay(letter: string, direction: number): Intent2d[] {
    if (this.rays.has(letter)) return [];
    this.rays.set(letter, direction);
    return this.drawEnd(letter, direction);
  }

  drawEnd(name: string, direction: number, length = lengthOf(name)): Intent2d[] {
    return [
      makeAddPointIntent(name, { kind: "free", at: placeAt(direction, length) }),
      makeConnectIntent(this.vertex, name, "ray"),
    ];
  }

  drawSides(): Intent2d[] {
    const [one, other] = this.sides;
    // "O thuộc đường thẳng xy" says less than this.
    const isStraight = Math.abs(this.size - Math.PI) < 1e-6;
    return [
      makeAddPointIntent(
        this.vertex,
        isStraight
          ? { kind: "affine", points: [one, other], weights: [0.5, 0.5] }
          : { kind: "free", at: [0, 0] },
      ),
      ...[...this.rays].flatMap(([name, direction]) => this.drawEnd(name, direction)),
    ];
  }
}

/** The letter of a ray stands where the drawing ends, a point of the figure nearer. */
const lengthOf = (name: string): number => (/^[a-z]/.test(name) ? RAY_LENGTH : 0.6 * RAY_LENGTH);

// ---------------------------------------------------------------------------------------------------------------
// Angles between rays

const KIND = "nhọn|tù|vuông|bẹt";
const END = "[a-z]['′]?|[A-Z]";
const SIZE =
  `~\\(?~(?:=|bằng|có số đo(?: bằng)?)~${named("size", "\\d{1,3}")}~(?:${DEGREE_MARK}|o(?!\\p{L}))` as const;
/** "góc xOy", "góc vuông xOy", "góc xOy = 60°" */
export const ANGLE = phrase`góc ${named("kind", opt(KIND))}${named("x", "[a-z]")}${CAPITAL("O")}${named("y", "[a-z]")}${NAME_END}(?: ${named("kind", KIND)}${WORD_END})?(?:${SIZE})?`;
/** "góc xOA = 60°", "∠x'Oz = 40°" */
const SIZED_ANGLE = phrase`(?:góc |∠~)${opt(KIND)}${named("x", END)}${CAPITAL("O")}${named("y", END)}${NAME_END}${SIZE}`;

interface SizedAngle {
  readonly vertex: string;
  readonly ends: readonly [string, string];
  /** Radians. */
  readonly size: number;
}
export const readSizedAngles = (text: string): SizedAngle[] =>
  all(SIZED_ANGLE, text).map(({ x, O, y, size }) => ({
    vertex: O,
    ends: [x, y],
    size: degToRad(parseDecimal(size)),
  }));

/** Radians, when the text tells how large the angle is. */
export const sizeOfAngle = (text: string, vertex: string, one: string, other: string): number | undefined =>
  readSizedAngles(text).find(
    (angle) => angle.vertex === vertex && angle.ends.includes(one) && angle.ends.includes(other),
  )?.size;

// ---------------------------------------------------------------------------------------------------------------
// Further rays

const RAY = `${CAPITAL("O")}${named("ray", END)}${NAME_END}` as const;
const ENDS =
  `(?:góc |∠~)?(?:${named("p", END)}[A-Z]${named("q", END)}${NAME_END}|(?:góc )?(?:đó|này|trên))` as const;
/** "góc xOz", "góc AOB", or the angle that was spoken of */
const OF_ANGLE = `(?: (?:của )?${ENDS})?` as const;
const BISECTORS = [
  // "Ot là tia phân giác của góc xOy"
  phrase`${CAPITALS_START}${RAY} là ${opt("tia|đường")}phân~giác${WORD_END}${OF_ANGLE}`,
  // "Vẽ tia phân giác Ot của góc xOy", "góc xOy và tia phân giác Ot"
  phrase`phân~giác ${RAY}${OF_ANGLE}`,
];
const SEVERAL = listOf(`[A-Z](?:${END})`);
/** "Om, On lần lượt là tia phân giác của góc xOz và góc yOz" */
const BISECTORS_OF_EACH = phrase`${CAPITALS_START}${named("rays", SEVERAL)} ${opt(IN_ORDER)}là ${opt("các|hai")}${opt("tia|đường")}phân~giác ${opt("của")}${opt("các|hai")}${named("angles", listOf(`(?:góc )?(?:${END})[A-Z](?:${END})${NAME_END}`))}`;
const SOME_RAY = phrase`[A-Z]${named("ray", END)}`;
const SOME_ANGLE = phrase`${named("p", END)}${CAPITAL("O")}${named("q", END)}${NAME_END}`;
/** "Oz là tia đối của tia Ox", "Vẽ tia đối Oz của tia Ox" */
export const OPPOSITES = [
  phrase`${CAPITALS_START}${RAY} là tia đối của ${opt("tia")}[A-Z]${named("other", END)}${NAME_END}`,
  phrase`tia đối ${RAY} của ${opt("tia")}[A-Z]${named("other", END)}${NAME_END}`,
];
/** "Vẽ góc x'Oy' đối đỉnh với góc xOy", "Vẽ góc yOz kề bù với góc xOy" */
const OPPOSITE_ANGLE = phrase`góc ${named("p", END)}${CAPITAL("O")}${named("q", END)} (?:đối đỉnh|kề bù) với góc ${named("r", END)}[A-Z]${named("s", END)}${NAME_END}`;

/** The sides that only the new angle has, each across from one that only the old angle has. */
const readOppositeSides = (text: string): { O: string; ray: string; other: string }[] =>
  all(OPPOSITE_ANGLE, text).flatMap(({ O, p, q, r, s }) => {
    const others = [r, s].filter((end) => end !== p && end !== q);
    return [p, q]
      .filter((end) => end !== r && end !== s)
      .map((ray, i) => ({ O, ray, other: others[i] ?? "" }));
  });

/** "Vẽ tia Oz vuông góc với Ox", "Oz ⊥ xy" */
const UPRIGHT = phrase`${CAPITALS_START}${RAY}~(?:⊥|vuông~góc(?: với)?)~${opt("tia|đường~thẳng")}[A-Za-z]${named("other", END)}${NAME_END}`;

/** Half way between two directions, on the side of the smaller angle. */
function halfway(from: number, to: number): number {
  const turn = Math.atan2(Math.sin(to - from), Math.cos(to - from));
  return from + turn / 2;
}

/** "trên nửa mặt phẳng bờ xy không chứa tia Oz" */
const HALF_PLANE = phrase`nửa mặt~phẳng [^.;]{0,40}?${named("not", opt("không"))}chứa ${opt("tia|điểm")}[A-Z]?${named("ref", END)}${NAME_END}`;

/** "Ở ngoài góc xOy vẽ hai tia OA và OB sao cho OA ⊥ Ox, OB ⊥ Oy" */
const OUTSIDE = phrase`ngoài ${opt("của")}góc`;

/** "Trên nửa mặt phẳng còn lại" */
const OTHER_HALF = phrase`nửa mặt~phẳng (?:đối(?! nhau)|còn lại|kia)`;
/** "Trên hai nửa mặt phẳng đối nhau bờ Ox vẽ hai tia Oy, Oz" */
const BOTH_HALVES = phrase`hai nửa mặt~phẳng (?:đối|khác) nhau`;

/** "Vẽ tia ON nằm trong góc AOM sao cho góc MON = 20°" */
const INSIDE = phrase`(?:trong góc ${named("p", END)}[A-Z]|giữa ${opt("hai|2")}tia [A-Z]${named("p", END)}~(?:,|và)~${opt("tia")}[A-Z])${named("q", END)}${NAME_END}`;

/** To which side of a ray another one is turned off it: 1 counter-clockwise. */
function readTurn(text: string, { rays, sides }: RayAngle, known: string): 1 | -1 {
  if (OUTSIDE.test(text)) return known === sides[1] ? 1 : -1;
  const direction = rays.get(known) ?? 0;
  const { p = "", q = "" } = first(INSIDE, text) ?? {};
  const across = p === known ? rays.get(q) : q === known ? rays.get(p) : undefined;
  if (across !== undefined) return Math.sin(across - direction) < 0 ? -1 : 1;
  const half = first(HALF_PLANE, text);
  const other = rays.get(half?.ref ?? "");
  if (half && other !== undefined && known !== half.ref) {
    const isLeft = Math.sin(other - direction) > 0;
    if (Math.abs(Math.sin(other - direction)) > 1e-6) return isLeft === !half.not ? 1 : -1;
  }
  const isBackwards = known === sides[1] || Math.abs(direction - Math.PI) < 1e-6;
  const hasUpper = [...rays].some(([name, way]) => name !== known && Math.sin(way) > 1e-6);
  const isBelow = OTHER_HALF.test(text) || (BOTH_HALVES.test(text) && hasUpper);
  return isBackwards === isBelow ? 1 : -1;
}

const IS_RAY = about`[Tt]ia (?:[A-Z][A-Za-z]~(?:,|và)~)*$1$2${NAME_END}`;

interface Place {
  readonly text: string;
  readonly problem: string;
  /** The ray on which a point lies, or "". */
  rayOf(name: string): string;
}

export function* drawFurtherRays(angle: RayAngle, { text, problem, rayOf }: Place): Generator<Intent2d[]> {
  const { vertex, rays, sides } = angle;
  const directionOf = (name: string) => rays.get(name) ?? rays.get(rayOf(name));
  const lists = all(BISECTORS_OF_EACH, text).flatMap(({ rays: written, angles }) => {
    const told = all(SOME_ANGLE, angles);
    return all(SOME_RAY, written).flatMap(({ ray }, i) => (told[i] ? { ...told[i], ray } : []));
  });
  for (const { O, ray, p, q } of [...lists, ...BISECTORS.flatMap((form) => all(form, text))]) {
    const [from, to] = [directionOf(p || sides[0]), directionOf(q || sides[1])];
    if (O === vertex && from !== undefined && to !== undefined && from !== to)
      yield angle.drawRay(ray, halfway(from, to));
    // "Vẽ tia OC sao cho OB là tia phân giác của góc AOC"
    const middle = directionOf(ray);
    if (O === vertex && from !== undefined && to === undefined && middle !== undefined && q)
      yield angle.drawRay(q, 2 * middle - from);
  }
  // "Vẽ tia Oz sao cho góc xOz = 40°"
  for (const { vertex: O, ends, size } of readSizedAngles(text)) {
    const [known, ray] = rays.has(ends[0]) ? ends : [ends[1], ends[0]];
    const direction = rays.get(known);
    const isRay = /^[a-z]/.test(ray) || IS_RAY(O, ray).test(problem);
    if (O === vertex && direction !== undefined && size > 0 && isRay)
      yield angle.drawRay(ray, direction + size * readTurn(text, angle, known));
  }
  for (const { O, ray, other } of [
    ...OPPOSITES.flatMap((form) => all(form, text)),
    ...readOppositeSides(text),
  ]) {
    const direction = directionOf(other);
    if (O === vertex && direction !== undefined) yield angle.drawRay(ray, direction + Math.PI);
  }
  for (const { O, ray, other } of all(UPRIGHT, text)) {
    const direction = directionOf(other);
    if (O === vertex && direction !== undefined)
      yield angle.drawRay(ray, direction + (Math.PI / 2) * readTurn(text, angle, other));
  }
}

/** "Vẽ tia Oz", "Tia Oz nằm giữa hai tia Ox, Oy", which nothing else tells */
const FREE_RAYS = phrase`(?:${["vẽ", "cho", "lấy"].map(cap).join("|")}) ${opt("một|hai|các")}tia ${RAY}|${cap("tia")} ${RAY} (?:nằm|ở) (?:giữa|trong)`;
/** Parts of the angle. */
const FREE_SHARES = [0.36, 0.7, 0.18];

/** Rays that nothing else tells stand inside the angle; `told` are the others. */
export const drawFreeRays = (angle: RayAngle, text: string, told: ReadonlyMap<string, number>): Intent2d[] =>
  all(FREE_RAYS, text).flatMap(({ O, ray }, i) =>
    O === angle.vertex && !told.has(ray) ? angle.drawRay(ray, (FREE_SHARES[i] ?? 0.5) * angle.size) : [],
  );
