/**
 * What a story in an upright plane speaks of: towers and trees, each with a top above its foot, ladders and ropes, which lead from a lower end
 * to an upper one, and everything else, which is on the ground. Ends without a name get one where the figure needs it.
 */
import { splitPairList, splitPointList } from "../../text/labels";
import { all, listOf, named, phrase } from "../../text/phrase";
import { NAME, WORD, type Word } from "./words";

type End = "top" | "foot";
export interface Thing {
  readonly noun: string;
  readonly leans: boolean;
  top?: string;
  foot?: string;
  pair?: string;
  /** Points between them, from the top down. */
  inner?: string;
  /** Told without an end: "đài quan sát S" */
  guess?: string;
  /** "hai cây cao 5 m và 8 m" */
  twin?: Thing;
}
/** Where a story speaks of a point: by its name, or as an end of a thing. */
export interface Mention {
  readonly i: number;
  readonly thing?: Thing;
  readonly end?: End;
  readonly name?: string;
}

/** Between the words of one thing: "đỉnh S của ngọn | hải đăng" */
const SAME = phrase`^(?!.*(?<!\p{L})(?:đến|tới|và|từ|với|xuống|lên|thấy|bằng|trên|dưới|cách|đất|bị|trùng|sao|khoảng)(?!\p{L}))[^.,;()]{0,32}$`;
/** "H là hình chiếu của B trên mặt đất", "H nằm ngay dưới B" */
const BELOW = phrase`${named("foot", NAME)} là hình chiếu (?:vuông góc )?của (?:\p{Ll}+ ){0,3}${named("top", NAME)}(?= (?:trên|lên|xuống) (?:mặt|(?:đường|phương) (?:băng|(?:thẳng )?(?:nằm )?ngang))|[^\p{L}]*$)|${named("foot", NAME)},? (?:\p{Ll}+,? ){0,6}(?:ngay|thẳng) (?:(?:phía|bên) )?dưới (?:\p{Ll}+ ){0,3}${named("top", NAME)}|${named("top", NAME)},? (?:\p{Ll}+ ){0,3}ngay (?:(?:phía|bên) )?trên (?:\p{Ll}+ ){0,2}${named("foot", NAME)}|đứng (?:ở|tại) (?:\p{Ll}+ ){0,2}${named("foot", NAME)}[^;]{0,80}?(?:giác kế|máy ngắm|ống nhòm|mắt)(?!\p{L})[^.;,A-Z]{0,25} ${named("top", NAME)}|${named("top", "[A-Z]")}[A-Z] cắt mặt (?:đất|nước|đường) tại ${named("foot", NAME)}`;
/** Whether anything stands upright in a story: else it happens on a map. */
const STANDS = phrase`góc (?:nâng|hạ)|[Cc]hiều cao|mặt (?:đất|biển|nước|đường|sân|sàn|hồ)|(?:phương|đường|mặt phẳng) (?:nằm )?ngang|(?<!cùng một độ )cao (?:thêm |lần lượt )?(?:là |khoảng )?\d|thẳng đứng|(?:chân|gốc|nóc|ngọn) (?:nhà|cột|tháp|cây|tường|tòa)(?![^.;]{0,20} bờ )|(?:dựa|tựa)[^.;,]{0,20} (?:tường|cột|cây)|(?<!(?:quả|trái) )bóng(?! (?:đá|rổ|chuyền))|(?:nhìn|thấy)[^.;]{0,60} góc \d|${"[A-Z]{2}"}(?: và|,) [A-Z]{2} cùng vuông góc`;
/** "AB ⊥ BD", "AH và BC cùng vuông góc với HB" */
const PERPENDICULAR = phrase`(?<![\p{L}\d])${named("columns", "[A-Z]{2}(?: và [A-Z]{2})?")}~(?:⊥|(?:cùng )?vuông góc với)~(?:(?:mặt|phương|đường) (?:\p{Ll}+ ){1,3})?${named("ground", "[A-Z]{2}")}(?!\p{L})`;

/** "Độ cao của đỉnh dốc N so với mặt đường là NP = 15 m" */
const RISE = phrase`(?<!\p{L})cao(?!\p{L})[^.;,\d]{1,60} (?:là|bằng) (?:đoạn )?${named("pair", "[A-Z]{2}")}(?!\p{L})`;

/** "A và C là hai chân cột", "thang AB, với A ở trên tường và B ở dưới đất" */
const PLACED = phrase`(?<![\p{L}\d]|chiếu (?:vuông góc )?của (?:\p{Ll}+ ){0,3})${named("names", listOf(NAME, 1))} (?:(?:lần lượt )?là (?:(?:hai|các|vị trí) )*${named("role", "chân|gốc|đỉnh|ngọn")} (?!đường|của (?:tam|hình))|(?:(?!là )\p{Ll}+ ){0,3}${named("place", "(?:(?:trên|dưới) (?:mặt )?(?:đất|sàn|nền|sân)|(?:trên|vào) (?:bức )?tường)")}(?!\p{L}))`;

const MEASURED = phrase`(?<![A-Z])${named("names", "[A-Z]{2}")}~(?:=|bằng|dài)?~\d`;
const SHADOW = phrase`bóng(?: ${named("shadow", "[A-Z]{2}")}(?= (?:trên|của))|[^.;,]{0,40} ${named("shadow", "[A-Z]{2}")}(?!\p{L}))|(?<![\p{L}\d])${named("shadow", "[A-Z]{2}")} là (?:độ dài )?(?:cái )?bóng(?!\p{L})`;

/** "cột thứ hai cao 7 m" */
const NTH = /^ thứ (nhất|hai)(?!\p{L})/u;

export class Things {
  readonly isUpright: boolean;
  readonly words: readonly Word[];
  readonly all: Thing[] = [];
  readonly mentions: Mention[] = [];
  private readonly free: string[];

  constructor(readonly text: string) {
    this.words = all(WORD, text);
    const upright = all(PERPENDICULAR, text);
    const grounds = new Set(upright.map(({ ground }) => ground));
    this.isUpright = STANDS.test(text) || grounds.size < upright.length;
    const names = new Set(this.words.flatMap(({ names }) => [...names]));
    this.free = [..."ABCDEHKMN"].filter((name) => !names.has(name));
    for (let i = 0; i < this.words.length; ) i += this.readThing(i);
    for (const { pair } of all(RISE, text))
      if (this.all.every((one) => one.pair !== pair)) this.all.push({ noun: "", leans: false, pair });
    for (const { top, foot } of all(BELOW, text)) this.stand(top).foot = foot;
    for (const { columns, ground } of upright) {
      const pairs = splitPairList(columns);
      // "BD và CE cùng vuông góc với AC": B is on AC as C is.
      const side = Math.max(...pairs.map((pair) => [...pair].findIndex((name) => ground.includes(name))));
      for (const column of pairs) {
        const foot = [...column].find((name) => ground.includes(name)) ?? column[side];
        const top = [...column].find((name) => name !== foot);
        const areTwo = columns.length > 2 || upright.length > 1;
        const isSlope = this.all.some(
          ({ leans, pair }) => leans && (!pair || (pair.includes(top!) && !pair.includes(foot!))),
        );
        if (foot && top && (areTwo || isSlope || this.isRaised(top))) this.stand(top).foot ??= foot;
      }
    }
    for (const { shadow } of all(SHADOW, text))
      for (const one of this.all) {
        const foot = [...shadow].find((name) => one.pair?.includes(name));
        if (foot && !one.leans) one.foot ??= foot;
      }
    // "Đường dốc lên tầng hầm là CD = 15 m"
    for (const { i, thing } of this.mentions) {
      const [line, size] = this.words.slice(i + 1, i + 3);
      if (thing?.leans && !thing.pair && !thing.top && !thing.foot && line?.names.length === 2 && size?.size)
        thing.pair = line.names;
    }
    for (const { names, role, place } of all(PLACED, text))
      for (const name of splitPointList(names))
        for (const one of this.all)
          if (one.pair?.includes(name) && (one.leans || role))
            one[/^(?:chân|gốc)$/u.test(role) || (place && !place.endsWith("tường")) ? "foot" : "top"] = name;
    for (const thing of this.all.toSorted((a, b) => Number(a.leans) - Number(b.leans))) this.settle(thing);
    // "đỉnh B và chân C của cột"
    const nameless = this.all.find(({ noun, top, foot }) => noun === "" && !top !== !foot);
    const whole = this.all.find((one) => one !== nameless && !one.leans && !(one.top && one.foot));
    if (nameless && whole) {
      whole.top ??= nameless.top;
      whole.foot ??= nameless.foot;
      this.all.splice(this.all.indexOf(nameless), 1);
    }
    // "Bạn Lan cao 1,6 m (đoạn thẳng LN, N là vị trí chân)"
    for (const one of this.all.filter(({ top, foot, leans }) => foot && !top && !leans)) {
      const pair =
        this.words.find(({ names }) => names.length === 2 && names.includes(one.foot!))?.names ?? "";
      const other = [...pair].find((name) => name !== one.foot);
      if (
        other &&
        this.listLoose().includes(other) &&
        !this.mentions.some(({ i, name }) => name === other && this.words[i]!.names.length === 1)
      )
        one.top = other;
    }
  }

  between = (one: Word, other: Word): string => this.text.slice(one.end, other.at);
  private joins(i: number): boolean {
    const [word, next] = [this.words[i], this.words[i + 1]];
    return !!word && !!next && SAME.test(this.between(word, next));
  }

  /** "tòa nhà" is the one that was spoken of last, unless its end has another name. */
  private thing(noun: string, leans = false, end?: End, name?: string): Thing {
    const isFree = (one: Thing) =>
      !name ||
      (one.pair
        ? one.pair.includes(name) || (!end && name.length < 2)
        : !end || !one[end] || [name, one.guess].includes(one[end]));
    const fits = (one: Thing) => one.noun === noun && isFree(one);
    const known = this.all.findLast(fits);
    if (!known) this.all.push({ noun, leans });
    return known ?? this.all.at(-1)!;
  }
  /** What has a name high up, on a thing or above the ground. */
  stand(top: string): Thing {
    const column = this.all.find((thing) => !thing.leans && thing.top === top);
    for (const one of this.all) if (!one.leans && one.foot === top) one.foot = undefined;
    // "Đầu trên A của thang cách mặt đất 4 m, chân tường C"
    const isLeant = this.all.some((one) => one.leans && (one.top === top || one.pair?.includes(top)));
    const known = column ?? (isLeant ? this.all.find((one) => one.noun === "tường" && !one.top) : undefined);
    return Object.assign(known ?? this.thing(top), { top });
  }

  /** Reads one point or thing; how many words tell of it. */
  private readThing(i: number): number {
    const word = this.words[i]!;
    const nounOf = (one: Word) => one.upright || one.leaning || one.air || (one.person && "người");
    const end = word.top ? "top" : word.foot ? "foot" : undefined;
    // "độ cao BH", "cách mặt đất BH"
    const isHeight =
      !!(word.high || (word.level && this.words[i - 1]?.away)) &&
      this.joins(i) &&
      this.words[i + 1]!.names.length === 2;
    let noun = nounOf(word);
    let leans = !!word.leaning;
    const isCalled =
      !!(word.high || word.upright) && !!this.words[i - 1]?.is && this.words[i - 2]?.names.length === 2;
    if (!end && !noun && !isHeight && !isCalled) {
      for (const name of word.names) this.mentions.push({ i, name });
      return 1;
    }
    // "(A là chân cột)", "M trên đỉnh tháp", "C nằm ở chân tường"
    const [owner, is] = [this.words[i - 2], this.words[i - 1]];
    const on = word.foot ? /^(?: (?:nằm|ngay|sát))* (?:ở|tại) (?:ngay )?$/u : /^ trên (?:thân )?$/u;
    const isOn = is?.names.length === 1 && on.test(this.between(is, word));
    let [count, name, pair] = [1, end && isOn ? is.names : "", ""];
    for (; count < 5 && this.joins(i + count - 1); count += 1) {
      const next = this.words[i + count]!;
      // "độ cao AC mà thang đạt được": nothing that leans is as long as it is high.
      if (isHeight && name && next.leaning) break;
      if (nounOf(next) && (!noun || (leans && next.leaning === "dốc")))
        [noun, leans] = [nounOf(next), !!next.leaning];
      else if (next.names && !name && next.names.length <= (end ? 1 : 2)) name = next.names;
      else if (name && next.names.length === 2 && next.names.includes(name)) pair = next.names;
      else if (!next.plumb && !(next.is && end && !name && this.words[i + count + 1]?.names.length === 1))
        break;
    }
    if (end && !name && is?.is && owner?.names.length === 1) name = owner.names;
    if (word.top === "mắt") noun = "người";
    if (word.top === "bóng đèn") noun = this.all.find((one) => one.noun === "cột")?.noun ?? "";
    const isOpen = (one: Thing) => (end ? (name ? !one[end] || one[end] === name : !!one[end]) : !one.pair);
    const upright = noun ? [] : this.all.filter((one) => !one.leans);
    const isOwner = ({ pair, top, foot }: Thing) =>
      end ? pair?.includes(name) : top && foot && name.includes(top) && name.includes(foot);
    const ofPair = name && !noun ? this.all.find(isOwner) : undefined;
    const spoken = upright.length > 0 && this.mentions.findLast(({ thing }) => thing)?.thing;
    const known =
      ofPair ??
      (spoken && !spoken.leans && isOpen(spoken) ? spoken : upright.findLast(isOpen)) ??
      (name ? undefined : upright.at(-1));
    const nth = NTH.exec(this.text.slice(this.words[i + count - 1]!.end))?.[1];
    const alike = nth ? this.all.filter((one) => one.noun === noun && one.pair) : [];
    const thing = alike[nth === "nhất" ? 0 : 1] ?? known ?? this.thing(noun, leans, end, name);
    if (/hai $/u.test(this.text.slice(0, word.at)) && word.upright) thing.twin ??= { noun, leans: false };
    const second = this.words[i + count];
    const isSecond =
      name !== "" &&
      second?.names.length === name.length &&
      this.between(this.words[i + count - 1]!, second) === " và ";
    if (thing.twin && isSecond)
      thing.twin[end ?? (name.length > 1 ? "pair" : word.air ? "top" : "foot")] ??= second.names;
    if (thing.twin?.pair && !this.all.includes(thing.twin)) this.all.push(thing.twin);
    // "Gọi MN là chiều cao tòa nhà"
    if (isCalled) thing.pair = owner!.names;
    // Who stands up there has no place on the ground.
    if (end === "top" && isOn) for (const one of this.all) if (one.foot === name) one.foot = undefined;
    const other = end === "top" ? "foot" : "top";
    if (end && name && thing[end] !== name && thing[end] === thing.guess) thing[other] ??= thing.guess;
    if (end && name) thing[end] = name;
    if (isOn && word.upright) thing.top ??= is.names;
    if (pair || (!end && name.length === 2)) thing.pair = pair || name;
    const isTouched = /(?:chạm|[dt]ựa)(?: vào)?(?: bức)? $/u.test(this.text.slice(0, word.at));
    if (!end && name.length === 1) thing[word.air || isTouched ? "top" : "foot"] ??= thing.guess = name;
    this.mentions.push({ i, thing, ...(end && { end }), ...(name.length === 1 && { name }) });
    // "hai cột AB và CD cao 6 m": D alone is no place on the ground.
    return isSecond && thing.twin?.pair === second.names ? count + 1 : count;
  }

  /** Of "cột cờ AB" one end is told elsewhere, "AC = 20 m" leads to its foot, or else B is below; a ladder AB begins in A. */
  private settle(thing: Thing): void {
    const [one = "", two = ""] = thing.pair ?? "";
    if (!one) return;
    const isEnd = (name: string, end: End) => this.all.some((other) => other[end] === name);
    const isTurned = isEnd(one, "top") || isEnd(two, "foot");
    const isTold = isTurned || isEnd(one, "foot") || isEnd(two, "top");
    const isTied = this.all.some(({ leans, pair }) => leans && pair?.includes(one));
    const isLevel = ({ names }: { names: string }) => names.includes(one) && !names.includes(two);
    const isBelow = !isTied && !this.words.some(({ air }) => air) && all(MEASURED, this.text).some(isLevel);
    const isAbove = !isTold && !thing.leans && !isBelow;
    const [foot, top] = isTurned || isAbove ? [two, one] : [one, two];
    thing.top ??= top;
    thing.foot ??= foot;
  }

  /** One line as a wall and as the ladder on it: something was misunderstood. */
  isMixed = (): boolean =>
    this.all.some(
      ({ leans, top, foot }) =>
        leans && top && foot && this.all.some((one) => !one.leans && one.top === top && one.foot === foot),
    );

  /** Named points that are no ends of things */
  listLoose(): readonly string[] {
    const names = this.mentions.flatMap(({ name }) => name ?? []);
    const isEnd = (name: string) => this.all.some(({ top, foot }) => top === name || foot === name);
    return [...new Set(names)].filter((name) => !isEnd(name));
  }

  newName = (): string => this.free.shift() ?? "";
  nameOf(thing: Thing, end: End): string {
    thing[end] ??= this.newName();
    return thing[end];
  }
  isRaised = (name: string): boolean =>
    this.isUpright && this.all.some(({ leans, top, inner }) => !leans && (top === name || inner === name));
  columnOf(name: string): Thing | undefined {
    const ends = this.isRaised(name) ? (["top", "inner"] as const) : (["foot"] as const);
    const fits = (thing: Thing) => !thing.leans && ends.some((end) => thing[end] === name);
    const found = this.isUpright ? this.all.filter(fits) : [];
    return found.find(({ top }) => top) ?? found[0];
  }
  /** Straight below a point. */
  below(name: string): string {
    const column = this.columnOf(name);
    return column ? this.nameOf(column, "foot") : name;
  }
  pointOf({ thing, end, name }: Mention, usual: End): string {
    if (!this.isUpright) return name ?? thing?.foot ?? thing?.top ?? "";
    return name ?? (thing ? this.nameOf(thing, end ?? usual) : "");
  }
  mentionsIn = (from: number, to: number): readonly Mention[] =>
    this.mentions.filter(({ i }) => i >= from && i < to);
}
