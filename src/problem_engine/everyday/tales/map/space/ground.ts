/** The ground as a plane: what stands on it or hangs above it has room to all sides. */
import { areSame, real, type Spot } from "../../scene";
import type { Ray } from "../atlas";
import type { Being } from "../beings";
import { Heights } from "../heights";
import { tellHeadings } from "./compass";

const GAP = /(?<![\p{L}\d'])([A-Z]['′]?)([A-Z]['′]?)(?= ?=)/gu;
const CORNER = /góc ([A-Z]['′]?)([A-Z]['′]?)([A-Z]['′]?)(?!\p{L})/gu;
/** These tell where a point is. */
const PLACES =
  /thuộc|nằm giữa|trung điểm|giao điểm| cắt |hình chiếu|là tâm|đường tròn|Cho (?:hình|tam giác|tứ giác)|[Tt]am giác|nằm ngang|mặt phẳng \([A-Z]/u;
/** "AH = 5 m", "… = AH", "AH vuông góc với …": by their ends */
const GAP_TOLD =
  /(?<![A-Z'′])([A-Z]['′]?)([A-Z]['′]?)(?= =| tạo| vuông)|(?<== )([A-Z]['′]?)([A-Z]['′]?)(?![\p{L}'′])/gu;
const ROW = /thẳng hàng|nằm giữa/u;

export class Ground extends Heights {
  /** Where a roof or a table top is, and what dives */
  private readonly raised: Spot[] = [];
  private readonly sunk: Spot[] = [];
  /** Flat things, by their corners */
  readonly faces: (readonly Spot[])[] = [];
  /** A side of something flat leads nowhere. */
  protected override leadsDown = ({ base, end }: Ray): boolean =>
    !this.faces.some((corners) => [base, end].every((own) => corners.some((one) => areSame(one, own))));
  /** "tấm bê tông luôn nằm ngang" */
  private readonly flat: (readonly Spot[])[] = [];
  layFlat(corners: readonly Spot[]): void {
    this.flat.push(corners);
  }
  raise(spots: readonly Spot[]): void {
    this.raised.push(...spots);
  }

  /**
   * Of "cột OA" nobody tells which end is its foot: ropes lead down from a top, a foot is so far from others, and whoever looks at the post sees
   * it at a corner.
   */
  protected override isLower = (one: Spot, other: Spot): boolean => this.weigh(one) < this.weigh(other);
  private weigh(end: Spot): number {
    const isIn = (spots: readonly Spot[]) => spots.some((spot) => areSame(spot, end));
    if (this.isOnGround(end)) return -100;
    if (isIn(this.raised)) return 100;
    const { scene, text } = this.atlas;
    const { name } = real(end);
    const isLow = (letter = "") => this.isOnGround(scene.spotOf(letter));
    const gaps = [...text.matchAll(GAP)].filter(
      ([, one, other]) => (one === name && isLow(other)) || (other === name && isLow(one)),
    );
    const corners = [...text.matchAll(CORNER)].filter(
      ([, one, at, other]) => at === name && isLow(one) && isLow(other),
    );
    return 3 * this.ropesAt(end).length - 2 * gaps.length - 3 * corners.length;
  }
  private ropesAt = (spot: Spot): readonly Being[] =>
    this.atlas.beings.all.filter(
      ({ noun, line, pair }) => noun === "way" && !pair && !!line?.ends?.some((end) => areSame(end, spot)),
    );

  /** "điểm H trên mặt nước, ngay phía trên thợ lặn", "M, N thẳng đứng phía dưới A, B của mặt nước" */
  override put(role: string, places: readonly Being[], subject: readonly Being[]): void {
    const [place, more] = places;
    if (more && places.length === subject.length) {
      for (const [i, own] of subject.entries()) this.put(role, [places[i]!], [own]);
      return;
    }
    if (role === "below" && place && this.isOnGround(place.spot)) {
      for (const { spot } of subject) this.atlas.scene.merge(this.surfaceAbove(spot), place.spot);
      return;
    }
    const isOver = role === "above" && !!place && this.sunk.some((spot) => areSame(spot, place.spot));
    if (!isOver) super.put(role, places, subject);
    else for (const { spot } of subject) this.atlas.scene.merge(this.under(place.spot), spot);
  }

  isLow = (spot: Spot): boolean => this.isOnGround(spot);
  /** Then all hangs below it. */
  isCeiling = false;
  /** "Tàu ngầm ở độ sâu 200 m" */
  override get isDiving(): boolean {
    return false;
  }
  override hang(ends: readonly [Spot, Spot]): void {
    if (this.isCeiling) this.standing(this.atlas.beings.stand(ends, "post"));
    else super.hang(ends);
  }
  override surfaceAbove(spot: Spot): Spot {
    this.sunk.push(spot);
    return this.under(spot);
  }
  private rayFromEdge = (ends: readonly [Spot, Spot]): Ray =>
    this.atlas.ray({ base: ends[0], end: this.under(ends[0]), isSeen: true });
  /** "cạnh CD cách mặt đất 0,5 m": no post, but an edge that is level */
  override rayAboveGround = (own: Being): Ray => {
    const ends = own.line?.ends;
    if (!ends) return this.rayAbovePlace(own);
    this.level.push(ends);
    return this.rayFromEdge(ends);
  };
  /** "một cầu kính MN nằm ngang ở độ cao 60 m" */
  override rayUp = (own: Being): Ray => {
    const ends = own.line?.ends;
    return ends && this.isFlown(...ends) ? this.rayFromEdge(ends) : this.rayUpFrom(own);
  };

  override tell(): void {
    const { beings, tells, name, names } = this.atlas;
    this.standUpAll();
    this.onGround(beings.soles);
    // "xà ngang AC"
    for (const { line, words } of beings.all)
      if (line?.ends && words.includes("ngang")) this.level.push(line.ends);
    this.settle();
    this.standUpAll();
    this.atlas.shadows.tell();
    this.atlas.looks.tellTilts();
    tellHeadings(this.atlas);
    this.joinFeet();
    const columns = this.columns();
    for (const column of columns)
      tells(() => {
        const [top, ...more] = column.map(name);
        const foot = more.pop()!;
        return [
          `${top}${foot} vuông góc với mặt đất tại ${foot}`,
          ...more.map((own) => `${own} nằm giữa ${top} và ${foot}`),
        ].join(". ");
      });
    const isSunk = (spot: Spot) => this.isCeiling || this.sunk.some((one) => areSame(one, spot));
    const tops = columns.map(([top]) => top!);
    for (const spot of tops.filter(isSunk)) tells(() => `${name(spot)} nằm phía dưới mặt đất`);
    const risen = tops.filter((spot) => !isSunk(spot));
    if (risen.length > 1) tells(() => `${risen.map(name).join(", ")} nằm cùng phía đối với mặt đất`);
    for (const ends of this.level)
      tells(() => (ends.every(this.isOnGround) ? "" : `${names(ends)} nằm ngang`));
    // "treo dưới trần nhà, song song với trần"
    for (const spot of this.isCeiling ? this.flat.flat() : [])
      tells(() => `${name(spot)} nằm phía dưới mặt đất`);
    // Where nothing stands on it, nobody needs to know what is level.
    const isStanding = columns.length + this.ground.length > 0;
    for (const corners of isStanding ? this.flat : [])
      tells(() => `mặt phẳng (${names(corners.slice(0, 3))}) nằm ngang`);
  }

  /** Whatever stands there is no nearer to other things that do. */
  override isOfGround = (fact: string): boolean => /(?:thuộc|phía dưới|đối với) mặt đất$/u.test(fact);

  override isAside = (fact: string): boolean => {
    const ends = /^Nối ([A-Z])([A-Z])$/.exec(fact)?.slice(1) ?? [];
    return ends.length > 0 && ends.every((end) => this.ground.some((spot) => real(spot).name === end));
  };

  /**
   * "OM = ON = 45 m" of a tower that stands at O: whoever is so far from a foot stands on the ground, too. Of others nobody knows how high they are.
   */
  override tellRest = (facts: readonly string[]): readonly string[] => {
    const { scene, name } = this.atlas;
    const told = facts.join(" ");
    const people = this.atlas.beings.all.filter(({ noun }) => /^(?:person|mover)$/.test(noun));
    const low = [...new Set([...this.lowered(), ...people.map(({ spot }) => real(spot))])].filter(
      (spot) => !!spot.name && told.includes(spot.name) && !this.isUpper(spot),
    );
    if (low.length === 0) return [];
    const isOf = (spots: readonly Spot[], spot: Spot) => spots.some((one) => areSame(one, spot));
    const isHook = (spot: Spot) => this.ropesAt(spot).length > 2;
    const isKnown = (spot: Spot) => isOf(low, spot) || this.isUpper(spot) || isHook(spot);
    const isPlacing = (fact: string) =>
      PLACES.test(fact) &&
      // "A, B, H thẳng hàng": of these two must be known.
      (!ROW.test(fact) ||
        scene.named.filter((spot) => isKnown(spot) && fact.includes(spot.name!)).length > 1);
    const places = facts.filter((fact) => isPlacing(fact) && !this.isOfGround(fact)).join(" ");
    const loose = scene.named.filter((spot) => !isKnown(spot) && !places.includes(real(spot).name!));
    const gaps = facts.flatMap((fact) =>
      [...fact.matchAll(GAP_TOLD)].map((found) => found.slice(1).filter(Boolean).toSorted().join(" ")),
    );
    const isTied = (one: Spot, other: Spot) =>
      this.ropesAt(one).some((rope) => this.ropesAt(other).includes(rope));
    const isNear = (spot: Spot) =>
      low.some((one) => !isTied(spot, one) && gaps.includes([spot, one].map(name).toSorted().join(" ")));
    const lost = loose.find((spot) => !isNear(spot));
    if (lost) scene.lose(`nobody knows how high ${lost.name} is`);
    // A door needs no floor.
    const isStoodOn = facts.some((fact) => fact.includes("mặt đất"));
    const resting = [...new Set([...low, ...loose].map(name))];
    // "ba điểm A, B, C gắn trên trần nhà", and ropes lead from there to a lamp
    const hung = scene.named.filter((spot) => this.isCeiling && isHook(spot)).map(name);
    if (!isStoodOn && hung.length === 1 && low.length > 2)
      return [
        ...resting.filter((own) => own !== hung[0]).map((own) => `${own} thuộc mặt đất`),
        `${hung[0]} nằm phía dưới mặt đất`,
      ];
    return isStoodOn ? resting.map((own) => `${own} thuộc mặt đất`) : [];
  };
}
