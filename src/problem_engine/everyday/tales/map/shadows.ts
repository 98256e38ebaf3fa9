/** Shadows on the ground: of the sun, which shines alike on all, or of a lamp. */
import { areSame } from "../scene";
import type { Atlas } from "./atlas";
import type { Being } from "./beings";

const LAMP = /(?<!\p{L})(?:bóng đèn|đèn)(?!\p{L})/iu;

export class Shadows {
  constructor(private readonly atlas: Atlas) {}

  readonly all: { readonly owner: Being; readonly line: Being }[] = [];
  /** "bóng của anh dài ra hay ngắn lại": the one that has been told of */
  of = (own: Being): Being | undefined =>
    this.atlas.beings.isUpright
      ? this.all.find(({ owner }) => areSame(owner.spot, own.spot))?.line
      : undefined;
  cast(owner: Being, line: Being): void {
    this.atlas.heights.standing(owner);
    this.all.push({ owner, line });
  }

  tell(): void {
    const { beings, tells, names, name, text } = this.atlas;
    const isLit = LAMP.test(text) && !/nắng|[Mm]ặt [Tt]rời/u.test(text);
    const hung = beings.all.find((one) => one.noun === "air" && one.words.includes("đèn"))?.spot;
    const lit = isLit
      ? (hung ?? beings.all.find((one) => one.top && one.words.includes("đèn"))?.top)
      : undefined;
    const rays = this.all.map(({ owner, line }) => [owner.top!, line.line!.ends![1]] as const);
    // "Cùng lúc đó cột đèn CD có bóng DF": no light comes from there.
    const lamp = lit && !rays.some(([top]) => areSame(top, lit)) ? lit : undefined;
    this.atlas.heights.ground.push(...rays.map(([, tip]) => tip));
    if (lamp)
      for (const [top, tip] of rays) tells(() => `${[lamp, top, tip].map(name).join(", ")} thẳng hàng`);
    else if (rays[0] && rays[1])
      tells(() =>
        areSame(rays[0]![1], rays[1]![1])
          ? `${[rays[0]![1], rays[1]![0], rays[0]![0]].map(name).join(", ")} thẳng hàng`
          : `${names(rays[0]!)} // ${names(rays[1]!)}`,
      );
  }
}
