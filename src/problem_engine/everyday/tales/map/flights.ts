/** What flies straight up, and on from there. */
import type { Spot } from "../scene";
import type { Atlas, Ray } from "./atlas";
import type { Being } from "./beings";

export class Flights {
  constructor(private readonly atlas: Atlas) {}

  private readonly upward = new Set<Ray>();
  isRising = (ray: Ray): boolean => this.upward.has(ray);
  /** "bay thẳng đứng từ O lên A" */
  flyUp(ray: Ray): void {
    this.upward.add(ray);
    this.atlas.heights.uprights.push({
      top: ray.end,
      // From where is told later.
      get foot() {
        return ray.base;
      },
    });
  }
  /** Who flies level does so wherever he is seen next. */
  private readonly level = new Map<Being, number>();

  /** A balloon that has gone straight up goes on so, wherever it is seen next. */
  rise(): void {
    const balloons = new Set(
      [...this.upward].flatMap(({ who }) =>
        who?.words.some((word) => /^(?:khí|khinh)/u.test(word)) ? who : [],
      ),
    );
    for (const [i, { who, base, end }] of this.atlas.rays.entries())
      if (who && i >= (this.level.get(who) ?? Infinity) && !this.atlas.heights.isFlown(base, end))
        this.atlas.heights.level.push([base, end]);
      else if (who && balloons.has(who) && !this.atlas.heights.isFlown(base, end))
        this.atlas.heights.uprights.push({ top: end, foot: base });
  }
  /** "rồi bay ngang": on, and no higher */
  flyLevel({ base, end, before, who }: Ray): void {
    if (who) this.level.set(who, this.atlas.rays.length);
    this.atlas.heights.level.push([base, end]);
    if (this.atlas.ground) return;
    const foot: Spot = {};
    this.atlas.heights.uprights.push({ top: end, foot });
    const { tells, name } = this.atlas;
    if (before)
      tells(() => `${name(this.atlas.heights.under(base))} nằm giữa ${name(before.base)} và ${name(foot)}`);
  }
}
