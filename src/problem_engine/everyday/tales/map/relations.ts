/** Which lines are square or parallel to one another, and who is on which side of them. */
import { areSame, type Spot } from "../scene";
import type { Word } from "../words";
import { type Being, isPoint, type Line } from "./beings";
import type { Focus } from "./focus";
import type { Lines } from "./lines";

/** "tay vịn AB song song với thanh dưới CD" */
const UPPER = "tay vịn";
const LOWER = "(?:thanh|xà|gióng|nan)(?: ngang)? dưới";

const STAIRS = /(?<!\p{L})cầu thang(?!\p{L})/iu;

export class Relations {
  constructor(
    private readonly focus: Focus,
    private readonly lines: Lines,
  ) {}

  /** "AB vuông góc với bờ", "mở lối đi vuông góc với đê", "theo hai hướng vuông góc": what isn't told of two lines is an angle. */
  square(): boolean {
    const { focus } = this;
    const { atlas } = focus;
    // "bơi theo đường thẳng MA vuông góc với bờ đối diện tại A"
    const beyond = focus.pastWith;
    const [across] = this.lines.named.length > 0 ? this.lines.named : [this.lines.last];
    if (/^(?:farbank|banks)$/.test(focus.signAt(beyond) ?? "") && across?.ends) {
      atlas.river.across.push(across.ends);
      focus.at = beyond + 1;
      return true;
    }
    const other = this.lines.next();
    const line = other?.line;
    if (!line) return false;
    const [own] = this.lines.named;
    const isAcross =
      other.noun === "bank" &&
      !line.ends &&
      own?.ends &&
      !line.on.some((spot) => own.ends!.every((end) => end !== spot));
    // "Các điểm H, B, C nằm trên một đường thẳng vuông góc với AH"
    const [first, next] = focus.signAt(focus.at - 2) === "row" ? this.lines.rows.last : [];
    if (first && next) {
      atlas.tells(() => `${atlas.names([first, next])} vuông góc với ${atlas.lineName(line)}`);
      return true;
    }
    const liesOn = (one: Spot) => [...(line.ends ?? []), ...line.on].some((spot) => areSame(spot, one));
    // "đứng ở A trên bờ, nhìn ra phao B theo phương vuông góc với bờ": the look is.
    const eye = focus.isSeen ? focus.eyes.find(({ spot }) => liesOn(spot))?.spot : undefined;
    const from = eye ?? focus.view[0]?.spot ?? focus.last?.being.spot;
    const isOn = from && liesOn(from);
    if (own && isAcross && atlas.river.isCrossed) atlas.river.across.push(own.ends!);
    else if (own) this.relate("vuông góc với", line);
    else if (focus.isGoing && other.noun === "bank" && atlas.river.isDrifting) return true;
    else if (focus.isGoing || isOn)
      for (const { base, end } of focus.open)
        atlas.tells(() => `${atlas.names([base, end])} vuông góc với ${atlas.lineName(line)}`);
    else if (from) {
      focus.foot = this.lines.dropOn(from, line).base;
      focus.meeting = [line];
    } else return false;
    return true;
  }
  parallel({ text }: Word): void {
    const { focus } = this;
    const other = this.lines.next()?.line;
    const [one, two, more] = focus.isGoing ? focus.open : [];
    const { tells, names } = focus.atlas;
    if (other && this.lines.named.length > 0) {
      this.relate("song song với", other);
      for (const line of this.lines.named) this.layAbove(line, other);
    }
    // "Ba con phố AD, BE, CF song song", "Ba con phố song song AD, BE, CF"
    else if (!other && this.lines.named.length > 1) this.relateAll(this.lines.named);
    else if (this.lines.roads.length > 1) this.relateAll(this.lines.roads);
    else if (!other && one && two && !more)
      tells(() => `${names([one.base, one.end])} song song với ${names([two.base, two.end])}`);
    else if (!focus.isAsked && !focus.isYesNo && focus.signAt(focus.at - 2) !== "banks")
      focus.lose(`${text} of nobody knows what`);
  }
  private relate(how: string, other: Line): void {
    const { tells, lineName, name, beings, mentions } = this.focus.atlas;
    const isCorner = (spot: Spot) => beings.corners.some((one) => areSame(one.spot, spot));
    // In a triangle, AH leads to the side that it is square to.
    // "Kẻ BH vuông góc với OA tại H"
    const { focus } = this;
    const at =
      focus.signAt(this.lines.behind) === "at" ? mentions.read(this.lines.behind + 1)?.who : undefined;
    const toldIn = ({ ends }: Line) =>
      how.startsWith("vuông") ? at?.find(({ spot }) => ends?.some((end) => areSame(end, spot))) : undefined;
    const footOf = ({ ends: [from, to] = [] }: { ends?: readonly Spot[] }) =>
      how.startsWith("vuông") && beings.corners.length === 3 && from && to && isCorner(from) && !isCorner(to)
        ? ` tại ${name(to)}`
        : "";
    if (focus.isAsked) return;
    const { named, others } = this.lines;
    // Both bars of a banister lead up the stairs.
    if (how.startsWith("song") && STAIRS.test(focus.atlas.text))
      for (const { ends = [] } of [...named, other]) for (const end of ends) focus.atlas.heights.hold(end);
    // "HM và HN vuông góc với AB và AC": each with its own
    const areEach = named.length > 1 && others.length === named.length;
    for (const [i, line] of named.entries())
      for (const own of areEach ? [others[i]!] : others.includes(other) ? others : [other])
        tells(() => {
          const place = toldIn(line);
          // "AC vuông góc với AB": they meet already.
          const doMeet = own.ends?.some((end) => line.ends?.some((one) => areSame(one, end)));
          const isSide = !doMeet && own.ends?.every(isCorner);
          const foot = place ? ` tại ${name(place.spot)}` : isSide ? footOf(line) : "";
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
  private relateAll(lines: readonly Line[]): void {
    const { tells, lineName } = this.focus.atlas;
    for (const [i, line] of lines.slice(1).entries())
      tells(() => `${lineName(lines[i]!)} song song với ${lineName(line)}`);
    this.layAbove(lines[0]!, lines[1]!);
  }

  /** "A và B cùng phía của con đường": of a pond or a hill nobody knows where its sides are. */
  aside(side: string): void {
    const { focus } = this;
    const { beings, name, tells, lineName, mentions } = focus.atlas;
    // "cùng phía bên bờ kênh"
    const { sign = "", text = "" } = focus.words[focus.at] ?? {};
    const next = /^(?:of|with|to)$/.test(sign) || text === "bên" ? focus.at + 1 : focus.at;
    const found = mentions.read(next);
    const border = found?.who[0];
    const line = border?.noun === "bank" && this.lines.isPond ? undefined : border?.line;
    // "chúng ở cùng phía của kênh": not those that lie on it
    const isOff = (all: readonly Being[]) =>
      all.length === 2 &&
      all.every(isPoint) &&
      !all.some(({ spot }) => line?.on.some((own) => areSame(own, spot)));
    const spots = [focus.about, ...focus.pairs.toReversed()].find(isOff)?.map(({ spot }) => spot) ?? [];
    const { heights } = focus.atlas;
    // "C và D nằm trên mặt đất ở hai phía của cột"
    const post =
      border?.noun === "post"
        ? border
        : beings.all.find(({ noun, spot }) => noun === "post" && !!border && areSame(spot, border.spot));
    const isAround = side === "khác" && beings.isUpright && spots.length === 2;
    if (post && isAround && !spots.some((spot) => areSame(spot, post.spot) || heights.isUpper(spot))) {
      const { foot } = heights.standing(post);
      heights.onGround(spots);
      tells(() => `${name(foot)} nằm giữa ${spots.map(name).join(" và ")}`);
    }
    // "M, N ở cùng phía so với tường", which is seen from the side
    const { top, spot: foot } = (border?.noun === "wall" && border) || {};
    if (top && foot && side === "cùng" && spots.length === 2)
      tells(() => `${spots.map(name).join(" và ")} nằm cùng phía đối với ${name(top)}${name(foot)}`);
    // "A và B ở hai bên bờ sông. Từ A đi dọc bờ …": who is on the bank is on none of its sides.
    const isOnIt = (spot: Spot) => [...line!.on, ...(line!.ends ?? [])].some((own) => areSame(own, spot));
    if (line && spots.length === 2)
      tells(() =>
        spots.some(isOnIt)
          ? ""
          : `${spots.map(name).join(" và ")} nằm ${side} phía đối với ${lineName(line)}`,
      );
    focus.role = line ? "" : "of";
    if (line) focus.at = found!.to;
  }
}
