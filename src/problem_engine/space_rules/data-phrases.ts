/** Clauses that give data or say how to answer, as the catch-all rule for data knows them. */
import { ITEM_MARKER_PATTERN } from "../front/clauses/kinds";
import { DOUBLE_PRIMED } from "../text/labels";
import { anyCase, cap, either, opt, phrase, WORD_END } from "../text/phrase";

/** "a) ", "(2) ", "III. ", "Câu 1: ", "- " */
export const ITEM_MARKER_PREFIX_RE = phrase`^${ITEM_MARKER_PATTERN} `;

/** "Cho hình chóp S.ABCD", "a) Xét tứ diện ABCD" */
export const SOLID_OPENING_CLAUSE_RE = anyCase(
  phrase`^(?:${ITEM_MARKER_PATTERN} )?(?:cho|một|xét|biết|với) (?:(?:hình|khối|mặt)~(?:chóp|lăng trụ|hộp|lập phương|nón|trụ|cầu)|tứ diện|bát diện)${WORD_END}`,
);

const PAIR = `${DOUBLE_PRIMED()}${DOUBLE_PRIMED()}`;
const SEGMENT = `${opt("đường thẳng|cạnh|đoạn(?: thẳng)?")}${PAIR}`;

/** "Giả sử M không là trung điểm của AB", "Giả sử AB không song song với CD, EF" */
export const ASSUMPTION_CLAUSE_RE = phrase`^(?:${ITEM_MARKER_PATTERN} )?${cap("giả")} sử ${either(
  `(?:cho trước )?(?:điểm )?${DOUBLE_PRIMED("M")} không (?:phải (?:là )?)?(?:là |trùng (?:với )?)?trung điểm(?: (?:của )?(?:(?:cạnh|đoạn(?: thẳng)?) )?${PAIR})?`,
  `${SEGMENT} (?:cắt|không song song(?: với)?) ${SEGMENT}(?:(?:~(?:[,;]|và)~| )${SEGMENT}){0,8}`,
)}~[.;]?~$`;

const LETTERS = "[a-z](?:~,~[a-z]){0,7}";
const NUMBER_KIND = `(?:là (?:các )?số (?:nguyên|thực)(?: dương)?|là (?:các )?số|nguyên(?: dương)?(?! tố)|(?:là (?:các )?số )?nguyên tố cùng nhau)`;
const BELONGS = "∈~(?:[ℕℤℝℚNZRQ](?:~\\^?~[*+0])?|ℝ~\\\\~\\{~0~\\})";
const COPRIME = "ƯCLN~\\([^()]{1,20}\\)~=~1|\\(~[a-z]~[,;]~[a-z]~\\)~=~1";
const upTo = (limit: number) => `[^()]{0,${limit}}`;

/** "(làm tròn đến hàng phần trăm)", ", trong đó a, b là các số nguyên dương", with the blanks around it */
export const ANSWER_FORMAT_NOTE_RE = anyCase(
  phrase`~${either(
    `\\(~${either(
      "(?:kết quả )?làm tròn[^()]{1,75}",
      `(?:với )?${LETTERS}~(?:${NUMBER_KIND})${upTo(65)}`,
      `(?:với )?${LETTERS}~${BELONGS}${upTo(45)}`,
      `(?:${COPRIME}|(?:phân số )?tối giản)${upTo(35)}`,
      "lấy π~[≈=]~3[.,]14\\d{0,10}",
      `đơn vị${upTo(35)}`,
    )}~\\)`,
    "(?:,~)?(?:kết quả )?làm tròn (?:kết quả )?(?:đến|tới)[^.;]{1,60}",
    `(?:,~)?(?:trong đó|với|và) ${either(
      `${LETTERS}~(?:${NUMBER_KIND}|${BELONGS})[^.;]{0,70}`,
      `(?:${COPRIME}|(?:[a-z]/[a-z] )?(?:là )?(?:phân số )?tối giản)[^.;]{0,35}`,
    )}`,
  )}~`,
);
