/** What turns about one of its ends: doors, barriers and wipers. Wherever it gets to, it is as long as it was, and so is all that is fixed to it. */
import { namesIn } from "../../../text/say";
import { areSame, real, type Spot } from "../scene";
import { type Being, canMove, isPoint, type Line } from "./beings";
import type { Focus } from "./focus";

export class Hinges {
  constructor(private readonly focus: Focus) {}

  private hinge: Spot | undefined;
  private bar: Line | undefined;
  /** Where it has got to */
  private turned: Line | undefined;

  /** "Thanh OA quay quanh điểm O", "Kim gạt nước quay quanh điểm O từ vị trí OA": what turns may be told next. */
  turn(bar: Line | undefined): void {
    const { words, at, atlas } = this.focus;
    const hub = words.slice(at, at + 4).find(({ sign }) => sign === "name")?.text ?? "";
    const spot = namesIn(hub).length === 1 ? atlas.scene.spotOf(hub) : undefined;
    [this.bar, this.turned] = [bar, undefined];
    this.hinge = bar ? bar.ends?.find((end) => !!spot && areSame(end, spot)) : spot;
  }

  /** "Mỗi lần gạt, cần quay một góc 120°, khi ấy A đến vị trí A'"; whether something turns there */
  turnBy(degrees: number): boolean {
    this.degrees = degrees;
    return !!this.hinge;
  }
  private degrees: number | undefined;

  /** "đến vị trí OB"; whether that is where the bar gets to */
  take(line: Line): boolean {
    const { hinge, turned } = this;
    const isHeld = !hinge || !!line.ends?.some((end) => areSame(end, hinge));
    if (hinge && isHeld) this.bar ??= line;
    const { bar } = this;
    if (!bar || turned || line === bar || !line.ends || !isHeld) return false;
    this.turned = line;
    const { tells, lineName } = this.focus.atlas;
    tells(() => `Nối ${lineName(line)}. ${lineName(line)} = ${lineName(bar)}`);
    return true;
  }

  /** "và điểm C đến vị trí D" */
  carry([one, more]: readonly Being[], [other, another]: readonly Being[]): boolean {
    const { hinge, bar } = this;
    const { tells, name, names } = this.focus.atlas;
    const isFixed = (own?: Being) => !!own && isPoint(own) && !canMove(own) && !!real(own.spot).name;
    if (!hinge || more || another || !isFixed(one) || !isFixed(other)) return false;
    const [from, to] = [one!.spot, other!.spot];
    tells(() => `${names([hinge, from])} = ${names([hinge, to])}`);
    if (this.degrees !== undefined) this.focus.atlas.angle(from, hinge, to, this.degrees);
    const isOn = (spot: Spot, ends: readonly Spot[] = []) =>
      ends.length === 0 || ends.some((end) => areSame(end, spot))
        ? ""
        : `${name(spot)} thuộc đoạn ${names(ends)}`;
    tells(() => isOn(from, bar?.ends));
    tells(() => isOn(to, this.turned?.ends));
    return true;
  }
}
