/** A story cut into words of the lexicon, names, sizes and stops. */
import {
  CLASSIFIERS,
  COUNTS,
  type Entry,
  entryOf,
  GIVEN_NAMES,
  IDLE,
  type Kind,
  LONGEST,
  ORDERS,
  type Relation,
} from "./lexicon";

/**
 * A token and what it means. Wherever value stands for a measure it is already converted, so a
 * reader need not look at the unit in text again.
 */
export interface Word {
  readonly sign:
    | Relation
    | "noun"
    | "geometry"
    | "name"
    | "letter"
    | "length"
    | "turn"
    | "speed"
    | "time"
    | "clock"
    | "heading"
    | "asked"
    | "number"
    | "count"
    | "sort"
    | "order"
    | "proper"
    | "idle"
    | "end";
  readonly text: string;
  /** Where it stands in the story */
  readonly at: number;
  readonly noun?: Kind;
  readonly head?: string;
  /** In metres, degrees, metres a minute or minutes; also how many there are */
  readonly value?: number;
}

/**
 * Dots or spaces between groups of three digits are tried first, so "1.200" is twelve hundred
 * while "1.5" and "1,5" are one and a half. A root may follow, as in "3√2".
 */
export const NUMBER = String.raw`\d{1,3}(?:[ .]\d{3})+(?!\d)|\d+(?:[.,]\d+)?(?:√\d+)?`;
const METRES = new Map(
  Object.entries({
    km: 1000,
    "ki-lô-mét": 1000,
    kilômét: 1000,
    "kilô-mét": 1000,
    "hải lí": 1852,
    "hải lý": 1852,
    m: 1,
    mét: 1,
    dm: 0.1,
    "đề-xi-mét": 0.1,
    cm: 0.01,
    "xăng-ti-mét": 0.01,
    "xen-ti-mét": 0.01,
    mm: 0.001,
    inch: 0.0254,
    feet: 0.3048,
    bước: 0.5,
  }),
);
/**
 * Longer units come first, so that "mét" and "mm" are tried before the bare "m" they begin with.
 */
export const UNIT = [...METRES.keys()].toSorted((a, b) => b.length - a.length).join("|");
const MINUTES = new Map([
  ["giờ", 60],
  ["tiếng", 60],
  ["h", 60],
  ["phút", 1],
  ["giây", 1 / 60],
  ["s", 1 / 60],
]);
/** An eighth of a turn apart, with the clock */
export const QUARTERS = ["bắc", "đông bắc", "đông", "đông nam", "nam", "tây nam", "tây", "tây bắc"];
/** In degrees against the clock, from the east */
function headingOf(quarter: string): number {
  const at = QUARTERS.indexOf(quarter.toLowerCase());
  // The list runs with the clock and headings against it, hence the minus. Past "tây nam" the
  // index is taken back by 8 to stay within half a turn: "tây" is 6, so 90 - 45 · (6 - 8) = 180,
  // and "nam" is 4, so -90.
  return 90 - 45 * (at > 5 ? at - 8 : at);
}
/**
 * "đông bắc" has to be tried before "đông", or its second word would be left over. Each word may
 * begin with a small or a capital letter.
 */
const QUARTER = QUARTERS.toSorted((a, b) => b.length - a.length)
  .map((quarter) => quarter.replace(/(?<=^| )\p{L}/gu, (letter) => `[${letter}${letter.toUpperCase()}]`))
  .join("|");

/**
 * The first alternative that fits wins, so the order matters: speeds, headings, clocks, times,
 * lengths and angles stand before the plain number, which would otherwise take their digits.
 * Characters that fit none are skipped.
 */
const TOKEN = new RegExp(
  [
    String.raw`(?<speed>${NUMBER})\s*(?<by>${UNIT})(?:\s*\/\s*|\s+(?:một|mỗi)\s+)(?<per>giờ|phút|giây|h|s)(?!\p{L})`,
    String.raw`(?:hướng )?(?<pole>[NS])\s?(?<off>\d+(?:[.,]\d+)?)\s?°\s?(?<aside>[EW])(?!\p{L})`,
    // "theo hướng 210°", as all readers say "S30°W"
    String.raw`(?:(?:theo |về )?hướng )(?<north>\d{1,3}(?:[.,]\d+)?)\s?°(?! (?:so )?với (?!(?:cùng )?(?:vận )?tốc))`,
    String.raw`(?:(?:theo |về )?(?:hướng|phía) (?:chính )?|chính )(?<quarter>(?:${QUARTER}))(?!\p{L})`,
    String.raw`(?<clock>(?:[Ll]úc|[Đđ]ến|[Vv]ào)(?: lúc)?(?: đúng)?) (?<hour>\d+)\s*(?:giờ|h)(?: ?(?<past>\d+)(?: phút)?)?(?: (?:sáng|trưa|chiều|tối|cùng ngày))*(?!\p{L})`,
    String.raw`(?<time>${NUMBER}|nửa|một|hai|ba)\s*(?<unit>giờ|tiếng|phút|giây)(?! (?:đầu|chiều|sáng))(?!\p{L})`,
    String.raw`(?<length>${NUMBER})\s*(?<metre>${UNIT})(?![\p{L}²³/])`,
    String.raw`(?<turn>${NUMBER})\s*(?:°|độ(?!\p{L}))(?:\s*(?<minutes>\d+)\s*['′])?`,
    String.raw`(?<asked>bao nhiêu(?: (?:mét|ki-lô-mét|km|m|cm|độ|xăng-ti-mét|hải lí))?|bao xa|mấy (?:mét|m|độ)|(?<=độ (?:cao|sâu) )nào)(?!\p{L})`,
    String.raw`(?<number>${NUMBER})(?:\s*[%²])?`,
    String.raw`(?<name>(?:[A-Z]['′]?\d?)+)(?!\p{L})`,
    String.raw`(?<line>[a-z]['′])(?!\p{L})`,
    String.raw`(?<ray>[A-Z][txz]|(?!My|Vy|Ly|Ky|Uy|Ty)[A-Z]y)(?!\p{L})`,
    String.raw`(?<word>\p{L}+(?:-\p{L}+)*)`,
    "(?<end>[.?!;…]+)",
    "(?<sign>[,:()=⊥∥]|//)",
  ].join("|"),
  "gu",
);

export const metresOf = (size: string, unit: string): number => numberOf(size) * METRES.get(unit)!;
const numberOf = (text: string): number => {
  const told: Record<string, number> = { nửa: 0.5, một: 1, hai: 2, ba: 3 };
  // Separators of thousands go only if the whole text is grouped that way, so the dot of "1.5"
  // stays. "3√2" is split into 3 and 2 and becomes 3 · √2 ≈ 4.24.
  const [whole = "", root] = (/^\d{1,3}(?:[ .]\d{3})+$/.test(text) ? text.replace(/[ .]/g, "") : text)
    .replace(",", ".")
    .split("√");
  return told[text] ?? Number(whole) * Math.sqrt(Number(root ?? 1));
};

/** "Cột đèn AB cao 6 m" → cột đèn, AB, cao, 6 m */
export function wordsOf(text: string): readonly Word[] {
  const found = [...text.normalize("NFC").matchAll(TOKEN)];
  const words: Word[] = [];
  for (let i = 0; i < found.length; ) {
    const { 0: said, groups: part = {}, index: at } = found[i]!;
    const put = (sign: Word["sign"], value?: number) =>
      words.push({ sign, at, text: said, ...(value !== undefined && { value }) });
    // Steps past this token before it is read. A word may take more tokens, which is why readWord
    // gets i - 1 and its count is added less one.
    i += 1;
    // Metres a minute: 30 km/h is 30 · 1000 / 60 = 500.
    if (part.speed) put("speed", (numberOf(part.speed) * METRES.get(part.by!)!) / MINUTES.get(part.per!)!);
    else if (part.pole) {
      // The angle is told from north or south and kept from the east. For S30°W, up is 60 and the
      // heading -(180 - 60) = -120, the same as 90 - 210 for "hướng 210°".
      const up = 90 - numberOf(part.off!);
      put("heading", (part.pole === "N" ? 1 : -1) * (part.aside === "E" ? up : 180 - up));
    } else if (part.north) put("heading", 90 - (numberOf(part.north) % 360));
    else if (part.quarter) put("heading", headingOf(part.quarter));
    else if (part.hour) put("clock", 60 * Number(part.hour) + Number(part.past ?? 0));
    else if (part.time) put("time", numberOf(part.time) * MINUTES.get(part.unit!)!);
    else if (part.length) put("length", numberOf(part.length) * METRES.get(part.metre!)!);
    else if (part.turn) put("turn", numberOf(part.turn) + Number(part.minutes ?? 0) / 60);
    else if (part.asked) put("asked");
    else if (part.number) put("number", numberOf(part.number));
    else if (part.name) put("name");
    else if (part.line || part.ray) put("letter");
    else if (part.end) put("end");
    else i += readWord(found, i - 1, words) - 1;
  }
  return words;
}

function isNoun(forms: readonly string[]): boolean {
  const entry = entryOf(forms.join(" "));
  return !!entry && "noun" in entry;
}

/** The longest form of the lexicon that begins here; how many words it has */
function readWord(
  found: readonly RegExpExecArray[] | readonly RegExpMatchArray[],
  from: number,
  words: Word[],
): number {
  // At the start of a sentence a capital letter says nothing, so only later ones can mark a proper
  // name.
  const isFirst = from === 0 || words.at(-1)?.sign === "end";
  const forms: string[] = [];
  for (let i = from; i < found.length && forms.length < LONGEST; i += 1) {
    const { word, sign } = found[i]!.groups!;
    // A sign is taken only as the first token and then stands alone; any other token that is no
    // word ends the form.
    if (!word && (i > from || !sign)) break;
    // "Cây tre", but "bạn Cường"
    const said = found[i]![0];
    forms.push(i === from ? said.charAt(0).toLowerCase() + said.slice(1) : said);
    if (sign) break;
  }
  const { 0: said, index: at = 0 } = found[from]!;
  const isProper = /^\p{Lu}\p{Ll}/u.test(said) && !isFirst;
  let isSort = false;
  for (let length = forms.length; length > 0; length -= 1) {
    const form = forms.slice(0, length).join(" ");
    const text = length === 1 ? said : form;
    // "cột đèn bên đường cao 5 m"
    const next = found[from + 2]?.groups;
    // In "đường cao 5 m" the road and "cao" are two things, so the form for the altitude is passed
    // over when a length or a question follows.
    if (form === "đường cao" && (next?.length || next?.asked)) continue;
    // A name such as "Cường" is not looked up in the lexicon, except for a few words that are
    // often capitalised inside a sentence.
    const entry = isProper && !/^(?:Từ|Tại|Trên|Khi|Biết)$/u.test(said) ? undefined : entryOf(form);
    // "chiếc cầu trượt" is no "chiếc cầu".
    const isCut =
      length > 1 &&
      CLASSIFIERS.has(forms[0]!) &&
      forms.some((_, end) => end >= length && entryOf(forms.slice(1, end + 1).join(" ")));
    // "cây cầu trượt" is no tree either.
    isSort ||= isCut && !!entry && forms.some((_, end) => end >= length && isNoun(forms.slice(1, end + 1)));
    // Where a longer form is known without the classifier, the shorter one is dropped. If that
    // longer form is a noun, the classifier is not looked up alone either: it becomes a "sort"
    // below, and "cầu trượt" is read next as a whole.
    if (isCut || (isSort && length === 1)) continue;
    // push returns the new length of the list, which is never 0, so each of these returns gives
    // the number of tokens used.
    if (IDLE.has(form)) return words.push({ sign: "idle", at, text: form }) && length;
    const count = COUNTS.get(form);
    if (count !== undefined) return words.push({ sign: "count", at, text, value: count }) && length;
    if (ORDERS.has(form)) return words.push({ sign: "order", at, text, value: ORDERS.get(form)! }) && length;
    if (entry) return words.push({ ...wordOf(entry), at, text }) && length;
  }
  const sign =
    isProper || GIVEN_NAMES.has(said)
      ? "proper"
      : CLASSIFIERS.has(forms[0]!)
        ? "sort"
        : /^[a-z]$/u.test(said)
          ? "letter"
          : "idle";
  words.push({ sign, at, text: said });
  // An unknown word still uses up one token, so the loop in wordsOf always moves on.
  return 1;
}

const wordOf = (entry: Entry): Pick<Word, "sign" | "noun" | "head"> =>
  "noun" in entry
    ? { sign: "noun", noun: entry.noun, head: entry.head }
    : { sign: "relation" in entry ? entry.relation : "geometry" };
