/** Reads a story of things that have a shape, sentence by sentence. What it can't place, it tells. */
import { note } from "../../text/trace";
import { isStory } from "../story-words";
import { findShapes } from "./find";
import { framesOf } from "./frames";
import { countOf } from "./kinds";
import { isNoun, nounsIn } from "./nouns";
import { reduce } from "./scheme";
import { isShown } from "./shown";
import { type Shape, Story } from "./story";
import type { Teller } from "./telling";
import { has, type Item, itemsOf, textOf } from "./words";

/** Left over, these tell what the figure lacks. */
const TELLS =
  /^(?:size|geometry|letter|square|rounded|nested|path|touching|apart|evenly|more|less|times|share|grow|shrink|split)$/;
const ASKS =
  /^(?:Tính|Hỏi|Tìm|Viết|Gọi|Lập|Giải thích|Vì sao|Tại sao|Chứng (?:minh|tỏ)|So sánh|Biểu (?:thị|diễn))/u;
const COMPARES = /^(?:more|less|times)$/;
/** What these tell of lies in the middle or in a corner by itself. */
const TAKES_PLACE = /^(?:path|rim|tie|reach|water|split|rounded|gate|window|apart|motion|fence|centre|hand)$/;

export function readShapes(text: string): { readonly story: Story; readonly unread: readonly string[] } {
  const reader = new Reader(text);
  let at = 0;
  const later: (readonly [sentence: string, from: number])[] = [];
  for (const sentence of text.split(/(?<=[.?!;])\s+(?!\d)/u)) {
    at = text.indexOf(sentence, at);
    reader.read(sentence, at);
    // "Một bể bơi có lối đi rộng 2 m chạy quanh. Bể bơi dài 20 m, rộng 8 m."
    if (reader.story.shapes.length === 0 && reader.unread.splice(0).length > 0) later.push([sentence, at]);
    at += sentence.length;
  }
  for (const [sentence, from] of later) reader.read(sentence, from);
  const { story, unread } = reader;
  story.settle();
  const lost = reader.alone.flatMap(([{ place }, clause]) => (/^(?:beside|next)$/.test(place) ? clause : []));
  unread.push(...lost);
  // What books tell of shapes alone is no story: there each word counts.
  const isAbout = isStory(text) || story.shapes.some(({ noun }) => noun);
  return { story, unread: [...new Set(isAbout || !reader.hasTalk ? unread : [text])] };
}

const isLength = ({ sign, name }: Item): boolean =>
  sign === "wide" || (sign === "measure" && !/^(?:diện tích|chu vi)$/u.test(name!));

/** Nothing of these is a point. */
const IS_LONG = /(?<!\p{L})(?:thanh|vạch|vách|dải|hàng|đường|dây|sọc|lối|nan)(?!\p{L})/u;
const ON_FLOOR = /(?:trên|xuống|với) (?:một )?(?:mặt (?:đất|sàn|đường|bàn|phẳng)|nền|sàn|đất)(?!\p{L})/u;
/** "Một con đường cắt ngang đám đất": how wide it is comes later. */
const CROSSES = /cắt (?:ngang|qua)/u;

const BELT = /(?<!\p{L})(?:dây (?:đai|cua-roa|cu-roa|curoa|xích)|băng chuyền)(?!\p{L})/iu;
const ROPE = /(?<!\p{L})(?:dây|xích|đai|băng|dải|nẹp)(?!\p{L})/iu;
const WINDS =
  /(?<!\p{L})(?:quấn|bó|buộc|cuốn|chằng|căng|vòng qua|vòng quanh|vắt qua|ôm|đai quanh)(?!\p{L})/iu;

const SHORE = /^(?!con ).*(?:sông|kênh|suối|biển)$/u;

/** One side of what is fenced needs no fence. */
const OPEN =
  /không (?:cần |phải )*(?:rào|lưới)|(?:rào|quây) (?:ba|3) |(?:ba|3) (?:mặt|cạnh|phía|bên) còn lại|một (?:mặt|cạnh|phía|bên) (?:\p{L}+ ){0,4}?(?:tường|bờ)(?!\p{L})/u;

const SETS_UP = /^(?:trồng|dựng|đặt|cắm|xây|lắp|có|treo)$/u;

class Reader implements Teller {
  readonly story = new Story();
  readonly unread: string[] = [];
  hasTalk = false;
  sentence: readonly Item[] = [];
  isQuestion = false;
  readonly saidBefore = new Set<Item["sign"]>();
  private readonly frames = framesOf(this);

  constructor(private readonly text: string) {}

  read(sentence: string, from: number): void {
    const isQuestion = sentence.includes("?");
    // "Vẽ hai bánh xe": of which all is known
    const isDrawn = this.story.shapes.length > 0 && /^\s*(?:Hãy )?[Vv]ẽ (?!thêm|tiếp)[^\d]*$/u.test(sentence);
    this.isQuestion = isQuestion || isDrawn || ASKS.test(sentence);
    const known = this.story.shapes.length;
    this.sentence = findShapes(this.story, itemsOf(sentence, from), this.isQuestion);
    const fresh = this.story.shapes.slice(known);
    if (/(?<!\p{L})cánh(?! (?:quạt|đồng))(?!\p{L})/u.test(textOf(this.sentence)))
      for (const shape of this.story.shapes) shape.hasWings = true;
    // "Hai ống tròn đặt sát nhau trên mặt đất"
    this.story.isOnFloor ||= ON_FLOOR.test(textOf(this.sentence));
    this.hasTalk ||=
      !ASKS.test(sentence) && this.sentence.some(({ sign, text }) => sign === "word" && isNoun(text));
    const telling = this.sentence.filter(({ sign }) => !/^(?:word|idle|lean)$/.test(sign));
    if (this.isRoped(sentence)) this.story.isRoped = true;
    this.story.isOpen ||= has(this.sentence, "lean") || OPEN.test(textOf(this.sentence));
    const plot = [...fresh, ...this.story.shapes].find(({ kind }) => kind.corners === 4);
    if (plot && this.sentence.some(({ sign, text }) => sign === "lean" && SHORE.test(text)))
      plot.isAshore = true;
    let isAsked = isQuestion;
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
    for (const { sign } of this.sentence) this.saidBefore.add(sign);
    const left = [...outer, ...inner.filter(({ sign }) => sign === "size" || sign === "measure")].filter(
      ({ sign }) => sign !== "equal",
    );
    if (!this.isQuestion) {
      this.findAlone(fresh);
      this.findSpots(left, fresh);
      this.findUnplaced();
    }
    const isCrossed = this.story.shapes.some(({ place }) => place === "across");
    // "số inch là độ dài đường chéo"
    for (const item of left.filter(({ sign }) => sign === "measure"))
      for (const shape of this.shapesOf(item).slice(0, 1)) {
        // "theo hai đường chéo"
        // "hai đường chéo", "hai thanh chéo"
        const own = this.sentence.findIndex(({ at }) => at === item.at);
        const areBoth = this.sentence
          .slice(Math.max(own - 2, 0), own)
          .some(({ sign, value }) => sign === "count" && value === 2);
        const count = countOf(shape.kind, item.name!);
        // "đường chéo ngắn": the longer one comes first.
        const isShort = count === 2 && /^(?:ngắn|nhỏ|bé)$/u.test(this.sentence[own + 1]?.text ?? "");
        for (let index = isShort ? 1 : 0; index < (areBoth || isShort ? count : 1); index += 1)
          this.story.lines.push({ measure: { shape, name: item.name!, index }, text: "" });
      }
    const shown = { story: this.story, sentence: this.sentence, isQuestion, fresh };
    for (const [i, item] of left.entries()) {
      if (item.sign === "asks") isAsked = true;
      // "tô màu một nửa tấm bìa", "một lối chạy dọc"
      const isTalk =
        (COMPARES.test(item.sign) && ![left[i - 1], left[i + 1]].some((one) => one && isLength(one))) ||
        (isCrossed && /^(?:path|square|geometry)$/.test(item.sign)) ||
        // "Phần còn lại là đường đi"
        (item.sign === "path" &&
          (!has(this.sentence, "make") ||
            /để (?:\p{Ll}+ )?(?:lối|đường)/u.test(textOf(this.sentence)) ||
            left[i + 1]?.sign === "shape" ||
            CROSSES.test(textOf(this.sentence)))) ||
        (isAsked && item.sign !== "size");
      // Where both hands stand that are so long, no circles tell.
      const areHands = this.story.shapes.filter(({ isTurning }) => isTurning).length > 1;
      const isLost =
        item.sign === "clock"
          ? areHands
          : TELLS.test(item.sign) && !isTalk && !isShown({ ...shown, item, next: left[i + 1] });
      if (isLost) {
        note(() => `shapes: nobody knows where «${item.text}» (${item.sign}) is`);
        this.unread.push(this.clauseOf(item));
      }
    }
  }

  /** "Một sợi dây quấn quanh ba ống", "dây đai nối hai ròng rọc" */
  private isRoped(sentence: string): boolean {
    const isHanging = /(?<!\p{L})treo(?!\p{L})/iu.test(sentence);
    return BELT.test(sentence) || (ROPE.test(sentence) && WINDS.test(sentence) && !isHanging);
  }

  /** Where something was told to be, in a corner or at both ends, somebody must be. */
  private findUnplaced(): void {
    const { shapes, spots } = this.story;
    // "một thanh đóng ngang ở giữa"
    const isInMiddle = ({ place, split, parts, heart, hasMiddles, chord, post, level }: Shape) =>
      place !== "beside" || split || parts || heart || hasMiddles || chord || post || level;
    const middle = this.sentence.find(
      // "cao 6 m ở chính giữa" tells where it is so high.
      ({ sign, text }, i) =>
        sign === "middle" && /^(?:ở|chính)/u.test(text) && this.sentence[i - 1]?.sign !== "size",
    );
    const isFree = shapes.length > 0 && spots.length === 0 && !shapes.some(isInMiddle);
    if (middle && isFree && !has(this.sentence, "tie")) {
      // "Trọng tài đứng chính giữa sân"
      if (IS_LONG.test(textOf(this.sentence))) this.unread.push(this.clauseOf(middle));
      else spots.push({ where: "middle", noun: "" });
    }
    if (shapes.length < 2 || spots.length > 0) return;
    const isTaken = {
      corner: shapes.some(
        ({ place, hasWalls, rounding, parts, cell }) =>
          /^(?:corner|tied)$/.test(place) || hasWalls || rounding || parts || cell,
      ),
      ends:
        has(this.sentence, "evenly") ||
        shapes.some(
          ({ place, isCentred, isAtEdge }) => isCentred || isAtEdge || /^(?:ends|flanks)$/.test(place),
        ),
    };
    for (const item of this.sentence)
      if ((item.sign === "corner" || item.sign === "ends") && !isTaken[item.sign])
        this.unread.push(this.clauseOf(item));
  }

  /** A shape that lies beside others must be told to do so, or be one like them: else nobody has understood where it is. */
  private findAlone(fresh: readonly Shape[]): void {
    // "một đoạn uốn thành hình vuông, đoạn kia uốn thành hình tròn"
    const areOfOneWire = has(this.sentence, "fence") && has(this.sentence, "split");
    const areCompared =
      areOfOneWire ||
      this.sentence.some(
        ({ sign }, i) =>
          /^(?:common|share|sum|more|less|times|similar)$/.test(sign) ||
          (/^(?:alike|equal)$/.test(sign) &&
            /^(?:diện tích|chu vi)$/u.test(this.sentence[i - 1]?.name ?? "")),
      );
    for (const [i, { shapes, ...item }] of this.sentence.entries()) {
      const [shape] = item.sign === "shape" ? (shapes ?? []) : [];
      // "hai bàn hình thang ghép lại": nobody tells by which sides.
      if (shape?.place === "next" && !/^(?:chữ nhật|vuông)$/u.test(shape.name))
        this.alone.push([shape, this.clauseOf(item)]);
      const { shapes: all, groups } = this.story;
      const group = groups.find((one) => one.includes(shape!));
      const others = all
        .slice(0, all.indexOf(group?.[0] ?? all[0]!))
        .filter(({ place }) => place === "beside");
      if (!shape || !fresh.includes(shape) || others.length === 0) continue;
      const isLike = others.some(({ name }) => name === shape.name);
      const lead = this.sentence.slice(0, i).findLast(({ sign }) => !/^(?:word|count)$/.test(sign));
      if (shape.place !== "next" && !isLike && !areCompared && lead?.sign !== "and")
        this.alone.push([shape, this.clauseOf(item)]);
    }
  }
  readonly alone: (readonly [Shape, clause: string])[] = [];

  /** "Ở giữa sân có một cột cờ": what stands there has no shape, and is a point. */
  private findSpots(left: readonly Item[], fresh: readonly Shape[]): void {
    const isTaken =
      fresh.some(({ place }) => place !== "beside") ||
      this.sentence.some(({ sign, name }) => TAKES_PLACE.test(sign) || name === "đường chéo");
    const nouns = nounsIn(this.sentence).filter(
      ({ from, words }) =>
        (this.sentence[from - 1]?.sign === "count" ||
          (fresh.length === 0 && SETS_UP.test(this.sentence[from - 1]?.text ?? ""))) &&
        !this.story.shapes.some((shape) => [...words].some((word) => shape.noun?.words.has(word))),
    );
    const places = left.filter(({ sign, text }) => /^(?:middle|corner)$/.test(sign) || text === "trung điểm");
    if (isTaken || nouns.length === 0) return;
    // "bốn cây phượng ở bốn góc sân và một cây đa ở chính giữa"
    for (const [i, item] of places.slice(0, nouns.length).entries()) {
      const noun = nouns[i]!;
      const next = left.slice(left.indexOf(item) + 1).find(({ sign }) => sign !== "count");
      const isEach = /bốn|4|mỗi|các/u.test(item.text) || this.sentence[noun.from - 1]!.value! > 2;
      const isAtSides = next?.sign === "measure" && next.name === "cạnh";
      const areLong = isAtSides && /hai cạnh dài/u.test(textOf(this.sentence));
      const inMiddle = areLong ? "long sides" : isAtSides ? "sides" : "middle";
      const where = item.sign !== "corner" ? inMiddle : isEach ? "corners" : "corner";
      this.story.spots.push({ where, noun: noun.head });
    }
  }

  private clauseOf({ at, text }: Pick<Item, "at" | "text">): string {
    const [before = ""] = /(?:[^.;,?!]|[.,](?=\d))*$/u.exec(this.text.slice(0, Math.ceil(at))) ?? [];
    const [behind = ""] =
      /^(?:[^.;,?!]|[.,](?=\d))*/u.exec(this.text.slice(Math.ceil(at) + text.length)) ?? [];
    return `${before}${text}${behind}`.trim();
  }

  /** Of what is named beside it, or was spoken of last */
  shapesOf({ shapes, at, name }: Item): readonly Shape[] {
    if (shapes) return shapes;
    const near = this.sentence.flatMap((item) => (item.shapes?.length && item.at < at ? [item.shapes] : []));
    const own = this.story.groups.filter(([shape]) => !/^(?:ring|rim|changed|across)$/.test(shape!.place));
    return (
      [...near.toReversed(), ...own.toReversed()].find(([shape]) => countOf(shape!.kind, name!) > 0) ?? []
    );
  }
}
