/** Who looks up or down at what, and how steep slopes are: angles with the ground, or with the level of whoever looks. */
import { areSame, real, type Spot } from "../scene";
import type { Atlas, Ray } from "./atlas";
import type { Being } from "./beings";

interface Tilt {
  readonly ray: Ray;
  readonly degrees: number;
  readonly sight: string;
}

const BOTH_SIDES = /hai (?:sườn|mái|vách)|phía trên (?:đoạn|đường)|(?:hai|khác) (?:phía|bên)/u;
const ORDERED = /(?:nằm|ở) (?:ở )?giữa|theo thứ tự/u;
export const ANGLE_TOLD = /(?:góc |∠)([A-Z]['′]?)([A-Z]['′]?)([A-Z]['′]?) (?:=|bằng|là) (\d+(?:,\d+)?)°/gu;

export class Looks {
  constructor(private readonly atlas: Atlas) {}

  /** "góc nâng 30°": an angle with the level of whoever looks */
  sight: "" | "rise" | "sink" = "";
  private isTaken = false;
  /** "góc 30° so với mặt đất" */
  isOffLevel = false;
  isOffPlumb = false;
  private readonly tilts: Tilt[] = [];
  /** Who was looked at last */
  target: Spot | undefined;

  /** Another sentence */
  begin(): void {
    [this.isOffLevel, this.isOffPlumb] = [false, false];
    // "… để đo góc nâng của đỉnh tháp. Kết quả là 33°"
    if (this.isTaken) this.sight = "";
  }
  get areTold(): boolean {
    return this.tilts.length > 0;
  }
  /** Whether somebody has told how steep it is */
  isSteep = ({ line }: Being): boolean =>
    this.tilts.some(({ ray }) =>
      line?.ends?.every((end) => [ray.base, ray.end].some((own) => areSame(own, end))),
    );
  /** Of whom nobody has told how tall he is, eyes and feet are one place. */
  settle(): void {
    const { heights, scene } = this.atlas;
    for (const { foot, top } of this.eyes)
      if (!heights.uprights.some((one) => one.top === top)) scene.merge(top, foot);
  }
  isTilted = (ray: Ray): boolean => this.tilts.some((tilt) => tilt.ray === ray);
  tellTilts(): void {
    for (const tilt of this.tilts) this.tellTilt(tilt);
  }
  tell(): void {
    // "hai mái AB và AC cùng nghiêng 28°": both lead down from A.
    const [left, right, third] = this.tilts;
    const isRoof =
      !!right && !third && left!.degrees === right.degrees && areSame(left!.ray.base, right.ray.base);
    if (isRoof && !left!.sight && !right.sight)
      this.tilts.splice(0, 2, { ...left!, sight: "sink" }, { ...right, sight: "sink" });
    this.tellTilts();
    this.tellOrder();
  }

  private readonly eyes: { readonly who: Being; readonly foot: Spot; readonly top: Spot }[] = [];
  /** Whoever looks does so with his eyes. */
  eyesOf = (who: readonly Being[]): readonly Being[] =>
    who.map((one) => {
      const { beings, rays } = this.atlas;
      if (!beings.isUpright || one.noun !== "person") return one;
      // "Máy bay ở C, phi công nhìn thấy …"
      const isNowhere = !one.top && !real(one.spot).name && rays.every(({ who: own }) => own !== one);
      const craft = isNowhere ? beings.all.findLast(({ noun }) => noun === "air") : undefined;
      if (craft) return craft;
      // Whoever walks on looks from there.
      if (!this.eyes.some(({ who: own, foot }) => own === one && foot === one.spot)) {
        if (this.eyes.some(({ who: own }) => own === one)) one.top = {};
        this.eyes.push({ who: one, foot: one.spot, top: (one.top ??= {}) });
      }
      return { ...one, spot: one.top! };
    });
  look(way: "rise" | "sink"): void {
    [this.sight, this.isTaken] = [way, false];
  }
  lookAt(spots: readonly Spot[]): void {
    this.target = spots[0];
  }

  /** Angles with the ground, or with the level of whoever looks; whether they are such */
  take(turns: readonly number[], open: readonly Ray[], view: readonly Being[]): boolean {
    const { sight, isOffLevel, isOffPlumb, target } = this;
    const isSteep = open.some(
      ({ base, end }) => this.atlas.heights.isUpper(base) || this.atlas.heights.isUpper(end),
    );
    if (!(sight || isOffLevel || isOffPlumb || (this.atlas.beings.isUpright && isSteep))) return false;
    [this.isOffLevel, this.isOffPlumb, this.isTaken] = [false, false, true];
    const isFresh = (ray: Ray) => !this.tilts.some((told) => told.ray === ray);
    // "tia nắng tạo với mặt đất góc 55°"
    const isSunny =
      open.length === 0 && !target && /(?<!\p{L})(?:nắng|mặt trời)(?!\p{L})/iu.test(this.atlas.text);
    const light = isSunny
      ? this.atlas.shadows.all.map(({ owner, line }) =>
          this.atlas.ray({ base: line.line!.ends![1], end: owner.top!, isSeen: true }),
        )
      : [];
    const told = [...open, ...light].filter(isFresh);
    const rays =
      told.length > 0 || !target
        ? told
        : (view.length > 0
            ? view
            : this.eyesOf(this.atlas.beings.all.filter(({ noun }) => noun === "person").slice(-turns.length))
          ).map(({ spot }) => this.atlas.ray({ base: spot, end: target, isSeen: true }));
    for (const [i, ray] of rays.entries()) {
      const turn = turns[Math.min(i, turns.length - 1)]!;
      this.tilts.push({ ray, degrees: isOffPlumb ? 90 - turn : turn, sight });
    }
    return rays.length > 0;
  }

  /** "AE nằm ngang", E above or below the other end */
  private readonly corners: { readonly eye: Spot; readonly foot: Spot; readonly corner: Spot }[] = [];
  private cornerAt(eye: Spot, other: Spot, isUp: boolean): Spot {
    const foot = this.atlas.heights.groundUnder(other);
    const known = this.corners.find((one) => areSame(one.eye, eye) && areSame(one.foot, foot));
    const level = this.atlas.heights.level.find((ends) => ends.some((end) => areSame(end, eye)));
    const corner = known?.corner ?? level?.find((end) => !areSame(end, eye)) ?? {};
    const { tells, names, name } = this.atlas;
    if (!known) {
      this.corners.push({ eye, foot, corner });
      if (!level) this.atlas.heights.level.push([eye, corner]);
    }
    tells(() =>
      isUp
        ? `${name(corner)} thuộc đoạn ${names([other, foot])}`
        : `${names([corner, other])} thẳng đứng. ${name(corner)} nằm phía trên ${name(other)}`,
    );
    return corner;
  }

  /** Of a look the lower and the upper end */
  private sidesOf({ ray: { base, end }, sight }: Tilt): { readonly low: Spot; readonly high: Spot } {
    const { heights, beings } = this.atlas;
    // "Máng trượt AB nghiêng 35°, đỉnh máng A"
    const isTopOfWay = (spot: Spot) =>
      beings.all.some(({ line, top }) => line?.ends && top && areSame(top, spot));
    // "D là con diều"
    const isInAir = (spot: Spot) => beings.all.some((one) => one.noun === "air" && areSame(one.spot, spot));
    const isHigh = (spot: Spot) => heights.isUpper(spot) || isTopOfWay(spot) || isInAir(spot);
    const isDown = sight === "sink" || (sight === "" && isHigh(base) && !isHigh(end));
    return isDown ? { low: end, high: base } : { low: base, high: end };
  }
  private tellTilt(tilt: Tilt): void {
    const { ray, degrees } = tilt;
    const { low, high } = this.sidesOf(tilt);
    if (this.atlas.heights.isDiving) {
      const surface = this.atlas.heights.surfaceAbove(ray.end);
      this.atlas.heights.level.push([ray.base, surface]);
      this.atlas.angle(ray.end, ray.base, surface, degrees);
      return;
    }
    // "tạo với phương nằm ngang AH một góc 8°"
    const level = this.atlas.heights.isUpper(low)
      ? undefined
      : this.atlas.heights.level.find((ends) => ends.some((end) => areSame(end, low)));
    const corner = level?.find((end) => !areSame(end, low) && !areSame(end, high));
    if (corner) this.atlas.angle(high, low, corner, degrees);
    else if (!this.atlas.heights.isUpper(low)) {
      this.atlas.heights.onGround([low]);
      this.atlas.angle(high, low, this.atlas.heights.groundUnder(high), degrees);
    } else this.atlas.angle(ray.end, ray.base, this.cornerAt(ray.base, ray.end, low === ray.base), degrees);
  }

  /** Two who look at one top stand on one side of it, unless that is told otherwise: the steeper look is from nearer. */
  private tellOrder(): void {
    const { text, tells, name } = this.atlas;
    const angles = [...text.matchAll(ANGLE_TOLD)].flatMap(([, one = "", eye = "", other = "", size = ""]) => {
      const [low, a, b] = [eye, one, other].map((letter) => this.atlas.scene.spotOf(letter));
      const post = this.atlas.heights.uprights.find(({ top, foot }) =>
        [a!, b!].every((end) => areSame(end, top) || areSame(end, foot)),
      );
      if (post) this.atlas.heights.onGround([low!]);
      return post ? { low: low!, foot: post.foot, degrees: Number(size.replace(",", ".")) } : [];
    });
    const { heights } = this.atlas;
    /** Who looks stands below his eyes. */
    const lowOf = (tilt: Tilt) => {
      const { low } = this.sidesOf(tilt);
      return heights.bodyAt(low)?.noun === "person" ? heights.groundUnder(low) : low;
    };
    const seen = this.tilts.filter((tilt) => !heights.isUpper(lowOf(tilt)));
    const looks = (seen.length + angles.length === 2 ? seen : []).map((tilt) => {
      return { low: lowOf(tilt), foot: heights.under(this.sidesOf(tilt).high), degrees: tilt.degrees };
    });
    const [one, other, more] = [...looks, ...angles];
    // "Đoạn AB nghiêng 8°, đoạn BC nghiêng 15°"
    const slopes = this.tilts.filter(({ sight }) => !sight);
    const [first, next] = slopes.map((tilt) => this.sidesOf(tilt));
    const areJoined = slopes.length > 1 && areSame(slopes[0]!.ray.end, slopes[1]!.ray.base);
    if (first && next && areJoined && areSame(first.high, next.low)) {
      const feet = [
        this.atlas.heights.under(first.high),
        first.low,
        this.atlas.heights.under(next.high),
      ] as const;
      tells(() => `${name(feet[0])} nằm giữa ${name(feet[1])} và ${name(feet[2])}`);
    }
    // "thấy flycam bay ngang ở vị trí P, ít giây sau ở vị trí Q": it goes on as it came.
    const tops = seen.map((tilt) => this.sidesOf(tilt).high);
    const isPassing = tops.length === 2 && heights.isFlown(tops[0]!, tops[1]!) && !BOTH_SIDES.test(text);
    if (one && other && !more && isPassing && areSame(one.low, other.low)) {
      const [near, far] = one.degrees > other.degrees ? [one, other] : [other, one];
      tells(() => `${name(near.foot)} nằm giữa ${name(near.low)} và ${name(far.foot)}`);
    }
    if (!one || !other || more || !areSame(one.foot, other.foot) || areSame(one.low, other.low)) return;
    const isOnWay = new RegExp(
      `(?<!\\p{L})${name(one.foot)}(?: của [^.;,]{1,40})? (?:thuộc|nằm trên) (?:đoạn|cạnh)`,
      "u",
    ).test(text);
    if (ORDERED.test(text) || isOnWay) return;
    const [near, far] = one.degrees > other.degrees ? [one.low, other.low] : [other.low, one.low];
    // "đoạn lên dốc MN nghiêng 7° và đoạn xuống dốc NP nghiêng 10°"
    const [up, down] = seen.map(({ ray }) => ray);
    const isRidge = !!up && !!down && areSame(up.end, down.base);
    const told =
      BOTH_SIDES.test(text) || isRidge || one.degrees === other.degrees
        ? [one.foot, near, far]
        : [near, one.foot, far];
    tells(() => {
      const [amid, ...ends] = told.map(name);
      return `${amid} nằm giữa ${ends.join(" và ")}`;
    });
  }
}
