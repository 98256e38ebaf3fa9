/**
 * What comes after the statement and around its names. Pasted exams bring their answer choices, solutions and rounding
 * notes along; none of them describes the figure. Planes, spheres, cones, cylinders and circles get the brackets in
 * which the rules read their names: "mặt phẳng P" → "mặt phẳng (P)".
 */
import { capitalized } from "../../text/first-letter";
import { isMentioned, listPointLabels } from "../../text/labels";
import {
  about,
  all,
  anyCase,
  cap,
  either,
  first,
  named,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

// ---------------------------------------------------------------------------------------------------------------
// Solutions, choices and notes

/** A heading or note begins after a sign, which may stay, after a line break, or with the text. */
const afterSign = <Signs extends string>(signs: Signs) =>
  `(?:${named("stays", signs)}~|(?<!\\s)[^\\S\\n]*\\n\\s*|(?<![^])~)` as const;
const HEADING_WORDS =
  "lời giải|hướng dẫn(?: giải)?|bài giải|bài làm|cách giải|đáp án(?! nào)(?: tham khảo)?|đáp số";
const LABELLED_HEADING =
  "giải|trả lời|đa|đ/?s|kq|tl|hd|gợi ý|phương pháp(?: giải)?|giải thích|đáp án đúng|kết quả|key";
/** "Chọn D." ends a solution, "Chọn D là trung điểm" places a point. */
const CHOSEN = "chọn [a-d](?![\\p{L}\\d'′])(?! (?:là|thuộc|nằm|trên|sao cho|đối xứng|trung điểm))";

const ROUNDING =
  "(?:(?:kết quả|đáp án) )?làm tròn (?:kết quả )?(?:đến|tới)[^.;\\n]{0,95}|lấy π~[≈=]~3~[.,]~14\\d{0,10}";

const ARGUES =
  "(?:ta có|suy ra|khi đó|do đó|vì|nên|chứng minh|tính|áp dụng|sử dụng)(?!\\p{L})|(?<!sao cho [A-Z]{2}~)[=⇒]";

/** In the order in which they are tried; each cuts once. */
export const TAIL_REPAIRS: readonly Repair[] = [
  repair(
    "Tính SH. Gợi ý: kẻ AH ⊥ BC tại H, rồi tính AH. → Tính SH. Kẻ AH ⊥ BC tại H",
    phrase`(?:[Hh]ướng dẫn|[Gg]ợi ý|(?<=(?:^|[.;:?!(\n])~)HD)~[:.]~${named("told", `(?:(?!${ARGUES})[^]){3,170}?`)}(?:$|~[,;.]?~(?:(?:rồi|sau đó|và|hãy|em|ta)${WORD_END}~,?~){0,3}(?:${ARGUES})[^]*$)`,
    // What names a point tells of the figure.
    ({ told, text, at }, whole) =>
      listPointLabels(told).some((name) => !isMentioned(whole.slice(0, at), name)) ? capitalized(told) : text,
  ),
  repair(
    "Tính SH. Lời giải: Ta có → Tính SH.",
    anyCase`${afterSign("[.?):]")}(?:(?:${HEADING_WORDS}|${CHOSEN})${WORD_END}|(?:${LABELLED_HEADING})~:)[^]*$`,
    ({ stays }) => stays,
  ),
  repair(
    "Tính thể tích (làm tròn đến hàng phần trăm). → Tính thể tích",
    anyCase`(?:(?:${afterSign("[.?,]")}|(?<!\s) )\(~(?:kết quả )?làm tròn(?:[^().]|\.(?=\d|\))){2,80}\)|${afterSign("[.?,]")}(?:${ROUNDING}))~\.?~$`,
    ({ stays }) => stays.replace(",", ""),
  ),
];

const HINT = phrase`[Gg]ợi ý~:[^]*$`;
/** What a hint tells of the figure should be seen there, also where nobody could read it. */
export const hintIn = (text: string): string => first(HINT, text)?.text.replace(/^[^:]*:/u, "") ?? "";

/** The statement without solution, answer choices and rounding notes. */
export const cutAnswerTail = (text: string): string => applyRepairs(text, TAIL_REPAIRS);

// ---------------------------------------------------------------------------------------------------------------
// Lines

const NEW_ITEM =
  "(?:(?:Câu|Bài|Phần|Ví dụ)|Ý [a-d]|\\([a-fA-F1-5]\\)|[a-fA-F1-5]\\*?[).:]|\\((?:I{1,3}|IV)\\)|(?:I{1,3}|IV)[).:]|[-•–—]\\s)";

export const JOINED_LINES: readonly Repair[] = [
  repair("S.ABCD\ncó đáy → S.ABCD có đáy", phrase`(?<![\s.?!:;])[^\S\n]*\n\s*(?!\s|${NEW_ITEM})`, " "),
];

// ---------------------------------------------------------------------------------------------------------------
// Names in brackets

const PLANE_LETTER = "[EFGHIKLMNOPQRTUVαβγδφπω\\u03a9]['′\\d]?";
const PLANE = "[Mm](?:ặt~phẳng|p)";
const AFTER_PLANE =
  "đi qua|qua|chứa|song song|vuông góc|cắt|chia|trung trực|di động|bất k[ìỳ]|t(?:ùy|uỳ) ý|này|đó|là|tạo|hợp|tiếp xúc|cách|" +
  "với|bằng|tại|và|cho|không|có|thay|chuyển|luôn|đồng thời|lần lượt";
const DECLARED = phrase`${either(
  `(?<=${PLANE} \\([A-Zα-ω]['′\\d]?\\)(?:,| và) )\\(${named("name", "[A-Zαβγδφπω\\u03a9]['′\\d]?")}\\)`,
  `${PLANE}~\\(~${named("name", "[A-Zαβγδφπω\\u03a9]['′\\d]?")}~\\)`,
  `(?:[Gg]ọi|[Xx]ét|[Đđ]ặt|[Dd]ựng) \\(~${named("name", "[A-Zαβγδφπω\\u03a9]['′\\d]?")}~\\) là (?:mặt~phẳng|mp)`,
)}`;
const BARE_MENTION = phrase`${WORD_START}${named("before", "bởi|cắt|qua|của|với|và|đến|tới|thuộc|trên|trong|ngoài|lên|xuống|chứa")} ${named("name", "[A-Zαβγδφπω\\u03a9]['′\\d]?")}(?=~(?:(?:là|cắt|và|với|tại|vuông|song|tạo|hợp)${WORD_END}|[⊥∥,.?]|$))`;

/** "AP = 2PB", "điểm P", "P là trung điểm": the letter names a point as well. */
const IS_POINT = about`(?<![\p{L}'])(?:(?:[A-Z]['′\d]?){1,3}$1|$1(?=[A-Z]))(?!\p{Ll})|điểm $1(?![\p{L}'])|(?<![(\p{L}])$1 là (?:một )?(?:(?:trung |giao )?điểm|trọng tâm|hình chiếu|chân|tâm)`;
/** "tại N, E và P" */
const AFTER_POINT = phrase`(?<![\p{L}(])[A-Z]['′\d]?~$`;

/** "Gọi (P) là mặt phẳng … . Cắt P tại M": later mentions get the brackets too. */
function bracketDeclaredPlanes(text: string): string {
  const declared = new Set([...all(DECLARED, text)].map(({ name }) => name));
  declared.delete("S");
  declared.delete("O");
  for (const name of declared) if (IS_POINT(name).test(text)) declared.delete(name);
  if (declared.size === 0) return text;
  return rewrite(text, BARE_MENTION, ({ before, name, text: mention, at }) => {
    const isPoint = before === "và" && AFTER_POINT.test(text.slice(Math.max(0, at - 6), at));
    return declared.has(name) && !isPoint ? `${before} (${name})` : mention;
  });
}

const BODY = "(?:[Mm]ặt|[Kk]hối|[Hh]ình)";
/** Letters by which bodies and circles are called, each behind its noun; two of one kind, "mặt cầu S1 và S2", have the same. */
const CALLED = [
  ["[Đđ]ường tròn|[Hh]ình tròn", "C"],
  [`${BODY}~cầu`, "S"],
  [`${BODY}~nón`, "[NH]"],
  [`${BODY}~trụ`, "[TH]"],
]
  .map(
    ([noun, letter]) => `(?<=(?:${noun}) )${letter}['′\\d]?(?:~(?:và|,)~${letter}['′\\d]?(?![\\p{L}'′\\d]))?`,
  )
  .join("|");
const AFTER_CALLED =
  "(?= (?:tâm|có|bán|chiều|đường|góc|cắt|ngoại|nội|tiếp|bằng|là|giao)(?!\\p{L})|~(?:[,;?]|$|\\.(?![A-Z'′])))";

export const PLANE_BRACKETS: readonly Repair[] = [
  repair(
    "Gọi P là mặt phẳng, hai mặt phẳng P và Q cắt nhau, mặt phẳng P cắt SB → Gọi (P) là mặt phẳng, hai mặt phẳng (P) và (Q) cắt nhau, mặt phẳng (P) cắt SB",
    phrase`${either(
      `(?<=(?:${["gọi", "xét", "đặt", "dựng", "cho", "lấy"].map(cap).join("|")}) )${PLANE_LETTER}(?= là (?:mặt~phẳng|mp))`,
      `(?<=(?<!giao tuyến của )${WORD_START}hai (?:mặt~phẳng|mp) )${PLANE_LETTER} và ${PLANE_LETTER}(?![\\p{L}'′])`,
      `(?<=${PLANE} )${PLANE_LETTER}(?=~(?:(?:${AFTER_PLANE})${WORD_END}|//|[∥⊥∩,.;?]|$))`,
    )}`,
    ({ text }) => text.replace(EACH_NAME, "($&)"),
  ),
  {
    example: "mặt phẳng (P) qua A, cắt P tại → mặt phẳng (P) qua A, cắt (P) tại",
    apply: bracketDeclaredPlanes,
  },
];

export const NAME_BRACKETS: readonly Repair[] = [
  ...PLANE_BRACKETS,
  repair(
    "mặt cầu S1, S2 cắt nhau, hình trụ T, đường tròn C tâm O → mặt cầu (S1), (S2) cắt nhau, hình trụ (T), đường tròn (C) tâm O",
    phrase`(?:${CALLED})${AFTER_CALLED}`,
    ({ text }) => text.replace(EACH_NAME, "($&)"),
  ),
];
const EACH_NAME = /[^\s,và]['′\d]?/gu;
