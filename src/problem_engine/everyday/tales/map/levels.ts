/** What words tell of things seen from the side: the ground and whatever is level, shadows, walls, and how high things are. */
import { namesIn } from "../../../text/say";
import { areSame, real } from "../scene";
import type { Being } from "./beings";
import type { Role } from "./focus";
import { isTall } from "./heights";
import { type Acts, type Desk, Topic } from "./topic";
import type { Ways } from "./ways";

const HANGS = /^(?:dây|sợi|cáp|xích)$/u;

const FLUSH = /^(?:bắt|gắn|áp|ốp|vít|đóng|cố định|sát|áp sát)$/u;

export class Levels extends Topic {
  constructor(
    desk: Desk,
    private readonly ways: Ways,
  ) {
    super(desk);
  }

  /** "cách mặt đất 2 m", "tạo với mặt đất một góc 30°", "trên mặt đất", "so với phương nằm ngang AH" */
  readLevel(): void {
    const { focus, atlas } = this;
    const { heights, mentions } = atlas;
    const { role } = focus;
    // "góc sân O"
    if (mentions.isName(focus.at) && namesIn(focus.words[focus.at]!.text).length === 1) return;
    focus.role = "";
    // "H là điểm trên đường nằm ngang qua T"
    const through = focus.signAt(focus.at) === "in" && mentions.isName(focus.at + 1);
    const own = through ? mentions.read(focus.at + 1)?.who[0]?.spot : undefined;
    if (own && role === "on") {
      for (const spot of focus.places) heights.lieLevel([own, spot]);
      focus.at += 2;
      return;
    }
    // "Mặt nước cắt guồng tại hai điểm M và N"
    const cut =
      focus.signAt(focus.at) === "meet" && atlas.beings.round
        ? focus.words.findIndex(({ sign }, i) => i > focus.at && sign === "at")
        : -1;
    const chord = cut < 0 ? undefined : mentions.read(cut + 1);
    if (chord) {
      heights.onGround(chord.who.map(({ spot }) => spot));
      atlas.rims.push(...chord.who.map(({ spot }) => ({ spot })));
      focus.at = chord.to;
      return;
    }
    // "mặt nước là đoạn AB"
    const isCalled = role === "" && focus.words[focus.at]?.text === "là";
    const next = isCalled ? mentions.read(focus.at + 1) : undefined;
    const line = mentions.isName(focus.at)
      ? mentions.read(focus.at)
      : next?.who[0]?.line?.ends
        ? next
        : undefined;
    const ends = line?.who[0]?.line?.ends;
    if (ends) focus.at = line!.to;
    // "cách mặt đất BH = 3 km", "so với phương nằm ngang AH"
    if (ends && role === "far") heights.standUp(ends);
    else if (ends) {
      heights.lieLevel(ends);
      // "Mặt bàn AB song song với mặt đất CD"
      if (role === "") focus.about = line!.who;
      // "nền BC dài 9,6 m"
      this.lines.last = line!.who[0]!.line;
      // "hai cạnh nền nhà KM, KN vuông góc với nhau"
      if (line!.who.length > 1)
        focus.open = line!.who.flatMap((one) => (one.line?.ends ? [atlas.seen(one.line.ends)] : []));
      if (role === "with") this.angles.partner = line!.who[0];
    } else if (role === "to" && focus.isMeasured) {
      focus.open = focus.view.map((one) => heights.rayUp(one));
      const [way, more] = focus.open;
      const ends = this.lines.named[0]?.ends ?? [];
      const foot = ends.find((end) => !!way && !areSame(end, way.base));
      const isIts = !!way && !more && ends.some((end) => areSame(end, way.base));
      if (isIts && foot && !real(way.end).name) atlas.scene.merge(way.end, foot);
    } else if (/^(?:far|higher)$/.test(role)) focus.open = focus.subject.map(heights.rayAboveGround);
    else if (role === "with") atlas.looks.isOffLevel = !heights.isOpen;
    // "đi từ sân lên sảnh", "phía trên mặt hồ"
    else if (role !== "from" && role !== "above" && focus.words[focus.at - 3]?.text !== "phía") {
      heights.onGround(focus.placesHere);
      // "Trên sân lấy hai điểm C và D"
      heights.isGroundNext = role === "on" && focus.lastTo === 0;
    }
  }

  /** "vuông góc với mặt đất" */
  isToLevel(): boolean {
    const { focus } = this;
    const at = focus.pastWith;
    if (focus.words[at]?.noun !== "level") return false;
    const ground = this.atlas.mentions.isName(at + 1) ? this.atlas.mentions.read(at + 1) : undefined;
    this.atlas.heights.onGround(ground?.who.flatMap(({ line }) => line?.ends ?? []) ?? []);
    focus.at = ground?.to ?? at + 1;
    // "Bức tường AB đứng vuông góc với mặt đất tại A"
    const foot = focus.signAt(focus.at) === "at" ? this.atlas.mentions.read(focus.at + 1) : undefined;
    const [body] = this.atlas.mentions.latest;
    const isIts = (one: Being) => !!body?.pair?.some((end) => areSame(end, one.spot));
    if (foot?.who.every(isIts)) {
      this.atlas.scene.merge(body!.spot, foot.who[0]!.spot);
      focus.at = foot.to;
    }
    return true;
  }

  /** "thanh AB gắn vuông góc với tường tại A": it lies level, and where it is fixed is above the ground. */
  isToWall(): boolean {
    const { focus, atlas } = this;
    const at = focus.pastWith;
    const { named } = this.lines;
    const wall = named.length > 0 ? atlas.mentions.read(at) : undefined;
    if (wall?.who[0]?.noun !== "wall" || wall.who[0].pair) return false;
    for (const { ends } of named) if (ends) atlas.heights.lieLevel(ends);
    focus.at = wall.to;
    const hook = focus.signAt(focus.at) === "at" ? atlas.mentions.read(focus.at + 1) : undefined;
    const shelf = named.find(({ ends }) => ends)?.ends;
    if (hook?.who[0] && shelf) atlas.walls.hold(hook.who[0].spot, shelf);
    focus.at = hook?.to ?? focus.at;
    return true;
  }

  /** "Cây có bóng dài 4 m", "bóng của cột trên mặt đất" */
  readShadow(): void {
    const { focus, atlas } = this;
    // "tạo ra bóng DE của người đó"
    const called = atlas.mentions.isName(focus.at) ? atlas.mentions.read(focus.at) : undefined;
    const letters = called?.who[0]?.line?.ends;
    const isOwned = !!letters && focus.signAt(called!.to) === "of";
    if (isOwned) focus.at = called!.to;
    const isOf = focus.signAt(focus.at) === "of";
    const isOwner = /^(?:post|person)$/.test(focus.words[focus.at]?.noun ?? "");
    const of = isOf || isOwner ? atlas.mentions.read(isOf ? focus.at + 1 : focus.at) : undefined;
    if (of) focus.at = of.to;
    const owners = of?.who.filter(isTall) ?? [];
    if (owners.length > 1 && this.castAll(owners)) return;
    // "bóng của đầu cọc C"
    const bodyOf = ({ spot }: Being) => atlas.heights.bodyAt(spot);
    const owner = (of?.who ?? focus.subject).find(isTall) ?? of?.who.flatMap((one) => bodyOf(one) ?? [])[0];
    if (!owner) {
      // "Tính chiều dài bóng NT"
      if (!(letters && focus.isAsked)) focus.lose("a shadow of nobody");
      return;
    }
    const known = atlas.shadows.of(owner)?.line?.ends;
    const ends = known ?? ([owner.spot, {}] as const);
    const line = atlas.beings.add("shadow", ["bóng"], { line: { ends, on: [], feet: [] } });
    // "DE là bóng của anh"
    const names = isOwned ? letters : focus.role === "be" ? this.lines.named[0]?.ends : undefined;
    if (names) atlas.heights.callEnds(ends, names);
    if (!known) atlas.shadows.cast(owner, line);
    atlas.beings.tip = ends[1];
    focus.about = [line];
    focus.open = [atlas.seen(ends)];
    focus.role = "";
  }

  /** "Bóng của hai cọc trên mặt sân lần lượt là BM và DN" */
  private castAll(owners: readonly Being[]): boolean {
    const { focus, atlas } = this;
    const at = focus.words.findIndex((_, i) => i >= focus.at && atlas.mentions.isName(i));
    const names = at < 0 ? undefined : atlas.mentions.readNames(at);
    const isBetween = focus.words.slice(focus.at, at).every(({ sign }) => /^(?:idle|on|noun|be)$/.test(sign));
    if (!names || !isBetween || names.who.length !== owners.length) return false;
    for (const [i, owner] of owners.entries()) {
      const ends = [owner.spot, {}] as const;
      const line = atlas.beings.add("shadow", ["bóng"], { line: { ends, on: [], feet: [] } });
      const own = names.who[i]!.line?.ends;
      if (own) atlas.heights.callEnds(ends, own);
      atlas.shadows.cast(owner, line);
      atlas.seen(ends);
    }
    [focus.at, focus.role, focus.about] = [names.to, "", names.who];
    return true;
  }

  /** "thang dựa vào tường", "A ở trên tường", "tạo với tường góc 25°", "chiếu lên tường" */
  putAtWall(wall: Being, role: Role, subject: readonly Being[]): void {
    const { walls } = this.atlas;
    const ladder = this.focus.about.find(({ line }) => line);
    const [own] = subject;
    const hung = [...subject, ...this.focus.recent].find((one) => one.pair && one.noun === "post");
    if (role === "with") this.atlas.looks.isOffPlumb = true;
    // "Tấm biển CD gắn trên tường"
    else if (role === "on" && own?.pair && own.noun === "post") walls.mount(own, wall);
    // "Cô giáo treo tấm bản đồ MN lên tường"
    else if (hung && this.focus.before(this.focus.at, 10).some(({ sign }) => sign === "join"))
      walls.mount(hung, wall);
    else if (role === "on" && subject.every(({ spot }) => real(spot).name))
      walls.reach(
        subject.map(({ spot }) => spot),
        wall,
      );
    else if (ladder?.line?.ends && this.isFlush()) walls.fix(ladder.line.ends);
    else if (ladder) this.atlas.ladders.lean(ladder, wall);
  }

  /** "Thanh AB bắt vào tường", "áp sát tường", but "thanh AB gắn vào tường tại A" */
  private isFlush(): boolean {
    const { focus } = this;
    const isFixed = focus.before(focus.at, 7).some(({ text }) => FLUSH.test(text));
    return isFixed && focus.signAt(focus.at) !== "at";
  }

  readonly acts: Acts = {
    high: ({ text }) => {
      const { focus } = this;
      // "Hai điểm P, Q ở cùng độ cao"
      const [one, other, more] =
        [focus.recent, focus.places.map((spot) => ({ spot }))].find((all) => all.length === 2) ?? [];
      if (/^(?:độ|cao) /u.test(text) && one && other && !more && focus.words[focus.at - 2]?.text === "cùng") {
        this.atlas.heights.lieLevel([one.spot, other.spot]);
        return;
      }
      // Of whom is told right before it
      const told = focus.subjectAt(focus.at - 1);
      // "bay lên độ cao 500 m"
      const isFlying = focus.isGoing && focus.open.some((ray) => this.atlas.flights.isRising(ray));
      // "Tại C có cầu nhảy CE thẳng đứng cao 3 m": the tower, not the place
      const { latest } = this.atlas.mentions;
      const ends = latest[0]?.line?.ends;
      const isPlace = !!ends && told.length === 1 && ends.some((end) => areSame(end, told[0]!.spot));
      // "Hai bạn đứng ở hai phía của cây AB cao 9 m": the tree is, not they
      const isBeside =
        latest.length === 1 &&
        latest[0]!.noun === "post" &&
        !!latest[0]!.pair &&
        focus.signAt(focus.at - 2) === "name" &&
        told.length > 0 &&
        told.every(({ noun }) => noun === "person");
      // "Tòa nhà có chân A và cao 60 m"
      const whole = this.atlas.beings.all.find(
        ({ top, spot }) => !!top && told.length === 1 && !told[0]!.top && areSame(spot, told[0]!.spot),
      );
      const subject = isFlying ? focus.movers : isPlace || isBeside ? latest : whole ? [whole] : told;
      // "chiều cao từ E đến AB"
      if (focus.signAt(focus.at) === "from") {
        focus.isMeasured = true;
        return;
      }
      // "Tính chiều cao của tháp": not of whom was told before
      const isFirst =
        (focus.lastTo === 0 || focus.signAt(focus.at - 2) === "asks") &&
        /^(?:of|noun|name)$/.test(focus.signAt(focus.at) ?? "");
      this.atlas.heights.open(isFirst ? [] : subject);
      const before = focus.words[focus.at - 2]?.text ?? "";
      this.atlas.heights.isPlace = (text === "độ cao" ? /^(?:ở|tại)$/u : /^(?:đứng|ngồi|đậu)$/u).test(before);
    },
    slant: () => {
      // "Một cây dừa đứng nghiêng": no upright thing, and nobody tells how far it leans.
      const rest = this.focus.words.slice(this.focus.at);
      const stop = rest.findIndex(({ sign }) => sign === "stop");
      const isTold = rest
        .slice(0, stop < 0 ? undefined : stop)
        .some(({ sign }) => /^(?:turn|number|asked)$/.test(sign));
      const leaning = this.focus.about.filter(({ noun, line }) => noun === "post" && !line);
      if (!isTold && leaning.some(({ pair }) => !pair)) this.focus.lose("a post that leans");
      // "Cây AB bị nghiêng": it stands on the ground, but not upright.
      const tilted = leaning.filter(({ pair }) => pair);
      for (const one of tilted) one.isLeaning = true;
      if (tilted.length > 0) this.focus.open = tilted.map(({ pair }) => this.atlas.seen(pair!));
      const { heights, beings } = this.atlas;
      if (beings.isUpright && !this.atlas.river.isCrossed) this.atlas.looks.isOffLevel ||= !heights.isOpen;
    },
    deep: (word) => {
      const { focus, atlas } = this;
      // "độ sâu của kênh" of which the section is told
      const isSection = !atlas.heights.isDiving && atlas.beings.corners.length === 4;
      if (isSection && !atlas.mentions.isName(focus.at)) return this.acts.high!(word);
      const { heights, beings, mentions } = atlas;
      const next = mentions.isName(focus.at) ? mentions.read(focus.at) : undefined;
      const ends = next?.who[0]?.line?.ends;
      if (ends) {
        focus.at = next!.to;
        // "độ sâu AD" of a pool whose section is ABCD
        if (beings.corners.length === 0) heights.callDepth(ends);
        focus.open = [atlas.seen(ends)];
      } else
        focus.open = focus.places.map((spot) =>
          atlas.ray({ base: heights.surfaceAbove(spot), end: spot, isSeen: true }),
        );
    },
    rise: () => this.atlas.looks.look("rise"),
    sink: () => this.atlas.looks.look("sink"),
    higher: () => void (this.focus.role = "higher"),
    lower: () => void (this.focus.role = "lower"),
    upright: () => {
      const { focus, lines } = this;
      // "bay thẳng đứng lên 40 m đến A"
      if (focus.isGoing && lines.named.length === 0) {
        for (const ray of focus.open) this.atlas.flights.flyUp(ray);
        return;
      }
      // "tựa vào một thân cây thẳng đứng": the tree, not the ladder
      const [last] = this.atlas.mentions.latest;
      if (last && !last.pair && /^(?:post|wall)$/.test(last.noun) && focus.lastTo === focus.at - 1) return;
      // "Từ điểm giữa I của cầu MN thả một vật thẳng đứng xuống"
      if (
        this.atlas.ground &&
        !this.atlas.mentions.latest.some(({ words }) => HANGS.test(words[0] ?? "")) &&
        /^(?:thả|rơi|buông)$/u.test(
          focus.before(focus.at - 1, 3).find(({ sign }) => sign === "idle")?.text ?? "",
        )
      ) {
        focus.lose("what falls upright");
        return;
      }
      const isHung = focus.about.some(({ words }) => HANGS.test(words[0] ?? ""));
      const { heights } = this.atlas;
      for (const { ends } of lines.named)
        if (ends && isHung) heights.hang(ends);
        else if (ends) {
          const { spot } = heights.standUp(ends);
          // "Tại C có cầu nhảy CE thẳng đứng"
          const isHere = focus.signAt(0) === "at" && this.atlas.mentions.isName(1);
          const place = isHere ? ends.find((end) => real(end).name === focus.words[1]!.text) : undefined;
          if (place && !real(spot).name) this.atlas.scene.merge(spot, place);
        }
    },
    flat: () => {
      const { focus, lines, atlas } = this;
      // "ở vị trí nằm ngang OA"
      const next = atlas.mentions.isName(focus.at) ? atlas.mentions.read(focus.at)?.who : undefined;
      const named = next?.some(({ line }) => line?.ends)
        ? next.flatMap(({ line }) => line ?? [])
        : lines.named;
      // "sàn nhà nằm ngang"
      if (!next && focus.words[focus.at - 2]?.noun === "level") return;
      for (const { ends } of named) if (ends) atlas.heights.lieLevel(ends);
      if (named.length === 0 && focus.isGoing) {
        this.ways.setOut();
        for (const ray of focus.open) atlas.flights.flyLevel(ray);
      }
    },
    broken: () => {
      const { focus } = this;
      this.atlas.trees.crack(focus.subject.find(isTall));
    },
    slide: () => void (this.focus.role = "to"),
    below: () => void (this.focus.role = "below"),
    above: () => void (this.focus.role = "above"),
  };
}
