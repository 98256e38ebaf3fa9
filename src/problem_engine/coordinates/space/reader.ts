/**
 * Reads a statement in coordinate space from left to right: things, and what is told of them. What is asked for is read like
 * what is given, since "tìm tọa độ hình chiếu H của A trên d" tells where H is.
 */
import { all, named, phrase } from "../../text/phrase";
import { applyRepairs, repair } from "../../text/repair";
import { END, LABEL, say } from "../../text/say";
import { CLAIM_ENDS, CLAIM_OPENS } from "./claims";
import { Cursor } from "./cursor";
import type { Data } from "./data";
import { FigureReader } from "./figures";
import { differences, type Measure, MeasureReader, sizeOf } from "./measures";
import { NounReader, type Things } from "./nouns";
import { on } from "./relations";
import { Story } from "./story";
import type { Thing } from "./things";
import { isGreatest, MOST, VERBS } from "./verbs";

/** No statement in coordinates has more characters, equations not counted. */
const LONGEST = 3000;

/** Words that change nothing of what is told. */
const FILLERS = [
  repair(
    "luôn đi qua cả hai điểm cố định A, B → đi qua hai điểm A, B",
    say`(?<=\s)(?:cả|luôn luôn|luôn|phân biệt|cố định|cho trước|đã cho|nói trên|bất k[ìỳ]|tùy ý|di động|thay đổi|không thẳng hàng|không đồng phẳng|có bao nhiêu)${END} `,
    "",
  ),
  repair(
    "chiều dương các trục Ox, Oy → các tia Ox, Oy",
    say`(?:chiều|phần|nửa trục) dương (?:của )?(?:các )?(?:trục )?(?:tọa độ )?(?=O[xyz])`,
    "các tia ",
  ),
  repair("trục x'Ox → trục Ox", phrase`${named("axis", "[xyz]")}'~(?=O[xyz])`, ""),
];
/** "bán kính R", "giá trị của T", "V là thể tích" */
const SIZE = "(?:bán kính|đường kính|thể tích|diện tích|chu vi|biểu thức|giá trị|tổng|hiệu|tích|khoảng cách)";
const QUANTITIES = [
  say`${SIZE} (?:(?:lớn|nhỏ) nhất )?(?:của )?(?:biểu thức )?${named("name", LABEL)}${END}`,
  say`${named("name", LABEL)} (?:lần lượt )?(?:là|=) ${SIZE}`,
];
/** "hình vuông ABCD tâm O" */
const NOT_ORIGIN = phrase`(?:[Gg]iao điểm|[Gg]ọi) O(?! là gốc)${END}|(?:hình|tam giác|đáy)(?! cầu)[^.;]{0,30} tâm O${END}|(?<!\p{L})O là (?!gốc)`;

export function readStory({ prose: told, data }: Data): Story {
  const prose = applyRepairs(told.slice(0, LONGEST), FILLERS);
  const quantities = QUANTITIES.flatMap((form) => all(form, prose).map(({ name }) => name));
  const story = new Story(!NOT_ORIGIN.test(prose), new Set(quantities));
  new StoryReader(new Cursor(prose), story, data).read();
  story.finish();
  return story;
}

const CLAIM = phrase`[${CLAIM_OPENS}${CLAIM_ENDS}]`;
const BARE = /^\(?(?:[A-ZΔα-ω]|[a-z]\d?'?(?!\p{L}))/u;
const STOP = phrase`[.;:?!]`;
const JOINS = say`(?:,|(?:và|đồng thời|đồng thời có|sao cho|để|biết|biết rằng|thỏa mãn|thoả mãn|luôn|nhưng|lần lượt|theo thứ tự)${END})`;
const IN_TURN = say`(?:lần lượt|theo thứ tự)${END}`;
const WORD = phrase`[\p{L}\d]{1,30}|[^]`;
const AND_ALSO = say`(?:,|(?:và|đồng thời|nhưng)${END}){1,2}`;
const NEXT = say`(?:,|và${END})`;
const AMONG = say`trong (?:số )?(?:tất cả )?(?:các )?(?=đường thẳng|mặt phẳng|mặt cầu)`;
const WITHIN = say`(?:trên|qua|từ|trong)${END}`;
const EXTREME_OF = say`giá trị (?:nhỏ|lớn) nhất của${END}`;
const SUM = say`(?:biểu thức|tổng|tích|hiệu|giá trị|độ dài đoạn thẳng|độ dài đoạn|độ dài|đoạn thẳng|đoạn)${END}`;
const NAMED_SUM = phrase`[A-Z]~=(?=~[\d(|√A-Zv])`;
const EQUALS = say`(?:=|bằng${END})`;
const TAKE = say`(?:lấy|chọn|cho|có|kẻ|vẽ|dựng|xét|viết)${END}`;

class StoryReader {
  private readonly nouns: NounReader;
  private readonly measures: MeasureReader;
  private readonly figures: FigureReader;

  constructor(
    private readonly cursor: Cursor,
    private readonly story: Story,
    data: Data["data"],
  ) {
    this.nouns = new NounReader(cursor, story, data);
    this.measures = new MeasureReader(cursor, story, () => {
      const [one, others] = this.nouns.pair() ?? [];
      return one && others?.length === 1 ? [one, others[0]!] : null;
    });
    this.figures = new FigureReader(this.nouns, this.measures);
    this.nouns.tellMore = (thing, isBrief) => this.tellAll(thing, isBrief);
  }

  read(): void {
    const { cursor, nouns } = this;
    let subjects: Things = [];
    /** "Mặt cầu (S) có tâm thuộc d và đi qua A": the last subject can't go through A, but the one before it. */
    let former: Things = [];
    let held: Things = [];
    /** "Trong các đường thẳng đi qua A, …": one of them is what comes next. */
    let chosen: Thing | null = null;
    while (!cursor.isDone) {
      const claim = cursor.take(CLAIM);
      if (claim) this.story.claim(claim.text === CLAIM_OPENS);
      if (claim || cursor.take(STOP)) {
        nouns.isOpening = true;
        nouns.latest = [];
        subjects = [];
        former = [];
        held = [];
        continue;
      }
      if (nouns.attempt(() => this.relation())) continue;
      const next = this.verbs(subjects);
      if (next) {
        if (next !== subjects) former = subjects;
        subjects = next;
        continue;
      }
      // "A thuộc đường thẳng d có vectơ chỉ phương u"
      if (this.verbs(former) ?? this.verbs(nouns.latest)) continue;
      const among = nouns.attempt(() => nouns.take(AMONG) && nouns.one());
      if (among) {
        chosen = among;
        continue;
      }
      const frame = this.frame();
      if (frame) {
        held = frame;
        continue;
      }
      if (nouns.attempt(() => this.figures.read())) continue;
      const from = cursor.at;
      const found = nouns.noun();
      if (found) {
        // "H và điểm M' đối xứng với M": the second is described anew.
        const isBare = BARE.test(cursor.text.slice(from, from + 4));
        if (chosen?.kind === found[0]?.kind && chosen) {
          this.story.equate(found[0]!, chosen);
          chosen = null;
        }
        for (const thing of found) for (const holder of held) this.story.require(on(thing, holder));
        // "M, N thuộc d": of both.
        nouns.isOpening = false;
        const last = this.isListed && isBare ? subjects.at(-1) : undefined;
        if (last) former = [...subjects, ...found];
        // "A(1; 2; 3) và M thuộc (P)": A is told already.
        const isAlike = last?.kind === found[0]?.kind && this.isTold(last) === this.isTold(found[0]);
        subjects = last && isAlike ? former : found;
        this.isListed = nouns.take(NEXT);
        if (!this.isListed) continue;
        continue;
      }
      this.isListed = false;
      if (cursor.take(JOINS)) continue;
      cursor.take(WORD);
      nouns.isOpening = false;
      subjects = [];
    }
  }
  private isListed = false;
  private isTold = (thing: Thing | undefined): boolean => !!thing && this.story.told.includes(thing);

  /** All that follows about a thing, and nothing of what comes after. */
  private tellAll(thing: Thing, isBrief = false): boolean {
    const { nouns } = this;
    let subjects: Things | null = [thing];
    let count = 0;
    while (subjects) {
      const before: Things = subjects;
      subjects = nouns.attempt(() => {
        if (count > 0 && !isBrief) nouns.take(JOINS);
        return this.verbs(before);
      });
      if (subjects) count += 1;
    }
    return count > 0;
  }

  /** The next verb; null when there is none. */
  private verbs(subjects: Things): Things | null {
    const { nouns, measures, cursor } = this;
    if (subjects.length === 0) return null;
    return nouns.attempt(() => {
      const isInTurn = nouns.take(IN_TURN);
      const context = { nouns, measures, subjects, isInTurn };
      for (const { word, read } of VERBS) {
        const next = nouns.attempt(() => {
          const found = cursor.take(word);
          if (!found) return null;
          const told = nouns.attempt(() => read(context, found));
          if (told || !nouns.take(AND_ALSO)) return told;
          // "vuông góc và cắt d"
          return this.verbs(subjects) && nouns.share(() => read(context, found));
        });
        if (next) return next;
      }
      return null;
    });
  }

  /** "Trên d lấy", "Qua A kẻ": what holds the next things, or lies on them. */
  private frame(): Things | null {
    const { nouns } = this;
    return nouns.attempt(() => {
      if (!nouns.take(WITHIN)) return null;
      const things = nouns.group();
      return things.length > 0 && nouns.take(TAKE) && things;
    });
  }

  /** "MA = 2MB", "MA + MB nhỏ nhất" */
  private relation(): boolean {
    const { cursor, measures, story } = this;
    const asked = cursor.take(EXTREME_OF);
    cursor.take(SUM);
    cursor.take(NAMED_SUM);
    const first = measures.sum();
    if (!first) return false;
    const most = asked ?? cursor.take(MOST);
    if (most) {
      story.aim({
        things: first.things,
        isLeast: !isGreatest(most.text),
        sizeOf: (at) => (first.isLength ? sizeOf(first.at(at)) ** 2 : Number(first.at(at))),
      });
      return first.things.length > 0;
    }
    let [before, isTold]: [Measure, boolean] = [first, false];
    while (cursor.take(EQUALS)) {
      const next = this.nouns.attempt(() => measures.sum());
      if (!next) break;
      const [one, other] = [before, next];
      story.require({
        things: [...one.things, ...other.things],
        misses: (at) => differences(one, other, at),
      });
      [before, isTold] = [next, true];
    }
    const order = isTold ? undefined : cursor.sign("<", ">");
    const limit = order && measures.sum();
    if (limit) {
      const sign = order === "<" ? -1 : 1;
      story.choose({
        things: [...first.things, ...limit.things],
        holds: (at) => sign * (Number(first.at(at)) - Number(limit.at(at))) > 0,
      });
      return true;
    }
    return isTold && !(first.isPlain && before.isPlain);
  }
}
