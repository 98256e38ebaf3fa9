/** What a story tells of things that belong to a shape: ways through it, water in it, what is tied to it, what stands around it. */

import { countOf, heightFromFoot } from "./kinds";
import { marginsOf } from "./margins";
import { piecesOf } from "./pieces";
import { roundsOf } from "./rounds";
import { type Frame, frame } from "./scheme";
import { type Length, measure, type Shape } from "./story";
import { isFlat, lengthOf, type Teller, Telling } from "./telling";
import { type Item, textOf } from "./words";

/** A road with trees on both sides is so many times as long as it is wide. */
const AVENUE = 10;

const HOUSES = /^(?:nhà|chuồng|kho|trại|lều|tòa)$/u;

export function thingsOf(teller: Teller): readonly Frame<Item>[] {
  const { story } = teller;
  const telling = new Telling(teller);
  const { has, says, nearest, isOther } = telling;
  /** "Ở góc phòng có một máy phát sóng. Máy phát xa được 10 m." */
  const isAtCorner = () => has("corner") || teller.saidBefore.has("corner");
  /** What somebody or something reaches from a corner or from the middle */
  const reach = (size: Length, isTied: boolean): true => {
    // "quay được một góc 120° và phun xa 25 m"
    const swept = story.shapes.find(({ name }) => name === "quạt");
    if (swept && story.toldOf(swept, /^bán kính$/u).length === 0) return story.size(swept, "bán kính", size);
    const host = story.shapes.find(isFlat);
    // Around a house there is grass on all sides of its corner.
    const isOutside = says(/ngoài/u) || !!host?.noun?.words.has("nhà") || HOUSES.test(host?.noun?.head ?? "");
    const name = !host || !isAtCorner() ? "tròn" : isTied && isOutside ? "ba phần tư tròn" : "phần tư tròn";
    // "cột vào trung điểm của cạnh dài"
    if (host && isTied && says(/trung điểm|giữa (?:một )?cạnh/u) && !says(/ngoài/u))
      return story.size(story.add("nửa tròn", "floor")[0]!, "bán kính", size);
    // "buộc vào cọc ở tâm bãi cỏ hình tròn"
    const isInRound = !host && story.shapes.length === 1 && (has("middle") || has("centre"));
    const place = !host ? (isInRound ? "concentric" : "beside") : isAtCorner() ? "tied" : "reach";
    // "Hai con dê được buộc ở hai góc đối diện"
    const count = place === "tied" && name === "phần tư tròn" && says(/hai (?:con|góc)/u) ? 2 : 1;
    const [region, other] = story.add(name, place, {}, count);
    if (other) story.tell(size.value, [1, measure(other, "bán kính")]);
    return story.size(region!, "bán kính", size);
  };

  return [
    // "Con đường dài 450 m, hai bên trồng cau, cây nọ cách cây kia 5 m"
    ...frame<Item>("path count? geometry? wide:w size:l", ({ l }) => {
      const isAvenue =
        story.shapes.length === 0 && says(/trồng|cột|đèn|cây/u) && (has("ends") || says(/dọc/u));
      if (!isAvenue || l!.name !== "length") return false;
      const [way] = story.add("chữ nhật", "beside", { isAvenue: true }) as [Shape];
      story.tell(0, [AVENUE, measure(way, "rộng")], [-1, measure(way, "dài")]);
      return story.size(way, "dài", lengthOf(l!));
    }),
    // "Hai đầu cầu cách nhau 24 m"
    ...telling.frame(
      "ends:x … apart size:l",
      (shape, size) =>
        /^(?:cung tròn|parabol|nửa elip)$/u.test(shape.name) && story.size(shape, "rộng", size),
    ),
    // "một lối đi từ đỉnh tới trung điểm cạnh đáy"
    ...frame<Item>("path? count? corners geometry? measure:m geometry?", ({ m }) => {
      const shape = story.shapes.find(({ name }) => /^tam giác(?: cân| đều)?$/u.test(name));
      const isAny = shape?.name === "tam giác";
      // "từ một đỉnh đến trung điểm cạnh đối diện"
      const isMeant = isAny || shape?.name.endsWith("đều") ? says(/trung điểm/u) : m!.name === "đáy";
      if (!shape || !isMeant || !says(/từ (?:một )?đỉnh/u)) return false;
      story.lines.push({ measure: measure(shape, isAny ? "trung tuyến" : "cao"), text: "" });
      return true;
    }),
    // "Một sợi dây dài 20 m được cắt thành hai đoạn, một đoạn uốn thành hình vuông, đoạn kia uốn thành hình tròn"
    ...frame<Item>("stuff wide? equal? size:l", ({ l }) => {
      const [one, other, more] = story.shapes;
      if (!has("fence") || !one || !other || more || !says(/(?:cắt|chia)(?: ra)? (?:thành|làm) hai/u))
        return false;
      story.tell(l!.value!, [1, measure(one, "chu vi")], [1, measure(other, "chu vi")]);
      return true;
    }),
    // "cách một chân cổng 1 m người ta dựng cọc cao 2,8 m, đầu cọc chạm vào cổng"
    ...frame<Item>(
      "away:x equal? size:a … wide:w equal? size:b; measure:w thing|gate? ~ away:x size:a ~ size:b",
      ({ x, a, w, b }) => {
        const shape = nearest(x!);
        if (!shape || !/^(?:parabol|nửa elip)$/u.test(shape.name) || w!.name !== "cao") return false;
        shape.post = { away: lengthOf(a!), height: lengthOf(b!) };
        story.tell(b!.value!, [1, measure(shape, heightFromFoot(a!.value!))]);
        return true;
      },
    ),
    // "treo một dải lụa ngang cách mặt đất 4,5 m", "ốp gỗ phần dưới của tường cao 1,2 m"
    ...telling.frame("above:x size:l; under|stuff:x thing? wide equal? size:l", (shape, size, x) => {
      const isBand = shape.kind.form !== "disc" && says(/(?<!\p{L})(?:ngang|xà|dải|dây|thanh)(?!\p{L})/u);
      const isPart =
        x.sign === "above"
          ? isBand
          : shape.name === "chữ nhật" && says(/phần dưới .*cao \d|(?:chân tường|dưới) lên .*cao \d/u);
      if (isPart) shape.level = { ...size, isWidth: false };
      return isPart;
    }),
    // "nước trong máng sâu 5 cm"
    ...telling.frame("water:x … size:l", (shape, size, _, l) => {
      const isWidth = teller.sentence.findLast(({ at }) => at < l.at)?.text.includes("rộng") ?? false;
      // "mặt nước rộng 5 m" in a ditch of which nobody tells how wide its top is
      const isFull = isWidth && shape.name.startsWith("thang") && !says(/miệng/u);
      if (isFull) return story.size(shape, "đáy lớn", size);
      shape.level = { ...size, isWidth, isFromTop: says(/nước cách (?:miệng|mép|nắp|thành|đỉnh)/u) };
      return true;
    }),
    ...roundsOf(teller),
    ...piecesOf(teller),
    ...marginsOf(teller),
    ...telling.frame("gate:x wide|measure? equal? size:l", (shape, gate) => {
      shape.gate = gate;
      return isFlat(shape);
    }),
    ...telling.frame("apart:x equal? size:l", (shape, step) => {
      const group = story.groups.find((one) => one.length > 1 && one.includes(shape));
      // "Hai bạn đứng ở hai điểm trên bờ hồ cách nhau 24 m"
      const areOnRim = says(
        /hai (?:\p{L}+ )*(?:ở|trên|thuộc) (?:\p{L}+ )*(?:bờ|mép|vành|đường tròn)(?!\p{L})/u,
      );
      if (areOnRim && shape.kind.form === "disc" && !group) return !!Object.assign(shape, { chord: step });
      // "hai vòi phun cách nhau 8 m", where only what they reach has a shape
      const isFromCentres = shape.isReach || !teller.sentence.some(({ shapes }) => shapes);
      // "hai luống rau, cách nhau 40 cm"
      if (group && !has("around")) {
        // "hai điểm tiếp đất cách nhau 90 cm"
        story.areFeetApart ||= says(/tiếp đất|(?:chạm|tiếp xúc với) (?:mặt )?(?:đất|đường)/u);
        const isBetweenEdges = !isFromCentres && !story.areFeetApart;
        for (const one of group.slice(1)) one[isBetweenEdges || isFlat(one) ? "gap" : "apart"] = step;
        return true;
      }
      // "ba lều dựng ở ba đỉnh của một tam giác vuông cân, hai lều gần nhau cách nhau 12 m"
      const sides = says(/xa nhau/u) ? ["cạnh huyền"] : ["cạnh góc vuông", "cạnh"];
      const side =
        shape.kind.corners === 3 && has("corners") && sides.find((name) => countOf(shape.kind, name) > 0);
      if (side) return story.size(shape, side, step);
      // "hai hàng cây cách nhau 3 m" fill a garden.
      const surrounds = ["around", "fence", "fencing", "ends", "rim"] as const;
      const isAround = surrounds.some(has) || teller.saidBefore.has("around");
      if (isAround) shape.step = step;
      // "30 cây xung quanh một thửa đất, cây nọ cách cây kia 4 m" tells how large it is.
      const many = teller.sentence.find(({ sign, value }) => sign === "count" && value! > 4);
      if (isAround && many && story.toldOf(shape).length < shape.kind.usual.length)
        story.tell(many.value! * step.value, [1, measure(shape, "chu vi")]);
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
    // "hai lối đi rộng 1 m vuông góc với nhau"
    ...frame<Item>("path:b … wide|measure? equal? size:l; wide:w equal? size:l", ({ b, w, l }) => {
      if (w && (!isOther(w) || !says(/(?:chạy|kẻ) (?:dọc|ngang)|(?:dọc theo|song song với) chiều/u)))
        return false;
      const shape = nearest(b ?? w!);
      // Between two fields it leads through neither.
      if (says(/giữa hai (?:thửa|mảnh|khu|vườn|thảm|bãi)/u)) return false;
      // "một con đường rộng 4 m chạy dọc theo chiều dài và một con đường rộng 3 m chạy theo chiều rộng"
      const own = teller.sentence.filter(({ sign }) => sign === "path");
      const next = own.find(({ at }) => at > l!.at);
      const road = own.findLast(({ at }) => at < l!.at);
      const widths = teller.sentence.filter(({ sign, at }) => sign === "size" && at > (own[0]?.at ?? 0));
      const isEach = !!road && teller.sentence[teller.sentence.indexOf(road) - 1]?.text === "mỗi";
      const areMany = !!road && !isEach && own.length > 1 && widths.length > 1;
      const clause = textOf(
        teller.sentence.filter(
          ({ at }) => !areMany || (at >= road!.at && at < (next?.at ?? Number.POSITIVE_INFINITY)),
        ),
      );
      const leads = (way: RegExp) => way.test(clause);
      const ways = teller.sentence.find(
        ({ sign }, i) =>
          sign === "count" &&
          teller.sentence[i + 1]?.sign === "path" &&
          (!areMany || teller.sentence[i + 1] === road),
      );
      const isLevel = leads(/dọc|(?:song song với|theo) chiều dài|cạnh (?:ngắn|rộng) này/u);
      const isUpright = leads(
        /ngang|(?:song song với|theo) chiều rộng|cạnh dài này|vuông góc với (?:hai )?(?:cạnh )?đáy|nối hai (?:cạnh )?đáy/u,
      );
      const areBoth =
        says(/chữ thập/u) || (ways?.value === 2 && ((isLevel && isUpright) || says(/vuông góc|cắt nhau/u)));
      if (
        !shape ||
        !/^(?:chữ nhật|vuông|bình hành|thang.*)$/u.test(shape.name) ||
        (!areBoth && isLevel === isUpright) ||
        // Along the slanted side of a trapezium nobody can tell how it ends.
        (isLevel && !/^(?:chữ nhật|vuông)$/u.test(shape.name))
      )
        return false;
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
      return true;
    }),
    // "buộc vào góc ngoài của chuồng bằng sợi dây dài 4 m"
    ...frame<Item>(
      "stuff wide? equal? size:l",
      ({ l }) => has("tie") && !says(/treo/u) && l!.name === "length" && reach(lengthOf(l!), true),
    ),
    // "tưới được mọi chỗ cách vòi không quá 6 m"
    ...frame<Item>("reach size:l", ({ l }) => l!.name === "length" && reach(lengthOf(l!), false)),
    // "viền nhôm xung quanh hết 9,6 m", "đo vòng quanh thân cây được 3,45 m"
    ...telling.frame("uses:x size:l; around:x count? thing|shape? ~ equal? size:l", (shape, { value }, x) => {
      const isMeant = x.sign === "uses" ? has("around") || has("fence") : says(/(?<!\p{L})đo(?!\p{L})/u);
      if (isMeant) shape.fence = value;
      return isMeant;
    }),
    // "Quấn dây quanh một thân cây, dây dài 1,57 m"
    ...frame<Item>("stuff around count? stop? stuff? wide? size:l", ({ l }) => {
      if (story.shapes.length > 0 || !says(/(?:thân|gốc) cây|cột/u)) return false;
      story.tell(l!.value!, [1, measure(story.add("tròn", "beside")[0]!, "chu vi")]);
      return true;
    }),
    // "rào vườn bằng 60 m lưới", "một sợi dây thép dài 40 cm được uốn thành"
    ...frame<Item>("size:l stuff|fencing; stuff wide? size:l; measure fencing equal? size:l", ({ l }) => {
      const isFenced = has("fence") || has("fencing") || teller.saidBefore.has("fence") || story.isOpen;
      const shape = isFenced && l!.name === "length" ? nearest({ at: Number.POSITIVE_INFINITY }) : undefined;
      if (shape) shape.fence = l!.value!;
      return !!shape;
    }),
    // "Sân hình vuông được lát bởi 400 viên gạch vuông cạnh 30 cm"
    ...frame<Item>("count:n stuff? tile measure? equal? size:l", ({ n, l }) => {
      const shape = nearest(n!);
      if (shape?.name !== "vuông" || story.conditions.length > 0 || l!.name !== "length") return false;
      story.tell(n!.value! * l!.value! ** 2, [1, measure(shape, "diện tích")]);
      return true;
    }),
    // "cứ 100 m² thu được 60 kg", "loại gạch hình vuông cạnh 40 cm", "60 m lưới", "lăn trên quãng đường 1 km"
    ...frame<Item>(
      "rate ~ size; tile|stuff ~ measure|wide? equal? size and size; tile|stuff ~ measure|wide:w? equal? size; stuff measure|wide:w; motion count? geometry|corner|wide? size:t",
      // "lát một viền gạch rộng 0,5 m" is no tile.
      ({ w, t }) =>
        // "quay được một góc 120°"
        (t?.name !== "turn" || teller.isQuestion) &&
        w?.name !== "đường chéo" &&
        !(w?.name === "rộng" && has("around")),
    ),
    // "Phần đất còn lại rộng 856 m²"
    ...frame<Item>(
      "rest ~ measure|wide? equal? size:l",
      ({ l }) => l!.name === "area" && story.tellRest(l!.value!),
    ),
    // "sao cho vòi cách đều ba đỉnh của mảnh vườn"
    ...frame<Item>("evenly:x count? corners|measure:c thing?", ({ x, c }) => {
      const shape = nearest(x!);
      if (shape?.kind.corners !== 3 || (c!.sign === "measure" && c!.name !== "cạnh")) return false;
      shape.heart = c!.sign === "corners" ? "corners" : "sides";
      return true;
    }),
  ];
}
