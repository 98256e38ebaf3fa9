/**
 * The search for places of things in free space. Each thing takes the best place in which all holds that the statement tells of it
 * and of those before it; when one after it finds none, it tries others.
 */
import { add, scale, type Vec2 } from "../../common/vec2";
import { quarterTurn } from "../plane_model/geometry";
import { Budget } from "../text/budget";
import { Candidates } from "./free-candidates";
import { faultsOf } from "./free-faults";
import { isAlong, type Placed } from "./free-places";
import { FreeSpace, type Told } from "./free-state";
import type { Thing } from "./free-things";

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
