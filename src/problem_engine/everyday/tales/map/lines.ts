/** Roads, fences and banks: who lies on them, where they meet, and what leads to them the shortest way. */
import { areSame, real, type Spot } from "../scene";
import type { Ray } from "./atlas";
import { type Being, canMove, isPoint, isRound, type Line, type Mention } from "./beings";
import { Crossings } from "./crossings";
import type { Focus, Role } from "./focus";
import { Hinges } from "./hinges";
import { Relations } from "./relations";
import { Rims } from "./rims";
import { Rows } from "./rows";

const WATER = /(?<!\p{L})(?:sông|kênh|suối|mương|rạch|bờ|hào)(?!\p{L})/iu;
/** Its bank goes around, and nobody knows where. */
const POND = /(?<!\p{L}|[Đđ]ồng )(?:ao|hồ|đầm)(?!\p{L})/iu;
const STRAIGHT =
  /(?<!\p{L})(?:sông|kênh|suối|mương|rạch|biển|đê|đường thẳng|(?:vuông góc với|song song với|cách|dọc|dọc theo|gần) (?:\p{Ll}+ )?bờ|bờ(?: \p{Ll}+)? thẳng)(?!\p{L})/iu;

const TAKES = /^(?:lấy|chọn|đóng|cắm|đánh dấu)$/u;

export class Lines {
  constructor(private readonly focus: Focus) {
    this.hinges = new Hinges(focus);
    this.rows = new Rows(focus);
    this.relations = new Relations(focus, this);
    this.rims = new Rims(focus, this);
    this.crossings = new Crossings(focus, this);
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
  /** The next places are where one line meets these. */
  cut: readonly Line[] = [];
  private arcs = 0;
  private areChords = false;
  readonly hinges: Hinges;
  readonly rows: Rows;
  readonly relations: Relations;
  readonly rims: Rims;
  readonly crossings: Crossings;
  readonly feet: { readonly of: Spot; readonly line: Line; readonly foot: Spot }[] = [];

  /** "dài 13 m nối A với C" */
  get isJoinedNext(): boolean {
    const { focus } = this;
    return focus.signAt(focus.at) === "length" && focus.signAt(focus.at + 1) === "join";
  }
  get named(): readonly Line[] {
    return this.focus.about.flatMap(({ line }) => ((line?.ends ?? line?.letter) ? [line!] : []));
  }
  get all(): readonly Line[] {
    return this.focus.about.flatMap(({ line }) => line ?? []);
  }

  put(who: readonly Being[], role: Role): void {
    const { focus } = this;
    const { atlas } = focus;
    const { round } = atlas.beings;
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
    // "khoảng cách giữa hai vạch là 5,8 m"
    else if (role === "between" && focus.isMeasured && !focus.isAsked && line.ends && second)
      focus.open = [this.dropOn(line.ends[0], second)];
    // "Tâm I nằm giữa hai tấm lưới AB và CD"
    else if (role === "between" && second && round && focus.places.some((spot) => areSame(spot, round.spot)))
      atlas.tells(
        () => `${lines.map(atlas.lineName).join(" và ")} nằm về hai phía của tâm ${atlas.name(round.spot)}`,
      );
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
    // "Lan thấy AV vuông góc với bờ ao"
    else if (/^(?:be|have|)$/.test(role) || (role === "see" && focus.signAt(focus.at) === "square")) {
      // "Cửa sổ hình tròn có hai thanh chắn AB và CD"
      const isHub = ({ spot }: Being) => !!round && areSame(spot, round.spot);
      const ring = focus.about.find(isRound) ?? (focus.about.some(isHub) ? round : undefined);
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
      // "Tính EA" names no foot on AB, and where two roads meet is none.
      const isCorner = (spot: Spot) =>
        this.focus.atlas.beings.all.filter((one) => one.line?.on.some((own) => areSame(own, spot))).length >
        1;
      if (foot && (line?.ends?.some((own) => areSame(own, foot)) || isCorner(foot))) continue;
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
    const next = rest.slice(0, stop < 0 ? undefined : stop).map(({ sign }) => sign);
    // "đi theo con đường OA được 6 km": to A, where nobody tells how long that is
    const { names, text } = focus.atlas;
    const isSized = () => new RegExp(`${names(ends ?? [])} (?:=|dài)`, "u").test(text);
    const isCut =
      next.some((sign) => /^(?:time|to|at|speed)$/.test(sign)) || (next.includes("length") && isSized());
    const goal = ends?.find((spot) => !!way && !areSame(spot, way.base));
    const isHis = !!way?.who && !more && !!goal && ends!.some((spot) => areSame(spot, way.base));
    if (!isHis || isCut || real(way.end).name) return false;
    focus.atlas.scene.merge(way.end, goal);
    return true;
  }

  /** "chạy trên đường thẳng từ A qua B rồi đến C": all of these lie on it, if the way is straight. */
  private walked: Line | undefined;
  layWalk(ways: readonly Ray[]): void {
    const { walked } = this;
    this.walked = undefined;
    const isStraight = this.focus.words.some(({ text }) => /thẳng$/u.test(text));
    for (const { who, base, end } of walked && isStraight ? ways : []) if (who) walked!.on.push(base, end);
  }

  get isPond(): boolean {
    const { text } = this.focus.atlas;
    return POND.test(text) && !STRAIGHT.test(text);
  }
  private putOn(line: Line, role: Role, isBank: boolean, isGoing: boolean): void {
    const { focus } = this;
    const { atlas } = focus;
    const spots = focus.places;
    // "Tìm trên bờ sông địa điểm C", "Trên bờ hồ thẳng, bạn An đứng ở A": of whom was told before isn't there.
    if (role === "on" && focus.lastTo === 0 && (focus.isAsked || focus.signAt(0) === "on")) {
      focus.ground = line;
      return;
    }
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
    // "trên OB lấy điểm D": not who was told before
    if (
      role === "on" &&
      !isGoing &&
      focus.words.slice(focus.at, focus.at + 3).some(({ text }) => TAKES.test(text))
    ) {
      focus.ground = line;
      return;
    }
    if (role === "on" && isGoing && !line.ends) this.walked = line;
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
      // "S trên MN", which is a tower
      const isIts = ({ pair }: Being) =>
        !!pair && !!line.ends?.every((end) => pair.some((own) => areSame(own, end)));
      const post = atlas.beings.all.find((one) => one.noun === "post" && isIts(one));
      const column = post && atlas.beings.isUpright ? atlas.heights.standing(post) : undefined;
      for (const spot of column ? spots : []) {
        atlas.heights.stack(column!.top, spot);
        atlas.heights.stack(spot, column!.foot);
      }
      if (spots.length > 2) this.rows.put(spots);
      // The row tells already that they lie there.
      if (spots.length > 2 && !line.ends) line.feet.push(...spots.slice(2));
    }
  }
  /** "Trên một con đường thẳng có ba trạm M, N, P theo thứ tự đó", "Bập bênh AB có điểm tựa O" */
  ground(points: readonly Being[]): void {
    const spots = points.map(({ spot }) => spot);
    if (spots.length > 2) this.rows.put(spots);
    else this.focus.ground?.on.push(...spots);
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
    if (one && other && !more) {
      const findCorner = () => one.on.find((spot) => other.on.some((own) => areSame(own, spot)));
      // From where they meet each of them is a side of one angle.
      const call = (corner: Spot) => {
        [one.letter, other.letter] = [`${atlas.name(corner)}x`, `${atlas.name(corner)}y`];
      };
      const known = findCorner();
      if (known) call(known);
      atlas.tells(() => {
        const corner = known ?? findCorner();
        if (!corner) focus.lose("equally far from roads that don't meet");
        else if (!known) call(corner);
        const angle = corner && `góc x${atlas.name(corner)}y`;
        const told = spots.map((spot) => `${atlas.name(spot)} thuộc tia phân giác của ${angle}`);
        return corner ? [`Cho ${angle}`, ...told].join(". ") : "";
      });
    } else if (lines.length === 3 && (corners.length === 3 || corners.length === 0)) {
      const all = corners.length > 0 ? corners : [{}, {}, {}];
      // "khoảng cách từ K đến mỗi con đường"
      for (const [i, line] of lines.entries())
        if (!line.letter && line.on.length === 0) line.ends ??= [all[i]!, all[(i + 1) % 3]!];
      const figure = () => `tam giác ${atlas.names(all)}`;
      for (const spot of spots)
        atlas.tells(() => `Cho ${figure()}. ${atlas.name(spot)} là tâm đường tròn nội tiếp ${figure()}`);
    } else focus.lose("equally far from such lines");
  }

  /** Where that line ends */
  behind = 0;
  /** "vuông góc với AB và AC": all that are told there */
  others: readonly Line[] = [];
  /** The line behind "với", if one is told there */
  next(): Being | undefined {
    const { focus } = this;
    const { mentions } = focus.atlas;
    const found = mentions.read(focus.pastWith);
    this.behind = found?.to ?? focus.at;
    this.others = found?.who.flatMap(({ line }) => line ?? []) ?? [];
    return found && (this.endsOf(found)?.who[0] ?? found.who[0]);
  }
  /** "từ nhà đến bưu điện" */
  fromTo(at: number): { readonly ends: readonly [Spot, Spot]; readonly to: number } | undefined {
    const { focus } = this;
    const { mentions } = focus.atlas;
    const from = focus.signAt(at) === "from" ? mentions.read(at + 1) : undefined;
    const to = from && focus.signAt(from.to) === "to" ? mentions.read(from.to + 1) : undefined;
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

  /** "thanh MN có điểm O ở chính giữa", "đặt một ghế đá tại M" */
  halve(spots: readonly Spot[], ends = this.last?.ends): void {
    const { name, names, tells } = this.focus.atlas;
    this.middle = undefined;
    if (ends) for (const spot of spots) tells(() => `${name(spot)} là trung điểm của ${names(ends)}`);
    else this.focus.lose("halfway between nobody knows what");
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
