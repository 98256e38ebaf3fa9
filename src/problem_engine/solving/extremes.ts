/**
 * Where something is least or greatest among all places that the conditions allow.
 *
 * The places form a line or surface. At each step it is followed a little way in all its directions, which gives slope and
 * curvature, and these tell where the extreme should be.
 */
import { solveLinear } from "../../calc/array";
import { minimizeSquares, slopesAt } from "../../calc/least-squares";
import { isSpent } from "../text/budget";
import { type OpenProblem, scatter } from "./solve";

/** So many extremes are compared, found from so many starts at most. */
const ENOUGH = 5;
const STARTS = 24;
const ROUNDS = 40;
const STEP = 1e-3;
const HOLDS = 1e-7;
const MOST_WAYS = 4;
/** Of the extreme; the slopes tell it no better. */
const NEAR = 3e-6;
const FLAT = 1e-4;
/** No figure reaches so far: there is no extreme. */
const FAR = 60;

type Numbers = readonly number[];
type Residuals = OpenProblem["residualsAt"];

const dot = (a: Numbers, b: Numbers): number => a.reduce((sum, value, i) => sum + value * b[i]!, 0);
const moved = (x: Numbers, ways: readonly Numbers[], by: Numbers): number[] =>
  x.map((value, i) => ways.reduce((sum, way, k) => sum + by[k]! * way[i]!, value));

/** Every place where it is least; nothing when there is no such place, or when it is a whole line of them. */
export function findExtremes(
  { residualsAt, startAt, isMeant = () => true }: OpenProblem,
  sizeAt: (x: Numbers) => number,
): Numbers[] {
  const random = scatter();
  let best: { places: Numbers[]; size: number } = { places: [], size: Number.POSITIVE_INFINITY };
  for (let attempt = 0, found = 0; attempt < STARTS && found < ENOUGH && !isSpent(); attempt++) {
    const x = descend(residualsAt, sizeAt, settle(residualsAt, startAt(attempt, random)));
    if (!x || !isMeant(x)) continue;
    found += 1;
    const size = sizeAt(x);
    const near = 1e-6 * Math.max(1, Math.abs(size));
    if (size < best.size - near) best = { places: [x], size };
    else if (size < best.size + near && !best.places.some((other) => areNear(other, x))) best.places.push(x);
  }
  return best.places.length < ENOUGH ? best.places : [];
}

const areNear = (one: Numbers, other: Numbers): boolean =>
  one.every((value, i) => Math.abs(value - other[i]!) < 1e-3);

/** Numbers near these at which the conditions hold. */
const settle = (residualsAt: Residuals, x: Numbers): Numbers =>
  residualsAt(x).length === 0 ? x : minimizeSquares(residualsAt, x, { steps: 60 });

function descend(
  residualsAt: Residuals,
  sizeAt: (x: Numbers) => number,
  start: Numbers,
): Numbers | undefined {
  let x = start;
  let reach = 0.5;
  for (let round = 0; round < ROUNDS; round++) {
    if (!residualsAt(x).every((miss) => Math.abs(miss) < HOLDS) || Math.hypot(...x) > FAR) return undefined;
    const ground = new Ground(residualsAt, x);
    const { ways } = ground;
    if (ways.length === 0 || ways.length > MOST_WAYS) return ways.length === 0 ? x : undefined;
    const { slope, curves } = shapeAt((by) => sizeAt(ground.at(by)), ways.length);
    const down = slope.map((value) => -value);
    const solved = solveLinear(curves, down);
    const bottom = isBowl(curves) && "x" in solved ? solved.x : undefined;
    if (bottom && Math.hypot(...bottom) < NEAR) return ground.at(bottom);
    const isTold = bottom !== undefined && dot(bottom, slope) < 0;
    const way = isTold ? bottom : down;
    const length = Math.hypot(...way);
    if (!(length > 1e-12)) return undefined;
    // Far from a bottom the slope tells only where it goes down.
    const far = isTold ? Math.min(length, reach) : reach;
    const by = way.map((value) => (value * far) / length);
    const next = settle(residualsAt, moved(x, ways, by));
    if (sizeAt(next) < sizeAt(x)) {
      x = next;
      reach *= 2;
    } else reach = far / 4;
  }
  return undefined;
}

/** Curved upwards in every direction, and in none much less than in the others. */
function isBowl(curves: readonly Numbers[]): boolean {
  const most = Math.max(...curves.map((row, i) => row[i]!));
  const rows = curves.map((row) => [...row]);
  return rows.every((row, i) => {
    const pivot = row[i]!;
    for (const below of rows.slice(i + 1)) {
      const factor = below[i]! / pivot;
      for (const k of below.keys()) below[k]! -= factor * row[k]!;
    }
    return pivot > FLAT * Math.max(1, most);
  });
}

/** The places around one where the conditions hold. */
class Ground {
  /** Directions of length 1, square to each other, in which they go on holding. */
  readonly ways: readonly Numbers[];
  private readonly slopes: readonly Numbers[];

  constructor(
    private readonly residualsAt: Residuals,
    private readonly x: Numbers,
  ) {
    const columns = slopesAt(x, residualsAt(x).length, residualsAt);
    this.slopes = (columns[0] ?? []).map((_, i) => columns.map((column) => column[i]!));
    const closed: Numbers[] = [];
    const ways: Numbers[] = [];
    const add = (list: Numbers[], vector: Numbers) => {
      const known = [...closed, ...ways];
      // Twice, as the first time leaves a trace of each.
      const rest = [...known, ...known].reduce(
        (left, each) => moved(left, [each], [-dot(left, each)]),
        vector,
      );
      const size = Math.hypot(...rest);
      if (size > 1e-5 * Math.max(1, Math.hypot(...vector))) list.push(rest.map((value) => value / size));
    };
    for (const row of this.slopes) add(closed, row);
    for (const i of x.keys())
      add(
        ways,
        x.map((_, k) => (k === i ? 1 : 0)),
      );
    this.ways = ways;
  }

  /** A small step along the ways and straight back to where the conditions hold. */
  at(by: Numbers): Numbers {
    let place: Numbers = moved(this.x, this.ways, by);
    const { slopes } = this;
    const matrix = slopes.map((row, i) => slopes.map((other, k) => dot(row, other) + (i === k ? 1e-10 : 0)));
    for (let step = 0; step < 6 && slopes.length > 0; step++) {
      const misses = this.residualsAt(place);
      if (misses.every((miss) => Math.abs(miss) < 1e-13)) break;
      const solved = solveLinear(
        matrix,
        misses.map((miss) => -miss),
      );
      if (!("x" in solved)) break;
      place = moved(place, slopes, solved.x);
    }
    return place;
  }
}

/** Slope and curvature at 0. */
function shapeAt(sizeAt: (by: Numbers) => number, count: number): { slope: number[]; curves: number[][] } {
  const at = (...steps: readonly (readonly [way: number, by: number])[]): number =>
    sizeAt(
      Array.from({ length: count }, (_, i) =>
        steps.reduce((sum, [way, by]) => sum + (way === i ? by : 0), 0),
      ),
    );
  const here = at();
  const both = Array.from({ length: count }, (_, i) => [at([i, STEP]), at([i, -STEP])] as const);
  const curves = both.map(([up, down], i) =>
    both.map(([other], k) =>
      i === k
        ? (up - 2 * here + down) / STEP ** 2
        : (at([i, STEP], [k, STEP]) - up - other + here) / STEP ** 2,
    ),
  );
  return { slope: both.map(([up, down]) => (up - down) / (2 * STEP)), curves };
}
