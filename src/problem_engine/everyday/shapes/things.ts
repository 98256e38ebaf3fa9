/** What a story tells of things that belong to a shape: ways, rims and fences around it, water in it, what is tied to it, what it is cut into. */
import { type Frame, frame } from "../tales/scheme";
import type { Teller } from "./frames";
import { type Length, measure, type Shape } from "./story";
import type { Item } from "./words";

const MOST_CELLS = 64;
const lengthOf = ({ value, text }: Item): Length => ({ value: value!, text });

export function thingsOf(teller: Teller): readonly Frame<Item>[] {
  const { story } = teller;
  const has = (sign: Item["sign"]) => teller.sentence.some((item) => item.sign === sign);
  const says = (words: RegExp) => words.test(teller.sentence.map(({ text }) => text).join(" "));
  /** "Ở góc phòng có một máy phát sóng. Máy phát xa được 10 m." */
  const isAtCorner = () => has("corner") || teller.saidBefore.has("corner");
  const isFlat = (shape?: Shape): shape is Shape => shape?.kind.form === "flat";
  /** Of what was spoken last before, or of the last shape */
  const nearest = ({ at }: Pick<Item, "at">): Shape | undefined =>
    teller.sentence.findLast((item) => item.shapes && item.at < at)?.shapes?.[0] ?? story.groups.at(-1)?.[0];
  /** "có một lối vào rộng 1 m", "hai cây liên tiếp cách nhau 4 m": `put` tells whether its shape can have that. */
  const telling = (scheme: string, put: (shape: Shape, size: Length, x: Item, l: Item) => boolean) =>
    frame<Item>(scheme, ({ x, l }) => {
      const shape = nearest(x!);
      return shape && l!.name === "length" && put(shape, lengthOf(l!), x!, l!) ? "" : undefined;
    });
  /** What somebody or something reaches from a corner or from the middle */
  const reach = ({ value, text }: Length, isTied: boolean): boolean => {
    const host = story.shapes.find(isFlat);
    const name =
      !host || !isAtCorner() ? "tròn" : isTied && says(/ngoài/u) ? "ba phần tư tròn" : "phần tư tròn";
    const place = !host ? "beside" : isAtCorner() ? "tied" : "reach";
    // "Hai con dê được buộc ở hai góc đối diện"
    const count = place === "tied" && name === "phần tư tròn" && says(/hai (?:con|góc)/u) ? 2 : 1;
    const regions = story.add(name, place, {}, count);
    const region = regions[0]!;
    for (const one of regions) story.tell(value, [1, measure(one, "bán kính")]);
    story.lines.push({ measure: measure(region, "bán kính"), text });
    return true;
  };
  /** Where the end of something goes that turns */
  const turning = ({ value, text }: Length): string => {
    const [round] = story.add("tròn", "beside") as [Shape];
    story.tell(value, [1, measure(round, "bán kính")]);
    story.lines.push({ measure: measure(round, "bán kính"), text });
    return "";
  };
  const ringAround = (b: Item, size?: Length): boolean => {
    const around = teller.sentence.find(({ sign }) => sign === "around");
    const meant =
      around && around.at > b.at && teller.sentence.find(({ at, shapes }) => shapes && at > around.at);
    const shape = meant ? meant.shapes![0] : nearest(b);
    // "một dải đất rộng 1,5 m dọc theo một cạnh"
    const isStrip = says(/(?:dọc|sát|theo)(?: theo)? một (?:cạnh|mép|bên)/u);
    if (shape && size && isStrip && /^(?:chữ nhật|vuông)$/u.test(shape.name)) {
      story.cross(shape, size, !says(/chiều rộng/u)).isAtEdge = true;
      return true;
    }
    // Around a sector, it would follow the radii, too.
    if (!shape || (b.sign !== "rim" && !around) || (b.sign === "path" && shape.name === "quạt")) return false;
    // "kích thước ngoài 50 cm × 40 cm", "sát mép trong của vườn"
    const own = teller.sentence.findIndex(({ at }) => at === b.at);
    // "tấm biển có vành đỏ rộng 7 cm", "chạy sát mép đảo"
    const isOwn =
      (/^(?:vành|viền)$/u.test(b.text) && teller.sentence[own - 1]?.text === "có") ||
      says(/sát (?:theo )?(?:mép|bờ)/u);
    const isInside =
      (isOwn || has("inside") || has("rest") || b.text.startsWith("phần")) &&
      !says(/(?:phía|bên|mép) ngoài/u);
    const isWhole = says(/kích thước (?:bên )?ngoài/u);
    const ring = story.ring(shape, size && (isInside || isWhole ? -size.value : size.value));
    if (ring && size) story.lines.push({ measure: measure(ring, "ring"), text: size.text });
    return !!ring;
  };

  /** "khán đài bao quanh rộng 8 m", "một dải cỏ rộng 3 m sát hàng rào": not of what is known, whatever it is called */
  const isOther = (w: Item): boolean => {
    const at = teller.sentence.indexOf(w);
    const clause = teller.sentence.slice(
      // "đường kính 12 m có bậc thang rộng 0,8 m"
      teller.sentence.findLastIndex(
        ({ sign, text }, i) =>
          i < at && (sign === "stop" || (text === "có" && teller.sentence[i - 1]?.sign === "size")),
      ) + 1,
      at,
    );
    const behind = clause.slice(clause.findLastIndex(({ sign }) => sign === "thing") + 1);
    // "Quanh đài là thảm hoa rộng 5 m"
    if (behind.some(({ sign }) => /^(?:shape|measure|gate|window)$/.test(sign))) return false;
    if (behind.some(({ sign, text }) => sign === "count" || /^(?:là|có|trồng|làm)$/u.test(text)))
      return w.name === "rộng";
    return (
      w.name === "rộng" &&
      clause.some(({ sign }) => sign === "word") &&
      !clause.some(({ sign }) => /^(?:shape|thing|wide|measure|gate|window)$/.test(sign))
    );
  };

  /** Two bars across one another make four parts, and a diagonal is drawn anyway. */
  const partsOf = (count: number): number =>
    says(/(?<!hai )đường chéo/u) ? 1 : count === 2 && says(/vuông góc/u) ? 4 : count;

  return [
    // "xếp thành 5 hàng, mỗi hàng 4 miếng", "6 chiếc bánh tròn bằng nhau thành 2 hàng"
    ...frame<Item>("count:a row ~ row? count:b; count:a row", ({ a, b }) => {
      const shape = story.shapes.findLast(({ name }) => /^(?:vuông|chữ nhật|tròn)$/u.test(name));
      const columns = b?.value ?? (shape?.many ?? 0) / a!.value!;
      if (!shape || !Number.isInteger(columns) || columns * a!.value! < 2 || columns * a!.value! > MOST_CELLS)
        return undefined;
      story.lay(shape, a!.value!, columns);
      return "";
    }),
    // "Kim giây của đồng hồ dài 10 cm"
    ...frame<Item>("hand:x … wide size:l", ({ l }) => {
      const isOne = teller.sentence.filter(({ sign }) => sign === "hand").length === 1;
      return isOne && story.shapes.length === 0 && l!.name === "length" ? turning(lengthOf(l!)) : undefined;
    }),
    // "Cả ảnh lẫn khung có diện tích 1064 cm²"
    ...frame<Item>("measure:m equal? size:l", ({ m, l }) => {
      const ring = story.shapes.findLast(({ place }) => place === "ring");
      if (!ring || m!.name !== "diện tích" || !says(/(?:^| )(?:cả|tổng|toàn bộ|kể cả)(?= )/u))
        return undefined;
      story.tell(l!.value!, [1, measure(ring, "diện tích")]);
      return "";
    }),
    // "nước trong máng sâu 5 cm"
    ...telling("water:x … size:l", (shape, size, _, l) => {
      const isWidth = /rộng/u.test(
        teller.sentence[teller.sentence.findIndex(({ at }) => at === l.at) - 1]?.text ?? "",
      );
      // "mặt nước rộng 5 m" in a ditch of which nobody tells how wide its top is
      const isFull = isWidth && shape.name.startsWith("thang") && !says(/miệng/u);
      if (isFull) {
        story.tell(size.value, [1, measure(shape, "đáy lớn")]);
        story.lines.push({ measure: measure(shape, "đáy lớn"), text: size.text });
      } else shape.level = { ...size, isWidth, isFromTop: says(/nước cách (?:miệng|mép|nắp|thành|đỉnh)/u) };
      return true;
    }),
    // "cây cầu dài 24 m nối hai điểm trên bờ hồ"
    ...telling("wide equal? size:l geometry:x", (shape, size, x) => {
      const isKnown = story.conditions.some(
        ({ sum }) => sum[0]![1].shape === shape && /kính$/u.test(sum[0]![1].name),
      );
      if (shape.kind.form !== "disc" || x.text !== "nối" || !says(/hai (?:điểm|bờ|mép)/u) || !isKnown)
        return false;
      shape.chord = size;
      return true;
    }),
    // "cây cầu đi qua tâm hồ dài 60 m"
    ...telling("through:x … size:l", (shape, { value, text }) => {
      if (shape.kind.form !== "disc") return false;
      story.tell(value, [1, measure(shape, "đường kính")]);
      story.lines.push({ measure: measure(shape, "đường kính"), text });
      return true;
    }),
    // "lối đi rộng 1 m dọc theo bốn cạnh ở phía trong", "khung có viền rộng 5 cm"
    ...frame<Item>(
      "rim|path|stuff:b … wide|measure|around|rate:w equal? size:l; rim|path:b equal? size:l; around thing ~ make? ~ path:b wide|measure? equal? size:l",
      ({ b, w, l }) =>
        (w?.name ?? "rộng") === "rộng" && l!.name === "length" && ringAround(b!, lengthOf(l!))
          ? ""
          : undefined,
    ),
    ...frame<Item>("wide:w equal? size:l", ({ w, l }) =>
      has("around") && isOther(w!) && l!.name === "length" && ringAround({ ...w!, sign: "rim" }, lengthOf(l!))
        ? ""
        : undefined,
    ),
    ...frame<Item>("edge thing? equal? size:l", ({ l }) =>
      l!.name === "length" && story.frame(lengthOf(l!)) ? "" : undefined,
    ),
    // "chừa ra mỗi phía 3 m", "luôn cách tường 5 m"
    ...frame<Item>("around|edge:b equal? size:l", ({ b, l }) => {
      const isMeant = b!.sign === "edge" ? has("around") || has("fence") : b!.text.startsWith("mỗi");
      return isMeant && l!.name === "length" && ringAround({ ...b!, sign: "rim" }, lengthOf(l!))
        ? ""
        : undefined;
    }),
    // "đường kính ngoài 1,6 m, dày 20 cm"
    ...telling("wide:x equal? size:l", (shape, size, x) => {
      const ring =
        x.text === "dày" &&
        !isFlat(shape) &&
        story.ring(shape, says(/kính ngoài/u) ? -size.value : size.value);
      if (ring) story.lines.push({ measure: measure(ring, "ring"), text: size.text });
      return !!ring;
    }),
    // "khung có viền rộng đều bốn phía": nobody knows yet how wide
    ...frame<Item>("rim:b wide? around", ({ b }) =>
      !says(/rộng đều/u) ||
      teller.sentence.some(({ sign, at }) => sign === "size" && at > b!.at) ||
      !ringAround(b!)
        ? undefined
        : "",
    ),
    // "Phần giấy dán từ mép ngoài vào đến cách tâm 12 cm"
    // "đầu cánh quạt cách trục 70 cm"
    ...frame<Item>("core size:l", ({ l }) =>
      story.shapes.length > 0 || l!.name !== "length" ? undefined : turning(lengthOf(l!)),
    ),
    ...telling("core:x size:l", (shape, { value, text }) => {
      const ring = isFlat(shape) ? undefined : story.ring(shape);
      if (!ring) return false;
      story.tell(value, [1, measure(ring, "bán kính")]);
      story.lines.push({ measure: measure(ring, "bán kính"), text });
      return true;
    }),
    ...telling("gate:x wide|measure? equal? size:l", (shape, gate) => {
      shape.gate = gate;
      return isFlat(shape);
    }),
    // "hai tâm cách nhau 80 cm", "hai cây liên tiếp cách nhau 4 m"
    ...telling("centre … apart:x equal? size:l; middle count? centre:x equal? size:l", (shape, apart) => {
      story.groups.findLast((group) => group.includes(shape))!.at(-1)!.apart = apart;
      return story.shapes.filter(({ kind }) => kind.form === "disc").length > 1;
    }),
    // "rào bằng 48 cọc, hai cọc liên tiếp cách nhau 1,5 m"
    ...frame<Item>("count:n stuff … apart:x size:l", ({ n, x, l }) => {
      const shape = nearest(x!);
      if (!shape || n!.value! < 5) return undefined;
      shape.step = lengthOf(l!);
      story.tell(n!.value! * l!.value!, [1, measure(shape, "chu vi")]);
      return "";
    }),
    // "xung quanh hồ trồng 40 cây, hai cây liên tiếp cách nhau 2 m"
    ...frame<Item>("count:n ~ count? apart:x equal? size:l", ({ n, x, l }) => {
      const shape = nearest(x!);
      if (!shape || !has("around") || n!.value! < 5 || l!.name !== "length") return undefined;
      shape.step = lengthOf(l!);
      const isKnown = story.conditions.filter(({ sum }) => sum.some(([, one]) => one.shape === shape)).length;
      if (isKnown < shape.kind.usual.length) story.tell(n!.value! * l!.value!, [1, measure(shape, "chu vi")]);
      return "";
    }),
    ...telling("apart:x equal? size:l", (shape, step) => {
      // "hai luống rau, cách nhau 40 cm"
      const group = story.groups.find((one) => one.length > 1 && one.includes(shape));
      if (group && isFlat(shape)) {
        for (const one of group.slice(1)) one.gap = step;
        return true;
      }
      shape.step = step;
      return true;
    }),
    // "Quanh hồ, cứ 2 m người ta trồng một cây"
    ...telling("rate:x size:l", (shape, step) => {
      const isPlanted = has("around") || says(/trồng .*hai bên/u);
      if (isPlanted) shape.step = step;
      return isPlanted;
    }),
    // "12 gàu đặt cách đều trên vành bánh xe"
    ...frame<Item>("count:n … evenly|apart:x; evenly:x … count:n", ({ n, x }) => {
      const shape = nearest({ at: x!.at + 1000 });
      const isSized = teller.sentence.some(
        ({ sign, at }) => sign === "size" && at > x!.at && x!.sign === "apart",
      );
      if (shape?.kind.form !== "disc" || shape.place === "middle" || n!.value! < 3 || isSized)
        return undefined;
      shape.dots = n!.value!;
      return "";
    }),
    // "hai lối đi rộng 1 m vuông góc với nhau"
    ...frame<Item>("path:b … wide|measure? equal? size:l; wide:w equal? size:l", ({ b, w, l }) => {
      if (w && (!isOther(w) || !says(/(?:chạy|kẻ) (?:dọc|ngang)|(?:dọc theo|song song với) chiều/u)))
        return undefined;
      const shape = nearest(b ?? w!);
      const ways = teller.sentence.find(
        ({ sign }, i) => sign === "count" && teller.sentence[i + 1]?.sign === "path",
      );
      const isLevel = says(/dọc|(?:song song với|theo) chiều dài/u);
      const isUpright = says(/ngang|(?:song song với|theo) chiều rộng/u);
      const areBoth = ways?.value === 2 && ((isLevel && isUpright) || says(/vuông góc|cắt nhau/u));
      if (
        !shape ||
        !/^(?:chữ nhật|vuông|bình hành|thang.*)$/u.test(shape.name) ||
        (!areBoth && isLevel === isUpright) ||
        // Along the slanted side of a trapezium nobody can tell how it ends.
        (isLevel && !/^(?:chữ nhật|vuông)$/u.test(shape.name))
      )
        return undefined;
      const count = areBoth ? 1 : (ways?.value ?? 1);
      for (let i = 0; i < count; i += 1) {
        if (areBoth || isLevel) story.cross(shape, lengthOf(l!), true);
        if (areBoth || isUpright) story.cross(shape, lengthOf(l!), false);
      }
      return "";
    }),
    // "buộc vào góc ngoài của chuồng bằng sợi dây dài 4 m"
    ...frame<Item>("stuff wide? equal? size:l", ({ l }) =>
      has("tie") && l!.name === "length" && reach(lengthOf(l!), true) ? "" : undefined,
    ),
    // "tưới được mọi chỗ cách vòi không quá 6 m"
    ...frame<Item>("reach size:l", ({ l }) =>
      l!.name === "length" && reach(lengthOf(l!), false) ? "" : undefined,
    ),
    // "viền nhôm xung quanh hết 9,6 m"
    ...telling("uses:x size:l", (shape, { value }) => {
      shape.fence = { length: value, isOpen: false };
      return has("around") || has("fence");
    }),
    // "rào vườn bằng 60 m lưới", "một sợi dây thép dài 40 cm được uốn thành"
    ...frame<Item>("size:l stuff; stuff wide? size:l", ({ l }) => {
      const shape = has("fence") ? nearest({ at: Number.POSITIVE_INFINITY }) : undefined;
      if (!shape || l!.name !== "length") return undefined;
      shape.fence = {
        length: l!.value!,
        isOpen: has("lean") || says(/không (?:cần |phải )?rào|chỉ rào ba/u),
      };
      return "";
    }),
    // "cứ 100 m² thu được 60 kg", "loại gạch hình vuông cạnh 40 cm", "60 m lưới", "lăn trên quãng đường 1 km"
    ...frame<Item>(
      "rate ~ size; tile|stuff ~ measure|wide? equal? size and size; tile|stuff ~ measure|wide:w? equal? size; size stuff; stuff measure|wide:w; motion count? geometry|corner|wide? size",
      // "lát một viền gạch rộng 0,5 m" is no tile.
      ({ w }) => (w?.name === "đường chéo" || (w?.name === "rộng" && has("around")) ? undefined : ""),
    ),
    // "Phần đất còn lại rộng 856 m²"
    ...frame<Item>("rest ~ measure|wide? equal? size:l; measure rest equal? size:l", ({ l }) =>
      l!.name === "area" && story.tellRest(l!.value!) ? "" : undefined,
    ),
    ...frame<Item>("belt", () => {
      story.hasBelt = true;
      return "";
    }),
    // "ba ống xếp sát nhau và buộc chặt bằng một sợi dây"
    ...frame<Item>("touching:x", ({ x }) =>
      nearest(x!)?.place === "touching" || story.shapes.some(({ cell }) => cell) ? "" : undefined,
    ),
    ...frame<Item>("tie:x equal? count? stuff|belt", ({ x }) => {
      if (nearest(x!)?.place !== "touching") return undefined;
      story.hasBelt = true;
      return "";
    }),
    // "cắt thành 8 miếng tam giác bằng nhau"
    ...frame<Item>(
      "split|consist|make equal? count? shape|thing? ~ count:n thing? piece:p; split|consist|make equal? count? shape|thing? ~ count:n times? thing? alike",
      ({ n, p }) => {
        const shape = nearest(n!);
        if (!shape) return undefined;
        shape.parts = partsOf(n!.value!);
        shape.isCutAcross = !!p?.name?.startsWith("tam giác") || says(/hai đường chéo/u);
        shape.isCutAlong = says(/song song với chiều dài|tầng/u);
        return "";
      },
    ),
    // "chia thành 6 ngăn"
    ...frame<Item>("split thing? count:n", ({ n }) => {
      const shape = nearest(n!);
      if (
        !shape ||
        n!.value! < 2 ||
        teller.sentence.some(({ sign, at }) => at > n!.at && /^(?:size|shape)$/.test(sign))
      )
        return undefined;
      shape.parts = partsOf(n!.value!);
      shape.isCutAlong = says(/song song với chiều dài/u);
      return "";
    }),
    // "sao cho vòi cách đều ba đỉnh của mảnh vườn"
    ...frame<Item>("evenly:x count? corners|measure:c thing?", ({ x, c }) => {
      const shape = nearest(x!);
      if (shape?.kind.corners !== 3 || (c!.sign === "measure" && c!.name !== "cạnh")) return undefined;
      shape.heart = c!.sign === "corners" ? "corners" : "sides";
      return "";
    }),
  ];
}
