/**
 * Letters in which an answer is to be given: "Khoảng cách từ A đến (SBC) bằng a√b/c với a, b, c là các số nguyên dương. Tính a + b + c."
 * Any size could be written so, hence such a formula asks for it, and tells nothing of the figure.
 */
import { uncapitalized } from "../../text/first-letter";
import { about, all, cap, type Found, named, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";

/** Letters of numbers, with signs between them: "a√b/c", "ka³", "m + n" */
const FORMULA =
  "(?=[^\\p{L}]{0,8}[a-z](?!\\p{L}{2}))(?:[\\d√∛/·*()^²³π+−-]|~[+·*−-]~|[a-z](?!\\p{L}{2})){1,30}";

const ASKS = ["tính", "tìm", "hỏi", "thì", "khi đó", "tổng", "hiệu", "tích", "giá trị", "biểu thức", "tỉ số"];
/** "Tính a + b + c", "Giá trị của T = m + n là", "thì p + q bằng", "Tìm k" */
const ASKED =
  `(?:${ASKS.map(cap).join("|")})(?:,? (?:giá trị|biểu thức|tổng|hiệu|tích|tỉ số|của)){0,4},? (?:[A-Z]~=~)?
    ${named("asked", FORMULA)}(?=~(?:[.,;:?]|$|(?:bằng|là|thuộc|gần)${WORD_END}))` as const;
const ASKS_FOR_LETTERS = phrase`${WORD_START}${ASKED}`;
/** All that a sentence says */
const ONLY_ASKS = phrase`
  (?<=^|[.;?]\s{1,3})(?:[Hh]ãy )?(?:${ASKED}|${named("asked", FORMULA)}(?= bằng))(?:~(?:bằng|là)(?: bao nhiêu)?)?~
    (?:[.;?]~|$)
`;

const NUMBERS = "(?:nguyên|tự nhiên|hữu tỉ|tối giản|ℕ|ℤ|ℚ|N\\*)";
/** "với a, b, c là các số nguyên dương và a/c tối giản", "(a, b, c ∈ ℕ*, b < 10)" */
const REMARK =
  `(?:~\\(${named("remark", `[^()A-Z]{1,60}${NUMBERS}[^()]{0,60}`)}\\)|~,?~(?:(?:với|trong đó|ở đó|và) )?${named(
    "remark",
    `(?:(?:phân số|số) )?[a-z]
    (?!\\p{L})[^.;?()=A-Z]{0,60}${NUMBERS}(?:(?! thì )[^.;?()=]){0,90}`,
  )})` as const;

const PAIR = "[A-Z]['\\d]?[A-Z]['\\d]?";
const WORDS = [
  "khoảng cách",
  "thể tích",
  "diện tích",
  "chu vi",
  "góc",
  "số đo",
  ...["côsin", "cosin", "sin", "cos", "tang", "tan", "cot"],
  "tỉ số",
  "độ dài",
  "bán kính",
  "chiều cao",
  "đường cao",
];
/** "khoảng cách giữa SA, BC", "thể tích khối chóp S.ABC", "SA" */
const SIZE = `(?:(?:${WORDS.map(cap).join("|")})${WORD_END}(?:(?!(?:bằng|là|có|được|viết)${WORD_END})[^.;,=]
  |\\.(?=[A-Z])|(?<=[A-Z)'\\d]),(?=~[A-Z(])){0,120}?|V_[A-Z.']{4,9}|${PAIR}(?:~/~${PAIR})?)`;
const IS =
  "(?:(?:được|có giá trị|có|viết|biểu diễn|tính|dưới)~){0,4}(?:bằng|là|dạng|=|≈)~(?:[A-Z]~=~)?(?:(?:phân số|số|công thức)(?: tối giản)? )?";
/** "Biết thể tích khối chóp bằng ka³.", "SA = 3 và khoảng cách từ A đến (SBC) là a√b/c (a, b, c ∈ ℕ)" */
const TOLD = phrase`
  ${named("before", "(?:^|[.;?]~|(?:,|~và|~biết|~có)~)")}
    (?:(?:[Bb]iết|[Gg]iả sử|[Nn]ếu|[Kk]hi đó|[Cc]ho)(?: rằng)?,? ){0,2}${named("size", SIZE)}~${IS}
    ${named("formula", FORMULA)}(?:~(?:[cd]?m|đvtt|đvdt|độ|°)[²³]?(?!\p{L})|~\((?:[cd]?m|đvtt|đvdt|độ|°)[²³]?\))?
    (?:${REMARK})?${named("after", "~(?:[.,;?]|$|,?~(?:thì|khi đó) )")}
`;

/** But "a) Tính" */
const WRITTEN = about`(?<![\p{L}'])\d*(?!(?<=(?:^|[.:?])\s{0,2})$1\))$1(?![\p{L}'])|$1(?=[a-z]?[²³√])`;
const ONLY_PAIR = phrase`^${PAIR}$`;
const LETTER = phrase`(?<!\p{L})[a-z](?!\p{L})`;

const lettersOf = (formula: string): readonly string[] => formula.match(/[a-z]/gu) ?? [];

export function askForFormulas(text: string): string {
  const questions = all(ASKS_FOR_LETTERS, text);
  const told = questions.length > 0 ? all(TOLD, text) : [];
  const asked = new Set([
    ...questions.flatMap((question) => lettersOf(question.asked)),
    ...told.flatMap(({ remark }) => all(LETTER, remark).map((letter) => letter.text)),
  ]);
  /** What `formula` and the questions leave of the text: a letter that still stands there is told. */
  const besides = (formula: Found) =>
    [...questions, formula]
      .toSorted((one, other) => other.at - one.at)
      .reduce((rest, { at, end }) => `${rest.slice(0, at)} . ${rest.slice(end)}`, text);
  const answers = new Set<string>();
  const plain = rewrite(text, TOLD, (found) => {
    const { before, size, formula, after } = found;
    // "SA = x" names a length.
    const isName = /^[a-z]\d?$/u.test(formula.trim()) && ONLY_PAIR.test(size);
    const isAnswer = (letter: string) => asked.has(letter) && !WRITTEN(letter).test(besides(found));
    const own = isName ? [] : lettersOf(formula).filter(isAnswer);
    if (own.length === 0) return found.text;
    for (const letter of own) answers.add(letter);
    const start = /^(?:$|[.;?])/u.test(before) ? before : ". ";
    return `${start}Tính ${uncapitalized(size)}${/\p{L}/u.test(after) ? ". " : after.replace(",", ".")}`;
  });
  // "Tính a + b + c" asks for nothing else.
  const isOver = (formula: string) => lettersOf(formula).every((letter) => answers.has(letter));
  return answers.size > 0
    ? rewrite(plain, ONLY_ASKS, (found) => (isOver(found.asked) ? "" : found.text)).trim()
    : text;
}
