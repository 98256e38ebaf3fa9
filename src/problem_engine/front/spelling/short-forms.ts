/**
 * The short forms in which people type: "tg ABC vg tại A, đg cao AH". Most are cut from a term: of each word its first letters are there,
 * the last one may be whole ("tg", "tgiác", "t.giác"). One that stands for several terms has them all, the most usual first. Which one is
 * meant is told by the words beside it, and where these don't tell, by what must surround the word.
 */
import { withoutTones } from "../../text/accents";
import { phrase } from "../../text/phrase";

/** The most usual first: "tđ" is rather a midpoint than a point of contact. */
const TERMS =
  "hình bình hành, hình chữ nhật, hình vuông, hình thang, hình thang cân, hình thang vuông, hình lập phương, hình hộp chữ nhật, hình hộp, " +
  "hình chóp, hình chiếu, hình lăng trụ, hình lăng trụ đứng, tam giác, tứ giác, tam giác vuông, tam giác vuông cân, tam giác cân, tam giác đều, tứ giác nội tiếp, " +
  "lăng trụ, lần lượt, lăng trụ đứng, trung điểm, tứ diện, tiếp điểm, giao điểm, giao tuyến, mặt phẳng, mặt cầu, diện tích, " +
  "đường thẳng, đường tròn, đường kính, điều kiện, đường cao, đường chéo, đường phân giác, đường trung tuyến, đường trung bình, " +
  "đường trung trực, bán kính, bất kì, xác định, phân giác, tia phân giác, tiếp tuyến, trung tuyến, trọng tâm, trực tâm, cát tuyến, " +
  "khoảng cách, chu vi, vuông góc, vuông cân, nội tiếp, ngoại tiếp, tiếp xúc, đối xứng, song song, sao cho, thỏa mãn, không gian, " +
  "phương trình, phương trình đường thẳng, phương trình đường tròn, phương trình mặt phẳng, phương trình mặt cầu, hàm số, " +
  "xung quanh, toàn phần, chứng minh rằng, giá trị nhỏ nhất, giá trị lớn nhất";

/** Those that are cut in another way, or from one word. */
const OTHERS =
  "đc được, nc nước, tđ tứ diện, sxq diện tích xung quanh, dtxq diện tích xung quanh, dttp diện tích toàn phần, stp diện tích toàn phần, ctt cát tuyến, lll lần lượt, lll lần lượt là, ptg phân giác, trg trung, trg trong, đg đường, " +
  "gs giả sử, vg vuông, vs với, l là, v và, à là, à và, ko không, k không, kg không, hok không, đ điểm, đ đều, đ đường, bt biết, bik biết, vecto vectơ, " +
  "c/m chứng minh, c.m chứng minh, bh bình hành, cn chữ nhật, mf mặt phẳng, j gì, tr trọng, tr trung, tr trong, bag bằng";

/** "đ" and "đg" for "đường", "t" and "th" for "thang" */
function cutsOf(word: string): readonly string[] {
  const [start = ""] = /^[^aeiouy]+/.exec(withoutTones(word)) ?? [];
  return [...new Set([start.slice(0, 1), start, ...(word.endsWith("ng") ? [`${start}g`] : [])])];
}

/** What each short form may stand for, also where it was typed with "d" for "đ". */
const MEANINGS = new Map<string, string[]>();
const FORMS = new Set<string>();
function learn(form: string, words: string): void {
  FORMS.add(form);
  for (const typed of new Set([form, form.replaceAll("đ", "d")])) {
    const meanings = MEANINGS.get(typed) ?? [];
    if (!meanings.includes(words)) MEANINGS.set(typed, [...meanings, words]);
  }
}
for (const term of TERMS.split(", ")) {
  const words = term.split(" ");
  const last = words.pop() ?? "";
  const starts = words.reduce(
    (all, word) => all.flatMap((one) => cutsOf(word).map((cut) => one + cut)),
    [""],
  );
  for (const start of starts)
    for (const end of [...cutsOf(last), last, withoutTones(last)]) learn(start + end, term);
}
for (const row of OTHERS.split(", ")) learn(row.slice(0, row.indexOf(" ")), row.slice(row.indexOf(" ") + 1));

const withoutSigns = (typed: string): string => typed.replace(/[./]/g, "");

/** "dc" may be one, but is none: it lacks its mark. */
export const isShortForm = (typed: string): boolean => FORMS.has(typed) || FORMS.has(withoutSigns(typed));
export const meaningsOf = (typed: string): readonly string[] =>
  MEANINGS.get(typed) ?? MEANINGS.get(withoutSigns(typed)) ?? [];

/** "(O)", also typed small */
const CENTRE = "\\(~[A-Zio]['′\\d]?~[;,)]";
const CIRCLE = `(?:tron|(?<!\\p{L})d(?:uong|g)?~?tr(?!\\p{L})|${CENTRE})`;
const FACE = "(?:hanh|thang|thoi|vuong|nhat|h(?:bh|cn|v|t|th)|tu giac)";
const SOLID = "(?:chop|tru|tu dien|hop|non|lap phuong|ht|hc|lt)(?!\\p{L})|[A-Z]\\.[A-Z]{3}";

/** What a word needs around its place, "¦", where the typed one may also be another. All marks are off there. */
export const SURROUNDINGS: ReadonlyMap<string, RegExp> = new Map([
  ["tứ giác", phrase`¦ (?:(?:\p{Ll}+ ){0,2}(?:[A-Z]\.)?(?:[A-Z]['′\d]?){4}(?![\p{L}\d'])|noi|nt|loi)`],
  [
    "đường tròn",
    phrase`
      (?<![A-Z][xyzt] la (?:(?:hai|2|cac) )?)nua ¦
      |¦~(?:${CENTRE}|tam (?!giac)|noi|ngoai|ngt|nt|bang|d[gk]|duong kinh|bk|ban kinh)
      |${CIRCLE}[^]*(?:cat|thuoc|tren|cua|voi|ngoai|trong) ¦~(?:[.,;)]|$|tai|o|nay|do|cat|\([A-Z] (?:khac|≠))
    `,
  ],
  ["phương trình đường tròn", phrase`¦~(?:${CENTRE}|tam|duong kinh|dk)`],
  ["điều kiện", phrase`(?:[Tt]im|[Cc]an|them|co) ¦ (?:de|cua|gi|nao)(?!\p{L})`],
  [
    "hình chiếu",
    phrase`
      (?:la|[=:])~¦
      |¦ (?:(?:vuong goc|vg|vgoc) )?(?:[A-Z]['′\d]? )?(?:vuong goc |vg )?(?:cua|[A-Z]['′\d]? (?:len|xuong|tren|trung))
        (?!\p{L})
    `,
  ],
  ["đường kính", phrase`(?<!(?:[Tt]im|can|them) )¦|¦~[A-Z]{2}(?![A-Z])`],
  ["tiếp tuyến", phrase`${CIRCLE}[^]*¦|¦[^]*${CIRCLE}`],
  ["tiếp điểm", phrase`(?:tuyen|xuc|${CIRCLE}|(?<!\p{L})t[tx] )[^]*la (?:(?:cac|hai|2) )?¦~(?:[.,;)]|$)`],
  ["lần lượt", phrase`¦ (?:la|tai|o|thuoc|tren|nam|lay|cat|vuong|vg|bang)(?!\p{L})`],
  ["đường chéo", phrase`${FACE} [A-Z]{4}(?!\p{L})[^]*(?:[.,;]|2|hai|cac|la|co|boi) ¦`],
  ["vuông góc", phrase`¦~(?:\(|[A-Z]{2}(?![A-Z])|day|mp|mat|voi|vs|chung|$|[.,;)])`],
  ["bất kì", phrase`(?:[A-Z]|diem|thang|tuyen) ¦(?!~=?~(?:[\dRr]|[A-Z]{2}(?!\p{L})))`],
  ["không gian", phrase`(?:trong|Trong) ¦(?! gian)`],
  ["trọng tâm", phrase`G(?: la|,|~=)? ¦`],
  ["trực tâm", phrase`H(?: la|,|~=)? ¦`],
  [
    "được",
    phrase`
      (?:ta|thu|tinh|co the|dung|nhan|tiep|truc) ¦
      |¦ (?:khoi|hinh|mot|cac|[12]|xep|dat|ghep|khoet|duc|cat|chia|giu|noi|treo|dung|tao|gap|do|lam|ve|goi|cho|ghim|buoc|cam|chon|trong|dong|xay|can|co dinh|do bang)(?!\p{L})(?! nhau)
    `,
  ],
  // Of words that were typed without marks: "day" is a base where there is one, else a chord.
  ["gốc", phrase`(?:Oxy|truc|chon)[^]*¦ O(?!\p{L})`],
  ["đáy", phrase`(?:hinh |h)thang|(?:${SOLID})(?:[^]*¦(?! [A-Z]{2}(?![A-Z])))`],
  [
    "đó",
    phrase`
      (?:tron|thang|phang|cau|giac|cung|diem|goc|non|tru|cut|chop|dien|canh|tia|hinh|khoi|dt|mp|tg) ¦(?! dai)
      |\p{L} ¦~(?:[.,;?)]|$|(?:giup|help|a|mn|moi nguoi|mai|nhe|nha|vay|voi)(?!\p{L}))
    `,
  ],
  ["cân", phrase`[A-Z]{3} (?:(?:khong|ko|k|nhon|tu) )?¦`],
  ["ứng", phrase`(?:cao|tuyen|tuong|do) ¦ (?:voi|canh)`],
  ["cố", phrase`¦ dinh(?! (?:[A-Z]|la|cua))`],
  [
    "cùng",
    phrase`¦ (?:mot|nua|phia|thuoc|ke|vuong|di|tao|nam|voi|ban|bk|duong kinh|xuat phat|huong|bang|chieu)(?!\p{L})`,
  ],
  ["cũng", phrase`[A-Z] ¦ la`],
  ["ngoại", phrase`¦ tiep`],
  ["phần", phrase`¦(?! (?:giac|biet))`],
  ["trục", phrase`(?:^|[^g]) ¦(?! tam)`],
  ["giả", phrase`¦ (?:su|thiet)`],
  ["tỉ", phrase`¦ (?:so|le)`],
  ["sáu", phrase`¦ (?:dinh|mat|diem|canh)`],
  ["tám", phrase`¦ (?:dinh|mat|diem|canh)`],
  ["đặt", phrase`¦ (?:tai|theo|vua|tren)`],
  ["về", phrase`¦ (?:(?:mot|hai|khac|cung) )?phia`],
  ["đứng", phrase`(?:tru|hop) ¦`],
  ["tự", phrase`thu ¦`],
]);
