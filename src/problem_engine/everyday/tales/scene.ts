/** The points of a story. One may be spoken of long before it gets its name, or never get one. */
import { namesIn } from "../../text/say";
import { note } from "../../text/trace";

export interface Spot {
  name?: string;
  /** The one that it turned out to be */
  same?: Spot;
}

export const real = (spot: Spot): Spot => (spot.same ? real(spot.same) : spot);
/** Each of them once */
export const distinct = (spots: readonly Spot[]): readonly Spot[] => [...new Set(spots.map(real))];
export const areSame = (one: Spot, other: Spot): boolean => real(one) === real(other);

export class Scene {
  private readonly spots = new Map<string, Spot>();
  private readonly free: string[];
  /** Something was misread, or is told by no line of geometry. */
  isLost = false;
  lose(why: string): void {
    this.isLost = true;
    note(() => `no tale: ${why}`);
  }

  constructor(story: string) {
    const used = new Set(namesIn((story.match(/(?:[A-Z]['′]?\d?)+(?!\p{L})/gu) ?? []).join("")));
    this.free = [...(used.size > 0 ? "HKEFMNPQTUVXYZABCDGIJLORSW" : "ABCDEFGHKLMN")].filter(
      (name) => !used.has(name),
    );
  }

  spotOf(name: string): Spot {
    const known = this.spots.get(name) ?? { name };
    this.spots.set(name, known);
    return known;
  }
  /** Whether the story calls a point so */
  isTold = (name: string): boolean => this.spots.has(name);
  get named(): readonly Spot[] {
    return [...this.spots.values()];
  }

  merge(one: Spot, other: Spot): void {
    const [kept, gone] = [real(one), real(other)];
    if (kept === gone) return;
    if (kept.name && gone.name) this.lose(`${kept.name} and ${gone.name} would be one point`);
    else if (kept.name) gone.same = kept;
    else kept.same = gone;
  }

  nameOf(spot: Spot, wish?: string): string {
    const own = real(spot);
    const at = wish ? this.free.indexOf(wish) : -1;
    own.name ??= (at < 0 ? this.free.shift() : this.free.splice(at, 1)[0]) ?? "";
    return own.name;
  }
}
