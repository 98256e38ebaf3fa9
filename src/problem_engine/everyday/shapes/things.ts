/** What a story tells of things that belong to a shape: ways through it, water in it, what is tied to it, what it is cut into. */
import { type Frame, frame } from "../tales/scheme";
import { countOf, heightFromFoot } from "./kinds";
import { marginsOf } from "./margins";
import { type Length, measure, type Shape } from "./story";
import { isFlat, lengthOf, type Teller, Telling } from "./telling";
import type { Item } from "./words";

const MOST_CELLS = 64;
/** A road with trees on both sides is so many times as long as it is wide. */
const AVENUE = 10;

export function thingsOf(teller: Teller): readonly Frame<Item>[] {
  const { story } = teller;
  const telling = new Telling(teller);
  const { has, says, nearest, isOther } = telling;
  /** "Ở góc phòng có một máy phát sóng. Máy phát xa được 10 m." */
  const isAtCorner = () => has("corner") || teller.saidBefore.has("corner");
  /** What somebody or something reaches from a corner or from the middle */
  const reach = ({ value, text }: Length, isTied: boolean): boolean => {
    const host = story.shapes.find(isFlat);
    const name =
      !host || !isAtCorner() ? "tròn" : isTied && says(/ngoài/u) ? "ba phần tư tròn" : "phần tư tròn";
    // "cột vào trung điểm của cạnh dài"
    if (host && isTied && says(/trung điểm|giữa (?:một )?cạnh/u) && !says(/ngoài/u)) {
      const [half] = story.add("nửa tròn", "floor") as [Shape];
      story.tell(value, [1, measure(half, "bán kính")]);
      story.lines.push({ measure: measure(half, "bán kính"), text });
      return true;
    }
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
    const place = story.shapes.length > 0 ? "concentric" : "beside";
    const [round] = story.add("tròn", place, { isTurning: true }) as [Shape];
    story.tell(value, [1, measure(round, "bán kính")]);
    story.lines.push({ measure: measure(round, "bán kính"), text });
    return "";
  };
  /** Two bars across one another make four parts, and a diagonal is drawn anyway. */
  const partsOf = (count: number): number =>
    says(/(?<!hai )đường chéo/u) ? 1 : count === 2 && says(/vuông góc/u) ? 4 : count;

  return [
    // "Con đường dài 450 m, hai bên trồng cau, cây nọ cách cây kia 5 m"
    ...frame<Item>("path count? geometry? wide:w size:l", ({ l }) => {
      const isAvenue =
        story.shapes.length === 0 && says(/trồng|cột|đèn|cây/u) && (has("ends") || says(/dọc/u));
      if (!isAvenue || l!.name !== "length") return undefined;
      const [way] = story.add("chữ nhật", "beside", { isAvenue: true }) as [Shape];
      story.tell(l!.value!, [1, measure(way, "dài")]);
      story.tell(0, [AVENUE, measure(way, "rộng")], [-1, measure(way, "dài")]);
      story.lines.push({ measure: measure(way, "dài"), text: l!.text });
      return "";
    }),
    // "Hai đầu cầu cách nhau 24 m"
    ...telling.frame("ends:x … apart size:l", (shape, { value, text }) => {
      const isArch = /^(?:cung tròn|parabol|nửa elip)$/u.test(shape.name);
      if (!isArch) return false;
      story.tell(value, [1, measure(shape, "rộng")]);
      story.lines.push({ measure: measure(shape, "rộng"), text });
      return true;
    }),
    // "mở rộng thêm 5 m về phía đông thì thành hình chữ nhật"
    ...frame<Item>("grow size:l", ({ l }) => {
      const wider = story.shapes.find(({ place, name, of }) => place === "changed" && name !== of!.name);
      if (!wider || l!.name !== "length") return undefined;
      story.tell(l!.value!, [1, measure(wider, "dài")], [-1, measure(wider.of!, "dài")]);
      return "";
    }),
    // "một lối đi từ đỉnh tới trung điểm cạnh đáy"
    ...frame<Item>("corners geometry? measure:m", ({ m }) => {
      const shape = story.shapes.find(({ name }) => /^tam giác (?:cân|đều)$/u.test(name));
      if (!shape || m!.name !== "đáy" || !says(/từ (?:một )?đỉnh/u)) return undefined;
      story.lines.push({ measure: measure(shape, "cao"), text: "" });
      return "";
    }),
    // "Đúng 3 giờ, kim giờ và kim phút tạo với nhau góc bao nhiêu độ?"
    ...frame<Item>("clock:c", ({ c }) => {
      const isFace = says(/kim|đồng hồ/u) || (teller.saidBefore.has("hand") && story.shapes.length > 0);
      if (!isFace || (story.shapes[0] && story.shapes[0].kind.form !== "disc")) return undefined;
      const face = story.shapes[0] ?? story.add("tròn", "beside")[0]!;
      face.hour = c!.value!;
      return "";
    }),
    // "bốn góc được bo tròn thành các cung bán kính 8 m"
    ...frame<Item>("rounded ~ geometry? shape? measure:m equal? size:l", ({ m, l }) => {
      const shape = story.shapes.find(({ kind }) => kind.corners === 4);
      if (!shape || m!.name !== "bán kính") return undefined;
      shape.rounding = lengthOf(l!);
      return "";
    }),
    // "tiếp xúc với cả hai bức tường", "đặt sát góc tường"
    ...frame<Item>("geometry? walls:x", ({ x }) => {
      const shape = nearest(x!);
      if (shape?.kind.form !== "disc" || story.shapes.length > 1 || !says(/chạm|tiếp xúc|sát/u))
        return undefined;
      shape.hasWalls = true;
      return "";
    }),
    // "Một sợi dây dài 20 m được cắt thành hai đoạn, một đoạn uốn thành hình vuông, đoạn kia uốn thành hình tròn"
    ...frame<Item>("stuff wide? equal? size:l", ({ l }) => {
      const [one, other, more] = story.shapes;
      if (!has("fence") || !one || !other || more || !says(/(?:cắt|chia)(?: ra)? (?:thành|làm) hai/u))
        return undefined;
      story.tell(l!.value!, [1, measure(one, "chu vi")], [1, measure(other, "chu vi")]);
      return "";
    }),
    // "cắt theo một đường thẳng song song với chiều rộng và cách một cạnh 8 cm", "lưới song song với chiều rộng ở giữa sân"
    ...frame<Item>("geometry:x measure:m and? edge? size:l; geometry:x measure:m", ({ x, m, l }) => {
      const shape = nearest(x!);
      const isLine =
        x!.text === "song song" &&
        /^(?:dài|rộng)$/u.test(m!.name!) &&
        says(/đường thẳng|hàng rào|vách|vạch|lưới|dây/u);
      if (!isLine || shape?.name !== "chữ nhật" || (!l && !says(/giữa|vuông|bằng nhau/u))) return undefined;
      shape.split = {
        isLevel: m!.name === "dài",
        ...(l && { away: lengthOf(l) }),
        ...(says(/hình vuông/u) && { isSquare: true }),
      };
      return "";
    }),
    // "chia thành 6 làn bằng nhau, mỗi làn rộng 2,5 m"
    ...telling.frame("wide:x equal? size:l", (shape, { value }, x, l) => {
      const at = teller.sentence.findIndex((one) => one.at === x.at);
      const isEach = teller.sentence[at - 2]?.text === "mỗi" && teller.sentence[at - 1]?.sign === "word";
      const areMore = teller.sentence.some((one) => one.at > l.at && one.sign === "size");
      if (!isEach || areMore || !shape.parts || x.name !== "rộng" || shape.name !== "chữ nhật") return false;
      shape.isCutAlong = true;
      story.tell(shape.parts * value, [1, measure(shape, "rộng")]);
      shape.lane = { value, text: l.text };
      return true;
    }),
    // "xếp thành 5 hàng, mỗi hàng 4 miếng", "6 chiếc bánh tròn bằng nhau thành 2 hàng"
    ...frame<Item>("count:a row ~ row? count:b; count:a row", ({ a, b }) => {
      const shape = story.shapes.findLast(({ name }) => /^(?:vuông|chữ nhật|tròn)$/u.test(name));
      const columns = b?.value ?? (shape?.many ?? 0) / a!.value!;
      if (!shape || !Number.isInteger(columns) || columns * a!.value! < 2 || columns * a!.value! > MOST_CELLS)
        return undefined;
      story.lay(shape, a!.value!, columns);
      return "";
    }),
    // "cánh cửa rộng 90 cm quay được một góc 120°", "Khi gạt, cần quay một góc 110°"
    ...frame<Item>(
      "gate? wide|measure:w size:l ~ motion corner|geometry? size:t; motion corner|geometry? size:t",
      ({ w, l, t }) => {
        const isSwept =
          t!.name === "turn" && says(/(?<!\p{L})(?:cánh|cần|kim|quét|gạt|cửa|đèn|quạt)(?!\p{L})/u);
        if (!isSwept || story.shapes.some(({ name }) => name !== "quạt")) return undefined;
        const region = story.shapes[0] ?? story.add("quạt", "beside")[0]!;
        story.tell(t!.value!, [1, measure(region, "góc ở tâm")]);
        story.lines.push({ measure: measure(region, "góc ở tâm"), text: t!.text });
        if (w) {
          story.tell(l!.value!, [1, measure(region, "bán kính")]);
          story.lines.push({ measure: measure(region, "bán kính"), text: l!.text });
        }
        return "";
      },
    ),
    // "Kim phút của đồng hồ dài 12 cm, kim giờ dài 8 cm"
    ...frame<Item>("hand:x … wide size:l", ({ l }) => {
      const areHands = story.shapes.every(({ isTurning }) => isTurning);
      return areHands && l!.name === "length" ? turning(lengthOf(l!)) : undefined;
    }),
    // "Cả ảnh lẫn khung có diện tích 1064 cm²"
    ...frame<Item>("measure:m equal? size:l", ({ m, l }) => {
      const ring = story.shapes.findLast(({ place }) => place === "ring");
      if (!ring || m!.name !== "diện tích" || !says(/(?:^| )(?:cả|tổng|toàn bộ|kể cả)(?= )/u))
        return undefined;
      story.tell(l!.value!, [1, measure(ring, "diện tích")]);
      return "";
    }),
    // "cách một chân cổng 1 m người ta dựng cọc cao 2,8 m, đầu cọc chạm vào cổng"
    ...frame<Item>("away:x equal? size:a … wide:w equal? size:b", ({ x, a, w, b }) => {
      const shape = nearest(x!);
      if (!shape || !/^(?:parabol|nửa elip)$/u.test(shape.name) || w!.name !== "cao") return undefined;
      shape.post = { away: lengthOf(a!), height: lengthOf(b!) };
      story.tell(b!.value!, [1, measure(shape, heightFromFoot(a!.value!))]);
      return "";
    }),
    // "tâm vòng quay cách mặt đất 45 m", "điểm thấp nhất cách mặt nước 2 m"
    ...telling.frame("centre:x thing? above size:l; above:x size:l", (shape, size, x) => {
      if (shape.kind.form !== "disc" || (x.sign === "above" && !says(/thấp nhất/u))) return false;
      shape.ground = { ...size, isFromRim: x.sign === "above" };
      return true;
    }),
    // "hai hồ tròn, khoảng cách giữa hai bờ gần nhất là 10 m"
    ...telling.frame("middle count rim:x largest? equal? size:l", (shape, gap) => {
      const group = story.groups.find((one) => one.length === 2 && one.includes(shape));
      if (!group || shape.kind.form !== "disc") return false;
      group[1]!.gap = gap;
      return true;
    }),
    // "bánh răng lớn có 48 răng, bánh răng nhỏ có 18 răng"
    ...frame<Item>("count:n teeth:x", ({ n, x }) => {
      const shape = nearest(x!);
      if (shape?.kind.form !== "disc") return undefined;
      shape.teeth = n!.value!;
      const other = story.shapes.find((one) => one !== shape && one.teeth);
      if (other)
        story.tell(0, [other.teeth!, measure(shape, "bán kính")], [-n!.value!, measure(other, "bán kính")]);
      return "";
    }),
    // "đo vòng quanh thân cây được 3,45 m"
    ...telling.frame("around:x thing|shape? ~ equal? size:l", (shape, { value }) => {
      const isMeasured =
        says(/(?<!\p{L})đo(?!\p{L})/u) && !story.conditions.some(({ sum }) => sum[0]![1].shape === shape);
      if (isMeasured) story.tell(value, [1, measure(shape, "chu vi")]);
      return isMeasured;
    }),
    // "nước trong máng sâu 5 cm"
    ...telling.frame("water:x … size:l", (shape, size, _, l) => {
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
    ...telling.frame("wide equal? size:l geometry:x", (shape, size, x) => {
      const isKnown = story.conditions.some(
        ({ sum }) => sum[0]![1].shape === shape && /kính$/u.test(sum[0]![1].name),
      );
      if (shape.kind.form !== "disc" || x.text !== "nối" || !says(/hai (?:điểm|bờ|mép)/u) || !isKnown)
        return false;
      shape.chord = size;
      return true;
    }),
    // "cây cầu đi qua tâm hồ dài 60 m"
    ...telling.frame("through:x … size:l; wide equal? size:l through:x", (shape, { value, text }) => {
      if (shape.kind.form !== "disc") return false;
      story.tell(value, [1, measure(shape, "đường kính")]);
      story.lines.push({ measure: measure(shape, "đường kính"), text });
      return true;
    }),
    ...marginsOf(teller),
    // "Phần giấy dán từ mép ngoài vào đến cách tâm 12 cm"
    // "đầu cánh quạt cách trục 70 cm"
    ...frame<Item>("core size:l", ({ l }) =>
      story.shapes.length > 0 || l!.name !== "length" ? undefined : turning(lengthOf(l!)),
    ),
    // "vành khuyên, mép trong cách tâm 15 cm, mép ngoài cách tâm 25 cm"
    ...telling.frame("inside? core:x size:l", (shape, { value, text }) => {
      const outer = story.shapes.find(({ of, place }) => of === shape && place === "concentric");
      const isOpen = (one: Shape) =>
        !story.conditions.some(({ sum }) => sum.some(([, own]) => own.shape === one));
      const own = outer && [shape, outer].find(isOpen);
      if (!own) return false;
      story.tell(value, [1, measure(own, "bán kính")]);
      story.lines.push({ measure: measure(own, "bán kính"), text });
      return true;
    }),
    ...telling.frame("core:x size:l", (shape, { value, text }) => {
      const ring = isFlat(shape) ? undefined : story.ring(shape);
      if (!ring) return false;
      story.tell(value, [1, measure(ring, "bán kính")]);
      story.lines.push({ measure: measure(ring, "bán kính"), text });
      return true;
    }),
    ...telling.frame("gate:x wide|measure? equal? size:l", (shape, gate) => {
      shape.gate = gate;
      return isFlat(shape);
    }),
    // "hai tâm cách nhau 80 cm", "hai cây liên tiếp cách nhau 4 m"
    ...telling.frame(
      "centre … apart:x equal? size:l; middle count? centre:x equal? size:l; count centre:x equal? size:l",
      (shape, apart) => {
        story.groups.findLast((group) => group.includes(shape))!.at(-1)!.apart = apart;
        return story.shapes.filter(({ kind }) => kind.form === "disc").length > 1;
      },
    ),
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
    ...telling.frame("apart:x equal? size:l", (shape, step) => {
      const group = story.groups.find((one) => one.length > 1 && one.includes(shape));
      // "hai vòi phun cách nhau 8 m", where only what they reach has a shape
      const isFromCentres = shape.isReach || !teller.sentence.some(({ shapes }) => shapes);
      // "hai luống rau, cách nhau 40 cm"
      if (group && !has("around")) {
        for (const one of group.slice(1)) one[isFromCentres && !isFlat(one) ? "apart" : "gap"] = step;
        return true;
      }
      // "ba lều dựng ở ba đỉnh của một tam giác vuông cân, hai lều gần nhau cách nhau 12 m"
      const sides = says(/xa nhau/u) ? ["cạnh huyền"] : ["cạnh góc vuông", "cạnh"];
      const side =
        shape.kind.corners === 3 && has("corners") && sides.find((name) => countOf(shape.kind, name) > 0);
      if (side) {
        story.tell(step.value, [1, measure(shape, side)]);
        story.lines.push({ measure: measure(shape, side), text: step.text });
        return true;
      }
      // "hai hàng cây cách nhau 3 m" fill a garden.
      const isAround =
        has("around") ||
        teller.saidBefore.has("around") ||
        has("fence") ||
        has("fencing") ||
        has("ends") ||
        has("rim");
      if (isAround) shape.step = step;
      // "30 cây xung quanh một thửa đất, cây nọ cách cây kia 4 m" tells how large it is.
      const many = teller.sentence.find(({ sign, value }) => sign === "count" && value! > 4);
      const isOpen = !story.conditions.some(({ sum }) => sum.some(([, one]) => one.shape === shape));
      if (isAround && many && isOpen) story.tell(many.value! * step.value, [1, measure(shape, "chu vi")]);
      // "các cột cách nhau 5 m, hai đầu lưới đều có cột"
      if (isAround && has("ends") && !has("around")) shape.isRow = true;
      return isAround;
    }),
    // "Quanh hồ, cứ 2 m người ta trồng một cây"
    ...telling.frame("rate:x size:l", (shape, step) => {
      const isPlanted = has("around") || says(/trồng .*hai bên/u);
      if (isPlanted) shape.step = step;
      return isPlanted;
    }),
    // "12 gàu đặt cách đều trên vành bánh xe"
    ...frame<Item>("count:n … evenly|apart:x; evenly:x … count:n", ({ n, x }) => {
      const shape = nearest({ at: x!.at + 1000 });
      const next = teller.sentence.find(({ sign, at }) => at > x!.at && !/^(?:word|equal)$/.test(sign));
      const isSized = x!.sign === "apart" && next?.sign === "size";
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
      // Between two fields it leads through neither.
      if (says(/giữa hai (?:thửa|mảnh|khu|vườn|thảm|bãi)/u)) return undefined;
      const ways = teller.sentence.find(
        ({ sign }, i) => sign === "count" && teller.sentence[i + 1]?.sign === "path",
      );
      const isLevel = says(/dọc|(?:song song với|theo) chiều dài|cạnh (?:ngắn|rộng) này/u);
      const isUpright = says(/ngang|(?:song song với|theo) chiều rộng|cạnh dài này/u);
      const areBoth = ways?.value === 2 && ((isLevel && isUpright) || says(/vuông góc|cắt nhau/u));
      if (
        !shape ||
        !/^(?:chữ nhật|vuông|bình hành|thang.*)$/u.test(shape.name) ||
        (!areBoth && isLevel === isUpright) ||
        // Along the slanted side of a trapezium nobody can tell how it ends.
        (isLevel && !/^(?:chữ nhật|vuông)$/u.test(shape.name))
      )
        return undefined;
      // "chia thành 3 luống, giữa các luống là lối đi"
      const split = teller.sentence.findIndex(({ sign }) => sign === "split");
      const parts =
        split >= 0 && says(/giữa (?:các|hai|những|mỗi)/u) ? teller.sentence[split + 1] : undefined;
      const between = parts?.sign === "count" ? parts.value! - 1 : 1;
      const count = areBoth ? 1 : (ways?.value ?? between);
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
    ...telling.frame("uses:x size:l", (shape, { value }) => {
      shape.fence = { length: value, isOpen: false };
      return has("around") || has("fence");
    }),
    // "rào vườn bằng 60 m lưới", "một sợi dây thép dài 40 cm được uốn thành"
    ...frame<Item>("size:l stuff|fencing; stuff wide? size:l; measure fencing equal? size:l", ({ l }) => {
      const isFenced =
        has("fence") || teller.saidBefore.has("fence") || says(/(?:ba|3) (?:mặt|cạnh|phía|bên) còn lại/u);
      const shape = isFenced ? nearest({ at: Number.POSITIVE_INFINITY }) : undefined;
      if (!shape || l!.name !== "length") return undefined;
      shape.fence = {
        length: l!.value!,
        isOpen:
          has("lean") || says(/không (?:cần |phải )?rào|chỉ rào ba|(?:ba|3) (?:mặt|cạnh|phía|bên) còn lại/u),
      };
      return "";
    }),
    // "cứ 100 m² thu được 60 kg", "loại gạch hình vuông cạnh 40 cm", "60 m lưới", "lăn trên quãng đường 1 km"
    ...frame<Item>(
      "rate ~ size; tile|stuff ~ measure|wide? equal? size and size; tile|stuff ~ measure|wide:w? equal? size; size:l stuff:x; stuff measure|wide:w; motion count? geometry|corner|wide? size",
      // "lát một viền gạch rộng 0,5 m" is no tile.
      ({ w, l, x }) =>
        w?.name === "đường chéo" ||
        (w?.name === "rộng" && has("around")) ||
        // "một hình tròn bán kính 1 m lát gạch màu" is as large as that.
        (l && x!.at > l.at + l.text.length + 1)
          ? undefined
          : "",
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
      /^(?:touching|largest|nested)$/.test(nearest(x!)?.place ?? "") || story.shapes.some(({ cell }) => cell)
        ? ""
        : undefined,
    ),
    ...frame<Item>("tie:x equal? count? stuff|belt", ({ x }) => {
      // "Ba ống được bó bằng một sợi dây" may tell only later that they touch.
      const { length = 0 } = story.groups.find((group) => group.includes(nearest(x!)!)) ?? [];
      if (nearest(x!)?.kind.form !== "disc" || length < 2) return undefined;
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
    // "gấp theo đường nối trung điểm hai cạnh đối diện"
    ...frame<Item>("geometry geometry:x measure:m", ({ x, m }) => {
      const shape = nearest(x!);
      const isMidline = x!.text === "trung điểm" && /^hai cạnh/u.test(m!.text) && shape?.kind.corners === 4;
      if (!isMidline) return undefined;
      shape.parts = 2;
      return "";
    }),
    // "cắt đi một phần tư chiếc bánh"
    ...frame<Item>("make times|count:x thing:t", ({ x, t }) => {
      const [shape] = t!.shapes!;
      const isQuarter = x!.value === 0.25 || says(/một phần tư/u);
      if (shape?.kind.form !== "disc" || !isQuarter || !says(/cắt|lấy|bỏ/u)) return undefined;
      story.add("phần tư tròn", "largest");
      return "";
    }),
    // "vạch giữa sân chia sân thành hai nửa"
    ...frame<Item>("split:x", ({ x }) => {
      const shape = nearest({ at: x!.at + 1000 });
      if (!shape || !says(/thành hai (?:nửa|phần bằng nhau)/u) || shape.kind.form !== "flat")
        return undefined;
      story.shapes.find(({ kind }) => kind.form === "flat")!.parts = 2;
      return "";
    }),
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
