/** What only stands, hangs or lies where there is room to all sides. */

import type { Item } from "../phrases";
import type { Relations } from "../relations";
import { areSame, real } from "../scene";
import { type Frame, frame } from "../scheme";
import { each, ref, spread, thingOf } from "./reading";

export const tellSpace = (story: Relations): readonly Frame[] => {
  const plane = (face: Item | undefined) =>
    `mặt phẳng (${story.names(face!.refs.flatMap(({ spot }) => spot ?? []))})`;
  return [
    ...frame("face ~ on|at|touch level", () => ""),
    // "Từ điểm B, ra-đa đo được khoảng cách đến máy bay là 13 km", "khoảng cách từ camera đến góc F"
    ...frame(
      "from point:x ~ spot? ~ distance ~ to point:y ~ be? length|asked?:l; distance from point:x ~ to name:y ~ be? length|asked?:l",
      ({ x, y, l }) => {
        const ends = [story.place(ref(x)), story.place(ref(y))] as const;
        if (l?.sign === "length") story.measure(ends, l);
        else story.facts.push(() => `Nối ${story.names(ends)}`);
        return "x";
      },
    ),
    // "Từ A và B căng hai dây xuống hai cọc C và D"
    ...frame("from points:x ~ join? ~ lines:w ~ to points:y", ({ w, x, y }) => {
      const [ropes, from, to] = [w!.refs, x!.refs, y!.refs];
      const isPaired = from.length > 1 && from.length === to.length && from.length === ropes.length;
      if (!isPaired || !ropes.every(({ thing }) => thing && story.isOpen(thing))) return undefined;
      each(w, ({ thing }, i) => {
        story.scene.merge(thing!.top, story.place(from[i]!));
        story.scene.merge(thing!.foot, story.place(to[i]!));
        story.drawn.push(thing!);
      });
      return "y";
    }),
    ...frame("between posts:x", ({ x }) => (x!.refs.every(({ thing }) => thing!.pair) ? "x" : undefined)),
    // "Tàu ngầm ở độ sâu 200 m"
    ...frame("point:x ~ at? deep ~ be? length:l with? level?", ({ x, l }) => {
      const ends = story.rise(ref(x));
      story.space!.sunk.push(ends[0]);
      story.measure(ends, l);
      return "x";
    }),
    // "Khung cách trần nhà 40 cm", "Mặt bàn cách sàn 75 cm"
    ...frame("face:f ~ far level ~ be? length|asked:l", ({ f, l }) => {
      const [corner] = f!.refs;
      story.facts.push(() => `${plane(f)} song song với mặt đất`);
      story.measure(story.rise(corner!), l);
      return "f";
    }),
    // "hai góc A, B buộc vào hai cọc cao AM = BN"
    ...frame("points:x ~ join ~ to|on posts:y", ({ x, y }) => {
      if (x!.refs.length < 2 || x!.refs.length !== y!.refs.length) return undefined;
      if (!x!.refs.every(({ spot }) => spot && real(spot).name)) return undefined;
      each(y, ({ thing }, i) => {
        story.scene.merge(thing!.top, x!.refs[i]!.spot!);
        thing!.isTall = true;
      });
      return "y";
    }),
    ...frame("posts:x ~ high names:n", ({ x, n }) => {
      if (x!.refs.length !== n!.refs.length || !n!.refs.every(({ pair }) => pair)) return undefined;
      return story.identify(x!, n!) ? "x" : undefined;
    }),
    // "Bảng hiệu được treo nằm ngang dưới trần nhà bằng ba sợi xích"
    ...frame("join:j flat ~ level?; join:j parallel with level", () => "j"),
    // "hai cột cách tường 2 m": not as far from one point of it
    ...frame("points:x ~ far wall ~ be? length", ({ x }) => {
      story.lose("how far several things are from a wall", x!.refs.length > 1);
      return undefined;
    }),
    // "A gắn trên tường cao 4 m so với mặt đất": so high is A, not the wall.
    ...frame("name:x ~ join? ~ on|to wall high be? length:l with? level?", ({ x, l }) => {
      story.measure(story.rise(ref(x)), l);
      return "x";
    }),
    // "vành đèn nằm ngang"
    ...frame("round:r ~ flat", () => {
      story.facts.push(() =>
        story.onRounds.length > 2 && !story.onRounds.every(story.isLow)
          ? `mặt phẳng (${story.names(story.onRounds.slice(0, 3))}) song song với mặt đất`
          : "",
      );
      return "r";
    }),
    // "hai hình này bằng nhau"
    ...frame("geometry alike", () => ""),
    ...frame("along? plumb:p", ({ p }) => {
      if (!p!.refs[0]?.pair) return undefined;
      story.rise({ pair: p!.refs[0].pair });
      return "";
    }),
    ...frame("round:r ~ radius|diameter:d be? length:l", ({ r, d, l }) => {
      each(r, ({ thing }, i) => {
        thing!.radius = l!.values[Math.min(i, l!.values.length - 1)]! / (d!.sign === "radius" ? 1 : 2);
      });
      return "r";
    }),
    // "bốn sợi dây bằng nhau SA, SB, SC, SD"
    ...frame("lines:x ~ alike names:n", ({ x, n }) => {
      const isOpen = x!.refs.every(({ thing }) => thing && story.isOpen(thing));
      if (!isOpen || x!.refs.length !== n!.refs.length || !n!.refs.every(({ pair }) => pair))
        return undefined;
      each(x, ({ thing }, i) => story.scene.call(thing!, n!.refs[i]!.pair!));
      story.facts.push(() => n!.refs.map(({ pair }) => story.names(pair!)).join(" = "));
      return "x";
    }),
    // "Từ sân thượng S của khách sạn, hai du khách nhìn thấy …"
    ...frame("from:d point:x ~ person|things:w ~ see:s", ({ x, w }) => {
      const people = w!.refs.every(({ thing, spot }) => !spot && thing?.kind === "person" && !thing.isPlaced);
      return people && ref(x).spot ? "d x s" : undefined;
    }),
    // "Hai con diều ở P và Q có hình chiếu trên mặt đất là P' và Q'"
    ...frame("points:x ~ have? project on|to level ~ be names:n", ({ x, n }) => {
      if (x!.refs.length !== n!.refs.length) return undefined;
      each(x, (own, i) => story.scene.merge(story.rise({ spot: story.place(own) })[1], n!.refs[i]!.spot!));
      return "x";
    }),
    // "Cây cầu có hai trụ đỡ EF và GH"
    ...frame("way|spot|post:w have? posts:x", ({ w, x }) => {
      const areNamed =
        x!.refs.length > 1 && x!.refs.every(({ thing }) => thing!.pair && thing !== thingOf(w));
      return areNamed && !thingOf(w)!.pair ? "x" : undefined;
    }),
    // "cách đều hai chân cột B và D một khoảng 11,6 m"
    ...frame("point:x ~ equal points:y ~ be? length:l", ({ x, y, l }) => {
      if (y!.refs.length < 2) return undefined;
      each(y, (own) => story.measure([story.place(ref(x)), story.place(own)], l));
      return "x";
    }),
    // "ba điểm chạm đất A, B, C"
    ...frame("points:x ~ touch level:g", ({ x, g }) => {
      const names = g!.refs.flatMap(({ pair, spot }) => pair ?? spot ?? []);
      if (names.length === 0 || names.length !== x!.refs.length) return undefined;
      each(x, (own, i) => story.scene.merge(story.place(own), names[i]!));
      story.space!.touching = names;
      story.lows.push(...names);
      return "x";
    }),
    // "Tại vị trí A, một kĩ sư đo được …"
    ...frame("at|from:d name:x ~ person:w", ({ x, w }) => {
      const who = thingOf(w)!;
      if (who.isPlaced || !ref(x).spot) return undefined;
      story.scene.move(who, ref(x).spot!);
      story.walker = who;
      return "d x";
    }),
    ...frame("points:x ~ touch|to|on level at points:y", ({ x, y }) => {
      if (x!.refs.length !== y!.refs.length || !x!.refs.every(({ spot }) => spot)) return undefined;
      each(x, (own, i) => story.scene.merge(own.spot!, story.place(y!.refs[i]!)));
      story.lows.push(...y!.refs.map(story.place));
      return "y";
    }),
    // "đầu giá T"
    ...frame("point:x name:n", ({ x, n }) => {
      const [spot, name] = [ref(x).spot, n!.refs[0]?.spot];
      if (!spot || !name || real(spot).name) return undefined;
      story.scene.merge(spot, name);
      return "x";
    }),
    // "Từ đỉnh cột căng ba sợi dây xuống ba cọc"
    ...frame(
      "from point:x ~ person? ~ join? ~ lines:w ~ join? ~ to points:y; lines:w ~ alike? join? ~ from point:x ~ join? ~ to points:y",
      ({ w, x, y }) => {
        // "ba dây SA, SB, SC xuống ba điểm A, B, C"
        if (w!.refs.every(({ pair, thing }) => pair ?? thing?.pair)) return "y";
        // "căng dây từ đỉnh cột đến từng cọc"
        if (w!.refs.length === 1 && y!.refs.length > 1) {
          const top = story.sightOf(ref(x));
          each(y, (own) => story.facts.push(() => `Nối ${story.names([top, story.place(own)])}`));
          return "y";
        }
        return spread(story, w!, ref(x), y!) ? "y" : undefined;
      },
    ),
    ...frame("lines|posts:x ~ square with level at? names:n", ({ x, n }) => {
      if (x!.refs.length !== n!.refs.length) return undefined;
      each(x, (own, i) => story.scene.merge(story.rise(own)[1], story.place(n!.refs[i]!)));
      return "x";
    }),
    // "bốn chân AE, BF, CG, DH vuông góc với mặt bàn"
    ...frame("lines:x ~ square with level", ({ x }) => {
      const pairs = x!.refs.flatMap(({ pair, thing }) => pair ?? thing?.pair ?? []);
      if (pairs.length !== 2 * x!.refs.length) return undefined;
      for (let i = 0; i < pairs.length; i += 2) {
        const post = story.scene.add("post", "");
        post.pair = [pairs[i]!, pairs[i + 1]!];
        post.isTall = true;
      }
      return "x";
    }),
    // "ba cọc tạo thành một tam giác đều cạnh 3 m"
    // "ba đỉnh của một tam giác đều có tâm O"
    ...frame(
      "points:x ~ make|be|at|to|on|of|join shape:f ~ noun name:c; points:x ~ make|be|at|to|on|of|join shape:f",
      ({ x, f, c }) => {
        const spots = x!.refs.map(story.place);
        if (spots.length < 3 || (c && !/tâm [A-Z]/u.test(story.sentence))) return undefined;
        if (c)
          story.facts.push(() => `${story.knownName(ref(c))} là tâm của ${f!.text} ${story.names(spots)}`);
        const [size] = f!.values;
        story.space!.faces.form(spots, f!.text!);
        const side = size ? ` cạnh ${story.sizeOf(size)}` : "";
        story.facts.push(() => `Cho ${f!.text} ${story.names(spots)}${side}`);
        return "x";
      },
    ),
    ...frame("lines:x ~ long? alike", ({ x }) => {
      story.facts.push(() => x!.refs.map((own) => story.names(story.endsOf(own))).join(" = "));
      return "x";
    }),
    ...frame("points:x ~ equal point:y ~ be? length?:l", ({ x, y, l }) => {
      const centre = story.place(ref(y));
      if (l) each(x, (own) => story.measure([story.place(own), centre], l));
      else story.facts.push(() => x!.refs.map((own) => story.names([story.place(own), centre])).join(" = "));
      return "x";
    }),
    ...frame("lines:x ~ join ~ to|on|at|with? point:y", ({ x, y }) => {
      const [one, ...more] = x!.refs.map(({ thing }) => thing);
      if (!one || more.length < 2 || !more.every((own) => own)) return undefined;
      if (!more.every((own) => areSame(own!.top, one.top))) {
        // "treo tấm gỗ ABCD bằng bốn sợi cáp nối với móc M"
        const corners = story.space!.faces.heldBy(x!.refs.length);
        if (!corners || ![one, ...more].every((own) => story.isOpen(own!))) return undefined;
        each(x, ({ thing }, i) => {
          story.scene.merge(thing!.top, story.place(ref(y)));
          story.scene.merge(thing!.foot, corners[i]!);
          story.drawn.push(thing!);
        });
        return "x";
      }
      story.scene.merge(one.top, story.place(ref(y)));
      return "x";
    }),
    ...frame(
      "lines:x ~ touch|to|on ~ to? level at? points:n; lines:x ~ touch|to|on ~ points:n; lines:x ~ join ~ to|on points:n",
      ({ x, n }) => {
        if (x!.refs.length < 2 || x!.refs.length !== n!.refs.length) return undefined;
        each(x, ({ thing }, i) => {
          if (thing) story.scene.merge(thing.foot, story.place(n!.refs[i]!));
        });
        story.lows.push(...n!.refs.map(story.place));
        return "x n";
      },
    ),
    ...frame("level:g in pair|points:x", ({ x }) => {
      story.lows.push(...x!.refs.flatMap(({ pair, spot }) => pair ?? spot ?? []));
      return "g";
    }),
    ...frame("between|halfway level", () => ""),
    ...frame("lines:x ~ parallel with? level", ({ x }) => {
      each(x, (own) =>
        story.facts.push(() =>
          story.endsOf(own).every(story.isLow) ? "" : `${story.names(story.endsOf(own))} nằm ngang`,
        ),
      );
      return "";
    }),
    ...frame("lines:x ~ apart be? length:l", ({ x, l }) => {
      const [one, two, more] = x!.refs.map(story.endsOf);
      if (!one || !two || more) return undefined;
      story.facts.push(
        () =>
          `khoảng cách giữa ${story.names(one)} và ${story.names(two)} bằng ${story.sizeOf(l!.values[0]!)}`,
      );
      return "x";
    }),
    ...frame("lines:x ~ upright", ({ x }) => {
      const pairs = x!.refs.map(({ pair, thing }) => pair ?? thing?.pair);
      // "Kiện hàng treo tại P bằng dây PQ thẳng đứng": it hangs over the ground.
      const [rope, another] = x!.refs;
      const ends = pairs[0];
      const hangs = /treo/u.test(story.sentence) && !/chạm|xuống/u.test(story.sentence);
      if (rope?.thing?.head === "dây" && ends && !another && hangs && !story.space!.isCeiling) {
        const [, foot] = story.rise({ spot: ends[0] });
        story.climbed.push(ends[1]);
        story.facts.push(() => `${story.name(ends[1])} thuộc đoạn ${story.names([ends[0], foot])}`);
        return "x";
      }
      if (!pairs.every((pair) => pair)) return undefined;
      for (const pair of pairs) {
        const post = story.scene.add("post", "");
        post.pair = pair!;
        post.isTall = true;
      }
      return "x";
    }),
    // "bốn sợi dây, một đầu buộc vào ngọn nêu, đầu kia buộc vào bốn cọc"
    ...frame("point:x ~ join ~ to|on|at points:y", ({ x, y }) => {
      const { spot, thing } = ref(x);
      const ropes = story.scene.things.filter((one) => one.kind === "way" && one.head === thing?.head);
      if (!spot || thing?.kind !== "way" || ropes.length < 2) return undefined;
      if (y!.refs.length > 1 && y!.refs.length !== ropes.length) return undefined;
      const end = areSame(spot, thing.top) ? "top" : "foot";
      for (const [i, rope] of ropes.entries())
        story.scene.merge(rope[end], story.sightOf(y!.refs[Math.min(i, y!.refs.length - 1)]!));
      for (const rope of ropes) if (!story.drawn.includes(rope)) story.drawn.push(rope);
      return "x";
    }),
    ...frame("lines:x ~ near|on level", ({ x }) => {
      const ends = x!.refs.flatMap(({ pair }) => pair ?? []);
      if (ends.length !== 2 * x!.refs.length || ends.some((end) => story.columnOf(end))) return undefined;
      story.lows.push(...ends);
      return "x";
    }),
    ...frame("pair:x ~ on level", ({ x }) => {
      const ends = ref(x).pair!;
      if (ends.some((end) => story.columnOf(end))) return undefined;
      story.lows.push(...ends);
      return "x";
    }),
    // "Đỉnh A được nối với ba điểm B, C, D bằng ba dây cáp"
    ...frame(
      "point:x ~ join ~ to|with points:y ~ be lines:w; join point:x ~ to|with points:y ~ be lines:w",
      ({ x, y, w }) => {
        return spread(story, w!, ref(x), y!) ? "y" : undefined;
      },
    ),
    ...frame("lines:x ~ alike ~ be length:l; lines:x and be length:l", ({ x, l }) => {
      each(x, (own) => story.measure(story.endsOf(own), l));
      return "x";
    }),
    ...frame("points:x of level; points:x ~ in level", ({ x }) => {
      story.lows.push(...x!.refs.map(story.place));
      return "x";
    }),
    ...frame("points:x ~ evenly ~ on|at|be? round:r", ({ x, r }) => {
      story.isEven = true;
      each(x, (own) => story.onRound(story.place(own), thingOf(r)!));
      return "x";
    }),
    // "flycam cách điểm xuất phát 60 m về phía nam, cách mặt đất 50 m"
    ...frame(
      "point:x ~ far point:o ~ be? length:l heading:h; point:x ~ far point:o ~ heading:h length:l",
      ({ x, o, l, h }) => {
        const [{ spot, thing }, from] = [ref(x), story.place(ref(o))];
        const isAloft = thing?.kind === "air" || /cách mặt đất|độ cao/u.test(story.sentence);
        const to = isAloft ? story.rise(spot ? { spot } : { thing: thing! })[1] : story.place(ref(x));
        story.start ??= from;
        story.lows.push(from, to);
        story.measure([from, to], l);
        story.legs.push({ from, to, heading: h!.values[0]!, isSized: true });
        return "x";
      },
    ),
    // By the compass
    ...frame("point:x ~ at? heading:h of post|point:p; point:x ~ at? heading:h", ({ x, h, p }) => {
      const from = p && (thingOf(p)?.foot ?? story.place(ref(p)));
      const who = thingOf(x);
      if (who?.kind === "person") who.isPlaced = true;
      story.space!.bearings.push({
        spot: story.place(ref(x)),
        heading: h!.values[0]!,
        ...(from && { from }),
      });
      return "x";
    }),
    // "một người khác ở điểm B nhìn với góc nâng 45°"
    ...frame("point:x ~ see ~ with? rise|sink:d be? turn:t", ({ x, t }) => {
      const goal = story.highs.at(-1);
      if (!goal) return undefined;
      const eye = story.sight(ref(x));
      story.eyes.push(eye);
      story.slope([eye, goal], t!.values[0], true);
      return "x";
    }),
    // Planes of their own
    ...frame(
      "point:x ~ far face:f be? length:l; distance from point:x ~ to face:f be? length:l",
      ({ x, f, l }) => {
        const spot = story.place(ref(x));
        story.facts.push(
          () => `khoảng cách từ ${story.name(spot)} đến ${plane(f)} bằng ${story.sizeOf(l!.values[0]!)}`,
        );
        return "x";
      },
    ),
    ...frame(
      "lines:x ~ make with face:f ~ turn:t; among lines:x and|with face:f be? turn:t",
      ({ x, f, t }) => {
        each(x, (own) =>
          story.facts.push(
            () => `${story.names(story.endsOf(own))} tạo với ${plane(f)} góc ${t!.values[0]}°`,
          ),
        );
        return "x";
      },
    ),
    ...frame("face:f ~ be? shape:s", ({ f, s }) => {
      story.facts.push(() => `Cho ${s!.text} ${f!.refs.map(({ spot }) => story.name(spot!)).join("")}`);
      return "f";
    }),
    // "cột SO ở chính giữa mảnh đất"
    ...frame(
      "face:f ~ be? make|slant ~ turn:t ~ with? level; face:f ~ be? make|slant with level ~ turn:t",
      ({ f, t }) => {
        story.facts.push(() => `${plane(f)} tạo với mặt đất góc ${t!.values[0]}°`);
        return "f";
      },
    ),
    // "cạnh CD cách mặt đất 0,5 m"
    ...frame("pair:x ~ far|higher level ~ be? length:l", ({ x, l }) => {
      for (const end of ref(x).pair!)
        story.facts.push(
          () => `khoảng cách từ ${story.name(end)} đến mặt đất bằng ${story.sizeOf(l!.values[0]!)}`,
        );
      return "x";
    }),
    // "mái dài AB = 10 m, rộng BC = 5 m nghiêng 30°": these sizes are told
    ...frame("face:f ~ long|wide ~ wide|slant:x", () => "f x"),
    ...frame("post|point:x ~ at|be? point:c", ({ x, c }) => {
      const [own, centre] = [ref(x), ref(c).spot];
      if (!centre || !story.space!.faces.centres.includes(centre)) return undefined;
      story.scene.merge(own.spot ?? story.rise(own)[1], centre);
      return "x";
    }),
  ];
};
