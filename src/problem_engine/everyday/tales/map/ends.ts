/** "đỉnh S của tháp", "chân cột B", "mắt": the upper and lower ends of things, and whose they are. */
import { namesIn } from "../../../text/say";
import { areSame, real, type Scene, type Spot } from "../scene";
import { type Being, type Beings, isRound, type Mention, TALL } from "./beings";
import type { Mentions } from "./mentions";

const LEVERS = /^(?:ván|bập|đòn|thanh|cầu|xà)$/u;

export class Ends {
  constructor(
    private readonly beings: Beings,
    private readonly mentions: Mentions,
    private readonly scene: Scene,
  ) {}

  /** "chân hai tòa nhà B và D": each of whoever is called by it */
  readFeet({ who, to }: Mention): Mention {
    if (!this.mentions.isName(to)) return { who, to };
    const names = this.mentions.readNames(to);
    for (const [i, { spot }] of names.who.entries()) {
      const owner = who.find(({ pair }) => pair?.some((end) => areSame(end, spot))) ?? who[i];
      if (owner) this.scene.merge(owner.spot, spot);
    }
    return names;
  }

  /** "đỉnh S của tháp", "chân cột B", "mắt": of whoever is told behind it, or was told last */
  readEnd(from: number): Mention {
    const isUpper = this.mentions.words[from]!.noun !== "foot";
    const isWay =
      /^đầu/u.test(this.mentions.words[from]!.text) && this.beings.all.some(({ line, top }) => line && top);
    const namesAt = (at: number) =>
      this.mentions.isName(at) && namesIn(this.mentions.words[at]!.text).length === 1
        ? this.mentions.readNames(at)
        : undefined;
    const before = namesAt(from + 1);
    const at = before?.to ?? from + 1;
    const behind = this.mentions.words[at]?.sign === "of" ? at + 1 : at;
    const told = before && behind === at ? undefined : this.mentions.read(behind, false, true);
    // "Cabin bắt đầu từ vị trí thấp nhất A" of a wheel
    const isOfWheel = !told && /^vị trí .*nhất$/u.test(this.mentions.words[from]!.text);
    const round = told?.who.find(isRound) ?? (isOfWheel ? this.beings.round : undefined);
    // "Một học sinh ngồi cách tường 3 m, mắt E cách sàn 1 m"
    const looker =
      this.mentions.words[from]!.noun === "eye"
        ? this.beings.all.findLast(({ noun }) => noun === "person")
        : undefined;
    // "Tòa nhà có chân A"
    const { latest, words } = this.mentions;
    const bearers = words[from - 1]?.sign === "have" ? latest.filter(({ noun }) => TALL.test(noun)) : [];
    // "Hai ngọn đồi có đỉnh A và B"
    if (before && before.who.length > 1 && before.who.length === bearers.length) {
      for (const [i, one] of bearers.entries()) {
        if (isUpper) one.top ??= {};
        this.scene.merge(isUpper ? one.top! : one.spot, before.who[i]!.spot);
      }
      return before;
    }
    const found =
      [...(told?.who ?? []), ...(bearers.length === 1 ? bearers : [])].find(({ noun }) => TALL.test(noun)) ??
      looker;
    // "đỉnh A của cột cao 9 m với đỉnh B của cột cao 4 m": another one
    const own = before?.who[0]?.spot;
    const known = isUpper ? found?.top : found?.spot;
    const isOther = !!own && !!known && !!real(known).name && !areSame(known, own) && !found!.pair;
    const owner = isOther ? this.beings.add(found!.noun, found!.words, { top: {} }) : found;
    const next = told && (owner ?? round) ? told.to : at;
    const names = before ?? (owner ? namesAt(next) : undefined);
    const to = before ? next : (names?.to ?? next);
    if (round && /^chân/u.test(this.mentions.words[from]!.text)) {
      // "hai chân cầu A và B"
      const ends = names?.who ?? [this.beings.add("here"), this.beings.add("here")];
      this.beings.rims.push(...ends.map(({ spot }) => spot));
      return { who: ends, to };
    }
    if (round) {
      // The highest point of an arch
      const [summit = this.beings.add("here")] = names?.who ?? [];
      this.beings.summits.push({ spot: summit.spot, round, isUpper });
      return { who: [summit], to };
    }
    // "Xích đu lên tới vị trí cao nhất"
    if (!owner && /nhất$/u.test(this.mentions.words[from]!.text))
      return { who: names?.who ?? [this.beings.add("here")], to };
    const endOf = (body: Being) => {
      body.top ??= {};
      if (body.line?.ends) body.pair ??= body.line.ends;
      const spot = isUpper ? body.top : body.spot;
      if (!isUpper) this.beings.soles.push(spot);
      return spot;
    };
    const isLying = (own: Being) =>
      this.beings.all.some(
        ({ line, words }) => LEVERS.test(words[0] ?? "") && line?.ends?.some((end) => areSame(end, own.spot)),
      );
    // "hai chân thang B và C" of AB and AC
    const isEnd = (own: Being) =>
      this.beings.all.some(({ pair, line }) => (pair ?? line?.ends)?.some((end) => areSame(end, own.spot)));
    if (names && names.who.length > 1 && !isUpper && names.who.every(isEnd)) {
      this.beings.soles.push(...names.who.map(({ spot }) => spot));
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
    const isCalled =
      this.mentions.words[from - 1]?.sign === "be" && !!owner && !!real(endIn(owner) ?? {}).name;
    const free = isCalled
      ? this.beings.alike(owner!.noun, owner!.words).find((one) => !one.pair && !real(endIn(one) ?? {}).name)
      : undefined;
    const body = free ?? owner ?? this.bodyWith({}, isUpper, undefined, isWay);
    // "B, D là chân cột"
    const all = this.beings.all.filter(
      (one) => one.pair && one.noun === body.noun && one.words[0] === body.words[0],
    );
    // "B và D là hai gốc": of a tree and of a post
    const posts = this.beings.all.filter((one) => one.pair && one.noun === "post");
    const isEach = posts.length === this.mentions.words[from - 1]?.value && posts.length > all.length;
    const bodies = isEach ? posts : all.length > 1 ? all : [body];
    return { who: bodies.map((one) => this.beings.add("here", [], { spot: endOf(one) })), to };
  }

  /** Of whom a place is an end: who is called by it, who is told to be so, or who was told last */
  private bodyWith(own: Spot, isUpper: boolean, owner?: Being, isWay = false): Being {
    const called = real(own).name
      ? this.beings.all.find(
          ({ pair, line, top }) => (isWay || !line || !!top) && pair?.some((end) => areSame(end, own)),
        )
      : undefined;
    const isFree = ({ top = {}, spot }: Being) => {
      const end = isUpper ? top : spot;
      return !real(own).name || !real(end).name || areSame(end, own);
    };
    // "đầu trên": of what leads up
    const last = this.beings.all.findLast(
      (one) =>
        one !== owner &&
        (isWay ? !!one.line && !!one.top : one.noun === "post" || (one.top && !one.line)) &&
        isFree(one),
    );
    // "đỉnh B và chân C của cột ăng-ten"
    const isNameless = last && last.words.length === 0 && !last.pair && owner && !owner.top;
    if (isNameless && owner !== last) this.beings.join(last, owner);
    return called ?? (isNameless ? last : owner) ?? last ?? this.beings.add("post");
  }
}
