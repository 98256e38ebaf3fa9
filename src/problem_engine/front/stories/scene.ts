/** What a story tells of its things in numbers, as lengths and angles between their ends: heights, distances, shadows, lines of sight. */
import { splitPointLabels } from "../../text/labels";
import { parseDecimal } from "../../text/lengths";
import { about, all, first, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { type Mention, type Thing, Things } from "./things";
import { NAME, SHORT, type Word } from "./words";

const AT = `(?:tại|ở) (?:điểm |vị trí )?${named("name", NAME)}` as const;
/** Its place is told in plain words. */
const DEFINED = phrase`(?<!\p{L})${named("name", NAME)} (?:là(?! \d)|thuộc(?! mặt)|ở vị trí nào) |(?:trung|giao) điểm (?:là )?${named("name", NAME)}|(?:cắt|gặp) nhau (?:tại|ở) ${named("name", NAME)}`;
/**
 * Takes a name and gives the pattern for it. level() uses it to keep midpoints out of the places
 * on the ground.
 */
const MIDDLE = about`trung điểm $1(?!\p{L})|$1 là trung điểm`;
/**
 * "giữa hai" does not count after "cách" or "góc", where it speaks of a distance or an angle and
 * not of sides. A match lets tellColumns put the feet between the places.
 */
const ON_BOTH_SIDES = phrase`hai (?:phía|bên)|khác phía|(?:phía|bên) (?:bên )?kia (?:của )?(?:chân )?(?:cột|trụ|tháp|cây|tòa)|phía trên đoạn|rồi xuống|(?<!cách |góc )giữa hai|(?:máy bay|diều|khí cầu|tháp|cột|cây)(?: [A-Z])? (?:ở |nằm )?(?:chính )?giữa (?:[A-Z]|hai|họ|với)`;
const BETWEEN = phrase`${named("name", NAME)}(?: (?:ở )?trên mặt đất)?,? (?:nằm |ở )?giữa (?:\p{Ll}+ ){0,3}${named("one", NAME)}(?: của (?:\p{Ll}+ ){1,3}|~)và (?:\p{Ll}+ ){0,3}${named("two", NAME)}`;
/** "thuyền gần M, thuyền xa N" */
const NEAR_AND_FAR = phrase`gần (?:hơn )?(?:là )?${named("near", NAME)}[^.;]{0,30} xa (?:hơn )?(?:là )?${named("far", NAME)}`;
/**
 * Such an angle is measured from the vertical, so readAngle takes it from 90°.
 */
const FROM_UPRIGHT = phrase`phương thẳng đứng|(?:tạo|hợp) với (?:\p{Ll}+ )?(?:cột|tường|tháp|cây)| và (?:(?!chân|gốc|đỉnh|ngọn)\p{Ll}+ )?(?:cột|trụ|tường|tháp|cây)(?: \p{Ll}+)?(?: [A-Z]{2})? (?:là|bằng)`;
/** "Gọi H là hình chiếu của E trên FG", "phương nằm ngang EH" */
const LEVEL = phrase`${named("name", NAME)} là giao điểm của (?:đường|phương) (?:thẳng )?(?:nằm )?ngang (?:đi )?qua ${named("of", NAME)}|[Vv]ẽ ${named("of", "[A-Z]")}${named("name", NAME)}~(?:⊥|vuông góc với)~(?:\p{Ll}+ ){0,2}[A-Z]{2}|qua ${named("of", NAME)}[^.;A-Z]{0,25} (?:nằm ngang|song song với mặt đất),? cắt (?:\p{Ll}+ ){0,2}[A-Z]{2} tại ${named("name", NAME)}|(?:phương|đường) (?:thẳng )?(?:nằm )?ngang ${named("of", "[A-Z]")}${named("name", NAME)}|${named("name", NAME)} là hình chiếu (?:vuông góc )?của (?:\p{Ll}+ ){0,3}${named("of", NAME)} (?:trên|lên|xuống) (?:(?:\p{Ll}+ ){0,2}${named("line", "[A-Z]{2}")}|(?:thân|bức|tháp|cột|cây|tường|tòa|nhà)(?!\p{L}))`;
/** "đi 30 m đến C" */
const BOTH_APART = phrase`${named("one", NAME)} và ${named("other", NAME)} cách nhau[^.;,]{0,15}$`;
/**
 * Tested on what follows a length; GOES_ON, FROM and LOOKED_AT are tested on what stands before a
 * number or a name. Their anchors ^ and $ rely on the text being cut exactly there.
 */
const LEADS_ON = phrase`^ (?:nữa )?(?:(?:thì|và) )?(?:đến|tới|là đến)(?!\p{L})`;
/** "đi từ B 3 km đến C" */
const FROM = phrase`từ (?:\p{Ll}+ ){0,3}${named("name", NAME)}[^.;,\d]{0,40}$`;
/** Two of them, each on a way of its own */
const SET_OUT = phrase`${WORD_START}[Hh]ai (?:\p{L}\p{Ll}+ ){1,6}(?:cùng|xuất phát|rời|khởi hành)|thứ hai${WORD_END}`;
const GOES_ON = phrase`(?:thêm|tiếp)(?: \p{Ll}+){0,2} $`;
/** "bơi từ A đến C được 12 m" */
const FROM_TO = phrase`từ (?:\p{Ll}+ ){0,3}${named("from", NAME)} (?:thẳng )?(?:đến|tới|ra|sang) (?:\p{Ll}+ ){0,3}${named("to", NAME)}[^.;,\d]{0,12}$`;
/** "Một sợi dây căng từ đỉnh A xuống điểm C trên mặt đất" */
const LEADS_DOWN = phrase`(?:dây|cáp|thang)(?!\p{L})[^.;]{0,30}? từ [^.;,A-Z]{0,20}${named("from", NAME)}[^.;]{0,40}? (?:đến|tới|xuống|ra|lên) [^.;,A-Z]{0,20}${named("to", NAME)}`;
/** "Một sợi dây nối hai đỉnh A và C", "nối A với C bằng một sợi dây" */
const JOINS_TWO = phrase`nối (?:\p{Ll}+ ){0,3}${named("one", NAME)} (?:và|với|tới|đến) (?:\p{Ll}+ ){0,3}${named("other", NAME)}`;
const LOOKED_AT = phrase`(?:nhìn|ngắm|thấy)(?: \p{Ll}+){0,5} $`;
const STANDS_AT = phrase`^,? (?:đứng )?(?:thẳng )?(?:đứng )?${AT}`;
const SHADOW_ENDS = phrase`${named("name", NAME)} là (?:điểm )?(?:đầu|đỉnh|ngọn|mút|cuối)(?: mút)?(?: của)?(?: cái)? bóng|(?:đầu (?:mút|bóng)(?: \p{Ll}+){0,3} (?:là|tại|ở)|bóng[^.;]{0,60} trùng [^.;]{0,40}?(?:tại|ở)) (?:điểm )?${named("name", NAME)}`;
/** "bóng của AB 3 m", "cách chân cột đèn PQ 4 m" */
const OF_OWNER = phrase` của \||cách (?:chân|gốc|tòa|cột|tháp|cây|tường) (?:\p{Ll}+ ){0,3}\|~$`;
const SHADOWS_MEET = phrase`bóng[^.;]{0,60} trùng (?:nhau|với)`;

/**
 * A lamp post is no light by itself here: "cột đèn" may be the very thing that has a shadow.
 */
const LAMP = phrase`(?<!(?:cột|trụ) )đèn`;

const IS_WALL = /^(?:tường|tòa)$/;
/** Somebody or something else is seen than before, or from elsewhere. */
const MOVES = phrase`lại gần|ra xa|xa hơn|tiến|lùi|giây|phút|thứ hai|hai lần|hai (?:\p{Ll}+ ){1,3}(?:dưới|với)|một (?:chiếc|con)[^.;]* một (?:chiếc|con)`;

/**
 * One shadow as far as it is known: tip is empty while its end has no name, and size is missing
 * where no length is told.
 */
interface Shadow {
  readonly thing: Thing;
  readonly tip: string;
  readonly size?: Word;
}

/**
 * Reads all the numbers while it is constructed. Afterwards facts holds the relations, read the
 * words that were understood, and tellColumns gives the opening sentence.
 */
export class Scene extends Things {
  /**
   * Finished relations such as "AB = 5 m" or "góc ACB = 35°". A set, so a relation told twice
   * appears once.
   */
  readonly facts = new Set<string>();
  /** The words that are read. */
  readonly read = new Set<Word>();
  /**
   * Names of points on the ground, told or newly made. They are gathered after most tops and feet
   * are known, and grow when a viewer or the end of a shadow has no name.
   */
  private readonly ground: string[] = [];
  /** The ground with two shadows side by side */
  private row = "";
  /**
   * From a point to the one level with it on something upright: "H là hình chiếu của E trên FG"
   * stores H under E.
   */
  private readonly levels: ReadonlyMap<string, string>;
  /**
   * The angle under which something is seen, by the lower point. tellColumns orders the places by
   * it.
   */
  private readonly slopes = new Map<string, number>();
  /**
   * Heights as they are told, with their unit. A thing with a height and a shadow can serve as the
   * staff that shows how high the sun is.
   */
  private readonly heights = new Map<Thing, string>();

  /**
   * The order matters. Heights and leaning things set up tops and feet, the names left over then
   * go to the ground, and shadows, lengths and angles are read last, as they look up points in
   * both.
   */
  constructor(text: string) {
    super(text);
    const things = this.all;
    const levels = all(LEVEL, text);
    this.levels = new Map(levels.map(({ of, name }) => [of, name]));
    // "H là hình chiếu của khinh khí cầu C trên AB"
    for (const { of, name, line } of levels)
      if (line && things.some((one) => one.top === of && !one.foot) && ![...line].some(this.isRaised))
        this.columnOf(of)!.foot = name;
    // Called here for its side effect: it may give a thing its foot from the name of its shadow,
    // before heights are read. readShadows asks again for the result.
    for (const [i, { shadow }] of this.words.entries()) if (shadow) this.shadowAt(i);
    this.readAll("size", (i) => this.readHeight(i));
    // "Thang cuốn đưa khách từ A lên B", "đầu thang chạm mép tường cao 6 m"
    const slope = things.find(({ leans, noun }) => leans && !noun.startsWith("kim"));
    // Both ends are taken from "nối A với C" just where the leaning thing has neither yet.
    const joined = slope && !slope.top && !slope.foot ? first(JOINS_TWO, text) : undefined;
    if (slope && joined) Object.assign(slope, { top: joined.one, foot: joined.other });
    const tops = things.flatMap(({ leans, top }) => (leans ? [] : (top ?? [])));
    const isAlone = things.every(({ leans, noun }) => leans || IS_WALL.test(noun));
    // A leaning thing without a top gets its ends here. With a single upright top, as in "dây căng
    // từ đỉnh A xuống điểm C", A becomes the top and C the foot; beside walls alone, the loose
    // names are used. New names fill what is missing.
    if (slope && !slope.top && this.isUpright && (tops.length === 1 || isAlone)) {
      const ends = first(LEADS_DOWN, text);
      const below = ends?.from === tops[0] ? ends?.to : ends?.from;
      const [from, to] = tops.length === 1 ? [below, tops[0]] : this.listLoose();
      slope.foot ??= (to && from) || this.newName();
      slope.top = to ?? this.newName();
    }
    // The upper end must rest on something upright. A wall with a top takes it as a point in
    // between, a wall without one takes it as its top, and where there is no wall a column is set
    // up under it.
    for (const { noun, leans, top } of [...things])
      if (leans && top && !this.isRaised(top) && !noun.startsWith("kim")) {
        const wall = things.find((one) => IS_WALL.test(one.noun));
        // "Thang EF dựa vào tường GH": E is on the wall.
        if (wall?.top) wall.inner ??= top;
        else if (wall) wall.top = top;
        else this.stand(top);
      }
    // Names whose place is told in words, or that are level with another point, must not be put on
    // the ground.
    const defined = [...all(DEFINED, text), ...levels].map(({ name }) => name);
    for (const { name } of this.mentions)
      if (name && ![...this.ground, ...defined].includes(name) && !this.columnOf(name))
        this.ground.push(name);
    // Shadows go before lengths because they mark the sizes they use as read, and readAll passes
    // over those. Otherwise the length of a shadow could be measured a second time between other
    // points.
    this.readShadows();
    this.readAll("size", (i) => this.readLength(i));
    this.readAll("angle", (i) => this.readAngle(i));
  }

  /**
   * A reader answers whether it understood the number. If not, the word stays unread, and a size
   * refused as a height gets another chance as a length.
   */
  private readAll(kind: "size" | "angle", reader: (i: number) => boolean): void {
    for (const [i, word] of this.words.entries())
      if (word[kind] && !this.read.has(word) && reader(i)) this.read.add(word);
  }

  /** Since the last number or sentence. */
  private wordsBefore(i: number): readonly Word[] {
    // A comma does not cut, but another number does, so in "cao 5 m, dài 8 m" the word "cao" does
    // not reach the second size. If nothing cuts, the words from the very beginning are given.
    const isCut = ({ stop, size, angle }: Word) => /[.;?]/.test(stop) || size || angle;
    const { words } = this;
    return words.slice(words.findLastIndex((word, k) => k < i && !!isCut(word)) + 1, i);
  }
  /**
   * Refuses a missing end or the same point twice. Callers hand the answer on, so that such a
   * number is not taken as read.
   */
  private measure(one: string, two: string, size: string): boolean {
    const isTold = one !== "" && two !== "" && one !== two;
    if (isTold) this.facts.add(`${one}${two} = ${size}`);
    return isTold;
  }
  /** From the foot or the lower end to the upper one */
  private span = (thing: Thing, size: string): boolean =>
    this.measure(this.nameOf(thing, "top"), this.nameOf(thing, "foot"), size);
  private newGround(): string {
    this.ground.push(this.newName());
    return this.ground.at(-1)!;
  }

  /** "cao 45 m", "ở độ cao 10 km", "cách mặt đất 1,5 m" */
  private readHeight(i: number): boolean {
    const before = this.wordsBefore(i);
    const { size, end } = this.words[i]!;
    const last = before.at(-1);
    // "cách mặt đất 1,5 m": the distance is from the ground, so it is a height and not a way along
    // it.
    const isAbove = !!last?.level && !!before.at(-2)?.away;
    const inReach = this.mentionsIn(0, i);
    // A number right after another one, joined by "và", belongs to the second of two alike things:
    // in "hai cột cao 4 m và 6 m" the 6 m goes to the twin, which now joins the list.
    const twin = before.length === 0 ? inReach.at(-1)?.thing?.twin : undefined;
    if (twin && /^\s*và\s*$/u.test(this.between(this.words[i - 1]!, this.words[i]!))) {
      if (!this.all.includes(twin)) this.all.push(twin);
      return this.span(twin, size);
    }
    const isHigh = isAbove || last?.high === "độ cao";
    // With "độ cao", a point with a name among the last two mentions is preferred to a nameless
    // thing that stands closer to the number.
    const owner = (isHigh && inReach.slice(-2).findLast(({ name }) => name)) || inReach.at(-1);
    const isMore = !!last?.away && !!before.at(-2)?.high;
    if (!this.isUpright || !(last?.high || isMore || isAbove)) return false;
    // "Một người cao 1,6 m đứng tại N", "từ cửa sổ ở độ cao 20 m, tại D"
    const at = first(STANDS_AT, this.text.slice(end))?.name;
    // Here the name after the number is itself up in the air, as D in "ở độ cao 20 m, tại D".
    // After "cao 1,6 m đứng tại N", N is the foot instead.
    const floats = isHigh && !owner?.name && at;
    if (!floats && !owner) return false;
    const isThing =
      owner?.thing && !owner.thing.leans && !(isHigh && (owner.end ? owner.end === "foot" : owner.name));
    // A point given by name at some height, or the foot of a thing up there, is no thing's own
    // length. It gets a column of its own that reaches down to the ground.
    const top = floats || (isThing ? undefined : this.pointOf(owner!, isAbove ? "foot" : "top"));
    const thing = top ? this.stand(top) : owner!.thing!;
    if (!floats) thing.foot ??= at;
    this.heights.set(thing, size);
    // "cùng cao" gives the same height to both of two alike things.
    if (thing.twin && last && /cùng $/u.test(this.text.slice(0, last.at))) this.span(thing.twin, size);
    return this.span(thing, size);
  }

  /** "có bóng trên mặt đất là đoạn AC dài 6,5 m", "bóng của cây dài 8 m" */
  private shadowAt(i: number): Shadow | undefined {
    const { words, all: things } = this;
    const isColumn = ({ thing }: Mention) => !!thing && !thing.leans;
    // Looks at no more than eleven words, and stops with the first size or the end of the
    // sentence. Where neither comes, end is 0 and all the words are kept.
    const after = words.slice(i + 1, i + 12);
    const end = after.findIndex(({ stop, size }) => stop === "." || size) + 1;
    const told = after.slice(0, end || undefined);
    // Also finds the name in front, as in "BC là bóng của tháp".
    const before = words[i - 1]?.is ? words[i - 2]?.names : "";
    // "Bóng của tháp AB là BC"
    const isShadow = (names = "") => names.length === 2 && things.every((one) => one.pair !== names);
    // Two letters that are not the name of a thing: in "Bóng của tháp AB là BC", AB is passed over
    // and BC is the shadow.
    const pair = [before, ...told.map(({ names }) => names)].find(isShadow) ?? "";
    // "Bóng YZ của cây XY cao 14 m"
    const size = told.find((word, k) => word.size && !told[k - 1]?.high);
    const ending = first(SHADOW_ENDS, this.text)?.name ?? "";
    const [next] = this.mentionsIn(i, i + 3).filter(isColumn);
    // The owner is the thing whose foot is an end of the shadow, then an upright one named just
    // after the word, then the last one before it.
    const thing =
      things.find(({ foot }) => foot && pair.includes(foot)) ??
      (next ?? this.mentionsIn(0, i).findLast(isColumn))?.thing;
    if (!thing || !(pair || size || ending)) return undefined;
    // Without a known foot the first letter is taken for it: "đoạn AC" gives the foot A and the
    // tip C.
    thing.foot ??= pair[0];
    return { thing, tip: [...pair].find((name) => name !== thing.foot) ?? ending, size };
  }

  /** A lamp throws the shadow of a person; the sun throws two at the same angle. */
  private readShadows(): void {
    const { words, all: things } = this;
    const found = new Map<Thing, Shadow>();
    for (const [i, word] of words.entries()) {
      // A shadow may be mentioned several times. The mentions are merged by their thing: the
      // latest tip counts, but the first size.
      const one = word.shadow ? this.shadowAt(i) : undefined;
      const known = one && found.get(one.thing);
      if (one)
        found.set(one.thing, { ...one, tip: one.tip || known?.tip || "", size: known?.size ?? one.size });
    }
    const shadows = [...found.values()];
    const areMet =
      SHADOWS_MEET.test(this.text) ||
      (shadows.length === 2 && !!shadows[0]!.tip && shadows[0]!.tip === shadows[1]!.tip);
    const isTold = (name = "") => name !== "" && words.some(({ names }) => names.includes(name));
    const areDrawn = ({ thing, tip }: Shadow) => [thing.top, thing.foot, tip].every(isTold);
    // Two separate shadows in sunlight, with all six points told by name. The rays are then
    // parallel, which is told as such, and no angle is needed.
    if (shadows.length === 2 && shadows.every(areDrawn) && !areMet && !LAMP.test(this.text)) {
      for (const { thing, tip, size } of shadows)
        if (size && this.measure(thing.foot!, tip, size.size)) this.read.add(size);
      // For AB with the tip C and DE with the tip F: "AC // DF". The row below becomes "CBFE".
      this.facts.add(shadows.map(({ thing, tip }) => `${thing.top}${tip}`).join(" // "));
      this.row = shadows.map(({ thing, tip }) => tip + thing.foot).join("");
      return;
    }
    // With the shorter one somebody only measures how high the sun is.
    const staff =
      shadows.length === 2 && !areMet ? shadows.find(({ thing }) => this.heights.has(thing)) : undefined;
    // Without a staff the first shadow is used.
    const [shadow] = shadows.filter((one) => one !== staff);
    if (!shadow) return;
    const { thing, size } = shadow;
    const foot = this.nameOf(thing, "foot");
    const tip = shadow.tip || this.newGround();
    if (!this.ground.includes(tip)) this.ground.push(tip);
    if (size && this.measure(foot, tip, size.size)) this.read.add(size);
    // The sun behind two things throws their shadows to one place.
    const isBehind = ({ noun, leans, top }: Thing) => (areMet ? !leans && !!top : noun === "cột");
    // Where shadows meet, the light may pass over another thing with a top; otherwise a lamp must
    // be mentioned, and the post is a "cột". The end of the shadow, the top of the thing and the
    // top of the other lie on one line.
    const lamp =
      (areMet || this.text.includes("đèn")) && things.find((one) => one !== thing && isBehind(one));
    const top = this.nameOf(thing, "top");
    if (lamp) this.facts.add(`${tip}, ${top}, ${this.nameOf(lamp, "top")} thẳng hàng`);
    if (!staff?.size) return;
    // The staff has done its work once it gives the sun's angle, so its height is taken out of the
    // facts and the staff itself out of the things. The deleted text must be spelled just as span
    // wrote it.
    this.read.add(staff.size);
    this.facts.delete(`${staff.thing.top}${staff.thing.foot} = ${this.heights.get(staff.thing)}`);
    things.splice(things.indexOf(staff.thing), 1);
    const [height, length] = [this.heights.get(staff.thing)!, staff.size.size].map((one) =>
      parseDecimal(one.replace(/[^\d.,].*/u, "")),
    );
    // A staff 1 m high with a shadow of 1 m gives 45°, which is then told at the tip of the other
    // shadow.
    this.slope(tip, top, (Math.atan2(height!, length!) * 180) / Math.PI);
  }

  private readLength(i: number): boolean {
    const before = this.wordsBefore(i);
    const from = i - before.length;
    const { size, at, end } = this.words[i]!;
    // Words such as "dài", "cao" or "là" may stand between a name and its number, so they are
    // skipped. "AB dài 5 m" gives AB = 5 m.
    const told = before.findLast(({ long, high, is, plumb }) => !long && !high && !is && !plumb);
    if (
      told?.names.length === 2 &&
      !OF_OWNER.test(`${this.text.slice(0, told.at)}|${this.text.slice(told.end, at)}`)
    )
      return this.measure(told.names[0]!, told.names[1]!, size);
    // Distances are taken along the ground, so a thing counts by its foot and a raised point by
    // what lies below it.
    const groundOf = (one: Mention) => this.below(this.pointOf(one, "foot"));
    const earlier = this.mentionsIn(0, i);
    const [next] = this.mentionsIn(i, this.words.length);
    // "đứng ở A nhìn sang C, đi 20 m đến B"
    const isReached = ({ i, name }: Mention) =>
      !!name && !LOOKED_AT.test(this.text.slice(0, this.words[i]!.at));
    // Places one has been to. In "đứng ở A nhìn sang C, đi 20 m đến B" C is only looked at, so the
    // way starts at A.
    const named = earlier.filter(isReached);
    const origin = first(FROM, this.text.slice(0, at))?.name;
    // The start is the place after "từ" if there is one. "thêm" or "tiếp" goes on from the latest
    // place not told by "cách"; where two set out, each starts from the first place; otherwise the
    // latest single point counts before a pair like "AB".
    const start =
      named.findLast(({ name }) => name === origin) ??
      (GOES_ON.test(this.text.slice(0, at))
        ? named.findLast(({ i }) => !this.text.slice(0, this.words[i]!.at).endsWith("cách "))
        : SET_OUT.test(this.text)
          ? named[0]
          : (named.findLast(({ i }) => this.words[i]!.names.length < 2) ?? named.at(-1)));
    if (start && next?.name && LEADS_ON.test(this.text.slice(end)))
      return this.measure(groundOf(start), groundOf(next), size);
    // Only the last 90 characters are searched, and the match must end near the number, so an
    // earlier way is not given this length. Used on a map, where nothing stands upright.
    const way = first(FROM_TO, this.text.slice(Math.max(0, at - 90), at));
    if (way && !this.isUpright) return this.measure(way.from, way.to, size);
    if (before.some(({ apart }) => apart)) {
      const both = first(BOTH_APART, this.text.slice(Math.max(0, at - 60), at));
      if (both && !this.isUpright) return this.measure(both.one, both.other, size);
      const places = named.filter((one) => !one.end);
      // Three places or more that are equally far from one another. names.at(-1) closes the ring:
      // A, B, C give AC, BA and CB.
      if (places.length > 2 && /đôi một cách nhau[^.;,]*$/u.test(this.text.slice(0, at)))
        return places.map(groundOf).every((one, i, names) => this.measure(one, names.at(i - 1)!, size));
      const { twin, noun } = earlier.findLast(({ thing }) => thing?.twin)?.thing ?? {};
      const alike = this.all.filter((thing) => thing.noun === noun);
      // For two alike things the distance is between their feet; otherwise it is between the last
      // two places, or the last two mentions where there are too few places.
      const [one = "", two = ""] = twin
        ? [...alike, twin].slice(0, 2).map((thing) => this.nameOf(thing, "foot"))
        : (places.length > 1 ? places : earlier).slice(-2).map(groundOf);
      return this.measure(one, two, size);
    }
    const away = before.findLastIndex(({ away }) => away);
    // What comes after "cách" is one end. The other is the nearest different point told before it,
    // then one told after the number, then any known one on the ground, and at last a new one.
    const behind = away < 0 ? undefined : this.mentionsIn(from + away, i)[0];
    if (behind) {
      const target = groundOf(behind);
      const others = [...this.mentionsIn(0, from + away).toReversed(), ...this.mentionsIn(i, Infinity)];
      const other = others
        .filter(({ name, thing }) => name || thing?.foot)
        .map(groundOf)
        .find((name) => name !== target);
      const known = this.ground.find((name) => name !== target);
      return this.measure(other ?? known ?? this.newGround(), target, size);
    }
    // What remains is the length of a ladder or a rope, told by a word such as "dài".
    const leaning = earlier.at(-1)?.thing;
    if (!leaning?.leans || !before.some(({ long }) => long)) return false;
    return this.span(leaning, size);
  }

  private readAngle(i: number): boolean {
    const { words, all: things } = this;
    // "dưới góc 50° và 40°"
    const goesOn = (k: number) =>
      k > 0 && !!words[k]?.angle && /^\s*(?:và|,)\s*$/u.test(this.between(words[k - 1]!, words[k]!));
    // Finds the whole run of angles that the number belongs to. For "góc 50° và 40°" start is at
    // 50° and next just after 40°, so both look at the same words before the run.
    let [start, next] = [i, i + 1];
    while (goesOn(start) && words[start - 1]!.angle) start -= 1;
    while (goesOn(next)) next += 1;
    const before = this.wordsBefore(start);
    const from = start - before.length;
    const { angle, end } = words[i]!;
    // An angle named by three letters is a fact as it stands.
    const named = before.findLast(({ is, long }) => !is && !long)?.names ?? "";
    if (named.length === 3) return !!this.facts.add(`góc ${named} = ${angle}`);
    const [size = "", minutes = ""] = angle.split(/°|độ/u);
    // "35°30'" becomes 35 + 30 / 60 = 35.5; without minutes nothing is added.
    const told = parseDecimal(size) + Number(minutes.replace(/\D/g, "")) / 60;
    // The clause around the number, up to 30 characters past it, since "với phương thẳng đứng"
    // often follows the angle.
    const around = this.text.slice(before[0]?.at ?? 0, end + 30).split(/[.;]/u, 1)[0]!;
    const degrees = FROM_UPRIGHT.test(around) ? 90 - told : told;
    const sees = before.findLastIndex(({ sees }) => sees);
    const isSeen = sees >= 0 || before.some(({ steep }) => steep);
    const leaning = this.mentionsIn(0, i).findLast(({ thing }) => thing?.leans)?.thing;
    if (leaning && !isSeen)
      return this.slope(this.nameOf(leaning, "foot"), this.nameOf(leaning, "top"), degrees);
    // "thấy đỉnh X với góc nâng 20° và chân Y với góc hạ 35°"
    const isMore = !!words[from - 1]?.angle && /^ và /u.test(this.text.slice(words[from - 1]!.end));
    // Just what is named after the word of seeing can be the target. An angle joined by "và" to
    // the one before needs no such word of its own.
    const seen = sees < 0 && !isMore ? [] : this.mentionsIn(from + Math.max(sees, 0), start);
    const targets = seen.filter(({ thing, end }) => thing && end);
    // With enough targets, each angle of the run takes its own: for "đỉnh A và chân B dưới góc 50°
    // và 40°", 50° goes to A and 40° to B. Otherwise the last target serves.
    const target =
      (targets.length >= next - start ? targets.slice(start - next)[i - start] : undefined) ?? targets.at(-1);
    const sentence = words.findLastIndex((word, k) => k < i && /[.;?]/.test(word.stop)) + 1;
    // "Đứng ở chân P của tòa nhà kia nhìn lên nóc M"
    const stand = this.mentionsIn(sentence, from + sees).findLast(({ name }) => name)?.name;
    // One who stands at the foot of one building and looks up at another sees from that foot. The
    // foot of the target itself is excluded, since no angle to its top could be formed there.
    if (
      target &&
      target.end !== "foot" &&
      stand &&
      stand !== target.thing?.foot &&
      this.all.some(({ leans, foot }) => !leans && foot === stand)
    )
      return this.slope(stand, this.pointOf(target, "top"), degrees);
    // The eye must be a raised point other than the target's own top. A person's top is added last
    // and therefore wins over names in the sentence, provided it is raised.
    const eye = this.mentionsIn(sentence, from + sees)
      .map((one) => one.name ?? one.thing?.top ?? "")
      .concat(things.find((one) => one.noun === "người" && (one.top || this.heights.has(one)))?.top ?? "")
      .findLast((name) => this.isRaised(name) && target?.thing?.top !== name);
    // The foot may be up there, too: on a roof.
    if (eye && target?.end === "foot" && !this.text.includes("hạ")) return false;
    if (eye && target) return this.slope(eye, this.pointOf(target, "top"), degrees);
    const uprights = things.filter(({ leans }) => !leans);
    const main =
      target?.thing ?? uprights.find(({ top }) => top) ?? uprights.find(({ noun }) => !SHORT.test(noun));
    if (!main) return false;
    const top = this.nameOf(main, "top");
    const facts = [...this.facts].join();
    // A place is open while it is no foot of a column with a top, and has no angle to this top
    // yet. So two angles are given to two places.
    const isOpen = (name: string) => !this.columnOf(name)?.top && !facts.includes(`góc ${top}${name}`);
    const near = this.mentionsIn(from, i).flatMap(({ name }) => name ?? []);
    const earlier = this.mentionsIn(0, i).flatMap(({ name }) => name ?? []);
    const open = this.level().filter(isOpen);
    const left = words.slice(i).filter((word) => word.angle).length;
    // An open place named beside the angle goes first, then one named earlier. An open place not
    // yet mentioned is taken just when there are enough for all angles left; if not, a new one is
    // made where the viewer moves or no place is known.
    const place = near.find((name) => open.includes(name)) ?? open.find((name) => earlier.includes(name));
    const isNew = this.level().length === 0 || MOVES.test(this.text);
    const seenFrom = place ?? (open.length >= left ? open[0] : isNew ? this.newGround() : undefined);
    return !!seenFrom && this.slope(seenFrom, top, degrees);
  }

  /** Between the level and the way from one point to another. */
  private slope(from: string, to: string, degrees: number): boolean {
    const { isRaised } = this;
    const size = String(Math.round(degrees * 1e4) / 1e4).replace(".", ",");
    // The raised point becomes high, whichever way one looks. So a depression from a tower to a
    // boat is told as the equal angle at the boat.
    const [low, high] = isRaised(from) && !isRaised(to) ? [to, from] : [from, to];
    // No angle can be told where both points coincide, nothing is raised, or the lower point is
    // the foot itself.
    if (!low || low === high || !isRaised(high) || this.below(high) === low) return false;
    let level = this.below(high);
    // Both ends are raised, as from a window to a roof. The angle then needs a point of the same
    // height on the other column; it is taken from levels or made, and goes into inner so that
    // tellColumns names it.
    if (isRaised(low)) {
      level = this.levels.get(low) ?? this.newName();
      const column = this.columnOf(high)!;
      column.inner = (column.inner ?? "") + level;
      this.facts.add(`${low}${level} nằm ngang`);
    }
    this.slopes.set(low, degrees);
    // The lower point is the vertex: from C to the top A above B, at 35.5 degrees, this reads "góc
    // ACB = 35,5°".
    this.facts.add(`góc ${high}${low}${level} = ${size}°`);
    return true;
  }

  /** All on the ground but the feet of columns */
  private level(): readonly string[] {
    // Names told in the text come first, in that order, and new ones after them. readAngle takes
    // the first open one, so the order decides which place gets an angle.
    const known = new Set([...this.ground, ...this.all.flatMap(({ foot }) => foot ?? [])]);
    const told = this.mentions.flatMap(({ name }) => name ?? []);
    return [...new Set([...told, ...known])].filter(
      (name) => known.has(name) && !this.columnOf(name)?.top && !MIDDLE(name).test(this.text),
    );
  }

  areOnGround = (names: string): boolean =>
    splitPointLabels(names).every((name) => this.ground.includes(name) || this.columnOf(name)?.foot === name);

  /** "Cho TF vuông góc với mặt đất AF"; nothing where all happens on a map. */
  tellColumns(): string | undefined {
    const { all: things, isUpright } = this;
    const isTold = ({ leans, top, foot }: Thing) => !leans && !!top && !!foot;
    // Things whose noun fits SHORT go first. filter has made a new list, so sorting does not
    // disturb the things themselves.
    const columns = things
      .filter(isTold)
      .sort((a, b) => Number(SHORT.test(b.noun)) - Number(SHORT.test(a.noun)));
    // Keyed by the foot, with the points between top and foot in the middle: top A, inner H and
    // foot B give "AHB". Of two things with one foot, the later one stays.
    const texts = new Map(columns.map(({ top, inner = "", foot }) => [foot!, `${top}${inner}${foot}`]));
    // Where a top has two feet, something was misunderstood.
    const areClear = new Set(columns.map(({ top }) => top)).size === texts.size;
    if (texts.size === 0 || !areClear || !isUpright) return undefined;
    const { near = "", far = "" } = first(NEAR_AND_FAR, this.text) ?? {};
    // The nearer place must see the top under the larger angle. If the far one has 40° and the
    // near one 30°, the scene was misread and nothing is told. Unknown angles pass, by the
    // defaults 0 and 90.
    if ((this.slopes.get(far) ?? 0) > (this.slopes.get(near) ?? 90)) return undefined;
    // Who sees it lower stands farther away.
    const level = this.level().toSorted((a, b) => (this.slopes.get(a) ?? 0) - (this.slopes.get(b) ?? 0));
    // The farthest place comes first, as it has the smallest angle. With C at 30° and D at 45°
    // before the foot B, the row is "CDB".
    const [start, ...others] = level;
    const feet = [...texts.keys()].join("");
    // "góc KAB = 55°, góc KBA = 40°": K is above AB.
    const isAbove = [level, level.toReversed()].every((ends) =>
      [...this.facts].some((fact) =>
        phrase`^góc ${columns[0]?.top ?? ""}${ends.join("")} = [1-8]?\d(?!\d)`.test(fact),
      ),
    );
    // The row of two shadows is used just when it holds every place and every foot.
    const isSunny = this.row !== "" && [...level, ...feet].every((name) => this.row.includes(name));
    const { name = "", one = "", two = "" } = first(BETWEEN, this.text) ?? {};
    // One place between two feet, as M between B and D: the row is then "BMD".
    const isBetween =
      level.length === 1 && start === name && [...feet].sort().join("") === [one, two].sort().join("");
    // What is told outright counts before what is guessed from words. For places on both sides,
    // the feet stand after the first place: C, D and the foot B give "CBD".
    const row = isSunny
      ? this.row
      : isBetween
        ? one + name + two
        : isAbove || ON_BOTH_SIDES.test(this.text)
          ? `${start ?? ""}${feet}${others.join("")}`
          : level.join("") + feet;
    // The middle point is told in words too where only the wording shows that there are two sides,
    // because the order of three letters alone does not say who lies between.
    const isParted =
      row.length === 3 &&
      !isSunny &&
      !isBetween &&
      !isAbove &&
      !this.text.includes("phía trên") &&
      ON_BOTH_SIDES.test(this.text);
    const between = isParted ? `. ${row[1]} nằm giữa ${row[0]} và ${row[2]}` : "";
    return `Cho ${[...texts.values()].join(" và ")} vuông góc với mặt đất ${row}${between}`;
  }
}
