/** What lies in a row. */
import type { Spot } from "../scene";
import type { Focus } from "./focus";

export class Rows {
  constructor(private readonly focus: Focus) {}

  /** The last places that were told in their order */
  last: readonly Spot[] = [];
  /** "Khoảng cách giữa hai bậc liền nhau đều bằng nhau": then each row is told in its order. */
  private isSpaced = false;
  space(): void {
    const { last: row } = this;
    const { names, tells } = this.focus.atlas;
    this.isSpaced = true;
    const gaps = () => row.slice(1).map((end, i) => names([row[i]!, end]));
    tells(() => gaps().join(" = "));
    tells(() => this.sayRails());
  }
  /** The two bars between which such rungs lie are drawn, and don't cross. */
  private sayRails(): string {
    const { name, names, heights } = this.focus.atlas;
    const [one, other] = heights.rows.filter(({ length }) => length === this.last.length).slice(-2);
    if (!one || !other) return "";
    const [from, to] = [one[0]!, one.at(-1)!];
    const rail = names([other[0]!, other.at(-1)!]);
    return `Nối ${names([from, to])}. Nối ${rail}. ${name(from)} và ${name(to)} nằm cùng phía đối với ${rail}`;
  }
  put(spots: readonly Spot[]): void {
    this.last = spots;
    this.focus.atlas.heights.rows.push(spots);
    const { atlas, words } = this.focus;
    const isOrdered = words.some(({ text }) => /thứ tự/u.test(text));
    atlas.tells(
      () =>
        `${spots.map(atlas.name).join(", ")} thẳng hàng${isOrdered || this.isSpaced ? " theo thứ tự đó" : ""}`,
    );
  }
}
