/*
 * Scores how strongly a text speaks of space geometry. Links, everyday phrases, number sets and
 * marks for points are blanked first, then keywords and signs are counted in what is left, each at
 * every place it stands. The blanking must come before the count, since those phrases hold the
 * same words and signs.
 */
import { anyCase, type Phrase, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { applyRepairs, type Repair, repair } from "../../text/repair";

/**
 * Each piece but the last must end with a comma, or the words on both sides of the seam merge into
 * one keyword.
 */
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

/**
 * A space is left rather than nothing, so that the neighbours of a blanked phrase don't run
 * together and fail the test for standing alone.
 */
const blank = (example: string, find: Phrase): Repair => repair(example, find, " ");

/**
 * What may follow "∈" when small letters range over numbers: in "y ∈ (0; 1)" the sign says nothing
 * about a figure.
 */
const NUMBER_SET =
  "(?:[ℕℤℝℚNZRQ]~\\^?~[*+0]?|ℝ~\\\\~\\{0\\}|\\([^()]{1,40}\\)|\\[[^[\\]]{1,40}\\]|\\{[^{}]{1,40}\\})";

/** Everyday phrases that hold a word of geometry. */
const EVERYDAY = [
  "(?:thùng|bể|bình|bồn|ly|cốc|chai|lọ|phễu|hộp|túi|sức|dung tích) chứa",
  "chứa (?:(?:đầy|tối đa|khoảng) )?(?:nước|dầu|xăng|sữa|rượu|cát|gạo|đất|khí|chất lỏng|hàng|đồ|bên trong)",
  "(?:thời|đặc|địa|quan|khuyết|ưu|nhược|mốc|thang|tổng) điểm|điểm (?:số|rơi|chuẩn)|trung tâm",
  "(?:giai|công|phân) đoạn|đoạn đường|bên cạnh(?: đó)?|cắt (?:bỏ|giảm|xén|tỉa|may)",
  "tia (?:nắng|sáng|lửa|laser|x|cực tím|hồng ngoại)|góc (?:tường|nhìn|phần tư)",
  "đỉnh núi|đáy (?:sông|biển|ao|hồ)|mặt (?:ngoài|trong)",
].join("|");

/** Blanked before words are counted; exported for the tests. */
export const NOT_GEOMETRY: readonly Repair[] = [
  blank("xem https://a.vn/b nhé → xem   nhé", anyCase`https?://\S+`),
  blank("thời điểm →  ", anyCase`${WORD_START}(?:${EVERYDAY})${WORD_END}`),
  blank("với x ∈ ℝ → với  ", phrase`(?<!\p{L})[a-z](?:~,~[a-z]){0,5}~∈~${NUMBER_SET}`),
  blank(
    "Câu a (1,5 điểm) → Câu a  ",
    anyCase`\(~\d{1,3}(?:[.,]\d{1,3})?~điểm~\)|(?<=(?:^|[.?:\n])\s{0,3})\d{1,3}(?:[.,]\d{1,3})?~điểm~$`,
  ),
];

/**
 * Needs capitals, so it is tried on the text before lowering.
 */
const TRIANGLE_SIGN = phrase`Δ~[A-Z]{3}`;
const LETTER = /\p{L}/u;
const SMALL_LETTER = /\p{Ll}/u;

/**
 * Steps on by the length of the part, so finds don't overlap. The part must not be empty, or the
 * search would stay at one place forever.
 */
function positionsOf(part: string, text: string): readonly number[] {
  const found: number[] = [];
  for (let at = text.indexOf(part); at >= 0; at = text.indexOf(part, at + part.length)) found.push(at);
  return found;
}

/** How many words and signs of space geometry the text holds; "hình chóp" counts as "chóp" too. */
export function scoreGeometryKeywords(text: string): number {
  // A link would otherwise score through its "//", which is also the sign for parallel lines.
  const plain = applyRepairs(text, NOT_GEOMETRY);
  // Places found in the lowered text are looked up in `plain` too, so both must keep the same
  // length.
  const lower = plain.toLowerCase();
  // A label may follow a word: "gócABC".
  const standsAlone = (at: number, word: string): boolean =>
    !LETTER.test(lower.charAt(at - 1)) && !SMALL_LETTER.test(plain.charAt(at + word.length));
  // In "gócABC" the next letter is a capital and "góc" counts; a small letter there, or any letter
  // before, means a longer word. At either end of the text `charAt` gives "", which passes.
  const words = WORDS.flatMap((word) => positionsOf(word, lower).filter((at) => standsAlone(at, word)));
  const signs = SYMBOL_KEYWORDS_3D.flatMap((sign) => positionsOf(sign, lower));
  // The triangle sign adds one point at most, however many triangles are named.
  return words.length + signs.length + (TRIANGLE_SIGN.test(plain) ? 1 : 0);
}
