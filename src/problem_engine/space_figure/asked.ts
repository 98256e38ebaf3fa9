/**
 * What a statement asks tells nothing of its figure: "Tính thể tích", "Thiết diện là hình gì?". But a question may place points that
 * nothing else tells of: "Chứng minh AA' và BB' cắt nhau tại G".
 */
import { normalizeLabel } from "../space_model/intent-names";
import { listPointLabels } from "../text/labels";
import { phrase, rewrite } from "../text/phrase";
import { END, say } from "../text/say";

const OPENING =
  "^(?:[a-h1-9]~[).]~)?(?:(?:rồi|từ đó|khi đó|sau đó|và|hãy|em hãy|tiếp theo)(?![\\p{L}])[ ,]*){0,3}";
const PROVES = say`${OPENING}(?:chứng minh|chứng tỏ|cmr)${END}(?: rằng${END})?:?`;
/** Of quantities, which may have names: "Tính thể tích V" */
const MEASURES = say`${OPENING}(?:tính|so sánh|hỏi)${END}`;
const ASKS = say`${OPENING}(?:suy ra|cho biết|nêu|giải thích|nhận xét|(?:(?:xác định|tìm|dựng|vẽ) )?(?:các )?(?:đoạn )?(?:thiết diện|giao tuyến|mặt cắt))${END}`;
/** "Tứ giác MNPQ là hình gì?", "Diện tích tứ giác MNPQ bằng" */
const OPEN_END = say`(?:(?:là|có dạng) (?:hình|tam giác|tứ giác|đường) ?gì|bao nhiêu(?: độ)?|như thế nào|(?:^|[ ,])(?:tỉ số|diện tích|thể tích|chu vi|khoảng cách|độ dài)[^.;]{1,60} (?:bằng|là))(?: ?[?:.])?$`;
/** "Nếu AB = 3 thì thể tích bằng bao nhiêu?" */
const GIVES = say`(?:biết|nếu|cho|với)${END}[^.;]{0,80}[=\d]|(?<=[=,] ?)\d`;
/** "thiết diện của hình chóp với mặt phẳng qua M song song với SA" */
const DESCRIBES = say`(?:qua|chứa|song song|vuông góc)${END}`;
/** "Tính khoảng cách từ trọng tâm G của tam giác ABC đến (SBC)" */
const PLACES = say`(?:trọng tâm|trực tâm|trung điểm|(?<!\p{L})tâm|hình chiếu|giao điểm|kẻ)${END} (?:[A-Z]|của|đáy)`;
const BRACKETS = phrase`\([A-Zα-ω]['\d]?\)`;

const labelsOf = (clause: string): string[] =>
  listPointLabels(rewrite(clause, BRACKETS, () => "")).map(normalizeLabel);

/** "Xác định tâm I và tính bán kính mặt cầu ngoại tiếp …", "A, B, C, H cùng thuộc một mặt cầu, tìm tâm O của nó": both belong together. */
const ENDS_IN_CENTRE = say`tâm [A-Z]['\d]?$`;
const OF_SPHERE = say`(?:bán kính|diện tích|thể tích)[^.;]{0,12} (?:mặt|khối) cầu (?:ngoại|nội|đi qua)`;
const ON_ONE_SPHERE = say`(?:thuộc|trên) (?:cùng )?(?:một )?mặt cầu$`;
const NAMES_CENTRE = say`tâm [A-Z]['\d]?${END}|[A-Z]['\d]? là tâm${END}`;
/** "Chứng minh O là tâm mặt cầu ngoại tiếp. Tia SH cắt mặt cầu tại E" */
const IS_CENTRE = say`[A-Z]['\d]? là tâm (?:của )?(?:mặt|khối) cầu (?:ngoại|nội) tiếp`;
const SPHERE = say`(?:mặt|khối|hình) cầu${END}`;
/** "Chứng minh (P) cắt mặt cầu theo đường tròn (C)" */
const CUTS_IN_CIRCLE = say`cắt [^.;]{2,20} theo [^.;]{0,20}đường tròn \([A-Z]\)`;
/** "Tính thể tích tứ diện và tìm tâm I của mặt cầu ngoại tiếp" */
const NAMES_SPHERE = say`(?:mặt|khối) cầu${END}(?:[^.;]|\.(?=[A-Z])){0,60}? tâm(?: (?:mặt cầu|của nó|là)){0,2} [A-Z]['\d]?${END}|tâm [A-Z]['\d]? (?:của )?(?:mặt|khối) cầu${END}`;
const tellsCentre = (clauses: readonly string[], i: number): boolean =>
  (ENDS_IN_CENTRE.test(clauses[i - 1] ?? "") && OF_SPHERE.test(clauses[i]!)) ||
  CUTS_IN_CIRCLE.test(clauses[i]!) ||
  (IS_CENTRE.test(clauses[i]!) &&
    clauses.slice(i + 1).some((next) => SPHERE.test(next) && !MEASURES.test(next))) ||
  (ON_ONE_SPHERE.test(clauses[i]!) && NAMES_CENTRE.test(clauses[i + 1] ?? ""));

/** `clauses` without those that only ask. */
export function withoutQuestions(clauses: readonly string[]): string[] {
  const isAsked = (clause: string) =>
    PROVES.test(clause) ||
    MEASURES.test(clause) ||
    (!GIVES.test(clause) && !DESCRIBES.test(clause) && (ASKS.test(clause) || OPEN_END.test(clause)));
  const known = new Set(clauses.filter((clause) => !isAsked(clause)).flatMap(labelsOf));
  return clauses.flatMap((clause, i) => {
    if (!isAsked(clause) || tellsCentre(clauses, i)) return [clause];
    if (MEASURES.test(clause) && !PLACES.test(clause) && !NAMES_SPHERE.test(clause)) return [];
    const isNew = labelsOf(clause).some((name) => !known.has(name));
    for (const name of labelsOf(clause)) known.add(name);
    return isNew ? [rewrite(clause, PROVES, () => "").trim()] : [];
  });
}
