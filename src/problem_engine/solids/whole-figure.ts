/** Seeks everything that a statement leaves open at once, from several starts, and takes the figure that is easiest to read. */
import { minimizeSquares } from "../../calc/least-squares";
import { cross, distance, dot, length, sub, type Vec3 } from "../../common/vec3";
import { numbersOf, type Part, partsOf, slopesBy } from "../solving/slopes";
import { scatter } from "../solving/solve";
import { rimsOf } from "../story/bodies";
import { isKnown, lookupIn, numbersIn } from "../story/places";
import type { Choice } from "../story/relations";
import type { Story } from "../story/story";
import {
  isKind,
  isStraight,
  type Lookup,
  openParts,
  type Point,
  readOpen,
  type Thing,
  writeOpen,
} from "../story/things";
import { isSpent, spend } from "../text/budget";
import { isFree } from "./free-places";

const MOST_STARTS = 20;
/** When none of so many starts has met all conditions, they contradict each other. */
const HOPELESS = 6;
/** So many figures are compared. */
const ENOUGH = 2;
/** Numbers that a statement leaves open; no problem of a book has more. */
const MOST_OPEN = 48;
const EXACT = 1e-6;
/** In sizes of the figure: nearer points would look like one. */
const APART = 0.02;
const SAME = 1e-6;

/** In sizes of the figure: when they are as far apart as that, no other figure need be tried. */
const CLEAR = 0.12;

/** So clearly a search tries to meet the choices that lead it. */
const LED = 0.15;
/** Of a cone as high as wide; one that is twice as high, or half, may stay, and a pencil where there is no other. */
const SLIM = 0.25;

/** How far from its guess a search begins, time after time; then comes one that knows no guess. */
const SHAKES = [0, 0.03, 0.1, 0.25, 0.5];

/** The corners of a solid move so much less than the lines and planes that are laid around it, unless those have a guess, too. */
const HEAVY = 20;

/**
 * How far apart the nearest points are, or how thin the thinnest solid or face: a share of the whole, small where a figure is hard to read.
 * Two points that `mayMeet` are one by what was told of them.
 */
export function clearnessOf(
  points: readonly Point[],
  { shapes, bodies }: Story,
  at: Lookup,
  mayMeet: (point: Point) => boolean = () => false,
): number {
  const all = points.flatMap((one, i) =>
    points.slice(i + 1).map((other) => ({ one, other, gap: distance(at(one), at(other)) })),
  );
  const least = SAME * Math.max(...all.map(({ gap }) => gap));
  const gaps = all.flatMap(({ one, other, gap }) =>
    gap > least || !mayMeet(one) || !mayMeet(other) ? gap : [],
  );
  const rooms = shapes.map(({ corners, isSolid }) => roomOf(corners.map(at), isSolid));
  for (const body of bodies) {
    const { low, high, radius } = at(body);
    const width = Math.exp(-Math.abs(Math.log(distance(low, high) / (2 * radius))));
    rooms.push(Math.max(SLIM * width, Math.min(width, 2 * APART)));
  }
  return Math.min(1, Math.min(...gaps) / Math.max(...gaps) || 1, ...rooms);
}

/** As a share of the cube or square on the longest edge. */
function roomOf([from, ...others]: readonly Vec3[], isSolid: boolean): number {
  const arms = others.map((corner) => sub(corner, from!));
  const size = Math.max(...arms.map(length));
  const faces = arms.flatMap((u, i) => arms.slice(i + 1).map((v) => cross(u, v)));
  if (!isSolid) return Math.max(...faces.map(length)) / size ** 2;
  const room = Math.max(...faces.flatMap((face) => arms.map((w) => Math.abs(dot(face, w)))));
  // A pillar may stay, though it is easily taken for a line; a sheet may not.
  const thickness = room / (Math.max(...faces.map(length)) * size);
  return Math.max(room / size ** 3, Math.min(thickness, 2 * APART));
}

/** Lengths in units of `size`, directions as they are. */
function numbersFor(open: readonly Thing[], size: number, { guesses, shapes, things }: Sought) {
  const isBall = shapes.length === 0 && things.some((one) => isKind(one, "sphere"));
  const heavy = isBall || [...guesses.keys()].some(isStraight) ? 1 : HEAVY;
  const numbers = numbersOf(open, (thing, own) =>
    readOpen(thing, own, (thing.isShare ? 1 : size) / (guesses.has(thing) ? heavy : 1)),
  );
  const { count, slots, valuesAt } = numbers;
  return {
    ...numbers,
    lookup: (x: readonly number[]): Lookup => lookupIn(valuesAt(x)),
    /** Points begin above the ground, and lengths are no less than nothing; a ball may be cut below its middle. */
    start(seed: number, isLoose: (thing: Thing) => boolean): number[] {
      const x = Array.from({ length: count }, scatter(7919 * (seed + 1), 48_271));
      const upward = new Set(
        slots.flatMap(({ thing, to }) =>
          isKind(thing, "point", "number") && !thing.isShare ? [to - 1] : [],
        ),
      );
      const begin = x.map((value, i) => (upward.has(i) ? Math.abs(value) : value));
      const shake = SHAKES[seed % (SHAKES.length + 1)];
      if (shake === undefined) return begin;
      for (const { thing, from, to } of slots) {
        const guess = guesses.get(thing);
        const told = guess !== undefined && thing.isFlat ? writeOpen(thing, guess) : numbersIn(guess ?? {});
        const values = told.slice(0, to - from);
        const own = seed === 0 && isLoose(thing) ? 0 : shake;
        for (const [i, value] of values.entries()) begin[from + i] = heavy * (value + own * x[from + i]!);
      }
      return begin;
    },
  };
}

type Sought = Pick<Story, "conditions" | "choices" | "guesses" | "isFlat" | "bodies" | "shapes" | "things">;

/** What a search for everything at once needs; `leads` are choices that it heeds on its way. */
export function searchFor(
  sought: Sought,
  points: readonly Point[],
  size: number,
  leads: readonly Choice[] = [],
) {
  const { conditions, choices, guesses, bodies, isFlat } = sought;
  const told = [...conditions, ...choices].flatMap(({ things }) => things);
  // Nothing may be told of a plane but that it has an edge with another.
  const laid = [...guesses.keys()].filter(isStraight);
  const numbers = numbersFor([...openParts([...points, ...bodies, ...told, ...laid])], size, sought);
  const parts = partsOf(numbers.slots, conditions, size);
  const led = partsOf(
    [],
    leads.flatMap(({ things, clearly }) =>
      clearly ? { things, dimension: 0, misses: (at) => [Math.max(0, LED - clearly(at, size))] } : [],
    ),
    size,
  );
  const missesOf = (some: readonly Part[]) => (x: readonly number[]) => {
    const at = numbers.lookup(x);
    spend(some.length);
    return some.flatMap(({ misses }) => misses(at, x));
  };
  const areMet = (some: readonly Part[], x: readonly number[]) =>
    missesOf(some)(x).every((miss) => Math.abs(miss) < EXACT);
  const settle = (some: readonly Part[], x: readonly number[]) => {
    if (areMet(some, x)) return x;
    return minimizeSquares(missesOf(some), x, { steps: 60, slopesOf: slopesBy(numbers, lookupIn, some) });
  };
  // The solid takes its shape before anything is laid through it.
  const first = parts.filter(({ touched }) => [...touched].every((thing) => guesses.has(thing)));
  // A radius or an edge of which no condition speaks is as long as usual.
  const isLoose = (thing: Thing) =>
    bodies.length > 0 || (!isFlat && !parts.some(({ touched }) => touched.has(thing)));
  return {
    ...numbers,
    isSolved: (x: readonly number[]) => areMet(parts, x),
    find(seed: number) {
      const x = settle(first, numbers.start(seed, isLoose));
      // To the right side first: "M nằm ngoài đoạn AB sao cho MA = 2MB" has a place on the wrong one, too.
      const begin = led.length > 0 ? settle([...parts, ...led], settle([...first, ...led], x)) : x;
      return settle(parts, begin);
    },
  };
}

interface Fitting {
  readonly at: Lookup;
  readonly clearness: number;
  /** How many wishes it misses */
  readonly unusual: number;
}

/** Of solids the first that is nearly as clear as any: it begins with the places that books give to their corners. */
function chooseFrom(fitting: readonly Fitting[], hasEdges: boolean): Fitting | undefined {
  const worthOf = ({ clearness, unusual }: Fitting) => clearness - unusual;
  if (!hasEdges) return fitting.toSorted((one, other) => worthOf(other) - worthOf(one))[0];
  const least = Math.min(...fitting.map(({ unusual }) => unusual));
  const usual = fitting.filter(({ unusual }) => unusual === least);
  const enough = Math.min(CLEAR, 0.6 * Math.max(...usual.map(({ clearness }) => clearness)));
  return usual.find(({ clearness }) => clearness >= enough);
}

/** `size` is about how long its lines are. Null when no figure meets all that is told; of several it is one that meets the wishes. */
export const placeWhole = (...sought: Parameters<typeof findWhole>): Lookup | null =>
  findWhole(...sought)?.at ?? null;

function findWhole(
  story: Story,
  points: readonly Point[],
  size: number,
  wishes: readonly Choice[] = [],
  mayMeet?: (point: Point) => boolean,
  leads: readonly Choice[] = story.isFlat || isFree(story) ? story.choices : [],
): Fitting | null {
  const { choices, bodies } = story;
  const ends = bodies.flatMap((body) => rimsOf(body).map(story.centre));
  const { count, lookup, isSolved, find } = searchFor(story, [...points, ...ends], size, leads);
  if (count > MOST_OPEN) return null;
  const fitting: Fitting[] = [];
  const isRound = bodies.length > 0 || story.things.some((one) => isKind(one, "sphere"));
  const hasEdges = story.isSpace && !isRound && story.shapes.some(({ isSolid }) => isSolid);
  let solved = 0;
  const isUsual = ({ clearness, unusual }: Fitting) => clearness > unusual;
  const isClear = ({ clearness }: Fitting) => !hasEdges || clearness > CLEAR / 2;
  for (
    let seed = 0;
    seed < MOST_STARTS && !isSpent() && fitting.filter((one) => isUsual(one) && isClear(one)).length < ENOUGH;
    seed += 1
  ) {
    if (seed === HOPELESS && solved === 0) return null;
    const x = find(seed);
    if (!isSolved(x)) continue;
    solved += 1;
    const at = lookup(x);
    if (!points.every((point) => isKnown(point, at)) || !choices.every(({ holds }) => holds(at))) continue;
    const found = clearnessOf(points, story, at, mayMeet);
    const unusual = wishes.filter(({ holds }) => !holds(at)).length;
    const one = { at, clearness: found, unusual };
    if (found > CLEAR && unusual === 0) return one;
    if (found > APART) fitting.push(one);
  }
  const best = chooseFrom(fitting, hasEdges);
  // "S nằm trên tia đối của tia OO'", "(P) qua M và B cắt SC tại E": where nothing lies where it should, a search is led there.
  const all = [...choices, ...wishes].filter(({ clearly }) => clearly);
  const isMissed = leads.length === 0 && solved > 0 && all.length > 0 && !(best && isUsual(best));
  const led = isMissed ? findWhole(story, points, size, wishes, mayMeet, all) : null;
  return (led && best && hasEdges && led.unusual >= best.unusual ? best : (led ?? best)) ?? null;
}
