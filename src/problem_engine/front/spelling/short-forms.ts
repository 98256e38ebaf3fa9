/**
 * The short forms in which people type: "tg ABC vg tại A, đg cao AH". One that stands for several words has them all, the most usual first.
 * Which one is meant is told by the words beside it, and where these don't tell, by what must surround the word.
 */
import { phrase } from "../../text/phrase";

const FORMS =
  "hbh hình bình hành, hcn hình chữ nhật, hchn hình chữ nhật, hv hình vuông, hvg hình vuông, hth hình thang, ht hình thang, htc hình thang cân, " +
  "htv hình thang vuông, hlp hình lập phương, hhcn hình hộp chữ nhật, hh hình hộp, hc hình chóp, hc hình chiếu, " +
  "tg tam giác, tg tứ giác, tgv tam giác vuông, tgvc tam giác vuông cân, tgc tam giác cân, tgđ tam giác đều, tgnt tứ giác nội tiếp, " +
  "lt lăng trụ, lt lần lượt, ltđ lăng trụ đứng, ltr lăng trụ, tđ trung điểm, tđ tứ diện, tđ tiếp điểm, trđ trung điểm, gđ giao điểm, " +
  "gt giao tuyến, mp mặt phẳng, mc mặt cầu, đt đường thẳng, đt đường tròn, đtr đường tròn, đth đường thẳng, đg đường, đk đường kính, đk điều kiện, " +
  "đc đường cao, đc đường chéo, đpg đường phân giác, đtt đường trung tuyến, đtb đường trung bình, đttr đường trung trực, " +
  "bk bán kính, bk bất kì, xđ xác định, pg phân giác, tpg tia phân giác, ttâm trọng tâm, ttâm trực tâm, tt tiếp tuyến, tt trung tuyến, ttuyến tiếp tuyến, ttuyến trung tuyến, ctt cát tuyến, trg trung, trg trong, kc khoảng cách, " +
  "dt diện tích, dt đường thẳng, dt đường tròn, cv chu vi, vg vuông, vg vuông góc, vgóc vuông góc, vgoc vuông góc, vgc vuông cân, vs với, nt nội tiếp, ngt ngoại tiếp, tx tiếp xúc, đx đối xứng, " +
  "ss song song, ll lần lượt, sc sao cho, tm thỏa mãn, l là, v và, à là, à và, ko không, k không, kg không, hok không, đ điểm, đ đều, " +
  "kg không gian, pt phương trình, ptđt phương trình đường thẳng, ptđt phương trình đường tròn, ptmp phương trình mặt phẳng, ptmc phương trình mặt cầu, hs hàm số, sxq diện tích xung quanh, stp diện tích toàn phần, xq xung quanh, tp toàn phần, bt biết, bik biết, " +
  "cmr chứng minh rằng, c/m chứng minh, c.m chứng minh, vecto vectơ, gtnn giá trị nhỏ nhất, gtln giá trị lớn nhất";

/** What each short form may stand for. */
export const SHORT_FORMS = new Map<string, string[]>();
for (const row of FORMS.split(", ")) {
  const [form = "", ...words] = row.split(" ");
  SHORT_FORMS.set(form, [...(SHORT_FORMS.get(form) ?? []), words.join(" ")]);
}

/** "(O)", also typed small */
const CENTRE = "\\(~[A-Zio]['′\\d]?~[;,)]";
const CIRCLE = `(?:tròn|tron|${CENTRE})`;
const FACE = "(?:hành|thang|thoi|vuông|nhật|h(?:bh|cn|v|t|th)|tứ giác)";

/** What a word needs around its place, "¦", where the typed one may also be another. */
export const SURROUNDINGS: ReadonlyMap<string, RegExp> = new Map([
  ["tứ giác", phrase`¦ (?:(?:\p{Ll}+ ){0,2}(?:[A-Z]['′\d]?){4}(?![\p{L}\d'.])|nội|nt|lồi)`],
  [
    "đường tròn",
    phrase`nửa ¦|¦~(?:${CENTRE}|tâm|nội|ngoại|ngt|nt|bàng|đ[gk]|đường kính|bk|bán kính)|${CIRCLE}[^]*(?:cắt|thuộc|trên|của|với|ngoài|trong) ¦~(?:[.,;)]|$|tại|ở|này|đó|\([A-Z] (?:khác|≠))`,
  ],
  ["phương trình đường tròn", phrase`¦~(?:${CENTRE}|tâm|đường kính|đk)`],
  ["điều kiện", phrase`(?:tìm|tim) ¦ (?:để|de|của|cua)`],
  ["hình chiếu", phrase`(?:là|[=:])~¦`],
  ["tiếp tuyến", phrase`${CIRCLE}[^]*¦|¦[^]*${CIRCLE}`],
  ["tiếp điểm", phrase`là (?:(?:các|hai|2) )?¦~(?:[.,;)]|$)`],
  ["lần lượt", phrase`¦ (?:là|tại|ở|thuộc|trên|lấy|cắt|vuông|vg|bằng)(?!\p{L})`],
  ["đường chéo", phrase`${FACE} [A-Z]{4}(?!\p{L})[^]*¦`],
  ["vuông góc", phrase`¦~(?:\(|[A-Z]{2}(?![A-Z])|đáy|mp|mặt|với|vs|chung|$|[.,;)])`],
  ["bất kì", phrase`(?:[A-Z]|điểm|thẳng|tuyến) ¦(?!~=?~[\dRr])`],
  ["gốc", phrase`(?:Oxy|truc|chon)[^]*¦ O(?!\p{L})`],
  // Without marks, "day" is a base where there is one, else a chord.
  ["đáy", phrase`(?:thang|chop|tru|dien|hop|non|phuong|hc|lt)(?!\p{L})|[A-Z]\.[A-Z]{3}`],
]);
