/**
 * Cuts a space statement into clauses and tells which of them state something to draw. Rules read only those, and a
 * figure counts as complete when all of them are explained.
 *
 * The statement is normal text (`normalizeProblemText3d`). Before it is cut, brackets and the dots and semicolons that
 * end nothing are hidden behind private characters, which come out again with each clause.
 */
import { LruMap } from "../../common/lru-map";
import type { Clause } from "../text/clause";
import {
  all,
  anyCase,
  cap,
  first,
  gap,
  named,
  next,
  phrase,
  rewrite,
  WORD_END,
  WORD_START,
} from "../text/phrase";
import {
  BRACKET_STASH_OPEN_MARKER,
  CLAUSE_ITEM_MARKER_PATTERN,
  COMMA_CLAUSE_CONTINUATION_PATTERN,
  COMMA_CLAUSE_OPENER_PATTERN,
  CONSTRUCTION_REQUEST_RE,
  isNumberedStatementList,
  NAMES_MEETING_PATTERN,
  PROOF_REQUEST_RE,
  QUANTITY_REQUEST_RE,
  REQUEST_CLAUSE_RE,
  SOLID_PHRASE_RE,
} from "./clause-kinds";
import { scoreGeometryKeywords } from "./geometry-words";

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
const VERBS = "chứng|tính|tìm|xác|gọi|lấy|vẽ|kẻ|dựng|cho|biết|hãy|em|trong|trên|từ|qua|khi|nếu|giả";
const ITEM_NUMBER = phrase`^\((?:[a-f1-5]|I{1,3}|IV)\)$`;
const ITEM_FOLLOWS = phrase` (?:\p{Lu}|[${BRACKET_STASH_OPEN_MARKER}(]|(?:${VERBS}))`;
const OPENS_SENTENCE = phrase`(?:[.?;:\n]\s*|^\s*)$`;

const LABEL = "[A-Z](?:['′]|\\d)?";
const PAIR = `${LABEL}${LABEL}`;
const keepDots = ({ text }: { text: string }): string => text.replaceAll(".", KEEP_DOT_MARKER);
const keepSemicolons = ({ text }: { text: string }): string => text.replaceAll(";", KEEP_SEMICOLON_MARKER);

const NUMBERING_FOLLOWS = `(?= (?:\\p{Lu}|[(${BRACKET_STASH_OPEN_MARKER}]|${VERBS}|mặt|đường|hai|ba|tâm|bán|thể|diện|khoảng|góc))`;

/** "a. Chứng minh … b. Tính …": letters, digits or Roman numbers, when at least two of them count something. */
const NUMBERINGS = [
  { one: "a", two: "b", item: "[a-f]" },
  { one: "1", two: "2", item: "[1-5]" },
  { one: "I", two: "II", item: "(?:I{1,3}|IV)" },
].map(({ one, two, item }) => ({
  isUsed: (text: string) =>
    phrase`${SENTENCE_START}${one}\. `.test(text) &&
    (phrase`${SENTENCE_START}${two}\. `.test(text) || phrase`(?<=[:\n]\s{0,3})${one}\. `.test(text)),
  dot: phrase`${SENTENCE_START}${item}\.${NUMBERING_FOLLOWS}`,
}));

const DOTS_IN_FORMULAS = [
  phrase`(?<=\d)\.(?=\d)`,
  phrase`(?<=\d)\.(?=[A-Za-z√(])(?!\p{Lu}\p{Ll})`,
  phrase`(?<=[a-z]|(?<!\p{L})[RB])\.(?=√)`,
  phrase`(?<=(?<!\p{L})[a-zRB])\.(?=[a-z](?![\p{L})]))`,
  phrase`(?<=${PAIR})\.(?=${PAIR}~(?:[=<>·×+\-\d/]|$))`,
];

const AND_SO_ON = "lần lượt|tại|và|cắt|với|sao cho|thỏa mãn|theo thứ tự|đồng thời";
const NAMED_POINTS = `(?<![A-Z]['′]?)${LABEL}(?:~;~${LABEL})+(?=~(?:${AND_SO_ON}|là|cùng|nằm|trên|thuộc|đôi một|không đồng|không cùng|trong|biết|[,;.()${BRACKET_STASH_OPEN_MARKER}]|$))`;
/** "cắt CD tại M; N là trung điểm AB" says two things, and so does "lần lượt là M và N; G là trung điểm của MN". */
const AFTER_AT = anyCase(phrase`(?:tại|(?<!hai [^.;]{0,30})tâm) $`);
const AFTER_AT_IN_ORDER = anyCase(phrase`lần lượt tại $`);
const ENDS_LIST = phrase`(?:tại|ở|là) (?:${LABEL}~,~){0,5}${LABEL} và $`;
const NEW_STATEMENT = phrase`(?:~(?:,|và)~${LABEL}){0,6} (?:(?:lần lượt|theo thứ tự) )?(?:là|thuộc|nằm)${WORD_END}`;

const SEMICOLON_LISTS = [
  phrase`kích thước[^.;]{1,30};[^.;]{1,12};`,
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
  for (const { isUsed, dot } of NUMBERINGS) if (isUsed(masked)) masked = rewrite(masked, dot, keepDots);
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

const REQUESTS = "chứng|tính|tìm|xác|gọi|vẽ|kẻ|lấy|dựng|cho|biết";
const BEGINS = `(?= (?:\\p{Lu}|${BRACKET_STASH_OPEN_MARKER}|${REQUESTS}))`;
const RELATION = "(?:[⊥∥]|//|vuông|song|cắt)";
const ITEM = `(?:(?:[a-f1-5]|I{1,3}|IV)\\*?(?:${KEEP_DOT_MARKER}|\\))|\\((?:[a-f1-5]|I{1,3}|IV)\\))${BEGINS}`;
const BULLET = `[-•+–—](?= (?:\\p{Lu}\\p{Ll}|${STASHED}~(?:${RELATION}|tạo|hợp)|[A-Z]{2}~${RELATION}|${REQUESTS}))`;

const MEASURED = "thể tích|diện tích|khoảng cách|bán kính";
const MEASURE_QUESTION = `(?:${MEASURED}|độ dài)[^,.;=?!]{1,75}?(?:(?:bằng|là)~(?:bao nhiêu|[:.?]|$)|\\?\\s*$)`;
const KNOWN = `biết (?:rằng|${MEASURED}|chiều cao|độ dài|(?:góc|cạnh|mặt|đáy|đường)${WORD_END}|${PAIR}~=)`;

const LABELS = `${LABEL}(?:~(?:,|và)~${LABEL}){0,6}`;
const IS_SOMETHING = `(?:(?:lần lượt )?là(?! (?:hai|ba|các) (?:điểm|đỉnh))${WORD_END}|thuộc|∈|(?:nằm )?trên)`;
const PLACED_AS = `(?:lần lượt )?(?:là (?:trung điểm|trọng tâm|trực tâm|hình chiếu|tâm|giao điểm)|thuộc|∈|(?:nằm )?trên)`;

const ASKED_MEASURE = "thể tích|diện tích|bán kính|khoảng cách|t[ỉy] số|giá trị";
const AND_REQUEST = [
  "chứng minh|chứng tỏ|CMR|C/m|suy ra|giải thích|so sánh|cho biết|nêu|chỉ ra|chỉ rõ",
  "xét(?! (?:các )?(?:tam giác|tứ giác|khối|hình))",
  "(?:gọi|lấy) (?:điểm )?(?=[A-Z])|dựng (?=điểm|đoạn|đường|mặt)|(?:kẻ|hạ) (?=[A-Z])|vẽ (?=đường|hình)",
  `tìm (?:${ASKED_MEASURE}|giao điểm|giao tuyến|thiết diện)`,
  "xác định (?:giao điểm|giao tuyến|thiết diện|góc|khoảng cách|hình chiếu)",
  `tính (?:theo [a-z] )?(?:${ASKED_MEASURE}|góc|độ dài|chu vi|chiều cao|đường sinh|số tiền|chi phí)`,
].join("|");

const SPACE_CLAUSE_SPLIT_RE = phrase`${[
  "[.;\\n]+",
  `(?<=\\?)\\s+(?=[a-f](?:\\)|${KEEP_DOT_MARKER})|\\([a-f1-5]\\)|${CLAUSE_ITEM_MARKER_PATTERN}|\\p{Lu})`,
  `(?<=:)\\s+(?=${CLAUSE_ITEM_MARKER_PATTERN}\\s)`,
  `(?=${ITEM}|${BULLET})(?<=\\s|${BRACKET_STASH_CLOSE_MARKER})`,
  `(?<=°|độ|π/(?:12|[2346]))\\s+(?=(?:Tính|Tìm|Xác định|Gọi|Biết)${WORD_END})`,
  `,~(?=${COMMA_CLAUSE_OPENER_PATTERN}${WORD_END}|${COMMA_CLAUSE_CONTINUATION_PATTERN}|${KNOWN}|thiết diện (?:qua trục|là|tạo)|${MEASURE_QUESTION})`,
  `,~(?=(?:trên|từ|qua) (?:cạnh|đoạn|tia|đường) [A-Z])`,
  `(?<!${BRACKET_STASH_CLOSE_MARKER}),~(?=(?:mặt phẳng |mp~)?${STASHED}~(?:là|qua|đi qua|chứa|song song|cắt|vuông góc|⊥|tiếp xúc|cách|tạo|hợp))`,
  `(?<!\\s|[Xx]ác định|[Tt]ìm)\\s+và\\s+(?=(?:hãy )?(?:${AND_REQUEST})(?!\\p{Ll}))`,
  "(?<!\\s)\\s+và\\s+(?=[αβγφθ] là (?:số đo )?góc)",
  // "Chứng minh BC ⊥ (SAM) biết tam giác ABC cân tại A"
  `(?<!\\s|,)\\s+(?=biết (?:rằng )?(?:tam giác|góc|${PAIR}~[=⊥]))(?<=[Cc]hứng minh[^.;]{0,120})`,
  `(?:,~|(?<!\\s)\\s+)(?=(?:với|biết) ${LABELS} ${PLACED_AS}${WORD_END})`,
].join("|")}`;

/** ", M là trung điểm AB": a new statement, unless the comma stands inside the list of points before "là". */
const POINTS_AFTER_COMMA = phrase`,~(?=(?:(?:điểm|đỉnh) )?${LABELS} ${IS_SOMETHING})`;
const PROJECTION_OF = "hình chiếu (?:vuông góc |song song )?của (?:(?:các )?điểm )?";
const ANY_POINT = "phân biệt|t(?:uy|uỳ|ùy|ùỳ) ý|bất k[ìỳ]|lần lượt";
const LIST_QUALIFIER = `(?:${ANY_POINT}|di động|chuyển động|thay đổi|cố định|theo thứ tự|tương ứng|thêm|liên tiếp|đối diện)`;
const LIST_OPENER = [
  "^|[.;\\n]|\\([a-f]\\)|(?<!\\p{L})[a-f]\\*?[).:]",
  `(?:${["gọi", "lấy", "dựng", "chọn", "cho", "biết", "với", "có", "xác định", "tìm", "kẻ", "vẽ", "hạ", "chứng minh"].map(cap).join("|")})`,
  "Giả sử|[Ảả]nh của|[Tt]rong đó|Đặt|Xét|Trên|rằng|và|,",
  "(?:(?:[Cc]ác|[Hh]ai|[Bb]a|[Bb]ốn|[Mm]ột) )?(?:[Đđ]iểm|[Đđ]ỉnh)",
].join("|");
const OPEN_LIST = phrase`(?:${LIST_OPENER})~(?:${LIST_QUALIFIER} ){0,3}${LABEL}(?:~(?:,|và)~${LABEL}){0,8}(?: (?:${ANY_POINT}))?$`;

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

// ---------------------------------------------------------------------------------------------------------------
// Which clauses are drawn

const NAMED_POLYHEDRON_RE = phrase`(?:[Tt]ứ diện|[Bb]át diện|[Cc]hóp|[Ll]ăng trụ|[Hh]ộp|[Ll]ập phương)(?: (?:cụt|đứng|đều|xiên|thoi|chữ nhật|(?:tam|tứ|ngũ|lục) giác)){0,6} (?:[A-Z]['′]?\.)?[A-Z'′\d]{3,}(?:\.[A-Z'′\d]{3,})?`;

const CLAIM = "(?:khẳng định|mệnh đề|phát biểu)";
const LATER = "[^.;?!]{0,160}?";
const TRUE_OR_FALSE = "đúng (?:hay|hoặc) sai";

/** "Chứng minh rằng:", "Xét tính đúng sai của các mệnh đề sau:" before a list of items. */
const SUBITEM_HEADING_RE = anyCase(
  phrase`(?:chứng minh|chứng tỏ|cmr|c/m)(?: rằng)?~$|${WORD_START}(?:chứng minh|chứng tỏ|cmr|c/m|tính|tìm|xác định|${CLAIM} sau (?:là )?${TRUE_OR_FALSE}|xét (?:tính đúng sai|(?:các )?${CLAIM} sau)|có bao nhiêu ${CLAIM}${LATER}(?:đúng|sai)|chọn (?:đáp án|câu|khẳng định|mệnh đề) (?:đúng|sai))${WORD_END}[^]{0,300}?[:?]`,
);

const PLANE_SYMBOL = "\\([E-IK-RTUVαβγδφπω\\u03a9]['′\\d]?\\)";
const DEFINED_OBJECT_RE = phrase`[Tt]r(?:ung điểm|ọng tâm|ực tâm)|[Hh]ình chiếu|[Tt]âm (?:đáy|đường tròn|mặt cầu)|[Gg]iao (?:điểm|tuyến)|[Tt]hiết diện|[Nn](?:ội|goại) tiếp|mặt phẳng ${PLANE_SYMBOL}|${PLANE_SYMBOL} (?:là )?(?:mặt phẳng|mp)|[Đđ]ường cao [A-Z]{2}|${NAMES_MEETING_PATTERN}`;

const TRUE_FALSE_WORDING_RE = anyCase(
  phrase`${TRUE_OR_FALSE}|tính đúng sai|(?:bao nhiêu ${CLAIM}|${CLAIM} sau)${LATER}(?:đúng|sai)${WORD_END}`,
);

const OPTIMISATION_REQUEST_RE = anyCase(
  phrase`^(?:[a-f1-9]\) )?(?:tìm|xác định) (?:\p{L}|(?:các )?kích thước.{0,25}|giá trị.{0,20}) (?:để|sao cho)${LATER}(?:lớn nhất|nhỏ nhất|gtln|gtnn)`,
);

const GIVEN_MEASURE_RE = anyCase(
  phrase`(?:=|bán kính|đường sinh|chiều cao|đường kính|góc|cạnh)~(?:=|bằng|là)~[\da-z√∛π]`,
);

const REVOLUTION_SOLID = anyCase(phrase`(?:hình|khối|mặt)~${named("body", "nón|trụ|cầu")}`);
const ANY_FIRST_SOLID = anyCase(phrase`(?:hình|khối|mặt)~(?:nón|trụ|cầu)|tứ diện|bát diện|hình quạt`);
const CONSTRUCTED = anyCase(
  phrase`trung điểm|trọng tâm|trực tâm|hình chiếu|giao điểm|giao tuyến|đối xứng|nội tiếp|ngoại tiếp|thiết diện|quay`,
);
const NEW_FIGURE = phrase`^(?:Cho|Một|Xét)${WORD_END}`;
const NEW_FIGURE_ANY_CASE = anyCase(phrase`^(?:cho|một|xét)${WORD_END}`);
const MARKER = phrase`^${CLAUSE_ITEM_MARKER_PATTERN} `;
const MARKED_PROBLEM = anyCase(phrase`^${CLAUSE_ITEM_MARKER_PATTERN} (?:cho|một|xét)${WORD_END}`);

const SEVERAL_LABELS = `${LABEL}(?:~(?:[,;]|và)~${LABEL}){0,8}`;
const HOW_MANY = "(?:các|\\d+|hai|ba|bốn)";

/** "Gọi M là", "Kẻ d song song": a step of a construction, anywhere in the clause. */
export const CONSTRUCTION_STATEMENT_RE = phrase`${WORD_START}(?:${cap("gọi")}(?! là${WORD_END})|${["lấy", "dựng", "vẽ", "kẻ", "đặt", "chọn"].map(cap).join("|")}) (?:điểm|đường|mặt|hình|khối|\(|[A-Z](?!\p{Ll})|[a-zΔ]${WORD_END})`;

/** "M, N lần lượt thuộc SA, SB", "Trên SA, SB lần lượt lấy M, N", "(P) là mặt phẳng (ABC)", "ảnh của tam giác ABC" */
export const POINT_PLACEMENT_RE = phrase`(?<!\p{L})${SEVERAL_LABELS} (?:là ${HOW_MANY} điểm )?(?:lần lượt )?(?:thuộc|(?:nằm )?trên) (?:các )?(?:${PAIR}|\([A-Z'′\d]{3,5}\))(?![\p{L}'′])|(?<![A-Za-z\d_])(?:${cap("trên")}|${cap("từ")}|${cap("qua")}) (?:các )?${PAIR}(?:~(?:[,;]|và)~${PAIR}){0,8}(?![\p{L}'′])${gap(30, ".;")}(?:ta )?(?:lấy|chọn|dựng|kẻ|vẽ) (?:${HOW_MANY} )?(?:điểm )?${LABEL}(?![\p{L}'])|\([αβγδφPQR]\)~(?:=|là(?: (?:mặt phẳng|mp))?)~\((?:(?:${LABEL}){3,4}|[^(),;]{1,5}[,;][^(),;]{1,6})\)|(?<!\p{L})[ẢảAa]nh của (?:điểm [A-Z]|(?:đoạn(?: thẳng)?|tam giác|tứ giác|[Δ∆])~[A-Z]{2,4}|[A-Z]['′\d]{0,4}(?!\p{Ll}))`;

const REST = "[^.;]*";
const ALL_CLAIMS = "(?:mệnh đề|khẳng định|phát biểu|hệ thức|đẳng thức|kết luận)";

/** The whole clause is only a heading, a number or a sign. */
export const HEADING_ONLY_CLAUSE_RE = anyCase(
  phrase`^(?:${[
    "[a-d]\\.?",
    "[\\s/∥⊥∩∈.,:;?!\\-]*",
    "(?://|∥)~\\([^)]+\\)\\.?",
    "(?:tìm|xác định)(?: và tính)?(?: các)?(?: (?:giao (?:tuyến|điểm)(?: của (?:hai|các) (?:cặp )?(?:mặt phẳng|mp))?|thiết diện|khoảng cách|góc giữa))?~:?(?: (?:[a-f]|sau))?",
    `(?:hãy )?(?:chọn|tìm) (?:câu|mệnh đề|khẳng định|phát biểu|đáp án) (?:đúng|sai)${REST}`,
    `xét (?:các ${CLAIM} sau|tính đúng sai)${REST}`,
    "trong các (?:khẳng định|mệnh đề)[^.;]{0,200}?đúng[^.;]*",
    `(?:nhận xét|quan hệ) nào${REST}`,
    `có bao nhiêu ${CLAIM} (?:(?:sau|dưới) đây )?(?:là )?(?:đúng|sai)${REST}`,
    `(?:khi đó(?:~,?~(?:ta có|(?:mệnh đề|khẳng định) nào${REST}))?|${ALL_CLAIMS} nào${REST}|trong các (?:câu|${ALL_CLAIMS}) sau${REST})~[.?]?`,
  ].join("|")})$`,
);

/** "Gọi M thỏa mãn vectơ MA = 2vectơ MB", "Lấy M nằm giữa A và B": no word of geometry, but a point to draw. */
const POINT_BY_CONDITION_RE = phrase`${WORD_START}(?:${["gọi", "lấy", "chọn", "dựng"].map(cap).join("|")}) (?:điểm )?[A-Z](?!\p{Ll})[^.;]{0,40}?(?:th(?:ỏa|oả)|sao cho|giữa)|(?<!\p{L})${LABEL} (?:thuộc|nằm trong) (?:mặt|miền)${WORD_END}|có tâm (?:là )?[A-Z](?!\p{Ll})`;

const introducesSolid = (text: string): boolean =>
  NAMED_POLYHEDRON_RE.test(text) || SOLID_PHRASE_RE.test(text);
const constructs = (text: string): boolean =>
  CONSTRUCTION_STATEMENT_RE.test(text) || POINT_PLACEMENT_RE.test(text);

/** Which clauses open a problem of their own, so that what they name is given though they may also ask. */
function findSetup(texts: readonly string[]): (text: string, i: number) => boolean {
  const [opening = "", ...others] = texts;
  const sharedName = first(phrase`\([NTCS]\d?\)`, opening)?.text;
  const goesOnWithName = sharedName !== undefined && others.some((text) => text.includes(sharedName));
  const hasNewProblem = others.some((text) => NEW_FIGURE_ANY_CASE.test(text) && introducesSolid(text));
  return (text, i) => {
    if (texts.length === 1 && introducesSolid(text)) return true;
    if (i > 0) return false;
    const names = introducesSolid(text) || ANY_FIRST_SOLID.test(text);
    return goesOnWithName || (names && !hasNewProblem && !PROOF_REQUEST_RE.test(text));
  };
}

/** "Tính thể tích khối nón": asks for a measure of what is drawn already. */
function asksOnlyQuantity(text: string, earlier: readonly string[]): boolean {
  const asks = QUANTITY_REQUEST_RE.test(text) || OPTIMISATION_REQUEST_RE.test(text);
  if (earlier.length === 0 || !asks || constructs(text) || CONSTRUCTED.test(text)) return false;
  const solid = first(REVOLUTION_SOLID, text);
  if (!solid) return true;
  const before = [...all(REVOLUTION_SOLID, earlier.join(" "))];
  const isKnown = before.some(({ body }) => body.toLowerCase() === solid.body.toLowerCase());
  return isKnown && !GIVEN_MEASURE_RE.test(text);
}

/** The place from which the statement is a list of items, at least three. */
function findItemBlock(texts: readonly string[]): number {
  const marked = texts.map((text) => MARKER.test(text));
  const start = texts.findIndex((text, i) => i > 0 && marked[i] && !MARKED_PROBLEM.test(text));
  return start > 0 && marked.slice(start + 1).filter(Boolean).length >= 2 ? start : Number.POSITIVE_INFINITY;
}

/** Items that are claims to be judged, or that define nothing. */
function findDropped(texts: readonly string[], statement: string): boolean[] {
  const isTrueFalse = TRUE_FALSE_WORDING_RE.test(statement) || isNumberedStatementList(texts);
  const blockStart = findItemBlock(texts);
  let afterHeading = false;
  let inStatementList = false;
  return texts.map((text, i) => {
    const isMarked = MARKER.test(text);
    if (NEW_FIGURE.test(text) && introducesSolid(text)) inStatementList = false;
    const inItems = afterHeading || inStatementList || i >= blockStart;
    if (isMarked && !inItems) afterHeading = false;
    if (!isMarked && !inStatementList) afterHeading = SUBITEM_HEADING_RE.test(text);
    if (isMarked && inItems && isTrueFalse) inStatementList = true;
    if (isMarked && inItems && SUBITEM_HEADING_RE.test(text)) afterHeading = true;
    const defines = constructs(text) || SOLID_PHRASE_RE.test(text) || DEFINED_OBJECT_RE.test(text);
    return (
      (isMarked || inStatementList) && inItems && !NAMED_POLYHEDRON_RE.test(text) && (isTrueFalse || !defines)
    );
  });
}

/** "Tìm tập hợp giao điểm I của CM và AN" */
const NAMES_MEETING = phrase`tập hợp (?:các )?giao điểm ${LABEL} của`;

/** "Nối SM", "nối A với B" */
const JOINS_POINTS = phrase`^(?:${ITEM} )?${cap("nối")} (?:từ )?(?:(?:điểm|đỉnh) )?[A-Z]`;

/** Whether a request still states something to draw. */
function requestDraws(text: string, earlier: readonly string[]): boolean {
  if (PROOF_REQUEST_RE.test(text) || CONSTRUCTION_REQUEST_RE.test(text)) return false;
  if (NAMES_MEETING.test(text)) return true;
  return (
    (!asksOnlyQuantity(text, earlier) && SOLID_PHRASE_RE.test(text)) || CONSTRUCTION_STATEMENT_RE.test(text)
  );
}

const OBJECT = `(?:${PAIR}|\\([A-Z'′\\d]{3,9}\\))`;
/** "Chứng minh MN // (SBC); SB // (MNP)": what follows is to be proved as well. */
const BARE_RELATIONS = phrase`^${OBJECT}~${RELATION}[^.;]{0,12}${OBJECT}(?:~(?:,|và)~${OBJECT}~${RELATION}[^.;]{0,12}${OBJECT}){0,4}~$`;

/** "Mặt phẳng (ACC'A') chứa điểm I không?" */
const YES_OR_NO = phrase` không~\?~$`;

/** "Xác định điểm Q", which is told elsewhere */
const ASKS_FOR_POINT = phrase`^(?:${ITEM} )?(?:(?:[Ee]m )?[Hh]ãy )?(?:[Tt]ìm|[Xx]ác định|[Dd]ựng)(?: vị trí(?: của)?)? (?:các |hai )?điểm ${SEVERAL_LABELS}(?: trên hình(?: vẽ)?)?$`;

/** The texts of the clauses alone. */
export function cutClauses3d(statement: string): string[] {
  const { masked, restore } = maskClauseSeparators(statement);
  return cutClauses(masked)
    .map((piece) => restore(piece).trim())
    .filter(Boolean);
}

/** A dozen readers ask for the clauses of the same few texts. */
const RESULTS = new LruMap<string, readonly Clause[]>(32);

export const splitClauses3d = (statement: string): readonly Clause[] =>
  RESULTS.getOr(statement, judgeClauses);

function judgeClauses(statement: string): Clause[] {
  const texts = cutClauses3d(statement);
  const isSetup = findSetup(texts);
  const dropped = findDropped(texts, statement);
  const isProved = texts.map((text) => PROOF_REQUEST_RE.test(text));
  texts.forEach((text, i) => {
    if (isProved[i - 1] && BARE_RELATIONS.test(text)) isProved[i] = true;
  });

  const isDrawn = (text: string, i: number): boolean => {
    if ((isProved[i] && BARE_RELATIONS.test(text)) || (i > 0 && YES_OR_NO.test(text))) return false;
    const speaksOfFigure =
      scoreGeometryKeywords(text) > 0 ||
      POINT_PLACEMENT_RE.test(text) ||
      POINT_BY_CONDITION_RE.test(text) ||
      SOLID_PHRASE_RE.test(text) ||
      JOINS_POINTS.test(text);
    if (i > 0 && ASKS_FOR_POINT.test(text)) return false;
    if (dropped[i] || !speaksOfFigure || HEADING_ONLY_CLAUSE_RE.test(text)) return false;
    return !REQUEST_CLAUSE_RE.test(text) || isSetup(text, i) || requestDraws(text, texts.slice(0, i));
  };
  const [only = "", ...others] = texts;
  const standsAlone =
    others.length === 0 && scoreGeometryKeywords(only) >= 2 && !HEADING_ONLY_CLAUSE_RE.test(only);
  return texts.map((text, id) => ({ id, text, hasGeometry: standsAlone || isDrawn(text, id) }));
}
