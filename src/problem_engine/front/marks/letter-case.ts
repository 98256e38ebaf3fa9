/**
 * Statements typed all in small letters or all in capitals: "cho tam giác abc vuông tại a" → "Cho tam giác ABC vuông tại A".
 *
 * Only names of points have capitals in a statement, so each piece is either a word or a name. A word with a mark is told by its
 * mark; of the others there is a list.
 */
import { capitalized } from "../../text/first-letter";
import { stripAccents } from "./accents";
import { STATEMENT_WORDS } from "./statement-words";
import { GEOMETRY_PHRASES } from "./unmarked-text";

const MORE_WORDS =
  "do, suy, ra, phép, quay, biến, kim, đồng, hồ, lại, lên, khi, hay, ta, em, so, bao, nhiêu, sau, xem, theo, minh, thì, này, kia, đó, nên, cùng, luôn, lớn, nhỏ, hơn, nhất, mọi, " +
  "bài, câu, tính, số, tan, sin, cos, cot, sao, thỏa, mãn, tỉ, đối, tiếp, tia, trung, song, thoi, hình, dây, đáy, chéo, trực, tâm, pin";
/** The short forms in small letters that no side is likely to have for a name. */
const SHORT = "tg, vg, hbh, hcn, hv, hlp, hhcn, pg, nt, ngt, ll, trd, ko, vs, tt, cmr, dtr, hvg, tgnt, ss";
/** Words without marks are never names if they are as long. */
const LONG_WORDS = STATEMENT_WORDS.split(" ").filter((word) => word.length > 2);
const WORDS = [...new Set(`${GEOMETRY_PHRASES}, ${MORE_WORDS}, ${SHORT}`.split(/[ ,]+/).concat(LONG_WORDS))];
/** Words without a mark, and all of them as a statement without marks has them. */
const PLAIN_WORDS = new Set(WORDS.filter((word) => stripAccents(word) === word));
const UNMARKED_WORDS = new Set(WORDS.map(stripAccents));

/** Short words that may as well be sides, and what follows them where they are words. */
const before = (words: string): RegExp => new RegExp(`^\\s+(?:${words})(?!\\p{L})`, "iu");
const LIKE_SIDES = new Map([
  [
    "ba",
    before(
      "điểm|diem|đường|duong|cạnh|canh|góc|goc|tia|trung|đỉnh|dinh|phân|phan|tiếp|tiep|đoạn|doan|số|so|hình|hinh|mặt|mat|tam",
    ),
  ],
  ["do", before("đó|do")],
  ["em", before("hãy|hay")],
  ["cm", before("(?!cm|cắt|cat|là|la|và|va|vg|có|co)[a-z]{2,4}|rằng|rang|tam|tứ|tu|góc|goc|các|cac")],
  ["dk", before("[a-z]{2}")],
  ["bk", before("cm|r|o[a-z]|đáy|day|trên|tren|của|cua|\\d+")],
  ["mp", before("\\(.*|[pqr]|đi|di|qua|chứa|chua|đáy|day|trung|vuông|vuong|song|cắt|cat")],
  ["hc", before("của|cua|vg|vuông|vuong|s[a-e]{3,4}|s|đều|deu")],
  ["dt", before("tam|tứ|tu|hình|hinh|đáy|day|[a-z]|qua|song|vuong")],
  ["kc", before("từ|tu|giữa|giua")],
  ["td", before("của|cua|[a-z]{2}")],
  ["gd", before("của|cua")],
  ["gt", before("của|cua")],
  ["dx", before("với|voi|qua")],
  ["ht", before("cân|can|vuông|vuong")],
  ["lt", before("là|la|tại|tai|đứng|dung")],
  ["dg", before("cao|tròn|tron|thẳng|thang|kính|kinh|chéo|cheo")],
  ["so", before("sánh|sanh|le")],
  ["ra", before("phía|phia|ngoài|ngoai|rằng|rang")],
]);

const PIECE = /\p{L}+/gu;
const OPENING =
  /(?:(?:^|[.;:?\n])\s*(?:(?<!\([^()]*)[a-h\d]{1,2}\s?[.)]\s*)?|(?<!\([^()]*)\s[a-h]\s?\)\s*)$/iu;
/** The letter of "b) gọi", but not that of "(o; b)". */
const BEFORE_ITEM = /(?:^|[\s.])$/u;
const ITEM = /^[a-h]\s?(?:\)|\/\s)\s*\p{L}/iu;
/** "(o; r)", "ab = 2r": a radius by its usual name */
const RADIUS = /[;,]\s?r\s?\)|\dr(?!\p{L})|(?<!\p{L})r√/iu;
/** What stands before a length or a line, whose single letters stay small. */
const BEFORE_SMALL = /(?:thẳng|thang|tuyến|tuyen|cạnh|canh|bằng|bang|dài|dai|[=\d√·]|(?<!\/)\/)\s*$/iu;
/** "hai đường thẳng song song a và b", "đt a", "d là đường thẳng", "d vuông góc a": points do none of this to one another */
const LINE =
  /(?:thẳng|thang|tuyến|tuyen|(?<!\p{L})[đd]t)(?: (?:song song|chéo nhau|cheo nhau|cắt nhau|cat nhau|vuông góc|vuong goc|phân biệt|phan biet)){0,2} \(?((?:[a-z](?:\s?,\s?| và | va )){0,3}[a-z])(?!\p{L})|(?<!\p{L})([a-z]) (?:là|la) (?:đường|duong|tiếp(?! điểm)|tiep(?! diem)|tia)|(?<!\p{L})([a-z])\s?(?:\/\/|⊥|vuông góc|vuong goc|song song)\s?(?:với |voi )?(?=[a-z](?!\p{L}))/gu;
const UNIT = /^[cdm]?m$/;
/** "h/c", "t/đ": apart they would be names. */
const INITIALS = /(?<![\p{L}\d])([bđghkmtp])\/([cđgkp])(?![\p{L}\d])/giu;
const DELTA = /[δΔ∆]\s?(?=[A-Za-z]{3}(?!\p{L}))/gu;
/**
 * Nouns with the name behind them. In "cho tam giác abc" that name tells that the capitals are missing; the h of "chiều cao h" is
 * a length, and the x of "đường tròn x² + y² = 9" a coordinate.
 */
const NAMED =
  /(?<![a-z])(?:(?:tg|hbh|hcn|hv|hc|hlp|hthang|hthoi|hhcn|lt|td|tam(?! giac)|giac|nhon|can|deu|vuong|chu nhat|hanh|voi|thuoc|cat|thoi|thang|diem|tai|tia|goc|tron|doan|tuyen|chop|tru|dien) \(?|(?:kinh|cao|day) (?=[a-z]{2}))(?![xy](?![a-z]))(?=([a-z]{1,6})(?![a-z]))/g;

/** "xoy" is an angle between rays, "ax" a ray, "xy" a line. */
function nameInCapitals(name: string): string {
  if (/^[t-z]{1,2}$/.test(name)) return name;
  if (/^o[x-z]{2,3}$/.test(name)) return capitalized(name);
  if (/^[t-z][a-z][t-z]$/.test(name)) return name.charAt(0) + name.charAt(1).toUpperCase() + name.charAt(2);
  return /^[a-z][t-z]$/.test(name) ? capitalized(name) : name.toUpperCase();
}

export function restoreLetterCase(typed: string): string {
  const text = typed.replace(DELTA, "tam giác ").replace(INITIALS, "$1$2");
  const isSmall = !/\p{Lu}(?!\p{Ll}{2})|(?<=[^\s.?:;]\s)\p{Lu}/u.test(text);
  if (!isSmall && /\p{Ll}{2}/u.test(typed)) return typed;
  const plain = stripAccents(text);
  const lines = new Set(
    isSmall
      ? [...text.matchAll(LINE)].flatMap(([, named = "", is = "", stands = ""]) =>
          named.split(/[ ,]+|v[àa]/u).concat(is, stands),
        )
      : [],
  );
  const known = plain === text.toLowerCase() ? UNMARKED_WORDS : PLAIN_WORDS;
  // Without its marks "chứa" looks like a name.
  const hasNames = [...plain.matchAll(NAMED)].some(({ index, 0: found, 1: name = "" }) => {
    const end = index + found.length + name.length;
    const isPlain = text.slice(end - name.length, end).toLowerCase() === name;
    return isPlain && !UNMARKED_WORDS.has(name) && !lines.has(name) && !LIKE_SIDES.has(name);
  });
  if (!hasNames) return typed;
  const words = (text.match(PIECE) ?? []).map((piece) => piece.toLocaleLowerCase("vi"));
  const hasRadius = RADIUS.test(text);
  let i = -1;
  return text.replace(PIECE, (_, at: number) => {
    i += 1;
    const word = words[i] ?? "";
    const earlier = text.slice(Math.max(0, at - 24), at);
    const likeSide = LIKE_SIDES.get(word);
    if (earlier.endsWith("\\")) return word;
    if (word === "r" && hasRadius) return "R";
    if (BEFORE_ITEM.test(earlier) && ITEM.test(text.slice(at, at + 4)) && !/\([^()]*$/.test(earlier))
      return word;
    const follows = text.slice(at + word.length, at + word.length + 12);
    const isUnit = UNIT.test(word) && /\d\s*$/.test(earlier);
    const isPlainWord = !/^(?:[a-z]{1,4}|s[a-e]{4}|[a-h]{5,8})$/.test(word) || known.has(word);
    const isWord = isUnit || (likeSide ? likeSide.test(follows) : !UNIT.test(word) && isPlainWord);
    if (isWord) return OPENING.test(earlier) ? capitalized(word) : word;
    const staysSmall = isSmall && word.length === 1 && (lines.has(word) || BEFORE_SMALL.test(earlier));
    return staysSmall ? word : isSmall ? nameInCapitals(word) : word.toUpperCase();
  });
}
