/** Points that get their names behind what they are: "AC và BD cắt nhau tại một điểm, gọi là O", "Gọi điểm ấy là I". */
import { NAME_END, POINT } from "../../text/labels";
import { all, cap, listOf, named, opt, phrase, rewrite, WORD_END, WORD_START } from "../../text/phrase";
import type { Repair } from "../../text/repair";

const KINDS = [
  "trung điểm",
  "giao điểm(?: (?:thứ hai|còn lại))?",
  "tiếp điểm",
  "trọng tâm",
  "trực tâm",
  "tâm",
  "chân đường (?:cao|vuông góc(?! chung))",
  "chân đường phân giác(?: trong| ngoài)?",
  "đỉnh (?:thứ tư|còn lại)",
  "đỉnh(?= của (?:nó|parabol)(?!\\p{L}))",
  "hình chiếu(?: vuông góc)?",
  "vị trí",
  "chỗ(?! đứng)",
  "nơi",
  "điểm(?: (?:thứ hai|chung|phân biệt|chính giữa))?",
];
const IT = `(?:${opt("các|hai|ba")}(?:${KINDS.join("|")}|chân|đỉnh) ${opt("chung")}(?:đó|này|ấy|nói trên|của chúng)|(?:chỗ|nơi|điểm) gặp(?: nhau)?|nó|chúng|đó)`;
const SOUGHT = `${opt("các|hai|ba")}(?:${KINDS.join("|")}) (?:cần|phải) tìm`;
const NAMES = named("names", listOf(`${POINT()}${NAME_END}`, 1));
const CALLED =
  `(?:${opt("và|rồi|được|[Nn]ếu|lần lượt|theo thứ tự")}${opt("ta")}(?:(?:${cap("gọi")}|${cap("đặt")}(?: tên(?: cho)?)?|[Kk][íý] hiệu) (?:${opt(IT)}${opt("lần lượt|theo thứ tự")}là ${opt("(?:các |hai )?điểm")}${NAMES}|${NAMES} là ${IT})|(?:gọi|k[íý] hiệu) ${NAMES}(?=~(?:\\)|, có ))|${NAMES} là ${SOUGHT}|(?:${opt("hai|ba")}(?:${KINDS.join("|")}) (?:này|đó|ấy)|(?<!(?:phẳng|thẳng|tròn|cạnh|trục|giác|diện|chóp|đoạn|nhật|thoi|hành|hình vuông) )đó) ${opt("lần lượt")}${opt("có|được|chính")}${opt("gọi|tên|đặt(?: tên)?|k[íý] hiệu")}là ${opt("điểm")}${NAMES}))` as const;
const NAMING = phrase`~(?:\(${CALLED}~\.?~\)|[–—-]~${CALLED}~[–—-]|${named("sign", "[,;.?]?")}~${CALLED}(?=~(?:[.,;:?()]|(?:và|rồi|sau đó|thì) |$)))${named("comma", "(?:~(?:,|thì(?= ))~)?")}`;
/** What has no name yet */
const NAMELESS = phrase`${WORD_START}(?<!${POINT()} (?:lần lượt )?là (?:các )?)(?:${KINDS.map(cap).join("|")})${WORD_END}(?! (?:${POINT()}${NAME_END}|đó|này|ấy))`;
/** "chiều cao của hình chóp S.ABC dài bao nhiêu, và chân đường cao đó, gọi là H" */
const FOOT_OF_IT = phrase`(?<=cao của ${named("solid", "(?:hình|khối) (?:chóp|lăng trụ) [A-Z'.]{4,12}")}${NAME_END}[^.;]{1,60} chân đường cao )(?:đó|này|ấy)${WORD_END}`;
/** "…, gọi là E, nằm trên BC" */
const GOES_ON = phrase`^(?:nằm|thuộc|của|với|là|có|bằng|trùng|cách|di động|luôn)${WORD_END}`;

/** "MN cắt (SBD) ở đâu? Gọi điểm đó là I" */
const WHERE = /(?<=(?:cắt|gặp) [^.;?]{2,40}) (?:ở|tại) đâu(?=[\s?.(]*(?:[Gg]ọi|[Đđ]ặt) )/gu;

const ONE = /(?<!\p{L})một\s$/u;

/** In characters: the thing stands in the same sentence or in the one before. */
const REACH = 200;

function nameFirst(statement: string): string {
  let said = rewrite(statement, FOOT_OF_IT, ({ solid }) => `của ${solid}`).replace(WHERE, " tại điểm");
  for (const { text, at, end, names, sign, comma } of all(NAMING, said).toReversed()) {
    const from = Math.max(0, at - REACH);
    const told = all(NAMELESS, said.slice(from, at));
    // "gọi giao điểm ấy là I"
    const kind = /(?:trung|giao|tiếp) điểm|tr(?:ọng|ực) tâm/u.exec(text)?.[0];
    const alike = told.filter((one) => one.text.toLowerCase() === kind);
    // "AC và BD vuông góc với nhau, gọi O là giao điểm của chúng": nobody has spoken of it yet.
    const nouns = alike.length > 0 || /của chúng/u.test(text) ? alike : told;
    if (nouns.length === 0) continue;
    const rest = said.slice(end);
    const isSentence = /[.;?]/.test(sign);
    const joint = comma ? (isSentence ? `${sign} ` : GOES_ON.test(rest) ? " " : ", ") : "";
    // "cắt d tại một điểm và cắt e tại một điểm khác, gọi lần lượt là A và B"
    const each = names.match(/[A-Z]['′\d]?/g) ?? [];
    const own = /lần lượt/.test(text) ? nouns.slice(-each.length) : [];
    const areApart = own.length === each.length && own.every((one) => ONE.test(said.slice(0, from + one.at)));
    const [places, labels] = areApart ? [own, each] : [nouns.slice(-1), [names]];
    const named = labels.reduceRight(
      (told, label, i) => {
        const noun = from + places[i]!.end;
        return `${told.slice(0, noun)} ${label}${told.slice(noun).replace(/^ (?:nào(?: đó)?|duy nhất)(?!\p{L})/u, "")}`;
      },
      said.slice(0, at),
    );
    said = named + joint + rest;
  }
  return said.replace(/(?<=(?:tại|ở) )một điểm (?=[A-Z])/gu, "");
}

export const LATE_NAMES: Repair = {
  example:
    "d cắt e tại một điểm và cắt f tại một điểm khác, gọi lần lượt là A và B. AC và BD cắt nhau tại một điểm nào đó (gọi là O). Giao điểm của MN và (BCD), gọi là E, nằm trên BC. Tìm trung điểm của AB. Gọi điểm ấy là I, tính SI. Tìm hình chiếu của A trên d, đó là H. Tìm chân đường cao vẽ từ A (chân đường cao đó kí hiệu là K). F là giao điểm của AB và CD. SA cắt (P) ở đâu? Gọi giao điểm đó là N → d cắt e tại A và cắt f tại B khác. AC và BD cắt nhau tại O. Giao điểm E của MN và (BCD) nằm trên BC. Tìm trung điểm I của AB. tính SI. Tìm hình chiếu H của A trên d. Tìm chân đường cao K vẽ từ A. F là giao điểm của AB và CD. SA cắt (P) tại điểm N",
  apply: nameFirst,
};
