/** The things of a story and their points. A point may be spoken of long before it gets its name, or never get one. */
import { namesIn } from "../../text/say";
import { note } from "../../text/trace";
import type { Kind } from "./lexicon";

export interface Spot {
  name?: string;
  /** The one that it turned out to be */
  same?: Spot;
}

export interface Thing {
  readonly kind: Kind;
  readonly head: string;
  readonly sort: string;
  readonly order: number;
  /** Of what leads somewhere, the upper end or the one that is told first; who has only a place has one spot for both */
  top: Spot;
  foot: Spot;
  /** Both ends, when nobody has told which is which */
  pair?: readonly [Spot, Spot];
  /** "cây C": one of its ends */
  lone?: Spot;
  /** Whose shadow it is */
  owner?: Thing;
  /** Whether anybody speaks of how high it reaches */
  isTall?: boolean;
  /** How it was called first */
  word?: string;
  /** It stands askew. */
  isLeaning?: boolean;
  /** Where its top lies now, and where it broke, if the old top has a name */
  tip?: Spot;
  crack?: Spot;
  moved?: { top?: Spot; foot?: Spot };
  /** Points on a road or a bank that has no name */
  readonly on: Spot[];
  /** The highest and the lowest point of something round */
  summit?: Spot;
  nadir?: Spot;
  radius?: number;
  heading?: number;
  /** In metres a minute */
  speed?: number;
  /** Whether anybody has told where it is */
  isPlaced?: boolean;
  /** Only a question has spoken of it: who tells of it says "một". */
  isAsked?: boolean;
}

/** What a noun phrase speaks of: a spot, a line between two, or a thing */
export interface Ref {
  readonly spot?: Spot;
  readonly pair?: readonly [Spot, Spot];
  readonly thing?: Thing;
  /** "đường thẳng", "tia" before the name of a line */
  readonly line?: string;
}

const POINTS = /^(?:post|wall|person|mover|air|spot|rider)$/;
const LINES = /^(?:way|light|shadow|bank)$/;
export const isPoint = ({ spot, thing }: Ref): boolean => !!spot || (!!thing && POINTS.test(thing.kind));
export const isLine = ({ spot, pair, thing }: Ref): boolean =>
  !spot && (!!pair || (!!thing && LINES.test(thing.kind)));
export const isBare = ({ thing }: Ref): boolean => !thing;

export const real = (spot: Spot): Spot => (spot.same ? real(spot.same) : spot);
export const areSame = (one: Spot, other: Spot): boolean => real(one) === real(other);

export class Scene {
  readonly things: Thing[] = [];
  private readonly spots = new Map<string, Spot>();
  /** Lines whose ends lie on something round */
  readonly chords: { readonly round: Thing; readonly ends: readonly [Spot, Spot] }[] = [];
  /** "chân thang": whatever leads up stands there. */
  readonly soles: Spot[] = [];
  /** Points halfway between two others */
  readonly middles: { readonly spot: Spot; readonly ends: () => readonly [Spot, Spot] }[] = [];
  /** Where whoever sits on a wheel has been */
  readonly rides: Spot[] = [];
  private readonly free: string[];
  /** "điểm neo", which gets its name later */
  readonly places = new Map<string, Spot>();
  /** Something was misread, or is told by no line of geometry. */
  isLost = false;
  lose(why: string): void {
    this.isLost = true;
    note(() => `no tale: ${why}`);
    if (process.env.WHY)
      note(() =>
        (new Error().stack ?? "")
          .split("\n")
          .slice(2, 9)
          .map((l) => `  no ${l.replace(/.*map./, "")}`)
          .join("\n"),
      );
  }

  /** A tree broke. */
  readonly hasBroken: boolean;
  /** A ladder slid. */
  readonly hasSlid: boolean;

  constructor(story: string) {
    this.hasSlid = /(?<!\p{L})(?:trượt|tụt)(?!\p{L})/u.test(story);
    this.hasBroken = /(?<!\p{L})gãy(?!\p{L})/u.test(story);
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

  add(kind: Kind, head: string, { sort = "", order = 0 } = {}): Thing {
    const top: Spot = {};
    const hasOne = /^(?:spot|mover|round|rider)$/.test(kind);
    const thing: Thing = { kind, head, sort, order, top, foot: hasOne ? top : {}, on: [] };
    this.things.push(thing);
    return thing;
  }

  /** "cột AB", "cây C" */
  call(thing: Thing, names: readonly Spot[]): void {
    const [one, two] = names;
    if (one && two) {
      if (thing.kind === "round") this.chords.push({ round: thing, ends: [one, two] });
      else if (thing.top === thing.foot) this.lose(`${thing.head} has no two ends`);
      else thing.pair ??= [one, two];
    } else if (one) {
      if (/^(?:mover|person|rider)$/.test(thing.kind)) this.move(thing, one);
      else if (/^(?:spot|round)$/.test(thing.kind)) this.merge(thing.foot, one);
      else if (thing.kind === "air") this.move(thing, one);
      else thing.lone ??= one;
    }
    this.settle();
  }

  /** Whoever was somewhere before is there no longer. */
  move(thing: Thing, spot: Spot): void {
    const wasPlaced = thing.isPlaced;
    thing.isPlaced = true;
    if (thing.kind === "rider") this.rides.push(spot);
    const end = thing.kind === "air" ? "top" : "foot";
    if (!real(thing[end]).name && !(wasPlaced && !real(spot).name)) this.merge(thing[end], spot);
    if (areSame(thing[end], spot)) return;
    const isOne = thing.top === thing.foot;
    if (!isOne && !thing.isTall) this.merge(thing.top, thing.foot);
    thing[end] = spot;
    if (isOne) thing.top = thing.foot = spot;
    else if (end === "foot") thing.top = {};
    else thing.foot = {};
  }

  /** Where one end is known, the other name is that of the other end. */
  settle(isHigh: (spot: Spot) => boolean | undefined = () => undefined, isLast = false): void {
    for (const thing of this.things) {
      const { pair, lone, top, foot, kind, owner } = thing;
      // "bóng AC của cây AB": both begin at A.
      const shared = owner?.pair && pair?.filter((end) => owner.pair!.some((own) => areSame(own, end)));
      if (shared?.length === 1) this.merge(foot, shared[0]!);
      if (pair) {
        const [one, two] = pair;
        // "cọc DE, cắm tại D"
        const isRooted = kind === "post" && !!lone && pair.some((end) => areSame(end, lone));
        const isTurned =
          areSame(top, two) || areSame(foot, one) || (isRooted && areSame(lone, one))
            ? true
            : areSame(top, one) || areSame(foot, two)
              ? false
              : isLast
                ? isHigh(two) === isHigh(one)
                  ? false
                  : isHigh(two) === true || isHigh(one) === false
                : undefined;
        if (isTurned === undefined) continue;
        this.merge(top, isTurned ? two : one);
        this.merge(foot, isTurned ? one : two);
      } else if (lone && isLast && !areSame(lone, top) && !areSame(lone, foot))
        this.merge(real(foot).name ? top : foot, lone);
      if (kind === "person" && !thing.isTall && isLast && !(real(top).name && real(foot).name))
        this.merge(top, foot);
    }
  }
}
