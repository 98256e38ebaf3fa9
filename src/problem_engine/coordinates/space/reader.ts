/**
 * Reads a statement in coordinate space from left to right: things, and what is told of them. What is asked for is read like
 * what is given, since "tìm tọa độ hình chiếu H của A trên d" tells where H is.
 */
import { distance } from "../../../common/vec3";
import { all, gap, named, phrase } from "../../text/phrase";
import { applyRepairs, repair } from "../../text/repair";
import { END, LABEL, namesIn, run, said, say } from "../../text/say";
import { CLAIM_ENDS, CLAIM_OPENS } from "./claims";
import { Cursor } from "./cursor";
import type { Data } from "./data";
import { differences, type Measure, MeasureReader, sizeOf } from "./measures";
import { NounReader, type Things } from "./nouns";
import { on } from "./relations";
import { equalAt, rightAt, SHAPE_WORDS } from "./shapes";
import { Story } from "./story";
import type { Thing } from "./things";
import { MOST, VERBS } from "./verbs";

/** No statement in coordinates has more characters, equations not counted. */
const LONGEST = 3000;

/** Words that change nothing of what is told. */
const FILLERS = [
  repair(
    "luôn đi qua cả hai điểm cố định A, B → đi qua hai điểm A, B",
    say`(?<=\s)(?:cả|luôn luôn|luôn|phân biệt|cố định|cho trước|đã cho|nói trên|bất k[ìỳ]|tùy ý|di động|thay đổi|không thẳng hàng|không đồng phẳng|có bao nhiêu)${END} `,
    "",
  ),
];
/** "bán kính R", "giá trị của T", "V là thể tích" */
const SIZE = "(?:bán kính|đường kính|thể tích|diện tích|chu vi|biểu thức|giá trị|tổng|hiệu|tích|khoảng cách)";
const QUANTITIES = [
  say`${SIZE} (?:(?:lớn|nhỏ) nhất )?(?:của )?(?:biểu thức )?${named("name", LABEL)}${END}`,
  say`${named("name", LABEL)} (?:lần lượt )?(?:là|=) ${SIZE}`,
];
const NOT_ORIGIN = phrase`(?:[Tt]âm|[Gg]iao điểm|[Gg]ọi) O(?! là gốc)${END}|(?<!\p{L})O là (?!gốc)`;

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
const NEXT = say`(?:,|và${END})`;
const WITHIN = say`(?:trên|qua|từ|trong)${END}`;
const EXTREME_OF = say`giá trị (?:nhỏ|lớn) nhất của${END}`;
const SUM = say`(?:biểu thức|tổng|tích|hiệu|giá trị)${END}`;
const NAMED_SUM = phrase`[A-Z]~=(?=~[\d(|√A-Zv])`;
const EQUALS = say`(?:=|bằng${END})`;
/** "vuông cân tại A" */
const SPECIAL = say`(?:là tam giác )?${said("how", "vuông cân|vuông|cân")} (?:tại|ở|đỉnh) (?:đỉnh )?${named("corner", LABEL)}${END}`;
const TAKE = say`(?:lấy|chọn|cho|có|kẻ|vẽ|dựng|xét|viết)${END}`;
const IS_SHAPE = say`(?:là|thành)(?: một)? (?:hình|tam giác|tứ diện)${gap(30, ".;,⟨⟩A-Z\\d")}(?=~(?:[.;,\d⟨]|cạnh|tâm|có|và|với|$|[A-Z]))`;
const SIDE = say`(?:có )?(?:độ dài )?cạnh(?: đều)?(?: bằng)?${END}`;
const FIGURE_AT = phrase`${said("before", "(?:(?:hình|khối|tam|tứ|bình|lập|lăng)[^.;,⟨⟩A-Z]{0,30} )?")}~\(?${named("apex", "(?:[A-Z]['\\d]?\\.)?")}${run("corners", 3, 8)}(?:\.${run("top", 3, 4)})?\)?`;

class StoryReader {
  private readonly nouns: NounReader;
  private readonly measures: MeasureReader;

  constructor(
    private readonly cursor: Cursor,
    private readonly story: Story,
    data: Data["data"],
  ) {
    this.nouns = new NounReader(cursor, story, data);
    this.measures = new MeasureReader(cursor, story, () => this.nouns.one());
  }

  read(): void {
    const { cursor, nouns } = this;
    let subjects: Things = [];
    /** "Mặt cầu (S) có tâm thuộc d và đi qua A": the last subject can't go through A, but the one before it. */
    let former: Things = [];
    let held: Things = [];
    while (!cursor.isDone) {
      const claim = cursor.take(CLAIM);
      if (claim) this.story.claim(claim.text === CLAIM_OPENS);
      if (claim || cursor.take(STOP)) {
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
      if (this.verbs(former)) continue;
      const frame = this.frame();
      if (frame) {
        held = frame;
        continue;
      }
      if (nouns.attempt(() => this.figure())) continue;
      const from = cursor.at;
      const found = nouns.noun();
      if (found) {
        // "H và điểm M' đối xứng với M": the second is described anew.
        const isBare = BARE.test(cursor.text.slice(from, from + 4));
        for (const thing of found) for (const holder of held) this.story.require(on(thing, holder));
        // "M, N thuộc d": of both.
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
      subjects = [];
    }
  }
  private isListed = false;
  private isTold = (thing: Thing | undefined): boolean => !!thing && this.story.told.includes(thing);

  /** All verbs that follow; null when there is none. */
  private verbs(subjects: Things): Things | null {
    const { nouns, measures, cursor } = this;
    if (subjects.length === 0) return null;
    return nouns.attempt(() => {
      const isInTurn = nouns.take(IN_TURN);
      for (const { word, read } of VERBS) {
        const next = nouns.attempt(() => {
          const found = cursor.take(word);
          nouns.isTold = true;
          return found && read({ nouns, measures, subjects, isInTurn }, found);
        });
        nouns.isTold = false;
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
        isLeast: !/lớn|dài|max|gtln/i.test(most.text),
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

  /** "tam giác ABC vuông tại A", "ABCD là hình bình hành" */
  private figure(): boolean {
    const { cursor, story, nouns, measures } = this;
    const found = cursor.take(FIGURE_AT);
    if (!found) return false;
    const corners = nouns.points(`${found.apex}${found.corners}${found.top}`);
    const later = cursor.take(IS_SHAPE);
    const kind = `${found.before} ${later?.text ?? ""}`;
    const told = SHAPE_WORDS.find(({ word, count }) => count === corners.length && kind.search(word) >= 0);
    if (told) story.require({ things: corners, misses: (at) => told.holds(corners.map(at)) });
    story.shape({ corners, isSolid: corners.length > 4 || /diện|chóp/i.test(kind) });
    const side = nouns.attempt(() => nouns.take(SIDE) && measures.sum());
    const [a, b] = corners;
    if (side && a && b)
      story.require({
        things: [a, b, ...side.things],
        misses: (at) => [distance(at(a), at(b)) - Number(side.at(at))],
      });
    if (corners.length === 3)
      for (let more = true; more; ) {
        const right = cursor.take(SPECIAL);
        more = right !== undefined;
        const at = right ? namesIn(found.corners).indexOf(right.corner) : -1;
        if (!right || at < 0) break;
        for (const holds of [/vuông/i.test(right.how) && rightAt(at), /cân/i.test(right.how) && equalAt(at)])
          if (holds) story.require({ things: corners, misses: (look) => holds(corners.map(look)) });
      }
    return true;
  }
}
