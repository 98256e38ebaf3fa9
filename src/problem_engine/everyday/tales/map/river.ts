/** A river or a shore: who stands on which bank, who crosses it, and how wide it is. */
import { areSame, real, type Spot } from "../scene";
import type { Atlas, Ray } from "./atlas";

const SPEED = String.raw`[^.;,\d]{0,30} (\d+(?:,\d+)?) ?((?:k?m)\/(?:h|s|phút|giờ))`;
const OWN_SPEED = new RegExp(
  `tốc (?:độ )?(?:riêng )?(?:của )?(?:chiếc )?(?:thuyền|ca nô|xuồng|đò|phà|tàu)${SPEED}`,
  "u",
);
const STREAM = new RegExp(`tốc (?:độ )?(?:của )?(?:dòng )?(?:nước|chảy)${SPEED}`, "u");

const SQUARE_TOLD = /góc ([A-Z])([A-Z])([A-Z]) (?:=|bằng|là) (?:90 ?°|góc vuông)/gu;

export class River {
  constructor(private readonly atlas: Atlas) {}

  readonly far: Spot[] = [];
  /** In metres; 0 where only a question speaks of it */
  width?: number;
  /** Rays that make an angle with the bank, or with the shortest way across */
  readonly turns: { readonly ray: Ray; readonly degrees: number; readonly isOffSquare: boolean }[] = [];
  /** Who is right opposite to whom */
  readonly across: (readonly [Spot, Spot])[] = [];

  /** Who wanted to go where, and was carried elsewhere on the same bank */
  readonly meant: (readonly [Spot, Spot])[] = [];

  /** "Đi dọc bờ sông từ A đến C": which rays lead so, in their order */
  readonly along: number[] = [];

  /** Who wanted to go one way, and was carried another */
  get isDrifting(): boolean {
    return /(?:nhưng|(?:[Dd]o|[Vv]ì) (?:dòng )?nước)[^.]* (?:cập|trôi|dạt|lệch|cuốn|đẩy)(?!\p{L})/u.test(
      this.atlas.text,
    );
  }
  get isCrossed(): boolean {
    return this.far.length > 0 || /bên kia|đối diện|qua sông|hai bờ|(?:chiều|bề) rộng/u.test(this.atlas.text);
  }
  private get near(): Spot[] {
    return this.atlas.beings.bank.line!.on;
  }
  private isOn = (bank: readonly Spot[], spot: Spot): boolean => bank.some((one) => areSame(one, spot));

  /** Who crosses it begins on this bank and lands on the other one. */
  cross({ base, end }: Pick<Ray, "base" | "end">): void {
    if (!this.isOn(this.near, base)) this.near.push(base);
    if (!this.isOn(this.far, end)) this.far.push(end);
  }

  /** "Vận tốc của thuyền so với nước là 2 m/s, vận tốc của dòng nước là 1,5 m/s": how far it is carried off */
  private drift(far: readonly Spot[]): void {
    const { atlas, across, turns } = this;
    const [own, stream] = [OWN_SPEED, STREAM].map((speed) => speed.exec(atlas.text));
    const [way] = across;
    const end = far.find((spot) => way?.every((one) => !areSame(one, spot)));
    if (!own || !stream || !way || !end || turns.length > 0 || own[2] !== stream[2]) return;
    const [fast, slow] = [own, stream].map(([, value = ""]) => Number(value.replace(",", "."))) as [
      number,
      number,
    ];
    atlas.angle(way[1], way[0], end, (Math.atan(slow / fast) * 180) / Math.PI);
  }

  tell(): void {
    const { atlas, far } = this;
    const hasBank = atlas.beings.all.some(({ noun }) => noun === "bank");
    if (!hasBank && this.meant.length + this.across.length === 0) return;
    for (const at of this.along) {
      const ray = atlas.rays[at];
      const { arch } = atlas;
      // "đi dọc theo bờ cong từ A đến điểm C"
      if (ray && arch) {
        for (const spot of [ray.base, ray.end])
          atlas.tells(() => (arch.includes(atlas.name(spot)) ? "" : `${atlas.name(spot)} thuộc ${arch}`));
        ray.isSeen = true;
      } else if (ray) this.near.push(ray.base, ray.end);
    }
    for (const [from, to] of this.meant) {
      this.across.push([from, to]);
      for (const ray of atlas.rays) if (ray.who && areSame(ray.base, from)) this.cross(ray);
    }
    // "góc QPR = 90°", with Q on the other bank
    for (const [, ...names] of atlas.text.matchAll(SQUARE_TOLD)) {
      const [one, corner, other] = names.map((name) => atlas.scene.spotOf(name)) as [Spot, Spot, Spot];
      const there = [one, other].find((spot) => this.isOn(far, spot));
      if (there && this.across.length === 0 && !this.isOn(far, corner)) this.across.push([corner, there]);
    }
    const near = [...this.near];
    // Whom the water carries away lands on the other bank, too.
    if (
      far.length + this.across.length > 0 &&
      /nước[^.;]{0,20}(?:chảy|đẩy|cuốn|trôi)|(?<!\p{L})dạt/u.test(atlas.text)
    )
      for (const ray of atlas.rays) if (ray.who && !this.isOn(near, ray.end)) this.cross(ray);
    for (const [one, other] of this.across) {
      const isTurned = this.isOn(far, one) || (this.isOn(near, other) && !this.isOn(near, one));
      const [here, there] = isTurned ? [other, one] : [one, other];
      if (!this.isOn(near, here)) near.push(here);
      if (!this.isOn(far, there)) far.push(there);
    }
    /** Right opposite to a place, on the other bank */
    const opposite = (spot: Spot): Spot => {
      const known = this.across.find((ends) => ends.some((end) => areSame(end, spot)));
      if (known) return known.find((end) => !areSame(end, spot))!;
      const found: Spot = {};
      this.across.push([spot, found]);
      (this.isOn(far, spot) ? near : far).push(found);
      return found;
    };
    for (const { ray, degrees, isOffSquare } of this.turns) {
      const isLanding = this.isOn(near, ray.end) && !this.isOn(near, ray.base);
      const [corner, goal] = isLanding ? [ray.end, ray.base] : [ray.base, ray.end];
      const other = near.find((one) => !areSame(one, corner) && !areSame(one, goal));
      // "nhìn thấy cây theo góc 50° so với bờ", whatever the tree is called
      if (!ray.who && !ray.length) atlas.tells(() => `Nối ${atlas.name(corner)}${atlas.name(goal)}`);
      const way = this.across.find((ends) => ends.some((end) => areSame(end, corner)));
      const beyond = way?.find((end) => !areSame(end, corner) && !areSame(end, goal));
      if (isOffSquare) atlas.angle(opposite(corner), corner, goal, degrees);
      else if (beyond && !other) atlas.angle(corner, goal, beyond, degrees);
      else atlas.angle(goal, corner, other ?? opposite(goal), degrees);
    }
    this.drift(far);
    if (this.width !== undefined && this.across.length === 0 && far[0]) opposite(far[0]);
    const [way] = this.across;
    if (this.width !== undefined && !way) atlas.scene.lose("a river is wide, and nobody crosses it");
    if (way && this.width) atlas.ray({ base: way[0], end: way[1], length: this.width });
    else if (way) atlas.seen(way);
    // Where nobody knows how far anything is, both banks are drawn.
    const isBare = way && !this.width && [near, far].every((bank) => new Set(bank.map(real)).size === 1);
    if (isBare && !/\d/.test(atlas.text))
      atlas.tells(() => {
        const [here, there] = way.map(atlas.name);
        return `Cho hai đường thẳng a và b song song. ${here} thuộc a. ${there} thuộc b. ${here}${there} vuông góc với a`;
      });
    const banks: (readonly [Spot, Spot])[] = [];
    const square = (corner: Spot, other: Spot, end: Spot) => {
      if (areSame(corner, end) || areSame(other, end)) return;
      atlas.angle(other, corner, end, 90);
      banks.push([corner, end]);
    };
    // Where somebody wanted to land, nobody needs to know once he has landed elsewhere.
    const isKnown = (spot: Spot) =>
      !!spot.name ||
      atlas.scene.named.length < 2 ||
      atlas.rays.some(
        ({ base, end, length }) => length !== undefined && [base, end].some((own) => areSame(own, spot)),
      );
    for (const [one, other] of this.across) {
      const isTurned = this.isOn(far, one) || (this.isOn(near, other) && !this.isOn(near, one));
      const [here, there] = isTurned ? [other, one] : [one, other];
      for (const spot of new Set(near.map(real))) square(here, there, spot);
      for (const spot of new Set(far.map(real))) if (isKnown(spot)) square(there, here, spot);
      // "thuyền bị dạt đến R": it began where whoever wanted to cross was.
      const [landed, more] = far.filter((spot) => real(spot).name && !areSame(spot, there));
      if (landed && !more && this.isDrifting && this.across.length === 1) atlas.seen([here, landed]);
    }
    // Nobody draws a river that leans, unless north is told.
    const [bank] = banks;
    if (bank && !atlas.beings.isUpright && atlas.rays.every(({ heading }) => heading === undefined))
      atlas.tells(() => `${atlas.names(bank)} nằm ngang`);
  }
}
