/**
 * Vietnamese words of geometry that text recognition gives without their accents, or with wrong ones.
 *
 * A row holds the word and the readings that stand for it; `[iì]` is one letter that was read either way. The right
 * spelling is among its readings, which also brings words in capitals and with wide blanks into one form.
 */
import { anyCase, type Phrase, phrase, rewrite, WORD_END, WORD_START } from "../text/phrase";

interface WordRepair {
  readonly word: string;
  readonly readings: string;
  readonly find: Phrase;
}

/** Any letter of the readings may be a capital. */
const word = (word: string, readings: string, ahead: string = WORD_END): WordRepair => ({
  word,
  readings,
  find: anyCase(phrase`${WORD_START}${readings}${ahead}`),
});

/** Letters count as they are written. */
const exactWord = (word: string, readings: string, ahead: string = WORD_END): WordRepair => ({
  word,
  readings,
  find: phrase`${WORD_START}${readings}${ahead}`,
});

export const OCR_WORD_REPAIRS: readonly WordRepair[] = [
  word("hình chóp", "h[iì]nh ch[oóớ]p"),
  word("lăng trụ", "l[aă]ng tr[uụ]"),
  word("tứ diện", "t[uứ] di[eệ]n"),
  exactWord("mặt phẳng", "[mM][aăặ]t ph[aăẳ]ng"),
  exactWord("mặt cầu", "[mM][aăặ]t c[aâầ]u"),
  word("vuông góc", "vu[oô]ng g[oó]c"),
  word("trung điểm", "trung đi[eêể]m"),
  word("trung điểm", "trung diem"),
  word("trung điểm", "trung i di[eé]m"),
  word("trực tâm", "tr[uự]c t[aâ]m"),
  // "trong tam G", but never "Trong tam giác ABC"
  exactWord(
    "trọng tâm",
    "[tT][rR][oO][nN][gG] [tT][aA][mM]",
    "(?= (?:[A-Z]|[tT]am giác|của))(?! [gG][iI][aAáÁ][cC])",
  ),
  word("hình chiếu", "h[iì]nh chi[eế]u"),
  word("thiết diện", "thi[eế]t di[eệ]n"),
  word("giao tuyến", "giao tuy[eế]n"),
  word("giao điểm", "giao đi[eêể]m"),
  word("giao điểm", "giao diem"),
  word("hình nón", "h[iì]nh n[oó]n"),
  word("hình trụ", "h[iì]nh tr[uụ]"),
  word("hình vuông", "h[iì]nh vu[oô]ng"),
  word("hình chữ nhật", "h[iì]nh ch[uữ] nh[aâậ]t"),
  word("hình bình hành", "h[iì]nh b[iì]nh h[aà]nh"),
  word("hình thang", "h[iì]nh thang"),
  word("lập phương", "l[aâậ]p ph[uư][oơ]ng"),
  word("hình hộp", "h[iì]nh h[oôộ]p"),
  word("tam giác", "tam gi[aá]c"),
  word("tứ giác", "t[uứ] gi[aá]c"),
  word("đường cao", "[dđ][uư][oờ]ng cao"),
  word("đường kính", "[dđ][uư][oờ]ng k[ií]nh"),
  word("đường tròn", "[dđ][uư][oờ]ng tr[oò]n"),
  word("bán kính", "b[aá]n k[ií]nh"),
  word("cạnh bên", "c[aạ]nh b[eê]n"),
  word("cạnh đáy", "c[aạ]nh đ[aá]y"),
  word("cạnh đáy", "canh day"),
  word("cạnh", "canh", "(?= (?:[a-z\\d]|bằng))"),
  word("mặt đáy", "m[aăặ]t đ[aá]y"),
  word("mặt đáy", "mat day"),
  exactWord("nội tiếp", "[nN][oôộ]i ti?[iếe]p?"),
  word("ngoại tiếp", "ngo[aạ]i ti[eế]p"),
  word("tiếp tuyến", "ti[eế]p tuy[eế]n"),
  word("cát tuyến", "c[aá]t tuy[eế]n"),
  word("cát tuyến", "cát tuyển"),
  word("không gian", "kh[oô]ng gian"),
  word("tọa độ", "t[oọ]a đ[oộ]"),
  word("tọa độ", "toa do"),
  word("phương trình", "ph[uư][oơ]ng tr[iì]nh"),
  word("khoảng cách", "kho[aả]ng c[aá]ch"),
  word("thể tích", "th[eể] t[ií]ch"),
  word("diện tích", "di[eệ]n t[ií]ch"),
  word("bất", "b[aấ]t", "(?= k[iìy](?!\\p{L}))"),
  word("cắt nhau", "cat nhau"),
  word("bốn điểm", "bồn điểm"),
  exactWord("điểm", "điềm"),
  word("bằng", "b[aă]ng", "(?= \\d)"),
  exactWord("từ", "tir", "(?= [A-Z(])"),
  exactWord("trung điểm", "rung điểm"),
];

/** The word takes over only the first letter's case: "HINH CHOP" becomes "Hình chóp". */
export const repairWords = (text: string): string =>
  OCR_WORD_REPAIRS.reduce(
    (repaired, { word, find }) =>
      rewrite(repaired, find, ({ text: read }) =>
        /^\p{Lu}/u.test(read) ? word.charAt(0).toUpperCase() + word.slice(1) : word,
      ),
    text,
  );
