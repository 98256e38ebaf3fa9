/** In which ways a story tells how large its shapes are, and what belongs to them. The first that holds is read. */
import { type Frame, frame } from "../tales/scheme";
import { countOf } from "./kinds";
import { type Length, type Measure, measure, type Shape, type Story } from "./story";
import type { Item } from "./words";

/** Whose measures items speak of */
export interface Teller {
  readonly story: Story;
  readonly sentence: readonly Item[];
  shapesOf(item: Item): readonly Shape[];
}

/** All that are called so, of each shape */
const measuresOf = (teller: Teller, item: Item): readonly Measure[] =>
  teller
    .shapesOf(item)
    .flatMap((shape) =>
      Array.from({ length: countOf(shape.kind, item.name!) }, (_, index) =>
        measure(shape, item.name!, index),
      ),
    );

/** "hai đáy dài 42 m và 30 m", "cạnh lần lượt là 4 cm và 6 cm" of two squares */
function tellSizes(teller: Teller, item: Item, sizes: readonly Item[]): boolean {
  const { lines } = teller.story;
  const isEach = teller.shapesOf(item).length > 1;
  const isKnown = (one: Measure) =>
    lines.some(
      ({ measure: { shape, name, index }, text }) =>
        text && shape === one.shape && name === one.name && index === one.index,
    );
  const open = measuresOf(teller, item).filter((one) => (isEach ? one.index === 0 : !isKnown(one)));
  if (open.length === 0 || sizes.length > open.length) return false;
  // The longest side lies below.
  const given = isEach ? sizes : sizes.toSorted((one, other) => other.value! - one.value!);
  for (const [i, own] of open.slice(0, isEach ? undefined : sizes.length).entries()) {
    const { value, text, name } = given[i % given.length]!;
    teller.story.tell(value!, [1, own]);
    if (name !== "area" && (i === 0 || given.length > 1)) lines.push({ measure: own, text });
    if (item.name === "cao" && own.shape.name === "chữ nhật") own.shape.isUpright = true;
  }
  return true;
}

/** "chiều dài hơn chiều rộng 5 m", "đáy bé bằng 2/3 đáy lớn": the first less the other so many times */
function compare(teller: Teller, one: Item, other: Item, times: number, is = 0): boolean {
  const [measures, bases] = [measuresOf(teller, one), measuresOf(teller, other)];
  if (measures.length === 0 || bases.length === 0) return false;
  const isSame = measures[0]!.shape === bases[0]!.shape && one.name === other.name;
  for (const own of measures.filter(({ index }) => index === 0))
    teller.story.tell(is, [1, own], [-times, bases.at(isSame ? -1 : 0)!]);
  return true;
}

const lengthOf = ({ value, text }: Item): Length => ({ value: value!, text });

export const framesOf = (teller: Teller): readonly Frame<Item>[] => {
  const { story } = teller;
  const has = (sign: Item["sign"]) => teller.sentence.some((item) => item.sign === sign);
  /** Of what was spoken last before, or of the last shape */
  const nearest = ({ at }: Pick<Item, "at">): Shape | undefined =>
    teller.sentence.findLast((item) => item.shapes && item.at < at)?.shapes?.[0] ?? story.groups.at(-1)?.[0];
  /** "có một lối vào rộng 1 m", "hai cây liên tiếp cách nhau 4 m" */
  const telling = (scheme: string, put: (shape: Shape, size: Length) => boolean | undefined) =>
    frame<Item>(scheme, ({ x, l }) => {
      const shape = nearest(x!);
      return shape && l!.name === "length" && put(shape, lengthOf(l!)) !== false ? "" : undefined;
    });

  return [
    // "Chu vi cửa sổ là 6 m": of all its parts together
    ...frame<Item>("measure:m thing|window?:t equal? size:l", ({ m, t, l }) =>
      !m!.shapes && !t?.name && story.tellWhole(m!.name!, l!.value!) ? "" : undefined,
    ),
    ...frame<Item>("measure:m thing:t", ({ m, t }) => {
      if (countOf(t!.shapes![0]!.kind, m!.name!) === 0) return undefined;
      m!.shapes = t!.shapes!;
      return "m";
    }),
    // "hai đường chéo vuông góc với nhau"
    ...frame<Item>("measure:m square and?", ({ m }) =>
      m!.name === "đường chéo" && /^(?:tứ giác|thoi|vuông)$/u.test(teller.shapesOf(m!)[0]?.name ?? "")
        ? "m"
        : undefined,
    ),
    // "lối đi rộng 1 m dọc theo bốn cạnh ở phía trong", "khung có viền rộng 5 cm"
    ...frame<Item>(
      "rim|path:b equal? rim? rate? around? thing? inside? ~ wide|measure? equal? size:l; around thing ~ make? ~ path:b wide|measure? equal? size:l",
      ({ b, l }) => {
        const around = teller.sentence.find(({ sign }) => sign === "around");
        const meant =
          around && around.at > b!.at && teller.sentence.find(({ at, shapes }) => shapes && at > around.at);
        const shape = meant ? meant.shapes![0] : nearest(b!);
        if (!shape || (b!.sign === "path" && !around)) return undefined;
        const isInside = has("inside") || has("rest") || b!.text.startsWith("phần");
        const ring = story.ring(shape, isInside ? -l!.value! : l!.value!);
        if (ring) story.lines.push({ measure: measure(ring, "ring"), text: l!.text });
        return ring && "";
      },
    ),
    // "Phần giấy dán từ mép ngoài vào đến cách tâm 12 cm"
    ...telling("core:x size:l", (shape, { value, text }) => {
      const ring = story.ring(shape, 0);
      if (!ring || shape.kind.form === "flat") return false;
      story.conditions.splice(
        story.conditions.findIndex(({ sum }) => sum[0]![1].shape === ring),
        1,
      );
      story.tell(value, [1, measure(ring, "bán kính")]);
      story.lines.push({ measure: measure(ring, "bán kính"), text });
      return true;
    }),
    ...telling("gate:x wide|measure? equal? size:l", (shape, gate) => {
      shape.gate = gate;
      return shape.kind.form === "flat";
    }),
    // "hai tâm cách nhau 80 cm", "hai cây liên tiếp cách nhau 4 m"
    ...telling("centre apart:x equal? size:l", (shape, apart) => {
      story.groups.findLast((group) => group.includes(shape))!.at(-1)!.apart = apart;
      return shape.kind.form === "disc";
    }),
    ...telling("apart:x equal? size:l", (shape, step) => {
      shape.step = step;
      return true;
    }),
    // "hai lối đi rộng 1 m vuông góc với nhau"
    ...frame<Item>("count?:n path:b ~ wide|measure? equal? size:l", ({ n, b, l }) => {
      const shape = nearest(b!);
      const said = teller.sentence.map(({ text }) => text).join(" ");
      const isLevel = /dọc|song song với chiều dài/u.test(said);
      const isUpright = /ngang|song song với chiều rộng/u.test(said);
      const areBoth = n?.value === 2 && ((isLevel && isUpright) || /vuông góc|cắt nhau/u.test(said));
      if (
        !shape ||
        !/^(?:chữ nhật|vuông)$/u.test(shape.name) ||
        (!areBoth && (isLevel === isUpright || (n?.value ?? 1) > 1))
      )
        return undefined;
      if (areBoth || isLevel) story.cross(shape, lengthOf(l!), true);
      if (areBoth || isUpright) story.cross(shape, lengthOf(l!), false);
      return "";
    }),
    // "buộc vào góc ngoài của chuồng bằng sợi dây dài 4 m"
    ...frame<Item>("stuff wide? equal? size:l", ({ l }) => {
      if (!has("tie") || l!.name !== "length") return undefined;
      const host = story.shapes.find(({ kind }) => kind.form === "flat");
      const isOutside = /ngoài/u.test(teller.sentence.map(({ text }) => text).join(" "));
      const [name, place] =
        host && has("corner")
          ? isOutside
            ? (["ba phần tư tròn", "tied"] as const)
            : (["phần tư tròn", "corner"] as const)
          : (["tròn", "middle"] as const);
      const [region] = story.add(name, host ? place : "beside") as [Shape];
      story.tell(l!.value!, [1, measure(region, "bán kính")]);
      story.lines.push({ measure: measure(region, "bán kính"), text: l!.text });
      return "";
    }),
    // "rào vườn bằng 60 m lưới", "một sợi dây thép dài 40 cm được uốn thành"
    ...frame<Item>("size:l stuff; stuff wide? size:l", ({ l }) => {
      const shape = has("fence") ? nearest({ at: Number.POSITIVE_INFINITY }) : undefined;
      if (!shape || l!.name !== "length") return undefined;
      shape.fence = { length: l!.value!, isOpen: has("lean") };
      return "";
    }),
    // "Quanh hồ, cứ 2 m người ta trồng một cây"
    ...telling("rate:x size:l", (shape, step) => {
      if (has("around")) shape.step = step;
      return has("around");
    }),
    // "cứ 100 m² thu được 60 kg", "loại gạch hình vuông cạnh 40 cm", "60 m lưới"
    ...frame<Item>(
      "rate ~ size; tile|stuff ~ measure|wide? equal? size and size; tile|stuff ~ measure|wide? equal? size; size stuff; stuff measure|wide",
      () => "",
    ),
    // "chiều dài hơn chiều rộng 5 m"
    ...frame<Item>("measure|wide:m more|less:c measure|wide:n ~ size:l", ({ m, c, n, l }) =>
      compare(teller, m!, n!, 1, c!.sign === "more" ? l!.value! : -l!.value!) ? "" : undefined,
    ),
    ...frame<Item>(
      "measure|wide:m equal? times:x measure|wide:n; measure|wide:m equal measure|wide:n",
      ({ m, x, n }) => (compare(teller, m!, n!, x?.value ?? 1) ? "m" : undefined),
    ),
    ...frame<Item>("measure:m equal? mean measure:n; sum measure:n equal? size:l", ({ m, n, l }) => {
      const parts = measuresOf(teller, n!).map((part) => [m ? -1 / 2 : 1, part] as const);
      story.tell(
        l?.value ?? 0,
        ...(m ? measuresOf(teller, m).map((one) => [1, one] as const) : []),
        ...parts,
      );
      return m ? "m" : "";
    }),
    // "ba cạnh tỉ lệ với 3, 4, 5"
    ...frame<Item>(
      "measure:m share count:a ~ count:b ~ count:c; measure:m share count:a ~ count:b",
      ({ m, a, b, c }) => {
        const shares = [a, b, c].flatMap((one) => one?.value ?? []).toSorted((one, other) => other - one);
        const [first, ...more] = measuresOf(teller, m!);
        if (!first || more.length !== shares.length - 1) return undefined;
        for (const [i, own] of more.entries()) story.tell(0, [shares[0]!, own], [-shares[i + 1]!, first]);
        return "";
      },
    ),
    // "tăng chiều rộng thêm 5 m và giảm chiều dài đi 10 m thì diện tích giảm 100 m²"
    ...frame<Item>(
      "grow|shrink:g measure|wide:m grow|shrink? size:l; measure|wide:m grow|shrink:g size:l; measure|wide:m same:g",
      ({ g, m, l }) => {
        const [shape] = teller.shapesOf(m!);
        const changed = shape && story.changed(shape);
        if (!changed) return undefined;
        const more = (g!.sign === "shrink" ? -1 : 1) * (l?.value ?? 0);
        for (const own of measuresOf(teller, m!))
          story.tell(more, [1, { ...own, shape: changed }], [-1, own]);
        return "";
      },
    ),
    // "thì mảnh vườn trở thành hình vuông"
    ...frame<Item>("become", () => {
      const changed = story.shapes.find(({ place }) => place === "changed");
      if (changed) story.tell(0, [1, measure(changed, "dài")], [-1, measure(changed, "rộng")]);
      return changed && "";
    }),
    // "có một góc 60°"
    ...frame<Item>("corner|geometry:x equal? size:l", ({ x, l }) => {
      const name = l!.value! > 90 ? "góc tù" : "góc nhọn";
      const own = l!.name === "turn" && teller.shapesOf({ ...x!, name })[0];
      if (!own) return undefined;
      story.tell(l!.value!, [1, measure(own, name)]);
      story.lines.push({ measure: measure(own, name), text: l!.text });
      return "";
    }),
    // "Phần đất còn lại rộng 856 m²"
    ...frame<Item>("rest ~ measure|wide? equal? size:l; measure rest equal? size:l", ({ l }) => {
      const shapes = story.shapes.filter(({ place }) => place !== "changed");
      const host = shapes.find(({ place }) => place === "beside");
      if (l!.name !== "area" || !host) return undefined;
      const area = (shape: Shape, times: number) => [times, measure(shape, "diện tích")] as const;
      const ring = shapes.find(({ place }) => place === "ring");
      const inner = shapes.filter((one) => one !== host);
      story.tell(
        l!.value!,
        ...(ring ? [area(ring, 1)] : [area(host, 1), ...inner.map((one) => area(one, -1))]),
      );
      return "";
    }),
    ...frame<Item>("belt", () => {
      story.hasBelt = true;
      return "";
    }),
    // "ba ống xếp sát nhau và buộc chặt bằng một sợi dây"
    ...frame<Item>("touching:x", ({ x }) => (nearest(x!)?.place === "touching" ? "" : undefined)),
    ...frame<Item>("tie:x equal? count? stuff|belt", ({ x }) => {
      if (nearest(x!)?.place !== "touching") return undefined;
      story.hasBelt = true;
      return "";
    }),
    // "cắt thành 8 miếng bằng nhau"
    ...frame<Item>("split|consist|make count? shape|thing? ~ count:n alike", ({ n }) => {
      const shape = nearest(n!);
      if (shape) shape.parts = n!.value!;
      return shape && "";
    }),
    // "sao cho vòi cách đều ba đỉnh của mảnh vườn"
    ...frame<Item>("evenly:x count? corners|measure:c thing?", ({ x, c }) => {
      const shape = nearest(x!);
      if (shape?.kind.corners !== 3 || (c!.sign === "measure" && c!.name !== "cạnh")) return undefined;
      shape.heart = c!.sign === "corners" ? "corners" : "sides";
      return "";
    }),
    // "khu công viên hình chữ nhật 80 m × 50 m"
    ...frame<Item>("shape:s size:a and size:b", ({ s, a, b }) =>
      tellSizes(teller, { ...s!, sign: "measure", name: "cạnh" }, [a!, b!]) ? "s" : undefined,
    ),
    // "chiều dài và chiều rộng lần lượt là 25 m và 15 m"
    ...frame<Item>("measure|wide:m and measure|wide:n wide? equal? size:a ~ size:b", ({ m, n, a, b }) =>
      tellSizes(teller, m!, [a!]) && tellSizes(teller, n!, [b!]) ? "" : undefined,
    ),
    ...frame<Item>(
      [6, 5, 4, 3, 2, 1]
        .map((count) =>
          [..."abcdef"]
            .slice(0, count)
            .map((name) => `size:${name}`)
            .join(" ~ "),
        )
        .map((sizes) => `measure|wide:m wide? equal? ${sizes}`)
        .concat("measure|wide:m and equal size:a")
        .join("; "),
      // "đáy bé bằng chiều cao và bằng 20 m"
      ({ m, a, b, c, d, e, f }) => {
        const sizes = [a, b, c, d, e, f].flatMap((size) => size ?? []);
        return tellSizes(teller, m!, sizes) ? "" : undefined;
      },
    ),
  ];
};
