/**
 * Tells which clauses of a space statement state something to draw. Rules read only those, and a figure counts as complete
 * when all of them are explained.
 */
import { LruMap } from "../../../common/lru-map";
import type { Clause } from "../../text/clause";
import { listPointLabels } from "../../text/labels";
import {
  all,
  anyCase,
  cap,
  either,
  first,
  gap,
  named,
  phrase,
  WORD_END,
  WORD_START,
} from "../../text/phrase";
import { scoreGeometryKeywords } from "./geometry-words";
import {
  CONSTRUCTION_REQUEST_RE,
  PROOF_REQUEST_RE,
  QUANTITY_REQUEST_RE,
  REQUEST_CLAUSE_RE,
  SOLID_PHRASE_RE,
} from "./kinds";
import { cutClauses3d, ITEM, LABEL, PAIR, RELATION } from "./space-cuts";

const CLAIM = "(?:khẳng định|mệnh đề|phát biểu)";

const GIVEN_MEASURE_RE = anyCase`(?:=|bán kính|đường sinh|chiều cao|đường kính|góc|cạnh)~(?:=|bằng|là)~[\da-z√∛π]`;

const REVOLUTION_SOLID = anyCase`(?:hình|khối|mặt)~${named("body", "nón|trụ|cầu")}`;
const ANY_FIRST_SOLID = anyCase`(?:hình|khối|mặt)~(?:nón|trụ|cầu)|tứ diện|bát diện|hình quạt`;

const SEVERAL_LABELS = `${LABEL}(?:~(?:[,;]|và)~${LABEL}){0,8}`;
const HOW_MANY = "(?:các|\\d+|hai|ba|bốn)";

export const POINT_PLACEMENT_RE = phrase`${either(
  // "M, N lần lượt thuộc SA, SB"
  `(?<!\\p{L})${SEVERAL_LABELS} (?:là ${HOW_MANY} điểm )?(?:lần lượt )?(?:thuộc|(?:(?:nằm|di động|thay đổi) )?trên) (?:các )?(?:${PAIR}|\\([A-Z'′\\d]{3,5}\\))(?![\\p{L}'′])`,
  // "Trên SA, SB lần lượt lấy M, N"
  `
    (?<![A-Za-z\\d_])(?:${cap("trên")}|${cap("từ")}|${cap("qua")}) (?:các )?${PAIR}(?:~(?:[,;]|và)~${PAIR}){0,8}
      (?![\\p{L}'′])${gap(30, ".;")}(?:ta )?(?:lấy|vẽ) (?:${HOW_MANY} )?(?:điểm )?${LABEL}(?![\\p{L}'])`,
  // "(P) là mặt phẳng (ABC)"
  `\\([αβγδφPQR]\\)~(?:=|là(?: (?:mặt phẳng|mp))?)~\\((?:(?:${LABEL}){3,4}|[^(),;]{1,5}[,;][^(),;]{1,6})\\)`,
  // "ảnh của tam giác ABC"
  "(?<!\\p{L})[ẢảAa]nh của (?:điểm [A-Z]|(?:đoạn(?: thẳng)?|tam giác|tứ giác|[Δ∆])~[A-Z]{2,4}|[A-Z]['′\\d]{0,4}(?!\\p{Ll}))",
)}`;

const REST = "[^.;]*";
const ALL_CLAIMS = "(?:mệnh đề|khẳng định|phát biểu|hệ thức|đẳng thức|kết luận)";

/** The whole clause is only a heading, a number or a sign. */
export const HEADING_ONLY_CLAUSE_RE = anyCase`^(?:${[
  "[a-d]\\.?",
  "[\\s/∥⊥∩∈.,:;?!\\-]*",
  "(?://|∥)~\\([^)]+\\)\\.?",
  "(?:tìm|xác định)(?: và tính)?(?: các)?" +
    "(?: (?:giao (?:tuyến|điểm)(?: của (?:hai|các) (?:cặp )?(?:mặt phẳng|mp))?|thiết diện|khoảng cách|góc giữa))?~:?" +
    "(?: (?:[a-f]|sau))?",
  `(?:hãy )?(?:chọn|tìm) (?:câu|mệnh đề|khẳng định|phát biểu|đáp án) (?:đúng|sai)${REST}`,
  `xét (?:các ${CLAIM} sau|tính đúng sai)${REST}`,
  "trong các (?:khẳng định|mệnh đề)[^.;]{0,200}?đúng[^.;]*",
  `(?:nhận xét|quan hệ) nào${REST}`,
  `có bao nhiêu ${CLAIM} (?:(?:sau|dưới) đây )?(?:là )?(?:đúng|sai)${REST}`,
  `(?:khi đó(?:~,?~(?:ta có|(?:mệnh đề|khẳng định) nào${REST}))?|${ALL_CLAIMS} nào${REST}|trong các (?:câu|${ALL_CLAIMS}) sau${REST})~[.?]?`,
].join("|")})$`;

/** "Gọi M là", "Vẽ d song song": a step of a construction, anywhere in the clause. */
const CONSTRUCTION_STATEMENT_RE = phrase`
  ${WORD_START}(?:${cap("gọi")}(?! là${WORD_END})|${["lấy", "vẽ", "đặt"].map(cap).join("|")}) (?:điểm|đường|mặt|hình|khối|\(|[A-Z](?!\p{Ll})|[a-zΔ]${WORD_END})
`;

/** The first clause opens the problem, so that what it names is given though it may also ask. */
const isSetup = (text: string, i: number): boolean =>
  i === 0 && (SOLID_PHRASE_RE.test(text) || ANY_FIRST_SOLID.test(text)) && !PROOF_REQUEST_RE.test(text);

/** "Tính thể tích khối nón": asks for a measure of what is drawn already. */
function asksOnlyQuantity(text: string, earlier: readonly string[]): boolean {
  if (earlier.length === 0 || !QUANTITY_REQUEST_RE.test(text) || POINT_PLACEMENT_RE.test(text)) return false;
  const solid = first(REVOLUTION_SOLID, text);
  if (!solid) return true;
  const before = [...all(REVOLUTION_SOLID, earlier.join(" "))];
  const isKnown = before.some(({ body }) => body.toLowerCase() === solid.body.toLowerCase());
  return isKnown && !GIVEN_MEASURE_RE.test(text);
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
const BARE_RELATIONS = phrase`
  ^${OBJECT}~${RELATION}[^.;]{0,12}${OBJECT}(?:~(?:,|và)~${OBJECT}~${RELATION}[^.;]{0,12}${OBJECT}){0,4}~$
`;

/** "Xác định điểm Q", which is told elsewhere */
const ASKS_FOR_POINT = phrase`
  ^(?:${ITEM} )?(?:(?:[Ee]m )?[Hh]ãy )?(?:(?:[Nn]êu|[Tt]rình bày|[Cc]hỉ ra) cách )?(?:[Tt]ìm|[Xx]ác định|[Vv]ẽ)
    (?: vị trí(?: của)?)? (?:các |hai )?điểm ${SEVERAL_LABELS}(?: trên hình(?: vẽ)?)?$
`;

/** The same in the words of another repair. Nothing is told of a point that is known. */
const TAKES_POINT = phrase`^(?:${ITEM} )?(?:[Hh]ãy )?[Ll]ấy (?:các |hai )?điểm ${SEVERAL_LABELS}$`;

/** "Ba kích thước tỉ lệ với 1, 2, 3", "Biết SA = 2a", "Chiều cao a" */
const TELLS_SIZE = phrase`[\d=]|(?:[Cc]hiều (?:dài|rộng|cao)|[Kk]ích thước)${WORD_END}`;

/** A dozen readers ask for the clauses of the same few texts. */
const RESULTS = new LruMap<string, readonly Clause[]>(32);

export const splitClauses3d = (statement: string): readonly Clause[] =>
  RESULTS.getOr(statement, judgeClauses);

function judgeClauses(statement: string): Clause[] {
  const texts = cutClauses3d(statement);
  const isProved = texts.map((text) => PROOF_REQUEST_RE.test(text));
  texts.forEach((text, i) => {
    if (isProved[i - 1] && BARE_RELATIONS.test(text)) isProved[i] = true;
  });

  const isDrawn = (text: string, i: number): boolean => {
    if (isProved[i] && BARE_RELATIONS.test(text)) return false;
    const speaksOfFigure =
      scoreGeometryKeywords(text) > 0 ||
      POINT_PLACEMENT_RE.test(text) ||
      CONSTRUCTION_STATEMENT_RE.test(text) ||
      SOLID_PHRASE_RE.test(text) ||
      JOINS_POINTS.test(text) ||
      TELLS_SIZE.test(text);
    if (i > 0 && ASKS_FOR_POINT.test(text)) return false;
    if (
      TAKES_POINT.test(text) &&
      listPointLabels(text).every((name) => texts.slice(0, i).join().includes(name))
    )
      return false;
    if (!speaksOfFigure || HEADING_ONLY_CLAUSE_RE.test(text)) return false;
    return !REQUEST_CLAUSE_RE.test(text) || isSetup(text, i) || requestDraws(text, texts.slice(0, i));
  };
  const [only = "", ...others] = texts;
  const standsAlone =
    others.length === 0 && scoreGeometryKeywords(only) >= 2 && !HEADING_ONLY_CLAUSE_RE.test(only);
  return texts.map((text, id) => ({ id, text, hasGeometry: standsAlone || isDrawn(text, id) }));
}
