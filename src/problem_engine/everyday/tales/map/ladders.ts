/** What leans on a wall, and where its ends get when it slides. */
import { areSame, real, type Spot } from "../scene";
import type { Atlas, Ray } from "./atlas";
import type { Being } from "./beings";

const PUSHED_IN = /(?:đẩy|dịch|dời|kéo) [^.;]*(?:vào|lại gần|về phía) |đầu thang [^.;]*(?:lên|cao hơn)/u;

export class Ladders {
  constructor(private readonly atlas: Atlas) {}

  private ladder: Being | undefined;
  private wall: Being | undefined;
  private hasSlid = false;
  /** Where the ladder leant first */
  private before: Being | undefined;

  /** "thang AB dựa vào tường" */
  lean(ladder: Being, wall: Being): void {
    const { scene } = this.atlas;
    [this.ladder, this.wall] = [ladder, wall];
    ladder.top ??= {};
    if (ladder.line?.ends) ladder.pair ??= ladder.line.ends;
    else if (ladder.line) ladder.line.ends = [ladder.top, ladder.spot];
    this.atlas.heights.onGround([ladder.spot]);
    if (wall.pair) this.atlas.walls.reach([ladder.top], wall);
    else {
      wall.top ??= {};
      scene.merge(ladder.top, wall.top);
      this.atlas.heights.standing(wall);
    }
  }
  /** "dựa vào tường tại điểm M": where its upper end is */
  callLeaning(spot: Spot): boolean {
    const { ladder } = this;
    const isOpen = ladder?.top && !real(ladder.top).name;
    if (isOpen) this.atlas.scene.merge(ladder.top!, spot);
    return !!isOpen;
  }
  isLeaning = (post: Being): boolean => !!this.ladder && this.wall === post;
  /** "Thang bị trượt": it leans on the same wall again, as long as it was. */
  slide(): void {
    const { ladder, wall, hasSlid } = this;
    if (!ladder || !wall || hasSlid) return;
    this.hasSlid = true;
    const was = { ...ladder };
    this.atlas.beings.all.unshift(was);
    this.before = was;
    [ladder.top, ladder.spot] = [{}, {}];
    delete ladder.pair;
    const ends = [ladder.top, ladder.spot] as const;
    ladder.line = { ends, on: [], feet: [] };
    this.atlas.heights.stack(ladder.top, wall.spot);
    this.atlas.heights.onGround([ladder.spot]);
    this.atlas.ray({ base: ladder.top, end: ladder.spot, isSeen: true });
    const { tells, name, names, text } = this.atlas;
    tells(() => `Nối ${names(ends)}. ${names(ends)} = ${names(was.line!.ends!)}`);
    const { spot } = ladder;
    const isInward = PUSHED_IN.test(text);
    tells(() => {
      const [near, far] = (isInward ? [spot, was.spot] : [was.spot, spot]).map(name);
      return `${near} nằm giữa ${name(wall.spot)} và ${far}`;
    });
  }
  /** "Thang trượt xuống vị trí PQ" */
  callSlid(ends: readonly [Spot, Spot]): boolean {
    const { ladder } = this;
    return (
      this.hasSlid &&
      !!ladder?.top &&
      !real(ladder.top).name &&
      this.atlas.heights.callEnds([ladder.top, ladder.spot], ends)
    );
  }
  /** From where its upper end leant first to where it does now */
  hasSunk(from: Spot, to: Spot): boolean {
    const { ladder, before } = this;
    const isOld = [before?.top, ...(before?.pair ?? [])].some((end) => !!end && areSame(end, from));
    return isOld && !!ladder?.top && areSame(ladder.top, to);
  }
  /** "đầu trên tụt xuống D", "chân thang chạy ra E" */
  slideTo(who: readonly Being[], [place]: readonly Being[] = []): boolean {
    const { ladder } = this;
    const own = who.at(-1);
    const isEnd = this.hasSlid && own && [ladder!.top, ladder!.spot].some((end) => areSame(end!, own.spot));
    if (isEnd && place) this.atlas.scene.merge(own.spot, place.spot);
    return !!isEnd;
  }

  /** "Kéo chân thang ra thêm 0,5 m": from where that end was */
  slidWay(who: readonly Being[]): readonly Ray[] {
    const { ladder, before } = this;
    const own = who.at(-1);
    if (!this.hasSlid || !own || !before || !ladder) return [];
    const [from, to] = areSame(ladder.top!, own.spot)
      ? [before.top!, ladder.top!]
      : [before.spot, ladder.spot];
    return areSame(to, own.spot) ? [this.atlas.ray({ base: from, end: to, isSeen: true })] : [];
  }
  /** "Thang dài 5 m": its ends have no names yet. */
  lengthOf(way: Being): Ray {
    way.top ??= {};
    way.line!.ends ??= [way.top, way.spot];
    return this.atlas.seen(way.line!.ends);
  }
}
