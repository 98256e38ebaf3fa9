/** What a statement tells in its own words, as it was typed, and how it calls things by name. */
import { spreadTasks, withoutClaims } from "../../front/parts/claims";
import { findCases } from "../../front/parts/order";
import { isAsked, takeFacts } from "../../front/parts/questions";
import { sentencesOf } from "../../front/parts/sentences";
import { NAME_END, NAME_START, splitPointLabels } from "../../text/labels";
import { all, cap, first, listOf, named, opt, phrase, WORD_END, WORD_START } from "../../text/phrase";

// ---------------------------------------------------------------------------------------------------------------
// What tells something

const PROVES = phrase`
  ^(?:${cap("hãy")} )?(?:
      ${["chứng minh", "chứng tỏ", "giải thích (?:vì|tại) sao", "vì sao", "tại sao"].map(cap).join("|")}
      |CMR
    )(?: rằng)?~:?
`;
/** "Nếu AB = AC thì AMHN là hình gì?" */
const WHAT_IF = /^(?:Nếu|Khi) .*(?:gì|nào)/u;
/** "Chứng minh AB ⊥ CD khi và chỉ khi …": neither has to hold. */
const EITHER_WAY = /(?:khi và chỉ khi|nếu và chỉ nếu|điều kiện cần và đủ)(?!\p{L})/iu;
/** From here on a sentence speaks of another case. */
const SUPPOSES = phrase`
  ${WORD_START}(?:nếu|giả sử|trường hợp|để|khi(?! đó)|lúc|luôn|không|(?:thay đổi|di động|di chuyển)(?! trên)|hoặc|hay)
    ${WORD_END}
`;

/** The sentences that hold for the figure, without what they ask. */
export function listTold(text: string): string[] {
  const sentences = withoutClaims(spreadTasks(sentencesOf(text)));
  const cases = findCases(sentences);
  const told: string[] = [];
  for (const one of sentences) {
    if (cases.has(one) || WHAT_IF.test(one.told) || EITHER_WAY.test(one.told)) continue;
    const { before = "", facts = [], asked = isAsked(one) ? one.told : "", isCase } = takeFacts(one) ?? {};
    // "AB = 3. Tính BC nếu AB = 6"
    const isOther = (fact: string) =>
      isCase && told.some((known) => known.includes(fact.split(/=| bằng /u, 1)[0]!));
    const goal = first(PROVES, asked);
    told.push(...(asked ? [before, ...facts.filter((fact) => !isOther(fact))] : [one.told]));
    if (goal && !/\?|không[.\s]*$/u.test(asked + one.stop)) told.push(asked.slice(goal.end));
  }
  return told;
}

/** "Tính bề rộng AB theo số đo sau: từ B đi 30 m …": so long is something of the figure, too. Claims with numbers of their own tell nothing. */
export function listAskedBehind(text: string): string[] {
  const sentences = withoutClaims(spreadTasks(sentencesOf(text)));
  return sentences.flatMap((one) =>
    isAsked(one) && !takeFacts(one) && !WHAT_IF.test(one.told) && !first(PROVES, one.told) ? one.told : [],
  );
}

/** Of those, what is told of the one figure. */
export const listFacts = (text: string): string[] =>
  listTold(text).map((told) => told.slice(0, first(SUPPOSES, told)?.at));

// ---------------------------------------------------------------------------------------------------------------
// Names

export const P = "[A-Z](?:['′’]|[\\d₀-₉])?";
export const ONE = `${NAME_START}${P}${NAME_END}`;
export const SEGMENT = `${NAME_START}${P}${P}${NAME_END}`;
export const CORNERS = `${NAME_START}(?:${P}){3,6}${NAME_END}`;
export const words = <List extends string>(list: List) => `(?:(?:${list}) )*` as const;
/** What may stand before the name of a segment */
export const ITS = words(
  "hai|ba|bốn|các|mỗi|cạnh|bên|huyền|đoạn|thẳng|đường|dây|tia|chéo|bán|kính|lớn|nhỏ|trung|tuyến|cao|góc|vuông|chiều|dài|rộng",
);
export const OF = opt("của|giữa|cho");
export const SEGMENTS = `${SEGMENT}(?:~(?:,~và|,|và)~${words("cạnh|bên|đoạn|thẳng|đường|tia|dây")}${SEGMENT}(?!~[=<>≠≤≥])){0,5}`;
export const FIGURES = `${CORNERS}(?:~(?:,~và|,|và)~${words("tam|tứ|giác")}${CORNERS}){0,5}`;
export const POINTS = listOf(`(?:điểm )?${ONE}`, 1);
export const PLANE = `${words("mặt|phẳng|mp|đáy|tam|tứ|giác")}\\(?${CORNERS}\\)?` as const;
export const IN_TURN = "lần lượt|theo thứ tự|tương ứng|thứ tự";
export const CIRCLE =
  `(?:(?:${cap("đường")} tròn |${cap("mặt")} cầu )?(?:tâm ${named("O", ONE)}|(?<!phẳng |mp ?)\\(${named("O", P)}~(?:[;,][^()]{1,12})?\\)))` as const;

const SOME_RUN = phrase`${NAME_START}(?:${P}){2,6}${NAME_END}`;
export const labelsOf = (text: string): string[] =>
  splitPointLabels(text.replace(/’/gu, "'")).map((label) =>
    label.replace("′", "'").replace(/[₀-₉]/u, (digit) => String(digit.charCodeAt(0) - 0x2080)),
  );
/** The corners of each figure, the ends of each segment */
export const runsIn = (text: string): string[][] => all(SOME_RUN, text).map((one) => labelsOf(one.text));

const SIZES = "chu vi|(?:thể|diện) tích|(?:nửa )?bán kính|độ dài|chiều|khoảng|số|tổng|giá|góc|một số";
const FIGURE_KINDS = "khối|tứ diện|mặt|hình(?! chiếu)";
/** "C là chỗ ngọn cây chạm đất", but not "S là diện tích" */
const IS_POINT = phrase`${named("name", ONE)} là (?=\S)(?!(?:${SIZES}|${FIGURE_KINDS})${WORD_END}|\d)`;
/** "diện tích S", "hình H", "mặt phẳng P", "vitamin A", "nhóm B" */
const NO_POINT = [
  "(?:diện|thể) tích|chu vi|bán kính|theo|số",
  "hình|khối|cầu|nón|trụ|phẳng|mp|tròn",
  "chữ|vitamin|hạng|loại|lớp|nhóm|phương án|cảng|trường",
].join("|");
/** A letter that stands alone, and is no size, circle or plane: "một điểm của đáy trên là M" */
const ALONE = phrase`
  (?<![\p{L}\d'’)[]|\(~|\[[^\]]{0,9}|(?:${NO_POINT})~)
    (?![RVS]['’\d₀-₉]?(?![\p{L}\d'’])|(?<=\d~)N)${named("name", ONE)}
    (?![\p{L}(²³]|~(?:[=)%+*/<>\]-]|\d)|\. | là (?:một )?(?:tứ diện|hình(?! chiếu)|khối|mặt|đường|giao tuyến))
`;
export const listNamedPoints = (told: readonly string[]): string[] =>
  told.flatMap((sentence) =>
    [...all(IS_POINT, sentence), ...all(ALONE, sentence)].flatMap(({ name }) => labelsOf(name)),
  );

const LEADS_TO =
  "của|với|đầu|qua|đến|tới|trên|lên|xuống|từ|giữa|bởi|chứa|thuộc|cắt|cách|đối|nối|song|xúc|chiếu(?: vuông góc)?";
const MADE_OF_IT = [
  "góc|cung|nhỏ|lớn|tròn|[Tt]rung điểm|[Tt]ổng|[Hh]iệu|[Tt]ích",
  "(?:tròn|cầu) [^;]{0,25}kính",
  `\\(${P}\\)(?: có)?(?= đường kính)`,
  "(?:các|ba|bốn|mỗi) (?:cạnh|đỉnh|góc)(?: của)?(?: (?:tam|tứ) giác| hình (?:vuông|thoi|thang|chữ nhật|bình hành))?",
].join("|");
/** "đường trung trực của AB", "song song với AB": that isn't AB itself. */
export const IS_OBJECT = phrase`
  (?:
      (?<!\p{L})(?:${named("place", "tại|ở|tâm")}|${LEADS_TO}|${MADE_OF_IT})
      |//
      |∥
      |⊥
      |[-+−·*/.:²½⅓⅔¼¾\d]
    )~(?:là )?${ITS}(?:điểm |đỉnh |đáy |(?:chân|gốc) (?:\p{Ll}+ ){1,2}|(?:vạch|mép|bờ|lưới) (?:\p{Ll}+ ){0,2})?(?:(?:${P}){1,2} và ${ITS})?$
`;
