/**
 * What stands, leans, is seen and travels in a story, told in points and segments: "a ladder AB, 5 m long, leans against a wall; its foot A
 * is 3 m from the foot C of the wall" → "AB = 5 m. AC = 3 m. BC ⊥ CA". The words are those of one language. Whatever else a sentence says is
 * passed over: a figure counts only when what was read holds every point, and all told numbers are seen in it.
 */
import { NAME_END } from "../../text/labels";
import { all, first, named, type Phrase, phrase } from "../../text/phrase";
import { standOn } from "./level-ground";

/** Each with the names that its phrases read: `x` and `y` are points, `line` is a segment, `size` a length or an angle. */
export interface StoryWords {
  /** What stands upright */
  readonly stands: Phrase<"line">;
  readonly twoStand: Phrase<"one" | "two">;
  /** What leans against a wall */
  readonly leans: Phrase<"line">;
  readonly wallFoot: Phrase<"x">;
  readonly foot: Phrase<"x">;
  readonly top: Phrase<"x">;
  /** A point of what leans */
  readonly onSlope: Phrase<"x">;
  readonly onGround: readonly Phrase<"x">[];
  readonly shadow: Phrase<"line">;
  /** `x` lies below `y`, on `host` */
  readonly below: Phrase<"x" | "y" | "host">;
  readonly twoBelow: Phrase<"a" | "b" | "c" | "d">;
  /** So far from `y`; who is, was named before */
  readonly from: Phrase<"size" | "y">;
  readonly apart: Phrase<"size">;
  /** Ropes, and where they cross */
  readonly stretched: Phrase<"x" | "y">;
  readonly cross: Phrase<"x">;
  /** A part of a journey */
  readonly leg: Phrase<"size" | "bearing" | "way" | "x">;
  readonly start: Phrase<"x">;
  readonly nearest: Phrase<"x" | "y" | "line">;
  /** So high over the ground */
  readonly high: Phrase<"x" | "size">;
  /** Who stands at `x` sees with the eye `y` */
  readonly eyes: Phrase<"x" | "y">;
  /** A tree, broken at `x` */
  readonly broken: Phrase<"x">;
  readonly tall: Phrase<"size">;
  readonly lands: Phrase<"x">;
  readonly shadowTip: Phrase<"x">;
  /** A ladder, whose foot is pulled to `x` and whose top slides from `x` to `y` */
  readonly pulled: Phrase<"size" | "x">;
  readonly slid: Phrase<"x" | "y">;
  /** A bridge that is turned to `line` */
  readonly swung: Phrase<"size" | "line">;
  /** An aircraft */
  readonly climbs: Phrase<"x" | "y">;
  readonly level: Phrase<"size" | "x">;
  /** Which way one looks, what is seen, and from where */
  readonly sight: Phrase<"kind">;
  readonly seen: Phrase<"x" | "y">;
  readonly seenFrom: Phrase<"x" | "y">;
  readonly inclined: Phrase<"size">;
  /** Rivers */
  readonly alongBank: Phrase<"size" | "x">;
  readonly across: Phrase<"line">;
  /** Off the straight way over the river */
  readonly drifts: Phrase<"size" | "x">;
  readonly opposite: Phrase<"x" | "y">;
  readonly walks: Phrase<"size" | "way" | "x">;
  readonly sloping: Phrase<"line">;
}

const DEGREES = "\\d+(?:[.,]\\d+)?~°";
const LAST_NAMES = phrase`^[^]*(?<![\p{L}∠])${named("names", "[A-Z]{1,2}")}${NAME_END}`;
const ANGLE = phrase`(?:∠|góc )${named("name", "[A-Z]{3}")}~=~${named("size", DEGREES)}`;
const EQUAL = phrase`(?<![A-Z])[A-Z]{2}~=~\d+(?:[.,]\d+)?~(?:[ck]?m|ft|miles?)(?!\p{L})`;
const NAMES = phrase`(?<![\p{L}\d∠])[A-Z]{1,4}${NAME_END}`;
const SEGMENT = phrase`(?<![\p{L}∠])[A-Z]{2}${NAME_END}`;

const DIRECTIONS = new Map([
  ["bắc", 0],
  ["đông bắc", 45],
  ["đông", 90],
  ["đông nam", 135],
  ["nam", 180],
  ["tây nam", 225],
  ["tây", 270],
  ["tây bắc", 315],
  ["north", 0],
  ["north east", 45],
  ["northeast", 45],
  ["east", 90],
  ["south east", 135],
  ["southeast", 135],
  ["south", 180],
  ["south west", 225],
  ["southwest", 225],
  ["west", 270],
  ["north west", 315],
  ["northwest", 315],
]);
const headingOf = (way: string): number => DIRECTIONS.get(way.toLowerCase().replace(/[\s-]+/g, " ")) ?? 0;

export class Scene {
  private readonly ground = new Set<string>();
  private readonly upright: string[] = [];

  constructor(
    private readonly text: string,
    private readonly words: StoryWords,
    /** What is told already. */
    private readonly said: string[] = [],
  ) {}

  tell(): string | undefined {
    this.readGround();
    this.readUpright();
    this.readDistances();
    this.readLines();
    this.readBroken();
    this.readSliding();
    this.readTurning();
    this.readFlight();
    this.readTravel();
    this.readRiver();
    this.readSights();
    const lengths = all(EQUAL, this.text).map(({ text }) => text);
    const angles = all(ANGLE, this.text).map(({ name, size }) => `góc ${name} = ${size}`);
    const level = standOn(this.upright, [...this.ground]);
    if (this.said.length + level.length === 0) return undefined;
    const standing = this.upright.map((thing) => `${thing} thẳng đứng`);
    const shadows = all(this.words.shadow, this.text).map(({ line }) => `bóng ${line}`);
    const facts = [...lengths, ...angles, ...this.said, ...standing, ...shadows, ...level];
    const told = facts.join(". ");
    const names = all(NAMES, this.text).flatMap(({ text }) => [...text]);
    if (!names.every((name) => told.includes(name))) return undefined;
    const drawn = all(SEGMENT, this.text).map(({ text }) => text);
    const asked = drawn.length > 0 ? ` Tính ${[...new Set(drawn)].join(", ")}.` : "";
    return `Người ta đo ${[...new Set(facts)].join(". ")}.${asked}`;
  }

  /** For a point that the story has no name for. */
  private get freeName(): string {
    return [..."HKIEDFGM"].find((name) => !this.text.includes(name)) ?? "";
  }

  private readGround(): void {
    for (const { x } of this.words.onGround.flatMap((form) => all(form, this.text))) this.ground.add(x);
    for (const { line } of all(this.words.shadow, this.text))
      for (const end of line ?? "") this.ground.add(end);
    for (const { x } of all(this.words.top, this.text)) this.ground.delete(x);
  }

  private readUpright(): void {
    const { text } = this;
    const lines = [
      ...all(this.words.twoStand, text).flatMap(({ one, two }) => [one, two]),
      ...all(this.words.stands, text).map(({ line }) => line),
    ];
    // One looks up to a top.
    const raised = all(this.words.seen, text).flatMap((seen) =>
      /elevation/.test(text.slice(seen.at, seen.end)) ? [seen.x] : [],
    );
    const tops = [...all(this.words.top, text).map(({ x }) => x), ...raised];
    for (const [a = "", b = ""] of new Set(lines.flatMap((line) => line ?? [])))
      this.upright.push(
        (this.ground.has(a) && !this.ground.has(b)) || (tops.includes(b) && !tops.includes(a))
          ? b + a
          : a + b,
      );
    const [leaning, wall] = [first(this.words.leans, text)?.line, first(this.words.wallFoot, text)?.x];
    const top = [...(leaning ?? "")].find((end) => !this.ground.has(end));
    if (top && wall && this.upright.length === 0) this.upright.push(top + wall);
    for (const { x, y, host } of all(this.words.below, text)) this.hang(y, x, host);
    for (const { a, b, c, d } of all(this.words.twoBelow, text)) {
      this.hang(c, a, "ground");
      this.hang(d, b, "ground");
    }
    for (const { x, y } of all(this.words.eyes, text)) this.hang(y, x, "");
    this.pile();
    // The other end of a ladder is on the ground.
    for (const { line } of all(this.words.sloping, text)) {
      const high = [...line].find((end) => this.upright.some((thing) => thing.charAt(0) === end));
      if (high) this.ground.add(line.replace(high, ""));
    }
    for (const thing of this.upright) this.ground.add(thing.charAt(1));
  }

  /** A flagpole AB on a building BC: AC stands, and B is between. */
  private pile(): void {
    for (const [i, [top = "", foot = ""]] of this.upright.entries()) {
      const below = this.upright.findIndex((thing) => thing.charAt(0) === foot);
      const ground = this.upright[below]?.charAt(1);
      if (!ground) continue;
      this.said.push(`${foot} nằm giữa ${top} và ${ground}`);
      this.upright[i] = top + ground;
      this.upright.splice(below, 1);
      return;
    }
  }

  private hang(top: string, foot: string, host: string): void {
    const [a, b] = /^[A-Z]{2}$/.test(host) ? host : "";
    if (a && b) this.said.push(`Gọi ${foot} là hình chiếu của ${top} trên ${a}${b}`);
    else if (!this.upright.includes(top + foot)) this.upright.push(top + foot);
  }

  /** The point of the ground that was spoken of last before that place. */
  private before(at: number): string | undefined {
    const names = first(LAST_NAMES, this.text.slice(0, at))?.names;
    return names && names.length > 1 ? this.footOf(names) : names;
  }
  private footOf = (line: string): string =>
    this.upright.find((thing) => [...line].every((end) => thing.includes(end)))?.charAt(1) ??
    [...line].find((end) => this.ground.has(end)) ??
    line.charAt(1);

  private readDistances(): void {
    for (const { x, size } of all(this.words.high, this.text)) {
      const thing = this.upright.find((upright) => upright.charAt(0) === x);
      if (thing) this.said.push(`${thing} = ${size}`);
    }
    for (const { size, y, at } of all(this.words.from, this.text)) {
      const x = this.before(at);
      if (x && x !== y) this.said.push(`${x}${y} = ${size}`);
    }
    const apart = first(this.words.apart, this.text);
    const feet = this.upright.slice(0, 2).map((thing) => thing.charAt(1));
    if (apart && feet.length === 2) this.said.push(`${feet.join("")} = ${apart.size}`);
  }

  private readLines(): void {
    const [one, two] = all(this.words.stretched, this.text);
    const cross = first(this.words.cross, this.text)?.x;
    if (one && two && cross)
      this.said.push(`${cross} nằm giữa ${one.x} và ${one.y}`, `${cross} nằm giữa ${two.x} và ${two.y}`);
    for (const { x, y, line } of all(this.words.nearest, this.text))
      this.said.push(`Gọi ${x} là hình chiếu của ${y} trên ${line}`);
    const sloping = first(this.words.sloping, this.text)?.line;
    for (const { x } of all(this.words.onSlope, this.text))
      if (sloping && !sloping.includes(x))
        this.said.push(`${x} nằm giữa ${sloping.charAt(0)} và ${sloping.charAt(1)}`);
    const [lamp, walker] = this.upright;
    const tip = first(this.words.shadowTip, this.text)?.x;
    if (lamp && walker && tip) this.said.push(`${walker.charAt(0)} nằm giữa ${lamp.charAt(0)} và ${tip}`);
    const far = [...this.ground].filter((place) => !this.upright.join("").includes(place));
    if (/opposite sides of (?:the|it)|hai phía/.test(this.text) && far.length === 2 && lamp)
      this.said.push(`${lamp.charAt(1)} nằm giữa ${far.join(" và ")}`);
  }

  /** A tree whose top has come down to the ground. */
  private readBroken(): void {
    const { text } = this;
    const [broken, lands, tall] = [
      first(this.words.broken, text)?.x,
      first(this.words.lands, text)?.x,
      first(this.words.tall, text)?.size,
    ];
    const foot = all(this.words.foot, text).find(({ x }) => x !== lands)?.x;
    if (broken && lands && tall && foot) {
      this.upright.push(broken + foot);
      this.ground.add(lands);
      // The tree as it was.
      const top = this.freeName;
      this.said.push(`${foot}${top} = ${tall}`, `${broken}${top} = ${broken}${lands}`);
      this.said.push(`${broken} nằm giữa ${foot} và ${top}`);
    }
    const whole = this.upright.find((thing) => thing.charAt(1) === foot);
    if (broken && lands && whole && !tall) {
      this.ground.add(lands);
      this.said.push(
        `${broken} nằm giữa ${whole.charAt(0)} và ${foot}`,
        `${broken}${lands} = ${broken}${whole.charAt(0)}`,
      );
    }
  }

  /** A ladder, before and after. */
  private readSliding(): void {
    const [pulled, slid] = [first(this.words.pulled, this.text), first(this.words.slid, this.text)];
    const [ladder, wall] = [first(this.words.sloping, this.text)?.line, this.upright[0]?.charAt(1)];
    const low = ladder?.replace(this.upright[0]?.charAt(0) ?? "", "");
    if (!pulled || !slid || !ladder || !wall || !low) return;
    if (pulled.size) this.said.push(`${low}${pulled.x} = ${pulled.size}`);
    this.said.push(
      `${low} nằm giữa ${wall} và ${pulled.x}`,
      `${slid.y} nằm giữa ${slid.x} và ${wall}`,
      `${slid.y}${pulled.x} = ${ladder}`,
    );
  }

  /** A bridge or a barrier, before and after. */
  private readTurning(): void {
    const swung = first(this.words.swung, this.text);
    const arm = swung && first(EQUAL, this.text)?.text.slice(0, 2);
    const now = swung?.line ?? "";
    const hinge = [...(arm ?? "")].find((end) => now.includes(end));
    if (arm && hinge)
      this.said.push(
        `${now} = ${arm}`,
        `góc ${arm.replace(hinge, "")}${hinge}${now.replace(hinge, "")} = ${swung?.size}`,
      );
  }

  private readFlight(): void {
    const [climbs, level] = [first(this.words.climbs, this.text), first(this.words.level, this.text)];
    const [one, two] = this.upright;
    if (climbs && level && one && two)
      this.said.push(
        `${climbs.y}${level.x} = ${level.size}`,
        `${climbs.y}${level.x} // ${one.charAt(1)}${two.charAt(1)}`,
        `${one.charAt(1)} nằm giữa ${climbs.x} và ${two.charAt(1)}`,
      );
  }

  /** "8 km on a bearing of 060° to Q, then 15 km due south to R" */
  private readTravel(): void {
    const legs = all(this.words.leg, this.text);
    const start = legs[0] && all(this.words.start, this.text.slice(0, legs[0].end - 1)).at(0)?.x;
    if (!start) return;
    const stops = [start, ...legs.map(({ x }) => x)];
    const ways = legs.map(({ bearing, way }) => (bearing ? Number(bearing) : headingOf(way)));
    /** Clockwise, from 0 to 360. */
    const turnAt = (i: number): number => ((ways[i] ?? 0) - (ways[i - 1] ?? 0) + 360) % 360;
    for (const [i, { size }] of legs.entries()) {
      this.said.push(`${stops[i]}${stops[i + 1]} = ${size}`);
      if (i === 0) continue;
      this.said.push(`góc ${stops[i - 1]}${stops[i]}${stops[i + 1]} = ${Math.abs(180 - turnAt(i))}°`);
      const [earlier, later] = [stops[i - 2], stops[i + 1]];
      const isStraight = turnAt(i) % 180 === 0 || turnAt(i - 1) % 180 === 0;
      if (!earlier || earlier === later || isStraight) continue;
      const side = turnAt(i) < 180 === turnAt(i - 1) < 180 ? "cùng" : "khác";
      this.said.push(`${earlier} và ${later} nằm ${side} phía đối với ${stops[i - 1]}${stops[i]}`);
    }
  }

  private readRiver(): void {
    const walk = first(this.words.alongBank, this.text);
    const opposite = first(this.words.opposite, this.text);
    const across = first(this.words.across, this.text)?.line ?? (opposite && opposite.x + opposite.y);
    const drift = first(this.words.drifts, this.text);
    if (across && drift) {
      const [from, to] = across;
      this.said.push(`${across} ⊥ ${to}${drift.x}`);
      if (drift.size) this.said.push(`góc ${to}${from}${drift.x} = ${drift.size}`);
    }
    if (!walk || !across) return;
    this.said.push(`${across} ⊥ ${across.charAt(0)}${walk.x}`, `${across.charAt(0)}${walk.x} = ${walk.size}`);
  }

  private readSights(): void {
    const walk = first(this.words.walks, this.text);
    const from = walk && first(this.words.seenFrom, this.text.slice(0, walk.at))?.x;
    const thing = this.upright[0];
    if (walk && from && thing) {
      this.ground.add(walk.x);
      if (walk.size) this.said.push(`${from}${walk.x} = ${walk.size}`);
      const [near, far] = /away|ra xa/.test(walk.way) ? [from, walk.x] : [walk.x, from];
      this.said.push(`${near} nằm giữa ${thing.charAt(1)} và ${far}`);
    }
    let viewer = "";
    for (const sentence of this.text.split(/(?<=[.;?])\s+/)) {
      const slope = first(this.words.inclined, sentence);
      const climbs = first(this.words.climbs, sentence);
      const sloping = first(this.words.sloping, this.text)?.line ?? (climbs && climbs.x + climbs.y);
      if (slope && sloping && thing) this.tellSight(sloping, slope.size);
      const sight = first(this.words.sight, sentence);
      if (!sight) continue;
      const sizes = all(phrase`${named("size", DEGREES)}`, sentence).map(({ size }) => size);
      const seen = first(this.words.seen, sentence);
      const places = all(this.words.seenFrom, sentence).filter(({ x }) => x !== seen?.x);
      const place = places[0];
      const isTop = this.upright.some((upright) => upright.charAt(0) === place?.x);
      const down = /depression|hạ/.test(sight.kind) || (!sight.kind && isTop);
      // "From D the top A and the foot B of the flagpole are seen …"
      if (!down && seen?.y && place) {
        this.tellSight(seen.x + place.x, sizes[0] ?? "");
        this.tellSight(seen.y + place.x, sizes[1] ?? "");
        continue;
      }
      const top = (down ? place?.x : seen?.x) ?? thing?.charAt(0);
      const lows = (down ? [seen?.x, seen?.y] : [place?.x, place?.y]).filter(Boolean);
      if (lows.length === 0 && walk) lows.push(viewer === walk.x ? from : walk.x);
      for (const [i, low] of lows.entries()) if (low && top) this.tellSight(top + low, sizes[i] ?? "");
      viewer = lows[0] ?? viewer;
    }
  }

  /** The angle between a line and the ground. */
  private tellSight(line: string, size: string): void {
    const own = this.upright.find((upright) => line.includes(upright.charAt(0)));
    const [thing] = own ? [own] : this.upright;
    const top = own?.charAt(0) ?? line.charAt(0);
    const low = line.replace(top, "");
    if (!thing || !low || !size) return;
    // Who looks up from the height of the own eyes, sees over a level of their own.
    const eye = all(this.words.eyes, this.text).find(({ x, y }) => x === low || y === low);
    if (eye) {
      const level = this.freeName;
      this.said.push(
        `Gọi ${level} là hình chiếu của ${eye.y} trên ${thing}`,
        `góc ${top}${eye.y}${level} = ${size}`,
      );
      return;
    }
    this.ground.add(low);
    if (low !== thing.charAt(1)) this.said.push(`góc ${top}${low}${thing.charAt(1)} = ${size}`);
  }
}
