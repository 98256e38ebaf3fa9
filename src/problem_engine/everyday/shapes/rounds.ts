/** What a story tells of circles alone: hands and doors that turn, wheels with teeth and belts, rims and centres apart. */
import { type Frame, frame } from "./scheme";
import { type Length, measure, type Shape } from "./story";
import { isFlat, lengthOf, type Teller, Telling } from "./telling";
import type { Item } from "./words";

export function roundsOf(teller: Teller): readonly Frame<Item>[] {
  const { story } = teller;
  const telling = new Telling(teller);
  const { says, nearest } = telling;

  /** Where the end of something goes that turns */
  const turning = (size: Length): true => {
    const place = story.shapes.length > 0 ? "concentric" : "beside";
    return story.size(story.add("tròn", place, { isTurning: true })[0]!, "bán kính", size);
  };
  return [
    // "Đúng 3 giờ, kim giờ và kim phút tạo với nhau góc bao nhiêu độ?"
    ...frame<Item>("clock:c", ({ c }) => {
      const isFace = says(/kim|đồng hồ/u) || (teller.saidBefore.has("hand") && story.shapes.length > 0);
      if (!isFace || (story.shapes[0] && story.shapes[0].kind.form !== "disc")) return false;
      // How long both hands are tells of no face.
      if (story.shapes.filter(({ isTurning }) => isTurning).length > 1) return false;
      const face = story.shapes[0] ?? story.add("tròn", "beside")[0]!;
      face.hour = c!.value!;
      return true;
    }),
    // "tiếp xúc với cả hai bức tường", "đặt sát góc tường"
    ...frame<Item>("geometry? walls:x", ({ x }) => {
      const shape = nearest(x!);
      if (shape?.kind.form !== "disc" || story.shapes.length > 1 || !says(/chạm|tiếp xúc|sát/u)) return false;
      shape.hasWalls = true;
      return true;
    }),
    // "khoảng cách ngắn nhất từ góc tường đến thành bồn là 30 cm"
    ...frame<Item>("between walls|corner|geometry … size:l", ({ l }) => {
      const shape = story.shapes.find(({ hasWalls }) => hasWalls);
      if (!shape || l!.name !== "length") return false;
      shape.nook = lengthOf(l!);
      story.tell(l!.value!, [Math.SQRT2 - 1, measure(shape, "bán kính")]);
      return true;
    }),
    // "cánh cửa rộng 90 cm quay được một góc 120°", "Khi gạt, cần quay một góc 110°"
    ...frame<Item>(
      "gate? wide|measure:w size:l ~ motion corner|geometry? size:t; motion corner|geometry? size:t",
      ({ w, l, t }) => {
        const isSwept =
          t!.name === "turn" &&
          says(
            /(?<!\p{L})(?:cánh|cần|kim|quét|gạt|cửa|đèn|quạt|vòi|súng|pháo|phun|máy|camera|ra-đa)(?!\p{L})/u,
          );
        if (!isSwept || story.shapes.some(({ name }) => name !== "quạt")) return false;
        const region = story.shapes[0] ?? story.add("quạt", "beside")[0]!;
        story.size(region, "góc ở tâm", lengthOf(t!));
        return !w || story.size(region, "bán kính", lengthOf(l!));
      },
    ),
    // "Kim phút của đồng hồ dài 12 cm, kim giờ dài 8 cm", "tay cẩu dài 20 m quay được một vòng"
    ...frame<Item>("hand:x … wide size:l; wide size:l motion around", ({ l }) => {
      const areHands = story.shapes.every(({ isTurning }) => isTurning);
      return areHands && l!.name === "length" && turning(lengthOf(l!));
    }),
    // "tâm vòng quay cách mặt đất 45 m", "điểm thấp nhất cách mặt nước 2 m"
    ...telling.frame("centre:x thing? above size:l; above:x size:l", (shape, size, x) => {
      if (shape.kind.form !== "disc" || (x.sign === "above" && !says(/thấp nhất/u))) return false;
      shape.ground = { ...size, isFromRim: x.sign === "above" };
      return true;
    }),
    // "hai hồ tròn, khoảng cách giữa hai bờ gần nhất là 10 m"
    ...telling.frame("between count rim:x largest? equal? size:l", (shape, gap) => {
      const group = story.groups.find((one) => one.length === 2 && one.includes(shape));
      if (!group || shape.kind.form !== "disc") return false;
      group[1]!.gap = gap;
      return true;
    }),
    // "bánh răng lớn có 48 răng, bánh răng nhỏ có 18 răng"
    ...frame<Item>("count:n teeth:x", ({ n, x }) => {
      const shape = nearest(x!);
      if (shape?.kind.form !== "disc") return false;
      shape.teeth = n!.value!;
      const other = story.shapes.find((one) => one !== shape && one.teeth);
      if (other)
        story.tell(0, [other.teeth!, measure(shape, "bán kính")], [-n!.value!, measure(other, "bán kính")]);
      return true;
    }),
    // "cây cầu dài 24 m nối hai điểm trên bờ hồ"
    ...telling.frame("wide equal? size:l geometry:x", (shape, size, x) => {
      const isKnown = story.toldOf(shape, /kính$/u).length > 0;
      const isChord =
        shape.kind.form === "disc" && x.text === "nối" && says(/hai (?:điểm|bờ|mép)/u) && isKnown;
      if (isChord) shape.chord = size;
      return isChord;
    }),
    // "cây cầu đi qua tâm hồ dài 60 m"
    ...telling.frame(
      "through:x … size:l; wide equal? size:l through:x",
      (shape, size) => shape.kind.form === "disc" && story.size(shape, "đường kính", size),
    ),
    // "đầu cánh quạt cách trục 70 cm", "vành khuyên, mép trong cách tâm 15 cm, mép ngoài cách tâm 25 cm", "dán từ mép ngoài vào đến cách tâm 12 cm"
    ...frame<Item>("inside? core:x size:l", ({ x, l }) => {
      const shape = nearest(x!);
      const outer = story.shapes.find(({ of, place }) => of === shape && place === "concentric");
      const isOpen = (one: Shape) => story.toldOf(one).length === 0;
      const own = outer
        ? [shape!, outer].find(isOpen)
        : isFlat(shape)
          ? undefined
          : shape && story.ring(shape);
      if (l!.name !== "length" || (shape && !own)) return false;
      return own ? story.size(own, "bán kính", lengthOf(l!)) : turning(lengthOf(l!));
    }),
    // "hai tâm cách nhau 80 cm", "hai cây liên tiếp cách nhau 4 m"
    ...telling.frame(
      "centre … apart:x equal? size:l; between count? centre:x thing? equal? size:l; count centre:x equal? size:l",
      (shape, apart) => {
        const group = story.groups.findLast((one) => one.includes(shape))!;
        for (const one of group.length > 1 ? group.slice(1) : group) one.apart = apart;
        return story.shapes.filter(({ kind }) => kind.form === "disc").length > 1;
      },
    ),
    // "12 gàu đặt cách đều trên vành bánh xe"
    ...frame<Item>(
      "count:n … evenly|apart:x; count:n around shape ~ evenly|apart:x; evenly:x … count:n",
      ({ n, x }) => {
        const shape = nearest({ at: x!.at + 1000 });
        const next = teller.sentence.find(({ sign, at }) => at > x!.at && !/^(?:word|equal)$/.test(sign));
        const isSized = x!.sign === "apart" && next?.sign === "size";
        const thing = teller.sentence[teller.sentence.findIndex(({ at }) => at === n!.at) + 1]?.text ?? "";
        // "16 vành tre cách đều nhau" are circles themselves.
        const areRound = /^(?:vành|vòng)$/u.test(thing);
        if (shape?.kind.form !== "disc" || shape.place === "middle" || n!.value! < 3 || isSized || areRound)
          return false;
        const areSpokes = /^(?:nan|tia|cánh|múi)$/u.test(thing);
        shape[areSpokes ? "parts" : "dots"] = n!.value!;
        return true;
      },
    ),
    // "12 vạch chia giờ"
    ...frame<Item>("count:n geometry:x split?", ({ n, x }) => {
      const shape = nearest(x!);
      if (x!.text !== "vạch" || shape?.kind.form !== "disc" || n!.value! < 3) return false;
      shape.dots = n!.value!;
      return true;
    }),
    // "ba ống xếp sát nhau", "hai ống cạnh nhau thì tiếp xúc với nhau"
    ...frame<Item>("touching:x", ({ x }) => {
      const loose = story.groups.findLast(
        ([one, other]) => other && one!.kind.form === "disc" && one!.place === "beside",
      );
      for (const shape of loose ?? []) shape.place = "touching";
      const isShown = /^(?:touching|largest|nested|wreath)$/.test(nearest(x!)?.place ?? "");
      return !!loose || isShown || story.shapes.some(({ cell }) => cell);
    }),
  ];
}
