/**
 * Whom and what a story speaks of. Whatever it is called, it is a point, a line or a circle: "nhà bạn An", "trạm kiểm lâm A"
 * and "đám cháy C" are places, and whoever moves is somewhere else later on.
 */
import { namesIn } from "../../../text/say";
import type { Kind } from "../lexicon";
import { areSame, real, type Scene, type Spot } from "../scene";

export interface Line {
  ends?: readonly [Spot, Spot];
  letter?: string;
  /** Points that lie on it */
  readonly on: Spot[];
  /** Of these a perpendicular tells already that they do. */
  readonly feet: Spot[];
}
export interface Being {
  noun: Kind;
  /** "trạm kiểm lâm": what it is called by, without its name */
  words: readonly string[];
  readonly order: number;
  /** One of several of whom nobody has told which it is */
  isOpen?: boolean;
  /** Where it is now; of something round its centre, of what stands upright its foot */
  spot: Spot;
  /** The upper end of what has one */
  top?: Spot;
  /** Both ends, as long as nobody has told which is the upper one */
  pair?: readonly [Spot, Spot];
  line?: Line;
  /** Of what is flat, and no ground */
  corners?: readonly Spot[];
  /** It stands on the ground, but not upright. */
  isLeaning?: boolean;
  /** In metres */
  radius?: number;
  /** In metres a minute */
  speed?: number;
}
export interface Mention {
  readonly who: readonly Being[];
  /** The word behind it */
  readonly to: number;
}

export const POINTS = /^(?:post|wall|person|mover|air|spot|here|rider|end|top|foot|inner|eye|centre)$/;
export const LINES = /^(?:way|bank|light)$/;
export const MOVES = /^(?:person|mover|air|rider)$/;
export const LETTER = /^(?:[a-z]['′]?|[xyzt][xyzt]'?|(?!Vy$)[A-Z][t-z])$/u;
/** "Ox" */
export const IS_RAY = /^(?!Vy$)[A-Z][t-z]$/u;

export const TALL = /^(?:post|person|wall|way)$/;

export const isPoint = ({ noun }: Being): boolean => POINTS.test(noun);
export const isRound = ({ noun }: Being): boolean => noun === "round";
export const canMove = ({ noun }: Being): boolean => MOVES.test(noun);

export const PROPER = /^\p{Lu}/u;

export class Beings {
  readonly all: Being[] = [];
  /** Of the last shadow */
  tip: Spot | undefined;
  /** Where a tree broke */
  crack: Spot | undefined;
  /** Where things stand */
  readonly soles: Spot[] = [];
  /** The highest and the lowest points of what is round */
  readonly summits: { readonly spot: Spot; readonly round: Being; readonly isUpper: boolean }[] = [];
  /** Where arches stand */
  readonly rims: Spot[] = [];
  /** Of the last figure */
  corners: readonly Being[] = [];
  constructor(
    private readonly scene: Scene,
    /** Whether the story tells how high something is */
    readonly isUpright: boolean,
  ) {}

  add(noun: Kind, words: readonly string[] = [], own: Partial<Being> = {}): Being {
    const line = LINES.test(noun) && { line: { on: [], feet: [] } };
    const being = { noun, words, order: 0, spot: {}, ...line, ...own };
    this.all.push(being);
    return being;
  }

  /** Whoever is called by a letter, or the place itself */
  at(name: string): Being {
    const spot = this.scene.spotOf(name);
    const known = this.all.findLast((one) => isPoint(one) && areSame(one.spot, spot));
    return known ?? this.add("here", [], { spot });
  }
  /** "AB", "d" */
  lineOf(name: string): Being {
    const [one, two] = LETTER.test(name) ? [] : namesIn(name).map((letter) => this.scene.spotOf(letter));
    const known = this.all.find(({ line }) =>
      one && two ? line?.ends?.includes(one) && line.ends.includes(two) : !!line && line.letter === name,
    );
    const line: Line =
      one && two
        ? { ends: [one, two], on: [], feet: [] }
        : { letter: name, on: IS_RAY.test(name) ? [this.scene.spotOf(name[0]!)] : [], feet: [] };
    return known ?? this.add("way", [], { line });
  }
  /** A river has one bank on this side, whatever it is called. */
  get bank(): Being {
    return this.all.find(({ noun }) => noun === "bank") ?? this.add("bank");
  }
  get round(): Being | undefined {
    return this.all.findLast(isRound);
  }

  /** "cột AB" */
  stand(ends: readonly [Spot, Spot], noun: Kind, words: readonly string[] = [], order = 0): Being {
    const [one, two] = ends;
    const holds = (body: Spot, end: Spot) => areSame(body, end) || !real(body).name;
    const isOne = (spot: Spot, top: Spot) =>
      [spot, top].some((own) => ends.some((end) => areSame(own, end))) &&
      ((holds(spot, one) && holds(top, two)) || (holds(spot, two) && holds(top, one)));
    const isIt = ({ pair, spot, top }: Being) =>
      pair ? ends.every((end) => pair.some((own) => areSame(own, end))) : !!top && isOne(spot, top);
    const isFree = ({ pair, spot, top }: Being) => !pair && !real(spot).name && !(top && real(top).name);
    const body =
      this.all.find(isIt) ??
      (words.length > 0 ? this.alike(noun, words).findLast(isFree) : undefined) ??
      this.add(noun, words, { order });
    body.top ??= {};
    body.pair = ends;
    return body;
  }

  /** "chiều cao CD của tháp": whose ends have been told already */
  join(body: Being, own: Being): void {
    if (body === own || own.noun === "air") return;
    [body.noun, body.words] = [own.noun, own.words];
    this.scene.merge(own.spot, body.spot);
    if (own.top && body.top) this.scene.merge(own.top, body.top);
    this.all.splice(this.all.indexOf(own), 1);
  }

  /** The hands of a clock begin where they turn. */
  get hands(): readonly Being[] {
    return this.all.filter(({ words, line }) => words[0] === "kim" && line?.ends);
  }
  hand(words: readonly string[]): Being {
    const known = this.hands.find((one) => words.every((word) => one.words.includes(word)));
    const hub =
      this.hands[0]?.line?.ends?.[0] ??
      this.round?.spot ??
      this.all.find((one) => one.noun === "centre")?.spot ??
      {};
    return known ?? this.add("way", words, { line: { ends: [hub, {}], on: [], feet: [] } });
  }
  /** Those who may be meant */
  alike(noun: Kind, [head, ...more]: readonly string[]): readonly Being[] {
    const isOf = (one: Being) =>
      isPoint(one) === POINTS.test(noun) &&
      !!one.line === LINES.test(noun) &&
      (head === undefined
        ? !MOVES.test(noun) || canMove(one)
        : one.words[0] === head ||
          // "con đường quốc lộ … ra quốc lộ"
          ((/^(?:cây|ca-?bin)$/u.test(head) || (more.length > 0 && !!one.line)) && one.words.includes(head)));
    const isTold = (one: Being) => more.every((word) => word === "cây" || one.words.includes(word));
    return this.all.filter((one) => isOf(one) && isTold(one));
  }
}
