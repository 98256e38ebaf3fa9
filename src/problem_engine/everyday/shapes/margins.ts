/** What is equally wide on all sides of a shape: ways and frames around it, margins left free in it, cloths that hang over its edge. */
import { type Frame, frame } from "./scheme";
import { measure, type Shape } from "./story";
import { isFlat, lengthOf, type Teller, Telling } from "./telling";
import { type Item, textOf } from "./words";

const OUTSIDE = /(?:phía|bên|mép) ngoài/u;
/** "chừa lề", "thuộc đất của vườn": within the sheet or the garden, of which all is told */
const WITHIN =
  /(?<!\p{L})(?:(?:chừa|để) (?:ra )?(?:một )?(?:lề|viền)|thuộc (?:phần )?(?:đất|diện tích|khu|mảnh))(?!\p{L})/u;
/** "lề trái 3 cm, lề phải 2 cm": then what is printed lies beside the middle. */
const ONE_SIDED =
  /lề (?:trái|phải|trên|dưới) (?:(?:là|rộng|bằng) )*\d[^,]* (?:,|và) lề (?:trái|phải|trên|dưới) (?:(?:là|rộng|bằng) )*\d/u;
/** Nobody walks in these. */
const HOLLOWS = ["hồ", "ao", "bể", "giếng", "đầm", "bồn"];
const OUTER = /chu vi (?:phía |mép |bên )?ngoài/u;
const PAPER = /^(?:trang|sách|vở|giấy|báo)$/u;

export function marginsOf(teller: Teller): readonly Frame<Item>[] {
  const { story } = teller;
  const telling = new Telling(teller);
  const { has, says, nearest, isOther } = telling;

  /** Whether a ring, a way or a rim lies within the shape of which was spoken */
  const isInside = (b: Item): boolean => {
    const own = teller.sentence.findIndex(({ at }) => at === b.at);
    // "tấm biển có vành đỏ rộng 7 cm", "chạy sát mép đảo"
    const words = nearest(b)?.noun?.words;
    const isSign = words?.has("biển");
    const isHollow = HOLLOWS.some((word) => words?.has(word));
    const isOwn =
      (b.text === "viền" && isSign) ||
      (/^(?:vành|viền)$/u.test(b.text) && teller.sentence[own - 1]?.text === "có") ||
      (!isHollow && says(/sát (?:theo )?(?:mép|bờ)/u)) ||
      says(WITHIN);
    // "bức tranh được lồng trong khung gỗ": then it lies around it.
    if (teller.sentence[own - 1]?.sign === "inside") return false;
    // "phần hình in cách đều mép con tem 2 mm"
    if (b.text.startsWith("cách đều")) return true;
    return (isOwn || has("inside") || has("rest") || b.text.startsWith("phần")) && !says(OUTSIDE);
  };

  /** Where the last ring was told */
  let last = 0;
  /** `size` is a length, or a letter for one. */
  const ringAround = (b: Item, size?: Item): boolean => {
    const around = teller.sentence.find(({ sign }) => sign === "around");
    const meant =
      around &&
      around.at > b.at &&
      teller.sentence.find(({ at, shapes }) => shapes?.length && at > around.at);
    const shape = meant ? meant.shapes![0] : nearest(b);
    const width = size?.name === "length" ? size.value! : undefined;
    // "một dải đất rộng 1,5 m dọc theo một cạnh"
    const isStrip = says(/(?:dọc|sát|theo)(?: theo)? một (?:cạnh|mép|bên)/u);
    if (shape && width && isStrip && /^(?:chữ nhật|vuông)$/u.test(shape.name)) {
      story.cross(shape, lengthOf(size!), !says(/chiều rộng/u)).isAtEdge = true;
      return true;
    }
    // Around a sector, it would follow the radii, too.
    if (!shape || (b.sign !== "rim" && !around) || (b.sign === "path" && shape.name === "quạt")) return false;
    // "kích thước ngoài 50 cm × 40 cm", "sát mép trong của vườn"
    const isLess = isInside(b) || says(/kích thước (?:bên )?ngoài/u);
    // "lề trái 3 cm, lề phải 2 cm"
    if (b.text === "lề" && says(/lề (?:trên|dưới|trái|phải)/u)) return false;
    // "bao quanh bởi thảm cỏ rộng 3 m, rồi đến lối đi rộng 1 m": the inner one must be read first.
    if (last > b.at) return false;
    last = b.at;
    const ring = story.ring(shape, width && (isLess ? -width : width));
    if (ring && isLess) ring.isWithin = true;
    return !!tellWidth(ring, size);
  };
  const tellWidth = (ring?: Shape, size?: Item): Shape | undefined => {
    if (ring && size) story.lines.push({ measure: measure(ring, "ring"), text: size.text });
    return ring;
  };

  const isWidth = (l?: Item) => /^(?:length|letter)$/.test(l?.name ?? "");

  return [
    // "Lề trên và lề dưới là 3 cm, lề trái và lề phải là 2 cm"
    ...frame<Item>("rim:x ~ inside|ends? ~ rim? equal? size:l", ({ x, l }) => {
      const near = nearest(x!);
      const shape = near?.place === "ring" ? near.of : near;
      const sides = textOf(teller.sentence.filter(({ at }) => at > x!.at && at < l!.at));
      const isAbove = /trên.*dưới/u.test(sides);
      if (shape?.name !== "chữ nhật" || says(ONE_SIDED) || (!isAbove && !/trái.*phải|hai bên/u.test(sides)))
        return undefined;
      shape.isPage ||= [...(shape.noun?.words ?? [])].some((word) => PAPER.test(word));
      story.margin(shape, lengthOf(l!), isAbove);
      return "";
    }),
    // "khăn rủ xuống khỏi mép bàn 20 cm"
    ...frame<Item>("over:b ~ edge? thing? ~ size:l", ({ b, l }) => {
      const shape = nearest(b!);
      if (!shape || l!.name !== "length" || says(/góc/u)) return undefined;
      // "Bàn tròn đường kính 1,4 m phủ khăn tròn": first it must be known how large one of them is.
      const [one, other, more] = story.shapes;
      const areTwo = !!other && !more && one!.name === other.name;
      if (
        areTwo &&
        !story.conditions.some(({ sum }) => sum.some(([, own]) => own.shape === one || own.shape === other))
      )
        return undefined;
      return story.frame(lengthOf(l!), true) || tellWidth(story.ring(shape, l!.value!), l) ? "" : undefined;
    }),
    // "phần giấy dài 16 cm tính từ mép ngoài vào"
    ...telling.frame(
      "inwards:x wide? equal? size:l; wide size:l inwards:x",
      (shape, { value }, _, l) => !isFlat(shape) && !!tellWidth(story.ring(shape, -value), l),
    ),
    // "lối đi rộng 1 m dọc theo bốn cạnh ở phía trong", "khung có viền rộng 5 cm"
    ...frame<Item>(
      "rim|path|stuff:b … wide|measure|around|rate:w equal? size:l; rim|path:b equal? size:l",
      ({ b, w, l }) => {
        // "rào lưới xung quanh, chừa một cổng rộng 2 m"
        const isGate =
          teller.sentence[teller.sentence.findIndex(({ at }) => at === w?.at) - 1]?.sign === "gate";
        return (w?.name ?? "rộng") === "rộng" && !isGate && isWidth(l) && ringAround(b!, l) ? "" : undefined;
      },
    ),
    ...frame<Item>("wide:w equal? size:l", ({ w, l }) =>
      has("around") && isOther(w!) && isWidth(l) && ringAround({ ...w!, sign: "rim" }, l) ? "" : undefined,
    ),
    ...frame<Item>("edge thing? equal? size:l", ({ l }) =>
      l!.name === "length" && story.frame(lengthOf(l!)) ? "" : undefined,
    ),
    // "Tổng diện tích cả ao và bờ là 400 m²"
    ...frame<Item>("sum measure:m thing? ~ rim|path equal? size:l", ({ m, l }) => {
      const ring = story.shapes.find(({ place }) => place === "ring");
      if (!ring?.of || m!.name !== "diện tích") return undefined;
      story.tell(l!.value!, [1, measure(ring.isWithin ? ring.of : ring, "diện tích")]);
      return "";
    }),
    // "chừa ra mỗi phía 3 m", "luôn cách tường 5 m"
    ...frame<Item>("around|edge:b thing? grow? equal? size:l", ({ b, l }) => {
      const isMeant =
        b!.sign === "edge"
          ? has("around") || has("fence") || (b!.text.includes("đều") && story.shapes.length === 1)
          : /^(?:mỗi|về|cả|bốn)/u.test(b!.text);
      return isMeant && isWidth(l) && ringAround({ ...b!, sign: "rim" }, l) ? "" : undefined;
    }),
    // "đường kính ngoài 1,6 m, dày 20 cm"
    ...telling.frame(
      "wide:x equal? size:l",
      (shape, { value }, x, l) =>
        x.text === "dày" &&
        !isFlat(shape) &&
        !!tellWidth(story.ring(shape, says(/kính ngoài/u) ? -value : value), l),
    ),
    // "một vành khuyên có bán kính trong 40 m và rộng 5 m"
    ...telling.frame("wide|measure:x equal? size:l", (shape, { value }, x, l) => {
      const ring = story.shapes.find(({ of, place }) => of === shape && place === "concentric");
      if (!ring || x.name !== "rộng") return false;
      story.tell(value, [1, measure(ring, "bán kính")], [-1, measure(shape, "bán kính")]);
      return !!tellWidth(ring, l);
    }),
    // "đường đua hình tròn có chu vi trong 400 m, bề rộng đường đua là 6 m"
    ...telling.frame("measure|wide:x thing? equal? size:l", (shape, { value }, x, l) => {
      const isLane = x.name === "rộng" && shape.kind.form === "disc" && says(/đường (?:đua|chạy)|bề rộng/u);
      return isLane && !!tellWidth(story.ring(shape, says(/(?:kính|chu vi) ngoài/u) ? -value : value), l);
    }),
    // "quạt giấy hình quạt tròn bán kính 25 cm, phần giấy có chiều rộng 15 cm"
    ...telling.frame("measure|wide:x equal? size:l", (shape, { value }, x, l) => {
      const isPaper = shape.name === "quạt" && x.name === "rộng" && says(/phần (?:giấy|vải|dán)/u);
      return isPaper && !!tellWidth(story.ring(shape, -value), l);
    }),
    // "khung có viền rộng đều bốn phía": nobody knows yet how wide
    ...frame<Item>("rim:b wide? around", ({ b }) =>
      !says(/rộng đều/u) ||
      teller.sentence.some(({ sign, at }) => sign === "size" && at > b!.at) ||
      !ringAround(b!)
        ? undefined
        : "",
    ),
    // "Chu vi ngoài của lối đi là 31,4 m"
    ...frame<Item>("measure:m rim|path equal? size:l", ({ m, l }) => {
      const ring = story.shapes.find(({ place }) => place === "ring");
      if (!ring?.of || m!.name !== "chu vi" || !says(OUTER)) return undefined;
      story.tell(l!.value!, [1, measure(ring.isWithin ? ring.of : ring, "chu vi")]);
      return "";
    }),
    // "diện tích khung gỗ là 864 cm²"
    ...frame<Item>("measure:m rim|path equal? size:l", ({ m, l }) => {
      const ring = story.shapes.find(({ place }) => place === "ring");
      if (!ring?.of || m!.name !== "diện tích") return undefined;
      const [inner, outer] = ring.isWithin ? [ring, ring.of] : [ring.of, ring];
      story.tell(l!.value!, [1, measure(outer, "diện tích")], [-1, measure(inner, "diện tích")]);
      return "";
    }),
  ];
}
