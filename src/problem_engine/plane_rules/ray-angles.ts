/**
 * Figures on an angle that is named by its rays: "Cho góc xOy".
 *
 * The end of a ray is the point that bears its small letter: Ox runs from O to x. So "Ox" names a line through two points
 * like any other, and the other rules take points, drop perpendiculars and find meets on it. What is read here is the
 * angle itself, the further rays from its vertex, and the points that are told by the angle alone.
 */
import {
  type Coord,
  type Intent2d,
  makeAddPointIntent,
  makeConnectIntent,
  makeDrawCircleIntent,
} from "../plane_model/intents";
import { type Clause, eachClause, type PlaneRule } from "../rules/rule";
import { CAPITAL, CAPITALS_START, NAME_END, PAIR } from "../text/labels";
import { DEGREE_MARK, degToRad, parseDecimal } from "../text/lengths";
import { all, cap, first, named, opt, phrase, WORD_END } from "../text/phrase";
import { placeInOrder } from "./side-order";
import { readTakenPoints } from "./taken-points";
import { readStatedLengths } from "./triangle-facts";

// ---------------------------------------------------------------------------------------------------------------
// The angle

const KIND = "nhọn|tù|vuông";
const ANGLE = phrase`góc ${named("kind", opt(KIND))}${named("x", "[a-z]")}${CAPITAL("O")}${named("y", "[a-z]")}${NAME_END}(?: ${named("kind", KIND)}${WORD_END})?(?:~\(?~(?:=|bằng|có số đo(?: bằng)?)~${named("size", "\\d{1,3}")}~(?:${DEGREE_MARK}|o(?!\p{L})))?`;
const GIVEN_ANGLE = phrase`(?:^~|(?<!sao~)(?:${cap("cho")}|${cap("vẽ")}) (?:một )?)[Gg]óc ${opt(KIND)}[a-z][A-Z][a-z]${NAME_END}`;
/** Degrees, by the first letter of the kind. */
const SIZES = new Map([
  ["v", 90],
  ["t", 120],
]);
const DEFAULT_SIZE = 60;
const RAY_LENGTH = 8;

const placeAt = (direction: number, length = RAY_LENGTH): Coord => [
  length * Math.cos(direction),
  length * Math.sin(direction),
];

/** An angle whose vertex lies at the origin and whose first ray points to the right. */
class RayAngle {
  /** Radians, by the letter of the ray. */
  readonly rays: Map<string, number>;

  constructor(
    readonly vertex: string,
    readonly sides: readonly [string, string],
    readonly size: number,
  ) {
    this.rays = new Map([
      [sides[0], 0],
      [sides[1], size],
    ]);
  }

  /** A further ray; nothing when its letter is taken. */
  drawRay(letter: string, direction: number): Intent2d[] {
    if (this.rays.has(letter)) return [];
    this.rays.set(letter, direction);
    return this.drawEnd(letter, direction, RAY_LENGTH);
  }

  drawEnd(name: string, direction: number, length: number): Intent2d[] {
    return [
      makeAddPointIntent(name, { kind: "free", at: placeAt(direction, length) }),
      makeConnectIntent(this.vertex, name, "ray"),
    ];
  }

  drawSides(): Intent2d[] {
    return [
      makeAddPointIntent(this.vertex, { kind: "free", at: [0, 0] }),
      ...[...this.rays].flatMap(([letter, direction]) => this.drawEnd(letter, direction, RAY_LENGTH)),
    ];
  }
}

/** The first angle of a statement; nothing when it is told to have a size that it can't have. */
export function parseAngleXOy(problem: string): RayAngle | undefined {
  const angle = first(ANGLE, problem);
  if (!angle || angle.x === angle.y) return undefined;
  const { x, O, y, kind } = angle;
  const told = all(ANGLE, problem).find(
    (other) => other.size && other.O === O && [x, y].every((ray) => (other.x + other.y).includes(ray)),
  )?.size;
  const size = told ? parseDecimal(told) : (SIZES.get(kind.charAt(0)) ?? DEFAULT_SIZE);
  const isPossible = size > 0 && size < 180 && (!kind.startsWith("v") || size === 90);
  return isPossible ? new RayAngle(O, [x, y], degToRad(size)) : undefined;
}

// ---------------------------------------------------------------------------------------------------------------
// Further rays

const RAY = `${CAPITAL("O")}${named("ray", "[a-z]")}${NAME_END}` as const;
/** "góc xOz", "góc AOB", or the angle that was spoken of */
const OF_ANGLE =
  `(?: (?:của )?(?:góc |∠~)?(?:${named("p", "[A-Za-z]")}[A-Z]${named("q", "[A-Za-z]")}${NAME_END}|(?:góc )?(?:đó|này|trên)))?` as const;
const BISECTORS = [
  // "Ot là tia phân giác của góc xOy"
  phrase`${CAPITALS_START}${RAY} là ${opt("tia|đường")}phân~giác${WORD_END}${OF_ANGLE}`,
  // "Vẽ tia phân giác Ot của góc xOy", "góc xOy và tia phân giác Ot"
  phrase`phân~giác ${RAY}${OF_ANGLE}`,
];
/** "Oz là tia đối của tia Ox", "Vẽ tia đối Oz của tia Ox" */
const OPPOSITES = [
  phrase`${CAPITALS_START}${RAY} là tia đối của ${opt("tia")}[A-Z]${named("other", "[a-z]")}${NAME_END}`,
  phrase`tia đối ${RAY} của ${opt("tia")}[A-Z]${named("other", "[a-z]")}${NAME_END}`,
];

/** Half way between two directions, on the side of the smaller angle. */
function halfway(from: number, to: number): number {
  const turn = Math.atan2(Math.sin(to - from), Math.cos(to - from));
  return from + turn / 2;
}

function* drawFurtherRays(
  text: string,
  angle: RayAngle,
  rayOf: (name: string) => string,
): Generator<Intent2d[]> {
  const { rays, sides } = angle;
  const directionOf = (name: string) => rays.get(name) ?? rays.get(rayOf(name));
  for (const { O, ray, p, q } of BISECTORS.flatMap((form) => all(form, text))) {
    const [from, to] = [directionOf(p || sides[0]), directionOf(q || sides[1])];
    if (O === angle.vertex && from !== undefined && to !== undefined && from !== to)
      yield angle.drawRay(ray, halfway(from, to));
  }
  // "Vẽ tia Oz sao cho góc xOz = 40°"
  for (const { x, O, y, size } of all(ANGLE, text)) {
    const [known, ray] = rays.has(x) ? [x, y] : [y, x];
    const direction = rays.get(known);
    const turn = degToRad(parseDecimal(size || "0")) * (known === sides[1] ? -1 : 1);
    if (O === angle.vertex && direction !== undefined && turn !== 0)
      yield angle.drawRay(ray, direction + turn);
  }
  for (const { O, ray, other } of OPPOSITES.flatMap((form) => all(form, text))) {
    const direction = rays.get(other);
    if (O === angle.vertex && direction !== undefined) yield angle.drawRay(ray, direction + Math.PI);
  }
}

/** "ở ngoài góc xOy vẽ hai tia OA và OB sao cho OA ⊥ Ox, OB ⊥ Oy" */
const OUTSIDE = phrase`ngoài ${opt("của")}góc`;
const UPRIGHT = phrase`${CAPITAL("O")}${CAPITAL("A")}~(?:⊥|vuông~góc(?: với)?)~${opt("tia")}[A-Z]${named("ray", "[a-z]")}${NAME_END}`;

function* drawOutwardRays(text: string, angle: RayAngle): Generator<Intent2d[]> {
  for (const { O, A, ray } of OUTSIDE.test(text) ? all(UPRIGHT, text) : []) {
    const side = angle.sides.indexOf(ray);
    const direction = side === 0 ? -Math.PI / 2 : angle.size + Math.PI / 2;
    if (O === angle.vertex && side >= 0) yield angle.drawEnd(A, direction, 0.6 * RAY_LENGTH);
  }
}

// ---------------------------------------------------------------------------------------------------------------
// Points

const THIS_ANGLE = "(?:góc(?: (?:[a-z][A-Z][a-z]|đó|này|trên|[A-Z]))?|[a-z][A-Z][a-z])(?![\\p{L}\\d'′’])";
const P = `${CAPITAL("P")}${NAME_END}` as const;
const BISECTOR = `tia phân~giác ${opt("của")}${THIS_ANGLE}`;
const ON_BISECTOR = [
  phrase`${cap("trên")} ${BISECTOR} lấy ${opt("một")}${opt("điểm")}${P}`,
  phrase`${CAPITALS_START}${P} (?:là (?:một )?điểm )?(?:thuộc|nằm trên) ${BISECTOR}`,
];
const INSIDE = phrase`(?:${cap("điểm")}|${cap("lấy")}|${cap("cho")}) ${opt("một")}${opt("điểm")}${P} ${opt("nằm|ở")}${opt("bên|ở")}trong ${THIS_ANGLE}`;
/** "Tia phân giác của góc xOy cắt AB tại M" */
const BISECTOR_CUTS = phrase`phân~giác ${opt("của")}${THIS_ANGLE} cắt ${opt("đoạn(?: thẳng)?|cạnh")}${PAIR("line")}${NAME_END} (?:tại|ở) ${opt("điểm")}${P}`;

function* placePoints(text: string, angle: RayAngle): Generator<Intent2d[]> {
  const { size, vertex } = angle;
  for (const { P } of ON_BISECTOR.flatMap((form) => all(form, text)))
    yield angle.drawEnd(P, size / 2, 0.55 * RAY_LENGTH);
  for (const { P } of all(INSIDE, text))
    yield [makeAddPointIntent(P, { kind: "free", at: placeAt(0.4 * size, 0.5 * RAY_LENGTH) })];
  for (const { line, P } of all(BISECTOR_CUTS, text)) {
    const [a = "", b = ""] = line;
    if ([a, b, P].includes(vertex) || line.includes(P)) continue;
    yield [
      makeAddPointIntent(P, { kind: "angleBisectorFoot", from: vertex, onLine: line }),
      makeConnectIntent(vertex, P),
      makeConnectIntent(a, b),
    ];
  }
}

/** The longest stated length on a ray, as a part of the ray. */
const LONGEST = 0.75;

/** Points that the statement compares by their lengths from the vertex, on whichever ray: parts of their rays. */
function findSharesOfRays(
  problem: string,
  angle: RayAngle,
  names: readonly string[],
): ReadonlyMap<string, number> {
  const lengths = readStatedLengths(problem).flatMap(({ side, length }) => {
    const name = side.replace(angle.vertex, "");
    return name.length === 1 && names.includes(name) ? [[name, length.value] as const] : [];
  });
  const longest = Math.max(...lengths.map(([, value]) => value));
  if (lengths.length > 0) return new Map(lengths.map(([name, value]) => [name, (LONGEST * value) / longest]));
  return placeInOrder(names, angle.vertex, problem) ?? new Map();
}

// ---------------------------------------------------------------------------------------------------------------
// A circle on the rays

/** "Đường tròn tâm I tiếp xúc với Ox tại A và cắt Oy tại B, C" */
const TANGENT_CIRCLE = phrase`tròn ${opt("tâm")}\(?~${CAPITAL("I")}~\)? ${opt("di~động|thay đổi|cố định")}tiếp~xúc ${opt("với")}${opt("tia")}[A-Z]${named("ray", "[a-z]")} (?:tại|ở) ${opt("điểm")}${CAPITAL("T")} ${opt("và")}cắt ${opt("tia")}[A-Z]${named("other", "[a-z]")} (?:tại|ở) ${opt("(?:hai |các )?điểm")}${CAPITAL("B")}~(?:,|và)~${CAPITAL("C")}${NAME_END}`;
/** How much larger than the circle that touches both rays. */
const LARGER = 0.35;

function* drawTangentCircle(text: string, { vertex, rays }: RayAngle): Generator<Intent2d[]> {
  for (const { I, T, B, C, ray, other } of all(TANGENT_CIRCLE, text)) {
    const [touched, cut] = [rays.get(ray), rays.get(other)];
    if (touched === undefined || cut === undefined || touched === cut) continue;
    const turn = Math.sign(Math.sin(cut - touched)) * (Math.tan(Math.abs(cut - touched) / 2) + LARGER);
    yield [
      makeAddPointIntent(I, { kind: "affine", points: [vertex, T], weights: [0, 1], rot: [-turn, turn] }),
      makeDrawCircleIntent(I, "centerThrough", { center: I, through: T }),
      ...[B, C].map((name, branch) =>
        makeAddPointIntent(name, {
          kind: "intersection",
          of: [vertex + other, I],
          branch: branch === 0 ? 0 : 1,
        }),
      ),
    ];
  }
}

// ---------------------------------------------------------------------------------------------------------------

export const gocXOy: PlaneRule = {
  id: "gocXOy",
  example: "Cho góc nhọn xOy. Vẽ tia phân giác Ot của góc xOy",
  patterns: [ANGLE],
  match(context) {
    const { problem, clauses } = context;
    const angle = parseAngleXOy(problem);
    if (!angle) return [];
    const onRays = clauses
      .flatMap(({ text }) => readTakenPoints(text))
      .filter(({ host }) => host.charAt(0) === angle.vertex && /[a-z]/.test(host));
    const rayOf = (name: string): string => onRays.find((point) => point.name === name)?.host.charAt(1) ?? "";
    const shares = findSharesOfRays(
      problem,
      angle,
      onRays.map(({ name }) => name),
    );
    let sides = angle.drawSides();
    return eachClause<Intent2d>(function* ({ text }: Clause) {
      const told = [
        ...drawFurtherRays(text, angle, rayOf),
        ...drawOutwardRays(text, angle),
        ...placePoints(text, angle),
        ...drawTangentCircle(text, angle),
        ...readTakenPoints(text).flatMap(({ name, host }) => {
          const t = shares.get(name);
          const place = { kind: "onSegment", of: host, ...(t ? { t } : {}) } as const;
          return rayOf(name) ? [[makeAddPointIntent(name, place)]] : [];
        }),
      ];
      if (told.length === 0 && !GIVEN_ANGLE.test(text)) return;
      yield [...sides, ...told.flat()];
      sides = [];
    })(context);
  },
};
