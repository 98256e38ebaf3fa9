/** What the sizes of a story measure, for whoever sees it from the side. The words around a size tell it, however the sentence is built. */
import { namesIn } from "../../text/say";
import { NOWHERE } from "./lexicon";
import { type Word, wordsOf } from "./words";

export interface Size {
  /**
   * "high", "long", "far", "apart", "go", "wide", "along" a bank, "across" for how wide a river is; of angles "tilt", "bank" with one, "drift" from
   * the way straight across, and "between" two lines
   */
  readonly use: string;
  /** What is so high, or lies so far from what: "post cọc", "person-post cột"; of an angle whether it is seen up or down */
  readonly who: string;
  /** Whose height or shadow it is, and whose top is seen under that angle */
  readonly owner?: string;
  /** The very word that tells whose height it is */
  readonly by?: Word;
  /** Which end of it is so high above the ground, or is seen so */
  readonly part?: "top" | "foot";
  readonly value: number;
  /** The names beside it */
  readonly names: readonly string[];
}
export interface Told {
  readonly sizes: readonly Size[];
  /** "AB = 4 m", "góc ABC = 30°" are geometry already. */
  readonly facts: readonly string[];
}
export type Words = readonly Word[];
type Measure = Pick<Size, "use" | "who" | "owner" | "by" | "part">;

export const hasSign = (words: Words, signs: RegExp): boolean => words.some(({ sign }) => signs.test(sign));
export const lastOf = (words: Words, kinds: RegExp): Word | undefined =>
  words.findLast(({ noun }) => !!noun && kinds.test(noun));
/** "post cột", "person" */
export const called = (word?: Word): string =>
  word ? `${word.noun ?? "person"} ${word.head ?? ""}`.trim() : "";

const HEADS =
  /^(?:high|deep|higher|lower|long|far|apart|distance|wide|go|leave|onward|slant|radius|diameter)$/;
const TALL = /^(?:high|deep|higher|lower|long)$/;
const STANDS = /^(?:post|wall|air|eye|end)$/;

/** How far something is from something else */
function gapOf(from: Word | undefined, near: Words): Measure | undefined {
  const to = near.filter(isSomebody);
  // "Chân dốc cách đỉnh dốc 50 m"
  if (to[0]?.noun === "top" && from?.noun === "foot") return { use: "long", who: "" };
  // "cách đỉnh cột 1 m" lies on that post.
  if (to[0]?.noun === "top") return { use: "below", who: "" };
  const isBetween = near.some(({ sign, value = 0 }) => sign === "count" && value === 2);
  return isBetween
    ? { use: "apart", who: "" }
    : { use: "far", who: `${called(from)}-${to.map(called).join(" ")}` };
}
const isSomebody = ({ noun, sign }: Word) => (!!noun && noun !== "here") || sign === "proper";

const BUILT = /^(?:có|đặt|dựng|gắn|lắp|xây|cắm|trồng|mọc)$/u;
/** "có một cột cờ", "gắn bảng chữ": what has been set up, also what nobody knows */
export function builtIn(words: Words): Word | undefined {
  let from = words.findIndex(({ text }) => BUILT.test(text));
  while (from >= 0 && BUILT.test(words[from + 1]?.text ?? "")) from += 1;
  const stop = words.findIndex(({ sign }, i) => i > from && /^(?:stop|see)$/.test(sign));
  const told = from < 0 ? [] : words.slice(from + 1, stop < 0 ? undefined : stop);
  const first = told.find(({ sign }) => !/^(?:count|sort)$/.test(sign));
  const isOther = first?.noun
    ? /^(?:land|spot)$/.test(first.noun) && words[from]!.sign !== "have"
    : first?.sign === "idle" && told[0]!.sign === "count" && !NOWHERE.test(first.text);
  return told.find(isThing) ?? (isOther ? first : undefined);
}
/** A lamp on its post is the end of it. */
export const isThing = ({ noun, head }: Word): boolean => noun === "post" && head !== "đèn";
/** What nobody knows stands there like a post. */
export const thingOf = (word: Word): string => (word.noun ? called(word) : `post ${word.text}`);

/** "trên hòn đảo cao 12 m": so high is the island. */
export const isHill = (words: Words, at: number): boolean =>
  /^(?:spot|land)$/.test(words[at]?.noun ?? "") &&
  words[at + 1]?.sign === "high" &&
  words.slice(0, at).findLast(({ sign }) => !/^(?:sort|count)$/.test(sign))?.sign === "on";

/** Who is so high */
function heightOf(near: Words, told: Words): Measure {
  const hill = told.findLastIndex(({ sign }) => sign === "high") - 1;
  if (near.includes(told[hill]!) && isHill(told, hill))
    return { use: "high", who: called(told[hill]), owner: called(told[hill]), by: told[hill]! };
  // "Đỉnh cột thu lôi trên nóc nhà cách mặt đất 18 m": not the house
  const onto = hasSign(near, /^far$/) ? told.findLastIndex(({ sign }) => sign === "on") : 0;
  const isAside =
    !!lastOf(told.slice(0, Math.max(onto, 0)), /^post$/) && !hasSign(told.slice(onto), /^stop$/);
  const before = isAside ? told.slice(0, onto) : told;
  const clause = near.slice(near.findLastIndex(({ sign }) => sign === "stop") + 1);
  if (clause.some(({ sign, text }, i) => sign === "broken" || (i > 0 && /còn/u.test(text))))
    return { use: "high", who: "rest" };
  if (clause.some(({ text }) => text === "mép dưới")) return { use: "high", who: "foot" };
  // "cầu thang nhà bạn Tú": who owns something isn't so high.
  const isOwning = (i: number) => /^(?:noun|of)$/.test(before[i]?.sign ?? "") && before[i]!.noun !== "person";
  // "Tượng đài Trần Hưng Đạo"
  const isHis = (i: number): boolean =>
    isOwning(i - 1) ||
    (before[i - 1]?.noun === "person" && isOwning(i - 2)) ||
    (before[i - 1]?.sign === "proper" && isHis(i - 1));
  const owner = before.findLast(({ noun, sign }, i) =>
    noun === "person" || sign === "proper" ? !isHis(i) : STANDS.test(noun ?? ""),
  );
  // "đầu thang cách mặt đất 3,6 m", "Đường trượt dài 40 m, điểm đầu cao 15 m"
  const isSlope = ({ head = "" }: Partial<Word> = {}) =>
    /^(?:thang|ván|băng chuyền|dốc|cầu trượt)$/.test(head);
  const isLadder =
    owner?.noun === "end" &&
    (isSlope(before[before.indexOf(owner) + 1]) || (/^điểm/u.test(owner.text) && before.some(isSlope)));
  if (isLadder) return { use: "high", who: "" };
  // "sút bóng trúng xà ngang cao 2,44 m"
  const own = told.findLastIndex(({ sign }) => sign === "high") - 1;
  const isBar = /^(?:thanh|hàng rào|dây|khung thành)$/u.test(told[own]?.head ?? "");
  if (isBar && near.includes(told[own]!)) return { use: "high", who: `post ${told[own]!.head}` };
  // "Gốc của cần cách mặt đất 2,5 m", "trục quay đặt cách mặt đất 22 m"
  const bare = owner ? undefined : lastOf(clause, /^(?:foot|centre)$/)?.noun;
  if (bare) return { use: "high", who: bare };
  const isHeld = owner ? !/^(?:post|wall|air|end)$/.test(owner.noun ?? "") : !!lastOf(near, /^here$/);
  // "Trên nóc chùa có một quả chuông cao 2 m": not the pagoda
  const on = before.findIndex(({ sign }) => sign === "on");
  const thing = on < 0 ? undefined : builtIn(before.slice(on + 1));
  if (thing && thing.noun !== "post" && near.includes(thing) && hasSign(near, /^high$/))
    return { use: "high", who: thingOf(thing), owner: thingOf(thing) };
  const part = endOf(owner, near);
  // "đưa hàng lên cao 1,5 m"
  const isLifted = isHeld && owner?.noun !== "eye" && hasSign(near, /^(?:to|go)$/);
  return {
    use: "high",
    who: isLifted ? "" : isHeld ? "person" : called(owner),
    ...(owner && { owner: called(owner), by: owner }),
    ...(part && hasSign(near, /^far$/) && { part }),
  };
}

/** "chân cột cờ", "đỉnh của tháp" */
function endOf(owner: Word | undefined, words: Words): Size["part"] {
  const at = owner ? words.indexOf(owner) : -1;
  const end = words.slice(0, Math.max(at, 0)).findLast(({ sign }) => !/^(?:sort|count|of|name)$/.test(sign));
  return end?.noun === "top" || end?.noun === "foot" ? end.noun : undefined;
}

/** "bóng của cây", "cây có bóng" */
function shadowOf(words: Words): Measure {
  const at = words.findLastIndex(({ noun }) => noun === "shadow");
  const isOwner = ({ noun, sign }: Word) =>
    /^(?:post|wall|person|way)$/.test(noun ?? "") || sign === "proper";
  const isBehind = words[at + 1]?.sign === "of" || !!words[at + 1]?.noun;
  const owner =
    (isBehind ? words.slice(at).find(isOwner) : undefined) ?? words.slice(0, at).findLast(isOwner);
  return { use: "far", who: "shadow", ...(owner && { owner: called(owner) }) };
}

/** What a length measures: `near` stands between it and the size before, `behind` is what goes on, `before` all of its sentence so far. */
function measureOf(near: Words, behind: Words, before: Words, isLeaning: boolean): Measure | undefined {
  const last = near.findLastIndex(({ sign }) => HEADS.test(sign));
  // "cách chỗ cất cánh 150 m"
  const isPlace = /^(?:go|leave)$/.test(near[last]?.sign ?? "") && near[last - 1]?.noun === "here";
  const at = isPlace ? near.slice(0, last).findLastIndex(({ sign }) => HEADS.test(sign)) : last;
  const head = near[at]?.sign ?? "";
  // "3 m so với mặt đất", "4 m theo phương ngang"
  const around = [...near.slice(Math.max(at, 0)), ...behind.slice(0, 2)];
  const lines = before.filter(({ noun = "" }) => /^(?:shadow|way|light)$/.test(noun));
  // "bóng của hàng rào dài 0,9 m"
  const isShaded = ({ noun }: Word, i: number) =>
    noun === "way" &&
    before.slice(0, i).findLast(({ sign }) => !/^(?:of|count|sort)$/.test(sign))?.noun === "shadow";
  const line = before.some(isShaded) ? lines.findLast(({ noun }) => noun === "shadow") : lines.at(-1);
  // "bông súng nhô lên khỏi mặt nước 20 cm", "độ cao tăng thêm 8 m", "đỉnh dốc cao hơn chân dốc 4,5 m"
  const isRise =
    near.some(({ text }) => /^(?:nhô|chênh|lên cao thêm)$/u.test(text)) ||
    (head === "onward" && hasSign(near, /^high$/)) ||
    (head === "higher" && !!lastOf(near.slice(at), /^(?:foot|end|here)$/));
  // "gãy cách gốc 4 m"
  const crack = near.slice(
    near.findLastIndex(({ sign }) => sign === "broken"),
    at,
  );
  if (
    head === "far" &&
    crack[0]?.sign === "broken" &&
    !hasSign(crack, /^(?:stop|touch)$/) &&
    lastOf(near, /^foot$/)
  )
    return { use: "high", who: "rest" };
  if (isRise) return { use: "high", who: "" };
  // "mép dưới cao hơn tầm mắt 0,5 m"
  if (head === "higher" && lastOf(near.slice(at), /^eye$/)) return { use: "high", who: "above" };
  if (head === "long" && near.some(({ text }) => text === "phần ngọn")) return { use: "long", who: "top" };
  if (hasSign(around, /^flat$/) || head === "slant") return { use: "far", who: "" };
  // "hộp sâu 20 cm"
  if (head === "deep" && near.some(({ text }) => /^(?:hộp|tủ|ngăn|kệ|buồng)$/u.test(text)))
    return { use: "wide", who: "" };
  // "đi dọc bờ sông 40 m", "đi 80 m dọc bờ"
  const way = [...near, ...behind.slice(0, 2)];
  if (hasSign(way, /^along$/) && /bờ/u.test(way.map(({ text }) => text).join(" ")))
    return { use: "along", who: "" };
  if (/^(?:go|leave|onward)$/.test(head)) return { use: "go", who: "" };
  // "nối hai tầng cách nhau 5 m"
  if (head === "apart" && near.some(({ text }) => text === "tầng")) return { use: "high", who: "" };
  // "Biết con suối rộng 12 m": so far is the other bank.
  const isRoad = near.some(({ text }) => /(?:đường|phố|hẻm|ngõ|mương|rãnh)$/u.test(text));
  if (head === "wide" && lastOf(near, /^bank$/)) return { use: "across", who: "" };
  if (head === "wide" && isRoad && !isLeaning) return { use: "far", who: "" };
  if (/^(?:apart|wide|radius|diameter)$/.test(head)) return { use: head, who: "" };
  // "Cây bút chì dài 15 cm cắm thẳng đứng"
  if (head === "long" && hasSign(behind.slice(0, 3), /^upright$/)) return heightOf(near, before);
  // "thả một sợi dây dọi dài 8 m"
  const isPlumb = before.some(({ text }) => text === "dọi");
  if (/^(?:long)?$/.test(head) && line)
    return line.noun === "shadow" ? shadowOf(before) : { use: isPlumb ? "high" : "long", who: "" };
  if (!head) return undefined;
  if (head === "long" && isLeaning) return { use: "long", who: "" };
  // "cách đỉnh cột 1 m xuống mặt đất" isn't above the ground.
  const isFromFoot = head === "far" && !!lastOf(near.slice(at), /^foot$/);
  // "Từ chỗ cách bàn 4 m trên sàn nhà"
  const isAlong = head === "far" && behind[0]?.sign === "on" && near.slice(at + 1).some(isSomebody);
  const isAbove =
    !isFromFoot &&
    !isAlong &&
    around.some(({ noun }, i) => noun === "level" && !/^(?:to|touch)$/.test(around[i - 1]?.sign ?? ""));
  // "Mép trên cao hơn mắt 1,5 m"
  const told = /^(?:higher|lower)$/.test(head) ? near.length - at : 0;
  if (TALL.test(head) || isAbove) return heightOf(near, before.slice(0, before.length - told));
  // "vuông góc với mặt đất và cách gốc cây 15 m": not the ground
  const from = before
    .slice(0, before.length - near.length + at)
    .findLast((word) => isSomebody(word) && word.noun !== "level");
  // What lies on the ground may be seen from above.
  const isLow = isFromFoot || /^(?:mover|spot|person|post)$/.test(from?.noun ?? "");
  return lastOf(before, /^air$/) && !isLow ? undefined : gapOf(from, near.slice(at));
}

/** How steep something is that makes such an angle: "tạo với tường góc 25°" */
function tiltOf(value: number, near: Words, behind: Words): number | undefined {
  const around = [...near, ...behind];
  const isSteep = around.some(
    ({ noun = "" }, i) =>
      noun === "plumb" || (/^(?:wall|post)$/.test(noun) && /^(?:with|and)$/.test(around[i - 1]?.sign ?? "")),
  );
  // "thẳng hàng với khách sạn dưới góc hạ 18°" is measured from the level of the eyes.
  if (isSteep && !hasSign(near, /^(?:rise|sink|see)$/)) return 90 - value;
  const isSlope = hasSign(near, /^(?:rise|sink|see|slant)$/) || !!near.at(-1)?.head?.endsWith("dốc");
  return isSlope || lastOf(around, /^(?:level|top)$/) ? value : undefined;
}

/** "vuông góc với bờ nhưng bị đẩy lệch 25° so với hướng đó", "tạo với phương vuông góc với bờ một góc 30°" */
function isDrift(near: Words, behind: Words, before: Words): boolean {
  const around = [...near, ...behind];
  const isAtRiver = lastOf([...before, ...behind], /^bank$/) || hasSign(before, /^farbank$/);
  if (!isAtRiver || lastOf(around, /^(?:plumb|level|wall|post)$/)) return false;
  const straight = near.findLastIndex(({ sign }) => sign === "square");
  const isOff = hasSign(near, /^slant$/);
  const isAside =
    isOff &&
    /(?:^| )(?:hướng|phương|đường|dự định|dự kiến|ban đầu)(?: |$)/u.test(
      behind.map(({ text }) => text).join(" "),
    );
  return (
    hasSign(behind, /^square$/) ||
    isAside ||
    (straight >= 0 && (isOff || hasSign(near.slice(0, straight), /^make$/)))
  );
}

const JOINS = /^(?:and|stop)$/;

/** "cột AB có bóng BC dài", "bóng BC của cột AB dài": what is so long */
function besideLength(near: Words): Words {
  const clause = near.slice(near.findLastIndex(({ sign }) => sign === "stop") + 1);
  const own = clause.slice(
    Math.max(
      clause.findLastIndex(({ noun }) => noun === "shadow"),
      0,
    ),
  );
  // "bóng của cột AB trên mặt đất là AC"
  const be = own.findLastIndex(
    ({ sign }, i) => sign === "be" && own.slice(i).some((one) => one.sign === "name"),
  );
  if (be >= 0) return own.slice(be);
  const of = own.findIndex(({ sign }, i) => sign === "of" && own[i - 1]?.sign === "name");
  return of < 0 ? own : own.slice(0, of);
}

/** So many names side by side: in "hai thuyền C và D thẳng hàng với chân vách đá B, dưới các góc 50° và 35°" those of the boats */
function listOf(words: Words, count: number): readonly (readonly string[])[] | undefined {
  const lists: string[][][] = [[]];
  for (const [i, { sign, text }] of words.entries()) {
    // "đỉnh A và đỉnh C"
    const goesOn = JOINS.test(words[i - 1]?.sign ?? "") || /^(?:noun|count|sort|idle)$/.test(sign);
    const isBehind = words[i - 1]?.sign === "name";
    if (sign === "name") lists.at(-1)!.push([...namesIn(text)]);
    else if (!JOINS.test(sign) && (isBehind || !goesOn)) lists.push([]);
  }
  const long = lists.findLast((names) => names.length === count);
  // "tại P và tại Q"
  const all = lists.flat();
  return long ?? (all.length === count ? all : undefined);
}

/** "quay mỗi vòng hết 12 phút", "12 phút một vòng"; "sau 4 phút" */
const LAP =
  /(?:mỗi|một|1) vòng (?:\p{Ll}+ ){0,3}\d[\d,]* (?:phút|giây)|\d[\d,]* (?:phút|giây) (?:\p{Ll}+ ){0,3}(?:mỗi|một|1) vòng/u;
const SINCE = /sau \d[\d,]* (?:phút|giây)/iu;

class Sizes implements Told {
  readonly sizes: Size[] = [];
  readonly facts: string[] = [];
  isLost = false;
  private speed = 0;
  private time = 0;
  private steps = 0;

  constructor(private readonly isLeaning: boolean) {}

  read(words: Words): void {
    let [last, near]: [number, Words] = [0, []];
    /** "cách cột đèn cao 5,4 m một khoảng 4 m": who waits for his size */
    let waiting: [near: Words, end: number] | undefined;
    for (let i = 0; i < words.length; i += 1) {
      const { sign } = words[i]!;
      if (!/^(?:length|turn|asked|speed|time|number)$/.test(sign)) continue;
      const from = i;
      const own = words.slice(last, i);
      // "32° tại P và 45° tại Q"
      if (!own.every((word) => JOINS.test(word.sign))) near = own;
      // "lần lượt là 30° và 45°"
      const values = [words[i]!.value ?? 0];
      while (JOINS.test(words[i + 1]?.sign ?? "") && words[i + 2]?.sign === sign) {
        i += 2;
        values.push(words[i]!.value ?? 0);
      }
      const stop = words.findIndex(
        (one, at) => at > i && (/^(?:stop|length|turn|asked)$/.test(one.sign) || HEADS.test(one.sign)),
      );
      const behind = words.slice(i + 1, stop < 0 ? undefined : stop);
      const isAt = behind[0]?.sign === "at" && behind[1]?.sign === "name";
      last = i + (isAt ? 3 : 1);
      const isBare = !hasSign(own, HEADS) && !lastOf(own, /^(?:way|shadow)$/);
      const [around, end] = sign === "length" && isBare && waiting ? waiting : [near, from];
      this.take(words[from]!, values, around, behind, words.slice(0, end), isAt);
      const heads = near.flatMap((word, at) => (HEADS.test(word.sign) ? at : []));
      waiting =
        heads.length > 1 ? [near.slice(0, heads.at(-1)), from - near.length + heads.at(-1)!] : undefined;
    }
  }

  private take(
    { sign, text }: Word,
    values: readonly number[],
    told: Words,
    behind: Words,
    before: Words,
    isAt: boolean,
  ): void {
    // "nhìn thấy ngọn hải đăng cao 45 m dưới góc 8°"
    const sight = before.findLast((word) => word.sign === "see");
    const isUnder =
      sign === "turn" &&
      told.every(({ noun, sign: own, text: word }) => word === "góc" || (!noun && own === "idle"));
    const near = sight && isUnder ? [sight, ...told] : told;
    const beside = isAt ? behind.slice(1, 2) : sign === "turn" ? near : besideLength(near);
    const names = beside.flatMap((word) => (word.sign === "name" ? namesIn(word.text) : []));
    const put = (measure: Measure | undefined, size: (value: number) => number = (one) => one) => {
      this.isLost ||= !measure;
      // "hai cột AB và CD cao 6 m và 9 m"
      const each = values.length > 1 ? listOf(beside, values.length) : undefined;
      // "với góc hạ và góc nâng lần lượt là 62° và 34°"
      const ways = near.flatMap((word) => (/^(?:rise|sink)$/.test(word.sign) ? word.sign : []));
      const isMixed = values.length > 1 && ways.length === values.length;
      for (const [i, one] of values.entries())
        if (measure)
          this.sizes.push({
            ...measure,
            ...(isMixed && { who: ways[i]! }),
            value: size(one),
            names: each ? each[i]! : names,
          });
    };
    const [name, be] = near.slice(-2);
    // "Thang có 10 bậc …, đầu thang cao 4 m": not each of them
    const isOther = near.some(({ noun, head, text }) => !!noun && head !== "bậc thềm" && text !== "tầng");
    const isStep = this.steps > 0 && !isOther && hasSign(near, /^(?:high|wide)$/);
    // "Mỗi tầng của tòa nhà cao 3,3 m", where nobody tells how many there are
    const isFloor = near.some(({ text }, i) => text === "tầng" && near[i - 1]?.sign === "sort");
    if (sign === "speed") this.speed = values[0]!;
    else if (sign === "time") this.time = values[0]!;
    else if (
      /^(?:length|turn)$/.test(sign) &&
      be?.sign === "be" &&
      name?.sign === "name" &&
      name.text.length > 1
    )
      this.facts.push(`${sign === "turn" ? "góc " : ""}${name.text} = ${text}`);
    // "20 bậc, mỗi bậc cao 18 cm và rộng 24 cm"
    else if (sign === "length" && isStep)
      put({ use: hasSign(near, /^wide$/) ? "far" : "high", who: "" }, (one) => this.steps * one);
    else if (sign === "length" && isFloor) return;
    else if (sign === "length") put(measureOf(near, behind, before, this.isLeaning));
    else if (sign === "number" && (behind[0]?.head === "bậc thềm" || behind[0]?.text === "tầng"))
      this.steps = values[0]!;
    else if (sign === "number" && text.endsWith("%") && hasSign(near, /^slant$/))
      put({ use: "tilt", who: "" }, (one) => (Math.atan(one / 100) * 180) / Math.PI);
    else if (sign === "turn") {
      const own = near.findLast((word) => /^(?:rise|sink|see)$/.test(word.sign))?.sign;
      // "với góc nâng 28° tới chân chùa và 33° tới đỉnh chùa"
      const isNext =
        near.find(({ sign }) => !JOINS.test(sign))?.sign === "to" && !!lastOf(near, /^(?:top|foot)$/);
      // "thì góc đó là 20°"
      const isSame = /(?:^| )góc(?: nâng| hạ| nhìn)? (?:đó|này|ấy)(?: |$)/u.test(
        near.map(({ text }) => text).join(" "),
      );
      const last = isSame ? this.sizes.findLast(({ use }) => use === "tilt") : undefined;
      const who =
        last?.who ?? own ?? (isNext ? (this.sizes.findLast(({ use }) => use === "tilt")?.who ?? "") : "");
      // "theo hướng tạo với bờ sông một góc 50°"
      const around = [...near, ...behind];
      const isBank = around.some(({ noun }, i) => noun === "bank" && around[i - 1]?.sign === "with");
      // "Khi mặt trời ở góc 45°"
      const isSun = lastOf(near, /^light$/)?.text.endsWith("mặt trời");
      const isKnown = !isBank && (!!last || isSun || tiltOf(values[0]!, near, behind) !== undefined);
      // "góc ở đỉnh mái là 50°"
      const isApex = !own && near.some(({ noun }, i) => noun === "top" && near[i - 1]?.sign === "at");
      const top = near.findIndex(({ noun }) => noun === "top");
      const seen =
        top < 0 ? undefined : near.slice(top).find(({ noun }) => /^(?:post|wall)$/.test(noun ?? ""));
      const part = endOf(
        near.findLast(({ noun }) => /^(?:post|wall)$/.test(noun ?? "")),
        near,
      );
      if (isDrift(near, behind, before)) put({ use: "drift", who: "" });
      else
        put(
          isApex
            ? { use: "apex", who: "" }
            : isKnown
              ? { use: "tilt", who, ...(seen && { owner: called(seen) }), ...(part && { part }) }
              : isBank || lastOf(around, /^bank$/)
                ? { use: "bank", who: "" }
                : // "hai dây tạo với nhau một góc 60°"
                  { use: "between", who: "" },
          (one) => tiltOf(one, near, behind) ?? one,
        );
    }
  }

  /** Who has a speed and some time gets so far. */
  finish(text: string): void {
    // Whoever has got on at the lowest point has turned so far.
    const [lap, since] = [LAP, SINCE].map((told) => wordsOf(told.exec(text)?.[0] ?? ""));
    const [round = 0, own = 0] = [lap, since].map(
      (words) => words?.find(({ sign }) => sign === "time")?.value,
    );
    const turned = ((360 * own) / (round || 1)) % 360;
    if (round && turned && /thấp nhất/u.test(text))
      this.sizes.push({ use: "turned", who: "", value: Math.min(turned, 360 - turned), names: [] });
    if (this.speed && this.time)
      this.sizes.push({ use: "go", who: "", value: this.speed * this.time, names: [] });
  }
}

export const sentencesIn = (text: string): readonly Words[] =>
  text
    .split(/(?<=[.?!;])\s+(?!\d)|\s+(?=[a-h]\)\s)/u)
    .map((sentence) => wordsOf(sentence.replace(/^[a-h]\)/u, "")));

/** All sizes that a story tells; nothing where one of them measures nothing that is seen from the side */
export function sizesIn(sentences: readonly Words[], text: string): Told | undefined {
  const isLit = sentences.some((words) => !!lastOf(words, /^(?:light|shadow|way)$/));
  // "cần dài 12 m, tạo với phương nằm ngang một góc 62°"
  const leans = (words: Words) =>
    hasSign(words, /^(?:lean|slant)$/) || (!isLit && hasSign(words, /^make$/) && hasSign(words, /^turn$/));
  const told = new Sizes(sentences.some(leans));
  for (const words of sentences) {
    if (/^chứng/iu.test(words[0]?.text ?? "")) continue;
    told.read(words);
    // Each question has a case of its own.
    if (hasSign(words, /^asked$/) && told.sizes.length + told.facts.length > 1) break;
  }
  told.finish(text);
  return told.isLost ? undefined : told;
}
