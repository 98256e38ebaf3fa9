/** Digits and signs that text recognition puts for letters inside the names of points: "4BC" is ABC. */
import { all, before, phrase, rewrite } from "../../../text/phrase";

/** What a misread character stands for. */
const OCR_LABEL_CHAR_FIXES = new Map([
  ["4", "A"],
  ["#", "B"],
  ["8", "B"],
  ["$", "S"],
]);

const LETTER_OR_DIGIT = "[A-Za-zÀ-ỹ\\d]";
const IN_NAME = "[A-Z\\d#$'′]";

/** Something written like a name, standing alone: "S.4#CD". */
const NAME = phrase`(?<!${LETTER_OR_DIGIT})${IN_NAME}(?:[A-Z\d#$'′.]{0,40}${IN_NAME})?(?!${LETTER_OR_DIGIT})`;
/** A formula keeps its characters: "$4BC$". */
const FORMULA = phrase`\$[^$\n]{1,160}\$`;
/** Numbers, the minutes of "78°24'", points that carry their number, "A4", "S.A1A2...A24", and "trạm phát sóng 4G". */
const NUMBERED = phrase`^(?:4G|\d\d['′]|\d+(?:\.\d+)?|(?:[A-Z]\.)?(?:[A-Z]\d{1,2}\.{0,3})+)$`;

/** A length, the radius, an area or a volume: "MB", "MF2", "R", "V2", "SABC". */
const QUANTITY = "(?:(?:[A-Z]['12]?){2}|R|[SV](?:['\\d]|[A-Z]{3,4})?)";
/** "4MB", "14.MA.MB", and a sentence that ends without a blank: "AB = 4.M là trung điểm". */
const MULTIPLIED = phrase`^\d{1,3}(?:(?:\.\d{1,3})?\.?${QUANTITY}(?:\.${QUANTITY}){0,2}|\.[A-Z]'?)$`;
const AFTER_SIGN = phrase`(?:[=+−<>≤≥-]|bằng|\d[/,])\s*$`;
const BEFORE_TERM = phrase`^(?:²|\^2|\s*[=+−<>≤≥-]\s*\d{0,9}\.?[A-Z]'?[A-Z])`;

/** "Lớp 8A", "phòng 4B" */
const AT_SCHOOL = /(?:lớp|phòng) $/iu;

/** R is the radius of "(O; 4R)" unless it names a point, as in "PQR". */
const POINT_R = phrase`[A-Z]'?R|R[A-Z]`;

/** "BC = 4BM", "4MA = 3MB", "AM = 1/4AB" */
function isMultiple(name: string, text: string, at: number, end: number): boolean {
  if (!MULTIPLIED.test(name)) return false;
  if (name.endsWith("R") && !all(POINT_R, text).length) return true;
  return AFTER_SIGN.test(before(text, at, 12)) || BEFORE_TERM.test(text.slice(end, end + 24));
}

export function repairLabelCharacters(text: string): string {
  const formulas = all(FORMULA, text);
  return rewrite(text, NAME, ({ text: name, at, end }) => {
    const isName = /[A-Z'′]/.test(name) && /[48#$]/.test(name) && !NUMBERED.test(name);
    if (!isName || formulas.some((formula) => formula.at <= at && at < formula.end)) return name;
    if (isMultiple(name, text, at, end) || AT_SCHOOL.test(before(text, at, 8))) return name;
    return name.replace(/[48#$]/g, (read) => OCR_LABEL_CHAR_FIXES.get(read) ?? read);
  });
}
