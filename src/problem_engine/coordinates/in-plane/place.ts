/**
 * Places a plane figure step by step, as one draws it on paper: what the conditions settle comes first, and what they leave open
 * stands where it keeps clear of everything else.
 */
import { minimizeSquares } from "../../../calc/least-squares";
import { distance, type Vec3, vec3 } from "../../../common/vec3";
import { clearnessOf } from "./../on-solids/whole-figure";
import { isKnown, lookupIn, type Value } from "../things/places";
import type { Choice } from "../things/relations";
import type { Story } from "../things/story";
import {
  type Circle,
  isKind,
  type Lookup,
  openForm,
  openParts,
  type Point,
  sourceOf,
  type Thing,
} from "../things/things";
import { wishesFor } from "./usual";

/** So many figures are tried. */
const ATTEMPTS = 6;
/**
 * The greatest miss at which a condition counts as met. Misses are divided by the size of the
 * figure first, so it is the same for large and small figures.
 */
const EXACT = 1e-6;
/** In sizes of the figure: no nearer need a point be to others, and no nearer may it be. */
const [CLEAR, APART] = [0.2, 0.02];
/** A figure that is as clear as that is taken at once. */
const ENOUGH = 0.07;
/** So clearly a point is drawn to its side. */
const LED = 0.15;
/**
 * The golden angle in radians, about 137.5°: starts turned by it one after another spread around
 * the middle without falling on the same few directions.
 */
const GOLDEN = 2.399963;

/** In sizes of the figure, with the first corner on top; where something speaks against the first, the next may do. */
const CORNERS: readonly (readonly (readonly [number, number])[])[] = [
  [
    [0.32, 0.8],
    [0, 0],
    [1, 0],
  ],
  [
    [0.68, 0.8],
    [0, 0],
    [1, 0],
  ],
  [
    [0.25, 0.6],
    [0.85, 0.68],
    [1.1, 0],
    [0, 0],
  ],
  [
    [0, 0.9],
    [0.8, 0.9],
    [1, 0],
    [0, 0],
  ],
  [
    [-0.15, 0.5],
    [0, 0],
    [1, 0],
  ],
];
/**
 * Three corners have three layouts and four have two, taken in turn: attempt 4 of a triangle uses
 * the one at index 1. For other counts nothing fits, the remainder by 0 is NaN, and the corners go
 * clockwise around a circle.
 */
const cornersOf = (count: number, attempt: number): readonly (readonly [number, number])[] => {
  const fitting = CORNERS.filter(({ length }) => length === count);
  const round = Array.from({ length: count }, (_, i) => {
    const turn = 2 - (2 * Math.PI * i) / count;
    return [0.5 + 0.5 * Math.cos(turn), 0.5 + 0.5 * Math.sin(turn)] as const;
  });
  return fitting[attempt % fitting.length] ?? round;
};

/** What is placed at once: the corners of a triangle, a circle with its centre. */
interface Unit {
  /**
   * The numbers of a unit lie one after another in this order, in the starts as well as in the
   * solutions.
   */
  readonly open: readonly Thing[];
  /**
   * How many numbers fix all of them together; as many settled conditions leave no freedom.
   */
  readonly size: number;
  readonly kind: "shape" | "circle" | "line" | "point" | "number";
}

/**
 * Puts each open thing into one unit only. Shapes choose first, then circles with their open
 * parts, then single things in the order of the story.
 */
function unitsOf(story: Story, open: ReadonlySet<Thing>): Unit[] {
  const left = new Set(open);
  const take = (kind: Unit["kind"], things: readonly Thing[]): Unit[] => {
    // Deleting succeeds only once for a thing, so what an earlier unit took is dropped here.
    const own = [...new Set(things)].filter((thing) => left.delete(thing));
    const size = own.reduce((sum, thing) => sum + openForm(thing).size, 0);
    return own.length > 0 ? [{ kind, open: own, size }] : [];
  };
  // A shape that shares a corner with one already taken isn't placed as a whole. After a triangle
  // ABC, the corners D and E of a square ABDE come singly.
  const isFree = (corners: readonly Thing[]) => corners.every((corner) => left.has(corner));
  const shapes = story.shapes.flatMap(({ corners }) => (isFree(corners) ? take("shape", corners) : []));
  const circles = story.things.flatMap((thing) =>
    isKind(thing, "circle")
      ? take(
          "circle",
          (sourceOf(thing).formula?.parts ?? []).map(sourceOf).filter((part) => part.isOpen),
        )
      : [],
  );
  const others = story.things.flatMap((thing) =>
    left.has(thing) ? take(isKind(thing, "point", "line") ? thing.kind : "number", [thing]) : [],
  );
  return [...shapes, ...circles, ...others, ...take("number", [...left])];
}

class Attempt {
  /**
   * The numbers as they are sought, with lengths in sizes of the figure. They are kept beside the
   * finished values because settleAll starts from them again.
   */
  private readonly numbers = new Map<Thing, readonly number[]>();
  private values = new Map<Thing, Value>();
  private at: Lookup = lookupIn(this.values);
  private middle = vec3(0, 0, 0);
  private reach = 0.5;

  /**
   * The count turns the starts and picks the first layout of corners, so that each attempt begins
   * differently.
   */
  constructor(
    private readonly plan: Plan,
    private readonly count: number,
  ) {}

  /** Null when a step leads nowhere. */
  run(): Lookup | null {
    const left = [...this.plan.units];
    while (left.length > 0) {
      // Ranked anew at every step, since each placed unit can settle others. Among equal ranks the
      // first is taken, which keeps the order of the units.
      const ranks = left.map((unit) => this.rankOf(unit));
      const next = ranks.indexOf(Math.max(...ranks));
      if (!this.place(left.splice(next, 1)[0]!)) return null;
    }
    return this.at;
  }

  /**
   * An arrow function, because it is handed to every() and has to keep its object.
   */
  private isPlaced = (thing: Thing): boolean => this.numbers.has(thing);

  /** What is settled comes first, what others hang on before these, and else the order in which it is told. */
  private rankOf({ open, size, kind }: Unit): number {
    // A condition counts as settled when all else that it touches is placed, and as pending when
    // it waits for a line or circle. A point needs two numbers: on two placed lines it ranks 100,
    // on one of them, with another line still to come, 44.
    let [settled, pending] = [0, 0];
    for (const { touched, weight, holder } of this.plan.conditions) {
      if (!open.some((thing) => touched.has(thing))) continue;
      const others = [...touched].filter((thing) => !open.includes(thing) && !this.isPlaced(thing));
      if (others.length === 0) settled += weight;
      else if (holder.some((thing) => others.includes(thing))) pending += 1;
    }
    if (settled >= size) return 100;
    if (kind === "shape") return 60;
    if (kind === "circle") return 40 + 5 * settled;
    if (kind === "line") return 36 + 5 * settled;
    if (kind === "number") return 20;
    if (pending === 0) return 50;
    return settled > 0 ? 44 : 30;
  }

  private valuesWith(open: readonly Thing[], x: readonly number[]): Map<Thing, Value> {
    // Works on a copy, so trying numbers doesn't disturb what is already placed.
    const values = new Map(this.values);
    let from = 0;
    for (const thing of open) {
      // Only the numbers listed as lengths are scaled: at a size of 4, 0.5 becomes 2, while an
      // angle stays as it is.
      const { size, lengths, read } = openForm(thing);
      const own = x
        .slice(from, from + size)
        .map((value, i) => (lengths.includes(i) ? value * this.plan.size : value));
      values.set(thing, read(own));
      from += size;
    }
    return values;
  }

  /** Of those that can be asked now the ones that speak of these things. */
  private among<Told extends { readonly touched: ReadonlySet<Thing> }>(
    told: readonly Told[],
    open: readonly Thing[],
  ): Told[] {
    // A condition with a part that isn't placed yet waits for the step that places it.
    const known = (thing: Thing) => open.includes(thing) || this.isPlaced(thing);
    return told.filter(
      ({ touched }) => [...touched].every(known) && open.some((thing) => touched.has(thing)),
    );
  }

  /** `leads` draw it to the side that is told or usual. */
  private solve(
    open: readonly Thing[],
    start: readonly number[],
    steps: number,
    leads: Plan["conditions"] = [],
  ) {
    const conditions = [...this.among(this.plan.conditions, open), ...leads];
    const missesAt = (x: readonly number[]) => {
      const at = lookupIn(this.valuesWith(open, x));
      return conditions.flatMap(({ misses }) => misses(at));
    };
    // With no condition there is nothing to improve, and the start itself is the solution.
    const x = conditions.length > 0 ? minimizeSquares(missesAt, start, { steps }) : [...start];
    const miss = Math.max(0, ...missesAt(x).map(Math.abs));
    // A miss that isn't a number would fail every comparison, so it counts as infinite and loses
    // to any real one.
    return { x, miss: Number.isFinite(miss) ? miss : Number.POSITIVE_INFINITY };
  }

  private place(unit: Unit): boolean {
    const { open } = unit;
    const choices = this.among(this.plan.choices, open);
    const wishes = this.among(this.plan.wishes, open);
    const leads = [...choices, ...wishes].flatMap(({ lead }) => lead ?? []);
    const fresh = this.among(this.plan.points, open);
    let best: { x: readonly number[]; score: number } | undefined;
    let nearest: { x: readonly number[]; miss: number } | undefined;
    // Each start is solved by itself. Those that meet the conditions and choices compete by score,
    // while the nearest of all is remembered in case none does.
    for (const [i, start] of this.startsFor(unit).entries()) {
      const steps = unit.kind === "shape" ? 40 : 20;
      let found = this.solve(open, start, steps);
      if (!nearest || found.miss < nearest.miss) nearest = found;
      if (found.miss > EXACT) continue;
      let at = lookupIn(this.valuesWith(open, found.x));
      if (leads.length > 0 && ![...choices, ...wishes].every(({ isClear }) => isClear(at))) {
        // The leads pull the solution to the clear side but may bend the conditions. The second
        // run leaves them out and starts from there, and its result replaces the first only if it
        // is exact again.
        const led = this.solve(open, this.solve(open, found.x, steps, leads).x, steps);
        const isBetter = led.miss < EXACT;
        if (isBetter) [found, at] = [led, lookupIn(this.valuesWith(open, led.x))];
      }
      if (!choices.every(({ holds }) => holds(at))) continue;
      // A choice must hold, but a wish only costs 1. Room adds at most 0.2 to a score, so where
      // the figure grows little, fewer lost wishes win.
      const lost = wishes.filter(({ holds }) => !holds(at)).length;
      const score =
        unit.kind === "shape"
          ? -i
          : this.scoreOf(
              unit,
              fresh.map(({ point }) => at(point)),
              at,
            );
      if (!best || score - lost > best.score) best = { x: found.x, score: score - lost };
      // Later layouts score lower by their index, so none can beat one that loses no wish.
      if (unit.kind === "shape" && lost === 0) break;
    }
    const chosen = best ?? nearest;
    if (!chosen) return false;
    this.keep(open, chosen.x);
    // The nearest start is kept although it failed, and then everything placed so far is moved
    // together. Choices aren't asked here; placeInPlane checks them at the end.
    return best !== undefined || this.settleAll();
  }

  private keep(open: readonly Thing[], x: readonly number[]): void {
    let from = 0;
    for (const thing of open) {
      const { size } = openForm(thing);
      this.numbers.set(thing, x.slice(from, from + size));
      from += size;
    }
    // The values, the lookup and the measure are renewed in this order, as each is made from the
    // one before.
    this.values = this.valuesWith(open, x);
    this.at = lookupIn(this.values);
    this.measure();
  }

  /** Where the last step doesn't fit to those before it, they give way. */
  private settleAll(): boolean {
    // The keys and values of the map come in the same order, and setting a thing again doesn't
    // move it, so the numbers still match their things.
    const open = [...this.numbers.keys()];
    const { x, miss } = this.solve(open, [...this.numbers.values()].flat(), 60);
    if (miss > EXACT) return false;
    this.keep(open, x);
    return true;
  }

  /**
   * Takes the box around the placed points and circles. A box of 4 by 3 at a size of 5 has a half
   * diagonal of 2.5 and so a reach of 0.5; below 0.3 it isn't let fall, or the next starts would
   * crowd together.
   */
  private measure(): void {
    const { size, points, circles } = this.plan;
    const marks = points
      .filter(({ touched }) => [...touched].every(this.isPlaced))
      .map(({ point }) => this.at(point));
    const rounds = circles
      .filter(({ touched }) => [...touched].every(this.isPlaced))
      .map(({ circle }) => this.at(circle));
    const xs = [
      ...marks.map(({ x }) => x),
      ...rounds.flatMap(({ centre, radius }) => [centre.x - radius, centre.x + radius]),
    ];
    const ys = [
      ...marks.map(({ y }) => y),
      ...rounds.flatMap(({ centre, radius }) => [centre.y - radius, centre.y + radius]),
    ];
    if (xs.length === 0) return;
    const [left, right, low, high] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
    this.middle = vec3((left + right) / 2 / size, (low + high) / 2 / size, 0);
    this.reach = Math.max(0.3, Math.hypot(right - left, high - low) / 2 / size);
  }

  /** How clear it stands, and how much it makes the figure grow. */
  private scoreOf({ kind, open }: Unit, fresh: readonly Vec3[], at: Lookup): number {
    const { points, circles, size } = this.plan;
    // Read from the places before this step, while the circles below also include those that are
    // just being tried.
    const old = points
      .filter(({ touched }) => [...touched].every(this.isPlaced))
      .map(({ point }) => this.at(point));
    const rounds: Circle[] = circles
      .filter(({ touched }) => [...touched].every((thing) => open.includes(thing) || this.isPlaced(thing)))
      .map(({ circle }) => at(circle));
    const wide = 2 * this.reach * size;
    const gaps = fresh.flatMap((one, i) =>
      [...old, ...fresh.slice(i + 1)].map((other) => distance(one, other)),
    );
    // A point on the rim is meant to lie there, so only points off it count. A new circle is also
    // held against the points that already stand.
    const offRims = [...fresh, ...(kind === "circle" ? old : [])].flatMap((point) =>
      rounds
        .map(({ centre, radius }) => Math.abs(distance(point, centre) - radius))
        .filter((gap) => gap > EXACT * size),
    );
    const middle = vec3(this.middle.x * size, this.middle.y * size, 0);
    const ends = [
      ...fresh.map((point) => distance(point, middle)),
      ...(kind === "circle" ? rounds.map(({ centre, radius }) => distance(centre, middle) + radius) : []),
    ];
    // Up to one and a half times the reach costs nothing. A point at twice the reach gives 0.5 and
    // lowers the score by 0.1.
    const growth = Math.max(0, Math.max(0, ...ends) / (this.reach * size) - 1.5);
    const small =
      kind === "circle" ? Math.max(0, 0.25 - Math.min(...rounds.map(({ radius }) => radius)) / wide) : 0;
    // Only the narrowest gap counts, and beyond 0.2 more room brings nothing. Gaps to a rim are
    // weighted, so 0.1 of the width counts as 0.15.
    return (
      Math.min(CLEAR, ...gaps.map((gap) => gap / wide), ...offRims.map((gap) => (1.5 * gap) / wide)) -
      0.2 * growth -
      small
    );
  }

  private startsFor({ kind, open, size }: Unit): readonly (readonly number[])[] {
    if (kind === "shape") return [0, 1, 2].map((i) => cornersOf(open.length, this.count + i).flat());
    const { middle, reach } = this;
    return Array.from({ length: kind === "point" ? 10 : 8 }, (_, i) => {
      const turn = GOLDEN * i + 0.7 * this.count + 0.4;
      // Goes from 0.4 to below 1.7 times the reach, so starts lie both within the figure and
      // outside it.
      const far = reach * (0.4 + 1.3 * ((0.618 * (i + this.count)) % 1));
      const place = [middle.x + far * Math.cos(turn), middle.y + far * Math.sin(turn)];
      return open
        .flatMap((thing) => {
          // The very first point stands at the origin, as there is nothing yet to keep clear of.
          if (isKind(thing, "point")) return this.numbers.size === 0 ? [0, 0] : place;
          // A line starts with its angle and its signed distance from the origin, chosen so that
          // it runs through the place found above.
          if (isKind(thing, "line")) return [turn, place[1]! * Math.cos(turn) - place[0]! * Math.sin(turn)];
          if (isKind(thing, "vector")) return [Math.cos(turn), Math.sin(turn)];
          return [(this.plan.story.guesses.get(thing) as number) ?? reach * (1 - 0.12 * (i % 4))];
        })
        .slice(0, size);
    });
  }
}

/**
 * What is worked out once from the story and shared by all attempts, which only read it.
 */
class Plan {
  readonly units: readonly Unit[];
  readonly conditions;
  readonly choices;
  readonly wishes;
  readonly points;
  readonly circles;

  constructor(
    readonly story: Story,
    named: readonly Point[],
    readonly size: number,
  ) {
    const { conditions, choices, things } = story;
    this.conditions = conditions.map(({ things, misses, dimension = 1 }) => ({
      touched: openParts(things),
      // Two points that are one need two numbers for it.
      weight: things.length === 2 && things.every((thing) => isKind(thing, "point")) ? 2 : 1,
      holder: things
        .filter((thing) => isKind(thing, "line", "circle"))
        .flatMap((thing) => [...openParts([thing])]),
      // Brings lengths and areas to one measure: at a size of 10, a length that is off by 0.01 and
      // an area that is off by 0.1 both miss by 0.001.
      misses: (at: Lookup) => misses(at).map((miss) => miss / size ** dimension),
    }));
    const heed = ({ things, holds, clearly }: Choice) => {
      const touched = openParts(things);
      // Falls to 0 once the point is clearly on its side, so a lead doesn't push it farther. It is
      // called only where `clearly` exists, since there is no lead without it.
      const misses = (at: Lookup) => [Math.max(0, LED - clearly!(at, size))];
      const isClear = (at: Lookup) => (clearly ? clearly(at, size) > LED / 3 : holds(at));
      return { touched, holds, isClear, lead: clearly && { touched, weight: 0, holder: [], misses } };
    };
    this.choices = choices.map(heed);
    this.wishes = wishesFor(story).map(heed);
    this.points = named.map((point) => ({ point, touched: openParts([point]) }));
    this.circles = things.flatMap((circle) =>
      isKind(circle, "circle") ? [{ circle, touched: openParts([circle]) }] : [],
    );
    const told = [...conditions, ...choices].flatMap(({ things }) => things);
    // Things that only conditions or choices speak of are placed too, though they aren't among the
    // named points; otherwise those conditions could never be asked.
    this.units = unitsOf(story, openParts([...named, ...told]));
  }
}

/** `size` is about how long its lines are. */
export function placeInPlane(story: Story, points: readonly Point[], size: number): Lookup | null {
  const plan = new Plan(story, points, size);
  let best: { readonly at: Lookup; readonly clearness: number } | undefined;
  for (let count = 0; count < ATTEMPTS; count += 1) {
    const at = new Attempt(plan, count).run();
    // Later steps may have moved what was placed before, so the choices are asked once more of the
    // whole figure.
    if (!at || !points.every((point) => isKnown(point, at)) || !story.choices.every(({ holds }) => holds(at)))
      continue;
    const clearness = clearnessOf(points, story, at);
    if (clearness > ENOUGH) return at;
    // A figure with less room than this is never kept, so the result is null when all attempts are
    // too crowded or fail.
    if (clearness > APART && clearness > (best?.clearness ?? 0)) best = { at, clearness };
  }
  return best?.at ?? null;
}
