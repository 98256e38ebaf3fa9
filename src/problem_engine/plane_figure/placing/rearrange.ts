/** Other places for the points whose place nothing states, for a figure that doesn't work out with the default ones. */
import type { ConstructionSpec, PointEntity } from "../../plane_model/entities";
import type { DrawShapeIntent, Intent2d } from "../../plane_model/intents";
import { knownVariant } from "../../plane_model/templates";

/** The first arrangement that passes, or null. Unless the statement `isSized`, a triangle that a rule laid out may stretch. */
export function rearrange(
  intents: readonly Intent2d[],
  spec: ConstructionSpec,
  passes: (moved: ConstructionSpec) => boolean,
  isSized = true,
): ConstructionSpec | null {
  for (const move of arrangements(intents, spec.points, isSized)) {
    const moved = { ...spec, points: spec.points.map(move) };
    if (passes(moved)) return moved;
  }
  return null;
}

type Move = (point: PointEntity, i: number) => PointEntity;

/** Factors for x and y. Forms with a level side survive them, unless they need equal sides. */
const STRETCHES = [
  [1, 1.7],
  [1.7, 1],
  [1, 0.6],
  [1, 2.6],
  [2.6, 1],
] as const;

/** Two points in a row that stand freely on a circle or on one of its arcs change places: rays through them then meet on the other side. */
export function* turnChords(points: readonly PointEntity[]): Generator<Move> {
  const onRims = points.filter(({ kind }) => kind === "onArc" || kind === "onCircle");
  for (const [i, one] of onRims.entries()) {
    const two = onRims[i + 1];
    if (two && rimOf(one) === rimOf(two)) yield exchange([one, two], [1, 0]);
  }
}

const rimOf = (point: PointEntity): string =>
  point.kind === "onArc"
    ? [point.circle, point.a, point.b, point.mode, point.ref].join()
    : point.kind === "onCircle"
      ? point.circleId
      : "";

/** In so many steps a point goes once around its circle: a tangent there then meets the sides that it is told to meet. */
const STEPS_AROUND = 12;

function* goAround(points: readonly PointEntity[]): Generator<Move> {
  for (const one of points)
    for (let step = 1; one.kind === "onCircle" && !one.from && step < STEPS_AROUND; step += 1) {
      const theta = one.theta + (2 * Math.PI * step) / STEPS_AROUND;
      yield (point) => (point === one ? { ...one, theta } : point);
    }
}

/** Parts of a line, no two gaps alike. */
const IN_A_ROW = [-0.3, 0.05, 0.55, 0.85, 1.3, 1.6];

/** The points of each line in the order in which they are told: "lấy lần lượt A, B, C". */
const lineUp =
  (points: readonly PointEntity[]): Move =>
  (point) => {
    if (point.kind !== "onLine") return point;
    const row = points.filter((other) => other.kind === "onLine" && other.lineId === point.lineId);
    const at = row.findIndex(({ name }) => name === point.name);
    return row.length > 2 ? { ...point, t: IN_A_ROW[at] ?? point.t } : point;
  };

/** Each corner goes to where the one stands that `order` names. */
const exchange =
  (corners: readonly PointEntity[], order: readonly number[]): Move =>
  (point) => {
    const next = corners[order[corners.indexOf(point)] ?? -1];
    return next ? { ...next, name: point.name } : point;
  };

const cornersOf = ({ labels }: DrawShapeIntent, points: readonly PointEntity[]): PointEntity[] => {
  const corners = labels.flatMap(
    (label) => points.find(({ name, kind }) => name === label && kind === "free") ?? [],
  );
  return corners.length === labels.length ? corners : [];
};

const TURNED_OVER = [
  [3, 2, 1, 0],
  [1, 0, 3, 2],
];
/** Opposite sides of a quadrilateral change places: of a trapezoid the other base is then the longer one. */
export const turnOverQuads = (shapes: readonly DrawShapeIntent[], points: readonly PointEntity[]): Move[] =>
  shapes.flatMap((shape) => {
    const corners = cornersOf(shape, points);
    if (corners.length !== 4) return [];
    const turned = TURNED_OVER.map((order) => exchange(corners, order));
    // Of two places that the sizes leave to a corner, a low start finds the nearer one.
    const lower =
      (move: Move): Move =>
      (point, i) => {
        const moved = move(point, i);
        return moved.kind === "free" && corners.includes(point) ? { ...moved, y: 0.4 * moved.y } : moved;
      };
    return [...turned, ...[(point: PointEntity) => point, ...turned].map(lower)];
  });

/** The corners of a quadrilateral that nothing forms, or that lies in a circle, move on by one, two or three places: its sides then meet at other ends. */
function* turnCorners(intents: readonly Intent2d[], points: readonly PointEntity[]): Generator<Move> {
  for (const intent of intents) {
    const isOpen =
      intent.op === "mark-shape" || (intent.op === "draw-shape" && intent.shape === "quadrilateral");
    if (!isOpen || intent.labels.length !== 4) continue;
    const corners = intent.labels.flatMap((label) =>
      points.filter(({ name, kind }) => name === label && (kind === "onCircle" || kind === "free")),
    );
    if (new Set(corners.map(({ kind }) => kind)).size === 1 && corners.length === 4)
      for (const by of [1, 2, 3])
        yield exchange(
          corners,
          [0, 1, 2, 3].map((i) => (i + by) % 4),
        );
  }
}

/** A triangle that nothing forms leans to the other side: a tangent at its top then meets the base beyond the other end. */
function* leanOver(intents: readonly Intent2d[], points: readonly PointEntity[]): Generator<Move> {
  for (const intent of intents) {
    if (intent.op !== "draw-shape" || intent.variant !== "any" || intent.explicitCoords) continue;
    const [top, one, two, more] = cornersOf(intent, points);
    if (top?.kind === "free" && one?.kind === "free" && two?.kind === "free" && !more)
      yield (point) => (point === top ? { ...top, x: one.x + two.x - top.x } : point);
  }
}

function* arrangements(
  intents: readonly Intent2d[],
  points: readonly PointEntity[],
  isSized: boolean,
): Generator<Move> {
  const { placed, formed, onSide } = readHolds(intents, isSized);
  const isOpen = (point: PointEntity) => point.kind === "free" && !placed.has(point.name);
  const scatter: Move = (point, i) =>
    point.kind === "free" && isOpen(point) && !formed.has(point.name)
      ? { ...point, x: point.x + ((7 * i + 3) % 11) * 0.2, y: point.y + ((5 * i + 2) % 13) * 0.15 }
      : point;
  const spread: Move = (point, i) =>
    point.kind === "onCircle" && !point.from
      ? { ...point, theta: point.theta + ((7 * i + 3) % 11) * 0.12 }
      : point;
  const towards =
    (end: 0 | 1): Move =>
    (point) =>
      (point.kind === "onSegment" || point.kind === "onLine") && onSide.has(point.name)
        ? { ...point, t: (point.t + end) / 2 }
        : point;
  const ends = [towards(0), towards(1)];
  const stagger: Move = (point, i) =>
    (point.kind === "onSegment" || point.kind === "onLine") && onSide.has(point.name)
      ? { ...point, t: 0.2 + ((5 * i + 2) % 7) * 0.1 }
      : point;
  const alongArcs = [0.2, 0.8].map(
    (t): Move =>
      (point) =>
        point.kind === "onArc" ? { ...point, t } : point,
  );
  const stretches = STRETCHES.map(
    ([x, y]): Move =>
      (point) =>
        point.kind === "free" && isOpen(point) ? { ...point, x: point.x * x, y: point.y * y } : point,
  );

  yield scatter;
  yield lineUp(points);
  yield* turnCorners(intents, points);
  yield spread;
  yield* turnChords(points);
  yield* ends;
  yield stagger;
  yield* alongArcs;
  yield* stretches;
  yield* leanOver(intents, points);
  yield* goAround(points);
}

/** What the steps say of points: a place, a form that they belong to, or only a side that they lie on. */
function readHolds(intents: readonly Intent2d[], isSized: boolean) {
  const holds = { placed: new Set<string>(), formed: new Set<string>(), onSide: new Set<string>() };
  for (const intent of intents) {
    if (intent.op === "draw-shape") {
      const { labels, shape, variant, explicitCoords } = intent;
      const isOnlyOrdered = !isSized && shape === "triangle" && variant === "any";
      const hold =
        explicitCoords && !isOnlyOrdered
          ? holds.placed
          : (explicitCoords || knownVariant(shape, variant) !== "any") && holds.formed;
      if (hold) for (const label of labels) hold.add(label);
    } else if (intent.op === "add-point") {
      const { name, constraint } = intent;
      if (constraint.kind === "free" && constraint.at) holds.placed.add(name);
      if (constraint.kind === "onSegment" && constraint.t === undefined) holds.onSide.add(name);
    }
  }
  return holds;
}
