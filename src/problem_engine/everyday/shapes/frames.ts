/** In which ways a story tells how large its shapes are, and what belongs to them. The first that holds is read. */

import { angleBetween, countOf } from "./kinds";
import { type Frame, frame } from "./scheme";
import { type Measure, measure, type Shape, stanceOf } from "./story";
import { lengthOf, type Teller } from "./telling";
import { thingsOf } from "./things";
import { type Item, textOf } from "./words";

/** All that are called so, of each shape */
const measuresOf = (teller: Teller, item: Item): readonly Measure[] =>
  teller
    .shapesOf(item)
    .flatMap((shape) =>
      Array.from({ length: countOf(shape.kind, item.name!) }, (_, index) =>
        measure(shape, item.name!, index),
      ),
    );

/** "tam giác cân có hai cạnh 4 m và 9 m": only one of them can be its base. */
function tellLegs(teller: Teller, told: Item, sizes: readonly Item[]): boolean {
  const [triangle] = teller.shapesOf({ ...told, name: "cạnh bên" });
  const [base, leg] = sizes.toSorted((one, other) => one.value! - other.value!);
  if (triangle?.name !== "tam giác cân" || !leg || leg.value! < 2 * base!.value!) return false;
  return (
    tellSizes(teller, { ...told, name: "đáy" }, [base!]) &&
    tellSizes(teller, { ...told, name: "cạnh bên" }, [leg])
  );
}

const SIDES = /^(?:dài|rộng|cao|ngang|cạnh)$/u;

/** "mặt đê rộng 4 m", "đáy trên 8 m", "đáy dưới 12 m": what lies below is the longer side, but for ditches. */
function withOwnName(teller: Teller, item: Item): Item {
  // "khu đất hình tam giác dài 12 m, 15 m và 18 m"
  const triangle = teller.story.shapes.findLast(({ name }) => name === "tam giác");
  if (triangle && item.name === "dài") return { ...item, sign: "measure", name: "cạnh", shapes: [triangle] };
  const trapezium = teller.story.shapes.findLast(({ name }) => name.startsWith("thang"));
  // "miệng máng rộng 50 cm, đáy rộng 30 cm"
  if (item.text === "đáy" && trapezium?.isHollow)
    return { ...item, sign: "measure", name: "đáy bé", shapes: [trapezium] };
  const isTop = item.text === "đáy trên" || (item.name === "rộng" && teller.shapesOf(item).length === 0);
  if (!trapezium || !(isTop || item.text === "đáy dưới")) return item;
  const name = isTop === !!trapezium.isHollow ? "đáy lớn" : "đáy bé";
  return { ...item, sign: "measure", name, shapes: [trapezium] };
}

/** "hai đáy dài 42 m và 30 m", "cạnh lần lượt là 4 cm và 6 cm" of two squares */
function tellSizes(teller: Teller, told: Item, sizes: readonly Item[]): boolean {
  // "nền nhà rộng 20 m²"
  const isArea = told.sign === "wide" && sizes[0]!.name === "area";
  if (isArea && teller.isQuestion) return true;
  if (told.name === "cạnh" && sizes.length === 2 && tellLegs(teller, told, sizes)) return true;
  const item: Item = isArea ? { ...told, sign: "measure", name: "diện tích" } : withOwnName(teller, told);
  const { lines } = teller.story;
  const isEach = teller.shapesOf(item).length > 1;
  const isKnown = ({ shape, name, index }: Measure) => {
    const told = lines.flatMap((line) =>
      line.text && !line.isMore && line.measure.shape === shape ? [line.measure] : [],
    );
    // A rectangle of which two sides are known has no other: a post is "cao 2,5 m".
    const areAll =
      shape.name === "chữ nhật" &&
      !/^(?:diện tích|chu vi|đường chéo)$/u.test(name) &&
      told.filter((one) => SIDES.test(one.name)).length > 1;
    return areAll || told.some((one) => one.name === name && one.index === index);
  };
  // "Ti vi 55 inch có đường chéo dài 55 inch"
  const isSaid = (own: Measure) =>
    own.name === "đường chéo" &&
    teller.story.conditions.some(
      ({ sum: [first, more], is }) =>
        !more && first![1].shape === own.shape && first![1].name === own.name && is === sizes[0]!.value,
    );
  if (sizes.length === 1 && measuresOf(teller, item).some(isSaid)) return true;
  const open = measuresOf(teller, item).filter((one) => (isEach ? one.index === 0 : !isKnown(one)));
  if (open.length === 0 || sizes.length > open.length) return false;
  // The longest side lies below.
  const isLetter = sizes.some(({ name }) => name === "letter");
  const given = isEach || isLetter ? sizes : sizes.toSorted((one, other) => other.value! - one.value!);
  for (const [i, own] of open.slice(0, isEach ? undefined : sizes.length).entries()) {
    const { value, text, name } = given[i % given.length]!;
    if (name === "letter") teller.story.tellOpen(text, own);
    else teller.story.tell(value!, [1, own]);
    if (name !== "area" && (i === 0 || given.length > 1)) lines.push({ measure: own, text });
    if (item.name === "cao" && /^(?:chữ nhật|elip)$/u.test(own.shape.name))
      stanceOf(own.shape).isUpright = true;
  }
  return true;
}

/** "chiều dài hơn chiều rộng 5 m", "đáy bé bằng 2/3 đáy lớn": the first less the other so many times */
function compare(teller: Teller, one: Item, other: Item, times: number, is = 0): boolean {
  const [measures, bases] = [measuresOf(teller, one), measuresOf(teller, other)];
  if (measures.length === 0 || bases.length === 0) return false;
  const isSame = measures[0]!.shape === bases[0]!.shape && one.name === other.name;
  if (isSame && measures.length === 1) return false;
  for (const own of measures.filter(({ index }) => index === 0))
    teller.story.tell(is, [1, own], [-times, bases.at(isSame ? -1 : 0)!]);
  return true;
}

/** "tăng chiều rộng thêm 5 m": what it becomes has so much more. */
function change(teller: Teller, verb: Item, own: Item, size: Item): boolean {
  const { sign, value, text, name } = size;
  const isOutcome = /^(?:thành|còn|tới|đến)$/u.test(
    teller.sentence[teller.sentence.indexOf(size) - 1]?.text ?? "",
  );
  const { story } = teller;
  const [told] = teller.shapesOf(own);
  const shape = /^(?:changed|ring)$/.test(told?.place ?? "") ? told!.of : told;
  const changed = shape && story.changed(shape);
  if (!changed) return false;
  const more = (verb.sign === "shrink" ? -1 : 1) * value!;
  // "mở rộng thành hình chữ nhật bằng cách kéo dài một cặp cạnh đối thêm 4 m"
  const isLonger = changed.name !== shape.name && SIDES.test(own.name!.replace("hai cạnh đối", "cạnh"));
  const all =
    isLonger && own.name !== "rộng"
      ? [measure(shape, "dài")]
      : measuresOf(teller, { ...own, shapes: [shape] });
  for (const one of all) {
    const next = { ...one, shape: changed };
    // "tăng chiều rộng gấp đôi"
    if (sign === "times") story.tell(0, [1, next], [-value!, one]);
    // "nới chiều rộng thành 5 m"
    else if (isOutcome) story.tell(value!, [1, next]);
    else story.tell(more, [1, next], [-1, one]);
    if (name === "length" && one.index === 0 && one.name !== "chu vi" && !isOutcome)
      story.lines.push({ measure: next, text, isMore: true });
  }
  return true;
}

export const framesOf = (teller: Teller): readonly Frame<Item>[] => {
  const { story } = teller;

  return [
    // "góc giữa cạnh bên và đáy nhỏ là 120°"
    ...frame<Item>("geometry|corner middle? measure:m and? thing? measure:n equal? size:l", ({ m, n, l }) => {
      const [[shape], name] = [teller.shapesOf(m!), angleBetween(m!.name!, n!.name!)];
      const isAngle = shape && l!.name === "turn" && countOf(shape.kind, name) > 0;
      return isAngle && story.size(shape, name, lengthOf(l!));
    }),
    // "Chu vi cửa sổ là 6 m": of all its parts together
    ...frame<Item>(
      "measure:m thing|window?:t equal? size:l",
      ({ m, t, l }) => !m!.shapes && !t?.name && story.tellWhole(m!.name!, l!.value!),
    ),
    ...frame<Item>("measure:m thing:t", ({ m, t }) => {
      if (countOf(t!.shapes![0]!.kind, m!.name!) === 0) return undefined;
      if (m!.shapes?.[0]?.place !== "changed") m!.shapes = t!.shapes!;
      return "m";
    }),
    // "Dải băng rôn dài 7 m được treo chéo từ góc này sang góc kia"
    ...frame<Item>(
      "rim|stuff|path wide:w size:l measure:m",
      ({ w, l, m }) =>
        w!.name === "dài" && m!.name === "đường chéo" && m!.text !== m!.name && tellSizes(teller, m!, [l!]),
    ),
    ...thingsOf(teller),
    // "chiều dài hơn chiều rộng 5 m", "chiều dài hơn 3 lần chiều rộng là 4 m", "diện tích lớn hơn mảnh đất ban đầu 110 m²"
    ...frame<Item>(
      "measure|wide:m more|less:c count:x measure|wide:n equal? size:l; measure|wide:m more|less:c measure|wide:n ~ size:l; measure:m more|less:c thing:t size:l",
      ({ m, c, x, n, t, l }) => {
        const more = c!.sign === "more" ? l!.value! : -l!.value!;
        return compare(teller, m!, n ?? { ...m!, shapes: t!.shapes! }, x?.value ?? 1, more);
      },
    ),
    // "có chu vi bằng chu vi một mảnh vườn hình chữ nhật dài 25 m"
    ...frame<Item>("measure:m equal times:x? measure:n count? thing? shape:t", ({ m, x, n, t }) =>
      t!.shapes && compare(teller, m!, { ...n!, shapes: t!.shapes }, x?.value ?? 1) ? "t" : undefined,
    ),
    // "Cạnh dọc theo tường dài gấp đôi cạnh kia", "bán kính bằng một nửa bánh xe lớn"
    ...frame<Item>(
      "measure:m wide? equal? times:x measure:n; measure|wide:m equal? times:x measure|wide:n; measure|wide:m equal measure|wide:n; measure:m equal? times:x thing:t",
      ({ m, x, n, t }) =>
        // "Tính diện tích mỗi nửa sân"
        !(t && teller.isQuestion) && compare(teller, m!, n ?? { ...m!, shapes: t!.shapes! }, x?.value ?? 1)
          ? "m"
          : undefined,
    ),
    // "bãi còn lại có cùng chiều cao"
    ...frame<Item>("common measure|wide:m size:l; common measure|wide:m; measure:m alike", ({ m, l }) => {
      // "hai hồ bơi cùng bán kính 6 m"
      if (l) return "m l";
      const [before = [], last = []] = story.groups.slice(-2);
      // "một hình tròn bán kính 5 cm và sáu hình tròn cùng bán kính"
      if (last.length > 1 && before.length === 1 && before[0]!.name === last[0]!.name)
        return compare(teller, { ...m!, shapes: last }, { ...m!, shapes: before }, 1);
      // "một tấm kính tròn cùng kích thước"
      const name = story.shapes.some(({ kind }) => countOf(kind, m!.name!) > 0) ? m!.name! : "chu vi";
      const [one, other, more] = story.shapes.filter(({ kind }) => countOf(kind, name) > 0);
      if (!one || !other || more || (one.name === other.name && story.groups.length === 1)) return "m";
      return compare(teller, { ...m!, name, shapes: [one] }, { ...m!, name, shapes: [other] }, 1);
    }),
    // "điểm cao nhất của cầu cách mặt nước 5 m", "cao hơn hai đầu 4 m"
    ...frame<Item>(
      "measure:m thing? above size:l; measure:m thing? more ends? size:l",
      ({ m, l }) => m!.name === "cao" && tellSizes(teller, m!, [l!]),
    ),
    // "cạnh bên vuông góc với đáy dài 15 m"
    ...frame<Item>("measure:m square measure wide? equal? size:l", ({ m, l }) =>
      tellSizes(teller, { ...m!, name: "cao" }, [l!]),
    ),
    // "tỉ lệ hai cạnh màn hình là 16 : 9", "tỉ số giữa chiều dài và chiều rộng là 16 : 9"
    ...frame<Item>(
      "share middle|count? measure:m thing? and? measure:n? equal? count:a stop count:b; share middle|count? measure:m and measure:n equal? times:x",
      ({ m, n, a, b, x }) => {
        const [first, second] = measuresOf(teller, m!);
        const other = n ? measuresOf(teller, n)[0] : second;
        if (!first || !other) return undefined;
        story.tell(0, [b?.value ?? 1, first], [-(x ?? a)!.value!, other]);
        return true;
      },
    ),
    // "ti vi 55 inch", "hai đoạn thẳng 100 m" of a track
    ...frame<Item>("shape:s size:l", ({ s, l }) => {
      const name = l!.text.includes("inch") ? "đường chéo" : s!.text.includes("đoạn thẳng") ? "dài" : "";
      return name && tellSizes(teller, { ...s!, sign: "measure", name }, [l!]) ? "s" : undefined;
    }),
    // "hiệu của chiều dài và chiều rộng là 6 m"
    ...frame<Item>("sum:s measure:m and measure:n count? thing|shape? equal? size:l", ({ s, m, n, l }) =>
      compare(teller, m!, n!, s!.text === "hiệu" ? 1 : -1, l!.value! * (s!.text.startsWith("trung") ? 2 : 1)),
    ),
    // "tổng hai đáy là 50 m", "trung bình cộng hai đáy là 25 m", "Tổng diện tích hai sân là 96 m²"
    ...frame<Item>("sum:s count? measure:n count? thing|shape? equal? size:l", ({ s, n, l }) => {
      const all = story.shapes.filter(({ place }) => place === "beside" || place === "next");
      const areShapes = /^(?:diện tích|chu vi)$/u.test(n!.name!);
      const parts = areShapes ? all.map((shape) => measure(shape, n!.name!)) : measuresOf(teller, n!);
      if (parts.length < 2 || s!.text === "hiệu") return undefined;
      story.tell(
        l!.value! * (s!.text === "tổng" ? 1 : parts.length),
        ...parts.map((part) => [1, part] as const),
      );
      return true;
    }),
    // "ba cạnh tỉ lệ với 3, 4, 5"
    ...frame<Item>(
      "measure:m count? shape? share count:a ~ count:b ~ count:c; measure:m count? shape? share count:a ~ count:b",
      ({ m, a, b, c }) => {
        const shares = [a, b, c].flatMap((one) => one?.value ?? []).toSorted((one, other) => other - one);
        const [first, ...more] = measuresOf(teller, m!);
        if (!first || more.length !== shares.length - 1) return undefined;
        for (const [i, own] of more.entries()) story.tell(0, [shares[0]!, own], [-shares[i + 1]!, first]);
        return true;
      },
    ),
    // "tăng chiều dài 5 m và chiều rộng 2 m", "bớt chiều dài 4 m và tăng chiều rộng 2 m thì diện tích giảm 100 m²"
    ...frame<Item>(
      "grow|shrink:g measure|wide:m size:l and measure|wide:n size:k; grow|shrink:g count? measure|wide:m count? shape? grow|shrink? size|times:l; measure|wide:m grow|shrink:g size|times:l; grow|shrink:g size:l measure|wide:m",
      ({ g, m, l, n, k }) => change(teller, g!, m!, l!) && (!n || change(teller, g!, n, k!)),
    ),
    // "nới rộng về một phía thêm 5 m", "mở rộng về phía đông 3 m và phía nam 2 m"
    ...frame<Item>("grow:g thing? count? under? size:l and? under? size:k?", ({ g, l, k }) => {
      const [old] = teller.shapesOf({ ...g!, name: "dài" });
      const isOther = old && !/^(?:vuông|chữ nhật)$/u.test(old.name);
      if (!old || isOther || l!.name !== "length" || !story.changed(old, "chữ nhật")) return undefined;
      const told = (name: string, size: Item) =>
        change(teller, g!, { ...g!, sign: "measure", name, shapes: [old] }, size);
      return told("dài", l!) && (!k || told("rộng", k));
    }),
    // "thu nhỏ 3 lần"
    ...frame<Item>("similar:s equal? times:x", ({ s, x }) => {
      const [shape] = s!.shapes ?? [];
      const times = s!.text.startsWith("thu") ? 1 / x!.value! : x!.value!;
      const around = (one: Shape) => ({ ...s!, name: "chu vi", shapes: [one] });
      return shape && compare(teller, around(shape), around(shape.of!), times);
    }),
    // "Chiều cao bằng nửa tổng hai đáy", "… trung bình cộng hai đáy"
    ...frame<Item>("measure:m equal? times:x? sum:s count? measure:n", ({ m, x, s, n }) => {
      const [[own], parts] = [measuresOf(teller, m!), measuresOf(teller, n!)];
      const share = x?.value ?? (s!.text.startsWith("trung") ? 1 / parts.length : 1);
      const signOf = (i: number) => (s!.text === "hiệu" && i > 0 ? 1 : -1);
      if (own) story.tell(0, [1, own], ...parts.map((part, i) => [signOf(i) * share, part] as const));
      return own && "";
    }),
    // "có một góc 60°"
    ...frame<Item>("corner|geometry:x middle? equal? size:l", ({ x, l }) => {
      const names = ["góc ở tâm", l!.value! > 90 ? "góc tù" : "góc nhọn"];
      const name = names.find((one) => teller.shapesOf({ ...x!, name: one }).length > 0)!;
      const host = l!.name === "turn" && name && teller.shapesOf({ ...x!, name })[0];
      if (!host) return undefined;
      // "cắt ra một miếng có góc 60°"
      const isCutOut = /(?<!\p{L})(?:cắt|lấy|miếng|múi)(?!\p{L})/u.test(textOf(teller.sentence));
      const own = isCutOut && host.kind.form === "disc" ? story.add("quạt", "largest")[0]! : host;
      return story.size(own, name, lengthOf(l!));
    }),
    // "hai hình chữ nhật 5 m × 3 m và 4 m × 2 m"
    ...frame<Item>("shape:s measure? size:a and size:b ~ size:c and size:d", ({ s, a, b, c, d }) => {
      const told = (shape: Shape, sizes: readonly Item[]) =>
        tellSizes(teller, { ...s!, sign: "measure", name: "cạnh", shapes: [shape] }, sizes);
      const [one, other] = s!.shapes!;
      return one && other && told(one, [a!, b!]) && told(other, [c!, d!]) ? "s" : undefined;
    }),
    // "một hình thoi làm từ hai thanh tre vuông góc, dài 60 cm và 80 cm"
    ...frame<Item>("square ~ wide size:a ~ size:b; wide size:a ~ size:b make|tie? square", ({ a, b }) => {
      const shape = story.shapes.findLast(({ name }) => /^(?:thoi|tứ giác|hình diều)$/u.test(name));
      const item = { ...a!, sign: "measure" as const, name: "đường chéo", shapes: shape && [shape] };
      return shape && tellSizes(teller, item, [a!, b!]);
    }),
    // "dùng 1/4 diện tích để đào ao hình vuông"
    ...frame<Item>("times:x measure:m make? shape:s", ({ x, m, s }) => {
      const [inner, host] = [s!.shapes?.[0], story.shapes.find(({ place }) => place === "beside")];
      if (m!.name !== "diện tích" || !inner || !host || inner === host) return undefined;
      story.tell(0, [1, measure(inner, "diện tích")], [-x!.value!, measure(host, "diện tích")]);
      return "s";
    }),
    // "Chu vi một bánh xe là 2 m", "Hai cạnh của một mảnh đất hình tam giác dài 20 m và 30 m"
    ...frame<Item>("measure:m count? shape:t wide:w? equal? size:a and? size:b?", ({ m, t, w, a, b }) => {
      // "theo đường chéo của sân hình chữ nhật dài 8 m, rộng 6 m", "… 8 m × 6 m": those are its own sides.
      const isOnly = teller.sentence.filter(({ sign }) => sign === "size").length === 1;
      const isMeant = b ? w?.text === "dài" : !w || (isOnly && w.text === "dài");
      const told = { ...m!, shapes: t!.shapes! };
      return isMeant && t!.shapes?.length && tellSizes(teller, told, b ? [a!, b] : [a!]) ? "t" : undefined;
    }),
    // "khu công viên hình chữ nhật 80 m × 50 m"
    ...frame<Item>("shape:s size:a and size:b; thing:s count? size:a and size:b", ({ s, a, b }) =>
      tellSizes(teller, { ...s!, sign: "measure", name: "cạnh" }, [a!, b!]) ? "s" : undefined,
    ),
    ...frame<Item>(
      [..."abcdef"]
        .map((_, i, names) => names.slice(0, names.length - i).map((name) => `size:${name}`))
        .map((sizes) => `measure|wide:m alike? wide? equal? ${sizes.join(" ~ ")}`)
        .concat("measure|wide:m and equal size:a")
        .join("; "),
      // "đáy bé bằng chiều cao và bằng 20 m"
      ({ m, a, b, c, d, e, f }) =>
        tellSizes(
          teller,
          m!,
          [a, b, c, d, e, f].flatMap((size) => size ?? []),
        ),
    ),
  ];
};
