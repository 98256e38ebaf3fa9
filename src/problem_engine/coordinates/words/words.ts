/** Words that more than one reader knows. */
import { END, say } from "../../text/say";

/** Between the things of a list. */
export const AND = say`(?:, (?:và|cùng)(?!\p{L})|,|(?:và|cùng với|với)(?!\p{L}))`;
/** "lớn nhất", but also "max" */
export const isGreatest = (most: string): boolean => /lớn nhất|dài nhất|max|gtln/i.test(most);
export const MOST = say`(?:(?:là|có độ dài|có|đạt)(?!\p{L}) )?(?:giá trị )?(?:nhỏ nhất|bé nhất|ngắn nhất|lớn nhất|dài nhất|min|max|gtnn|gtln)${END}`;
export const ONTO = say`(?:(?:in|đổ|hắt|rọi|chiếu|nằm)(?: bóng)? )?(?:lên|trên|xuống|tới|đến|trong)${END}`;
/** "d cắt (P). Tìm giao điểm A." */
export const NOTHING_MORE = say`[.,;?!⟨]|$|(?:và|rồi|là|biết)${END}`;
