/** How a shape is cut and divided: rows, lanes, slices, a line across it, rounded corners. */
import { type Frame, frame } from "./scheme";
import { measure, type Shape } from "./story";
import { isFlat, lengthOf, type Teller, Telling } from "./telling";
import type { Item } from "./words";

/** What reaches all sides lies within them. */
const JUST = 1 - 1e-5;
const MOST_CELLS = 144;
const ALONG = /(?:song song với|theo|dọc) chiều dài|(?<!\p{L})(?:tầng|làn|luống|dải)(?!\p{L})/u;

export function piecesOf(teller: Teller): readonly Frame<Item>[] {
  const { story } = teller;
  const telling = new Telling(teller);
  const { has, says, nearest } = telling;

  /** Two bars across one another make four parts, and a diagonal is drawn anyway. */
  const partsOf = (count: number): number =>
    says(/(?<!hai )đường chéo/u) ? 1 : count === 2 && says(/vuông góc/u) ? 4 : count;

  return [
    // "bốn góc được bo tròn thành các cung bán kính 8 m"
    ...frame<Item>("rounded ~ geometry|corner? shape? measure:m equal? size:l", ({ m, l }) => {
      const shape = story.shapes.find(({ kind }) => kind.corners === 4);
      if (!shape || m!.name !== "bán kính") return false;
      shape.rounding = lengthOf(l!);
      return true;
    }),
    // "cắt theo một đường thẳng song song với chiều rộng và cách một cạnh 8 cm", "lưới song song với chiều rộng ở giữa sân"
    // "chia thành hai phần có diện tích bằng nhau bởi một hàng rào vuông góc với hai đáy"
    ...frame<Item>(
      "geometry|square:x count? measure:m and? edge? size:l; geometry|square:x count? measure:m",
      ({ x, m, l }) => {
        const shape = nearest(x!);
        const isLine =
          (x!.text === "song song" || x!.sign === "square") &&
          /^(?:dài|rộng|đáy)$/u.test(m!.name!) &&
          says(/đường thẳng|hàng rào|vách|vạch|lưới|dây|bờ/u);
        const isKnown =
          shape?.name === "chữ nhật" || (!!shape?.name.startsWith("thang") && !l && says(/bằng nhau/u));
        // "bằng hai hàng rào song song với chiều rộng"
        const lead = teller.sentence.findLast(({ sign, at }) => /^(?:count|walls)$/.test(sign) && at < x!.at);
        const walls = has("split") || l || !lead ? 1 : (lead.value ?? 2);
        const isMeant = !!l || walls > 1 || says(/giữa|hình vuông|bằng nhau/u);
        if (!isLine || !isKnown || !isMeant) return false;
        if (walls > 1) return !!Object.assign(shape!, { parts: walls + 1, isCutAlong: m!.name === "dài" });
        shape!.split = {
          isLevel: (m!.name !== "rộng") === (x!.sign !== "square"),
          ...(l && { away: lengthOf(l) }),
          ...(says(/hình vuông/u) && { isSquare: true }),
        };
        return true;
      },
    ),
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
    ...frame<Item>("count:a row ~ row? make? count:b; row count:b … count:a row; count:a row", ({ a, b }) => {
      const like = story.shapes.filter(({ name }) => /^(?:vuông|chữ nhật|tròn)$/u.test(name));
      // "Bốn chiếc lót cốc trong một khay vuông, thành hai hàng, mỗi hàng hai chiếc"
      const fits = ({ many = 0 }: Shape) =>
        many > 1 && many % a!.value! === 0 && (!b || many === a!.value! * b.value!);
      const shape = like.findLast(fits) ?? like.at(-1);
      // "Một khung cửa được chia thành 3 hàng và 2 cột"
      const [whole, split] = teller.sentence.filter(({ sign, shapes }) => sign === "split" || shapes);
      if (shape && b && whole?.shapes?.[0] === shape && split?.sign === "split" && !shape.of)
        return !!Object.assign(shape, { parts: a!.value! * b.value!, rows: a!.value! });
      const columns = b?.value ?? (shape?.many ?? 0) / a!.value!;
      if (!shape || !Number.isInteger(columns) || columns * a!.value! < 2 || columns * a!.value! > MOST_CELLS)
        return false;
      story.lay(shape, a!.value!, columns);
      return true;
    }),
    // "vạch giữa sân chia sân thành hai nửa", "ở giữa kẻ một vạch ngang", "có 5 ngăn bằng nhau"
    ...frame<Item>(
      "geometry|stuff:x middle? thing? split thing? make? count:n thing? alike?; middle thing? make count? geometry:x wide?; geometry:x wide? middle thing?; geometry:x count:n thing? alike; count:n geometry:y alike?",
      ({ x, y, n }) => {
        const shape = [nearest((x ?? y)!), ...story.shapes].find(isFlat);
        const isLine = x ? /^(?:vạch|đường thẳng|lưới|dây)$/u.test(x.text) : y!.text === "ngăn";
        if (!isLine || !shape || shape.split) return false;
        shape.parts ||= partsOf(n?.value ?? 2);
        return true;
      },
    ),
    // "cắt thành 8 miếng tam giác bằng nhau"
    ...frame<Item>(
      "split|consist|make equal? count? shape|thing? ~ count:n thing? piece:p; split|consist|make equal? count? shape|thing|gate|window? ~ count:n times? thing|gate|window? alike",
      ({ n, p }) => {
        const shape = nearest(n!);
        if (!shape || shape.place === "top") return false;
        shape.parts ||= partsOf(n!.value!);
        shape.isCutAcross = !!p?.name?.startsWith("tam giác") || says(/hai đường chéo|qua tâm/u);
        shape.isCutAlong = says(ALONG);
        return true;
      },
    ),
    // "vườn hoa hình thoi có bốn đỉnh là trung điểm các cạnh của mảnh đất hình chữ nhật"
    ...frame<Item>("count? corners … geometry:x measure", ({ x }) => {
      const [inner, host] = ["thoi", "chữ nhật"].map((own) => story.shapes.find(({ name }) => name === own));
      if (!inner || !host || x!.text !== "trung điểm") return false;
      for (const [i, side] of ["dài", "rộng"].entries())
        story.tell(0, [1, measure(inner, "đường chéo", i)], [-JUST, measure(host, side)]);
      inner.place = "middle";
      host.place = "beside";
      return true;
    }),
    // "Tờ giấy hình chữ nhật được gấp đôi theo chiều dài"
    ...frame<Item>("geometry:x count? measure:m?", ({ x, m }) => {
      const shape = nearest(x!);
      if (x!.text !== "gấp đôi" || shape?.kind.corners !== 4 || (m && !/^(?:dài|rộng)$/u.test(m.name!)))
        return false;
      Object.assign(shape, { parts: 2, isCutAlong: m?.name === "dài" });
      return true;
    }),
    // "gấp theo đường nối trung điểm hai cạnh đối diện"
    ...frame<Item>("geometry geometry:x measure:m", ({ x, m }) => {
      const shape = nearest(x!);
      // "theo hai đường nối trung điểm các cạnh đối diện"
      const areBoth = says(/hai (?:con |sợi )?(?:đường|thanh|dải|lối|dây)(?: \p{Ll}+)? nối/u);
      const isMidline =
        x!.text === "trung điểm" && (areBoth || /^hai cạnh/u.test(m!.text)) && shape?.kind.corners === 4;
      if (!isMidline) return false;
      shape.parts = areBoth ? 4 : 2;
      return true;
    }),
    // "ba thanh gỗ nối các đỉnh đối diện" of a hexagon
    ...frame<Item>("geometry:x corners geometry:y", ({ x, y }) => {
      const shape = nearest(x!);
      const isStar = x!.text === "nối" && y!.text === "đối diện" && shape!.kind.corners % 2 === 0;
      if (!isStar || !shape?.name.includes("giác đều")) return false;
      shape.parts = shape.kind.corners;
      return true;
    }),
    // "hai thanh gỗ đi qua tâm và vuông góc với nhau"
    ...frame<Item>("count:n path? through|square ~ through|square", ({ n }) => {
      const shape = nearest(n!);
      if (shape?.kind.form !== "disc" || n!.value !== 2) return false;
      shape.parts = 4;
      return true;
    }),
    // "cắt đi một phần tư chiếc bánh"
    ...frame<Item>("make count? times|count:x thing:t?", ({ x, t }) => {
      const [shape] = t?.shapes ?? [nearest(x!)];
      const isQuarter = x!.value === 0.25 || says(/một phần tư/u);
      if (shape?.kind.form !== "disc" || !isQuarter || !says(/cắt|lấy|bỏ/u)) return false;
      story.add("phần tư tròn", "largest");
      return true;
    }),
    // "chia thành 6 ngăn"
    ...frame<Item>("split thing? count:n", ({ n }) => {
      const shape = nearest(n!);
      const isSized = teller.sentence.some(({ sign, at }) => at > n!.at && /^(?:size|shape)$/.test(sign));
      if (!shape || n!.value! < 2 || isSized) return false;
      shape.parts ||= partsOf(n!.value!);
      shape.isCutAlong = says(ALONG);
      return true;
    }),
  ];
}
