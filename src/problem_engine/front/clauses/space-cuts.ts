/**
 * Where a space statement is cut into clauses.
 *
 * The statement is normal text (`normalizeProblemText3d`). Before it is cut, brackets and the dots and semicolons that
 * end nothing are hidden behind private characters, which come out again with each clause.
 */
import { all, anyCase, cap, first, named, next, phrase, rewrite, WORD_END } from "../../text/phrase";
import {
  BRACKET_STASH_OPEN_MARKER,
  CLAUSE_ITEM_MARKER_PATTERN,
  COMMA_CLAUSE_CONTINUATION_PATTERN,
  COMMA_CLAUSE_OPENER_PATTERN,
} from "./kinds";

// ---------------------------------------------------------------------------------------------------------------
// What ends no clause

const BRACKET_STASH_CLOSE_MARKER = "\ue001";
const KEEP_DOT_MARKER = "\ue002";
const KEEP_SEMICOLON_MARKER = "\ue003";

interface MaskedText {
  readonly masked: string;
  /** Brings back what is hidden in a piece of the masked text. */
  restore(piece: string): string;
}

const STASHED = `${BRACKET_STASH_OPEN_MARKER}\\d+${BRACKET_STASH_CLOSE_MARKER}`;
const STASH_REFERENCE = phrase`${BRACKET_STASH_OPEN_MARKER}${named("index", "\\d+")}${BRACKET_STASH_CLOSE_MARKER}`;
const BRACKETS = phrase`\([^()]{0,180}\)|\[[^[\]]{2,90}\]|\{[^{}]{1,40}\}`;

/** A sentence begins here: after the start, a line break or one of these signs. */
const SENTENCE_START = "(?<=(?:^|[.?;:\\n])\\s{0,3})";
const VERBS = "chứng|tính|tìm|xác|gọi|lấy|vẽ|cho|biết|hãy|em|trong|trên|từ|qua|khi|nếu|giả";
const ITEM_NUMBER = phrase`^\((?:[a-f1-5]|I{1,3}|IV)\)$`;
const ITEM_FOLLOWS = phrase` (?:\p{Lu}|[${BRACKET_STASH_OPEN_MARKER}(]|(?:${VERBS}))`;
const OPENS_SENTENCE = phrase`(?:[.?;:\n]\s*|^\s*)$`;

export const LABEL = "[A-Z](?:['′]|\\d)?";
export const PAIR = `${LABEL}${LABEL}`;
const keepDots = ({ text }: { text: string }): string => text.replaceAll(".", KEEP_DOT_MARKER);
const keepSemicolons = ({ text }: { text: string }): string => text.replaceAll(";", KEEP_SEMICOLON_MARKER);

const NUMBERING_FOLLOWS = `(?= (?:\\p{Lu}|[(${BRACKET_STASH_OPEN_MARKER}]|${VERBS}|mặt|đường|hai|ba|tâm|bán|thể|diện|khoảng|góc))`;

/** "a. Chứng minh … b. Tính …": letters, digits or Roman numbers, when at least two of them count something. */
const NUMBERINGS = [
  { one: "a", two: "b", item: "[a-f]" },
  { one: "1", two: "2", item: "[1-5]" },
  { one: "I", two: "II", item: "(?:I{1,3}|IV)" },
].map(({ one, two, item }) => ({
  first: phrase`${SENTENCE_START}${one}\. `,
  /** The second, or the first after a colon */
  goesOn: phrase`${SENTENCE_START}${two}\. |(?<=[:\n]\s{0,3})${one}\. `,
  dot: phrase`${SENTENCE_START}${item}\.${NUMBERING_FOLLOWS}`,
}));

const DOTS_IN_FORMULAS = [
  phrase`(?<=\d)\.(?=\d)`,
  phrase`(?<=\d)\.(?=[A-Za-z√(])(?!\p{Lu}\p{Ll})`,
  phrase`(?<=[a-z]|(?<!\p{L})[RB]|${PAIR})\.(?=√)`,
  phrase`(?<=(?<!\p{L})[a-z])\.(?=${PAIR}(?!\p{L}))`,
  phrase`(?<=(?<!\p{L})[a-zRB])\.(?=[a-z](?![\p{L})]))`,
  phrase`(?<=${PAIR})\.(?=${PAIR}~(?:[=<>·×+\-\d/]|$|(?:không đổi|bằng|luôn|theo|đạt)${WORD_END}))`,
];

const AND_SO_ON = "lần lượt|tại|và|cắt|với|sao cho|thỏa mãn|theo thứ tự|đồng thời";
const NAMED_POINTS = `
  (?<![A-Z]['′]?)${LABEL}(?:~;~${LABEL})+
    (?=~(?:${AND_SO_ON}|là|cùng|nằm|trên|thuộc|đôi một|không đồng|không cùng|trong|biết|[,;.()${BRACKET_STASH_OPEN_MARKER}]|$))`;
/** "cắt CD tại M; N là trung điểm AB" says two things, and so does "lần lượt là M và N; G là trung điểm của MN". */
const AFTER_AT = anyCase`(?:tại|(?<!hai [^.;]{0,30})tâm) $`;
const AFTER_AT_IN_ORDER = anyCase`lần lượt tại $`;
const ENDS_LIST = phrase`(?:tại|ở|là) (?:${LABEL}~,~){0,5}${LABEL} và $`;
const NEW_STATEMENT = phrase`(?:~(?:,|và)~${LABEL}){0,6} (?:(?:lần lượt|theo thứ tự) )?(?:là|thuộc|nằm)${WORD_END}`;

const SEMICOLON_LISTS = [
  // "SA = 3; SB = 4; SC = 5 đôi một vuông góc"
  phrase`(?<=${PAIR}~=~[\d√a][\d√a,/]{0,6}(?:~[cd]?m)?~);(?=~${PAIR}~=~[\d√a])`,
  // "lần lượt là 4; 3; 5"
  phrase`(?<=[\da√]~(?:[cd]?m~)?);(?=~[\da√][\da√/,]{0,6}(?:~[cd]?m)?~(?:[;.)]|$|và ))`,
  phrase`${STASHED}(?:~;~${STASHED})+(?=~(?:cùng|lần lượt|tại|và|cắt|theo|song song|vuông góc|[⊥∥,.]|$))`,
  phrase`(?<![A-Z])(?:${LABEL}){3,4}(?:~;~(?:${LABEL}){3,4})+(?=~(?:cùng|lần lượt|tại|và|cắt|song song|vuông góc|[⊥∥,.]|$))`,
];

const LINE_LIST = phrase`(?<![A-Z])${PAIR}(?:~;~${PAIR})+(?=~(?:${AND_SO_ON}|[;,.]|$))`;
/** "O là giao điểm của AC và BD; SO cắt …": after a finished statement the last line begins the next one. */
const FINISHED = phrase`(?:là|tại|thuộc|cắt|lấy) [^.;]{1,75}$`;
const CUTS = phrase`~cắt (?!nhau)`;

const MARKED = "[A-Z](?:['′]{1,2}|[\\d₀-₉])?";
const SOLID_NAMES = [
  phrase`(?<![A-Z'])[A-Z]['′]{0,2}\.(?:[A-Z]['′]{0,2}){4}\.[A-Z]['′]{0,2}(?!\p{Ll})`,
  phrase`(?<![A-Z'])(?:${MARKED}){3,6}\.(?:${MARKED}){3,6}(?!\p{Ll})`,
  phrase`(?<![A-Z'])${MARKED}\.(?:${MARKED}){3,6}(?!\p{Ll})`,
];

function maskClauseSeparators(text: string): MaskedText {
  const stash: string[] = [];
  const hideBrackets = (whole: string): string =>
    rewrite(whole, BRACKETS, ({ text: group, at, end }) => {
      if (ITEM_NUMBER.test(group) && startsItem(whole, at, end)) return group;
      stash.push(group);
      return `${BRACKET_STASH_OPEN_MARKER}${stash.length - 1}${BRACKET_STASH_CLOSE_MARKER}`;
    });
  // The second pass takes the brackets that held others.
  let masked = hideBrackets(hideBrackets(text));
  for (const { first, goesOn, dot } of NUMBERINGS)
    if (first.test(masked) && goesOn.test(masked)) masked = rewrite(masked, dot, keepDots);
  masked = DOTS_IN_FORMULAS.reduce((left, dots) => rewrite(left, dots, keepDots), masked);
  masked = keepLineLists(keepPointLists(masked));
  masked = SEMICOLON_LISTS.reduce((left, list) => rewrite(left, list, keepSemicolons), masked);
  masked = SOLID_NAMES.reduce((left, name) => rewrite(left, name, keepDots), masked);

  const unstash = (piece: string): string =>
    rewrite(piece, STASH_REFERENCE, ({ index, text }) => stash[Number(index)] ?? text);
  return {
    masked,
    restore: (piece) =>
      unstash(unstash(piece.replaceAll(KEEP_SEMICOLON_MARKER, ";").replaceAll(KEEP_DOT_MARKER, "."))),
  };
}

/** "(a) Tính" after the end of a sentence. */
const startsItem = (text: string, at: number, end: number): boolean =>
  OPENS_SENTENCE.test(text.slice(Math.max(0, at - 12), at)) && next(ITEM_FOLLOWS, text, end) !== undefined;

function keepPointLists(text: string): string {
  return rewrite(text, POINT_LIST, (list) => {
    const before = text.slice(Math.max(0, list.at - 25), list.at);
    const isEnd = (AFTER_AT.test(before) && !AFTER_AT_IN_ORDER.test(before)) || ENDS_LIST.test(before);
    return isEnd && next(NEW_STATEMENT, text, list.end) ? list.text : keepSemicolons(list);
  });
}
const POINT_LIST = phrase`${NAMED_POINTS}`;

function keepLineLists(text: string): string {
  return rewrite(text, LINE_LIST, (list) => {
    const isEnd = next(CUTS, text, list.end) && FINISHED.test(text.slice(Math.max(0, list.at - 80), list.at));
    const last = isEnd ? list.text.lastIndexOf(";") : list.text.length;
    return keepSemicolons({ text: list.text.slice(0, last) }) + list.text.slice(last);
  });
}

// ---------------------------------------------------------------------------------------------------------------
// Where clauses end

const REQUESTS = "chứng|tính|tìm|xác|gọi|vẽ|lấy|cho|biết";
const BEGINS = `(?= (?:\\p{Lu}|${BRACKET_STASH_OPEN_MARKER}|${REQUESTS}))`;
export const RELATION = "(?:[⊥∥]|//|vuông|song|cắt)";
export const ITEM = `(?:(?:[a-f1-5]|I{1,3}|IV)\\*?(?:${KEEP_DOT_MARKER}|\\))|\\((?:[a-f1-5]|I{1,3}|IV)\\))${BEGINS}`;
const BULLET = `[-•+–—](?= (?:\\p{Lu}\\p{Ll}|${STASHED}~(?:${RELATION}|tạo|hợp)|[A-Z]{2}~${RELATION}|${REQUESTS}))`;

const MEASURED = "thể tích|diện tích|khoảng cách|bán kính";
const MEASURE_QUESTION = `(?:${MEASURED}|độ dài)[^,.;=?!]{1,75}?(?:(?:bằng|là)~(?:bao nhiêu|[:.?]|$)|\\?\\s*$)`;

const LABELS = `${LABEL}(?:~(?:,|và)~${LABEL}){0,6}`;
const IS_SOMETHING = `(?:(?:lần lượt )?là(?! (?:hai|ba|các) (?:điểm|đỉnh))${WORD_END}|thuộc|∈|(?:nằm )?trên)`;
const PLACED_AS = `(?:lần lượt )?(?:là (?:trung điểm|trọng tâm|trực tâm|hình chiếu|tâm|giao điểm)|thuộc|∈|(?:nằm )?trên)`;

const ASKED_MEASURE = "thể tích|diện tích|bán kính|khoảng cách|t[ỉy] số|giá trị";
const AND_REQUEST = [
  "chứng minh|chứng tỏ|CMR|C/m|suy ra|giải thích|so sánh|cho biết|nêu|chỉ ra|chỉ rõ",
  "xét(?! (?:các )?(?:tam giác|tứ giác|khối|hình))",
  "(?:gọi|lấy) (?:điểm )?(?=[A-Z])|vẽ (?=điểm|đoạn|đường|mặt)|vẽ (?=[A-Z])|vẽ (?=đường|hình)",
  `tìm (?:${ASKED_MEASURE}|giao điểm|giao tuyến|thiết diện)`,
  "xác định (?:giao điểm|giao tuyến|thiết diện|góc|khoảng cách|hình chiếu)",
  `tính (?:theo [a-z] )?(?:${ASKED_MEASURE}|góc|độ dài|chu vi|chiều cao|đường sinh|số tiền|chi phí)`,
].join("|");

const SPACE_CLAUSE_SPLIT_RE = phrase`${[
  "[.;\\n]+",
  `(?<=\\?)\\s+(?=[a-f](?:\\)|${KEEP_DOT_MARKER})|\\([a-f1-5]\\)|${CLAUSE_ITEM_MARKER_PATTERN}|\\p{Lu})`,
  // "SN : ND = 1 : 2. Tính" has no item.
  `(?<=(?<!\\d~):)\\s+(?=${CLAUSE_ITEM_MARKER_PATTERN}\\s)`,
  `(?=${ITEM}|${BULLET})(?<=\\s|${BRACKET_STASH_CLOSE_MARKER})(?<!\\d~:~)`,
  `(?<=°|độ|π/(?:12|[2346]))\\s+(?=(?:Tính|Tìm|Xác định|Gọi|Biết)${WORD_END})`,
  `,~(?=${COMMA_CLAUSE_OPENER_PATTERN}${WORD_END}|${COMMA_CLAUSE_CONTINUATION_PATTERN}|thiết diện (?:qua trục|là(?! (?:(?:tam|tứ) giác )?[A-Z]{3})|tạo)|${MEASURE_QUESTION})`,
  `,~(?=(?:trên|từ|qua) (?:cạnh|đoạn|tia|đường) [A-Z])`,
  `(?<!${BRACKET_STASH_CLOSE_MARKER}),~(?=(?:mặt phẳng |mp~)?${STASHED}~(?:là|qua|đi qua|chứa|song song|cắt|vuông góc|⊥|tiếp xúc|cách|tạo|hợp))`,
  `(?<!\\s|[Xx]ác định|[Tt]ìm)\\s+và\\s+(?=(?:hãy )?(?:${AND_REQUEST})(?!\\p{Ll}))`,
  // "Gọi M là trung điểm của SC và d là khoảng cách từ M đến (SAB)"
  "(?<!\\s|(?<!\\p{L})[a-zα-ωVRS]\\d?'?)(?:,|\\s+và)\\s+" +
    "(?=(?:[αβγφθ]|[a-zVRS]\\d?'?|(?:góc )?(?:[A-Z]['\\d]?){3}) là (?:số đo |độ dài )?(?:của )?(?:góc|khoảng cách|thể tích|diện tích|chu vi|tỉ số)(?!\\p{L}))",
  `(?:,~|(?<!\\s)\\s+)(?=(?:với|biết) ${LABELS} ${PLACED_AS}${WORD_END})`,
].join("|")}`;

/** ", M là trung điểm AB": a new statement, unless the comma stands inside the list of points before "là". */
const POINTS_AFTER_COMMA = phrase`,~(?=(?:(?:điểm|đỉnh) )?${LABELS} ${IS_SOMETHING})`;
const PROJECTION_OF = "hình chiếu (?:vuông góc |song song )?của (?:(?:các )?điểm )?";
const ANY_POINT = "phân biệt|t(?:uy|uỳ|ùy|ùỳ) ý|bất k[ìỳ]|lần lượt";
const LIST_QUALIFIER = `(?:${ANY_POINT}|di động|chuyển động|thay đổi|cố định|theo thứ tự|tương ứng|thêm|liên tiếp|đối diện)`;
const LIST_OPENER = [
  "^|[.;\\n]|\\([a-f]\\)|(?<!\\p{L})[a-f]\\*?[).:]",
  `(?:${["gọi", "lấy", "vẽ", "chọn", "cho", "biết", "với", "nếu", "khi", "có", "xác định", "tìm", "chứng minh"].map(cap).join("|")})`,
  "Giả sử|[Ảả]nh của|[Tt]rong đó|Đặt|Xét|Trên|rằng|và|,",
  "(?<!\\p{L})(?:[Cc]ác|[Hh]ai|[Bb]a|[Bb]ốn) \\p{Ll}{2,7}(?: \\p{Ll}{2,7})?|[Đđ]iểm|[Đđ]ỉnh",
  // "hai đường tròn đáy tâm O, O' nằm trên mặt cầu"
  "(?<!\\p{L})(?:[Cc]ác|[Hh]ai|[Bb]a|[Bb]ốn)(?!\\p{L})[^.;,]{1,40} (?:tâm|đỉnh)(?: là)?",
].join("|");
const OPEN_LIST = phrase`
  (?:${LIST_OPENER})~(?:${LIST_QUALIFIER} ){0,3}${LABEL}(?:~(?:,|và)~${LABEL}){0,8}(?: (?:${ANY_POINT}))?$
`;

/** "hình chiếu của A, B trên (P)" */
const OPEN_PROJECTION = phrase`${PROJECTION_OF}${LABEL}(?:~(?:,|và)~${LABEL}){0,8}$`;
const ONTO = phrase`,~${LABELS} trên${WORD_END}`;

/** "mặt phẳng qua A, B và M thuộc SC", "qua M, N, E là hình gì": three points of one plane. */
const THROUGH = phrase`(?:qua|chứa) (?:(?:ba|các) )?(?:điểm )?${named("points", `${LABEL}(?:~(?:,|và)~${LABEL}){0,2}`)}$`;
const MORE_POINTS = phrase`,~(?:điểm )?${named("points", LABELS)} `;
const countLabels = (text = ""): number => text.split(/,|và/u).length;
const isPlaneList = (text: string, at: number, before: string): boolean => {
  const [led, more] = [first(THROUGH, before), next(MORE_POINTS, text, at)];
  return led !== undefined && countLabels(led.points) + countLabels(more?.points) > 2;
};

/** The masked pieces between the ends of clauses. */
function cutClauses(masked: string): string[] {
  const cuts = [
    ...all(SPACE_CLAUSE_SPLIT_RE, masked),
    ...[...all(POINTS_AFTER_COMMA, masked)].filter(({ at }) => {
      const before = masked.slice(Math.max(0, at - 90), at);
      const isProjected = OPEN_PROJECTION.test(before) && next(ONTO, masked, at) !== undefined;
      return !OPEN_LIST.test(before) && !isProjected && !isPlaneList(masked, at, before);
    }),
  ].sort((a, b) => a.at - b.at || b.end - a.end);
  const pieces: string[] = [];
  let start = 0;
  for (const { at, end } of cuts) {
    if (at < start) continue;
    pieces.push(masked.slice(start, at));
    start = end;
  }
  return [...pieces, masked.slice(start)];
}

/** The texts of the clauses alone. */
export function cutClauses3d(statement: string): string[] {
  const { masked, restore } = maskClauseSeparators(statement);
  return cutClauses(masked)
    .map((piece) => restore(piece).trim())
    .filter(Boolean);
}
