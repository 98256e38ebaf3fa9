/** Reads a story of things that have a shape, sentence by sentence. What it can't place, it tells. */
import { reduce } from "../tales/scheme";
import { framesOf, type Teller } from "./frames";
import { countOf, KINDS } from "./kinds";
import { measure, type Place, type Shape, Story } from "./story";
import { type Item, itemsOf } from "./words";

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
/** Left over, these tell what the figure lacks. */
const TELLS = /^(?:size|geometry|letter|square|path|apart|evenly|more|less|times|grow|shrink|split)$/;
/** Of one kind, each drawn for itself */
const MOST = 6;
const ASKS = /^(?:Tính|Hỏi|Tìm)/u;
const COMPARES = /^(?:more|less|times)$/;
const NO_NOUNS = new Set(
  "có là dạng được và với ta cho của bạn bác chú cô ông bà anh chị em mẹ nhà phần nhỏ lớn kia đó này ấy thứ chứng minh vẽ lần lượt đều đặt nhau độ theo công thức".split(
    " ",
  ),
);

export function readShapes(text: string): { readonly story: Story; readonly unread: readonly string[] } {
  const reader = new Reader(text);
  let at = 0;
  for (const sentence of text.split(/(?<=[.?!;])\s+(?!\d)/u)) {
    at = text.indexOf(sentence, at);
    reader.read(sentence, at);
    at += sentence.length;
  }
  const { story, unread } = reader;
  story.settle();
  // What books tell of shapes alone is no story: there each word counts.
  const isStory = story.shapes.some(({ words }) => words.size > 0);
  return { story, unread: [...new Set(isStory || !reader.hasTalk ? unread : [text])] };
}

/** "ở giữa một khu đất hình chữ nhật", but not "ở giữa có một bồn hoa hình tròn" */
function isHost(items: readonly Item[], at: number): boolean {
  const sign = items.findLastIndex((item, i) => i < at && !/^(?:word|count)$/.test(item.sign));
  return (
    /^(?:inside|middle|corner)$/.test(items[sign]?.sign ?? "") &&
    !items.slice(sign, at).some(({ text, value = 1 }) => value > 1 || /^(?:có|là|được|trồng)$/u.test(text))
  );
}

const has = (items: readonly Item[], sign: Item["sign"]): boolean => items.some((item) => item.sign === sign);

/** "tấm ảnh nhỏ", "mảnh thứ hai" */
function oneOf(group: readonly Shape[], behind: readonly Item[]): readonly Shape[] {
  const told = behind.map(({ text }) => text).join(" ");
  const order = /^(?:\p{Ll}+ )?(?:(nhỏ|bé|thứ nhất)|(?:lớn|to|thứ hai|kia|còn lại))(?!\p{L})/u.exec(told);
  return group.length === 2 && order ? [group[order[1] ? 0 : 1]!] : group;
}

class Reader implements Teller {
  readonly story = new Story();
  readonly unread: string[] = [];
  hasTalk = false;
  sentence: readonly Item[] = [];
  private readonly frames = framesOf(this);

  constructor(private readonly text: string) {}

  read(sentence: string, from: number): void {
    const isQuestion = sentence.includes("?");
    this.sentence = this.withShapes(itemsOf(sentence, from), isQuestion);
    this.hasTalk ||=
      !ASKS.test(sentence) && this.sentence.some(({ sign, text }) => sign === "word" && !NO_NOUNS.has(text));
    const telling = this.sentence.filter(({ sign }) => sign !== "word" && sign !== "idle");
    let isAsked = isQuestion && !telling.some(({ sign }) => sign === "asks" || sign === "given");
    // "chiều rộng (vuông góc với bờ sông) là 15 m"
    const isRemark = telling.map(
      (_, i) => telling.findLast(({ text }, j) => j <= i && /[()]/.test(text))?.text === "(",
    );
    const outer = reduce(
      telling.filter(({ text }, i) => !isRemark[i] && text !== ")"),
      this.frames,
    );
    const inner = reduce(
      telling.filter((_, i) => isRemark[i]),
      this.frames,
    );
    if (has(this.sentence, "similar")) this.story.isSimilar = true;
    const left = [...outer, ...inner.filter(({ sign }) => sign === "size" || sign === "measure")];
    const isCrossed = this.story.shapes.some(({ place }) => place === "across");
    for (const [i, item] of left.entries()) {
      if (item.sign === "asks") isAsked = true;
      if (item.sign === "given") isAsked = false;
      // "số inch là độ dài đường chéo"
      if (item.sign === "measure")
        for (const shape of this.shapesOf(item).slice(0, 1))
          this.story.lines.push({ measure: { shape, name: item.name!, index: 0 }, text: "" });
      // "tô màu một nửa tấm bìa", "một lối chạy dọc"
      const isTalk =
        (COMPARES.test(item.sign) &&
          ![left[i - 1], left[i + 1]].some((one) => one && /^(?:measure|wide)$/.test(one.sign))) ||
        (isCrossed && /^(?:path|square|geometry)$/.test(item.sign)) ||
        ((isAsked || isQuestion) && item.sign !== "size");
      if (TELLS.test(item.sign) && !isTalk) this.unread.push(this.clauseOf(item));
    }
  }

  private clauseOf({ at, text }: Item): string {
    const [before = ""] = /(?:[^.;,?!]|[.,](?=\d))*$/u.exec(this.text.slice(0, at)) ?? [];
    const [behind = ""] = /^(?:[^.;,?!]|[.,](?=\d))*/u.exec(this.text.slice(at + text.length)) ?? [];
    return `${before}${text}${behind}`.trim();
  }

  /** What is new gets a shape, and what was there before is known by its noun. */
  private withShapes(items: readonly Item[], isQuestion: boolean): readonly Item[] {
    let words: string[] = [];
    return items.map((item, i) => {
      const { sign, name, text } = item;
      if (sign === "stop") words = [];
      if (sign === "word") {
        words.push(text);
        const [meant, more] = this.story.groups.filter((group) => group[0]!.words.has(text));
        return meant && !more
          ? { ...item, sign: "thing", shapes: oneOf(meant, items.slice(i + 1, i + 4)) }
          : item;
      }
      const implied = this.impliedAt(items, i);
      if (implied) {
        const [shape] = this.story.add(implied, "beside", {
          words: new Set(words.filter((word) => !NO_NOUNS.has(word))),
        });
        return { ...item, shapes: [shape!] };
      }
      if (sign !== "shape") return item;
      const known = this.story.groups.findLast((group) => group[0]!.name === name);
      const isAgain =
        items[i - 1]?.sign === "measure" || /^(?:này|đó|ấy|trên|ban)$/u.test(items[i + 1]?.text ?? "");
      const isCounted = items.slice(0, i).findLast((one) => one.sign !== "word")?.sign === "count";
      const isSized = items[i + 1]?.sign === "size" || items[i + 2]?.sign === "size";
      if (known && (isAgain || (!isCounted && !isSized && words.length === 0)))
        return { ...item, sign: "thing", shapes: known };
      const before = items.slice(0, i).filter((one) => one.sign !== "word");
      if (this.story.groups.length > 0 && before.at(-1)?.sign === "stuff") return { ...item, sign: "tile" };
      const place = this.placeAt(items, i);
      // "gấp thành một hình vuông thì cạnh hình vuông là bao nhiêu?"
      const isTold = place === "largest" || items.slice(i).some((one) => one.sign === "size");
      if (isQuestion && !isTold && this.story.groups.length > 0) return { ...item, sign: "idle" };
      const nouns = new Set(words.filter((word) => !NO_NOUNS.has(word)));
      words = [];
      const count = this.countAt(items, i, place);
      // "ghép từ 6 tấm gỗ hình tam giác đều thành một hình lục giác đều"
      const whole = items.slice(i + 1).find((one) => one.sign === "shape")?.name;
      if (count > MOST) return { ...item, sign: "geometry" };
      const isPart = count > 2 && whole && KINDS[whole]!.corners === count && has(items, "consist");
      const group = isPart
        ? this.story.add(name!, "part", { words: nouns })
        : this.story.add(name!, place, { words: nouns }, count);
      const [part] = this.story.groups.at(-2) ?? [];
      if (part?.place === "part") {
        group[0]!.parts = group[0]!.kind.corners;
        this.story.tell(
          0,
          [1, measure(group[0]!, "diện tích")],
          [-group[0]!.parts, measure(part, "diện tích")],
        );
      }
      return { ...item, shapes: group };
    });
  }

  /** "Một đĩa có đường kính 12 cm" is round, and a room "dài 6 m, rộng 4 m" a rectangle. */
  private impliedAt(items: readonly Item[], at: number): string | undefined {
    const { sign, name = "" } = items[at]!;
    const [next, then, wide] = items.slice(at + 1).filter((one) => one.sign !== "word");
    const stop = items.findIndex((one, i) => i > at && one.sign === "stop");
    const clause = items.slice(at, stop < 0 ? undefined : stop);
    if (next?.sign !== "size" || clause.some((one) => one.sign === "shape")) return undefined;
    if (/^(?:bán|đường) kính$/u.test(name))
      return this.story.groups.some(([shape]) => shape!.kind.form !== "flat") ? undefined : "tròn";
    const isRectangle =
      sign === "wide" && name === "dài" && /^(?:stop|and)$/.test(then?.sign ?? "") && wide?.name === "rộng";
    return isRectangle && this.story.groups.length === 0 ? "chữ nhật" : undefined;
  }

  private countAt(items: readonly Item[], at: number, place: Place): number {
    const near = items.slice(0, at).findLastIndex(({ sign }) => /^(?:count|stop|shape|measure)$/.test(sign));
    const { sign, value = 1 } = items[near] ?? {};
    const between = items
      .slice(near + 1, at)
      .map(({ text }) => text)
      .join(" ");
    // "Ba điểm tạo thành tam giác", "thửa ruộng thứ hai hình vuông"
    const isOther =
      /thành|có(?! dạng| hình)/u.test(between) || /^(?:thứ|lớp|tầng|tổ)$/u.test(items[near - 1]?.text ?? "");
    const count = sign === "count" && !isOther ? value : 1;
    const isEach =
      place === "corner" && items.some((one) => one.sign === "corner" && /bốn|mỗi|các/u.test(one.text));
    return isEach ? 4 : count;
  }

  /** By the words behind the shape, or else before it; the first of all lies somewhere only when another one follows. */
  private placeAt(items: readonly Item[], at: number): Place {
    const next = items.findIndex(({ sign }, i) => i > at && sign === "shape");
    const last = items.findLastIndex(({ sign }, i) => i < at && sign === "shape");
    const isFirst = this.story.groups.length === 0;
    const behind = items.slice(at, next < 0 ? undefined : next);
    if (isFirst && !(next > 0 && isHost(items, next))) return "beside";
    if (isHost(items, at) && !behind.some(({ sign }) => /^(?:corner|middle)$/.test(sign))) return "beside";
    const near = isFirst ? [behind] : [behind, items.slice(last + 1, at), items.slice(0, at)];
    for (const part of near)
      for (const [sign, place] of PLACES) if (part.some((one) => one.sign === sign)) return place;
    return "beside";
  }

  /** Of what is named beside it, or was spoken of last */
  shapesOf({ shapes, at, name }: Item): readonly Shape[] {
    if (shapes) return shapes;
    const near = this.sentence.flatMap((item) => (item.shapes && item.at < at ? [item.shapes] : []));
    const groups = [...near.toReversed(), ...this.story.groups.toReversed()];
    return (
      groups.find(
        ([shape]) => countOf(shape!.kind, name!) > 0 && shape!.place !== "ring" && shape!.place !== "changed",
      ) ?? []
    );
  }
}
