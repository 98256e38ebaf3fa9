/** Slopes on which things stand: whoever is told of there is "phía dưới", or farther up. */
import { areSame, distinct, type Spot } from "../scene";
import type { Atlas } from "./atlas";
import type { Line } from "./beings";

export class Slopes {
  constructor(private readonly atlas: Atlas) {}

  private readonly held: Spot[] = [];
  private readonly all: { readonly line: Line; readonly degrees: number }[] = [];
  /** "sườn đồi dốc 15°": whoever is told of there is "phía dưới", or farther up. */
  lean(line: Line, degrees: number): void {
    this.all.push({ line, degrees });
  }
  tell(): void {
    for (const { line, degrees } of this.all) {
      const [one, other, more] = distinct(line.on);
      if (!one || !other || more) this.atlas.scene.lose("a slope with nobody on it");
      if (!one || !other) continue;
      const [low, high] = /phía dưới|chân (?:dốc|đồi|núi)/u.test(this.atlas.text)
        ? [other, one]
        : [one, other];
      const corner: Spot = {};
      this.atlas.heights.level.push([low, corner]);
      this.atlas.heights.uprights.push({ top: high, foot: corner });
      this.atlas.heights.hold(corner);
      this.held.push(low, high);
      this.atlas.angle(high, low, corner, degrees);
    }
  }

  holds = (spot: Spot): boolean => this.held.some((one) => areSame(one, spot));
}
