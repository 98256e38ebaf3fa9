/**
 * Reads a story that is seen from above, word by word. Every size belongs to a ray from one place to another, every heading tells where one
 * leads: whoever goes, looks or is so far away opens such rays, and what is told next goes to them, however many other words stand between.
 * Clauses that say geometry already go on in their own words, with names in place of things.
 */
import { namesIn } from "../../../text/say";
import { note } from "../../../text/trace";
import { cutFigures, cutFormulas } from "../formulas";
import { areSame, real, type Spot } from "../scene";
import { type Word, wordsOf } from "../words";
import { Atlas, degreesOf, type Ray } from "./atlas";
import { type Being, canMove, isPoint, isRound, type Line, type Mention } from "./beings";

type Sign = Word["sign"];

/** What is seen from the side */
const FROM_THE_SIDE =
  /^(?:high|deep|rise|sink|lean|slide|broken|plumb|upright|higher|lower|light|shadow|hide|crease|falls|below|above)$/;
const SCALE = /(?:(?:[Tt]rên |có )?(?:bản đồ )?(?:có )?)?tỉ lệ(?: xích)? 1 ?: ?\d+(?: \d{3})*,?/gu;
/** "Cầu thủ đặt bóng tại M": no shadow */
const BALL = /(?<!(?:[Qq]uả|sân|đá) )bóng(?= (?:tại|ở|được đặt|đến|lăn))|(?<=(?:sút|đá|đặt|chuyền) )bóng/gu;
/** "bắc một cây cầu" */
const BUILDS = /(?<!\p{L})bắc (?=(?:một |cây |chiếc )*cầu)/gu;
/** "con kiến bò đến C" is no cow. */
const CRAWLS =
  /(?<=(?:kiến|sên|rùa|sâu|nhện|rắn|cua) )bò(?!\p{L})|(?<=(?:rồi|đã|tiếp tục) )bò|bò(?= (?:tiếp|từ|đến|dọc|theo|thẳng) )/gu;
/** "ABCD là hình chữ nhật" */
const IS_FIGURE =
  /(?<!\p{L})((?:[A-Z]['′]?\d?){3,6}) là (?:một )?((?:tam giác|hình) (?:chữ nhật|bình hành|thang cân|thang vuông|\p{Ll}+))(?= có|[,.;])/gu;
const PURPOSE = /^(?:Để|Muốn) /u;
const PROVES = /^(?:\s|[a-h]\))*(?:Hãy )?(?:[Cc]hứng (?:minh|tỏ)|[Gg]iải thích|[Vv]ì sao|[Nn]êu)/u;
/** Somebody stays there meanwhile. */
const RESTS = /^(?:nghỉ|dừng|chờ|đợi)$/u;
/** What is built at a place is that place. */
const IS_BUILT = /^(?:xây|đặt|làm|trồng|dựng|đào|mở|lắp|khoan|đóng|cắm)$/u;
/** What readers of geometry know of the words that tell nothing here */
const KEPT =
  /^(?:lần lượt|theo thứ tự|theo thứ tự đó|tương ứng|sao|cho|vẽ|kẻ|lấy|gọi|dựng|hạ|nằm|ngoài|hai|ba|bốn|các|tiếp điểm|nhau|và|đôi một|đều)$/iu;
const FIGURE = /^(?:tam giác|tứ giác|hình (?!\p{Lu})\p{L}+(?: \p{L}+)?)$/u;
const SAYS_GEOMETRY =
  /^(?:tiếp tuyến|nửa đường tròn|phân giác|trung tuyến|đường cao|trung trực|giao điểm|đối xứng|trọng tâm|trực tâm|kéo dài|tia đối|đồng dạng)$/u;
/** "truyền hình", "gần nhất" */
const TELLS_NOTHING = /^(?:hình|nhất|tổng|lực|đường chéo)$/u;
const STARTS = /(?:xuất phát|ban đầu|khởi hành)$/u;
const ROLES =
  /^(?:from|to|at|on|in|near|with|far|see|between|halfway|equal|radius|wide|along|toward|opposite|of|be)$/;
const NEAR = /^(?:bên|sát|ven|cạnh)$/u;

class MapReader {
  private readonly atlas: Atlas;
  private readonly text: string;
  private words: readonly Word[] = [];
  private at = 0;
  /** Of whom is told, and whether anything has been told of them yet */
  private about: readonly Being[] = [];
  private isTold = true;
  private isTied = false;
  /** The last place, as long as only words that tell nothing stand behind it: "trạm B cách A 10 km" */
  private last: { readonly being: Being; readonly to: number } | undefined;
  /** From where somebody looks, goes or measures */
  private view: readonly Being[] = [];
  /** On it those lie who are spoken of next. */
  private ground: Line | undefined;
  /** To them sizes and headings go. */
  private open: readonly Ray[] = [];
  /** What the next being is to those before it */
  private role: Sign | "" = "";
  private isGoing = false;
  private isAsked = false;
  private isYesNo = false;
  private isSameAngle = false;
  private isMeasured = false;
  private isShortest = false;
  /** Angles whose arms may be told behind them */
  private turns: readonly number[] = [];
  private partner: Being | undefined;
  private isOffSquare = false;
  /** The last places that were spoken of */
  private recent: readonly Being[] = [];
  private readonly pairs: (readonly Being[])[] = [];
  private hasSubject = false;
  /** Feet of perpendiculars */
  private readonly feet: { readonly of: Spot; readonly line: Line; readonly foot: Spot }[] = [];
  /** Two roads that meet */
  private roads: readonly Line[] = [];
  /** They are told of because somebody sees them. */
  private isSeen = false;
  /** Who looks */
  private eyes: readonly Being[] = [];
  /** "điểm gần T nhất": to whom */
  private nearest: Being | undefined;
  /** "góc giữa hướng tàu chạy và hướng nhìn tới hải đăng": what is seen there */
  private beacon: Spot | undefined;
  private isCourse = false;
  /** "Góc quay của tàu tại B" */
  private isTurnAt = false;
  /** Where the last being ended: behind a comma or "và" another one may belong to the same list. */
  private lastTo = 0;
  /** Two posts, between which something is wide */
  private posts: readonly Being[] = [];
  /** Where an animal is tied */
  private peg: Being | undefined;
  /** The clause as geometry says it */
  private clause: (() => string)[] = [];
  private isGeometry = false;

  constructor(text: string) {
    this.text = text
      .replace(SCALE, "")
      .replace(BALL, "quả bóng")
      .replace(BUILDS, "làm ")
      .replace(CRAWLS, "đi")
      .replace(/Trái [Đđ]ất/gu, "quả đất")
      .replace(IS_FIGURE, "$2 $1");
    this.atlas = new Atlas(this.text);
  }

  tell(): readonly string[] | undefined {
    for (const sentence of this.text.split(/(?<=[.?!;])\s+(?!\d)|\s+(?=[a-h]\)\s)/u)) this.read(sentence);
    return this.atlas.tell();
  }

  private lose = (why: string): void => this.atlas.scene.lose(why);

  private read(sentence: string): void {
    const { atlas } = this;
    if (PROVES.test(sentence)) return;
    this.isYesNo = /(?:không|gì)\s*\?/u.test(sentence);
    this.isSameAngle = /góc (?:đó|này|ấy)(?!\p{L})/u.test(sentence);
    const known = cutFigures(sentence, sentence.includes("?"));
    const { text, formulas } = cutFormulas(known.text);
    for (const told of [...known.figures, ...formulas]) atlas.tells(() => told);
    for (const told of known.figures)
      atlas.beings.corners = namesIn(/(?:[A-Z]['′]?\d?){3,}/u.exec(told)?.[0] ?? "").map((name) =>
        atlas.beings.at(name),
      );
    this.words = wordsOf(text).filter(({ sign }) => sign !== "end");
    atlas.beings.words = this.words;
    [this.role, this.view, this.isGoing, this.isTold, this.isMeasured] = ["", [], false, true, false];
    [this.last, this.ground, this.hasSubject, this.isCourse, this.isTurnAt] = [
      undefined,
      undefined,
      false,
      false,
      false,
    ];
    this.open = this.waysOf(this.about);
    const isPurpose = PURPOSE.test(sentence);
    this.isAsked = isPurpose;
    for (this.at = 0; this.at < this.words.length; ) {
      const word = this.words[this.at]!;
      if (FROM_THE_SIDE.test(word.noun ?? word.sign)) this.lose(`${word.text} is seen from the side`);
      this.step(word);
      if (word.sign === "stop" && isPurpose) this.answer();
    }
    this.close();
    this.answer();
  }

  private step(word: Word): void {
    const { atlas } = this;
    const { beings } = atlas;
    const next = this.words[this.at + 1];
    // "góc A bằng 75°"
    const size = this.words.slice(this.at + 2, this.at + 4).find(({ sign }) => sign === "turn");
    if (word.text === "góc" && next?.sign === "name" && size) {
      atlas.tells(() => `góc ${next.text} = ${degreesOf(size.value!)}`);
      this.at += this.words[this.at + 2] === size ? 3 : 4;
      return;
    }
    const isLine = NEAR.test(word.text) && beings.isName(this.at + 1);
    const act = isLine ? undefined : this.acts[word.sign];
    const isRole = ROLES.test(word.sign) && !isLine;
    beings.besides = /^(?:equal|far)$/.test(this.role) ? this.subject : [];
    if (word.noun === "middle") {
      this.at += 1;
      this.readMiddle();
      return;
    }
    if (word.noun === "here" && STARTS.test(word.text)) {
      this.at += 1;
      const start = atlas.rays.find(({ who }) => who)?.base;
      if (start) this.put({ who: [beings.add("here", [], { spot: start })], to: this.at });
      return;
    }
    const mention = isRole || act ? undefined : beings.read(this.at, /^(?:from|to|far|at)$/.test(this.role));
    if (mention) {
      const said = this.words.slice(this.at, mention.to).map(({ text }) => text);
      note(() => `map: ${this.role || "about"} «${said.join(" ")}»`);
      const from = this.at;
      const before = this.words[from - 1]?.text ?? "";
      this.at = mention.to;
      this.clause.push(() => this.sayAll(mention.who));
      if (this.isGeometry) return;
      const [only, more] = mention.who;
      // "một vị trí C để xây bến xe"
      if (
        this.last &&
        only &&
        !more &&
        IS_BUILT.test(before) &&
        isPoint(only) &&
        !real(only.spot).name &&
        this.role === ""
      )
        atlas.scene.merge(only.spot, this.last.being.spot);
      else this.put(mention, from);
      return;
    }
    this.at += 1;
    if (act || (isRole && word.sign !== "of")) this.isTold ||= !/^(?:stop|open|close)$/.test(word.sign);
    // "Trong công viên có …": where that is, nobody needs to know.
    if (word.noun === "land") {
      if (/^(?:near|at|on)$/.test(this.role))
        for (const { spot } of this.subject.filter(isPoint)) atlas.rims.push({ spot, of: word.text });
      this.role = "";
    }
    if (!/^(?:stop|given|open|close)$/.test(word.sign) && (word.sign !== "idle" || KEPT.test(word.text)))
      this.clause.push(() => word.text);
    if (this.isGeometry && word.sign !== "stop") return;
    if (act) act(word);
    else if (isRole) this.role = word.sign === "be" && this.role ? this.role : word.sign;
    else if (NEAR.test(word.text)) this.role = "near";
  }

  // -- What geometry says already

  private sayAll = (who: readonly Being[]): string => {
    const { name, lineName } = this.atlas;
    const names = who.map((one) =>
      one.line ? lineName(one.line) : isRound(one) ? `đường tròn (${name(one.spot)})` : name(one.spot),
    );
    return names.length > 1 ? `${names.slice(0, -1).join(", ")} và ${names.at(-1)}` : names.join("");
  };
  private get isAboutLine(): boolean {
    return this.about.some(({ line }) => line?.ends ?? line?.letter);
  }

  private passOn({ text }: Word): void {
    if (this.isAsked || this.isYesNo || this.words[this.at - 2]?.sign === "banks") return;
    this.isGeometry = true;
    if (!this.isAboutLine) this.lose(`${text} of nobody knows what`);
  }

  /** "Ba thành phố X, Y, Z tạo thành một tam giác vuông tại X" */
  private readFigure({ text }: Word): void {
    if (this.isAsked || this.isYesNo) return;
    // "khoảng cách từ cầu đến hai làng bằng nhau"
    if (text === "bằng nhau" && this.open.length > 1) {
      const { open, atlas } = this;
      atlas.tells(() => open.map(({ base, end }) => atlas.names([base, end])).join(" = "));
      return;
    }
    const corners = this.about.filter(isPoint);
    if (FIGURE.test(text) && corners.length > 2) {
      this.clause = [() => `Cho ${text} ${this.atlas.names(corners.map(({ spot }) => spot))}`];
      this.isGeometry = true;
    } else if (SAYS_GEOMETRY.test(text)) this.isGeometry = true;
    // "khu đất hình tam giác tạo bởi ba con đường"
    else if (text === "tam giác" && !/^(?:đều|vuông|cân|nhọn|tù)/u.test(this.words[this.at]?.text ?? ""))
      return;
    else if (!TELLS_NOTHING.test(text) && !this.isGeometry) this.lose(`${text} of nobody knows what`);
  }

  // -- Who goes where

  private waysOf = (who: readonly Being[]): readonly Ray[] =>
    who.flatMap(
      (one) => this.atlas.rays.findLast((ray) => ray.who === one && areSame(ray.end, one.spot)) ?? [],
    );
  private isFresh = ({ end, length, minutes, who }: Ray): boolean =>
    !!who && !real(end).name && length === undefined && minutes === undefined;

  private get movers(): readonly Being[] {
    const { beings } = this.atlas;
    const who = this.about.filter(canMove);
    const last = beings.all.findLast(canMove);
    if (who.length > 0) return who;
    return last
      ? [last]
      : this.about.some(isPoint)
        ? this.about.filter(isPoint)
        : [beings.add("person", ["người"])];
  }

  private setOut(): void {
    if (this.isAsked || (this.about.length > 0 && !this.about.some(isPoint))) return;
    this.close();
    this.isGoing = true;
    const who = this.movers;
    this.open = who.map((one, i) => {
      const [before] = this.waysOf([one]);
      if (before && this.isFresh(before)) return before;
      const base = this.view[Math.min(i, this.view.length - 1)]?.spot ?? one.spot;
      const since = this.atlas.clocks.at(-1);
      const ray = this.atlas.ray({
        base,
        end: {},
        who: one,
        isSeen: true,
        before,
        ...(since !== undefined && { since }),
      });
      one.spot = ray.end;
      return ray;
    });
    this.view = [];
  }

  /** Who was nowhere yet, or on his way, is there now; from anywhere else he has gone there. */
  private come(who: readonly Being[], places: readonly Being[]): void {
    this.isTold = true;
    for (const [i, one] of who.entries()) {
      const { spot } = places[Math.min(i, places.length - 1)]!;
      if (areSame(one.spot, spot)) continue;
      if (!real(one.spot).name) this.atlas.scene.merge(one.spot, spot);
      else {
        const [before] = this.waysOf([one]);
        this.atlas.ray({ base: one.spot, end: spot, who: one, isSeen: true, before });
        one.spot = spot;
      }
    }
    this.open = this.waysOf(who);
  }

  // -- Who stands where

  private pair(ones: readonly Being[], others: readonly Being[], isSeen = false): readonly Ray[] {
    this.isTold = true;
    if (ones.length === 0 || others.length === 0) return [];
    return Array.from({ length: Math.max(ones.length, others.length) }, (_, i) => {
      const [base, end] = [ones, others].map((all) => all[Math.min(i, all.length - 1)]!.spot);
      return this.atlas.ray({ base: base!, end: end!, isSeen });
    });
  }
  /** Of whom the next words tell */
  private get subject(): readonly Being[] {
    const { last } = this;
    const between = last ? this.words.slice(last.to, this.at).filter(({ sign }) => !ROLES.test(sign)) : [];
    const isNear =
      last &&
      !(this.about.length > 1 && this.about.includes(last.being)) &&
      between.every(
        ({ sign, text }) => /^(?:idle|sort|count|noun|name)$/.test(sign) && !/^(?:rồi|thì|mà)$/u.test(text),
      );
    return isNear ? [last.being] : this.about.length > 0 ? this.about : this.view;
  }

  private put({ who, to }: Mention, from = to): void {
    const { role } = this;
    if (role === "of") {
      this.role = "";
      return;
    }
    const points = who.filter(isPoint);
    const [one] = who;
    // "bán kính vùng ảnh hưởng là 150 km", "chiều rộng của khúc sông"
    const isOwned = /^(?:radius|diameter|wide)$/.test(role) && points.length === 0 && !one?.line?.ends;
    if (!isOwned) this.role = "";
    if (points.length > 0) this.putPoints(points, role, from);
    else if (isOwned) this.about = who;
    else if (one && isRound(one)) this.putRound(one, role);
    else this.putLines(who, role);
    this.lastTo = to;
    this.last = points.length === 1 ? { being: points[0]!, to } : undefined;
    if (points.length > 0) this.recent = points;
    if (points.length === 2) this.pairs.push(points);
    if (points.length === 2 && points.every(({ noun }) => noun === "post")) this.posts = points;
  }

  private putPoints(points: readonly Being[], role: Sign | "", from: number): void {
    const { subject, atlas } = this;
    if (role === "from") {
      const fresh = this.isGoing ? this.open.filter(this.isFresh) : [];
      if (fresh.length === 0) this.view = points;
      for (const [i, ray] of fresh.entries()) ray.base = points[Math.min(i, points.length - 1)]!.spot;
    } else if (role === "to") {
      if (this.isTied) [this.peg, this.isTied] = [points[0], false];
      else if (this.isGoing || (this.view.length === 0 && this.about.some(canMove)))
        this.come(this.movers, points);
      else if (this.view.length > 0) this.open = this.pair(this.view, points);
    } else if (role === "at" || role === "in") {
      const isOpening = !this.hasSubject && this.words[this.at]?.sign === "stop";
      const lines = this.meeting.length > 0 ? this.meeting : this.about.flatMap(({ line }) => line ?? []);
      this.meeting = [];
      if (role === "at" && (isOpening || this.isTurnAt)) this.view = points;
      else if (lines.length === 3 && points.length === 3) {
        atlas.beings.corners = points;
        atlas.tells(() => `Cho tam giác ${atlas.names(points.map(({ spot }) => spot))}`);
      } else if (lines.length > 0) {
        for (const { on } of lines) on.push(...points.map(({ spot }) => spot));
        if (this.about.some(canMove)) this.come(this.about, points);
      } else if (role === "in") return;
      else if (subject.length > 0) this.come(subject, points);
      else this.view = points;
    } else if (role === "far") this.open = this.pair(points, subject);
    else if (role === "see") {
      const seers = [this.view, this.isSeen ? this.eyes : this.about, this.eyes].find(
        (all) => all.length > 0,
      );
      this.eyes = seers ?? [];
      this.open = this.pair(this.eyes, points, true);
      [this.about, this.isSeen] = [points, true];
    } else if (role === "near") {
      if (this.words[this.at]?.text !== "nhất") return;
      // "Gọi H là điểm trên đường quốc lộ gần nhà Nam nhất"
      const own = this.about[0];
      const road = atlas.beings.all.find(
        ({ line }) => own && line?.on.some((spot) => areSame(spot, own.spot)),
      )?.line;
      if (own && road) atlas.scene.merge(own.spot, this.dropOn(points[0]!.spot, road).base);
      else {
        this.nearest = points[0];
        this.about = [atlas.beings.add("here")];
      }
    } else if (role === "be") {
      const [own, other] = [this.about[0], points[0]];
      if (own && other && !(real(own.spot).name && real(other.spot).name))
        atlas.scene.merge(own.spot, other.spot);
    } else if (role === "between" || role === "halfway") this.putBetween(points, role);
    else if (role === "equal")
      for (const { spot } of subject)
        atlas.tells(() => points.map((other) => atlas.names([spot, other.spot])).join(" = "));
    else if (role === "") {
      const gap = this.words.slice(this.lastTo, from).map(({ sign }) => sign);
      const isListed = !this.isTold && /^(?:idle )?(?:(?:stop|and|count|sort) ?)*$/.test(gap.join(" "));
      this.about = isListed ? [...this.about, ...points] : points;
      this.isSeen = false;
      [this.isTold, this.hasSubject] = [false, true];
      this.putOn(points);
      // "Đứng ở điểm O, một người …"
      const [who] = points;
      if (who && canMove(who) && this.view[0] && !real(who.spot).name && this.words[0]?.sign === "at")
        atlas.scene.merge(who.spot, this.view[0].spot);
      this.open = this.waysOf(this.about);
    }
  }

  /** "Trên một con đường thẳng có ba trạm M, N, P theo thứ tự đó" */
  private meeting: readonly Line[] = [];
  private putOn(points: readonly Being[]): void {
    const { ground } = this;
    if (!ground) return;
    const spots = points.map(({ spot }) => spot);
    if (spots.length < 3) ground.on.push(...spots);
    else this.line(spots);
  }
  private line(spots: readonly Spot[]): void {
    const isOrdered = this.words.some(({ text }) => /thứ tự/u.test(text));
    this.atlas.tells(
      () => `${spots.map(this.atlas.name).join(", ")} thẳng hàng${isOrdered ? " theo thứ tự đó" : ""}`,
    );
  }

  private putBetween([one, other, more]: readonly Being[], role: Sign): void {
    if (!one || !other || more) return;
    const ends = [one.spot, other.spot];
    const { names, name, tells } = this.atlas;
    const isGap = this.isMeasured || /^(?:be|length|asked)$/.test(this.words[this.at]?.sign ?? "");
    if (role === "halfway")
      for (const { spot } of this.about) tells(() => `${name(spot)} là trung điểm của ${names(ends)}`);
    else if (isGap) this.open = this.pair([one], [other]);
    else
      for (const { spot } of this.about.filter(isPoint))
        tells(() => `${name(spot)} nằm giữa ${ends.map(name).join(" và ")}`);
    this.isTold = true;
  }

  private putLines(who: readonly Being[], role: Sign | ""): void {
    const lines = who.flatMap((one) => one.line ?? []);
    const [line, second] = lines;
    if (!line) return;
    const isNameless = !line.ends && !line.letter;
    if (second && isNameless) this.roads = lines;
    const { atlas } = this;
    const points = this.subject.filter(isPoint);
    const isBank = who[0]!.noun === "bank";
    const isGoing = this.isGoing && this.open.some((ray) => ray.who);
    if (role === "with") this.partner = who[0]!;
    else if (role === "wide" && line.ends) atlas.river.across.push(line.ends);
    else if (role === "be" && isNameless && !isBank && this.about[0]?.line?.ends)
      who[0]!.line = this.about[0].line;
    else if (role === "be" && isBank && this.about[0]?.line?.letter) line.letter = this.about[0].line.letter;
    else if (role === "equal") this.putAmid(points, lines);
    else if (/^(?:on|at|near|in)$/.test(role)) {
      if (isBank && role === "in" && isGoing) for (const ray of this.open) atlas.river.cross(ray);
      else if (isGoing && !this.last) return;
      else if (this.nearest) {
        atlas.scene.merge(this.about[0]!.spot, this.dropOn(this.nearest.spot, line).base);
        this.nearest = undefined;
      } else if (points.length > 0) {
        line.on.push(...points.map(({ spot }) => spot));
        if (points.length > 2) this.line(points.map(({ spot }) => spot));
      } else this.ground = line;
    } else if (role === "to" && !isGoing && this.view.length === 0 && this.about.some(canMove))
      this.meeting = [line];
    else if (role === "along") for (const { base, end } of this.open) line.on.push(base, end);
    else if (role === "to" && isGoing) for (const { end } of this.open) line.on.push(end);
    else if (role === "far") this.open = points.map(({ spot }) => this.dropOn(spot, line));
    else if (role === "to") this.open = this.view.map(({ spot }) => this.dropOn(spot, line));
    else if (role === "" || role === "be") {
      if (isNameless && isGoing) return;
      if (this.arc && line.ends) {
        for (const spot of line.ends) atlas.rims.push({ spot });
        this.arc = line.ends;
        return;
      }
      if (line.ends) this.open = [atlas.ray({ base: line.ends[0], end: line.ends[1], isSeen: true })];
      if (role === "") this.about = who;
    }
  }
  /** The shortest way to a line */
  private dropOn(spot: Spot, line: Line): Ray {
    const known = this.feet.find((one) => one.line === line && areSame(one.of, spot))?.foot;
    const foot = known ?? {};
    if (!known) {
      this.feet.push({ of: spot, line, foot });
      line.on.push(foot);
      this.atlas.tells(() => `${this.atlas.names([spot, foot])} vuông góc với ${this.atlas.lineName(line)}`);
    }
    return this.atlas.ray({ base: foot, end: spot, isSeen: true });
  }
  /** "cách đều ba con đường" */
  private putAmid(points: readonly Being[], lines: readonly Line[]): void {
    const { atlas } = this;
    const ends = [...new Set(lines.flatMap((line) => line.ends ?? []))];
    const corners = ends.length === 3 ? ends : atlas.beings.corners.map(({ spot }) => spot);
    const [one, other, more] = lines;
    if (one && other && !more)
      atlas.tells(() => {
        const corner = one.on.find((spot) => other.on.some((own) => areSame(own, spot)));
        if (!corner) this.lose("equally far from roads that don't meet");
        const angle = corner && `góc x${atlas.name(corner)}y`;
        return corner
          ? points
              .map(({ spot }) => `Cho ${angle}. ${atlas.name(spot)} thuộc tia phân giác của ${angle}`)
              .join(". ")
          : "";
      });
    else if (lines.length === 3 && (corners.length === 3 || corners.length === 0)) {
      const all = corners.length > 0 ? corners : [{}, {}, {}];
      const figure = () => `tam giác ${atlas.names(all)}`;
      for (const { spot } of points)
        atlas.tells(() => `Cho ${figure()}. ${atlas.name(spot)} là tâm đường tròn nội tiếp ${figure()}`);
    } else this.lose("equally far from such lines");
  }

  private arc: readonly Spot[] | undefined;
  private putRound(round: Being, role: Sign | ""): void {
    const { name, tells } = this.atlas;
    if (round.words.includes("cung") || /cung/u.test(this.words[this.at - 1]?.text ?? "")) this.arc = [];
    if (/^(?:on|at|near)$/.test(role))
      for (const { spot } of this.subject.filter(isPoint))
        tells(() => `${name(spot)} thuộc đường tròn (${name(round.spot)})`);
    else this.about = [round];
  }

  /** "trung điểm M của cạnh BC" */
  private readMiddle(): void {
    const { atlas } = this;
    const { beings } = atlas;
    const name =
      beings.isName(this.at) && this.words[this.at]!.text.length < 3
        ? beings.at(this.words[this.at++]!.text)
        : undefined;
    const from = this.words[this.at]?.sign === "of" ? this.at + 1 : this.at;
    const of = beings.read(from);
    const pairs = of?.who.flatMap(({ line }) => (line?.ends ? [line.ends] : [])) ?? [];
    if (!of || pairs.length === 0) return;
    this.at = of.to;
    const isOwn = !name && this.role === "be";
    const [own] = isOwn ? this.about : [name ?? beings.add("here")];
    for (const ends of pairs)
      atlas.tells(() => `${atlas.name(own!.spot)} là trung điểm của ${atlas.names(ends)}`);
    if (!isOwn) this.put({ who: [own!], to: this.at });
  }

  // -- What is told of them

  /** "30 km và 40 km": one for each */
  private listed(first: Word): readonly number[] {
    const values = [first.value!];
    while (
      /^(?:and|stop)$/.test(this.words[this.at]?.sign ?? "") &&
      this.words[this.at + 1]?.sign === first.sign
    ) {
      values.push(this.words[this.at + 1]!.value!);
      this.at += 2;
    }
    return values;
  }
  private deal(word: Word, give: (ray: Ray, value: number) => void): void {
    this.isTold = true;
    const values = this.listed(word);
    // "Một người đi bộ từ nhà theo hướng đông 2 km"
    if (this.open.length === 0 && this.about.some(canMove)) this.setOut();
    if (this.open.length === 0 && !this.isAsked) this.lose(`${word.text} belongs to nothing`);
    for (const [i, ray] of this.open.entries()) give(ray, values[Math.min(i, values.length - 1)]!);
  }

  private readLength(word: Word): void {
    if (this.role === "be") this.role = "";
    const { atlas, role } = this;
    this.role = "";
    if (role === "radius" || role === "diameter") {
      const centre = this.subject.find(isPoint)?.spot ?? {};
      const round = atlas.beings.round ?? atlas.beings.add("round", [], { spot: centre });
      if (!real(round.spot).name) atlas.scene.merge(round.spot, centre);
      round.radius = role === "radius" ? word.value! : word.value! / 2;
    } else if (this.peg) {
      atlas.beings.add("round", [], { spot: this.peg.spot, radius: word.value! });
      this.peg = undefined;
    } else if (role === "wide" && this.about.some(({ noun }) => noun === "way"))
      atlas.tells(() => {
        const [one, other] = this.posts;
        if (!one || !other) this.lose("something wide without ends");
        return one && other ? `${atlas.names([one.spot, other.spot])} = ${atlas.sizeOf(word.value!)}` : "";
      });
    else if (role === "wide" && this.about.some(({ noun }) => noun === "bank"))
      atlas.river.width = word.value!;
    else {
      // "30 bước về phía đông, 40 bước về phía bắc"
      const isSized = this.open.some(({ length }) => length !== undefined);
      if (isSized && this.isGoing) this.setOut();
      if (isSized && !this.isGoing) this.lose(`${word.text} belongs to nothing`);
      this.deal(word, (ray, metres) => void (ray.length = metres));
    }
  }

  private readHeading(word: Word): void {
    // "Trường nằm ở phía bắc nhà Mai"
    const isOf = this.words[this.at]?.sign === "of";
    const isPlace = isOf || this.role === "at" || !this.isGoing;
    const whose = isPlace ? this.atlas.beings.read(isOf ? this.at + 1 : this.at) : undefined;
    if (whose?.who.every(isPoint) && whose.who.length === 1) {
      this.at = whose.to;
      this.open = this.pair(whose.who, this.subject);
    } else if (this.open.length === 0 && this.view.length > 0 && this.about.length > 0)
      this.open = this.pair(this.view, this.about, true);
    this.role = "";
    if (
      this.isGoing &&
      this.open.some(({ heading, length }) => heading !== undefined && length !== undefined)
    )
      this.setOut();
    this.deal(word, (ray, degrees) => void (ray.heading = degrees));
  }

  /** Angles go to the rays that are told beside them, to whoever turns, or to the ways of two that set out together. */
  private close(): void {
    const { turns, open, atlas, partner, isOffSquare, clause } = this;
    if (this.isAsked) this.isGeometry = false;
    if (this.isGeometry) atlas.tells(() => clause.map((say) => say()).join(" "));
    if (this.isShortest) this.shorten();
    [this.clause, this.isGeometry, this.isShortest] = [[], false, false];
    [this.turns, this.isOffSquare, this.partner] = [[], false, undefined];
    if (turns.length === 0) return;
    if (open.length === 0 && !this.beacon && this.roads.length === 0) this.lose("an angle of nobody");
    const [turn] = turns;
    const ways = atlas.rays.filter(({ who }) => who);
    const [one, other] = open.length === 2 ? open : [];
    const mate = ways.findLast((ray) =>
      ways.some((own) => own.who !== ray.who && areSame(own.base, ray.base)),
    );
    const first = mate && ways.find((own) => own.who !== mate.who && areSame(own.base, mate.base));
    const [road, another] = this.roads;
    const [from, to] = this.arc ?? [];
    if (from && to) {
      const centre = atlas.beings.round!.spot;
      atlas.angle(from, centre, to, turn!);
      this.arc = undefined;
      return;
    }
    if (this.view.length > 0 && (this.isCourse || this.isTurnAt || (this.beacon && this.isSameAngle))) {
      this.takeBearing(turn!);
      return;
    }
    if (partner?.noun === "bank" || isOffSquare)
      for (const [i, ray] of open.entries())
        atlas.river.turns.push({ ray, degrees: turns[Math.min(i, turns.length - 1)]!, isOffSquare });
    else if (partner?.line?.ends && open[0])
      atlas.angleBetween(open[0], { base: partner.line.ends[0], end: partner.line.ends[1] }, turn!);
    else if (one && other) atlas.angleBetween(one, other, turn!);
    else if (first && mate) atlas.angleBetween(first, mate, turn!);
    else if (road && another) atlas.cross(road, another, turn!);
    else this.lose("an angle between nobody knows what");
  }

  /** "Tại P, góc giữa hướng tàu chạy và hướng nhìn tới hải đăng là 30°", "Góc quay của tàu tại B là 35°" */
  private takeBearing(turn: number): void {
    const { atlas } = this;
    const at = this.view[0]?.spot;
    if (this.isCourse) this.beacon = this.open[0]?.end ?? this.beacon;
    const [after, before] = (["base", "end"] as const).map((end) =>
      atlas.rays.find((ray) => ray.who && at && areSame(ray[end], at)),
    );
    if (!at || !(after ?? before)) this.lose("a bearing from where nobody goes");
    else if (this.isTurnAt && after && before) atlas.angle(before.base, at, after.end, 180 - turn);
    else if (this.beacon && after) atlas.angle(this.beacon, at, after.end, turn);
    else if (this.beacon) atlas.angle(this.beacon, at, before!.base, 180 - turn);
  }

  /** "sao cho quãng đường từ A đến K ngắn nhất", "tổng độ dài từ trạm đến hai xóm là ngắn nhất" */
  private shorten(): void {
    const { atlas, open } = this;
    const [only, more] = open;
    if (more) {
      atlas.tells(() => `${open.map(({ base, end }) => atlas.names([base, end])).join(" + ")} nhỏ nhất`);
      return;
    }
    const line = atlas.beings.all.find(
      ({ line }) => only && line?.on.some((spot) => areSame(spot, only.end)),
    )?.line;
    if (only && line)
      atlas.tells(() => `${atlas.names([only.base, only.end])} vuông góc với ${atlas.lineName(line)}`);
  }

  private answer(): void {
    if (this.isAsked && !this.isYesNo) this.ask();
    this.isAsked = false;
  }
  private ask(): void {
    const { atlas } = this;
    for (const { base, end } of this.open)
      atlas.goals.push(() => (areSame(base, end) ? "" : `Tính ${atlas.names([base, end])}`));
    if (this.about.some(({ noun }) => noun === "bank") && this.role === "wide") atlas.river.width ??= 0;
    this.open = [];
  }

  private turn(): void {
    this.setOut();
    const ahead = this.words.slice(this.at);
    const stop = ahead.findIndex(({ sign }) => /^(?:go|onward|length|to|heading|stop)$/.test(sign));
    const told = ahead.slice(0, stop < 0 ? undefined : stop);
    const side = told.find(({ text }) => /^(?:trái|phải)$/u.test(text))?.text;
    const size = told.find(({ sign }) => sign === "turn");
    if (!side && !size) return;
    for (const ray of this.open) ray.turn = (side === "phải" ? -1 : 1) * (size?.value ?? 90);
    this.at += told.length;
  }

  /** "DB vuông góc với AC" */
  private relate(how: string, other: Line): void {
    const { tells, lineName } = this.atlas;
    for (const { line } of this.about) if (line) tells(() => `${lineName(line)} ${how} ${lineName(other)}`);
  }

  private readSquare(): void {
    const next = this.words[this.at]?.sign === "with" ? this.at + 1 : this.at;
    const other = this.atlas.beings.read(next)?.who[0];
    if (this.turns.length > 0 || this.role === "with") this.isOffSquare = true;
    else if (other?.noun === "bank" && this.about[0]?.line?.ends)
      this.atlas.river.across.push(this.about[0].line.ends);
    else if (other?.line && this.isAboutLine) this.relate("vuông góc với", other.line);
    else this.turns = [90];
  }

  /** "A và B cùng phía của con đường": of a pond or a hill nobody knows where its sides are. */
  private putAside(side: string): void {
    const next = /^(?:of|with|to)$/.test(this.words[this.at]?.sign ?? "") ? this.at + 1 : this.at;
    const line = this.atlas.beings.read(next)?.who[0]?.line;
    // "chúng ở cùng phía của kênh": not those that lie on it
    const isOff = (all: readonly Being[]) =>
      all.length === 2 && !all.some(({ spot }) => line?.on.some((own) => areSame(own, spot)));
    const spots = [this.about, ...this.pairs.toReversed()].find(isOff)?.map(({ spot }) => spot) ?? [];
    const { name, tells, lineName } = this.atlas;
    if (line && spots.length === 2)
      tells(() => `${spots.map(name).join(" và ")} nằm ${side} phía đối với ${lineName(line)}`);
    this.role = "of";
  }
  private aside: readonly Being[] = [];

  /** "AB là đường kính" */
  private readDiameter(): void {
    const [line] = this.about.flatMap((one) => one.line ?? []);
    const { atlas } = this;
    const { round } = atlas.beings;
    if (this.role === "be" && line?.ends && round)
      atlas.tells(() => `${atlas.lineName(line)} là đường kính của đường tròn (${atlas.name(round.spot)})`);
    else this.role = "diameter";
  }

  /** "hình chiếu của A và B trên bờ kênh" */
  private readProjection(): void {
    const { beings, scene } = this.atlas;
    const of = beings.read(/^(?:of|from)$/.test(this.words[this.at]?.sign ?? "") ? this.at + 1 : this.at);
    const on = of && beings.read(/^(?:on|to)$/.test(this.words[of.to]?.sign ?? "") ? of.to + 1 : of.to);
    const line = on?.who[0]?.line;
    if (!of || !on || !line) {
      this.isGeometry = true;
      return;
    }
    this.at = on.to;
    const feet = of.who.filter(isPoint).map(({ spot }) => this.dropOn(spot, line).base);
    if (this.role === "be")
      for (const [i, foot] of feet.entries()) if (this.about[i]) scene.merge(this.about[i].spot, foot);
    if (this.role !== "be")
      this.put({ who: feet.map((spot) => beings.add("here", [], { spot })), to: this.at });
  }

  /** What a word makes of those around it */
  private readonly acts: Partial<Record<Sign, (word: Word) => void>> = {
    distance: () => void (this.isMeasured = true),
    apart: () => {
      const pairs = [this.about, this.recent, [...this.view, ...this.about]];
      const [one, other] = pairs.find((all) => all.length === 2 && all.every(isPoint)) ?? [];
      if (one && other) this.open = this.pair([one], [other]);
    },
    leave: () => {
      this.setOut();
      this.role = "from";
    },
    go: () => this.setOut(),
    onward: () => this.setOut(),
    veer: () => {
      if (/^góc$/iu.test(this.words[this.at - 2]?.text ?? "")) this.isTurnAt = true;
      else this.turn();
    },
    // "Con dê được buộc vào cọc O", but "thả neo ở C"
    join: () => void (this.isTied = this.words[this.at]?.sign === "to" && this.about.some(canMove)),
    // "ngày thứ hai bơi đến B": from where he sets out every day
    order: () => {
      if (!/^(?:ngày|lần|lượt)$/u.test(this.words[this.at - 2]?.text ?? "")) return;
      for (const one of this.movers)
        one.spot = this.atlas.rays.find(({ who }) => who === one)?.base ?? one.spot;
      this.about = this.movers;
    },
    stop: () => {
      this.close();
      [this.last, this.role] = [undefined, ""];
    },
    asks: () => {
      [this.isAsked, this.open] = [true, []];
    },
    asked: () => this.ask(),
    given: () => this.answer(),
    length: (word) => this.readLength(word),
    turn: (word) => {
      this.turns = this.listed(word);
    },
    heading: (word) => this.readHeading(word),
    speed: (word) => {
      const values = this.listed(word);
      this.role = "";
      this.isTold = true;
      for (const [i, one] of this.movers.entries()) one.speed = values[Math.min(i, values.length - 1)]!;
    },
    clock: ({ value }) => {
      this.atlas.clocks.push(value!);
      this.role = "";
      for (const ray of this.open) if (this.isFresh(ray)) ray.since ??= value!;
    },
    time: ({ value }) => {
      this.role = "";
      if (RESTS.test(this.words[this.at - 2]?.text ?? "")) return;
      for (const ray of this.open) ray.minutes ??= value!;
      this.atlas.minutes ??= value!;
    },
    square: () => this.readSquare(),
    course: () => void (this.isCourse = true),
    row: () => {
      const spots = this.about.filter(isPoint).map(({ spot }) => spot);
      if (!this.isAsked && !this.isYesNo && spots.length > 2) this.line(spots);
    },
    farbank: () => {
      const { river } = this.atlas;
      if (this.isGoing && this.role === "to") for (const ray of this.open) river.cross(ray);
      else if (!this.isAsked)
        for (const { spot } of this.subject.filter(isPoint)) {
          river.far.push(spot);
          this.atlas.rims.push({ spot, of: this.words[this.at]?.text ?? "" });
        }
      this.role = "";
    },
    banks: () => {
      const [one, other] = this.about.filter(isPoint).map(({ spot }) => spot);
      if (one && other) this.atlas.river.cross({ base: one, end: other });
    },
    sameside: () => this.putAside("cùng"),
    bothsides: () => this.putAside("khác"),
    open: () => {
      this.close();
      // "hai bạn Phong (điểm P) và Quân (điểm Q)"
      const name = this.last && this.atlas.beings.read(this.at);
      const [only, more] = name?.who ?? [];
      if (
        only &&
        !more &&
        isPoint(only) &&
        this.words[name!.to]?.sign === "close" &&
        !real(this.last!.being.spot).name
      ) {
        this.atlas.scene.merge(this.last!.being.spot, only.spot);
        this.at = name!.to + 1;
        return;
      }
      this.aside = this.about;
    },
    close: () => {
      this.close();
      this.about = this.aside;
    },
    parallel: (word) => {
      const next = this.words[this.at]?.sign === "with" ? this.at + 1 : this.at;
      const line = this.atlas.beings.read(next)?.who[0]?.line;
      if (line && this.isAboutLine && !this.isAsked) this.relate("song song với", line);
      else this.passOn(word);
    },
    meet: (word) => {
      // "thì gặp đảo B"
      if (this.isGoing && /^gặp$/u.test(word.text)) this.role = "to";
      else this.passOn(word);
    },
    cross: (word) => {
      const roads = this.roads.length > 0 ? this.roads : this.about.flatMap(({ line }) => line ?? []);
      if (this.isAboutLine || roads.length === 0) this.passOn(word);
      else this.meeting = roads;
    },
    diameter: () => this.readDiameter(),
    project: () => this.readProjection(),
    tangent: () => void (this.isGeometry = true),
    geometry: (word) => this.readFigure(word),
    shortest: () => void (this.isShortest = true),
  };
}

/** A story that is seen from above, as geometry */
export const tellMap = (story: string): string | undefined =>
  new MapReader(story)
    .tell()
    ?.map((one) => `${one.replace(/[.,;\s]+$/u, "")}.`)
    .join(" ");
