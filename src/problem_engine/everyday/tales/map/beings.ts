/**
 * Whom and what a story speaks of. Whatever it is called, it is a point, a line or a circle: "nhà bạn An", "trạm kiểm lâm A"
 * and "đám cháy C" are places, and whoever moves is somewhere else later on.
 */
import { namesIn } from "../../../text/say";
import { entryOf, type Kind, NOWHERE } from "../lexicon";
import { areSame, real, type Scene, type Spot } from "../scene";
import type { Word } from "../words";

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

const POINTS = /^(?:post|wall|person|mover|air|spot|here|rider|end|top|foot|inner|eye|centre)$/;
const LINES = /^(?:way|bank|light)$/;
const MOVES = /^(?:person|mover|air|rider)$/;
const ENDS = /^(?:top|foot|eye)$/;
/** What reaches up from where it stands */
const STANDS = /^(?:post|person|wall)$/;
/** It hangs above whoever is in its light. */
const IS_LAMP = /^(?:bóng |ngọn )?đèn(?! (?:biển|giao))/u;
const TALL = /^(?:post|person|wall|way)$/;
/** Neither of its ends is the upper one. */
const LIES = /(?:cầu|đường|phố|hồ)$/u;
const LEVERS = /^(?:ván|bập|đòn|thanh|cầu|xà)$/u;
/** "đoạn IH", "cạnh BC", "điểm A" */
const BEFORE_NAME = /^(?:đoạn|tia|cạnh|đoạn đường|đường thẳng|mép|điểm|vị trí|địa điểm|góc|đỉnh|bờ)$/iu;
const LETTER = /^(?:[a-z]['′]?|[xyzt][xyzt]'?|(?!Vy$)[A-Z][t-z])$/u;
/** "Ox" */
export const IS_RAY = /^(?!Vy$)[A-Z][t-z]$/u;
/** They tell nothing of which one is meant. */
const EMPTY =
  /^(?:bức|sợi|tấm|đoạn|con|tuyến|cái|chiếc|ngôi|tòa|căn|hòn|bạn|khu|cây|điểm|vị|trí|địa|góc|đỉnh|đó|này|ấy|thẳng|ngọn|quả|trái|thân)$/u;
/** Behind "và" another sort of the same thing may follow: "và tàu tuần tra ở C". */
const NO_SORT =
  /^(?:bởi|đang|đã|sẽ|cũng|đó|này|ấy|vừa|lại|cùng|đều|thì|được|bị|rồi|mới|không|ta|theo|lấy|mà|nên|để|do|vì|chọn|gọi|kẻ|vẽ|nối|cắm|đặt|xây|dựng|trồng|đào|mở|kéo|sao|nằm|có|thể|lần lượt)$/u;
/** Behind a noun, who owns it, or what it is for */
const GOES_ON = /^(?:noun|proper|order)$/;
const SHAPE = /^(?:idle|sort|have|be|of|count)$/;

export const isPoint = ({ noun }: Being): boolean => POINTS.test(noun);
export const isRound = ({ noun }: Being): boolean => noun === "round";
export const canMove = ({ noun }: Being): boolean => MOVES.test(noun);

const COLOUR = /^(?:đỏ|trắng|xanh|vàng|đen|tím|cam)$/u;
const PROPER = /^\p{Lu}/u;
const HE = /^(?:ông|bà|anh|chị|cô|chú|bác|cậu|người)$/u;

interface Count {
  readonly count: number;
  readonly isNew: boolean;
  readonly isAll: boolean;
  /** Where somebody must be, unknown words are a place. */
  readonly isPlace: boolean;
  /** The name behind it belongs to one of its ends. */
  readonly isBare?: boolean;
}

export class Beings {
  readonly all: Being[] = [];
  words: readonly Word[] = [];
  /** Something has been told to which the next one belongs. */
  isObject = false;
  /** Nobody is far from himself. */
  besides: readonly Being[] = [];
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

  /** What is spoken of from this word on, if anything is */
  read(from: number, isPlace = false, isBare = false): Mention | undefined {
    let [at, count, isNew, isAll] = [from, 1, false, false];
    for (; /^(?:count|sort)$/.test(this.words[at]?.sign ?? ""); at += 1) {
      const { sign, text, value = 1 } = this.words[at]!;
      if (BEFORE_NAME.test(text)) break;
      if (sign === "count") count = Math.max(count, value);
      if (/^một$/iu.test(text)) isNew = true;
      if (/^(?:mỗi|các|cả|những)$/iu.test(text)) isAll = true;
    }
    const { text: first = "", noun = "" } = this.words[at] ?? {};
    const isCorner = this.corners.some(({ spot }) => real(spot).name === this.words[at + 1]?.text);
    const isEnd = this.isUpright && ENDS.test(noun) && !isCorner;
    // "điểm ngọn cây", "đỉnh tháp"
    if (BEFORE_NAME.test(first) && ENDS.test(this.words[at + 1]?.noun ?? "") && this.isUpright) at += 1;
    const named = BEFORE_NAME.test(first) && !isEnd ? at + 1 : at;
    if (this.isName(named)) {
      const names = this.readNames(named);
      // "con đường quốc lộ … đoạn đường AB"
      const isRoad = /đường$/u.test(this.words[at]?.text ?? "") && named > at;
      return isRoad ? { ...names, who: names.who.map((one) => this.call(one, "way", ["đường"], 0)) } : names;
    }
    // "trục OA thẳng đứng"
    const isAxis = this.isName(at + 1) && namesIn(this.words[at + 1]!.text).length === 2;
    if (this.words[at]?.noun === "centre") return isAxis ? this.readNames(at + 1) : this.readCentre(at);
    return this.readRound(at) ?? this.readNoun(at, { count, isNew, isAll, isPlace, isBare });
  }

  isName(at: number): boolean {
    const { sign, text = "" } = this.words[at] ?? {};
    return (sign === "name" && namesIn(text).length < 3) || (sign !== "noun" && LETTER.test(text));
  }

  /** "A, B và C", "AB và CD", "d" */
  private readNames(from: number): Mention {
    const who: Being[] = [];
    const sizeAt = (at: number) => {
      const { text } = this.words[at]!;
      return LETTER.test(text) ? 0 : namesIn(text).length;
    };
    const size = sizeAt(from);
    let [at, to] = [from, from];
    while (this.isName(at) && sizeAt(at) === size) {
      const { text } = this.words[at]!;
      who.push(size === 1 ? this.at(text) : this.lineOf(text));
      to = at += 1;
      while (/^(?:stop|and)$/.test(this.words[at]?.sign ?? "")) at += 1;
      // "ngay dưới A, H là hình chiếu của …"
      if (
        this.isObject &&
        this.words[at - 1]?.sign === "stop" &&
        /^(?:be|below|above)$/.test(this.words[at + 1]?.sign ?? "")
      )
        break;
    }
    // "quay về B, A và B ở cùng phía"
    const first = this.words[from + 1]?.sign === "stop" && who.some((one, i) => who.indexOf(one) < i);
    return first ? { who: who.slice(0, 1), to: from + 1 } : { who, to };
  }

  /** "hình chiếu H của nó" */
  latest: readonly Being[] = [];

  private readNoun(at: number, told: Count): Mention | undefined {
    const { sign, noun: kind, text = "" } = this.words[at] ?? {};
    // "chân hai cột dọc": from above that is where they stand.
    const next = this.words[at + 1]?.sign === "of" ? at + 2 : at + 1;
    if (/^(?:foot|end)$/.test(kind ?? "") && (this.words[next]?.value ?? 1) > 1) {
      const owners = this.words[next]!.sign === "count" ? this.read(next, false, true) : undefined;
      if (owners?.who.every((one) => one.noun === "post")) return this.readFeet(owners);
    }
    // "một bập bênh dài 3 m, hai đầu là M và N"
    const lever = this.all.findLast(({ noun }) => noun === "way");
    if (
      kind === "end" &&
      /^đầu$/u.test(text) &&
      told.count === 2 &&
      lever?.line &&
      this.words[at + 1]?.sign === "be"
    ) {
      lever.line.ends ??= [(lever.top ??= {}), lever.spot];
      return { who: lever.line.ends.map((spot) => this.add("here", [], { spot })), to: at + 1 };
    }
    // "Hai chân AD và BC của bàn"
    if (kind === "foot" && this.isName(at + 1) && namesIn(this.words[at + 1]!.text).length === 2)
      return this.readNames(at + 1);
    const behind = at + 2;
    // "Hai chân bàn AD và BC"
    const isLeg = kind === "foot" && this.words[at + 1]?.noun === "spot" && this.isName(behind);
    if (isLeg && namesIn(this.words[behind]!.text).length === 2) return this.readNames(behind);
    // "chân đê CD" of "hình thang ABCD"
    const isSide =
      kind === "foot" &&
      this.isName(behind) &&
      namesIn(this.words[behind]!.text).length === 2 &&
      namesIn(this.words[behind]!.text).every((name) =>
        this.corners.some(({ spot }) => real(spot).name === name),
      );
    if (isSide) return this.readNames(behind);
    // "thấy flycam ở vị trí P …, ít giây sau thấy nó ở vị trí Q"
    const seen =
      this.latest[0]?.noun === "here" && this.isUpright
        ? this.all.findLast((one) => one.noun === "air")
        : undefined;
    if (text === "nó" && this.latest.length === 1) return { who: seen ? [seen] : this.latest, to: at + 1 };
    // "bóng của cọc có đầu mút là A"
    if (kind === "end" && this.tip) return { who: [this.add("here", [], { spot: this.tip })], to: at + 1 };
    // "chỗ gãy"
    if (this.crack && /gãy/u.test(text))
      return { who: [this.add("here", [], { spot: this.crack })], to: at + 1 };
    // "đầu thang M"
    const { noun: whose = "", text: owner = "" } = this.words[at + 1] ?? {};
    const isTip = kind === "end" && TALL.test(whose) && !LIES.test(owner);
    const isBase = text === "đáy" && this.corners.length > 0;
    if (this.isUpright && (isTip || ENDS.test(kind ?? "")) && !isBase) return this.readEnd(at);
    // "bãi cỏ B"
    const isField =
      kind === "land" && (this.isName(at + 1) || this.alike("spot", text.split(" ")).length > 0);
    // "khoảng cách từ cầu đến hai làng"
    const isBridge = told.isPlace && /^(?:cây |chiếc )?cầu$/u.test(text);
    const isDike = /^(?:con )?đê$/u.test(text);
    const noun = isDike
      ? "way"
      : sign === "proper"
        ? "person"
        : sign === "idle" || isField || isBridge
          ? "spot"
          : this.isUpright && IS_LAMP.test(text)
            ? "air"
            : kind;
    // "một góc 60°", "bờ bên này"
    const tellsNothing =
      /^góc$/iu.test(text) || (sign === "idle" && (NO_SORT.test(text) || EMPTY.test(text)));
    if (tellsNothing || !noun || !(POINTS.test(noun) || LINES.test(noun))) return undefined;
    const said: string[] = [];
    let [to, order, { count }] = [at, 0, told];
    const isOther = this.words[at - 1]?.sign === "and" && sign === "noun";
    for (; to < this.words.length; to += 1) {
      const { sign: next, noun: more, text: own, value } = this.words[to]!;
      // "nhà hai bạn"
      if (next === "count" && this.words[to + 1]?.noun === "person" && to > at)
        count = Math.max(count, value!);
      else if (next === "order") order = value!;
      // "đỉnh C của tòa nhà đối diện": not the one from which he looks
      else if (
        next === "opposite" &&
        noun === "post" &&
        to > at &&
        this.all.some(({ noun: kind }) => kind === "post") &&
        !/^(?:with|opposite)$/.test(this.words[to + 1]?.sign ?? "")
      )
        order = 2;
      else if (
        to === at ||
        (GOES_ON.test(next) && !/^(?:here|middle|centre)$/.test(more ?? "")) ||
        this.hasNameBehind(to, noun) ||
        // "bi trắng … bi đỏ"
        (next === "idle" && COLOUR.test(own) && MOVES.test(noun)) ||
        // "hai điểm dân cư", once they have been called so
        (next === "idle" && !NO_SORT.test(own) && this.all.some((one) => one.words.includes(own))) ||
        (isOther && next === "idle" && to < at + 3 && !NO_SORT.test(own))
      )
        said.push(...(next === "proper" ? [own] : own.toLowerCase().split(" ")));
      else break;
    }
    const telling = said.filter((word) => !EMPTY.test(word));
    // "cây AB", "ngọn cây"
    const isTree = noun === "post" && said[0] === "cây" && telling.length > 0;
    const words =
      telling.length === 0 && noun === "post" ? said.slice(-1) : isTree ? [...telling, "cây"] : telling;
    // "tường d … cách tường 3 m"
    const side = noun === "wall" ? this.all.find((one) => one.line && one.words[0] === "tường") : undefined;
    if (side && !this.isName(to)) return { who: [side], to };
    // "cầu C … cầu nằm giữa hai làng"
    const place =
      LINES.test(noun) && count < 2
        ? this.all.find((one) => isPoint(one) && one.words[0] === words[0] && !!words[0])
        : undefined;
    if (place && !this.isName(to)) return { who: [place], to };
    // "Ba bạn Hoa, Mai, Lan"
    if (words.some((word) => PROPER.test(word))) count = 1;
    if (this.isName(to) && !(told.isBare && namesIn(this.words[to]!.text).length === 1)) {
      const names = this.readNames(to);
      // "hai cây sào SA và SB": they lean against each other.
      const [one, other] = names.who.map(({ line }) => line?.ends);
      const areLeaning = !!one && !!other && one.some((end) => other.some((own) => areSame(own, end)));
      if (this.isUpright && areLeaning && STANDS.test(noun)) return names;
      if (this.isUpright && STANDS.test(noun) && names.who.every(({ line }) => line?.ends))
        return { ...names, who: names.who.map(({ line }) => this.stand(line!.ends!, noun, words, order)) };
      return { ...names, who: names.who.map((one) => this.call(one, noun, words, order)) };
    }
    if (noun === "bank" && count < 2) return { who: [this.bank], to };
    if (words[0] === "kim" && words.length === 1) return { who: this.hands, to };
    if (words[0] === "kim") return { who: [this.hand(words)], to };
    if (noun === "end" && words.includes("kim"))
      return { who: this.tipsOf(words.slice(words.indexOf("kim"))), to };
    const alike = this.alike(noun, words);
    // Of what nobody knows, only places have been spoken of before.
    if (sign === "idle" && (NOWHERE.test(text) || (alike.length === 0 && !told.isPlace))) return undefined;
    return { who: this.whoIs(noun, words, order, { ...told, count }), to };
  }

  /** "chân hai tòa nhà B và D": each of whoever is called by it */
  private readFeet({ who, to }: Mention): Mention {
    if (!this.isName(to)) return { who, to };
    const names = this.readNames(to);
    for (const [i, { spot }] of names.who.entries()) {
      const owner = who.find(({ pair }) => pair?.some((end) => areSame(end, spot))) ?? who[i];
      if (owner) this.scene.merge(owner.spot, spot);
    }
    return names;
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

  /** "đỉnh S của tháp", "chân cột B", "mắt": of whoever is told behind it, or was told last */
  private readEnd(from: number): Mention {
    const isUpper = this.words[from]!.noun !== "foot";
    const isWay = /^đầu/u.test(this.words[from]!.text) && this.all.some(({ line, top }) => line && top);
    const namesAt = (at: number) =>
      this.isName(at) && namesIn(this.words[at]!.text).length === 1 ? this.readNames(at) : undefined;
    const before = namesAt(from + 1);
    const at = before?.to ?? from + 1;
    const behind = this.words[at]?.sign === "of" ? at + 1 : at;
    const told = before && behind === at ? undefined : this.read(behind, false, true);
    const round = told?.who.find(isRound);
    // "Một học sinh ngồi cách tường 3 m, mắt E cách sàn 1 m"
    const looker =
      this.words[from]!.noun === "eye" ? this.all.findLast(({ noun }) => noun === "person") : undefined;
    const found = told?.who.find(({ noun }) => TALL.test(noun)) ?? looker;
    // "đỉnh A của cột cao 9 m với đỉnh B của cột cao 4 m": another one
    const own = before?.who[0]?.spot;
    const known = isUpper ? found?.top : found?.spot;
    const isOther = !!own && !!known && !!real(known).name && !areSame(known, own) && !found!.pair;
    const owner = isOther ? this.add(found!.noun, found!.words, { top: {} }) : found;
    const next = told && (owner ?? round) ? told.to : at;
    const names = before ?? (owner ? namesAt(next) : undefined);
    const to = before ? next : (names?.to ?? next);
    if (round && /^chân/u.test(this.words[from]!.text)) {
      // "hai chân cầu A và B"
      const ends = names?.who ?? [this.add("here"), this.add("here")];
      this.rims.push(...ends.map(({ spot }) => spot));
      return { who: ends, to };
    }
    if (round) {
      // The highest point of an arch
      const [summit = this.add("here")] = names?.who ?? [];
      this.summits.push({ spot: summit.spot, round, isUpper });
      return { who: [summit], to };
    }
    // "Xích đu lên tới vị trí cao nhất"
    if (!owner && /nhất$/u.test(this.words[from]!.text)) return { who: names?.who ?? [this.add("here")], to };
    const endOf = (body: Being) => {
      body.top ??= {};
      if (body.line?.ends) body.pair ??= body.line.ends;
      const spot = isUpper ? body.top : body.spot;
      if (!isUpper) this.soles.push(spot);
      return spot;
    };
    const isLying = (own: Being) =>
      this.all.some(
        ({ line, words }) => LEVERS.test(words[0] ?? "") && line?.ends?.some((end) => areSame(end, own.spot)),
      );
    // "hai chân thang B và C" of AB and AC
    const isEnd = (own: Being) =>
      this.all.some(({ pair, line }) => (pair ?? line?.ends)?.some((end) => areSame(end, own.spot)));
    if (names && names.who.length > 1 && !isUpper && names.who.every(isEnd)) {
      this.soles.push(...names.who.map(({ spot }) => spot));
      return { who: names.who, to };
    }
    // "đầu A của ván"
    if (names?.who.every(isLying)) return { who: names.who, to };
    if (names) {
      for (const { spot } of names.who)
        this.scene.merge(endOf(this.bodyWith(spot, isUpper, owner, isWay)), spot);
      return { who: names.who, to };
    }
    // "Gọi B là chân ngôi nhà": of the one whose foot has no name yet
    const endIn = (one: Being) => (isUpper ? one.top : one.spot);
    const isCalled = this.words[from - 1]?.sign === "be" && !!owner && !!real(endIn(owner) ?? {}).name;
    const free = isCalled
      ? this.alike(owner!.noun, owner!.words).find((one) => !one.pair && !real(endIn(one) ?? {}).name)
      : undefined;
    const body = free ?? owner ?? this.bodyWith({}, isUpper, undefined, isWay);
    // "B, D là chân cột"
    const all = this.all.filter(
      (one) => one.pair && one.noun === body.noun && one.words[0] === body.words[0],
    );
    // "B và D là hai gốc": of a tree and of a post
    const posts = this.all.filter((one) => one.pair && one.noun === "post");
    const isEach = posts.length === this.words[from - 1]?.value && posts.length > all.length;
    const bodies = isEach ? posts : all.length > 1 ? all : [body];
    return { who: bodies.map((one) => this.add("here", [], { spot: endOf(one) })), to };
  }

  /** Of whom a place is an end: who is called by it, who is told to be so, or who was told last */
  private bodyWith(own: Spot, isUpper: boolean, owner?: Being, isWay = false): Being {
    const called = real(own).name
      ? this.all.find(
          ({ pair, line, top }) => (isWay || !line || !!top) && pair?.some((end) => areSame(end, own)),
        )
      : undefined;
    const isFree = ({ top = {}, spot }: Being) => {
      const end = isUpper ? top : spot;
      return !real(own).name || !real(end).name || areSame(end, own);
    };
    // "đầu trên": of what leads up
    const last = this.all.findLast(
      (one) =>
        one !== owner &&
        (isWay ? !!one.line && !!one.top : one.noun === "post" || (one.top && !one.line)) &&
        isFree(one),
    );
    // "đỉnh B và chân C của cột ăng-ten"
    const isNameless = last && last.words.length === 0 && !last.pair && owner && !owner.top;
    if (isNameless && owner !== last) this.join(last, owner);
    return called ?? (isNameless ? last : owner) ?? last ?? this.add("post");
  }

  /** The hands of a clock begin where they turn. */
  get hands(): readonly Being[] {
    return this.all.filter(({ words, line }) => words[0] === "kim" && line?.ends);
  }
  private hand(words: readonly string[]): Being {
    const known = this.hands.find((one) => words.every((word) => one.words.includes(word)));
    const hub =
      this.hands[0]?.line?.ends?.[0] ??
      this.round?.spot ??
      this.all.find((one) => one.noun === "centre")?.spot ??
      {};
    return known ?? this.add("way", words, { line: { ends: [hub, {}], on: [], feet: [] } });
  }
  private tipsOf(words: readonly string[]): readonly Being[] {
    const hands = words.length > 1 ? [this.hand(words)] : this.hands;
    return hands.map(({ line }) => this.add("here", [], { spot: line!.ends![1] }));
  }

  private whoIs(noun: Kind, words: readonly string[], order: number, told: Count): readonly Being[] {
    const { count, isNew, isAll } = told;
    const alike = this.alike(noun, words);
    if (order > 0) {
      const one =
        alike.find((own) => own.order === order) ??
        alike[order - 1] ??
        // "Hai ô tô … xe thứ nhất"
        this.all.find((own) => own.isOpen && own.order === order && own.noun === noun) ??
        this.add(noun, words, { order });
      if (one.isOpen && words.length > 0) one.words = words;
      one.isOpen = false;
      return [one];
    }
    const isBeside = (one: Being) => !this.besides.some(({ spot }) => areSame(spot, one.spot));
    if (isAll && alike.length > 0) return alike.filter(isBeside);
    if (count > 1) {
      const movers = MOVES.test(noun) ? this.all.filter(canMove) : [];
      const others = [alike, movers].map((all) => all.filter(isBeside));
      const known = isNew ? undefined : others.find((all) => all.length >= count);
      // "Ba gia đình ở ba địa điểm A, B, C … ba nhà"
      const named = this.all.filter((one) => isPoint(one) && one.words.length === 0 && real(one.spot).name);
      const places = !isNew && told.isPlace && named.length === count ? named : undefined;
      // "bốn cổng của công viên hình chữ nhật EFGH"
      const corners = POINTS.test(noun) && this.corners.length === count ? this.corners : undefined;
      return (
        known?.slice(-count) ??
        corners ??
        places ??
        Array.from({ length: count }, (_, i) => this.add(noun, words, { order: i + 1, isOpen: true }))
      );
    }
    const known = isNew
      ? undefined
      : (this.oneOf(noun, words) ??
        alike.at(-1) ??
        this.owned(noun, words) ??
        this.onlyPerson(noun, words) ??
        this.onlyCraft(noun, words));
    return [
      known ??
        (isNew || (this.isUpright && this.isObject) ? undefined : this.rider(noun)) ??
        this.add(noun, words),
    ];
  }

  /** "Hai xe cùng khởi hành … Xe đạp đi được 6 km", "Hai anh em … Anh đi về phía bắc": one of them */
  private oneOf(noun: Kind, words: readonly string[]): Being | undefined {
    const isAlike = (one: Being) =>
      one.words[0] === words[0] ||
      (MOVES.test(noun) &&
        canMove(one) &&
        (noun === "air") === (one.noun === "air") &&
        !one.words.some((word) => PROPER.test(word)));
    const one =
      words.length > 0 ? this.all.find((own) => own.isOpen && isPoint(own) && isAlike(own)) : undefined;
    if (one) [one.words, one.isOpen] = [words, false];
    return one;
  }
  /** "Một kĩ sư đo được … Ông đi tiếp 500 m" */
  private onlyPerson(noun: Kind, [word = "", more]: readonly string[]): Being | undefined {
    const people = this.all.filter((one) => one.noun === "person");
    return noun === "person" && HE.test(word) && !more && people.length === 1 ? people[0] : undefined;
  }
  /** "Một khinh khí cầu K … nhìn thấy khí cầu", where only one is up there */
  private onlyCraft(noun: Kind, words: readonly string[]): Being | undefined {
    const headOf = (own: readonly string[]) => {
      const entry = entryOf(own.join(" "));
      return entry && "head" in entry ? entry.head : undefined;
    };
    const [only, more] = noun === "air" ? this.all.filter((one) => one.noun === "air") : [];
    const head = headOf(words);
    return !more && only && head && headOf(only.words) === head ? only : undefined;
  }
  /** "từ nhà (điểm A) … nhà An": nobody has told before whose it is. */
  private owned(noun: Kind, [head, ...more]: readonly string[]): Being | undefined {
    const isIt = ({ words }: Being) => words.length === 1 && words[0] === head;
    const known = more.every((word) => PROPER.test(word))
      ? this.all.find((one) => isPoint(one) && isIt(one))
      : undefined;
    if (known && POINTS.test(noun)) known.words = [head!, ...more];
    return known;
  }
  /** "Một người chèo thuyền … nước đẩy thuyền": where he is, his boat is. */
  private rider(noun: Kind): Being | undefined {
    const [only, more] = /^(?:mover|air)$/.test(noun) ? this.all.filter(canMove) : [];
    return more || only?.noun !== "person" || only.words.some((word) => PROPER.test(word)) ? undefined : only;
  }

  /** "ao hình tròn", "mép ao", "vùng phủ sóng" */
  private readRound(from: number): Mention | undefined {
    let at = from;
    // "Quanh bờ một hồ nước hình tròn"
    const isBefore = (next: number) => {
      const skipped = this.words[next]?.sign === "count" ? next + 1 : next;
      return this.words[skipped]?.sign === "noun" ? skipped : 0;
    };
    while (/^(?:rim|bank)$/.test(this.words[at]?.noun ?? "") && isBefore(at + 1)) at = isBefore(at + 1);
    const { noun, text = "" } = this.words[at] ?? {};
    if (noun === "rim" && this.round) return { who: [this.round], to: at + 1 };
    const isKnown = this.all.some(
      (one) => isRound(one) && one.words.length > 0 && one.words[0] === text.split(" ").at(-1),
    );
    if (!/^(?:land|round|spot|bank|inner)$/.test(noun ?? "") && !isKnown) return undefined;
    const words = text
      .toLowerCase()
      .replace(/^(?:bờ|mép) /u, "")
      .split(" ");
    const isArea = (word = "") => /^(?:vùng|phạm)$/u.test(word);
    const known = this.all.findLast(
      (one) => isRound(one) && (one.words[0] === words[0] || (isArea(one.words[0]) && isArea(words[0]))),
    );
    // "Hai đường tròn đó cắt nhau"
    const rounds = this.all.filter((one) => isRound(one) && !!real(one.spot).name);
    if (
      /^(?:round|land)$/.test(noun ?? "") &&
      rounds.length > 1 &&
      (this.words[from - 1]?.value ?? 1) === rounds.length
    )
      return { who: rounds, to: at + 1 };
    if (known && noun === "bank") return { who: [known], to: at + 1 };
    let to = at + 1;
    while (SHAPE.test(this.words[to]?.sign ?? "") && to < at + 5) to += 1;
    const isTold = this.words[to]?.noun === "round";
    if (known && !isTold) return { who: [known], to: at + 1 };
    if (noun !== "round" && !isTold) return undefined;
    const { round } = this;
    const only =
      known ?? (/tròn/u.test(text) || round?.words.length === 0 || text === "cung" ? round : undefined);
    const centre = this.all.find((one) => one.noun === "centre")?.spot;
    return {
      who: [only ?? this.add("round", words, centre && { spot: centre })],
      to: isTold ? to + 1 : at + 1,
    };
  }

  /** "tâm O", "tâm ao", "tâm bão" */
  private readCentre(at: number): Mention {
    const { round } = this;
    const names = this.isName(at + 1) ? this.readNames(at + 1) : undefined;
    if (names && names.who.length > 1) {
      // "Hai bánh răng có tâm A và B"
      const rounds = names.who.map(({ spot }) => this.add("round", round?.words, { spot }));
      if (round && !real(round.spot).name) this.all.splice(this.all.indexOf(round), 1);
      return { who: rounds, to: names.to };
    }
    const name = this.isName(at + 1) ? this.at(this.words[at + 1]!.text) : undefined;
    const next = this.words[at + 1];
    const to =
      name || next?.noun === "land" || next?.noun === "round" || next?.sign === "idle" ? at + 2 : at + 1;
    const known = this.all.find((one) => one.noun === "centre");
    const centre = known ?? this.add("centre", [], round && { spot: round.spot });
    if (name && !(round && real(round.spot).name)) this.scene.merge(centre.spot, name.spot);
    return { who: [name ?? centre], to };
  }

  /** Those who may be meant */
  private alike(noun: Kind, [head, ...more]: readonly string[]): readonly Being[] {
    const isOf = (one: Being) =>
      isPoint(one) === POINTS.test(noun) &&
      !!one.line === LINES.test(noun) &&
      (head === undefined
        ? !MOVES.test(noun) || canMove(one)
        : one.words[0] === head || (head === "cây" && one.words.includes(head)));
    const isTold = (one: Being) => more.every((word) => word === "cây" || one.words.includes(word));
    return this.all.filter((one) => isOf(one) && isTold(one));
  }

  /** "trạm sửa xe Q": at most three words between a noun and its name tell what it is. */
  private hasNameBehind(from: number, kind: Kind): boolean {
    for (let at = from; at < from + 4; at += 1) {
      const { sign, noun, text = "" } = this.words[at] ?? {};
      const isWhole = this.isUpright && STANDS.test(kind);
      if (this.isName(at))
        return at > from && (isWhole || (namesIn(text).length === 1) === POINTS.test(kind));
      if (!/^(?:idle|noun)$/.test(sign ?? "") || NOWHERE.test(text) || NO_SORT.test(text)) return false;
      if (/^(?:middle|centre)$/.test(noun ?? "")) return false;
    }
    return false;
  }

  /** "trạm A": from now on that is where the station is. */
  private call(place: Being, noun: Kind, words: readonly string[], order: number): Being {
    const isLine = LINES.test(noun);
    // "tường d", "cầu C"
    const isOtherwise = (noun === "wall" && place.line?.letter) || (isLine && !place.line);
    if (isOtherwise && place.words.length === 0) place.words = words;
    if (words.length === 0 || place.words.length > 0 || !!place.line !== isLine) return place;
    // "con đường quốc lộ … đoạn đường AB"
    const road = this.alike(noun, words).findLast(({ line }) => line && !line.ends && !line.letter);
    if (road && place.line?.ends) {
      road.line!.ends = place.line.ends;
      this.all.splice(this.all.indexOf(place), 1);
      return road;
    }
    const known = this.alike(noun, words).findLast(({ spot, line }) => !line && !real(spot).name);
    if (known) this.scene.merge(known.spot, place.spot);
    this.all.splice(this.all.indexOf(place), 1);
    return (
      known ?? this.add(noun, words, { order, spot: place.spot, ...(place.line && { line: place.line }) })
    );
  }
}
