/** Words that readers of sentences share. */

import { phrase } from "../text/phrase";
import { END, run, say } from "../text/say";

/** Also "D, E, và F" */
export const NEXT = say`(?:,(?: và${END})?|(?:và|cùng với)${END})`;
/** "Quả bóng lăn vào góc phòng và tiếp xúc với sàn" */
export const INTO_CORNER = say`
  (?:được )?(?:lăn|nằm|đặt|để|kẹt|nép)${END}(?: (?:sát|gọn|trong|vào|ở|tại|ngay|một)${END}){1,3} góc (?:phòng|nhà|tường)
    ${END}
`;
export const IS = say`là${END}(?! sao cho${END})`;
export const SEGMENT = phrase`(?<![\p{L}\d'])${run("ends", 2)}`;
export const OPENS = phrase`\(`;
export const CLOSES = phrase`\)`;
