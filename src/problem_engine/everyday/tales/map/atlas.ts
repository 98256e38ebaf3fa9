/** What is known of a map: rays, which lead from one place to another, lines, circles and a river; and how geometry says it. */
import { onOneLine } from "../../../text/phrase";
import { said, unitIn } from "../formulas";
import { areSame, distinct, real, Scene, type Spot } from "../scene";
import { type Being, Beings, IS_RAY, isRound, type Line } from "./beings";
import { Flights } from "./flights";
import { Heights } from "./heights";
import { Ladders } from "./ladders";
import { Looks } from "./looks";
import { Mentions } from "./mentions";
import { halveRows, joinPlaces, keepApart } from "./refine";
import { River } from "./river";
import { Shadows } from "./shadows";
import { Slopes } from "./slopes";
import { Ground } from "./space/ground";
import { Trees } from "./trees";
import { Walls } from "./walls";

/** From one place to another: a way that somebody goes, a look, or only how far one is from the other */
export interface Ray {
  base: Spot;
  readonly end: Spot;
  /** In metres */
  length?: number;
  /** Against the clock, from the east */
  heading?: number;
  /** Off the way before, to the left */
  turn?: number;
  readonly before?: Ray | undefined;
  readonly who?: Being;
  minutes?: number;
  /** When somebody set out, in minutes */
  since?: number;
  speed?: number;
  /** It leads on as the way before did. */
  isStraight?: boolean;
  /** It is drawn though nobody tells how long it is. */
  isSeen?: boolean;
}

const ASKS = /\?|(?<!\p{L})(?:[Tt]ính|[Hh]ỏi|[Tt]ìm|bao)(?!\p{L})/u;
/** Only a size needs a figure in which nothing can move. */
const ASKS_WHERE = new RegExp(
  onOneLine(String.raw`
      [Kk]hông cần tính
      |[Ss]ắp xếp
      |(?:không|hình gì|[Vv]ì sao|[Tt]ại sao|ở đâu|(?:vị trí|chỗ|điểm|hướng) nào)[^.?]{0,40}\?
      |tỉ số
      |(?:[Xx]ác định|[Tt]ìm|[Vv]ẽ) [^.?\d]{0,60}(?: sao cho [^.?\d]{5,90})?[.?]?\s*$
    `),
  "u",
);

/** From where a sentence asks on */
const ASKED = /(?<!\p{L}|[Đđ]ể |[Mm]uốn )(?:[Tt]ính|[Hh]ỏi|[Tt]ìm)(?!\p{L})[^.?]*/gu;
const NAMED_SIZE = /(?<!\p{L})(?:góc (?:[A-Z]['′]?\d?){3}|(?:[A-Z]['′]?\d?){2})(?!\p{L})/gu;
const ASKS_RATIO = /(?:[Tt]ính|[Tt]ìm) tỉ số|[Tt]ỉ số [^.?]*(?:bao nhiêu|bằng mấy)/u;
/** What costs least no figure tells: that place may be anywhere. */
export const CHEAPEST = /để [^.?]{0,30}(?:chi phí|thời gian|số tiền)[^.?]*(?:nhất|tối thiểu)/u;

/** "mặt ghế AB song song với mặt đất CD … Hai chân ghế chạm đất ở hai điểm cách nhau bao nhiêu?" */
const APART_ON_GROUND =
  /(?:mặt (?:đất|sàn|sân)|nền nhà|sàn nhà) ([A-Z]{2})(?!\p{L})(?=.*(?:[Hh]ai chân[^.?]* cách nhau|khoảng cách (?:giữa )?hai chân)[^.?]*[.?]$)/su;

const HEIGHTS = new RegExp(
  onOneLine(String.raw`
      (?<!\p{L})(?:
          cao(?! (?:su|tốc|tầng|ốc|nguyên|cấp))|thẳng đứng|nằm ngang|lơ lửng|(?:vuông góc với|trên) (?:bức )?tường
          |cách (?:mặt )?(?:nước|sàn|đường|sân|nền|biển)(?: \p{Ll}+){0,2} (?:\d|[A-Z]{2} =)
          |song song với (?:mặt (?:đất|đường|sân|sàn|nền)|nền|sàn)|phương ngang|mặt đất|góc (?:nâng|hạ)|đỉnh|ngọn|nóc|hai chân(?= \p{L}(?!\p{L}))
          |lặn|(?:vuông góc|so) với (?:mặt (?!phẳng)\p{L}+|sàn|nền|sân)
          |(?<!(?:quả|trái|sút|đá|chuyền|đặt) )bóng(?! (?:đá|rổ|chuyền|bàn))|(?:dựa|tựa) (?:vào|lên)|chạm (?:sàn|nền)
        )(?!\p{L})
    `),
  "iu",
);

const SWINGS =
  /(?<!\p{L})(?:xích đu|con lắc|quả lắc|đu đưa|dao động|quay quanh|thanh chắn|cánh cửa|xoay quanh)(?!\p{L})/iu;
const SWEEPS = /(?<!\p{L})(?:quét|gạt nước)(?!\p{L})/iu;
const ALIKE = /^([A-Z])([A-Z]['′]?) = ([A-Z])([A-Z]['′]?)\.?$/u;
const TURNED = /góc ([A-Z])([A-Z])([A-Z])(?= (?:=|bằng|là) \d)/gu;

const ONE_ROUND =
  /(?:(?:mỗi|một) vòng|quay hết (?:một )?vòng)(?: quay)? (?:hết|mất|trong) (\d+) (?:phút|giây)/u;
const TURNED_BY = /quay (?:(?:được|thêm|một|góc) )*(\d+(?:,\d+)?)°/u;
const AFTER = /[Ss]au (\d+) (?:phút|giây)/u;

const ASKS_RADIUS = /(?:[Tt]ính|[Tt]ìm|[Hh]ỏi)[^.?]* (?:bán|đường) kính|(?:bán|đường) kính[^.?]* bao nhiêu/u;

const IS_CIRCLE = /^Cho đường tròn tâm ([A-Z])/u;
const BESIDE_ROUND = /tiếp xúc|tiếp tuyến|ngoài|cách (?:mép|bờ|viền)|nhìn/u;
const LEAVES_LOOSE =
  /^(?:Nối [A-Z]{2}|[A-Z]{2} = [\d,]+ \p{L}+|[A-Z]{2} (?:vuông góc|song song) với (?:đường thẳng )?[A-Z]{2}(?: tại [A-Z])?|[A-Z] thuộc đoạn [A-Z]{2}|[A-Z]{2} và [A-Z]{2} nằm về .*)$/u;
/** Two triangles over one diagonal are as large wherever their heights stand. */
const ASKS_AREA = /diện tích[^.?]* (?:là )?(?:bao nhiêu|mấy)|[Tt]ính (?:\p{Ll}+ ){0,3}diện tích/u;
const FEET = /vuông góc với [A-Z]{2} tại [A-Z]$/u;
const CENTRAL = /(?:góc |∠)([A-Z])([A-Z])([A-Z])(?!\p{L})/gu;
const MIRRORED = /([A-Z]['′]?) (?:là )?(?:điểm )?đối xứng (?:với|của) ([A-Z])(?= qua)/u;

export const degreesOf = (turn: number): string => `${said(turn)}°`;
const wrap = (degrees: number): number => ((degrees % 360) + 360) % 360;

/** Whatever is told of a map hangs together. */
function piecesOf(told: readonly string[]): readonly ReadonlySet<string>[] {
  const pieces: Set<string>[] = [];
  for (const fact of told) {
    const names = new Set(fact.match(/[A-Z]['′]?\d?(?!\p{Ll})|(?<=đường thẳng |và )[a-z](?!\p{L})/gu));
    const met = pieces.filter((piece) => [...names].some((name) => piece.has(name)));
    for (const piece of met) {
      for (const name of piece) names.add(name);
      pieces.splice(pieces.indexOf(piece), 1);
    }
    if (names.size > 0) pieces.push(names);
  }
  return pieces;
}
const NAME = /[A-Z]['′]?\d?(?!\p{Ll})/gu;

/** "Nối AB", "Nối BA" */
const isBack = (one: string, other: string): boolean =>
  other.startsWith("Nối ") && [...other.slice(4)].toReversed().join("") === one.slice(4);

export class Atlas {
  readonly scene: Scene;
  readonly beings: Beings;
  readonly mentions: Mentions;
  readonly river = new River(this);
  readonly heights: Heights;
  readonly ladders = new Ladders(this);
  readonly looks = new Looks(this);
  readonly trees = new Trees(this);
  readonly shadows = new Shadows(this);
  readonly walls = new Walls(this);
  readonly slopes = new Slopes(this);
  readonly flights = new Flights(this);
  /** Where the ground is a plane */
  readonly ground: Ground | undefined;
  readonly rays: Ray[] = [];
  /** Points on the edge of something that may turn out to be round */
  readonly rims: { readonly spot: Spot; readonly of?: string }[] = [];
  readonly facts: (() => string)[] = [];
  readonly goals: (() => string)[] = [];
  /** "nửa đường tròn đường kính AB" */
  arch?: string;
  /** How long everybody is on his way of whom nothing else is told */
  minutes?: number;
  private readonly unit;
  private readonly letters;

  constructor(
    readonly text: string,
    isInSpace = false,
  ) {
    this.scene = new Scene(text);
    this.ground = isInSpace ? new Ground(this) : undefined;
    this.heights = this.ground ?? new Heights(this);
    this.beings = new Beings(this.scene, isInSpace || HEIGHTS.test(text));
    this.mentions = new Mentions(this.beings, this.scene);
    this.unit = unitIn(text, /\d\s?(km|hải l[íý])\//u.exec(text)?.[1]);
    this.letters = [..."dmnpq"].filter((one) => !new RegExp(`(?<!\\p{L})${one}(?!\\p{L})`, "u").test(text));
  }

  name = (spot: Spot): string => this.scene.nameOf(spot);
  names = (spots: readonly Spot[]): string => spots.map(this.name).join("");
  tells = (fact: () => string): void => void this.facts.push(fact);
  sizeOf = (metres: number): string => `${said(metres * this.unit.perMetre)} ${this.unit.name}`;

  /** "AB", "đường thẳng d" */
  lineName = (line: Line): string => {
    // Where a perpendicular ends comes last: others tell more of the line.
    const isFoot = (spot: Spot) => line.feet.some((foot) => areSame(foot, spot));
    const [one, two] =
      line.ends ?? distinct(line.on).toSorted((a, b) => Number(isFoot(a)) - Number(isFoot(b)));
    if (one && two && !line.letter) return `${line.ends ? "" : "đường thẳng "}${this.names([one, two])}`;
    line.letter ??= this.letters.shift() ?? "d";
    return `${IS_RAY.test(line.letter) ? "tia" : "đường thẳng"} ${line.letter}`;
  };
  angle = (one: Spot, corner: Spot, other: Spot, degrees: number): void =>
    this.tells(() => `góc ${this.names([one, corner, other])} = ${degreesOf(degrees)}`);
  /** Where they begin together, or one after the other */
  angleBetween = (one: Ray, other: Ray, degrees: number): void =>
    this.tells(() => {
      const [from, to] = [one, other].map(({ base, end }) => [base, end]) as [Spot[], Spot[]];
      const corner = from.find((spot) => to.some((own) => areSame(own, spot)));
      const [a, b] = [from, to].map((ends) => ends.find((spot) => !corner || !areSame(spot, corner)));
      // "hai lối đi AB và CD vuông góc với nhau"
      if (!corner && degrees === 90) return `${this.names(from)} vuông góc với ${this.names(to)}`;
      const between =
        corner && a && b ? this.names([a, corner, b]) : `giữa ${this.names(from)} và ${this.names(to)}`;
      return `góc ${between} = ${degreesOf(degrees)}`;
    });

  ray(own: Ray): Ray {
    this.rays.push(own);
    return own;
  }
  /** What is drawn though nobody tells how long it is */
  seen = ([base, end]: readonly [Spot, Spot]): Ray => this.ray({ base, end, isSeen: true });

  /** "Lúc 7 giờ … đến 9 giờ" */
  readonly clocks: number[] = [];
  private minutesOf({ minutes = this.minutes, since = Math.min(...this.clocks) }: Ray): number | undefined {
    const now = this.clocks.at(-1);
    if (minutes !== undefined || now === undefined) return minutes;
    // "Lúc 9 giờ hai tàu cách nhau bao xa, nếu chúng rời cảng lúc 7 giờ …"
    const start = since < now ? since : Math.min(...this.clocks);
    return start < now ? now - start : undefined;
  }

  /** Two roads, by what lies on them */
  cross(one: Line, other: Line, degrees: number): void {
    this.tells(() => {
      const [[from, x] = "", [start, y] = ""] = [one, other].map(({ letter = "" }) =>
        IS_RAY.test(letter) ? letter : "",
      );
      if (from && from === start) return `góc ${x}${from}${y} = ${degreesOf(degrees)}`;
      // "đường vòng từ A đến B rồi từ B đến C, hai đoạn đường vuông góc với nhau"
      const told = this.rays.filter(({ length }) => length !== undefined).slice(-2);
      const [way, next] = told.map(({ base, end }) => [base, end]);
      const bend = way?.find((spot) => next?.some((own) => areSame(own, spot)));
      if (one.on.length + other.on.length === 0 && !one.ends && !one.letter && bend) {
        const [from, to] = [way!, next!].map((ends) => ends.find((spot) => !areSame(spot, bend))!);
        return `góc ${this.names([from!, bend, to!])} = ${degreesOf(degrees)}`;
      }
      const corner = one.on.find((spot) => other.on.some((own) => areSame(own, spot)));
      const [a, b] = [one, other].map(({ on }) => on.find((spot) => !corner || !areSame(spot, corner)));
      const ways = [one, other].map(this.lineName).join(" và ");
      return `góc ${corner && a && b ? this.names([a, corner, b]) : `giữa ${ways}`} = ${degreesOf(degrees)}`;
    });
  }

  private lengthOf(ray: Ray): number | undefined {
    const { length, speed, who, before } = ray;
    // "đi bộ 10 phút với vận tốc 5 km/h, sau đó đi xe buýt": how fast that goes, nobody tells.
    if (before && speed === undefined && ray.minutes === undefined) return length;
    const [fast, minutes] = [speed ?? who?.speed, this.minutesOf(ray)];
    return length ?? (fast !== undefined && minutes !== undefined ? fast * minutes : undefined);
  }
  /** By the compass, or by how often somebody has turned */
  private headingOf(ray: Ray): number | undefined {
    if (ray.heading !== undefined) return wrap(ray.heading);
    const { before, turn } = ray;
    if (!before || turn === undefined) return undefined;
    // Who only turns sets out to the right.
    before.heading = this.headingOf(before) ?? 0;
    return wrap(before.heading + turn);
  }

  /** "Lúc 4 giờ": the long hand shows to the top. */
  private tellClock(): void {
    const [one, other] = this.beings.hands.map(({ line }) => line!.ends!);
    const at = this.clocks.at(-1) ?? this.minutes;
    const face = this.beings.all.find((round) => isRound(round) && round.words.includes("đồng"));
    if (one && face) this.scene.merge(face.spot, one[0]);
    if (!one || !other || at === undefined) return;
    const turn = Math.abs((at / 2 - 6 * at) % 360);
    this.angleBetween(
      { base: one[0], end: one[1] },
      { base: other[0], end: other[1] },
      Math.min(turn, 360 - turn),
    );
  }

  /** A clock of which only the hands are known: nobody knows how far they reach. */
  private isFace = ({ words, radius }: Being): boolean =>
    words.includes("đồng") && radius === undefined && this.rims.length === 0 && this.beings.hands.length > 1;

  /** "Xích đu OA lên tới vị trí OB, góc AOB = 50°": what swings stays as long as it is. */
  private swung(facts: readonly string[]): readonly string[] {
    if (!SWINGS.test(this.text)) return [];
    return [...`${this.text} ${facts.join(". ")}`.matchAll(TURNED)].flatMap(
      ([, one = "", hub = "", other = ""]) => {
        const isTold = (end: string) =>
          new RegExp(`(?<!\\p{L})(?:${hub}${end}|${end}${hub}) (?:=|dài|bằng)`, "u").test(this.text);
        return isTold(one) && isTold(other) ? [] : `${hub}${one} = ${hub}${other}`;
      },
    );
  }

  /** "Cần gạt quay từ OA đến OB": the arcs of all that sweeps over a pane */
  private swept(facts: readonly string[]): readonly string[] {
    if (!SWINGS.test(this.text) || !SWEEPS.test(this.text)) return [];
    const [, one, hub, other] = [...`${this.text} ${facts.join(". ")}`.matchAll(TURNED)][0] ?? [];
    const inner = facts.flatMap((fact) => {
      const [, from, near, to, next] = ALIKE.exec(fact) ?? [];
      const isOuter = [one, other].some((end) => end === near || end === next);
      return hub && from === hub && to === hub && !isOuter ? `Cho cung tròn ${near}${next} tâm ${hub}` : [];
    });
    return hub ? [`Cho cung tròn ${one}${other} tâm ${hub}`, ...inner] : [];
  }

  /** "quay đều mỗi vòng hết 18 phút … Sau 6 phút, cabin ở vị trí B": so far around the wheel it has got. */
  private ride(): void {
    const [, whole] = ONE_ROUND.exec(this.text) ?? [];
    const [, time] = AFTER.exec(this.text) ?? [];
    const { round, summits } = this.beings;
    const [from] = summits;
    const end = this.rims.map(({ spot }) => spot).find((spot) => from && !areSame(spot, from.spot));
    // "sau 5 phút quay được 120° và đến vị trí B"
    const [, told] = TURNED_BY.exec(this.text) ?? [];
    if (!(told || (whole && time)) || !round || !from || !end) return;
    const turn = (told ? Number(told.replace(",", ".")) : (360 * Number(time)) / Number(whole)) % 360;
    this.angle(from.spot, round.spot, end, Math.min(turn, 360 - turn));
  }

  /** Who walks around a triangle is where he was before. */
  private closeLoops(): void {
    const places = new Map<Spot, readonly [number, number]>();
    for (const ray of this.rays) {
      const [length, heading] = [this.lengthOf(ray), this.headingOf(ray)];
      if (length === undefined || heading === undefined) continue;
      const [x, y] = places.get(real(ray.base)) ?? [0, 0];
      places.set(real(ray.base), [x, y]);
      const turn = (heading * Math.PI) / 180;
      const place = [x + length * Math.cos(turn), y + length * Math.sin(turn)] as const;
      const known = [...places].find(
        ([, at]) => Math.hypot(at[0] - place[0], at[1] - place[1]) < 1e-6 * length,
      )?.[0];
      if (known && !real(ray.end).name) this.scene.merge(ray.end, known);
      places.set(real(ray.end), place);
    }
  }

  private tellRay(ray: Ray): readonly string[] {
    const { base, end } = ray;
    const [length, heading] = [this.lengthOf(ray), this.headingOf(ray)];
    const isNamed = !!real(base).name && !!real(end).name;
    if (areSame(base, end) || (length === undefined && heading === undefined && !(ray.isSeen && isNamed)))
      return [];
    const [from, to] = [this.name(base), this.name(end)];
    return [
      `Nối ${from}${to}`,
      ...(length === undefined ? [] : [`${from}${to} = ${this.sizeOf(length)}`]),
      // By the clock, from north
      ...(heading === undefined || this.ground
        ? []
        : [`${to} nằm theo hướng ${degreesOf(wrap(90 - heading))} từ ${from}`]),
    ];
  }
  private tellLine(line: Line): readonly string[] {
    const isKnown = (spot: Spot) => [...line.feet, ...(line.ends ?? [])].some((one) => areSame(one, spot));
    const isStart = ({ name }: Spot) => IS_RAY.test(line.letter ?? "") && line.letter![0] === name;
    const on = distinct(line.on).filter((spot) => !isKnown(spot) && !isStart(spot));
    const more = line.ends || line.letter ? on : on.length > 2 ? on.slice(2) : [];
    // Of whoever only goes along it nobody tells where he is.
    return more
      .filter((spot) => real(spot).name)
      .map((spot) => `${this.name(spot)} thuộc ${line.ends ? "đoạn " : ""}${this.lineName(line)}`);
  }
  private tellRound({ spot, radius }: Being): string {
    return `Cho đường tròn tâm ${this.scene.nameOf(spot, "O")}${radius === undefined ? "" : ` bán kính ${this.sizeOf(radius)}`}`;
  }

  /** "CA + CB nhỏ nhất", with C on a bank: as light goes */
  private placeLeast(fact: string): string {
    const [, ...ends] = /^([A-Z])([A-Z]) \+ ([A-Z])([A-Z]) nhỏ nhất$/.exec(fact) ?? [];
    const name = ends.find((one, i) => ends.indexOf(one) < i);
    const isThere = (spot: Spot) => real(spot).name === name;
    const line = name ? this.beings.all.find((one) => one.line?.on.some(isThere))?.line : undefined;
    // "A' đối xứng với A qua bờ": the way leads straight to where the mirror shows A.
    const [, image, own] = MIRRORED.exec(this.text) ?? [];
    const other = ends.find((one) => one !== name && one !== own);
    if (line && image && own && other && ends.includes(own))
      return `${image}${other} cắt ${this.lineName(line)} tại ${name}`;
    line?.feet.push(...line.on.filter(isThere));
    return line ? `Tìm điểm ${name} thuộc ${this.lineName(line)} sao cho ${fact}` : fact;
  }

  /** "Tính khoảng cách CD giữa hai chân bàn" */
  private askedByName(known: ReadonlySet<string>): readonly string[] {
    const questions = [...this.text.matchAll(ASKED)]
      .map(([question, ...rest]) => {
        // "Chứng minh độ cao MH không đổi và tính độ cao đó"
        const before = this.text.slice(0, this.text.indexOf(question)).match(/[^.?!]*$/u)?.[0] ?? "";
        return rest.length === 0 && /(?:đó|này|ấy)$/u.test(question.trim())
          ? `${before} ${question}`
          : question;
      })
      .join(" ");
    const named = (questions.match(NAMED_SIZE) ?? []).filter((size) =>
      size.match(NAME)?.every((name) => known.has(name)),
    );
    return [...new Set(named)].map((size) => `Tính ${size}`);
  }

  /** All that is told, line by line; what was thought of before it got a name goes by that name. */
  private collect(): readonly string[] {
    this.river.tell();
    if (this.beings.isUpright) this.heights.tell();
    for (const ray of this.rays) this.headingOf(ray);
    this.closeLoops();
    this.tellClock();
    const { round } = this.beings;
    this.ride();
    this.rims.push(...this.beings.rims.map((spot) => ({ spot })));
    const rims = this.rims.filter(
      ({ of }) => of === undefined || of.toLowerCase().split(" ")[0] === round?.words[0],
    );
    // "góc AOB = 60°. Tính bán kính mặt bàn": nobody could answer that if A and B weren't on its edge.
    if (round?.radius === undefined && rims.length === 0 && ASKS_RADIUS.test(this.text))
      for (const [, one, hub, other] of this.text.matchAll(CENTRAL))
        if (round && hub === real(round.spot).name)
          rims.push(...[one!, other!].map((name) => ({ spot: this.scene.spotOf(name) })));
    if (round)
      for (const spot of distinct(rims.map((rim) => rim.spot)))
        this.tells(() => `${this.name(spot)} thuộc đường tròn (${this.scene.nameOf(round.spot, "O")})`);
    const sized = this.beings.all.filter((one) => isRound(one) && one.radius !== undefined);
    for (const { spot } of sized) this.scene.nameOf(spot, "O");
    for (const { isStraight, heading, before, base, end } of this.rays)
      if (isStraight && heading === undefined && before && areSame(before.end, base))
        this.tells(() => `${this.name(base)} nằm giữa ${this.name(before.base)} và ${this.name(end)}`);
    const rays = this.rays.flatMap((ray) => this.tellRay(ray));
    const facts = this.facts.map((fact) => this.placeLeast(fact())).filter(Boolean);
    // "Ba cọc ở mép ao, góc ACB = 30°. Tính bán kính": where C is on that edge, nobody needs to know.
    const edge = new Set(facts.join(". ").match(/[A-Z]['′]?(?= thuộc đường tròn)/gu));
    if (round?.radius === undefined && edge.size > 2 && ASKS_RADIUS.test(this.text))
      this.goals.push(() => `Tính ${this.name(round!.spot)}${[...edge][0]}`);
    // Of a wheel that nothing has to do with, nobody needs to know.
    const isTold = (one: Being) => isRound(one) && !!real(one.spot).name && !this.isFace(one);
    const rounds = this.beings.all.filter(isTold).map((round) => this.tellRound(round));
    const lines = this.beings.all.flatMap(({ line }) => (line ? this.tellLine(line) : []));
    // What lies on a line comes once its ends are there.
    const told = [
      ...new Set([
        ...rounds,
        ...this.swept([...rays, ...facts]),
        ...rays,
        ...facts,
        ...this.swung(facts),
        ...lines,
      ]),
    ];
    this.rename = joinPlaces(told, this.scene.isTold);
    const joined = [...new Set(told.map(this.rename))].filter((fact) => !/^Nối ([A-Z])\1$/.test(fact));
    return [...halveRows(joined), ...keepApart(joined, this.text), ...this.span(joined)];
  }
  private rename = (fact: string): string => fact;

  /** "Vườn hoa hình tròn tâm O, hai lối đi AB và CD": these lead from edge to edge, where nothing else tells where they end. */
  private span(facts: readonly string[]): readonly string[] {
    const rounds = facts.flatMap((fact) => IS_CIRCLE.exec(fact)?.[1] ?? []);
    const [centre, more] = rounds;
    if (!centre || more || !this.text.includes("tròn") || BESIDE_ROUND.test(this.text)) return [];
    const isOfIt = (fact: string) => fact.includes("=") && fact.includes(centre);
    const isLoose = (end: Spot) =>
      !facts.some(
        (fact) => fact.match(NAME)?.includes(this.name(end)) && (!LEAVES_LOOSE.test(fact) || isOfIt(fact)),
      );
    const ways = this.beings.all.flatMap(({ line, words }) => (words.length > 0 && line?.ends) || []);
    const areAll = ways.length > 0 && ways.every((end) => real(end).name && isLoose(end));
    return distinct(areAll && !this.beings.isUpright ? ways : []).map(
      (end) => `${this.name(end)} thuộc đường tròn (${centre})`,
    );
  }

  tell(): readonly string[] | undefined {
    const all = this.collect();
    // "giữa hai chân bàn": of what has no name and no size nobody needs to know.
    const isOwn = (name: string) =>
      new RegExp(`(?<!\\p{L})(?:[A-Z]['′]?\\d?)*${name}(?!\\p{Ll})`, "u").test(this.text);
    const isIdle = (piece: ReadonlySet<string>) => ![...piece].some(isOwn);
    const pieces = piecesOf(all);
    const idle = pieces.some((piece) => !isIdle(piece)) ? pieces.filter(isIdle) : [];
    const told =
      idle.length === 0
        ? all
        : all.filter(
            (fact) =>
              fact.includes(" = ") ||
              !idle.some((piece) => fact.match(NAME)?.some((name) => piece.has(name))),
          );
    const placed = told.filter((fact) => !this.heights.isOfGround(fact));
    const known = new Set(placed.join(" ").match(NAME));
    const isPlaced = (goal: string) =>
      !!goal
        .replace("Tính", "")
        .match(NAME)
        ?.every((name) => known.has(name));
    const asked = this.goals.map((goal) => this.rename(goal())).filter(isPlaced);
    const goals = ASKS_RATIO.test(this.text) ? [] : asked.length > 0 ? asked : this.askedByName(known);
    for (const { name } of this.scene.named)
      if (name && !known.has(name)) this.scene.lose(`nobody knows where ${name} is`);
    // Of a way that nobody tells more of, one end may be anywhere.
    const isLoose = (fact: string) =>
      /^Nối [A-Z]{2}$/.test(fact) &&
      [...fact.slice(4)].some(
        (name) => !told.some((other) => other !== fact && !isBack(fact, other) && other.includes(name)),
      );
    if (ASKS.test(this.text) && told.some((fact) => fact.includes(" = ")) && told.some(isLoose))
      this.scene.lose(`somewhere that nobody tells: ${told.join(". ")}`);
    if (piecesOf(placed.filter((fact) => !this.heights.isAside(fact))).length > 1)
      this.scene.lose(`figures that have nothing to do with one another: ${told.join(". ")}`);
    const rest = this.heights.tellRest(told);
    if (this.scene.isLost || told.length === 0) return undefined;
    return [
      ...told,
      ...rest,
      ...(goals.length > 0 ||
      this.ground ||
      ASKS_WHERE.test(this.text) ||
      ASKS_RATIO.test(this.text) ||
      (ASKS_AREA.test(this.text) && told.filter((fact) => FEET.test(fact)).length > 1) ||
      CHEAPEST.test(this.text) ||
      !ASKS.test(this.text)
        ? goals
        : [`Tính ${APART_ON_GROUND.exec(this.text)?.[1] ?? "khoảng cách"}`]),
    ];
  }
}
