/** Who goes where, how fast and in which direction. */
import { areSame, real } from "../scene";
import type { Word } from "../words";
import type { Ray } from "./atlas";
import { type Being, canMove, isPoint, type Mention } from "./beings";
import type { Clause } from "./clause";
import { type Acts, type Desk, Topic } from "./topic";

/** Somebody stays there meanwhile. */
const RESTS = /^(?:nghỉ|dừng|chờ|đợi)$/u;
const WANTS = /^(?:cần|muốn|phải|định)$/u;
const MEANS = /^(?:định|muốn|dự định|dự kiến)$/u;

export class Ways extends Topic {
  /** Where an animal is tied */
  isTied = false;
  peg: Being | undefined;

  constructor(
    desk: Desk,
    private readonly clause: Clause,
  ) {
    super(desk);
  }

  leaveFrom(points: readonly Being[]): void {
    const { focus, atlas } = this;
    const isLoose = ({ who, base, end }: Ray) => !!who && !real(end).name && !real(base).name;
    const fresh = focus.isGoing ? focus.open.filter((ray) => focus.isFresh(ray) || isLoose(ray)) : [];
    if (fresh.length === 0) focus.view = points;
    const isOpen = focus.open.every(
      (ray) => !atlas.looks.isTilted(ray) && (ray.heading ?? ray.length) === undefined,
    );
    if (focus.isSeen && !focus.isGoing && !focus.isMeasured && isOpen) this.lookFrom(points);
    else focus.start = points[0]!.spot;
    for (const [i, ray] of fresh.entries()) focus.leave(ray, points[Math.min(i, points.length - 1)]!.spot);
  }
  /** "nhìn đỉnh núi từ A": nobody looks from elsewhere. */
  private lookFrom(points: readonly Being[]): void {
    const { focus, atlas } = this;
    const seen = atlas.looks.target;
    if (!seen) return;
    for (const ray of focus.open) atlas.rays.splice(atlas.rays.indexOf(ray), 1);
    focus.eyes = points;
    focus.open = focus.pair(points, [atlas.beings.add("here", [], { spot: seen })], true);
  }
  goTo(points: readonly Being[], from: number): void {
    const { focus, atlas } = this;
    // "Lan lên cabin": from now on she is where that is.
    const [rider] = focus.about.filter(({ noun }) => noun === "person");
    const [seat] = points;
    if (rider && seat?.noun === "rider" && !real(seat.spot).name) {
      rider.words = [...rider.words, ...seat.words];
      rider.noun = "rider";
      atlas.beings.all.splice(atlas.beings.all.indexOf(seat), 1);
      return;
    }
    // "Viên bi có lăn vào lỗ ở góc C không?"
    if (focus.isYesNo && focus.isGoing) return;
    if (this.lines.hinges.carry(focus.subject, points)) return;
    if (atlas.ladders.slideTo(focus.about, points)) {
      focus.about = points;
      return;
    }
    const [way] = focus.open;
    const isMeant =
      atlas.river.isDrifting &&
      (focus.words
        .slice(0, from)
        .slice(-3)
        .some(({ text }) => MEANS.test(text)) ||
        focus.words.slice(from).some(({ text }) => text === "nhưng"));
    // "Người đó cần đến điểm C": he is still where he was, unless nobody tells how he goes on.
    const [mover] = focus.movers;
    const isWanted = WANTS.test(focus.words[from - 2]?.text ?? "") && !!mover && !!real(mover.spot).name;
    if (this.isTied) [this.peg, this.isTied] = [points[0], false];
    else if (isWanted && !atlas.river.isDrifting && points[0]) {
      const { spot: base } = mover;
      const { rays } = atlas;
      focus.about = points;
      atlas.ray({
        base,
        end: points[0].spot,
        get isSeen() {
          return !rays.some((ray) => ray.who === mover && areSame(ray.base, base));
        },
      });
    }
    // "định sang bến B, nhưng cập bến C": where he never comes is right opposite.
    else if (isMeant && way?.who && real(way.base).name && !real(way.end).name)
      for (const { spot } of points) {
        atlas.ray({ base: way.base, end: spot, isSeen: true });
        atlas.river.meant.push([way.base, spot]);
      }
    // "đo được khoảng cách đến hai bản": he stays where he is.
    else if (focus.isMeasured && !focus.isGoing && focus.view.length === 0 && focus.places[0])
      focus.open = focus.pair(focus.subject.filter(isPoint), points);
    else if (focus.isGoing || (focus.view.length === 0 && focus.about.some(canMove)))
      focus.come(focus.movers, points);
    else if (focus.view.length > 0) {
      const [road] = focus.about.flatMap(({ line }) => line ?? []);
      // "kéo dây từ A đến S rồi từ S ra C"
      focus.open = focus.pair(focus.view, points, !focus.isMeasured);
      if (road && focus.open.length === 1 && road.on.length === 0)
        road.ends ??= [focus.open[0]!.base, focus.open[0]!.end];
    }
    // "Ván AB gắn vào trụ IK": where it is fixed is told next.
    else
      this.lines.crossings.end(
        focus.about.flatMap(({ line }) => line ?? []),
        points.filter(({ pair }) => !pair),
      );
  }

  /** "chạy trên đường thẳng từ A qua B rồi đến C" */
  goThrough(points: readonly Being[]): void {
    const { atlas, focus } = this;
    const [from] = focus.open;
    focus.come(focus.movers, points);
    const isStraight = focus.words.some(({ text }) => /thẳng$/u.test(text));
    if (!isStraight || !from || !points[0]) return;
    const { spot } = points[0];
    atlas.tells(() => {
      // "Từ A qua O đến C; từ B qua O đến D"
      const later = atlas.rays.slice(atlas.rays.indexOf(from) + 1);
      const next = later.find(({ who, base }) => who && areSame(base, spot));
      return next ? `${atlas.name(spot)} nằm giữa ${atlas.name(from.base)} và ${atlas.name(next.end)}` : "";
    });
  }

  private readHeading(word: Word): void {
    const { focus, atlas } = this;
    // "Trường nằm ở phía bắc nhà Mai"
    const isOf = focus.signAt(focus.at) === "of";
    const isPlace = isOf || focus.role === "at" || !focus.isGoing;
    const whose = isPlace
      ? (atlas.mentions.read(isOf ? focus.at + 1 : focus.at) ?? this.ownerAhead())
      : undefined;
    // "Đứng ở hướng nam của một tòa nhà, Minh …"
    if (whose && focus.signAt(0) === "at" && focus.lastTo === 0 && focus.view.length === 0)
      focus.view = [atlas.beings.add("here")];
    if (whose?.who.every(isPoint) && whose.who.length === 1) {
      const subject = focus.subjectAt(focus.at - 1);
      focus.at = whose.to;
      focus.open = focus.pair(whose.who, subject);
    } else if (focus.open.length === 0 && focus.view.length > 0 && focus.about.length > 0)
      focus.open = focus.pair(focus.view, focus.about, true);
    focus.role = "";
    const isWhole = ({ heading, length }: Ray) => heading !== undefined && length !== undefined;
    if (focus.isGoing && focus.open.some(isWhole)) this.setOut();
    // "thấy tàu C ở hướng đông và tàu D ở hướng nam": each has its own.
    const { open } = focus;
    const fresh = open.filter(({ heading }) => heading === undefined);
    if (fresh.length > 0) focus.open = fresh;
    focus.deal(word, (ray, degrees) => void (ray.heading = degrees));
    if (fresh.length > 0) focus.open = open;
  }
  /** "Thuyền A ở phía đông và thuyền B ở phía bắc của hải đăng" */
  private ownerAhead(): Mention | undefined {
    const { focus } = this;
    const isIt = ({ sign }: Word, at: number) =>
      at > focus.at && sign === "of" && focus.signAt(at - 1) === "heading";
    const at = focus.words.findIndex(isIt);
    const owner = at < 0 ? undefined : this.atlas.mentions.read(at + 1);
    return owner && { ...owner, to: focus.at };
  }

  setOut(): void {
    if (!this.focus.isAsked) this.clause.close();
    // "còn chân thang chạy ra E"
    if (!this.atlas.ladders.slideTo(this.focus.about)) this.focus.setOut();
  }
  /** "rẽ phải", "quay trái 120°", "đổi hướng chạy về phía nam" */
  private turn(): void {
    const { focus } = this;
    const next = focus.words.slice(focus.at, focus.at + 3).findIndex(({ sign }) => sign === "turn");
    if (next >= 0 && this.lines.hinges.turnBy(focus.words[focus.at + next]!.value!)) {
      focus.at += next + 1;
      return;
    }
    this.setOut();
    const ahead = focus.words.slice(focus.at);
    const stop = ahead.findIndex(({ sign, noun }) =>
      sign === "noun" ? noun !== "here" : /^(?:go|onward|length|to|heading|stop|see|name)$/.test(sign),
    );
    const told = ahead.slice(0, stop < 0 ? undefined : stop);
    const side = told.find(({ text }) => /^(?:trái|phải)$/u.test(text))?.text;
    const size = told.find(({ sign }) => sign === "turn");
    for (const ray of focus.open) ray.isStraight = false;
    if (!side && !size) return;
    for (const ray of focus.open) ray.turn = (side === "phải" ? -1 : 1) * (size?.value ?? 90);
    focus.at += told.length;
  }

  private readTime(minutes: number): void {
    const { atlas, focus } = this;
    focus.role = "";
    if (RESTS.test(focus.words[focus.at - 2]?.text ?? "")) return;
    for (const ray of focus.open) ray.minutes ??= minutes;
    atlas.minutes ??= minutes;
  }

  readonly acts: Acts = {
    go: () => this.setOut(),
    onward: ({ text }) => {
      // "hàn thêm một thanh"
      const { focus, atlas } = this;
      const isGoing = focus.isGoing || /(?<!\p{L})(?:đi|chạy|bay|bơi)(?!\p{L})/u.test(text);
      if (isGoing || focus.waysOf(focus.about).length > 0) this.setOut();
      const ahead = focus.words.slice(Math.max(0, focus.at - 2));
      const stop = ahead.findIndex(({ sign }, i) => i > 1 && sign === "stop");
      const told = ahead.slice(0, stop < 0 ? undefined : stop).map(({ text }) => text);
      // "đi dọc theo bờ đến C rồi đi tiếp đến D"
      const isAlong = ({ before }: Ray) => !!before && atlas.river.along.includes(atlas.rays.indexOf(before));
      for (const ray of focus.open) if (isAlong(ray)) ray.isStraight ??= true;
      // "đi tiếp theo hướng ấy 10 m"
      if (/hướng (?:ấy|đó)$/u.test(text)) for (const ray of focus.open) ray.isStraight ??= true;
      // "đi tiếp 4 m nữa đến G", "đi thẳng tiếp 10 m", "đi tiếp theo hướng cũ"
      if (/(?<!\p{L})(?:nữa|thẳng|thêm|cũ)(?!\p{L})/u.test(told.join(" ")))
        for (const ray of focus.open) ray.isStraight ??= true;
    },
    leave: () => {
      this.setOut();
      this.focus.role = "from";
    },
    veer: () => {
      const { focus } = this;
      const at = focus.view[0]?.spot;
      const ways = this.atlas.rays.filter(({ who }) => who);
      const isPassed =
        !!at && ways.some(({ end }) => areSame(end, at)) && ways.some(({ base }) => areSame(base, at));
      if (isPassed || /^góc$/iu.test(focus.words[focus.at - 2]?.text ?? "")) this.angles.isTurnAt = true;
      else this.turn();
    },
    // "ngày thứ hai bơi đến B": from where he sets out every day
    order: () => {
      const { focus, atlas } = this;
      if (!/^(?:ngày|lần|lượt)$/u.test(focus.words[focus.at - 2]?.text ?? "")) return;
      for (const one of focus.movers) one.spot = atlas.rays.find(({ who }) => who === one)?.base ?? one.spot;
      focus.about = focus.movers;
    },
    speed: (word) => {
      const { focus } = this;
      const values = focus.listed(word);
      [focus.role, focus.isTold] = ["", true];
      for (const [i, one] of focus.movers.entries()) {
        one.speed = values[Math.min(i, values.length - 1)]!;
        // Later on he may be faster.
        for (const ray of focus.open) if (ray.who === one) ray.speed ??= one.speed;
      }
    },
    time: ({ value }) => this.readTime(value!),
    clock: ({ value }) => {
      const { atlas, focus } = this;
      atlas.clocks.push(value!);
      focus.role = "";
      for (const ray of focus.open) if (focus.isFresh(ray)) ray.since ??= value!;
    },
    heading: (word) => this.readHeading(word),
    along: ({ text }) => {
      const { focus, atlas } = this;
      const ways =
        focus.open.length > 0 ? focus.open.map((ray) => atlas.rays.indexOf(ray)) : [atlas.rays.length];
      if (text.includes("bờ")) atlas.river.along.push(...ways);
      else focus.role = "along";
    },
    farbank: () => {
      const { focus, atlas } = this;
      const { last } = focus;
      // "B cũng thuộc bờ đối diện"
      const isIts =
        !!last &&
        focus.words.slice(last.to, focus.at - 1).every(({ sign }) => /^(?:idle|at|on|near)$/.test(sign));
      const spots = isIts ? [last.being.spot] : focus.places;
      // "điểm A trên bờ này, điểm B đối diện trên bờ kia"
      const [one, other] = focus.singles.slice(-2);
      if (one && other && focus.before(focus.at - 1, 3).some(({ sign }) => sign === "opposite"))
        atlas.river.across.push([one.spot, other.spot]);
      if (focus.isGoing && focus.role === "to") for (const ray of focus.open) atlas.river.cross(ray);
      // "thi xem ai sang bờ đối diện trước": nobody is there yet.
      else if (!focus.isAsked && !focus.words.some(({ text }) => text === "ai"))
        for (const spot of spots) {
          atlas.river.far.push(spot);
          const next = focus.words[focus.at];
          atlas.rims.push({ spot, ...(next?.noun === "land" && { of: next.text }) });
        }
      focus.role = "";
    },
    // "Hai bến A và B nằm đối diện nhau ở hai bờ sông"
    facing: () => {
      const [one, other] = this.focus.places;
      if (one && other) this.atlas.river.across.push([one, other]);
    },
    banks: () => {
      const [base, end] = this.focus.places;
      // Seen from the side they are right opposite.
      if (base && end && this.atlas.beings.isUpright) this.atlas.river.across.push([base, end]);
      else if (base && end) this.atlas.river.cross({ base, end });
    },
  };
}
