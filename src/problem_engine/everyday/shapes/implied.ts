/** Shapes that nobody calls by name: what has a diameter is round, and what is so long and so wide has four corners. */
import type { Group } from "./mentions";
import { meantBy } from "./mentions";
import type { Noun } from "./nouns";
import type { Shape, Story } from "./story";
import type { Item } from "./words";

const DRIVES = /^(?:xe|tàu|thuyền|container|tủ)$/u;

/** "Một đĩa có đường kính 12 cm" is round, and a room "dài 6 m, rộng 4 m" a rectangle. */
export function impliedAt(
  story: Story,
  items: readonly Item[],
  at: number,
  noun: Noun | undefined,
  sized: ReadonlySet<Shape>,
) {
  const { groups, lines } = story;
  const { sign, name = "", text } = items[at]!;
  /** "rộng 3 m, thùng xe cao 3,6 m": so high is the same lorry. */
  const isOfLoad =
    items[at + 2]?.sign === "stop" && items[at + 3]?.text === "thùng" && items[at + 4]?.text === "xe";
  const [size, and, wide, other] = items.slice(at + 1).filter((_, i) => !isOfLoad || i < 2 || i > 3);
  /** "rộng", "chiều cao" */
  const isExtent = (one?: Item) =>
    one?.sign === "wide" || (one?.sign === "measure" && /^(?:dài|rộng|cao|ngang)$/u.test(one.name!));
  const stop = items.findIndex((one, i) => i > at && one.sign === "stop");
  const meant = noun && meantBy(story, noun);
  // "Đường kính đáy của chiếc nồi là 24 cm", "Đường kính thùng là 58 cm"
  const told = items.slice(at + 1).find((one) => !/^(?:word|equal|count|inside|outside)$/.test(one.sign));
  if (/^(?:bán|đường) kính$/u.test(name) && told?.sign === "size") {
    const isSized = (shape: Shape) =>
      sized.has(shape) || story.toldOf(shape, /kính/u).some(({ sum }) => !sum[1]);
    const isOpen = ([shape]: Group) => shape!.kind.form !== "flat" && (!noun || !isSized(shape!));
    const isOf = (one: Item, i: number) => i > at && one.sign === "shape" && items[i - 1]!.text === "của";
    const isNew = !meant && !groups.some(isOpen) && !items.slice(0, stop < 0 ? undefined : stop).some(isOf);
    // "Một miếng bánh có góc ở đỉnh 45° và bán kính 15 cm"
    const isSlice = items.slice(0, at).some((one) => /^góc ở (?:đỉnh|tâm)$/u.test(one.text));
    return isNew ? (isSlice ? "quạt" : "tròn") : undefined;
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
  const isFirst = groups.length === 0 && !!noun;
  if (isFirst && text === "cạnh" && size?.sign === "size" && and?.sign !== "and")
    return items.slice(0, at).some((one) => one.sign === "shape") ? undefined : "vuông";
  // "Chiếc diều có hai đường chéo vuông góc"
  if (isFirst && name === "đường chéo" && noun.words.has("diều"))
    return items.slice(at).some((one) => one.sign === "shape") ? undefined : "hình diều";
  // "Tấm bảng có chu vi 9,6 m, chiều dài gấp ba chiều rộng"
  const isLong = ["dài", "rộng"].every((own) =>
    items.some((one) => one.sign === "measure" && one.name === own),
  );
  if (isFirst && isLong && sign === "measure" && !items.some((one) => one.sign === "shape"))
    return "chữ nhật";
  // "Một trang sách có diện tích 384 cm²"
  if (isFirst && name === "diện tích" && noun.words.has("trang")) return "chữ nhật";
  // "Một cây cổ thụ có chu vi thân 4,71 m"
  if (name === "chu vi" && size?.text === "thân" && groups.length === 0) return "tròn";
  // "một chiếc ti vi 55 inch"
  const isTold = items.slice(at).some((one) => one.name === "chữ nhật");
  const isScreen = sign === "size" && text.includes("inch") && !groups.some(([one]) => sized.has(one!));
  if (isScreen && !isTold && (groups.length === 0 || (!!noun?.words.has("ti") && !meant))) return "chữ nhật";
  const step = items.findIndex(({ text: said }, i) => said === "bậc" && items[i + 1]?.text !== "thềm");
  const isStep = step >= 0 && step < at;
  if (isStep && sign === "wide" && size?.sign === "size" && groups.length === 0) {
    const { sign: lead, value } = items[step - 1] ?? {};
    return `cầu thang ${story.steps || (lead === "count" && value! > 1 ? value : 4)}`;
  }
  // "chia thành 12 chỗ bằng nhau, mỗi chỗ rộng 3 m, dài 5 m"
  const isPiece = !!noun?.isEach && items.slice(0, at).some((one) => one.sign === "split");
  // "Cổng có dạng nửa đường tròn trên hai cột cao 3 m. Một chiếc xe cao 4,5 m, rộng 2,5 m": another thing
  const isOther = !!noun?.isNew && !isPiece && groups.every(([one]) => one!.noun !== noun) && at > 0;
  const isKnown =
    isPiece ||
    meant ||
    (groups.some(isOpen) && !(isOther && DRIVES.test(noun.head))) ||
    (groups.length > 0 && !noun);
  return isRectangle && !isKnown ? "chữ nhật" : undefined;
}

/** Whether behind a shape all of its sizes are told */
export function areSizesBehind(items: readonly Item[], at: number): boolean {
  const end = items.findIndex(({ sign }, i) => i > at && /^(?:shape|make|inside|middle)$/.test(sign));
  const sizes = items.slice(at, end < 0 ? undefined : end).filter(({ sign }) => sign === "size").length;
  return sizes >= (items[at]!.name === "chữ nhật" ? 2 : 1);
}
