/** What a statement asks for tells nothing, but it may name a new point: "Tính khoảng cách từ trọng tâm G của tam giác ABC đến (SBC)." */
import { phrase } from "../../text/phrase";
import { type Repair, repair } from "../../text/repair";
import { END, say, words } from "../../text/say";
import { isClothing } from "./clothes";

const LEADS = words(
  "(?:(?:từ đó|qua đó|từ đây|khi đó|khi ấy|lúc đó|rồi|sau đó|và|hãy|em hãy|hỏi|theo a),? ){0,3}",
);
const REQUEST = say`^(?:[a-h1-9][).] )?${LEADS}(?:(?:tính|suy ra|chứng minh|chứng tỏ|cmr|so sánh|tìm|xác định|viết|nêu|kể tên|cho biết)${END}|hỏi )`;
/** "Gọi α là góc giữa SB và đáy" */
const NAMES_SIZE = say`^(?:gọi |đặt |kí hiệu )?(?:[α-ω]|[a-zV]\d?) là (?:số đo |độ lớn |độ dài )?(?:của )?(?:góc|khoảng cách|diện tích|thể tích|chu vi|tỉ số|cạnh)${END}`;
const OPEN_END = say`(?<!\p{L})(?:bằng|là|gần nhất với)[ :.?]*$|(?<!\p{L})(?:nào|bao nhiêu|mấy|không\?)${END}`;
/** "Tính V biết SA = 3" */
const TELLS = say`(?<!\p{L})(?:biết|khi|nếu|sao cho|để|thỏa mãn|trong trường hợp)${END}(?! (?:đó|ấy|độ dài|rằng$))`;

export const isQuestion = (clause: string): boolean =>
  (REQUEST.test(clause) || NAMES_SIZE.test(clause) || OPEN_END.test(clause)) &&
  !TELLS.test(clause.replace(REQUEST, ""));

const ASKED = new Set(
  [
    "khoảng cách góc giữa từ đến tới độ dài diện tích thể khối hình chóp lăng trụ tứ diện số đo phẳng nhị mặt bên đáy đường thẳng",
    "bằng là côsin tang sin cos tan tỉ tỷ chu vi xung quanh toàn phần chiều cao cạnh đoạn nhau đi qua / : =",
  ].flatMap((line) => line.split(" ")),
);
/** Whether a word only tells what is asked of a thing. */
export const isAsked = (word: string): boolean => isClothing(word) || ASKED.has(word.toLowerCase());

/** The letters of sizes look like those of points. */
export const SIZE_LETTERS: readonly Repair[] = [
  repair("Bài IV → ", say`^(?:bài|câu|phần) [IVX\d]{1,5}[.:)]?(?=$| )`, ""),
  repair(
    "thể tích V của khối chóp → thể tích của khối chóp",
    say`(?<=(?:thể tích|diện tích|chu vi|tỉ số|tỷ số|xung quanh|toàn phần)) (?:[VSk]\d?'?|V_?[A-Z.]{3,6})(?: và [VS]\d?'?)?(?![\p{L}\d'.])`,
    "",
  ),
  repair(
    "Khẳng định nào sau đây SAI → Khẳng định nào sau đây sai",
    say`(?<=(?:đây|là|nào) )(?:SAI|ĐÚNG)${END}`,
    "sai",
  ),
  repair("có thể tích → ", say`,? ?(?:và )?có thể tích(?=[.,;]|$)`, ""),
];

const FIRST_OPTION = phrase`^A(?:\.|$| (?=[A-Z(]))`;
const SECOND_OPTION = phrase`(?:^| )B(?:\.|$)`;
/** Without the answers from which one is to be chosen: most of them are false. */
export function withoutAnswers(clauses: readonly string[]): readonly string[] {
  const from = clauses.findIndex(
    (clause, i) =>
      FIRST_OPTION.test(clause) && clauses.slice(i, i + 4).some((next) => SECOND_OPTION.test(next)),
  );
  return from > 0 ? clauses.slice(0, from) : clauses;
}
