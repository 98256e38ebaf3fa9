/** The answers from which one is to be chosen: "… bằng: A. a³ B. 2a³ C. 3a³ D. 4a³". Most are false, and none tells anything of the figure. */
import { isMentioned, POINT } from "../../text/labels";
import { all, anyCase, cap, first, named, phrase, WORD_END, WORD_START } from "../../text/phrase";
import { TASKS } from "./words";

/** How the choice X begins: "A.", "(A)", "- A)", "**A:**"; in "(A) và (B) tiếp xúc với (C) tại D" these are circles. */
const marker = (letter: string) =>
  `(?:[-•+]~)?\\*{0,2}(?:\\(${letter}\\)(?! tại |,? ?(?:và |cắt |tiếp xúc [^()]{0,20})?\\((?! ?[-−\\d]))|${letter}(?:[.):/]|~[-–](?=\\s)))\\*{0,2}`;
const MARKERS = new Map([..."ABCD"].map((letter) => [letter, phrase`(?<=\s)${marker(letter)}`]));
const FIRST_MARKER = phrase`(?<![^\s?:.])${marker("A")}`;
/** "… không chứa A. Gọi H là …" goes on with the figure. */
const CHOICE_START = phrase`
  ^~(?!(?:${["gọi", "kẻ", "vẽ", "lấy", "dựng", "hạ", "nối", "chứng minh", "tính"].map(cap).join("|")}|Trên|Từ|Qua) )
    [\p{L}\d(√∛π\-Δα[|∠−–{+≤≥⊥∥∀∃≈≠∞"]
`;

/** The next choice, within 600 characters. */
function findChoice(text: string, letter: string, from: number, isLast = false): number | undefined {
  const pattern = MARKERS.get(letter);
  if (!pattern) return undefined;
  for (const found of all(pattern, text.slice(0, from + 640), from)) {
    const rest = text.slice(found.end, found.end + 20);
    if (CHOICE_START.test(rest) || (isLast && /^(?:\s|$)/.test(rest))) return found.end;
  }
  return undefined;
}

const AFTER_COLON = phrase`(?:là|bằng)~:~$`;
const INTRODUCER = anyCase`
  (?:[?:.\n]|${WORD_START}(?:là|bằng|dài|khoảng|đúng|sai|gì|nào|sau(?: đây)?|bao nhiêu))~
    (?:[.?]?~(?:(?:hãy|chọn) ){0,2}(?:đáp án|phương án|khẳng định|mệnh đề|câu) (?:đúng|sai)(?: nhất)?~:?)?~$
`;
/** "(tiếp điểm là A)" */
const IN_BRACKETS = /\([^()]*$/;
/** "tại A." names a point. */
const NAMES_POINT = phrase`${WORD_START}(?:tại|ở|và|khác|điểm|đỉnh|cạnh|góc|tâm|của) $`;

/** "Điểm trên d có hoành độ 2 là A. Điểm đối xứng với A qua O là B." */
const NEXT_POINT = phrase`${WORD_START}là B\.$`;

/** "Hình chiếu của A trên d là điểm A. H(1; 3) B. H(3; 2) C. …" */
const PLACE = /^\s*[A-Z]?\s*\(\s*[-−]?\d/;

/** Whatever stands before them, answers are short and tell nothing: "○ 36 cm²", "[A] 4", "① 2", "a. 7 cm" */
const MARK = /^(?:[^\p{L}\d√]|[A-Da-d\d][.):/\]]?(?=\s)){0,6}/u;
const ANSWER = phrase`
  ^(?!
      ${TASKS}
      |(?:${["gọi", "kẻ", "vẽ", "lấy", "dựng", "nối", "cho", "biết", "trên", "từ", "qua", "cm", "cmr"].map(cap).join("|")})
        ${WORD_END}
    )[^?]{0,100}$
`;
const IS_MARKED = /^\s*(?:[^\p{L}\d√\s(]|[([]?[A-Da-d\d][.):/\]])/u;
/** "Gọi D là⏎hình chiếu của H trên AB,⏎E là …": lines that only the width of a page has broken go on with what is told. */
const GOES_ON = phrase`
  \p{L}[,;]~$
  |(?:với|của|tại|ở|và|cắt|thuộc|trên|từ|qua|các|đến|tới|xuống|lên|lần|lượt|là|vuông|song|đường|điểm|tam|góc)~$
  |[\p{L}\d)]\.~\p{Lu}\p{L}
  |[A-Z]['′\d]? (?:là|thuộc|cắt) 
`;
const BEFORE_ANSWER = /\s+(?=(?:\[[A-D]\]|[①-④🅰-🅳]|[a-d](?:[.)]|\/\s))\s*\S)/gu;
const OPEN = phrase`(?:${WORD_START}(?:là|bằng|đúng|sai|khoảng|xấp xỉ)~:?|\?|(?:khi|lúc) đó~:)\s*$`;
/** What is to be judged are claims. */
const JUDGES = anyCase`đúng[^.?]{0,20} sai|đúng~/~sai|đ~/~s${WORD_END}`;
/** "[Đúng] [Sai]", "bằng 40° – 60° – 100°" */
const IN_ROW = phrase`
  (?:\s*\[[^[\]\d]{2,20}\]){2,}\s*$
  |(?<=là|bằng|:)\s+\(?(?:[\d√][^\s;/–|]{0,12}(?: [cdk]?m[²³]?)?\.?(?: (?:[;/–|-]|hay|hoặc) |\)?\.?\s*$)){3,6}$
`;

function withoutLines(text: string): string {
  const marked = text.replace(BEFORE_ANSWER, "$&\u2028");
  const lines = marked.split(/[\n\u2028]/u);
  const from = lines.findLastIndex((line) => OPEN.test(line)) + 1;
  const answers = lines.slice(from).filter((line) => line.trim());
  const isList = from > 0 && answers.length > 2 && answers.length < 7 && !JUDGES.test(text);
  const isAnswer = (line: string) =>
    ANSWER.test(line.trim().replace(MARK, "")) && (IS_MARKED.test(line) || !GOES_ON.test(line));
  return isList && answers.every(isAnswer)
    ? marked.slice(0, lines.slice(0, from).join("\n").length).replaceAll("\u2028", "")
    : text.slice(0, first(IN_ROW, text)?.at);
}

/** "A. 20°.B. 40°" */
const GLUED = /(?<=[^\s.][.,;])(?=[B-D]\.\s?[\d√])/gu;
/** "A: (0; 0; 3), B: (2; 0; 0)" */
const PLACES = /(?<=[A-D])\s?:\s?(?=\([^()A-Z]*\),\s?[B-D]\s?:\s?\()|(?<=\),\s?[B-D])\s?:\s?(?=\()/gu;

/** "… bằng a. 5/2 B. 6 C. 13/2 D. 13": typed small, where "a" may be a length */
const SMALL_FIRST = /(?<=(?:bằng|là|:|\?|\n)\s*)a(?=[.)] [^\nA]{1,40}\sB[.)] [^\n]{1,60}\sC[.)] )/gu;

/** "… bằng: A. a³ B. 2a³ C. 3a³ D. 4a³" */
export function withoutAnswers(typed: string): string {
  const text = typed.replace(SMALL_FIRST, "A").replace(GLUED, " ").replace(PLACES, "");
  const told = withoutLines(text);
  if (told !== text) return askedBy(told) + pointsOf(text.slice(told.length), told);
  for (const a of all(FIRST_MARKER, text)) {
    const before = text.slice(Math.max(0, a.at - 80), a.at);
    const b = IN_BRACKETS.test(before) ? undefined : findChoice(text, "B", a.end);
    // "Lấy M trên cung BC không chứa A. Gọi H … A. MH ⊥ BC. B. MH = HB": the choices begin with the last A before their B.
    const again = b === undefined ? undefined : first(FIRST_MARKER, text.slice(a.end, b));
    if (b !== undefined && NEXT_POINT.test(text.slice(a.end, b))) continue;
    if (b === undefined || (again && !NAMES_POINT.test(text.slice(a.end, a.end + again.at)))) continue;
    const c = findChoice(text, "C", b, true);
    const isList =
      AFTER_COLON.test(before) ||
      (c !== undefined &&
        (INTRODUCER.test(before) ||
          PLACE.test(text.slice(a.end, a.end + 20)) ||
          (!NAMES_POINT.test(before) && findChoice(text, "D", c, true) !== undefined)));
    // What the answers complete is a question, whatever it asks for.
    if (isList) return askedBy(text.slice(0, a.at)) + pointsOf(text.slice(a.at), text.slice(0, a.at));
  }
  return text;
}

/** "B. Giao tuyến của (SAC) và (SBD) là SO với O là giao điểm của AC và BD" */
const DEFINED = phrase`
  (?:với|trong đó|gọi) ${POINT("name")} là ${named("place", "(?:(?:trung|giao) điểm|trọng tâm|tâm|hình chiếu) [^.;,?]{4,70}")}
`;
/** Points that only the answers tell: whatever is claimed of them, they are where they are, unless each answer puts them elsewhere. */
function pointsOf(answers: string, known: string): string {
  const places = new Map<string, string>();
  for (const { name, place } of all(DEFINED, answers))
    if (!isMentioned(known, name)) places.set(name, (places.get(name) ?? place) === place ? place : "");
  return [...places].map(([name, place]) => (place ? ` Gọi ${name} là ${place}.` : "")).join("");
}

const askedBy = (text: string): string =>
  text
    .replace(CHOICE_INSTRUCTION, "")
    .trimEnd()
    .replace(/\s*=$/u, " bằng")
    .replace(ASIDE, " bao nhiêu? $1.")
    .replace(OPEN_QUANTITY, " bằng bao nhiêu?")
    .replace(OPEN_END, " bao nhiêu?");
/** "Bán kính mặt cầu là (I là tâm mặt cầu):" */
const ASIDE = /(?<=\s(?:là|bằng))\s*\(([^()]{5,80})\)\s*:?$/u;
/** "Mặt cầu ngoại tiếp tứ diện có diện tích" */
const OPEN_QUANTITY =
  /(?<=\scó\s+(?:(?:diện|thể)\s+tích|(?:bán|đường)\s+kính|chu\s+vi|độ\s+dài|số\s+đo|chiều\s+cao))\s*:?$/u;
const OPEN_END = /(?:(?<=\s(?:là|bằng|dài))(?:\s+khoảng)?|\s+gần (?:nhất )?(?:với|bằng))\s*:?$/iu;
const CHOICE_INSTRUCTION =
  /(?<!\s)\s*(?:(?:hãy|chọn)\s+){0,2}(?:đáp\s+án|phương\s+án|khẳng\s+định|mệnh\s+đề|câu)\s+(?:đúng|sai)(?:\s+nhất)?\s*:?\s*$/iu;

// ---------------------------------------------------------------------------------------------------------------
// Points among the answers: "Hình chiếu của A trên d là điểm nào? A. H(1; 3) B. K(3; 2) …"

const MARKED = "(?<!\\S)\\(?[A-Da-d][.):]~(?:Điểm )?";
const PLACED = `${POINT()}~=?~\\([-−+\\d.,;/√\\s]{3,40}\\)` as const;
const PLACED_ONE = phrase`${MARKED}${named("point", `${PLACED}(?:~(?:,|;|và)~${PLACED})?`)}`;
const PLACED_ALL = phrase`~(?:${MARKED}${PLACED}(?:~(?:,|;|và)~${PLACED})?~[.;,]?~){3,4}$`;
const WHICH = phrase`
  ${named("noun", "(?:[Hh]ai )?[Đđ]iểm|[Vv]ị trí")} (?:có tọa độ )?nào
    (?: (?:sau|dưới)(?: đây)?| trong (?:(?:các|số|những|bốn) )+điểm(?: (?:sau|dưới|đã cho|cho))?(?: đây)?)?${WORD_END}
  |(?<= )(?:có tọa độ )?là(?: điểm)?~:?~$
`;

/** The statement with each of them in the place of its question: only one is true. */
export function withEachPoint(text: string): string[] {
  const list = first(PLACED_ALL, text);
  const asked = text.slice(0, list?.at);
  const question = list && first(WHICH, asked);
  if (!question) return [];
  const [before, behind] = [asked.slice(0, question.at), asked.slice(question.end).replace(/[?:]\s*$/u, ".")];
  return all(PLACED_ONE, list.text).map(
    ({ point }) => `${before}${question.noun || "là điểm"} ${point}${behind}`,
  );
}
