/** Which words of a sentence speak of shapes: of new ones, which the story gets here, or of those that it has. */
import { KINDS } from "./kinds";
import { measure, type Place, type Shape, type Story } from "./story";
import type { Item } from "./words";

/** Those that tell more exactly come first. */
const PLACES: readonly (readonly [Item["sign"], Place])[] = [
  ["largest", "largest"],
  ["corner", "corner"],
  ["ends", "ends"],
  ["top", "top"],
  ["middle", "middle"],
  ["inside", "middle"],
  ["make", "middle"],
];
/** Of one kind, each drawn for itself; of more, one stands for all. */
const MOST = 6;
const NO_NOUNS = new Set(
  (
    "có là dạng được và với ta cho của bạn bác chú cô ông bà anh chị em mẹ nhà phần nhỏ lớn kia đó này ấy thứ chứng minh vẽ " +
    "lần lượt đều đặt nhau độ theo công thức"
  ).split(" "),
);
export const isNoun = (word: string): boolean => !NO_NOUNS.has(word);

export const has = (items: readonly Item[], sign: Item["sign"]): boolean =>
  items.some((item) => item.sign === sign);
const textOf = (items: readonly Item[]): string => items.map(({ text }) => text).join(" ");

/** "tấm ảnh nhỏ", "mảnh thứ hai", "bán kính lớn" */
function oneOf(group: readonly Shape[], behind: readonly Item[]): readonly Shape[] {
  const order =
    /^(?:\p{Ll}+ )?(?:(nhỏ|bé|thứ nhất|trong)|(?:lớn|to|thứ hai|kia|còn lại|ngoài))(?!\p{L})/u.exec(
      textOf(behind),
    );
  return group.length === 2 && order ? [group[order[1] ? 0 : 1]!] : group;
}

/** "ở giữa một khu đất hình chữ nhật", but not "ở giữa có một bồn hoa hình tròn" or "ở mỗi góc một hình vuông" */
function isHost(items: readonly Item[], at: number): boolean {
  const from = items.findLastIndex((item, i) => i < at && !/^(?:word|count)$/.test(item.sign));
  const sign = items[from];
  const between = items.slice(from + 1, at);
  const isEach = /bốn|mỗi|các/u.test(sign?.text ?? "") && between[0]?.sign === "count";
  return (
    /^(?:inside|middle|corner)$/.test(sign?.sign ?? "") &&
    !isEach &&
    !between.some(({ text, value = 1 }) => value > 1 || /^(?:có|là|được|trồng)$/u.test(text))
  );
}

/** By the words behind the shape, or else before it; the first of all lies somewhere only when another one follows. */
function placeAt({ groups }: Story, items: readonly Item[], at: number): Place {
  const next = items.findIndex(({ sign }, i) => i > at && sign === "shape");
  const last = items.findLastIndex(({ sign }, i) => i < at && sign === "shape");
  const behind = items.slice(at, next < 0 ? undefined : next);
  if (has(behind, "concentric")) return "concentric";
  if (has(behind, "touching")) return "touching";
  if (groups.length === 0 && !(next > 0 && isHost(items, next))) return "beside";
  if (isHost(items, at) && !has(behind, "corner") && !has(behind, "middle")) return "beside";
  const near = groups.length === 0 ? [behind] : [behind, items.slice(last + 1, at), items.slice(0, at)];
  for (const part of near) for (const [sign, place] of PLACES) if (has(part, sign)) return place;
  return "beside";
}

function countAt(items: readonly Item[], at: number, place: Place): number {
  const near = items.slice(0, at).findLastIndex(({ sign }) => /^(?:count|stop|shape|measure)$/.test(sign));
  const { sign, value = 1 } = items[near] ?? {};
  // "Ba điểm tạo thành tam giác", "thửa ruộng thứ hai hình vuông"
  const isOther =
    /thành|có(?! dạng| hình)/u.test(textOf(items.slice(near + 1, at))) ||
    /^(?:thứ|lớp|tầng|tổ)$/u.test(items[near - 1]?.text ?? "");
  const isEach =
    place === "corner" && items.some((one) => one.sign === "corner" && /bốn|mỗi|các/u.test(one.text));
  return isEach ? 4 : sign === "count" && !isOther ? value : 1;
}

/** "Một đĩa có đường kính 12 cm" is round, and a room "dài 6 m, rộng 4 m" a rectangle. */
function impliedAt({ groups, lines }: Story, items: readonly Item[], at: number): string | undefined {
  const { sign, name = "", text } = items[at]!;
  const [size, and, wide, other] = items.slice(at + 1);
  const stop = items.findIndex((one, i) => i > at && one.sign === "stop");
  const isRound =
    /^(?:bán|đường) kính$/u.test(name) && items[at + 1 + (size?.sign === "word" ? 1 : 0)]?.sign === "size";
  if (isRound && !has(items.slice(at, stop < 0 ? undefined : stop), "shape"))
    return groups.some(([shape]) => shape!.kind.form !== "flat") ? undefined : "tròn";
  const isRectangle =
    sign === "wide" &&
    size?.sign === "size" &&
    /^(?:stop|and)$/.test(and?.sign ?? "") &&
    wide?.sign === "wide" &&
    other?.sign === "size";
  const [next, by, last] = items.slice(at + 1).filter((one) => one.sign !== "word");
  if (
    text === "kích thước" &&
    groups.length === 0 &&
    next?.sign === "size" &&
    by?.sign === "and" &&
    last?.sign === "size"
  )
    return "chữ nhật";
  // "Phần đặt ảnh bên trong dài 24 cm, rộng 18 cm" is another one than the frame, whose sizes are known.
  const isOpen = ([shape]: readonly Shape[]) =>
    shape!.name === "chữ nhật" &&
    lines.filter((line) => line.text && line.measure.shape === shape).length < 2;
  const isKnown =
    groups.some(isOpen) || (groups.length > 0 && !has(items, "inside")) || has(items.slice(0, at), "shape");
  return isRectangle && wide.name !== name && !isKnown ? "chữ nhật" : undefined;
}

/** Whether a noun means what the story has already: "chiều rộng hình chữ nhật", "mỗi hình thoi", "hình vuông đó" */
function isAgain(items: readonly Item[], at: number, isBare: boolean): boolean {
  const before = items.slice(0, at).findLast(({ sign }) => sign !== "word");
  const isSized = items[at + 1]?.sign === "size" || items[at + 2]?.sign === "size";
  const isMeasured = /^(?:measure|wide)$/.test(before?.sign ?? "");
  return (
    items[at - 1]?.sign === "measure" ||
    // "chiều dài phần chữ nhật là 100 m"
    (isBare && isMeasured) ||
    /^(?:mỗi|của|cả)$/u.test(items[at - 1]?.text ?? "") ||
    /^(?:này|đó|ấy|trên|ban)$/u.test(items[at + 1]?.text ?? "") ||
    (isBare && !isSized && before?.sign !== "count")
  );
}

export function findShapes(story: Story, items: readonly Item[], isQuestion: boolean): readonly Item[] {
  let nouns: string[] = [];
  return items.map((item, i): Item => {
    const { sign, name = "", text } = item;
    const behind = items.slice(i + 1, i + 4);
    if (sign === "stop") nouns = [];
    if (sign === "word") {
      if (isNoun(text)) nouns.push(text);
      const [meant, more] = story.groups.filter((group) => group[0]!.words.has(text));
      return meant && !more ? { ...item, sign: "thing", shapes: oneOf(meant, behind) } : item;
    }
    const implied = impliedAt(story, items, i);
    if (implied) {
      const place = placeAt(story, items, i);
      // "Ba ống nước có đường kính 10 cm được xếp sát nhau"
      const count =
        place === "touching" ? items.slice(0, i).findLast((one) => one.sign === "count") : undefined;
      return { ...item, shapes: story.add(implied, place, { words: new Set(nouns) }, count?.value) };
    }
    const group = story.groups.at(-1) ?? [];
    if (sign === "measure" && oneOf(group, behind) !== group && behind[0]?.sign !== "size")
      return { ...item, shapes: oneOf(group, behind) };
    if (sign !== "shape") return item;
    // "thì mảnh vườn trở thành hình vuông", "giảm chiều dài 4 m thì mảnh đất thành hình vuông"
    if (name === "vuông" && has(items, "become")) return { ...item, sign: "idle" };
    if (name === "vuông" && items[i - 1]?.text === "thành" && (has(items, "grow") || has(items, "shrink")))
      return { ...item, sign: "become" };
    const known = story.groups.findLast(
      ([shape]) => shape!.name === name || shape!.name.startsWith(`${name} `),
    );
    const isEach = known?.[0]?.place === "touching" && countAt(items, i, "touching") === known.length;
    if (known && (isEach || isAgain(items, i, nouns.length === 0)))
      return { ...item, sign: "thing", shapes: known };
    const before = items.slice(0, i).findLast((one) => one.sign !== "word");
    if (story.groups.length > 0 && before?.sign === "stuff") return { ...item, sign: "tile" };
    const isRing = text.includes("vành");
    const isCut = story.groups.length === 1 && group[0]!.name === "tròn" && KINDS[name]!.form === "sector";
    const place = isRing ? "concentric" : isCut ? "largest" : placeAt(story, items, i);
    // "gấp thành một hình vuông thì cạnh hình vuông là bao nhiêu?"
    const isTold = place === "largest" || has(items.slice(i), "size");
    if (isQuestion && !isTold && story.groups.length > 0) return { ...item, sign: "idle" };
    const words = new Set(nouns);
    nouns = [];
    const count = isRing ? 2 : countAt(items, i, place);
    const whole = items.slice(i + 1).find((one) => one.sign === "shape")?.name;
    if (count > 2 && whole && KINDS[whole]!.corners === count && has(items, "consist"))
      return { ...item, shapes: story.add(name, "part", { words }) };
    if (count > MOST && has(items, "consist")) return { ...item, sign: "geometry" };
    const shapes = story.add(name, place, { words }, count > MOST ? 1 : count);
    const [part] = story.groups.at(-2) ?? [];
    if (part?.place === "part") tellParts(story, shapes[0]!, part);
    return { ...item, shapes };
  });
}

/** "ghép từ 6 tấm gỗ hình tam giác đều thành một hình lục giác đều" */
function tellParts(story: Story, whole: Shape, part: Shape): void {
  whole.parts = whole.kind.corners;
  story.tell(0, [1, measure(whole, "diện tích")], [-whole.parts, measure(part, "diện tích")]);
}
