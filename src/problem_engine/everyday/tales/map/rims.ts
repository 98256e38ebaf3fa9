/** What is round, and who is on its edge or within. */
import { areSame, real, type Spot } from "../scene";
import { type Being, canMove } from "./beings";
import type { Focus, Role } from "./focus";
import type { Lines } from "./lines";

const EDGE = /^(?:bờ|mép|vành|viền|rìa)/u;

export class Rims {
  constructor(
    private readonly focus: Focus,
    private readonly lines: Lines,
  ) {}

  put(round: Being, role: Role): void {
    const { focus } = this;
    const { name, tells, scene } = focus.atlas;
    const isOnIt = (spot: Spot) => `${name(spot)} thuộc đường tròn (${scene.nameOf(round.spot, "O")})`;
    if (round.words.includes("cung") || /cung/u.test(focus.words[focus.at - 1]?.text ?? ""))
      this.lines.arc = [];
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
    const [own, another] = focus.places;
    const isCovered = /^(?:have|)$/.test(role) && !another && /^(?:vùng|phạm)$/u.test(round.words[0] ?? "");
    if ((role === "in" || isCovered) && own && !real(round.spot).name) scene.merge(round.spot, own);
    // "đoạn đường AB nằm trong vùng phủ sóng"
    const [line] = this.lines.named;
    if (role === "in" && line?.ends && !own) for (const spot of line.ends) focus.atlas.rims.push({ spot });
    else if (/^(?:on|at|near)$/.test(role) && !focus.hasSubject && EDGE.test(focus.words[1]?.text ?? ""))
      focus.rim = round;
    // "Một con đường đi qua vùng phủ sóng": of the road more is told.
    else if (role === "in" && this.lines.all.length > 0) return;
    else if (/^(?:on|at|near)$/.test(role)) for (const spot of focus.places) tells(() => isOnIt(spot));
    // "Con đường đi vào vùng phủ sóng ở A": there is the road, too.
    else
      focus.about = /^(?:be|have)$/.test(role) ? [round] : [...focus.about.filter(({ line }) => line), round];
  }

  /** "bóng đập vào thành bàn rồi bật đến G": both are on the same side of it. */
  keepBeside(): void {
    const { atlas } = this.focus;
    const bounced = this.lines.feet.filter(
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
}
