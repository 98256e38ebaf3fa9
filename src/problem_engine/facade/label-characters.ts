/** Digits and signs that text recognition puts for letters inside the names of points: "4BC" is ABC. */
import { all, phrase, rewrite } from "../text/phrase";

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
/** Numbers, and points that carry their number: "A4", "A1A2A3A4". */
const NUMBERED = phrase`^(?:\d+(?:\.\d+)?|(?:[A-Z]\d)+)$`;

/** What a number may multiply: "4MB", "4MA.MB", "4R", and areas and volumes: "8V2", "4SABC". */
const MULTIPLIED = phrase`^[48](?:[A-Z]'?[A-Z]'?(?:\.[A-Z]'?[A-Z]'?)?|R|[SV](?:\d|[A-Z]{3,4})?)$`;
const AFTER_SIGN = phrase`(?:[=+−<>≤≥-]|bằng)\s*$`;
const BEFORE_TERM = phrase`^\s*[=+−<>≤≥-]\s*\d{0,9}[A-Z]'?[A-Z]`;

/** "BC = 4BM", "4MA = 3MB" */
const isMultiple = (name: string, before: string, after: string): boolean =>
  MULTIPLIED.test(name) && (AFTER_SIGN.test(before) || BEFORE_TERM.test(after));

export function repairLabelCharacters(text: string): string {
  const formulas = all(FORMULA, text);
  return rewrite(text, NAME, ({ text: name, at, end }) => {
    const isName = /[A-Z'′]/.test(name) && /[48#$]/.test(name) && !NUMBERED.test(name);
    if (!isName || formulas.some((formula) => formula.at <= at && at < formula.end)) return name;
    if (isMultiple(name, text.slice(Math.max(0, at - 12), at), text.slice(end, end + 24))) return name;
    return name.replace(/[48#$]/g, (read) => OCR_LABEL_CHAR_FIXES.get(read) ?? read);
  });
}
