/**
 * The last rule: it vouches for clauses that draw nothing. They ask for something, give a quantity its name, or tell measures of
 * what other rules have drawn.
 *
 * It accepts only words whose points all stand in the figure already. Whether the measures hold there is not its affair: the
 * finished figure is held against them (`space_figure/audit.ts`), and what nobody has taken up is named to the user.
 */
import { stripNonPointLetters } from "../front/clauses/point-letters";
import type { SpaceRule } from "../rules/space-rule";
import { normalizeLabel } from "../space_model/intent-names";
import { listPointLabels } from "../text/labels";
import { anyCase, phrase, WORD_END, WORD_START } from "../text/phrase";
import { Claims } from "./claims";

const QUANTITY =
  "thể tích|diện tích|khoảng cách|độ dài|chiều cao|bán kính|đường kính|chu vi|góc|số đo|giá trị|t[ỉỷy] số|tổng";

const DRAWS = anyCase(
  phrase`${WORD_START}(?:gọi(?! [^.;]{1,30} là (?:${QUANTITY}))|lấy|chọn(?! (?:đáp án|phương án|khẳng định|mệnh đề|câu))|dựng|vẽ|kẻ|hạ|nối|(?:tìm|xác định) (?:điểm|giao điểm|giao tuyến|thiết diện|hình chiếu|đường|mặt phẳng))${WORD_END}`,
);
const ASKS_OR_NAMES = anyCase(
  phrase`\?$|(?:bằng|là|với(?: mặt phẳng| đường thẳng)?)~[:.]?$|${WORD_START}(?:tính|hỏi|chứng minh|chứng tỏ|tìm|xác định|nào|gì|bao nhiêu|đúng|sai|kể tên|gọi|đặt)${WORD_END}`,
);
const MEASURES = anyCase(phrase`[=<>√\d]|${WORD_START}(?:bằng|gấp|dài|tạo|hợp|${QUANTITY})${WORD_END}`);
/** Beside a measure these words tell where something lies, or what shape it has. */
const PLACES = anyCase(
  phrase`${WORD_START}(?:quay|nằm|thuộc|(?<!đáy )trên|cắt|qua|chứa|tiếp xúc|nội tiếp|ngoại tiếp|đối xứng|đồng phẳng|song song|vuông góc|thiết diện|(?:là|được|thành) (?:(?:một|hai|các) )?(?:nửa|hình|điểm|tam giác|tứ giác|trung|trọng|trực|tâm|giao|chân|đường|mặt))${WORD_END}|[∈∩⊥∥⊂]|//|(?<=[A-Z])\(~-?\d`,
);

/** "SA = a, SB = 2a và SC = 1,5a" */
const BETWEEN_FACTS = /\s*(?:,(?!\d)|;|(?<!\p{L}|lần lượt [^,;]{1,40})và(?!\p{L}))\s*/u;

export const duKienSoDo: SpaceRule = {
  id: "duKienSoDo",
  example: "Cho hình chóp S.ABCD. Biết SA = 2a. Tính thể tích khối chóp S.ABCD",
  patterns: [phrase`\S`],
  match({ clauses, emittedPoints: points, priorRoundOps }) {
    if (points.size === 0) return [];
    // Of what is told of a round solid only the numbers are looked for in the figure.
    const measures = priorRoundOps.size > 0 ? /\d/ : MEASURES;
    const drawsNothing = (text: string): boolean =>
      !DRAWS.test(text) &&
      (ASKS_OR_NAMES.test(text) || (measures.test(text) && !PLACES.test(text))) &&
      listPointLabels(stripNonPointLetters(text)).every((label) => points.has(normalizeLabel(label)));
    const claims = new Claims();
    for (const clause of clauses) {
      const parts = drawsNothing(clause.text) ? [clause.text] : clause.text.split(BETWEEN_FACTS);
      for (const part of parts) if (drawsNothing(part)) claims.add(clause, part);
    }
    const match = claims.toMatch([]);
    return Object.keys(match.spansByClause ?? {}).length > 0 ? [match] : [];
  },
};
