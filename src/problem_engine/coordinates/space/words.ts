/** Words that more than one reader of coordinate space knows. */
import { END, say } from "../../text/say";

/** Between the things of a list. */
export const AND = say`(?:, (?:và|cùng)(?!\p{L})|,|(?:và|cùng với|với)(?!\p{L}))`;
/** "lớn nhất", but also "max" */
export const isGreatest = (most: string): boolean => /lớn nhất|dài nhất|max|gtln/i.test(most);
export const MOST = say`(?:(?:là|có độ dài|có|đạt)(?!\p{L}) )?(?:giá trị )?(?:nhỏ nhất|bé nhất|ngắn nhất|lớn nhất|dài nhất|min|max|gtnn|gtln)${END}`;
