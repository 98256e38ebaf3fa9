/**
 * The search for places of things in free space. Each thing takes the best place in which all holds that the statement tells of it
 * and of those before it; when one after it finds none, it tries others.
 */
import { add, scale, type Vec2 } from "../../../common/vec2";
import { quarterTurn } from "../../plane_model/geometry";
import { Budget } from "../../text/budget";
import { Candidates } from "./candidates";
import { faultsOf } from "./faults";
import { isAlong, type Placed } from "./places";
import { holdersOf } from "./reading";
import { cutsManyLines, FreeSpace, type Told } from "./state";
import { isSegment, type Saying, type Thing } from "./things";

const MOST_TRIES = 150;
/** In things and relations that places were held against: more than any statement that can be drawn has taken. */
const budget = new Budget(750_000);
/** How far polygons are turned from one to the next, in radians. */
const TURN = 0.45;

interface Ranked {
  readonly candidate: Placed;
  readonly faults: number;
}

export class FreeSearch {
  readonly space: FreeSpace;
  /** How much of it is not as it should be. */
  faults = 0;
  private readonly candidates: Candidates;
  private tries = MOST_TRIES;

  /** Another `turn` starts from other usual places, and with polygons turned in their planes. */
  constructor(told: Told, turn: number) {
    const [cos, sin] = [Math.cos(turn * TURN), Math.sin(turn * TURN)];
    const turned = (corner: Vec2) => add(scale(corner, cos), scale(quarterTurn(corner), sin));
    const shapes = told.shapes.map(
      (shape) => new Map([...shape].map(([label, corner]) => [label, turned(corner)])),
    );
    this.space = new FreeSpace({ ...told, shapes });
    this.candidates = new Candidates(this.space, turn);
  }

  /** Places all, each as well as those after it allow. False when no way is found. */
  arrange([thing, ...others]: readonly Thing[], heightOf: (thing: Thing) => number): boolean {
    if (!thing) return true;
    this.tries -= 1;
    if (this.tries < 0) return false;
    const { space } = this;
    for (const { candidate, faults } of this.ranked(thing, heightOf(thing))) {
      const { sizes } = space;
      space.sizes = space.sizesWith(candidate) ?? sizes;
      space.placed.push(candidate);
      this.faults += faults;
      if (this.arrange(others, heightOf)) return true;
      this.faults -= faults;
      space.placed.pop();
      space.sizes = sizes;
    }
    return false;
  }

  /** All places that agree with what is told of the thing and those before it, the best first, and few that are alike. */
  private *ranked(thing: Thing, height: number): Generator<Ranked> {
    const told = this.space.toldOf(thing);
    const found: Ranked[] = [];
    const work = told.length + this.space.placed.length;
    for (const place of this.candidates.of(thing, told, height)) {
      if (!budget.has(work)) return;
      budget.spend(work);
      const candidate = { thing, place };
      if (!this.space.fits(candidate, told)) continue;
      const faults = faultsOf(this.space, candidate, told);
      const isFirst = faults === 0 && found.every((other) => other.faults > 0);
      found.push({ candidate, faults });
      if (isFirst) yield { candidate, faults };
    }
    const hasYielded = found.some(({ faults }) => faults === 0);
    const best = found.toSorted((a, b) => a.faults - b.faults).slice(hasYielded ? 1 : 0);
    const isAlike = ({ place: { axis } }: Placed, i: number) =>
      best.slice(0, i).some((other) => isAlong(other.candidate.place.axis, axis));
    yield* thing.kind === "point"
      ? best.slice(0, 3)
      : best.filter(({ candidate }, i) => !isAlike(candidate, i));
  }
}

// ---------------------------------------------------------------------------------------------------------------
// In which orders things in free space may get their places: what is placed first is free, what comes later follows it.

/** Planes lie level as far as they can, circles in them. Lines and points come as they are told, or else one kind first. */
export function ordersOf({ things, relations }: Omit<Saying, "polygons">): Thing[][] {
  const of = (...kinds: readonly Thing["kind"][]) =>
    things.filter((thing) => kinds.includes(thing.kind) && !isSegment(thing));
  const [lines, points] = [of("line"), of("point")];
  const rankOf = (plane: Thing) => (cutsManyLines(plane, relations) ? 2 : Number(!!plane.points));
  // "D, E, F là trung điểm của SA, SB, SC": (DEF) lies where they are.
  const isDefined = (label: string) =>
    relations.some(({ kind, one }) => kind === "defined" && one.name === label);
  const isLate = ({ points = [] }: Thing) => points.length > 2 && points.every(isDefined);
  const late = of("plane").filter(isLate);
  const grounds = [
    ...of("plane")
      .filter((plane) => !isLate(plane))
      .toSorted((a, b) => rankOf(a) - rankOf(b)),
    ...of("circle"),
  ];

  /** How many planes hold it; -1 when it lies between others. */
  const firmness = ({ name }: Thing) => {
    const holders = holdersOf(name, relations);
    return holders.some(isSegment) ? -1 : holders.filter(({ kind }) => kind === "plane").length;
  };
  const isHub = (point: Thing) => {
    const holders = holdersOf(point.name, relations).filter(({ kind }) => kind === "line");
    return holders.length > 1 && firmness(point) === 0;
  };
  const isGrounded = ({ name }: Thing) =>
    holdersOf(name, relations).some(({ kind }) => kind === "plane" || kind === "circle");
  const orders = [
    of("line", "point"),
    [...lines, ...points],
    [...points, ...lines],
    // "AA' = 3, BB' = 5, A'B' = 4": over feet that have their places the others stand as high as they are told.
    [...lines, ...points.toSorted((a, b) => firmness(b) - firmness(a))],
    // "Hai đường thẳng qua O cắt (P), (Q)"
    [...points.filter(isHub), ...lines, ...points.filter((point) => !isHub(point))],
    // "Lấy S trên đường thẳng qua A vuông góc với (P)"
    [...points.filter(isGrounded), ...lines, ...points.filter((point) => !isGrounded(point))],
  ];
  const isNew = (order: readonly Thing[], i: number) =>
    orders.findIndex((other) => other.every((thing, k) => thing === order[k])) === i;
  const withLate = (order: readonly Thing[]) =>
    late.reduce((list, plane) => {
      const last = list.findLastIndex(({ kind, name }) => kind === "point" && plane.points?.includes(name));
      return list.toSpliced(last + 1, 0, plane);
    }, order);
  return orders.filter(isNew).map((others) => [...grounds, ...withLate(others)]);
}
