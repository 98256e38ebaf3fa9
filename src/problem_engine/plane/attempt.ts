/** One try to place a plane figure step by step, as one draws it on paper; each try prefers other places. */
import { minimizeSquares } from "../../calc/least-squares";
import { distanceToSegment } from "../../common/vec2";
import { add, distance, scale, sub, type Vec3, vec3 } from "../../common/vec3";
import { isApartFrom } from "../solving/group-search";
import { numbersOf, slopesBy, slotsOf } from "../solving/slopes";
import { wholeOf } from "../story/arcs";
import { type Found, lookupIn, type Value } from "../story/places";
import { footOnLine } from "../story/relations";
import { isKind, isPoint, type Lookup, openParts, type Point, readOpen, type Thing } from "../story/things";
import { isSpent, spend } from "../text/budget";
import { BESIDE, NEXT_TO, type Plan, type Touching, type Unit } from "./plan";
import { standOn } from "./standing";
import {
  cornersOf,
  isAlmostRight,
  isCrushed,
  isLopsided,
  isParallelogram,
  levelled,
  movedBeside,
  WORTH_ACUTE,
} from "./usual-corners";

const EXACT = 1e-6;
/** In sizes of the figure: no nearer need a point be to others, and no nearer may it be. */
const [CLEAR, APART, SAME] = [0.3, 0.012, 1e-6];
const CHANGE = 0.2;
/** After so many lines through the figure others are tried that lead past it: "đường thẳng d không cắt (O)". */
const MOST_ACROSS = 8;
/** Between one start and the next; no usual angle. */
const TURN = 2;
/** In sizes of the figure, between two shapes that have nothing to do with each other */
const BETWEEN = 0.3;
const RAISED = 0.4;

/** A finished figure and the numbers that tell it. */
export interface Whole {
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
/** In sizes of the figure */
const BUDGE = 0.09;
/** "Lấy C nằm giữa A và B": a point that lies so near to the middle, in parts of the way, looks as if that were told. */
const HALFWAY = { near: 0.05, cost: 0.15 };
const isHalfway = (point: Vec3, others: readonly Vec3[]): boolean =>
  others.some((a, i) =>
    others.slice(i + 1).some((b) => distance(point, scale(add(a, b), 0.5)) < HALFWAY.near * distance(a, b)),
  );
/** Exactly as far, they would look as if that were told. */
const uneven = (i: number): number => 0.12 * Math.cos(2.4 * i + 1);

export class Attempt {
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

  /** The same with every point moved a little, each its own way: what looks as before then follows from what was told. */
  budged(x: readonly number[]): Whole | null {
    const moved = [...x];
    for (const [i, { thing, from }] of slotsOf([...this.numbers.keys()]).entries()) {
      if (!isPoint(thing)) continue;
      moved[from]! += BUDGE * Math.cos(TURN * i + 1);
      moved[from + 1]! += BUDGE * Math.sin(TURN * i + 1);
    }
    return this.settled(moved, 20);
  }

  /** A figure with one of its points moved a little, each time another one or another way, and the others after it. */
  *shifted(x: readonly number[]): Generator<Whole> {
    const shapes = this.plan.units.filter(({ kind }) => kind === "shape");
    // Shapes that stand side by side stand level.
    const fixed = shapes.length > 1 ? shapes.flatMap(({ open }) => open) : [];
    for (const { thing, from } of slotsOf([...this.numbers.keys()])) {
      if (!isPoint(thing) || fixed.includes(thing)) continue;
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
    this.keep(open, isShape && best ? this.raised(open, this.levelled(open, chosen.x)) : chosen.x);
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

  /** "Nối AD, BE, CF": where lines lead from one shape to another, both don't stand on one line. */
  private raised(open: readonly Thing[], x: readonly number[]): readonly number[] {
    const isOwn = (one: Thing) => open.includes(one);
    const leading = this.plan.drawn.filter(
      (ends) => isOwn(ends[0]) !== isOwn(ends[1]) && ends.every((one) => isOwn(one) || this.isPlaced(one)),
    );
    if (leading.length < 2 || open.length < 3 || !open.every(isPoint)) return x;
    const up = x.map((value, i) => (i % 2 > 0 ? value + RAISED : value));
    return this.solve(open, up, 0).miss < EXACT ? up : x;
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
      const ownOf = (corners: readonly Thing[]) => corners.flatMap((one) => this.numbers.get(one)!);
      let right = Number.NEGATIVE_INFINITY;
      for (const { kind, open: corners } of this.plan.units) {
        if (kind !== "shape" || !corners.every(this.isPlaced)) continue;
        const level = this.levelled(corners, ownOf(corners));
        const moved = corners.every(isPoint) ? movedBeside(level, right + BETWEEN) : level;
        this.keep(corners, this.solve(corners, moved, 0).miss < EXACT ? moved : level);
        right = Math.max(right, ...ownOf(corners).filter((_, i) => i % 2 === 0));
      }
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
      small -
      HALFWAY.cost * Number(fresh.some((point) => isHalfway(point, old)))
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
