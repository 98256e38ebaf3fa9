/**
 * Lines that are called by a letter alone: "a // b, c cắt a tại A". Where the first mention of one says no noun, it gets its own, so that
 * every reader knows it as a line from there on.
 */
import { NAME_END, NAME_START, POINT } from "../../text/labels";
import { about, all, before, named, phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";

/** "a", "d1", "d'", "xy", "xx'" */
const LINE = `${NAME_START}(?:[a-z][\\d'′]?|[t-z]{2}['′]?)${NAME_END}`;
const MENTIONED = about((name: string) => phrase`${NAME_START}${name}${NAME_END}`);

/** What another line does is a sentence of its own. */
const SEPARATE = "~,~(?:đường thẳng )?";
const RELATED = "(?://|∥|⊥|(?:song song|vuông góc)(?: với)?)";
/** Where a sentence, or a part of one, begins. */
const OPENS = "(?:^~|[.;,:]\\s|(?:[Cc]ho|[Vv]ẽ|[Kk]ẻ|[Dd]ựng|[Bb]iết|và|có)\\s)";
const DOES = `(?=~(?://|∥|⊥|⊂)| (?:song song|vuông góc|(?:không )?cắt|tiếp xúc|(?:đi )?qua|tạo với)(?!\\p{L}))`;
/** "A không thuộc d", "c cắt a" */
const HELD = `(?:${LINE}~(?:${RELATED}|cắt)~|${POINT()} (?:không )?(?:thuộc|nằm (?:trên|ngoài)) |${POINT()}~[∈∉]~)`;
const COUNTS = ["", "", "hai", "ba", "bốn"];
/** "ba đường thẳng a, b, ": the third one is still to come. */
const COUNTED = phrase`${named("count", "hai|ba|bốn|các")} (?:đường thẳng|tiếp tuyến|tia)(?: song song| phân biệt)? ${named("lines", `(?:${LINE}~(?:,|và)~){1,4}`)}$`;
const isOfList = (earlier: string): boolean =>
  all(COUNTED, before(earlier, earlier.length)).some(
    ({ count, lines }) => count === "các" || lines.split(/,|và/u).length <= COUNTS.indexOf(count),
  );

export const BARE_LINES: readonly Repair[] = [
  repair(
    "a // b, c cắt a tại A, M thuộc d → đường thẳng a // đường thẳng b. Đường thẳng c cắt a tại A, M thuộc đường thẳng d",
    phrase`(?:(?<=${OPENS})${named("subject", LINE)}${DOES}|(?<=${HELD})${named("object", LINE)}|${SEPARATE}${named("another", LINE)}${DOES})`,
    ({ subject, object, another, text, at }, whole) => {
      const earlier = whole.slice(0, at) + (another && ", ");
      const isKnown = MENTIONED(subject || object || another).test(earlier) || isOfList(earlier);
      if (isKnown) return text;
      return another ? `. Đường thẳng ${another}` : `đường thẳng ${text}`;
    },
  ),
];
