/** Walls: what is fixed to them, hangs there or reaches up to somewhere on them. */
import { areSame, real, type Spot } from "../scene";
import type { Atlas } from "./atlas";
import type { Being } from "./beings";

type Ends = readonly [Spot, Spot];

export class Walls {
  constructor(private readonly atlas: Atlas) {}

  /** "Thanh AB bắt vào tường": it doesn't reach the ground. */
  fix([top, end]: Ends): void {
    const { tells, name, names } = this.atlas;
    tells(() => `${names([top, end])} thẳng đứng. ${name(top)} nằm phía trên ${name(end)}`);
  }
  /** "thanh AB gắn vuông góc với tường tại A": whatever else is on that wall is right above A, or below it. */
  private hook: Spot | undefined;
  hold(hook: Spot, shelf: Ends): void {
    this.hook = hook;
    for (const end of shelf) this.atlas.heights.hold(end);
  }
  /** Whether somebody is told to be on such a wall */
  hang(spots: readonly Spot[]): boolean {
    const { hook } = this;
    const { text, heights, name } = this.atlas;
    for (const spot of hook ? spots : []) {
      const isBelow = new RegExp(`(?<!\\p{L})${name(spot)}(?!\\p{L})[^.;]{0,50}(?:dưới|thấp hơn)`, "u").test(
        text,
      );
      heights.uprights.push(isBelow ? { top: hook!, foot: spot } : { top: spot, foot: hook! });
      heights.hold(spot);
    }
    return !!hook;
  }

  /** "Thang chạm tường tại M": as far up as that the wall counts. */
  reach(spots: readonly Spot[], wall: Being): void {
    wall.top ??= {};
    // "tường GH"
    if (wall.pair) {
      const { tells, names } = this.atlas;
      const { top, spot: foot } = wall;
      const { uprights } = this.atlas.heights;
      const known = uprights.findIndex((one) => areSame(one.top, top) && areSame(one.foot, foot));
      if (known >= 0) uprights.splice(known, 1);
      for (const spot of spots) {
        this.atlas.heights.uprights.push({ top, foot: spot }, { top: spot, foot });
        // Nobody tells how far it reaches beyond, unless he tells how high it is.
        const isIt = (end: Spot) => areSame(end, top) || areSame(end, foot);
        const isTold = () =>
          this.atlas.rays.some(
            ({ base, end, length }) => !!length && !areSame(base, end) && isIt(base) && isIt(end),
          );
        tells(() => (isTold() ? "" : `${names([top, foot])} = 1,25${names([spot, foot])}`));
      }
      return;
    }
    for (const spot of spots) this.atlas.scene.merge(wall.top, spot);
    this.atlas.heights.standing(wall);
  }

  /** "Tấm biển CD gắn trên tường" */
  mount(body: Being, wall: Being): void {
    this.mounted = { body, wall };
  }
  private mounted: { readonly body: Being; readonly wall: Being } | undefined;
  /** "Bức tranh MN treo trên tường, mép dưới N ngang tầm mắt": so far as the wall is from whoever looks, N is. */
  hangPictures(): void {
    const { beings, rays, scene } = this.atlas;
    const { mounted } = this;
    if (mounted && !mounted.wall.pair) {
      mounted.body.top ??= {};
      this.atlas.heights.settle();
      scene.merge(mounted.wall.spot, this.atlas.heights.groundUnder(mounted.body.spot));
    }
    const wall = beings.all.find(
      ({ noun, spot, pair }) => noun === "wall" && !pair && !real(spot).name,
    )?.spot;
    const ray = wall && rays.find(({ base, end }) => areSame(base, wall) || areSame(end, wall));
    const eye = ray && (areSame(ray.base, wall) ? ray.end : ray.base);
    const level = eye && this.atlas.heights.level.find((ends) => ends.some((end) => areSame(end, eye)));
    const edge = level?.find((end) => !areSame(end, eye!));
    if (wall && edge) scene.merge(wall, edge);
  }
}
