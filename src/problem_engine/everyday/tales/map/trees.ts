/** Trees that broke: what fell is as long as it was, and its top lies on the ground. */
import { areSame, real, type Spot } from "../scene";
import type { Atlas } from "./atlas";
import type { Being } from "./beings";

export class Trees {
  constructor(private readonly atlas: Atlas) {}

  /** "Cây gãy tại C, ngọn chạm đất tại B": the upper part is as long as it was. */
  private broken: { readonly body: Being; readonly crack: Spot; tip?: Spot } | undefined;
  crack(body: Being | undefined): void {
    if (!body) return;
    this.broken = { body, crack: {} };
    this.atlas.beings.crack = this.broken.crack;
    this.atlas.heights.rayUp(body);
  }
  call(spot: Spot): boolean {
    const { broken } = this;
    if (!broken || broken.tip) return false;
    const { top } = broken.body;
    // "ngọn cây C chạm đất ở chỗ cách gốc 4 m"
    if (real(broken.crack).name && top && real(top).name && !real(spot).name)
      this.atlas.scene.merge(top, spot);
    else if (real(broken.crack).name) {
      broken.tip = spot;
      // "…, cách gốc A 6 m": that is told of the top where it lies now.
      if (top && !real(top).name && !broken.body.pair) this.atlas.scene.merge(top, spot);
    } else this.atlas.scene.merge(broken.crack, spot);
    return true;
  }
  tell(): void {
    if (!this.broken) return;
    const { body, crack } = this.broken;
    const tip = this.broken.tip ?? body.top!;
    // "Cây tre AB gãy tại C, ngọn cây chạm đất tại D": where its top was has a name, too.
    const ends = body.pair;
    if (ends && tip !== body.top) {
      const isTurned = areSame(ends[0], body.spot) || this.atlas.heights.isOnGround(ends[0]);
      const [was, foot] = isTurned ? [ends[1], ends[0]] : ends;
      const { scene, tells, names, name } = this.atlas;
      scene.merge(body.top!, was);
      scene.merge(body.spot, foot);
      delete body.pair;
      tells(
        () =>
          `${name(crack)} thuộc đoạn ${names([was, foot])}. ${names([crack, tip])} = ${names([crack, was])}`,
      );
    }
    const at = this.atlas.heights.uprights.findIndex(
      ({ top, foot }) => top === body.top && foot === body.spot,
    );
    const height = this.atlas.rays.find(({ base, end }) => base === body.top && end === body.spot);
    if (at >= 0) this.atlas.heights.uprights.splice(at, 1);
    this.atlas.heights.uprights.push({ top: crack, foot: body.spot });
    body.top = crack;
    this.atlas.heights.onGround([tip]);
    this.atlas.ray({ base: crack, end: tip, isSeen: true });
    const { tells, names, sizeOf } = this.atlas;
    if (!height?.length || ends) return;
    const { length } = height;
    delete height.length;
    height.isSeen = false;
    tells(() => `${names([crack, body.spot])} + ${names([crack, tip])} = ${sizeOf(length)}`);
  }
}
