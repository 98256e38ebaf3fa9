/** The cones, cylinders and spheres of a statement, with their bases and centres. */
import type { BallGroup } from "./ball-groups";
import { CircleTalk } from "./circle-talk";

const BALL_CENTRE =
  /(?:[Ll]et ([A-Z]) be its center|center ([A-Z]) of (?:the|this) sphere|([A-Z]) (?:is|be) the center of (?:the|this) sphere)(?! (?:through|passing|circum|ins))/;

const CENTRE = /^tâm đáy [A-Z]\S*$/;

export class RoundTalk extends CircleTalk {
  /** The cone, cylinder or sphere. */
  round?: string;
  /** The centres of several spheres. */
  balls: readonly string[] = [];
  /** Spheres whose centres are still to come. */
  group?: BallGroup;
  /** The cylinder has a section beside its axis, from base to base. */
  isCut = false;
  /** The centres of the upper and the lower circle, where they were told as such. */
  ends: { readonly trên?: string; readonly dưới?: string; readonly chung?: string } = {};

  endCircle(end: "trên" | "dưới"): string {
    const centre = this.ends[end];
    return centre ? `đường tròn đáy (${centre})` : `đường tròn đáy ${end}`;
  }

  /** "AB is a diameter of the base with center O, and CD one of the other base" */
  get otherBase(): string {
    const told = this.say().join(". ");
    const centres = /tâm hai đáy là ([A-Z]\S?) và ([A-Z]'?)/.exec(told)?.slice(1) ?? [];
    const last = [...told.matchAll(/tròn đáy \(([A-Z]'?)\)/g)].at(-1)?.[1];
    const other = centres.find((centre) => centre !== last);
    return last && other ? `đường tròn đáy (${other})` : "đường tròn đáy";
  }

  get isSharingBase(): boolean {
    return this.told.some(({ text }) => text.includes("có chung đáy"));
  }

  /** "Hình nón có chung đáy tâm B với hình trụ" */
  tellSharedCentre(centre: string): boolean {
    const sharing = this.told.find(({ text }) => text.includes("có chung đáy"));
    const cylinder = this.told.find(({ text }) => text === "Cho hình trụ");
    const at = cylinder?.relations.findIndex((relation) => CENTRE.test(relation)) ?? -1;
    if (cylinder && at >= 0)
      cylinder.relations[at] = `${cylinder.relations[at]?.replace("tâm đáy", "tâm hai đáy là")} và ${centre}`;
    this.ends = { ...this.ends, chung: centre };
    if (sharing) sharing.text = sharing.text.replace("chung đáy với", `chung đáy tâm ${centre} với`);
    return sharing !== undefined;
  }

  /** "Its top is a circle with center O, its bottom is a circle with center Q" */
  tellBaseCentre(centre: string): void {
    // "A sphere passes through the vertices of a pyramid. I is the center of the base"
    if (this.solid && (!this.round || this.round === "mặt cầu")) {
      this.tell(`Gọi ${centre} là tâm của đáy`);
      return;
    }
    if (this.addToTwoCones(`tâm ${centre}`)) return;
    const things = this.told.filter(({ isThing, text }) => isThing && !/mặt cầu$/.test(text));
    const thing = things.findLast(({ relations }) => relations.some((relation) => CENTRE.test(relation)));
    const at = thing?.relations.findIndex((relation) => CENTRE.test(relation)) ?? -1;
    const other = thing?.relations[at]?.replace("tâm đáy ", "");
    const isOne = things.length === 1;
    if (thing && (isOne || thing === things.at(-1)) && other && other !== centre)
      thing.relations[at] = `tâm hai đáy là ${other} và ${centre}`;
    else if (isOne && !this.told.at(-1)?.isOpen) things[0]?.relations.push(`tâm đáy ${centre}`);
    else if (this.told.at(-1)?.isOpen || !this.relateTo("Cho hình nón", `tâm đáy ${centre}`))
      this.relate(`tâm đáy ${centre}`);
  }

  /** "Two cones have a common base. It has centre O." */
  addToTwoCones(more: string): boolean {
    const cones = this.told.find(({ text }) => text.startsWith("Cho hai hình nón có chung đáy"));
    const isOpen = cones && !cones.text.includes("các đỉnh");
    if (isOpen) cones.text += ` ${more}`;
    return Boolean(isOpen);
  }

  /** A frustum has two of them. */
  tellBaseRadius(size: string): void {
    if (this.addToTwoCones(`bán kính ${size}`)) return;
    const thing = this.told.findLast(({ isThing }) => isThing);
    const at = thing?.relations.findIndex((relation) => relation.startsWith("bán kính đáy bằng ")) ?? -1;
    const other = thing?.relations[at]?.replace("bán kính đáy bằng ", "");
    if (thing && other && this.round === "hình nón cụt")
      thing.relations[at] = `bán kính hai đáy lần lượt là ${other} và ${size}`;
    else this.relate(`bán kính đáy bằng ${size}`);
  }

  /** With the centre that was told. */
  get nameOfBall(): string {
    const told = this.told.findLast(({ text }) => text === "Cho mặt cầu");
    const centre = told?.relations.find((relation) => relation.startsWith("tâm "));
    return centre ? `mặt cầu ${centre}` : "mặt cầu";
  }

  /** "A sphere is inscribed in the cube. Let I be its center" → "mặt cầu tâm I" */
  takeBall(): string {
    const last = this.told.at(-1);
    if (last?.text === "Cho mặt cầu" && last.relations.length === 0) this.told.pop();
    const isTold = last?.relations.some((relation) => relation.startsWith("tâm "));
    const centre = isTold ? undefined : BALL_CENTRE.exec(this.statement)?.slice(1).find(Boolean);
    return centre ? `mặt cầu tâm ${centre}` : "mặt cầu";
  }
}
