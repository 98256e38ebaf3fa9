/** Where lines meet, where they end, and what they join. */
import { areSame, real, type Spot } from "../scene";
import type { Word } from "../words";
import { type Being, IS_RAY, isRound, type Line } from "./beings";
import type { Focus } from "./focus";
import type { Lines } from "./lines";

export class Crossings {
  constructor(
    private readonly focus: Focus,
    private readonly lines: Lines,
  ) {}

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
      for (const { on } of lines) on.push(...spots);
      const [road, another] = lines;
      // Where nobody lives on them, they are drawn by letters.
      const isEmpty = ({ on, ends }: Line) => !ends && new Set(on.map(real)).size < 2;
      const isRay = ({ letter = "" }: Line) => IS_RAY.test(letter);
      if (road && another && spot)
        atlas.tells(() =>
          (isEmpty(road) || isEmpty(another)) && !isRay(road)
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

  /** "AG cắt BC tại D", "gặp đê tại H" */
  meet({ text }: Word): void {
    const { focus } = this;
    // "Đại lộ Hòa Bình cắt ba con phố này lần lượt tại A, B, C"
    const found = focus.atlas.mentions.read(focus.pastWith);
    // "cắt hai hàng cây AB và CD tại E và F"
    const areTwo = /^(?:idle )?at (?:noun )?name and name/.test(focus.signsFrom(found?.to ?? focus.at, 6));
    const isCut = (who: readonly Being[]) =>
      (who.length > 2 || (who.length === 2 && areTwo && found?.who === who)) && who.every(({ line }) => line);
    if (found && (isCut(found.who) || (isCut(focus.about) && found.who[0]?.line))) {
      const cut = isCut(found.who) ? found.who : focus.about;
      [focus.at, focus.meeting] = [found.to, []];
      this.lines.cut = cut.flatMap(({ line }) => line ?? []);
      return;
    }
    const next = this.lines.next();
    const other = next?.line;
    const { all } = focus.atlas.beings;
    // "Lối đi băng qua công viên hình tròn, cắt đường viền tại P và Q"
    const way = next && isRound(next) ? all.findLast(({ noun }) => noun === "way") : undefined;
    const road = focus.about.find(({ line }) => line) ?? way;
    // "Con đường cắt đường tròn giới hạn tại A và B"
    if (next && isRound(next) && road) {
      focus.about = [road, next];
      focus.at = focus.atlas.mentions.read(focus.pastWith)!.to;
      return;
    }
    // "từ B vuông góc với AC, gặp nó tại H"
    if (focus.foot && !other) return;
    // "thì gặp đảo B"
    if (focus.isGoing && /^gặp$/u.test(text) && !other) focus.role = "to";
    else if (other) {
      const [own] = this.lines.all;
      focus.meeting = own && own !== other ? [own, other] : [other];
      focus.at = focus.atlas.mentions.read(focus.pastWith)!.to;
    } else this.cross(text);
  }
  /** "Hai con đường cắt nhau tại O" */
  cross(text: string): void {
    const { focus } = this;
    // "Hai phà gặp nhau tại O"
    const ways = focus
      .waysOf(focus.about)
      .map(({ base, end }): Line => ({ ends: [base, end], on: [], feet: [] }));
    const { all, roads, both = [] } = this.lines;
    const lines = [all, ways, roads, both].find((own) => own.length > 1) ?? [];
    if (lines.length > 1) focus.meeting = lines;
    else if (!focus.isAsked && !focus.isYesNo) focus.lose(`${text} of nobody knows what`);
  }

  /** "con đường nối A với B": it waits for its ends. */
  joined: { readonly line?: Line; readonly ends: Spot[]; readonly names?: readonly [Spot, Spot] } | undefined;
  /** "con đường nối A với B" */
  join(points: readonly Being[]): void {
    const { atlas } = this.focus;
    const { joined } = this;
    const [from] = joined!.ends;
    joined!.ends.push(...points.map(({ spot }) => spot));
    const { names } = joined!;
    if (names)
      for (const [i, spot] of joined!.ends.entries()) if (names[i]) atlas.scene.merge(spot, names[i]);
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

  /** "hai dây AB và AC cắm xuống sân tại B và C": there they end, but "cắt bờ tại M" tells what lies on one of them. */
  end(roads: readonly Line[], points: readonly Being[]): void {
    const isEnd = ({ ends }: Line) => !!ends?.some((end) => points.some(({ spot }) => areSame(spot, end)));
    if (roads.length === 0) return;
    if (!roads.every(isEnd)) for (const { on } of roads) on.push(...points.map(({ spot }) => spot));
    else if (this.focus.atlas.beings.isUpright)
      this.focus.atlas.heights.onGround(points.map(({ spot }) => spot));
  }
}
