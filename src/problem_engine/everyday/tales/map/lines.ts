/** Roads, fences and banks: who lies on them, where they meet, and what leads to them the shortest way. */
import { areSame, real, type Spot } from "../scene";
import type { Word } from "../words";
import type { Ray } from "./atlas";
import { type Being, canMove, isPoint, isRound, type Line, type Mention } from "./beings";
import type { Focus, Role } from "./focus";
import { Hinges } from "./hinges";

const WATER = /(?<!\p{L})(?:sông|kênh|suối|mương|rạch|bờ|hào)(?!\p{L})/iu;
/** Its bank goes around, and nobody knows where. */
const POND = /(?<!\p{L}|[Đđ]ồng )(?:ao|hồ|đầm)(?!\p{L})/iu;
const STRAIGHT =
  /(?<!\p{L})(?:sông|kênh|suối|mương|rạch|biển|đê|đường thẳng|(?:vuông góc với|song song với|cách|dọc|dọc theo|gần) (?:\p{Ll}+ )?bờ)(?!\p{L})/iu;
/** "tay vịn AB song song với thanh dưới CD" */
const UPPER = "tay vịn";
const LOWER = "(?:thanh|xà|gióng|nan)(?: ngang)? dưới";
const EDGE = /^(?:bờ|mép|vành|viền|rìa)/u;

/** "góc xOy" */
const angleOf = ({ letter: one = "" }: Line, { letter: other = "" }: Line): string =>
  `góc ${one[1]}${one[0]}${other[1]}`;

export class Lines {
  constructor(private readonly focus: Focus) {
    this.hinges = new Hinges(focus);
  }

  /** Several that have no name: "hai con đường", "ba con đường" */
  roads: readonly Line[] = [];
  /** The last two, where they were told together */
  both: readonly Line[] | undefined;
  /** The last one that was spoken of */
  last: Line | undefined;
  /** "Ở giữa lối đi AC, người ta đặt một ghế đá tại M" */
  middle: readonly [Spot, Spot] | undefined;
  /** "điểm gần T nhất": to whom */
  nearest: Being | undefined;
  /** An arc, by its ends */
  arc: readonly Spot[] | undefined;
  /** The next places are where one line meets several. */
  isRow = false;
  private arcs = 0;
  private areChords = false;
  /** "con đường nối A với B": it waits for its ends. */
  joined: { readonly line?: Line; readonly ends: Spot[] } | undefined;
  readonly hinges: Hinges;
  private readonly feet: { readonly of: Spot; readonly line: Line; readonly foot: Spot }[] = [];

  get named(): readonly Line[] {
    return this.focus.about.flatMap(({ line }) => ((line?.ends ?? line?.letter) ? [line!] : []));
  }
  private get all(): readonly Line[] {
    return this.focus.about.flatMap(({ line }) => line ?? []);
  }

  put(who: readonly Being[], role: Role): void {
    const { focus } = this;
    const { atlas } = focus;
    const lines = who.flatMap((one) => one.line ?? []);
    const [line, second] = lines;
    if (!line) return;
    const before = this.last;
    const isRope = focus.about[0]?.words[0] === "dây";
    const isFence = before && !before.ends && !before.letter && !focus.isGoing && !isRope;
    this.last = line;
    this.both = line.ends && second?.ends ? [line, second] : undefined;
    // "hai đường ray song song a và b", "hai thanh chắn song song AB và CD"
    const isParallel = focus.before(focus.at, 8).some(({ sign }) => sign === "parallel");
    const areCalled =
      lines.every(({ letter, ends }) => letter || (ends && isParallel && this.roads.length > 1)) &&
      this.roads.every(({ ends, letter }) => !ends && !letter);
    if (second && areCalled && this.roads.length === lines.length) {
      for (const [i, road] of this.roads.entries()) {
        const { letter, ends } = lines[i]!;
        if (letter) road.letter = letter;
        else {
          road.ends = ends!;
          if (this.areChords) for (const spot of ends!) atlas.rims.push({ spot });
        }
        who[i]!.line = road;
      }
      [focus.about, focus.isTold] = [who, false];
      focus.open = lines.flatMap(({ ends }) => (ends ? [atlas.seen(ends)] : []));
      return;
    }
    const isNameless = !line.ends && !line.letter;
    if (second && isNameless) this.roads = lines;
    const isBank = who[0]!.noun === "bank";
    // "khinh khí cầu lơ lửng phía trên đoạn AB"
    if (role === "on" && atlas.beings.isUpright && focus.subject.some(({ noun }) => noun === "air")) {
      atlas.heights.onGround(line.ends ?? []);
      return;
    }
    // "đạp xe lên dốc SD rồi xuống dốc DT"
    if (role === "to" && line.ends && who[0]!.words.includes("dốc")) {
      atlas.seen(line.ends);
      return;
    }
    const isGoing = focus.isGoing && focus.open.some((ray) => ray.who);
    if (this.hinges.take(line)) return;
    if (role === "to" && line.ends && atlas.ladders.callSlid(line.ends)) return;
    else if (role === "equal") this.putAmid(lines);
    else if (role === "wide" && line.ends && WATER.test(atlas.text)) atlas.river.across.push(line.ends);
    else if (/^(?:on|at|near|in)$/.test(role)) this.putOn(line, role, isBank, isGoing);
    else if (role === "to" && isGoing) {
      const isDrifting = isBank && atlas.river.isDrifting;
      for (const ray of focus.open) {
        const { end } = ray;
        // Whom the water carries away lands on the other bank.
        if (isDrifting) atlas.river.cross(ray);
        else line.on.push(end);
        focus.visited.add(end);
      }
      focus.meeting = isDrifting ? [] : [line];
    } else if (role === "to" && focus.view.length === 0 && focus.about.some(canMove)) focus.meeting = [line];
    // "Bưu điện M nằm chính giữa đoạn đường AB", but "Ở giữa lối đi AC, người ta đặt …"
    else if (role === "halfway" && line.ends && focus.hasSubject && focus.places.length > 0)
      this.halve(focus.places, line.ends);
    else if (/^(?:between|halfway)$/.test(role) && line.ends) this.middle = line.ends;
    // "hàng rào dọc theo đường chéo AC"
    else if (role === "along" && isFence && line.ends) before!.ends = line.ends;
    else if (role === "along" && focus.open.length === 0 && !focus.isGoing) focus.ground = line;
    else if (role === "along" && this.leadsTo(line)) return;
    else if (role === "along") for (const { base, end } of focus.open) line.on.push(base, end);
    // "Vạch EF song song với lưới và cách lưới 3 m"
    else if (role === "far" && focus.places.length === 0 && this.named[0]?.ends)
      focus.open = [this.dropOn(this.named[0].ends[0], line)];
    else if (role === "far") {
      focus.open = focus.places.map((spot) => this.dropOn(spot, line));
      this.waiting = focus.open;
    } else if (role === "to" && !focus.isMeasured && !focus.isShortest) focus.meeting = [line];
    else if (role === "to") {
      const { named } = this;
      focus.open = focus.view.map(({ spot }) => this.dropOn(spot, line));
      this.waiting = focus.open;
      this.callFeet(named);
      focus.foot = focus.open[0]?.base;
      focus.meeting = [line];
    } else if (role === "be" && !line.ends) this.call(who[0]!, isBank);
    else if (/^(?:be|have|)$/.test(role)) {
      // "Cửa sổ hình tròn có hai thanh chắn AB và CD"
      const [ring] = focus.about.filter(isRound);
      const bars = lines.flatMap(({ ends }) => ends ?? []);
      this.areChords = role === "have" && !!ring;
      if (this.areChords && !bars.some((end) => areSame(end, ring!.spot)))
        for (const spot of bars) atlas.rims.push({ spot });
      this.speakOf(who, isNameless, isGoing);
      focus.isTold ||= role === "be";
    }
  }

  /** "AC là con đường chính", "Đường thẳng d biểu diễn bờ sông" */
  private call(one: Being, isBank: boolean): void {
    const [own] = this.named;
    if (!own) return;
    if (isBank && own.letter) one.line!.letter = own.letter;
    else if (!one.line!.ends && !one.line!.letter) one.line = own;
  }

  /** "khoảng cách CH từ tàu đến bờ", "cách bờ sông lần lượt AH và BK": the shortest ways, and so their feet, have names. */
  private waiting: readonly Ray[] = [];
  private callFeet(lines: readonly Line[]): void {
    for (const { base, end } of this.waiting) {
      const own = lines.find(({ ends }) => ends?.some((spot) => areSame(spot, end)))?.ends;
      const foot = own?.find((spot) => !areSame(spot, end));
      const line = this.feet.find((one) => areSame(one.foot, base))?.line;
      // "Tính EA" names no foot on AB.
      if (line?.ends?.some((own) => !!foot && areSame(own, foot))) continue;
      if (foot && !real(base).name) this.focus.atlas.scene.merge(base, foot);
    }
  }

  private speakOf(who: readonly Being[], isNameless: boolean, isGoing: boolean): void {
    const { focus } = this;
    const { atlas } = focus;
    this.callFeet(who.flatMap(({ line }) => line ?? []));
    const ends = who.flatMap(({ line }) => (line?.ends ? [line.ends] : []));
    if (isNameless && isGoing) return;
    // "từ B đi dọc bờ sông một đoạn BC"
    const isPart = focus.before(focus.at, 4).some(({ text }) => /^(?:đoạn|khoảng|quãng|thêm)$/u.test(text));
    const [way] = isGoing && isPart ? focus.open : [];
    const goal = ends[0]?.find((spot) => !!way && !areSame(spot, way.base));
    const isLeg =
      !!way?.who && !!goal && ends.length === 1 && ends[0]!.some((spot) => areSame(spot, way.base));
    if (isLeg && !real(way.end).name) {
      atlas.scene.merge(way.end, goal);
      return;
    }
    const isArc = focus.words
      .slice(Math.max(0, focus.at - 4), focus.at - 1)
      .some(({ text }) => /cung/iu.test(text));
    if (this.arc && ends[0] && isArc) {
      // "hai cung tròn tâm O là cung AB và cung CD": each has its own radius.
      if (this.arcs === 0) for (const spot of ends[0]) atlas.rims.push({ spot });
      else focus.lose("an arc within another");
      this.arcs += 1;
      this.arc = ends[0];
      return;
    }
    focus.about = focus.isTold ? who : [...focus.about, ...who];
    focus.open = focus.about.flatMap(({ line }) => (line?.ends ? [atlas.seen(line.ends)] : []));
    focus.isTold = false;
    if (isNameless && this.all.length === 2) this.roads = this.all;
  }

  /** "bơi theo đường thẳng MB": to B, unless he is told to go only so far */
  private leadsTo({ ends }: Line): boolean {
    const { focus } = this;
    const [way, more] = focus.open;
    const rest = focus.words.slice(focus.at);
    const stop = rest.findIndex(({ sign }) => sign === "stop");
    const isCut = rest
      .slice(0, stop < 0 ? undefined : stop)
      .some(({ sign }) => /^(?:length|time|to|at|speed)$/.test(sign));
    const goal = ends?.find((spot) => !!way && !areSame(spot, way.base));
    const isHis = !!way?.who && !more && !!goal && ends!.some((spot) => areSame(spot, way.base));
    if (!isHis || isCut || real(way.end).name) return false;
    focus.atlas.scene.merge(way.end, goal);
    return true;
  }

  private get isPond(): boolean {
    const { text } = this.focus.atlas;
    return POND.test(text) && !STRAIGHT.test(text);
  }
  private putOn(line: Line, role: Role, isBank: boolean, isGoing: boolean): void {
    const { focus } = this;
    const { atlas } = focus;
    const spots = focus.places;
    // "Nhà ở gần con kênh" isn't on its bank.
    const beside = focus.words.slice(0, focus.at).findLast(({ sign }) => sign === "near");
    if (role === "near" && beside?.text === "gần") return;
    if (isBank && role === "in" && !isGoing) {
      // "một cây cầu thẳng MN bắc qua sông"
      const [bridge] = this.named;
      if (bridge?.ends) atlas.river.cross({ base: bridge.ends[0], end: bridge.ends[1] });
      return;
    }
    if (isBank && role === "on" && !isGoing && spots.length > 0 && this.isPond) return;
    if (isBank && role === "in") for (const ray of focus.open) atlas.river.cross(ray);
    else if (isGoing && !focus.last) return;
    else if (this.nearest) {
      atlas.scene.merge(focus.about[0]!.spot, this.dropOn(this.nearest.spot, line).base);
      this.nearest = undefined;
    } else if (spots.length === 0) focus.ground = line;
    else {
      // "Giấy dán từ C đến A trên nan OA"
      const [way] = focus.open;
      const isCorner = way && atlas.beings.corners.some(({ spot }) => areSame(spot, way.base));
      const isWay =
        way &&
        line.ends &&
        !isCorner &&
        focus.view.some(({ spot }) => spot === way.base) &&
        areSame(way.end, spots[0]!);
      line.on.push(...(isWay ? [way.base] : []), ...spots);
      if (spots.length > 2) this.inRow(spots);
      // The row tells already that they lie there.
      if (spots.length > 2 && !line.ends) line.feet.push(...spots.slice(2));
    }
  }
  /** "Trên một con đường thẳng có ba trạm M, N, P theo thứ tự đó", "Bập bênh AB có điểm tựa O" */
  ground(points: readonly Being[]): void {
    const spots = points.map(({ spot }) => spot);
    if (spots.length > 2) this.inRow(spots);
    else this.focus.ground?.on.push(...spots);
  }
  /** The last places that were told in their order */
  row: readonly Spot[] = [];
  /** "Khoảng cách giữa hai bậc liền nhau đều bằng nhau": then each row is told in its order. */
  private isSpaced = false;
  space(): void {
    const { row } = this;
    const { names, tells } = this.focus.atlas;
    this.isSpaced = true;
    const gaps = () => row.slice(1).map((end, i) => names([row[i]!, end]));
    tells(() => gaps().join(" = "));
    tells(() => this.sayRails());
  }
  /** The two bars between which such rungs lie are drawn, and don't cross. */
  private sayRails(): string {
    const { name, names, heights } = this.focus.atlas;
    const [one, other] = heights.rows.filter(({ length }) => length === this.row.length).slice(-2);
    if (!one || !other) return "";
    const [from, to] = [one[0]!, one.at(-1)!];
    const rail = names([other[0]!, other.at(-1)!]);
    return `Nối ${names([from, to])}. Nối ${rail}. ${name(from)} và ${name(to)} nằm cùng phía đối với ${rail}`;
  }
  inRow(spots: readonly Spot[]): void {
    this.row = spots;
    this.focus.atlas.heights.rows.push(spots);
    const { atlas, words } = this.focus;
    const isOrdered = words.some(({ text }) => /thứ tự/u.test(text));
    atlas.tells(
      () =>
        `${spots.map(atlas.name).join(", ")} thẳng hàng${isOrdered || this.isSpaced ? " theo thứ tự đó" : ""}`,
    );
  }

  /** "bóng đập vào thành bàn rồi bật đến G": both are on the same side of it. */
  keepBeside(): void {
    const { atlas } = this.focus;
    const bounced = this.feet.filter(
      ({ line }) => line === atlas.beings.all.find(({ noun }) => noun === "bank")?.line,
    );
    const [one, other] = bounced.map(({ of }) => of);
    if (!/(?<!\p{L})(?:đập|bật|va)(?!\p{L})/u.test(atlas.text) || !one || !other || areSame(one, other))
      return;
    atlas.tells(
      () =>
        `${atlas.name(one)} và ${atlas.name(other)} nằm cùng phía đối với ${atlas.lineName(bounced[0]!.line)}`,
    );
  }

  /** The shortest way to a line */
  dropOn(spot: Spot, line: Line): Ray {
    const { atlas } = this.focus;
    const known = this.feet.find((one) => one.line === line && areSame(one.of, spot))?.foot;
    const foot = known ?? {};
    if (!known) {
      this.feet.push({ of: spot, line, foot });
      line.on.push(foot);
      line.feet.push(foot);
      const told = () =>
        `${atlas.names([spot, foot])} vuông góc với ${atlas.lineName(line)} tại ${atlas.name(foot)}`;
      atlas.tells(told);
    }
    return atlas.ray({ base: foot, end: spot, isSeen: true });
  }

  /** How far two edges are from each other, wherever that is */
  between(one: Line, other: Line): Ray {
    const gap: Ray = { base: {}, end: {} };
    const { tells, lineName, sizeOf } = this.focus.atlas;
    tells(() =>
      gap.length === undefined
        ? ""
        : `khoảng cách giữa ${lineName(one)} và ${lineName(other)} bằng ${sizeOf(gap.length)}`,
    );
    return gap;
  }

  /** "cách đều ba con đường", "cách đều hai con đường" */
  private putAmid(lines: readonly Line[]): void {
    const { focus } = this;
    const { atlas } = focus;
    const spots = focus.places;
    const ends = [...new Set(lines.flatMap((line) => line.ends ?? []))];
    const corners = ends.length === 3 ? ends : atlas.beings.corners.map(({ spot }) => spot);
    const [one, other, more] = lines;
    const [own] = this.all;
    // "con đường Ot cách đều hai con đường kia"
    if (one && other && !more && own && spots.length === 0)
      atlas.tells(() => `${atlas.lineName(own)} là tia phân giác của ${angleOf(one, other)}`);
    else if (one && other && !more)
      atlas.tells(() => {
        const corner = one.on.find((spot) => other.on.some((own) => areSame(own, spot)));
        if (!corner) focus.lose("equally far from roads that don't meet");
        const angle = corner && `góc x${atlas.name(corner)}y`;
        const told = spots.map((spot) => `${atlas.name(spot)} thuộc tia phân giác của ${angle}`);
        return corner ? [`Cho ${angle}`, ...told].join(". ") : "";
      });
    else if (lines.length === 3 && (corners.length === 3 || corners.length === 0)) {
      const all = corners.length > 0 ? corners : [{}, {}, {}];
      const figure = () => `tam giác ${atlas.names(all)}`;
      for (const spot of spots)
        atlas.tells(() => `Cho ${figure()}. ${atlas.name(spot)} là tâm đường tròn nội tiếp ${figure()}`);
    } else focus.lose("equally far from such lines");
  }

  putRound(round: Being, role: Role): void {
    const { focus } = this;
    const { name, tells, scene } = focus.atlas;
    const isOnIt = (spot: Spot) => `${name(spot)} thuộc đường tròn (${scene.nameOf(round.spot, "O")})`;
    if (round.words.includes("cung") || /cung/u.test(focus.words[focus.at - 1]?.text ?? "")) this.arc = [];
    // "Nhịp cầu có dạng một cung tròn": that is what the bridge is.
    const [thing] = focus.about;
    if (
      /^(?:be|have)$/.test(role) &&
      thing &&
      !thing.line?.ends &&
      !real(thing.spot).name &&
      !canMove(thing)
    ) {
      round.words = thing.words;
      focus.atlas.beings.all.splice(focus.atlas.beings.all.indexOf(thing), 1);
    }
    // "Trạm đặt tại T phủ sóng trong vùng hình tròn bán kính 5 km"
    const [own] = focus.places;
    const isCovered = role === "have" && /^(?:vùng|phạm)$/u.test(round.words[0] ?? "");
    if ((role === "in" || isCovered) && own && !real(round.spot).name) scene.merge(round.spot, own);
    // "đoạn đường AB nằm trong vùng phủ sóng"
    const [line] = this.named;
    if (role === "in" && line?.ends && !own) for (const spot of line.ends) focus.atlas.rims.push({ spot });
    else if (/^(?:on|at|near)$/.test(role) && !focus.hasSubject && EDGE.test(focus.words[1]?.text ?? ""))
      focus.rim = round;
    // "Một con đường đi qua vùng phủ sóng": of the road more is told.
    else if (role === "in" && this.all.length > 0) return;
    else if (/^(?:on|at|near)$/.test(role)) for (const spot of focus.places) tells(() => isOnIt(spot));
    else focus.about = [round];
  }

  /** Where lines that were told of meet, or where the shortest way to one of them ends */
  meetAt(points: readonly Being[]): void {
    const { focus } = this;
    const { atlas } = focus;
    const lines = focus.meeting;
    for (const { end } of focus.open) focus.visited.delete(end);
    const spots = points.map(({ spot }) => spot);
    const [spot] = spots;
    focus.meeting = [];
    if (focus.foot && spot) {
      atlas.scene.merge(focus.foot, spot);
      focus.foot = undefined;
    } else if (lines.length === 3 && points.length === 3) {
      atlas.beings.corners = points;
      atlas.tells(() => `Cho tam giác ${atlas.names(spots)}`);
    } else {
      const [one, other] = lines.filter(({ ends }) => ends);
      if (!one || !other) for (const { on } of lines) on.push(...spots);
      const [road, another] = lines;
      // Where nobody lives on them, they are drawn by letters.
      const isEmpty = ({ on, ends }: Line) => !ends && new Set(on.map(real)).size < 2;
      if (road && another && spot)
        atlas.tells(() =>
          isEmpty(road) || isEmpty(another)
            ? `${atlas.lineName(road)} cắt ${atlas.lineName(another)} tại ${atlas.name(spot)}`
            : "",
        );
      if (one && other && spot)
        atlas.tells(() => `${atlas.lineName(one)} cắt ${atlas.lineName(other)} tại ${atlas.name(spot)}`);
      // "hai chân bàn AD và BC bắt chéo": neither goes on beyond where they are fixed.
      if (one?.ends && other?.ends && spot && focus.words.some(({ text }) => /chéo|vít|chốt/u.test(text)))
        for (const { ends } of [one, other])
          atlas.tells(() => `${atlas.name(spot)} nằm giữa ${ends!.map(atlas.name).join(" và ")}`);
      if (focus.isGoing) focus.come(focus.movers, points);
    }
  }

  /** Where that line ends */
  private behind = 0;
  /** "vuông góc với AB và AC": all that are told there */
  private others: readonly Line[] = [];
  /** The line behind "với", if one is told there */
  private next(): Being | undefined {
    const { focus } = this;
    const { beings } = focus.atlas;
    const found = beings.read(focus.signAt(focus.at) === "with" ? focus.at + 1 : focus.at);
    this.behind = found?.to ?? focus.at;
    this.others = found?.who.flatMap(({ line }) => line ?? []) ?? [];
    return found && (this.endsOf(found)?.who[0] ?? found.who[0]);
  }
  /** "từ nhà đến bưu điện" */
  fromTo(at: number): { readonly ends: readonly [Spot, Spot]; readonly to: number } | undefined {
    const { focus } = this;
    const { beings } = focus.atlas;
    const from = focus.signAt(at) === "from" ? beings.read(at + 1) : undefined;
    const to = from && focus.signAt(from.to) === "to" ? beings.read(from.to + 1) : undefined;
    const [one, other] = [from?.who[0], to?.who[0]];
    return one && other && isPoint(one) && isPoint(other)
      ? { ends: [one.spot, other.spot], to: to!.to }
      : undefined;
  }
  /** "đường từ nhà đến bưu điện" */
  endsOf({ who, to: at }: Mention): Mention | undefined {
    const way = who[0]?.line ? this.fromTo(at) : undefined;
    const line = way && { ends: way.ends, on: [], feet: [] };
    return line && { who: [this.focus.atlas.beings.add("way", [], { line })], to: way.to };
  }

  /** "AG cắt BC tại D", "gặp đê tại H" */
  meet({ text }: Word): void {
    const { focus } = this;
    // "Đại lộ Hòa Bình cắt ba con phố này lần lượt tại A, B, C"
    const found = focus.atlas.beings.read(focus.signAt(focus.at) === "with" ? focus.at + 1 : focus.at);
    const isCut = (who: readonly Being[]) => who.length > 2 && who.every(({ line }) => line);
    if (found && (isCut(found.who) || (isCut(focus.about) && found.who[0]?.line))) {
      [focus.at, focus.meeting, this.isRow] = [found.to, [], true];
      return;
    }
    const next = this.next();
    const other = next?.line;
    const { all } = focus.atlas.beings;
    // "Lối đi băng qua công viên hình tròn, cắt đường viền tại P và Q"
    const way = next && isRound(next) ? all.findLast(({ noun }) => noun === "way") : undefined;
    const road = focus.about.find(({ line }) => line) ?? way;
    // "Con đường cắt đường tròn giới hạn tại A và B"
    if (next && isRound(next) && road) {
      focus.about = [road, next];
      focus.at = focus.atlas.beings.read(focus.signAt(focus.at) === "with" ? focus.at + 1 : focus.at)!.to;
      return;
    }
    // "từ B vuông góc với AC, gặp nó tại H"
    if (focus.foot && !other) return;
    // "thì gặp đảo B"
    if (focus.isGoing && /^gặp$/u.test(text) && !other) focus.role = "to";
    else if (other) {
      const [own] = this.all;
      focus.meeting = own && own !== other ? [own, other] : [other];
      focus.at = focus.atlas.beings.read(focus.signAt(focus.at) === "with" ? focus.at + 1 : focus.at)!.to;
    } else this.cross(text);
  }
  /** "Hai con đường cắt nhau tại O" */
  cross(text: string): void {
    const { focus } = this;
    // "Hai phà gặp nhau tại O"
    const ways = focus
      .waysOf(focus.about)
      .map(({ base, end }): Line => ({ ends: [base, end], on: [], feet: [] }));
    const lines = [this.all, ways, this.roads].find((all) => all.length > 1) ?? [];
    if (lines.length > 1) focus.meeting = lines;
    else if (!focus.isAsked && !focus.isYesNo) focus.lose(`${text} of nobody knows what`);
  }

  /** "AB vuông góc với bờ", "mở lối đi vuông góc với đê", "theo hai hướng vuông góc": what isn't told of two lines is an angle. */
  square(): boolean {
    const { focus } = this;
    const { atlas } = focus;
    // "bơi theo đường thẳng MA vuông góc với bờ đối diện tại A"
    const beyond = focus.signAt(focus.at) === "with" ? focus.at + 1 : focus.at;
    const [across] = this.named.length > 0 ? this.named : [this.last];
    if (/^(?:farbank|banks)$/.test(focus.signAt(beyond) ?? "") && across?.ends) {
      atlas.river.across.push(across.ends);
      focus.at = beyond + 1;
      return true;
    }
    const other = this.next();
    const line = other?.line;
    if (!line) return false;
    const [own] = this.named;
    const isAcross =
      other.noun === "bank" &&
      !line.ends &&
      own?.ends &&
      !line.on.some((spot) => own.ends!.every((end) => end !== spot));
    // "Các điểm H, B, C nằm trên một đường thẳng vuông góc với AH"
    const [first, next] = focus.signAt(focus.at - 2) === "row" ? this.row : [];
    if (first && next) {
      atlas.tells(() => `${atlas.names([first, next])} vuông góc với ${atlas.lineName(line)}`);
      return true;
    }
    const from = focus.view[0]?.spot ?? focus.last?.being.spot;
    const isOn = from && [...(line.ends ?? []), ...line.on].some((spot) => areSame(spot, from));
    if (own && isAcross && atlas.river.isCrossed) atlas.river.across.push(own.ends!);
    else if (own) this.relate("vuông góc với", line);
    else if (focus.isGoing && other.noun === "bank" && atlas.river.isDrifting) return true;
    else if (focus.isGoing || isOn)
      for (const { base, end } of focus.open)
        atlas.tells(() => `${atlas.names([base, end])} vuông góc với ${atlas.lineName(line)}`);
    else if (from) {
      focus.foot = this.dropOn(from, line).base;
      focus.meeting = [line];
    } else return false;
    return true;
  }
  parallel({ text }: Word): void {
    const { focus } = this;
    const other = this.next()?.line;
    const [one, two, more] = focus.isGoing ? focus.open : [];
    const { tells, names } = focus.atlas;
    if (other && this.named.length > 0) {
      this.relate("song song với", other);
      for (const line of this.named) this.layAbove(line, other);
    } else if (this.roads.length === 2) this.relateRoads();
    // "Ba con phố AD, BE, CF song song"
    else if (!other && this.named.length > 1) {
      const { named } = this;
      const { lineName } = focus.atlas;
      for (const [i, road] of named.slice(1).entries())
        tells(() => `${lineName(named[i]!)} song song với ${lineName(road)}`);
      this.layAbove(named[0]!, named[1]!);
    } else if (!other && one && two && !more)
      tells(() => `${names([one.base, one.end])} song song với ${names([two.base, two.end])}`);
    else if (!focus.isAsked && !focus.isYesNo && focus.signAt(focus.at - 2) !== "banks")
      focus.lose(`${text} of nobody knows what`);
  }
  private relate(how: string, other: Line): void {
    const { tells, lineName, name, beings } = this.focus.atlas;
    const isCorner = (spot: Spot) => beings.corners.some((one) => areSame(one.spot, spot));
    // In a triangle, AH leads to the side that it is square to.
    // "Kẻ BH vuông góc với OA tại H"
    const { focus } = this;
    const at = focus.signAt(this.behind) === "at" ? beings.read(this.behind + 1)?.who : undefined;
    const toldIn = ({ ends }: Line) =>
      how.startsWith("vuông") ? at?.find(({ spot }) => ends?.some((end) => areSame(end, spot))) : undefined;
    const footOf = ({ ends: [from, to] = [] }: { ends?: readonly Spot[] }) =>
      how.startsWith("vuông") && beings.corners.length === 3 && from && to && isCorner(from) && !isCorner(to)
        ? ` tại ${name(to)}`
        : "";
    if (focus.isAsked) return;
    const { named, others } = this;
    // "HM và HN vuông góc với AB và AC": each with its own
    const areEach = named.length > 1 && others.length === named.length;
    for (const [i, line] of named.entries())
      for (const own of areEach ? [others[i]!] : others.includes(other) ? others : [other])
        tells(() => {
          const place = toldIn(line);
          const foot = place ? ` tại ${name(place.spot)}` : own.ends?.every(isCorner) ? footOf(line) : "";
          return `${lineName(line)} ${how} ${lineName(own)}${foot}`;
        });
  }
  /** Of two bars that have names for it, one is drawn above the other. */
  private layAbove({ ends: one }: Line, { ends: other }: Line): void {
    const { tells, text, name, names, beings } = this.focus.atlas;
    if (!one || !other || beings.isUpright) return;
    const isCalled = (how: string, ends: readonly Spot[]) =>
      new RegExp(`(?<!\\p{L})${how} ${names(ends)}(?!\\p{L})`, "iu").test(text);
    const lay = (high: readonly [Spot, Spot], low: readonly [Spot, Spot]) =>
      isCalled(UPPER, high) || isCalled(LOWER, low)
        ? `${names(high)} nằm ngang. ${name(high[0])} nằm phía trên ${name(low[0])}`
        : "";
    tells(() => lay(one, other) || lay(other, one));
  }
  private relateRoads(): void {
    const [one, other] = this.roads;
    const { tells, lineName } = this.focus.atlas;
    tells(() => `${lineName(one!)} song song với ${lineName(other!)}`);
    this.layAbove(one!, other!);
  }

  /** "con đường nối A với B" */
  join(points: readonly Being[]): void {
    const { atlas } = this.focus;
    const { joined } = this;
    const [from] = joined!.ends;
    joined!.ends.push(...points.map(({ spot }) => spot));
    const [one, other] = joined!.ends;
    if (!one || !other) return;
    this.joined = undefined;
    // "nối đầu A với ba vòng sắt B, C, D"
    if (from && points.length > 1) {
      this.focus.open = points.map(({ spot }) => atlas.seen([from, spot]));
      return;
    }
    if (joined!.line) joined!.line.ends = [one, other];
    this.focus.open = [atlas.ray({ base: one, end: other, isSeen: true })];
  }

  /** "Từ M hai tia nhìn tiếp xúc với bờ hồ, các tiếp điểm là A và B" */
  tangents: { readonly from: Spot; readonly ring: Being } | undefined;
  touchAt(spots: readonly Spot[]): void {
    const { from, ring } = this.tangents!;
    const { name, names, tells } = this.focus.atlas;
    this.tangents = undefined;
    const ways = () => spots.map((spot) => names([from, spot])).join(" và ");
    tells(() => `Từ ${name(from)} kẻ hai tiếp tuyến ${ways()} với đường tròn (${name(ring.spot)})`);
  }

  /** "hai dây AB và AC cắm xuống sân tại B và C": there they end, but "cắt bờ tại M" tells what lies on one of them. */
  end(roads: readonly Line[], points: readonly Being[]): void {
    const isEnd = ({ ends }: Line) => !!ends?.some((end) => points.some(({ spot }) => areSame(spot, end)));
    if (roads.length === 0) return;
    if (!roads.every(isEnd)) for (const { on } of roads) on.push(...points.map(({ spot }) => spot));
    else if (this.focus.atlas.beings.isUpright)
      this.focus.atlas.heights.onGround(points.map(({ spot }) => spot));
  }

  /** "thanh MN có điểm O ở chính giữa", "đặt một ghế đá tại M" */
  halve(spots: readonly Spot[], ends = this.last?.ends): void {
    const { name, names, tells } = this.focus.atlas;
    this.middle = undefined;
    if (ends) for (const spot of spots) tells(() => `${name(spot)} là trung điểm của ${names(ends)}`);
    else this.focus.lose("halfway between nobody knows what");
  }

  /** "A và B cùng phía của con đường": of a pond or a hill nobody knows where its sides are. */
  aside(side: string): void {
    const { focus } = this;
    const { beings, name, tells, lineName } = focus.atlas;
    const next = /^(?:of|with|to)$/.test(focus.signAt(focus.at) ?? "") ? focus.at + 1 : focus.at;
    const border = beings.read(next)?.who[0];
    const line = border?.noun === "bank" && this.isPond ? undefined : border?.line;
    // "chúng ở cùng phía của kênh": not those that lie on it
    const isOff = (all: readonly Being[]) =>
      all.length === 2 &&
      all.every(isPoint) &&
      !all.some(({ spot }) => line?.on.some((own) => areSame(own, spot)));
    const spots = [focus.about, ...focus.pairs.toReversed()].find(isOff)?.map(({ spot }) => spot) ?? [];
    const { heights } = focus.atlas;
    // "C và D nằm trên mặt đất ở hai phía của cột"
    const isAround = side === "khác" && beings.isUpright && border?.noun === "post" && spots.length === 2;
    if (isAround && !spots.some((spot) => areSame(spot, border.spot) || heights.isUpper(spot))) {
      const { foot } = heights.standing(border);
      heights.onGround(spots);
      tells(() => `${name(foot)} nằm giữa ${spots.map(name).join(" và ")}`);
    }
    if (line && spots.length === 2)
      tells(() => `${spots.map(name).join(" và ")} nằm ${side} phía đối với ${lineName(line)}`);
    focus.role = "of";
  }

  /** What several are called: "AB và đường tròn (O)" */
  sayAll = (who: readonly Being[]): string => {
    const { name, lineName } = this.focus.atlas;
    const names = who.map((one) =>
      one.line ? lineName(one.line) : isRound(one) ? `đường tròn (${name(one.spot)})` : name(one.spot),
    );
    return names.length > 1 ? `${names.slice(0, -1).join(", ")} và ${names.at(-1)}` : names.join("");
  };
}
