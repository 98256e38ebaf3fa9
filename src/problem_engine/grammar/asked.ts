/** Whether a statement tells something or only asks for it. */
import type { Story } from "../story/story";
import { END, LABEL, say } from "../text/say";
import type { Cursor } from "./cursor";
import { UNDRAWN_SIZE } from "./measures";
import { STOP } from "./words";

/** "Khi cabin ở độ cao 18 m thì nó cách Oy bao nhiêu?" asks of a place without a name. */
const SUPPOSED = say`^(?:(?:khi|nếu|lúc|tại|ở)${END}|một (?=[^?]* thì${END}))(?!.*(?<![\p{L}\d'])(?!O${END})${LABEL}${END})`;
/** "Tính tổng MA + MB", but not "Tìm M sao cho tổng …" */
const ASKS = say`
  so sánh${END}[^.;:!]*$
  |(?:tính|hỏi|chứng minh|chứng tỏ|so sánh)${END}
    (?:(?!(?:sao cho|(?<!rồi cho )biết|để|với|khi|nếu|mà(?! (?:chúng|nó|hai|ba)))${END})[^.;:!])*$
  |(?:tìm|xác định) (?:(?:tọa độ )?${LABEL}(?:,| và) )?(?:giá trị (?:của )?)?$
`;
/** "Tìm C và tỉ số CB : CA.", but not "Tìm C trên d và tổng CA + CB nhỏ nhất" */
const ASKS_TOO = say`(?:tìm|xác định|viết|lập)${END}(?:(?!(?:sao cho|biết|để|với|khi|nếu|mà)${END})[^.;:!])* (?:và|cùng) $`;
const IS_SIZE = say`^(?:tỉ số|tổng|hiệu|tích)${END}[^.;?!=\d]{0,60}(?:[.;?!]|$)(?<!nhất[.;?!]?)`;
/** "…, hỏi tàu cách trạm bao nhiêu?", but not "MA = 2MB thì M ở đâu?" */
const ENDS_IN_QUESTION = say`^(?![^.;?]* thì${END})[^.;!]*\?`;
/** "Ai bắt được sóng, biết trạm phủ sóng trong bán kính 3 km?" */
const IS_TOLD_LAST = say`(?:biết|nếu)${END}[^.;!?]*$`;
const STILL_ASKS = say`^[^.;!?]*(?<!\p{L})(?:bao|nào|gì|mấy|đâu|không|sao)${END}[^.;!?]*\?`;

/** What comes next is asked for. */
export function isAsked(cursor: Cursor, story: Story): boolean {
  const [before, ahead] = [cursor.text.slice(0, cursor.at), cursor.text.slice(cursor.at)];
  const isSupposed = () => {
    const { told, end } = cursor.around(STOP);
    return SUPPOSED.test(told) && cursor.text.charAt(end) === "?";
  };
  return (
    (story.hasAxes && isSupposed()) ||
    ASKS.test(before) ||
    (IS_SIZE.test(ahead) && ASKS_TOO.test(before)) ||
    cursor.see(UNDRAWN_SIZE) !== undefined ||
    (ENDS_IN_QUESTION.test(ahead) && (STILL_ASKS.test(ahead) || !IS_TOLD_LAST.test(before)))
  );
}
