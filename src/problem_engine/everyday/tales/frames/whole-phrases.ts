/** What has to be read before its parts are: each holds words that mean something else alone. */

import type { Relations } from "../relations";
import { areSame, real } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, readGap, readHeight, ref, thingOf } from "./reading";
export const tellWholePhrases = (story: Relations): readonly Frame[] => [
  // "thấy hai chiếc thuyền thẳng hàng với chân vách đá": they lie on one side of it.
  ...frame("two:x ~ row with point:y", ({ x, y }) => {
    const { spot, thing } = ref(y);
    if (thing?.kind !== "post" || !spot || !areSame(spot, thing.foot) || x!.refs.some((own) => own.spot))
      return undefined;
    story.sides.push({ spots: x!.refs.map(story.place), side: "cùng", at: spot });
    return "x";
  }),
  // "nằm trên đường thẳng nối hai làng A và B", "hai đầu A và B của một đoạn đường"
  ...frame("on:d way:w join two:x; two:x of way:w", ({ d, w, x }) => {
    const spots = x!.refs.map(story.place);
    if (!story.isOpen(thingOf(w)!) || !spots.every((spot) => real(spot).name)) return undefined;
    story.scene.call(thingOf(w)!, spots);
    return d ? "d w" : "x";
  }),
  // "hai cột dựng hai bên đường"
  ...frame("post:x ~ bothsides way:w; posts:x ~ bothsides way:w", ({ w }) =>
    story.isIdle(w!) ? "x" : undefined,
  ),
  // "treo ở giữa sợi dây AC"
  ...frame("point:x ~ join? between way:y", ({ x, y }) => {
    if (!thingOf(y)!.pair) return undefined;
    story.facts.push(() => `${story.knownName(ref(x))} là trung điểm của ${story.knownName(ref(y))}`);
    return "x";
  }),
  // "đến một cái cọc cách chân cột 7,5 m"
  ...frame("to|from:d point:x far point:y be? length:l", ({ x, y, l }) => {
    story.measure([story.place(ref(x)), story.place(ref(y))], l);
    return "d x";
  }),
  // "vuông góc với mặt cầu BD dài 120 m"
  ...frame("level:g long be? length:l", ({ g, l }) => {
    if (!g!.refs[0]?.pair) return undefined;
    story.measure(g!.refs[0].pair, l);
    return "g";
  }),
  // "N cách trường 3 km về phía tây"
  ...frame("point:x ~ far point:y be? length:l heading:h", ({ x, y, l, h }) => {
    const [to, from] = [story.place(ref(x)), story.place(ref(y))];
    story.measure([from, to], l);
    story.legs.push({ from, to, heading: h!.values[0]!, isSized: true });
    return "x";
  }),
  // "C nằm về phía nam của A và về phía tây của B", "từ A nhìn thấy C theo hướng S50°E"
  ...frame(
    "from point:y ~ see? point:x ~ at|on? heading:h; point:x ~ at|on? heading:h of|from|with point:y",
    ({ x, y, h }) => {
      const [to, from] = [story.place(ref(x)), story.place(ref(y))];
      story.legs.push({ from, to, heading: h!.values[0]!, isSized: true });
      return "x";
    },
  ),
  ...frame("distance from point:x ~ to line:y ~ be? length:l", readGap(story)),
  // "từ đỉnh cột AB cao 6 m đến đỉnh cột CD cao 4 m": each has its own height.
  ...frame("any:x high length:l", readHeight(story)),
  ...frame(
    "name:n be any? on? any? mover? near point:p geometry; near point:p geometry given? ~ be|at|to name:n; near point:p geometry ~ to point:n",
    ({ p, n }) => {
      story.nearest = { from: story.place(ref(p)), to: story.place(ref(n)) };
      return "n";
    },
  ),
  ...frame("near|on|at round:r ~ points:x", ({ x, r }) => {
    if (x!.refs.length < 3) return undefined;
    each(x, (own) => story.onRound(story.place(own), thingOf(r)!));
    return "x";
  }),
  ...frame("way:w ~ from point:x ~ to level ~ at? name?:y", ({ w, x, y }) => {
    const way = thingOf(w)!;
    story.lows.push(way.foot);
    story.scene.merge(way.top, story.sightOf(ref(x)));
    if (y) story.scene.merge(way.foot, ref(y).spot!);
    story.drawn.push(way);
    return "w";
  }),
  // "Từ ngọn A thả một sợi dây dọi xuống chạm đất tại H"
  ...frame("from point:x ~ person? ~ way:w ~ touch|to? ~ touch|to level ~ at? name:n", ({ x, w, n }) => {
    const [from, to] = [story.sightOf(ref(x)), ref(n).spot!];
    if (/dọi|thẳng đứng/u.test(story.sentence)) story.scene.merge(story.rise({ spot: from })[1], to);
    story.scene.merge(thingOf(w)!.top, from);
    story.scene.merge(thingOf(w)!.foot, to);
    story.lows.push(to);
    story.drawn.push(thingOf(w)!);
    return "w";
  }),
  // "Tia nắng đi qua đỉnh cột và đầu cọc, gặp mặt sân tại O"
  ...frame("light ~ in points:x and? points?:y ~ to|touch|meet level ~ at? name:n", ({ x, y, n }) => {
    const spots = [ref(n), ...x!.refs, ...(y?.refs ?? [])].map(story.sightOf);
    story.lows.push(spots[0]!);
    if (spots.length > 2) story.facts.push(() => `${spots.map(story.name).join(", ")} thẳng hàng`);
    return "n";
  }),
  ...frame("light:x ~ in point:c", ({ x, c }) => {
    if (!story.isOpen(thingOf(x)!)) return undefined;
    story.scene.merge(thingOf(x)!.top, story.sight(ref(c)));
    story.lows.push(thingOf(x)!.foot);
    return "x";
  }),
  ...frame("point:x ~ touch|lean to|on? wall:p at name:n", ({ x, p, n }) => {
    const { spot, thing } = ref(x);
    if (!spot || thing?.kind !== "way") return undefined;
    story.scene.merge(spot, ref(n).spot!);
    story.lean({ thing }, thingOf(p)!);
    return "n";
  }),
  ...frame("way:w ~ touch wall:p at name:n; way:w ~ touch|to level at name:n", ({ w, p, n }) => {
    const way = thingOf(w)!;
    story.scene.merge(p ? way.top : way.foot, ref(n).spot!);
    if (p) story.lean(ref(w), thingOf(p)!);
    else story.lows.push(way.foot);
    return "w";
  }),
  // "một cái hồ hình tròn tâm O"
  ...frame("round:r round:x", ({ r, x }) => (thingOf(r) === thingOf(x) ? "r" : undefined)),
  // "đứng sau cọc 0,8 m"
  ...frame("point:x ~ near point:y ~ length:l; near point:y ~ length:l", ({ x, y, l }) => {
    const who = x ? ref(x) : { thing: story.scene.things.findLast(({ kind }) => kind === "person") };
    if (!x && !who.thing) return undefined;
    story.measure([story.place(who), story.place(ref(y))], l);
    return x ? "x" : "";
  }),
  // "chạy từ A quanh hồ đến B"
  ...frame("person|mover:w near round:r ~ to name:n", ({ w, r, n }) => {
    if (!/quanh/u.test(story.sentence) || !story.start) return undefined;
    for (const spot of [story.start, ref(n).spot!]) story.onRound(spot, thingOf(r)!);
    story.scene.move(thingOf(w)!, ref(n).spot!);
    return "w";
  }),
  ...frame("near points|rounds|bank|way|wall", () => ""),
  ...frame("points:x ~ between two:y; points:x ~ between point:y and|with point:z", ({ x, y, z }) => {
    const ends = [...y!.refs, ...(z?.refs ?? [])].map(story.place);
    each(x, (own) =>
      story.facts.push(() => `${story.name(story.place(own))} nằm giữa ${ends.map(story.name).join(" và ")}`),
    );
    return "x";
  }),
  ...frame("any:x ~ between bank|round", () => "x"),
  ...frame("between things:w", ({ w }) =>
    w!.refs.every(({ thing }) => thing?.kind === "wall") ? "" : undefined,
  ),
  ...frame("point:x ~ lower|higher:s point:y ~ be? asked", ({ x, s, y }) => {
    const [high, low] = s!.sign === "higher" ? [x, y] : [y, x];
    // "tầng trên cao hơn tầng dưới": they are where the stairs end.
    const [stairs, more] = story.scene.things.filter(({ kind }) => kind === "way");
    if (
      stairs &&
      !more &&
      [high, low].every((item) => !real(story.place(ref(item))).name && thingOf(item)?.kind === "post")
    ) {
      story.rise({ thing: stairs });
      return "x";
    }
    story.rise(ref(high));
    story.lows.push(story.place(ref(low)));
    return "x";
  }),
  ...frame("point:x ~ lower|higher:s point:y ~ be? length:l", ({ x, s, y, l }) => {
    const [high, low] = (s!.sign === "higher" ? [x, y] : [y, x]).map((item) => ref(item));
    const [top, under] = [high!, low!].map(story.sightOf);
    const [above, column] = [top!, under!].map(story.columnOf);
    const hasSlid = story.scene.things.some(({ moved }) => moved?.top && areSame(moved.top, under!));
    // Both on one wall, or the lower one on the ground
    if (hasSlid) {
      story.measure([top!, under!], l);
      return "x";
    }
    if (column && above && areSame(above.foot, column.foot)) story.measure([top!, under!], l);
    else if (column) return undefined;
    else {
      story.lows.push(under!);
      story.measure(story.rise(high!), l);
    }
    return "x";
  }),
  ...frame("lines:x ~ lower|higher points", () => "x"),
  ...frame("points:x ~ equal points:y", ({ x, y }) => {
    if (y!.refs.length < 2) return undefined;
    each(x, (own) =>
      story.facts.push(() =>
        y!.refs.map((to) => story.name(story.place(own)) + story.name(story.place(to))).join(" = "),
      ),
    );
    return "x";
  }),
  ...frame("evenly", () => {
    story.isEven = true;
    return "";
  }),
  ...frame("way:x of thing; pair:x ~ join to|on post|wall|point", () => "x"),
  ...frame("pair:x ~ from point ~ to point", () => "x"),
  ...frame("things:x of any:y; lines|posts:x at|in spot:y", ({ y }) => (story.isIdle(y!) ? "x" : undefined)),
  // "cách bờ 5 km, điểm gần nhất trên bờ là H"
  ...frame("point? ~ shortest ~ on|of|to bank:b ~ be? name:n", ({ b, n }) => {
    story.shore = ref(n).spot!;
    thingOf(b)!.on.push(story.shore);
    const [, foot] = story.offshore.at(-1) ?? [];
    if (foot) story.scene.merge(foot, story.shore);
    return "n";
  }),
];
