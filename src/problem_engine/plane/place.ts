/**
 * Places a plane figure step by step, as one draws it on paper: what the conditions settle comes first, and what they leave open
 * stands where it keeps clear of everything else.
 */
import { minimizeSquares } from "../../calc/least-squares";
import { distanceToSegment } from "../../common/vec2";
import { add, cross, distance, dot, length, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { clearnessOf, placeWhole } from "../solids/whole-figure";
import { isApartFrom } from "../solving/group-search";
import { numbersOf, slopesBy, slotsOf } from "../solving/slopes";
import { unit } from "../space_model/geometry";
import { wholeOf } from "../story/arcs";
import { type Found, isKnown, lookupIn, type Value } from "../story/places";
import { type Choice, footOnLine } from "../story/relations";
import type { Story } from "../story/story";
import {
  isKind,
  isPoint,
  type Lookup,
  openForm,
  openParts,
  type Point,
  pointsIn,
  readOpen,
  sourceOf,
  type Thing,
} from "../story/things";
import { isSpent, spend } from "../text/budget";
import { crampedNames } from "./name-room";
import { standOn } from "./standing";
import { wishesFor } from "./usual";

/** So many figures are tried. */
const ATTEMPTS = 8;
const EXACT = 1e-6;
/** In sizes of the figure: no nearer need a point be to others, and no nearer may it be. */
const [CLEAR, APART, SAME] = [0.3, 0.012, 1e-6];
/** After so many it may as well be an unusual one. */
const PATIENCE = 3;
/** In sizes of the figure: so far from a line a point is clearly off it. */
const BESIDE = 0.06;
/** Nearer than that it lies on it. */
const NEXT_TO = 1e-4;
/** A figure that is as clear as that is taken at once: the more points, the nearer they may be. */
const enoughFor = (count: number): number => Math.min(0.15, 0.7 / count);
const CHANGE = 0.2;
/** After so many lines through the figure others are tried that lead past it: "đường thẳng d không cắt (O)". */
const MOST_ACROSS = 8;
/** Between one start and the next; no usual angle. */
const TURN = 2;
/** So clearly a point is drawn to its side. */
const LED = 0.15;

/** Across and up, in sizes of the figure, with the first corner on top; where something speaks against the first, the next may do. */
const CORNERS: readonly (readonly number[])[] = [
  [0.25, 0.8, 0, 0, 1, 0],
  [0.75, 0.8, 0, 0, 1, 0],
  [0.7, 0.6, 0, 0, 1, 0],
  [0.3, 0.6, 0, 0, 1, 0],
  [0.25, 0.6, 0.85, 0.68, 1.1, 0, 0, 0],
  [0, 0.6, 1, 0.6, 1.3, 0, 0.3, 0],
  [0, 0.6, 0.6, 0.6, 1, 0, 0, 0],
  // Opposite sides meet beyond C.
  [0, 1, 0.85, 0.85, 0.65, 0.3, 0.15, 0.15],
  [-0.15, 0.5, 0, 0, 1, 0],
  // "Trung trực của PQ và PR cắt cạnh QR"
  [0.42, 0.34, 0, 0, 1, 0],
];
const cornersOf = (count: number, attempt: number): readonly number[] => {
  const fitting = CORNERS.filter(({ length }) => length === 2 * count);
  const round = Array.from({ length: count }, (_, i) => {
    const turn = 2 - (2 * Math.PI * i) / count;
    return [0.5 + 0.5 * Math.cos(turn), 0.5 + 0.5 * Math.sin(turn)];
  });
  return fitting[attempt % fitting.length] ?? round.flat();
};

/** Almost a rectangle, which nobody has told */
const isAlmostRight = (corners: readonly Vec3[]): boolean =>
  corners.length === 4 &&
  corners.some((corner, i) => {
    const [u, v] = [corners.at(i - 1)!, corners[(i + 1) % 4]!].map((end) => unit(sub(end, corner)));
    const cosine = Math.abs(dot(u!, v!));
    return cosine > EXACT && cosine < SLANTED;
  });
const SLANTED = 0.13;
/** Drawn to its side, a quadrilateral may shrink to nearly nothing. */
const isCrushed = (corners: readonly Vec3[]): boolean => {
  const gaps = corners.flatMap((one, i) => corners.slice(i + 1).map((other) => distance(one, other)));
  return corners.length === 4 && Math.min(...gaps) < 0.1 * Math.max(...gaps);
};
const isParallelogram = ([a, b, c, d, more]: readonly Vec3[]): boolean =>
  d !== undefined && !more && distance(sub(a!, b!), sub(d, c!)) < SKEW * distance(a!, c!);
const SKEW = 0.02;
/** In sizes of the figure, between two shapes that have nothing to do with each other */
const BETWEEN = 0.3;

/** A second triangle stands on the same ground as the first one, where nothing turns it. */
function levelled(x: readonly number[], slope: number): readonly number[] {
  const [from, to] = x.length === 6 ? [2, 4] : [0, 2];
  const [left = 0, low = 0] = x.slice(from);
  const turn = slope - Math.atan2(x[to + 1]! - low, x[to]! - left);
  return x.map((_, i) => {
    const k = i - (i % 2);
    const [across, up] = [x[k]! - left, x[k + 1]! - low];
    return i % 2 > 0
      ? low + Math.sin(turn) * across + Math.cos(turn) * up
      : left + Math.cos(turn) * across - Math.sin(turn) * up;
  });
}

/** Told sizes may have made a shape grow towards the one beside which it stands. */
const movedBeside = (x: readonly number[], beside: number): readonly number[] => {
  const left = Math.min(...x.filter((_, i) => i % 2 === 0));
  return beside > left ? x.map((value, i) => (i % 2 > 0 ? value : value + beside - left)) : x;
};

/** What is placed at once: the corners of a triangle, a circle with its centre. */
interface Unit {
  readonly open: readonly Thing[];
  readonly size: number;
  readonly kind: "shape" | "circle" | "line" | "point" | "number";
}

function unitsOf(story: Story, open: ReadonlySet<Thing>): Unit[] {
  const left = new Set(open);
  const take = (kind: Unit["kind"], things: readonly Thing[]): Unit[] => {
    const own = [...new Set(things)].filter((thing) => left.delete(thing));
    const size = own.reduce((sum, thing) => sum + openForm(thing).size, 0);
    return own.length > 0 ? [{ kind, open: own, size }] : [];
  };
  const isFree = (corners: readonly Thing[]) => corners.every((corner) => left.has(corner));
  const shapes = story.shapes.flatMap(({ corners }) => {
    // "Cho tam giác ABC. Vẽ đường tròn tâm A, đường tròn tâm C": their centres have its corners for names.
    const own = corners.map(sourceOf);
    return isFree(own) ? take("shape", own) : [];
  });
  // "Vẽ ra ngoài tam giác ABC hình vuông ABDE": D and E get their places together.
  const added = story.shapes.flatMap(({ corners }) => {
    const own = corners.filter((corner) => left.has(corner) && story.holdersOf(corner).length === 0);
    const isTold = story.conditions.some(
      ({ isShape, things }) => isShape && own.every((corner) => things.includes(corner)),
    );
    return isTold && own.length > 1 && own.length < corners.length ? take("point", own) : [];
  });
  const isAlone = (one: Thing) => isPoint(one) && left.has(one) && story.holdersOf(one).length === 0;
  for (const ring of ringsIn(story)) if (ring.every(isAlone)) shapes.push(...take("shape", ring));
  const circles = story.things.flatMap((thing) =>
    isKind(thing, "circle")
      ? take(
          "circle",
          (sourceOf(thing).formula?.parts ?? []).map(sourceOf).filter((part) => part.isOpen),
        )
      : [],
  );
  // "Chọn điểm K, lấy trung điểm của KP và KQ": three points that nothing else holds are a triangle, the last on top.
  const lone = story.things.filter(
    (thing) => isPoint(thing) && left.has(thing) && thing.name && story.holdersOf(thing).length === 0,
  );
  const isTriangle =
    story.shapes.length + circles.length === 0 &&
    lone.length === 3 &&
    [...left].every((one) => isKind(one, "point", "number")) &&
    !story.conditions.some(
      ({ isRow, holder, things }) => (isRow || holder) && things.some((one) => lone.includes(one)),
    );
  if (isTriangle) shapes.push(...take("shape", [lone[2]!, lone[0]!, lone[1]!]));
  const others = story.things.flatMap((thing) => {
    // "Ox" is told by its direction.
    const isLine = isKind(thing, "line", "vector");
    return left.has(thing)
      ? take(isLine ? "line" : isKind(thing, "point") ? "point" : "number", [thing])
      : [];
  });
  return [...shapes, ...added, ...circles, ...others, ...take("number", [...left])];
}

/** "A, B, C, D thuộc một đường tròn": they go round it in this order. */
function ringsIn(story: Story): readonly (readonly Thing[])[] {
  const rings = story.things.flatMap((round) => {
    if (!isKind(round, "circle")) return [];
    const { how, parts = [] } = round.formula ?? {};
    const corners = how === undefined ? parts.slice(2) : [];
    return [[...corners, ...story.things.filter((one) => !corners.includes(one) && story.isOn(one, round))]];
  });
  return rings.filter((ring) => ring.length > 3 && !meetBySides(story, ring));
}

/** "Các dây AB và CD cắt nhau tại P": whichever way the ends go round, these are no sides that follow one another. */
function meetBySides(story: Story, corners: readonly Thing[]): boolean {
  const isNext = (line: Thing) => {
    const [a, b] = pointsIn(sourceOf(line)).map((end) => corners.indexOf(end));
    return a! >= 0 && b! >= 0 && [1, corners.length - 1].includes(Math.abs(a! - b!));
  };
  return story.things.some((point) => {
    const { how, parts = [] } = sourceOf(point).formula ?? {};
    const lines = how === "crossing" ? parts : story.holdersOf(point);
    return isPoint(point) && !corners.includes(point) && lines.filter(isNext).length > 1;
  });
}

interface Touching {
  readonly touched: ReadonlySet<Thing>;
}

/** A finished figure and the numbers that tell it. */
interface Whole {
  readonly x: readonly number[];
  readonly at: Lookup;
}

/** In sizes of the figure */
const SHIFTS = [0.13, 0.27].flatMap((far) =>
  Array.from(
    { length: 6 },
    (_, i) => [far * Math.cos(i * 1.05 + 0.3), far * Math.sin(i * 1.05 + 0.3)] as const,
  ),
);
/** Exactly as far, they would look as if that were told. */
const uneven = (i: number): number => 0.12 * Math.cos(2.4 * i + 1);
/** As a sine, or in parts of a length */
const LOOKS = 0.02;
/** So often a figure is made clearer by moving a point. */
const MOST_SHIFTS = 4;

class Attempt {
  private readonly numbers = new Map<Thing, readonly number[]>();
  private values = new Map<Thing, Value>();
  private at: Lookup = lookupIn(this.values);
  private middle = vec3(0, 0, 0);
  private reach = 0.5;
  private floor: number | undefined;

  constructor(
    private readonly plan: Plan,
    private readonly count: number,
    private readonly mayMeet: boolean,
  ) {}

  /** Null when a step leads nowhere. */
  run(): Lookup | null {
    const left = [...this.plan.units];
    while (left.length > 0) {
      const ranks = left.map((unit) => this.rankOf(unit));
      const next = ranks.indexOf(Math.max(...ranks));
      if (!this.place(left.splice(next, 1)[0]!)) return null;
    }
    return this.at;
  }

  /** "EF cắt AB tại G và cắt CD tại H, góc EGB = 65°": C and D stood before anybody knew that H lies between them. */
  runAgain(): Whole {
    const { choices, wishes } = this.plan;
    const open = [...this.numbers.keys()];
    const leads = [...choices, ...wishes].flatMap(({ lead }) => lead ?? []);
    const led = this.solve(open, this.x, 40, leads);
    return this.settled(led.x, 40) ?? { x: this.x, at: this.at };
  }

  get x(): readonly number[] {
    return [...this.numbers.values()].flat();
  }

  private settled(from: readonly number[], steps: number): Whole | null {
    const open = [...this.numbers.keys()];
    const { x, miss } = this.solve(open, from, steps);
    return miss < EXACT ? { x, at: lookupIn(this.valuesWith(open, x)) } : null;
  }

  /** The same with these points about equally far from one corner, where nothing speaks against it. */
  evened(x: readonly number[], corner: Point, ends: readonly Point[]): Whole | null {
    const at = lookupIn(this.valuesWith([...this.numbers.keys()], x));
    const gaps = ends.map((end) => distance(at(end), at(corner)));
    const middle = gaps.reduce((sum, gap) => sum + gap, 0) / gaps.length;
    const moved = [...x];
    for (const { thing, from } of slotsOf([...this.numbers.keys()])) {
      const i = ends.indexOf(thing as Point);
      if (i < 0) continue;
      const place = add(
        at(corner),
        scale(sub(at(ends[i]!), at(corner)), (middle / gaps[i]!) * (1 + uneven(i))),
      );
      [moved[from], moved[from + 1]] = [place.x / this.plan.size, place.y / this.plan.size];
    }
    return this.settled(moved, 0);
  }

  /** A figure with one of its points moved a little, each time another one or another way, and the others after it. */
  *shifted(x: readonly number[]): Generator<Whole> {
    for (const { thing, from } of slotsOf([...this.numbers.keys()])) {
      if (!isPoint(thing)) continue;
      for (const [across, up] of SHIFTS) {
        const begin = x.with(from, x[from]! + across).with(from + 1, x[from + 1]! + up);
        const found = this.settled(begin, 12);
        if (found) yield found;
      }
    }
  }

  private isPlaced = (thing: Thing): boolean => this.numbers.has(thing);

  /** What is settled comes first, what others hang on before these, and else the order in which it is told. */
  private rankOf({ open, size, kind }: Unit): number {
    let [settled, pending] = [0, 0];
    for (const { touched, weight, held, holder } of this.plan.conditions) {
      if (!open.some((thing) => touched.has(thing))) continue;
      const others = [...touched].filter((thing) => !open.includes(thing) && !this.isPlaced(thing));
      if (others.length === 0) settled += weight;
      else if (held.some((thing) => open.includes(thing)) && holder.some((thing) => others.includes(thing)))
        pending += 1;
    }
    // Of a ray only its direction is open.
    if (settled >= size - open.filter((thing) => isKind(thing, "vector")).length) return 100;
    if (kind === "shape") return 60;
    // Of the second circle about a centre only the size is open.
    if (kind === "circle") return 40 + 5 * (settled || Number(open.every((one) => isKind(one, "number"))));
    if (kind === "line") return 36 + 5 * settled;
    if (kind === "number") return 20;
    if (pending === 0) return 50;
    return settled > 0 ? 44 : 30;
  }

  private valuesWith(open: readonly Thing[], x: readonly number[]): Map<Thing, Value> {
    const values = new Map(this.values);
    for (const { thing, from, to } of slotsOf(open))
      values.set(thing, readOpen(thing, x.slice(from, to), this.plan.size));
    return values;
  }

  /** Those that can be asked when these things are placed, too. */
  private known<Told extends Touching>(told: readonly Told[], open: readonly Thing[] = []): Told[] {
    const isKnown = (thing: Thing) => open.includes(thing) || this.isPlaced(thing);
    return told.filter(({ touched }) => [...touched].every(isKnown));
  }

  /** Of these the ones that speak of the things. */
  private among = <Told extends Touching>(told: readonly Told[], open: readonly Thing[]): Told[] =>
    this.known(told, open).filter(({ touched }) => open.some((thing) => touched.has(thing)));

  /** `leads` draw it to the side that is told or usual. */
  private solve(
    open: readonly Thing[],
    start: readonly number[],
    steps: number,
    leads: Plan["conditions"] = [],
  ) {
    if (isSpent()) return { x: [...start], miss: Number.POSITIVE_INFINITY };
    const conditions = [...this.among(this.plan.conditions, open), ...leads];
    const numbers = numbersOf(open, (thing, own) => readOpen(thing, own, this.plan.size));
    const before = { at: this.at, holds: isApartFrom(open) };
    const lookupFor = (values: Found) => lookupIn(values, before);
    const missesAt = (x: readonly number[]) => {
      spend(conditions.length + 1);
      const at = lookupFor(numbers.valuesAt(x));
      return conditions.flatMap(({ misses }) => misses(at));
    };
    const slopesOf = slopesBy(numbers, lookupFor, conditions);
    const x = conditions.length > 0 ? minimizeSquares(missesAt, start, { steps, slopesOf }) : [...start];
    const miss = Math.max(0, ...missesAt(x).map(Math.abs));
    return { x, miss: Number.isFinite(miss) ? miss : Number.POSITIVE_INFINITY };
  }

  /** "Tam giác ABC có chu vi 24 cm" keeps its usual form: sizes alone would flatten it. */
  private asWideAsTold(open: readonly Thing[], start: readonly number[]): readonly number[] {
    const conditions = this.among(this.plan.conditions, open);
    const widened = (scale: number) => start.map((part) => part * scale);
    const missesAt = ([scale = 1]: readonly number[]) => {
      const at = lookupIn(this.valuesWith(open, widened(scale)));
      return conditions.flatMap(({ misses }) => misses(at));
    };
    const [scale = 1] = conditions.length > 0 ? minimizeSquares(missesAt, [1], { steps: 12 }) : [1];
    return scale > 0.1 && scale < 10 ? widened(scale) : start;
  }

  /** Of the side on which the first shape stands */
  private slope(): number {
    const [a, b, c, more] = this.plan.story.shapes[0]?.corners ?? [];
    const [from, to] = more ? [a, b] : [b, c];
    if (!from || !to || ![...openParts([from, to])].every(this.isPlaced)) return 0;
    const way = sub(this.at(to), this.at(from));
    return Math.atan2(way.y, way.x);
  }

  private place(unit: Unit): boolean {
    const { open } = unit;
    const choices = this.among(this.plan.choices, open);
    const wishes = this.among(this.plan.wishes, open);
    const leads = [...choices, ...wishes].flatMap(({ lead }) => lead ?? []);
    const fresh = this.among(this.plan.points, open);
    let best = undefined as { x: readonly number[]; score: number } | undefined;
    let nearest: { x: readonly number[]; miss: number } | undefined;
    const isShape = unit.kind === "shape";
    const steps = isShape ? 40 : 20;
    // Opposite sides that are parallel from any start were told so: "EF = FG, GH = HE" is no rhombus.
    let isEven = true;
    const consider = (x: readonly number[], i: number): void => {
      const at = lookupIn(this.valuesWith(open, x));
      if (!choices.every(({ holds }) => holds(at))) return;
      const places = fresh.map(({ point }) => at(point));
      const areClear = choices.every(({ isClear }) => isClear(at));
      const corners = isShape ? open.filter(isPoint).map(at) : [];
      if (i === 0) isEven = isParallelogram(corners);
      const isTooEven = !isEven && isParallelogram(corners);
      const own = isShape
        ? -i -
          3 * Number(isAlmostRight(corners) || isTooEven) -
          0.5 * Number(!areClear) -
          0.1 * Number(!wishes.every(({ isClear }) => isClear(at))) -
          3.5 * Number(isCrushed(corners))
        : this.scoreOf(unit, places, at) +
          this.changeAt(i) -
          WORTH_ACUTE * Number(this.endsLopsided(open, at));
      const score = own - wishes.filter(({ holds }) => !holds(at)).length;
      if (score > (best?.score ?? Number.NEGATIVE_INFINITY) + EXACT) best = { x, score };
    };
    const beside = this.besideFor(unit);
    for (const [i, begin] of this.startsFor(unit, beside).entries()) {
      if (unit.kind === "line" && i >= MOST_ACROSS && best) break;
      const start = isShape && this.numbers.size === 0 ? this.asWideAsTold(open, begin) : begin;
      const found = this.solve(open, start, steps);
      if (!nearest || found.miss < nearest.miss) nearest = found;
      if (found.miss > EXACT) continue;
      const level =
        isShape && this.numbers.size > 0 && open.every(isPoint)
          ? movedBeside(levelled(found.x, this.slope()), beside)
          : found.x;
      const isFree = level !== found.x && this.solve(open, level, 0).miss < EXACT;
      consider(isFree ? level : found.x, i);
      const at = lookupIn(this.valuesWith(open, found.x));
      if (leads.length > 0 && ![...choices, ...wishes].every(({ isClear }) => isClear(at))) {
        const led = this.solve(open, this.solve(open, found.x, steps, leads).x, steps);
        if (led.miss < EXACT) consider(led.x, i);
      }
      // The first of the usual triangles that fits
      if (isShape && best?.score === -i) break;
    }
    const chosen = best ?? nearest;
    if (!chosen) return false;
    this.keep(open, isShape && best ? this.levelled(open, chosen.x) : chosen.x);
    return best !== undefined || this.turnRays(choices) || this.settleAll();
  }

  /** "Cho tam giác ABC, C là trung điểm của BD": its corners get their places one by one. */
  private endsLopsided(open: readonly Thing[], at: Lookup): boolean {
    const corners = this.plan.story.shapes[0]?.corners ?? [];
    const [isLast] = this.among([{ touched: openParts(corners) }], open);
    return isLast !== undefined && isLopsided(corners.map(at));
  }

  /** Shapes that stand side by side stand on one line. */
  private levelled(open: readonly Thing[], x: readonly number[]): readonly number[] {
    const { units } = this.plan;
    const isOneOfMany = units.filter(({ kind }) => kind === "shape").length > 1;
    // "tam giác ABA" has two corners.
    if (!isOneOfMany || open.length < 3 || x.length !== 2 * open.length) return x;
    const corners = open.map((_, i) => ({ x: x[2 * i]!, y: x[2 * i + 1]! }));
    this.floor ??= Math.min(...corners.map(({ y }) => y));
    const turned = standOn(this.floor, corners).flatMap(({ x, y }) => [x, y]);
    const at = lookupIn(this.valuesWith(open, turned));
    const areKept = this.among(this.plan.choices, open).every(({ holds }) => holds(at));
    return areKept && this.solve(open, turned, 0).miss < EXACT ? turned : x;
  }

  /** Each attempt prefers other places. */
  private changeAt = (i: number): number =>
    this.count === 0 ? 0 : (CHANGE * ((i * 37 + this.count * 101 + this.numbers.size * 53) % 97)) / 97;

  private keep(open: readonly Thing[], x: readonly number[]): void {
    for (const { thing, from, to } of slotsOf(open)) this.numbers.set(thing, x.slice(from, to));
    this.values = this.valuesWith(open, x);
    this.at = lookupIn(this.values);
    this.measure();
  }

  /** Which way a tangent ray leads is open until something lies on it. */
  private turnRays(choices: Plan["choices"]): boolean {
    const failing = () => choices.filter(({ holds }) => !holds(this.at));
    for (const ray of new Set(failing().flatMap(({ touched }) => [...touched]))) {
      if (!isKind(ray, "vector")) continue;
      const [before, [x = 0, y = 0] = []] = [failing().length, this.numbers.get(ray)];
      this.keep([ray], [-x, -y]);
      if (failing().length >= before || !this.isSettled()) this.keep([ray], [x, y]);
    }
    return failing().length === 0 && this.isSettled();
  }

  private isSettled = (): boolean =>
    this.solve([...this.numbers.keys()], [...this.numbers.values()].flat(), 0).miss < EXACT;

  /** Where the last step doesn't fit to those before it, they give way. */
  private settleAll(): boolean {
    const open = [...this.numbers.keys()];
    const { choices, wishes } = this.plan;
    const from = [...this.numbers.values()].flat();
    for (const told of [[...choices, ...wishes], choices]) {
      const leads = this.known(told).flatMap(({ lead }) => lead ?? []);
      const { x, miss } = this.solve(open, this.solve(open, from, 60, leads).x, 60);
      if (miss > EXACT) continue;
      this.keep(open, x);
      for (const { kind, open: corners } of this.plan.units)
        if (kind === "shape" && corners.every(this.isPlaced))
          this.keep(
            corners,
            this.levelled(
              corners,
              corners.flatMap((one) => this.numbers.get(one)!),
            ),
          );
      return true;
    }
    return false;
  }

  private placedPoints = (): readonly Vec3[] =>
    this.known(this.plan.points).map(({ point }) => this.at(point));

  private measure(): void {
    const { size, circles } = this.plan;
    const marks = this.placedPoints();
    const rounds = this.known(circles).map(({ circle }) => this.at(circle));
    const [xs, ys] = (["x", "y"] as const).map((axis) => [
      ...marks.map((mark) => mark[axis]),
      ...rounds.flatMap(({ centre, radius }) => [centre[axis] - radius, centre[axis] + radius]),
    ]) as [number[], number[]];
    if (xs.length === 0) return;
    const [left, right, low, high] = [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)];
    this.middle = vec3((left + right) / 2 / size, (low + high) / 2 / size, 0);
    this.reach = Math.max(0.3, Math.hypot(right - left, high - low) / 2 / size);
  }

  /** How clear it stands, and how much it makes the figure grow. */
  private scoreOf({ kind, open }: Unit, fresh: readonly Vec3[], at: Lookup): number {
    const { circles, size } = this.plan;
    const old = this.placedPoints();
    const rounds = this.known(circles, open).map(({ circle }) => at(circle));
    const wide = 2 * this.reach * size;
    const gaps = fresh.flatMap((one, i) =>
      [...old, ...fresh.slice(i + 1)].map((other) => distance(one, other)),
    );
    const least = this.mayMeet ? SAME * wide : -1;
    if (gaps.some((gap) => gap < APART * wide && gap > least)) return Number.NEGATIVE_INFINITY;
    const met = gaps.filter((gap) => gap <= SAME * wide).length;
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
    // Nobody takes a point for one of a line that it is only near to. Where it lies on it this counts alike for all.
    const near = this.known(this.plan.lines, open).flatMap(({ line, touched }) =>
      [...fresh, ...(open.some((thing) => touched.has(thing)) ? old : [])].map((point) =>
        Math.max(0, BESIDE - distance(point, footOnLine(point, at(line))) / wide),
      ),
    );
    for (const { ends, touched } of this.known(this.plan.sides, open)) {
      const [from, to] = ends.map(at);
      const isNew = open.some((thing) => touched.has(thing));
      for (const point of isNew ? [...old, ...fresh] : fresh) {
        const gap = distanceToSegment(point, from!, to!) / wide;
        if (gap > NEXT_TO) near.push(Math.max(0, BESIDE - gap));
      }
    }
    const growth = Math.max(0, Math.max(0, ...ends) / (this.reach * size) - 1.5);
    const small =
      kind === "circle" ? Math.max(0, 0.25 - Math.min(...rounds.map(({ radius }) => radius)) / wide) : 0;
    return (
      Math.min(
        CLEAR,
        ...gaps.filter((gap) => gap > SAME * wide).map((gap) => gap / wide),
        ...offRims.map((gap) => (1.5 * gap) / wide),
      ) -
      3 * met -
      0.2 * growth -
      4 * near.reduce((sum, gap) => sum + gap, 0) -
      small
    );
  }

  /** Through a point that is told to lie on it, and the inside of the figure. */
  private lineAcross(line: Thing<"line">, turn: number, isInside: boolean): readonly number[] {
    const { size, conditions } = this.plan;
    const held = conditions.flatMap(({ held }) => (held.includes(line) ? held.filter(isPoint) : []));
    const point = held.find((one) => [...openParts([one])].every(this.isPlaced));
    const { x, y } = this.middle;
    const [side, off] = [1.7 * turn + 1, (isInside ? 0.35 : 2) * this.reach];
    const inner = [x + off * Math.cos(side), y + off * Math.sin(side)] as const;
    const from = point ? this.at(point) : null;
    const way = from ? Math.atan2(inner[1] - from.y / size, inner[0] - from.x / size) : turn;
    return [way, inner[1] * Math.cos(way) - inner[0] * Math.sin(way)];
  }

  /** "Cho tam giác ABC đồng dạng với tam giác MNP": as the last shape with as many corners stands, in several sizes */
  private copiesFor(open: readonly Thing[], beside: number): readonly (readonly number[])[] {
    const last = this.plan.story.shapes.findLast(
      ({ corners }) => corners.length === open.length && corners.every(this.isPlaced),
    );
    const places = last?.corners.map((corner) => this.at(corner)) ?? [];
    const [left, low] = [Math.min(...places.map(({ x }) => x)), Math.min(...places.map(({ y }) => y))];
    return (last ? [1, 0.5, 2, 2 / 3, 1.5] : []).map((share) =>
      places.flatMap(({ x, y }) =>
        [x - left, y - low].map(
          (way, k) => (share * way + (k > 0 ? low : 0)) / this.plan.size + (k > 0 ? 0 : beside),
        ),
      ),
    );
  }

  /** What ties things to others that stand already */
  private tiesOf = (open: readonly Thing[]) =>
    this.among(this.plan.conditions, open).filter(({ touched }) =>
      [...touched].some((thing) => !open.includes(thing)),
    );

  /** How far across a shape begins that nothing ties to a place: side by side with those before it. Else 0. */
  private besideFor({ kind, open }: Unit): number {
    if (kind !== "shape" || this.numbers.size === 0) return 0;
    const ties = this.tiesOf(open);
    // "Cho tam giác ABC bằng tam giác DEF" tells nothing of where they stand.
    const movedBy = (way: number) =>
      lookupIn(
        this.valuesWith(
          open,
          cornersOf(open.length, 0).map((x, k) => (k % 2 > 0 ? x : x + way)),
        ),
      );
    const isPlaced = ({ misses }: (typeof ties)[number]) => {
      const [here, there] = [0, 2].map((way) => misses(movedBy(way)));
      return here!.some((miss, i) => Math.abs(miss - there![i]!) > EXACT);
    };
    return ties.some(isPlaced) ? 0 : this.middle.x + this.reach + BETWEEN;
  }

  private startsFor({ kind, open, size }: Unit, beside: number): readonly (readonly number[])[] {
    const { things, isTurned } = this.plan.story;
    // A half circle over AB lies to the left of the way from A to B, so a square on its chord may stand on the wrong side.
    const isOverDiameter = things.some((one) => isKind(one, "circle") && one.arc && wholeOf(one) === one);
    // Triangles go round against the clock already.
    const isMirrored = (isTurned && open.length > 3) || (isOverDiameter && this.count % 2 > 0);
    if (kind === "shape") {
      const usual = [0, 1, 2, ...(open.length === 4 ? [3] : [])].map((i) =>
        cornersOf(open.length, this.count + i).map((x, k) =>
          k % 2 > 0 ? x : beside + (isMirrored ? 1 - x : x),
        ),
      );
      const copies = beside > 0 ? this.copiesFor(open, beside) : [];
      // Beside one that is like it
      return this.tiesOf(open).length > 0 ? [...copies, ...usual] : [...usual, ...copies];
    }
    const { middle, reach } = this;
    const count = kind === "point" ? 10 : kind === "line" ? MOST_ACROSS + 6 : 8;
    return Array.from({ length: count }, (_, i) => {
      const turn = TURN * i + 0.7 * this.count + 0.4;
      const far = reach * (0.4 + 1.3 * ((0.618 * (i + this.count)) % 1));
      return open
        .flatMap((thing, k) => {
          const place = [middle.x + far * Math.cos(turn + k), middle.y + far * Math.sin(turn + k)];
          if (isKind(thing, "point")) return this.numbers.size === 0 ? [0, 0] : place;
          if (isKind(thing, "line")) return this.lineAcross(thing, turn, i < MOST_ACROSS);
          if (isKind(thing, "vector")) return [Math.cos(turn), Math.sin(turn)];
          return [(this.plan.story.guesses.get(thing) as number) ?? reach * 0.9 * 0.65 ** (i % 4)];
        })
        .slice(0, size);
    });
  }
}

const endsOf = (thing: Thing): readonly Point[] => (isKind(thing, "circle") && thing.arc?.ends) || [];

/** A straight line from one point to another */
export type Side = readonly [Point, Point];
const sidesOf = (corners: readonly Point[]): Side[] =>
  corners.map((corner, i) => [corners.at(i - 1)!, corner] as const);

class Plan {
  readonly units: readonly Unit[];
  readonly conditions;
  readonly choices;
  readonly wishes;
  readonly points;
  readonly circles;
  readonly lines;
  readonly sides;

  constructor(
    readonly story: Story,
    named: readonly Point[],
    readonly size: number,
    drawn: readonly Side[],
  ) {
    const { conditions, choices, things: all } = story;
    const isLater = (one: Thing, other: Thing) => all.indexOf(one) > all.indexOf(sourceOf(other));
    const rows = conditions.map(rowOf);
    // Told twice, a row would count as two conditions, and so would one of points on the ground.
    const once = conditions.filter((told, i) => (!rows[i] || rows.indexOf(rows[i]) === i) && !isLevel(told));
    this.conditions = once.map(({ things, misses, dimension = 1 }) => ({
      touched: openParts(things),
      // Two points that are one need two numbers for it.
      weight: things.length === 2 && things.every((thing) => isKind(thing, "point")) ? 2 : 1,
      held: things.map(sourceOf),
      // "Gọi M là điểm trên AB" (or on the arc AB) waits for A and B, but "dây AB đi qua M" for M.
      holder: things.flatMap((thing) =>
        (isKind(thing, "line")
          ? [...openParts([thing])]
          : [thing, ...(sourceOf(thing).formula?.parts ?? []), ...endsOf(thing)]
        )
          .filter((part) => !isLater(isKind(part, "point") && part.name ? part : thing, things[0]!))
          .map(sourceOf)
          .filter((part) => part.isOpen),
      ),
      misses: (at: Lookup) => misses(at).map((miss) => miss / size ** dimension),
    }));
    const heed = ({ things, holds, clearly }: Choice) => {
      const touched = openParts(things);
      const misses = (at: Lookup) => [Math.max(0, LED - clearly!(at, size))];
      const isClear = (at: Lookup) => (clearly ? clearly(at, size) > LED / 3 : holds(at));
      return {
        touched,
        holds,
        isClear,
        lead: clearly && { touched, weight: 0, held: [], holder: [], misses },
      };
    };
    this.choices = choices.map(heed);
    this.wishes = wishesFor(story).map(heed);
    this.points = named.map((point) => ({ point, touched: openParts([point]) }));
    this.lines = all.flatMap((line) => (isKind(line, "line") ? [{ line, touched: openParts([line]) }] : []));
    const isLine = (ends: Side) =>
      this.lines.some(({ line }) => ends.every((end) => pointsIn(sourceOf(line)).includes(end)));
    this.sides = [...drawn, ...story.shapes.flatMap(({ corners }) => sidesOf(corners))]
      .filter((ends) => !isLine(ends))
      .map((ends) => ({ ends, touched: openParts(ends) }));
    this.circles = all.flatMap((circle) =>
      isKind(circle, "circle") ? [{ circle, touched: openParts([circle]) }] : [],
    );
    const told = [...conditions, ...choices].flatMap(({ things }) => things);
    const lines = all.filter((thing) => isKind(thing, "line") && thing.name !== "");
    this.units = unitsOf(story, openParts([...named, ...told, ...lines]));
  }

  /** Points that lie beside a line, but so near that a reader takes them for one of it. */
  countMisses(at: Lookup): number {
    const places = this.points.map(({ point }) => at(point));
    const reach = Math.max(...places.map((place) => distance(place, places[0]!)));
    const middles = this.circles.map(({ circle }) => at(circle).centre);
    // A chord that runs close by the centre looks like a diameter.
    const leastFor = (place: Vec3) =>
      middles.some((middle) => distance(middle, place) < NEXT_TO * reach) ? BESIDE : 0.65 * BESIDE;
    const isMissed = (gapFrom: (place: Vec3) => number) =>
      places.some((place) => {
        const gap = gapFrom(place) / reach;
        return gap > NEXT_TO && gap < leastFor(place);
      });
    return [
      ...this.lines.filter(({ line }) => isMissed((place) => distance(place, footOnLine(place, at(line))))),
      ...this.sides.filter(({ ends: [a, b] }) => isMissed((place) => distanceToSegment(place, at(a), at(b)))),
    ].length;
  }

  /** Where nothing but angles is drawn: the corner from which most arms lead, and their ends */
  findFan(at: Lookup): readonly [corner: Point, ends: readonly Point[]] | undefined {
    const points = this.points.map(({ point }) => point);
    const rows = this.lines.map(({ line }) =>
      points.filter((point) => distance(at(point), footOnLine(at(point), at(line))) < NEXT_TO * this.size),
    );
    const sides = [...rows, ...this.sides.map(({ ends }) => ends)];
    const fans = points.map((corner) => {
      const ends = sides.flatMap((side) =>
        side.includes(corner) ? side.filter((one) => one !== corner) : [],
      );
      return [corner, [...new Set(ends)]] as const;
    });
    const isAlone = this.story.shapes.length + this.circles.length === 0;
    return isAlone
      ? fans.find(([, ends]) => ends.length > 1 && ends.length === points.length - 1)
      : undefined;
  }

  /** What a reader would take for told: points on lines, sides that are parallel, square or equally long. */
  listSpecial(at: Lookup): string[] {
    const ways = this.sides.map(({ ends: [a, b] }) => sub(at(b), at(a)));
    const reach = Math.max(...ways.map(length));
    const lies = this.sides.flatMap(({ ends: [a, b] }, i) =>
      this.points.flatMap(({ point }, k) =>
        length(cross(sub(at(point), at(a)), ways[i]!)) < LOOKS * reach * length(ways[i]!) &&
        point !== a &&
        point !== b
          ? `${k} on ${i}`
          : [],
      ),
    );
    const alike = ways.flatMap((one, i) =>
      ways.slice(0, i).flatMap((other, k) => {
        const [size, turn, side] = [length(one) * length(other), cross(one, other).z, dot(one, other)];
        return [
          ...(Math.abs(turn) < LOOKS * size ? [`${i} along ${k}`] : []),
          ...(Math.abs(side) < LOOKS * size ? [`${i} across ${k}`] : []),
          ...(Math.abs(length(one) - length(other)) < LOOKS * length(one) ? [`${i} as ${k}`] : []),
        ];
      }),
    );
    return [...lies, ...alike];
  }

  /** Names that would lie on a line */
  crampedNames(at: Lookup): number {
    const places = this.points.map(({ point }) => at(point));
    const reach = Math.max(...places.map((place) => distance(place, places[0]!)));
    const segments = this.sides.map(({ ends: [a, b] }) => [at(a), at(b)] as const);
    for (const { line } of this.lines) {
      const { at: from, along } = at(line);
      const shareOf = (place: Vec3) => dot(sub(place, from), along);
      const held = places
        .filter((place) => distance(place, footOnLine(place, at(line))) < NEXT_TO * reach)
        .toSorted((one, other) => shareOf(one) - shareOf(other));
      if (held.length > 1) segments.push([held[0]!, held.at(-1)!]);
    }
    return crampedNames(places, { segments, circles: this.circles.map(({ circle }) => at(circle)) });
  }
}

/** "C, D nằm trên mặt đất, thẳng hàng với B": they can be nowhere else. */
function isLevel({ isRow, holder, things }: Story["conditions"][number]): boolean {
  const linesOf = (one: Thing) => {
    const { how, parts = [] } = sourceOf(one).formula ?? {};
    return how ? [] : parts.filter((part) => isKind(part, "line"));
  };
  const points = isRow || holder?.data ? things.filter(isPoint) : [];
  return linesOf(points[0] ?? things[0]!).some(
    (line) => (isRow || line === holder) && points.every((point) => linesOf(point).includes(line)),
  );
}

/** "C nằm giữa E và A", "E, C, A thẳng hàng" */
function rowOf({ things, holder, isRow }: Story["conditions"][number]): string | undefined {
  const isThrough = holder && sourceOf(holder).formula?.how === "through";
  const all = isRow ? things : isThrough ? [...pointsIn(sourceOf(holder)), ...things.filter(isPoint)] : [];
  const names = all.map(({ name }) => name);
  return names.length === 3 && !names.includes("") ? names.sort().join(" ") : undefined;
}

/** `size` is about how long its lines are. Two names stand for one place only where nothing else fits: a midpoint that is a foot, too. */
export function placeInPlane(
  story: Story,
  points: readonly Point[],
  size: number,
  drawn: readonly Side[] = [],
): Lookup | null {
  const plan = new Plan(story, points, size, drawn);
  // No step asks for what nothing open can change.
  const fixed = plan.conditions.filter(({ touched }) => touched.size === 0);
  if (fixed.some(({ misses }) => misses(lookupIn(new Map())).some((miss) => Math.abs(miss) > EXACT)))
    return null;
  return (
    placeBy(plan, points, false) ??
    placeWhole(story, points, size, wishesFor(story)) ??
    placeBy(plan, points, true)
  );
}

/** A triangle that is neither obtuse nor thin makes up for one point that stands too near to a line. */
const WORTH_ACUTE = 1.1;
/** A figure in which nothing looks told that isn't makes up for as much. */
const WORTH_PLAIN = 0.9;
/** So much it is worth that no two points stand close together. */
const WORTH_ROOM = 2.2;
/** So much a name is worth that finds room. */
const WORTH_NAME = 0.7;
function isLopsided(corners: readonly Vec3[] = []): boolean {
  const cosines = corners.map((corner, i) => {
    const [u, v] = [corners.at(i - 1)!, corners[(i + 1) % corners.length]!].map((end) =>
      unit(sub(end, corner)),
    );
    return dot(u!, v!);
  });
  const least = Math.min(...cosines);
  // An angle is right where that is told.
  return corners.length === 3 && ((least < 0.1 && Math.abs(least) > EXACT) || Math.max(...cosines) > 0.9);
}

/** A quadrilateral of which one side has shrunk */
const isStunted = (corners: readonly Vec3[] = []): boolean => {
  const sides = corners.map((corner, i) => distance(corner, corners.at(i - 1)!));
  return corners.length === 4 && Math.min(...sides) < LEAST_SIDE * Math.max(...sides);
};
const LEAST_SIDE = 0.22;

function placeBy(plan: Plan, points: readonly Point[], mayMeet: boolean): Lookup | null {
  const { story } = plan;
  const countUnusual = (at: Lookup) => plan.wishes.filter(({ holds }) => !holds(at)).length;
  /** Undefined where it isn't as told */
  const judge = (found: Whole | null) => {
    const at = found?.at;
    if (!at || !points.every((point) => isKnown(point, at)) || !story.choices.every(({ holds }) => holds(at)))
      return undefined;
    // Nobody gives another name to what stands there freely.
    const countMet = (named: readonly Point[]) => {
      const places = named.map(at);
      return places.flatMap((one, i) =>
        places.slice(i + 1).filter((other) => distance(one, other) < SAME * plan.size),
      ).length;
    };
    if (countMet(points.filter((point) => sourceOf(point).isOpen)) > 0) return undefined;
    const clearness = clearnessOf(points, story, at, () => mayMeet);
    // One that meets another by chance meets it in few figures.
    const met = mayMeet ? countMet(points) : 0;
    const unusual = countUnusual(at) + plan.countMisses(at) + met;
    const isOdd = isLopsided(story.shapes[0]?.corners.map(at)) || isStunted(story.shapes[0]?.corners.map(at));
    const enough = enoughFor(points.length);
    const lack = Math.max(0, 1 - clearness / enough);
    const trouble =
      unusual + WORTH_ACUTE * Number(isOdd) + WORTH_ROOM * lack + WORTH_NAME * plan.crampedNames(at);
    const isEnough = clearness > enough && !isOdd;
    return { ...found, trouble, rank: clearness - trouble, isClear: clearness > APART, isEnough };
  };
  type Judged = NonNullable<ReturnType<typeof judge>> & { readonly attempt: Attempt };
  const tried: Judged[] = [];
  /** What all figures show that were tried follows from what was told; the rest only looks so. */
  let told: ReadonlySet<string> = new Set();
  const looksTold = ({ at }: Judged) => plan.listSpecial(at).some((one) => !told.has(one));
  const worthOf = (one: Judged) => one.rank - WORTH_PLAIN * Number(looksTold(one));
  const findBest = (some: readonly Judged[]) =>
    some.reduce<Judged | undefined>(
      (best, one) => (best && worthOf(best) >= worthOf(one) ? best : one),
      undefined,
    );
  for (let count = 0; count < ATTEMPTS; count += 1) {
    const attempt = new Attempt(plan, count, mayMeet);
    const at = attempt.run();
    const judged = judge(at && { x: attempt.x, at });
    if (!judged) continue;
    const special = plan.listSpecial(judged.at);
    told = new Set(tried.length > 0 ? special.filter((one) => told.has(one)) : special);
    if (judged.isClear) tried.push({ ...judged, attempt });
    const isPlain = special.length === told.size;
    if (judged.isEnough && ((judged.trouble === 0 && isPlain) || count > PATIENCE)) break;
  }
  let best = findBest(tried);
  if (!best) return null;
  const { attempt } = best;
  const again = countUnusual(best.at) > 0 ? judge(attempt.runAgain()) : undefined;
  if (again?.isClear && again.rank > best.rank) best = { ...again, attempt };
  // Where names have no room or lines run side by side, a point gives way.
  for (let i = 0; i < MOST_SHIFTS && best.trouble > 0 && !isSpent(); i += 1) {
    const before: Judged = best;
    for (const found of attempt.shifted(before.x)) {
      const judged = judge(found);
      const isBetter = judged?.isClear && judged.trouble < before.trouble && judged.rank > best.rank;
      if (isBetter && !looksTold({ ...judged, attempt })) best = { ...judged, attempt };
    }
    if (best === before) break;
  }
  const fan = plan.findFan(best.at);
  const even = fan && judge(attempt.evened(best.x, ...fan));
  return even && even.trouble <= best.trouble ? even.at : best.at;
}
