/** How tellers of flat stories put plain sentences in place of what they have read. */
import { about, listOf, named, type Phrase, phrase, rewrite } from "../../text/phrase";
import { END, LABEL } from "../../text/say";

export const TWO = `${LABEL}${LABEL}`;
export const NAMES = listOf(`${LABEL}${END}`);
export const SIZE = `\\d+(?: \\d{3})*(?:[.,]\\d+)?~(?:km|m|dm|cm|mm|mét|hải l[íý]|ki-?lô-?mét|xen-?ti-?mét|(?:kilô|xenti)mét)(?![\\p{L}/²])`;
export const DEGREES = `${named("size", "\\d+(?:[.,]\\d+)?")}~(?:°|độ)` as const;
/** An eighth of a turn apart */
export const QUARTERS = ["bắc", "đông bắc", "đông", "đông nam", "nam", "tây nam", "tây", "tây bắc"];
const THAT = "(?: (?:này|đó|ấy|nói trên))?";
/** What leads from one place to another */
export const WAY =
  "(?:" +
  "lối(?: đi)?" +
  "|con đường" +
  "|đường(?: (?:đi|mòn|ống|hầm)|(?= thứ))" +
  "|(?:(?:sợi|đoạn) )?dây" +
  "|(?:hàng|bờ) rào" +
  "|bờ (?:đất|ngăn|ruộng|thẳng)" +
  "|hàng (?:cây|hoa|gạch|cọc)" +
  "|vạch" +
  "|thanh" +
  "|cầu" +
  "|mương" +
  "|rãnh" +
  "|phố" +
  "|hành lang" +
  "|nan" +
  "|thước" +
  "|que" +
  "|khung thành" +
  "|tấm lưới" +
  "|dải \\p{Ll}+" +
  "|vách ngăn" +
  "|nhát" +
  "|vết cắt" +
  ")";
/** A road that has been given a name */
export const ROAD_AGAIN = about`
  (?<=(?<!\p{L})(?:với|ra|đến|tới|gặp|cắt|[Tt]rên|giữa|ngoài|xuống|và|của|cách) )
    (?:(?:con|cây|chiếc|tuyến|bờ|mép|lề|mặt) )*$1(?: thẳng| chéo| ngang| gỗ| sắt| tre)?${THAT}
    (?=
      ~(?:[.,;?)]|$)
      |~(?!tròn|thẳng)(?:\p{Ll}+~){1,2}tại(?!\p{L})
      |~(?:tại|ở|theo|và|nên|sao|là|bằng|một|có|cách|thì|gần|gọi|đặt|người|lần|để|rồi)(?!\p{L})
      |~\d
    )
`;

const CHOICES = /\s(?:A\.(?=.{1,80}\sB\..{1,80}\sC\..{1,80}\sD\.)|a\)(?=.*\sb\)))\s/su;
const ASKS = /^(?:Hỏi|Tính|Tìm|Chứng|Hãy|Vì sao|So sánh|Xác định)|\?|bao nhiêu|bao xa/iu;
const TELLS = phrase`\d|(?<!\p{L})(?:${LABEL}){1,4}${END}`;

/** Without the answers to choose from */
export function storyOf(text: string): string {
  const cut = text.search(CHOICES);
  return cut < 0 ? text : text.slice(0, cut);
}

/** In place of the sentences that hold nothing but `read` and, outside of questions, `known`; nothing where one holds more. */
export function retell(
  text: string,
  read: readonly Phrase<string>[],
  facts: readonly string[],
  known: readonly Phrase<string>[] = [],
): string {
  const told = storyOf(text);
  const kept: string[] = [];
  for (const sentence of told.split(/(?<=[.?!])\s+(?=\p{Lu})|(?<=;)\s+(?=(?:tính|tìm|hỏi) )/u)) {
    const isAsked = ASKS.test(sentence);
    const left = [...read, ...(isAsked ? [] : known)].reduce(
      (one, pattern) => rewrite(one, pattern, () => ""),
      sentence,
    );
    if (isAsked) kept.push(left.replace(/^(?:Nếu|Biết|Khi)\s+(?:thì|,)\s*/u, "Hỏi "));
    else if (left === sentence) kept.push(sentence);
    else if (TELLS.test(left)) return text;
  }
  return `${[`${facts.join(". ")}.`, ...kept].join(" ")}${text.slice(told.length)}`;
}

/** What a thing is called by once holds from there on; two of one kind have no name in common. */
export function callLines() {
  const lines = new Map<string, string>();
  const call = (noun: string, line: string) =>
    lines.set(noun, [line, undefined].includes(lines.get(noun)) ? line : "");
  return { lines, call };
}

const nextLeg = <Name extends string>(name: Name) => `(?:,| và) \\k<apex>${named(name, "[A-Z]")}` as const;
/** "Giá đỡ có ba chân SA, SB, SC" */
export const LEGS =
  `(?<!(?:hình|đường) tròn[^]{0,80})(?:chân|sào|gậy|cáp|thanh|sợi dây|cọc)(?: \\p{Ll}+){0,4} ${named("apex", "[A-Z]")}
    ${named("a", "[A-Z]")}${nextLeg("b")}${nextLeg("c")}(?:${nextLeg("d")})?(?![A-Z])` as const;
