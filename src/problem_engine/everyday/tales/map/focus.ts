/** What the next words of a story belong to: of whom is told, from where somebody looks, which ways are still without a size. */
import { areSame, real, type Spot } from "../scene";
import type { Word } from "../words";
import type { Atlas, Ray } from "./atlas";
import { type Being, canMove, isPoint, isRound, type Line } from "./beings";

const TELLS = /^(?:length|time|clock|heading|turn|name)$/;

/** What the next being is to those before it */
export type Role = Word["sign"] | "";

export class Focus {
  words: readonly Word[] = [];
  at = 0;
  role: Role = "";
  /** Of whom is told, and whether anything has been told of them yet: until then others join them */
  about: readonly Being[] = [];
  isTold = true;
  /** Somebody has been told of in this sentence. */
  hasSubject = false;
  /** Where the last being ended */
  lastTo = 0;
  /** The last place, as long as only words that tell nothing stand behind it: "trạm B cách A 10 km" */
  last: { readonly being: Being; readonly to: number } | undefined;
  /** The last places that were spoken of, and all that came by twos */
  recent: readonly Being[] = [];
  readonly singles: Being[] = [];
  readonly pairs: (readonly Being[])[] = [];
  /** From where somebody looks, goes or measures */
  view: readonly Being[] = [];
  /** "Từ M, Lâm bơi tới H, Nam bơi tới A": each of them */
  start: Spot | undefined;
  /** Who looks, and whether those who are told of are only seen */
  eyes: readonly Being[] = [];
  isSeen = false;
  /** On it those lie who are spoken of next. */
  ground: Line | undefined;
  rim: Being | undefined;
  /** Lines that meet where the next place is, and what stands square to one of them there */
  meeting: readonly Line[] = [];
  foot: Spot | undefined;
  /** To them sizes and headings go. */
  open: readonly Ray[] = [];
  isGoing = false;
  isAsked = false;
  isQuestion = false;
  /** "… có thẳng hàng không?" tells nothing. */
  isYesNo = false;
  isMeasured = false;
  /** "lối đi ngắn nhất từ B đến AC" */
  isShortest = false;

  constructor(readonly atlas: Atlas) {}

  lose = (why: string): void => this.atlas.scene.lose(why);
  signAt = (at: number): Word["sign"] | undefined => this.words[at]?.sign;
  /** Where the next words begin, behind "với" if that comes first */
  get pastWith(): number {
    return this.signAt(this.at) === "with" ? this.at + 1 : this.at;
  }
  signsFrom = (at: number, count = 4): string =>
    this.words
      .slice(at, at + count)
      .map(({ sign }) => sign)
      .join(" ");
  /** The last words before a mention */
  before = (from: number, count: number): readonly Word[] =>
    this.words.slice(Math.max(0, from - count), from);

  /** Another sentence */
  begin(words: readonly Word[]): void {
    [this.words, this.at, this.role, this.lastTo] = [words, 0, "", 0];
    this.atlas.mentions.words = words;
    [this.isTold, this.isGoing, this.isMeasured, this.isAsked] = [true, false, false, false];
    [this.last, this.ground, this.foot, this.view, this.meeting] = [undefined, undefined, undefined, [], []];
    [this.hasSubject, this.rim, this.isSeen, this.start] = [false, undefined, false, undefined];
    // "cắt đường viền tại P và Q": only there
    if (this.about.some(isRound)) this.about = this.about.filter(({ line }) => !line);
    this.open = this.waysOf(this.about);
  }

  /** Of whom the next words tell */
  get subject(): readonly Being[] {
    return this.subjectAt(this.at);
  }
  subjectAt(at: number): readonly Being[] {
    const { last, about } = this;
    const tells = ({ sign, text }: Word) =>
      !/^(?:idle|sort|count|noun|name|from|to|at|on|in|near|far|higher|lower|below|above|with|opposite|of|be|have)$/.test(
        sign,
      ) || /^(?:rồi|thì|mà)$/u.test(text);
    const isNear =
      last && !(about.length > 1 && about.includes(last.being)) && !this.words.slice(last.to, at).some(tells);
    // "Thuyền ở T. Từ hai trạm P và Q trên bờ …"
    const isOpening = !this.hasSubject && !this.isSeen && this.view.length > 0 && !this.isGoing;
    return isNear ? [last.being] : about.length > 0 && !isOpening ? about : this.view;
  }
  /** The last two who were told of one after the other: "Nhà Minh ở M, nhà Nam ở N cách nhau 600 m" */
  get lastTwo(): readonly Being[] {
    const all = this.singles.filter(
      (one, i) => !this.singles.slice(i + 1).some((own) => areSame(own.spot, one.spot)),
    );
    return all.slice(-2);
  }
  /** "xuống ba cọc A, B, C trên mặt đất": those who were told right before, or of whom is told */
  get placesHere(): readonly Spot[] {
    const { latest } = this.atlas.mentions;
    const isNear = this.words
      .slice(this.lastTo, this.at - 1)
      .every(({ sign }) => /^(?:idle|on|at)$/.test(sign));
    if (this.lastTo === 0 || !isNear) return this.places;
    // "cạnh AB nằm trên mặt đất"
    const ends = latest.flatMap(({ line }) => line?.ends ?? []);
    const isBare = !!this.atlas.ground || latest.every(({ words }) => words.length === 0);
    if (isBare && ends.length === 2 * latest.length) return ends;
    return latest.length > 1 && latest.every(isPoint) ? latest.map(({ spot }) => spot) : this.places;
  }
  get places(): readonly Spot[] {
    return this.subject.filter(isPoint).map(({ spot }) => spot);
  }

  /** The way on which each of them got where he is */
  waysOf = (who: readonly Being[]): readonly Ray[] =>
    who.flatMap(
      (one) => this.atlas.rays.findLast((ray) => ray.who === one && areSame(ray.end, one.spot)) ?? [],
    );
  isFresh = (ray: Ray): boolean => {
    const { end, length, minutes, who } = ray;
    return (
      !!who && (!real(end).name || this.called.has(ray)) && length === undefined && minutes === undefined
    );
  };
  /** "Hai thuyền A và B rời cảng O": where each of them gets is called so, and more is told of the way. */
  private readonly called = new Set<Ray>();
  leave(ray: Ray, from: Spot): void {
    if (this.lettered.has(ray)) {
      this.atlas.scene.merge(ray.end, ray.base);
      this.called.add(ray);
    }
    ray.base = from;
  }
  /** Of boats and cars that go by a letter */
  private readonly lettered = new Set<Ray>();

  get movers(): readonly Being[] {
    const { beings } = this.atlas;
    const last = beings.all.findLast(canMove);
    const found = [this.about.filter(canMove), last ? [last] : [], this.about.filter(isPoint)];
    return found.find((who) => who.length > 0) ?? [beings.add("person", ["người"])];
  }

  /** From where they are, or from where they look */
  setOut(): void {
    if (
      this.isAsked ||
      (this.about.length > 0 &&
        !this.about.some(isPoint) &&
        (this.view.length === 0 || this.about.some(isRound)))
    )
      return;
    // "Hỏi thuyền đã đi lệch bao nhiêu độ?": nobody goes anywhere else.
    const isTelling = ({ sign, text }: Word) =>
      TELLS.test(sign) && !(sign === "name" && /^(?:[A-Z]\W?){3}/.test(text));
    if (this.isQuestion && !this.words.slice(this.at).some(isTelling)) return;
    this.isGoing = true;
    const since = this.atlas.clocks.at(-1);
    const { movers, view } = this;
    // "Từ B và C, các bạn đi theo hai hướng song song": one from each place
    const who =
      movers.length === 1 && view.length > 1
        ? view.map((_, i) => movers[i] ?? this.atlas.beings.add("person", ["người"]))
        : movers;
    if (who !== movers) this.about = who;
    this.open = who.map((one, i) => {
      const [before] = this.waysOf([one]);
      // "Xuồng đã chạy 125 m": to where it is
      const isDone = this.words[this.at - 2]?.text === "đã" && before?.length === undefined;
      if (before && (isDone || this.isFresh(before))) return before;
      // "Từ A, góc nâng nhìn đỉnh tháp là 35°; lùi 30 m đến B"
      const isNowhere = !real(one.spot).name && this.atlas.rays.every(({ who: own }) => own !== one);
      const eye = isNowhere && this.view.length === 0 ? (this.start ?? this.eyes[0]?.spot) : undefined;
      const base = this.view[Math.min(i, this.view.length - 1)]?.spot ?? eye ?? one.spot;
      const own = { base, end: {}, who: one, isSeen: true, before };
      const ray = this.atlas.ray({ ...own, ...(since !== undefined && { since }) });
      if (one.noun === "mover" && !before && areSame(base, one.spot) && real(base).name)
        this.lettered.add(ray);
      one.spot = ray.end;
      return ray;
    });
    this.start = this.view[0]?.spot ?? this.start;
    this.view = [];
  }

  /** Places where somebody has been though nobody has named them: "ra sông uống nước" */
  readonly visited = new Set<Spot>();

  /** Who was nowhere yet, or on his way, is there now; from anywhere else he has gone there. */
  come(who: readonly Being[], places: readonly Being[]): void {
    this.isTold = true;
    for (const [i, one] of who.entries()) {
      const { spot } = places[Math.min(i, places.length - 1)]!;
      if (areSame(one.spot, spot)) continue;
      // "Điểm C nằm ở chân tường"
      const areNamed = !!real(one.spot).name && !!real(spot).name;
      const isFixed = !canMove(one) || one.words.includes("đèn");
      if (this.atlas.beings.isUpright && isFixed && (!areNamed || /^(?:post|wall)$/.test(one.noun))) {
        if (!areNamed) this.atlas.scene.merge(one.spot, spot);
        continue;
      }
      if (real(one.spot).name || this.visited.has(one.spot)) {
        const [before] = this.waysOf([one]);
        this.atlas.ray({ base: one.spot, end: spot, who: one, isSeen: true, before });
        one.spot = spot;
      } else this.atlas.scene.merge(one.spot, spot);
    }
    this.open = this.waysOf(who);
  }

  /** From each of them to each of the others, or to his own */
  pair(ones: readonly Being[], others: readonly Being[], isSeen = false): readonly Ray[] {
    this.isTold = true;
    if (ones.length === 0 || others.length === 0) return [];
    return Array.from({ length: Math.max(ones.length, others.length) }, (_, i) => {
      const [base, end] = [ones, others].map((all) => all[Math.min(i, all.length - 1)]!.spot);
      return this.atlas.ray({ base: base!, end: end!, isSeen });
    });
  }

  /** "30 km và 40 km": one for each */
  listed(first: Word): readonly number[] {
    const values = [first.value!];
    const isNext = () =>
      /^(?:and|stop)$/.test(this.signAt(this.at) ?? "") &&
      this.signAt(this.at + 1) === first.sign &&
      this.signAt(this.at + 2) !== "of";
    while (isNext()) {
      values.push(this.words[this.at + 1]!.value!);
      this.at += 2;
    }
    return values;
  }
  /** What was said goes to the ways that are open. */
  deal(word: Word, give: (ray: Ray, value: number) => void): void {
    this.isTold = true;
    const values = this.listed(word);
    // "Một người đi bộ từ nhà theo hướng đông 2 km"
    if (this.open.length === 0 && this.about.some(canMove)) this.setOut();
    if (this.open.length === 0 && !this.isAsked) this.lose(`${word.text} belongs to nothing`);
    for (const [i, ray] of this.open.entries()) give(ray, values[Math.min(i, values.length - 1)]!);
  }
}
