/** Who goes where: "Từ B đi dọc theo bờ 30 m đến C, rẽ sang hướng bắc …" */

import type { Item } from "./phrases";
import { type Ends, type Relations, turnOf } from "./relations";
import { areSame, isLine, isPoint, type Ref, type Thing } from "./scene";

/** What is told of a way before anybody has got there */
interface Way {
  length?: Item;
  heading?: number;
  square?: Ref;
  toward?: Ref;
  /** How far it turns off the one before */
  turn?: number;
  isAlong?: boolean;
  isOnward?: boolean;
  /** In space, where no heading tells of it */
  isUpright?: boolean;
}

/** "Từ B đi dọc theo bờ 30 m đến C, rẽ sang hướng bắc …": each way from where somebody is to the next place */
export function walk(story: Relations, items: readonly Item[]): readonly Item[] {
  const left: Item[] = [];
  const isPlace = (item?: Item) => item?.refs.length === 1 && isPoint(item.refs[0]!);
  let way: Way | undefined;
  let who: Item | undefined;
  const set = (own: typeof way) => {
    way = { ...way, ...own };
  };
  for (let i = 0; i < items.length; i += 1) {
    const [item, next, after] = [items[i]!, items[i + 1], items[i + 2]];
    const kind = item.refs[0]?.spot ? "" : (item.refs[0]?.thing?.kind ?? "");
    if (/^(?:person|mover|air|rider)$/.test(kind)) {
      who = item;
      left.push(item);
      // "Từ cảng A, hai tàu rời bến"
      if (items.slice(i + 1, i + 4).some(({ sign }) => /^(?:go|leave)$/.test(sign))) {
        const from = left.findLastIndex(({ sign }) => sign === "from");
        const place = left[from + 1];
        if (
          from >= 0 &&
          isPlace(place) &&
          left
            .slice(from + 2, -1)
            .every(
              ({ sign, refs }) => sign !== "see" && (refs.length === 0 || refs.every((own) => isLine(own))),
            )
        )
          setOut(story, who, place!);
      }
      continue;
    }
    // "Long đứng tại A, rồi đi …"
    if (
      !way &&
      who &&
      who === left.at(-1) &&
      item.sign === "at" &&
      next?.refs.length === 1 &&
      next.refs[0]!.spot?.name &&
      !isUnderWay(story, who)
    ) {
      story.scene.move(who.refs[0]!.thing!, next.refs[0]!.spot);
      left.splice(-1, 1, next);
      i += 1;
      continue;
    }
    if (!way && who && item.sign === "speed") {
      for (const { thing } of who.refs) thing!.speed = item.values[0]!;
      if (left.at(-1)?.sign === "with") left.pop();
      continue;
    }
    // "chân thang chạy ra E" slides.
    const last = left.at(-1)?.refs[0];
    if (!way && item.sign === "go" && last?.spot && last.thing?.kind === "way") {
      left.push({ ...item, sign: "slide" });
      continue;
    }
    // "hàng rào đi từ T đến M" goes nowhere.
    const before = left.findLast(({ sign }) => !/^(?:long|length|flat)$/.test(sign));
    if (!way && !who && item.sign === "go" && before?.refs.length === 1 && isLine(before.refs[0]!)) continue;
    const isLeft =
      item.sign === "leave" && (isPlace(next) || (/^(?:from|at)$/.test(next?.sign ?? "") && isPlace(after)));
    if (isLeft) {
      setOut(story, who, isPlace(next) ? next! : after!);
      i += isPlace(next) ? 1 : 2;
      // "cất cánh từ điểm O trên mặt đất, bay thẳng đứng lên …"
      if (/^(?:on|at)$/.test(items[i + 1]?.sign ?? "") && items[i + 2]?.sign === "level") {
        story.lows.push(story.start!);
        i += 2;
      }
      set({});
    } else if (/^(?:go|veer|leave)$/.test(item.sign)) {
      // "từ D đi vuông góc với bờ"
      if (!way && left.at(-2)?.sign === "from" && isPlace(left.at(-1))) setOut(story, who, left.at(-1)!);
      set({});
    } else if (
      item.sign === "heading" &&
      !way &&
      story.space &&
      (isPlace(left.findLast(({ sign }) => sign !== "at")) || left.some(({ sign }) => sign === "far"))
    ) {
      // "An đứng ở A phía nam của tháp", "cách O về phía bắc 30 m và về phía tây 40 m"
      left.push(item);
    } else if (item.sign === "heading" && (way || who || story.walker)) {
      set({ heading: item.values[0]! });
      for (const { thing } of who?.refs ?? []) thing!.heading = item.values[0]!;
    } else if (item.sign === "onward" && (way || who || story.walker)) set({ isOnward: true });
    else if (item.sign === "along") {
      set({ isAlong: true });
      if (isPlace(next) || next?.refs[0]?.thing?.kind === "bank") i += 1;
    } else if (
      // "Khi đến vị trí B thì máy bay cách mặt đất 3 km"
      !way &&
      item.sign === "to" &&
      /^(?:given|stop)?$/.test(left.at(-1)?.sign ?? "") &&
      next?.refs[0]?.spot?.name &&
      isUnderWay(story, who)
    ) {
      arrive(story, who, next, {});
      i += 1;
    } else if (!way) {
      left.push(item);
    } else if (item.sign === "speed") for (const { thing } of who?.refs ?? []) thing!.speed = item.values[0]!;
    else if (item.sign === "length" && next?.sign !== "with") set({ length: item });
    else if (
      item.sign === "make" &&
      (next?.sign === "turn" || after?.sign === "turn") &&
      next?.sign !== "level"
    ) {
      story.apart = (next?.sign === "turn" ? next : after)!.values[0]!;
      i += next?.sign === "turn" ? 1 : 2;
    } else if (item.sign === "square" && next?.sign === "with" && after && isLine(after.refs[0] ?? {})) {
      set({ square: after.refs[0]! });
      i += 2;
    } else if (
      /^(?:from|at)$/.test(item.sign) &&
      isPlace(next) &&
      // "đi 5 km về phía bắc từ trại C đến L"
      (!isUnderWay(story, who) ||
        (item.sign === "from" && way.length === undefined && way.heading === undefined))
    ) {
      setOut(story, who, next!);
      i += 1;
    } else if (
      who?.refs.length === 1 &&
      story.start &&
      item.refs.length === 1 &&
      endsOfWay(story, item.refs[0]!)
    ) {
      // "Xe thứ nhất đi theo đường OA"
      const end = endsOfWay(story, item.refs[0]!)!.find((one) => !areSame(one, story.start!))!;
      arrive(story, who, { ...item, refs: [{ spot: end }] }, way);
      way = undefined;
    } else if (story.space && /^(?:upright|flat|level|plumb)$/.test(item.sign)) {
      // "chạy dọc theo đường thẳng đứng MN"
      const pair = item.sign === "plumb" && item.refs[0]?.pair;
      if (pair) story.rise({ pair });
      set({ isUpright: /^(?:upright|plumb)$/.test(item.sign) });
    } else if (/^(?:upright|flat|level)$/.test(item.sign)) {
      // "bay thẳng đứng lên 40 m, sau đó bay theo phương ngang"
      set({ heading: item.sign === "upright" ? 90 : 0 });
    } else if (
      // "lên độ cao 500 m tại điểm A"
      story.space &&
      item.sign === "to" &&
      next?.sign === "high" &&
      after?.sign === "length"
    ) {
      set({ length: after });
      i += 2;
    } else if (
      item.sign === "to" &&
      next &&
      (/^(?:level|heading|length|stop)$/.test(next.sign) || next.refs[0]?.thing?.kind === "bank")
    ) {
      if (next.sign === "level" || next.sign === "ref") i += 1;
    } else if (item.sign === "turn" && way.length === undefined && items[i - 1]?.sign === "veer") {
      // "rồi đổi hướng 90°"
      set({ turn: item.values[0]! });
    } else if (item.sign === "toward") {
      if (isPlace(next)) {
        set({ toward: next!.refs[0]! });
        i += 1;
      }
    } else if (/^(?:to|at|touch)$/.test(item.sign) && isPlace(next)) {
      // "đi về phía chân tháp 50 m": nobody has got there.
      const isAhead = after?.sign === "length" && way.length === undefined;
      i += 1;
      if (isAhead) continue;
      // "đến nhà mình ở H"
      const isNamed = after?.sign === "at" && !!items[i + 2]?.refs[0]?.spot?.name;
      const goal = isNamed ? items[i + 2]! : next!;
      if (isNamed) i += 2;
      arrive(story, who, goal, way);
      left.push({ ...goal, refs: [{ spot: story.place(goal.refs[0]!) }] });
      way = undefined;
    } else if (way.length && isPlace(item) && item.refs[0]!.thing?.kind !== "wall") {
      // "được 30 m thì cắm cọc C"
      arrive(story, who, item, way);
      left.push(item);
      way = undefined;
    } else if (/^(?:see|rise|sink)$/.test(item.sign) && way.length && way.toward) {
      // "đi 50 m về phía tháp thì nhìn thấy …": from there
      const here = { ...item, sign: "ref" as const, refs: [{ spot: {} }] };
      arrive(story, who, here, way);
      left.push(here, item);
      way = undefined;
    } else if (story.space && item.sign === "stop" && way.length && way.heading !== undefined) {
      // "Đi về phía đông 30 m, Minh nhìn thấy …"
      arrive(story, who, { ...item, refs: [{ spot: {} }] }, way);
      left.push(item);
      way = undefined;
    } else if (/^(?:stop|and|given|have|in|time|clock)$/.test(item.sign)) {
      if (item.sign === "time") story.duration = item.values[0]!;
      else if (item.sign === "clock") story.times.push(item.values[0]!);
      else left.push(item);
    } else {
      if (way.length) left.push(way.length);
      way = undefined;
      left.push(item);
    }
  }
  if (way?.length) left.push(way.length);
  return left;
}

const isUnderWay = (story: Relations, who?: Item): boolean =>
  !!who?.refs[0]?.thing?.isPlaced || (!who && !!story.walker?.isPlaced);

function setOut(story: Relations, who: Item | undefined, from: Item): void {
  story.start = story.place(from.refs[0]!);
  const all = who?.refs.flatMap(({ thing }) => thing ?? []) ?? [
    (story.walker ??= story.scene.add("person", "người")),
  ];
  for (const thing of all) story.scene.move(thing, story.start);
  if (all.length === 1) story.walker = all[0]!;
}

/** Of a road that begins where they set out */
function endsOfWay(story: Relations, { pair, thing }: Ref): Ends | undefined {
  const ends = pair ?? (thing?.kind === "way" ? thing.pair : undefined);
  return story.start && ends?.some((end) => areSame(end, story.start!)) ? ends : undefined;
}

const headingOf = (_r: Relations, thing: Thing, heading?: number): number | undefined =>
  heading ?? thing.heading;

export function arrive(story: Relations, who: Item | undefined, to: Item, way: Way): void {
  const seen = story.space && story.scene.things.findLast(({ kind }) => kind === "person");
  const thing = who?.refs[0]?.thing ?? story.walker ?? seen ?? story.scene.add("person", "người");
  const seer = story.viewer?.refs[0];
  // Whoever has seen something stood somewhere.
  if (seer?.thing === thing) thing.isPlaced = true;
  const from = thing.isPlaced ? story.place({ thing }) : (story.start ?? (seer && story.place(seer)));
  const goal = story.place(to.refs[0]!);
  story.walker = thing;
  if (from && !areSame(from, goal)) {
    const before = story.legs.findLast((leg) => areSame(leg.to, from));
    story.legs.push({
      from,
      to: goal,
      thing,
      isSized: !!way.length,
      ...(headingOf(story, thing, way.heading) !== undefined && {
        heading: headingOf(story, thing, way.heading)!,
      }),
    });
    const line = () => story.name(from) + story.name(goal);
    if (way.length) story.measure([from, goal], way.length);
    else if (/thẳng/u.test(story.sentence)) story.facts.push(() => `Nối ${line()}`);
    if (way.turn !== undefined && before)
      story.facts.push(() => `góc ${story.names([before.from, from, goal])} = ${turnOf(180 - way.turn!)}`);
    if (way.isUpright) {
      const [high, low] = /xuống/u.test(story.sentence) ? [from, goal] : [goal, from];
      story.scene.merge(story.rise({ spot: high })[1], low);
    }
    const { toward } = way;
    if (toward)
      story.facts.push(
        () =>
          `${story.name(goal)} nằm giữa ${story.name(from)} và ${story.name(toward.thing?.foot ?? story.place(toward))}`,
      );
    if (way.square) story.facts.push(() => `${line()} vuông góc với ${story.knownName(way.square!)}`);
    else if (way.isOnward && before && way.heading === undefined && way.turn === undefined)
      story.facts.push(
        () => `${story.name(from)} nằm giữa ${story.name(before.from)} và ${story.name(goal)}`,
      );
    if (way.isAlong)
      (story.scene.things.find(({ kind }) => kind === "bank") ?? story.scene.add("bank", "bờ")).on.push(
        from,
        goal,
      );
  }
  story.scene.move(thing, goal);
}

/** Ways that meet, and how long they are for somebody who has so much time */
export function tellLegs(story: Relations): void {
  // Seen from above; a bank lies level, wherever it leads.
  const isMap =
    story.tall.length + story.lows.length === 0 && story.scene.things.every(({ kind }) => kind !== "bank");
  if (isMap)
    for (const { from, to, heading } of story.legs)
      if (heading !== undefined)
        story.facts.push(
          () => `${story.name(to)} nằm theo hướng ${turnOf((450 - heading) % 360)} từ ${story.name(from)}`,
        );
  const minutes =
    story.duration ??
    (story.times.length > 1 ? Math.max(...story.times) - Math.min(...story.times) : undefined);
  for (const { from, to, thing, isSized } of story.legs) {
    if (!isSized && thing?.speed !== undefined && minutes !== undefined)
      story.facts.push(
        () =>
          `Nối ${story.name(from)}${story.name(to)}. ${story.name(from)}${story.name(to)} = ${story.sizeOf(thing.speed! * minutes)}`,
      );
    if (thing?.kind === "air")
      for (const [foot, top] of story.flight) {
        story.scene.merge(foot, from);
        story.scene.merge(top, to);
      }
  }
  story.space?.tellLegs();
  for (const [i, one] of story.legs.entries())
    for (const other of story.legs.slice(i + 1)) {
      const isFork = areSame(one.from, other.from);
      if (!isFork && !areSame(one.to, other.from)) continue;
      const hasWay = one.heading !== undefined && other.heading !== undefined;
      const turn = hasWay
        ? Math.abs(((one.heading! - other.heading! + (isFork ? 540 : 360)) % 360) - 180)
        : isFork
          ? story.apart
          : undefined;
      if (turn === undefined) continue;
      const [a, b, c] = isFork ? [one.to, one.from, other.to] : [one.from, one.to, other.to];
      story.facts.push(() => `góc ${story.names([a, b, c])} = ${turnOf(turn)}`);
    }
}
