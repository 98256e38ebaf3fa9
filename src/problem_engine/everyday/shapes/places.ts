/** Where a shape lies to the others of its story, by the words around it, and how many there are of it. */
import { kindOf } from "./kinds";
import { areOne, type Noun } from "./nouns";
import type { Place, Story } from "./story";
import { has, type Item, textOf } from "./words";

/** Those that tell more exactly come first. */
const PLACES: readonly (readonly [Item["sign"], Place])[] = [
  ["next", "next"],
  ["largest", "largest"],
  ["corner", "corner"],
  ["ends", "ends"],
  ["top", "top"],
  ["middle", "middle"],
  ["inside", "middle"],
];
/** These stand on the floor, wherever they are. */
const STANDS = /^(?:xe|cửa|cửa ra vào|cổng|tủ|container|kệ|người)$/u;
const DRIVES = /(?<!\p{L})(?:xe|ô tô|tàu|thuyền)(?!\p{L})/u;

/** Where something lies in a shape that is told only now: "ở giữa một khu đất hình chữ nhật", "ở bốn góc của một tấm thảm" */
function placeInHost(items: readonly Item[], at: number): Place {
  const sign = items.slice(0, at).findLast((item) => !/^(?:word|count)$/.test(item.sign))?.sign;
  return sign === "corner" ? "corner" : "middle";
}
/** … but not "ở giữa có một bồn hoa hình tròn" or "ở mỗi góc một hình vuông" */
function isHost(items: readonly Item[], at: number): boolean {
  // "trong một khung hình vuông"
  const from = items.findLastIndex(
    (item, i) =>
      i < at && !/^(?:word|count)$/.test(item.sign) && !/^(?:khung|đáy|mặt|miệng)$/u.test(item.text),
  );
  const sign = items[from];
  const between = items.slice(from + 1, at);
  const isEach = /bốn|mỗi|các/u.test(sign?.text ?? "") && between[0]?.sign === "count";
  // "giữa đĩa in một bông hoa hình tròn"
  const isOther = between[0]?.text !== "của" && between.findIndex((item) => item.sign === "count") > 0;
  // "vỡ mất một góc hình tam giác": that corner itself
  const isCorner = sign?.sign === "corner" && between.length === 0 && !sign.text.includes("phòng");
  // "Bác thợ khoét ở giữa một lỗ hình tròn": in what was told before
  const isMade =
    items[from - 1]?.sign === "make" &&
    !items.slice(0, from).some((item) => /^(?:shape|thing|size)$/.test(item.sign));
  return (
    !isMade &&
    !isOther &&
    !isCorner &&
    /^(?:inside|middle|corner)$/.test(sign?.sign ?? "") &&
    !isEach &&
    !between.some(({ text, value = 1 }) => value > 1 || /^(?:có|là|được|trồng)$/u.test(text))
  );
}

/** Where the words for this shape end: "…, ở hai đầu sân có hai vùng cấm địa hình chữ nhật" tells where the next one lies. */
function endOfOwn(items: readonly Item[], at: number, next: number): number | undefined {
  if (next < 0) return undefined;
  const stop = items.findLastIndex(({ sign }, i) => i > at && i < next && /^(?:stop|and)$/.test(sign));
  const lead = items.slice(stop + 1, next).find(({ sign }) => !/^(?:word|count)$/.test(sign));
  const isOfNext = stop > 0 && /^(?:middle|corner|ends|top|inside)$/.test(lead?.sign ?? "");
  return isOfNext && !isHost(items, next) ? stop : next;
}

/** "Ở hai đầu sân có hai vùng cấm địa": they lie within it. */
const WITHIN_ENDS =
  /(?:hai|mỗi) đầu (?:\p{Ll}+ ){1,3}?(?:có|đặt|xây|trồng|kẻ|vẽ|dựng|làm|để|kê)(?: người ta)?(?!\p{L})/u;
/** "hai hình chữ nhật, hình ngoài dài 50 cm, …, hình trong dài 42 cm" */
const ONE_IN_OTHER =
  /(?:hình|khung|vòng|cái|chiếc) (?:ngoài .*(?:hình|khung|vòng|cái|chiếc) trong|trong .*(?:hình|khung|vòng|cái|chiếc) ngoài)(?!\p{L})/u;

/** "một đồng xu ở giữa, sáu đồng xung quanh" */
const isWreath = (items: readonly Item[], at: number, behind: readonly Item[]): boolean =>
  countAt(items, at, "touching") > 3 &&
  (has(items, "around") || behind.some(({ text }) => text === "tiếp xúc")) &&
  has(items, "middle");

/** By the words behind the shape, or else before it; the first of all lies somewhere only when another one follows. */
export function placeAt(
  { groups }: Story,
  items: readonly Item[],
  at: number,
  noun?: Noun,
  isSame = false,
): Place {
  // "12 bông hồng trên đường tròn": that one again
  const isMention = (one: Item, i: number) =>
    (one.name === items[at]!.name || groups.some(([shape]) => shape!.name === one.name)) &&
    !has(items.slice(i), "size");
  const next = items.findIndex((one, i) => i > at && one.sign === "shape" && !isMention(one, i));
  const last = items.findLastIndex(({ sign }, i) => i < at && /^(?:shape|thing)$/.test(sign));
  const behind = items.slice(at, endOfOwn(items, at, next));
  if (has(behind, "concentric")) return "concentric";
  if (ONE_IN_OTHER.test(textOf(behind)) && countAt(items, at, "beside") === 2) return "concentric";
  if (has(behind, "nested")) return "nested";
  // "Gương hình tròn được gắn trong một khung hình vuông vừa khít"
  const [held] = groups.at(-1) ?? [];
  // "từ tấm kính hình vuông sao cho hình tròn lớn nhất có thể"
  const largest = behind.findIndex(({ sign }) => sign === "largest");
  const isHeld = behind
    .slice(1, Math.max(largest, 1))
    .some(({ sign, name }) => sign === "shape" && name === held?.name);
  // "ngôi sao nội tiếp trong một hình tròn"
  const isIn = last >= 0 && items.slice(last, at).some(({ text }) => text === "nội tiếp");
  // "Một tấm gỗ hình tròn được cưa từ miếng ván hình vuông, lớn nhất có thể"
  const isFrom = (from: number, to: number) => items.slice(from, to).some(({ text }) => text === "từ");
  const isCutFrom = last >= 0 && isFrom(last, at);
  if (held && (isIn || (largest >= 0 && (isHost(items, at) || isHeld || isCutFrom)))) {
    held.place = "largest";
    return "beside";
  }
  const isRound = kindOf(items[at]!.name!).form === "disc";
  // "bốn hình tròn tiếp xúc với nhau và với các cạnh hình vuông"
  const isWithinSides = !!groups.at(-1)?.some(({ kind }) => kind.form === "flat") && has(behind, "largest");
  if (isRound && isWithinSides && has(behind, "touching")) return "largest";
  // "Một khay tròn chứa 7 chiếc bánh tròn, một chiếc ở giữa và sáu chiếc xung quanh"
  const isHeldBy =
    last >= 0 &&
    (/(?<!\p{L})(?:chứa|đựng|xếp)(?!\p{L})/u.test(textOf(items.slice(last, at))) ||
      items.slice(0, last).findLast(({ sign }) => !/^(?:word|count)$/.test(sign))?.sign === "inside");
  if (isRound && isHeldBy && isWreath(items, at, behind))
    return countAt(items, at, "wreath") === 7 ? "wreath" : "beside";
  // "bánh răng lớn ăn khớp với bánh răng nhỏ", "một hình tròn ở giữa và sáu hình tròn xung quanh tiếp xúc với nó"
  if (has(behind, "touching") || (isRound && last >= 0 && has(items.slice(last, at), "touching")))
    return /^(?:chữ nhật|vuông)$/u.test(items[at]!.name!) ? "next" : "touching";
  if (isRound && isWreath(items, at, behind)) return "touching";
  // "bên trong xếp 7 chiếc bánh tròn vừa khít"
  const isFull = held?.name === "tròn" && has(behind, "largest") && countAt(items, at, "wreath") === 7;
  if (isRound && isFull) return "wreath";
  const chain = items.find(({ sign }) => sign === "chain");
  if (chain && items[at]!.name === "nửa tròn") return /xoắn/u.test(textOf(items)) ? "spiral" : "wave";
  if (last >= 0 && has(items.slice(last, at), "wraps")) return "largest";
  const [inner] = groups.at(-1) ?? [];
  if (inner && has(behind, "wraps")) {
    inner.place = "largest";
    return "beside";
  }
  // "một hình tròn và phía dưới là hình chữ nhật"
  const isBelow = items.some(
    ({ sign }, i) =>
      sign === "under" &&
      i > last &&
      i < at &&
      (/^(?:and|stop|shape)$/.test(items[i - 1]?.sign ?? "") || /^(?:là|có|gắn)$/u.test(items[i + 1]!.text)),
  );
  // "nửa hình tròn ở trên và hình vuông ở dưới"
  const isAboveIt = inner?.name === "nửa tròn" && has(items, "consist") && has(behind, "under");
  // "cánh quạt hình tròn, bên ngoài là lưới bảo vệ hình vuông"
  const isAround = /(?<!\p{L})ngoài (?:\p{L}+ ){0,3}(?:là|có) /u.test(
    `${textOf(items.slice(last + 1, at))} `,
  );
  if (inner?.place === "beside" && last >= 0 && (isBelow || isAboveIt || isAround)) {
    inner.place = isBelow || isAboveIt ? "top" : "middle";
    return "beside";
  }
  // "gồm hình vuông ở dưới và nửa hình tròn ở trên"
  const isAbove = has(items, "consist") && /(?:^| )(?:ở|lên) trên(?= |$)/u.test(textOf(behind));
  if (inner?.place === "beside" && last >= 0 && isAbove) return "top";
  // "ở bốn phía của hình vuông vẽ thêm bốn nửa hình tròn"
  const isOnSide = items[at]!.name === "nửa tròn" && inner?.kind.corners === 4;
  // … "trên bốn cạnh"
  const isInside = items.slice(last + 1).some(({ sign, text }) => sign === "inside" && text !== "trên");
  // "một phần nhô ra hình bán nguyệt"
  const isOver = has(items.slice(last + 1, at), "over");
  if (isOnSide && ((countAt(items, at, "top") === 4 && !isInside) || isOver)) return "top";
  // "có một hồ hình bán nguyệt với đường kính là một cạnh của sân"
  const isComposed = items.some(({ sign }) => /^(?:top|ends|consist|next)$/.test(sign));
  const isBase = /kính (?:là|trùng với|bằng) (?:một )?(?:cạnh|chiều)/u.test(textOf(behind)) && !isComposed;
  // "bị khoét một hình bán nguyệt ở cạnh dài"
  const isAtSide =
    has(items.slice(last + 1, at), "make") &&
    /(?:ở|vào|tại) (?:giữa )?(?:một )?cạnh(?! (?:ngắn|rộng))/u.test(textOf(items.slice(last + 1)));
  if (isOnSide && (isBase || isAtSide)) return "floor";
  // "mở rộng thêm một phần hình bán nguyệt ở cạnh ngắn"
  if (isOnSide && has(items.slice(last + 1, at), "grow"))
    return /cạnh (?:ngắn|rộng)|chiều rộng/u.test(textOf(behind)) ? "ends" : "top";
  // "chiếc bàn hình bán nguyệt ghép với một chiếc bàn hình vuông"
  const isHalf = inner?.name === "nửa tròn";
  if (inner?.place === "beside" && has(items, "next") && isHalf !== (items[at]!.name === "nửa tròn")) {
    if (!isHalf) return "top";
    inner.place = "top";
    return "beside";
  }
  // "cắt một miếng hình bán nguyệt lớn nhất từ tấm kính hình chữ nhật"
  if (inner?.place === "largest" && isFrom(last, at)) return "beside";
  if (groups.length === 0 && !(next > 0 && (isHost(items, next) || isFrom(at, next)))) return "beside";
  if (isHost(items, at) && !has(behind, "corner") && !has(behind, "middle")) {
    // "Tấm đệm dài 2 m, rộng 1,6 m được đặt trên giường dài 2,1 m, rộng 1,8 m"
    if (groups.length === 1 && inner!.place === "beside" && isSame)
      for (const one of groups[0]!) one.place = placeInHost(items, at);
    return "beside";
  }
  const between = items.slice(last + 1, at);
  // "Ở hai đầu sân, người ta làm thêm hai bồn hoa hình bán nguyệt nằm phía ngoài sân"
  const isAtEnds = items.some(({ sign, text }) => sign === "ends" && text.includes("đầu"));
  if (isOnSide && isAtEnds) return "ends";
  // "Trên một cạnh dựng thêm một khu hình bán nguyệt phía ngoài vườn"
  if (items[at]!.name === "nửa tròn" && inner?.kind.form === "flat" && has(behind, "outside")) return "top";
  const isTold = [...behind, ...between].some(
    ({ sign, text }) => /^(?:next|largest|corner|ends|top|middle)$/.test(sign) && text !== "giữa",
  );
  // "một cửa sổ tròn ở phía trên cửa"
  const isOverDoor = has(behind, "top") && /^(?:cửa|cổng)/u.test(inner?.noun?.head ?? "");
  if (!isOverDoor && items.slice(noun?.from ?? at, at).some(({ sign }) => sign === "window")) return "middle";
  // "Ở một góc phòng có kê một chiếc tủ"
  const isCar =
    !!noun &&
    groups.length > 0 &&
    // "Một ô tô cao 3 m, rộng 2,4 m"
    /^(?:chữ nhật|dài|rộng|cao)$/u.test(items[at]!.name!) &&
    DRIVES.test(textOf(items.slice(last + 1, noun.to + 1)));
  if (noun && (isCar || STANDS.test(noun.head)))
    return has(items.slice(0, at), "corner") ? "corner" : "floor";
  // "Xe đạp trong viện bảo tàng có bánh trước …, bánh sau …", "hai đoạn thẳng và hai nửa đường tròn"
  const isWithin = has(items.slice(noun?.which ? last + 1 : 0, at), "inside");
  if (
    noun &&
    !isTold &&
    !isWithin &&
    !/cắt (?:đi|bỏ|ra)/u.test(textOf(between)) &&
    groups.some(([shape]) => shape!.noun && areOne(noun, shape!.noun))
  )
    return "beside";
  if (items[at]!.name === "nửa tròn" && /đoạn thẳng/u.test(textOf(items))) return "ends";
  // "có một cái ao hình tròn và một cái giếng hình tròn": both lie in the same
  const lead = items.slice(0, noun?.from ?? at).findLast(({ sign }) => !/^(?:word|count)$/.test(sign));
  const isJoined = lead?.sign === "and" && !!inner;
  const near =
    groups.length === 0 ? [behind] : isJoined ? [behind, between] : [behind, between, items.slice(0, at)];
  // "Ở hai đầu một mảnh vườn có hai bồn hoa hình vuông": within it
  const isBed =
    /^(?:bồn|thảm|luống|ao|hồ|giếng)$/u.test(noun?.head ?? "") &&
    items[at]!.name !== "nửa tròn" &&
    !has(items, "consist");
  const isWithinEnds =
    isBed || (items[at]!.name !== "nửa tròn" && !has(items, "consist") && WITHIN_ENDS.test(textOf(between)));
  for (const part of near)
    for (const [sign, place] of PLACES)
      if (has(part, sign)) return isWithinEnds && place === "ends" ? "flanks" : place;
  // "cắt đi một hình vuông có cạnh bằng chiều rộng"
  const isCutOff = /(?:bằng|là) chiều rộng/u.test(textOf(behind)) && /cắt/u.test(textOf(between));
  if (near.some((part) => has(part, "make"))) return isCutOff ? "corner" : "middle";
  // "gồm một hình chữ nhật và một nửa hình tròn có đường kính là chiều rộng của hình chữ nhật"
  if (isOnSide && has(items, "consist")) return /chiều rộng/u.test(textOf(behind)) ? "ends" : "top";
  if (isJoined) return /^(?:middle|corner|floor)$/.test(inner.place) ? inner.place : "beside";
  // "Bức tường dài 6 m có một cửa sổ hình vuông"
  const stop = items.findLastIndex(({ sign }, i) => sign === "stop" && i < at);
  const isPartOf =
    last >= 0 && items.slice(Math.max(last, stop), noun?.from ?? at).some(({ text }) => text === "có");
  return isPartOf ? "middle" : "beside";
}

export function countAt(items: readonly Item[], at: number, place: Place): number {
  const near = items
    .slice(0, at)
    .findLastIndex(({ sign, text }) => /^(?:count|stop|shape|measure)$/.test(sign) && !/^miệng/u.test(text));
  const { sign, value = 1 } = items[near] ?? {};
  // "Ba điểm tạo thành tam giác", "thửa ruộng thứ hai hình vuông"
  const isOther =
    // "12 gàu gắn đều trên vành bánh xe"
    items.slice(near + 1, at).some((item) => /^(?:inside|around|evenly|teeth|touching)$/.test(item.sign)) ||
    // "ba phía của khu đất hình vuông"
    /^(?:phía|mặt|bên|đầu|góc|cạnh) của/u.test(textOf(items.slice(near + 1, at))) ||
    // "bốn chiếc cốc có miệng hình tròn"
    /thành|có(?! (?:(?:mặt|miệng|đầu|đáy|nắp|thân|mặt cắt|mặt cắt ngang|tiết diện) )?(?:(?:là|có) )?(?:dạng|hình|tròn|vuông))/u.test(
      `${textOf(items.slice(near + 1, at))} ${items[at]!.text}`,
    ) ||
    /^(?:thứ|lớp|tầng|tổ)$/u.test(items[near - 1]?.text ?? "") ||
    // "8 hàng và 8 cột ô vuông"
    items[near + 1]?.sign === "row";
  const isEach =
    place === "corner" && items.some((one) => one.sign === "corner" && /bốn|mỗi|các/u.test(one.text));
  return isEach ? 4 : sign === "count" && !isOther ? value : 1;
}
