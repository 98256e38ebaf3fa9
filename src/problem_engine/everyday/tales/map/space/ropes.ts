/**
 * Several ropes, bars or legs at once: "căng ba sợi dây từ đỉnh cột xuống ba cọc". Each has two ends from the start, whoever tells later where
 * they are: one hook holds them all, or each begins at a place of its own.
 */
import { areSame, real, type Spot } from "../../scene";
import type { Word } from "../../words";
import type { Ray } from "../atlas";
import { type Being, isPoint, type Line, type Mention } from "../beings";
import { Topic } from "../topic";

const ROPES = /^(?:dây|sợi|cáp|xích|thanh|nan|dải|chân)$/u;
const isRope = ({ words, line }: Being): boolean =>
  !!line && !line.letter && words.some((word) => ROPES.test(word));
/** "ba chân của giá đỡ" are lines, "ba chân cột" are points. */
const ON_LEGS = /^(?:giá(?: đỡ)?|kiềng|máy(?: ảnh| quay)?|camera|đèn)$/u;
/** Whatever has legs that do so */
const MEET = /(?<!\p{L})chụm(?!\p{L})/u;
const APART = /(?<!\p{L})(?:cạnh|cao|cách|đường tròn)(?!\p{L})/u;
const BESIDE = /^(?:idle|at|sort|count)$/;

export class Ropes extends Topic {
  private all: readonly Being[] = [];
  /** Nobody has told yet where they end. */
  private isLoose = false;
  /** Of a tripod: they meet on top, and end on the ground. */
  private legs: readonly Being[] = [];

  /** Another sentence */
  begin(): void {
    this.isLoose &&= this.all === this.legs && this.legs.length > 0;
  }

  /** "Ba chân của chiếc giá đỡ", "các đầu chân" */
  read({ text, noun }: Word): Mention | undefined {
    const { atlas, focus } = this;
    const { words } = focus;
    // "một đầu buộc vào ngọn cây, đầu kia buộc vào bốn cọc"
    // "buộc một đầu dây vào đỉnh P"
    const end = noun === "end" ? focus.at : focus.at + 1;
    const isNew = words[end]?.noun === "end" && !this.isLoose && ROPES.test(words[end + 1]?.text ?? "");
    if (isNew && !atlas.mentions.isName(end + 2)) {
      focus.at = end + 1;
      return atlas.mentions.read(focus.at);
    }
    const isEnd = words[end]?.noun === "end" && (end === focus.at || words[focus.at]!.sign === "count");
    if (isEnd && this.isLoose && !atlas.mentions.isName(end + 1) && words[end + 1]?.text !== "chân") {
      focus.at = end + 1;
      return { who: [], to: focus.at };
    }
    const isTip = text === "đầu" && words[focus.at + 1]?.text === "chân" && this.legs.length > 0;
    if (isTip) {
      const tips = this.endsOf(1, this.legs).map((spot) => atlas.beings.add("here", [], { spot }));
      return { who: tips, to: focus.at + 2 };
    }
    const isCounted = /^(?:count|sort)$/.test(focus.signAt(focus.at) ?? "");
    const at = isCounted ? focus.at + 1 : focus.at;
    if (words[at]?.text !== "chân" || atlas.mentions.isName(at + 1)) return undefined;
    let to = focus.signAt(at + 1) === "of" ? at + 2 : at + 1;
    while (/^(?:sort|count)$/.test(focus.signAt(to) ?? "")) to += 1;
    const isOwn = ON_LEGS.test(words[to]?.text ?? "") || (!!words[to]?.noun && MEET.test(atlas.text));
    const before = words.slice(0, focus.at).findLast((word) => word.noun);
    const count = isCounted ? (words[focus.at]!.value ?? 0) : 0;
    if (this.legs.length === 0 && (count < 3 || !(isOwn || ON_LEGS.test(before?.text ?? ""))))
      return undefined;
    if (this.legs.length === 0) this.stand(count);
    return isCounted ? { who: this.legs, to: isOwn ? to + 1 : at + 1 } : undefined;
  }
  private stand(count: number): void {
    const { atlas } = this;
    const top: Spot = {};
    this.legs = Array.from({ length: count }, () =>
      atlas.beings.add("way", ["chân"], { line: { ends: [top, {}], on: [], feet: [] } }),
    );
    atlas.heights.onGround(this.endsOf(1, this.legs));
    // Such things stand evenly.
    atlas.tells(() => this.legs.map(({ line }) => atlas.names(line!.ends!)).join(" = "));
    this.isLoose = true;
  }

  /** Whether `mention` was told of ropes, or of where they end */
  hear({ who, to }: Mention): boolean {
    const { focus } = this;
    const isCalled = this.isLoose && who.length === this.all.length && who.every(({ line }) => line?.ends);
    if ((who.every(isRope) || isCalled) && /^(?:be|have|)$/.test(focus.role)) {
      [focus.at, focus.lastTo, focus.hasSubject, this.atlas.mentions.latest] = [to, to, true, who];
      if (isCalled && !who.every(isRope)) this.call(who);
      this.tell(who);
      return true;
    }
    // "Dây phơi AB được căng giữa hai cọc AC và BD"
    if (focus.role === "between" && who.every(({ pair }) => pair) && focus.about.every(isRope)) {
      [focus.at, focus.lastTo, focus.role, focus.about] = [to, to, "", who];
      return true;
    }
    // "từ điểm S ở đỉnh cột": that is where S is.
    const isBeside =
      focus.lastTo > 0 &&
      this.atlas.mentions.latest.every(isPoint) &&
      focus.words.slice(focus.lastTo, focus.at).every(({ sign }) => BESIDE.test(sign));
    const isEnd = this.isLoose && who.every(isPoint) && /^(?:from|to|with|at|)$/.test(focus.role);
    if (!isEnd || (focus.role === "at" && isBeside) || !this.tie(who)) return false;
    [focus.at, focus.lastTo, focus.hasSubject, this.atlas.mentions.latest] = [to, to, true, who];
    return true;
  }

  private tell(who: readonly Being[]): void {
    const { atlas, focus } = this;
    const loose = who.filter(({ line }) => !line!.ends);
    // "nối đầu A với ba vòng sắt B, C, D bằng ba sợi dây"
    const isJoining = ({ who: mover, length, isSeen }: Ray) => !!isSeen && !mover && length === undefined;
    const fan = focus.open.length === loose.length ? focus.open.filter(isJoining) : [];
    for (const [i, rope] of loose.entries())
      rope.line!.ends = fan.length > 0 ? [fan[i]!.base, fan[i]!.end] : [{}, {}];
    this.all = who;
    this.isLoose =
      (loose.length > 0 && fan.length === 0) || (who === this.legs && this.isFree(this.endsOf(1)));
    [focus.about, focus.role, focus.isSeen] = [who, "", false];
    focus.open = who.map(({ line }) => atlas.seen(line!.ends!));
    this.flyKites();
    // "Từ đỉnh S căng ba sợi dây"
    const { view } = focus;
    if (view.length > 0 && this.isLoose && this.isFree(this.endsOf(0))) this.merge(0, view);
  }
  /** "dây diều" leads to the kite. */
  private flyKites(): void {
    const [only, more] = this.all;
    const { all } = this.atlas.beings;
    const kite = more
      ? undefined
      : all.find((one) => one.noun === "air" && !!only?.words.includes(one.words[0] ?? "-"));
    if (kite && this.isLoose) this.merge(1, [kite]);
  }

  /** "chiều cao của giá đỡ": up to where its legs meet */
  holdStand(): void {
    const { beings, scene } = this.atlas;
    const stand = beings.all.find(({ noun, words, top }) => noun === "post" && words[0] === "giá" && top);
    const [top] = this.endsOf(0, this.legs);
    const [one, other] = this.endsOf(1, this.legs);
    // Of a tripod nobody may have told how far apart its feet are.
    if (top && !APART.test(this.atlas.text))
      this.atlas.tells(() => `${this.atlas.names([one!, other!])} = 0,9${this.atlas.names([top, one!])}`);
    if (stand && top) scene.merge(stand.top!, top);
  }

  /** "bốn sợi dây bằng nhau SA, SB, SC, SD" */
  private call(who: readonly Being[]): void {
    for (const [i, { line }] of who.entries())
      for (const at of [0, 1] as const) this.atlas.scene.merge(this.all[i]!.line!.ends![at], line!.ends![at]);
  }
  /** "treo tấm gỗ ABCD bằng bốn sợi cáp nối với móc M" */
  holdFaces(faces: readonly (readonly Spot[])[]): void {
    const lowers = this.endsOf(1);
    const isHolding = lowers.length > 2 && this.isFree(lowers) && this.all !== this.legs;
    const corners = isHolding ? faces.findLast((own) => own.length === lowers.length) : undefined;
    for (const [i, spot] of (corners ?? []).entries()) this.atlas.scene.merge(lowers[i]!, spot);
  }

  private endsOf = (at: 0 | 1, ropes = this.all): readonly Spot[] => ropes.map(({ line }) => line!.ends![at]);
  private isFree = (spots: readonly Spot[]): boolean =>
    spots.every((spot) => !real(spot).name && !this.held.has(real(spot)));
  private readonly held = new Set<Spot>();
  private merge(at: 0 | 1, points: readonly Being[]): void {
    for (const [i, end] of this.endsOf(at).entries()) {
      const { spot } = points[Math.min(i, points.length - 1)]!;
      if (!areSame(end, spot)) this.atlas.scene.merge(end, spot);
      this.held.add(real(end));
    }
  }

  /** "từ đỉnh cột", "xuống ba cọc A, B, C", "một đầu buộc vào ngọn, đầu kia buộc vào bốn cọc" */
  private tie(points: readonly Being[]): boolean {
    const { focus } = this;
    const [only, more] = points;
    const isFree = [this.endsOf(0), this.endsOf(1)].map(this.isFree);
    const isHook = focus.role === "from" || (!more && (focus.role !== "to" || this.all.length > 1));
    if (isHook && isFree[0]) this.merge(0, points);
    else if (isFree[1] && (!more || points.length === this.all.length)) this.merge(1, points);
    else if (isFree[1] && this.all.length === 1) this.spread(points);
    else return false;
    [focus.role, focus.about, focus.recent] = ["", points, points];
    focus.last = only && !more ? { being: only, to: focus.at + 1 } : undefined;
    focus.isTold = false;
    this.isLoose = [this.endsOf(0), this.endsOf(1)].some(this.isFree);
    return true;
  }
  /** "treo các dải lụa từ S xuống A, B, C" */
  private spread(points: readonly Being[]): void {
    const { atlas } = this;
    const [top] = this.endsOf(0);
    const { words } = this.all[0]!;
    const [first, ...others] = points;
    this.merge(1, [first!]);
    const more = others.map(({ spot }): Being => {
      const line: Line = { ends: [top!, spot], on: [], feet: [] };
      atlas.seen(line.ends!);
      return atlas.beings.add("way", words, { line });
    });
    this.all = [...this.all, ...more];
    for (const { spot } of points) this.held.add(real(spot));
  }

  /** "các đầu chân chạm mặt sàn tại X, Y, Z": where they end is told next. */
  touch(): boolean {
    const isRopes = this.isLoose && (this.focus.about.some(isRope) || this.isFree(this.endsOf(1)));
    if (isRopes) this.focus.role = "to";
    return isRopes;
  }
}
