/** Points that get their names behind what they are: "AC và BD cắt nhau tại một điểm, gọi là O", "Gọi điểm ấy là I". */
import { NAME_END, POINT } from "../../text/labels";
import { all, cap, listOf, named, opt, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import type { Repair } from "../../text/repair";

const KINDS = [
  "trung điểm",
  "giao điểm",
  "tiếp điểm",
  "trọng tâm",
  "trực tâm",
  "tâm",
  "chân đường cao(?= của (?:hình|khối))",
  "hình chiếu(?: vuông góc)?",
  "điểm(?: (?:thứ hai|chung|phân biệt))?",
];
const IT = `(?:${opt("các|hai|ba")}(?:${KINDS.join("|")}|chân|đỉnh) ${opt("chung")}(?:đó|này|ấy|nói trên|của chúng)|nó|chúng)`;
const NAMES = named("names", listOf(`${POINT()}${NAME_END}`, 1));
const CALLED =
  `(?:${opt("và|rồi|được")}${opt("ta")}(?:(?:${cap("gọi")}|đặt(?: tên)?|[Kk][íý] hiệu) (?:${opt(IT)}${opt("lần lượt")}là ${opt("(?:các |hai )?điểm")}${NAMES}|${NAMES} là ${IT})|(?:gọi|k[íý] hiệu) ${NAMES}(?=~\\))))` as const;
const NAMING = phrase`~(?:\(${CALLED}~\)|${named("sign", "[,;.?]?")}~${CALLED}(?=~(?:[.,;:?)]|$)))${named("comma", "(?:~,~)?")}`;
/** What has no name yet */
const NAMELESS = phrase`${WORD_START}(?:${KINDS.map(cap).join("|")})${WORD_END}(?! (?:${POINT()}${NAME_END}|đó|này|ấy|nào))`;
/** "chiều cao của hình chóp S.ABC dài bao nhiêu, và chân đường cao đó, gọi là H" */
const FOOT_OF_IT = phrase`(?<=cao của ${named("solid", "(?:hình|khối) (?:chóp|lăng trụ) [A-Z'.]{4,12}")}${NAME_END}[^.;]{1,60} chân đường cao )(?:đó|này|ấy)${WORD_END}`;
/** "…, gọi là E, nằm trên BC" */
const GOES_ON = phrase`^(?:nằm|thuộc|của|với|là|có|bằng|trùng|cách|di động|luôn)${WORD_END}`;

/** In characters: the thing stands in the same sentence or in the one before. */
const REACH = 200;

function nameFirst(text: string): string {
  let said = rewrite(text, FOOT_OF_IT, ({ solid }) => `của ${solid}`);
  for (const { at, end, names, sign, comma } of all(NAMING, said).toReversed()) {
    const from = Math.max(0, at - REACH);
    const nameless = all(NAMELESS, said.slice(from, at)).at(-1);
    if (!nameless) continue;
    const rest = said.slice(end);
    const isSentence = /[.;?]/.test(sign);
    const joint = comma ? (isSentence ? `${sign} ` : GOES_ON.test(rest) ? " " : ", ") : "";
    const noun = from + nameless.end;
    said = `${said.slice(0, noun)} ${names}${said.slice(noun, at)}${joint}${rest}`;
  }
  return said;
}

export const LATE_NAMES: Repair = {
  example:
    "AC và BD cắt nhau tại một điểm (gọi là O). Giao điểm của MN và (BCD), gọi là E, nằm trên BC. Tìm trung điểm của AB. Gọi điểm ấy là I, tính SI → AC và BD cắt nhau tại một điểm O. Giao điểm E của MN và (BCD) nằm trên BC. Tìm trung điểm I của AB. tính SI",
  apply: nameFirst,
};
