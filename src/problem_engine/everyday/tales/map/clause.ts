/** Where clauses, remarks and questions begin and end, and what their last words settle. */
import { areSame, real, type Spot } from "../scene";
import { CHEAPEST, type Ray } from "./atlas";
import { type Being, isPoint } from "./beings";
import { type Acts, Topic } from "./topic";

const RECTANGLE = /hình (?:chữ nhật|vuông) [A-Z]{4}/u;

export class Clause extends Topic {
  /** The clause as geometry says it */
  words: (() => string)[] = [];
  isGeometry = false;
  /** Whom a remark interrupts */
  private aside: readonly Being[] = [];
  private ways: readonly Ray[] = [];
  private wasAsked = false;
  private before: Being | undefined;

  raysUp(): readonly Ray[] {
    const { corners } = this.atlas.beings;
    const [top, next, one, other] = corners.map(({ spot }) => spot);
    const isSide = ({ line }: Being) =>
      !!line?.ends?.every((end) => corners.some(({ spot }) => areSame(spot, end)));
    // "hình thang ABCD có đáy AB, CD và chiều cao 3 m"
    // "Mặt cắt của đê là hình thang ABCD, đê cao 4 m"
    const isIt = ({ noun, line, words }: Being) =>
      (/^(?:way|bank)$/.test(noun) && !line?.ends && /^(?:đê|mương|kênh)$/u.test(words.at(-1) ?? "")) ||
      noun === "mover";
    // "Mái ABCD có cạnh CD ở độ cao 2 m": in space a side of it is up there.
    const told = this.focus.words.slice(0, this.focus.at).findLast(({ sign }) => sign === "high");
    const { about } = this.focus;
    if (this.atlas.ground && told?.text === "độ cao" && about.length > 0 && about.every(isSide)) {
      this.atlas.heights.close();
      return about.map(this.atlas.heights.rayAboveGround);
    }
    if (corners.length !== 4 || !this.focus.about.some((one) => isSide(one) || isIt(one)))
      return this.atlas.heights.raysUp(this.focus.isAsked || this.focus.isQuestion);
    this.atlas.heights.close();
    // "mặt cắt là hình chữ nhật MNPQ": as high as its side
    if (RECTANGLE.test(this.atlas.text)) return [this.atlas.seen([next!, one!])];
    return [this.lines.dropOn(top!, { ends: [one!, other!], on: [], feet: [] })];
  }

  close(): void {
    const { atlas, focus, words } = this;
    if (this.isGeometry && !focus.isAsked) atlas.tells(() => words.map((say) => say()).join(" "));
    if (focus.isShortest) this.shorten();
    [this.words, this.isGeometry, focus.isShortest] = [[], false, false];
    this.angles.place();
  }

  /** "sao cho quãng đường từ A đến K ngắn nhất", "tổng độ dài từ trạm đến hai xóm là ngắn nhất" */
  private shorten(): void {
    const { atlas, focus } = this;
    const [only, more] = focus.open;
    const isQuestion = focus.isAsked || focus.isQuestion;
    const lineAt = (end: Spot) =>
      atlas.beings.all.find(({ line }) => line?.on.some((spot) => areSame(spot, end)))?.line;
    // "từ điểm H nào trên bờ để quãng đường HC ngắn nhất"
    const foot = only && !lineAt(only.end) && lineAt(only.base) ? only.base : only?.end;
    const line = foot && lineAt(foot);
    const { names, tells, lineName } = atlas;
    const ways = focus.open.map(({ base, end }) => [base, end]);
    // "Tìm quãng đường ngắn nhất từ A ra sông rồi về B"
    const isBy = ({ who, end }: Ray) => !!who && (focus.visited.has(end) || !!lineAt(end));
    const [crossing] = isQuestion
      ? atlas.rays.filter(({ who, end }) => who && atlas.river.far.includes(end))
      : [];
    if (crossing) atlas.river.across.push([crossing.base, crossing.end]);
    const there = isQuestion ? atlas.rays.find(isBy) : undefined;
    const back = there && atlas.rays.find(({ base }) => areSame(base, there.end));
    if (there && back)
      tells(() => `${names([there.end, there.base])} + ${names([there.end, back.end])} nhỏ nhất`);
    else if (more) tells(() => `${ways.map(names).join(" + ")} nhỏ nhất`);
    else if (foot && line) {
      line.feet.push(foot);
      tells(() => `${names(ways[0]!)} vuông góc với ${lineName(line)} tại ${atlas.name(foot)}`);
    }
  }

  answer(): void {
    const { focus } = this;
    if (focus.isAsked && !focus.isYesNo) this.ask();
    focus.isAsked = false;
  }
  ask(): void {
    const { atlas, focus } = this;
    if (atlas.heights.isOpen) focus.open = this.raysUp();
    // "thì được phủ sóng trong bao nhiêu phút?"
    const isTime = /^(?:phút|giờ|giây|lâu)$/u.test(focus.words[focus.at]?.text ?? "");
    for (const { base, end } of isTime || CHEAPEST.test(this.atlas.text) ? [] : focus.open)
      atlas.goals.push(() => {
        // Whoever has no name by now has nothing to do with the rest.
        const isKnown = [base, end].some((spot) => real(spot).name);
        return areSame(base, end) || !isKnown ? "" : `Tính ${atlas.names([base, end])}`;
      });
    if (focus.about.some(({ noun }) => noun === "bank") && focus.role === "wide") {
      atlas.river.width ??= 0;
      atlas.goals.push(() => `Tính ${atlas.names(atlas.river.across[0] ?? [])}`);
    }
    focus.open = [];
  }

  /** "hai bạn Phong (điểm P) và Quân (điểm Q)" */
  open(): void {
    const { atlas, focus } = this;
    this.close();
    const name = focus.last || focus.about.length === 1 ? atlas.mentions.read(focus.at) : undefined;
    const [only, more] = name?.who ?? [];
    const own = focus.last?.being.spot;
    // "Một người cao 1,6 m (đoạn CD, D là chân)"
    const [tall] = focus.about;
    if (
      only?.line?.ends &&
      !more &&
      tall &&
      /^(?:post|person)$/.test(tall.noun) &&
      !tall.pair &&
      !real(tall.spot).name
    ) {
      tall.top ??= {};
      tall.pair = only.line.ends;
      focus.at = name!.to;
    }
    if (only && !more && isPoint(only) && focus.signAt(name!.to) === "close" && own && !real(own).name) {
      atlas.scene.merge(own, only.spot);
      focus.at = name!.to + 1;
    } else [this.aside, this.ways, this.wasAsked] = [focus.about, focus.open, focus.isAsked];
    this.before = focus.last?.being;
    [focus.isAsked, focus.role] = [false, ""];
    atlas.heights.close();
  }

  readonly acts: Acts = {
    stop: () => {
      const { heights } = this.atlas;
      if (heights.isOpen && this.focus.isAsked) this.focus.open = this.raysUp();
      heights.close();
      this.close();
      // "Khi có người nằm, điểm C …" tells of C alone.
      if (/^(?:khi|nếu)$/iu.test(this.focus.words[0]?.text ?? "")) this.focus.isTold = true;
      const isIts = /^(?:below|above)$/.test(this.focus.signAt(this.focus.at) ?? "");
      if (!isIts) this.focus.last = undefined;
      this.focus.role = "";
    },
    open: () => this.open(),
    close: () => {
      this.close();
      const { focus } = this;
      [focus.about, focus.isAsked] = [this.aside, this.wasAsked];
      // "ở vị trí C (G nằm giữa B và C) cách gương 1,8 m"
      if (this.before) focus.last = { being: this.before, to: focus.at };
      if (focus.open.length === 0) focus.open = this.ways;
      this.ways = [];
    },
    // "Hãy tính", but "trò chơi tìm kho báu"
    asks: () => {
      const { focus } = this;
      // "rồi tìm điểm A trên mặt đất sao cho A, E, C thẳng hàng"
      const isFound =
        focus.words[focus.at - 1]?.text === "tìm" && /^(?:noun|idle) name/.test(focus.signsFrom(focus.at, 2));
      if (isFound && !focus.isQuestion) return;
      const before = focus.words[focus.at - 2];
      if (before && before.sign !== "stop" && !/^(?:hãy|thì|và)$/iu.test(before.text)) return;
      [focus.isAsked, focus.open] = [true, []];
    },
    asked: () => this.ask(),
    // "Muốn biết khoảng cách giữa P và Q"
    given: ({ text }) => {
      if (text !== "biết" || this.focus.at > 2) this.answer();
    },
  };
}
