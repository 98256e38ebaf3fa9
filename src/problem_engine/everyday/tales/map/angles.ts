/** Between what an angle of a story is: its arms may be told before it or behind it. */
import { areSame, type Spot } from "../scene";
import { degreesOf } from "./atlas";
import type { Being } from "./beings";
import type { Focus } from "./focus";
import type { Lines } from "./lines";

export class Angles {
  constructor(
    private readonly focus: Focus,
    private readonly lines: Lines,
  ) {}

  /** In degrees, as long as nobody knows where they are */
  waiting: readonly number[] = [];
  /** The line behind "với" */
  partner: Being | undefined;
  /** "lệch 25° so với phương vuông góc với bờ" */
  isOffSquare = false;
  /** "góc giữa hướng tàu chạy và hướng nhìn tới hải đăng", "góc quay của tàu tại B" */
  isCourse = false;
  isTurnAt = false;
  isSameAngle = false;
  isEach = false;
  private beacon: Spot | undefined;

  /** At the end of a clause they go to the rays that are told there, to roads, or to the ways of two who set out together. */
  place(): void {
    const { waiting, partner, isOffSquare, lines, focus } = this;
    const { open, atlas } = focus;
    [this.waiting, this.partner, this.isOffSquare] = [[], undefined, false];
    const [turn] = waiting;
    if (turn === undefined) return;
    // "với góc nâng 35° so với phương nằm ngang CE"
    const isLevel = partner?.line?.ends && atlas.heights.isLevel(partner.line.ends);
    if ((!partner || isLevel) && atlas.looks.take(waiting, open, focus.view)) return;
    const [from, to] = lines.arc ?? [];
    const ways = atlas.rays.filter(({ who }) => who);
    const mate = ways.findLast((ray) =>
      ways.some((own) => own.who !== ray.who && areSame(own.base, ray.base)),
    );
    const first = mate && ways.find((own) => own.who !== mate.who && areSame(own.base, mate.base));
    const [one, other] = open;
    const [road, another] = lines.roads;
    const [own, next] = focus.about.flatMap(({ line }) => line ?? []);
    // "mỗi mái nghiêng 30° so với xà ngang BC" of a gable ABC
    const { corners } = atlas.beings;
    const isCorner = (spot: Spot) => corners.some((own) => areSame(own.spot, spot));
    const base = corners.length === 3 && partner?.line?.ends?.every(isCorner) ? partner.line.ends : undefined;
    const isBase =
      !!base && (!one || [one.base, one.end].every((spot) => base.some((end) => areSame(end, spot))));
    if (isBase) {
      const apex = corners.find(({ spot }) => !base.some((end) => areSame(end, spot)))!.spot;
      atlas.angle(apex, base[0], base[1], turn);
      return;
    }
    const isBearing = this.isCourse || this.isTurnAt || (this.beacon && this.isSameAngle);
    if (from && to) {
      atlas.angle(from, atlas.beings.round!.spot, to, turn);
      lines.arc = undefined;
    } else if (focus.view.length > 0 && isBearing) this.takeBearing(turn, focus.view[0]!.spot);
    else if (this.isCourse && focus.isSeen && focus.eyes[0]) this.takeBearing(turn, focus.eyes[0].spot);
    else if (((partner?.noun === "bank" && !partner.line?.ends) || isOffSquare) && one)
      for (const [i, ray] of open.entries())
        atlas.river.turns.push({ ray, degrees: waiting[Math.min(i, waiting.length - 1)]!, isOffSquare });
    else if (partner?.line?.ends && one)
      atlas.angleBetween(one, { base: partner.line.ends[0], end: partner.line.ends[1] }, turn);
    else if (partner?.line && focus.about[0]?.line) atlas.cross(focus.about[0].line, partner.line, turn);
    else if (one && other)
      // "ba sợi dây đôi một vuông góc"
      for (const [i, ray] of open.slice(1).entries())
        for (const own of this.isEach ? open.slice(0, i + 1) : [open[i]!]) atlas.angleBetween(own, ray, turn);
    else if (first && mate) atlas.angleBetween(first, mate, turn);
    // "định sang B đối diện, nhưng bị đẩy xiên một góc 25°"
    else if (atlas.river.meant.length > 0 && ways.length > 0)
      atlas.river.turns.push({ ray: ways.at(-1)!, degrees: turn, isOffSquare: true });
    else if (road && another) atlas.cross(road, another, turn);
    // "hai con đường Ox và Oy cắt nhau tạo thành góc 70°"
    else if (own && next) atlas.cross(own, next, turn);
    // "Tháp AB dựng trên một sườn đồi dốc 15° so với phương nằm ngang"
    else if (lines.last && !lines.last.ends && atlas.beings.isUpright) atlas.slopes.lean(lines.last, turn);
    else focus.lose("an angle between nobody knows what");
  }

  private takeBearing(turn: number, at: Spot): void {
    const { open, atlas } = this.focus;
    if (this.isCourse) this.beacon = open[0]?.end ?? this.beacon;
    const wayAt = (end: "base" | "end") => atlas.rays.find((ray) => ray.who && areSame(ray[end], at));
    const [after, before] = [wayAt("base"), wayAt("end")];
    const { beacon } = this;
    if (this.isTurnAt && after && before) atlas.angle(before.base, at, after.end, 180 - turn);
    else if (this.beacon && after) atlas.angle(this.beacon, at, after.end, turn);
    else if (this.beacon && before) atlas.angle(this.beacon, at, before.base, 180 - turn);
    // "Ca nô ở A nhìn thấy đèn biển C … Ca nô đi thẳng thêm 3 km": where it goes is told later.
    else
      atlas.tells(() => {
        const next = wayAt("base");
        if (!next || !beacon) this.focus.lose("a bearing from where nobody goes");
        return next && beacon ? `góc ${atlas.names([beacon, at, next.end])} = ${degreesOf(turn)}` : "";
      });
  }

  /** "gắn đều quanh trục O": between each spoke and the next */
  spread(): void {
    const { open, atlas } = this.focus;
    // "ba cọc X, Y, Z thẳng hàng và cách đều nhau 30 cm"
    const { last: row } = this.lines.rows;
    if (row.length > 2 && this.focus.signAt(this.focus.at) === "length") {
      this.focus.open = row.slice(1).map((end, i) => atlas.ray({ base: row[i]!, end, isSeen: true }));
      return;
    }
    for (const [i, ray] of open.slice(1).entries()) atlas.angleBetween(open[i]!, ray, 360 / open.length);
  }
}
