/**
 * Stories in English, told in points and segments: "A ladder AB, 5 m long, leans against a wall. Its foot A is 3 m from the foot C of the
 * wall" → "AB = 5 m. AC = 3 m. BC ⊥ CA". Whatever else a sentence says is passed over: a figure counts only when what was read holds
 * every point, and all told numbers are seen in it.
 */
import { NAME_END } from "../../text/labels";
import { all, first, named, phrase } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";
import { standOn } from "../level-ground";

const PAIR = (name: string) => `(?<${name}>[A-Z]{2})${NAME_END}` as const;
const X = `${named("x", "[A-Z]")}${NAME_END}` as const;
const Y = `${named("y", "[A-Z]")}${NAME_END}` as const;
const SIZE = named("size", "\\d+(?:\\.\\d+)?~(?:[ck]?m|ft|miles?)(?!\\p{L})");
const DEGREES = "\\d+(?:\\.\\d+)?~°";
/** Some small words; none of them begins another statement. */
const words = (most: number): string =>
  `(?:(?!(?:is|are|was|from|and|with|until|which|stands?|touches)(?!\\p{L}))[a-z'-]+,? ){0,${most}}`;

const UPRIGHT =
  "(?:(?:flag|lamp|telegraph |electric )?(?:poles?|posts?)|masts?|(?:block of )?flats|towers?|buildings?|trees?|walls?|cliffs?|lighthouses?|chimneys?|sticks?|stakes?|rods?|statues?|monuments?|pillars?|columns?|antennas?|skyscrapers?|(?:wo)?m[ae]n|boys?|girls?|students?|persons?|houses?)";

const PLAIN_WORDS: readonly Repair[] = [
  repair(
    "A ladder → a ladder",
    phrase`(?<=(?:^|[.?!:;)])\s{0,3})A (?!(?:is|and|to|lies|stands|sees|has|measures|walks)(?!\p{L}))(?=[a-z])`,
    "a ",
  ),
  repair("5 metres → 5 m", phrase`(?<=\d~)(?:metres?|meters?)(?!\p{L})`, "m"),
  repair("5 kilometres → 5 km", phrase`(?<=\d~)kilomet(?:re|er)s?(?!\p{L})`, "km"),
  repair("5 centimetres → 5 cm", phrase`(?<=\d~)centimet(?:re|er)s?(?!\p{L})`, "cm"),
  repair("30 degrees → 30°", phrase`(?<=\d) degrees?(?!\p{L})`, "°"),
  repair("the point P → P", phrase`(?<!\p{L})(?:an? |the )?point (?=[A-Z]${NAME_END})`, ""),
  repair(
    "angle PQT is 40° → ∠PQT = 40°",
    phrase`(?:∠|[Aa]ngle )~${named("name", "[A-Z]{3}")}~(?:=|is|to be)~(?=\d)`,
    ({ name }) => `∠${name} = `,
  ),
  repair(
    "AB and CD, of heights 9 m and 4 m → AB = 9 m, CD = 4 m",
    phrase`${PAIR("one")} and ${PAIR("two")}~,?~(?:of|with|have|having|are) (?:heights?|lengths?)?~${named("first", "\\d+(?:\\.\\d+)?~[ck]?m")} and ${named("second", "\\d+(?:\\.\\d+)?~[ck]?m")}(?: (?:high|tall|long))?(?: respectively)?`,
    ({ one, two, first: a, second: b }) => `${one} and ${two}, ${one} = ${a}, ${two} = ${b}`,
  ),
  repair(
    "ladder AB, 5 m long → ladder AB = 5 m",
    phrase`${PAIR("line")}~,?~(?:(?:which|that|is|has|of|with|a|the|length|height|measuring|=)(?= ) ){0,4}${SIZE}(?: (?:long|high|tall|wide|in (?:length|height)))?(?! (?:away |horizontally )?from| apart)`,
    ({ line, size }) => `${line} = ${size}`,
  ),
];

const STANDS = phrase`${UPRIGHT} ${PAIR("line")}|(?:vertical|upright)(?: (?!and)[a-z]+){0,2} ${PAIR("line")}|${PAIR("line")} (?:is|represents|be) (?:an? |the )(?:vertical )?(?:[a-z]+ )?${UPRIGHT}|(?:[Hh]eight|width) ${PAIR("line")}(?= of (?:an?|the) ${UPRIGHT})`;
const TWO_STAND = phrase`${UPRIGHT} ${PAIR("one")} and ${PAIR("two")}`;
const LEANS = phrase`${PAIR("line")}(?:[^.;A-Z]|\.\d){0,40}(?:leans?|rests?|leaning|resting|placed)(?: with (?:its|the) top [A-Z])? (?:on|against)[^.;A-Z]{0,24}wall`;
const WALL_FOOT = phrase`(?:foot|base|bottom)(?: of the wall(?: is|,)?)? ${X}(?= of the wall|~[.,;])|(?:foot|base|bottom) of the wall(?: is|,| at)? ${X}`;
const FOOT = phrase`(?:[Ff]oot|[Ff]eet|[Bb]ase|[Bb]ottom),? ${words(4)}${X}`;
const TOP = phrase`(?:[Tt]op|[Ss]ummit|[Tt]ip),? ${words(4)}${X}`;
/** "a painter stands at D of the ladder", "M is a point on the ladder" */
const ON_SLOPE = phrase`${X} (?:is )?(?:a point )?(?:of|on) the (?:ladder|string|rope|wire|ramp|beam)(?! [A-Z])`;
const GROUND = "(?:ground|sea|water|road|street|runway)";
const ON_GROUND = [
  FOOT,
  phrase`${GROUND} (?:(?:is|at|in|to|level) ){0,2}${X}`,
  phrase`${X}(?: and [A-Z])?(?: (?:is|are|lies|lie|be|both))?(?: an?| the)?(?: points?)? (?:on|of) (?:(?:the|level|horizontal|flat) ){0,3}${GROUND}`,
  phrase`(?<=[A-Z] and )${X} (?:(?:are|lie|both) ){0,2}(?:points? )?(?:on|of) (?:(?:the|level|horizontal|flat) ){0,3}${GROUND}`,
  phrase`(?:boat|ship|car|buoy|yacht|observer|surveyor|standing|stands|stood)s? (?:at )?${X}(?! (?:of|on) the)`,
  phrase`(?:boats|ships|cars) [A-Z] and ${X}`,
  phrase`${GROUND} (?:(?:at|in) )?[A-Z] and ${X}`,
];
const SHADOW = phrase`shadow ${PAIR("line")}`;
/** "H is the point on the ground directly below K" */
const BELOW = phrase`${X} (?:is|be) (?:the )?(?:point|foot|place|spot)?~(?:(?:on|of) ${named("host", "[^.;]{2,24}?")} )?(?:that is |which is )?(?:directly|vertically|immediately|exactly) (?:below|beneath|under) ${Y}`;
const TWO_BELOW = phrase`${named("a", "[A-Z]")} and ${named("b", "[A-Z]")} are (?:the )?points [^.;]{0,24}(?:directly|vertically|immediately) (?:below|beneath|under) ${named("c", "[A-Z]")} and ${named("d", "[A-Z]")}${NAME_END}`;
const FROM = phrase`${SIZE} (?:away |horizontally |directly )?from ${words(6)}${Y}`;
const APART = phrase`(?:${SIZE} apart|(?:distance|gap) between (?:the|them)[^.;A-Z]{0,24} is ${SIZE})`;
const LAST_NAMES = phrase`^[^]*(?<![\p{L}∠])${named("names", "[A-Z]{1,2}")}${NAME_END}`;
const ANGLE = phrase`∠${named("name", "[A-Z]{3}")} = ${named("size", DEGREES)}`;

/** "cross at E", of the two lines that were told last */
const STRETCHED = phrase`from ${X} to ${Y}`;
const CROSS = phrase`(?:cross|meet|intersect)(?: each other)? at ${X}`;

const DIRECTIONS = new Map([
  ["north", 0],
  ["north-east", 45],
  ["northeast", 45],
  ["east", 90],
  ["south-east", 135],
  ["southeast", 135],
  ["south", 180],
  ["south-west", 225],
  ["southwest", 225],
  ["west", 270],
  ["north-west", 315],
  ["northwest", 315],
]);
const LEG = phrase`${SIZE} (?:(?:on|in) (?:a|the) (?:bearing|course|direction)(?: of)? ${named("bearing", "\\d{1,3}")}~°|(?:due )?${named("way", "(?:north|south)(?:-?(?:east|west))?|east|west")})(?: from ${words(2)}[A-Z])?[^.;A-Z]{0,24} ${X}`;
const START = phrase`(?:from|leaves|starts at|at) ${words(3)}${X}`;

/** "S is the point on the direct route PR which is nearest to Q" */
const NEAREST = phrase`${X} (?:is )?(?:the )?(?:point )?(?:on|of) ${words(4)}${PAIR("line")}(?: (?:which|that) is)? (?:nearest|closest) to ${Y}`;
const BROKEN = phrase`(?:broken|breaks|snapped|snaps)[^.;A-Z]{0,24} at ${X}`;
const TALL = phrase`(?:was|is|of height|originally)(?: originally)? ${SIZE}(?: (?:tall|high))`;
const LANDS = phrase`${X} (?:now )?(?:touches|hits|reaches|rests on) the ground`;
/** "The tip of his shadow is at T" */
const SHADOW_TIP = phrase`(?:tip|end) of (?:the|his|her|its) (?:[a-z]+'s )?shadow (?:(?:is|falls|lies) )?(?:(?:at|on) )?${X}`;
/** "pulled 1.4 m further away from the wall to N, so that the top slides down from K to P" */
const PULLED = phrase`(?:pulled|moved|slides|slips)[^.;A-Z\d]{0,24} ${SIZE} (?:further |farther )?(?:away )?(?:from the wall )?(?:to )?${X}`;
const SLID = phrase`(?:slides|slips|moves)(?: down)?(?: the wall)? from ${X} to ${Y}`;
const SWUNG = phrase`(?:raised|rotated|turned|swings|swung|lifted) (?:through )?(?:an )?(?:angle of )?${named("size", DEGREES)}[^.;A-Z]{0,40} ${PAIR("line")}`;
/** "takes off from A and climbs at 20° to the horizontal until it reaches B. It then flies level for 4 km to C" */
const CLIMBS = phrase`from ${X}[^.;A-Z]{0,90} ${Y}`;
const LEVEL = phrase`(?:flies|travels|continues) (?:level|horizontally)[^.;A-Z\d]{0,40} ${SIZE}[^.;A-Z]{0,12} ${X}`;

const SIGHT = phrase`angles? of ${named("kind", "elevation|depression")}`;
const SEEN = phrase`of (?:elevation|depression) (?:of|to) ${words(7)}${X}(?: and ${Y})?`;
const SEEN_FROM = phrase`(?:[Ff]rom|[Aa]t) ${words(6)}${X}(?: and ${Y})?`;
const INCLINED = phrase`(?:makes?|at|inclined at|making) (?:an )?(?:angle (?:of )?)?${named("size", DEGREES)} (?:with|to) (?:(?:the|level|horizontal) ){0,3}(?:ground|horizontal)`;
const ALONG_BANK = phrase`${SIZE} along (?:the|this|his|her)(?: same)?(?: river)?(?: bank)? (?:from [A-Z] )?to ${X}`;
const ACROSS = phrase`${PAIR("line")} (?:is )?(?:perpendicular|at right angles) to (?:the |both )?(?:river )?banks?`;
const OPPOSITE = phrase`${X}[^.;A-Z]{0,50} ${Y}[^.;A-Z]{0,30}(?:directly|exactly|straight) opposite`;
const WALKS = phrase`(?:walks?|moves?|drives?|sails?|goes|steps?|rows?|approaches)(?: (?:then|a further|another))? ${SIZE} (?:(?:directly|straight|further|closer|nearer) ){0,2}${named("way", "towards?|to|away from")} [^.;A-Z]{0,30}(?:to|reaches|is at) ${X}`;

const IS_STORY = phrase`(?:${UPRIGHT}|ladder|shadow|ground|elevation|depression|bearing|due (?:north|south|east|west)|river|ships?|boats?|aircraft|plane|drawbridge|barrier)(?!\p{L})`;

/** Seen from places in several directions: no plane figure. */
const IS_SPATIAL = phrase`(?:elevation|depression|vertical)[^]*(?:bearing|due (?:north|south|east|west))|(?:bearing|due (?:north|south|east|west))[^]*(?:elevation|depression|vertical)`;

/** In the words of a Vietnamese story; nothing when it tells of nothing that stands, is seen or travels. */
export function retellStory(typed: string): string | undefined {
  if (!IS_STORY.test(typed) || IS_SPATIAL.test(typed)) return undefined;
  return new Scene(applyRepairs(typed, PLAIN_WORDS)).tell();
}

class Scene {
  private readonly said: string[] = [];
  private readonly ground = new Set<string>();
  private readonly upright: string[] = [];

  constructor(private readonly text: string) {}

  tell(): string | undefined {
    this.readGround();
    this.readUpright();
    this.readDistances();
    this.readLines();
    this.readMoves();
    this.readTravel();
    this.readRiver();
    this.readSights();
    const lengths = all(EQUAL, this.text).map(({ text }) => text);
    const angles = all(ANGLE, this.text).map(({ name, size }) => `góc ${name} = ${size}`);
    const level = standOn(this.upright, [...this.ground]);
    if (this.said.length + level.length === 0) return undefined;
    const standing = this.upright.map((thing) => `${thing} thẳng đứng`);
    const shadows = all(SHADOW, this.text).map(({ line }) => `bóng ${line}`);
    const facts = [...lengths, ...angles, ...this.said, ...standing, ...shadows, ...level];
    const drawn = all(SEGMENT, this.text).map(({ text }) => text);
    return `Người ta đo ${[...new Set(facts)].join(". ")}. Tính ${[...new Set(drawn)].join(", ")}.`;
  }

  private readGround(): void {
    for (const { x } of ON_GROUND.flatMap((form) => all(form, this.text))) this.ground.add(x);
    for (const { line } of all(SHADOW, this.text)) for (const end of line ?? "") this.ground.add(end);
    for (const { x } of all(TOP, this.text)) this.ground.delete(x);
  }

  private readUpright(): void {
    const { text } = this;
    const lines = [
      ...all(TWO_STAND, text).flatMap(({ one, two }) => [one, two]),
      ...all(STANDS, text).map(({ line }) => line),
    ];
    const tops = all(TOP, text).map(({ x }) => x);
    for (const [a = "", b = ""] of new Set(lines.flatMap((line) => line ?? [])))
      this.upright.push((this.ground.has(a) && !this.ground.has(b)) || tops.includes(b) ? b + a : a + b);
    const [leaning, wall] = [first(LEANS, text)?.line, first(WALL_FOOT, text)?.x];
    const top = [...(leaning ?? "")].find((end) => !this.ground.has(end));
    if (top && wall && this.upright.length === 0) this.upright.push(top + wall);
    for (const { x, y, host } of all(BELOW, text)) this.hang(y, x, host);
    for (const { a, b, c, d } of all(TWO_BELOW, text)) {
      this.hang(c, a, "ground");
      this.hang(d, b, "ground");
    }
    for (const thing of this.upright) this.ground.add(thing.charAt(1));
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
    for (const { size, y, at } of all(FROM, this.text)) {
      const x = this.before(at);
      if (x && x !== y) this.said.push(`${x}${y} = ${size}`);
    }
    const apart = first(APART, this.text);
    const feet = this.upright.slice(0, 2).map((thing) => thing.charAt(1));
    if (apart && feet.length === 2) this.said.push(`${feet.join("")} = ${apart.size}`);
  }

  private readLines(): void {
    const [one, two] = all(STRETCHED, this.text);
    const cross = first(CROSS, this.text)?.x;
    if (one && two && cross)
      this.said.push(`${cross} nằm giữa ${one.x} và ${one.y}`, `${cross} nằm giữa ${two.x} và ${two.y}`);
    for (const { x, y, line } of all(NEAREST, this.text))
      this.said.push(`Gọi ${x} là hình chiếu của ${y} trên ${line}`);
    const sloping = first(SLOPING, this.text)?.line;
    for (const { x } of all(ON_SLOPE, this.text))
      if (sloping && !sloping.includes(x))
        this.said.push(`${x} nằm giữa ${sloping.charAt(0)} và ${sloping.charAt(1)}`);
    const [lamp, walker] = this.upright;
    const tip = first(SHADOW_TIP, this.text)?.x;
    if (lamp && walker && tip) this.said.push(`${walker.charAt(0)} nằm giữa ${lamp.charAt(0)} và ${tip}`);
    const far = [...this.ground].filter((place) => !this.upright.join("").includes(place));
    if (/opposite sides of (?:the|it)/.test(this.text) && far.length === 2 && lamp)
      this.said.push(`${lamp.charAt(1)} nằm giữa ${far.join(" và ")}`);
  }

  private readMoves(): void {
    const { text } = this;
    const [broken, lands, tall] = [first(BROKEN, text)?.x, first(LANDS, text)?.x, first(TALL, text)?.size];
    const foot = all(FOOT, text).find(({ x }) => x !== lands)?.x;
    if (broken && lands && tall && foot) {
      this.upright.push(broken + foot);
      this.said.push(`${broken}${foot} + ${broken}${lands} = ${tall}`);
    }
    const [pulled, slid] = [first(PULLED, text), first(SLID, text)];
    const [ladder, wall] = [first(SLOPING, text)?.line, this.upright[0]?.charAt(1)];
    const low = ladder?.replace(this.upright[0]?.charAt(0) ?? "", "");
    if (pulled && slid && ladder && wall && low)
      this.said.push(
        ...[`${low}${pulled.x} = ${pulled.size}`, `${low} nằm giữa ${wall} và ${pulled.x}`],
        ...[`${slid.y} nằm giữa ${slid.x} và ${wall}`, `${slid.y}${pulled.x} = ${ladder}`],
      );
    const swung = first(SWUNG, text);
    const arm = swung && all(EQUAL, text)[0]?.text.slice(0, 2);
    const now = swung?.line ?? "";
    const hinge = [...(arm ?? "")].find((end) => now.includes(end));
    if (arm && hinge)
      this.said.push(
        `${now} = ${arm}`,
        `góc ${arm.replace(hinge, "")}${hinge}${now.replace(hinge, "")} = ${swung?.size}`,
      );
    const [climbs, level] = [first(CLIMBS, text), first(LEVEL, text)];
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
    const legs = all(LEG, this.text);
    const start = legs[0] && all(START, this.text.slice(0, legs[0].end - 1)).at(0)?.x;
    if (!start) return;
    const stops = [start, ...legs.map(({ x }) => x)];
    const ways = legs.map(({ bearing, way }) => (bearing ? Number(bearing) : (DIRECTIONS.get(way) ?? 0)));
    for (const [i, { size }] of legs.entries()) {
      this.said.push(`${stops[i]}${stops[i + 1]} = ${size}`);
      if (i === 0) continue;
      const turn = Math.abs((ways[i] ?? 0) - (ways[i - 1] ?? 0)) % 360;
      this.said.push(`góc ${stops[i - 1]}${stops[i]}${stops[i + 1]} = ${Math.abs(180 - turn)}°`);
    }
  }

  private readRiver(): void {
    const walk = first(ALONG_BANK, this.text);
    const opposite = first(OPPOSITE, this.text);
    const across = first(ACROSS, this.text)?.line ?? (opposite && opposite.x + opposite.y);
    if (!walk || !across) return;
    this.said.push(`${across} ⊥ ${across.charAt(0)}${walk.x}`, `${across.charAt(0)}${walk.x} = ${walk.size}`);
  }

  private readSights(): void {
    const walk = first(WALKS, this.text);
    const from = walk && first(SEEN_FROM, this.text.slice(0, walk.at))?.x;
    const thing = this.upright[0];
    if (walk && from && thing) {
      this.ground.add(walk.x);
      this.said.push(`${from}${walk.x} = ${walk.size}`);
      const [near, far] = walk.way === "away from" ? [from, walk.x] : [walk.x, from];
      this.said.push(`${near} nằm giữa ${thing.charAt(1)} và ${far}`);
    }
    let viewer = "";
    for (const sentence of this.text.split(/(?<=[.;?])\s+/)) {
      const slope = first(INCLINED, sentence);
      const climbs = first(CLIMBS, sentence);
      const sloping = first(SLOPING, this.text)?.line ?? (climbs && climbs.x + climbs.y);
      if (slope && sloping && thing) this.tellSight(sloping, slope.size);
      const sight = first(SIGHT, sentence);
      if (!sight) continue;
      const sizes = all(phrase`${named("size", DEGREES)}`, sentence).map(({ size }) => size);
      const seen = first(SEEN, sentence);
      const places = all(SEEN_FROM, sentence).filter(({ x }) => x !== seen?.x);
      const down = sight.kind === "depression";
      const top = (down ? places[0]?.x : seen?.x) ?? thing?.charAt(0);
      const lows = (down ? [seen?.x, seen?.y] : [places[0]?.x, places[0]?.y]).filter(Boolean);
      if (lows.length === 0 && walk) lows.push(viewer === walk.x ? from : walk.x);
      for (const [i, low] of lows.entries()) if (low && top) this.tellSight(top + low, sizes[i] ?? "");
      viewer = lows[0] ?? viewer;
    }
  }

  /** The angle between a line and the ground. */
  private tellSight(line: string, size: string): void {
    const thing = this.upright.find((upright) => line.includes(upright.charAt(0)));
    const low = [...line].find((end) => end !== thing?.charAt(0));
    if (!thing || !low || !size) return;
    this.ground.add(low);
    if (low !== thing.charAt(1)) this.said.push(`góc ${thing.charAt(0)}${low}${thing.charAt(1)} = ${size}`);
  }
}

const EQUAL = phrase`(?<![A-Z])[A-Z]{2}~=~\d+(?:\.\d+)?~(?:[ck]?m|ft|miles?)(?!\p{L})`;
const SLOPING = phrase`(?:ladder|string|rope|wire|cable|ramp|slide|kite|beam|plank) ${PAIR("line")}`;
const SEGMENT = phrase`(?<![\p{L}∠])[A-Z]{2}${NAME_END}`;
