/** Words that the tables of statements in coordinates share. */
import { repair } from "../text/repair";
import { END, LABEL, say } from "../text/say";

/**
 * Only the preposition is replaced, since the names and figures around it stand in lookarounds:
 * "điểm B của parabol" becomes "điểm B thuộc parabol". The lookbehinds for "giao", "tiếp", "trung"
 * and the like keep "giao điểm A của (P)" as it is, because there "của" tells whose crossing it
 * is.
 */
export const BELONGS = repair(
  "A nằm ở trục tung, điểm B của parabol có tung độ 4, điểm N của (S) → A thuộc trục tung, điểm B thuộc parabol có tung độ 4, điểm N thuộc (S)",
  say`
    (?<=(?:(?<!(?:giao|tiếp|chung|tiêu|trung) )điểm|(?:^|[.;] |(?:gắn|đặt|treo|đứng|ngồi|đang|dừng|đỗ|đậu) )(?:tại|ở|qua|từ)) ${LABEL}
      ${END}(?: ?⟨\d+⟩)? |(?:số|các|tất cả|là|là một) điểm |điểm nào )của (?=(?:mặt cầu|mặt phẳng|đường thẳng
      |đường tròn|trục|parabol|elip|hypebol|[a-zΔ]${END}|\())
    |(?<=${LABEL} )(?:nằm )?ở (?=(?:các )?(?:tia|trục)${END})
    |(?<=(?<!(?:giao|trung|tiếp|tiêu|đối|chung) )điểm (?:khác )?(?:${LABEL},? (?:và )?){0,3})của (?=
        (?:parabol|elip|hypebol|đồ thị|đường tròn|mặt cầu)${END}
        |\([A-Z]'?\)(?! (?:và|với)${END})
      )
  `,
  "thuộc ",
);
