/** Noun phrases are taken whole: how many there are, the noun, what tells it from others, and the names that it gets. */
import { namesIn } from "../../text/say";
import type { Kind } from "./lexicon";
import { NOWHERE, SORTS } from "./lexicon";
import { areSame, type Ref, type Scene, type Spot, type Thing } from "./scene";
import type { Word } from "./words";

/**
 * What a phrase was found to mean, with the half-open range of words it took. The refs may be
 * empty: an "idle" item only says that its words are dealt with and point at nothing.
 */
export interface Item {
  readonly sign: Word["sign"] | "ref" | "level" | "plumb" | "face" | "shape" | "alike";
  readonly refs: readonly Ref[];
  /** "3 m và 5 m" */
  readonly values: readonly number[];
  /** Its words */
  readonly from: number;
  /**
   * Index of the first word after the phrase, so reading can go on from here.
   */
  readonly to: number;
  /** What its words say to readers of geometry */
  readonly text?: string;
}

/**
 * A noun with all that was told about it, before anything is looked up or added among the things
 * of the scene. readNoun fills it, and thingsOf or readShadow turns it into things.
 */
interface Noun {
  readonly word: Word;
  readonly sort: string;
  /**
   * 1 for the first, 2 for the second and so on; 0 when no order was told.
   */
  readonly order: number;
  /**
   * One entry for each name, with one spot for "A" and two for "AB"; namesAt takes no longer ones.
   */
  readonly names: readonly (readonly Spot[])[];
  readonly count: number;
  /**
   * True after "một", which speaks of something not met before; thingsOf then does not fall back
   * on the last thing of this sort.
   */
  readonly isNew: boolean;
  /** "mỗi dây" */
  readonly isAll?: boolean;
  readonly to: number;
}

const speakOf = (refs: readonly Ref[], from: number, to: number): Item => ({
  sign: "ref",
  refs,
  values: [],
  from,
  to,
});
const refsTo = (things: readonly Thing[]): readonly Ref[] => things.map((thing) => ({ thing }));

/**
 * Nouns that stand for a part of something and not for the thing itself. Each has its row in
 * OWNERS, which readPart relies on when it looks for an owner.
 */
const PARTS = /^(?:top|foot|end|inner|eye|centre)$/;
/**
 * Which kinds of things can have each part. A part told without its owner is given only to a thing
 * of these kinds.
 */
const OWNERS: Readonly<Partial<Record<Kind, RegExp>>> = {
  top: /^(?:post|wall|way|round|person)$/,
  foot: /^(?:post|wall|way|person|round)$/,
  centre: /^round$/,
  end: /^(?:way|post|shadow)$/,
  inner: /^(?:post|wall)$/,
  eye: /^person$/,
};
/**
 * After a place noun these point back to the place that the story was at last.
 */
const AGAIN = /^(?:này|đó|ấy)$/u;
const LINE = /^(?:đoạn|tia|cạnh|đường thẳng|đường chéo|đoạn đường)$/u;
/** After these, names that are parted by commas alone are one list. */
const LISTS = /^(?:lần lượt|cùng|đều|thẳng hàng|tương ứng|theo thứ tự|nằm trên|không)$/u;

/**
 * Signs of words that go on with a clause after a name. When one follows a list parted by commas,
 * the last names may be the subject of that clause and not members of the list; see namesAt.
 */
const BEGINS =
  /^(?:be|far|high|long|on|at|see|have|lean|touch|make|between|middle|below|above|go|square|slant|noun)$/;

/**
 * Reads one noun phrase at a time from a fixed list of words. Reading is not free of effects: it
 * adds things to the scene, names them and merges spots, so phrases should be read in the order of
 * the story. What was read before decides whether "cột" is a known post or a new one.
 */
export class Phrases {
  constructor(
    private readonly words: readonly Word[],
    private readonly scene: Scene,
  ) {}

  /** Where the story was last */
  place?: Spot;
  /**
   * While this is set, things that thingsOf makes are marked as asked. A later "một …" may then
   * claim such a thing, as long as it has no name yet, instead of adding a second one.
   */
  isQuestion = false;

  /**
   * Gives undefined where no phrase can be read. The order of the cases matters: narrow readings
   * come first, since the general one near the end would take the same noun and add a thing for
   * it. The item starts at `from`, so the count words before the noun belong to it.
   */
  read(from: number): Item | undefined {
    const start = this.skipCounts(from);
    const word = this.words[start.at];
    if (!word) return undefined;
    // At most one word that tells nothing may stand between the word for a line and its name.
    // Without a name there, the index is just the next word and the test below fails.
    const line = LINE.test(word.text) ? this.afterIdle(start.at + 1, 1) : start.at;
    if (this.words[line]?.sign === "name")
      return this.readNames(
        from,
        line,
        start.count,
        line > start.at ? word.text.replace("đoạn đường", "đoạn") : "",
      );
    if (word.sign === "proper") return this.readPerson(from, start.at);
    // "một sợi nữa": another one of them
    const last = this.scene.things.findLast(({ kind }) => kind === "way");
    if (
      word.sign === "order" &&
      /^(?:sợi|chiếc|cái|thanh)$/u.test(this.words[start.at - 1]?.text ?? "") &&
      last
    )
      return speakOf([{ thing: this.scene.add("way", last.head, { order: 2 }) }], from, start.at + 1);
    // "một quầy giải khát": whatever it is, it has a place.
    if (word.sign === "idle" && !NOWHERE.test(word.text)) {
      // A place that was met before is found by its word alone. A new one is added only after
      // "một" and only when the word before the whole phrase says from, to, at or the like; other
      // idle words would fill the scene with places.
      const known = this.scene.things.find(({ kind, head }) => kind === "spot" && head === word.text);
      const isThere = /^(?:from|to|far|at|between|and|see)$/.test(this.words[from - 1]?.sign ?? "");
      if (known || (start.isNew && isThere))
        return speakOf([{ thing: known ?? this.scene.add("spot", word.text) }], from, start.at + 1);
    }
    const foot = word.sign === "project" ? this.readFoot(from, start.at) : undefined;
    if (foot) return foot;
    if (word.sign !== "noun") return undefined;
    const { noun = "here" } = word;
    // "Một người đứng ở A …, dùng giác kế đặt tại C": that is where his eyes are.
    const isHeld =
      word.head === "giác kế" &&
      this.words
        .slice(0, from)
        .some(
          ({ sign }, i, before) =>
            sign === "at" && before.slice(i, i + 4).some((next) => next.sign === "name"),
        );
    const holder = isHeld ? this.scene.things.findLast(({ kind }) => kind === "person") : undefined;
    if (holder) {
      // His top is now a point of its own, so he counts as having height, just as when readPart
      // meets his eyes.
      holder.isTall = true;
      return speakOf([{ spot: holder.top, thing: holder }], from, start.at + 1);
    }
    // Who flies a plane is where it is.
    const plane =
      word.text.toLowerCase() === "phi công" && this.scene.things.findLast(({ kind }) => kind === "air");
    if (plane) return speakOf([{ thing: plane }], from, start.at + 1);
    // "nhà hai bạn"
    const dweller = /^(?:ngôi |căn )?nhà$/iu.test(word.text) ? this.skipCounts(start.at + 1) : undefined;
    // The houses of two or more people stand for the people: the house word is passed over, and
    // the item is widened back to `from` so that it is not read again.
    if (dweller && dweller.count > 1 && this.words[dweller.at]?.noun === "person") {
      const told = this.read(start.at + 1);
      if (told) return { ...told, from };
    }
    // "Hai bạn Nam và Hùng"
    const isCalled = [1, 3].every((ahead) => this.words[start.at + ahead]?.sign === "proper");
    // The names stand one and three words after the noun, with the joining word between them.
    // Reading starts at the first name, so each person is found by name and not just by the count.
    if (noun === "person" && start.count > 1 && isCalled) return this.readPerson(from, start.at + 1);
    const next = this.words[this.skipCounts(start.at + 1).at];
    // "Trên mái một ngôi nhà có cột ăng-ten"
    if (/^mái$/iu.test(word.text) && next?.noun === "post") return this.readPart(from, start);
    // Parts other than the inner ones skip this step, as readPart looks for a round owner by
    // itself. For the rest it has to come before readNoun, or a circle that is already known would
    // be added again under another noun.
    const circle = PARTS.test(noun) && noun !== "inner" ? undefined : this.readRound(from, start);
    if (circle) return circle;
    if (PARTS.test(noun)) return this.readPart(from, start);
    if (noun === "here") return this.readPlace(from, start);
    if (noun === "middle") return this.readMiddle(from, start);
    // "thành hồ DE", "mép K": only the name counts.
    if (/^(?:rim|land)$/.test(noun)) {
      // Only one or two letters count as a name here, and not those before "=", which open an
      // equation. A longer name is left to the cases below, where land becomes a shape.
      const named = this.skipLand(start.at + 1);
      if (
        this.words[named]?.sign === "name" &&
        namesIn(this.words[named]!.text).length < 3 &&
        this.words[named + 1]?.text !== "="
      )
        return this.readNames(from, named, start.count, "");
    }
    const told = this.readNoun(start);
    const round = this.scene.things.findLast(({ kind }) => kind === "round");
    const [chord] = told.names;
    // A chord needs a circle met earlier and both of its ends. It is noted beside the thing
    // itself, which is still made at the end of this method.
    if (round && /^dây(?: cung)?$/u.test(word.text) && chord?.length === 2)
      this.scene.chords.push({ round, ends: [chord[0]!, chord[1]!] });
    const put = (refs: readonly Ref[], sign: Item["sign"] = "ref", text?: string): Item => ({
      sign,
      refs,
      values: [],
      from,
      to: told.to,
      ...(text !== undefined && { text }),
    });
    // The ground gives only its points and never becomes a thing: "AB" turns into one pair and "A"
    // into one spot.
    if (noun === "level") return put(told.names.flatMap(pairOf), "level", "mặt đất");
    if (noun === "land")
      return this.words[told.to]?.sign === "name" ? put([], "geometry", "tứ giác") : put([], "idle");
    if (noun === "rim") return put([], "idle");
    if (noun === "plumb") return put(told.names.flatMap(pairOf), "plumb");
    // A shadow goes its own way because it must be tied to what casts it; thingsOf alone knows
    // nothing of owners.
    if (noun === "shadow") return this.readShadow(from, told);
    return put(refsTo(this.thingsOf(told)));
  }

  /** "bồn hoa hình tròn", "mép bàn", "bờ hồ": once something is round, its edge and the thing itself are that circle. */
  private readRound(from: number, start: { at: number; count: number; isNew: boolean }): Item | undefined {
    const word = this.words[start.at]!;
    const rounds = this.scene.things.filter(({ kind }) => kind === "round");
    const put = (refs: readonly Ref[], to: number): Item => speakOf(refs, from, to);
    // An edge with a name of its own is not taken as the circle, so that read can use the name.
    if (word.noun === "rim" && this.words[start.at + 1]?.sign === "name") return undefined;
    if (word.noun === "rim" || (word.noun === "bank" && /^bờ/u.test(word.text))) {
      const next = this.words[start.at + 1]?.sign === "of" ? start.at + 2 : start.at + 1;
      // What follows may itself be round, such as the table of "mép bàn". If it is not, the last
      // circle of the scene is meant, and with no circle at all the phrase is left to the other
      // readings.
      const owner = /^(?:noun|sort|count)$/.test(this.words[next]?.sign ?? "")
        ? this.readRound(next, this.skipCounts(next))
        : undefined;
      const last = rounds.at(-1);
      return owner ? { ...owner, from } : last ? put([{ thing: last }], start.at + 1) : undefined;
    }
    if (/^ống$/u.test(word.text) && rounds.length > 0) return put([{ thing: rounds.at(-1)! }], start.at + 1);
    const isNoun = /^(?:land|spot|round|here|inner)$/.test(word.noun!);
    let to = start.at + 1;
    // Looks past up to four filler words for a second noun that tells the shape, so "X … là đường
    // tròn" is seen as one statement about X.
    while (to < start.at + 5 && /^(?:idle|sort|have|be|of|count)$/.test(this.words[to]?.sign ?? "")) to += 1;
    const after = this.words[to];
    // "cây cầu vòm có dạng một cung tròn CD"
    if (
      word.noun === "round" &&
      word.head !== "đường tròn" &&
      after?.noun === "round" &&
      after.head !== "đường tròn" &&
      to > start.at + 1
    ) {
      const shape = this.read(to);
      if (shape) return { ...shape, from };
    }
    // "đường tròn tâm I": the one that has this centre
    const centre =
      this.words[start.at + 1]?.noun === "centre" && this.words[start.at + 2]?.sign === "name"
        ? this.words[start.at + 2]!.text
        : "";
    // A round thing keeps its centre in `top`. The name may sit on the spot that this one was
    // merged into, hence the look through `same`.
    const same = centre.length > 0 ? rounds.find(({ top }) => (top.same ?? top).name === centre) : undefined;
    if (same) return put([{ thing: same }], start.at + 3);
    const isTold =
      // "vòng quay ở công viên là đường tròn"
      !/^(?:at|in)$/.test(this.words[from - 1]?.sign ?? "") &&
      word.noun !== "here" &&
      isNoun &&
      word.head !== "đường tròn" &&
      after?.head === "đường tròn";
    if (isTold) {
      // The circle is kept under the head of the thing's own noun. When the story names that thing
      // again, the search by head below finds this circle.
      const thing = this.scene.add("round", word.head!, {});
      return put([{ thing }], to + 1);
    }
    const known = isNoun ? rounds.findLast(({ head }) => head === word.head) : undefined;
    // A noun that is not itself round counts only if a circle was made from the same head before.
    // With a name after it, it is read as an ordinary noun.
    if (word.noun !== "round")
      return known && this.words[start.at + 1]?.sign !== "name"
        ? put([{ thing: known }], start.at + 1)
        : undefined;
    // "đường tròn" after something else that is round
    const hasOther = centre.length > 0 && rounds.some(({ top }) => (top.same ?? top).name);
    // A bare "đường tròn" means the one circle there is. It is not taken so after "một", with a
    // count above one, when several circles are known, or when it tells a centre while the known
    // circle has another one.
    if (!hasOther && !start.isNew && rounds.length === 1 && start.count === 1)
      return put([{ thing: rounds[0]! }], start.at + 1);
    return undefined;
  }

  /** "hai phía của chân đường cao AH": below what is so high */
  private readFoot(from: number, at: number): Item | undefined {
    const [top, foot] = namesIn(this.words[at + 1]?.text ?? "").map((name) => this.scene.spotOf(name));
    // With "AH", A has to be the top of something tall that is already in the scene; H is then
    // merged with its foot. If no such thing is known, the phrase gives nothing.
    const column = this.scene.things.find((one) => one.isTall && !!top && areSame(one.top, top));
    if (this.words[at + 1]?.sign !== "name" || !foot || !column) return undefined;
    this.scene.merge(column.foot, foot);
    return speakOf([{ spot: foot }], from, at + 2);
  }

  private skipLand(from: number): number {
    let at = from;
    while (/^(?:land|rim)$/.test(this.words[at]?.noun ?? "")) at += 1;
    return at;
  }

  /** "trung điểm I của đoạn CD" */
  private readMiddle(from: number, { at, count }: { at: number; count: number }): Item | undefined {
    const own = this.namesAt(at + 1, count);
    const next = Math.max(own.to, at + 1);
    const line = this.read(this.words[next]?.sign === "of" ? next + 1 : next);
    const names = own.names.flat();
    const lines =
      line?.refs.filter(({ pair, thing }) => pair ?? (thing && /^(?:way|shadow)$/.test(thing.kind))) ?? [];
    // Each thing read must be a segment, a way or a shadow. If even one of them is something else,
    // no middle is noted, since names and lines are matched by position.
    if (!line || lines.length === 0 || lines.length !== line.refs.length) return undefined;
    const refs = lines.map(({ pair, thing }, i): Ref => {
      const spot = names[i] ?? {};
      // The ends are worked out only when asked for, because a later phrase may still give the
      // thing its two names. Until then its foot and top serve as the ends.
      this.scene.middles.push({ spot, ends: () => pair ?? thing!.pair ?? [thing!.foot, thing!.top] });
      return { spot };
    });
    return speakOf(refs, from, line.to);
  }

  /**
   * Walks over count and sort words to the noun. The largest count wins, with 1 if none is told,
   * and the last count word alone decides isNew. Words for lines stop it although they can be
   * sorts, as read has to see them. Past the end of the words it stops too.
   */
  private skipCounts(from: number): { at: number; count: number; isNew: boolean } {
    let [at, count, isNew] = [from, 1, false];
    for (; ; at += 1) {
      const { sign, text = "", value = 1 } = this.words[at] ?? {};
      if (sign === "count") [count, isNew] = [Math.max(count, value), text.toLowerCase() === "một"];
      else if (sign !== "sort" || LINE.test(text)) break;
    }
    return { at, count, isNew };
  }

  /** Past at most `most` words that tell nothing, where a name follows them */
  private afterIdle(from: number, most: number): number {
    // If no name follows, the starting index is given back and nothing is skipped, so callers must
    // still test for a name there.
    let at = from;
    while (at < from + most && /^(?:idle|sort)$/.test(this.words[at]?.sign ?? "")) at += 1;
    return this.words[at]?.sign === "name" ? at : from;
  }

  /** "A và B", "AB, CD": of one length each */
  private namesAt(from: number, count: number): { names: Spot[][]; to: number } {
    // isSure marks names that surely belong to the list: the first one, and those joined by "và"
    // or "cùng với". A name after a bare comma stays in doubt until the words after the list are
    // known.
    const listed: { name: Spot[]; to: number; isSure: boolean }[] = [];
    const length = namesIn(this.words[from]?.text ?? "").length;
    for (let at = from; this.words[at]?.sign === "name"; ) {
      const letters = namesIn(this.words[at]!.text);
      // The first name sets the length: after "AB" a lone "C" ends the list. Names of three
      // letters or more are never taken, so "ABC" gives an empty list and `to` stays at `from`.
      if (letters.length !== length || length > 2) break;
      const isSure = listed.length === 0 || /^(?:và|cùng với)$/u.test(this.words[at - 1]!.text);
      listed.push({ name: letters.map((letter) => this.scene.spotOf(letter)), to: at + 1, isSure });
      at += 1;
      // Commas and joining words are passed over, but ";" ends the list. The `to` of each entry
      // lies right after its name, so a comma at the end is not taken.
      while (/^(?:stop|and)$/.test(this.words[at]?.sign ?? "") && this.words[at]?.text !== ";") at += 1;
    }
    const last = listed.findLastIndex(({ isSure }) => isSure);
    const end = listed.at(-1)?.to ?? from;
    // "H, K là chân các đường vuông góc" opens a clause; "tại A, B là ngọn cây" begins another one.
    const opens = /^(?:stop|open|idle|given|and|sort|of|project|use)?$/.test(
      this.words[from - 1]?.sign ?? "",
    );
    const isList =
      count > 1 ||
      opens ||
      LISTS.test(this.words[end]?.text ?? "") ||
      !BEGINS.test(this.words[end]?.sign ?? "");
    // In "tại A, B là ngọn cây" two names are listed and only A is sure, so `last` is 0 and the
    // slice keeps A alone. B stays unread and can open the next clause. With "A và B" both are
    // sure and both are kept.
    const kept = isList ? listed : listed.slice(0, last + 1);
    return { names: kept.map(({ name }) => name), to: kept.at(-1)?.to ?? from };
  }

  private readNames(from: number, at: number, count: number, line: string): Item | undefined {
    const { names, to } = this.namesAt(at, count);
    if (names.length === 0) return undefined;
    const refs = names.map(([one, two]): Ref => (two ? { pair: [one!, two], line } : { spot: one! }));
    // Only a single point moves the story to a new place. A list or a segment leaves the last
    // place as it was, for a later "ở đó".
    if (refs.length === 1 && refs[0]!.spot) this.place = refs[0]!.spot;
    return speakOf(refs, from, to);
  }

  /**
   * Gathers the noun, its sort, its order and its names without adding any thing. Callers may
   * still change the result first, as readPart does when the letters belong to the parts and not
   * to their owners.
   */
  private readNoun({ at, count, isNew }: { at: number; count: number; isNew: boolean }): Noun {
    let word = this.words[at]!;
    let to = at + 1;
    // "cây cột điện": the second noun tells more.
    if (
      /^(?:cây|ngọn|con|tòa|người|nhà)$/iu.test(word.text) &&
      this.words[to]?.noun &&
      !PARTS.test(this.words[to]!.noun!)
    ) {
      word = this.words[to]!;
      to += 1;
    }
    // The last fitting word inside the noun itself wins. Sorts that follow only fill an empty
    // place, while the name of a person replaces whatever was there.
    let sort = word.text.split(" ").findLast((own) => SORTS.has(own)) ?? "";
    let order = 0;
    // Takes in words as long as they tell which thing is meant, including further nouns, which add
    // nothing by themselves. A part, a place noun or a noun after an order word starts something
    // else and ends the loop.
    for (; to < this.words.length; to += 1) {
      const next = this.words[to]!;
      if (next.sign === "order") order = next.value!;
      else if (SORTS.has(next.text)) sort ||= next.text;
      else if (
        next.sign === "opposite" &&
        word.noun === "post" &&
        !/^(?:noun|name|sort|count)$/.test(
          this.words[this.words[to + 1]?.sign === "with" ? to + 2 : to + 1]?.sign ?? "",
        )
      )
        order = 2;
      else if (next.sign === "proper") sort = next.text;
      // "từ ga dưới A lên ga trên B"
      else if (
        word.noun === "spot" &&
        /^(?:dưới|trên)$/u.test(next.text) &&
        this.words[to + 1]?.sign === "name"
      )
        order = next.text === "dưới" ? 1 : 2;
      else if (
        next.sign !== "noun" ||
        next.noun === "here" ||
        // "bóng cây" is a shadow of its tree.
        word.noun === "shadow" ||
        this.words[to - 1]!.sign === "order" ||
        PARTS.test(next.noun!)
      )
        break;
    }
    // "hai cột thẳng đứng AB và CD"
    let upright = to;
    // Looks past at most two idle words for "thẳng đứng". A name right after it belongs to the
    // post or wall only if it has more than one letter; otherwise the name is sought from `to` on.
    while (upright < to + 2 && this.words[upright]?.sign === "idle") upright += 1;
    const isUpright = /^(?:post|wall)$/.test(word.noun!) && this.words[upright]?.sign === "upright";
    const named =
      isUpright && this.words[upright + 1]?.sign === "name" && this.words[upright + 1]!.text.length > 1
        ? upright + 1
        : this.afterIdle(to, 3);
    const isOwn = this.words[named]?.sign === "name" && this.words[named + 1]?.text !== "=";
    // A name before "=" is most likely one side of an equation, so it is taken only when it stands
    // directly after the noun.
    const isGiven = this.words[named]?.sign === "name" && (isOwn || named === to);
    const { names, to: end } = isGiven ? this.namesAt(named, count) : { names: [], to };
    const isAll = /^(?:mỗi|cả|các|những|từng)$/iu.test(this.words[at - 1]?.text ?? "");
    return { word, sort, order, names, count, isNew, isAll, to: names.length > 0 ? end : to };
  }

  /** The things that were spoken of, or new ones */
  private thingsOf(
    { word, sort, order, names, count, isNew, isAll }: Noun,
    isPart = false,
  ): readonly Thing[] {
    // "Quả bóng bay … quả bóng"
    const flying = this.scene.things.find((one) => one.kind === "air" && /bóng/u.test(one.word ?? ""));
    if (/^(?:quả |trái )?bóng$/iu.test(word.text) && flying) return [flying];
    // A place with a name of two letters has two ends, so it is handled as a post. With a single
    // letter it remains a spot.
    const isTower = word.noun === "spot" && names.some(({ length }) => length === 2);
    const { noun: kind = "spot", head = "" } = isTower ? { ...word, noun: "post" as const } : word;
    // The first letter is made small so that the same noun at the start of a sentence still
    // matches the wording kept in `word`.
    const said = word.text.charAt(0).toLowerCase() + word.text.slice(1);
    // "ngọn hải đăng … chân đèn"
    const isLighthouse = ({ word: own = "" }: Thing) => head === "đèn" && /đăng|đèn biển/u.test(own);
    // People, movers, flying things and banks match by kind alone, whatever noun is used for them.
    // A sort parts two things only if both have one, so a person without a name may turn out to be
    // "Nam" later.
    const isAlike = (thing: Thing) =>
      thing.kind === kind &&
      (thing.head === head || isLighthouse(thing) || /^(?:person|mover|air|bank)$/.test(kind)) &&
      // "phố AD … đại lộ": two sorts of roads
      !(
        kind === "way" &&
        thing.word &&
        thing.word !== said &&
        thing.word !== head &&
        said !== head &&
        thing.pair &&
        names.length === 0
      ) &&
      (!sort || !thing.sort || sort === thing.sort);
    const known = this.scene.things.filter(isAlike);
    if (kind === "bank") {
      // There is one bank at most: each mention adds its points to the same thing.
      const bank = known[0] ?? this.scene.add(kind, head);
      bank.on.push(...names.flat());
      return [bank];
    }
    const add = (own: { sort: string; order?: number }): Thing => {
      // Even after "một", a thing first met in a question and still without a name is used again,
      // since the two mentions speak of the same thing.
      const loose = isNew ? known.find((thing) => thing.isAsked && !this.isNamed(thing)) : undefined;
      const thing = loose ?? this.scene.add(kind, head, own);
      thing.word ??= said;
      thing.isAsked = this.isQuestion;
      return thing;
    };
    if (names.length > 0 && !isPart)
      return names.map((name) => {
        // Tells whether a name could still belong to a thing. Once it has a pair, both letters of
        // "AB", or the one letter of "A", must be in that pair. Without a pair, a single letter
        // fails only if the thing already has another lone letter.
        const isFree = (thing: Thing) =>
          thing.pair
            ? name.length === 2
              ? name.every((own) => thing.pair!.includes(own))
              : thing.pair.includes(name[0]!)
            : name.length === 2 || !thing.lone || thing.lone === name[0];
        const isIt = (thing: Thing) => isFree(thing) && (!this.isNamed(thing) || this.hasName(thing, name));
        // From the surest match to the weakest: a thing that has this name, one without a pair
        // that has one of the two letters, then the last one still free for it, and at last a new
        // one. So "cột AB" after "chân cột B" finds the post whose foot is B.
        const thing =
          known.find((one) => this.hasName(one, name)) ??
          // "chân cột B … cột AB"
          (name.length === 2
            ? known.find((one) => !one.pair && name.some((own) => this.hasName(one, [own])))
            : undefined) ??
          (isNew ? undefined : known.findLast(isIt)) ??
          add({ sort, order });
        this.scene.call(thing, name);
        return thing;
      });
    if (order > 0) {
      // A known order comes first, then the position among the known ones. "Thứ hai" with two
      // known posts gives known[1]; with only one known post it adds a second.
      const own =
        known.find((thing) => thing.order === order) ??
        (known.length >= order ? known[order - 1] : undefined);
      return [own ?? add({ sort, order })];
    }
    if (isAll && known.length > 1) return known;
    if (count > 1 && known.length >= count) return known.slice(-count);
    // Things made together are numbered from 1, so that a later "cây thứ hai" finds its tree by
    // order.
    if (count > 1)
      return Array.from({ length: count }, (_, i) => this.scene.add(kind, head, { sort, order: i + 1 }));
    // "ngôi nhà", "tòa nhà": each is called as before.
    const last = isNew ? undefined : (known.findLast((thing) => thing.word === said) ?? known.at(-1));
    // The same wording goes before the latest mention: after "ngôi nhà" and "tòa nhà", a later
    // "ngôi nhà" is the first of them again.
    return [last ?? add({ sort })];
  }
  private isNamed = ({ pair, lone, top, foot }: Thing): boolean =>
    !!(pair || lone || (top.same ?? top).name || (foot.same ?? foot).name);
  /**
   * Every letter of the name must be one of the pair, the lone letter, or an end of the thing,
   * also through a merged spot. A single letter of "AB" is therefore enough.
   */
  private hasName = ({ pair, lone, top, foot }: Thing, name: readonly Spot[]): boolean =>
    name.every(
      (own) =>
        pair?.includes(own) || lone === own || [top, foot].some((end) => end === own || end.same === own),
    );

  /**
   * Expects a name of a person at `at` and takes any more that are joined to it by an "and" word.
   * The names are passed on as sorts, so two people with different names are never taken for one.
   */
  private readPerson(from: number, at: number): Item {
    let to = at + 1;
    const people = [this.words[at]!.text];
    while (this.words[to]?.sign === "and" && this.words[to + 1]?.sign === "proper") {
      people.push(this.words[to + 1]!.text);
      to += 2;
    }
    const word: Word = { sign: "noun", text: "", at: 0, noun: "person", head: "người" };
    const refs = people.flatMap((sort) =>
      refsTo(this.thingsOf({ word, sort, order: 0, names: [], count: 1, isNew: false, to })),
    );
    return speakOf(refs, from, to);
  }

  /** "đỉnh A của tháp", "chân cột B", "hai gốc cây" */
  private readPart(from: number, { at, count }: { at: number; count: number }): Item | undefined {
    const { noun = "top" } = this.words[at]!;
    // Nouns that reach here without being a part, such as "mái", count as the top.
    const part = PARTS.test(noun) ? noun : "top";
    let to = at + 1;
    // "đầu dưới", but "nhìn nóc dưới góc 36°"
    while (
      /^(?:này|kia|còn lại|dưới|trên|thứ hai)$/u.test(this.words[to]?.text ?? "") &&
      !/^(?:một|các|hai|góc)/u.test(this.words[to + 1]?.text ?? "")
    )
      to += 1;
    // "Đầu dưới", "đầu kia" and the like mean the other end, which is the foot of the thing;
    // without such a word the end is its top.
    const isOther = /kia|còn lại|dưới|thứ hai|cuối/u.test(
      this.words
        .slice(at, to)
        .map((word) => word.text)
        .join(" "),
    );
    let names: readonly Spot[][] = [];
    const named = this.namesAt(to, count);
    if (named.names.length > 0 && named.names[0]!.length === 1) ({ names, to } = named);
    const legs = this.scene.things.filter(({ kind, head }) => kind === "way" && head === part);
    // Two letters after a part, as in "hai chân AB, CD", name bars and not points. They become
    // ways with the part as their head, and the next case finds them again when "hai chân" comes
    // without names.
    if (named.names.length > 0 && named.names[0]!.length === 2 && part !== "centre") {
      const word: Word = { sign: "noun", text: "", at: 0, noun: "way", head: part };
      const things = this.thingsOf({ word, sort: "", order: 0, names: named.names, count, isNew: false, to });
      return speakOf(refsTo(things), from, named.to);
    }
    if (count > 1 && legs.length >= count && names.length === 0)
      return speakOf(refsTo(legs.slice(-count)), from, to);
    // "nóc và chân một cột ăng-ten"
    if (
      names.length < 2 &&
      this.words[to]?.sign === "and" &&
      /^(?:top|foot)$/.test(this.words[to + 1]?.noun ?? "")
    ) {
      // In "nóc và chân một cột" the owner follows the second part, so that one is read first and
      // its owner is then used for both. A name told with the first part is merged into its own
      // end.
      const both = this.readPart(from, { at: to + 1, count });
      const owner = both?.refs[0]?.thing;
      if (owner && names[0]) this.scene.merge(part === "foot" ? owner.foot : owner.top, names[0][0]!);
      if (both && owner && both.refs.length === 1)
        return {
          ...both,
          refs: [{ spot: part === "foot" ? owner.foot : owner.top, thing: owner }, ...both.refs],
        };
    }
    const start = this.skipCounts(this.words[to]?.sign === "of" ? to + 1 : to);
    const next = this.words[start.at];
    let owners: readonly Thing[] = [];
    const circle =
      next?.sign === "noun" && OWNERS[part]?.test("round") ? this.readRound(start.at, start) : undefined;
    // A place can have a top or a foot as well; below it is turned into a post so that it has two
    // ends.
    const isOwner = (kind?: Kind) =>
      !!kind && (!!OWNERS[part]?.test(kind) || (kind === "spot" && /^(?:top|foot)$/.test(part)));
    if (circle) [owners, to] = [circle.refs.flatMap(({ thing }) => thing ?? []), circle.to];
    else if (part === "end" && next?.noun === "shadow") {
      // "đầu bóng của người"
      const shadow = this.read(start.at);
      if (shadow) [owners, to] = [shadow.refs.flatMap(({ thing }) => thing ?? []), shadow.to];
    } else if (next?.sign === "proper" || (next?.sign === "noun" && isOwner(next.noun))) {
      // "ba chân cọc A, B, C"
      const plain =
        next.sign === "proper"
          ? undefined
          : this.readNoun({ ...start, count: part === "end" ? start.count : Math.max(start.count, count) });
      const told =
        plain &&
        (plain.word.noun === "spot" ? { ...plain, word: { ...plain.word, noun: "post" as const } } : plain);
      const ownNames = told?.names ?? [];
      // Letters after the owner belong to the parts if none stood before it: in "chân cột B" it is
      // the foot that is called B. So the owner is looked up without names, and the letters are
      // moved to `names`.
      const isHis = names.length === 0 && ownNames.length > 0 && ownNames[0]!.length === 1;
      owners = told
        ? this.thingsOf(
            isHis
              ? { ...told, names: [], count: Math.max(count, ownNames.length) }
              : // "hai đầu của một cây cầu"
                { ...told, count: part === "end" && told.isNew ? 1 : Math.max(count, told.count) },
          )
        : this.readPerson(start.at, start.at).refs.flatMap(({ thing }) => thing ?? []);
      if (isHis) names = ownNames as Spot[][];
      to = told ? told.to : start.at + 1;
    } else if (next?.sign === "name" && this.words[to]?.sign === "of") {
      // "đỉnh của AB"
      const pair = namesIn(next.text).map((letter) => this.scene.spotOf(letter));
      const owner = this.scene.things.find((thing) => this.hasName(thing, pair));
      if (owner && pair.length === 2) [owners, to] = [[owner], start.at + 1];
    }
    // "nóc D của nó"
    if (next?.text === "nó" && this.words[to]?.sign === "of" && /^(?:top|foot)$/.test(part)) {
      owners = this.scene.things.filter(({ kind }) => kind === "post").slice(-1);
      to = start.at + 1;
    }
    const wanted = Math.max(count, names.length);
    const [only] = names;
    // "đỉnh A của tòa nhà thấp hơn": the one that has this name
    const holder =
      only && owners.length === 1 && wanted === 1 && !owners[0]!.pair?.includes(only[0]!)
        ? this.scene.things.find(({ kind, pair }) => kind === owners[0]!.kind && pair?.includes(only[0]!))
        : undefined;
    if (holder) owners = [holder];
    // "hai chân B và D" of what has these names
    const held = names.map(([name]) =>
      this.scene.things.find(({ kind, pair }) => isOwner(kind) && pair?.includes(name!)),
    );
    if (owners.length === 0 && names.length > 1 && held.every((thing) => thing)) owners = held as Thing[];
    const own = this.scene.things.find(({ kind, pair }) => isOwner(kind) && only && pair?.includes(only[0]!));
    if (owners.length === 0 && own && wanted === 1) owners = [own];
    const isFree = ({ kind, top, foot, pair }: Thing) => {
      if (kind === "round") return !!OWNERS[part]!.test(kind);
      // An end that already has another name is not free, so the part goes to a thing where this
      // name can still fit.
      const end = part === "foot" ? foot : top;
      const name = (end.same ?? end).name;
      const isHeld = !only || !name || name === only[0]!.name;
      return (
        OWNERS[part]!.test(kind) && isHeld && !(only && pair && !pair.includes(only[0]!) && part !== "inner")
      );
    };
    if (owners.length === 0) {
      const all = this.scene.things.filter(isFree);
      // "nhìn nóc": not that of who looks
      const high = all.filter((one) => one.kind !== "person");
      const free = part === "top" && high.length > 0 ? high : all;
      // "đầu trên" is that of a ladder, "đỉnh đầu" that of whoever stands there.
      const kind = /^đỉnh đầu/u.test(this.words[at]!.text) ? "person" : "way";
      const own = /đầu/u.test(this.words[at]!.text)
        ? this.scene.things.filter((one) => one.kind === kind)
        : [];
      // With no owner told, the latest fitting things are taken, as many as there are parts. For a
      // top, a person is used only if nothing else fits.
      owners = (own.length > 0 ? own : free).slice(-wanted);
      if (kind === "person") for (const owner of own) owner.isTall = true;
    }
    if (owners.length === 0 && part === "eye") owners = [this.scene.add("person", "người")];
    if (owners.length === 0 && part === "inner") owners = [this.scene.add("post", "nhà")];
    // Named ends can do without an owner: their names alone become the refs further down. Any
    // other part without an owner cannot be read.
    if (owners.length === 0 && (names.length === 0 || part !== "end")) return undefined;
    // "đầu P … đầu Q" of a plank PQ
    const [whole] = owners;
    // The name is already one of the thing's two ends, so it is used directly. Going on would
    // merge it with the top or foot, chosen only by the wording.
    if (part === "end" && wanted === 1 && only && whole?.pair?.includes(only[0]!))
      return speakOf([{ spot: only[0]!, thing: whole }], from, to);
    const isBoth = part === "end" && wanted > 1 && owners.length === 1;
    const ends = isBoth
      ? [owners[0]!.top, owners[0]!.foot]
      : owners.map((owner) => {
          if (part === "inner") return this.scene.hasBroken ? owner.top : this.innerOf(at);
          // "ngọn cây chạm đất", once it has broken
          if (part === "top" && this.scene.hasBroken && owner.kind === "post") return (owner.tip ??= {});
          if (owner.kind === "round" && part !== "centre")
            return part === "top" ? (owner.summit ??= {}) : (owner.nadir ??= {});
          if (part === "eye") owner.isTall = true;
          if (owner.kind === "way" && /^chân$/iu.test(this.words[at]!.text))
            this.scene.soles.push(owner.foot);
          // "Thang trượt xuống vị trí PQ, đầu thang P …"
          const [end, [now] = []] = [part === "foot" || isOther ? "foot" : "top", names[0]] as const;
          const was = (owner[end].same ?? owner[end]).name ?? owner.pair?.map(({ name }) => name).join("");
          // After a slide, a new letter names the new position and must not be merged with the old
          // end. For a ladder AB, "đầu thang P" has `was` without P, so P goes to moved.top and A
          // and B stay as they were.
          if (this.scene.hasSlid && owner.kind === "way" && now && was && !was.includes(now.name!))
            return ((owner.moved ??= {})[end] ??= now);
          return part === "foot" || isOther ? owner.foot : owner.top;
        });
    const refs = (ends.length > 0 ? ends : names.flat()).map((spot, i): Ref => {
      // The pair already had this letter before the break. Merging it with the tip would make the
      // old top and the point on the ground one spot.
      const name = names[i]?.[0];
      // "cây AB gãy tại C, ngọn cây B chạm đất tại D": that is what it was.
      const isOld = name && owners[i]?.tip === spot && owners[i]?.pair?.includes(name);
      if (name && !isOld) this.scene.merge(spot, name);
      const thing = owners[isBoth ? 0 : i];
      return { spot, ...(thing && { thing }) };
    });
    // Comes after all merges of this phrase, so the scene is brought in line once with every new
    // name in place.
    this.scene.settle();
    return speakOf(refs, from, to);
  }

  /** "trên cành cây … đặt thang lên cành cây": the same one */
  private innerOf(at: number): Spot {
    // The words of the part are the key. "Một" or "hai" before it starts a fresh spot that
    // replaces the one kept, while any other mention gets the same spot again.
    const key = this.words[at]!.text.toLowerCase();
    const isNew = /^(?:một|hai)$/iu.test(this.words[at - 1]?.text ?? "");
    const spot = (isNew ? undefined : this.scene.places.get(key)) ?? {};
    this.scene.places.set(key, spot);
    return spot;
  }

  /** "vị trí A", "chỗ bạn ấy đứng", "từ đó" */
  private readPlace(from: number, { at, count }: { at: number; count: number }): Item {
    // "góc phố G"
    const past =
      /^(?:way|land|rim|wall)$/.test(this.words[at + 1]?.noun ?? "") && this.words[at + 2]?.sign === "name"
        ? at + 2
        : this.afterIdle(at + 1, 2);
    const named = this.namesAt(past, count);
    // "vị trí O của trường học"
    const behind = this.words[named.to]?.sign === "of" ? this.read(named.to + 1) : undefined;
    const [whose, called] = [behind?.refs[0]?.thing, named.names[0]];
    if (whose && !whose.pair && called?.length === 1 && behind?.refs.length === 1) {
      // A place that is said to be "of" something gives its letter to that thing, so "vị trí O của
      // trường học" yields the school, now called O. A thing with a pair is left alone, as its two
      // letters already name its ends.
      this.scene.call(whose, called);
      return { ...behind, from };
    }
    if (
      named.names.length > 0 &&
      (past < at + 2 || named.names[0]!.length === 1 || this.words[at + 1]?.sign !== "noun")
    )
      return this.readNames(from, past, count, "")!;
    // A bare "góc" is an angle and not a place, so it must not add a spot.
    if (this.words[at]!.text === "góc") return { sign: "idle", refs: [], values: [], from, to: at + 1 };
    const next = this.words[at + 1]?.sign === "of" ? at + 2 : at + 1;
    const owner = /^(?:noun|sort|proper)$/.test(this.words[next]?.sign ?? "") ? this.read(next) : undefined;
    // "Chỗ" of someone is where that one is, so the refs of the owner stand for the place.
    if (owner && owner.refs.length > 0) return { ...owner, from };
    if (AGAIN.test(this.words[at + 1]?.text ?? "") && this.place)
      return speakOf([{ spot: this.place }], from, at + 2);
    const isCalled = /^điểm \p{L}/u.test(this.words[at]!.text);
    const known = isCalled ? this.scene.places.get(this.words[at]!.text) : undefined;
    const spot = known ?? {};
    // Points told by the same words share one spot throughout the story; other unnamed places get
    // a new spot at each mention.
    if (isCalled) this.scene.places.set(this.words[at]!.text, spot);
    return speakOf([{ spot }, ...Array.from({ length: count - 1 }, () => ({ spot: {} }))], from, at + 1);
  }

  private readShadow(from: number, told: Noun): Item {
    let { to } = told;
    const start = this.skipCounts(this.words[to]?.sign === "of" ? to + 1 : to);
    const next = this.words[start.at];
    let owners: readonly Thing[] = [];
    if (
      (next?.sign === "noun" && /^(?:post|person|wall)$/.test(next.noun!)) ||
      next?.sign === "proper" ||
      (next?.sign === "name" && this.words[to]?.sign === "of")
    ) {
      // "bóng của người EC": the name is that of the shadow.
      const isOfIt =
        told.names.length === 0 && next.noun === "person" && this.words[start.at + 1]?.sign === "name";
      const named = isOfIt ? this.namesAt(start.at + 1, 1) : undefined;
      const who = named?.names[0]?.length === 2 ? this.thingsOf({ ...told, word: next }) : [];
      if (named && who.length > 0) {
        // Each owner has one shadow: the one already tied to it is sought before a new one is
        // made, here and again below.
        const shadow = this.scene.things.find((thing) => thing.owner === who[0]) ?? this.shadowOf(who[0]!);
        this.scene.call(shadow, named.names[0]!);
        return speakOf([{ thing: shadow }], from, named.to);
      }
      const owner = this.read(start.at);
      owners =
        owner?.refs.flatMap(
          ({ thing, pair }) =>
            thing ?? this.scene.things.find((one) => pair && this.hasName(one, pair)) ?? [],
        ) ?? [];
      if (owner && owners.length > 0) to = owner.to;
    }
    if (/^(?:nó|mình)$/u.test(next?.text ?? "") && this.words[to]?.sign === "of") {
      owners = this.scene.things.filter(({ kind }) => /^(?:post|person)$/.test(kind)).slice(-1);
      to = start.at + 1;
    }
    // "Cây sào cao 1,5 m có bóng dài …": not that of the tree before it
    const last = this.words.slice(0, from).findLastIndex(({ noun }) => /^(?:post|person)$/.test(noun ?? ""));
    // Reads the last post or person again, starting at the noun itself. A "một" before it is thus
    // not seen, and the known thing is found instead of a new one being added.
    const subject = owners.length === 0 && last >= 0 ? this.read(last)?.refs[0]?.thing : undefined;
    const isOther = this.scene.things.some(
      ({ kind, owner }) => kind === "shadow" && owner && owner !== subject,
    );
    const isSecond = this.words.slice(0, from).some(({ noun }) => noun === "shadow");
    // The subject is used only when shadows could be mixed up: another thing has one already, or a
    // shadow was spoken of before. Otherwise thingsOf picks the shadow without tying it to anyone.
    if (subject && (isOther || isSecond)) owners = [subject];
    const shadows =
      owners.length > 0
        ? owners.map(
            (owner) => this.scene.things.find((thing) => thing.owner === owner) ?? this.shadowOf(owner),
          )
        : this.thingsOf(told);
    // Names go to the shadows by position, and names beyond the last shadow are dropped. When
    // there is no owner, thingsOf has already given out the names.
    if (owners.length > 0)
      for (const [i, name] of told.names.entries()) if (shadows[i]) this.scene.call(shadows[i], name);
    return speakOf(refsTo(shadows), from, to);
  }
  private shadowOf(owner: Thing): Thing {
    const shadow = this.scene.add("shadow", "bóng");
    shadow.owner = owner;
    // A shadow starts where its owner stands, so the two feet are one spot; a name given to either
    // is the name of both.
    this.scene.merge(shadow.foot, owner.foot);
    return shadow;
  }
}

/**
 * Two spots make one pair, one makes a single spot, and an empty name gives no ref, so flatMap
 * simply leaves it out.
 */
const pairOf = ([one, two]: readonly Spot[]): Ref[] =>
  one && two ? [{ pair: [one, two] }] : one ? [{ spot: one }] : [];
