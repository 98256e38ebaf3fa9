/** How long, how wide and how far apart, and between what an angle is. */
import { real } from "../scene";
import type { Word } from "../words";
import { type Being, isPoint, isRound, type Line } from "./beings";
import type { Clause } from "./clause";
import { type Acts, type Desk, Topic } from "./topic";
import type { Ways } from "./ways";

export class Sizes extends Topic {
  constructor(
    desk: Desk,
    private readonly clause: Clause,
    private readonly ways: Ways,
  ) {
    super(desk);
  }

  private readLength(word: Word): void {
    const { atlas, focus } = this;
    const { role } = focus;
    const metres = word.value!;
    focus.role = "";
    if (atlas.heights.isOpen) focus.open = this.clause.raysUp();
    if (focus.open.length === 0) focus.open = atlas.ladders.slidWay(focus.about);
    // "bắn trúng mục tiêu B cách 5 km": from whoever is told of there
    if (role === "far" && focus.open.length === 0 && focus.view.length > 0)
      focus.open = focus.pair(focus.view, focus.subject.filter(isPoint));
    // "ở bờ bên kia của một khúc sông rộng 250 m"
    const isBank = focus.words[focus.at - 3]?.noun === "bank";
    const several =
      focus.view.length === 0 && focus.about.length > 1
        ? focus.about.filter((one) => isRound(one) || isPoint(one))
        : [];
    if (role === "radius" && several.length > 1) {
      // "Hai bánh xe có tâm A và B, bán kính 10 cm và 20 cm"
      const sizes = focus.listed(word);
      for (const [i, one] of several.entries()) {
        const round = isRound(one) ? one : atlas.beings.add("round", ["vùng"], { spot: one.spot });
        round.radius = sizes[Math.min(i, sizes.length - 1)]!;
      }
    } else if (role === "radius" || role === "diameter") {
      // "Ra-đa O phát hiện tàu trong bán kính 50 km"
      const [place] = focus.view;
      const centre = (focus.isSeen && focus.eyes[0]?.spot) || place?.spot || focus.places[0] || {};
      const round = atlas.beings.round ?? atlas.beings.add("round", [], { spot: centre });
      if (!real(round.spot).name) atlas.scene.merge(round.spot, centre);
      round.radius = role === "radius" ? metres : metres / 2;
    } else if (this.ways.peg) {
      atlas.beings.add("round", [], { spot: this.ways.peg.spot, radius: metres });
      this.ways.peg = undefined;
    } else if (role === "wide" && (isBank || focus.about.some(({ noun }) => noun === "bank")))
      atlas.river.width = metres;
    else if (role === "wide" && focus.open.length === 0) this.readGate(metres);
    else {
      // "30 bước về phía đông, 40 bước về phía bắc"
      const isSized = focus.open.some(({ length }) => length !== undefined);
      if (isSized && focus.isGoing) this.ways.setOut();
      if (isSized && !focus.isGoing) focus.lose(`${word.text} belongs to nothing`);
      focus.deal(word, (ray, size) => void (ray.length = size));
    }
  }
  /** "với góc hạ 35° và góc nâng 50°": one for each of those who are seen */
  private listSights(): void {
    const { focus, angles, atlas } = this;
    const next = /^(?:and|stop) (?:rise|sink) (?:be )?turn/.exec(focus.signsFrom(focus.at));
    if (!next || focus.open.length < 2) return;
    const at = focus.at + next[0].split(" ").length - 1;
    angles.waiting = [...angles.waiting, focus.words[at]!.value!];
    [atlas.looks.sight, atlas.looks.isOffLevel] = ["", true];
    focus.at = at + 1;
  }

  /** "Khung thành rộng 7 m": between two posts, whoever speaks of them */
  private readGate(metres: number): void {
    const { atlas, focus } = this;
    const own = focus.about[0];
    const ends = own?.pair ?? own?.line?.ends;
    if (ends) focus.open = [atlas.ray({ base: ends[0], end: ends[1], length: metres })];
    // "Một ô tô rộng 1,9 m có đỗ lọt không?"
    if (ends || focus.isQuestion) return;
    atlas.tells(() => {
      const isGate = (all: readonly Being[]) => all.every(({ noun }) => /^(?:post|foot|end)$/.test(noun));
      const [one, other] = focus.pairs.find(isGate) ?? [];
      if (!one || !other) focus.lose("something wide without ends");
      return one && other ? `${atlas.names([one.spot, other.spot])} = ${atlas.sizeOf(metres)}` : "";
    });
  }

  tellDiameter(line: Line, { spot }: Being): void {
    const { tells, lineName, name } = this.atlas;
    tells(() => `${lineName(line)} là đường kính của đường tròn (${name(spot)})`);
  }
  /** "AB là đường kính" */
  private readDiameter(): void {
    const { atlas, focus } = this;
    const [line] = this.lines.named;
    const { round } = atlas.beings;
    if (focus.role === "be" && line && round) this.tellDiameter(line, round);
    else focus.role = "diameter";
  }

  readonly acts: Acts = {
    distance: () => void (this.focus.isMeasured = true),
    apart: () => {
      const { focus, lines } = this;
      // "hai cột liên tiếp cách nhau 35 m"
      const areNext = focus.words.some(({ text }) => /^(?:liên tiếp|liền nhau|kề nhau)$/u.test(text));
      if (areNext && lines.rows.last.length > 2) {
        const places = lines.rows.last.map((spot) => this.atlas.beings.add("here", [], { spot }));
        focus.open = places.slice(1).flatMap((one, i) => focus.pair([places[i]!], [one]));
        return;
      }
      // "hai mép CD và EF cách nhau 1,2 m"
      const [edge, opposite, third] = focus.about.flatMap(({ line }) => line ?? []);
      if (edge?.ends && opposite?.ends && !third) {
        focus.open = [
          this.atlas.ground ? lines.between(edge, opposite) : lines.dropOn(edge.ends[0], opposite),
        ];
        return;
      }
      // "Hai con mương a và b song song, cách nhau 30 m"
      if (edge?.letter && opposite?.letter && !third) {
        focus.open = [lines.between(edge, opposite)];
        return;
      }
      const pairs = [focus.about, focus.recent, [...focus.view, ...focus.about], focus.lastTwo];
      const [one, other] = pairs.find((all) => all.length === 2 && all.every(isPoint)) ?? [];
      if (one && other) focus.open = focus.pair([one], [other]);
    },
    // "trên đoạn thẳng AB dài 500 m"
    long: () => {
      const { focus, atlas, lines } = this;
      // "Tính độ cao của đỉnh N và độ dài NP"
      atlas.heights.close();
      const ends =
        focus.signAt(focus.at - 2) === "name" && focus.open.length === 0 ? lines.last?.ends : undefined;
      if (ends) focus.open = [atlas.seen(ends)];
      // "Thang dài 5 m"
      const [way, more] = atlas.beings.isUpright && focus.open.length === 0 ? focus.about : [];
      if (way?.line && !way.line.ends && !way.line.letter && !more)
        focus.open = [atlas.ladders.lengthOf(way)];
      // "Hàng rào dài 13 m nối hai góc A và C"
      const [road, another] =
        !atlas.beings.isUpright && focus.open.length === 0 && !focus.isGoing ? focus.about : [];
      if (road?.line && !another && !road.line.ends && !road.line.letter && lines.isJoinedNext)
        focus.open = [atlas.seen((road.line.ends = [{}, {}]))];
    },
    length: (word) => this.readLength(word),
    turn: (word) => {
      if (this.focus.role === "with") this.focus.role = "";
      // "đoạn AB có độ nghiêng 20° và đoạn BC có độ nghiêng 35°"
      if (this.angles.waiting.length > 0 && this.focus.open.length > 0) this.angles.place();
      this.angles.waiting = this.focus.listed(word);
      this.listSights();
    },
    course: () => void (this.angles.isCourse = true),
    // "thanh MN có điểm O ở chính giữa"
    halfway: () => {
      const { focus, lines } = this;
      if (this.atlas.mentions.read(focus.at)) focus.role = "halfway";
      else lines.halve(focus.places);
    },
    evenly: () => this.angles.spread(),
    shortest: ({ text }) => {
      const { focus, lines } = this;
      // "nối giàn khoan D với điểm H gần nhất trên bờ"
      const from = focus.singles.at(-2);
      if (text === "gần nhất" && focus.last && from)
        [lines.nearest, focus.about] = [from, [focus.last.being]];
      else this.focus.isShortest = true;
    },
    diameter: () => this.readDiameter(),
  };
}
