/** Which words of a sentence speak of shapes: of new ones, which the story gets here, or of those that it has. */
import { KINDS, kindOf } from "./kinds";
import { areOne, type Noun, nounOf, nounsIn, whichIn } from "./nouns";
import { measure, type Place, type Shape, type Story } from "./story";
import type { Item } from "./words";

type Group = readonly Shape[];

/** Those that tell more exactly come first. */
const PLACES: readonly (readonly [Item["sign"], Place])[] = [
  ["next", "next"],
  ["largest", "largest"],
  ["corner", "corner"],
  ["ends", "ends"],
  ["top", "top"],
  ["middle", "middle"],
  ["inside", "middle"],
  ["make", "middle"],
];
/** These stand on the floor, wherever they are. */
const STANDS = /^(?:xe|cửa|cửa ra vào|cổng|tủ|container|kệ|người)$/u;
/** These are open above. */
const HOLLOW = /(?<!\p{L})(?:mương|rãnh|kênh|máng|hào)(?!\p{L})/u;
/** Of one kind, each drawn for itself; of more, one stands for all. Of "12 gàu trên bánh xe bán kính 2 m" the radius is that of the wheel. */
const MOST = 12;
const MOST_UNCALLED = 6;
const RECTANGLES = /^(?:chữ nhật|vuông)$/u;
const WAYS = /^(?:lối|đường|con đường|con mương|mương|rãnh)/u;
const JOINS = /(?<!\p{L})(?:ghép|xếp|khâu|may|dán|hàn)(?!\p{L})/u;
/** What can be made of so many alike pieces */
const JOINED: Readonly<Record<string, Readonly<Record<string, readonly number[]>>>> = {
  "tam giác vuông cân": { vuông: [2, 4, 8] },
  "tam giác đều": { "lục giác đều": [6], "tam giác đều": [4] },
  "nửa tròn": { tròn: [2] },
  "phần tư tròn": { tròn: [4] },
};

export const has = (items: readonly Item[], sign: Item["sign"]): boolean =>
  items.some((item) => item.sign === sign);
const textOf = (items: readonly Item[]): string => items.map(({ text }) => text).join(" ");

/** "tấm ảnh nhỏ", "mảnh thứ hai", "bán kính lớn" */
function oneOf(group: Group, behind: readonly Item[]): Group {
  const which = group.length === 2 ? whichIn(textOf(behind)) : undefined;
  return which ? [group[which === "first" ? 0 : 1]!] : group;
}

/** Of which shapes a noun speaks that the story has already */
function meantBy({ groups }: Story, noun: Noun): Group | undefined {
  // "hình thứ nhất dài 12 m"
  const pair = noun.head === "hình" && noun.which ? groups.findLast(({ length }) => length === 2) : undefined;
  if (pair) return [pair[noun.which === "first" ? 0 : 1]!];
  const called = groups.filter(([shape]) => shape!.noun && areOne(noun, shape!.noun));
  const isThis = ([shape]: Group) => !noun.which || !shape!.noun!.which || noun.which === shape!.noun!.which;
  const [only, more] = called.length > 1 ? called.filter(isThis) : called;
  if (!only || more || (only.length === 1 && !isThis(only))) return undefined;
  return only.length === 2 && noun.which ? [only[noun.which === "first" ? 0 : 1]!] : only;
}

/** "ở giữa một khu đất hình chữ nhật", but not "ở giữa có một bồn hoa hình tròn" or "ở mỗi góc một hình vuông" */
function isHost(items: readonly Item[], at: number): boolean {
  const from = items.findLastIndex((item, i) => i < at && !/^(?:word|count)$/.test(item.sign));
  const sign = items[from];
  const between = items.slice(from + 1, at);
  const isEach = /bốn|mỗi|các/u.test(sign?.text ?? "") && between[0]?.sign === "count";
  // "giữa đĩa in một bông hoa hình tròn"
  const isOther = between.findIndex((item) => item.sign === "count") > 0;
  // "vỡ mất một góc hình tam giác": that corner itself
  const isCorner = sign?.sign === "corner" && between.length === 0;
  // "Bác thợ khoét ở giữa một lỗ hình tròn": in what was told before
  const isMade =
    items[from - 1]?.sign === "make" &&
    !items.slice(0, from).some((item) => /^(?:shape|thing)$/.test(item.sign));
  return (
    !isMade &&
    !isOther &&
    !isCorner &&
    /^(?:inside|middle|corner)$/.test(sign?.sign ?? "") &&
    !isEach &&
    !between.some(({ text, value = 1 }) => value > 1 || /^(?:có|là|được|trồng)$/u.test(text))
  );
}

/** By the words behind the shape, or else before it; the first of all lies somewhere only when another one follows. */
function placeAt({ groups }: Story, items: readonly Item[], at: number, noun?: Noun, isSame = false): Place {
  // "12 bông hồng trên đường tròn": that one again
  const isMention = (one: Item, i: number) => one.name === items[at]!.name && !has(items.slice(i), "size");
  const next = items.findIndex((one, i) => i > at && one.sign === "shape" && !isMention(one, i));
  const last = items.findLastIndex(({ sign }, i) => i < at && /^(?:shape|thing)$/.test(sign));
  const behind = items.slice(at, next < 0 ? undefined : next);
  if (has(behind, "concentric")) return "concentric";
  if (has(behind, "touching")) return "touching";
  const chain = items.find(({ sign }) => sign === "chain");
  if (chain && items[at]!.name === "nửa tròn") return /xoắn/u.test(textOf(items)) ? "spiral" : "wave";
  if (last >= 0 && has(items.slice(last, at), "wraps")) return "largest";
  const [inner] = groups.at(-1) ?? [];
  if (inner && has(behind, "wraps")) {
    inner.place = "largest";
    return "beside";
  }
  // "một hình tròn và phía dưới là hình chữ nhật"
  if (inner?.place === "beside" && last >= 0 && has(items.slice(last, at), "under")) {
    inner.place = "top";
    return "beside";
  }
  // "chiếc bàn hình bán nguyệt ghép với một chiếc bàn hình vuông"
  const isHalf = inner?.name === "nửa tròn";
  if (
    inner?.place === "beside" &&
    has(items.slice(0, at), "next") &&
    isHalf !== (items[at]!.name === "nửa tròn")
  ) {
    if (!isHalf) return "top";
    inner.place = "top";
    return "beside";
  }
  // "cắt một miếng hình bán nguyệt lớn nhất từ tấm kính hình chữ nhật"
  const isFrom = (from: number, to: number) => items.slice(from, to).some(({ text }) => text === "từ");
  if (inner?.place === "largest" && isFrom(last, at)) return "beside";
  if (groups.length === 0 && !(next > 0 && (isHost(items, next) || isFrom(at, next)))) return "beside";
  if (isHost(items, at) && !has(behind, "corner") && !has(behind, "middle")) {
    // "Tấm đệm dài 2 m, rộng 1,6 m được đặt trên giường dài 2,1 m, rộng 1,8 m"
    if (groups.length === 1 && inner!.place === "beside" && isSame)
      for (const one of groups[0]!) one.place = "middle";
    return "beside";
  }
  const between = items.slice(last + 1, at);
  // "Trên một cạnh dựng thêm một khu hình bán nguyệt phía ngoài vườn"
  if (items[at]!.name === "nửa tròn" && inner?.kind.form === "flat" && has(behind, "outside")) return "top";
  const isTold = [...behind, ...between].some(
    ({ sign, text }) => /^(?:next|largest|corner|ends|top|middle)$/.test(sign) && text !== "giữa",
  );
  // "một cửa sổ tròn ở phía trên cửa"
  const isAbove = has(behind, "top") && /^(?:cửa|cổng)/u.test(inner?.noun?.head ?? "");
  if (!isAbove && items.slice(noun?.from ?? at, at).some(({ sign }) => sign === "window")) return "middle";
  // "Ở một góc phòng có kê một chiếc tủ"
  if (noun && STANDS.test(noun.head)) return has(items.slice(0, at), "corner") ? "corner" : "floor";
  // "bánh trước … bánh sau …", "hai đoạn thẳng và hai nửa đường tròn"
  const isWithin = has(items.slice(0, at), "inside");
  if (noun && !isTold && !isWithin && groups.some(([shape]) => shape!.noun && areOne(noun, shape!.noun)))
    return "beside";
  if (items[at]!.name === "nửa tròn" && /đoạn thẳng/u.test(textOf(items))) return "ends";
  // "có một cái ao hình tròn và một cái giếng hình tròn": both lie in the same
  const lead = items.slice(0, noun?.from ?? at).findLast(({ sign }) => !/^(?:word|count)$/.test(sign));
  const isJoined = lead?.sign === "and" && !!inner;
  const near =
    groups.length === 0 ? [behind] : isJoined ? [behind, between] : [behind, between, items.slice(0, at)];
  for (const part of near) for (const [sign, place] of PLACES) if (has(part, sign)) return place;
  if (isJoined) return /^(?:middle|corner|floor)$/.test(inner.place) ? inner.place : "beside";
  // "Bức tường dài 6 m có một cửa sổ hình vuông"
  const stop = items.findLastIndex(({ sign }, i) => sign === "stop" && i < at);
  const isPartOf =
    last >= 0 && items.slice(Math.max(last, stop), noun?.from ?? at).some(({ text }) => text === "có");
  return isPartOf ? "middle" : "beside";
}

/** What was told before an item, whatever its words are */
const signBefore = (items: readonly Item[], item: Item): Item["sign"] | undefined =>
  items.slice(0, items.indexOf(item)).findLast(({ sign }) => sign !== "word")?.sign;

function countAt(items: readonly Item[], at: number, place: Place): number {
  const near = items.slice(0, at).findLastIndex(({ sign }) => /^(?:count|stop|shape|measure)$/.test(sign));
  const { sign, value = 1 } = items[near] ?? {};
  // "Ba điểm tạo thành tam giác", "thửa ruộng thứ hai hình vuông"
  const isOther =
    // "12 gàu gắn đều trên vành bánh xe"
    items.slice(near + 1, at).some((item) => /^(?:inside|evenly)$/.test(item.sign)) ||
    /thành|có(?! dạng| hình)/u.test(textOf(items.slice(near + 1, at))) ||
    /^(?:thứ|lớp|tầng|tổ)$/u.test(items[near - 1]?.text ?? "");
  const isEach =
    place === "corner" && items.some((one) => one.sign === "corner" && /bốn|mỗi|các/u.test(one.text));
  return isEach ? 4 : sign === "count" && !isOther ? value : 1;
}

/** "Một đĩa có đường kính 12 cm" is round, and a room "dài 6 m, rộng 4 m" a rectangle. */
function impliedAt(
  story: Story,
  items: readonly Item[],
  at: number,
  noun: Noun | undefined,
  sized: ReadonlySet<Shape>,
) {
  const { groups, lines, conditions } = story;
  const { sign, name = "", text } = items[at]!;
  const [size, and, wide, other] = items.slice(at + 1);
  /** "rộng", "chiều cao" */
  const isExtent = (one?: Item) =>
    one?.sign === "wide" || (one?.sign === "measure" && /^(?:dài|rộng|cao|ngang)$/u.test(one.name!));
  const stop = items.findIndex((one, i) => i > at && one.sign === "stop");
  const meant = noun && meantBy(story, noun);
  if (
    /^(?:bán|đường) kính$/u.test(name) &&
    items[at + 1 + (/^(?:word|inside|outside)$/.test(size?.sign ?? "") ? 1 : 0)]?.sign === "size"
  ) {
    const isSized = (shape: Shape) =>
      sized.has(shape) ||
      conditions.some(({ sum }) => sum[0]![1].shape === shape && /kính/u.test(sum[0]![1].name));
    const isOpen = ([shape]: Group) => shape!.kind.form !== "flat" && (!noun || !isSized(shape!));
    const isOf = (one: Item, i: number) => i > at && one.sign === "shape" && items[i - 1]!.text === "của";
    const isNew = !meant && !groups.some(isOpen) && !items.slice(0, stop < 0 ? undefined : stop).some(isOf);
    return isNew ? "tròn" : undefined;
  }
  const [next, by, last] = items.slice(at + 1).filter((one) => one.sign !== "word");
  const isSized =
    text === "kích thước" && next?.sign === "size" && by?.sign === "and" && last?.sign === "size";
  const isRectangle =
    isSized ||
    (isExtent(items[at]) &&
      size?.sign === "size" &&
      /^(?:stop|and)$/.test(and?.sign ?? "") &&
      isExtent(wide) &&
      other?.sign === "size" &&
      wide!.name !== name) ||
    // "khu vườn 40 m × 25 m"
    (sign === "size" &&
      /^[×x*]$/.test(size?.text ?? "") &&
      and?.sign === "size" &&
      items[at - 1]?.sign === "word");
  const isOpen = ([shape]: Group) =>
    /^(?:chữ nhật|vuông|elip)$/u.test(shape!.name) &&
    lines.filter((line) => line.text && line.measure.shape === shape).length < 2 &&
    !sized.has(shape!);
  // "Gạch bông cạnh 20 cm"
  if (
    name === "cạnh" &&
    text === "cạnh" &&
    size?.sign === "size" &&
    and?.sign !== "and" &&
    noun &&
    groups.length === 0
  )
    return items.slice(0, at).some((one) => one.sign === "shape") ? undefined : "vuông";
  // "một chiếc ti vi 55 inch"
  if (sign === "size" && text.includes("inch") && groups.length === 0) return "chữ nhật";
  if (
    noun?.head === "bậc" &&
    !noun.words.has("thềm") &&
    sign === "wide" &&
    size?.sign === "size" &&
    groups.length === 0
  )
    return "chữ nhật";
  const isKnown = meant || groups.some(isOpen) || (groups.length > 0 && !noun);
  return isRectangle && !isKnown ? "chữ nhật" : undefined;
}

/** Whether behind a shape all of its sizes are told */
function areSizesBehind(items: readonly Item[], at: number): boolean {
  const end = items.findIndex(({ sign }, i) => i > at && /^(?:shape|make|inside|middle)$/.test(sign));
  const sizes = items.slice(at, end < 0 ? undefined : end).filter(({ sign }) => sign === "size").length;
  return sizes >= (items[at]!.name === "chữ nhật" ? 2 : 1);
}

/** Whether a shape is one that the story has already: "chiều rộng hình chữ nhật", "mỗi hình thoi", "hình vuông đó" */
function isAgain(items: readonly Item[], at: number, known: Group, noun?: Noun): boolean {
  const before = items.slice(0, at).findLast(({ sign }) => sign !== "word");
  const isSized = items[at + 1]?.sign === "size" || items[at + 2]?.sign === "size";
  const isMeasured = /^(?:measure|wide)$/.test(before?.sign ?? "");
  const last = items.findLastIndex(({ sign }, i) => i < at && sign === "shape");
  // "bánh xe lớn …, bánh xe nhỏ …"
  const [which, own] = [whichIn(textOf(items.slice(at + 1, at + 3))), known[0]!.noun?.which];
  if (which && own && which !== own) return false;
  return (
    // "chiều dài hình chữ nhật", "trên vành bánh xe"
    /^(?:measure|rim)$/.test(items[at - 1]?.sign ?? "") ||
    // "chiều dài phần chữ nhật là 100 m"
    (!noun && isMeasured) ||
    // "coi mỗi bánh răng là một đường tròn", "bánh xe tròn"
    (last >= 0 &&
      /^(?:(?:là|như|có dạng|dạng) )*(?:một )?$/u.test(
        `${textOf(items.slice(last + 1, at))} `.trimStart(),
      )) ||
    // "đầu cánh quạt vạch ra một đường tròn"
    items.slice(0, at).some(({ text }) => text === "vạch") ||
    // "phần nằm giữa hai đường tròn lớn nhất"
    (!noun && before?.sign === "count" && before.value! > 1 && before.value! <= known.length && !isSized) ||
    /^(?:mỗi|của|cả)$/u.test(items[at - 1]?.text ?? "") ||
    // "phần nằm ngoài hình tròn"
    (/^(?:inside|outside|middle|corner)$/.test(items[at - 1]?.sign ?? "") && !has(items.slice(at), "size")) ||
    /^(?:này|đó|ấy|trên|ban)$/u.test(items[at + 1]?.text ?? "") ||
    (!noun && !isSized && before?.sign !== "count")
  );
}

export function findShapes(story: Story, items: readonly Item[], isQuestion: boolean): readonly Item[] {
  const told = story.groups.length;
  const nouns = nounsIn(items);
  const known = story.groups.length;
  /** In which something lies that this sentence or an earlier one has told */
  const hosts = new Map<string, Place>();
  const taken = new Set<Noun>();
  const sized = new Set<Shape>();
  /** What the next shape is called: the last noun of its clause that calls no other one */
  const nounAt = (at: number) =>
    nouns.findLast(
      (noun) =>
        noun.to <= at &&
        !noun.isOwner &&
        !taken.has(noun) &&
        // "ở giữa sân có một vòng tròn": that is no yard.
        !(
          /^(?:inside|middle|corner)$/.test(items[noun.from - 1]?.sign ?? "") &&
          (!!meantBy(story, noun) || /(?:^| )(?:là|có) /u.test(textOf(items.slice(noun.to, at))))
        ) &&
        !items.slice(noun.to, at).some(({ sign }) => /^(?:stop|shape)$/.test(sign)),
    );
  const put = (name: string, to: Place, noun?: Noun, count = 1) => {
    if (noun) taken.add(noun);
    // "Ở giữa sân có một cái bể. Bể hình tròn …"
    const spot = story.spots.findIndex((one) => one.noun === noun?.head);
    const [told] = spot < 0 ? [] : story.spots.splice(spot, 1);
    const place = told && to === "beside" ? (told.where === "middle" ? "middle" : "corner") : to;
    // "Cửa ra vào cao 2,2 m, rộng 1 m. Bức tường dài 5 m, cao 3 m."
    const inWall = noun?.head === "tường" && !story.hosts.has("tường") ? "floor" : undefined;
    const inner =
      noun && story.groups.length > 0
        ? (story.hosts.get(noun.head) ?? (known > 0 ? hosts.get(noun.head) : undefined) ?? inWall)
        : undefined;
    if (inner) {
      story.putInto(inner);
      return story.add(name, "beside", { noun: noun! });
    }
    const isHollow = /^(?:thang|nửa)/u.test(name) && HOLLOW.test(textOf(items));
    return story.add(name, place, { ...(noun && { noun }), ...(isHollow && { isHollow }) }, count);
  };
  const found = items.flatMap((item, i): Item | readonly Item[] => {
    const { sign, name = "", text } = item;
    const behind = items.slice(i + 1, i + 4);
    // "kệ cao 1,2 m, sâu 30 cm"
    if (text === "sâu" && items.some((one) => one.sign === "wide" && one.text === "cao"))
      return { ...item, name: "rộng" };
    // "đường kính trong 30 cm"
    if (/^(?:in|out)side$/.test(sign) && /(?:kính|kích thước)$/u.test(items[i - 1]?.text ?? ""))
      return { ...item, sign: "idle" };
    if (sign === "count" && behind[0]?.text === "bậc") story.steps = item.value!;
    if (sign === "word") {
      const noun = nouns.find(({ from }) => from === i);
      const meant = noun && meantBy(story, noun);
      const lead = items[i - 1]?.sign ?? "";
      if (noun && !meant && /^(?:inside|middle|corner)$/.test(lead))
        hosts.set(noun.head, lead === "corner" ? "corner" : "middle");
      return meant ? { ...item, sign: "thing", shapes: meant } : item;
    }
    const noun = nounAt(i);
    const group = story.groups.at(-1) ?? [];
    // "một vòng gỗ có bán kính ngoài 8 cm, bán kính trong 5 cm"
    const isRim = ({ text: own = "" }: Partial<Item> = {}) => /^(?:trong|ngoài)$/.test(own);
    const areTwo =
      /kính$/u.test(name) &&
      isRim(behind[0]) &&
      items.some((one, j) => j > i && one.name === name && isRim(items[j + 1]));
    if (areTwo && group.length < 2) {
      if (group[0]?.name === "tròn") story.groups.pop();
      const shapes = put("tròn", "concentric", noun, 2);
      return [
        { ...item, sign: "shape", at: item.at - 0.5, shapes },
        { ...item, shapes: oneOf(shapes, behind) },
      ];
    }
    const implied = impliedAt(story, items, i, noun, sized);
    if (implied && noun?.head === "bậc") {
      const shapes = put(
        `cầu thang ${story.steps || items[items.findIndex(({ text: own }) => own === "bậc") - 1]?.value || 4}`,
        "beside",
        noun,
      );
      if (/ván|tay vịn/u.test(textOf(items)))
        story.lines.push({ measure: measure(shapes[0]!, "đường chéo"), text: "" });
      return [{ ...item, sign: "shape", at: item.at - 0.5, shapes }, item];
    }
    if (implied) {
      const place = placeAt(story, items, i, noun, told < story.groups.length);
      // "Ba ống nước có đường kính 10 cm được xếp sát nhau"
      const many =
        place === "touching"
          ? items.slice(0, i).findLast((one) => one.sign === "count")
          : noun && items[noun.from - 1];
      const { value = 1 } = many?.sign === "count" ? many : {};
      const count = value <= MOST_UNCALLED ? value : 1;
      const isRow = has(items, "row") && count > 1;
      const shapes = put(implied, isRow ? "beside" : place, noun, isRow ? 1 : count);
      if (isRow) shapes[0]!.many = count;
      if (/(?:^| )(?:tưới|phun|phát|phủ|chiếu)(?= )/u.test(textOf(items)))
        for (const shape of shapes) shape.isReach = true;
      for (const shape of shapes) sized.add(shape);
      return [{ ...item, sign: "shape", name: implied, at: item.at - 0.5, shapes }, item];
    }
    if (sign === "measure" && oneOf(group, behind) !== group && behind[0]?.sign !== "size")
      return { ...item, shapes: oneOf(group, behind) };
    if (sign !== "shape") return item;
    // "thì mảnh vườn trở thành hình vuông", "giảm chiều dài 4 m thì mảnh đất thành hình vuông"
    if (name === "vuông" && has(items, "become")) return { ...item, sign: "idle" };
    if (name === "vuông" && items[i - 1]?.text === "thành" && (has(items, "grow") || has(items, "shrink")))
      return { ...item, sign: "become" };
    const alike = story.groups.filter(
      ([shape]) => shape!.name === name || shape!.name.startsWith(`${name} `),
    );
    const which = whichIn(textOf(items.slice(i + 1, i + 3)));
    const known = alike.findLast(([shape]) => which && shape!.noun?.which === which) ?? alike.at(-1);
    // "Tam giác cảnh báo là tam giác đều"
    const [general] = group;
    if (general && name.startsWith(`${general.name} `) && items[i - 1]?.text === "là") {
      Object.assign(general, { name, kind: kindOf(name), ...(nouns[0] && { noun: nouns[0] }) });
      return { ...item, sign: "thing", shapes: group };
    }
    const isEach = known?.[0]?.place === "touching" && countAt(items, i, "touching") === known.length;
    if (known && (isEach || isAgain(items, i, known, noun))) {
      // "…, hình tròn tiếp xúc với cả bốn cạnh hình vuông"
      if (kindOf(name).form === "disc" && behind.some((one) => one.sign === "largest"))
        for (const shape of known) if (shape.place === "middle") shape.place = "largest";
    }
    if (known && (isEach || isAgain(items, i, known, noun))) return { ...item, sign: "thing", shapes: known };
    // "hình bầu dục gồm một hình vuông và hai nửa hình tròn"
    if (name === "elip" && has(items.slice(i), "consist")) return { ...item, sign: "idle" };
    const before = items.slice(0, i).findLast((one) => one.sign !== "word");
    // "lát gạch hình vuông cạnh 40 cm", "Cần bao nhiêu viên đá vuông cạnh 40 cm?"
    const isTile = before?.sign === "stuff" && /gạch|viên|ván/u.test(before.text);
    const isCounted =
      before?.sign === "asks" && /bao nhiêu|mấy/u.test(before.text) && items[i - 1] !== before;
    if ((isTile && (story.groups.length > 0 || /(?<!\p{L})lát(?!\p{L})/u.test(textOf(items)))) || isCounted)
      return { ...item, sign: "tile" };
    // "cắt thành 8 miếng hình tam giác bằng nhau"
    const many = items.slice(0, i).findLast((one) => /^(?:count|stop|shape|size)$/.test(one.sign));
    const isPiece =
      many?.sign === "count" &&
      many.value! > 1 &&
      (items[items.indexOf(many) - 1]?.text === "thành" ||
        /^(?:split|consist)$/.test(signBefore(items, many) ?? ""));
    if (isPiece && story.groups.length > 0 && !has(items.slice(i), "size")) return { ...item, sign: "piece" };
    // "được chia thành 64 ô vuông nhỏ, mỗi ô có cạnh 5 cm"
    const across = isPiece ? Math.sqrt(many.value!) : 0;
    if (across > 1 && name === "vuông" && group[0]?.name === "vuông" && Number.isInteger(across)) {
      const shapes = put(name, "corner", noun);
      story.lay(shapes[0]!, across, across);
      return { ...item, shapes };
    }
    // "một hình vuông nhỏ có đỉnh là trung điểm các cạnh"
    const host = story.shapes.find(({ kind }) => kind.form === "flat");
    if (host && items.some((one) => one.text === "trung điểm")) {
      host.hasMiddles = true;
      return { ...item, sign: "idle" };
    }
    const isRing = text.includes("vành");
    // "Phần giấy là hình vành khuyên" of a fan
    const paper = isRing && group[0]?.name === "quạt" ? story.ring(group[0]) : undefined;
    if (paper) return { ...item, shapes: [paper] };
    const isCut = story.groups.length === 1 && group[0]!.name === "tròn" && KINDS[name]!.form === "sector";
    const place = isRing
      ? "concentric"
      : isCut
        ? "largest"
        : placeAt(story, items, i, noun, told < story.groups.length);
    // "gấp thành một hình vuông thì cạnh hình vuông là bao nhiêu?"
    const isTold = place === "largest" || has(items.slice(i), "size");
    if (isQuestion && !isTold && story.groups.length > 0) return { ...item, sign: "idle" };
    const count = isRing ? 2 : countAt(items, i, place);
    const whole = items.slice(i + 1).find((one) => one.sign === "shape")?.name;
    const goal = items.find(
      (one, j) => j > i && one.sign === "shape" && textOf(items.slice(i + 1, j)).includes("thành"),
    );
    // "xếp 3 ống tròn thành hình tam giác, sát nhau"
    if (group[0]?.place === "touching" && name === "tam giác") return { ...item, sign: "idle" };
    if (goal?.name === "tam giác" && kindOf(name).form === "disc" && has(items, "touching"))
      return { ...item, shapes: put(name, "touching", noun, count) };
    const isJoined = !!goal && count > 1 && JOINS.test(textOf(items));
    const isPart = isJoined
      ? JOINED[name]?.[goal.name!]?.includes(count)
      : count > 2 && whole && kindOf(whole).corners === count && has(items, "consist");
    if (isPart)
      return {
        ...item,
        shapes: put(name, "part", noun).map((shape) => Object.assign(shape, { many: count })),
      };
    if (isJoined) return { ...item, sign: "geometry" };
    // "6 bồn cây hình vuông cạnh 1,5 m xếp thành một hàng" in a yard: each stands for itself.
    const isLine = place === "middle" && count <= MOST && /(?:một|thành) (?:hàng|dãy)/u.test(textOf(items));
    if (has(items.slice(i), "row") && !isLine)
      return {
        ...item,
        shapes: put(name, place, noun).map((shape) => Object.assign(shape, { many: count })),
      };
    // "một hình tròn và sáu nửa hình tròn xung quanh": nobody knows how large they are
    const isWreath = count > 2 && has(items.slice(i), "around") && !has(items.slice(i), "size");
    // "ghép từ bốn tam giác vuông cân": nobody tells how.
    const isPuzzle = count > 2 && place === "beside" && !RECTANGLES.test(name);
    if ((count > MOST || isWreath || isPuzzle) && has(items, "consist")) return { ...item, sign: "geometry" };
    const shapes = put(name, place, noun ?? nounOf(text, which), count > MOST ? 1 : count);
    // "Trên cánh cửa có một ô kính ở phía trên"
    if (place === "top" && RECTANGLES.test(name) && has(items.slice(0, i), "inside"))
      for (const shape of shapes) Object.assign(shape, { place: "middle", isHigh: true });
    // "gồm hai cánh hình chữ nhật", "hai hình chữ nhật ghép lại"
    if (RECTANGLES.test(name) && place === "beside" && (has(items, "consist") || has(items, "next")))
      for (const shape of shapes.slice(1)) shape.place = "next";
    const ground = story.shapes.find((one) => one.kind.form === "flat" && !shapes.includes(one));
    if (ground && noun && WAYS.test(noun.head) && shapes.length === 1) story.leadThrough(shapes[0]!, ground);
    if (areSizesBehind(items, i)) for (const shape of shapes) sized.add(shape);
    const [part] = story.groups.at(-2) ?? [];
    if (part?.place === "part") tellParts(story, shapes[0]!, part);
    const shown = { ...item, shapes };
    return count > MOST ? [shown, { ...item, sign: "geometry", at: item.at + 0.5 }] : shown;
  });
  for (const [head, place] of hosts) story.hosts.set(head, place);
  return found;
}

/** "ghép từ 6 tấm gỗ hình tam giác đều thành một hình lục giác đều" */
function tellParts(story: Story, whole: Shape, part: Shape): void {
  whole.parts = part.many!;
  whole.isCutAcross = whole.name === "vuông";
  whole.place = "beside";
  story.tell(0, [1, measure(whole, "diện tích")], [-whole.parts, measure(part, "diện tích")]);
}
