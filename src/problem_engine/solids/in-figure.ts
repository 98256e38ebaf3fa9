/** Where the points of a figure lie that has been found: its places miss by less than `NEAR` of its size. */
import { distance, type Vec3 } from "../../common/vec3";
import type { Story } from "../story/story";
import type { Lookup, Point } from "../story/things";

export type Ends = readonly [Point, Point];
export const NEAR = 1e-5;

export abstract class InFigure {
  protected readonly size: number;

  constructor(
    protected readonly story: Story,
    protected readonly points: readonly Point[],
    protected readonly at: Lookup,
  ) {
    const [from, ...others] = points.map(at);
    this.size = Math.max(...others.map((place) => distance(from!, place)), 0) || 1;
  }

  protected areOne = (one: Vec3, other: Vec3): boolean => distance(one, other) < NEAR * this.size;
  protected named = (place: Vec3): Point | undefined =>
    this.points.find((point) => this.areOne(this.at(point), place));

  protected isBetween(point: Point, ends: Ends): boolean {
    const [at, from, to] = [point, ...ends].map(this.at);
    return distance(from!, at!) + distance(at!, to!) - distance(from!, to!) < NEAR * this.size;
  }
}
