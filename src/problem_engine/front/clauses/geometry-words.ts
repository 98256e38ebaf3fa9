/**
 * How much geometry a text speaks of, and whether anything of it is left in a clause once the parts that some rule has
 * understood are taken out. That decides whether a space statement counts as fully explained.
 */
import { POINT } from "../../text/labels";
import { anyCase, gap, named, type Phrase, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

const GEOMETRY_KEYWORDS_3D =
  "hình chóp,tứ diện,lăng trụ,hình hộp,khối hộp,hộp đứng,hộp thoi,hộp xiên,lập phương,hình lập phương,chóp," +
  "hộp chữ nhật,chóp đều,tứ diện đều,bát diện,mặt phẳng,giao tuyến,giao điểm,thiết diện,song song,vuông góc,chéo nhau," +
  "đồng phẳng,cắt,đi qua,chứa,tiếp tuyến,tiếp diện,tiếp xúc,nhị diện,đa diện đều,mười hai mặt đều,hai mươi mặt đều," +
  "nửa hình tròn,nửa đường tròn,đường tròn,hình tròn,dây cung,quay quanh,trung điểm,trọng tâm,trực tâm,hình chiếu," +
  "đối xứng,chân đường,đường cao,đường chéo,tâm các mặt,tâm mặt,tâm hình,tâm đáy,là tâm,nằm trên,phép chiếu,theo phương,chóp cụt," +
  "nón cụt,khoảng cách,góc,mặt cầu,hình cầu,bán kính,đường kính,hình trụ,hình nón,mặt nón,mặt trụ,ngoại tiếp,nội tiếp," +
  "khối cầu,khối nón,khối trụ,đường sinh,trục,cạnh,đáy,đỉnh,điểm,đoạn,tam giác,tứ giác,lục giác,ngũ giác,hình vuông," +
  "hình chữ nhật,hình bình hành,hình thang,hình thoi,đường thẳng,tia";
const WORDS = GEOMETRY_KEYWORDS_3D.split(",");
/** Signs count wherever they stand. */
const SYMBOL_KEYWORDS_3D = ["⊥", "∩", "∥", "//", "∈"];

const blank = (example: string, find: Phrase): Repair => repair(example, find, " ");
const word = (body: string) => anyCase`${WORD_START}(?:${body})${WORD_END}`;

const NUMBER_SET =
  "(?:[ℕℤℝℚNZRQ]~\\^?~[*+0]?|ℝ~\\\\~\\{0\\}|\\([^()]{1,40}\\)|\\[[^[\\]]{1,40}\\]|\\{[^{}]{1,40}\\})";
const NOT_GEOMETRY: readonly Repair[] = [
  blank("xem https://a.vn/b nhé → xem   nhé", anyCase`https?://\S+`),
  blank("trung tâm →  ", word("trung tâm")),
  blank("với x ∈ ℝ → với  ", phrase`(?<!\p{L})[a-z](?:~,~[a-z]){0,5}~∈~${NUMBER_SET}`),
  blank(
    "Câu a (1,5 điểm) → Câu a  ",
    anyCase`\(~\d{1,3}(?:[.,]\d{1,3})?~điểm~\)|(?<=(?:^|[.?:\n])\s{0,3})\d{1,3}(?:[.,]\d{1,3})?~điểm~$`,
  ),
];

const PRICE =
  "(?:chi phí|giá(?: (?:tiền|thành|tôn|nhựa|kính|gỗ|sơn|vật liệu|làm))?|tiền (?:sơn|làm|mua|vật liệu)|mỗi (?:m²|m2|mét vuông|dm²|cm²))";

/** Everyday phrases that hold a word of geometry. */
const REAL_WORLD_FALSE_POSITIVES: readonly Repair[] = [
  blank("bể chứa →  ", word("(?:thùng|bể|bình|bồn|ly|cốc|chai|lọ|phễu|hộp|túi|sức|dung tích) chứa")),
  blank(
    "chứa đầy nước →  ",
    word(
      "chứa (?:(?:đầy|tối đa|khoảng) )?(?:nước|dầu|xăng|sữa|rượu|cát|gạo|đất|khí|chất lỏng|hàng|đồ|bên trong)",
    ),
  ),
  blank("thời điểm →  ", word("(?:thời|đặc|địa|quan|khuyết|ưu|nhược|mốc|thang|tổng) điểm")),
  blank("giai đoạn →  ", word("(?:giai|công|phân) đoạn")),
  blank("bên cạnh đó →  ", word("bên cạnh(?: đó)?")),
  blank("cắt bỏ →  ", word("cắt (?:bỏ|giảm|xén|tỉa|may)")),
  blank("tia nắng →  ", word("tia (?:nắng|sáng|lửa|laser|x|cực tím|hồng ngoại)")),
  blank(
    "mỗi m² làm đáy →  ",
    word(`${PRICE} ${gap(55, ".;,")}(?:làm )?(?:đáy|nắp|thành|mặt bên|xung quanh)`),
  ),
  blank("bỏ qua bề dày của đáy →  ", anyCase`${WORD_START}(?:bỏ qua|coi) (?:bề|độ) dày[^.;,]{0,60}`),
  blank(
    "góc tường →  ",
    word(
      "góc (?:tường|nhìn|phần tư)|đỉnh núi|điểm (?:số|rơi|chuẩn)|đoạn đường|đáy (?:sông|biển|ao|hồ)|mặt (?:ngoài|trong)",
    ),
  ),
];

const TRIANGLE_SIGN = phrase`Δ~[A-Z]{3}`;
const LETTER = /\p{L}/u;
const SMALL_LETTER = /\p{Ll}/u;

function positionsOf(part: string, text: string): readonly number[] {
  const found: number[] = [];
  for (let at = text.indexOf(part); at >= 0; at = text.indexOf(part, at + part.length)) found.push(at);
  return found;
}

/** How many words and signs of space geometry the text holds; "hình chóp" counts as "chóp" too. */
export function scoreGeometryKeywords(text: string): number {
  const plain = applyRepairs(applyRepairs(text, NOT_GEOMETRY), REAL_WORLD_FALSE_POSITIVES);
  const lower = plain.toLowerCase();
  // A label may follow a word: "gócABC".
  const standsAlone = (at: number, word: string): boolean =>
    !LETTER.test(lower.charAt(at - 1)) && !SMALL_LETTER.test(plain.charAt(at + word.length));
  const words = WORDS.flatMap((word) => positionsOf(word, lower).filter((at) => standsAlone(at, word)));
  const signs = SYMBOL_KEYWORDS_3D.flatMap((sign) => positionsOf(sign, lower));
  return words.length + signs.length + (TRIANGLE_SIGN.test(plain) ? 1 : 0);
}

// ---------------------------------------------------------------------------------------------------------------
// What is left of a clause

const IN_SET = `${NUMBER_SET}(?:~,~(?:[a-z]~/~[a-z] là )?(?:phân số )?tối giản)?`;
const SIGN = "[<>≤≥]";
const SIGN_CONDITION = `[a-z](?:~,~[a-z]){0,5}~${SIGN}~0`;

/** Notes that no figure shows, and planes named without brackets. */
const COVERAGE_NOTES: readonly Repair[] = [
  repair("A’B′ → A'B'", phrase`[’‘´′ʹ\x60]`, "'"),
  repair(
    "cạnh x (x > 0) → cạnh x ",
    anyCase`\(~(?:${SIGN_CONDITION}(?:~;~${SIGN_CONDITION}){0,4}|0~${SIGN}~[a-z]~${SIGN}~[a-z\d√/]{1,12}|với [a-z]~${SIGN}~[a-z\d√/]{1,12}|(?:(?:tham khảo|xem|như) )?hình(?: vẽ)?(?: (?:bên|minh họa))?|(?:kết quả )?làm tròn[^()]{0,60}|đơn vị~:?[^()]{1,35})~\)`,
  ),
  repair(
    "Tính V, làm tròn đến hàng đơn vị. → Tính V.",
    anyCase`(?:~,~|~với )?(?:kết quả )?làm tròn (?:kết quả )?(?:đến|tới)[^.;?]{0,80}`,
  ),
  repair(
    "V = a/b, trong đó (a, b) = 1 → V = a/b",
    anyCase`(?:~,~trong đó )?(?:ƯCLN~\([^()]{1,20}\)~=~\d{1,6}|\(~[a-z]~,~[a-z]~\)~=~1)`,
  ),
  repair(
    "V = a/b, với a, b ∈ ℕ → V = a/b",
    phrase`(?:~,~(?:trong đó |với |và )?|(?<=\s)(?:với|và) )?(?<!\p{L})[a-z](?:~,~[a-z]){0,5}~∈~${IN_SET}`,
  ),
  repair("Tính V, lấy π ≈ 3,14 → Tính V", anyCase`(?:~,~)?lấy π~[≈=]~3[.,]14\d{0,10}`),
  repair(
    "Mặt phẳng Q cắt SA → mặt phẳng (Q) cắt SA",
    anyCase`mặt phẳng ${named("name", "[PQRKHMTαβγδφπ]['′\\d]?")}(?![\p{L}'′\d])`,
    ({ name }) => `mặt phẳng (${name})`,
  ),
  repair("AB  và → AB và", phrase` `, " "),
];

/** The form in which clauses and the parts that rules have read are compared. */
const preNormalizeCoverageText = (text: string): string =>
  applyRepairs(text.normalize("NFC"), COVERAGE_NOTES);

const SOLID = "(?:chóp(?: cụt)?|lăng trụ|hộp|lập phương|tứ diện|bát diện|nón(?: cụt)?|trụ|cầu)";
const THIS = "(?:đó|này|đã cho|ban đầu|còn lại|thu được)";
const FIGURE = `(?:${SOLID}|bán cầu|nửa cầu|(?:đường|hình) tròn đáy|hình (?:vuông|chữ nhật|thoi|bình hành|thang(?: (?:vuông|cân))?)|(?:tam giác|[Δ∆])(?: (?:vuông cân|vuông|cân|đều))?|tứ giác|mặt (?:phẳng|bên|đáy))`;
const FIGURE_QUALIFIER = `(?: (?:đứng|đều|xiên|(?:tam|tứ) giác|chữ nhật|tròn xoay|vuông cân|vuông|cân|đáy|${THIS})){0,5}`;
const DISTINCT = "(?:≠|khác|không trùng(?: với)?)";
const POINT_WORDS = "(?:(?:các (?:điểm|đỉnh)|trung điểm)(?: của)? )?";

/** Mentions of what is drawn already, numbering and connecting words. */
const CONNECTIVES: readonly Repair[] = [
  blank(
    "thể tích của khối chóp S.ABCD → thể tích  ",
    anyCase`${WORD_START}(?:của|trong|trên|từ|với|bởi|cho|vào|thành) (?:(?:một|hai|ba|các) )?(?:(?:hình|khối|mặt) )?${FIGURE}${WORD_END}${FIGURE_QUALIFIER}(?: (?:[A-Z]['′\d]?\.?){3,8}${WORD_END}|~\((?:[A-Z]['′\d]?){1,5}\))?|(?:(?:hình|khối|mặt) )?${SOLID} ${THIS}${WORD_END}`,
  ),
  blank(
    "M khác A và B →  ",
    phrase`(?<!\p{L})${POINT()}~${DISTINCT}~${POINT_WORDS}(?:${POINT()}){1,2}(?:~(?:,|và)~(?:${POINT()} )?(?:${DISTINCT} )?${POINT_WORDS}(?:${POINT()}){1,2}){0,5}`,
  ),
  blank(
    "a) SA →   SA",
    phrase`(?:^|(?<!\s)\s+)(?:\([a-f1-5]\)|[a-f1-5][).:]|\((?:I{1,3}|IV)\)|(?:I{1,3}|IV)[).:])(?=\s|$)`,
  ),
  blank(
    "Cho biết SA, SB →   SA  SB",
    anyCase`cho biết|khi đó|giả sử|sao cho|thỏa mãn|đồng thời|ta có|từ đó|suy ra|nối|để|nếu|thì|tìm|xác định|gọi|cho|lấy|biết|vẽ|đặt|chọn|xét|và|với|[,;:]`,
  ),
];

const BRACKETED_LETTER = phrase`\(~(?:${POINT()}|[αβγδφπ])~\)`;
const QUANTITY =
  "(?:thể tích|diện tích(?: (?:đáy|xung quanh|toàn phần))?|(?:có )?bán kính|đường kính|chiều (?:cao|dài|rộng)|biểu thức|tổng|giá trị|bằng|là)";

/** Capitals and signs that name no point. */
const QUANTITY_NAMES: readonly Repair[] = [
  blank("mặt phẳng (P) → mặt phẳng  ", BRACKETED_LETTER),
  blank("12 cm → 12  ", phrase`(?<!\p{L})(?:GTLN|GTNN|ƯCLN|BCNN|VNĐ|USD|[cdmk]m|ml)${WORD_END}`),
  blank("ℝ →  ", phrase`[ℕℤℝℚ]`),
  blank("thể tích V →  ", phrase`${QUANTITY}~[VSRHBDLTMPQ]\d?'?(?![\p{L}\d'])`),
  blank("Sxq →  ", phrase`(?<!\p{L})(?:S(?:xq|tp|đáy|đ)|[VRS][0-2]|B[12])(?![\p{L}\d'])`),
  blank("x = 2a → x  ", phrase`(?<![A-Z'′]{2}\s{0,3})=~-?[\d\p{Ll}√∛().,/*·×+\-²³π]{0,40}`),
];
const NAMES_OR_RELATES = phrase`(?<!\p{L})[A-Z](?!\p{Ll})|[⊥∥∩∈=]`;

const PART =
  "mặt bên|mặt đáy|đường chéo|đoạn thẳng|giao điểm|giao tuyến|trung điểm|trọng tâm|trực tâm|hình chiếu|đối xứng|" +
  "chân đường(?: (?:cao|vuông góc))?|đường tròn|hình tròn|dây cung|tứ giác|hình vuông|hình chữ nhật|hình bình hành|" +
  "hình thang|hình thoi|chéo nhau|đồng phẳng|chóp cụt|nón cụt|điểm|cạnh|đoạn|tia|đường thẳng|mặt phẳng|mp|đáy|đỉnh|" +
  "(?:hình|khối|mặt)~(?:chóp|lăng trụ|hộp|lập phương|bát diện|nón(?: cụt)?|trụ|cầu)|tứ diện|tam giác|bán kính|" +
  "đường sinh|đường kính|chiều cao|đường cao|trục|" +
  "góc(?: (?:giữa|tạo(?: bởi)?|hợp(?: bởi)?|lớn(?: nhất)?|nhỏ(?: nhất)?|phẳng(?: nhị diện)?|nhị diện|(?:ở|tại) đỉnh|tại tâm))?|" +
  "thiết~diện|(?:nội|ngoại)~tiếp|đi qua|cắt|chứa|khoảng cách|(?:song song|vuông góc)(?: với)? nhau|không gian";
/** Parts of a figure without a name: "các cạnh bên". */
const NAMELESS_PARTS: readonly Repair[] = [
  blank("mặt phẳng (P) → mặt phẳng  ", BRACKETED_LETTER),
  blank("các cạnh bên →   bên", anyCase`(?:(?:hai|ba|các|một) )?(?:${PART})`),
];

/** The clause without every occurrence of the parts. */
function cutSpans(text: string, spans: readonly string[]): string {
  const ranges = spans
    .flatMap((span) => positionsOf(span, text).map((at) => ({ at, end: at + span.length })))
    .sort((a, b) => a.at - b.at || a.end - b.end);
  let rest = "";
  let done = 0;
  for (const { at, end } of ranges) {
    if (at > done) rest += ` ${text.slice(done, at)}`;
    done = Math.max(done, end);
  }
  return done < text.length ? `${rest} ${text.slice(done)}` : rest;
}

/** Whether a clause still speaks of geometry after the parts that a rule has understood are taken out. */
export function hasResidualGeometry(clause: string, matchedSpans: readonly string[]): boolean {
  const spans = [...new Set(matchedSpans)]
    .map((span) => preNormalizeCoverageText(span).trim())
    .filter(Boolean);
  const rest = applyRepairs(cutSpans(preNormalizeCoverageText(clause), spans), CONNECTIVES);
  const namesSomething = NAMES_OR_RELATES.test(applyRepairs(rest, QUANTITY_NAMES));
  return scoreGeometryKeywords(namesSomething ? rest : applyRepairs(rest, NAMELESS_PARTS)) > 0;
}

/** All repairs of this file, for the tests. */
export const GEOMETRY_WORD_REPAIRS: readonly Repair[] = [
  ...NOT_GEOMETRY,
  ...REAL_WORLD_FALSE_POSITIVES,
  ...COVERAGE_NOTES,
  ...CONNECTIVES,
  ...QUANTITY_NAMES,
  ...NAMELESS_PARTS,
];
