/** What is equally wide on all sides of a shape: ways and frames around it, margins left free in it, cloths that hang over its edge. */
import { type Frame, frame } from "./scheme";
import { type Length, measure, type Shape } from "./story";
import { isFlat, lengthOf, type Teller, Telling } from "./telling";
import { type Item, textOf } from "./words";

const OUTSIDE = /(?:phía|bên|mép) ngoài/u;
/** "chừa lề", "tấm bạt phủ kín đống rơm, mỗi phía thừa 50 cm", "thuộc đất của vườn": within the sheet or the garden, of which all is told */
const WITHIN =
  /(?<!\p{L})(?:(?<!được )phủ kín .* thừa|(?:chừa|để) (?:ra )?(?:một )?(?:lề|viền)|thuộc (?:phần )?(?:đất|diện tích|khu|mảnh))(?!\p{L})/u;
/** "lề trái 3 cm, lề phải 2 cm": then what is printed lies beside the middle. */
const ONE_SIDED =
  /lề (?:trái|phải|trên|dưới) (?:(?:là|rộng|bằng) )*\d[^,]* (?:,|và) lề (?:trái|phải|trên|dưới) (?:(?:là|rộng|bằng) )*\d/u;
/** Nobody walks in these. */
const HOLLOWS = ["hồ", "ao", "bể", "giếng", "đầm", "bồn"];
const OUTER = /chu vi (?:phía |mép |bên )?ngoài/u;
const ALL = /(?:^| )(?:cả|tổng|toàn bộ|kể cả)(?= )/u;
const BORDER = /(?:^| )(?:đường )?(?:viền|khung)(?= |$)/u;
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
    if (b.text.startsWith("cách đều") || (b.text.startsWith("cách") && says(BORDER))) return true;
    return (isOwn || has("inside") || has("rest") || b.text.startsWith("phần")) && !says(OUTSIDE);
  };

  /** "một dải đất rộng 1,5 m dọc theo một cạnh", "hai sọc đỏ chạy dọc theo hai mép dài" */
  const strip = (shape: Shape, width: Length): boolean => {
    const areEnds = says(/(?:hai|mỗi) đầu/u);
    const areBoth =
      areEnds || says(/(?:hai|mỗi) (?:cạnh|mép|bên|bờ)(?: \p{Ll}+)? (?:dài|ngắn|rộng)(?! \d|\p{L})/u);
    const isOne = says(
      /(?:(?:dọc|sát|theo)(?: theo)? một (?:cạnh|mép|bên)|(?<!\p{L})dải .*(?:dọc|theo|suốt) chiều)(?!\p{L})/u,
    );
    if (!(areBoth || isOne) || !/^(?:chữ nhật|vuông)$/u.test(shape.name)) return false;
    for (let i = 0; i < (areBoth ? 2 : 1); i += 1)
      story.cross(shape, width, !areEnds && !says(/chiều rộng|ngắn/u)).isAtEdge = true;
    return true;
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
    const near = meant ? meant.shapes![0] : nearest(b);
    // "gồm 64 ô vuông, xung quanh có viền rộng 2 cm": around all of them
    const isCell = story.shapes.some(({ place, of }) => place === "grid" && of === near);
    const shape = isCell ? story.shapes[0] : near;
    const width = size?.name === "length" ? size.value! : undefined;
    if (shape && width && strip(shape, lengthOf(size!))) return true;
    // Around a sector, it would follow the radii, too.
    if (!shape || (b.sign !== "rim" && !around) || (b.sign === "path" && shape.name === "quạt")) return false;
    // "kích thước ngoài 50 cm × 40 cm", "sát mép trong của vườn"
    const isLess = (!isCell && isInside(b)) || says(/(?:kích thước|cạnh|dài|rộng) (?:(?:bên|phía) )?ngoài/u);
    // "lề trái 3 cm, lề phải 2 cm"
    if (b.text === "lề" && says(/lề (?:trên|dưới|trái|phải)/u)) return false;
    // "bao quanh bởi thảm cỏ rộng 3 m, rồi đến lối đi rộng 1 m": the inner one must be read first.
    if (last > b.at) return false;
    last = b.at;
    const ring = story.ring(shape, width && (isLess ? -width : width));
    // Around an arched window nobody can draw it: then nothing else is so wide.
    if (!ring)
      for (const one of teller.sentence) if (one.sign === "wide" && one.at > b.at - 1) one.shapes = [];
    if (ring && isLess && width) ring.isWithin = true;
    return tellWidth(ring, size);
  };
  const tellWidth = (ring?: Shape, size?: Item): boolean => {
    if (ring && size) story.lines.push({ measure: measure(ring, "ring"), text: size.text });
    return !!ring;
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
        return false;
      shape.isPage ||= [...(shape.noun?.words ?? [])].some((word) => PAPER.test(word));
      story.margin(shape, lengthOf(l!), isAbove);
      return true;
    }),
    // "khăn rủ xuống khỏi mép bàn 20 cm"
    ...frame<Item>("over:b ~ edge? thing? ~ size:l", ({ b, l }) => {
      const shape = nearest(b!);
      if (!shape || l!.name !== "length" || says(/góc/u)) return false;
      // "Mái hiên hình chữ nhật dài 5 m, chìa ra 1,5 m"
      if (b!.text === "chìa ra" && shape.name === "chữ nhật" && story.shapes.length === 1)
        return story.size(shape, "rộng", lengthOf(l!));
      // "Bàn tròn đường kính 1,4 m phủ khăn tròn": first it must be known how large one of them is.
      const [one, other, more] = story.shapes;
      const areTwo = !!other && !more && one!.name === other.name;
      if (areTwo && story.toldOf(one!).length + story.toldOf(other).length === 0) return false;
      return story.frame(lengthOf(l!), true) || tellWidth(story.ring(shape, l!.value!), l);
    }),
    // "phần giấy dài 16 cm tính từ mép ngoài vào", "nan quạt dài 27 cm, phần dán giấy dài 17 cm"
    ...frame<Item>(
      "inwards:i wide? equal? size:l; wide|measure:x equal? size:l inwards:i?",
      ({ i, x, l }) => {
        const near = nearest(l!);
        const isKnown = near && story.toldOf(near, /^(?:bán kính|dài)$/u).some(({ sum }) => !sum[1]);
        const isOfFan = near?.name === "quạt" && isKnown && /^(?:dài|rộng)$/u.test(x?.name ?? "");
        const isPart = isOfFan || (!!i && !!near && !isFlat(near));
        return isPart && l!.name === "length" && tellWidth(story.ring(near, -l!.value!), l);
      },
    ),
    // "lối đi rộng 1 m dọc theo bốn cạnh ở phía trong", "khung có viền rộng 5 cm"
    ...frame<Item>(
      "rim|path|stuff:b … wide|measure|around|rate:w equal? size:l; rim|path:b equal? size:l",
      ({ b, w, l }) => {
        // "rào lưới xung quanh, chừa một cổng rộng 2 m"
        const isGate =
          teller.sentence[teller.sentence.findIndex(({ at }) => at === w?.at) - 1]?.sign === "gate";
        return (w?.name ?? "rộng") === "rộng" && !isGate && isWidth(l) && ringAround(b!, l);
      },
    ),
    ...frame<Item>("wide:w equal? size:l", ({ w, l }) => {
      const shape = isOther(w!) && isWidth(l) ? nearest(w!) : undefined;
      if (!shape) return false;
      return has("around") ? ringAround({ ...w!, sign: "rim" }, l) : strip(shape, lengthOf(l!));
    }),
    ...frame<Item>("edge thing? equal? size:l", ({ l }) => l!.name === "length" && story.frame(lengthOf(l!))),
    // "chừa ra mỗi phía 3 m", "luôn cách tường 5 m"
    ...frame<Item>("around|edge:b thing? grow? equal? size:l; grow size:l around:b", ({ b, l }) => {
      const isMeant =
        b!.sign === "edge"
          ? has("around") ||
            has("fence") ||
            says(BORDER) ||
            (b!.text.includes("đều") && story.shapes.length === 1)
          : /^(?:mỗi|về|cả|bốn)/u.test(b!.text);
      // "Bánh tròn đặt trong hộp vuông, bốn phía còn hở 1 cm"
      const areFramed = b!.sign === "around" && l!.name === "length" && says(/(?:hở|cách|thừa|trống)/u);
      return (
        isMeant &&
        isWidth(l) &&
        ((areFramed && story.frame(lengthOf(l!))) || ringAround({ ...b!, sign: "rim" }, l))
      );
    }),
    // "đường kính ngoài 1,6 m, dày 20 cm", "vành khuyên có bán kính trong 40 m và rộng 5 m", "đường đua có chu vi trong 400 m, bề rộng 6 m"
    ...telling.frame("measure|wide:x thing? equal? size:l", (shape, { value }, x, l) => {
      const isWide = x.name === "rộng" && shape.kind.form === "disc";
      const isPair = story.shapes.some(({ of, place }) => of === shape && place === "concentric");
      const isRim =
        x.text === "dày" ? !isFlat(shape) : isWide && (isPair || says(/đường (?:đua|chạy)|bề rộng/u));
      return isRim && tellWidth(story.ring(shape, says(/(?:kính|chu vi) ngoài/u) ? -value : value), l);
    }),
    // "viền rộng 2 cm, phần bên trong có đường kính 36 cm"
    ...frame<Item>("inside measure:m equal? size:l", ({ m, l }) => {
      const ring = story.shapes.findLast(({ place }) => place === "ring");
      return !!ring && !m!.shapes && story.size(ring.isWithin ? ring : ring.of!, m!.name!, lengthOf(l!));
    }),
    // "khung có viền rộng đều bốn phía": nobody knows yet how wide
    ...frame<Item>("rim:b wide? around", ({ b }) =>
      !says(/rộng đều/u) ||
      teller.sentence.some(({ sign, at }) => sign === "size" && at > b!.at) ||
      !ringAround(b!)
        ? undefined
        : "",
    ),
    // "Chu vi ngoài của lối đi là 31,4 m", "diện tích khung gỗ là 864 cm²", "Tổng diện tích cả ao và bờ là 400 m²", "Cả ảnh lẫn khung có diện tích 1064 cm²"
    ...frame<Item>("sum? measure:m thing? ~ rim|path:b? equal? size:l", ({ m, b, l }) => {
      const ring = story.shapes.findLast(({ place }) => place === "ring");
      const [inner, outer] = ring?.isWithin ? [ring, ring.of] : [ring?.of, ring];
      const isAll = says(m!.name === "chu vi" ? OUTER : ALL);
      if (
        !inner ||
        !outer ||
        !(m!.name === "diện tích" || m!.name === "chu vi") ||
        !(isAll || (b && m!.name === "diện tích"))
      )
        return false;
      const hole = isAll ? [] : [[-1, measure(inner, m!.name)] as const];
      story.tell(l!.value!, [1, measure(outer, m!.name)], ...hole);
      return true;
    }),
  ];
}
