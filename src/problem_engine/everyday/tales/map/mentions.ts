/** Which words speak of somebody or something, and of whom. */
import { namesIn } from "../../../text/say";
import { type Kind, NOWHERE } from "../lexicon";
import { areSame, real, type Scene } from "../scene";
import type { Word } from "../words";
import {
  type Being,
  type Beings,
  isPoint,
  isRound,
  LETTER,
  LINES,
  type Mention,
  MOVES,
  POINTS,
  PROPER,
  TALL,
} from "./beings";
import { Ends } from "./ends";
import { type Count, Meant } from "./meant";

const ENDS = /^(?:top|foot|eye)$/;
/** What reaches up from where it stands */
const STANDS = /^(?:post|person|wall)$/;
/** It hangs above whoever is in its light. */
const IS_LAMP = /^(?:bóng |ngọn )?đèn(?! (?:biển|giao))/iu;
/** Neither of its ends is the upper one. */
const LIES = /(?:cầu|đường|phố|hồ)$/u;
/** "đoạn IH", "cạnh BC", "điểm A" */
const BEFORE_NAME = /^(?:đoạn|tia|cạnh|đoạn đường|đường thẳng|mép|điểm|vị trí|địa điểm|góc|đỉnh|bờ)$/iu;
/** They tell nothing of which one is meant. */
const EMPTY =
  /^(?:bức|sợi|tấm|đoạn|con|tuyến|cái|chiếc|ngôi|tòa|căn|hòn|bạn|khu|cây|điểm|vị|trí|địa|góc|đỉnh|đó|này|ấy|thẳng|ngọn|quả|trái|thân)$/u;
/** Behind "và" another sort of the same thing may follow: "và tàu tuần tra ở C". */
const NO_SORT =
  /^(?:đổ|in|hắt|bởi|đang|đã|sẽ|cũng|đó|này|ấy|vừa|lại|cùng|đều|thì|được|bị|rồi|mới|không|ta|theo|lấy|mà|nên|để|do|vì|chọn|gọi|kẻ|vẽ|nối|cắm|đặt|xây|dựng|trồng|đào|mở|kéo|sao|nằm|có|thể|lần lượt)$/u;
/** Behind a noun, who owns it, or what it is for */
const GOES_ON = /^(?:noun|proper|order)$/;
const SHAPE = /^(?:idle|sort|have|be|of|count|proper)$/;
const COLOUR = /^(?:đỏ|trắng|xanh|vàng|đen|tím|cam)$/u;

export class Mentions {
  readonly meant: Meant;
  private readonly ends: Ends;
  constructor(
    private readonly beings: Beings,
    private readonly scene: Scene,
  ) {
    this.meant = new Meant(beings, this);
    this.ends = new Ends(beings, this, scene);
  }

  words: readonly Word[] = [];
  /** Something has been told to which the next one belongs. */
  isObject = false;
  /** "hình chiếu H của nó" */
  latest: readonly Being[] = [];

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
    const isCorner = this.beings.corners.some(({ spot }) => real(spot).name === this.words[at + 1]?.text);
    const isEnd = this.beings.isUpright && ENDS.test(noun) && !isCorner;
    // "điểm ngọn cây", "đỉnh tháp"
    if (BEFORE_NAME.test(first) && ENDS.test(this.words[at + 1]?.noun ?? "") && this.beings.isUpright)
      at += 1;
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
  readNames(from: number): Mention {
    const who: Being[] = [];
    const sizeAt = (at: number) => {
      const { text } = this.words[at]!;
      return LETTER.test(text) ? 0 : namesIn(text).length;
    };
    const size = sizeAt(from);
    let [at, to] = [from, from];
    while (this.isName(at) && sizeAt(at) === size) {
      const { text } = this.words[at]!;
      who.push(size === 1 ? this.beings.at(text) : this.beings.lineOf(text));
      to = at += 1;
      while (/^(?:stop|and)$/.test(this.words[at]?.sign ?? "")) at += 1;
      // "ngay dưới A, H là hình chiếu của …"
      // "A đến vị trí A', B đến vị trí B'", "với AC và BC vuông góc với AC"
      // "là hai con đường AB và AC vuông góc với nhau": both are.
      if (
        this.isObject &&
        this.words[at + 3]?.text !== "nhau" &&
        (this.words[at - 1]?.sign === "stop" ? /^(?:be|below|above|to)$/ : /^(?:square|parallel)$/).test(
          this.words[at + 1]?.sign ?? "",
        )
      )
        break;
    }
    // "quay về B, A và B ở cùng phía"
    const first = this.words[from + 1]?.sign === "stop" && who.some((one, i) => who.indexOf(one) < i);
    return first ? { who: who.slice(0, 1), to: from + 1 } : { who, to };
  }

  private readNoun(at: number, told: Count): Mention | undefined {
    const { sign: own, noun: kind, text = "" } = this.words[at] ?? {};
    // "Hai bạn Khải và Duy … Khải nhìn thấy": who was told of before opens a sentence.
    const isKnown =
      own === "idle" && PROPER.test(text) && this.beings.all.some(({ words }) => words.includes(text));
    const sign = isKnown ? "proper" : own;
    // "chân hai cột dọc": from above that is where they stand.
    const next = this.words[at + 1]?.sign === "of" ? at + 2 : at + 1;
    if (/^(?:foot|end)$/.test(kind ?? "") && (this.words[next]?.value ?? 1) > 1) {
      const owners = this.words[next]!.sign === "count" ? this.read(next, false, true) : undefined;
      if (owners?.who.every((one) => one.noun === "post")) return this.ends.readFeet(owners);
      // "đầu hai kim"
      if (kind === "end" && owners?.who[0]?.words[0] === "kim")
        return { who: this.tipsOf(["kim"]), to: owners.to };
    }
    // "một bập bênh dài 3 m, hai đầu là M và N"
    const lever = this.beings.all.findLast(({ noun }) => noun === "way");
    if (
      kind === "end" &&
      /^đầu$/u.test(text) &&
      told.count === 2 &&
      lever?.line &&
      this.words[at + 1]?.sign === "be"
    ) {
      lever.line.ends ??= [(lever.top ??= {}), lever.spot];
      return { who: lever.line.ends.map((spot) => this.beings.add("here", [], { spot })), to: at + 1 };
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
        this.beings.corners.some(({ spot }) => real(spot).name === name),
      );
    if (isSide) return this.readNames(behind);
    // "thấy flycam ở vị trí P …, ít giây sau thấy nó ở vị trí Q"
    const seen =
      /^(?:here|person)$/.test(this.latest[0]?.noun ?? "") && this.beings.isUpright
        ? this.beings.all.findLast((one) => one.noun === "air")
        : undefined;
    if (text === "nó" && this.latest.length === 1) return { who: seen ? [seen] : this.latest, to: at + 1 };
    // "bóng của cọc có đầu mút là A"
    if (kind === "end" && this.beings.tip)
      return { who: [this.beings.add("here", [], { spot: this.beings.tip })], to: at + 1 };
    // "chỗ gãy"
    if (this.beings.crack && /gãy/u.test(text))
      return { who: [this.beings.add("here", [], { spot: this.beings.crack })], to: at + 1 };
    // "đầu thang M"
    const { noun: whose = "", text: owner = "" } = this.words[at + 1] ?? {};
    const isTip = kind === "end" && TALL.test(whose) && !LIES.test(owner);
    const isBase = text === "đáy" && this.beings.corners.length > 0;
    if (this.beings.isUpright && (isTip || ENDS.test(kind ?? "")) && !isBase) return this.ends.readEnd(at);
    // "bãi cỏ B", "công viên ở C"
    const isThere =
      this.words[at + 1]?.sign === "at" && !/^(?:on|in|near)$/.test(this.words[at - 1]?.sign ?? "");
    const isCalled = this.isName(isThere ? at + 2 : at + 1);
    const isField = kind === "land" && (isCalled || this.beings.alike("spot", text.split(" ")).length > 0);
    // "khoảng cách từ cầu đến hai làng"
    const isBridge = told.isPlace && /^(?:cây |chiếc )?cầu$/u.test(text);
    const isDike = /^(?:con )?đê$/u.test(text);
    // From above the edge of a pool or a table is as straight as a bank, unless it is round.
    const isEdge = kind === "rim" && /^(?:băng$|thành (?:bể|hồ))/u.test(text) && !this.beings.isUpright;
    const noun = isDike
      ? "way"
      : isEdge
        ? "bank"
        : sign === "proper"
          ? "person"
          : sign === "idle" || isField || isBridge
            ? "spot"
            : this.beings.isUpright && IS_LAMP.test(text)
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
      // "Đội một đi về hướng tây, đội hai đi về hướng nam"
      else if (
        next === "count" &&
        to > at &&
        MOVES.test(noun) &&
        /^(?:go|leave)$/.test(this.words[to + 1]?.sign ?? "")
      )
        order = value!;
      // "đỉnh C của tòa nhà đối diện": not the one from which he looks
      else if (
        next === "opposite" &&
        noun === "post" &&
        to > at &&
        this.beings.all.some(({ noun: kind }) => kind === "post") &&
        !/^(?:with|opposite)$/.test(this.words[to + 1]?.sign ?? "")
      )
        order = 2;
      else if (
        to === at ||
        (GOES_ON.test(next) && !/^(?:here|middle|centre|round)$/.test(more ?? "")) ||
        this.hasNameBehind(to, noun) ||
        // "bi trắng … bi đỏ"
        (next === "idle" && COLOUR.test(own) && MOVES.test(noun)) ||
        // "hai điểm dân cư", once they have been called so
        (next === "idle" && !NO_SORT.test(own) && this.beings.all.some((one) => one.words.includes(own))) ||
        (isOther && next === "idle" && to < at + 3 && !NO_SORT.test(own))
      )
        said.push(...(next === "proper" || (isKnown && to === at) ? [own] : own.toLowerCase().split(" ")));
      else break;
    }
    const telling = said.filter((word) => !EMPTY.test(word));
    // "cây AB", "ngọn cây"
    const isTree = noun === "post" && said[0] === "cây" && telling.length > 0;
    const words =
      telling.length === 0 && noun === "post"
        ? [this.words[at]!.head ?? said.at(-1)!]
        : isTree
          ? [...telling, "cây"]
          : telling;
    // "tường d … cách tường 3 m"
    const side =
      noun === "wall" ? this.beings.all.find((one) => one.line && one.words[0] === "tường") : undefined;
    if (side && !this.isName(to)) return { who: [side], to };
    // "cầu C … cầu nằm giữa hai làng"
    const place =
      LINES.test(noun) && count < 2
        ? this.beings.all.find((one) => isPoint(one) && one.words[0] === words[0] && !!words[0])
        : undefined;
    if (place && !this.isName(to)) return { who: [place], to };
    // "Ba bạn Hoa, Mai, Lan"
    if (words.some((word) => PROPER.test(word))) count = 1;
    if (this.isName(to) && !(told.isBare && namesIn(this.words[to]!.text).length === 1)) {
      const names = this.readNames(to);
      // "hai cây sào SA và SB": they lean against each other.
      const [one, other] = names.who.map(({ line }) => line?.ends);
      const areLeaning = !!one && !!other && one.some((end) => other.some((own) => areSame(own, end)));
      if (this.beings.isUpright && areLeaning && STANDS.test(noun)) return names;
      if (this.beings.isUpright && STANDS.test(noun) && names.who.every(({ line }) => line?.ends))
        return {
          ...names,
          who: names.who.map(({ line }) => this.beings.stand(line!.ends!, noun, words, order)),
        };
      return { ...names, who: names.who.map((one) => this.call(one, noun, words, order)) };
    }
    if (noun === "bank" && count < 2) return { who: [this.beings.bank], to };
    if (words[0] === "kim" && words.length === 1) return { who: this.beings.hands, to };
    if (words[0] === "kim") return { who: [this.beings.hand(words)], to };
    if (noun === "end" && words.includes("kim"))
      return { who: this.tipsOf(words.slice(words.indexOf("kim"))), to };
    const alike = this.beings.alike(noun, words);
    // Of what nobody knows, only places have been spoken of before.
    if (sign === "idle" && (NOWHERE.test(text) || (alike.length === 0 && !told.isPlace))) return undefined;
    return { who: this.meant.whoIs(noun, words, order, { ...told, count }), to };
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
    if (noun === "rim" && this.beings.round) return { who: [this.beings.round], to: at + 1 };
    const isKnown = this.beings.all.some(
      (one) => isRound(one) && one.words.length > 0 && one.words[0] === text.split(" ").at(-1),
    );
    if (!/^(?:land|round|spot|bank|inner)$/.test(noun ?? "") && !isKnown) return undefined;
    const words = text
      .toLowerCase()
      .replace(/^(?:bờ|mép) /u, "")
      .split(" ");
    const isArea = (word = "") => /^(?:vùng|phạm)$/u.test(word);
    const known = this.beings.all.findLast(
      (one) => isRound(one) && (one.words[0] === words[0] || (isArea(one.words[0]) && isArea(words[0]))),
    );
    // "Hai đường tròn đó cắt nhau"
    const rounds = this.beings.all.filter((one) => isRound(one) && !!real(one.spot).name);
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
    const { round } = this.beings;
    const only =
      known ?? (/tròn/u.test(text) || round?.words.length === 0 || text === "cung" ? round : undefined);
    const centre = this.beings.all.find((one) => one.noun === "centre")?.spot;
    return {
      who: [only ?? this.beings.add("round", words, centre && { spot: centre })],
      to: isTold ? to + 1 : at + 1,
    };
  }

  /** "tâm O", "tâm ao", "tâm bão" */
  private readCentre(at: number): Mention {
    const { round } = this.beings;
    const names = this.isName(at + 1) ? this.readNames(at + 1) : undefined;
    if (names && names.who.length > 1) {
      // "Hai bánh răng có tâm A và B"
      const rounds = names.who.map(({ spot }) => this.beings.add("round", round?.words, { spot }));
      if (round && !real(round.spot).name) this.beings.all.splice(this.beings.all.indexOf(round), 1);
      return { who: rounds, to: names.to };
    }
    const name = this.isName(at + 1) ? this.beings.at(this.words[at + 1]!.text) : undefined;
    const next = this.words[at + 1];
    const to =
      name || next?.noun === "land" || next?.noun === "round" || next?.sign === "idle" ? at + 2 : at + 1;
    const known = this.beings.all.find((one) => one.noun === "centre");
    const centre = known ?? this.beings.add("centre", [], round && { spot: round.spot });
    if (name && !(round && real(round.spot).name)) this.scene.merge(centre.spot, name.spot);
    return { who: [name ?? centre], to };
  }

  private tipsOf(words: readonly string[]): readonly Being[] {
    const hands = words.length > 1 ? [this.beings.hand(words)] : this.beings.hands;
    return hands.map(({ line }) => this.beings.add("here", [], { spot: line!.ends![1] }));
  }

  /** "trạm sửa xe Q": at most three words between a noun and its name tell what it is. */
  private hasNameBehind(from: number, kind: Kind): boolean {
    for (let at = from; at < from + 4; at += 1) {
      const { sign, noun, text = "" } = this.words[at] ?? {};
      const isWhole = this.beings.isUpright && STANDS.test(kind);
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
    // "cùng phía bên bờ một con kênh thẳng d"
    const bank = noun === "bank" && place.line?.letter ? this.beings.bank : undefined;
    if (bank && !bank.line!.ends && !bank.line!.letter) {
      bank.line!.letter = place.line!.letter!;
      this.beings.all.splice(this.beings.all.indexOf(place), 1);
      return bank;
    }
    if (words.length === 0 || place.words.length > 0 || !!place.line !== isLine) return place;
    // "con đường quốc lộ … đoạn đường AB"
    const road = this.beings.alike(noun, words).findLast(({ line }) => line && !line.ends && !line.letter);
    if (road && place.line?.ends) {
      road.line!.ends = place.line.ends;
      this.beings.all.splice(this.beings.all.indexOf(place), 1);
      return road;
    }
    const known = this.beings.alike(noun, words).findLast(({ spot, line }) => !line && !real(spot).name);
    if (known) this.scene.merge(known.spot, place.spot);
    this.beings.all.splice(this.beings.all.indexOf(place), 1);
    return (
      known ??
      this.beings.add(noun, words, { order, spot: place.spot, ...(place.line && { line: place.line }) })
    );
  }
}
